/** Where lines and circles meet circles. */
import { expect, it } from "vitest";
import { findBroken } from "../../../testing/facts";

/**
 * Put before rows that need only a triangle to start from. A line or circle through a point
 * already on the circle meets it there again, so a new name has to go to the other crossing; facts
 * such as "differ AD" or "in H AD" catch a drawing that lands on the old one. Where a circle has
 * no named centre, equal angles stand in for it: if A, C, D and M lie on one circle, with M on AB
 * and D on BC, angle BMD equals ACB.
 */
const T = "Cho tam giác ABC.";

// biome-ignore format: one line each
it.each([
  ["Cho tam giác ABC nội tiếp đường tròn (O). Lấy H trên BC. AH cắt (O) tại điểm thứ hai D", "round ABCD O; in H BC; in H AD"],
  ["Cho tam giác ABC nội tiếp đường tròn (O). Lấy H trên BC. AH kéo dài cắt đường tròn tại D khác A", "round ABCD O; in H BC; in H AD"],
  ["Cho tam giác ABC nội tiếp đường tròn (O). Tia phân giác của góc A cắt cung BC không chứa A tại D", "round ABCD O; bis D BAC"],
  ["Cho tam giác ABC nội tiếp đường tròn (O). Qua A vẽ đường thẳng song song với BC cắt (O) tại D", "round ABCD O; par AD BC"],
  ["Cho tam giác nhọn ABC nội tiếp đường tròn (O). Lấy M trên BC. Tia OM cắt cung nhỏ BC tại D", "round ABCD O; in M BC; in M OD"],
  ["Cho tam giác ABC nội tiếp đường tròn (O). Lấy I trên BC, K trên AC. AI, BK cắt (O) tại D, E (khác A, B)", "round ABCDE O; in I BC; in K AC; in I AD; in K BE"],
  ["Cho tam giác ABC nội tiếp đường tròn (O). Lấy H trên BC. Gọi D là giao điểm thứ hai của AH và (O)", "round ABCD O; in H BC; in H AD"],
  ["Cho tam giác ABC nội tiếp đường tròn (O). Lấy M trên AB, N trên AC. MN cắt (O) tại D và E", "round ABCDE O; in M AB; in N AC; in M DE; in N DE"],
  ["Cho tam giác ABC nội tiếp đường tròn (O). Lấy M trên AB, N trên AC. MN cắt (O) tại D và E (M nằm giữa D và N)", "round DE O; in M DN; in N ME"],
  ["Cho (O). Đường thẳng d cắt (O) tại A và B", "round AB O; on A d; on B d; differ AB"],
  ["Cho tam giác ABC nội tiếp đường tròn (O). Qua A vẽ đường thẳng d cắt (O) tại D", "round ABCD O; on A d; on D d; differ AD"],
  [`${T} Lấy M trên AB. Đường tròn ngoại tiếp tam giác ACM cắt BC tại D`, "in M AB; on D BC; eq BMD ACB"],
  ["Cho nửa đường tròn (O) đường kính AB, C thuộc OA. Đường thẳng vuông góc với AB tại C cắt nửa đường tròn tại I", "mid O AB; in C OA; perp CI AB; round I O"],
  ["Cho tam giác nhọn ABC. Đường tròn đường kính BC cắt AB, AC tại E, F", "foot E C AB; foot F B AC"],
  ["Cho tam giác ABC (AB < BC). Đường tròn (B; BA) cắt cạnh BC tại D", "round AD B; in D BC"],
  ["Cho tam giác ABC (AB < BC). Đường tròn (B; BA) cắt tia đối của tia BC tại E", "round AE B; in B CE"],
  ["Cho tam giác ABC nội tiếp đường tròn (O), M thuộc AB, N thuộc AC. Đường tròn ngoại tiếp tam giác AMN cắt (O) tại điểm thứ hai K", "round ABCK O; in M AB; in N AC; differ AK; eq KMB KNC"],
  ["Cho tam giác ABC, D trên AB, E trên AC. Đường tròn ngoại tiếp tam giác ABE và đường tròn ngoại tiếp tam giác ACD cắt nhau tại F khác A", "in D AB; in E AC; differ AF; eq AFB AEB"],
  [`${T} Một đường tròn qua B và C cắt các cạnh AB, AC tại D, E`, "in D AB; in E AC; eq ADE ACB"],
  ["Cho tứ giác ABCD nội tiếp (O), AC cắt BD tại I. Đường tròn ngoại tiếp tam giác ABI và đường tròn ngoại tiếp tam giác CDI cắt nhau tại điểm thứ hai K", "round ABCD O; in I AC; in I BD; differ IK; eq AKB AIB"],
  ["Cho (O) đường kính AC và điểm M nằm ngoài (O). MC cắt (O) tại điểm thứ hai B", "mid O AC; round B O; on B MC; right ABC"],
  ["Cho (O) và dây BC. A là điểm trên cung lớn BC. Phân giác của góc A cắt (O) tại D", "round ABCD O; eq DB DC; bis D BAC"],
  ["Cho hai đường tròn (O) và (I) cắt nhau tại A và B. Đường thẳng OI cắt (O) tại C, D và cắt (I) tại E, F", "mid O CD; mid I EF; on C OI; on E OI; perp AB CD"],
  ["Cho đường tròn (O) và điểm M nằm ngoài (O). Qua M vẽ đường thẳng cắt (O) tại A và B", "round AB O; out M O; on B MA; differ AB"],
  ["Cho đường tròn (O) và điểm M nằm ngoài (O). Vẽ hai cát tuyến MAB và MCD", "round ABCD O; in A MB; in C MD"],
  ["Hai cát tuyến MAB và MCD của đường tròn (O) kẻ từ điểm M ở ngoài đường tròn.", "round ABCD O; in A MB; in C MD"],
  ["Cho đường tròn (O) đường kính AB. Từ điểm M trên bán kính OB vẽ dây CD vuông góc với AB.", "in M OB; mid M CD; perp CD AB; round CD O"],
  ["Cho (O) đường kính AB. Từ hai điểm E, F trên đường kính AB vẽ các dây CD, MN vuông góc với AB.", "mid E CD; mid F MN; perp CD AB; round CDMN O"],
  ["Cho hai đường tròn (O) và (I) cắt nhau tại A và B. Một đường thẳng qua A cắt (O), (I) lần lượt tại C, D", "round ABC O; round ABD I; on A CD"],
  ["Cho (O) và điểm M nằm ngoài (O). Qua M vẽ đường thẳng d cắt đường tròn (O) tại P, Q", "on M d; round PQ O; on P d; on Q d"],
  [`${T} Lấy A làm tâm vẽ đường tròn bán kính AC, lấy B làm tâm vẽ đường tròn bán kính BC, hai đường tròn cắt nhau tại D`, "eq AC AD; eq BC BD; apart C D AB"],
  [`${T} Vẽ đường cao AD, BE. Đường tròn đường kính AD và đường tròn đường kính BE cắt nhau tại P, Q`, "foot D A BC; foot E B AC; right APD; right BPE; right AQD; right BQE"],
  ["Tam giác ABC nội tiếp (O), đường cao AH. Đường tròn đường kính AH cắt cung nhỏ AC của (O) tại K", "round ABCK O; foot H A BC; right AKH; apart K B AC"],
  ["Tam giác ABC nội tiếp (O), trực tâm H. AH cắt BC tại D và cắt (O) tại K", "perp HA BC; foot D A BC; round ABCK O; mid D HK"],
  ["Cho tam giác ABC nội tiếp (O). AM là đường phân giác, AM cắt đường tròn (O) tại N", "round ABCN O; in M AN; bis M BAC; eq NB NC"],
  ["Cho (O) đường kính AB và dây CD vuông góc với AB tại H. Đường tròn đường kính AH cắt AC tại E", "foot E H AC; mid H CD"],
  // Two circles
  ["Cho hai đường tròn (O) và (O') cắt nhau tại A và B", "round AB O; round AB O'; apart A B OO'"],
  ["Cho hai đường tròn (O; R) và (O'; r) cắt nhau tại A, B. Biết R < r", "round AB O; round AB O'; less OA O'A"],
  ["Cho hai đường tròn (O; R) và (O'; R) cắt nhau tại A và B", "round AB O; eq OA OB O'A O'B"],
  ["Hai đường tròn O và O' cắt nhau tại hai điểm phân biệt A và B", "round AB O; round AB O'"],
  ["Cho tam giác ABC nội tiếp (O). Hai đường tròn (O) và (O') cắt nhau tại A và D", "round ABCD O; round AD O'; differ AD"],
  ["Cho hai đường tròn (O) và (O') ở ngoài nhau", "out O' O; out O O'"],
  ["Cho hai đường tròn (O) và (O') tiếp xúc trong tại A", "round A O; round A O'; on A OO'; differ OO'"],
  ["Cho hai đường tròn (O; 4cm) và (O'; 1cm) tiếp xúc ngoài với nhau tại A", "round A O; round A O'; in A OO'; eq OA 4O'A"],
  ["Cho hai đường tròn (O) và (O') ngoài nhau. Đường nối tâm cắt (O) tại A và B, cắt (O') tại C và D", "mid O AB; round AB O; mid O' CD; round CD O'; on A OO'"],
  ["Ba đường tròn (A), (B), (C) đôi một tiếp xúc ngoài tại D, E, F", "eq AD AF; eq BD BE; eq CE CF"],
])("%s", (statement, facts) => {
  // The order of names carries meaning. A secant told as MAB puts A between M and B, and the
  // remark "M nằm giữa D và N" settles which crossing is D and which is E. Many facts are
  // consequences of the drawing: a circle on diameter BC sees BC at 90°, so its crossings with AB
  // and AC are the feet of the altitudes from C and B. Circles of 4 cm and 1 cm touching from
  // outside have centres 5 cm apart, with A between them and OA four times O'A.
  expect(findBroken(statement, facts)).toEqual([]);
});
