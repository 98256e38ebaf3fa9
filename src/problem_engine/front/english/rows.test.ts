/*
 * Runs each row of ORDER by itself on its own example: the left half, rewritten by the row's
 * compiled pattern, must change and must equal the right half apart from blanks. Failures are
 * gathered in a list, so one run shows all of them.
 */
import { expect, it } from "vitest";
import { ORDER } from "./order";
import { compile } from "./parts";

const withSingleBlanks = (text: string): string => text.replace(/ +/gu, " ").trim();

it("says what the example of each row promises", () => {
  const broken = ORDER.flatMap(([example, english, ordered]) => {
    const [before = "", after = ""] = example.split(" → ");
    const said = before.replace(compile(english), ordered);
    // An unchanged sentence counts as broken too, so a pattern that has stopped matching cannot
    // pass on halves that differ merely in blanks.
    return said !== before && withSingleBlanks(said) === withSingleBlanks(after)
      ? []
      : [`${example}: «${said}»`];
  });
  expect(broken).toEqual([]);
});
