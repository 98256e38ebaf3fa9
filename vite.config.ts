import { defineConfig } from "vite";
import { ocrFiles } from "./vite-ocr-files.mjs";

export default defineConfig({
  base: "./",
  build: { target: "es2022", chunkSizeWarningLimit: 1500 },
  server: { host: "127.0.0.1" },
  plugins: [ocrFiles()],
});
