/** Where planes and lines cut a solid. */

import { capitalized } from "../../text/first-letter";
import { NAME_END, NAME_START, POINT, splitPointList } from "../../text/labels";
import { about, all, cap, either, first, named, opt, phrase, rewrite, WORD_END } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";
import { FACE, PAIR } from "./solid-words";

/**
 * Captures only the letter inside the brackets as the group symbol, from a fixed set of six.
 * Brackets with corner letters, such as (ABC), do not match.
 */
const ITS_SYMBOL = `(?:mặt phẳng |mp~)?\\(${named("symbol", "[PQRαβγ]")}\\)` as const;
/**
 * The group figure holds the kind with its name and corners the name alone: "tam giác ABC" gives
 * both "tam giác ABC" and "ABC". callByCorners needs the first for the new opening and the second
 * for the plane.
 */
const LYING = named(
  "figure",
  `(?:tam giác|tứ giác|hình \\p{L}+(?: \\p{L}+)?) ${named("corners", "[A-Z]{3,4}")}${NAME_END}`,
);
/**
 * Three word orders for one statement: in (P) a figure is given, (P) contains a figure, a figure
 * lies in (P). All fill the groups symbol, figure and corners, so the caller need not know which
 * form matched.
 */
const IN_PLANE = [
  phrase`(?:[Tt]rong|[Tt]rên) ${ITS_SYMBOL}~,?~(?:cho|xét|vẽ) (?:một )?${LYING}`,
  phrase`(?:Cho|Xét) ${ITS_SYMBOL} chứa (?:một )?${LYING}`,
  phrase`(?:Cho|Xét) (?:một )?${LYING} (?:(?:nằm )?(?:trong|trên)|thuộc) ${ITS_SYMBOL}`,
];
/**
 * A pattern still open for the symbol, which takes the place of $1. The words that show something
 * cutting, being perpendicular to, or lying outside the plane stand in a lookbehind, so the match
 * is just the bracketed symbol and those words survive the replacement.
 */
const cutsPlane = about`
  (?<=
    (?:
        cắt
        |(?:đường thẳng \p{Ll}|${PAIR}) (?:vuông góc với|⊥)
        |giao điểm [^.;]{2,30} (?:và|với)
        |(?:tia|đường thẳng) [^.;A-Z]{0,30}không (?:thuộc|nằm (?:trong|trên))
      ) (?:(?:mặt phẳng|mp) )?)\($1\)
`;

/** "Trong (P) cho tam giác ABC. DE cắt (P) tại M": the triangle tells where (P) is. */
function callByCorners(text: string): string {
  // The forms are tried in list order, so an earlier form wins even if a later one matches nearer
  // to the start of the text.
  const given = IN_PLANE.map((form) => first(form, text)).find(Boolean);
  if (!given) return text;
  // Only what follows the statement is rewritten. The statement itself still has to name the
  // symbol in case some mention of it remains.
  const rest = text.slice(given.end);
  // Inside this function the local named hides the imported pattern helper of the same name.
  const named = rewrite(rest, cutsPlane(given.symbol), () => `(${given.corners})`);
  // The symbol may vanish only if its statement opens the text, at least one mention was replaced
  // and no bracketed mention is left. Otherwise a remaining (P) would refer to a plane that
  // nothing introduces.
  const isDone = given.at === 0 && named !== rest && !named.includes(`(${given.symbol})`);
  // For "Trong (P) cho tam giác ABC. DE cắt (P) tại M" the rest becomes ". DE cắt (ABC) tại M" and
  // gets "Cho tam giác ABC" in front. If isDone is false, the opening stays as told, though
  // replaced mentions after it are kept.
  return (isDone ? `Cho ${given.figure}` : text.slice(0, given.end)) + named;
}

/**
 * The trailing space matters: the pattern puts the two point labels directly after this piece.
 */
const DRAWS = "[Vv]ẽ ";
/**
 * The foot is one of the two ends of the drawn segment, whichever is told. The back-references
 * work only within a pattern that defines the groups one and other, as the rule for "Vẽ MI vuông
 * góc với SA" does; ENDS_THERE refers to its group line as well.
 */
const FOOT = named("to", `(?:\\k<one>|\\k<other>)${NAME_END}`);
const EDGE = named("met", `${PAIR}${NAME_END}`);
/** "(I thuộc SO)", "cắt SB tại K" */
const ENDS_THERE = either(
  `[(,]~(?:với )?${FOOT}~(?:thuộc|∈|nằm trên)~(?:cạnh |đoạn )?(?!\\k<line>)${EDGE}~\\)?`,
  `,?~(?:và )?cắt ${EDGE} tại ${FOOT}`,
);
/**
 * Up to nine characters between the brackets leave room for names with primes: A'B'C'D' takes
 * eight.
 */
const CUT_PLANE = "(?:[Mm]ặt phẳng |mp~)?\\([^()]{1,9}\\)";
/**
 * Either side of a meeting: a plane in brackets or a line named by two points, with or without the
 * word for its kind.
 */
const MET = `(?:${CUT_PLANE}|(?:(?:[Đđ]ường thẳng|[Cc]ạnh(?: bên)?|[Đđ]oạn(?: thẳng)?) )?${PAIR}${NAME_END})`;
/**
 * The name after the kind is optional. The dot counts as one of its 4 to 12 items, so S.ABCD has
 * six.
 */
const CUT_SOLID = `(?:(?:hình|khối) (?:chóp|hộp|lăng trụ|lập phương)|tứ diện|lăng trụ)(?: (?:${POINT()}|\\.){4,12})?${NAME_END}`;
/** "ba điểm vừa lấy" */
const THOSE_POINTS = `(?:cả )?(?:ba|các) điểm (?:đó|này|ấy|(?:nói |ở )?trên|(?:vừa|đã) \\p{Ll}+)${WORD_END}`;
const LONE_POINT = phrase`${NAME_START}${POINT("name")}${NAME_END}`;
/**
 * Takes "A, B, C", "A, B và C" and "A, B, và C" alike.
 */
const THREE_POINTS = `${POINT()}, ${POINT()}(?:,|,? và) ${POINT()}`;
const LISTED = phrase`${NAME_START}${named("names", THREE_POINTS)}${NAME_END}`;
/** "Cho ba điểm A, B, C và điểm S": those of the last list, or else the last ones */
function lastThree(told: string): readonly string[] {
  // The set drops repeated names but keeps the order of first appearance, so "the last ones" below
  // means those introduced last, not those mentioned last.
  const namesIn = (text: string) => [...new Set(all(LONE_POINT, text).map(({ name }) => name))];
  // If several lists of three were told, the latest one counts.
  const listed = all(LISTED, told).at(-1);
  // The list holds as long as fewer than three different names follow it. In "ba điểm A, B, C và
  // điểm S" just S follows, so the answer is A, B, C rather than B, C, S. The result can have
  // fewer than three names, which the caller has to check.
  return listed && namesIn(told.slice(listed.end)).length < 3
    ? splitPointList(listed.names)
    : namesIn(told).slice(-3);
}

const OWN_SOLID = "(?:(?:hình|khối) )?(?:chóp|lăng trụ|hộp|lập phương|tứ diện)";
/**
 * Finds the bare kind without its name, so that a rewritten sentence can say "cắt hình hộp". It
 * has no global flag, so exec keeps no position between calls.
 */
const SOLID_WORD = /(?:hình|khối) (?:chóp|lăng trụ|hộp|lập phương)|lăng trụ|tứ diện/u;
/**
 * One to three planes, each named by three or four points; the word for the plane may be left out
 * from the second on.
 */
const NAMED_PLANES = `(?:(?:hai|ba|các) )?mặt phẳng \\((?:${POINT()}){3,4}\\)(?:(?:,| và) (?:mặt phẳng )?\\((?:${POINT()}){3,4}\\)){0,2}`;
/**
 * In each repair the text around the arrow shows the wording before and after, followed by the
 * pattern and its replacement. Lookarounds hold what must be present but stay untouched. A
 * replacement that cannot be worked out returns the matched text, which leaves the wording as it
 * was. The rule for a solid "được cắt bởi" planes takes the kind from the text before the match
 * and falls back to "hình chóp".
 */
export const MEETING_WORDS: readonly Repair[] = [
  repair(
    "Một người thợ cắt hình hộp ABCD.A'B'C'D' có AB = 3 theo mặt phẳng (AB'D') → Cho hình hộp ABCD.A'B'C'D' có AB = 3. Mặt phẳng (AB'D') cắt hình hộp",
    phrase`
      (?<=^|[.;]\s)(?!\s)(?:\p{Lu}\p{Ll}*[^.;,()A-Z]{0,40} )?[Cc]ắt (?:(?:một|khối|tấm|gỗ|miếng) ){0,3}
        ${named("solid", `${OWN_SOLID}(?:[^.;]|\\.(?=[A-Z])){4,90}?`)},? (?:dọc )?(?:theo|bởi|bằng) ${named("planes", NAMED_PLANES)}
        (?: (?:thành|ra|làm) [^.;,]{2,40})?(?=~(?:[.;,]|$))
    `,
    ({ solid, planes }) => `Cho ${solid}. ${capitalized(planes)} cắt ${SOLID_WORD.exec(solid)?.[0]}`,
  ),
  repair(
    "Cho hình hộp ABCD.A'B'C'D', được cắt bởi hai mặt phẳng (ACC'A') và (BDD'B') thành bốn phần " +
      "→ Cho hình hộp ABCD.A'B'C'D'. Hai mặt phẳng (ACC'A') và (BDD'B') cắt hình hộp",
    phrase`
      ~,? (?:được|bị) (?:chia|cắt|xẻ)(?: ra)? (?:bởi|theo|bằng) ${named("planes", NAMED_PLANES)}
        (?: (?:thành|ra|làm) [^.;,]{2,40})?(?=~(?:[.;,]|$))
    `,
    ({ planes, at }, whole) =>
      `. ${capitalized(planes)} cắt ${SOLID_WORD.exec(whole.slice(0, at))?.[0] ?? "hình chóp"}`,
  ),
  repair(
    "ba điểm không thẳng hàng A, B, C → ba điểm A, B, C không thẳng hàng",
    phrase`(?<=ba điểm) không thẳng hàng ${named("names", `${POINT()}, ${POINT()}(?:,|,? và) ${POINT()}`)}${NAME_END}`,
    ({ names }) => ` ${names} không thẳng hàng`,
  ),
  repair(
    "mặt phẳng (P) xác định bởi hai đường thẳng cắt nhau a và b → mặt phẳng (P) chứa hai đường thẳng cắt nhau a và b",
    phrase`(?<=[Mm]ặt phẳng(?: \([^()]{1,3}\))?) (?:được )?(?:xác định|tạo) bởi (?=${named("points", "(?:ba điểm )?")}(?:(?:hai )?(?:đường thẳng|cạnh|tia) |[A-Z]))`,
    ({ points }) => (points ? " đi qua " : " chứa "),
  ),
  repair(
    "Vẽ thiết diện qua trung điểm M của AB, trung điểm N của BC và đỉnh D' → Vẽ thiết diện cắt bởi mặt phẳng qua trung điểm M của AB, trung điểm N của BC và đỉnh D'",
    phrase`(?<=[Tt]hiết diện )(?:đi )?qua (?=(?:các |ba )?(?:trung điểm|trọng tâm|tâm) )`,
    "cắt bởi mặt phẳng qua ",
  ),
  repair(
    "Tìm thiết diện khi cắt tứ diện bởi (MNP) → Tìm thiết diện của tứ diện cắt bởi (MNP)",
    phrase`(?<=[Tt]hiết diện )(?:(?:thu|có) được )?khi (?:ta )?cắt ${named("solid", CUT_SOLID)} (?:bởi|bằng) `,
    ({ solid }) => `của ${solid} cắt bởi `,
  ),
  repair(
    "Vẽ hình biểu diễn của tứ diện ABCD → Cho tứ diện ABCD",
    phrase`(?:[Hh]ãy )?[Vv]ẽ hình biểu diễn (?:của )?(?=(?:một )?(?:hình|khối|tứ diện|lăng trụ))`,
    "Cho ",
  ),
  repair(
    "M, N, P thuộc SA, SB, BC. Thiết diện qua ba điểm đó, mặt phẳng xác định bởi M, N và P " +
      "→ M, N, P thuộc SA, SB, BC. Thiết diện cắt bởi mặt phẳng qua M, N, P, mặt phẳng qua M, N, P",
    phrase`
      ${either(
        `${named("cut", "[Tt]hiết diện")} (?:đi )?qua`,
        `(?<=[Mm]ặt phẳng) (?:
          (?:đi )?qua(?! (?:(?:ba|các) điểm )?[A-Z])
          |chứa
          |(?:được )?(?:xác định|tạo(?: thành)?) (?:bởi|từ)
        )`,
      )} (?:
          ${named("again", THOSE_POINTS)}
          |(?:(?:cả )?(?:ba|các) điểm )?${named("names", THREE_POINTS)}${NAME_END}
            (?!,? (?:và )?[A-Z])
        )
    `,
    ({ cut, again, names, at, text }, whole) => {
      // "Those points" are looked up only in the text before the match, since the phrase points
      // back; otherwise the names stand in the match itself.
      const points = again ? lastThree(whole.slice(0, at)) : splitPointList(names);
      // Without exactly three points the wording stays. An empty cut means the lookbehind has
      // already passed "mặt phẳng", so " qua M, N, P" is enough; with cut the words "cắt bởi mặt
      // phẳng" have to be supplied.
      return points.length === 3 ? `${cut && `${cut} cắt bởi mặt phẳng`} qua ${points.join(", ")}` : text;
    },
  ),
  repair(
    "Phần chung của mặt phẳng (MNP) và hình chóp, các giao tuyến của (MNP) với các mặt của tứ diện " +
      "→ Thiết diện của hình chóp cắt bởi mặt phẳng (MNP), thiết diện của tứ diện cắt bởi (MNP)",
    phrase`
      (?:${opt("các|những")}(?:đoạn )?giao tuyến|${named("upper", "P")}hần chung|phần chung) (?:của|giữa) (?:
          ${named("plane", CUT_PLANE)} (?:và|với) (?:(?:tất cả )?(?:các|từng|những) mặt (?:của )?)?
            ${named("solid", CUT_SOLID)}
          |${named("solid", CUT_SOLID)} (?:và|với) ${named("plane", CUT_PLANE)}
        )
    `,
    ({ upper, plane, solid }) => `${upper ? "T" : "t"}hiết diện của ${solid} cắt bởi ${plane}`,
  ),
  repair(
    "Hình vuông ABCD và tam giác ABE nằm trong hai mặt phẳng khác nhau. Hai mặt phẳng ấy vuông góc " +
      "→ Hình vuông ABCD và tam giác ABE nằm trong hai mặt phẳng khác nhau. " +
      "Hai mặt phẳng (ABCD) và (ABE) vuông góc",
    phrase`
      (?<=${named("one", FACE)}[^.;]{1,40}? ${named("other", FACE)}[^.;]{0,40} hai mặt phẳng [^]{1,200}?${cap("hai")} mặt phẳng )
        (?:này|đó|ấy|trên)${WORD_END}
    `,
    ({ one, other }) => `(${one}) và (${other})`,
  ),
  repair(
    "SD cắt (ABM) tại điểm nào? (SAB) và (SCD) có giao tuyến nào? → Tìm giao điểm của SD và (ABM). Tìm giao tuyến của (SAB) và (SCD).",
    phrase`
      (?<=(?:^|[.;?:,]~|\p{L}\) ))(?:${cap("hai")} )?
        ${either(
          `${named("one", MET)} (?:cắt|gặp|giao) ${named("other", MET)} (?:tại|ở) (?:(?:điểm|chỗ|vị trí) nào|đâu)`,
          `${named("one", CUT_PLANE)} (?:và|cắt|giao
          (?: với)?) ${named("other", CUT_PLANE)} (?:(?:cắt nhau )?theo|có) ${named("line", "(?:giao tuyến|đường thẳng)")}(?: là)?(?: đường(?: thẳng)?)? (?:nào|gì)`,
        )}~\?
    `,
    ({ one, other, line }) => `Tìm giao ${line ? "tuyến" : "điểm"} của ${one} và ${other}.`,
  ),
  repair(
    "Tìm giao tuyến của các cặp mặt phẳng: (SAC) và (SBD); (SAB) và (SCD) → Tìm giao tuyến của các mặt phẳng (SAC) và (SBD), (SAB) và (SCD)",
    phrase`
      (?<=(?:của|giữa) )(?:các|những|hai|ba) cặp mặt phẳng(?: sau)?~:?~
        ${named("list", `(?:${MET} và ${MET})(?:~[;,]~${MET} và ${MET}){1,5}`)}
    `,
    ({ list }) => `các mặt phẳng ${list.replaceAll(";", ",")}`,
  ),
  repair(
    "tam giác ABC không nằm trong (P) → tam giác ABC nằm ngoài (P)",
    phrase`(?<=giác (?:${POINT()}){3,4}) không (?:nằm trong|thuộc) (?=(?:mặt phẳng |mp~)?\([A-Zα-φ]\))`,
    " nằm ngoài ",
  ),
  repair(
    "(MNP) cắt các mặt của tứ diện theo những đoạn thẳng nào? → (MNP) cắt tứ diện theo thiết diện nào?",
    phrase`
      (?<=cắt )(?:các|những) mặt (?:của )?${named("solid", CUT_SOLID)} theo (?:(?:các|những) )?
        (?:đoạn(?: thẳng)?|giao tuyến)${WORD_END}
    `,
    ({ solid }) => `${solid} theo thiết diện`,
  ),
  repair(
    "Trong mặt phẳng (SAO), đường trung trực của SA cắt SO → Mặt phẳng trung trực của SA cắt SO",
    phrase`
      [Tt]rong (?:(?:mặt phẳng |mp~)?\([^()]{1,9}\)|tam giác ${FACE})~,?~${opt("ta")}${opt("vẽ")}(?:đường )?
        (?=trung trực (?:của )?(?:đoạn (?:thẳng )?|cạnh |đường sinh )?${PAIR} cắt )
    `,
    "Mặt phẳng ",
  ),
  repair(
    "Vẽ MI vuông góc với SA (I thuộc SO), MK // AB cắt SB tại K " +
      "→ Qua M vẽ đường thẳng vuông góc với SA cắt SO tại I, qua M vẽ đường thẳng // AB cắt SB tại K",
    phrase`
      (?:${named("verb", DRAWS)}|(?<=${DRAWS}[^.;]{1,60}(?:,| và) ))${POINT("one")}${POINT("other")}${NAME_END}
        ${named("how", "~(?:vuông góc với|⊥|song song với|//)~")}
        ${named("line", `(?:${PAIR}|(?:mặt phẳng |mp~)?\\([^()]{1,9}\\))`)}~${ENDS_THERE}
    `,
    ({ verb, one, other, how, line, to, met }) =>
      `${/^\p{Lu}/u.test(verb) ? "Q" : "q"}ua ${to === one ? other : one} vẽ đường thẳng ${how.trim()} ${line} cắt ${met} tại ${to}`,
  ),
  {
    example: "Trong (P) cho tam giác ABC. DE cắt (P) tại M → Cho tam giác ABC. DE cắt (ABC) tại M",
    apply: callByCorners,
  },
  repair(
    "qua điểm M nằm giữa S và A → qua điểm M thuộc đoạn SA",
    phrase`
      (?<=${POINT()}) (?:(?:là (?:một )?)?điểm )?(?:bất k[ìỳ] )?nằm giữa (?:hai )?(?:điểm |đỉnh )?${POINT("A")} và (?:điểm |đỉnh )?
        ${POINT("B")}${NAME_END}
    `,
    ({ A, B }) => ` thuộc đoạn ${A}${B}`,
  ),
];
