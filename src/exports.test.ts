import { readdirSync, readFileSync } from "node:fs";
import { dirname, join } from "node:path";
import { expect, it } from "vitest";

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
const EXPORT =
  /^export (?:declare |async |abstract )*(?:const|let|function\*?|class|interface|type|enum) (\w+)/gm;

it("exports only what another file imports", () => {
  const wanted = new Set<string>();
  for (const [file, text] of TEXTS) {
    const want = (path: string, name: string) => wanted.add(`${join(dirname(file), path)} ${name}`);
    for (const [, names, path] of text.matchAll(NAMES))
      for (const name of names!.split(",")) want(path!, name.trim().replace(/^type\s+|\s+as\s.*$/g, ""));
    for (const [, path] of text.matchAll(WHOLE)) want(path!, "*");
  }
  const lonely = [...TEXTS].flatMap(([file, text]) => {
    const places = [file.replace(/\.ts$/, ""), file.replace(/\/index\.ts$/, "")];
    const isWanted = (name: string): boolean => places.some((place) => wanted.has(`${place} ${name}`));
    if (file.startsWith("bench/") || isWanted("*")) return [];
    return [...text.matchAll(EXPORT)].flatMap(([, name]) => (isWanted(name!) ? [] : `${name} of ${file}`));
  });
  expect(lonely).toEqual([]);
});
