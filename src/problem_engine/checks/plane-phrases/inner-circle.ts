/**
 * Two circles about one centre: "(O; R) và (O; r)".
 *
 * Whoever reads phrases calls a circle by its centre. For them the smaller one is therefore "(O0)", as if it had a centre of its
 * own.
 */
import { NAME_END } from "../../text/labels";
import { NUMBER, parseDecimal } from "../../text/lengths";
import { about, all, cap, first, named, opt, phrase, rewrite, WORD_END } from "../../text/phrase";
import { innerCircleOf } from "./circle-pairs";

const CENTRE = "[A-Z]['′]?";
const RADIUS = `(?:(?:${NUMBER})?[Rr](?:['′]|\\d)?|${NUMBER}~[a-z]*)`;
/** "(O; R)", also where "(O; r)" is told only later on */
const SIZED = phrase`\(~${named("centre", CENTRE)}~[;,]~${named("radius", RADIUS)}~\)`;
/** "hai đường tròn đồng tâm O" */
const ONE_NAME = phrase`(?:đồng~tâm|${opt("có")}(?:cùng|chung) tâm) ${opt("tâm")}\(?~${named("O", CENTRE)}${NAME_END}~\)?`;
const WITH_RADIUS = about`\(~$1(?=~[;,]~$2~\))`;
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

interface InnerCircle {
  readonly centre: string;
  /** "O0" */
  readonly name: string;
  /** The statement, or a part of it, with that name. */
  rename(text: string): string;
}

/** Nothing when no two circles of the statement share their centre. */
export function findInnerCircle(statement: string): InnerCircle | undefined {
  const told = all(SIZED, statement);
  const inner = told.find((one, i) =>
    told.slice(0, i).some(({ centre, radius }) => centre === one.centre && radius !== one.radius),
  );
  const outer = told.find(({ centre }) => centre === inner?.centre);
  const alone = first(ONE_NAME, statement);
  const centre = inner?.centre ?? alone?.O ?? "";
  if (!centre || centre.length > 1) return undefined;
  const name = innerCircleOf(centre);
  const small = outer && inner ? smallerOf(outer.radius, inner.radius) : "";
  const rename = (text: string): string => {
    const told = small
      ? rewrite(text, WITH_RADIUS(centre, small), () => `(${name}`)
      : rewrite(text, ONE_NAME, () => `đồng tâm (${centre}) và (${name})`);
    const smaller = rewrite(told, SMALLER, () => `đường tròn (${name})`);
    return rewrite(smaller, LARGER, () => `đường tròn (${centre})`);
  };
  return { centre, name, rename };
}
