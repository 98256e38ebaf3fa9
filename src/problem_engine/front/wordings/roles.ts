/** What is told by its role, or spoken of again, said with its name: "cạnh bên 13 cm", "hai hình vuông nói trên". */
import { capitalized } from "../../text/first-letter";
import { CAPITAL, NAME_END, PAIR, POINT } from "../../text/labels";
import { all, listOf, named, phrase, rewrite, WORD_END, WORD_START } from "../../text/phrase";
import { TIMES } from "../../text/proportions";
import { type Repair, repair } from "../../text/repair";

// ---------------------------------------------------------------------------------------------------------------
// Lengths and angles told by what the line is in its figure: "tam giác ABC cân tại A có cạnh bên 13cm" → "… có AB = 13cm". Only whole statements
// about plane figures are read, as the figure may stand a sentence earlier.

const FIGURE = phrase`(?:[Tt]am giác (?:(?:vuông cân|vuông|cân|nhọn|đều) )?${named("triangle", "[A-Z]{3}")}(?!\p{L})(?: (?:vuông cân|vuông|cân) (?:tại|ở) (?:đỉnh )?${named("apex", "[A-Z]")})?|[Hh]ình (?:chữ nhật|thoi|bình hành|vuông|thang(?: (?:cân|vuông))?) ${named("corners", "[A-Z]{4}")}(?!\p{L}))`;
const SOLID = /chóp|lăng trụ|hộp|tứ diện|hình nón|hình trụ|mặt cầu|lập phương/u;

/** The lines of a triangle ABC with its apex A, and of a quadrilateral ABCD whose sides AB and CD are its bases. */
const LINES = new Map<string, readonly string[]>([
  ["cạnh góc vuông", ["AB", "AC"]],
  ["cạnh huyền", ["BC"]],
  ["cạnh đáy", ["BC"]],
  ["cạnh bên", ["AB", "AC"]],
]);
const FOUR_SIDED = new Map<string, readonly string[]>([
  ["đường chéo", ["AC", "BD"]],
  ["cạnh kề", ["AB", "BC"]],
  ["kích thước", ["AB", "BC"]],
  ["chiều dài", ["AB"]],
  ["chiều rộng", ["BC"]],
  ["cạnh bên", ["AD", "BC"]],
  ["đáy nhỏ", ["AB"]],
  ["đáy lớn", ["CD"]],
]);
const ROLES = [...new Set([...LINES.keys(), ...FOUR_SIDED.keys()])].join("|");
const SIZE = "\\d{1,4}(?:[.,]\\d{1,3})?(?:~(?:cm|dm|mm|m))?(?!\\p{L}| lần|~[:/]\\d|\\d)";
const ROLE = phrase`${WORD_START}(?:độ dài )?(?:(?:một|hai|các|2|1) )?${named("role", ROLES)}${WORD_END}(?:~(?:có độ dài |dài )?(?:(?:lần lượt )?(?:bằng|là|dài)|=))?~${named("sizes", listOf(SIZE, 1))}`;
const ONE_SIZE = phrase`${SIZE}`;
/** "cạnh bên gấp đôi cạnh đáy", "chiều rộng bằng 2/3 chiều dài" */
const COMPARED = phrase`${WORD_START}(?:độ dài )?${named("one", ROLES)} ${named("how", `(?:dài )?(?:gấp|bằng|chiếm) (?:${TIMES} )?|(?:(?:dài|lớn|ngắn) )?hơn `)}(?:độ dài )?${named("other", ROLES)}(?!\p{L}| [A-Z]{2})`;
/** "hai cạnh góc vuông tỉ lệ với 3 và 4" */
const SHARED = phrase`${WORD_START}(?:(?:hai|các) )?${named("role", ROLES)} (?=(?:lần lượt )?t[ỉỷ] lệ )`;
const MEET = /^ (?:cắt|vuông góc với) nhau/u;

/** The lines that have this role in the last figure that is named before. */
function linesOf(role: string, earlier: string): string[] {
  const { triangle, apex, corners } = all(FIGURE, earlier).at(-1) ?? {};
  const lines = (triangle ? LINES : FOUR_SIDED).get(role);
  if (!lines || !(apex || corners)) return [];
  const names = corners ? turned(corners, earlier) : `${apex}${triangle?.replace(`${apex}`, "")}`;
  return lines.map((line) => [...line].map((letter) => names["ABCD".indexOf(letter)]).join(""));
}

function nameLengths(typed: string): string {
  if (SOLID.test(typed)) return typed;
  const shared = rewrite(typed, SHARED, ({ role, at, text: told }) => {
    const lines = linesOf(role, typed.slice(0, at));
    return lines.length > 1 ? `${lines.join(", ")} ` : told;
  });
  const text = rewrite(shared, COMPARED, ({ one, how, other, at, text: told }) => {
    const [[first], [second]] = [one, other].map((role) => linesOf(role, shared.slice(0, at))) as [
      string[],
      string[],
    ];
    return first && second ? `${first} ${how}${second}` : told;
  });
  return rewrite(text, ROLE, ({ role, sizes, at, end, text: told }) => {
    const lines = linesOf(role, text.slice(0, at));
    const each = all(ONE_SIZE, sizes);
    if (each.length > lines.length) return told;
    const named = each.map(({ text: size }, i) => `${lines[i]} = ${size}`).join(", ");
    // "hai đường chéo dài 6cm và 8cm cắt nhau tại O"
    return MEET.test(text.slice(end)) ? `${named}, ${lines.slice(0, each.length).join(" và ")}` : named;
  });
}

/** Where AD and BC are the bases, or BC is the length of a rectangle, the corners are told from another one. */
function turned(corners: string, earlier: string): string {
  const [a = "", b = "", c = "", d = ""] = corners;
  const other = `(?:${a}${d}|${d}${a}|${b}${c}|${c}${b})`;
  return new RegExp(`(?:đáy(?: lớn| nhỏ| bé)?|chiều dài|//) (?:là )?${other}`, "u").test(earlier)
    ? a + d + c + b
    : corners;
}

/** "góc ở đáy 50°", "mỗi góc đáy", "góc ở đỉnh A" */
const ROLE_ANGLE = phrase`${WORD_START}(?<!(?:hai|các) )(?:(?:mỗi|một|số đo|(?:hai|các)(?=[^.;,]{1,25} \d)) )?${named("first", "[Gg]")}óc (?:ở )?${named("role", "đỉnh|đáy")}(?: ${CAPITAL("corner")})?(?![\p{L}\d'′]| [A-Z])${named("size", "(?:(?<!(?:hơn|kém) góc (?:ở )?(?:đỉnh|đáy))~(?=\\d))?")}`;

function nameAngles(text: string): string {
  if (SOLID.test(text)) return text;
  return rewrite(text, ROLE_ANGLE, ({ first, role, corner, size, at, text: typed }) => {
    if (corner) return `${first}óc ${corner}`;
    const triangles = all(FIGURE, text);
    // "Góc ở đỉnh 40°, tam giác ABC cân tại A"
    const { triangle = "", apex: told } = triangles.findLast(({ end }) => end <= at) ?? triangles[0] ?? {};
    const apex = told || apexOf(triangle, text);
    const [one = "", other = ""] = triangle.replace(apex ?? "", "");
    if (!apex || !triangle.includes(apex)) return typed;
    return `${first}óc ${role === "đỉnh" ? one + apex : apex + one}${other}${size && " = "}`;
  });
}

const EQUAL_SIDES = phrase`(?<![A-Z=+]~)${PAIR("one")}~=~${PAIR("other")}(?![A-Z'])`;
/** "tam giác cân ABC, AB = AC": where its equal sides meet. */
function apexOf(triangle: string, text: string): string | undefined {
  const sides = all(EQUAL_SIDES, text).find(({ one, other }) =>
    [...one, ...other].every((end) => triangle.includes(end)),
  );
  return sides && [...sides.one].find((end) => sides.other.includes(end));
}

export const ROLE_ANGLES: Repair = {
  example:
    "Cho tam giác ABC cân tại B, góc ở đáy 50°, góc ở đỉnh B → Cho tam giác ABC cân tại B, góc BAC = 50°, góc B",
  apply: nameAngles,
};

export const ROLE_LENGTHS: Repair = {
  example:
    "Cho tam giác ABC cân tại A có cạnh bên 13cm, cạnh bên gấp đôi cạnh đáy → Cho tam giác ABC cân tại A có AB = 13cm, AB gấp đôi BC",
  apply: nameLengths,
};

// ---------------------------------------------------------------------------------------------------------------
// "Mặt phẳng đó", "hai hình vuông nói trên": what is spoken of again is said with its name, which every reader knows. Only whole
// statements are read, as the name stands in an earlier sentence.

const LABEL = "[A-Z]['′]?";
const AGAIN =
  "(?:đó|này|ấy|nói trên|vừa (?:vẽ|dựng|nêu)|đã (?:vẽ|dựng|nêu)|trên(?=~(?:[.,;)]|$)))(?![\\p{L}])";

/** The noun with the names that follow it; none, where it is told in another way. */
function sayNamed(example: string, noun: string, name: string): Repair {
  const anyNoun = `(?:${noun}|${capitalized(noun)})`;
  const mentioned = phrase`${anyNoun}(?! ${AGAIN})(?: ${named("names", listOf(name, 1))}(?![\p{L}\d]))?`;
  const one = phrase`${name}`;
  return repair(
    example,
    phrase`${WORD_START}${named("two", "(?:(?:hai|2) )?")}${named("noun", anyNoun)} ${AGAIN}`,
    ({ two, noun: told, text, at }, whole) => {
      const mentions = all(mentioned, whole.slice(0, at));
      const last = mentions.at(-1)?.names ?? "";
      const earlier = all(one, last).length < 2 && two ? (mentions.at(-2)?.names ?? "") : "";
      const names = all(one, `${earlier} ${last}`).map((found) => found.text);
      return names.length === (two ? 2 : 1) ? `${two}${told} ${names.join(" và ")}` : text;
    },
  );
}

/** A line that gives another one its direction is not spoken of again: "đường thẳng song song với BC". */
const LINE = phrase`(?<![A-Z'′]|với )${LABEL}${LABEL}${NAME_END}`;
const TRIANGLE = phrase`[Tt]am giác (?:(?:vuông cân|vuông|cân|nhọn|tù|đều) )?${named("name", "[A-Z]{3}")}(?!\p{L})`;

export const REFERENCES: readonly Repair[] = [
  repair(
    "Cho tam giác ABC. AI cắt đường tròn (O) ngoại tiếp tam giác tại D → Cho tam giác ABC. AI cắt đường tròn (O) ngoại tiếp tam giác ABC tại D",
    phrase`(?<=(?:ngoại|nội) tiếp )tam giác(?=~(?:[.,;]|$)| (?:tại|lần)${WORD_END})`,
    ({ text, at }, whole) => {
      const names = new Set(all(TRIANGLE, whole.slice(0, at)).map(({ name }) => name));
      return names.size === 1 ? `${text} ${[...names].join("")}` : text;
    },
  ),
  repair(
    "A, B, C là ba đỉnh của một tam giác → A, B, C là ba đỉnh của tam giác ABC",
    phrase`(?<=${POINT("A")}~(?:,|và)~${POINT("B")}~(?:,|và)~${POINT("C")}${NAME_END} (?:là|tạo thành|lập thành) (?:(?:ba|3) đỉnh (?:của )?)?)(?:một |1 )?tam giác(?! [A-Z])`,
    ({ A, B, C }) => `tam giác ${A}${B}${C}`,
  ),
  repair(
    "OA = 2a, OB = OC = a và ba cạnh đó đôi một vuông góc → OA = 2a, OB = OC = a và ba cạnh OA, OB, OC đôi một vuông góc",
    phrase`(?<=ba (?:cạnh|đoạn thẳng|đường thẳng) )(?:đó|này|ấy)${WORD_END}`,
    ({ text, at }, whole) => {
      const lines = new Set(all(LINE, whole.slice(0, at).split(". ").at(-1) ?? "").map((line) => line.text));
      return lines.size === 3 ? [...lines].join(", ") : text;
    },
  ),
  sayNamed(
    "AC' ⊥ mặt phẳng (A'BD). AC' cắt mặt phẳng đó tại G → AC' ⊥ mặt phẳng (A'BD). AC' cắt mặt phẳng (A'BD) tại G",
    "mặt phẳng",
    `\\((?:${LABEL}){3,4}\\)`,
  ),
  ...["hình vuông", "hình chữ nhật", "hình bình hành"].map((noun) =>
    sayNamed(
      `Vẽ các ${noun} ABDE và ACFG. Gọi I, K là tâm của hai ${noun} nói trên → Vẽ các ${noun} ABDE và ACFG. Gọi I, K là tâm của hai ${noun} ABDE và ACFG`,
      noun,
      `(?:${LABEL}){4}`,
    ),
  ),
  ...["tam giác đều", "tam giác"].map((noun) =>
    sayNamed(
      `Vẽ các ${noun} ABD và ACE. Gọi I, K là tâm của hai ${noun} đó → Vẽ các ${noun} ABD và ACE. Gọi I, K là tâm của hai ${noun} ABD và ACE`,
      noun,
      `(?:${LABEL}){3}`,
    ),
  ),
];
