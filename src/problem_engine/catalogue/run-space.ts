/** Offers a statement to the space rules, in the order of the catalogue; each sees what those before it have found. */
import type { SpaceContext, SpaceMatch } from "../rules/space-rule";
import type { Intent3d } from "../space_model/intents3d";
import { RULES_3D_BY_PRIORITY } from "./space";

type NamedSpaceMatch = SpaceMatch & { readonly ruleId: string };

export function runRules3d(
  given: Pick<SpaceContext, "problem" | "clauses" | "typed" | "drawPlane">,
): NamedSpaceMatch[] {
  const { problem } = given;
  const priorRoundOps = new Set<string>();
  const emittedPoints = new Set<string>();
  // Both sets are shared by reference: names added in the loop below reach later rules through the
  // same objects, even after the context is replaced.
  let context: SpaceContext = { ...given, priorRoundOps, emittedPoints };

  return RULES_3D_BY_PRIORITY.flatMap((rule) => {
    if (!rule.patterns.some((pattern) => pattern.test(problem))) return [];
    const matches = rule.match(context);
    // The solid has the highest priority, so later rules see its first step here. The value is
    // null if the rule matched without a step, and stays absent if none of its patterns fit.
    if (rule.id === "solid") context = { ...context, solidIntent: matches[0]?.intents[0] ?? null };
    for (const intent of matches.flatMap(({ intents }) => intents)) {
      if (intent.op === "cone" || intent.op === "cylinder" || intent.op === "sphere")
        priorRoundOps.add(intent.op);
      // A cylinder with a top radius counts twice, as "cylinder" and as "frustum".
      if (intent.op === "cylinder" && intent.topRadius !== undefined) priorRoundOps.add("frustum");
      for (const name of shownPoints(intent)) emittedPoints.add(name);
    }
    return matches.map((match) => ({ ruleId: rule.id, ...match }));
  });
}

/** The points that a step shows under a name of the statement. */
function shownPoints(intent: Intent3d): readonly string[] {
  // Base A, B, C, D with apex S gives A, B, C, D, S; a missing apex or top adds nothing.
  if (intent.op === "solid") {
    const { baseLabels, apex, topLabels } = intent;
    return [...baseLabels, ...(apex ? [apex] : []), ...(topLabels ?? [])];
  }
  if (intent.op === "section-points") return intent.names;
  // A point without a `visible` field counts as shown; only an explicit false or a name in "aux"
  // keeps it back.
  const isShown = intent.op === "add-point-3d" && intent.visible !== false && !intent.name.startsWith("aux");
  return isShown ? [intent.name] : [];
}
