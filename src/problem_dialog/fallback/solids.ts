/**
 * Statements about solids: a cone, cylinder or sphere, or else a pyramid, tetrahedron, prism, box or frustum on its
 * base, with the points and cross-sections that the usual phrases ask for.
 */
import { add, along, distance, lerp, mean, midpoint, type Point3, sub } from "../../figure/vector";
import { repairGeoTextPlus } from "../../problem_engine/front/marks/plain-signs";
import { all, first, named, phrase } from "../../problem_engine/text/phrase";
import { hasPtToken, namesIn, pair, pt, run, START, said, say, triple } from "../../problem_engine/text/say";
import { contradicts } from "./facts";
import { at, type Command, circumsphere3D, FigureRecord } from "./figure";
import { placeMeetings, placeNamedPoints } from "./named-points";
import { pointNamesIn } from "./phrases";
import { type FallbackResult, partialNote } from "./result";
import { layRoundSolid } from "./round-solids";
import { drawSections, type Solid } from "./sections";
import { baseCenter, footOf, layBase } from "./solid-bases";

const NOTHING_READ = "Úi, Kelvo chưa nhận ra khối hình 3D nào trong đề này 🧊";
const ORDER: readonly Command[] = ["khoi", "tron", "non", "tru", "cau", "to", "doan", "vuong"];

/** What a finished figure must fulfil besides; round solids have no `solid`. */
export type SolidCheck = (fig: FigureRecord, solid: Solid | undefined, text: string) => boolean;

/**
 * Round solids go first, and a polyhedron is read only when layRoundSolid declines. The caller's
 * isTrue runs last, so it sees only figures that have points and passed the other checks.
 */
export function solve3D(rawText: string, isTrue: SolidCheck = () => true): FallbackResult {
  const text = repairGeoTextPlus(rawText);
  const fig = new FigureRecord();
  const isRound = layRoundSolid(fig, text);
  if (isRound) hideUnnamed(fig, text);
  const solid = isRound ? undefined : readSolid(text);
  if (solid) layPolyhedron(fig, solid, text);
  const told = pointNamesIn(text);
  // With three or more names in the text and none of them in the figure, the layout belongs to
  // some other problem. One or two unknown names are let through.
  const isOfOtherPoints = told.length > 2 && !told.some((name) => fig.has(name));
  if (fig.pts.size === 0 || isOfOtherPoints || contradicts(fig, text, "space") || !isTrue(fig, solid, text))
    return { ok: false, message: NOTHING_READ };
  const code = fig.write(ORDER, { dims: 3 });
  return {
    ok: true,
    mode: "3d",
    mode3: true,
    th: -0.45,
    ph: 0.34,
    code,
    provider: "universal-3d",
    ...partialNote(fig, text),
  };
}

/** The ends of a diameter stay without names when the text has names that the figure lacks. */
function hideUnnamed(fig: FigureRecord, text: string): void {
  const told = pointNamesIn(text);
  // A text without any names also returns here, so a bare "hình nón" keeps the letters of its
  // layout.
  if (told.every((name) => fig.has(name))) return;
  for (const name of ["A", "A'", "B"]) if (fig.has(name) && !told.includes(name)) fig.hide(name);
}

// ---------------------------------------------------------------------------------------------------------------
// Names

const pyramid = (apex: string, base: string): Solid => ({ apex, base: namesIn(base), tops: [] });
/**
 * Tops pair with the base by index, A under A'. The empty apex must stay falsy, because
 * drawSphereAround falls back to the first top when there is no apex.
 */
const prism = (base: readonly string[], tops?: readonly string[]): Solid => ({
  apex: "",
  base,
  tops: tops ?? base.map((name) => `${name}'`),
});

/**
 * Three names are needed before the dot, so S.ABCD does not match here and is left to PYRAMID.
 */
const PRISM = phrase`(?<![\p{L}\d'])${run("base", 3, 6)}\.${run("tops", 3, 6)}`;
/**
 * The lookbehind keeps the C of ABC.A'B'C' from passing for an apex, as a letter stands before it.
 */
const PYRAMID = phrase`(?<![\p{L}\d'.])${named("apex", "[A-Z]")}\.${run("base", 3, 6)}`;
// "hình chóp SABC"
const UNDOTTED = say`chóp (?:(?:tam giác|tứ giác|đều) ){0,2}${named("apex", "[A-Z]")}${run("base", 3, 6)}`;
/**
 * "lập phương trình" means setting up an equation, so the lookahead keeps that phrase from turning
 * into a cube.
 */
const BOX = say`lập phương(?! trình)|hình hộp|khối hộp`;
/**
 * The first letter becomes the apex and the other three the base: ABCD stands on BCD.
 */
const TETRAHEDRON = say`tứ diện (?:đều |vuông )?${named("apex", "[A-Z]")}\.?${triple("X", "Y", "Z")}`;
const ANY_TETRAHEDRON = say`tứ diện`;
const ON_TRIANGLE = say`chóp tam giác`;
const PYRAMID_WORD = say`chóp`;
/**
 * An edge such as SA or SO hints at a pyramid even when the text does not use the word.
 */
const EDGE_OF_S = phrase`(?<![\p{L}\d])S[ABCDO](?![\p{L}\d'])`;

const NO_LAYOUT = say`bát diện|mặt đều|đa diện`;

/** Nothing when the text names no solid: a pyramid out of nowhere would be the wrong figure. */
function readSolid(text: string): Solid | undefined {
  if (NO_LAYOUT.test(text)) return undefined;
  // Patterns run from the most to the least specific, and names written in the text win over
  // default ones. Runs of unequal length, or no run at all, fall through to the patterns below.
  const { base = "", tops = "" } = first(PRISM, text) ?? {};
  const [lower, upper] = [namesIn(base), namesIn(tops)];
  if (lower.length >= 3 && lower.length === upper.length) return prism(lower, upper);
  const named = first(PYRAMID, text) ?? first(UNDOTTED, text);
  if (named) return pyramid(named.apex, named.base);
  // Reached when no full name such as ABCD.A'B'C'D' was read, so the usual letters are supplied
  // and prism adds the primed tops.
  if (BOX.test(text)) return prism(["A", "B", "C", "D"]);
  const corners = first(TETRAHEDRON, text);
  if (corners) return pyramid(corners.apex, corners.X + corners.Y + corners.Z);
  // Must come before the test for the bare word "chóp", which "chóp tam giác" also contains and
  // which would give a base of four corners.
  if (ANY_TETRAHEDRON.test(text) || ON_TRIANGLE.test(text)) return pyramid("S", "ABC");
  return PYRAMID_WORD.test(text) || EDGE_OF_S.test(text) ? pyramid("S", "ABCD") : undefined;
}

// ---------------------------------------------------------------------------------------------------------------

const FRUSTUM = say`chóp cụt`;

/**
 * The order matters: base corners first, then points on the base, then the apex or the tops that
 * may stand over those points, and at last what is drawn through finished corners.
 */
function layPolyhedron(fig: FigureRecord, solid: Solid, text: string): void {
  const { base, tops, apex } = solid;
  layBase(fig, base, text);
  // Tried only for a triangular base without tops. When it succeeds it has set the apex too, so
  // layApex is skipped below.
  const isRightCorner = base.length === 3 && tops.length === 0 && layRightCorner(fig, solid, text);
  // The apex may stand above a point that the text defines on the base.
  placeBasePoints(fig, solid, text);
  // Tested before the prism, since a frustum named ABC.A'B'C' has tops as well and would get
  // upright edges. If only a base was read, prism(base) supplies primed tops.
  if (FRUSTUM.test(text)) layFrustum(fig, tops.length > 0 ? solid : prism(base), text);
  else if (tops.length > 0) layPrism(fig, solid, text);
  else {
    if (!isRightCorner) layApex(fig, solid, text);
    fig.draw("khoi", [apex, ...base]);
  }
  const center = tops.length > 0 ? first(SOLID_CENTER, text)?.O : undefined;
  // The mean of all corners: a box with its base centred on the origin and a height of 2.9 has its
  // centre at height 1.45.
  if (center) fig.placeNew(center, mean([...base, ...tops].flatMap((name) => fig.at(name) ?? [])));
  // A point may be defined through one that is placed later, for instance by a meeting of lines,
  // so the phrases are read again. The loop ends after three rounds or as soon as a round adds no
  // point.
  for (let round = 0, known = 0; round < 3 && known < fig.pts.size; round++) {
    known = fig.pts.size;
    placeNamedPoints(fig, text, "do");
    placeMeetings(fig, text, "dut");
  }
  if (fig.has("A", "G") && CENTROID.test(text)) fig.addSeg("A", "G", "xanh");
  drawApothem(fig, base, text);
  // Sections wait for the rounds above because a plane such as (MNP) is told by points placed
  // there.
  drawSections(fig, solid, text);
  drawSphereAround(fig, solid, text);
}

const CENTROID = say`trọng tâm`;
// "O là tâm của hình lập phương"
const SOLID_CENTER = say`${START}${pt("O")} là tâm (?:của )?(?:hình (?:lập|hộp)|khối|mặt cầu)|tâm ${pt("O")} của (?:hình (?:lập|hộp)|khối)|mặt cầu[^.;]{0,40}?tâm (?:là )?${pt("O")}`;

function placeBasePoints(fig: FigureRecord, { base }: Solid, text: string): void {
  // When the text calls O the centre of the whole solid or of a sphere, O must not be taken by the
  // middle of the base; layPolyhedron places it later if there are tops.
  const isOfBase = first(SOLID_CENTER, text)?.O !== "O";
  if (base.length === 4 && hasPtToken(text, "O") && isOfBase) {
    if (fig.placeNew("O", baseCenter(fig, base))) drawDiagonals(fig, base);
  }
  placeNamedPoints(fig, text, "do");
}

/**
 * Expects the corners in order around the base, as it joins the first with the third and the
 * second with the fourth.
 */
function drawDiagonals(fig: FigureRecord, [a = "", b = "", c = "", d = ""]: readonly string[]): void {
  fig.addSeg(a, c, "dut");
  fig.addSeg(b, d, "dut");
}

// ---------------------------------------------------------------------------------------------------------------
// Frustums and prisms

const FRUSTUM_HEIGHT = 2.6;
const FRUSTUM_RATIO = 0.52;
const PRISM_HEIGHT = 2.9;

/**
 * Every top corner takes the offset of its base corner from the centre, shrunk by one common
 * ratio, so matching edges stay parallel. An offset of (−1.9, 1.3) becomes about (−0.99, 0.68) at
 * height 2.6.
 */
function layFrustum(fig: FigureRecord, { base, tops }: Solid, text: string): void {
  const center = baseCenter(fig, base);
  const above = add(center, at(0, 0, FRUSTUM_HEIGHT));
  for (const [i, name] of base.entries()) {
    const [corner = center] = fig.at(name) ?? [];
    fig.ensurePt(tops[i] ?? "", along(above, sub(corner, center), FRUSTUM_RATIO));
  }
  fig.draw("khoi", [...base, ...tops]);
  if (hasPtToken(text, "O")) fig.placeNew("O", center);
  if (hasPtToken(text, "O'")) fig.placeNew("O'", above);
  if (fig.has("O", "O'")) fig.addSeg("O", "O'", "dut");
}

/**
 * A plain string that is put into the patterns below, hence the doubled backslashes. It accepts
 * the word "đáy" or a plane of three or more capitals, with or without brackets.
 */
const BASE = "(?:mặt~phẳng~|mp~)?(?:đáy|\\(?[A-Z]{3,}\\)?)";
// "hình chiếu của A' lên (ABC) là trung điểm H của BC", "chân đường cao hạ từ S xuống đáy là H", "A'H ⊥ (ABC)"
const PROJECTION = say`(?:hình chiếu|chân đường (?:cao|vuông góc)) (?:vuông góc )?(?:(?:của|(?:hạ |kẻ )?từ) )?(?:điểm |đỉnh )?${pt("X")} (?:lên|trên|xuống) ${BASE} (?:là|trùng với|trùng) ${named("place", "[^.;]{1,120}")}`;
const UPRIGHT = say`${START}${pair("X", "F")} (?:vuông góc|⊥) (?:với )?${BASE}`;

/** The point of the base above which a corner stands, as the text tells it. */
function standsOver(
  fig: FigureRecord,
  base: readonly string[],
  corner: string,
  text: string,
): string | undefined {
  const told = [...all(PROJECTION, text)].find(({ X }) => X === corner);
  // The phrase after "là" is tried first, as it names the foot most directly; the whole text is
  // the second choice.
  if (told) return footOf(fig, base, told.place) ?? footOf(fig, base, text);
  const line = [...all(UPRIGHT, text)].find(({ X }) => X === corner);
  if (!line) return undefined;
  // For "SA ⊥ (ABC)" the corner is S and the foot A, which the base already has. A foot without a
  // place, such as H, counts only if the rest of the text defines that same letter.
  if (fig.has(line.F)) return line.F;
  const place = footOf(fig, base, text);
  return place === line.F ? place : undefined;
}

function layPrism(fig: FigureRecord, { base, tops }: Solid, text: string): void {
  // One leaning edge settles the whole prism, as all tops move by the same shift; hence only the
  // first is taken. An edge that stands on its own base corner is upright and is left out.
  const leaning = tops.flatMap((top, i) => {
    const foot = standsOver(fig, base, top, text);
    return foot && foot !== base[i] ? [{ top, foot, corner: base[i] ?? "" }] : [];
  })[0];
  const [foot, corner] = fig.at(leaning?.foot ?? "", leaning?.corner ?? "") ?? [];
  // With A at (−0.8, −1.8) and H at (0.35, 1), the shift is (1.15, 2.8, 2.9), which brings A'
  // exactly above H. Without a leaning edge it is straight up.
  const shift = add(foot && corner ? sub(foot, corner) : at(0, 0), at(0, 0, PRISM_HEIGHT));
  for (const [i, name] of base.entries()) {
    const [place = at(0, 0)] = fig.at(name) ?? [];
    fig.ensurePt(tops[i] ?? "", add(place, shift));
  }
  fig.draw("khoi", [...base, ...tops]);
  if (!leaning) return;
  fig.addSeg(leaning.top, leaning.foot, "xanh", "dut");
  fig.addSeg(leaning.corner, leaning.foot, "dut");
  fig.addRight(leaning.top, leaning.foot, leaning.corner);
}

// ---------------------------------------------------------------------------------------------------------------
// Pyramids

const HEIGHT = 3.3;
const FACE_HEIGHT = 3.2;

// "tứ diện vuông", "OA, OB, OC đôi một vuông góc"
const RIGHT_CORNER = say`tứ diện vuông(?: tại (?:đỉnh )?${pt("V")})?|${START}${pair("P", "Q")} ?, ${pair("P2", "Q2")} ?(?:,|và) ${pair("P3", "Q3")} đôi một vuông góc`;
// "Tam giác SAB cân tại S và nằm trong mặt phẳng vuông góc với đáy", "(SAB) ⊥ (ABCD)"
const UPRIGHT_FACE = say`(?<![\p{L}\d'(])\(?${triple("X", "Y", "Z")}\)?[^.;]{0,80}?nằm (?:trong|trên) (?:mặt phẳng|mp) vuông góc|\(${triple("X", "Y", "Z")}\) (?:vuông góc|⊥) (?:với )?${BASE}|${said("foot", "chân đường cao H")}[^.;]{0,60}?thuộc (?:cạnh )?${pair("X", "Y")}`;
// "(SAB) và (SAD) cùng vuông góc với đáy"
const TWO_FACES = say`\(${triple("A", "B", "C")}\) (?:và|,) (?:mặt phẳng |mp )?\(${triple("D", "E", "F")}\) (?:cùng |đều )?(?:vuông góc|⊥)`;
const REGULAR = say`chóp (?:tam giác |tứ giác |lục giác |ngũ giác )?đều|tứ diện đều|cạnh bên (?:đều )?bằng nhau`;
/**
 * Mentioning a segment such as SO is enough for layApex to draw the height to the centre.
 */
const FROM_O = phrase`(?<![\p{L}\d])[A-Z]O(?![\p{L}\d'])`;

/**
 * Tries the stated foot or the edge shared by two upright faces, then the side under one upright
 * face, and at last the centre of the base.
 */
function layApex(fig: FigureRecord, solid: Solid, text: string): void {
  const { apex, base } = solid;
  const raise = (foot: string, height: number) => {
    const [place = at(0, 0)] = fig.at(foot) ?? [];
    fig.ensurePt(apex, add(place, at(0, 0, height)));
    // The right angle opens towards the first base corner other than the foot: S A B when S stands
    // on A.
    fig.addRight(apex, foot, base.find((name) => name !== foot) ?? "");
  };
  const foot = standsOver(fig, base, apex, text) ?? commonCorner(solid, text);
  if (foot && fig.has(foot)) {
    raise(foot, HEIGHT);
    // Over a base corner the height is already an edge of the solid, so only a foot elsewhere gets
    // a line of its own.
    if (!base.includes(foot)) fig.addSeg(apex, foot, "xanh", "dut");
    return;
  }
  const side = uprightSide(fig, solid, text);
  if (side) {
    raise(side, FACE_HEIGHT);
    fig.addSeg(apex, side, "xanh", "dut");
    return;
  }
  const center = baseCenter(fig, base);
  fig.ensurePt(apex, add(center, at(0, 0, HEIGHT)));
  // A plain pyramid has its apex over the centre just for the picture. The height and its right
  // angle are drawn only when the text speaks of a regular pyramid, equal side edges or a segment
  // to O.
  if (!REGULAR.test(text) && !FROM_O.test(text)) return;
  const name = fig.placeAs(center, "O", "O1");
  if (!name) return;
  fig.addSeg(apex, name, "dut");
  if (base.length === 4) drawDiagonals(fig, base);
  fig.addRight(apex, name, base[0] ?? "");
}

/** Three edges at right angles to each other, from the first corner of the base unless the text tells another. */
function layRightCorner(fig: FigureRecord, { apex, base }: Solid, text: string): boolean {
  const told = first(RIGHT_CORNER, text);
  if (!told) return false;
  // In "SA, SB, SC đôi một vuông góc" the first two pairs share S, so S is the corner and A, B, C
  // become the three ends.
  const shared = [told.P, told.Q].find((name) => name && [told.P2, told.Q2].includes(name));
  const corner = shared ?? (told.V || (base[0] ?? ""));
  const [a = "", b = "", c = ""] = [apex, ...base].filter((name) => name !== corner);
  // The third pair must meet at the same corner. This is checked before any point is set, so a
  // refusal leaves the base as it was for layApex.
  if (told.P && ![told.P3, told.Q3].includes(corner)) return false;
  fig.ensurePt(corner, at(0, 0));
  fig.ensurePt(a, at(0, 0, 3));
  // A corner of the base stands at the front, any other at the back.
  const isFront = corner === base[0];
  // Both arrangements are truly perpendicular: (−1.7, −1.7) and (1.7, −1.7) have the product −2.89
  // + 2.89 = 0, and their length of about 2.4 matches the front one.
  fig.ensurePt(b, isFront ? at(2.4, 0) : at(-1.7, -1.7));
  fig.ensurePt(c, isFront ? at(0, 2.4) : at(1.7, -1.7));
  for (const [from, to] of [
    [a, b],
    [a, c],
    [b, c],
  ] as const)
    fig.draw("vuong", [from, corner, to]);
  return true;
}

/** Two upright faces share the edge that stands on the base. */
function commonCorner({ apex, base }: Solid, text: string): string | undefined {
  const { A, B, C, D, E, F } = first(TWO_FACES, text) ?? {};
  if (!A) return undefined;
  const shared = [A, B, C].filter((name) => [D, E, F].includes(name));
  // (SAB) and (SAD) share S and A; with the apex among them, A is the foot. Faces that do not
  // share the apex tell nothing here.
  return shared.includes(apex) ? shared.find((name) => name && base.includes(name)) : undefined;
}

const RATIO = phrase`(?<![\p{L}\d])${named("H", "[A-Z]")}${named("E", "[A-Z]")}~=~${named("k", "\\d+")}~${named("H2", "[A-Z]")}${named("F", "[A-Z]")}(?![\p{L}\d'])`;

/** The foot H of the height on the side whose face stands upright: its middle, or where HA = 2HB puts it. */
function uprightSide(fig: FigureRecord, { base }: Solid, text: string): string | undefined {
  const face = first(UPRIGHT_FACE, text);
  // Keeps the letters of the face that lie on the base: SAB gives A and B. Three base letters mean
  // a plane that is no side face, so there is no answer.
  const [p = "", q = "", ...more] = [face?.X, face?.Y, face?.Z].filter((name) => name && base.includes(name));
  const ends = fig.at(p, q);
  if (!face || !ends || more.length > 0) return undefined;
  const { H, E, k, H2 } = first(RATIO, text) ?? {};
  // HA = 2HB gives 2/3, measured from A towards B. Without a ratio this is NaN, which does no harm
  // because the midpoint is taken instead.
  const part = Number(k) / (Number(k) + 1);
  const isRatio = H === "H" && H2 === "H" && (E === p || E === q);
  const place = isRatio
    ? lerp(...((E === p ? ends : [ends[1], ends[0]]) as [Point3, Point3]), part)
    : midpoint(...ends);
  // A point that already stands there keeps its name and serves as the foot, instead of getting a
  // second letter.
  return fig.nameAt(place) ?? fig.placeAs(place, "H", "H1");
}

// ---------------------------------------------------------------------------------------------------------------
// More about the solid

const APOTHEM = say`trung đoạn ${pair("X", "Y")}`;

function drawApothem(fig: FigureRecord, base: readonly string[], text: string): void {
  const { X = "", Y = "" } = first(APOTHEM, text) ?? {};
  const side = fig.at(base[1] ?? "", base[2] ?? "");
  // The foot is the middle of the side between the second and third corners, BC in ABCD. The start
  // is checked first, so no foot is placed for a segment that cannot be drawn.
  if (fig.has(X) && side && fig.placeAs(midpoint(...side), Y)) fig.addSeg(X, Y, "do");
}

const AROUND = say`mặt cầu (?:\([A-Z]\) )?ngoại tiếp`;
const SPHERE_CENTER = say`tâm (?:của )?(?:mặt cầu )?(?:ngoại tiếp )?(?:là )?${pt("I")}|${START}${pt("I")} là tâm`;

/** The sphere through all corners, when there is one. */
function drawSphereAround(fig: FigureRecord, { apex, base, tops }: Solid, text: string): void {
  if (!AROUND.test(text)) return;
  const [a = "", b = "", c = ""] = base;
  // Four corners outside one plane fix a sphere: the apex, or the first top, with three corners of
  // the base.
  const known = fig.at(apex || (tops[0] ?? ""), a, b, c);
  const corners = [...base, ...tops].flatMap((name) => fig.at(name) ?? []);
  if (!known) return;
  const { center, r } = circumsphere3D(...known);
  // The remaining corners must lie on that sphere to within a thousandth of its radius, or nothing
  // is drawn. A box with half sides 1.9, 1.3 and 1.45 passes with a radius of about 2.72.
  if (corners.some((corner) => Math.abs(distance(center, corner) - r) > 1e-3 * r)) return;
  const name = fig.placeAs(center, first(SPHERE_CENTER, text)?.I ?? "I", "I", "I1");
  if (!name) return;
  fig.draw("cau", [name], [r], "dut");
  for (const end of ["O", "M"]) fig.addSeg(end, name, "dut");
}
