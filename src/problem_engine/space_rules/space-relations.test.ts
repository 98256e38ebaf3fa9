/*
 * Checks which relations single clauses are read as, one table row for each clause. Every relation
 * is turned into a short line of text, and the lists are compared in order, so a changed order of
 * reading shows up as well as a changed relation.
 */
import { expect, it } from "vitest";
import { type Relation, readSaying } from "./space-relations";

/**
 * Parts that are absent drop out: two things without a size give "P parallel Q", and an angle
 * gives "P angle Q 60".
 */
const shown = ({ kind, one, other, of, degrees }: Relation): string =>
  [one.name, kind, other.name, of?.name, degrees].filter(Boolean).join(" ");

it.each<[string, string[] | null]>([
  // Among all, or between those before the word and those behind it
  ["Cho ba mặt phẳng (P), (Q), (R) đôi một song song", ["P parallel Q", "P parallel R", "Q parallel R"]],
  ["Cho hai đường thẳng a, b cùng vuông góc với (P)", ["a perpendicular P", "b perpendicular P"]],
  ["Cho hai đường thẳng chéo nhau a và b", ["a skew b"]],
  // Where they meet
  [
    "Hai mặt phẳng (P) và (Q) cắt nhau theo giao tuyến c và tạo với nhau góc 60°",
    ["P meeting Q", "c on P", "c on Q", "P angle Q 60"],
  ],
  [
    "d cắt (P), (Q) lần lượt tại A, B",
    ["d meeting P", "A on d", "A on P", "d meeting Q", "B on d", "B on Q"],
  ],
  ["b cắt (P) tại điểm O không thuộc a", ["b meeting P", "O on b", "O on P", "O off a"]],
  // Points on things
  ["Trên a lấy hai điểm A, B, trên b lấy điểm C", ["A on a", "B on a", "C on b"]],
  ["Lấy M thuộc a và N thuộc b", ["M on a", "N on b"]],
  ["Gọi (P) là mặt phẳng chứa a và song song với b", ["a on P", "P parallel b"]],
  ["A, B nằm khác phía đối với (P)", ["A otherSide B P"]],
  [
    "Ba đường thẳng a, b, c đôi một cắt nhau và không đồng phẳng",
    ["a meeting b", "a meeting c", "b meeting c", "a spread b c"],
  ],
  ["Cho góc nhị diện [P, d, Q] bằng 120°", ["P meeting Q", "P angle Q 120", "d on P", "d on Q"]],
  // Any word that is not known leaves the clause to others
  ["Gọi H là hình chiếu của A lên (P)", null],
])("reads: %s", (clause, relations) => {
  // For an unread clause the `?.` gives undefined, which toEqual does not accept in place of null.
  expect(readSaying(clause, [])?.relations.map(shown) ?? null).toEqual(relations);
});
