/** Cones, cylinders and spheres that a statement is about, alone or one inside the other, on fixed layouts. */
import { first, type Phrase } from "../../problem_engine/text/phrase";
import { CENTER_WORD, hasPtToken, inSentence, namesIn, pt, run, say } from "../../problem_engine/text/say";
import { at, type FigureRecord } from "./figure";

interface RoundSolid {
  /** All of these stand in the text, and none of those. */
  readonly says: Phrase;
  readonly not: Phrase;
  readonly lay: (fig: FigureRecord, text: string) => void;
}

const POLYHEDRON = say`chóp|lăng trụ|quay(?!\p{L})`;

/** Lays out the first that the text speaks of. */
export function layRoundSolid(fig: FigureRecord, text: string): boolean {
  // The order of the table decides. A cone around a cylinder can also match the words for a plain
  // cylinder, so it is tried before it; a text with both a cylinder and a cone on top goes to
  // layCylinder, which adds the cone itself.
  const solid = ROUND_SOLIDS.find(({ says, not }) => says.test(text) && !not.test(text));
  solid?.lay(fig, text);
  // True means that a solid was recognised, even if its layout stopped early and left some points
  // out.
  return solid !== undefined;
}

const APEX = say`đỉnh (?:là )?${pt("S")}`;
const CENTER = say`${CENTER_WORD} (?:là )?${pt("O")}`;

/** The names of a cone's apex and of the centre of its base. */
function coneNames(text: string): [string, string] {
  const apex = first(APEX, text)?.S ?? "S";
  const center = first(CENTER, text)?.O ?? "O";
  // One letter can't be both the apex and the centre, so a clash gives up both readings for the
  // usual pair.
  return apex === center ? ["S", "O"] : [apex, center];
}

/** Two ends of a diameter, under names that the cone itself leaves free. */
const diameterNames = (...taken: readonly string[]): string[] =>
  ["A", "B", "C", "D"].filter((name) => !taken.includes(name));

function layCylinderInCone(fig: FigureRecord, text: string): void {
  const [s, o] = coneNames(text);
  // At most two of the four letters are taken, so two are left: with apex A and centre O they are
  // B and C.
  const [a = "", b = ""] = diameterNames(s, o);
  fig.ensurePt(o, at(0, 0));
  fig.ensurePt(`${o}'`, at(0, 0, 1.5));
  fig.ensurePt(s, at(0, 0, 3.6));
  fig.ensurePt(a, at(2, 0));
  fig.ensurePt(b, at(-2, 0));
  fig.draw("non", [s, o], [2]);
  // The cylinder has to stay inside the cone. At its top, z = 1.5, the cone's radius is 2 * (3.6 -
  // 1.5) / 3.6, about 1.17, just above the 1.15 used here. Changing one height or radius means
  // checking the others.
  fig.draw("tru", [o, `${o}'`], [1.15]);
  drawAxialSection(fig, s, o, a, b);
}

function drawAxialSection(fig: FigureRecord, s: string, o: string, a: string, b: string): void {
  fig.addSeg(s, o, "dut");
  fig.addSeg(a, b, "dut");
  fig.addSeg(s, a);
  fig.addSeg(s, b);
  // The vertex is the middle name: the axis meets the diameter at right angles in o.
  fig.addRight(s, o, a);
}

const ON_SB = say`M (?:là (?:một )?điểm )?(?:thuộc|trên|nằm trên) (?:đường sinh |đoạn )?SB`;
const PLANE = say`mặt phẳng|mp`;
const BESIDE_BASE = say`song song với (?:mặt phẳng )?đáy`;
const SECTION = say`thiết diện`;
const CIRCLE = say`đường tròn`;

function layCone(fig: FigureRecord, text: string): void {
  const [s, o] = coneNames(text);
  const [a = "", b = ""] = diameterNames(s, o);
  fig.ensurePt(o, at(0, 0));
  fig.ensurePt(s, at(0, 0, 3));
  fig.ensurePt(a, at(1.9, 0));
  fig.ensurePt(b, at(-1.9, 0));
  if (hasPtToken(text, "M") && !fig.has("M")) {
    // Half the radius 1.9 at half the height 3, so M is the midpoint of a slant side: that of b
    // when the text puts M on SB, otherwise that of a.
    fig.ensurePt("M", at(ON_SB.test(text) ? -0.95 : 0.95, 0, 1.5));
    // A plane through M parallel to the base, or a section called a circle, cuts the cone in a
    // circle of radius 0.95 around the axis, which therefore passes through M.
    if (inSentence(text, [PLANE], BESIDE_BASE) || inSentence(text, [SECTION], CIRCLE)) {
      fig.ensureHidden("_Om", at(0, 0, 1.5));
      fig.draw("tron", ["_Om"], [0.95], "xanh");
    }
  }
  fig.draw("non", [s, o], [1.9]);
  drawAxialSection(fig, s, o, a, b);
}

const THROUGH_AXIS = say`(?:qua|chứa) trục`;
const RULING = say`đường sinh AB`;
const RADIUS_OA = say`bán kính đáy[^.;]{0,40}?OA`;
const BALL = say`viên bi[^.]{0,80}?cầu|hình cầu[^.]{0,80}?tâm [A-Z]`;
const ROCKET = say`tên lửa|(?:hình|khối) nón`;
const RADIUS = 1.7;
const HEIGHT = 3.2;

// "tâm hai đáy lần lượt là O và K", "hai đường tròn tâm O và O'"
const TWO_CENTERS = say`tâm (?:của )?(?:hai đáy )?(?:lần lượt )?(?:là )?${pt("O")} và ${pt("P")}`;
// "thiết diện qua trục là hình vuông MNPQ"
const RECTANGLE = say`(?:hình vuông|hình chữ nhật|thiết diện) ${run("corners", 4)}`;

function layCylinder(fig: FigureRecord, text: string): void {
  const centers = first(TWO_CENTERS, text);
  // Both names come from one match, so a text that names just one of the centres gets O and O'.
  const [o, top] = centers ? [centers.O, centers.P] : ["O", "O'"];
  fig.ensurePt(o, at(0, 0));
  fig.ensurePt(top, at(0, 0, HEIGHT));
  fig.draw("tru", [o, top], [RADIUS]);
  fig.addSeg(o, top, "dut");
  const corners = namesIn(first(RECTANGLE, text)?.corners ?? "");
  // Without a named rectangle, all four letters must occur in the text; three of them don't make a
  // section.
  const isNamed = ["A", "B", "C", "D"].every((name) => hasPtToken(text, name));
  if (corners.length > 0 || isNamed) {
    layRectangle(fig, o, corners.length > 0 ? corners : ["A", "B", "C", "D"], text);
    return;
  }
  // A and B are about to be used for points on the rim. If one of them already names a centre, the
  // cylinder stays with its axis alone.
  if ([o, top].some((name) => name === "A" || name === "B")) return;
  fig.ensurePt("A", at(RADIUS, 0));
  if (RULING.test(text)) {
    // As the end of a ruling, B stands straight above A; in the other branch it lies opposite A on
    // the base circle.
    fig.ensurePt("B", at(RADIUS, 0, HEIGHT));
    fig.addSeg("A", "B", "cam");
  } else {
    if (!RADIUS_OA.test(text)) fig.ensurePt("A'", at(RADIUS, 0, HEIGHT));
    if (hasPtToken(text, "B")) fig.ensurePt("B", at(-RADIUS, 0));
  }
  if (BALL.test(text)) {
    // With its centre at height 1 and radius 1 the ball rests on the base, and it stays clear of
    // the wall at 1.7 and the top at 3.2.
    const center = fig.placeAs(at(0, 0, 1), first(CENTER, text)?.O ?? "I", "I");
    if (center) fig.draw("cau", [center], [1], "dut");
  } else if (ROCKET.test(text)) {
    // The tip is 1.4 above the top base at 3.2, and the cone takes the cylinder's RADIUS so that
    // the two rims meet.
    const apex = fig.placeAs(at(0, 0, 4.6), first(APEX, text)?.S ?? "S", "S");
    if (!apex) return;
    fig.draw("non", [apex, top], [RADIUS]);
    fig.addSeg(apex, top, "dut");
    return;
  }
  fig.addSeg(o, "A", "dut");
  fig.addRight(top, o, "A");
}

/** A section beside the axis, or through it. */
function layRectangle(fig: FigureRecord, o: string, corners: readonly string[], text: string): void {
  const [a = "", b = "", c = "", d = ""] = corners;
  // Through the axis the rectangle is as wide as the diameter. Beside it, the corners must still
  // lie on the rim: 1.1 and 1.3 give a distance of about 1.703 from the axis, against a RADIUS of
  // 1.7.
  const [x, y] = THROUGH_AXIS.test(text) ? [0, RADIUS] : [1.1, 1.3];
  fig.placeNew(a, at(x, y));
  fig.placeNew(b, at(x, -y));
  fig.placeNew(c, at(x, -y, HEIGHT));
  fig.placeNew(d, at(x, y, HEIGHT));
  fig.addLoop(corners, "cam");
  fig.draw("to", corners, [], "cam");
  // H is the midpoint of the chord from a to b, hence the foot of the perpendicular from o. In a
  // section through the axis it would fall on o itself, so it is left out.
  if (x === 0 || !hasPtToken(text, "H") || !fig.placeNew("H", at(x, 0))) return;
  fig.addSeg(o, "H", "dut");
  fig.addSeg(o, a, "dut");
  fig.addRight(o, "H", a);
}

function laySphere(fig: FigureRecord, text: string): void {
  const o = first(CENTER, text)?.O ?? "O";
  // D is the spare letter: with centre A the three points are B, C and D, with centre O they are
  // B, C and A.
  const [b = "", c = "", a = ""] = ["B", "C", "A", "D"].filter((name) => name !== o);
  fig.ensurePt(o, at(0, 0));
  fig.ensurePt(b, at(-2.1, 0));
  fig.ensurePt(c, at(2.1, 0));
  // Like b and c, this point is 2.1 from the centre and so lies on the sphere drawn next.
  fig.ensurePt(a, at(0, 0, 2.1));
  fig.draw("cau", [o], [2.1], "dut");
  fig.addSeg(b, c, "dut");
  fig.addSeg(o, a, "xanh");
}

/** In the order in which they are tried. */
const ROUND_SOLIDS: readonly RoundSolid[] = [
  {
    says: say`(?:hình|khối) nón[^.]{0,120}?(?:nhân hình trụ|trụ nội tiếp)`,
    not: POLYHEDRON,
    lay: layCylinderInCone,
  },
  { says: say`(?:hình|khối) trụ|(?:bể|cốc|bình)[^.]{0,80}?trụ`, not: POLYHEDRON, lay: layCylinder },
  { says: say`(?:hình|khối) nón|nón lá`, not: say`nón cụt|chóp|quay(?!\p{L})`, lay: layCone },
  { says: say`(?:hình|khối) cầu|quả bóng`, not: say`chóp|tứ diện|lăng trụ|hộp|lập phương`, lay: laySphere },
];
