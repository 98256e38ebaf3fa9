/**
 * Who sees what under which angle, wherever the words stand: "đo được góc nâng của đỉnh D là 32°", "nhìn ngọn D của cây từ A dưới góc 48°",
 * "góc nâng ở N là 35°, ở B là 42°". What is high up is seen, whoever else is spoken of looks.
 */

import type { Item } from "./phrases";
import type { Relations } from "./relations";
import { areSame, isPoint, type Ref, real, type Spot } from "./scene";

const SEES = /^(?:see|rise|sink)$/;
/** Then it is an angle with something else than the ground. */
const ELSE = /^(?:make|course|aim|heading|square|parallel|among|plumb|bank)$/;

export class Sights {
  /** What was seen last, and from where */
  private goal?: Spot;
  private isSeeing = false;

  constructor(private readonly story: Relations) {}

  /** Whether `clause` tells of an angle and its ends were found; `before` is what the sentence has told. */
  read(clause: readonly Item[], before: readonly Item[]): boolean {
    const turn = clause.find(({ sign }) => sign === "turn");
    const isSight = clause.some(({ sign }) => SEES.test(sign)) && !clause.some(({ sign }) => ELSE.test(sign));
    this.isSeeing =
      isSight || (this.isSeeing && before.length > 0 && !clause.some(({ sign }) => ELSE.test(sign)));
    if (!turn || !this.isSeeing) return false;
    const refs = clause.flatMap((item) => item.refs);
    if (!refs.every(isPoint)) return false;
    const goal = refs.find(this.isHigh);
    if (goal) this.goal = this.story.sight(goal);
    const [post, more] = this.story.tall.filter(({ kind }) => kind !== "person");
    const seen = this.goal ?? (more ? undefined : post?.top);
    const people = refs.flatMap(({ spot, thing }) => (!spot && thing?.kind === "person" ? thing : []));
    const eyes = refs
      .filter((own) => !this.isHigh(own) && !(own.thing && people.includes(own.thing) && !own.thing.isPlaced))
      .map(this.story.place);
    const from = eyes.length > 0 ? eyes : this.eyeIn(before);
    if (!seen || from.length === 0 || (turn.values.length > 1 && turn.values.length !== from.length))
      return false;
    for (const [i, person] of people.entries()) {
      if (!person.isPlaced && from[i]) this.story.scene.move(person, from[i]);
      this.story.walker = person;
    }
    for (const [i, eye] of from.entries()) {
      this.story.eyes.push(eye);
      this.story.highs.push(seen);
      this.story.slope([eye, seen], turn.values[Math.min(i, turn.values.length - 1)], true);
    }
    return true;
  }

  private isHigh = ({ spot, thing }: Ref): boolean => {
    if (thing?.kind === "air") return true;
    if (!spot) return /^(?:post|wall)$/.test(thing?.kind ?? "");
    if (thing && /^(?:post|wall)$/.test(thing.kind)) return !areSame(spot, thing.foot);
    return !!this.story.columnOf(spot);
  };

  /** "Tại vị trí A, một kĩ sư đo được …", or where somebody was last */
  private eyeIn(before: readonly Item[]): readonly Spot[] {
    const places = before.filter(
      ({ refs }, i) =>
        refs.length > 0 && refs.every(isPoint) && /^(?:at|from)$/.test(before[i - 1]?.sign ?? ""),
    );
    const told = places.at(-1)?.refs.filter((own) => !this.isHigh(own)) ?? [];
    if (told.length > 0) return told.map(this.story.place);
    const person = this.story.scene.things.findLast(({ kind }) => kind === "person");
    return person && (person.isPlaced || real(person.foot).name) ? [person.foot] : [];
  }
}
