/*
 * Checks how the label parsers read Vietnamese problem statements. The tables flatten a parsed
 * solid into a short string such as "pyramid S.ABC", so one row shows the statement and its
 * reading, and undefined means that the parser must refuse. The later tests tell a whole solid
 * from its faces or sections and polyhedra from round solids, and then run the header patterns on
 * a long text.
 */
import { expect, it } from "vitest";
import { behindNonsense } from "../../testing/nonsense";
import { phrase } from "../text/phrase";
import { isAboutPolyhedron, isRoundSolidOnly, labelledSolid, opensWithRoundSolid } from "./header";
import { parseApexOutsidePlane, parsePolygonWithPerpendicular } from "./outside-point";
import { findWholeSolidMatch, isWholeSolidMention } from "./whole-solid";

/**
 * A missing apex is filtered out together with its dot: "S" with A, B, C gives "S.ABC", and no
 * apex gives plain "ABC".
 */
const name = (apex: string | undefined, base: readonly string[]): string =>
  [apex, base.join("")].filter(Boolean).join(".");

// The cone row is false although it names S.ABC: "Tính thể tích" stands before that pyramid, so it
// counts as part of the question and its header is dropped. Rows without labels must be caught by
// a reader after labelledSolid.
it.each([
  ["Cho hình chóp S.ABCD", true],
  ["Cho tứ diện ABCD", true],
  ["Cho lăng trụ đứng ABC.A'B'C'", true],
  ["Cho hình nón đỉnh S có bán kính 3. Tính thể tích khối chóp S.ABC", false],
  ["Cho hình bát diện đều", true],
  ["Cho hình chữ nhật ABCD và hình vuông ABEF nằm trong hai mặt phẳng vuông góc với nhau", true],
  ["Cho hình vuông ABCD và điểm S không thuộc mặt phẳng (ABCD)", true],
  ["Cho bốn điểm A, B, C, D không đồng phẳng", true],
  ["Cho hình chóp tứ giác đều có cạnh đáy bằng a", true],
  ["Cho hình vuông ABCD. Biết SA ⊥ (ABCD)", true],
  ["Cho tam giác ABC", false],
])("%s: %s", (text, isAbout) => {
  expect(isAboutPolyhedron(text)).toBe(isAbout);
});

// Repeated letters make a header void, hence undefined for ABCD.ABEF and ABCA. A plain tetrahedron
// ABCD takes its last corner as apex, giving D.ABC. Where two solids are named, the one earlier in
// the text wins.
it.each([
  ["Cho hình chóp tứ giác đều S.ABCD", "pyramid S.ABCD"],
  ["khối chóp S ABC", "pyramid S.ABC"],
  ["hình chóp đều có đáy là tam giác đều cạnh a S.ABC", "pyramid S.ABC"],
  ["Cho hình chóp có đáy là hình vuông ABCD", undefined],
  ["Cho hình chóp đỉnh S, đáy là hình vuông ABCD", "pyramid S.ABCD"],
  ["chóp ABCD là hình thang", undefined],
  ["hình chóp S.ABCDEFG", undefined],
  ["hình chóp cụt S.ABC", undefined],
  ["hình chóp cụt đều ABC.A'B'C'", "prism ABC.A'B'C'"],
  ["Cho lăng trụ đứng ABC.A'B'C'", "prism ABC.A'B'C'"],
  ["lăngtrụ tam giác đều ABC.A₁B₁C₁", "prism ABC.A₁B₁C₁"],
  ["Cho hình hộp chữ nhật ABCD.A'B'C'D'", "box ABCD.A'B'C'D'"],
  ["hình hộp ABCD.ABEF", undefined],
  ["tứ diện S.ABC và tứ diện ABCD", "tetrahedron S.ABC"],
  ["tứ diện đều ABCD", "tetrahedron D.ABC"],
  ["tứ diện ABCA", undefined],
])("%s: %s", (text, solid) => {
  const header = labelledSolid(text);
  if (!header) return expect(solid).toBeUndefined();
  const { flavor, apex, base, top } = header;
  // A solid with a top has no apex, so its two faces are joined here; the helper would lose the
  // top.
  const labels = top ? `${base.join("")}.${top.join("")}` : name(apex, base);
  return expect(`${flavor} ${labels}`).toBe(solid);
});

// The plane may be given by its corners, by a letter such as (P), or only as "mặt phẳng đó"; the
// base must come out the same in each case.
it.each([
  ["Cho hình vuông ABCD và điểm S không thuộc mặt phẳng (ABCD)", "S.ABCD"],
  [
    "Trong mặt phẳng (P) cho tứ giác ABCD có các cặp cạnh đối không song song, S là một điểm không thuộc (P)",
    "S.ABCD",
  ],
  ["Cho điểm S nằm ngoài mặt phẳng chứa tam giác ABC", "S.ABC"],
  ["S ∉ (ABC)", "S.ABC"],
  ["S ∉ (ABCD)", "S.ABCD"],
  ["Cho tam giác ABC và điểm S nằm ngoài mặt phẳng đó", "S.ABC"],
  ["Cho ba điểm A, B, C không thẳng hàng và điểm D không thuộc mặt phẳng đó", "D.ABC"],
  ["Cho hình nón và điểm S không thuộc (ABC)", undefined],
])("%s: %s", (text, solid) => {
  const found = parseApexOutsidePlane(text);
  expect(found ? name(found.apex, found.baseLabels) : undefined).toBe(solid);
});

it.each([
  ["Cho tam giác ABC. Trên đường thẳng vuông góc với (ABC) tại A lấy điểm S", "S over A"],
  ["Cho hình vuông ABCD. Biết SA ⊥ (ABCD)", "S over A"],
  ["Cho hình vuông ABCD. Biết AB ⊥ (ABCD)", undefined],
  ["Cho hình vuông ABCD, SA vuông góc với mặt phẳng (ABCD)", undefined],
  ["Cho hình vuông ABCD và tam giác đều SAB nằm trong mặt phẳng vuông góc với đáy", "S over a side"],
  ["Cho hình vuông ABCD. Kẻ đường thẳng d đi qua A vuông góc với (ABCD). Trên d lấy điểm S", "S over A"],
])("%s: %s", (text, place) => {
  const found = parsePolygonWithPerpendicular(text);
  // A result without a foot label means that the apex stands over a side, as with the upright
  // triangle SAB, and not over a corner.
  expect(found ? `${found.apex} over ${found.footLabel ?? "a side"}` : undefined).toBe(place);
});

it("tells the whole solid from its parts", () => {
  const speaks = (text: string) => {
    // The phrase has 11 characters, so end is the index just past it; change both together.
    const at = text.indexOf("tứ diện đều");
    return isWholeSolidMention(text, { at, end: at + 11, text: "tứ diện đều" });
  };
  expect(speaks("các mặt bên của tứ diện đều")).toBe(false);
  expect(speaks("tứ diện đều nằm trong")).toBe(false);
  expect(speaks("tứ diện đều ABCD cạnh a")).toBe(true);
  const equalEdges = phrase`tất cả các cạnh`;
  // The equal edges belong to a section here, so they say nothing about the solid.
  expect(findWholeSolidMatch("thiết diện có tất cả các cạnh bằng nhau", equalEdges)).toBeNull();
  expect(findWholeSolidMatch("tất cả các cạnh của hình chóp bằng a", equalEdges)?.at).toBe(0);
});

it("tells round solids from others", () => {
  // The text does open with a cylinder, but the prism inscribed in it makes the answer false.
  expect(opensWithRoundSolid("Cho hình trụ có bán kính r. Lăng trụ ABC.A'B'C' nội tiếp hình trụ")).toBe(
    false,
  );
  expect(isRoundSolidOnly("Tính bán kính mặt cầu ngoại tiếp hình chóp S.ABC")).toBe(false);
  expect(isRoundSolidOnly("Cho hình trụ có bán kính đáy r")).toBe(true);
});

// There is no expectation: the test passes once the call returns, which guards the patterns
// against runaway backtracking.
it("comes to an end on long nonsense", () => {
  const pieces = ["chóp ", "lăng trụ đều ", "hình vuông ABCD ", "điểm S ", "đáy ABC "];
  labelledSolid(behindNonsense("Cho hình chóp S.ABCD và lăng trụ ABC.A'B'C'.", ...pieces));
});
