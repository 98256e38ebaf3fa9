/*
 * Checks figures in space by two ways in. Statements in Vietnamese go through generateFromProblem,
 * and the code it returns is matched as text or compiled to points whose places are measured.
 * Steps made by hand skip the reading of a statement: buildScene3d turns them into a scene,
 * writeFigureCode3d writes that scene, and the lines are compared. The step helpers and the
 * pyramid are constants that the building tests share, while buildScene3d starts from an empty
 * scene at each call. The last table tests the colour words alone.
 */
import { describe, expect, it } from "vitest";
import { compileFigureCode } from "../../figure/compile";
import { getDeduplicatedSegments } from "../../figure/view";
import { generateFromProblem } from "..";
import {
  type Intent3d,
  makeAddPoint3dIntent,
  makeConeIntent,
  makeConnect3dIntent,
  makeCrossSectionIntent,
  makeHullIntent,
  makeLineIntent,
  makePlaneIntent,
  makeSphereIntent,
} from "../space_model/intents3d";
import { splitPointLabels } from "../text/labels";
import { buildScene3d } from "./build";
import { toFigureColorWord } from "./figure-colors";
import { writeFigureCode3d } from "./write-3d";

const at = (name: string, x: number, y: number, z: number, isShown?: boolean) =>
  makeAddPoint3dIntent(name, { kind: "free", x, y, z }, isShown);
/**
 * A square base of side 2 with the apex 2.4 above its centre. The base corners must come first in
 * the hull: the 4 says that corners 0 to 3 are the base, and five corners over a base of four make
 * it a "pyramid". Tests below count on its five points filling the first five lines of code.
 */
const PYRAMID = [
  at("A", -1, -1, 0),
  at("B", 1, -1, 0),
  at("C", 1, 1, 0),
  at("D", -1, 1, 0),
  at("S", 0, 0, 2.4),
  makeHullIntent([..."ABCDS"], 4),
];
const midpoint = (name: string, p1: string, p2: string) =>
  makeAddPoint3dIntent(name, { kind: "midpoint", p1, p2 });
const codeOf = (...steps: Intent3d[]): string[] => writeFigureCode3d(buildScene3d(steps)).code.split("\n");

describe("from a statement", () => {
  // The second column pairs each corner with the edge whose midpoint it must be: "N SB" wants N
  // halfway between S and B. This pins the order of the names around the solid, not just their
  // number.
  it.each([
    [
      "Cắt hình chóp S.ABCD bởi mặt phẳng qua trung điểm M của SA và song song với đáy ta được thiết diện MNPQ",
      "N SB, P SC, Q SD",
    ],
    [
      "Cho tứ diện ABCD. Mặt phẳng qua trung điểm M của AB, song song với AC và BD cắt tứ diện theo tứ giác MNPQ",
      "N BC, P CD, Q AD",
    ],
    [
      "Cắt hình chóp S.ABC bởi mặt phẳng qua trung điểm A' của SA và song song với đáy ta được hình chóp cụt ABC.A'B'C'",
      "B' SB, C' SC",
    ],
  ])("names the corners of a section around the solid: %s", (statement, middles) => {
    // A failed figure becomes empty code, so the lookup of a point finds nothing and Object.values
    // throws: the test fails rather than passing unchecked.
    const figure = generateFromProblem(statement);
    const { pts } = compileFigureCode(figure.ok ? figure.code : "");
    for (const [name = "", edge = ""] of middles.split(", ").map((told) => told.split(" "))) {
      const [at, from, to] = [name, ...splitPointLabels(edge)].map((label) => Object.values(pts.get(label)!));
      at!.forEach((place, axis) => {
        // Twice the corner against the sum of the ends, axis by axis. Places are written rounded,
        // as in -1.8333, so only closeness can be asked for.
        expect(2 * Number(place)).toBeCloseTo(Number(from![axis]) + Number(to![axis]), 2);
      });
    }
  });

  it("writes seven lines for a pyramid with a midpoint", () => {
    const figure = generateFromProblem("Cho hình chóp S.ABCD. Gọi M là trung điểm của SC.");
    expect(figure.ok && figure.code.split("\n")).toEqual([
      "A = (-2, -1.8333, 0)",
      "B = (2, -1.8333, 0)",
      "C = (1, 0.5, 0)",
      "D = (-1.6667, 1.8333, 0)",
      "S = (0.3333, -0.5, 4)",
      "M = trungdiem(S, C)",
      "khoi A B C D S",
    ]);
  });
  it("names a plane without a solid and marks the foot in it", () => {
    const figure = generateFromProblem("Cho mặt phẳng (P) và đường thẳng d vuông góc với (P) tại O.", {
      mode: "3d",
    });
    const code = figure.ok ? figure.code : "";
    expect(code).toMatch(/^nhan \S+ P$/m);
    expect(code).toMatch(/^nhan \S+ d$/m);
    // O has to be the middle name, since the angle's corner stands between its two arms; the arms
    // may be helpers with minted names, hence the open patterns.
    expect(code).toMatch(/^vuong \S+ O \S+$/m);
    expect(compileFigureCode(code).errs).toEqual([]);
  });

  it("marks a corner of three right angles, wherever it lies", () => {
    const figure = generateFromProblem("Cho hình chóp S.ABC có SA, SB, SC đôi một vuông góc.", {
      mode: "3d",
    });
    expect(figure.ok && figure.code.match(/^vuong \S+ S \S+$/gm)).toHaveLength(3);
  });

  it("gives a triangular frustum its nine edges", () => {
    const figure = generateFromProblem("Cho hình chóp cụt tam giác đều ABC.A'B'C'");
    const compiled = compileFigureCode(figure.ok ? figure.code : "");
    expect(compiled.errs).toEqual([]);
    // Three edges below, three above and three at the sides, each counted once.
    expect(getDeduplicatedSegments(compiled)).toHaveLength(9);
  });

  // Ratios are compared because the drawing is free to choose its scale. Some need a step of
  // reckoning: with SO = 4 and SH = 5, OH is 3, so AB is 6 and AB / SO is 1.5. The water tank
  // mixes units: 1.2 m over 6 dm is 2.
  it.each<[problem: string, one: string, other: string, ratio: number]>([
    ["Tính thể tích khối lăng trụ tam giác đều có cạnh đáy bằng a và chiều cao bằng 2a.", "AA'", "AB", 2],
    ["Cho khối chóp tứ giác đều có tất cả các cạnh bằng 2a.", "SA", "AB", 1],
    ["Cho khối chóp lục giác đều có cạnh đáy bằng 1, cạnh bên bằng 2.", "SA", "AB", 2],
    ["Một bể nước hình hộp chữ nhật dài 1,2 m, rộng 80 cm, cao 6 dm.", "AB", "AA'", 2],
    ["Cho khối hộp chữ nhật có ba kích thước 2; 3; 7.", "AA'", "AB", 3.5],
    ["Cho hình chóp đều S.ABCD có đường cao SO, trung đoạn SH, biết SO = 4, SH = 5.", "AB", "SO", 1.5],
    ["Cho hình chóp S.ABC có tất cả các cạnh bằng a.", "SA", "BC", 1],
    ["Cho hình chóp S.ABC có SA, SB, SC đôi một vuông góc và bằng nhau.", "BC", "SA", Math.SQRT2],
    ["Cho tứ diện đều ABCD có đường cao AH.", "AH", "AB", Math.sqrt(2 / 3)],
    ["Cho tứ diện ABCD vuông tại A có AB = 3, AD = 4.", "BD", "AD", 1.25],
    ["Cho hình vuông ABCD và tam giác đều SAB nằm trong mặt phẳng vuông góc với đáy", "SD", "AC", 1],
    ["Cho hình vuông ABCD. Trên tia Ax vuông góc với mặt phẳng (ABCD) lấy điểm S.", "SB", "SD", 1],
    [
      "Cho hai mặt phẳng vuông góc (P) và (Q) có giao tuyến Δ. Lấy A, B cùng thuộc Δ và lấy C trên (P), D trên (Q) sao cho AC ⊥ AB, BD ⊥ AB và AB = AC = BD.",
      "CD",
      "AB",
      Math.sqrt(3),
    ],
    [
      "Cho lăng trụ đứng $A B C \\cdot {A}'{B}'{C}'$ có đáy là tam giác đều cạnh $a$, $A{A}'=\\frac{{3a}}{2}$.",
      "AA'",
      "AB",
      1.5,
    ],
    [
      "Cho hình chóp S.ABCD có SO vuông góc với mặt đáy (O là giao điểm của AC và BD), đáy là hình vuông cạnh 2, SO = 1.",
      "AB",
      "SO",
      2,
    ],
  ])("draws to scale: %s", (problem, one, other, ratio) => {
    const figure = generateFromProblem(problem);
    const { pts } = compileFigureCode(figure.ok ? figure.code : "");
    const lengthOf = (segment: string) => {
      const [from = [], to = []] = splitPointLabels(segment).map((label) => pts.get(label));
      // A point that is missing yields zero or NaN here, and the quotient then matches none of the
      // ratios in the table.
      return Math.hypot(...from.map((x, i) => x - (to[i] ?? Number.NaN)));
    };
    expect(lengthOf(one) / lengthOf(other)).toBeCloseTo(ratio, 3);
  });

  it("sketches a solid in words that is too flat for its scale", () => {
    const pool = "Một hồ bơi dạng hình hộp chữ nhật có chiều dài 50 m, chiều rộng 25 m, sâu 2 m.";
    expect(generateFromProblem(pool).ok).toBe(true);
  });

  it.each([
    "  ",
    "Cho hình chóp S.ABCD. Gọi E là giao điểm của AM với mặt phẳng (SBD).",
    "Cho hình chóp S.ABC có SA = SB = a, AB = 3a. Gọi M là trung điểm của SC.",
  ])("shows no whole figure of %j", (problem) => {
    const result = generateFromProblem(problem, { mode: "3d" });
    // Either a refusal or a partial figure will do. The third statement fails on lengths: SA + SB
    // = 2a cannot span AB = 3a.
    expect(result.ok && !result.partial).toBe(false);
  });

  // Each statement is at odds with itself. With SA ⊥ (ABCD) and a square base, for instance,
  // triangle SBC has its right angle at B, so it cannot have another at C.
  it.each([
    "hình hộp chữ nhật ABCD.A'B'C'D' có đáy là hình thoi góc A bằng 60°",
    "hình chóp tam giác đều S.ABC có đáy là tam giác vuông tại B",
    "hình chóp S.ABCD có đáy là hình vuông, SA và SB cùng vuông góc với mặt phẳng đáy",
    "hình chóp S.ABCD có đáy là hình vuông, SA ⊥ (ABCD), tam giác SBC vuông tại C",
    "lăng trụ ABC.A'B'C' có hình chiếu của A' lên (ABC) là trung điểm của BC, hình chiếu của A' lên (ABC) là trung điểm của AB",
    "hình chóp S.ABC có đáy là hình vuông",
    "hình chóp S.ABC có đáy là tam giác vuông tại A, đáy là tam giác cân tại B",
    "lăng trụ tam giác ABCD.A'B'C'D'",
    "hình chóp S.ABCD có đáy là hình thang vuông tại A và D, SA = SB = SC = SD, AB = 2CD",
  ])("shows nothing as whole that contradicts itself: %s", (solid) => {
    const result = generateFromProblem(`Cho ${solid}`, { mode: "3d" });
    expect(result.ok && !result.partial).toBe(false);
  });
});

describe("building", () => {
  it("puts steps in the order in which they need each other", () => {
    // N needs M, and M needs the pyramid, yet they are given in reverse. Built as given, N would
    // refer to a name not yet registered and resolveName3d would throw.
    const lines = codeOf(midpoint("N", "M", "A"), midpoint("M", "S", "C"), ...PYRAMID);
    expect(lines.slice(5, 7)).toEqual(["M = trungdiem(S, C)", "N = trungdiem(M, A)"]);
  });

  it("dashes what a round solid hides, and draws no part of a line twice", () => {
    const through = [
      at("A", 0, 0, 3),
      at("O", 0, 0, 0),
      at("I", 0, 0, 1, false),
      at("B", 0, 0, -3),
      makeConnect3dIntent("A", "B"),
    ];
    const looks = (...steps: Intent3d[]) =>
      codeOf(...through, ...steps)
        .filter((line) => line.startsWith("doan"))
        .map((line) => line.split(" ").at(-1));
    // The sphere has radius 1 and the line runs through its centre, so a hidden run lies between
    // two seen ones. Without a polyhedron, seen runs are marked "lien" explicitly.
    expect(looks(makeSphereIntent({ center: "O", surfacePoint: "I" }))).toEqual(["lien", "dut", "lien"]);
    // A to O lies within A to B, so only the longer line is written.
    expect(looks(makeConnect3dIntent("A", "O"))).toEqual(["lien"]);
  });

  it("parts lines where they enter a solid, and draws overlapping segments side by side", () => {
    // Drops the colour "do" so that "dut" directly follows the two names, where the pattern looks
    // for it.
    const segments = (...steps: Intent3d[]) =>
      codeOf(...PYRAMID, ...steps).flatMap(
        (line) => /^doan (\S+ \S+(?: dut)?)/.exec(line.replace(" do", ""))?.[1] ?? [],
      );
    const ends = [at("U", 0, 0, 4, false), at("V", 0, 0, -1, false)];
    // Below the base it is hidden as far as the pyramid stands before it.
    const parts = segments(...ends, makeLineIntent({ p1: "U", p2: "V" }));
    // From height 4 down to -1, the line meets the apex at share 0.32 and the base at 0.8. The
    // apex has a name already, so S is reused; the base crossing gets _ln1, and _ln2 marks where
    // the pyramid stops hiding the line.
    expect(parts).toEqual(["U S", "S _ln1", "_ln1 _ln2 dut", "_ln2 V"]);
    const onDiagonal = (name: string, t: number) =>
      makeAddPoint3dIntent(name, { kind: "onSegmentEdge", a: "A", b: "C", t });
    const overlapping = [makeConnect3dIntent("A", "F"), makeConnect3dIntent("E", "C")];
    // A F and E C share the stretch from E to F. E C is drawn whole and A F shrinks to A E, so
    // nothing is drawn twice.
    expect(segments(onDiagonal("E", 0.3), onDiagonal("F", 0.7), ...overlapping)).toEqual(["E C", "A E"]);
  });

  it("cuts a solid along a plane", () => {
    const cut = makePlaneIntent("mp_MBD", { kind: "threePoints", p1: "M", p2: "B", p3: "D" });
    const half = makePlaneIntent("half", { kind: "threePoints", p1: "M", p2: "N", p3: "K" });
    const triangle = codeOf(
      ...PYRAMID,
      midpoint("M", "S", "C"),
      cut,
      makeCrossSectionIntent({ plane: "mp_MBD" }),
    );
    // B and D lie on the plane and count as corners themselves. Of the edges only SC is crossed,
    // at its midpoint, and that corner must appear under the existing name M.
    expect(triangle.filter((line) => /^(?:to|an) /.test(line))).toEqual(["to M B D cam"]);
    const square = codeOf(
      ...PYRAMID,
      midpoint("M", "S", "C"),
      midpoint("N", "S", "D"),
      midpoint("K", "S", "A"),
      half,
      makeCrossSectionIntent({ plane: "half" }),
    );
    // The plane lies at height 1.2 and crosses all four side edges, though only three crossings
    // have names. Six words are "to", four corners and a colour.
    expect(square.find((line) => line.startsWith("to "))?.split(" ")).toHaveLength(6);
  });

  it.each<[Intent3d, string]>([
    [midpoint("M", "S", "Z"), "tham chiếu không tồn tại: Z"],
    [makeConeIntent({ baseCenter: "A", apex: "S", radius: 0 }), "cone3d: radius > 0"],
  ])("refuses %j", (step, message) => {
    // The steps are made before expect runs, so the refusal has to come from buildScene3d and not
    // from the functions that make them.
    expect(() => buildScene3d([...PYRAMID, step])).toThrow(message);
  });
});

// Hex codes work with or without "#", and names in any case. 1971c2 is 25, 113, 194: green does
// not reach blue, so the test for "xanhla" fails and "xanh" holds. In #6e6d73 the channels differ
// by 6 and the brightest is 115, which makes it a dark grey without a word.
it.each([
  ["#e03131", "do"],
  ["1971c2", "xanh"],
  ["#2f9e44", "xanhla"],
  ["#6e6d73", null],
  ["Orange", "cam"],
  ["", null],
])("names the colour %j %s", (color, word) => {
  expect(toFigureColorWord(color)).toBe(word);
});
