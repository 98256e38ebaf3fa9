import { defineConfig } from "vitest/config";

/** What only computes keeps nothing that one test could leave to the next, so its tests share their modules. */
const COMPUTING = "src/{calc,figure,problem_engine}/**/*.test.ts";

export default defineConfig({
  test: {
    environment: "node",
    testTimeout: 60_000,
    projects: [
      { extends: true, test: { name: "computing", include: [COMPUTING], isolate: false } },
      {
        extends: true,
        test: { name: "page", include: ["{src,desktop}/**/*.test.{ts,mjs}"], exclude: [COMPUTING] },
      },
    ],
  },
});
