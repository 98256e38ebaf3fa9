/** Wordings of plane statements, said in the words that its readers know. */

import { CAPITAL, CAPITALS_START, isMentioned, NAME_END, PRIMED } from "../../text/labels";
import { all, listOf, named, opt, phrase, rewrite } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";
import { ASIDES, LINES_FROM_CORNERS, PHRASES } from "./plane-phrases";
import { usage } from "./usage-samples";

/** Parallel lines with one that cuts them, rays and half planes, perpendiculars: the usual wording first. */
const LINES: readonly Repair[] = [
  usage(
    "cho hai đường thẳng song song {Ox} và {Oy}. Đường thẳng {Oz} cắt {Ox}, {Oy}",
    "(?<=^)(?:cho đường|đường) thẳng {Oz} cắt hai đường thẳng song song {Ox}{, }{Oy}",
    "(?<=^)(?:cho hai|hai) đường thẳng song song {Ox}{, }{Oy}(?:,)? bị (?:cắt bởi )?(?:một )?(?:đường thẳng|cát tuyến) {Oz}(?: cắt)?",
    "(?<=^)(?:cho hai|hai) đường thẳng {Ox}{, }{Oy} song song(?: với nhau)?(?:,)? bị (?:cắt bởi )?(?:một )?(?:đường thẳng|cát tuyến) {Oz}(?: cắt)?",
  ),
  usage("đoạn thẳng {AB}, đường trung trực {Ox} của {AB} cắt", "đoạn thẳng {AB}, đường trung trực {Ox} cắt"),
  usage(
    "{Ox} là đường trung trực của {MA}, {Oy} là đường trung trực của {MB}",
    "{Ox}{, }{Oy} lần lượt là (?:đường )?trung trực của {MA}{, }{MB}",
  ),
  usage(
    "gọi {M}{, }{N} lần lượt là hình chiếu của {B} trên {AB, CD}",
    "từ (?:đỉnh |điểm )?{B}(?:,)? {vẽ} (?:các |hai )?đường vuông góc (?:xuống|đến|tới|với) (?:hai đường thẳng )?{AB, CD}" +
      "(?:,|;)?(?: có| với)? (?:các )?(?:chân|Chân) (?:của chúng |(?:các )?đường vuông góc )?(?:lần lượt |theo thứ tự )?là {M}{, }{N}",
  ),
  usage(
    "{vẽ} {A}{H} vuông góc với {BD} tại {H}",
    "đường (?:thẳng )?vuông góc (?:vẽ )?từ {A} (?:xuống|đến) {BD} có chân là {H}",
  ),
  usage(
    "{vẽ} {A}{B} vuông góc với {Ox} tại {B}, {A}{C} vuông góc với {Oy} tại {C}",
    "{vẽ} (?:các|hai) đường thẳng qua {A} vuông góc với {Ox} tại {B} và (?:vuông góc )?với {Oy} tại {C}",
  ),
  usage(
    "{vẽ} {MD} // {AB}, {ME} // {AC}",
    "{vẽ} {MD}{, }{ME} lần lượt song song với {AB}{, }{AC}(?=~(?:[.;]|$))",
  ),
  usage(
    "{đường thẳng} qua {D} cắt",
    "{đường thẳng} qua {D}(?:,)? không cắt (?:hình thoi|hình bình hành|hình vuông|hình chữ nhật|tam giác|tứ giác) (?:nhưng|mà) cắt",
  ),
  usage(
    "vẽ đường kính {M}{N}",
    "vẽ (?:một )?đường kính (?:của đường tròn )?(?:đi )?qua (?:điểm )?{M}(?:,|\\.)?(?: và)? (?:gọi|Gọi) {N} là (?:đầu|điểm|đầu mút) (?:còn lại|kia)",
  ),
  usage("tứ giác {ABC}", "tứ giác lồi {ABC}", "tứ giác {ABC} có các (?:cặp )?cạnh đối không song song"),
  usage("điểm {A} nằm ngoài đường tròn và điểm {B} nằm trong", "điểm {A} nằm ngoài và điểm {B} nằm trong"),
  usage(
    "hai đường tròn ({A}) và ({B}) bằng nhau cắt nhau",
    "(?:hai|các) cung tròn tâm {A} và (?:tâm )?{B} (?:có |với )?cùng bán kính(?:,)?(?: (?:chúng|hai cung này))? cắt nhau",
  ),
  usage(
    ". Lấy điểm {M} trên đường trung trực của {A}{B}",
    ", {M} là (?:một )?điểm cách đều (?:hai điểm )?{A} và {B}",
  ),
  usage("cho {góc xOy} và điểm {M} nằm trong góc đó", "(?<=^)cho điểm {M} nằm trong {góc xOy}"),
  usage(
    "{M}, {N} lần lượt là trung điểm của {A}{B}, {A}{C}",
    "{M}{N} là đường trung bình của tam giác {A}{B}{C}, {M}{N} // {B}{C}",
  ),
].flatMap(({ repairs }) => repairs);

/**
 * The first repair matches nothing but the start of the text, as the rest stands in a lookahead,
 * so its replacement is put in front and the statement itself stays whole. Nothing is added where
 * A or B already stands in the words before the segment, as it is then not a new one. A size goes
 * along into the new sentence: "đoạn thẳng AB = 8 cm" gives "Cho đoạn thẳng AB = 8 cm. " before
 * it. That size is now told twice, and the second repair takes it out again, which is why it has
 * to come second.
 */
const FIGURES: readonly Repair[] = [
  repair(
    "Điểm C nằm giữa hai điểm A và B → Cho đoạn thẳng AB. Điểm C nằm giữa hai điểm A và B",
    phrase`
      ^~
        (?=${named(
          "lead",
          `[^.;]{0,60}?(?:(?:trung (?:trực|điểm) (?:[A-Za-z] )?(?:của )?|(?:[Tt]rên|thuộc) )đoạn
          (?: thẳng)? |(?:^~Trên|[^.;,]{3,20} trên|thuộc) cạnh |nửa mặt phẳng (?:có )?bờ (?:là )?(?:(?:đường|đoạn) thẳng )?|nằm giữa (?:hai điểm )?)`,
        )}
          ${CAPITAL("A")}(?: và )?${CAPITAL("B")}${NAME_END}${named("size", "(?:~=~\\d[\\d,]*(?: [cdk]?m(?!\\p{L}))?)?")})
    `,
    ({ lead, A, B, size }) =>
      [A, B].some((end) => isMentioned(lead, end)) ? "" : `Cho đoạn thẳng ${A}${B}${size}. `,
  ),
  repair(
    "Cho đoạn thẳng AB = 8 cm. Vẽ đường trung trực của đoạn thẳng AB = 8 cm → Cho đoạn thẳng AB = 8 cm. Vẽ đường trung trực của đoạn thẳng AB",
    phrase`
      (?<=^~Cho đoạn thẳng ${named("side", "[A-Z]{2}")}${named("size", "~=~\\d[\\d,]*(?: [cdk]?m)?")}\. [^.;]{0,60}\k<side>)\k<size>(?!\p{L})
    `,
  ),
];

const LABEL = `${PRIMED()}${NAME_END}`;
/**
 * One point is enough, as in "khác A", and "điểm" may stand before any of them.
 */
const POINTS = listOf(`(?:điểm )?${LABEL}`, 1);
/**
 * The point that differs isn't part of this, as "D (khác A)" tells it before the bracket.
 */
const OTHER = `(?:khác|≠|không trùng(?: với)?)~${opt("(?:các|hai)")}${POINTS}`;
/** "(K khác A)", "(M khác P, N khác Q)", and after its own point "D (khác A)" */
const REMARK = phrase`
  (?:${CAPITALS_START}${named("before", LABEL)})?~\(~${opt("với|trong đó")}
    ${named("told", `(?:${POINTS}~)?${OTHER}(?:~(?:[,;]|và)~${POINTS}~${OTHER}){0,3}`)}~\)
`;

/**
 * Gathers the remarks first and cuts the brackets out afterwards. "Lấy D (khác A) trên BC."
 * becomes "Lấy D trên BC. D khác A".
 */
export function setRemarksApart(statement: string): string {
  // True for a remark that brings its own point, "K khác A", and false for "khác A", which has to
  // borrow the one before the bracket.
  const isWhole = /^(?:điểm )?[A-Z]/u;
  // A remark with neither its own point nor one before the bracket is dropped here, as nobody
  // could say whom it is about.
  const remarks = all(REMARK, statement).flatMap(({ before, told }) =>
    isWhole.test(told) ? told : before ? `${before} ${told}` : [],
  );
  // Without this the last full stop would be cut off and an empty sentence added.
  if (remarks.length === 0) return statement;
  // The condition has to agree with the one that gathered the remarks: a bracket goes only if its
  // remark was kept, and otherwise stays as it stood. The point before it belongs to the match and
  // must be given back.
  const text = rewrite(statement, REMARK, ({ before, told, text }) =>
    before || isWhole.test(told) ? before : text,
  );
  // The old full stops go first so that none is doubled, and the Set says a remark only once that
  // stood in two brackets.
  return `${text.replace(/[.\s]*$/, "")}. ${[...new Set(remarks)].join(". ")}`;
}

/** "Lấy H trên AC sao cho BH ngắn nhất" */
const NEAREST: Repair = repair(
  "H trên AC sao cho BH ngắn nhất → H trên AC sao cho BH vuông góc với AC",
  phrase`
    (?<=${CAPITAL("K")} (?:nằm )?(?:trên|thuộc) (?:cạnh |đoạn |đường thẳng )?${named("side", "[A-Z]{2}")})
      (?:
        (?: sao cho|,? và)? ${opt("\\k<K>|ở")}(?:
            gần ${opt("đỉnh|điểm")}${CAPITAL("A")} nhất
            |có khoảng cách đến ${CAPITAL("A")} (?:ngắn|nhỏ|bé) nhất
          )
        | sao cho ${named("line", "[A-Z]{2}")} (?:là )?(?:ngắn|nhỏ|bé) nhất
      )
  `,
  ({ K, A, side, line }) => ` sao cho ${line || A + K} vuông góc với ${side}`,
);

/**
 * NEAREST comes first, so that the others already read "vuông góc với" in place of a shortest
 * distance. FIGURES has to follow LINES, since some wordings in LINES hold only at the very start
 * of the statement, and FIGURES may put a new sentence there.
 */
export const PLANE_WORDINGS = [NEAREST, ...LINES_FROM_CORNERS, ...LINES, ...FIGURES, ...ASIDES, ...PHRASES];
