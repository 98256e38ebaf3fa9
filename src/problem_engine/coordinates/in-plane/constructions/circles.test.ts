/** Circles, their diameters and chords, and points on them. */
import { expect, it } from "vitest";
import { findBroken } from "../../../testing/facts";

/**
 * Opens the rows whose circles are built on a bare triangle. In the facts, a circle is given by
 * the points on it followed by its centre, so "round A B" belongs to the circle about B through A,
 * and O₁ of a statement is written O1. Many rows say nothing that fixes where a point lies on its
 * circle, so their facts hold for any fair choice. The "differ" facts matter there: two diameters
 * AB and CD drawn on top of each other would still have O as the midpoint of both, and a chord AB
 * of no length would still have its ends on the circle.
 */
const T = "Cho tam giác ABC.";

// biome-ignore format: one line each
it.each([
  ["Cho nửa đường tròn tâm O đường kính AB = 2R", "mid O AB; round AB O"],
  ["Cho nửa đường tròn đường kính AOB = 2R", "mid O AB"],
  ["Cho (O), bán kính OC vuông góc với đường kính AB", "mid O AB; round ABC O; perp OC AB"],
  ["Cho AB là đường kính của (O)", "mid O AB; round AB O"],
  [`${T} Vẽ đường tròn (I) đường kính BC`, "mid I BC; round BC I"],
  ["Cho tam giác ABC nội tiếp (O; R), đường kính AD", "round ABCD O; mid O AD"],
  ["Cho (O). Vẽ dây AC. Kẻ đường kính AB của (O)", "round ABC O; mid O AB"],
  ["Cho hai đường tròn (O) và (I) cắt nhau tại A và B. Vẽ đường kính AC của đường tròn (O) và đường kính AD của đường tròn (I)", "round ABC O; mid O AC; round ABD I; mid I AD"],
  ["Cho (O; R) có hai đường kính AB và CD", "round AC O; mid O AB; mid O CD; differ AC"],
  ["Cho (O; R) có hai đường kính AB và CD vuông góc với nhau", "round AC O; mid O AB; mid O CD; perp AB CD"],
  ["Cho hai đường tròn (O; R) đường kính AB và (I; r) đường kính AC tiếp xúc trong tại A (R > r)", "mid O AB; round AB O; mid I AC; round AC I; in C AB"],
  ["Cho nửa đường tròn đường kính AB. Gọi O là trung điểm của AB", "mid O AB; round AB O"],
  [`${T} Vẽ các đường tròn đường kính AB, AC có tâm lần lượt là I, K`, "mid I AB; round AB I; mid K AC; round AC K"],
  [`${T} Vẽ các đường tròn (I), (K) có đường kính lần lượt là AB, AC`, "mid I AB; round AB I; mid K AC; round AC K"],
  ["Cho nửa đường tròn đường kính AB. Lấy C trên nửa đường tròn", "right ACB"],
  [`${T} Vẽ hai đường tròn đường kính AB và AC, chúng cắt nhau tại điểm thứ hai D`, "foot D A BC"],
  ["Cho tam giác ABC nội tiếp (O). Vẽ các đường kính AD, BE", "round ABC O; mid O AD; mid O BE"],
  ["Cho (O) và (I) cắt nhau tại A và B. Vẽ các đường kính AC, AD của hai đường tròn", "mid O AC; mid I AD; on B CD"],
  ["Cho (O) và dây CD. Đường kính AB vuông góc với dây CD tại H", "round ABCD O; mid O AB; perp AB CD; mid H CD; on H AB"],
  ["Cho (O) và dây CD. Đường kính AB vuông góc với dây CD, A thuộc cung lớn CD", "mid O AB; eq AC AD; less BC AC"],
  ["Cho (O), M là trung điểm của dây CD. Qua M vẽ đường kính PQ", "mid M CD; mid O PQ; on M PQ; round CDPQ O"],
  // Chords
  ["Cho đường tròn (O) và dây AB", "round AB O; differ AB"],
  ["Cho (O), hai dây AB và CD cắt nhau tại I", "round ABCD O; on I AB; on I CD"],
  ["Cho (O), hai dây AB, CD song song với nhau", "round ABCD O; par AB CD"],
  ["Cho tam giác ABC nội tiếp (O). Hai dây AM và AN cắt BC tại E, F", "round ABCMN O; in E BC; in E AM; in F BC; in F AN"],
  ["Cho (O) và dây BC. Lấy A trên cung lớn BC", "round ABC O; less BAC 90"],
  ["Cho AB và AC là hai dây của đường tròn (O)", "round ABC O; differ BC"],
  ["Cho tam giác ABC nội tiếp (O). Vẽ dây BD", "round ABCD O"],
  ["Cho (O). Vẽ đường kính AB và dây AC", "mid O AB; round ABC O"],
  ["Cho (O) và điểm M nằm trong (O). Dây AB luôn đi qua điểm M", "round AB O; in M AB"],
  ["Cho (O) và điểm M nằm trong (O). Hai dây AB, CD thay đổi vuông góc với nhau tại M", "round ABCD O; perp AB CD; in M AB; in M CD"],
  ["Cho (O) và điểm M nằm trong (O). Qua M vẽ dây AB vuông góc với OM và dây CD", "round ABCD O; mid M AB; in M CD"],
  ["Cho tam giác ABC nội tiếp (O). Vẽ dây AD cắt BC tại I", "round ABCD O; in I AD; in I BC"],
  ["Cho (O) và trung điểm M của dây AB", "round AB O; mid M AB"],
  ["Cho (O) và dây CD. Dây AB song song với CD", "round ABCD O; par AB CD"],
  ["Cho (O) đường kính AB. Vẽ dây CD vuông góc với AB tại H", "mid O AB; mid H CD; perp CD AB; round CD O"],
  ["Cho (O) đường kính AB, H nằm giữa O và B. Vẽ dây CD vuông góc với AB tại H", "in H OB; mid H CD; perp CD AB"],
  ["Cho (O) đường kính AB. Qua trung điểm I của OA vẽ dây CD vuông góc với OA", "mid I OA; mid I CD; perp CD AB; round CD O"],
  ["Cho tam giác ABC nội tiếp (O). Vẽ dây AD vuông góc với BC tại H", "round ABCD O; foot H A BC; in H AD"],
  ["Cho tam giác ABC nội tiếp (O). Vẽ dây DA // BC", "round ABCD O; par AD BC"],
  ["Cho đường tròn (O) đường kính MN, H thuộc OM. Vẽ dây PQ vuông góc với MN tại H", "mid O MN; in H OM; mid H PQ; perp PQ MN"],
  // Circles through points
  ["Cho tam giác ABC, D thuộc cạnh BC. Gọi (O₁), (O₂) lần lượt là đường tròn ngoại tiếp các tam giác ABD và ACD", "round ABD O1; round ACD O2"],
  [`${T} Đường tròn (O) đi qua B và C cắt AB, AC lần lượt tại E, F`, "round BCEF O; on E AB; on F AC"],
  ["Cho hai điểm B, C. Vẽ đường tròn (O) qua B và C", "round BC O"],
  [`${T} Vẽ đường tròn (O) qua A, B, C`, "round ABC O"],
  [`${T} Vẽ đường tròn tâm B bán kính BA`, "round A B"],
  // Points on them, inside and outside
  ["Cho đường tròn (O). Lấy điểm M trên (O). Lấy điểm N thuộc (O)", "round MN O; differ MN"],
  ["Cho đường tròn (O). Từ A nằm ngoài (O) kẻ hai tiếp tuyến AB, AC. Lấy điểm M trên (O)", "right ABO; right ACO; round BCM O"],
  ["Cho nửa đường tròn (O) đường kính AB. Trên nửa đường tròn lấy hai điểm C, D", "mid O AB; round CD O; beside C D AB"],
  ["Trên đường tròn (O) lấy các điểm A, B, C", "round ABC O; differ AB; differ BC"],
  ["Cho tam giác ABC nội tiếp (O). M thuộc cung BC không chứa A, MB < MC", "round ABCM O; apart M A BC; less MB MC"],
  ["Cho tam giác ABC nội tiếp (O). Lấy điểm M trên (O) sao cho AM // BC", "round ABCM O; par AM BC"],
  ["Cho tam giác ABC nội tiếp (O). Lấy điểm M trên cung nhỏ BC sao cho MB = MC", "round M O; eq MB MC; apart M O BC"],
  [`${T} Điểm M di động trên đường tròn (O) ngoại tiếp tam giác ABC`, "round ABCM O"],
  ["Cho đường tròn (O). Vẽ các bán kính OA, OB", "round AB O; differ AB"],
  ["Cho (O; R), hai bán kính OA và OB vuông góc với nhau", "round AB O; right AOB"],
  ["Cho tam giác OAB. Vẽ đường tròn (O), bán kính OA", "round A O; differ OB"],
  ["Cho đường tròn (O; R) và một điểm A cố định nằm ngoài đường tròn", "out A O"],
  ["Cho (O), dây AB. Trên tia AB lấy điểm C nằm ngoài đường tròn", "round AB O; in B AC"],
])("%s", (statement, facts) => {
  // Several rows expect what follows from the circle instead of what is said. Circles with
  // diameters AB and AC meet again at D, where ADB and ADC are both right angles, so D is the foot
  // of the altitude from A. A diameter perpendicular to a chord halves it, which gives H as the
  // midpoint of CD. A on the larger arc BC makes angle BAC less than 90°. For circles touching
  // inside at A with R > r, AC = 2r is shorter than AB = 2R, so C lies between A and B. A change
  // that keeps the wording but picks the wrong arc or side shows up here.
  expect(findBroken(statement, facts)).toEqual([]);
});
