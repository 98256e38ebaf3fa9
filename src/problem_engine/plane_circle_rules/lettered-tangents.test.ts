/*
 * Checks the lines drawn for tangents that carry a name of their own, such as d, xy or Bx. Each
 * row pairs a statement with its steps in order, and an empty list means that no tangent is drawn.
 */
import { expect, it } from "vitest";
import { stepsOf } from "../catalogue/short-steps";
import { tangentLineNamedAtPoint } from "./lettered-tangents";

/**
 * `circle` is passed as `O_c` where the statement gives the circle by its diameter.
 */
const at = (name: string, through: string, circle = "O") =>
  `line ${name} tangentAt through=${through} circle=${circle}`;

// Names and points pair up in order, d1 with A and d2 with B, but "A, A" yields nothing. A name
// may also follow, as in "là Bx". A tangent without a name, or one with no circle told, draws
// nothing.
it.each([
  ["Cho (O) và điểm M thuộc (O). Từ điểm M trên (O) kẻ tiếp tuyến d", [at("d", "M")]],
  ["Cho (O) đường kính BC, A thuộc (O). Vẽ tiếp tuyến xy của (O) tại A", [at("xy", "A", "O_c")]],
  ["Cho hai đường tròn (O) và (O') cắt nhau tại A, B. Tiếp tuyến d tại A của (O')", [at("d", "A", "O'")]],
  // The statement only names M with its tangent.
  ["Cho (O). Đường thẳng d là tiếp tuyến tại M của (O)", ["M onCircle circle=O theta=1.1", at("d", "M")]],
  ["Cho (O) và dây AB. Gọi d1, d2 lần lượt là tiếp tuyến của (O) tại A, B", [at("d1", "A"), at("d2", "B")]],
  ["Cho (O) và dây AB. Gọi d1, d2 lần lượt là tiếp tuyến của (O) tại A, A", []],
  ["Cho (O) và điểm A thuộc (O). Đường thẳng d tiếp xúc với (O) tại A", [at("d", "A")]],
  [
    "Cho (O) đường kính AB. Qua A và B vẽ hai tiếp tuyến d và d'",
    [at("d", "A", "O_c"), at("d'", "B", "O_c")],
  ],
  ["Cho (O) và dây AB. Tiếp tuyến của (O) tại B là Bx", [at("Bx", "B")]],
  ["Cho (O) và dây AB. Tiếp tuyến thứ ba tiếp xúc với (O) tại B", []],
  // From outside the tangent goes on to where it touches.
  [
    "Cho (O), dây BC và điểm A nằm ngoài (O). Từ A kẻ tiếp tuyến d với (O)",
    ["d_p1 tangentPoint from=A circle=O which=0", "line d lineThrough points=A,d_p1"],
  ],
  ["Cho tam giác ABC. Qua A kẻ tiếp tuyến d", []],
  ["Cho (O). Tiếp tuyến tại A của (O) cắt BC tại D", []],
])("%s", (statement, steps) => {
  expect(stepsOf(tangentLineNamedAtPoint, statement)).toEqual(steps);
});
