/*
 * Runs whole statements through generation and checks where the angle numbers land and which facts
 * the figure meets. Numbers are compared by their offset from the corner, so those at A and B can
 * be set against each other.
 */
import { expect, it } from "vitest";
import { compileFigureCode } from "../../figure/compile";
import { distance, type Point3, sub } from "../../figure/vector";
import { findBroken } from "../../testing/facts";
import { generateFromProblem } from "../generate";

const CROSSED = "Cho a // b, đường thẳng c cắt a tại A, cắt b tại B.";

/** Where each number stands from its corner */
function notesOf(statement: string): ReadonlyMap<string, Point3> {
  const result = generateFromProblem(statement, { mode: "2d" });
  const { pts, tags } = compileFigureCode(result.ok && !result.partial ? result.code : "");
  return new Map(
    tags.flatMap(({ n, text }) => {
      const place = pts.get(n)!;
      // The tag's text has only the number, so the nearer of A and B gives the letter: "1" beside
      // B becomes "B1".
      const [vertex] = ["A", "B"].toSorted(
        (p, q) => distance(pts.get(p)!, place) - distance(pts.get(q)!, place),
      );
      return /\d/.test(text) ? [[`${vertex}${text}`, sub(place, pts.get(vertex!)!)] as const] : [];
    }),
  );
}

it("gives angles that correspond one number, and vertical ones two apart", () => {
  const notes = notesOf(`${CROSSED} Biết góc A1 = 55°. Tính góc A3, góc B1 và góc B2.`);
  expect([...notes.keys()].toSorted()).toEqual(["A1", "A3", "B1", "B2"]);
  const [x, y] = notes.get("A1")!;
  // A3 is vertical to A1, so its offset is the opposite one; B1 corresponds to A1, so its offset
  // is the same.
  for (const [name, sign] of [
    ["A3", -1],
    ["B1", 1],
  ] as const) {
    expect(notes.get(name)![0]).toBeCloseTo(sign * x, 3);
    expect(notes.get(name)![1]).toBeCloseTo(sign * y, 3);
  }
});

// In the third row O1 and O2 make a straight angle: 3 · O1 = 180°, so O2 is 120°.
it.each([
  [`${CROSSED} Biết một góc đỉnh A bằng 90°.`, "perp AB a"],
  ["Cho tam giác ABC, phân giác AD. Biết Â1 = 35°. Tính góc A2.", "eq BAD 35; eq DAC 35"],
  ["Đoạn thẳng AB cắt CD tại O, góc O2 = 2 góc O1.", "eq AOC 120"],
  ["Biết xx' // yy', góc xAB = 70°. Tính góc ABy'.", "eq ABy' 70"],
])("reads %s", (statement, facts) => {
  expect(findBroken(statement, facts)).toEqual([]);
});
