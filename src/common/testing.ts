/** A drawing surface for tests: it keeps what is drawn, and refuses places that are no numbers. */
type Place = [x: number, y: number];

export interface Recorder {
  surface: CanvasRenderingContext2D;
  /** Every call as its name and arguments: "lineTo 3 4". Numbers are rounded to hundredths. */
  calls: string[];
  texts: { text: string; x: number; y: number }[];
  /** The corners of each path that was stroked, and how. */
  strokes: { points: Place[]; dash: number[]; color: unknown; width: unknown }[];
  /** Centres of circles and arcs. */
  dots: { x: number; y: number }[];
}

const round = (value: unknown): unknown =>
  typeof value === "number" ? Math.round(value * 100) / 100 + 0 : value;

/** `isLenient`: such places are passed over, as a canvas does. */
export function recorder(isLenient = false): Recorder {
  const recorded: Omit<Recorder, "surface"> = { calls: [], texts: [], strokes: [], dots: [] };
  const settings: Record<string | symbol, unknown> = { globalAlpha: 1 };
  let points: Place[] = [];
  let dash: number[] = [];
  const addPoint = (x: number, y: number): unknown => points.push([x, y]);
  const operations = new Map<string, (...args: never[]) => unknown>([
    ["beginPath", () => void (points = [])],
    ["moveTo", addPoint],
    ["lineTo", addPoint],
    ["arc", (x: number, y: number) => recorded.dots.push({ x, y })],
    ["setLineDash", (pattern: number[]) => void (dash = [...pattern])],
    [
      "stroke",
      (path?: { points: Place[] }) =>
        recorded.strokes.push({
          points: path?.points ?? points,
          dash,
          color: settings.strokeStyle,
          width: settings.lineWidth,
        }),
    ],
    ["fillText", (text: string, x: number, y: number) => recorded.texts.push({ text, x, y })],
    ["measureText", (text: string) => ({ width: 8 * String(text).length })],
    ["getTransform", () => ({ a: 1, b: 0 })],
    ["createLinearGradient", () => ({ addColorStop() {} })],
    ["createRadialGradient", () => ({ addColorStop() {} })],
  ]);
  const call =
    (name: string) =>
    (...args: unknown[]): unknown => {
      if (args.some((arg) => typeof arg === "number" && !Number.isFinite(arg))) {
        if (isLenient) return undefined;
        throw new Error(`${name}(${args.join(", ")})`);
      }
      recorded.calls.push([name, ...args.map(round)].join(" "));
      return operations.get(name)?.(...(args as never[]));
    };
  const surface = new Proxy(settings, { get: (_, name) => settings[name] ?? call(String(name)) });
  return { surface: surface as unknown as CanvasRenderingContext2D, ...recorded };
}
