/**
 * Points with marks in their names, A' and B1, under capitals that a statement leaves free. The rules for the plane take "AB" for two points
 * by its two letters: under plain names they read "MA' = MA" and "trung trực của A1B1" as well.
 */
import { all, named, phrase, rewrite } from "../../text/phrase";

/** Not R and S, which stand for a radius and an area, nor the letters that rules give to centres. */
const SPARE = "UVWXYZJLQTPNKFEMID";

const marked = (letters: string) =>
  phrase`(?<!\p{Ll}|(?:góc|∠)\s?(?=.\d(?![A-Z])))${named("label", `(?:${letters}['\\d]|[IJ][abc])`)}(?![\d'\p{Ll}])`;
/** "góc A1" is no point, and O', R1 and S2 are not either, unless they stand among corners: "tam giác P'Q'R'". Escribed circles have Ia, Ib and Ic for centres. */
const MARKED = marked("[A-NPQT-Z]");
const WITH_CORNERS = marked("[A-NP-Z]");
const CORNERS = /[A-Z]'[A-Z]'[RS]'|[RS]'[A-Z]'[A-Z]'|[A-Z]'[RS]'[A-Z]'/u;
/** "(I')", "đường tròn tâm I1": the rules for circles know such names. */
const CENTRE = phrase`(?:\(|tròn tâm )${named("label", "[A-Z]['\\d]")}(?![A-Z]| (?:thuộc|là|∈))`;
/** Names of points alone and in a run, "U" and "UB", but not the first letter of a word. */
const NAMES = /(?<![\p{L}\d'])(?:[A-Z]['\d]?)+(?![\p{L}\d'])/gu;

export interface PlainStatement {
  readonly text: string;
  /** The statement as it was typed, under the same names */
  readonly typed?: string;
  /** Gives figure code or a message the marked names. */
  restore(told: string): string;
}

/** Takes a statement in its normal form, and as it was typed; nothing when it has no marked points, or too many. */
export function withPlainNames(statement: string, typed = ""): PlainStatement | undefined {
  const centres = all(CENTRE, statement).map(({ label }) => label);
  const form = CORNERS.test(statement) ? WITH_CORNERS : MARKED;
  const labels = new Set(all(form, statement).flatMap(({ label }) => (centres.includes(label) ? [] : label)));
  const spare = [...SPARE].filter((letter) => !(statement + typed).includes(letter));
  if (labels.size === 0 || labels.size > spare.length) return undefined;
  const plain = new Map([...labels].map((label, i) => [label, spare[i] ?? label]));
  const own = new Map([...plain].map(([label, letter]) => [letter, label]));
  const rename = (text: string) => rewrite(text, form, ({ label }) => plain.get(label) ?? label);
  return {
    text: rename(statement),
    typed: rename(typed),
    restore: (told) =>
      told.replace(NAMES, (run) => run.replace(/[A-Z]['\d]?/g, (name) => own.get(name) ?? name)),
  };
}

/** "A''" as a name with one mark, as all readers know them. */
export function withSingleMarks(statement: string): PlainStatement | null {
  const digit = [..."98765"].find((one) => !new RegExp(`[A-Z]${one}`).test(statement));
  const text = statement.replace(/(?<=[A-Z])(?:''|″|′′|’’)(?!\p{L}\p{L})/gu, digit ?? "$&");
  if (text === statement) return null;
  return { text, restore: (told) => told.replace(new RegExp(`(?<=[A-Z])${digit}(?!\\d)`, "gu"), "''") };
}
