/*
 * Follows a statement's words to the shape and place of its solid. The first half compares the
 * hints that refineSolidLayout reads, including when a result is reused. The second half applies
 * those hints through applySolidRefine, builds coordinates and measures them, so wording and
 * geometry are checked together.
 */
import { expect, it } from "vitest";
import { distance } from "../../common/vec3";
import { centroid3D } from "../space_model/geometry";
import { makeSolidIntent } from "../space_model/intents3d";
import type { SolidGeometry, SolidLayoutHints } from "../space_model/solid-types";
import { buildSolidCoords } from "./coords";
import { labelledSolid } from "./header";
import { applySolidRefine, refineSolidLayout } from "./refine";

const ABCD = { flavor: "pyramid", base: ["A", "B", "C", "D"], apex: "S" } as const;

// Identity is what counts here. A spread copy must hit the stored result, so the key depends on
// the solid's content and not on the object. Another apex must miss. After 32 further problems the
// first entry has been pushed out, and the same call builds a new object.
it("keeps results by problem and solid", () => {
  const problem = "Cho hình chóp S.ABCD";
  const known = refineSolidLayout(problem, ABCD);
  expect(refineSolidLayout(problem, { ...ABCD })).toBe(known);
  expect(refineSolidLayout(problem, { ...ABCD, apex: "S'" })).not.toBe(known);
  for (let i = 0; i < 32; i += 1) refineSolidLayout(`${problem} ${i}`, ABCD);
  expect(refineSolidLayout(problem, ABCD)).not.toBe(known);
});

// With nothing to refine, the very same intent object must come back, not an equal copy.
it("leaves a solid alone of which nothing more is said", () => {
  const solid = makeSolidIntent({
    flavor: "pyramid",
    baseLabels: ["A", "B", "C", "D"],
    apex: "S",
  });
  expect(applySolidRefine("Cho hình chóp S.ABCD", solid)).toBe(solid);
});

/**
 * Converting π/3 to degrees is floating-point work, so 60 is matched to within 0.0005.
 */
const near = (value: number) => expect.closeTo(value, 3);

// Feet follow from geometry: side faces equally inclined to the base put the apex over the
// incenter, and equal edges A'A, A'B, A'C put A' over the circumcenter. A tetrahedron may be
// turned: right angles BAC and BAD make AB perpendicular to plane ACD, so B becomes the apex with
// foot A.
it.each<[string, object]>([
  // Where the apex stands
  [
    "Cho hình chóp S.ABCD có đáy ABCD là hình vuông cạnh a, SA = a√2 và vuông góc với mặt phẳng đáy",
    { baseShape: { kind: "square" }, apexFoot: "A" },
  ],
  [
    "Cho hình chóp S.ABCD có đáy là hình thoi, góc BAD = 60°. Gọi O là giao điểm của AC và BD. Biết SO ⊥ (ABCD)",
    { baseShape: { kind: "rhombus", angleAt0: 60 }, apexFoot: { meet: ["A", "C", "B", "D"] } },
  ],
  [
    "Cho hình chóp S.ABCD có đáy là hình vuông. Hình chiếu của S lên đáy là trung điểm H của AD",
    { baseShape: { kind: "square" }, apexFoot: { mid: ["A", "D"] } },
  ],
  [
    "Cho hình chóp S.ABC có đáy là tam giác vuông tại A, các mặt bên cùng tạo với đáy một góc 60°",
    { baseShape: { kind: "right-tri", at: "A" }, apexFoot: { incenter: ["A", "B", "C"] } },
  ],
  // On which face a tetrahedron stands
  ["Cho tứ diện ABCD có AD ⊥ (BCD)", { reorder: { apex: "A", base: ["B", "C", "D"] }, apexFoot: "D" }],
  [
    "Cho tứ diện ABCD có góc BAC = góc BAD = 90°",
    { reorder: { apex: "B", base: ["A", "C", "D"] }, apexFoot: "A" },
  ],
  // Where the top of a prism stands
  [
    "Cho lăng trụ ABC.A'B'C'. Hình chiếu của A' lên (ABC) là trung điểm của BC",
    { topFoot: { vertex: "A'", foot: { mid: ["B", "C"] } } },
  ],
  [
    "Cho lăng trụ ABC.A'B'C' có A'A = A'B = A'C",
    { topFoot: { vertex: "A'", foot: { circ: ["A", "B", "C"] } } },
  ],
  ["Cho lăng trụ ABC.A'B'C' có cạnh bên tạo với (ABC) một góc π/3", { slantAngleDeg: near(60) }],
])("reads the layout of: %s", (problem, hints) => {
  // Solved coordinates are split off before comparing, so the rows state only the hints. A null
  // result becomes an empty object and fails the comparison instead of breaking the destructuring.
  const skeleton = labelledSolid(problem);
  const { solvedCoords: _, ...told } = (refineSolidLayout(problem, skeleton!) ?? {}) as SolidLayoutHints;
  expect(told).toEqual(hints);
});

/** Where the statement puts the vertices of its solid. */
function placesIn(problem: string): SolidGeometry["coords"] {
  // The skeleton's base and top are renamed to the keys that makeSolidIntent takes, and topLabels
  // is left out where the solid has no top.
  const { base: baseLabels, top: topLabels, ...skeleton } = labelledSolid(problem)!;
  const solid = makeSolidIntent({ ...skeleton, baseLabels, ...(topLabels && { topLabels }) });
  return buildSolidCoords(applySolidRefine(problem, solid)).coords;
}

it.each<[string, string, string[]]>([
  ["Cho hình chóp S.ABC có SA ⊥ AB, SA ⊥ AC", "S", ["A"]],
  ["Cho hình chóp S.ABC. (SAB) và (SAC) cùng vuông góc với đáy", "S", ["A"]],
  [
    "Cho hình chóp S.ABCD có đáy là hình vuông. Tam giác SAB đều và nằm trong mặt phẳng vuông góc với đáy",
    "S",
    ["A", "B"],
  ],
  [
    "Cho lăng trụ ABC.A'B'C'. Mặt bên ABB'A' là hình thoi có góc A'AB = 60° và (ABB'A') ⊥ (ABC)",
    "A'",
    ["A", "B"],
  ],
  ["Cho lăng trụ ABC.A'B'C'. Hình chiếu của A' lên (ABC) là trung điểm của BC", "A'", ["B", "C"]],
])("stands over the right place: %s", (problem, vertex, below) => {
  // Only x and y are compared, since the height is free. The centroid of one corner is that
  // corner, and of two their midpoint. In the rhombus row, angle A'AB = 60° makes triangle A'AB
  // equilateral, so A' stands over the middle of AB.
  const coords = placesIn(problem);
  const [top, ...corners] = [vertex, ...below].map((label) => coords.get(label)!);
  const { x, y } = centroid3D(corners);
  expect([top!.x, top!.y]).toEqual([expect.closeTo(x, 3), expect.closeTo(y, 3)]);
});

// Dividing AC by side AB removes the scale. With AC = 2a and BD = 2a√3 the half diagonals are a
// and a√3, the side is 2a and the ratio 1. With ABD equilateral, AC is twice its height, hence √3.
it.each([
  ["hình thoi cạnh a, AC = a√3", Math.sqrt(3)],
  ["hình thoi, AB = AC", 1],
  ["hình thoi, AC = 2a, BD = 2a√3", 1],
  ["hình thoi, tam giác ABD đều", Math.sqrt(3)],
])("gives the diagonal AC its length in a base that is a %s", (base, times) => {
  const places = placesIn(`Cho hình chóp S.ABCD có đáy ABCD là ${base}`);
  const [a, b, c] = ["A", "B", "C"].map((label) => places.get(label)!);
  expect(distance(a!, c!) / distance(a!, b!)).toBeCloseTo(times, 3);
});
