/*
 * Runs Vietnamese geometry statements about balls, caps, half balls and the solids in or around
 * them through figureAs, and checks the short text that comes back. Each table row pairs a
 * statement with the figure expected from it, and a single test body serves every row. The
 * expected text is written in ratios of lengths rather than in lengths, so a row holds whatever
 * size or unit the figure is built in. Rows share no state and may run in any order, so a new
 * wording can be covered by adding one row, without touching the test body.
 */
import { expect, it } from "vitest";
import { figureAs } from "../../testing/round-figures";

// Vitest spreads each row into (statement, figure). In figure, solids come before the semicolon
// and ratios after it; a row without ratios pins down only the solids. Ratios follow from the
// statement: with radii 3 and 4 and IJ = 5, IH = (9 + 25 - 16) / 10 = 1.8, so IH/IJ = 0.36 and
// JH/IJ = 3.2 / 5 = 0.64. Where two balls differ in size, cau.r fits the one listed first: radii 4
// and 9 on one plane give AB = 2 · √36 = 12, and AB/cau.r = 12 / 4 = 3. Only the statement fills
// the %s title, so keep statements distinct to tell failures apart.
it.each([
  // What a point runs along
  [
    "Cho tứ diện đều ABCD cạnh a. Tìm tập hợp các điểm M trong không gian sao cho MA² + MB² + MC² + MD² = 2a².",
    "khoi A B C D, cau O; OM/AB = 0.354, OA/OB = 1",
  ],
  [
    "Xét điểm M trong không gian thỏa mãn MA² + MB² + MC² + MD² = 2a², với ABCD là tứ diện đều cạnh a. Chứng minh M thuộc một mặt cầu cố định tâm G.",
    "khoi A B C D, cau G; GM/AB = 0.354, GA/GB = 1",
  ],
  [
    "Cho hai điểm A, B cố định. Tìm tập hợp các điểm M trong không gian sao cho góc AMB = 90°.",
    "cau O; OM/AB = 0.5",
  ],
  ["Chứng minh M thuộc một mặt cầu cố định, biết MA ⊥ MB.", "cau O; OM/AB = 0.5"],
  [
    "Cho hình lập phương cạnh a. Tính diện tích mặt cầu nội tiếp, ngoại tiếp hình lập phương đó.",
    "khoi A B C D A' B' C' D', cau O, cau O",
  ],
  // Each ball with its centre, and then the radii of both
  [
    "Hai mặt cầu (S1) tâm I, (S2) tâm J có bán kính 3 và 4, IJ = 5, cắt nhau theo đường tròn tâm H.",
    "cau I, cau J, tron; IH/IJ = 0.36, JH/IJ = 0.64",
  ],
  [
    "Cho hai quả cầu (S1) tâm I, (S2) tâm J với bán kính R1 = 3, R2 = 4 và IJ = 5.",
    "cau I, cau J; cau.r/IJ = 0.6",
  ],
  ["Cho hai mặt cầu tâm A bán kính 3 và tâm B bán kính 2 cắt nhau.", "cau A, cau B, tron; cau.r/AB = 0.75"],
  [
    "Cho mặt cầu tâm O, điểm A ở ngoài mặt cầu. Kẻ ba tiếp tuyến AB, AC, AD sao cho tam giác BCD đều.",
    "cau O; OB/OC = 1, AB/AD = 1, BC/CD = 1",
  ],
  ["Cho hai mặt cầu (S1), (S2) đồng tâm O. Mặt phẳng (P) cắt hai mặt cầu.", "cau O, cau O, tron, tron"],
  // Where words are left that nobody knows, neither ball may drift.
  ["Hai mặt cầu bằng nhau đi qua tâm của nhau.", ""],
  ["Cho mặt cầu có đường kính AB, tâm O.", "cau O; AB/OA = 2"],
  ["Cho tứ diện đều ABCD. Tứ diện này nội tiếp mặt cầu tâm I.", "khoi A B C D, cau I; IA/AB = 0.612"],
  [
    "Một khối cầu có bán kính 5 dm bị cắt bởi một mặt phẳng cách tâm 3 dm.",
    "cau O, tron; cau.r/tron.r = 1.25",
  ],
  // Sections of which only questions speak
  [
    "Cho hình nón đỉnh S, tâm đáy O, SO = 6, bán kính đáy 3. Gọi I là điểm trên SO sao cho SI = 2. Tính diện tích thiết diện của hình nón qua I và vuông góc với trục.",
    "non S O, tron; non.r/tron.r = 3",
  ],
  [
    "Cho hình trụ có trục OO', bán kính đáy 5, chiều cao 8. Tính diện tích thiết diện song song với trục và cách trục 3.",
    "tru O O'; AB/OA = 1.6, BC/OA = 1.6",
  ],
  [
    "Cho khối nón đỉnh S, tâm đáy O có bán kính đáy 3, đường sinh 5. Chu vi của thiết diện qua trục bằng bao nhiêu?",
    "non S O; SA/SO = 1.25, AB/SO = 1.5",
  ],
  // Sections without a name
  [
    "Cho hình nón đỉnh S, tâm đáy O có chiều cao 20, bán kính đáy 25. Một thiết diện đi qua đỉnh của hình nón có khoảng cách từ tâm của đáy đến mặt phẳng chứa thiết diện là 12.",
    "non S O; AB/SO = 2",
  ],
  ["Cho hình nón đỉnh S, tâm đáy O. Cắt hình nón bởi một mặt phẳng qua trục.", "non S O; AB/OA = 2"],
  [
    "Cắt một mặt cầu tâm I bằng một mặt phẳng cách tâm một khoảng 4 cm thu được thiết diện là đường tròn có bán kính 3 cm.",
    "cau I, tron; cau.r/tron.r = 1.667",
  ],
  [
    "Cho mặt cầu tâm O bán kính 5. Cắt mặt cầu bởi một mặt phẳng cách tâm 3 cm. Gọi H là tâm của thiết diện.",
    "cau O, tron; OH/tron.r = 0.75",
  ],
  // Points and diameters
  ["Cho mặt cầu (S) tâm O đường kính EF. Lấy điểm M thuộc mặt cầu (S).", "cau O; OM/OE = 1, EF/OM = 2"],
  [
    "Cho mặt cầu (S1) tâm I bán kính 3 và mặt cầu (S2) tâm K bán kính 5, IK = 6.",
    "cau I, cau K; IK/cau.r = 2",
  ],
  [
    "Cho mặt cầu tâm O bán kính R và điểm A thuộc mặt cầu. Dây cung AB của mặt cầu tạo với OA góc 30°.",
    "cau O; AB/OA = 1.732",
  ],
  [
    "Cho hai điểm cố định A, B. Tập hợp các điểm M trong không gian sao cho góc AMB = 90° là mặt cầu đường kính AB.",
    "cau O; OM/OA = 1",
  ],
  [
    "Cho hình tròn tâm O bán kính 3 quay quanh đường kính AB tạo thành khối cầu. Mặt phẳng vuông góc với AB tại trung điểm M của OB cắt khối cầu theo hình tròn.",
    "cau O, tron; tron.r/AB = 0.433",
  ],
  [
    "Cho mặt cầu (S) tâm I bán kính 5. Hai mặt phẳng song song cắt (S) theo hai đường tròn (H; 3), (K; 4). Lấy A, B lần lượt thuộc hai đường tròn (H), (K).",
    "cau I, tron, tron; HA/KB = 0.75",
  ],
  ["Cho mặt cầu tâm O và hai điểm A, B trên mặt cầu sao cho tam giác OAB vuông cân.", "cau O; AB/OA = 1.414"],
  [
    "Tính bán kính của mặt cầu tâm I đi qua bốn điểm S, A, B, C, biết ba đoạn thẳng SA, SB, SC đôi một vuông góc và SA = 2, SB = SC = 4.",
    "cau I; IS/SA = 1.5, SB/SA = 2, BC/SA = 2.828",
  ],
  [
    "Từ điểm M ở ngoài mặt cầu tâm O bán kính 5 cm, cách O 13 cm, vẽ một tiếp tuyến MT với mặt cầu và một đường thẳng đi qua O cắt mặt cầu tại A và B.",
    "cau O; MT/OT = 2.4, MA/OT = 1.6, AB/OT = 2",
  ],
  [
    "Ba quả bóng hình cầu bán kính 6 cm đặt trên mặt bàn, đôi một tiếp xúc với nhau. Gọi A, B, C là tâm của chúng. Đặt thêm quả bóng thứ tư cùng bán kính, tâm D, lên trên sao cho nó tiếp xúc với cả ba quả kia.",
    "cau A, cau B, cau C, cau D; DA/AB = 1, DB/AB = 1, DC/AB = 1",
  ],
  // Half a sphere with its flat side
  [
    "Cho nửa khối cầu tâm O bán kính R, đáy là hình tròn (O). Điểm M thuộc nửa mặt cầu sao cho OM vuông góc với mặt đáy, A là điểm thuộc đường tròn đáy.",
    "bancau O M; OM/OA = 1, MA/OA = 1.414",
  ],
  [
    "Nửa hình cầu tâm O bán kính 5 cm có mặt đáy là hình tròn đường kính AB. Trên đường thẳng vuông góc với mặt đáy tại O lấy điểm S sao cho OS = 8 cm.",
    "bancau O; OS/OA = 1.6, SA/SB = 1",
  ],
  [
    "Trên nửa mặt cầu tâm O bán kính 2 cm lấy điểm M. Kẻ MH vuông góc với mặt đáy tại H. Biết OH = 1 cm.",
    "bancau O; OM/OH = 2, MH/OH = 1.732",
  ],
  [
    "Cho nửa mặt cầu tâm O bán kính 5 có đáy nằm trên mặt phẳng (P). Điểm M thuộc nửa mặt cầu, H là hình chiếu của M lên (P), MH = 3.",
    "bancau O; OM/MH = 1.667, OH/MH = 1.333",
  ],
  [
    "Quả cầu tâm O bán kính 3 đặt trên mặt bàn, tiếp xúc mặt bàn tại H. Bóng đèn đặt tại S thẳng đứng phía trên O, SH = 8. Vẽ tiếp tuyến SA của quả cầu (A là tiếp điểm) cắt mặt bàn tại B.",
    "cau O; SO/OH = 1.667, SA/OH = 1.333, HB/OH = 2",
  ],
  [
    "Hình cầu tâm O bán kính R = 6400 km, N là cực Bắc. Điểm A nằm trên vĩ tuyến 60° Bắc, tức là góc giữa OA và mặt phẳng xích đạo bằng 60°. Vĩ tuyến này là đường tròn tâm H thuộc ON.",
    "cau O, tron, tron; ON/OA = 1, HA/OA = 0.5",
  ],
  [
    "Trên mặt cầu tâm O bán kính R, cho đường tròn lớn (C) và đường kính AB của (C). Điểm M thuộc mặt cầu sao cho OM vuông góc với mặt phẳng chứa (C).",
    "cau O, tron; OA/OM = 1, AB/OM = 2, MA/OM = 1.414",
  ],
  // Sections with a radius that has a name, and with a cone that only the question speaks of
  [
    "Mặt phẳng (P) cách tâm O của mặt cầu 3 cm, cắt mặt cầu theo đường tròn tâm H, bán kính HM = 4 cm. Tính OM.",
    "cau O, tron; HM/OH = 1.333, OM/OH = 1.667",
  ],
  [
    "Cho mặt cầu tâm I, đường kính AB = 2R. Mặt phẳng vuông góc với AB tại H cắt mặt cầu theo một đường tròn (C). Tính thể tích khối nón đỉnh A, đáy là đường tròn (C).",
    "non A H, cau I",
  ],
  [
    "Mặt phẳng (α) tiếp xúc với mặt cầu tâm O tại H. Lấy M thuộc (α), MH = 4, OH = 3.",
    "cau O; HM/OH = 1.333, OM/OH = 1.667",
  ],
  // Distances beyond a thousand
  ["Cho mặt cầu tâm O bán kính 6 400 km. Điểm V cách O một khoảng 12 800 km.", "cau O; OV/cau.r = 2"],
  // Around a tetrahedron or pyramid that stands in a cone or cylinder
  [
    "Cho hình trụ có hai đáy là hai hình tròn (O) và (O'). Lấy A thuộc (O), B thuộc (O'). Tính bán kính mặt cầu ngoại tiếp tứ diện OABO'.",
    "khoi O A B O', tru O O', cau I; IA/IO = 1, IB/IO' = 1",
  ],
  [
    "Cho hình nón đỉnh S, đáy tâm O, A và B thuộc đường tròn đáy. Gọi I là tâm mặt cầu ngoại tiếp hình chóp S.OAB.",
    "khoi S O A B, non S O, cau I; IA/IO = 1, IB/IS = 1",
  ],
  // Tangents
  [
    "Cho hai mặt cầu đồng tâm O có bán kính 3 và 5. Một tiếp tuyến của mặt cầu nhỏ tại H cắt mặt cầu lớn tại A và B.",
    "cau O, cau O; AB/OH = 2.667",
  ],
  [
    "Cho mặt cầu tâm O đường kính AB. Tiếp diện tại A của mặt cầu là mặt phẳng (P). Điểm M thuộc mặt cầu, đường thẳng BM cắt (P) tại N.",
    "cau O; AB/OM = 2",
  ],
  // Perpendicular to a radius at its end
  [
    "Cho mặt cầu (S) tâm O, điểm A thuộc (S). Mặt phẳng (P) đi qua A và vuông góc với OA. Lấy M thuộc (P) sao cho AM = OA.",
    "cau O; OM/OA = 1.414, cau.r/OA = 1",
  ],
  [
    "Cho mặt cầu tâm O và mặt phẳng (Q) tiếp xúc với mặt cầu tại điểm K. Lấy điểm M thuộc mặt phẳng (Q).",
    "cau O",
  ],
  [
    "Cho mặt cầu tâm O bán kính R = 2a. Một đường thẳng d tiếp xúc với mặt cầu tại điểm T. Lấy điểm M trên d sao cho OM = 4a.",
    "cau O; OM/OT = 2, MT/OT = 1.732",
  ],
  [
    "Cho mặt cầu tâm O bán kính 3. Điểm M nằm ngoài mặt cầu và cách tâm O một khoảng bằng 9. Một tiếp tuyến qua M tiếp xúc mặt cầu tại T.",
    "cau O; OM/OT = 3, MT/OT = 2.828",
  ],
  [
    "Cho mặt cầu tâm I. Hai mặt phẳng song song cắt mặt cầu theo hai đường tròn tâm H và K có bán kính bằng nhau.",
    "cau I, tron, tron; IH/IK = 1",
  ],
  [
    "Cho mặt cầu tâm O bán kính 3 và điểm A nằm ngoài mặt cầu, OA = 5. Đường thẳng AB tiếp xúc với mặt cầu tại B.",
    "cau O; OA/OB = 1.667, AB/OB = 1.333",
  ],
  [
    "Cho mặt cầu tâm O bán kính R, đường kính AB. Qua A và B kẻ hai tiếp tuyến Ax, By của mặt cầu sao cho Ax ⊥ By. Trên Ax lấy điểm M, trên By lấy điểm N sao cho AM = R, BN = 2R.",
    "cau O; AM/OA = 1, BN/OA = 2, MN/OA = 3",
  ],
  [
    "Cho mặt cầu (S) tâm O, đường kính AB. Ax và By là hai tiếp tuyến của (S) và vuông góc với nhau. Gọi M, N là hai điểm lần lượt trên Ax, By sao cho AM = 2OA và MN tiếp xúc với (S) tại K.",
    "cau O; BN/OA = 1, OK/OA = 1, MK/OA = 2",
  ],
  [
    "Cho mặt cầu tâm O. Từ một điểm M nằm ngoài mặt cầu kẻ ba tiếp tuyến MA, MB, MC đôi một vuông góc.",
    "cau O; AB/MA = 1.414, OM/OA = 1.225",
  ],
  [
    "Cho hai mặt cầu (O; 5) và (I; 12) cắt nhau theo đường tròn (C), biết OI = 13. Gọi A là một điểm của (C), H là tâm của (C).",
    "cau O, cau I, tron; OA/OI = 0.385, AH/OA = 0.923",
  ],
  [
    "Mặt cầu tâm O bán kính 10 bị cắt bởi hai mặt phẳng song song nằm cùng phía đối với O. Hai đường tròn giao tuyến có tâm H và K, bán kính 6 và 8.",
    "cau O, tron, tron; OH/OK = 1.333, HK/OK = 0.333",
  ],
  [
    "Mặt phẳng (P) cách tâm O của mặt cầu bán kính 6 một khoảng bằng 3 và cắt mặt cầu theo đường tròn tâm H. Gọi ABC là tam giác đều nội tiếp đường tròn đó.",
    "cau O, tron; AB/OH = 3",
  ],
  // Planes and lines that cut
  [
    "Cho mặt cầu tâm O và điểm M nằm ngoài mặt cầu sao cho OM = 3, bán kính mặt cầu bằng 2. Đường thẳng MO cắt mặt cầu tại A và B.",
    "cau O; AB/OM = 1.333, MA/OM = 0.333",
  ],
  [
    "Cho mặt cầu (S) tâm O bán kính R = 5. Mặt phẳng (P) cắt mặt cầu theo đường tròn tâm H có bán kính r = 3. Lấy M thuộc đường tròn giao tuyến.",
    "cau O, tron; OH/OM = 0.8, HM/OM = 0.6",
  ],
  [
    "Cho mặt cầu tâm O. Ba điểm A, B, C nằm trên mặt cầu sao cho AB = 3, AC = 4, BC = 5. Mặt phẳng (ABC) cách tâm O một khoảng bằng 1.",
    "cau O, tron; OA/BC = 0.539, AB/BC = 0.6",
  ],
  [
    "Cho mặt cầu (S) tâm O và điểm A nằm ngoài mặt cầu. Qua A kẻ đường thẳng cắt mặt cầu tại hai điểm B, C. Gọi I là trung điểm của BC.",
    "cau O; IB/IC = 1, OB/OC = 1",
  ],
  ["Hai mặt phẳng (P) và (Q) song song với nhau cắt mặt cầu tâm O theo hai đường tròn.", "cau O, tron, tron"],
  ["Cho nửa hình cầu tâm O và mặt phẳng (P) song song với đáy.", "bancau O, tron"],
  [
    "Cho mặt cầu tâm O bán kính R và điểm A với OA = 2R. Qua A kẻ tiếp tuyến AB và cát tuyến ACD.",
    "cau O; OA/OB = 2, OC/OB = 1, OD/OB = 1",
  ],
  [
    "Cho mặt cầu tâm O và điểm A thuộc mặt cầu. Mặt phẳng (P) đi qua A sao cho góc giữa OA và (P) bằng 30°. Gọi H là hình chiếu của O lên (P).",
    "cau O, tron; OH/OA = 0.5",
  ],
  [
    "Cho mặt cầu tâm O. Ba điểm A, B, C nằm trên mặt cầu sao cho tam giác ABC vuông cân tại A.",
    "cau O; BC/AB = 1.414",
  ],
  [
    "Cho mặt cầu (S) có đường kính AB. Mặt phẳng (P) vuông góc với AB tại H sao cho AH = 1/3 AB.",
    "cau O, tron; AH/AB = 0.333, tron.r/cau.r = 0.943",
  ],
  [
    "Cắt một hình cầu tâm O bán kính 13 cm bằng hai mặt phẳng song song nằm về hai phía của O, được hai đường tròn có bán kính lần lượt là 5 cm và 12 cm.",
    "cau O, tron, tron; tron.r/cau.r = 0.385",
  ],
  [
    "Cho mặt cầu tâm O bán kính 5, hai mặt phẳng song song (P), (Q) cách O lần lượt là 3 và 4, cắt mặt cầu theo hai đường tròn.",
    "cau O, tron, tron; tron.r/cau.r = 0.8",
  ],
  [
    "Cho mặt cầu tâm O và ba điểm A, B, C thuộc mặt cầu. Khoảng cách từ O đến (ABC) bằng nửa bán kính. Gọi H là tâm đường tròn ngoại tiếp tam giác ABC.",
    "cau O, tron; OH/OA = 0.5",
  ],
  [
    "Cho mặt cầu (S) tâm O bán kính 13. Mặt phẳng (P) cách O một khoảng OH = 5, cắt mặt cầu theo một đường tròn. Gọi A là một điểm trên đường tròn giao tuyến.",
    "cau O, tron; OH/OA = 0.385, HA/OA = 0.923",
  ],
  [
    "Hình cầu tâm O bán kính 10 bị cắt bởi một mặt phẳng cách tâm 8. Gọi H là tâm của mặt cắt, MN là một đường kính của mặt cắt.",
    "cau O, tron; HM/OH = 0.75, MN/OM = 1.2",
  ],
  [
    "Cho hình cầu tâm O bán kính 10. Hai mặt phẳng song song nằm cùng một phía đối với O cắt hình cầu theo hai hình tròn tâm H bán kính HA = 8 và tâm K bán kính KB = 6.",
    "cau O, tron, tron; HA/OH = 1.333, KB/OK = 0.75, HK/OH = 0.333",
  ],
  [
    "Mặt cầu tâm I bán kính 5 bị cắt bởi hai mặt phẳng song song nằm về hai phía của I theo hai đường tròn có bán kính lần lượt là 3 và 4. Gọi H, K là tâm của hai đường tròn đó, lấy A thuộc đường tròn (H).",
    "cau I, tron, tron; IH/IA = 0.8, IK/IA = 0.6, HK/IA = 1.4",
  ],
  [
    "Cho mặt cầu tâm O, bán kính 5. Hai mặt phẳng (P) và (Q) song song, cách O các khoảng OH = 3 và OK = 4, cắt mặt cầu theo hai đường tròn.",
    "cau O, tron, tron; OK/OH = 1.333, cau.r/OH = 1.667",
  ],
  [
    "Cho hai mặt phẳng song song cắt mặt cầu tâm O theo hai đường tròn có cùng bán kính. Gọi H, K là tâm của hai đường tròn.",
    "cau O, tron, tron; OK/OH = 1, HK/OH = 2",
  ],
  ["Hai mặt phẳng (P) và (Q) vuông góc với nhau cùng đi qua tâm O của mặt cầu.", "cau O, tron"],
  [
    "Cho mặt cầu tâm O, bán kính OA. Dây BC đi qua trung điểm M của OA và vuông góc với OA.",
    "cau O; BM/OA = 0.866, CM/OA = 0.866",
  ],
  [
    "Từ điểm M nằm ngoài mặt cầu S(O; R) kẻ hai đường thẳng cắt mặt cầu lần lượt tại A, B và C, D.",
    "cau O; OA/OB = 1, OC/OD = 1, OA/OC = 1",
  ],
  [
    "Cho hình cầu (O; R). Mặt phẳng (P) có khoảng cách đến O bằng 6 và cắt hình cầu theo hình tròn tâm I bán kính r. Biết R = 10, r = 8.",
    "cau O, tron; OI/cau.r = 0.6, tron.r/cau.r = 0.8",
  ],
  [
    "Cho mặt cầu tâm O, đường kính AB = 20. Qua điểm H thuộc đoạn OB với OH = 6, vẽ mặt phẳng vuông góc với AB, cắt mặt cầu theo đường tròn tâm H.",
    "cau O, tron; HB/HA = 0.25",
  ],
  // A plane that is too far cuts nothing
  ["Cho mặt cầu tâm O bán kính 3 và mặt phẳng (P) cách O một khoảng bằng 5.", "cau O"],
  [
    "Cho mặt cầu (S) tâm O và mặt phẳng (P) không có điểm chung với (S). Gọi H là hình chiếu của O trên (P).",
    "cau O; OH/cau.r = 1.333",
  ],
  ["Cho mặt cầu tâm O bán kính 5. Điểm A nằm ngoài mặt cầu với OA = 3.", ""],
  // Two spheres
  ["Cho hai mặt cầu (O; 3) và (O'; 5) tiếp xúc ngoài nhau tại điểm K.", "cau O, cau O'; OK/O'K = 0.6"],
  [
    "Cho hai mặt cầu có tâm lần lượt là I và J, bán kính lần lượt là 3 và 4, IJ = 5. Hai mặt cầu cắt nhau theo giao tuyến là đường tròn tâm K.",
    "cau I, cau J, tron; IK/IJ = 0.36",
  ],
  [
    "Cho hai mặt cầu đồng tâm O có bán kính lần lượt là 3 và 5. Mặt phẳng (P) tiếp xúc với mặt cầu nhỏ tại H.",
    "cau O, cau O, tron; OH/cau.r = 1, tron.r/OH = 1.333",
  ],
  [
    "Cho mặt cầu (S) tâm O có diện tích hình tròn lớn nhất bằng 25π. Mặt phẳng (P) cắt (S) theo đường tròn bán kính 3.",
    "cau O, tron; tron.r/cau.r = 0.6",
  ],
  [
    "Trên mặt cầu tâm O lấy điểm S. Ba dây cung SA, SB, SC đôi một vuông góc với nhau và bằng nhau.",
    "cau O; AB/SA = 1.414, BC/SA = 1.414, SA/OA = 1.155",
  ],
  // A line that is given first and cuts later
  [
    "Cho mặt cầu S(O; R) và đường thẳng d. Gọi H là hình chiếu của O trên d. Biết OH = R/2 và d cắt mặt cầu tại A, B.",
    "cau O; OH/OA = 0.5, AB/OA = 1.732",
  ],
  [
    "Từ điểm A nằm ngoài mặt cầu tâm O bán kính 3 kẻ đường thẳng tiếp xúc với mặt cầu tại B, AB = 4.",
    "cau O; OA/OB = 1.667",
  ],
  [
    "Cho mặt cầu tâm O và hai dây AB, CD vuông góc với nhau tại điểm I nằm trong mặt cầu, IA = IB = 2, IC = 1.",
    "cau O; ID/IC = 4",
  ],
  // Balls that touch each other
  [
    "Hai quả cầu tâm I và K có bán kính lần lượt là 4 và 1 đặt trên mặt phẳng (P), tiếp xúc với (P) tại A và B và tiếp xúc ngoài với nhau.",
    "cau I, cau K; IA/KB = 4, IK/KB = 5, AB/KB = 4",
  ],
  [
    "Bốn mặt cầu bán kính r đôi một tiếp xúc ngoài với nhau. Gọi A, B, C, D là tâm của bốn mặt cầu.",
    "cau A, cau B, cau C, cau D; AB/cau.r = 2, CD/cau.r = 2, AD/cau.r = 2",
  ],
  // Each upright section has its own circle
  [
    "Hai mặt phẳng (P) và (Q) vuông góc với nhau, cắt mặt cầu tâm O theo hai đường tròn tâm I và tâm K có dây chung AB = 24, OI = 3, OK = 4.",
    "cau O, tron; OK/OI = 1.333, AB/OI = 8",
  ],
  [
    "Một bể cá có dạng một phần của hình cầu tâm O, bán kính 15. Miệng bể là đường tròn tâm I đường kính AB = 24.",
    "cau O, tron; OI/IA = 0.75",
  ],
  // Balls in and around solids, and balls that lie on each other
  [
    "Cho hình chóp S.ABCD có đáy là hình vuông. Xác định tâm I và bán kính R của mặt cầu ngoại tiếp hình chóp đó.",
    "khoi A B C D S, cau I; IS/IA = 1, IC/IA = 1, cau.r/IA = 1",
  ],
  [
    "Cho hình chóp S.ABCD có đáy là hình vuông. Mặt cầu (S) đi qua các đỉnh của hình chóp. Gọi I là tâm mặt cầu đó.",
    "khoi A B C D S, cau I; IS/IA = 1, IC/IA = 1",
  ],
  [
    "Cho hình chóp S.ABCD có đáy là hình vuông. Mặt cầu tâm O đi qua cả năm đỉnh.",
    "khoi A B C D S, cau O; OS/OA = 1, OB/OC = 1",
  ],
  [
    "Cho hình chóp S.ABCD có đáy là hình vuông. Gọi I là điểm cách đều bốn điểm S, A, B, C.",
    "khoi A B C D S; IS/IA = 1, IC/IA = 1",
  ],
  [
    "Cho hình chóp S.ABCD có đáy là hình vuông. Mặt cầu đường kính SC cắt SA, SB lần lượt tại M, N.",
    "khoi A B C D S, cau O; OM/OS = 1, ON/OS = 1, OC/OS = 1",
  ],
  [
    "Cho hình chóp S.ABCD có đáy là hình vuông. Chứng minh năm điểm S, A, B, C, D cùng nằm trên một mặt cầu.",
    "khoi A B C D S, cau O; OS/OA = 1, OC/OA = 1",
  ],
  [
    "Cho hình chóp S.ABCD có đáy là hình vuông. Chứng minh mặt cầu đường kính SC đi qua A.",
    "khoi A B C D S, cau O; OS/OC = 1, OA/OC = 1",
  ],
  [
    "Cho hình chóp S.ABCD có đáy là hình vuông, SA ⊥ (ABCD). Chứng minh các điểm S, A, B, C, D cùng nằm trên một mặt cầu. Xác định tâm I và bán kính của mặt cầu đó.",
    "khoi A B C D S, cau I; IS/IA = 1, IC/IA = 1",
  ],
  [
    "Cho tứ diện đều ABCD cạnh a. Bán kính mặt cầu nội tiếp tứ diện là bao nhiêu?",
    "khoi A B C D, cau O; cau.r/AB = 0.204",
  ],
  [
    "Tính bán kính mặt cầu tâm I đi qua ba đỉnh của tam giác MNP vuông tại M (MN = 6, MP = 8), biết khoảng cách từ I đến mặt phẳng (MNP) bằng 12.",
    "cau I, tron; IM/MN = 2.167, IP/MN = 2.167",
  ],
  [
    "Xếp hai quả cầu bằng nhau tâm I, J vào một hình trụ sao cho chúng tiếp xúc với nhau, với mặt xung quanh và với hai đáy của hình trụ. Tâm hai đáy là O và K.",
    "tru O K, cau I, cau J; IJ/tru.r = 2, OI/tru.r = 1, JK/tru.r = 1",
  ],
  [
    "Ba quả bóng tâm E, F, G xếp chồng khít trong một hộp hình trụ, quả dưới cùng chạm đáy hộp và quả trên cùng chạm nắp. Gọi O và O' là tâm của đáy hộp và nắp hộp.",
    "tru O O', cau E, cau F, cau G; OO'/EF = 3, OE/EF = 0.5",
  ],
  [
    "Hai mặt phẳng song song nằm về hai phía của tâm O và cắt mặt cầu tâm O bán kính 5 cm theo hai đường tròn tâm H và tâm K, có bán kính lần lượt là HA = 3 cm và KB = 4 cm.",
    "cau O, tron, tron; OH/OA = 0.8, HK/OA = 1.4",
  ],
  [
    "Bốn quả cầu cùng bán kính 2 cm, đôi một tiếp xúc nhau, có tâm lần lượt là A, B, C, D. Ba quả tâm B, C, D đặt trên mặt bàn, quả tâm A xếp lên trên.",
    "cau A, cau B, cau C, cau D; AB/cau.r = 2, AC/AB = 1, BD/AB = 1",
  ],
  [
    "Cho chỏm cầu có bán kính đáy 4 cm và chiều cao 2 cm. Tính bán kính mặt cầu.",
    "cau O, tron; tron.r/cau.r = 0.8",
  ],
  ["Một chỏm cầu có chiều cao h = 2, bán kính hình cầu R = 5.", "cau O, tron; tron.r/cau.r = 0.8"],
  [
    "Hình nón có đỉnh S nằm trên mặt cầu tâm O và đáy là đường tròn tâm H nằm trên mặt cầu.",
    "non S H, cau O; OS/cau.r = 1",
  ],
  [
    "Một viên bi tâm I được đặt trong chiếc hộp hình nón có đỉnh S, tâm đáy O, bán kính đáy OA = 6 cm, chiều cao SO = 8 cm. Viên bi tiếp xúc với đáy tại O và tiếp xúc với mọi đường sinh, trong đó tiếp xúc với SA tại T.",
    "non S O, cau I; IO/OA = 0.5, ST/OA = 0.667",
  ],
  ["Một quả bóng đá có đường kính 22 cm. Tính diện tích mặt quả bóng.", "cau O"],
  [
    "Mặt phẳng cắt mặt cầu theo một đường tròn bán kính 3, khoảng cách từ tâm O đến mặt phẳng cắt bằng 4.",
    "cau O, tron; tron.r/cau.r = 0.6",
  ],
  // Cut by something, and half balls that hold a solid
  [
    "Mặt cầu tâm O bán kính 10. Hai mặt phẳng song song cắt mặt cầu, ta được hai mặt cắt là hình tròn tâm H bán kính 8 và hình tròn tâm K bán kính 6.",
    "cau O, tron, tron; OH/OK = 0.75",
  ],
  [
    "Hình lập phương ABCD.A'B'C'D' nội tiếp nửa mặt cầu tâm O, có mặt ABCD nằm trên đáy của nửa mặt cầu.",
    "khoi A B C D A' B' C' D', bancau O; OA/AB = 0.707, OA'/AB = 1.225",
  ],
  ["Hình chóp tứ giác đều S.ABCD nội tiếp nửa mặt cầu bán kính R.", "khoi A B C D S, bancau O S; SA/AB = 1"],
  [
    "Cho nửa mặt cầu tâm O bán kính R. Một hình trụ có một đáy nằm trên đáy của nửa mặt cầu, đường tròn đáy còn lại nằm trên nửa mặt cầu.",
    "tru O O', bancau O",
  ],
  ["Chỏm cầu có đáy là hình tròn tâm H bán kính 4, đỉnh S, SH = 2.", "cau O, tron; OS/SH = 2.5"],
  [
    "Cắt hình cầu bán kính 5 bằng một mặt phẳng, ta được một chỏm cầu có chiều cao 2.",
    "cau O, tron; tron.r/cau.r = 0.8",
  ],
  [
    "Hộp hình trụ, hai đáy tâm O và O'. Ba quả bóng tâm I, J, K xếp chồng lên nhau, vừa khít chiều cao và bề ngang của hộp.",
    "tru O O', cau I, cau J, cau K; IJ/JK = 1, OO'/IJ = 3",
  ],
  [
    "Nửa hình cầu tâm O có đáy là hình tròn đường kính AB = 12 cm. Gọi S là điểm của nửa hình cầu xa mặt đáy nhất.",
    "bancau O S; SA/AB = 0.707",
  ],
  // Told by a question alone, or in passing
  ["Cho nửa hình cầu tâm O. Hình nón đỉnh O có đáy là đường tròn nằm trên nửa mặt cầu.", "non O I, bancau O"],
  ["Hình hộp chữ nhật ABCD.A'B'C'D' nội tiếp mặt cầu.", "khoi A B C D A' B' C' D', cau O; OA/OB' = 1"],
  [
    "Hình nón (N) có đỉnh S, đáy là đường tròn tâm O bán kính r, góc ở đỉnh bằng 60°. Gọi (C) là mặt cầu ngoại tiếp hình nón.",
    "non S O, cau; cau.r/SO = 0.667",
  ],
  [
    "Cho mặt cầu tâm O bán kính R. Ba mặt phẳng đôi một vuông góc cùng đi qua điểm A trên mặt cầu, cắt mặt cầu theo ba đường tròn.",
    "cau O, tron",
  ],
  [
    "Cho hình chóp S.ABCD có đáy là hình chữ nhật, AB = 3, AD = 4, các cạnh bên cùng bằng 6,5. Xác định tâm mặt cầu ngoại tiếp và tính bán kính của nó.",
    "khoi A B C D S, cau O; OS/OA = 1, SA/AB = 2.167",
  ],
  [
    "Cho hình chóp S.ABC. Mặt cầu đi qua bốn đỉnh của hình chóp có bán kính là",
    "khoi A B C S, cau O; OS/OA = 1, OB/OC = 1",
  ],
  [
    "Cho tứ diện đều ABCD cạnh a. Tính tỉ số thể tích của khối cầu ngoại tiếp và khối cầu nội tiếp tứ diện.",
    "khoi A B C D, cau O, cau O; OB/OA = 1",
  ],
  [
    "Cho hình bát diện đều với sáu đỉnh A, B, C, D, E, F, trong đó ABCD là hình vuông. Tính thể tích khối bát diện.",
    "khoi A B C D E F; EF/AC = 1, EA/AB = 1",
  ],
  // As exams ask of them
  [
    "Hai quả cầu có bán kính 4 cm và 9 cm đặt trên mặt đất, tiếp xúc với nhau. Gọi A và B là hai điểm tiếp xúc với mặt đất. Tính AB.",
    "cau, cau; AB/cau.r = 3",
  ],
  [
    "Hai quả cầu tâm I, J bán kính 4 và 9 đặt trên mặt phẳng (P), tiếp xúc với nhau. Gọi A, B lần lượt là tiếp điểm của chúng với (P).",
    "cau I, cau J; AB/IA = 3, JB/IA = 2.25",
  ],
  [
    "Cho mặt cầu tâm O bán kính 15 đi qua các đỉnh A, B, C của tam giác có AB = 6, BC = 8, CA = 10. Khoảng cách từ O đến (ABC) là",
    "cau O; OA/AB = 2.5, OB/AB = 2.5",
  ],
  [
    "Một hộp quà hình lập phương cạnh 12 cm đựng vừa khít một quả cầu trang trí. Tính thể tích quả cầu.",
    "khoi A B C D A' B' C' D', cau O; cau.r/AB = 0.5",
  ],
  [
    "Trong tất cả các hình chóp tứ giác đều nội tiếp mặt cầu có bán kính bằng 9, tính thể tích V của khối chóp có thể tích lớn nhất.",
    "khoi A B C D S, cau O; OS/OA = 1",
  ],
  [
    "Một viên kẹo hình cầu có đường kính 2 cm được bọc trong hộp hình trụ vừa khít. Tính thể tích hộp.",
    "tru O I, cau; cau.r/tru.r = 1",
  ],
  [
    "Hai mặt cầu tâm I và J cắt nhau theo một đường tròn có tâm H. Biết bán kính hai mặt cầu là 3 và 4, IJ = 5.",
    "cau I, cau J, tron; IH/IJ = 0.36",
  ],
  // Corners with right angles, and bases on a ball
  [
    "Cho mặt cầu tâm O, đường kính SN = 2R. Gọi (C) là đường tròn giao của mặt cầu với mặt phẳng vuông góc với SN tại H. Hình nón đỉnh S đáy (C).",
    "non S H, cau O; OS/ON = 1",
  ],
  [
    "Cho tứ diện ABCD vuông tại A, AB = 2, AC = 3, AD = 4. Tính bán kính mặt cầu ngoại tiếp.",
    "khoi A B C D, cau O; OA/AB = 1.346, OD/OA = 1",
  ],
  [
    "Tính bán kính mặt cầu tiếp xúc với các mặt của tứ diện vuông OABC có OA = OB = OC = 1.",
    "khoi O A B C, cau I; cau.r/OA = 0.211",
  ],
  [
    "Cho hình trụ có bán kính đáy r và hai đáy nằm trên mặt cầu tâm O bán kính 2r. Tính chiều cao hình trụ.",
    "tru I J, cau O; tru.r/cau.r = 0.5",
  ],
  [
    "Một khối cầu bán kính 5 dm bị cắt bởi hai mặt phẳng song song và cách tâm 3 dm.",
    "cau O, tron, tron; tron.r/cau.r = 0.8",
  ],
])("%s", (statement, figure) => {
  // The row's figure is passed in as well as compared against, so the solids and ratios it writes
  // down are what the result must reproduce. toBe compares whole strings: the order of solids, the
  // separators and the number format all count. Values are rounded to three decimals without
  // trailing zeros, so 5/3 has to be written 1.667 and 3/2 as 1.5; 1.50 would fail. A solid too
  // many fails just like a missing one: for radius 3 and a plane at distance 5 the text must be
  // "cau O" with no tron, since the plane misses the ball.
  expect(figureAs(figure, statement)).toBe(figure);
});
