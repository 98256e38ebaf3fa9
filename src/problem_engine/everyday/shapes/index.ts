/** Everyday things that have a shape, drawn without letters: plots and ponds, tables, cards and windows. */

import { compileFigureCode } from "../../../figure/compile";
import { formatPartialTodo } from "../../checks/plane-figure/messages";
import { readMarks } from "../../front/typed";
import { note } from "../../text/trace";
import { isStory } from "../story-words";
import { drawShapes } from "./draw";
import { sayPlainly } from "./plain";
import { settleByAngles } from "./polygons";
import { readShapes } from "./read";
import type { Measure, Story } from "./story";
import { itemsOf } from "./words";

/** More would take long to find, and nobody would see through them. */
const MOST_SHAPES = 14;

interface Drawn {
  readonly code: string;
  /** What it lacks, in words for the user */
  readonly partial?: { readonly message: string };
}

export function drawShapeStory(typed: string): Drawn | undefined {
  const told = settleByAngles(sayPlainly(readMarks(typed)));
  const { story, unread } = readShapes(told);
  note(() => `shapes in «${readMarks(typed)}»: ${tell(story)}; unread: ${unread.join(" / ") || "nothing"}`);
  const isTold = story.conditions.length > 0 || isStory(typed) || /đa giác đều \d+ cạnh/iu.test(told);
  const code =
    isTold && story.shapes.filter(({ cell }) => !cell).length <= MOST_SHAPES ? drawShapes(story) : undefined;
  if (!code) return undefined;
  return { code, ...(unread.length > 0 && { partial: { message: formatPartialTodo({ unread }) } }) };
}

/** How many outlines a figure has: round ones, and each polygon that its lines close */
function outlinesIn(code: string): number {
  const { segs, circles, arcs } = compileFigureCode(code);
  const ends = new Set(segs.flatMap(({ a, b }) => [a, b]));
  return circles.length + arcs.length + Math.max(0, segs.length - ends.size + 1);
}

/** The sentences that tell of shapes, where `code`, drawn by somebody else, has fewer than were told */
export function findLostShapes(typed: string, code: string): readonly string[] {
  const text = settleByAngles(sayPlainly(readMarks(typed)))
    .split(/(?<=[.?!;])\s+(?!\d)/u)
    // What only a question speaks of, nobody needs to draw.
    .filter((sentence) => !sentence.includes("?") && !/^tính(?!\p{L})/iu.test(sentence))
    .join(" ");
  const told = readShapes(text).story.shapes.filter(({ cell, place }) => !cell && place !== "part");
  return told.length > 1 && told.length > outlinesIn(code)
    ? text
        .split(/(?<=[.?!;])\s+(?!\d)/u)
        .filter((sentence) => itemsOf(sentence, 0).some(({ sign }) => sign === "shape"))
    : [];
}

const tell = ({ shapes, conditions }: Story): string => {
  const called = ({ shape, name, index }: Measure) => `${name}${index || ""} #${shapes.indexOf(shape)}`;
  const sums = conditions.map(
    ({ sum, is }) => `${sum.map(([times, one]) => `${times} ${called(one)}`).join(" + ")} = ${is}`,
  );
  return [...shapes.map(({ name, place }, i) => `#${i} ${name} ${place}`), ...sums].join(", ");
};
