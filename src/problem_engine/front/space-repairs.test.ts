import { expect, it } from "vitest";
import type { Repair } from "../text/repair";
import { MARKUP_REPAIRS } from "./markup";

const TABLES: Record<string, readonly Repair[]> = { MARKUP_REPAIRS };
const REPAIRS = Object.values(TABLES).flat();

/** The first arrow parts the sides; the text after it may hold more of them. */
function sidesOf(example: string): [before: string, after: string] {
  const at = example.indexOf(" → ");
  return [example.slice(0, at), example.slice(at + 3)];
}

it.each(REPAIRS.map((repair) => [repair.example, repair] as const))("%s", (example, repair) => {
  const [before, after] = sidesOf(example);
  expect(repair.apply(before)).toBe(after);
});
