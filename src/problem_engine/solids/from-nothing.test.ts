/*
 * Runs Vietnamese statements through the generator and the figure compiler, then checks the points
 * that come out. Both tables share `draw`, which gives the points by name. The first table
 * measures a figure through a lookup handed to each case, mostly as a ratio of two lengths, so
 * that the scale chosen for the drawing doesn't matter. The second expects no points at all from
 * statements that can't be read or can't hold. A new case needs names that the figure really
 * carries, because an absent one makes its lengths not a number.
 */
import { expect, it } from "vitest";
import { cross, distance, dot, length, sub, type Vec3 } from "../../common/vec3";
import { compileFigureCode } from "../../figure/compile";
import { generateFromProblem } from "..";

/**
 * Takes a statement the whole way to compiled points, so a case tests reading, placing and the
 * written code together. Coordinates come back as plain arrays under the names of the points, and
 * the measuring test turns them into vectors.
 */
const draw = (problem: string): ReadonlyMap<string, readonly number[]> => {
  // The mode is given outright, so each statement is tried as a figure in space, even one that
  // speaks of little more than a triangle or a circle.
  const result = generateFromProblem(problem, { mode: "3d" });
  // `ok` is asked first, because code is taken from a successful result alone. A partial result
  // counts as a refusal: its points would come from a statement of which something was left out,
  // and a ratio might fit by chance.
  return compileFigureCode(result.ok && !result.partial ? result.code : "").pts;
};

// Each row holds a title, a statement, a measure and the value worked out by hand. In the first,
// MN² = (AC² + BD² + AD² + BC² − AB² − CD²) / 4 = (36 + 36 + 49 + 49 − 25 − 25) / 4 = 30, and
// divided by AB = 5 that gives √30 / 5. The square cut from a cylinder has half a side of 3 and a
// distance of 4, so its radius is 5 and the ratio 5 / 6. Measures that aren't plain ratios expect
// 0 or 1, which holds at any scale, too.
it.each<[string, string, (at: (name: string) => Vec3) => number, number]>([
  [
    "a tetrahedron that only its edges tell",
    "Cho tứ diện ABCD có AB = CD = 5, AC = BD = 6, AD = BC = 7. Gọi M, N lần lượt là trung điểm của AB và CD. Tính MN.",
    (at) => distance(at("M"), at("N")) / distance(at("A"), at("B")),
    Math.sqrt(30) / 5,
  ],
  [
    "a tetrahedron whose kind stands behind its name",
    "Cho tứ diện ABCD trực tâm.",
    (at) =>
      distance(at("A"), at("B")) ** 2 +
      distance(at("C"), at("D")) ** 2 -
      distance(at("A"), at("C")) ** 2 -
      distance(at("B"), at("D")) ** 2,
    0,
  ],
  [
    "two planes that only their names tell apart",
    "Trong mặt phẳng (P) cho tam giác ABC, trong mặt phẳng (Q) cho tam giác ABD.",
    (at) => {
      // The three edges that leave A, towards B, C and D. `map` gives a list of unknown length,
      // and the cast to three holds because three names go in.
      const [u, v, w] = ["B", "C", "D"].map((name) => sub(at(name), at("A"))) as [Vec3, Vec3, Vec3];
      // The product of cross and dot is six times the volume of ABCD, and 0 when D lies in the
      // plane of ABC. Comparing it with the cube of AB keeps the test free of scale: three upright
      // edges of length 2 give 8 against 0.8. The answer becomes 1 or 0 to fit the column of
      // numbers. With a point missing the comparison with NaN is false, so the case gets 0 and
      // fails.
      return Number(Math.abs(dot(cross(u, v), w)) > 0.1 * length(u) ** 3);
    },
    1,
  ],
  [
    "an altitude that goes on to the sphere about all corners",
    "Cho tứ diện đều ABCD. Đường cao AH của nó cắt mặt cầu ngoại tiếp tại E. Tính AE.",
    (at) => distance(at("A"), at("H")) / distance(at("H"), at("E")),
    2,
  ],
  [
    "three points that are named behind what they do",
    "Một giá đỡ ba chân có ba điểm chạm đất A, B, C và đỉnh S, trong đó SA = SB = SC = 130 cm. Tam giác ABC vuông tại B, AC = 100 cm và BC = 60 cm. Gọi H là hình chiếu của S trên mặt đất.",
    (at) => distance(at("S"), at("H")) / distance(at("A"), at("C")),
    1.2,
  ],
  [
    "half a hexagon on the side that is told to be its diameter",
    "Cho hình chóp S.ABCD có đáy ABCD là nửa lục giác đều nội tiếp đường tròn đường kính AB = 2a, SA ⊥ (ABCD), SA = a√3. Kẻ AH ⊥ SC tại H.",
    (at) => distance(at("A"), at("B")) / distance(at("C"), at("D")),
    2,
  ],
  [
    "a line through each of two points",
    "Cho hình chóp S.ABCD có đáy là hình bình hành. Qua A, B kẻ các đường thẳng song song với SC cắt (SBD), (SAD) lần lượt tại M, N.",
    (at) => distance(at("B"), at("N")) / distance(at("S"), at("C")),
    1,
  ],
  [
    "lengths in two units",
    "Một hình trụ có hai đáy tâm O và O', bán kính đáy OA = 50 cm, chiều cao OO' = 2 m. Gọi AB là một đường sinh. Tính OB.",
    (at) => distance(at("O"), at("O'")) / distance(at("O"), at("A")),
    4,
  ],
  [
    "what the rules draw with a false chord",
    "Cho hình nón đỉnh S có thiết diện qua trục là tam giác SAB vuông cân tại S, cạnh huyền AB = 2a. Gọi O là tâm đáy. Dây cung BC của đường tròn đáy có độ dài bằng a. Tính thể tích khối chóp S.ABC.",
    (at) => distance(at("B"), at("C")) / distance(at("O"), at("B")),
    1,
  ],
  [
    "a chord whose circle stands before its length",
    "Cho hình nón đỉnh S, tâm đáy O, bán kính đáy bằng 5. Dây cung AB của đường tròn đáy bằng 6.",
    (at) => distance(at("A"), at("B")) / distance(at("O"), at("A")),
    6 / 5,
  ],
  [
    "a cone whose generator tells its shape",
    "Một hình nón có đường sinh SA = 8 cm, đường sinh này hợp với đáy một góc 45°, tâm đáy là O.",
    (at) => distance(at("S"), at("O")) / distance(at("O"), at("A")),
    1,
  ],
  [
    "a cylinder in a sphere",
    "Cho mặt cầu tâm O bán kính 3a. Một hình trụ nội tiếp mặt cầu có hai tâm đáy là E và F, EF = 2a. Gọi M là một điểm trên đường tròn đáy tâm E.",
    (at) => distance(at("E"), at("M")) / distance(at("E"), at("F")),
    Math.sqrt(2),
  ],
  [
    "a cone that is told only where something is asked of it",
    "Thể tích khối nón là bao nhiêu khi đỉnh S và đường tròn đáy tâm H của nó cùng nằm trên một mặt cầu tâm O bán kính 5, O nằm giữa S và H, OH = 3, còn E là một điểm của đường tròn đáy?",
    (at) => distance(at("H"), at("E")) / distance(at("S"), at("H")),
    1 / 2,
  ],
  [
    "a ball that touches all faces",
    "Cho hình lập phương ABCD.EFGH và mặt cầu tâm I tiếp xúc với cả sáu mặt của nó. Gọi M, N lần lượt là tiếp điểm của mặt cầu với các mặt (ABCD) và (BCGF).",
    (at) => distance(at("M"), at("N")) / distance(at("A"), at("B")),
    Math.SQRT1_2,
  ],
  [
    "two diameters that both bases hold",
    "Thể tích tứ diện ABCD bằng bao nhiêu, nếu AB và CD là hai đường kính vuông góc với nhau, lần lượt thuộc hai đáy của một hình trụ có chiều cao 6 và bán kính đáy 4?",
    (at) => distance(at("A"), at("C")) / distance(at("A"), at("B")),
    Math.sqrt(68) / 8,
  ],
  [
    "tangents whose ball is told behind them",
    "Cho hai tiếp tuyến AM và AN (M, N là các tiếp điểm) kẻ từ điểm A nằm ngoài mặt cầu tâm O. Tính AM khi OA = 13 và bán kính mặt cầu là 5.",
    (at) => distance(at("A"), at("N")) / distance(at("O"), at("M")),
    12 / 5,
  ],
  [
    "a ball that touches the sides of a triangle",
    "Cho tam giác ABC có AB = 13, BC = 14, CA = 15. Một mặt cầu tâm O bán kính 5 tiếp xúc với cả ba cạnh của tam giác. Gọi H là hình chiếu của O trên mặt phẳng (ABC).",
    (at) => distance(at("O"), at("H")) / distance(at("A"), at("B")),
    3 / 13,
  ],
  [
    "a cone whose generators only a question names",
    "Tính góc giữa hai đường sinh SE, SF của hình nón đỉnh S biết EF bằng bán kính đáy OE và SE = 2OE.",
    (at) => distance(at("E"), at("F")) / distance(at("S"), at("F")),
    1 / 2,
  ],
  [
    "a cone that is cut between its apex and its base",
    "Nếu cắt hình nón đỉnh S, đường cao SH = 9 cm, bằng mặt phẳng vuông góc với SH tại điểm K mà SK = 3 cm thì hình nón cụt còn lại chiếm bao nhiêu phần thể tích hình nón ban đầu?",
    (at) => distance(at("K"), at("H")) / distance(at("S"), at("H")),
    2 / 3,
  ],
  [
    "a square that a plane along the axis cuts out of a cylinder",
    "Cắt hình trụ trục HK theo một mặt phẳng song song với HK, được hình vuông PQRS cạnh 6 cm có PQ là dây của đường tròn đáy tâm H. Biết H cách PQ 4 cm.",
    (at) => distance(at("H"), at("P")) / distance(at("P"), at("Q")),
    5 / 6,
  ],
  [
    "a circle that lies in a plane with its diameter",
    "Cho đường tròn tâm O, đường kính AB = 2r nằm trong mặt phẳng (P). Trên đường thẳng vuông góc với (P) tại A lấy điểm S sao cho AS = 2r. Gọi M là một điểm thuộc đường tròn; H là hình chiếu vuông góc của A trên SM.",
    (at) =>
      distance(at("S"), at("M")) ** 2 / (distance(at("S"), at("A")) ** 2 + distance(at("A"), at("M")) ** 2),
    1,
  ],
  [
    "a cone on the far side of a cylinder",
    "Một cái phễu gồm một phần có dạng hình trụ và một phần có dạng hình nón đỉnh S ghép với nhau. Miệng phễu là hình tròn tâm O', mặt ghép là hình tròn tâm O có đường kính AB = 14. Biết OO' = 7 và SO' = 16.",
    (at) => distance(at("S"), at("O")) / distance(at("S"), at("O'")),
    9 / 16,
  ],
  [
    "equal cones with one tip",
    "Một món đồ chơi gồm hai hình nón bằng nhau, chung đỉnh S, có đáy là hai hình tròn tâm O và I. Điểm A nằm trên đường tròn (O). Biết OI = 16, OA = 6.",
    (at) => distance(at("S"), at("A")) / distance(at("O"), at("I")),
    10 / 16,
  ],
  [
    "a ball in a funnel",
    "Thả một viên bi sắt hình cầu tâm I vào một cái phễu hình nón đỉnh S, đỉnh quay xuống dưới, miệng phễu là đường tròn tâm O đường kính AB, tam giác SAB đều. Viên bi tiếp xúc với các đường sinh của phễu và tiếp xúc với mặt phẳng chứa miệng phễu tại O.",
    (at) => distance(at("S"), at("I")) / distance(at("I"), at("O")),
    2,
  ],
  [
    "diameters that lie each on its base",
    "Cho hình trụ có trục OO', bán kính đáy r. Hai đường kính AB và CD lần lượt thuộc hai đáy tâm O và O' của hình trụ và vuông góc với nhau. Biết OO' = 2r.",
    (at) => distance(at("O'"), at("C")) / distance(at("O"), at("O'")),
    1 / 2,
  ],
  [
    "a line that is upright on an edge, not on the base",
    "Cho hình chóp S.ABC có SA vuông góc với đáy, SA = AB. Qua A kẻ đường thẳng vuông góc với SB cắt SB tại H.",
    (at) => distance(at("S"), at("H")) / distance(at("S"), at("B")),
    1 / 2,
  ],
  [
    "a tetrahedron that is asked for in a cylinder",
    "Hai bán kính OA và O'B nằm trên hai đáy khác nhau của một hình trụ và vuông góc với nhau. Tính thể tích tứ diện OO'AB.",
    (at) => distance(at("O'"), at("B")) / distance(at("O"), at("A")),
    1,
  ],
  [
    "the level of water in a cup",
    "Một cốc nước hình nón có đỉnh S, miệng cốc là đường tròn tâm O bán kính OA = 4 cm, chiều cao SO = 12 cm. Người ta rót nước vào cốc, mặt nước là hình tròn tâm I bán kính IB, với I thuộc SO, B thuộc SA và SI = 6 cm.",
    (at) => distance(at("I"), at("B")) / distance(at("O"), at("A")),
    1 / 2,
  ],
  [
    "a heap on the ground",
    "Một đống cát có dạng hình nón đỉnh S, chu vi đáy 12,56 m, góc giữa đường sinh SA và mặt đất là 45°. Gọi O là tâm của đáy.",
    (at) => distance(at("S"), at("O")) / distance(at("O"), at("A")),
    1,
  ],
  [
    "a prism in a cylinder",
    "Cho hình lăng trụ tam giác đều ABC.A'B'C' nội tiếp một hình trụ có trục là OO', AB = 3 cm, AA' = 5 cm.",
    (at) => distance(at("O"), at("A")) / distance(at("O"), at("O'")),
    Math.sqrt(3) / 5,
  ],
  [
    "a pyramid that stands on a cube",
    "Cho hình lập phương ABCD.A'B'C'D' cạnh 4 cm. Đặt lên mặt A'B'C'D' một hình chóp đều S.A'B'C'D' có cạnh bên 6 cm. Gọi O là tâm của ABCD. Tính SO.",
    (at) => distance(at("S"), at("O")) / distance(at("A"), at("B")),
    1 + Math.sqrt(7) / 2,
  ],
  [
    "a lamp that hangs on three ropes",
    "Một chiếc đèn chùm D được treo bởi ba sợi dây DA, DB, DC dài bằng nhau gắn vào trần nhà tại ba điểm A, B, C. Tam giác ABC đều cạnh 60 cm, mỗi dây dài 50 cm.",
    (at) => distance(at("D"), at("A")) / distance(at("A"), at("B")),
    5 / 6,
  ],
  [
    "who sees a balloon, and from where",
    "Một khinh khí cầu ở vị trí K cách mặt đất 100 m, ngay phía trên điểm H. Hai người quan sát ở A và B trên mặt đất nhìn thấy khinh khí cầu dưới góc 30° và 60°, góc AHB bằng 120°.",
    (at) => distance(at("H"), at("A")) / distance(at("H"), at("B")),
    3,
  ],
  [
    "a bucket by its rim and its bottom",
    "Một thùng rác có dạng hình chóp cụt tứ giác đều MNPQ.EFGH, miệng thùng MNPQ là hình vuông cạnh 40 cm, đáy thùng EFGH là hình vuông cạnh 20 cm, chiều cao của thùng là 60 cm.",
    (at) => distance(at("M"), at("E")) / distance(at("M"), at("N")),
    Math.sqrt(3800) / 40,
  ],
  [
    "a cylinder that is told after its parts",
    "Trên đường tròn đáy tâm O đường kính AB của một hình trụ lấy điểm C sao cho góc BAC = 30°; đường sinh qua C là CD. Biết AB = CD = 10 cm.",
    (at) => distance(at("B"), at("C")) / distance(at("C"), at("D")),
    1 / 2,
  ],
  [
    "a sphere that is told within a distance",
    "Mặt phẳng (α) cách tâm I của một mặt cầu 3 cm, cắt mặt cầu đó theo một đường tròn tâm H bán kính HM = 4 cm.",
    (at) => distance(at("I"), at("H")) / distance(at("I"), at("M")),
    3 / 5,
  ],
  [
    "two cones on one base",
    "Hai hình nón có chung đáy là hình tròn tâm O, bán kính OA = 3 cm, và có hai đỉnh S, T nằm về hai phía của đáy. SO = 4 cm, OT = 6 cm.",
    (at) => distance(at("S"), at("T")) / distance(at("O"), at("A")),
    10 / 3,
  ],
  [
    "a rectangle in which a plane cuts a cylinder",
    "Cắt hình trụ có trục OO' bởi mặt phẳng song song với trục, cách trục 3 cm, ta được hình chữ nhật ABCD với A, B thuộc đường tròn (O). Bán kính đáy 5 cm, OO' = 7 cm.",
    (at) => distance(at("A"), at("B")) / distance(at("O"), at("A")),
    8 / 5,
  ],
  [
    "two radii on two bases",
    "Hai bán kính OA và O'B nằm trên hai đáy khác nhau của một hình trụ và vuông góc với nhau. Hình trụ có trục OO' = 2a và bán kính đáy bằng a.",
    (at) => distance(at("A"), at("B")) / distance(at("O"), at("A")),
    Math.sqrt(6),
  ],
])("draws %s", (_, problem, size, told) => {
  // Drawn once for each case, before measuring, since a measure may look up the same point several
  // times.
  const points = draw(problem);
  // Two digits mean that the measured value may be off by less than 0.005: for 5 / 6 anything from
  // about 0.829 to 0.838 passes. A case whose wrong reading would give nearly the same ratio
  // therefore proves little; choose lengths that set the two apart.
  expect(
    size((name) => {
      // A name that the figure lacks gets NaN for x, which spreads through every length and makes
      // the comparison fail. With 0 there the point would pass for one at the origin, and a wrong
      // figure might fit. y and z may be absent from a point that exists, and count as 0.
      const [x = Number.NaN, y = 0, z = 0] = points.get(name) ?? [];
      // The helpers from vec3 read x, y and z by name, while the compiled points are arrays.
      return { x, y, z };
    }),
  ).toBeCloseTo(told, 2);
});

// Statements that have to be refused as a whole, for different reasons. The first says how a rope
// leans in words that don't settle a place. In the second AC + BC = 2 is less than AB = 5, so no
// triangle ABC exists, however well each length was read.
it.each([
  "Hai cột AB và CD vuông góc với mặt đất, AB = 9 m, BD = 12 m. Dây AC nghiêng một phần tư về phía đông. Tính CD.",
  "Cho tứ diện ABCD có AB = 5, AC = 1, BC = 1, CD = 3. Tính BD.",
  // How the ball lies there is not read.
  "Cho mặt cầu tâm I bán kính 5 cm bên một hình trụ có đáy là đường tròn tâm O đường kính AB = 8 cm.",
])("refuses what it can't read or place: %s", (problem) => {
  // Not one point may be left, so a figure drawn from only the sentences that were understood
  // would fail here. The check doesn't tell an unread statement from one without a solution; both
  // must end with nothing drawn.
  expect(draw(problem).size).toBe(0);
});
