/** Altitudes, medians and angle bisectors of a triangle, named by a corner and a foot: "đường cao AH". */
import {
  type Intent2d,
  makeAddPointIntent,
  makeConnectIntent,
  type PointConstraint,
} from "../plane_model/intents";
import { isInsideEarlierPolygon, placeOf } from "../plane_phrases/named-before";
import { findNearestTriangle, findTriangleOfVertices, triangleOnChord } from "../plane_phrases/which-figure";
import { ANGLE_KIND, IN_ORDER } from "../plane_phrases/words";
import type { PlaneRule, RuleContext, RuleMatch } from "../rules/rule";
import type { Clause } from "../text/clause";
import { CAPITAL, CAPITALS_START, oppositeSideOf, POINT, TRIPLE } from "../text/labels";
import { all, cap, listOf, named, opt, type Phrase, phrase, WORD_END } from "../text/phrase";
import { findRayVertex } from "./ray-openings";

type Kind = "altitude" | "median" | "bisector" | "externalBisector";

interface Cevian {
  readonly kind: Kind;
  readonly apex: string;
  readonly foot: string;
  /** The line that it runs to. */
  readonly side: string;
}

function constraintOf({ kind, apex, side }: Cevian): PointConstraint {
  switch (kind) {
    case "altitude":
      return { kind: "perpFoot", from: apex, onLine: side };
    case "median":
      return { kind: "midpoint", of: side };
    case "bisector":
      return { kind: "angleBisectorFoot", from: apex, onLine: side };
    case "externalBisector":
      return { kind: "externalAngleBisectorFoot", from: apex, onLine: side };
  }
}

// ---------------------------------------------------------------------------------------------------------------
// Phrases

const KIND = `(?:${cap("đường")}|${cap("chiều")})~cao|${cap("trung")}~tuyến|${cap("phân")}~giác(?: (?:trong|ngoài))?`;

function kindFromWord(word: string): Kind {
  if (/tuyến/u.test(word)) return "median";
  if (!/giác/u.test(word)) return "altitude";
  return /ngoài/u.test(word) ? "externalBisector" : "bisector";
}

const NAME = `[A-Z]${POINT()}(?![\\p{L}\\d'′’])`;
const SOME_NAME = phrase`${CAPITAL("apex")}${POINT("foot")}`;
const OWNER = `(?:tam~giác ${opt(ANGLE_KIND)}|góc )`;
const OWNERS = named("owners", listOf(`${OWNER}?[A-Z]{3}${WORD_END}`, 1));
/** " của tam giác ABC", " của các góc AMB, AMC"; another figure has other altitudes. */
const OF =
  `(?: ${opt("của|trong")}${opt("các|hai")}(?=${OWNER})${OWNERS}|(?! (?:của )?(?:[Hh]ình|[Tt]ứ) ))` as const;

/** "đường cao AH, AD là …": AD begins something else. */
const BEGINS_MORE = "(?!~(?:là|=|⊥|//|vuông~góc(?! với nhau)|song~song))";
/** "các đường cao AD, BE, CF", "đường cao của tam giác ABC là AH", "phân giác AD của góc BAC" */
const KIND_FIRST = phrase`${named("kind", KIND)} (?:của (?:tam~giác ${opt(TRIPLE("owners"))}|góc [A-Z]{1,3} (?=là )))?${opt("là")}${named("names", `${NAME}(?:~(?:,|và)~${NAME}${BEGINS_MORE})*`)}${OF}`;

const SINGLE: readonly Phrase<"kind" | "names" | "owners">[] = [
  KIND_FIRST,
  // "AH là đường cao", "AD là tia phân giác của góc BAC"
  phrase`${CAPITALS_START}${named("names", NAME)} ${opt("là|=")}${opt("đường|tia")}${named("kind", KIND)}${WORD_END}(?!~(?:,|và)~${opt("đường|tia")}(?:${KIND})${WORD_END}(?! [A-Z]))${OF}`,
];

const NAMES = named("names", `${NAME}(?:~(?:,|và)~${NAME}){1,15}`);
const ARE = `${opt(IN_ORDER)}là ${opt("các|hai|ba")}` as const;
/** "AD, BE, CF là các đường cao", "AH, AD, AM lần lượt là đường cao, phân giác và trung tuyến" */
const LIST = phrase`${CAPITALS_START}(?<!(?:kính|với|cắt|⊥|//)\s)${NAMES} ${ARE}${named("kind", listOf(`${opt("là")}${opt("đường|tia")}(?:${KIND})${WORD_END}`, 1))}${OF}`;
const SOME_KIND = phrase`${KIND}`;

// ---------------------------------------------------------------------------------------------------------------

interface Told {
  readonly names: string;
  readonly kinds: readonly Kind[];
  /** Triangles or angles, by their corners. */
  readonly owners: string;
  readonly at: number;
  /** Where its clause begins. */
  readonly start?: number;
}

const readSingle = (text: string): Told[] =>
  SINGLE.flatMap((form) => all(form, text)).map((found) => ({
    ...found,
    kinds: [kindFromWord(found.kind)],
  }));

const readLists = (text: string): Told[] =>
  all(LIST, text).map((found) => ({
    ...found,
    kinds: all(SOME_KIND, found.kind).map((kind) => kindFromWord(kind.text)),
  }));

/** The cevians of one phrase: each from another corner, unless their kinds or their triangles differ. */
function ceviansOf({ names, kinds, owners: written, at, start = at }: Told, problem: string): Cevian[] {
  const cevians = all(SOME_NAME, names);
  const apexes = cevians.map(({ apex }) => apex);
  const owners = written.match(/[A-Z]{3}/g) ?? [];
  const rays = findRayVertex(problem);
  if (kinds.length > 1 && kinds.length !== cevians.length) return [];
  return cevians.flatMap(({ apex, foot }, i) => {
    const kind = kinds[i] ?? kinds[0];
    const first = findTriangleOfVertices(problem, apexes.slice(0, 1), at) ?? [];
    // "Trong tam giác ADC vẽ phân giác DF"
    const near = findNearestTriangle(problem, start, at) ?? [];
    // "hai đường cao AH và DK" of two triangles
    const own = near.includes(apex)
      ? near
      : first.includes(apex)
        ? first
        : (findTriangleOfVertices(problem, [apex], at) ?? triangleOnChord(apex, problem));
    const triangle = owners[i] ?? owners[0] ?? own;
    const side = oppositeSideOf(apex, triangle);
    const isNext = apexes.indexOf(apex) === i || kinds.length > 1 || owners.length > 1;
    // "AC là tia phân giác của góc DAB" in a quadrilateral tells of its diagonal.
    const isDiagonal = isInsideEarlierPolygon(problem, [apex, foot], at);
    return kind && side && isNext && !triangle.includes(foot) && !isDiagonal && apex !== rays
      ? [{ kind, apex, foot, side }]
      : [];
  });
}

const drawCevian = (cevian: Cevian): Intent2d[] => [
  makeAddPointIntent(cevian.foot, constraintOf(cevian)),
  makeConnectIntent(cevian.apex, cevian.foot),
];

/** A foot that two phrases place differently is not placed, and what says so stays unexplained. */
function drawCevians({ problem, clauses }: RuleContext): RuleMatch<Intent2d>[] {
  const found = clauses.map((clause: Clause) => {
    const place = placeOf(clause, problem);
    const told = [...readSingle(clause.text), ...readLists(clause.text)].map((phrase) => ({
      ...phrase,
      at: place + phrase.at,
      start: place,
    }));
    return { id: clause.id, cevians: told.flatMap((phrase) => ceviansOf(phrase, problem)) };
  });
  const firstWith = new Map<string, Cevian>();
  const every = found.flatMap(({ cevians }) => cevians);
  for (const cevian of every) if (!firstWith.has(cevian.foot)) firstWith.set(cevian.foot, cevian);
  const clashing = new Set(
    every.flatMap(({ foot, apex, kind }) => {
      const other = firstWith.get(foot);
      return other?.apex === apex && other.kind === kind ? [] : foot;
    }),
  );
  return found.flatMap(({ id, cevians }) =>
    cevians.length > 0 && !cevians.some(({ foot }) => clashing.has(foot))
      ? [{ clauseIds: [id], intents: cevians.flatMap(drawCevian) }]
      : [],
  );
}

export const cevian: PlaneRule = {
  example: "Cho tam giác ABC. Vẽ đường cao AH và trung tuyến BM",
  patterns: [SOME_KIND],
  match: drawCevians,
};
