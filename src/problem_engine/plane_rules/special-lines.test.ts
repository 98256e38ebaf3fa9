/*
 * Compares the exact steps that each of the three rules yields for a statement, joined into one
 * string, so their names and order count too. An empty string marks a statement that the rule has
 * to leave alone: an equilateral triangle, a letter already used otherwise, three circles, a
 * Simson point that is a vertex.
 */
import { expect, it } from "vitest";
import { stepsOf } from "../catalogue/short-steps";
import { eulerLine, radicalAxis, simson } from "./special-lines";

it.each([
  [
    eulerLine,
    "Cho tam giác ABC. Vẽ đường thẳng Euler của tam giác ABC",
    "G centroid of=A,B,C; H orthocenter of=A,B,C; O circumcenter of=A,B,C; line eulerABC lineThrough points=G,H,O",
  ],
  [eulerLine, "Cho tam giác ABC đều. Vẽ đường thẳng Euler", ""],
  [eulerLine, "Cho tam giác ABC, H là trung điểm của BC. Vẽ đường thẳng Euler", ""],
  [
    radicalAxis,
    "Cho hai đường tròn (O; 3cm) và (O'; 2cm). Vẽ trục đẳng phương d của chúng",
    "line radOO' radicalAxis circle1=O circle2=O'",
  ],
  [radicalAxis, "Cho các đường tròn (A; 3), (B; 2), (C; 1). Vẽ các trục đẳng phương", ""],
  [
    simson,
    "Cho tam giác ABC nội tiếp (O). Vẽ đường thẳng Simson của điểm P",
    "P onCircle circle=O theta=0.7; SABC1 perpFoot from=P onLine=BC; SABC2 perpFoot from=P onLine=AC; " +
      "SABC3 perpFoot from=P onLine=AB; line simsonP lineThrough points=SABC1,SABC2,SABC3",
  ],
  [simson, "Cho tam giác ABC nội tiếp (O). Vẽ đường thẳng Simson của A", ""],
])("$id: %s", (rule, statement, steps) => {
  expect(stepsOf(rule, statement).join("; ")).toBe(steps);
});
