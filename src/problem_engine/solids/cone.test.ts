/*
 * Runs whole Vietnamese statements about cones through figureAs and compares the resulting figure
 * with a short text. That text first names the round solids and circles expected, then lists
 * ratios between lengths in the figure. Ratios are used because they stay the same at whatever
 * scale the figure is drawn, so a statement with sizes in a, in cm or with none can be checked
 * alike. The rows go from single cones with chords, tangents and planes to pairs of cones,
 * frustums and cones combined with a sphere or a cylinder.
 */
import { expect, it } from "vitest";
import { figureAs } from "../../testing/round-figures";

// Each ratio can be worked out by hand. In the first row the axial section makes the radius equal
// to SO; a plane at 60° puts BC at SO/√3 from O, so BC = 2·√(1 - 1/3) = 1.633 SO. For area 12 with
// SO = 4 and radius 5, half of AB squared is 3.88 or 37.1; only the first fits under 25, hence
// AB/SO = 0.985. Where nothing fixes a size, the rows pin the default: OA/SA = 0.514 means a
// radius of 0.6 SO, and a free parallel plane cuts at 0.55 of the axis.
it.each([
  [
    "Cắt hình nón đỉnh S bởi mặt phẳng đi qua trục ta được một tam giác vuông cân có cạnh huyền bằng a√2. Gọi BC là dây cung của đường tròn đáy sao cho mặt phẳng (SBC) tạo với mặt đáy một góc 60°. Tính diện tích tam giác SBC.",
    "non S O; non.r/SO = 1 BC/SO = 1.633",
  ],
  [
    "Cho hình nón (N) đỉnh S, bán kính đáy 6 và đường sinh 10. Cắt (N) bởi mặt phẳng song song với đáy và cách đỉnh 4, thiết diện là hình tròn tâm K.",
    "non S O, tron; SK/SO = 0.5 non.r/SO = 0.75",
  ],
  [
    "Một mặt cầu tâm O đi qua đỉnh S và đường tròn đáy (tâm H) của một hình nón có thiết diện qua trục SAB là tam giác đều cạnh 6.",
    "non S H, cau O; SA/AB = 1 OA/SO = 1",
  ],
  [
    "Cho hình nón đỉnh S có đường cao SO = 6, bán kính đáy 10. Một mặt phẳng đi qua S cắt đường tròn đáy tại A và B sao cho AB = 12. Kẻ OH ⊥ AB (H ∈ AB).",
    "non S O; SO/AB = 0.5, OH/SO = 1.333",
  ],
  [
    "Cho hình nón đỉnh S, tâm đáy O, bán kính đáy bằng 5, SO = 4. Mặt phẳng (P) đi qua S, cắt đường tròn đáy theo dây cung AB và cách O một khoảng bằng 2,4.",
    "non S O; AB/OA = 1.6",
  ],
  [
    "Cho hình nón đỉnh S, tâm đáy O, OA = 6 và SO = 9. Mặt phẳng vuông góc với SO tại điểm I cắt đường sinh SA tại B, biết SI = 1/3 SO.",
    "non S O, tron; SB/SA = 0.333, SI/SO = 0.333",
  ],
  [
    "Cho hình nón đỉnh S, đáy tâm O. Lấy điểm M trên SO sao cho SO = 3SM. Qua M vẽ mặt phẳng song song với đáy cắt SA tại N, với A thuộc đường tròn đáy.",
    "non S O, tron; SN/SA = 0.333, SM/SO = 0.333",
  ],
  [
    "Cho hình nón đỉnh S, đáy là đường tròn (C) tâm O. Lấy A thuộc (C). Mặt phẳng vuông góc với SO tại trung điểm I của SO cắt hình nón theo một đường tròn. Lấy M thuộc đường tròn giao tuyến.",
    "non S O, tron; IM/OA = 0.5",
  ],
  [
    "Cho hình nón đỉnh S có đường cao SO = a√3 và bán kính đáy bằng a. Lấy điểm M trên đường sinh SA sao cho MA = 2MS.",
    "non S O; SO/OA = 1.732",
  ],
  // Points on the base circle
  ["Cho khối nón đỉnh S có đáy là đường tròn tâm O. Lấy A thuộc đường tròn đáy.", "non S O; OA/SA = 0.514"],
  [
    "Cho hình nón đỉnh S, đáy là đường tròn tâm O đường kính AB. Lấy điểm C thuộc cung AB sao cho cung AC có số đo 60°.",
    "non S O; AC/OA = 1, AB/OA = 2",
  ],
  [
    "Cho hình nón đỉnh S, đáy là đường tròn tâm O, trong đó AB là đường kính. Gọi C là điểm chính giữa cung AB.",
    "non S O; CA/CB = 1, CA/OA = 1.414",
  ],
  [
    "Cho hình nón đỉnh S, đáy tâm O. Dây cung BC của đường tròn đáy vuông góc với bán kính OA tại trung điểm I của OA.",
    "non S O; BC/OA = 1.732, BA/CA = 1, BA/OA = 1",
  ],
  // The apex angle is that of the cone, not of a triangle in it.
  [
    "Cho khối nón đỉnh S, góc ở đỉnh bằng 120°. Gọi A, B thuộc đường tròn đáy sao cho tam giác SAB vuông tại S.",
    "non S O; AB/SA = 1.414, OA/SO = 1.732",
  ],
  ["Cho hình nón đỉnh S, đáy tâm O. Gọi M là trung điểm của SA.", "non S O; MS/MA = 1, OA/SA = 0.514"],
  [
    "Cho hình nón đỉnh S, đáy tâm O. Vẽ các dây AB và CD của đường tròn đáy song song với nhau.",
    "non S O; AC/BD = 1",
  ],
  [
    "Cho hình nón đỉnh S, đáy tâm O, bán kính R. Hai dây cung AB và CD của đáy song song với nhau, nằm cùng phía đối với O, AB = R, CD = R√3.",
    "non S O; AC/OA = 0.518, BD/OA = 0.518",
  ],
  [
    "Cho hình nón đỉnh S, đáy là đường tròn tâm O. Lấy A, B thuộc đường tròn đáy sao cho tam giác OAB vuông.",
    "non S O; AB/OA = 1.414",
  ],
  [
    "Cho hình nón đỉnh S, đáy tâm O, A thuộc đường tròn đáy. Gọi M là trung điểm của SA và H là hình chiếu vuông góc của M trên mặt phẳng đáy.",
    "non S O; OH/OA = 0.5",
  ],
  // Sizes that the statement tells
  [
    "Cho hình nón đỉnh S, đáy tâm O, thiết diện qua trục là tam giác đều cạnh 4. Lấy A, B thuộc đường tròn đáy, AB = 2.",
    "non S O; AB/OA = 1",
  ],
  [
    "Cắt hình nón đỉnh S bởi mặt phẳng đi qua trục ta được thiết diện là tam giác đều SAB. Gọi O là tâm đường tròn đáy.",
    "non S O; SA/AB = 1",
  ],
  [
    "Cho hình nón đỉnh S, chiều cao SO = 3 và góc ở đỉnh bằng 120°. Lấy điểm M thuộc đường tròn đáy.",
    "non S O; SM/SO = 2",
  ],
  [
    "Cuốn một hình quạt tròn bán kính 6 cm, góc ở tâm 120° thành một hình nón đỉnh S, đáy tâm O. Lấy A thuộc đường tròn đáy.",
    "non S O; SA/OA = 3",
  ],
  [
    "Cho hình nón cụt có hai đáy là hai hình tròn (O; 5 cm) và (O'; 2 cm), đường sinh AA' (A thuộc (O), A' thuộc (O')) tạo với mặt đáy lớn một góc 60°.",
    "noncut O O'; AA'/OA = 1.2",
  ],
  [
    "Cho hình nón đỉnh S, đáy tâm O, thiết diện qua trục là tam giác vuông cân có cạnh huyền AB = 4a. Dây CD của đường tròn đáy vuông góc với AB tại trung điểm H của OB.",
    "non S O; SO/AB = 0.5, CD/AB = 0.866",
  ],
  // Tangents of the base
  [
    "Cho hình nón đỉnh S, đáy là đường tròn (O; 3), đường cao SO = 4. Tại điểm A trên đường tròn đáy vẽ tiếp tuyến với đường tròn (O) và trên đó lấy điểm T sao cho AT = 4.",
    "non S O; AT/OA = 1.333, OT/OA = 1.667",
  ],
  [
    "Cho hình nón đỉnh S, đáy tâm O. Từ điểm M nằm ngoài đường tròn đáy kẻ hai tiếp tuyến MA, MB với đường tròn đáy sao cho OM = 2OA.",
    "non S O; MA/OA = 1.732, MB/OA = 1.732, AB/OA = 1.732",
  ],
  // Planes through the apex
  [
    "Cho hình nón đỉnh A có đáy là đường tròn tâm O. Mặt phẳng (P) đi qua A cắt đường tròn đáy tại B và C sao cho tam giác ABC vuông tại A.",
    "non A O; BC/AB = 1.414",
  ],
  [
    "Một hình nón đỉnh S có góc ở đỉnh là 120°. Thiết diện qua đỉnh là tam giác SAB có diện tích lớn nhất.",
    "non S O; AB/SA = 1.414",
  ],
  [
    "Cho hình nón đỉnh S đáy tâm O. AB là đường kính đáy. Dây CD vuông góc với AB tại M, AM = MO.",
    "non S O; CM/OA = 0.866, CM/DM = 1",
  ],
  [
    "Cắt hình nón đỉnh S, đáy tâm O bởi một mặt phẳng đi qua trục ta được một tam giác vuông cân có cạnh huyền bằng 2a. Mặt phẳng đi qua đỉnh của hình nón tạo với mặt đáy một góc 60°.",
    "non S O; AB/SO = 1.633",
  ],
  [
    "Cho hình nón đỉnh S, đáy tâm O, SO = 4, bán kính đáy 5. Lấy A, B thuộc đường tròn đáy sao cho diện tích tam giác SAB bằng 12.",
    "non S O; AB/SO = 0.985",
  ],
  // Planes across the axis
  [
    "Cho hình nón đỉnh S, đáy là hình tròn tâm O bán kính OA = 9 cm, SO = 15 cm. Mặt phẳng song song với đáy cắt SO tại I, SI = 10 cm. Đường sinh SA cắt mặt phẳng đó tại B.",
    "non S O, tron; SB/SA = 0.667, IB/OA = 0.667",
  ],
  [
    "Cho khối nón đỉnh O, trục OI. Mặt phẳng trung trực của OI chia khối nón thành hai phần.",
    "non O I, tron; tron.r/non.r = 0.5",
  ],
  [
    "Cho hình nón đỉnh S có đường cao SO. Mặt phẳng (P) vuông góc với SO tại điểm I sao cho SI = 1/3 SO.",
    "non S O, tron; SI/SO = 0.333",
  ],
  [
    "Cho hình nón đỉnh S. Hai mặt phẳng song song với đáy chia hình nón thành ba phần.",
    "non S O, tron, tron",
  ],
  [
    "Cho hình nón có chiều cao SO = 4 và bán kính đáy bằng 3. Cắt hình nón bởi mặt phẳng đi qua đỉnh và cách tâm của đáy một khoảng bằng 2.",
    "non S O; SA/SO = 1.25, AB/SO = 0.957",
  ],
  // Several cones, and cones without a top
  ["Hai hình nón chung đáy tâm O, đỉnh lần lượt là S và S'.", "non S O, non S' O; OS/OS' = 1"],
  [
    "Hai hình nón có chung đáy là đường tròn (O; 3), đỉnh lần lượt là S và S', SO = 4, S'O = 2.",
    "non S O, non S' O; OS/OS' = 2, non.r/OS = 0.75",
  ],
  [
    "Cho hai hình nón có chung đáy, chiều cao mỗi hình nón bằng 6, bán kính đáy bằng 4.",
    "non S O, non S' O; OS/OS' = 1, OS/non.r = 1.5",
  ],
  [
    "Cho hai hình nón đỉnh P và đỉnh T có chung đáy là đường tròn (K). Lấy A thuộc đường tròn (K).",
    "non P K, non T K; KP/KT = 1",
  ],
  ["Chiếc đồng hồ cát gồm hai hình nón chung đỉnh S.", "non S O, non S O'"],
  [
    "Cho hai hình nón có chung đỉnh S và chung trục, hình nón nhỏ nằm trong hình nón lớn.",
    "non S O, non S O; SO = SO",
  ],
  [
    "Cho hai hình nón chung đỉnh S, cùng chiều cao, bán kính đáy lần lượt là 2 và 4.",
    "non S O, non S O'; non.r/SO = 1, SO/SO' = 1",
  ],
  [
    "Chiếc đồng hồ cát gồm hai hình nón chung đỉnh S, hai đáy là hai hình tròn song song tâm O và O', bán kính đáy OA = 3 cm và khoảng cách OO' = 12 cm.",
    "non S O, non S O'; OO'/OA = 4",
  ],
  [
    "Một đồng hồ cát gồm hai hình nón bằng nhau có chung đỉnh S, hai đáy tâm O và O', OO' = 12 cm. Bán kính đáy OA = 4 cm. Đường thẳng AS cắt đường tròn đáy kia tại B.",
    "non S O, non S O'; O'B/OA = 1, AB/OO' = 1.202",
  ],
  [
    "Từ một khúc gỗ hình trụ có hai đáy (O; 3) và (O'; 3), chiều cao OO' = 8, người ta khoét bỏ hai hình nón có đáy là hai đáy của hình trụ và có chung đỉnh I là trung điểm của OO'. Gọi IA là đường sinh.",
    "non I O, non I O', tru O O'; IA/OO' = 0.625, IO/IO' = 1",
  ],
  [
    "Cho hình nón cụt có tâm hai đáy lần lượt là O và J. Thiết diện qua trục là hình thang cân EFGH.",
    "noncut O J; EH/FG = 1",
  ],
  [
    "Cho hình nón đỉnh S, đáy tâm O. Mặt phẳng (P) không đi qua đỉnh, song song với đáy, cắt SO tại I.",
    "non S O, tron; SI/SO = 0.55",
  ],
  [
    "Cho hình nón đỉnh S, đáy tâm O. Lấy M trên đoạn SO. Mặt phẳng qua M vuông góc với trục cắt hình nón theo đường tròn (C).",
    "non S O, tron; SM/SO = 0.55",
  ],
  [
    "Một hình nón có đường sinh bằng 5, bán kính đáy bằng 4. Thiết diện của hình nón cắt bởi mặt phẳng chứa trục là tam giác SEF.",
    "non S O; EF/non.r = 2 SE/EF = 0.625",
  ],
  // O is the apex, A and B become one point
  ["Cắt bỏ hình quạt OAB rồi dán hai bán kính OA và OB lại với nhau để được một cái phễu hình nón.", ""],
  [
    "Cho hình nón đỉnh S, đáy tâm O. Lấy M thuộc đường sinh SB. Mặt phẳng qua M và song song với đáy cắt SO tại I.",
    "non S O, tron; SM/SB = 0.55, SI/SO = 0.55",
  ],
  [
    "Cho hình nón đỉnh S có SO = 4, bán kính đáy OA = 3 (O là tâm đáy). Mặt cầu tâm O tiếp xúc với đường sinh SA tại H.",
    "non S O, cau O; OH/OA = 0.8, SH/OA = 1.067",
  ],
  [
    "Hai đường sinh SA và SB của hình nón đỉnh S đối xứng nhau qua trục SO. Biết SA = AB = 6.",
    "non S O; AB/SA = 1, OA/SA = 0.5",
  ],
  [
    "Cho hình nón cụt có đáy lớn (O) bán kính 6 cm, đáy nhỏ (O') bán kính 3 cm, đường sinh AB = 5 cm. Các đường sinh kéo dài cắt nhau tại S.",
    "noncut O O'; OO'/AB = 0.8, SO/OO' = 2",
  ],
  [
    "Từ tấm tôn hình quạt tâm S bán kính 10 cm gò thành cái phễu hình nón có miệng là đường tròn tâm O bán kính 6 cm thì phễu sâu bao nhiêu? Gọi SA, SB là hai đường sinh nằm đối nhau qua trục.",
    "non S O; SA/OA = 1.667, AB/OA = 2",
  ],
  [
    "Cho khối nón đỉnh S, đáy tâm O. Cắt khối nón bằng mặt phẳng song song với đáy đi qua điểm I trên SO sao cho SI = 2IO.",
    "non S O, tron; SI/IO = 2",
  ],
  [
    "Một ly hình nón đỉnh S, miệng ly là đường tròn (O) bán kính 4 cm, SO = 9 cm. Nước trong ly có chiều cao bằng 2/3 chiều cao của ly, mặt nước là hình tròn tâm H.",
    "non S O, tron; SH/SO = 0.667",
  ],
  [
    "Cho hình nón đỉnh S, tâm đáy O, SO = 4 cm. Dây AB của đường tròn đáy có độ dài 8 cm và cách tâm O một khoảng 3 cm.",
    "non S O; AB/OA = 1.6",
  ],
])("%s", (statement, figure) => {
  // The row holds the statement first and the figure second, while figureAs takes them the other
  // way round; both are strings, so the type checker would not notice a swap. The wanted text goes
  // in as an argument because the statement alone does not tell which ratios to measure. The
  // comparison is exact: the order of the solids, the separators, which are commas in some rows
  // and spaces in others, and the rounding to three decimals all have to come back as written.
  expect(figureAs(figure, statement)).toBe(figure);
});
