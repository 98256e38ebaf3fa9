/** Planes and lines that cut a sphere, with the points on them. */
import { add, dot, scale, sub, vec3 } from "../../common/vec3";
import { parseAngleDegrees } from "../solids/fact-words";
import { makeConeIntent, makePolygonIntent } from "../space_model/intents3d";
import { NAME_END, POINT, splitPointLabels } from "../text/labels";
import { degToRad } from "../text/lengths";
import { first, gap, named, phrase } from "../text/phrase";

import { BaseCircle, placeOnBases } from "./base-circle";
import { onAxis, onCircle, type Place, type Size } from "./figure";
import { addPlane, type SphereFigure } from "./sphere-figure";
import {
  A_PLANE,
  ACROSS_RADIUS,
  CROSSED_SECTIONS,
  CUT,
  diameters,
  diametersOfSection,
  endsOfRadii,
  KEPT_CLEAR,
  PLANE_OR_LINE,
  PLANE_THROUGH,
  pointsOn,
  pointsOnSection,
  pointsOnSphere,
  pointsWithin,
  RADIUS_TO_PLANE,
  SECANT,
  SECTION,
  SECTION_CENTRE,
  SHARED_CHORD,
  TANGENT_PLANE,
  TWO_SECANTS,
  TWO_SECTION_CENTRES,
  TWO_SECTIONS,
} from "./sphere-words";

/** Of a line that cuts the sphere, in half chords. */
const LINE_REACH = 2;
const NAMED_PLANE = phrase`\(~${named("corners", "(?:[A-Z]['′]?){3}")}~\)`;

function requireDistance(sphere: SphereFigure): void {
  if (!sphere.away) return;
  sphere.figure.measure({
    size: (x) => Math.abs(sphere.cut.level(x)),
    value: sphere.away.value,
    isFirm: true,
  });
}

/** From the centre, in radii, when nobody tells how far. */
const CLEAR_AT = 1.4;

/** "Mặt phẳng (P) không cắt (S)": whether a plane or a line is told to keep away, or only to touch. */
export function drawKeptClear(sphere: SphereFigure, radius: number | undefined): boolean {
  const { told, figure, centre, away } = sphere;
  const isFar = away && radius && away.value >= radius && !SECTION.test(told) && !CUT.test(told);
  const found = first(isFar ? PLANE_OR_LINE : KEPT_CLEAR, told);
  if (!found) return false;
  const radii = away && radius ? away.value / radius : CLEAR_AT;
  const level: Size = (x) => radii * sphere.bottom(x);
  const foot = first(SECTION_CENTRE, told);
  const middle = sphere.putNamed(foot?.name ?? "", "auxSecC", onAxis(level));
  if (found.plane) sphere.drawPlane(found.plane, level, []);
  else {
    const end = (side: number): Place =>
      onCircle(
        (x) => side * sphere.radius(x),
        () => 0,
        level,
      );
    sphere.drawLine(found.line, end(-1), end(1));
  }
  if (foot || away) figure.join(centre, middle);
  return radii >= 1;
}

const CORNERS = 40;

/** A level plane and an upright one, each with its circle. */
function drawCrossedSections(sphere: SphereFigure): boolean {
  const { figure, told, cut, upperCut } = sphere;
  const found = first(CROSSED_SECTIONS, told);
  if (!found) return false;
  const centres = first(TWO_SECTION_CENTRES, told);
  const chord = first(SHARED_CHORD, told);
  const aside = upperCut.level;
  const inUpright =
    (y: Size, z: Size): Place =>
    (x) =>
      vec3(aside(x), y(x), z(x));
  const none = () => 0;
  sphere.drawCircle(sphere.putNamed(centres?.one ?? "", "auxSec0", onAxis(cut.level)), cut.radius);
  sphere.drawPlane(found.one, cut.level, []);
  sphere.putNamed(centres?.other ?? "", "auxSec1", inUpright(none, none));
  const corners = Array.from({ length: CORNERS }, (_, i) => {
    const [up, across] = [Math.sin, Math.cos].map(
      (part): Size =>
        (x) =>
          part((2 * Math.PI * i) / CORNERS) * upperCut.radius(x),
    );
    figure.put(`auxUp${i}`, inUpright(across!, up!), false);
    return `auxUp${i}`;
  });
  figure.add(makePolygonIntent({ vertices: corners }));
  addPlane(figure, found.other, (u, v) => (x) => vec3(aside(x), u, v));
  const half: Size = (x) => Math.sqrt(Math.max(0, cut.radius(x) ** 2 - aside(x) ** 2));
  const ends = splitPointLabels(chord?.labels ?? "");
  for (const [i, label] of ends.entries())
    figure.put(
      label,
      inUpright((x) => (i === 0 ? -1 : 1) * half(x), cut.level),
    );
  if (ends.length === 2) figure.join(ends[0]!, ends[1]!);
  return true;
}

const ON_ONE_SIDE = phrase`cùng (?:một )?phía`;
/** "hai đường tròn tâm H và K có bán kính bằng nhau" */
const EQUAL_SECTIONS = phrase`cách đều|tròn${gap(35, ".;")} (?:cùng bán kính|bằng nhau)`;

/** Whether there is a plane. */
export function drawSection(sphere: SphereFigure): boolean {
  const { figure, told, away, cut } = sphere;
  if (drawCrossedSections(sphere)) return true;
  const onSphere = pointsOnSphere(told).flat();
  const corners = splitPointLabels(first(NAMED_PLANE, sphere.context.problem)?.corners ?? "");
  const isNamed = corners.length > 0 && corners.every((label) => onSphere.includes(label));
  const areTwo = TWO_SECTIONS.test(told);
  const [across, slant] = [first(ACROSS_RADIUS, told), first(RADIUS_TO_PLANE, told)];
  const plane = first(A_PLANE, told);
  const foot = first(SECTION_CENTRE, told);
  const isAway = (away ?? foot) !== undefined && plane !== undefined && !TANGENT_PLANE.test(told);
  if (!areTwo && !SECTION.test(told) && !across && !isNamed && !isAway && !(slant && plane)) return false;
  if (areTwo) {
    const centres = first(TWO_SECTION_CENTRES, told);
    const circles = [cut, sphere.upperCut].map((ring, i) => {
      const level: Size = (x) => (i === 1 && ON_ONE_SIDE.test(told) ? -ring.level(x) : ring.level(x));
      const name = (i === 0 ? centres?.one : centres?.other) ?? "";
      const centre = sphere.putNamed(name, `auxSec${i}`, onAxis(level));
      sphere.drawCircle(centre, ring.radius);
      const value = (i === 1 && away?.next) || away?.value;
      if (value) figure.measure({ size: (x) => Math.abs(ring.level(x)), value, isFirm: true });
      return { centre, circle: new BaseCircle(figure, ring.radius, level, [sphere.centre, centre]) };
    });
    if (EQUAL_SECTIONS.test(told)) figure.require((x) => cut.radius(x) - sphere.upperCut.radius(x));
    placeOnBases(figure, told, circles, null);
    return true;
  }
  requireDistance(sphere);
  const middle = sphere.putNamed(foot?.name || across?.through || "", "auxSecC", onAxis(cut.level));
  if (across) placeAxisEnd(sphere, [across.p, across.q], onSphere);
  sphere.drawCircle(middle, cut.radius);
  sphere.sectionCentre = middle;

  const circle = new BaseCircle(figure, cut.radius, cut.level, [sphere.centre, middle]);
  const through = first(PLANE_THROUGH, told);
  const onBoth = splitPointLabels(through?.labels ?? "").filter((label) => onSphere.includes(label));
  const onSection = pointsOnSection(told).flat();
  const groups = [
    ...[
      // "Lấy A, B trên đường tròn giao tuyến sao cho AB là đường kính"
      ...diameters(told).filter((labels) => labels.every((label) => onSection.includes(label))),
      ...diametersOfSection(told),
    ].map((labels) => ({ labels, bond: "diameter" as const })),
    ...[
      ...pointsOnSection(told),
      // "theo đường tròn tâm H, bán kính HM = 4 cm"
      ...(foot ? endsOfRadii(told, middle) : []),
      isNamed ? corners : [],
      onBoth,
    ].map((labels) => ({ labels, bond: "apart" as const })),
  ];
  for (const group of groups) {
    const labels = circle.place(group);
    if (labels.length === 3) figure.add(makePolygonIntent({ vertices: labels }));
    else for (const label of labels) if (middle !== "auxSecC") figure.join(middle, label);
    if (labels[0]) figure.join(sphere.centre, labels[0]);
  }
  if (
    slant &&
    splitPointLabels(slant.radius).every((label) => label === sphere.centre || circle.angleOf(label))
  ) {
    const sine = Math.sin(degToRad(parseAngleDegrees(slant.text) ?? 0));
    figure.require((x) => Math.abs(cut.level(x)) / sphere.radius(x) - sine);
  }
  const symbol = plane?.plane ?? "";
  if (pointsOn(told, symbol).length > 0) sphere.drawPlane(symbol, cut.level, []);
  return true;
}

const CONE_ON_SECTION = phrase`nón (?:có )?đỉnh (?:là )?${POINT("apex")}${NAME_END}`;
/** "Tính thể tích khối nón đỉnh A, đáy là đường tròn nói trên" */
export function drawAskedCone({ context, figure, sectionCentre, cut }: SphereFigure): void {
  const [apex = ""] = splitPointLabels(first(CONE_ON_SECTION, context.problem)?.apex ?? "");
  const place = figure.placeOf(apex);
  if (!sectionCentre || !place || !figure.isOnAxis(place)) return;
  figure.add((x) => makeConeIntent({ baseCenter: sectionCentre, apex, radius: cut.radius(x) }));
}

/** The end of the radius that the plane is perpendicular to: "qua trung điểm H của OA và vuông góc với OA". */
function placeAxisEnd(sphere: SphereFigure, line: readonly string[], onSphere: readonly string[]): void {
  const { figure } = sphere;
  // Of a diameter the end of the radius that the statement speaks of.
  const open = line.filter((label) => !figure.has(label));
  const end =
    open.find(
      (label) =>
        sphere.told.includes(`${sphere.centre}${label}`) || sphere.told.includes(`${label}${sphere.centre}`),
    ) ?? open.at(-1);
  if (!end) return;
  const others = [...diameters(sphere.told), ...endsOfRadii(sphere.told, sphere.centre)];
  const isOnSphere = [...onSphere, ...others.flat()].includes(end);
  const radii = isOnSphere ? () => 1 : figure.openLength(1.5);
  sphere.putNamed(
    end,
    "",
    onAxis((x) => radii(x) * sphere.bottom(x)),
  );
}

/** A chord lies level, so that the foot of the centre on it is right below the centre. */
export function drawSecant(sphere: SphereFigure, isCut: boolean): void {
  const { figure, told, centre, cut } = sphere;
  const found = first(SECANT, told);
  if (!found) return;
  const named = splitPointLabels(found.labels);
  const [through = ""] = splitPointLabels(found.through);
  if (named.some(figure.has)) return;
  if (through !== centre && figure.has(through)) {
    drawSecantFrom(sphere, through, named);
    return;
  }
  // A plane and a line that both cut the sphere would have to be told together.
  if (isCut) return;
  requireDistance(sphere);
  const foot = first(SECTION_CENTRE, told);
  sphere.putNamed(foot?.name ?? "", "auxSecC", onAxis(cut.level));
  const angle = figure.open(degToRad(-15));
  const at = (halves: Size): Place => onCircle((x) => halves(x) * cut.radius(x), angle, cut.level);
  const [a, b] = [1, -1].map((side, i) =>
    sphere.putNamed(
      named[i] ?? "",
      `auxChord${i}`,
      at(() => side),
    ),
  );
  if (!/thẳng|tuyến/.test(found.text)) {
    figure.join(a!, b!);
    return;
  }
  sphere.drawLine(
    found.line,
    at(() => LINE_REACH),
    at(() => -LINE_REACH),
  );
  const isWithin = pointsWithin(told).some((labels) => labels.includes(through));
  let count = 0;
  for (const points of [splitPointLabels(through), ...pointsOn(told, found.line)])
    sphere.read(points, (label) =>
      figure.put(label, at(figure.open(isWithin ? 0.4 : 1.75 * (-1) ** count++))),
    );
}

/** "Từ M vẽ hai đường thẳng cắt mặt cầu lần lượt tại A, B và C, D" */
export function drawTwoSecants(sphere: SphereFigure): boolean {
  const { figure } = sphere;
  const found = first(TWO_SECANTS, sphere.told);
  const [from = ""] = splitPointLabels(found?.through ?? "");
  const ends = splitPointLabels(found?.labels || `${found?.one} ${found?.other}`);
  if (!found || ends.length !== 4 || new Set([from, ...ends]).size < 5 || ends.some(figure.has)) return false;
  if (!figure.has(from)) sphere.putAround(from, sphere.beyond());
  drawSecantFrom(sphere, from, ends.slice(0, 2));
  drawSecantFrom(sphere, from, ends.slice(2), [235, -25]);
  return true;
}

/** From a point outside that has its place already: "tiếp tuyến AB và cát tuyến ACD". */
function drawSecantFrom(
  sphere: SphereFigure,
  from: string,
  named: readonly string[],
  direction: readonly [number, number] = [200, 10],
): void {
  const { figure } = sphere;
  const [place, [near = "", far = ""]] = [figure.placeOf(from)!, named];
  if (!far) return;
  sphere.putAround(far, () => 1, direction);
  const end = figure.placeOf(far)!;
  figure.put(near, (x) => {
    const [p, way] = [place(x), sub(end(x), place(x))];
    return add(p, scale(way, (dot(p, p) - sphere.radius(x) ** 2) / dot(way, way)));
  });
  figure.join(from, far);
}
