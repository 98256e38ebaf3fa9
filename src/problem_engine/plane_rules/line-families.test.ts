/*
 * Feeds short Vietnamese statements to `basicLinesAngles` and checks the directions in which its
 * named lines are drawn. The helper reads the printed steps back into angles, so the expectations
 * hold wherever the lines stand.
 */
import { expect, it } from "vitest";
import { stepsOf } from "../catalogue/short-steps";
import { basicLinesAngles } from "./first-lessons";

/** Each line with the direction in which its two points lie, in degrees: "a 0, b 0, c 60" */
function directions(statement: string): string {
  const steps = stepsOf(basicLinesAngles, statement).join("\n");
  const at = (name: string) =>
    new RegExp(`^${name} free at=(\\S+),(\\S+)$`, "m").exec(steps)?.slice(1).map(Number);
  const lines = [...steps.matchAll(/^line (\S+) lineThrough points=(\S+),(\S+)$/gm)];
  return [
    ...new Set(
      lines.map(([, name, p = "", q = ""]) => {
        // A point without a `free` step counts as the origin. Ends at (-2, y) and (2, y + 6.93)
        // give atan2(6.93, 4), which rounds to 60.
        const [[x1 = 0, y1 = 0] = [], [x2 = 0, y2 = 0] = []] = [at(p), at(q)];
        return `${name} ${Math.round((Math.atan2(y2 - y1, x2 - x1) * 180) / Math.PI)}`;
      }),
    ),
  ].join(", ");
}

// Order counts: the line that others refer to is laid level and comes first, as in "c 0, a 90, b
// 90".
it.each([
  ["Cho hai đường thẳng a, b cùng vuông góc với đường thẳng c", "c 0, a 90, b 90"],
  ["Cho hai đường thẳng song song a và b. Đường thẳng d song song với a", "b 0, a 0, d 0"],
  ["Cho a // b. Đường thẳng c cắt a tại A, cắt b tại B", "b 0, a 0, c 60"],
  [
    "Cho hai đường thẳng m, n song song. Đường thẳng p cắt m, n. Góc tạo bởi p và m bằng 45°",
    "n 0, m 0, p 45",
  ],
  ["Cho hai đường thẳng a và b cắt nhau tại O", "b 0, a 60"],
  // Their points fix these lines.
  ["Cho đường thẳng a và điểm M. Qua M kẻ đường thẳng b song song với a", ""],
  ["Cho hình vuông ABCD và hai đường thẳng song song a, b", ""],
])("%s", (statement, lines) => {
  expect(directions(statement)).toBe(lines);
});
