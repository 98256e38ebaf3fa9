import { expect, it } from "vitest";
import { distance, dot, sub, type Vec3 } from "../../../common/vec3";
import { drawFromNothing } from "./from-nothing";

type At = (name: string) => Vec3;
const gap = (at: At, a: string, b: string): number => distance(at(a), at(b));
/** 0 when they stand square to each other. */
const slant = (at: At, [a, b]: [string, string], [c, d]: [string, string]): number =>
  dot(sub(at(b), at(a)), sub(at(d), at(c))) / (gap(at, a, b) * gap(at, c, d));

it.each<[string, string, (at: At) => number, number]>([
  [
    "diameters of both circles",
    "Cho hình trụ có hai đáy là hai đường tròn (O) và (O'), bán kính 2, chiều cao 4. Gọi đường kính AB của đường tròn (O), đường kính CD của đường tròn (O') sao cho AB ⊥ CD",
    (at) => gap(at, "A", "C") / gap(at, "B", "D"),
    1,
  ],
  [
    "a circle that is named after the section",
    "Hình trụ có thiết diện qua trục là hình vuông ABCD cạnh 2. Lấy M thuộc đường tròn (O) sao cho MA = MB",
    (at) => slant(at, ["A", "D"], ["A", "M"]),
    0,
  ],
  [
    "a prism on a regular hexagon",
    "Cho hình lăng trụ lục giác đều ABCDEF.A'B'C'D'E'F' có cạnh đáy bằng 4, AA' = 7",
    (at) => gap(at, "A", "D") / gap(at, "A", "B"),
    2,
  ],
])("places %s", (_, told, size, expected) => {
  const drawn = drawFromNothing(told.split(". "));
  expect(drawn && size((name) => drawn.places.get(name)!)).toBeCloseTo(expected, 4);
});
