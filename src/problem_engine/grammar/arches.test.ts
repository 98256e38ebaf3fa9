/*
 * Runs Vietnamese word problems about parabolic gates, vaults, cables and throws through the
 * coordinate solver and checks where the curve and its points land. Each solved story is flattened
 * into short text items, a name followed by numbers, which are compared with the items its row
 * expects.
 */
import { expect, it } from "vitest";
import { solveCoordinates } from "../coordinates/solve-statement";
import { shapeOf } from "../story/curves";
import { isKind } from "../story/things";

// An expected item is a point's name with x and y, or "parabola" with its vertex and leading
// coefficient. In the first row the feet are at 0 and 8 and the top at height 8, so a = -8 / 4² =
// -0.5, and height 6 gives x = 4 ± 2.
it.each([
  [
    "Cổng hình parabol có hai chân A, B cách nhau 8 m và đỉnh I cao 8 m. Chọn hệ trục sao cho gốc O trùng với A, B thuộc tia Ox. Một thanh ngang có hai đầu M, N gắn vào cổng ở độ cao 6 m (M gần A hơn).",
    "I 4 8, M 2 6, N 6 6, parabola 4 8 -0.5",
  ],
  [
    "Vòm hình parabol có hai chân C và D cách nhau 6 m, đỉnh I cao 9 m. Gốc O là trung điểm của CD, chân D nằm trên tia Ox.",
    "C -3 0, D 3 0, I 0 9, parabola 0 9 -1",
  ],
  ["Vòm cửa hình parabol rộng 6 m, cao 4,5 m. Gốc O là đỉnh của vòm.", "parabola 0 0 -0.5"],
  ["Cổng hình parabol rộng 8 m, cao 6 m. Tính diện tích cánh cổng.", "parabola 0 6 -0.375"],
  [
    "Cổng hình parabol, khoảng cách giữa hai chân cổng A và B là 8 m. Từ điểm M trên thân cổng người ta thả một dây dọi chạm đất tại N, MN = 2,8 m và AN = 1 m.",
    "parabola 0 6.4 -0.4",
  ],
  [
    "Cổng hình parabol rộng 12 m, cao 9 m. Gốc O là trung điểm của đoạn nối hai chân cổng.",
    "parabola 0 9 -0.25",
  ],
  [
    "Cầu có dây cáp hình parabol, hai đầu dây gắn vào đỉnh hai tháp A(-10; 7) và B(10; 7), điểm thấp nhất của dây là I(0; 2).",
    "parabola 0 2 0.05",
  ],
  [
    "Quả bóng được đá lên từ O theo quỹ đạo là một parabol, đạt độ cao lớn nhất tại I(6; 4) rồi rơi xuống đất tại A.",
    "A 12 0",
  ],
  [
    "Cổng có dạng parabol, là một phần của y = -0,5x² + 4x. Hai chân cổng là gốc tọa độ O và điểm B. Băng rôn nằm ngang MN ở độ cao 6 m, hai đầu M, N nằm trên cổng, M nằm bên trái N.",
    "B 8 0, M 2 6, N 6 6, parabola 4 8 -0.5",
  ],
])("finds the arch of %s", (statement, expected) => {
  const { story, at, missing } = solveCoordinates(statement, true);
  expect(missing).toEqual([]);
  const found = story.things.flatMap((thing) => {
    const shape = isKind(thing, "conic") ? shapeOf(at(thing)) : undefined;
    // A conic of another kind falls through to the point test and adds nothing.
    if (shape?.kind === "parabola") return [["parabola", shape.vertex.x, shape.vertex.y, shape.a]];
    return isKind(thing, "point") ? [[thing.name, at(thing).x, at(thing).y]] : [];
  });
  // Rounding to thousandths lets a numeric result such as 1.99999 match "2".
  const seen = found.map((row) =>
    row.map((one) => (typeof one === "number" ? Math.round(1000 * one) / 1000 + 0 : one)).join(" "),
  );
  // Extra items in the story pass; a failure lists just the expected ones that were not found.
  expect(expected.split(", ").filter((item) => !seen.includes(item))).toEqual([]);
});
