/*
 * Feeds Vietnamese geometry statements, mostly about solids, to the generator and judges the
 * drawing that comes out rather than how the words were read. Where a shape is checked, the
 * sentence becomes a result, the code of that result is compiled into named points, and lengths or
 * heights between those points are compared, mainly as ratios so that the scale of the drawing
 * drops out. Other blocks ask for no finished figure at all, for identical code from two wordings,
 * or for a count of filled areas and circles. A result counts as finished only when it is ok and
 * not partial. The cases share no state, so they can run alone and in any order.
 */
import { expect, it } from "vitest";
import { distance, vec3 } from "../../common/vec3";
import { compileFigureCode } from "../../figure/compile";
import { generateFromProblem } from "..";

/** Solids whose statements open with the question, or tell names, sizes and owners late. */
it.each([
  [
    "Kho thóc gồm phần thân hình trụ và phần mái hình nón đỉnh S úp khít lên thân. Nền kho có tâm O và bán kính OA = 3 m, trần (chỗ bắt đầu mái) có tâm O', OO' = 5 m, O'S = 1,5 m.",
    "OO'OA",
    5 / 3,
  ],
  [
    "Bồn chứa dầu hình trụ dài 5 m đặt nằm ngang. Một đầu bồn là hình tròn tâm O bán kính 1 m, mặt dầu là dây cung AB = √3 m nằm phía dưới tâm O.",
    "ABOA",
    Math.sqrt(3),
  ],
  ["Cho hình lăng trụ đứng ABC.DEF có các cạnh đáy bằng 13, 14, 15 và AD = 8.", "ABAD", 13 / 8],
  ["Cho hình trụ có hai đáy tâm O và O'. Hai đường kính AB và CD của hai đáy vuông góc với nhau.", "ABOA", 2],
  [
    "Cho hình chóp S.ABCD có đáy là hình thang vuông tại A và B, AB = BC = a, AD = 2a và SA là đường cao, SA = 3a.",
    "SAAD",
    1.5,
  ],
  [
    "Cái lều hình nón có cột ST cao 3 m đứng thẳng ở giữa, mép lều chạm đất theo một đường tròn tâm T. Hai cọc C và D đóng ở mép lều cách nhau 4 m và từ T nhìn hai cọc dưới góc 60° (góc CTD = 60°).",
    "SCCD",
    1.25,
  ],
  [
    "Một con mương dạng hình lăng trụ đứng ABCD.A'B'C'D' có AA' = 20 m. Đáy ABCD là hình thang cân (AB // CD) có miệng mương AB = 10 m, đáy mương CD = 4 m và chiều cao 4 m.",
    "ADCD",
    1.25,
  ],
  [
    "Cái xô có dạng hình nón cụt. Miệng xô có tâm I và đường kính PQ = 30 cm, đáy xô có tâm K và đường kính MN = 20 cm, còn thành xô là các đường sinh PM = QN = 25 cm.",
    "PMPQ",
    5 / 6,
  ],
  [
    "Ba quả bóng cùng bán kính 3 cm xếp chồng vừa khít trong một hộp hình trụ. Đáy hộp có tâm O, nắp hộp có tâm O'; tâm ba quả bóng từ dưới lên trên là I, J, K.",
    "OO'IJ",
    3,
  ],
  [
    "Cho hình hộp chữ nhật ABCD.A'B'C'D' có AB = 1, AD = 3, AA' = 4. Lấy điểm M trên cạnh BB' sao cho tổng AM + MC' nhỏ nhất.",
    "BMBB'",
    0.25,
  ],
  [
    "Cho tứ diện đều ABCD cạnh a. Gọi M là điểm trên AB, N là điểm trên CD sao cho MN ngắn nhất.",
    "MNAB",
    Math.SQRT1_2,
  ],
  [
    "Hộp quà hình lập phương ABCD.A'B'C'D' cạnh 20 cm. Một con kiến bò từ A đến điểm M trên cạnh BB', rồi bò tiếp đến C', sao cho tổng AM + MC' ngắn nhất.",
    "BMBB'",
    0.5,
  ],
  [
    "Hình nón đỉnh S, tâm đáy O có góc ở đỉnh bằng 120° và đường sinh SA = 2a. Gọi B là điểm thuộc đường tròn đáy sao cho tam giác SAB vuông.",
    "ABSA",
    Math.SQRT2,
  ],
  [
    "Căn phòng dạng hình hộp chữ nhật ABCD.A'B'C'D' có sàn ABCD với AB = 6 m, AD = 4 m, trần cao 3 m. Đèn I gắn ở chính giữa trần nhà A'B'C'D', ổ điện K đặt tại trung điểm của cạnh sàn AD.",
    "IKAA'",
    Math.SQRT2,
  ],
  [
    "Hỏi một chậu gỗ (hình chóp cụt tứ giác đều ABCD.MNPQ; miệng ABCD cạnh 60 cm, đáy MNPQ cạnh 40 cm, sâu 30 cm) chứa được nhiều nhất bao nhiêu lít đất?",
    "ABMN",
    1.5,
  ],
  [
    "Cần bao nhiêu mét vuông vải để may một cái lều (hình chóp tứ giác đều S.ABCD, cạnh đáy 3 m, cao 2 m)?",
    "SAAB",
    Math.sqrt(8.5) / 3,
  ],
  ["Cho hình chóp đều S.ABCD cạnh đáy 4. Cạnh bên phải dài bao nhiêu thì SA vuông góc với SC?", "SAAB", 1],
  [
    "Cạnh bên của lăng trụ tam giác đều ABC.A'B'C' dài bao nhiêu để AB' vuông góc với BC', biết cạnh đáy bằng a?",
    "AA'AB",
    Math.SQRT1_2,
  ],
  [
    "Cho lăng trụ ABC.A'B'C' có đáy là tam giác đều cạnh a, AA' = a. Hạ đường vuông góc từ A' xuống đáy thì chân của nó là trọng tâm G của tam giác ABC.",
    "AGAA'",
    Math.sqrt(1 / 3),
  ],
  [
    "Cho lăng trụ đứng ABC.A'B'C' có đáy là tam giác vuông cân tại A. Đường thẳng A'B tạo với mặt phẳng đáy (ABC) một góc 60°.",
    "AA'AB",
    Math.sqrt(3),
  ],
  ["EG = EH = FG = FH = 5, EF = 6, GH = 4 là độ dài các cạnh của tứ diện EFGH.", "EFGH", 1.5],
  [
    "Bể kính hình hộp chữ nhật ABCD.EFGH có AB = 6 dm, AD = 4 dm, AE = 5 dm. Nước trong bể dâng đến mức MNPQ với M thuộc AE và AM = 3 dm. Tính thể tích nước.",
    "CPAM",
    1,
  ],
  [
    "Cho hình cầu tâm O đường kính AB = 6. Mặt phẳng trung trực của AB cắt hình cầu theo đường tròn lớn, C và D là hai đầu của một đường kính của đường tròn ấy.",
    "ACAB",
    Math.SQRT1_2,
  ],
  [
    "Cho hình nón đỉnh S có AB là một đường kính của đáy. Biết AB và đường sinh của hình nón đều bằng 10 cm.",
    "SAAB",
    1,
  ],
  [
    "Cho hình chóp S.ABCD có đáy ABCD là hình vuông tâm O, SO vuông góc với đáy. Biết AB và chiều cao của hình chóp đều bằng 6 cm.",
    "SOAB",
    1,
  ],
  [
    "Mặt cầu tâm I bán kính 10 cm bị mặt phẳng (P) cách I 6 cm cắt theo một đường tròn tâm H. MN là một đường kính của nó.",
    "MNIH",
    8 / 3,
  ],
  [
    "Trên mảnh sân hình chữ nhật ABCD có AB = 8 m, AD = 6 m, người ta dựng bốn cột AA', BB', CC', DD' vuông góc với mặt sân rồi căng một tấm bạt phẳng qua bốn đầu cột A', B', C', D'. Biết AA' = 5 m, BB' = 4 m, CC' = 3 m.",
    "DD'AA'",
    0.8,
  ],
  [
    "Cho khối bát diện đều có các đỉnh E, A, B, C, D, F, trong đó ABCD là hình vuông cạnh a còn E và F nằm về hai phía của mặt phẳng (ABCD).",
    "EFAB",
    Math.SQRT2,
  ],
  [
    "SA vuông góc với mặt đáy. Đáy là hình chữ nhật ABCD. AB = 3, BC = 4, SA = 5. Chứng minh tam giác SBC vuông.",
    "SCSA",
    Math.SQRT2,
  ],
  [
    "Cho lăng trụ đứng có đáy là tam giác vuông cân. Đáy dưới là DEF, vuông tại E. Đáy trên là D'E'F'. Biết DE = 5, chiều cao EE' = 10.",
    "DE'DE",
    Math.sqrt(5),
  ],
  [
    "Từ điểm S nằm ngoài mặt phẳng (α) chứa tam giác đều MNP cạnh 3, vẽ SG ⊥ (α) với G là trọng tâm tam giác MNP. Biết SG = 1.",
    "SMSG",
    2,
  ],
  [
    "Nối hai trọng tâm: G của tam giác ABC, K của tam giác DBC. Bốn điểm A, B, C, D không đồng phẳng. Chứng minh GK // AD.",
    "GKAD",
    1 / 3,
  ],
  ["Tứ diện ABCD có M, N ở chính giữa AB và AC.", "MNBC", 0.5],
  [
    "Cho hình chóp S.ABC có trọng tâm đáy là G, SA vuông góc với đáy. Qua G vẽ đường thẳng song song với SA, trên đường thẳng đó có một điểm cách đều S và A; gọi điểm này là I.",
    "IGSA",
    0.5,
  ],
  [
    "Cho tứ diện ABCD có AB vuông góc với mặt BCD, tam giác BCD vuông tại C, AB = BC = CD = 3.",
    "ADAB",
    Math.sqrt(3),
  ],
  [
    "Cho hình chóp S.ABCD có đáy là hình vuông, mặt bên SAB là tam giác đều vuông góc với đáy.",
    "SCAB",
    Math.SQRT2,
  ],
  ["Cho hình chóp S.ABCD có đáy ABCD dài 4, rộng 3, SA vuông góc với đáy, SA = 10.", "SAAC", 2],
  ["Cho hình lập phương ABCD.A'B'C'D'. Nối đường chéo AC' rồi lấy điểm O ngay giữa nó.", "AC'AO", 2],
  ["Cái lều hình chóp S.ABCD có đáy vuông cạnh 3 m, cọc lều SO cao 6 m dựng ở giữa đáy.", "SOAB", 2],
  [
    "Hồ bơi dạng hình hộp chữ nhật ABCD.A'B'C'D' dài AB = 25 m, rộng AD = 10 m, còn thành hồ AA' sâu 2 m.",
    "AA'AD",
    0.2,
  ],
  [
    "Hình lăng trụ đứng ABC.DEF có hai đáy là các tam giác vuông ABC và DEF (vuông tại B và E), AB = 3, BC = 4, AD = 10.",
    "ACAD",
    0.5,
  ],
  ["Cho tứ diện ABCD. Trên AB lấy M sao cho AM = 2MB, trên CA lấy N cũng như vậy.", "MNBC", 2 / 3],
  [
    "Cho hình chóp tứ giác đều S.ABCD. (P) cắt hình chóp theo thiết diện là hình vuông MNPQ, M là trung điểm của SA.",
    "MPAC",
    0.5,
  ],
  ["Cho hình chóp tam giác có ba cạnh bên đôi một vuông góc và có độ dài là 2, 3, 6.", "SCSA", 3],
  [
    "Cho hình chóp tứ giác đều có góc giữa hai mặt bên đối diện bằng 60°, cạnh đáy a.",
    "SAAB",
    Math.sqrt(5) / 2,
  ],
  ["Cho hình chóp S.ABCD có đáy là hình vuông cạnh 2, tâm O, SA = SC, SB = SD, SO bằng 2.", "SOAB", 1],
  [
    "Cho hình chóp S.ABCD có đáy là hình thang ABCD với đáy AD và BC, AD = 2, BC = 1, SA ⊥ (ABCD).",
    "ADBC",
    2,
  ],
  [
    "Cho tam giác ABC. Vẽ ba tia Ax, By, Cz song song. Trên chúng lần lượt lấy M, N, P, AM = BN = CP.",
    "MNAB",
    1,
  ],
  ["Cho hình chóp S.A₁A₂A₃A₄ có đáy là hình vuông, SA₁ vuông góc với đáy và SA₁ = A₁A₂.", "SA1A1A4", 1],
  ["Cho hình chóp S.ABCD tứ giác đều có tất cả các cạnh bằng a.", "SAAB", 1],
  [
    "Cho lăng trụ ABCD.A'B'C'D' có đáy là hình vuông cạnh a, AA' = a, AA' tạo với AB và AD các góc bằng nhau và bằng 60°.",
    "A'BAB",
    1,
  ],
  ["Cho hình chóp S.ABC có SA, SB, SC đôi một vuông góc, mỗi cạnh dài 3.", "SASB", 1],
  ["Cho hình chóp S.ABC. M nằm trên đường thẳng SA kéo dài về phía A sao cho AM = SA.", "AMSA", 1],
  [
    "Cho hình hộp chữ nhật ABCD.A'B'C'D' có AC' = a, AC' tạo với (ABCD) và (ABB'A') các góc 30° và 45°.",
    "AA'AC'",
    0.5,
  ],
  [
    "Cho hình chóp S.ABCD có đáy là hình vuông cạnh a, SA vuông góc với đáy. Góc nhị diện cạnh SC bằng 120°.",
    "SAAB",
    1,
  ],
  [
    "Cho hình chóp S.ABCD, ABCD là hình vuông, SA vuông góc với đáy, SA bằng đường chéo của đáy.",
    "SAAB",
    Math.SQRT2,
  ],
  [
    "Cho hình chóp S.ABCD có đáy là hình vuông, SA ⊥ (ABCD), góc giữa SC và (ABCD) là π/4.",
    "SAAB",
    Math.SQRT2,
  ],
  [
    "Cho hình chóp S.ABCD có đáy là hình thang, AB // CD, AB = 2CD. Cạnh AD và BC kéo dài cắt nhau tại E.",
    "EDEA",
    0.5,
  ],
  ["Cho hình hộp ABCD.A'B'C'D'. Gọi OO' là giao tuyến của (ACC'A') và (BDD'B').", "OO'AA'", 1],
  ["Cho tứ diện đều ABCD. Đường cao của tam giác BCD là BM, trọng tâm của tam giác đó là G.", "BGGM", 2],
  ["Cho tứ diện ABCD có trung điểm của AB là I, của CD là J, của IJ là K.", "IKIJ", 0.5],
  ["Cho hình chóp S.ABCD có đáy là hình bình hành. Tìm giao tuyến SF của (SAC) và (SBD).", "AFAC", 0.5],
  [
    "Cho hình chóp S.ABCD đáy là hình thang, AB // CD, AB = 2CD. Giao tuyến của (SAD) và (SBC) là SE, của (SAC) và (SBD) là SO.",
    "AOAC",
    2 / 3,
  ],
  ["Hình chóp S.ABCD có góc BAD = góc ADC = 60°. Gọi SF là giao tuyến của (SAB) và (SCD).", "AFAD", 1],
  [
    "Cho hình chóp S.ABCD có đáy là hình vuông, hai đường chéo của đáy cắt nhau ở O, trung điểm của CD là E.",
    "OEAB",
    0.5,
  ],
  [
    "Cho hình vuông ABCD. Trên đường thẳng vuông góc với (ABCD) tại A, lấy S và T khác phía với (ABCD) sao cho SA = 2TA = AB.",
    "STAB",
    1.5,
  ],
  [
    "Cho hình chóp S.ABCD có đáy là hình bình hành tâm O, I là trung điểm SO. Đường thẳng BI cắt SD tại H.",
    "SHSD",
    1 / 3,
  ],
  ["Cho tứ diện đều ABCD. Gọi AH là đường cao hạ từ A, O là trung điểm AH.", "OBOC", 1],
  ["Cho lăng trụ ABC.DEF có đáy là tam giác đều cạnh 3, cạnh bên 6 và tạo với đáy góc 60°.", "ADAB", 2],
  [
    "Cho hình vuông ABCD. Lấy S trên đường thẳng d vuông góc với (ABCD) tại tâm O, SO = AB.",
    "OAAB",
    Math.SQRT1_2,
  ],
  ["Khối chóp có đáy là tam giác vuông, AB = 3, AC = 4, đỉnh S ở ngay trên A, cao 5.", "SAAB", 5 / 3],
  ["Cho chóp cụt đều ABCD.EFGH có AB = 6, EF = 3. O là tâm đáy lớn, K là tâm đáy nhỏ, OK = 3.", "OKAB", 0.5],
  ["Cho chóp cụt đều ABC.DEF, AB = 4, DE = 2. Đoạn nối tâm hai đáy IK = 3.", "IKAB", 0.75],
  ["Ba cạnh OM, ON, OP của một tứ diện đôi một vuông góc và dài lần lượt 3, 4, 5.", "MNOP", 1],
  ["Cho hình hộp chữ nhật ABCD.EFGH có AG = 7 cm, hai cạnh AB và AD bằng 2 cm và 3 cm.", "AEAB", 3],
  ["Cho lăng trụ đứng ABC.DEF, đáy vuông tại A, BC = 5, AB = 3, đường chéo CD của mặt bên dài 5.", "ADAB", 1],
  ["Trên hai cạnh SA, SB của hình chóp S.ABC có hai điểm M, N mà SM = 1/3 SA, SN = 1/4 SB.", "SNSB", 1 / 4],
  [
    "Cho lăng trụ ABC.DEF có đáy là tam giác đều cạnh 2. Đỉnh D chiếu xuống đáy thành trung điểm H của BC, DH = 3.",
    "DABC",
    Math.sqrt(3),
  ],
  [
    "Cho hình chóp S.ABCD có đáy là hình bình hành. Điểm I nằm trên đoạn SD và cách D một khoảng bằng 1/4 SD. Gọi K là giao điểm của BI với mặt phẳng (SAC).",
    "DISD",
    1 / 4,
  ],
  [
    "Cạnh SA gấp đôi cạnh AB và vuông góc với mặt đáy của hình chóp S.ABCD; mặt đáy ấy là hình vuông.",
    "SCAB",
    Math.sqrt(6),
  ],
  [
    "Tính AG với G là trọng tâm tam giác BCD, biết ba cạnh AB, AC, AD của tứ diện ABCD đôi một vuông góc và cùng dài 6 cm.",
    "AGAB",
    1 / Math.sqrt(3),
  ],
  [
    "Trong mặt phẳng (P) cho tam giác ABC vuông tại A. Trên hai đường thẳng Bx, Cy vuông góc với (P) và cùng phía đối với (P) lần lượt lấy M, N sao cho BM = a, CN = 2a.",
    "CNBM",
    2,
  ],
  [
    "Cho hình chóp tứ giác đều S.ABCD tâm đáy O, góc giữa cạnh bên và mặt đáy bằng φ với tan φ = √2.",
    "SOAO",
    Math.SQRT2,
  ],
  [
    "Hai mặt phẳng (P) và (Q) vuông góc theo giao tuyến AB = 4. AC thuộc (P), BD thuộc (Q), AC và BD cùng vuông góc AB, AC = 3, BD = 12.",
    "CDAB",
    13 / 4,
  ],
  [
    "Góc tạo bởi AB' và BC' trong lăng trụ đứng ABC.A'B'C' đáy vuông tại B, AB = BC = BB'?",
    "ACAB",
    Math.SQRT2,
  ],
  ["Tứ diện đều ABCD, O là tâm tam giác BCD. Lấy điểm I thuộc AO cách đều bốn đỉnh.", "AIAO", 0.75],
  ["Hình chóp tứ giác đều có mấy cạnh? Minh hoạ trên hình chóp S.ABCD.", "ABBC", 1],
  [
    "Cho hình chóp S.ABCD có đáy là hình bình hành. Khẳng định nào sai? A. SA = SB. B. Giao tuyến của (SAC) và (SBD) là SO với O là giao điểm của AC và BD. C. AB // CD. D. AB = SC.",
    "AOAC",
    0.5,
  ],
  [
    "Cho lăng trụ đứng ABC.A'B'C' có góc A = 60°. Khoảng cách từ A đến BB' và CC' lần lượt bằng 2 và 3.",
    "ACAB",
    1.5,
  ],
  ["Cho hình chóp S.ABCD thỏa mãn vectơ SA + vectơ SC = vectơ SB + vectơ SD.", "ABCD", 1],
  ["Cho hình chóp S.ABC có các cạnh bên tạo với đáy các góc bằng nhau, AB = 3, BC = 4, CA = 5.", "SASC", 1],
  [
    "Cho tam giác ABC vuông tại A. Gọi D là điểm sao cho ABDC là hình chữ nhật, SD vuông góc với (ABC).",
    "ADBC",
    1,
  ],
  ["Chóp S.ABCD đáy thang cân AD = 2AB = 2BC = 2CD = 2a, SA vuông góc với đáy.", "ADBC", 2],
  ["Cho lăng trụ ABC.A'B'C'. Trên tia đối của tia AB lấy điểm M sao cho AM = ½AB.", "AMAB", 0.5],
  [
    "Cho tam giác đều ABC cạnh a. Trên đường thẳng vuông góc với (ABC) tại A lấy đoạn AS = a.",
    "SBAB",
    Math.SQRT2,
  ],
  [
    "Mặt phẳng đi qua AB và trung điểm M của SC cắt SD tại N, với S.ABCD là hình chóp có đáy ABCD là hình bình hành.",
    "SNSD",
    0.5,
  ],
  [
    "Gọi G là trọng tâm của tam giác SBC, trong đó S.ABC là hình chóp có ba cạnh bên SA, SB, SC bằng nhau và vuông góc với nhau từng đôi một.",
    "ABSA",
    Math.SQRT2,
  ],
  [
    "Cho hình bình hành ABCD. Qua A, B, C, D lần lượt vẽ bốn đường thẳng a, b, c, d song song với nhau và không nằm trong (ABCD). Một mặt phẳng cắt a, b, c, d lần lượt tại E, F, G, H.",
    "EFHG",
    1,
  ],
  [
    "Cho hình chóp S.ABC. Qua A kẻ đường thẳng song song với BC, qua C kẻ đường thẳng song song với AB, hai đường thẳng này cắt nhau tại E.",
    "AEBC",
    1,
  ],
  [
    "Cao 4 cm và có cạnh bên dài 5 cm, một hình chóp tam giác đều A.BCD với đường cao AG có cạnh đáy dài bao nhiêu?",
    "ABAG",
    1.25,
  ],
  [
    "Cắt tứ diện ABCD bởi mặt phẳng đi qua trung điểm M của AB và song song với cả AC lẫn BD thì được hình gì? Biết mặt phẳng ấy cắt BC, CD, DA lần lượt tại N, P, Q.",
    "NPBD",
    0.5,
  ],
  [
    "Cho tứ diện SABC. Gọi D, E là trung điểm của AB, BC. Tìm giao tuyến SH của hai mặt phẳng (SCD) và (SAE), với H thuộc mặt phẳng (ABC).",
    "CHCD",
    2 / 3,
  ],
  [
    "Ở hình hộp ABCD.A'B'C'D', hai mặt phẳng (A'BD) và (CB'D') song song với nhau; đường chéo AC' cắt chúng lần lượt tại E và F.",
    "AEEF",
    1,
  ],
  [
    "Đỉnh S của hình chóp S.ABCD cách đều bốn đỉnh của đáy một khoảng 13 cm. Đáy là hình chữ nhật có AB = 6 cm, BC = 8 cm, tâm O. Tính SO.",
    "SOAB",
    2,
  ],
  [
    "Cạnh đáy của một hình chóp tứ giác đều S.MNPQ là 10 cm, trung đoạn của nó là 13 cm. Gọi O là tâm của đáy.",
    "SOMN",
    1.2,
  ],
  [
    "Trong tứ diện ABCD, nối đỉnh A với trọng tâm G của tam giác BCD, nối đỉnh B với trọng tâm K của tam giác ACD, ta được hai đoạn thẳng cắt nhau ở I.",
    "IAIG",
    3,
  ],
  [
    "Đáy của lăng trụ đứng ABC.DEF là tam giác vuông tại A có AB = 3, AC = 4, chiều cao lăng trụ bằng cạnh BC.",
    "ADAB",
    5 / 3,
  ],
  [
    "Mặt phẳng (SBC) tạo với đáy góc 45°, S.ABC là hình chóp có SA vuông góc với đáy và đáy là tam giác vuông cân tại B.",
    "SAAB",
    1,
  ],
  [
    "Một cái hộp gỗ hình hộp chữ nhật, gọi là ABCD.MNPQ, có AB = 40 cm, AD = 30 cm và AM = 20 cm.",
    "ACAM",
    2.5,
  ],
  [
    "Cho hình lăng trụ tam giác đều có các đỉnh của một đáy là A, B, C, các đỉnh tương ứng của đáy kia là D, E, F. Biết AB = 2a, AD = 3a.",
    "BEBC",
    1.5,
  ],
  [
    "Cho hình chóp có đỉnh S và đáy là tam giác đều ABC, SA vuông góc với đáy, góc giữa SB và đáy bằng 45°.",
    "SAAB",
    1,
  ],
  [
    "Một hộp sữa hình lăng trụ tứ giác đều ABCD.A'B'C'D' có cạnh đáy AB = 5 cm và dung tích 250 ml. Tính AA'.",
    "AA'AB",
    2,
  ],
  [
    "Diện tích toàn phần của hình chóp tứ giác đều V.KLMN bằng bao nhiêu, khi cạnh đáy và chiều cao VT của nó lần lượt là 16 cm và 8 cm?",
    "VTKL",
    0.5,
  ],
  [
    "Thể tích của khối chóp S.ABCD có đáy là hình vuông cạnh 3 cm là 18 cm³. Tính SA, biết SA vuông góc với đáy.",
    "SAAB",
    2,
  ],
  [
    "Chứng minh sáu điểm M, N, P, Q, R, T, lần lượt là trung điểm các cạnh AB, BC, CC', C'D', D'A', A'A của hình lập phương ABCD.A'B'C'D', cùng nằm trên một mặt phẳng.",
    "MNPQ",
    1,
  ],
  ["Đường chéo AD' của lăng trụ lục giác đều ABCDEF.A'B'C'D'E'F' tạo với mặt đáy góc 45°.", "AA'AB", 2],
  [
    "Chứng minh rằng mặt phẳng đi qua một điểm M trên cạnh AC của tứ diện ABCD, song song với cả AB và CD, cắt tứ diện theo một hình chữ nhật MNPQ nếu AB ⊥ CD (N ∈ BC, P ∈ BD, Q ∈ AD).",
    "MNPQ",
    1,
  ],
  [
    "Vẽ thiết diện của tứ diện ABCD khi cắt bởi mặt phẳng đi qua trung điểm M của AC, song song với AB và CD; các giao điểm với BC, BD, AD lần lượt là N, P, Q.",
    "BNNC",
    1,
  ],
  [
    "So sánh thể tích hai khối chóp S.AMN và S.ABC, trong đó M là trung điểm của SB, điểm N thuộc cạnh SC sao cho SN = 3NC.",
    "SNNC",
    3,
  ],
  [
    "Cột SO được giữ bởi ba sợi cáp SA, SB, SC. Ba điểm neo A, B, C nằm trên mặt đất, đôi một cách nhau 9 m; mỗi sợi cáp tạo với mặt đất góc 60°.",
    "SOAB",
    1,
  ],
  [
    "Ba kích thước AB, AD, AE của một hình hộp chữ nhật ABCD.EFGH tỉ lệ với 2; 3; 6 và đường chéo AG dài 14 cm.",
    "AEAB",
    3,
  ],
  [
    "Cạnh bên SD của hình chóp S.ABCD, có đáy là hình vuông cạnh a, vuông góc với mặt phẳng đáy và dài bằng 2a.",
    "SDAB",
    2,
  ],
  [
    "Cạnh bên AA' của hình chóp cụt tam giác đều ABC.A'B'C' hợp với đáy lớn ABC góc 45°, hai đáy có cạnh AB = 6 cm và A'B' = 3 cm, tâm của chúng là O và O'.",
    "OO'AB",
    1 / Math.sqrt(12),
  ],
  [
    "Bốn cạnh bên của hình chóp V.PQRS cùng bằng 2a, mặt đáy là hình chữ nhật có PQ = a và QR = a√3, còn I là giao điểm của PR và QS.",
    "VIPQ",
    Math.sqrt(3),
  ],
  [
    "Lều có dạng hình lăng trụ đứng ABC.DEF, hai mặt trước và sau là các tam giác ABC và DEF cân tại A và D. Biết BC = 2,4 m, cột chống AH = 1,6 m dựng vuông góc với BC tại H, chiều sâu của lều BE = 3 m.",
    "AHBH",
    4 / 3,
  ],
  [
    "Bể cá hình hộp chữ nhật ABCD.EFGH có AB = 80 cm, BC = 40 cm, AE = 50 cm. Người ta đổ nước vào bể cho đến khi mặt nước là hình chữ nhật MNPQ, với M, N, P, Q lần lượt nằm trên các cạnh AE, BF, CG, DH và AM = 30 cm. Thả vào bể một hòn đá thì mực nước dâng thêm 2 cm.",
    "CPCG",
    0.6,
  ],
  [
    "Một lều trại có dạng hình chóp tứ giác đều S.ABCD với cạnh đáy 4 m, cột chống SO ở giữa lều cao 3 m (O là tâm của đáy).",
    "SOAB",
    0.75,
  ],
  [
    "Một tấm bạt hình tam giác ABC, ba góc được buộc vào ba cây cột thẳng đứng AA' = 3 m, BB' = 3 m, CC' = 4 m trên mặt sân phẳng; A', B', C' là chân cột và tam giác A'B'C' đều cạnh 5 m.",
    "CC'AA'",
    4 / 3,
  ],
  [
    "Một bể cá hình hộp chữ nhật ABCD.MNPQ có AB = 80 cm, BC = 50 cm, AM = 40 cm. Người ta đổ nước vào bể đến khi mực nước cách miệng bể 10 cm.",
    "A_p2AM",
    0.75,
  ],
  [
    "Một thùng hình lập phương ABCD.EFGH cạnh 60 cm chứa nước đến độ cao 15 cm. Hỏi thùng chứa bao nhiêu lít nước?",
    "A_p2AE",
    0.25,
  ],
  [
    "Cho hình chóp tứ giác đều S.MNPQ, cạnh đáy 6 m, cạnh bên √34 m. Hỏi chiều cao SH của hình chóp là bao nhiêu mét?",
    "SHMN",
    2 / 3,
  ],
  [
    "Cho H là trực tâm tam giác ABC và SA, SB, SC đôi một vuông góc trong hình chóp S.ABC. Chứng minh SH vuông góc với mặt phẳng (ABC).",
    "SASA",
    1,
  ],
  [
    "Trên cạnh AD của tứ diện ABCD lấy điểm P sao cho AP = 2PD, còn M, N là trung điểm của AB và BC; tìm giao điểm của MP với mặt phẳng (BCD), gọi là E.",
    "APAD",
    2 / 3,
  ],
  [
    "Một hộp quà hình lập phương ABCD.EFGH cạnh 20 cm. Một con kiến bò theo đoạn thẳng từ A đến trung điểm M của cạnh BF rồi bò theo đoạn thẳng đến G.",
    "MGAM",
    1,
  ],
  [
    "Cho bể hình hộp chữ nhật ABCD.A'B'C'D' có AB = 5 m, BC = 3 m, AA' = 2 m; nước trong bể sâu 1,2 m. Tính thể tích nước.",
    "A_p2AA'",
    0.6,
  ],
  [
    "Biết tam giác SAB đều và nằm trong mặt phẳng vuông góc với đáy, đáy ABCD là hình vuông cạnh 2a, tính khoảng cách từ trung điểm H của AB đến mặt phẳng (SCD).",
    "SHAB",
    Math.sqrt(3) / 2,
  ],
  [
    "Bằng cách tính tích vô hướng, hãy tìm góc giữa SC và AB trong hình chóp S.ABC có SA = SB = SC = AB = AC = a, BC = a√2.",
    "BCSA",
    Math.SQRT2,
  ],
  [
    "Tam giác SBC là tam giác gì, nếu trong hình chóp S.ABC cạnh SA vuông góc với đáy, SA = 4 cm, AB = 3 cm, AC = 5 cm, BC = 4 cm?",
    "SBAB",
    5 / 3,
  ],
  [
    "Tính tỉ số thể tích của hai khối tứ diện KBCD và ABCD, biết K là điểm đối xứng với trọng tâm G của tam giác BCD qua đỉnh A.",
    "KGAG",
    2,
  ],
  [
    "Cho hình chóp tứ giác đều có cạnh bên 25 cm, cạnh đáy 30 cm. Gọi đỉnh là S, đáy là ABCD và SH là trung đoạn ứng với cạnh CD. Tính SH.",
    "SHAB",
    2 / 3,
  ],
  [
    "Biết AB, AC, AD đôi một vuông góc và cùng bằng 3 cm. Gọi G là trọng tâm của tam giác BCD.",
    "AGAB",
    1 / Math.sqrt(3),
  ],
  [
    "Nếu hình chóp S.ABCD có đáy là hình vuông cạnh a và SA vuông góc với đáy thì cạnh SC dài bao nhiêu, biết rằng góc giữa mặt phẳng (SBD) và đáy bằng 45°?",
    "SAAB",
    Math.SQRT1_2,
  ],
  [
    "Cho lăng trụ tam giác đều ABC.DEF. Biết hai đường chéo AE và BF của hai mặt bên ABED và BCFE vuông góc với nhau.",
    "ADAB",
    Math.SQRT1_2,
  ],
  [
    "Chứng minh rằng trong một tứ diện đều các đoạn nối trung điểm hai cạnh đối vuông góc với nhau. (Tứ diện là ABCD; M, N là trung điểm của AB và CD.)",
    "MNAB",
    Math.SQRT1_2,
  ],
  ["Các đỉnh của một tứ diện đều là M, N, P, Q. Gọi I là trung điểm của MN.", "IPMN", Math.sqrt(3) / 2],
  [
    "Cho hình lập phương ABCD.A'B'C'D' cạnh a. Gọi AH là đường cao của hình chóp A.A'BD.",
    "AHAB",
    1 / Math.sqrt(3),
  ],
  [
    "Trên các đường thẳng vuông góc với mặt phẳng (ABC) tại B và C, về cùng một phía, lấy các điểm D, E sao cho BD = a, CE = 2a. Biết ABC là tam giác đều cạnh a.",
    "DEAB",
    Math.SQRT2,
  ],
  [
    "Trong mặt phẳng (α) cho tam giác đều ABC cạnh a. Gọi Bx, Cy là hai tia vuông góc với (α) và nằm cùng phía đối với (α). Lấy M trên Bx, N trên Cy sao cho BM = a, CN = 2a.",
    "MNAB",
    Math.SQRT2,
  ],
  [
    "Hai đường chéo AC và BD của đáy hình chóp S.ABCD cắt nhau tại O; các cạnh bên SA, SB, SC, SD bằng nhau và bằng 5; ABCD là hình vuông cạnh 3√2.",
    "SOAO",
    4 / 3,
  ],
  [
    "Tính thể tích phần còn lại khi cắt bỏ khối tứ diện AMNP khỏi hình lập phương ABCD.EFGH, với M, N, P lần lượt là trung điểm của AB, AD, AE.",
    "AGAM",
    2 * Math.sqrt(3),
  ],
  [
    "Khối chóp S.ABCD có đáy là hình bình hành, M trên cạnh SC sao cho SC = 3SM. Mặt phẳng chứa AM và song song với BD chia khối chóp thành hai phần, cắt SB và SD tại E, F.",
    "SBSE",
    2,
  ],
  [
    "Cho hình hộp chữ nhật ABCD.EFGH có AB = 3, AD = 4, đường chéo BE của mặt bên ABFE bằng 5.",
    "AEAB",
    4 / 3,
  ],
  [
    "Cho ba mặt phẳng song song (P), (Q), (R) cắt hai đường thẳng a và b lần lượt tại A, B, C và D, E, F. Biết AB = 2, BC = 4, DE = 3.",
    "EFDE",
    2,
  ],
  ["Cho lăng trụ đứng ABC.DEF có đáy là tam giác đều cạnh 30 cm, AD = 3 m.", "ADAB", 10],
  ["Cho hình hộp chữ nhật ABCD.EFGH có ba kích thước tỉ lệ với 2, 3, 6, đường chéo AG = 14 cm.", "AGAB", 3.5],
  [
    "Cho hình chóp S.ABCD có đáy là hình vuông, SA vuông góc với đáy, cạnh SC dài gấp đôi cạnh AC.",
    "SCAC",
    2,
  ],
  ["Cho hình chóp đều S.ABCD có góc giữa hai cạnh bên kề nhau bằng 60°.", "SAAB", 1],
  [
    "Chậu cây hình nón cụt, miệng rộng hơn đáy. Tâm đáy O, bán kính đáy OA = 2 dm. Tâm miệng K, bán kính miệng KB = 5 dm. Sâu OK = 8 dm. AB là một đường sinh.",
    "ABOA",
    Math.sqrt(73) / 2,
  ],
  [
    "Hình nón đỉnh S, tâm đáy O, bán kính OA = 6 cm, cao 8 cm. Một mặt phẳng song song với đáy đi qua trung điểm K của SO và gặp đường sinh SA ở B. Phần nằm giữa mặt phẳng ấy và đáy là một hình nón cụt.",
    "SOKB",
    8 / 3,
  ],
  [
    "Hai đường sinh SA và SB của hình nón có hai chân A, B cách nhau đúng bằng bán kính đáy. Chiều cao SO cũng bằng bán kính đáy, 4 cm.",
    "SAAB",
    Math.SQRT2,
  ],
  [
    "Một viên bi chạm đáy và chạm mặt xung quanh của hình nón, nằm bên trong hình nón đó. Nón có đỉnh S, tâm đáy O, cao 12 cm, OA = 5 cm là một bán kính đáy. Gọi I là tâm viên bi, T là chỗ bi chạm đường sinh SA.",
    "STAT",
    8 / 5,
  ],
  [
    "Tám đỉnh của hình lập phương ABCD.A'B'C'D' cạnh 4 cm cùng nằm trên một mặt cầu. Tâm của mặt cầu đó đặt là I.",
    "IAAB",
    Math.sqrt(3) / 2,
  ],
  [
    "Thiết diện qua trục của một hình nón là tam giác đều cạnh 6 cm; tam giác đó là SAB, S là đỉnh nón. Gọi O là tâm đáy.",
    "SOAB",
    Math.sqrt(3) / 2,
  ],
  [
    "Góc ở đỉnh của một hình nón bằng 120°, chiều cao SO = 3 cm. Hai đường sinh SA, SB nằm trên cùng một mặt phẳng với trục.",
    "ABSO",
    2 * Math.sqrt(3),
  ],
  [
    "Một cái cốc hình trụ có đường kính đáy 6 cm, cao 8 cm. Cắm một chiếc đũa AB vào cốc, đầu A ở mép đáy, đầu B ở mép miệng cốc đối diện. Gọi O, O' là tâm của đáy và miệng cốc.",
    "ABAO",
    10 / 3,
  ],
  [
    "Một bể cá có dạng hình cầu tâm O bán kính 13 cm. Mặt nước trong bể là hình tròn tâm H bán kính 12 cm và nằm phía trên tâm O. Gọi D là điểm thấp nhất của bể.",
    "HDOD",
    18 / 13,
  ],
  [
    "Một bể cá có dạng một phần của mặt cầu tâm O bán kính 13 cm. Miệng bể là đường tròn tâm H có đường kính AB = 24 cm, nằm phía trên O. Gọi D là điểm thấp nhất của bể.",
    "HDOD",
    18 / 13,
  ],
  [
    "Một quả bóng tâm I bán kính 13 cm nổi trên mặt nước. Mặt nước cắt quả bóng theo đường tròn tâm H bán kính HM = 12 cm, tâm I ở phía trên mặt nước. Gọi D là điểm thấp nhất của quả bóng.",
    "HDID",
    8 / 13,
  ],
  [
    "Quả bóng tâm O bán kính 12 cm nổi trên mặt nước, phần chìm dưới nước sâu 4 cm. Mặt nước cắt quả bóng theo đường tròn tâm H. D là điểm thấp nhất của quả bóng.",
    "ODHD",
    3,
  ],
  [
    "Một điểm M cách tâm I của mặt cầu bán kính 5 cm là 13 cm. Từ M vẽ tiếp tuyến MN với mặt cầu, N là tiếp điểm.",
    "MNIN",
    12 / 5,
  ],
  [
    "Mái vòm của nhà thi đấu có dạng nửa hình cầu tâm O bán kính 10 m. Một chiếc loa gắn tại điểm M trên mái vòm, ở độ cao 8 m so với mặt sàn. H là hình chiếu của M trên mặt sàn.",
    "OMHM",
    1.25,
  ],
  [
    "Một lọ hoa hình cầu tâm O bán kính 10 cm, miệng lọ là hình tròn tâm H bán kính HA = 6 cm. Gọi D là điểm thấp nhất của lọ.",
    "HDOD",
    1.8,
  ],
  [
    "Một mái vòm là nửa mặt cầu tâm O bán kính 20 m. Đỉnh vòm là D. Treo một bóng đèn ở điểm E trên OD, cách đỉnh vòm 5 m.",
    "OEED",
    3,
  ],
  [
    "Một quả bóng tâm O bán kính 13 cm nổi trên mặt nước, phần chìm có mép là đường tròn tâm I bán kính 12 cm. Điểm M nằm trên đường tròn mép nước.",
    "OIIM",
    5 / 12,
  ],
  [
    "Diện tích xung quanh của hình trụ trục IK bằng 24π cm², đường sinh MN = 4 cm với M thuộc đáy tâm I.",
    "MNIM",
    4 / 3,
  ],
  [
    "Chiếc nón lá có dạng hình nón. Vành nón là đường tròn đường kính CD = 40 cm, chóp nón là điểm A. Đoạn AC (đo dọc theo lá) dài 25 cm. H là tâm của vành nón.",
    "AHAC",
    0.6,
  ],
  [
    "Bể nước có dạng hình trụ đứng, đáy dưới tâm I, miệng bể tâm J. Chiều sâu IJ = 2 m, đường kính miệng bể KL = 3 m.",
    "IKIJ",
    1.25,
  ],
  [
    "Khoảng cách từ tâm đáy O đến một đường sinh SA của hình nón là OH. Cho biết chiều cao hình nón SO = 3 cm, đường sinh SA = 5 cm.",
    "OHSA",
    0.48,
  ],
  [
    "Hai bán kính OA và KB của hai đáy khác nhau của một hình trụ vuông góc với nhau. Trục OK dài 5 cm, bán kính đáy 3 cm.",
    "ABOA",
    Math.sqrt(43) / 3,
  ],
  [
    "Cho hình chóp S.ABCD có SA vuông góc với đáy, đáy là hình thang cân đáy lớn AD, AD = 2a, ba cạnh còn lại của đáy bằng a.",
    "ADAB",
    2,
  ],
  [
    "Mặt cầu tâm I chạm đáy và bốn mặt bên của hình chóp tứ giác đều S.ABCD. O là tâm đáy, M là trung điểm AB. Cạnh đáy 2a, SO = a√3.",
    "OIOM",
    1 / Math.sqrt(3),
  ],
  [
    "Mặt phẳng (P) vuông góc với bán kính OA của mặt cầu (O; R) tại trung điểm H của OA. Chu vi của đường tròn giao tuyến bằng bao nhiêu? Lấy M là một điểm của đường tròn đó.",
    "HMOA",
    Math.sqrt(3) / 2,
  ],
  [
    "Hai bán kính OA và O'B của hai đáy một hình trụ vuông góc với nhau. Bán kính đáy 2a, chiều cao OO' cũng bằng 2a. Tính thể tích tứ diện OO'AB.",
    "ABOO'",
    Math.sqrt(3),
  ],
  [
    "Đường tròn đáy của hình nón đỉnh S đi qua ba đỉnh của tam giác ABC vuông tại A, AB = 6, AC = 8. Tâm đáy là O, SO = 12.",
    "SAOA",
    2.6,
  ],
  [
    "Bút chì gồm hình trụ và hình nón chung đáy. Trục hình trụ là OO', đỉnh hình nón là S. OO' = 15 cm, SO' = 2 cm, bán kính đáy O'A = 0,5 cm.",
    "OSOO'",
    17 / 15,
  ],
  [
    "Một vật thể gồm hai hình nón chung đáy tâm O, hai đỉnh S và T. SO = 4, TO = 6, bán kính đáy OA = 3.",
    "STOA",
    10 / 3,
  ],
  [
    "Xếp hai quả cầu bằng nhau tâm I, J vào một hình trụ sao cho chúng tiếp xúc với nhau, với mặt xung quanh và với hai đáy của hình trụ. Tâm hai đáy là O và K.",
    "OKIJ",
    2,
  ],
  [
    "Cho hình trụ có hai đáy tâm O và K, chiều cao và bán kính đáy đều bằng 4 cm. Xét tính đúng sai của các khẳng định sau.\na) Nếu AB là đường sinh thì AB = 4 cm.\nb) Nếu AC là đường kính đáy dưới thì BC = 8 cm.\nc) Thể tích khối trụ là 64π cm³.",
    "BCAB",
    Math.sqrt(5),
  ],
  ["Cho hai hình nón chung đáy tâm O, có hai đỉnh lần lượt là S và T. SO = 4, TO = 6.", "STSO", 2.5],
  [
    "Hình trụ nội tiếp hình nón đỉnh S, tâm đáy O, SO = 6, OA = 6. Chiều cao của hình trụ bằng 2. K là tâm đáy trên của hình trụ.",
    "SOOK",
    3,
  ],
  [
    "Mặt phẳng (P) vuông góc với đường kính AB của mặt cầu tâm O tại điểm H nằm giữa A và O. AB = 10, AH = 2. M thuộc giao tuyến. Tính HM.",
    "HMAH",
    2,
  ],
  [
    "Cho hình chóp S.ABC có SA vuông góc với đáy, tam giác ABC vuông tại B, SA = 2AB. Nếu H trên SB và khoảng cách từ A đến (SBC) là AH, thì AH vuông góc với SB.",
    "SHSB",
    0.8,
  ],
  [
    "Cho hình chóp S.ABC. Ba cạnh bên SA, SB, SC bị một mặt phẳng song song với đáy cắt tại D, E, F (theo thứ tự ấy), và SD = 2DA.",
    "EFBC",
    2 / 3,
  ],
  [
    "Cắt hình lập phương ABCD.EFGH bởi mặt phẳng đi qua ba điểm P, Q, R (lần lượt là trung điểm của AB, BC và CG).",
    "PQQR",
    1,
  ],
  [
    "Từ đỉnh A' của hình hộp ABCD.A'B'C'D' hạ đường vuông góc xuống đáy ABCD thì chân của nó trùng với tâm O của hình vuông ABCD. AB = 2, AA' = 2√2.",
    "A'OAB",
    Math.sqrt(1.5),
  ],
  [
    "Tam giác đều BCD cạnh 2 và tam giác ABC vuông cân tại A là hai mặt của tứ diện ABCD, chúng nằm trong hai mặt phẳng vuông góc với nhau.",
    "ADBC",
    1,
  ],
  [
    "Chân đường cao kẻ từ S của hình chóp S.ABCD nằm trên cạnh AB, gọi là H, và HB = 3HA. Đáy là hình vuông cạnh 4, SC tạo với nó góc 45°.",
    "SHAB",
    1.25,
  ],
  ["Cho hình chóp S.ABCD có SA = 3, SA vuông góc với đáy (hình vuông cạnh 4).", "SCSA", Math.sqrt(41) / 3],
  [
    "Hai tam giác đều SAB và ABC chung cạnh AB, nằm trong hai mặt phẳng vuông góc nhau. H là trung điểm của cạnh chung.",
    "SCAB",
    Math.sqrt(1.5),
  ],
  [
    "Tứ diện ABCD có ba góc ở đỉnh A đều vuông và AB = AC = AD = 3. Nối D với trung điểm M của BC.",
    "DMAB",
    Math.sqrt(1.5),
  ],
  [
    "Đáy hình chóp là hình thoi ABCD cạnh 2 có góc A bằng 60°. Đỉnh S ở phía trên giao điểm O của AC với BD: SO vuông góc với đáy và SO = 2.",
    "SAAB",
    Math.sqrt(7) / 2,
  ],
  [
    "Cho hình chóp tứ giác đều S.ABCD, cạnh đáy 2, SO = 3. Điểm I trên đường cao SO cách đều S và O.",
    "IAAB",
    Math.sqrt(4.25) / 2,
  ],
  [
    "OA, OB, OC là ba cạnh của tứ diện OABC, cạnh nào cũng vuông góc với hai cạnh kia và dài 2.",
    "ABOC",
    Math.SQRT2,
  ],
  [
    "Qua điểm M trên cạnh SA (SM = 2MA) dựng mặt phẳng song song với đáy của hình chóp S.ABC; các cạnh SB, SC bị nó cắt tại N, P.",
    "NPBC",
    2 / 3,
  ],
  [
    "Hình lăng trụ xiên ABC.A'B'C' có đáy là tam giác đều cạnh 4. Đỉnh A' của đáy trên chiếu vuông góc xuống đáy dưới thành trung điểm H của BC, A'H = 5.",
    "A'HBC",
    1.25,
  ],
  [
    "Tòa nhà mô hình là hình lăng trụ tứ giác đều ABCD.A'B'C'D' có cạnh đáy 3 dm và cao gấp đôi cạnh đáy.",
    "AA'AB",
    2,
  ],
  ["Hình chóp S.ABC có SA = SB = SC = 2 và cứ hai cạnh bên thì vuông góc với nhau.", "ABSA", Math.SQRT2],
  [
    "Thầy vẽ lên bảng hình hộp chữ nhật ABCD.EFGH có AB = 2, AD = 3, còn cạnh bên AE thì dài gấp đôi cạnh AB.",
    "AEAD",
    4 / 3,
  ],
  [
    "Đỉnh của hình chóp là P, đáy của nó là hình vuông MNKL cạnh 4. Cạnh PM vuông góc với đáy và dài 3. Chân đường vuông góc kẻ từ M xuống PN đặt tên là H.",
    "MHMN",
    0.6,
  ],
  [
    "Đáy của hình chóp S.ABCD là hình thang có AB // CD và AB = 2CD. Hai cạnh AD và BC không song song nên kéo dài ra thì chúng cùng chụm về một điểm K.",
    "KDDA",
    1,
  ],
  [
    "Nối trung điểm hai cạnh AD và BC của tứ diện đều ABCD ta được đoạn EF (E trên BC).",
    "AEAB",
    Math.sqrt(3) / 2,
  ],
  [
    "Cho hình chóp S.ABCD có đáy là hình thang, AB // CD và AB = 2CD. Hai mặt phẳng (SAD) và (SBC) cắt nhau theo một đường thẳng. Đường thẳng đó cắt mặt phẳng đáy ở một điểm, gọi là E.",
    "EDDA",
    1,
  ],
  ["Hình chóp tứ giác đều S.ABCD có cạnh đáy 2, mặt bên SAB dốc 60° so với đáy.", "SAAB", Math.sqrt(5) / 2],
  [
    "Hình vuông ABCD và tam giác SAB vuông cân tại S dùng chung cạnh AB dài 4, mỗi hình nằm trên một trong hai mặt phẳng vuông góc với nhau.",
    "SCAB",
    Math.sqrt(1.5),
  ],
  [
    "Cạnh SB của tứ diện SABC dài 6. Trên đó đánh dấu điểm N cách B 2. Mặt phẳng qua N song song với (SAC) gặp AB ở K.",
    "NKSA",
    1 / 3,
  ],
  [
    "Lăng trụ đứng ABC.DEF có đáy ABC cân tại A với góc ở đỉnh bằng 120°, cả AB lẫn AD đều bằng 2.",
    "BCAD",
    Math.sqrt(3),
  ],
  [
    "Tấm bìa hình chữ nhật ABCD có AB = 8 cm, BC = 6 cm đặt trên bàn. Cắm một que SO dài 12 cm thẳng đứng tại tâm O của tấm bìa.",
    "SASO",
    13 / 12,
  ],
  [
    "Hình chóp S.ABCD có đáy là hình vuông cạnh 4, tam giác SAD đều và mặt bên này vuông góc với đáy. Đường cao của hình chóp vẽ từ S có chân là H.",
    "SHAH",
    Math.sqrt(3),
  ],
  [
    "Cho tam giác ABC vuông tại B có AB = 6 cm, BC = 8 cm. Điểm S ở ngoài mặt phẳng (ABC) và cách cả ba đỉnh 13 cm, H là chân đường vuông góc hạ từ S xuống (ABC).",
    "SHAH",
    12 / 5,
  ],
  [
    "Tam giác ABC vuông tại A, AB = 3, AC = 4 nằm trong mặt phẳng (P). Điểm S nằm ngoài (P) cách mỗi cạnh của tam giác này 2. Hình chiếu của S trên (P) là tâm I của đường tròn nội tiếp tam giác.",
    "SIAB",
    Math.sqrt(3) / 3,
  ],
  [
    "Cho hình chóp S.ABC, M thuộc cạnh SB và SM = 2MB. Qua M vẽ hai đường thẳng, một đường cùng phương với SA cắt AB ở K, một đường song song với BC cắt SC ở L.",
    "MLBC",
    2 / 3,
  ],
  ["Cho tứ diện ABCD, E là trung điểm của AB, F của AC, còn K của AD.", "FKCD", 0.5],
  [
    "Cột cờ PQ dựng vuông góc với sân tại Q. Ba sợi dây PA, PB, PC buộc vào ba cọc A, B, C trên sân, ba cọc đôi một cách đều nhau và cùng cách Q 5 m. Biết cột cao 12 m.",
    "PAAQ",
    13 / 5,
  ],
  ["Hình chóp tứ giác đều S.ABCD có cạnh đáy sáu mét, chiều cao SO bốn mét.", "SOAB", 2 / 3],
  [
    "Ba mặt phẳng (α), (β), (γ) song song với nhau, xếp theo thứ tự đó. Một đường thẳng xuyên qua chúng lần lượt ở A, B, C với AB = 4 cm, BC = 6 cm; một đường thẳng khác cũng xuyên qua chúng, lần lượt ở D, E, F, với DF = 15 cm.",
    "DEEF",
    2 / 3,
  ],
  [
    "Cho khối chóp S.ABC. Chia cạnh SA thành ba phần bằng nhau bởi hai điểm M, N (M gần S hơn). Qua M và N vẽ các mặt phẳng song song với đáy, lần lượt cắt SB tại P, Q.",
    "SBSP",
    3,
  ],
  [
    "Hình chóp cụt đều ABC.A'B'C' có cạnh đáy lớn gấp đôi cạnh đáy nhỏ. Các cạnh bên kéo dài gặp nhau tại S.",
    "SASA'",
    2,
  ],
  [
    "Một lát cắt phẳng đi qua trung điểm M của cạnh AB, song song với cả AC lẫn BD, xẻ tứ diện ABCD làm hai mảnh. Lát cắt đó lộ ra trên cạnh BC ở N, trên CD ở P và trên DA ở Q.",
    "ACMN",
    2,
  ],
  [
    "Nhấc hình thoi ABCD (cạnh 4 cm, góc A bằng 60°) lên cao thẳng đứng 5 cm thì nó tới vị trí A'B'C'D'.",
    "AA'AB",
    5 / 4,
  ],
  [
    "Úp đáy hai hình chóp tứ giác đều S.ABCD và T.ABCD vào nhau, S với T ở hai phía của đáy chung. Tất cả các cạnh đều dài 6 cm.",
    "STAB",
    Math.SQRT2,
  ],
  [
    "Đáy ABCD của hình chóp S.ABCD là hình bình hành tâm O. Đi từ S xuống C được hai phần ba quãng đường là tới điểm N.",
    "SNNC",
    2,
  ],
  [
    "Hai điểm A và B ở cùng một phía của mặt phẳng (P), A cao 3 cm, B cao 7 cm so với (P). Hình chiếu vuông góc của chúng trên (P) là H và K, với HK = 3 cm.",
    "ABHK",
    5 / 3,
  ],
  [
    "Hình hộp chữ nhật ABCD.A'B'C'D' có AD dài hơn AB 1 cm, AA' lại dài hơn AD 1 cm, còn cộng tất cả các cạnh thì được 48 cm.",
    "AA'AB",
    5 / 3,
  ],
  [
    "Đường thẳng AM cắt mặt phẳng (SBD) tại đâu? Ở đây S.ABCD là hình chóp có đáy là hình bình hành, M là trung điểm của SC. Gọi giao điểm ấy là I.",
    "IAIM",
    2,
  ],
  [
    "Xác định giao điểm của đường thẳng MN với mặt phẳng (BCD). Giả thiết: ABCD là tứ diện, M là trung điểm của AB, N thuộc cạnh AC và AN = 3NC. Đặt tên cho giao điểm tìm được là P.",
    "PBPC",
    3,
  ],
  [
    "Hình chóp cụt tam giác đều có hai đáy là MNP và DEF, các cạnh bên là MD, NE, PF. Cạnh đáy lớn MN = 8 cm, cạnh đáy nhỏ DE = 4 cm. Ba cạnh bên kéo dài gặp nhau tại S, SM = 10 cm.",
    "SMMD",
    2,
  ],
  [
    "Tứ giác ABCD là hình vuông, tam giác SAD vuông cân tại S và nằm trong mặt phẳng vuông góc với mặt phẳng chứa hình vuông.",
    "SBAB",
    Math.sqrt(1.5),
  ],
  [
    "Mặt phẳng (A'BD) chia đường chéo AC' của hình lập phương ABCD.A'B'C'D' thành hai đoạn. Gọi giao điểm của mặt phẳng này với AC' là H.",
    "HC'HA",
    2,
  ],
  [
    "Các cạnh bên SA, SB, SC của một hình chóp cùng dài 13 cm. Mặt đáy ABC là tam giác vuông tại A, AB = 6 cm và AC = 8 cm. Hạ SH vuông góc với đáy, H thuộc mặt phẳng (ABC).",
    "SHBC",
    1.2,
  ],
  [
    "Một chiếc lều có dạng lăng trụ đứng tam giác ABC.DEF, hai cửa lều là các tam giác cân ABC (cân tại A) và DEF (cân tại D). Biết BC = 2,4 m, AB = 2 m và chiều dài lều BE = 3 m. Cột chống là đoạn AH vuông góc với mặt đất, H là trung điểm của BC.",
    "AHBC",
    2 / 3,
  ],
  [
    "Ba chiếc cọc AA', BB', CC' được đóng thẳng đứng trên sân phẳng, ba chân cọc A, B, C là đỉnh của một tam giác đều cạnh 4 m. Hai cọc AA' và BB' cùng cao 3 m, cọc CC' cao 6 m. Người ta căng một tấm bạt hình tam giác A'B'C' qua ba đầu cọc.",
    "A'C'AC",
    5 / 4,
  ],
  [
    "Bể cá có dạng hình hộp chữ nhật ABCD.EFGH, AB = 80 cm, BC = 40 cm, AE = 50 cm. Nước trong bể dâng đến điểm M trên cạnh AE với AM = 30 cm; mặt nước gặp các cạnh BF, CG, DH lần lượt tại N, P, Q.",
    "CPBC",
    3 / 4,
  ],
  [
    "Cho tam giác ABC vuông cân tại B, SA vuông góc với (ABC), SA = AB. Từ A hạ hai đường vuông góc xuống SB và SC, chân của chúng lần lượt là H và K.",
    "AHAB",
    Math.SQRT1_2,
  ],
  [
    "Mặt phẳng (P) chứa tam giác đều ABC cạnh 3 cm. Một điểm S không thuộc (P) cách mỗi đỉnh A, B, C 2 cm; chân đường vuông góc kẻ từ S xuống (P) là O.",
    "SOAB",
    1 / 3,
  ],
  [
    "Tứ diện đều SABC có cạnh 9 cm. Trên mỗi cạnh xuất phát từ S đánh dấu một điểm cách S 3 cm: M trên SA, N trên SB, P trên SC.",
    "MNAB",
    1 / 3,
  ],
  [
    "Tháp đồng hồ gồm phần thân là hình hộp chữ nhật ABCD.A'B'C'D' có đáy là hình vuông cạnh 6 m, cao 12 m và phần mái là hình chóp đều S.A'B'C'D' cao 4 m.",
    "AA'AB",
    2,
  ],
  [
    "Một mái che nắng hình tam giác ABC có ba đỉnh được buộc vào ba cây cột thẳng đứng AM, BN, CP trên sân phẳng (M, N, P nằm trên mặt sân), AM = 3 m, BN = 3 m, CP = 6 m. Biết tam giác MNP đều cạnh 4 m.",
    "ACAB",
    5 / 4,
  ],
  [
    "AB là đoạn vuông góc chung của hai đường thẳng chéo nhau a và b, A thuộc a, B thuộc b. Trên a lấy M, trên b lấy N sao cho AM = 3 cm, BN = 4 cm. Cho AB = 12 cm và hai đường thẳng vuông góc với nhau.",
    "MNAB",
    13 / 12,
  ],
  [
    "Hai hình vuông ABCD và ABEF cạnh 4 cm nằm trong hai mặt phẳng vuông góc. Hai điểm M và N lần lượt chia AC và BF theo cùng tỉ số: AM = MC, BN = NF.",
    "MNAB",
    Math.SQRT1_2,
  ],
  [
    "Cho điểm O không nằm trong mặt phẳng chứa tam giác đều ABC, OA = OB = OC = AB. Trên các đoạn OA, OB, OC lấy các điểm A', B', C' sao cho OA' = 2A'A, OB' = B'B, OC' = 3C'C, các cặp đường thẳng A'B' và AB, B'C' và BC, C'A' và CA cắt nhau lần lượt tại D, E, F.",
    "DBDA",
    2,
  ],
  [
    "SH là đường cao của hình chóp tam giác đều S.ABC. Cạnh đáy của hình chóp này dài 3 cm, SH cũng dài 3 cm. AH cắt BC tại K.",
    "SHAB",
    1,
  ],
  [
    "Từ S hạ đường vuông góc xuống đáy của hình chóp S.ABCD (đáy là hình vuông cạnh 4), chân của nó là H. Biết H nằm trên AB, AH = 1, SH = 4.",
    "HBAB",
    3 / 4,
  ],
  [
    "Đáy của hình chóp S.ABCD là hình chữ nhật có chu vi 28 và AB dài hơn BC là 2. SA ⊥ (ABCD), SA = 6.",
    "ABBC",
    4 / 3,
  ],
  [
    "Cho lăng trụ đứng ABC.A'B'C' có đáy là tam giác đều cạnh 4. Mỗi mặt bên có chu vi bằng 20.",
    "AA'AB",
    3 / 2,
  ],
  [
    "Cho hình chóp S.ABCD có đáy là hình vuông cạnh 4, SA ⊥ (ABCD), SA = 4. M chia SC theo tỉ số 1 : 2 kể từ C.",
    "MCSC",
    1 / 3,
  ],
  [
    "Hình chóp S.ABCD có đáy là hình vuông, SA vuông góc với đáy, SA = AB. Từ A kẻ các đường vuông góc AM, AN đến SB, SD.",
    "MNBD",
    0.5,
  ],
  ["Tứ diện ABCD đều. M thuộc AB sao cho AM = 2. Cạnh tứ diện bằng 6. Tính CM.", "AMAB", 1 / 3],
  [
    "Cho hình chóp S.ABC. M, N lần lượt là trung điểm của SA và điểm thuộc cạnh SB sao cho SN = 2NB.",
    "SNSB",
    2 / 3,
  ],
  // One of the edges is met beyond its end
  [
    "Cho tứ diện SABC. L là trung điểm của SA, M thuộc SB sao cho SM = 2MB, N thuộc AC. Mặt phẳng (LMN) cắt các cạnh AB, BC lần lượt tại K, I.",
    "KAKB",
    2,
  ],
  [
    "Cho hình vuông ABCD và tam giác đều ABE nằm ở hai mặt phẳng khác nhau, hai mặt phẳng ấy vuông góc với nhau. Gọi J là trung điểm của CD.",
    "JEAB",
    Math.sqrt(7) / 2,
  ],
  // A pyramid on a face of another solid
  [
    "Cho hình lập phương ABCD.A'B'C'D' cạnh 4. Ghép thêm hình chóp tứ giác đều S.A'B'C'D' có chiều cao 3 lên mặt A'B'C'D'.",
    "SA'AB",
    Math.sqrt(17) / 4,
  ],
  [
    "Thân nhà là hình hộp chữ nhật ABCD.EFGH có AB = 6 m, AE = 4 m. Phần mái là hình chóp tứ giác đều S.EFGH có chiều cao 2 m.",
    "SEAE",
    Math.sqrt(22) / 4,
  ],
  // Its section is asked for
  [
    "Cho hình lập phương ABCD.A'B'C'D' cạnh 3. M nằm trên AA' và cách A một đoạn bằng 1. Mặt phẳng (BMC') cắt hình lập phương theo hình gì?",
    "_p1D'A'D'",
    1 / 3,
  ],
  [
    "Cho hình chóp S.ABCD đáy là hình bình hành, AC = 6, BD = 8, hai đường chéo vuông góc. SA = SC, SB = SD = 5.",
    "ABBC",
    1,
  ],
  [
    "Cho hình hộp chữ nhật ABCD.A'B'C'D' có AB = 4, AD = 3. AA' là trung bình cộng của AB và AD.",
    "AA'AB",
    7 / 8,
  ],
  [
    "Cho hình hộp chữ nhật ABCD.A'B'C'D' có AB = 4, AD = 3. Tổng độ dài mười hai cạnh bằng 48.",
    "AA'AB",
    5 / 4,
  ],
  [
    "Cho hình chóp S.ABC có SA vuông góc với đáy, SA = 4. Đáy là tam giác vuông có hai cạnh góc vuông BA = 3, BC = 4.",
    "ACSA",
    5 / 4,
  ],
  [
    "Cho hình chóp tứ giác đều S.ABCD, góc giữa hai mặt bên liền kề bằng 120°. Cạnh đáy bằng 2.",
    "SAAB",
    Math.sqrt(3) / 2,
  ],
  ["Cho hình chóp tứ giác đều S.ABCD. Cạnh đáy của mái là 4 m, cột SO ở chính giữa cao 3 m.", "SOAB", 3 / 4],
  [
    "Một xô nhựa hình chóp cụt tứ giác đều MNPQ.ABCD có đáy xô là hình vuông ABCD cạnh 2 dm và miệng xô là hình vuông MNPQ cạnh 3 dm. Đường nối tâm H của miệng với tâm K của đáy dài 4 dm.",
    "HKAB",
    2,
  ],
  [
    "Để đo chiều cao của tháp CD vuông góc với mặt đất tại D, bạn An đứng tại A, bạn Bình đứng tại B trên mặt đất sao cho tam giác ABD vuông tại D. An nhìn đỉnh C dưới góc 45° so với mặt đất, Bình nhìn đỉnh C dưới góc 30°.",
    "CDAD",
    1,
  ],
  [
    "Hai miếng gỗ hình vuông ABCD và ABMN cạnh 20 cm được đóng vào nhau dọc theo mép AB và vuông góc với nhau.",
    "DNAD",
    Math.SQRT2,
  ],
  [
    "Hình chóp S.ABCD có đáy là hình thoi, đường chéo BD = 6 cm, đường chéo kia dài 8 cm, SA vuông góc với đáy và SA = 4 cm.",
    "ACSA",
    2,
  ],
  [
    "Cho tứ diện đều SABC cạnh 6. Từ đỉnh S hạ đường vuông góc SH xuống mặt đối diện.",
    "SHSA",
    Math.sqrt(2 / 3),
  ],
  // Names behind the kind of the base that aren't its own
  ["Cho hình chóp S.ABCD có đáy là hình thoi cạnh a có góc BAD bằng 60°. SA vuông góc với đáy.", "BDAB", 1],
  ["Cho hình chóp S.ABCD có đáy là hình thoi và tam giác SAC vuông tại S.", "ABBC", 1],
  [
    "Hình chóp cụt tứ giác đều có hai đáy là ABCD (cạnh 8 cm) và A'B'C'D' (cạnh 4 cm). Chiều cao là 6 cm.",
    "A'B'AB",
    1 / 2,
  ],
  [
    "Ba tia Sx, Sy, Sz không đồng phẳng, đôi một tạo với nhau góc 60°. Trên Sx, Sy, Sz lần lượt lấy các điểm A, B, C sao cho SA = a, SB = 2a, SC = 3a. Tính BC.",
    "BCAB",
    Math.sqrt(7 / 3),
  ],
  [
    "Cho góc tam diện Oxyz có góc xOy = yOz = 60°, góc zOx = 90°. Trên Ox, Oy, Oz lần lượt lấy A, B, C sao cho OA = OB = OC = 2.",
    "ACAB",
    Math.SQRT2,
  ],
  [
    "Mặt phẳng (P) chứa hình thang ABCD có đáy lớn AD gấp đôi đáy nhỏ BC. S là một điểm nằm ngoài (P). Đường thẳng AB cắt CD ở E.",
    "AEAB",
    2,
  ],
  [
    "Cho tứ diện đều MNPQ cạnh 6 cm. Tính chiều cao của nó. Gợi ý: tâm của tam giác NPQ là H, hãy tính MH.",
    "MHMN",
    Math.sqrt(2 / 3),
  ],
  [
    "Cho đoạn SH vuông góc với (P) tại H, SH = 8 cm. Ba điểm A, B, C thuộc (P), mỗi điểm cách chân H 6 cm, và ba điểm đó là ba đỉnh của một tam giác đều.",
    "ABAH",
    Math.sqrt(3),
  ],
  [
    "Trong mặt phẳng (P) cho hình vuông ABCD. Trong mặt phẳng (Q) vuông góc với (P) và chứa AB, vẽ tam giác đều ABE.",
    "ECAB",
    Math.SQRT2,
  ],
  [
    "Cho hai hình vuông ABCD và ABEF nằm trong hai mặt phẳng vuông góc với nhau. Gọi I và K lần lượt là tâm của chúng.",
    "IKAB",
    Math.SQRT1_2,
  ],
  [
    "Cho hình lập phương ABCD.A'B'C'D'. M, N, P là trung điểm của AB, BC, CC'. Mặt phẳng (MNP) cắt hình lập phương theo một lục giác đều. Vẽ lục giác ấy.",
    "_p1PMN",
    1,
  ],
  [
    "Cho tứ diện ABCD. Tam giác BCD có trọng tâm G, đường thẳng đi qua nó và song song với AB cắt mặt phẳng (ACD) tại E.",
    "ABGE",
    3,
  ],
  ["Cho hình lập phương ABCD.EFGH. Hai mặt ABFE và BCGF có tâm lần lượt là M và N.", "MNAC", 0.5],
  [
    "Hình chóp tam giác đều có đỉnh là S, đáy là tam giác ABC cạnh 6 cm, SA = 5 cm. Vẽ đường cao từ đỉnh S, chân đường cao đó gọi là O.",
    "OAAB",
    1 / Math.sqrt(3),
  ],
  [
    "Một cột AH cao 8 m dựng vuông góc với mặt đất tại H. Ba sợi cáp nối đỉnh A với ba cọc B, C, D trên mặt đất. Ba cọc cùng cách chân cột H là 6 m và tạo thành tam giác đều BCD.",
    "ABAH",
    1.25,
  ],
  ["Cho hình chóp S.ABCD. Hình thang ABCD vuông tại A và D có AB = 4, CD = 7, AD = 4.", "BCAB", 1.25],
  [
    "Cho hình chóp S.ABC. Qua trung điểm M của SA, ta cắt hình chóp bằng một mặt phẳng song song với đáy. Mặt phẳng này cắt SB tại N.",
    "MNAB",
    0.5,
  ],
  [
    "Một cái hố có miệng hố là hình chữ nhật MNPQ với MN = 12 m, NP = 2 m. Đáy hố là mặt nghiêng M'N'P'Q'; các cạnh MM', NN', PP', QQ' thẳng đứng; MM' = QQ' = 1 m; NN' = PP' = 2 m.",
    "NN'MM'",
    2,
  ],
  [
    "Cho tứ diện ABCD. Trên các cạnh AB, AC, AD lần lượt lấy P, Q, R. Điểm Q là trung điểm của cạnh chứa nó, AP = 2PB, AR = 3RD.",
    "AQAC",
    0.5,
  ],
  [
    "Một cái chuồng chim có dạng hình lăng trụ đứng ngũ giác ABCDE.MNPQR. Mặt trước ABCDE gồm hình vuông ABCE cạnh 40 cm và tam giác CDE vuông cân tại D. AM = 60 cm.",
    "AMAB",
    1.5,
  ],
  [
    "Trên mái bằng của một tòa nhà, người ta dựng giá đỡ cho tấm pin hình chữ nhật MNPQ: hai chân MA, NB thẳng đứng cùng cao 1,2 m, cạnh PQ nằm sát mặt mái. Biết MN = 2 m, MQ = 2,4 m.",
    "NBMN",
    0.6,
  ],
  [
    "Một gian hàng có mái che là hình chóp tứ giác đều S.ABCD, được đỡ bởi bốn cột thẳng đứng AM, BN, CP, DQ cao 2,5 m. Biết AB = 3 m và đỉnh S cách mặt đất 3,5 m.",
    "SAAB",
    Math.sqrt(5.5) / 3,
  ],
  [
    "Thùng đựng cát có dạng hình chóp cụt tứ giác đều ABCD.A'B'C'D'. Cát trong thùng được gạt phẳng, mặt cát đi qua trung điểm của các cạnh AA', BB', CC', DD'; các trung điểm ấy lần lượt là M, N, P, Q. AB = 4 dm, A'B' = 6 dm.",
    "MNAB",
    1.25,
  ],
  [
    "Trên cạnh SA của hình chóp S.ABCD (đáy là hình bình hành) có một điểm M mà SM = 2MA. Mặt phẳng qua M và song song với đáy gặp ba cạnh bên kia lần lượt ở N, P, Q.",
    "MNAB",
    2 / 3,
  ],
  [
    "Đáy của hình chóp S.ABC là tam giác vuông cân ở B; cạnh SA, dài gấp đôi AB, vuông góc với nó.",
    "SCAB",
    Math.sqrt(6),
  ],
  [
    "Cho hình lập phương ABCD.EFGH. Gọi K là hình chiếu của E lên mặt phẳng xác định bởi ba điểm A, F và H.",
    "ECEK",
    3,
  ],
  ["Cho tứ diện đều ABCD. Trong tam giác BCD vẽ hai đường cao BE và DF, chúng cắt nhau tại O.", "BFBC", 0.5],
  ["Mặt bên SBC của hình chóp tam giác đều S.ABC có đường cao SD dài 5 cm. Cạnh đáy dài 6 cm.", "BDBC", 0.5],
  [
    "Cho hình lăng trụ đứng ABC.A'B'C' có đáy là tam giác đều cạnh 6 cm. Điểm E chia cạnh bên BB' thành hai đoạn: BE = 2 cm và EB' = 4 cm.",
    "BB'AB",
    1,
  ],
  [
    "Cho hai hình chóp tứ giác đều S.ABCD và S'.ABCD có chung đáy ABCD, tất cả các cạnh bằng a. Tính SS'.",
    "SS'AB",
    Math.SQRT2,
  ],
  ["Hình lăng trụ tam giác đều có bao nhiêu mặt bên? Lấy lăng trụ ABC.A'B'C' làm ví dụ.", "A'BA'C", 1],
  ["Cho tứ diện đều ABCD. Mặt phẳng trung trực của AB cắt tứ diện theo thiết diện nào?", "_p1AAB", 0.5],
  [
    "Cho tứ diện ABCD. Trên đường thẳng BC lấy điểm E nằm ngoài đoạn BC sao cho EC = 2EB. F là trung điểm của AC, EF cắt AB tại K.",
    "KBKA",
    0.5,
  ],
  [
    "Cho hình chóp S.ABCD có đáy là hình thoi, AC = 6a, BD = 8a. Hai mặt phẳng (SAC) và (SBD) cùng vuông góc với đáy. Khoảng cách từ tâm O đến (SCD) bằng 2a.",
    "OAOB",
    0.75,
  ],
  [
    "Cho hình chóp tam giác đều S.ABC có các mặt bên tạo với đáy góc 60°. Gọi I là hình chiếu của tâm O lên SM với M là trung điểm của BC.",
    "OAOM",
    2,
  ],
  ["Cho hình chóp tứ giác đều S.ABCD có góc ở đỉnh của mỗi mặt bên bằng 60°.", "SAAB", 1],
  [
    "Cho góc tam diện Sxyz có ba góc phẳng ở đỉnh bằng 60°. Trên Sx, Sy, Sz lần lượt lấy A, B, C sao cho SA = SB = SC = 2.",
    "ABSC",
    1,
  ],
  [
    "Cho hình chóp cụt tứ giác đều ABCD.EFGH có AB = 10, EF = 4, đường cao của mặt bên bằng 5. M và N là trung điểm của AB, EF.",
    "MNAB",
    0.5,
  ],
  [
    "Cho tứ diện ABCD có hai mặt ABC và BCD là hai tam giác cân có chung cạnh đáy BC. Gọi I là trung điểm của cạnh BC.",
    "DBDC",
    1,
  ],
])("draws %s", (problem, ends, ratio) => {
  // The statement goes in whole, with its questions, hints and claims to be judged, and only the
  // givens may shape the figure. In the cylinder row with OK = OA = 4, item b) claims BC = 8, yet
  // AC = 8 and AB = 4 make BC = √(64 + 16) = 4√5, so the row expects BC/AB = √5: the claim must
  // not be drawn as a fact. This is the only block that passes a mode; the calls further down hand
  // over the text alone and leave the choice between plane and space to the generator.
  const result = generateFromProblem(problem, { mode: "3d" });
  // Lengths are measured on compiled coordinates and not read from the code text, so a row covers
  // the generator and the figure compiler together. The code of a failed or partial result is not
  // used, which keeps a half-drawn solid from passing because the two measured edges happen to be
  // right. ok is tested first, so partial and code are read only on a successful result.
  const { pts } = compileFigureCode(result.ok && !result.partial ? result.code : "");
  // Splits the run of names into points: a capital with at most one prime or digit, or _p with one
  // digit. OO'OA gives O, O', O, A, and SA1A1A4 gives S, A1, A1, A4, although the statement writes
  // the digits as subscripts. The _p names are points the text doesn't name: with AM = 40 and
  // water 10 below the rim, A_p2AM expects 30/40 = 0.75. Such rows depend on which point gets
  // which number. A name missing from the points makes the spread throw, so the row fails there
  // instead of comparing wrong lengths.
  const [a, b, c, d] = ends
    .match(/_p\d|[A-Z]['\d]?/g)!
    .map((name) => vec3(...(pts.get(name) as [number, number, number])));
  // The first pair of names is the numerator, the second the denominator. Two digits mean an
  // absolute error below 0.005, so a ratio of 10 is held far tighter, in proportion, than one of
  // 0.2. Rows often need a value the text doesn't give: for AB = 1, AD = 3 and the shortest path A
  // to M to C', unfolding the two side faces puts M at 1/(1 + 3) of BB', hence 0.25. If the second
  // pair fell on one point, the division would give Infinity or NaN and the row would fail.
  expect(distance(a!, b!) / distance(c!, d!)).toBeCloseTo(ratio, 2);
});

// Each kind contradicts the cut itself. Take edge 1 and AM = t with 0 < t < 1: the plane through
// M, B and D has A on one side and the other five corners off it on the far side, so the section
// is the triangle MBD and can't have four corners. Its sides are MB = MD = √(1 + t²) and BD = √2,
// which agree only at t = 1, where M reaches A'. A new kind belongs here only if the cut can't
// have it for a point M inside the edge.
it.each(["một tam giác đều", "thiết diện là tam giác đều", "một tứ giác"])(
  "draws no other section than %s",
  (kind) => {
    // M is told only as a point of AA', with no length, so its place on the edge is open. That
    // leaves room to slide it, and the told kind must not be met by sliding it onto a corner of
    // the cube or by drawing some other section.
    const solid = "Cho hình lập phương ABCD.A'B'C'D'. M thuộc cạnh AA'.";
    // The kind closes the sentence that makes the cut, so it reads as a statement about the result
    // of (MBD) and not as a separate given. The second kind brings its own word for the section,
    // the other two follow straight after the verb, so both ways of saying it are covered.
    const result = generateFromProblem(`${solid} Mặt phẳng (MBD) cắt hình lập phương theo ${kind}.`);
    // Both an outright failure and a partial figure satisfy this: the left side is false when ok
    // is false, and also when ok is true but partial is true. Only a figure presented as complete
    // breaks the test. A generator that learns to return a partial drawing for such a text
    // therefore still passes.
    expect(result.ok && !result.partial).toBe(false);
  },
);

// The counterpart of the rows in the first table that name a meeting after the fact. There the
// line AM and the plane (SBD) come before the same closing words, and IA/IM = 2 is expected; here
// no line or plane has been made to cut anything, so the words point at nothing. Guessing a pair,
// such as AM and (SBD), would invent a given.
it("finds no meeting where nothing meets", () => {
  // A parallelogram base and the midpoint of SC also occur in rows of the first table that must be
  // drawn in full. With these two givens known to be drawable, what stands in the way of a
  // finished figure is the sentence added after them.
  const solid = "Cho hình chóp S.ABCD có đáy là hình bình hành. M là trung điểm của SC.";
  // The added sentence calls a point I "that intersection" and gives nothing else about it: no
  // edge it lies on, no ratio, no plane. Adding a cut to the text above would turn this into a
  // solvable problem and empty the test of its point.
  const result = generateFromProblem(`${solid} Gọi giao điểm ấy là I.`);
  expect(result.ok && !result.partial).toBe(false);
});

// Holds the tolerance for right-angle marks from the outside: an angle can be close enough to 90°
// to look right on the page and still not be right. Loosening that tolerance to catch rounding in
// coordinates must stop short of 0.7°.
it("marks no angle that is nearly right", () => {
  // With CB = CD = 3 the angle fixes BD = 6·sin 44.65° ≈ 4.217, against 3√2 ≈ 4.243 for a true
  // right angle. The gap is about 0.6 percent, so a check on lengths alone with a loose tolerance
  // would take the two for the same triangle. The comma in 89,3 is the decimal comma; losing the
  // part behind it would change the case.
  const result = generateFromProblem("Cho tứ diện ABCD có CB = CD = 3, góc BCD = 89,3°.");
  // When generation fails, the tested value is false and not a string of code, and a negated match
  // could pass for the wrong reason. The ^false branch is there so that a failure counts against
  // the test. It is anchored at the start, so the word may appear later in real code without harm.
  // Partial is not looked at here: incomplete code is held to the same rule of carrying no such
  // mark.
  expect(result.ok && result.code).not.toMatch(/vuong|^false/);
});

// No row gives a length, so the shape has to come from the words about the bases alone. ends lists
// the longer base first. Some rows name the longer base, two name the shorter one, and the last
// uses only an inequality. Where a single base is named, the other is the opposite side: BC as the
// longer base makes AD the shorter one, and AD as the shorter base makes BC the longer one, so
// both rows expect BCAD.
it.each([
  ["đáy là hình thang, đáy lớn CD", "CDAB"],
  ["đáy ABCD là hình thang với đáy nhỏ AB", "CDAB"],
  ["ABCD là hình thang vuông tại A và D, CD là đáy lớn", "CDAB"],
  ["đáy ABCD là hình thang, đáy lớn là BC", "BCAD"],
  ["đáy ABCD là hình thang nhận AD làm đáy nhỏ", "BCAD"],
  ["đáy ABCD là hình thang, AB // CD, AB < CD", "CDAB"],
])("keeps the longer base in %s", (told, ends) => {
  // The phrase is set into the middle of a sentence, so each row must read on from the word before
  // it and carry no full stop of its own. Apart from the trapezoid nothing is said about the apex
  // or the height, which leaves the generator free there; the check below looks only at the base.
  const result = generateFromProblem(`Cho hình chóp S.ABCD có ${told}.`);
  // The longer base must be right in a finished figure. A partial result is not compiled from its
  // own code here, so a drawing that left out the told base but happened to have the right
  // proportions would not count.
  const { pts } = compileFigureCode(result.ok && !result.partial ? result.code : "");
  // The names are split letter by letter, without the pattern used for the first table. That works
  // because the base corners here are single capitals; a primed or numbered name in ends would
  // fall apart into two entries, and the lookup of the second one would fail.
  const [a, b, c, d] = [...ends].map((name) => vec3(...(pts.get(name) as [number, number, number])));
  // A plain "longer than" would also hold for bases that differ by a hair, which on the page look
  // like a parallelogram. The factor asks for a visible difference: a shorter base of 2 needs a
  // longer one above 2.4. The exact ratio stays open because the text doesn't give it, so a new
  // default shape may change it as long as it keeps this margin.
  expect(distance(a!, b!)).toBeGreaterThan(1.2 * distance(c!, d!));
});

// A condition on the shape of the solid, not on the points M and N themselves. Fitting far-off
// intersections into the picture by squashing the pyramid would still satisfy every told ratio,
// since ratios along edges survive such a change. That is why the height is tested and not the
// ratios.
it("leaves a solid in its usual shape where lines meet far away", () => {
  // Both meetings lie outside the edges. For DE and AB, Menelaus gives AM/MB · BE/ES · SD/DA =
  // AM/MB · 2 · 1 = 1, so AM/MB = 1/2 and M lies beyond A at a distance AB. For EF and BC, BN/NC ·
  // CF/FS · SE/EB = BN/NC · 3 · 1/2 = 1, so BN/NC = 2/3 and N lies beyond B at twice BC. The
  // closer two of the fractions are to each other, the farther out the point moves.
  const result = generateFromProblem(
    "Cho hình chóp S.ABC. Trên SA, SB, SC lấy D, E, F sao cho SD = 1/2 SA, SE = 1/3 SB, SF = 1/4 SC. DE cắt AB tại M, EF cắt BC tại N.",
  );
  // M and N have to be reached for the result to be complete. Giving up on them and returning a
  // partial pyramid of a good shape is therefore no way to pass, even though neither point is
  // measured below.
  const { pts } = compileFigureCode(result.ok && !result.partial ? result.code : "");
  // Only the apex and one base edge are needed: S for the height and AB as the yardstick. C, M and
  // N are left out, so their places are held only by what the generator itself demands of a
  // complete result.
  const [s, a, b] = ["S", "A", "B"].map((name) => vec3(...(pts.get(name) as [number, number, number])));
  // The height is compared with AB to stay independent of the drawing scale: for AB = 4, S must
  // stand higher than 3.2. It is taken as the z of S itself, with no base height subtracted, so
  // the comparison relies on the base lying at z = 0. A generator that lifted the whole solid
  // would need the z of A taken off here.
  expect(s!.z).toBeGreaterThan(0.8 * distance(a!, b!));
});

// Three everyday words for the ground stand where a textbook would write a plane. Without a mode
// and without the word for a pyramid or a name like S.ABCD, the pole perpendicular to such a
// ground is the sign that the figure belongs in space.
it.each(["sân trường", "mặt đất", "sân"])("sees a pole on %s in space", (yard) => {
  // The ground word comes right before the shape of the yard, so the sentence has to be read as a
  // perpendicular to the plane ABCD with its foot at A, not to a single side. The lengths are
  // picked so that the answer is easy to follow: AC = √(8² + 6²) = 10, the same as SA.
  const result = generateFromProblem(
    `Cột cờ SA vuông góc với ${yard} hình chữ nhật ABCD tại A. AB = 8 m, AD = 6 m, SA = 10 m.`,
  );
  // A flat drawing of the yard with S left over would have to be flagged partial, and then its
  // code is not used. The pole has to be part of a complete figure before any length is compared.
  const { pts } = compileFigureCode(result.ok && !result.partial ? result.code : "");
  // C is the corner that tells the readings apart. SC depends on SA being perpendicular to both AB
  // and AD, while SB or SD would also come out right if the pole were perpendicular to just one of
  // those sides.
  const [s, a, c] = ["S", "A", "C"].map((name) => vec3(...(pts.get(name) as [number, number, number])));
  // In space SC = √(SA² + AC²) = √(100 + 100) = 10√2, and over SA = 10 that is √2. If S were laid
  // in the plane of the yard, along the line of AB away from B for example, SC would be √(18² +
  // 6²) ≈ 18.97 and the ratio about 1.9.
  expect(distance(s!, c!) / distance(s!, a!)).toBeCloseTo(Math.SQRT2, 2);
});

// AB and BC aren't parallel to each other, so AB // DE and BC // EF leave just two cases for the
// planes of the triangles: they coincide or they are parallel. The two phrases rule out the first
// case, one by saying the triangles share no plane, the other by naming two distinct planes. Both
// must therefore lead to one triangle lying level above or below the other.
it.each(["không cùng nằm trong một mặt phẳng", "nằm trong hai mặt phẳng phân biệt"])(
  "lays triangles with parallel sides over each other: %s",
  (told) => {
    // The lines AD, BE and CF meeting at S make DEF a scaled copy of ABC seen from S. Neither the
    // scale nor the distance between the planes is told, so the checks below ask for a gap and for
    // level corners but for no particular size.
    const result = generateFromProblem(
      `Cho hai tam giác ABC và DEF ${told}, có AB // DE, BC // EF, CA // FD. AD, BE, CF đồng quy tại S.`,
    );
    // Both triangles and the common point S belong to what is told, so a result that drew the
    // triangles and gave up on the meeting point would be partial and would not be measured. S
    // itself is not looked up afterwards.
    const { pts } = compileFigureCode(result.ok && !result.partial ? result.code : "");
    // A stands for the first plane, D and E for the second. Two corners of the second triangle are
    // needed because one height alone shows that it lies apart from the first, not that it is
    // level.
    const [a, d, e] = ["A", "D", "E"].map((name) => vec3(...(pts.get(name) as [number, number, number])));
    // The sign is dropped because the text doesn't say which triangle is on top. Unlike the ratios
    // elsewhere, 0.5 is a plain distance in figure units, so a change to the overall scale of
    // generated figures can upset this line although the shape is still right.
    expect(Math.abs(d!.z - a!.z)).toBeGreaterThan(0.5);
    // Keeps DE level, as it must be when it is parallel to AB in a level plane. Three digits allow
    // an error of 0.0005, much tighter than the gap above, so a triangle that is merely tilted a
    // little does not pass.
    expect(e!.z).toBeCloseTo(d!.z, 3);
  },
);

// The triangle has a right angle at A and legs 6 and 8, so BC = 10 and the one point of the plane
// at equal distance from A, B and C is the midpoint of BC, 5 away from each. At 13 there is no
// such point in the plane, and S must rise to √(13² − 5²) = 12, which gives 12/13. At 5 the plane
// has room and the expected slope is 0. Below 5 no point would exist in space either, so such a
// row could not be drawn.
it.each([
  ["SA = SB = SC = 13", 12 / 13],
  ["Điểm S cách đều ba đỉnh A, B, C và SA = 13", 12 / 13],
  ["Điểm S cách đều ba đỉnh A, B, C và SA = 5", 0],
])("leaves the plane only where it has no room: %s", (told, slope) => {
  // Each row's phrase becomes a sentence of its own behind the triangle, and none of them says
  // that S lies outside (ABC). Rising from the plane has to follow from the distances alone,
  // unlike in the first table, where similar statements say so outright.
  const result = generateFromProblem(`Cho tam giác ABC vuông tại A, AB = 6, AC = 8. ${told}.`);
  // The rows lead to different kinds of figure, one in space and one in the plane, and both pass
  // through the same compile step. The reading of the points below is written to cope with either
  // of them.
  const { pts } = compileFigureCode(result.ok && !result.partial ? result.code : "");
  // A is taken as the reference because its distance to S is told in each row: 13, 13 and 5. The
  // same check with B or C would need SB or SC, which the text ties to SA only through the equal
  // distances.
  const [a, s] = ["A", "S"].map((name) => {
    // A figure drawn in the plane may hold just x and y for a point, and without the default z
    // would be undefined and turn the slope into NaN. Treating it as 0 lets the flat row be
    // measured with the same formula. A point missing altogether is not covered by the default:
    // taking apart undefined throws, and the case fails.
    const [x, y, z = 0] = pts.get(name)!;
    // The three numbers are handed over separately so that the filled-in z is part of the vector.
    // Spreading the stored point, as the other blocks do, would pass on two values for a flat
    // figure.
    return vec3(x, y, z);
  });
  // Height over length is the sine of the angle between SA and the plane, so it runs from 0 for
  // flat to 1 for upright and doesn't depend on the scale. The absolute value allows S on either
  // side. In the flat row 0.005 of tolerance is a height of at most 0.025 for SA = 5, which leaves
  // room for rounding but not for a visible lift.
  expect(Math.abs(s!.z - a!.z) / distance(s!, a!)).toBeCloseTo(slope, 2);
});

// Each pair puts a harder wording first and a plainer one second: a clause in another place, a
// lost perpendicular sign, shorthand like r1=2cm, a prism named from its other base, or points
// left unnamed. The first pair also fixes the names the generator has to choose on its own, with
// M, N, P, Q, R, S for the midpoints of AB, AC, AD, BD, BC, CD in that order. The geometry isn't
// checked here: a change that spoils both drawings in the same way goes unnoticed in this block.
it.each([
  [
    "Tính thể tích khối đa diện có các đỉnh là trung điểm các cạnh của tứ diện đều cạnh a.",
    "tứ diện đều ABCD cạnh a. Gọi M, N, P, Q, R, S lần lượt là trung điểm của AB, AC, AD, BD, BC, CD. Tính thể tích khối bát diện MNPQRS.",
  ],
  [
    "Cho tứ diện ABCD. Trọng tâm các mặt của tứ diện ABCD là các đỉnh của một tứ diện.",
    "Cho tứ diện ABCD. Gọi M, N, P, Q lần lượt là trọng tâm của các tam giác BCD, CDA, DAB, ABC. Chứng minh khối tứ diện MNPQ.",
  ],
  [
    "Hình nón đỉnh A có đáy là hình tròn ngoại tiếp mặt BCD của tứ diện đều ABCD cạnh a.",
    "Cho tứ diện đều ABCD cạnh a. Hình nón đỉnh A có đáy là hình tròn ngoại tiếp mặt BCD.",
  ],
  [
    "Cho lăng trụ ABC.A'B'C', M là trung điểm của AA'. Mặt phẳng qua M song song với hai đáy cắt BB' tại N, CC' tại P.",
    "Cho lăng trụ ABC.A'B'C', M là trung điểm của AA'. Mặt phẳng qua M song song với đáy cắt BB' tại N, CC' tại P.",
  ],
  [
    "Cho tứ diện ABCD, E và F là trung điểm của AB và CD. K thuộc đoạn BC, KB ≠ KC. AD cắt (EFK) tại H.",
    "Cho tứ diện ABCD, E và F là trung điểm của AB và CD. K thuộc đoạn BC. AD cắt (EFK) tại H.",
  ],
  [
    "Cho hình lập phương ABCD.A'B'C'D'. Góc giữa đường chéo A'C của hình lập phương và mặt đáy (ABCD) bằng bao nhiêu?",
    "Cho hình lập phương ABCD.A'B'C'D'. Tính góc giữa A'C và (ABCD).",
  ],
  [
    "Cho hình hộp ABCD.A'B'C'D' có tất cả các mặt là hình thoi cạnh a và các góc ở đỉnh A bằng 60°.",
    "Cho hình hộp ABCD.A'B'C'D' có tất cả các mặt là hình thoi cạnh a và các góc phẳng ở đỉnh A bằng 60°.",
  ],
  [
    "hình nón cụt r1=2cm,r2=5cm,h=4cm tính đường sinh",
    "Cho hình nón cụt có hai bán kính đáy lần lượt là 2 cm và 5 cm, chiều cao 4 cm. Tính đường sinh.",
  ],
  [
    "Cho hình cầu tâm O bán kính R=10cm cắt bởi mp cách tâm 6cm.",
    "Một mặt phẳng cách tâm 6 cm cắt hình cầu tâm O bán kính 10 cm.",
  ],
  [
    "Cho tứ diện ABCD. Khoảng cách giữa AB và CD bằng bao nhiêu?",
    "Cho tứ diện ABCD. Tính khoảng cách giữa AB và CD.",
  ],
  [
    "Cho tứ diện OABC có OA = 1, OB = 2, OC = 3 đôi một vuông góc.",
    "Cho tứ diện OABC có OA, OB, OC đôi một vuông góc, OA = 1, OB = 2, OC = 3.",
  ],
  [
    "Cho tứ diện đều ABCD. Dựng đoạn vuông góc chung MN của AB và CD.",
    "Cho tứ diện đều ABCD. Gọi MN là đoạn vuông góc chung của AB và CD.",
  ],
  [
    "Cho hình chóp S.ABC có đáy là tam giác vuông cân tại B, SAB = SCB = 90°.",
    "Cho hình chóp S.ABC có đáy là tam giác vuông cân tại B, góc SAB = góc SCB = 90°.",
  ],
  [
    "Cho đường thẳng d vuông góc với (P) tại O. Lấy điểm A thuộc d và M, N nằm trong (P) sao cho OM = ON.",
    "Cho đường thẳng d vuông góc với (P) tại O. Lấy điểm A thuộc d và hai điểm M, N nằm trong (P) sao cho OM = ON.",
  ],
  [
    "Cho hình chóp S.ABCD có đáy là hình vuông, SA vuông góc với đáy. Từ A hạ AH đến (SBD).",
    "Cho hình chóp S.ABCD có đáy là hình vuông, SA vuông góc với đáy. Từ A hạ AH vuông góc với (SBD).",
  ],
  [
    "Cho hình vuông ABCD tâm O. Từ O dựng OS vuông góc với (ABCD).",
    "Cho hình vuông ABCD tâm O. Từ O dựng đoạn thẳng OS vuông góc với (ABCD).",
  ],
  [
    "Cho tam giác ABC. Trên đường thẳng d đi qua B và vuông góc với (ABC), lấy điểm S.",
    "Cho tam giác ABC. Trên đường thẳng d qua B vuông góc với (ABC) lấy điểm S.",
  ],
  [
    "[VD] Cho hình chóp S.ABC có SA (ABC), tam giác ABC vuông tại B. Kẻ AH SB tại H.",
    "Cho hình chóp S.ABC có SA ⊥ (ABC), tam giác ABC vuông tại B. Kẻ AH ⊥ SB tại H.",
  ],
  [
    "Cho lăng trụ đứng A'B'C'.ABC có đáy là tam giác vuông tại B.",
    "Cho lăng trụ đứng ABC.A'B'C' có đáy là tam giác vuông tại B.",
  ],
  [
    "Cho hai đường thẳng a // b và điểm M không thuộc mặt phẳng (a, b). Tìm giao tuyến của (M, a) và (M, b).",
    "Cho hai đường thẳng a và b song song với nhau và điểm M không thuộc mặt phẳng (a, b). Tìm giao tuyến của hai mặt phẳng (M, a) và (M, b).",
  ],
  [
    "Cho ba tia chung gốc O là Ox, Oy, Oz đôi một vuông góc. Trên Ox, Oy, Oz lần lượt lấy A, B, C.",
    "Cho ba tia Ox, Oy, Oz đôi một vuông góc. Trên Ox, Oy, Oz lần lượt lấy A, B, C.",
  ],
  [
    "Cho hai mặt phẳng (P) và (Q) song song. Mặt phẳng (R) cắt (P) theo giao tuyến a, cắt (Q) theo giao tuyến b.",
    "Cho hai mặt phẳng (P) và (Q) song song. Mặt phẳng (R) cắt (P), (Q) theo giao tuyến a, b.",
  ],
  [
    "Trong mặt phẳng (P) cho tam giác ABC nội tiếp đường tròn (O). Trên trục d của đường tròn lấy điểm S.",
    "Trong mặt phẳng (P) cho tam giác ABC nội tiếp đường tròn (O). Gọi d là trục của đường tròn (O). Trên d lấy điểm S.",
  ],
  [
    "Cho ba điểm A, B, C không thẳng hàng và điểm S nằm ngoài mặt phẳng qua ba điểm đó.",
    "Cho ba điểm A, B, C không thẳng hàng và điểm S nằm ngoài mặt phẳng qua A, B, C.",
  ],
])("draws the same figure: %s", (text, plain) => {
  // Both texts take the same path, so the comparison can't be skewed by a different mode or a
  // different treatment of failures. The plain text is run each time and no expected code is
  // stored, which lets the format of generated code change without touching the pairs.
  const [one, other] = [text, plain].map((told) => {
    const result = generateFromProblem(told);
    // A failure stands for itself by returning its own sentence. Since the two sentences of a pair
    // differ, two failures stay unequal and the case fails; a shared fallback such as an empty
    // string would make them equal and let a pair pass with nothing drawn. If only one fails, a
    // sentence is compared with code, and the message shows which of the two it was.
    return result.ok && !result.partial ? result.code : told;
  });
  // Compares the code character by character, so names, their order and the written numbers must
  // all agree. That is stricter than the ratio checks: two correct drawings of one solid in
  // different proportions, or with the same points declared in another order, count as different.
  expect(one).toBe(other);
});

// Two sentences name the ellipse. The middle one only says that the plane meets all the generators
// of the cone, which rules out the open curves and leaves a closed one. A circle would also meet
// them all, but it needs a plane perpendicular to the axis, and the text doesn't ask for one, so
// the slanted cut is expected there too.
it.each([
  "Cắt hình nón bởi một mặt phẳng ta được thiết diện là một elip.",
  "Cho hình nón. Mặt phẳng (P) cắt tất cả các đường sinh của hình nón.",
  "Một mặt phẳng cắt hình trụ theo một đường elip.",
])("cuts aslant: %s", (text) => {
  // None of the sentences gives a name, a radius or a height, so the solid, its proportions and
  // the tilt of the plane all have to be filled in by the generator. The checks stay on what is
  // drawn and name no point for that reason.
  const result = generateFromProblem(text);
  // Looks at the drawn elements instead of the points used elsewhere, since a curved section has
  // no corners whose distances could be compared. An incomplete result is kept out as before, so a
  // bare cone or cylinder without its cut has to be reported as partial or failed.
  const { fills, circles } = compileFigureCode(result.ok && !result.partial ? result.code : "");
  // Exactly one filled area is the section, and no circle may be among the elements, so neither
  // the cut nor the rims of the solid may come out as one. The fill count matters as much as the
  // other: zero circles alone would also hold for a figure with no section at all. Both counts sit
  // in one array so that a failure shows them together, and toEqual is needed because toBe would
  // compare two separate arrays by identity.
  expect([fills.length, circles.length]).toEqual([1, 0]);
});
