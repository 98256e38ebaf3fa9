/** Centres of triangles and of the circles about, in and beside them. */
import { expect, it } from "vitest";
import { findBroken } from "../../../testing/facts";

/**
 * Put before rows that don't introduce the triangle themselves. Centres are checked by what
 * defines them, not by coordinates. Two altitudes fix an orthocentre and two bisectors an
 * incentre, since the third passes through the same point. Equal distances to the corners fix a
 * circumcentre. Where several centres are named at once, names and kinds pair up in order, so "H,
 * G" with "trực tâm và trọng tâm" makes H the orthocentre and G the centroid.
 */
const T = "Cho tam giác ABC.";

// biome-ignore format: one line each
it.each([
  ["Gọi G là trọng tâm tam giác ABC", "mid G ABC"],
  [`${T} Gọi H, G lần lượt là trực tâm và trọng tâm`, "perp HA BC; perp HB AC; mid G ABC"],
  ["Cho tứ giác ABCD. Gọi H là trực tâm tam giác ABC, K là trực tâm tam giác ABD", "perp HA BC; perp HB AC; perp KA BD; perp KB AD"],
  ["Cho tứ giác ABCD. Gọi G, H lần lượt là trọng tâm, trực tâm của tam giác ABC, ABD", "mid G ABC; perp HA BD; perp HB AD"],
  ["Cho tam giác ABC và tam giác MNP có trực tâm H", "perp HM NP; perp HN MP"],
  [`${T} D thuộc cạnh BC. Gọi I, K lần lượt là giao điểm các đường phân giác của tam giác ABD, ACD`, "bis I ABD; bis I BAD; bis K ACD; bis K CAD"],
  [`${T} Đường thẳng d đi qua A, H là trực tâm`, "on A d; perp HA BC; perp HB AC"],
  ["Gọi O là tâm đường tròn ngoại tiếp tam giác ABC", "eq OA OB OC"],
  ["Cho tứ giác ABCD nội tiếp. Gọi O là tâm đường tròn ngoại tiếp tứ giác ABCD", "eq OA OB OC OD"],
  ["Gọi tâm I của đường tròn nội tiếp tam giác ABC", "bis I BAC; bis I ABC"],
  ["Cho tứ giác ABCD. Gọi I và J lần lượt là tâm đường tròn nội tiếp các tam giác ABC, ABD", "bis I BAC; bis I ABC; bis J BAD; bis J ABD"],
  ["Cho tứ giác ABCD. Gọi I và J lần lượt là tâm đường tròn nội tiếp tam giác ABC và tam giác ABD", "bis I ABC; bis I ACB; bis J BAD; bis J ABD"],
  [`${T} Gọi G, H, O lần lượt là trọng tâm, trực tâm và tâm đường tròn ngoại tiếp tam giác ABC`, "mid G ABC; perp HA BC; eq OA OB OC; on G OH"],
  [`${T} Vẽ đường thẳng Euler của tam giác ABC`, ""],
  // Circles
  ["Cho đường tròn (O; R). Tam giác ABC nội tiếp đường tròn (O; R)", "round ABC O"],
  ["Trong đường tròn (O) vẽ tam giác đều ABC nội tiếp", "round ABC O"],
  ["Cho tam giác ABC nội tiếp đường tròn", ""],
  [`${T} Vẽ đường tròn (I; r) ngoại tiếp tam giác ABC`, "round ABC I"],
  ["Cho tam giác ABC ngoại tiếp đường tròn (I)", "touch I AB BC CA; bis I BAC"],
  ["Cho tam giác ABC có (O), (I), (J) theo thứ tự là tâm đường tròn ngoại tiếp, đường tròn nội tiếp và đường tròn bàng tiếp góc A", "eq OA OB OC; bis I ABC; bis J BAC; even J AB BC CA; apart J A BC"],
  ["Cho tam giác ABC, các đường cao AD, BE cắt nhau tại H. Vẽ đường tròn (K) ngoại tiếp tứ giác CDHE", "round CDHE K"],
  // Excircles
  ["Gọi I là tâm đường tròn bàng tiếp góc A của tam giác ABC", "even I AB BC CA; apart I A BC; bis I BAC"],
  [`${T} Vẽ đường tròn (J) bàng tiếp trong góc BAC`, "touch J AB BC CA; apart J A BC; bis J BAC"],
  [`${T} Đường tròn bàng tiếp góc A của tam giác ABC có tâm J`, "touch J AB BC CA; apart J A BC; bis J BAC"],
  ["(I), (J) lần lượt là đường tròn bàng tiếp góc A, góc B của tam giác ABC", "touch I AB BC CA; apart I A BC; touch J AB BC CA; apart J B AC"],
  [`${T} Đường tròn (J) bàng tiếp góc A tiếp xúc với BC, CA, AB lần lượt tại D, E, F`, "round DEF J; in D BC; in C AE; in B AF"],
  [`${T} Đường tròn (J) bàng tiếp góc A tiếp xúc với BC tại D và phần kéo dài của các cạnh AB, AC tại E, F`, "round DEF J; in D BC; in B AE; in C AF"],
  [`${T} Đường tròn bàng tiếp góc A tiếp xúc với BC tại D`, "in D BC; differ BD"],
  // Where circles touch sides
  ["Đường tròn (I) nội tiếp tam giác ABC tiếp xúc với các cạnh BC, CA, AB lần lượt tại D, E, F", "round DEF I; in D BC; in E CA; in F AB; right IDB"],
  [`${T} Gọi D, E, F là các tiếp điểm của (I) với các cạnh BC, CA, AB`, "round DEF I; in D BC; in E CA; in F AB; right IDB"],
  ["Cho tam giác ABC ngoại tiếp (I). Gọi tiếp điểm của (I) với BC, CA, AB lần lượt là D, E, F", "round DEF I; in D BC; right IEC; right IFA"],
  [`${T} Đường tròn nội tiếp tam giác ABC tiếp xúc với BC tại D, với CA tại E`, "in D BC; in E CA; eq CD CE"],
  ["Cho tam giác ABC nội tiếp (O). Đường tròn nội tiếp tam giác ABC tiếp xúc với BC tại D, với AB tại E", "round ABC O; in D BC; eq BD BE"],
  ["Cho tam giác ABC ngoại tiếp (O). Đường tròn (O) tiếp xúc với AB tại M, AC tại N", "round MN O; in M AB; in N AC; right OMA"],
])("%s", (statement, facts) => {
  // Equal distance from the three side lines holds for the incentre and for all three excentres,
  // so the excircle rows add that the centre and the opposite corner lie on different sides of a
  // side. Touch points tell the circles apart as well: for AB = 3, AC = 4, BC = 5 the incircle
  // touches AB at 1 from A, but the excircle opposite A touches that line at 6, beyond B, hence
  // "in B AF". Touch points follow the order in which the sides are told, so E and F change places
  // between the rows that say "BC, CA, AB" and "AB, AC".
  expect(findBroken(statement, facts)).toEqual([]);
});
