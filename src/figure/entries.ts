/**
 * What the entry bars of Oxy and Oxyz write: a point by its coordinates, a figure by its
 * equation. All lines of one equation end with its tag, `# pt2:circle:C`, so that
 * entering the same kind and name again replaces them.
 */
import { definePoint, definitionsIn, linesOf, placeDefinitions, statement, statementOf } from "./code-text";
import {
  type Dimensions,
  type Drawing,
  type EntryChoices,
  type EntryContext,
  type EquationKind,
  fmt,
  tuple,
} from "./entry-kinds";
import { EquationFault, numOf } from "./equations";
import { isUsablePointName, wholeName } from "./words";

/** The new code and what was done, or why nothing was. */
export type EntryOutcome =
  { code: string; message: string } | { fault: string; wants?: "equation"; code?: undefined };

// Axes

interface Axes {
  /** The keyword and the length behind it. */
  pattern: RegExp;
  usual: number;
  longest: number;
}

const PLANE_AXES: Axes = {
  pattern: /^(\s*(?:truc2d|axes2d|trucoxy))(?![\w'])(?:\s+([\d.]+))?/i,
  usual: 5,
  longest: 20,
};
const SPACE_AXES: Axes = { pattern: /^(\s*truc)(?![\w'])(?:\s+([\d.]+))?/, usual: 4, longest: 12 };

const findAxes = (lines: readonly string[], { pattern }: Axes): number =>
  lines.findIndex((line) => pattern.test(line));

function axesLength(lines: readonly string[], axes: Axes): number {
  const [, , number] = axes.pattern.exec(lines[findAxes(lines, axes)] ?? "") ?? [];
  return Number(number) || axes.usual;
}

/** Axes grow with what is drawn and never shrink. */
const stretched = (current: number, reach: number, { longest }: Axes): number =>
  Math.max(current, Math.min(longest, Math.ceil(reach + 1)));

const setAxesLength = (lines: readonly string[], index: number, axes: Axes, size: number): string[] =>
  lines.with(
    index,
    lines[index]!.replace(axes.pattern, (_, keyword: string) => `${keyword} ${size}`),
  );

/** The lines with plane axes that reach far enough. */
function applyOxyAxesRange(lines: readonly string[], reach: number, grid: boolean): string[] {
  const current = axesLength(lines, PLANE_AXES);
  const size = stretched(current, reach, PLANE_AXES);
  const index = findAxes(lines, PLANE_AXES);
  if (index < 0) return [...lines, statement("truc2d", String(size), grid ? "" : "khongluoi")];
  return size === current ? [...lines] : setAxesLength(lines, index, PLANE_AXES, size);
}

export function toggleOxyGrid(code: string, on: boolean): EntryOutcome {
  const lines = linesOf(code);
  const index = findAxes(lines, PLANE_AXES);
  const off = on ? "" : " khongluoi";
  const [, statement = "", comment = ""] = /^(.*?)(\s*#.*)?$/s.exec(lines[index] ?? "truc2d 5") ?? [];
  const bare = statement.replace(/\s+(?:khongluoi|nogrid|luoi|grid)(?![\w'])/gi, "").trimEnd();
  const line = bare + off + comment;
  return {
    code: (index < 0 ? [...lines, line] : lines.with(index, line)).join("\n"),
    message: on ? "✓ Đã bật ô lưới Oxy" : "✓ Đã tắt ô lưới Oxy",
  };
}

// Points

/** Defines a point by the texts of its name and coordinate fields. */
export function addPoint(
  code: string,
  name: string,
  fields: readonly string[],
  { guides, coordinates, grid = true }: EntryChoices,
): EntryOutcome {
  const numbers = fields.map(numOf).filter((value) => value !== null);
  if (!/^[A-Za-z][A-Za-z0-9']*$/.test(name) || !isUsablePointName(name) || numbers.length < fields.length) {
    return { fault: "⚠ Nhập tên điểm (VD: M) và toạ độ là số (VD: 2, -1, 1/2)" };
  }
  let lines = definePoint(linesOf(code), name, `(${numbers.join(", ")})`);
  if (fields.length === 2) lines = applyOxyAxesRange(lines, Math.max(...numbers.map(Math.abs)), grid);
  for (const [isWanted, keyword] of [
    [guides, "giong"],
    [coordinates, "toado"],
  ] as const) {
    const line = `${keyword} ${name}`;
    if (isWanted && !lines.some((other) => other.trim() === line)) lines.push(line);
  }
  return { code: lines.join("\n"), message: `✓ Đã gắn ${name}(${numbers.map(fmt).join("; ")})` };
}

// Equations

const ENTRY_NAME = /^[A-Za-zα-ωΔ][A-Za-z0-9'α-ω]*$/;
const ENTRY_TAG = /# pt2?:\S+\s*$/;

interface EquationRequest {
  kind: EquationKind;
  name: string;
  equation: string;
  /** The active colour word, empty for black. */
  color: string;
  choices: EntryChoices;
}

/** Draws an equation, in place of an earlier one of the same kind and name. */
export function drawEquation(code: string, dimensions: Dimensions, request: EquationRequest): EntryOutcome {
  const { kind, equation, color, choices } = request;
  const name = (request.name.trim() || kind.name).replace(/[()]/g, "");
  if (!ENTRY_NAME.test(name)) {
    const examples = dimensions === 2 ? "d, d1, C, E, P" : "P, Q, d, d1, S";
    return { fault: `⚠ Tên chỉ gồm chữ / số, VD: ${examples}` };
  }
  if (equation.trim() === "") return { fault: `⚠ Nhập phương trình, ${kind.example}`, wants: "equation" };

  const tag = `# ${dimensions === 2 ? "pt2" : "pt"}:${kind.id}:${name}`;
  const axes = dimensions === 2 ? PLANE_AXES : SPACE_AXES;
  const lines = withoutEntry(linesOf(code), tag);
  const defined = definitionsIn(lines);
  const context: EntryContext = {
    dimensions,
    name,
    prefix: freePrefix((dimensions === 2 ? "_2" : "_") + name.replace(/[^A-Za-z0-9]/g, "q"), defined),
    axesLength: axesLength(lines, axes),
    color,
    defined,
    choices,
  };
  const drawing = tryDrawing(kind, equation, context);
  if (typeof drawing === "string") return { fault: `⚠ ${drawing}. ${kind.example}` };

  const definitions = drawing.points.map(([point, place]) => `${point} = ${tuple(place, dimensions)}`);
  const tagged = (line: string): string => `${line}  ${tag}`;
  const framed =
    dimensions === 2
      ? { lines: applyOxyAxesRange(lines, drawing.reach, choices.grid ?? true), commands: drawing.commands }
      : stretchSpaceAxes(lines, drawing);
  const written = placeDefinitions(framed.lines, definitions.map(tagged));
  return {
    code: [...written, ...framed.commands.map(tagged)].join("\n"),
    message: `✓ Đã vẽ ${drawing.description}. Nhập lại cùng tên để sửa`,
  };
}

/** The drawing, or the reader's message. */
function tryDrawing(kind: EquationKind, equation: string, context: EntryContext): Drawing | string {
  try {
    const drawing = kind.draw(equation, context);
    const numbers = [drawing.reach, ...drawing.points.flatMap(([, place]) => place)];
    return numbers.every(Number.isFinite) ? drawing : "Phương trình chưa đúng";
  } catch (fault) {
    return fault instanceof EquationFault ? fault.message : "Phương trình chưa đúng";
  }
}

/**
 * The lines of everything else. A centre that another entry still stands on stays too,
 * and belongs to no entry from then on.
 */
function withoutEntry(lines: readonly string[], tag: string): string[] {
  const belongs = (line: string): boolean => line.trimEnd().endsWith(tag);
  const others = lines.filter((line) => ENTRY_TAG.test(line) && !belongs(line));
  const kept = lines.flatMap((line) => {
    if (!belongs(line)) return [line];
    const bare = line.slice(0, line.lastIndexOf(tag)).trimEnd();
    const [name] = definitionsIn([bare]).keys();
    return name !== undefined && others.some((other) => wholeName(name).test(statementOf(other)))
      ? [bare]
      : [];
  });
  return linesOf(kept.join("\n"));
}

/** Two entries whose names differ only in signs or letters of other scripts need two prefixes. */
function freePrefix(prefix: string, defined: ReadonlyMap<string, string>): string {
  const isTaken = [..."01234cv"].some((end) => defined.has(prefix + end));
  return isTaken ? freePrefix(`${prefix}q`, defined) : prefix;
}

/** Axes that the figure lacks belong to the entry. */
function stretchSpaceAxes(lines: readonly string[], { commands, reach }: Drawing) {
  const current = axesLength(lines, SPACE_AXES);
  const size = stretched(current, reach, SPACE_AXES);
  const index = findAxes(lines, SPACE_AXES);
  if (index < 0) return { lines, commands: [`truc ${size}`, ...commands] };
  return { lines: size === current ? lines : setAxesLength(lines, index, SPACE_AXES, size), commands };
}
