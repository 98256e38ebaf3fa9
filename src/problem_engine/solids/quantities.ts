/** The words for lengths, areas and volumes that have no labels, and what each measures of a solid or of its faces. */

import type { PointExpr } from "../space_model/solid-types";
import { sameLabelSet } from "../text/labels";
import { run } from "./fact-words";
import { type FactWork, type Line, type Measure, sidesOf } from "./metric-facts";
import { type Belonging, type Polygon, sideFacesOf } from "./quantity-owners";

/** What stands around the word. */
interface Told {
  readonly work: FactWork;
  /** "hai cạnh", "các cạnh" */
  readonly isPlural: boolean;
  /** From the name of the figure to the word. */
  readonly words: string;
}

/** A word gives several measures when it may have several values: "hai cạnh góc vuông". None when it is unclear. */
interface Quantity {
  readonly word: string;
  readonly belonging: Belonging;
  readonly ofSolid?: (told: Told) => readonly Measure[];
  /** Null when such a face has none, so that it is the solid's: "hình vuông cạnh a có chiều cao". */
  readonly ofFace?: (face: Polygon, told: Told) => readonly Measure[] | null;
  /** Several values are given to its measures from the largest on. */
  readonly isSorted?: true;
  /** Of a pyramid on points of the figure, its apex first. */
  readonly ofPart?: (points: readonly PointExpr[]) => Measure;
}

const lengthOf = (line: Line): Measure => ({ kind: "length", line });
const total = (parts: readonly Measure[]): Measure =>
  parts.length === 1 ? parts[0]! : { kind: "total", parts };
const triangles = ([first, ...others]: readonly PointExpr[]) =>
  others.slice(1).map((corner, i) => [first!, others[i]!, corner] as const);
const areaOf = (face: Polygon): Measure =>
  total(triangles(face).map((part) => ({ kind: "faceArea", face: part })));
const side = (face: Polygon, i: number): Measure => lengthOf(sidesOf(face)[i % face.length]!);
const when = (isClear: unknown, ...measures: Measure[]): Measure[] => (isClear ? measures : []);

// ---------------------------------------------------------------------------------------------------------------
// Faces

const isBase = (face: Polygon, { work }: Told): boolean => sameLabelSet(face, work.base);

const SPECIAL_VERTEX = /(?:vuông|cân) (?:tại|ở|đỉnh) (?:đỉnh )?([A-Z]'?)/u;

/** From the right angle or the equal sides on; where nothing tells them they are at the first vertex. */
function fromVertex(face: Polygon, told: Told): Polygon {
  const shape = told.work.layout.toldShape;
  const isTold = isBase(face, told) && (shape?.kind === "right-tri" || shape?.kind === "iso-tri");
  const i = Math.max(0, face.indexOf(isTold ? shape.at : (SPECIAL_VERTEX.exec(told.words)?.[1] ?? "")));
  return [...face.slice(i), ...face.slice(0, i)];
}

const EQUAL_SIDES = /(?:giác|[A-Z]'?) đều|hình (?:vuông|thoi)/iu;
const REGULAR_MODELS = new Set(["equi-tri", "square", "rhombus", "regular"]);
const hasEqualSides = (face: Polygon, told: Told): boolean =>
  isBase(face, told) ? REGULAR_MODELS.has(told.work.baseModel.kind) : EQUAL_SIDES.test(told.words);

/** "hình vuông cạnh a", "tam giác có ba cạnh là 5, 6, 7", "hình chữ nhật có hai cạnh là 3 và 4" */
function sides(face: Polygon, told: Told): Measure[] {
  const { baseModel } = told.work;
  if (hasEqualSides(face, told)) return [side(face, 0)];
  if (baseModel.kind === "half-hex" && isBase(face, told)) return [side(face, baseModel.start + 1)];
  if (!told.isPlural) return when(told.words.includes("vuông cân"), side(fromVertex(face, told), 0));
  return face.length === 3
    ? sidesOf(face).map(lengthOf)
    : when(!isTrapezoid(told), side(face, 0), side(face, 1));
}

const isTrapezoid = ({ work }: Told): boolean => work.baseModel.long !== undefined;
const isIsosceles = (face: Polygon, { words }: Told): boolean => face.length === 3 && words.includes("cân");

/** The longer (0) or the shorter (2) parallel side of the base. */
function parallelSide({ work }: Told, which: 0 | 2): Measure[] {
  const long = work.baseModel.long;
  return long === undefined ? [] : [side(work.base, long + which)];
}

function altitude(face: Polygon, told: Told): Measure[] | null {
  if (/hình (?:vuông|chữ nhật)/u.test(told.words)) return null;
  if (told.work.layout.isRegularPyramid && face[0] === told.work.apex) return slantHeight(told);
  const long = isBase(face, told) ? told.work.baseModel.long : undefined;
  const start = long === undefined ? fromVertex(face, told) : [2, 0, 1].map((i) => face[(long + i) % 4]!);
  const isClear =
    long !== undefined || isIsosceles(face, told) || (face.length === 3 && hasEqualSides(face, told));
  return when(isClear, { kind: "distance", from: start.slice(0, 1), to: start.slice(1) });
}

/** "tam giác cân có cạnh đáy bằng 6, cạnh bên" */
const OF_ISOSCELES =
  /(?<!vuông) cân (?:có|với) (?:(?:cạnh|hai) đáy[^.;,]*?(?:,| và) )?$| của (?:hình thang|tam giác)/u;

function leg(face: Polygon, told: Told): Measure[] | null {
  if (!OF_ISOSCELES.test(told.words)) return null;
  const long = told.work.baseModel.long ?? 0;
  return face.length === 3 ? [0, 2].map((i) => side(fromVertex(face, told), i)) : [side(face, long + 1)];
}

function diagonals(face: Polygon, told: Told): Measure[] {
  const [a = "", b = "", c = "", d = ""] = face;
  const areEqual = !isBase(face, told) || ["square", "rectangle"].includes(told.work.baseModel.kind);
  if (face.length !== 4) return [];
  return told.isPlural ? [lengthOf([a, c]), lengthOf([b, d])] : when(areEqual, lengthOf([a, c]));
}

// ---------------------------------------------------------------------------------------------------------------
// Solids

const PLACES_APEX = /(?<!cạnh )vuông góc|⊥|hình chiếu|một cạnh bên/iu;

/** Without "các" it is said of all side edges where they are equal, or where nothing else places the apex. */
function sideEdges({ work, isPlural }: Told): Measure[] {
  const { apex, base, top, layout, text } = work;
  if (!apex)
    return when(work.hasTop && (!layout.isFrustum || layout.isRegular), lengthOf([top[0]!, base[0]!]));
  const corners = layout.isRegular ? base.slice(0, 1) : base;
  return when(
    isPlural || layout.isRegular || !PLACES_APEX.test(text),
    ...corners.map((corner) => lengthOf([apex, corner])),
  );
}

const baseSide = (told: Told): Measure[] =>
  when(hasEqualSides(told.work.base, told), side(told.work.base, 0));

/** The two faces of a frustum, or else the parallel sides of the base. */
const frustumSide = (which: 0 | 2) => (told: Told) =>
  told.work.layout.isFrustum
    ? when(hasEqualSides(told.work.base, told), side(which === 0 ? told.work.base : told.work.top, 0))
    : parallelSide(told, which);

function slantHeight({ work: { apex, base, top, layout } }: Told): Measure[] {
  return when(layout.isRegular, { kind: "distance", from: [apex ?? top[0]!], to: base.slice(0, 2) });
}

function spaceDiagonal(told: Told): Measure[] {
  const { base, top, baseModel, layout } = told.work;
  if (!told.work.hasTop) return diagonals(base, told);
  const isBox = layout.isUpright && (baseModel.kind === "square" || baseModel.kind === "rectangle");
  return when(isBox, lengthOf([base[0]!, top[2] ?? ""]));
}

const rectangleSide = (i: number): Omit<Quantity, "word"> => ({
  belonging: "faces",
  ofFace: (face) => when(face.length === 4, side(face, i)),
  ofSolid: ({ work }) => when(work.baseModel.kind === "rectangle", side(work.base, i)),
});

/** The long one joins the sharp corners; an upright solid has one of its own over each. */
function rhombusDiagonal(isLong: boolean): Omit<Quantity, "word"> {
  const between = ({ work: { baseModel, base } }: Told, ends: Polygon): Measure[] => {
    if (baseModel.kind !== "rhombus" || ends.length !== 4) return [];
    const i = (baseModel.angle ?? 0) < 90 === isLong ? 0 : 1;
    return [lengthOf([base[i]!, ends[i + 2]!])];
  };
  return {
    belonging: "nearest",
    ofFace: (face, told) => (isBase(face, told) ? between(told, told.work.base) : []),
    ofSolid: (told) => between(told, told.work.layout.isUpright ? told.work.top : []),
  };
}

const height = (): Measure[] => [{ kind: "prismHeight" }];
const surface = (work: FactWork, ...bases: Polygon[]): Measure[] => [
  total([...sideFacesOf(work), ...bases.filter((face) => face.length > 0)].map(areaOf)),
];

// ---------------------------------------------------------------------------------------------------------------

/** "đáy lớn ABCD cạnh 2a" */
const SIDE_OF = `(?:(?: ${run("3,6")})?(?: có)? cạnh)?`;

/** A word stands before those that it begins with. */
export const QUANTITIES: readonly Quantity[] = [
  { word: "[Cc]ạnh huyền", belonging: "faces", ofFace: (face, told) => [side(fromVertex(face, told), 1)] },
  {
    word: "[Cc]ạnh góc vuông",
    belonging: "faces",
    ofFace: (face, told) => (told.isPlural ? [0, 2] : [0]).map((i) => side(fromVertex(face, told), i)),
  },
  {
    word: `(?:[Cc]ạnh (?:của )?)?[Đđ]áy (?:lớn|dưới)${SIDE_OF}`,
    belonging: "solid",
    ofSolid: frustumSide(0),
  },
  {
    word: `(?:[Cc]ạnh (?:của )?)?[Đđ]áy (?:nhỏ|trên)${SIDE_OF}`,
    belonging: "solid",
    ofSolid: frustumSide(2),
  },
  {
    word: "[Cc]ạnh đáy|hai đáy",
    belonging: "faces",
    isSorted: true,
    ofFace: (face, told) =>
      face.length === 3 && OF_ISOSCELES.test(told.words) ? [side(fromVertex(face, told), 1)] : null,
    ofSolid: (told) => {
      const { base, layout } = told.work;
      if (told.isPlural && (layout.isFrustum || isTrapezoid(told)))
        return [...frustumSide(0)(told), ...frustumSide(2)(told)];
      return told.isPlural ? sides(base, told) : baseSide(told);
    },
  },
  {
    word: "[Cc]ạnh bên vuông góc với (?:mặt )?(?:phẳng )?đáy(?: và)?",
    belonging: "solid",
    ofSolid: height,
  },
  { word: "[Cc]ạnh bên", belonging: "faces", ofSolid: sideEdges, ofFace: leg },
  { word: "[Cc]ạnh", belonging: "faces", ofSolid: baseSide, ofFace: sides },
  { word: "[Cc]hiều dài", ...rectangleSide(0) },
  { word: "[Cc]hiều rộng", ...rectangleSide(1) },
  {
    word: "[Tt]ổng (?:độ dài )?ba kích thước",
    belonging: "solid",
    ofSolid: ({ work: { base, top } }) => [
      total([side(base, 0), side(base, 1), lengthOf([base[0]!, top[0] ?? ""])]),
    ],
  },
  {
    word: "[Kk]ích thước",
    belonging: "nearest",
    ofFace: (face) => when(face.length === 4, side(face, 0), side(face, 1)),
  },
  { word: "(?:[Cc]hiều|[Đđ]ường) cao", belonging: "nearest", ofSolid: height, ofFace: altitude },
  {
    word: "[Kk]hoảng cách (?:giữa hai|từ đỉnh (?:đến|tới)) (?:mặt )?(?:phẳng )?đáy",
    belonging: "solid",
    ofSolid: height,
  },
  { word: "[Tt]rung đoạn", belonging: "solid", ofSolid: slantHeight },
  { word: "[Đđ]ường chéo lớn", ...rhombusDiagonal(true) },
  { word: "[Đđ]ường chéo nhỏ", ...rhombusDiagonal(false) },
  { word: "[Đđ]ường chéo", belonging: "nearest", ofSolid: spaceDiagonal, ofFace: diagonals },
  {
    word: "nội~tiếp (?:trong )?(?:một )?đường tròn (?:có )?bán kính|[Bb]án kính (?:của )?đường tròn ngoại~tiếp",
    belonging: "faces",
    ofFace: (face) => [lengthOf([{ circ: face }, face[0]!])],
  },
  { word: "[Cc]hu vi", belonging: "faces", ofFace: (face) => [total(sidesOf(face).map(lengthOf))] },
  {
    word: "[Dd]iện tích xung quanh|[Tt]ổng diện tích các mặt bên",
    belonging: "solid",
    ofSolid: ({ work }) => surface(work),
  },
  {
    word: "[Dd]iện tích toàn phần",
    belonging: "solid",
    ofSolid: ({ work }) => surface(work, work.base, work.top),
  },
  { word: "[Dd]iện tích", belonging: "faces", ofFace: (face) => [areaOf(face)] },
  {
    word: "[Tt]hể tích",
    belonging: "solid",
    ofSolid: () => [{ kind: "volume" }],
    ofPart: ([apex, ...base]) =>
      total(triangles(base).map((face) => ({ kind: "cornerVolume", apex: apex!, face }))),
  },
];
