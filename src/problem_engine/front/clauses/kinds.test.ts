/*
 * Pins down which kinds a clause belongs to, and how many words and signs of geometry a text
 * scores. A clause may be of several kinds or of none.
 */
import { expect, it } from "vitest";
import { scoreGeometryKeywords } from "./geometry-words";
import { PROOF_REQUEST_RE, QUANTITY_REQUEST_RE, REQUEST_CLAUSE_RE, SOLID_PHRASE_RE } from "./kinds";

/**
 * The order of entries sets the order of names in the expected strings: "quantity request", never
 * the other way round.
 */
const KINDS = new Map([
  ["solid", SOLID_PHRASE_RE],
  ["proof", PROOF_REQUEST_RE],
  ["quantity", QUANTITY_REQUEST_RE],
  ["request", REQUEST_CLAUSE_RE],
]);

// A solid counts only with something said about it: "Cho hình chóp S.ABCD" gives "", and adding
// "có đáy" makes it "solid".
it.each([
  ["Tính khoảng cách từ A đến (SBC).", "quantity request"],
  ["Từ đó, hãy chứng minh SA ⊥ BC", "proof request"],
  ["tam giác ABC vuông", ""],
  ["hình chóp đỉnh S", "solid"],
  ["công suất", ""],
  ["Cho hình chóp S.ABCD có đáy là hình thoi", "solid"],
  ["Cho hình chóp S.ABCD", ""],
  ["hình hộp", ""],
  ["quay tam giác ABC quanh cạnh AB", "solid"],
  ["khối đa diện đều loại {3;4}", "solid"],
  ["một bể nước có chiều dài 2 m", "solid"],
])("%s: %s", (clause, kinds) => {
  const found = [...KINDS].filter(([, form]) => form.test(clause)).map(([kind]) => kind);
  expect(found.join(" ")).toBe(kinds);
});

// The first text scores 4 from "hình chóp", the "chóp" inside it, "đáy" and "hình vuông".
it.each([
  ["Cho hình chóp S.ABCD có đáy ABCD là hình vuông", 4],
  ["Hai đường thẳng song song", 2],
  ["ΔABC đều", 1],
  ["gócABC", 1],
  ["AB = 5", 0],
  ["Thùng chứa nước, thời điểm, giai đoạn, bên cạnh, trung tâm, góc tường", 0],
  ["(1,5 điểm) với x ∈ ℝ và y ∈ (0; 1)", 0],
])("%s speaks of %i things", (text, count) => {
  expect(scoreGeometryKeywords(text)).toBe(count);
});
