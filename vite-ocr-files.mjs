/**
 * Serves the files of text recognition from the app's own `ocr/` folder, so that it works without a network. They are
 * large and come with their packages, which is why they are taken from there and not kept in `public/`.
 */
import { createReadStream, existsSync, readFileSync } from "node:fs";
import { basename, join } from "node:path";

const FILES = [
  "tesseract.js/dist/worker.min.js",
  // The browser loads the one that its processor runs best.
  "tesseract.js-core/tesseract-core-lstm.wasm.js",
  "tesseract.js-core/tesseract-core-simd-lstm.wasm.js",
  "tesseract.js-core/tesseract-core-relaxedsimd-lstm.wasm.js",
  "@tesseract.js-data/vie/4.0.0_best_int/vie.traineddata.gz",
  "@tesseract.js-data/eng/4.0.0_best_int/eng.traineddata.gz",
];

/** @returns {import("vite").Plugin} */
export function ocrFiles() {
  const paths = new Map(
    FILES.map((file) => [basename(file), join(import.meta.dirname, "node_modules", file)]),
  );
  return {
    name: "ocr-files",
    configureServer(server) {
      server.middlewares.use("/ocr/", (request, response, next) => {
        const path = paths.get(basename(new URL(request.url ?? "", "http://localhost").pathname));
        if (!path || !existsSync(path)) return next();
        response.setHeader("Content-Type", path.endsWith(".js") ? "text/javascript" : "application/gzip");
        createReadStream(path).pipe(response);
      });
    },
    generateBundle() {
      for (const [name, path] of paths) {
        this.emitFile({ type: "asset", fileName: `ocr/${name}`, source: readFileSync(path) });
      }
    },
  };
}
