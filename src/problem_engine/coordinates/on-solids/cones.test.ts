/*
 * Draws cones and cut cones, with the balls, cylinders and water levels that some statements add,
 * and checks the lengths between their points. A statement is cut into sentences and given to
 * drawFromNothing; the lines listed beside it are looked up in the returned places and turned into
 * distances. Dividing by the first distance makes a row fix the shape of the figure and not its
 * size. In the first row SO = 4 and OA = 3 give SI = 2, IB = 1.5 and SB = 2.5, which over OA are
 * 2/3, 1/2 and 5/6.
 */
import { expect, it } from "vitest";
import { distance } from "../../../common/vec3";
import { drawFromNothing } from "./from-nothing";

/** Lengths that the figure must have, as multiples of the first. */
it.each<[string, string, number[]]>([
  [
    "Cho hình nón đỉnh S, đáy là đường tròn (O), chiều cao SO = 4, bán kính OA = 3. Mặt phẳng vuông góc với SO tại trung điểm I của SO cắt hình nón theo đường tròn (I) và cắt đường sinh SA tại B",
    "OA SI IB SB",
    [1, 2 / 3, 1 / 2, 5 / 6],
  ],
  [
    "Hình nón đỉnh S, tâm đáy O có chiều cao bằng nửa bán kính đáy. Vẽ hai bán kính OA và OB của đáy vuông góc với nhau. Gọi M là trung điểm của dây AB",
    "OA SO OB OM",
    [1, 0.5, 1, Math.SQRT1_2],
  ],
  [
    "Một hình nón cụt có bán kính hai đáy là OA = 8 cm và O'B = 3 cm, AB là một đường sinh, chiều cao OO' = 12 cm",
    "OA O'B OO' AB",
    [1, 3 / 8, 12 / 8, 13 / 8],
  ],
  [
    "Một cái phễu có dạng hình nón đỉnh S, miệng phễu là đường tròn tâm O bán kính OA = 9 cm, chiều cao SO = 12 cm. Đổ nước vào phễu đến khi mặt nước là hình tròn tâm I với I thuộc đoạn SO và SI = 8 cm. Mặt nước cắt đường sinh SA tại B",
    "OA SI IB",
    [1, 8 / 9, 6 / 9],
  ],
  [
    "Cho hình lập phương ABCD.A'B'C'D' cạnh 2 cm. Gọi O và O' lần lượt là tâm của hai hình vuông ABCD và A'B'C'D'. Hình nón có đỉnh O' và đáy là hình tròn nội tiếp hình vuông ABCD. Gọi M là trung điểm của AB",
    "AB OO' OM",
    [1, 1, 0.5],
  ],
  [
    "Cho hình nón đỉnh S có chiều cao SO = h và bán kính đáy R = 2h. Gọi AB là một dây của đường tròn đáy có độ dài bằng bán kính đáy",
    "SO OA AB",
    [1, 2, 2],
  ],
  [
    "Cho hình nón đỉnh S, đáy là đường tròn (O) đường kính AB = 12 cm, SA = 12 cm. Thả vào hình nón một viên bi tâm I bán kính 3 cm sao cho viên bi tiếp xúc với SA, SB lần lượt tại M và N",
    "AB SI IM",
    [1, 0.5, 0.25],
  ],
  [
    "Phần chứa cát của một đồng hồ cát gồm hai hình nón bằng nhau, chung đỉnh S, có hai đáy song song tâm O và O'. Biết OO' = 12 cm, AB là một đường kính của đáy tâm O và AB = 8 cm",
    "OO' SO SO' AB",
    [1, 1 / 2, 1 / 2, 2 / 3],
  ],
  [
    "Hình nón có đỉnh S, đáy là đường tròn tâm O. Trải mặt xung quanh của mũ ra ta được nửa hình tròn bán kính 20 cm. Gọi AB là đường kính của đáy mũ",
    "SA AB SO",
    [1, 1, Math.sqrt(3) / 2],
  ],
  [
    "Cho hình trụ có bán kính đáy 5 cm, chiều cao 12 cm. Một hình nón có đỉnh là tâm S của một đáy hình trụ, đáy là đáy còn lại tâm O. A là điểm trên đường tròn (O)",
    "SO OA SA",
    [1, 5 / 12, 13 / 12],
  ],
  [
    "Cho hình nón đỉnh S, đáy là đường tròn (O; 3), đường cao SO = 4. Tại điểm A trên đường tròn đáy vẽ tiếp tuyến với đường tròn (O) và trên đó lấy điểm T sao cho AT = 4",
    "SO OA OT",
    [1, 3 / 4, 5 / 4],
  ],
  [
    "Cho đường tròn tâm O bán kính 3 cm nằm trong mặt phẳng (P). Trên tia Ox vuông góc với (P) lấy điểm S sao cho OS = 4 cm. Mặt cầu đi qua đường tròn (O) và điểm S có tâm K. A là điểm thuộc đường tròn (O)",
    "SO SA SK",
    [1, 5 / 4, 25 / 32],
  ],
  [
    "Cho hình nón cụt có hai đáy là hai hình tròn (O; 5 cm) và (O'; 2 cm), đường sinh AA' (A thuộc (O), A' thuộc (O')) tạo với mặt đáy lớn một góc 60°",
    "OA AA' OO'",
    [1, 6 / 5, (3 * Math.sqrt(3)) / 5],
  ],
  [
    "Hình nón đỉnh S, đáy là hình tròn tâm O bán kính OA = 9 cm, chiều cao SO = 15 cm. Mặt nước là hình tròn tâm I với SI = 10 cm, đường sinh SA cắt mép nước tại B",
    "OA IB",
    [1, 2 / 3],
  ],
])("draws %s", (told, lines, lengths) => {
  // Here every dot with a space behind it cuts, so a row must not have one inside a sentence. When
  // nothing could be drawn, places is undefined and the lookup below throws, which fails the row.
  const places = drawFromNothing(told.split(". "))?.places;
  // A capital with an optional stroke is one name, so "OO'" is read as O and O', and "O'B" as O'
  // and B. A digit or a small letter would not be taken as part of a name.
  const found = lines
    .split(" ")
    .map((line) => (line.match(/[A-Z]'?/g) ?? []).map((name) => places!.get(name)!))
    .map(([a, b]) => distance(a!, b!));
  // The first length is divided by itself, so each expected list has to begin with 1. For the hat
  // that unrolls to half a disc of radius 20, the arc 20π is the rim of the base, so AB = 20 = SA
  // and SO = √(20² − 10²) = 10√3, which gives 1, 1 and √3/2.
  expect(found.map((size) => size / found[0]!)).toEqual(lengths.map((size) => expect.closeTo(size, 4)));
});
