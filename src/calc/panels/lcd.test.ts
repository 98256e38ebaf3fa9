/*
 * Drives the calculator as a user does, key by key through `press`, and compares the resulting
 * text or state. `type` turns a line of key names into presses, `shown` reads the current screen,
 * and `answer` does one after the other. No display is attached, so `render` returns at once and
 * `shown` builds the screen's body itself. The state is shared by the whole module, which is why a
 * fixed run of keys precedes each test and some tests clear up the data that outlasts a mode.
 */
import { beforeEach, describe, expect, it } from "vitest";
import { press } from "./lcd";
import { SCREEN, state } from "./state";

/** Presses keys, written by their ids; a blank-free word like "12.5" stands for its digits. */
function type(keys: string): void {
  // Splits at single blanks, so a trailing or double blank would press a key with an empty id.
  // Repeated key strings are trimmed for this reason.
  for (const word of keys.split(" ")) {
    // "12.5" becomes 1, 2, dot, 5, while a word such as "neg" is one key.
    const ids = /^[\d.]+$/.test(word) ? [...word].map((c) => (c === "." ? "dot" : c)) : [word];
    ids.forEach(press);
  }
}

/** What the insert button would send from the screen on show, else the screen's text. */
function shown(): string {
  // Cleared first, as `render` does, so that a true left by an earlier screen is not taken for
  // this one's.
  state.canInsert = false;
  // A screen without a body of its own is a list, whose items are read from the state.
  const html = SCREEN[state.screen]?.body?.() ?? state.menuItems.join(" | ");
  return state.canInsert ? state.insertText : html.replace(/<[^>]*>/g, "");
}

const answer = (keys: string): string => {
  type(keys);
  return shown();
};

// ON comes first because it works while the calculator is off and also drops a pending SHIFT or
// ALPHA. A leftover SHIFT would otherwise be cancelled by the `shift` in this line.
beforeEach(() => type("on ac shift 9 3 on"));

describe("the input line and its answer", () => {
  // Each row holds keys and the full text expected. An operator after a result continues from Ans,
  // while a digit starts a new line. Further presses of `eq` repeat the line: 7, then Ans+1, gives
  // 8, 9, 10. A division with remainder rounds towards zero: -17 = -3×5 - 2.
  it.each([
    ["1 frac 2 right add 3 eq", "(1)/(2)+3 = 7/2"],
    ["12 frac 5 eq sd", "(12)/(5) = 2.4"],
    ["7 frac 3 eq shift sd", "(7)/(3) = 2 1/3"],
    ["1 frac 3 shift eq", "(1)/(3) = 0.3333333333"],
    ["2 frac 3 right sq eq", "((2)/(3))² = 4/9"],
    ["6 div 1 frac 2 eq", "6÷((1)/(2)) = 12"],
    ["7 eq add 1 eq", "Ans+1 = 8"],
    ["7 eq add 1 eq eq eq", "Ans+1 = 10"],
    ["7 eq neg 1 eq", "Ans-1 = 6"],
    ["7 eq frac 2 eq", "(Ans)/(2) = 7/2"],
    ["7 eq 5 eq", "5 = 5"],
    ["1 eq 2 eq alpha ans add ans eq", "PreAns+Ans = 3"],
    ["12345 eq eng", "12345 = 12.345×10^3"],
    ["12345 eq eng eng shift eng", "12345 = 12.345×10^3"],
    ["120 eq shift deg", "120 = 2^3×3×5"],
    ["17 alpha frac 5 eq", "17÷R5 = Q=3, R=2"],
    ["neg 17 alpha frac 5 eq", "-17÷R5 = Q=-3, R=-2"],
    ["shift add 1 shift rp 1 eq", "Pol(1,1 = r=√2, θ=45"],
    ["shift sub 2 shift rp 90 eq", "Rec(2,90 = x=0, y=2"],
    ["alpha rp alpha calc 3 mul 4 eq", "y=3×4 = 12"],
    ["5 eq sto cos alpha cos add 1 eq", "E+1 = 6"],
    ["5 eq mplus 2 eq shift mplus alpha mplus eq", "M = 3"],
    ["1 eq sto mplus 5 eq sto menu 1 7 eq mplus alpha mplus eq", "M = 8"],
    ["1.6 exp neg 19 eq", "1.6ᴇ-19 = 1.6×10^-19"],
    ["shift 7 down down down down down eq eq", "6.62607015ᴇ-34 = 6.62607015×10^-34"],
  ])("%s gives %s", (keys, text) => {
    expect(answer(keys)).toBe(text);
  });

  // The last row fails because 10^400 is beyond the largest number JavaScript can hold, about
  // 1.8×10^308.
  it.each([
    ["1 frac 0 eq", "Math ERROR"],
    ["ans alpha calc 5 eq", "Syntax ERROR"],
    ["1 add 17 alpha frac 5 eq", "Syntax ERROR"],
    ["7.5 alpha frac 2 eq", "Math ERROR"],
    ["shift calc 5 shift calc", "Can't Solve"],
    ["10 pow 400 right eq", "Math ERROR"],
  ])("%s ends in %s, and ◀ leads back to the line", (keys, text) => {
    expect(answer(keys)).toContain(text);
    // A copy, so that the comparison still holds the old line if the array itself is changed.
    const line = [...state.tokens];
    type("left");
    expect([state.screen, state.tokens]).toEqual(["input", line]);
  });

  it("keeps lists usable when Ans cannot be written", () => {
    type("10 pow 400 right eq left");
    expect(answer("shift sto")).toContain("Ans = Math ERROR");
    expect(answer("ac ac ans alpha ans calc")).toContain("PreAns");
  });

  it("converts units and names them", () => {
    // The repeated part ends in a blank, so `eq` follows it directly.
    const toCelsius = `shift 8 ${"up ".repeat(4)}eq`;
    // (212 - 32)×5/9 = 100, and from 50 the same steps give 10.
    expect(answer(`212 ${toCelsius}`)).toBe("212 (°F ▸ °C) = 100");
    expect(answer(`50 eq ${toCelsius}`)).toBe("50 (°F ▸ °C) = 10");
  });

  it("steps through the history and undoes edits", () => {
    type("1 eq 2 eq ac up");
    expect(state.tokens).toEqual(["2"]);
    type("up");
    expect(state.tokens).toEqual(["1"]);
    type("ac 4 5 alpha del");
    expect(state.tokens).toEqual(["4"]);
    for (let i = 0; i < 45; i++) type("1");
    // The line holds 46 tokens by now and 40 steps are kept, so undoing stops at 6 and the last
    // five presses do nothing.
    type("alpha del ".repeat(45).trim());
    expect(state.tokens).toHaveLength(6);
  });
});

describe("CALC and SOLVE", () => {
  it("asks for each variable", () => {
    expect(answer("xvar add alpha neg calc")).toContain("x = 0");
    expect(answer("5 eq")).toContain("A = 0");
    expect(answer("2 eq")).toBe("x+A = 7");
    // `eq` alone keeps x at 5, and A becomes 9, hence 14.
    expect(answer("left calc eq 9 eq")).toBe("x+A = 14");
  });
  // The start value decides which root is found: 1 leads to √2 and -2 to -√2.
  it("solves for x, and again from the root", () => {
    expect(answer("xvar sq alpha calc 2 shift calc 1 eq")).toBe("x²=2  ⇒  x = √2");
    expect(answer("eq neg 2 eq")).toBe("x²=2  ⇒  x = -√2");
    expect(answer("sd")).toBe("x²=2  ⇒  x = -1.414213562");
  });
});

describe("modes", () => {
  // The expected text is either a string, matched whole, or a pattern for part of a longer screen.
  // The values can be checked by hand: the points (1, 2) and (2, 4) lie on y = 2x, x²-3x+2 has the
  // roots 2 and 1 with its lowest point at 3/2, and 2:3 = X:9 gives 6.
  it.each([
    ["Complex", "menu 2 3 add 4 eng eq", "3+4i = 3 + 4i"],
    ["Complex polar form", "menu 2 2 shift eng 90 eq", "2∠90 = 2i"],
    ["Base-N", "menu 3 pow sin cos 7 eq", "DE7 = 00000DE7"],
    ["Base-N shows the answer in another base", "menu 3 sq 255 eq pow", "255 = 000000FF"],
    ["Matrix", "menu 4 1 2 2 1 eq 2 eq 3 eq 4 eq eq optn 3 sq eq", "MatA² = [[7, 10], [15, 22]]"],
    ["Matrix answer, then an operator", "menu 4 1 1 1 3 eq eq optn 3 mul 2 eq mul 2 eq", "MatAns×2 = [[12]]"],
    ["Vector", "menu 5 1 1 3 eq 4 eq eq optn 3 eq", "VctA = [3, 4]"],
    ["Statistics", "menu 6 2 1 right 2 eq left 2 right 4 eq eq", /\na = 0\nb = 2\nr = 1\n/],
    ["Distribution", "menu 7 2 eq eq eq eq", "P = 0.6826894921"],
    ["Table", "menu 8 ac xvar sq eq eq 3 eq eq", "x | f(x)\n1 | 1\n2 | 4\n3 | 9"],
    [
      "Table, fields as typed",
      "menu 8 ac xvar eq 0 eq 1 eq 1 frac 2 eq",
      "x | f(x)\n0 | 0\n0.5 | 0.5\n1 | 1",
    ],
    [
      "Table in steps of π/4",
      "shift menu 1 menu 8 ac sin xvar eq 0 eq shift exp eq shift exp div 4 eq",
      /\n3.141592654 \| 0$/,
    ],
    ["a cell refuses what it could not show", "menu 9 2 1 1 exp 400 eq", /Math ERROR/],
    ["Equation", "menu 9 2 1 1 eq neg 3 eq 2 eq eq", /^x1 = 2\nx2 = 1\nx-Value Minimum = 3\/2\n/],
    ["Equation system", "menu 9 1 1 1 eq 1 eq 3 eq 1 eq neg 1 eq 1 eq eq", "x = 2\ny = 1"],
    ["Inequality", "menu neg 1 2 1 eq 0 eq neg 2 eq eq", "-√2 < x < √2"],
    ["Ratio", "menu deg 1 2 eq 3 eq 9 eq", "X = 6"],
    ["Spreadsheet", "menu inv 3 eq alpha calc alpha neg 1 mul 2 eq", "A1 = 3\nA2 = 6"],
  ])("%s", (_, keys, text) => {
    // Read before the clearing keys below, which change the screen.
    const got = answer(keys);
    if (typeof text === "string") expect(got).toBe(text);
    else expect(got).toMatch(text);
    type("menu inv optn 5 menu 6 1 optn 3"); // the sheet and the data outlive a mode
  });

  it("refuses to store a matrix in a variable", () => {
    expect(answer("menu 4 1 1 1 3 eq eq optn 3 eq sto neg")).toContain("Dimension ERROR");
    // M+ on the matrix is refused too: M is still zero, and the second `left` returns to the
    // result.
    type("left mplus left");
    expect([state.screen, state.vars.M]).toEqual(["result", { re: 0, im: 0 }]);
  });

  it("remembers a distribution's values, tiny ones too", () => {
    type("menu 7 1 0 eq 1 exp neg 7 eq 0 eq ac ac 1 down");
    expect(shown()).toContain("σ = 1ᴇ-7");
    // A σ of 0 is refused on calculation, and `left` then leads back to the form.
    expect(answer("0 eq eq")).toContain("Math ERROR");
    type("left");
    expect(state.screen).toBe("form");
  });
});

describe("spreadsheet", () => {
  beforeEach(() => {
    type("menu inv optn 5");
    // Puts the cursor on A1, from which the tests count their steps.
    Object.assign(state.sheet, { r: 0, c: 0 });
  });

  it("reads column E and ranges, and follows changes", () => {
    type("right right right right 5 eq 7 eq");
    // The cursor stands on E3 after two entries, so four steps left reach A3, which adds up E1 to
    // E2: 5 + 7 = 12.
    type("left left left left optn 1 alpha cos 1 alpha integ alpha cos 2 eq");
    expect(shown()).toBe("A3 = 12\nE1 = 5\nE2 = 7");
    // Changing E1 to 6 must bring A3 to 13 without entering its formula again.
    type("up up up right right right right 6 eq");
    expect(shown()).toBe("A3 = 13\nE1 = 6\nE2 = 7");
  });

  it("finds circles and keeps the entry open", () => {
    expect(answer("alpha calc alpha neg 1 eq")).toContain("Circular ERROR");
    type("left");
    expect(state.sheet.editing).toBe(true);
    expect(shown()).toBe("A1 = LỖI");
  });

  it("works out each cell once", () => {
    type("1 eq");
    // Each cell adds the one above to itself, so A45 is 2^44. Without reusing finished values, the
    // work would double with every row.
    for (let r = 1; r < 45; r++) type(`alpha calc alpha neg ${r} add alpha neg ${r} eq`);
    expect(shown()).toContain(`A45 = 1.759218604×10^13`);
  });
});

describe("menus", () => {
  it("leads back from MENU and SETUP, also through both", () => {
    type("menu 7 menu ac");
    expect([state.screen, state.menuTitle]).toEqual(["distType", "Distribution"]);
    // SETUP and MENU are opened one over the other, yet AC must lead to the line and not to SETUP.
    type("ac menu 1 5 shift menu menu ac");
    expect([state.screen, state.tokens]).toEqual(["input", ["5"]]);
  });

  it("wraps around the grid of modes", () => {
    // Twelve modes in rows of four: left from 0 wraps to 11. Then right gives 0, down 4, up 0, and
    // up again 8.
    type("menu left");
    expect(state.listSel).toBe(11);
    type("right down up up");
    expect(state.listSel).toBe(8);
  });

  it("steps through the number formats", () => {
    type(`shift menu ${"3 ".repeat(4)}`.trim());
    expect(state.menuItems[2]).toBe("Number Format: Fix 2");
    // Twelve presses in all. The selection stays on index 2, the item that key 3 stands for.
    type("3 ".repeat(8).trim());
    expect([state.menuItems[2], state.listSel]).toEqual(["Number Format: Norm 2", 2]);
  });

  it("lets SHIFT and ALPHA last for one key, and OFF only end with ON", () => {
    type("shift alpha");
    expect([state.shift, state.alpha]).toEqual([false, true]);
    // The second ALPHA cancels the first, so 5 is typed as a plain digit. The 6 is ignored because
    // the calculator is off.
    type("alpha 5 shift ac 6");
    expect([state.off, state.tokens]).toEqual([true, ["5"]]);
    type("on");
    expect([state.off, state.tokens]).toEqual([false, []]);
  });
});
