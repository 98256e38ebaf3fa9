/**
 * The points that a question of coordinate space asks for: meetings, feet of perpendiculars, images, the circle where
 * a plane cuts a sphere, the common perpendicular, the sphere about a solid.
 */
import {
  add,
  along,
  closestParameters,
  distance,
  footOnLine,
  type Point3,
  sub,
  unit,
} from "../../figure/vector";
import { all, first, named } from "../../problem_engine/text/phrase";
import {
  END,
  hasPtToken,
  inSentence,
  LABEL,
  namesIn,
  pair,
  pt,
  run,
  START,
  say,
} from "../../problem_engine/text/say";
import {
  circumsphere3D,
  linePlane,
  type Plane,
  planeFrame,
  planeFrom3Pts,
  planeThrough,
  projPlane3D,
} from "./figure";
import { dropFoot, placeMeetings, placeNamedPoints, reflect } from "./named-points";
import type { OxyzProblem, SpaceLine } from "./oxyz-given";

/**
 * A step returns nothing: what it finds goes into the shared problem, mostly its fig, where later
 * steps can look it up by name. A step whose conditions are not met simply returns.
 */
type Step = (problem: OxyzProblem) => void;

// ---------------------------------------------------------------------------------------------------------------
// What phrases name

const LINE_NAME = "[dΔ∆δ]\\d?'?";

/** The line with this label; the only one when it has none. */
function lineCalled({ lines }: OxyzProblem, label: string): SpaceLine | undefined {
  // Only the asked label has its increment sign turned into the Greek capital delta, so stored
  // labels must already use the Greek letter. Unlabelled lines never match here. With a single
  // line given, a label that matches nothing still yields that line; with several it yields
  // undefined.
  const known = lines.find((line) => line.label !== "" && line.label === label.replace("∆", "Δ"));
  return known ?? (lines.length === 1 ? lines[0] : undefined);
}

const AXES = new Map<string, Point3>([
  ["x", [1, 0, 0]],
  ["y", [0, 1, 0]],
  ["z", [0, 0, 1]],
]);
/** The normals of (Oxy), (Oyz) and (Oxz). */
const COORDINATE_PLANES = new Map<string, Point3>([
  ["xy", [0, 0, 1]],
  ["yz", [1, 0, 0]],
  ["xz", [0, 1, 0]],
  ["zx", [0, 1, 0]],
]);

/**
 * The named groups sit in separate alternatives, so at most one of the six is filled per match.
 * footOn and planeOf rely on this when they test the groups one after another.
 */
const TARGET =
  `(?:(?:mặt~phẳng|mp|đường~thẳng|cạnh|đoạn~thẳng|trục|cánh~tay|tọa~độ)~){0,2}(?:\\(~O(?<coordinates>xy|yz|[xz][zx])~\\)|O(?<axis>[xyz])${END}|\\(~(?<corners>(?:${LABEL}){3})~\\)|\\(~(?<plane>[A-Zα-ω]\\d?)~\\)|(?<ends>(?:${LABEL}){2})${END}|\\(?(?<line>${LINE_NAME})${END}\\)?)` as const;

interface Target {
  readonly coordinates: string;
  readonly axis: string;
  readonly corners: string;
  readonly plane: string;
  readonly ends: string;
  readonly line: string;
}

/** The foot of the perpendicular to what the phrase names. */
function footOn(problem: OxyzProblem, from: Point3, target: Target): Point3 | undefined {
  const { fig, planes } = problem;
  // footOnLine wants two points of the line, so the second is made by adding the direction to the
  // base.
  const onLine = (base: Point3, dir: Point3) => footOnLine(from, base, add(base, dir)) ?? undefined;
  const axis = AXES.get(target.axis);
  if (axis) return onLine([0, 0, 0], axis);
  const ends = target.ends && fig.at(...(namesIn(target.ends) as [string, string]));
  if (ends) return onLine(ends[0], sub(ends[1], ends[0]));
  const line = target.line && lineCalled(problem, target.line);
  if (line) return onLine(line.base, line.dir);
  // A plane letter that matches no given plane still means the only plane there is. The
  // target.plane test keeps this fallback away from targets named by corners or coordinates.
  const plane = planeOf(problem, target) ?? (target.plane && planes.length === 1 ? planes[0] : undefined);
  return plane && projPlane3D(from, plane);
}

function planeOf({ fig, planes }: OxyzProblem, target: Target): Plane | undefined {
  const normal = COORDINATE_PLANES.get(target.coordinates);
  if (normal) return planeThrough([0, 0, 0], normal);
  const corners = target.corners && fig.at(...(namesIn(target.corners) as [string, string, string]));
  if (corners) return planeFrom3Pts(...corners);
  // Planes keep their parentheses in the name, so the letter P has to be compared as "(P)".
  return planes.find(({ name }) => name === `(${target.plane})`);
}

// ---------------------------------------------------------------------------------------------------------------
// Lines

const BESIDE = say`song song`;
const MEETS = say`cắt|giao`;
// "giao điểm M của d và (P)", "gặp mặt phẳng tại vị trí B"
const MEETING_NAME = say`(?:giao điểm|vị trí) (?:là )?${pt("X")}|${START}${pt("X")} là giao điểm|cắt (?:mặt phẳng )?(?:\([^()]{1,3}\) )?tại (?:điểm )?${pt("X")}`;

/**
 * Works on the first line and the first plane only. Any mention of parallelism in the text
 * switches the step off, even if a meeting is mentioned too.
 */
const meetPlane: Step = ({ prose, fig, lines: [line], planes: [plane] }) => {
  if (!line || !plane || BESIDE.test(prose) || !MEETS.test(prose)) return;
  const told = [...all(MEETING_NAME, prose)].find(({ X }) => !fig.has(X))?.X;
  const name = told ?? ["I", "M"].find((free) => !fig.has(free) && hasPtToken(prose, free));
  if (name && fig.placeNew(name, linePlane(line.base, line.dir, plane)) && name === "B")
    fig.addSeg("A", "B", "xanh");
};

// "đi qua A, cắt d1 tại B và vuông góc với d2"
const MEETS_AND_CROSSES = say`cắt (?:đường thẳng )?\(?${named("one", LINE_NAME)}\)? tại (?:điểm )?${pt("X")} ?,? (?:và )?(?:vuông góc|⊥) (?:với )?(?:đường thẳng )?\(?${named("two", LINE_NAME)}`;

const meetOneCrossOther: Step = (problem) => {
  const { prose, fig, lines } = problem;
  const told = first(MEETS_AND_CROSSES, prose);
  const [one, two] = [told && lineCalled(problem, told.one), told && lineCalled(problem, told.two)];
  const [from] = fig.at("A") ?? [];
  // With only one line given, lineCalled answers both labels with that same line, so the identity
  // check is what stops a line from being paired with itself.
  if (!told || !one || !two || one === two || !from) return;
  // Every line through A perpendicular to the second line lies in the plane through A whose normal
  // is that line's direction, so the wanted point is where the first line pierces it. With A (0,
  // 0, 0), second direction (0, 0, 1) and a first line through (1, 2, 3) along (1, 0, 1), the
  // plane is z = 0, t is -3 and the point is (-2, 2, 0).
  const place = linePlane(one.base, one.dir, planeThrough(from, two.dir));
  if (!fig.placeNew(told.X, place)) return;
  fig.addSeg("A", told.X, "do");
  fig.addRight("A", told.X, lineEnd(lines.indexOf(two)));
};

/** The far end of a line as it is drawn. */
export const lineEnd = (index: number): string => `_L${index}b`;

const SHORTEST = say`vuông góc chung|ngắn nhất`;
const COMMON = say`vuông góc chung (?:là )?(?:đoạn )?${pair("X", "Y")}`;

/** The shortest way from the first line to the second. */
const commonPerpendicular: Step = ({ prose, fig, lines: [one, two] }) => {
  // The ends are called M and N unless the text names them. If either name is already placed, the
  // step gives up rather than move it.
  const { X: m = "M", Y: n = "N" } = first(COMMON, prose) ?? {};
  if (!one || !two || !SHORTEST.test(prose) || fig.has(m) || fig.has(n)) return;
  // Each second point is base plus direction, so t and s count in lengths of the direction and can
  // go straight back into along. For the x axis and a line through (3, 0, 2) along (0, 1, 0), t =
  // 3 and s = 0 give M (3, 0, 0) and N (3, 0, 2).
  const nearest = closestParameters(one.base, add(one.base, one.dir), two.base, add(two.base, two.dir));
  if (!nearest) return;
  fig.placeNew(m, along(one.base, one.dir, nearest.t));
  fig.placeNew(n, along(two.base, two.dir, nearest.s));
  fig.addSeg(m, n, "do");
  fig.addRight(m, n, lineEnd(1));
  fig.addRight(n, m, lineEnd(0));
};

// ---------------------------------------------------------------------------------------------------------------
// Feet and images

const SOURCE = `(?:(?:gốc~(?:tọa|toạ)~độ|tâm|khớp~đế|điểm)~)?(?:${pt("X")})?` as const;
// "H là hình chiếu vuông góc của A lên (P)", "hình chiếu H của gốc tọa độ lên BC"
const PROJECTION = say`(?:${START}${pt("H")} (?:là )?(?:điểm )?)?hình chiếu (?:vuông góc )?(?:${pt("H")} )?(?:của )?${SOURCE} (?:lên|xuống|trên) ${TARGET}`;

const dropFeet: Step = (problem) => {
  const { prose, fig } = problem;
  for (const { H, X, ...target } of all(PROJECTION, prose)) {
    // A phrase such as "hình chiếu của gốc tọa độ" carries no letter, so the source falls back to
    // the origin O.
    const from = X || "O";
    const [place] = fig.at(from) ?? [];
    const foot = place && footOn(problem, place, target);
    // An unnamed foot asks for H only when the text never mentions H, since a mentioned H may be a
    // different point. The drawing below uses the name that placeAs returns, not the one asked
    // for.
    const name = foot && fig.placeAs(foot, H || (hasPtToken(prose, "H") ? "" : "H"));
    if (!name) continue;
    fig.addSeg(from, name, "do");
    if (target.ends) fig.addRight(from, name, namesIn(target.ends)[0] ?? "");
    // The extra lines to M and S belong only to a plane named by three corners; feet on lines,
    // axes and lettered planes stop here.
    if (!target.corners) continue;
    fig.addSeg(from, "M", "xanh", "dut");
    if (!fig.has("S", "M")) continue;
    fig.addSeg("S", "M", "xanh");
    fig.addRight(from, name, "S");
  }
};

/**
 * At most twenty characters, with no full stop or semicolon, may stand between the two words,
 * which keeps the match within one clause.
 */
const NEAREST = say`(?:gần|ngắn|nhỏ)[^.;]{0,20}? nhất`;

/** The point of the way MN that is nearest to A. */
const nearestPoint: Step = ({ prose, fig }) => {
  // An H already placed, for instance by dropFeet, ends this step, so it must run after that one.
  if (fig.has("H") || !fig.has("A", "M", "N") || !hasPtToken(prose, "H") || !NEAREST.test(prose)) return;
  fig.addSeg("M", "N", "xanh");
  dropFoot(fig, "A", "H", ["M", "N"], "do");
};

// "A' đối xứng với A qua (P)", "điểm đối xứng A' của A qua d"
const MIRRORED = say`(?:${START}${pt("image")} (?:là )?(?:điểm )?)?đối xứng (?:${pt("image")} )?(?:với |của )(?:điểm )?${pt("X")} qua ${TARGET}`;
const SHORTEST_WAY = say`nhỏ nhất`;

const mirrorPoints: Step = (problem) => {
  const { prose, fig, planes } = problem;
  for (const { image, X, ...target } of all(MIRRORED, prose)) {
    const [place] = fig.at(X) ?? [];
    const foot = place && footOn(problem, place, target);
    // The foot is the midpoint between a point and its image: A (1, 2, 3) over (Oxy) has foot (1,
    // 2, 0) and image (1, 2, -3). Without a told name the image is the source name with a prime.
    const name = foot && fig.placeAs(reflect(place, foot), image || `${X}'`);
    if (!name) continue;
    fig.addSeg(X, name, "do", "dut");
    const [plane] = planes;
    // For X (0, 0, 1), B (4, 0, 1) and the plane z = 0, the image is (0, 0, -1). Its line to B
    // crosses the plane at M (2, 0, 0), and both ways measure √20.
    const [through, end] = fig.at(name, "B") ?? [];
    if (!plane || !through || !end || !SHORTEST_WAY.test(prose) || !hasPtToken(prose, "M")) continue;
    // The broken way from X over the plane to B is as long as the straight one from the image.
    if (!fig.placeNew("M", linePlane(through, sub(end, through), plane))) continue;
    fig.addSeg(name, "B", "cam");
    fig.addSeg(X, "M", "do");
    fig.addSeg("M", "B", "do");
  }
};

// ---------------------------------------------------------------------------------------------------------------
// Spheres

const tangentPlanes: Step = ({ prose, fig, planes: [plane], spheres: [ball] }) => {
  if (!plane || !ball || !hasPtToken(prose, "H1") || !hasPtToken(prose, "H2")) return;
  for (const [name, side] of [
    ["H1", 1],
    ["H2", -1],
  ] as const) {
    // Tangent planes parallel to the given one touch the sphere one radius from the centre, on
    // either side along the normal. The normal may have any length, so it is scaled to one first:
    // (2, 2, 1) with radius 3 gives the offset (2, 2, 1).
    if (fig.placeNew(name, along(ball.center, unit(plane.n), side * ball.r)))
      fig.addSeg(ball.name, name, "do");
  }
};

const SECTION = say`giao tuyến|đường tròn`;
const CIRCLE_POINTS = 24;

/** The circle in which a plane cuts a sphere, as a polygon of hidden points. */
const sectionCircle: Step = ({ prose, fig, planes: [plane], spheres: [ball] }) => {
  // The hidden point _c0 doubles as the mark that a circle has already been drawn.
  if (!plane || !ball || !SECTION.test(prose) || fig.has("_c0")) return;
  const middle = projPlane3D(ball.center, plane);
  const name = fig.placeAs(middle, "H", "H1") ?? "";
  fig.addSeg(ball.name, name, "do");
  const away = distance(middle, ball.center);
  // A plane that misses or barely touches the sphere keeps the segment to the foot but gets no
  // circle. Leaving here also keeps the square root below from a negative number.
  if (away >= ball.r - 1e-4) return;
  // Pythagoras: a sphere of radius 5 cut at distance 3 gives a circle of radius 4.
  const radius = Math.sqrt(ball.r ** 2 - away ** 2);
  // The points below form a true circle only if u and v are perpendicular unit vectors lying in
  // the plane.
  const [u, v] = planeFrame(plane.n);
  const rim = Array.from({ length: CIRCLE_POINTS }, (_, k) => {
    const angle = (2 * Math.PI * k) / CIRCLE_POINTS;
    fig.ensureHidden(
      `_c${k}`,
      along(along(middle, u, radius * Math.cos(angle)), v, radius * Math.sin(angle)),
    );
    return `_c${k}`;
  });
  fig.addLoop(rim, "xanh");
};

const DISTANCE = say`khoảng cách`;
const EXTREME = say`(?:lớn|nhỏ) nhất`;
const GREATEST = say`lớn nhất`;

/** "M thuộc (S) sao cho khoảng cách từ M đến (P) lớn nhất" */
const extremePoint: Step = ({ prose, fig, planes: [plane], spheres: [ball] }) => {
  const isTold = inSentence(prose, [DISTANCE], EXTREME);
  if (!plane || !ball || !isTold || fig.has("M") || !hasPtToken(prose, "M")) return;
  const foot = projPlane3D(ball.center, plane);
  const name = fig.placeAs(foot, "H", "H1") ?? "";
  // The nearest and farthest candidates are the two ends of the diameter perpendicular to the
  // plane.
  const [p, q] = [1, -1].map((side) => along(ball.center, unit(plane.n), side * ball.r)) as [Point3, Point3];
  const isFarther = distance(p, foot) >= distance(q, foot);
  // p is taken when it is farther and the greatest is asked, or nearer and the smallest is asked.
  // With centre (0, 0, 5), radius 2, plane z = 0 and normal (0, 0, 1), p is (0, 0, 7) and q is (0,
  // 0, 3), so "lớn nhất" picks p and "nhỏ nhất" picks q.
  fig.placeNew("M", isFarther === GREATEST.test(prose) ? p : q);
  fig.addSeg("M", ball.name, "dut");
  fig.addSeg("M", name, "do");
};

const AROUND = say`mặt cầu (?:\([A-Z]\) )?ngoại tiếp`;
const TETRAHEDRON = say`tứ diện ${run("corners", 4)}`;

const aroundSolid: Step = ({ prose, fig, spheres }) => {
  // A sphere already in the problem is never replaced or joined by a second one.
  if (spheres.length > 0 || !AROUND.test(prose)) return;
  // The first list with at least four names supplies the corners: the named tetrahedron, then the
  // visible points, then O, A, B, C. A tetrahedron with an unplaced corner falls short of four and
  // is passed over.
  const named = namesIn(first(TETRAHEDRON, prose)?.corners ?? "").filter((name) => fig.has(name));
  const visible = fig.visible.filter((name) => !["O", "I"].includes(name));
  const [a = "", b = "", c = "", d = ""] =
    [named, visible, ["O", "A", "B", "C"]].find((corners) => corners.length >= 4) ?? [];
  const corners = fig.at(a, b, c, d);
  if (!corners) return;
  const ball = circumsphere3D(...corners);
  const name = fig.placeAs(ball.center, "I", "I1");
  if (!name) return;
  spheres.push({ name, ...ball });
  fig.draw("cau", [name], [ball.r], "dut");
  [a, b, c, d].forEach((from, i, all) => {
    // Pairing each corner only with those after it draws the six edges once each.
    for (const to of all.slice(i + 1)) fig.addSeg(from, to);
  });
};

// ---------------------------------------------------------------------------------------------------------------
// Ways

// "bay từ A đến B", "nối A với B"
const JOURNEY = say`${START}(?:từ|đoạn|nối) (?:vị trí |điểm )?${pt("A")} (?:đến|tới) (?:vị trí |điểm )?${pt("B")}`;
const ROBOT = say`cánh tay robot`;
const CABLE = say`cáp treo|đường ống|tàu|bay`;

const drawWays: Step = ({ prose, fig }) => {
  for (const { A, B } of all(JOURNEY, prose)) if (fig.has(A, B)) fig.addSeg(A, B, "xanh");
  if (ROBOT.test(prose) && fig.has("A", "B", "C")) {
    // Each pair is split into its two characters, so this form works only for one-letter names.
    for (const [from, to] of ["OA", "AB", "BC"]) fig.addSeg(from ?? "", to ?? "", "xanh");
    fig.draw("vecto", ["O", "B"], [], "xanh");
  }
  // A last resort: any segment already listed keeps this one out, so the result depends on which
  // steps ran before.
  if (fig.has("A", "B") && CABLE.test(prose) && fig.listed("doan").length === 0) fig.addSeg("A", "B", "xanh");
};

/**
 * The order matters. Named points and meetings come first because later steps look points up by
 * name. Several steps want the same free names, such as M, H and I, and the earlier one gets them.
 * aroundSolid comes last: it chooses corners from the points visible by then, and the sphere it
 * adds is not seen by the sphere steps above it.
 */
export const DERIVED: readonly Step[] = [
  ({ fig, prose }) => placeNamedPoints(fig, prose, "do"),
  ({ fig, prose }) => placeMeetings(fig, prose, "xanh"),
  meetPlane,
  meetOneCrossOther,
  dropFeet,
  nearestPoint,
  mirrorPoints,
  tangentPlanes,
  sectionCircle,
  commonPerpendicular,
  extremePoint,
  drawWays,
  aroundSolid,
];
