/*
 * Checks the shared phrases and label helpers on short Vietnamese texts, without drawing a figure.
 * Phrases go through one table, where a helper flattens the named parts of a match into a single
 * string, so a row shows both whether a phrase matches and what it captures. The label helpers and
 * the reader of non-coplanar points are called directly.
 */
import { expect, it } from "vitest";
import { splitPointLabels } from "../text/labels";
import { first, type Phrase } from "../text/phrase";
import {
  BASE_DESCRIPTION_RE,
  BOX_IN_SPHERE_RE,
  distinctPointLabels,
  LABELLED_SOLID_MENTION_RE,
  PARALLEL_RAYS_CUT_RE,
  PLANE_POLYGON_RE,
  POINT_NOT_IN_PLANE_RE,
  POINT_OUTSIDE_POLYGON_PLANE_RE,
  POLYGON_IN_PLANE_RE,
  parseNonCoplanarPoints,
  pickCenterLabel,
  pickFreshLabels,
  TWO_POLYGONS_RE,
  toIdentifierPart,
} from "./patterns";

/** The named parts that a phrase finds, "apex S, base ABCD"; "" when it finds nothing. */
function parts(form: Phrase<string>, text: string): string {
  const found = first(form, text);
  if (!found) return "";
  // These three keys describe the match itself, not a named part. Parts with no value go too: "Đáy
  // là hình vuông ABCD" has no labels before its shape, so only shape and after remain.
  const named = Object.entries(found).filter(
    ([name, value]) => !["at", "end", "text"].includes(name) && value,
  );
  // A phrase without named parts, such as LABELLED_SOLID_MENTION_RE, would otherwise look the same
  // as one that did not match.
  return named.map(([name, value]) => `${name} ${value}`).join(", ") || "found";
}

/**
 * Some rows guard against false matches: "V_S.ABCD" fails because a label may not follow an
 * underscore, "ABCD là hình thang" names a quadrilateral, and HCN is an abbreviation. In the last
 * row the dot before a space ends the sentence, so the box and the sphere are not joined.
 */
const READINGS: [Phrase<string>, string, string][] = [
  [LABELLED_SOLID_MENTION_RE, "Cho hình chóp S.ABCD", "found"],
  [LABELLED_SOLID_MENTION_RE, "thể tích V_S.ABCD", ""],
  [LABELLED_SOLID_MENTION_RE, "chóp ABCD là hình thang", ""],
  [LABELLED_SOLID_MENTION_RE, "hình hộp HCN", ""],
  [BASE_DESCRIPTION_RE, "có đáy ABC là tam giác vuông cân tại B", "labels ABC, shape tam giác vuông cân"],
  [BASE_DESCRIPTION_RE, "Đáy là hình vuông ABCD cạnh a", "shape hình vuông, after ABCD"],
  [
    TWO_POLYGONS_RE,
    "Cho hình chữ nhật ABCD và hình vuông ABEF nằm trong hai mặt phẳng vuông góc với nhau",
    "first ABCD, second ABEF",
  ],
  [TWO_POLYGONS_RE, "hai hình bình hành ABCD và ABEF", "first ABCD, second ABEF"],
  [
    POLYGON_IN_PLANE_RE,
    "Trong mặt phẳng (P), cho tam giác ABC vuông tại A",
    "plane P, noun tam giác, labels ABC, qualifier vuông tại A",
  ],
  [
    POINT_OUTSIDE_POLYGON_PLANE_RE,
    "S là điểm không thuộc mặt phẳng chứa hình thang ABCD",
    "apex S, noun hình thang, labels ABCD",
  ],
  [POINT_NOT_IN_PLANE_RE, "và điểm S không thuộc (ABCD)", "apex S, labels ABCD"],
  [PLANE_POLYGON_RE, "Cho hình vuông ABCD, SA", "noun hình vuông, labels ABCD"],
  [
    PARALLEL_RAYS_CUT_RE,
    "Cho hình bình hành ABCD. Qua A, B, C, D vẽ các nửa đường thẳng song song với nhau. Một mặt phẳng (P) cắt các nửa đường thẳng đó tại A', B', C', D'.",
    "noun hình bình hành, labels ABCD, T1 A', T2 B', T3 C', T4 D'",
  ],
  [BOX_IN_SPHERE_RE, "Hình hộp ABCD.A'B'C'D' nội tiếp trong một mặt cầu", "found"],
  [BOX_IN_SPHERE_RE, "mặt cầu đi qua tám đỉnh của hình lập phương", "found"],
  [BOX_IN_SPHERE_RE, "Hình hộp ABCD. Hình chóp nội tiếp mặt cầu", ""],
];

// The text moves to the front because the title prints the first two values; the phrase comes last
// and stays out of it.
it.each(READINGS.map(([form, text, expected]) => [text, expected, form] as const))(
  "%s: %s",
  (text, expected, form) => {
    expect(parts(form, text)).toBe(expected);
  },
);

it("splits and names labels", () => {
  expect(splitPointLabels("A''B''C₁D1'S")).toEqual(["A''", "B''", "C₁", "D1", "S"]);
  // O and C are skipped because a small letter follows them. The second A is dropped, but A'
  // counts as a label of its own.
  expect(distinctPointLabels("Cho Oxyz, tính SA ⊥ (ABCD) và A'")).toEqual(["S", "A", "B", "C", "D", "A'"]);
  // The curly ’ is not among the signs read as primes, so it turns into x, as ₁ does.
  expect(["A'", "A''", "B1", "α", "M₁", "A’"].map(toIdentifierPart)).toEqual([
    "Ap",
    "App",
    "B1",
    "a",
    "Mx",
    "Ax",
  ]);
  // Every candidate letter occurs in the string, which leaves only the fallback name.
  expect(pickCenterLabel("OIJKTEFGHPQUV")).toBe("auxCen");
  expect(pickFreshLabels(2, ["A", "B", "C", "S"])).toEqual(["D", "E"]);
  // With all twelve letters used, numbered names follow, and the taken auxSec0 is passed over.
  expect(pickFreshLabels(2, [..."ABCDEFGHMNPQ", "auxSec0"])).toEqual(["auxSec1", "auxSec2"]);
});

// The last row repeats A: five labels but four distinct ones, so the whole list is refused.
it.each([
  ["Cho bốn điểm A, B, C, D không đồng phẳng", "A B C D"],
  ["Cho 4 điểm không cùng thuộc một mặt phẳng A, B, C và D'", "A B C D'"],
  ["A, B, C, D là bốn điểm không đồng phẳng", "A B C D"],
  ["Cho năm điểm A, B, C, D, A không đồng phẳng", undefined],
])("%s", (text, points) => {
  // Optional chaining turns the null of a refused list into undefined, which is why that row
  // expects undefined.
  expect(parseNonCoplanarPoints(text)?.join(" ")).toBe(points);
});
