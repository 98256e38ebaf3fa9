import { describe, expect, it } from "vitest";
import { RULES_2D_BY_PRIORITY } from "../catalogue/plane";
import { readTyped } from "../front/typed";
import { generateFigure2d } from "../plane_figure/pipeline";
import { findLost } from "./drawn-otherwise";
import { otherWordings } from "./wordings";

/** Sentences that still give another figure. Take out what is mended; put nothing in. */
const KNOWN: ReadonlySet<string> = new Set([]);

/** Rules know the smaller of two circles about O as "(O0)"; a statement calls it "(O; r)". */
const say = (example: string): string => example.replaceAll("(O0;", "(O;");

describe.each(RULES_2D_BY_PRIORITY.map((rule) => [rule.id, say(rule.example)] as const))(
  "%s",
  (_, example) => {
    it("draws its example the same in other words", () => {
      expect(generateFigure2d(readTyped(example))).toMatchObject({ ok: true });
      const otherwise = otherWordings(example).flatMap((other) => {
        const lost = KNOWN.has(other) ? undefined : findLost(example, other);
        return lost ? `${other}: ${lost}` : [];
      });
      expect(otherwise).toEqual([]);
    });
  },
);
