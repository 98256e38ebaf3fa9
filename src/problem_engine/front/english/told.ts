/** The Vietnamese sentences of a statement while they still grow: a figure with its kind, a thing with its relations. */
import { splitPointLabels } from "../../text/labels";

export interface Told {
  text: string;
  /** Between the sentence and its relations: "Cho tam giác ABC" + "có" + "AB = AC". */
  joint: string;
  readonly relations: string[];
  /** Relations that follow belong to it. */
  isOpen: boolean;
  /** Those of later sentences as well. */
  readonly isThing?: boolean;
}

/** "Cho tam giác ABC vuông tại A"; of one whose corners are known "tam giác ABC vuông tại A" */
export interface Figure extends Told {
  readonly isNew: boolean;
  /** It can become more exact: "Quadrilateral ABCD is a parallelogram" */
  noun: string;
  readonly name: string;
  readonly kinds: Set<string>;
  corner: string;
  /** Around it. */
  circle: string;
}

/** In the order in which Vietnamese has them. */
const KINDS = ["nhọn", "tù", "vuông", "cân", "đều"];
/** "ABC is an equilateral triangle and OK = 5 cm" says nothing more of the triangle. */
export const isElsewhere = (relation: string, told: Told | Figure): boolean =>
  "noun" in told &&
  !told.isNew &&
  relation.includes("=") &&
  splitPointLabels(relation).every((name) => !told.name.includes(name));

export const copyTold = (told: Told | Figure): Told | Figure => ({
  ...told,
  relations: [...told.relations],
  ...("noun" in told ? { kinds: new Set(told.kinds) } : {}),
});

export function sayTold(told: Told | Figure): string {
  const text = "noun" in told ? sayFigure(told) : told.text;
  // "The cone" was spoken of, and nothing new told of it.
  if (text.endsWith(" có") && told.relations.length === 0) return "";
  return [text, told.relations.length > 0 && told.joint, told.relations.join(", ")]
    .filter(Boolean)
    .join(" ")
    .replace(/^(tam giác \S+ đều) có cạnh bằng/, "$1 cạnh");
}

function sayFigure({ isNew, noun, name, kinds, corner, circle }: Figure): string {
  const kind = KINDS.filter((word) => kinds.has(word)).join(" ");
  const words = isNew && !corner ? [noun, kind, name] : [noun, name, kind, corner];
  return [isNew && "Cho", ...words, circle].filter(Boolean).join(" ");
}
