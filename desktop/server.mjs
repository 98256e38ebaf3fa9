// Serves the app on one loopback address and saves its files. Any page of the web can send
// requests to such an address, so every request must name it, and what changes something
// must come from our own page and carry the token that only that page was given.
import { randomBytes } from "node:crypto";
import { readFile } from "node:fs/promises";
import { createServer } from "node:http";
import { extname, join, normalize, sep } from "node:path";
import { desktopPage } from "./page-script.mjs";
import { fileNameOf, saveFile } from "./save-file.mjs";

const TYPES = new Map([
  [".html", "text/html; charset=utf-8"],
  [".js", "text/javascript; charset=utf-8"],
  [".mjs", "text/javascript; charset=utf-8"],
  [".css", "text/css; charset=utf-8"],
  [".json", "application/json"],
  [".svg", "image/svg+xml"],
  [".png", "image/png"],
  [".jpg", "image/jpeg"],
  [".webp", "image/webp"],
  [".woff2", "font/woff2"],
  [".wasm", "application/wasm"],
]);

/** What the launcher answers when another start asks who has the port. */
export const GREETING = "kelvo";

const SAVE_ERRORS = new Map([
  ["ENOSPC", "ổ đĩa đã đầy"],
  ["EACCES", "không có quyền ghi vào thư mục lưu"],
  ["EROFS", "không có quyền ghi vào thư mục lưu"],
  ["ENAMETOOLONG", "tên tệp quá dài"],
]);

/** A request that is refused, with its status. */
class Refusal extends Error {
  constructor(status, message) {
    super(message);
    this.status = status;
  }
}

/** The file of the built app that an address names; nothing outside the folder. */
function staticPath(folder, pathname) {
  let path;
  try {
    path = normalize(join(folder, decodeURIComponent(pathname)));
  } catch {
    return undefined;
  }
  return path.startsWith(folder + sep) && !path.includes("\0") ? path : undefined;
}

/** Frames get the plain page: only the app's own window has the desktop. */
const isFrame = (request) => /^(i?frame|object|embed)$/.test(request.headers["sec-fetch-dest"] ?? "");

/**
 * What the app's page gets beside its files: the desktop in its head, and answers to what it
 * asks. `onPages` hears how many windows are open.
 */
export function desktopFor({ address, saves, onPages = () => undefined }) {
  const token = randomBytes(32).toString("hex");
  const host = new URL(address).host;
  // The window has the logo of the app.
  const icon = '<link rel="icon" href="img/vennor-logo-192.png">';
  const head = `${icon}<script>(${desktopPage})(${JSON.stringify(token)})</script>`;
  let pages = 0;

  const requireToken = (request) => {
    if (request.headers["x-kelvo-token"] !== token) throw new Refusal(403, "wrong token");
  };

  function watchPage(request, response) {
    requireToken(request);
    onPages(++pages);
    response.on("close", () => onPages(--pages));
    response.writeHead(200).flushHeaders();
  }

  async function save(request, response, name) {
    requireToken(request);
    if (request.headers.origin !== address) throw new Refusal(403, "wrong origin");
    const fileName = fileNameOf(name);
    if (!fileName) throw new Refusal(400, "tên tệp không hợp lệ");
    try {
      await saveFile(saves, fileName, request);
    } catch (error) {
      throw new Refusal(500, SAVE_ERRORS.get(error.code) ?? error.message);
    }
    response.writeHead(204).end();
  }

  /** False when the request is for somebody else. */
  async function answer(request, response) {
    if (request.headers.host !== host) throw new Refusal(403, `Kelvo is at ${address}/`);
    const { pathname, searchParams } = new URL(request.url, address);
    const route = `${request.method} ${pathname}`;
    if (route === "POST /save") await save(request, response, searchParams.get("name") ?? "");
    else if (route === "GET /alive") watchPage(request, response);
    else if (route === "GET /who") response.end(GREETING);
    else return false;
    return true;
  }

  return { head, answer };
}

/** Tells why a request was refused, or breaks off an answer that has begun. */
export function refuse(response, error) {
  if (response.headersSent) response.destroy();
  else
    response
      .writeHead(error.status ?? 500, { "content-type": "text/plain; charset=utf-8" })
      .end(error.message);
}

/** Starts the server; rejects when the port is taken. */
export async function startServer({ folder, address, port, saves, onPages }) {
  const desktop = desktopFor({ address, saves, onPages });

  async function sendFile(request, response, pathname) {
    const isPage = pathname === "/" || pathname === "/index.html";
    const path = staticPath(folder, isPage ? "/index.html" : pathname);
    const content = path && (await readFile(path).catch(() => undefined));
    if (!content) throw new Refusal(404, "not found");
    const inApp = isPage && !isFrame(request);
    response.writeHead(200, {
      "content-type": TYPES.get(extname(path)) ?? "application/octet-stream",
      "cache-control": pathname.startsWith("/assets/") ? "max-age=31536000, immutable" : "no-cache",
      "content-security-policy": "frame-ancestors 'self'",
      "cross-origin-resource-policy": "same-origin",
      "x-content-type-options": "nosniff",
    });
    response.end(inApp ? content.toString().replace("<head>", (tag) => tag + desktop.head) : content);
  }

  async function answer(request, response) {
    if (await desktop.answer(request, response)) return;
    if (request.method !== "GET") throw new Refusal(405, "not allowed");
    await sendFile(request, response, new URL(request.url, address).pathname);
  }

  const server = createServer((request, response) => {
    answer(request, response).catch((error) => refuse(response, error));
  });
  await new Promise((resolve, reject) => {
    server.once("error", reject);
    server.listen(port, "127.0.0.1", resolve);
  });
  return server;
}
