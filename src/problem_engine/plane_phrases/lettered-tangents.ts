/**
 * Tangents with names of their own: "Vẽ tiếp tuyến xy của (O) tại A", "Đường thẳng d tiếp xúc với (O) tại A", "d1, d2 lần
 * lượt là các tiếp tuyến tại A và B".
 */

import {
  type AddPointIntent,
  type Intent2d,
  makeAddPointIntent,
  makeDrawLineIntent,
} from "../plane_model/intents";
import { NAME_END, PRIMED, splitPointList } from "../text/labels";
import { cap, type Found, named, opt, phrase, rewrite } from "../text/phrase";
import { tangentCircleAt } from "./circle-names";
import { theCircle } from "./circle-text";
import type { NamedText } from "./line-names";
import { isNamedBefore } from "./named-before";
import { IN_ORDER } from "./words";

/** "d", "xy", "d'", but not "Tiếp tuyến thứ ba" */
const NAME = `(?<!\\p{L})(?!ba )[a-z]{1,2}\\d?['′]?${NAME_END}`;
const NAMES = named("names", `${NAME}(?:~(?:,|và)~${NAME})?`);
const OF = `(?: (?:của|với) (?:${theCircle("O")}|(?:nửa )?đường~tròn))?` as const;
const POINT = `${PRIMED()}${NAME_END}`;
const AT =
  `${OF} ${opt(IN_ORDER)}tại ${named("points", `${POINT}(?:~(?:,|và)~${POINT}(?! (?:là|thuộc|nằm) ))?`)}(?: (?:thuộc|trên) ${theCircle("O")})?${OF}` as const;
const COUNT = opt("các|hai|một|2");
const AT_POINTS = [
  // "tiếp tuyến xy của (O) tại A", "hai tiếp tuyến d1, d2 tại A và B"
  phrase`${cap("tiếp")}~tuyến ${NAMES}${AT}`,
  // "Gọi d là tiếp tuyến tại A của (O)", "đường thẳng d tiếp xúc với (O) tại A"
  phrase`${NAMES} ${opt(IN_ORDER)}(?:là ${COUNT}tiếp~tuyến|tiếp~xúc)${AT}`,
  // "Qua A và B vẽ hai tiếp tuyến d và d' của (O)"
  phrase`(?:${cap("qua")}|${cap("tại")}) ${opt("(?:các |hai )?điểm")}${named("points", `${POINT}~(?:,|và)~${POINT}`)} ${opt(IN_ORDER)}vẽ ${opt(IN_ORDER)}${COUNT}tiếp~tuyến ${NAMES}${OF}`,
];
/** Radians, for points that only their tangents name. */
const THETAS = [1.1, 2.9];

/** The points that the phrase itself brings in. */
function placeNew(
  told: string,
  points: readonly string[],
  circle: string,
  problem: string,
): AddPointIntent[] {
  const at = problem.indexOf(told);
  const isNew = (point: string): boolean => at >= 0 && !isNamedBefore(problem.slice(0, at), point);
  return points.flatMap((point, i) =>
    isNew(point) ? makeAddPointIntent(point, { kind: "onCircle", circle, theta: THETAS[i] }) : [],
  );
}

/** "Tiếp tuyến d tại A của (O) cắt BC" as "d cắt BC" */
export function nameLetteredTangents(clause: string, problem: string): NamedText {
  const drawn = new Map<string, readonly Intent2d[]>();
  const read = (told: Found<"names" | "points" | "O">): string => {
    const names = told.names.split(/[,\s]+(?:và\s+)?/u);
    const points = splitPointList(told.points);
    const circle = tangentCircleAt(points[0] ?? "", told, problem);
    const isClear = new Set([...names, ...points, circle]).size === 2 * names.length + 1;
    if (!circle || points.length !== names.length || !isClear) return told.text;
    const placed = placeNew(told.text, points, circle, problem);
    for (const [i, name] of names.entries())
      drawn.set(name, [...placed, makeDrawLineIntent(name, "tangentAt", { through: points[i]!, circle })]);
    return names.join(" và ");
  };
  let text = clause;
  for (const form of AT_POINTS) text = rewrite(text, form, read);
  return { text, drawn };
}
