// Shows what the problem engine makes of a statement: npm run draw -- "Cho tam giác ABC …" [2d | 3d]
import { createServer } from "vite";

const [statement, mode] = process.argv.slice(2);
if (!statement) {
  console.error('usage: npm run draw -- "Cho tam giác ABC …" [2d | 3d]');
  process.exit(2);
}
const server = await createServer({
  logLevel: "error",
  server: { middlewareMode: true, hmr: false, watch: null, ws: false },
  optimizeDeps: { noDiscovery: true },
});
const { tell } = await server.ssrLoadModule("/bench/draw.ts");
console.log(tell(statement, mode));
await server.close();
process.exit(0);
