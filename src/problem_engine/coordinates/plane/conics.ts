/** What belongs to ellipses and parabolas: foci, vertices, directrices. */
import { cross, dot, sub, vec2 } from "../../../common/vec2";
import { unit } from "../../plane_model/geometry";
import { degToRad } from "../../text/lengths";
import { all, listOf, named, rewrite } from "../../text/phrase";
import { END, namesIn, pt, START, say, words } from "../../text/say";
import { axisOf, directrixOf, fociOf, type Line, type Parabola } from "./curves";
import { pointsIn } from "./named";
import { CURVE } from "./phrases";
import type { Told } from "./told";

const OF = `(?:~${words("của (?:elip|parabol|đồ thị)?")}~(?<curve>${CURVE}))?` as const;
const POINTS = named("points", listOf(`[A-Z]${END}`, 1));
// "F là tiêu điểm của ε", "hai tiêu điểm F, G"
const FOCI = say`${POINTS} (?:lần lượt )?là (?:các |hai |một (?:trong (?:các |hai ))?)?tiêu điểm${OF}|(?:có )?(?:các |hai |một )?tiêu điểm (?:là )?${POINTS}${OF}`;
const VERTEX = say`${START}${pt("V")} là (?:toạ độ )?đỉnh(?: của)?(?: parabol)? ${named("curve", CURVE)}|(?:có )?đỉnh (?:là )?${pt("V")}(?: của parabol ${named("curve", CURVE)})?`;
const LINE = `(?:~${named("d", `[a-z]${END}`)})?${OF}` as const;
const PARABOLA_LINES = [
  [say`đường chuẩn${LINE}`, directrixOf],
  [say`trục đối xứng${LINE}`, axisOf],
] as const;
// "M nhìn hai tiêu điểm dưới một góc vuông"
const SEES_FOCI = say`(?:điểm )?${pt("M")}${named("lead", `(?:~${words("(?:thuộc|trên|nằm trên)")}~${CURVE})?`)} (?:luôn )?nhìn (?:hai|các) tiêu điểm${OF} dưới (?:một )?góc (?:vuông|${named("size", "\\d+")} ?(?:°|độ))`;

function tellView(told: Told, name: string, curve: string, degrees: number): void {
  told.require(`${name} nhìn tiêu điểm ${curve}`, (figure) => {
    const [one, other] = fociOf(figure.conic(curve)).map((focus) => unit(sub(focus, figure.point(name))));
    return one && other ? dot(one, other) - Math.cos(degToRad(degrees)) : Number.NaN;
  });
}

/** Two names are the foci in their order, and so are F₁ and F₂; another lone name may be either. */
export function tellFoci(told: Told, names: readonly string[], curve: string): void {
  const { labels, located } = told.givens;
  for (const [i, name] of names.entries()) {
    const digit = located.includes(name) ? undefined : /\d$/.exec(labels.get(name) ?? "")?.[0];
    const number = Number(digit ?? (names.length > 1 ? i + 1 : 0));
    told.require(`${name}: tiêu điểm ${curve}`, (figure) => {
      const foci = fociOf(figure.conic(curve));
      const focus = foci[Math.max(0, number - 1)] ?? vec2(Number.NaN, 0);
      const { x, y } = figure.point(name);
      const isTold = number > 0 || foci.length === 1;
      return isTold ? [x - focus.x, y - focus.y] : [Math.abs(x) - Math.abs(focus.x), y - focus.y];
    });
  }
}

export function tellVertex(told: Told, name: string, curve: string): void {
  told.require(`${name}: đỉnh ${curve}`, (figure) => {
    const conic = figure.conic(curve);
    const { x, y } = figure.point(name);
    return conic.kind === "parabola" ? [x - conic.vertex.x, y - conic.vertex.y] : figure.off(name, curve);
  });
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
  const withVertex = rewrite(withFoci, VERTEX, ({ V, curve, text }) => {
    const conic = curve || !isCorner(V, prose) ? curveOf(told, curve) : undefined;
    if (!conic) return text;
    tellVertex(told, V, conic);
    return text.startsWith("có") ? "" : V;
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
    withVertex,
  );
}
