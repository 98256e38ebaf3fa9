/** Lists and angles typed without their commas, signs and nouns: "AB=6 AC=8, góc A=60". */
import { NAME_END, POINT } from "../text/labels";
import { phrase } from "../text/phrase";
import { type Repair, repair } from "../text/repair";

export const NAME = `${POINT()}${NAME_END}`;
export const NAMES = `${POINT()}{3,4}${NAME_END}`;
export const SIDE = `${POINT()}${POINT()}${NAME_END}`;
export const RAY = "[A-Z][mntuvxyz](?![\\p{L}\\d])";
export const SIZE = "(?:[\\d√a](?:[\\d√a/]|[.,]\\d){0,8}(?:~(?:cm|dm|m|°))?)";
/** "xy", "xx'", "x'y'" */
export const RAYS = "[t-z]['′]?[t-z]['′]?";
/** What a point is called after, with the word that takes what it belongs to. */
export const CENTRE = "(?:trung điểm|giao điểm|giao của|trọng tâm|trực tâm|hình chiếu|chân|điểm chính giữa)";

/** Lists typed with blanks alone. */
export const LISTS: readonly Repair[] = [
  repair(
    "AB=6 AC=8, góc A=60° AB=5 → AB=6, AC=8, góc A=60°, AB=5",
    phrase`(?<==~(?:${SIZE}|${SIDE}))(?<!=~\d~/~\d) (?=(?:${SIDE}|góc [A-Za-z]{1,3}|∠~[A-Za-z]{1,3})~=)`,
    ", ",
  ),
];

export const ANGLES: readonly Repair[] = [];
