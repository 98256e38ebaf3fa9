/** What belongs to conics: foci, vertices, directrices, asymptotes. */
import { cross, dot, sub, type Vec2, vec2 } from "../../../common/vec2";
import { unit } from "../../plane_model/geometry";
import { degToRad } from "../../text/lengths";
import { about, all, listOf, named, rewrite } from "../../text/phrase";
import { END, namesIn, pt, START, say, words } from "../../text/say";
import { asymptotesOf, axisOf, directrixOf, fociOf, type Line, type Parabola, verticesOf } from "./curves";
import { pointsIn } from "./named";
import { CURVE } from "./phrases";
import type { Told } from "./told";

const OF = `(?:~${words("của (?:elip|parabol|hypebol|đồ thị)?")}~(?<curve>${CURVE}))?` as const;
const POINTS = named("points", listOf(`[A-Z]${END}`, 1));
// "F là tiêu điểm của ε", "hai tiêu điểm F, G"
const FOCI = say`${POINTS} (?:lần lượt )?là (?:các |hai |một (?:trong (?:các |hai ))?)?tiêu điểm${OF}|(?:có )?(?:các |hai |một )?tiêu điểm (?:là )?${POINTS}${OF}`;
const VERTEX = say`${START}${POINTS} (?:lần lượt )?là (?:toạ độ )?(?:các |hai |một |bốn )?đỉnh(?: của)?(?: (?:parabol|elip|hypebol))? ${named("curve", CURVE)}|(?:có )?(?:các |hai |một |bốn )?đỉnh (?:là )?${POINTS}(?: của (?:parabol|elip|hypebol) ${named("curve", CURVE)})?|${START}${POINTS} (?:lần lượt )?là (?:các |hai |bốn )đỉnh(?= ?(?:[.,;]|$))${named("curve", "")}`;
const LINE = `(?:~${named("d", `[a-z]${END}`)})?${OF}` as const;
const PARABOLA_LINES = [
  [say`đường chuẩn${LINE}`, directrixOf],
  [say`trục đối xứng${LINE}`, axisOf],
] as const;
const ASYMPTOTES = say`(?:các |hai )?(?:đường )?tiệm cận${`(?:~${named("lines", listOf(`[a-z]${END}`, 1))})?`}${OF}`;
// "M nhìn hai tiêu điểm dưới một góc vuông"
const SEES_FOCI = say`(?:điểm )?${pt("M")}${named("lead", `(?:~${words("(?:thuộc|trên|nằm trên)")}~${CURVE})?`)} (?:luôn )?nhìn (?:hai|các) tiêu điểm${OF} dưới (?:một )?góc (?:vuông|${named("size", "\\d+")} ?(?:°|độ))`;

function tellView(told: Told, name: string, curve: string, degrees: number): void {
  told.require(`${name} nhìn tiêu điểm ${curve}`, (figure) => {
    const [one, other] = fociOf(figure.conic(curve)).map((focus) => unit(sub(focus, figure.point(name))));
    return one && other ? dot(one, other) - Math.cos(degToRad(degrees)) : Number.NaN;
  });
}

/** "F có hoành độ âm": which of two it is, the statement tells itself. */
const SIDE_TOLD = about(
  (name: string) =>
    say`${START}${name} (?:là [^.;,]{0,20})?(?:có|nằm|ở|thuộc|bên) [^.;,]{0,20}(?:hoành|tung|trái|phải|trên|dưới|O[xy]|tia)`,
);

/** Where a name stands among two or four: 1 is the left one, 0 any. Names come in their order, and so do F₁ and F₂. */
function placeAmong(told: Told, names: readonly string[], name: string): number {
  const { labels, located, prose } = told.givens;
  if (located.includes(name) || names.some((one) => SIDE_TOLD(one).test(prose))) return 0;
  const digit = /\d$/.exec(labels.get(name) ?? "")?.[0];
  return Number(digit ?? (names.length > 1 ? names.indexOf(name) + 1 : 0));
}

/** Another lone name may be either focus. */
export function tellFoci(told: Told, names: readonly string[], curve: string): void {
  told.keepApart(names);
  for (const name of names) {
    const number = placeAmong(told, names, name);
    told.require(`${name}: tiêu điểm ${curve}`, (figure) => {
      const foci = fociOf(figure.conic(curve));
      const focus = foci[Math.max(0, number - 1)] ?? vec2(Number.NaN, 0);
      const { x, y } = figure.point(name);
      const isTold = number > 0 || foci.length === 1;
      return isTold ? [x - focus.x, y - focus.y] : [Math.abs(x) - Math.abs(focus.x), y - focus.y];
    });
  }
}

/** `areShort` are those on the shorter axis of an ellipse. */
export function tellVertices(told: Told, names: readonly string[], curve: string, areShort = false): void {
  told.keepApart(names);
  for (const name of names) {
    const number = placeAmong(told, names, name);
    // B₁ and B₂ are on the shorter axis.
    const isSecond = areShort || /^B\d$/.test(told.givens.labels.get(name) ?? "");
    told.require(`${name}: đỉnh ${curve}`, (figure) => {
      const conic = figure.conic(curve);
      const point = figure.point(name);
      const fromPoint = ({ x, y }: Vec2): number[] => [point.x - x, point.y - y];
      if (conic.kind === "parabola") return fromPoint(conic.vertex);
      const vertices = verticesOf(conic);
      const vertex = number > 0 && vertices[number - 1 + (isSecond ? 2 : 0)];
      if (vertex) return fromPoint(vertex);
      const aside = sub(point, conic.center);
      return [
        figure.off(name, curve),
        areShort ? dot(aside, sub(vertices[0]!, conic.center)) : aside.x * aside.y,
      ];
    });
  }
}

/** All asymptotes of a hyperbola, or as many as there are names. */
export function tellAsymptotes(told: Told, names: readonly string[], curve: string): void {
  for (const [i, name] of names.entries()) {
    if (!told.givens.lines.has(name)) told.steps.push(...told.openLine(name));
    told.require(`${name}: tiệm cận ${curve}`, (figure) => {
      const conic = figure.conic(curve);
      const { n, d } = figure.line(name);
      if (conic.kind !== "hyperbola") return Number.NaN;
      const [one, other] = asymptotesOf(conic);
      const offs = [one!, other!].map((line) => cross(n, line.n));
      const through = dot(n, conic.center) + d;
      // A given line is one of the two, whichever.
      return told.givens.lines.has(name) ? [offs[0]! * offs[1]!, through] : [offs[i % 2]!, through];
    });
  }
}

/** The directrix or the axis of a parabola. */
export function tellParabolaLine(
  told: Told,
  name: string,
  curve: string,
  lineOf: (parabola: Parabola) => Line = directrixOf,
): void {
  if (!told.givens.lines.has(name)) told.steps.push(...told.openLine(name));
  told.require(`${name}: ${lineOf.name} ${curve}`, (figure) => {
    const conic = figure.conic(curve);
    if (conic.kind !== "parabola") return Number.NaN;
    const [one, other] = [figure.line(name), lineOf(conic)];
    return [cross(one.n, other.n), dot(one.n, other.n) < 0 ? one.d + other.d : one.d - other.d];
  });
}

/** The curve that a phrase means: the one it names, else the only one. */
const curveOf = (told: Told, name: string): string | undefined =>
  name || (told.conics.size === 1 ? [...told.conics.keys()][0] : undefined);

/** F₁ and F₂ are foci, and so is the F of a parabola, even where nobody says so. */
function tellUsualNames(prose: string, told: Told): void {
  const { labels, located, conics } = told.givens;
  const [curve, ...others] = told.conics.keys();
  if (!curve || others.length > 0 || FOCI.test(prose)) return;
  const usual = conics.get(curve)?.kind === "parabola" ? ["F"] : ["F1", "F2"];
  const names = usual.map((label) => [...labels].find(([, known]) => known === label)?.[0] ?? label);
  const isNamed = (name: string): boolean => pointsIn(prose).includes(name) && !located.includes(name);
  tellFoci(told, names.filter(isNamed), curve);
}

/** "tam giác ABC có đỉnh A" speaks of no parabola. */
const isCorner = (name: string, prose: string): boolean =>
  all(POLYGON, prose).some(({ corners }) => corners.includes(name));
const POLYGON = say`${START}${named("corners", "[A-Z]{3,6}")}${END}`;

export function readConics(prose: string, told: Told): string {
  if (told.conics.size === 0) return prose;
  tellUsualNames(prose, told);
  const withViews = rewrite(prose, SEES_FOCI, ({ M, lead, curve, size, text }) => {
    const conic = curveOf(told, curve);
    if (conic) tellView(told, M, conic, Number(size || 90));
    return conic ? M + lead : text;
  });
  const withFoci = rewrite(withViews, FOCI, ({ points, curve, text }) => {
    const conic = curveOf(told, curve);
    if (conic) tellFoci(told, namesIn(points), conic);
    if (!conic) return text;
    return text.startsWith("có") ? "" : points;
  });
  const withVertex = rewrite(withFoci, VERTEX, ({ points, curve, text }) => {
    const names = namesIn(points);
    const conic = curve || !names.some((V) => isCorner(V, prose)) ? curveOf(told, curve) : undefined;
    if (!conic) return text;
    tellVertices(told, names, conic);
    return text.startsWith("có") ? "" : points;
  });
  const withAsymptotes = rewrite(withVertex, ASYMPTOTES, ({ lines, curve, text }) => {
    const conic = curveOf(told, curve);
    if (!conic) return text;
    const named = lines.match(/(?<!\p{L})[a-z](?!\p{L})/gu) ?? [];
    const names = named.length > 0 ? named : [told.givens.spare.line(), told.givens.spare.line()];
    tellAsymptotes(told, names, conic);
    return names.map((name) => `đường thẳng ${name}`).join(" và ");
  });
  return PARABOLA_LINES.reduce(
    (text, [form, lineOf]) =>
      rewrite(text, form, ({ d, curve, text }) => {
        const conic = curveOf(told, curve);
        if (!conic) return text;
        const name = d || told.givens.spare.line();
        tellParabolaLine(told, name, conic, lineOf);
        return `đường thẳng ${name}`;
      }),
    withAsymptotes,
  );
}
