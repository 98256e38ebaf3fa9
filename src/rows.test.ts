import { expect, it, vi } from "vitest";
import type { Wording } from "./problem_engine/text/any-of";
import type { Repair } from "./problem_engine/text/repair";

/** All that the engine's files write, each with its place; patterns know theirs only where somebody listens. */
const rows = vi.hoisted((): [place: string, row: Repair][] => {
  (globalThis as { engineNotes?: string[] }).engineNotes = [];
  return [];
});
vi.mock("./problem_engine/text/repair", async (original) => {
  const real = await original<typeof import("./problem_engine/text/repair")>();
  const repair: typeof real.repair = (example, find, put) => {
    const row = real.repair(example, find, put);
    rows.push([String(find.origin), row]);
    return row;
  };
  return { ...real, repair };
});

const wordings = vi.hoisted((): Wording[] => []);
vi.mock("./problem_engine/text/any-of", async (original) => {
  const real = await original<typeof import("./problem_engine/text/any-of")>();
  const anyOf: typeof real.anyOf = (given) => {
    wordings.push(...given);
    return real.anyOf(given);
  };
  return { anyOf };
});

const files = import.meta.glob(["./problem_engine/**/*.ts", "!./problem_engine/**/*.test.ts"]);
/** What is replaced comes first: whoever asks for it in the meantime would get the real one. */
async function loadAll(): Promise<void> {
  await import("./problem_engine/text/repair");
  await import("./problem_engine/text/any-of");
  await Promise.all(Object.values(files).map((load) => load()));
}

const withSingleBlanks = (text: string): string => text.replace(/ +/gu, " ").trim();

it("says what the example of each row promises", async () => {
  const { exampleOf } = await import("./problem_engine/text/repair");
  await loadAll();
  // Rows of everyday stories have several examples each; their own tests read them.
  const told = rows.filter(([place]) => !place.startsWith("everyday/"));
  expect(told.length).toBeGreaterThan(1000);
  const broken = told.flatMap(([place, row]) => {
    const { before, after } = exampleOf(row);
    const said = row.apply(before);
    return withSingleBlanks(said) === withSingleBlanks(after)
      ? []
      : [`${place}: "${row.example}" gives "${said}"`];
  });
  expect(broken).toEqual([]);
});

it("finds each wording where its example has quotes", async () => {
  const { next } = await import("./problem_engine/text/phrase");
  const { END, say, words } = await import("./problem_engine/text/say");
  await loadAll();
  expect(wordings.length).toBeGreaterThan(30);
  const found = wordings.map(([example, said]) => {
    const [before = "", , behind = ""] = example.split(/[«»]/u);
    const text = example.replace(/[«»]/gu, "");
    const there = next(say`${words(said)}${END}`, text, before.length)?.text;
    return `${before}«${there}»${behind}`;
  });
  expect(found).toEqual(wordings.map(([example]) => example));
});
