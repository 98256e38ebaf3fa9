/*
 * Reads Vietnamese statements about how lines, planes and points of a solid lie to each other and
 * turns them into metric conditions. The text readers match phrases in the statement, resolve the
 * names they find through the shared FactWork, and record conditions with work.add under the
 * matched text. A name that does not resolve yields no condition instead of an error. The last
 * reader works from the layout hints and checks the constraints gathered so far, so it belongs
 * after the readers whose facts should take precedence.
 */
import type { PointExpr } from "../space_model/solid-types";
import { listPointLabels, NAME_END, POINT, sameLabelSet, splitPointLabels } from "../text/labels";
import { all, first, named, phrase } from "../text/phrase";
import { angleRelations, cornerRatios, dihedralAngles } from "./angle-relations";
import {
  ANGLE,
  ANGLE_IS,
  equalAngles,
  PLANE,
  parseAngleDegrees,
  run,
  SEGMENT_WORD,
  statedAngles,
  vertexAngles,
} from "./fact-words";
import type { FactPlane, FactReader, FactWork, Line, MetricCondition } from "./metric-facts";
import { ONTO_WORD_PATTERN, PROJECTION_PHRASE_PATTERN } from "./patterns";
import { sideFacesOf } from "./quantity-owners";
import {
  commonPerpendiculars,
  linesOnPlanes,
  pairwisePerpendicular,
  parallelLines,
  perpendicularLines,
  perpendicularPlanes,
  projections,
  sidesOfSections,
} from "./relations";

const cosineOf = (degrees: number): number => Math.cos((degrees * Math.PI) / 180);

// ---------------------------------------------------------------------------------------------------------------
// Lines

const RELATED_LINES = [
  [perpendicularLines, "perpLines"],
  [commonPerpendiculars, "perpLines"],
  [sidesOfSections, "perpLines"],
  [parallelLines, "parallelLines"],
] as const;

export const readRelatedLines: FactReader = (work) => {
  for (const [read, kind] of RELATED_LINES)
    for (const { lines, text } of read(work.text)) {
      const [line, other] = lines.map((pair) => work.line(pair));
      // One unresolved name drops this statement, since half a relation cannot constrain anything.
      if (line && other) work.add(text, { kind, line, other });
    }
  for (const { lines: pairs, text } of pairwisePerpendicular(work.text)) {
    const { apex, base } = work;
    // When the statement names no pairs, the edges from the apex are meant. Without an apex the
    // list stays empty and nothing is added.
    const edges = apex ? base.map((label): Line => [apex, label]) : [];
    const lines =
      pairs.length > 0 ? pairs.map((pair) => work.line(pair)).filter((line) => line !== null) : edges;
    // Each line is paired only with later ones, so three lines give three conditions: 0-1, 0-2 and
    // 1-2.
    for (const [i, line] of lines.entries())
      for (const other of lines.slice(i + 1)) work.add(text, { kind: "perpLines", line, other });
  }
};

/**
 * The angle sits at the middle point. A right angle becomes two perpendicular arms, and other
 * sizes are kept as a cosine. Sizes of 0 and 180 are rejected, which also discards the 0 that
 * callers pass when a size cannot be parsed.
 */
function addCornerAngle(
  work: FactWork,
  points: readonly PointExpr[] | null,
  degrees: number,
  span: string,
): void {
  const [u, v, w] = points ?? [];
  if (!u || !v || !w || degrees <= 0 || degrees >= 180) return;
  work.add(
    span,
    degrees === 90
      ? { kind: "perpLines", line: [v, u], other: [v, w] }
      : { kind: "vertexAngle", points: [u, v, w], cosine: cosineOf(degrees) },
  );
}

const PLANE_ANGLES = phrase`góc phẳng (?:(?:(?:ở|tại) )?đỉnh|ở|tại) ${POINT("vertex")} (?:(?:đều|cùng) )?${ANGLE_IS}${named("size", ANGLE)}`;

const FACE_ANGLE = phrase`[Gg]óc ở đỉnh của (?:(?:một|mỗi|các) )?mặt bên${ANGLE_IS}${named("size", ANGLE)}`;

export const readCornerAngles: FactReader = (work) => {
  const { text, base, top, apex } = work;
  // The two neighbours of a vertex, with the label list read as a closed ring. Adding length - 1
  // keeps the index from going negative: for A in ABCD it picks index 1 and index 3, that is B and
  // D.
  const around = (i: number, labels: readonly string[]) => [
    labels[(i + 1) % labels.length]!,
    labels[(i + labels.length - 1) % labels.length]!,
  ];
  for (const angle of [...statedAngles(text), ...cornerRatios(text)])
    addCornerAngle(work, work.points(angle.labels), angle.degrees, angle.text);
  for (const { angles, text: span } of equalAngles(text)) {
    const [one, ...others] = angles.flatMap((labels) => {
      const points = work.plane(labels.join(""));
      return points ? [points] : [];
    });
    // Names that failed to resolve were left out above, so this length check demands that every
    // angle was found: of three angles with one unknown, one other remains instead of two, and the
    // statement is skipped. Comparing each angle with the first is enough, because equality
    // carries over to the rest.
    if (one && others.length === angles.length - 1)
      for (const other of others) work.add(span, { kind: "sameAngle", points: one, other });
  }
  for (const { vertex, degrees, text: span } of vertexAngles(text)) {
    // An angle named by its vertex alone is taken as the corner of the base, between the two
    // neighbouring base vertices. Vertices outside the base are ignored.
    const i = base.indexOf(vertex);
    const [next = "", last = ""] = i < 0 ? [] : around(i, base);
    if (i >= 0) addCornerAngle(work, [next, vertex, last], degrees, span);
  }
  // In a regular solid the side faces are congruent, so fixing the apex angle of the first face
  // fixes the others too.
  const ofFace = apex && work.layout.isRegular && first(FACE_ANGLE, text);
  if (ofFace)
    addCornerAngle(work, [base[0]!, apex, base[1]!], parseAngleDegrees(ofFace.size) ?? 0, ofFace.text);
  // "các góc phẳng ở đỉnh S đều bằng 60°"
  for (const { vertex, size, text: span } of all(PLANE_ANGLES, text)) {
    const face = [base, top].find((labels) => labels.includes(vertex));
    // In a triangular pyramid the edges at a vertex run to the three remaining vertices, whether
    // that vertex is the apex or a base corner.
    const others = apex && base.length === 3 ? work.layout.vertices.filter((label) => label !== vertex) : [];
    const i = face?.indexOf(vertex) ?? -1;
    // In a solid with a top, the three edges at a vertex run to its two neighbours in the same
    // face and to the vertex at the same index in the other face. For A in ABC.A'B'C' these are B,
    // C and A'.
    const inPrism = face && work.hasTop ? [...around(i, face), (face === base ? top : base)[i]!] : [];
    const ends = others.length === 3 ? others : inPrism;
    // Three ends give three face angles, with the modulo closing the ring from the last end to the
    // first. If neither case above applied, the list is empty and nothing is added.
    for (const [k, end] of ends.entries())
      addCornerAngle(work, [end, vertex, ends[(k + 1) % 3]!], parseAngleDegrees(size) ?? 0, span);
  }
};

// ---------------------------------------------------------------------------------------------------------------
// Planes

const isLabel = (point: PointExpr): point is string => typeof point === "string";

/** Two names of one plane. */
function areSamePlane(work: FactWork, one: FactPlane, other: FactPlane): boolean {
  const points = [...one, ...other];
  // Computed points cannot be compared by label, so a plane containing one counts as different.
  if (!points.every(isLabel)) return false;
  // Three distinct labels in total mean the same triangle, as in ABC and BCA. The second test
  // catches base planes named by different corners, such as ABC and ACD in base ABCD.
  return new Set(points).size === 3 || points.every((label) => work.base.includes(label));
}

export const readUprightLines: FactReader = (work) => {
  for (const { line: pair, plane: name, text } of linesOnPlanes(work.text)) {
    const [line, plane] = [work.line(pair), work.plane(name)];
    if (line && plane) work.add(text, { kind: "linePerpPlane", line, plane });
  }
};

export const readPerpendicularPlanes: FactReader = (work) => {
  for (const { planes, text } of perpendicularPlanes(work.text)) {
    const [plane, other] = planes.map((name) => work.plane(name));
    // A plane cannot be perpendicular to itself, so two names for one plane must not become a
    // condition that no figure can satisfy.
    if (plane && other && !areSamePlane(work, plane, other))
      work.add(text, { kind: "planePerpPlane", plane, other });
  }
};

const FOOT_ON_LINE = phrase`${PROJECTION_PHRASE_PATTERN} (?:đỉnh |điểm )?${POINT("of")} ${ONTO_WORD_PATTERN} ${named("plane", PLANE)} (?:nằm trên|thuộc) ${SEGMENT_WORD}${named("line", run("2"))}${NAME_END}`;

export const readProjections: FactReader = (work) => {
  for (const { of, plane: name, line, text } of all(FOOT_ON_LINE, work.text)) {
    // Only the line holding the foot is known, not the foot itself. The plane through the point
    // and that line contains the perpendicular, so it stands upright: if S projects onto AB, then
    // SAB is perpendicular to the named plane.
    const [plane, other] = [work.plane(of + line), work.plane(name)];
    if (plane && other) work.add(text, { kind: "planePerpPlane", plane, other });
  }
  for (const { of, plane: name, foot: phrases, text } of projections(work.text)) {
    const [point, plane] = [work.point(of), work.plane(name)];
    const foot = point && plane && work.pointFrom(phrases);
    if (foot) work.add(text, { kind: "projFoot", point, foot, plane });
  }
};

// ---------------------------------------------------------------------------------------------------------------
// Angles between lines and planes

/** "cạnh bên" and "mặt bên" stand for the first one. */
function objectUnder(work: FactWork, name: string): { line?: Line; plane?: FactPlane } {
  const { base, apex, top } = work;
  const labels = listPointLabels(name);
  const end = apex ?? top[0];
  // The order of these tests matters. A mention of the base or more than two labels means a plane,
  // and two labels mean a line. Only then is the wording consulted: a height counts in a regular
  // pyramid alone, "cạnh" gives a side edge, and anything else gives the first side face.
  if (name.includes("đáy") || labels.length > 2) return { plane: work.plane(name) ?? undefined };
  if (labels.length === 2) return { line: work.line([labels[0]!, labels[1]!]) ?? undefined };
  if (!end) return {};
  if (name.endsWith("cao")) return work.layout.isRegularPyramid ? { line: [end, { cen: base }] } : {};
  return /cạnh/iu.test(name) ? { line: [end, base[0]!] } : { plane: [end, base[0]!, base[1]!] };
}

function relate(work: FactWork, one: string, other: string, degrees: number): MetricCondition | null {
  const [a, b] = [objectUnder(work, one), objectUnder(work, other)];
  // Each name yields a line or a plane, never both, so having one of each here means a mixed pair,
  // in whichever order it was written.
  const [line, plane] = [a.line ?? b.line, b.plane ?? a.plane];
  const isRight = degrees === 90;
  if (degrees <= 0 || degrees > 90) return null;
  // The sine is used because the angle to a plane is the complement of the angle to its normal: a
  // line at 30° to the plane has a sine of 0.5.
  if (line && plane)
    return isRight
      ? { kind: "linePerpPlane", line, plane }
      : { kind: "linePlaneAngle", line, plane, sine: Math.sin((degrees * Math.PI) / 180) };
  const cosine = cosineOf(degrees);
  if (a.line && b.line)
    return isRight
      ? { kind: "perpLines", line: a.line, other: b.line }
      : { kind: "lineLineAngle", line: a.line, other: b.line, cosine };
  if (!a.plane || !b.plane || areSamePlane(work, a.plane, b.plane)) return null;
  return isRight
    ? { kind: "planePerpPlane", plane: a.plane, other: b.plane }
    : { kind: "planePlaneAngle", plane: a.plane, other: b.plane, cosine };
}

/** "mỗi cạnh bên", "các mặt bên" */
const EACH_SIDE = phrase`^(?![Mm]ột)[^A-Z]*(?<!\p{L})bên(?! còn lại)[^A-Z]*$`;

export const readAngleRelations: FactReader = (work) => {
  const { apex, base } = work;
  for (const {
    between: [one, other],
    degrees,
    text,
  } of angleRelations(work.text)) {
    // The phrase for the remaining side faces expands into one condition for each face not yet
    // named.
    for (const subject of one.includes("mặt bên còn lại") ? unnamedFaces(work) : [one]) {
      const condition = relate(work, subject, other, degrees);
      if (condition) work.add(text, condition);
    }
    const sides = [one, other].find((name) => EACH_SIDE.test(name));
    // The condition above covers only the first edge or face. In a pyramid that is not regular the
    // others are tied to it here: faces by equal dihedral angles at the base, edges by equal
    // length, since edges from one apex that lean equally against the base are equally long. In a
    // regular one this follows already.
    if (!apex || !sides || work.layout.isRegular) continue;
    const edges = base.map((label) => [apex, label] as const);
    if (/mặt/iu.test(sides)) work.add(text, { kind: "equalBaseDihedrals", apex, base });
    else work.addEqual(text, edges);
  }
  // These statements give no size, so only the equality of the angles is recorded.
  const found = apex && first(EQUAL_FACES, work.text);
  if (apex && found) work.add(found.text, { kind: "equalBaseDihedrals", apex, base });
};

/** The side faces that the statement has not spoken of. */
function unnamedFaces(work: FactWork): string[] {
  const told = work.text.slice(0, work.text.indexOf("mặt bên còn lại"));
  // Eight characters are enough for a primed quadrilateral such as A'B'C'D'. In a pyramid S.ABCD
  // where SAB and SAD were mentioned earlier, SBC and SCD remain.
  const named = (told.match(/[A-Z']{3,8}/g) ?? []).map(splitPointLabels);
  return sideFacesOf(work)
    .filter((face) => !named.some((labels) => sameLabelSet(labels, face)))
    .map((face) => face.join(""));
}

/** "các mặt bên cùng tạo với đáy các góc bằng nhau" */
const EQUAL_FACES = phrase`(?:[Cc]ác mặt bên(?! còn lại| \()|[Mm]ặt bên (?:đều|cùng))[^.;]{0,35}? (?:tạo|hợp) với (?:mặt )?(?:phẳng )?đáy (?:(?:một|các|những) )?góc`;

export const readDihedralAngles: FactReader = (work) => {
  for (const { edge: name, sides, degrees, text } of dihedralAngles(work.text)) {
    const ends = splitPointLabels(name);
    const edge = work.line([ends[0]!, ends[1]!]);
    // Each half-plane is reduced to its first point off the edge: for edge BC, side SBC becomes S
    // and side ABC becomes A. A side with no such point gives null and the statement is dropped.
    const [p, q] = sides.map((side) => {
      const label = splitPointLabels(side).find((one) => !ends.includes(one));
      return label ? work.point(label) : null;
    });
    // Unlike an angle between two planes, a dihedral may be obtuse, and the side points tell which
    // opening is meant: 120° keeps its cosine of -0.5.
    if (edge && p && q && p !== q && degrees < 180)
      work.add(text, { kind: "dihedral", edge, sides: [p, q], cosine: cosineOf(degrees) });
  }
};

// ---------------------------------------------------------------------------------------------------------------
// What the hints know

/** The feet that the layout rests on, unless the statement already tells where those points project to. */
export const readHintedFeet: FactReader = (work) => {
  const { layout, apex, top, constraints } = work;
  const { apexFoot, topFoot } = layout.hints;
  const hasUprightFace = constraints.some(
    (fact) =>
      fact.kind === "planePerpPlane" &&
      [fact.plane, fact.other].some((plane) => areSamePlane(work, plane, work.basePlane)),
  );
  // One plane already recorded as perpendicular to the base suppresses all hinted feet, for the
  // apex and the top alike.
  if (hasUprightFace) return;
  // A vertex counts as placed once it has a projection of its own or ends a line perpendicular to
  // some plane, as S does in SA ⊥ (ABC).
  const isKnown = (vertex: string) =>
    constraints.some(
      (fact) =>
        (fact.kind === "projFoot" && fact.point === vertex) ||
        (fact.kind === "linePerpPlane" && fact.line.includes(vertex)),
    );
  const addFoot = (point: string, foot: PointExpr | undefined, plane: FactPlane): void => {
    if (foot && !isKnown(point)) work.add("", { kind: "projFoot", point, foot, plane });
  };
  if (apex) addFoot(apex, apexFoot, work.basePlane);
  if (topFoot && top.includes(topFoot.vertex)) addFoot(topFoot.vertex, topFoot.foot, work.basePlane);
};
