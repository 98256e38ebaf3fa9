/*
 * Vietnamese problem texts go through generateFromProblem, the figure code that comes back is
 * compiled, and the coordinates of named points are measured. The first table compares ratios of
 * two lengths, which hold at whatever scale the figure is drawn. The second lists statements for
 * which a complete figure must not come back. The last test looks at heights, which ratios cannot
 * check: a solid turned upside down keeps its lengths.
 */
import { expect, it } from "vitest";
import { distance, vec3 } from "../../common/vec3";
import { compileFigureCode } from "../../figure/compile";
import { generateFromProblem } from "..";

/** Round solids as people retell them, with all that they say around them. */
it.each([
  [
    "Số liệu thì thế này: hình nón đỉnh S, tâm đáy O, SO = 8 cm, OA = 6 cm, A thuộc đường tròn đáy.",
    "SOOA",
    4 / 3,
  ],
  [
    "Sách cho mặt cầu tâm O bán kính 5 cm, mặt phẳng (P) cách O là 3 cm, cắt mặt cầu theo đường tròn tâm H. Lấy A trên đường tròn đó. Tính HA.",
    "OAOH",
    5 / 3,
  ],
  ["Quả cầu tâm O bán kính 4 cm, OA = 9 cm. Tìm trên quả cầu điểm M xa A nhất, tính AM.", "AMOM", 13 / 4],
  [
    "Cho mặt cầu tâm O bán kính 6 cm, OV = 10 cm. Gọi G là điểm trên mặt cầu gần V nhất. Tính VG.",
    "VGOG",
    2 / 3,
  ],
  [
    "Hộp hình trụ đựng khít hai quả bóng xếp chồng lên nhau, mỗi quả bán kính 3 cm. Tâm hai quả bóng tính từ dưới lên là M và N, tâm đáy hộp là A, tâm của nắp hộp là B.",
    "ABAM",
    4,
  ],
  [
    "Quả bóng tâm I bán kính 10 cm nằm gọn trong góc nhà O, chạm nền tại A và chạm hai bức tường tại B, C. Tính OI.",
    "OIIA",
    Math.sqrt(3),
  ],
  [
    "Hai quả bóng tâm E bán kính 6 cm và tâm F bán kính 4 cm chạm nhau tại T. Qua T vẽ mặt phẳng tiếp xúc chung của hai quả bóng, lấy P trên mặt phẳng đó, TP = 8 cm. Tính PE.",
    "PEET",
    10 / 6,
  ],
  [
    "Tháp nước có thân hình trụ và mái hình nón, sàn tháp tâm O, trần (đáy trên) tâm I, chóp mái S. Tường tháp có đường sinh AB với A ở sàn, B ở trần. OA = 3 m, OI = 8 m, SI = 4 m. Tính SB.",
    "SBOA",
    5 / 3,
  ],
  [
    "Bài này lạ ở chỗ không quay quanh cạnh mà quay hình chữ nhật RSTU quanh đường thẳng MN, với M là trung điểm RS, N là trung điểm TU. RS = 6 cm, ST = 10 cm. Ra hình trụ, tính thể tích của nó.",
    "MNMR",
    10 / 3,
  ],
  [
    "Tìm tâm và bán kính mặt cầu ngoại tiếp hình chóp T.KLMN, cái bài mà đáy KLMN là hình vuông cạnh a, TK vuông góc với đáy và TK = a√2 ấy. Đáp án gọi tâm là I, nằm trên TM.",
    "ITKL",
    1,
  ],
  [
    "Cái tô có dạng nửa hình cầu, miệng tô là đường tròn tâm O đường kính AB = 20 cm nằm ngang, điểm thấp nhất của tô là C. Đổ canh vào, chỗ sâu nhất là 4 cm, mặt canh là hình tròn tâm I.",
    "OIIC",
    1.5,
  ],
])("draws %s", (problem, ends, ratio) => {
  const result = generateFromProblem(problem, { mode: "auto" });
  // A failed or partial result is swapped for empty code, so that a half-drawn figure is not
  // measured as if it were whole.
  const { pts } = compileFigureCode(result.ok && !result.partial ? result.code : "");
  // Spreading the string gives one name per character: "SOOA" reads as S, O, O, A, and a name with
  // a prime would not fit. The cast hides a missing point, but spreading undefined throws and so
  // fails the row.
  const [a, b, c, d] = [...ends].map((name) => vec3(...(pts.get(name) as [number, number, number])));
  // For the bowl of soup the radius is 10 and the depth 4, so OI = 6, IC = 4 and the ratio is 1.5.
  expect(distance(a!, b!) / distance(c!, d!)).toBeCloseTo(ratio, 2);
});

it.each([
  "Cho hình nón đỉnh S, tâm đáy O, bán kính 3, SO = 4. Đường thẳng SA chọc vào đáy.",
  "Cho hình trụ có hai đáy tâm O và O', bán kính 3, OO' = 6. Lấy A trên đường tròn (O), B trên đường tròn (O') chéo góc với A.",
])("shows no whole figure for %s", (problem) => {
  const result = generateFromProblem(problem, { mode: "3d" });
  // A failure and a partial result both pass here.
  expect(result.ok && !result.partial).toBe(false);
});

it("stands a globe on its south pole, and a bowl below its mouth", () => {
  const draw = (problem: string) => {
    // Unlike the tests above, this one does not ask about partial: an unfinished figure will do if
    // it has the points read below.
    const result = generateFromProblem(problem, { mode: "3d" });
    return result.ok ? result.code : "";
  };
  const heightIn = (code: string, name: string) => compileFigureCode(code).pts.get(name)![2];
  const globe = draw(
    "Quả địa cầu tâm O, bán kính 15 cm, cực Bắc là N, cực Nam là S. Điểm P nằm trên vĩ tuyến 60° Bắc, vĩ tuyến đó là đường tròn tâm I.",
  );
  const bowl = draw(
    "Cái tô có dạng nửa hình cầu, miệng tô là đường tròn tâm O đường kính AB = 20 cm, điểm thấp nhất của tô là C.",
  );
  expect(heightIn(globe, "N")).toBeGreaterThan(heightIn(globe, "I"));
  expect(heightIn(bowl, "O")).toBeGreaterThan(heightIn(bowl, "C"));
  // With the multiline flag the circle of the mouth may be drawn on any line of the code, but it
  // has to start that line.
  expect(bowl).toMatch(/^tron O /m);
});
