/*
 * Pins down where a clause stops asking and starts telling. Single clauses go to isQuestion for a
 * yes or no, a whole statement through readWhole, and clause lists through withoutQuestions, which
 * may drop a question, shorten it or keep it whole.
 */
import { expect, it } from "vitest";
import { isQuestion } from "./questions";
import { withoutQuestions } from "./told-in-questions";
import { readWhole } from "./whole-story";

// Nothing after "bằng" leaves the size open, while "bằng 60°" states it. "Tính SA" alone would
// ask, but the relation after "biết" makes the clause tell.
it.each([
  ["Suy ra góc giữa hai đường thẳng AB và CD", true],
  ["Góc giữa hai mặt phẳng (SBC) và (ABC) bằng", true],
  ["Mặt phẳng (OMN) song song với mặt phẳng nào dưới đây?", true],
  ["Tính SA biết góc giữa SB và đáy bằng 60°", false],
  ["Góc giữa SB và đáy bằng 60°", false],
])("knows whether this only asks: %s", (clause, asks) => {
  expect(isQuestion(clause)).toBe(asks);
});

it("takes new points out of questions", () => {
  const { whole } = readWhole([
    "Cho tứ diện ABCD có AB = 3, AC = 4, AD = 5",
    "Tính khoảng cách từ trọng tâm G của tam giác BCD đến mặt phẳng (ABC)",
    "Độ dài AG bằng",
  ]);
  // G is named only in what is asked, yet must become a point. Three conditions match the three
  // given lengths.
  expect(whole?.points.map(({ name }) => name)).toContain("G");
  expect(whole?.story.conditions).toHaveLength(3);
});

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
  // The slice skips the two TOLD clauses, so they must come back as two entries.
  expect(withoutQuestions([...TOLD, asked]).slice(2)).toEqual(told === null ? [] : [told]);
});
