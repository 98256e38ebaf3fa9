/*
 * Runs short Vietnamese stories about clocks, wheels, belts and arches through the round-object
 * reader. The first table goes through findBroken, which gets a story and the facts expected of
 * it; the other two tests call tellRound directly, for the wording of belts and for stories it
 * gives up on.
 */
import { expect, it } from "vitest";
import { findBroken } from "../../testing/facts";
import { tellRound } from "./rounds";

// The facts are worked out from each story's numbers. At 4 o'clock the hands are 4 × 30 = 120°
// apart; at 3 o'clock, with hands of 6 and 8, AB is 10, hence 1.667OA. Coins of radius 1, 2 and 3
// have centres 3, 4 and 5 apart, so the right angle is at O.
it.each([
  [
    "Mặt đồng hồ là hình tròn tâm O. Gọi A, B lần lượt là các vạch 12 giờ và 4 giờ. Tính AB.",
    "round AB O; eq AOB 120",
  ],
  [
    "Đồng hồ treo tường có mặt tròn tâm O, kim giờ OA dài 8 cm, kim phút OB dài 12 cm. Tính AB lúc 4 giờ đúng.",
    "eq OB 1.5OA; eq AOB 120",
  ],
  [
    "Trên mặt đồng hồ tâm O, đầu kim giờ A chỉ số 3 và đầu kim phút B chỉ số 12. Biết OA = 6 cm, OB = 8 cm. Tính AB.",
    "eq AB 1.667OA; eq AOB 90",
  ],
  [
    "Một vòng đu quay tâm O. Cabin ở điểm A. Sau khi quay được 60° thì cabin đến vị trí B. Tính AB.",
    "round AB O; eq AOB 60",
  ],
  ["Bánh xe tâm O. Hai nan hoa OA và OB tạo với nhau góc 40°. Tính góc OAB.", "round AB O; eq AOB 40"],
  [
    "Người ta gắn ba bóng đèn A, B, C lên vành một bánh xe hình tròn tâm O, sao cho chúng chia vành thành ba cung bằng nhau. Tính góc AOB.",
    "round ABC O; eq AB BC CA",
  ],
  [
    "Chiếc bánh hình tròn tâm O được cắt thành 8 miếng bằng nhau. Một miếng có hai mép thẳng OA và OB. Tính góc AOB.",
    "round AB O; eq AOB 45",
  ],
  [
    "Chiếc quạt giấy mở ra thành hình quạt có góc ở tâm AOB = 120°. Nan OC nằm chính giữa. Tính góc AOC.",
    "bis C AOB; eq OA OB OC",
  ],
  [
    "Hai bánh xe tâm O và I, bán kính lần lượt là 40 cm và 10 cm, hai tâm cách nhau 50 cm. Dây cua-roa chạm bánh lớn tại A và bánh nhỏ tại B. Tính AB.",
    "touch O A AB; touch I B AB; eq OA 4IB",
  ],
  [
    "Ba đồng xu đặt trên bàn, đồng nào cũng chạm vào hai đồng kia: đồng tâm O, đồng tâm I và đồng tâm K, bán kính lần lượt 1 cm, 2 cm và 3 cm. Chứng minh tam giác OIK vuông.",
    "right IOK",
  ],
  [
    "Hai trạm đặt ở A và B cách nhau 16 km, mỗi trạm phủ sóng một hình tròn bán kính 10 km. Biên của hai vùng phủ sóng cắt nhau tại C và D. Tính CD.",
    "round CD A; round CD B; eq AB 1.6AC",
  ],
  [
    "Cầu vòm có dạng cung tròn AB. Điểm cao nhất C của vòm cách trung điểm M của AB 4 m. O là tâm của cung. Biết AB = 40 m. Tính OA.",
    "mid M AB; eq AB 10CM; eq OA OB OC",
  ],
  [
    "Một guồng nước tâm O, bán kính 2 m, trên vành gắn 12 ống tre cách đều nhau. Gọi A và B là vị trí của hai ống tre liền nhau. Tính góc AOB.",
    "round AB O; eq AOB 30",
  ],
  [
    "Đồng hồ treo tường có kim giờ OA dài 6 cm và kim phút OB dài 9 cm. Đúng 4 giờ chiều, khoảng cách AB giữa hai đầu kim là bao nhiêu?",
    "eq OB 1.5OA; eq AOB 120",
  ],
  [
    "Một nhịp cầu có dạng cung tròn căng dây AB = 40 m. Gọi M là trung điểm của AB và K là điểm cao nhất của nhịp cầu, MK = 5 m. Tính bán kính của cung.",
    "mid M AB; eq AB 8KM; right KMA",
  ],
])("draws %s", (statement, facts) => {
  expect(findBroken(statement, facts)).toEqual([]);
});

// Only "chéo" in the belt's wording turns the outer tangents into inner ones.
it.each([
  ["được nối với nhau bởi một dây cua-roa căng quanh hai bánh", "ngoài"],
  ["nối bằng dây đai bắt chéo", "trong"],
])("leads a belt around both wheels: %s", (belt, side) => {
  const told = tellRound(`Hai bánh xe tâm A bán kính 30 cm và tâm B bán kính 10 cm ${belt}. AB = 60 cm.`);
  expect(told).toContain(`hai tiếp tuyến chung ${side} của (A) và (B)`);
});

it("leaves to others what it can't read to the end", () => {
  // The hub O is found, but "tiếp tuyến" is still there once the names at the edge are taken out,
  // and that ends the reading.
  expect(tellRound("Một hồ tròn tâm O. Bạn Hùng ở M kẻ tiếp tuyến MA tới mép hồ.")).toBeUndefined();
  // "nan" lets the story in, yet AC and BD start at different points, so neither gives a hub and
  // no circle is told.
  expect(tellRound("Một chiếc diều có hai nan AC và BD vuông góc với nhau.")).toBeUndefined();
});
