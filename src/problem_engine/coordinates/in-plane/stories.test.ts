/*
 * Runs Vietnamese word problems through the reader and measures the figure that comes out. Each
 * row of the table holds a title, a statement, a measurement and the number it must give; placesOf
 * turns the statement into a lookup from point name to position, and the measurement works on that
 * lookup. The last test goes through drawWorded and expects no figure at all.
 */
import { expect, it } from "vitest";
import { type At, placesOf, ratio } from "./testing";
import { drawWorded } from "./whole-figure";

// The expected numbers follow from the sizes told: the chord 12 m from the middle of a circle of
// 20 m is 2 · 16 = 32 m long, and 32 / 20 = 1.6. The ladder and the shadows read x and y
// themselves, so they also fix which way is up.
it.each<[string, string, (at: At) => number, number]>([
  [
    "who walks along a river and turns away from it",
    "Bạn Tú đứng ở B, đi theo hướng vuông góc với AB được 30 m thì cắm cọc C, đi thẳng tiếp 10 m nữa đến D. Tại D rẽ vuông góc với BD và đi đến E thì thấy A, C, E thẳng hàng. Biết DE = 14 m.",
    (at) => ratio(at, "ABDE"),
    3,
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
])("reads %s", (_, statement, measure, size) => {
  // Three digits allow a difference below 0.0005.
  expect(measure(placesOf(statement))).toBeCloseTo(size, 3);
});

it("draws nothing that lies on the ground and stands upright", () => {
  // A line that is level and upright at once would have no length.
  expect(drawWorded(["AB nằm trên mặt đất. AB thẳng đứng. AC = 2 m"])).toBeUndefined();
});
