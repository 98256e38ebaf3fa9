export * from "./facade";
