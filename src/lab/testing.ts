/** A surface for tests: it keeps what is drawn, and refuses places that are no numbers. */
import type { Surface } from "./canvas";

interface Recorder {
  surface: Surface;
  /** Every call as its name and arguments: "lineTo 3 4". Numbers are rounded to hundredths. */
  calls: string[];
  /** The texts in the order in which they were written. */
  texts(): string[];
}

export function recorder(): Recorder {
  const calls: string[] = [];
  const state: Record<string | symbol, unknown> = { globalAlpha: 1 };
  const call =
    (name: string) =>
    (...args: unknown[]): unknown => {
      if (args.some((arg) => typeof arg === "number" && !Number.isFinite(arg)))
        throw new Error(`${name}(${args.join(", ")})`);
      const words = args.map((arg) => (typeof arg === "number" ? Math.round(arg * 100) / 100 + 0 : arg));
      calls.push([name, ...words].join(" "));
      if (name === "measureText") return { width: 8 * String(args[0]).length };
      return name.startsWith("create") ? { addColorStop() {} } : undefined;
    };
  const surface = new Proxy(state, {
    get: (_, name) => state[name] ?? call(String(name)),
    set: (_, name, value) => {
      state[name] = value;
      return true;
    },
  }) as unknown as Surface;
  const texts = (): string[] =>
    calls.flatMap((line) => /^fillText (.*?)(?: -?[\d.]+)+$/.exec(line)?.[1] ?? []);
  return { surface, calls, texts };
}
