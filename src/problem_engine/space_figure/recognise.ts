/** From a space statement to the steps of its construction, when the rules understand all of its geometry. */
import { LruMap } from "../../common/lru-map";
import type { Vec3 } from "../../common/vec3";
import { collectCoveredClauseIds, runRules3d } from "../catalogue/run-space";
import { holdsUnknownWord } from "../front/english";
import { holdsEnglishRelation } from "../front/english-solids";
import { splitClauses3d } from "../front/space-clauses";
import { normalizeProblemText3d } from "../front/space-normalize";
import { type Coverage, computeCoverage } from "../rules/rule";
import type { SolidPreference, SpaceMatch } from "../rules/space-rule";
import { normalizeLabel } from "../space_model/intent-names";
import type { AddPoint3dIntent, Intent3d } from "../space_model/intents3d";
import { phrase } from "../text/phrase";
import { completeWith, type WordReader } from "./left-over";
import { findRivals, mergeIntents3d } from "./merge";

type Match3dResult =
  | {
      readonly ok: true;
      readonly intents: Intent3d[];
      /** Words that the figure fulfils by its construction. */
      readonly fulfilled: readonly string[];
      /** Where points must stand that belong to a layout. */
      readonly places: ReadonlyMap<string, Vec3>;
      /** Second definitions of points, which must agree with the first. */
      readonly rivals: readonly AddPoint3dIntent[];
      readonly coverage: Coverage;
    }
  | {
      readonly ok: false;
      readonly reason: "no-match" | "incomplete-coverage";
      readonly coverage: Coverage;
    };

const ASKS = phrase`^(?:[a-h]\)~)?(?:Tính|Tìm|Chứng minh|So sánh|Viết)(?!\p{L})`;

/** A statement that fails is read again with a `reader`: in five forms, each for both kinds of solids. */
const READINGS_KEPT = 11;
const readings = new LruMap<string, ReturnType<typeof readByRules>>(READINGS_KEPT);

/** What the rules make of a statement, and how much of it they explain. */
function readByRules(problem: string, solidPref: SolidPreference) {
  const all = splitClauses3d(problem).map((clause) =>
    holdsUnknownWord(clause.text) && !ASKS.test(clause.text) ? { ...clause, hasGeometry: true } : clause,
  );
  const clauses = all.filter(({ hasGeometry }) => hasGeometry);
  const matches = runRules3d({ problem, clauses, solidPref });
  const isRead = matches.some(({ intents }) => intents.length > 0);
  if (!isRead) return { isRead, matches, coverage: computeCoverage(all, []) };
  const strange = new Set(
    clauses.filter(({ text }) => holdsEnglishRelation(text) || holdsUnknownWord(text)).map(({ id }) => id),
  );
  const covered = [...collectCoveredClauseIds(clauses, matches)].filter((id) => !strange.has(id));
  return { isRead, matches, coverage: computeCoverage(all, covered) };
}

/** With a `reader` the rules may have left or misread a few sentences. */
export function matchIntents3d(text: string, solidPref: SolidPreference, reader?: WordReader): Match3dResult {
  const problem = normalizeProblemText3d(text);
  const reading = readings.getOr(`${solidPref} ${problem}`, () => readByRules(problem, solidPref));
  const { isRead, matches, coverage } = reading;
  if (!isRead) return { ok: false, reason: "no-match", coverage };
  const leftOver = coverage.uncovered.map((clause) => clause.text);
  const completed = reader && completeWith(reader, problem, matches, leftOver);
  if (reader ? !completed : !coverage.complete) return { ok: false, reason: "incomplete-coverage", coverage };
  const intents = completed?.intents ?? mergeIntents3d(matches);
  const rivals = findRivals(matches, intents);
  // A point that keeps another definition owes nothing to these words, unless both are held to lead to the same place.
  const kept = new Set([...intents, ...rivals].map((intent) => JSON.stringify(intent)));
  const isKept = (intent: Intent3d) => intent.op !== "add-point-3d" || kept.has(JSON.stringify(intent));
  const exact = matches.filter((match) => match.isExact && match.intents.every(isKept));
  const fulfilled = [
    ...exact.flatMap(({ spansByClause = {} }) => Object.values(spansByClause).flat()),
    ...(completed?.fulfilled ?? []),
  ];
  return {
    ok: true,
    intents,
    fulfilled,
    places: new Map([...placesIn(matches)].filter(([name]) => !completed?.placed.has(name))),
    rivals: rivals.filter(({ name }) => !completed?.placed.has(normalizeLabel(name))),
    coverage,
  };
}

const placesIn = (matches: readonly SpaceMatch[]): ReadonlyMap<string, Vec3> =>
  new Map(
    matches
      .filter(({ isLaidOut }) => isLaidOut)
      .flatMap(({ intents }) => intents)
      .flatMap((intent) =>
        intent.op === "add-point-3d" && intent.constraint.kind === "free"
          ? [[normalizeLabel(intent.name), intent.constraint] as const]
          : [],
      ),
  );
