/** All metric facts that a statement tells of its solid, and the points on edges that only such facts place. */
import { NAME_END, normalizePrimeMarks, POINT, splitPointLabels } from "../text/labels";
import { all, either, named, opt, phrase } from "../text/phrase";
import {
  readAllEdges,
  readBaseForm,
  readOtherEdges,
  readPyramidInPrism,
  readSolidName,
  readSpecialTetrahedron,
} from "./kind-facts";
import type { LayoutWork } from "./layout-work";
import {
  readAreas,
  readBaseEdge,
  readDiagonalFaces,
  readDimensions,
  readDistances,
  readEqualHeight,
  readEqualLists,
  readHeight,
  readLengthChains,
  readSideEdge,
  readSideFaces,
  readTriangles,
  readVolume,
} from "./length-facts";
import { type FactReader, FactWork, isSize, type SolidFacts } from "./metric-facts";
import { resolvePointExpr } from "./point-definitions";
import {
  readAngleRelations,
  readCornerAngles,
  readDihedralAngles,
  readHintedFeet,
  readPerpendicularLines,
  readPerpendicularPlanes,
  readProjections,
  readUprightLines,
} from "./position-facts";

const EDGE =
  `${opt(named("on", "cạnh(?: (?:bên|đáy))?|đoạn(?: thẳng)?|đường thẳng|tia"))}${named("edge", POINT() + POINT())}${NAME_END}` as const;
/** "Trên cạnh SC lấy điểm M sao cho AM ⊥ SB" */
const TAKEN = phrase`${either(
  `[Tt]rên ${EDGE}~,?~(?:ta )?(?:lấy|chọn) (?:điểm )?${POINT("name")}${NAME_END}`,
  `(?:[Gg]ọi|[Ll]ấy|[Cc]họn) (?:điểm )?${POINT("name")} (?:là điểm )?(?:thuộc|∈|(?:nằm )?trên)~${EDGE}`,
)}${named("rest", "[^.;]{0,200}")}(?=${named("after", "(?:[.;][^.;]{0,160})?")})`;
const CONDITION = phrase`(?:sao cho|thỏa mãn)[^]*(?:vuông|⊥|cân|đều|góc|[A-Z]'?~=~)`;
/** What the next sentence says of the point. */
const CLAIM = phrase`vuông|⊥|cân|đều|góc|[A-Z]'?~=~`;

const readFreeEdges: FactReader = (work) => {
  const context = { text: work.text, base: work.base, labels: work.labels };
  for (const { name: label, edge, on, rest, after, text } of all(TAKEN, work.text)) {
    const name = normalizePrimeMarks(label);
    const [a = "", b = ""] = splitPointLabels(edge).map(normalizePrimeMarks);
    const isKnown = work.labels.includes(name) || work.freeEdges.some((one) => one.name === name);
    const isOnEdge = a !== b && work.labels.includes(a) && work.labels.includes(b);
    const [lead = "", claim = ""] = after.split(name, 2);
    const isFixed = CONDITION.test(rest) || (rest === "" && lead.length <= 90 && CLAIM.test(claim));
    if (isKnown || !isOnEdge || !isFixed || resolvePointExpr(name, context, true)) continue;
    work.freeEdges.push({ name, a, b, span: text, allowOutside: on === "đường thẳng" || on === "tia" });
  }
};

/** These speak of any points; without a solid they are all there is. */
const RELATIONS: readonly FactReader[] = [
  readEqualLists,
  readLengthChains,
  readDistances,
  readPerpendicularLines,
  readTriangles,
  readCornerAngles,
  readUprightLines,
  readProjections,
  readAngleRelations,
  readPerpendicularPlanes,
  readDihedralAngles,
];

/** The length of the base edge, areas and hinted feet look at the facts before them. */
const OF_SOLID: readonly FactReader[] = [
  readSolidName,
  readBaseForm,
  readAllEdges,
  readOtherEdges,
  readDimensions,
  readPyramidInPrism,
  readEqualHeight,
  readBaseEdge,
  readSideEdge,
  readSideFaces,
  readDiagonalFaces,
  readHeight,
  readVolume,
  readSpecialTetrahedron,
  readAreas,
  readHintedFeet,
];

function collectFacts(work: FactWork): SolidFacts {
  for (const read of work.base.length > 2 ? [...RELATIONS, ...OF_SOLID] : RELATIONS) read(work);
  const { baseModel, constraints, freeEdges } = work;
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
