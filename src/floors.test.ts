import { readdirSync, readFileSync } from "node:fs";
import { dirname, join } from "node:path";
import { expect, it } from "vitest";

/** The rooms in the order of the table in ARCHITECTURE.md. */
const ROOMS = [...readFileSync("ARCHITECTURE.md", "utf8").matchAll(/^\| (`[^|]+) \|/gm)].flatMap(([, cell]) =>
  [...cell!.matchAll(/`([^`]+)`/g)].map(([, room]) => room!),
);
const FILES = readdirSync("src", { recursive: true, encoding: "utf8" })
  .filter((file) => file.endsWith(".ts") && !/(?:\.test|\/testing)\.ts$|^testing\//.test(file))
  .map((file) => `src/${file}`);

/** The room of a file is the longest one that its path begins with. */
function floorOf(path: string): number {
  const rooms = ROOMS.filter((room) => `${path}/`.startsWith(`src/${room}/`));
  return ROOMS.indexOf(rooms.sort((a, b) => b.length - a.length)[0] ?? "");
}

it("lets every file import only from its own room and from rooms before it", () => {
  const climbing = FILES.flatMap((file) =>
    [...readFileSync(file, "utf8").matchAll(/(?:from|import)\s*\(?\s*"(\.[^"]+)"/g)]
      .map(([, path]) => join(dirname(file), path!))
      .filter((path) => floorOf(path) > floorOf(file) || floorOf(file) < 0)
      .map((path) => `${file} imports ${path}`),
  );
  expect(climbing).toEqual([]);
});
