/** Tangents of a base circle, each to a point that is told: "Vẽ tiếp tuyến AT của (O)", "Trên tiếp tuyến tại A lấy điểm T". */
import { NAME_END, POINT, splitPointLabels } from "../text/labels";
import { all, either, gap, named, phrase } from "../text/phrase";

import type { BaseCircle } from "./base-circle";
import { PAIR } from "./circle-points";

const LINES = named("lines", `${PAIR}(?:~(?:,|và)~${PAIR})?`);
const TANGENT = "[Tt]iếp tuyến";
const TOUCHES = `(?:điểm )?${POINT("touch")}${NAME_END}` as const;
const WITH_POINT = `${gap(60, ".;")} lấy (?:một )?(?:điểm )?${POINT("outer")}${NAME_END}` as const;
const TANGENTS = phrase`${either(
  `(?:${TANGENT} ${LINES}|${LINES} là (?:(?:một|hai|các) )?${TANGENT})(?:${gap(35, ".;,")} tại ${TOUCHES})?`,
  `${TANGENT}${gap(35, ".;")} tại ${TOUCHES}${WITH_POINT}`,
  `(?:[Tt]ại|[Qq]ua) ${TOUCHES}${gap(45, ".;")} ${TANGENT}${WITH_POINT}`,
)}`;

export function placeBaseTangents(circles: readonly BaseCircle[], text: string): void {
  for (const { lines, touch, outer } of all(TANGENTS, text)) {
    const labels = lines ? splitPointLabels(lines) : splitPointLabels(`${touch}${outer}`);
    const ends = [...new Set(labels)];
    const isOn = (label: string) => circles.some(({ angleOf }) => angleOf(label));
    // "MA, MB" come from one point outside.
    const from =
      labels.length > ends.length
        ? labels.find((label, i) => labels.indexOf(label) < i)
        : ends.find((_, i) => touch === ends[1 - i] || isOn(ends[1 - i] ?? ""));
    const touching = ends.filter((label) => label !== from);
    const circle =
      circles.find(({ angleOf }) => touching.some(angleOf)) ??
      (circles.length === 1 ? circles[0] : undefined);
    if (from) circle?.leadTangents(from, touching);
  }
}
