/*
 * Feeds geometry problems stated in Vietnamese to the problem engine, compiles the figure code
 * that comes back and measures the drawn points in space. A row of the table holds a statement,
 * four point names run together and the ratio expected between the distance of the first pair and
 * that of the second. Data flows one way: statement to code, code to named points, points to two
 * distances and one quotient. Comparing a quotient instead of a length leaves the drawing free to
 * use its own scale. The callback keeps nothing between rows, so a new wording can be covered by
 * adding a row.
 */
import { expect, it } from "vitest";
import { distance, vec3 } from "../../common/vec3";
import { compileFigureCode } from "../../figure/compile";
import { generateFromProblem } from "..";

/** Cones, cylinders and spheres with their parts, and what figures sweep that turn about a line. */
it.each([
  [
    "Cho hình nón đỉnh S, tâm đáy O, bán kính đáy OA = 3 cm. Diện tích toàn phần của hình nón là 24π cm².",
    "SAOA",
    5 / 3,
  ],
  [
    "Cho hình nón đỉnh S, tâm đáy O, bán kính đáy OA = 3 cm. Trải mặt xung quanh của hình nón, ta được hình quạt có góc ở tâm bằng 90°.",
    "SAOA",
    4,
  ],
  [
    "Cho hình trụ có trục OO'. Trên đường tròn (O) lấy hai điểm A và B sao cho cung nhỏ AB có số đo 60°.",
    "ABOA",
    1,
  ],
  [
    "Cho hình trụ có hai tâm đáy O và O'. Lấy A, B trên đường tròn (O) sao cho góc AOB bằng 90°. Hai đường sinh qua A và B lần lượt cắt đường tròn (O') tại D và C.",
    "CDAB",
    1,
  ],
  [
    "Cho hình nón đỉnh S, tâm đáy O, góc ở đỉnh bằng 90°. Một mặt phẳng qua S cắt hình nón theo hai đường sinh SM và SN, biết góc MSN bằng 60°.",
    "MNSM",
    1,
  ],
  [
    "Cho mặt cầu tâm O. Một mặt phẳng đi qua tâm cắt mặt cầu theo đường tròn lớn, trên đó lấy ba điểm A, B, C sao cho tam giác ABC đều.",
    "ABOA",
    Math.sqrt(3),
  ],
  [
    "Cho hình nón đỉnh S, đáy là đường tròn tâm O bán kính 3, chiều cao 4. Mặt phẳng (P) tiếp xúc với hình nón theo đường sinh SA. Gọi H là hình chiếu của O lên (P).",
    "OHOA",
    4 / 5,
  ],
  ["Cho hình nón đỉnh S, tâm đáy O. Chiều cao kém đường sinh 1 cm, bán kính đáy OA = 3 cm.", "SASO", 5 / 4],
  [
    "Bồn hình trụ đặt nằm ngang, hai đáy là hai hình tròn tâm O, O' bán kính 1 m. Dầu trong bồn sâu 0,5 m nên mặt dầu là hình chữ nhật ABB'A', với AB là dây của đường tròn tâm O.",
    "ABOA",
    Math.sqrt(3),
  ],
  [
    "Một quả bóng tâm I bán kính 12 cm chạm sàn nhà tại M, chạm hai bức tường tại N và P. Sàn và hai bức tường đôi một vuông góc, gặp nhau tại góc phòng A.",
    "AIIM",
    Math.sqrt(3),
  ],
  [
    "Tam giác ABC vuông tại A có AB = 6 cm, AC = 8 cm nội tiếp đường tròn đáy tâm O của hình nón đỉnh S. Mỗi đường sinh dài 13 cm.",
    "SOOB",
    2.4,
  ],
  [
    "Một khối gỗ gồm một hình trụ và một hình nón có chung đáy tâm O. Cắt khối gỗ theo mặt phẳng chứa trục ta được ngũ giác SABCD, với S là đỉnh hình nón. Cho AD = 6 cm, AB = 7 cm, SA = 5 cm.",
    "BCAB",
    6 / 7,
  ],
  [
    "Trên sân có một đống cát hình nón đỉnh S, chân đống cát là đường tròn tâm O. Hai cọc A và B được cắm sát chân đống cát, ở hai đầu một đường kính và cách nhau 6 m. Biết SA = 5 m.",
    "SOAB",
    2 / 3,
  ],
  [
    "Kho gồm phần dưới hình trụ có hai đáy tâm A và B, phần trên là hình nón đỉnh C có đáy tâm B. Bán kính AM = 4 m, AB = 6 m. Điểm C cách mặt đất 9 m.",
    "BCAB",
    1 / 2,
  ],
  [
    "Hình trụ có bán kính đáy 3 và đường cao OO' = 4. Trên đường tròn đáy (O) lấy A, trên đường tròn đáy (O') lấy B đối diện với A qua trục.",
    "ABOO'",
    Math.sqrt(52) / 4,
  ],
  [
    "Cho điểm S nằm ngoài mặt cầu tâm O. Các tiếp tuyến vẽ từ S đến mặt cầu tạo thành một hình nón có đáy là đường tròn tâm H. Biết OS = 10, bán kính mặt cầu bằng 6.",
    "SHOS",
    0.64,
  ],
  [
    "Một ống thép hình trụ có hai đáy tâm O và O', bán kính ngoài 5 cm, bán kính trong 4 cm, dài 20 cm. Lấy A trên đường tròn lớn của đáy (O), B trên đường tròn nhỏ của đáy (O).",
    "OAOB",
    5 / 4,
  ],
  [
    "Hai hình trụ có chung trục OO' = 10, bán kính đáy lần lượt là 3 và 5. Điểm A thuộc đường tròn đáy tâm O của hình trụ nhỏ, điểm B thuộc đường tròn đáy tâm O' của hình trụ lớn.",
    "O'BOA",
    5 / 3,
  ],
  [
    "Hai mặt phẳng song song (P), (Q) cắt mặt cầu tâm O bán kính 5 theo hai đường tròn tâm H và K có bán kính lần lượt là 3 và 4, O nằm giữa H và K.",
    "OHOK",
    4 / 3,
  ],
  [
    "Cho khối nón có thiết diện qua trục là tam giác đều cạnh 6 cm. Tam giác đó là SAB với S là đỉnh hình nón.",
    "SAAB",
    1,
  ],
  [
    "Một đống cát có dạng hình nón đỉnh S, chân là đường tròn tâm O bán kính 2 m. Mặt bên nghiêng 60° so với mặt đất. A là một điểm trên mép chân đống cát.",
    "SAOA",
    2,
  ],
  [
    "Cho hình nón cụt có tâm đáy lớn O, tâm đáy nhỏ là O', bán kính đáy lớn 6, bán kính đáy nhỏ 3, OO' = 4. AB là một đường sinh, A thuộc đáy lớn.",
    "ABOO'",
    5 / 4,
  ],
  [
    "Cho hình nón cụt có hai đáy tâm O và O', đáy lớn bán kính 6, đáy nhỏ bán kính 3, OO' = 4. AB là một đường sinh, A thuộc đáy lớn.",
    "ABOO'",
    5 / 4,
  ],
  [
    "Cho hình nón đỉnh S có bán kính đáy r = 3 cm, đường sinh l = 5 cm. Gọi O là tâm đáy, AB là đường kính của đáy.",
    "SASO",
    5 / 4,
  ],
  [
    "Từ điểm M nằm ngoài mặt cầu tâm O bán kính 6 cm và cách tâm 10 cm, kẻ tiếp tuyến tới mặt cầu, tiếp điểm gọi là P.",
    "MPOP",
    4 / 3,
  ],
  ["Một chiếc ly hình trụ có đáy tâm O, đường kính đáy AB = 6 cm, thành ly BC cao 8 cm.", "ACAB", 5 / 3],
  [
    "Thiết diện qua trục của một hình nón đỉnh S là tam giác vuông cân có cạnh huyền AB = 8.",
    "SAAB",
    Math.SQRT1_2,
  ],
  [
    "Đỉnh S và đường tròn đáy (tâm O) của một hình nón cùng nằm trên mặt cầu tâm I bán kính 5, chiều cao SO = 8. Tính bán kính đáy OA.",
    "OASO",
    0.5,
  ],
  [
    "Hình thang MNPQ vuông tại M và Q quay một vòng quanh cạnh MQ thì tạo thành hình nón cụt. MN = 2, PQ = 5, MQ = 4.",
    "NPMQ",
    5 / 4,
  ],
  [
    "Cho hình chữ nhật ABCD có AB = 3, BC = 4. Gọi M, N là trung điểm của AB, CD. Quay hình chữ nhật quanh MN ta được hình trụ.",
    "ACMN",
    5 / 4,
  ],
  [
    "Hai mặt phẳng song song cắt mặt cầu tâm O bán kính 5 theo hai đường tròn: một đường tròn tâm E bán kính 4, một đường tròn tâm F bán kính 3. Tâm O nằm giữa hai mặt phẳng ấy.",
    "EFOE",
    7 / 3,
  ],
  [
    "Hai quả bóng tâm O bán kính 9 và tâm I bán kính 4 nằm trên sàn nhà và chạm nhau. Điểm tiếp xúc của chúng với sàn là A và B.",
    "ABOA",
    12 / 9,
  ],
  ["Cho tam giác ABC vuông tại A, AB = 3, AC = 4. Quay tam giác quanh BC được khối tròn xoay.", "ABBC", 0.6],
  [
    "Mặt cầu tâm O có bán kính 13 cm. Ba điểm A, B, C của mặt cầu tạo thành tam giác vuông tại A có AB = 6 cm, AC = 8 cm.",
    "OAAB",
    13 / 6,
  ],
  [
    "Đường kính AB của đáy một hình nón dài 10 cm, đỉnh S của hình nón tạo với A và B một tam giác đều. Tâm của đáy là O.",
    "SAAB",
    1,
  ],
  [
    "SA và SB là hai đường sinh vuông góc với nhau của hình nón đỉnh S, mỗi đường dài 6 cm. Tâm O của đáy cách dây AB một khoảng OM = 3 cm, với M là trung điểm của AB.",
    "SAOM",
    2,
  ],
  [
    "Cho hình trụ có trục là đoạn thẳng OO', bán kính đáy bằng 3, chiều cao 5. Lấy điểm A trên đường tròn (O).",
    "O'AOA",
    Math.sqrt(34) / 3,
  ],
  [
    "Trong hình nón đỉnh S, tâm đáy O, đặt một hình chóp tứ giác đều S.ABCD có đáy nội tiếp đường tròn đáy của hình nón. AB = 4, SO = 4.",
    "ABSO",
    1,
  ],
  [
    "Cho hình trụ có hai đáy tâm O và K, bán kính 5, chiều cao 6. Hình chóp tứ giác đều K.ABCD có đáy nội tiếp đáy tâm O.",
    "OAOK",
    5 / 6,
  ],
  [
    "Cốc hình trụ có đáy là hình tròn tâm O bán kính 3 cm, miệng cốc là hình tròn tâm K, cốc cao 12 cm. M thuộc đường tròn (O).",
    "OKOM",
    4,
  ],
  [
    "Một cốc hình trụ có đáy là hình tròn tâm O, miệng cốc là hình tròn tâm K, bán kính 3 cm, cốc cao 12 cm. H thuộc OK, OH = 8 cm. Bạn Minh thả vào cốc một viên bi hình cầu bán kính 1,5 cm.",
    "OHOK",
    2 / 3,
  ],
  [
    "Cho hình trụ có hai đáy là hình tròn tâm O và K. Hình nón đỉnh K nhận hình tròn tâm O làm đáy. M thuộc đường tròn (O), OM = 5 và KM = 13.",
    "OKOM",
    12 / 5,
  ],
  [
    "Đèn được treo ở điểm S bằng ba sợi dây SA, SB, SC dài 50 cm, với A, B, C chia đều một vòng tròn sắt nằm ngang tâm O bán kính 30 cm.",
    "SOOA",
    4 / 3,
  ],
  [
    "Hình trụ có đáy là hình tròn tâm O, nắp là hình tròn tâm K, đường kính đáy AB = 6 cm, cao 12 cm. C trên miệng lon, C ngay phía trên B.",
    "BCOK",
    1,
  ],
  ["Cho SA = SB = SC = 50, với A, B, C chia đều một đường tròn tâm O bán kính 30.", "SOOA", 4 / 3],
  [
    "Hai mặt phẳng song song, nằm về hai phía của tâm O, cắt mặt cầu bán kính 5 theo hai đường tròn tâm H và K có bán kính lần lượt là HA = 3 và KB = 4.",
    "HKHA",
    7 / 3,
  ],
  [
    "Xô hình nón cụt có đáy dưới tâm O bán kính 6, đáy trên tâm K bán kính 3, OK = 4. Cắt xô theo trục được hình thang cân ABDC, A và C ở đáy dưới.",
    "ABOK",
    5 / 4,
  ],
  [
    "Hai hình nón chung đáy, đáy chung có tâm O và đường kính AB = 6. Đỉnh trên S cách đáy 4, đỉnh dưới T cách đáy 6.",
    "SASO",
    5 / 4,
  ],
  [
    "Hình trụ nằm trong hình nón: đáy dưới của trụ nằm trên đáy nón và cùng tâm O, đường tròn đáy trên của trụ (tâm K) nằm trên mặt xung quanh của nón. Nón có đỉnh S, SO = 8, bán kính OA = 6. Trụ cao 4. Đường sinh SA gặp đường tròn tâm K tại M.",
    "KMOK",
    0.75,
  ],
  [
    "Ba cạnh của tam giác ABC cùng tiếp xúc với mặt cầu tâm O bán kính 5. H là hình chiếu của O trên (ABC), AB = 13, BC = 14, CA = 15.",
    "OHAB",
    3 / 13,
  ],
  [
    "Chiếc phễu hình nón úp ngược, đỉnh S ở dưới, miệng là đường tròn tâm O bán kính OA = 6 cm, SO = 12 cm. Đổ nước vào phễu sao cho mặt nước là đường tròn tâm H với SH = 4 cm. Đường sinh SA cắt mặt nước tại B.",
    "HBOA",
    1 / 3,
  ],
  [
    "Chiếc cốc hình trụ cao 12 cm, đáy là hình tròn đường kính AB = 9 cm. Một đầu que ở A, que tựa vào miệng cốc tại C ngay phía trên B.",
    "ACAB",
    5 / 3,
  ],
  [
    "Điểm A nằm ngoài mặt cầu tâm O bán kính 3 cm và cách O một khoảng 5 cm. Qua A vẽ một đường thẳng tiếp xúc với mặt cầu tại T.",
    "ATOA",
    0.8,
  ],
  [
    "Hình nón đỉnh S có đáy là đường tròn tâm O đường kính AB = 40 cm, khoảng cách từ S đến điểm A trên vành là 25 cm.",
    "SOAB",
    3 / 8,
  ],
  [
    "Khối cầu nội tiếp hình lập phương ABCD.EFGH có tâm O. Gọi M là tiếp điểm của khối cầu với mặt (ABCD).",
    "OMAB",
    0.5,
  ],
  [
    "Cho hình trụ có AB là đường kính của đáy dưới. Trên cung AB lấy điểm M sao cho góc ABM bằng 60°.",
    "BMAB",
    0.5,
  ],
  [
    "Hai mặt cầu đồng tâm O có bán kính 3 cm và 5 cm. Một mặt phẳng tiếp xúc với mặt cầu nhỏ tại A và cắt mặt cầu lớn theo một đường tròn. B là một điểm của đường tròn ấy.",
    "ABOA",
    4 / 3,
  ],
  [
    "Cho mặt cầu và một điểm P cách tâm O một khoảng gấp ba bán kính. Từ P kẻ tiếp tuyến PQ với Q là tiếp điểm.",
    "POQO",
    3,
  ],
  [
    "Xô hình nón cụt có miệng là đường tròn tâm M đường kính 28 cm, đáy là đường tròn tâm N đường kính 20 cm, đường sinh PQ dài 21 cm với P ở miệng.",
    "MPNQ",
    1.4,
  ],
  [
    "Từ khối gỗ hình lập phương ABCD.EFGH cạnh 8 cm người ta tiện thành một hình nón to nhất có thể. Gọi S là đỉnh nón, O là tâm đáy nón.",
    "SOAB",
    1,
  ],
  [
    "Bình gồm phần dưới là hình nón cụt và phần trên là hình trụ nối với nhau ở đường tròn tâm B. Đáy hình nón cụt có tâm A bán kính 6, AB = 8, hình trụ có bán kính 3, tâm miệng bình là C, BC = 4.",
    "ACAB",
    1.5,
  ],
  [
    "Điểm N nằm trên mặt xung quanh của hình nón đỉnh S, SN = 5. Đường sinh đi qua N là SA, dài 13. Tâm đáy O và OA = 5.",
    "SOSN",
    12 / 5,
  ],
  [
    "Tính thể tích một hình nón, biết đường cao SH của nó dài 12 cm (H là tâm đáy), còn đường sinh SM thì nghiêng với mặt đáy một góc 60°. Vẽ thêm đường kính MN của đáy ấy.",
    "SMMN",
    1,
  ],
  [
    "Xô hình nón cụt có miệng là hình tròn tâm O bán kính 15 cm, đáy xô là hình tròn tâm K bán kính 10 cm, OK = 12 cm. Một đường sinh của xô là MN, đầu M ở miệng, đầu N ở đáy.",
    "MNOK",
    13 / 12,
  ],
  [
    "Một bồn chứa gồm thân hình trụ và mái hình nón. Thân bồn có đáy dưới tâm O, đáy trên tâm K, bán kính 2 m, cao 6 m; mái có đỉnh S, đáy trùng với đáy trên của thân và cao 1,5 m.",
    "SKOK",
    0.25,
  ],
  [
    "Cho hình trụ có hai đáy (O) và (O'). Bốn điểm A, B, C, D thuộc hai đường tròn đáy, A, B thuộc (O), C, D thuộc (O'), AB và CD là hai đường kính vuông góc, OO' = 2OA.",
    "ACOA",
    Math.sqrt(6),
  ],
  [
    "Trên đường tròn đáy của hình nón đỉnh S, tâm đáy O có ba điểm A, B, C làm thành một tam giác đều cạnh 3 cm. SA = 2 cm.",
    "SOSA",
    0.5,
  ],
  [
    "Trên mặt bàn có hai quả cầu đứng sát nhau, chạm nhau ở T: quả lớn tâm I bán kính 9 cm, quả nhỏ tâm J bán kính 4 cm. Quả lớn chạm bàn ở A, quả nhỏ chạm bàn ở B.",
    "ABIJ",
    12 / 13,
  ],
  [
    "Ba quả cầu bằng nhau tâm A, B, C đôi một chạm nhau. Bán kính mỗi quả là 2 cm. Gọi T là trung điểm của AB.",
    "CTAB",
    Math.sqrt(0.75),
  ],
  [
    "Khi cắt một mặt cầu (tâm O, bán kính 13 cm) bằng một mặt phẳng, ta được đường tròn có bán kính 5 cm, tâm J. Lấy trên đường tròn đó hai điểm U, V cách nhau 5 cm.",
    "OJUV",
    2.4,
  ],
  [
    "Phễu hình nón đỉnh S, miệng là hình tròn tâm O, SO = 10 cm. Nước được đổ vào phễu cao 5 cm, mặt nước chạm đường sinh SA tại M.",
    "SMSA",
    0.5,
  ],
  [
    "Xô hình nón cụt có miệng là hình tròn tâm O bán kính 15 cm, đáy là hình tròn tâm K bán kính 10 cm, cao 30 cm. Nước trong xô cao đến trung điểm I của OK. Đường sinh AB gặp mặt nước tại M.",
    "IMOK",
    12.5 / 30,
  ],
  [
    "Cốc hình trụ có đáy tâm O bán kính 5 cm, cao 12 cm. Thả vào cốc một viên bi tâm I bán kính 2 cm. Viên bi nằm sát thành cốc và chạm đáy cốc tại M.",
    "OMIM",
    1.5,
  ],
  [
    "Hình nón đỉnh S, tâm đáy I có đường sinh gấp đôi bán kính đáy. Vẽ một đường kính của đáy, đặt tên nó là MN.",
    "MNSM",
    1,
  ],
  [
    "Hình nón đỉnh S, tâm đáy O có SO = 9. Một mặt phẳng song song với đáy cắt hình nón, được một hình nón nhỏ có chiều cao SI = 3 và một hình nón cụt. Đường sinh SB của hình nón ban đầu gặp mặt phẳng cắt ở C.",
    "SCCB",
    0.5,
  ],
  [
    "Hình trụ có hai đáy tâm O và K, bán kính đáy 3, chiều cao 8. Lấy A thuộc (O), B thuộc (K) sao cho AB là đường chéo của một thiết diện qua trục.",
    "ABOK",
    1.25,
  ],
  [
    "Cho nửa đường tròn đường kính AB = 10 cm, tâm O. Quay nửa hình tròn đó một vòng quanh AB thì được một hình cầu. Lấy M trên mặt cầu sao cho MA = 6 cm.",
    "MBMA",
    4 / 3,
  ],
  [
    "Bình hình trụ có đáy tâm O bán kính 6 cm, miệng là hình tròn tâm J, OJ = 12 cm. Mặt nước lúc đầu là hình tròn tâm I với OI = 7 cm. Thả một viên bi vào bình, mặt nước dâng lên thành hình tròn tâm K với OK = 8 cm.",
    "IKOK",
    1 / 8,
  ],
  [
    "Cái đĩa là một phần của mặt cầu tâm O. Miệng đĩa là đường tròn tâm H có đường kính AB = 16 cm, điểm thấp nhất của lòng đĩa là K, HK = 4 cm.",
    "OHOA",
    0.6,
  ],
  [
    "Cho hình lập phương ABCD.EFGH. Tính diện tích mặt cầu đi qua tám đỉnh của nó. Gợi ý: AG và BH cắt nhau, giao điểm I của chúng là tâm mặt cầu.",
    "IAAG",
    0.5,
  ],
  [
    "Cho hình chóp S.ABC có đáy là tam giác đều cạnh 3, tâm G, SA = 2 và SA vuông góc với đáy. Qua G vẽ đường thẳng d song song với SA, trên d có một điểm cách đều S và A. Gọi điểm này là I.",
    "IGSA",
    0.5,
  ],
  [
    "Đồng hồ cát gồm hai hình nón bằng nhau có chung đỉnh S và chung trục, hai đáy là hai hình tròn tâm O và K có bán kính 3 cm, OK = 8 cm. A thuộc đường tròn (O).",
    "SAOA",
    5 / 3,
  ],
  [
    "Chảo có dạng chỏm cầu, miệng chảo là đường tròn tâm H bán kính 12 cm, điểm sâu nhất K cách H 8 cm. Mặt cầu chứa chỏm cầu này có tâm O.",
    "OKHK",
    13 / 8,
  ],
  [
    "Ống hình trụ có hai đáy tâm O và K, dài 20 cm, bán kính ngoài OA = 5 cm, bán kính trong OB = 4 cm, B nằm trên đoạn OA.",
    "OBOA",
    0.8,
  ],
  [
    "Cốc hình trụ cao 8 cm, đáy là hình tròn tâm O bán kính 3 cm, miệng là hình tròn tâm K. Một ống hút chạm đường tròn đáy tại A, tựa vào miệng cốc tại B và đi qua trung điểm I của OK.",
    "ABOK",
    1.25,
  ],
  [
    "Một cái bát có dạng nửa mặt cầu tâm O, miệng bát là đường tròn đường kính AB = 26 cm. Bát đựng nước đến độ sâu 8 cm. Mặt nước là hình tròn tâm I, đường kính CD song song với AB.",
    "CDAB",
    12 / 13,
  ],
  [
    "Một khúc gỗ hình trụ có đường kính đáy AB = 8 cm bị cưa xiên: chỗ cao nhất là AC = 10 cm, chỗ thấp nhất là BD = 6 cm.",
    "ACBD",
    5 / 3,
  ],
  [
    "Cho hình trụ có hai đáy (O) và (O') bán kính 3 cm, chiều cao 5 cm. Từ ba điểm A, B, C trên đường tròn (O) kẻ các đường sinh AA', BB', CC'.",
    "CC'AA'",
    1,
  ],
  [
    "Hai hình nón có chung đáy là hình tròn tâm O, đường kính AB = 8 cm, đỉnh của chúng là S và T nằm về hai phía của đáy. Hình nón thứ nhất cao 3 cm, hình nón thứ hai cao gấp đôi.",
    "TOSO",
    2,
  ],
  [
    "Cắt mặt cầu tâm O bán kính 5 cm bằng hai mặt phẳng song song nằm về hai phía của O, cách O lần lượt 3 cm và 4 cm. Tâm của hai đường tròn giao tuyến theo thứ tự đó là H và K.",
    "HKOH",
    7 / 3,
  ],
  [
    "Một hình nón có đỉnh S và đường tròn đáy tâm H cùng nằm trên mặt cầu tâm O bán kính 5 cm. Biết SH = 8 cm.",
    "OHSH",
    3 / 8,
  ],
  [
    "Một quả cầu tâm I được thả vào phễu hình nón đỉnh S, miệng phễu là đường tròn tâm O đường kính AB = 12 cm, SO = 8 cm. Quả cầu tiếp xúc với mặt trong của phễu và với mặt phẳng miệng phễu.",
    "SISO",
    5 / 8,
  ],
  [
    "Cho hình cầu tâm O bán kính 6 cm. Cắt hình cầu bởi mặt phẳng đi qua trung điểm I của bán kính OA và vuông góc với OA. Mặt cắt là hình tròn có bán kính IB.",
    "IBOI",
    Math.sqrt(3),
  ],
  [
    "Cho mặt cầu (S) tâm O, bán kính R = 5. Mặt phẳng (P) cách O một khoảng bằng 3 và cắt (S) theo đường tròn tâm H. Tia HO cắt (S) tại T.",
    "HTOH",
    8 / 3,
  ],
  [
    "Chiếc đèn lồng hình cầu tâm O được treo bằng sợi dây SA, A là điểm cao nhất của quả cầu. Biết OA = 15 cm, SA = 25 cm.",
    "OSOA",
    8 / 3,
  ],
  [
    "Cốc hình trụ có đáy là hình tròn tâm O, miệng cốc là đường tròn tâm O', bán kính đều bằng 3 cm, OO' = 8 cm. Một ống hút chạm đáy cốc tại A, đi qua trung điểm I của OO' và tựa vào miệng cốc tại B.",
    "ABOO'",
    5 / 4,
  ],
  [
    "Xô hình nón cụt có đáy nhỏ tâm I, miệng tâm O. Đầu A ở mép đáy nhỏ, đầu B ở miệng xô sao cho AB là đường sinh. Biết IA = 3 cm, OB = 5 cm, OI = 10 cm.",
    "OBIA",
    5 / 3,
  ],
])("draws %s", (problem, ends, ratio) => {
  // The mode is fixed to 3d because the points are read back below as three coordinates. The ratio
  // of a row follows from the numbers in its statement. A cone of radius 3 and total area 24π
  // gives 3(3 + l) = 24, so l = 5 and SA/OA = 5/3. A frustum with radii 6 and 3 and height 4 has a
  // slant of √(3² + 4²) = 5, so AB/OO' = 5/4. For the tangent cone with OS = 10 and radius 6, SH =
  // (100 − 36)/10 = 6.4, which gives 0.64.
  const result = generateFromProblem(problem, { mode: "3d" });
  // A partial result counts as a failure here: its code is withheld from the compiler, even if it
  // already places the four points that the row measures. Without the check on partial, a
  // statement understood in half could pass as long as those four points happened to be right. The
  // check on ok has to come first, since the condition reads from left to right and the code is
  // taken from the result after both tests have held. The compiled figure is used for its table of
  // points alone, looked up by name.
  const { pts } = compileFigureCode(result.ok && !result.partial ? result.code : "");
  // The pattern takes one capital letter with an optional prime, so "ABOO'" splits into A, B, O,
  // O' and "O'BOA" into O', B, O, A. A name with a digit would lose it, so a row needs points
  // named by a letter or a primed letter. Names may repeat, as A does in "SAOA", but their order
  // matters: the first two make the numerator and the next two the denominator. A name that the
  // figure lacks yields undefined, and spreading that throws, so the row fails here before any
  // distance is taken.
  const [a, b, c, d] = ends
    .match(/[A-Z]'?/g)!
    .map((name) => vec3(...(pts.get(name) as [number, number, number])));
  // The second argument of 2 lets the quotient differ from the expected value by less than 0.005.
  // That margin is absolute, so it is loose for small ratios: at 1/8 it amounts to 4 percent, at
  // 5/3 to 0.3 percent. If the last two points coincide, the division gives Infinity or NaN and
  // the row fails. When adding a row, pick segments whose ratio depends on the fact being tested.
  // With radius 3 and height 4, the foot H on the tangent plane lies 3 · 4 / 5 = 2.4 from O, so
  // OH/OA = 4/5 tests the height as well as the radius.
  expect(distance(a!, b!) / distance(c!, d!)).toBeCloseTo(ratio, 2);
});
