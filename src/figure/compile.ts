/**
 * Figure code to a compiled figure. One statement a line: a point definition, a label
 * (`nhan`) or a command on named points. A faulty line gives one message and adds
 * nothing; all other lines are read, so there is always a figure to show.
 *
 * The result depends on the text alone and is shared between drawings.
 */
import { LruMap } from "../common/lru-map";
import { evaluateTokens, tokenize } from "./expression";
import { computeConvexHull } from "./hull";
import { PointSources } from "./sources";
import type { CompiledFigure, ConvexHull, FigureAngle, FigureLine, FigureStyle } from "./types";
import { distance, type Point3 } from "./vector";
import {
  COLOR_WORDS,
  COMMANDS,
  type CommandName,
  FILL_COLOR,
  OPTION_WORDS,
  type OptionWord,
  POINT_NAME,
  STYLE_WORDS,
  TAKES_NUMBERS,
} from "./words";

const DEFINITION = new RegExp(`^(${POINT_NAME})\\s*=\\s*(\\S.*)$`, "s");
const LABEL = /^nhan\s+([A-Za-z_][A-Za-z0-9_']*)\s+(\S.*)$/is;
const COMMAND_NUMBER = /^[+-]?(?:\d+(?:\.\d*)?|\.\d+)$/;
/** Only a point written as plain numbers can be dragged. */
const LITERAL_POINT = /^\(\s*[-+.\deE]+\s*,\s*[-+.\deE]+\s*(,\s*[-+.\deE]+\s*)?\)$/;
/** What stands over another point goes up and down. */
const RAISED_POINT = new RegExp(`^(${POINT_NAME})\\s*\\+\\s*\\(\\s*0\\s*,\\s*0\\s*,\\s*[-+.\\deE]+\\s*\\)$`);

/** How far from the plane z = 0 a point makes the figure one of space. */
const FLAT = 1e-9;

/**
 * Finding a hull takes up to n⁴ / 6 steps for n points. A figure may spend this many, a few
 * milliseconds, so that no text can keep the page from answering, nor a notebook full of them.
 */
const HULL_STEPS = 3e6;

/**
 * What a figure may cost to draw, which happens at every frame: one for each point and text and
 * for each point that a command names, and a hundred more for a curve, a fill or a solid.
 */
const DRAWING_STEPS = 50_000;
const COSTLY: ReadonlySet<CommandName> = new Set<CommandName>([
  "to",
  "khoi",
  "tron",
  "non",
  "tru",
  "noncut",
  "cau",
  "bancau",
  "elip",
  "parabol",
  "hypebol",
  "cung",
  "quat",
  "goc",
]);

/** A command line after its words have been read. */
interface Command {
  names: string[];
  numbers: number[];
  option: OptionWord | null;
  st: FigureStyle;
  line: number;
}

/** Boards draw the same figures at every frame, and several look at one that is being made. */
const COMPILED = new LruMap<string, CompiledFigure>(400);

export const compileFigureCode = (code: string | null | undefined): CompiledFigure =>
  COMPILED.getOr(code ?? "", compile);

function compile(code: string): CompiledFigure {
  const compiler = new Compiler();
  code.split("\n").forEach((text, line) => {
    const statement = text.replace(/#.*$/s, "").trim();
    if (statement) compiler.read(statement, line);
  });
  return compiler.finish();
}

class Compiler {
  private readonly figure = emptyFigure();
  private hullSteps = 0;
  private drawingSteps = 0;

  read(statement: string, line: number): void {
    try {
      const [, name, expression] = DEFINITION.exec(statement) ?? [];
      const [, n, text] = LABEL.exec(statement) ?? [];
      if (name && expression) this.define(name, expression, line);
      else if (n && text) this.label(n, text, line);
      else this.run(statement, line);
    } catch (fault) {
      const message = fault instanceof Error ? fault.message : String(fault);
      this.figure.errs.push(`Dòng ${line + 1}: ${message}`);
    }
  }

  finish(): CompiledFigure {
    this.addHiddenHull();
    return this.figure;
  }

  /** Takes the steps that a statement costs at every frame, while there are some. */
  private spend(steps: number): void {
    if (this.drawingSteps + steps > DRAWING_STEPS) throw new Error("Hình có quá nhiều chi tiết");
    this.drawingSteps += steps;
  }

  private label(n: string, text: string, line: number): void {
    this.spend(1);
    this.figure.tags.push({ n, text, line });
  }

  private define(name: string, expression: string, line: number): void {
    this.spend(1);
    const { pts, deps, order, free, raised, ptLine } = this.figure;
    const tokens = tokenize(expression);
    const value = evaluateTokens(tokens, pts);
    if (typeof value === "number") throw new Error("Vế phải phải là điểm");
    if (!pts.has(name)) order.push(name);
    pts.set(name, value);
    ptLine.set(name, line);
    const words = tokens.flatMap((token) => (token.kind === "name" ? [token.text] : []));
    deps.set(name, new PointSources(words, deps));
    const literal = LITERAL_POINT.exec(expression);
    if (literal) free.set(name, { line, dims: literal[1] ? 3 : 2 });
    else free.delete(name);
    const foot = RAISED_POINT.exec(expression)?.[1];
    if (foot && foot !== name) raised.set(name, { line, foot });
    else raised.delete(name);
    if (Math.abs(value[2]) > FLAT) this.figure.is3d = true;
  }

  private run(statement: string, line: number): void {
    const [keyword = statement, ...words] = statement.split(/[\s,]+/).filter(Boolean);
    const name = COMMANDS.get(keyword.toLowerCase());
    if (!name) throw new Error(`Không hiểu lệnh "${keyword}"`);
    const command = readWords(name, words, line, this.figure.pts);
    this.spend(command.names.length + (COSTLY.has(name) ? 100 : 0));
    if (name === "khoi") this.addSolid(command);
    else ADD[name](command, this.figure);
  }

  private addSolid({ names, st, line }: Command): void {
    const { pts, solids, segs } = this.figure;
    if (names.length < 4) throw new Error("Khối cần ít nhất 4 điểm");
    const hull = this.hullOf(names.map((name) => pts.get(name)!));
    if (hull === "too many") throw new Error("Khối có quá nhiều điểm");
    if (!hull) throw new Error("Các điểm đồng phẳng");
    this.figure.is3d = true;
    solids.push(hull);
    const edgeStyle: FigureStyle = { color: st.color, dash: null, thick: st.thick };
    for (const [i, j] of hull.edges) {
      segs.push({ a: names[i]!, b: names[j]!, st: edgeStyle, line, fromSolid: true });
    }
  }

  /**
   * Segments in space that hang together without a solid get one that only tells which of them are
   * hidden. What has nothing to do with each other hides nothing.
   */
  private addHiddenHull(): void {
    const { pts, segs, solids, is3d } = this.figure;
    if (!is3d || solids.length > 0) return;
    for (const ends of connectedEnds(segs)) {
      const hull = ends.length < 4 ? null : this.hullOf(ends.map((name) => pts.get(name)!));
      if (hull && hull !== "too many") solids.push(hull);
    }
  }

  private hullOf(points: Point3[]): ConvexHull | null | "too many" {
    const steps = points.length ** 4 / 6;
    if (this.hullSteps + steps > HULL_STEPS) return "too many";
    this.hullSteps += steps;
    return computeConvexHull(points);
  }
}

/** The ends of segments, by the parts of the figure in which one leads to the other. */
function connectedEnds(segs: readonly FigureLine[]): string[][] {
  const parts = new Map<string, string[]>();
  for (const { a, b } of segs) {
    const [one, two] = [parts.get(a) ?? [a], parts.get(b) ?? [b]];
    if (one === two) continue;
    const [large, small] = one.length < two.length ? [two, one] : [one, two];
    large.push(...small);
    for (const name of [a, ...small]) parts.set(name, large);
    parts.set(b, large);
  }
  return [...new Set(parts.values())];
}

const emptyFigure = (): CompiledFigure => ({
  pts: new Map(),
  deps: new Map(),
  order: [],
  free: new Map(),
  raised: new Map(),
  ptLine: new Map(),
  segs: [],
  lines: [],
  rays: [],
  fills: [],
  solids: [],
  circles: [],
  ellipses: [],
  parabolas: [],
  hyperbolas: [],
  cones: [],
  cylinders: [],
  spheres: [],
  rights: [],
  angles: [],
  hidden: new Set(),
  errs: [],
  is3d: false,
  axes: null,
  guides: [],
  coordLabels: new Set(),
  tags: [],
  vecs: [],
  arcs: [],
  measures: [],
  nolabel: new Set(),
});

// Commands

/** Sorts the words of a command into colours, styles, options, numbers and points. */
function readWords(
  name: CommandName,
  words: readonly string[],
  line: number,
  points: ReadonlyMap<string, Point3>,
): Command {
  const st: FigureStyle = { color: null, dash: null, thick: false };
  const command: Command = { names: [], numbers: [], option: null, st, line };
  for (const word of words) {
    const key = word.toLowerCase();
    const option = OPTION_WORDS.get(name)?.get(key);
    const color = COLOR_WORDS.get(key);
    const style = STYLE_WORDS.get(key);
    if (option) command.option = option;
    else if (color !== undefined) st.color = color;
    else if (style === "thick") st.thick = true;
    else if (style) st.dash = style === "dashed";
    else if (TAKES_NUMBERS.has(name) && COMMAND_NUMBER.test(word)) command.numbers.push(Number(word));
    else if (points.has(word)) command.names.push(word);
    else throw new Error(`Chưa có điểm ${word}`);
  }
  return command;
}

type Add = (command: Command, figure: CompiledFigure) => void;

/** What each command adds. Every check comes first, so a command that fails adds nothing. */
const ADD: Record<Exclude<CommandName, "khoi">, Add> = {
  doan: ({ names, ...item }, { segs }) => {
    atLeast(2, names);
    names.slice(1).forEach((b, i) => {
      segs.push({ a: names[i]!, b, ...styled(item) });
    });
  },
  dagiac: ({ names, ...item }, { segs }) => {
    atLeast(3, names);
    names.forEach((a, i) => {
      segs.push({ a, b: names[(i + 1) % names.length]!, ...styled(item) });
    });
  },
  duong: (command, { lines }) => lines.push(...pairs(command)),
  tia: (command, { rays }) => rays.push(...pairs(command)),
  to: ({ names, st, line }, { fills }) => {
    const color = st.color ?? FILL_COLOR;
    const [centre] = names;
    if (centre && names.length === 1) fills.push({ names, circle: centre, color, line });
    else if (names.length >= 3) fills.push({ names, color, line });
    else throw new Error("Cần ít nhất 3 điểm (hoặc 1 tâm đường tròn)");
  },
  tron: ({ names, numbers, ...item }, { circles, pts }) => {
    const [c, rp = null] = names;
    if (!c) throw new Error("Cần tâm đường tròn");
    const r = rp ? between(pts, c, rp) : numbers[0];
    if (!r) throw new Error("Cần bán kính");
    circles.push({ c, r, rp, ...styled(item) });
  },
  vuong: (command, { rights }) => rights.push(angle(command, "Cần 3 điểm")),
  goc: (command, { angles }) => {
    const mark = angle(command, "Cần 3 điểm");
    if (command.option === "so") mark.st.measure = true;
    angles.push(mark);
  },
  non: ({ names, numbers, ...item }, figure) => {
    const [s, o, rim] = names;
    if (!s || !o) throw new Error("Cần đỉnh S và tâm O");
    figure.is3d = true;
    figure.cones.push({ s, o, r: radius(figure, o, rim, numbers, 1.8), ...styled(item) });
  },
  tru: ({ names, numbers, ...item }, figure) => {
    const [o1, o2, rim] = names;
    if (!o1 || !o2) throw new Error("Cần O và O'");
    figure.is3d = true;
    figure.cylinders.push({ o1, o2, r: radius(figure, o1, rim, numbers, 1.8), ...styled(item) });
  },
  noncut: ({ names, ...item }, figure) => {
    const [o1, o2, rim1, rim2] = names;
    if (!o1 || !o2 || !rim1 || !rim2) throw new Error("Cần O, O', A, A'");
    figure.is3d = true;
    const r = between(figure.pts, o1, rim1);
    figure.cylinders.push({ o1, o2, r, r2: between(figure.pts, o2, rim2), ...styled(item) });
  },
  cau: (command, figure) => addSphere(command, figure, {}),
  bancau: (command, figure) => addSphere(command, figure, { half: true }),
  an: ({ names }, { hidden }) => addAll(hidden, names),
  toado: ({ names }, { coordLabels }) => {
    if (names.length === 0) throw new Error("Cần điểm");
    addAll(coordLabels, names);
  },
  khongten: ({ names }, { nolabel }) => addAll(nolabel, names),
  truc: ({ numbers }, figure) => {
    figure.axes = { len: positive(numbers[0]) ?? 4, dim: 3 };
    figure.is3d = true;
  },
  truc2d: ({ numbers, option }, figure) => {
    figure.axes = { len: positive(numbers[0]) ?? 5, dim: 2, grid: option !== "nogrid" };
  },
  elip: ({ names, numbers, ...item }, { ellipses }) => {
    const [c] = names;
    const [a = 0, b = a] = numbers;
    if (!c) throw new Error("Cần tâm elip");
    if (!(a > 1e-9 && b > 1e-9)) throw new Error("Cần tâm và 2 bán trục dương a, b");
    ellipses.push({ c, a, b, ...styled(item) });
  },
  parabol: ({ names, numbers, option, ...item }, { parabolas }) => {
    const [v] = names;
    const [a = 0] = numbers;
    if (!v) throw new Error("Cần đỉnh parabol");
    if (!(Math.abs(a) > 1e-12)) throw new Error("Cần đỉnh và hệ số khác 0");
    parabolas.push({ v, a, orient: option === "ngang" ? "ngang" : "doc", ...styled(item) });
  },
  hypebol: ({ names, numbers, option, ...item }, { hyperbolas }) => {
    const [c] = names;
    const [a = 0, b = a] = numbers;
    if (!c) throw new Error("Cần tâm hypebol");
    if (!(a > 1e-9 && b > 1e-9)) throw new Error("Cần tâm và 2 bán trục dương a, b");
    hyperbolas.push({ c, a, b, orient: option === "doc" ? "doc" : "ngang", ...styled(item) });
  },
  giong: ({ names, st }, { guides }) => {
    if (names.length === 0) throw new Error("Cần điểm");
    guides.push(...names.map((n) => ({ n, st })));
  },
  vecto: ({ names, ...item }, { vecs }) => {
    const [a, b] = names;
    if (!a || !b || names.length !== 2) throw new Error("Cần 2 điểm: điểm đầu, điểm cuối");
    vecs.push({ a, b, ...styled(item) });
  },
  cung: (command, figure) => addArc(command, figure, false),
  quat: (command, figure) => addArc(command, figure, true),
  dodai: ({ names, ...item }, { measures }) => {
    if (names.length !== 2) throw new Error("Cần 2 điểm");
    measures.push({ kind: "len", names, ...styled(item) });
  },
  dientich: ({ names, ...item }, { measures }) => {
    atLeast(3, names);
    measures.push({ kind: "area", names, ...styled(item) });
  },
};

const styled = ({ st, line }: Pick<Command, "st" | "line">) => ({ st, line });

function addAll(set: Set<string>, names: readonly string[]): void {
  for (const name of names) set.add(name);
}

const positive = (n: number | undefined): number | null => (n !== undefined && n > 0 ? n : null);

const between = (points: ReadonlyMap<string, Point3>, a: string, b: string): number =>
  distance(points.get(a)!, points.get(b)!);

/** The distance to the point on the rim, else the number, else the usual size. */
function radius(
  { pts }: CompiledFigure,
  centre: string,
  rim: string | undefined,
  numbers: readonly number[],
  usual: number,
): number {
  return rim ? between(pts, centre, rim) : numbers[0] || usual;
}

function atLeast(count: number, names: readonly string[]): void {
  if (names.length < count) throw new Error(`Cần ít nhất ${count} điểm`);
}

/** The 1st and 2nd point, the 3rd and 4th, ...; one without a partner is left out. */
function pairs({ names, ...item }: Command): FigureLine[] {
  atLeast(2, names);
  return names.flatMap((b, i) => (i % 2 === 1 ? [{ a: names[i - 1]!, b, ...styled(item) }] : []));
}

function angle({ names, ...item }: Command, message: string): FigureAngle {
  const [a, b, c] = names;
  if (!a || !b || !c || names.length !== 3) throw new Error(message);
  return { names: [a, b, c], ...styled(item) };
}

function addArc(command: Command, { arcs }: CompiledFigure, sector: boolean): void {
  const { names, ...item } = angle(command, "Cần 3 điểm: tâm, điểm đầu, điểm cuối");
  const [o, a, b] = names;
  arcs.push({ o, a, b, sector, ...item });
}

function addSphere(
  { names, numbers, ...item }: Command,
  figure: CompiledFigure,
  half: { half?: true },
): void {
  const [o, rim] = names;
  if (!o) throw new Error("Cần tâm O");
  figure.is3d = true;
  figure.spheres.push({ o, r: radius(figure, o, rim, numbers, 2), ...half, ...styled(item) });
}
