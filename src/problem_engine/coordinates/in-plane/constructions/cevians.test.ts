/** Altitudes, medians and bisectors. */
import { expect, it } from "vitest";
import { findBroken } from "../../../../testing/facts";

/**
 * Opens the rows that need no more than a bare triangle; rows with sizes, an order of sides or
 * another figure spell out their own beginning. The facts of a row are separated by semicolons and
 * may state a consequence instead of the wording. Where altitudes BD and CE meet at H, the row
 * asks for AH perpendicular to BC. Where the outer bisectors of B and C meet at K, it asks for K
 * on the bisector of angle BAC. The feet of the bisectors of AMB and AMC give DE parallel to BC,
 * because MB = MC makes both cut their sides in the same ratio.
 */
const T = "Cho tam giác ABC.";

// biome-ignore format: one line each
it.each([
  [`${T} Kẻ đường cao AH`, "foot H A BC"],
  ["Cho tam giác AVG, các đường cao VS, GD cắt nhau tại N", "foot S V AG; foot D G AV; on N VS; on N GD"],
  ["Tính chu vi tam giác ABC biết BC = 10 cm và đường cao AH = 12 cm. Kẻ đường cao BK", "foot H A BC; foot K B AC; eq 6AH 7.2BC"],
  ["Cho hình bình hành ABCD có các đường cao AE, AF ứng với các cạnh BC, CD", "foot E A BC; foot F A CD"],
  ["Cho hình bình hành ABCD có AB = 8 cm, đường cao AH ứng với cạnh CD bằng 3 cm", "foot H A CD; eq 3AB 8AH"],
  ["Cho hình bình hành ABCD, AE và AF là đường cao", "foot E A CD; foot F A BC"],
  ["Cho tam giác ABC có AB = 6, BC = 10, CA = 9. AD và AE là phân giác trong và ngoài của góc A", "bis D BAC; in D BC; right DAE; in B EC"],
  [`${T} Kẻ đường cao AH và trung tuyến BM`, "foot H A BC; mid M AC"],
  ["Cho tam giác ABC, đường cao AH, AB = 3, AD là phân giác", "foot H A BC; bis D BAC; in D BC"],
  ["Cho tam giác ABC có AH là đường cao", "foot H A BC"],
  [`${T} Các đường cao AD, BE và CF₁ cắt nhau tại H`, "foot D A BC; foot E B AC; foot F1 C AB; on H AD; on H BE"],
  ["Cho tam giác MNP và tam giác ABC, AM' là trung tuyến của tam giác ABC", "mid M' BC"],
  ["Cho tam giác ABC, đường cao AH. Vẽ AD là tia phân giác của góc HAC", "foot H A BC; bis D HAC; in D HC"],
  ["Cho tam giác ABC có AB < AC, phân giác ngoài AD", "even D AB AC; in B DC"],
  ["Cho hình thang BCDE (BC // DE). Kẻ đường cao BH của hình thang BCDE", "foot H B DE"],
  [`${T} Gọi AD, BE, CF lần lượt là các đường phân giác`, "bis D BAC; in D BC; bis E ABC; in E AC; bis F ACB; in F AB"],
  [`${T} Gọi AH, AM lần lượt là đường cao và đường trung tuyến`, "foot H A BC; mid M BC"],
  ["Cho góc AOB = 120°. Vẽ tia OC là tia phân giác của góc AOB", "eq AOB 120; bis C AOB"],
  ["Tam giác ABC có hai đường cao BD và CE cắt nhau tại H", "foot D B AC; foot E C AB; perp AH BC; on H BD"],
  ["Cho tứ giác ABCD. Gọi H là chân đường cao vẽ từ B của tam giác ABD", "foot H B AD"],
  [`${T} Vẽ trung tuyến AD, BE, CF. Gọi M, N lần lượt là giao điểm của AD với BE, EF`, "mid D BC; mid E CA; mid M ABC; on N AD; mid N EF"],
  [`${T} Trọng tâm G. AG, BG lần lượt cắt BC, CA tại D, E`, "mid G ABC; mid D BC; mid E CA"],
  [`${T} Hai trung tuyến AM và BN cắt nhau tại G`, "mid M BC; mid N CA; mid G ABC"],
  // Bisectors
  [`${T} Tia phân giác của góc A cắt BC tại D`, "bis D BAC; in D BC"],
  ["Cho tam giác ABC (AB < AC). Phân giác của góc ngoài tại đỉnh A cắt BC tại D", "even D AB AC; in B DC"],
  ["Cho tam giác ABC (AB < AC). Phân giác trong và ngoài của góc A cắt BC tại D, E", "bis D BAC; in D BC; even E AB AC; in B EC"],
  ["Cho tam giác ABC (AB < BC). Phân giác trong và ngoài của góc B cắt AC lần lượt tại D và E", "bis D ABC; in D AC; perp BE BD; in A EC"],
  [`${T} Trung trực của AB cắt AC tại D`, "eq DA DB; on D AC"],
  [`${T} Trung trực của AB cắt BC tại E, trung trực của AC cắt BC tại F, hai đường trung trực này cắt nhau tại O`, "eq EA EB; eq FA FC; eq OA OB OC"],
  [`${T} Phân giác của góc A và góc B cắt nhau tại I`, "bis I BAC; bis I ABC"],
  [`${T} Hai đường phân giác của góc B và góc C cắt AC, AB lần lượt tại D, E`, "bis D ABC; in D AC; bis E ACB; in E AB"],
  ["Cho tam giác ABC, đường cao AD. AD cắt tia phân giác của góc B tại K", "foot D A BC; on K AD; bis K ABC"],
  ["Cho tam giác ABC, đường cao AD. AD cắt đường trung trực của BC tại K", ""],
  [`${T} Qua trung điểm M của BC vẽ đường thẳng song song với AB cắt tia phân giác của góc BAC tại N`, "mid M BC; par MN AB; bis N BAC"],
  [`${T} Gọi M, N lần lượt là hình chiếu của A trên các đường phân giác tại B và C`, "even M BA BC; right AMB; even N CA CB; right ANC"],
  [`${T} Gọi H, K là chân đường vuông góc vẽ từ B, C đến tia phân giác của góc A`, "right AHB; right AKC; even H AB AC; even K AB AC"],
  [`${T} Các đường trung trực của AB và AC cắt nhau tại O`, "eq OA OB OC"],
  ["Cho tứ giác ABCD. Trung trực của AB và CD cắt nhau tại I", "eq IA IB; eq IC ID"],
  ["Cho tứ giác ABCD. Đường trung trực của AB cắt đường trung trực của CD tại I", "eq IA IB; eq IC ID"],
  ["Tam giác ABC nội tiếp (O). Tia phân giác góc A cắt BC tại D và cắt (O) tại M", "bis D BAC; in D BC; round ABCM O; eq MB MC; in D AM"],
  ["Tam giác ABC nội tiếp (O). Tia phân giác góc A cắt (O) tại M và cắt BC tại D", "round ABCM O; eq MB MC; in D AM; in D BC"],
  ["Cho tam giác ABC có hai trung tuyến BM = 6 cm, CN = 9 cm và BC = 8 cm", "mid M AC; mid N AB; eq 3BM 2CN; eq 4BM 3BC"],
  ["Cho tam giác ABC có hai đường cao BD = 4 cm và CE = 5 cm", "foot D B AC; foot E C AB; eq 5BD 4CE"],
  ["Cho hình bình hành ABCD có góc A tù. Vẽ hai đường cao AE, AF", "foot E A CD; foot F A BC"],
  ["Hai phân giác ngoài của góc B và góc C của tam giác ABC cắt nhau ở K. Kẻ KH vuông góc với BC", "bis K BAC; foot H K BC"],
  ["Cho tam giác ABC, AB < AC. Gọi D, E lần lượt là chân đường phân giác trong và phân giác ngoài của góc A", "bis D BAC; in D BC; on E BC; perp AD AE"],
  ["Cho tam giác ABC, trung tuyến AM. Gọi D, E lần lượt là chân đường phân giác của góc AMB, góc AMC", "bis D AMB; bis E AMC; par DE BC"],
  ["Cho tam giác ABC có hai phân giác trong BE = CF. Chứng minh tam giác ABC cân", "bis E ABC; bis F ACB; eq BE CF"],
  ["Cho hình thang ABCD (AB // CD), hai đường cao AH = BK = 4 cm, AB = 5 cm, CD = 11 cm", "foot H A CD; foot K B CD; eq 5AH 4AB"],
  ["Cho tam giác ABC có trung tuyến AM = 3 cm, BN = 4 cm", "mid M BC; mid N AC; eq 4AM 3BN"],
])("%s", (statement, facts) => {
  // Sizes are compared as ratios, so the scale of the drawing drops out: BC = 10 and AH = 12 give
  // 6 · 12 = 7.2 · 10. An outer bisector needs unequal sides: with AB = 6, CA = 9 and BC = 10, EB
  // : EC = 2 : 3 puts E 20 from B and 30 from C, hence B between E and C. In a parallelogram,
  // altitudes AE and AF go to the sides in the order named; with none named, E is expected on CD
  // and F on BC. The row without facts has two lines perpendicular to BC, which have no single
  // meeting point.
  expect(findBroken(statement, facts)).toEqual([]);
});
