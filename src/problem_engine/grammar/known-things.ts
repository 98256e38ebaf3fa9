/** Things of which a statement has spoken before, meant again without their names. */

import { isRim } from "../story/bodies";
import { commonOf, planeThrough } from "../story/formulas";
import {
  areOne,
  isKind,
  isPoint,
  isRound,
  type Kind,
  type Point,
  pointsIn,
  sourceOf,
  type Thing,
} from "../story/things";
import { named, phrase } from "../text/phrase";
import { END, LABEL, listOf, namesIn, said, say } from "../text/say";
import { isChord } from "./circles";
import { BASE, type Things } from "./figure-names";
import { Mentions } from "./mentions";
import { CUTS, type Nameless, OWN_POINTS } from "./noun-words";
import { CENTRED, readBases } from "./rims";
import { nameAt, readBody } from "./round-bodies";
import { levelHere, newLevel, planeOfSection } from "./round-sections";
import { beyondFace, lastSolid, readSides } from "./solid-parts";
import { LINE_LETTER, PLANE_LETTER } from "./thing-names";
import { AND, THIS } from "./words";

/** Things that were told before */
export abstract class KnownThings extends Mentions {
  /** "Từ A và B vẽ các tiếp tuyến": from so many points. */
  starts = 0;

  /** "Trên mỗi cạnh của góc lấy một điểm": one on each of so many. */
  each = 1;

  /** "d cắt đường tròn (C) tâm I, bán kính 5 tại A", "… đường tròn ngoại tiếp tam giác ABC tại D" */
  tellOwnSize(things: Things): void {
    // "Mặt cầu đi qua S và đường tròn đáy của hình nón có tâm là I": the base is about O.
    const [rim, more] = things;
    const own = isRim(rim) && !more ? nameAt(this.story, this.story.centre(rim)) : undefined;
    const isOther = () => own !== undefined && ![undefined, own].includes(this.cursor.see(CENTRED)?.name);
    while (!isOther() && this.attempt(() => this.take(OWN_SIZE) && this.tellMore(things, true)));
  }

  /** "Cho đoạn thẳng MN = 8 cm. Vẽ đường trung trực của nó" */
  protected sizedLast(): readonly Point[] | undefined {
    const isPair = ({ things }: { readonly things: Things }) => things.length === 2 && things.every(isPoint);
    return this.story.conditions.findLast(isPair)?.things.filter(isPoint);
  }

  /** "cạnh chung" of the two faces told last */
  protected sharedSide(): Point[] | null {
    const faces = this.story.shapes.filter(({ isSolid }) => !isSolid).map(({ corners }) => corners);
    const ends = faces.at(-1)?.filter((corner) => faces.at(-2)?.includes(corner)) ?? [];
    return ends.length === 2 ? ends : null;
  }

  /** "các đường cao này": as many as were told together; "hai tiếp tuyến đó": not the one that is being told of */
  protected lastOf(things: Things, count: number): Things {
    const together = this.story.isPlane && count !== 2 ? this.story.couples.at(-1) : undefined;
    const areAll = together && together.length > 2 && together.every((one) => things.includes(one));
    return areAll && (count === 0 || count === together.length)
      ? together
      : this.withoutSubject(things).slice(-2);
  }

  protected ownNames(kind: Kind, areSeveral: boolean): readonly string[] {
    const { cursor } = this;
    const points = kind === "point" && cursor.take(OWN_POINTS);
    if (points) {
      const names = namesIn(points.names);
      const again = names.findIndex((name, i) => names.indexOf(name) < i);
      if (again < 0) return names;
      // "hai tiêu điểm F và G, F có hoành độ dương": the list ends where more is told of F.
      const last = names[again]!;
      const before = points.text.slice(0, points.text.indexOf(last, points.text.indexOf(last) + 1));
      cursor.move(points.at + before.replace(/\s*(?:,|và|\s)+$/u, "").length);
      return names.slice(0, again);
    }
    // "hình chiếu d' của d"
    const isLine = kind === "point" || kind === "line";
    const letter = cursor.take(isLine ? (this.story.isFlat ? ANY_LINE : OWN_LINE) : OWN_PLANE);
    const names = letter ? [letter.name] : [];
    // "hai tiếp tuyến Ax và By"
    const isRay = /^[A-Z]/.test(letter?.name ?? "");
    for (let next = letter; next && this.story.isPlane && (isRay || (areSeveral && kind === "line")); ) {
      next = this.attempt(() => this.take(AND) && cursor.take(isRay ? RAY_NAME : ANY_LINE)) ?? undefined;
      if (next) names.push(next.name);
    }
    return names;
  }

  protected called(own: readonly string[], things: Things | null): Things | null {
    const { story } = this;
    if (!things?.length || (own.length > 0 && own.length !== things.length)) return null;
    for (const thing of things) story.add(thing);
    // "đường trung tuyến BM: …"
    if (own.length === 0 && things.length === 1 && isKind(things[0], "line")) this.takeData(things[0]);
    if (own.length === 0) return things;
    return things.map((thing, i) => {
      const isRay = story.isPlane && isKind(thing, "line") && /^[A-Z]/.test(own[i]!);
      const known: Thing = isRay ? this.lettered(own[i]!) : story.get(thing.kind, own[i]!);
      story.equate(known, thing);
      // "tia phân giác Oz"
      if (story.isPlane) known.reach ??= thing.reach;
      this.takeData(known);
      return known;
    });
  }

  /** "hai trục tọa độ", "ba mặt phẳng tọa độ" */
  protected ofFrame(): Things | null {
    const { story } = this;
    if (this.take(ALL_AXES)) return [...(story.isFlat ? "xy" : "xyz")].map((letter) => this.axis(letter));
    return this.take(ALL_PLANES) ? ["xy", "yz", "xz"].map((axes) => story.surface(`O${axes}`)) : null;
  }

  protected groundHere(): Things | null {
    const level = this.story.isSpace
      ? (this.attempt(() => planeOfSection(this)) ?? this.attempt(() => levelHere(this)))
      : null;
    const ground = level || this.ground();
    return ground ? [ground] : null;
  }

  protected partsOfSolid(): Things | null {
    if (this.story.isFlat) return null;
    return (
      this.attempt(() => readSides(this)) ??
      this.attempt(() => readBody(this)) ??
      this.attempt(() => readBases(this))
    );
  }

  /** "đường tròn đó", "hai cạnh kia". Null where nobody knows which, undefined where the words don't point back. */
  protected meantAgain(kind: Kind | undefined, word: string, most: number): Things | null | undefined {
    const { story, cursor } = this;
    // "Điểm nào …? Điểm đó là M": nobody knows which one.
    const isNaming =
      kind === "point" &&
      cursor.see(NAMES_IT) &&
      (story.isPlane || story.mentions.findLast((one) => one.kind === kind)?.name);
    const areSeveral = kind !== "point" && most > 1;
    // "Cho ba đường thẳng …, A là giao điểm của hai đường thẳng đầu tiên"
    const areFirst = areSeveral && this.take(FIRST);
    const isGiven = areFirst || (kind === "circle" && cursor.see(GIVEN) !== undefined);
    if (kind && (areFirst || (!isNaming && this.take(THIS))))
      return this.pointedAt(kind, word, most, isGiven);
    // "Đường thẳng thứ ba cắt hai đường thẳng kia"
    if (!areSeveral || !this.take(OTHERS)) return undefined;
    // "Đường thẳng song song với AB cắt hai cạnh kia": of which figure?
    if (/cạnh/i.test(word) && story.isPlane) return null;
    const others = this.withoutSubject(this.drawnAs(kind));
    return others.length >= most && most < 16 ? others.slice(-most) : undefined;
  }

  private pointedAt(kind: Kind, word: string, most: number, isGiven: boolean): Things | null | undefined {
    const { story } = this;
    // "Mặt phẳng (P) chứa AB và vuông góc với (SCD). Mặt phẳng này cắt SC": (P) does.
    const topics = kind === "plane" && most === 1 && story.isSpace ? story.spoken : [];
    const [topic, another] = topics.filter((one) => one.kind === kind);
    if (topic && !another) return [topic];
    // "Vẽ từ đỉnh đó": no foot of a height is one.
    const corners = /đỉnh/i.test(word) ? story.shapes.flatMap((shape) => shape.corners) : [];
    const isCorner = (one: Thing) => corners.length === 0 || corners.includes(one as Point);
    const same = isGiven
      ? this.drawnAs(kind).slice(0, most)
      : this.mentioned(kind, most, word).filter(isCorner);
    // "Nửa đường tròn đường kính AB và đường tròn tâm C cắt nhau. Hai đường ấy …"
    const curve =
      story.isPlane && /đường $/i.test(word) ? story.mentions.findLast((one) => !isPoint(one)) : undefined;
    const curves = isRound(curve) ? this.mentioned("circle", most).slice(-most) : [];
    if (curves.length === most) return curves;
    if (same.length >= most && most < 16) return same.slice(-most);
    // "Qua A, B, C vẽ các tia song song. (P) cắt các tia đó": all that were drawn together
    const isListed = most > 15 && kind === "line" && story.isSpace;
    const together = isListed && story.couples.findLast((list) => list.every((one) => one.kind === kind));
    if (together) return together;
    // "Đường tròn đi qua các điểm này"
    if (kind === "point" && story.hasAxes && same.length > 2) return same;
    const isLost = kind === "circle" ? same.length === 0 : kind === "line" && most > 1 && most < 16;
    return isLost ? this.neverTold(kind) : undefined;
  }

  /** "đường tròn đó", "hai tia ấy", where nobody has understood which */
  private neverTold(kind: Kind): Things | null | undefined {
    const { story } = this;
    if (story.isPlane) return null;
    if (kind !== "circle") return undefined;
    // "(P) vuông góc với OA tại H. Lấy M trên đường tròn đó": where the plane cuts the sphere
    const last = (kind: Kind) => story.things.findLast((one) => one.kind === kind);
    const cut = commonOf(last("sphere"), last("plane"));
    return cut ? [story.add(cut)] : null;
  }

  /** "đường thẳng thứ hai" */
  protected inOrder(kind: Kind | undefined): Things | null {
    const { story } = this;
    const nth = kind && kind !== "point" ? this.cursor.take(ORDINAL)?.which.toLowerCase() : undefined;
    if (!kind || !nth) return null;
    const among = story.things.filter(
      (one) =>
        !(story.hasAxes && /^O[xyz]/.test(one.name)) &&
        (one.kind === kind || (kind === "conic" && isKind(one, "line") && !one.name)),
    );
    // "Từ A vẽ một đường vuông góc với d và một đường song song với d. Đường thứ nhất …": none of them is d.
    const drawn = among.filter((one) => story.hasAxes && !one.name && one.isOpen);
    const all = drawn.length > 1 ? drawn : among;
    const place = /cuối/.test(nth) ? -1 : Math.max(["nhất", "hai", "ba", "tư", "năm"].indexOf(nth), 0);
    // "Ba quả bóng …, quả bóng thứ tư": a new one
    if (kind === "sphere" && story.isSpace && place === all.length) return [story.new(kind)];
    const one = all.at(place);
    return one ? [one] : null;
  }

  private drawnAs = (kind?: Kind): Things =>
    this.story.things.filter((one) => one.kind === kind && !/^O[xyz]/.test(one.name));

  protected cutOrCentred({ kind, word, most, earlier }: Nameless, about: string | undefined): Things | null {
    // "Cắt mặt cầu bằng một mặt phẳng, ta được đường tròn …"
    const isCutting = this.cursor.see(GIVES_AHEAD) ?? (/^một/i.test(word) && this.cursor.see(ALONG_ROUND));
    if (this.story.isSpace && kind === "plane" && isCutting) return [this.story.new(kind)];
    const rim = about && kind === "circle" ? this.story.rimAbout(about) : undefined;
    if (rim && this.cursor.take(CENTRED)) return [rim];
    const balls = this.story.isSpace && kind === "sphere" ? this.attempt(() => this.ballsAbout(most)) : null;
    if (balls) return balls;
    const cut = this.story.isSpace && kind === "circle" ? this.cutHere(earlier) : null;
    if (cut) this.attempt(() => this.tellMore([cut], true));
    if (cut) return [cut];
    // "Vẽ các tia Bx, Cy sao cho góc CBx = 60°. Hai tia cắt nhau tại A"
    const rays = this.story.isPlane && /hai tia/i.test(word) && !/(?:vẽ|có|cho)\s*$/iu.test(earlier);
    const both = rays
      ? this.story.couples.findLast((pair) => pair.every(({ reach }) => reach === "ray"))
      : null;
    if (both) return both;
    return null;
  }

  /** As many things of this kind as are spoken of, those told last */
  protected knownAlike({ kind, isRound, word, most, earlier }: Nameless): Things {
    const all = this.story.isFlat ? this.story.mentions : this.story.things;
    // "Đường tròn (ABM) cắt AC tại D. AM cắt đường tròn tại N": one which AM meets in no third point
    const isCut = this.story.isPlane && this.isMet && /(?:cắt|gặp)(?: lại)? $/u.test(earlier);
    const isChordOf = (one: Thing) =>
      isCut && isKind(one, "circle") && this.subjects.some((line) => isChord(line, one, this.story));
    const alike = [...new Set(all)].filter(
      (one) =>
        one.kind === kind &&
        !isChordOf(one) &&
        // "Đường tròn đường kính CH cắt nửa đường tròn tại F": another one
        ((kind !== "point" && !(isRound && (this.isMet || (this.story.isSpace && most > 1)))) ||
          this.isOther(one)) &&
        // "d1 cắt Ox tại A. Hai đường thẳng cắt nhau tại C"
        (/trục/i.test(word) || !/^O[xyz]$/.test(one.name)) &&
        (one.name || isRound || (this.story.isFlat && this.story.told.includes(one))),
    );
    // "Cho AB = 12 cm và hai đường thẳng vuông góc với nhau": a and b
    const lettered = /đường thẳng/i.test(word) ? alike.filter(({ name }) => /^[a-zΔ]/.test(name)) : [];
    return (this.story.isSpace && lettered.length === most ? lettered : alike).slice(-most);
  }

  /** Undefined where they may still be others. */
  protected allKnown(
    { kind, isRound, word, most, earlier }: Nameless,
    known: Things,
  ): Things | null | undefined {
    // "M, N là hai điểm thuộc SB và CD" speaks of no two others.
    const isPredicate = kind === "point" && PREDICATE.test(earlier);
    // "Từ A vẽ hai đường vuông góc với SB và SC"
    const isDrawn = !this.story.hasAxes && kind === "line" && DRAWN.test(earlier);
    // "Trên d lấy hai điểm nằm về hai phía của H": none that are known
    const isTaken = kind === "point" && !this.story.hasAxes && /lấy\s*$/iu.test(earlier);
    if (most > 1 && most < 16 && known.length === most && !isPredicate && !isDrawn && !isTaken) return known;
    // "Lấy một điểm cách A 6 cm, gọi là C", "Từ một điểm ngoài đường tròn"
    if (kind === "point" && most < 16 && TAKEN.test(`${earlier}${word}`))
      return Array.from({ length: most * this.each }, () => this.story.new("point"));
    // "Điểm nào trên d gần M nhất? Gọi điểm đó là H."
    if (kind === "point" && this.cursor.see(NAMED_THEN) && this.take(ASKED)) return [this.story.new("point")];
    // "Mỗi mặt cầu có bán kính 2 cm", "các quả cầu tiếp xúc với đáy"
    if (this.story.isSpace && isRound && /^(?:mỗi|các)\s/i.test(word) && known.length > 1) return known;
    const isCalled = this.story.isPlane && this.cursor.see(CALLED_BEHIND) !== undefined;
    if ((kind === "point" && !SOUGHT.test(earlier) && !isCalled) || this.take(ASKED)) return null;
    return undefined;
  }

  protected graphs({ kind, word, most, earlier }: Nameless): Things | null {
    // "giao điểm của đồ thị với Ox": it may be a line.
    const isGraph = (one: Thing) => isKind(one, "conic") || (isKind(one, "line") && /đồ thị/i.test(word));
    const isOld = kind === "conic" && !/^một\s/i.test(word) && !this.cursor.see(MARKED);
    // "Đường thẳng y = 8 cắt đồ thị tại C, D": the other one.
    const cutting =
      /(?:cắt|tiếp xúc với) $/.test(earlier) && this.story.mentions.findLast((one) => isKind(one, "line"));
    const isTold = (one: Thing) => isGraph(one) && !/^O[xy]$/.test(one.name) && one !== cutting;
    const curves = isOld ? this.story.things.filter(isTold) : [];
    // "Cho hàm số y = 2x - 4 và đường thẳng y = x. Đồ thị cắt Ox tại A": the function's.
    if (curves.length > 1 && curves.every((one) => isKind(one, "line")) && LINE_TOLD.test(earlier))
      curves.pop();
    if (curves.length > 0) return most > 1 ? curves.slice(-most) : [this.describedBy(curves.at(-1)!)];
    return null;
  }

  protected spokenOfAgain(
    { kind, isRound, word, earlier }: Nameless,
    known: Things,
    isAnother: boolean,
    about: string | undefined,
  ): Things | null {
    // "Hình thang ABCD ngoại tiếp (O). Đường tròn tiếp xúc với BC tại E"
    const isInner = (one: Thing) => this.story.conditions.some(({ touched }) => touched === one);
    const isSame =
      this.story.isPlane && earlier.trim() === "" && this.cursor.see(TOUCHES) && known.some(isInner);
    const isToldBefore =
      known.length > 0 &&
      this.story.isFlat &&
      isRound &&
      !isAnother &&
      !this.cursor.see(MARKED) &&
      (isSame || !this.cursor.see(TELLS_ROUND));
    // "Tìm m để đường thẳng ⟨0⟩ đi qua A. Khi đó đường thẳng cắt Ox tại B"
    const isLine =
      this.isOpening && this.starts === 0 && this.story.isFlat && kind === "line" && this.cursor.see(CUTS);
    const drawn = isLine && !/^một\s/i.test(word) ? this.drawnAs(kind) : [];
    // "Từ M vẽ một cát tuyến. Cát tuyến cắt (O) tại A, B"
    const isNameless = (one: Thing) => !one.name && one.isOpen;
    const [line, other] = this.story.hasAxes ? drawn : drawn.filter(isNameless).slice(-1);
    if (line && !other) return [line];
    // "Viên bi tiếp xúc với mọi đường sinh"
    // "Mặt cầu cắt Ox tại A và B"
    const isSubject = /bóng|bi /i.test(word) || this.isOpening;
    const isOne = this.story.isSpace || (isSubject && (this.cursor.see(TOUCHES) ?? this.cursor.see(CUTS)));
    const [ball] = isOne && kind === "sphere" && known.length === 1 ? known : [];
    const centre = isKind(ball, "sphere") ? nameAt(this.story, this.story.centre(ball)) : undefined;
    // "Cho mặt cầu (S) tâm O. Mặt cầu đi qua A và B": nothing lay on it before.
    const isBare = isKind(ball, "sphere") && this.isBare(ball);
    const isOther = this.cursor.see(ANOTHER_BALL) && !(isBare && this.cursor.see(PASSES));
    const isOnlyBall = ball !== undefined && (!about || !centre || about === centre) && !isOther;
    // "M trên mặt cầu có khoảng cách đến (P) nhỏ nhất": it is M that has it.
    const isHolder = kind === "sphere" && / (?:trên|thuộc) $/iu.test(earlier) && this.cursor.see(PLACES_IT);
    const isKnownBall = isOnlyBall || (isHolder && known.length > 0);
    if (isToldBefore || (isKnownBall && !/^(?:một|hai|ba|các)\s/i.test(word))) return known;
    return null;
  }

  /** Only its centre and its radius have been told, if anything */
  private isBare(ball: Thing<"sphere">): boolean {
    const { conditions } = this.story;
    const [own, middle] = [ball, this.story.centre(ball)].map((one) => sourceOf(one!));
    const isHeld = conditions.some(({ things }) => {
      const all = things.map(sourceOf);
      return all.includes(own!) && all.some((one) => isPoint(one) && one !== middle);
    });
    return !isHeld && (own!.isOpen || own!.formula!.parts.some((part) => isKind(part, "number")));
  }

  /** "Bốn quả cầu tâm A, B, C, D … Ba quả tâm B, C, D đặt trên mặt bàn": three of those */
  private ballsAbout(most: number): Things | null {
    const names = namesIn(this.cursor.take(CENTRES)?.names ?? "");
    const balls = names.flatMap((name) => {
      const centre = this.story.find(name, "point");
      const isAbout = (one: Thing): one is Thing<"sphere"> =>
        isKind(one, "sphere") && isPoint(centre) && areOne(this.story.centre(one), centre);
      return this.story.things.find(isAbout) ?? [];
    });
    return names.length > 0 && names.length === balls.length && (most === names.length || most === 16)
      ? balls
      : null;
  }

  /** "Cắt mặt cầu bằng (P), ta được đường tròn tâm I" */
  private cutHere(earlier: string): Thing<"circle"> | null {
    const { story } = this;
    // "Chân mái vòm là đường tròn tâm H"
    const isEdge = story.bodies.length === 0 && EDGE_IS.test(earlier);
    const ball = isEdge ? story.lastBall : this.toldHere("sphere");
    const plane = isEdge ? story.new("plane") : this.toldHere("plane");
    // "Cắt hình nón bởi mặt phẳng song song với đáy, ta được hình tròn"
    if (!ball && story.body && plane && GIVES.test(earlier)) return newLevel(story);
    const circle = ball && plane && (isEdge || GIVES.test(earlier)) ? commonOf(ball, plane) : null;
    // "Bể cá hình cầu có miệng là đường tròn tâm I"
    if (isKind(ball, "sphere") && isKind(circle, "circle") && isEdge && HAS_MOUTH.test(earlier))
      story.choose({ things: [circle, ball], holds: (at) => at(circle).centre.z > at(ball).centre.z });
    return isKind(circle, "circle") ? story.add(circle) : null;
  }

  /**
   * Reads what follows things without a name: "mặt phẳng đi qua A và vuông góc với d". `isBrief` stops before "và": "có tâm I
   * thuộc d và đi qua A".
   */
  tellMore: (things: Things, isBrief?: boolean) => boolean = () => false;

  /** "(mặt phẳng) đáy" of the last solid. */
  protected base(isTold: boolean): Thing<"plane"> | null {
    const { at } = this.cursor;
    const level = this.cursor.see(BASE) ? null : this.attempt(() => this.levelFace());
    if (level) {
      this.take(OF_SOLID);
      // "Cột ST vuông góc với mặt trên của hình hộp": it stands there.
      const isTop = /(?:trên|nắp)\s/u.test(this.cursor.text.slice(at, this.cursor.at + 1));
      const ends = isTop && this.story.isOfLife ? this.subjects.flatMap(pointsIn) : [];
      const [corner] = level as [Point];
      if (ends.length > 0) this.story.choose(beyondFace(this, ends, corner));
      return this.story.add(planeThrough(corner, level[1]!, level[2]!));
    }
    if (!isTold && !this.take(BASE)) return null;
    if (isTold && this.cursor.see(BRACKETED_NAME)) return null;
    const isUpper = this.cursor.take(WHICH_BASE)?.upper;
    const [a, b, c] = (isUpper && lastSolid(this)?.top) || this.baseCorners();
    return a && b && c ? this.story.add(planeThrough(a, b, c)) : null;
  }

  // -- Data

  /** "(hai đường thẳng) ⟨0⟩ và ⟨1⟩" */
  protected dataInTurn = (): Things => this.readList(() => this.unnamedData()).flat();
}

const PASSES = say`(?:đi )?qua (?:\p{Ll}+ ){0,2}${LABEL}${END}`;
const ANOTHER_BALL = say`(?:có )?(?:ngoại tiếp|nội tiếp|(?:đi )?qua|đường kính [A-Z])`;
const GIVES = /(?:được|thấy|(?:thiết diện|giao tuyến|(?:vết|mặt|đường) cắt) là)(?: một)?\s*$/iu;
const HAS_MOUTH = /(?<!phần .*)miệng (?:là|(?:của )?(?:hình|khối|quả) cầu)(?!\p{L})/isu;
const EDGE_IS = /(?:chân|mép|vành|viền|miệng|đáy)(?!\p{L})[^.;,]{0,25} là(?: một)?\s*$/iu;
const GIVES_AHEAD = say`,? ?(?:(?:thì|ta) )*(?:(?:thu )?được|thấy)${END}`;
/** "Mặt cầu cắt một mặt phẳng theo một đường tròn" */
const ALONG_ROUND = say`theo (?:một )?(?:giao tuyến là )?(?:một )?đường tròn${END}`;
/** The first one */
const GIVEN = say`(?:đã cho|ban đầu)${END}`;
const FIRST = say`đầu(?: tiên)?${END}`;
const OTHERS = say`(?:kia|còn lại|ban đầu)${END}`;
const OF_SOLID = say`của (?:hình|khối) (?:hộp|lập phương|lăng trụ)(?: chữ nhật| đứng)?${END}`;
const CENTRES = say`(?:có )?tâm (?:(?:lần lượt )?là )?${named("names", listOf(`${LABEL}${END}`, 1))}(?! (?:là|nằm|thuộc)${END})`;
const OWN_SIZE = say`
  (?=(?:có )?tâm${END})
  |,? ?(?=(?:và )?bán kính${END}(?! lần| của| đáy))
  |(?=(?:ngoại|nội) tiếp (?:(?:\p{Ll}+ ){1,3}(?:${LABEL}){3,4} )?(?:tại|ở|lần lượt)${END})
`;
const PLACES_IT = say`(?:có )?(?:khoảng cách|(?:hoành|tung|cao) độ|tọa độ|gần|xa|cách)${END}`;
const MARKED = say`(?:có )?(?:phương trình )?(?:là )?:?~⟨`;

const TOUCHES = say`tiếp xúc với${END}`;
const TELLS_ROUND = say`(?:đi qua|qua|có(?! khoảng cách)|tâm|đường kính|bán kính|ngoại tiếp|nội tiếp|tiếp xúc|bàng tiếp|\()`;
const DRAWN = /(?<!\p{L})vẽ\s*$/iu;
const ORDINAL = say`(?:thứ ${said("which", "nhất|hai|ba|tư|năm")}|${said("which", "đầu tiên|cuối cùng")})${END}`;
const NAMES_IT = say`(?:này|đó|ấy) là (?:điểm )?${LABEL}${END}`;

const LINE_TOLD = /đường thẳng(?: \(?[a-zΔ]\d?'?\)?\s*:?)?\s+⟨\d+⟩[^⟨]*$/iu;
const OWN_LINE = phrase`\(?${named("name", LINE_LETTER)}\)?(?=~(?:của|là|⟨)${END})`;
const ANY_LINE = phrase`\(?${named("name", `(?:${LINE_LETTER}|[A-Z][m-z]'?${END})`)}\)?`;
const RAY_NAME = phrase`${named("name", `[A-Z][m-z]'?${END}`)}`;
const OWN_PLANE = phrase`\(${named("name", PLANE_LETTER)}\)`;
const ASKED = say`(?:nào|sau)${END}`;
/** "Tìm các điểm trên trục Oz cách đều (P) và (Q)" */
const SOUGHT = /(?:tìm|xác định|trong)(?: (?:tọa độ|tất cả|những|các|một|của|số)){0,4}\s*$/iu;
/** "Điểm cách đều ba đỉnh của tam giác gọi là O" */
const CALLED_BEHIND = say`(?:nằm|thuộc|ở|trên|trong|cách|đối xứng|chia|cùng)${END}[^.;,]{3,90}? là (?:điểm )?${LABEL}${END}`;
const NAMED_THEN = say`nào${END}[^.;?]{1,120}[?] ?(?:gọi )?(?:nó|điểm (?:đó|ấy|này)) (?:(?:gọi|đặt|kí hiệu) )?là${END}`;
const TAKEN = new RegExp(
  `(?:${[
    // "lấy trên d điểm"
    "(?:lấy|chọn)(?: trên [^.;,]{2,24})? điểm",
    // "từ một điểm", "lấy thêm hai điểm"
    "(?:lấy(?: trên [^.;,]{2,24})?|có|chọn|từ|qua|cho|và|⟩)(?: thêm| đúng| duy nhất)*\\s+(?:một|hai|ba) điểm(?: duy nhất)?",
    // "tại một vị trí"
    "(?:ở|tại)(?: một)? (?:điểm|vị trí|chỗ)",
  ].join("|")})\\s*$`,
  "iu",
);
const PREDICATE = /(?:^|\s)là\s*$/iu;
const ALL_PLANES = say`(?:(?:ba|các|cả ba) )?mặt phẳng tọa độ${END}(?! ?[(O])`;
const ALL_AXES = say`
  (?:(?:hai|ba|các) )?trục tọa độ${END}(?! O)
  |(?:hai|ba|các) trục(?: (?:này|đó|ấy))?${END}(?= (?:tại|ở|lần lượt|theo thứ tự)${END}| ?(?:[.,;?(]|$))
`;
const WHICH_BASE = say`(?:dưới|${said("upper", "trên")})${END}`;
const BRACKETED_NAME = phrase`\(?[A-Z]`;
