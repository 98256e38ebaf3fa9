/**
 * Medians, altitudes and bisectors that have no foot with a name: "đường cao kẻ từ A có phương trình d", "hai đường trung
 * tuyến kẻ từ B và C lần lượt là d và e", "các đường cao của tam giác ABC".
 */
import { cross, dot, length, scale, sub } from "../../../common/vec2";
import { unit } from "../../plane_model/geometry";
import { type Intent2d, makeAddPointIntent, makeDrawLineIntent } from "../../plane_model/intents";
import { about, first, named, phrase, rewrite } from "../../text/phrase";
import { END, pair, pt, said, say, triple, words } from "../../text/say";
import type { Step, Told } from "./told";

const FROM = words(
  "(?:của tam giác )?(?:được |cùng )?(?:kẻ |hạ |vẽ |dựng |xuất phát |đi )?(?:từ |qua |ứng với )(?:đỉnh |điểm )?",
);
const NAME = `(?:~${named("name", `[a-z]${END}`)})?` as const;
/** "… có phương trình d", "… là d" */
const IS = `(?:(?:${words(" ?[,:]| (?:lần lượt|có phương trình|phương trình|là|nằm trên)")}){1,4}~${words("(?:đường thẳng )?")}${named("name", `[a-z]${END}`)})?`;

/** "chân đường cao kẻ từ A" is a point, and of "AD là phân giác của góc A" the rules know more. */
const NO_LINE = `(?<!${words("chân (?:các )?(?:đường )?")})(?<![A-Z]{2}~${words("(?:lần lượt )?là (?:đường |tia )?")})`;
const ALTITUDE_OR_MEDIAN = say`${NO_LINE}(?:đường )?${said("kind", "cao|trung tuyến")}${NAME} ${FROM}${pt("A")}${IS}`;
const BISECTOR = say`${NO_LINE}(?:(?:đường|tia) )?phân giác(?: ${said("side", "trong|ngoài")})?${NAME} (?:(?:của )?(?:góc )?|${FROM})(?:${pt("A")}|${triple("B", "A", "C")})${IS}`;
const PERPENDICULAR_BISECTOR = say`${NO_LINE}(?:đường )?trung trực${NAME} (?:của )?(?:đoạn (?:thẳng )?|cạnh )?${pair("B", "C")}${IS}`;

const MIDLINE = say`${NO_LINE}đường trung bình${NAME} (?:của tam giác(?: [A-Z]{3})? )?(?:ứng với|song song với|đối diện(?: với)?) (?:cạnh |đáy )?${pair("B", "C")}${IS}`;

const ROLE = <Name extends string>(name: Name) =>
  `(?<${name}>${words("(?:đường |tia )?(?:cao|trung tuyến|phân giác|trung trực)")}(?:(?!~(?:,|và|lần|có|là)${END})[^.;,]){0,40})` as const;
// "đường cao kẻ từ B và đường trung tuyến kẻ từ A lần lượt là d và e", "đường cao, đường trung tuyến kẻ từ A …"
const TWO_ROLES = say`(?:(?:các |hai )?)${ROLE("one")} (?:,|và) ${ROLE("two")}(?: (?:lần lượt|có|phương trình|là|:)){2,6} (?:đường thẳng )?${named("d", `[a-z]${END}`)} (?:,|và) (?:đường thẳng )?${named("e", `[a-z]${END}`)}`;
// "hai đường cao kẻ từ B và C lần lượt là d và e"
const TWO_CORNERS = say`(?:các |hai )${named("role", `${words("đường (?:cao|trung tuyến|phân giác(?: trong)?)")}(?:~${words("(?:của )?góc ")})?(?:~${FROM})?`)}${pt("B")} (?:,|và) (?:(?:của )?(?:góc|đỉnh) )?${pt("C")}(?: (?:lần lượt|có|phương trình|là|:)){2,6} (?:đường thẳng )?${named("d", `[a-z]${END}`)} (?:,|và) (?:đường thẳng )?${named("e", `[a-z]${END}`)}`;
const CORNER = phrase`[A-Z]`;
// "Cho tam giác ABC có A, hai đường cao có phương trình là d và e"
const FROM_OTHERS = say`(?:hai )${named("role", words("đường (?:cao|trung tuyến|phân giác trong|phân giác)"))}(?: (?:của tam giác|lần lượt|có|phương trình|là|:)){1,6} (?:đường thẳng )?${named("d", `[a-z]${END}`)} (?:,|và) (?:đường thẳng )?${named("e", `[a-z]${END}`)}`;

// "các đường cao của tam giác ABC"
const ALL_THREE = say`(?:các |ba )?${named("role", words("đường (?:cao|trung tuyến|phân giác trong|phân giác)"))} (?:của )?tam giác ${triple("A", "B", "C")}`;
/** Of a corner that is not named, it is one without coordinates. */
const SOME_CORNER = say`(?:cùng )?một đỉnh(?: của tam giác)?`;

/** One line after the other, each with its own words. */
function spellOutRoles(text: string, { givens }: Told): string {
  const open = [...(first(SOME_TRIANGLE, text)?.A ?? "")].filter((name) => !givens.located.includes(name));
  const [B, C, more] = open;
  const named = B ? rewrite(text, SOME_CORNER, () => `đỉnh ${B}`) : text;
  const others = rewrite(named, FROM_OTHERS, ({ role, d, e, text }) =>
    B && C && !more ? `${role} kẻ từ ${B} là ${d}, ${role} kẻ từ ${C} là ${e}` : text,
  );
  const prose = rewrite(others, ALL_THREE, ({ role, A, B, C }) =>
    [A, B, C].map((from) => `${role} kẻ từ ${from}`).join(", "),
  );
  const corners = rewrite(
    prose,
    TWO_CORNERS,
    ({ role, B, C, d, e }) => `${role}${B} là ${d}, ${role}${C} là ${e}`,
  );
  return rewrite(corners, TWO_ROLES, ({ one, two, d, e }) => {
    const from = CORNER.test(one) ? "" : (first(SHARED_CORNER, two)?.text ?? "");
    return `${one}${from} là ${d}, ${two} là ${e}`;
  });
}
const SHARED_CORNER = say` ?${FROM}[A-Z]${END}| ?(?:của )?góc [A-Z]{1,3}`;

const SOME_TRIANGLE = say`tam giác (?:\p{Ll}+ ){0,2}?${named("A", "[A-Z]{3}")}${END}`;
const CORNERS = about(
  (A: string) => say`tam giác (?:\p{Ll}+ ){0,2}?(?=[A-Z]{0,2}${A})${triple("P", "Q", "R")}`,
);
/** The triangle that has this corner. */
function triangleAt(A: string, prose: string): [string, string, string] | undefined {
  const found = first(CORNERS(A), prose);
  const [B, C] = [found?.P, found?.Q, found?.R].filter((corner) => corner && corner !== A);
  return B && C ? [A, B, C] : undefined;
}

// "các đường phân giác của góc tạo bởi d và e"
const OF_TWO_LINES = say`(?:các |hai )?(?:đường )?phân giác (?:của )?(?:các |hai )?(?:góc )?(?:(?:tạo|hợp) (?:bởi|thành)|giữa|của) (?:hai )?(?:đường thẳng )?${named("d", `[a-z]${END}`)} (?:,|và) (?:đường thẳng )?${named("e", `[a-z]${END}`)}`;

/** Both of them: a place on either is as far from one line as from the other. */
const readLineBisectors = (text: string, told: Told): string =>
  rewrite(text, OF_TWO_LINES, ({ d, e }) =>
    [1, -1]
      .map((side) => {
        const name = told.givens.spare.line();
        told.steps.push(...told.openLine(name));
        told.require(`${name}: phân giác ${d}, ${e}`, (figure) => {
          const [one, other, { n, d: off }] = [figure.line(d), figure.line(e), figure.line(name)];
          const normal = unit(sub(one.n, scale(other.n, side)));
          const size = length(sub(one.n, scale(other.n, side)));
          const meant = (one.d - side * other.d) / size;
          return [cross(n, normal), dot(n, normal) < 0 ? off + meant : off - meant];
        });
        return `đường thẳng ${name}`;
      })
      .join(" và "),
  );

/** Medians, altitudes and bisectors that have no foot with a name. */
export function readTriangleLines(text: string, told: Told): string {
  const { spare } = told.givens;
  const prose = spellOutRoles(readLineBisectors(text, told), told);
  const put = (name: string, step: Step | undefined, text: string): string => {
    if (!step) return text;
    const letter = name || spare.line();
    told.defineLine(letter, step);
    return `đường thẳng ${letter}`;
  };
  const withAltitudes = rewrite(prose, ALTITUDE_OR_MEDIAN, ({ kind, name, A, text }) => {
    const [, B, C] = triangleAt(A, prose) ?? [];
    if (!B || !C) return text;
    if (/cao/i.test(kind))
      return put(name, (as) => makeDrawLineIntent(as, "perpThrough", { through: A, to: B + C }), text);
    const middle = `${B + C}_m`;
    told.steps.push(makeAddPointIntent(middle, { kind: "midpoint", of: B + C }));
    return put(name, (as) => makeDrawLineIntent(as, "lineThrough", { points: [A, middle] }), text);
  });
  const withBisectors = rewrite(withAltitudes, BISECTOR, ({ side, name, A, B, C, text }) => {
    const [, p1, p2] = B && C ? [A, B, C] : (triangleAt(A, prose) ?? []);
    if (!p1 || !p2) return text;
    const inner: Step = (as) => makeDrawLineIntent(as, "angleBisector", { p1, vertex: A, p2 });
    if (!/ngoài/i.test(side)) return put(name, inner, text);
    const helper = `${A}_b`;
    told.steps.push({ ...inner(helper), visible: false } as Intent2d);
    return put(name, (as) => makeDrawLineIntent(as, "perpThrough", { through: A, to: helper }), text);
  });
  const withMidlines = rewrite(withBisectors, MIDLINE, ({ name, B, C, text }) => {
    const A = [...(first(SOME_TRIANGLE, prose)?.A ?? "")].find((corner) => corner !== B && corner !== C);
    if (!A) return text;
    const points = [A + B, A + C].map((side) => `${side}_m`);
    for (const [i, side] of [A + B, A + C].entries())
      told.steps.push(makeAddPointIntent(points[i]!, { kind: "midpoint", of: side }));
    return put(name, (as) => makeDrawLineIntent(as, "lineThrough", { points }), text);
  });
  return rewrite(withMidlines, PERPENDICULAR_BISECTOR, ({ name, B, C, text }) =>
    put(name, (as) => makeDrawLineIntent(as, "perpBisector", { p1: B, p2: C }), text),
  );
}
