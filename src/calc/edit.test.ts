/*
 * Checks line editing and the two ways of writing a line out, with every case spelled as tokens
 * separated by spaces. A bar among the tokens marks the cursor: lineOf turns such text into a
 * line, the editing functions change that line in place, and show turns it back for comparison.
 * Drawings go through mathHtml and are reduced to a few characters first, while tokensText is
 * compared as it is.
 */
import { describe, expect, it } from "vitest";
import { deleteBack, type EditLine, insertTok, moveCursor, templateNav } from "./edit";
import { mathHtml, tokensText } from "./line";

const MATH = { math: true, overwrite: false };
const FLAT = { math: false, overwrite: false };

/** A line with its cursor written as "|". */
const show = ({ tokens, cur }: EditLine) => [...tokens.slice(0, cur), "|", ...tokens.slice(cur)].join(" ");
/**
 * The bar's index equals the number of tokens before it, which is the cursor's place. Without a
 * bar cur is −1, and the drawing is expected to show no cursor.
 */
function lineOf(text: string): EditLine {
  const parts = text.split(" ");
  return { tokens: parts.filter((t) => t !== "|"), cur: parts.indexOf("|") };
}

it.each([
  ["1 2 |", "⌟", "F( 1 2 ⌟ | )"],
  ["|", "⌟", "F( | ⌟ )"],
  ["sin( |", "⌟", "sin( F( | ⌟ )"],
  ["2 π |", "⌟", "2 F( π ⌟ | )"],
  ["1 + |", "∫(", "1 + ∫( | , , )"],
  ["2 |", "^(", "2 ^( | )"],
  ["2 |", "sin(", "2 sin( |"],
])("in the math layout %s and %s give %s", (before, t, after) => {
  const line = lineOf(before);
  insertTok(line, t, MATH);
  expect(show(line)).toBe(after);
});

// The fraction bar goes in alone, √( then replaces the 2, and the 3 is appended because nothing is
// left at the cursor to replace.
it("keeps the line layout plain, and overwrites there", () => {
  const line = lineOf("1 | 2");
  insertTok(line, "⌟", FLAT);
  insertTok(line, "√(", { math: false, overwrite: true });
  insertTok(line, "3", { math: false, overwrite: true });
  expect(show(line)).toBe("1 ⌟ √( 3 |");
});

// Deleting an opener takes its separators and close along but keeps what the slots hold. Deleting
// a template's own separator or close only steps the cursor over it, whereas the close of sin( and
// a surplus comma really go.
it.each([
  ["√( | 2 )", "| 2"],
  ["∫( | X , 0 , 1 )", "| X 0 1"],
  ["F( 1 ⌟ | 2 )", "F( 1 | ⌟ 2 )"],
  ["F( 1 ⌟ 2 ) |", "F( 1 ⌟ 2 | )"],
  ["sin( 3 ) |", "sin( 3 |"],
  ["√( 2 , | )", "√( 2 | )"],
  ["| 1", "| 1"],
])("DEL turns %s into %s", (before, after) => {
  const line = lineOf(before);
  deleteBack(line, true);
  expect(show(line)).toBe(after);
});

describe("moving", () => {
  it.each<[string, 1 | -1, string | false]>([
    ["F( 1 | 2 ⌟ 3 )", 1, "F( 1 2 ⌟ | 3 )"],
    ["F( 1 2 ⌟ 3 | )", -1, "F( 1 2 | ⌟ 3 )"],
    ["MF( 5 | , 1 ⌟ 3 )", 1, false],
    ["MF( 5 , | 1 ⌟ 3 )", 1, "MF( 5 , 1 ⌟ | 3 )"],
    ["F( sin( | 1 ) ⌟ 3 )", 1, false],
    ["1 |", 1, false],
  ])("%s, %d: %s", (before, dir, after) => {
    const line = lineOf(before);
    // The move has to run first, as show reads the cursor it changed; a refused move yields false
    // instead of a line.
    expect(templateNav(line, dir) && show(line)).toBe(after);
  });

  it("wraps around the ends", () => {
    const line = lineOf("| 1 2");
    moveCursor(line, -1);
    expect(show(line)).toBe("1 2 |");
    moveCursor(line, 1);
    expect(show(line)).toBe("| 1 2");
  });
});

/** The drawing with its markup reduced to letters: f fraction, ^ raised, | cursor, □ empty slot. */
const drawn = (text: string): string => {
  // The spans with a meaning are replaced before the last pattern strips all other tags. Nothing
  // marks the border between numerator and denominator, so 1 over 2 reads {12.
  const { tokens, cur } = lineOf(text);
  return mathHtml(tokens, cur)
    .replace(/<span class="lcd-cursor"><\/span>/g, "|")
    .replace(/<span class="lcd-box"><\/span>/g, "□")
    .replace(/<span class="lcd-frac"><span>/g, "{")
    .replace(/<sup>/g, "^")
    .replace(/<[^>]*>/g, "");
};

it.each([
  ["F( | ⌟ )", "{|□□"],
  ["2 ² |", "2^2|"],
  ["F( 1 ⌟ 2 ) ² + X |", "{12^2+x|"],
  ["1 2 | 3", "12|3"],
  ["2 E - | 3", "2ᴇ-|3"],
  ["1 ⌟ 3 ² +", "{13^2+"],
  ["√( 2 | ) + 1", "√2|+1"],
  ["logab( 2 , 8 ) |", "log2(8)|"],
  ["logab( 2 |", "log(2|)"],
  ["∫( X , 0 , | )", "|□∫0(x)dx"],
  ["sin( 3 0 |", "sin(30|"],
])("draws %s as %s", (text, wanted) => {
  expect(drawn(text)).toBe(wanted);
});

it.each([
  ["F( 1 ⌟ 2 ) + 3", "(1)/(2)+3"],
  ["MF( 2 , 1 ⌟ 3 )", "(2 1/3)"],
  ["F( ( 1 ⌟ 2 ) ⌟ GCD( 4 , 6 ) )", "((1/2))/(GCD(4,6))"],
  ["X ² + 5 nCr 2", "x²+5C2"],
])("writes %s as %s", (text, wanted) => {
  expect(tokensText(text.split(" "))).toBe(wanted);
});
