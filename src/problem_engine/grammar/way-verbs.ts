/** Parallel, perpendicular and skew lines, and things that are alike. */

import { distance } from "../../common/vec3";
import { rimsOf } from "../story/bodies";
import * as make from "../story/formulas";
import * as lie from "../story/relations";
import { SPECK } from "../story/telling";
import {
  areSameLine,
  isKind,
  isPoint,
  isRound,
  type Lookup,
  type Point,
  pointsIn,
  type Round,
  type Thing,
} from "../story/things";
import { END, LABEL, said, say } from "../text/say";
import { between } from "./angles";
import { sameTurn } from "./arcs";
import { dropOnEach, leaveFeet } from "./late-names";
import { gapOf } from "./measures";
import { meetAt } from "./meeting-verbs";
import { notAlike } from "./position-verbs";
import { endsOf } from "./round-bodies";
import { heightBetween, lastSolid } from "./solid-parts";
import { directed, mutual, objectsOf, relates, tellEach, type Verb } from "./verb";
import { MEASURED, missing, missingRound } from "./verb-words";

const IN_TURN_AT = say`(?:lần lượt|theo thứ tự)${END}(?= (?:tại|ở) )`;
const IS_AT = say`(?:tại|ở)${END}`;
/** "Đường thẳng vuông góc với AB tại B cắt đường thẳng vuông góc với AC tại C tại D" */
const AT_TWICE = say`(?:tại|ở) (?:điểm )?${LABEL},? (?:lần lượt )?(?:tại|ở)${END}`;

/** No line is parallel to itself. */
const beside = (one: Thing<lie.Directed>, other: Thing<lie.Directed>): lie.Condition => ({
  ...lie.parallel(one, other),
  ...(isKind(one, "line") &&
    isKind(other, "line") && { holds: (at: Lookup) => lie.gapBetween(one, other, at) > SPECK }),
});

/** "hai dây AB và CD bằng nhau" */
function sameLength(one: Thing, other: Thing): lie.Condition | null {
  if (isRound(one) && isRound(other))
    return { things: [one, other], misses: (at) => [at(one).radius - at(other).radius] };
  if (isKind(one, "body") && isKind(other, "body"))
    return {
      things: [one, other],
      misses(at) {
        const [first, second] = [at(one), at(other)];
        const heightOf = ({ low, high }: typeof first) => distance(low, high);
        return [first.radius - second.radius, heightOf(first) - heightOf(second)];
      },
    };
  const ends = [...(one.formula?.parts ?? []), ...(other.formula?.parts ?? [])];
  const [a, b, c, d] = ends.filter(isPoint);
  return ends.length === 4 && a && b && c && d ? lie.asLong(a, b, gapOf(c, d)) : null;
}

export const WAY_VERBS: readonly Verb[] = [
  mutual(say`(?:(?:nằm|ở) )?ngoài nhau${END}`, (one, other) =>
    isRound(one) && isRound(other) ? lie.outside(one, other) : null,
  ),
  mutual(say`không (?:cắt|giao) nhau${END}`, (one, other) => {
    if (isKind(one, "line") && isKind(other, "line")) return missing(one, other);
    return isRound(one) && isRound(other) ? lie.outside(one, other) : missingRound(one, other);
  }),
  mutual(say`(?:đôi một )?chéo nhau${END}`, (one, other) =>
    isKind(one, "line") && isKind(other, "line") ? lie.skew(one, other) : null,
  ),
  relates(say`chéo(?: nhau)? với${END}`, (one, other) =>
    isKind(one, "line") && isKind(other, "line") ? lie.skew(one, other) : null,
  ),
  mutual(say`đôi một song song(?: với nhau)?${END}`, directed(lie.parallel)),
  mutual(
    say`(?:song song|cùng phương) (?:(?:với )?nhau${END}|(?=[.,;]|$|(?:và|nằm|ở|cắt|cùng|khác|cách)${END}))`,
    directed(lie.parallel),
  ),
  {
    // "Bốn viên bi giống nhau", "hai hình nón bằng nhau"
    word: say`(?:(?:giống|bằng|như) (?:hệt )?nhau|cùng (?:kích thước|cỡ))${END}`,
    read({ nouns: { story }, subjects }) {
      const rounds = subjects.map((one) => (isKind(one, "body") ? rimsOf(one)[0] : one));
      if (!story.isSpace || rounds.length < 2 || !rounds.every(isRound)) return null;
      for (const round of rounds.slice(1)) story.equate(story.radius(round), story.radius(rounds[0]!));
      const ends = subjects.flatMap((one) => (isKind(one, "body") ? [endsOf(story, one)] : []));
      const heightAt = (pair: readonly Point[], at: Lookup) => lie.gapBetween(pair[0]!, pair[1]!, at);
      for (const pair of ends.slice(1))
        story.require({
          things: [...pair, ...ends[0]!],
          misses: (at) => [heightAt(pair, at) - heightAt(ends[0]!, at)],
        });
      return subjects;
    },
  },
  mutual(say`bằng nhau${END}`, (one, other) => sameTurn(one, other) ?? sameLength(one, other)),
  mutual(say`là (?:hai )?cạnh góc vuông${END}`, directed(lie.perpendicular)),
  {
    // "Quả cầu thứ tư cùng bán kính", "ba quả cầu có cùng bán kính"
    word: say`
      (?:có )?(?:cùng|chung) (?:bán kính|đường kính|kích thước|cỡ)${END}
        (?: (?:với|như) (?:chúng|nó|(?:(?:cả|hai|ba|bốn|các|những) ){0,2}(?:quả|viên|hòn|hình cầu|mặt cầu)
          (?: (?:bóng|cầu|bi))?(?: (?:kia|trước|đó|này|ấy|trên|dưới))?)${END})?
        (?! ?(?:\d|bằng|là|[a-zR]${END}))
    `,
    read({ nouns: { story }, subjects }) {
      // "cắt mặt cầu theo hai đường tròn có cùng bán kính"
      const rounds = subjects.filter((one) => isKind(one, "sphere") || (story.isSpace && isRound(one)));
      const before = story.things
        .filter((one) => isKind(one, "sphere") && !subjects.includes(one))
        .slice(0, 1);
      const isOne = rounds.length === 1 && isKind(rounds[0], "sphere");
      const [first, ...others] = [...(isOne ? before : []), ...rounds] as Round[];
      if (!first || rounds.length < subjects.length || others.length === 0) return null;
      for (const other of others) story.equate(story.radius(other), story.radius(first));
      return subjects;
    },
  },
  {
    // "BC và AD không phải là đường sinh"
    word: say`không (?:phải )?(?:là )?(?:các |hai )?đường sinh${END}(?: (?:của )?(?:hình|khối) (?:nón|trụ)${END})?`,
    read({ nouns: { story }, subjects }) {
      const lines = subjects.filter((one) => isKind(one, "line"));
      const [body] = story.bodies;
      if (!body || lines.length < subjects.length) return null;
      const axis = make.lineThrough(...endsOf(story, body));
      for (const line of lines) story.choose(notAlike(line, axis));
      return subjects;
    },
  },
  // "PA, PB tạo với nhau góc APB = 50°"
  {
    word: say`
      (?:tạo|hợp)(?: với nhau| thành)?${END}
        (?= góc ${said("name", `(?:${LABEL}|[a-z])${LABEL}(?:${LABEL}|[a-z])`)}${END})
    `,
    read({ nouns, subjects }, { name = "" }) {
      const { story } = nouns;
      if (!story.isPlane) return null;
      // "Hai đường thẳng cắt nhau tại O và tạo thành góc xOy": they are its sides.
      const lines = subjects.filter((one) => isKind(one, "line") && !one.formula);
      if (lines.length === 2 && /^[a-z]/.test(name))
        for (const [i, arm] of between(nouns, name).arms.entries())
          story.require(lie.parallel(lines[i] as Thing<"line">, arm));
      return subjects;
    },
  },
  mutual(
    say`
      (?:
          đôi một vuông góc(?: với nhau)?
          |vuông góc (?:với nhau )?(?:từng )?đôi(?: một)?
          |vuông góc (?:với )?nhau (?:từng )?đôi(?: một)?
          |từng đôi(?: một)? vuông góc(?: với nhau)?
          |vuông góc (?:với )?nhau
          |vuông góc(?=[.,;]|$| (?:và|theo|tại|ở|nằm|cùng)${END})
        )${END}
    `,
    directed(lie.perpendicular),
    // "AB và CD vuông góc với nhau tại I"
    (context) => context.nouns.attempt(() => meetAt(context, [])) && context.subjects,
  ),
  {
    // "Đường cao vẽ từ S có chân là H"
    word: say`
      có (?:chân|(?:đầu(?: mút)?|mút) (?:kia|còn lại|thứ hai))(?: (?:là|tại|ở))?${END}
        (?= ${LABEL}${END}(?! và ${LABEL}${END}))
    `,
    read({ nouns, subjects: [line] }) {
      const [, foot] = line?.formula?.how === "drawn" ? line.formula.parts : [];
      const point = foot && nouns.one();
      if (!isPoint(point)) return null;
      nouns.story.equate(point, foot!);
      return [point];
    },
  },
  {
    // "Hình vuông có các cạnh song song với hai trục": each with one of them
    word: say`song song với (?:(?:hai|các) )?trục(?: tọa độ)?${END}(?! (?:O|hoành|tung))`,
    read({ nouns, story, subjects }) {
      const axes = ["Ox", "Oy"].map((name) => nouns.lettered(name));
      const sides = subjects.filter((one) => isKind(one, "line"));
      if (!story.isFlat || sides.length < 3 || sides.length < subjects.length) return null;
      for (const side of sides)
        story.require({
          things: [side, ...axes],
          dimension: 0,
          misses: lie.nearestOf(axes.map((axis) => [lie.parallel(side, axis)])),
        });
      return subjects;
    },
  },
  relates(say`song song(?: với)?${END}|//|∥`, directed(beside)),
  // Who walks along the bank may be on it.
  relates(say`men theo${END}`, directed(lie.parallel)),
  {
    // "Đáy là hình thang vuông, cạnh bên AB vuông góc với hai đáy"
    word: say`(?:vuông góc với|⊥) (?:hai )?(?:cạnh )?đáy${END}`,
    read({ nouns, subjects: [line, more] }) {
      const ends = isKind(line, "line") && !more ? pointsIn(line) : [];
      // "Hình thang ABCD (AB // CD) có cạnh bên AD vuông góc với đáy": with the next side
      const corners = nouns.story.isPlane
        ? nouns.story.shapes.findLast((one) => one.corners.length === 4)?.corners
        : undefined;
      const at = corners?.indexOf(ends[0]!) ?? -1;
      const next = [corners?.at(at - 1), corners?.[(at + 1) % 4]].find((one) => one && one !== ends[1]);
      if (isKind(line, "line") && at >= 0 && next && corners!.includes(ends[1]!)) {
        nouns.story.require(lie.perpendicular(line, nouns.story.line(ends[0]!, next)));
        return [line];
      }
      const isSide = nouns.story.isSpace && ends.every((end) => lastSolid(nouns)?.base.includes(end));
      return isSide && heightBetween(nouns, ends) ? [line!] : null;
    },
  },
  {
    // "tiếp xúc với hai bức tường vuông góc OA và OB": these are their names.
    word: say`vuông góc${END}(?= ${LABEL}${LABEL}${END} và ${LABEL}${LABEL}${END})`,
    read({ nouns, subjects: [one, other, more] }) {
      if (more || !isKind(one, "line") || !isKind(other, "line") || pointsIn(one).length > 0) return null;
      const named = nouns.group(lie.isDirected);
      if (named?.length !== 2) return null;
      for (const [i, line] of [one, other].entries())
        for (const point of pointsIn(named[i])) nouns.story.require(lie.on(point, line));
      nouns.story.require(lie.perpendicular(one, other));
      return [one, other];
    },
  },
  {
    word: say`vuông góc(?: (?:với|đến|tới|xuống))?${END}|⊥|(?<=một (?:đường |đoạn )?)xuống${END}`,
    read(context) {
      const { nouns } = context;
      let { subjects } = context;
      // "Vẽ tia OC vuông góc với AB và tia OD": nothing stands on a second line through its own end.
      const [only, more] = subjects;
      const ends = more ? [] : pointsIn(only);
      let target: Thing | null = null;
      const isMeant = (one: Thing) =>
        lie.isDirected(one) &&
        (target ??= one) &&
        (one === target || !pointsIn(one).some((end) => ends.includes(end)));
      const isSought = nouns.story.isPlane || (nouns.story.isFlat && more);
      const objects = isSought ? objectsOf(context, isMeant) : nouns.group(lie.isDirected);
      // "Dây AB và dây CD vuông góc với AB": only CD is
      const others = subjects.filter((one) => !objects?.some((other) => areSameLine(one, other)));
      if (nouns.story.isPlane && others.length > 0) subjects = others;
      const told = dropOnEach(nouns.story, subjects, objects);
      if (!tellEach({ ...context, subjects }, told, directed(lie.perpendicular))) return null;
      if (told !== objects) return subjects;
      // "vuông góc với dây CD dài 6 cm tại M"
      if (nouns.story.isPlane && nouns.cursor.see(MEASURED))
        nouns.attempt(() => nouns.tellMore(objects, true) && nouns.cursor.see(IS_AT));
      // "OH ⊥ (ABC) tại H"
      nouns.take(IN_TURN_AT);
      const isOwn = !nouns.isMet || nouns.cursor.see(AT_TWICE);
      const isTold = isOwn && nouns.attempt(() => meetAt(context, objects));
      if (!isTold) leaveFeet(nouns.story, subjects, objects);
      return subjects;
    },
  },
  {
    // "AC và BD vuông góc với nhau tại O"
    word: say`(?=(?:tại|ở) (?:điểm )?${LABEL}${END})`,
    read: (context) =>
      context.nouns.story.isPlane &&
      context.subjects.length > 1 &&
      context.subjects.every((one) => isKind(one, "line"))
        ? meetAt(context, []) && context.subjects
        : null,
  },
];
