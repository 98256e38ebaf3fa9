/*
 * Checks that picks on a figure turn into the right lines of code and messages. A test compiles a
 * short piece of figure code, takes a snap or point names from it, hands both to a construction,
 * and compares the returned definitions, commands or message with literal text. Where new lines
 * are expected, they mostly pass through a helper that inserts them into the code and compiles the
 * result, so a line with the right text that the compiler rejects still fails. The last tests
 * leave the constructions and check the text edits on the code itself.
 */
import { expect, test } from "vitest";
import { insertLines, kitToggleLine, removePoint, renamePoint } from "./code-text";
import { compileFigureCode } from "./compile";
import {
  type Construction,
  dropPerpendicular,
  dropToPlane,
  fillCorners,
  fillRegion,
  type IntersectionPick,
  intersectPicks,
  joinSnaps,
  markAngle,
  materializeSnapPoint,
  nextAvailablePointName,
} from "./constructions";
import { drawTangents, KITMAP, KitMaker, kitBanner, kitCaption } from "./kit";
import { findVisualStudioSnap } from "./pick";
import type { StudioSnap } from "./types";
import { makeProjector } from "./view";

/**
 * With this scale one unit of the figure is 100 pixels, so distances in the tests can be read as
 * pixels on the screen.
 */
const BOX = { x: 0, y: 0, w: 800, h: 800 };
const PLANE = { mode3: false, center: [0, 0, 0], baseScale: 100 } as const;

function snapAt(code: string, x: number, y: number): StudioSnap {
  const figure = compileFigureCode(code);
  // The snap is looked up in screen coordinates, so the figure's place is projected first with the
  // same view and box that the lookup receives.
  const place = makeProjector(figure, PLANE, BOX).scr([x, y, 0]);
  return findVisualStudioSnap(figure, PLANE, BOX, ...place);
}

/** The new lines of a construction, all of which the compiler must accept. */
function written(code: string, { definitions = [], commands = [] }: Construction): string[] {
  // Definitions and commands are compiled together with the old code, because a command may name a
  // point that only the new definitions create. Lines marked as replaced are not taken out here.
  expect(compileFigureCode(insertLines(code, definitions, commands)).errs).toEqual([]);
  return [...definitions, ...commands];
}

const SQUARE = "A = (-2, -2)\nB = (2, -2)\nC = (2, 2)\nD = (-2, 2)\ndagiac A B C D";
const PYRAMID = "A = (0, 0, 0)\nB = (2, 0, 0)\nC = (0, 2, 0)\nS = (0, 0, 3)\nT = (1, 1, 3)\nkhoi S A B C";

test("a picked place becomes a definition that follows the figure", () => {
  const define = (x: number, y: number, code = SQUARE): string | null =>
    materializeSnapPoint(compileFigureCode(code), snapAt(code, x, y), false).defLine;
  expect(define(-2, -2)).toBeNull();
  expect(define(0, -2)).toBe("M = trungdiem(A, B)");
  // The ratio counts from A: x = -0.4 lies 1.6 of the 4 units along AB, which gives 0.4. In the
  // next case 1.333 of 4 is close enough to a third to be written as 1/3.
  expect(define(-0.4, -2)).toBe("M = chia(A, B, 0.4)");
  expect(define(-0.667, -2)).toBe("M = chia(A, B, 1/3)");
  // The diagonals have to be drawn for this, since the outline alone has no crossing at the
  // centre.
  expect(define(0, 0, `${SQUARE}\ndoan A C\ndoan B D`)).toBe("O = giaodiem(A, C, B, D)");
  expect(define(0, 2.5, "O = (0, 0)\ntron O 2.5")).toBe("M = diemtron(O, 2.5, 90)");
  // Free places settle on quarters, so 1.27 becomes 1.25. Beside A the nearest quarter would be
  // (0, 1), which is A itself, and there the place keeps a finer step of a tenth.
  expect(define(1.27, 0.49)).toBe("E = (1.25, 0.5)");
  // 17 px beside a point, which would be the nearest quarter.
  expect(define(0.12, 1.12, "A = (0, 1)")).toBe("E = (0.1, 1.1)");
});

test("a region that is filled again changes its colour", () => {
  const code = `${SQUARE}\ntron A B\nto C A B cam # trước\nto A`;
  const figure = compileFigureCode(code);
  const fill = (construction: Construction) => [construction.replaced, construction.commands];
  // Corners are compared after sorting, so A B C finds the fill written as C A B. The number 6
  // counts lines from zero: five lines of the square, then the circle, then this fill.
  expect(fill(fillRegion(figure, { names: ["A", "B", "C"], area: 8 }, "do"))).toEqual([[6], ["to A B C do"]]);
  // An empty colour falls back to cam, because a black fill would hide the figure.
  expect(fill(fillRegion(figure, { circle: "A", area: 50 }, ""))).toEqual([[7], ["to A cam"]]);
  expect(fill(fillCorners(figure, ["A", "B", "C", "D"], "do"))).toEqual([
    [],
    ["dagiac A B C D do", "to A B C D do"],
  ]);
});

test("new names come from a list, then with numbers, and never twice", () => {
  const named = (...names: string[]) => compileFigureCode(names.map((name) => `${name} = (0, 0)`).join("\n"));
  const numbered = Array.from({ length: 30 }, (_, i) => `M${i + 1}`);
  expect(nextAvailablePointName(named("M"), ["M", "N"])).toBe("N");
  expect(nextAvailablePointName(named("M", "N"), ["M", "N"])).toBe("M1");
  // M and M1 to M30 are all taken, which uses up the numbered names and leads to the fallback P_m,
  // then to P_m1.
  expect(nextAvailablePointName(named("M", ...numbered), ["M"])).toBe("P_m");
  expect(nextAvailablePointName(named("M", "P_m", ...numbered), ["M"])).toBe("P_m1");
});

test("a drag joins two places, one pick of a place makes a point only", () => {
  const join = (from: [number, number], to: [number, number]) =>
    written(
      SQUARE,
      joinSnaps(compileFigureCode(SQUARE), snapAt(SQUARE, ...from), snapAt(SQUARE, ...to), false, "do"),
    );
  expect(join([-2, -2], [2, 2])).toEqual(["doan A C do"]);
  // Neither new point is in the figure yet when the second is named, so the first name is passed
  // along as taken.
  expect(join([0, 0], [1, 0])).toEqual(["M = (0, 0)", "N = (1, 0)", "doan M N do"]);
  // Both picks have the same screen position, so the second point and the segment are dropped.
  expect(join([0, 0], [0, 0])).toEqual(["M = (0, 0)"]);
});

test.each([
  ["S = (0, 0)", ["H = hinhchieu(S, A, B)", "doan S H xanh", "vuong S H B"], "⊥ Đã hạ SH ⊥ AB"],
  [
    "S = (3, 0)",
    ["H = hinhchieu(S, A, B)", "doan S H xanh", "doan B H dut", "vuong S H A"],
    "⊥ Đã hạ SH ⊥ AB (chân nằm trên phần kéo dài, đã kẻ nét đứt)",
  ],
  ["S = (2, 0)", ["doan S B xanh", "vuong S B A"], "⊥ Đã hạ SB ⊥ AB"],
])("a perpendicular from %s to AB", (point, lines, message) => {
  const code = `${point}\n${SQUARE}`;
  // The position t of the foot along AB decides the case. S = (0, 0) gives t = 0.5, a new foot
  // inside the edge. S = (3, 0) gives 5/4, beyond B, so a dashed piece from B is added. S = (2, 0)
  // gives 1, which is B itself, and no point is created.
  const construction = dropPerpendicular(compileFigureCode(code), "S", ["A", "B"], "xanh")!;
  expect(written(code, construction)).toEqual(lines);
  expect(construction.message).toBe(message);
});

test("no perpendicular starts on its own edge", () => {
  // A lies at t = 0 and would pass for a foot on a corner, so the distance to the line has to be
  // tested before that case.
  expect(dropPerpendicular(compileFigureCode(SQUARE), "A", ["A", "B"], "")).toBeNull();
  expect(dropPerpendicular(compileFigureCode(`M = (1, -2)\n${SQUARE}`), "M", ["A", "B"], "")).toBeNull();
});

test("a perpendicular to a plane ends on a visible point or a new one", () => {
  const drop = (code: string, from: string) =>
    dropToPlane(compileFigureCode(code), [from, "A", "B", "C"], "");
  // The foot of S is (0, 0, 0), where A is visible, so only the mark is written and its arm goes
  // to B, as A cannot be its own arm.
  expect(written(PYRAMID, drop(PYRAMID, "S"))).toEqual(["vuong S A B"]);
  expect(written(PYRAMID, drop(PYRAMID, "T"))).toEqual([
    "H = chieump(T, A, B, C)",
    "doan T H",
    "vuong T H A",
  ]);
  // M stands exactly at the foot of T but is hidden. Reusing it would end the perpendicular at
  // nothing visible, so a new H is expected.
  const withHidden = `M = (1, 1, 0)\n${PYRAMID}\nan M`;
  expect(written(withHidden, drop(withHidden, "T"))[0]).toBe("H = chieump(T, A, B, C)");
  expect(drop(`P = (1, 1, 0)\n${PYRAMID}`, "P").message).toMatch(/^⚠ Điểm P đã nằm trên mặt phẳng/);
  const flat = dropToPlane(
    compileFigureCode("A = (0, 0)\nB = (1, 0)\nC = (2, 0)\nS = (0, 1)"),
    ["S", "A", "B", "C"],
    "",
  );
  expect(flat).toEqual({ message: expect.stringContaining("thẳng hàng") });
});

const line = (a: string, b: string): IntersectionPick => ({ line: [a, b] });
/**
 * The string is split into characters, so this works for one-letter names only.
 */
const points = (names: string): IntersectionPick[] => [...names].map((pt) => ({ pt }));

test.each([
  ["two edges that meet", SQUARE, [line("A", "C"), line("B", "D")], ["I = giaodiem(A, C, B, D)"]],
  [
    "two points, then an edge",
    SQUARE,
    [...points("AC"), line("B", "D")],
    ["I = giaodiem(A, C, B, D)", "doan A C do"],
  ],
  [
    "edges that meet beyond their ends",
    "A = (0, 0)\nB = (1, 0)\nC = (2, 1)\nD = (2, 2)",
    [line("A", "B"), line("C", "D")],
    ["I = giaodiem(A, B, C, D)", "doan B I dut do", "doan I C dut do"],
  ],
  [
    "an edge and a plane",
    `P = (1, 1, -1)\n${PYRAMID}`,
    [line("T", "P"), ...points("ABC")],
    ["I = giaomp(T, P, A, B, C)"],
  ],
  [
    "a hidden point there",
    `M = (0, 0)\n${SQUARE}\nan M`,
    [line("A", "C"), line("B", "D")],
    ["I = giaodiem(A, C, B, D)"],
  ],
])("intersection of %s", (_, code, picks, lines) => {
  const figure = compileFigureCode(code);
  // In the case beyond the ends the lines meet at (2, 0). That is t = 2 on AB and t = -1 on CD, so
  // the dashed pieces start from B and end at C. Picked edges are already drawn and get no
  // segment; a line given by two points does.
  expect(written(code, intersectPicks(figure, picks, figure.is3d, "do")!)).toEqual(lines);
});

test.each([
  ["an edge alone", SQUARE, [line("A", "B")], null],
  ["parallel edges", SQUARE, [line("A", "B"), line("D", "C")], /song song/],
  ["edges with a common end", SQUARE, [line("A", "B"), line("B", "C")], /AB ∩ BC chính là điểm B$/],
  ["skew edges", PYRAMID, [line("S", "A"), line("B", "C")], /chéo nhau/],
  [
    "two points beside the line",
    PYRAMID,
    [line("S", "A"), ...points("BC")],
    /thêm 1 điểm để tạo mặt phẳng \(BC…\)/,
  ],
  [
    "a line in the plane",
    PYRAMID,
    [line("A", "B"), ...points("CAB")],
    /song song \(hoặc nằm trong\)|chính là điểm/,
  ],
])("no intersection of %s", (_, code, picks, message) => {
  const figure = compileFigureCode(code);
  const result = intersectPicks(figure, picks, figure.is3d, "");
  // Null means that more picks are needed, while a refusal is an object with a message and no
  // definitions.
  if (message === null) expect(result).toBeNull();
  else {
    expect(result).not.toHaveProperty("definitions");
    expect(result?.message).toMatch(message);
  }
});

test("marks stand at the middle point", () => {
  expect(markAngle("rmark", ["A", "H", "B"], "do")?.commands).toEqual(["vuong A H B"]);
  expect(markAngle("amark", ["B", "A", "C"], "do")?.commands).toEqual(["goc B A C do"]);
  // Both arms are the same point, so there is no angle to mark.
  expect(markAngle("amark", ["A", "H", "A"], "do")).toBeNull();
});

test("the construction kit draws through hidden points that are never named twice", () => {
  // The counter is shared by the builds below, although each compiles the bare square again. That
  // is why the second tool starts at _k3.
  const counter = { last: 0 };
  const build = (id: string, ...picked: string[]) =>
    written(SQUARE, KITMAP.get(id)!.build!(picked, new KitMaker(compileFigureCode(SQUARE), "xanh", counter)));
  expect(build("bis", "A", "B")).toEqual([
    "_k1 = trungdiem(A, B)",
    "_k2 = vuonggoc(_k1, A, B)",
    "duong _k1 _k2 xanh",
    "an _k1 _k2",
  ]);
  expect(build("angbis", "A", "B", "C")[0]).toBe("_k3 = chan_phangiac(B, A, C)");
  expect(build("compass", "A", "B", "C")).toEqual(["tron C 4 xanh"]);
  expect(build("area", "A", "B", "C")).toEqual(["dientich A B C"]);
  expect(build("circ3", "A", "B", "C")).toEqual(["I = tamngoai(A, B, C)", "tron I A xanh"]);
  // What was drawn yesterday keeps its points.
  const yesterday = compileFigureCode(`${SQUARE}\n_k1 = trungdiem(A, B)`);
  // The counter starts at zero here, so _k1 can only be skipped by looking at the names in the
  // figure.
  expect(new KitMaker(yesterday, "", { last: 0 }).hid()).toBe("_k2");
  const maker = new KitMaker(compileFigureCode(`${SQUARE}\nM = trungdiem(A, B)`), "", counter);
  expect(KITMAP.get("circ3")!.build!(["A", "B", "M"], maker)).toEqual({
    message: expect.stringContaining("thẳng hàng"),
  });
});

test("tangents from outside, at and inside a circle", () => {
  const code = "O = (0, 0)\nP = (4, 0)\nQ = (2, 0)\nR = (1, 0)\nT = (9, 9)\ntron O 2";
  const circle = snapAt(code, 0, 2);
  // Besides failing early, this narrows the snap to a circle point, which the calls below need for
  // their types.
  if (circle.kind !== "circle_point") throw new Error("no circle there");
  const from = (name: string) =>
    drawTangents(name, circle, new KitMaker(compileFigureCode(code), "", { last: 0 }));
  // P is 4 from the centre and the radius is 2, so there are two tangents, told apart by the last
  // argument. Q at distance 2 has one, and R at distance 1 has none.
  expect(written(code, from("P"))).toEqual([
    "M = tieptuyen(P, O, 2, 0)",
    "T' = tieptuyen(P, O, 2, 1)",
    "duong P M",
    "duong P T'",
  ]);
  expect(written(code, from("Q"))).toEqual(["_k1 = vuonggoc(Q, O, Q)", "duong Q _k1", "an _k1"]);
  expect(from("R")).toEqual({ message: "⚠ Điểm nằm trong đường tròn, không có tiếp tuyến" });
});

test("kit tools tell what to press", () => {
  const bisector = KITMAP.get("angbis")!;
  expect(kitCaption(bisector)).toBe("Đường phân giác");
  expect(kitBanner(bisector, ["A", "B"])).toBe(
    "Đường phân giác (3 điểm, đỉnh ở giữa): nhấp 3 điểm · đã chọn A, B",
  );
});

test("definitions stand before the first command, but after the points that they name", () => {
  expect(insertLines("# hình\nA = (0, 0)\ndoan A A\n\n", ["M = (1, 1)"], ["doan A M"])).toBe(
    "# hình\nA = (0, 0)\nM = (1, 1)\ndoan A A\ndoan A M",
  );
  // C is defined after the first command, so the new line has to go below C and not above that
  // command.
  const typedLater = "A = (0, 0)\nB = (1, 0)\ndoan A B\nC = (0, 3)\ndoan A C";
  expect(insertLines(typedLater, ["M = trungdiem(A, C)"], [])).toBe(
    "A = (0, 0)\nB = (1, 0)\ndoan A B\nC = (0, 3)\nM = trungdiem(A, C)\ndoan A C",
  );
});

test("points are renamed and removed by their whole name", () => {
  const code = "A = (0, 0) # A\nA1 = (1, 0)\nA' = A + A1\ndoan A A1\nnhan A AB";
  // The new name $& would put the old name back if it were read as a replacement pattern, so it
  // must be inserted literally. A1, A' and AB contain an A but are other names.
  expect(renamePoint(code, "A", "$&")).toBe(
    "$& = (0, 0) # $&\nA1 = (1, 0)\nA' = $& + A1\ndoan $& A1\nnhan $& AB",
  );
  // A mention in a comment does not count as a use, so the line of C stays.
  expect(removePoint("A = (0, 0)\nB = A\nC = (1, 1) # A\ndoan A C\ndoan B C", "A")).toBe(
    "C = (1, 1) # A\ndoan B C",
  );
  // Toggling the same line twice must give back the original code.
  expect(kitToggleLine(kitToggleLine("A = (0, 0)", "an A"), "an A")).toBe("A = (0, 0)");
});
