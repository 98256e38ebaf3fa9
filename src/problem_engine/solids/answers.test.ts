/*
 * Draws statements that ask for something and checks by measuring that the figure shows the
 * answer: a perpendicular, a meeting point, a section or a line of two planes. `draw` compiles the
 * solid figures and fails at once when one is partial; `squareOn` then picks out the segments that
 * stand at right angles to a named line or plane. Distances in plane figures go through the
 * generator without a mode. Positions are compared with small tolerances, except where a question
 * must leave the named corners exactly in place.
 */
import { expect, it } from "vitest";
import { compileFigureCode } from "../../figure/compile";
import { cross, distance, dot, length, type Point3, sub } from "../../figure/vector";
import { generateFromProblem } from "..";

/**
 * The words "SA = 2AB" are replaced in one row below, so they must stay as they are; otherwise
 * that row would keep these lengths and tell no distance.
 */
const SQUARE = "Cho hình chóp S.ABCD có đáy ABCD là hình vuông, SA ⊥ (ABCD), SA = 2AB.";
/**
 * No lengths are given here, which lets a test add its own.
 */
const LEANING = "Cho hình chóp S.ABCD có đáy ABCD là hình bình hành, M là trung điểm của SC.";
const CUBE = "Cho hình lập phương ABCD.A'B'C'D'.";

function draw(statement: string) {
  const result = generateFromProblem(statement, { mode: "3d" });
  expect(result).toMatchObject({ ok: true });
  expect(result).not.toHaveProperty("partial");
  // The empty string only satisfies the type checker: a result that is not ok has already failed
  // above.
  return compileFigureCode(result.ok ? result.code : "");
}
/**
 * A prime belongs to its letter: "C'BD" gives C', B and D.
 */
const namesIn = (text: string) => text.match(/[A-Z]'?/g)!;
/**
 * Measured against both lengths, so the size of the figure does not matter: the angle may be about
 * 0.1° off 90°. A segment of no length never passes, since 0 < 0 is false.
 */
const isAcross = (a: Point3, b: Point3) => Math.abs(dot(a, b)) < 2e-3 * length(a) * length(b);

/** Lines that stand square on a line, or on a plane, by its points. */
function squareOn(figure: ReturnType<typeof draw>, target: string) {
  // `target` holds two names for a line or three for a plane. The first is the origin, and the
  // others give one or two directions from it.
  const at = (name: string) => figure.pts.get(name)!;
  const [from, ...others] = namesIn(target).map(at);
  // Tests the endless line or plane, so a foot outside the named corners counts too. Without `v`
  // the cross product measures the distance from the line; with it, the triple product measures
  // that from the plane. Both are scaled by the directions, so 5e-3 is not a pure distance.
  const isIn = (place: Point3) => {
    const [u, v] = others.map((other) => sub(other, from!));
    const way = sub(place, from!);
    return (v ? Math.abs(dot(way, cross(u!, v))) : length(cross(way, u!))) < 5e-3;
  };
  // One end must lie in the target, and the segment must be square to every direction of it; for a
  // plane, two directions are enough.
  return figure.segs.filter(
    ({ a, b }) =>
      [a, b].some((end) => isIn(at(end))) &&
      others.every((other) => isAcross(sub(at(b), at(a)), sub(other, from!))),
  );
}

// In the row with a) and b), the target is the second item, so a figure that served only the first
// would fail.
it.each([
  ["from a point to a plane", `${SQUARE} Tính khoảng cách từ A đến (SBD).`, "A", "SBD"],
  ["in signs", `${SQUARE} Tính d(A, (SBC)).`, "A", "SBC"],
  ["from a point to a line", `${SQUARE} Tính khoảng cách từ B đến SC.`, "B", "SC"],
  ["of parallel planes", `${CUBE} Tính khoảng cách giữa (AB'D') và (C'BD).`, "A", "C'BD"],
  ["of an angle", `${SQUARE} Tính góc giữa SB và (SAC).`, "B", "SAC"],
  [
    "of two planes that lean",
    "Cho hình chóp S.ABC có đáy vuông cân tại C, SA ⊥ (ABC), SA = AB. Tính góc giữa (SAB) và (SBC).",
    "A",
    "SBC",
  ],
  ["only told", `${SQUARE.replace("SA = 2AB", "d(A, (SBC)) = 1, AB = 2")}`, "A", "SBC"],
  ["claimed", `${SQUARE} Xét tính đúng sai: a) SA ⊥ BC. b) Khoảng cách từ A đến (SBC) bằng 5.`, "A", "SBC"],
  ["ordered", `${LEANING} Vẽ hình chiếu của S trên (ABCD).`, "S", "ABC"],
  ["listed behind one task", `${SQUARE} Tính khoảng cách từ A đến: a) (SBC). b) (SBD).`, "A", "SBD"],
])("draws the perpendicular %s", (_, statement, from, target) => {
  const figure = draw(statement);
  expect(squareOn(figure, target).some(({ a, b }) => a === from || b === from)).toBe(true);
});

it.each([
  [`${SQUARE} Tính khoảng cách giữa SB và AD.`, "SB AD"],
  ["Cho tứ diện ABCD có AB = 5, AC = 6, AD = 7. Dựng đoạn vuông góc chung của AB và CD.", "AB CD"],
])("draws the common perpendicular, which follows the corners: %s", (statement, lines) => {
  const figure = draw(statement);
  const [one, other] = lines.split(" ").map((line) => squareOn(figure, line));
  // Both lists hold the very objects of `figure.segs`, so `includes` finds a shared segment by
  // identity; this needs one figure for both calls. For SB and AD it starts at A, because AD is
  // square to (SAB).
  expect(one!.filter((line) => other!.includes(line))).toHaveLength(1);
});

it.each([
  ["where a line meets a plane", `${LEANING} Tìm giao điểm của SD với (ABM).`, "SD", "ABM"],
  [
    "along a line",
    "Cho tứ diện ABCD, M là trung điểm của AB. Tìm hình chiếu song song của M lên (BCD) theo phương AC.",
    "BC",
    "BCD",
  ],
])("shows a point that has no name, %s", (_, statement, line, plane) => {
  const { pts, nolabel, hidden } = draw(statement);
  const [a, b] = namesIn(line).map((name) => pts.get(name)!);
  const [p, q, r] = namesIn(plane).map((name) => pts.get(name)!);
  // A visible point without a letter is in `nolabel` but not in `hidden`.
  const spots = [...nolabel].filter((name) => !hidden.has(name)).map((name) => pts.get(name)!);
  expect(spots).toHaveLength(1);
  // The cross product vanishes on the line and the triple product in the plane. M moved along AC
  // from the middle of AB reaches the middle of BC, which is why that row names BC.
  expect(length(cross(sub(spots[0]!, a!), sub(b!, a!)))).toBeLessThan(1e-3);
  expect(Math.abs(dot(sub(spots[0]!, p!), cross(sub(q!, p!), sub(r!, p!))))).toBeLessThan(1e-3);
});

it.each([
  [`${LEANING} Tìm thiết diện của hình chóp cắt bởi mặt phẳng qua M và song song với (SAB).`, 4],
  [`${LEANING} Thiết diện của hình chóp khi bị cắt bởi mặt phẳng (ABM) là hình gì?`, 4],
  [`${LEANING} Dựng thiết diện của hình chóp với mặt phẳng (α) đi qua M, song song với cả AB và SA.`, 4],
  [`${CUBE} Tính diện tích thiết diện của hình lập phương cắt bởi mặt phẳng trung trực của AC'.`, 6],
  // It shows where it cuts by itself.
  [`${LEANING} Mặt phẳng (P) qua M và song song với (SAB) cắt hình chóp theo thiết diện là hình gì?`, 4],
])("fills the one section that is asked for: %s", (statement, corners) => {
  // Comparing the whole list also rules out a second fill. Plane (ABM) meets SD at its middle, as
  // CD is parallel to AB, which gives four corners; the plane halfway along the cube's diagonal
  // crosses six edges.
  expect(draw(statement).fills.map(({ names }) => names.length)).toEqual([corners]);
});

it("leads the line of two planes to where their sides meet, without a dot there", () => {
  const outside = "Cho tứ diện ABCD, M, P là trung điểm của AB, AD, N thuộc AC sao cho AN = 2NC.";
  const endsIn = ({ segs, hidden }: ReturnType<typeof draw>) => [
    ...new Set(segs.flatMap(({ a, b }) => [a, b]).filter((name) => hidden.has(name))),
  ];
  // MN leads to a point on the extended BC and PN to one on the extended CD, so at least two
  // hidden ends are expected.
  expect(endsIn(draw(`${outside} Tìm giao tuyến của (MNP) và (BCD).`)).length).toBeGreaterThan(1);
  const figure = draw("Cho hình chóp S.ABCD. Tìm giao tuyến của (SAB) và (SCD).");
  const { pts, segs, nolabel } = figure;
  expect(nolabel.size).toBe(0);
  const [end] = endsIn(figure);
  const [a, b] = ["A", "B"].map((name) => pts.get(name)!);
  expect(length(cross(sub(pts.get(end!)!, a!), sub(b!, a!)))).toBeLessThan(1e-3);
  // Both planes contain S, so their line runs from S to where AB meets CD, and three segments have
  // to end there.
  expect(segs.filter((line) => [line.a, line.b].includes(end!))).toHaveLength(3);
});

it("ends the lines of a plane at the edges of the solid", () => {
  const { pts, segs } = draw(`${LEANING} Tìm giao tuyến của (ABM) với các mặt bên.`);
  const [c, s, d] = ["C", "S", "D"].map((name) => pts.get(name)!);
  // With CD parallel to AB, plane (ABM) cuts the face SCD from M to the middle of SD. That end is
  // found by its place, as its name is not known.
  const middle = s!.map((part, i) => (part + d![i]!) / 2);
  const ends = segs.flatMap(({ a, b }) => (a === "M" ? [b] : b === "M" ? [a] : []));
  expect(ends.some((end) => distance(pts.get(end)!, middle as unknown as Point3) < 1e-3)).toBe(true);
  expect(distance(pts.get("M")!, c!)).toBeCloseTo(distance(pts.get("M")!, s!), 3);
});

it.each([
  ["Cho đường tròn (O; 5 cm) có dây AB = 8 cm. Tính khoảng cách từ O đến AB.", ["H", "O"]],
  ["Cho tam giác ABC có AB = 3, BC = 5, CA = 4. Tính khoảng cách từ A đến BC.", ["A", "H"]],
  ["Cho tam giác ABC có AB = 5, AC = 8, góc A = 60°. Tính độ dài đường cao kẻ từ A.", ["A", "H"]],
  [
    "Cho hình thang cân ABCD có AB // CD, AB = 6, CD = 14, AD = 5. Tính chiều cao của hình thang.",
    ["A", "H"],
  ],
  ["Cho hình thoi ABCD có AC = 16, BD = 12. Tính khoảng cách giữa AB và CD.", ["B", "H"]],
  ["Cho đường tròn (O; 5 cm), dây AB cách tâm O 3 cm.", ["H", "O"]],
])("draws the distance in the plane, with its right angle: %s", (statement, ends) => {
  const result = generateFromProblem(statement);
  const { segs, rights } = compileFigureCode(result.ok ? result.code : "");
  // Ends are sorted, so the direction of a segment does not matter, but a row must list its pair
  // in alphabetical order.
  expect(segs.map(({ a, b }) => [a, b].sort())).toContainEqual(ends);
  expect(rights.map(({ names }) => names[1])).toContain("H");
});

it("moves nothing of a figure for what is asked of it", () => {
  const told = `${LEANING} SA = 3, AB = 2, AD = 3.`;
  const asked = `${told} Tính khoảng cách giữa hai đường thẳng AM và BD, góc giữa SC và đáy, thể tích khối S.ABM.`;
  const [bare, whole] = [told, asked].map((statement) => draw(statement).pts);
  // Only points named by a single capital are compared, and without tolerance; the asked figure
  // may have further points.
  for (const [name, place] of bare!) if (/^[A-Z]$/.test(name)) expect(whole!.get(name)).toEqual(place);
});

it("leads a face on in dashes to a foot beside it", () => {
  const { segs, pts } = draw(`${SQUARE} Tính khoảng cách từ B đến (SCD).`);
  // The foot falls outside the face. With A at the origin, AB = 1 and SA = 2, it is (1, 0.8, 0.4),
  // while the face at that height ends at x = 0.8. Dashed lines from C and S therefore have to
  // reach it.
  const led = segs.filter(({ a, b, st }) => [a, b].includes("H") && st.dash);
  expect(led.map(({ a, b }) => [a, b].sort().join("")).sort()).toEqual(["CH", "HS"]);
  expect(isAcross(sub(pts.get("B")!, pts.get("H")!), sub(pts.get("C")!, pts.get("S")!))).toBe(true);
});

it("shows where a point lies in a plane that cuts the solid", () => {
  const { segs, pts } = draw(`${LEANING} Tìm giao điểm I của AM và (SBD).`);
  const at = (name: string) => pts.get(name)!;
  const isOn = ({ a, b }: (typeof segs)[number]) =>
    distance(at(a), at("I")) + distance(at("I"), at(b)) < distance(at(a), at(b)) + 1e-3;
  expect(segs.some((seg) => [seg.a, seg.b].includes("S") && isOn(seg))).toBe(true);
});
