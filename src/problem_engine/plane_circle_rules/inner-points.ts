/** Points inside a figure: "Lấy điểm M nằm trong tam giác ABC", "điểm P ở trong đường tròn (O)". */
import { type Intent2d, makeAddPointIntent } from "../plane_model/intents";
import { onCircleNameFor } from "../plane_phrases/circle-names";
import { pointsKnownOnCircleBefore } from "../plane_phrases/circle-points";
import { centreOf, someCircle } from "../plane_phrases/circle-text";
import { placeOf } from "../plane_phrases/named-before";
import { findFirstPolygon, findTriangleOfVertices } from "../plane_phrases/which-figure";
import { ANGLE_KIND, ANY, QUAD, QUADRILATERAL, TRIANGLE } from "../plane_phrases/words";
import { eachClause, type PlaneRule } from "../rules/rule";
import { CAPITALS_END, CAPITALS_START, PRIMED, splitPointList } from "../text/labels";
import { about, all, before, listOf, named, opt, phrase, WORD_END } from "../text/phrase";

const POINT = `${PRIMED()}(?![\\p{L}\\d])`;
const MANNER = `(?: (?:là|một|hai|điểm|khác [A-Z]|${ANY}|cố định|di~động|cùng|nằm|ở|thuộc|bên|miền|phía)${WORD_END}){0,8}`;
const POLYGON =
  `${named("polygon", `(?:${TRIANGLE}|${QUADRILATERAL}|${QUAD})`)}${WORD_END}(?: ${opt(ANGLE_KIND)}${named("corners", "[A-Z]{3,4}")}${CAPITALS_END})?` as const;
const INSIDE = phrase`${CAPITALS_START}${named("names", listOf(POINT, 1))}${MANNER} trong ${opt("của|mặt~phẳng(?: chứa)?")}(?:${POLYGON}|${someCircle("O")})`;
/** "không nằm trong", "cắt nhau tại E nằm trong đường tròn" */
const NOT = phrase`không $|cắt[^.;,]{0,30} tại ${opt("(?:một )?điểm")}$`;

/** Parts of the corners, for one point after another: none of them is a centre of the figure. */
const SHARES = [
  [0.28, 0.4, 0.32],
  [0.42, 0.2, 0.38],
  [0.2, 0.52, 0.28],
] as const;
/** Of a fourth corner, taken from the others. */
const FAR_SHARE = 0.1;
/** Where on its circle a point stands that another one lies before, for one point after another. */
const THETAS = [3.8, 5.6, 1.4];

function placeBetween(name: string, corners: readonly string[], turn: number): Intent2d {
  const shares = SHARES[turn % SHARES.length] ?? SHARES[0];
  const points = corners.slice(0, 4);
  const weights = points.length > 3 ? [...shares.map((share) => share * (1 - FAR_SHARE)), FAR_SHARE] : shares;
  return makeAddPointIntent(name, { kind: "affine", points, weights, isLoose: true });
}

/** Between the centre and points of the circle, or one that only serves this. */
function placeInCircle(name: string, circle: string, on: readonly string[], turn: number): Intent2d[] {
  const centre = centreOf(circle);
  const [a, b] = on.filter((point) => point !== name && point !== centre);
  if (a && b) return [placeBetween(name, [centre, a, b], turn)];
  const rim = `${name}_r`;
  return [
    makeAddPointIntent(rim, { kind: "onCircle", circle, theta: THETAS[turn % THETAS.length] }),
    makeAddPointIntent(name, { kind: "affine", points: [centre, rim], weights: [0.5, 0.5], isLoose: true }),
  ];
}

const CIRCLE_ABOUT = about`\(~$1~[;)]`;

export const interiorPoint: PlaneRule = {
  example: "Cho tam giác ABC. Lấy điểm M nằm trong tam giác ABC",
  patterns: [phrase` trong `],
  match(context) {
    let turn = 0;
    return eachClause<Intent2d>(function* (clause, { problem }) {
      const { text } = clause;
      const place = placeOf(clause, problem);
      for (const { names, polygon, corners, O, at } of all(INSIDE, text)) {
        if (NOT.test(before(text, at)) || / không /.test(text.slice(at, at + 20))) continue;
        const points = splitPointList(names);
        // Where the centre of a circle lies is up to the points on it.
        if (polygon && points.some((point) => CIRCLE_ABOUT(point).test(problem.slice(0, place + at))))
          continue;
        if (polygon) {
          const isTriangle = /tam/iu.test(polygon);
          const figure = corners
            ? [...corners]
            : ((isTriangle ? findTriangleOfVertices(problem, [], place + at) : undefined) ??
              findFirstPolygon(problem)?.labels);
          if (!figure || points.some((point) => figure.includes(point))) continue;
          yield points.map((point) => placeBetween(point, figure, turn++));
          continue;
        }
        const circle = O || onCircleNameFor(problem);
        if (!circle || points.includes(circle) || /^k/.test(circle)) continue;
        const on = [...pointsKnownOnCircleBefore(problem, place + at, circle)];
        yield points.flatMap((point) => placeInCircle(point, circle, on, turn++));
      }
    })(context);
  },
};
