/** What a statement says of single triangles of a solid: "tam giác SAB vuông cân tại S", "SBC là tam giác đều". */
import { normalizePrimeMarks, POINT, splitPointLabels } from "../text/labels";
import { about, either, first, named, phrase } from "../text/phrase";
import { AT_VERTEX, IS_A, inAnyOrder, run, TRIANGLE_WORD } from "./fact-words";
import type { HeightHint, PointExpr } from "./types";

export type TriangleKind = "vuông cân" | "vuông" | "cân" | "đều";

export interface FaceClaim {
  readonly kind: TriangleKind;
  /** Of the right angle or of the equal sides. */
  readonly at?: string;
  readonly text: string;
}

export const FACE_WORD = `(?:${TRIANGLE_WORD}|[Mm]ặt (?:bên|chéo))~`;
/** "vuông góc" relates a face to another one. */
const KIND = "vuông cân|vuông(?! góc)|cân|đều";
const END = "(?![A-Z'\\d])";
const VERTEX = `(?: ${AT_VERTEX} ${POINT("vertex")}${END})?` as const;

const CLAIM = about((labels) => {
  const triangle = inAnyOrder(splitPointLabels(labels));
  const bracketed = `\\(?${triangle}\\)?${END}`;
  const other = `\\(?${run("3")}\\)?${END}`;
  const pair = `(?:${bracketed} và (?:tam giác )?${other}|${other} và (?:tam giác )?${bracketed})`;
  return phrase`${either(
    // "tam giác SAB vuông tại A", "SAB là tam giác cân tại S"
    `(?:${FACE_WORD}${bracketed}|(?<![A-Z])${triangle}${END}(?= là (?:một )?tam giác))~${IS_A}(?:tam giác )?${named("kind", KIND)}${VERTEX}`,
    // "tam giác vuông SAB, vuông tại A"
    `${FACE_WORD}${named("kind", KIND)} ${bracketed}(?:~,)?(?: (?:vuông(?: cân)?|cân))?${VERTEX}`,
    // "SAB và SCD là hai tam giác đều", "hai tam giác đều SAB và SCD"
    `(?:${TRIANGLE_WORD}~)?${pair} là (?:(?:hai|các) )?tam giác ${named("kind", KIND)}`,
    `(?:[Hh]ai|2) tam giác ${named("kind", KIND)} ${pair}`,
  )}`;
});

export function findFaceClaim(text: string, x: string, y: string, z: string): FaceClaim | null {
  const found = first(CLAIM([x, y, z].map(normalizePrimeMarks).join("")), text);
  if (!found) return null;
  const kind = found.kind.replace(/\s+/g, " ") as TriangleKind;
  return { kind, ...(found.vertex ? { at: normalizePrimeMarks(found.vertex) } : {}), text: found.text };
}

// ---------------------------------------------------------------------------------------------------------------

export interface FaceFoot {
  readonly foot: PointExpr;
  readonly height?: HeightHint;
}

/** Where the apex of a side face stands over the edge xy when the face is perpendicular to the base. */
export function footFromFaceClaim(claim: FaceClaim | null, apex: string, x: string, y: string): FaceFoot {
  const middle: PointExpr = { mid: [x, y] };
  const { kind, at } = claim ?? {};
  const tri = { kind: "tri", x, y } as const;
  if (kind === "đều") return { foot: middle, height: { ...tri, prop: "equi" } };
  if (at === apex) {
    if (kind === "vuông cân") return { foot: middle, height: { ...tri, prop: "riso-apex" } };
    // Any place will do that is not the middle.
    if (kind === "vuông") return { foot: { at: [x, y, 1 / 3] }, height: { ...tri, prop: "right-apex" } };
  }
  if (at !== undefined && (at === x || at === y)) {
    if (kind === "vuông") return { foot: at };
    const other = at === x ? y : x;
    if (kind === "vuông cân") return { foot: at, height: { kind: "tri", x: at, y: other, prop: "riso-x" } };
  }
  return { foot: middle };
}
