/*
 * Starts the server once on a loopback port, over two temporary folders, and checks by plain HTTP
 * what it saves, serves and refuses. The token is cut out of the served page before the first
 * test, and requests to save send it back together with the server's own origin. All tests share
 * the server and its save folder, so files saved by one are still there for the next.
 */
import { mkdtempSync, readdirSync, readFileSync, writeFileSync } from "node:fs";
import { request } from "node:http";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { afterAll, beforeAll, expect, test } from "vitest";
import { isKelvoAt } from "./instance.mjs";
import { startServer } from "./server.mjs";

const port = 4897;
const address = `http://127.0.0.1:${port}`;
const folder = mkdtempSync(join(tmpdir(), "kelvo-app-"));
/**
 * The folder "new" does not exist yet, so the first save has to create it. The refusal tests read
 * it at once and therefore need that save to have run before them.
 */
const saves = join(mkdtempSync(join(tmpdir(), "kelvo-saves-")), "new");
writeFileSync(join(folder, "index.html"), "<head></head>");
// Lies beside the app folder, and its path begins with the folder's whole path. A prefix check
// without the separator at the end would serve it.
writeFileSync(`${folder}-secret`, "secret");

let server;
let token;

/** A plain request, which can lie about where it comes from. */
function send(method, path, headers = {}, body = "") {
  return new Promise((resolve, reject) => {
    const call = request({ host: "127.0.0.1", port, method, path, headers }, async (answer) => {
      let text = "";
      for await (const part of answer) text += part;
      resolve({ status: answer.statusCode, text, headers: answer.headers });
    });
    call.on("error", reject).end(body);
  });
}

beforeAll(async () => {
  server = await startServer({ folder, address, port, saves });
  const page = await send("GET", "/");
  // The token is 32 bytes in hex, so 64 digits, and stands quoted in the script of the page's
  // head.
  token = /"([0-9a-f]{64})"/.exec(page.text)?.[1];
});
afterAll(() => server.close());

const own = () => ({ origin: address, "x-kelvo-token": token });

test("saves a file under its own name and never over another", async () => {
  // The name decodes to "/tmp/Bài 1.pdf", of which only the last element counts. The second round
  // finds it taken and gets "Bài 1 (2).pdf".
  for (const content of ["one", "two"])
    expect((await send("POST", "/save?name=%2Ftmp%2FB%C3%A0i%201.pdf", own(), content)).status).toBe(204);
  await send("POST", "/save?name=..%5Cnote", own(), "three");
  expect(readdirSync(saves).sort()).toEqual(["Bài 1 (2).pdf", "Bài 1.pdf", "note"]);
  expect(readFileSync(join(saves, "Bài 1.pdf"), "utf8")).toBe("one");
});

test.each([
  ["another site", { origin: "https://example.com" }, 403],
  ["no origin", { origin: undefined }, 403],
  ["a name that points here", { host: "evil.example:4897" }, 403],
  ["no token", { "x-kelvo-token": undefined }, 403],
  ["a wrong token", { "x-kelvo-token": "0".repeat(64) }, 403],
])("refuses to save for %s", async (_, lie, status) => {
  const before = readdirSync(saves).length;
  // A lie replaces the good header of the same name; one that is undefined is filtered out, so
  // that header isn't sent at all.
  const headers = Object.fromEntries(Object.entries({ ...own(), ...lie }).filter(([, value]) => value));
  expect((await send("POST", "/save?name=x", headers, "bad")).status).toBe(status);
  expect(readdirSync(saves)).toHaveLength(before);
});

// "a/" ends in an empty element, "a%2F.." in "..", and "%00" decodes to a NUL character; none
// names a file.
test.each(["", ".", "..", "a/", "a%2F..", "%00"])("refuses the file name %j", async (name) => {
  expect((await send("POST", `/save?name=${name}`, own(), "x")).status).toBe(400);
});

// Plain and %2e dots are already resolved when the URL is parsed, while "..%2f" survives until the
// path is decoded. "/%zz" can't be decoded and must end as 404, not 500.
test.each([
  "/../package.json",
  "/%2e%2e/%2e%2e/etc/passwd",
  "/..%2f..%2fetc%2fpasswd",
  "/%zz",
  `/..%2f${folder.split("/").at(-1)}-secret`,
])("serves nothing from outside: %s", async (path) => {
  expect((await send("GET", path)).status).toBe(404);
});

test("only the app's own window gets the desktop's script", async () => {
  expect((await send("GET", "/", { host: "localhost:4897" })).status).toBe(403);
  const frame = await send("GET", "/", { "sec-fetch-dest": "iframe" });
  expect(frame.text).toBe("<head></head>");
  expect(frame.headers["content-security-policy"]).toContain("frame-ancestors 'self'");
});

test("a taken port is not left for another, and Kelvo knows itself", async () => {
  await expect(startServer({ folder, address, port, saves })).rejects.toMatchObject({ code: "EADDRINUSE" });
  expect(await isKelvoAt(address)).toBe(true);
  expect(await isKelvoAt("http://127.0.0.1:4898")).toBe(false);
});
