/** Lines that touch a circle or sphere: "tiếp tuyến MA, MB của (O)", "tiếp tuyến của (S) tại A". */
import type { Phrase } from "../../text/phrase";
import { END, say } from "../../text/say";
import { planeOf } from "../things/formulas";
import { on, touching, touchingAt } from "../things/relations";
import { isKind, isPoint, isRound, type Point, type Round, type Thing } from "../things/things";
import { roundHere } from "./circles";
import type { Things } from "./figure-names";
import type { NounReader } from "./nouns";
import type { Verb } from "./verb";

const ANOTHER = say`(?:thứ (?:hai|ba)|còn lại|khác)${END}`;
const TOUCHES = say`(?:tiếp xúc|chạm)${END}`;
const OF = say`(?:của|với|đến|tới|cho)${END}`;
const AT = say`(?:tại|ở)${END}(?: (?:các |hai )?(?:điểm|đỉnh)${END})?`;
const FROM = say`(?:vẽ |xuất phát )?(?:từ|đi qua|qua)${END}(?: điểm${END})?`;

/** "Từ A vẽ tiếp tuyến AB": it touches where nothing else is told of its end. */
function touchingEnd({ story }: NounReader, line: Thing, round: Round): Point | undefined {
  const ends = line.formula?.how === "through" ? line.formula.parts.filter(isPoint) : [];
  const isOn = (point: Point) =>
    story.conditions.some(({ things: [one, other, more] }) => one === point && other === round && !more);
  const isTold = (point: Point) =>
    [...story.conditions, ...story.choices].some(({ things }) => things.includes(point));
  return ends.find(isOn) ?? ends.findLast((point) => point.isOpen && !isTold(point));
}

/** A line that touches it, there if that is told. */
function touch(nouns: NounReader, line: Thing<"line">, round: Round, told?: Point): void {
  const { story } = nouns;
  const at = told ?? (story.isFlat ? touchingEnd(nouns, line, round) : undefined);
  story.require(touching(line, round));
  if (isKind(round, "circle") && !story.isFlat) story.require(on(line, planeOf(round)));
  if (!at) return;
  story.require(on(at, round));
  story.require(touchingAt(at, line, round));
}

const pointsBehind = (word: Phrase, nouns: NounReader): readonly Point[] =>
  nouns.attempt(() => nouns.take(word) && nouns.group(isPoint)) ?? [];

export function tangents(nouns: NounReader): Things | null {
  const { story, cursor } = nouns;
  nouns.take(ANOTHER);
  // "một tiếp tuyến tiếp xúc với (S) tại B": all is told behind.
  if (cursor.see(TOUCHES)) return [story.new("line")];
  const drawn = nouns.segments();
  let named: Round | null = null;
  let [touched, from]: (readonly Point[])[] = [[], []];
  for (let before = -1; before < cursor.at; ) {
    before = cursor.at;
    named ??= nouns.oneOf(["sphere", "circle"], OF);
    if (touched!.length === 0) touched = pointsBehind(AT, nouns);
    if (from!.length === 0) from = pointsBehind(FROM, nouns);
  }
  const at = touched!.length > 0 || drawn.length > 0 ? touched! : nouns.standing;
  // "Viết phương trình tiếp tuyến của (C) biết tiếp tuyến song song với d"
  const known = story.conditions.findLast(({ touched, things: [one] }) => touched && isKind(one, "line"));
  if (!named && drawn.length + at.length + from!.length === 0 && known) return [known.things[0]!];
  const round = (points: readonly Point[]) => named ?? roundHere(nouns, points);
  if (drawn.length > 0)
    return drawn.flatMap(([a, b]) => {
      const own = round([a!, b!]);
      if (!own) return [];
      const isOn = (point: Point) =>
        at.includes(point) ||
        story.conditions.some(({ things }) => things[0] === point && things[1] === own && !things[2]);
      const line = story.line(a!, b!);
      story.join(a!, b!);
      touch(nouns, line, own, isOn(a!) && !isOn(b!) ? a : b);
      return [line];
    });
  // In space there are too many others.
  if (at.length === 0 && !story.isFlat) return null;
  const lines = (at.length > 0 ? at : nouns.areTwo ? [undefined, undefined] : [undefined]).flatMap(
    (point) => {
      const own = round(point ? [point] : []);
      if (!own) return [];
      const line = story.new("line");
      for (const through of point ? [point] : from!) story.require(on(through, line));
      touch(nouns, line, own, point);
      return [line];
    },
  );
  const [one, other] = lines;
  if (one && other && at.length === 0) story.tellApart(one, other);
  return lines;
}

/** "tiếp tuyến chung ngoài BC (B thuộc (O), C thuộc (O'))", "tiếp tuyến chung của (C1) và (C2)" */
export function commonTangents(nouns: NounReader): Things | null {
  const { story } = nouns;
  const drawn = nouns.segments();
  nouns.attempt(() => nouns.take(OF) && nouns.group(isRound).length > 1);
  const at = pointsBehind(AT, nouns);
  const rounds = [...new Set(story.mentions.filter(isRound))].slice(-2);
  if (rounds.length < 2) return null;
  const lines = drawn.length > 0 ? drawn.map(([a, b]) => story.line(a!, b!)) : [story.new("line")];
  for (const line of lines) for (const round of rounds) touch(nouns, line, round, at[0]);
  return lines;
}

/** "BD là tiếp tuyến của (O) tại D", "MA, MB là hai tiếp tuyến của (O) tại A và B" */
export const isTangent: Verb = {
  word: say`(?:cũng )?là (?:các |hai |một )?tiếp tuyến${END}(?= (?:của|với|đến|tại|chung))`,
  read({ nouns, subjects }) {
    const before = pointsBehind(AT, nouns);
    const round = roundHere(nouns, before);
    const points = before.length > 0 ? before : pointsBehind(AT, nouns);
    const lines = subjects.filter((subject) => isKind(subject, "line"));
    if (!round || lines.length < subjects.length || (points.length > 1 && points.length !== lines.length))
      return null;
    for (const [i, line] of lines.entries()) touch(nouns, line, round, points[i] ?? points[0]);
    for (const [i, point] of points.entries()) nouns.story.require(on(point, lines[i]!));
    return subjects;
  },
};
