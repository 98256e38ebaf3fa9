/** What the sentences of plane geometry share: their words, and what a clause is. */
import { distance, type Point3 } from "../../figure/vector";
import { all, type Found, type Phrase } from "../../problem_engine/text/phrase";
import { run, say, triple, words } from "../../problem_engine/text/say";
import { type FigureRecord, projLine } from "./figure";

export interface PlaneText {
  readonly text: string;
  /** The circle is only half there. */
  readonly isSemi: boolean;
  /** An orthocentre brings its altitudes. */
  readonly addsFeet: boolean;
}

export type Clause = (fig: FigureRecord, problem: PlaneText) => void;

/** Each occurrence of the phrase, in the order of the text. */
export const clause =
  <Names extends string>(
    pattern: Phrase<Names>,
    build: (found: Found<Names>, fig: FigureRecord, problem: PlaneText) => void,
  ): Clause =>
  (fig, problem) => {
    for (const found of all(pattern, problem.text)) build(found, fig, problem);
  };

export const CIRCLE_O = `(?:${words("(?:của )?(?:đường tròn )?")}\\(O\\)~)?` as const;
export const LINE = words(
  "(?:(?:các|hai) )?(?:cạnh|đoạn(?: thẳng)?|đường thẳng|tia|đường chéo|đường trung bình|dây) ",
);
export const PERPENDICULAR = words("(?:vuông góc|⊥) (?:với )?(?:đường thẳng )?");
export const PARALLEL = words("(?:song song|//|∥) (?:với )?(?:đường thẳng )?");
export const DRAWN = words("(?:kẻ|vẽ|dựng|hạ) ");
export const THROUGH = words("(?:qua|từ) (?:điểm )?");
export const AT = words("tại (?:điểm )?");

export const TRIANGLE = say`tam giác (?:(?:nhọn|vuông|cân|đều|thường) ){0,2}${triple("X", "Y", "Z")}`;

/** The side across from a corner, in the first triangle of the text that has it; ABC when none does. */
export function oppositeSide(text: string, corner: string): [string, string] {
  const triangles = [...[...all(TRIANGLE, text)].map(({ X, Y, Z }) => [X, Y, Z]), ["A", "B", "C"]];
  const [a = "", b = ""] =
    triangles.find((points) => points.includes(corner))?.filter((point) => point !== corner) ?? [];
  return [a, b];
}

export const QUADRILATERAL = say`(?:tứ giác|hình (?:thang|thoi|vuông|chữ nhật|bình hành)(?: cân| vuông)?) ${run("corners", 4)}`;

export const isStraight = (a: Point3, b: Point3, c: Point3): boolean => distance(projLine(b, a, c), b) < 1e-6;

export const farthest = (from: Point3, points: readonly Point3[] = []): Point3 | undefined =>
  [...points].sort((p, q) => distance(from, q) - distance(from, p))[0];

/** O with these points, when it is the centre of a circle or an arc. */
export const aboutO = <const Names extends readonly string[]>(fig: FigureRecord, ...points: Names) =>
  [...fig.listed("tron"), ...fig.listed("cung")].some(({ names: [center] }) => center === "O")
    ? fig.at("O", ...points)
    : undefined;
