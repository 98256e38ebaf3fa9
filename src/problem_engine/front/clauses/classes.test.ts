/*
 * Checks which classes a clause falls into, including overlaps between them. Each case gives a
 * clause and the labels expected for it, separated by spaces. The clause is run through the whole
 * table of patterns, and the labels that match are joined and compared as one string.
 */
import { expect, it } from "vitest";
import {
  ASKED_EXPRESSION_RE,
  ASKED_QUANTITY_RE,
  CONSTRUCTION_WORD_RE,
  NAMED_QUANTITY_RES,
  POINT_CONSTRUCTION_RE,
  POINT_TASK_RE,
  ROUND_SOLID_RE,
  SIDE_CONDITION_RE,
} from "./classes";

/**
 * The order here is the order in which labels appear in the expected strings, so moving a row
 * breaks cases such as "name draws point". The name class is a list of patterns, and one match
 * among them is enough.
 */
const CLASSES: readonly (readonly [name: string, test: (text: string) => boolean])[] = [
  ["quantity", (text) => ASKED_QUANTITY_RE.test(text)],
  ["expression", (text) => ASKED_EXPRESSION_RE.test(text)],
  ["condition", (text) => SIDE_CONDITION_RE.test(text)],
  ["name", (text) => NAMED_QUANTITY_RES.some((form) => form.test(text))],
  ["draws", (text) => CONSTRUCTION_WORD_RE.test(text)],
  ["point", (text) => POINT_CONSTRUCTION_RE.test(text)],
  ["task", (text) => POINT_TASK_RE.test(text)],
  ["round", (text) => ROUND_SOLID_RE.test(text)],
];

it.each([
  ["Tính thể tích khối chóp S.ABCD.", "quantity"],
  ["a) Khoảng cách từ A đến (SBC) bằng bao nhiêu?", "quantity"],
  ["Khối lăng trụ có thể tích là", "quantity"],
  ["Mặt phẳng (SBC) tạo với đáy một góc bằng bao nhiêu?", "quantity"],
  ["Tính AB.", "expression"],
  ["Tính P = a + 2b.", "expression"],
  ["với a, b là các số nguyên dương và phân số a/b tối giản", "condition"],
  ["α là góc giữa SC và đáy", "name"],
  ["Gọi V là thể tích khối chóp S.ABC", "name draws point"],
  ["Đặt x = SA", "name draws"],
  ["Gọi M là trung điểm của SA", "draws point"],
  ["Mặt phẳng (P) cắt SB tại E", "task"],
  ["Quay tam giác ABC quanh cạnh AB", "round"],
  ["SA = a√3", ""],
])("classes %s as: %s", (text, classes) => {
  const found = CLASSES.filter(([, test]) => test(text)).map(([name]) => name);
  // Comparing the full string makes an extra class fail just like a missing one; the plain fact
  // "SA = a√3" must match none.
  expect(found.join(" ")).toBe(classes);
});
