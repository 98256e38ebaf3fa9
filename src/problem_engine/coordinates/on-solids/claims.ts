/** What is to be proved is true, unless the statement has a mistake: a figure in which it is false has passed over something. */
import type { SceneState } from "../../plane_model/scene";
import { phrase } from "../../text/phrase";
import { say } from "../../text/say";
import { readOn } from "../space/reader";
import { openScene } from "./known-scene";
import { isEmpty, sayPlainly } from "./wordings";

const CLAIM = say`^(?:[a-h1-9] ?[)./] ?)?(?:chứng minh|chứng tỏ)`;
/** "HA² = HS·HB" was cut at its dot. */
const PRODUCT = phrase`[²·*]`;

/** How much of what is to be proved doesn't hold in the scene. */
export function countFalseClaims(clauses: readonly string[], scene: SceneState<"3d">, scale: number): number {
  const { story, circles, isPlaced, holds } = openScene({ scene, scale });
  return clauses.filter((clause) => {
    const from = story.conditions.length;
    const isRead = readOn(`${sayPlainly(clause, [], circles)}.`, story, isEmpty);
    return (
      isRead &&
      CLAIM.test(clause) &&
      !PRODUCT.test(clause) &&
      story.conditions.slice(from).some((condition) => isPlaced(condition) && !holds(condition))
    );
  }).length;
}
