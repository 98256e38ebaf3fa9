/** What a sentence tells of the things before it: verbs, comparisons, remarks, the place of a moving point. */

import { ORIGIN } from "../space_model/geometry";
import { isRim } from "../story/bodies";
import { CONIC_SIZE } from "../story/curves";
import type { Data } from "../story/data";
import { on } from "../story/relations";
import type { Story } from "../story/story";
import { isKind, isPoint, isRound, type Kind, type Point, pointsIn, sourceOf, Thing } from "../story/things";
import { all, first, named, type Phrase, phrase } from "../text/phrase";
import { END, LABEL, say } from "../text/say";
import { note } from "../text/trace";
import { readComparison } from "./comparisons";
import { Cursor } from "./cursor";
import type { Things } from "./figure-names";
import { FigureReader } from "./figures";
import type { Drawn } from "./half-planes";
import { nameLate } from "./late-names";
import { MeasureReader } from "./measures";
import { wallsOf } from "./mentions";
import { NounReader } from "./nouns";
import { JOINS } from "./passed-words";
import { readAngleRow, readRow } from "./rows";
import { CLOSES, INTO_CORNER, IS, NEXT, OPENS, SEGMENT } from "./statement-words";
import { tellBody } from "./told-bodies";
import { IN_TURN } from "./verb";
import { VERBS } from "./verbs";
import { STOP } from "./words";

const AND_ALSO = say`(?:,|(?:và|đồng thời|nhưng)${END}){1,2}`;
const A_NAME = say`(?:là )?${named("name", LABEL)}${END}`;
const TOGETHER = say`
  (?:cùng|đều) (?:đi qua|cắt|chạm|tiếp xúc|song song|vuông góc|đặt|nằm)${END}
  |(?:cắt|chạm|tiếp xúc)(?: (?:ngoài|trong))?(?: với)? nhau${END}
`;
const EACH_OTHER = say`
  (?:
      (?:tạo|lập) thành (?:một )?tam giác
      |(?:cắt|giao|chéo|tiếp xúc|(?:song song|vuông góc)(?: với)?) nhau
      |cùng (?:đi qua|vẽ|xuất phát|cắt|tiếp xúc|song song|vuông góc)
      |(?:cùng )?đồng quy
    )${END}
`;
/** "tia BD và tia CE cắt (O) lần lượt tại M và N" */
const EACH_IN_TURN = say`
  lần lượt cắt [^.;]{1,20} (?:tại|ở)${END}
  |(?:cắt|tiếp xúc(?: với)?) (?:(?:đường thẳng|đường tròn|cạnh|đoạn|tia|dây) )?[^\s.,;]{1,5} (?:lần lượt|theo thứ tự) tại
    ${END}
  |(?:lần lượt|theo thứ tự) (?:
      có phương trình
      |là ⟨
      |(?:nằm trên|thuộc|trùng với) (?:(?:các|hai) )?(?:đường thẳng ?)?(?:⟨|[a-zΔ]\d?'?${END})
    )
  |có phương trình (?:lần lượt|theo thứ tự|tương ứng)
`;
const SIZED_WAY = say`(?:đường cao|(?:đường )?(?:trung tuyến|phân giác)) ${LABEL}${LABEL} ?=`;
const AND_TOUCHES = say`(?:,|và) (?:(?:cùng|đều) )?(?:tiếp xúc|cắt|vuông góc|song song|đi qua)${END}`;
const OF_FIGURE = say`
  (?:của|trong)${END}(?: (?:một|đáy)${END})?(?= (?:tam giác|tứ giác|hình (?:thang|vuông|thoi|bình hành|chữ nhật)) (?:\p{Ll}+ )?(?:${LABEL}){3,4}${END}
    | (?:tứ diện|(?:hình |khối )?(?:chóp|lăng trụ|hộp|lập phương)${END}) (?:\p{Ll}+ ){0,3}(?:${LABEL}\.?){4,8}${END})
`;
const ALIKE = say`(?:cùng|đều|cũng|còn|vẫn|sẽ|phải)${END}`;
const BOTH_DO = say`(?:cùng|đều) cách${END}`;
const ONLY = say`(?:thì|chỉ|lại)${END}`;
/** "V được đặt cách đều ba lối đi" */
const PUT_SO = say`
  (?:được )?(?:đặt|xây|dựng|đào|lắp|trồng|khoan|vẽ)${END}(?: (?:ở|tại)(?: (?:một )?(?:điểm|vị trí|chỗ|nơi))?)?
    (?= (?:cách|nằm|sao cho|bên|phía)${END})
`;
const CONCUR = say`(?:cùng )?đồng quy${END}`;
const CORNER_NAME = say`
  ${named("name", LABEL)}${END}(?:,? (?:là )?(?:nơi|chỗ|giao điểm của|tạo bởi) [^.;A-Z]{0,40}tường[^.;]{0,60}(?=[.;]))?
`;
const NAMED = say`(?:tại|ở) (?:điểm )?${LABEL} ?$`;
const OWNERS: readonly { readonly size: Phrase; readonly kinds: readonly Kind[] }[] = [
  { size: say`(?:có )?(?:bán kính|đường kính)${END}`, kinds: ["sphere", "circle"] },
  { size: say`(?:có )?(?:độ dài )?(?:${CONIC_SIZE})${END}`, kinds: ["conic"] },
];
const A_RADIUS = say`bán kính${END}(?! [A-Z])`;
const BOTH_RADII = say`
  (?:(?:hai|các) bán kính|bán kính (?:lần lượt|đều|cùng))${END}
  |bán kính (?:của )?(?:chúng|hai đường tròn)${END}
`;
const BELONGS = say`
  (?:thuộc|nằm trên|trên(?= (?:(?:cạnh|đoạn|tia) )?${LABEL}${LABEL}${END}(?!,? (?:ta )?(?:lấy|vẽ))))${END}
    (?! mặt (?:xung quanh|nón)${END})
`;
const ON_BALL = say`(?:nằm )?(?:trên|thuộc) (?:(?:cùng |một )*(?:mặt|hình|khối|quả) )?cầu${END}`;
const SIZES_BEFORE = phrase`
  ${LABEL}${LABEL}~=~\d[\d.,]{0,5}(?:~[cdk]?m)?~(?:,|và)~${LABEL}${LABEL}~=~\d[\d.,]{0,5}(?:~[cdk]?m)?~$
`;
const DRAWN_FROM = say`từ (?:(?:đỉnh|góc) )?${LABEL} ?$`;

/** "Tìm m để …", "Với m = 1 …", "Với giá trị nào của m thì …" */
const SUPPOSES = say`
  (?:(?:hãy )?(?:tìm|xác định|tính)|với|khi|cho)(?: \p{Ll}{2,7}){0,7} [a-z](?= (?:để|sao cho|biết|thì)${END}| ?=)
`;
/** "AB đi qua O không?": what is asked so may be false. "Đường thẳng qua A vuông góc với d có cắt (C) không?" tells of that line. */
const WHETHER = say`
  (?:(?! (?:có|qua|vuông|song|tiếp|cắt)${END})[^.;?!,]){1,60} (?:có${END}|(?:(?! có${END})[^.;?!,]){1,90}(?=không|hay sai))[^.;?!,]{0,90}
    (?:không|hay sai) ?(?:\?|\.? ?$)
`;
const ASKED_OF_IT = say`có${END}(?= (?:phải|song|vuông|cắt|nằm|thuộc|đi qua|tiếp xúc|bằng|là)${END})|(?:hay )?không(?= ?\?)`;
const WHETHER_ENDS = /(?:không|hay sai)\s?(?:\?|\.?\s*$)/u;

const SIDE_BEFORE = /(?:cạnh|đáy|đoạn|đường chéo)(?: \p{Ll}+)? ((?:[A-Z]['\d]?){2})\s*$/u;
const IS_LAID = say`(?:nằm (?:trên|dọc|trong)|song song|vuông góc)${END}`;

const AND_SHARE = say`(?:,? (?:và )?|và )(?=(?:có )?(?:cùng )?(?:chung|cùng)${END})`;

/** What a sentence tells of the things before it */
export abstract class StatementTelling {
  protected readonly cursor: Cursor;
  protected readonly nouns: NounReader;
  protected readonly measures: MeasureReader;
  protected readonly figures: FigureReader;
  /** Of what the next verb speaks. */
  protected subjects: Things = [];
  /** "Mặt cầu (S) có tâm thuộc d và đi qua A": the last subject can't go through A, but the one before it. */
  protected former: Things = [];
  /** Of one list, however they are told. */
  protected row: Things = [];
  private readonly asksWhether: boolean;
  protected drawn: Drawn = { things: 0, shapes: 0 };
  /** "A, B": a list may go on. */
  protected isListed = false;
  /** Where in the text the last thing was told of something. */
  protected toldTo = 0;
  /** "SA = SB = SC = 2, đôi một vuông góc" goes on to speak of them. */
  protected measured = "";
  /** On which lengths are measured: "Trên tia Ox đặt OA = 2 cm" */
  protected ruled: Thing | undefined;
  /** Where in the text the last thing was named. */
  protected namedTo = 0;
  /** "K là hình chiếu của G trên (ACD) theo phương AB": nothing is told of AB, so it belongs to those words. */
  protected idle = "";

  constructor(
    text: string,
    protected readonly story: Story,
    protected readonly data: Data["data"],
  ) {
    this.cursor = new Cursor(text);
    this.markDrawn();
    this.asksWhether = WHETHER_ENDS.test(text);
    this.nouns = new NounReader(this.cursor, story, data);
    this.measures = new MeasureReader(this.nouns);
    this.figures = new FigureReader(this.nouns, this.measures);
    this.nouns.tellMore = (things, isBrief) => this.tellAll(things, isBrief);
  }

  protected compare(): boolean {
    const { cursor, nouns, story } = this;
    const from = cursor.at;
    // "có đường cao AH = 4" also tells where H is.
    if (story.hasAxes && cursor.see(SIZED_WAY)) nouns.noun();
    cursor.move(from);
    // "AB, BC, CA lần lượt bằng 3, 4": those aren't BC and CA.
    const isWithin = story.isSpace && this.isListed && this.subjects.every((one) => isKind(one, "line"));
    const isRow =
      !story.hasAxes &&
      !isWithin &&
      nouns.attempt(
        () =>
          nouns.attempt(() => readRow(nouns, this.measures, () => this.tellOwnFigure())) ||
          readAngleRow(nouns, this.measures),
      );
    if (!isRow && !nouns.attempt(() => readComparison(nouns, this.measures))) return false;
    // "BC, CA, AB lần lượt dài 8 cm, 9 cm, 7 cm và tiếp xúc với (I)"
    const goesOn = !story.isFlat || cursor.see(story.isPlane ? AND_TOUCHES : IS_LAID);
    this.measured = goesOn ? cursor.text.slice(from, cursor.at) : "";
    if (story.isOfLife) story.callRopes(this.linesMeasured());
    // "Trên tia Ox đặt OA = 2 cm, OB = 5 cm"
    const { ruled } = this;
    const ends = ruled ? this.linesMeasured(cursor.text.slice(from, cursor.at)).flatMap(pointsIn) : [];
    for (const end of ends)
      if (end.isOpen && !sourceOf(ruled!).formula?.parts.includes(end)) story.require(on(end, ruled!));
    return true;
  }

  protected linesMeasured(told = this.measured): readonly Thing<"line">[] {
    const ends = all(SEGMENT, told).map(({ ends }) => this.nouns.points(ends));
    return ends.map(([a, b]) => this.story.line(a!, b!));
  }

  protected markDrawn(): void {
    this.drawn = { things: this.story.things.length, shapes: this.story.shapes.length };
  }

  protected nameLate(): boolean {
    const points = this.nouns.attempt(() => nameLate(this.nouns) ?? this.nameSubjects());
    if (points) [this.former, this.subjects, this.nouns.latest] = [this.subjects, points, points];
    return points !== null;
  }

  /** "Ba điểm chạm đất A, B, C" */
  private nameSubjects(): Things | null {
    const { cursor, nouns, subjects, story } = this;
    if (subjects.length < 2 || !subjects.every((one) => isPoint(one) && one.isOpen && !one.name)) return null;
    const points = subjects.flatMap((_, i) => {
      if (i > 0) cursor.take(NEXT);
      return nouns.points(cursor.take(A_NAME)?.name ?? "");
    });
    if (points.length < subjects.length) return null;
    for (const [i, point] of points.entries()) story.equate(point, subjects[i] as Point);
    return points;
  }

  protected suppose(): boolean {
    if (this.asksWhether && this.cursor.see(WHETHER)) this.story.isAsking = true;
    const isBeginning = this.nouns.isOpening && !this.story.isSupposing && this.cursor.see(SUPPOSES);
    if (isBeginning) this.story.suppose(this.cursor.around(STOP).told);
    // "OQ có song song với MP không?"
    return this.story.isAsking && this.story.isPlane && this.cursor.take(ASKED_OF_IT) !== undefined;
  }

  /** "Quả bóng nằm sát góc phòng O, nơi hai bức tường và sàn gặp nhau": there the walls begin. */
  protected lieInCorner(): boolean {
    const { cursor, story } = this;
    const isRoom = story.isSpace && story.bodies.length === 0 && story.shapes.length === 0;
    if (!isRoom || !cursor.take(INTO_CORNER)) return false;
    wallsOf(story);
    const name = cursor.take(CORNER_NAME)?.name;
    if (name) story.equate(story.get("point", name), Thing.at("point", ORIGIN));
    return true;
  }

  /** "Tia phân giác của góc A (của tam giác ABC vuông tại B) cắt …": of the line more is told behind its figure. */
  protected tellOwnFigure(): boolean {
    const before = this.story.shapes.at(-1)?.corners ?? [];
    const isTold = this.nouns.attempt(() => this.nouns.take(OF_FIGURE) && this.figures.read(true)) !== null;
    // "Tứ giác MNPQ có các đỉnh là trung điểm các cạnh của hình thoi ABCD là …"
    if (isTold && this.subjects.length === 0) this.subjects = before;
    return isTold;
  }

  protected isTold = (thing: Thing) => this.story.told.includes(thing) || thing.data !== null;

  // -- What is told of them

  protected body(): boolean {
    const told = tellBody(this.nouns, this.measures);
    if (told) [this.former, this.subjects, this.idle] = [this.subjects, told, ""];
    // "Vẽ đường sinh AB …; nó tiếp xúc với hình cầu"
    for (const line of told ?? []) if (isKind(line, "line")) this.story.mention(line);
    return told !== null;
  }

  protected tell(): boolean {
    // "Đường thẳng qua A … và đường thẳng qua B … cắt nhau": the second is described, but both of them meet.
    const isOfAll = this.cursor.see(EACH_OTHER) ?? this.cursor.see(EACH_IN_TURN);
    const areBoth = this.subjects.length === 1 && this.former.length > 1 && isOfAll;
    // "AB là đường kính đáy và AD = 4 là chiều cao": AD is.
    const isSize =
      this.measured &&
      this.cursor.see(IS) &&
      this.cursor.text.slice(0, this.cursor.at).endsWith(this.measured);
    // "AB = 100 m nằm trên tia Ox"
    const isLaid =
      this.measured &&
      this.story.hasAxes &&
      this.cursor.see(IS_LAID) &&
      /^\s*(?:[A-Z]['\d]?){2}\s*=\s*[\d.,]+\s*\p{Ll}*\s*$/u.test(this.measured) &&
      this.cursor.text.slice(0, this.cursor.at).endsWith(this.measured);
    // "Hình thang ABCD có đáy AB nằm trên Ox": its reader has taken AB for itself.
    const side =
      this.story.hasAxes && this.subjects.length === 0 && this.cursor.see(IS_LAID)
        ? SIDE_BEFORE.exec(this.cursor.text.slice(0, this.cursor.at))?.[1]
        : undefined;
    const own = side ? this.linesMeasured(side) : isSize || isLaid ? this.linesMeasured() : this.subjects;
    // "trung tuyến, đường cao và phân giác vẽ từ M cắt NP lần lượt tại I, K, D", "phân giác AD, đường cao BE, trung tuyến CF đồng quy": all three do.
    const areAll =
      (this.story.hasAxes || this.cursor.see(CONCUR) !== undefined) &&
      this.row.length > this.former.length &&
      this.row.every((one) => isKind(one, "line"));
    const subjects = areBoth ? (areAll ? this.row : this.former) : own;
    // "hai hình nón có đáy là hai đáy của hình trụ và có chung đỉnh I"
    const next =
      this.verb(subjects) ??
      (this.story.isSpace
        ? this.nouns.attempt(() => this.nouns.take(AND_SHARE) && this.verb(subjects))
        : null);
    if (next) {
      [this.idle, this.toldTo] = ["", this.cursor.at];
      if (next.some((thing, i) => thing !== this.subjects[i])) this.former = this.subjects;
      this.subjects = next;
      return true;
    }
    // "OA = 4 cm là bán kính đáy"
    if (this.measured && this.nouns.attempt(() => this.verb(this.linesMeasured()))) return true;
    // "DE = 7 cm, DG = 5 cm tạo với nhau góc 50°" speaks of both.
    const { text, at } = this.cursor;
    const sizes = this.story.isPlane && first(SIZES_BEFORE, text.slice(Math.max(0, at - 60), at))?.text;
    if (sizes && this.nouns.attempt(() => this.verb(this.linesMeasured(sizes)))) return true;
    // "Chân tháp tại O, đỉnh tháp là T" says nothing of O, but "tiếp xúc với (P) tại H là hình chiếu của A" does of H.
    if (this.cursor.see(IS)) {
      const { latest } = this.nouns;
      const isGoal = !this.subjects.some(isPoint) && this.nouns.endingHere().flat().includes(latest.at(-1)!);
      return (isGoal || NAMED.test(this.cursor.text.slice(0, this.cursor.at))) && this.tellLatest();
    }
    const endings = this.nouns.endingHere();
    // "d cắt Ox tại A có hoành độ 3, cắt Oy tại B có tung độ 2"
    if (endings.flat().includes(this.nouns.latest.at(-1)!) && this.tellLatest()) return true;
    // "A thuộc đường thẳng d có vectơ chỉ phương u"
    const ofBoth = this.verb(this.former);
    // "Hình nón đỉnh S và hình trụ có chung đường tròn tâm I": that of the circle; "nội tiếp (O), đường kính AD cắt BC": of the line
    const isOther = (one: Thing) => isRim(one) || (isKind(one, "line") && !this.former.includes(one));
    if (ofBoth?.every(isOther)) this.subjects = ofBoth;
    if (ofBoth) return true;
    if (this.tellLatest() || endings.some((ones) => this.tellLatest(ones))) return true;
    // "Tâm của (C) là I, bán kính bằng 5", "tiêu điểm của (E) là F, trục lớn bằng 10": points and lines have none.
    const owner = OWNERS.find(({ size }) => this.cursor.see(size))?.kinds;
    // "Bán kính đường tròn là 4 cm"
    const isOwn = (this.story.isPlane || this.story.hasAxes) && this.cursor.see(A_RADIUS);
    const last = () => this.story.mentions.findLast(isRound);
    const round = () => (isOwn ? (this.nouns.lastRound() ?? this.story.ownCircle() ?? last()) : null);
    const curve = owner && (this.nouns.toldHere(...owner) ?? round());
    const both =
      this.story.isPlane && this.cursor.see(BOTH_RADII)
        ? [...new Set(this.story.mentions.filter(isRound))]
        : [];
    if (both.length > 1 && this.verb(both.slice(-2))) return true;
    if (!curve || !this.verb([curve])) return false;
    // "Biết bán kính là 2 và tâm I có hoành độ dương"
    if (this.story.hasAxes) this.subjects = [curve];
    return true;
  }

  /** "cắt Ox tại A (khác O)", "điểm M (thuộc d)" */
  protected remark(told: Things = []): boolean {
    const { nouns, cursor } = this;
    const isTold = (things: Things) =>
      nouns.attempt(() => cursor.take(OPENS) && this.tellAll(things, true) && cursor.take(CLOSES)) !== null;
    // "Mặt phẳng qua P (là trung điểm của AB) cắt …": P is.
    return (
      // "Từ một điểm ngoài (O) (gọi điểm ấy là S) vẽ …"
      nouns.attempt(() => cursor.take(OPENS) && nameLate(nouns) && cursor.take(CLOSES)) !== null ||
      isTold(told) ||
      (this.namedTo === cursor.at && isTold(this.subjects)) ||
      isTold(nouns.latest) ||
      // "SA vuông góc với đáy (hình vuông cạnh 4)"
      nouns.attempt(() => cursor.take(OPENS) && this.figures.read() && cursor.take(CLOSES)) !== null
    );
  }

  /** "d đi qua hai điểm A, B thuộc (P) có hoành độ 1 và 2": more is told of A and B. */
  private tellLatest(all = this.nouns.latest): boolean {
    // "(P) đi qua A(1; 2; 0), B(2; 0; 1) và C nằm trên Oz": of A and B all is known.
    const open = all.filter((one) => !this.isTold(one));
    const latest = open.length > 0 ? open : all;
    const next = this.verb(latest);
    if (!next) return false;
    this.former = latest;
    if (this.story.isPlane && latest.every(isRound) && next.every((one) => isKind(one, "line")))
      this.subjects = next;
    return true;
  }

  /** All that follows about things, and nothing of what comes after. */
  protected tellAll(things: Things, isBrief = false): boolean {
    const { nouns } = this;
    let subjects: Things | null = things;
    let count = 0;
    // "Mặt cầu tâm A và mặt cầu tâm B cùng đi qua O": both do.
    while (subjects && !(things.length === 1 && this.cursor.see(TOGETHER))) {
      const before: Things = subjects;
      subjects = nouns.attempt(() => {
        if (count > 0 && !isBrief) nouns.take(JOINS);
        return this.verb(before);
      });
      if (subjects) count += 1;
    }
    return count > 0;
  }

  /** Reads the next verb and gives what the one after it speaks of; null when there is none. */
  private verb(subjects: Things, isInTurn = false): Things | null {
    const { nouns, story, measures, cursor } = this;
    // "Hai loa đặt ở hai điểm trên Ox, đều cách S 5 đơn vị": not Ox
    const isOne = story.hasAxes && subjects.length === 1 && isKind(subjects[0], "line");
    if (subjects.length === 0 || (isOne && cursor.see(BOTH_DO))) return null;
    // "d đi qua A thuộc (P)": it is A that lies there.
    // "Đường tròn đáy tâm I thuộc mặt cầu" isn't told of I.
    // "Đường trung tuyến vẽ từ B nằm trên đường thẳng ⟨0⟩": the median does.
    const isDrawn =
      story.hasAxes &&
      subjects.every(({ formula }) => formula?.how === "drawn") &&
      DRAWN_FROM.test(cursor.text.slice(0, cursor.at));
    const isOfEnd =
      cursor.see(BELONGS) &&
      !isDrawn &&
      !(subjects.some((one) => isKind(one, "circle")) && cursor.see(ON_BALL));
    const ends = subjects.some(isPoint) || !isOfEnd ? [] : this.nouns.endingHere();
    const points = ends.findLast((ones) => ones.every(isPoint));
    if (points && this.tellAll(points, true)) return subjects;
    const before = [measures.subject, nouns.subjects] as const;
    const told = nouns.attempt(() => {
      [measures.subject, nouns.subjects] = [subjects[0]!, subjects];
      const areDealt = nouns.take(IN_TURN) || isInTurn;
      const context = { nouns, story, cursor, measures, subjects, isInTurn: areDealt };
      const from = cursor.at;
      for (const { word, read } of VERBS) {
        const next = nouns.attempt(() => {
          const found = cursor.take(word);
          if (!found) return null;
          const told = nouns.attempt(() => read(context, found));
          const { at } = cursor;
          if (told || !nouns.take(AND_ALSO)) return told;
          // "vuông góc và cắt d"
          const next = this.verb(subjects);
          return next && nouns.share(at, () => read(context, found)) && next;
        });
        if (next) {
          note(() => `verb ${word.origin}: «${cursor.text.slice(from, cursor.at).trim()}»`);
          return next;
        }
      }
      // "cùng đi qua K", "đều tiếp xúc với (S)", "theo thứ tự cùng thuộc d"
      const isPassed = nouns.take(ALIKE) || (this.story.isPlane && (nouns.take(ONLY) || nouns.take(PUT_SO)));
      return isPassed ? this.verb(subjects, areDealt) : null;
    });
    [measures.subject, nouns.subjects] = before;
    return told;
  }
}
