/**
 * Edits of figure code as text. The studio keeps no other record of a figure: every tool
 * writes lines, and points are defined before the commands that name them.
 */
import { POINT_NAME, wholeName } from "./words";

const NAMES = new RegExp(POINT_NAME, "g");
const DEFINITION = new RegExp(`^\\s*(?<name>${POINT_NAME})\\s*=(?<value>.*)$`, "s");

/** A command from its words; the colour word of black is empty and left out. */
export const statement = (...words: readonly string[]): string => words.filter(Boolean).join(" ");

/** What the compiler reads of a line: all before the comment. */
export const statementOf = (line: string): string => line.replace(/#.*$/s, "").trim();

const isCommand = (line: string): boolean => {
  const text = statementOf(line);
  return text !== "" && !text.includes("=");
};

/** The lines without blank ones at the end. */
export function linesOf(code: string): string[] {
  const text = code.trimEnd();
  return text === "" ? [] : text.split("\n");
}

/** The defined names with what stands behind "=", without blanks. */
export function definitionsIn(lines: readonly string[]): Map<string, string> {
  return new Map(
    lines.flatMap((line) => {
      const { name, value } = DEFINITION.exec(statementOf(line))?.groups ?? {};
      return name === undefined || value === undefined ? [] : [[name, value.replace(/\s+/g, "")]];
    }),
  );
}

/**
 * New definitions stand before the first command, or before an earlier definition that
 * needs them, but never before a point that they name.
 */
export function placeDefinitions(lines: readonly string[], definitions: readonly string[]): string[] {
  const added = new Set(definitions.map(nameDefinedBy));
  const needed = new Set(definitions.flatMap(namesUsedBy));
  const firstUse = lines.findIndex(
    (line) => isCommand(line) || namesUsedBy(line).some((name) => added.has(name)),
  );
  const lastNeeded = lines.findLastIndex((line) => needed.has(nameDefinedBy(line)));
  const place = firstUse < 0 ? lines.length : Math.max(firstUse, lastNeeded + 1);
  return lines.toSpliced(place, 0, ...definitions);
}

/** Empty for a line that is no definition. */
const nameDefinedBy = (line: string): string => DEFINITION.exec(line)?.groups?.name ?? "";

const namesUsedBy = (line: string): string[] =>
  DEFINITION.exec(statementOf(line))?.groups?.value?.match(NAMES) ?? [];

export function insertLines(
  code: string,
  definitions: readonly string[],
  commands: readonly string[],
): string {
  const lines = linesOf(code);
  const defined = definitions.length > 0 ? placeDefinitions(lines, definitions) : lines;
  return [...defined, ...commands].join("\n");
}

/** Renames a point wherever its name stands alone, in comments and labels too. */
export const renamePoint = (code: string, from: string, to: string): string =>
  code.replace(wholeName(from), () => to);

export const removeLines = (code: string, ...lines: readonly number[]): string =>
  code
    .split("\n")
    .filter((_, i) => !lines.includes(i))
    .join("\n");

/** Removes the definition of a point and every statement that names it. */
export const removePoint = (code: string, name: string): string =>
  code
    .split("\n")
    .filter((line) => !wholeName(name).test(statementOf(line)))
    .join("\n");

/** Takes a statement out of the code, or writes it as the last line. */
export function kitToggleLine(code: string, text: string): string {
  const index = code.split("\n").findIndex((line) => statementOf(line) === text);
  return index < 0 ? insertLines(code, [], [text]) : removeLines(code, index);
}

/** Sets the definition of a point in place of an earlier one, comment included. */
export function definePoint(lines: readonly string[], name: string, value: string): string[] {
  const definition = `${name} = ${value}`;
  const index = lines.findIndex((line) => nameDefinedBy(line) === name);
  return index < 0 ? placeDefinitions(lines, [definition]) : lines.with(index, definition);
}
