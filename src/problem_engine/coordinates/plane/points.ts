/**
 * What is said of points in coordinates: "M thuộc ε có hoành độ bằng 2", "A có tung độ dương", "N cách đều d và e". A point so
 * told has no step of its own; conditions find it.
 */
import { listOf, named } from "../../text/phrase";
import { END, namesIn, pt, START, said, say, words } from "../../text/say";
import { readNumber } from "../polynomial";
import { line, locus, readChain, rewriteChains, type Term, term, value } from "./phrases";
import type { Told } from "./told";

interface Subject {
  readonly names: readonly string[];
  readonly told: Told;
}

const coordinateOf = (axis: string): "x" | "y" => (/hoành/i.test(axis) ? "x" : "y");

/** "dương", "không âm", "lớn hơn 1" */
const SIGNS = new Map<string, (value: number, than: number) => boolean>([
  ["dương", (value) => value > 0],
  ["âm", (value) => value < 0],
  ["không âm", (value) => value >= -1e-9],
  ["không dương", (value) => value <= 1e-9],
  ["nguyên", (value) => Math.abs(value - Math.round(value)) < 1e-6],
  ["lớn hơn", (value, than) => value > than],
  [">", (value, than) => value > than],
  ["nhỏ hơn", (value, than) => value < than],
  ["bé hơn", (value, than) => value < than],
  ["<", (value, than) => value < than],
]);
const AXIS = said("axis", "hoành độ|tung độ");

const TERMS: readonly Term<Subject>[] = [
  term(
    say`(?:(?:là )?(?:một |các |hai )?điểm )?(?:(?:di động |thay đổi )?(?:thuộc|nằm trên|ở trên|trên|∈)) ${locus("place")}(?! (?:lấy|kẻ|vẽ))`,
    ({ names, told }, { place }) => {
      for (const name of names) told.lies(name, place);
    },
  ),
  term(
    say`(?:đều )?${AXIS} ${said("sign", [...SIGNS.keys()].sort((a, b) => b.length - a.length).join("|"))}(?: ${value("than")})?`,
    ({ names, told }, { axis, sign, than }) => {
      const holds = SIGNS.get(sign.toLowerCase())!;
      for (const name of names)
        told.demand(`${name}: ${axis} ${sign} ${than}`, (figure) =>
          holds(figure.point(name)[coordinateOf(axis)], readNumber(than)),
        );
    },
  ),
  term(say`${AXIS} (?:bằng |là )?${value("value")}`, ({ names, told }, { axis, value }) => {
    for (const name of names)
      told.require(
        `${name}: ${axis} ${value}`,
        (figure) => figure.point(name)[coordinateOf(axis)] - readNumber(value),
      );
  }),
  term(say`cách đều (?:hai )?(?:điểm )?${pt("P")} (?:,|và) ${pt("Q")}`, ({ names, told }, { P, Q }) => {
    for (const name of names)
      told.require(
        `${name}${P} = ${name}${Q}`,
        (figure) => figure.distance(name, P) - figure.distance(name, Q),
      );
  }),
  term(say`cách đều (?:hai |các )?${line("d")} (?:,|và) ${line("e")}`, ({ names, told }, { d, e }) => {
    for (const name of names)
      told.require(
        `${name} cách đều ${d}, ${e}`,
        (figure) => Math.abs(figure.off(name, d)) - Math.abs(figure.off(name, e)),
      );
  }),
  term(
    say`cách (?:điểm )?${pt("P")}(?: một)?(?: khoảng| đoạn)?(?: cách)?(?: bằng| là)? ${value("far")}`,
    ({ names, told }, { P, far }) => {
      for (const name of names)
        told.require(`${name}${P} = ${far}`, (figure) => figure.distance(name, P) - readNumber(far));
    },
  ),
  term(
    say`cách ${line("d")}(?: một)?(?: khoảng| đoạn)?(?: cách)?(?: bằng| là)? ${value("far")}`,
    ({ names, told }, { d, far }) => {
      for (const name of names)
        told.require(`${name} cách ${d} ${far}`, (figure) => Math.abs(figure.off(name, d)) - readNumber(far));
    },
  ),
  term(say`khác ${pt("P")}`, ({ names, told }, { P }) => {
    for (const name of names) told.demand(`${name} ≠ ${P}`, (figure) => figure.distance(name, P) > 1e-4);
  }),
];

/** "điểm M", "hai điểm B, C"; "hình chiếu của A trên d" doesn't say that A is there. */
const OTHER = words("(?:của|với|từ|qua|tại|giữa|đến|tới|lên|là|bởi) (?:điểm |đỉnh )?");
const HEAD = say`(?<!${OTHER})${START}${named("names", listOf(`[A-Z]${END}`, 1))}`;

export const readPoints = (prose: string, told: Told): string =>
  rewriteChains(prose, HEAD, (head) => {
    const end = readChain(TERMS, prose, head.end, { names: namesIn(head.names), told }, head.text);
    return end === undefined ? undefined : { end, put: head.text };
  });
