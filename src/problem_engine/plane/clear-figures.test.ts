/*
 * Checks that a figure drawn from a Vietnamese problem statement is easy to read and suggests
 * nothing the statement doesn't say. The tests take one of two routes: linesOf runs the generator
 * and keeps the line commands of its output as text, while placesOf gives a lookup from a point's
 * name to its coordinates, on which lengths, turns and order are measured. Length limits are set
 * against other lengths of the same figure, so they hold at any scale. One test feeds hand-made
 * points straight to crampedNames instead. The tests share no state and can run in any order.
 */
import { expect, it } from "vitest";
import { distance, distanceToSegment, type Vec2 } from "../../common/vec2";
import { type At, placesOf } from "../../testing/plane-places";
import { generateFromProblem } from "../generate";
import { crampedNames } from "./name-room";

/**
 * Keeps the commands that start with one of four keywords and a space. Sides drawn by a polygon
 * command (dagiac) are left out, so a side shows up here only if it also has a line of its own. A
 * failed generation gives an empty list.
 */
const linesOf = (statement: string): string[] => {
  const drawn = generateFromProblem(statement, { mode: "2d" });
  return drawn.ok ? drawn.code.split("\n").filter((line) => /^(?:duong|tia|doan|vuong) /u.test(line)) : [];
};

// In a vuong row the corner of the right angle is the middle name: a triangle with its right angle
// at A expects "vuong C A B". Patterns such as [BC] stand where either arm may carry the mark.
it.each([
  [
    "Hai đường thẳng AB và CD cắt nhau tại O, góc AOC = 48°. Vẽ tia OM là tia phân giác của góc BOD.",
    ["duong A B", "duong C D", "tia O M"],
  ],
  // "đoạn thẳng" ends in its points.
  [
    "Cho đoạn thẳng AB, O nằm giữa A và B. Vẽ hai tia OC, OD sao cho góc AOC = 50°, góc BOD = 60°.",
    ["doan A B"],
  ],
  // It leads from one ray to the other.
  [
    "Cho góc nhọn xOy, A thuộc tia Ox, B thuộc tia Oy. Đường thẳng AB cắt tia phân giác Oz của góc xOy tại M.",
    ["tia O x", "tia O y"],
  ],
  // c stands square to a, on which nothing else lies.
  [
    "Cho a // b, đường thẳng c vuông góc với a tại M và cắt b tại N.",
    [expect.stringMatching(/^vuong N M /u)],
  ],
  // Each square has a mark, and the triangle its own.
  [
    "Cho tam giác ABC vuông tại A. Vẽ ra phía ngoài tam giác các hình vuông ABDE và ACFG.",
    ["vuong C A B", "vuong A B D", "vuong A C F"],
  ],
  // The square's own mark stands where no other one does.
  [
    "Cho hình vuông ABCD, E thuộc cạnh BC. Qua A kẻ đường thẳng vuông góc với AE, cắt đường thẳng CD tại F.",
    ["vuong F A E", "vuong A B C"],
  ],
  // The foot has the name of the point where the altitude meets the side.
  [
    "Cho tam giác ABC có góc B = 70°, góc C = 30°. Đường cao kẻ từ A cắt BC tại D, phân giác góc BAC cắt BC tại E.",
    [expect.stringMatching(/^vuong A D [BC]$/u)],
  ],
  // The foot is one end of the line that is told.
  ["Cho tam giác WYZ. WX là đường trung trực của YZ, X thuộc YZ.", ["vuong Y X W"]],
  ["Cho góc xOy vuông, A thuộc Ox, B thuộc Oy.", [expect.stringMatching(/^vuong [Ax] O [By]$/u)]],
  // They cross, though nobody says so.
  ["C là trung điểm của AE. C là trung điểm của BD.", ["doan A E", "doan B D"]],
  ["Hình thoi có hai đường chéo dài 10 cm và 24 cm.", ["doan A C", "doan B D"]],
])("draws lines as far as they are told to lead: %s", (statement, expected) => {
  const lines = linesOf(statement);
  // Order doesn't matter and further lines are allowed; only the listed ones must be there.
  expect(lines).toEqual(expect.arrayContaining(expected));
  // A pair drawn as a segment must not also run on as a full line, which would hide where the
  // segment ends. The whole text is compared, so "doan A B" rules out exactly "duong A B".
  for (const line of lines)
    if (line.startsWith("doan")) expect(lines).not.toContain(line.replace("doan", "duong"));
});

const away = (at: At, from: string, to: string): number =>
  Math.hypot(at(to).x - at(from).x, at(to).y - at(from).y);

it("draws no line along a side of which only an angle speaks", () => {
  const lines = linesOf(
    "Một hình thang cân có đáy lớn dài 2,7 cm, cạnh bên dài 1 cm, góc tạo bởi đáy lớn và cạnh bên bằng 60°.",
  );
  expect(lines).toEqual([]);
});

it("keeps what nobody has told from looking told", () => {
  const row = placesOf("Cho đoạn thẳng AB = 10 cm và điểm C nằm giữa hai điểm A và B.");
  // C must keep clear of the middle, or it would pass for a midpoint. With AB = 10, AC has to be
  // below 4.6 or above 5.4.
  expect(Math.abs(away(row, "A", "C") / away(row, "A", "B") - 0.5)).toBeGreaterThan(0.04);
  const triangle = placesOf("Tam giác nhọn DEF có góc D = 50°, hai đường cao EM và FN cắt nhau ở H.");
  // A ratio between 0.96 and 1.04 would make DEF look isosceles at D.
  expect(Math.abs(away(triangle, "D", "E") / away(triangle, "D", "F") - 1)).toBeGreaterThan(0.04);
});

it.each([
  "Tứ giác ABCD nội tiếp đường tròn (O) có góc A bằng 70°, góc B bằng 100°.",
  "Cho tứ giác ABCD nội tiếp đường tròn (O), góc A = 75°, góc B = 98°.",
])("lets no side of a quadrilateral shrink: %s", (statement) => {
  const at = placesOf(statement);
  const sides = ["AB", "BC", "CD", "DA"].map(([from, to]) => away(at, from!, to!));
  // With a longest side of 8, the shortest must be longer than 2.
  expect(Math.min(...sides) / Math.max(...sides)).toBeGreaterThan(0.25);
});

it.each([
  "Cho hai đường tròn (O) và (O') cắt nhau tại A và B.",
  "Hai đường tròn (O) và (O') cắt nhau tại A và B. OO' cắt AB tại M.",
])("leaves room where two circles cross, and makes one of them larger: %s", (statement) => {
  const at = placesOf(statement);
  // The comparator is needed because the default sort compares numbers as text. Afterwards "one"
  // is the smaller radius, which the next lines rely on.
  const [one, other] = [away(at, "O", "A"), away(at, "O'", "A")].sort((p, q) => p - q) as [number, number];
  // Depth of the overlap, measured in smaller radii. Radii 2 and 3 with centres 4 apart give (2 +
  // 3 - 4) / 2 = 0.5. At 0 the circles would only touch; at 1 the smaller circle's centre lies on
  // the larger circle.
  const shared = (one + other - away(at, "O", "O'")) / one;
  expect(shared).toBeGreaterThan(0.35);
  expect(shared).toBeLessThan(1.05);
  expect(one / other).toBeLessThan(0.93);
});

it("squeezes no orthocentre into a corner, however close the other centres are", () => {
  const at = placesOf(
    "Cho tam giác ABC không đều có trực tâm H, trọng tâm G và tâm đường tròn ngoại tiếp O.",
  );
  const sides = ["AB", "BC", "CA"].map(([from, to]) => [at(from!), at(to!)] as const);
  const longest = Math.max(...["AB", "BC", "CA"].map(([from, to]) => away(at, from!, to!)));
  // The nearest side decides: with a longest side of 10, H must stay more than 1.1 away from all
  // three.
  expect(Math.min(...sides.map(([from, to]) => distanceToSegment(at("H"), from, to)))).toBeGreaterThan(
    0.11 * longest,
  );
});

it.each([
  "Dựng tam giác đều ABE nằm trong hình vuông ABCD. Tính góc CED.",
  "Dựng tam giác đều ABE nằm ngoài hình vuông ABCD. Tính góc DEC.",
])("stands on the square, not on the triangle in it: %s", (statement) => {
  const at = placesOf(statement);
  // Equal heights mean that AB, the side shared by square and triangle, is drawn level.
  expect(at("A").y).toBeCloseTo(at("B").y, 2);
});

it.each([
  ["Góc DAB = góc CBA, góc DBA = góc CAB.", "DAB"],
  ["Góc ABC = góc DBE.", "ABC"],
  // Lines lead from one triangle to the other, so both don't stand on one line.
  ["Cho hai tam giác ABC và DEF. Nối các đỉnh A, B, C lần lượt với các đỉnh D, E, F.", "BCE"],
])("lays no three points in one line that nobody has put there: %s", (statement, points) => {
  const at = placesOf(statement);
  const [a, b, c] = [...points].map(at) as [Vec2, Vec2, Vec2];
  // Cross product of the steps a to b and b to c, which is the product of their lengths times the
  // sine of the turn at b. The limit of 0.1 therefore asks for a bend of about 6° or more, to
  // either side.
  const turn = (b.x - a.x) * (c.y - b.y) - (b.y - a.y) * (c.x - b.x);
  expect(Math.abs(turn)).toBeGreaterThan(0.1 * distance(a, b) * distance(b, c));
});

it("lays triangles side by side whose sizes follow from one another", () => {
  const at = placesOf("Tam giác ABC = tam giác DEF. AB = 2x + 10, DE = 4x - 20 và BC = 18.");
  // Equal triangles give AB = DE, so 2x + 10 = 4x - 20, x = 15 and both sides are 40. Only the x
  // values are kept, as the triangles must stand apart from left to right.
  const [one, other] = ["ABC", "DEF"].map((corners) => [...corners].map((name) => at(name).x));
  expect(Math.max(...one!)).toBeLessThan(Math.min(...other!));
});

it("leads a line from its first point to its last one across the others, as they are told", () => {
  const at = placesOf(
    "Đường thẳng EF cắt đường thẳng AB tại G và cắt đường thẳng CD tại H. Góc AGE = 70°, góc CHG = 70°.",
  );
  // Dot product with the direction from E to F: 0 at E and largest at F if the others lie between.
  // It isn't divided by the length, since only the order counts.
  const shareOf = (name: string) =>
    (at(name).x - at("E").x) * (at("F").x - at("E").x) + (at(name).y - at("E").y) * (at("F").y - at("E").y);
  expect(["H", "F", "E", "G"].toSorted((one, other) => shareOf(one) - shareOf(other))).toEqual([..."EGHF"]);
});

it("draws two radii of a sector, and no chord", () => {
  const lines = linesOf("Cho hình quạt OAB của đường tròn tâm O bán kính 9 cm. Góc AOB = 80°.");
  // Sorting the two names makes "O A" and "A O" alike. The exact list leaves no place for a third
  // line such as the chord AB.
  expect(lines.map((line) => line.split(" ").slice(1).sort().join(""))).toEqual(["AO", "BO"]);
});

it("hangs a kite by the corner between its shorter sides", () => {
  const at = placesOf("Cho tứ giác ABCD có AB = AD, CB = CD, AC = 90 cm, BD = 60 cm.");
  // AB = AD and CB = CD make AC the perpendicular bisector of BD, so a level BD puts AC upright,
  // with A on top.
  expect(at("B").y).toBeCloseTo(at("D").y, 2);
  expect(at("A").y).toBeGreaterThan(at("B").y);
  expect(at("C").y).toBeLessThan(at("B").y);
});

it("knows where a name finds no room", () => {
  // Steps of 1/1.91 radian are about 30°, so the twelve ends go round the circle almost evenly.
  const ends = Array.from({ length: 12 }, (_, i) => ({ x: Math.cos(i / 1.91), y: Math.sin(i / 1.91) }));
  const middle = { x: 0, y: 0 };
  const fan = ends.map((end) => [middle, end] as const);
  expect(crampedNames([middle, ...ends], { segments: [], circles: [] })).toBe(0);
  // The same points as before, now with twelve spokes meeting in the middle. Only the segments
  // differ, so the rise in the result comes from them.
  expect(crampedNames([middle, ...ends], { segments: fan, circles: [] })).toBeGreaterThan(0.3);
});

it("draws what lies in an angle between its arms", () => {
  const at = placesOf(
    "Cho góc tù xOy. Trong góc xOy lấy hai điểm A và B sao cho OA vuông góc với Ox, OB vuông góc với Oy.",
  );
  const turn = (from: string, to: string) => {
    const [p, q] = [from, to].map((name) => ({ x: at(name).x - at("O").x, y: at(name).y - at("O").y }));
    // The sign tells which way one turns from the first ray to the second, and is 0 when both lie
    // in one line.
    return Math.sign(p!.x * q!.y - p!.y * q!.x);
  };
  // A point lies inside when x to it and it to y both turn the same way as x to y. Comparing with
  // that turn, not with a fixed sign, lets the angle open either way. For xOy = 120°, A stands 90°
  // from x and B 30° from x; the perpendiculars on the other side of the arms would fail.
  for (const end of ["A", "B"])
    expect([turn("x", end), turn(end, "y")]).toEqual([turn("x", "y"), turn("x", "y")]);
});
