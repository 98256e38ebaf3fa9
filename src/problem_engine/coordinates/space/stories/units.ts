/** Lengths in metres, where "đơn vị trên mỗi trục là 100 m" tells what 1 means on the axes. */
import { first, named, phrase, rewrite } from "../../../text/phrase";
import { END, said, say } from "../../../text/say";
import { NUMBER, numberOf } from "./words";

const METRES = new Map([
  ["km", 1000],
  ["kilômét", 1000],
  ["ki-lô-mét", 1000],
  ["m", 1],
  ["mét", 1],
  ["dm", 0.1],
  ["cm", 0.01],
  ["mm", 0.001],
]);
const TIMES = new Map([
  ["", 1],
  ["chục", 10],
  ["trăm", 100],
  ["nghìn", 1000],
]);
const UNIT = "km|kilômét|ki-lô-mét|mét|dm|cm|mm|m";
const AXES_UNIT = say`đơn vị[^.;\d]{0,40}? ${said("times", "(?:\\d{1,4}|chục|trăm|nghìn)? ?")}${said("unit", UNIT)}${END}`;
const LENGTH = phrase`(?<![\d.,⟨])${named("size", NUMBER)}~${named("unit", UNIT)}(?![\p{L}\d'/²³])`;

export const metresOf = (unit: string): number => METRES.get(unit.toLowerCase()) ?? 1;

/** How many metres one step on the axes is; nothing when the statement doesn't tell. */
export function axisUnitIn(text: string): number | undefined {
  const found = first(AXES_UNIT, text);
  const times = found?.times.trim().toLowerCase() ?? "";
  return found && (TIMES.get(times) ?? Number(times)) * metresOf(found.unit);
}

/** "cách mặt đất 50 m" → "cách mặt đất 0.5" */
export function inAxisUnits(text: string): string {
  const axis = axisUnitIn(text);
  return rewrite(text, LENGTH, ({ size, unit }) =>
    axis ? String(Number(((numberOf(size) * metresOf(unit)) / axis).toFixed(6))) : size,
  );
}
