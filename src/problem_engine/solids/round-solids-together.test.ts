/*
 * Statements with spheres, cones, cylinders and frustums that touch, hold or stand on one another
 * are drawn, compiled and measured. The first table checks one ratio of lengths per statement, the
 * second the whole profile of a joined solid from bottom to top, and the third the number and size
 * of balls stacked in a cylinder. All three divide out the scale of the drawing before they
 * compare, so the sizes in the statements matter only in proportion. A partial figure fails in
 * each of them.
 */
import { expect, it } from "vitest";
import { distance } from "../../common/vec3";
import { compileFigureCode } from "../../figure/compile";
import { generateFromProblem } from "..";

/** Round solids that planes part, that hold balls or stand together, with the ratio of two of their lengths. */
it.each([
  ["Cho mặt cầu (I; 5). Hình trụ cao 6 có hai đường tròn đáy tâm O, O' nằm trên mặt cầu.", "IO", "OO'", 0.5],
  [
    "Hình trụ có chiều cao 6, hai đường tròn đáy tâm O và O' đều thuộc mặt cầu (I; 5). Lấy A trên (O), vẽ đường sinh AB.",
    "OA",
    "AB",
    2 / 3,
  ],
  [
    "Hình nón đỉnh S, đáy tâm O có SO = OA = 2OM = 6 cm, ở đây A thuộc đường tròn đáy còn M thuộc đoạn OA, nếu kẻ MK vuông góc với SA tại K thì MK dài bao nhiêu?",
    "SO",
    "OM",
    2,
  ],
  [
    "Hình nón đỉnh S có chiều cao SO = 12 bị mặt phẳng qua điểm I trên SO, song song với đáy cắt thành hai khối có thể tích bằng nhau. Tính SI.",
    "SI",
    "SO",
    Math.cbrt(0.5),
  ],
  [
    "Hình nón cụt có đường sinh MN, hai đáy tâm O và I, IM = 2, ON = 4, OI = 3.",
    "MN",
    "IM",
    Math.hypot(2, 3) / 2,
  ],
  [
    "Hình nón cụt có hai đáy (O; 4), (O'; 1) ngoại tiếp một mặt cầu tâm I. Đường sinh AB, với A thuộc đáy tâm O và B thuộc đáy tâm O', tiếp xúc với mặt cầu tại M.",
    "IM",
    "AB",
    0.4,
  ],
  [
    "Hình nón đỉnh S, đáy tâm O, OA = 4, SO = 8. Mặt cầu tâm I nội tiếp hình nón. H là tiếp điểm trên SA.",
    "AH",
    "OA",
    1,
  ],
  [
    "Ba mặt cầu tâm I, J, K cùng bán kính 2, đôi một tiếp xúc ngoài, nằm cùng phía và cùng tiếp xúc với mặt phẳng (P) lần lượt tại A, B, C. Mặt cầu thứ tư tâm T tiếp xúc ngoài với cả ba mặt cầu trên và tiếp xúc với (P) tại H.",
    "TH",
    "IA",
    1 / 3,
  ],
  [
    "Bồn gồm một hình trụ có hai đáy tâm A và B, AB = 3 m, bán kính 1 m và hai nửa hình cầu úp ra ngoài ở hai đầu. Trục AB cắt vỏ bồn tại M và N.",
    "MN",
    "AB",
    5 / 3,
  ],
  [
    "Cho tam giác DEF vuông tại D có DE = 15 cm, DF = 20 cm, kẻ đường cao DH rồi quay tam giác quanh EF.",
    "DH",
    "DE",
    0.8,
  ],
  [
    "Ghép hai khối nón bằng nhau có bán kính đáy 3 cm và chiều cao 5 cm sao cho hai đáy trùng nhau.",
    "SS'",
    "SO",
    2,
  ],
  ["Một bể nước hình trụ có nắp hình nón. Thân bể cao 2 m, bán kính 1,2 m, nắp cao 0,5 m.", "SO", "IO", 1.25],
  // A cone on a cylinder, and one that stands on its tip within another
  [
    "Cho hình trụ có hai đáy là hình tròn (O) và (I), chiều cao 4. Hình nón đỉnh S có đáy là hình tròn (I), SI = 2 và nằm ngoài hình trụ.",
    "SO",
    "IO",
    1.5,
  ],
  [
    "Cho hình nón đỉnh S, đáy tâm O. Hình nón nhỏ nằm trong hình nón đã cho có đỉnh O, đáy tâm I và SI = 2IO.",
    "SO",
    "IO",
    3,
  ],
  [
    "Cho hình nón cụt có trục OI, bán kính đáy lần lượt là 2r và r. Đường sinh AB, A thuộc (O), B thuộc (I).",
    "OA",
    "IB",
    2,
  ],
])("%s", (statement, one, other, ratio) => {
  const result = generateFromProblem(statement, { mode: "auto" });
  // This stops the row before anything is measured, so the empty string in the next statement
  // serves only to satisfy the type checker.
  expect(result.ok && !result.partial).toBe(true);
  const { pts } = compileFigureCode(result.ok ? result.code : "");
  const lengthOf = (ends: string) => {
    // A prime belongs to the letter before it, so "OO'" gives O and O' where a split by character
    // would give three parts. Just the first two names are used.
    const [a, b] = ends.match(/[A-Z]'?/g)!.map((name) => pts.get(name)!);
    const [p, q] = [a!, b!].map(([x, y, z]) => ({ x, y, z }));
    return distance(p!, q!);
  };
  // For the three balls of radius 2, the centres lie 4 / √3 from the middle of their triangle. A
  // fourth ball of radius x between them needs (2 + x)² = 16/3 + (2 - x)², so x = 2/3 and TH/IA =
  // 1/3.
  expect(lengthOf(one) / lengthOf(other)).toBeCloseTo(ratio, 2);
});

/** Radius and height above the ground of every circle, from below */
it.each<[string, readonly (readonly [radius: number, height: number])[]]>([
  [
    "Một vật thể gồm một hình nón đặt trên một hình nón cụt, đáy hình nón là đáy nhỏ của hình nón cụt. Hình nón cụt có bán kính hai đáy là 6 cm và 3 cm, chiều cao 4 cm; hình nón cao 5 cm.",
    [
      [6, 0],
      [3, 4],
      [3, 4],
      [0, 9],
    ],
  ],
  [
    "Vật thể gồm hai hình nón cụt ghép với nhau ở đáy nhỏ, bán kính đáy lớn là 5 cm, bán kính đáy nhỏ là 3 cm, chiều cao mỗi hình nón cụt là 4 cm.",
    [
      [5, 0],
      [3, 4],
      [3, 4],
      [5, 8],
    ],
  ],
  [
    "Cho hai hình nón đáy chung, nằm về hai phía của đáy, bán kính đáy 6, chiều cao của chúng là 4 và 8.",
    [
      [0, 0],
      [6, 4],
      [6, 4],
      [0, 12],
    ],
  ],
])("joins round solids where they were told to be joined: %s", (statement, told) => {
  const result = generateFromProblem(statement, { mode: "3d" });
  const { pts, cones, cylinders } = compileFigureCode(result.ok && !result.partial ? result.code : "");
  const heightOf = (name: string) => pts.get(name)![2];
  // A cone gives its base and its tip, the tip as a circle of radius 0. A cylinder gives two
  // circles, and r2 falls back to r unless the ends differ, as in a frustum. Where two solids
  // meet, both list the shared circle, which is why the told profiles repeat it. Sorting looks at
  // height alone.
  const rims = [
    ...cones.flatMap(({ o, s, r }) => [
      [r, heightOf(o)],
      [0, heightOf(s)],
    ]),
    ...cylinders.flatMap(({ o1, o2, r, r2 = r }) => [
      [r, heightOf(o1)],
      [r2, heightOf(o2)],
    ]),
  ].toSorted(([, one], [, other]) => one! - other!);
  // The widest circle sets the scale: drawn with radius 3 where 6 was told, it gives 0.5, and a
  // drawn height of 6 then counts as 12.
  const size = Math.max(...rims.map(([radius]) => radius!)) / Math.max(...told.map(([radius]) => radius));
  // Heights are taken from the lowest circle, so the figure may stand at any level. Rounding to
  // whole numbers forgives small errors of drawing, and works because the told sizes are whole.
  expect(
    rims.map(([radius, height]) => [radius! / size, (height! - rims[0]![1]!) / size].map(Math.round)),
  ).toEqual(told);
});

it.each([
  [
    "Đặt hai quả cầu bán kính r chồng lên nhau trong hình trụ sao cho các quả cầu tiếp xúc với mặt xung quanh của hình trụ.",
    2,
  ],
  [
    "Trong hình trụ có bán kính đáy r đặt ba quả cầu bán kính r chồng lên nhau, quả dưới tiếp xúc với đáy dưới, quả trên tiếp xúc với đáy trên.",
    3,
  ],
])("piles balls in a cylinder: %s", (statement, count) => {
  const result = generateFromProblem(statement, { mode: "3d" });
  const { pts, cylinders, spheres } = compileFigureCode(result.ok && !result.partial ? result.code : "");
  // Only the first cylinder is looked at; without one the destructuring throws and the test fails.
  const [{ o1, o2, r }] = cylinders as [(typeof cylinders)[number]];
  // Comparing whole arrays checks the number of balls along with their radii.
  expect(spheres.map((ball) => ball.r / r)).toEqual(
    Array.from({ length: count }, () => expect.closeTo(1, 3)),
  );
  // Balls of radius r in one column take up 2r each, so three of them need a cylinder 6r high. The
  // absolute value leaves open which of o1 and o2 is the upper end.
  expect(Math.abs(pts.get(o1)![2] - pts.get(o2)![2]) / r).toBeCloseTo(2 * count, 2);
});
