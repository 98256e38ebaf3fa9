import { defineConfig } from "vitest/config";

export default defineConfig({
  test: {
    include: ["src/**/*.test.ts", "desktop/**/*.test.{ts,mjs}"],
    environment: "node",
    testTimeout: 20_000,
  },
});
