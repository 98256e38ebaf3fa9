/**
 * A sheet that is folded along a line is a tetrahedron: "Cho hình vuông ABCD cạnh a. Gấp hình vuông theo AC sao cho (ABC) ⊥ (ACD)". What
 * the fold keeps, the sides and the right angles, is told of it instead; angles and lengths across the fold are gone.
 */
import { NAME_END, POINT, sameLabelSet, splitPointLabels } from "../../text/labels";
import { first, named, next, phrase, rewrite, WORD_END } from "../../text/phrase";
import type { Repair } from "../../text/repair";

const SIZE =
  "(?:~,?~(?:có )?cạnh (?:bằng )?(?<size>[\\da√](?:[\\da√/]|[.,](?=\\d)){0,8}(?:~[cd]?m)?(?![\\p{L}\\d])))?";
const CENTRE = `(?:~,?~(?:có )?tâm ${POINT("centre")}${NAME_END})?` as const;
const OPENING = "(?:(?:Cho|Xét|Một|Lấy) (?:(?:một|tấm|miếng|tờ|mảnh|bìa|giấy|tôn|có|dạng|hình dạng) ){0,6})?";
const SHEET = phrase`
  ${OPENING}${named("kind", "hình (?:vuông|thoi|chữ nhật)")} ${named("corners", `(?:${POINT()}){4}`)}${NAME_END}
    ${CENTRE}${SIZE}${CENTRE}
`;
const KIND = "đều|vuông cân|cân";
const TRIANGLE = phrase`
  ${OPENING}(?:hình )?tam giác (?:${named("kind", KIND)} )?${named("corners", `(?:${POINT()}){3}`)}${NAME_END}
    (?: ${named("kind", KIND)}(?: tại ${POINT("apex")})?)?${SIZE}
    (?:~,?~(?:có |với )?(?:đường cao|trung tuyến) ${named("line", `${POINT()}${POINT()}`)}${NAME_END})?
`;
const FOLD = phrase`
  (?:(?:Người ta|Ta) )?(?:[Gg]ấp|[Gg]ập) (?:[^.;,A-Z(]|(?:${POINT()}){3,4}(?= )){0,50}?(?:dọc )?theo (?:(?:đường (?:thẳng|chéo|cao)|cạnh|đoạn) )?
    ${named("line", `${POINT()}${POINT()}`)}${NAME_END}(?:~,?~(?:sao cho|để|(?:cho )?(?:đến|tới) khi|thì|ta) )?
`;
const GETS = phrase`được (?:một )?(?:hình )?tứ diện${WORD_END}(?: ${POINT()}{4})?(?:~(?:sao cho|có|với|mà) )?`;

/** "…, ta được tứ diện ABCD" */
const BECOMES =
  /,?\s+(?:ta|thì|sẽ|khi đó|để)?\s*(?:ta )?(?:được|thu được|tạo thành|có) (?:một )?(?:hình )?tứ diện(?: [A-Z]{4})?(?=\s*[.;,])/u;

const equal = (...terms: string[]): string => terms.filter(Boolean).join(" = ");

/** What a folded quadrilateral keeps; nothing when the fold is no diagonal. */
function keptOfSheet(kind: string, corners: readonly string[], line: string, size: string): string | null {
  const [a = "", b = "", c = "", d = ""] = corners;
  const fold = splitPointLabels(line);
  const isDiagonal = [
    [a, c],
    [b, d],
  ].some((diagonal) => sameLabelSet(diagonal, fold));
  if (!isDiagonal) return null;
  const others = corners.filter((label) => !fold.includes(label));
  const angles = others.map((label) => `góc ${fold[0]}${label}${fold[1]}`);
  const sides = [a + b, b + c, c + d, d + a];
  const isRight = kind !== "hình thoi";
  const told =
    kind === "hình chữ nhật" ? [equal(a + b, c + d), equal(b + c, d + a)] : [equal(...sides, size)];
  return [...told, ...(isRight ? angles.map((angle) => `${angle} = 90°`) : [])].join(", ");
}

const ANGLE = phrase`
  ~(?:[,.]~(?:Biết )?|(?:và|có) )góc (?:(?:ở đỉnh )?${POINT("corner")}|${POINT()}${POINT("corner")}${POINT()})
    ${NAME_END}~(?:bằng|=|là)~${named("degrees", "\\d{2,3}")}~(?:°|độ)
`;

/** The angle of a rhombus that is told before the fold, in the words of the tetrahedron: it stands at the corners off the fold. */
function keepAngle(told: string, corners: readonly string[], line: string): string {
  const angle = first(ANGLE, told);
  const [from = "", to = ""] = splitPointLabels(line);
  if (!angle) return told;
  const degrees = [from, to].includes(angle.corner) ? 180 - Number(angle.degrees) : angle.degrees;
  const others = corners.filter((label) => label !== from && label !== to);
  const kept = others.map((label) => `, góc ${from}${label}${to} = ${degrees}°`);
  return kept.join("") + told.replace(angle.text, "");
}

/** What a triangle keeps that is folded along the altitude from its apex. */
function keptOfTriangle(kind: string, corners: readonly string[], line: string, size: string): string | null {
  const [top = "", foot = ""] = splitPointLabels(line);
  const [b, c] = corners.filter((label) => label !== top);
  if (!corners.includes(top) || corners.includes(foot) || !b || !c) return null;
  const halves = equal(foot + b, foot + c);
  const told =
    kind === "đều" ? `${equal(top + b, top + c, size)}, ${top}${b} = 2${foot}${b}, ${halves}` : halves;
  return `${told}, ${top}${foot} ⊥ ${foot}${b}, ${top}${foot} ⊥ ${foot}${c}`;
}

const HALVES = phrase`
  (?:cho )?hai (?:nửa|phần|mảnh|tam giác|mặt)(?!~\()(?: (?!vuông góc|tạo|hợp)(?:\p{Ll}+|[A-Z]{3})){0,16} (?:
      vuông góc(?: với nhau)?
      |(?:tạo|hợp) (?:với nhau|thành)(?: một)? góc (?:bằng )?${named("angle", "\\d{1,3}~(?:°|độ)")}
    )
`;
/** "sao cho hai nửa của tấm bìa vuông góc với nhau" */
const tellHalves = (rest: string, line: string, [one = "", other = ""]: readonly string[]): string =>
  rewrite(rest, HALVES, ({ angle }) =>
    angle
      ? `góc giữa hai mặt phẳng (${one}${line}) và (${other}${line}) bằng ${angle}`
      : `(${one}${line}) ⊥ (${other}${line})`,
  );

function unfold(text: string): string {
  const fold = first(FOLD, text);
  if (!fold) return text;
  const sheet = first(SHEET, text);
  const triangle = sheet ? undefined : first(TRIANGLE, text);
  const figure = sheet ?? triangle;
  if (!figure || figure.at > fold.at) return text;
  const corners = splitPointLabels(figure.corners);
  const kept = sheet
    ? keptOfSheet(figure.kind, corners, fold.line, figure.size)
    : keptOfTriangle(figure.kind, corners, fold.line, figure.size);
  if (!kept) return text;
  const all = sheet
    ? corners
    : [...corners, ...splitPointLabels(fold.line).filter((label) => !corners.includes(label))];
  const end = next(GETS, text, fold.end)?.end ?? fold.end;
  const centre = sheet?.centre ? `, ${sheet.centre} là trung điểm của ${fold.line}` : "";
  const told = text.slice(figure.end, fold.at);
  const between = sheet ? keepAngle(told, corners, fold.line) : told;
  const ends = corners.filter((label) => !fold.line.includes(label));
  const rest = tellHalves(text.slice(end).replace(BECOMES, ""), fold.line, ends);
  return `${text.slice(0, figure.at)}Cho tứ diện ${all.join("")} có ${kept}${centre}${between}Biết ${rest}`;
}

export const FOLDED_FIGURES: readonly Repair[] = [
  {
    example:
      "Cho hình vuông ABCD cạnh a. Gấp hình vuông theo đường chéo AC sao cho BD = a → Cho tứ diện ABCD có AB = BC = CD = DA = a, góc ABC = 90°, góc ADC = 90°. Biết BD = a",
    apply: unfold,
  },
];
