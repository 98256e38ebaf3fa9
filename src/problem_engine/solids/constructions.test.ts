/** Points, lines and projections told on solids with edges, and solids told without a header. */
import { expect, it } from "vitest";
import { figureAs } from "../../testing/round-figures";

// Most of these ratios follow from the words alone, whatever default shape the solid gets. Vector
// EA = 2 EB puts E beyond B, so EA/AB = 2 and EB/AB = 1. Projecting the middle M of SC along SD
// lands on the middle of CD, hence M'C/CD = 0.5. With the parallelogram's A as origin, the line
// through the middles of AB and AD is x + y = 0.5 and meets BC, where x = 1, at y = -0.5, so BE/BC
// = 0.5. Opposite edges 6, 5 and 4 give AB/AC = 6/5 = 1.2.
it.each([
  // Lengthened edges, rays and vectors
  [
    "khoi A B C D S; SE/SA = 2, SF/SB = 3, BF/SB = 2",
    "Cho hình chóp S.ABCD có đáy là hình bình hành. Trên các tia SA, SB lần lượt lấy E, F sao cho SE = 2SA, SF = 3SB.",
  ],
  [
    "khoi A B C D S; EA/AB = 2, EB/AB = 1",
    "Cho hình chóp S.ABCD có đáy là hình bình hành. Gọi E là điểm thỏa mãn vt EA = 2 vt EB.",
  ],
  ["khoi A B C S; AE/BC = 1, CE/AB = 1", "Cho hình chóp S.ABC. Gọi E thỏa mãn vectơ AE = vectơ BC."],
  [
    "khoi A B C S; AG/AM = 0.667, GM/AM = 0.333",
    "Cho hình chóp S.ABC. Gọi G thỏa mãn vectơ GA + vectơ GB + vectơ GC = vectơ 0. Gọi M là trung điểm của BC.",
  ],
  [
    "khoi A B C D S; SM/SA = 0.75, MA/SA = 0.25",
    "Cho hình chóp S.ABCD. Gọi M là điểm chia đoạn SA theo tỉ số -3.",
  ],
  [
    "khoi A B C D S; SM/SA = 0.25, SN/SB = 0.25",
    "Cho hình chóp S.ABCD. M, N lần lượt thuộc các cạnh SA, SB sao cho SM/SA = SN/SB = 1/4.",
  ],
  [
    "khoi A B C D S; AM/AB = 2, BM/AB = 1",
    "Cho hình chóp S.ABCD. M thuộc đường thẳng AB, nằm ngoài đoạn AB sao cho MA = 2MB.",
  ],
  ["khoi A B C D S; AM/AB = 0.25, MB/AB = 0.75", "Cho hình chóp S.ABCD. Gọi điểm M thỏa mãn AM = 1/4 AB."],
  // Middles, centres and images
  ["khoi A B C S; AE/AB = 2, BE/AB = 1", "Cho hình chóp S.ABC. Lấy E sao cho B là trung điểm của AE."],
  [
    "khoi A B C S; OA/AC = 0.5, OC/AC = 0.5",
    "Cho hình chóp S.ABC. Dựng điểm D sao cho ABCD là hình bình hành. Gọi O là trung điểm của BD.",
  ],
  [
    "khoi A B C D S; SE/SA = 2, SF/SB = 2, FB/SB = 1",
    "Cho hình chóp S.ABCD có đáy là hình bình hành. Gọi E, F lần lượt là các điểm đối xứng của S qua A, B.",
  ],
  [
    "khoi A B C S; AM/AI = 2, MI/AI = 1",
    "Cho hình chóp S.ABC. Gọi M là điểm đối xứng với A qua trung điểm I của BC.",
  ],
  [
    "khoi A B C D S; SA/SA' = 1, BA/BA' = 1, CA/CA' = 1",
    "Cho hình chóp S.ABCD có đáy là hình bình hành. A và A' đối xứng nhau qua (SBC).",
  ],
  [
    "khoi A B C D A' B' C' D'; PC/CD' = 0.5, MA/AB' = 0.5, MP/AD = 1",
    "Cho hình lập phương ABCD.A'B'C'D'. Gọi M, N và P lần lượt là tâm của các mặt ABB'A', BCC'B' và CDD'C'.",
  ],
  [
    "khoi A B C D A' B' C' D'; MN/AB = 1, PR/AB = 1, QS/AB = 1, MP/AB = 0.707",
    "Cho hình lập phương ABCD.A'B'C'D'. Gọi M, N, P, Q, R, S là tâm các mặt của hình lập phương.",
  ],
  [
    "khoi A B C D; MG/MN = 0.5, GN/MN = 0.5",
    "Cho tứ diện ABCD. Tứ diện ABCD có trọng tâm G. Gọi M, N là trung điểm của AB, CD.",
  ],
  [
    "khoi S A B C; AG/AM = 0.667, SK/SM = 0.667",
    "Cho tứ diện SABC. Gọi M là trung điểm của BC. Các tam giác ABC, SBC có trọng tâm lần lượt là G và K.",
  ],
  [
    "khoi A B C S; SM/SA = 0.5, SG/SE = 0.667",
    "Cho hình chóp S.ABC. Gọi E là trung điểm của BC. Gọi M, G lần lượt là trung điểm của SA và trọng tâm của tam giác SBC.",
  ],
  // Lines that meet
  [
    "khoi A B C D S; DA/AI = 0.5, DI/AI = 0.5",
    "Cho hình chóp S.ABCD có đáy là hình thang, AB // CD, AB = 2CD. Giao tuyến của (SAD) và (SBC) là SI.",
  ],
  [
    "khoi A B C D S; AB/AI = 0.5",
    "Cho hình chóp S.ABCD có đáy là hình thang, AD // BC, AD = 2BC. Hai cạnh bên của hình thang cắt nhau tại I.",
  ],
  [
    "khoi A B C D S; BE/BC = 0.5, DF/CD = 0.5",
    "Cho hình chóp S.ABCD có đáy là hình bình hành. Gọi M, N là trung điểm của AB, AD. MN cắt BC tại E, cắt CD tại F.",
  ],
  [
    "khoi A B C D S; BK/BM = 2, KM/BM = 1",
    "Cho hình chóp S.ABCD có đáy là hình bình hành. Gọi M là trung điểm của SA. Qua S kẻ đường thẳng d song song với AB. BM cắt d tại K.",
  ],
  [
    "khoi A B C D S; BK/BM = 2, KM/BM = 1",
    "Cho hình chóp S.ABCD có đáy là hình bình hành. Gọi M là trung điểm của SA. Gọi d là giao tuyến của (SAB) và (SCD). BM cắt d tại K.",
  ],
  [
    "khoi A B C D S; AK/AC = 0.5, KC/AC = 0.5",
    "Cho hình chóp S.ABCD có đáy là hình bình hành. Gọi M là trung điểm của SA. Qua M kẻ đường thẳng Mx song song với SC và Mx cắt (ABCD) tại K.",
  ],
  [
    "khoi A B C D S; SN/SB = 0.5, SP/SD = 0.5",
    "Cho hình chóp S.ABCD có đáy là hình bình hành. Gọi M là trung điểm của SA. Vẽ MN song song với AB cắt SB tại N, MP song song với AD cắt SD tại P.",
  ],
  [
    "khoi A B C D S; SP/SC = 0.5",
    "Cho hình chóp S.ABCD có đáy là hình bình hành. M là trung điểm của BC. Từ M vẽ đường thẳng song song với (SAB) cắt SC tại P.",
  ],
  // Parallel projections
  [
    "khoi A B C D S; M'C/CD = 0.5",
    "Cho hình chóp S.ABCD có đáy là hình bình hành. M là trung điểm của SC. Gọi M' là ảnh của M qua phép chiếu song song lên (ABCD) theo phương SD.",
  ],
  [
    "khoi A B C D S; M'C/CD = 0.5",
    "Cho hình chóp S.ABCD có đáy là hình bình hành. M là trung điểm của SC. Xét phép chiếu song song phương SD lên (ABCD). Điểm M có ảnh là M'.",
  ],
  [
    "khoi A B C D S; M'C/CD = 0.5, N'A/AD = 0.5",
    "Cho hình chóp S.ABCD có đáy là hình bình hành. M, N lần lượt là trung điểm của SC, SA. Chiếu M, N lên (ABCD) theo phương SD lần lượt được M', N'.",
  ],
  [
    "khoi A B C D S; M'C/CD = 0.5",
    "Cho hình chóp S.ABCD có đáy là hình bình hành. M là trung điểm của SC. Vẽ hình chiếu song song M' của M trên (ABCD), phương chiếu SD.",
  ],
  [
    "khoi A B C D S; M'C/CD = 0.5, N'A/AD = 0.5",
    "Cho hình chóp S.ABCD có đáy là hình bình hành. M, N, P là trung điểm của SC, SA, SB. Phép chiếu song song lên (ABCD) theo phương SD biến tam giác MNP thành tam giác M'N'P'.",
  ],
  [
    "khoi A B C D S; OA/AC = 0.5, OC/AC = 0.5",
    "Cho hình chóp S.ABCD có đáy là hình bình hành. Theo phương SA, trung điểm M của SC được chiếu xuống đáy thành điểm O.",
  ],
  // Lengths of several edges, planes told in a row
  [
    "khoi A B C D; AB/CD = 1, AB/AC = 1.2",
    "Cho tứ diện ABCD có AB và CD bằng 6, AC và BD bằng 5, AD và BC bằng 4.",
  ],
  [
    "khoi A B C D S; SM/AB = 1, SA/SB = 1",
    "Cho hình chóp S.ABCD có đáy ABCD là hình vuông cạnh a. Gọi M là trung điểm của AB, (SCM) và (SDM) đều vuông góc với đáy, SM = a.",
  ],
  [
    "khoi A B C D S; SB/SD = 1",
    "Cho hình chóp S.ABCD có đáy là hình vuông, SAB và SAD là hai mặt bên kề nhau vuông góc với đáy.",
  ],
  // Feet and common perpendiculars
  [
    "khoi A B C D S; SH/SB = 0.5, SK/SD = 0.5",
    "Cho hình chóp S.ABCD có đáy là hình vuông, SA ⊥ (ABCD), SA = AB. Hình chiếu của A trên SB và SD lần lượt là H, K.",
  ],
  [
    "khoi A B C D S; SH/SB = 0.5, SK/SD = 0.5",
    "Cho hình chóp S.ABCD có đáy là hình vuông, SA ⊥ (ABCD), SA = AB. Vẽ AH ⊥ SB, AK ⊥ SD (H ∈ SB, K ∈ SD).",
  ],
  [
    "khoi A B C D S; SH/SB = 0.5",
    "Cho hình chóp S.ABCD có đáy là hình vuông, SA ⊥ (ABCD), SA = AB. Chân đường cao của tam giác SAB vẽ từ A là H.",
  ],
  [
    "khoi A B C D S; BM/BD = 0.5",
    "Cho hình chóp S.ABCD có đáy là hình vuông, SA ⊥ (ABCD), SA = AB. Đường vuông góc chung của BD và SC cắt SC, BD lần lượt tại N, M.",
  ],
  // Solids without a header
  ["khoi D A B C", "Cho ba điểm A, B, C không thẳng hàng và điểm D không thuộc mặt phẳng đó."],
  ["; AB/EF = 1", "Cho hình thang ABCD có đáy lớn AD và hình bình hành ABEF không đồng phẳng."],
  ["; CE/BC = 1.414", "Cho hai hình vuông ABCD và ABEF nằm trong hai mặt phẳng vuông góc."],
  [
    "; AB/AC = 1, AB/OA = 1.414",
    "Cho ba tia Ox, Oy, Oz đôi một vuông góc. Trên Ox, Oy, Oz lần lượt lấy các điểm A, B, C sao cho OA = OB = OC.",
  ],
  [
    "khoi A B C D E F; EA/AB = 1, FB/AB = 1, AC/EF = 1",
    "Cho hình bát diện đều có ABCD là hình vuông, E và F là hai đỉnh còn lại.",
  ],
])("%s: %s", (wanted, statement) => {
  // Here the wanted figure comes first in the row, unlike in the table for cones, and the title
  // prints it before the statement. Vertices stand before the semicolon in a fixed order, such as
  // A B C D S for a pyramid but S A B C for the tetrahedron SABC, and a different order fails the
  // exact comparison. Rows that begin with the semicolon name no solid and check lengths only: two
  // squares on AB in perpendicular planes make BC and BE perpendicular and equal, so CE/BC = √2 =
  // 1.414. A new row needs its ratios rounded to three decimals, without trailing zeros.
  expect(figureAs(wanted, statement)).toBe(wanted);
});
