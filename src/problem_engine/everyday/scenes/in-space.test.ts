/*
 * Runs Vietnamese word problems about space through the same two steps in every row and compares
 * the result with the geometry expected. Each row holds a story and its plain wording; the story
 * first passes withoutSurroundings, then tellSpaceStory, so a row can fail because of either step.
 * The comparison is on whole strings, which fixes punctuation, capitals and the order of the added
 * sentences as well as the facts. Rows whose two sides are equal guard the opposite duty:
 * statements that are already geometry must come through unchanged.
 */
import { expect, it } from "vitest";
import { withoutSurroundings } from "../../front/talk/surroundings";
import { tellSpaceStory } from "./in-space";

// Each row becomes a test of its own, titled with the story because "%s" takes the first element.
// The numbers show what has to survive: with the pole AB of 6 m standing at B, the sights of 45°
// from C and 30° from D must come out as the angles ACB and ADB, in that order. A new rule in
// in-space.ts needs a row here for what it changes and, where its words also occur in geometry,
// one for what it must leave alone.
it.each([
  [
    "Kim tự tháp Louvre có dạng hình chóp tứ giác đều S.ABCD, chiều cao SH khoảng 21,6 m. Tính thể tích của kim tự tháp.",
    "Cho hình chóp tứ giác đều S.ABCD, chiều cao SH = 21,6 m. Tính thể tích của hình chóp.",
  ],
  [
    "Bể cá hình hộp chữ nhật ABCD.EFGH có sàn là ABCD. Người ta đổ nước vào bể. Tính thể tích bể.",
    "Cho hình hộp chữ nhật ABCD.EFGH có đáy ABCD. Tính thể tích hình hộp.",
  ],
  [
    "Cột AB cao 6 m dựng trên sân tại B. Từ C và D trên sân nhìn thấy đỉnh A dưới các góc 45° và 30°.",
    "Cho đoạn thẳng AB vuông góc với mặt phẳng (α) tại B. AB = 6 m. C và D trên mặt phẳng (α), góc ACB = 45°, góc ADB = 30°.",
  ],
  [
    "Một flycam đứng yên tại điểm K, ngay phía trên tâm O của sân bóng hình chữ nhật ABCD. Flycam cách mặt sân 80 m.",
    "O là tâm của hình chữ nhật ABCD. KO vuông góc với mặt phẳng (ABCD) tại O. K cách mặt phẳng (ABCD) 80 m.",
  ],
  [
    "Một bể cá (bể kính) có dạng hình lập phương ABCD.EFGH. Một con ốc bám tại đỉnh A, con khác ở đỉnh G. Sơn lại hai mặt ABFE và BCGF. Tính AG.",
    "Cho hình lập phương ABCD.EFGH. Tính AG.",
  ],
  [
    "Phòng có dạng hình hộp chữ nhật ABCD.EFGH, chiều cao của phòng là AE = 3 m.",
    "Cho hình hộp chữ nhật ABCD.EFGH, chiều cao của hình hộp là AE = 3 m.",
  ],
  [
    "Một giá đỡ có ba chân SA, SB, SC cùng dài 130 cm. Khi đặt trên nền nhà, ba điểm A, B, C tạo thành một tam giác đều cạnh 90 cm.",
    "Cho hình chóp S.ABC. SA = SB = SC = 130 cm. Khi đặt trên mặt phẳng (ABC), tam giác ABC đều cạnh 90 cm.",
  ],
  [
    "Cho hình cầu tâm O với cực Bắc là N, cực Nam là S. Điểm A nằm trên xích đạo.",
    "Cho hình cầu tâm O với đường kính NS. Điểm A nằm trên xích đạo.",
  ],
  [
    "Cho hình cầu tâm O. Mép nước là đường tròn tâm I, điểm thấp nhất A của phao nằm dưới mặt nước 8 cm.",
    "Cho hình cầu tâm O. Mặt phẳng (P) cắt mặt cầu theo đường tròn tâm I, Đường thẳng OI cắt mặt cầu tại A sao cho IA = 8 cm.",
  ],
  [
    "Sợi dây căng trong phòng ABCD.EFGH (hình hộp chữ nhật, AB = 6 m) dài bao nhiêu?",
    "Sợi dây căng trong hình hộp chữ nhật ABCD.EFGH (AB = 6 m) dài bao nhiêu?",
  ],
  [
    "Bốn thanh SM, SN, SP, SQ dài 5 m. Người ta treo một quả cầu vào đúng tâm O của đáy.",
    "Cho hình chóp S.MNPQ. SM = SN = SP = SQ = 5 m. O là tâm của đáy.",
  ],
  // What people call its faces
  [
    "Lều hình lăng trụ đứng ABC.A'B'C', hai mặt đáy ABC và A'B'C' là cửa lều. Chiều dài lều là BB' = 3 m.",
    "Cho hình lăng trụ đứng ABC.A'B'C'. BB' = 3 m.",
  ],
  [
    "Phòng học có dạng hình hộp chữ nhật MNPQ.EFGH (nền MNPQ, trần EFGH) với MN = 8 m.",
    "Cho hình hộp chữ nhật MNPQ.EFGH với MN = 8 m.",
  ],
  // A name that several sentences tell in parts
  [
    "Một hình hộp chữ nhật có đáy EFGH với EF = 4 cm, FG = 3 cm. Các cạnh bên là EM, FN, GP, HQ.",
    "Một hình hộp chữ nhật EFGH.MNPQ có đáy EFGH với EF = 4 cm, FG = 3 cm. Các cạnh bên là EM, FN, GP, HQ.",
  ],
  [
    "Cho hình chóp tam giác đều có chiều cao 4 cm. Đặt tên: đỉnh là K, đáy là tam giác LMN, chân đường cao là H.",
    "Cho hình chóp tam giác đều K.LMN có chiều cao 4 cm, chân đường cao là H.",
  ],
  // What is told of known points stays.
  [
    "Một bể cá có dạng hình lập phương ABCD.EFGH. Người ta đặt tấm kính ACGE. Ốc ở điểm K. Con ốc bò theo đoạn thẳng từ A đến trung điểm M của FG, rồi từ M thẳng xuống C.",
    "Cho hình lập phương ABCD.EFGH. Người ta đặt tấm kính ACGE. Ốc ở điểm K. M là trung điểm của FG. Vẽ AM, Vẽ MC.",
  ],
  // Chords and solids that are worked on are no ropes and no boxes.
  ["Cho hình trụ, dây AB của đáy dài 3 cm.", "Cho hình trụ, dây AB của đáy dài 3 cm."],
  ["Cắt bỏ khối tứ diện ABDA'.", "Cắt bỏ khối tứ diện ABDA'."],
  [
    "Cho hình lập phương ABCD.EFGH. Cắt bỏ tứ diện A.BDE.",
    "Cho hình lập phương ABCD.EFGH. Cắt bỏ tứ diện A.BDE.",
  ],
  ["Tính thể tích khối trụ ngoại tiếp lăng trụ.", "Tính thể tích khối trụ ngoại tiếp lăng trụ."],
  // The number of a question is no sentence of the story.
  ["Câu 7. Khối lăng trụ có đáy là hình vuông cạnh a.", "Khối lăng trụ có đáy là hình vuông cạnh a."],
])("%s", (story, plain) => {
  // The two calls are nested in this order because tellSpaceStory is given what
  // withoutSurroundings returns, not the raw story. toBe on strings tolerates no difference, so
  // even a doubled space or a lost full stop in a rewritten sentence fails the row.
  expect(tellSpaceStory(withoutSurroundings(story))).toBe(plain);
});
