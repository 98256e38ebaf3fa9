/*
 * Checks that lines and rays with a name of their own are drawn from their told direction,
 * together with the points that they bring along.
 */
import { expect, it } from "vitest";
import { stepsOf } from "../catalogue/short-steps";
import { perpNamedLine } from "./lettered-lines";

const D = "line d parallelThrough through=A to=BC";

// A new M is first put on AB, because d has to go through it; H comes after Ax, because that ray
// already starts at A and H is only its foot. The parallel to AB through A yields nothing, since A
// lies on AB.
it.each([
  ["Qua A vẽ đường thẳng d song song với BC", [D]],
  ["Gọi d là đường thẳng qua A và song song với BC", [D]],
  ["Vẽ đường thẳng d song song với BC và đi qua A", [D]],
  ["Gọi d là đường thẳng qua A và song song với AB", []],
  [
    "Gọi d' là đường thẳng vuông góc với AB tại M",
    ["M onSegment of=AB", "line d' perpThrough through=M to=AB"],
  ],
  [
    "Vẽ hai tia Ax, By cùng vuông góc với AB",
    ["line Ax perpThrough through=A to=AB", "line By perpThrough through=B to=AB"],
  ],
  [
    "Vẽ tia Bx song song với AC, tia Cy song song với AB",
    ["line Bx parallelThrough through=B to=AC", "line Cy parallelThrough through=C to=AB"],
  ],
  ["Vẽ Ax vuông góc với BC tại H", ["line Ax perpThrough through=A to=BC", "H perpFoot from=A onLine=BC"]],
  ["Qua A vẽ đường thẳng song song với BC", []],
])("%s", (statement, steps) => {
  expect(stepsOf(perpNamedLine, `Cho tam giác ABC. ${statement}`)).toEqual(steps);
});

// Here only the cut of c with b is left to yield, not the line c itself.
it("leaves lines that only stand to one another to their own rule, but for what they cut", () => {
  const statement =
    "Cho hai đường thẳng a và b song song với nhau. Đường thẳng c vuông góc với a tại A và cắt b tại B";
  expect(stepsOf(perpNamedLine, statement)).toEqual(["B intersection of=c,b"]);
});
