/*
 * Checks which solid a Vietnamese word problem is drawn as, and in what proportions. Each
 * statement goes through `drawBodies`, the resulting code is compiled to a figure, and `solidIn`
 * reduces that figure to a short string of ratios. The first table compares these strings exactly;
 * the second calls `drawBodies` directly and expects no drawing at all.
 */
import { expect, it } from "vitest";
import { compileFigureCode } from "../../../figure/compile";
import { distance } from "../../../figure/vector";
import { drawBodies } from "./draw";

/** The solid with its height in radii, or how far a box reaches along its sides for a height of 1 */
function solidIn(statement: string): string {
  // A statement that `drawBodies` declines is still compiled, as empty code.
  const { pts, cones, cylinders, solids } = compileFigureCode(drawBodies(statement)?.code ?? "");
  // Dividing by the radius makes the result independent of the scale of the drawing. `Number`
  // drops trailing zeros, so a ratio of 2.00 is expected as "2".
  const size = (from: string, to: string, radius: number) =>
    Number((distance(pts.get(from)!, pts.get(to)!) / radius).toFixed(2));
  // Edges hold positions in the insertion order of `pts`, not point names. Several edges share a
  // corner, so the `Set` is what makes a box count 8 corners rather than 24 edge ends.
  const corners = [...new Set(solids.flatMap(({ edges }) => edges.flat()))].map(
    (at) => [...pts.values()][at]!,
  );
  // Extents along x, y and z, so a trapezoid counts with its widest part. Without corners they are
  // not finite, but then they go unused below.
  const spans = [0, 1, 2].map(
    (i) => Math.max(...corners.map((p) => p[i]!)) - Math.min(...corners.map((p) => p[i]!)),
  );
  // The third extent is the height and divides the other two, whose order matters: a tent 3.2 m
  // wide, 5 m long and 1.2 m high gives "2.67 4.17". An extra solid would lengthen the string and
  // fail the comparison.
  return [
    ...cones.map(({ s, o, r }) => `cone ${size(s, o, r)}`),
    ...cylinders.map(({ o1, o2, r }) => `cylinder ${size(o1, o2, r)}`),
    ...(corners.length > 0
      ? [
          `${corners.length} corners ${spans
            .slice(0, 2)
            .map((span) => Number((span / spans[2]!).toFixed(2)))
            .join(" ")}`,
        ]
      : []),
  ].join(", ");
}

// A sector of radius 10 and 216° has a rim of radius 10 · 216 / 360 = 6, hence height 8 and "cone
// 1.33". With 120° cut away, 240° remain: radius 8 from slant 12, "cone 1.12". The square of side
// 12 without a told cut is folded up by 12 / 6 = 2, leaving a floor of 8 by 8, "4 4".
it.each([
  // Of a sector, of what is left without one, and of a sheet
  [
    "cone 1.33",
    "Cho tấm bìa hình quạt tròn bán kính 10 cm, góc ở tâm 216°. Người ta uốn tấm bìa thành một cái phễu. Tính thể tích phễu.",
  ],
  [
    "cone 1.12",
    "Từ tấm bìa hình tròn bán kính 12 cm, cắt bỏ hình quạt góc 120° rồi dán phần còn lại thành hình nón.",
  ],
  [
    "cone 1.33",
    "Trải mặt xung quanh của hình nón ta được một hình quạt tròn có bán kính 10 cm và góc ở tâm 216°.",
  ],
  ["cone 2", "Cắt một miếng bìa hình quạt tròn rồi cuộn lại thành một hình nón."],
  [
    "cylinder 1.31",
    "Tấm tôn hình chữ nhật kích thước 50 × 240 cm được gò thành mặt xung quanh của thùng hình trụ cao 50 cm.",
  ],
  [
    "8 corners 4 4",
    "Từ tấm nhôm hình vuông cạnh 12 cm, cắt ở bốn góc bốn hình vuông bằng nhau cạnh x rồi gấp lại thành một cái hộp.",
  ],
  [
    "cone 1.33",
    "Một thước ê ke hình tam giác vuông quay quanh cạnh góc vuông dài 8 cm, cạnh góc vuông còn lại dài 6 cm.",
  ],
  // The same wherever they are cut across
  [
    "6 corners 2.67 4.17",
    "Chiếc lều có dạng hình lăng trụ đứng tam giác, dài 5 m. Hai mặt trước và sau là tam giác cân có đáy 3,2 m và chiều cao 120 cm. Tính thể tích của lều.",
  ],
  [
    "6 corners 0.67 0.5",
    "Cho hình lăng trụ đứng có đáy là tam giác vuông, hai cạnh góc vuông dài 3 m và 4 m, chiều cao 6 m.",
  ],
  [
    "6 corners 1.5 2",
    "Bạn Lan dựng một chiếc lều cao 2 m, rộng 3 m. Tính thể tích của lều, biết lều dài 4 m.",
  ],
  // It is wide above, and far too long to be drawn to scale.
  [
    "8 corners 4.2 1.2",
    "Người ta đào một đoạn mương dài 200 m, sâu 1,5 m. Mặt trên của mương rộng 1,8 m và đáy mương rộng 1,2 m. Tính thể tích đất phải đào.",
  ],
  [
    "8 corners 3.5 7",
    "Con đê dài 30 m có mặt cắt ngang là hình thang cân, mặt đê rộng 5 m, chân đê rộng 15 m, đê cao 4 m.",
  ],
  [
    "10 corners 1.78 3.33",
    "Nhà kho là lăng trụ đứng có mặt trước gồm một hình chữ nhật rộng 8 m, cao 3 m và một tam giác cân cao 1,5 m. Nhà kho dài 15 m.",
  ],
  // It stands on its base.
  [
    "8 corners 2.14 0.86",
    "Một bồn hoa có dạng hình lăng trụ đứng đáy là hình thang cân với hai cạnh đáy 2 m và 3 m, chiều cao của hình thang 1,2 m. Bồn hoa cao 1,4 m.",
  ],
  [
    "8 corners 7 2.52",
    "Con đê có mặt cắt ngang là hình thang cân với đáy lớn 18 m, đáy nhỏ 6 m và chiều cao 4 m. Cần bao nhiêu mét khối đất để đắp 50 m đê?",
  ],
])("%s: %s", (solid, statement) => expect(solidIn(statement)).toBe(solid));

// The result must be `undefined` itself; a drawing with empty code would fail here.
it.each([
  "Cuốn hình quạt tròn bán kính 6 cm, góc ở tâm 120° thành hình nón đỉnh S. Lấy A trên đường tròn đáy.",
  "Cuộn tấm bìa hình chữ nhật ABCD có AB = 6 cm thành hình trụ.",
  "Mặt cắt ngang của con đê là hình thang cân có đáy lớn 15 m, đáy nhỏ 5 m, cao 4 m. Tính diện tích mặt cắt.",
  "Một con kênh có mặt cắt ngang là hình thang cân ABCD, AB = 4 m, dài 10 m.",
])("%s is left to others", (statement) => expect(drawBodies(statement)).toBeUndefined());
