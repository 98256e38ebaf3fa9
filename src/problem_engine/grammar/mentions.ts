/** What a sentence takes up again: "chúng", "mặt cầu", "hai đường thẳng đó", "mặt sàn". */

import { vec3 } from "../../common/vec3";
import { isSide } from "../story/between-ends";
import { isRim } from "../story/bodies";
import { planeThrough, segmentBetween } from "../story/formulas";
import { lookupIn } from "../story/places";
import { perpendicular } from "../story/relations";
import type { Story } from "../story/story";
import {
  AXES,
  areSameLine,
  GROUND as GROUND_PLANE,
  isKind,
  isPoint,
  isRound,
  type Kind,
  type Lookup,
  type Point,
  pointsIn,
  type Round,
  sourceOf,
  Thing,
} from "../story/things";
import { all, first } from "../text/phrase";
import { END, LABEL, run, said, say, words } from "../text/say";
import type { Things } from "./figure-names";
import { PLANE, ThingNames } from "./thing-names";

export abstract class Mentions extends ThingNames {
  /** Within "d cắt đường thẳng qua G vuông góc với (P) tại I": I lies on d as well, not on (P). */
  isMet = false;

  /** How much was told before this sentence. */
  private earlier = this.story.mentions.length;

  protected markSentence(): void {
    this.earlier = this.story.mentions.length;
  }

  /** "Mặt cầu (S) ngoại tiếp tứ diện, có tâm I": the tetrahedron has no middle here. */
  lastRound(): Round | null {
    const { mentions, shapes } = this.story;
    const last = this.story.isPlane ? mentions.findLast((one) => !isPoint(one)) : undefined;
    const own = isRound(last) ? last : mentions.slice(this.earlier).findLast(isRound);
    const { corners = [], isSolid = false } = shapes.at(-1) ?? {};
    const hasMiddle = corners.length > (isSolid ? 5 : 3);
    return own ?? (hasMiddle ? null : (mentions.findLast(isRound) ?? null));
  }

  /** The last of which this sentence speaks. */
  toldHere(...kinds: readonly Kind[]): Thing | undefined {
    return this.story.mentions.slice(this.earlier).findLast((thing) => isKind(thing, ...kinds));
  }

  /** "Đường tròn bàng tiếp góc A của tam giác ABC có tâm K": that of the circle, whether anybody knows it or not. */
  get speaksOfRound(): boolean {
    const { text, at } = this.cursor;
    return ROUND_TOLD.test(text.slice(0, at));
  }

  /** Lines or circles that were told together: "hai đường chéo AC, BD". */
  both: Things = [];

  /** "Khoảng cách giữa chúng", "tâm I của nó" */
  protected them(accepts?: (thing: Thing) => boolean): Things | null {
    const { both } = this;
    const areLines = this.story.isSpace && both.every((one) => isKind(one, "line"));
    const areMeant =
      (this.story.isPlane || areLines) && both.length === 2 && both.every(accepts ?? (() => true));
    // "Ba đường thẳng a, b, c cùng đi qua S. Đường thẳng m cắt chúng": all of them
    // "Vẽ ba đường thẳng …, chúng cắt nhau tại D, E, F"
    // "C nằm giữa hai đường thẳng song song": those that are told to be
    const beside = this.story.isPlane ? this.story.parallels() : undefined;
    if (beside && this.take(PARALLELS)) return beside;
    const last = this.story.couples.at(-1);
    const areNew = this.cursor.see(THEY_MEET) && last?.every((one) => one.isOpen);
    // "Ba đường cao AD, BE, CF cắt nhau tại H. Biết chúng bằng nhau"
    const areAlike = this.story.isPlane && this.cursor.see(THEY_ARE_ALIKE) !== undefined;
    const all = this.isMet || this.story.isSpace || areNew || areAlike ? last : undefined;
    if (all && all.length > 2 && this.take(THEM)) return all;
    // "Lấy A, B, C trên (O) sao cho chúng chia đường tròn thành ba cung bằng nhau"
    const here = this.story.isPlane && this.take(THEY_PART) ? this.story.mentions.slice(this.earlier) : null;
    if (here) return [...new Set(here.length > 0 ? here : this.story.spoken)].filter(isPoint);
    // "Đường thẳng đi qua chúng"
    const areEnds = this.story.hasAxes && QUA.test(this.cursor.text.slice(0, this.cursor.at));
    if (this.story.hasAxes && this.take(BOTH_POINTS)) return this.lastTwo(isPoint);
    // "Đường tròn đi qua cả ba", "A, B, C không thẳng hàng nên có một đường tròn đi qua chúng"
    const named = areEnds ? this.namedPoints() : [];
    if (named.length > 2 && this.take(ALL_THREE)) return named.slice(-3);
    const isRoundAbout = /(?:đường tròn|mặt cầu)[^.;]*$/iu.test(this.cursor.text.slice(0, this.cursor.at));
    if (named.length > 2 && isRoundAbout && this.take(THEM)) return named.slice(-4);
    // "Ba khu dân cư A, B, C … cả ba khu dân cư cùng nằm trên (O)"
    const places = this.story.isOfLife && this.story.isPlane ? this.cursor.take(ALL_PLACES) : undefined;
    if (places)
      return this.story.things.filter((one) => isPoint(one) && one.name).slice(0, places.four ? 4 : 3);
    if (this.story.isPlane && this.take(ALL_CIRCLES))
      return [...new Set(this.story.mentions.filter((thing) => isKind(thing, "circle")))];
    // "Hai đường tròn (O) và (I) ngoài nhau. Đường thẳng d tiếp xúc với cả hai"
    const isOther = (pair: Things) => this.isMet && this.story.isPlane && pair.every(this.isOther);
    if (this.take(THEM))
      return areMeant
        ? both
        : (this.story.couples.findLast(isOther) ??
            this.lastTwo(areEnds ? (one) => isPoint(one) && this.isOther(one) : accepts));
    const from = this.story.isSpace ? undefined : first(FROM, this.cursor.text.slice(0, this.cursor.at));
    // "Cho đường thẳng d. Mặt phẳng (P) đi qua nó", "d' là đường thẳng đối xứng với nó qua Ox"
    const isOfLine = from?.through
      ? !this.story.isFlat && !isPoint(this.story.spoken[0])
      : from?.image && isKind(this.defined[0], "line");
    const isOfPoint = from !== undefined && !isOfLine;
    const told = isOfPoint || this.story.paths.size === 0 ? this.cursor.take(IT)?.text : undefined;
    // "chạm thành hộp theo một đường tròn, C nằm trên đó"
    const isLast = this.story.isSpace && /^đ/iu.test(told ?? "");
    const latest = isLast ? this.story.mentions.findLast((one) => !isPoint(one)) : undefined;
    // "Một mặt phẳng cắt mặt cầu theo một đường tròn, trên đó có A": on the circle
    if (latest) return [this.story.cutIn(latest) ?? latest];
    const it = told ? (isOfPoint ? this.point(from.image !== "") : this.topic()) : undefined;
    return it ? [it] : null;
  }

  /** "Tiếp tuyến tại M cắt các tiếp tuyến đó" speaks of those in earlier sentences, if there are any. */
  protected toldBefore(kind: Kind): Things {
    const { mentions, isFlat } = this.story;
    const before = isFlat ? mentions.slice(0, this.earlier).filter((thing) => thing.kind === kind) : [];
    return before.length > 0 ? before : mentions;
  }

  /** "Đường thẳng qua A cắt d tại B": B follows from A. */
  private isMadeOf(thing: Thing, other: Thing): boolean {
    const parts = [
      thing,
      ...this.story.conditions.flatMap((one) => (one.things.includes(thing) ? one.things : [])),
    ];
    const lines = parts.filter((one) => isKind(one, "line") && !one.name);
    const made = [sourceOf(thing), ...lines].flatMap((one) => one.formula?.parts ?? []);
    const isTied = (line: Thing) =>
      this.story.conditions.some(({ things }) => things.includes(line) && things.includes(other));
    return made.includes(other) || lines.some(isTied);
  }

  /** The last point that was "nó", and how much had been told before its sentence: it stays the same throughout. */
  private last?: readonly [earlier: number, point: Thing];

  /** "Nó" in "M có khoảng cách từ nó đến d", "hình chiếu của nó trên (P)" */
  private point(isImage: boolean): Thing | undefined {
    if (this.last?.[0] === this.earlier) return this.last[1];
    const { mentions } = this.story;
    // "B đối xứng với nó qua d"
    const others = isImage ? [...this.defined, ...this.subjects] : this.defined;
    const isMeant = (one: Thing) => isPoint(one) && !/^O?$/.test(one.name) && !others.includes(one);
    const told = mentions.slice(this.earlier);
    // "Cho A, tìm M sao cho khoảng cách từ nó đến A …"
    const here = isImage ? told.find(isMeant) : (this.subjects.find(isMeant) ?? told.findLast(isMeant));
    const latest = here ?? mentions.findLast(isMeant);
    // "Hình chiếu của nó trên Ox là A. Hình chiếu của nó trên Oy là B": A was made of it.
    const isMade = !here && latest && this.last && this.isMadeOf(latest, this.last[1]);
    const point = isMade ? this.last![1] : latest;
    if (point) this.last = [this.earlier, point];
    return point;
  }

  /** What the sentence began to speak of, or what was told before it. No point is "nó", unless that is what is sought. */
  private topic(): Thing | undefined {
    const { mentions, wanted, hasAxes, isFlat } = this.story;
    const told = mentions.slice(this.earlier);
    // "Tìm điểm M, biết nó đối xứng với A qua d"
    const sought =
      hasAxes && this.cursor.see(AS_POINT) && told.find((one) => isPoint(one) && wanted.has(one.name));
    if (sought) return sought;
    // "Trên nửa đường tròn lấy điểm C, nó cách A 6 cm", "Lấy C trên đó. Nó cách A 6 cm"
    const [point, more] = this.story.isPlane && this.cursor.see(AS_POINT) ? this.spokenOf(told) : [];
    if (isPoint(point) && !more) return point;
    // "Qua I có một mặt phẳng song song với đáy, nó cắt SA": not the base
    const isSubject = this.story.isSpace && GOES_ON.test(this.cursor.text.slice(0, this.cursor.at));
    const fresh = isSubject && told.findLast((one) => isKind(one, "plane") && one.isOpen);
    if (fresh) return fresh;
    // "Dây AB của (O), chân đường vuông góc từ O đến nó"
    const isLine = this.story.isPlane && ONTO_IT.test(this.cursor.text.slice(0, this.cursor.at));
    // "Đường chéo AC cắt nó", "d' song song với nó"
    const isWith = hasAxes && WITH_IT.test(this.cursor.text.slice(0, this.cursor.at));
    // "Đặt quả bóng lên mặt bàn, nó chạm mặt bàn", "đường kính CD của (O') vuông góc với nó"
    const isAcross = this.story.isSpace && ACROSS_IT.test(this.cursor.text.slice(0, this.cursor.at));
    const other = isAcross ? "circle" : this.story.isSpace && this.cursor.see(TOUCHES) && "plane";
    const isMeant = (thing: Thing) =>
      (isLine ? thing.kind === "line" : thing.kind !== "point") &&
      !/^O[xyz]+$/.test(sourceOf(thing).name) &&
      thing.kind !== other &&
      // "Đường sinh AB có B thuộc đáy lớn. Nó …": no base is.
      !(isKind(thing, "plane") && isKind(thing.formula?.parts[0], "circle")) &&
      !((!isFlat || this.isMet || isWith) && this.subjects.includes(thing));
    const before = this.story.spoken.find(isMeant);
    const drawn =
      this.story.isPlane && JUST_DRAWN.test(this.cursor.text.slice(0, this.cursor.at))
        ? told.findLast((thing) => thing.kind === "line")
        : undefined;
    const own = drawn ?? told.find(isMeant) ?? before ?? mentions.findLast(isMeant);
    // "Vẽ đường thẳng song song với BC. Nó …"
    return own && this.story.isPlane ? this.describedBy(own) : own;
  }

  private spokenOf(told: Things): Things {
    const { text, at } = this.cursor;
    return told.length === 0 ? this.story.spoken : JUST_TAKEN.test(text.slice(0, at)) ? told.slice(-1) : [];
  }

  private isNoSide = (line: Thing): boolean => !isSide(pointsIn(line).slice(0, 2), this.story.shapes);

  /** What was told last and fits together, in its order. */
  lastTwo(accepts?: (thing: Thing) => boolean): Things | null {
    // "Vẽ hai đường tròn …, chúng cắt nhau", "Vẽ đường tròn …, vẽ đường tròn …, chúng cắt nhau"
    const goesOn = this.toldHere("circle") && !this.toldHere("line");
    const circles = this.story.mentions
      .slice(goesOn ? 0 : this.earlier)
      .filter((thing) => isKind(thing, "circle"));
    const both = this.story.isFlat && !accepts ? [...new Set(circles)] : [];
    if (both.length > 1) return both.slice(-2);
    // "Lấy AB và AC làm đường kính, vẽ hai đường tròn. Chúng cắt nhau tại D": not the sides
    const [one, other] = this.story.mentions.filter((thing) => !isPoint(thing)).slice(-2);
    if (this.story.isFlat && !accepts && isKind(one, "circle") && isKind(other, "circle") && one !== other)
      return [one, other];
    const lines = this.story.isFlat && !accepts ? this.mentioned("line", 2) : [];
    const described = lines.filter((one, i) => !lines.slice(i + 1).some((later) => isAgain(one, later)));
    // "Đường cao từ A và đường cao từ B, chúng cắt nhau": not the sides to which they lead
    const drawn = described.filter(this.isNoSide);
    if (described.length > 1) return (drawn.length > 1 ? drawn : described).slice(-2);
    // "Tìm các tiếp tuyến của (C), biết chúng song song với d": one thing with several places
    const own = this.story.mentions
      .slice(this.earlier)
      .filter((thing) => isKind(thing, "line", "plane") && !thing.name);
    if (this.story.isFlat && !accepts && own.length === 1) return own;
    // "(P) song song với (Q). AC' cắt chúng": the subject is none of them.
    const { mentions, isFlat, hasAxes } = this.story;
    const isOne = !isFlat && new Set(mentions.slice(this.earlier)).size === 1 && this.earlier > 1;
    // "Hai đường tròn có tâm cách nhau 5 cm. Chúng cắt nhau": not their centres
    const isMeant = accepts ?? ((thing: Thing) => !(isPoint(thing) && this.cursor.see(MEET)));
    const told = (isOne ? mentions.slice(0, this.earlier) : mentions).filter(
      (thing) => !this.defined.includes(thing) && isMeant(thing),
    );
    const otherThan = (one: Thing) =>
      told.findLast((thing) => thing !== one && !isAgain(one, thing) && (accepts || areAlike(one, thing)));
    // "Hai điểm A, B cùng phía với (P), H và K là hình chiếu của chúng": (P) has no partner.
    const last = told.findLast(otherThan);
    const partner = last && otherThan(last);
    // "AE và DF bằng nhau, E và F là trung điểm của BC và AB, S là giao điểm của chúng": BC and AB meet in B.
    const ends = this.story.isPlane ? [last, partner].flatMap(pointsIn) : [];
    const apart =
      new Set(ends).size < ends.length &&
      this.story.couples.findLast((pair) => new Set(pair.flatMap(pointsIn)).size === 4);
    if (apart) return apart;
    if (last && partner) return [partner, last];
    // "Cho d: y = x + 2 và (P): y = x². Chúng cắt nhau"
    const curves =
      hasAxes && !accepts ? mentions.filter((one) => isKind(one, "line", "circle", "conic")) : [];
    const pair = [...new Set(curves)].slice(-2);
    return pair.length > 1 ? pair : null;
  }

  /** "đường tròn lớn", "đường tròn nhỏ", where both are known */
  protected largest(isLarge: boolean, count = 1): Things | null {
    const { mentions, things, sized, isSpace } = this.story;
    const own = sized.get(isLarge);
    if (own && count === 1) return [own];
    const isMeant = (thing: Thing): thing is Round => isKind(thing, isSpace ? "sphere" : "circle");
    const told = [...new Set(mentions)].filter(isMeant);
    const circles = told.length > 1 ? told : things.filter(isMeant);
    const at = lookupIn(new Map());
    const sizeOf = (circle: Round) => (isLarge ? 1 : -1) * at(this.story.radius(circle));
    const [next, ...most] = circles
      .toSorted((one, other) => sizeOf(other) - sizeOf(one))
      .slice(0, count + 1)
      .toReversed();
    if (next && most[0] && sizeOf(most[0]) > sizeOf(next)) return most.toReversed();
    const [one, other, more] = this.story.hasAxes ? [] : circles;
    if (!one || !other) return null;
    // "Ba nửa đường tròn đường kính AB, BC, AC": which is the greatest one shows when all are drawn.
    if (more && isLarge && this.story.isPlane) {
      const isGreater = (at: Lookup) => (a: Round, b: Round) => at(b).radius - at(a).radius;
      return [
        Thing.from("circle", circles, (at) => at(circles.toSorted(isGreater(at))[0] as Thing<"circle">)),
      ];
    }
    // "(O; R) và (O; r)": the first that is told is the large one, unless numbers or letters tell it otherwise.
    const [large = one, ...small] = !more && this.story.isSmaller(one, other) ? [other, one] : circles;
    this.story.choose({
      things: circles,
      holds: (at) => small.every((each) => at(large).radius > at(each).radius),
    });
    return isLarge ? [large] : small.length <= count ? small : null;
  }

  /** "Hai dây AB và CD, một dây dài 40 cm, dây kia dài 48 cm", "sao cho đường tròn này đi qua tâm của đường tròn kia" */
  protected oneOfTwo(): Things | null {
    const { cursor, story } = this;
    const found = story.isFlat ? cursor.take(ONE_OF_TWO) : undefined;
    const noun =
      found && (found.other || found.this || found.one || found.among || found.again).toLowerCase();
    const kind = noun === "đường tròn" ? "circle" : "line";
    const isPair = (both: Things) =>
      both.length === 2 && both.every((one) => (noun === "đường" ? !isPoint(one) : one.kind === kind));
    // "Đường thẳng x = 2 và đường thẳng y = -1 cắt nhau": the only ones
    const told = (one: Thing) =>
      one.kind === kind && !/^O[xy]$/.test(one.name) && one.formula?.how !== "through";
    // "Từ A vẽ một đường vuông góc với d và một đường song song với d": new ones
    const isOne = found && (found.one || found.again) !== "";
    const isNew = isOne && /vẽ [^.;]*$/iu.test(cursor.text.slice(0, cursor.at - found.text.length));
    const all = story.hasAxes && !isNew ? [...new Set(story.mentions.filter(told))] : [];
    const both = found && [...story.couples, this.both, all].findLast(isPair);
    if (!both) return null;
    // "một dây dài 40 cm (dây AB)"
    const names = cursor.see(NAMED_BEHIND)?.ends;
    const ends = names ? this.points(names) : [];
    const named = both.find((one) => ends.length === 2 && ends.every((end) => pointsIn(one).includes(end)));
    const last = story.mentions.findLast((one) => both.some((each) => areSameLine(each, one)));
    const isFirst = found.this || found.one || found.among;
    const isSecond = story.hasAxes && /thứ hai\s*$/iu.test(found.text);
    const other = isSecond ? both[1] : both.find((one) => !last || !areSameLine(one, last));
    const next = isFirst ? both[0] : other;
    return next ? [named ?? next] : null;
  }

  /** "hai đường tròn, một cái tâm O, một cái tâm I", "cái nhỏ", "cái thứ hai" */
  protected oneOfBoth(): Things | null {
    const { cursor, story } = this;
    const found = story.hasAxes ? undefined : cursor.take(ONE_OF_BOTH);
    if (!found) return null;
    if (found.size) return this.largest(/lớn|to/i.test(found.size));
    const both = this.both.length === 2 ? this.both : story.couples.findLast(({ length }) => length === 2);
    const place = found.nth
      ? Number(!/nhất|một/i.test(found.nth))
      : all(ONE_OF_BOTH, cursor.text.slice(0, found.at)).length;
    const one = both?.[place];
    return one ? [one] : null;
  }

  /** "Kê bàn sát hai bức tường": those of a room, seen from above, or as planes over its floor */
  protected walls(): Things | null {
    const { story } = this;
    const isRoom = story.isSpace && !story.hasAxes && story.shapes.length === 0;
    if (!(story.isPlane || isRoom) || !this.take(BOTH_WALLS)) return null;
    if (isRoom) return wallsOf(story);
    return [AXES.x, AXES.y].map((along, i) => {
      const wall = story.get("line", "", `tường ${i}`);
      wall.data ??= { at: vec3(0, 0, 0), along };
      return wall;
    });
  }

  /** "mặt sàn", "mặt đất (Oxy)" */
  protected ground(): Thing<"plane" | "line"> | null {
    const { cursor, story } = this;
    const bank = story.isPlane && cursor.take(BANK);
    if (bank) {
      const line = story.get("line", "", bank.far ? "bờ kia" : "bờ");
      const width = bank.far ? story.new("number") : null;
      if (width && line.isOpen)
        story.equate(
          line,
          Thing.from("line", [width], (at) => ({ at: vec3(0, at(width), 0), along: AXES.x })),
        );
      if (!width) line.data ??= { at: vec3(0, 0, 0), along: AXES.x };
      return line;
    }
    const word = cursor.see(GROUND)?.word.toLowerCase();
    // "Tường kho có đường sinh AB": that of the solid
    if (!word || (word === "tường" && story.isSpace && story.bodies.length > 0)) return null;
    // "ngồi sát tường tại A và B trên cung lớn PQ": that wall is round.
    if (word === "tường" && story.isPlane && ROUND_WALL.test(story.said)) return null;
    cursor.take(GROUND);
    // A story in the plane is seen from the side.
    if (story.isPlane) {
      const edge = story.get("line", "", word);
      edge.data ??= { at: vec3(0, 0, 0), along: word === "tường" ? AXES.y : AXES.x };
      story.isUpright = true;
      if (word !== "tường") story.ground ??= edge;
      return edge;
    }
    const ground = story.get("plane", "", word);
    // "Viên bi nằm trên sàn và chạm vào tường"
    if (word === "tường" && story.isSpace && story.shapes.length === 0)
      story.require(perpendicular(ground, GROUND_PLANE));
    const named = cursor.see(PLANE) && this.name("plane", undefined);
    if (isKind(named || undefined, "plane")) story.equate(ground, named as Thing<"plane">);
    return ground;
  }

  /** "Tiếp tuyến tại M cắt hai tiếp tuyến đó": it is none of the two. */
  protected withoutSubject(things: Things): Things {
    const own = this.story.mentions.slice(this.earlier).filter((thing) => things.includes(thing));
    const others = things.filter((thing) => thing !== own[0]);
    // "Các tiếp tuyến của (C), biết các tiếp tuyến đó …" are one thing with several places.
    return new Set(own).size === 1 && new Set(others).size > 1 ? others : things;
  }

  /** O is there without a statement. */
  private namedPoints = (): Things =>
    [...new Set(this.story.mentions.toReversed())]
      .toReversed()
      .filter((one) => isPoint(one) && !/^O?$/.test(one.name) && this.isOther(one));

  /** "Mặt phẳng này" may have no name, "hai đường thẳng đó" are not the one that is being described. */
  protected mentioned(kind: Kind, count: number, word = ""): Things {
    const { mentions, things, hasAxes, isFlat } = this.story;
    // "Hai phần dính nhau theo hình tròn tâm O. Hình tròn ấy …": the base of a solid is only spoken of.
    const isCircle =
      kind === "circle" && (isFlat || this.story.isSpace || !things.some((thing) => thing.kind === kind));
    // "Đường thẳng qua P song song với d, đường thẳng ấy …": d was told within the other.
    const isLine = hasAxes && kind === "line" && count === 1;
    // "Gọi J là tâm đường tròn nội tiếp. Viết phương trình đường tròn đó": only its centre was spoken of.
    const isSpoken = isCircle && (this.story.isPlane || mentions.some((one) => one.kind === kind));
    // "Cho A ⟨0⟩ và B ⟨1⟩. Tìm trung điểm của đoạn ấy": no line was told.
    const areEnds = hasAxes && kind === "line" && count === 1 && /đoạn/iu.test(word);
    const isDrawn = mentions.some((one) => one.formula?.how === "through");
    const isPair = (list: Things) => list.length === 2 && list.every(this.isOther);
    const ends = areEnds && !isDrawn ? [...this.story.lists, this.namedPoints()].findLast(isPair) : undefined;
    if (ends) return [this.story.add(segmentBetween(ends[0] as Point, ends[1] as Point))];
    // "Đường tròn (O) cắt đường tròn vừa vẽ": another one than (O).
    const spoken =
      hasAxes && kind === "point" && count > 2
        ? this.namedPoints()
        : [...new Set(mentions.toReversed())].toReversed().filter(this.isOther);
    // "Đường trung trực của AB cắt đoạn ấy tại I": that is AB.
    const isSide = !hasAxes && /đoạn|cạnh|dây/iu.test(word);
    const hasEnds = ({ formula }: Thing) => /^(?:through|drawn)$/.test(formula?.how ?? "");
    // "Cạnh AC gấp đôi AB, AD bằng tổng của AB và AC, ba cạnh này": each once
    const isTwice = (one: Thing, i: number, all: Things) =>
      this.story.isSpace &&
      all.slice(i + 1).some((later) => pointsIn(one).every((end) => pointsIn(later).includes(end)));
    const ended = isSide ? spoken.filter(hasEnds).filter((one, i, all) => !isTwice(one, i, all)) : [];
    // "BE ⊥ AC, CF ⊥ AB, hai đoạn này": not the sides to which they lead
    const within = /đoạn/iu.test(word) && count > 1 ? ended.filter(this.isNoSide) : [];
    if (ended.length >= count) return within.length >= count ? within : ended;
    const measured = isSide && this.story.isPlane ? this.measured() : [];
    if (measured.length >= count) return measured;
    // "Đường thẳng thứ ba cắt hai đường này": it is none of them.
    // "Mặt cầu thứ tư tiếp xúc với cả ba mặt cầu đó": with the others.
    const areOthers = hasAxes ? this.isMet : kind === "sphere" && count > 1;
    const drawn = areOthers ? things.filter(this.isOther) : things;
    const told = isSpoken || kind === "point" || isLine ? spoken : drawn;
    // "hai điểm vừa tìm": none that was given
    const isFound = hasAxes && JUST_FOUND.test(this.cursor.text.slice(0, this.cursor.at));
    const alike = told.filter((one) => one.kind === kind && !(isFound && this.story.told.includes(one)));
    // "Ba điểm A, B, C cách H 6 m. Ba điểm đó …": not B, C and H
    const isTorn = (list: Things) =>
      list.length === count && new Set([...list, ...alike.slice(-count)]).size < 2 * count;
    const list = kind === "point" && count > 1 ? this.story.lists.findLast(isTorn) : undefined;
    if (list) return list;
    if (kind === "line" && (!hasAxes || count > 1)) {
      // "Hai cạnh của một góc nằm trên hai trục": of these nothing is known.
      const isTold = (thing: Thing) =>
        !hasAxes || !thing.isOpen || this.story.conditions.some(({ things }) => things.includes(thing));
      const described = alike.filter(
        (thing) => !thing.name && thing.formula?.how !== "through" && isTold(thing),
      );
      // "Qua C vẽ đường thẳng vuông góc với AC, hai đường thẳng này cắt nhau": it is one of them.
      const areAll = this.cursor.see(EACH_OTHER) !== undefined;
      const before = count > 1 && !areAll ? this.withoutSubject(described) : described;
      if (described.length >= count) return before.length >= count ? before : described;
    }
    // "cắt mặt phẳng đó" speaks of none that only holds a circle.
    // Nor is an axis "đường thẳng đó".
    const cuts = alike.filter(
      ({ formula, name }) => !isKind(formula?.parts[0], "circle") && !/^O[xyz]$/.test(name),
    );
    if ((kind === "plane" || isLine) && count === 1 && cuts.length > 0)
      return [this.describedBy(cuts.at(-1)!)];
    const known = alike.filter((thing) => thing.name || !thing.isOpen);
    if (kind === "plane" && known.length < count)
      return cuts.length > 0 || count > 1 ? cuts : this.lastFace();
    // "Đường cao từ A và đường cao từ B, hai đường này": not the sides to which they lead
    const free = known.filter(this.isNoSide);
    if (kind === "line" && count > 1 && /đường/iu.test(word) && free.length >= count) return free;
    // "đường thẳng qua M cắt Δ, biết giao điểm N của hai đường thẳng đó"
    return count > 1 && (known.length >= count || !this.story.hasAxes) ? known : alike;
  }

  /** "Cho hình vuông ABCD. Lấy S nằm ngoài mặt phẳng đó", "Cho ba điểm A, B, C …": the plane that they span */
  private lastFace(): Things {
    const { hasAxes, isSpace, lists, shapes } = this.story;
    const told = shapes.findLast(({ isSolid }) => !isSolid)?.corners ?? lists.at(-1)?.filter(isPoint) ?? [];
    const [a, b, c] = told;
    return isSpace && !hasAxes && a && b && c ? [this.story.add(planeThrough(a, b, c))] : [];
  }

  /** "AB = AC = 2 cm, hai đoạn này …" */
  private measured(): Things {
    const { story } = this;
    const ends = story.conditions.flatMap(({ things, dimension }) =>
      dimension === 2 && things.length % 2 === 0 && things.every(isPoint) ? things : [],
    );
    const lines = ends.flatMap((end, i) =>
      i % 2 === 0 && end.name && ends[i + 1]!.name ? story.line(end, ends[i + 1]!) : [],
    );
    return [...new Set(lines)];
  }

  /** "Vẽ mặt phẳng qua M song song với đáy. Mặt phẳng đó …": the base only tells how the other lies. */
  protected describedBy(known: Thing): Thing {
    const told = this.story.conditions.findLast(
      ({ things: [one, other] }) => other === known && one?.kind === known.kind && !one.name,
    );
    const [own] = told?.things ?? [];
    // "Đường thẳng vuông góc với d cắt đường thẳng này": d
    return own && !(this.isMet && this.subjects.includes(own)) ? own : known;
  }
}

/**
 * "trục Ox và mặt phẳng (Oyz)" make a list, and so do "qua đường tròn (O) và điểm A" and "qua đỉnh S và đường tròn đáy", but "(P) và điểm A"
 * don't.
 */
export const areAlike = (one: Thing, other: Thing): boolean =>
  one.kind === other.kind ||
  (isKind(one, "line", "plane") && isKind(other, "line", "plane")) ||
  (isKind(one, "circle") && isKind(other, "point")) ||
  (isKind(one, "point") && isRim(other));
/** A segment that was told twice, "(d) là đường thẳng ⟨0⟩" */
const isAgain = (one: Thing, other: Thing): boolean =>
  sourceOf(one) === sourceOf(other) ||
  (one.data !== null && JSON.stringify(one.data) === JSON.stringify(other.data)) ||
  (pointsIn(one).length === 2 && pointsIn(one).every((end) => pointsIn(other).includes(end)));
const ROUND_TOLD = say`(?:đường tròn|(?:mặt|hình|khối) cầu)${END}[^.;?!]*$`;
/** "…, cả hai khác O và nằm trên (C)" */
export const OF_POINTS = `(?:(?:đều|cùng) )?(?:khác|nằm|thuộc|ở|cách|có (?:hoành|tung|cao|tọa) độ)(?!\\p{L})`;
const BOTH_POINTS = say`cả hai(?= ${OF_POINTS})`;
/** "Cho ba đường tròn … Chúng đôi một tiếp xúc ngoài" */
const ALL_THREE = say`cả ba(?: điểm)?(?: (?:này|đó|ấy))?${END}(?! ?[A-Z])`;
const ALL_PLACES = say`
  (?:cả )?(?:ba|${said("four", "bốn")}) (?!điểm|đường|cạnh|tia|đỉnh|góc|tam|hình|dây|đoạn|bán|tiếp)\p{Ll}+
    (?: (?!cùng|đều)\p{Ll}+){0,2}${END}(?= (?:cùng|đều) (?:nằm|thuộc|cách|ở)${END})
`;
const ALL_CIRCLES = say`chúng(?= đôi một tiếp xúc)`;
const ONE_OF_BOTH = say`
  (?:một |còn )?cái(?: (?:thứ ${said("nth", "nhất|hai")}|${said("size", "lớn|nhỏ|to|bé")}|kia|còn lại))?${END}
  |(?:quả|viên|hòn|(?:mặt|hình) cầu) (?:thứ ${said("nth", "nhất|hai")}|${said("size", "lớn|nhỏ|to|bé")})${END}
  |một(?= (?:có )?tâm${END})
  |một cạnh(?= (?:tại|ở)${END})
  |(?<=(?:[,;:(]|và|còn) )một(?: (?:đường|đoạn))?${END}(?= (?:xuống|vuông góc)${END})
`;
const TWO =
  "đường cao|đường tròn|đường thẳng|đường kính|bán kính|tiếp tuyến|cát tuyến|dây|đoạn(?: thẳng)?|tia|đường";
const OTHER = words("(?:kia|còn lại|thứ hai)(?!\\p{L})");
const OTHER_BEHIND = (name: string) =>
  `(?=${END}(?!~${LABEL}${LABEL})[^.;]{1,90}?[, ](?:${words("một ")}\\k<${name}>${END}|(?:\\k<${name}>|cái)~${OTHER}))` as const;
/** The first is known by what is told behind it, a second "một dây" by what stands before. */
const ONE_OF_TWO = say`
  (?:(?:và|còn) )?(?:
      ${said("other", TWO)} ${OTHER}
      |${said("this", TWO)} (?:này|thứ nhất)${OTHER_BEHIND("this")}
      |(?<=[,:;(] ?|(?:và|còn|đó) )một ${said("one", TWO)}${OTHER_BEHIND("one")}
      |một trong (?:số )?hai ${said("among", TWO)}(?: (?:này|đó|ấy|trên|nói trên))?
      |một ${said("again", TWO)}(?! ${LABEL}${LABEL})(?<=một ${"\\k<again>"} [^.;]{1,90}một ${"\\k<again>"})
    )${END}
`;
const NAMED_BEHIND = say`[^.;,()]{0,30}(?:\((?:\p{Ll}+ ){0,2}|là )${run("ends", 2)}`;
const MEET = say`(?<!nối chúng )(?:cắt|tiếp xúc|giao|chạm|gặp)${END}`;
const QUA = /(?:qua|nối|xứng với|(?:ảnh|chiếu) của)\s+$/iu;
/** But "cả hai mặt phẳng (SAC) và (SBD)" names them. */
const THEM = say`(?:chúng|cả hai(?! (?:\p{Ll}+ ){1,3}\(?[A-Z])|mỗi đường(?: thẳng)?)${END}`;
const EACH_OTHER = say`(?:cắt|song song|vuông góc)(?: với)? nhau${END}`;
const THEY_MEET = say`chúng (?:(?:lần lượt|đôi một) )?cắt nhau${END}`;
const THEY_ARE_ALIKE = say`chúng (?:(?:đều|cùng|có|độ|dài) )*bằng nhau${END}`;
const THEY_PART = say`chúng(?= chia${END})`;
const GOES_ON = /, nó\s*$/u;
const ACROSS_IT = /(?:vuông góc|song song) với\s+(?:nó\s*)?$/u;
const TOUCHES = say`(?:chạm|tiếp xúc|tựa|lăn)${END}`;
const WITH_IT = /với\s+(?:nó\s*)?$/u;
const JUST_FOUND = /vừa tìm(?: được)?\s*$/u;
const JUST_TAKEN = say`(?:lấy|có) (?:(?:một|thêm) )?(?:điểm )?${LABEL}, ?nó ?$`;
const JUST_DRAWN = say`vẽ (?:thêm )?(?:một )?(?:tiếp tuyến|cát tuyến|dây|đường thẳng|tia)${END}[^.;]{0,50}, ?nó ?$`;
const FROM = say`
  (?:khoảng cách từ (?:điểm )?|${said("through", "đi qua ")}
    |đường (?:thẳng|tròn) (?:đi )?qua |${said("image", "(?:ảnh|hình chiếu(?: vuông góc)?|(?<!trục |tâm )đối xứng) (?:của|với) ")})$
`;
const AS_POINT = say`
  (?:đối xứng|cách|nằm|thuộc|chia|gần|xa|có (?:hoành|tung|cao) độ|là (?:trung|giao|hình|trọng|trực|chân))${END}
`;
const PARALLELS = say`
  hai (?:đường(?: thẳng)?|tia|đoạn(?: thẳng)?|cạnh|dây) song song(?: (?:này|đó|ấy|trên|đã cho))?(?= ?(?:[.,;)]|$))
`;
const ONTO_IT = say`(?:vuông góc|khoảng cách|hình chiếu)${END}[^.;,]{1,40} nó ?$|(?:trung điểm|chính giữa) (?:của )?nó ?$`;
const IT = say`(?:(?:đồ thị (?:của )?)?nó|(?<=trên )(?:đó|đấy))${END}`;
/** "bờ sông bên kia", "bờ có điểm A" */
const BANK = say`
  bờ${END}
    (?: (?:(?:khúc |con |dòng )?(?:sông|kênh|mương|suối|biển|đầm)|(?:bên )?này|${said("far", "(?:bên )?kia|đối diện")})${END})*
    (?: (?:có|phía)(?: điểm)? ${LABEL}${END}(?! (?:sao cho|cách)))?
`;
/** Over the floor of a room they meet at its corner. */
export const wallsOf = (story: Story): Things =>
  [AXES.x, AXES.y].map((normal, i) => {
    const wall = story.get("plane", "", `tường ${i}`);
    if (wall.isOpen) story.equate(wall, Thing.at("plane", { normal, offset: 0 }));
    return wall;
  });
const BOTH_WALLS = say`(?:cả )?hai (?:(?:bức|cạnh|mép|mặt) )?tường${END}(?: (?:này|đó|ấy)${END})?`;
const ROUND_WALL = /(?:sát|cạnh|dọc) (?:bức )?tường[^.;]{0,60} (?:trên|thuộc) (?:cung|đường tròn)(?!\p{L})/u;
/** "mặt sàn là mặt phẳng (Oxy)" */
const GROUND = say`
  (?:(?:hai|ba|các) )?(?:(?:mặt|bức|nền) )?
    ${said(
      "word",
      "sàn" +
        "|đất" +
        "|tường" +
        "|(?<=mặt )đường(?! (?:thẳng|tròn|kính|cao|chéo))" +
        "|(?<=(?:mặt|bức|với|chạm) )(?:bàn|sân|nước|biển|hồ)" +
        "|nền(?! đất)" +
        "|trần(?= nhà)",
    )}
    ${END}(?: (?:nhà|phòng|nằm ngang|bằng phẳng)${END})?
`;
