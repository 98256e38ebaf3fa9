/** Planes told by points, by what is parallel to them or upright on them, and where they cut the edges of solids. */
import { expect, it } from "vitest";
import { figureAs } from "../../testing/round-figures";

it.each([
  // Through points
  [
    "khoi A B C D S; SN/SD = 0.5",
    "Cho hình chóp S.ABCD có đáy là hình bình hành. Gọi M là trung điểm của SA. (MBC) cắt (SAD) theo giao tuyến MN (N thuộc SD).",
  ],
  [
    "khoi A B C D S; SN/SD = 0.5",
    "Cho hình chóp S.ABCD có đáy là hình bình hành. Gọi M là trung điểm của SA. Gọi (P) = (M, BC). (P) cắt SD tại N.",
  ],
  [
    "khoi A B C D S; SN/SD = 0.5",
    "Cho hình chóp S.ABCD có đáy là hình bình hành. Gọi M là trung điểm của SA. Lấy N thuộc SD sao cho M, B, C, N đồng phẳng.",
  ],
  [
    "khoi A B C D S; SE/SB = 0.5, SF/SD = 0.5",
    "Cho hình chóp S.ABCD có đáy là hình bình hành. Gọi M là trung điểm của SA. Gọi N là trung điểm của SC. Tìm giao điểm E của SB và (AND), F của SD và (BNA).",
  ],
  [
    "khoi A B C D S; SQ/SA = 0.5",
    "Cho hình chóp S.ABCD có đáy là hình bình hành. Gọi M, N, P lần lượt là trung điểm của AB, BC, SC. Mặt phẳng (MNP) cắt SA tại Q.",
  ],
  // Parallel to a face
  [
    "khoi A B C D S; SN/SC = 0.5",
    "Cho hình chóp S.ABCD có đáy là hình bình hành. Gọi M là trung điểm của SA. Lấy N thuộc SC sao cho MN // (ABCD).",
  ],
  [
    "khoi A B C D S; SG/SD = 0.5, SE/SB = 0.5",
    "Cho hình chóp S.ABCD có đáy là hình bình hành. Gọi M là trung điểm của SA. Mặt phẳng qua M song song với đáy cắt các cạnh bên còn lại tại E, F, G.",
  ],
  [
    "khoi A B C D S; SN/SD = 0.5",
    "Cho hình chóp S.ABCD có đáy là hình bình hành. Gọi M là trung điểm của SA. Dựng mặt phẳng qua M song song với đáy. Gọi N là giao điểm của mặt phẳng đó với SD.",
  ],
  [
    "khoi A B C D S; SN/SB = 0.667, SM/SA = 0.667",
    "Cho hình chóp S.ABCD có đáy là hình bình hành. Mặt phẳng đi qua điểm M thuộc cạnh SA sao cho SM = 2MA và song song với (ABCD) cắt SB tại N.",
  ],
  [
    "khoi A B C D S; BE/BC = 0.333",
    "Cho hình chóp S.ABCD có đáy là hình bình hành. Gọi (α) là mặt phẳng qua trọng tâm G của tam giác ABC và song song với (SCD). (α) cắt BC tại E.",
  ],
  [
    "khoi A B C D S; AM/AB = 0.667",
    "Cho hình chóp S.ABCD có đáy là hình bình hành. Mặt phẳng (P) song song với (SAD) cắt đoạn AB tại M sao cho AM = 2MB.",
  ],
  [
    "khoi A B C D S; BN/BC = 0.667",
    "Cho hình chóp S.ABCD có đáy là hình bình hành. Mặt phẳng (P) song song với (SAB) cắt AD tại M (AM = 2MD), cắt BC tại N.",
  ],
  [
    "khoi A B C D S; AE/AB = 0.5",
    "Cho hình chóp S.ABCD có đáy là hình bình hành. Gọi M là trung điểm của SA. Gọi (P), (Q) là hai mặt phẳng song song với (SBC) và lần lượt đi qua D, M. (Q) cắt AB tại E.",
  ],
  [
    "khoi A B C D S; AE/AD = 0.5",
    "Cho hình chóp S.ABCD có đáy là hình bình hành. Gọi M là trung điểm của SA. Gọi N là trung điểm của BC. Gọi (P), (Q) lần lượt là hai mặt phẳng qua N và song song với (SAB), (SCD). (P) cắt AD tại E.",
  ],
  [
    "khoi A B C D S; SE/SC = 0.5",
    "Cho hình chóp S.ABCD có đáy là hình bình hành. Gọi M là trung điểm của SA. Mặt phẳng qua M song song với (ABCD) cắt (SCD) theo giao tuyến d. SC cắt d tại E.",
  ],
  [
    "khoi A B C D A' B' C' D'; BM/BC = 0.5",
    "Cho hình lập phương ABCD.A'B'C'D'. Mặt phẳng qua tâm của hình lập phương và song song với (A'BD) cắt BC tại M.",
  ],
  // Parallel to lines
  [
    "khoi A B C D S; AE/AD = 0.5",
    "Cho hình chóp S.ABCD có đáy là hình bình hành. Qua trung điểm của AB vẽ mặt phẳng song song với SC và BD cắt AD tại E.",
  ],
  [
    "khoi A B C D S; AE/AB = 0.5",
    "Cho hình chóp S.ABCD có đáy là hình bình hành. Gọi M là trung điểm của SA, (P) là mặt phẳng qua M song song với SB. (P) cắt AB tại E.",
  ],
  [
    "khoi A B C D S; SE/SB = 0.667, SI/SC = 0.5",
    "Cho hình chóp S.ABCD có đáy là hình bình hành. Mặt phẳng (P) qua A song song với BD cắt SC tại trung điểm I. (P) cắt SB tại E.",
  ],
  [
    "khoi A B C D S; SM/SA = 0.5",
    "Cho hình chóp S.ABCD có đáy là hình bình hành. Gọi M là điểm thuộc cạnh SA sao cho SC song song với (MBD).",
  ],
  // Upright
  [
    "khoi A B C D A' B' C' D'; CN/CD = 0.5",
    "Cho hình lập phương ABCD.A'B'C'D'. Mặt phẳng vuông góc với AB tại trung điểm I của AB cắt CD tại N.",
  ],
  [
    "khoi A B C D S; CE/CD = 0.5",
    "Cho hình chóp tứ giác đều S.ABCD. Mặt phẳng trung trực của đoạn AB cắt CD tại E.",
  ],
  [
    "khoi A B C D S; SE/SD = 0.5",
    "Cho hình chóp S.ABCD có đáy là hình vuông, SA = AB, SA ⊥ (ABCD). Gọi (β) là mặt phẳng chứa AB và vuông góc với mặt phẳng (SCD). (β) cắt SD tại E.",
  ],
  [
    "khoi A B C D S; SN/SK = 1",
    "Cho hình chóp tứ giác đều S.ABCD. Gọi M là trung điểm của SC. Mặt phẳng (P) qua M vuông góc với SC cắt SB, SD lần lượt tại N, K. Mặt phẳng này cắt SA tại L.",
  ],
  // Sections with names
  [
    "khoi A B C D S; SM/SA = 0.5, SN/SB = 0.5, SP/SC = 0.5",
    "Cho hình chóp S.ABCD có đáy là hình bình hành. Cắt hình chóp bởi mặt phẳng qua trung điểm của SA và song song với đáy, thiết diện là tứ giác MNPQ với N ∈ SB, P ∈ SC, Q ∈ SD.",
  ],
  [
    "khoi A B C D S; SM/SA = 0.667, SQ/SD = 0.667",
    "Cho hình chóp S.ABCD có đáy là hình bình hành. Thiết diện của hình chóp S.ABCD cắt bởi mặt phẳng qua điểm M trên cạnh SA (SM = 2MA) và song song với đáy là tứ giác MNPQ (N ∈ SB, P ∈ SC, Q ∈ SD).",
  ],
  [
    "khoi A B C D S; SN/SB = 0.5, SM/SA = 0.5",
    "Cho hình chóp S.ABCD có đáy là hình bình hành. Cắt bỏ phần chóp S.MNPQ bởi mặt phẳng song song với đáy qua trung điểm của đường cao. M, N, P, Q thuộc SA, SB, SC, SD.",
  ],
])("%s: %s", (wanted, statement) => {
  // The wanted text is both the first argument and the expected result, and toBe compares strings
  // exactly. A new row must therefore match what figureAs returns down to the spacing, the order
  // of the ratios and the rounding, as 0.667 for two thirds. Names given in a list must keep their
  // order: where (P), (Q) pass through D, M, it is (Q) that goes through the midpoint M of SA and
  // so cuts AB at its middle. Where E, F, G lie on the remaining side edges, SE/SB and SG/SD show
  // that they are taken in the order SB, SC, SD.
  expect(figureAs(wanted, statement)).toBe(wanted);
});
