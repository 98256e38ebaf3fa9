/** What the words for a triangle or a face promise of its sides: "tam giác SAB vuông cân tại S", "ABB'A' là hình vuông". */

import type { PointExpr } from "../space_model/solid-types";
import { NAME_END, POINT, sameLabelSet, splitPointLabels } from "../text/labels";
import { all, first, named, phrase } from "../text/phrase";
import { findBaseDescription } from "./base-description";
import { faceClaims } from "./face-claims";
import { ANGLE, AT_VERTEX, parseAngleDegrees, run } from "./fact-words";
import { type FactReader, type FactWork, type MetricCondition, sidesOf } from "./metric-facts";
import { diagonalFaceOf, sideFacesOf } from "./quantity-owners";

/** At the corner of that place the angle is right, the sides are equal, or both. */
function cornerConditions(corners: readonly PointExpr[], i: number, kind: string): MetricCondition[] {
  const at = (step: number) => corners[(i + step) % corners.length]!;
  const [line, other] = [
    [at(0), at(1)],
    [at(0), at(corners.length - 1)],
  ] as const;
  return [
    ...(/vuông|chữ nhật/u.test(kind) ? [{ kind: "perpLines", line, other } as const] : []),
    ...(/cân|hình (?:vuông|thoi)/u.test(kind)
      ? [{ kind: "lengthEq", line: other, other: line, ratio: 1 } as const]
      : []),
  ];
}

/** `i` is the place of its special vertex, below 0 when that may be any. */
function addTriangle(
  work: FactWork,
  span: string,
  corners: readonly PointExpr[],
  kind: string,
  i: number,
): void {
  if (kind === "đều") work.addEqual(span, sidesOf(corners));
  else if (i >= 0) work.add(span, ...cornerConditions(corners, i, kind));
  else work.add(span, { kind: "anyOf", cases: corners.map((_, k) => cornerConditions(corners, k, kind)) });
}

/** A face that leans on no side edge is right or isosceles at the apex. */
function standsOnEdge({ apex, base, layout }: FactWork, labels: readonly string[]): boolean {
  const foot = layout.hints.apexFoot;
  if (!apex || !labels.includes(apex)) return false;
  // "tam giác vuông SHK" is right at the foot H.
  if (layout.isRegularPyramid) return labels.every((label) => label === apex || base.includes(label));
  if (typeof foot !== "object") return false;
  const ends = "mid" in foot ? foot.mid : "at" in foot ? foot.at.slice(0, 2) : [];
  return ends.length > 0 && ends.every((end) => labels.some((label) => label === end));
}

export const readTriangles: FactReader = (work) => {
  const { base, layout } = work;
  for (const { labels, kind, at, text } of faceClaims(work.text)) {
    const corners = work.points(labels);
    const vertex = at ?? (standsOnEdge(work, labels) ? work.apex : undefined);
    const i = labels.indexOf(vertex ?? "");
    const isOpen = !at && labels.every((label) => work.solid.includes(label));
    const isShaped = sameLabelSet(labels, base) && layout.toldShape;
    if (corners && (kind === "đều" || i >= 0 || (isOpen && !isShaped)))
      addTriangle(work, text, corners, kind, i);
  }
};

const BASE_KIND = phrase`^(?:tam giác|[Δ∆])(?: [A-Z]{3})? ${named("kind", "vuông cân|vuông|cân")}`;

/** "đáy là tam giác vuông": the other facts tell where. */
export const readOpenBase: FactReader = (work) => {
  const { base, text, baseModel } = work;
  const found = baseModel.kind === "tri" && first(BASE_KIND, findBaseDescription(text, base)?.inner ?? "");
  if (found && work.layout.toldShape?.kind !== "iso-tri") addTriangle(work, "", base, found.kind, -1);
};

const QUADRILATERAL = named("kind", "hình (?:vuông|chữ nhật|thoi)");
const FACE_IS = phrase`(?:[Mm]ặt~(?:bên|chéo|phẳng)~)?\(?${named("face", run("4"))}\)?${NAME_END}(?:(?![A-Z]{3})[^.;]){0,20}? là (?:(?:một|các) )?${QUADRILATERAL}(?!\p{L})(?:(?: cạnh [\da√/]{1,8})?(?: có| với| và|,) góc nhọn~(?:bằng|=)?~${named("angle", ANGLE)})?`;
/** "các mặt bên đều là hình vuông", "sáu mặt là hình thoi" */
const FACES_ARE = phrase`${named("all", "(?:[Cc]ác|[Mm]ỗi|[Mm]ọi|sáu|6|bốn|4) ")}?mặt(?:${named("sides", " bên")}|${named("diagonal", " chéo")})? (?:đều )?là (?:(?:một|các|những|hai|ba|bốn|sáu|\d) )?(?:${QUADRILATERAL}|tam giác ${named("kind", "đều|vuông cân|vuông|cân")}(?: ${AT_VERTEX} ${POINT("vertex")}${NAME_END})?)`;

export const readSideFaces: FactReader = (work) => {
  const { base, top, text, layout } = work;
  for (const { face, kind, angle, text: span } of work.hasTop ? all(FACE_IS, text) : []) {
    const labels = splitPointLabels(face);
    const [p = "", q = ""] = labels.filter((label) => base.includes(label));
    const above = top[base.indexOf(p)] ?? "";
    if (!q || !labels.includes(above) || !labels.includes(top[base.indexOf(q)] ?? "")) continue;
    work.add(span, ...cornerConditions([p, q, above], 0, kind));
    const cosine = Math.cos(((parseAngleDegrees(angle) ?? 0) * Math.PI) / 180);
    if (angle) work.add(span, { kind: "lineLineAngle", line: [p, q], other: [p, above], cosine });
  }
  for (const { all: every, sides, diagonal, kind, vertex, text: span } of all(FACES_ARE, text)) {
    if (!every && !((sides || diagonal) && layout.isRegular)) continue;
    const faces = [...sideFacesOf(work), ...(sides ? [] : [base])];
    for (const face of diagonal ? [diagonalFaceOf(work)] : faces) {
      const isQuadrilateral = kind.startsWith("hình");
      if (face.length !== (isQuadrilateral ? 4 : 3)) continue;
      if (isQuadrilateral) work.add(span, ...cornerConditions(face, 0, kind));
      else addTriangle(work, span, face, kind, vertex ? face.indexOf(vertex) : layout.isRegular ? 0 : -1);
    }
  }
};
