/**
 * The strict analysis of a solid statement, kept: a dozen rules ask for the solid of one and the same problem.
 *
 * An analysis takes the statement at its word and refuses it when its parts contradict each other.
 */
import { splitClauses3d } from "../front/clauses/space";
import { normalizeProblemText3d } from "../front/space";
import type { RuleContext } from "../rules/rule";
import type { SolidFlavor } from "../space_model/solid-types";
import { analyzeSolid, type SolidAnalysis, type SolidRefusal, type SolidResult } from "./strict-analysis";

export type { SolidAnalysis, SolidRefusal, SolidResult };

export const isSolidRefusal = (result: SolidResult | undefined): result is SolidRefusal =>
  result != null && "refused" in result;

/** Contradictions for which no figure is drawn at all. */
const SOLID_GIVE_UP_REASONS = [
  "đều nhưng đáy khác",
  "mọi cạnh bằng nhau nhưng đáy khác",
  "đều + tam diện vuông",
  "đứng/đều mà xiên",
  "hộp đứng/lập phương mà xiên",
  "lập phương nhưng đáy khác",
  "đều mà chân không ở tâm",
  "hai mô tả đáy",
  "hai chân đường cao",
  "hai hình chiếu",
  "cạnh bên bằng nhau, đáy không nội tiếp",
  "đáy không nội tiếp",
  "đáy không có đường tròn nội tiếp",
  "tâm đáy hình thang",
  "tâm tam giác thường mơ hồ",
  "đáy hộp",
  "đáy đa giác",
];

export const isGiveUpRefusal = (reason: string): boolean =>
  SOLID_GIVE_UP_REASONS.some((known) => reason.startsWith(known));

const ENTRIES_KEPT = 256;

/** A map that starts anew when it is full. Results are shared by all who ask, and frozen. */
function remember(cache: Map<string, SolidResult>, key: string, compute: () => SolidResult): SolidResult {
  const known = cache.get(key);
  if (known !== undefined) return known;
  const result = compute();
  if (cache.size >= ENTRIES_KEPT) cache.clear();
  cache.set(key, deepFreeze(result));
  return result;
}

function deepFreeze<T>(value: T): T {
  if (typeof value === "object" && value !== null && !Object.isFrozen(value)) {
    Object.freeze(value);
    Object.values(value).forEach(deepFreeze);
  }
  return value;
}

const SOLID_ANALYSIS_CACHE = new Map<string, SolidResult>();
const SOLID_TEXT_ANALYSIS_CACHE = new Map<string, SolidResult>();

export function withSolidAnalysisCache(
  { problem, clauses }: RuleContext,
  compute: () => SolidResult,
): SolidResult {
  const told = clauses.map(({ id, text }) => `${id}:${text}`).join("\u0001");
  return remember(SOLID_ANALYSIS_CACHE, `${problem}\0${told}`, compute);
}

export const analyzeSolidCached = (context: RuleContext): SolidResult =>
  withSolidAnalysisCache(context, () => analyzeSolid(context));

export const analyzeSolidText = (problem: string): SolidResult =>
  remember(SOLID_TEXT_ANALYSIS_CACHE, problem, () =>
    analyzeSolidCached({
      problem,
      clauses: splitClauses3d(problem).filter(({ hasGeometry }) => hasGeometry),
    }),
  );

/** Whether the strict analysis finds a solid of this kind. */
export function strictSolidFlavorIs(problem: string, flavor: SolidFlavor): boolean {
  const result = analyzeSolidText(normalizeProblemText3d(problem));
  return result !== null && !isSolidRefusal(result) && result.spec.flavor === flavor;
}
