/*
 * Draws Vietnamese word problems and measures the places that come out, so a statement is checked
 * from its wording through to its coordinates. A row pairs a statement with a function over the
 * drawn points and the number it has to give. These numbers are ratios, counts, signs or a
 * distance of zero, so no row depends on the scale of the drawing. Where up and down matter, the
 * measure subtracts y coordinates, which grow upwards, instead of comparing lengths. A separate
 * test at the end covers the opposite outcome, a story that contradicts itself and must not be
 * drawn.
 */
import { expect, it } from "vitest";
import { drawPlaces } from "../../../testing/places";
import { type At, ratio } from "../../../testing/plane-places";
import { drawWorded } from "../../plane/whole-figure";

// A row holds the label, the statement, the measure and the expected number. The four letters
// given to ratio are two segments, the first divided by the second: for "ABDE", the triangles ABC
// and EDC are similar, so AB / DE = BC / CD = 30 / 10 = 3. An expected number should tell the
// right figure from a likely wrong one. With B and C on both sides of H, BC / AH is 1 + 1/√3,
// about 1.577; on one side it would be 1 − 1/√3, about 0.423. A point the statement leaves
// nameless can be measured too, as the centre O of the pond.
it.each<[string, string, (at: At) => number, number]>([
  [
    "who walks along a river and turns away from it",
    "Bạn Tú đứng ở B, đi theo hướng vuông góc với AB được 30 m thì cắm cọc C, đi thẳng tiếp 10 m nữa đến D. Tại D rẽ vuông góc với BD và đi đến E thì thấy A, C, E thẳng hàng. Biết DE = 14 m.",
    (at) => ratio(at, "ABDE"),
    3,
  ],
  [
    "a folding chair on its feet",
    "Một chiếc ghế xếp có hai thanh AC và BD bắt chéo nhau tại O, A và B ở trên, C và D chạm sàn. Biết OA = OB = 25 cm, OC = OD = 35 cm và CD = 42 cm. Tính AB.",
    (at) => (at("O").y - at("C").y) / (at("A").y - at("D").y),
    35 / 60,
  ],
  [
    "an escalator that leads down",
    "Sân ga ở độ cao 12 m. Thang cuốn ST dài 24 m đưa khách từ sân ga S xuống vỉa hè T. Hỏi thang cuốn nghiêng bao nhiêu độ so với mặt đất?",
    (at) => (at("S").y - at("T").y) / Math.hypot(at("S").x - at("T").x, at("S").y - at("T").y),
    0.5,
  ],
  [
    "slopes on both sides of the foot of their height",
    "Cầu trượt có đỉnh A cao 2 m so với mặt đất. Thang leo AB nghiêng 60°, máng trượt AC nghiêng 45° so với mặt đất; B và C ở trên mặt đất, nằm về hai phía của chân đường cao AH. Tính BC.",
    (at) => ratio(at, "BCAH"),
    1 + 1 / Math.sqrt(3),
  ],
  [
    "a ball that bounces off a cushion and stays on its table",
    "Trên bàn bi-a hình chữ nhật ABCD, Khoa đánh viên bi từ vị trí M, bi đập vào thành bàn AB tại điểm I rồi bật ra và chạm viên bi khác ở vị trí N. Biết góc AIM và góc BIN đều bằng 40°.",
    (at) =>
      ["M", "N"].filter((name) => {
        // The angles alone cannot tell whether a ball is on the table: AIM and BIN stay 40°
        // however far M and N are moved along their rays from I. Therefore the coordinates of both
        // balls are looked at, and the number of names that pass the filter is the measure. One
        // ball outside gives 1 instead of 2, and the row fails.
        const { x, y } = at(name);
        // Compares with three corners only, which is enough because the rectangle is expected to
        // be drawn with AB level, A to the left of B, and C above them. A gives the left and lower
        // edges, B the right one and C the upper one. The comparisons are strict, so a ball that
        // lies exactly on a cushion does not count as on the table. If the rectangle were drawn
        // turned or upside down, this test would reject balls that are inside it, so a change to
        // how rectangles are laid out has to be followed here.
        return x > at("A").x && x < at("B").x && y > at("A").y && y < at("C").y;
      }).length,
    2,
  ],
  [
    "a way that changes its direction",
    "Một người đi từ A theo hướng bắc 3 km đến B rồi rẽ sang hướng đông 4 km đến C.",
    (at) => ratio(at, "ACAB"),
    5 / 3,
  ],
  [
    "a ladder by its foot, that of the wall, and the ladder again without its name",
    "Một chiếc thang AB dựa vào bức tường thẳng đứng, chân thang B cách chân tường C một khoảng 2 m. Thang phải tạo với mặt đất một góc 60°.",
    (at) => (at("A").y - at("C").y) / Math.abs(at("B").x - at("C").x),
    Math.sqrt(3),
  ],
  [
    "a place equally far from all that were told",
    "Ba ngôi nhà ở ba vị trí A, B, C với AB = 6 km, AC = 8 km, BC = 9 km. Người ta đào giếng O cách đều cả ba ngôi nhà.",
    (at) => ratio(at, "OAOC"),
    1,
  ],
  [
    "two shadows that lie on the ground",
    "Cây AB đứng thẳng có bóng trên mặt đất là AC = 9 m. Cùng lúc đó, chiếc cọc DE cao 2 m cắm thẳng đứng có bóng là DF = 1,5 m.",
    (at) => Math.abs(at("B").x - at("A").x) + Math.abs(at("C").y - at("F").y),
    0,
  ],
  [
    "whatever stands before a name as that point or line",
    "Trên sườn núi có mặt cắt là tam giác ABC vuông tại B, người ta đặt trạm E trên mặt dốc AC và phao D trên AB sao cho DE ⊥ AC. Biết AB = 8 m, AE = 4 m và DE = 3 m.",
    (at) => ratio(at, "BCAB"),
    0.75,
  ],
  [
    "the shortest way to a side",
    "Bác An có một mảnh đất hình tam giác ABC vuông tại A, AB = 30 m, AC = 40 m. Bác đào một con mương ngắn nhất từ A ra cạnh BC, gặp BC tại H.",
    (at) => ratio(at, "AHBC"),
    12 / 25,
  ],
  [
    "ways that turn before their length is told",
    "Minh đi từ A theo hướng vuông góc với AB được 30 m thì dừng lại ở C, đo được góc ACB = 45°. Tính khoảng cách AB.",
    (at) => ratio(at, "ABAC"),
    1,
  ],
  [
    "roads that meet at a crossing",
    "Hai con đường thẳng vuông góc với nhau tại ngã tư O. Nhà A trên đường thứ nhất, cách O 300 m; nhà B trên đường thứ hai, cách O 400 m.",
    (at) => ratio(at, "ABOA"),
    5 / 3,
  ],
  [
    "a round table in the corner of a room",
    "Một chiếc bàn tròn tâm I kê sát vào góc tường A, chạm hai bức tường tại P và Q.",
    (at) => ratio(at, "AIIP"),
    Math.SQRT2,
  ],
  [
    "forces and what they are together",
    "Hai người kéo xe tại O bằng hai lực là các vectơ OA và OB, mỗi lực có độ lớn 100 N, góc AOB bằng 60°. Hợp lực là vectơ OC.",
    (at) => ratio(at, "OCOA"),
    Math.sqrt(3),
  ],
  [
    "how wide a river is",
    "Khúc sông có hai bờ song song, rộng 40 m. Thuyền đi từ A sang B đối diện ở bờ bên kia (AB vuông góc với bờ) nhưng cập bờ bên kia tại C cách B 30 m.",
    (at) => ratio(at, "ACAB"),
    1.25,
  ],
  [
    "a slice of a cake that is cut into equal parts",
    "Chiếc bánh hình tròn tâm O được cắt thành 6 miếng bằng nhau. Một miếng có hai mép là OA và OB.",
    (at) => ratio(at, "ABOA"),
    1,
  ],
  [
    "a submarine that dives at an angle",
    "Từ điểm A trên mặt nước, tàu ngầm lặn xuống theo hướng tạo với mặt nước góc 30°. Đi được 300 m thì tàu tới B. H là điểm trên mặt nước ở ngay phía trên B.",
    (at) => (at("H").y - at("B").y) / Math.hypot(at("B").x - at("A").x, at("B").y - at("A").y),
    0.5,
  ],
  [
    "a post that stands in a gable",
    "Mái nhà có dạng tam giác ABC cân tại A, AB = 5 m, BC = 8 m. Người thợ dựng cột AH thẳng đứng từ H trên BC lên nóc A.",
    (at) => ratio(at, "AHAB"),
    0.6,
  ],
  [
    "two who set out from one place",
    "Hai tàu cùng rời cảng O, tàu thứ nhất đi về hướng đông đến A được 12 km, tàu thứ hai đi về hướng bắc đến B được 16 km.",
    (at) => ratio(at, "ABOA"),
    5 / 3,
  ],
  [
    "places whose names stand in brackets",
    "Khoảng cách từ nhà bạn Nam (điểm N) đến trường (điểm T) là 3 km, từ trường đến thư viện (điểm V) là 4 km, và góc NTV bằng 90°.",
    (at) => ratio(at, "NVNT"),
    5 / 3,
  ],
  [
    "a rope that has swung",
    "Xích đu có dây OA dài 2 m, lúc đứng yên dây ở vị trí OA thẳng đứng. Khi đu lên cao nhất, dây ở vị trí OB với góc AOB = 60°.",
    (at) => ratio(at, "OBOA"),
    1,
  ],
  [
    "whose corners touch a round edge",
    "Một chiếc bàn tròn tâm O được trải khăn hình vuông ABCD sao cho bốn góc khăn vừa chạm mép bàn.",
    (at) => ratio(at, "ABOA"),
    Math.SQRT2,
  ],
  [
    "who sees two places",
    "Đứng ở C, người ta nhìn hai đầu A và B của một cái hồ dưới góc 60°. Từ C đến A là 80 m, đến B là 50 m.",
    (at) => ratio(at, "ABCB"),
    1.4,
  ],
  [
    "parallel lines apart from each other",
    "Người ta chọn các điểm C, D, E sao cho D thuộc đoạn BC, E thuộc đoạn AC và DE // AB. Đo được CD = 18 m, DB = 27 m, DE = 12 m. Cho tam giác CBA.",
    (at) => ratio(at, "ABDE"),
    2.5,
  ],
  [
    "round things and their middles",
    "Ở công viên có một hồ nước hình tròn tâm O bán kính 20 m, một chiếc cầu thẳng PQ bắc ngang hồ (P, Q nằm trên bờ hồ) và cách tâm hồ 12 m.",
    (at) => ratio(at, "PQOP"),
    1.6,
  ],
  [
    "bars that cross",
    "Một chiếc ghế xếp có hai thanh chân AB và CD bắt chéo nhau tại chốt O. Biết OA = OD = 30 cm, OB = OC = 20 cm và AD = 42 cm.",
    (at) => ratio(at, "CBAD"),
    2 / 3,
  ],
  [
    "under which angles somebody sees the ends of a mast on a roof",
    "Trên mái một ngôi nhà có cột ăng-ten MN thẳng đứng. Từ điểm P trên mặt đất cách chân ngôi nhà K 30 m, người ta nhìn thấy M và N lần lượt dưới các góc 30° và 45°. Tính chiều cao KM.",
    (at) => ratio(at, "KNKM"),
    Math.sqrt(3),
  ],
  [
    "who walks along a bank and away from it",
    "Muốn biết bề rộng DE của con mương (D, E nằm trên hai bờ đối diện, DE vuông góc với bờ), bác Tư từ D đi dọc bờ 12 m đến F, đi tiếp 4 m nữa đến G, rồi rẽ vuông góc với bờ cho đến điểm H thì thấy H, F, E thẳng hàng. Đoạn GH đo được 2,5 m.",
    (at) => ratio(at, "DEGH"),
    3,
  ],
  [
    "ends of a way on the rim of something round",
    "Sân chơi hình tròn tâm I có bán kính 10 m. Một lối đi thẳng nối hai điểm P và Q trên mép sân. Lối đi dài 16 m. Ghế đá đặt ở chính giữa lối đi, tại điểm M.",
    (at) => ratio(at, "IMIP"),
    0.6,
  ],
  [
    "what stands on a roof",
    "Trên nóc tòa nhà BC có một cột ăng-ten AB cao 5 m. Từ vị trí quan sát D trên mặt đất, nhìn thấy A và B dưới góc 60° và 45° so với phương nằm ngang.",
    (at) => ratio(at, "ACBC"),
    Math.sqrt(3),
  ],
  [
    "where the eyes of somebody are who stands on the ground",
    "Bạn Hoa đứng tại G cách gốc cây K một khoảng 20 m. Mắt bạn ở điểm E cao 1,6 m so với mặt đất, nhìn thấy ngọn F của cây KF với góc nâng 45°.",
    (at) => (at("F").y - at("K").y) / ratio(at, "GEGK") / Math.abs(at("G").x - at("K").x),
    21.6 / 1.6,
  ],
  [
    "a level line above the ground",
    "Thang PQ dài 10 m, gốc thang P đặt trên thùng xe cách mặt đất 2 m. Thang tạo với phương nằm ngang PR góc 60°, R là hình chiếu của Q trên đường nằm ngang qua P.",
    (at) => ratio(at, "PQPR"),
    2,
  ],
  [
    "what stands on the edge of something round",
    "Bồn hoa hình tròn tâm I bán kính 5 m có ba chậu đặt ở mép bồn tại M, N, P sao cho tam giác MNP đều.",
    (at) => ratio(at, "MNIP"),
    Math.sqrt(3),
  ],
  [
    "posts by their heights in turn and how far they are apart",
    "Hai trụ MN và PQ cùng vuông góc với mặt đường NQ, cao lần lượt 4 m và 6 m, cách nhau 10 m.",
    (at) => ratio(at, "NQMN") * ratio(at, "PQMN"),
    3.75,
  ],
  [
    "a round table in the corner of a room, and its edge",
    "Ở góc A của căn phòng, hai bức tường vuông góc với nhau. Kê một chiếc bàn tròn tâm I bán kính 60 cm sát cả hai bức tường, mép bàn chạm hai tường tại M và N. Đoạn AI cắt mép bàn tại P.",
    (at) => ratio(at, "AIIP"),
    Math.SQRT2,
  ],
  [
    "the lowest place of a circle below its water",
    "Mặt cắt của một ống cống là hình tròn tâm O bán kính 50 cm. Mặt nước trong ống là dây AB = 80 cm nằm phía dưới tâm O. Gọi I là điểm thấp nhất của mặt cắt và H là giao điểm của OI với AB.",
    (at) => (at("H").y - at("I").y) / (at("O").y - at("I").y),
    0.4,
  ],
  [
    "where the water takes a boat",
    "Thuyền rời bến A, định sang bến B ở bờ sông đối diện, nhưng do nước chảy nên cập bến C cách B 30 m. Biết AB = 40 m.",
    (at) => ratio(at, "ACAB"),
    1.25,
  ],
  [
    "a way that goes on without a verb, and back",
    "Thuyền đi từ đảo A theo hướng đông 3 km đến đảo B, rồi theo hướng đông bắc 4 km đến đảo C. Từ C thuyền chạy thẳng về A.",
    (at) => ratio(at, "ACAB"),
    Math.sqrt(25 + 12 * Math.SQRT2) / 3,
  ],
  [
    "the hours of a clock, with 12 at the top",
    "Mặt đồng hồ là hình tròn tâm O. Gọi M, N lần lượt là các vạch 3 giờ và 7 giờ. Tính số đo góc MON.",
    (at) => (at("M").x - at("O").x) / (at("O").x - at("N").x),
    2,
  ],
  [
    "a bar that is told to be the upper one",
    "Một chiếc ghế có thanh trên MN song song với thanh dưới PQ, hai thanh MP và NQ song song với nhau. Biết góc NMP = 70°. Tính góc MPQ.",
    (at) => Math.sign(at("M").y - at("P").y),
    1,
  ],
  [
    "an angle at the edge of a pond, whose centre has no name",
    "Ba chiếc ghế P, Q, R đặt ở bờ một hồ nước hình tròn. Biết PQ = 40 m và góc PRQ = 30°. Tính bán kính của hồ.",
    (at) => ratio(at, "OPPQ"),
    1,
  ],
  [
    "a tree in a mirror, with all that stands on the ground above it",
    "Để đo cây cau BC, anh Sơn đặt một chiếc gương trên mặt đất tại G rồi lùi đến điểm A cho tới khi mắt M nhìn thấy ngọn C trong gương. Biết G nằm giữa A và B, AM và BC cùng vuông góc với AB, góc AGM bằng góc BGC, AM = 1,6 m, AG = 1,2 m, GB = 6 m.",
    (at) => (at("C").y - at("B").y) / (at("M").y - at("A").y),
    5,
  ],
  [
    "how wide a river is, from one of its banks",
    "Để ước lượng chiều rộng AB của khúc sông, Nam đứng ở B trên bờ bên này. Trên tia đối của tia BA, Nam lấy điểm C cách B 8 m, rồi dựng BD và CE cùng vuông góc với AC sao cho A, D, E thẳng hàng. Nam đo được BD = 12 m, CE = 16 m.",
    (at) => ratio(at, "ABBC"),
    3,
  ],
  [
    "what is fixed to something round from outside",
    "Một bồn hoa hình tròn tâm O có bán kính 5 m. Từ một cái cọc M cách tâm O 13 m, người ta căng hai sợi dây thẳng MA và MB tiếp xúc với mép bồn hoa tại A và B.",
    (at) => ratio(at, "MAOA"),
    2.4,
  ],
])("reads %s", (_, statement, measure, size) => {
  // A precision of 3 accepts a difference below 0.0005, so expected values are written as exact
  // expressions such as 35 / 60 or Math.sqrt(3) where a short decimal would be too coarse. A
  // single number can cover several told sizes at once: for the posts MN = 4 and PQ = 6 that are
  // 10 apart, NQ / MN · PQ / MN = 2.5 · 1.5 = 3.75. For the tree seen from E, the height 21.6
  // divided by 1.6 / 20 and then by 20 gives 13.5, which is 21.6 / 1.6. The label is used for the
  // test's title alone, hence the ignored first parameter.
  expect(measure(drawPlaces(statement))).toBeCloseTo(size, 3);
});

// The first two sentences cannot both hold for a segment that has a length: on the level ground A
// and B are equally high, whereas upright they are one above the other. The length of AC
// contradicts neither of them, so it is not what the refusal is about.
it("draws nothing that lies on the ground and stands upright", () => {
  // Calls drawWorded itself because the outcome matters here and not the places: ok has to be
  // false, and there are no coordinates to measure. The sentences are handed over already worded
  // as geometry, in a list with one entry.
  expect(drawWorded(["AB nằm trên mặt đất. AB thẳng đứng. AC = 2 m"]).ok).toBe(false);
});
