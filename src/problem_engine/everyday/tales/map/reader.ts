/**
 * Reads a story that names points, seen from above or from the side, word by word. Every size belongs to a ray from one place to another, every heading tells where one
 * leads: whoever goes, looks or is so far away opens such rays, and what is told next goes to them, however many other words stand between.
 */

import { namesIn } from "../../../text/say";
import { note } from "../../../text/trace";
import { cutFigures, cutFormulas } from "../formulas";
import { areSame, real, type Spot } from "../scene";
import { type Word, wordsOf } from "../words";
import { Angles } from "./angles";
import { Atlas, CHEAPEST, degreesOf, type Ray } from "./atlas";
import { type Being, canMove, isPoint, isRound, type Line, type Mention } from "./beings";
import { Focus, type Role } from "./focus";
import { isTall } from "./heights";
import { Lines } from "./lines";
import { sayPlainly } from "./plain";

/** No points and ways tell these. */
const FROM_THE_SIDE = /^(?:deep|hide|crease|falls)$/;
/** "Để đo bề rộng AB của con sông, …" asks; what else is only wanted tells nothing. */
const PURPOSE = /^(?:Để|Muốn) (?:\p{Ll}+ ){0,2}(?:đo|tính|biết|tìm|xác định) /u;
const WISH = /^(?:Để|Muốn) [^,]*, /u;
const PROVES = /^(?:\s|[a-h]\))*(?:Hãy )?(?:[Cc]hứng (?:minh|tỏ)|[Gg]iải thích|[Vv]ì sao|[Nn]êu)/u;
/** Any other question tells nothing. */
const ASKS_SIZE = /(?:bao|mấy|[Tt]ính|[Tt]ìm|đâu|nào)(?!\p{L})/u;
/** Somebody stays there meanwhile. */
const RESTS = /^(?:nghỉ|dừng|chờ|đợi)$/u;
/** What is built at a place is that place. */
const IS_BUILT = /^(?:xây|đặt|làm|trồng|dựng|đào|mở|lắp|khoan|đóng|cắm)$/u;
const STARTS = /(?:xuất phát|ban đầu|khởi hành)$/u;
const MEANS = /^(?:định|muốn|dự định|dự kiến)$/u;
const ANGLES_ALIKE = /góc (?:tạo bởi|giữa|hợp bởi)[^.;]* bằng góc (?:tạo bởi|giữa|hợp bởi)/u;
const IN_SPACE = /(?<!\p{L})(?:nón|hình (?:chóp|trụ|cầu|hộp|lăng trụ)|lăng trụ)(?!\p{L})/iu;
const ALONG_BISECTOR = /,? theo (?:tia|đường) phân giác (?:của )?góc ([A-Z]{3})(?!\p{L}),?/u;
const HANGS = /^(?:dây|sợi|cáp|xích)$/u;
const NEAR = /^(?:bên|sát|ven|cạnh)$/u;
const ROLES =
  /^(?:from|to|at|on|in|near|with|far|see|between|equal|radius|wide|along|toward|opposite|of|be|have)$/;

/** What readers of geometry know of the words that tell nothing here */
const KEPT = /^(?:sao|cho|vẽ|kẻ|lấy|dựng|nằm|ngoài|hai|ba|các|tiếp điểm|và|đều)$/iu;
const FIGURE = /^(?:tam giác|tứ giác|hình (?!\p{Lu})\p{L}+(?: \p{L}+)?)$/u;
/** Words of a clause that only speaks of geometry, beside names and sizes */
const PURE = new Set(
  (
    "gọi kẻ vẽ lấy hạ dựng là trung điểm hình chiếu giao tia phân giác đường thẳng cao tuyến trực của trên thuộc cạnh đoạn với vuông " +
    "góc song tại cắt các hai lần lượt từ đối xứng qua kéo dài về phía thêm một tiếp tròn ="
  ).split(" "),
);
const IS_NAME = /^(?:(?:[A-Z]['′]?\d?){1,3}|[A-Z][x-z]|\([A-Z]\)|\d[\d,]*|[cdk]?m)$/u;
const BY_GEOMETRY = /phân giác|trung tuyến|trung trực|đối xứng|kéo dài|giao điểm|tiếp tuyến/u;
/** "rồi", "Bác Lâm" */
const WHO_DOES = /^(?:(?:rồi|và|thì|sao cho|người ta|ta) |\p{Lu}\p{Ll}+ )*/u;
const SAYS_GEOMETRY =
  /^(?:tiếp tuyến(?: chung(?: ngoài| trong)?)?|nửa đường tròn|phân giác|trung tuyến|đường cao|trung trực|giao điểm|đối xứng|trọng tâm|trực tâm|kéo dài|tia đối|đồng dạng)$/u;
/** "truyền hình", "gần nhất" */
const TELLS_NOTHING = /^(?:hình|nhất|tổng|lực|đường chéo)$/u;

/** A story that names points, as geometry */
export const tellMap = (story: string): string | undefined =>
  new MapReader(story)
    .tell()
    ?.map((one) => `${one.replace(/[.,;\s]+$/u, "")}.`)
    .join(" ");

class MapReader {
  private readonly text: string;
  private readonly atlas: Atlas;
  private readonly focus: Focus;
  private readonly lines: Lines;
  private readonly angles: Angles;
  /** Where an animal is tied */
  private isTied = false;
  private peg: Being | undefined;
  /** Whom a remark interrupts */
  private aside: readonly Being[] = [];
  private ways: readonly Ray[] = [];
  private wasAsked = false;
  /** The clause as geometry says it */
  private clause: (() => string)[] = [];
  private isGeometry = false;

  constructor(text: string) {
    this.text = sayPlainly(text);
    this.atlas = new Atlas(this.text);
    this.focus = new Focus(this.atlas);
    this.lines = new Lines(this.focus);
    this.angles = new Angles(this.focus, this.lines);
    if (IN_SPACE.test(text)) this.focus.lose("no plane holds that");
  }

  tell(): readonly string[] | undefined {
    for (const sentence of this.text.split(/(?<=[.?!;])\s+(?!\d)|\s+(?=[a-h]\)\s)/u))
      if (!PROVES.test(sentence)) this.read(sentence);
    if (this.hasBounced && this.table) this.keepInside(this.table);
    return this.atlas.tell();
  }

  /** A ball that bounces off a cushion stays on its table. */
  private table: string | undefined;
  private hasBounced = false;
  private keepInside(table: string): void {
    const { atlas } = this;
    const isOn = (spot: Spot) =>
      atlas.beings.all.some(({ line }) => line?.on.some((one) => areSame(one, spot)));
    const inside = () =>
      atlas.rays
        .flatMap(({ who, base, end }) => (who ? [base, end] : []))
        .filter((spot) => real(spot).name && !isOn(spot));
    atlas.tells(() => {
      const names = [...new Set(inside().map(atlas.name))].filter((name) => !table.includes(name));
      return names.length > 0 ? `${names.join(" và ")} nằm trong ${table}` : "";
    });
  }

  private read(sentence: string): void {
    const { atlas, focus, angles } = this;
    const isPurpose = PURPOSE.test(sentence);
    const own = sentence.replace(/^\s*[a-h]\)\s*/u, "");
    const known = cutFigures(isPurpose ? own : own.replace(WISH, ""), sentence.includes("?"));
    const { text, formulas } = cutFormulas(this.cutGeometry(known.text));
    for (const told of [...known.figures, ...formulas]) atlas.tells(() => told);
    for (const told of known.figures) {
      const corners = namesIn(/(?:[A-Z]['′]?\d?){3,}/u.exec(told)?.[0] ?? "");
      atlas.beings.corners = corners.map((name) => atlas.beings.at(name));
      this.table = /hình (?:chữ nhật|vuông) [A-Z]{4}/u.exec(told)?.[0];
    }
    [this.others, this.unnamed] = [undefined, []];
    if (ANGLES_ALIKE.test(sentence)) focus.lose("angles between lines that are alike");
    atlas.heights.begin();
    atlas.beings.tip = undefined;
    focus.begin(wordsOf(text).filter(({ sign }) => sign !== "end"));
    if (/(?<!\p{L})(?:trượt|tụt|tuột)(?!\p{L})/u.test(sentence) && atlas.beings.isUpright)
      atlas.heights.slide();
    focus.isQuestion = sentence.includes("?");
    focus.isYesNo = focus.isQuestion && !ASKS_SIZE.test(sentence);
    angles.isSameAngle = /góc (?:đó|này|ấy)(?!\p{L})/u.test(sentence);
    [angles.isCourse, angles.isTurnAt] = [false, false];
    focus.isAsked = isPurpose;
    while (focus.at < focus.words.length) {
      const word = focus.words[focus.at]!;
      const isDepth = word.sign === "deep" && atlas.heights.isDiving;
      if (!isDepth && FROM_THE_SIDE.test(word.noun ?? word.sign))
        focus.lose(`${word.text} is seen from the side`);
      this.step(word);
      if (word.sign === "stop" && isPurpose) this.answer();
    }
    this.close();
    this.answer();
  }

  /** "rồi kéo dài AO thêm một đoạn OC = OA", "OM là tia phân giác của góc BOC": as geometry says it */
  private cutGeometry(text: string): string {
    if (text.includes("?")) return text;
    // "đi từ R theo tia phân giác của góc SRT tới điểm D"
    const [said, angle] = ALONG_BISECTOR.exec(text) ?? [];
    if (said && angle) {
      const { atlas } = this;
      const [, corner] = namesIn(angle);
      atlas.tells(() => {
        const way = atlas.rays.find(
          ({ base, end }) => real(base).name === corner && !angle.includes(real(end).name ?? "-"),
        );
        return way ? `${atlas.names([way.base, way.end])} là phân giác của góc ${angle}` : "";
      });
      return this.cutGeometry(text.replace(said, ""));
    }
    const isPure = (clause: string) =>
      clause.split(" ").every((word) => PURE.has(word.toLowerCase()) || IS_NAME.test(word));
    const left = text.split(/(?<=[,;:()])\s+|\s+(?=(?:rồi|sao cho) )/u).filter((clause) => {
      const told = clause.replace(/[\s,;:().]+$/u, "").replace(WHO_DOES, "");
      if (!BY_GEOMETRY.test(told) || !isPure(told)) return true;
      this.atlas.tells(() => told);
      return false;
    });
    return left.join(" ");
  }

  private step(word: Word): void {
    const { atlas, focus } = this;
    atlas.beings.isObject = focus.role !== "";
    if (this.readAngleAt(word) || this.readPlace(word)) return;
    // "tàu L cách mình 20 km"
    if (word.text === "mình" && focus.eyes.length > 0) {
      this.hear({ who: focus.eyes, to: focus.at + 1 });
      return;
    }
    const isLine = NEAR.test(word.text) && atlas.beings.isName(focus.at + 1);
    const act = isLine ? undefined : this.acts[word.sign];
    const isRole = ROLES.test(word.sign) && !isLine;
    atlas.beings.besides = /^(?:equal|far)$/.test(focus.role) ? focus.subject : [];
    const isPlace = /^(?:from|to|far|at)$/.test(focus.role);
    const mention = isRole || act ? undefined : atlas.beings.read(focus.at, isPlace);
    if (mention) {
      this.hear(mention);
      return;
    }
    focus.at += 1;
    if (act || (isRole && word.sign !== "of")) focus.isTold ||= !/^(?:stop|open|close|have)$/.test(word.sign);
    if (word.noun === "land") this.readLand(word);
    if (word.noun === "level") this.readLevel();
    if (word.noun === "shadow") this.readShadow();
    if (word.noun === "plumb") atlas.heights.isOffPlumb = true;
    if (!/^(?:stop|given|open|close)$/.test(word.sign) && (word.sign !== "idle" || KEPT.test(word.text)))
      this.clause.push(() => word.text);
    if (this.isGeometry && word.sign !== "stop") return;
    if (act) act(word);
    else if (this.opensClause(word) || (word.text === "sao" && focus.words[focus.at]?.text === "cho"))
      [focus.role, focus.last, focus.isTold] = ["", undefined, true];
    else if (isRole && !(word.sign === "with" && focus.role === "opposite"))
      focus.role = word.sign === "be" && focus.role ? focus.role : word.sign;
    else if (NEAR.test(word.text)) focus.role = "near";
  }

  /** "…, với B là điểm trên bờ gần đảo nhất", "bơi đến H với AH vuông góc với bờ" */
  private opensClause({ sign }: Word): boolean {
    const { focus } = this;
    const [before, next, after] = [-2, 0, 1].map((by) => focus.signAt(focus.at + by) ?? "");
    // "với hai chân cầu là A và B"
    const ahead = this.signsFrom(focus.at, 10);
    const isNoun =
      /^(?:(?:count|sort) )*noun (?:(?:noun|idle) )?be name|^name(?: (?:stop|and) name)+ (?:idle )*be /.test(
        ahead,
      );
    return (
      sign === "with" &&
      (isNoun ||
        (next === "name" &&
          (after === "be" ? before === "stop" : /^(?:square|parallel)$/.test(after!) && before === "name")))
    );
  }

  /** "góc A bằng 75°" */
  private readAngleAt({ text }: Word): boolean {
    const { focus, atlas } = this;
    const name = focus.words[focus.at + 1];
    const size = focus.words.slice(focus.at + 2, focus.at + 4).find(({ sign }) => sign === "turn");
    if (text !== "góc" || name?.sign !== "name" || !size) return false;
    const { text: corner } = name;
    const ends = [...this.text.matchAll(/(?<!\p{L})([A-Z])([A-Z]) =/gu)].flatMap(([, one, other]) =>
      one === corner ? other! : other === corner ? one! : [],
    );
    const [one, other, more] = [...new Set(ends)];
    // "AC = 6 m, BC = 8 m và góc C bằng 60°"
    const isAlone = atlas.beings.corners.length === 0 && one && other && !more;
    atlas.tells(() => `góc ${isAlone ? `${one}${corner}${other}` : corner} = ${degreesOf(size.value!)}`);
    focus.at = focus.words.indexOf(size) + 1;
    return true;
  }
  /** "trung điểm M của cạnh BC", "vị trí xuất phát" */
  private readPlace({ noun, text }: Word): boolean {
    const { focus, atlas } = this;
    if (noun === "here" && STARTS.test(text)) {
      focus.at += 1;
      const start = atlas.rays.find(({ who }) => who)?.base;
      if (start) this.put({ who: [atlas.beings.add("here", [], { spot: start })], to: focus.at });
      return true;
    }
    if (noun !== "middle") return false;
    focus.at += 1;
    this.readMiddle();
    return true;
  }

  /** "Trong công viên có …": where that is, nobody needs to know, but "bên bờ ao" something may be round. */
  private readLand({ text }: Word): void {
    const { focus, atlas } = this;
    if (/^(?:near|at|on)$/.test(focus.role))
      for (const spot of focus.places) atlas.rims.push({ spot, of: text });
    focus.role = "";
  }

  /** "cách mặt đất 2 m", "tạo với mặt đất một góc 30°", "trên mặt đất", "so với phương nằm ngang AH" */
  private readLevel(): void {
    const { focus, atlas } = this;
    const { heights, beings } = atlas;
    const { role } = focus;
    // "góc sân O"
    if (beings.isName(focus.at) && namesIn(focus.words[focus.at]!.text).length === 1) return;
    focus.role = "";
    const line = beings.isName(focus.at) ? beings.read(focus.at) : undefined;
    const ends = line?.who[0]?.line?.ends;
    if (ends) focus.at = line!.to;
    // "cách mặt đất BH = 3 km", "so với phương nằm ngang AH"
    if (ends && role === "far") heights.standUp(ends);
    else if (ends) {
      heights.lieLevel(ends);
      // "Mặt bàn AB song song với mặt đất CD"
      if (role === "") focus.about = line!.who;
      if (role === "with") this.angles.partner = line!.who[0];
    } else if (role === "to" && focus.isMeasured) focus.open = focus.view.map((one) => heights.rayUp(one));
    else if (/^(?:far|higher)$/.test(role)) focus.open = focus.subject.map(heights.rayAboveGround);
    else if (role === "with") heights.isOffLevel = !heights.isOpen;
    else heights.onGround(focus.places);
    // "phần nền nhà từ điểm M đến điểm N"
    const part = /^(?:see|)$/.test(role) ? this.lines.fromTo(focus.at) : undefined;
    if (part) heights.onGround(part.ends);
  }

  /** "vuông góc với mặt đất" */
  private isToLevel(): boolean {
    const { focus } = this;
    const at = focus.signAt(focus.at) === "with" ? focus.at + 1 : focus.at;
    if (focus.words[at]?.noun !== "level") return false;
    const ground = this.atlas.beings.isName(at + 1) ? this.atlas.beings.read(at + 1) : undefined;
    this.atlas.heights.onGround(ground?.who.flatMap(({ line }) => line?.ends ?? []) ?? []);
    focus.at = ground?.to ?? at + 1;
    return true;
  }

  /** "Cây có bóng dài 4 m", "bóng của cột trên mặt đất" */
  private readShadow(): void {
    const { focus, atlas } = this;
    const isOf = focus.signAt(focus.at) === "of";
    const isOwner = /^(?:post|person)$/.test(focus.words[focus.at]?.noun ?? "");
    const of = isOf || isOwner ? atlas.beings.read(isOf ? focus.at + 1 : focus.at) : undefined;
    if (of) focus.at = of.to;
    const owner = (of?.who ?? focus.subject).find(isTall);
    if (!owner) {
      focus.lose("a shadow of nobody");
      return;
    }
    const known = atlas.heights.shadowOf(owner)?.line?.ends;
    const ends = known ?? ([owner.spot, {}] as const);
    const line = atlas.beings.add("shadow", ["bóng"], { line: { ends, on: [], feet: [] } });
    // "DE là bóng của anh"
    const names = focus.role === "be" ? this.lines.named[0]?.ends : undefined;
    if (names) atlas.heights.callEnds(ends, names);
    if (!known) atlas.heights.cast(owner, line);
    atlas.beings.tip = ends[1];
    focus.about = [line];
    focus.open = [atlas.seen(ends)];
    focus.role = "";
  }

  private hear(mention: Mention): void {
    const { atlas, focus } = this;
    const from = focus.at;
    const said = focus.words.slice(from, mention.to).map(({ text }) => text);
    note(() => `map: ${focus.role || "about"} «${said.join(" ")}»`);
    focus.at = mention.to;
    atlas.beings.latest = mention.who;
    this.clause.push(() => this.lines.sayAll(mention.who));
    if (this.isGeometry) return;
    // "giữa nhà An và trường", "chính giữa cây bàng và cột cờ"
    const isFirst = /^(?:between|halfway)$/.test(focus.role) && mention.who.length === 1;
    // "ở chính giữa đoạn đường từ hiệu sách đến trường"
    const way = /^(?:between|halfway)$/.test(focus.role) ? this.lines.endsOf(mention) : undefined;
    if (way) {
      focus.at = way.to;
      this.put(way, from);
      return;
    }
    const second = isFirst && focus.signAt(focus.at) === "and" ? atlas.beings.read(focus.at + 1) : undefined;
    if (second?.who.length === 1 && isPoint(mention.who[0]!) && isPoint(second.who[0]!)) {
      focus.at = second.to;
      this.put({ who: [...mention.who, ...second.who], to: second.to }, from);
      return;
    }
    const [only, more] = mention.who;
    const isBuilt = IS_BUILT.test(focus.words[from - 1]?.text ?? "") && focus.role === "" && only && !more;
    const isThere = focus.last && !canMove(focus.last.being);
    // "một vị trí C để xây bến xe"
    if (focus.last && isThere && isBuilt && isPoint(only) && !real(only.spot).name)
      atlas.scene.merge(only.spot, focus.last.being.spot);
    // "đi 30 m thì cắm cọc C"
    else if (isBuilt && isPoint(only) && focus.isGoing && !real(focus.movers[0]!.spot).name)
      focus.come(focus.movers, [only]);
    else this.put(mention, from);
  }

  private put({ who, to }: Mention, from = to): void {
    const { atlas, focus, lines } = this;
    const { role } = focus;
    if (role === "of" && (atlas.heights.isOpen || atlas.heights.isNamed)) {
      atlas.heights.tellOf(who);
      focus.role = "";
      return;
    }
    // "góc nâng của đỉnh tháp"
    if (role === "of" && atlas.heights.sight && who.every(isPoint)) {
      atlas.heights.lookAt(who.map(({ spot }) => spot));
      focus.role = "";
      return;
    }
    if (role === "of") {
      // "hai đầu A và B của sợi dây"
      const [way] = who;
      const { recent } = focus;
      const areEnds = focus.before(from, 7).some(({ text }) => /đầu$/u.test(text));
      if (way?.line && !way.line.ends && areEnds && recent[0] && recent[1] && !recent[2]) {
        way.line.ends = [recent[0].spot, recent[1].spot];
        [focus.role, focus.about] = ["", [way]];
        focus.open = [atlas.seen(way.line.ends)];
        return;
      }
      // "Từ cửa sổ E của tòa nhà AB"
      const isInner = focus.last?.being.noun === "inner";
      if (isInner && way?.pair && atlas.beings.isUpright) atlas.heights.reach([focus.last!.being.spot], way);
      // "điểm S của đoạn AB"
      const side = way?.line;
      if (side?.ends && !focus.isQuestion && focus.last && real(focus.last.being.spot).name)
        side.on.push(focus.last.being.spot);
      // "vị trí O của giếng"
      const isPlace = /^(?:vị trí|điểm|địa điểm|nơi)$/u.test(focus.words[focus.lastTo - 2]?.text ?? "");
      if (isPlace && focus.last && way && isPoint(way) && !real(way.spot).name)
        atlas.scene.merge(way.spot, focus.last.being.spot);
      focus.role = "";
      return;
    }
    const points = who.filter(isPoint);
    const [one] = who;
    // "hồ hình tròn có đường kính AB"
    const { round } = atlas.beings;
    if (role === "diameter" && one?.line?.ends && round) {
      this.tellDiameter(one.line, round);
      [focus.role, focus.about, focus.open] = ["", [one], []];
      return;
    }
    // "Gọi AB là tháp"
    const called = lines.named[0]?.ends;
    if (
      role === "be" &&
      called &&
      atlas.beings.isUpright &&
      one &&
      /^(?:post|person)$/.test(one.noun) &&
      !one.pair
    ) {
      one.top ??= {};
      if (!real(one.spot).name || called.some((end) => areSame(end, one.spot))) one.pair = called;
      focus.role = "";
      return;
    }
    // "Đoạn thân còn lại BC dài 3 m"
    const isStump = /^còn/u.test(focus.words[from - 1]?.text ?? "");
    if (isStump && one?.line?.ends && atlas.heights.callStump(one.line.ends)) {
      [focus.about, focus.open] = [who, [atlas.seen(one.line.ends)]];
      return;
    }
    if (atlas.heights.isOpen && (one?.line?.ends || /^(?:be|have|)$/.test(role))) {
      atlas.heights.tellOf(who);
      focus.role = "";
      return;
    }
    if (this.callEnds(who)) return;
    // "đoạn AB nghiêng 20° và đoạn BC nghiêng 35°"
    const isNext = one?.line?.ends && /^(?:have|)$/.test(role) && atlas.beings.isUpright;
    if (isNext && this.angles.waiting.length > 0 && !this.angles.partner && focus.open.length > 0)
      this.angles.place();
    // "bán kính vùng ảnh hưởng là 150 km", "chiều rộng của khúc sông"
    const isOwned = /^(?:radius|wide)$/.test(role) && points.length === 0 && !one?.line?.ends;
    if (!isOwned) focus.role = "";
    const { subject } = focus;
    // "Cây trước nhà ông Năm cao 8 m"
    if (
      role === "near" &&
      atlas.beings.isUpright &&
      one?.noun === "post" &&
      focus.words[focus.at]?.text !== "nhất"
    )
      return;
    // "Gọi AB là chiều rộng khúc sông"
    const width = lines.named[0]?.ends;
    if (points.length > 0) this.putPoints(points, role, subject, from);
    else if (isOwned && role === "wide" && width) this.atlas.river.across.push(width);
    else if (isOwned) focus.about = who;
    else if (role === "with" && one?.line) this.angles.partner = one;
    else if (who.length > 1 && who.every(isRound)) focus.about = who;
    // "mỗi máy tưới được vùng hình tròn bán kính 20 m"
    else if (
      one &&
      isRound(one) &&
      role === "" &&
      !real(one.spot).name &&
      focus.words.some(({ text }) => /^mỗi$/iu.test(text)) &&
      focus.about.length > 1 &&
      focus.about.every(isPoint)
    )
      atlas.beings.all.splice(atlas.beings.all.indexOf(one), 1);
    else if (one && isRound(one)) lines.putRound(one, role);
    else lines.put(who, role);
    focus.lastTo = to;
    focus.last = points.length === 1 ? { being: points[0]!, to } : undefined;
    if (points.length > 0) focus.recent = points;
    if (points.length === 1) focus.singles.push(points[0]!);
    if (points.length === 2) focus.pairs.push(points);
  }
  /** "cách gốc cây một khoảng AC", "có bóng là AC": the letters of what was told right before */
  private callEnds([one, more]: readonly Being[]): boolean {
    const { focus, atlas } = this;
    const [ray, another] = focus.open;
    const names = one?.line?.ends;
    const isAlone = names && !more && ray && !another && ray.length === undefined && !ray.who;
    const before = focus.words.slice(0, focus.at).findLast(({ sign }) => sign !== "name");
    const isIt = focus.about[0]?.noun === "shadow" || /^(?:khoảng|đoạn|là|=)$/u.test(before?.text ?? "");
    return !!isAlone && atlas.beings.isUpright && isIt && atlas.heights.callEnds([ray.base, ray.end], names);
  }
  /** "nhà An, trạm xá và nhà Thảo" */
  private isListed(from: number): boolean {
    const gap = this.focus.words.slice(this.focus.lastTo, from).map(({ sign }) => sign);
    return !this.focus.isTold && /^(?:idle )?(?:(?:stop|and|count|sort) ?)*$/.test(gap.join(" "));
  }

  private others: Being[] | undefined;
  private unnamed: readonly Being[] = [];
  private putPoints(points: readonly Being[], role: Role, subject: readonly Being[], from: number): void {
    const { atlas, focus, lines } = this;
    const [only, more] = points;
    // "cách đều hai bạn Phong (điểm P) và Quân (điểm Q)"
    const isMore = role === "" && this.others && focus.signAt(from - 1) === "and";
    if (role === "in" && focus.isSeen && only?.words.includes("gương")) {
      atlas.heights.reflect(only.spot, focus.open[0]);
      return;
    }
    const isNext = focus.isSeen && this.angles.waiting.length > 0 && atlas.beings.isUpright;
    if (isNext && /^(?:see|)$/.test(role)) this.angles.place();
    // "Một ca-bin đi từ A đến vị trí B"
    if (/^(?:from|to|at)$/.test(role) && focus.about.some(({ noun }) => noun === "rider"))
      for (const { spot } of points) atlas.rims.push({ spot });
    const [next] = this.unnamed;
    if (
      next &&
      role === "" &&
      only &&
      !more &&
      !real(only.spot).name &&
      /^(?:stop|and)$/.test(focus.signAt(from - 1) ?? "")
    ) {
      atlas.scene.merge(only.spot, next.spot);
      this.unnamed = this.unnamed.slice(1);
    } else if (isMore) this.others!.push(...points);
    else if (lines.joined) lines.join(points);
    else if (focus.meeting.length > 0 && role === "at") lines.meetAt(points);
    else if (lines.middle && role === "at")
      lines.halve(
        points.map(({ spot }) => spot),
        lines.middle,
      );
    // "D là một điểm trên cột AB"
    else if (role === "on" && only?.pair && subject.every(({ spot }) => real(spot).name))
      atlas.beings.add("way", [], {
        line: { ends: only.pair, on: subject.map(({ spot }) => spot), feet: [] },
      });
    else if (role === "on" && only?.noun === "wall" && subject[0]?.pair) this.putAtWall(only, role, subject);
    else if (/^(?:below|above|on)$/.test(role) && atlas.beings.isUpright)
      atlas.heights.put(role, points, subject);
    else if (/^(?:higher|lower)$/.test(role) && only && subject[0])
      focus.open = [
        role === "higher"
          ? atlas.heights.rayAbove(only.spot, subject[0].spot)
          : atlas.heights.rayAbove(subject[0].spot, only.spot),
      ];
    else if (
      atlas.beings.isUpright &&
      /^(?:to|on|with|at)$/.test(role) &&
      (only?.noun === "wall" ||
        (only?.noun === "post" && focus.before(from, 4).some(({ sign }) => sign === "lean")))
    )
      this.putAtWall(only, role, subject);
    else if (role === "from") this.leaveFrom(points);
    else if (role === "to") this.goTo(points, from);
    else if (role === "at" || role === "in") this.putAt(points, role, subject);
    else if (role === "toward" && only && focus.isGoing) {
      const { tells, names, name } = atlas;
      for (const { base, end } of focus.open)
        tells(() => (areSame(end, only.spot) ? "" : `${name(end)} thuộc đoạn ${names([base, only.spot])}`));
    } else if (role === "far") {
      const { crack } = atlas.beings;
      const isCrack = ({ spot }: Being) => !!crack && areSame(crack, spot);
      // Who is so far from a foot stands on the same ground.
      if (
        !focus.isQuestion &&
        atlas.beings.isUpright &&
        points.every(({ spot }) => atlas.beings.soles.some((sole) => areSame(sole, spot)))
      )
        atlas.heights.onGround(
          subject
            .filter((one) => isPoint(one) && !canMove(one) && !one.top && !isCrack(one))
            .map(({ spot }) => spot),
        );
      // "Đường quốc lộ cách trạm 3 km"
      const road = subject[0]?.line;
      focus.open = road ? points.map(({ spot }) => lines.dropOn(spot, road)) : focus.pair(points, subject);
    } else if (role === "see") {
      // "lùi đến điểm D thì nhìn thấy"
      const seers = [
        focus.isGoing && atlas.beings.isUpright ? focus.movers.filter(({ noun }) => noun === "person") : [],
        focus.view,
        focus.isSeen ? focus.eyes : focus.about,
        focus.eyes,
      ];
      focus.eyes = seers.find((all) => all.length > 0) ?? [];
      atlas.heights.lookAt(points.map(({ spot }) => spot));
      focus.open = focus.pair(atlas.heights.eyesOf(focus.eyes), points, true);
      [focus.about, focus.isSeen] = [points, true];
    } else if (role === "near") this.putNear(points);
    else if (role === "opposite" && only && subject[0]) atlas.river.across.push([only.spot, subject[0].spot]);
    else if (role === "be" && lines.tangents) lines.touchAt(points.map(({ spot }) => spot));
    else if (role === "be") {
      const isEndOf = (name: Spot, { spot }: Being) =>
        atlas.beings.all.some(
          ({ pair, top, spot: foot }) =>
            (top === spot || foot === spot) && pair?.some((end) => areSame(end, name)),
        );
      // "Gọi A, B, T lần lượt là vị trí nhà An, nhà Bình và trường"
      this.unnamed = focus.about.every(isPoint) ? focus.about.slice(points.length) : [];
      for (const [i, own] of focus.about.slice(0, points.length).entries()) {
        const { spot } = points.find((one) => points.length > 1 && isEndOf(own.spot, one)) ?? points[i]!;
        if (isPoint(own) && !(real(own.spot).name && real(spot).name)) atlas.scene.merge(own.spot, spot);
      }
    } else if (role === "between" || role === "halfway") this.putBetween(points, role);
    else if (role === "equal") {
      const others = [...points];
      this.others = others;
      for (const { spot } of subject)
        atlas.tells(() => others.map((own) => atlas.names([spot, own.spot])).join(" = "));
    } else if (role === "" || role === "have") {
      const [bearer] = role === "have" ? lines.named : [];
      atlas.heights.stand(points);
      // "thấy chân C dưới góc 30° và đỉnh D dưới góc 45°"
      // "nhìn thấy đỉnh B và chân C"
      const isMore =
        atlas.beings.isUpright &&
        focus.isSeen &&
        focus.open.length > 0 &&
        only?.noun !== "person" &&
        /^(?:and|stop)$/.test(focus.signAt(from - 1) ?? "");
      if (isMore && !isNext) {
        focus.open = [...focus.open, ...focus.pair(atlas.heights.eyesOf(focus.eyes), points, true)];
        focus.about = [...focus.about, ...points];
        return;
      }
      if (isNext) {
        focus.open = focus.pair(atlas.heights.eyesOf(focus.eyes), points, true);
        focus.about = points;
        return;
      }
      focus.about = this.isListed(from) ? [...focus.about, ...points] : points;
      [focus.isSeen, focus.isTold, focus.hasSubject] = [false, false, true];
      if (bearer) bearer.on.push(...points.map(({ spot }) => spot));
      else if (focus.ground) lines.ground(points);
      else if (focus.rim) for (const { spot } of points) atlas.rims.push({ spot });
      // "Đứng ở điểm O, một người …"
      const [place] = focus.view;
      if (only && !more && canMove(only) && place && !real(only.spot).name && focus.signAt(0) === "at")
        atlas.scene.merge(only.spot, place.spot);
      focus.open = focus.waysOf(focus.about);
    }
  }

  /** "thang dựa vào tường", "A ở trên tường", "tạo với tường góc 25°", "chiếu lên tường" */
  private putAtWall(wall: Being, role: Role, subject: readonly Being[]): void {
    const { heights } = this.atlas;
    const ladder = this.focus.about.find(({ line }) => line);
    const [own] = subject;
    if (role === "with") heights.isOffPlumb = true;
    // "Tấm biển CD gắn trên tường"
    else if (role === "on" && own?.pair && own.noun === "post") heights.mount(own, wall);
    else if (role === "on" && subject.every(({ spot }) => real(spot).name))
      heights.reach(
        subject.map(({ spot }) => spot),
        wall,
      );
    else if (ladder) heights.lean(ladder, wall);
    else heights.against = wall;
  }

  private leaveFrom(points: readonly Being[]): void {
    const { focus } = this;
    const isLoose = ({ who, base, end }: Ray) => !!who && !real(end).name && !real(base).name;
    const fresh = focus.isGoing ? focus.open.filter((ray) => focus.isFresh(ray) || isLoose(ray)) : [];
    if (fresh.length === 0) focus.view = points;
    for (const [i, ray] of fresh.entries()) ray.base = points[Math.min(i, points.length - 1)]!.spot;
  }
  private goTo(points: readonly Being[], from: number): void {
    const { focus, atlas } = this;
    // "đầu A buộc vào xe": there it is.
    const [end, more] = focus.about;
    const isBound = focus.before(from, 3).some(({ sign }) => sign === "join");
    if (isBound && end && !more && isPoint(end) && !canMove(end) && points[0] && !real(points[0].spot).name) {
      atlas.scene.merge(points[0].spot, end.spot);
      return;
    }
    if (atlas.heights.slideTo(focus.about, points)) {
      focus.about = points;
      return;
    }
    const [way] = focus.open;
    const isMeant =
      atlas.river.isDrifting &&
      (focus.words
        .slice(0, from)
        .slice(-3)
        .some(({ text }) => MEANS.test(text)) ||
        focus.words.slice(from).some(({ text }) => text === "nhưng"));
    if (this.isTied) [this.peg, this.isTied] = [points[0], false];
    // "định sang bến B, nhưng cập bến C": where he never comes is right opposite.
    else if (isMeant && way?.who && real(way.base).name && !real(way.end).name)
      for (const { spot } of points) {
        atlas.ray({ base: way.base, end: spot, isSeen: true });
        atlas.river.meant.push([way.base, spot]);
      }
    else if (focus.isGoing || (focus.view.length === 0 && focus.about.some(canMove)))
      focus.come(focus.movers, points);
    else if (focus.view.length > 0) {
      const [road] = focus.about.flatMap(({ line }) => line ?? []);
      // "kéo dây từ A đến S rồi từ S ra C"
      focus.open = focus.pair(focus.view, points, !!road && !focus.isMeasured);
      if (road && focus.open.length === 1 && road.on.length === 0)
        road.ends ??= [focus.open[0]!.base, focus.open[0]!.end];
    } else for (const { line } of focus.about) line?.on.push(...points.map(({ spot }) => spot));
  }
  private putAt(points: readonly Being[], role: Role, subject: readonly Being[]): void {
    const { focus, lines, atlas } = this;
    // "Tại M người ta thấy hải đăng H", "tại N góc đó là 70°"
    const isLook = focus.words.some(({ sign }) => sign === "see") && this.angles.isSameAngle;
    const { heights } = atlas;
    // "gãy ngang thân tại điểm C", "ngọn cây chạm đất tại B"
    if (role === "at" && heights.callBroken(points[0]!.spot)) return;
    // "chiếu lên tường tạo một vệt sáng tại T"
    if (heights.against) {
      heights.reach(
        points.map(({ spot }) => spot),
        heights.against,
      );
      focus.last = undefined;
      return;
    }
    // "Góc nâng đo được tại A là 35°"
    if (heights.sight && role === "at") {
      [focus.view, focus.open] = [points, []];
      return;
    }
    const isOpening = !focus.hasSubject && (isLook || focus.signAt(focus.at) === "stop");
    const roads = focus.about.flatMap(({ line }) => line ?? []);
    if (focus.lastTo > 0 && focus.about.some(isRound))
      for (const { spot } of points) {
        atlas.rims.push({ spot });
        for (const { on } of roads) on.push(spot);
      }
    else if (role === "at" && (isOpening || this.angles.isTurnAt)) {
      focus.view = points;
      // "Một con tàu đang chạy theo hướng bắc. Tại A, thuyền trưởng nhìn thấy …"
      const [way] = focus.waysOf(focus.movers);
      if (way && focus.isFresh(way) && !real(way.base).name) atlas.scene.merge(way.base, points[0]!.spot);
    } else if (roads.length > 0) for (const { on } of roads) on.push(...points.map(({ spot }) => spot));
    else if (role === "in" && focus.isGoing) this.goThrough(points);
    else if (role === "in") return;
    // "Đặt ở C một máy phát sóng": the towns stay where they are.
    else if (subject.length > 1 && subject.every((one) => !canMove(one) && !!real(one.spot).name))
      focus.view = points;
    else if (subject.length > 0) {
      const { open } = focus;
      focus.come(subject, points);
      // "đến chợ ở C dài 3 km"
      if (focus.open.length === 0 && focus.isGoing) focus.open = open;
      // "Từ ban công, bạn Hương ở A nhìn thấy …"
      const [place] = focus.view;
      if (atlas.beings.isUpright && place && !real(place.spot).name && points[0] && subject.some(canMove))
        atlas.scene.merge(place.spot, points[0].spot);
      // "Dọc theo một con đường thẳng có năm cột đèn tại A, B, C, D, E"
      if (focus.ground && !focus.isGoing) lines.ground(points);
    } else focus.view = points;
  }

  /** "chạy trên đường thẳng từ A qua B rồi đến C" */
  private goThrough(points: readonly Being[]): void {
    const { atlas, focus } = this;
    const [from] = focus.open;
    focus.come(focus.movers, points);
    const isStraight = focus.words.some(({ text }) => /thẳng$/u.test(text));
    if (!isStraight || !from || !points[0]) return;
    const { spot } = points[0];
    atlas.tells(() => {
      const next = atlas.rays.find(({ who, base }) => who && areSame(base, spot));
      return next ? `${atlas.name(spot)} nằm giữa ${atlas.name(from.base)} và ${atlas.name(next.end)}` : "";
    });
  }

  /** "điểm gần T nhất trên bờ", "H là điểm trên đường quốc lộ gần nhà Nam nhất" */
  private putNear([one]: readonly Being[]): void {
    const { focus, atlas, lines } = this;
    if (focus.words[focus.at]?.text !== "nhất") return;
    const [own] = focus.about;
    const isOn = ({ line }: Being) => !!own && !!line?.on.some((spot) => areSame(spot, own.spot));
    const road = atlas.beings.all.find(isOn)?.line;
    if (own && road) atlas.scene.merge(own.spot, lines.dropOn(one!.spot, road).base);
    else {
      lines.nearest = one;
      focus.about = [atlas.beings.add("here")];
    }
  }

  private putBetween([one, other, more]: readonly Being[], role: Role): void {
    const { focus } = this;
    const { names, name, tells } = this.atlas;
    if (!one || !other || more) return;
    const ends = [one.spot, other.spot];
    const isAlone = !focus.about.some(isPoint) && focus.last;
    // "kéo dây đến điểm S nằm giữa A và B"
    const who = isAlone ? [isAlone.being] : focus.about.filter(isPoint);
    const spots = who.map(({ spot }) => spot);
    if (role === "halfway")
      for (const spot of spots) tells(() => `${name(spot)} là trung điểm của ${names(ends)}`);
    else if (focus.isMeasured || /^(?:be|length|asked)$/.test(focus.signAt(focus.at) ?? ""))
      focus.open = focus.pair([one], [other]);
    else for (const spot of spots) tells(() => `${name(spot)} nằm giữa ${ends.map(name).join(" và ")}`);
    focus.isTold = true;
  }

  private readMiddle(): void {
    const { atlas, focus } = this;
    const { beings } = atlas;
    // "trung điểm M, N của các cạnh AB, BC"
    const isCalled = beings.isName(focus.at) && namesIn(focus.words[focus.at]!.text).length === 1;
    const called = isCalled ? beings.read(focus.at) : undefined;
    focus.at = called?.to ?? focus.at;
    const start = focus.signAt(focus.at) === "of" ? focus.at + 1 : focus.at;
    // "D là trung điểm của AC, AB vuông góc với AC"
    const isOne =
      beings.isName(start) && focus.signAt(start + 1) === "stop" && (called?.who ?? focus.subject).length < 2;
    const of = isOne ? { who: [beings.lineOf(focus.words[start]!.text)], to: start + 1 } : beings.read(start);
    const pairs = of?.who.flatMap(({ line }) => (line?.ends ? [line.ends] : [])) ?? [];
    // "Tấm ván AB được đỡ tại trung điểm O"
    const [line] = this.lines.named;
    // "điểm chính giữa ga A và ga C"
    const points = of?.who.filter(isPoint) ?? [];
    const second =
      points.length === 1 && focus.signAt(of!.to) === "and" ? beings.read(of!.to + 1) : undefined;
    const [from, to] = [...points, ...(second?.who ?? [])];
    if (from && to && isPoint(to)) {
      pairs.push([from.spot, to.spot]);
      focus.at = (second ?? of!).to;
    } else if (called && pairs.length === 0 && line?.ends) pairs.push(line.ends);
    else focus.at = of?.to ?? focus.at;
    if (pairs.length === 0) return;
    focus.isTold = true;
    const isOwn = !called && focus.role === "be" && focus.about.length > 0;
    // "đến điểm M là trung điểm của CD"
    const own = called?.who ?? (isOwn ? focus.subject : pairs.map(() => beings.add("here")));
    for (const [i, ends] of pairs.entries()) {
      const middle = own[Math.min(i, own.length - 1)]!;
      atlas.tells(() => `${atlas.name(middle.spot)} là trung điểm của ${atlas.names(ends)}`);
    }
    if (!isOwn) this.put({ who: own, to: focus.at });
  }

  private signsFrom = (at: number, count = 4): string =>
    this.focus.words
      .slice(at, at + count)
      .map(({ sign }) => sign)
      .join(" ");

  // -- Sizes

  private raysUp(): readonly Ray[] {
    const { corners } = this.atlas.beings;
    const [top, , one, other] = corners.map(({ spot }) => spot);
    const isSide = ({ line }: Being) =>
      !!line?.ends?.every((end) => corners.some(({ spot }) => areSame(spot, end)));
    // "hình thang ABCD có đáy AB, CD và chiều cao 3 m"
    // "Mặt cắt của đê là hình thang ABCD, đê cao 4 m"
    const isIt = ({ noun, line, words }: Being) =>
      noun === "way" && !line?.ends && /^(?:đê|mương|kênh)$/u.test(words.at(-1) ?? "");
    if (corners.length !== 4 || !this.focus.about.some((one) => isSide(one) || isIt(one)))
      return this.atlas.heights.raysUp(this.focus.isAsked || this.focus.isQuestion);
    this.atlas.heights.close();
    return [this.lines.dropOn(top!, { ends: [one!, other!], on: [], feet: [] })];
  }

  private readLength(word: Word): void {
    const { atlas, focus } = this;
    const { role } = focus;
    const metres = word.value!;
    focus.role = "";
    if (atlas.heights.isOpen) focus.open = this.raysUp();
    if (focus.open.length === 0) focus.open = atlas.heights.slidWay(focus.about);
    // "bắn trúng mục tiêu B cách 5 km": from whoever is told of there
    if (role === "far" && focus.open.length === 0 && focus.view.length > 0)
      focus.open = focus.pair(focus.view, focus.subject.filter(isPoint));
    // "ở bờ bên kia của một khúc sông rộng 250 m"
    const isBank = focus.words[focus.at - 3]?.noun === "bank";
    const several =
      focus.view.length === 0 && focus.about.length > 1
        ? focus.about.filter((one) => isRound(one) || isPoint(one))
        : [];
    if (role === "radius" && several.length > 1) {
      // "Hai bánh xe có tâm A và B, bán kính 10 cm và 20 cm"
      const sizes = focus.listed(word);
      for (const [i, one] of several.entries()) {
        const round = isRound(one) ? one : atlas.beings.add("round", ["vùng"], { spot: one.spot });
        round.radius = sizes[Math.min(i, sizes.length - 1)]!;
      }
    } else if (role === "radius" || role === "diameter") {
      // "Ra-đa O phát hiện tàu trong bán kính 50 km"
      const [place] = focus.view;
      const centre = (focus.isSeen && focus.eyes[0]?.spot) || place?.spot || focus.places[0] || {};
      const round = atlas.beings.round ?? atlas.beings.add("round", [], { spot: centre });
      if (!real(round.spot).name) atlas.scene.merge(round.spot, centre);
      round.radius = role === "radius" ? metres : metres / 2;
    } else if (this.peg) {
      atlas.beings.add("round", [], { spot: this.peg.spot, radius: metres });
      this.peg = undefined;
    } else if (role === "wide" && (isBank || focus.about.some(({ noun }) => noun === "bank")))
      atlas.river.width = metres;
    else if (role === "wide" && focus.open.length === 0) this.readGate(metres);
    else {
      // "30 bước về phía đông, 40 bước về phía bắc"
      const isSized = focus.open.some(({ length }) => length !== undefined);
      if (isSized && focus.isGoing) this.setOut();
      if (isSized && !focus.isGoing) focus.lose(`${word.text} belongs to nothing`);
      focus.deal(word, (ray, size) => void (ray.length = size));
    }
  }
  /** "Khung thành rộng 7 m": between two posts, whoever speaks of them */
  private readGate(metres: number): void {
    const { atlas, focus } = this;
    const own = focus.about[0];
    const ends = own?.pair ?? own?.line?.ends;
    if (ends) focus.open = [atlas.ray({ base: ends[0], end: ends[1], length: metres })];
    // "Một ô tô rộng 1,9 m có đỗ lọt không?"
    if (ends || focus.isQuestion) return;
    atlas.tells(() => {
      const isGate = (all: readonly Being[]) => all.every(({ noun }) => /^(?:post|foot|end)$/.test(noun));
      const [one, other] = focus.pairs.find(isGate) ?? [];
      if (!one || !other) focus.lose("something wide without ends");
      return one && other ? `${atlas.names([one.spot, other.spot])} = ${atlas.sizeOf(metres)}` : "";
    });
  }

  private readHeading(word: Word): void {
    const { focus, atlas } = this;
    // "Trường nằm ở phía bắc nhà Mai"
    const isOf = focus.signAt(focus.at) === "of";
    const isPlace = isOf || focus.role === "at" || !focus.isGoing;
    const whose = isPlace ? atlas.beings.read(isOf ? focus.at + 1 : focus.at) : undefined;
    if (whose?.who.every(isPoint) && whose.who.length === 1) {
      const { subject } = focus;
      focus.at = whose.to;
      focus.open = focus.pair(whose.who, subject);
    } else if (focus.open.length === 0 && focus.view.length > 0 && focus.about.length > 0)
      focus.open = focus.pair(focus.view, focus.about, true);
    focus.role = "";
    const isWhole = ({ heading, length }: Ray) => heading !== undefined && length !== undefined;
    if (focus.isGoing && focus.open.some(isWhole)) this.setOut();
    focus.deal(word, (ray, degrees) => void (ray.heading = degrees));
  }

  private setOut(): void {
    if (!this.focus.isAsked) this.close();
    // "còn chân thang chạy ra E"
    if (!this.atlas.heights.slideTo(this.focus.about)) this.focus.setOut();
  }
  /** "rẽ phải", "quay trái 120°", "đổi hướng chạy về phía nam" */
  private turn(): void {
    const { focus } = this;
    this.setOut();
    const ahead = focus.words.slice(focus.at);
    const stop = ahead.findIndex(({ sign }) => /^(?:go|onward|length|to|heading|stop)$/.test(sign));
    const told = ahead.slice(0, stop < 0 ? undefined : stop);
    const side = told.find(({ text }) => /^(?:trái|phải)$/u.test(text))?.text;
    const size = told.find(({ sign }) => sign === "turn");
    for (const ray of focus.open) ray.isStraight = false;
    if (!side && !size) return;
    for (const ray of focus.open) ray.turn = (side === "phải" ? -1 : 1) * (size?.value ?? 90);
    focus.at += told.length;
  }

  // -- Clauses and questions

  private close(): void {
    const { atlas, focus, clause } = this;
    if (this.isGeometry && !focus.isAsked) atlas.tells(() => clause.map((say) => say()).join(" "));
    if (focus.isShortest) this.shorten();
    [this.clause, this.isGeometry, focus.isShortest] = [[], false, false];
    this.angles.place();
  }

  /** "sao cho quãng đường từ A đến K ngắn nhất", "tổng độ dài từ trạm đến hai xóm là ngắn nhất" */
  private shorten(): void {
    const { atlas, focus } = this;
    const [only, more] = focus.open;
    const isQuestion = focus.isAsked || focus.isQuestion;
    const isOn = ({ line }: Being) => !!only && !!line?.on.some((spot) => areSame(spot, only.end));
    const line = atlas.beings.all.find(isOn)?.line;
    const { names, tells, lineName } = atlas;
    const ways = focus.open.map(({ base, end }) => [base, end]);
    // "Tìm quãng đường ngắn nhất từ A ra sông rồi về B"
    const isBy = ({ who, end }: Ray) => !!who && focus.visited.has(end);
    const [crossing] = isQuestion
      ? atlas.rays.filter(({ who, end }) => who && atlas.river.far.includes(end))
      : [];
    if (crossing) atlas.river.across.push([crossing.base, crossing.end]);
    const there = isQuestion ? atlas.rays.find(isBy) : undefined;
    const back = there && atlas.rays.find(({ base }) => areSame(base, there.end));
    if (there && back)
      tells(() => `${names([there.end, there.base])} + ${names([there.end, back.end])} nhỏ nhất`);
    else if (more) tells(() => `${ways.map(names).join(" + ")} nhỏ nhất`);
    else if (only && line) {
      line.feet.push(only.end);
      tells(() => `${names(ways[0]!)} vuông góc với ${lineName(line)} tại ${atlas.name(only.end)}`);
    }
  }

  private answer(): void {
    const { focus } = this;
    if (focus.isAsked && !focus.isYesNo) this.ask();
    focus.isAsked = false;
  }
  private ask(): void {
    const { atlas, focus } = this;
    if (atlas.heights.isOpen) focus.open = this.raysUp();
    // "thì được phủ sóng trong bao nhiêu phút?"
    const isTime = /^(?:phút|giờ|giây|lâu)$/u.test(focus.words[focus.at]?.text ?? "");
    for (const { base, end } of isTime || CHEAPEST.test(this.text) ? [] : focus.open)
      atlas.goals.push(() => {
        // Whoever has no name by now has nothing to do with the rest.
        const isKnown = [base, end].some((spot) => real(spot).name);
        return areSame(base, end) || !isKnown ? "" : `Tính ${atlas.names([base, end])}`;
      });
    if (focus.about.some(({ noun }) => noun === "bank") && focus.role === "wide") atlas.river.width ??= 0;
    focus.open = [];
  }

  /** "Ba thành phố X, Y, Z tạo thành một tam giác vuông tại X" */
  private readFigure({ text }: Word): void {
    const { atlas, focus } = this;
    const { open } = focus;
    if (focus.isAsked || focus.isYesNo || (focus.isQuestion && text === "tỉ số")) return;
    const corners = focus.about.filter(isPoint);
    const isKnown = /^(?:đều|vuông|cân|nhọn|tù)/u.test(focus.words[focus.at]?.text ?? "");
    const isArea = focus.words[focus.at - 2]?.text === "diện tích";
    if (text === "bằng nhau" && isArea) this.halve();
    else if (text === "bằng nhau" && open.length > 1)
      atlas.tells(() => open.map(({ base, end }) => atlas.names([base, end])).join(" = "));
    else if (FIGURE.test(text) && corners.length > 2) {
      this.clause = [() => `Cho ${text} ${atlas.names(corners.map(({ spot }) => spot))}`];
      this.isGeometry = true;
    } else if (SAYS_GEOMETRY.test(text)) this.isGeometry = true;
    else if (/^(?:quay quanh|xoay)$/u.test(text)) this.lines.swung = this.lines.named[0];
    // "khu đất hình tam giác tạo bởi ba con đường"
    else if (!(text === "tam giác" && !isKnown) && !TELLS_NOTHING.test(text))
      focus.lose(`${text} of nobody knows what`);
  }

  /** "đắp bờ AM để chia ruộng thành hai phần có diện tích bằng nhau": as many parts of the side, one as long as the other */
  private halve(): void {
    const { atlas, focus } = this;
    const { corners } = atlas.beings;
    atlas.tells(() => {
      const isCorner = (spot: Spot) => corners.some((one) => areSame(one.spot, spot));
      const all = atlas.rays.filter(({ base, end }) => isCorner(base) && !isCorner(end));
      const ways = all.filter(({ end }, i) => all.findIndex((own) => areSame(own.end, end)) === i);
      const [way, more] = ways;
      if (!way || corners.length !== 3) focus.lose("halves of nobody knows what");
      const side = corners.filter(({ spot }) => !way || !areSame(spot, way.base)).map(({ spot }) => spot);
      if (more) {
        const row = [side[0]!, ...ways.map(({ end }) => end), side[1]!];
        return row
          .slice(1)
          .map((end, i) => atlas.names([row[i]!, end]))
          .join(" = ");
      }
      return way ? `${atlas.name(way.end)} là trung điểm của ${atlas.names(side)}` : "";
    });
  }

  private tellDiameter(line: Line, { spot }: Being): void {
    const { tells, lineName, name } = this.atlas;
    tells(() => `${lineName(line)} là đường kính của đường tròn (${name(spot)})`);
  }
  /** "AB là đường kính" */
  private readDiameter(): void {
    const { atlas, focus } = this;
    const [line] = this.lines.named;
    const { round } = atlas.beings;
    if (focus.role === "be" && line && round) this.tellDiameter(line, round);
    else focus.role = "diameter";
  }

  /** "hình chiếu của A và B trên bờ kênh" */
  private readProjection(): void {
    const { atlas, focus } = this;
    const { beings, scene, heights } = atlas;
    const behind = (at: number, signs: RegExp) => (signs.test(focus.signAt(at) ?? "") ? at + 1 : at);
    // "Hình chiếu H của khinh khí cầu trên mặt đất"
    const isCalled = beings.isName(focus.at) && /^(?:of|from)$/.test(focus.signAt(focus.at + 1) ?? "");
    const called = isCalled ? beings.read(focus.at) : undefined;
    const of = beings.read(behind(called?.to ?? focus.at, /^(?:of|from)$/));
    const at = of && behind(of.to, /^(?:on|to)$/);
    const isLevel = at !== undefined && focus.words[at]?.noun === "level";
    const on = at === undefined || isLevel ? undefined : beings.read(at);
    const line = on?.who[0]?.line;
    const isColumn = beings.all.some(
      ({ pair, top, spot }) =>
        top && line?.ends?.every((end) => (pair ?? [top, spot]).some((own) => areSame(own, end))),
    );
    // What hangs in the air is above the ground.
    const isTop = focus.words.slice(focus.at, of?.to).some(({ noun }) => noun === "top");
    const isHung = beings.isUpright && (of?.who[0]?.noun === "air" || isTop) && !isColumn;
    // "chân đường cao AH"
    const ends = of?.who[0]?.line?.ends;
    if (ends && beings.isUpright) {
      focus.at = of.to;
      const { spot } = heights.standUp(ends);
      this.put({ who: [beings.add("here", [], { spot })], to: focus.at });
      return;
    }
    if (!of || !(isLevel || line)) {
      this.isGeometry = true;
      return;
    }
    focus.at = on?.to ?? at! + 1;
    const feet = of.who
      .filter(isPoint)
      .map(({ spot }) =>
        isColumn
          ? heights.levelWith(spot, line!.ends!)
          : line && !isHung
            ? this.lines.dropOn(spot, line).base
            : isLevel
              ? heights.groundUnder(spot)
              : heights.under(spot),
      );
    const own = called?.who ?? (focus.role === "be" ? focus.about : []);
    for (const [i, foot] of feet.entries()) if (own[i]) scene.merge(own[i].spot, foot);
    if (called || focus.role !== "be")
      this.put({ who: feet.map((spot) => beings.add("here", [], { spot })), to: focus.at });
  }

  /** "Sợi dây tiếp xúc với ròng rọc tại A và đi thẳng đến M" */
  private touch(): void {
    const { focus, atlas, lines } = this;
    const round = atlas.beings.read(focus.signAt(focus.at) === "with" ? focus.at + 1 : focus.at);
    const at = round && focus.signAt(round.to) === "at" ? atlas.beings.read(round.to + 1) : undefined;
    const line = focus.about[0]?.line;
    const [ring, place] = [round?.who[0], at?.who[0]];
    const [from] = focus.view;
    if (from && ring && isRound(ring) && !place && !line) {
      lines.tangents = { from: from.spot, ring };
      focus.at = round!.to;
      return;
    }
    // "Đầu thang chạm tường", "đầu A chạm đất"
    if (atlas.beings.isUpright && ring && (ring.noun === "wall" || atlas.heights.isLeaning(ring))) {
      focus.at = round!.to;
      atlas.heights.reach(focus.places, ring);
      return;
    }
    if (focus.words[focus.at]?.noun === "level") {
      focus.at += 1;
      // "thả dây chạm đất ở C"
      const place = focus.signAt(focus.at) === "at" ? atlas.beings.read(focus.at + 1)?.who : undefined;
      if (place && focus.about.some(({ line }) => line))
        atlas.heights.onGround(place.map(({ spot }) => spot));
      atlas.heights.onGround(focus.places);
      return;
    }
    // "bi đập vào thành bàn AB tại I": that is where it gets.
    if (!line && !(ring && isRound(ring)) && focus.about.some(canMove)) {
      if (!focus.isGoing) this.setOut();
      focus.role = "to";
      this.hasBounced = true;
      return;
    }
    if (!line || !ring || !isRound(ring) || !place) {
      this.isGeometry = true;
      return;
    }
    focus.at = at!.to;
    line.on.push(place.spot);
    line.feet.push(place.spot);
    atlas.tells(
      () => `${atlas.lineName(line)} tiếp xúc với ${lines.sayAll([ring])} tại ${atlas.name(place.spot)}`,
    );
  }

  /** "hai bạn Phong (điểm P) và Quân (điểm Q)" */
  private open(): void {
    const { atlas, focus } = this;
    this.close();
    const name = focus.last && atlas.beings.read(focus.at);
    const [only, more] = name?.who ?? [];
    const own = focus.last?.being.spot;
    if (only && !more && isPoint(only) && focus.signAt(name!.to) === "close" && own && !real(own).name) {
      atlas.scene.merge(own, only.spot);
      focus.at = name!.to + 1;
    } else [this.aside, this.ways, this.wasAsked] = [focus.about, focus.open, focus.isAsked];
    [focus.isAsked, focus.role] = [false, ""];
    atlas.heights.close();
  }

  private readTime(minutes: number): void {
    const { atlas, focus } = this;
    focus.role = "";
    if (RESTS.test(focus.words[focus.at - 2]?.text ?? "")) return;
    for (const ray of focus.open) ray.minutes ??= minutes;
    atlas.minutes ??= minutes;
  }

  /** What a word makes of those around it */
  private readonly acts: Partial<Record<Word["sign"], (word: Word) => void>> = {
    // Who goes where
    go: () => this.setOut(),
    onward: () => {
      // "hàn thêm một thanh"
      const { focus } = this;
      if (focus.isGoing || focus.waysOf(focus.about).length > 0) this.setOut();
      const ahead = focus.words.slice(focus.at);
      const stop = ahead.findIndex(({ sign }) => sign === "stop");
      // "đi tiếp 4 m nữa đến G"
      if (ahead.slice(0, stop < 0 ? undefined : stop).some(({ text }) => text === "nữa"))
        for (const ray of focus.open) ray.isStraight ??= true;
    },
    leave: () => {
      this.setOut();
      this.focus.role = "from";
    },
    veer: () => {
      if (/^góc$/iu.test(this.focus.words[this.focus.at - 2]?.text ?? "")) this.angles.isTurnAt = true;
      else this.turn();
    },
    // "ngày thứ hai bơi đến B": from where he sets out every day
    order: () => {
      const { focus, atlas } = this;
      if (!/^(?:ngày|lần|lượt)$/u.test(focus.words[focus.at - 2]?.text ?? "")) return;
      for (const one of focus.movers) one.spot = atlas.rays.find(({ who }) => who === one)?.base ?? one.spot;
      focus.about = focus.movers;
    },
    speed: (word) => {
      const { focus } = this;
      const values = focus.listed(word);
      [focus.role, focus.isTold] = ["", true];
      for (const [i, one] of focus.movers.entries()) {
        one.speed = values[Math.min(i, values.length - 1)]!;
        // Later on he may be faster.
        for (const ray of focus.open) if (ray.who === one) ray.speed ??= one.speed;
      }
    },
    time: ({ value }) => this.readTime(value!),
    clock: ({ value }) => {
      const { atlas, focus } = this;
      atlas.clocks.push(value!);
      focus.role = "";
      for (const ray of focus.open) if (focus.isFresh(ray)) ray.since ??= value!;
    },

    // How far, and in which direction
    distance: () => void (this.focus.isMeasured = true),
    apart: () => {
      const { focus, lines } = this;
      // "hai cột liên tiếp cách nhau 35 m"
      const areNext = focus.words.some(({ text }) => /^(?:liên tiếp|liền nhau|kề nhau)$/u.test(text));
      if (areNext && lines.row.length > 2) {
        const places = lines.row.map((spot) => this.atlas.beings.add("here", [], { spot }));
        focus.open = places.slice(1).flatMap((one, i) => focus.pair([places[i]!], [one]));
        return;
      }
      const pairs = [focus.about, focus.recent, [...focus.view, ...focus.about], focus.lastTwo];
      const [one, other] = pairs.find((all) => all.length === 2 && all.every(isPoint)) ?? [];
      if (one && other) focus.open = focus.pair([one], [other]);
    },
    // "trên đoạn thẳng AB dài 500 m"
    long: () => {
      const { focus, atlas, lines } = this;
      const ends =
        focus.signAt(focus.at - 2) === "name" && focus.open.length === 0 ? lines.last?.ends : undefined;
      if (ends) focus.open = [atlas.seen(ends)];
      // "Thang dài 5 m"
      const [way, more] = atlas.beings.isUpright && focus.open.length === 0 ? focus.about : [];
      if (way?.line && !way.line.ends && !way.line.letter && !more)
        focus.open = [atlas.heights.lengthOf(way)];
    },
    length: (word) => this.readLength(word),
    heading: (word) => this.readHeading(word),
    turn: (word) => {
      if (this.focus.role === "with") this.focus.role = "";
      // "đoạn AB có độ nghiêng 20° và đoạn BC có độ nghiêng 35°"
      if (this.angles.waiting.length > 0 && this.focus.open.length > 0) this.angles.place();
      this.angles.waiting = this.focus.listed(word);
    },
    course: () => void (this.angles.isCourse = true),
    // "thanh MN có điểm O ở chính giữa"
    halfway: () => {
      const { focus, lines } = this;
      if (this.atlas.beings.read(focus.at)) focus.role = "halfway";
      else lines.halve(focus.places);
    },
    evenly: () => this.angles.spread(),
    shortest: ({ text }) => {
      const { focus, lines } = this;
      // "nối giàn khoan D với điểm H gần nhất trên bờ"
      const from = focus.singles.at(-2);
      if (text === "gần nhất" && focus.last && from)
        [lines.nearest, focus.about] = [from, [focus.last.being]];
      else this.focus.isShortest = true;
    },
    diameter: () => this.readDiameter(),

    // How high they are
    high: () => {
      const { focus } = this;
      // Of whom is told right before it
      focus.at -= 1;
      const { subject } = focus;
      focus.at += 1;
      // "chiều cao từ E đến AB"
      if (focus.signAt(focus.at) === "from") {
        focus.isMeasured = true;
        return;
      }
      // "Tính chiều cao của tháp": not of whom the sentence before told
      const isFirst = focus.lastTo === 0 && /^(?:of|noun|name)$/.test(focus.signAt(focus.at) ?? "");
      this.atlas.heights.open(isFirst ? [] : subject);
    },
    slant: () => {
      const { heights, beings } = this.atlas;
      if (beings.isUpright && !this.atlas.river.isCrossed) heights.isOffLevel ||= !heights.isOpen;
    },
    deep: () => {
      const { focus, atlas } = this;
      const { heights, beings } = atlas;
      const next = beings.isName(focus.at) ? beings.read(focus.at) : undefined;
      const ends = next?.who[0]?.line?.ends;
      if (ends) {
        focus.at = next!.to;
        heights.callDepth(ends);
        focus.open = [atlas.seen(ends)];
      } else
        focus.open = focus.places.map((spot) =>
          atlas.ray({ base: heights.surfaceAbove(spot), end: spot, isSeen: true }),
        );
    },
    rise: () => this.atlas.heights.look("rise"),
    sink: () => this.atlas.heights.look("sink"),
    higher: () => void (this.focus.role = "higher"),
    lower: () => void (this.focus.role = "lower"),
    upright: () => {
      const { focus, lines } = this;
      // "tựa vào một thân cây thẳng đứng": the tree, not the ladder
      const [last] = this.atlas.beings.latest;
      if (last && !last.pair && /^(?:post|wall)$/.test(last.noun) && focus.lastTo === focus.at - 1) return;
      const isHung = focus.about.some(({ words }) => HANGS.test(words[0] ?? ""));
      const { heights } = this.atlas;
      for (const { ends } of lines.named)
        if (ends && isHung) heights.hang(ends);
        else if (ends) heights.standUp(ends);
    },
    flat: () => {
      const { focus, lines, atlas } = this;
      // "ở vị trí nằm ngang OA"
      const next = atlas.beings.isName(focus.at) ? atlas.beings.read(focus.at)?.who : undefined;
      const named = next?.some(({ line }) => line?.ends)
        ? next.flatMap(({ line }) => line ?? [])
        : lines.named;
      for (const { ends } of named) if (ends) atlas.heights.lieLevel(ends);
      if (named.length === 0 && focus.isGoing) {
        this.setOut();
        for (const ray of focus.open) atlas.heights.flyLevel(ray);
      }
    },
    broken: () => {
      const { focus } = this;
      this.atlas.heights.crack(focus.subject.find(isTall));
    },
    slide: () => void (this.focus.role = "to"),
    below: () => void (this.focus.role = "below"),
    above: () => void (this.focus.role = "above"),

    // How they lie
    row: () => {
      const { focus } = this;
      // "đến điểm E thẳng hàng với B và D"
      const isWith = focus.signAt(focus.at) === "with";
      const others = isWith ? this.atlas.beings.read(focus.at + 1) : undefined;
      if (others) focus.at = others.to;
      const who = [...(isWith ? focus.subject : focus.about), ...(others?.who ?? [])];
      const seen = who.filter(isPoint).map(({ spot }) => spot);
      // "lùi đến E thì thấy hai đỉnh A và C thẳng hàng"
      const eyes = focus.isSeen && seen.length === 2 ? this.atlas.heights.eyesOf(focus.eyes.slice(0, 1)) : [];
      const spots = [...eyes.map(({ spot }) => spot), ...seen];
      if (!focus.isAsked && !focus.isYesNo && spots.length > 2) this.lines.inRow(spots);
    },
    square: () => {
      const { focus, angles } = this;
      const isPost = focus.subject.some(isTall);
      if (this.isToLevel()) {
        if (!isPost) for (const { ends } of this.lines.named) if (ends) this.atlas.heights.standUp(ends);
      } else if ((angles.waiting.length > 0 && !angles.partner) || focus.role === "with")
        angles.isOffSquare = true;
      else if (!this.lines.square()) angles.waiting = [90];
    },
    parallel: (word) => {
      const { focus, atlas } = this;
      const at = focus.signAt(focus.at) === "with" ? focus.at + 1 : focus.at;
      if (focus.words[at]?.noun === "level" && atlas.beings.isName(at + 1)) focus.at = at + 1;
      this.lines.parallel(word);
    },
    meet: (word) => this.lines.meet(word),
    cross: ({ text }) => {
      const rounds = this.focus.about.filter(isRound);
      if (rounds.length > 1) this.isGeometry = true;
      else this.lines.cross(text);
    },
    sameside: () => this.lines.aside("cùng"),
    bothsides: () => this.lines.aside("khác"),
    // "Con dê được buộc vào cọc O", "con đường nối A với B", but "thả neo ở C"
    join: () => {
      const { focus, lines } = this;
      this.isTied = focus.signAt(focus.at) === "to" && focus.about.some(canMove);
      const line = lines.last?.ends ? undefined : lines.last;
      const next = this.isTied ? undefined : this.atlas.beings.read(focus.at);
      // "hai thanh AC và BD buộc với nhau tại O"
      if (lines.both && /^(?:(?:idle|with) )*at/.test(this.signsFrom(focus.at))) focus.meeting = lines.both;
      // "treo một quả cầu tại I"
      else if (next?.who.every(isPoint) && !/^(?:idle )*at/.test(this.signsFrom(next.to)))
        lines.joined = { ends: [], ...(line && { line }) };
    },
    along: ({ text }) => {
      const { focus, atlas } = this;
      const ways =
        focus.open.length > 0 ? focus.open.map((ray) => atlas.rays.indexOf(ray)) : [atlas.rays.length];
      if (text.includes("bờ")) atlas.river.along.push(...ways);
      else focus.role = "along";
    },
    farbank: () => {
      const { focus, atlas } = this;
      const { last } = focus;
      const spots = last && last.to >= focus.at - 2 ? [last.being.spot] : focus.places;
      if (focus.isGoing && focus.role === "to") for (const ray of focus.open) atlas.river.cross(ray);
      else if (!focus.isAsked)
        for (const spot of spots) {
          atlas.river.far.push(spot);
          const next = focus.words[focus.at];
          atlas.rims.push({ spot, ...(next?.noun === "land" && { of: next.text }) });
        }
      focus.role = "";
    },
    banks: () => {
      const [base, end] = this.focus.places;
      if (base && end) this.atlas.river.cross({ base, end });
    },
    halves: () => this.halve(),
    project: () => this.readProjection(),
    tangent: () => this.touch(),
    touch: () => this.touch(),
    common: ({ text }) => {
      const { atlas, lines } = this;
      const [line] = lines.named;
      if (line) this.clause = [() => `${atlas.lineName(line)} là ${text}`];
      this.isGeometry = true;
    },
    geometry: (word) => this.readFigure(word),

    // Where clauses and questions begin and end
    stop: () => {
      const { heights } = this.atlas;
      if (heights.isOpen && this.focus.isAsked) this.focus.open = this.raysUp();
      heights.close();
      this.close();
      [this.focus.last, this.focus.role] = [undefined, ""];
    },
    open: () => this.open(),
    close: () => {
      this.close();
      const { focus } = this;
      [focus.about, focus.isAsked] = [this.aside, this.wasAsked];
      if (focus.open.length === 0) focus.open = this.ways;
      this.ways = [];
    },
    // "Hãy tính", but "trò chơi tìm kho báu"
    asks: () => {
      const { focus } = this;
      const before = focus.words[focus.at - 2];
      if (before && before.sign !== "stop" && !/^(?:hãy|thì|và)$/iu.test(before.text)) return;
      [focus.isAsked, focus.open] = [true, []];
    },
    asked: () => this.ask(),
    given: () => this.answer(),
  };
}
