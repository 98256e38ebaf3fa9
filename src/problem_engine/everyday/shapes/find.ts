/** Which words of a sentence speak of shapes: of new ones, which the story gets here, or of those that it has. */
import { arrange, cornerAt, tellParts } from "./arrange";
import { areSizesBehind, impliedAt } from "./implied";
import { KINDS, kindOf } from "./kinds";
import { isAgain, meantBy, oneOf } from "./mentions";
import { type Noun, nounOf, nounsIn, whichIn } from "./nouns";
import { countAt, placeAt } from "./places";
import { measure, type Place, type Shape, type Story } from "./story";
import { has, type Item, textOf } from "./words";

/** These are open above. */
const HOLLOW = /(?<!\p{L})(?:mương|rãnh|kênh|máng|hào)(?!\p{L})/u;
/** Of one kind, each drawn for itself; of more, one stands for all. Of "12 gàu trên bánh xe bán kính 2 m" the radius is that of the wheel. */
const MOST = 12;
const MOST_UNCALLED = 6;
const REACHES = /(?:^| )(?:tưới|phun|phát|phủ|chiếu)(?= )/u;
const RECTANGLES = /^(?:chữ nhật|vuông)$/u;
/** "thì được mảnh vườn mới", "khi đó chiều dài gấp đôi chiều rộng" */
const BECOMES = /(?:^| )(?:thành|được|thì|nên|(?:khi|lúc) (?:đó|này|ấy))(?= |$)/u;
const JOINS = /(?<!\p{L})(?:ghép|xếp|khâu|may|dán|hàn)(?!\p{L})/u;
/** What can be made of so many alike pieces */
const JOINED: Readonly<Record<string, Readonly<Record<string, readonly number[]>>>> = {
  "tam giác vuông cân": { vuông: [2, 4, 8] },
  "tam giác vuông": { "chữ nhật": [2] },
  "tam giác đều": { "lục giác đều": [6], "tam giác đều": [4] },
  "nửa tròn": { tròn: [2] },
  "phần tư tròn": { tròn: [4] },
};

export const findShapes = (story: Story, items: readonly Item[], isQuestion: boolean): readonly Item[] =>
  new Finder(story, items, isQuestion).find();

/** The words before a shape, up to what else is told there */
const leadTo = (items: readonly Item[], at: number): string =>
  textOf(
    items.slice(
      items.findLastIndex(({ sign }, i) => i < at && /^(?:stop|size|row|inside|shape|measure)$/.test(sign)) +
        1,
      at,
    ),
  );

/** What an item is, once it is known of which shapes it speaks; nothing where that isn't told here */
type Found = Item | readonly Item[] | undefined;

/** "Hai góc đối diện của hồ được xây hai bồn hoa": no diagonal */
const isOfCorners = (items: readonly Item[], at: number): boolean =>
  items[at]!.text === "hai góc đối diện" &&
  items.slice(at + 1, at + 6).some(({ sign, text }) => sign === "make" || /^(?:có|trồng)$/u.test(text));

class Finder {
  private readonly items: readonly Item[];
  private readonly nouns: readonly Noun[];
  /** How many groups the sentences before have told */
  private readonly told: number;
  /** In which something lies that this sentence or an earlier one has told */
  private readonly hosts = new Map<string, Place>();
  private readonly taken = new Set<Noun>();
  private readonly sized = new Set<Shape>();

  constructor(
    private readonly story: Story,
    told: readonly Item[],
    private readonly isQuestion: boolean,
  ) {
    const items = told.map((item, i) => (isOfCorners(told, i) ? { ...item, sign: "corner" as const } : item));
    this.items = items;
    this.nouns = nounsIn(items);
    this.told = story.groups.length;
    for (const { from, head } of this.nouns) {
      const { sign, value = 1 } = items[from - 1] ?? {};
      if (sign === "count" && value > 1 && value <= MOST_UNCALLED) story.counts.set(head, value);
    }
  }

  find(): readonly Item[] {
    const found = this.items.flatMap((item, i) => this.read(item, i));
    const stairs = this.story.shapes.find(({ name }) => name.startsWith("cầu thang"));
    // "Tay vịn chạy song song với đường dốc của cầu thang"
    if (stairs && /tay vịn|lan can/u.test(textOf(this.items))) stairs.hasRail = true;
    else if (stairs && /ván|đường dốc/u.test(textOf(this.items)))
      this.story.lines.push({ measure: measure(stairs, "đường chéo"), text: "" });
    for (const [head, place] of this.hosts) this.story.hosts.set(head, place);
    if (has(this.items, "split")) this.story.share();
    // "Đặt nồi chính giữa bếp thì mép nồi cách mép bếp bao nhiêu?"
    if (!this.isQuestion || this.items[0]?.sign === "make") this.placeAgain(found);
    return found;
  }

  private read(item: Item, i: number): Item | readonly Item[] {
    const { sign, text } = item;
    const behind = this.items.slice(i + 1, i + 4);
    // "kệ cao 1,2 m, sâu 30 cm"
    if (text === "sâu" && this.items.some((one) => one.sign === "wide" && one.text === "cao"))
      return { ...item, name: "rộng" };
    // "đường kính trong 30 cm"
    const lead = textOf(this.items.slice(Math.max(i - 2, 0), i));
    if (/^(?:in|out)side$/.test(sign) && /(?:kính|chu vi|kích thước)(?: vòng| bên| phía)?$/u.test(lead))
      return { ...item, sign: "idle" };
    if (sign === "count" && behind[0]?.text === "bậc") this.story.climb(item.value!);
    if (sign === "word") return this.thing(item, i);
    // "Tấm ảnh được phóng to"
    const [old] = this.story.groups.at(-1) ?? [];
    if (sign === "similar" && text !== "đồng dạng" && old && !old.of)
      return { ...item, shapes: this.story.add(old.name, "beside", { of: old }) };
    const noun = this.nounAt(i);
    // "bốn góc được bo tròn thành các cung bán kính 8 m"
    const isRounded = has(this.items.slice(0, i), "rounded");
    if (isRounded) return sign === "shape" ? { ...item, sign: "idle" } : item;
    const found = this.rims(item, i, noun) ?? this.implied(item, i, noun);
    if (found) return found;
    if (this.isStrange(i)) return { ...item, shapes: [] };
    const group = this.story.groups.at(-1) ?? [];
    if (sign === "measure" && oneOf(group, behind) !== group && behind[0]?.sign !== "size")
      return { ...item, shapes: oneOf(group, behind) };
    // "hai vòng tròn đồng tâm, vòng trong bán kính 5 m", "viền tre rộng 2 cm, phần bên trong có đường kính 36 cm"
    if (sign === "measure") {
      const ring = this.story.shapes.find(({ place }) => place === "ring");
      const pair = ring ? [ring.of!, ring] : group[0]?.place === "concentric" ? group : [];
      const own = oneOf(ring?.isWithin ? pair.toReversed() : pair, this.items.slice(Math.max(i - 2, 0), i));
      if (own.length === 1) return { ...item, shapes: own };
      const outcome = this.outcome(i);
      return outcome ? { ...item, shapes: [outcome] } : item;
    }
    if (sign !== "shape") return item;
    return this.known(item, i, noun) ?? this.pieces(item, i, noun) ?? this.fresh(item, i, noun);
  }

  /** What the next shape is called: the last noun of its clause that calls no other one */
  private nounAt(at: number): Noun | undefined {
    const { items } = this;
    // "ở giữa sân có một vòng tròn": that is no yard.
    const isHost = (noun: Noun) =>
      /^(?:inside|middle|corner)$/.test(items[noun.from - 1]?.sign ?? "") &&
      (!!meantBy(this.story, noun) || /(?:^| )(?:là|có) /u.test(textOf(items.slice(noun.to, at))));
    return this.nouns.findLast(
      (noun) =>
        noun.to <= at &&
        !noun.isOwner &&
        // "một nửa hình tròn có tâm ở bến thuyền và bán kính 50 m"
        !(
          /^(?:ở|tại)$/u.test(items[noun.from - 1]?.text ?? "") && has(items.slice(0, noun.from), "centre")
        ) &&
        !this.taken.has(noun) &&
        !isHost(noun) &&
        !items.slice(noun.to, at).some(({ sign }) => /^(?:stop|shape)$/.test(sign)),
    );
  }

  /** "một ô tủ rộng 1,2 m", "những thanh gỗ rộng 4 cm": something else than all shapes of the story */
  private isStrange(at: number): boolean {
    const { sign, name } = this.items[at]!;
    const noun = this.nouns.find(({ to }) => to === at);
    const isPart = this.items.slice(noun?.from, at).some((one) => /^(?:path|gate|window)$/.test(one.sign));
    const size = this.items.slice(at + 1).find((one) => one.sign !== "equal");
    return (
      this.story.groups.length > 0 &&
      (sign === "wide" || (sign === "measure" && /^(?:dài|rộng|cao|ngang)$/u.test(name!))) &&
      size?.sign === "size" &&
      // "kệ ti vi rộng 1,2 m có đặt vừa chiếc ti vi này không?"
      ((noun && this.isQuestion && /(?:^| )có .*không/u.test(textOf(this.items.slice(at)))) ||
        // "Hai cột cờ dựng hai bên, mỗi cột cao 3 m"
        !!noun?.isNew ||
        (!!noun?.isEach && this.story.counts.has(noun.head))) &&
      !isPart &&
      !(noun && this.taken.has(noun)) &&
      !(noun && meantBy(this.story, noun))
    );
  }

  private put(name: string, to: Place, noun?: Noun, count = 1): readonly Shape[] {
    const { story } = this;
    if (noun) this.taken.add(noun);
    // "Ở giữa sân có một cái bể. Bể hình tròn …"
    const spot = story.spots.findIndex((one) => one.noun === noun?.head);
    const [told] = spot < 0 ? [] : story.spots.splice(spot, 1);
    const place = told && to === "beside" ? (told.where === "middle" ? "middle" : "corner") : to;
    // "Cửa ra vào cao 2,2 m, rộng 1 m. Bức tường dài 5 m, cao 3 m."
    const inWall = noun?.head === "tường" && !story.hosts.has("tường") ? "floor" : undefined;
    const inner =
      noun && to !== "corner" && story.groups.length > 0
        ? (story.hosts.get(noun.head) ?? (this.told > 0 ? this.hosts.get(noun.head) : undefined) ?? inWall)
        : undefined;
    if (inner) {
      story.putInto(inner);
      return story.add(name, "beside", { noun: noun! });
    }
    const isHollow =
      (/^(?:thang|nửa|parabol)/u.test(name) && HOLLOW.test(textOf(this.items))) ||
      (name === "parabol" && /(?<!\p{L})(?:dây|cáp)(?!\p{L})/u.test(textOf(this.items)));
    return story.add(name, place, { ...(noun && { noun }), ...(isHollow && { isHollow }) }, count);
  }

  /** One that stands for so many */
  private forAll(item: Item, place: Place, many: number, noun?: Noun): Item {
    return { ...item, shapes: this.put(item.name!, place, noun).map((one) => Object.assign(one, { many })) };
  }

  /** "Người ta đặt hai vòi phun. Mỗi vòi tưới một vùng hình tròn": as many as there are of what each belongs to */
  private countOfEach(at: number): number {
    const owner = this.nouns.findLast(({ to, isEach }) => to <= at && isEach);
    return (owner && !meantBy(this.story, owner) && this.story.counts.get(owner.head)) || 1;
  }

  private placeOf = (i: number, noun?: Noun): Place =>
    placeAt(this.story, this.items, i, noun, this.told < this.story.groups.length);

  /** "Hai bên bảng treo hai khung ảnh": at the ends of what is itself in the middle of a wall */
  private besideKnown(at: number, place: Place): Place {
    const from = this.items.findLastIndex(({ sign }, i) => i < at && sign === "ends");
    const noun = from < 0 ? undefined : this.nouns.find((one) => one.from === from + 1);
    const [owner] = (noun && meantBy(this.story, noun)) ?? [];
    if (!/^(?:ends|flanks)$/.test(place) || owner?.place !== "middle") return place;
    owner.isCentred = true;
    return "middle";
  }

  /** "mảnh vườn", which has been told to be a rectangle */
  private thing(item: Item, i: number): Item {
    const noun = this.nouns.find(({ from }) => from === i);
    const known = noun && meantBy(this.story, noun);
    const outcome = known && this.outcome(i);
    const meant = outcome ? [outcome] : known;
    const lead = this.items[i - 1]?.sign ?? "";
    if (noun && !meant && /^(?:inside|middle|corner)$/.test(lead))
      this.hosts.set(noun.head, lead === "corner" ? "corner" : "middle");
    return meant ? { ...item, sign: "thing", shapes: meant } : item;
  }

  /** "một vòng gỗ có bán kính ngoài 8 cm, bán kính trong 5 cm" */
  private rims(item: Item, i: number, noun?: Noun): Found {
    const { story, items } = this;
    const { name = "" } = item;
    const behind = items.slice(i + 1, i + 4);
    const group = story.groups.at(-1) ?? [];
    const isRim = ({ text: own = "" }: Partial<Item> = {}) => /^(?:trong|ngoài)$/.test(own);
    const areTwo =
      /kính$/u.test(name) &&
      isRim(behind[0]) &&
      items.some((one, j) => j > i && one.name === name && isRim(items[j + 1]));
    if (!areTwo || group.length >= 2) return undefined;
    if (group[0]?.name === "tròn") story.groups.pop();
    const shapes = this.put("tròn", "concentric", noun, 2);
    return [
      { ...item, sign: "shape", at: item.at - 0.5, shapes },
      { ...item, shapes: oneOf(shapes, behind) },
    ];
  }

  /** What nobody calls by its shape: "một cái đĩa có đường kính 12 cm" */
  private implied(item: Item, i: number, noun?: Noun): Found {
    const { story, items } = this;
    const implied = impliedAt(story, items, i, noun, this.sized);
    if (!implied) return undefined;
    // "phần lòng đĩa có đường kính 18 cm"
    if (noun?.words.has("lòng") && story.groups.length > 0) return [{ ...item, sign: "inside" }, item];
    const shape = { ...item, sign: "shape" as const, at: item.at - 0.5 };
    if (implied.startsWith("cầu thang"))
      return [{ ...shape, shapes: this.put(implied, "beside", noun) }, item];
    const place = this.placeOf(i, noun);
    // "Ba ống nước có đường kính 10 cm được xếp sát nhau"
    const many =
      place === "touching"
        ? items.slice(0, i).findLast((one) => one.sign === "count")
        : noun && items[noun.from - 1];
    const { value = 1 } = many?.sign === "count" ? many : {};
    const count = value <= MOST_UNCALLED ? value : 1;
    const isRow = has(items, "row") && count > 1;
    const shapes = this.put(implied, isRow ? "beside" : place, noun, isRow ? 1 : count);
    if (isRow) shapes[0]!.many = count;
    if (place === "corner" && count === 1) shapes[0]!.corner = cornerAt(items, i);
    if (REACHES.test(textOf(items))) for (const one of shapes) one.isReach = true;
    for (const one of shapes) this.sized.add(one);
    return [{ ...shape, name: implied, shapes }, item];
  }

  /** What a shape becomes: "giảm chiều dài 4 m thì mảnh đất thành hình vuông", "phóng to thành bức ảnh cao 24 cm" */
  private outcome(at: number, name?: string): Shape | undefined {
    const { story, items } = this;
    const old = story.shapes.find(({ place, of }) => place === "beside" && !of);
    const isChange = items.slice(0, at).some(({ sign }) => /^(?:grow|shrink|similar)$/.test(sign));
    const isOld = /(?:^| )(?:ban|lúc) đầu|(?:^| )cũ/u.test(textOf(items.slice(at, at + 6)));
    const isNew = items[at + 1]?.text === "mới" || BECOMES.test(leadTo(items, at));
    if (!old || !isChange || isOld || !isNew) return undefined;
    const isSquare = name === "vuông" && old.name === "chữ nhật";
    // "Kéo dài đáy bé để mảnh đất thành hình chữ nhật"
    if (old.name.startsWith("thang") && name === "chữ nhật") {
      const changed = story.changed(old);
      for (const one of [old, changed!])
        Object.assign(one, { name: "thang vuông", kind: KINDS["thang vuông"] });
      return changed;
    }
    if (name && name !== old.name && !isSquare && !(name === "chữ nhật" && old.name === "vuông"))
      return undefined;
    const changed = story.changed(old, isSquare ? old.name : name);
    if (changed && isSquare) story.tell(0, [1, measure(changed, "dài")], [-1, measure(changed, "rộng")]);
    return changed;
  }

  /** A shape that the story has already, or what it becomes */
  private known(item: Item, i: number, noun?: Noun): Found {
    const { story, items } = this;
    const { name = "" } = item;
    const behind = items.slice(i + 1, i + 4);
    const group = story.groups.at(-1) ?? [];
    const outcome = this.outcome(i, name);
    if (outcome) return { ...item, sign: "thing", shapes: [outcome] };
    const alike = story.groups.filter(
      ([shape]) => shape!.name === name || shape!.name.startsWith(`${name} `),
    );
    const which = whichIn(textOf(items.slice(i + 1, i + 3)));
    const known = alike.findLast(([shape]) => which && shape!.noun?.which === which) ?? alike.at(-1);
    // "Tam giác cảnh báo là tam giác đều"
    const [general] = group;
    if (general && name.startsWith(`${general.name} `) && items[i - 1]?.text === "là") {
      Object.assign(general, { name, kind: kindOf(name), ...(this.nouns[0] && { noun: this.nouns[0] }) });
      return { ...item, sign: "thing", shapes: group };
    }
    const isEach =
      known?.[0]?.place === "touching" && known.length > 1 && countAt(items, i, "touching") === known.length;
    // "một hình vuông và một hình chữ nhật. Hình chữ nhật dài 14 m"
    const isOpen =
      story.groups.indexOf(known ?? []) < this.told &&
      items.slice(0, i).findLast((one) => one.sign !== "word")?.sign !== "count" &&
      !story.conditions.some(({ sum, is }) => is > 0 && sum.some(([, one]) => known?.includes(one.shape)));
    if (!known || !(isEach || isOpen || isAgain(items, i, known, noun))) return undefined;
    // "Bánh răng thứ nhất có bán kính 6 cm"
    return { ...item, sign: "thing", shapes: oneOf(known, behind) };
  }

  /** Tiles, pieces and joints: what lies within a shape that the story has, and isn't drawn for itself */
  private pieces(item: Item, i: number, noun?: Noun): Found {
    const { story, items } = this;
    const { name = "", text } = item;
    const group = story.groups.at(-1) ?? [];
    const isSized = has(items.slice(i), "size");
    const idle = { ...item, sign: "idle" as const };
    // "hình bầu dục gồm một hình vuông và hai nửa hình tròn", "dải hoa chạy theo cung tròn"
    const isWay = items[i - 1]?.text === "theo" && group.length > 0 && !isSized;
    if ((name === "elip" && has(items.slice(i), "consist")) || isWay) return idle;
    const before = items.slice(0, i).findLast((one) => one.sign !== "word");
    // "lát gạch hình vuông cạnh 40 cm", "Cần bao nhiêu viên đá vuông cạnh 40 cm?"
    // … but not "Một sân gạch hình vuông"
    const isTile =
      before?.sign === "stuff" &&
      !has(items, "wraps") &&
      /gạch|viên|ván/u.test(before.text) &&
      !/^(?:sân|nền|tường)$/u.test(items[items.indexOf(before) - 1]?.text ?? "");
    // "được lát bằng những tấm đá hình vuông cạnh 60 cm"
    const isPaved =
      /(?<!\p{L})lát (?:\p{Ll}+ )*?bằng (?:(?:những|các|loại) )*(?:tấm|phiến|miếng|thanh)(?!\p{L})/u.test(
        textOf(items.slice(0, i)),
      );
    // "cắt thành các hình vuông cạnh 4 cm"
    const areCut = isSized && /(?:thành|ra) (?:các|những)(?: \p{Ll}+){0,2}$/u.test(textOf(items.slice(0, i)));
    if ((isPaved || (areCut && !has(items.slice(0, i), "corner"))) && story.groups.length > 0)
      return { ...item, sign: "tile" };
    const isCounted =
      before?.sign === "asks" && /bao nhiêu|mấy/u.test(before.text) && items[i - 1] !== before;
    // "lát bằng những viên gạch hình lục giác đều cạnh 15 cm", where nobody tells how large the ground is
    const isOneTile =
      /^(?:một|mỗi)?\s*viên/iu.test(textOf(items)) &&
      !/(?<!\p{L})(?:lát|ghép|khít)(?!\p{L})/u.test(textOf(items));
    if (isTile && !isOneTile && story.groups.length === 0 && /^(?:tam|lục|bát) giác đều$/u.test(name)) {
      // "Sáu viên gạch quanh một viên": only those about one corner are drawn.
      if (has(items, "around")) return { ...item, sign: "geometry" };
      const shapes = this.put(name, "beside", noun);
      story.tile(shapes[0]!);
      return { ...item, shapes };
    }
    if ((isTile && (story.groups.length > 0 || /(?<!\p{L})lát(?!\p{L})/u.test(textOf(items)))) || isCounted)
      return { ...item, sign: "tile" };
    // "cắt thành 8 miếng hình tam giác bằng nhau"
    const many = items.slice(0, i).findLast((one) => /^(?:count|stop|shape|size)$/.test(one.sign));
    const lead = items.slice(0, items.indexOf(many!)).findLast(({ sign }) => sign !== "word");
    const isPiece =
      many?.sign === "count" &&
      many.value! > 1 &&
      (/^(?:thành|được)$/u.test(items[items.indexOf(many) - 1]?.text ?? "") ||
        /^(?:split|consist)$/.test(lead?.sign ?? ""));
    // "chia thành 6 khoảnh tam giác đều cạnh 5 m"
    if (isPiece && isSized && JOINED[name]?.[group[0]?.name ?? ""]?.includes(many.value!)) {
      const part = this.forAll(item, "part", many.value!, noun);
      tellParts(story, group[0]!, part.shapes![0]!);
      return part;
    }
    // … but "thành 4 hình tròn lớn nhất" are drawn.
    if (
      isPiece &&
      story.groups.length > 0 &&
      !isSized &&
      !(name === "tròn" && has(items.slice(i), "largest"))
    )
      return { ...item, sign: "piece" };
    // "cắt thành các tam giác đều"
    const [joined, more] = JOINED[name]?.[group[0]?.name ?? ""] ?? [];
    if (joined && !more && many?.sign !== "count" && has(items.slice(0, i), "split") && !isSized) {
      group[0]!.parts ||= joined;
      return idle;
    }
    // "chia thành 64 ô vuông nhỏ, mỗi ô có cạnh 5 cm", "… 4 luống hình chữ nhật, mỗi luống có chu vi 50 m", "… ba thửa, mỗi thửa là hình vuông cạnh 15 m"
    const split = items.findIndex(({ sign }) => sign === "split");
    const each =
      noun?.isEach && split >= 0 ? items.slice(split, i).find((one) => one.sign === "count") : many;
    const pieces = (isPiece || noun?.isEach ? each?.value : 0) ?? 0;
    const outer = group[0]?.name ?? "";
    const rows = outer === name ? (name === "vuông" ? Math.sqrt(pieces) : 0) : outer === "vuông" ? pieces : 1;
    if (
      pieces > 1 &&
      isSized &&
      RECTANGLES.test(name) &&
      RECTANGLES.test(outer) &&
      rows > 0 &&
      rows % 1 === 0
    ) {
      const shapes = this.put(name, "largest", noun);
      story.lay(shapes[0]!, rows, pieces / rows);
      return { ...item, shapes };
    }
    // "cắt bỏ ba góc để được một hình lục giác đều"
    const isResult = /(?:thành|được)(?: (?:một|chiếc|cái))*$/u.test(textOf(items.slice(0, i)));
    const isMade = has(items.slice(0, i), "make") || has(items.slice(0, i), "tie");
    if (isResult && isMade && !isSized && countAt(items, i, "beside") < 2 && group.length > 0) return idle;
    // "chia thành hai phần bởi một hàng rào song song với chiều rộng, một phần là hình vuông"
    const isCutOff = items.some((one) => one.text === "song song") && has(items, "split") && !isSized;
    if (name === "vuông" && isCutOff && group[0]?.name === "chữ nhật") return idle;
    // "một hình vuông nhỏ có đỉnh là trung điểm các cạnh"
    const host = story.shapes.find(({ kind }) => kind.form === "flat");
    if (host && items.some((one) => one.text === "trung điểm") && !isSized) {
      // "bốn đỉnh của hình thoi là trung điểm các cạnh": that one is known.
      host.hasMiddles = !story.shapes.some((shape) => shape.name === "thoi" && name === "thoi");
      return idle;
    }
    // "bốn tâm là bốn đỉnh của một hình vuông"
    const discs = story.shapes.filter(({ kind }) => kind.form === "disc");
    const isOfCentres = has(items.slice(0, i), "centre") && discs.length === kindOf(name).corners;
    if (isOfCentres && kindOf(name).form === "flat" && !isSized) {
      story.areCentresJoined = true;
      return idle;
    }
    // "Phần giấy là hình vành khuyên" of a fan
    const paper = text.includes("vành") && group[0]?.name === "quạt" ? story.ring(group[0]) : undefined;
    return paper && { ...item, shapes: [paper] };
  }

  private fresh(item: Item, i: number, noun?: Noun): Item | readonly Item[] {
    const { story, items } = this;
    const { name = "", text } = item;
    const group = story.groups.at(-1) ?? [];
    const isRing = text.includes("vành");
    const areAlike = has(items.slice(i), "alike");
    // "Quanh bồn hoa lát một lối đi hình vành khuyên rộng 1 m": the way tells all.
    if (isRing && group[0]?.name === "tròn" && has(items, "around")) return { ...item, sign: "idle" };
    const isCut =
      story.groups.length === 1 &&
      group[0]!.name === "tròn" &&
      KINDS[name]!.form === "sector" &&
      (!this.isQuestion || has(items.slice(i), "size"));
    const place = isRing ? "concentric" : isCut ? "largest" : this.besideKnown(i, this.placeOf(i, noun));
    // "cắt ở hai đầu tấm bìa hai nửa hình tròn": out of it, and not joined on
    const isCutOut = items
      .slice(0, i)
      .some(({ text: own }) => /^(?:cắt|khoét)(?: (?:bỏ|đi|ra))?$/u.test(own));
    if (place === "ends" && name === "nửa tròn" && isCutOut && !has(items, "consist"))
      return { ...item, sign: "geometry" };
    // "gấp thành một hình vuông thì cạnh hình vuông là bao nhiêu?"
    const isTold = place === "largest" || has(items.slice(i), "size");
    if (this.isQuestion && !isTold && story.groups.length > 0) return { ...item, sign: "idle" };
    const each = this.countOfEach(i);
    const isAtEach = place === "ends" && items.some((one) => /mỗi đầu/u.test(one.text));
    const count = isRing || isAtEach ? 2 : Math.max(countAt(items, i, place), each);
    const joined = this.joined(item, i, count, noun);
    if (joined) return joined;
    // "6 bồn cây hình vuông cạnh 1,5 m xếp thành một hàng" in a yard: each stands for itself.
    const isDisc = kindOf(name).form === "disc";
    const isLine =
      (place === "middle" || isDisc) && count <= MOST && /(?:một|thành) (?:hàng|dãy)/u.test(textOf(items));
    // "4 hàng, mỗi hàng 6 ô vuông"
    const isOfRow = /mỗi (?:hàng|cột|dãy) [^,]*$/u.test(textOf(items.slice(0, i)));
    if ((has(items.slice(i), "row") || isOfRow) && !isLine) return this.forAll(item, place, count, noun);
    // "một hình tròn và sáu nửa hình tròn xung quanh": nobody knows how large they are
    const isWreath = count > 2 && has(items.slice(i), "around") && !has(items.slice(i), "size");
    // "ghép từ bốn tam giác vuông cân": nobody tells how.
    const isPuzzle = count > 2 && place === "beside" && !RECTANGLES.test(name) && !isLine;
    if (((count > MOST && !areAlike) || isWreath || (isPuzzle && count <= MOST)) && has(items, "consist"))
      return { ...item, sign: "geometry" };
    const which = whichIn(textOf(items.slice(i + 1, i + 3)));
    const shapes = this.put(name, place, noun ?? nounOf(text, which), count > MOST ? 1 : count);
    arrange(story, items, i, shapes, place, noun);
    if (areSizesBehind(items, i)) for (const shape of shapes) this.sized.add(shape);
    if (/(?:xếp|ghép|đặt)(?: \p{Ll}+){0,3} (?:khít|kín)(?!\p{L})/u.test(textOf(items)))
      story.tile(shapes[0]!);
    // "bốn vòng tròn xếp thành một hàng"
    if (isLine && isDisc && place === "beside") for (const shape of shapes.slice(1)) shape.place = "next";
    // What each of them reaches has no edge from which anything is measured.
    // "chiếu sáng được vùng hình tròn bán kính 6 m, đặt ở góc sân"
    if (each > 1 || (place === "corner" && isDisc && REACHES.test(textOf(items))))
      for (const shape of shapes) shape.isReach = true;
    const shown = { ...item, shapes };
    if (place === "concentric" && shapes.length === 2) shapes[1]!.of = shapes[0]!;
    // "may từ 48 mảnh vải hình thoi bằng nhau": one stands for all.
    return count > MOST && !areAlike ? [shown, { ...item, sign: "geometry", at: item.at + 0.5 }] : shown;
  }

  /** "Bể nằm ở góc vườn", "sao cho bể tiếp xúc với bốn cạnh của sân": where something lies that was told before */
  private placeAgain(found: readonly Item[]): void {
    const { shapes } = this.story;
    for (const [i, { sign, shapes: own = [] }] of found.entries()) {
      const [shape] = own;
      const host = shapes.find((one) => !own.includes(one) && one.place === "beside");
      const next = found.findIndex((one, j) => j > i && !/^(?:word|count)$/.test(one.sign));
      const { sign: at = "", text = "" } = found[next] ?? {};
      // "bốn góc khăn rủ xuống" tells of its corners.
      // "hình tròn ở giữa" is only called so.
      const isLaid = /(?<!\p{L})(?:nằm|đặt|xây|đào|trồng|kê|được)(?!\p{L})/u.test(
        textOf(found.slice(Math.max(i - 1, 0), next)),
      );
      const isAt = !/^(?:corner|middle)$/.test(at) || (isLaid && !/^(?:bốn|mỗi|các)/u.test(text));
      const place = isAt ? /^(?:largest|corner|middle|concentric|touching)$/.exec(at)?.[0] : undefined;
      const isOpen = shape && /^(?:beside|middle)$/.test(shape.place);
      if (sign !== "thing" || !isOpen || !place || found[next + 1]?.sign === "size") continue;
      const isRound = own.every(({ kind }) => kind.form === "disc");
      if (place === "touching" ? isRound && own.length > 1 : !!host)
        for (const one of own) one.place = place as Place;
    }
  }

  /** "ghép từ 6 tấm gỗ hình tam giác đều thành một hình lục giác đều" */
  private joined(item: Item, i: number, count: number, noun?: Noun): Found {
    const { story, items } = this;
    const { name = "" } = item;
    const next = items.slice(i + 1).find((one) => one.sign === "shape")?.name;
    const whole = story.shapes.some((one) => one.name === next) ? undefined : next;
    const goal = items.find((one, j) => j > i && one.sign === "shape" && leadTo(items, j).includes("thành"));
    // "xếp 3 ống tròn thành hình tam giác, sát nhau"
    if (story.groups.at(-1)?.[0]?.place === "touching" && name === "tam giác")
      return { ...item, sign: "idle" };
    if (goal?.name === "tam giác" && kindOf(name).form === "disc" && has(items, "touching"))
      return { ...item, shapes: this.put(name, "touching", noun, count) };
    const isSame = !!goal && goal.name === name && !JOINED[name]?.[name];
    const isJoined = !!goal && !isSame && count > 1 && JOINS.test(textOf(items));
    const isPart = isJoined
      ? JOINED[name]?.[goal.name!]?.includes(count)
      : count > 2 && whole && kindOf(whole).corners === count && has(items, "consist");
    if (isPart) return this.forAll(item, "part", count, noun);
    // "xếp 12 miếng hình vuông thành một hình chữ nhật có 3 hàng"
    if (isJoined && has(items, "row") && RECTANGLES.test(goal.name!))
      return this.forAll(item, "largest", count, noun);
    return isJoined ? { ...item, sign: "geometry" } : undefined;
  }
}
