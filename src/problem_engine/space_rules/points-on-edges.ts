/**
 * Points that a statement takes on edges, lines and rays of the solid, beyond their ends, or by vectors.
 *
 * The place comes from what the statement tells of the point, wherever it stands: a ratio, a foot, a parallel. Where only
 * the measures of the solid fix it, the solid's layout knows it. Else the point takes a place that looks like no other.
 * Whether the place agrees with every length and angle is for the audit of the figure to say.
 */
import { stripQuestionClauses } from "../front/clauses/questions";
import type { SpaceContext, SpaceRule } from "../rules/space-rule";
import { lengthChains } from "../solids/edge-lengths";
import { placeOfEdgePoint } from "../solids/edge-places";
import { type EdgePoint, edgePointPhrases } from "../solids/edge-points";
import { parallelLines, perpendicularLines } from "../solids/relations";
import { type Intent3d, makeAddPoint3dIntent, makeConnect3dIntent } from "../space_model/intents3d";
import type { Clause } from "../text/clause";
import { NAME_END, NAME_START, POINT, splitPointLabels } from "../text/labels";
import { all, anyCase, cap, named, phrase } from "../text/phrase";

import { type Sketch, sketchOf } from "./sketch";
import { tiedPoint } from "./tied-points";
import { vectorDefinedPoints } from "./vector-points";
import { DEFAULT_EDGE_PARAMS, SEGMENT } from "./words";

// ---------------------------------------------------------------------------------------------------------------
// Who lies on what

/** The points of one phrase. */
interface Taken {
  readonly clause: Clause;
  readonly points: readonly EdgePoint[];
}

const NAMED_BY_LENGTH = phrase`${NAME_START}(?:(?:${["gọi", "lấy", "cho"].map(cap).join("|")}) )?(?:${cap("điểm")} ${POINT("name")}${NAME_END}|${POINT("name")}(?= là (?:một )?điểm))(?: là)?(?: (?:một )?điểm)? (?:thỏa(?: mãn)?|sao cho)~:?~`;

/** "Gọi điểm M thỏa mãn AM = 2/3 AB": the length names the edge. */
function byLengthAlone(clause: Clause): Taken[] {
  return all(NAMED_BY_LENGTH, clause.text).flatMap(({ name, end }) => {
    const chain = lengthChains(clause.text).find((told) => clause.text.startsWith(told.text, end));
    const [a, b, ...more] = new Set(
      chain?.terms.flatMap(({ labels }) => labels).filter((label) => label !== name),
    );
    const isOnEdge = chain?.terms.some(({ labels }) => labels.includes(name));
    return a && b && more.length === 0 && isOnEdge
      ? [{ clause, points: [{ name, ends: [a, b], on: "edge" }] }]
      : [];
  });
}

/** All phrases of the statement, each point once and none of the solid's own corners. */
function takenPoints({ clauses }: SpaceContext, sketch: Sketch): Taken[] {
  const known = new Set(sketch.vertices);
  const taken: Taken[] = [];
  for (const clause of clauses) {
    const phrases = [
      ...edgePointPhrases(clause.text).map(({ points }) => ({ clause, points })),
      ...byLengthAlone(clause),
    ];
    for (const { points } of phrases) {
      const fresh = points.filter(({ name }) => !known.has(name));
      if (fresh.length > 0) taken.push({ clause, points: fresh });
      for (const { name } of fresh) known.add(name);
    }
  }
  return taken;
}

// ---------------------------------------------------------------------------------------------------------------
// Where they stand

/** Words that leave a point free, so that it must not look like a midpoint. */
const LEAVES_FREE = anyCase`t(?:ùy|uỳ) ý|bất k[ìỳ]|di động|chuyển động|thay đổi|trung điểm|cắt|giao (?:điểm|tuyến)|∩|thiết diện|khác|≠|không song song`;
/** Of two points on one edge. */
const PAIR_SHARES = [0.34, 0.67];
/** The shorter part of an edge when only its length is told, as a letter. */
const SHORT_PART = 0.37;
const COMPARED = phrase`${NAME_START}${named("left", SEGMENT)}~${named("sign", "[<>]")}~${named("right", SEGMENT)}${NAME_END}`;
const BEYOND = 0.6;
const ONWARD = 1.4;
const PARALLEL_SHARE = 0.42;

/** The places of all points, from 0 at the first end of their edge to 1 at the second. */
class Placing {
  private readonly points: readonly EdgePoint[];
  /** What the statement or the layout of the solid tells. */
  private readonly exact = new Map<string, number>();
  /** The same, and what was chosen so far. */
  private readonly shares: Map<string, number>;
  private readonly chosen = new Set<string>();
  private readonly isFree: boolean;
  private defaults = 0;

  constructor(
    private readonly told: string,
    taken: readonly Taken[],
    { solidIntent }: SpaceContext,
  ) {
    this.points = taken.flatMap(({ points }) => points);
    const { solvedEdgeParams } = (solidIntent?.op === "solid" && solidIntent.refine) || {};
    for (const point of this.points) {
      const share = point.share ?? placeOfEdgePoint(told, point) ?? solvedEdgeParams?.[point.name];
      if (share !== undefined) this.exact.set(point.name, share);
    }
    this.shares = new Map(this.exact);
    this.isFree = taken.filter(({ points }) => points.length === 1).length > 1 || LEAVES_FREE.test(told);
  }

  /** Nothing tells the place along the edge. */
  isOpen = (name: string): boolean => !this.exact.has(name);

  /** It stands where it does for no reason, and may move. */
  isChosen = (name: string): boolean => this.chosen.has(name);

  /** `phrase` holds all points that are told with this one. */
  shareOf(point: EdgePoint, phrase: readonly EdgePoint[]): number {
    const share =
      this.exact.get(point.name) ??
      this.byParallel(point) ??
      this.byLength(point) ??
      this.byComparison(point) ??
      this.choose(point, phrase);
    this.shares.set(point.name, share);
    return share;
  }

  /** "MN // BC" with M and N on two edges: it cuts them alike. */
  private byParallel({ name, ends }: EdgePoint): number | undefined {
    for (const { lines } of parallelLines(this.told)) {
      const [line, other] = lines[0].includes(name) ? lines : [lines[1], lines[0]];
      const mate = this.points.find((point) => point.name !== name && line.includes(point.name));
      if (!line.includes(name) || !mate) continue;
      const share = this.shares.get(mate.name);
      if (share === undefined) return PARALLEL_SHARE;
      const isAlike = ends.some((end) => mate.ends.includes(end))
        ? ends.some((end, i) => mate.ends[i] === end)
        : other.includes(ends[0]) === other.includes(mate.ends[0]);
      return isAlike ? share : 1 - share;
    }
    return undefined;
  }

  /** "AM = x", "AM = BN" */
  private byLength({ name, ends, on }: EdgePoint): number | undefined {
    if (on !== "edge" && on !== "line") return undefined;
    const measured = lengthChains(this.told).flatMap(({ terms }) => terms);
    const part = measured.find(
      ({ labels }) => labels.includes(name) && ends.some((end) => labels.includes(end)),
    );
    if (!part) return undefined;
    return part.labels.includes(ends[0]) ? SHORT_PART : 1 - SHORT_PART;
  }

  /** "SM > MA" */
  private byComparison({ name, ends }: EdgePoint): number | undefined {
    for (const { left, sign, right } of all(COMPARED, this.told)) {
      const [shorter, longer] = (sign === "<" ? [left, right] : [right, left]).map(splitPointLabels);
      const areParts = [name, ...ends].every((label) => [...shorter!, ...longer!].includes(label));
      if (areParts && shorter!.includes(name) && longer!.includes(name))
        return shorter!.includes(ends[0]) ? SHORT_PART : 1 - SHORT_PART;
    }
    return undefined;
  }

  private choose(point: EdgePoint, phrase: readonly EdgePoint[]): number {
    if (point.on === "beyond") return -BEYOND;
    if (point.on === "outside" || point.on === "onward") return ONWARD;
    this.chosen.add(point.name);
    const i = phrase.indexOf(point);
    const isPair = phrase.length === 2 && phrase.every(({ ends }) => ends.join() === point.ends.join());
    if (isPair) {
      const mate = this.exact.get(phrase[1 - i]!.name);
      if (mate === undefined) return PAIR_SHARES[i]!;
      return mate > 0.45 ? 0.27 : 0.73;
    }
    if (phrase.length === 1 && !this.isFree) return 0.5;
    return DEFAULT_EDGE_PARAMS[(phrase.length > 1 ? i : this.defaults++) % DEFAULT_EDGE_PARAMS.length]!;
  }
}

// ---------------------------------------------------------------------------------------------------------------
// The steps

/** The point from which a perpendicular falls on the edge: "K thuộc SC sao cho AK ⊥ SC" */
function perpendicularFrom(told: string, { name, ends }: EdgePoint): string | undefined {
  for (const { lines } of perpendicularLines(told)) {
    const [line, other] = lines[0].includes(name) ? lines : [lines[1], lines[0]];
    const from = line.find((label) => label !== name);
    if (line.includes(name) && from && !ends.includes(from) && ends.every((end) => other.includes(end)))
      return from;
  }
  return undefined;
}

function stepsOf(point: EdgePoint, share: number, isFree: boolean, from: string | undefined): Intent3d[] {
  const { name, ends, on } = point;
  const [a, b] = ends;
  if (from)
    return [
      makeAddPoint3dIntent(name, { kind: "perpFootLine", from, a, b }),
      makeConnect3dIntent(from, name),
    ];
  if (on !== "beyond") {
    const outer =
      share < 0 ? [makeConnect3dIntent(a, name)] : share > 1 ? [makeConnect3dIntent(b, name)] : [];
    return [
      makeAddPoint3dIntent(name, { kind: "onSegmentEdge", a, b, t: share, ...(isFree ? { isFree } : {}) }),
      ...outer,
    ];
  }
  const constraint = { kind: "translated", base: a, dirA: b, dirB: a, scale: -share } as const;
  return [makeAddPoint3dIntent(name, constraint), makeConnect3dIntent(a, name)];
}

export const pointOnEdge: SpaceRule = {
  example: "Cho hình chóp S.ABCD. Trên cạnh SA lấy điểm M sao cho SM = 2MA",
  patterns: [anyCase`∈|thuộc|trên|trong|giữa|kéo dài|vectơ|chia|th(?:ỏa|oả)|sao cho`],
  match(context) {
    const told = stripQuestionClauses(context.problem);
    const sketch = sketchOf(context);
    const taken = takenPoints(context, sketch);
    const names = new Set(taken.flatMap(({ points }) => points.map(({ name }) => name)));
    const placing = new Placing(told, taken, context);
    const ties = { all: names, open: [...names].filter(placing.isOpen) };
    const steps: Intent3d[] = [];
    for (const { points } of taken)
      for (const point of points) {
        const share = placing.shareOf(point, points);
        const tied = placing.isOpen(point.name) ? tiedPoint(point, told, ties, sketch) : null;
        steps.push(
          ...(tied?.steps ??
            stepsOf(point, share, placing.isChosen(point.name), perpendicularFrom(told, point))),
        );
      }
    const isKnown = (name: string) => names.has(name) || context.emittedPoints.has(name);
    steps.push(...context.clauses.flatMap(({ text }) => vectorDefinedPoints(text, isKnown)));
    return steps.length > 0 ? [{ clauseIds: taken.map(({ clause }) => clause.id), intents: steps }] : [];
  },
};
