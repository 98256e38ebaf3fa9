/**
 * What a clause says of planes, lines, circles and points that it only names: "Cho hai mặt phẳng (P) và (Q) cắt nhau theo giao
 * tuyến c và tạo với nhau một góc 60°", "Lấy điểm M thuộc a và điểm N thuộc b".
 *
 * The clause is read word by word. One with any other word in it is left to other readers.
 */
import { LENGTH_VALUE, SEGMENT_TERM } from "../../solids/edge-lengths";
import { ANGLE, parseAngleDegrees } from "../../solids/fact-words";
import { IN_NO_PLANE, POLYGON_NOUN_PATTERN, TRIANGLE_QUALIFIER_PATTERN } from "../../solids/patterns";
import { NAME_END } from "../../text/labels";
import {
  either,
  type Found,
  gap,
  listOf,
  named,
  next,
  opt,
  type Phrase,
  phrase,
  rewrite,
  WORD_END,
} from "../../text/phrase";
import { LINE_NAME_PATTERN, normalizeLabel } from "../words";
import { readWholeClause } from "./clauses";
import { RelationReader } from "./relation-reader";
import {
  LABEL,
  LINE,
  letterOf,
  lineOf,
  namesOf,
  PLANE_LETTER,
  planeOf,
  pointOf,
  RAY,
  type RelationKind,
  type Saying,
  SEGMENT,
  segmentOf,
} from "./things";
import {
  bridge,
  defineEach,
  definePoint,
  drop,
  erect,
  halveArc,
  inscribePolygon,
  nameCentre,
  nameChord,
  nameCircle,
  namePlaneOf,
  namePlaneWith,
  namePolygon,
  slant,
} from "./told-shapes";

// ---------------------------------------------------------------------------------------------------------------
// Pieces

const COUNT = "(?:hai|ba|bốn|các|cả|những|[234])";
const NOUN = "(?:đường~thẳng|(?:nửa )?mặt~phẳng|mp|nửa đường~thẳng|tia|điểm|đường)";
const COUNTS: Readonly<Record<string, number>> = { hai: 2, ba: 3, bốn: 4, "2": 2, "3": 3, "4": 4 };
const ANY = "phân biệt|bất k[ìỳ]|t(?:uỳ|ùy|uy) ý|cố định";

/** "Trên d, d' lấy": what stands before the verb. */
const THEN = `(?:[^,.;]|,~(?:${LINE}|${LABEL}|\\(~${PLANE_LETTER}~\\))(?=[ ,])){1,90}?(?:~,)?(?: ta)? (?:lấy|chọn|(?<!sao )cho|gọi|vẽ|có)`;

const CENTRE =
  `(?:~\\(~${named("letter", LABEL)}~(?:[;,]~${named("radius", "[^()]{1,12}")})?\\))?(?:(?:~,)? (?:có )?tâm ${named("centre", `${LABEL}${NAME_END}`)})?` as const;
const SIZE =
  `(?:(?:~,)? (?:có )?(?:đường kính ${named("diameter", SEGMENT)}(?:~=~${LENGTH_VALUE})?|bán kính(?: bằng| là|~=)?~${named("radius", LENGTH_VALUE)}))?` as const;
const OF_CIRCLE = `(?:đường~tròn(?:~\\(~${LABEL}[^()]{0,12}\\))?|\\(~${LABEL}~\\))`;
const SIDE = `(?:(?:~,)? (?:có )?cạnh (?:bằng )?${named("side", LENGTH_VALUE)})?` as const;
const MIDDLE =
  `(?: (?:có )?(?:trọng )?tâm ${named("centre", `${LABEL}${NAME_END}`)}| nhận (?:điểm )?${named("centre", LABEL)} làm (?:trọng )?tâm)?` as const;

// ---------------------------------------------------------------------------------------------------------------
// Words

interface Word {
  /** The end of the word, or `at` when it does not stand there. */
  read(reader: RelationReader, text: string, at: number): number;
}

const word = <Names extends string>(
  form: Phrase<Names>,
  take: (reader: RelationReader, found: Found<Names>) => void = () => {},
): Word => ({
  read(reader, text, at) {
    const found = next(form, text, at);
    if (!found || found.end === at) return at;
    take(reader, found);
    return found.end;
  },
});
const words = (list: string, take?: (reader: RelationReader, found: Found) => void): Word =>
  word(phrase`(?:${list})${WORD_END}`, take);

const relates =
  (kind: RelationKind, isTurned = false) =>
  (reader: RelationReader): void =>
    reader.relate(kind, isTurned);

/** All its things are still to come. */
const relatesAnew =
  (kind: RelationKind) =>
  (reader: RelationReader): void => {
    reader.take();
    reader.relate(kind);
  };

const PLANE_WORD = "(?:mặt~phẳng |mp~)?";
const PLANE = `${PLANE_WORD}\\(~${PLANE_LETTER}~\\)`;
const CENTRE_WORD = "(?:trung điểm|trọng tâm|trực tâm|tâm(?: (?:của )?(?:đường~tròn )?(?:ngoại|nội)~tiếp)?)";
const CENTRE_OF =
  `(?:của )?(?:(?:(?:${POLYGON_NOUN_PATTERN}|[Δ∆]|cạnh|đoạn(?: thẳng)?)~)?${named("from", `(?:${LABEL}){2,4}`)}${NAME_END}|(?<!trung điểm (?:[A-Z] )?(?:của )?)${POLYGON_NOUN_PATTERN}${WORD_END}(?! [A-Z]))` as const;

const COMMON = "(?:đoạn|đường) vuông~góc chung";
/** " của hai đường thẳng a và b", " giữa chúng" */
const OF_LINES =
  `(?: (?:của|giữa) (?:(?:hai đường~thẳng )?${named("one", LINE_NAME_PATTERN)}~(?:,|và)~${named("other", LINE_NAME_PATTERN)}|chúng|hai đường~thẳng (?:đó|này|trên|đã cho)))?` as const;

const NAMES: readonly Word[] = [
  // "Đường xiên AB dài 13 cm": down to the plane told last
  word(phrase`đường xiên ${named("ends", SEGMENT)}`, (reader, { ends }) =>
    slant(reader, lineOf(ends), false),
  ),
  // "SH là đường vuông góc, SA và SB là hai đường xiên vẽ từ S đến (P)", "OH là khoảng cách từ O đến (P)"
  word(
    phrase`${named("lines", listOf(SEGMENT, 1))}(?: lần lượt)? là (?:(?:các|hai|ba) )?(?:đường ${named("way", "xiên|vuông~góc")}(?! chung)(?: vẽ)?|khoảng cách)(?: từ ${LABEL} (?:đến|tới|xuống) ${PLANE_WORD}\(~${named("plane", PLANE_LETTER)}~\)|${WORD_END})`,
    (reader, { lines, way, plane }) => {
      if (plane) reader.meet(planeOf(plane));
      for (const line of lines.split(BETWEEN_SIZES)) slant(reader, lineOf(line), way !== "xiên");
    },
  ),
  // "D, E, F lần lượt là trung điểm của SA, SB, SC"
  word(
    phrase`là (?:các )?trung điểm (?:của )?(?:(?:các |hai |ba )?(?:cạnh|đoạn(?: thẳng)?) )?${named("lines", listOf(SEGMENT))}`,
    (reader, { lines }) => defineEach(reader, lines.split(/\s*(?:,|và)\s*/u).map(namesOf)),
  ),
  // "là trung điểm của AC", "trọng tâm G của tam giác ABC"
  word(phrase`là (?:điểm )?${CENTRE_WORD} ${CENTRE_OF}`, (reader, { from }) =>
    definePoint(reader, "", namesOf(from)),
  ),
  word(phrase`${CENTRE_WORD} ${named("name", LABEL)} ${CENTRE_OF}`, (reader, { name, from }) =>
    definePoint(reader, normalizeLabel(name), namesOf(from)),
  ),
  // "Gọi AB là đoạn vuông góc chung của a và b (A ∈ a, B ∈ b)"
  word(
    phrase`(?:(?:có )?${COMMON} (?:là )?${named("ends", SEGMENT)}|${named("ends", SEGMENT)} là ${COMMON}|nhận ${named("ends", SEGMENT)} làm ${COMMON})${OF_LINES}(?:~\(~${named("told", LABEL)}~(?:∈|thuộc)~${named("holder", LINE)}[^()]{1,15}\))?`,
    (reader, { ends, one, other, told, holder }) => {
      const lines = one ? [one, other].map(lineOf) : reader.allLines().slice(-2);
      const isTurned = told !== "" && ends.startsWith(told) !== (lines[0]?.name === letterOf(holder));
      bridge(reader, lineOf(ends), isTurned ? lines.toReversed() : lines);
    },
  ),
  word(
    phrase`(?:trong|trên) (?:mặt~phẳng |mp~)?\(~${named("plane", PLANE_LETTER)}~\)~,?~(?:ta )?(?:vẽ|lấy) (?:(?:các )?(?:đoạn|đường)(?: thẳng)? )?${named("ends", SEGMENT)} (?:vuông~góc với|⊥) (?:(?:đường thẳng|giao tuyến) )?${named("line", LINE)}${NAME_END}`,
    (reader, { plane, ends, line }) => erect(reader, planeOf(plane), lineOf(ends), lineOf(line)),
  ),
  // "Điểm S nằm ngoài (P), có hình chiếu trên (P) là H"
  word(
    phrase`có hình chiếu(?: vuông~góc)? (?:trên|lên|xuống) ${PLANE_WORD}\(~${named("plane", PLANE_LETTER)}~\) là (?:điểm )?${named("foot", LABEL)}${NAME_END}`,
    (reader, { plane, foot }) => drop(reader, normalizeLabel(foot), planeOf(plane)),
  ),
  words("(?<=trên )(?:(?:các )?đường~thẳng )?(?:đó|chúng)(?=~,?~(?:ta )?lần lượt)", (reader) =>
    reader.lastLines(),
  ),
  words("(?<=trên )(?:đường~thẳng )?đó", (reader) => reader.lastLine()),
  word(phrase`\(~${PLANE_LETTER}~\)`, (reader, { text }) => {
    const letter = letterOf(text);
    if (reader.knows("circle", letter)) nameCircle(reader, { letter, centre: "", diameter: [], radius: "" });
    else reader.name(planeOf(text));
  }),
  word(phrase`\(~(?:${LABEL}){3,6}~\)`, (reader, { text }) => namePlaneOf(reader, namesOf(text))),
  word(
    phrase`\(~${named("one", `${LINE}|${LABEL}`)}~[,;]~${named("other", `${LINE}|${LABEL}`)}~\)`,
    (reader, parts) =>
      namePlaneWith(
        reader,
        [parts.one, parts.other].map((part) =>
          IS_POINT.test(part) ? pointOf(normalizeLabel(part)) : lineOf(part),
        ),
      ),
  ),
  word(
    phrase`${named("noun", POLYGON_NOUN_PATTERN)} ${named("labels", `(?:${LABEL}){3,6}`)}${NAME_END}${TRIANGLE_QUALIFIER_PATTERN}${SIDE}${MIDDLE}${SIDE}`,
    (reader, { noun, labels, qualifier, centre, side }) => {
      const middle = centre ? { centre: normalizeLabel(centre) } : {};
      namePolygon(reader, { labels: namesOf(labels), words: `${noun} ${qualifier}`.trim(), ...middle }, side);
    },
  ),
  word(
    phrase`(?:nửa )?đường~tròn${CENTRE}${SIZE}${SIZE}(?: (?:đó|này|trên|đã cho)${WORD_END})?`,
    (reader, { letter, centre, diameter, radius }) =>
      nameCircle(reader, {
        letter: normalizeLabel(letter),
        centre: normalizeLabel(centre),
        diameter: namesOf(diameter),
        radius,
      }),
  ),
  // "AB là đường kính", "dây CD vuông góc với AB tại H", "C là điểm chính giữa cung AB"
  word(phrase`${named("ends", SEGMENT)} là (?:một )?đường kính(?: của ${OF_CIRCLE})?`, (reader, { ends }) => {
    reader.restart([]);
    nameCircle(reader, { letter: "", centre: "", diameter: namesOf(ends), radius: "" });
  }),
  word(phrase`dây(?: cung)? ${named("ends", SEGMENT)}`, (reader, { ends }) =>
    nameChord(reader, lineOf(ends)),
  ),
  word(
    phrase`là (?:một )?điểm chính giữa (?:của )?(?:một )?(?:cung |nửa ${OF_CIRCLE} đường kính )${named("ends", SEGMENT)}`,
    (reader, { ends }) => halveArc(reader, lineOf(ends)),
  ),
  // "góc AHB = 90°"
  word(
    phrase`góc ${named("corners", `(?:${LABEL}){3}`)}~(?:=|bằng|là)~${named("size", ANGLE)}`,
    (reader, { corners, size }) => reader.corner(namesOf(corners), parseAngleDegrees(size)),
  ),
  // "góc xOy", "(xOy)"
  word(
    phrase`(?:góc )?${named("one", "[t-z]")}${named("corner", LABEL)}${named("other", "[t-z]")}${NAME_END}`,
    (reader, angle) => reader.name(...[angle.one, angle.other].map((way) => lineOf(angle.corner + way))),
  ),
  word(phrase`${named("ends", SEGMENT)}(?:~/~${SEGMENT})?(?=~=)`, (reader, { ends }) =>
    reader.nameAnew(lineOf(ends)),
  ),
  word(phrase`(?<=(?:đoạn(?: thẳng)?|cạnh) )${SEGMENT}`, (reader, { text }) =>
    reader.name({ ...lineOf(text), isBounded: true }),
  ),
  word(phrase`\(?${LINE_NAME_PATTERN}${NAME_END}\)?|${RAY}|${SEGMENT}`, (reader, { text }) =>
    reader.name(lineOf(text)),
  ),
  word(phrase`(?:trọng )?tâm ${named("centre", LABEL)}${NAME_END}`, (reader, { centre }) =>
    nameCentre(reader, normalizeLabel(centre)),
  ),
  word(phrase`${LABEL}${NAME_END}`, (reader, { text }) => {
    const name = normalizeLabel(text);
    reader.name({ kind: reader.knows("line", name) ? "line" : "point", name });
  }),
  words(
    "(?:cả )?(?:hai|ba|[23]) mặt~phẳng(?=~(?:[.,;]|$)| (?:lần lượt|trên|đó|này|đã cho|tại|theo|vẽ))",
    (reader) => reader.allPlanes(),
  ),
];
const IS_POINT = phrase`^${LABEL}$`;

const BETWEEN_SIZES = /\s*(?:,(?!\d)|và)\s*/u;
const RELATIONS: readonly Word[] = [
  word(phrase`${ANGLE}`, (reader, { text }) => reader.degrees(text)),
  word(
    phrase`(?:=|(?:có độ )?dài(?: bằng)?|bằng|(?=là|khoảng)(?<=cách ${gap(80, ".;")})(?:là|khoảng))~(?:${named("sizes", `${LENGTH_VALUE}(?:~(?:,|và)~${LENGTH_VALUE})*`)}|${named("term", SEGMENT_TERM)}${NAME_END}|(?<==~)[a-z]${NAME_END})`,
    (reader, { sizes, term }) => {
      reader.sizes(sizes.split(BETWEEN_SIZES));
      if (term) reader.meet(segmentOf(...namesOf(term)));
    },
  ),
  // "A cách (P) 12 cm"
  word(phrase`(?<=cách [^.;,]{1,25} )${named("size", LENGTH_VALUE)}`, (reader, { size }) =>
    reader.sizes([size]),
  ),
  words("trong đó", (reader) => reader.take()),
  words("trong không gian|cùng (?:chiều|hướng)|cho (?:trước|sẵn)|thay đổi|di động|luôn"),
  // Nothing that is not told is drawn as if it held, and rays tell themselves where they start.
  words(
    `không thẳng hàng|góc [αβγφθ]|(?:qua|từ) (?:các|ba|bốn) đỉnh(?! [A-Z])(?: của (?:nó|${POLYGON_NOUN_PATTERN}(?: đó)?))?`,
  ),
  words("không song~song", relates("unparallel")),
  words("không vuông~góc", relates("oblique")),
  words("không (?:cắt|có điểm chung)", relates("apart")),
  words("nội tiếp(?: trong)?", (reader) => inscribePolygon(reader)),
  word(
    phrase`(?:\(~)?(?:${LABEL}~)?(?:khác|≠)(?: với)?~(?:điểm )?${LABEL}(?:~(?:,|và)~${LABEL})?${NAME_END}(?:~\))?`,
  ),
  words("giao (?:điểm|tuyến)(?: chung)? (?:của|giữa)", (reader) => reader.crossing()),
  // "song song với giao tuyến c của (P) và (Q)"
  word(
    phrase`giao (?:điểm ${named("point", LABEL)}|tuyến ${named("line", LINE)}) (?:của|giữa)${WORD_END}`,
    (reader, { point, line }) => {
      reader.name(point ? pointOf(normalizeLabel(point)) : lineOf(line));
      reader.crossing();
    },
  ),
  words("(?:là )?trục(?: của)?", relates("axis")),
  words("song~song", relates("parallel")),
  word(phrase`//|∥`, relates("parallel")),
  words("vuông~góc", relates("perpendicular")),
  word(phrase`⊥`, relates("perpendicular")),
  words("chéo", relates("skew")),
  // "hai tia Ax, By nằm trên hai đường thẳng chéo nhau"
  words("(?:lần lượt )?nằm trên hai đường~thẳng(?= chéo nhau)"),
  words("không (?:thuộc|nằm(?: (?:trong|trên))?)|(?:(?:nằm |ở )?(?:bên )?)?ngoài", relates("off")),
  word(phrase`∉|⊄`, relates("off")),
  words("không (?:chứa|(?:đi )?qua)", relates("off", true)),
  words("(?:(?:nằm|ở) )?(?:về )?cùng (?:một )?phía(?: (?:đối với|so với|của))?", relates("sameSide")),
  words(
    "(?:(?:nằm|ở) )?(?:về )?(?:khác phía|hai (?:phía|bên))(?: (?:khác nhau|đối với|so với|của)){0,2}",
    relates("otherSide"),
  ),
  words("nằm giữa hai mặt~phẳng", relates("between")),
  words("(?:nằm |ở )?(?:bên )?trong (?:góc )?nhị diện(?: (?:tạo (?:thành )?bởi|của))?", relates("off")),
  words("không đồng quy", relates("scattered")),
  words(IN_NO_PLANE, relates("spread")),
  words("đồng quy", relates("concurrent")),
  words("cắt|giao(?! (?:tuyến|điểm))", relates("meeting")),
  words("(?:tạo|hợp)(?: với)?|nghiêng(?: so)? với", relates("angle")),
  words("góc giữa (?:chúng|hai (?:mặt~phẳng|đường~thẳng) (?:đó|này|ấy))", (reader) =>
    reader.angleBetweenThem(),
  ),
  words("góc giữa", relatesAnew("angle")),
  words("cách(?! đều)|có khoảng cách(?= (?:đến|tới))", relates("distance")),
  words("khoảng cách (?:từ|giữa)", relatesAnew("distance")),
  words(
    `(?:theo )?(?:(?:${COUNT}|một|có|chung) )*giao tuyến(?: (?:chung|${ANY}|lần lượt|là)){0,3}|(?:có )?chung bờ`,
    (reader) => reader.where(true),
  ),
  words("(?:có )?(?:một )?(?:chung )?điểm chung(?: duy nhất)?(?: là)?(?= (?:điểm )?[A-Z])", (reader) =>
    reader.sharedPoint(),
  ),
  words("theo|tại|ở", (reader) => reader.where(false)),
];

const VERBS: readonly Word[] = [
  word(phrase`(?:trên|trong) (?=${THEN}${WORD_END})`, (reader) => reader.open("within")),
  word(phrase`(?:qua|từ) (?=${THEN}${WORD_END})`, (reader) => reader.openThrough()),
  // The foot of a perpendicular is others' business.
  word(phrase`vẽ (?!(?:đoạn |đường )?(?:thẳng |vuông~góc )?${SEGMENT})`, (reader) => reader.take()),
  words("lấy|chọn|cho(?! biết)|gọi|xét|sao cho|có", (reader) => reader.take()),
  words("(?:đi )?qua|chứa|xác định bởi|tạo bởi", relates("on", true)),
  words("(?:cùng )?(?:(?:nằm )?(?:trong|trên)|thuộc)", relates("on")),
  word(phrase`∈|⊂`, relates("on")),
];

const NOUNS: readonly Word[] = [
  words(`là (?:(?:một|${COUNT}) )?${NOUN}`),
  // "các đường thẳng vuông góc với (P) tại B và C"
  word(
    phrase`${COUNT} (?:đường~thẳng|tia)(?= vuông~góc ${gap(30, ".;")}tại ${named("feet", listOf(LABEL))}${NAME_END})`,
    (reader, { feet }) => reader.unnamed("line", namesOf(feet).length),
  ),
  // "ba đường thẳng đôi một cắt nhau"
  word(
    phrase`${named("count", either(...Object.keys(COUNTS), "các"))} (?:đường~thẳng|tia)(?= ${opt(`${ANY}|đôi một|từng đôi một`)}(?:cắt|song|vuông|đồng|chéo|(?:đi )?qua))(?!${gap(45, ".;")}(?<!\p{L})${LINE_NAME_PATTERN}${NAME_END})`,
    (reader, { count }) => reader.unnamed("line", COUNTS[count]),
  ),
  word(phrase`${named("count", COUNT)} ${NOUN}${WORD_END}`, (reader, { count }) =>
    reader.plural(COUNTS[count]),
  ),
  word(phrase`(?:đường~thẳng|tia)(?= (?:vuông|song|(?:đi )?qua|cắt)${WORD_END}|~[⊥∥/])`, (reader) =>
    reader.unnamed("line"),
  ),
  word(
    phrase`(?:mặt~phẳng|mp)(?: khác)?(?= (?:vuông|song|(?:đi )?qua|cắt|chứa|xác)${WORD_END}|~[⊥∥/])`,
    (reader) => reader.unnamed("plane"),
  ),
  words("đến|tới", (reader) => reader.towards()),
  words("nhau", (reader) => reader.mutual()),
  words("lần lượt|theo thứ tự", (reader) => reader.inTurn()),
  words("cùng", (reader) => reader.mark("all")),
  word(phrase`[,;]|(?:và|mà|nhưng|còn)${WORD_END}`, (reader) => reader.mark("and")),
  words(
    `${COUNT}|một|${NOUN}|đoạn(?: thẳng)?|biết|giả sử|là|với|${ANY}|(?:từng )?đôi một|đồng thời|khi đó|góc|khoảng|bằng|số đo|đó|này|(?:người )?ta|(?:cạnh(?: huyền| góc vuông| đáy)?|đỉnh)(?= [A-Z])`,
  ),
  // "… (H thuộc (P))"
  word(phrase`\((?=~${LABEL}(?:~(?:,|và)~${LABEL})*~(?:∈|thuộc|nằm))`, (reader) => reader.restart([])),
  word(phrase`[:.=)]`),
];

/** The first that fits counts. */
const WORDS: readonly Word[] = [...NAMES, ...RELATIONS, ...VERBS, ...NOUNS];
const BLANKS = phrase`~`;
/** No clause is longer that says nothing but this. */
const LONGEST = 400;
const NOTHING: Saying = { things: [], relations: [], polygons: [] };
/** "Cho", but not the ray "Ax". */
const SENTENCE_START = phrase`^\p{Lu}(?=\p{Ll}{2}|[^\P{Ll}t-z])`;

/** What is easier to read in another order. */
const REORDERED: readonly ((text: string) => string)[] = [
  // "lấy trên d hai điểm A, B" is read as "trên d lấy hai điểm A, B".
  (text) => rewrite(text, TAKEN_ON, ({ holder }) => `${holder} lấy`),
  // "ngoài (P) lấy điểm S": "lấy điểm S không thuộc (P)"
  (text) => rewrite(text, TAKEN_OUTSIDE, ({ plane, points }) => `lấy ${points} không thuộc ${plane}`),
  // "A cách (P) một khoảng AH = 3"
  (text) =>
    rewrite(
      text,
      AWAY_BY,
      ({ plane, drop, foot }) => `, ${drop} vuông góc với ${plane} tại ${foot}, ${drop}`,
    ),
  // "(P) chứa đường thẳng a song song với (Q) và cắt …": it is a that is parallel, and (P) that cuts.
  (text) => rewrite(text, HOLDS_PARALLEL, ({ plane, line, way }) => `${line} ${way}, ${plane} chứa ${line}`),
];
const AWAY_BY = phrase`cách ${named("plane", PLANE)} (?:một )?khoảng ${named("drop", `${LABEL}${named("foot", LABEL)}`)}(?=~=)`;
const TAKEN_ON = phrase`lấy ${named("holder", `(?:trên|trong) ${gap(50, ".;,")}`)}(?= (?:(?:một|${COUNT}) )?điểm )`;
const TAKEN_OUTSIDE = phrase`(?:bên )?ngoài ${named("plane", PLANE)}~,?~(?:ta )?(?:lấy|cho) ${named("points", `(?:(?:một|${COUNT}) )?(?:điểm )?${listOf(LABEL, 1)}`)}${NAME_END}`;
const HOLDS_PARALLEL = phrase`${named("plane", PLANE)} chứa đường~thẳng ${named("line", LINE_NAME_PATTERN)} ${named("way", `song~song với ${PLANE}`)}`;

/** Of a circle only its line is known here, not its inside and outside. */
const BESIDE_CIRCLE = phrase`(?<!tiếp )(?:trong|ngoài) (?:đường~tròn|\([OIC][;,)])`;

/** Null at the first word that is none of these. `known` is what was told before. */
export function readSaying(clause: string, known: Saying = NOTHING): Saying | null {
  if (clause.length > LONGEST) return null;
  const lowered = clause.trim().replace(SENTENCE_START, (letter) => letter.toLowerCase());
  const text = REORDERED.reduce((told, reorder) => reorder(told), lowered);
  const special = readWholeClause(text, known);
  if (special) return special;
  if (BESIDE_CIRCLE.test(text)) return null;
  const reader = new RelationReader(known);
  for (let at = 0; at < text.length; ) {
    let end = at;
    for (const each of WORDS) {
      end = each.read(reader, text, at);
      if (end > at) break;
    }
    if (end === at) return null;
    at = next(BLANKS, text, end)!.end;
  }
  reader.finish();
  return reader.isLost || reader.things.length === 0 ? null : reader;
}
