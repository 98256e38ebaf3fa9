/**
 * Walks through a statement from left to right. At each place the first reader that understands something goes on; a word that
 * none understands ends what is told of the things before it.
 */

import { somewhereIn } from "../solving/free-places";
import { isRim, rimsOf } from "../story/bodies";
import { MARK } from "../story/data";
import { segmentBetween, somePointsOn } from "../story/formulas";
import { on, touching } from "../story/relations";
import { isKind, isPoint, isRound, type Point, pointsIn, type Thing } from "../story/things";
import { all, first, named, next, phrase, rewrite } from "../text/phrase";
import { END, LABEL, listOf, namesIn, say, words } from "../text/say";
import { note } from "../text/trace";
import { readAngleSize } from "./angle-sizes";
import { readAngles, readCornerAngles } from "./angles";
import { isAsked } from "./asked";
import { readComparison } from "./comparisons";
import type { Things } from "./figure-names";
import { DRAWING, readSides, type Sides } from "./half-planes";
import { makeLonger, readJoins } from "./joined";
import { nameLate } from "./late-names";
import { locusOf } from "./loci";
import { readMotion } from "./motions";
import {
  DRAWN_THING,
  JOINS,
  OBJECT,
  PLACING,
  passQuestion,
  passSmallWords,
  passSolidWords,
  passWhereItStands,
  RELATION,
  WEIGHTY,
} from "./passed-words";
import { readProjection } from "./projections";
import { readRolled } from "./rolled-sheets";
import { StatementTelling } from "./statement-telling";
import { CLOSES, INTO_CORNER, IS, NEXT, OPENS, SEGMENT } from "./statement-words";
import { tellBody } from "./told-bodies";
import { isEmpty, STOP, UNTOLD } from "./words";

const OF_THE_LAST = say`(?:(?:cách|chia) đều|nằm|thuộc|ở|trên)${END}`;
const LIES_ELSEWHERE = say`(?:nằm )?(?:trong|trên) (?:(?:một|hai) )?mặt phẳng (?:khác|vuông góc)${END}`;
const OF = say`(?:của|giữa)${END}`;
const WITH = /(?:với|từ|đến|khác)\s*$/iu;
const IS_SIZED = say`(?:lần lượt |đều |cùng )?(?:=|bằng|là) ?[\d√]`;
const ALL_LIE = say`(?:(?:cùng|đều) (?:nằm trên|thuộc)|đôi một)${END}`;
const IN_ONE = say`(?:(?:cùng|đều) )?(?:thẳng hàng|(?:(?:nằm )?trên|thuộc) (?:cùng )?một (?:đường (?:thẳng|tròn)|mặt cầu))${END}`;
/** Nothing but a list stands before the next point. */
const ONLY_LISTED = say`(?:^|[.;:]|minh|rằng|biết|tỏ) ?(?:(?:các|hai|ba|bốn|năm) )?(?:điểm )?(?:${LABEL}(?:,| và|, và) )+$`;
const LIES = say`(?:thẳng hàng|(?:cùng |đều )?(?:nằm|thuộc|cách đều))${END}`;
const ALL_ACT = say`
  (?:(?:cùng|đều) (?:nằm trên|thuộc)|đôi một)${END}
  |(?:cùng|đều) (?:bằng|dài|có|vuông góc|song song|đi qua|cắt|tiếp xúc)${END}
`;
/** "Trên (O) lấy điểm A và điểm B sao cho …": B lies there, too. */
const ANOTHER_POINT = say`
  (?:có (?:hoành|tung) độ (?:(?:là|bằng) )?-?[\d/.]{1,6} )?(?:,|và${END}|, và${END}) ?(?:(?:một )?điểm )?${LABEL}
    ${END}
    (?! ?(?:(?:(?:lần lượt|theo thứ tự) )?(?:là|thuộc|trên|đối xứng|di động|di chuyển|chuyển động|chạy
      |nằm(?! (?:(?:ở|về) )*(?:khác|cùng|hai) phía))${END}|[∈=⟨]))
`;
const GAP_BETWEEN = say`khoảng cách (?:từ|giữa)${END}`;
/** "khoảng cách từ O đến AB và từ O đến CD" */
const AND_FROM = say`(?:~, )?và từ${END}`;
const DIHEDRAL = say`(?:góc (?:phẳng )?)?nhị diện`;
const ANGLE_BETWEEN = say`góc (?:nhọn )?(?:giữa|tạo bởi|hợp bởi)${END}`;
const WORD = phrase`\d{1,9}(?:[.,]\d{1,9})?(?!\p{L})|[\p{L}\d]{1,30}|[^]`;
const BREAK = phrase`[.;:?!](?!\d)|,(?!\d)`;
/** A thing that begins with its name, not with what it is; "mặt phẳng" is only another way to write the brackets of "(SAB)". */
const BARE = /^(?:⟨|(?:mặt phẳng (?=\([A-Z]['\d]?[A-Z]))?\(?(?:[A-ZΔα-ω]|[a-z]\d?'?(?!\p{L})))/u;
const AMONG = say`trong (?:số )?(?:tất cả )?(?:các )?(?=đường thẳng|mặt phẳng|mặt cầu|điểm)`;
const AMONG_ALL = say`trong (?:số )?(?:tất cả )?các (?=đường thẳng|mặt phẳng|mặt cầu|điểm)`;
const IS_MADE = say`là${END}(?= (?:các )?(?:chân|hình chiếu|giao điểm|trung điểm|ảnh|tr(?:ọng|ực) tâm)${END})`;
/** "(lần lượt là …)" */
const REMARKS = /\((?:\p{Ll}+\s){0,3}$/u;
const PAUSE = phrase`[.,;:?!]|$`;
const DRAWS = say`,? ?(?:ta )?(?:vẽ|dựng)${END}`;
const A_CORNER = say`^đỉnh ${LABEL} ?$`;
const ONE_LINE = say`
  ^(?:
      đường (?:cao|kính|chéo|phân giác|trung tuyến)
      |trung tuyến
      |phân giác
      |dây(?: cung)?
      |bán kính
      |(?:cạnh )?(?:huyền|đáy (?:lớn|nhỏ|bé|dài|ngắn))
    ) ${LABEL}${LABEL} ?$
`;
const SEVERAL = say`(?:hai|ba|các|những) $`;
/** What is told of one line alone */
const DOES_ALONE = say`
  (?:⊥|//|∥|(?:vuông góc|song song|tạo|hợp) với${END}) ?(?!nhau${END})
  |là (?:đường |tia )?(?:cao|trung tuyến|phân giác)${END}
`;
const ONE_POINT = phrase`^~điểm ${LABEL}~$`;
/** "Lấy điểm A và B trên (O)": both lie there. */
const A_POINT = say`^ ?điểm ${LABEL} ?$`;
const SEVERAL_CALLED = say`
  (?:hai|ba|bốn|năm|các) (?!điểm|đỉnh|đầu|tâm)${named("word", "\\p{Ll}{2,6}")}(?: (?!là)\p{Ll}{2,6})? ${named("names", listOf(`${LABEL}${END}`))}
`;
const SEVERAL_LINES = say`(?:các|hai|ba) (?=đường thẳng${END})`;
const CONNECT = say`(?<=^~|[.;,:]~|${words("(?:ta|và|rồi|hãy|khi|nếu|đem) ")})nối${END}(?! tiếp)`;
const TO = say`(?:với|đến|tới|và)${END}`;
const CONNECTS_ON = say`(?:,|(?:rồi|và|cuối cùng|sau đó|nối)${END})(?: (?:rồi|và|cuối cùng|sau đó|nối)${END}){0,2}`;
const LONGER = say`,? ?(?:(?:rồi|và) )?kéo dài${END}(?: (?:về phía|qua|quá) (?:điểm )?${LABEL}${END})?`;
const ALL_ROUND = say`
  (?:liền )?(?:(?:chúng|(?:các|ba|bốn) điểm(?: (?:đó|này|ấy))?|lại|với nhau|theo thứ tự(?: (?:đó|này|ấy))?) ?)+
`;
const FROM = /^từ/i;
const CHORD = /(?:dây|cát tuyến|đường thẳng) (?:[A-Z]['\d]?[A-Z]['\d]?(?:,| và|(?=\s*$))\s*)+$/u;
const AND_CHORD = /và (?:một )?(?:dây|cát tuyến|đường thẳng) [^ ]+\s*$/u;
const A_SIZE = phrase`${LABEL}${LABEL}~=~\d`;
const COMMA = phrase`,`;
const EACH = /^\p{L}+ mỗi /iu;
const INSIDE = say`
  trong${END}(?= (?:(?:mặt phẳng|mp|tam giác) ?)?\(?(?:${LABEL}){3,6}\)?(?:,| ?[.;]|$| (?:ta|hai|đường|có|gọi)${END}))
`;
const WITHIN = say`(?:trên|qua|từ|(?:bên )?trong)${END}`;
const WHERE = say`tại${END}`;
const TAKEN = /(?:lấy|vẽ|xét|cho|có)\s*$/iu;
const SOME = say`(?:(?:một|hai|ba|các) )?(?:điểm|dây|đường|tia|tiếp tuyến|cát tuyến)${END}`;
const NEW_CIRCLE = /một đường tròn[\s.;]*$/iu;
const BESIDES = say`(?:ngoài(?=[^.;,]{1,20}(?: ra${END}|, [^.;,]{1,24} còn ))|không (?:kể|tính)|trừ)${END}`;
const AWAY = say`ra${END}`;
const IN_CIRCLE = say`(?:(?:đặt|vẽ|nằm|vừa|khít|gọn) ){0,4}(?:trong|với|ở)${END}(?= (?:(?:một|nửa|cả) )*(?:đường tròn|\())`;
const NEXT_IN_IT = say`,|(?=:)|(?=(?:(?:các|hai|ba|một) )?(?:dây|đường kính|bán kính)${END})`;
const HAS_SIZE = say`(?:,|,? ?(?:sao cho|với|mà|có|biết)${END})(?= ${LABEL}${LABEL} ?=)`;
/** "Vẽ tia Ax ⊥ (P) và lấy trên đó điểm S": on what was drawn last. */
const ON_THAT = say`
  (?:(?<!(?:đơn vị|ô) (?:(?:ta|thì|thu) )*)được|(?:(?:ta )?lấy )?trên (?:đó|nó))${END}
    (?=,? (?:(?:lần lượt |ta )?lấy${END}|(?:(?:một|hai|các) )?điểm${END}|[A-Z]))
`;
/** "(Trên đó) ta lần lượt lấy", "đóng" before "một cọc B" */
const IS_TAKEN = words(`
  (?:cách [^.;,]{1,24} (?:về|theo) (?:phía |hướng |bên )+\\p{Ll}+)?,?(?: (?:lần lượt|theo thứ tự))? ?
    (?:(?:ta|thì|chỉ|cũng|còn|lại|bạn|em|người ta|hãy) )*(?:
      lấy|tìm|xác định|gọi|cho|vẽ|xét|viết|lập(?= phương trình)|đặt
      |(?:đóng|cắm|chôn|trồng|khoan|đục|chấm|ghim|buộc|gắn|đánh dấu)
        (?= (?:(?:một|hai|ba|bốn|các|\\d) )?(?:\\p{Ll}{2,6} ){1,3}${LABEL}${END})
    )(?: (?:được|thêm|ra)){0,2}${END}`);
const ROUND_THING = "(?:đường (?:kính|sinh)|(?:quả|hình|mặt) cầu|viên bi|quả bóng)";
/** "(Trên đó) có" before "hai điểm", "A", "cây B" */
const IS_THERE = words(`
  ,? ?(?:(?:chỉ|lần lượt|theo thứ tự) )?có${END}(?: (?:lần lượt|theo thứ tự)${END})?
    (?= (?:(?:các|hai|ba|bốn|một|đúng|duy nhất) )*(?:
      (?:điểm|tiếp tuyến|cát tuyến|dây|${ROUND_THING})${END}
      |[A-Z]
      |(?:\\p{Ll}{2,6} ){1,2}${LABEL}${END}
      |(?:đường thẳng|mặt phẳng)${END}
      |(?:đúng |duy nhất )?một (?:đường|mặt)${END}
    ))(?: (?:đúng|duy nhất)${END})?`);
/** Nothing but what is new: "(Qua A) hai tiếp tuyến" */
const IS_NEW = words(`
  ,? ?(?=
      (?:các |hai |ba |một )?điểm${END} [A-Z]
      |(?:một|hai|ba) điểm có${END}
      |(?:một|hai|ba|các) (?:đường(?! tròn)|đoạn|tia|tiếp tuyến|cát tuyến|dây)${END}
    )`);
const TAKE = say`${IS_TAKEN}|${IS_THERE}|${IS_NEW}`;
/** "Viết phương trình tham số của …" */
const EQUATION_OF = say`
  phương trình(?: (?:tham số|chính tắc|tổng quát|của|các)){0,4}${END}(?! (?:nào|sau|dưới|là|trên|có|dạng))
    (?= [\p{L}(])
`;
/** "(Phương trình) các đường thẳng chứa ba cạnh là: ⟨0⟩, …" */
const IS_TOLD = say`[^.;?!⟨]{1,80}(?:là|:)(?: [^.;?!⟨\s]{1,12}){0,2} ?⟨`;
const TELLS_MORE = say`\((?=(?:(?:cùng|đều|cũng) )?(?:nằm|thuộc|tiếp xúc|vuông góc|song song|cách|cắt|chạm|đi qua)${END})`;
const OF_THEM = say`(?:của )?(?:chúng|nó)${END}`;
/** "Mặt phẳng đi qua … có phương trình là" */
const HAS_EQUATION = say`
  có (?:phương trình(?: (?:gì|nào|thế nào))?|tọa độ (?:gì|nào|thế nào|như thế nào|bao nhiêu|là (?:gì|bao nhiêu)))
    ${END}
`;
const UNDRAWN = say`(?:hình|khối|mặt) (?:nón|trụ)(?: tròn xoay)?${END}`;
const WORDS = phrase`[^.,;:?!⟨]{1,60}(?![\p{L}\d])`;
const NAMES_THAT = say`(?:điểm|chỗ|nơi|vị trí) (?:đó|ấy|này) (?:được )?(?:gọi )?là (?:điểm )?${LABEL}${END}`;
const LOCUS = say`
  (?:
      (?:tập hợp|quỹ tích)(?: tất cả)?(?: của)?(?: (?:các|những))?
      |(?:tất cả )?(?:các|những)(?= điểm [^.;]{3,90} (?:tạo|lập|làm) thành (?:một )?(?:mặt|đường)${END})
    ) điểm(?: ${named("name", LABEL)}${END})?
`;
const TOLD_POINT = phrase`${named("point", LABEL)}~${MARK}`;
const REST = phrase`[^.;?!]{1,300}`;
const HAS_WAY = say`(?:song song|vuông góc)(?: với)?${END}|//|⊥`;
const IS_OUTSIDE = say`(?:là (?:một )?điểm )?(?:không (?:thuộc|nằm)|(?:nằm |ở )?ngoài)${END}`;
const IS_LOCUS = say`(?<=\s)(?:là|(?:tạo|lập|làm) thành) (?:một )?(?=mặt cầu|mặt phẳng|đường thẳng|đường tròn)`;

const NEW_PART = say`[,;(]|(?:và|có|sao cho|để|biết|rồi|thì)${END}`;

const LINE_ITSELF = say`(?:đường thẳng|tia|kéo dài)${END}`;
const endsOf = (line: Thing) => pointsIn(line) as [Point, Point];

interface Passed {
  readonly word: string;
  readonly at: number;
}

export class StatementReader extends StatementTelling {
  /** Of what is told before a bracket, and goes on behind it. */
  private outer: Things = [];
  private outerHeld: Things = [];
  /** "Trong (SAB), đường thẳng qua M song song với AB …": where the lines of the sentence lie. */
  private within: Thing<"plane"> | null = null;
  /** "Trên d lấy …": what holds the next things, or lies on them. */
  private held: Things = [];
  /** "Từ A vẽ …": a line with two names begins in one of them. */
  private isFrom = false;
  /** "Trong các đường thẳng đi qua A, …": one of them is what comes next. */
  private chosen: Thing | null = null;
  /** "Tiếp tuyến chung của (S) và (T) cắt d": where the first words are not understood, it is not (T) that cuts d. */
  private isOwner = false;
  private isUnread = false;
  /** Of the sentence: a word was passed over that may tell something. */
  private isVague = false;
  private readonly sides: Sides[] = [];
  /** How many things were told before it. */
  private before = 0;
  /** The last thing was told by what it is, not by its name alone. */
  private isDescribed = false;
  private isEnded = false;
  /** It was a single line with a role: "đường cao AH". */
  private isOne = false;
  /** Something was drawn from the held points. */
  private isServed = false;
  private pivot: Point | null = null;

  /** Who is asked at each place, by his file: verbs tell theirs, and the end of a sentence has none. The first that understands something counts. */
  private readonly readers: readonly (readonly [file: string, read: () => boolean])[] = [
    ["", () => this.stop()],
    ["asked", () => this.suppose()],
    ["statement", () => this.lieInCorner()],
    ["projections", () => this.story.isSpace && this.understands(() => readProjection(this.nouns))],
    ["late-names", () => this.nameLate()],
    ["loci", () => this.understands(() => this.locus())],
    ["motions", () => this.story.isPlane && this.understands(() => readMotion(this.nouns))],
    [
      "rolled-sheets",
      () => this.story.isSpace && this.understands(() => readRolled(this.nouns, this.measures)),
    ],
    ["told-bodies", () => this.body()],
    ["comparisons", () => this.compare()],
    [
      "angles",
      () => this.story.isSpace && this.understands(() => readCornerAngles(this.nouns, this.measures)),
    ],
    ["angles", () => this.story.isFlat && this.understands(() => readAngles(this.nouns))],
    ["", () => this.tell()],
    ["statement", () => this.remark()],
    ["figures", () => this.story.isSpace && this.understands(() => this.figures.readItsPlane())],
    ["half-planes", () => this.stand()],
    ["statement", () => this.ask()],
    ["statement", () => this.connect()],
    ["statement", () => this.frame()],
    ["statement", () => this.lieWithin()],
    ["figures", () => this.figure()],
    ["joined", () => this.join()],
    ["joined", () => this.makeLonger()],
    ["nouns", () => this.thing()],
    ["passed-words", () => this.skip()],
  ];

  /** Gives the words that were passed over, and where they stand. */
  read(subjects: Things = []): readonly Passed[] {
    const { cursor, story } = this;
    this.subjects = subjects;
    // Each sentence of a plane story has a reader of its own.
    if (story.isFlat && !story.hasAxes) this.nouns.openSentence();
    const passed: Passed[] = [];
    while (!cursor.isDone) {
      const [from, known] = [cursor.at, story.skipped.length];
      const [file] = this.readers.find(([, read]) => read())!;
      const words = story.skipped.slice(known);
      const who = words.length > 0 ? "nobody" : file && `grammar/${file}.ts`;
      if (who) note(() => `${who}: «${cursor.text.slice(from, cursor.at).trim()}»`);
      for (const word of words) passed.push({ word, at: cursor.text.lastIndexOf(word, cursor.at) });
    }
    return passed;
  }

  private understands(read: () => unknown): boolean {
    return this.nouns.attempt(() => read() || null) !== null;
  }

  private passIdle(): void {
    if (this.idle) this.story.skip(this.idle);
    this.idle = "";
  }

  /** Nothing is told across the end of a sentence. */
  private stop(): boolean {
    const { cursor, nouns } = this;
    const sign = cursor.take(STOP)?.text;
    if (!sign) return false;
    this.passIdle();
    for (const tell of this.sides.splice(0)) tell(this.drawn);
    this.markDrawn();
    this.toldTo = 0;
    [this.story.isSupposing, this.story.isAsking] = [false, false];
    nouns.openSentence();
    // "Cạnh SA dài 6 cm. Trên đó lấy M": between S and A
    const sides = this.story.isSpace
      ? this.linesMeasured().map((line) => segmentBetween(...endsOf(line)))
      : [];
    // "AB là đường kính của một đường tròn. Nó cắt AC tại E": the circle does.
    const round = NEW_CIRCLE.test(cursor.text) ? this.story.mentions.findLast(isRound) : undefined;
    if (round) this.story.spoken = [round];
    else if (this.subjects.length > 0 || sides.length === 1)
      this.story.spoken = this.subjects.length > 0 ? this.subjects : sides;
    if (this.isVague) this.story.vague.push(...this.story.things.slice(this.before));
    // "Nó cắt mỗi trục tại một điểm: A trên Ox, B trên Oy"
    [this.isVague, this.before] = [this.isVague && sign === ":", this.story.things.length];
    [this.subjects, this.former, this.held, this.outer, this.isUnread] = [[], [], [], [], false];
    this.measured = "";
    [this.pivot, this.ruled, this.within] = [null, undefined, null];
    return true;
  }

  /** "Nối O với hai đầu dây AB, ta được một tam giác đều" speaks of the points, "Nối A với M cắt BD tại E" of the line. */
  private join(): boolean {
    const lines = this.nouns.attempt(() => readJoins(this.nouns, this.subjects));
    if (lines) [this.former, this.subjects] = [lines, [...new Set(lines.flatMap(pointsIn))]];
    // "nối S với bốn điểm chia đều đường tròn": S is none of them.
    const { latest } = this.nouns;
    if (lines && latest.length > 0 && this.cursor.see(OF_THE_LAST)) this.subjects = latest;
    return lines !== null;
  }

  private makeLonger(): boolean {
    const lines = this.nouns.attempt(() => makeLonger(this.nouns));
    if (lines) this.subjects = lines;
    return lines !== null;
  }

  /** "Về phía ngoài tam giác ABC vẽ …": that of all that the sentence draws. */
  private stand(): boolean {
    const { nouns, story } = this;
    const { length } = story.shapes;
    const from = this.cursor.at;
    const sides = story.isPlane && nouns.attempt(() => readSides(nouns, this.drawn.shapes));
    if (!sides) return false;
    const areAhead = length === this.drawn.shapes;
    // "Cho tam giác ABC, về phía ngoài vẽ hình vuông ABDE": ABC is there already.
    // "Trên cạnh AB của tam giác ABC vẽ về phía ngoài các hình vuông ABDE và ACFG"
    const isDrawing =
      DRAWING.test(this.cursor.text.slice(Math.max(0, from - 4), this.cursor.at)) && !this.cursor.see(PAUSE);
    const isNext = !areAhead && (isDrawing || this.cursor.see(DRAWS) !== undefined);
    if (isNext) this.markDrawn();
    // "Vẽ tam giác đều ABE nằm trong hình vuông và tam giác đều BCF nằm ngoài"
    // "Cho hình vuông ABCD, điểm E nằm ngoài hình vuông sao cho tam giác ABE đều"
    const isOfPoint = this.subjects.length > 0 && this.subjects.every(isPoint);
    if (areAhead || isNext || isOfPoint) this.sides.push(sides);
    else {
      sides(this.drawn);
      this.markDrawn();
    }
    return true;
  }
  private skip(): boolean {
    this.isListed = false;
    this.passIdle();
    const isOwned = !(this.story.hasAxes && this.story.isFlat) || this.subjects.length > 0;
    if (this.nouns.passOwnFigure() || (isOwned && this.tellOwnFigure())) return true;
    if (this.story.isSpace && passSolidWords(this.cursor)) return true;
    if (this.nouns.passIdle()) return true;
    if (this.story.isPlane && passQuestion(this.cursor)) return true;
    if (passSmallWords(this.cursor)) return true;
    if (this.story.hasAxes && this.cursor.take(INTO_CORNER)) return true;
    const areOnAxes = this.story.hasAxes && this.subjects.length > 0 && this.subjects.every(isPoint);
    if (areOnAxes && passWhereItStands(this.cursor)) return true;
    // "AA' (A thuộc (O)) tạo với đáy góc 60°": of AA'
    if (this.cursor.see(OPENS)) [this.outer, this.outerHeld] = [this.subjects, this.held];
    // "A ở mép nước (nằm trên đường tròn tâm H)"
    if (this.story.isSpace && this.subjects.length > 0 && this.cursor.take(TELLS_MORE)) return true;
    if (this.outer.length > 0 && this.cursor.take(CLOSES)) {
      [this.subjects, this.former, this.outer, this.nouns.latest] = [this.outer, [], [], []];
      // "Từ A vẽ hai tiếp tuyến AB, AC (B và C là tiếp điểm) và một cát tuyến"
      if (this.story.isPlane) this.held = this.outerHeld;
      return true;
    }
    // "Mặt cắt của hầm là nửa elip": behind that word comes something new.
    if (this.story.hasAxes && this.cursor.see(IS)) [this.isUnread, this.isOwner] = [false, false];
    // "Điểm nào …? Gọi điểm đó là O": nobody knows which one.
    if (this.story.isPlane && this.cursor.see(NAMES_THAT)) this.story.skip(UNTOLD);
    this.isOwner = this.isUnread && (this.isOwner || this.cursor.see(OF) !== undefined);
    this.isUnread ||= this.cursor.see(OBJECT) !== undefined;
    if (this.cursor.see(PLACING)) this.story.lose();
    // What a thing is told to be was not understood.
    const isOpen = this.subjects.length > 0 || REMARKS.test(this.cursor.text.slice(0, this.cursor.at));
    const isLost = isOpen && this.cursor.see(IS);
    // "B, C là chân …, B thuộc Ox": it doesn't lie just anywhere there.
    if (isLost && this.story.hasAxes && this.cursor.see(IS_MADE)) this.story.lose();
    // "Qua A, B vẽ các đường thẳng …" would go on as one line.
    if (isLost || this.cursor.see(SEVERAL_LINES)) this.story.skip(UNTOLD);
    const weighty = this.cursor.see(WEIGHTY);
    const isTelling = () => !isAsked(this.cursor, this.story);
    if ((weighty || this.cursor.see(RELATION)) && isTelling()) this.passOver(Boolean(weighty?.compares));
    else if (this.cursor.see(DRAWN_THING)) this.passOver(false);
    const isTold = isTelling();
    const word = this.cursor.take(WORD)?.text ?? "";
    // "Từ … vẽ": nobody knows where that begins.
    this.isVague ||= isTold && (!isEmpty(word) || FROM.test(word));
    this.story.skip(word);
    this.nouns.isOpening = false;
    this.nouns.latest = [];
    [this.subjects, this.former, this.measured] = [[], [], ""];
    return true;
  }

  /** What a comparison that nobody knows compares must not be read by itself: "căn bậc hai của MA bằng 2". */
  private passOver(isComparison: boolean): void {
    const { text, at } = this.cursor;
    const { told, end } = this.cursor.around(BREAK);
    this.story.pass(at, told);
    if (!isComparison) return;
    this.story.skip(text.slice(at, end));
    this.cursor.move(end);
  }

  /** "Tính khoảng cách từ M đến d", "góc giữa d1 và d2" */
  private askSize(): boolean {
    const { cursor, nouns, story } = this;
    if (story.isSpace && cursor.see(DIHEDRAL) && nouns.attempt(() => readAngleSize(nouns))) return true;
    return (
      nouns.attempt(() => {
        const what = cursor.take(GAP_BETWEEN) ? "gap" : cursor.take(ANGLE_BETWEEN) ? "angle" : null;
        const pairs = what ? nouns.pairs() : [];
        while (pairs.length > 0 && cursor.take(AND_FROM)) pairs.push(...nouns.pairs());
        // "khoảng cách từ M đến AB và AC": figures with axes keep one.
        for (const [one, other] of story.hasAxes ? pairs.slice(0, 1) : pairs) story.seek(what!, one, other);
        // "khoảng cách từ O đến AB và CD lần lượt là 3 và 4" asks nothing.
        return pairs.length > 0 && !(story.isPlane && cursor.see(IS_SIZED));
      }) !== null
    );
  }

  /** What is asked for must be drawn, or be named as missing. */
  private ask(): boolean {
    const { cursor, story } = this;
    if (this.askSize()) return true;
    if (cursor.take(HAS_EQUATION)) {
      for (const subject of this.subjects) story.ask(subject);
      return true;
    }
    const solid = story.hasAxes ? cursor.take(UNDRAWN) : undefined;
    if (solid) story.ask(solid.text);
    if (!cursor.take(EQUATION_OF)) return solid !== undefined;
    if (cursor.take(OF_THEM)) return true;
    const words = cursor.see(WORDS)?.text ?? "";
    if (this.thing()) {
      for (const thing of this.subjects) if (!story.told.includes(thing)) story.ask(thing);
    } else if (words && !cursor.see(IS_TOLD)) story.ask(words);
    return true;
  }

  // -- Things

  /** "Nối A với B, B với C, rồi C với A", "Nối lại ta được hình gì?" */
  private connect(): boolean {
    const { nouns, story } = this;
    if (!story.hasAxes || !nouns.take(CONNECT)) return false;
    const joinNext = () =>
      nouns.attempt(() => {
        const from = nouns.one();
        const ends = isPoint(from) && nouns.take(TO) ? nouns.group(isPoint) : [];
        for (const end of ends) story.join(from as Point, end);
        return ends.length > 0;
      });
    const corners = story.told.filter(isPoint);
    const count = story.segments.length;
    const isJoined = joinNext();
    // "Nối A với B rồi kéo dài về phía B, đường thẳng này cắt (P) tại M"
    const [ends, more] = story.segments.slice(count);
    if (isJoined && ends && !more && nouns.take(LONGER)) {
      this.subjects = [story.line(...ends)];
      story.mention(this.subjects[0]!);
    }
    if (isJoined) while (nouns.attempt(() => nouns.take(CONNECTS_ON) && joinNext()));
    else if (nouns.take(ALL_ROUND) && corners.length > 2) story.shape({ corners, isSolid: false });
    return true;
  }

  /** "Trong mặt phẳng (P) cho hình thang ABCD" */
  private figure(): boolean {
    const { cursor, nouns, figures, story, held } = this;
    const [count, from] = [story.shapes.length, cursor.at];
    figures.among = story.isSpace ? this.subjects : [];
    if (!nouns.attempt(() => figures.read() || figures.readMore())) return false;
    const told = cursor.text.slice(from, cursor.at);
    // "Trong (P) cho hình vuông ABCD và tam giác đều SAB nằm trong mặt phẳng vuông góc với (P)"
    const isElsewhere = LIES_ELSEWHERE.test(told) || cursor.see(LIES_ELSEWHERE) !== undefined;
    const isHeld = !story.isFlat && !isElsewhere;
    const corners = isHeld ? story.shapes.slice(count).flatMap((shape) => shape.corners) : [];
    for (const holder of held.filter((thing) => isKind(thing, "plane", "sphere")))
      for (const corner of corners) story.require(on(corner, holder));
    return true;
  }

  private thing(): boolean {
    const { cursor, nouns, story } = this;
    const from = cursor.at;
    // "Qua ba điểm A, B, C có đúng một đường tròn."
    const isHeld = story.hasAxes && this.held.length > 0 && this.held.every(isPoint);
    const found =
      nouns.noun() ?? (isHeld ? nouns.attempt(() => [nouns.fresh()].filter((one) => one !== null)) : null);
    const [one] = found ?? [];
    if (!found || !one) return false;
    // "Lấy điểm M trung điểm của BC"
    const [named] = this.namedTo === from && !this.isListed ? this.subjects : [];
    const isPlaced = isPoint(named) && named.name !== "" && (named.isOpen || story.isSpace);
    if (isPlaced && isPoint(one) && !one.name && one.formula) {
      story.equate(named, one);
      return true;
    }
    const [before, own] = [cursor.text.slice(0, from), cursor.text.slice(from, cursor.at)];
    if (story.isSpace && story.isOfLife && isPoint(one)) this.callSeveral(from);
    if (isKind(one, "body")) nouns.ownBody ??= one;
    const isAdrift = this.toldTo > 0 && !NEW_PART.test(before.slice(this.toldTo - 2));
    this.idle = isAdrift && one.formula?.how === "through" && /[A-Z]/.test(own) ? own : "";
    nouns.isOpening = false;
    // "Đỉnh lạ đối diện với O là C": it isn't O that C is.
    const isAside = story.hasAxes && this.isUnread && WITH.test(before) && cursor.see(IS) !== undefined;
    this.isUnread = false;
    if (this.chosen?.kind === one.kind) {
      story.equate(one, this.chosen);
      this.chosen = null;
    }
    this.hold(found);
    // "H và điểm M' đối xứng với M": the second is described anew.
    const start = nouns.passedTo < cursor.at ? Math.max(from, nouns.passedTo) : from;
    // "Điểm A và điểm B thuộc đường tròn đáy": both do.
    const isNextPoint = story.isSpace && ONE_POINT.test(own) && this.subjects.every(isPoint);
    const isBare = isNextPoint || BARE.test(cursor.text.slice(start, start + 16));
    const last = this.isListed && isBare ? this.subjects.at(-1) : undefined;
    // "Hình nón có đỉnh S và đường tròn đáy cùng nằm trên mặt cầu": the tip does, too.
    const tipOr = (thing: Thing) =>
      isRim(one) && isKind(thing, "body") ? story.centre(rimsOf(thing)[1]) : thing;
    if (this.isListed) this.former = [...new Set([...this.subjects.map(tipOr), ...found])];
    // "M thuộc (E) và có MF vuông góc với Ox, tung độ dương": that of M
    else if (this.subjects.some((one) => found[0]!.formula?.parts.includes(one))) this.former = this.subjects;
    // "A(1; 2; 3) và M thuộc (P)": A is told already.
    const isAlike = last?.kind === one.kind && this.isTold(last) === this.isTold(one);
    // "Lấy trung điểm M của BC và N là điểm …": M is told already.
    // "Vẽ tiếp tuyến AB tới đường tròn, OA cắt (O) tại E": more than the name was told.
    const isSettled = (this.isDescribed && (one.isOpen || this.isEnded)) || this.subjects.includes(one);
    const goesOn = story.isFlat ? /[\p{Ll})]$/u : / (?:của|trong) /u;
    // "đường cao BH của tam giác ABC, SA vuông góc với đáy"
    const isNameless = story.isSpace && isKind(one, "line") && !one.name;
    this.isEnded = (isNameless || !own.trim().endsWith(one.name)) && goesOn.test(own.trim());
    // "đường cao AH, HE vuông góc với AB": only HE is.
    const isAnother = !story.hasAxes && this.isOne && cursor.see(DOES_ALONE) !== undefined;
    this.isOne = ONE_LINE.test(own) && !SEVERAL.test(before);
    this.isDescribed = !isBare && !A_POINT.test(own) && !A_CORNER.test(own);
    // "đỉnh S và đường tròn đáy cùng nằm trên một mặt cầu"
    // "Đáy AB và cả hai cạnh bên đều bằng 4 cm"
    const isSort = story.isPlane && this.former.every(({ kind }) => kind === one.kind);
    // "Gốc tọa độ O và ba điểm A, B, C cùng thuộc một mặt cầu"
    const areBoth = story.isSpace || (story.hasAxes && / và\s*$/u.test(before));
    const areAlike = story.isSpace && this.former.every(({ kind }) => kind === one.kind);
    const all = areAlike || isSort ? ALL_ACT : areBoth ? ALL_LIE : null;
    // "A, H và trung điểm của BC thuộc (O)"
    const isOpened =
      isSort && found.every(isPoint) && ONLY_LISTED.test(before) && cursor.see(LIES) !== undefined;
    const areTogether = this.isListed && (isOpened || (all !== null && cursor.see(all) !== undefined));
    // "AB có A thuộc (P) và tạo với (P) góc 30°": AB does.
    const isEnd = story.isSpace && !this.isListed && this.subjects[0]?.formula?.parts.includes(one);
    if (isEnd) this.former = this.subjects;
    // "Tâm O của …, trọng tâm G và trực tâm H thẳng hàng": all of them
    this.row = this.isListed ? [...this.row, ...found] : found;
    const areInRow = !story.isSpace && this.row.length > 2 && this.row.every(isPoint) && cursor.see(IN_ONE);
    const goesTogether = (isAlike && !isSettled && !isAnother) || areTogether;
    this.subjects = goesTogether && !isEnd ? this.former : found;
    if (areInRow) this.subjects = this.row;
    if (this.subjects.length === 2 && !this.subjects.some(isPoint)) story.pair((nouns.both = this.subjects));
    this.namedTo = cursor.at;
    if (story.isOfLife && this.subjects.every((one) => isKind(one, "line"))) story.callRopes(this.subjects);
    this.isListed = nouns.take(NEXT);
    if (isAside || (this.isOwner && !this.isListed))
      [this.subjects, this.former, nouns.latest, this.isOwner] = [[], [], [], false];
    return true;
  }

  /** "Ba cọc A, B, C …": from now on "mỗi cọc" stands for them. */
  private callSeveral(from: number): void {
    const { word = "", names = "" } = next(SEVERAL_CALLED, this.cursor.text, from) ?? {};
    if (word && !this.story.aliases.has(word)) this.story.aliases.set(word, this.nouns.points(names));
  }

  /** "Trên AB, AC lấy M, N": each on its own line. */
  private hold(found: Things): void {
    const [line, more] = found;
    const known = this.story.things.slice(0, this.drawn.things);
    // "Qua O vẽ đường thẳng a cắt AD tại E, vẽ đường thẳng b cắt AB tại K"
    const isFirst = line !== undefined && (!line.name || (this.story.isPlane && !known.includes(line)));
    const isBare = isKind(line, "line") && !more && line.isOpen && isFirst;
    // "Qua M vẽ đường thẳng song song với AB cắt AC tại N và đường thẳng song song với AC cắt AB tại P"
    const isLoose =
      isBare &&
      !this.story.conditions.some(
        ({ holder, things }) => holder === line && things.some((thing) => known.includes(thing)),
      );
    // "Từ O vẽ a' // a và b' // b"
    const isNew = this.story.isSpace && isKind(line, "line") && !more && line.isOpen && !known.includes(line);
    // "Qua M vẽ dây AB và dây CD"
    const before = this.cursor.text.slice(0, this.cursor.at);
    const isChord = this.story.isPlane && !this.isFrom && isKind(line, "line") && !more && CHORD.test(before);
    const areNew = found.every((one) => pointsIn(one).every((end) => end.isOpen && !known.includes(end)));
    const isNextChord = isChord && AND_CHORD.test(before) && areNew;
    // "Từ M vẽ dây CD" goes through M as well, "Từ A vẽ dây AB" begins there.
    const passesBy = this.story.isPlane && this.isFrom && areNew && CHORD.test(before);
    if (this.held.length === 0 && this.pivot && (this.story.isSpace ? isNew : isLoose || isNextChord))
      this.held = [this.pivot];
    const isDrawn = isKind(line, "line") && line.isOpen && !known.includes(line);
    if (this.within && isDrawn) for (const one of found) this.story.require(on(one, this.within));
    const { held } = this;
    if ((isBare || isNew || isChord) && held.length === 1 && isPoint(held[0])) this.pivot = held[0];
    // "Từ A, B vẽ Ax, By", "Trong (P) và (Q) lần lượt lấy A và B", too
    const areApart = (ones: Things, others: Things) =>
      ones.every(isPoint) &&
      others.every(
        (other) =>
          isKind(other, "line", "circle") || (this.story.isSpace && isKind(other, "plane", "sphere")),
      );
    // "Qua M và N vẽ các mặt phẳng song song với đáy"
    const isSurface = (thing: Thing) => this.story.isSpace && isKind(thing, "plane");
    const areMany =
      held.length === found.length &&
      (areApart(held, found) || (held.every(isPoint) && found.every(isSurface)));
    // "Qua I và K vẽ các đường thẳng EF // BC, MN // BC": a line through both would have no way of its own.
    const isFirstOfThem =
      this.story.isPlane &&
      held.every(isPoint) &&
      isKind(line, "line") &&
      !(more || known.includes(line)) &&
      this.cursor.see(HAS_WAY) !== undefined;
    const areInTurn = held.length > 1 && (areApart(found, held) || areMany || isFirstOfThem);
    // "Từ E và F vẽ EM, FN", "Từ A vẽ tiếp tuyến AB và đường kính BC"
    const isEnded = ({ formula }: Thing) =>
      formula?.parts.some((end) => isPoint(end) && ((this.isFrom && !passesBy) || held.includes(end)));
    if (held.every(isPoint) && found.every(isEnded)) {
      this.isServed = held.length > 0;
      return;
    }
    // "Từ A vẽ hai tiếp tuyến AB, AC, OA và BC cắt nhau tại H"
    if (this.isServed && found.every(({ formula }) => formula?.how === "through")) {
      [this.held, this.isServed] = [[], false];
      return;
    }
    // "Trong (P) cho tứ giác ABCD và S là một điểm không thuộc (P)"
    if (!this.story.isPlane && this.standsOutside(held)) return;
    // "Trong đường tròn (O) vẽ đường tròn đường kính AO"
    for (const [i, thing] of found.entries())
      for (const holder of areInTurn ? held.slice(i, i + 1) : held) {
        if (this.story.isPlane && isRound(thing) && isRound(holder)) continue;
        // "Trên mặt bàn có hai quả cầu"
        const lies = isKind(thing, "sphere") && isKind(holder, "plane") ? touching(holder, thing) : null;
        this.story.require(lies ?? on(thing, holder));
      }
    const goesOn = !this.isFrom && found.every(isPoint) && this.cursor.see(ANOTHER_POINT) !== undefined;
    this.held = areInTurn ? held.slice(found.length) : goesOn ? held : [];
  }

  /** "Trong (P) lấy điểm A không thuộc d" does lie in (P). */
  private standsOutside(held: Things): boolean {
    let isOutside = false;
    this.nouns.attempt(() => {
      if (!this.nouns.take(IS_OUTSIDE)) return null;
      const border = this.nouns.one();
      // "Trên đường thẳng AB lấy M nằm ngoài đoạn AB" is still on that line.
      const isMeant = (one: Thing) => one === border || (one.kind === border?.kind && !border.name);
      isOutside = !border || held.some((one) => !isKind(one, "line") && isMeant(one));
      return null;
    });
    return isOutside;
  }

  /** "Trên d lấy …", "Từ A vẽ …": on what the next things lie, and where they begin. */
  private frame(): boolean {
    return this.choose() || this.takeThere() || this.holdNext() || this.nameThere();
  }

  /** "Trong các đường thẳng đi qua A, …" */
  private choose(): boolean {
    const { nouns, story } = this;
    const among = nouns.attempt(() => {
      const one = nouns.take(story.isSpace ? AMONG_ALL : AMONG) ? nouns.one() : null;
      return one?.name ? null : one;
    });
    if (among) this.chosen = among;
    return among !== null;
  }

  /** "Trên đó lấy A" */
  private takeThere(): boolean {
    const { nouns, story } = this;
    const isPlace = (thing: Thing) => isKind(thing, "line", "circle", "sphere", "plane", "conic");
    const spoken = this.subjects.length > 0 ? this.subjects : story.spoken;
    // "Gọi O là tâm của đường tròn. Trên đó lấy A": on the circle
    const isOfPoints = story.isPlane && spoken.length > 0 && spoken.every(isPoint);
    const cut = story.cutIn(spoken[0]);
    const drawn = isOfPoints ? story.mentions.filter(isPlace).slice(-1) : cut ? [cut] : spoken;
    const areLines = story.isSpace && drawn.every((thing) => isKind(thing, "line"));
    const mayHold = drawn.length > 0 && drawn.every(isPlace) && (drawn.length === 1 || areLines);
    if (!mayHold || !nouns.take(ON_THAT)) return false;
    nouns.take(TAKE);
    [this.held, this.isFrom, this.subjects] = [drawn, false, []];
    return true;
  }

  private holdNext(): boolean {
    const { cursor, nouns, story } = this;
    const from = cursor.at;
    const isFrom = FROM.test(cursor.text.slice(from, from + 3));
    const held = nouns.attempt(() => {
      const isWhere = nouns.take(WHERE);
      const things = isWhere || nouns.take(WITHIN) ? nouns.group() : [];
      this.tellOfHeld(things, isWhere);
      // "Lấy trên đường tròn (O) một điểm"
      const isTaken =
        !story.hasAxes && TAKEN.test(cursor.text.slice(0, from)) && cursor.see(SOME) !== undefined;
      if (things.length === 0 || !(nouns.take(TAKE) || isTaken)) return null;
      const points = things.filter(isPoint);
      nouns.standing = isWhere ? points : [];
      nouns.drawnFrom = story.isFlat || story.body ? points : [];
      nouns.starts = points.length;
      const told = cursor.text.slice(from, cursor.at);
      nouns.each = EACH.test(told) ? things.length : 1;
      // "Trên AC lấy M": between the corners A and C
      const isBetween = story.isSpace && !LINE_ITSELF.test(told);
      const holders = isBetween ? things.map((one) => this.sideBetween(one)) : things;
      nouns.drawnOn = holders.map(pointsIn).filter(({ length }) => length === 2);
      return holders;
    });
    if (!held) return false;
    [this.held, this.isFrom, this.isListed, this.isServed] = [held, isFrom, false, false];
    const isRuled = story.isPlane && held.length === 1 && isKind(held[0], "line") && cursor.see(A_SIZE);
    if (isRuled) [this.ruled, this.held] = [held[0], []];
    return true;
  }

  /** "Từ điểm M nằm ngoài mặt cầu tâm O và cách tâm 10 cm, vẽ …": what is told of M before anything is drawn */
  private tellOfHeld(things: Things, isWhere: boolean): void {
    const { cursor, nouns, story } = this;
    const [round, more] = things;
    // "Tại điểm A trên đường tròn đáy vẽ …", "Qua điểm M thuộc (O) vẽ …"
    const isTold = isPoint(round) || (!isWhere && !story.hasAxes && isKind(round, "circle"));
    if (isTold && !more) this.tellAll([round!], !story.isPlane || !isPoint(round));
    // "Qua hai điểm M, N lần lượt là trung điểm của AB, AC vẽ …"
    else if ((story.isPlane || story.bodies.length > 0) && isPoint(round)) this.tellAll(things, true);
    // "Từ điểm M nằm ngoài mặt cầu tâm O và cách tâm 10 cm, vẽ …"
    const goesOn = () => nouns.take(JOINS) && this.tellAll(things, true);
    while (story.isSpace && isPoint(round) && nouns.attempt(goesOn));
    // "Trên tia Ax là tiếp tuyến của (O), lấy …"
    if (story.isPlane && isKind(round, "line") && !more && cursor.see(IS)) this.tellAll([round], true);
    // "Trên elip (E) ⟨0⟩ với hai tiêu điểm F1 và F2, lấy M"
    // "Trên đường thẳng Δ qua E, có vectơ chỉ phương u, lấy F"
    const isLed = story.hasAxes && round && !isPoint(round) && !more;
    const tellNext = () => (nouns.take(COMMA) || true) && this.tellAll([round!], true);
    while (isLed && !cursor.see(TAKE) && nouns.attempt(tellNext));
    // "Trên đường thẳng d vuông góc với (ABC) tại A lấy …": in the plane only where d is new
    const isTelling = (one: Thing) => isKind(one, "line") && (!story.isFlat || (story.isPlane && one.isOpen));
    const areStraight = things.length > 0 && things.every(isTelling);
    if (areStraight && !cursor.see(TAKE)) this.tellAll(things, true);
    // "Trên đường thẳng d đi qua A và vuông góc với (ABC) lấy …"
    while (story.isSpace && areStraight && nouns.attempt(goesOn));
    // "Trong mặt phẳng vuông góc với (ABC) và chứa AB vẽ …"
    const isPlane = story.isSpace && isKind(round, "plane") && !more;
    if (isPlane && !(round.name && cursor.see(TAKE))) this.tellAll([round]);
    if (story.isPlane) nouns.passOwnFigure();
    // "Trên nửa đường tròn (O), đường kính AB, lấy C"
    if (story.isPlane && isTold && isRound(round))
      nouns.attempt(() => nouns.take(COMMA) && this.tellAll([round], true));
    // "Trên cạnh BC của hình vuông ABCD, cạnh 12 cm, lấy E"
    if (story.isPlane) nouns.attempt(() => nouns.take(COMMA) && this.figures.readMore());
    // "Qua điểm M (SM = 2MA) vẽ …"
    nouns.attempt(() => nouns.take(OPENS) && readComparison(nouns, this.measures) && nouns.take(CLOSES));
    // "Trên hai đáy (O) và (O') của hình trụ có chiều cao 5 lấy A và B"
    while (story.isSpace && nouns.attempt(() => tellBody(nouns, this.measures)));
    // "Trên mặt cầu đường kính AB = 10 cm lấy điểm M", "Từ điểm M ngoài mặt cầu, có OM = 10 cm, vẽ …"
    const isSized = () => (nouns.take(HAS_SIZE) || true) && readComparison(nouns, this.measures);
    while (!story.hasAxes && nouns.attempt(isSized));
    // "Từ B trên xy (khác A) vẽ …", "Qua tiêu điểm F (có hoành độ âm) vẽ …"
    if (story.isPlane || story.hasAxes) this.remark(things);
  }

  private nameThere(): boolean {
    const { nouns, story } = this;
    if (!story.isSpace && nouns.attempt(() => this.besides())) return true;
    // "Trên đường sinh SA, tiếp điểm ấy là B"
    const nameOn = () => {
      const [holder, more] = nouns.take(WITHIN) ? nouns.group() : [];
      nouns.take(NEXT);
      const points = holder && !more ? nameLate(nouns) : null;
      for (const point of points ?? []) story.require(on(point, holder!));
      return points;
    };
    if (story.isSpace && nouns.attempt(nameOn)) return true;
    // "Trong đường tròn (O), hai dây AB và CD …"
    const isIn = () => {
      const round = story.isPlane && nouns.take(IN_CIRCLE) ? nouns.one() : null;
      return isRound(round) && (this.tellAll([round!], true) || true) && nouns.take(NEXT_IN_IT);
    };
    return nouns.attempt(isIn) !== null;
  }

  private lieWithin(): boolean {
    const { nouns, story } = this;
    const plane = story.isSpace
      ? nouns.attempt(() => nouns.take(INSIDE) && nouns.oneOf(["plane"]) && nouns.latest[0])
      : null;
    if (isKind(plane, "plane")) this.within = plane;
    return plane !== null;
  }

  /** "Ngoài C ra, đường tròn còn cắt AC tại D", "từ B vẽ một tiếp tuyến nữa (không kể BC)": what the sentence names is another one. */
  private besides(): boolean {
    const { nouns, story } = this;
    const known = nouns.take(BESIDES) ? nouns.one() : null;
    nouns.take(AWAY);
    if (!known) return false;
    this.sides.push(({ things }) => {
      for (const one of story.things.slice(things)) if (one.name || one.isOpen) story.tellApart(one, known);
    });
    return true;
  }

  private sideBetween(line: Thing): Thing {
    const ends = line.formula?.how === "through" && !line.reach ? pointsIn(line) : [];
    const isSide = this.story.shapes.some(({ corners }) => ends.every((end) => corners.includes(end)));
    return ends.length === 2 && isSide ? segmentBetween(...(ends as [Point, Point])) : line;
  }

  /** "Tập hợp các điểm M sao cho MA = 2MB là mặt cầu (S)": what is told of M holds all over (S). */
  private locus(): boolean {
    const { cursor, nouns, story, data } = this;
    const name = cursor.take(LOCUS)?.name;
    const end = first(IS_LOCUS, cursor.text, cursor.at);
    const told = end ? cursor.text.slice(cursor.at, end.at) : "";
    if (name === undefined) return false;
    // "… cách đều A ⟨0⟩ và B ⟨1⟩" also tells where A and B are.
    for (const { point, mark } of all(TOLD_POINT, cursor.see(REST)?.text ?? "")) {
      const made = data[Number(mark.slice(1, -1))]?.(story.letter);
      if (isPoint(made)) story.equate(story.get("point", point), made!);
      story.use(mark);
    }
    if (!end || /[.;?!]\s/.test(told)) return this.findLocus(name);
    cursor.move(end.end);
    const place = nouns.one() ?? nouns.fresh();
    if (!isKind(place, "line", "plane", "sphere", "circle")) return false;
    story.mention(place);
    for (const point of somePointsOn(place))
      story.stand(name, point, () => new StatementReader(told, story, data).read([point]));
    this.subjects = [place];
    this.showOne(name, place, told);
    return true;
  }

  /** "Tìm tập hợp các điểm M sao cho MA = 2MB." */
  private findLocus(name: string): boolean {
    const { cursor, story, data } = this;
    const told = rewrite(cursor.take(REST)?.text ?? "", TOLD_POINT, ({ point }) => point);
    let place: Thing | null = null;
    // Nothing else is told of M.
    story.attempt(() => {
      const point = story.new("point");
      const from = story.conditions.length;
      story.stand(name, point, () => new StatementReader(told, story, data).read([point]));
      place = locusOf(point, story.conditions.slice(from));
      return null;
    });
    if (!place) return false;
    this.subjects = [story.add(place)];
    story.tell(place);
    this.showOne(name, place, told);
    return true;
  }

  /** One M of a locus shows what is meant, unless more is told of M later on. */
  private showOne(name: string, place: Thing, told: string): void {
    const { cursor, nouns, story } = this;
    if (!name) return;
    const point = story.get("point", name);
    if (story.isSpace && point.isOpen) story.require(on(point, place));
    if (!story.hasAxes || !point.isOpen || namesIn(cursor.text.slice(cursor.at)).includes(name)) return;
    story.equate(point, somewhereIn(place));
    for (const { ends } of all(SEGMENT, told)) story.join(...(nouns.points(ends) as [Point, Point]));
  }
}
