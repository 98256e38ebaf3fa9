/**
 * Sums of lengths, vectors, distances and numbers: "MA² + 2MB²", "|vectơ MA + 3vectơ MB|", "khoảng cách từ A đến (P)". What is
 * told of them ("= 5", "nhỏ nhất") becomes a condition.
 */
import { add, cross, distance, dot, length, scale, sub, type Vec3, vec3 } from "../../common/vec3";
import { STRETCHED, WAY } from "../everyday/in-coordinates/words";
import { normalOf } from "../space_model/geometry";
import { CONIC_SIZE, shapeOf, sizeCalled } from "../story/curves";
import { vectorBetween } from "../story/formulas";
import { NOWHERE } from "../story/places";
import { gapBetween } from "../story/relations";
import { isKind, isPoint, isRound, type Lookup, type Thing } from "../story/things";
import { type Found, named, phrase } from "../text/phrase";
import { readTimes, TIMES } from "../text/proportions";
import { END, LABEL, namesIn, run, said, say } from "../text/say";
import { readAngleSize, readRatio } from "./angle-sizes";
import { sizeOfArc } from "./arcs";
import { readBodySize } from "./body-sizes";
import { baseAcross } from "./cevians";
import type { NounReader } from "./nouns";
import { endsInTriangle, endsOfPart, lastSolid, sideFaces } from "./solid-parts";
import { AXIS_WORDS } from "./thing-names";

export interface Measure {
  readonly things: readonly Thing[];
  at(lookup: Lookup): number | Vec3;
  /** It has a kink where it is 0, which its square has not. */
  readonly isLength?: boolean;
  /** 2 for areas, 3 for volumes. */
  readonly dimension?: 2 | 3;
  /** In radians, however large the figure is. */
  readonly isAngle?: boolean;
  /** No length either: a ratio, of an angle or of sides. */
  readonly isRatio?: boolean;
  /** A letter for an angle: any will do, as long as nothing else is told of it. */
  readonly called?: Thing<"number">;
  /** Of which it is the sum: "khoảng cách từ A, B đến (P)". */
  readonly each?: readonly Measure[];
  /** A sum of segments, whose ends follow each other. */
  readonly isWays?: boolean;
  /** Its word alone stands before its number: "chu vi 28 cm". */
  readonly isNamed?: boolean;
  /** Its word, where it is a size of a round solid */
  readonly word?: string;
  /** The same of another round solid: "cao gấp đôi" */
  ofAnother?(other: Thing<"body">): Measure;
  /** Only numbers: nothing is measured. */
  readonly isPlain?: boolean;
}

/** "3", "2a": told by numbers and letters alone */
export const isPlainSize = ({ things }: Measure): boolean => things.every((one) => isKind(one, "number"));

/** What no figure shows: "thời gian bay quãng đường AB là 3 giờ" tells no length. */
export const UNDRAWN_SIZE = say`
  (?:bằng )?\d+(?:[.,]\d+)*(?: (?:nghìn|ngàn|triệu|t[ỉỷ]))? ?
    (?:
      giờ
      |phút
      |giây
      |(?:km|m|mét|hải l[íý])(?: ?/ ?| mỗi | một )(?:h|s|giờ|phút|giây)${END}
      |%
      |h${END}
      |s${END}
      |người
      |đồng
      |${"kg"}
      |tấn
      |lít
      |độ C
    )
`;
const DOT = phrase`·|\*|\.(?=[A-Z(]|vectơ)|(?<=[A-Z]['\d]?)\.(?=[\d√])`;
const NUMBER = phrase`
  ${named("value", "\\d+(?:[.,]\\d+)?")}
    (?:~(?:°|(?:km|m)~\^~[23]|độ${END}(?! dài)|(?:cm|dm|mm)${END}(?:~\^~[23])?|đơn~vị(?:~độ~dài)?${END}))?
`;
const IS_SIZED = /\d\s?(?:[cdk]?m|mm|mét)\s+$/u;
/** "một phần ba đường tròn" */
const WHOLE_TURN = say`(?<=phần \p{Ll}{2,4} |nửa |/\d )(?:của )?(?:cả )?đường tròn(?! \()${END}`;
const AS_MUCH = say`(?:(?:chừng|ngần) (?:ấy|đó|này)|bấy nhiêu)${END}`;
/** "thể tích 24π dm³" */
const PI = phrase`π(?:~[cdk]?m(?:~\^~[23]|(?!\p{L})))?`;
/** "hai lần MA", "một nửa AB", "ba phần tư AB", "(gấp) đôi MB" */
const MULTIPLE = phrase`${named("times", TIMES)}(?<=lần|nửa|đôi|rưỡi|phần \p{L}{2,4}|gấp \p{L}{2,4})${END}(?: của)?`;
/** "tổng của MA và MB", "hiệu các khoảng cách từ M đến A và B", "bình phương của MA" */
const OPERATION = say`
  (?:
      (?:
          tổng
          |${said("mean", "trung bình cộng")}
          |${said("minus", "hiệu")}
          |${said("times", "tích")}
          |${said("over", "tỉ số|tỷ số|tỉ lệ(?! (?:với|thuận))|thương")}
        )(?:(?: số)? đo| độ dài| quãng đường| các| hai| ba| bốn| của| giữa){0,3}
        (?:${said("square", " bình phương")}(?: của| các| độ dài){0,3})?
      |${said("square", "bình phương")}(?: của| độ dài){0,2}
    )${END}
`;
const AGAIN = say`từ${END}`;
const ALSO_TO = say`(?:đến|tới)${END}`;
const NEXT = say`(?:,|và|với)${END}(?! ?(?:góc )?(?:${LABEL}){1,3} ?=)`;
const IN_UNITS = say`${named("unit", "(?:km|m|mét)")}${END}(?! ?[/^])`;
const SEGMENT = phrase`${run("ends", 2)}`;
/** What two names are called: "đường chéo AC", "đường ống MA" */
const LENGTH_OF = say`
  (?:(?:hai|ba|các) (?=đoạn|cạnh|đường(?! cao)))?
    (?:(?:độ dài|khoảng cách|đoạn thẳng|đoạn|phần|(?:chiều|đường) cao|chiều (?:dài|rộng)
      |cạnh(?: (?:đáy|bên|huyền|góc vuông|của hai đáy))?|đường chéo(?: (?:của )?(?:mặt )?đáy)?|đáy(?: (?:lớn|nhỏ|bé|dài))?
      |(?:đoạn )?(?:${STRETCHED}|${WAY})) (?:của )?){1,2}
    (?=${LABEL}${LABEL}${END})
`;
/** "bán kính của (C)", "hoành độ của A"; without a name that of what the verb speaks of: "có tung độ gấp đôi hoành độ" */
const OWN_SIZE = say`
  ${said("what", `(?:hoành|tung|cao)(?= độ)|(?:bán|đường) kính|(?:khoảng |(?<!\\d (?:[cdk]?m )?))cách|(?:độ dài )?(?:${CONIC_SIZE})`)}
    (?: độ| đến| tới)?${END}(?: của${END})?
`;
/** "(tổng) khoảng cách ME, MF từ M đến AB, AC", "(bằng) đường cao BK" */
const DRAWN = say`
  (?:các |hai )?khoảng cách ${LABEL}${LABEL}(?:(?:,| và) ${LABEL}${LABEL}){0,2} (?:vẽ )?từ${END}
  |(?:đường (?:cao|kính)|chiều cao|(?:đường )?(?:trung tuyến|phân giác)|bán kính) ${LABEL}${LABEL}${END}
`;
const ALTITUDE = say`(?:đường|chiều) cao ${run("ends", 2)}`;
const IS_ONE = /[A-Z]['\d]? là (?:một )?$/u;
const VECTOR_WORD = say`vectơ `;
const THOSE_VECTORS = say`vectơ (?:này|đó|ấy|trên)${END}`;
/** "độ dài của vectơ MA + MB" */
const LENGTH_OF_VECTORS = say`(?:độ dài|độ lớn|môđun) (?:của )?(?:(?:vectơ )?tổng )?(?=vectơ )`;
const POWER = phrase`\^${named("power", "[23]")}`;
const [OPENS, CLOSES] = [phrase`\(`, phrase`\)`];
/** "… một góc 50° (góc AMB)", "một dây dài 40 cm (dây AB)" */
const REMARK = phrase`\((?=(?:góc|cạnh|dây|đoạn)${END})`;
const ZERO = phrase`0${END}`;
const VECTOR_NAME = phrase`${named("name", "[a-z]['\\d]?")}${END}`;
/** "x_M" */
const COORDINATE = phrase`${named("axis", "[xyz]")}~_?~${named("name", LABEL)}${END}`;
/** "x1x2" is a product. */
const LETTER = phrase`${named("name", "[xy]\\d|[a-zR]\\d?'?(?!\\p{L})")}`;
/** "bán kính R = 5 cm" is no product. */
const CALLED = phrase`[rR]\d?'?~=`;
const LIES_ON = say`(?:nằm )?(?:trên|thuộc)${END}`;
const DISTANCE = say`(?:khoảng cách|độ dài|đoạn(?: thẳng)?(?= từ)) (?:ngắn nhất )?(?:từ|giữa)${END}`;
const OF_ARC = say`${said("length", "(?:độ dài (?:của )?)?")}(?:(?:số đo|sđ) (?:của )?)?(?=(?:(?:các|hai|ba|bốn) )?cung${END})`;
/** But "dài bằng một phần sáu đường tròn" */
const IS_LONG = say`(?:có độ dài|dài)${END}(?![^.;,]{1,30} (?:cung|đường tròn)${END})`;
const DISTANCE_SIGN = phrase`d~\(`;
/** "MA + 2MB = 0" and "|MA + MB|" make sense for vectors only, "|MA - MB|" for lengths, too. */
const TERM = `~[-+]?~(?:\\d[\\d/.,]{0,4}~)?(?:vectơ~)?(?:${LABEL}){2}`;
const NO_LENGTHS = phrase`(?:(?:${TERM}){2,8}~=~(?:vectơ~)?0${END}|\|(?=[^|]{0,80}?(?:\+|-[^|]{1,40}-))(?:${TERM}){2,8}~\|)`;
/** "vectơ AD = 2AB - 3AC" */
const OF_VECTOR = /vectơ\s+(?:[A-Z]['\d]?){2}\s*=\s*$/iu;
const ROLE_SIZE = say`
  (?:độ dài )?
    ${said("role", "chiều (?:dài|rộng|cao)|(?:cạnh )?đáy (?:lớn|nhỏ|bé|dài|ngắn)|đường (?:cao|chéo(?: (?:lớn|nhỏ|dài|ngắn))?)")}
    ${END}(?! ?[A-Z]['\d]?[A-Z])
`;
/** On a solid that of its base */
const DIAGONAL = say`
  (?:độ dài )?
    ${said("role", "đường chéo(?: (?:lớn|nhỏ|dài|ngắn)|(?= (?:của )?hình (?:vuông|thoi|chữ nhật)))|(?<=(?:hình|hộp) chữ nhật[^;]{0,90})chiều (?:dài|rộng)")}
    (?: (?:của )?(?:(?:mặt )?đáy|hình (?:vuông|thoi|chữ nhật)(?: đáy| (?:${LABEL}){4})?))?${END}(?! ?[A-Z])
`;
/** "diện tích tam giác ABC", "thể tích khối tứ diện ABCD" */
const SIZE = say`
  ${said("what", "diện tích|thể tích|chu vi")} (?:của )?(?:khối |hình |mặt )?
    (?:
      chóp
      |tam giác
      |tứ diện
      |tứ giác
      |bình hành
      |thang
      |chữ nhật
      |thoi
      |vuông
      |lăng trụ
      |hộp
      |lập phương
      |Δ
      |đáy
      |phẳng
    )?(?: \(?${named("corners", `(?:${LABEL}\\.)?(?:${LABEL}){3,4}(?:\\.(?:${LABEL}){3,4})?`)}\)?)?${END}
`;
/** "S_SAB", "thể tích V_S.ABCD" */
const SIZE_SIGN = phrase`
  (?:[Dd]iện tích |[Tt]hể tích )?${named("what", "[SV]")}_~
    ${named("corners", `(?:${LABEL}\\.)?(?:${LABEL}){3,4}(?:\\.(?:${LABEL}){3,4})?`)}${END}
`;
/** "(chiều cao bằng) cạnh hình vuông", "cạnh của hình lập phương" */
const EDGE = say`
  (?:độ dài )?cạnh (?:
      đáy
      |(?:của )?(?:hình (?:vuông|lập phương|thoi)|tứ diện(?: đều)?|tam giác(?: đều)?|lục giác(?: đều)?)
    )${END}(?: (?:này|đó|đáy)| ${run("corners", 3, 4)})?
`;
const ON_SIDE_FACE = /mặt bên(?: (?:đều|cùng|có))*\s+$/u;
/** Sums within sums; no statement goes deeper. */
const DEEPEST = 8;
/** Terms of a sum, factors of a product. */
const MOST = 12;

export class MeasureReader {
  constructor(
    private readonly nouns: NounReader,
    private readonly cursor = nouns.cursor,
    private readonly story = nouns.story,
  ) {}

  private one = (): Thing | null => this.nouns.attempt(() => this.nouns.one());

  sum(): Measure | null {
    const before = this.areVectors;
    const { text, at } = this.cursor;
    this.areVectors ||= this.cursor.see(NO_LENGTHS) !== undefined || OF_VECTOR.test(text.slice(0, at));
    const total = this.terms();
    this.areVectors = before;
    if (total?.isPlain) this.told.set(total.isAngle === true, total);
    if (total?.isPlain && !this.story.hasAxes) this.nouns.attempt(() => this.tellWhose(total));
    return total;
  }

  private tellWhose(size: Measure): boolean {
    const own = this.cursor.take(REMARK) ? this.terms() : null;
    if (!own || own.isPlain || !this.cursor.take(CLOSES)) return false;
    const dimension = own.isAngle ? 0 : 1;
    this.story.require({ things: own.things, dimension, misses: (at) => differences(own, size, at) });
    return true;
  }
  /** "AB = 4 cm, CD dài gấp đôi": the last angle and the last length that had a number. */
  private readonly told = new Map<boolean, Measure>();
  /** What is compared. */
  own?: Measure;
  /** Of what the verb speaks that is read now. */
  subject: Thing | null = null;

  /** Two capitals are a vector here, not a length. */
  private areVectors = false;

  private terms(): Measure | null {
    const isNegative = this.cursor.sign("-");
    let total = this.product();
    if (!total) return null;
    if (isNegative) total = combine([total], ([value]) => times(-1, value!));
    for (let terms = 1; ; terms++) {
      if (terms > MOST) return null;
      const sign = this.cursor.sign("-", "+");
      if (!sign) return total;
      const next = this.product();
      if (!next) return null;
      const factor = sign === "-" ? -1 : 1;
      total = combine([total, next], ([a, b]) => plus(a!, times(factor, b!)));
    }
  }

  private product(): Measure | null {
    const share = this.cursor.take(MULTIPLE)?.times;
    const known = share && (this.story.isPlane ? this.told.get(this.own?.isAngle === true) : this.ofOther());
    const first = this.power() ?? known;
    let total = first && share ? multiple(first, readTimes(share)) : first;
    for (let factors = 1; total && factors < MOST; factors++) {
      const { cursor } = this;
      const from = cursor.at;
      const isOver = cursor.sign("/");
      // "MA lớn hơn MB 4 cm" and "góc giữa hai tiếp tuyến (góc EPF)" tell no product.
      const isApart =
        !total.isPlain &&
        cursor.text[from - 1] === " " &&
        (cursor.see(NUMBER) ?? cursor.see(CALLED) ?? (this.story.hasAxes ? undefined : cursor.see(OPENS)));
      // "cạnh 20 cm, đường chéo AC"
      const isSized = IS_SIZED.test(cursor.text.slice(0, from));
      const isJoined = isOver || cursor.take(DOT) !== undefined;
      if (!isJoined && (isApart || isSized || cursor.see(REMARK))) return total;
      const next = this.nouns.attempt(() => this.power());
      // "cạnh a góc BAD = 60°"
      const isOther = !isJoined && next?.isAngle && !total.isPlain && !total.isAngle;
      if (!next || isOther) cursor.move(from);
      if (!next || isOther) return isOver ? null : total;
      const parts = [total, next];
      total = {
        ...combine(parts, ([a, b]) => (isOver ? times(1 / Number(b), a!) : times(a!, b!))),
        isLength: areLengths(parts),
      };
    }
    return null;
  }

  /** "(C') cùng tâm với (C), bán kính bằng một nửa": of the circle that was told before */
  private ofOther(): Measure | null {
    const { own, story, subject } = this;
    const other = story.mentions.findLast((one) => isRound(one) && one !== subject);
    if (!own || !other || !isRound(subject) || own.things[0] !== subject) return null;
    return {
      ...own,
      things: [other],
      at: (at) => own.at((one) => at(one === subject ? (other as never) : one)),
    };
  }

  private power(): Measure | null {
    const base = this.factor();
    const power = base && this.cursor.take(POWER)?.power;
    if (!base || !power) return base;
    const square = combine([base], ([value]) => times(value!, value!));
    return power === "2" ? square : combine([square, base], ([value, more]) => times(value!, more!));
  }

  private factor(): Measure | null {
    if (this.depth > DEEPEST) return null;
    this.depth += 1;
    const found = this.anyFactor();
    this.depth -= 1;
    return found;
  }
  private depth = 0;

  private anyFactor(): Measure | null {
    const { cursor, story } = this;
    const number = cursor.see(UNDRAWN_SIZE) ? undefined : cursor.take(NUMBER);
    if (number) {
      const isAngle = /°|độ/.test(number.text);
      const unit = story.find("m", "number") ? undefined : cursor.take(IN_UNITS)?.unit;
      const value = story.lengthOf({ size: number.value, unit: unit ?? "" }) * (isAngle ? Math.PI / 180 : 1);
      return { things: [], at: () => value, isPlain: true, ...(isAngle && { isAngle }) };
    }
    if (story.isPlane && cursor.take(WHOLE_TURN))
      return { things: [], at: () => 2 * Math.PI, isPlain: true, isAngle: true };
    // "OA dài 4 cm, SO cũng dài chừng ấy"
    if (cursor.take(AS_MUCH)) return this.told.get(this.own?.isAngle === true) ?? null;
    if (cursor.take(PI)) return { things: [], at: () => Math.PI, isPlain: true };
    if (cursor.sign("√")) {
      const inner = this.factor();
      return inner && combine([inner], ([value]) => Math.sqrt(Number(value)));
    }
    const angle = this.nouns.attempt(() => readAngleSize(this.nouns) ?? readRatio(this.nouns));
    if (angle) return angle;
    if (cursor.sign("(")) {
      const inner = this.sum();
      return inner && cursor.sign(")") ? inner : null;
    }
    if (cursor.sign("|")) {
      const inner = this.sum();
      return inner && cursor.sign("|") ? lengthOf(inner) : null;
    }
    if (cursor.take(LENGTH_OF_VECTORS)) {
      this.areVectors = true;
      const inner = this.terms();
      this.areVectors = false;
      return inner && lengthOf(inner);
    }
    if (cursor.take(VECTOR_WORD) || (this.areVectors && cursor.see(SEGMENT))) return this.vector();
    const drawn = this.isDrawnHere() ? this.nouns.attempt(() => this.nouns.noun()) : null;
    const gaps = drawn?.map(({ formula }) => gapOf(...(formula!.parts as [Thing, Thing]))) ?? [];
    if (gaps.length > 0) return gaps.length > 1 ? { ...sumOf(...gaps), each: gaps } : gaps[0]!;
    // "đường cao AH = 12 cm", before anybody knows of which triangle: as a mere length it would leave H anywhere.
    const height = story.isPlane && cursor.see(ALTITUDE);
    if (height && this.isNew(height.ends)) return null;
    const word = cursor.take(LENGTH_OF)?.text ?? "";
    const segment = cursor.take(SEGMENT);
    if (segment) {
      const [a, b] = this.nouns.points(segment.ends);
      this.nouns.tellSide(word, a, b);
      if (this.story.isPlane) this.nouns.passOwnFigure();
      return gapOf(a!, b!);
    }
    return this.worded() ?? this.coordinate();
  }

  /** In a solid "đường cao AH của tam giác ABC" also tells where H is, unless that is known. */
  private isDrawnHere(): boolean {
    const { cursor, story } = this;
    const drawn = story.hasAxes ? undefined : cursor.see(DRAWN);
    return drawn !== undefined && (story.isPlane || this.isNew(drawn.text));
  }

  /** Whether nobody has told yet where the last of these points is */
  private isNew(names: string): boolean {
    const { story } = this;
    const end = story.find(namesIn(names).at(-1) ?? "", "point");
    return !isPoint(end) || (end.isOpen && !story.isTold(end) && story.holdersOf(end).length === 0);
  }

  private vector(): Measure | null {
    const { cursor, story } = this;
    if (cursor.take(ZERO)) return { things: [], at: () => vec3(0, 0, 0), isPlain: true };
    const ends = cursor.take(SEGMENT);
    if (ends) {
      const [a, b] = this.nouns.points(ends.ends);
      return ofThing(vectorBetween(a!, b!));
    }
    const letter = cursor.take(VECTOR_NAME);
    const known = letter && story.find(letter.name, "vector");
    return isKind(known, "vector") ? ofThing(known) : null;
  }

  /** "x_M", "a" of "A(a; b; c)" */
  private coordinate(): Measure | null {
    const { cursor, story } = this;
    const found = cursor.take(COORDINATE);
    if (found) {
      const point = story.get("point", found.name);
      return { things: [point], at: (at) => at(point)[found.axis as "x" | "y" | "z"] };
    }
    const letter = cursor.take(LETTER);
    const known = letter && (story.find(letter.name, "number", "vector") ?? story.unit(letter.name));
    return isKind(known, "number", "vector") ? ofThing(known) : null;
  }

  private operation(): Measure | null {
    const { cursor } = this;
    const told = cursor.take(OPERATION);
    const before = this.areVectors;
    // "tổng các vectơ MA, MB và MC"
    this.areVectors ||= told !== undefined && cursor.see(VECTOR_WORD) !== undefined;
    // "tổng của hai vectơ này"
    const both = told && !told.minus && cursor.take(THOSE_VECTORS) ? this.story.things : [];
    const [one, other] = both.filter((thing) => isKind(thing, "vector")).slice(-2);
    const total = one && other ? sumOf(ofThing(one), ofThing(other)) : told && this.listed(told);
    this.areVectors = before;
    return total ?? null;
  }

  private listed(told: Found<"minus" | "times" | "over" | "square" | "mean">): Measure | null {
    const { cursor } = this;
    const first = this.terms();
    if (!first) return null;
    const all = [...(first.each ?? [first])];
    for (let next: Measure | null = first; next && all.length < MOST; ) {
      next = this.nouns.attempt(() => {
        if (!cursor.take(NEXT)) return null;
        // "khoảng cách từ M đến A và từ M đến B", "… từ M đến A và đến B"
        if (cursor.take(AGAIN)) return this.gaps();
        const [from] = first.things;
        const to = from && cursor.take(ALSO_TO) ? this.one() : null;
        return to ? gapOf(from!, to) : this.terms();
      });
      if (next) all.push(next);
    }
    const each = told.square ? all.map((one) => combine([one], ([value]) => times(value!, value!))) : all;
    if (each.length === 1) return each[0]!;
    const total = combine(each, (values) =>
      values.reduce((one, other) => {
        if (told.times) return times(one, other);
        if (told.over) return times(1 / Number(other), one);
        return plus(one, told.minus ? times(-1, other) : other);
      }),
    );
    return told.mean ? multiple(total, 1 / each.length) : total;
  }

  private ownSize(): Measure | null {
    const isOne = IS_ONE.test(this.cursor.text.slice(0, this.cursor.at));
    const what = this.cursor.take(OWN_SIZE)?.what.toLowerCase();
    // "AB, CD là đường kính": they are, and not only as long.
    if (isOne && this.story.isPlane && what?.endsWith("kính")) return null;
    const { subject } = this;
    // "M có tổng khoảng cách đến A và B nhỏ nhất"
    const isGap = what?.endsWith("cách");
    const both =
      isGap &&
      this.nouns.attempt(() => {
        const [pair] = subject ? this.nouns.pairs() : [];
        return pair ? sumOf(...pair.map((one) => gapOf(subject!, one))) : null;
      });
    if (both) return both;
    const named = what ? this.one() : null;
    if (isGap) return subject && named ? gapOf(subject, named) : null;
    // "ME bằng bán kính"
    const isOfRound = what?.endsWith("kính") && !isRound(named ?? subject);
    const thing = isOfRound && !this.story.hasAxes ? this.nouns.lastRound() : (named ?? subject);
    // "trục lớn gấp đôi trục nhỏ"
    if (what && isKind(thing, "conic"))
      return { things: [thing], at: (at) => sizeCalled(what, shapeOf(at(thing))) };
    const axis = /^(?:hoành|tung|cao)$/.test(what ?? "") && AXIS_WORDS.get(what!.charAt(0));
    if (axis) return isKind(thing, "point") ? { things: [thing], at: (at) => at(thing)[axis] } : null;
    const times = what === "đường kính" ? 2 : 1;
    return what && isRound(thing) ? { things: [thing], at: (at) => times * at(thing).radius } : null;
  }

  /** "M đến A", "A, B đến (P)" */
  private gaps(): Measure | null {
    const pairs = this.nouns.pairs();
    const gaps = pairs.map(([one, other]) => gapOf(one, other));
    if (!this.story.hasAxes) for (const pair of pairs) this.story.seek("gap", ...pair);
    // "khoảng cách từ S đến điểm A trên đường tròn đáy bằng 5"
    const [, end] = pairs.at(-1) ?? [];
    if (this.story.isSpace && isPoint(end) && this.cursor.see(LIES_ON)) this.nouns.tellMore([end], true);
    this.cursor.sign(")");
    if (gaps.length < 2) return gaps[0] ?? null;
    return { ...sumOf(...gaps), each: gaps };
  }

  /** "chiều dài hơn chiều rộng 5 cm", "đáy bé", "chiều cao" of the last quadrilateral */
  private ofRole(): Measure | null {
    const { cursor, story, nouns } = this;
    const before = cursor.text.slice(0, cursor.at);
    const told = cursor.take(story.isPlane ? ROLE_SIZE : DIAGONAL);
    // "AE và BF là đường cao": they are heights, not only as long as one.
    if (told && /cao/i.test(told.role) && IS_ONE.test(before)) return null;
    const flat = told ? story.shapes.map(({ corners, base = corners }) => base) : [];
    const corners = flat.findLast(({ length }) => length === 4);
    const [a, b, c, d] = corners ?? [];
    if (!told || !a || !b || !c || !d) return null;
    nouns.passOwnFigure();
    const across = baseAcross(a, nouns, corners) ?? [c, d];
    const bases = across.includes(b) ? [a, d, b, c] : [a, b, c, d];
    const ends = /chéo/i.test(told.role) ? [a, c, b, d] : /đáy/i.test(told.role) ? bases : [a, b, b, c];
    // "P nằm trên đường chéo BD, cách B một phần tư đường chéo"
    const isOther =
      cursor.text.lastIndexOf(`${b.name}${d.name}`, cursor.at) >
      cursor.text.lastIndexOf(`${a.name}${c.name}`, cursor.at);
    if (/chéo$/i.test(told.role)) ends.splice(isOther ? 0 : 2, 2);
    if (/cao/i.test(told.role)) return gapOf(a, story.line(across[0]!, across[1]!));
    const isLong = /dài|lớn/i.test(told.role);
    const sizeAt = (at: Lookup) =>
      [0, 2].slice(0, ends.length / 2).map((i) => distance(at(ends[i]!), at(ends[i + 1]!)));
    return { things: [a, b, c, d], at: (at) => Math[isLong ? "max" : "min"](...sizeAt(at)), isLength: true };
  }

  private worded(): Measure | null {
    const { cursor } = this;
    const body = this.story.bodies.length > 0 ? this.nouns.attempt(() => readBodySize(this.nouns)) : null;
    if (body) return body;
    const own = this.nouns.attempt(() => this.operation()) ?? this.nouns.attempt(() => this.ownSize());
    if (own) return own;
    if (cursor.take(DISTANCE) ?? cursor.take(DISTANCE_SIGN)) return this.gaps();
    const arc = this.story.hasAxes ? undefined : cursor.take(OF_ARC);
    // "số đo các cung AB, BC, CD"
    if (arc) {
      const arcs = this.nouns.attempt(() => this.nouns.noun()) ?? [];
      const isLength = arc.length !== "" || cursor.see(IS_LONG) !== undefined;
      const each = arcs.flatMap((one) => sizeOfArc(one, isLength) ?? []);
      if (each.length < arcs.length) return null;
      return each.length > 1 ? { ...sumOf(...each), each } : (each[0] ?? null);
    }
    const role = this.nouns.attempt(() => this.ofRole());
    if (role) return role;
    const { shapes } = this.story;
    const [from, onto] = this.nouns.attempt(() => endsInTriangle(this.nouns)) ?? endsOfPart(this.nouns) ?? [];
    if (from && onto) return gapOf(from, onto);
    const edge = cursor.take(EDGE);
    const last = edge?.corners === "" ? shapes.findLast(({ isSolid }) => !isSolid)?.corners : undefined;
    const [a, b] = last ?? this.nouns.points(edge?.corners ?? "");
    if (a && b) return { things: [a, b], at: (at) => distance(at(a), at(b)), isLength: true };
    return this.size();
  }

  /** "diện tích tam giác ABC", "thể tích khối tứ diện ABCD", "chu vi tam giác ABC" */
  private size(): Measure | null {
    const { cursor, story } = this;
    const from = cursor.at;
    const found = cursor.take(SIZE_SIGN) ?? cursor.take(SIZE);
    if (!found) return null;
    const named = this.nouns.points(found.corners);
    const [isArea, isVolume] = [/^[ds]/i.test(found.what), /^[tv]/i.test(found.what)];
    const last = story.shapes.findLast(({ isSolid }) => isSolid || !isVolume);
    // Of a solid its base is meant, "đáy có chu vi 28", or each side face
    const solid = ON_SIDE_FACE.test(cursor.text.slice(0, from)) ? lastSolid(this.nouns) : null;
    const face = isVolume ? undefined : solid ? sideFaces(solid)[0] : last?.base;
    const corners = named.length > 0 ? named : (face ?? last?.corners ?? []);
    if (corners.length < 3) return null;
    const isPrism = named.length > 0 ? named.length > 5 : 2 * (last?.base?.length ?? 0) === corners.length;
    if (named.length > 0) story.shape({ corners, isSolid: isVolume });
    const measured = { things: corners, isLength: true, isNamed: true };
    if (isVolume) return { ...measured, at: (at) => volumeOf(corners.map(at), isPrism), dimension: 3 };
    return isArea
      ? { ...measured, at: (at) => areaOf(corners.map(at)), dimension: 2 }
      : { ...measured, at: (at) => wayAround(corners.map(at)) };
  }
}

export const areaOf = ([a, b, c, d]: readonly Vec3[]): number =>
  length(cross(sub(c!, a!), sub(d ?? a!, b!))) / 2;
const wayAround = (corners: readonly Vec3[]): number =>
  corners.reduce((sum, corner, i) => sum + distance(corner, corners[(i + 1) % corners.length]!), 0);

/** Of a pyramid, named from its apex, or of a prism. */
function volumeOf(corners: readonly Vec3[], isPrism: boolean): number {
  const half = corners.length / 2;
  const base = isPrism ? corners.slice(0, half) : corners.slice(1);
  const top = corners[isPrism ? half : 0]!;
  const [first, ...others] = base as [Vec3, ...Vec3[]];
  const rise = sub(top, first);
  const parts = others.slice(1).map((corner, i) => dot(normalOf(first, others[i]!, corner), rise));
  return Math.abs(parts.reduce((sum, part) => sum + part, 0)) / (isPrism ? 2 : 6);
}

/** "2MB", "MA/3" and "3", but not "2 · 3" alone */
export const areLengths = (parts: readonly Measure[]): boolean =>
  parts.every(({ isLength, isPlain }) => isLength || isPlain) && parts.some(({ isLength }) => isLength);

export const gapOf = (one: Thing, other: Thing): Measure => ({
  things: [one, other],
  // "V cách mặt cầu 2 cm": from outside to its surface
  at: (at) => gapBetween(one, other, at) - (isPoint(one) && isKind(other, "sphere") ? at(other).radius : 0),
  isLength: true,
  isWays: true,
});

const ofThing = (thing: Thing<"vector" | "number">): Measure => ({ things: [thing], at: (at) => at(thing) });

const combine = (
  parts: readonly Measure[],
  build: (values: (number | Vec3)[]) => number | Vec3,
): Measure => ({
  things: parts.flatMap(({ things }) => things),
  at: (lookup) => build(parts.map(({ at }) => at(lookup))),
  isPlain: parts.every(({ isPlain }) => isPlain),
  isWays: parts.every(({ isWays, isPlain }) => isWays || isPlain),
});

const lengthOf = (measure: Measure): Measure => ({
  ...combine([measure], ([value]) => sizeOf(value!)),
  isLength: true,
});

export const multiple = (measure: Measure, factor: number): Measure => ({
  ...measure,
  at: (lookup) => times(factor, measure.at(lookup)),
});

export const sumOf = (...parts: readonly Measure[]): Measure =>
  combine(parts, (values) => values.reduce(plus));

export const sizeOf = (value: number | Vec3): number =>
  typeof value === "number" ? Math.abs(value) : length(value);

function plus(a: number | Vec3, b: number | Vec3): number | Vec3 {
  if (typeof a === "number" && typeof b === "number") return a + b;
  // "vectơ MA + vectơ MB = 0"
  if (a === 0 || b === 0) return a === 0 ? b : a;
  return typeof a === "number" || typeof b === "number" ? NOWHERE : add(a, b);
}

function times(a: number | Vec3, b: number | Vec3): number | Vec3 {
  if (typeof a === "number") return typeof b === "number" ? a * b : scale(b, a);
  return typeof b === "number" ? scale(a, b) : dot(a, b);
}

/** What is left of one when the other is taken away: all 0 when they are equal. */
export function differences(one: Measure, other: Measure, at: Lookup): number[] {
  const gap = plus(one.at(at), times(-1, other.at(at)));
  return typeof gap === "number" ? [gap] : [gap.x, gap.y, gap.z];
}
