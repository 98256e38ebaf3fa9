/*
 * Pins down how single Vietnamese clauses about lines, planes, points and circles are turned into
 * relations. A clause goes through the reader with nothing known beforehand, the relations that
 * come back are flattened to short strings, and these are compared with a list written by hand. No
 * state passes from one row to the next, so rows can be added or moved freely. A clause that must
 * be refused is paired with null, which matters as much as a right reading, because a
 * half-understood clause would put false facts into a drawing.
 */
import { expect, it } from "vitest";
import { readSaying } from "./sayings";
import type { Relation } from "./things";

/**
 * Joins the parts in a fixed order, subject, kind, object, third thing, degrees, size, and drops
 * those that are undefined, so an angle of 45 gives "a angle P 45" and a relation without measures
 * ends at its object. A measure of 0 would be dropped as well. Names are printed without the kind
 * of thing they belong to, which is why a circle and its centre both show as O in "O origin O".
 * Fields not listed here are not compared: "M defined A" shows one end of AB, not both.
 */
const shown = ({ kind, one, other, of, degrees, size }: Relation): string =>
  [one.name, kind, other.name, of?.name, degrees, size].filter(Boolean).join(" ");

// The order of the strings counts, since arrays are compared place by place; a change that tells
// the same relations in another order fails here. Names such as ?0 and ?1 are given to lines the
// clause leaves unnamed, and "lấy D, E" must pair them in turn: D on ?0, E on ?1. Null is expected
// where two readings are possible: in "a song song với b vuông góc với c" either a or b may be
// perpendicular to c, so the reader gives up rather than choose.
it.each<[string, string[] | null]>([
  // Among all, or between those before the word and those behind it
  ["Cho ba mặt phẳng (P), (Q), (R) đôi một song song", ["P parallel Q", "P parallel R", "Q parallel R"]],
  ["Cho hai đường thẳng a, b cùng vuông góc với (P)", ["a perpendicular P", "b perpendicular P"]],
  ["Cho (P) và hai đường thẳng chéo nhau a, b", ["a skew b"]],
  ["a, b lần lượt vuông góc với (P), (Q)", ["a perpendicular P", "b perpendicular Q"]],
  // Of what the next relation speaks
  ["Gọi (P) là mặt phẳng chứa a và song song với b", ["a on P", "P parallel b"]],
  ["(P) chứa hai đường thẳng cắt nhau a và b", ["a on P", "b on P", "a meeting b"]],
  ["a song song với đường thẳng b nằm trong (P)", ["a parallel b", "b on P"]],
  ["Cho đường thẳng d và điểm A thuộc (P)", ["A on P"]],
  ["a song song với b vuông góc với c", null],
  ["Cho (P) và hai đường thẳng a, b song song với nhau", ["a parallel b"]],
  ["Cho điểm O và đường thẳng d song song với (P)", ["d parallel P"]],
  ["a và (P) cùng vuông góc với b", ["a perpendicular b", "P perpendicular b"]],
  ["(P) chứa đường thẳng b đi qua M", ["b on P", "M on b"]],
  ["a nằm trong (P) và không vuông góc với b", ["a on P", "a oblique b"]],
  ["a nằm trong (P), b nằm trong (Q), a và b chéo nhau", ["a on P", "b on Q", "a skew b"]],
  ["Góc giữa a và (P) bằng 45°, a cắt (P) tại M", ["a angle P 45", "a meeting P", "M on a", "M on P"]],
  ["(P) chứa đường thẳng a song song với (Q) và cắt (Q)", ["a parallel Q", "a on P", "P meeting Q"]],
  ["Lấy N trên By sao cho AM = BN", ["B origin By", "N on By"]],
  // Where they meet
  [
    "Hai mặt phẳng (P) và (Q) cắt nhau theo giao tuyến c và tạo với nhau góc 60°",
    ["P meeting Q", "c on P", "c on Q", "P angle Q 60"],
  ],
  [
    "d cắt (P), (Q) lần lượt tại A, B",
    ["d meeting P", "d meeting Q", "A on d", "A on P", "B on d", "B on Q"],
  ],
  ["b cắt (P) tại điểm O không thuộc a", ["b meeting P", "O on b", "O on P", "O off a"]],
  ["Gọi O là giao điểm của a và b", ["O on a", "O on b", "a meeting b"]],
  // Taken on things and drawn through them
  ["Trên a lấy hai điểm A, B, trên b lấy điểm C", ["A on a", "B on a", "C on b"]],
  ["Qua A vẽ đường thẳng d vuông góc với (P)", ["A on d", "d perpendicular P"]],
  [
    "Từ O vẽ a' // a và b' // b, vẽ c' qua A vuông góc với a",
    ["O on a'", "a' parallel a", "O on b'", "b' parallel b", "A on c'", "c' perpendicular a"],
  ],
  [
    "Trên đường thẳng vuông góc với (P) tại A lấy điểm S",
    ["?0 perpendicular P", "A on ?0", "A on P", "S on ?0"],
  ],
  [
    "Trên các đường thẳng vuông góc với (P) tại B và C lấy D, E",
    [
      "?0 perpendicular P",
      "?1 perpendicular P",
      "B on ?0",
      "B on P",
      "C on ?1",
      "C on P",
      "D on ?0",
      "E on ?1",
    ],
  ],
  ["d cắt (P) tại A và B", null],
  ["Qua A, B vẽ các tia Ax, By song song", ["A origin Ax", "B origin By", "Ax parallel By"]],
  // Measures
  ["Khoảng cách từ A và B đến (P) lần lượt bằng 2 và 4", ["A distance P 2", "B distance P 4"]],
  ["Cho góc nhị diện [P, d, Q] bằng 120°", ["P meeting Q", "P angle Q 120", "d on P", "d on Q"]],
  ["AB, AC tạo với (P) các góc 30° và 45°", ["AB angle P 30", "AC angle P 45"]],
  ["Điểm A cách (P) một khoảng a", ["A distance P a"]],
  ["M nằm giữa hai mặt phẳng (P) và (Q)", ["M between P Q"]],
  // Feet and projections
  ["Gọi H là hình chiếu của A lên (P)", ["H on P", "AH perpendicular P"]],
  ["Vẽ AH ⊥ d, BK ⊥ d (H, K ∈ d)", ["H on d", "AH perpendicular d", "K on d", "BK perpendicular d"]],
  ["Từ A vẽ đường vuông góc AH và đường xiên AB tới (P)", ["AH perpendicular P", "H on P", "B on P"]],
  ["Gọi d' là hình chiếu của d trên (P)", ["d' on P", "d' shadow d P"]],
  ["Hình chiếu song song của đoạn thẳng AB lên (P) là đoạn thẳng CD", ["C on P", "D on P", "BD parallel AC"]],
  ["Điểm đối xứng của A qua (d) là B", ["A mirror B d"]],
  [
    "Gọi AB là đoạn vuông góc chung của a và b (B ∈ a, A ∈ b)",
    ["A on b", "AB perpendicular b", "B on a", "AB perpendicular a"],
  ],
  ["Vẽ AH ⊥ (P) tại H và hai đường xiên AB, AC", ["AH perpendicular P", "H on P", "B on P", "C on P"]],
  ["Điểm S nằm ngoài (P), có hình chiếu trên (P) là H", ["S off P", "H on P", "SH perpendicular P"]],
  [
    "Cho hai đường thẳng chéo nhau a, b, đoạn vuông góc chung là AB",
    ["a skew b", "A on a", "AB perpendicular a", "B on b", "AB perpendicular b"],
  ],
  // Points that follow from others
  ["d đi qua trung điểm O của AC và vuông góc với (P)", ["O defined A", "O on d", "d perpendicular P"]],
  ["Gọi M là trung điểm của AB", ["M defined A"]],
  ["Gọi SA và SB là hai đường xiên vẽ từ S đến (P)", ["A on P", "B on P"]],
  ["OH là khoảng cách từ O đến (P)", ["H on P", "OH perpendicular P"]],
  ["Điểm A cách (P) một khoảng AH = 3", ["AH perpendicular P", "H on AH", "H on P"]],
  [
    "Hai đường thẳng a và b chéo nhau, nhận AB làm đoạn vuông góc chung",
    ["a skew b", "A on a", "AB perpendicular a", "B on b", "AB perpendicular b"],
  ],
  // The line goes through a point, and none is drawn through it
  ["Trên đường thẳng qua A và vuông góc với (P) lấy điểm S", ["A on ?0", "?0 perpendicular P", "S on ?0"]],
  // Circles
  ["A là điểm nằm trong đường tròn (O)", null],
  ["Trong (P) cho đường tròn (O) đường kính AB", ["O origin O", "A on O", "B on O", "O on AB", "O on P"]],
  [
    "Trong (P) cho đường tròn (O), dây CD vuông góc với d tại H",
    ["O origin O", "C on O", "D on O", "O on P", "CD perpendicular d", "H on CD", "H on d"],
  ],
  [
    "Cho đường tròn (O) đường kính AB, C là điểm chính giữa cung AB",
    ["O origin O", "A on O", "B on O", "O on AB", "C on O", "OC perpendicular AB"],
  ],
  // Any word that is not known leaves the clause to others
  ["Chứng minh a song song với b", null],
  ["Gọi M là điểm đẹp nhất của AB", null],
])("reads: %s", (clause, relations) => {
  // When the reader returns null the optional chain yields undefined, which toEqual does not
  // accept as null, hence the fallback. An empty list stays an empty list, so a clause that was
  // read but tells no relation is not mistaken for a refused one. Things and polygons in the
  // result are not looked at.
  expect(readSaying(clause)?.relations.map(shown) ?? null).toEqual(relations);
});
