/**
 * Serves files of packages from folders of the app's own, so that what needs them works without a network. They are
 * large and come with their packages, which is why they are taken from there and not kept in `public/`.
 */
import { createReadStream, existsSync, readdirSync, readFileSync } from "node:fs";
import { basename, extname, join } from "node:path";

const PACKAGES = join(import.meta.dirname, "node_modules");

/** Text recognition; the browser loads the core that its processor runs best. */
export const OCR_FILES = [
  "tesseract.js/dist/worker.min.js",
  "tesseract.js-core/tesseract-core-lstm.wasm.js",
  "tesseract.js-core/tesseract-core-simd-lstm.wasm.js",
  "tesseract.js-core/tesseract-core-relaxedsimd-lstm.wasm.js",
  "@tesseract.js-data/vie/4.0.0_best_int/vie.traineddata.gz",
  "@tesseract.js-data/eng/4.0.0_best_int/eng.traineddata.gz",
];

/** What the PDF reader loads for some documents: fonts that they only name, decoders of scans, colours. */
export const PDF_FILES = ["cmaps", "standard_fonts", "wasm", "iccs"].flatMap((folder) =>
  readdirSync(join(PACKAGES, "pdfjs-dist", folder))
    .filter((file) => !file.startsWith("LICENSE"))
    .map((file) => `pdfjs-dist/${folder}/${file}`),
);

const TYPES = new Map([
  [".js", "text/javascript"],
  [".wasm", "application/wasm"],
  [".gz", "application/gzip"],
]);

/**
 * @param {string} folder of the app
 * @param {readonly string[]} files in `node_modules`, each with a name of its own
 * @returns {import("vite").Plugin}
 */
export function packageFiles(folder, files) {
  const paths = new Map(files.map((file) => [basename(file), join(PACKAGES, file)]));
  return {
    name: `${folder}-files`,
    configureServer(server) {
      server.middlewares.use(`/${folder}/`, (request, response, next) => {
        const path = paths.get(basename(new URL(request.url ?? "", "http://localhost").pathname));
        if (!path || !existsSync(path)) return next();
        response.setHeader("Content-Type", TYPES.get(extname(path)) ?? "application/octet-stream");
        createReadStream(path).pipe(response);
      });
    },
    generateBundle() {
      for (const [name, path] of paths) {
        this.emitFile({ type: "asset", fileName: `${folder}/${name}`, source: readFileSync(path) });
      }
    },
  };
}
