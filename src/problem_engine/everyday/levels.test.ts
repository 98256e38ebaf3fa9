/*
 * Checks which points of a figure drawn from a told problem lie level and which lie higher. A
 * statement goes through generateFromProblem, and the code it yields through compileFigureCode,
 * which gives the places of the points. For the first table storeysOf turns these places into a
 * short string such as "ABCDO S", lowest level first, so one comparison covers the whole stand of
 * a solid. The second table draws in the plane and compares the coordinates of two named points
 * directly.
 */
import { expect, it } from "vitest";
import { compileFigureCode } from "../../figure/compile";
import { generateFromProblem } from "../generate";

/** The points of a figure from the ground up, those that lie level together */
function storeysOf(statement: string): string {
  const drawn = generateFromProblem(statement);
  // A failed or partial drawing gives a text that equals no expected string, so the row fails with
  // a readable message.
  if (!drawn.ok || drawn.partial) return "no whole figure";
  const { pts, hidden } = compileFigureCode(drawn.code);
  const storeys = new Map<number, string[]>();
  for (const [name, place] of pts) {
    // Heights become whole hundredths, so that tiny rounding errors do not split a level:
    // 1.4999999 and 1.5 both give the key 150.
    const height = Math.round(100 * place[2]!);
    // Hidden points are left out, so a row lists just the points that the figure shows.
    if (!hidden.has(name)) storeys.set(height, [...(storeys.get(height) ?? []), name]);
  }
  // Levels are sorted by number and the names within a level by text, which makes the result
  // independent of the order in which the points were drawn. Heights themselves are dropped: the
  // rows test the order of levels, not their distances.
  return [...storeys]
    .toSorted(([one], [other]) => one - other)
    .map(([, names]) => names.toSorted().join(""))
    .join(" ");
}

// Each row holds the expected levels from the ground up, then the statement. The tent and the
// gutter show why the story matters: both are prisms ABC.DEF with the tip at A, but the tent rests
// on BCEF with AD above, while the gutter has AD at the bottom and BCEF above.
it.each([
  [
    "ABCDO S",
    "Mái nhà có dạng hình chóp tứ giác đều S.ABCD cạnh đáy 8 m, cạnh bên 6 m. Người ta dựng cột chống SO thẳng đứng từ tâm O của trần nhà ABCD.",
  ],
  [
    "BCEFH AD",
    "Lều cắm trại có dạng lăng trụ đứng tam giác ABC.DEF. Biết tam giác ABC cân tại A, H là trung điểm của BC, BC = 2,4 m, AH = 1,6 m và lều dài AD = 3,5 m.",
  ],
  [
    "AD BCEF",
    "Một máng nước có dạng hình lăng trụ đứng tam giác ABC.DEF, tam giác ABC cân tại A, AB = 5 dm, BC = 6 dm, máng dài AD = 20 dm.",
  ],
  [
    "INN'PP' MM'",
    "Lều của đội Sao Mai có dạng lăng trụ đứng tam giác MNP.M'N'P' với MN = MP = 2 m, NP = 2,4 m và chiều dài lều MM' = 3,5 m. Gọi I là trung điểm của NP.",
  ],
  [
    "BCEF AD",
    "Một cái nêm có dạng hình lăng trụ đứng ABC.DEF, đáy ABC là tam giác vuông tại B, AB = 3 cm, BC = 12 cm, BE = 5 cm. Mặt ACFD nghiêng với mặt bàn (BCFE) một góc bao nhiêu độ?",
  ],
  [
    "ABMN CDPQ",
    "Một đoạn đê thẳng có dạng hình lăng trụ đứng ABCD.MNPQ, mặt cắt ABCD là hình thang cân với đáy lớn AB = 12 m (chân đê), đáy nhỏ CD = 4 m (mặt đê), chiều cao 3 m. Biết AM = 20 m.",
  ],
  [
    "ABDE CF",
    "Đường dốc dành cho xe lăn là khối lăng trụ đứng ABC.DEF có đáy ABC vuông tại B. Cạnh AB = 6 m nằm trên mặt đất, BC = 50 cm là chiều cao của bậc thềm, BE = 1,5 m là bề rộng lối đi.",
  ],
  [
    "O ABC",
    "Một chậu lan được treo tại điểm O bằng ba sợi dây OA, OB, OC cùng dài 50 cm. Ba đầu dây A, B, C buộc vào trần nhà nằm ngang, tạo thành tam giác đều cạnh 60 cm.",
  ],
  [
    "O ABC",
    "Một chiếc đèn chùm được treo tại điểm O nhờ ba sợi dây OA, OB, OC dài bằng nhau và đôi một vuông góc với nhau, trong đó A, B, C là ba điểm trên trần nhà nằm ngang. Biết lực căng trên mỗi sợi dây là 20 N, tính trọng lượng của chiếc đèn.",
  ],
  [
    "ABO C",
    "Ở góc phòng O, người ta gắn một kệ hình tam giác. Hai điểm A và B nằm trên hai mép sàn, điểm C trên mép tường thẳng đứng, OA = OB = OC = 50 cm và OA, OB, OC đôi một vuông góc.",
  ],
  [
    "ABO C",
    "Ở góc phòng, hai bức tường và sàn nhà vuông góc với nhau tại O. Người ta lắp tấm kính hình tam giác ABC, A và B trên hai chân tường, C trên giao tuyến. Biết OA = OB = 60 cm, OC = 80 cm.",
  ],
  [
    "EFGH ABCD",
    "Chậu cây có dạng hình chóp cụt tứ giác đều ABCD.EFGH, miệng chậu là hình vuông ABCD cạnh 30 cm, đáy chậu là hình vuông EFGH cạnh 20 cm, chậu cao 25 cm.",
  ],
  [
    "CDMN AB",
    "Mái nhà gồm hai tấm tôn hình chữ nhật ABCD và ABMN có chung nóc AB = 12 m. Biết AD = AN = 4 m và DN = 6 m. Tính góc nhị diện [D, AB, N].",
  ],
  [
    "BCNP AM",
    "Chiếc lều du lịch hình lăng trụ đứng tam giác ABC.MNP, đáy lều là hình chữ nhật BCPN với BC = 2 m, BN = 3 m. Biết AB = AC = 1,8 m.",
  ],
  [
    "MNPQ ABCD",
    "Một thùng hàng hình hộp chữ nhật ABCD.MNPQ có M, N, P, Q ở phía dưới A, B, C, D. Biết AB = 2 m, BC = 1 m, AM = 1 m.",
  ],
  [
    "EFGH ABCDO S",
    "Cần cẩu nâng một thùng hàng hình hộp chữ nhật ABCD.EFGH bằng bốn sợi cáp SA, SB, SC, SD dài bằng nhau. Gọi O là tâm của ABCD. Biết AB = 4 m, BC = 3 m, AE = 2 m, SA = 5 m.",
  ],
  [
    "BCE ADF",
    "Cánh cửa hình chữ nhật ABCD quay quanh bản lề là cạnh AB, với AB = 2,1 m, BC = 0,9 m. Khi mở cửa một góc 60°, cánh cửa chuyển đến vị trí ABEF.",
  ],
  // Without a story a solid stands on its base.
  ["ABC DEF", "Cho lăng trụ đứng tam giác ABC.DEF có tam giác ABC cân tại A, AB = 5, BC = 6, AD = 20."],
])("stands as told: %s", (storeys, statement) => expect(storeysOf(statement)).toBe(storeys));

// The first string names two points, the upper one first: "OA" expects O above A.
it.each([
  [
    "AH",
    "Các bạn buộc dây từ đỉnh lều A xuống hai cọc B và C ở hai bên. Lều cao AH = 2 m, HB = 1,5 m và HC = 2,5 m, với H nằm trên đoạn BC. Cần bao nhiêu mét dây?",
  ],
  [
    "OA",
    "Một chiếc xích đu có dây dài OA = 3 m, khi đứng yên thì OA có phương thẳng đứng. Bé Na được đẩy tới vị trí B sao cho góc AOB = 40°. Gọi H là hình chiếu vuông góc của B trên OA. Bé đã lên cao thêm một đoạn AH bằng bao nhiêu mét?",
  ],
])("holds %s upright in the plane", (ends, statement) => {
  const drawn = generateFromProblem(statement, { mode: "2d" });
  const { pts } = compileFigureCode(drawn.ok ? drawn.code : "");
  // Spreading the string gives single characters, so the ends must be one-letter labels; a name
  // such as A' would fall apart.
  const [top, foot] = [...ends].map((name) => pts.get(name)!);
  // Upright means the same first coordinate, with a difference below 0.005; the second coordinate
  // then tells which end is higher.
  expect(top![0]).toBeCloseTo(foot![0], 2);
  expect(top![1]).toBeGreaterThan(foot![1]);
});
