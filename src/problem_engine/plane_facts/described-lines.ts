/** What is told of lines without a name: "tiếp tuyến tại A song song với BC", "trung trực của BC đi qua A". */
import type { Coord } from "../plane_model/intents";
import { type Fact, sizeless } from "../plane_model/relax";
import { angleAt } from "../plane_phrases/which-figure";
import { LINE_NOUN, SEGMENT_WORD } from "../plane_phrases/words";
import { CAPITAL, NAME_END, PAIR } from "../text/labels";
import { all, named, opt, phrase } from "../text/phrase";
import { onlyCentre } from "./stated-radii";

const LINE =
  `(?:[Tt]iếp~tuyến (?:tại|ở) ${opt("điểm")}${CAPITAL("touch")}${NAME_END}|[Pp]hân~giác ${opt("trong")}${opt("của")}${opt("góc|đỉnh")}${named("angle", "[A-Z]{3}|[A-Z]")}${NAME_END}|[Tt]rung~trực ${opt("của")}${SEGMENT_WORD}${PAIR("ends")}${NAME_END})` as const;
/** "của đường tròn (O)", but no other line and nothing that is drawn */
const OF = "(?:(?!cắt|gặp|kẻ|vẽ|lấy|và|qua|đường~thẳng|tiếp~xúc|là (?![A-Z])|song|vuông)[^.;⊥/]){0,70}?";
/**
 * The group "upright" is filled only for "vuông góc" and "through" only for "đi qua"; if both are
 * empty, the line is told to be parallel.
 */
const TELLS =
  `(?:(?:song~song|${named("upright", "vuông~góc")}) ${opt("với")}${SEGMENT_WORD}${LINE_NOUN}${PAIR("to")}${NAME_END}|đi qua ${opt("điểm|đỉnh")}${CAPITAL("through")}${NAME_END})` as const;
const TOLD = phrase`${LINE}${OF} ${TELLS}`;

const sub = ([x, y]: Coord, [u, v]: Coord): Coord => [x - u, y - v];
const turned = ([x, y]: Coord): Coord => [-y, x];
const unit = ([x, y]: Coord): Coord => [x / Math.hypot(x, y), y / Math.hypot(x, y)];
const dot = ([x, y]: Coord, [u, v]: Coord): number => x * u + y * v;

type Place = (label: string) => Coord;
/**
 * A point on the line and its direction. The direction must have length 1, or the misses below
 * would grow with the figure.
 */
interface Line {
  readonly start: Coord;
  readonly way: Coord;
}

/**
 * The tangent is the radius to the touching point, turned by a right angle.
 */
const tangentAt =
  (touch: string, centre: string) =>
  (at: Place): Line => ({
    start: at(touch),
    way: turned(unit(sub(at(touch), at(centre)))),
  });

/**
 * Both arms are cut to length 1 before they are added, otherwise the longer one would pull the sum
 * to its side. Arms to (3, 0) and (0, 1) from the origin give the direction of 45°.
 */
function bisectorOf([a = "", vertex = "", b = ""]: string): (at: Place) => Line {
  return (at) => {
    const [u, v] = [a, b].map((end) => unit(sub(at(end), at(vertex)))) as [Coord, Coord];
    return { start: at(vertex), way: unit([u[0] + v[0], u[1] + v[1]]) };
  };
}

/**
 * For ends (0, 0) and (4, 0) the axis starts at (2, 0) and runs along (0, 1).
 */
const axisOf =
  ([a = "", b = ""]: string) =>
  (at: Place): Line => {
    const [[x, y], [u, v]] = [at(a), at(b)];
    return { start: [(x + u) / 2, (y + v) / 2], way: turned(unit(sub([u, v], [x, y]))) };
  };

export const readDescribedLines = (text: string): Fact[] =>
  all(TOLD, text).flatMap(({ touch, angle, ends, upright, to, through, text: words }) => {
    const centre = touch && onlyCentre(text);
    // A single letter is looked up in the whole text, while three letters already name both arms
    // and the vertex.
    const corners = angle.length === 1 ? angleAt(angle, text) : angle;
    const lineAt = ends ? axisOf(ends) : centre ? tangentAt(touch, centre) : corners && bisectorOf(corners);
    if (!lineAt) return [];
    // Zero when the figure is as told, otherwise a signed sine or cosine between -1 and 1. With
    // the direction (0, 1) and the other line along (0.6, 0.8), parallel misses by -0.6 and
    // upright by 0.8.
    const miss = (at: Place): number => {
      const { start, way } = lineAt(at);
      if (through) return dot(turned(way), unit(sub(at(through), start)));
      const other = unit(sub(at(to[1]!), at(to[0]!)));
      return dot(upright ? way : turned(way), other);
    };
    return [sizeless(words, miss)];
  });
