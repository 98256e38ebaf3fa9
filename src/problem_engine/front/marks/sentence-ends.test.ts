/*
 * Runs the example of each heading and sentence-end repair: its text before must become exactly
 * its text after.
 */
import { expect, it } from "vitest";
import { exampleOf } from "../../text/repair";
import { HEADINGS } from "./headings";
import { SENTENCE_ENDS } from "./sentence-ends";

it.each([...HEADINGS, ...SENTENCE_ENDS].map((repair) => [repair.example, repair] as const))(
  "%s",
  (_, repair) => {
    const { before, after } = exampleOf(repair);
    expect(repair.apply(before)).toBe(after);
  },
);
