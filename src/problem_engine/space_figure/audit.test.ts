/*
 * Builds real scenes from intents on one small pyramid and puts them to the checks that compare a
 * figure with its text or look for faults within it. The square ABCD lies at height 0 with corners
 * at ±1, and S stands at height 2, so each expected answer follows from simple coordinates.
 */
import { describe, expect, it } from "vitest";
import {
  type Intent3d,
  makeAddPoint3dIntent,
  makeConeIntent,
  makeHullIntent,
  makePlaneIntent,
} from "../space_model/intents3d";
import { findMissingPoints, findMissingSolid } from "./audit";
import { buildScene3d } from "./build";
import { findCoinciding, findSceneFaults } from "./verify";

const point = (name: string, constraint: Parameters<typeof makeAddPoint3dIntent>[1]) =>
  makeAddPoint3dIntent(name, constraint);
/** On a square, over its middle or over A */
const pyramid = (x = 0, y = 0): Intent3d[] => [
  ...[
    ["A", -1, -1, 0],
    ["B", 1, -1, 0],
    ["C", 1, 1, 0],
    ["D", -1, 1, 0],
    ["S", x, y, 2],
  ].map(([name, ...at]) => {
    // The cast is needed because each row mixes a name with numbers. These x and y hide the
    // parameters, which have already gone into the row of S.
    const [x, y, z] = at as number[];
    return point(String(name), { kind: "free", x: x!, y: y!, z: z! });
  }),
  makeHullIntent([..."ABCDS"], 4),
];
const M = point("M", { kind: "midpoint", p1: "S", p2: "C" });

// The scene holds a single cone: two cones in the text, or a sphere given around it, are missing,
// while a sphere that is only measured is not.
it.each([
  ["Cho hình nón đỉnh S", undefined],
  ["Cho hình nón cụt. Tính thể tích khối cầu", undefined],
  ["Biết bán kính mặt cầu ngoại tiếp hình nón bằng 3", undefined],
  ["Cho hai hình nón", "hai hình nón"],
  ["Cho hình nón nội tiếp mặt cầu", "mặt cầu"],
])("a lone cone for «%s» lacks %s", (text, missing) => {
  const scene = buildScene3d([...pyramid(), makeConeIntent({ baseCenter: "A", apex: "S", radius: 1 })]);
  expect(findMissingSolid(text, scene)).toBe(missing);
});

// M is in the scene, so it is never missed. V names a volume and E in S.ABE stands only in a
// question, so neither is expected; P counts once something is cut "tại P", though (P) is also a
// plane.
describe("points of the statement", () => {
  it.each([
    ["Gọi M là trung điểm của SC", []],
    ["Gọi M, N lần lượt là trung điểm của SC, SD", ["N"]],
    ["Gọi V là thể tích khối chóp S.ABCD", []],
    ["Tính thể tích khối chóp S.ABE", []],
    ["Mặt phẳng (P) cắt SB tại M và cắt SD tại P", ["P"]],
    ["Mặt phẳng (P) qua M cắt SB tại E", ["E"]],
  ])("misses in the figure of «%s»: %j", (text, missing) => {
    const scene = buildScene3d([...pyramid(), M]);
    expect(findMissingPoints(`Cho hình chóp S.ABCD. ${text}`, scene)).toEqual(missing);
  });
});

// With S straight above A, the foot of S on AD is A itself, and that must pass. Lines SA and AB
// also meet in A, but there E is reported.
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
  expect(findCoinciding(buildScene3d([...pyramid(-1, -1), step]))).toBe(found);
});

describe("faults of a scene", () => {
  const plane = makePlaneIntent("base", { kind: "threePoints", p1: "A", p2: "B", p3: "C" }, false);

  // SA reaches height 0 only at A, off the line BC, so those two are skew; AB and DC run parallel
  // at y = -1 and y = 1; naming A twice leaves two points, too few for a plane.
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
    // Compares the whole list, so the pyramid itself must add no fault of its own.
    expect(findSceneFaults(buildScene3d([...pyramid(), ...steps]))).toEqual(faults);
  });
});
