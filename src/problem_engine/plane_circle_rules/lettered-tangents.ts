/** Draws tangents with names of their own: "Vẽ tiếp tuyến xy của (O) tại A". */
import { nameLetteredTangents } from "../plane_phrases/lettered-tangents";
import { eachClause, type PlaneRule } from "../rules/rule";
import { cap, phrase } from "../text/phrase";

export const tangentLineNamedAtPoint: PlaneRule = {
  id: "tangentLineNamedAtPoint",
  example: "Cho đường tròn (O) đường kính BC và điểm A thuộc (O). Vẽ tiếp tuyến xy của (O) tại A",
  patterns: [phrase`${cap("tiếp")}~(?:tuyến|xúc)`],
  match: eachClause(function* ({ text }, { problem }) {
    const steps = [...nameLetteredTangents(text, problem).drawn.values()].flat();
    if (steps.length > 0) yield steps;
  }),
};
