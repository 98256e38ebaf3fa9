/**
 * What a statement calls the base of its solid: "đáy ABCD là hình thang vuông tại A và B", and the angle that it tells of a base that is
 * a rhombus.
 */
import { LruMap } from "../../common/lru-map";
import { POINT } from "../text/labels";
import { anyCase, first, named, type Phrase, phrase } from "../text/phrase";
import {
  ANGLE,
  inAnyOrder,
  isCornerOf,
  parseAngleDegrees,
  statedAngles,
  TRIANGLE_WORD,
  vertexAngles,
} from "./fact-words";

interface BaseDescription {
  /** The words for the figure: "hình thang vuông tại A và B". */
  readonly inner: string;
  /** With what leads to them: "đáy ABCD là hình thang vuông tại A và B". */
  readonly full: string;
}

// ---------------------------------------------------------------------------------------------------------------
// The figure

const REST = "[^.;]*";
const FIGURE = named(
  "inner",
  `(?:hình(?! chiếu)|tứ giác(?: (?:lồi|thường))?|tam giác|[Δ∆]|nửa lục giác)${REST}`,
);
/** "Thiết diện song song với đáy là tứ giác MNPQ" tells of no base. */
const BASE_WORD = "(?<!song song với )(?:có )?(?:[Mm]ặt )?[Đđ]áy";
const END = "(?![A-Z'])";

const descriptionsOf = (base: string) => [
  // "đáy ABCD là hình vuông cạnh a"
  phrase`${BASE_WORD}~(?:(?:lớn|dưới) )?(?:\(?${base}\)?~)?(?:là )?(?:(?:một|các|hai) )?${FIGURE}`,
  phrase`${named("inner", `${BASE_WORD} (?:\\(?${base}\\)? )?không (?:phải )?là hình thang`)}`,
  // "ABCD là hình thoi"
  phrase`(?<![A-Z])${base}${END} là (?:(?:một|các) )?${FIGURE}`,
  // "hai hình vuông ABCD"
  phrase`(?:[Hh]ai|2) ${named("inner", "hình (?:vuông|chữ nhật|thoi|bình hành)")} ${base}${END}`,
  // "tam giác ABC vuông tại A"
  phrase`${named("inner", `${TRIANGLE_WORD}~${base}${END} (?:là (?:một )?tam giác )?(?:vuông(?! góc)|cân|đều)${REST}`)}`,
  // "đáy ABC vuông tại A"
  phrase`${BASE_WORD} (?:\(?${base}\)?${END} )?${named("inner", `(?:vuông(?! góc)|cân|đều(?! (?:bằng|có)))${REST}`)}`,
  // "tam giác vuông ABC"
  phrase`${named("inner", `${TRIANGLE_WORD} (?:vuông cân|vuông|cân|đều) (?:tại [A-Z] )?${base}${END}${REST}`)}`,
  // "hình thoi ABCD"
  phrase`${named("inner", `[Hh]ình (?:thang(?: (?:vuông|cân))?|bình hành|vuông|chữ nhật|thoi) ${base}${END}${REST}`)}`,
];
/** The forms for the bases spoken of last. */
const DESCRIPTIONS = new LruMap<string, Phrase<"inner">[]>(128);

const PAIR = POINT() + POINT();
/** A comma before the next fact. */
const NEXT_FACT = phrase`~,(?=~(?:${PAIR}~(?:⊥|vuông|=|\(|//|∥)|(?:các )?(?:cạnh|mặt) bên|đường (?:chéo|thẳng|cao)|hình chiếu|mặt phẳng|hai mặt|tam giác [A-Z]{3}|\(?[A-Z']{3,8}\)? là|không (?:phải )?(?:là )?hình (?!thang)|[Gg]ọi|[Bb]iết|góc|đáy (?:[A-Z]{3,4} )?là ))`;
const AND_NEXT_FACT = phrase` (?:và|,) (?=cạnh (?:bên|đáy)|đường chéo|tam giác [A-Z]{3}|mặt bên|hình chiếu|[A-Z']{3,8} là|${PAIR}~(?:⊥|vuông))`;

const beforeNextFact = (text: string): string => {
  const told = text.slice(0, first(NEXT_FACT, text)?.at);
  return told.slice(0, first(AND_NEXT_FACT, told)?.at).trim();
};

/** In a description: "tam giác đều có cạnh a", but not "các cạnh bên đều bằng a". */
export const CALLS_REGULAR = phrase`giác đều|(?<!\p{L})đều(?! (?:bằng|có|là|tạo|hợp|cách|vuông))`;

export function findBaseDescription(text: string, base: readonly string[]): BaseDescription | null {
  const labels = inAnyOrder(base);
  for (const form of DESCRIPTIONS.getOr(labels, () => descriptionsOf(labels))) {
    const found = first(form, text);
    if (found) return { inner: beforeNextFact(found.inner), full: beforeNextFact(found.text) };
  }
  return null;
}

// ---------------------------------------------------------------------------------------------------------------
// The angle of a rhombus

interface RhombusAngle {
  /** Degrees, at the first vertex. */
  readonly angle: number;
  readonly text: string;
}
type Four = readonly [string, string, string, string];

const OTHER_SUBJECT = "(?:(?:tạo|hợp) với|(?:cạnh|mặt) bên)";
const NEAR_RHOMBUS = `hình thoi(?:(?! ${OTHER_SUBJECT})[^.;]){0,50}?`;
const NAMED_ANGLE = anyCase`${NEAR_RHOMBUS} (?:góc )?(?:nhọn|tù) (?:của hình thoi )?(?:(?:=|bằng|là)~)?${named("size", ANGLE)}`;
const SOME_ANGLE = anyCase`${NEAR_RHOMBUS} (?:có )?(?:(?:một|1) )?góc (?:bằng |là |=~)?${named("size", ANGLE)}`;

export function findRhombusAngle(text: string, base: readonly string[]): RhombusAngle | null {
  if (base.length !== 4) return null;
  const four = base as Four;
  return fromStatedAngle(text, four) ?? fromAngle(NAMED_ANGLE, text) ?? fromAngle(SOME_ANGLE, text);
}

/** An angle at the first or third vertex, or the supplement of one at the others. */
function fromStatedAngle(text: string, base: Four): RhombusAngle | null {
  const corner = statedAngles(text).find(({ labels }) => isCornerOf(base, labels));
  const found = corner
    ? { vertex: corner.labels[1], degrees: corner.degrees, text: corner.text }
    : vertexAngles(text).find(({ vertex }) => base.includes(vertex));
  if (!found) return null;
  const isAcross = base.indexOf(found.vertex) % 2 === 0;
  return { angle: isAcross ? found.degrees : 180 - found.degrees, text: found.text };
}

/** The acute one, whichever is told. */
function fromAngle(form: Phrase<"size">, text: string): RhombusAngle | null {
  const found = first(form, text);
  const size = found && parseAngleDegrees(found.size);
  return found && size ? { angle: Math.min(size, 180 - size), text: found.text } : null;
}
