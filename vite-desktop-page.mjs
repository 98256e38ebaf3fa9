// The dev server is the same program as `npm start`: its page has the desktop, and so a library.
import { desktopFor, refuse } from "./desktop/server.mjs";
import { readSettings } from "./desktop/settings.mjs";

export function desktopInDev() {
  let head = "";
  return {
    name: "kelvo-desktop",
    apply: "serve",
    configureServer({ config, middlewares }) {
      const { host, port, middlewareMode } = config.server;
      if (middlewareMode) return;
      const desktop = desktopFor({ address: `http://${host}:${port}`, saves: readSettings().saves });
      head = desktop.head;
      middlewares.use((request, response, next) => {
        desktop.answer(request, response).then(
          (isDone) => isDone || next(),
          (error) => refuse(response, error),
        );
      });
    },
    /** A frame of a host page gets the plain page. */
    transformIndexHtml: (html, { originalUrl = "" }) =>
      originalUrl.includes("embed=1") ? html : html.replace("<head>", (tag) => tag + head),
  };
}
