/** Angles, lengths and corners that are told by what they are to a figure: "góc ở đỉnh", "cạnh huyền", "đỉnh góc vuông". */
import { uncapitalized } from "../../text/first-letter";
import { CAPITAL, isMentioned, NAME_END, PAIR, TRIPLE } from "../../text/labels";
import { parseDecimal } from "../../text/lengths";
import {
  about,
  all,
  cap,
  type Found,
  first,
  listOf,
  named,
  opt,
  phrase,
  rewrite,
  WORD_END,
  WORD_START,
} from "../../text/phrase";
import { sayDecimal, TIMES } from "../../text/proportions";
import { type Repair, repair } from "../../text/repair";
import { LEGS, SIZE as OF_SIZE } from "./names-by-sides";

// ---------------------------------------------------------------------------------------------------------------
// Lengths and angles told by what the line is in its figure: "tam giác ABC cân tại A có cạnh bên 13cm" → "… có AB = 13cm". Only whole statements
// about plane figures are read, as the figure may stand a sentence earlier.

const FIGURE = phrase`
  (?:
      [Tt]am giác (?:(?:vuông cân|vuông|cân|nhọn|đều) )?${named("triangle", "[A-Z]{3}")}(?!\p{L})
        (?: (?:vuông cân|vuông|cân) (?:tại|ở) (?:đỉnh )?${named("apex", "[A-Z]")})?
      |(?:[Tt]ứ giác|[Hh]ình (?:chữ nhật|thoi|bình hành|vuông|thang(?: (?:cân|vuông))?)) ${named("corners", "[A-Z]{4}")}
        (?!\p{L})
    )
`;
const SOLID = /chóp|lăng trụ|hộp|tứ diện|(?:hình|khối|mặt) (?:nón|trụ|cầu)|lập phương/u;

/** The lines of a triangle ABC with its apex A, and of a quadrilateral ABCD whose sides AB and CD are its bases. */
const LINES = new Map<string, readonly string[]>([
  ["cạnh góc vuông", ["AB", "AC"]],
  ["cạnh huyền", ["BC"]],
  ["cạnh đáy", ["BC"]],
  ["cạnh bên", ["AB", "AC"]],
]);
const FOUR_SIDED = new Map<string, readonly string[]>([
  ["đường chéo", ["AC", "BD"]],
  ["đường chéo nhỏ", ["AC"]],
  ["đường chéo lớn", ["BD"]],
  ["cạnh", ["AB"]],
  ["cạnh kề", ["AB", "BC"]],
  ["hai cạnh", ["AB", "BC"]],
  ["kích thước", ["AB", "BC"]],
  ["chiều dài", ["AB"]],
  ["chiều rộng", ["BC"]],
  ["cạnh bên", ["AD", "BC"]],
  ["cạnh bên xiên", ["BC"]],
  ["cạnh bên vuông góc với đáy", ["AD"]],
  ["cạnh bên vuông góc với hai đáy", ["AD"]],
  ["đáy nhỏ", ["AB"]],
  ["đáy lớn", ["CD"]],
  ["đáy", ["AB", "CD"]],
  ["chiều cao", ["khoảng cách từ A đến CD"]],
  ["đường cao", ["khoảng cách từ A đến CD"]],
]);
const ROLES = [...new Set([...LINES.keys(), ...FOUR_SIDED.keys()])]
  .filter((role) => role !== "cạnh")
  .map(cap)
  .join("|");
/** "6 cm", "3a", "a√2" */
const SIZE =
  "(?:\\d{1,4}(?:[.,]\\d{1,3})?(?:~(?:cm|dm|mm|m))?|(?:\\d{1,2}(?:[.,]\\d)?)?(?:a(?:√\\d{1,2})?|√\\d{1,2}))" +
  "(?!\\p{L}| lần|~[:/]~\\d|\\d|~(?:°|độ)|√|\\))";
/** "chiều cao của hình thang là 4 cm" */
const OF_IT =
  "(?: của (?:nó|(?:hình|tam giác|tứ giác)(?: (?!là |bằng |dài |có |và )\\p{Ll}+){0,3}(?: [A-Z]{3,4})?)(?!\\p{L}))?";
const ROLE = phrase`
  ${WORD_START}(?:[Đđ]ộ dài )?(?:(?:[Mm]ột|[Mm]ỗi|[Hh]ai|[Cc]ác|2|1) )?${named("role", ROLES)}(?: nhau)?${WORD_END}
    ${OF_IT}(?:~(?:có độ dài |dài )?(?:(?:lần lượt )?(?:bằng|là|dài)|=)| ${PAIR("own")}${NAME_END})?~
    ${named("sizes", listOf(SIZE, 1))}
`;
const ONE_SIZE = phrase`${SIZE}`;
/** "đường cao ứng với cạnh đáy là 4 cm", "đường cao AH ứng với BC" */
const ALTITUDE = phrase`
  ${opt("[Đđ]ộ dài")}(?:[Đđ]ường|[Cc]hiều) cao (?:${PAIR("line")} )?
    (?:ứng với|thuộc|tương ứng với|(?:(?:hạ|vẽ) )?xuống) (?:cạnh )?${named("side", "đáy|huyền|[A-Z]{2}")}${NAME_END}
    (?!~(?:,|và)~[A-Z]{2}${NAME_END}(?!~=))(?:(?: có độ dài)?~(?:bằng|là|dài|=)?~(?=${SIZE}))?
`;
const NAMED_BEHIND = phrase`^ ${PAIR()}${NAME_END}`;
const NAMED_BEFORE = phrase`(?<![A-Z])${PAIR()} là $`;
/** "trung tuyến ứng với cạnh huyền bằng 5 cm": half as long as that side. */
const MEDIAN = phrase`
  ${opt("[Đđ]ộ dài")}(?:[Đđ]ường )?[Tt]rung tuyến (?:ứng với|thuộc) cạnh huyền(?: có độ dài)?~(?:bằng|là|dài|=)?~
    (?=${SIZE})${named("size", "\\d+(?:[.,]\\d+)?")}${named("unit", "(?:~[cd]?m)?")}
`;
/** "cạnh bên gấp đôi cạnh đáy", "chiều rộng bằng 2/3 chiều dài" */
const HOW = `(?:dài )?(?:gấp|bằng|chiếm) (?:${TIMES} )?|(?:(?:dài|lớn|ngắn) )?hơn `;
const NAMED = `${opt("[Đđ]ộ dài")}(?:${ROLES}|[Cc]ạnh)(?: (?:nhỏ|bé|ngắn|lớn|dài)(?!\\p{L}| hơn))?(?: [A-Z]{2}${NAME_END})?`;
const COMPARED = phrase`
  ${WORD_START}${named("one", NAMED)} ${named("how", HOW)}${named("other", `(?:một )?${NAMED}`)}(?!\p{L})(?: của nó${WORD_END})?
    (?: và ${named("more", HOW)}${named("third", NAMED)})?
`;
/** "tỉ số giữa cạnh huyền và một cạnh góc vuông là 13 : 12, cạnh còn lại dài 15 cm" */
const TO_LEG = phrase`
  (?<=[Tt][ỉỷ] số (?:(?:giữa|của) )?)cạnh huyền(?: [A-Z]{2})? và (?:một )?cạnh góc vuông(?! [A-Z])
    (?:${named("size", "[^;A-Z]{3,25}?")}cạnh (?:góc vuông )?còn lại(?! [A-Z]))?
`;
const NO_ROLE = /^(?:[Đđ]ộ dài|một) /u;
/** "Đường cao chia cạnh huyền thành hai đoạn" */
const PARTS_SIDE = phrase`(?<=[Đđ]ường cao)(?: của tam giác(?: [A-Z]{3})?)?(?= chia cạnh huyền)`;
/** "hai cạnh góc vuông tỉ lệ với 3 và 4", "góc giữa hai đường chéo", "hiệu hai đáy bằng 4" */
const SHARED = phrase`
  ${WORD_START}(?:(?:[Hh]ai|[Cc]ác) )?${named("role", ROLES)}(?=(?: lần lượt)? t[ỉỷ] lệ )
  |(?<=góc (?:giữa|tạo bởi|của) )hai ${named("role", "đường chéo")}(?!\p{L}| [A-Z])
  |(?<=${named("how", "(?:[Tt]ổng|[Hh]iệu|[Tt][ỉỷ] (?:số|lệ))")}(?: (?:độ dài|của|giữa)){0,2} )hai ${named("role", ROLES)}
    (?!\p{L}| [A-Z])
  |(?<=(?:xuống|đến|tới|với) )${named("count", "(?:hai )?")}${named("onto", ROLES)}(?=~[.;,)?]|~$| (?:tại|lần lượt))
`;
const MEET = /^ (?:cắt|vuông góc với) nhau/u;
/** "(tỉ số hai đáy) bằng 3 : 2" */
const isAboveOne = (behind: string): boolean => {
  const [, one, other] = /^[^\d.;,]{1,12}(\d+)\s?[:/]\s?(\d+)/u.exec(behind) ?? [];
  return Number(one) > Number(other);
};
/** Of a trapezoid: from the end of its small base */
const ACROSS_SIDE = phrase`${opt("một")}đường chéo vuông góc với cạnh bên(?! [A-Z])`;

const TWO_RIGHT = /^ vuông (?:tại|ở) [A-Z](?:,| và) [A-Z]/u;
/** The lines that have this role in the last figure that is named before. */
function linesOf(role: string, earlier: string, whole = earlier): string[] {
  const { triangle, apex, corners, text = "", end } = all(FIGURE, earlier).at(-1) ?? {};
  // The height of a right trapezoid is one of its sides.
  const isRight = /thang vuông/u.test(text) || TWO_RIGHT.test(earlier.slice(end));
  const isUpright = isRight && /^(?:chiều|đường) cao$/iu.test(role);
  const lines = isUpright ? ["AD"] : (triangle ? LINES : FOUR_SIDED).get(uncapitalized(role));
  if (!lines || !(apex || corners)) return [];
  const names = corners ? turned(corners, earlier, whole) : `${apex}${triangle?.replace(`${apex}`, "")}`;
  return lines.map((line) => line.replace(/[A-D]/g, (letter) => names["ABCD".indexOf(letter)]!));
}

/** "Tam giác ABC có ba cạnh dài 3 cm, 4 cm và 5 cm" */
const THREE_SIDES = phrase`
  (?<=[Tt]am giác ${TRIPLE("name")}${NAME_END}[^.;A-Z]{0,30} )(?:(?:có|với) )?(?:độ dài )?(?:ba|các|3) cạnh
    (?: của (?:nó|tam giác))?(?: lần lượt)?(?: (?:là|bằng|dài|có độ dài))?(?: lần lượt)?(?: là)? ${named("sizes", listOf(SIZE, 3))}
`;
/** "BC là cạnh dài nhất", "Cạnh ngắn nhất là AB", "AB < AC < BC" */
const EXTREME = phrase`
  [Cc]ạnh ${named("how", "\\p{L}+")} nhất(?: là)? ${PAIR("side")}
  |${PAIR("side")} (?:là cạnh )?${named("how", "dài|lớn|ngắn|nhỏ|bé")} nhất
  |${PAIR("least")}~<~[A-Z]{2}~<~${PAIR("most")}
  |${PAIR("most")}~>~[A-Z]{2}~>~${PAIR("least")}
`;

function nameThreeSides(text: string): string {
  return rewrite(text, THREE_SIDES, ({ name, sizes, text: told }) => {
    const [A, B, C] = name;
    const isSide = (one: string) => (side: string) => [...side].every((end) => one.includes(end));
    const sides = [`${A}${B}`, `${B}${C}`, `${C}${A}`];
    const extremes = all(EXTREME, text);
    const find = (how: RegExp, key: "most" | "least") =>
      sides.find(
        isSide(extremes.map((one) => one[key] || (how.test(one.how) && one.side)).find(Boolean) || "-"),
      );
    const [most, least] = [find(/dài|lớn/u, "most"), find(/ngắn|nhỏ|bé/u, "least")];
    const each = all(ONE_SIZE, sizes).map((size) => size.text);
    if (each.length !== 3) return told;
    if (most ?? least)
      each.sort((one, other) => parseFloat(one.replace(",", ".")) - parseFloat(other.replace(",", ".")));
    const middle = sides.filter((side) => side !== most && side !== least);
    const inOrder =
      (most ?? least)
        ? [least ?? middle.shift(), most ? middle[0] : middle.shift(), most ?? middle[0]]
        : sides;
    return `có ${inOrder.map((side, i) => `${side} = ${each[i]}`).join(", ")}`;
  });
}

const BY_SIZE = "(?:\\d+(?:,\\d+)?(?:~[cd]?m)?|\\d*a(?:√\\d+)?)(?!\\p{L})";
/** "hình chữ nhật ABCD (6 cm × 8 cm)", "kích thước 2a × a" */
const BY = phrase`
  (?<=chữ nhật(?: [A-Z]{4})?,?)~(?:\()?${opt("có|với")}${opt("(?:các |hai )?kích thước(?: là)?")}
    ${named("one", BY_SIZE)}~[x×*]~${named("other", BY_SIZE)}(?!\p{L}|\d)\)?
`;

function nameLengths(told: string): string {
  if (SOLID.test(told)) return told;
  const typed = rewrite(told, BY, ({ one, other }) => ` có hai kích thước ${one}, ${other}`);
  const crossed = rewrite(nameMostSides(nameThreeSides(typed)), ACROSS_SIDE, ({ at, text: told }) => {
    const [line, side] = ["đường chéo", "cạnh bên"].map((role) => linesOf(role, typed.slice(0, at))[0]);
    return side ? `${line} vuông góc với ${side}` : told;
  });
  const halved = rewrite(crossed, MEDIAN, ({ size, unit, at, text: told }) => {
    const [line] = linesOf("cạnh huyền", crossed.slice(0, at));
    return line ? `${line} = ${sayDecimal(2 * parseDecimal(size))}${unit}` : told;
  });
  const legged = rewrite(halved, TO_LEG, ({ size, at, text: told }) => {
    const [leg, other] = linesOf("cạnh góc vuông", halved.slice(0, at));
    const [longest] = linesOf("cạnh huyền", halved.slice(0, at));
    return leg && longest ? `${longest} và ${leg}${size && size + other}` : told;
  });
  const parted = rewrite(legged, PARTS_SIDE, () => " ứng với cạnh huyền");
  const high = rewrite(parted, ALTITUDE, ({ line, side, at, end, text: told }) => {
    const { triangle = "" } = all(FIGURE, parted.slice(0, at)).at(-1) ?? {};
    const base = side.length === 2 ? side : (linesOf(`cạnh ${side}`, parted.slice(0, at))[0] ?? "");
    const apex = [...triangle].find((corner) => !base.includes(corner));
    const isSized = /\s$|=$/u.test(told);
    // Of a quadrilateral: the side tells which height it is, and isn't as long itself.
    if (line && side.length === 2 && !triangle && isSized)
      return `đường cao ${line} ứng với ${side}, ${line} = `;
    if (!base || !apex) return told;
    // "Đường cao xuống cạnh huyền AH", "AH là đường cao xuống cạnh huyền"
    const behind = parted.slice(end);
    const isNamed = NAMED_BEHIND.test(behind) || NAMED_BEFORE.test(parted.slice(0, at));
    if (!line && isNamed) return "đường cao";
    const size = isSized ? (line ? " = " : " bằng ") : "";
    // "… chia cạnh huyền thành hai đoạn" is told of a line, "… gấp đôi đáy" of its length.
    const isLine =
      /^ (?:chia|cắt|đi qua|là|tạo)(?!\p{L})/u.test(behind) || /[Vv]ẽ $/u.test(parted.slice(0, at));
    // Its foot needs a name where it parts the side in two sizes.
    const named = line || (behind.startsWith(" chia") && !isMentioned(parted, "H") && `${apex}H`);
    return (
      (named
        ? `đường cao ${named}`
        : isLine
          ? `đường cao vẽ từ ${apex}`
          : `khoảng cách từ ${apex} đến ${base}`) + size
    );
  });
  const shared = rewrite(high, SHARED, ({ role, how, count, onto, at, end, text: told }) => {
    const lines = linesOf(role || onto, high.slice(0, at));
    if (onto) return lines.length === (count ? 2 : 1) ? lines.join(" và ") : told;
    // Of two bases the second is the large one.
    if (/hiệu/iu.test(how) || (role === "đáy" && isAboveOne(high.slice(end)))) lines.reverse();
    return lines.length > 1 ? lines.join(" và ") : told;
  });
  const text = rewrite(shared, COMPARED, ({ one, how, other, more, third, at, text: told }) => {
    const [first, second, last] = [one, other, third].map(
      (line) =>
        /(?:(?:[Đđ]ường cao|[Đđ]áy (?:lớn|nhỏ)) )?[A-Z]{2}$/u.exec(line)?.[0] ??
        linesOf(line.replace(NO_ROLE, ""), shared.slice(0, at) + one)[0],
    );
    if (!first || !second) return told;
    return `${first} ${how}${second}${last ? `, ${first} ${more}${last}` : ""}`;
  });
  return rewrite(text, ROLE, ({ role, own, sizes, at, end, text: told }) => {
    const lines = own ? [own] : linesOf(role, text.slice(0, at), text);
    const each = all(ONE_SIZE, sizes);
    // "hai đường chéo dài 6 cm và 8 cm. Gọi hình thoi là ABCD với AC = 8 cm"
    const [one = 0, two = 0] = each.map((size) => parseFloat(size.text.replace(",", ".")));
    const isSwapped =
      lines.some((line, i) => isTold(text, line, each[1 - i]?.text)) ||
      isLonger(text, lines[one < two ? 0 : 1]);
    if (each.length === 2 && isSwapped) lines.reverse();
    // Behind a figure that turns the height is that of its solid.
    const isOfSolid = role.endsWith("cao") && /quay /iu.test(text.slice(0, at));
    if (each.length > lines.length || isOfSolid) return told;
    const is = role.endsWith("cao") ? "bằng" : "=";
    // "hơn chiều rộng 3 cm"
    if (/(?:hơn|kém) $/u.test(text.slice(0, at))) return `${lines[0]} ${sizes}`;
    const named = each.map(({ text: size }, i) => `${lines[i]} ${is} ${size}`).join(", ");
    // "hai đường chéo dài 6cm và 8cm cắt nhau tại O"
    return MEET.test(text.slice(end)) ? `${named}, ${lines.slice(0, each.length).join(" và ")}` : named;
  });
}

/** "đường cao ứng với cạnh lớn nhất" of a triangle with three known sides */
const MOST_SIDE = phrase`(?<!là )cạnh ${named("how", "lớn|dài|ngắn|nhỏ|bé")} nhất(?!\p{L}| (?:là )?[A-Z]|~[=:])`;
const SIDE_SIZE = phrase`(?<![A-Z])${PAIR("side")}~(?:=|bằng|dài)~${named("size", "\\d+(?:[.,]\\d+)?")}`;
const nameMostSides = (text: string): string =>
  rewrite(text, MOST_SIDE, ({ how, at, text: told }) => {
    const { triangle = "" } = all(FIGURE, text.slice(0, at)).at(-1) ?? {};
    const sides = all(SIDE_SIZE, text)
      .filter(({ side }) => [...side].every((end) => triangle.includes(end)))
      .sort((one, other) => parseDecimal(other.size) - parseDecimal(one.size));
    return (sides.length === 3 && sides.at(/[ld]/u.test(how.charAt(0)) ? 0 : -1)?.side) || told;
  });

const isTold = (text: string, line: string, size = ""): boolean =>
  new RegExp(`${line} ?= ?${/\d+(?:[.,]\d+)?/.exec(size)}(?![.,]?\\d)`).test(text);

/** "AB > BC", "AB là chiều dài", "AC là đường chéo dài hơn" */
const isLonger = (text: string, [a, b]: string = ""): boolean =>
  new RegExp(
    `(?:${a}${b}|${b}${a}) ?(?:>|là (?:chiều dài|(?:cạnh|đường chéo)(?: góc vuông)? (?:dài|lớn))|(?:dài|lớn) hơn)|(?:<|(?:ngắn|nhỏ|bé) hơn) ?(?:${a}${b}|${b}${a})`,
  ).test(text);

/** Where AD and BC are the bases, or BC is the length of a rectangle, the corners are told from another one. */
function turned(corners: string, earlier: string, whole: string): string {
  const [a = "", b = "", c = "", d = ""] = corners;
  // "Đáy lớn 10 cm, đáy nhỏ 6 cm. Gọi đáy lớn là AB"
  const [one, two] = [`(?:${a}${b}|${b}${a})`, `(?:${c}${d}|${d}${c})`];
  const isFirstLarge = `đáy lớn (?:là )?${one}|${one}(?: là đáy lớn| ?> ?${two})|${two} ?< ?${one}`;
  if (new RegExp(isFirstLarge, "u").test(whole)) return c + d + a + b;
  const other = `(?:${a}${d}|${d}${a}|${b}${c}|${c}${b})`;
  const side = `(?:${one}|${two})`;
  if (isLonger(earlier, a + c)) return b + c + d + a;
  // "Hình thang ABCD vuông tại A và B": AB stands upright on its bases.
  const isUpright = (p: string, q: string) =>
    new RegExp(`vuông (?:tại|ở) (?:đỉnh )?(?:${p}(?:,| và) ${q}|${q}(?:,| và) ${p})`, "u").test(earlier);
  if (isUpright(a, b)) return a + d + c + b;
  if (isUpright(c, d)) return d + a + b + c;
  if (isUpright(b, c)) return b + a + d + c;
  return new RegExp(
    `(?:đáy(?: lớn| nhỏ| bé)?|(?:chiều|cạnh) dài|//) (?:là )?${other}|${other} là (?:chiều|cạnh) dài|rộng (?:là )?${side}`,
    "u",
  ).test(earlier)
    ? a + d + c + b
    : corners;
}

/** "góc ở đáy 50°", "mỗi góc đáy", "góc ở đỉnh A" */
const ROLE_ANGLE = phrase`
  ${WORD_START}(?<!(?:hai|các) )(?:(?:mỗi|một|số đo|(?:hai|các)(?=[^.;,]{1,25} \d)) )?${named("first", "[Gg]")}óc (?:ở )?
    ${named("role", "đỉnh|đáy(?: lớn| nhỏ)?")}(?: ${CAPITAL("corner")})?(?![\p{L}\d'′]| [A-Z])
    ${named("size", "(?:(?<!(?:hơn|kém) góc (?:ở )?(?:đỉnh|đáy))~(?=\\d))?")}
`;

/** "có một góc nhọn 30°", "và góc 60°", but not "tạo với nhau một góc 60°" */
const SOME_ANGLE = phrase`
  (?<=(?:có|và|,) )(?:một )?góc${named("kind", "(?: (?:nhọn|tù))?")} (?:bằng |là )?
    (?=${named("size", "\\d{1,3}")}~(?:°|độ))
`;

/** "có hai góc bằng 50° và 70°" */
const TWO_ANGLES = phrase`
  (?<=(?:có|,|và) )hai góc (?:lần lượt )?(?:(?:bằng|là|có số đo) )?${named("one", "\\d{1,3}~(?:°|độ)")}(?:,| và) ${named("other", "\\d{1,3}~(?:°|độ)")}
`;

/** Which angle that is: the one that is told to be so large, else the usual one. */
function nameAngle(size: string, text: string, at: number): string | undefined {
  const figure = all(FIGURE, text.slice(0, at)).at(-1);
  if (!figure || /[.;]|thang/u.test(text.slice(figure.at, at))) return undefined;
  const told = new RegExp(`góc ([A-Z]{1,3}) ?(?:=|bằng|là) ?${size}(?!\\d)`, "u").exec(text)?.[1];
  const { triangle = "", apex = "", corners = "" } = figure;
  const isWide = Number(size) >= 90;
  if (told || corners) return told ?? corners[isWide ? 1 : 0];
  return apex && (isWide ? apex : triangle.replace(apex, "")[0]);
}

function nameAngles(typed: string): string {
  if (SOLID.test(typed)) return typed;
  const paired = rewrite(typed, TWO_ANGLES, ({ one, other, at, text: told }) => {
    const { triangle } = all(FIGURE, typed.slice(0, at)).at(-1) ?? {};
    return triangle ? `góc ${triangle[1]} = ${one}, góc ${triangle[2]} = ${other}` : told;
  });
  const text = rewrite(paired, SOME_ANGLE, ({ size, at, text: told }) => {
    const name = nameAngle(size, paired, at);
    return name ? `góc ${name} = ` : told;
  });
  return rewrite(text, ROLE_ANGLE, ({ first, role, corner, size, at, text: typed }) => {
    if (corner) return `${first}óc ${corner}`;
    const triangles = all(FIGURE, text);
    // "Góc ở đỉnh 40°, tam giác ABC cân tại A"
    const {
      triangle = "",
      apex: told,
      corners,
    } = triangles.findLast(({ end }) => end <= at) ?? triangles[0] ?? {};
    // Of a trapezoid ABCD the larger base is CD, unless another one is told.
    if (corners && role !== "đỉnh")
      return `${first}óc ${/đáy lớn ([A-Z])/u.exec(text)?.[1] ?? corners.charAt(role.endsWith("nhỏ") ? 0 : 3)}${size && " = "}`;
    const apex =
      told ||
      triangles.find((other) => other.triangle === triangle && other.apex)?.apex ||
      apexOf(triangle, text);
    const [one = "", other = ""] = triangle.replace(apex ?? "", "");
    if (!apex || !triangle.includes(apex)) return typed;
    return `${first}óc ${role === "đỉnh" ? one + apex : apex + one}${other}${size && " = "}`;
  });
}

const SIDES_OF_APEX = phrase`
  (?<![A-Z=+]~)${PAIR("one")}~=~${PAIR("other")}(?![A-Z'])
  |cạnh (?:góc vuông|bên)(?: của tam giác [^.;,=]{3,20}?)? (?:là )?${PAIR("one")}${OF_SIZE}~(?:,|và)~${PAIR("other")}${NAME_END}
  |(?<!\p{L})${PAIR("one")} thẳng đứng[^.;]{0,40} ${PAIR("other")} nằm ngang
`;
/** "tam giác cân ABC, AB = AC", "hai cạnh góc vuông AB = 3 cm và AC = 4 cm": where those sides meet. */
function apexOf(triangle: string, text: string): string | undefined {
  const sides = all(SIDES_OF_APEX, text).find(({ one, other }) =>
    [...one, ...other].every((end) => triangle.includes(end)),
  );
  return sides && [...sides.one].find((end) => sides.other.includes(end));
}

/** "tam giác vuông ABC", "tam giác ABC cân, đỉnh A" */
const SOME_KIND = named("kind", "vuông cân|vuông|cân");
const CORNER =
  `(?:~,?~(?:tại |ở |có )?đỉnh ${CAPITAL("told")}${NAME_END}| (?:tại|ở) ${CAPITAL("told")}${NAME_END}|~\\((?:vuông|cân|vuông cân) (?:tại|ở) ${CAPITAL("told")}~\\))?` as const;
const WITHOUT_CORNER = phrase`
  (?<!(?:ai|ác) )${named("noun", `${cap("tam")} giác`)} (?:
      ${SOME_KIND} ${TRIPLE("name")}${NAME_END}
      |${TRIPLE("name")} ${SOME_KIND}${WORD_END}(?! góc)
    )${CORNER}
`;
type Group = "noun" | "name" | "kind" | "told";
/** What tells the corner: the side across from it, its right angle, a line that leaves it. */
const ACROSS = phrase`
  (?:huyền|đáy|nội tiếp [^.;]{0,65}?đường kính) (?:là )?${PAIR("side")}${NAME_END}
  |${PAIR("side")} là cạnh (?:huyền|đáy)
  |[Đđ]ường cao (?:ứng với|thuộc|xuống) cạnh huyền (?:của tam giác vuông [A-Z]{3} )?cắt ${PAIR("side")}
`;
const RIGHT_AT = phrase`
  [Gg]óc (?:vuông (?:là )?)?(?:${CAPITAL("corner")}|${CAPITAL("from")}${CAPITAL("corner")}${CAPITAL("to")})~(?:(?:=|bằng|là)~90|vuông)
  |vuông (?:tại|ở) ${CAPITAL("corner")}
  |đường cao ${CAPITAL("corner")}[A-Z]${NAME_END}
  |${CAPITAL("corner")}[A-Z] là đường cao
`;
const OTHER_FIGURE = /[Hh]ình (?!chiếu)|giác|\. |[Cc]hứng/u;

/** The first triangle of a statement has its right angle or its apex at the corner that it names first, unless something else is told. */
const nameCorners = (text: string): string =>
  rewrite(text, WITHOUT_CORNER, (found) => nameCorner(found, text));

const WHOLE_ANGLE = phrase`[Gg]óc ${CAPITAL("from")}${CAPITAL("corner")}${CAPITAL("to")}~(?:=|bằng)`;
const isAngleTold = (point: string, name: string, text: string): boolean =>
  text.includes(`góc ${point} =`) ||
  text.includes(`góc ${point} bằng`) ||
  all(WHOLE_ANGLE, text).some(
    ({ from, corner, to }) => corner === point && name.includes(from) && name.includes(to),
  );

const HAS_PLACE = about`(?<!\p{L})$1~=?~\(~[-−–]?~\d[^()A-Z]*;`;
function nameCorner({ noun, name, kind, told, text: typed, at }: Found<Group>, text: string): string {
  const across = first(ACROSS, text)?.side ?? "";
  const isOwn = [...across].every((point) => name.includes(point));
  const isRight = kind !== "cân";
  const corner =
    told ||
    (across && isOwn && [...name].find((point) => !across.includes(point))) ||
    (isRight &&
      all(RIGHT_AT, text).find(({ from, to }) => name.includes(from) && name.includes(to))?.corner) ||
    apexOf(name, text) ||
    sizedCorner(name, text, isRight) ||
    // "Quay tam giác vuông SOA quanh cạnh góc vuông SO": O is the usual corner of right angles.
    [...`O${name}`].find(
      (point) =>
        name.includes(point) &&
        (!isRight || ((first(LEG, text)?.side ?? name).includes(point) && !isAngleTold(point, name, text))),
    );
  // Where its corners have coordinates, these tell.
  const isPlaced = [...name].some((point) => HAS_PLACE(point).test(text));
  const isFirst = !isPlaced && !SOLID.test(text) && !OTHER_FIGURE.test(text.slice(0, at));
  const isKnown = told || (across && isOwn) || isFirst || TURNED.test(text);
  return isKnown && corner && name.includes(corner) ? `${noun} ${name} ${kind} tại ${corner}` : typed;
}

const SIDE_SIZED = phrase`(?<![A-Z])${PAIR("side")}~(?:=|bằng|dài)~${named("size", "\\d+(?:[.,]\\d+)?")}(?![\d√/a])`;
const LARGE_ANGLE = phrase`góc ${CAPITAL("corner")}~(?:=|bằng)~(?:9\d|1[0-7]\d)~(?:°|độ)`;
/** "Tam giác cân có AB = 3, BC = 7": only two sides of 7 reach around it. "Tam giác vuông có AB = 5, BC = 4, CA = 3": the longest lies across. */
function sizedCorner(name: string, text: string, isRight: boolean): string | undefined {
  const [a = "", b = "", c = ""] = name;
  const told = all(SIDE_SIZED, text).map(({ side, size }) => ({
    side,
    size: Number(size.replace(",", ".")),
  }));
  const sizeOf = (ends: string) =>
    told.find(({ side }) => [...side].every((end) => ends.includes(end)))?.size ?? 0;
  const sides = [a + b, b + c, c + a].map((ends) => ({ ends, size: sizeOf(ends) }));
  const [short, middle, long] = sides.toSorted((one, other) => one.size - other.size);
  const across = (ends: string) => [...name].find((corner) => !ends.includes(corner));
  if (isRight) return short!.size > 0 ? across(long!.ends) : undefined;
  const isSettled = short!.size === 0 && middle!.size > 0 && 2 * middle!.size <= long!.size;
  if (isSettled) return across(middle!.ends);
  const large = first(LARGE_ANGLE, text)?.corner ?? "";
  return large && name.includes(large) ? large : undefined;
}

const LEG = phrase`cạnh góc vuông ${PAIR("side")}${NAME_END}`;
const TURNED = /(?<!\p{L})(?:quay|xoay) [^.;]*quanh /iu;

export const CORNERS: Repair = {
  example: "Cho tam giác vuông ABC có góc B = 60° → Cho tam giác ABC vuông tại A có góc B = 60°",
  apply: nameCorners,
};

const OBTUSE_TRIANGLE = phrase`
  ${named("noun", `${cap("tam")} giác`)} (?:tù ${TRIPLE("name")}${NAME_END}|${TRIPLE("name")} tù${WORD_END})(?! (?:tại|ở))
`;
/** Its other angles or sides tell where it is obtuse. */
const TELLS_CORNER = /góc [A-Z]{1,3} ?(?:tù|=|bằng|>)|=.*=/su;
export const OBTUSE: Repair = {
  example: "Cho tam giác tù ABC, đường cao BE → Cho tam giác ABC tù tại A, đường cao BE",
  apply: (text) =>
    TELLS_CORNER.test(text)
      ? text
      : rewrite(text, OBTUSE_TRIANGLE, ({ noun, name }) => `${noun} ${name} tù tại ${name[0]}`),
};

const HYPOTENUSE_OR_LEGS = phrase`cạnh huyền ${PAIR("side")}${NAME_END}|${LEGS}`;
const BARE_TRIANGLE = phrase`(?<=[Tt]am giác )${TRIPLE("name")}${NAME_END}`;
const RIGHT = /(?<!góc )vuông(?! góc)|góc vuông [A-Z](?![A-Z])|90/u;
export const RIGHT_ANGLED: Repair = {
  example:
    "Trên cạnh huyền BC của tam giác ABC lấy D → Trên cạnh huyền BC của tam giác ABC vuông tại A lấy D",
  apply(text) {
    const { side = "", one = "", two = "" } = (!RIGHT.test(text) && first(HYPOTENUSE_OR_LEGS, text)) || {};
    const ends = [...side, ...one, ...two];
    const own = all(BARE_TRIANGLE, text).find(({ name }) => ends.every((end) => name.includes(end)));
    const isRight = (point: string) =>
      side ? !side.includes(point) : one.includes(point) && two.includes(point);
    const corner = [...(own?.name ?? "")].find(isRight);
    return own && corner ? `${text.slice(0, own.end)} vuông tại ${corner}${text.slice(own.end)}` : text;
  },
};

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

/** A side that was only referred to has its name by then. */
export const ANGLES_AT_SIDE = repair(
  "hai góc ở hai đầu cạnh BC là 45° và 60° → góc B = 45° và góc C = 60°",
  phrase`
    [Hh]ai góc (?:ở hai đầu|kề(?: với)?) ${opt("cạnh|đoạn(?: thẳng)?")}${CAPITAL("B")}${CAPITAL("C")} (?:lần lượt )?
      (?:là|bằng) ${named("one", `\\d{1,3}(?:,\\d{1,2})?~°`)}(?:~\(~(?:tại|ở) \k<B>~\))? và ${named("other", `\\d{1,3}(?:,\\d{1,2})?~°`)}
      (?:~\(~(?:tại|ở) \k<C>~\))?
  `,
  ({ B, C, one, other }) => `góc ${B} = ${one} và góc ${C} = ${other}`,
);
