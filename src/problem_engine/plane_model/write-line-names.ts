/** The letters of lines: "d" stands beside its line, where the seen part of it ends. */
import { distance, dot, sub, type Vec2 } from "../../common/vec2";
import { call, type FigureDraft } from "./figure-draft";

/** "d", "d1", "d'" */
export const LINE_LETTER = /^[a-z](?:\d|')?$/;
/** Shares of the figure's width. */
const BEYOND = 0.18;
const SHORTEST = 0.35;

export function writeLineNames(draft: FigureDraft): string[] {
  const isDrawn = (ends: readonly string[]): boolean =>
    draft.shapeStatements.some((line) => `${line} `.includes(` ${ends.join(" ")} `));
  const seen = draft.listSeen().map(({ place }) => place);
  const width = Math.max(0, ...seen.flatMap((one) => seen.map((other) => distance(one, other)))) || 6;
  return [...draft.ends].flatMap(([name, ends]) => {
    const places = draft.endPlaces(ends);
    if (!LINE_LETTER.test(name) || !places || !isDrawn(ends)) return [];
    const share = endOf(places, seen, width);
    const anchor = draft.defineHelper("_n", null, call("chia", ...ends, share));
    draft.registry.markHidden(anchor);
    return `nhan ${anchor} ${name}`;
  });
}

/** Beyond all that is seen of the figure, on the right or above. */
function endOf([from, to]: readonly [Vec2, Vec2], seen: readonly Vec2[], width: number): number {
  const way = sub(to, from);
  const size = distance(from, to);
  const isForward = way.x > 1e-6 || (Math.abs(way.x) <= 1e-6 && way.y > 0);
  const shares = seen.map((place) => dot(sub(place, from), way) / dot(way, way));
  const middle = shares.length > 0 ? (Math.min(...shares) + Math.max(...shares)) / 2 : 0.5;
  const reach = Math.max(...shares.map((share) => Math.abs(share - middle)), (SHORTEST * width) / size);
  const half = reach + (BEYOND * width) / size;
  return middle + (isForward ? half : -half);
}
