/*
 * Runs whole statements through the restoring of marks, with the default options in the table:
 * blanks and degrees are tidied, marks restored, misspelt words left alone.
 */
import { expect, it } from "vitest";
import { restoreVietnameseAccents } from "./accents";

it.each([
  ["Cho duong tron tam O ban kinh R", "Cho đường tròn tâm O bán kính R"],
  ["tam giac ABC, hinh thang ABCD", "tam giác ABC, hình thang ABCD"],
  ["duong thang d, duong tron ngoai tiep", "đường thẳng d, đường tròn ngoại tiếp"],
  ["Tu diem A ke den tu giac", "Từ điểm A kẻ đến tứ giác"],
  ["nam ngoai duong tron", "nằm ngoài đường tròn"],
  ["hinh chu nhat co chu vi", "hình chữ nhật có chu vi"],
  ["duong tron, TAM GIAC", "đường tron, TAM GIAC"],
  ["Cho tam giac ABC\n  a) Chung minh", "Cho tam giác ABC. a) Chung minh"],
  ["góc A bằng 60 độ và B = 45 do. 60 do đó", "góc A bằng 60° và B = 45°. 60 do đó"],
  ["DUONG tron duonh", "Đường tròn duonh"],
  ["", ""],
])("restores %j", (typed, restored) => {
  expect(restoreVietnameseAccents(typed)).toBe(restored);
});

it("corrects a misspelt word only when asked", () => {
  // Given options replace the defaults as a whole, so accents is repeated here. "duonh" is one
  // letter from "duong"; "tro" and "kep" are under the minimum of four letters.
  const options = { accents: true, typo: true };
  expect(restoreVietnameseAccents("duonh tro kep", options)).toBe("đường tro kep");
});
