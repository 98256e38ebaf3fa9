/**
 * Points that follow from the solid without lying on an edge: mirrored points, feet of bisectors, and points inside faces and inside the solid.
 */

import type { SpaceContext, SpaceRule } from "../rules/space-rule";
import { eachSpaceClause, type Reading } from "../rules/space-rule";
import { toIdentifierPart } from "../solids/patterns";
import {
  type Intent3d,
  makeAddPoint3dIntent,
  makeConnect3dIntent,
  makePlaneIntent,
} from "../space_model/intents3d";
import type { Clause } from "../text/clause";
import { DOUBLE_PRIMED, NAME_END, NAME_START, POINT } from "../text/labels";
import {
  about,
  all,
  anyCase,
  cap,
  either,
  type Found,
  listOf,
  named,
  next,
  opt,
  phrase,
  WORD_END,
} from "../text/phrase";
import { namedPlaneRegistry } from "./defined-planes";
import { innerPoints } from "./inner-points";
import { labelsOf, spanLine } from "./lines-and-planes";
import { type Sketch, sketchOf } from "./sketch";
import {
  allDiffer,
  LABEL_START,
  LINE_NAME_PATTERN,
  normalizeLabel,
  PLANE_SYMBOL_PATTERN,
  PLANE_WORD_PATTERN,
  SEGMENT,
  SEPARATOR,
} from "./words";

/** What is known while a clause is read. */
class ClausePoints {
  readonly used = new Set<string>();
  private readonly earlier: string;

  constructor(
    { id }: Clause,
    private readonly context: SpaceContext,
    readonly sketch: Sketch,
  ) {
    this.earlier = context.clauses
      .filter((clause) => clause.id < id)
      .map(({ text }) => text)
      .join(" ");
  }

  /** "(P)", by its letter. */
  planeOf = (symbol: string) => namedPlaneRegistry(this.context).get(symbol);
  isCorner = (name: string): boolean => this.sketch.vertices.includes(name);
  /** The statement has spoken of the point before. */
  isKnown = (name: string): boolean =>
    this.isCorner(name) || this.used.has(name) || STANDS(name).test(this.earlier);
  isNew = (name: string): boolean => !this.isCorner(name) && !this.used.has(name);

  /** The one label that the clause brings in; nothing when that can't be told. */
  newOf(labels: readonly string[]): string | undefined {
    const unknown = labels.filter((label) => !this.isKnown(label));
    return unknown.length === 1 ? unknown[0] : undefined;
  }
}
const STANDS = about`(?<!\p{Ll}\p{Lu}{0,3})$1(?!['′\d\p{Ll}])`;

// ---------------------------------------------------------------------------------------------------------------
// Mirrored points

const LABEL = DOUBLE_PRIMED();
const SEGMENT_WORD = opt("cạnh(?: (?:bên|đáy))?|đoạn(?: thẳng)?|đường thẳng");
const SEVERAL = opt("các|hai|ba|bốn");
/** The point, line or plane in which something is mirrored. */
const MIRROR = either(
  `trung điểm (?:${DOUBLE_PRIMED("middle")} )?(?:của )?${SEVERAL}${SEGMENT_WORD}${named("side", SEGMENT)}${NAME_END}`,
  `trọng tâm (?:${DOUBLE_PRIMED("middle")} )?(?:của )?${SEVERAL}(?:tam giác |[Δ∆]~)?${named("side", `(?:${LABEL}){3}`)}${NAME_END}`,
  `${SEVERAL}${PLANE_WORD_PATTERN}\\(${named("plane", `(?:${LABEL}){3,4}|${PLANE_SYMBOL_PATTERN}`)}\\)`,
  `(?:mặt(?: phẳng)? )?${named("base", "đáy")}${WORD_END}`,
  `${SEVERAL}${SEGMENT_WORD}${named("line", `(?:${SEGMENT}|(?<!\\p{L})${LINE_NAME_PATTERN})`)}${NAME_END}`,
  `${SEVERAL}(?:điểm )?${DOUBLE_PRIMED("centre")}${NAME_END}`,
);
type MirrorNames = "middle" | "side" | "plane" | "base" | "line" | "centre";

const listOfPoints = <Name extends string>(name: Name) =>
  named(name, `${LABEL}(?:${SEPARATOR}${LABEL}){0,5}`);
/** "E là điểm đối xứng với A qua trung điểm I của BC", "M, N lần lượt đối xứng với S qua A, B" */
const MIRRORED = phrase`${LABEL_START}${listOfPoints("names")}(?: lần lượt| theo thứ tự)?(?: là (?:một )?${SEVERAL}(?:điểm|ảnh))? đối xứng (?:với |của )?${SEVERAL}(?:điểm )?${listOfPoints("sources")} (?:lần lượt )?qua ${MIRROR}`;
/** The next mirror of a list is of the same kind as the first. */
const NEXT_MIRROR = phrase`${SEPARATOR}\(?${named("labels", `(?:${LABEL}){1,4}`)}${NAME_END}\)?`;
/** "A và A' đối xứng nhau qua (SBC)" */
const MIRRORED_PAIR = phrase`${LABEL_START}${DOUBLE_PRIMED("from")}~(?:,|và)~${DOUBLE_PRIMED("name")} đối xứng (?:với )?nhau qua ${MIRROR}`;

/** The point that it is mirrored in, with what defines that. */
function mirrorOf(
  { name, from, middle, side, plane, base, line, centre }: Mirrored,
  points: ClausePoints,
  emitted: ReadonlySet<string>,
): { readonly at: string; readonly steps: readonly Intent3d[] } | null {
  const id = toIdentifierPart(name);
  if (side) {
    const ends = labelsOf(side);
    const label = normalizeLabel(middle);
    if (!allDiffer(ends) || label === name || ends.includes(label)) return null;
    if (label && (points.isKnown(label) || emitted.has(label))) return { at: label, steps: [] };
    const [p1 = "", p2 = "", third] = ends;
    const at = label || `auxMid_${id}`;
    const place = third
      ? ({ kind: "centroid", vertices: ends } as const)
      : ({ kind: "midpoint", p1, p2 } as const);
    return { at, steps: [makeAddPoint3dIntent(at, place, label ? undefined : false)] };
  }
  const foot = `auxFt_${id}`;
  if (line) {
    const axis = spanLine(line, points.sketch.problem);
    if (!axis || axis.ends.includes(from)) return null;
    const [a, b] = axis.ends;
    return {
      at: foot,
      steps: [...axis.steps, makeAddPoint3dIntent(foot, { kind: "perpFootLine", from, a, b }, false)],
    };
  }
  const known = points.planeOf(plane);
  if (known) {
    const constraint = { kind: "perpFootPlane", from, plane: known.name } as const;
    return { at: foot, steps: [...known.steps, makeAddPoint3dIntent(foot, constraint, false)] };
  }
  if (plane || base) {
    const [p1, p2, p3] = plane ? labelsOf(plane) : points.sketch.base;
    if (!p1 || !p2 || !p3) return null;
    const face = `auxPl_${id}`;
    return {
      at: foot,
      steps: [
        makePlaneIntent(face, { kind: "threePoints", p1, p2, p3 }, false),
        makeAddPoint3dIntent(foot, { kind: "perpFootPlane", from, plane: face }, false),
      ],
    };
  }
  const at = normalizeLabel(centre);
  return at === name || at === from ? null : { at, steps: [] };
}

type Mirrored = Found<MirrorNames> & { readonly name: string; readonly from: string };

/** One source or one mirror serves all points of a list. */
function eachMirrored(found: Found<MirrorNames | "names" | "sources">, text: string): Mirrored[] {
  const [names, sources] = [labelsOf(found.names), labelsOf(found.sources)];
  const kind = (["side", "plane", "line", "centre"] as const).find((field) => found[field]);
  const mirrors = [found];
  for (let last = found; kind && mirrors.length < names.length; mirrors.push(last)) {
    const more = next(NEXT_MIRROR, text, last.end);
    if (!more || labelsOf(more.labels).length !== labelsOf(found[kind]).length) break;
    last = { ...found, [kind]: more.labels, end: more.end };
  }
  const count = Math.max(sources.length, mirrors.length);
  if ([sources, mirrors].some(({ length }) => length > 1 && length < count)) return [];
  const span = text.slice(found.at, mirrors.at(-1)?.end);
  // "cắt AB tại M, N đối xứng với A qua B": only the last names belong here.
  return names
    .slice(-count)
    .map((name, i) => ({ ...(mirrors[i] ?? found), name, from: sources[i] ?? sources[0]!, text: span }));
}

function* mirroredPoints(
  text: string,
  points: ClausePoints,
  emitted: ReadonlySet<string>,
): Generator<Reading> {
  const pairs = all(MIRRORED_PAIR, text).flatMap((found) => {
    const [one, other] = [normalizeLabel(found.from), normalizeLabel(found.name)];
    // Of two unknown points the one with a prime is the image.
    const name =
      points.newOf([one, other]) ?? (points.isKnown(one) || !other.endsWith("'") ? undefined : other);
    return name ? [{ ...found, name, from: name === one ? other : one }] : [];
  });
  const single = all(MIRRORED, text).flatMap((found) => eachMirrored(found, text));
  for (const found of [...single, ...pairs]) {
    const { name, from, text: span } = found;
    const mirror = name !== from && points.isNew(name) ? mirrorOf(found, points, emitted) : null;
    if (!mirror) continue;
    const { at, steps } = mirror;
    yield { span, steps: [...steps, throughPoint(name, from, at), makeConnect3dIntent(from, name)] };
  }
}

/** As far behind `at` as `from` stands before it. */
const throughPoint = (name: string, from: string, at: string): Intent3d =>
  makeAddPoint3dIntent(name, { kind: "translated", base: at, dirA: from, dirB: at, scale: 1 });

// ---------------------------------------------------------------------------------------------------------------
// Fourth corners and other ends

// ---------------------------------------------------------------------------------------------------------------
// Bisectors of angles in a face: "Phân giác của góc SMO cắt SO tại I", "AE là đường phân giác của tam giác ABC"

const BISECTOR = `(?:(?:đường|tia) )?${cap("phân")} giác(?: trong)?`;
const TRIANGLE = `(?:tam giác|[Δ∆])~${named("corners", `(?:${POINT()}){3}`)}${NAME_END}` as const;
const ANGLE = `góc ${named("angle", `(?:${POINT()}){3}`)}${NAME_END}` as const;
const LINE = `${NAME_START}${POINT("vertex")}${POINT("foot")}${NAME_END}` as const;
const BISECTED = phrase`${either(
  // "Phân giác của góc SMO cắt SO tại I", "phân giác góc A của tam giác ABC cắt BC tại D"
  `(?:(?:[Đđ]ường|[Tt]ia) )?${cap("phân")} giác(?: trong)? (?:của )?(?:${ANGLE}|góc ${POINT("vertex")}(?: của)? ${TRIANGLE}) cắt (?:cạnh |đoạn )?${named("side", `(?:${POINT()}){2}`)} tại ${POINT("foot")}${NAME_END}`,
  // "đường phân giác AE của tam giác ABC", "phân giác MI của góc SMO"
  `${BISECTOR} ${LINE} (?:của )?(?:${TRIANGLE}|${ANGLE})`,
  // "AE là đường phân giác của tam giác ABC"
  `${LINE} là ${BISECTOR} (?:của )?(?:${TRIANGLE}|${ANGLE})`,
)}`;

/** "AE, BF lần lượt là các đường phân giác của các tam giác ABC, SBD" */
const IN_TURN = phrase`${named("lines", listOf(`${POINT()}${POINT()}${NAME_END}`))} (?:lần lượt )?là (?:các |hai )?(?:đường )?phân giác(?: trong)? (?:của )?(?:các |hai )?${named("triangles", listOf(`(?:(?:tam giác|[Δ∆])~)?(?:${POINT()}){3}${NAME_END}`))}`;

const eachOf = (text: string, size: number): string[] => {
  const labels = labelsOf(text);
  return Array.from({ length: labels.length / size }, (_, i) =>
    labels.slice(size * i, size * (i + 1)).join(""),
  );
};

/** From the vertex of a triangle to a point of the side opposite. */
function* bisectorFeet(text: string, isNew: (name: string) => boolean): Generator<Reading> {
  for (const { lines, triangles, text: span } of all(IN_TURN, text)) {
    const corners = eachOf(triangles, 3);
    const steps = eachOf(lines, 2).map((line, i) => {
      const [vertex = "", foot = ""] = labelsOf(line);
      return isNew(foot) ? bisect(vertex, labelsOf(corners[i] ?? ""), foot) : null;
    });
    if (steps.every((some) => some !== null)) yield { span, steps: steps.flat() };
  }
  for (const { angle, corners, vertex: told, side, foot: point, text: span } of all(BISECTED, text)) {
    const triangle = labelsOf(angle || corners);
    const vertex = angle ? triangle[1] : labelsOf(told)[0];
    const [foot = ""] = labelsOf(point);
    const isOpposite = labelsOf(side).every((label) => triangle.includes(label) && label !== vertex);
    const steps = isOpposite && isNew(foot) ? bisect(vertex ?? "", triangle, foot) : null;
    if (steps) yield { span, steps };
  }
}

/** The bisector goes through the centre of the circle in the triangle. */
function bisect(vertex: string, triangle: readonly string[], foot: string): Intent3d[] | null {
  const [from, to, more] = triangle.filter((label) => label !== vertex);
  if (!from || !to || more || !foot || !allDiffer([...triangle, foot])) return null;
  const centre = `auxIn_${toIdentifierPart(foot)}`;
  return [
    makeAddPoint3dIntent(centre, { kind: "incenter", vertices: triangle }, false),
    makeAddPoint3dIntent(foot, { kind: "intersectionLines", a1: vertex, b1: centre, a2: from, b2: to }),
    makeConnect3dIntent(vertex, foot),
  ];
}

// ---------------------------------------------------------------------------------------------------------------

export const pointDerived3d: SpaceRule = {
  example: "Cho hình chóp S.ABCD. Gọi E là điểm đối xứng với A qua trung điểm của SC",
  patterns: [
    anyCase`đối xứng|phân giác|là (?:một )?hình|trung điểm|trong (?:của )?\(?\p{L}`,
    phrase`(?:∈|[Tt]huộc|[Tt]rên)~(?:\(|đáy|mặt|mp|các|tam giác|hình)`,
  ],
  match(context) {
    const inside = new Set<string>();
    return eachSpaceClause(function* (clause) {
      const points = new ClausePoints(clause, context, sketchOf(context));
      const { text } = clause;
      const readers = [
        () => mirroredPoints(text, points, context.emittedPoints),
        () => bisectorFeet(text, points.isNew),
        () => innerPoints(text, points.sketch, points.isNew, inside),
      ];
      for (const read of readers) {
        for (const reading of read()) {
          for (const step of reading.steps) if (step.op === "add-point-3d") points.used.add(step.name);
          yield reading;
        }
      }
    })(context);
  },
};
