/*
 * Checks the whole way from figure code to drawing: code is compiled, rendered onto a recording
 * surface, and the recorded strokes, texts and dots are compared with what a reader should see.
 * Other tests call the geometry and number helpers directly, without drawing. Strokes are told
 * apart by width, dash and number of points, so changing a line width in the renderers can empty a
 * filter here. Nothing is shared between tests but the constants and the small helpers at the top,
 * so their order doesn't matter.
 */
import { expect, test } from "vitest";
import { type Recorder, recorder } from "../common/testing";
import { distanceToSegment } from "../common/vec2";
import { compileFigureCode } from "./compile";
import { zoomToFill } from "./fill";
import { fmtCoord, fmtVN, multiplesWithin } from "./numbers";
import { renderCompiledFigure } from "./render";
import { TEMPLATES } from "./templates";
import type { FigureOverlayOptions, FigurePalette, FigureViewState } from "./types";
import {
  arcPoints,
  clipLineToRect,
  computeAutoFitBounds,
  getDeduplicatedSegments,
  isSegmentVisible,
  makeProjector,
  screenRectToWorldBounds,
} from "./view";

/**
 * Its middle is (200, 200); tests that place names count from there.
 */
const BOX = { x: 0, y: 0, w: 400, h: 400 };

/**
 * Compiles and renders afresh on each call, so one drawing can't influence the next. What is left
 * out falls back to an empty view, no overlays, `BOX` and the default palette.
 */
function draw(
  code: string,
  view: FigureViewState = {},
  overlays: FigureOverlayOptions = {},
  box = BOX,
  palette: Partial<FigurePalette> = {},
): Recorder {
  const drawn = recorder(true);
  renderCompiledFigure(drawn.surface, compileFigureCode(code), view, box, palette, overlays);
  return drawn;
}

/**
 * The texts come in the order in which they are drawn, and several tests rely on it.
 */
const texts = (code: string, view: FigureViewState = {}) => draw(code, view).texts.map(({ text }) => text);
const plane: FigureViewState = { mode3: false };

test("every template compiles, and its group tells plane from space", () => {
  // Has to change with every template that is added or removed.
  expect(TEMPLATES).toHaveLength(37);
  for (const { label, group, code } of TEMPLATES) {
    const figure = compileFigureCode(code);
    // The label stands on both sides only so that a failure names the template.
    expect([label, figure.errs, figure.is3d]).toEqual([label, [], group === "3d" || group === "oxyz"]);
    expect(draw(code).strokes.length).toBeGreaterThan(0);
  }
});

test("what the screen shows of the plane is found also after a drag", () => {
  const box = { x: 30, y: 50, w: 400, h: 300 };
  const dragged: FigureViewState = { mode3: false, zoom: 2, pan: [40, -90] };
  const view = makeProjector(compileFigureCode("A = (2, 1)\nB = (5, 3)"), dragged, box);
  const rect = { xmin: 60, ymin: 80, xmax: 350, ymax: 250 };
  const { xMin, xMax, yMin, yMax } = screenRectToWorldBounds(rect, box, view);
  // `yMax` belongs to the top edge, as y grows upward in the figure and downward on the screen.
  // The four numbers thus follow the order of the keys in `rect`, on which the comparison depends.
  const corners = [...view.scr([xMin, yMax, 0]), ...view.scr([xMax, yMin, 0])];
  expect(corners).toEqual(Object.values(rect).map((px) => expect.closeTo(px)));
});

test("of a hole only the mouth is seen", () => {
  const solidLines = (look: string) =>
    draw(`O = (0, 0, 0)\nI = (0, 0, 3)\ntru O I 1${look}`, { ph: 0.4 }).strokes.filter((s) => !s.dash.length);
  // The plain cylinder gives four solid lines: the near part of the lower rim, the whole upper rim
  // and two outlines. As a hole it keeps only the upper rim. The pipe below adds that one mouth to
  // the four lines of its outer side.
  expect([solidLines("").length, solidLines(" dut").length]).toEqual([4, 1]);
  // So it is with the room in a pipe.
  expect(solidLines("\ntru O I 0.8").length).toBe(5);
});

test("the size of an angle keeps clear of its arms, however narrow it is", () => {
  // The angle at O has the tangent height / 4, so the sizes shown are 37° and 3°.
  for (const height of [3, 0.2]) {
    const code = `O = (4, 0)\nA = (0, 0)\nB = (0, ${height})\ndoan O A\ndoan O B\ngoc A O B so`;
    const { texts, strokes } = draw(code, plane);
    const { x, y } = texts.find(({ text }) => text.endsWith("°"))!;
    // Arms have exactly two points. The arc has more and is left out, since the text may stand
    // closer to it.
    const gaps = strokes.flatMap(({ points: [from, to, more] }) =>
      from && to && !more
        ? distanceToSegment({ x, y }, { x: from[0], y: from[1] }, { x: to[0], y: to[1] })
        : [],
    );
    expect(Math.min(...gaps)).toBeGreaterThan(7);
  }
});

test("a point whose numbers stand on the axes has a short name where the long one finds no room", () => {
  // The points climb by only 0.3 each, so nine of them crowd their long names, while P0 alone at
  // (1, 1, 1) has room enough.
  const row = (count: number) =>
    Array.from({ length: count }, (_, i) => `P${i} = (${1 + (i % 2)}, ${1 + 0.3 * i}, ${1 + (i % 3)})`);
  const names = (count: number) => {
    const all = Array.from({ length: count }, (_, i) => `P${i}`).join(" ");
    return texts([...row(count), "truc 4", `toado ${all}`, `giong ${all}`].join("\n"), { th: -2, ph: 0.35 });
  };
  expect(names(1)).toContain("P₀(1; 1; 1)");
  expect(names(9)).toContain("P₀");
});

test("where no guides lead to the axes, long names give way to a ball, too", () => {
  const ball = (points: string) =>
    texts(`I = (1, -2, 3)\nA = (3, 0, 4)\ntruc 5\n${points}\ntoado A I`, { th: -2, ph: 0.35 });
  expect(ball("")).toContain("A(3; 0; 4)");
  // The ball and the two segments are added while A stays where it was; only the room around it
  // shrinks.
  expect(ball("cau I 3\nB = (-1, -4, 2)\ndoan A B\nC = (1, 1, 3)\nD = (1, -5, 3)\ndoan C D")).toContain("A");
});

test("numbers for readers", () => {
  const values = [2, -1.5, 0.2, 1.2, 1 / 3, 0.05, 2.0004, -0.0004, 3.6056];
  // `fmtCoord` prefers simple fractions and else keeps three decimals, while `fmtVN` writes 1.2 as
  // a decimal and keeps two. Both use a decimal comma, and neither leaves a minus before a value
  // that rounds to 0.
  expect(values.map(fmtCoord)).toEqual(["2", "-3/2", "1/5", "6/5", "0,333", "0,05", "2", "0", "3,606"]);
  expect([1.2, 3.6056, -0.001].map(fmtVN)).toEqual(["1,2", "3,61", "0"]);
});

test("a figure is fitted into its box", () => {
  const fitOf = (code: string, mode3: boolean) =>
    computeAutoFitBounds(compileFigureCode(code), mode3, 400, 300);
  // With nothing to measure, fixed values stand in for the centre and the scale.
  expect(fitOf("", true)).toEqual({ center: [0, 0, 0], baseScale: 55 });
  // In the plane the height 4 is dropped from the centre. The scale goes by 300, the shorter side
  // of the frame.
  expect(fitOf("A = (2, 1, 4)", false)).toEqual({ center: [2, 1, 0], baseScale: 0.74 * 300 * 1.22 });
  expect(fitOf("truc2d 5", false).baseScale).toBeCloseTo((0.82 * 300) / 10);
  // 9.6 and 16 are 3.2 times the 3 and the 5 in the code. The scale goes by the diagonal of that
  // extent, about 18.66.
  expect(fitOf("I = (1, 2)\nhypebol I 5 3 doc", false)).toEqual({
    center: [1, 2, 0],
    baseScale: expect.closeTo((0.74 * 300 * 1.22) / Math.hypot(9.6, 16)),
  });
  // A is divided by zero and has no finite place, so only B and its circle count.
  expect(fitOf("A = (1, 2)/0\nB = (3, 0)\ntron B 1", true).center).toEqual([3, 0, 0]);
});

test("the far edges of a cube are hidden", () => {
  const cube =
    "A=(0,0)\nB=(2,0)\nC=(2,2)\nD=(0,2)\nE=A+(0,0,2)\nF=B+(0,0,2)\nG=C+(0,0,2)\nH=D+(0,0,2)\nkhoi A B C D E F G H";
  const figure = compileFigureCode(cube);
  const isVisible = (ends: string) =>
    isSegmentVisible(figure, true, -0.45, 0.32, figure.pts.get(ends[0]!)!, figure.pts.get(ends[1]!)!);
  // D is the far corner: its three edges are hidden, and so are the diagonals through the inside
  // and across the bottom. The diagonal E G lies on the top, which is seen.
  expect(["DA", "DC", "DH", "AG", "AC"].map(isVisible)).toEqual([false, false, false, false, false]);
  expect(["AB", "BC", "EF", "AE", "EG"].map(isVisible)).toEqual([true, true, true, true, true]);
  // Own styles win over what the solid hides: `lien` keeps D A solid though it is behind, and
  // `dut` dashes A B though it is in front. D C is dashed for being hidden but keeps its blue, and
  // D H gets the muted default.
  const dashed = draw(`${cube}\ndoan D A lien\ndoan A B dut do\ndoan D C xanh`).strokes.filter(
    (s) => s.dash.length > 0,
  );
  expect(dashed.map(({ color, width }) => [color, width])).toEqual([
    ["#dc2626", 1.3],
    ["#1d4ed8", 1.3],
    ["#64748b", 1.3],
  ]);
});

test("of solids that stand together each tells of its own edges, and of a line that lies beside all of them the first", () => {
  const left = "A=(0,0)\nB=(2,0)\nC=(2,2)\nD=(0,2)\nS=(1,1,2)\nkhoi S A B C D\n";
  const right = "P=(4,0)\nQ=(6,0)\nR=(6,2)\nU=(4,2)\nT=(5,1,-2)\nkhoi T P Q R U\n";
  const figure = compileFigureCode(left + right);
  const isVisible = (ends: string) =>
    isSegmentVisible(figure, true, -0.45, 0.32, figure.pts.get(ends[0]!)!, figure.pts.get(ends[1]!)!);
  // D A and U R are both far edges of a base, but the second pyramid hangs with its apex down, so
  // its base is the top and is seen. C U joins the two without being an edge of either, and the
  // first pyramid's answer, hidden, holds.
  expect(["DA", "UR", "CU"].map(isVisible)).toEqual([false, true, false]);
});

test("the far rim that two solids share is hidden, and dashed once; so is what a narrower one hides of its base", () => {
  const rim = "O = (0, 0)\nI = O + (0, 0, 2)\nS = O + (0, 0, 4)\nan O I S\n";
  const dashes = (solids: string) => draw(rim + solids).strokes.filter((s) => s.dash.length > 0).length;
  // Alone, the cylinder dashes the far half of its foot. A cone as wide as the cylinder covers the
  // shared rim; the cone is drawn first and dashes it, and the cylinder then leaves its own dashes
  // there out. The cone of 0.5 covers no rim of 1, but it dashes its own far half and hides a
  // piece of the upper rim, which makes three.
  expect([dashes("tru O I 1"), dashes("tru O I 1\nnon S I 1"), dashes("tru O I 1\nnon S I 0.5")]).toEqual([
    1, 2, 3,
  ]);
});

test("of the seam between a tank that lies and its round end, and of a stalk under its cap, no more is seen than there is", () => {
  const tank =
    "O = (0, 0, 1)\nI = (4, 0, 1)\nA = (4, 0, 2)\nB = (5, 0, 1)\nC = (4, 0, 0)\nan O I A B C\ntru O I 1\n";
  const stalk = "O = (0, 0, 0)\nI = (0, 0, 3)\nan O I\ntru O I 1\n";
  const dashes = (code: string, th: number) =>
    draw(code, { th, ph: 0.4 }).strokes.filter((s) => s.dash.length > 0).length;
  // The arcs form a round end at I, so that end of the tank no longer shows its whole rim and its
  // far half is dashed too.
  expect([dashes(tank, -1), dashes(`${tank}cung I A B\ncung I B C`, -1)]).toEqual([1, 2]);
  // The far half of its foot and all of its upper rim, both sides below the cap, and the far half of that
  expect([dashes(stalk, 0), dashes(`${stalk}bancau I 2`, 0)]).toEqual([1, 5]);
});

test("the dashes of a curve run on over its pieces", () => {
  const points = Array.from({ length: 9 }, (_, i) => `_${i} = (${i / 8}, ${(i / 8) ** 2})`).join("\n");
  const names = Array.from({ length: 9 }, (_, i) => `_${i}`).join(" ");
  const strokes = (size: string) =>
    draw(`${points}\n${size}doan ${names} dut\nan ${names}`, plane).strokes.filter((s) => s.dash.length > 0);
  // Nine points make eight segments, drawn one by one while they are large. The two distant points
  // shrink the curve, and its short pieces are then joined into one dashed stroke.
  expect([strokes("").length, strokes("A = (9, 0)\nB = (0, 9)\n").length]).toEqual([8, 1]);
});

test("statements on one segment are merged, and the figure is left alone", () => {
  const figure = compileFigureCode("A=(0,0)\nB=(1,0)\ndoan A B do\ndoan B A dut");
  // The first statement gives the direction and the line, and each statement adds the style it
  // names: red from one, dashes from the other.
  expect(getDeduplicatedSegments(figure)).toEqual([
    { a: "A", b: "B", line: 3, st: { color: "#dc2626", dash: true, thick: false } },
  ]);
  // Merging must work on a copy, since the same figure is drawn again and again with its styles as
  // written.
  expect(figure.segs[0]?.st.dash).toBeNull();
});

test("arcs run counter-clockwise in the plane and the short way in space", () => {
  // The radius is 2, from the start point; the end at distance 5 only gives a direction. With two
  // pieces, point 1 is the middle of the arc: at 135° when it goes the long way round, at -45° the
  // short way.
  const end = (mode3: boolean) => arcPoints([0, 0, 0], [2, 0, 0], [0, -5, 0], mode3, 2)[1]!;
  expect(end(false)[0]).toBeCloseTo(-Math.SQRT2);
  expect(end(true)[0]).toBeCloseTo(Math.SQRT2);
  expect(arcPoints([0, 0, 0], [1, 0, 0], [3, 0, 0], false)).toHaveLength(49);
  expect(arcPoints([0, 0, 0], [1, 0, 0], [3, 0, 0], true)).toEqual([]);
});

test("a ray that points away from the rectangle is not drawn", () => {
  const rect = { xmin: 0, xmax: 10, ymin: 0, ymax: 10 };
  const { POSITIVE_INFINITY: far, NEGATIVE_INFINITY: back } = Number;
  // The last two numbers bound how far along the line to go, with 0 at the first point. From (20,
  // 5) the ray only moves right, away from the rectangle; without a lower bound the line crosses
  // it, and the ends come in the line's own direction.
  expect(clipLineToRect([20, 5], [30, 5], rect, 0, far)).toBeNull();
  expect(clipLineToRect([20, 5], [30, 5], rect, back, far)).toEqual([
    [0, 5],
    [10, 5],
  ]);
});

test("a cone shows half of its rim dashed and two outlines", () => {
  const { strokes } = draw("S = (0, 0, 3)\nO = (0, 0)\nnon S O 1.5\nan S O");
  const pieces = (dashed: boolean) =>
    strokes
      .filter((s) => s.dash.length > 0 === dashed && s.width !== 1.8)
      .reduce((n, s) => n + s.points.length - 1, 0);
  // Together they are the 120 pieces of the rim, so none is lost or drawn twice. Seen from above,
  // a bit more than half of the side faces the viewer. The width 1.8 belongs to the outlines and
  // keeps them out of the count.
  expect([pieces(false), pieces(true)]).toEqual([66, 54]);
  const outlines = strokes.filter((s) => s.width === 1.8);
  expect(outlines).toHaveLength(2);
  // They meet the rim where its seen part ends.
  const { points: rim } = strokes.find(({ width }) => width === 1.75)!;
  // An outline is drawn from the apex down, so its second point is the foot on the rim.
  expect([rim[0], rim.at(-1)]).toEqual(expect.arrayContaining(outlines.map(({ points }) => points[1])));
});

test("a side of a cone that runs beside its outline is the outline", () => {
  const cone = "S = (0, 0, 3)\nO = (0, 0)\nA = (1.5, 0)\nB = (-1.5, 0)\nC = (0, -1.5)\nnon S O 1.5";
  const outlines = (sides: string) =>
    draw(`${cone}\n${sides}`, { th: 0, ph: 0.3 }).strokes.filter(({ width }) => width === 1.8).length;
  // S A and S B run within 5 px of the outlines and take their place. A dashed side can't do so,
  // hence one outline below, and S C runs down the middle of the cone, far from both.
  expect(outlines("doan S A\ndoan S B")).toBe(0);
  expect(outlines("doan S A dut\ndoan S B")).toBe(1);
  expect(outlines("doan S C")).toBe(2);
});

test("an axis is dashed within a solid, and solid beyond it", () => {
  const corners = "O = (0, 0)\nA = (1, 0)\nB = (0, 1)\nC = (0, 0, 1)\nkhoi O A B C";
  const { strokes } = draw(`${corners}\ntruc 3`, { th: -2, ph: 0.35 });
  const long = strokes.filter(
    ({ points: [[x, y] = [0, 0], [u, v] = [0, 0]] }) => Math.hypot(u - x, v - y) > 60,
  );
  // The tetrahedron reaches 1 along each axis and the axes go on to 3. The limit of 60 px leaves
  // just the long parts outside it, one for each axis.
  expect(long.filter(({ width, dash }) => width === 1.6 && dash.length === 0)).toHaveLength(3);
});

test("names, coordinates, measures and angles", () => {
  const triangle = "A = (0, 0)\nB = (3, 4)\nC = (3, 0)\n";
  // Measures are written before names. The triangle has sides 3, 4 and 5, hence the length 5 and
  // the area 6, and C is missing because of `khongten`.
  expect(texts(`${triangle}toado B\nkhongten C\ndodai A B\ndientich A B C`, plane)).toEqual([
    "AB = 5",
    "S = 6",
    "A",
    "B(3; 4)",
  ]);
  const angles = `${triangle}an A B C\ngoc A C B so\ngoc B A C`;
  // The second angle is β although the first shows degrees, because letters go by place in the
  // list. In space the first falls back to α.
  expect(texts(angles, plane)).toEqual(["90°", "β"]);
  expect(texts(angles)).toEqual(["α", "β"]);
  const [alone] = draw("A = (1, 1)", plane).texts;
  // Up and to the right, with its ink 7 px from the dot.
  const [x, y] = [alone!.x - 200, alone!.y - 0.07 * 18.5 - 200];
  expect(y).toBeCloseTo(-x);
  expect(Math.hypot(x - 4, -y - 0.33 * 18.5)).toBeCloseTo(7);
});

test("a name turns aside from an edge that runs outward from its point", () => {
  const nameOfB = (more: string) =>
    draw(`A = (0, 0)\nB = (1, 0)\nC = (4, 0)\nan C\n${more}`, plane).texts.find(({ text }) => text === "B")!;
  // C is hidden, so B's name would go straight to the right, away from A. The segment A B leaves
  // that place free, but A C runs on through it and the name must give way.
  expect(Math.abs(nameOfB("doan A B").y - 200)).toBeLessThan(2);
  expect(Math.abs(nameOfB("doan A C").y - 200)).toBeGreaterThan(7);
});

test("names of points in one row stand above it, and there is room for all in a small frame", () => {
  const row = draw("A = (0, 0)\nB = (3, 0)\nC = (1, 0)\ndoan A B", plane).texts;
  // All three names share one height, above the segment at 200.
  expect(new Set(row.map(({ y }) => Math.round(y))).size).toBe(1);
  expect(row[0]!.y).toBeLessThan(195);
  const code = "A = (1, 3)\nM = (0, 0)\nN = (4, 0)\nD = (2, 0)\ndagiac A M N\ndoan A D";
  const box = { x: 0, y: 0, w: 300, h: 230 };
  const zoom = zoomToFill(compileFigureCode(code), plane, box, 0.85);
  const foot = draw(code, { ...plane, zoom }, {}, box);
  // Names come in the order of the code, so D is the fourth. It stands on the base of the
  // triangle, and its name has to find room below the lowest line even in this tight frame.
  const [, , , d] = foot.texts;
  const lowest = Math.max(...foot.strokes.flatMap(({ points }) => points.map(([, y]) => y)));
  expect(d!.y).toBeGreaterThan(lowest);
});

test("axis numbers give way to the numbers of guides", () => {
  for (const told of ["", "\ntoado A"]) {
    const numbers = texts(`O = (0, 0)\nA = (2, 3)\ntruc2d 5\ngiong A${told}`, plane);
    // Each number is wanted twice, once on each axis. If the axis kept its own beside the guide's,
    // 2 and 3 would appear three times.
    expect(numbers.filter((text) => text === "2" || text === "3").sort()).toEqual(["2", "2", "3", "3"]);
  }
  expect(texts("truc 4").sort()).toEqual(["O", "x", "y", "z"]);
});

test("a line ends with the axes on a page, and with the box in the studio", () => {
  const code = "A = (-1, 1)\nB = (1, 1)\nan A B\ntruc2d 5 khongluoi\nduong A B";
  const width = (overlays: FigureOverlayOptions) =>
    Math.max(
      ...draw(code, plane, overlays)
        .strokes.filter((s) => s.width === 1.45)
        .map(({ points: [a, b] }) => b![0] - a![0]),
    );
  // On the page the line spans the axes, 82% of the frame. In the studio it runs 20 px past the
  // frame on both sides, 400 + 40.
  expect(width({})).toBeCloseTo(0.82 * 400);
  expect(width({ drawStudioGrid: true })).toBeCloseTo(440);
});

test("senseless numbers neither freeze nor blank a drawing", () => {
  expect(multiplesWithin(1, 0, 1e9)).toEqual([]);
  expect(multiplesWithin(1, 0, Number.POSITIVE_INFINITY)).toEqual([]);
  // A has no finite place, and the radius of 400 nines overflows to Infinity. The axes below are
  // far too long or infinite as well, yet B and C must still be named, in the plane and in space.
  const code = `A = (1, 2)/0\nB = (1, 1)\nC = (3, 1)\ndoan A B C\nvuong A B C\ntron B ${"9".repeat(400)}`;
  for (const axes of ["", "\ntruc 1000000000", `\ntruc2d 1${"0".repeat(400)}`]) {
    for (const view of [plane, {}]) {
      const names = draw(code + axes, view).texts.filter(({ text }) => /^[ABC]$/.test(text));
      expect(names.map(({ text }) => text)).toEqual(["B", "C"]);
    }
  }
});

test("the background may change how colours of the code show", () => {
  const tone = (color: string) => `light ${color}`;
  const { strokes } = draw("A=(0,0)\nB=(1,0)\nC=(0,1)\ndoan A B xanh\ndoan A C", plane, {}, BOX, {
    ink: "#fff",
    tone,
  });
  // Only colours named in the code pass through `tone`; the palette's own ink is used as it is.
  expect(strokes.map(({ color }) => color)).toEqual(["light #1d4ed8", "#fff"]);
});

test("nothing is drawn into a box without room", () => {
  expect(draw("A = (0, 0)", {}, {}, { ...BOX, w: 9 }).calls).toEqual([]);
});

test("names look as in print, and the x of Ox is no point", () => {
  const { texts, dots } = draw("O = (0, 0)\nx = (3, 0)\nF1 = (1, 2)\ntia O x", plane);
  expect(texts.map(({ text }) => text)).toEqual(expect.arrayContaining(["O", "x", "F₁"]));
  // A lowercase name at the end of a ray only marks its direction: it is written, but gets no dot.
  expect(dots).toHaveLength(2);
});

test("a figure fills its frame, however it was seen before", () => {
  const code = "A = (0, 2)\nB = (-2, -1)\nC = (2, -1)\ndagiac A B C";
  // A scale, centre, shift and zoom left from earlier must not leak into the result, so
  // `zoomToFill` gets them here and the drawing below does not.
  const before: FigureViewState = { mode3: false, baseScale: 300, center: [9, 9, 0], pan: [50, 0], zoom: 2 };
  const zoom = zoomToFill(compileFigureCode(code), before, BOX, 0.85);
  const across = draw(code, { mode3: false, zoom }).strokes.flatMap(({ points }) => points.map(([x]) => x));
  expect(Math.max(...across) - Math.min(...across)).toBeCloseTo(0.85 * BOX.w);

  const axes = compileFigureCode("O = (0, 0, 0)\ntruc 3");
  const { scr } = makeProjector(
    axes,
    { th: -2, ph: 0.35, zoom: zoomToFill(axes, { th: -2, ph: 0.35 }, BOX, 0.85) },
    BOX,
  );
  const ends = [
    [0, 0, 3],
    [0, 3, 0],
    [3, 0, 0],
  ].map((end) => scr(end as [number, number, number])[0]);
  expect(Math.max(...ends) - Math.min(...ends)).toBeCloseTo(0.85 * BOX.w);
});

test("what is seen stands in the middle of the frame", () => {
  const middleOf = (code: string, mode3 = false) =>
    makeProjector(compileFigureCode(code), { mode3, th: 0, ph: 0 }, BOX).center;
  // Hidden points count where something ends in them
  expect(middleOf("A = (0, 0)\nB = (4, 2)\nC = (9, 9)\nan C")).toEqual([2, 1, 0]);
  // C now ends a segment, so it counts though hidden: x runs from 0 to 6 and gives 3.
  expect(middleOf("A = (0, 0)\nB = (4, 2)\nC = (6, 2)\nan C\ndoan B C")).toEqual([3, 1, 0]);
  // The ball around A spans -2 to 2 in x and y and -1 to 3 in z. With B that gives x = 1 and z =
  // 1, untouched by the hidden C, while y = 3.5 lies halfway between -2 and C's 9.
  expect(middleOf("A = (0, 0, 1)\nB = (4, 2, 1)\nC = (9, 9, 9)\nan C\ncau A 2", true)).toEqual([1, 3.5, 1]);
});
