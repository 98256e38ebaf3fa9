/**
 * Flat things with corners: a yard, a tray that hangs, a door. On some of them one stands, and they are the ground; each of the others is a
 * plane of its own: "cách mâm 40 cm" is told of the plane through its corners.
 */
import { namesIn } from "../../../../text/say";
import { sidesAlike } from "../../formulas";
import type { Spot } from "../../scene";
import { type Word, wordsOf } from "../../words";
import { degreesOf, type Ray } from "../atlas";
import { type Being, isPoint, isRound, type Mention } from "../beings";
import { Topic } from "../topic";

/** Of these pieces of land nobody stands on any. */
const SHEETS =
  /mặt (?:trước|sau|bên)|biển|nắp|tấm|miếng|giấy|bìa|vải|kính|khung|tranh|cánh|cửa|màn hình|bàn phím|bảng|bản đồ|mặt cắt|trần|mái|sách|vở/iu;
/** Everybody knows their shape. */
const OBLONG = /cửa|màn hình|bàn phím|bảng|bìa|sách|vở|tấm (?:pin|kính|ván|gỗ|tôn)|giấy/iu;
/** One stands on them, or things do. */
const LEVEL = /^(?:mặt )?(?:sàn|bàn|nền|trần|bục)/u;
const TABLES = /bàn(?! phím)|ghế|kệ|bục/iu;
const SHAPE = /^(?:tam giác|tứ giác|hình (?:vuông|chữ nhật|thoi|bình hành|thang)|lục giác|ngũ giác)$/u;
const TRAITS = /^(?:đều|vuông|cân)$/u;
/** What stands between a thing and the name of its corners */
const CALLS = /^(?:geometry|be|have|of|idle|sort|count|flat|proper|noun)$/;
const ENDS = "(?:[A-Z]['′]?\\d?){1,2}(?:(?:, | và )[A-Z]['′]?\\d?)*";
/** "P và Q đến vị trí P' và Q'" */
const MOVES = new RegExp(
  `(${ENDS}) (?:(?:lần lượt|chuyển|dời|di|dịch|quay|đi) )*(?:đến|tới|sang|thành|ở(?= vị trí))(?: (?:các|hai))?(?: (?:vị trí|điểm))?(?: mới)? (${ENDS})(?!\\p{L})`,
  "gu",
);
const EVEN = new Map([
  [3, "tam giác đều"],
  [4, "hình vuông"],
  [6, "lục giác đều"],
]);
/** "căng một tấm bạt phẳng qua bốn đầu cột A', B', C', D'" */
const STRETCHED =
  /(?:tấm|mái|miếng) \p{Ll}+(?: \p{Ll}+)? phẳng [^.;,A-Z]{2,40}((?:[A-Z]['′]?\d?, ){3,}[A-Z]['′]?\d?)(?!\p{L})/gu;
const ALIKE = /hai (?:hình|tấm|mặt|mái|cánh)(?: \p{Ll}+){0,3} bằng nhau/u;
const OPENED = /(?:mở|quay|xoay|nghiêng)(?: ra)?(?: (?:một|góc))* (\d+)° so với/u;
/** "Cửa mở một góc 60°": from where it was */
const OPENS = /^(?:mở|quay|xoay|đẩy|kéo|gập|gấp)(?!\p{L})/iu;

interface Face {
  /** Nothing where only its shape was told */
  readonly word: string;
  readonly being: Being & { readonly corners: readonly Spot[] };
  readonly isGround: boolean;
}

/** Between two rectangles with one edge: "góc CBE" of ABCD and ABEF */
function angleAtHinge(one: readonly string[], other: readonly string[]): string {
  const at = one.findIndex((corner) => !other.includes(corner));
  const hinge = [at - 1, at + 1].map((i) => one.at(i % one.length)!).find((corner) => other.includes(corner));
  const end = other[at];
  return hinge && end && !one.includes(end) ? `góc ${one[at]}${hinge}${end}` : "";
}

const isFlat = ({ noun, text }: Word): boolean =>
  (/^(?:level|land|rim|way|spot|round|here)$/.test(noun ?? "") && text !== "góc") || /^cửa sổ/iu.test(text);

export class Faces extends Topic {
  private readonly all: Face[] = [];
  /** Those of whom three or more were told together last */
  group: readonly Being[] = [];
  /** In this sentence */
  private isGroupNew = false;
  remember(points: readonly Being[]): void {
    if (points.length > 2) [this.group, this.isGroupNew] = [points, true];
  }

  /** "Nền nhà là hình chữ nhật ABCD", "cánh cửa ABCD … mở đến vị trí ABEF" */
  call(sentence: string): string {
    this.isGroupNew = false;
    let told = sentence;
    const words = wordsOf(sentence).filter(({ sign }) => sign !== "end");
    for (const [i, { sign, text }] of words.entries()) {
      const names = sign === "name" && words[i + 1]?.text !== "=" ? namesIn(text) : [];
      if (names.length < 3 || words[i - 1]?.text === "góc") continue;
      const from = words.slice(0, i).findLastIndex((word) => !CALLS.test(word.sign)) + 1;
      // "Cầu trượt trong sân chơi là hình chữ nhật ABCD": not the yard
      const isAside =
        /^(?:in|at|on|near)$/.test(words[from - 1]?.sign ?? "") &&
        words.slice(from, i).some(({ sign }) => sign === "be");
      const aside = isAside ? words.slice(0, from - 1).findLast(isFlat) : undefined;
      const before = aside ? [aside] : words.slice(from, i);
      // "Một chiếc bàn có mặt bàn là hình vuông ABCD"
      const own = before.slice(
        before.findLastIndex((word) => word.sign === "have" || word.text === "gồm") + 1,
      );
      // "tấm thạch cao": whatever it is made of
      const sheet = before.findIndex((word) => /^(?:tấm|miếng|mảnh)$/iu.test(word.text));
      const called = before
        .slice(sheet)
        .filter(({ sign }) => /^(?:idle|sort)$/.test(sign))
        .map((word) => word.text)
        .join(" ");
      const thing =
        own.find(isFlat) ??
        before.find(isFlat) ??
        (sheet < 0 ? undefined : { ...before[sheet]!, text: called, noun: "land" as const });
      const isShaped = [...before, ...words.slice(i + 1, i + 3)].some((word) => word.sign === "geometry");
      const isThere = thing?.noun === "here" || before.at(-1)?.noun === "here";
      if (isThere && this.turn(names))
        told = told.replace(new RegExp(` (?:đến|tới|sang) vị trí(?: mới)? ${text}(?!\\p{L})`, "u"), "");
      else if (thing?.noun !== "here") this.add(thing, names, isShaped);
    }
    for (const [, corners = ""] of sentence.matchAll(STRETCHED)) this.say(`${corners} đồng phẳng`);
    this.moveCorners(sentence);
    const both = ALIKE.test(sentence) ? this.all.slice(-2) : [];
    if (both.length === 2)
      this.say(...sidesAlike(both.map(({ being }) => being.corners.map(this.atlas.name))));
    return told;
  }

  private say(...facts: readonly string[]): void {
    for (const fact of facts) this.atlas.tells(() => fact);
  }

  private add(thing: Word | undefined, names: readonly string[], isShaped: boolean): void {
    const { atlas } = this;
    const { text = "", noun = "" } = thing ?? {};
    const corners = names.map((name) => atlas.scene.spotOf(name));
    if (this.all.some(({ being }) => being.corners.every((corner) => corners.includes(corner)))) return;
    // "mặt sàn A'B'C'D'" of a house on posts
    const isHigh = (TABLES.test(text) && this.hasLegs(names)) || names.every((name) => name.endsWith("'"));
    const isOnGround = /^(?:level|land|spot)$/.test(noun) || /^(?:thành|mép|bờ) (?:bể|hồ|ao|sân)/u.test(text);
    const isGround = isOnGround && !SHEETS.test(text) && !isHigh;
    if (isGround) atlas.heights.onGround(corners);
    if (!isShaped && names.length === 4 && OBLONG.test(text)) this.say(`Cho hình chữ nhật ${names.join("")}`);
    this.keep(text.toLowerCase(), corners, isGround);
  }
  /** "Ba cọc AM, BN, CP … Tam giác ABC vuông tại A": what has a shape there is on the ground, but a sheet lies on top of them. */
  settle(): void {
    const { ground, beings } = this.atlas;
    // A lamp hangs level.
    const isHung = this.isRingFlat || (!!ground?.isCeiling && !!beings.round);
    if (isHung && this.group.length > 2) ground?.layFlat(this.group.map(({ spot }) => spot));
    for (const { word, being, isGround } of this.all) {
      const posts = being.corners.map((corner) => beings.all.find(({ pair }) => pair?.includes(corner)));
      const isOnPosts = posts.every((post) => post) && new Set(posts).size === posts.length;
      // "Ba chân que tạo thành tam giác đều … Tính chu vi tam giác ABC"
      const isTop = posts.some((post) =>
        post?.pair?.some((end) => !being.corners.includes(end) && ground?.isLow(end)),
      );
      if (isGround || !isOnPosts || isTop) continue;
      const isPrimed = being.corners.every(({ name }) => name?.endsWith("'"));
      const isRaised = SHEETS.test(word) || TABLES.test(word) || isPrimed;
      if (isRaised && LEVEL.test(word)) ground?.layFlat(being.corners);
      if (isRaised) ground?.raise(being.corners);
      else ground?.onGround(being.corners);
    }
  }
  private keep(word: string, corners: readonly Spot[], isGround: boolean): Face {
    const known = this.all.find(
      ({ being }) =>
        being.corners.length === corners.length && corners.every((corner) => being.corners.includes(corner)),
    );
    if (known) return known;
    const being = { ...this.atlas.beings.add("land", word.split(" ")), corners };
    const face = { word, being, isGround };
    this.all.push(face);
    this.atlas.ground?.faces.push(corners);
    return face;
  }
  /** "bốn chân AE, BF, CG, DH": a table stands on them. */
  private hasLegs(corners: readonly string[]): boolean {
    const legs = /chân(?: \p{Ll}+){0,6} ((?:[A-Z]['′]?\d?){2}(?!\p{L}))/u.exec(this.atlas.text)?.[1];
    return !!legs && namesIn(legs).some((name) => corners.includes(name));
  }

  // -- What turns about one of its edges

  private moveCorners(sentence: string): void {
    const listOf = (names = "") => namesIn(names.replace(/,| và |\s/gu, ""));
    const moves = new Map(
      [...sentence.matchAll(MOVES)].flatMap(([, from, to]) => {
        const news = listOf(to);
        return listOf(from).map((old, i) => [old, news[i] ?? old] as const);
      }),
    );
    const isMoved = ({ being }: Face) => being.corners.filter(({ name }) => moves.has(name!)).length === 2;
    const was = this.all.findLast(isMoved)?.being.corners;
    if (was) this.turn(was.map(({ name }) => moves.get(name!) ?? name!));
  }
  /** It has turned about the edge that both have. */
  private turn(names: readonly string[]): boolean {
    const isIt = ({ being: { corners } }: Face) =>
      corners.length === names.length && corners.filter(({ name }) => names.includes(name!)).length === 2;
    const was = this.all.findLast(isIt);
    if (!was) return false;
    const corners = was.being.corners.map(this.atlas.name);
    this.say(`Cho hình chữ nhật ${names.join("")}`, ...sidesAlike([corners, names]));
    this.swept = angleAtHinge(corners, names);
    // "mở ra 45° so với lúc đóng"
    const turn = OPENED.exec(this.atlas.text)?.[1];
    if (turn && this.swept) {
      this.say(`${this.swept} = ${turn}°`);
      this.opened = Number(turn);
    }
    return true;
  }
  /** The angle between both positions of what has turned */
  private swept = "";
  /** Something has turned about its edge. */
  get areHinged(): boolean {
    return this.swept !== "";
  }
  /** In degrees, where that has been told */
  private opened: number | undefined;
  /** Between what has turned and where it was, or two that have one edge: "màn hình mở một góc 110° so với bàn phím" */
  private get opening(): string {
    const [one, other] = this.all.slice(-2).map(({ being }) => being.corners.map(this.atlas.name));
    const areHinged = !!one && one.filter((corner) => other?.includes(corner)).length === 2;
    return this.swept || (areHinged ? angleAtHinge(one, other!) : "");
  }

  // -- Where they are spoken of again

  private signs = (at: number): Word["sign"] | "" => this.focus.signAt(at) ?? "";
  /** Nothing where no face is told of; `null` where all has been told */
  read(word: Word): Mention | null | undefined {
    const { focus } = this;
    const at = focus.at;
    if (SHAPE.test(word.text)) return this.readShape(at);
    // "hai hình này bằng nhau": that has been told.
    if (word.text === "bằng nhau" && focus.open.length < 2 && ALIKE.test(this.atlas.text)) {
      focus.at += 1;
      return null;
    }
    return this.readPlane(at) ?? this.readCentre(at) ?? this.readFace(at) ?? undefined;
  }

  /** "mặt phẳng (ABC)", "mặt phẳng miệng giỏ" */
  private readPlane(at: number): Mention | undefined {
    const { words } = this.focus;
    const { round } = this.atlas.beings;
    // Whoever hangs right above it is as far from its middle.
    if (round && words[at]?.text === "mặt phẳng" && /^(?:rim|round)$/.test(words[at + 1]?.noun ?? ""))
      return { who: [this.atlas.beings.add("here", [], { spot: round.spot })], to: at + 2 };
    const isIt =
      words[at]?.text === "mặt phẳng" && this.signs(at + 1) === "open" && this.signs(at + 3) === "close";
    const names = isIt ? namesIn(words[at + 2]!.text) : [];
    if (names.length < 3) return undefined;
    const corners = names.map((name) => this.atlas.scene.spotOf(name));
    return { who: [this.keep(names.join(""), corners, false).being], to: at + 4 };
  }

  /** "tạo thành một tam giác đều cạnh 3 m": of those who were told last */
  private readShape(from: number): null | undefined {
    const { atlas, focus } = this;
    const { words } = focus;
    let to = from + 1;
    while (TRAITS.test(words[to]?.text ?? "")) to += 1;
    const points = focus.about.filter(isPoint);
    const corners = (points.length > 2 && !this.isGroupNew ? points : this.group).map(({ spot }) => spot);
    if (this.signs(to) === "name" || corners.length < 3) return undefined;
    const shape = words
      .slice(from, to)
      .map(({ text }) => text)
      .join(" ");
    const size = words.findIndex(({ sign }, i) => i >= to && !/^(?:near|idle|have|be|with|long)$/.test(sign));
    const isSized =
      words[size]?.sign === "length" && words.slice(to, size).some(({ text }) => text === "cạnh");
    const side = isSized ? ` cạnh ${atlas.sizeOf(words[size]!.value!)}` : "";
    atlas.tells(() => `Cho ${shape} ${atlas.names(corners)}${side}`);
    this.keep(shape, corners, false);
    focus.at = isSized ? size + 1 : to;
    focus.role = "";
    return null;
  }

  /** All that somebody can hang up */
  get sheets(): readonly (readonly Spot[])[] {
    return this.all.flatMap(({ being, isGround }) => (isGround ? [] : [being.corners]));
  }

  private faceAt(at: number): Face | undefined {
    const { noun, text = "" } = this.focus.words[at] ?? {};
    const own = text.toLowerCase();
    const here = this.focus.words
      .slice(at, at + 4)
      .map((word) => word.text.toLowerCase())
      .join(" ");
    const isIt = ({ word }: Face) =>
      word.includes(" ") && here.startsWith(word)
        ? true
        : (!!noun || SHAPE.test(own)) && (word === own || word.startsWith(`${own} `));
    return this.all.findLast(isIt);
  }

  /** "tâm O của sân", "chính giữa mảnh đất", "tâm hình vuông đó" */
  private readCentre(at: number): Mention | undefined {
    const { atlas, focus } = this;
    const { words } = focus;
    const isHalfway = this.signs(at) === "halfway";
    if (words[at]?.noun !== "centre" && !isHalfway) return undefined;
    const called = atlas.mentions.isName(at + 1) ? words[at + 1]!.text : "";
    const behind = called ? at + 2 : at + 1;
    const of = this.signs(behind) === "of" ? behind + 1 : behind;
    const own = this.faceAt(of);
    // "ở tâm O dựng cột đèn": of the only one there is
    const face = own ?? (called && this.all.length === 1 ? this.all[0] : undefined);
    if (!face) return undefined;
    const { corners } = face.being;
    const spot = called ? atlas.scene.spotOf(called) : {};
    atlas.tells(() => `${atlas.name(spot)} là tâm của ${atlas.names(corners)}`);
    if (face.isGround) atlas.heights.onGround([spot]);
    if (isHalfway) focus.role = "at";
    return { who: [atlas.beings.add("here", [], { spot })], to: own ? of + 1 : behind };
  }

  private readFace(at: number): Mention | undefined {
    const face = this.faceAt(at);
    if (!face || face.isGround || SHAPE.test(face.word)) return undefined;
    // "tấm bê tông" is three words.
    const own = this.focus.words[at]!.text.toLowerCase();
    const to = face.word.startsWith(own) && own !== face.word ? at + face.word.split(" ").length : at + 1;
    return { who: [face.being], to: this.signs(to) === "name" ? to + 1 : to };
  }

  /** Whether `mention` was one of them, and has found what it is to others */
  put({ who: [one], to }: Mention): boolean {
    const { focus } = this;
    const corners = one?.corners;
    if (!one || !corners) return false;
    const { role } = focus;
    focus.at = to;
    const spots = role === "far" ? focus.places : role === "to" ? focus.view.map(({ spot }) => spot) : [];
    if (spots.length > 0) focus.open = spots.map((spot) => this.dropOn(spot, corners));
    else if (/^(?:be|have|)$/.test(role)) focus.about = [one];
    if (role !== "with") focus.role = "";
    return true;
  }
  /** "Mái nghiêng 30° so với mặt đất" */
  tilt({ value }: Word): boolean {
    const { atlas, focus } = this;
    if (this.opened === value) return true;
    const isOffLevel = focus.words.slice(focus.at, focus.at + 4).some(({ noun }) => noun === "level");
    // "Mái nhà để xe là hình chữ nhật ABCD nghiêng 15° so với mặt đất": the only one there is
    const [only, more] = this.sheets;
    const isSlanting = focus.before(focus.at, 4).some(({ sign }) => sign === "slant");
    const isOfSheet =
      isOffLevel && isSlanting && !more && !focus.about.some(({ line, pair }) => line ?? pair);
    const corners = focus.about[0]?.corners ?? (isOfSheet ? only : undefined);
    // "quay đến vị trí ABEF và tạo với vị trí ban đầu một góc 30°"
    const isSwung =
      this.areHinged && focus.before(focus.at, 12).some(({ sign }) => /^(?:make|slant)$/.test(sign));
    const isOpened = isSwung || focus.before(focus.at, 9).some(({ text }) => OPENS.test(text));
    // Where it has got to may be told later.
    if (this.all.length > 0 && isOpened && !isOffLevel) {
      atlas.tells(() => (this.opening ? `${this.opening} = ${degreesOf(value!)}` : ""));
      return true;
    }
    if (corners)
      atlas.tells(() => `mặt phẳng (${atlas.names(corners)}) tạo với mặt đất góc ${degreesOf(value!)}`);
    return !!corners;
  }
  /** "DE và CF vuông góc với mặt phẳng (ABCD)": what stands on the ground others know. */
  square(): boolean {
    const { focus, lines, atlas } = this;
    const at = focus.pastWith;
    const plane = this.signs(at + 1) === "open" ? this.readPlane(at) : undefined;
    const corners = plane?.who[0]?.corners;
    const ends = lines.named.flatMap((line) => (line.ends ? [line.ends] : []));
    if (!corners || ends.length === 0 || corners.every((spot) => atlas.ground?.isLow(spot))) return false;
    for (const own of ends)
      atlas.tells(() => `${atlas.names(own)} vuông góc với mặt phẳng (${atlas.names(corners.slice(0, 3))})`);
    focus.at = plane!.to;
    return true;
  }
  /** "song song với mặt đất" */
  layParallel(): boolean {
    const { focus, lines, atlas } = this;
    const at = focus.pastWith;
    if (focus.words[at]?.noun !== "level" || atlas.mentions.isName(at + 1)) return false;
    focus.at = at + 1;
    const named = lines.named.flatMap(({ ends }) => (ends ? [ends] : []));
    for (const ends of named) atlas.heights.lieLevel(ends);
    if (named.length === 0 && !this.layFlat()) this.isRingFlat = true;
    return true;
  }
  /** "Một đèn tròn được treo song song với mặt đất", and where ropes hold it is told later. */
  private isRingFlat = false;
  /** "ba điểm chia đều vành đèn" */
  spread(): boolean {
    const { atlas, focus } = this;
    const points = focus.about.filter(isPoint);
    const spots = (points.length > 2 ? points : this.group).map(({ spot }) => spot);
    const shape = EVEN.get(spots.length);
    if (!shape) return false;
    atlas.tells(() => `Cho ${shape} ${atlas.names(spots)}`);
    // Only around something round they can be even.
    const { round } = atlas.beings;
    for (const spot of round ? spots : [])
      atlas.tells(() => `${atlas.name(spot)} thuộc đường tròn (${atlas.name(round!.spot)})`);
    return true;
  }

  /** "Khung ABCD nằm ngang", which holds ropes; "nối với nhau bằng một cầu kính MN nằm ngang" */
  layFlat(): boolean {
    const { atlas, focus } = this;
    const [bar, more] = atlas.mentions.latest;
    if (bar?.line?.ends && !more && !focus.about.includes(bar)) {
      atlas.heights.lieLevel(bar.line.ends);
      focus.about = [bar];
      return true;
    }
    // "Đèn có vành tròn nằm ngang"
    if (focus.about.some(isRound) || atlas.mentions.latest.some(isRound)) {
      this.isRingFlat = true;
      return true;
    }
    const told = focus.about[0]?.corners;
    const last = this.all.findLast(({ isGround }) => !isGround)?.being.corners;
    const corners = told ?? (focus.about.length > 2 ? last : undefined);
    if (!corners) return false;
    atlas.ground?.layFlat(corners);
    return true;
  }
  /** The shortest way to its plane */
  private dropOn(spot: Spot, corners: readonly Spot[]): Ray {
    const { atlas } = this;
    const foot: Spot = {};
    atlas.tells(
      () =>
        `${atlas.names([spot, foot])} vuông góc với mặt phẳng (${atlas.names(corners.slice(0, 3))}) tại ${atlas.name(foot)}`,
    );
    return atlas.ray({ base: foot, end: spot, isSeen: true });
  }
}
