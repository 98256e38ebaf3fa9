/**
 * The solid that a statement is about. Two readers know solids: one starts from the header and adds what the words
 * around it say, the other accepts a statement only when it understands every fact about the solid. Which of them
 * holds depends on the context; a failed figure is tried again the other way round.
 */
import type { SpaceContext, SpaceMatch, SpaceRule } from "../rules/space-rule";
import {
  analyzeSolidCached,
  isGiveUpRefusal,
  isSolidRefusal,
  type SolidRefusal,
} from "../solids/analysis-cache";
import { opensWithRoundSolid } from "../solids/header";
import { solidSpecFromKindWords } from "../solids/kind-words";
import { IN_NO_PLANE } from "../solids/patterns";
import { parseStrictSolidHeader } from "../solids/strict-header";
import { parseTrihedralRays } from "../solids/trihedral-rays";
import { parseCompoundPolygons } from "../solids/two-polygons";
import { makeAddPoint3dIntent, makeSolidIntent } from "../space_model/intents3d";
import { anyCase, phrase, WORD_START } from "../text/phrase";
import { matchLabelledHeader } from "./solid-headers";
import { refinedSolid, solidClauseFallback } from "./solid-shape";
import { matchSpecialSolids } from "./special-solids";

const SCHLAFLI = "[{(]~[345]~[;,]~[345]~[})]";
const FACE_COUNT = "(?:mười hai|12|hai mươi|20|tám|8|sáu|6|bốn|4)";
const POLYGON_LABELS = "\\(?[A-Z'′\\dαβγδφπ]{1,6}";

export const solid: SpaceRule = {
  id: "solid",
  example: "Cho hình chóp S.ABCD có đáy ABCD là hình vuông",
  patterns: [
    anyCase(phrase`chóp|tứ diện|lăng trụ|hộp|lập phương`),
    anyCase(phrase`bát diện|đa diện đều|thập nhị diện|nhị thập diện|${FACE_COUNT} mặt đều|${SCHLAFLI}`),
    // "không thuộc mặt phẳng (ABC)", "nằm ngoài hình vuông ABCD"
    phrase`(?:không (?:thuộc|nằm(?: (?:trong|trên))?)|(?:nằm|ở) (?:bên )?ngoài) (?:(?:mặt phẳng|mặt|mp)~)?(?:(?:hình|tam giác|tứ giác) )?(?:${POLYGON_LABELS}|chứa|đó)`,
    anyCase(phrase`không (?:có|bốn|4) điểm nào đồng phẳng|${IN_NO_PLANE}`),
    anyCase(phrase`vuông góc`),
    phrase`⊥|∉|[Nn]ửa đường thẳng|${WORD_START}[Tt]ia [A-Z]\p{Ll}`,
  ],
  match(context) {
    const { problem } = context;
    if (parseTrihedralRays(problem) || parseCompoundPolygons(problem)) return [];
    const header = matchSolidHeader(context);
    if (header.length === 0 && opensWithRoundSolid(problem)) return [];
    return arbitrateSolidMatches(context, header, () => matchStrictSolid(context));
  },
};

// ---------------------------------------------------------------------------------------------------------------
// Two readings

type StrictResult = SpaceMatch[] | SolidRefusal | null;

function matchStrictSolid(context: SpaceContext): StrictResult {
  const { problem } = context;
  const analysis = analyzeSolidCached(context);
  if (!analysis || isSolidRefusal(analysis)) return analysis;
  const header = parseStrictSolidHeader(problem);
  if (header && opensWithRoundSolid(problem, header.index)) return null;
  const { spec, center, spansByClause } = analysis;
  const centre = center
    ? [makeAddPoint3dIntent(center, { kind: "centroid", vertices: spec.baseLabels }, true)]
    : [];
  return [
    {
      clauseIds: [...new Set([...solidClauseFallback(context), ...analysis.clauseIds])],
      ...(Object.keys(spansByClause).length > 0 ? { spansByClause } : {}),
      intents: [makeSolidIntent(spec), ...centre],
    },
  ];
}

export function arbitrateSolidMatches(
  { solidPref }: Pick<SpaceContext, "solidPref">,
  header: SpaceMatch[],
  readStrictly: () => StrictResult,
): SpaceMatch[] {
  const solids = header.flatMap(({ intents }) => intents).filter((intent) => intent.op === "solid");
  const isFrustum = solids.some(({ frustumRatio }) => frustumRatio !== undefined);
  const isRefined = solids.some(({ refine }) => refine !== undefined);
  const hasExtras = header.some(({ intents }) => intents.length > 1);
  const isSettled = isFrustum || isRefined || hasExtras;
  if (solidPref !== "khoi" && isSettled) return header;
  const strict = readStrictly();
  const accepted = Array.isArray(strict) ? strict : null;
  const givesUp = strict !== null && !Array.isArray(strict) && isGiveUpRefusal(strict.refused);
  if (solidPref === "khoi") return accepted ?? (givesUp && !isFrustum ? [] : header);
  return accepted ?? (givesUp ? [] : header);
}

function matchSolidHeader(context: SpaceContext): SpaceMatch[] {
  return matchLabelledHeader(context) ?? matchSpecialSolids(context) ?? matchKindWords(context);
}

/** "Cho khối lập phương cạnh a": a solid without labels gets the usual ones. */
function matchKindWords(context: SpaceContext): SpaceMatch[] {
  const { problem } = context;
  const spec = solidSpecFromKindWords(problem);
  if (!spec) return [];
  const clauseIds = solidClauseFallback(context, spec.baseLabels.length);
  return [{ clauseIds, intents: [refinedSolid(problem, spec)] }];
}
