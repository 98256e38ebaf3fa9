/*
 * Checks from the source text alone that what a file exports is imported somewhere. The files of
 * three folders are read once, patterns collect their imports as keys of path and name, and each
 * export is looked up among those keys. The lookup has two sets, one from all files and one
 * without the tests, which shows what tests alone use. An import in a form that no pattern matches
 * does not count.
 */
import { readdirSync, readFileSync } from "node:fs";
import { dirname, join } from "node:path";
import { expect, it } from "vitest";

/**
 * The folder names are relative, so the tests must run from the project's root.
 */
const TEXTS = new Map(
  ["src", "e2e", "bench"].flatMap((room) =>
    readdirSync(room, { recursive: true, encoding: "utf8" })
      .filter((file) => file.endsWith(".ts"))
      .map((file): [string, string] => [`${room}/${file}`, readFileSync(`${room}/${file}`, "utf8")]),
  ),
);

const NAMES = /(?:import|export)\s+(?:type\s+)?(?:\w+,?\s*)?\{([^}]*)\}\s*from\s*"(\.[^"]+)"/g;
/** All of a file at once, or when it is needed. */
const WHOLE = /(?:\*(?:\s+as\s+\w+)?\s+from\s*|import\(\s*)"(\.[^"]+)"/g;
/** The catalogue of rules imports whole files too, but only for their rules. */
const RULES = /\*\s+as\s+(\w+)\s+from\s*"(\.\.\/plane_\w*rules\/[^"]+)"/g;
const EXPORT =
  /^export (?:declare |async |abstract )*(?:const|let|function\*?|class|interface|type|enum) (\w+)/gm;

/**
 * Holds for `src/common/testing.ts` too, but not for `bench`, whose imports count as the
 * program's.
 */
const isTest = (file: string): boolean => /^e2e|[./]test(?:ing)?[./]/.test(file);

/** "…, for the tests": its comment says so. */
const isHelper = (text: string, at: number): boolean => /\btests\b[^\n]*\n$/.test(text.slice(0, at));

/** What the files import from one another. */
function findWanted(files: readonly string[]): Set<string> {
  // `"./storage"` in `src/common/unsaved-work.ts` gives the key `src/common/storage readJson`.
  const wanted = new Set<string>();
  for (const file of files) {
    const text = TEXTS.get(file)!;
    const want = (path: string, name: string) => wanted.add(`${join(dirname(file), path)} ${name}`);
    for (const [, names, path] of text.matchAll(NAMES))
      for (const name of names!.split(",")) want(path!, name.trim().replace(/^type\s+|\s+as\s.*$/g, ""));
    // Of a catalogue import only the members written as `rules.name` are wanted.
    for (const [, rules, path] of text.matchAll(RULES))
      for (const [, name] of text.matchAll(new RegExp(`\\b${rules}\\.(\\w+)`, "g"))) want(path!, name!);
    // Catalogue imports are cut out first, or `*` would make every export of those files wanted.
    for (const [, path] of text.replace(RULES, "").matchAll(WHOLE)) want(path!, "*");
  }
  return wanted;
}

it("exports only what another file imports, and holds nothing but helpers for tests that tests alone use", () => {
  const files = [...TEXTS.keys()];
  const [byAll, byProgram] = [findWanted(files), findWanted(files.filter((file) => !isTest(file)))];
  const lonely = [...TEXTS].flatMap(([file, text]) => {
    // A folder's `index.ts` can be imported by the path of the folder.
    const places = [file.replace(/\.ts$/, ""), file.replace(/\/index\.ts$/, "")];
    const isIn = (wanted: Set<string>, name: string): boolean =>
      places.some((place) => wanted.has(`${place} ${name}`) || wanted.has(`${place} *`));
    // What only tests import passes in a test file, with a second mention in its own file, or with
    // the comment on the line above. A name that occurs once splits the text in 2, so more than 2
    // parts mean another use.
    const isNeeded = (name: string, at: number): boolean =>
      isIn(byProgram, name) ||
      (isIn(byAll, name) &&
        (isTest(file) || text.split(new RegExp(`\\b${name}\\b`)).length > 2 || isHelper(text, at)));
    if (file.startsWith("bench/")) return [];
    return [...text.matchAll(EXPORT)].flatMap(({ 1: name, index }) =>
      isNeeded(name!, index) ? [] : `${name} of ${file}`,
    );
  });
  expect(lonely).toEqual([]);
});
