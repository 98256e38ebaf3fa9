/** Words that readers of figures share. */

import { distance, type Vec3 } from "../../common/vec3";
import { planeThrough } from "../story/formulas";
import type { Point, Thing } from "../story/things";
import { named } from "../text/phrase";
import { END, LABEL, said, say, words } from "../text/say";
import { gapOf, type Measure } from "./measures";

/** "vuông cân tại A", "vuông tại A và D" */
export const CORNER = say`
  (?:, )?\(?(?:(?:cùng|đều|lại|thì|cũng|lần lượt|theo thứ tự|tương ứng) |là tam giác ){0,2}${said("how", "vuông cân|vuông(?: góc)?|cân")} (?:tại|ở) (?:đỉnh )?
    ${named("corner", LABEL)}${END}
    (?:(?: và|,) ${named("other", LABEL)}${END}(?! (?:là|và ${LABEL}${END}|có(?! ${LABEL}${LABEL})|cách|thuộc|trên|nằm(?! (?:về )?(?:hai|khác|cùng) phía)|⟨)))?
`;

/** "hình vuông ABCD và hình vuông ABEF có tâm lần lượt là O và O'" */
export const CENTRES = say`
  ,? ?(?:có )?(?:các )?tâm(?: (?:lần lượt|tương ứng|theo thứ tự))?(?: là)? ${named("one", LABEL)}${END}(?:,| và) ${named("other", LABEL)}
    ${END}(?! (?:là|thuộc|nằm))
`;
export const IS_SIZE = words(
  "(?:(?: có)? độ dài(?: (?:đều|cùng))?)?(?: (?:bằng|dài|gấp|là(?= ?(?:[\\da√]|[A-Z]'?[A-Z]'? ?=))))?",
);

/** The shortest first */
export const sidesIn = (corners: readonly Vec3[]): number[] =>
  corners.map((corner, i) => distance(corner, corners.at(i - 1)!)).sort((one, other) => one - other);

export const faceOf = ([a, b, c]: readonly Point[]): Thing<"plane"> => planeThrough(a!, b!, c!);

/** Pair by pair; what has no length of its own is missing in a plane figure. */
export interface Part {
  readonly ends: readonly (Point | undefined)[];
  readonly isHeight?: boolean;
  /** However long they are */
  readonly areEqual?: boolean;
}
export const segmentsOf = (ends: Part["ends"]): (readonly [Point, Point])[] =>
  ends.flatMap((from, i) => (i % 2 === 0 && from && ends[i + 1] ? [[from, ends[i + 1]!] as const] : []));
export const gapAcross = ([from, to]: readonly [Point, Point]): Measure => gapOf(from, to);
