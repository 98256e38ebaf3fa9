import { defineConfig } from "vite";
import { desktopInDev } from "./vite-desktop-page.mjs";
import { OCR_FILES, PDF_FILES, packageFiles } from "./vite-package-files.mjs";
import { realHover } from "./vite-real-hover.mjs";

export default defineConfig({
  base: "./",
  // The app comes from the machine that it runs on: no chunk is too large.
  build: { target: "es2022", chunkSizeWarningLimit: Number.POSITIVE_INFINITY },
  css: { postcss: { plugins: [realHover] } },
  server: { host: "127.0.0.1", port: 5173, strictPort: true },
  plugins: [desktopInDev(), packageFiles("ocr", OCR_FILES), packageFiles("pdf", PDF_FILES)],
});
