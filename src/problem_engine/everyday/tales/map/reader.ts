/**
 * Reads a story that names points, seen from above or from the side, word by word. Every size belongs to a ray from one place to another,
 * every heading tells where one leads: whoever goes, looks or is so far away opens such rays, and what is told next goes to them, however many
 * other words stand between. What a word makes of those around it is told by topics, each in a file of its own.
 */

import { namesIn } from "../../../text/say";
import { note } from "../../../text/trace";
import { cutFigures, cutFormulas } from "../formulas";
import { real } from "../scene";
import { type Word, wordsOf } from "../words";
import { type Being, canMove, isPoint, isRound, type Mention } from "./beings";
import { Clause } from "./clause";
import { Figures } from "./figures";
import { Levels } from "./levels";
import { Meetings } from "./meetings";
import { Places } from "./places";
import { sayPlainly } from "./plain";
import { Sizes } from "./sizes";
import { type Acts, Desk, Topic } from "./topic";
import { Ways } from "./ways";

/** No points and ways tell these. */
const FROM_THE_SIDE = /^(?:deep|hide|crease|falls)$/;
/** "Để đo bề rộng AB của con sông, …" asks; what else is only wanted tells nothing. */
const PURPOSE =
  /^(?:Để|Muốn) (?:(?:\p{Ll}+ ){0,2}(?:đo|tính|biết|tìm|xác định|ước lượng|ước tính|kiểm tra) |[^,]* (?:nối|từ|giữa) (?:\p{Ll}+ ){0,3}[A-Z] (?:và|với|đến|tới|sang) (?:\p{Ll}+ ){0,3}[A-Z](?!\p{L}))/u;
const WISH = /^(?:Để|Muốn) (?:(?!(?:[A-Z]['′]?){3}|\d)[^,])*, /u;
const PROVES = /^(?:\s|[a-h]\))*(?:Hãy )?(?:[Cc]hứng (?:minh|tỏ)|[Gg]iải thích|[Vv]ì sao|[Nn]êu)/u;
/** Any other question tells nothing. */
const ASKS_SIZE = /(?:bao|mấy|[Tt]ính|[Tt]ìm|đâu|nào)(?!\p{L})/u;
/** What is built at a place is that place. */
const IS_BUILT = /^(?:xây|đặt|làm|trồng|dựng|đào|mở|lắp|khoan|đóng|cắm)$/u;
const STARTS = /(?:xuất phát|ban đầu|khởi hành|cất cánh)$/u;
const ANGLES_ALIKE = /góc (?:tạo bởi|giữa|hợp bởi)[^.;]* bằng góc (?:tạo bởi|giữa|hợp bởi)/u;
const IN_SPACE = /(?<!\p{L})(?:nón|hình (?:chóp|trụ|cầu|hộp|lăng trụ)|lăng trụ)(?!\p{L})/iu;
const NEAR = /^(?:bên|sát|ven|cạnh)$/iu;
const ROLES =
  /^(?:from|to|at|on|in|near|with|far|see|between|equal|radius|wide|along|toward|opposite|of|be|have)$/;

const DIAMETER = /nửa đường tròn.* đường kính ([A-Z]{2})/u;
const GATE = /(?<!\p{L})(?:cổng|hầm)(?!\p{L})/iu;

/** What readers of geometry know of the words that tell nothing here */
const KEPT = /^(?:sao|cho|vẽ|kẻ|lấy|dựng|nằm|ngoài|hai|ba|các|tiếp điểm|và|đều)$/iu;

/** A story that names points, as geometry */
export const tellMap = (story: string): string | undefined =>
  new MapReader(new Desk(sayPlainly(story))).tell()?.map(asSentence).join(" ");
export const asSentence = (fact: string): string => `${fact.replace(/[.,;\s]+$/u, "")}.`;

export class MapReader extends Topic {
  private readonly clause: Clause;
  private readonly levels: Levels;
  private readonly figures: Figures;
  private readonly places: Places;
  private readonly meetings: Meetings;
  protected readonly acts: Acts;

  constructor(desk: Desk) {
    super(desk);
    const clause = new Clause(desk);
    const ways = new Ways(desk, clause);
    const sizes = new Sizes(desk, clause, ways);
    const levels = new Levels(desk, ways);
    const figures = new Figures(desk, clause);
    const places = new Places(desk, ways, levels, sizes);
    const meetings = new Meetings(desk, clause, ways, levels, figures, places);
    [this.clause, this.levels, this.figures] = [clause, levels, figures];
    [this.places, this.meetings] = [places, meetings];
    this.acts = Object.assign(
      {},
      ...[clause, ways, sizes, levels, figures, meetings].map(({ acts }) => acts),
    );
  }

  tell(): readonly string[] | undefined {
    if (IN_SPACE.test(this.atlas.text)) this.focus.lose("no plane holds that");
    for (const sentence of this.atlas.text.split(/(?<=[.?!;])\s+(?!\d)|\s+(?=[a-h]\)\s)/u))
      if (PROVES.test(sentence)) this.passOver(sentence);
      else this.read(sentence);
    this.finish();
    return this.atlas.tell();
  }

  /** Once all has been read */
  protected finish(): void {
    this.figures.keepInside();
    this.lines.rims.keepBeside();
  }

  /** What is to be proved tells nothing. */
  protected passOver(sentence: string): void {
    this.figures.tellMiddles(sentence);
  }

  protected read(sentence: string): void {
    const { atlas, focus, angles } = this;
    const isPurpose = PURPOSE.test(sentence);
    const own = sentence.replace(/^\s*[a-h]\)\s*/u, "");
    const known = cutFigures(
      isPurpose ? own : own.replace(WISH, ""),
      sentence.includes("?"),
      this.figures.table,
    );
    const { text, formulas } = cutFormulas(this.figures.cutGeometry(known.text));
    for (const told of [...known.figures, ...formulas]) atlas.tells(() => told);
    for (const told of known.figures) {
      const corners = namesIn(/(?:[A-Z]['′]?\d?){3,}/u.exec(told)?.[0] ?? "");
      atlas.beings.corners = corners.map((name) => atlas.beings.at(name));
      if (told.includes("nửa đường tròn")) atlas.arch = told.replace(/^(?:Cho|Vẽ) /u, "");
      // "Một cổng chào hình bán nguyệt có đường kính AB" stands on the ground.
      const [, line] = DIAMETER.exec(told) ?? [];
      if (line && atlas.beings.isUpright && GATE.test(sentence))
        atlas.heights.onGround(namesIn(line).map((name) => atlas.scene.spotOf(name)));
      this.figures.isRegular = /giác đều|hình (?:vuông|thoi)/u.test(told);
      this.figures.table = /hình (?:chữ nhật|vuông) [A-Z]{4}/u.exec(told)?.[0];
    }
    this.places.begin();
    const before = atlas.rays.length;
    if (ANGLES_ALIKE.test(sentence)) focus.lose("angles between lines that are alike");
    atlas.heights.begin();
    atlas.beings.tip = undefined;
    focus.begin(wordsOf(text).filter(({ sign }) => sign !== "end"));
    if (/(?<!\p{L})(?:trượt|tụt|tuột)(?!\p{L})/u.test(sentence) && atlas.beings.isUpright)
      atlas.ladders.slide();
    focus.isQuestion = sentence.includes("?");
    focus.isYesNo = focus.isQuestion && !ASKS_SIZE.test(sentence);
    angles.isSameAngle = /góc (?:đó|này|ấy)(?!\p{L})/u.test(sentence);
    angles.isEach = /(?:từng )?đôi một|từng đôi/u.test(sentence);
    [angles.isCourse, angles.isTurnAt] = [false, false];
    focus.isAsked = isPurpose;
    while (focus.at < focus.words.length) {
      const word = focus.words[focus.at]!;
      const isDepth =
        word.sign === "deep" &&
        (atlas.heights.isDiving || !!atlas.ground || atlas.beings.corners.length === 4);
      const isSide =
        word.sign === "deep" && atlas.beings.corners.length > 0 && atlas.mentions.isName(focus.at + 1);
      const isHidden = word.sign === "hide" && focus.isSeen && focus.open.length === 1;
      if (!isDepth && !isHidden && !isSide && FROM_THE_SIDE.test(word.noun ?? word.sign))
        focus.lose(`${word.text} is seen from the side`);
      const { at } = focus;
      this.step(word);
      // Whatever a word was taken for, it has been read now.
      focus.at = Math.max(focus.at, at + 1);
      if (word.sign === "stop" && isPurpose) this.clause.answer();
    }
    this.clause.close();
    this.clause.answer();
    this.lines.layWalk(atlas.rays.slice(before));
  }

  protected step(word: Word): void {
    const { atlas, focus } = this;
    atlas.mentions.isObject = focus.role !== "";
    if (this.figures.readAngleAt(word) || this.readPlace(word)) return;
    // "Bình đứng tại B, nhìn thấy nó với góc nâng 45°"
    const isAlone = !atlas.beings.all.some(({ noun }) => noun === "air");
    const seen = word.text === "nó" && focus.role === "see" && isAlone ? atlas.looks.target : undefined;
    if (seen) {
      this.hear({ who: [atlas.beings.add("here", [], { spot: seen })], to: focus.at + 1 });
      return;
    }
    const isLine = NEAR.test(word.text) && atlas.mentions.isName(focus.at + 1);
    // "đo chiều cao của cây bằng một chiếc gương"
    const isTool =
      word.text === "bằng" &&
      /^(?:count|sort)$/.test(focus.signAt(focus.at + 1) ?? "") &&
      focus.words.slice(0, focus.at).some(({ sign }) => sign === "asks");
    const act = isLine ? undefined : this.acts[isTool ? "stop" : word.sign];
    const isRole = ROLES.test(word.sign) && !isLine;
    atlas.mentions.meant.besides = /^(?:equal|far)$/.test(focus.role) ? focus.subject : [];
    const isPlace = /^(?:from|to|far|at)$/.test(focus.role);
    const mention = isRole || act ? undefined : atlas.mentions.read(focus.at, isPlace);
    if (mention) {
      this.hear(mention);
      return;
    }
    focus.at += 1;
    if (act || (isRole && word.sign !== "of")) focus.isTold ||= !/^(?:stop|open|close|have)$/.test(word.sign);
    if (word.noun === "land") this.readLand(word);
    if (word.noun === "level") this.levels.readLevel();
    if (word.noun === "shadow") this.levels.readShadow();
    // "khi đứng yên thì OA có phương thẳng đứng"
    const hung = word.noun === "plumb" && focus.role === "have" ? this.lines.named[0]?.ends : undefined;
    if (hung) atlas.heights.standUp(hung);
    else if (word.noun === "plumb") atlas.looks.isOffPlumb = true;
    if (!/^(?:stop|given|open|close)$/.test(word.sign) && (word.sign !== "idle" || KEPT.test(word.text)))
      this.clause.words.push(() => word.text);
    if (this.clause.isGeometry && word.sign !== "stop") return;
    if (act) act(word);
    else if (this.opensClause(word) || (word.text === "sao" && focus.words[focus.at]?.text === "cho")) {
      [focus.role, focus.last, focus.isTold] = ["", undefined, true];
      // "Tìm vị trí M sao cho hai quãng đường bằng nhau": from there on it is told.
      if (focus.words.slice(focus.at).some(({ text }) => text === "bằng nhau")) focus.isAsked = false;
    } else if (isRole && !(word.sign === "with" && focus.role === "opposite"))
      focus.role = (word.sign === "be" && focus.role) || this.looksOn(word) ? focus.role : word.sign;
    // "Nhà Ba ở A, chuồng bò ở B, cả hai cách bờ kênh …", "Lúc 10 giờ chúng ở A và B"
    else if (/^(?:cả hai|chúng)$/iu.test(word.text) && focus.about.length === 1) {
      const both = word.text === "chúng" ? atlas.beings.all.filter(canMove) : focus.lastTwo;
      if (both.length === 2) [focus.about, focus.last] = [both, undefined];
    } else if (NEAR.test(word.text)) focus.role = "near";
  }

  /** "ngắm thẳng sang gốc dừa B": he goes nowhere. */
  private looksOn({ sign }: Word): boolean {
    const { focus } = this;
    const before = focus.before(focus.at - 1, 4).findLast((word) => word.sign !== "idle");
    return /^(?:to|toward)$/.test(sign) && focus.role === "see" && before?.sign === "see";
  }

  /** "…, với B là điểm trên bờ gần đảo nhất", "bơi đến H với AH vuông góc với bờ" */
  private opensClause({ sign }: Word): boolean {
    const { focus } = this;
    const [before, next, after] = [-2, 0, 1].map((by) => focus.signAt(focus.at + by) ?? "");
    // "với hai chân cầu là A và B"
    const ahead = focus.signsFrom(focus.at, 10);
    const isNoun =
      /^(?:(?:count|sort) )*noun (?:(?:noun|idle) )?be name|^name(?: (?:stop|and) name)+ (?:idle )*be |^count noun name(?: (?:stop|and) name)+ (?:idle )*(?:on|at|in) /.test(
        ahead,
      );
    return (
      sign === "with" &&
      (isNoun ||
        (next === "name" &&
          (after === "be"
            ? before === "stop" ||
              (before === "name" && /^(?:noun|project)$/.test(focus.signAt(focus.at + 2) ?? ""))
            : after === "between" ||
              (/^(?:square|parallel)$/.test(after!) && /^(?:name|noun)$/.test(before!)))))
    );
  }

  /** "trung điểm M của cạnh BC", "vị trí xuất phát" */
  private readPlace({ noun, text }: Word): boolean {
    const { focus, atlas } = this;
    // "Trạm phải đặt ở đâu?": no place of its own
    if (text === "đâu") {
      [focus.role, focus.at] = ["", focus.at + 1];
      return true;
    }
    if (noun === "here" && STARTS.test(text)) {
      focus.at += 1;
      const start = atlas.rays.find(({ who }) => who)?.base;
      if (start) this.places.put({ who: [atlas.beings.add("here", [], { spot: start })], to: focus.at });
      return true;
    }
    if (noun !== "middle") return false;
    focus.at += 1;
    this.meetings.readMiddle();
    return true;
  }

  /** "Trong công viên có …": where that is, nobody needs to know, but "bên bờ ao" something may be round. */
  private readLand({ text }: Word): void {
    const { focus, atlas } = this;
    if (/^(?:near|at|on)$/.test(focus.role))
      for (const spot of focus.places) atlas.rims.push({ spot, of: text });
    focus.role = "";
  }

  /** "Tại tâm O của sân dựng cột cờ OS cao 12 m": of the post more is told. */
  private build(own: Being, to: number): void {
    const { atlas, focus } = this;
    atlas.scene.merge(own.spot, focus.last!.being.spot);
    focus.last = { being: own, to };
  }

  /** Where the last words for something round ended */
  private roundTo = 0;
  protected hear(mention: Mention): void {
    const { atlas, focus } = this;
    const from = focus.at;
    const said = focus.words.slice(from, mention.to).map(({ text }) => text);
    note(() => `map: ${focus.role || "about"} «${said.join(" ")}»`);
    focus.at = mention.to;
    // "ngồi quanh một chiếc bàn tròn tâm O tại H, M, V": they do.
    const isOfRound = focus.words[from]?.noun === "centre" && this.roundTo === from;
    this.roundTo = mention.who.some(isRound) ? mention.to : 0;
    if (isOfRound && !atlas.ground && focus.about.length > 0 && !focus.about.some(isRound)) return;
    atlas.mentions.latest = mention.who;
    const angle = said[0] === "góc" && mention.who.every(isPoint) ? "góc " : "";
    this.clause.words.push(() => angle + this.lines.sayAll(mention.who));
    if (this.clause.isGeometry) return;
    // "giữa nhà An và trường", "chính giữa cây bàng và cột cờ"
    const isFirst = /^(?:between|halfway)$/.test(focus.role) && mention.who.length === 1;
    // "ở chính giữa đoạn đường từ hiệu sách đến trường"
    const way = /^(?:between|halfway)$/.test(focus.role) ? this.lines.endsOf(mention) : undefined;
    if (way) {
      focus.at = way.to;
      this.places.put(way, from);
      return;
    }
    const second =
      isFirst && focus.signAt(focus.at) === "and" ? atlas.mentions.read(focus.at + 1) : undefined;
    if (second?.who.length === 1 && isPoint(mention.who[0]!) && isPoint(second.who[0]!)) {
      focus.at = second.to;
      this.places.put({ who: [...mention.who, ...second.who], to: second.to }, from);
      return;
    }
    const [only, more] = mention.who;
    const isBuilt = IS_BUILT.test(focus.words[from - 1]?.text ?? "") && focus.role === "" && only && !more;
    const isThere = focus.last && !canMove(focus.last.being);
    // "một vị trí C để xây bến xe"
    if (focus.last && isThere && isBuilt && isPoint(only) && !real(only.spot).name)
      this.build(only, mention.to);
    // "đi 30 m thì cắm cọc C"
    else if (isBuilt && isPoint(only) && focus.isGoing && !real(focus.movers[0]!.spot).name)
      focus.come(focus.movers, [only]);
    else this.places.put(mention, from);
  }
}
