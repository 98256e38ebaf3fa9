/*
 * Compares, whole and in order, the steps that the rule gives for a statement. One solid is a
 * regular pyramid, where the foot of the height has to be built; in the other SA stands upright on
 * the base, so a corner already serves as the projection.
 */
import { expect, it } from "vitest";
import { spaceStepsOf } from "../../testing/short-space-steps";
import type { SpaceRule } from "../rules/space-rule";
import { angleLinePlane } from "./angles";

const plane = (labels: string) =>
  `plane name=mp_${labels} spec={kind=threePoints p1=${labels[0]} p2=${labels[1]} p3=${labels[2]}} visible=false`;
const reads = (rule: SpaceRule, solid: string) => (statement: string, steps: string[]) =>
  expect(spaceStepsOf(rule, `${solid}. ${statement}`)).toEqual(steps);

// An empty list means nothing to show: AC lies in the base itself, and AB with CD names no plane.
it.each<[string, string[]]>([
  [
    "Góc giữa SC và mặt phẳng (ABCD) bằng 60°",
    [plane("ABC"), "HS perpFootPlane from=S plane=mp_ABC", "segment S-HS", "segment S-C", "segment HS-C"],
  ],
  [
    "SA tạo với đáy một góc 45°",
    [plane("ABC"), "HS perpFootPlane from=S plane=mp_ABC", "segment S-HS", "segment S-A", "segment HS-A"],
  ],
  ["Góc giữa AC và (ABCD) bằng 0°", []],
  ["Góc giữa AB và CD bằng 60°", []],
])("shows over a plane: %s", reads(angleLinePlane, "Cho hình chóp tứ giác đều S.ABCD"));

// Over (SAD) the foot of B is A, since BA is perpendicular to both AD and SA.
it.each<[string, string[]]>([
  // The projection is a point of the figure
  ["Góc giữa SC và đáy bằng 60°", ["segment S-A", "segment S-C", "segment A-C"]],
  ["Gọi α là góc tạo bởi đường thẳng SB và mặt phẳng (SAD)", ["segment B-A", "segment B-S", "segment A-S"]],
  // What is only asked for is drawn as well
  ["Tính góc giữa SB và mặt phẳng (SAD)", ["segment B-A", "segment B-S", "segment A-S"]],
])(
  "finds what is known: %s",
  reads(angleLinePlane, "Cho hình chóp S.ABCD có đáy là hình vuông, SA ⊥ (ABCD)"),
);
