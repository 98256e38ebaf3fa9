/*
 * Checks that English stories of ladders, towers and ships are retold as Vietnamese facts about a
 * plane figure, and that the same English text then generates a complete 2D problem. The last test
 * holds the texts that must give nothing.
 */
import { expect, it } from "vitest";
import { generateFromProblem } from "../../generate";
import { retellStory } from "./stories";

// The fourth story has the hardest angles. Turning from north to north east is a turn of 45°, so
// the angle at B is 180° − 45° = 135°; from north east to south it is 135°, which leaves 45° at C.
it.each([
  [
    "A ladder AB, 5 m long, leans against a vertical wall. The foot A of the ladder is 3 m from the foot C of the wall.",
    "AB = 5 m. AC = 3 m. BC thẳng đứng. BC ⊥ CA",
  ],
  [
    "From the top A of a lighthouse AB, 50 m high, the angle of depression of a boat C is 25°.",
    "AB = 50 m. góc ACB = 25°. AB thẳng đứng. AB ⊥ BC",
  ],
  [
    "A ship sails 12 km due east from port P to a point Q and then 9 km due north to a point R.",
    "PQ = 12 km. QR = 9 km. góc PQR = 90°",
  ],
  [
    "A ship sails 3 km due north from A to B, then 4 km north east to C, then 2 km due south to D.",
    "AB = 3 km. BC = 4 km. góc ABC = 135°. CD = 2 km. góc BCD = 45°. A và D nằm cùng phía đối với BC",
  ],
  [
    "A man standing at A sees the top D of a tower CD at an angle of elevation of 30°. He walks 20 m towards the tower to B, where the angle of elevation is 45°.",
    "AB = 20 m. B nằm giữa C và A. góc DAC = 30°. góc DBC = 45°. DC thẳng đứng. DC ⊥ CA. DC ⊥ CB",
  ],
])("takes what lies in the plane from %j", (story, facts) => {
  expect(retellStory(story)).toContain(`Người ta đo ${facts}.`);
  const result = generateFromProblem(story, { mode: "2d" });
  // A partial result counts as a failure too.
  expect(result.ok && !result.partial).toBe(true);
});

it("leaves alone what is seen in several directions, what would lose a size, and what is no story", () => {
  // The 12 km belongs to "due east of", which is a position and no leg of the journey.
  expect(
    retellStory("A ship is at P, 12 km due east of the lighthouse L. It sails 9 km due north to R."),
  ).toBeUndefined();
  // A compass direction together with an elevation needs space.
  expect(
    retellStory("A boat C is due south of a tower AB. The angle of elevation of A from C is 30°."),
  ).toBeUndefined();
  expect(retellStory("ABC is a triangle with AB = 3 cm.")).toBeUndefined();
});
