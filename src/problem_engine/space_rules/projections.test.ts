/*
 * Runs single Vietnamese statements through one rule at a time and compares the drawing steps that
 * come out, written as short strings. Each table row pairs a statement with its expected steps,
 * and `reads` puts the same pyramid S.ABCD in front of it, so labels such as SB or SCD belong to a
 * known solid. The comparison covers the order of the steps too: a plane precedes the foot on it,
 * and the foot precedes its segment.
 */
import { expect, it } from "vitest";
import { spaceStepsOf } from "../../testing/short-space-steps";
import type { SpaceRule } from "../rules/space-rule";
import { perpLineToPlane } from "./perpendiculars";
import { projectionFoot } from "./projections";

/**
 * The base (ABCD) is written through its first three corners, so "(ABCD)", "mặt đối diện" and the
 * altitude of the pyramid must all end in this one step.
 */
const BASE = "plane name=mp_ABC spec={kind=threePoints p1=A p2=B p3=C} visible=false";
const SIDE = "plane name=mp_SBC spec={kind=threePoints p1=S p2=B p3=C} visible=false";
/**
 * `onLine("H", "A", "S", "B")` gives "H perpFootLine from=A a=S b=B", then "segment A-H".
 */
const onLine = (foot: string, from: string, a: string, b: string) => [
  `${foot} perpFootLine from=${from} a=${a} b=${b}`,
  `segment ${from}-${foot}`,
];
const H = onLine("H", "A", "S", "B");
const K = onLine("K", "A", "S", "D");

const reads = (rule: SpaceRule) => (statement: string, steps: string[]) =>
  expect(spaceStepsOf(rule, `Cho hình chóp S.ABCD. ${statement}`)).toEqual(steps);

// An empty list means the rule must draw nothing: for a slanted projection, for two names given to
// one foot, or for a distance from B to a plane through B. "Vẽ SA ⊥ (ABCD)" joins two corners of
// the solid, so it gives the segment and no new foot.
it.each<[string, string[]]>([
  // Projections
  [
    "Gọi H là hình chiếu của S lên mặt phẳng (ABCD)",
    [BASE, "H perpFootPlane from=S plane=mp_ABC", "segment S-H"],
  ],
  [
    "Gọi H là hình chiếu của S lên mặt đối diện",
    [BASE, "H perpFootPlane from=S plane=mp_ABC", "segment S-H"],
  ],
  ["Gọi H, K lần lượt là hình chiếu vuông góc của A lên SB, SD", [...H, ...K]],
  ["Hình chiếu của A trên SB và SD lần lượt là H, K", [...H, ...K]],
  ["Gọi H là chân đường vuông góc vẽ từ A xuống SB", H],
  ["Hình chiếu của S lên đáy là trung điểm H của AD", ["H midpoint p1=A p2=D", "segment S-H"]],
  ["Gọi H là hình chiếu song song của A lên (SCD) theo phương BC", []],
  ["Gọi H, K là hình chiếu của A lên SB", []],
  ["Gọi H, K lần lượt là hình chiếu của A trên SB và của C trên SD", [...H, ...onLine("K", "C", "S", "D")]],
  ["Gọi H là hình chiếu của A lên SBC", [SIDE, "H perpFootPlane from=A plane=mp_SBC", "segment A-H"]],
  // Altitudes
  ["Tam giác SAB có đường cao AH", H],
  ["Gọi H là chân đường cao của hình chóp", [BASE, "H perpFootPlane from=S plane=mp_ABC", "segment S-H"]],
  ["Gọi AH, AK là các đường cao của tam giác SAB và tam giác SAD", [...H, ...K]],
  ["Trong tam giác SAB, vẽ đường cao AH", H],
  ["Chân đường cao của tam giác SAB vẽ từ A là H", H],
  ["Gọi SH là đường cao của hình chóp", [BASE, "H perpFootPlane from=S plane=mp_ABC", "segment S-H"]],
  // Perpendicular segments
  ["Vẽ AH ⊥ SB, AK ⊥ SD (H ∈ SB, K ∈ SD)", [...H, ...K]],
  ["Từ A vẽ AH vuông góc với SB tại H", H],
  ["Biết AH ⊥ SB tại H", H],
  ["Qua A vẽ đoạn thẳng vuông góc với SB tại H", H],
  ["Vẽ SA ⊥ (ABCD)", ["segment S-A"]],
  // Distances
  [
    "Biết khoảng cách từ A đến (SBC) bằng a và khoảng cách từ A đến (SCD) bằng b",
    [
      SIDE,
      "HA perpFootPlane from=A plane=mp_SBC",
      "segment A-HA",
      "plane name=mp_SCD spec={kind=threePoints p1=S p2=C p3=D} visible=false",
      "auxH1_A perpFootPlane from=A plane=mp_SCD hidden",
      "segment A-auxH1_A",
    ],
  ],
  ["Biết khoảng cách từ B đến (SBC) bằng 0", []],
])("drops: %s", reads(projectionFoot));

it.each<[string, string[]]>([
  [
    "Qua B vẽ đường thẳng d vuông góc với (ABCD)",
    [BASE, "line name=d kind=perpToPlane refs={point=B plane=mp_ABC}"],
  ],
  ["Mặt phẳng (P) qua A vuông góc với (SBC)", []],
])("draws: %s", reads(perpLineToPlane));
