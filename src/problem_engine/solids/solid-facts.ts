/** All metric facts that a statement tells of its solid, and the points on edges that only such facts place. */
import { NAME_END, POINT, splitPointLabels } from "../text/labels";
import { all, phrase } from "../text/phrase";
import { edgePointPhrases } from "./edge-points";
import { readOpenBase, readSideFaces, readTriangles } from "./face-facts";
import {
  readAllEdges,
  readBaseForm,
  readCornerTetrahedron,
  readOtherEdges,
  readPyramidInPrism,
  readSolidName,
  readSpecialTetrahedron,
  readSphereInside,
} from "./kind-facts";
import type { LayoutWork } from "./layout-work";
import {
  readAxis,
  readDimensions,
  readDistances,
  readEqualRatios,
  readLengthChains,
  readSymbols,
} from "./length-facts";
import { type FactReader, FactWork, isSize, type SolidFacts } from "./metric-facts";
import { resolvePointExpr } from "./point-definitions";
import {
  readAngleRelations,
  readCornerAngles,
  readDihedralAngles,
  readHintedFeet,
  readPerpendicularPlanes,
  readProjections,
  readRelatedLines,
  readUprightLines,
} from "./position-facts";
import { readQuantities } from "./quantity-facts";
import { readRoundFrame, readSphereAround } from "./round-frames";

/** "SM = a", "góc SMB", "tam giác AMC vuông": facts that may fix a point. A letter that nothing tells fixes none. */
const RELATES = phrase`vuông|⊥|cân|đều|góc|cách|ình chiếu|(?:thể|diện) tích|[A-Z]'?~=(?!~[b-z](?![\p{L}\d√]))`;
const RUN = phrase`(?:${POINT()}){2,4}${NAME_END}|${POINT()}(?= (?:cách|đến|tới) )|(?<=ình chiếu [^.;]{3,50} là (?:điểm )?)${POINT()}`;
const SENTENCE_END = /[.;]/;

/** The points on edges whose place only the facts about them tell. */
const readFreeEdges: FactReader = (work) => {
  const { text, labels } = work;
  const context = { text, base: work.base, labels };
  const related = new Set(
    text
      .split(SENTENCE_END)
      .filter((sentence) => RELATES.test(sentence))
      .flatMap((sentence) => all(RUN, sentence).flatMap((run) => splitPointLabels(run.text))),
  );
  const seen = new Set(labels);
  for (const { points, text: span } of edgePointPhrases(text)) {
    for (const { name, ends, on } of points) {
      const [a, b] = ends;
      const isNew = !seen.has(name) && ends.every((end) => labels.includes(end));
      seen.add(name);
      if (!isNew || !related.has(name) || resolvePointExpr(name, context, true)) continue;
      work.freeEdges.push({ name, a, b, span, allowOutside: on !== "edge" });
    }
  }
};

/** These speak of any points; without a solid they are all there is. */
const RELATIONS: readonly FactReader[] = [
  readLengthChains,
  readEqualRatios,
  readDistances,
  readRelatedLines,
  readTriangles,
  readCornerAngles,
  readUprightLines,
  readProjections,
  readAngleRelations,
  readPerpendicularPlanes,
  readDihedralAngles,
];

/** The first ones settle the form of the base, and hinted feet look at the facts before them. */
const OF_SOLID: readonly FactReader[] = [
  readSolidName,
  readBaseForm,
  readAllEdges,
  readOtherEdges,
  readDimensions,
  readPyramidInPrism,
  readQuantities,
  readRoundFrame,
  readSphereAround,
  readSymbols,
  readOpenBase,
  readSideFaces,
  readAxis,
  readSpecialTetrahedron,
  readCornerTetrahedron,
  readSphereInside,
  readHintedFeet,
];

function collectFacts(work: FactWork): SolidFacts {
  for (const read of work.base.length > 2 ? [...RELATIONS, ...OF_SOLID] : RELATIONS) read(work);
  const { baseModel } = work;
  // A fact that is told twice would only make the solver's work longer.
  const constraints = [...new Map(work.constraints.map((fact) => [JSON.stringify(fact), fact])).values()];
  const used = JSON.stringify(constraints);
  const freeEdges = work.freeEdges.filter(({ name }) => used.includes(`"freeEdge":["${name}"`));
  return { baseModel, constraints, freeEdges, hasScale: constraints.some(isSize) };
}

/** What a layout of the solid must meet. */
export function extractSolidFacts(layout: LayoutWork): SolidFacts {
  const work = new FactWork(layout);
  readFreeEdges(work);
  return collectFacts(work);
}

/** What a finished figure must meet, in which all these points have their places. */
export const extractFigureFacts = (layout: LayoutWork, placed: readonly string[]): SolidFacts =>
  collectFacts(new FactWork(layout, placed));
