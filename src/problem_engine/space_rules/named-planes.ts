/** Planes that a statement only names by their points: "SA ⊥ (ABCD)". They are built for whoever refers to them. */
import type { SpaceRule } from "../rules/space-rule";
import { isRoundSolidOnly, parseSolidHeader } from "../solids/header";
import { toIdentifierPart } from "../solids/patterns";
import { type Intent3d, makePlaneIntent } from "../space_model/intents3d";
import { DOUBLE_PRIMED, NAME_END, normalizePrimeMarks } from "../text/labels";
import { all, anyCase, named, phrase, WORD_END, WORD_START } from "../text/phrase";
import { Claims } from "./claims";
import { findPlane, labelsOf } from "./lines-and-planes";
import { allDiffer } from "./point-words";
import { sketchOf } from "./sketch";
import { isAbbreviation } from "./words";

/**
 * Three or four labels with nothing between them, so "(M, BC)" needs the form below.
 */
const RUN = named("labels", `(?:${DOUBLE_PRIMED()}){3,4}`);
/**
 * Brackets are enough on their own; without them the word "mặt phẳng" or "mp" has to stand in
 * front.
 */
const MENTIONS = [phrase`\(${RUN}\)`, phrase`(?:mặt~phẳng|mp) ${RUN}${NAME_END}`];

/** "(M, BC)", "(E, d)" */
const BY_POINT_AND_LINE = phrase`(?:mặt~phẳng|mp)~\(${named("name", "[^(),;]{1,5}[,;][^(),;]{1,6}")}\)`;

export const planeNamed: SpaceRule = {
  id: "planeNamed",
  example: "Cho hình chóp S.ABCD có SA vuông góc với mặt phẳng (ABCD)",
  patterns: [
    phrase`mặt phẳng|giao tuyến|thiết diện|\([A-Z'′\d]{3,}\)`,
    anyCase(phrase`${WORD_START}mp${WORD_END}`),
  ],
  match(context) {
    const { problem, clauses } = context;
    // Nothing is built when the problem has only a round solid.
    if (isRoundSolidOnly(problem)) return [];
    // Planes are shown only if no solid header can be read from the problem.
    const isVisible = parseSolidHeader(problem) === null;
    const steps = new Map<string, Intent3d>();
    const claims = new Claims();
    for (const clause of clauses) {
      for (const { labels, text } of MENTIONS.flatMap((form) => all(form, clause.text))) {
        // Three points fix the plane, so a fourth label is dropped: "(ABCD)" is built through A, B
        // and C.
        const points = labelsOf(labels).slice(0, 3);
        const [p1, p2, p3] = points;
        if (isAbbreviation(normalizePrimeMarks(labels), problem) || !p1 || !p2 || !p3 || !allDiffer(points))
          continue;
        // The name doubles as the map key, so "(ABCD)" and "(ABC)" share one plane. A repeated
        // mention replaces the step but keeps its place in the order, and its text is still
        // claimed.
        const name = `mp_${toIdentifierPart(points.join(""))}`;
        steps.set(name, makePlaneIntent(name, { kind: "threePoints", p1, p2, p3 }, isVisible));
        claims.add(clause, text);
      }
      // The bracket text itself is the key here, and it is claimed only when findPlane finds a
      // plane for it.
      for (const { name, text } of all(BY_POINT_AND_LINE, clause.text)) {
        const plane = findPlane(name, sketchOf(context));
        for (const step of plane?.steps ?? []) steps.set(name, step);
        if (plane) claims.add(clause, text);
      }
    }
    // All clauses together give a single match, or an empty list when no plane was found.
    return steps.size > 0 ? [claims.toMatch([...steps.values()])] : [];
  },
};
