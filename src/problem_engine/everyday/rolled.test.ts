/*
 * Runs told stories through tellRolled and compares the whole sentence that comes back, first
 * where a sheet becomes a solid and then where the story has to return unchanged.
 */
import { expect, it } from "vitest";
import { tellRolled } from "./rolled";

// Sizes come back in metres. A sector of 10 cm and 216° gives a base radius of 0,1 × 216 / 360 =
// 0,06; with 120° cut from a disc, 240° remain.
it.each([
  [
    "Cho tấm bìa hình quạt tròn bán kính 10 cm, góc ở tâm 216°. Người ta uốn tấm bìa thành một cái phễu. Tính thể tích phễu.",
    "Cho hình nón có đường sinh bằng 0,1 m, bán kính đáy bằng 0,06 m.",
  ],
  [
    "Từ tấm bìa hình tròn bán kính 12 cm, cắt bỏ hình quạt góc 120° rồi dán phần còn lại thành hình nón.",
    "Cho hình nón có đường sinh bằng 0,12 m, bán kính đáy bằng 0,08 m.",
  ],
  [
    "Trải mặt xung quanh của hình nón ta được một hình quạt tròn có bán kính 10 cm và góc ở tâm 216°.",
    "Cho hình nón có đường sinh bằng 0,1 m, bán kính đáy bằng 0,06 m.",
  ],
  ["Cắt một miếng bìa hình quạt tròn rồi cuộn lại thành một hình nón.", "Cho hình nón."],
  [
    "Tấm tôn hình chữ nhật kích thước 50 × 240 cm được gò thành mặt xung quanh của thùng hình trụ cao 50 cm.",
    "Cho hình trụ có chiều cao 0,5 m, chu vi đáy bằng 2,4 m.",
  ],
  [
    "Từ tấm nhôm hình vuông cạnh 12 cm, cắt ở bốn góc bốn hình vuông bằng nhau cạnh x rồi gấp lại thành một cái hộp.",
    "Cho hình hộp chữ nhật có chiều dài 0,08 m, chiều rộng 0,08 m, chiều cao 0,02 m.",
  ],
  [
    "Một thước ê ke hình tam giác vuông quay quanh cạnh góc vuông dài 8 cm, cạnh góc vuông còn lại dài 6 cm.",
    "Cho tam giác ABC vuông tại A có AB = 8 cm, AC = 6 cm. Quay tam giác ABC quanh cạnh AB.",
  ],
])("%s", (story, solid) => expect(tellRolled(story)).toBe(solid));

// The first two name points, the third makes two cans, and in the last 12 m² is an area, which is
// not read as a length.
it.each([
  "Cuốn hình quạt tròn bán kính 6 cm, góc ở tâm 120° thành hình nón đỉnh S. Lấy A trên đường tròn đáy.",
  "Cuộn tấm bìa hình chữ nhật ABCD có AB = 6 cm thành hình trụ.",
  "Từ hai tấm tôn hình chữ nhật dài 4 m, rộng 1 m người ta gò thành hai thùng hình trụ.",
  "Gò tấm tôn hình chữ nhật có diện tích 12 m² thành hình trụ.",
])("%s is left to others", (story) => expect(tellRolled(story)).toBe(story));
