/*
 * Holds four clause patterns to short Vietnamese problem texts, each with at least one it must
 * match and one it must reject.
 */
import { expect, it } from "vitest";
import {
  ANSWER_FORMAT_NOTE_RE,
  ASSUMPTION_CLAUSE_RE,
  ITEM_MARKER_PREFIX_RE,
  SOLID_OPENING_CLAUSE_RE,
} from "./data-clauses";

// A row's index replaces %#, which tells apart titles that would otherwise be identical.
it.each<[RegExp, string, boolean]>([
  [ITEM_MARKER_PREFIX_RE, "a) Tính SA", true],
  [ITEM_MARKER_PREFIX_RE, "A, B là hai điểm", false],
  [SOLID_OPENING_CLAUSE_RE, "a) Cho hình chóp S.ABCD", true],
  [SOLID_OPENING_CLAUSE_RE, "Gọi M là trung điểm", false],
  [ASSUMPTION_CLAUSE_RE, "Giả sử M không là trung điểm của AB.", true],
  [ASSUMPTION_CLAUSE_RE, "Giả sử AB cắt CD, EF", true],
  [ASSUMPTION_CLAUSE_RE, "Giả sử AB = 3", false],
  [ANSWER_FORMAT_NOTE_RE, "Tính V (làm tròn đến hàng phần trăm)", true],
  [ANSWER_FORMAT_NOTE_RE, "V = a/b, trong đó a, b là các số nguyên dương", true],
  [ANSWER_FORMAT_NOTE_RE, "(lấy π ≈ 3,14)", true],
  [ANSWER_FORMAT_NOTE_RE, "mặt phẳng (P)", false],
])("%# knows data by its words", (form, text, matches) => {
  // Rows share RegExp objects, so a g or y flag would carry lastIndex from one row into the next.
  expect(form.test(text)).toBe(matches);
});
