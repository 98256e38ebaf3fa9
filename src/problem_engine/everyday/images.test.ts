/*
 * Checks that problems told as everyday stories, from pinhole images and shadows to fans and
 * forces, yield drawings that keep the relations they imply. Each row pairs a Vietnamese statement
 * with the facts that findBroken tests against it, and a row passes when none comes back.
 */
import { expect, it } from "vitest";
import { findBroken } from "../../testing/facts";

// The facts are worked out from the numbers told: 30 cm and 20 cm from the hole give OB = 1.5OB',
// and the satellite gives OS = 6400 + 3600 = 10000 = 1.5625 · 6400. The second fan never names C
// and D, so its facts rely on names that the drawing itself brings.
it.each([
  [
    "Ngọn nến AB cao 12 cm đặt cách lỗ nhỏ O của một hộp tối 30 cm, cho ảnh ngược chiều A'B' trên màn. Màn cách lỗ O 20 cm. Tính chiều cao của ảnh.",
    "eq OB 1.5OB'; eq AB 1.5A'B'",
  ],
  [
    "Máy ảnh lỗ kim có lỗ O. Vật MN cao 20 cm đặt vuông góc với trục MM', cách lỗ O một khoảng OM = 50 cm. Ảnh ngược chiều M'N' hiện trên phim, OM' = 10 cm. Tính chiều cao M'N'.",
    "eq OM 5OM'; eq MN 5M'N'",
  ],
  [
    "Ngọn đèn nhỏ S chiếu vào con rối AB cao 20 cm đặt song song với màn, tạo trên màn cái bóng CD (C là bóng của A, D là bóng của B). Biết SA = 50 cm, SC = 2 m. Tính CD.",
    "eq SC 4SA; eq CD 4AB",
  ],
  [
    "Một vệ tinh S bay cách mặt đất 3600 km. Coi Trái Đất là đường tròn tâm O bán kính 6400 km. Từ S kẻ hai tiếp tuyến SA, SB đến đường tròn đó. Tính góc ASB.",
    "touch O A SA; touch O B SB; eq OS 1.5625OA",
  ],
  [
    "Hai thành phố A và B nằm trên cùng một kinh tuyến, A ở vĩ độ 35° Bắc, B ở vĩ độ 25° Nam. Coi kinh tuyến là nửa đường tròn tâm O, bán kính 6400 km. Tính góc AOB.",
    "round AB O; eq AOB 60",
  ],
  [
    "Một con lắc có dây dài 80 cm treo tại điểm O. Ở vị trí cân bằng, quả nặng ở điểm A. Kéo quả nặng đến vị trí B sao cho góc AOB = 30°. Kẻ BH vuông góc với OA tại H. Tính AH.",
    "eq OA OB; eq AOB 30; eq OB 2BH",
  ],
  [
    "Hai nan ngoài cùng OA và OB của một chiếc quạt giấy dài 30 cm và tạo với nhau góc 150°. Giấy được dán từ cung AB đến cung CD, C thuộc OA, D thuộc OB, OC = 12 cm. Tính diện tích phần giấy.",
    "eq OA OB 2.5OC; eq OC OD; eq AOB 150",
  ],
  [
    "Chiếc quạt giấy có hai nan ngoài cùng OA và OB dài 24 cm, góc AOB = 150°. Giấy chỉ được dán từ cung bán kính 10 cm đến cung AB. Tính diện tích phần giấy.",
    "eq OA OB 2.4OC; eq OC OD; eq AOB 150",
  ],
  [
    "Hai người cùng kéo một chiếc xe đặt tại O. Hai lực kéo được biểu diễn bởi các vectơ OA và OB, có cùng độ lớn 30 N và hợp với nhau góc 60°. Dựng hình bình hành OACB. Tính OC.",
    "eq OA OB; eq AOB 60; eq OA BC",
  ],
])("draws %s", (statement, facts) => {
  // Comparing with an empty list, not a boolean, makes a failure show what findBroken returned.
  expect(findBroken(statement, facts)).toEqual([]);
});
