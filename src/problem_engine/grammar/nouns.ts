/** Reads what a sentence speaks of: things by their names, by what they are of others, and by words alone. */

import { AT_CORNER, UPRIGHT, WEIGHTY } from "../everyday/story-words";
import { isKnown } from "../front/spelling/vocabulary";
import { endOfTalk, NUMBERED_TALK } from "../front/talk/idle-words";
import { wholeOf } from "../story/arcs";
import { isRim } from "../story/bodies";
import { MARK } from "../story/data";
import { lineThrough, planeWith, segmentBetween, somePointsOn } from "../story/formulas";
import { on, parallel } from "../story/relations";
import {
  areOne,
  isKind,
  isPoint,
  isRound,
  type Kind,
  type Point,
  pointsIn,
  sourceOf,
  Thing,
} from "../story/things";
import { anyOf } from "../text/any-of";
import { isSpent, spend } from "../text/budget";
import { COUNTS } from "../text/counts";
import { all, type Found, first, named, type Phrase, phrase } from "../text/phrase";
import { countOf } from "../text/proportions";
import { END, LABEL, listOf, namesIn, run, said, say, words } from "../text/say";
import { halfOf } from "./arcs";
import { baseOfSize } from "./cevians";
import { callConic, openConic } from "./conics";
import type { Things } from "./figure-names";
import { joinedLast } from "./joined";
import { KnownThings } from "./known-things";
import { leaveNameless, NAMES_NEXT, takeUp } from "./late-names";
import { areAlike } from "./mentions";
import { CUTS, type Nameless, OWN_POINTS } from "./noun-words";
import { CENTRED } from "./rims";
import type { Role } from "./role";
import { ROLES } from "./roles";
import { AND, KIND_WORDS, POINT_NAME, pairsOf, SIZED_ROW, STOP, THIS, UNTOLD } from "./words";

export class NounReader extends KnownThings {
  /** "Tại A vẽ …": where the next things are drawn. */
  standing: readonly Point[] = [];
  /** "Qua M vẽ …" */
  drawnFrom: readonly Point[] = [];

  /** "Trên AB lấy …": the ends of that line. */
  drawnOn: readonly (readonly Point[])[] = [];

  openSentence(): void {
    [this.standing, this.starts, this.drawnFrom, this.drawnOn, this.each] = [[], 0, [], [], 1];
    this.isOpening = true;
    this.lastRole = null;
    this.latest = [];
    this.wanted = 0;
    this.markSentence();
  }

  // -- Things

  /** "A, B và C": as many as fit. */
  group<Kept extends Thing>(accepts: (thing: Thing) => thing is Kept, most?: number): readonly Kept[];
  group(accepts?: (thing: Thing) => boolean, most?: number): Things;
  group(accepts: (thing: Thing) => boolean = () => true, most = 16): Things {
    const found: Thing[] = [];
    let areApart = false;
    if (this.shared) return this.shared.every(accepts) ? this.shared : [];
    const from = this.cursor.at;
    while (found.length < most) {
      const next = this.attempt(() => {
        // "vuông góc với OM và dây CD": something new begins.
        // "các đường thẳng song song với AB, AC, AD lần lượt cắt (P)": each goes along its own.
        const areLed =
          this.subjects.length > 1 && this.subjects.every((one) => isKind(one, "line") && one.isOpen);
        const next = this.story.isFlat ? NEXT_NOUN : areLed ? undefined : NEXT_LINE;
        if (found.length > 0 && next && this.cursor.see(next)) return null;
        if (found.length > 0 && this.story.hasAxes && this.cursor.see(NEXT_SIZE)) return null;
        // "Đường tròn đi qua A, B, tâm I": its own centre
        if (found.length > 0 && this.subjects.some(isRound) && this.cursor.see(OWN_CENTRE)) return null;
        if (found.length > 0 && this.cursor.see(NAMES_NEXT)) return null;
        if (found.length > 0 && !this.story.hasAxes && this.cursor.see(SIZED_ROW)) return null;
        const isTogether = this.cursor.see(TOGETHER) !== undefined;
        const isFull = this.isShort && !isKind(found[0], "point");
        if (found.length > 0 && (isFull || !this.take(AND))) return null;
        // "tại A, điểm O nằm trên …"
        const isWorded = this.cursor.see(A_POINT) !== undefined;
        const things = this.noun(found.at(-1));
        if (things?.length === 1 && isRound(things[0])) this.tellOwnSize(things);
        // "cắt (C) tại A (có hoành độ dương) và B"
        const remark = things?.length === 1 && this.cursor.take(REMARK_WITHIN);
        if (remark && !this.attempt(() => this.tellBack(things, remark))) this.cursor.move(remark.at);
        areApart ||= Boolean(remark);
        // "M, N là tiếp điểm của hai tiếp tuyến vẽ từ A, M nằm phía trên Ox": no thing makes itself.
        const makesItself = (one: Thing) => isPoint(one) && this.subjects.includes(one);
        if (found.length > 0 && this.story.hasAxes && things?.some(makesItself)) return null;
        // "tại điểm C, điểm C có tọa độ là bao nhiêu?"
        const isNext = this.story.isPlane && this.wanted > found.length && isKind(things?.[0], "line");
        if (things?.some((one) => (isPoint(one) || !this.story.hasAxes) && found.includes(one)) && !isNext)
          return null;
        // "qua A và B là …", "trên trục Oz, d đi qua …": something new begins.
        // "(đường thẳng) qua M và điểm A cắt …" has both of them.
        // "Hình chiếu của M lên Ox, Oy là A, B"
        const told = this.story.isSpace ? [] : namesIn(this.cursor.see(ARE_NAMED)?.names ?? "");
        // "Hình chiếu của O lên đường thẳng đi qua A, B là H": B is told already.
        const isKnown = told.length === 1 && things?.every((one) => isPoint(one) && !one.isOpen);
        // "(P) là mặt phẳng qua M, N và E là trung điểm của BC", "(P) chứa AB và điểm M trên SC": less holds none.
        const [plane] = this.subjects;
        const isMissing =
          this.story.isSpace &&
          isKind(plane, "plane") &&
          plane.isOpen &&
          (found.length === 2 ? found.every(isPoint) : found.length === 1 && isKind(found[0], "line"));
        const isThird = isMissing && things?.length === 1 && isPoint(things[0]);
        const isOther =
          !isThird &&
          found.length > 0 &&
          !isKnown &&
          (found.length + 1 < most || (this.story.hasAxes && this.cursor.see(IS_ROLE) !== undefined)) &&
          found.length + (things?.length ?? 1) !== told.length &&
          !((this.awaitsVerb || (isWorded && isTogether)) && this.cursor.see(CUTS)) &&
          !(isWorded && this.cursor.see(HAS_EQUATION)) &&
          this.cursor.see(things?.some(({ kind }) => kind === "point") ? (isWorded ? GOES_ON : IS) : GOES_ON);
        // "qua A và đường thẳng d." ends with another kind of thing, "qua A, đường thẳng d …" goes on with it.
        const isLast = isTogether && this.cursor.see(ENDS) !== undefined;
        const isAlike = things?.every(
          (thing) =>
            accepts(thing) &&
            (isLast ||
              isThird ||
              areAlike(found[0] ?? thing, thing) ||
              this.areCut(found[0], thing) ||
              // "Mặt cầu đi qua đỉnh S và đường tròn đáy của hình nón"
              (isRim(thing) && found.every(isPoint))),
        );
        return !isOther && isAlike && things;
      });
      if (!next) break;
      found.push(...next);
    }
    if (found.length > 0) {
      // "cắt hai trục tại A (thuộc Ox) và B (thuộc Oy)"
      this.latest = areApart ? found.slice(-1) : found;
      this.lists.set(from, found);
    }
    return found;
  }

  /** "AI cắt BC, (O) lần lượt tại D, E" */
  private areCut = (one: Thing | undefined, other: Thing): boolean =>
    this.isMet && !this.story.hasAxes && isKind(one, "line", "circle") && isKind(other, "line", "circle");

  /** "Mặt phẳng qua M và song song với AB và CD cắt BC tại N": it is the plane that meets BC. */
  awaitsVerb = false;
  /** By where they begin. */
  private readonly lists = new Map<number, Things>();
  private shared: Things | null = null;

  /** "vuông góc và cắt d tại B": reads the first verb again, with the things that came first after `at`. */
  share<Result>(at: number, read: () => Result): Result {
    const place = Math.min(...[...this.lists.keys()].filter((from) => from >= at));
    this.shared = this.lists.get(place) ?? [];
    const result = read();
    this.shared = null;
    return result;
  }

  one(): Thing | null {
    const found = this.noun();
    if (found?.length !== 1) return null;
    this.latest = found;
    // "nội tiếp mặt cầu (I) bán kính 5": whatever lies there, that is how wide the ball is.
    if (this.story.isSpace && isKind(found[0], "sphere")) this.tellOwnSize(found);
    return found[0]!;
  }

  /** Also "đoạn thẳng nối hai điểm ⟨0⟩ và ⟨1⟩" */
  override segments(): Point[][] {
    const joined = this.attempt(() => {
      const side =
        (this.take(ACROSS) && this.sideAcross()) ||
        (this.take(SHARED) && this.sharedSide()) ||
        (this.story.hasAxes && this.cursor.see(HYPOTENUSE) && [...pointsIn(this.one() ?? undefined)]);
      if (side) return side;
      const base = this.story.isPlane && this.cursor.take(BASE_OF_SIZE)?.size;
      if (base) return baseOfSize(this, /lớn|dài/i.test(base));
      // "M thuộc đoạn nối A với B, gần A hơn và chia đoạn đó …", "Cho A ⟨0⟩, B ⟨1⟩. Tìm trung điểm của đoạn đó"
      const isSegment = (one: Thing) => isKind(one, "line") && pointsIn(one).length === 2;
      const last = this.story.hasAxes
        ? (this.story.mentions.findLast(isSegment)?.formula?.parts ?? this.lastTwo(isPoint))
        : this.story.isPlane && (this.story.segments.at(-1) ?? this.sizedLast());
      const told = this.ends.length > 0 ? this.ends : last || [];
      // "Hai dây AB và CD …. Gọi E và F là trung điểm của chúng"
      const pair = this.story.isPlane && this.wanted !== 1 ? this.story.couples.at(-1) : [];
      const ends =
        !pair?.some(({ kind }) => kind === "line") && this.take(THAT_SEGMENT)
          ? told.filter(isPoint)
          : this.take(JOINS)
            ? this.group(isPoint, 2)
            : [];
      return ends.length === 2 && [...ends];
    });
    return joined ? [joined] : super.segments();
  }

  /** "cạnh đối diện (với đỉnh A)": of the corner named here, or else the last one */
  private sideAcross(): Point[] | null {
    const corners =
      this.story.shapes.findLast((shape) => [3, 4].includes(shape.corners.length))?.corners ?? [];
    const told = this.attempt(() => this.take(WITH_CORNER) && this.one());
    // "Trung điểm của AB là E, trung điểm của cạnh đối diện là F"
    if (corners.length === 4) {
      const isSide = (ends: readonly Point[]) =>
        ends.length === 2 && ends.every((end) => corners.includes(end));
      const side = [...this.story.mentions, told].map(pointsIn).findLast(isSide);
      return side ? corners.filter((corner) => !side.includes(corner)) : null;
    }
    // "Phân giác của góc A cắt cạnh đối diện"
    const spoken = [...this.story.mentions, ...this.subjects.flatMap(pointsIn)];
    const from = told ?? spoken.findLast((one) => corners.includes(one as Point));
    const others = corners.filter((corner) => corner !== from);
    return others.length === 2 ? others : null;
  }

  /** The next thing, if it is one of these; a word such as "của" may lead to it. */
  oneOf<K extends Kind>(kinds: readonly K[], lead?: Phrase): Thing<K> | null {
    return this.attempt(() => {
      if (lead) this.take(lead);
      const one = this.one();
      return isKind(one, ...kinds) && one;
    });
  }

  private depth = 0;

  /** `before` is the thing from which a list goes on. */
  noun(before?: Thing): Things | null {
    if (this.depth > DEEPEST || isSpent()) return null;
    spend(READING);
    this.depth += 1;
    const [{ wanted, areSeveral, areTwo }, from, known] = [this, this.cursor.at, this.story.mentions.length];
    const found =
      this.attempt(() => this.sameOfAnother()) ??
      this.attempt(() => takeUp(this)) ??
      this.attempt(() => joinedLast(this)) ??
      this.attempt(() => {
        const from = this.cursor.at;
        const isTold = [JOINS, BASE_OF_SIZE, ACROSS, SHARED].some((word) => this.cursor.see(word));
        const ways = isTold ? this.segments() : [];
        for (const [a, b] of this.story.hasAxes ? ways : []) this.story.join(a!, b!);
        // "M thuộc đoạn nối A với B": between them
        const areSegments =
          this.story.hasAxes && isTold && /^đoạn/iu.test(this.cursor.text.slice(from).trimStart());
        const lines = ways.map(([a, b]) =>
          areSegments ? this.story.add(segmentBetween(a!, b!)) : this.story.line(a!, b!),
        );
        return lines.length > 0 && lines;
      }) ??
      this.attempt(() => this.oneOfTwo()) ??
      this.attempt(() => this.role()) ??
      this.attempt(() => this.named(before)) ??
      this.attempt(() => this.passThing() && this.named(before));
    this.depth -= 1;
    // "giao điểm A, B của (P) với Ox và giao điểm C …": the names of what stands within count there alone.
    if (this.depth > 0 || this.story.hasAxes) this.wanted = wanted;
    // "Hai tiếp tuyến vẽ từ gốc tọa độ": still two
    if (this.depth > 0) [this.areSeveral, this.areTwo] = [areSeveral, areTwo];
    const told = found && HALF.test(this.cursor.text.slice(from)) ? this.halves(found, known) : found;
    if (told?.length === 2 && !told.some(isPoint)) this.both = told;
    if (told && told.length > 1 && told.every(isPoint)) this.story.list(told);
    const areSome = (kind: Kind) => told && told.length > 2 && told.every((one) => isKind(one, kind));
    const areMany =
      !this.story.hasAxes &&
      (areSome("line") || (this.story.isSpace && (areSome("plane") || areSome("sphere"))));
    if (told && (told === this.both || areMany)) this.story.pair(told);
    for (const thing of told ?? []) this.story.mention(isKind(thing, "circle") ? wholeOf(thing) : thing);
    leaveNameless(this.story, told ?? [], this.cursor.text.slice(from));
    if (told) this.endings.set(this.cursor.at, [...this.endingHere(), told]);
    return told;
  }

  /** "M là giao điểm của (P) và đường thẳng d": both M and d end there, and more may be told of either. */
  private readonly endings = new Map<number, readonly Things[]>();
  endingHere = (): readonly Things[] =>
    this.latest.length > 0
      ? (this.endings.get(this.cursor.at) ?? []).filter((ones) =>
          ones.every((one) => this.story.things.includes(one)),
        )
      : [];

  private halves(things: Things, known: number): Things | null {
    // Among axes all of the circle is drawn; what turns sweeps a sphere.
    if (this.story.hasAxes || (this.story.isSpace && TURNS.test(this.cursor.text))) return things;
    return things.map((thing) =>
      isKind(thing, "circle") ? this.story.add(halfOf(this, thing, known)) : thing,
    );
  }

  /** "(Tia phân giác của góc A) của tam giác ABC (cắt …)": one that is known */
  passOwnFigure(): boolean {
    const { isFlat, isPlane, shapes } = this.story;
    if (!isPlane && this.cursor.see(TELLS_OWN_FIGURE)) return false;
    const isSolid = !isFlat && shapes.some((shape) => shape.isSolid);
    const form = (isSolid && [OWN_SOLID, INSIDE_IT].find((one) => this.cursor.see(one))) || OF_OWN_FIGURE;
    const told = this.cursor.see(form);
    const names = namesIn(told?.corners ?? "");
    const isOf = (corners: readonly Point[]) =>
      names.every((name) => corners.some((one) => one.name === name));
    const isKnown =
      told &&
      ((isPlane && names.length > 0) || names.length === 4
        ? shapes.some(({ corners }) => isOf(corners))
        : names.every((name) => this.story.find(name, "point")));
    return isKnown === true && this.cursor.take(form) !== undefined;
  }

  /** A word that tells nothing in a story. */
  passIdle(): boolean {
    const { cursor, story } = this;
    const tells = cursor.see(WEIGHTY) ?? cursor.see(story.isPlane ? UPRIGHT : AT_CORNER);
    if (story.isOfLife && !tells) return (story.isSpace && this.take(NUMBERED_TALK)) || this.take(IDLE);
    const { text, at } = cursor;
    const end = story.isSpace ? endOfTalk(text, at) : at;
    cursor.move(end);
    return end > at || (story.isSpace && !story.isOfLife && !tells && this.passUsual());
  }

  /** "Số liệu thì SA = 3": a usual word that tells nothing of what stands before it. */
  private passUsual(): boolean {
    const { cursor } = this;
    const word = cursor.see(IDLE)?.text.toLowerCase() ?? "";
    const isTold = BEHIND_NAME.test(cursor.text.slice(0, cursor.at));
    const tells = isTold || [UPRIGHT, MEETS, WHICH_OF_THEM, BEFORE_THING].some((one) => cursor.see(one));
    return !tells && isKnown(word) && this.take(IDLE);
  }

  /** Behind such words a name stands bare. */
  passedTo = 0;

  /** "ba cọc A, B, C", "gốc cây H" */
  private passThing(): boolean {
    if (!this.story.isOfLife || !this.cursor.see(THING_NAMED)) return false;
    while (!this.cursor.see(BASES_AHEAD) && (this.take(PLACE) || this.passIdle()));
    this.passedTo = this.cursor.at;
    return true;
  }

  /** What is told behind these words, which stand here; it is read again in its place. */
  ahead<K extends Kind>(words: Phrase, kind: K): Thing<K> | null {
    const from = this.cursor.at;
    const thing = this.take(words) ? this.one() : null;
    this.cursor.move(from);
    return isKind(thing, kind) ? thing : null;
  }

  vector(): Thing<"vector"> | null {
    return this.attempt(() => {
      const thing = this.noun(ANY_VECTOR)?.[0];
      return isKind(thing, "vector") && thing;
    });
  }

  /** "M là trung điểm của AB, N của BC", "Chân đường cao vẽ từ A là D, từ B là E": what the last one was, the next is of something else. */
  private lastRole: { readonly role: Role; readonly from: number } | null = null;
  crossed: Thing | null = null;
  crossedAgain: Thing | null = null;
  private sameOfAnother(): Things | null {
    const { lastRole, cursor } = this;
    // One that was tried further on is none before.
    if (!lastRole || lastRole.from >= cursor.at || !SEPARATED.test(cursor.text.slice(0, cursor.at)))
      return null;
    const name = cursor.take(NAME_OF)?.name;
    // "giao điểm của d với Ox là M, với Oy là N": of d, too
    const before = cursor.see(WITH) ? this.crossed : null;
    if (!name && !before && !cursor.see(OF_NEXT)) return null;
    this.take(OF);
    this.crossedAgain = before;
    const own = name ? [name] : [];
    [this.wanted, this.areSeveral] = [1, false];
    // What stands within is no other one.
    this.lastRole = null;
    const things = this.called(own, lastRole.role.read(this, own));
    this.lastRole = lastRole;
    this.crossedAgain = null;
    return name || cursor.see(IS_NAMED) ? things : null;
  }

  private role(): Things | null {
    const from = this.cursor.at;
    for (const role of ROLES) {
      const { word, kind, read, isFlat } = role;
      if (isFlat && !this.story.isFlat) continue;
      let isNextNew = false;
      const readFor = (isOne: boolean) => () => {
        const found = this.cursor.take(word);
        if (!found) return null;
        isNextNew = this.story.hasAxes && kind === "point" && this.cursor.see(NEXT_IS) !== undefined;
        // "có ba đường phân giác là AD, BE và CF"
        if (!this.story.hasAxes && HAS.test(this.cursor.text.slice(0, found.at))) this.take(IS_CALLED);
        const own = isOne
          ? [this.cursor.take(POINT_NAME)!.name]
          : this.ownNames(kind, SEVERAL.test(found.text));
        // "tiếp tuyến đó", "hai hình chiếu ấy"
        const head = headOf(found.text);
        const called = this.story.calledBefore(head);
        // "Các đường cao AD, BE, CF …. Biết ba đường cao bằng nhau"
        const count = countOf(found.text.split(" ")[0]!) ?? 0;
        const areThose = this.story.isPlane && count > 1 && called.length === count;
        const isAgain =
          own.length === 0 &&
          !/^chân/i.test(found.text) &&
          (this.take(THIS) || (areThose && this.cursor.see(ARE_ALIKE) !== undefined));
        // "Cung này" is no whole circle.
        const told = isAgain ? (head === "cung" ? called : this.toldBefore(kind)) : [];
        // "M là trung điểm của SC. Gọi giao điểm ấy là I": nothing meets in M.
        const isNoMeeting = (one: Thing) =>
          /giao điểm/iu.test(found.text) && sourceOf(one).formula?.how === "midpoint";
        const isMeant = (one: Thing) =>
          one.kind === kind && (kind === "line" || !one.name) && !isNoMeeting(one);
        // "Tiếp tuyến tại A cắt BC tại D, tiếp tuyến đó …" speaks of no side.
        // "Qua H vẽ dây CD vuông góc với đường kính đó": not CD
        const isOther = (one: Thing) => !(this.isMet || this.story.isPlane) || !this.subjects.includes(one);
        const alike = told.filter((one) => called.includes(one) && isOther(one));
        // "Hai đường kính AB, CD. Vẽ hai tiếp tuyến tại B và D, hai tiếp tuyến này …": none of the diameters
        const unnamed = isAgain && this.story.isPlane && kind === "line" ? called.filter(isOther) : [];
        const meant = unnamed.length > 0 ? unnamed : told.filter((one) => isMeant(one) && isOther(one));
        const same = alike.length > 0 ? alike : meant;
        if (same.length > 0) return SEVERAL.test(found.text) ? this.lastOf(same, count) : same.slice(-1);
        if (told.some(isNoMeeting)) return null;
        // "Tiếp tuyến đó": nobody has told which. Of "dây đó" the circle may tell it.
        if (isAgain && kind === "line" && this.story.isPlane && !/dây|kính/iu.test(found.text)) return null;
        this.wanted = own.length || this.wanted;
        this.areSeveral = this.wanted > 1 || SEVERAL.test(found.text);
        this.areTwo = /^hai\s/i.test(found.text);
        // "tâm I(1; 2; 3) của mặt cầu (S)"
        if (own.length === 1 && this.cursor.see(TOLD_OF)) this.takeData(this.story.get(kind, own[0]!));
        const remark = this.cursor.take(REMARK);
        // "tiếp điểm của đường tròn nội tiếp với các cạnh BC, CA, AB"
        // "nối gốc O với A"
        const hasNone = /^gốc/i.test(found.text) || (this.story.isPlane && kind === "circle");
        if (!(hasNone && this.cursor.see(WITH))) this.take(OF);
        const things = [...this.ofOwner(read, own)];
        const known = things.length === 0 ? this.knownAs(kind, own) : null;
        if (known) return known;
        // "đường kính AC của (O) và AD của (O')"
        while (this.story.isFlat && things.length > 0 && this.cursor.see(ALIKE_OF_ANOTHER) && this.take(AND))
          things.push(...(read(this, own) ?? []));
        // "trung điểm của AD, của BC và của AC"
        while (things.length > 0 && this.take(ALSO_OF)) things.push(...(read(this, own) ?? []));
        const all = this.called(own, things);
        if (all) this.story.callAs(head, kind === "point" ? all : [...called, ...all]);
        return all && (!remark || this.tellBack(all, remark)) && all;
      };
      // "Tìm trực tâm H và D là chân đường cao": with D something new begins.
      const things = this.attempt(readFor(false)) ?? (isNextNew ? this.attempt(readFor(true)) : null);
      if (things) this.lastRole = { role, from };
      if (things) return things;
    }
    return null;
  }

  /** "trọng tâm G và trực tâm H của tam giác ABC", "giao điểm I và góc giữa d và Δ": whose they are is told behind the last of them. */
  private ofOwner(read: Role["read"], own: readonly string[]): Things {
    const { cursor, story } = this;
    const here = this.attempt(() => read(this, own));
    if (here && here.length > 0) return here;
    const from = cursor.at;
    const things = this.attempt(() => story.hasAxes && cursor.take(OWNER_AHEAD) && read(this, own));
    cursor.move(from);
    return things ?? [];
  }

  /** "(O) và (O') cắt nhau tại A và B. Qua giao điểm A vẽ …": of what it is has been told before. */
  private knownAs(kind: Kind, own: readonly string[]): Things | null {
    const points =
      kind === "point" && this.story.isPlane ? own.map((name) => this.story.find(name, "point")) : [];
    const isPlaced = (one: Thing | undefined): one is Point =>
      isPoint(one) &&
      (!one.isOpen || this.story.conditions.filter(({ things }) => things.includes(one)).length > 1);
    return points.length > 0 && points.every(isPlaced) ? points : null;
  }

  /** "tiêu điểm F (có hoành độ dương) của (E)": what stood in the brackets is told now. */
  private tellBack(things: Things, { at, end }: Found): boolean {
    const { cursor } = this;
    const from = cursor.at;
    cursor.move(at + 1);
    // "(F1 nằm bên trái F2)", "(C thuộc đáy cốc, D thuộc miệng cốc)"
    const tellNext = () => this.tellMore((cursor.see(OWN_POINTS) && this.noun()) || things, true);
    let isTold = tellNext();
    while (isTold && cursor.at < end - 1) isTold = this.take(AND) && tellNext();
    isTold &&= cursor.at === end - 1;
    cursor.move(from);
    return isTold;
  }

  private named(before?: Thing): Things | null {
    const { cursor } = this;
    const known =
      this.them() ??
      this.attempt(() => this.oneOfBoth()) ??
      this.ofFrame() ??
      this.everyday() ??
      this.walls() ??
      this.groundHere() ??
      this.partsOfSolid();
    if (known) return known;
    const from = cursor.at;
    const kind = KIND_WORDS.find(({ word }) => this.take(word))?.kind;
    const word = cursor.text.slice(from, cursor.at);
    const base = (!kind || kind === "plane") && this.base(/đáy/i.test(word));
    const most = COUNTS.find(([count]) => count.test(word))?.[1] ?? 1;
    const again = this.meantAgain(kind, word, most);
    if (again !== undefined) return again;
    const nth = this.inOrder(kind);
    if (nth) return nth;
    const told = most > 1 && kind !== "point" ? this.dataInTurn() : [];
    if (told.length > 1) return told;
    const placed = kind === "point" ? this.placed(most) : [];
    if (placed.length > 0) return placed;
    const thing = base || this.bounded(this.name(kind, before?.kind), word, before);
    if (thing) return this.withItsData(thing, kind, word);
    if (!kind) return this.anyPoints() ?? this.unnamedData();
    const isRound = kind === "sphere" || kind === "circle";
    return this.nameless({ kind, isRound, word, most, earlier: cursor.text.slice(0, from) });
  }

  /** A thing that was named, with what is told of it in passing */
  private withItsData(thing: Thing, kind: Kind | undefined, word: string): Things | null {
    const { story } = this;
    // A height that goes to nothing known
    if (story.isPlane && /cao/.test(word) && !this.isSideOrDrawn(thing)) return null;
    this.callSized(thing, word);
    this.passOwner(thing);
    // "tại đầu A của đường kính AB"
    if (story.isPlane && isPoint(thing) && /^đầu/i.test(word))
      this.attempt(() => this.take(OF) && pointsIn(this.one() ?? undefined).includes(thing));
    this.take(NAMED_AGAIN);
    this.takeData(thing);
    // "Gọi (P) là parabol ⟨0⟩": of its kind nothing is told yet.
    if (kind && isKind(thing, "conic") && thing.isOpen) openConic(thing, word, story, this.cursor.text);
    return this.listed(thing, kind, word);
  }

  /** "đường tròn lớn tâm O" */
  private callSized(thing: Thing, word: string): void {
    const size = this.story.isPlane && isKind(thing, "circle") ? SIZED.exec(word) : null;
    if (size) this.story.callSized(size[1] !== undefined, thing as Thing<"circle">);
  }

  /** "Cạnh AB của tam giác ABC nằm trên d" */
  private passOwner(thing: Thing): void {
    const { isFlat, hasAxes } = this.story;
    if (!hasAxes && this.take(OF_IT)) return;
    const owner = isKind(thing, "line") ? isFlat && OF_FIGURE : isPoint(thing) && hasAxes && OF_TRIANGLE_IS;
    if (owner && this.take(owner)) this.attempt(() => this.take(OF) && this.figures());
  }

  private isSideOrDrawn({ formula }: Thing): boolean {
    const ends = formula?.parts ?? [];
    const isSide = this.story.shapes.some(({ corners }) =>
      ends.every((end) => corners.includes(end as Point)),
    );
    return (
      isSide ||
      ends.some((end) => !end.isOpen) ||
      this.story.conditions.some(({ things }) => ends.every((end) => things.includes(end)))
    );
  }

  /** "Hai mặt cầu tiếp xúc với nhau", "cắt mặt cầu theo …": those told before, or new ones of which more is told here. */
  private nameless(told: Nameless): Things | null {
    const { kind, isRound, word, earlier } = told;
    // "đường tròn tâm O" of a cylinder whose base has that centre
    const about = this.story.isSpace && kind !== "point" ? this.cursor.see(CENTRED)?.name : undefined;
    const placed = this.cutOrCentred(told, about);
    if (placed) return placed;
    const known = this.knownAlike(told);
    const sized = this.largeOrSmall(told);
    if (sized) return sized;
    const alike = this.allKnown(told, known);
    if (alike !== undefined) return alike;
    // "tiếp tuyến của đường tròn cắt AB": the one told before
    // "cùng thuộc một đường tròn" speaks of none that was told.
    const isAnother = this.story.isFlat && isRound && /^một\s/i.test(word);
    const again = this.graphs(told) ?? this.spokenOfAgain(told, known, isAnother, about);
    if (again) return again;
    const areTwo = this.makesTwo(told, known);
    const several = this.oneFromEach(told, areTwo);
    if (several !== undefined) return several;
    const same = this.dataAgain(kind);
    if (same) return [same];
    const made = this.makeNew(told, known, areTwo);
    if (made) return made;
    // "giao điểm của mặt phẳng với mặt cầu": the one that was told
    const planes = this.story.isSpace && word === "mặt phẳng " ? this.mentioned(kind, 1).slice(-1) : [];
    if (planes.length > 0) return planes;
    // "Hai dây AC và BD của một đường tròn", "tâm O của đường tròn": which nobody has told before
    // "Cho một đường tròn. Gọi O là tâm của nó"
    const isGiven = isAnother && this.story.hasFreeSizes && this.cursor.see(ALL_TOLD) !== undefined;
    if (this.story.isFlat && kind === "circle" && known.length === 0 && (isGiven || BELONGS.test(earlier)))
      return [this.story.new(kind)];
    return isRound && !isAnother && known.length > 0 ? known : null;
  }

  private largeOrSmall({ kind, word, most }: Nameless): Things | null {
    // "Hai đường tròn tiếp xúc trong: đường tròn lớn tâm O, đường tròn nhỏ tâm I"
    const own = this.story.isPlane && kind === "circle" ? SIZED.exec(word) : null;
    if (own && this.story.namelessPair()) return this.largest(own[1] !== undefined);
    const isSized = this.story.isFlat ? kind === "circle" : this.story.isSpace && kind === "sphere";
    const size = isSized ? this.cursor.take(LARGE_OR_SMALL)?.size : undefined;
    if (size) this.attempt(() => this.take(OF_BOTH) && this.group((one) => one.kind === kind));
    if (size) return this.largest(/lớn|to/i.test(size), most);
    return null;
  }

  /** Two new things at once */
  private makesTwo({ kind, most }: Nameless, known: Things): boolean {
    return (
      (most === 2 || (kind === "sphere" && most > 2 && most < 16)) &&
      (this.story.hasFreeSizes
        ? known.length === 0 &&
          (this.story.isSpace ? kind === "sphere" || kind === "plane" : kind === "circle")
        : kind === "line" || kind === "plane")
    );
  }

  /** Undefined where a single thing, or two, are made here. */
  private oneFromEach({ kind, word, most }: Nameless, areTwo: boolean): Things | null | undefined {
    // "các đường thẳng vuông góc với DE tại D và E" are several, and only one would be made here.
    const isPlain = this.story.hasFreeSizes || this.cursor.see(IN_SEVERAL) !== undefined;
    const areLines = kind === "line" || (kind === "plane" && this.story.isSpace);
    // "Từ A và B vẽ các đường vuông góc với Ox", "Qua A, B, C vẽ các tia song song": one from each
    const areEach = !this.story.isPlane && kind === "line" && this.starts > 1 && most > 1;
    if (areEach && /đường|tia/i.test(word)) return this.several(this.starts, kind);
    if (isPlain && areLines && most > 1 && !areTwo)
      return !this.story.hasAxes && /đường|tia|phẳng/i.test(word) ? this.several(most, kind) : null;
    return undefined;
  }

  private makeNew({ kind, word, most, earlier }: Nameless, known: Things, areTwo: boolean): Things | null {
    // Those of a solid are known.
    return this.attempt(() => {
      if (this.story.isSpace && /cạnh/i.test(word)) return null;
      const thing = this.story.new(kind);
      // "hai mặt phẳng song song với (P) và tiếp xúc với (S) tại H và K"
      const things = [thing, ...Array.from({ length: areTwo ? most - 1 : 0 }, () => this.story.new(kind))];
      if (areTwo) this.story.tellApart(thing, things[1]!);
      this.callSized(thing, word);
      const start = /cát tuyến/i.test(word) ? this.startOfSecant() : undefined;
      if (start) this.story.require(on(start, thing));
      const isTold = this.takeData(thing);
      if (isKind(thing, "conic"))
        (thing.isOpen ? openConic : callConic)(thing, word, this.story, this.cursor.text);
      if (kind === "point" || kind === "conic") this.story.ask(thing);
      // "mặt phẳng" alone says nothing.
      // "tâm O của một mặt cầu": one that is told here for the first time
      const isFirst = kind === "sphere" && known.length === 0;
      const isNew = !this.story.isFlat && isFirst && (/^một\s/i.test(word) || earlier.trim() === "");
      // "d song song với đường thẳng ⟨0⟩ cắt Oy", "Đường thẳng qua tiêu điểm F của elip ⟨0⟩ cắt elip đó": it is the first that cuts.
      // "Một tiếp tuyến và một cát tuyến cùng vẽ từ A": both are.
      const areAll = this.story.isPlane && kind === "line" && this.cursor.see(ALL_ALIKE) !== undefined;
      // "M nằm ngoài một mặt cầu bán kính 5 cm, cách tâm O 13 cm": M is.
      const isMore = () => this.tellMore(things, isNew && /ngoài\s*$/iu.test(earlier));
      return (isTold || areAll || isMore() || kind === "conic" || isNew || areTwo) && things;
    });
  }

  /** "M nằm ngoài (O). Vẽ một cát tuyến cắt (O) tại A và B": from M */
  private startOfSecant(): Point | undefined {
    const { story, drawnFrom, cursor } = this;
    if (!story.isPlane || cursor.see(IS_DRAWN)) return undefined;
    // "Từ M vẽ hai tiếp tuyến (A, B là tiếp điểm) và một cát tuyến": from M too
    const isBehindRemark =
      drawnFrom.length === 1 && / tiếp điểm[^.;]*$/iu.test(cursor.text.slice(0, cursor.at));
    if (drawnFrom.length > 0) return isBehindRemark ? drawnFrom.find(isPoint) : undefined;
    const last = story.mentions.findLast((one) => isPoint(one) && one.name !== "");
    if (!isPoint(last)) return undefined;
    const isOnRound = story.things.some(
      (one) => isRound(one) && (story.isOn(last, one) || areOne(story.centre(one), last)),
    );
    return isOnRound ? undefined : last;
  }

  /** "(Qua D và E vẽ) các đường thẳng song song với BC, cắt AC tại M và N": as many as the longest list that stands here. */
  private several(most: number, kind: "line" | "plane"): Things | null {
    const { text, at } = this.cursor;
    const sentence = text.slice(text.lastIndexOf(".", at) + 1, first(STOP, text, at)?.at);
    const counts = all(ANY_LIST, sentence).map(({ text }) =>
      /[A-Z]['\d]?[A-Z]/.test(text) ? text.split(/,|và/u).length : namesIn(text).length,
    );
    const count = most < 16 ? most : Math.max(0, ...counts);
    if (count < 2 || count > (this.story.isSpace ? 4 : 3)) return null;
    return this.attempt(() => {
      const lines = Array.from({ length: count }, () => this.story.new(kind));
      for (const [one, other] of pairsOf(lines)) this.story.tellApart(one, other);
      this.story.pair(lines);
      return this.tellMore(lines) && lines;
    });
  }

  /** "(từ) điểm M trên cạnh BC (đến AB)": where they lie may be told before what they are taken to. */
  starting(accepts?: (thing: Thing) => boolean): Things {
    const ones = this.group(accepts);
    // "từ hai đỉnh B và D của hình bình hành ABCD xuống AC"
    if (this.story.isPlane) this.passOwnFigure();
    // "từ điểm M nằm trong tam giác ABC đến AB"
    if (this.story.isPlane && this.cursor.see(LIES_WITHIN)) this.tellMore(ones, true);
    const isPlaced = ones.length === 1 && isPoint(ones[0]) && this.cursor.take(LIES_BEFORE);
    const place = isPlaced ? this.one() : null;
    if (place) this.story.require(on(ones[0] as Point, place));
    return ones;
  }

  /** "A và B", "A, B đến (P)", "M đến A và B": each with each. */
  pairs(): (readonly [Thing, Thing])[] {
    const before = this.isOfPair;
    this.isOfPair = true;
    const pairs = this.readPairs();
    this.isOfPair = before;
    return pairs;
  }
  private readPairs(): (readonly [Thing, Thing])[] {
    const [one, other] = (this.story.isPlane && this.them()) || [];
    if (one && other) return [[one, other]];
    const ones = this.starting();
    // "giữa SB và (ABCD), tan α = 2": the comma joins nothing.
    const others =
      this.attempt(() => {
        const found = this.take(TO) ? this.group() : [];
        return found.length > 0 && found;
      }) ?? [];
    if (others.length > 0) return ones.flatMap((one) => others.map((other) => [one, other] as const));
    // "giữa SB, SD và đáy": of each with the last one
    const last = ones.at(-1);
    const isShared = ones.length > 2 && ones.slice(0, -1).every(({ kind }) => kind !== last!.kind);
    return ones.length === 2 || isShared ? ones.slice(0, -1).map((one) => [one, last!] as const) : [];
  }

  /** "mặt cầu" that nothing more is told of here. */
  fresh(): Thing | null {
    const kind = KIND_WORDS.find(({ word }) => this.take(word))?.kind;
    return kind ? this.story.new(kind) : null;
  }

  /** "ba điểm A, B, C" */
  private listed(first: Thing, kind: Kind | undefined, word: string): Things {
    const things = [first];
    const most = COUNTS.find(([count]) => count.test(word))?.[1] ?? 1;
    // "hai mặt cầu (A) bán kính 3 và (B) bán kính 5"
    const tellSize = (ball: Thing) =>
      most > 1 &&
      isRound(ball) &&
      !this.story.isFlat &&
      this.cursor.see(OWN_RADIUS) &&
      this.tellOwnSize([ball]);
    // "hai mặt cầu (S1) tâm I, (S2) tâm J có bán kính 3 và 4": the radii are told of both.
    const tellCentre = (ball: Thing, how: typeof ABOUT | typeof EACH_ABOUT) => {
      const name = most > 1 && isRound(ball) && !this.story.isFlat ? this.cursor.take(how)?.name : undefined;
      if (name && isRound(ball)) this.story.equate(this.story.get("point", name), this.story.centre(ball));
      return name !== undefined;
    };
    const areAbout = tellCentre(first, EACH_ABOUT);
    tellSize(first);
    const next = () => {
      if (kind === "plane") this.take(PLANE_WORD);
      const thing = this.bounded(this.name(kind, kind), "", first);
      // "có các đỉnh A(1; 0), B(0; 2), C có tung độ dương": C is told by itself.
      const isOther = this.story.told.includes(first) && this.cursor.see(GOES_ON);
      // "ba điểm A, B, C là …"
      const isDue = things.length + 1 === most;
      if (!thing || (!isDue && (isOther || this.cursor.see(IS)))) return null;
      this.passOwner(thing);
      this.takeData(thing);
      if (areAbout) tellCentre(thing, ABOUT);
      tellSize(thing);
      return thing;
    };
    this.readList(next, most, things);
    // "Cho bốn điểm A, B, C": one is lacking.
    const isShort = things.length > 1 && things.length < most && most < 16 && this.cursor.see(ENDED);
    if (isShort && kind === "point" && this.story.isPlane) this.story.skip(UNTOLD);
    for (const [one, other] of pairsOf(things)) {
      // "Tính các độ dài AB và CD" tells nothing of their lines.
      if (!isKind(one, "point") && one.formula?.how !== "through") this.story.tellApart(one, other);
      if (/song song/i.test(word) && isKind(one, "line") && isKind(other, "line"))
        this.story.require(parallel(one, other));
    }
    return things;
  }

  /** "d và (P)", "hai đường thẳng a và b", "(P) với Ox, Oy, Oz": the first, and all others. */
  pair(accepts: (thing: Thing) => boolean = () => true): readonly [Thing, Things] | null {
    const read = (isShort: boolean) => this.attempt(() => this.readPair(accepts, isShort));
    return read(false) ?? read(true);
  }

  /** "đường thẳng vuông góc với (P) và (Q)": both belong to the line, or `isShort`, and (Q) is the second of the pair. */
  private isShort = false;

  private readPair(accepts: (thing: Thing) => boolean, isShort: boolean): readonly [Thing, Things] | null {
    this.isShort = isShort;
    const [one, ...rest] = this.them(accepts) ?? this.noun() ?? [];
    this.isShort = false;
    if (!one || !accepts(one)) return null;
    // "tiếp điểm của đường tròn (I) nội tiếp tam giác ABC với BC và CA"
    if (this.story.isPlane && this.cursor.see(FITTED)) this.tellMore([one], true);
    const others = rest.length > 0 ? rest : this.take(TO) ? this.group(accepts) : [];
    return others.length > 0 && others.every(accepts) ? [one, others] : null;
  }

  /** "tia Ox", "đoạn AB": the same line, but not all of it. */
  private bounded(thing: Thing | null, word: string, before: Thing | undefined): Thing | null {
    // "Kéo dài đoạn AB cắt Ox tại K": beyond its ends
    const { text, at } = this.cursor;
    const isLonger = this.story.hasAxes && MADE_LONGER.test(`${text.slice(0, at)}|${text.slice(at)}`);
    const own = /tia/i.test(word)
      ? "ray"
      : isLonger
        ? null
        : (this.story.isPlane ? /đoạn|cạnh|đáy|chéo/i : /đoạn|cạnh|chéo/i).test(word)
          ? "segment"
          : null;
    if (isKind(thing, "line") && thing.formula?.how === "through") this.tellSide(word, ...this.ends);
    const reach = own ?? (word ? null : (before?.reach ?? null));
    if (thing && (/đường thẳng/i.test(word) || (!word && before && this.story.endless.has(before))))
      this.story.endless.add(thing);
    // Which way "tia Ax" leads is known only where it is drawn.
    const isEitherWay =
      this.story.isFlat && !this.story.isPlane && thing?.data === null && /^[A-Z][a-z]$/.test(thing.name);
    if (!reach || !isKind(thing, "line") || isEitherWay) return thing;
    const [a, b] = thing.name.length > 1 ? this.ends : [];
    const part =
      a && b && thing === this.story.line(a, b)
        ? lineThrough(a, b)
        : Thing.from("line", [thing], (at) => at(thing), "same");
    part.reach = reach;
    const isDrawn = DRAWS_LINES.test(text.slice(0, at)) && ENDS_THERE.test(text.slice(at));
    const isAlike = !word && before?.reach === "ray" && this.story.endless.has(before);
    if (a && b && isDrawn && (isAlike || /^tia\s*$/i.test(word))) this.story.endless.add(part);
    return this.story.add(part);
  }

  /** "(A, d)", "(d, d')" */
  protected spanned(): Thing<"plane"> | null {
    const [one, [other, more] = []] = (this.take(OPENS) && this.pair()) || [];
    if (more || !this.take(CLOSES)) return null;
    const [line, held] = isKind(one, "line") ? [one, other] : [other, one];
    return isKind(line, "line") && isKind(held, "line", "point")
      ? this.story.add(planeWith(line, held))
      : null;
  }

  /** "mọi điểm của d": what holds of some holds of all. */
  private anyPoints(): Things | null {
    const line = this.take(ANY_POINT) ? this.one() : null;
    if (isRim(line)) return somePointsOn(line).slice(0, 1);
    return isKind(line, "line") ? somePointsOn(line) : null;
  }
}

/** "cạnh SA của hình chóp S.ABC", "Hình hộp này có AB = 6" */
const IS_DRAWN = say`(?:bất k[ìỳ] )?(?:(?:đi )?qua|vẽ từ|vuông góc|song song)${END}`;
const OWN_SOLID = say`
  (?:(?:của|trong|ở) )?(?:(?:hình|khối) (?:chóp|lăng trụ|hộp|lập phương)|tứ diện|lăng trụ|(?<=của )(?:mặt )?đáy)
    (?: chữ nhật)?(?:
      (?: (?:này|đó|ấy|đã cho|nói trên))?
        (?=,? (?:có|với|thì|là \d|dài|bằng|cao|hợp|tạo|vuông góc|song song|cắt)${END})
      |${END} ?${named("corners", `(?:${LABEL}\\.?){4,8}`)}${END}
    )
`;
/** "một sợi dây căng bên trong hình hộp" */
const INSIDE_IT = say`
  (?:(?:nằm|đặt|để|căng|vừa|khít|gọn|ở|bên|hoàn toàn) ){0,4}trong (?:lòng |không gian )?(?:của )?
    (?:(?:hình|khối) (?:chóp|lăng trụ|hộp|lập phương)|tứ diện|lăng trụ)(?: chữ nhật)?
    (?: (?:này|đó|ấy|đã cho|nói trên))?${END}(?! (?:${LABEL}|(?:nhỏ|lớn|khác|kia)${END}))
`;
/** "trung điểm của cạnh huyền BC của tam giác ABC vuông tại A" tells of the triangle, too. */
const TELLS_OWN_FIGURE = say`
  (?:của|trong|ở) tam giác (?:
      (?:nhọn|tù|vuông cân|vuông|cân|đều) (?:${LABEL}){3}
      |(?:${LABEL}){3} (?:đều|(?:vuông cân|vuông|cân) (?:tại|ở))
    )${END}
`;
const OF_OWN_FIGURE = say`
  của nó${END}
  |(?:của|trong|ở) (?:tam giác|tứ giác|hình (?:thang|vuông|thoi|bình hành|chữ nhật))
    (?: (?:này|đó|ấy|đã cho|nhọn|tù|vuông cân|vuông|cân|đều))?${END}(?: ?${run("corners", 3, 4)})?
`;
const MADE_LONGER = say`kéo dài (?:\p{Ll}+ ){1,3}${LABEL}${LABEL} ?\||\| ?kéo dài${END}`;
const SIZED = /tròn (?:(lớn|to)|nhỏ|bé)\s*$/iu;
const ENDED = phrase`[.;)]|$`;
const HALF = say`^(?:(?:cùng|một|các|hai|ba) ){0,2}nửa đường tròn${END}`;
const TURNS = /(?<!\p{L})(?:quay|xoay)(?!\p{L})/iu;
const THING_NAMED = phrase`(?:(?!(?:chạm|tựa|lấy|vẽ|gọi) )\p{L}{2,9} ){1,5}${LABEL}${END}`;
const PLACE = say`
  (?:góc(?! [A-Z]['\d]? ?(?:=|bằng|là))|đỉnh|chân|gốc|ngọn|nóc|đầu|mép|vị trí|điểm|một|hai|ba|bốn|các|những)${END}
`;
const BASES_AHEAD = say`(?:hai|các) (?:mặt |đường tròn )?đáy${END}`;
const IDLE = phrase`\p{L}{1,30}`;
/** "Hai mặt bên (liên tiếp) SAB, SAD vuông góc với đáy" goes on as one list. */
const WHICH_OF_THEM = say`(?<=(?:mặt|cạnh|bên|đáy|đoạn|đường|tia|điểm) )(?:\p{Ll}{2,7} ){1,2}(?=(?:${LABEL}){1,4}${END})`;
const MEETS = say`(?:giao(?= điểm)|thẳng(?= hàng)|(?:tiếp|hình|vị)(?= (?:điểm|chiếu|trí)))${END}`;
/** "SA chọc vào đáy" */
const BEHIND_NAME = /(?:[A-Z]['\d]?|\((?:[A-Zα-ω]['\d]?){1,4}\))\s*$/u;
/** "(Trội) các cạnh SA, SB lấy M, N" would tell where they lie. */
const BEFORE_THING = say`\p{Ll}{2,7} (?:(?:các|hai|ba|một) )?(?:cạnh|đoạn|mặt|đường|tia|đáy|điểm|tâm)${END}`;
/** Things described by things; no statement goes deeper. */
const DEEPEST = 10;
/** In steps of the budget: what can be read in two ways at each depth would never end. */
const READING = 150;
const ANY_LIST = phrase`(?<![\p{L}\d'])${listOf(`(?:${LABEL}){1,2}[t-z]?${END}`)}`;
const THROUGH = `(?:(?:(?:đi )?qua|từ) (?:điểm )?${LABEL}(?: và|,)? )?`;
/** "Vẽ đường vuông góc với (P) và đường vuông góc đến Oz" */
const NEXT_DRAWN = `(?<=[Vv]ẽ [^.;,]{0,20}đường (?:thẳng )?${THROUGH}(?:vuông góc|song song) [^.;]{2,40})
  (?:,|và|, và) (?:một )?đường (?:thẳng )?${THROUGH}(?:vuông góc|song song)${END}`;
/** What these begin belongs to no list before them. */
const NEXT_NOUN = say`
  ${NEXT_DRAWN}
  |${anyOf([
    ["M thuộc AB«, tâm» nằm trên d", `(?:,|và) tâm${END}(?= (?:nằm|thuộc|ở|trên|có)${END})`],
    ["vuông góc với AB «và một cạnh» bằng 3", "(?:,|và) một (?:cái|cạnh)|(?:,|và|, và) nối"],
    [
      "vuông góc với OM «và dây» CD",
      `(?:,|và) (?:dây|đường kính|tiếp tuyến|đường cao|trung tuyến|bán kính|phân giác)(?= [A-Z])`,
    ],
    ["AB // CD«, đáy nhỏ» AB", ",(?: có)? (?:(?:cạnh )?đáy (?:lớn|nhỏ|bé)|cạnh bên)(?= [A-Z])"],
    ["cắt AB«, đường thẳng qua» C cắt AD", ", đường thẳng (?:đi )?(?:qua|vuông|song)"],
    [
      "O thuộc d «và đường tròn (O) đường kính» AB",
      `(?<=thuộc [^.;,]{2,20} )và (?:một )?đường tròn (?:\\(${LABEL}\\) )?(?:có )?(?:đường kính|tâm)`,
    ],
    ["đi qua A «và một đường tròn khác»", "(?:,|và) (?:một )?đường tròn (?:khác|(?:đi )?(?:qua|tiếp xúc))"],
  ])}${END}
`;
const SIDE = `(?:${words("mặt phẳng")}~)?(?:\\((?:${LABEL}){3,4}\\)|${LABEL}${LABEL})`;
/** "(P) chứa đường thẳng a, đường thẳng b cắt (P)", "SA ⊥ (ABCD), (SBC) và (SCD) đều tạo với đáy góc 60°" */
const NEXT_LINE = say`
  ${NEXT_DRAWN}
  |, (?:đường|chiều) cao ${LABEL}${LABEL}${END}
  |, đường thẳng [a-zΔ]'?${END} cắt${END}
  |, (?:(?:hai|các) (?:mặt phẳng |cạnh )?)?${SIDE}(?:(?:,| và) ${SIDE}){1,3} (?:(?:đều|cùng|lần lượt) ){0,2}
    (?:tạo|hợp|vuông góc|song song|cắt)${END}
`;
const OWN_RADIUS = say`(?:có )?bán kính${END}(?! (?:lần lượt|theo thứ tự))`;
const ABOUT = say`(?:có )?tâm (?:là )?${named("name", LABEL)}${END}`;
const EACH_ABOUT = say`
  (?:có )?tâm (?:là )?${named("name", LABEL)}${END}
    (?=(?:,|,? và) (?:mặt cầu )?\(?${LABEL}\)? (?:có )?tâm (?:là )?${LABEL}${END})
`;
const FITTED = say`(?:nội|ngoại) tiếp${END}`;
const WITH = say`với${END}`;
const ALIKE_OF_ANOTHER = say`(?:,|và|, và) ${LABEL}${LABEL} (?:của|với|đến|tới) (?:đường tròn )?\(`;
const OWN_CENTRE = say`, (?:có )?tâm ${LABEL}${END}(?= ?(?:[.,;)]|$))`;
/** "hình chiếu K của M lên Oz và độ dài HK" */
const NEXT_SIZE = say`(?:,|và|, và) (?:độ dài|diện tích|chu vi|số đo)${END}`;
/** "Vẽ đường thẳng MN, tia NP, đoạn thẳng MP" */
const DRAWS_LINES = /(?:^|[.;,?!]\s*)(?:hãy )?vẽ [^.;?!]*$/iu;
const ENDS_THERE = /^\s*(?:[.,;]|và (?:tia|đoạn|đường|[A-Z]['′]?[A-Z]['′]?\s*(?:[.,;]|$))|$)/u;
/** "A ⟨0⟩, G ⟨1⟩ là trọng tâm, M ⟨2⟩ là trung điểm của AB" */
const IS_ROLE = say`là (?:một )?(?:trung điểm|tr(?:ọng|ực) tâm|tâm|hình chiếu|giao điểm|chân|điểm)${END}`;
const NEXT_IS = say`${LABEL}(?:,| và|, và) ${LABEL} là${END}`;
const OWNER_AHEAD = say`
  (?:,|và|, và)
    (?: (?!(?:cắt|là(?! chân)|có|đi|qua|thuộc|nằm|vuông|song|tiếp|biết|lấy|vẽ|gọi|cho|sao|để|tại|đến|tới|từ|với|viết|lập|khi|nếu)${END})
      (?:\p{Ll}+|${LABEL}${END}),?){1,9} (?:của|giữa)
    ${END}
`;
const ALSO_OF = say`(?:,|và|, và) của${END}`;
/** "cạnh BC ấy" */
const NAMED_AGAIN = say`(?:đó|ấy|này|nói trên)${END}(?! là${END})`;
const OF_IT = say`của nó${END}`;
const SEPARATED = /(?:[,;]|(?:^|\s)(?:và|còn))\s*$/iu;
const NAME_OF = phrase`${named("name", LABEL)}~(?=của )`;
const OF_NEXT = say`(?:của|từ|trên)${END}`;
const IS_NAMED = say`(?:lần lượt )?(?:gọi )?là (?:điểm )?${LABEL}${END}`;
const HYPOTENUSE = say`cạnh huyền${END}(?! [A-Z])`;
const ACROSS = say`(?:cạnh (?:bên )?)?đối diện${END}`;
const BASE_OF_SIZE = say`(?:cạnh )?đáy ${said("size", "lớn|nhỏ|bé|dài|ngắn")}${END}(?! ?[A-Z(\d]| (?:là|bằng|dài)${END})`;
const WITH_CORNER = say`(?:(?:với|của) )?(?:(?:đỉnh|góc|cạnh) )?(?=${LABEL}(?:${LABEL})?${END})`;
const SHARED = say`
  (?:cạnh (?:đáy |huyền )?|đáy )chung${END}
    (?: (?:này|đó|ấy|của (?:chúng|hai (?:tam giác|mặt))(?: (?:này|đó|ấy))?)${END})?(?! [A-Z])
`;
const THAT_SEGMENT = say`
  (?:
      (?<=trung điểm (?:${LABEL} )?của )(?:chúng|hai điểm (?:này|đó|ấy))
      |đoạn(?: thẳng)? nối (?:chúng|hai điểm (?:này|đó|ấy|trên))
      |(?:(?:đoạn(?: thẳng)?|cạnh(?: bên)?|dây) )?(?:này|đó|ấy|nói trên|(?:vừa|mới) (?:nối|vẽ|dựng))
      |nó
    )${END}
`;
const JOINS = say`
  (?<=trung điểm (?:${LABEL} )?của )(?:hai điểm )?(?=${LABEL}(?: ?⟨\d+⟩)?(?:,| và) ${LABEL}${END})
  |(?:(?:đoạn|con) )?(?:(?:đường )?thẳng|đoạn|đường) (?:nối(?! (?:này|đó|ấy))|có hai (?:đầu(?: mút)?|mút)(?: là)?)
    ${END}
`;
const A_POINT = say`điểm${END}`;
const LARGE_OR_SMALL = say`${said("size", "lớn|nhỏ|to|bé")}(?: hơn| nhất(?! (?:có|nội|đặt|nằm|mà|trong)${END}))?${END}(?! nhất)`;
/** "đường tròn nhỏ trong hai đường tròn đồng tâm O" */
const OF_BOTH = say`(?:trong|của) (?:số )?(?=hai đường tròn${END})`;

/** "Đường thẳng qua A và điểm B có phương trình là": no point has one. */
const HAS_EQUATION = say`có phương trình${END}`;

const IN_SEVERAL = say`[^.;]{0,60}? tại ${LABEL}(?:,| và) ${LABEL}${END}`;
/** "tâm" of "các tâm của mặt cầu"; "đường trung trực", "trung trực" and "hai đường trung trực" are of one kind. */
const headOf = (words: string): string =>
  words
    .toLowerCase()
    .replace(SEVERAL, "")
    .trim()
    .replace(/^(?:đường|tia|đoạn)(?: thẳng)? (?=\p{L})/u, "")
    .split(" ")[0]!;
const SEVERAL = /^(?:chân )?(?:các|hai|ba|bốn|năm|sáu|tám|những)(?!\p{L})/iu;
const ARE_ALIKE = say`(?:(?:đều|cùng) )?(?:bằng|vuông góc với) nhau${END}`;
const HAS = /(?<!\p{L})(?:có|với)\s+$/iu;
const IS_CALLED = say`(?:lần lượt )?là${END}(?= ${LABEL})`;
const TOGETHER = say`và${END}`;
const ENDS = say`
  [.;?!]
  |$
  |(?:,|và${END}) (?:đồng thời )?(?:phương trình|đi qua|chứa|cắt|vuông góc|song song|tiếp xúc|tạo|hợp|cách)${END}
`;
const ANY_VECTOR = new Thing("vector");
const OWNER = `của (?:tam|tứ|hình) [^.;,A-Z]{0,20}(?:${LABEL}){3,4}${END}` as const;
const OF_FIGURE = say`(?=${OWNER})`;
/** "Tìm B và C của tam giác ABC, biết …" asks for them, and the triangle is told with what follows. */
const OF_TRIANGLE_IS = say`(?=${OWNER} (?:(?:lần lượt|cùng|đều) )?(?:là|thuộc|nằm|ở|trên|có (?:hoành|tung|cao) độ)${END})`;
const LIES_BEFORE = say`
  (?:bất k[ìỳ] )?(?:
      (?:nằm trên|thuộc|của)${END}(?=[^.;=]{2,70}? (?:trên|xuống|lên|đến|tới)${END})
      |trên${END}(?=[^.;=]{2,70}? (?:xuống|đến|tới)${END})
    )
`;
const LIES_WITHIN = say`(?:nằm |ở )?(?:(?:bên |phía |miền )?trong|giữa hai đường tròn)${END}`;
const PLANE_WORD = say`mặt phẳng${END}(?= \((?:[A-Z]['\d]?){3})`;
/** "Đường thẳng đi qua A và B là d": no point is. */
const ITS_NAME = ` (?:[a-zΔ]['\\d]?${END}|\\([A-Zα-ω]['\\d]?\\))`;
/** "C đối xứng với A qua I và D đối xứng với B" */
const IS = say`(?:là(?! (?:bao nhiêu|gì|mấy|(?:nhỏ|bé|lớn|ngắn|dài) nhất)${END}|${ITS_NAME})|đối xứng(?! (?:với )?nhau))${END}`;
const ARE_NAMED = say`là (?:(?:các|hai|ba) )?(?:điểm )?${named("names", listOf(`${LABEL}${END}(?: ?⟨\\d+⟩)?`, 1))}`;
const GOES_ON = say`
  (?:
      là(?! (?:nhỏ|bé|lớn|ngắn|dài) nhất${END}|${ITS_NAME}| ${LABEL}${LABEL}(?:,| và) ${LABEL}${LABEL}${END})
      |kéo dài
      |đều
      |cũng
      |lại
      |thì
      |vừa
      |vuông
      |cân
      |đi qua
      |chứa
      |cắt
      |song song
      |tiếp xúc
      |tạo
      |hợp
      |cách
      |bằng
      |có(?! (?:tâm|bán kính|đường kính))
      |cùng
      |ngược
      |trùng
      |nằm
      |thuộc
      |nhận
      |đối xứng
      |gấp
      |dài
      |kém
      |(?:lớn|nhỏ|dài|ngắn) (?:hơn|nhất)
      |không (?:cắt|giao|đi qua)
    )${END}
  |[⊥=∥∈⊂≡]
  |//
`;

const OF = say`(?:của|giữa|cho|với)${END}`;
const TOLD_OF = say`${MARK} của${END}`;
const REMARK_WITHIN = phrase`\((?:\([^()]{1,12}\)|[^()⟨]){4,120}\)(?=~(?:,|và|trên|xuống|lên|đến|tới|theo|tại)(?!\p{L}))`;
const REMARK = phrase`\([^()⟨]{4,60}\)(?=~(?:của|giữa|với)(?!\p{L}))`;
const [OPENS, CLOSES] = [phrase`\(`, phrase`\)`];
const TO = say`(?:,|;|(?:(?:lần lượt|theo thứ tự) )?(?:và|(?:so )?với|cùng|đến|tới|lên|xuống)${END})`;
const ALL_TOLD = say`(?=[.,;:]|$)`;
const BELONGS = /(?:của|trong|tâm|trên|thuộc)\s*$/iu;
const ALL_ALIKE = say`cùng (?:đi qua|vẽ|xuất phát)${END}`;
const ANY_POINT = say`(?:mọi|mỗi) điểm (?:của|thuộc|trên|nằm trên)${END}`;
