/*
 * Runs the text tools on short Vietnamese samples, from repairs and phrases up to the lengths and
 * point labels built on them. Phrases are checked both for what they match and for the search
 * around them: where it starts, what it gives for missing parts, and that its shortcuts lose no
 * match.
 */
import { describe, expect, it } from "vitest";
import {
  CAPITALS_END,
  listPointLabels,
  PAIR,
  POINT,
  splitPointLabels,
  splitPointList,
  splitTwoCapitals,
} from "./labels";
import { LENGTH, parseLength } from "./lengths";
import { about, all, anyCase, cap, first, gap, named, next, opt, phrase, rewrite } from "./phrase";
import { applyRepairs, repair } from "./repair";

describe("tables of repairs", () => {
  // Order matters: "AB dài 3" becomes "AB bằng 3", then "AB=3", because the blanks around "bằng"
  // belong to the second match. The third entry shows that a plain object with `example` and
  // `apply` serves as a repair too.
  const REPAIRS = [
    repair("dài → bằng", phrase`dài(?= \d)`, "bằng"),
    repair("BẰNG → =", anyCase`~bằng~`, "="),
    { example: "x → y", apply: (text: string) => text.replace("x", "y") },
    repair("hình → khối", phrase`[hH]ình(?= ${named("what", "cầu|nón")})`, "khối"),
  ];

  it.each([
    // A repair makes the word that the next one needs.
    ["AB dài 3", "AB=3"],
    ["AB BẰNG x", "AB=y"],
    ["Hình nón, hình vuông", "khối nón, hình vuông"],
    ["hình vuông", "hình vuông"],
  ])("repairs %s", (before, after) => {
    expect(applyRepairs(before, REPAIRS)).toBe(after);
  });
});

describe("phrase", () => {
  const MIDPOINT = phrase`${POINT("M")} là trung~điểm (?:của )?${opt("cạnh|đoạn")}${PAIR("side")}`;

  it("reads named parts from loosely spaced text", () => {
    const text = "Gọi M là trungđiểm của cạnh  BC, N' là trung điểm AC";
    expect([...all(MIDPOINT, text)].map(({ M, side }) => [M, side])).toEqual([
      ["M", "BC"],
      ["N'", "AC"],
    ]);
    // Position 10 lies inside "trungđiểm", past the M of the first match, so only the second one
    // is left.
    expect(first(MIDPOINT, text, 10)?.M).toBe("N'");
  });

  it("lets alternatives share a name and gives a missing part as an empty text", () => {
    const CENTRE = phrase`đường~tròn (?:tâm ${POINT("O")}|\(~${POINT("O")}~(?:;~${named("r", "\\d+")})?\))`;
    // Both alternatives name O, but only the second has r, which must come back as "" and not as
    // undefined.
    expect(first(CENTRE, "đường tròn tâm I")).toMatchObject({ O: "I", r: "" });
    expect(first(CENTRE, "đường tròn (O'; 3)")).toMatchObject({ O: "O'", r: "3" });
  });

  it("goes on at a position, also inside a run of blanks", () => {
    const CUT = phrase` cắt ${PAIR("side")}`;
    expect(next(CUT, "d  cắt BC", 2)?.side).toBe("BC");
    // Position 1 is the blank before "và". The phrase occurs further on, but `next` must not
    // search ahead for it.
    expect(next(CUT, "d và  cắt BC", 1)).toBeUndefined();
  });

  it("keeps classes and escapes as they are", () => {
    // Inside a class a blank turns into \s while "~" stays a plain sign; the gap becomes a lazy
    // run that stops at its excluded signs.
    expect(phrase`[~ ,]+\]${gap(5, ".;")}x`.source).toBe("[~\\s,]+\\][^.;]{0,5}?x");
  });

  it("replaces without reading the replacement as a pattern", () => {
    expect(rewrite("a $1 b $1", phrase`${named("x", "a|b")}`, ({ x }) => `$&${x}`)).toBe("$&a $1 $&b $1");
  });

  it("escapes names that come from the statement", () => {
    const alone = about`${cap("điểm")} $1${CAPITALS_END}`;
    expect(alone("A.").test("Điểm A.")).toBe(true);
    // An unescaped dot would take the B, and "A." would wrongly be found in "AB".
    expect(alone("A.").test("Điểm AB")).toBe(false);
  });

  it.each([
    [phrase`(?<=a)(?:~,|b?)${named("x", "c|d")}`, "ac a ,d abd c", ["c", " ,d", "bd"]],
    [phrase`(?<=a)b?(?=$|c)`, "abc a", ["b", ""]],
    [phrase`(?<=a)(?!b)[bd]|(?<=b)~\(|c`, "ab ad c b (", ["d", "c", " ("]],
  ])("looks back from wherever %s may begin", (pattern, text, found) => {
    // Empty matches count: in the second row the last "a" stands at the end of the text and gives
    // "".
    expect(all<string>(pattern, text).map((match) => match.text)).toEqual(found);
  });

  it.each([phrase` ${PAIR("side")}`, phrase`~,~${PAIR("side")}`, phrase`${cap("lấy")}${gap(40)}tại`])(
    "stays linear on long blanks: %s",
    (pattern) => {
      // On so many, quadratic time runs into the time limit of the test.
      expect(all(pattern, `${" ".repeat(100_000)}lấy, tại`).length).toBeLessThan(2);
    },
  );
});

// Where a letter that may be missing were taken for one that each match needs, these would find nothing.
it.each([
  [phrase`${cap("gọi")} (?:(?:các|hai) )?điểm~${named("M", "[A-Z]")}`, "gọi \u00a0điểmM"],
  [phrase`(?:trung trực|phân~giác)(?: (?:trong|ngoài)){0,2}|đường\s{2,}cao`, "phângiác"],
  [phrase`(?<=đáy )x?[AB]{2}y{0}(?!z)(?:\.|\)|\S)`, "đáy  AB)"],
  [phrase`(?<!lớn )(?<n>[2-5])\s\k<n>[^a][^]\u00b0?[\d-]\D`, "3 3bc-d"],
  [phrase`^[-+√]\d(?=,|;)`, "√7;"],
  [anyCase`s?k~[Ôô](?:|x)`, "Kô"],
])("finds %s", (pattern, text) => {
  expect(pattern.test(text) && all<string>(pattern, text).length).toBeGreaterThan(0);
  // The same source as an ordinary expression must match too, which proves that the sample really
  // fits the pattern.
  expect(new RegExp(pattern.source, pattern.flags).test(text)).toBe(true);
});

/**
 * Anchored at both ends, so a length with anything but blanks behind it gives undefined: "2AC" is
 * not read as 2.
 */
const readLength = (text: string) => {
  const found = first(phrase`^${LENGTH}~$`, text);
  return found && parseLength(found);
};

// The value is the factor of the unit: "a√3/2" is √3/2 with unit "a", while centimetres leave the
// unit empty.
it.each([
  ["3,5 cm", 3.5, ""],
  ["3√2", 3 * Math.SQRT2, ""],
  ["a√3/2", Math.sqrt(3) / 2, "a"],
  ["2a", 2, "a"],
  ["3/2", 1.5, ""],
])("reads the length %s", (text, value, unit) => {
  expect(readLength(text)?.value).toBeCloseTo(value, 12);
  expect(readLength(text)?.unit).toBe(unit);
});

it.each(["", "/2", "a√3a", "0", "x", "2AC"])("finds no length in %j", (text) => {
  expect(readLength(text)).toBeUndefined();
});

it("takes lists of labels apart", () => {
  // The typographic prime of "C′" comes back as a plain apostrophe, so both spellings give one
  // label.
  expect(splitPointList("A, B và C′")).toEqual(["A", "B", "C'"]);
  expect(splitTwoCapitals(" AB ")).toEqual(["A", "B"]);
  // Three capitals give an empty list, not the first two.
  expect(splitTwoCapitals("ABC")).toEqual([]);
  expect(splitPointLabels("A'B''C₁D")).toEqual(["A'", "B''", "C₁", "D"]);
});

it.each([
  ["S.ABCD", "S A B C D"],
  ["AB'C''", "A B' C''"],
  ["ΔABC, V1", "A B C V1"],
  ["Sxq, Cho, A'''", ""],
  ["A1'", "A"],
  ["A12", "A1"],
])("lists the points of %s", (text, labels) => {
  // Joined with blanks, an empty list reads as "", which is what "Sxq" and "Cho" must give.
  expect(listPointLabels(text).join(" ")).toBe(labels);
});
