/** Circles that touch a triangle from outside: "đường tròn (J) bàng tiếp góc A của tam giác ABC", and their centres. */
import {
  type Intent2d,
  makeAddPointIntent,
  makeConnectIntent,
  makeDrawCircleIntent,
} from "../plane_model/intents";
import { SOME_CIRCLE } from "../plane_phrases/circle-text";
import { placeOf } from "../plane_phrases/named-before";
import { readTouchLists, type Touch } from "../plane_phrases/touch-lists";
import { findTriangleOfVertices } from "../plane_phrases/which-figure";
import { CIRCLE_WORD, IN_ORDER, namedTriangle } from "../plane_phrases/words";
import { ITS_CIRCLES } from "../plane_rules/centres";
import { eachClause, type PlaneRule } from "../rules/rule";
import { CAPITALS_END, NAME_END } from "../text/labels";
import { all, before, first, listOf, named, next, opt, phrase } from "../text/phrase";

/** One letter, or three with the vertex in the middle */
const ANGLE = `(?:[A-Z]{3}|[A-Z])${CAPITALS_END}`;
/** "bàng tiếp trong góc A, góc B", "bàng tiếp ứng với đỉnh A" */
const ESCRIBED = phrase`bàng~tiếp (?:trong )?(?:(?:các|hai) )?(?:góc|đỉnh|ứng với|đối diện) ${opt("đỉnh|góc|cạnh")}${named("angles", listOf(`(?:góc )?${ANGLE}(?! là [A-Z])`, 1))}(?: (?:của )?${namedTriangle("triangle")})?`;
const SOME_ANGLE = phrase`${named("angle", ANGLE)}`;

const NAME = "[A-Z](?:[a-z]|_?\\d|['′])?";
/** What names the circles or their centres: "Gọi I là tâm đường tròn ", "(I), (J) lần lượt là đường tròn ", "đường tròn (J) " */
const NAMES = phrase`(?<![\p{L}\d])${named("names", listOf(`\\(?~${NAME}(?![\\p{L}\\d'′])~\\)?`, 1))} ${opt(IN_ORDER)}${opt("là")}${named("centre", opt("tâm"))}${opt("của")}${opt("các|hai|2")}(?:${CIRCLE_WORD} )?$`;
/** "… có tâm J", "… là (J)" */
const NAMED_AFTER = phrase` (?:${opt("có")}tâm|là)~(?:là )?\(?${named("names", "[A-Z]['′]?")}${NAME_END}`;
const NAMED_CIRCLE = phrase`${CIRCLE_WORD} (?:tâm )?\(?~${named("names", NAME)}~\)? $`;

const EXCENTRE_DEFAULT_NAMES = ["Ia", "Ja", "Ea", "Ka"];
const freeName = (problem: string): string =>
  EXCENTRE_DEFAULT_NAMES.find((name) => !problem.includes(name)) ?? "Ia";

/** A of "A" and of "BAC" */
const vertexOf = (angle: string): string => (angle.length === 3 ? angle.charAt(1) : angle);
const readNames = (list: string): string[] => list.replace(/[()\s]/g, "").split(/,|và/u);

/** What a clause says the circle touches, from the words that tell the circle on to the next one. */
const readOwnTouches = (text: string, from: number): Touch[] =>
  readTouchLists(text).flatMap(({ touches, at }) =>
    at >= from && !SOME_CIRCLE.test(text.slice(from, at)) ? touches : [],
  );

/** The sides from the vertex are touched beyond their other ends. */
function touchSide({ side, point }: Touch, name: string, vertex: string): Intent2d[] {
  const end = side.replace(vertex, "");
  return [
    makeAddPointIntent(point, { kind: "tangencyPoint", circle: `${name}_c`, onLine: side }),
    ...(end.length === 1 && end !== point ? [makeConnectIntent(end, point)] : []),
  ];
}

export const excenter: PlaneRule = {
  example: "Cho tam giác ABC. Gọi I là tâm đường tròn bàng tiếp góc A của tam giác ABC",
  patterns: [phrase`bàng~tiếp`],
  match: eachClause(function* (clause, { problem }) {
    const { text } = clause;
    if (ITS_CIRCLES.test(text)) return;
    const place = placeOf(clause, problem);
    for (const { angles, triangle: written, at, end } of all(ESCRIBED, text)) {
      const vertices = all(SOME_ANGLE, angles).map(({ angle }) => vertexOf(angle));
      const triangle = written ? [...written] : findTriangleOfVertices(problem, vertices, place);
      if (!triangle || !vertices.every((vertex) => triangle.includes(vertex))) continue;
      const lead = before(text, at, 90);
      const after = next(NAMED_AFTER, text, end);
      const told = first(NAMED_CIRCLE, lead) ?? first(NAMES, lead) ?? after;
      const names = told ? readNames(told.names) : [freeName(problem)];
      if (names.length !== vertices.length || names.some((name) => triangle.includes(name))) continue;
      const isCentre = told && "centre" in told && told.centre !== "";
      const touches = readOwnTouches(text, after?.end ?? end);
      yield [
        ...names.flatMap((name, i): Intent2d[] => [
          makeAddPointIntent(name, { kind: "excenter", of: triangle, opposite: vertices[i]! }),
          ...(isCentre
            ? []
            : [makeDrawCircleIntent(`${name}_c`, "excircle", { triangle, opposite: vertices[i]! })]),
        ]),
        ...(names.length === 1 ? touches : []).flatMap((touch) => touchSide(touch, names[0]!, vertices[0]!)),
      ];
    }
  }),
};
