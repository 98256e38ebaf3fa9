/*
 * Checks which clauses of a Vietnamese statement get reported as untrue of a figure. Each text
 * passes through listFacts and each figure source through compileFigureCode, and findMissed
 * compares the two results. Figures are kept as source strings and compiled anew in every case, so
 * no compiled figure is shared between cases. The first four tables pin the exact clauses; the
 * last one asks only that something is reported.
 */
import { expect, it } from "vitest";
import { compileFigureCode } from "../../../figure/compile";
import { findMissed } from "./relations";
import { listFacts } from "./telling";

/** A right angle at A, the middle M of BC, the altitude AH, and the circle around the triangle. */
const TRIANGLE =
  "A = (0, 0)\nB = (4, 0)\nC = (0, 3)\nM = trungdiem(B, C)\nH = hinhchieu(A, B, C)\nD = (4, 3)\nE = (2, 0)\nO = (2, 1.5)\ntron O A";
/**
 * S stands straight above A, so SA is upright to the base and the plane SAB is too. A, B, C and D
 * share z = 0, which is why calling ABCD a tetrahedron has to be missed.
 */
const PYRAMID =
  "A = (0, 0, 0)\nB = (2, 0, 0)\nC = (2, 2, 0)\nD = (0, 2, 0)\nS = (0, 0, 3)\nM = trungdiem(S, C)\nkhoi A B C D S";

// D completes the rectangle ABDC, so M and O are both (2, 1.5), the centre for ABC as well as ABD.
// E is 2 from A but √13 from D, so pairing it with ABD breaks the whole clause. Claims to be
// proved are checked too: AH is 2.4 and HM is 0.7. Conditions, questions and true-or-false items
// must stay silent, even though AB is 4 and AC is 3.
it.each([
  ["Cho tam giác ABC vuông tại A, M là trung điểm của BC, đường cao AH", []],
  ["Kẻ đường cao AH của hình thang. Chứng minh tam giác ABM cân", []],
  ["Tam giác ABC cân tại A", ["Tam giác ABC cân tại A"]],
  ["Ba điểm tạo thành một tam giác vuông tại A, một tam giác vuông tại O", ["một tam giác vuông tại O"]],
  ["Gọi trung điểm của AB và AC lần lượt là E, H", ["Gọi trung điểm của AB và AC lần lượt là E, H"]],
  ["Kẻ ME vuông góc với AB. Kẻ AM vuông góc với BC tại H", ["Kẻ AM vuông góc với BC tại H"]],
  ["Đường thẳng qua M song song với AC cắt AB tại E", []],
  ["Đường thẳng qua M vuông góc với BC cắt AB tại E", ["Đường thẳng qua M vuông góc với BC cắt AB tại E"]],
  ["Đường trung trực của AB cắt BC tại M, đường trung trực của AB và AC cắt nhau tại O", []],
  ["Đường Trung trực của AB cắt BC tại M", []],
  ["E,M trên AB,BC", []],
  ["E,M trên BC,AB", ["E, M trên BC, AB"]],
  ["Các tiếp tuyến tại A và B cắt nhau tại D", ["Các tiếp tuyến tại A và B cắt nhau tại D"]],
  ["Trên cạnh BC lấy điểm D", ["Trên cạnh BC lấy điểm D"]],
  ["A, B, C thuộc (O), đường kính BC, góc ở đỉnh (góc BAC) bằng 90°. Vẽ dây AE", ["Vẽ dây AE"]],
  ["M, D và gốc cây A thẳng hàng", []],
  ["M và H cùng nằm trên cạnh BC, AB = CD. Vẽ bán kính OD và bán kính OE", ["Vẽ bán kính OD và bán kính OE"]],
  [
    "M và E là tâm đường tròn ngoại tiếp tam giác ABC và tam giác ABD",
    ["M và E là tâm đường tròn ngoại tiếp tam giác ABC và tam giác ABD"],
  ],
  [
    "M và E là trọng tâm của tam giác ABC và tam giác ABD",
    ["M và E là trọng tâm của tam giác ABC và tam giác ABD"],
  ],
  ["M và O là tâm đường tròn ngoại tiếp tam giác ABC và tam giác ABD", []],
  ["Cho tam giác ABC có đường tròn nội tiếp (O)", []],
  ["Chứng minh AH = HM. Chứng minh AD = BC", ["AH = HM"]],
  ["Chứng minh AD là phân giác của góc BAC", ["AD là phân giác của góc BAC"]],
  ["AO là tia phân giác của góc MAH, CB là phân giác góc MCH", ["AO là tia phân giác của góc MAH"]],
  ["AD có vuông góc với BC không? Nếu AB = AC thì AMHE là hình gì?", []],
  ["Xét tính đúng sai: a) AB = AC. b) AH = HM. c) AD ⊥ BC. d) AM ⊥ AB", []],
])("«%s» tells of a triangle what it breaks: %j", (text, missed) => {
  // Wording and order count. A clause that had to be tidied comes back tidied: "E,M" returns as
  // "E, M". An empty list also results when no form reads the text or a named point is absent from
  // the figure.
  expect(findMissed(listFacts(text), compileFigureCode(TRIANGLE))).toEqual(missed);
});

// The plane SBC has a normal along (6, 0, 4), so it meets the base at about 56°, not 45°. G has no
// place in the figure, so a relation that needs it is skipped; the miss must come from the corners
// alone.
it.each([
  ["SA vuông góc với mặt phẳng (ABCD), SB ⊥ BC, CD // (SAB), hình vuông ABCD", []],
  ["SM vuông góc với mặt phẳng (ABCD)", ["SM vuông góc với mặt phẳng (ABCD)"]],
  ["Góc giữa hai mặt phẳng (SAB) và (ABCD) bằng 90°", []],
  ["Góc giữa (SBC) và (ABCD) bằng 45°", ["Góc giữa (SBC) và (ABCD) bằng 45°"]],
  ["Cho hình chóp tam giác đều SABC", []],
  ["Tứ diện ABCD có trọng tâm G", ["Tứ diện ABCD có trọng tâm G"]],
])("«%s» tells of a pyramid what it breaks: %j", (text, missed) => {
  expect(findMissed(listFacts(text), compileFigureCode(PYRAMID))).toEqual(missed);
});

/** A stands on the lower circle, B above it, C on the upper one. */
const CYLINDER =
  "O = (0, 0, 0)\nI = (0, 0, 3)\nA = (1, 0, 0)\nB = (1, 0, 3)\nC = (0, 1, 3)\nD = (-1, 0, 0)\nE = (0, -1, 3)\ntru O I 1";

// A and D lie on the lower rim and C on the upper one, so no single rim holds all three. AD runs
// along x and CE along y, hence the perpendicular diameters; AD and BC are 45° apart.
it.each([
  ["Đường sinh AB vuông góc với đáy, C thuộc đường tròn đáy trên, B ngay phía trên A", []],
  ["Đường sinh AC", ["Đường sinh AC"]],
  ["C ở trên miệng cốc, AC vuông góc với mặt đáy", ["C ở trên miệng cốc, AC vuông góc với mặt đáy"]],
  ["Tam giác ACD nội tiếp đáy của hình trụ", ["Tam giác ACD nội tiếp đáy của hình trụ"]],
  ["Que tựa vào miệng cốc tại O", ["Que tựa vào miệng cốc tại O"]],
  ["Đáy dưới có đường kính AD, đáy trên có đường kính CE. Hai đường kính này vuông góc", []],
  ["Vẽ dây AD và dây BC, hai dây này song song", ["Vẽ dây AD và dây BC, hai dây này song song"]],
])("«%s» tells of a cylinder what it breaks: %j", (text, missed) => {
  // Sentences are joined before reading, so "hai đường kính này" can refer to lines named in the
  // sentence before.
  expect(findMissed(listFacts(text), compileFigureCode(CYLINDER))).toEqual(missed);
});

// In the first row the comma after A starts a new claim: B is only said to lie on the ball, not to
// be a touching point.
it.each([
  ["Quả cầu tiếp xúc với mặt phẳng (P) tại A, B thuộc mặt cầu", []],
  ["Quả cầu tiếp xúc với mặt phẳng miệng phễu tại C", ["Quả cầu tiếp xúc với mặt phẳng miệng phễu tại C"]],
  ["A và C nằm trên mặt cầu", ["A và C nằm trên mặt cầu"]],
])("«%s» tells of a ball what it breaks: %j", (text, missed) => {
  // C is 3 from O against a radius of 2, far beyond the tolerance, so one wrong point is enough to
  // report "A và C" whole.
  const ball = "O = (0, 0, 0)\nA = (2, 0, 0)\nB = (0, 2, 0)\nC = (0, 0, 3)\ncau O 2";
  expect(findMissed(listFacts(text), compileFigureCode(ball))).toEqual(missed);
});

/** Points without any order between them: whatever is told of them is false. */
const SCATTERED =
  "A = (0, 0)\nB = (7, 1)\nC = (5, 6)\nD = (-1, 4)\nM = (3, 9)\nN = (9, 5)\nO = (2, 3)\nI = (8, 8)\ntron O 2.5\ntron I 1.7";

// The rows carry no expected list because each tells something false. In the first, the middle of
// CD is (2, 5), while the line AB has y of about 0.29 at x = 2.
it.each([
  "AB đi qua trung điểm của CD",
  "Cho đường tròn (I), đường kính AB cắt dây CD tại M",
  "AB cắt cạnh CD tại trung điểm của MN",
  "Đường thẳng song song với AB cắt CD tại trung điểm của MN",
  "AB đi qua trọng tâm M và song song với CD",
  "AB vuông góc với dây CD tại M",
  "AC và BD cắt nhau tại M",
  "Đường trung trực của AB cắt AC tại M",
  "M là giao điểm của AC và trung trực của AB",
  "Qua điểm M vẽ đường thẳng song song với AB cắt AC tại N",
  "hình thoi ABCD tâm O",
  "trực tâm M của tam giác ABC",
  "I là tâm đường tròn nội tiếp tam giác ABC",
  "Vẽ đường kính AB của (O)",
  "Vẽ đường cao xuống CD, AB là đường kính của (O)",
  "MA là tiếp tuyến của (O)",
  "hai đường tròn (O) và (I) bằng nhau",
  "Trên cung nhỏ AB của (O) lấy điểm D",
  "tứ giác ABCD nội tiếp",
])("finds what is false in %j", (text) => {
  // One sentence may break several relations, so neither their number nor their wording is fixed.
  // A phrasing that is no longer read would give an empty list and fail here.
  expect(findMissed(listFacts(text), compileFigureCode(SCATTERED))).not.toEqual([]);
});
