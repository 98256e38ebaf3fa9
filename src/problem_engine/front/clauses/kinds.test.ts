import { expect, it } from "vitest";
import { hasResidualGeometry, scoreGeometryKeywords } from "./geometry-words";
import {
  ASK_CLAUSE_RE,
  BARE_FIGURE_NAME_RE,
  PRACTICAL_DATA_RE,
  PROOF_REQUEST_RE,
  QUANTITY_REQUEST_RE,
  QUESTION_CLAUSE_RE,
  REQUEST_CLAUSE_RE,
  SOLID_PHRASE_RE,
} from "./kinds";

const KINDS = new Map([
  ["ask", ASK_CLAUSE_RE],
  ["question", QUESTION_CLAUSE_RE],
  ["name", BARE_FIGURE_NAME_RE],
  ["data", PRACTICAL_DATA_RE],
  ["solid", SOLID_PHRASE_RE],
  ["proof", PROOF_REQUEST_RE],
  ["quantity", QUANTITY_REQUEST_RE],
  ["request", REQUEST_CLAUSE_RE],
]);

it.each([
  ["Tính khoảng cách từ A đến (SBC).", "ask quantity request"],
  ["Bốn điểm A, B, C, D đồng phẳng", "question"],
  ["Có bao nhiêu mặt phẳng đối xứng?", "ask question"],
  ["a) SA ⊥ BC", "ask"],
  ["Từ đó, hãy chứng minh SA ⊥ BC", "ask proof request"],
  ["tam giác ABC", "name"],
  ["đáy", "name"],
  ["tam giác ABC vuông", ""],
  ["hình chóp đỉnh S", "solid"],
  ["chi phí làm mỗi m² đáy là 100 nghìn đồng", "data"],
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

it.each<[string, string[], boolean]>([
  ["Cho hình chóp S.ABCD có đáy là hình vuông", ["hình chóp S.ABCD", "đáy là hình vuông"], false],
  ["Gọi M là trung điểm SA", [], true],
  ["Tính thể tích V của khối chóp S.ABCD", [], false],
  ["các cạnh bên", [], false],
  ["các cạnh bên SA", [], true],
  ["N thuộc SB", [], false],
  ["", [], false],
])("%s without %j leaves geometry: %s", (clause, spans, left) => {
  expect(hasResidualGeometry(clause, spans)).toBe(left);
});
