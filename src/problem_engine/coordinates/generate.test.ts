/*
 * Feeds Vietnamese geometry statements to the two generators of figure code and compares what
 * comes out with places worked out by hand. Most checks go from statement to code, compile the
 * code, and read points, spheres or segments from the compiled figure, so they hold however the
 * code is worded. A large table runs through one helper, which turns a figure into short strings
 * such as "M 1 2 3". Other tests cover the rewriting rules by their own examples, the wording of
 * the code, the angle of view and the time that a reading takes.
 */
import { expect, it } from "vitest";
import { distanceToSegment } from "../../common/vec2";
import { compileFigureCode } from "../../figure/compile";
import { makeProjector } from "../../figure/view";
import { EVERYDAY_WORDINGS } from "../everyday/in-coordinates/wordings";
import { readTyped, readWhole } from "../front/typed";
import { FILLERS } from "../grammar/fillers";
import { USUAL_WORDINGS } from "../grammar/wordings";
import { PLAIN_FORMULAS } from "../story/equations";
import { exampleOf } from "../text/repair";
import { oxyToFigureCode, oxyzToFigureCode } from "./generate";

// The coordinates of A, B and C come only after "hỏi D có tọa độ bao nhiêu nếu", so a reading that
// stops at the question has no triangle to work with.
it("finds facts behind the question that needs them", () => {
  // By hand: AB = 5 and AC = 10, so D divides BC as 1 : 2 from B and lies at (-1; -1). The test
  // asks only whether the figure is whole, not for these numbers.
  const typed =
    "Phân giác trong của góc A cắt cạnh BC tại D, hỏi D có tọa độ bao nhiêu nếu ba đỉnh của tam giác là A(1; 5), B(-2; 1), C(1; -5)?";
  // The same statement has to come out partial without the second argument. Without this line the
  // next one could pass even if the whole text made no difference.
  expect(oxyToFigureCode(readTyped(typed))).toHaveProperty("partial");
  // The second argument hands over the uncut statement, where the three corners are told.
  expect(oxyToFigureCode(readTyped(typed), readWhole(typed))).not.toHaveProperty("partial");
});

// Neither corner is the one named first. In the right triangle BA = (-6; 0) and BC = (0; 4), so
// the right angle is at B. In the isosceles one CA = CB = 5 while AB = 6, so the apex is C. Taking
// A for the special corner would contradict the coordinates.
it.each([
  "Trong mặt phẳng Oxy cho tam giác vuông ABC có A(0; 0), B(6; 0), C(6; 4).",
  "Trong mặt phẳng Oxy cho tam giác cân ABC có A(0; 0), B(6; 0), C(3; 4).",
])("lets coordinates tell which corner it is: %s", (typed) => {
  // The value counts as well as the key: a figure that failed also tells of "ok", but with false.
  expect(oxyToFigureCode(readTyped(typed), readWhole(typed))).toHaveProperty("ok", true);
});

it.each([
  "Viết phương trình mặt cầu đường kính AB, biết A(1; -2; 4) và B(3; 2; 0). Gọi I là tâm của mặt cầu đó.",
  "Tìm giao điểm I của trục Oz và (P), biết (P) đi qua M(2; 1; 0) và vuông góc với d: x = 1 + 2t; y = -t; z = 3 + t.",
])("leaves equations whole and things in front of what speaks of them: %s", (typed) => {
  // The reading cut for the figure and the whole text go in together, as in the tests for the
  // plane above.
  const figure = oxyzToFigureCode(readTyped(typed), readWhole(typed));
  // This comes before the look at I, so that a figure with something missing fails for that reason
  // and not for a wrong place.
  expect(figure).not.toHaveProperty("partial");
  // A figure that failed gives false here and a point that was not drawn gives undefined, and
  // neither equals a triple. The numbers are compared without rounding, unlike in the table below.
  // The first letter tells the statements apart: "Viết" opens the first, "Tìm" the second.
  expect(figure.ok && compileFigureCode(figure.code).pts.get("I")).toEqual(
    typed.startsWith("V") ? [2, 0, 2] : [0, 0, 3],
  );
});

// Four lists of rules make one table, so a rule added to any of them is tested by its own example
// without a change here. The example goes first in each pair because "%s" prints the first value
// as the name of the test, and the failing rule can then be told from the report.
it.each(
  [...PLAIN_FORMULAS, ...FILLERS, ...EVERYDAY_WORDINGS, ...USUAL_WORDINGS].map(
    (row) => [row.example, row] as const,
  ),
)("%s", (_, row) => {
  // Each rule runs alone on its example and not after the rules before it in its list. An example
  // therefore may not count on an earlier rule having cleaned the text. "2.x → 2x" shows the form:
  // the text on the left has to become the text on the right.
  const { before, after } = exampleOf(row);
  // Only spaces at the two ends are forgiven, which a rule may leave where it cuts a phrase out. A
  // doubled space in the middle still fails.
  expect(row.apply(before).trim()).toBe(after);
});

/**
 * Two decimals, as the table writes them: 4/3 becomes 133.33, then 133, then 1.33. Whole numbers
 * keep no zeros behind the point. Rounding a tiny negative such as -0.001 gives minus zero, and
 * adding 0 turns that into plain zero.
 */
const round = (value: number): number => Math.round(100 * value) / 100 + 0;

/**
 * Reads the names from the message for the user, where each stands between "• " and " (bạn". The
 * match runs to the last " (bạn" of its line, so a name with brackets of its own, such as "(4; 5;
 * 6)", comes out whole. Without a partial figure the list is empty. A change to the wording of
 * that message has to be made here too.
 */
const missingIn = ({ partial }: { partial?: { message: string } }): string[] =>
  [...(partial?.message ?? "").matchAll(/• (.*) \(bạn/g)].map(([, name]) => name!);

/** "M 1 2 3" for a point, "cầu 0 0 0 5" for a sphere, "thiếu M" for what the figure names as missing. */
function seenIn(problem: string): (item: string) => string {
  // Only the statement goes in, without a second text, so the table tests what the generator makes
  // of a problem by itself.
  const figure = oxyzToFigureCode(problem);
  // Whatever item is asked for, the answer is then the reason. This lets a row expect
  // "unreadable", "contradiction" or "no-match" in place of a point. For instance A(1; 2; 3) and
  // B(1; 0; 0) are √13 apart, so "AB = 1" has to give "contradiction".
  if (!figure.ok) return () => figure.reason;
  // Compiled once for each statement; the function returned below reads all its items from this
  // one result.
  const { pts, spheres, errs } = compileFigureCode(figure.code);
  // Stands before any place is read, so that code which does not compile shows its own errors and
  // not a list of wrong or absent points.
  expect(errs).toEqual([]);
  // A point that the figure lacks gives an empty string, so the report shows "T " against the
  // expected "T 1 2 0".
  const at = (name: string) => (pts.get(name) ?? []).map(round).join(" ");
  // A sphere holds the name of its centre, which is looked up among the points, so a row can check
  // a sphere whose centre the statement never names. "2x² + 2y² + 2z² = 4x + 6" halves to (x-1)² +
  // y² + z² = 4 and is seen as "cầu 1 0 0 2".
  const round_ = spheres.map(({ o, r }) => `cầu ${at(o)} ${round(r)}`);
  // The item is the expected text itself. Its first word picks what to look up, and the answer is
  // written in the same form, so that a plain comparison of strings is enough.
  return (item) => {
    // All up to the first space is the name, which keeps "M'" and "M1" whole.
    const [name = ""] = item.split(" ");
    // A sphere has no name to be found by, so the item is searched for among all of them, in any
    // order. When none fits, the whole list is returned, and the report then shows which spheres
    // were drawn.
    if (name === "cầu") return round_.includes(item) ? item : round_.join();
    // With nothing missing this gives "thiếu " with a space at its end, and rows that expect a
    // whole figure are written with that space. With several missing, their order counts.
    return name === "thiếu" ? `thiếu ${missingIn(figure).join(" ")}` : `${name} ${at(name)}`;
  };
}

/**
 * Shared by several rows. The line passes through (1; 0; -2) with the direction (2; 1; -1). A
 * point at distance 3 from O has (1+2t)² + t² + (2+t)² = 9, so 6t² + 8t - 4 = 0 with t ≈ 0.39 or
 * -1.72. The row that asks for it therefore expects two points, M1 and M2. A change of the line
 * changes the numbers of all rows that use it.
 */
const D = "đường thẳng d: (x-1)/2 = y/1 = (z+2)/(-1)";
/**
 * The normal (1; 2; 2) has length 3, which keeps the sums of the rows easy. For M(2; 4; 4) the
 * left side is 2 + 8 + 8 - 9 = 9, so its image is M - 2·9/9·(1; 2; 2) = (0; 0; 0).
 */
const P = "mặt phẳng (P): x + 2y + 2z - 9 = 0";

// Each row pairs a problem with items parted by ", ": points, spheres, missing names or one reason
// for failure. Numbers are rounded to two decimals. In the first row the sphere has radius 3 and
// the normal (2; 2; 1) has length 3, so the points of contact are (2; 2; 1) and (-2; -2; -1). An
// item tests only what it names: a point left out of a row may lie anywhere, and a row without
// "thiếu" does not ask whether something is missing. The rows under "Nothing is guessed" mostly
// want a gap or a refusal where the statement does not settle the place.
it.each([
  [
    "Cho (S): x² + y² + z² = 9 và (P): 2x + 2y + z + 10 = 0. Viết phương trình các mặt phẳng song song với (P), tiếp xúc với (S); gọi H, K là các tiếp điểm.",
    "H 2 2 1, K -2 -2 -1",
  ],
  [
    "(P): x/6 + y/4 + z/3 = 1 cắt trục hoành tại A, trục tung tại B, trục cao tại C.",
    "A 6 0 0, B 0 4 0, C 0 0 3",
  ],
  [
    "Khoảng cách lớn nhất từ một điểm M trên mặt cầu x² + y² + z² = 4 đến mặt phẳng z = 5 là bao nhiêu?",
    "M 0 0 -2",
  ],
  [
    "Trên ba tia Ox, Oy, Oz của hệ trục Oxyz có ba điểm cùng cách gốc toạ độ 6 đơn vị, lần lượt đặt tên là P, Q, R; trọng tâm của tam giác có ba đỉnh ấy là G.",
    "P 6 0 0, Q 0 6 0, R 0 0 6, G 2 2 2",
  ],
  [
    "Trong Oxyz, ba điểm cùng cách gốc toạ độ 6 đơn vị nằm trên ba tia Ox, Oy, Oz; gọi chúng lần lượt là P, Q, R.",
    "P 6 0 0, Q 0 6 0, R 0 0 6",
  ],
  [
    "Trong Oxyz, mặt cầu bán kính 5 chạm ba mặt phẳng toạ độ và nằm trong phần không gian có x, y, z đều dương. Tâm của nó là J.",
    "J 5 5 5",
  ],
  [
    "Quả bóng rổ bán kính 12 cm nằm yên ở góc phòng, chạm sàn nhà và chạm cả hai bức tường. Lấy hệ trục Oxyz có gốc ở góc phòng, sàn là mặt phẳng (Oxy), hai bức tường là (Oxz) và (Oyz). Tâm quả bóng gọi là I, chỗ bóng chạm sàn gọi là H.",
    "I 12 12 12, H 12 12 0",
  ],
  [
    "Một cột thu phát sóng cao 12 m dựng thẳng đứng trên mặt đất. Chọn hệ trục Oxyz có gốc O là chân cột, đỉnh cột T thuộc tia Oz. Cọc P(5; 0; 0).",
    "T 0 0 12",
  ],
  [
    "Chọn hệ trục Oxyz có gốc tại chân cột cờ, trục Oz hướng lên dọc theo cột. Cột cờ cao 9 m, đỉnh cột là D. Cọc A(3; 4; 0).",
    "D 0 0 9",
  ],
  [
    "Hình chóp S.ABCD đáy là hình vuông cạnh 2, SA vuông góc với đáy và SA = 2; lấy A làm gốc tọa độ, B thuộc tia Ox, D thuộc tia Oy, S thuộc tia Oz.",
    "B 2 0 0, C 2 2 0, S 0 0 2",
  ],
  [
    "Cho P(2; 2; 2), Q(2; 0; 0), R(0; 2; 0), S(0; 0; 2). Chứng minh PQRS là một tứ diện đều rồi viết phương trình mặt cầu tâm T đi qua bốn đỉnh của nó.",
    "T 1 1 1",
  ],
  [
    "Cho mặt cầu x² + y² + z² = 9 và điểm A(0; 0; 5). Từ A kẻ tiếp tuyến AT đến mặt cầu, với T là tiếp điểm. Tính độ dài đoạn thẳng AT.",
    "A 0 0 5",
  ],
  [
    "Hai đường thẳng d1: x = 1 + t, y = 2 − t, z = t và d2: x = 2s, y = 1 + s, z = −1 + 2s cắt nhau tại I không?",
    "I 1.33 1.67 0.33",
  ],
  ["Cho mặt cầu tâm I(1; 2; 3) bán kính 3. Mặt cầu chạm (Oxy) tại T.", "T 1 2 0"],
  ["Máy bay đang bay ở độ cao 5 km. Hình chiếu của máy bay A trên mặt đất (Oxy) là H(3; 4; 0).", "A 3 4 5"],
  [
    "Thiết diện tạo bởi mặt phẳng (P): z = 3 và mặt cầu (S): x² + y² + z² = 25 là hình tròn tâm H.",
    "H 0 0 3",
  ],
  [
    "Mặt đất thuộc mặt phẳng (Oxy). Một drone ở vị trí A(3; 4; 5) hạ cánh thẳng đứng xuống điểm H trên mặt đất.",
    "H 3 4 0",
  ],
  [
    "Bóng đèn L treo ở độ cao 6 m, ngay phía trên gốc O, mặt đất là (Oxy). Cọc MN có chân M(3; 4; 0), đầu trên N(3; 4; 2). Bóng của đầu N in trên mặt đất tại điểm K.",
    "L 0 0 6, K 4.5 6 0",
  ],
  [
    "Một quả bóng nằm ở góc nhà kho, tiếp xúc với sàn và với hai bức tường. Chọn hệ trục Oxyz có gốc O là góc nhà, sàn là (Oxy), hai bức tường là (Oxz) và (Oyz). Điểm M(2; 1; 1) nằm trên quả bóng. Biết bán kính quả bóng lớn hơn 2, gọi I là tâm quả bóng.",
    "I 3 3 3",
  ],
  [
    "Một quả bóng rổ bán kính 12 cm nằm trong góc phòng, tiếp xúc với sàn nhà và hai bức tường. Chọn hệ trục Oxyz sao cho O là góc phòng, mặt phẳng (Oxy) là sàn, (Oxz) và (Oyz) là hai bức tường, quả bóng nằm ở phía tọa độ dương. Gọi I là tâm quả bóng, K là điểm quả bóng chạm sàn.",
    "I 12 12 12, K 12 12 0, cầu 12 12 12 12",
  ],
  [
    "Từ điểm A(2; 3; 4) trong không gian Oxyz vẽ các đường vuông góc với ba trục Ox, Oy, Oz, chân các đường vuông góc theo thứ tự là M, N, P.",
    "M 2 0 0, N 0 3 0, P 0 0 4",
  ],
  // What is given by numbers
  ["Cho điểm A(√2; 1 - √3; -1/2) và B có tọa độ là (1; 2; 3).", "A 1.41 -0.73 -0.5, B 1 2 3"],
  ["(S): 2x² + 2y² + 2z² = 4x + 6 và M(1/2; 0; 2,5)", "cầu 1 0 0 2, M 0.5 0 2.5"],
  ["Mặt cầu tâm I(1; 2; 3), bán kính R = 2", "I 1 2 3, cầu 1 2 3 2"],
  [
    `Trục Ox hướng về phía nam, trục Oy hướng về phía đông, đơn vị trên mỗi trục là 100 m. Drone ở điểm M cách O 200 m về phía bắc, 100 m về phía Đông và cách mặt đất 50 m.`,
    "M -2 1 0.5",
  ],
  [
    "(Oxy) là mặt đất. Một flycam bay ở A(3; 4; 5), người điều khiển đứng ở B(1; 0; 0). Gọi H là điểm trên mặt đất nằm ngay dưới flycam.",
    "H 3 4 0",
  ],
  [
    "Một con chim ở C(1; 2; 6), con cá ở F(4; 6; 0). Chim lao thẳng đứng xuống mặt nước tại điểm H.",
    "H 1 2 0",
  ],
  ["Diều ở K(3; 4; 12), bóng của nó lúc giữa trưa, khi nắng vuông góc với mặt đất, là điểm H.", "H 3 4 0"],
  ["Lấy I(0; 0; 3) làm tâm, ta vẽ một mặt cầu tiếp xúc với mặt phẳng (Oxy).", "cầu 0 0 3 3"],
  [
    "Đoạn thẳng AB, với A(0; 0; 3) và B(6; 3; 0), được M và N chia thành ba phần bằng nhau (M gần B).",
    "M 4 2 1, N 2 1 2",
  ],
  [
    "Mặt đất là (Oxy). Khinh khí cầu bay từ A(0; 0; 0) đến B(3; 4; 1) rồi hạ cánh thẳng đứng xuống mặt đất tại C.",
    "C 3 4 0",
  ],
  [
    "Cho A(0; 0; 0), B(4; 0; 0), C(1; 0; 3), D(1; 5; 3). EF là đoạn vuông góc chung của AB và CD, E thuộc AB.",
    "E 1 0 0, F 1 0 3",
  ],
  [
    "Máy bay ở vị trí A(3; -2,5; 0,5) sẽ hạ cánh ở vị trí B(3; 7,5; 0). Lớp mây là mặt phẳng (α) đi qua M(9; 0; 0), N(0; -9; 0), P(0; 0; 0,9). Tìm vị trí C mà máy bay xuyên qua đám mây.",
    "C 3 -1.5 0.45",
  ],
  ["Tìm hình chiếu vuông góc V của điểm K(3; 2; 4) trên mặt phẳng (Oxy).", "V 3 2 0"],
  [
    "Cho (S): x² + y² + z² = 9. Từ M(0; 0; 5) vẽ các tiếp tuyến đến (S). Các tiếp điểm thuộc đường tròn (C) tâm H.",
    "H 0 0 1.8, cầu 0 0 0 3",
  ],
  // Rooms and poles
  [
    "Tàu ngầm ở T(3; 4; -2). Tàu nổi lên theo phương thẳng đứng, gặp mặt nước (Oxy) tại N.",
    "N 3 4 0, thiếu ",
  ],
  [
    "Khinh khí cầu là hình cầu tâm I(2; 3; 9) bán kính 4. Điểm M trên khinh khí cầu có khoảng cách đến (Oxy) nhỏ nhất.",
    "M 2 3 5, thiếu ",
  ],
  [
    "Một thùng hàng hình lập phương có cạnh bằng 2 m, đáy là hình vuông ABCD với A(1; 1; 0), B(3; 1; 0), C(3; 3; 0), D(1; 3; 0). I là tâm của thùng hàng.",
    "I 2 2 1, thiếu ",
  ],
  ["Tàu ở T(20; 10; 0). K là điểm có độ sâu 120 m nằm thẳng đứng bên dưới T.", "K 20 10 -120"],
  [
    "Ba đỉnh A, B, D của hình thang ABCD lần lượt có tọa độ (1; 0; 2), (2; 2; 1), (2; -1; 1). Biết CD = 2AB. Tìm C.",
    "C 4 3 -1",
  ],
  [
    "Điểm M nằm trên đoạn thẳng nối A(0; 0; 0) với B(6; 3; 9), gần A hơn và chia đoạn đó theo tỉ số 1 : 2.",
    "M 2 1 3",
  ],
  ["M ở ngay phía trên trung điểm của AB và cao hơn dây 5 m, A(0; 0; 2), B(4; 4; 2).", "M 2 2 7"],
  [
    "Một quả cầu bán kính 3 đặt sát góc nhà, chạm nền và hai bức tường. Gốc O ở góc nhà, nền là (Oxy), hai tường là (Oxz), (Oyz). H là tiếp điểm của quả cầu với nền.",
    "cầu 3 3 3 3, H 3 3 0",
  ],
  [
    "Ngọn đèn đặt ở L(0; 0; 8). Một cây cọc có chân P(3; 4; 0) và đỉnh Q(3; 4; 3). Bóng của đỉnh cọc trên mặt đất là R.",
    "R 4.8 6.4 0",
  ],
  [
    "Máy bay ở A(1; 2; 1), cứ mỗi phút vị trí của nó thay đổi theo vectơ u = (2; 1; 0). Sau 2 phút máy bay đến B, sau 4 phút máy bay đến C.",
    "B 5 4 1, C 9 6 1",
  ],
  [
    "Một căn phòng dạng hình hộp chữ nhật dài 8 m, rộng 6 m, cao 4 m. Gốc O trùng với một góc của nền nhà, các tia Ox, Oy, Oz dọc theo chiều rộng, chiều dài và chiều cao. Bóng đèn được gắn tại M ở chính giữa trần nhà, I là tâm của sàn nhà.",
    "M 3 4 4, I 3 4 0, thiếu ",
  ],
  [
    "Cột thứ nhất có chân A(2; 1; 0) và đỉnh B ở độ cao 6 m, cột thứ hai có chân C(10; 7; 0) và đỉnh D ở độ cao 8 m. M là trung điểm của sợi dây nối B với D.",
    "B 2 1 6, M 6 4 7, thiếu ",
  ],
  [
    "Người ta dựng cột CD cao 8 m. Chọn hệ trục Oxyz với O là chân cột. Ba cọc đặt tại A(3; 0; 0), B(0; 4; 0), E(-3; -2; 0).",
    "D 0 0 8, C 0 0 0, thiếu ",
  ],
  [
    "Hai khinh khí cầu ở A(2; 1; 3) và B(4; 3; 3). M trên mặt đất có tổng khoảng cách đến hai khinh khí cầu nhỏ nhất.",
    "M 3 2 0",
  ],
  [
    "Cho A(1; 1; 0), B(0; 2; 1), C(1; 0; 2). (Q) song song với (ABC), cách (ABC) một khoảng bằng 2. D là giao điểm của (Q) với tia Oz.",
    "D 0 0 12.48",
  ],
  [
    "Cho vectơ a = (2; 1; -2), b = (0; -1; 1). Gọi c là vectơ thoả mãn c = a + 2b. Điểm C thoả mãn vectơ OC = c.",
    "C 2 -1 0",
  ],
  ["(P) đi qua điểm (1; 2; 3), có vectơ pháp tuyến n = (1; 1; 1) và cắt Oz tại C.", "C 0 0 6"],
  ["Cho A(1; 2; 3), B(-2; 1; 0). Tìm điểm C để O là trọng tâm của tam giác ABC.", "C 1 -3 -3"],
  // What a thing is to others
  [
    "Mặt cầu (S) tâm I(0; 0; 4) tiếp xúc với (P): z = 1 tại H là hình chiếu vuông góc của I trên (P).",
    "H 0 0 1, cầu 0 0 4 3",
  ],
  [
    `Cho hình hộp chữ nhật OABC.DEFG có A(8; 0; 0), C(0; 6; 0), D(0; 0; 4). Đèn M treo ở chính giữa trần nhà DEFG.`,
    "M 4 3 4",
  ],
  [`Cho A(1; 1; 1), B(4; 1; 1), C(1; 5; 1). Tìm tâm I của đường tròn nội tiếp tam giác ABC.`, "I 2 2 1"],
  [`Tam giác ABC có trọng tâm G(2; 1; 0), A(1; 2; -1), B(3; 0; 4). Tìm đỉnh C.`, "C 2 1 -3"],
  [`Cho M(1; 2; 3). Gọi A, B lần lượt là hình chiếu của M lên các trục Ox, Oz.`, "A 1 0 0, B 0 0 3"],
  [`Cho M(2; 4; 4) và ${P}. Gọi M' đối xứng với M qua (P).`, "M' 0 0 0"],
  [`Cho ${D} và (Q): x + y + z = 1. Gọi A là giao điểm của d và (Q).`, "A 3 1 -3"],
  [`Cho (S1): (x-1)² + y² + z² = 1, (S2): x² + y² + z² = 4. Gọi A là tiếp điểm của (S1) và (S2).`, "A 2 0 0"],
  ["Cho A(1; 2; 3) và MP (P): x + y + z = 0. Tính khoảng cách từ A đến MP (P).", "A 1 2 3, thiếu "],
  ["Cho A(2; 1; 3), B(4; 3; 1). Gọi M(a; b; c) là trung điểm của AB. Tính a + b + c.", "M 3 2 2"],
  ["Tính d(A, (Q)), biết A(1; 2; 3) và (Q): x + y + z = 0.", "thiếu "],
  // What is told of it
  [`Tìm điểm M thuộc trục Oz cách đều A(1; 1; 0) và B(3; -1; 4).`, "M 0 0 3"],
  [`Mặt cầu (S) có tâm nằm trên trục Oy và đi qua A(1; 2; 3), B(-1; 4; 1).`, "cầu 0 1 0 3.32"],
  [
    `Mặt cầu (S) tâm I(1; 2; -2) cắt mặt phẳng (P): 2x + 2y + z + 5 = 0 theo đường tròn có chu vi 8π.`,
    "cầu 1 2 -2 5",
  ],
  [
    `Mặt cầu đi qua O cắt các tia Ox, Oy, Oz tại A, B, C sao cho OA = 2, OB = 4, OC = 6.`,
    "A 2 0 0, cầu 1 2 3 3.74",
  ],
  [`Cho A(1; 3; -1), B(3; -1; 5). Điểm M thỏa mãn vectơ MA = 3 vectơ MB.`, "M 4 -3 8"],
  [
    `Cho (S): (x-1)² + (y+2)² + z² = 9 và M(3; 0; 1). Gọi N là điểm trên (S) sao cho MN là một đường kính.`,
    "N -1 -4 -1",
  ],
  [
    `Cho (S1): x² + y² + z² = 4, (S2): (x-5)² + y² + z² = 9 có tâm lần lượt là I, J. Chứng minh hai mặt cầu tiếp xúc, tìm tiếp điểm T.`,
    "J 5 0 0, T 2 0 0",
  ],
  [
    `Cho A(1; 1; 1), B(5; 1; 1), C(1; 5; 1), D(1; 1; 9). Mặt cầu (S) ngoại tiếp tứ diện ABCD. Chỉ rõ tâm I của nó.`,
    "I 3 3 5",
  ],
  [
    `Cho d: x = 1 + t, y = 1 và z = 1 và d': \n x = 2 \n y = 3 - t \n z = 1 \n Tìm giao điểm I của chúng.`,
    "I 2 1 1",
  ],
  [
    `Đường thẳng qua A(0; 0; 3), có vectơ chỉ phương u = (1; 0; -1) cắt mặt cầu x² + y² + z² = 9 tại điểm thứ hai B.`,
    "B 3 0 0",
  ],
  [
    `Cho A(1; 2; 0), B(0; 2; 3). Đường thẳng qua A vuông góc với (Oxy) cắt đường thẳng qua B vuông góc với (Oyz) tại I.`,
    "I 1 2 3",
  ],
  // Solids
  [`Cho hình hộp ABCD.A'B'C'D' có A(1; 0; 1), B(2; 1; 2), D(1; -1; 1), C'(4; 5; -5).`, "C 2 0 2, D' 3 4 -6"],
  [
    `Hình chóp S.ABCD có đáy ABCD là hình vuông cạnh 2, SA vuông góc với đáy và SA = 3. Chọn hệ trục Oxyz sao cho A trùng O, các điểm B, D, S lần lượt thuộc các tia Ox, Oy, Oz.`,
    "C 2 2 0, S 0 0 3",
  ],
  [
    `Hình chóp S.ABC có SA ⊥ (ABC), AB ⊥ AC, AB = a, AC = 2a, SA = a. Đặt hệ trục Axyz, trục Ax chứa AB, trục Ay chứa AC, trục Az chứa AS.`,
    "B 2 0 0, C 0 4 0, S 0 0 2",
  ],
  [
    `Cho hình lập phương ABCD.A'B'C'D' cạnh 1 có A trùng O, B thuộc Ox, D thuộc Oy, A' thuộc Oz.`,
    "B 1 0 0, D 0 1 0, C' 1 1 1",
  ],
  [`Cho hình lập phương OABC.O'A'B'C' có A(2; 0; 0).`, "C 0 2 0, B' 2 2 2"],
  [
    `Gọi I là tâm mặt cầu ngoại tiếp hình chóp S.ABC với S(0; 0; 4), A(0; 0; 0), B(2; 0; 0), C(0; 6; 0).`,
    "I 1 3 2",
  ],
  [
    `Gọi A, B là giao điểm của d: x = 2 - t, y = 1 + t, z = 3 và (S): x² + y² + z² = 14, x_A < x_B.`,
    "A 1 2 3, B 2 1 3",
  ],
  [
    `Cho hình bình hành ABCD có A(1; -1; 0), B(1; 1; 0), C(-1; 1; 0), K là giao điểm của AC và BD, S(0; 0; 4), SK ⊥ (ABCD).`,
    "K 0 0 0",
  ],
  // Extremes
  [
    `Cho ba điểm A(3; 1; 1), B(7; 3; 9), C(2; 2; 2). Điểm M trên (Q): x + y + z = 3 sao cho |vectơ MA + 2 vectơ MB + 3 vectơ MC| nhỏ nhất.`,
    "M 1.44 -0.22 1.78",
  ],
  [
    `(P) đi qua M(1; 2; 4), cắt các tia Ox, Oy, Oz tại A, B, C sao cho thể tích tứ diện OABC nhỏ nhất.`,
    "A 3 0 0, C 0 0 12",
  ],
  [
    `Cho A(3; 1; 1), (P): x = 0. Gọi H, K lần lượt là hình chiếu của A trên (P) và trên trục Oz, d đi qua A, vuông góc và cắt Oy tại B.`,
    "H 0 1 1, K 0 0 1, B 0 1 0",
  ],
  [
    `Mặt phẳng (P) đi qua A(3; 3; 2) và tiếp xúc với mặt cầu tâm I(1; 1; 1), bán kính 3.`,
    "thiếu , cầu 1 1 1 3",
  ],
  [`Cho A(0; 1; 1), B(6; 1; 1). Tìm tập hợp các điểm M sao cho MA = 2MB.`, "cầu 8 1 1 4"],
  // Where one of many does, it fits all that is told of it.
  [
    "Cho mặt cầu (S) tâm I(1; 2; 3), bán kính 3 và điểm A(5; 5; 3). Đường thẳng qua A tiếp xúc với (S) tại T. Tính AT.",
    "T 1.34 4.55 1.45",
  ],
  // Everyday life
  [
    `Căng một dây cáp từ đỉnh cột A(0; 0; 6) đến đỉnh cột B(9; 12; 6), treo loa tại điểm C trên dây sao cho AC = 5. N nằm trên mặt đất (Oxy), ngay phía dưới C.`,
    "C 3 4 6, N 3 4 0",
  ],
  [
    `Trạm quan sát đặt tại K(-1; 2; 2). Một vệ tinh bay theo đường thẳng d: (x-4)/2 = (y-9)/1 = (z-6)/(-2). Gọi H là vị trí của vệ tinh khi nó ở gần trạm nhất.`,
    "H 2 8 8",
  ],
  [
    `Ra đa đặt tại gốc O có phạm vi theo dõi 30 km. Máy bay bay từ A(-50; 20; 10) theo hướng vectơ u = (1; 0; 0). Gọi B là vị trí đầu tiên nó xuất hiện trên màn hình.`,
    "B -20 20 10, cầu 0 0 0 30",
  ],
  [
    `Ba camera đặt tại A(0; 0; 3), B(4; 0; 3), C(0; 4; 3). Đặt máy thu tại điểm M trên sàn (Oxy) cách đều ba camera.`,
    "M 2 2 0",
  ],
  // What stands upright, comes straight down or throws a shadow
  [
    "Đơn vị trên mỗi trục là mét. Một cột cờ thẳng đứng có chân A(3; 4; 0), cao 5 m, đỉnh cột là B.",
    "B 3 4 5",
  ],
  ["Một chiếc drone ở vị trí A(3; 4; 5) hạ cánh thẳng đứng xuống điểm H trên mặt đất (Oxy).", "H 3 4 0"],
  [
    "Một ngọn đèn đặt tại S(0; 0; 6) chiếu xuống mặt sàn (Oxy). Bóng của A(1; 1; 3) trên mặt sàn là B.",
    "B 2 2 0",
  ],
  ["Một tia sáng từ A(1; 1; 2) chiếu tới gương (Oxy) tại M rồi phản xạ đi qua B(4; 1; 1).", "M 3 1 0"],
  // Clocks and shares of a way
  [
    "Lúc 8 giờ máy bay ở A(100; 200; 8), lúc 8 giờ 10 phút ở vị trí B(150; 250; 8), lúc 8 giờ 30 phút ở vị trí C.",
    "C 250 350 8",
  ],
  ["Một máy bay bay từ A(0; 0; 0) đến B(6; 9; 3). Khi đi được 1/3 quãng đường, nó ở điểm C.", "C 2 3 1"],
  [
    `Hai bức tường nằm trong các mặt phẳng (Oxz) và (Oyz), nền nhà là (Oxy). Quả bóng hình cầu (S) bán kính 2 dm chạm hai bức tường và nền nhà, tâm I có các tọa độ dương.`,
    "I 2 2 2",
  ],
  [
    "Một quả bóng có bán kính 3. Sàn nhà là (Oxy), hai bức tường là (Oxz) và (Oyz). Quả bóng tiếp xúc với hai bức tường và chạm sàn tại T.",
    "T 3 3 0",
  ],
  [
    "Mỗi đơn vị trên trục là một chục mét. Một drone đậu tại A(3; 1; 1). Drone bay thẳng đứng lên điểm B ở độ cao 50 m, rồi bay theo hướng tia Ox 40 m đến C.",
    "B 3 1 5, C 7 1 5",
  ],
  ["Cho M(2; 3; 4). Đèn L treo ở M bằng sợi dây dài 1 m.", "L 2 3 3"],
  ["Drone bay từ A(1; 2; 0) đến B(4; 2; 0) rồi về A, từ A bay thẳng đứng lên 3 m đến C.", "C 1 2 3"],
  ["Đỉnh lều là S(2; 3; 4). Cột SH của lều vuông góc với mặt đất tại H, mặt đất là (Oxy).", "H 2 3 0"],
  [
    `Viên đạn bay từ A(1; 2; 3) theo hướng vectơ v = (2; 1; 2) và trúng bức tường (P): x = 9 tại B.`,
    "B 9 6 11",
  ],
  [
    `Máy bay thứ nhất bay từ A(0; 0; 5) đến B(10; 0; 5), máy bay thứ hai bay từ C(0; 8; 6) đến D(10; 8; 6). Gọi M là trung điểm quãng đường của máy bay thứ nhất.`,
    "M 5 0 5",
  ],
  [
    `Bể ABCD.A'B'C'D' là hình hộp chữ nhật, A(0; 0; 0), B(4; 0; 0), D(0; 3; 0) trên mặt đất, AA' = 2.`,
    "C' 4 3 2",
  ],
  // What moves evenly
  [
    `Đơn vị trên mỗi trục là km. Máy bay bay thẳng đều từ A(100; 200; 5) đến B(140; 220; 7) trong 10 phút. Sau 5 phút tiếp theo nó ở C. Sau 5 phút tiếp theo nữa nó ở D.`,
    "C 160 230 8, D 180 240 9",
  ],
  [
    `Drone xuất phát từ A(1; 2; 0) với vectơ vận tốc v(3; 1; 2). Gọi B là vị trí của nó sau 4 giây.`,
    "B 13 6 8",
  ],
  [
    "Hình chóp S.ABCD có đáy là hình thoi, AC cắt BD tại gốc O, A(2; 0; 0), B(0; 1; 0), S(0; 0; 3).",
    "C -2 0 0, D 0 -1 0",
  ],
  [
    "Tìm điểm M sao cho tổng các vectơ MA, MB và hai lần vectơ MC bằng vectơ-không, với A(1; 1; 2), B(3; -1; 0), C(2; 2; 5).",
    "M 2 1 3",
  ],
  [
    "Máy bay bay thẳng đều từ A(2; 1; 3) đến B(6; 9; 4) trong 10 phút. 5 phút sau khi qua B, máy bay ở C(a; b; c).",
    "C 8 13 4.5",
  ],
  [
    `Đơn vị trên mỗi trục là 100 m. Cabin đi từ A(0; 0; 1) theo hướng vectơ u(2; -2; 1) với tốc độ 6 m/s. Sau 5 phút cabin ở M.`,
    "M 12 -12 7",
  ],
  [
    `Cho (S): x² + y² + z² − 4x + 6y − 2z = 0. A, B, C là giao điểm (khác O) của (S) với các trục Ox, Oy, Oz.`,
    "A 4 0 0, B 0 -6 0, C 0 0 2",
  ],
  [
    `Cho tam giác ABC có A(1; 0; 2), trung tuyến BM: (x-2)/2 = (y-1)/5 = (z-2)/(-3), đường cao CH: x = 4 + t, y = 2, z = 3 + t (t là tham số).`,
    "B 4 6 -1, C 3 2 2",
  ],
  [
    `Đèn ở A(0; 0; 6) chiếu sáng cột BC cao 2 m có chân B(4; 0; 0). Tìm bóng D của đỉnh cột C trên mặt đất.`,
    "C 4 0 2, D 6 0 0",
  ],
  [
    `Một tháp cao 60 m dựng thẳng đứng tại gốc O. Gọi T là đỉnh tháp, cáp nối T với A(30; 40; 0).`,
    "T 0 0 60",
  ],
  [
    `Hai cột thẳng đứng có chân A(0; 0; 0), B(12; 9; 0), cao lần lượt 5 m và 13 m, đỉnh là E và F.`,
    "E 0 0 5, F 12 9 13",
  ],
  [
    `Cột cờ có chân K(2; 3; 0), đỉnh L(2; 3; 9). Buộc dây từ điểm M trên cột, cách đỉnh 1 m, xuống N(8; 3; 0).`,
    "M 2 3 8",
  ],
  [
    `Drone cất cánh từ A(1; 2; 0), bay thẳng đứng lên 50 m tới B, rồi bay ngang tới C(31; 42; 50).`,
    "B 1 2 50",
  ],
  [`Cho ba điểm A(2; 0; 0), B(0; 2; 0), C(0; 0; 0). Tìm D trên (P): z = 1 cách đều ba điểm đó.`, "D 1 1 1"],
  [`Tìm giao điểm T của ba mặt phẳng x + y + z = 6, x - y = 0, z = 2.`, "T 2 2 2"],
  [`Cho A(1; 2; 0), B(4; 5; 6). Điểm M chia đoạn AB theo tỉ số 1 : 2.`, "M 2 3 2"],
  // Several places
  [
    `Hai mặt phẳng song song với (P): z = 5 và tiếp xúc với (S): x² + y² + z² = 9 tại H và K.`,
    "H 0 0 3, K 0 0 -3",
  ],
  [
    `Cho ${D}. Tìm M thuộc d có khoảng cách đến gốc tọa độ bằng 3.`,
    "M1 -2.44 -1.72 -0.28, M2 1.77 0.39 -2.39",
  ],
  // What is told of the last point of a list, or of all that end there
  [`Viết phương trình mặt phẳng đi qua A(2; 0; 0), B(0; -1; 0) và C nằm trên tia Oz với OC = 3.`, "C 0 0 3"],
  [
    `Tính khoảng cách từ O đến mặt phẳng đi qua ba điểm M, N, K thuộc ba tia Ox, Oy, Oz sao cho OM = 2, ON = 2, OK = 1.`,
    "M 2 0 0, N 0 2 0, K 0 0 1",
  ],
  [`Cho ${P}. Đường thẳng d đi qua A(1; 2; 2) thuộc (P) và song song với Oz cắt (Oxy) tại B.`, "B 1 2 0"],
  [`Hai mặt phẳng x + y + z = 6 và z = 0 cắt nhau theo giao tuyến d. d cắt Ox tại A.`, "A 6 0 0"],
  // The space may be named anywhere, and what is sought behind the question
  [`Điểm chính giữa đoạn nối A(1; 2; 3) với B(3; −2; 1) (không gian Oxyz) là M.`, "M 2 0 2"],
  [
    `Mặt cầu tâm K(2; 2; 1) đi qua gốc O của hệ Oxyz, cắt tia Ox tại E và cắt tia Oy tại F.`,
    "E 4 0 0, F 0 4 0",
  ],
  [`Chân đường vuông góc vẽ từ A(2; 3; 4) xuống (Oxy), (Oyz) lần lượt là M, N.`, "M 2 3 0, N 0 3 4"],
  [
    `Viết phương trình đường thẳng d qua A(1; 0; 2), vuông góc với ${P}. Nó cắt (P) tại H.`,
    "H 1.44 0.89 2.89",
  ],
  [`Cho A(2; 3; 6) và một đường thẳng d qua A, O. Tìm điểm C của d có cao độ 3.`, "C 1 1.5 3"],
  [`Mặt phẳng z = 1 đi qua tâm I(2; 3; 1) của một mặt cầu, mặt cầu này chứa A(2; 3; 6).`, "cầu 2 3 1 5"],
  [`Điểm H nằm trên ${D} và OH ngắn nhất.`, "H -0.33 -0.67 -1.33"],
  [
    `Tính khoảng cách từ M(1; 2; -3) đến (P): 2x - 2y + z - 4 = 0. Gọi H là hình chiếu của nó trên mặt phẳng này.`,
    "H 3 0 -2",
  ],
  [
    `Lăng trụ đứng ABC.A'B'C' có cạnh bên bằng 3, đáy ABC nằm trong mặt phẳng (Oxy), A(0; 0; 0), B(2; 0; 0), C(0; 2; 0), ba đỉnh A', B', C' đều có cao độ dương.`,
    "A' 0 0 3, C' 0 2 3",
  ],
  [
    `Hình chóp S.ABC có A(1; 1; 0), B(4; 1; 0), C(1; 5; 0), S có cùng hoành độ và tung độ với A nhưng cao độ bằng 6.`,
    "S 1 1 6",
  ],
  [
    `Gọi H là hình chiếu của A(3; 3; 3) trên (P): x + y + z = 3. Gọi B là điểm đối xứng với nó qua (P).`,
    "H 1 1 1, B -1 -1 -1",
  ],
  [`Mặt cầu tâm I(1; 1; 1) bán kính 3 cắt mặt phẳng (Oxy) theo một đường tròn. Tìm tâm K của nó.`, "K 1 1 0"],
  [
    `Hai mặt cầu cùng có bán kính 3, tâm của chúng là I(1; 0; 2) và J(5; 4; 4). Chúng tiếp xúc ngoài với nhau tại T.`,
    "T 3 2 3",
  ],
  [
    `Mặt phẳng (P) đi qua M(1; 2; 3) và cắt ba tia Ox, Oy, Oz tại A, B, C cách đều gốc tọa độ.`,
    "A 6 0 0, C 0 0 6",
  ],
  [`Mặt cầu tâm A(2; 0; 0) và mặt cầu tâm B(0; 2; 0) cùng đi qua gốc tọa độ O.`, "cầu 2 0 0 2, cầu 0 2 0 2"],
  [
    `Đường thẳng d đi qua A(1; 0; 0) và B(1; 2; 2), d' đi qua C(0; 1; 1) và E(3; 1; 1). Chúng cắt nhau tại I.`,
    "I 1 1 1",
  ],
  [
    `Nối A(1; 0; 2) với B(2; 1; 3) rồi kéo dài về phía B, đường thẳng này cắt mặt phẳng x + y + z - 12 = 0 tại M.`,
    "M 4 3 5",
  ],
  [
    `Đáy ABCD của hình chóp S.ABCD là hình vuông với A(0; 0; 0), B(2; 0; 0), D(0; 2; 0). S nằm ngay phía trên tâm của đáy, cao hơn đáy 3 đơn vị.`,
    "C 2 2 0, S 1 1 3",
  ],
  [
    `Cho A(1; 2; 0). S nằm trên đường thẳng vuông góc với (Oxy) tại A, cách A một đoạn 3, cao độ dương.`,
    "S 1 2 3",
  ],
  [
    `Hình chóp đều S.ABCD có đáy ABCD là hình vuông tâm O, A(1; 0; 0), B(0; 1; 0), S(0; 0; 2).`,
    "C -1 0 0, D 0 -1 0",
  ],
  [
    `Từ M(2; 3; 4) vẽ đường vuông góc xuống (Oxy) và đường vuông góc đến trục Oz. Chân của hai đường này lần lượt là H và K.`,
    "H 2 3 0, K 0 0 4",
  ],
  [`Trên trục Oz có đúng một điểm cách đều A(1; 2; 2) và B(3; 0; 4). Gọi điểm ấy là M.`, "M 0 0 4"],
  [
    `Camera bay thẳng từ A(0; 0; 5) đến B(8; 6; 5) và dừng lại ở chính giữa đường bay, tại điểm M.`,
    "M 4 3 5",
  ],
  [
    `Các tia nắng song song với vectơ (1; 2; −2). Cột có chân O và đỉnh S(0; 0; 6). Bóng của đỉnh cột trên mặt đất (Oxy) là M.`,
    "M 3 6 0",
  ],
  [
    `Thiết bị bay từ A(1; 1; 2) bay thẳng xuống điểm M trên mặt phẳng (Oxy) rồi bay đến B(7; 4; 4). M được chọn sao cho MA + MB ngắn nhất.`,
    "M 3 2 0",
  ],
  [`Ba sợi dây bằng nhau nối điểm S trên tia Oz với A(3; 0; 0), B(0; 3; 0), C(−3; 0; 0), SA = 5.`, "S 0 0 4"],
  [
    `Trên trục Oz, phía trên mặt phẳng (Oxy), có một điểm cách O một khoảng bằng 12; đặt tên nó là C.`,
    "C 0 0 12",
  ],
  [`Đường thẳng đi qua A(−1; 0; 2) theo phương của vectơ (1; 1; −1) gặp mặt phẳng (Oxy) ở B.`, "B 1 2 0"],
  [
    `Drone cất cánh thẳng đứng từ A(3; 4; 0) lên đến điểm B ở độ cao 5, sau đó bay thẳng đến C(11; 10; 5).`,
    "B 3 4 5",
  ],
  [`Điểm thấp nhất của mặt cầu (x − 1)² + (y − 2)² + (z − 5)² = 4 là T.`, "T 1 2 3"],
  [
    `(P): x + y + z = 3. Từ gốc O kẻ đường vuông góc với (P), cắt (P) tại H. Mặt phẳng này cắt trục Ox tại A.`,
    "H 1 1 1, A 3 0 0",
  ],
  [
    `Hạ từ A(2; 1; 3) một đường vuông góc xuống mặt phẳng (Oxy), chân của nó là H; rồi hạ từ H một đường vuông góc xuống trục Ox, chân của nó là K.`,
    "H 2 1 0, K 2 0 0",
  ],
  [
    `Ox hướng về phía nam, Oy hướng về phía đông, Oz hướng lên trời. Drone ở vị trí A cách O 3 km về phía nam và 4 km về phía đông, cách mặt đất 1 km.`,
    "A 3 4 1",
  ],
  [`Vệ tinh V ở ngay trên điểm A(3; 4; 0), cách gốc O một khoảng bằng 13.`, "V 3 4 12"],
  [
    `Một hình lập phương cạnh 2 đặt trên (Oxy), một đỉnh ở O, hai cạnh đáy nằm trên các tia Ox, Oy. Gọi T là tâm của mặt trên.`,
    "T 1 1 2",
  ],
  // Nothing is guessed
  [
    `Cho hình lập phương cạnh 4 có một đỉnh là O, ba cạnh nằm trên ba tia Ox, Oy, Oz. Tâm của mặt bên nằm trên (Oxz) là M.`,
    "thiếu M",
  ],
  [
    `Cho A(4; 0; 0), B(0; 4; 0), C(0; 0; 4). Mặt cầu ngoại tiếp tứ diện tạo bởi ba điểm này và gốc O có tâm I.`,
    "thiếu I",
  ],
  [
    `(S): x² + y² + z² = 9. Vẽ đường thẳng qua O và A(1; 2; 2). Nó cắt (S) tại hai điểm, một điểm là A, điểm kia là B.`,
    "thiếu B",
  ],
  [`Cho A(1; 2; 3), B(3; 2; 1). Chỗ lạ lùng giữa A với B là điểm M.`, "thiếu M"],
  [`Cho A(2; 0; 0), B(0; 4; 0). M thuộc đường thẳng AB, MA = 3MB, M nằm lệch về bên kia của B.`, "thiếu M"],
  [`Cho A(2; 0; 0), P(0; 4; 0). M nằm ngoài đoạn AP, M thuộc đường thẳng AP, MA = 3MP.`, "M -1 6 0"],
  [`Cho A(1; 2; 3). Lấy thêm một chỗ nào đó (4; 5; 6).`, "thiếu (4; 5; 6)"],
  [`Cho A(1; 2; 3). Tìm điểm M thuộc mặt phẳng (Oxy).`, "A 1 2 3, thiếu M"],
  [`Cho A(1; 2; 3) và (P): x² + xy = 1`, "unreadable"],
  [`Cho A(1; 2; 3), B(1; 0; 0). Biết AB = 1.`, "contradiction"],
  [`Cho tam giác ABC trong không gian Oxyz`, "no-match"],
  [
    "Drone đỗ tại A(2; 3; 0). Nó bay thẳng đứng lên 4 đơn vị đến B, rồi bay 5 đơn vị theo hướng dương của trục Ox đến C.",
    "B 2 3 4, C 7 3 4",
  ],
  [
    "Máy bay ở A(20; 10; 6). Hai phút sau, nó ở B(32; 26; 6). Nó giữ nguyên hướng và tốc độ, sau một phút nữa thì đến C.",
    "C 38 34 6",
  ],
  [
    "Cáp treo nối A(1; 2; 0) với B(9; 6; 8), mỗi đơn vị ứng với 100 m. Đi được 900 m thì cabin ở C.",
    "C 7 5 6",
  ],
  [
    "Ra đa đặt tại O phát hiện vật trong phạm vi 15 km. Máy bay bay theo đường thẳng song song với trục Ox, ngược chiều trục Ox, và đi qua A(18; 10; 5). Nó vào vùng phát hiện tại B và ra khỏi vùng đó tại C.",
    "B 10 10 5, C -10 10 5",
  ],
  [
    "Căn phòng hình hộp chữ nhật có gốc O ở một góc sàn nhà. Ba đỉnh kề với O là A(6; 0; 0), C(0; 8; 0), D(0; 0; 3). Đèn M lắp ở chính giữa trần nhà.",
    "M 3 4 3",
  ],
  ["Bồn nước hình cầu bán kính 2 m. Tâm của bồn là I(0; 0; 10). T là điểm cao nhất của bồn.", "T 0 0 12"],
  [
    "Phòng học hình hộp chữ nhật dài 6 m, rộng 4 m, cao 3 m. Gắn hệ trục Oxyz với O là một góc của sàn nhà, tia Ox dọc theo chiều dài, tia Oy dọc theo chiều rộng. Ổ cắm M ở góc sàn đối diện với góc O.",
    "M 6 4 0",
  ],
  [
    "Quả bóng bán kính 2 nằm sát góc phòng, vừa chạm sàn nhà vừa chạm hai bức tường. Gắn hệ trục Oxyz với O là góc phòng. Gọi I là tâm quả bóng và H là điểm quả bóng chạm sàn.",
    "I 2 2 2, H 2 2 0",
  ],
  [
    "Gốc tọa độ O và ba điểm A(2; 0; 0), B(0; 4; 0), C(0; 0; 4) cùng thuộc một mặt cầu. Gọi I là tâm mặt cầu ấy.",
    "I 1 2 2",
  ],
  [
    "Kéo dài đoạn thẳng nối A(1; 2; 3) với B(3; 1; 2) về phía B cho đến khi gặp mặt phẳng (Oxy) tại C.",
    "C 7 -1 0",
  ],
  [
    "Phòng học hình hộp chữ nhật dài 8 m, rộng 6 m, cao 4 m có gốc O ở một góc nền nhà, các tia Ox, Oy, Oz lần lượt theo chiều dài, chiều rộng, chiều cao. Đèn D ở tâm của trần, bàn giáo viên B ở tâm của nền. Tính DB.",
    "D 4 3 4, B 4 3 0",
  ],
  [
    "Hai drone A và B cất cánh từ O. Trong hệ trục Oxyz (đơn vị km, Ox hướng đông, Oy hướng bắc, Oz hướng lên), A cách O 1 km về phía bắc và 2 km về phía đông, B cách O 3 km về phía nam, cả hai bay ở độ cao 100 m. Tính AB.",
    "A 2 1 0.1, B 0 -3 0.1",
  ],
  [
    "Trong không gian Oxyz, bốn đỉnh A, B, C, D của một tấm biển lần lượt có tọa độ (0; 0; 0), (4; 0; 0), (4; 0; 3), (0; 0; 3). Tính diện tích tấm biển.",
    "A 0 0 0, B 4 0 0, C 4 0 3, D 0 0 3",
  ],
  [
    "Bốn chân A, B, C, D của một chiếc bàn đều có cao độ 0, hoành độ và tung độ lần lượt là (0; 0), (2; 0), (2; 1), (0; 1). Trong hệ trục Oxyz, đèn L(1; 0,5; 3) treo phía trên. Tính LA.",
    "A 0 0 0, C 2 1 0, L 1 0.5 3",
  ],
  [
    "Tầng mây nằm ngang ở độ cao 2 km. Tên lửa phóng từ gốc O của hệ trục Oxyz bay thẳng theo hướng vectơ u = (1; 1; 2), xuyên qua tầng mây tại C. Tìm tọa độ C (đơn vị km, mặt đất là (Oxy)).",
    "C 1 1 2",
  ],
  [
    "Thợ lặn bơi thẳng từ A(0; 0; 0) xuống B(10; 0; −20) trong hệ trục Oxyz có mặt nước là (Oxy). Ở độ sâu 5 m anh gặp con cá tại C. Tìm C.",
    "C 2.5 0 -5",
  ],
  [
    "Bốn trạm thu A(0; 0; 0), B(4; 0; 0), C(0; 4; 0), D(0; 0; 4) cùng nhận được tín hiệu từ nguồn S tại một thời điểm. Tìm vị trí nguồn S trong hệ trục Oxyz.",
    "S 2 2 2",
  ],
  [
    "Chùm laser phát ra từ L(1; 2; 3) theo hướng vectơ (2; −1; −3) chiếu tới mặt sàn (Oxy) tại điểm M. Tìm tọa độ M trong không gian Oxyz.",
    "M 3 1 0",
  ],
  [
    "Một chiếc khinh khí cầu bay lên từ O. Sau một thời gian, nó ở vị trí cách điểm xuất phát 3 km về phía nam và 2 km về phía đông, đồng thời cách mặt đất 1 km. Chọn hệ trục Oxyz với gốc O tại điểm xuất phát, mặt phẳng (Oxy) trùng với mặt đất, trục Ox hướng về phía nam, trục Oy hướng về phía đông, trục Oz hướng thẳng đứng lên trời. Gọi K là vị trí của khinh khí cầu. Tìm tọa độ K.",
    "K 3 2 1",
  ],
  [
    "Trong không gian Oxyz, ba xưởng may đặt ở A(0; 0; 0), B(10; 0; 0), C(0; 10; 0). Kho vải W phải cách mỗi xưởng đúng 9 đơn vị và ở phía trên mặt phẳng (Oxy). Tìm tọa độ W.",
    "W 5 5 5.57",
  ],
  [
    "Một quả cầu trang trí có phương trình (x − 2)² + (y − 2)² + (z − 5)² = 9 được treo bằng sợi dây nối từ điểm cao nhất T của quả cầu lên trần nhà z = 10 theo phương thẳng đứng tại H. Tính độ dài TH.",
    "T 2 2 8, H 2 2 10",
  ],
  [
    "Một chiếc tàu ngầm ở độ sâu 200 m dưới điểm A(300; 400; 0) trên mặt biển (Oxy). Gọi S là vị trí tàu ngầm. Tìm tọa độ S trong hệ trục Oxyz (đơn vị: mét, Oz hướng lên).",
    "S 300 400 -200",
  ],
  [
    "Một quả bóng bàn tâm I bán kính 2 cm lăn vào góc phòng và tiếp xúc với sàn (Oxy) cùng hai bức tường (Oxz), (Oyz). Tìm tọa độ I trong hệ trục Oxyz, đơn vị cm.",
    "I 2 2 2",
  ],
  [
    "Vùng phủ sóng của trạm đặt ở I(3; 0; 0) là khối cầu bán kính 5. Một người đi bộ thẳng từ A(−10; 4; 0) đến B(10; 4; 0). Hỏi người đó đi trong vùng phủ sóng từ điểm M đến điểm N nào trong hệ trục Oxyz?",
    "M 0 4 0, N 6 4 0",
  ],
  [
    "Trong hệ trục Oxyz (đơn vị: km), trạm ra đa ở gốc O phát hiện được vật thể cách nó tối đa 13 km. Một máy bay bay thẳng từ P(−20; 0; 5) đến Q(20; 0; 5). Vị trí đầu tiên và cuối cùng máy bay xuất hiện trên màn hình ra đa lần lượt là E và F. Tính EF.",
    "E -12 0 5, F 12 0 5",
  ],
])("%s", (problem, expected) => {
  // Called once for the row, so its items are all read from the same figure.
  const see = seenIn(problem);
  // Each expected item is replaced by what the figure shows for it, and the joined text has to
  // equal the row. One comparison thus reports all items of a row together. An item may not hold
  // ", " itself, which is why coordinates are parted by spaces and a missing point is written with
  // semicolons, "(4; 5; 6)".
  expect(expected.split(", ").map(see).join(", ")).toBe(expected);
});

// The expected text lists the segments in the order in which they are drawn, each from its first
// end to its second. Two flights in one statement stay apart: "AB CD" has no BC between them. A
// pole counts as a segment from its foot, hence OA beside the two cables. The light from L(3; 2;
// 3) through B(1; 1; 1) reaches the floor at (0; 0.5; 0), beyond B, so it is drawn in two parts,
// LB and BC.
it.each([
  ["Tàu đi từ A(1; 2; 3) đến B(7; 8; 9) rồi đến C(9; 2; 3).", "AB BC"],
  ["Treo đèn tại S(0; 0; 8) bằng ba sợi dây nối với A(3; 0; 9), B(0; 3; 9), C(-3; -3; 9).", "SA SB SC"],
  [
    "Cột cao 9 m dựng tại O, đỉnh cột là A. Hai sợi cáp nối A với các điểm B(6; 0; 0), C(0; 5; 0).",
    "OA AB AC",
  ],
  [
    "Máy bay thứ nhất bay từ A(0; 0; 3) đến B(6; 0; 4), máy bay thứ hai bay từ C(0; 6; 3) đến D(6; 6; 5).",
    "AB CD",
  ],
  ["Drone bay từ O đến A(0; 0; 3), sau đó bay đến B(6; 0; 4) và hạ cánh tại C(0; 6; 0).", "OA AB BC"],
  ["Đèn L treo tại điểm (3; 2; 3), tia sáng từ L qua B(1; 1; 1) chiếu xuống nền nhà (Oxy) tại C.", "LB BC"],
])("joins what is stretched or flies between two places: %s", (problem, expected) => {
  // Here too the generator gets the statement alone, with no second text.
  const figure = oxyzToFigureCode(problem);
  // A figure that failed has no code, so an empty text is compiled in its place and the comparison
  // below decides.
  const { segs } = compileFigureCode(figure.ok ? figure.code : "");
  // The whole list is compared, so a segment too many fails just as one too few does, and "BA"
  // does not pass for "AB".
  expect(segs.map(({ a, b }) => a + b).join(" ")).toBe(expected);
});

// Nothing tells where the pole has its foot. Taking the stake A for it would put D at (3; 4; 9), a
// place that the statement never gives.
it("puts no pole on what merely stands beside it", () => {
  // The table has nearly the same pole with the origin at its foot, and there D is (0; 0; 9). What
  // differs here is that this one fact is absent.
  const figure = oxyzToFigureCode("Trong Oxyz, cột cờ cao 9 m, đỉnh cột là D. Cọc A(3; 4; 0).");
  // The figure is still ok, as A can be drawn, and D is named among what is missing. The space
  // behind the name keeps a longer one such as "D1" from matching.
  expect(figure).toMatchObject({ ok: true, partial: { message: expect.stringContaining("• D ") } });
});

// A is told by its numbers, while H has to be worked out from A and (P).
it("shows coordinates only where the statement tells them", () => {
  const figure = oxyzToFigureCode(`Cho A(1; 2; 3) và ${P}. Tìm hình chiếu H của A lên (P).`);
  // Split into lines, so that each command has to be a whole line and not a part of another. Other
  // lines may stand around the two, in any order. A figure that failed gives false, which is no
  // list and fails.
  expect(figure.ok && figure.code.split("\n")).toEqual(expect.arrayContaining(["toado A", "giong A"]));
});

// In space O is √10 ≈ 3.16 away from the line AB, so it could seem to lie on AB only through an
// unlucky angle of view. The test measures this on the drawing and not in space.
it("is seen from where the origin doesn't seem to lie on a line", () => {
  // AB runs along (2; 4; -4), and the point of it nearest to O is A plus a third of that, about
  // (2.67; 0.33; 1.67). This lies between A and B, right where a bad view would show O on the
  // segment.
  const figure = oxyzToFigureCode(
    "Trong không gian Oxyz, cho hai điểm A(2; -1; 3) và B(4; 3; -1). Viết phương trình mặt cầu (S) đường kính AB. Chứng minh điểm C(5; 3; 2) thuộc (S). Từ đó suy ra tam giác ABC vuông.",
  );
  // Narrows the result to a drawing in space, the kind that the projector below is given. Throwing
  // says plainly what went wrong when the statement yields another kind of figure.
  if (!figure.ok || !("th" in figure)) throw new Error("not drawn in space");
  const drawn = compileFigureCode(figure.code);
  // The projector takes the compiled points, the view that the generator chose and a box of 300 by
  // 230 to draw in. A change in how the generator picks its view therefore shows up in the
  // distance below.
  const { scr, scale } = makeProjector(drawn, figure, { x: 0, y: 0, w: 300, h: 230 });
  // The same projector serves all three points, so their places on the drawing can be compared.
  const [O, A, B] = ["O", "A", "B"].map((name) => {
    // The names come from the statement, apart from O, which the figure has to hold as its origin;
    // a missing point would break the test here.
    const [x, y] = scr(drawn.pts.get(name)!);
    // The projector gives a pair, while the distance is taken between points with x and y.
    return { x, y };
  });
  // Measured to the segment and not to the endless line: beyond an end, the distance to that end
  // counts. It is divided by the scale of the projector, so the limit of 0.35 is not one in bare
  // units of the screen.
  expect(distanceToSegment(O!, A!, B!) / scale).toBeGreaterThan(0.35);
});

// The sentence can be split in many ways, as a list joined by "và" stands inside "đoạn thẳng nối
// tâm ...", with equations inside the list. A pattern that tries all the splits could take far too
// long.
it("comes to an end where a list may go on in many ways", () => {
  // Two spheres told by equations alone, without names, with centres (0; 0; 0) and (6; 0; 0) and
  // radii 1 and 2.
  const balls = "hai mặt cầu x² + y² + z² = 1 và (x − 6)² + y² + z² = 4";
  // The time is taken by hand because the call below runs without a pause, and a timer of the test
  // runner could not break into it.
  const started = performance.now();
  oxyzToFigureCode(
    `Điểm I chia đoạn thẳng nối tâm ${balls} theo tỉ số 1 : 2 tính từ tâm mặt cầu nhỏ (Oxyz).`,
  );
  // Four seconds is a loose bound: it is there to catch a search that explodes, not to measure
  // speed, so a slow machine should not fail it.
  expect(performance.now() - started).toBeLessThan(4000);
});
