/** Planes, spheres, cones, cylinders and circles get the brackets in which the rules read their names: "mặt phẳng P" → "mặt phẳng (P)". */

import { POINT } from "../../text/labels";
import { about, all, cap, either, named, phrase, rewrite, WORD_END, WORD_START } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";

const PLANE_LETTER = "[EFGHIKLMNOPQRTUVαβγδφπω\\u03a9]['′\\d]?";
const PLANE = "[Mm](?:ặt~phẳng|p)";
const AFTER_PLANE =
  "đi qua|qua|chứa|song song|vuông góc|cắt|chia|trung trực|di động|bất k[ìỳ]|t(?:ùy|uỳ) ý|này|đó|là|tạo|hợp|tiếp xúc|cách|" +
  "với|bằng|tại|và|cho|không|có|thay|chuyển|luôn|đồng thời|lần lượt";
const DECLARED = phrase`${either(
  `(?<=${PLANE} \\([A-Zα-ω]['′\\d]?\\)(?:,| và) )\\(${named("name", "[A-Zαβγδφπω\\u03a9]['′\\d]?")}\\)`,
  `${PLANE}~\\(~${named("name", "[A-Zαβγδφπω\\u03a9]['′\\d]?")}~\\)`,
  `(?:[Gg]ọi|[Xx]ét|[Đđ]ặt|[Dd]ựng) \\(~${named("name", "[A-Zαβγδφπω\\u03a9]['′\\d]?")}~\\) là (?:mặt~phẳng|mp)`,
)}`;
const BARE_MENTION = phrase`
  ${WORD_START}${named("before", "bởi|cắt|qua|của|với|và|đến|tới|thuộc|trên|trong|ngoài|lên|xuống|chứa")} ${named("name", "[A-Zαβγδφπω\\u03a9]['′\\d]?")}
    (?=~(?:(?:là|cắt|và|với|tại|vuông|song|tạo|hợp)${WORD_END}|[⊥∥,.?)]|$))
`;

/** "AP = 2PB", "điểm P", "P là trung điểm": the letter names a point as well. */
const IS_POINT = about`
  (?<![\p{L}'])(?:(?:[A-Z]['′\d]?){1,3}$1|$1(?=[A-Z]))(?!\p{Ll})
  |điểm $1(?![\p{L}'])
  |(?<![(\p{L}])$1 là (?:một )?(?:(?:trung |giao )?điểm|trọng tâm|hình chiếu|chân|tâm)
`;
/** "tại N, E và P" */
const AFTER_POINT = phrase`(?<![\p{L}(])[A-Z]['′\d]?~$`;

/** "Gọi (P) là mặt phẳng … . Cắt P tại M": later mentions get the brackets too. */
function bracketDeclaredPlanes(text: string): string {
  const declared = new Set([...all(DECLARED, text)].map(({ name }) => name));
  declared.delete("S");
  declared.delete("O");
  for (const name of declared) if (IS_POINT(name).test(text)) declared.delete(name);
  if (declared.size === 0) return text;
  return rewrite(text, BARE_MENTION, ({ before, name, text: mention, at }) => {
    const isPoint = before === "và" && AFTER_POINT.test(text.slice(Math.max(0, at - 6), at));
    return declared.has(name) && !isPoint ? `${before} (${name})` : mention;
  });
}

/** "mặt cầu S: x² + y² + z² = 9", "mp P: x + y = 1" */
const EQUATED = phrase`(?:${PLANE}|[Mm]ặt cầu|[Đđ]ường tròn|[Ee]lip|[Pp]arabol) ${named("name", "[A-Zαβγ]")}~:(?=[^.;A-Z]{1,12}[xyz])`;
const bracketEquated = (text: string): string =>
  [...all(EQUATED, text)]
    .filter(({ name }) => !IS_POINT(name).test(text))
    .reduce(
      (told, { name }) =>
        told.replace(new RegExp(`(?<![\\p{L}(])${name}(?![\\p{L}\\d'(])`, "gu"), `(${name})`),
      text,
    );

const BODY = "(?:[Mm]ặt|[Kk]hối|[Hh]ình)";
/** Letters by which bodies and circles are called, each behind its noun; two of one kind, "mặt cầu S1 và S2", have the same. */
const CALLED = [
  ["[Đđ]ường tròn|[Hh]ình tròn", "C"],
  [`${BODY}~cầu`, "S"],
  [`${BODY}~nón`, "[NH]"],
  [`${BODY}~trụ`, "[TH]"],
]
  .map(
    ([noun, letter]) => `(?<=(?:${noun}) )${letter}['′\\d]?(?:~(?:và|,)~${letter}['′\\d]?(?![\\p{L}'′\\d]))?`,
  )
  .join("|");
const AFTER_CALLED =
  "(?= (?:tâm|có|bán|chiều|đường|góc|cắt|ngoại|nội|tiếp|bằng|là|giao)(?!\\p{L})|~(?:[,;?]|$|\\.(?![A-Z'′])))";

export const PLANE_BRACKETS: readonly Repair[] = [
  repair(
    "SA vuông góc với ABCD, SC ⊥ AHK → SA vuông góc với (ABCD), SC ⊥ (AHK)",
    phrase`(?<=(?<![A-Z])${POINT()}${POINT()}~(?:⊥~|vuông (?:góc )?(?:với )?))${named("name", `(?:${POINT()}){3,4}`)}(?![\p{L}\d'′]|\.[A-Z])`,
    ({ name }) => `(${name})`,
  ),
  repair(
    "Gọi P là mặt phẳng, hai mặt phẳng P và Q cắt nhau, mặt phẳng P cắt SB → Gọi (P) là mặt phẳng, hai mặt phẳng (P) và (Q) cắt nhau, mặt phẳng (P) cắt SB",
    phrase`${either(
      `(?<=(?:${["gọi", "xét", "đặt", "dựng", "cho", "lấy"].map(cap).join("|")}) )${PLANE_LETTER}(?= là (?:mặt~phẳng|mp))`,
      `(?<=(?<!giao tuyến của )${WORD_START}hai (?:mặt~phẳng|mp) )${PLANE_LETTER} và ${PLANE_LETTER}(?![\\p{L}'′])`,
      `(?<=${PLANE} )${PLANE_LETTER}(?=~(?:(?:${AFTER_PLANE})${WORD_END}|//|[∥⊥∩,.;?]|$))`,
    )}`,
    ({ text }) => text.replace(EACH_NAME, "($&)"),
  ),
  {
    example:
      "mặt cầu S: x² + y² + z² = 9, mp P: x = 3. P tiếp xúc S → mặt cầu (S): x² + y² + z² = 9, mp (P): x = 3. (P) tiếp xúc (S)",
    apply: bracketEquated,
  },
  {
    example: "mặt phẳng (P) qua A, cắt P tại → mặt phẳng (P) qua A, cắt (P) tại",
    apply: bracketDeclaredPlanes,
  },
];

export const NAME_BRACKETS: readonly Repair[] = [
  ...PLANE_BRACKETS,
  repair(
    "mặt cầu S1, S2 cắt nhau, hình trụ T, đường tròn C tâm O → mặt cầu (S1), (S2) cắt nhau, hình trụ (T), đường tròn (C) tâm O",
    phrase`(?:${CALLED})${AFTER_CALLED}`,
    ({ text }) => text.replace(EACH_NAME, "($&)"),
  ),
];
const EACH_NAME = /[^\s,và]['′\d]?/gu;
