/*
 * Tells short Vietnamese stories to the program and checks the figure that comes of them. Most go
 * through figureAs, which gets the story with the ratios its figure should show, and the answer
 * must repeat those ratios word for word. Two tests mark where the map reader's ground ends: one
 * hands a tale straight to tellMap and wants nothing back, the other only asks that a textbook
 * text still gives its figure. The last table measures the drawn points themselves, since ratios
 * of lengths can't tell which way is north. No test leaves anything behind for the next, so their
 * order doesn't matter.
 */
import { expect, it } from "vitest";
import { dot, length, sub } from "../../../../common/vec2";
import { drawPlaces } from "../../../../testing/places";
import { figureAs } from "../../../../testing/round-figures";
import { taleIn } from "../told";
import { tellMap } from "./reader";

// Each row holds what is tried, the story, and ratios rounded to three decimals; ratios don't
// depend on the scale of the drawing. For the two ships, 2 hours at 15 and 25 km/h give PM = 30
// and PN = 50; with 120° between them MN = 70, hence 50/30 = 1.667 and 70/30 = 2.333. Where a
// story names no points, as with the leaning tree, the row counts on letters that the story never
// gives: 1/cos 20° = 1.064 and sin 20° = 0.342. HK/HK = 1 tells no size, for that story gives
// none.
it.each<[string, string, string]>([
  [
    "who stands where in a remark behind a thing",
    "Một người cao 1,6 m (đoạn CD, D là chân) đứng cách chân cột đèn B 4 m. Bóng đèn A ở đỉnh cột AB tạo ra bóng DE của người đó trên mặt đường dài 2 m.",
    "DE/CD = 1.25, AB/CD = 3",
  ],
  [
    "a question before what is known",
    "Hỏi cây cao bao nhiêu mét, biết bóng của cây trên mặt đất là đoạn BC dài 12 m, gốc cây ở B, ngọn cây là A và tia nắng AC tạo với mặt đất một góc 40°?",
    "AB/BC = 0.839",
  ],
  [
    "ways by their speed and the time between two hours",
    "Lúc 9 giờ hai tàu cách nhau bao nhiêu ki-lô-mét, nếu chúng cùng rời cảng P lúc 7 giờ theo hai hướng hợp với nhau góc 120°, tàu thứ nhất chạy thẳng với tốc độ 15 km/h và lúc 9 giờ đang ở M, tàu thứ hai chạy thẳng với tốc độ 25 km/h và lúc 9 giờ đang ở N?",
    "PN/PM = 1.667, MN/PM = 2.333",
  ],
  [
    "who walks away from a river at a right angle",
    "Từ B đi dọc theo bờ, vuông góc với AB, được 30 m thì cắm cọc C; đi tiếp theo hướng ấy 10 m đến D; từ D đi vuông góc với bờ được 15 m đến E thì thấy A, C, E thẳng hàng. Tính bề rộng AB của con sông.",
    "AB/BC = 1.5, DE/CD = 1.5",
  ],
  [
    "roads that have no name by the points on them",
    "Hai nhà máy A và B nằm cùng một phía của một bờ sông thẳng. Gọi H, K là chân các đường vuông góc kẻ từ A, B đến bờ sông.",
    "HK/HK = 1",
  ],
  [
    "who stands on top as the top itself",
    "Con thuyền ở C cách chân hải đăng bao xa, nếu người đứng trên đỉnh A của hải đăng cao 38 m nhìn thấy thuyền với góc hạ 30°? Biết B là chân hải đăng.",
    "AB/BC = 0.577",
  ],
  [
    "ends that get their names late",
    "Một cột điện cao 8 m được giữ thẳng đứng nhờ một sợi dây cáp nối từ đỉnh cột đến điểm neo dưới đất. Gọi E là đỉnh cột, F là chân cột và G là điểm neo. Biết FG = 6 m.",
    "EF/FG = 1.333",
  ],
  [
    "a ray that leads past two ends",
    "Cột cờ AB thẳng đứng trên sân (B là chân cột), chiếc cọc CD cao 2 m vuông góc với mặt sân, chân cọc là D. Tia nắng đi qua đỉnh cột cờ A và đầu cọc C gặp mặt sân tại điểm O. Biết OD = 3 m và OB = 12 m.",
    "AB/CD = 4, OB/OD = 4",
  ],
  [
    "two ropes, each as steep as the other",
    "Cột ăng-ten ST dựng vuông góc với mặt đất tại T và cao 15 m. Người ta căng hai dây cáp từ đỉnh S xuống hai cọc U và V trên mặt đất. Mỗi dây tạo với mặt đất góc 60°.",
    "US/ST = 1.155, UV/ST = 1.155",
  ],
  [
    "a second rope that is only 'another one'",
    "Hai cột AB cao 4 m và CD cao 6 m dựng thẳng đứng trên sân, chân cột là B và D, cách nhau 10 m. Người ta căng một sợi dây từ đỉnh A đến chân D và một sợi nữa từ đỉnh C đến chân B. Hai dây cắt nhau tại I.",
    "AB/CD = 0.667, BD/AB = 2.5",
  ],
  [
    "where a plane lands",
    "Một máy bay đang ở vị trí K cách mặt đất 3 km thì hạ cánh theo đường thẳng KL tạo với mặt đất góc 15°, L là điểm tiếp đất. Gọi J là hình chiếu của K trên mặt đất.",
    "KJ/KL = 0.259",
  ],
  [
    "two shadows that end in one place",
    "Cây thông AB và cọc CD cùng vuông góc với mặt đất, bóng của cây và bóng của cọc cùng kết thúc tại E. Biết AB = 6 m, CD = 2 m, DE = 3 m, B và D là hai gốc.",
    "AB/CD = 3, BE/DE = 3",
  ],
  [
    "a statue on its pedestal",
    "Một bức tượng AB đứng trên bệ BC cao 3 m. Một người ở điểm D cách chân bệ C 10 m nhìn thấy đỉnh tượng với góc nâng 40°.",
    "BC/CD = 0.3, AC/CD = 0.839",
  ],
  [
    "a foot on the upper end of what carries it",
    "Bức tượng MN cao 2,4 m, chân N đặt trên bệ đá NP cao 1,6 m. Từ điểm Q trên mặt đất với PQ = 5 m, tính góc MQN.",
    "MN/PQ = 0.48, MP/PQ = 0.8",
  ],
  [
    "which foot is that of the ladder",
    "Thang AB dựa vào tường, chân B cách chân O của bức tường 2 m, đầu A cao 4 m. Thang trượt đến vị trí CD, chân D cách O 3 m.",
    "AO/BO = 2, DO/BO = 1.5, CD/AB = 1",
  ],
  [
    "who walks on from where a walk has ended",
    "Một người đi bộ từ điểm A đến điểm B dài 600 m. Người đó đi 800 m đến C. Biết góc ABC = 90°.",
    "BC/AB = 1.333",
  ],
  [
    "where a ladder touches",
    "Một cái thang dài 4 m dựa vào tường. Thang chạm tường tại điểm E, chạm đất tại điểm F, chân tường là G. Biết FG = 2 m.",
    "EF/FG = 2",
  ],
  [
    "one end of a rope, and the other",
    "Người ta buộc một đầu dây vào đỉnh P của cột PQ cao 6 m, đầu còn lại cắm xuống đất tại R. Biết dây tạo với mặt đất góc 60°.",
    "RP/PQ = 1.155",
  ],
  [
    "what stands under the middle of a ramp, and how much higher one end is than the other",
    "Ở chính giữa con dốc AB dài 13 m có cột chống MN vuông góc với mặt đất tại N. Đỉnh dốc B cao hơn chân dốc A 5 m. H là điểm trên mặt đất ngay dưới B.",
    "AM/AB = 0.5, BH/AB = 0.385",
  ],
  [
    "how far what is high up is from a post",
    "Chim đậu ở điểm P cách mặt đất 9 m và cách cột điện 12 m. Cột điện AB cao 15 m, B là chân cột.",
    "AB/PB = 1.25",
  ],
  [
    "a ladder that slides and keeps its length",
    "Chiếc thang MN dài 5 m dựa vào tường, M ở trên tường, N ở trên mặt đất cách chân tường K 3 m. Thang trượt xuống vị trí PQ, đầu thang P thấp hơn M 1 m.",
    "MN/MP = 5, PQ/MN = 1, NK/MP = 3",
  ],
  [
    "a broken tree, whose old top tells how long the fallen piece is",
    "Một cây tre AB cao 9 m bị gió bão làm gãy ngang thân tại điểm C, gốc cây là A. Ngọn cây chạm đất tại điểm D cách gốc 3 m.",
    "CD/BC = 1, AD/AB = 0.333",
  ],
  [
    "boats on one side of who sees them",
    "Ngọn hải đăng AH cao 60 m, H là chân hải đăng. Hai chiếc thuyền B và C cùng nằm trên một tia gốc H trên mặt biển. Từ đỉnh A nhìn thuyền B với góc ABH bằng 45° và thuyền C với góc ACH bằng 30°.",
    "BH/AH = 1, CH/AH = 1.732",
  ],
  [
    "where somebody has walked to",
    "Đứng tại P, Hoa nhìn đỉnh tháp ST dưới góc 30°. Đi thêm 50 m về phía tháp đến Q, Hoa nhìn đỉnh S dưới góc 45°. T là chân tháp.",
    "PQ/ST = 0.732, QT/ST = 1",
  ],
  [
    "a tree that leans off the plumb line",
    "Một cây xanh mọc nghiêng 20° so với phương thẳng đứng. Thân cây dài 8 m. Tính khoảng cách từ ngọn cây đến mặt đất.",
    "AC/AB = 1.064, BC/AC = 0.342",
  ],
  [
    "eyes above the ground, and the level line from them",
    "Mắt một người cách mặt đất 1,6 m. Người đó đứng cách tòa tháp 30 m và nhìn thấy đỉnh tháp dưới góc nâng 52°.",
    "AE/CE = 1.28",
  ],
  [
    "a river that is crossed askew",
    "Một cây cầu dài 40 m bắc qua sông tạo với bờ sông một góc 70°. Tính chiều rộng của con sông.",
    "AC/AH = 1.064, HC/AC = 0.342",
  ],
  [
    "names behind an adjective",
    "Hai chiếc cột thẳng đứng AB và CD cao lần lượt là 5 m và 3 m, hai chân cột B và D cách nhau 8 m.",
    "AB/CD = 1.667, BD/AB = 1.6",
  ],
  [
    "a pilot as the plane, and what he sees on one side",
    "Một máy bay đang bay ở độ cao 300 m thì phi công nhìn thấy hai điểm A và B trên mặt đất ở cùng một phía với góc hạ lần lượt là 60° và 35°.",
    "KA/KH = 1.155, KB/KH = 1.743",
  ],
  [
    "how far a boat gets that crosses askew",
    "Một con thuyền băng qua một khúc sông với vận tốc 4 km/h mất hết 3 phút. Đường đi của thuyền tạo với bờ sông một góc 70°. Tính chiều rộng của khúc sông.",
    "AC/AH = 1.064, HC/AC = 0.342",
  ],
  [
    "a boat that the water carries away",
    "Một người chèo thuyền từ điểm A qua sông đến điểm B ở bờ bên kia, nhưng vì nước chảy nên thuyền đến điểm C cách B 30 m. Biết AB = 100 m và vuông góc với bờ sông.",
    "BC/AB = 0.3, AC/AB = 1.044",
  ],
  [
    "a place on the road that joins two others",
    "Một cột mốc M nằm trên đường thẳng nối hai làng A và B. Biết AM = 2 km, MB = 3 km.",
    "BM/AM = 1.5, AB/AM = 2.5",
  ],
  [
    "where things lie by the compass",
    "Nhà Nam ở vị trí N, cách trường T 3 km về phía tây. Thư viện V cách trường 4 km về phía nam.",
    "TV/TN = 1.333, NV/TN = 1.667",
  ],
  [
    "the angle under which somebody sees a top from nearer by",
    "Từ điểm A trên mặt đất, góc nâng của đỉnh T của một tòa tháp là 30°. Sau khi đi 40 m về phía chân F của tháp đến điểm B, góc nâng là 60°.",
    "AB/BT = 1, AF/BT = 1.5",
  ],
  [
    "places that have no name",
    "Một người nhìn thấy đỉnh của một tòa tháp dưới góc nâng 30°. Người đó đi 50 m về phía tháp và nhìn thấy đỉnh tháp dưới góc nâng 45°.",
    "AB/BC = 1, BD/AB = 1.732",
  ],
  [
    "how far a pendulum has swung",
    "Một con lắc dài OA = 1 m. Khi con lắc ở vị trí B, dây OB tạo với phương thẳng đứng OA một góc 20°.",
    "OB/OA = 1, AB/OA = 0.347",
  ],
])("reads %s", (_, story, wanted) => expect(figureAs(`; ${wanted}`, story)).toBe(`; ${wanted}`));

// The flag is 2 m wide, but no named segment has that width. All else here could be read, with AB
// = 8 and BC = 6, so it is the one size without an owner that makes the reader give up the whole
// story.
it("leaves a size that belongs to nothing to others", () => {
  const story = "Một cột cờ AB cao 8 m có lá cờ rộng 2 m. Từ C trên mặt đất cách B 6 m nhìn thấy đỉnh A.";
  // The reader is asked directly, because a figure made from the whole story wouldn't show who had
  // read it. Undefined stands for declining; a telling that merely left out the flag would fail
  // here.
  expect(tellMap(taleIn(story))).toBeUndefined();
});
// Rays Ox and Oy with points taken on them are the language of exercises, with nobody walking,
// looking or standing anywhere. Only the outcome is checked: OA = OB = 4 cm must still come out as
// 4/4 = 1, whichever part of the program reads it.
it("leaves what books say to those who read books", () => {
  const said = "Trên tia Ox lấy điểm A, trên tia Oy lấy điểm B sao cho OA = OB = 4 cm.";
  expect(figureAs("; OB/OA = 1", said)).toBe("; OB/OA = 1");
});

// Courses are degrees clockwise from north, keyed by the point of departure and then the point of
// arrival. N60°E is 60, S30°E is 180 − 30 = 150, and due west is 270. In the last two stories C
// has no distance of its own: it is fixed by where two directions meet, so both courses to it are
// checked.
it.each([
  [
    "Một con tàu rời cảng P và đi 8 km theo hướng N60°E đến phao Q, sau đó đi 6 km theo hướng S30°E đến đảo R.",
    { PQ: 60, QR: 150 },
  ],
  ["Một người đi 5 km về phía bắc từ trại C đến hồ L, rồi đi 12 km về phía tây đến W.", { CL: 0, LW: 270 }],
  [
    "Thị trấn B cách thị trấn A 50 km theo hướng S60°E. Thị trấn C nằm về phía nam của A và về phía tây của B.",
    { AB: 120, AC: 180, BC: 270 },
  ],
  [
    "Thị trấn B cách thị trấn A 80 km về phía bắc. Từ A nhìn thấy thị trấn C theo hướng N50°E, từ B nhìn thấy C theo hướng S70°E.",
    { AB: 0, AC: 50, BC: 110 },
  ],
])("draws north up: %s", (story, courses) => {
  const at = drawPlaces(story);
  // A key is taken apart by its characters, "PQ" into P and Q, so only names of a single letter
  // work here: "AB'" would be read as A and B, and the mark dropped without a word. The empty
  // defaults are there for the type checker, as every key above has two letters.
  for (const [[from = "", to = ""], course] of Object.entries(courses)) {
    const [way, turn] = [sub(at(to), at(from)), (course * Math.PI) / 180];
    // With north as +y and east as +x, a course has the unit vector (sin, cos): 90° gives (1, 0).
    // The dot product divided by the length is the cosine of the angle between the drawn way and
    // the told one, whatever the scale. It is 1 only for the same direction and −1 for the
    // opposite, so a swapped pair fails. Four digits allow about 0.57° of error. Two points drawn
    // on one spot give 0/0, which is NaN and fails as well.
    expect(dot(way, { x: Math.sin(turn), y: Math.cos(turn) }) / length(way)).toBeCloseTo(1, 4);
  }
});
