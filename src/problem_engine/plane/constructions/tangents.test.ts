/** Tangents and where they touch. */
import { expect, it } from "vitest";
import { findBroken } from "../../../testing/facts";

/**
 * Used where a circle is told by the triangle alone. The circle through A that touches BC at B is
 * fixed by two conditions, which are the facts of that row: its centre is as far from A as from B,
 * and IB is perpendicular to BC. For the tangents at B and C of the circumscribed circle, the
 * expected angle TBC equals BAC, because the angle between a tangent and a chord equals the
 * inscribed angle on that chord. Rows with a named circle around the triangle write their own
 * opening.
 */
const T = "Cho tam giác ABC.";

// biome-ignore format: one line each
it.each([
  ["Cho (O) và điểm A nằm ngoài (O). Từ A vẽ hai tiếp tuyến AB, AC, đoạn OA cắt đường tròn tại I.", "right ABO; right ACO; round BCI O; in I OA"],
  ["Cho đường tròn (T) và điểm M nằm ngoài (T), kẻ hai tiếp tuyến MA, MB, AB cắt TM tại K.", "right MAT; right MBT; mid K AB; on K TM"],
  ["Cho (O) và điểm A nằm ngoài (O). Từ A vẽ hai tiếp tuyến AB, AC với (O)", "round BC O; right ABO; right ACO; differ BC"],
  ["Cho (O) và điểm A nằm ngoài (O). Vẽ tiếp tuyến AB. Vẽ tiếp tuyến AC", "right ABO; right ACO; differ BC"],
  ["Cho (O) và điểm A nằm ngoài (O). Từ A vẽ hai tiếp tuyến đến (O), với B, C là các tiếp điểm", "round BC O; right ABO; right ACO; differ BC"],
  ["Cho (O) và điểm A thuộc (O). Vẽ tiếp tuyến AM", "round A O; right OAM"],
  [`${T} Vẽ đường tròn (I) đi qua A và tiếp xúc với BC tại B`, "round AB I; perp IB BC"],
  ["Cho tam giác ABC cân tại A, gọi O là trung điểm của BC. Đường tròn (O) tiếp xúc với AB, AC lần lượt tại H, K", "mid O BC; foot H O AB; foot K O AC; round HK O"],
  ["Cho đường tròn (O). Tiếp tuyến tại B và C của (O) cắt nhau tại M", "round BC O; right OBM; right OCM"],
  ["Cho đường tròn (O) đường kính AB. Vẽ tiếp tuyến tại A của đường tròn", "mid O AB"],
  ["Cho (O). Tiếp tuyến tại M cắt tiếp tuyến tại A và B lần lượt tại C và D", "round MAB O; right OMC; right OAC; right OMD; right OBD"],
  ["Cho hai đường tròn (O) và (I) cắt nhau tại A và B. Tiếp tuyến tại A của (O) cắt OI tại C, tiếp tuyến tại A của (I) cắt OI tại D", "right OAC; on C OI; right IAD; on D OI"],
  ["Cho hai đường tròn (O) và (I). Lấy điểm G trên đường tròn (I). Tiếp tuyến tại G cắt OI tại K", "round G I; right IGK; on K OI"],
  [`${T} Tiếp tuyến tại B và C của đường tròn ngoại tiếp tam giác ABC cắt nhau tại T`, "eq TB TC; eq TBC BAC"],
  ["Cho tam giác ABC nội tiếp (O), D thuộc BC. Tiếp tuyến tại D của đường tròn ngoại tiếp tam giác ABD cắt AC tại E", "in D BC; on E AC; eq EDA ABD"],
  ["Cho (O) và dây AB. Hai đường thẳng tiếp xúc với (O) tại A và B cắt nhau tại M", "round AB O; right OAM; right OBM"],
  ["Cho (O). Cho đường thẳng d là tiếp tuyến của (O) tại A", "round A O; on A d; touch O d"],
  ["Cho tam giác ABC nội tiếp (O), d là tiếp tuyến tại A của (O)", "round ABC O; on A d; touch O d"],
  ["Cho hai đường tròn (O) và (I) tiếp xúc ngoài tại A, d là tiếp tuyến tại A của (O)", "in A OI; on A d; touch O d; touch I d"],
  ["Cho (O) đường kính BC, A thuộc (O). Vẽ tiếp tuyến xy của (O) tại A", "round ABC O; perp xy OA"],
  ["Cho hai đường tròn (O) và (O') cắt nhau tại A, B. Tiếp tuyến d tại A của (O')", "round AB O; on A d; touch O' d"],
  ["Cho (O) và dây AB. Gọi d₁, d₂ lần lượt là tiếp tuyến của (O) tại A, B", "round AB O; on A d1; touch O d1; on B d2; touch O d2"],
  ["Cho (O) và điểm A thuộc (O). Đường thẳng d tiếp xúc với (O) tại A", "round A O; on A d; touch O d"],
  ["Cho (O) đường kính AB. Qua A và B vẽ hai tiếp tuyến d và d'", "on A d; perp d AB; on B d'; perp d' AB"],
  ["Cho (O) và dây BC. Lấy A trên (O). Tiếp tuyến tại A của (O) cắt BC tại D", "round ABC O; right OAD; on D BC"],
  ["Cho (O) và dây BC, M nằm trong (O). Qua M vẽ đường thẳng song song với BC cắt tiếp tuyến tại B của (O) tại E", "par ME BC; right OBE"],
  ["Cho (O) đường kính AB. Kẻ tiếp tuyến Ax. Trên tia Ax lấy hai điểm P, Q", "perp AP AB; on Q AP; differ PQ"],
  ["Cho đường tròn (O) đường kính AB. Đường thẳng qua A cắt (O) tại C và cắt tiếp tuyến tại B tại D", "mid O AB; round C O; right ABD; on C AD"],
  ["Cho đường tròn (A; AH) và điểm I thuộc (A; AH). Vẽ tiếp tuyến tại H và tại I của (A), chúng cắt nhau tại B", "round HI A; right AHB; right AIB"],
  ["Cho đường tròn (O), tia Ax là tiếp tuyến của (O). Lấy điểm B thuộc tia Ax", "round A O; right OAB"],
  ["Cho điểm M nằm ngoài (O). Từ M vẽ hai tiếp tuyến Mx, My với (O), tiếp điểm lần lượt là A và B", "round AB O; right OAM; right OBM; differ AB"],
  // Common tangents
  ["Cho hai đường tròn (O) và (I) ở ngoài nhau. Kẻ các tiếp tuyến chung ngoài AB, CD (A, C ∈ (O), B, D ∈ (I))", "round AC O; round BD I; perp OA AB; perp IB AB; beside O I AB; perp OC CD; perp ID CD; apart A C OI"],
  ["Cho hai đường tròn (O) và (I) ở ngoài nhau. Kẻ tiếp tuyến chung trong AB, A thuộc (I), B thuộc (O)", "round A I; round B O; perp IA AB; perp OB AB; apart O I AB"],
  ["Cho hai đường tròn (O) và (I) ở ngoài nhau. Đường thẳng d tiếp xúc với (O) và (I) lần lượt tại A và B", "round A O; round B I; perp OA AB; perp IB AB; touch O d; touch I d"],
  ["Cho hai đường tròn (O) và (I) cắt nhau tại A và B. Tiếp tuyến chung gần A tiếp xúc với (O) tại M và (I) tại N", "perp OM MN; perp IN MN; beside A M OI"],
  // Circles about one centre
  ["Cho hai đường tròn đồng tâm (O; 3cm) và (O; 5cm)", ""],
  ["Cho hai đường tròn đồng tâm (O; R) và (O; r) với R > r. Lấy điểm M nằm trong hình vành khăn", "differ OM"],
  ["Cho hai đường tròn đồng tâm O. Vẽ dây AB của đường tròn lớn tiếp xúc với đường tròn nhỏ tại H", "round AB O; round H O; mid H AB; perp OH AB"],
  ["Cho hai đường tròn đồng tâm (O; R) và (O; r) với R > r. Từ A nằm ngoài (O; R) vẽ hai tiếp tuyến với (O; r). Hai tiếp tuyến này cắt (O; R) lần lượt tại B, C và D, E", "round BCDE O; on B AC; on D AE; eq BC DE; even O AC AE"],
])("%s", (statement, facts) => {
  // A tangent is checked at the point where it touches: "right ABO" puts the right angle at B, the
  // middle letter, and "round B O" puts B on the circle about O. Two tangents from one point meet
  // the same conditions, so "differ BC" is needed to show that the second doesn't repeat the
  // first. Lines with names of their own use "touch O d" along with the point they pass through.
  // When a chord of the larger of two concentric circles touches the smaller one at H, H must
  // halve it, since OH is perpendicular to the chord.
  expect(findBroken(statement, facts)).toEqual([]);
});
