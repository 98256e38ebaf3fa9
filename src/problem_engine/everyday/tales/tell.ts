/**
 * Everyday problems of the plane, told again as plain geometry. One reader goes through each sentence once: nouns become points and lines by
 * their kind (`lexicon.ts`), what stands beside them is held against a few ways in which things can stand to one another (`frames`), and
 * what is left is geometry already or tells nothing. Where a size is left over, nobody has understood the story.
 */

import { seenFromTop } from "../../front/wordings/people";
import { namesIn } from "../../text/say";
import { withoutClaims } from "./claims";
import { cutFigures, cutFormulas, inUnitOf } from "./formulas";
import { framesOf } from "./frames";
import { walk } from "./journeys";
import { type Item, Phrases } from "./phrases";
import { Relations } from "./relations";
import { isLine, type Ref } from "./scene";
import { type Frame, frame, reduce } from "./scheme";
import { hangsFromCeiling, layPoles, levelCeiling, Space, sayInSpace } from "./space";
import { tell } from "./telling";
import { type Word, wordsOf } from "./words";

/** What is weighed, paid or counted belongs to no figure. */
const AMOUNTS =
  /(?:,| và)? (?:(?:lực|sức căng|trọng lượng|khối lượng|nặng|cân nặng)(?!\p{L})[^.;,?]{0,60}?\d[\d.,]*(?![\d.,]| ?[cdk]?m(?!\p{L}))(?: ?(?:N|kg|g|gam|tấn|tạ)(?!\p{L}))?|(?:giá|chi phí|tốn)(?!\p{L})[^.;,?]{0,60}?\d[\d .,]*(?:nghìn |triệu |tỉ |tỷ )?đồng)/gu;
const REMARKS =
  /\s*\((?:làm tròn|kết quả|lấy|như hình|xem hình|[Hh]ình|tính|trả lời|ghi|đơn vị|bỏ qua|coi|giả sử|theo|không kể)[^()]*(?:\)|$)|(?:Đáp số|Trả lời)\s*:?[\s….]*$|(?:Làm tròn|Kết quả(?! đo)|Ghi|Coi|Trả lời ngắn)[^.?;]*[.?;]?|[;,] (?:kết quả )?(?:làm|lấy) tròn [^()?.]*|,? [^.,;?]*(?:từ|trong khoảng(?: từ)?) \d+° (?:đến|tới) \d+°[^.,;?]*|Theo (?:quy định|tiêu chuẩn)(?![^.?;]*[A-Z]{2} ?[:=])(?![^.?;]*(?:không (?:vượt )?quá|tối đa) \d.*(?:ít nhất|tối thiểu|ngắn nhất))[^.?;]*[.?;]?|,? (?:biết (?:rằng )?)?mỗi tầng(?: lầu)? cao [^.;?]*/gu;
const OBSTACLE =
  /(?<=^|[.;?!] |, |biết )(?:[Gg]iữa (?:hai )?(?:điểm |địa điểm |vị trí )?[A-Z] và [A-Z] (?:có|là)|(?:[Hh]ai )?(?:điểm |địa điểm |vị trí )?[A-Z] và [A-Z] bị (?:ngăn|chắn|cách)(?: \p{Ll}+)? bởi) một (?:\p{Ll}+ ?){1,6}(?:[.;,] ?|$)/gu;
/** Rays and angles with small letters, hands of clocks, and "AB > BC" */
const OF_BOOKS =
  /[A-Z]{2} ?[<>≤≥]|(?<!\p{L})(?:[A-Z][t-z]|[t-z][A-Z][t-z])(?!\p{L})|[Kk]im (?:giờ|phút)|quạt|parabol|elip|vectơ/u;
/** "cắt thành 8 miếng bằng nhau" */
export const PARTS = /(\d+) (?:miếng|phần|múi|khoang|cung|hình quạt)(?: \p{Ll}+){0,2} (?:bằng|đều) nhau/u;
const NAMES = /(?<![\p{L}\d])(?:[A-Z]['′]?\d?)+(?!\p{L})/gu;
const PROVES = /^(?:\s|[a-h]\))*(?:Hãy )?(?:[Cc]hứng (?:minh|tỏ)|[Gg]iải thích|[Vv]ì sao|[Nn]êu)/u;
const PURPOSE = /^(?:Để|Muốn) [^,]*, /u;
/** Words that readers of geometry know */
const KEPT =
  /^(?:lần lượt|theo thứ tự|theo thứ tự đó|tương ứng|sao|cho|vẽ|kẻ|lấy|gọi|dựng|hạ|chọn|cùng|đều|các|hai|ba|điểm|đó|tam|cạnh|đáy|thẳng|khác|nhỏ|lớn|đường|đoạn|tia)$/iu;
const TELLS =
  /^(?:length|turn|speed|heading|number|geometry|square|parallel|halfway|between|row|below|above|meet|cross|higher|lower|broken|sameside|bothsides|project|letter|tangent|common|equal)$/;
const SAYS_GEOMETRY =
  /^(?:geometry|name|letter|length|turn|number|be|have|of|and|at|from|to|with|on|in|square|parallel|meet|cross|between|halfway|row|stop|open|close|count|sort|idle|far|apart|project|sameside|bothsides|given|join|order|radius|diameter|tangent|equal)$/;
const SAID_OF =
  /^(?:square|parallel|tangent|touch|make|slant|far|high|long|on|below|above|between|upright|flat|halfway)$/;
const NEEDS_SUBJECT = new RegExp(`${SAID_OF.source}|^(?:row|meet|cross|higher|lower|be)$`);
const LEADS = /^(?:to|of|in|on|at|from|with|near|between|be)$/;
/** "toà nhà bên cạnh dài 25 m", "đứng cạnh ao bị gãy": who stands near nobody */
const STANDS_NEAR =
  /^(?:long|high|wide|far|broken|slide|join|touch|meet|see|square|parallel|lean|slant|make|row)$/;
const DANGLES = /^(?:to|of|in|on|from|with|near|at)$/;
const SOFT = /^(?:join|go|leave|veer|onward|along|have|perhaps|lean|in|touch)$/;

/** Where things lie, and how large they are: whoever passes over that tells another story. */
const PLACES = /^(?:shape|alike|plumb|level|turn|length|bothsides|farbank|opposite|square|parallel)$/;

/** Whatever else is told, these are no talk. */
const RELATES =
  /^(?:shape|alike|plumb|turn|length|bothsides|sameside|farbank|opposite|square|parallel|project|shadow|meet|cross|tangent|between|halfway|equal|slant|lean|below|above|evenly)$/;

const NOTHING: Item = { sign: "asked", refs: [], values: [], from: 0, to: 0 };

/** "3 m so với mặt đất" */
const BARE: readonly Frame[] = [
  // "lối đi cho xe lăn lên thềm"
  ...frame("way:w use person|mover go?", () => "w"),
  ...frame("length|asked:l with level", () => "l"),
  ...frame("level:l flat; level:l of level", () => "l"),
  // "tấm ván được dùng làm cầu"
  ...frame("way:x long:a length:b make way", () => "x a b"),
  ...frame("way:x make way", () => "x"),
];

/** How far each point of a tale is from two others, and those from each other */
export function askAll(tale: string): string {
  const [one, two, ...more] = new Set(namesIn((tale.match(NAMES) ?? []).join("")));
  return one && two
    ? `Tính ${[one + two, ...more.flatMap((name) => [one + name, two + name])].join(", ")}.`
    : "";
}

export function tellTale(typed: string, isInSpace = false, passesOver = false): string | undefined {
  if (OF_BOOKS.test(typed.replace(PARTS, ""))) return undefined;
  return new Tale(taleIn(typed), Number(PARTS.exec(typed)?.[1] ?? 0), isInSpace, passesOver).tell();
}

/** Without remarks, all lengths in one unit */
export function taleIn(typed: string): string {
  const text = seenFromTop(withoutClaims(typed))
    .replace(
      /(?:^|(?<=[.?!] ))Hình (?:bên|dưới|vẽ|[\d.]+)(?: \p{Ll}+){0,2} (?:mô tả|minh họa|vẽ|cho thấy) /gu,
      "",
    )
    // Where all is told in inches, only shares count.
    .replace(/(?<=\d ?)(?:inch|inches|in)(?![\p{L}])/gu, "cm")
    // "ba sợi dây xuất phát từ điểm O"
    .replace(/(?<=(?:dây|cáp)(?: \p{Ll}+){0,3}) (?:cùng )?xuất phát từ(?!\p{L})/gu, " nối từ")
    .replace(/ ở (?:trên|phía trên) cao(?= cách)/gu, "")
    // "chân H của đường cao kẻ từ đỉnh núi", "trên vạch vôi của sân"
    .replace(/(?<=chân [A-Z]) của đường cao (?:kẻ|hạ|vẽ) từ (?:đỉnh )?\p{Ll}+/gu, "")
    .replace(
      /(?<=[Tt]rên )(?:vạch|đường|mép) (?:vôi|kẻ|sơn|biên) (?:của |trên )?(?=(?:mặt )?(?:sân|sàn|nền|đường))/gu,
      "",
    )
    .replace(/,? sao cho (?:(?:ba|bốn|các) điểm )?[A-Z](?:(?:, | và )[A-Z])+ không thẳng hàng/gu, "")
    .replace(REMARKS, "")
    .replace(/ lớp \d+[A-Z]\d?(?!\p{L})/gu, "")
    .replace(AMOUNTS, "")
    // What lies between two places, or parts them, only keeps people from measuring.
    .replace(OBSTACLE, "")
    .replaceAll("//", "∥")
    // "đèn trần có vành tròn bán kính 30 cm", "ba cột có chân A', B', C' là ba đỉnh của một tam giác"
    .replace(/(?:vành|khung|viền|mép) (?:hình )?tròn(?= (?:tâm|bán|đường))/gu, "khung là đường tròn")
    .replace(/ có (?:các )?chân (?=(?:[A-Z]['′]?\d?, ){2}[A-Z]['′]?\d? (?:là|tạo))/gu, ". ")
    // Where nobody speaks of a house, that is the ground.
    .replaceAll(
      "sân thượng",
      /nhà|t[òo][aà]|khách sạn|cao ốc|chung cư/u.test(typed) ? "sân thượng" : "mặt sân",
    )
    // "Từ nhà đến trường phải đi 600 m về phía đông rồi 800 m về phía bắc"
    .replace(
      /từ ([^.,;\d]{2,30}?) (?:đến|tới) ([^.,;\d]{2,30}?),? (?:(?:phải|cần|thì|ta|bạn|An|em|con) )*(?:đi|chạy|bay) (\d[^.;,]{2,40}?),? (?:và|rồi|sau đó)(?: (?:rẽ|đi|tiếp|lại))* (\d[^.;,]{2,40})/iu,
      "Từ $1 đi $3 đến một điểm, rồi đi $4 đến $2",
    )
    // "Con đứng ở E", "bóng của con": who asks stands there himself.
    .replace(/(?<!\p{L})(?:con|cháu)(?= (?:đứng|cao|đi|nhìn|ở|thấy|ngắm|cầm|có bóng)(?!\p{L}))/giu, "bạn")
    .replace(/(?<=(?<!\p{L})của )(?:con|cháu)(?= (?:[A-Z\d]|dài|trùng|trên|là|cũng)|[,.;)])/gu, "bạn")
    // "bóng của người đó do đèn D ở đỉnh cột chiếu xuống mặt đất là NP"
    .replace(
      / do (\p{Ll}[^.,;()]{3,40}?) (?:chiếu|tạo|rọi|hắt)(?: (?:ra|xuống|nên|lên|trên|mặt|đất|sáng))*(?!\p{L})/gu,
      " ($1)",
    )
    .replace(
      /(?:(?:được )?(?:cắt|chia)(?: ra)? )?(?:thành )?\d+ (?:miếng|phần|múi|khoang|cung|hình quạt)(?: \p{Ll}+){0,2} (?:bằng|đều) nhau| ?(?:hình )?chữ [A-Z](?!\p{L})|[Ll]ớp \d+[A-Z]\d?(?!\p{L})|(?<=giấy) A\d|(?<=thì )(?=góc [A-Z]{3})| (?:khác|không trùng)(?: với)?(?: điểm)? [A-Z](?:['′]|\d)?(?=[\s.,;)])(?! và| =)/gu,
      "",
    )
    // "Cầu thủ đặt bóng tại M": no shadow
    .replace(/(?<=(?:đặt|sút|đá|chuyền) )bóng(?!\p{L})/gu, "quả bóng")
    .replace(/ và của (?=\p{Ll})/gu, " và ")
    // "một thanh sắt cao 1 m" stands.
    .replace(/(?<!\p{L})thanh (?:sắt|gỗ|thép|tre)(?=(?: [A-Z]{2})?,? cao )/gu, "gậy")
    // "ban công tầng 3", "từ tầng 1 lên tầng 2"
    .replace(
      /(?<!\p{L})từ tầng \d+ (?:lên|xuống|đến) tầng \d+(?!\p{L})|(?<=(?<!\p{L})(?:tầng|tổ|nhóm|đội) )\d+(?![\d.,]*(?:\p{L}| [ck]?m(?!\p{L})))/gu,
      "",
    )
    .replace(/(?<=mặt phẳng (?:nằm )?ngang )(?:đi qua|chứa) (?=[A-Z])/gu, "qua ")
    // "A, B, C là ba đỉnh của một tam giác đều"
    .replace(
      /(?:là|ở|tại) (?:(?:ba|bốn|các) )?(?:đỉnh|góc) (?:của )?(?=(?:một )?(?:tam giác|hình (?:vuông|chữ nhật))(?: (?:đều|vuông|cân))*(?! ?[A-Z]))/gu,
      "tạo thành ",
    )
    // "bốn đỉnh A, B, C, D của hình vuông", "dây dọi AB"
    .replace(/(?:ba|bốn|các) (?:đỉnh|góc) (?=[A-Z]['′]?\d?(?:, [A-Z]['′]?\d?)+)/gu, "")
    .replace(/(?<=dây )dọi ((?:[A-Z]['′]?\d?){2})(?!\p{L})/gu, "$1 thẳng đứng")
    // "ba sợi xích thẳng đứng AA', BB', CC'"
    .replace(
      /(?<=(?:dây|cáp|xích|thanh)(?: \p{Ll}+)? )thẳng đứng ((?:(?:[A-Z]['′]?\d?){2}(?:, | và )?)+)(?=[\s.,;])/gu,
      "$1 thẳng đứng",
    )
    .replace(/(?<!\p{L})bóng(?= (?:được )?(?:đặt|lăn|sút|đá)(?!\p{L}))/giu, "quả bóng")
    // "bay thẳng" is another way.
    .replace(/(?<=(?:bay|chạy|đi|rơi) )(?=thẳng đứng(?!\p{L}))/gu, "theo phương ")
    // "chia đường tròn thành ba cung bằng nhau"
    .replace(
      /chia(?: đều)? ([^.;,\d]{2,40}?) (?:ra |làm |thành )+(?:ba|bốn|năm|sáu) (?:cung|phần) bằng nhau/gu,
      "cách đều nhau trên $1",
    )
    .replace(/(?<!\p{L})chia đều (?=\p{Ll})/gu, "cách đều nhau trên ")
    .replace(/\s+/gu, " ")
    .trim();
  return inUnitOf(text);
}

/** Where a door gets to is told elsewhere. */
const TURNING =
  /,? (?:(?:có thể|được|đang|và) )*(?:(?:quay|xoay)(?: được)? (?:xung )?quanh (?:\p{Ll}+ ){0,3}[A-Z]{1,2}(?!\p{L})|(?:mở|quay|xoay|nghiêng)(?: ra)?(?: (?:một|góc))* \d+° so với (?:lúc|khi|vị trí) \p{Ll}+(?: \p{Ll}+)?)/gu;

class Tale {
  private readonly text: string;
  private readonly relations: Relations;
  private readonly frames: readonly Frame[];
  /** Nothing is told but what is asked. */
  private isQuestion = false;
  /** Of what the last sentence told */
  private topic?: Item;
  /** What this one speaks of first */
  private subject?: Item;

  constructor(
    text: string,
    parts: number,
    isInSpace: boolean,
    /** What no frame has read counts as talk: whoever asks for that sees to it that no size is lost and nothing can move. */
    private readonly passesOver: boolean,
  ) {
    const isCeiling = isInSpace && hangsFromCeiling(text);
    const told = isCeiling ? levelCeiling(text) : text;
    this.text = isInSpace ? layPoles(told.replace(TURNING, "")) : text;
    this.relations = new Relations(told, parts);
    if (isInSpace) this.relations.space = new Space(this.relations, isCeiling);
    this.frames = framesOf(this.relations);
  }

  tell(): string | undefined {
    for (const sentence of this.text.split(/(?<=[.?!;])\s+(?!\d)|\s+(?=[a-h]\)\s)/u)) {
      if (PROVES.test(sentence)) {
        // What is to be proved tells nothing, but its points must be there.
        const names = sentence.match(NAMES) ?? [];
        for (const name of namesIn(names.join(""))) this.relations.scene.spotOf(name);
        if (this.relations.space)
          for (const line of names) if (namesIn(line).length === 2) this.relations.tells(() => `Nối ${line}`);
        continue;
      }
      const purpose = PURPOSE.exec(sentence)?.[0] ?? "";
      if (purpose) this.read(purpose, true);
      this.read(sentence.slice(purpose.length).replace(/^[a-h]\)\s+/u, ""), false);
    }
    const told = tell(this.relations);
    const said = told && [...new Set(this.relations.space ? told.map(sayInSpace) : told)];
    return said
      ?.filter(Boolean)
      .map((one) => `${one.replace(/[.,;\s]+$/u, "")}.`)
      .join(" ");
  }

  private read(sentence: string, isPurpose: boolean): void {
    const { relations } = this;
    const plain = wordsOf(sentence).filter(({ sign }) => sign !== "end");
    relations.space?.faces.call(plain, sentence);
    relations.isAsked =
      isPurpose || plain.some(({ sign }) => sign === "asks" || sign === "asked") || sentence.includes("?");
    // "H là hình chiếu của A trên CD": of what stands upright that is its foot.
    const isDropped =
      plain.some(({ sign }) => sign === "project") && relations.scene.things.some(({ isTall }) => isTall);
    const isPlain = isGeometry(plain) && !(relations.space && plain.some(HAS_LAND));
    if (!isPurpose && !isDropped && isPlain && !/góc (?:đó|này|ấy)(?!\p{L})/u.test(sentence)) {
      relations.tells(() => withoutLand(sentence, plain));
      return;
    }
    this.isQuestion = sentence.includes("?") && !plain.some(({ sign }) => sign === "given");
    relations.sentence = sentence;
    const known = cutFigures(relations.space?.faces.cutMiddles(sentence) ?? sentence, this.isQuestion);
    const { text, formulas } = cutFormulas(known.text);
    for (const told of [...known.figures, ...formulas]) relations.tells(() => relations.least(told) ?? told);
    const words = wordsOf(text).filter(({ sign }) => sign !== "end");
    const phrases = new Phrases(words, relations.scene);
    phrases.isQuestion = relations.isAsked;
    const items: Item[] = [];
    for (let at = 0; at < words.length; ) {
      if (words[at]!.sign === "given") phrases.isQuestion = false;
      // "Từ đó, phi công nhìn thấy …"
      if (words[at]!.sign === "from" && /^(?:đó|đây)$/u.test(words[at + 1]?.text ?? "") && this.topic) {
        items.push(itemOf(words[at]!, at), { ...this.topic, from: at + 1, to: at + 2 });
        at += 2;
        continue;
      }
      // "Cần đặt chân thang cách tường bao xa để nó tạo với mặt đất góc 65°?"
      // "Bình đứng tại B, nhìn thấy nó với góc nâng 45°": what is in the air
      const isSeen = items.at(-1)?.sign === "see";
      const seen = isSeen && relations.scene.things.findLast(({ kind }) => kind === "air");
      const whom =
        words[at]!.text === "nó"
          ? seen
            ? { ...NOTHING, sign: "ref" as const, refs: [{ thing: seen }] }
            : (items.find(({ sign }) => sign === "ref") ?? this.topic)
          : undefined;
      if (whom?.refs[0]?.thing) {
        items.push({ ...whom, refs: [{ thing: whom.refs[0].thing }], from: at, to: at + 1 });
        at += 1;
        continue;
      }
      const item = relations.space?.read(words, at) ?? phrases.read(at);
      if (item) relations.space?.remember(item);
      const next = item ?? itemOf(words[at]!, at);
      if (item) relations.hasThings = true;
      if (next.sign !== "idle") pushListed(items, next);
      at = Math.max(next.to, at + 1);
    }
    // "Đứng cách tháp 20 m nhìn đỉnh tháp": somebody does.
    const isSomebody =
      /^(?:far|see|at)$/.test(items[0]?.sign ?? "") &&
      /^(?:[Đđ]ứng|[Nn]hìn|[Nn]gắm)/u.test(words[0]?.text ?? "");
    if (isSomebody) {
      const thing =
        relations.scene.things.findLast(({ kind }) => kind === "person") ??
        relations.scene.add("person", "người");
      items.unshift({ ...NOTHING, sign: "ref", refs: [{ thing }] });
    }
    this.topic = items.find(({ sign }) => sign === "ref") ?? this.topic;
    this.subject = items.find(({ sign }) => /^(?:ref|face)$/.test(sign));
    const outer: Item[] = [];
    const remarks = this.remarksIn(items, outer);
    // "(Hùng ở H, Mai ở M)" is where they get to.
    const isLate = (remark: readonly Item[]) =>
      remark.some(({ refs }) =>
        refs.some(({ thing, spot }) => !spot && /^(?:person|mover)$/.test(thing?.kind ?? "")),
      );
    for (const remark of remarks) if (!isLate(remark)) this.pass(this.reduce(remark), words, isPurpose);
    this.pass(this.reduce(outer), words, isPurpose);
    for (const remark of remarks) if (isLate(remark)) this.pass(this.reduce(remark), words, isPurpose);
  }

  /** Verbs that found nobody fall away, and what stood around them is read again. */
  private reduce(items: readonly Item[]): readonly Item[] {
    const { relations } = this;
    // "của ngôi chùa, …": of what nobody knows
    const held = items.filter(
      (item, i) =>
        !(item.sign === "near" && STANDS_NEAR.test(items[i + 1]?.sign ?? "")) &&
        // "Từ đỉnh toà nhà thấp hơn, …"
        !(/^(?:lower|higher)$/.test(item.sign) && /^(?:stop|see)$/.test(items[i + 1]?.sign ?? "")) &&
        !(
          DANGLES.test(item.sign) &&
          /^(?:stop|and|have|be|given|perhaps|from|to|at|in|far|near|opposite|make|upright|flat)?$/.test(
            items[i + 1]?.sign ?? "",
          )
        ),
    );
    const plainly = reduce(held, BARE).filter(({ sign }) => sign !== "use");
    const known = reduce(walk(relations, plainly), this.frames);
    const plain = reduce(
      known.filter(({ sign }) => !SOFT.test(sign)),
      this.frames,
    );
    // "dốc dẫn xuống hầm để xe": of what nobody says more
    const rest = plain.filter(
      (item, i) =>
        !relations.isIdle(item) &&
        !(LEADS.test(item.sign) && plain[i + 1] && relations.isIdle(plain[i + 1]!)),
    );
    return rest.length < plain.length ? reduce(rest, this.frames) : plain;
  }

  /** "(B là chân cột)", and "(đoạn CD, …)", which names what stands before it */
  private remarksIn(items: readonly Item[], outer: Item[]): readonly (readonly Item[])[] {
    const remarks: Item[][] = [];
    let inside: Item[] | undefined;
    for (const [i, item] of items.entries()) {
      if (item.sign === "open") remarks.push((inside = []));
      else if (item.sign === "close") inside = undefined;
      else if (inside) {
        const last = outer.findLast(({ sign }) => !/^(?:length|high|long|and|have)$/.test(sign));
        const isBare = inside.length === 0 && item.refs.length > 0 && item.refs.every((ref) => !ref.thing);
        const isAlone = /^(?:close|stop)$/.test(items[i + 1]?.sign ?? "");
        const isOpen =
          !!last && last.refs.length > 0 && last.refs.every((ref) => ref.thing ?? !ref.spot?.name);
        if (isBare && isAlone && isOpen && this.relations.identify(last, item)) continue;
        // "(tiếp xúc với nền tại T)" tells of what stands before it.
        const subject = outer.findLast(
          ({ sign, refs }) =>
            sign === "ref" && (!/^(?:square|parallel)$/.test(item.sign) || isLine(refs[0]!)),
        );
        if (inside.length === 0 && !subject && SAID_OF.test(item.sign)) inside.push(NOTHING);
        if (inside.length === 0 && subject && SAID_OF.test(item.sign)) inside.push(subject);
        inside.push(item);
      } else outer.push(item);
    }
    return remarks;
  }

  /** What is left goes on to readers of geometry, in their words. */
  private pass(items: readonly Item[], words: readonly Word[], isPurpose: boolean): void {
    const all: Item[][] = [[]];
    for (const item of items)
      if (/^(?:stop|given)$/.test(item.sign)) all.push([]);
      else all.at(-1)!.push(item);
    const isAsked = (clause: readonly Item[]) =>
      clause.some(({ sign }) => /^(?:asks|asked)$/.test(sign)) ||
      (this.relations.isAsked &&
        words
          .slice(clause[0]?.from, clause.at(-1)?.to && clause.at(-1)!.to + 6)
          .some(({ text }) => /^(?:nào|gì|mấy|sao)$/u.test(text))) ||
      (this.isQuestion && !clause.some(({ sign }) => /^(?:length|turn)$/.test(sign)));
    const clauses = all.filter((clause, i) => isAsked(clause) || !this.mend(clause, all.slice(0, i).flat()));
    const speaks = ({ sign }: Item) => /^(?:ref|name|letter|length|turn|number)$/.test(sign);
    const isHeavy = (clause: readonly Item[]) =>
      !isAsked(clause) && clause.some(({ sign }) => RELATES.test(sign));
    this.relations.lose(
      "more than talk is passed over",
      this.passesOver && !isPurpose && clauses.some(isHeavy),
    );
    if (this.passesOver) return;
    const told = clauses.filter(
      (clause) => clause.some(({ sign }) => TELLS.test(sign)) && clause.some(speaks) && !isAsked(clause),
    );
    const lose = (why: string, among: readonly Item[][], isSo: (clause: readonly Item[]) => boolean) => {
      const clause = among.find(isSo);
      const said = clause?.map(({ sign, from, to }) => `${textOf(words, from, to)}:${sign}`);
      this.relations.lose(`${why}: ${said?.join(" ")}`, !!clause);
    };
    const left = isPurpose ? [] : clauses.filter((clause) => !told.includes(clause) && !isAsked(clause));
    lose("where things lie is passed over", left, (clause) => clause.some(({ sign }) => PLACES.test(sign)));
    // "từ M kẻ vuông góc xuống đường chéo NQ" is no pole.
    lose(
      "a perpendicular to what doesn't lie on the ground",
      left,
      (clause) =>
        clause.some(({ sign }) => sign === "upright") &&
        clause.filter(({ sign }) => sign === "ref").length > 1,
    );
    if (isPurpose || told.length === 0) return;
    const isSize = ({ sign }: Item) => /^(?:length|turn)$/.test(sign);
    lose(
      "a size that belongs to nothing",
      told,
      (clause) => clause.some(isSize) && !clause.some(({ sign }) => sign === "geometry"),
    );
    lose("of whom that is told, nobody knows", told, ([item]) => NEEDS_SUBJECT.test(item!.sign));
    lose("two things side by side, and nobody knows how", told, (clause) =>
      clause.some(
        (item, i) =>
          item.sign === "ref" &&
          clause[i + 1]?.sign === "ref" &&
          !words.slice(item.to, clause[i + 1]!.from).some(({ text }) => KEPT.test(text)),
      ),
    );
    this.relations.tells(() => told.map((clause) => this.say(clause, words)).join(", "));
  }

  /** In space: what no frame has read may be told of the one that the sentence began with, or of what somebody sees. */
  private mend(clause: readonly Item[], before: readonly Item[]): boolean {
    const { space } = this.relations;
    const tells = clause.some(({ sign }) => /^(?:turn|length|level)$/.test(sign));
    if (!space || !tells) return false;
    if (space.sights.read(clause, before)) return true;
    const first = clause.findIndex(({ sign }) => sign !== "and");
    const isBare = first >= 0 && SAID_OF.test(clause[first]!.sign);
    return isBare && !!this.subject && this.reduce([this.subject, ...clause.slice(first)]).length === 1;
  }

  private say(clause: readonly Item[], words: readonly Word[]): string {
    const said = clause.flatMap((item, i) => {
      const idle = words
        .slice(clause[i - 1]?.to ?? item.from, item.from)
        .filter(({ sign, text }) => sign === "idle" && KEPT.test(text));
      const own =
        item.text ?? (item.sign === "ref" ? this.sayRefs(item.refs) : textOf(words, item.from, item.to));
      return [...idle.map(({ text }) => text), own];
    });
    return said
      .filter(Boolean)
      .join(" ")
      .replace(
        /^(?:(?:với|có|là|và|của|tại|trong|gồm|từ|vào|làm) )+(?=tam|tứ|hình|đường)|(?: (?:với|có|là|và|của|tại))+$/gu,
        "",
      );
  }
  private sayRefs(refs: readonly Ref[]): string {
    const names = refs.flatMap((ref) =>
      ref.thing?.kind === "person" && !ref.spot ? [] : this.relations.knownName(ref),
    );
    return names.length > 2 ? `${names.slice(0, -1).join(", ")} và ${names.at(-1)}` : names.join(" và ");
  }
}

const textOf = (words: readonly Word[], from: number, to: number): string =>
  words
    .slice(from, to)
    .map(({ text }) => text)
    .join(" ");

const HAS_LAND = ({ noun }: Word): boolean => noun === "land";
const isGeometry = (words: readonly Word[]): boolean =>
  !(words.some(({ noun }) => noun === "land") && words.some(({ noun }) => noun === "round")) &&
  words.some(({ sign }) => sign === "name") &&
  words.every(
    ({ sign, noun, text }) =>
      SAYS_GEOMETRY.test(sign) ||
      /^(?:here|land|centre|middle)$/.test(noun ?? "") ||
      /^(?:đường (?:thẳng|tròn)|hình tròn|dây cung)$/u.test(text),
  );

/** "Một mảnh đất hình tứ giác ABCD" */
function withoutLand(sentence: string, words: readonly Word[]): string {
  let text = sentence;
  for (const { noun, at, text: own } of words.toReversed())
    if (noun === "land")
      text = `${text.slice(0, at).replace(/(?:[Mm]ột |[Tt]rên |[Tt]rong |của )+$/u, "")}${text.slice(at + own.length)}`;
  return text.replace(/^\s*(?:có )?(?:dạng )?/u, "").replace(/ có dạng (?=hình|tam|tứ)/u, " ");
}

function itemOf({ sign, value }: Word, at: number): Item {
  const tells = /^(?:count|sort|order|proper)$/.test(sign) ? "idle" : sign;
  return { sign: tells, refs: [], values: value === undefined ? [] : [value], from: at, to: at + 1 };
}

/** "3 m và 5 m", "30°, 40° và 50°" */
function pushListed(items: Item[], next: Item): void {
  const [joint, last] = [items.at(-1), items.at(-2)];
  if (
    /^(?:length|turn)$/.test(next.sign) &&
    /^(?:and|stop)$/.test(joint?.sign ?? "") &&
    last?.sign === next.sign
  )
    items.splice(-2, 2, { ...next, values: [...last.values, ...next.values], from: last.from });
  else items.push(next);
}
