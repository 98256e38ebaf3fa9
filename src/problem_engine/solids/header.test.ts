import { expect, it } from "vitest";
import { behindNonsense } from "../text/nonsense";
import { phrase } from "../text/phrase";
import { isRoundSolidOnly, opensWithRoundSolid, parseSolidHeader } from "./header";
import { parseApexOutsidePlane, parsePolygonWithPerpendicular } from "./outside-point";
import { findWholeSolidMatch, isWholeSolidMention, parseStrictSolidHeader } from "./strict-header";

const name = (apex: string | undefined, base: readonly string[]): string =>
  [apex, base.join("")].filter(Boolean).join(".");

it.each([
  ["Cho hình chóp S.ABCD", "S.ABCD"],
  ["Cho tứ diện ABCD", "D.ABC"],
  ["Cho tứ diện ABCD có đáy BCD là tam giác đều", "A.BCD"],
  ["Cho tứ diện ABCD có AB ⊥ (BCD)", "A.BCD"],
  ["Cho tứ diện ABCD. Chứng minh AB ⊥ (BCD)", "D.ABC"],
  ["Cho lăng trụ đứng ABC.A'B'C'", "ABC"],
  ["Cho hình nón đỉnh S có bán kính 3. Tính thể tích khối chóp S.ABC", undefined],
  ["Cho hình bát diện đều", "S.ABCD"],
  ["Cho hình chữ nhật ABCD và hình vuông ABEF nằm trong hai mặt phẳng vuông góc với nhau", "ABCD"],
  ["Cho hình vuông ABCD và điểm S không thuộc mặt phẳng (ABCD)", "S.ABCD"],
  ["Cho hình chóp đỉnh S, đáy là hình vuông ABCD", "S.ABCD"],
  ["Cho bốn điểm A, B, C, D không đồng phẳng", "D.ABC"],
  ["Cho hình chóp tứ giác đều có cạnh đáy bằng a", "S.ABCD"],
  ["Cho hình vuông ABCD. Biết SA ⊥ (ABCD)", "S.ABCD"],
  ["Cho tam giác ABC", undefined],
])("%s: %s", (text, solid) => {
  const header = parseSolidHeader(text);
  expect(header ? name(header.apex, header.baseLabels) : undefined).toBe(solid);
});

it.each([
  ["Cho lăng trụ đứng ABC.A'B'C'", "prism ABC.A'B'C'"],
  ["Cho hình hộp chữ nhật ABCD.A'B'C'D'", "box ABCD.A'B'C'D'"],
  ["hình hộp ABCD.ABEF", undefined],
  ["tứ diện đều ABCD", "tetrahedron D.ABC"],
  ["tứ diện ABCA", undefined],
  ["hình chóp S.ABCDEFG", undefined],
])("%s: %s", (text, solid) => {
  const header = parseStrictSolidHeader(text);
  if (!header) return expect(solid).toBeUndefined();
  const { flavor, apex, base, top } = header;
  const labels = top ? `${base.join("")}.${top.join("")}` : name(apex, base);
  return expect(`${flavor} ${labels}`).toBe(solid);
});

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
    return isWholeSolidMention(text, { at, end: at + 11, text: "tứ diện đều" });
  };
  expect(speaks("các mặt bên của tứ diện đều")).toBe(false);
  expect(speaks("tứ diện đều nằm trong")).toBe(false);
  expect(speaks("tứ diện đều ABCD cạnh a")).toBe(true);
  const equalEdges = phrase`tất cả các cạnh`;
  expect(findWholeSolidMatch("thiết diện có tất cả các cạnh bằng nhau", equalEdges)).toBeNull();
  expect(findWholeSolidMatch("tất cả các cạnh của hình chóp bằng a", equalEdges)?.at).toBe(0);
});

it("tells round solids from others", () => {
  expect(opensWithRoundSolid("Cho hình trụ có bán kính r. Lăng trụ ABC.A'B'C' nội tiếp hình trụ")).toBe(
    false,
  );
  expect(isRoundSolidOnly("Tính bán kính mặt cầu ngoại tiếp hình chóp S.ABC")).toBe(false);
  expect(isRoundSolidOnly("Cho hình trụ có bán kính đáy r")).toBe(true);
});

it("comes to an end on long nonsense", () => {
  const pieces = ["chóp ", "lăng trụ đều ", "hình vuông ABCD ", "điểm S ", "đáy ABC "];
  parseSolidHeader(behindNonsense("Cho hình chóp S.ABCD và lăng trụ ABC.A'B'C'.", ...pieces));
});
