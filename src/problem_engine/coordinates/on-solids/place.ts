/**
 * Reads the sentences about a solid that the rules of solids have left over, word by word: the corners and all other points that
 * stand already are known numbers here, as if the statement had told their coordinates.
 */
import { scale } from "../../../common/vec3";
import type { WordReader } from "../../space_figure/left-over";
import { readOn } from "../space/reader";
import { isKind, type Thing } from "../space/things";
import { placeAll } from "./free-places";
import { openStory } from "./scene-story";
import { isEmpty, sayPlainly } from "./wordings";

export const placeOnSolid: WordReader["place"] = (leftOver) => {
  const { clauses, missing } = leftOver;
  const { story, circles, places } = openStory(leftOver);
  for (const { text, isExplained } of clauses)
    if (!readOn(`${sayPlainly(text, missing, circles)}.`, story, isEmpty) && !isExplained) return null;
  if (story.isUnreadable) return null;
  story.finish();
  // "R" may be a radius.
  const wanted = missing
    .map((name) => story.find(name, "point"))
    .filter((thing): thing is Thing<"point"> => isKind(thing, "point"));
  const at = placeAll(wanted, story, places);
  const sides = story.shapes
    .filter(({ isSolid }) => !isSolid)
    .flatMap(({ corners }) =>
      corners.map((corner, i) => [corner, corners[(i + 1) % corners.length]!] as const),
    );
  return (
    at && {
      places: new Map(wanted.map((point) => [point.name, scale(at(point), 1 / leftOver.scale)])),
      lines: [...story.segments, ...sides]
        .filter(([a, b]) => a.name && b.name && (wanted.includes(a) || wanted.includes(b)))
        .map(([a, b]) => [a.name, b.name] as const),
    }
  );
};
