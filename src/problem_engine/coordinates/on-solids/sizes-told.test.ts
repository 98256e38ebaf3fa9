/*
 * Checks that sizes listed for several edges at once reach the right edges, whichever of the usual
 * wordings tells them.
 */
import { expect, it } from "vitest";
import { figureAs } from "../../../testing/round-figures";

/** Lengths, areas and volumes of solids with edges, however they are told. */
const drawsTo = (statement: string, figure: string) => expect(figureAs(figure, statement)).toBe(figure);

/**
 * From 3, 4, 5 in turn: BC/AB = 4/3 and CA/AB = 5/3. Values dealt in another order would change
 * these ratios.
 */
const IN_TURN = "khoi A B C S; BC/AB = 1.333, CA/AB = 1.667";
it.each([
  ["AB, BC, CA lần lượt bằng 3, 4, 5", IN_TURN],
  ["AB, BC, CA có độ dài tương ứng là 3a; 4a và 5a", IN_TURN],
  ["các cạnh đáy AB, BC, CA theo thứ tự dài 3 cm, 4 cm, 5 cm", IN_TURN],
  ["AB : BC : CA = 3 : 4 : 5", IN_TURN],
  ["độ dài AB, BC, CA tỉ lệ với 3; 4; 5", IN_TURN],
])("deals values out: %s", (sizes, figure) =>
  drawsTo(`Cho hình chóp S.ABC có SA vuông góc với đáy, ${sizes}.`, figure),
);
