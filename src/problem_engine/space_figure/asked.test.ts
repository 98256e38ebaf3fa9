/*
 * Puts one clause after two that already name S, A, B, C, D, M and N, and checks whether it is
 * dropped, kept whole or stripped of its opening.
 */
import { expect, it } from "vitest";
import { withoutQuestions } from "./asked";

const TOLD = ["Cho hình chóp S.ABCD có đáy ABCD là hình vuông", "Gọi M, N là trung điểm của SA, SB"];

it.each([
  ["a) Thiết diện của hình chóp với mặt phẳng (MNC) là hình gì?", null],
  ["rồi tính tỉ số SM : SA", null],
  ["Tính thể tích V của khối chóp", null],
  ["Diện tích tứ giác MNCD bằng", null],
  ["Chứng minh MN // AB", null],
  ["b) Chứng minh rằng CM và DN cắt nhau tại I", "CM và DN cắt nhau tại I"],
  ["Tìm giao tuyến của (SAB) và (SCD)", null],
  ["Tìm giao điểm E của CM và (SBD)", "Tìm giao điểm E của CM và (SBD)"],
  ["Khoảng cách từ A đến (SBC) bằng 3", "Khoảng cách từ A đến (SBC) bằng 3"],
  ["Thể tích khối chóp bằng 24", "Thể tích khối chóp bằng 24"],
])("takes of what is asked only what it tells: %s", (asked, told) => {
  expect(withoutQuestions([...TOLD, asked]).slice(2)).toEqual(told === null ? [] : [told]);
});
