/**
 * The careful reader of a solid: it takes the statement at its word, and refuses it rather than draw a figure that ignores
 * a fact or settles a contradiction by chance.
 *
 * Null means that it does not apply: no labelled solid, or a base of more than four vertices.
 */
import { dot, length, sub, type Vec3 } from "../../common/vec3";
import { stripQuestionClauses } from "../front/clauses/questions";
import { normalizeProblemText3d } from "../front/space";
import type { RuleContext } from "../rules/rule";
import {
  type BaseKind,
  type BaseVariant,
  type HeightMode,
  SLANT_OFFSETS,
  type SolidSpec,
} from "../space_model/solid-types";
import { sameLabelSet, splitPointLabels } from "../text/labels";
import { anyCase, first, named, phrase } from "../text/phrase";
import {
  CENTERED_BASE_VARIANTS,
  spansByClauseFromRanges,
  UNCLEAR_ISOSCELES_APEX,
  UNKNOWN_VARIANT,
  uniqueClauseIds,
} from "./analysis-parts";
import { angleRelations } from "./angle-relations";
import { findRhombusAngle } from "./base-description";
import { buildSolidCoords } from "./coords";
import { type FaceClaim, findFaceClaim } from "./face-claims";
import { isFacePlane, planeLabels } from "./fact-words";
import { ALL_EDGES_EQUAL_RE, BOX_IN_SPHERE_RE, LATERAL_EQUALS_BASE_RE, standOnCircle } from "./patterns";
import { linesOnPlanes, pairwisePerpendicular, perpendicularPlanes } from "./relations";
import {
  detectFeet,
  detectPrismProjections,
  type Foot,
  mergeFeet,
  type ProjectionCandidate,
  perpendicularFacts,
} from "./strict-apex";
import { type BaseCandidate, detectBaseVariants, resolveBaseCandidates } from "./strict-base";
import { StrictClauses } from "./strict-clauses";
import { hasWholeSolidMatch, parseStrictSolidHeader, type StrictSolidHeader } from "./strict-header";

/**
 * A statement that was understood. The spec is what gets built; the other fields tell which words
 * led to it.
 */
export interface SolidAnalysis {
  readonly spec: SolidSpec;
  /** The clauses that were read, and the parts of them. */
  readonly clauseIds: readonly number[];
  readonly spansByClause: Readonly<Record<number, readonly string[]>>;
  /** The label of the middle of the base, when the statement names it. */
  readonly center?: string;
}
/**
 * The reason is a short Vietnamese phrase, and the field refused is what sets this apart from an
 * analysis.
 */
export interface SolidRefusal {
  readonly refused: string;
}
export type SolidResult = SolidAnalysis | SolidRefusal | null;

/** Ends an analysis from wherever the fault is found. */
class Refusal extends Error {}
/**
 * Returning never lets a call stand inside an expression, after ?? or in a conditional. A bare
 * call does not narrow types for the compiler, so places that need narrowing write "return
 * refuse(...)".
 */
const refuse = (reason: string): never => {
  throw new Refusal(reason);
};

/**
 * What is known before the kind of the base is settled. The readers of prisms, boxes and pyramids
 * share one StrictClauses through it, so what one step has read counts as read in the next.
 */
interface Work {
  readonly context: RuleContext;
  readonly header: StrictSolidHeader;
  readonly clauses: StrictClauses;
  readonly statement: string;
  readonly base: readonly string[];
  readonly isRegular: boolean;
  readonly hasEqualEdges: boolean;
  readonly sidesEqualBase: boolean;
  readonly candidates: readonly BaseCandidate[];
}

/**
 * The header alone decides whether the analysis applies, so null is settled before any fact can be
 * refused.
 */
export function analyzeSolid(context: RuleContext): SolidResult {
  const header = parseStrictSolidHeader(context.problem);
  if (!header || header.base.length > 4) return null;
  try {
    return analyze(context, header);
  } catch (fault) {
    // Only a Refusal becomes a result; any other error is a defect and is thrown on.
    if (fault instanceof Refusal) return { refused: fault.message };
    throw fault;
  }
}

/**
 * "gần đều" and "không đều" do not make a solid regular, hence the lookbehind.
 */
const REGULAR = /(?<!gần |không )đều/u;

/**
 * The order matters: the three-way right corner picks its own base, then the base labels are
 * fixed, then the shape of the base is read with those labels, and only then does the flavour
 * choose the reader for the top.
 */
function analyze(context: RuleContext, header: StrictSolidHeader): SolidResult {
  const statement = stripQuestionClauses(normalizeProblemText3d(context.problem));
  const isRegular = header.flavor !== "box" && REGULAR.test(header.qualifier);
  // A corner with three right angles fixes the whole tetrahedron, so the steps below are skipped.
  // It cannot be regular as well, since the faces of a regular one have angles of 60° at each
  // vertex.
  const corner = trirectangularCorner(context, header, statement);
  if (corner) return isRegular ? refuse("đều + tam diện vuông") : corner;

  const { apex, base } = standOnBase(header, isRegular, statement);
  const clauses = new StrictClauses(context);
  const candidates = resolveBaseCandidates(detectBaseVariants(statement, clauses, base), base[0]!);
  const work: Work = {
    context,
    header,
    clauses,
    statement,
    base,
    isRegular,
    hasEqualEdges: hasWholeSolidMatch(statement, ALL_EDGES_EQUAL_RE),
    sidesEqualBase: LATERAL_EQUALS_BASE_RE.test(statement),
    candidates,
  };
  const kind = settleBase(work);
  if (header.flavor === "box") return analyzeBox(work, kind);
  return header.flavor === "prism" ? analyzePrism(work, kind) : analyzePyramid(work, kind, apex ?? "S");
}

/**
 * Call this after all reading is done, because it takes the ranges of the clauses as they stand at
 * that moment.
 */
const resultOf = (
  { context, clauses, candidates }: Work,
  spec: SolidSpec,
  found: readonly { readonly clauseId: number }[],
): SolidAnalysis => ({
  spec,
  clauseIds: uniqueClauseIds(candidates, found),
  spansByClause: spansByClauseFromRanges(context, clauses.ranges),
});

// ---------------------------------------------------------------------------------------------------------------
// Which vertices are the base

/** "OA, OB, OC đôi một vuông góc" */
function trirectangularCorner(
  { clauses }: RuleContext,
  { flavor, base, apex }: StrictSolidHeader,
  statement: string,
): SolidAnalysis | null {
  // Needs four vertices in all: three at the base and an apex.
  if (!apex || base.length !== 3 || (flavor !== "tetrahedron" && flavor !== "pyramid")) return null;
  for (const { lines } of pairwisePerpendicular(statement)) {
    // The corner is the label that all the lines share. For OA, OB, OC it is O, and the other ends
    // give x = A, y = B and top = C.
    const corner = lines[0]?.find((label) => lines.every((line) => line.includes(label)));
    const [x, y, top] = lines.map((line) => line.find((label) => label !== corner));
    // The four labels must be exactly the vertices of the solid; three perpendicular lines among
    // other points tell nothing about its shape.
    if (!corner || !x || !y || !top || !sameLabelSet([corner, x, y, top], [...base, apex])) continue;
    // The match was made in the joined statement, so the clause has to be looked up again, with
    // its text normalized in the same way. When none matches alone, no clause is reported.
    const clause = clauses.find(({ text }) => pairwisePerpendicular(normalizeProblemText3d(text)).length > 0);
    // The corner goes into the base, so the right angle of the base lies there and the third edge
    // stands straight above it. The header's own choice of apex is dropped.
    return {
      spec: {
        flavor: "tetrahedron",
        baseLabels: [corner, x, y],
        baseVariant: "right-triangle",
        baseAnchor: corner,
        apex: top,
        apexVariant: "over-vertex",
        apexAnchor: corner,
      },
      clauseIds: clause ? [clause.id] : [],
      spansByClause: {},
    };
  }
  return null;
}

/**
 * The lookahead keeps "đáy ABCD" from being read as the face ABC, and a primed label from being
 * cut short.
 */
const BASE_FACE = phrase`[Đđ]áy (?:là )?(?:tam giác )?${named("face", "[A-Z]{3}")}(?![A-Z'])`;

/** A tetrahedron stands on the face that is called its base, or on which an edge or another face stands. */
function standOnBase(
  { flavor, apex, base }: StrictSolidHeader,
  isRegular: boolean,
  statement: string,
): { apex?: string | undefined; base: readonly string[] } {
  // Only a tetrahedron may be turned over; the other flavours keep the base that the header gives.
  if (flavor !== "tetrahedron" || !apex) return { apex, base };
  const vertices = [...base, apex];
  // Accepts a face only if it leaves exactly one vertex over, which becomes the apex: of A, B, C,
  // D the face BCD leaves A. A face with a foreign point leaves two and is rejected.
  const over = (face: readonly string[]) => {
    const [top, ...more] = vertices.filter((label) => !face.includes(label));
    return face.length === 3 && top && more.length === 0 ? { apex: top, base: face } : undefined;
  };
  const onCircle = standOnCircle(statement, vertices);
  // In a regular tetrahedron all faces are alike, so perpendicular facts are not consulted and the
  // header's base stays unless a circle decides.
  if (isRegular || onCircle) return onCircle ?? { apex, base };
  const onEdge = linesOnPlanes(statement).flatMap(({ line, plane }) => {
    const standing = over(planeLabels(plane));
    // The line must pass through the vertex left over, as AD does for (BCD); a line elsewhere does
    // not make that plane the base.
    return standing && line.includes(standing.apex) ? [standing] : [];
  });
  // The second plane of the pair is taken as the one stood upon.
  const onFace = perpendicularPlanes(statement).flatMap(({ planes }) => over(planeLabels(planes[1])) ?? []);
  const named = over(splitPointLabels(first(BASE_FACE, statement)?.face ?? ""));
  // From strongest to weakest: an edge standing on a face, a face standing on a face, a face
  // called the base, and last the header's order.
  return onEdge[0] ?? onFace[0] ?? named ?? { apex, base };
}

// ---------------------------------------------------------------------------------------------------------------
// The base

const DESCRIBED = phrase`[Đđ]áy[^.;,]{0,14}(?:tam giác(?: [A-Z]{3,4})? (?:đều|vuông|cân)|hình (?:vuông|chữ nhật|thoi|bình hành|thang)|lục giác)`;
/**
 * The header has passed with at most four base labels, so a base said to have five or six sides
 * cannot be drawn from it.
 */
const MANY_SIDED = phrase`[Đđ]áy (?:[A-Z]{3,} )?(?:là )?(?:một )?(?:lục|ngũ) giác`;

/**
 * Chooses one base variant, or refuses. Doubtful and contradictory descriptions go first, so that
 * the later branches can rely on the first candidate standing for all of them.
 */
function settleBase({ header, statement, base, isRegular, hasEqualEdges, candidates }: Work): BaseKind {
  const [told] = candidates;
  // The anchor is part of the key: a triangle with its right angle at A and one with it at B are
  // two descriptions, although the variant is the same.
  const variants = new Set(candidates.map(({ variant, anchor }) => `${variant} ${anchor ?? ""}`));
  if (
    told &&
    candidates.some(({ variant }) => variant === UNKNOWN_VARIANT || variant === UNCLEAR_ISOSCELES_APEX)
  )
    refuse("đáy chưa hiểu");
  if (variants.size > 1) refuse("hai mô tả đáy");
  // Without this a shape that was mentioned but not read would silently get the default base
  // below.
  if (!told && DESCRIBED.test(statement)) refuse("đáy tả hình dạng nhưng chưa đọc được");
  if (!told && MANY_SIDED.test(statement)) refuse("đáy đa giác");

  const isTriangle = base.length === 3;
  // True as well when nothing is told, so silence never contradicts what the solid requires.
  const isOneOf = (...known: BaseVariant[]) => !told || known.some((variant) => variant === told.variant);
  const regular: BaseVariant = isTriangle ? "equilateral-triangle" : "square";
  if (isRegular) return isOneOf(regular) ? { baseVariant: regular } : refuse("đều nhưng đáy khác");
  // Boxes are left out because analyzeBox weighs equal edges together with angles and projections.
  if (hasEqualEdges && header.flavor !== "box") {
    const fits = isTriangle ? isOneOf(regular) : isOneOf("square", "rhombus");
    if (!fits) refuse("mọi cạnh bằng nhau nhưng đáy khác");
    // A pyramid with equal side edges has its base vertices on one circle, and a rhombus on a
    // circle is a square. So a told rhombus becomes a square here, while in a prism it stays a
    // rhombus.
    if (isTriangle || header.flavor === "pyramid") return { baseVariant: regular };
    if (!told) return { baseVariant: "rhombus" };
  }
  // With no description, four vertices are drawn as a square. A box ignores this default and picks
  // its own.
  if (!told) return { baseVariant: isTriangle ? "triangle" : "square" };
  // The cast holds because the two variants for unclear bases were refused above.
  const baseVariant = told.variant as BaseVariant;
  const acute = baseVariant === "rhombus" && sixtyDegreeVertex(statement, base);
  if (acute) return { baseVariant: "rhombus-60", baseAnchor: acute };
  return { baseVariant, ...(told.anchor ? { baseAnchor: told.anchor } : {}) };
}

/**
 * The angle is taken as the one at base[0]. Neighbouring angles of a rhombus add up to 180°, so
 * 120° there means 60° at base[1]. With no angle the 0 matches neither case and the result is
 * undefined.
 */
function sixtyDegreeVertex(statement: string, base: readonly string[]): string | undefined {
  const angle = Math.round(findRhombusAngle(statement, base)?.angle ?? 0);
  return angle === 60 ? base[0] : angle === 120 ? base[1] : undefined;
}

// ---------------------------------------------------------------------------------------------------------------
// Prisms and boxes

/** Where the top stands; null for straight above the base, undefined when nothing tells. */
function leaningOf(
  { base }: Work,
  top: readonly string[],
  found: readonly ProjectionCandidate[],
  unclear: string,
  twice: string,
): ProjectionCandidate | null | undefined {
  if (found.some(({ variant }) => variant === UNKNOWN_VARIANT)) refuse(unclear);
  // Straight above means that a top vertex stands over the base vertex with the same index, as A'
  // over A.
  const isAbove = ({ projOf, variant, anchor }: ProjectionCandidate) =>
    variant === "over-vertex" && anchor === base[top.indexOf(projOf)];
  // The length test is needed because every() is true for an empty list, and "nothing told" must
  // stay apart from "told to be upright".
  if (found.length > 0 && found.every(isAbove)) return null;
  const keyOf = ({ projOf, variant, anchor, weights }: ProjectionCandidate) =>
    JSON.stringify([projOf, variant, anchor, weights]);
  // Repeating one fact is harmless, but any difference is refused. That includes projections of
  // two different top vertices and an upright edge beside a slanting one.
  if (new Set(found.map(keyOf)).size > 1) refuse(twice);
  return found[0];
}

/**
 * Absent values are left out instead of set to undefined, since this is spread over a spec and
 * would overwrite fields there.
 */
const projectedTop = ({ projOf, variant, anchor, weights }: ProjectionCandidate): Partial<SolidSpec> => ({
  projOf,
  ...(variant === UNKNOWN_VARIANT ? {} : { apexVariant: variant }),
  ...(anchor ? { apexAnchor: anchor } : {}),
  ...(weights ? { apexWeights: weights } : {}),
});

/**
 * An angle in this list, or a rhombus with a Greek letter for its angle, keeps a box with equal
 * edges from being taken for a cube. 90° is not listed, because it fits a cube.
 */
const TELLS_ANGLE = anyCase(
  phrase`góc[^.;]{0,25}?(?:30|45|60|120|135|150)~(?:°|độ)|thoi[^.;]{0,30}? góc[^.;]{0,20}?[αβγφθ]`,
);
const BOX_BASES = new Set<BaseVariant>([...CENTERED_BASE_VARIANTS]);

/**
 * Settles a box. Its base comes from the description, else from the qualifier, because the default
 * that settleBase gives for silence is not meant for boxes.
 */
function analyzeBox(work: Work, kind: BaseKind): SolidAnalysis {
  const { header, statement, base, candidates, hasEqualEdges } = work;
  const { qualifier, top = [] } = header;
  const isDescribed = candidates.length > 0;
  const isUpright = /lập phương|chữ nhật|đứng/.test(qualifier) || BOX_IN_SPHERE_RE.test(statement);
  const someBase = qualifier.includes("thoi") ? "rhombus" : "parallelogram";
  // A described base wins; then an upright box gets a rectangle, and any other a rhombus or
  // parallelogram. The result must be known before projections are read, since the middle of the
  // base depends on it.
  const variant = isDescribed ? kind.baseVariant : isUpright ? "rectangle" : someBase;
  const found = detectPrismProjections(work.clauses, top, { statement, base, variant });
  const leaning = leaningOf(work, top, found, "hình chiếu hộp chưa hiểu", "hai hình chiếu hộp");

  const mayBeCube = !TELLS_ANGLE.test(statement) && !/thoi|xiên/.test(qualifier);
  // Equal edges alone make a cube only if nothing speaks against it: no lean, no angle, no
  // rhombus, no other base. With "đáy là hình thoi, góc BAD = 60°" the box stays a rhombus box.
  const isCube =
    qualifier.includes("lập phương") ||
    (hasEqualEdges && !leaning && mayBeCube && (!isDescribed || kind.baseVariant === "square"));
  const isRectangular = isCube || isUpright;
  if (leaning && isRectangular) refuse("hộp đứng/lập phương mà xiên");
  if (isDescribed && !BOX_BASES.has(kind.baseVariant)) refuse("đáy hộp");
  if (isCube && isDescribed && kind.baseVariant !== "square") refuse("lập phương nhưng đáy khác");

  // The default slant is for a box about which nothing is told. A leaning of null means upright
  // and must not get it, hence the comparison with undefined.
  const isFree = leaning === undefined && !isRectangular && !hasEqualEdges;
  // Order counts: projectedTop comes after "free" and replaces it when a projection is known.
  const spec: SolidSpec = {
    flavor: "box",
    baseLabels: base,
    topLabels: top,
    baseVariant: isCube ? "square" : variant,
    apexVariant: "free",
    ...(isCube ? { heightMode: "lateral-eq-base" } : {}),
    ...(kind.baseAnchor && !isCube ? { baseAnchor: kind.baseAnchor } : {}),
    ...(leaning ? projectedTop(leaning) : {}),
    ...(isFree ? { slantOffset: SLANT_OFFSETS.box } : {}),
  };
  return resultOf(work, spec, found);
}

/**
 * Bases of four vertices that are accepted when the side edges are equal. The rhombus is missing
 * because it has no circle through its vertices unless it is a square.
 */
const CIRCUMSCRIBABLE = new Set<BaseVariant>(["square", "rectangle", "trapezoid", "half-hexagon"]);

function analyzePrism(work: Work, kind: BaseKind): SolidAnalysis {
  const { header, statement, base, clauses, isRegular, hasEqualEdges, sidesEqualBase } = work;
  const { qualifier, top = [] } = header;
  const solid = { statement, base, variant: kind.baseVariant };
  // This must run before the check for unread facts below, which counts what no reader has taken.
  const found = detectPrismProjections(clauses, top, solid);
  const leaning = leaningOf(work, top, found, "hình chiếu chưa hiểu", "hai hình chiếu");
  const isUpright = qualifier.includes("đứng") || isRegular;
  if (leaning && isUpright) refuse("đứng/đều mà xiên");
  const labels = [...base, ...top];
  // Perpendicular faces that nothing has used could change the lean, so they are refused. An
  // upright prism needs no such check, as its sides are already fixed.
  if (!isUpright && clauses.hasUnread((text) => facesOfPrism(text, labels)))
    refuse("dữ kiện lăng trụ chưa hiểu");
  // The slope would otherwise be lost, and the prism drawn with a default slant that has nothing
  // to do with the stated angle.
  if (leaning === undefined && !isUpright && tellsSlant(statement, base, top))
    refuse("cạnh bên lăng trụ xiên tạo góc với đáy");

  const hasCircle = base.length === 3 || kind.baseVariant === "square" || kind.baseVariant === "rectangle";
  // An anchor names the three vertices whose circle is meant, so such a projection is accepted
  // even when the whole base has no circle.
  if (leaning?.variant === "over-circumcenter" && !hasCircle && !leaning.anchor) refuse("đáy không nội tiếp");
  const hasEqualSides = hasEqualEdges || (sidesEqualBase && isRegular);
  const slant = hasEqualSides ? ([0.45, 0.18] as const) : SLANT_OFFSETS.prism;
  // The slant is added only when the lean is undefined, so a prism told to stand straight gets
  // none. A known projection replaces "free" and also keeps equal sides from setting the height.
  const spec: SolidSpec = {
    flavor: "prism",
    baseLabels: base,
    topLabels: top,
    apexVariant: "free",
    ...kind,
    ...(leaning ? projectedTop(leaning) : {}),
    ...(hasEqualSides && !leaning ? { heightMode: "lateral-eq-base" } : {}),
    ...(leaning === undefined && !isUpright ? { slantOffset: slant } : {}),
  };
  return resultOf(work, spec, found);
}

/** "cạnh bên tạo với đáy góc 60°", "góc giữa AA' và (ABC) bằng 60°" */
const tellsSlant = (statement: string, base: readonly string[], top: readonly string[]): boolean =>
  angleRelations(statement).some(({ between: [line, plane] }) => {
    // Exactly one end lies in the base, as in AA'. An edge of the base such as AB has both ends
    // there and is not a side edge. When the line has no labels, the words "cạnh bên" decide.
    const [a = "", b = "", ...more] = planeLabels(line);
    const isSideEdge = a
      ? more.length === 0 && base.includes(a) !== base.includes(b)
      : line.includes("cạnh bên");
    // Base and top are parallel, so an angle with either tells the same slope.
    return isSideEdge && (isFacePlane(plane, base) || isFacePlane(plane, top));
  });

/**
 * Faces through other points, such as the middle of an edge, are left alone: they do not speak of
 * the prism itself.
 */
const facesOfPrism = (text: string, labels: readonly string[]) =>
  perpendicularPlanes(text).filter(({ planes }) =>
    planes.flatMap(planeLabels).every((label) => labels.includes(label)),
  );

// ---------------------------------------------------------------------------------------------------------------
// Pyramids and tetrahedra

function analyzePyramid(work: Work, kind: BaseKind, apex: string): SolidAnalysis {
  const { header, statement, base, clauses, hasEqualEdges, sidesEqualBase } = work;
  const { baseVariant } = kind;
  // Reading the feet marks their facts as read, so the check for leftovers must follow. "SA ⊥ BC"
  // tells no foot, stays unread and is refused.
  const feet = detectFeet(clauses, apex, { statement, base, variant: baseVariant });
  if (clauses.hasUnread(perpendicularFacts([...base, apex]))) refuse("dữ kiện vuông góc chưa hiểu");
  if (feet.some(({ variant }) => variant === UNKNOWN_VARIANT)) refuse("chân đường cao chưa hiểu");
  const isCentral = work.isRegular || hasEqualEdges;
  // After the merge the strong feet agree on where the apex stands, so the first one can speak for
  // all. Centre, centroid and height are still searched in the whole list, as any of them may
  // carry these.
  const { strong, isConflict } = mergeFeet(feet, isCentral);
  if (isConflict) refuse("hai chân đường cao");

  const isTriangle = base.length === 3;
  const center = strong.find((foot) => foot.center)?.center;
  const foot =
    strong[0] &&
    settleFoot(
      strong[0],
      strong.some(({ isCentroid }) => isCentroid),
      center,
      kind,
      isTriangle,
      isCentral,
    );
  // Equal side edges count only when no stronger fact has placed the foot; the apex then goes over
  // the centre of the circle through the base.
  const isWeak = !foot && (feet.some((one) => one.isWeak) || hasEqualEdges);
  if (isWeak && !isTriangle && !CIRCUMSCRIBABLE.has(baseVariant))
    refuse("cạnh bên bằng nhau, đáy không nội tiếp");

  // Equality of edges wins over a height that comes from an upright side face. When neither
  // exists, the side faces are asked in the spec below.
  const heightMode: HeightMode | undefined =
    hasEqualEdges || (work.isRegular && (header.flavor === "tetrahedron" || sidesEqualBase))
      ? "lateral-eq-base"
      : strong.find(({ height }) => height)?.height;
  const claims = sideClaims(clauses, apex, base);
  // Each spread may replace the one before: the foot overrides the default apexVariant, and
  // fromSideFace sets a foot of its own only when told that none is known.
  const spec: SolidSpec = {
    flavor: header.flavor,
    baseLabels: base,
    apex,
    ...kind,
    apexVariant: isWeak ? "over-circumcenter" : "regular",
    ...foot,
    ...(heightMode ? { heightMode } : fromSideFace(claims, apex, isWeak || isCentral || foot !== undefined)),
  };
  // Facts that were not used to build the solid still have to hold in it, so this runs on the
  // finished spec.
  checkSideFaces(spec, apex, claims);
  return { ...resultOf(work, spec, feet), ...(center ? { center } : {}) };
}

function settleFoot(
  { variant, anchor, weights }: Foot,
  isCentroid: boolean,
  center: string | undefined,
  { baseVariant }: BaseKind,
  isTriangle: boolean,
  isCentral: boolean,
): Partial<SolidSpec> {
  // In a solid with a regular base the centre of the inner circle is the centre of the base, so
  // both are stored as "regular".
  const apexVariant = isCentral && variant === "over-incenter" ? "regular" : variant;
  if (apexVariant === UNKNOWN_VARIANT) return refuse("chân đường cao chưa hiểu");
  // A foot at a vertex or on an edge contradicts a regular solid.
  if (isCentral && apexVariant !== "regular") refuse("đều mà chân không ở tâm");
  // All triangles have an inner circle; of the bases with four vertices only these are accepted as
  // having one.
  const hasIncircle = isTriangle || ["square", "rhombus", "rhombus-60"].includes(baseVariant);
  if (apexVariant === "over-incenter" && !hasIncircle) refuse("đáy không có đường tròn nội tiếp");
  // "Tâm" of a triangle that is not equilateral could be one of several centres. It is accepted
  // only when the statement also calls the point the centroid.
  if (center && isTriangle && baseVariant !== "equilateral-triangle" && !isCentroid)
    refuse("tâm tam giác thường mơ hồ");
  if (apexVariant === "regular" && !isTriangle && !CENTERED_BASE_VARIANTS.has(baseVariant))
    refuse("tâm đáy hình thang");
  return {
    apexVariant,
    ...(anchor ? { apexAnchor: anchor } : {}),
    ...(weights ? { apexWeights: weights } : {}),
  };
}

interface SideClaim {
  readonly edge: readonly [string, string];
  readonly claim: FaceClaim;
}

const sideClaims = (clauses: StrictClauses, apex: string, base: readonly string[]): SideClaim[] => {
  // All pairs of base vertices, not only neighbours: four vertices give six pairs, so a claim
  // about the section SAC is found and checked too.
  const edges = base.flatMap((x, i) => base.slice(i + 1).map((y) => [x, y] as const));
  const claimsIn = (text: string) =>
    edges.flatMap((edge) => {
      const claim = findFaceClaim(text, apex, ...edge);
      return claim ? [{ text: claim.text, edge, claim }] : [];
    });
  return clauses.read(claimsIn, ({ edge, claim }) => ({ edge, claim }));
};

/** The height, and the foot when nothing else tells it, from a side face that is isosceles. */
function fromSideFace(claims: readonly SideClaim[], apex: string, isFootKnown: boolean): Partial<SolidSpec> {
  // Only an equilateral face, or one with its special angle at the apex, helps to place the apex.
  // Other claims are left to checkSideFaces.
  const found = claims.find(({ claim: { kind, at } }) => kind === "đều" || at === apex);
  if (!found) return {};
  const anchor = found.edge.join("");
  const { kind } = found.claim;
  // An isosceles face alone fixes no height; a right angle at the apex or equal sides do.
  const shape = kind === "đều" ? "equilateral" : kind === "cân" ? undefined : "right";
  // With no foot known, the apex goes over the middle of the edge, so "mặt bên SAB là tam giác
  // đều" gives the anchor AB and the height of that face.
  if (!isFootKnown) {
    const heightMode = shape && (shape === "right" ? "face-right-isosceles" : "face-equilateral");
    return { apexVariant: "over-edge-mid", apexAnchor: anchor, ...(heightMode ? { heightMode } : {}) };
  }
  if (!shape) return {};
  // The foot stays where it is, and the height is solved so that the face over this edge gets the
  // claimed shape.
  return { heightMode: shape === "right" ? "solve-right-apex" : "solve-equilateral", heightEdge: anchor };
}

/** The built solid must have every side face as it is stated. */
function checkSideFaces(spec: SolidSpec, apex: string, claims: readonly SideClaim[]): void {
  // For SA ⊥ (ABCD) over the default square, BC is perpendicular to both AB and SA. So SBC has its
  // right angle at B: "vuông tại B" passes and "vuông tại C" is refused.
  const { coords } = buildSolidCoords(spec);
  const placeOf = (label: string): Vec3 => coords.get(label) ?? refuse("mặt bên lạ");
  for (const { edge, claim } of claims) {
    const places = new Map([apex, ...edge].map((label) => [label, placeOf(label)]));
    if (!isSuchTriangle(claim, places)) refuse("hình dạng mặt bên không khớp");
  }
}

/**
 * The tolerance grows with lengths above 1 and stays at 1e-6 for smaller ones.
 */
const isClose = (x: number, y: number): boolean => Math.abs(x - y) < 1e-6 * Math.max(1, x);

function isSuchTriangle({ kind, at }: FaceClaim, places: ReadonlyMap<string, Vec3>): boolean {
  const sidesAt = (vertex: string | undefined): [Vec3, Vec3] | null => {
    const from = places.get(vertex ?? "");
    // Compares the vectors by identity, which works because from was taken out of the same map.
    const [p, q] = [...places.values()].filter((place) => place !== from);
    return from && p && q ? [sub(p, from), sub(q, from)] : null;
  };
  const areEqual = ([u, v]: [Vec3, Vec3]) => isClose(length(u), length(v));
  // Scaled by both lengths, this bounds the cosine of the angle. A side of length zero gives 0 < 0
  // and is not counted as right.
  const areRight = ([u, v]: [Vec3, Vec3]) => Math.abs(dot(u, v)) < 1e-6 * length(u) * length(v);
  // Equal sides at all three vertices. The assertion holds because the vertices are the map's own
  // keys.
  if (kind === "đều") return [...places.keys()].every((vertex) => areEqual(sidesAt(vertex)!));
  const sides = sidesAt(at);
  if (!sides) return false;
  // "cân" skips the test of the angle and "vuông" skips the test of the sides, so "vuông cân" has
  // to pass both.
  return (kind === "cân" || areRight(sides)) && (kind === "vuông" || areEqual(sides));
}
