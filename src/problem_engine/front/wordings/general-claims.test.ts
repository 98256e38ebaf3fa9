/*
 * Runs claims about a whole kind of figure, told without point names, against facts that must hold
 * in what is drawn.
 */
import { expect, it } from "vitest";
import { findBroken } from "../../../testing/facts";

// Renaming a letter in general-claims.ts breaks rows here: "hai đường cao" draws BH and CK, hence
// "eq BH CK".
it.each([
  ["Chứng minh ba đường cao của tam giác đồng quy tại 1 điểm.", "foot D A BC; foot E B AC; on H AD; on H CF"],
  ["Chứng minh rằng nếu một tam giác có hai đường cao bằng nhau thì tam giác đó cân.", "eq BH CK; eq AB AC"],
  [
    "Chứng minh rằng tam giác có trung tuyến bằng nửa cạnh tương ứng là tam giác vuông.",
    "mid M BC; right BAC",
  ],
  [
    "Chứng minh rằng trung điểm các cạnh của một tứ giác là bốn đỉnh của một hình bình hành.",
    "mid M AB; par MN PQ",
  ],
  [
    "Chứng minh rằng tứ giác có hai đường chéo cắt nhau tại trung điểm mỗi đường là hình bình hành.",
    "mid O AC; mid O BD",
  ],
  [
    "Chứng minh rằng trong hình thang cân, đoạn thẳng nối trung điểm hai đáy vuông góc với hai đáy.",
    "perp MN CD; eq AD BC",
  ],
  ["Chứng minh hai tia phân giác của hai góc kề bù vuông góc với nhau.", "eq mOn 90"],
  ["Chứng minh định lí Py-ta-go.", "right BAC"],
])("draws %s", (claim, facts) => {
  // Compared with an empty list, a failure prints what was returned.
  expect(findBroken(claim, facts)).toEqual([]);
});
