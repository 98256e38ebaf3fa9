/** Offers a statement to the space rules, in the order of the catalogue; each sees what those before it have found. */
import { normalizeLabel } from "../space_scene/intent-names";
import type { Intent3d } from "../space_scene/intents3d";
import { anyCase, phrase } from "../text/phrase";
import { RULES_3D_BY_PRIORITY } from "./catalogue-space";
import type { SpaceContext, SpaceMatch } from "./space-rule";

export { collectCoveredClauseIds } from "./catalogue-space";

const FRUSTUM_OF_CONE = anyCase(phrase`(?:hình|khối|mặt)~nón cụt`);
/** Rules that draw a frustum of a cone when the statement speaks of one. */
const DRAWS_FRUSTUM = new Set(["roundSolidSphere", "roundComposite3d", "inscribedRoundSolid"]);

export function runRules3d(given: Pick<SpaceContext, "problem" | "clauses" | "solidPref">): SpaceMatch[] {
  const { problem } = given;
  const hasFrustum = FRUSTUM_OF_CONE.test(problem);
  const priorRoundOps = new Set<string>();
  const emittedPoints = new Set<string>();
  let context: SpaceContext = { ...given, priorRoundOps, emittedPoints };

  return RULES_3D_BY_PRIORITY.flatMap((rule) => {
    if (!rule.patterns.some((pattern) => pattern.test(problem))) return [];
    const matches = rule.match(context);
    if (rule.id === "solid") context = { ...context, solidIntent: matches[0]?.intents[0] ?? null };
    for (const intent of matches.flatMap(({ intents }) => intents)) {
      if (intent.op === "cone" || intent.op === "cylinder" || intent.op === "sphere")
        priorRoundOps.add(intent.op);
      for (const name of shownPoints(intent)) emittedPoints.add(name);
    }
    if (hasFrustum && matches.length > 0 && DRAWS_FRUSTUM.has(rule.id)) priorRoundOps.add("frustum");
    return matches;
  });
}

/** The points that a step shows under a name of the statement. */
function shownPoints(intent: Intent3d): string[] {
  if (intent.op === "solid") {
    const { baseLabels, apex, topLabels } = intent;
    return [...baseLabels, ...(apex ? [apex] : []), ...(topLabels ?? [])].map(normalizeLabel);
  }
  const isShown = intent.op === "add-point-3d" && intent.visible !== false && !intent.name.startsWith("aux");
  return isShown ? [normalizeLabel(intent.name)] : [];
}
