// Shows what the problem engine makes of a statement: npm run draw -- "Cho tam giác ABC …" [more statements] [2d | 3d]
import { rmSync } from "node:fs";
import { build } from "vite";

const told = process.argv.slice(2);
const mode = /^(?:[23]d|oxyz)$/.test(told.at(-1)) ? told.pop() : undefined;
if (told.length === 0) {
  console.error('usage: npm run draw -- "Cho tam giác ABC …" [more statements] [2d | 3d]');
  process.exit(2);
}
const outDir = `node_modules/.draw/${process.pid}`;
try {
  // One bundle starts five times sooner than a server that reads every module by itself.
  await build({
    configFile: false,
    logLevel: "error",
    build: { ssr: "bench/draw.ts", outDir, minify: false, sourcemap: true },
  });
  // Patterns know where they are written.
  process.setSourceMapsEnabled(true);
  globalThis.engineNotes = [];
  const { tell } = await import(new URL(`../${outDir}/draw.js`, import.meta.url));
  console.log(told.map((statement) => tell(statement, engineNotes, mode)).join("\n\n"));
} finally {
  rmSync(outDir, { recursive: true, force: true });
}
