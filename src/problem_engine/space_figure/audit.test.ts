import { describe, expect, it } from "vitest";
import {
  type Intent3d,
  makeAddPoint3dIntent,
  makeConeIntent,
  makePlaneIntent,
  makeSolidIntent,
} from "../space_model/intents3d";
import type { SolidSpec } from "../space_model/solid-types";
import { findContradiction, findMissingPoints, findMissingSolid } from "./audit";
import { buildScene3d } from "./free-points";
import { findCoinciding, findSceneFaults } from "./verify";

const pyramid = (fields: Partial<SolidSpec> = {}) =>
  makeSolidIntent({
    flavor: "pyramid",
    baseLabels: ["A", "B", "C", "D"],
    apex: "S",
    ...fields,
  });
const OVER_A = { refine: { apexFoot: "A" } } as const;
const point = (name: string, constraint: Parameters<typeof makeAddPoint3dIntent>[1]) =>
  makeAddPoint3dIntent(name, constraint);
const M = point("M", { kind: "midpoint", p1: "S", p2: "C" });

it.each([
  ["Cho hình nón đỉnh S", undefined],
  ["Cho hình nón cụt. Tính thể tích khối cầu", undefined],
  ["Biết bán kính mặt cầu ngoại tiếp hình nón bằng 3", undefined],
  ["Cho hai hình nón", "hai hình nón"],
  ["Cho hình nón nội tiếp mặt cầu", "mặt cầu"],
])("a lone cone for «%s» lacks %s", (text, missing) => {
  const scene = buildScene3d([pyramid(), makeConeIntent({ baseCenter: "A", apex: "S", radius: 1 })]);
  expect(findMissingSolid(text, scene)).toBe(missing);
});

describe("points of the statement", () => {
  it.each([
    ["Gọi M là trung điểm của SC", []],
    ["Gọi M, N lần lượt là trung điểm của SC, SD", ["N"]],
    ["Gọi V là thể tích khối chóp S.ABCD", []],
    ["Tính thể tích khối chóp S.ABE", []],
    ["Mặt phẳng (P) cắt SB tại M và cắt SD tại P", ["P"]],
    ["Mặt phẳng (P) qua M cắt SB tại E", ["E"]],
  ])("misses in the figure of «%s»: %j", (text, missing) => {
    const scene = buildScene3d([pyramid(), M]);
    expect(findMissingPoints(`Cho hình chóp S.ABCD. ${text}`, scene)).toEqual(missing);
  });
});

describe("facts of the statement", () => {
  it.each<[string, Intent3d, boolean]>([
    ["có đáy là hình vuông, SA ⊥ (ABCD)", pyramid(OVER_A), true],
    ["có đáy là hình vuông, SA ⊥ (ABCD)", pyramid(), false],
    ["có đáy là hình chữ nhật", pyramid({ refine: { baseShape: { kind: "parallelogram" } } }), false],
    [
      "có đáy là hình thang vuông tại A và B",
      pyramid({ refine: { baseShape: { kind: "right-trap", at: ["A", "B"] } } }),
      true,
    ],
    [
      "có đáy là hình thang vuông tại A và B",
      pyramid({ refine: { baseShape: { kind: "trap", long: ["A", "B"] } } }),
      false,
    ],
    ["có SA = SB = SC = SD", pyramid(), true],
    ["có SA = SB = SC = SD", pyramid(OVER_A), false],
    ["có SC tạo với đáy một góc 20°", pyramid(), false],
  ])("holds a figure against «%s»: %#", (words, solid, holds) => {
    const scene = buildScene3d([solid]);
    expect(findContradiction(`Cho hình chóp S.ABCD ${words}`, scene) === undefined).toBe(holds);
  });

  it("looks at the points that the statement defines", () => {
    const told = "Cho hình chóp S.ABCD. Gọi M là trung điểm của SC";
    const elsewhere = point("M", { kind: "midpoint", p1: "S", p2: "A" });
    expect(findContradiction(told, buildScene3d([pyramid(), M]))).toBeUndefined();
    expect(findContradiction(told, buildScene3d([pyramid(), elsewhere]))?.words).toBe("M");
  });

  it.each([
    ["(P) cắt SC tại M", true],
    ["(P) cắt SB tại M", false],
    ["(P) cắt SB, SC lần lượt tại N, M", true],
    ["(P) cắt SB, SC lần lượt tại M, N", false],
    ["(P) cắt SB và SC tại M", true],
  ])("looks whether points lie on the lines that meet there: «%s» %j", (told, holds) => {
    const scene = buildScene3d([pyramid(), M]);
    expect(findContradiction(`Cho hình chóp S.ABCD. ${told}`, scene) === undefined).toBe(holds);
  });
});

it.each<[string, Intent3d, string | undefined]>([
  [
    "a cut that has gone to a corner",
    point("E", { kind: "intersectionLines", a1: "S", b1: "A", a2: "A", b2: "B" }),
    "E A",
  ],
  ["two that were put there", point("E", { kind: "free", x: -1, y: -1, z: 0 }), "A E"],
  ["a foot where it must be", point("H", { kind: "perpFootLine", from: "S", a: "A", b: "D" }), undefined],
  ["a midpoint", M, undefined],
])("looks for points on one spot: %s", (_, step, found) => {
  expect(findCoinciding(buildScene3d([pyramid(OVER_A), step]))).toBe(found);
});

describe("faults of a scene", () => {
  const plane = makePlaneIntent("base", { kind: "threePoints", p1: "A", p2: "B", p3: "C" }, false);

  it.each<[string, Intent3d[], string[]]>([
    ["a sound one", [M, plane], []],
    [
      "skew lines that should meet",
      [point("E", { kind: "intersectionLines", a1: "S", b1: "A", a2: "B", b2: "C" })],
      ["E: hai đường chéo nhau — không có giao điểm"],
    ],
    [
      "parallel lines that should meet",
      [point("E", { kind: "intersectionLines", a1: "A", b1: "B", a2: "D", b2: "C" })],
      ["E: hai đường song song — không có giao điểm"],
    ],
    [
      "a flat plane",
      [makePlaneIntent("P", { kind: "threePoints", p1: "A", p2: "B", p3: "A" })],
      ["P: mặt phẳng suy biến"],
    ],
    ["a cone with a size", [makeConeIntent({ baseCenter: "A", apex: "S", radius: 1 })], []],
  ])("finds those of %s", (_, steps, faults) => {
    expect(findSceneFaults(buildScene3d([pyramid(), ...steps]))).toEqual(faults);
  });
});
