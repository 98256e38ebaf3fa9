import { defineConfig } from "vite";
import { OCR_FILES, PDF_FILES, packageFiles } from "./vite-package-files.mjs";

export default defineConfig({
  base: "./",
  build: { target: "es2022", chunkSizeWarningLimit: 1500 },
  server: { host: "127.0.0.1" },
  plugins: [packageFiles("ocr", OCR_FILES), packageFiles("pdf", PDF_FILES)],
});
