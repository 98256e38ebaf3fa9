/** Steps for two circles about one centre get back that centre from the name by which rules know the smaller one, "O0". */

import { definedNames, type Intent2d, mapRefs } from "../plane_model/intents";
import { innerName } from "../plane_model/spots";
import type { InnerCircle } from "../plane_phrases/inner-circle";

export function centreTogether(steps: readonly Intent2d[], { centre, name: inner }: InnerCircle): Intent2d[] {
  const rename = (name: string, role: string): string =>
    name === inner && role !== "point" && role !== "line"
      ? innerName(centre)
      : name.replaceAll(inner, centre);
  return steps
    .filter((step) => !(step.op === "add-point" && step.name === inner))
    .map((step) => {
      const renamed = mapRefs(step, rename);
      const [own] = definedNames(step);
      return own && "name" in renamed
        ? { ...renamed, name: rename(renamed.name, step.op === "draw-circle" ? "circle" : "line") }
        : renamed;
    });
}
