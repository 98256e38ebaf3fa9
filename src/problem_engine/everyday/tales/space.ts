/** Stories whose feet don't stand in one line: the ground is a plane there. */

import { namesIn } from "../../text/say";
import { Faces } from "./faces";
import type { Item } from "./phrases";
import type { Relations } from "./relations";
import { areSame, type Ref, real, type Spot, type Thing } from "./scene";
import { Sights } from "./sights";
import type { Word } from "./words";

const GROUND = "mặt phẳng (α)";
/** Whatever has legs that do so */
const MEET = /(?<!\p{L})chụm(?!\p{L})/u;
/** "ba chân của giá đỡ" are lines, "ba chân cột" are points. */
const ON_LEGS = /^(?:giá(?: đỡ)?|kiềng|máy(?: ảnh| quay)?|camera|đèn)$/u;
const SHAPED = /(?:[Tt]am giác|[Tt]ứ giác|[Hh]ình \p{Ll}+(?: nhật| hành)?) ((?:[A-Z]\d?){3,4})(?![\p{L}'])/gu;
const EYE_LEVEL =
  /(?:người|bạn|mắt|tay|em|anh|máy|giác kế)[^.;]{0,40} (?:cao|cách (?:mặt )?(?:đất|sàn|sân)) [^.;,]{0,12}\d/iu;
const QUESTIONS = /(?:Tính|Hỏi|Tìm|Chứng minh)[^.?]*[.?]/gu;
/** These tell where a point is. */
const PLACES =
  /thuộc|nằm giữa|trung điểm|giao điểm|hình chiếu|là tâm|đường tròn|Cho (?:hình|tam giác|tứ giác)|[Tt]am giác|nằm ngang|khoảng cách|mặt phẳng \([A-Z]/u;
const STARTS = /^(?:điểm|vị trí|nơi) xuất phát$/u;
const AGAIN = /^(?:này|đó|ấy)$/u;
/** "treo trên trần nhà", where nobody speaks of a floor: there that is the level from which all is measured. */
const CEILING =
  /(?<!\p{L}|đèn |quạt |vôi |mặt )(?:mặt )?trần(?: (?:nhà|phòng(?: học)?|hội trường|sân khấu))?(?! truồng|\p{L})/gu;
const FLOOR = /(?<!\p{L})(?:sàn|đất|nền|sân|bàn|hộp|bể|phòng [^.;]{0,30}(?:dài|hình|rộng))(?!\p{L})/u;
export const hangsFromCeiling = (text: string): boolean => text.search(CEILING) >= 0 && !FLOOR.test(text);
const AT = "(?:(?:điểm|vị trí) )?([A-Z])(?![\\p{L}'])";
const STRAIGHT_UP = new RegExp(
  `(?:bay|đi|lên|nâng)(?: theo phương)? thẳng đứng(?: lên)? từ ${AT}([^.;,A-Z]{0,30}?) (?:lên|đến|tới)(?: đến)? ${AT}`,
  "gu",
);
const THEN_LEVEL = new RegExp(
  `(?<=${AT}[^.;A-Z]{0,40}),? (?:rồi|sau đó|tiếp tục|và)(?: \\p{Ll}+){0,3}? (?:bay|đi|di chuyển)(?: theo phương)?(?: nằm)? ngang (\\d[\\d,]* ?k?m) (?:đến|tới) ${AT}`,
  "gu",
);
/** "bay thẳng đứng từ O lên A ở độ cao 300 m, rồi bay ngang 400 m đến B" */
const tellFlights = (text: string): string =>
  text
    .replace(
      THEN_LEVEL,
      (_, from: string, size: string, to: string) => `. ${from}${to} = ${size}. ${from}${to} nằm ngang`,
    )
    .replace(
      STRAIGHT_UP,
      (_, from: string, on: string, to: string) => `bay từ ${from}${on} đến ${to} ngay phía trên ${from},`,
    );
/** "cây sào dựa vào tường": what leans doesn't stand. */
export const layPoles = (text: string): string =>
  tellFlights(text).replace(
    /(?:(?:cây|cái|chiếc) )?(?:sào|gậy|tre)(?= [^.;]{0,40}(?:dựa|tựa|gác) )/gu,
    "thanh",
  );
export const levelCeiling = (text: string): string => text.replace(CEILING, "mặt đất");
/** What somebody stretches or leans is no way along the ground. */
const ROPES = /^(?:dây|thanh|thang|ván|gậy)$/u;
const NAMED_LEGS = /chân (?:[A-Z]['′]?\d?){2}(?:(?:, | và )(?:[A-Z]['′]?\d?){2}){2}/u;
const ROW = /thẳng hàng|nằm giữa/u;

export class Space {
  readonly faces: Faces;
  readonly sights: Sights;

  constructor(
    private readonly story: Relations,
    /** The level is over everything. */
    readonly isCeiling = false,
  ) {
    this.faces = new Faces(story);
    this.sights = new Sights(story);
  }

  /** Who is told to be where by the compass */
  readonly bearings: { readonly spot: Spot; readonly heading: number; readonly from?: Spot }[] = [];
  /** "ba điểm đó": those that were told together last */
  private group: readonly Spot[] = [];
  remember(item: Item): Item {
    const spots = item.refs.flatMap(({ spot }) => spot ?? []);
    if (spots.length > 1 && spots.length === item.refs.length) this.group = spots;
    return item;
  }

  /** Phrases that tell more here than in the plane */
  read(words: readonly Word[], from: number): Item | undefined {
    let at = from;
    while (/^(?:sort|count)$/.test(words[at]?.sign ?? "")) at += 1;
    const count = words[at - 1]?.value ?? 1;
    const speakOf = (refs: readonly Ref[], to: number): Item => ({ sign: "ref", refs, values: [], from, to });
    // "mặt phẳng miệng giỏ"
    const round = this.story.scene.things.findLast(({ kind }) => kind === "round");
    if (words[at]?.text === "mặt phẳng" && round && /^(?:rim|round)$/.test(words[at + 1]?.noun ?? ""))
      return speakOf([{ spot: round.top }], at + 2);
    const isGroup = words[at]?.noun === "here" && count > 1 && count === this.group.length;
    if (isGroup && AGAIN.test(words[at + 1]?.text ?? ""))
      return speakOf(
        this.group.map((spot) => ({ spot })),
        at + 2,
      );
    // "cách điểm xuất phát 60 m"
    if (STARTS.test(words[at]?.text ?? "") && words[at + 1]?.sign !== "name")
      return speakOf([{ spot: (this.story.start ??= {}) }], at + 1);
    // "các đầu chân"
    if (words[at]?.text === "đầu" && words[at + 1]?.text === "chân" && this.legs.length > 0)
      return speakOf(
        this.legs.map(({ foot }) => ({ spot: foot })),
        at + 2,
      );
    const legs = this.legsAt(words, at, count);
    if (!legs) return this.faces.read(words, from, at);
    return speakOf(
      this.legs.map((thing) => ({ thing })),
      legs.to,
    );
  }

  touching: readonly Spot[] = [];
  /** What dives, or hangs from a ceiling */
  readonly sunk: Spot[] = [];
  /** Of a tripod: they meet on top, and end on the ground. */
  private legs: readonly Thing[] = [];
  private legsAt(words: readonly Word[], at: number, count: number): { to: number } | undefined {
    if (words[at]?.text !== "chân" || words[at + 1]?.sign === "name") return undefined;
    let to = words[at + 1]?.sign === "of" ? at + 2 : at + 1;
    while (/^(?:sort|count)$/.test(words[to]?.sign ?? "")) to += 1;
    const isOwn = ON_LEGS.test(words[to]?.text ?? "") || (!!words[to]?.noun && MEET.test(this.story.text));
    // "… đặt trên mặt đất. Ba chân OA, OB, OC": who names them tells where they lead.
    if (NAMED_LEGS.test(this.story.text)) return undefined;
    if (this.legs.length === 0) {
      const isTripod =
        count > 2 && (isOwn || ON_LEGS.test(words.slice(0, at).findLast((word) => word.noun)?.text ?? ""));
      if (!isTripod) return undefined;
      const { scene, lows } = this.story;
      this.legs = Array.from({ length: count }, () => scene.add("way", "chân"));
      for (const leg of this.legs) {
        scene.merge(this.legs[0]!.top, leg.top);
        lows.push(leg.foot);
      }
      this.story.drawn.push(...this.legs);
    } else if (!/^(?:mỗi|các|cả|ba|bốn)$/iu.test(words[at - 1]?.text ?? "")) return undefined;
    return { to: isOwn ? to + 1 : at + 1 };
  }

  /** Which end of "cột OA" is its foot, where nobody has said it */
  settle(): void {
    const { scene, text, lows, highs } = this.story;
    // Eyes are as low as feet where nobody tells how high they are.
    for (const person of scene.things)
      if (person.kind === "person" && person.isTall && !EYE_LEVEL.test(text)) person.isTall = false;
    const stand = scene.things.find(({ head }) => head === "giá đỡ");
    if (stand && this.legs[0]) scene.merge(stand.top, this.legs[0].top);
    // "ba điểm chạm đất" of what has three legs
    const touching = this.touching.length === this.legs.length ? this.touching : [];
    for (const [i, spot] of touching.entries()) scene.merge(this.legs[i]!.foot, spot);
    // Such things stand evenly.
    if (this.legs.length > 0)
      this.story.facts.push(() =>
        this.legs.map(({ top, foot }) => this.story.names([top, foot])).join(" = "),
      );
    for (const { kind, pair, word = "" } of scene.things)
      if (kind === "way" && pair && word.includes("ngang"))
        this.story.facts.push(() => `${this.story.names(pair)} nằm ngang`);
    // "treo bởi ba sợi dây buộc vào ba điểm trên vành đèn": one hook holds them all.
    const isOnRim = (spot: Spot) => this.story.onRounds.some((one) => areSame(one, spot));
    const ropes = scene.things.filter(
      ({ kind, pair, top, foot }) => kind === "way" && !pair && isOnRim(top) !== isOnRim(foot),
    );
    const free = ropes.map(({ top, foot }) => (isOnRim(top) ? foot : top));
    if (free.length > 2 && /treo/u.test(text)) for (const end of free.slice(1)) scene.merge(free[0]!, end);
    const posts = scene.things.filter(
      ({ kind, pair, top, foot }) =>
        pair && /^(?:post|wall)$/.test(kind) && !real(top).name && !real(foot).name,
    );
    for (const { pair } of posts) {
      const [one, two] = pair!.map((end) => this.weigh(end)) as [number, number];
      if (one === two || pair!.some((end) => highs.includes(end) || lows.includes(end))) continue;
      highs.push(pair![one > two ? 0 : 1]);
    }
    // "Ba cọc AM, BN, CP … Tam giác ABC vuông tại A": what has a shape is on the ground.
    for (const [, name = ""] of text.replace(QUESTIONS, "").matchAll(SHAPED)) {
      const corners = namesIn(name).map((one) => scene.spotOf(one));
      const owners = corners.map((corner) => posts.find(({ pair }) => pair!.includes(corner)));
      const isOnPosts = new Set(owners).size === corners.length && owners.every((one) => one);
      if (isOnPosts && !corners.some((corner) => this.story.highs.includes(corner))) lows.push(...corners);
    }
  }

  /** Ropes lead down from a top; a foot is so far from others, and they are seen from there. */
  private weigh(end: Spot): number {
    const { scene, text } = this.story;
    const name = real(end).name!;
    const ropes = scene.things.filter(
      ({ kind, pair, top }) => kind === "way" && (pair?.includes(end) ?? areSame(top, end)),
    );
    const isLow = (one = "") => !!one && this.story.isLow(scene.spotOf(one));
    const gaps = [...text.matchAll(/(?<![\p{L}\d])([A-Z])([A-Z])(?= ?=)/gu)].filter(
      ([, one, two]) => (one === name && isLow(two)) || (two === name && isLow(one)),
    );
    const corners = [...text.matchAll(/góc ([A-Z])([A-Z])([A-Z])(?!\p{L})/gu)].filter(
      ([, one, at, two]) => at === name && isLow(one) && isLow(two),
    );
    return 3 * ropes.length - 2 * gaps.length - 3 * corners.length;
  }

  /** Ways by the compass that begin in different places, some of them in the air */
  tellLegs(): void {
    const { story } = this;
    for (const { spot, heading, from } of this.bearings) {
      const [post, more] = story.tall.filter(({ top }) => !areSame(top, spot));
      story.lose("a bearing from nobody knows where", !from && (!post || !!more));
      if (from ?? post) story.legs.push({ from: from ?? post!.foot, to: spot, heading, isSized: false });
    }
    const legs = story.legs.filter(({ heading }) => heading !== undefined);
    for (const { from, to } of legs)
      story.facts.push(() => (story.isLow(from) ? "" : `${story.names([from, to])} nằm ngang`));
    for (const [i, one] of legs.entries())
      for (const other of legs.slice(i + 1)) {
        const turn = Math.abs(one.heading! - other.heading!) % 180;
        const isFar = ![one.from, one.to].some((end) => areSame(end, other.from));
        const isBeside = turn === 0 && story.isLow(one.from) && story.isLow(other.from);
        story.lose("ways to nobody knows which side", isFar && (turn % 90 !== 0 || isBeside));
        if (isFar)
          story.facts.push(
            () =>
              `${story.names([one.from, one.to])} ${turn === 0 ? "song song" : "vuông góc"} với ${story.names([other.from, other.to])}`,
          );
      }
  }

  /** All that is on the ground */
  private lowered: readonly Spot[] = [];
  private hooks: readonly Spot[] = [];
  /**
   * "OM = ON = 45 m" of a tower that stands at O: whoever is so far from a foot stands on the ground, too. Of others nobody knows how
   * high they are.
   */
  tellRest(facts: readonly string[]): readonly string[] {
    const { story } = this;
    if (this.lowered.length === 0) return [];
    const isKnown = (spot: Spot) =>
      [...this.lowered, ...this.hooks].some((one) => areSame(one, spot)) || !!story.columnOf(spot);
    const isPlacing = (fact: string) =>
      PLACES.test(fact) &&
      // "A, B, H thẳng hàng": of these two must be known.
      (!ROW.test(fact) ||
        story.scene.named.filter((spot) => isKnown(spot) && fact.includes(real(spot).name!)).length > 1);
    const places = facts.filter(isPlacing).join(" ");
    const ropes = story.scene.things.flatMap(({ kind, head, pair, top, foot }) =>
      kind === "way" && ROPES.test(head) ? [pair ?? [top, foot]] : [],
    );
    const loose = story.scene.named.filter((spot) => !isKnown(spot) && !places.includes(real(spot).name!));
    const isNear = (spot: Spot) =>
      this.lowered.some((one) => {
        if (ropes.some((ends) => [spot, one].every((own) => ends.some((end) => areSame(end, own)))))
          return false;
        const [a, b] = [story.name(spot), story.name(one)];
        return facts.some((fact) =>
          new RegExp(
            `(?<![A-Z'])(?:${a}${b}|${b}${a})(?= =| tạo| vuông)|= (?:${a}${b}|${b}${a})(?!\\p{L})`,
            "u",
          ).test(fact),
        );
      });
    const isTold = (one: Spot, other: Spot) =>
      facts.some((fact) =>
        new RegExp(`(?:${story.names([one, other])}|${story.names([other, one])}) = `).test(fact),
      );
    const edges = story.tall.flatMap(({ top, foot }) => {
      const side = this.faces.openEdge(top, foot, isTold);
      return side ? [`${story.names([top, foot])} = 1,8${story.names(side)}`] : [];
    });
    const low = loose.filter(isNear).map(story.name);
    // "ba sợi dây nối từ điểm O trên trần nhà và buộc vào A, B, C": these hang, all as low.
    const hung = this.isCeiling
      ? loose.filter((spot) => !isNear(spot) && ropes.some((ends) => ends.some((end) => areSame(end, spot))))
      : [];
    const isHung = hung.length > 2 && /ngang/u.test(story.text);
    if (isHung)
      edges.push(
        `mặt phẳng (${story.names(hung.slice(0, 3))}) song song với ${GROUND}`,
        `${hung.map(story.name).join(", ")} nằm phía dưới ${GROUND}`,
      );
    const lost = isHung ? undefined : loose.find((spot) => !isNear(spot));
    story.lose(`nobody knows how high ${lost?.name} is`, !!lost);
    return [...edges, ...(low.length > 0 ? [`${low.join(", ")} thuộc ${GROUND}`] : [])];
  }

  /** Of what stands on it, and of its own points */
  tellGround(): readonly string[] {
    const { story } = this;
    const tall = story.tall.filter(
      (one, i, all) =>
        all.findIndex((other) => areSame(one.top, other.top) && areSame(one.foot, other.foot)) === i,
    );
    const feet = tall.map(({ foot }) => foot);
    const tops = tall.map(({ top }) => story.name(top));
    const isSunk = ({ top }: Thing) => this.isCeiling || this.sunk.some((spot) => areSame(spot, top));
    const sunk = tall.filter(isSunk).map(({ top }) => story.name(top));
    const risen = tops.filter((name) => !sunk.includes(name));
    // Where ropes meet, somebody has hung something up.
    const ropes = story.scene.things.flatMap(({ kind, pair, top, foot }) =>
      kind === "way" ? [pair ?? [top, foot]] : [],
    );
    for (const ends of story.reaches) {
      const loose = ends.filter((end) => !story.columnOf(end));
      if (loose.length === 1) story.lows.push(loose[0]!);
    }
    const hooks = story.scene.named.filter(
      (spot) => ropes.filter((ends) => ends.some((end) => areSame(end, spot))).length > 2,
    );
    const isTold = (spot: Spot) => story.lows.some((one) => areSame(one, spot));
    const standing = story.scene.things.flatMap(({ kind, foot, isTall }) =>
      /^(?:person|mover|spot)$/.test(kind) || (kind === "post" && !isTall) ? foot : [],
    );
    const low = [...story.lows, ...story.eyes, ...story.scene.named, ...standing].filter(
      (spot) =>
        real(spot).name &&
        story.isLow(spot) &&
        !feet.some((foot) => areSame(foot, spot)) &&
        (isTold(spot) || !hooks.some((hook) => areSame(hook, spot))),
    );
    const names = [...new Set(low.map(story.name))];
    this.lowered = [...low, ...feet];
    this.hooks = hooks;
    return [
      ...tall.map(({ top, foot }) => {
        const under = tall.find((one) => areSame(one.top, foot));
        return under
          ? `${story.name(foot)} nằm giữa ${story.name(under.foot)} và ${story.name(top)}`
          : `${story.names([top, foot])} vuông góc với ${GROUND} tại ${story.name(foot)}`;
      }),
      ...(names.length > 0 ? [`${names.join(", ")} thuộc ${GROUND}`] : []),
      ...(sunk.length > 0 ? [`${sunk.join(", ")} nằm phía dưới ${GROUND}`] : []),
      ...(tops.length > sunk.length + 1 ? [`${risen.join(", ")} nằm cùng phía đối với ${GROUND}`] : []),
    ];
  }
}

/** How readers of solids say the same */
const SAID: readonly (readonly [RegExp, string])[] = [
  [/([A-Z]['\d]?) nằm phía trên [A-Z]['\d]?(?:\. |$)/gu, ""],
  [/nằm ngang/gu, `song song với ${GROUND}`],
  [/thẳng đứng/gu, `vuông góc với ${GROUND}`],
  [/mặt đất/gu, GROUND],
  [/Nối/gu, "Vẽ"],
];
export const sayInSpace = (fact: string): string =>
  SAID.reduce((text, [form, plain]) => text.replace(form, plain), fact);
