/** Holds a finished figure against each sentence that can be read word by word, whoever has drawn it. */
import { distance } from "../../../common/vec3";
import type { WordReader } from "../../space_figure/left-over";
import { phrase } from "../../text/phrase";
import { END, LABEL, say } from "../../text/say";
import { isKnown, lookupIn } from "../space/places";
import { readOn } from "../space/reader";
import { Search } from "../space/search";
import { withoutMethods } from "../space/solve";
import type { Thing } from "../space/things";
import { openStory } from "./scene-story";
import { isEmpty, sayPlainly } from "./wordings";

const TOLERANCE = 1e-3;

/**
 * Solids are not drawn by their areas and volumes, and the words that introduce them are held against the figure by others. In
 * "song song với AB và CD cắt SB" it may be the plane that cuts.
 */
const OTHERS = [
  say`diện tích|thể tích|phương trình`,
  say`^(?:cho )?(?:(?:hình|khối|mặt cầu|lăng trụ|tứ diện|bát diện)|tam giác [^.;]{1,12} là hình chiếu)`,
  say`(?:song song|vuông góc|qua)${END}[^.;]{1,25}(?:,|và) ${LABEL}(?:${LABEL})?${END} (?:cắt|thuộc)${END}`,
  phrase`(?:là|:)~$`,
  // Some on the one, some on the other
  say`(?<!lần lượt [^.;]{1,60})(?:hai|các) (?:đường tròn|hình tròn|đáy)`,
  // What they stand for may be unknown here.
  say`(?:mặt phẳng|đường thẳng|đường tròn|mặt cầu) (?:đó|này|ấy|trên|nói trên)${END}`,
];

/**
 * "Đường thẳng qua G vuông góc với (SAB) và … cắt nhau tại I": whether there are such lines where all points stand already;
 * undefined when the words don't tell which lines.
 */
function fitsLines(clause: string, told: Parameters<typeof openStory>[0]): boolean | undefined {
  const { story, circles, places } = openStory(told);
  const from = story.conditions.length;
  if (!readOn(`${sayPlainly(clause, [], circles)}.`, story, isEmpty) || story.isUnreadable) return undefined;
  story.finish();
  const isSought = story.things.some((thing) => thing.isOpen && thing.kind === "circle");
  if (isSought || story.conditions.length === from) return undefined;
  const { at, isContradictory } = new Search(
    { ...withoutMethods(story), conditions: story.conditions },
    places,
  ).run();
  if (isContradictory) return false;
  return story.conditions.every(({ things }) => things.every((thing) => isKnown(thing, at))) || undefined;
}

export const judgeOnSolid: WordReader["judge"] = (clauses, scene, scale) => {
  const { story, circles, places } = openStory({ scene, scale });
  const size = Math.max(...places.flatMap((one) => places.map((other) => distance(one, other))));
  const at = lookupIn(new Map());
  return clauses.map((clause) => {
    const [from, before] = [story.conditions.length, story.choices.length];
    if (OTHERS.some((pattern) => pattern.test(clause))) return undefined;
    if (!readOn(`${sayPlainly(clause, [], circles)}.`, story, isEmpty)) return undefined;
    const isPlaced = ({ things }: { readonly things: readonly Thing[] }) =>
      things.every((thing) => isKnown(thing, at));
    const told = story.conditions
      .slice(from)
      .filter((condition) => (condition.dimension ?? 1) === 1 && isPlaced(condition));
    if (told.length === 0) return fitsLines(clause, { scene, scale }) || undefined;
    const isAllPlaced = story.conditions.slice(from).every(isPlaced);
    const areOnTheirSides = story.choices
      .slice(before)
      .every((choice) => !isPlaced(choice) || choice.holds(at));
    const holds =
      areOnTheirSides &&
      told.every(({ misses }) => misses(at).every((miss) => Math.abs(miss) <= TOLERANCE * size));
    return holds && !isAllPlaced ? fitsLines(clause, { scene, scale }) : holds;
  });
};
