/*
 * Checks how Vietnamese statements are read when they name a solid only indirectly: by a point
 * outside a plane, by a perpendicular, or by words that may mean only a part of it. The tables run
 * each text through one parser and flatten the result to a short string, where undefined means
 * that nothing was recognised.
 */
import { expect, it } from "vitest";
import { phrase } from "../text/phrase";
import { parseApexOutsidePlane, parsePolygonWithPerpendicular } from "./outside-point";
import { opensWithRoundSolid } from "./round-words";
import { findWholeSolidMatch, isWholeSolidMention } from "./whole-solid";

/**
 * A missing apex is filtered out, so that no dot leads the name: "S" with A, B, C gives "S.ABC".
 */
const name = (apex: string | undefined, base: readonly string[]): string =>
  [apex, base.join("")].filter(Boolean).join(".");

// Where only the plane is named, three letters make a triangle and four a parallelogram; a kind
// that is told wins.
it.each([
  ["Cho hình vuông ABCD và điểm S không thuộc mặt phẳng (ABCD)", "S.ABCD hình vuông"],
  [
    "Trong mặt phẳng (P) cho tứ giác ABCD có các cặp cạnh đối không song song, S là một điểm không thuộc (P)",
    "S.ABCD tứ giác",
  ],
  ["Cho điểm S nằm ngoài mặt phẳng chứa tam giác ABC", "S.ABC tam giác"],
  ["S ∉ (ABC)", "S.ABC tam giác"],
  ["S ∉ (ABCD)", "S.ABCD hình bình hành"],
  ["Cho tam giác ABC và điểm S nằm ngoài mặt phẳng đó", "S.ABC tam giác"],
  ["Cho ba điểm A, B, C không thẳng hàng và điểm D không thuộc mặt phẳng đó", "D.ABC tam giác"],
  ["Cho hình nón và điểm S không thuộc (ABC)", undefined],
])("%s: %s", (text, solid) => {
  const found = parseApexOutsidePlane(text);
  expect(found ? `${name(found.apex, found.baseLabels)} ${found.baseKind}` : undefined).toBe(solid);
});

// AB lies in the base itself, so it can't be a height and gives no match.
it.each([
  ["Cho tam giác ABC. Trên đường thẳng vuông góc với (ABC) tại A lấy điểm S", "S over A"],
  ["Cho hình vuông ABCD. Biết SA ⊥ (ABCD)", "S over A"],
  ["Cho hình vuông ABCD. Biết AB ⊥ (ABCD)", undefined],
  ["Cho hình vuông ABCD, SA vuông góc với mặt phẳng (ABCD)", undefined],
  ["Cho hình vuông ABCD và tam giác đều SAB nằm trong mặt phẳng vuông góc với đáy", "S over A,B"],
  ["Cho hình vuông ABCD. Kẻ đường thẳng d đi qua A vuông góc với (ABCD). Trên d lấy điểm S", "S over A"],
])("%s: %s", (text, place) => {
  const found = parsePolygonWithPerpendicular(text);
  expect(found ? `${found.apex} over ${found.footLabel ?? found.perpEdgeTri}` : undefined).toBe(place);
});

it("tells the whole solid from its parts", () => {
  const speaks = (text: string) => {
    const at = text.indexOf("tứ diện đều");
    // The phrase has 11 characters, so `end` points just behind it.
    return isWholeSolidMention(text, { at, end: at + 11, text: "tứ diện đều" });
  };
  expect(speaks("các mặt bên của tứ diện đều")).toBe(false);
  // Here the words behind decide: " nằm" is a relation, which rules the mention out.
  expect(speaks("tứ diện đều nằm trong")).toBe(false);
  expect(speaks("tứ diện đều ABCD cạnh a")).toBe(true);
  const equalEdges = phrase`tất cả các cạnh`;
  // "thiết diện có" stands before the phrase, so the equal edges are those of the section.
  expect(findWholeSolidMatch("thiết diện có tất cả các cạnh bằng nhau", equalEdges)).toBeNull();
  expect(findWholeSolidMatch("tất cả các cạnh của hình chóp bằng a", equalEdges)?.at).toBe(0);
});

it.each([
  ["Cho hình nón đỉnh S có bán kính 3. Tính thể tích khối chóp S.ABC", true],
  ["Cho hình trụ có bán kính r. Lăng trụ ABC.A'B'C' nội tiếp hình trụ", false],
])("tells whether a round solid is the subject: %s", (text, isRound) => {
  // The position is where the flat-faced solid is named; a new row needs "khối chóp" or "Lăng
  // trụ", or the search gives -1.
  expect(opensWithRoundSolid(text, text.search(/(?:khối chóp|Lăng trụ)/))).toBe(isRound);
});
