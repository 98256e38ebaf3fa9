/**
 * Wordings that only the whole statement makes clear: a circle whose centre another sentence names, a shape whose corners nobody
 * has put together. Each function gives the statement with that told in its place.
 */
import { about, all, first, named, phrase, rewrite } from "../../text/phrase";
import { END, pt, run, START, said, say, words } from "../../text/say";

export const SOME_TRIANGLE = say`tam giác (?:\p{Ll}+ ){0,2}?${named("name", "[A-Z]{3}")}${END}`;

const VECTOR = say` ?(?:,|và|cho)? (?:cho )?vec(?:tơ|tor)? ${named("name", "[a-z]")} ?=? ?${named("value", "\\([^()]{3,30}\\)")}`;

/** "nhận n làm vectơ pháp tuyến", "tịnh tiến theo vectơ v" */
const USED_VECTOR = say`${named("lead", `${words("(?:nhận|theo)")}~(?:${words("vec(?:tơ|tor)?")}~)?`)}${named("name", "[a-z]")}(?! ?[=(])${END}`;

/** The coordinates stand where the vector is used. */
export function putVectors(text: string): string {
  const vectors = new Map(all(VECTOR, text).map((found) => [found.name, found]));
  const used = all(USED_VECTOR, text).flatMap(({ name }) => vectors.get(name) ?? []);
  const withoutNames = rewrite(text, USED_VECTOR, ({ lead, name, text }) => {
    const value = vectors.get(name)?.value;
    return value ? `${lead}${value} ` : text;
  });
  return used.reduce((left, { text }) => left.replace(text, ""), withoutNames);
}

const ALTITUDE = say`đường cao (?=[A-Z]${pt("H")})`;

/** Two altitudes with one end meet there. */
export function nameOrthocentre(text: string): string {
  const ends = all(ALTITUDE, text).map(({ H }) => H);
  const H = ends.find((end, i) => ends.indexOf(end) !== i);
  const name = first(SOME_TRIANGLE, text)?.name;
  if (!H || !name) return text;
  const read = rewrite(text, ALTITUDE, (found) => (found.H === H ? "đường thẳng " : found.text));
  return `${read}. Gọi ${H} là trực tâm của tam giác ${name}`;
}

const TOUCHES = say`tiếp xúc (?:với )?(?:đường thẳng |đường tròn )?${named("locus", "(?:[a-z]|[A-Z]{2}|\\([A-Z]\\))")}${END}(?! tại)`;
const TOUCHING_POINT = say`(?:gọi )?${pt("H")} là tiếp điểm(?= ?[.;,]| ?$)`;

export function nameTouching(text: string): string {
  const H = first(TOUCHING_POINT, text)?.H;
  if (!H) return text;
  const told = rewrite(text, TOUCHES, (found) => `${found.text} tại ${H}`);
  return rewrite(told, TOUCHING_POINT, () => "");
}

const ITS_CENTRE = say` ?[.,;]? ?(?:(?:và )?gọi )?${pt("I")} là (?:toạ độ )?tâm(?: của (?:nó|đường tròn(?: này| đó| ấy)?))?(?= ?[.;,]| ?$| có (?:hoành|tung) độ)`;
const SHAPE_WITH_CENTRE = say`hình (?:vuông|chữ nhật|thoi|bình hành) [A-Z]{4}${END}`;
const SOME_ROUND = say`đường tròn(?! ?(?:tâm|này|đó|ấy|đã))(?: ?\(${named("label", "[A-Z]\\d?")}\))?`;

/** Of the last circle before. */
export function nameCentre(text: string): string {
  const centre = first(ITS_CENTRE, text);
  const round = centre && all(SOME_ROUND, text).findLast(({ end }) => end <= centre.at);
  const square = first(SHAPE_WITH_CENTRE, text);
  if (centre && !round && square)
    return `${text.slice(0, centre.end)} của ${square.text}${text.slice(centre.end)}`;
  if (!round || round.label === centre.I) return text;
  const rest = text.slice(centre.end);
  const more = rest.startsWith(" có") ? `. ${centre.I}${rest}` : rest;
  return `${text.slice(0, round.end)} tâm ${centre.I}${text.slice(round.end, centre.at)}${more}`;
}

const MORE_THAN_OTHER = say`${pt("A")} (?:là điểm )?có (?:hoành|tung) độ (?:lớn|nhỏ|bé) hơn(?=~(?:[.,;)]|$))`;
export const TWO_POINTS = phrase`${START}${pt("A")}~(?:,|và)~(?:${words("điểm")}~)?${pt("B")}`;

export function compareWithOther(text: string): string {
  return rewrite(text, MORE_THAN_OTHER, ({ A, at, text: told }) => {
    const two = all(TWO_POINTS, text).findLast((pair) => pair.at < at && (pair.A === A || pair.B === A));
    return two ? `${told} ${two.A === A ? two.B : two.A}` : told;
  });
}

const SHAPE_WITHOUT_NAME = say`${named("shape", "(?:hình (?:vuông|chữ nhật|thoi|bình hành)|tam giác(?: đều| vuông cân| vuông| cân)?)")}(?= (?:có|biết|với|,))`;
export const SHAPE_WITH_NAME = say`(?:hình (?:vuông|chữ nhật|thoi|bình hành|thang)|tam giác|tứ giác) (?:\p{Ll}+ ){0,2}?[A-Z]{3,4}${END}`;
export const CORNERS_OF_SHAPE = say`(?:hình (?:vuông|chữ nhật|thoi|bình hành|thang)|tam giác|tứ giác) (?:\p{Ll}+ ){0,2}?${run("name", 3, 4)}`;
const LONE_POINT = phrase`(?<![\p{L}\d(])[A-D](?![\p{L}\d')])`;

/** A shape that nobody names has the corners A, B, C … that the statement speaks of. */
export function nameCorners(text: string): string {
  const found = first(SHAPE_WITHOUT_NAME, text);
  if (!found || SHAPE_WITH_NAME.test(text)) return text;
  const name = /^tam/i.test(found.shape) ? "ABC" : "ABCD";
  const corners = [...new Set(all(LONE_POINT, text).map((point) => point.text))].sort().join("");
  return corners === name ? `${text.slice(0, found.end)} ${name}${text.slice(found.end)}` : text;
}

const TRAPEZOID = say`${named("kind", words("hình thang (?:cân |vuông )?"))}${run("name", 4)}`;
/** The parallel sides are BC and AD where one is a multiple of the other, or a right angle stands at A and at B. */
const OTHER_BASES = about((a: string, b: string, c: string, d: string) => {
  const base = `(?:${a}${d}|${d}${a}|${b}${c}|${c}${b})`;
  return say`đáy (?:lớn |nhỏ |bé )?(?:là )?${base}|${base} ?= ?\d[\d.,/]{0,4} ?${base}|\d ?${base} ?= ?${base}|vuông (?:tại|ở) (?:${a} và ${b}|${b} và ${a}|${c} và ${d}|${d} và ${c})`;
});

/** Unless told otherwise, the rules take AB and CD for the bases of ABCD. */
export function nameBasesFirst(text: string): string {
  const [a, b, c, d] = first(TRAPEZOID, text)?.name ?? "";
  if (!a || !b || !c || !d || !OTHER_BASES(a, b, c, d).test(text)) return text;
  const turned = b + c + d + a;
  return rewrite(text, TRAPEZOID, ({ kind, name, text }) => (name === a + b + c + d ? kind + turned : text));
}

const SHAPE = said("shape", "hình (?:vuông|chữ nhật|thoi|bình hành)");
// Right behind its name, the rules see the centre themselves.
const WITH_MIDDLE = say`${SHAPE} ${run("name", 4)}(?= (?:có )?[^.;]{2,60}?(?:,|và) tâm ${pt("I")}(?! (?:của )?đường tròn))`;
const MIDDLE = say`(?<=(?:,|và) )tâm (?=[A-Z]${END}(?! (?:của )?đường tròn))`;

export function tellMiddle(text: string): string {
  const found = first(WITH_MIDDLE, text);
  if (!found) return text;
  const { shape, name, I } = found;
  return `${rewrite(text, MIDDLE, () => "")}. Gọi ${I} là tâm của ${shape} ${name}`;
}
