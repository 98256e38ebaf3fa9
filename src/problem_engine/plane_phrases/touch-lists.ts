/** Which sides a circle touches, and where: "… tiếp xúc với BC, CA lần lượt tại D, E và AB tại F" */

import { LINE_PAIR, NAME_END, PRIMED, splitPointList } from "../text/labels";
import { all, listOf, named, next, opt, phrase } from "../text/phrase";
import { IN_ORDER } from "./words";

export const COUNT = opt("các|hai|ba|3");
/** "phần kéo dài của các cạnh AB, AC", "tia AB" */
const EXTENDED = opt("(?:các )?phần kéo dài của(?: các| hai)?");
const SIDE = `${EXTENDED}${opt(
  "cạnh(?: (?:huyền|đáy|bên|góc vuông))?|đoạn(?: thẳng)?|đường~(?:thẳng|kính)|tia|dây",
)}(?:${LINE_PAIR()}|[a-z]\\d?${NAME_END})`;
/** In "tiếp điểm của (I) với BC, AD cắt (I)" the second line begins something else. */
export const SIDES = `${COUNT}${named("sides", listOf(`${SIDE}(?! cắt )`, 1))}` as const;
export const POINTS =
  `${COUNT}${opt("điểm")}${named("points", listOf(`${PRIMED()}${NAME_END}`, 1))}` as const;
export const AT = `${opt(IN_ORDER)}tại `;

/** "dây AB của (O)" */
const OF_CIRCLE = "(?: của (?:đường~tròn )?\\([^()]{1,8}\\))?";
const TOUCHES = phrase`tiếp~xúc ${opt("với")}${SIDES}${OF_CIRCLE} ${AT}${POINTS}`;
const MORE = phrase`~(?:,|và)~${opt("với")}${SIDES} ${AT}${POINTS}`;

const SOME_SIDE = phrase`(?<!\p{L})(?:${LINE_PAIR()}|[a-z]\d?${NAME_END})`;

export interface Touch {
  readonly side: string;
  readonly point: string;
}

/** Each side with its point; nothing when the lists don't fit together. A side may end where it is touched. */
export function pairTouches(written: { readonly sides: string; readonly points: string }): Touch[] {
  const sides = all(SOME_SIDE, written.sides).map(({ text }) => text);
  const points = splitPointList(written.points);
  return sides.length === points.length ? sides.map((side, i) => ({ side, point: points[i]! })) : [];
}

interface TouchList {
  readonly touches: readonly Touch[];
  /** Where "tiếp xúc" stands: its circle is spoken of before. */
  readonly at: number;
}

export const readTouchLists = (text: string): TouchList[] =>
  all(TOUCHES, text).map((found) => {
    const touches = pairTouches(found);
    for (let more = next(MORE, text, found.end); more; more = next(MORE, text, more.end))
      touches.push(...pairTouches(more));
    return { touches, at: found.at };
  });
