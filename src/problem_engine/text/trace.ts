/**
 * Who changes, reads, draws and refuses a statement, for `npm run draw`. It sets `engineNotes` before the engine is loaded; in the app
 * nobody does, and nothing is kept.
 */
const notes = (globalThis as { engineNotes?: string[] }).engineNotes;

/** `tell` is called only where somebody listens. */
export function note(tell: () => string): void {
  notes?.push(tell());
}

/** Where a pattern is written: "grammar/verbs.ts:585". Known only where somebody listens. */
export class Origin {
  /** Its trail costs something only when somebody asks for it. */
  private readonly trail = notes && new Error();

  toString(): string {
    const lines = this.trail?.stack?.match(/problem_engine\/[^\s()]+?\.ts:\d+/gu) ?? [];
    const own = lines.find((line) => !/\/text\/(?:phrase|say|trace|repair)\.ts/.test(line));
    return own?.replace("problem_engine/", "") ?? "somebody";
  }
}
