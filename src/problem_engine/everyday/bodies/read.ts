/**
 * An everyday text as a list of bodies with their sizes: "Bồn gồm một hình trụ dài 3 m và hai nửa hình cầu đường kính 2 m" is a cylinder and
 * two half balls. Prices, weights and counts tell nothing of them; a length that belongs to none of them ends the reading.
 */
import { MILLIMETRES, parseDecimal } from "../../text/lengths";
import { all, anyCase, first, named, type Phrase, phrase, rewrite } from "../../text/phrase";
import { countOf } from "../../text/proportions";
import { note } from "../../text/trace";
import { WALLS_AND_FLOOR } from "../planes";
import { CAPS, settled } from "./by-sizes";
import { contentsIn } from "./contents";
import { type Share, sharesIn } from "./shares";
import {
  type Kind,
  MEASURE_FORMS,
  type Measure,
  NUMBER_WORDS,
  ONE_SIZE,
  OTHER_FORM,
  PART_FORMS,
  SHAPE_FORMS,
  SIZES,
  THING_FORMS,
  UNIT,
} from "./words";

/** Which of several circles a size is of */
type Place =
  "" | "inner" | "outer" | "below" | "above" | "mouth" | "deep" | "axis" | "large" | "end" | "both";
export interface Size {
  readonly value: number;
  readonly place: Place;
}

export interface Body {
  /** What it is called by: "cốc", "mái" */
  readonly names: string[];
  kind?: Kind | undefined;
  /** By a word of geometry, not by what such things usually look like */
  isSure: boolean;
  count: number;
  /** One at each end of the others */
  readonly isAtEnds: boolean;
  /** How high it stands among the parts of one thing */
  high?: number | undefined;
  /** "lục giác đều", "vuông" */
  base: string;
  /** In millimetres */
  readonly sizes: Map<Measure, readonly Size[]>;
  readonly shares: Share[];
  /** In cubic millimetres */
  content?: number;
  /** "Bể gồm một hình trụ và …": the others are its parts. */
  readonly isWhole: boolean;
  /** The words before it, and whether anything was put into it later */
  readonly lead: string;
  isFilled?: boolean;
}

// ---------------------------------------------------------------------------------------------------------------
// Bodies

interface Mention {
  readonly at: number;
  readonly end: number;
  readonly text: string;
  readonly kind?: Kind;
  readonly isSure?: boolean;
  readonly high?: number;
}

const OPENS = /(?:^|[.?!:;]\s+|\)\s*|[“"]|xem )$/iu;
function mentionsIn(text: string): readonly Mention[] {
  const found = [...SHAPE_FORMS, ...THING_FORMS, ...PART_FORMS, OTHER_FORM].flatMap(({ form, ...is }) =>
    all(form, text).flatMap(({ at, end, text: said }): Mention[] =>
      // "Chú Bình", "Mông Cổ"
      /^\p{Lu}/u.test(said) && !OPENS.test(text.slice(0, at))
        ? []
        : [{ at, end, text: said.toLowerCase(), ...is }],
    ),
  );
  // Of those that overlap the first counts, and the longest of these.
  let end = 0;
  return found
    .toSorted((one, other) => one.at - other.at || other.end - one.end)
    .filter((one) => {
      const isFree = one.at >= end;
      if (isFree) end = one.end;
      return isFree;
    });
}

const MORE = NUMBER_WORDS.replace("một|", "");
/** "chiếc cốc thủy tinh hình trụ" speaks of one thing, "hộp chứa ba quả bóng" of several. */
const PARTS_THEM = anyCase`
  (?!-\p{L})[^\p{L} ]
  |(?<!\p{L})(?:và|với|gồm|vào|trong|ngoài|trên|dưới(?! dạng)|lên|đặt|ra|để|cho|cắt|khoét|rồi|thả|đổ|từ|thì|cùng|thành|đẽo|tiện|ghép|nằm|giữa|mỗi|vừa
    |khít|nối|đúc|sang|bị|đang|phía|ở|bằng(?= (?:một|hai)| $)|có(?! (?:dạng|hình|lòng|phần (?:chứa|đựng)))|${MORE})(?!\p{L})
`;
/** What it is for, and where it stands: "máng nước cho gia súc có dạng …", "hộp đựng bắp rang bơ ở rạp chiếu phim có dạng …" */
const ASIDES = anyCase`
   (?:dành )?cho(?: (?!có|một|hình|là)\p{Ll}+){1,3}(?= (?:có|với|là) )
  | (?:đựng|chứa|để|dùng|trong|ngoài|ở|tại|của|trên|bằng|bán)(?: (?!có|chiếc|cái|hình|khối|gồm|và|với|${NUMBER_WORDS})\p{Ll}+){1,9}(?=,? (?:(?:có )?(?:hình )?dạng|là) )
  |,(?= (?:có )?dạng )
`;
const OF_IT = /^ (?:của )?(?:\p{Ll}+ ){0,2}$/u;
function areOne(text: string, one: Mention, other: Mention): boolean {
  const between = text.slice(one.end, other.at);
  const plain = rewrite(between, ASIDES, () => "");
  if (one.isSure || plain.split(/ +/u).length > 13 || PARTS_THEM.test(plain)) return false;
  return other.isSure || (one.high === undefined ? between === " " : OF_IT.test(between));
}

/** "trong phòng khách", "xây gạch", "bằng đá": where something is, or what of */
const ASIDE = anyCase`(?<!\p{L})(?:trong|ngoài|ở|tại|bằng|xây|của|sân|như|vào|ra)(?: (?:các|những))?~$`;
/** "khối đá hoa cương làm bậc thềm", "hộp đựng bút" */
const PURPOSE = anyCase`(?<!\p{L})(?:làm|đựng|cắm|lát)(?: (?:các|những))?~$`;
/** "bằng gạch có kích thước 20 cm × 10 cm × 5 cm" */
const OWN_SIZES = /^(?: \p{Ll}+){0,2} (?:có )?(?:kích thước|cạnh|dài|rộng|sâu) \d/u;
/** "nửa hình cầu ở dưới" */
const BEHIND = /^(?:ở|phía|bên)\s/u;

/** What tells of one body, as words that belong together */
function groupsIn(text: string): readonly (readonly Mention[])[] {
  const groups: Mention[][] = [];
  for (const one of mentionsIn(text)) {
    const last = groups.at(-1);
    // "vành mũ": that of the hat
    const before = last?.at(-1);
    if (before?.isSure && !one.isSure && /^ (?:của )?$/u.test(text.slice(before.end, one.at))) continue;
    if (last && areOne(text, last.at(-1)!, one)) last.push(one);
    else groups.push([one]);
  }
  return groups;
}

const COUNT = `(?:\\d{1,3}(?!\\d|,\\d|~${UNIT})|${NUMBER_WORDS})`;
/** "ba quả ", "mỗi tầng đều là " */
const COUNTED = anyCase`
  (?<![\p{L}\d,]|(?<!\p{L})(?:bác|chú|cô|anh|chị|ông|bà|bạn|thầy) )(?:${named("count", COUNT)}|mỗi ${named("each", "\\p{Ll}+")}(?: đều)?(?: là| có dạng)?(?: một)?)
    (?: (?!(?:và|vào|với|trong|đựng|chứa|là|có|đặt|cao|xây|bằng|${NUMBER_WORDS})(?!\p{L}))\p{Ll}+){0,3}(?: là)?~$
`;
const AT_EACH_END = anyCase`mỗi đầu(?: \p{Ll}+){0,3}~$`;
const AT_BOTH_ENDS = anyCase`
  (?:(?:mỗi|hai) đầu|(?:trên và (?:\p{Ll}+ )?dưới|dưới và (?:\p{Ll}+ )?trên))(?: \p{Ll}+){0,3}~$
`;
/** "Hai hình cầu bán kính 8 cm gắn ở hai đầu một thanh hình trụ" */
const PUT_AT_ENDS = anyCase`^[^.;]{0,40} (?:gắn|hàn|lắp|nối|đặt|bịt)(?: (?:chặt|vào|ở|tại|với))* (?:hai|mỗi) đầu(?!\p{L})`;
const howMany = (noun: string) => anyCase`(?<!\p{L})${named("count", COUNT)} ${noun}(?!\p{L})`;

const CLASSIFIERS =
  /^(?:(?:phần|khối|quả|trái|viên|hòn|con|cây|ở|phía|bên|mái(?= vòm)|(?:đoạn|đường)(?= dốc))\s+)+(?=\p{L})/u;
/** "bóng đá" is no "bóng bàn". */
const nameOf = (said: string): string =>
  /bóng \p{Ll}+/u.exec(said)?.[0] ?? said.replace(CLASSIFIERS, "").split(/\s+/u)[0]!;
const isCalled = (own: string, name: string): boolean => own === name || own.startsWith(`${name} `);
const PUT_IN = anyCase`(?<!\p{L})(?:xếp|bỏ|thả|đựng|chứa|đặt)(?: \p{Ll}+){0,2} (?:\d+|\p{Ll}+)~(?:\p{Ll}+ )?$`;
const HOLDS = anyCase`(?<!\p{L})(?:đựng|chứa)(?: (?:được|vừa|khít|đúng|đủ|đầy))* (?:\d+|${NUMBER_WORDS}) (?:\p{Ll}+ )?$`;
const INTO = anyCase`(?<!\p{L})(?:đặt|thả|bỏ|để|cho)(?: \p{Ll}+){0,3} (?:vào|trong)(?: (?:một|chiếc|cái|lòng))*~$`;
/** "Một cái phễu có phần trên dạng hình nón" */
const OWN_PART = /(?<!\p{L})có\s$/iu;
const AGAIN = anyCase`(?<!\p{L})(?:của|mỗi|các|tính|cả|diện tích|thể tích)(?: \p{Ll}+)?~$`;
const BETWEEN = anyCase`(?<!\p{L})(?:giữa|nối|liên kết|gắn)(?: (?:liền|chặt|với|cả))* hai~$`;
const HAS_PARTS = /^[^.;]{0,70}(?<!\p{L})(?:gồm|được (?:ghép|tạo|cấu tạo)|có (?:hai|ba|2|3) phần)(?!\p{L})/u;
/** "có dạng lăng trụ ngũ giác: phần dưới là hình hộp, …" */
const LISTS_PARTS = /^[^.;:]{0,70}: (?:phần|thân|tầng|nửa) /u;

const ONTO =
  /(?<!\p{L}|phía |bên )(?:trên|lên)(?: (?:một|chiếc|cái))*\s$|(?:đặt|gắn|dựng|đứng) (?:trên|lên)(?: \p{Ll}+){1,2}\s$/iu;
const STEP = /^(?:tầng|bậc|ngăn|lớp|khối|phần|nửa)$/u;
const SHARES = /(?:cùng|chung|trùng|bằng)[^.;,]{0,25} (?:với|của)\s$/iu;
/** "phía trên là một hình nón", "phía trên có thêm" */
const TELLS_OF_NEXT = /^,? (?:là|có|được|gắn|đặt|úp|đội|bo|uốn|lợp|người|của nó)(?!\p{L})/u;

/** "toà chính hình hộp … và toà phụ hình hộp đáy 10 m × 10 m": one more, whatever it is called */
const AND_NEXT = /(?:,|và|còn) (?:một )?(?:\p{Ll}+ ){1,3}$/iu;
const HAS_SIZES = /^,? (?:có )?(?:(?:kích thước|cạnh|đáy|dài|rộng|sâu|cao|(?:bán|đường) kính)(?: đáy)? )\d/u;
const AND_ANOTHER = /^ và (?:một )?(?:hình|khối) (?!\p{Ll}+ (?:thứ|kia))/u;
const OF_ENDS = /(?:(?:kính|vi) (?:của )?(?:hai |mỗi )?|(?<!\p{L})(?:từ|đến|tới) )$/iu;
/** "hai mái là hai hình chữ nhật 3 m × 2 m": faces of what was told */
const IS_FACE =
  /^ (?:\p{Ll}+ )?rộng \d|^ (?:\p{Ll}+ )?(?:đều )?là (?:một |hai |các )?(?:(?:hình|đường) (?:tròn|vuông|chữ nhật|thang)|(?:hình )?tam giác)(?!\p{L})/u;

class Reading {
  readonly bodies: Body[] = [];
  last: Body | undefined;
  private nextHigh: number | undefined;

  constructor(private readonly text: string) {}

  /** What is spoken of from there on: something told before, or a new body */
  speakOf(group: readonly Mention[]): void {
    const [{ at, text: said }] = group as [Mention];
    const lead = this.text.slice(Math.max(0, at - 60), at);
    const shape = group.find((one) => one.isSure);
    // "Bể hình trụ có nắp hình nón. Thân bể cao 2 m": most of what was told, and no other thing
    const isPart =
      group[0]?.high === 0 &&
      group.slice(1).some((one) => this.bodies.some((body) => body.names.includes(nameOf(one.text))));
    const kind = shape?.kind ?? (isPart ? undefined : group.find((one) => one.kind)?.kind);
    // "Trên nóc tủ": that is below.
    const high = ONTO.test(lead) ? -1 : group.find((one) => one.high !== undefined)?.high;
    // "hai khối gỗ hình nón và hình trụ": one of each
    const isOfBoth = AND_ANOTHER.test(this.text.slice(group.at(-1)!.end));
    const { count, each } = (!isOfBoth && first(COUNTED, lead)) || {};
    // "phần cổ chai": the neck
    const own = group[0]?.high === undefined ? group.filter((one) => !one.isSure) : group.slice(0, 1);
    const names = [...own.map((one) => nameOf(one.text)), ...(shape && each ? [each] : [])];
    // "Một que kem hình hộp chữ nhật gắn vào một que gỗ": the second is another one.
    const isOther = (body: Body) => kind === "rod" && body.isSure && body.kind !== "rod";
    const called = this.bodies.filter(
      (body) => !isOther(body) && names.some((name) => body.names.some((own) => isCalled(own, name))),
    );
    // "Cốc hình nón và cốc hình trụ … đổ từ cốc hình nón sang": the one of that shape
    const told = called.findLast((body) => shape && body.isSure && body.kind === kind) ?? called.at(-1);
    // "Mũ gồm phần chóp hình nón và vành mũ là hình vành khăn"
    // "tầng dưới hình trụ bán kính 15 cm, tầng trên hình trụ bán kính 10 cm"
    const isNextStorey = told?.isSure && told.high !== undefined && high !== undefined && told.high !== high;
    const known = shape && (told?.isWhole || isNextStorey) ? undefined : told;
    // "hai đầu là hai hình tròn đường kính 20 cm"
    // "bán kính hai đầu là 3 cm và 12 cm"
    // "chu vi chân đống cát"
    const isOwnEnd = !kind || (!shape && group[0]?.high !== undefined);
    if (isOwnEnd && this.last && OF_ENDS.test(lead)) return;
    // "Hai đầu là hai nửa hình cầu. Bán kính hình cầu là 1 m": that of the halves
    const dome = kind === "ball" && OF_ENDS.test(lead) && this.bodies.find((body) => body.kind === "dome");
    if (dome) {
      this.last = dome;
      return;
    }
    if (!kind && this.last && IS_FACE.test(this.text.slice(group.at(-1)!.end))) return;
    if (!kind && !known && BEHIND.test(said)) {
      const isAhead = TELLS_OF_NEXT.test(this.text.slice(group.at(-1)!.end));
      if (isAhead) this.nextHigh = high;
      else if (this.last) this.last.high ??= high;
      return;
    }
    // "Mái là hình lăng trụ đặt trên thân, cao 2 m": what follows is still told of the roof.
    const isCarrier = ONTO.test(lead) && /^,/u.test(this.text.slice(group.at(-1)!.end));
    const isTold = known ? known !== this.last : !kind && group[0]?.high !== undefined;
    if (!shape && isCarrier && isTold && this.last) return;
    // "Sân khấu hình trụ hai bậc: bậc dưới …": those of the one that was told
    const [name = ""] = names;
    const steps = !kind && !known && STEP.test(name) ? first(howMany(name), this.text)?.count : undefined;
    if (steps && this.last) {
      this.last.names.push(...names);
      if (this.last.count === 1) this.last.count = countOf(steps) ?? 1;
      return;
    }
    // "bên trên là hình lăng trụ tam giác, đỉnh mái cách nền 5 m"
    if (!kind && !known && this.last?.isSure && (high ?? 0) > 0 && (this.last.high ?? 0) > 0) return;
    // "Nồi hình trụ có nắp là nửa hình cầu, phần thân cao 15 cm"
    const parts = this.bodies.filter((body) => body.isSure && CAPS.has(body.kind) === (high ?? 0) > 0);
    if (!kind && !known && high !== undefined && parts[0] && !parts[1]) {
      [this.last] = parts;
      return;
    }
    const isSized = OWN_SIZES.test(this.text.slice(group.at(-1)!.end));
    if (
      !known &&
      !shape &&
      !count &&
      ((PURPOSE.test(lead) && this.last?.kind !== "sheet") ||
        (!isSized && ASIDE.test(lead) && (this.last || !/(?<!cắt(?: \p{Ll}+)?) của $/u.test(lead))))
    )
      return;
    const many = count || (each && first(howMany(each), this.text)?.count);
    const countTold = (many && countOf(many)) || 1;
    const isNext =
      !!shape &&
      names.length === 0 &&
      AND_NEXT.test(lead) &&
      HAS_SIZES.test(this.text.slice(group.at(-1)!.end));
    // "hai quả cầu bán kính 5 cm và một thanh hình trụ nối giữa hai quả cầu"
    const isBetween = countTold === 2 && BETWEEN.test(lead);
    const isAlike = (body: Body) =>
      body.kind === kind &&
      !(body.isWhole || (this.nextHigh !== undefined && body.sizes.size > 0)) &&
      !(isNext && body.sizes.size > 1) &&
      (AGAIN.test(lead) || !many || body.sizes.size === 0 || (isBetween && body.count === 2));
    // "có cùng đáy với phần dưới và cao 4,5 m"
    if (known && !shape && SHARES.test(lead)) return;
    const isIts =
      high !== undefined &&
      shape &&
      OWN_PART.test(lead) &&
      this.last?.kind === kind &&
      !(this.last?.isSure || this.last?.isWhole);
    const same = known ?? (isIts ? this.last : names.length > 0 ? undefined : this.bodies.findLast(isAlike));
    // "Mái hình nón có cùng đáy với hình trụ và cao 1,5 m": what follows is still told of the roof.
    if (same && this.last && same !== this.last && SHARES.test(lead)) return;
    if (known && INTO.test(lead)) known.isFilled = true;
    if (same && isBetween && same.count === 2) return void Object.assign(same, { isAtEnds: true });
    if (same && !(same.isSure && shape && same.kind !== kind)) {
      if (shape) {
        Object.assign(same, { kind, isSure: true, count: same.count > 1 ? same.count : countTold });
        same.base += ` ${shape.text}`;
      }
      // "Xếp 6 lon như vậy vào một hộp"
      else if (PUT_IN.test(lead)) {
        same.count = Math.max(same.count, countTold);
        // "Hộp đựng vừa khít 4 cục pin"
        if (this.last !== same && HOLDS.test(lead)) this.last!.isFilled = true;
      }
      if (same.count === 1) same.high ??= high;
      this.last = same;
      return;
    }
    const areTwo = CAPS.has(kind) || countTold === 2;
    const isPaired =
      (areTwo ? AT_BOTH_ENDS : AT_EACH_END).test(lead) ||
      isBetween ||
      (countTold === 2 && PUT_AT_ENDS.test(this.text.slice(group.at(-1)!.end)));
    this.last = this.add({
      names,
      kind,
      isSure: shape !== undefined,
      count: isPaired ? 2 : countTold,
      isAtEnds: isPaired,
      high: high ?? this.nextHigh,
      base: shape?.text ?? "",
      // "Quả cầu tuyết gồm nửa hình cầu và một đế hình trụ" is no ball.
      isWhole:
        ((!shape || /^quả/u.test(shape.text)) && HAS_PARTS.test(this.text.slice(at))) ||
        LISTS_PARTS.test(this.text.slice(at)),
      lead,
    });
    this.nextHigh = undefined;
  }

  add(told: Pick<Body, "names" | "lead"> & Partial<Body>): Body {
    const usual = { isSure: false, count: 1, isAtEnds: false, base: "", isWhole: false };
    const body: Body = { ...usual, sizes: new Map(), shares: [], ...told };
    this.bodies.push(body);
    return body;
  }
}

const BASE = anyCase`
  (?<!\p{L}|mét |hộp |lập )${named("shape", "(?:quạt|nửa (?:hình |đường )?tròn|vuông|chữ nhật|thoi|thang(?: vuông| cân)?|(?:tam|tứ|ngũ|lục|bát) giác(?: (?:đều|vuông cân|vuông|cân))?)")}(?!\p{L}| góc)
`;
/** "các mặt bên là tam giác đều" */
const OF_SIDES = anyCase`(?<!\p{L})mặt bên(?: \p{Ll}+){0,4}~$`;

// ---------------------------------------------------------------------------------------------------------------
// Sizes

const UNITS: readonly (readonly [RegExp, string])[] = [
  [/^(?:xăng|xen)/u, "cm"],
  [/^đề/u, "dm"],
  [/^ki/u, "km"],
  [/^mi/u, "mm"],
  [/^mét/u, "m"],
];
const inMillimetres = (number: string, unit: string): number =>
  parseDecimal(number.replace(/ /gu, "")) *
  (MILLIMETRES.get(UNITS.find(([word]) => word.test(unit))?.[1] ?? unit) ?? Number.NaN);

const PLACES: readonly (readonly [Place, Phrase])[] = [
  ["end", anyCase`(?<!\p{L})(?:phía|đầu|mép|vách|tường) (?:trước|sau|thấp|kia|này)(?!\p{L})`],
  ["inner", anyCase`(?<!\p{L})(?:trong|lòng|lõi|lỗ|rỗng)(?!\p{L})`],
  ["outer", anyCase`(?<!\p{L})ngoài(?!\p{L})`],
  ["large", anyCase`(?<!\p{L})đáy (?:lớn|nhỏ|bé)(?!\p{L})`],
  ["below", anyCase`(?<!\p{L})dưới(?!\p{L})`],
  ["above", anyCase`(?<!\p{L})(?:trên|nóc|mặt (?:đê|đập|kè|mương|kênh))(?!\p{L})`],
  ["mouth", anyCase`(?<!\p{L})miệng(?!\p{L})`],
  ["below", anyCase`(?<!\p{L})(?:đáy|chân)(?!\p{L})`],
  ["deep", anyCase`(?<!\p{L})sâu(?!\p{L})`],
];

interface Told {
  readonly measure: Measure;
  readonly place: Place;
}
/** The last word for a size before a number, and what was said around it */
function measureIn(words: string): Told | undefined {
  const found = MEASURE_FORMS.flatMap(({ measure, form }) =>
    all(form, words).map(({ at, text: said }) => ({ at, end: at + said.trimEnd().length, measure })),
  );
  const isWithin = ({ at, end }: (typeof found)[number]) =>
    found.some((other) => other.at <= at && other.end >= end && other.end - other.at > end - at);
  const last = found
    .filter((one) => !isWithin(one))
    .toSorted((one, other) => one.at - other.at)
    .at(-1);
  if (!last) return undefined;
  const near = words.slice(Math.max(0, last.at - 25));
  return { measure: last.measure, place: PLACES.find(([, form]) => form.test(near))?.[0] ?? "" };
}

const LENGTH = `\\d+(?:[.,]\\d+)?~${UNIT}`;
/** "tiếp xúc với hai bức tường và nền nhà" */
const AT_WALLS = `(?<!\\p{L})(?:tiếp xúc|chạm|sát)(?: (?:với|vào|đồng thời))* ${WALLS_AND_FLOOR}`;
export const IN_CORNER = anyCase`${AT_WALLS}`;
/** What tells nothing of a solid: how exact an answer is, how far something rolls, how much rope is left over for a knot */
export const IDLE = anyCase`
  (?<!\p{L})không (?:có )?(?:nắp|đáy)(?!\p{L})|(?<!\p{L})(?:có|cả|đậy|kín) nắp(?!\p{L}| (?:đậy )?(?:hình|là|dạng|có|cũng|cao|dày))
  |(?<!\p{L})dùng (?:để|làm|cho|trong)(?: (?!là|có|hình|dạng|${NUMBER_WORDS})\p{Ll}+){1,6}(?= (?:là|có dạng|có hình|hình) )
  |(?<!\p{L})theo (?:quy định|tiêu chuẩn)[^.;?]*
  |^[^.:;\d]{5,60}:(?= (?:một )?(?:cái|chiếc) (?:\p{Ll}+ ){1,4}gồm )
  |${AT_WALLS}
  |(?<!\p{L})(?:(?:vào|ở|trong|tại|đến|cách) )?(?:một )?góc (?:căn )?(?:phòng|nhà|tường)(?!\p{L})(?: \([^()\d]*\))?
  |(?<!\p{L})(?:mép|nếp)(?: \p{Ll}+){0,4} (?:chồng|gối|dán|đè)(?: \p{Ll}+){0,4} ${LENGTH}
  |  \(?(?:làm tròn|sai số|chính xác đến)[^.;()]*\)?
  |\((?:không kể|bỏ qua|kể cả|coi|giả sử)[^()]*\)
  |(?<!\p{L})(?:thêm|dành|chừa|để dư|dư)(?: \p{Ll}+){0,2} ${LENGTH}(?: \p{Ll}+)? (?:để|cho|làm) (?:\p{Ll}+ ){0,2}(?:nơ|nút|mép|buộc|xoắn|nối|may|viền|dán)
  |(?<!\p{L})(?:chạy|đi|lăn|di chuyển|tiến)(?: (?:thẳng|được|hết|quãng đường|đoạn đường|tới|lùi|trên))* ${LENGTH}
  |(?<!\p{L})mưa(?: \p{Ll}+){0,3} ${LENGTH}|(?<=mưa[^.;]{0,60} )dày ${LENGTH}
  |(?<=tủ[^]{3,240})trần(?: (?:nhà|phòng))? cao ${LENGTH}|trần cao ${LENGTH}(?=[^]{3,60} tủ)
  |(?<!\p{L}|(?:^|[.;:] )(?:\p{L}+ ){1,2})gạch(?: \p{Ll}+){0,2} hình (?:vuông|chữ nhật)(?: (?:có )?(?:cạnh|kích thước))? ${LENGTH}(?:~×~${LENGTH})?
  |(?<!\p{L})(?:nơ|nút)(?: \p{Ll}+){0,3} ${LENGTH}|(?<!\p{L})ruy[- ]băng(?: \p{Ll}+)? dài ${LENGTH}(?=[^.]*\?)
  |(?<!\p{L})khổ (?:vải |giấy )?(?:rộng )?${LENGTH}|(?<!\p{L})cuộn (?:\p{Ll}+ ){1,3}(?:dài )?${LENGTH}(?= (?:có|thì)[^.]*\?)
`;
const SENTENCE = /[.?!;]\s/u;

/** "góc ở đỉnh 60°" */
const ANGLE = phrase`${named("degrees", "\\d+(?:,\\d+)?")}~(?:°|độ(?!\p{L}))(?!~?C)`;
/** "đắp 50 m đê" */
const OF_LONG_THING = /^ (?:con |đoạn )?(?:đê|đập|kè|kênh|mương|hào|rãnh|máng|ống)(?!\p{L})/u;
const OF_EACH = anyCase`(?<!\p{L})(?:mỗi|các|hai|cả hai) (?:tầng|phần|bậc|khối|lớp|ngăn)(?!\p{L})`;
/** "Mặt nước cắt quả bóng theo một đường tròn bán kính 12 cm" */
const OF_CUT = anyCase`(?:(?:đường|hình|vòng) tròn|vết cắt|mặt cắt)(?: (?!tâm)\p{Ll}+){0,3}~$`;

/** Nothing where a length is told of nobody knows what */
export function readBodies(typed: string): readonly Body[] | undefined {
  const text = rewrite(typed, IDLE, ({ text: said }) => " ".repeat(said.length));
  const reading = new Reading(text);
  const groups = groupsIn(text).map((group) => ({ at: group[0]!.at, end: group.at(-1)!.end, group }));
  const bases = all(BASE, text).filter(({ at }) => !groups.some((one) => one.at <= at && at < one.end));
  const sizes = all(SIZES, text).map(({ at, end, text: said }) => ({ at, end, said }));
  const angles = all(ANGLE, text);
  const shares = sharesIn(text);
  let from = 0;
  for (const event of [...groups, ...bases, ...sizes, ...angles, ...shares, ...contentsIn(text)].toSorted(
    (one, other) => one.at - other.at,
  )) {
    if ("group" in event) reading.speakOf(event.group);
    else if ("share" in event) (reading.last ??= reading.add({ names: [], lead: "" })).shares.push(event);
    else if ("content" in event) {
      if (reading.last) reading.last.content ??= event.content;
    } else if ("degrees" in event) {
      const words = text.slice(Math.max(from, event.at - 60), event.at);
      const place = /trục/u.test(words)
        ? "axis"
        : /mặt (?:bên|nghiêng)/u.test(words)
          ? "end"
          : /đáy|đất|sàn|bàn/u.test(words)
            ? "below"
            : "";
      reading.last?.sizes.set("turn", [{ value: parseDecimal(event.degrees), place }]);
      from = event.end;
    } else if ("shape" in event) {
      const side = OF_SIDES.test(text.slice(0, event.at)) ? "bên " : "";
      reading.last ??= reading.add({ names: [], lead: "" });
      reading.last.base += ` ${side}${event.shape.toLowerCase()}`;
    } else {
      const words = text.slice(from, event.at).split(SENTENCE);
      const said = words.at(-1)!;
      const sides: Told = { measure: "sides", place: /(?<!\p{L})hai(?!\p{L})/iu.test(said) ? "both" : "" };
      const told = OF_LONG_THING.test(text.slice(event.end))
        ? ({ measure: "length", place: "" } as const)
        : (measureIn(said) ?? (/[×x]/u.test(event.said) ? sides : undefined));
      if (!told) note(() => `bodies: nobody knows what this measures: "${said}${event.said}"`);
      if (!told) return undefined;
      // "Tấm đệm dài 2 m, rộng 1,6 m, dày 15 cm"
      reading.last ??= reading.add({ names: [], lead: "" });
      // "Quả bưởi …, phần vỏ dày 2 cm"
      const isRind = !reading.last.kind && told.measure === "thickness";
      const { sizes, kind } = (isRind && reading.bodies.findLast(({ kind }) => kind)) || reading.last;
      const isRing =
        kind === "ball" &&
        told.measure === "radius" &&
        OF_CUT.test(said.slice(0, said.lastIndexOf("bán kính")));
      const measure = isRing ? "ring" : told.measure;
      const own = sizesIn(event.said, told.place);
      sizes.set(measure, [...(sizes.get(measure) ?? []), ...own]);
      // "mỗi tầng cao 8 cm"
      if (OF_EACH.test(said))
        for (const one of reading.bodies)
          if (one.kind === kind && one.high !== undefined && !one.sizes.has(measure))
            one.sizes.set(measure, own);
      from = event.end;
    }
  }
  return settled(reading.bodies);
}

function sizesIn(text: string, place: Place): readonly Size[] {
  const sizes = all(ONE_SIZE, text);
  const unitOf = (i: number) => sizes.slice(i).find(({ unit }) => unit)?.unit ?? "";
  return sizes.map(({ number }, i) => ({ value: inMillimetres(number, unitOf(i)), place }));
}
