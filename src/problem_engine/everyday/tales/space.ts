/**
 * Stories whose feet don't stand in one line. The ground is a plane there, and whatever is flat and has named corners is another one:
 * "cách tấm kính 40 cm" is told of the plane through them.
 */

import { namesIn } from "../../text/say";
import type { Item } from "./phrases";
import type { Relations } from "./relations";
import { areSame, real, type Spot, type Thing } from "./scene";
import type { Word } from "./words";

interface Face {
  readonly word: string;
  readonly corners: readonly Spot[];
  /** The ground, or a table on its legs */
  readonly isLevel: boolean;
}

const GROUND = "mặt phẳng (α)";
/** Of these pieces of land nobody stands on any. */
const SHEETS = /tấm|giấy|bìa|vải|kính|khung|tranh|cánh|cửa|màn hình|bảng|bản đồ|mặt cắt/u;
const TABLES = /bàn|ghế|kệ|bục/u;
const FIGURES = /^(?:tam giác|tứ giác|hình (?:vuông|chữ nhật|thoi|bình hành|thang))$/u;
const TRAITS = /^(?:đều|vuông|cân)$/u;
/** "ba chân của giá đỡ" are lines, "ba chân cột" are points. */
const ON_LEGS = /^(?:giá(?: đỡ)?|kiềng|máy(?: ảnh| quay)?|camera|đèn|bàn|ghế)$/u;
const AGAIN = /^(?:này|đó|ấy)$/u;
const CALLS = /^(?:geometry|be|have|idle|sort|count|flat)$/;

export class Space {
  private readonly faces: Face[] = [];

  constructor(private readonly story: Relations) {}

  /** "Nền nhà là hình chữ nhật ABCD", "tấm kính tam giác ABC" */
  callFaces(words: readonly Word[]): void {
    for (const [i, { sign, text }] of words.entries()) {
      const names = sign === "name" && words[i + 1]?.text !== "=" ? namesIn(text) : [];
      if (names.length < 3) continue;
      const noun = words.slice(0, i).findLast((word) => !CALLS.test(word.sign));
      if (!noun?.noun || !/^(?:level|land|rim|way|spot|round)$/.test(noun.noun)) continue;
      const corners = names.map((name) => this.story.scene.spotOf(name));
      const isTable = TABLES.test(noun.text) && this.hasLegs(names);
      const isGround = /^(?:level|land|spot)$/.test(noun.noun) && !SHEETS.test(noun.text) && !isTable;
      if (isGround) this.story.lows.push(...corners);
      if (isTable) this.story.highs.push(...corners);
      this.faces.push({ word: noun.text.toLowerCase(), corners, isLevel: isGround || isTable });
    }
  }
  /** "bốn chân AE, BF, CG, DH": a table stands on them. */
  private hasLegs(corners: readonly string[]): boolean {
    const legs = /chân(?: \p{Ll}+){0,2} ((?:[A-Z]['′]?\d?){2}(?!\p{L}))/u.exec(this.story.text)?.[1];
    return !!legs && namesIn(legs).some((name) => corners.includes(name));
  }

  readonly centres: Spot[] = [];
  /** Who is told to be where by the compass */
  readonly bearings: { readonly spot: Spot; readonly heading: number; readonly from?: Spot }[] = [];
  /** "ba điểm đó": those that were told together last */
  private group: readonly Spot[] = [];
  remember(item: Item): Item {
    const spots = item.refs.flatMap(({ spot }) => spot ?? []);
    if (spots.length > 1 && spots.length === item.refs.length) this.group = spots;
    return item;
  }

  /** A flat thing that is spoken of again, and what only a figure in space needs of its shape */
  read(words: readonly Word[], from: number): Item | undefined {
    const put = (sign: Item["sign"], to: number, text: string, refs: readonly Spot[] = []): Item => ({
      sign,
      refs: refs.map((spot) => ({ spot })),
      values: [],
      from,
      to,
      text,
    });
    let at = from;
    while (/^(?:sort|count)$/.test(words[at]?.sign ?? "")) at += 1;
    const count = words[at - 1]?.value ?? 1;
    const { sign, noun, text = "" } = words[at] ?? {};
    // "mặt phẳng (ABC)"
    const inside =
      words[at + 1]?.sign === "open" && words[at + 3]?.sign === "close" ? words[at + 2] : undefined;
    const named =
      inside?.sign === "name" ? namesIn(inside.text).map((name) => this.story.scene.spotOf(name)) : [];
    if (text === "mặt phẳng" && named.length > 2)
      return put("face", at + 4, `mặt phẳng (${this.story.names(named)})`, named);
    // "mặt phẳng miệng giỏ"
    const round = this.story.scene.things.findLast(({ kind }) => kind === "round");
    if (text === "mặt phẳng" && round && /^(?:rim|round)$/.test(words[at + 1]?.noun ?? ""))
      return put("ref", at + 2, "", [round.top]);
    const legs = this.legsAt(words, at, count);
    if (legs) return { ...put("ref", legs.to, ""), refs: this.legs.map((thing) => ({ thing })) };
    const face = this.faceAt(words, at);
    if (face && (face.isLevel || words[at + 1]?.sign === "name")) return undefined;
    if (face) return put("face", at + 1, `mặt phẳng (${this.story.names(face.corners)})`, face.corners);
    // "bốn góc vườn", "ba điểm đó"
    const corners = this.cornersOf(words, at, count);
    if (corners) return put("ref", corners.to, "", corners.spots);
    if (noun === "here" && count > 1 && count === this.group.length && AGAIN.test(words[at + 1]?.text ?? ""))
      return put("ref", at + 2, "", this.group);
    if (noun === "centre" || sign === "halfway") {
      const [centre] = words[at + 1]?.sign === "name" ? namesIn(words[at + 1]!.text) : [];
      const next = centre ? at + 2 : at + 1;
      const of = this.faceAt(words, words[next]?.sign === "of" ? next + 1 : next);
      const spot = centre ? this.story.scene.spotOf(centre) : {};
      if (!of) return undefined;
      this.centres.push(spot);
      this.story.facts.push(() => `${this.story.name(spot)} là tâm của ${this.story.names(of.corners)}`);
      return put("ref", words[next]?.sign === "of" ? next + 2 : next + 1, "", [spot]);
    }
    if (sign !== "geometry") return undefined;
    if (text === "bằng nhau") return put("alike", at + 1, text);
    let to = at + 1;
    while (TRAITS.test(words[to]?.text ?? "")) to += 1;
    if (!FIGURES.test(text) || words[to]?.sign === "name") return undefined;
    const said = words.slice(at, to).map((word) => word.text);
    // "tam giác đều có cạnh bằng 90 cm"
    const size = words.findIndex(
      (word, i) => i >= to && !/^(?:near|idle|have|be|with|long)$/.test(word.sign),
    );
    const side = words.slice(to, size).some((word) => word.text === "cạnh") ? words[size] : undefined;
    const shape = put("shape", to, said.join(" "));
    return side?.sign === "length" ? { ...shape, to: size + 1, values: [side.value!] } : shape;
  }

  /** Of a tripod: they meet on top, and end on the ground. */
  private legs: readonly Thing[] = [];
  private legsAt(words: readonly Word[], at: number, count: number): { to: number } | undefined {
    if (words[at]?.text !== "chân" || words[at + 1]?.sign === "name") return undefined;
    let to = words[at + 1]?.sign === "of" ? at + 2 : at + 1;
    while (/^(?:sort|count)$/.test(words[to]?.sign ?? "")) to += 1;
    const isOwn = ON_LEGS.test(words[to]?.text ?? "");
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

  private faceAt(words: readonly Word[], at: number): Face | undefined {
    const text = words[at]?.noun && words[at].text.toLowerCase();
    return this.faces.findLast(({ word }) => word === text || (text && word.startsWith(`${text} `)));
  }
  private cornersOf(words: readonly Word[], at: number, count: number) {
    const face = this.faces.findLast(({ corners }) => corners.length === count);
    if (!face || !/^(?:góc|đỉnh|đỉnh góc)$/u.test(words[at]?.text ?? "")) return undefined;
    const next = words[at + 1]?.sign === "of" ? at + 2 : at + 1;
    const isOwn = /^(?:level|land)$/.test(words[next]?.noun ?? "") || !!this.faceAt(words, next);
    if (words[next]?.sign === "name") return undefined;
    return { spots: face.corners, to: isOwn ? next + 1 : at + 1 };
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
        story.lose("ways to nobody knows which side", isFar && turn % 90 !== 0);
        if (isFar)
          story.facts.push(
            () =>
              `${story.names([one.from, one.to])} ${turn === 0 ? "song song" : "vuông góc"} với ${story.names([other.from, other.to])}`,
          );
      }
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
    // Where ropes meet, somebody has hung something up.
    const ropes = story.scene.things.flatMap(({ kind, pair, top, foot }) =>
      kind === "way" ? [pair ?? [top, foot]] : [],
    );
    const hooks = story.scene.named.filter(
      (spot) => ropes.filter((ends) => ends.some((end) => areSame(end, spot))).length > 2,
    );
    const isTold = (spot: Spot) => story.lows.some((one) => areSame(one, spot));
    const low = [...story.lows, ...story.eyes, ...story.scene.named].filter(
      (spot) =>
        real(spot).name &&
        story.isLow(spot) &&
        !feet.some((foot) => areSame(foot, spot)) &&
        (isTold(spot) || !hooks.some((hook) => areSame(hook, spot))),
    );
    const names = [...new Set(low.map(story.name))];
    return [
      ...tall.map(({ top, foot }) => {
        const under = tall.find((one) => areSame(one.top, foot));
        return under
          ? `${story.name(foot)} nằm giữa ${story.name(under.foot)} và ${story.name(top)}`
          : `${story.names([top, foot])} vuông góc với ${GROUND} tại ${story.name(foot)}`;
      }),
      ...(names.length > 0 ? [`${names.join(", ")} thuộc ${GROUND}`] : []),
      ...(tops.length > 1 ? [`${tops.join(", ")} nằm cùng phía đối với ${GROUND}`] : []),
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
