/*
 * Runs whole statements through the normalizer and then through the search for spoken points,
 * comparing the names and their order.
 */
import { expect, test } from "vitest";
import { normalizeProblemText3d } from "../space";
import { namesSpokenOf } from "./goal-names";

test("finds the points of a solid that only a question speaks of", () => {
  const cases: readonly (readonly [string, string])[] = [
    ["Cho hình chóp S.ABC. b) EM cắt SD tại F. Tính SF/SD.", "S A B C E M D F"],
    ["Đường thẳng SO cắt mặt cầu tại điểm thứ hai là T.", "S O T"],
    ["SC cắt mặt phẳng (AHK) tại I. Chứng minh I là trung điểm của SC.", "S C A H K I"],
    ["Tìm giao điểm N của MO1 với (ABCD)", "M O1 A B C D N"],
    ["Tính thể tích khối nón đỉnh O', đáy là hình tròn tâm O", "O' O"],
    [
      "Chứng minh điểm tiếp xúc H của nó với mặt bên là trọng tâm. Coi hai đầu đũa là hai điểm P và Q",
      "H P Q",
    ],
    // Volumes, solids and shouted words are no points.
    ["Tính VS.ABC theo V. Khẳng định nào SAI với hình nón (N1)?", "S A B C"],
  ];
  // Order follows the search, not just the text: in the case of "MO1", N is written first but
  // comes last, because names found by their role are added after runs of labels.
  for (const [text, names] of cases)
    expect(namesSpokenOf(normalizeProblemText3d(text)).join(" "), text).toBe(names);
});
