/** Balls one on the other in a cylinder that they fill: "ba quả cầu xếp khít trong hình trụ", the lowest first. */
import { distance, lerp } from "../../../common/vec3";
import { END, say } from "../../text/say";
import { isKind, Thing } from "./things";
import type { Verb } from "./verb";

export const fillsCylinder: Verb = {
  word: say`xếp khít trong (?:hình|khối) trụ${END}`,
  read({ nouns, subjects }) {
    const { story } = nouns;
    const { circles, top } = story.bodies.findLast(({ kind }) => kind === "cylinder") ?? {};
    const [base] = circles ?? [];
    if (!base || !top || !subjects.every((one) => isKind(one, "sphere"))) return null;
    const count = subjects.length;
    for (const [i, ball] of subjects.entries())
      story.equate(
        ball,
        Thing.from("sphere", [base, top], (at) => ({
          centre: lerp(at(base).centre, at(top), (2 * i + 1) / (2 * count)),
          radius: at(base).radius,
        })),
      );
    story.require({
      things: [base, top],
      misses: (at) => [distance(at(base).centre, at(top)) - 2 * count * at(base).radius],
    });
    return subjects;
  },
};
