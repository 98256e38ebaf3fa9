/**
 * Circles that only a proof tells of: in "Chứng minh D, E, F thuộc một đường tròn (K). Đường tròn (K) cắt AB tại N" no rule sees
 * which circle (K) is. One drawn anywhere would be wrong, so it stays out with all that needs it.
 */
import { baseCircleName } from "../plane_model/intent-cleanup";
import type { Intent2d } from "../plane_model/intents";
import { theCircle } from "../plane_phrases/circle-text";
import type { Clause } from "../text/clause";
import { all, cap, phrase, WORD_END } from "../text/phrase";

const PROOF = phrase`${cap("chứng")}~(?:minh|tỏ)${WORD_END}|CMR|C/m`;
const SOME_CIRCLE = phrase`${theCircle("O")}`;

export function dropAskedCircles(intents: readonly Intent2d[], clauses: readonly Clause[]): Intent2d[] {
  const speaksOf = (name: string) => (clause: Clause) =>
    all(SOME_CIRCLE, clause.text).some(({ O }) => O === name);
  const isAsked = (name: string): boolean => {
    const opening = clauses.find(speaksOf(name));
    return !!opening && !opening.hasGeometry && PROOF.test(opening.text);
  };
  return intents.filter(
    (intent) =>
      intent.op !== "draw-circle" || intent.spec !== "centerRadius" || !isAsked(baseCircleName(intent.name)),
  );
}
