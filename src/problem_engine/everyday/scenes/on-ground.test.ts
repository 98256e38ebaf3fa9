/*
 * Feeds complete stories about poles, ropes, observers and walks to tellGround and checks the
 * geometry that it returns. The first table holds scenes that are understood, with the exact text
 * expected. The second holds scenes in which something stays unclear, and there the result must be
 * undefined, not a partial telling.
 */
import { describe, expect, it } from "vitest";
import { tellGround } from "./on-ground";

describe("what stands on the ground or hangs above it", () => {
  // The expected text also fixes the order of the telling: first what stands where, then the facts
  // as they were read, last the question. In the fourth story the pole AE comes out as EA, because
  // A is a corner of the floor and therefore the foot.
  it.each([
    [
      "Một cột ăng-ten SO vuông góc với mặt đất, cao 8 m. Từ S căng ba sợi dây xuống ba cọc A, B, C trên mặt đất, cách chân cột 6 m và tạo thành tam giác đều.",
      "SO vuông góc với mặt phẳng (α) tại O. A, B, C thuộc mặt phẳng (α). Vẽ SO. SO = 8 m. Vẽ SA, SB, SC. OA = OB = OC = 6 m. Tam giác ABC đều.",
    ],
    [
      "Một trụ điện SO vuông góc với mặt đất tại O. Hai người đứng ở A và B trên mặt đất nhìn thấy đỉnh trụ với góc nâng lần lượt là 45° và 30°. Tính AB, biết góc AOB = 90° và OA = 10 m.",
      "SO vuông góc với mặt phẳng (α) tại O. A, B thuộc mặt phẳng (α). Vẽ SO. Góc SAO = 45°. Góc SBO = 30°. Góc AOB = 90°. OA = 10 m. Tính AB.",
    ],
    [
      "Ba chân của chiếc giá đỡ dài bằng nhau, cùng gắn vào đầu giá T và chạm mặt sàn tại ba điểm X, Y, Z. Mỗi chân dài 130 cm. Ba điểm đó tạo thành một tam giác đều.",
      "X, Y, Z thuộc mặt phẳng (α). TX, TY, TZ bằng nhau. TX = TY = TZ = 130 cm. Tam giác XYZ đều.",
    ],
    [
      "Nhà xe có nền là hình chữ nhật ABCD, AB = 6 m. Hai cột AE và BF dựng vuông góc với nền, cùng cao 3 m. Hỏi khi đó EF dài bao nhiêu?",
      "EA vuông góc với mặt phẳng (α) tại A. FB vuông góc với mặt phẳng (α) tại B. C, D thuộc mặt phẳng (α). E, F nằm cùng phía đối với mặt phẳng (α). Hình chữ nhật ABCD. AB = 6 m. Vẽ AE, BF. AE = BF = 3 m. Tính EF.",
    ],
    [
      "Một đèn chùm có khung là đường tròn tâm O bán kính 30 cm, được treo nằm ngang nhờ ba sợi dây SA, SB, SC cùng dài 50 cm. Ba điểm A, B, C chia đường tròn thành ba cung bằng nhau.",
      "Đường tròn tâm O bán kính 30 cm. Vẽ SA, SB, SC. SA = SB = SC = 50 cm. AB = BC = CA. A, B, C thuộc đường tròn (O).",
    ],
    [
      "Một drone cất cánh từ điểm O trên mặt đất, bay thẳng đứng lên 30 m đến điểm A. Sau đó, nó bay về hướng đông 40 m đến điểm B. Người điều khiển đi từ O về phía bắc 50 m đến C.",
      "AO vuông góc với mặt phẳng (α) tại O. C thuộc mặt phẳng (α). OA = 30 m. AB song song với mặt phẳng (α). AB = 40 m. AB vuông góc với OC. OC = 50 m.",
    ],
    [
      "Tháp CH cao 30 m vuông góc với mặt đất tại H. An đứng ở A phía nam của tháp, Bình đứng ở B phía bắc của tháp, góc CAH = 45°.",
      "CH vuông góc với mặt phẳng (α) tại H. A, B thuộc mặt phẳng (α). Vẽ CH. CH = 30 m. H nằm giữa A và B. Góc CAH = 45°.",
    ],
    [
      "Góc phòng O là nơi hai bức tường và sàn nhà đôi một vuông góc. Ba điểm A, B, C nằm trên ba mép tường, OA = 3 m.",
      "OA = 3 m. OA, OB, OC đôi một vuông góc.",
    ],
  ])("%s", (typed, told) => expect(tellGround(typed)).toBe(told));

  // Each story fails for its own reason: a length that belongs to nothing, a height that is a
  // person's, a third leg that runs parallel to the first from another point, and a label M with
  // no place. All must give undefined, since a guessed position would lead to a wrong figure.
  it.each([
    [
      "a number is left over",
      "Cột SO dựng vuông góc với mặt đất tại O. Hai cọc A và B trên mặt đất, 5 m ấy.",
    ],
    [
      "the number is a person's",
      "Cột SO dựng vuông góc với mặt đất tại O. Từ A trên mặt đất, một người cao 1,6 m nhìn đỉnh S.",
    ],
    [
      "a way may turn to either side",
      "Từ điểm O trên mặt đất, An đi về phía bắc 3 m đến A, rồi đi về phía đông 4 m đến B, rồi đi về phía nam 1 m đến C.",
    ],
    ["nobody knows where M is", "Cột SO dựng vuông góc với mặt đất tại O, cao 8 m. Một tổ chim ở M."],
  ])("is not told where %s", (_, typed) => expect(tellGround(typed)).toBeUndefined());
});
