/*
 * Checks, on whole statements in Vietnamese, that a told story is drawn as the geometry it means.
 * The rows pair the expected facts with a statement: figureAs must give back the same facts, and
 * generateFromProblem must not report a partial result. Facts that open with a semicolon leave the
 * solid out, and it is then filled in from the program's own answer, so those rows pin just the
 * ratio they write. The last test goes further down the path: it compiles the generated code and
 * measures distances between the points.
 */
import { expect, it } from "vitest";
import { compileFigureCode } from "../../figure/compile";
import { distance, type Point3 } from "../../figure/vector";
import { figureAs } from "../../testing/round-figures";
import { generateFromProblem } from "../generate";

/**
 * The corners of ABCD.EFGH, base first and then the top face. Rows whose letters or order differ
 * write their own list.
 */
const BOX = "khoi A B C D E F G H";

it.each([
  [
    "khoi A B C D S",
    "Kim tự tháp Louvre có dạng hình chóp tứ giác đều S.ABCD, chiều cao SH khoảng 21,6 m. Tính thể tích của kim tự tháp.",
  ],
  [BOX, "Bể cá hình hộp chữ nhật ABCD.EFGH có sàn là ABCD. Người ta đổ nước vào bể. Tính thể tích bể."],
  [
    "; KA/KB = 1",
    "Một flycam đứng yên tại điểm K, ngay phía trên tâm O của sân bóng hình chữ nhật ABCD. Flycam cách mặt sân 80 m.",
  ],
  [
    `${BOX}; AG/AB = 1.732`,
    "Một bể cá (bể kính) có dạng hình lập phương ABCD.EFGH. Một con ốc bám tại đỉnh A, con khác ở đỉnh G. Sơn lại hai mặt ABFE và BCGF. Tính AG.",
  ],
  [BOX, "Phòng có dạng hình hộp chữ nhật ABCD.EFGH, chiều cao của phòng là AE = 3 m."],
  [
    "; SA/AB = 1.444",
    "Một giá đỡ có ba chân SA, SB, SC cùng dài 130 cm. Khi đặt trên nền nhà, ba điểm A, B, C tạo thành một tam giác đều cạnh 90 cm.",
  ],
  ["; SN/OA = 2", "Cho hình cầu tâm O với cực Bắc là N, cực Nam là S. Điểm A nằm trên xích đạo."],
  [
    "; OA/cau.r = 1",
    "Cho hình cầu tâm O. Mép nước là đường tròn tâm I, điểm thấp nhất A của phao nằm dưới mặt nước 8 cm.",
  ],
  [BOX, "Sợi dây căng trong phòng ABCD.EFGH (hình hộp chữ nhật, AB = 6 m) dài bao nhiêu?"],
  ["; SM/SP = 1", "Bốn thanh SM, SN, SP, SQ dài 5 m. Người ta treo một quả cầu vào đúng tâm O của đáy."],
  // What people call its faces
  [
    "khoi M N P Q E F G H",
    "Phòng học có dạng hình hộp chữ nhật MNPQ.EFGH (nền MNPQ, trần EFGH) với MN = 8 m.",
  ],
  [
    "khoi A B C A' B' C'",
    "Lều hình lăng trụ đứng ABC.A'B'C', hai mặt đáy ABC và A'B'C' là cửa lều. Chiều dài lều là BB' = 3 m.",
  ],
  // Sheets and ways within it
  [
    `${BOX}; AM/AB = 1.5, MC/AB = 1.118`,
    "Một bể cá có dạng hình lập phương ABCD.EFGH. Người ta đặt tấm kính ACGE. Con ốc bò theo đoạn thẳng từ A đến trung điểm M của FG, rồi từ M thẳng xuống C.",
  ],
  // A name that several sentences tell in parts
  [
    "khoi E F G H M N P Q; FG/EF = 0.75",
    "Một hình hộp chữ nhật có đáy EFGH với EF = 4 cm, FG = 3 cm. Các cạnh bên là EM, FN, GP, HQ.",
  ],
  [
    "khoi L M N K",
    "Cho hình chóp tam giác đều có chiều cao 4 cm. Đặt tên: đỉnh là K, đáy là tam giác LMN, chân đường cao là H.",
  ],
  // Whose upper face has the only name
  [
    "khoi A' B' C' D' A B C D; EA/EB = 1",
    "Khung sắt có dạng hình hộp chữ nhật với đáy trên là hình chữ nhật ABCD được buộc vào móc E của cần cẩu bằng các dây cáp EA, EB, EC, ED dài bằng nhau.",
  ],
  // Chords and solids that are worked on are no ropes and no boxes.
  ["tru O I", "Cho hình trụ, dây AB của đáy dài 3 cm."],
  [BOX, "Cho hình lập phương ABCD.EFGH. Cắt bỏ tứ diện A.BDE."],
])("draws %s: %s", (facts, statement) => {
  // Facts such as "; KA/KB = 1" take what stands before the first "; " of the answer to empty
  // facts.
  const solids = facts.startsWith(";") ? figureAs("", statement).split("; ")[0] : "";
  expect(figureAs(solids + facts, statement)).toBe(solids + facts);
  expect(generateFromProblem(statement)).not.toHaveProperty("partial");
});

it("draws who sees the top of a pole, where that is told to be in space", () => {
  // With the eye on the ground, BC = AB / tan 45° = AB, and BD = AB / tan 30° = √3 · AB, about
  // 1.73 times the pole.
  const seen =
    "Cột AB cao 6 m dựng trên sân tại B. Từ C và D trên sân nhìn thấy đỉnh A dưới các góc 45° và 30°.";
  const drawn = generateFromProblem(seen, { mode: "3d" });
  const { pts } = compileFigureCode(drawn.ok ? drawn.code : "");
  // The cast fits because the drawing was asked for in 3d. The names must stay in this order: top,
  // foot, then the two eyes.
  const [a, b, c, d] = ["A", "B", "C", "D"].map((name) => pts.get(name)!) as [Point3, Point3, Point3, Point3];
  // Ratios are compared, not lengths, so the scale of the drawing does not matter. Two digits
  // means an error below 0.005.
  expect(distance(b, c) / distance(a, b)).toBeCloseTo(1, 2);
  expect(distance(b, d) / distance(a, b)).toBeCloseTo(Math.sqrt(3), 2);
});
