/**
 * Two circles about one centre: "(O; R) và (O; r)".
 *
 * The rules call a circle by its centre. While they read, the smaller one is therefore "(O0)", as if it had a centre of its
 * own; their steps then get back the one centre, and the circle is "O_in".
 */

import { definedNames, type Intent2d, mapRefs } from "../plane_model/intents";
import { innerCircleOf } from "../plane_phrases/circle-pairs";
import { NAME_END, normalizePrimeMarks } from "../text/labels";
import { NUMBER, parseDecimal } from "../text/lengths";
import { about, cap, first, named, opt, phrase, rewrite, WORD_END } from "../text/phrase";

const CENTRE = "[A-Z]['′]?";
const RADIUS = `(?:(?:${NUMBER})?[Rr](?:['′]|\\d)?|${NUMBER}~[a-z]*)`;
/** "(O; R) và (O; r)" */
const TWO_RADII = phrase`\(~${named("O", CENTRE)}~[;,]~${named("one", RADIUS)}~\)~(?:,|;|và)~(?:đường~tròn~)?\(~${named("I", CENTRE)}~[;,]~${named("two", RADIUS)}~\)`;
/** "hai đường tròn đồng tâm O" */
const ONE_NAME = phrase`đồng~tâm ${opt("tâm")}\(?~${named("O", CENTRE)}${NAME_END}~\)?`;
const WITH_RADIUS = about((O: string, radius: string) => phrase`\(~${O}(?=~[;,]~${radius}~\))`);
const SMALLER = phrase`${cap("đường")}~tròn nhỏ(?: hơn)?${WORD_END}`;
const LARGER = phrase`${cap("đường")}~tròn lớn(?: hơn)?${WORD_END}`;

/** "3cm" before "5cm", "R" before "2R", "r" before "R", "R'" before "R" */
function smallerOf(one: string, two: string): string {
  const times = /^\d/.test(one + two) && /R$/.test(one) && /R$/.test(two);
  const [a, b] = [one, two].map((radius) =>
    parseDecimal(radius.replace(/\s*[a-zA-Z]+$/, "") || (times ? "1" : "")),
  );
  if (a && b) return a < b ? one : two;
  return one.startsWith("r") && two.startsWith("R") ? one : two;
}

export interface Renaming {
  /** The statement, or a part of it, as the rules get it. */
  toRules(text: string): string;
  /** The steps as the construction gets them. */
  fromRules(steps: readonly Intent2d[]): Intent2d[];
}

/** Nothing when no two circles of the statement share their centre. */
export function readConcentric(statement: string): Renaming | undefined {
  const pair = first(TWO_RADII, statement);
  const alone = first(ONE_NAME, statement);
  const isPair = pair && pair.O === pair.I && pair.one !== pair.two;
  const O = normalizePrimeMarks(isPair ? pair.O : (alone?.O ?? ""));
  if (!O || O.length > 1) return undefined;
  const inner = innerCircleOf(O);
  const small = isPair ? smallerOf(pair.one, pair.two) : "";
  const toRules = (text: string): string => {
    const told = small
      ? rewrite(text, WITH_RADIUS(O, small), () => `(${inner}`)
      : rewrite(text, ONE_NAME, () => `đồng tâm (${O}) và (${inner})`);
    const smaller = rewrite(told, SMALLER, () => `đường tròn (${inner})`);
    return rewrite(smaller, LARGER, () => `đường tròn (${O})`);
  };
  const rename = (name: string, role: string): string => {
    if (name === inner && role !== "point" && role !== "line") return `${O}_in`;
    return name.replaceAll(inner, O);
  };
  const fromRules = (steps: readonly Intent2d[]): Intent2d[] =>
    steps
      .filter((step) => !(step.op === "add-point" && step.name === inner))
      .map((step) => {
        const renamed = mapRefs(step, rename);
        const [own] = definedNames(step);
        return own && "name" in renamed
          ? { ...renamed, name: rename(renamed.name, step.op === "draw-circle" ? "circle" : "line") }
          : renamed;
      });
  return { toRules, fromRules };
}
