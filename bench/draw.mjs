// Shows what the problem engine makes of a statement: npm run draw -- "Cho tam giác ABC …" [more statements] [2d | 3d]
import { createServer } from "vite";

const told = process.argv.slice(2);
const mode = /^(?:[23]d|oxyz)$/.test(told.at(-1)) ? told.pop() : undefined;
if (told.length === 0) {
  console.error('usage: npm run draw -- "Cho tam giác ABC …" [more statements] [2d | 3d]');
  process.exit(2);
}
const server = await createServer({
  logLevel: "error",
  server: { middlewareMode: true, hmr: false, watch: null, ws: false },
  optimizeDeps: { noDiscovery: true },
});
const { tell } = await server.ssrLoadModule("/bench/draw.ts");
console.log(told.map((statement) => tell(statement, mode)).join("\n\n"));
await server.close();
process.exit(0);
