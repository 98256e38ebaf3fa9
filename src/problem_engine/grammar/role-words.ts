/** Words that several tables of roles share. */

import type { Point } from "../story/things";
import { END, LABEL, say } from "../text/say";
import { sidesAround } from "./contacts";
import type { Things } from "./figure-names";
import type { NounReader } from "./nouns";

export const OF_SOLID = say`
  (?:của )?(?:(?:hình|khối) (?:chóp|lăng trụ|hộp|lập phương)|tứ diện|lăng trụ)
    (?: (?:cụt|đều|đứng|chữ nhật|(?:tam|tứ) giác|này|đó|ấy|đã cho)${END})*(?: (?:${LABEL}\.?){4,8})?${END}
`;

/** "(Viết phương trình) các cạnh của tam giác" */
export const sides = (nouns: NounReader): Things =>
  nouns.figures().flatMap((corners) => sidesAround(nouns.story, corners));

/** Where the last of both is no trapezoid */
export function lastIsosceles({ story: { shapes, tops } }: NounReader): readonly Point[] | undefined {
  const topOf = (corners: readonly Point[]) =>
    tops.findLast((top) => top.every((end) => corners.includes(end)));
  const last = shapes.findLast(({ corners }) => corners.length === 4 || topOf(corners));
  return last && topOf(last.corners);
}
