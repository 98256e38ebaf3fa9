import { expect, it } from "vitest";
import { distance, type Vec2 } from "../../../common/vec2";
import { readTyped } from "../../front/typed";
import { Resolver2d } from "../../plane_model/resolver";
import { drawWorded } from "./whole-figure";

type At = (name: string) => Vec2;
const ratio = (at: At, [a, b, c, d]: string): number => distance(at(a!), at(b!)) / distance(at(c!), at(d!));

function placesOf(statement: string): At {
  const figure = drawWorded(readTyped(statement));
  if (!figure) throw new Error("not drawn");
  const { coord } = new Resolver2d(figure.dsl);
  return (name) => ({ x: coord(name)[0], y: coord(name)[1] });
}

it.each<[string, string, (at: At) => number, number]>([
  [
    "lines that are named in a list",
    "Cho tam giác đều ABC. Vẽ BD, CE lần lượt vuông góc với AC, AB, BD cắt CE tại H. Tia AH cắt BC tại K.",
    (at) => ratio(at, "AHHK"),
    2,
  ],
  [
    "a condition told in passing",
    "Cho đoạn thẳng AB. Lấy điểm C nằm ngoài đoạn thẳng AB nhưng thuộc đường thẳng AB sao cho BC = AB.",
    (at) => ratio(at, "ACAB"),
    2,
  ],
])("draws word by word: %s", (_, statement, measure, expected) => {
  expect(measure(placesOf(statement))).toBeCloseTo(expected, 4);
});
