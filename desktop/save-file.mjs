// Saves what the page hands over: always as a new file, and never half of one.
import { randomUUID } from "node:crypto";
import { createWriteStream } from "node:fs";
import { mkdir, open, rename, rm } from "node:fs/promises";
import { extname, join } from "node:path";
import { pipeline } from "node:stream/promises";

/** The last element of a path in either notation; undefined when that names no file. */
export function fileNameOf(path) {
  const name = path.split(/[\\/]/).at(-1)?.trim();
  return !name || name === "." || name === ".." || name.includes("\0") ? undefined : name;
}

/** "a.pdf", "a (2).pdf", "a (3).pdf", ... */
function numbered(name, count) {
  if (count === 1) return name;
  const end = extname(name);
  return `${name.slice(0, name.length - end.length)} (${count})${end}`;
}

/** Takes the first free name by creating the file. */
async function reserveName(folder, name) {
  for (let count = 1; ; count++) {
    const path = join(folder, numbered(name, count));
    try {
      await (await open(path, "wx")).close();
      return path;
    } catch (error) {
      if (error.code !== "EEXIST") throw error;
    }
  }
}

/** Writes a stream into the folder and returns the path of the new file. */
export async function saveFile(folder, name, content) {
  await mkdir(folder, { recursive: true });
  const temporary = join(folder, `.${randomUUID()}.part`);
  let path;
  try {
    await pipeline(content, createWriteStream(temporary, { flags: "wx" }));
    path = await reserveName(folder, name);
    await rename(temporary, path);
    return path;
  } catch (error) {
    await rm(temporary, { force: true });
    if (path) await rm(path, { force: true });
    throw error;
  }
}
