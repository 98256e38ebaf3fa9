/** Where a point stands that lies outside a circle: anywhere out there, or as far from the centre as the statement says. */
import { type AddPointIntent, makeAddPointIntent } from "../plane_model/intents";
import { NUMBER, parseDecimal } from "../text/lengths";
import { about, first, named, phrase, WORD_END } from "../text/phrase";

/** "OA = 2R", "OA = R√2", "OA = 3R/2", "OA = 5cm" */
const DISTANCE = about(
  (O: string, P: string) =>
    phrase`(?<![A-Z])(?:${O}${P}|${P}${O})~=~(?:${named("times", NUMBER)}~)?(?:${named("R", `[Rr](?:~√~${named("root", NUMBER)})?`)}(?:~/~${named("over", "\\d")})?${WORD_END}|c?m${WORD_END}|(?![\p{L}\d√]))`,
);
/** "(O; 3cm)", "đường tròn tâm O bán kính 3 cm", "R = 3cm" */
const RADIUS = about(
  (O: string) =>
    phrase`\(~${O}~[;,]~${named("size", NUMBER)}|tâm ${O},? bán~kính (?:bằng )?${named("size", NUMBER)}|(?<!\p{L})R~=~${named("size", NUMBER)}(?![\d√])`,
);

const read = (text: string): number => (text ? parseDecimal(text) : 1);

function distanceInRadii(point: string, centre: string, problem: string): number | undefined {
  const found = first(DISTANCE(centre, point), problem);
  if (!found) return undefined;
  const { times, R, root, over } = found;
  const radius = R ? 1 : parseDecimal(first(RADIUS(centre), problem)?.size ?? "");
  const radii = (read(times) * Math.sqrt(read(root))) / read(over) / radius;
  return radii > 1 ? radii : undefined;
}

export function placeOutside(point: string, circle: string, problem: string): AddPointIntent {
  const radii = distanceInRadii(point, circle.replace(/_c$/, ""), problem);
  return makeAddPointIntent(point, { kind: "externalToCircle", circle, ...(radii ? { radii } : {}) });
}
