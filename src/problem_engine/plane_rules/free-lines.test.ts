/*
 * Feeds single Vietnamese statements to `namedLine` alone and compares the resulting steps as one
 * string. The rows move from lines with no known point to lines fixed by two, then to cuts,
 * circles and rays.
 */
import { expect, it } from "vitest";
import { stepsOf } from "../catalogue/short-steps";
import { namedLine } from "./free-lines";

// Known points count first, and hidden ones only fill up to two: through A just `d_p1` is made.
// The weights 1.3, -1.15, 0.85 sum to 1 and keep B and C on one side.
it.each([
  ["Cho đường thẳng d và điểm A không thuộc d", "d_p1 free; d_p2 free; line d lineThrough points=d_p1,d_p2"],
  ["Vẽ đường thẳng d đi qua A và B", "line d lineThrough points=A,B"],
  ["Qua A vẽ đường thẳng d bất kì", "d_p1 free at=7,5.2; line d lineThrough points=A,d_p1"],
  [
    "Cho tam giác ABC. Qua A vẽ đường thẳng d sao cho B và C nằm cùng phía đối với d",
    "d_p1 affine points=A,B,C weights=1.3,-1.15,0.85; line d lineThrough points=A,d_p1",
  ],
  [
    "Đường thẳng d cắt các cạnh AB, AC lần lượt tại M, N",
    "d_p1 onSegment of=AB; d_p2 onSegment of=AC; line d lineThrough points=d_p1,d_p2",
  ],
  [
    "Đường thẳng d cắt đường tròn (O) tại hai điểm P, Q",
    "d_p1 onCircle circle=O theta=0.35; d_p2 onCircle circle=O theta=2.85; line d lineThrough points=d_p1,d_p2",
  ],
  [
    "Qua M vẽ đường thẳng d cắt đường tròn (O) tại P, Q",
    "d_p1 onCircle circle=O theta=-0.5 from=M; line d lineThrough points=M,d_p1",
  ],
  ["Trên tia Ox lấy hai điểm A và B", "O free at=0,0; x free at=8,0; ray O-x"],
  ["Cho đoạn thẳng AB. Trên tia Ax không trùng với tia AB lấy điểm D", "x free at=7,5.2; ray A-x"],
  // Other rules define these.
  ["Cho đoạn thẳng AB. Vẽ các tia Ax, By cùng vuông góc với AB và lấy điểm C trên tia Ax", ""],
  ["Vẽ tia Ax sao cho góc xAB = 30°", ""],
  ["Qua A vẽ đường thẳng d song song với BC", ""],
  ["Cho đường thẳng d là tiếp tuyến của đường tròn (O)", ""],
])("%s", (statement, steps) => {
  // Joining makes order count: helper points precede their line.
  expect(stepsOf(namedLine, statement).join("; ")).toBe(steps);
});
