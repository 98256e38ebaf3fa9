// Says whole plane statements in other words and lists those that give another figure: npm run wordings [-- TEXT ...]
import { createServer } from "vite";

/**
 * Serves nobody: it is here to load the TypeScript modules through Vite, without a port of its own
 * or a watcher that would keep running.
 */
const server = await createServer({
  logLevel: "error",
  server: { middlewareMode: true, hmr: false, watch: null, ws: false },
  optimizeDeps: { noDiscovery: true },
});
const load = (file) => server.ssrLoadModule(`/src/testing/${file}.ts`);
const { STATEMENTS } = await load("statements");
const { otherWordings } = await load("wordings");
const { findLost } = await load("drawn-otherwise");

/**
 * Statements given on the command line take the place of the whole built-in list.
 */
const texts = process.argv.length > 2 ? process.argv.slice(2) : STATEMENTS;
let [said, lost] = [0, 0];
for (const text of texts)
  for (const other of otherWordings(text)) {
    // Gives nothing when both wordings lead to the same figure, otherwise the reason that is
    // printed.
    const why = findLost(text, other);
    said++;
    if (!why) continue;
    lost++;
    console.log(`${other}\n    ${why}`);
  }
console.log(`${lost} of ${said} other wordings of ${texts.length} statements are drawn otherwise`);
await server.close();
// Fails the command when even one wording is lost, so a script can stop on it.
process.exit(lost > 0 ? 1 : 0);
