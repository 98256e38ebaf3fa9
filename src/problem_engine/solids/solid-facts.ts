/** All metric facts that a statement tells of its solid, and the points on edges that only such facts place. */
import { NAME_END, normalizePrimeMarks, POINT, splitPointLabels } from "../text/labels";
import { all, either, named, opt, phrase } from "../text/phrase";
import {
  readAllEdges,
  readBaseForm,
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
  readEqualHeight,
  readEqualLists,
  readHeight,
  readLengthChains,
  readSideEdge,
  readSideFaces,
  readTriangles,
} from "./length-facts";
import { type FactReader, FactWork, type SolidFacts } from "./metric-facts";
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

/** Free points come first: the other facts speak of them. The base edge and areas look at the lengths before them. */
const READERS: readonly FactReader[] = [
  readFreeEdges,
  readSolidName,
  readBaseForm,
  readAllEdges,
  readDimensions,
  readPyramidInPrism,
  readEqualLists,
  readLengthChains,
  readEqualHeight,
  readBaseEdge,
  readSideEdge,
  readSideFaces,
  readPerpendicularLines,
  readTriangles,
  readCornerAngles,
  readUprightLines,
  readProjections,
  readAngleRelations,
  readPerpendicularPlanes,
  readDihedralAngles,
  readDiagonalFaces,
  readHeight,
  readSpecialTetrahedron,
  readAreas,
  readHintedFeet,
];

const SIZES = new Set(["length", "faceArea", "prismHeight"]);

export function extractSolidFacts(layout: LayoutWork): SolidFacts {
  const work = new FactWork(layout);
  for (const read of READERS) read(work);
  const { baseModel, constraints, freeEdges } = work;
  return { baseModel, constraints, freeEdges, hasScale: constraints.some(({ kind }) => SIZES.has(kind)) };
}
