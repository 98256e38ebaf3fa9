import type { Quad } from "../plane_facts/quad-facts";
import { type AddPointIntent, makeAddPointIntent } from "../plane_model/intents";

/** The corner of a parallelogram that the three others give: across from its opposite. */
export function placeFourthCorner(corner: string, labels: Quad): AddPointIntent {
  const i = labels.indexOf(corner);
  const [after = "", opposite = "", before = ""] = [1, 2, 3].map((step) => labels[(i + step) % 4]!);
  return makeAddPointIntent(corner, {
    kind: "affine",
    points: [before, after, opposite],
    weights: [1, 1, -1],
  });
}
