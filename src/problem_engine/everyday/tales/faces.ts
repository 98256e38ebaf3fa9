/**
 * Flat things with named corners: a yard, a table top, a door, the screen of a laptop. Each is a plane of its own: "cách tấm kính 40 cm" is
 * told of the plane through its corners. On some of them one stands, and they are the ground.
 */

import { namesIn } from "../../text/say";
import { sidesAlike } from "./formulas";
import type { Item } from "./phrases";
import type { Relations } from "./relations";
import { areSame, type Spot } from "./scene";
import type { Word } from "./words";

interface Face {
  readonly word: string;
  readonly corners: readonly Spot[];
  /** The ground, or a table on its legs */
  readonly isLevel: boolean;
}

/** Of these pieces of land nobody stands on any. */
const SHEETS =
  /nắp|tấm|miếng|giấy|bìa|vải|kính|khung|tranh|cánh|cửa|màn hình|bàn phím|bảng|bản đồ|mặt cắt|trần|mái|sách|vở/iu;
/** Everybody knows their shape. */
const OBLONG = /cửa|màn hình|bàn phím|bảng|bìa|sách|vở|tấm (?:pin|kính|ván|gỗ|tôn)|giấy/iu;
const TABLES = /bàn(?! phím)|ghế|kệ|bục/iu;
const FIGURES = /^(?:tam giác|tứ giác|hình (?:vuông|chữ nhật|thoi|bình hành|thang))$/u;
const TRAITS = /^(?:đều|vuông|cân)$/u;
/** What stands between a thing and the name of its corners */
const CALLS = /^(?:geometry|be|have|of|idle|sort|count|flat|proper|noun)$/;
const ENDS = "(?:[A-Z]['′]?\\d?){1,2}(?:(?:, | và )[A-Z]['′]?\\d?)*";
/** "P và Q đến vị trí P' và Q'" */
const MOVES = new RegExp(
  `(${ENDS}) (?:(?:lần lượt|chuyển|dời|di|dịch|quay|đi) )*(?:đến|tới|sang|thành)(?: (?:các|hai))?(?: (?:vị trí|điểm))?(?: mới)? (${ENDS})(?!\\p{L})`,
  "gu",
);
/** "căng một tấm bạt phẳng qua bốn đầu cột A', B', C', D'" */
const STRETCHED =
  /(?:tấm|mái|miếng) \p{Ll}+(?: \p{Ll}+)? phẳng [^.;,A-Z]{2,40}((?:[A-Z]['′]?\d?, ){3,}[A-Z]['′]?\d?)(?!\p{L})/gu;
const OPENED = /(?:mở|quay|xoay|nghiêng)(?: ra)?(?: (?:một|góc))* (\d+)° so với/u;
const MIDDLE =
  /(?:trọng )?tâm ([A-Z]['′]?) của (?:một )?(tam giác(?: đều)?|hình (?:vuông|chữ nhật|thoi)) ((?:[A-Z]['′]?\d?){3,4})(?!\p{L})/gu;
/** "hai hình chữ nhật ABCD và ABEF vuông góc với nhau" */
const SQUARE = /((?:[A-Z]['′]?\d?){3,4}) và ((?:[A-Z]['′]?\d?){3,4}) vuông góc(?: với nhau)?(?! với)/gu;
const ALIKE = /hai (?:hình|tấm|mặt|mái|cánh)(?: \p{Ll}+){0,3} bằng nhau/u;

const isFlat = ({ noun, text }: Word): boolean =>
  (/^(?:level|land|rim|way|spot|round|here)$/.test(noun ?? "") && text !== "góc") || /^cửa sổ/iu.test(text);

export class Faces {
  private readonly all: Face[] = [];
  /** Points in the middle of a face */
  readonly centres: Spot[] = [];

  constructor(private readonly story: Relations) {}

  /** "Nền nhà là hình chữ nhật ABCD", "Màn hình của chiếc laptop là …", "cánh cửa ABCD … mở đến vị trí ABEF" */
  call(words: readonly Word[], sentence: string): void {
    for (const [i, { sign, text }] of words.entries()) {
      const names = sign === "name" && words[i + 1]?.text !== "=" ? namesIn(text) : [];
      if (names.length < 3) continue;
      const before = words.slice(words.slice(0, i).findLastIndex((word) => !CALLS.test(word.sign)) + 1, i);
      // "Một chiếc bàn có mặt bàn là hình vuông ABCD"
      const own = before.slice(
        before.findLastIndex(({ sign: how, text: word }) => how === "have" || word === "gồm") + 1,
      );
      // "tấm thạch cao": whatever it is made of
      const sheet = before.find((word) => /^(?:tấm|miếng|mảnh)$/iu.test(word.text));
      const thing = own.find(isFlat) ?? before.find(isFlat) ?? (sheet && { ...sheet, noun: "land" as const });
      if (!thing || words[i - 1]?.text === "góc") continue;
      const isShaped = [...before, ...words.slice(i + 1, i + 3)].some((word) => word.sign === "geometry");
      if (thing.noun === "here") this.turn(names);
      else this.add(thing, names, isShaped);
    }
    const moves = new Map(
      [...sentence.matchAll(MOVES)].flatMap(([, from = "", to = ""]) => {
        const [olds, news] = [from, to].map((list) => namesIn(list.replace(/,| và |\s/gu, ""))) as [
          string[],
          string[],
        ];
        return olds.map((old, i) => [old, news[i] ?? old] as const);
      }),
    );
    const was = this.all.findLast(
      ({ corners }) => corners.filter(({ name }) => moves.has(name!)).length === 2,
    );
    if (was) this.turn(was.corners.map(({ name }) => moves.get(name!) ?? name!));
    for (const [, list = ""] of sentence.matchAll(STRETCHED)) this.tell(`${list} đồng phẳng`);
    const both = ALIKE.test(sentence) ? this.all.slice(-2) : [];
    if (both.length === 2) this.tell(...sidesAlike(both.map(({ corners }) => corners.map(this.story.name))));
  }
  private add({ text, noun }: Word, names: readonly string[], isShaped: boolean): void {
    const corners = names.map((name) => this.story.scene.spotOf(name));
    const isTable = TABLES.test(text) && this.hasLegs(names);
    // "mặt sàn A'B'C'D'" of a house on posts
    const isHigh = isTable || names.every((name) => name.endsWith("'"));
    const isGround = /^(?:level|land|spot)$/.test(noun!) && !SHEETS.test(text) && !isHigh;
    if (isGround) this.story.lows.push(...corners);
    if (isHigh || (!isGround && this.story.space?.isCeiling)) this.story.highs.push(...corners);
    if (!isShaped && names.length === 4 && OBLONG.test(text))
      this.tell(`Cho hình chữ nhật ${names.join("")}`);
    this.all.push({ word: text.toLowerCase(), corners, isLevel: isGround || isHigh });
    this.story.hasThings = true;
  }
  /** "khung" of "bốn đỉnh của một khung hình vuông" */
  private shaped = "";
  /** "bốn cọc tạo thành hình vuông" */
  form(corners: readonly Spot[], shape: string): void {
    this.all.push({ word: this.shaped || shape, corners, isLevel: !this.shaped });
    this.shaped = "";
  }
  /** "ngay phía trên tâm O của tam giác LMN": the point stays in the sentence. */
  cutMiddles(typed: string): string {
    const sentence = typed.replace(SQUARE, (_, one: string, other: string) => {
      this.tell(`mặt phẳng (${one}) vuông góc với mặt phẳng (${other})`);
      return `${one} và ${other}`;
    });
    return sentence.replace(MIDDLE, (_, name: string, shape: string, corners: string) => {
      const spot = this.story.scene.spotOf(name);
      this.centres.push(spot);
      this.story.facts.push(() => `${name} là tâm của ${shape} ${corners}`);
      return name;
    });
  }
  /** It has turned about the edge that both have. */
  private turn(names: readonly string[]): void {
    const was = this.all.findLast(
      ({ corners }) =>
        corners.length === names.length && corners.filter(({ name }) => names.includes(name!)).length === 2,
    );
    if (!was) return;
    const corners = was.corners.map(this.story.name);
    this.tell(`Cho hình chữ nhật ${names.join("")}`, ...sidesAlike([corners, names]));
    // "mở ra 45° so với lúc đóng"
    const at = corners.findIndex((corner) => !names.includes(corner));
    const hinge = [at - 1, at + 1]
      .map((i) => corners.at(i % corners.length)!)
      .find((one) => names.includes(one));
    const turn = OPENED.exec(this.story.text)?.[1];
    if (turn && hinge) this.tell(`góc ${corners[at]}${hinge}${names[at]} = ${turn}°`);
  }
  private tell(...facts: readonly string[]): void {
    for (const fact of facts) this.story.facts.push(() => fact);
  }
  /** "bốn chân AE, BF, CG, DH": a table stands on them. */
  private hasLegs(corners: readonly string[]): boolean {
    const legs = /chân(?: \p{Ll}+){0,2} ((?:[A-Z]['′]?\d?){2}(?!\p{L}))/u.exec(this.story.text)?.[1];
    return !!legs && namesIn(legs).some((name) => corners.includes(name));
  }

  /** The edge of an upright door, of which nobody tells how high it is, beside one that was told */
  openEdge(top: Spot, foot: Spot, isTold: (one: Spot, other: Spot) => boolean): readonly Spot[] | undefined {
    if (isTold(top, foot)) return undefined;
    return this.all.flatMap(({ corners }) => {
      const at = corners.findIndex((corner) => areSame(corner, foot));
      const [one, other] = [1, 3].map((step) => corners[(at + step) % 4]);
      if (corners.length !== 4 || at < 0 || ![one, other].some((end) => areSame(end!, top))) return [];
      const beside = areSame(one!, top) ? other! : one!;
      return isTold(foot, beside) ? [[foot, beside]] : [];
    })[0];
  }
  /** What so many ropes can hold */
  heldBy = (ropes: number): readonly Spot[] | undefined =>
    this.all.find(({ corners, isLevel }) => !isLevel && corners.length === ropes)?.corners;

  /** A flat thing that is spoken of again, its corners and its middle, and shapes that have no name */
  read(words: readonly Word[], from: number, at: number): Item | undefined {
    const put = (sign: Item["sign"], to: number, refs: readonly Spot[] = [], text = ""): Item => ({
      sign,
      refs: refs.map((spot) => ({ spot })),
      values: [],
      from,
      to,
      ...(text && { text }),
    });
    const asPlane = (corners: readonly Spot[], to: number) => put("face", to, corners);
    const { sign, text = "" } = words[at] ?? {};
    // "mặt phẳng (ABC)"
    const [open, name, close] = words.slice(at + 1, at + 4);
    if (text === "mặt phẳng" && open?.sign === "open" && name?.sign === "name" && close?.sign === "close")
      return asPlane(
        namesIn(name.text).map((one) => this.story.scene.spotOf(one)),
        at + 4,
      );
    // "sao cho ABC là tam giác đều cạnh 80 cm"
    const next = words[at + 1]?.sign === "be" ? at + 2 : at + 1;
    const told = sign === "name" && namesIn(text).length > 2 ? this.shapeAt(words, next) : undefined;
    if (told) {
      const corners = namesIn(text).map((one) => this.story.scene.spotOf(one));
      this.form(corners, told.text);
      this.tell(`Cho ${told.text} ${text}${told.size ? ` cạnh ${this.story.sizeOf(told.size)}` : ""}`);
      // "ABCD là hình vuông tâm O"
      const [noun, middle] = words.slice(told.to, told.to + 2);
      const centre = noun?.noun === "centre" && middle?.sign === "name" ? middle.text : "";
      if (centre) this.tell(`${centre} là tâm của ${text}`);
      return put("ref", centre ? told.to + 2 : told.to, corners);
    }
    const face = this.faceAt(words, at);
    const isNamed = words[at + 1]?.sign === "name";
    if (face && isNamed && namesIn(words[at + 1]!.text).length === face.corners.length)
      return asPlane(face.corners, at + 2);
    if (face && (face.isLevel || isNamed)) return undefined;
    if (face) return asPlane(face.corners, at + 1);
    const corners = this.cornersOf(words, at);
    if (corners) return put("ref", corners.to, corners.spots);
    if (words[at]?.noun === "centre" || sign === "halfway") {
      const [centre] = isNamed ? namesIn(words[at + 1]!.text) : [];
      const next = centre ? at + 2 : at + 1;
      const of = words[next]?.sign === "of" ? next + 1 : next;
      // "ở tâm O dựng cột đèn": of the only ground there is
      const isAlone = !!centre && of === next && words[of]?.sign !== "noun";
      const levels = this.all.filter(({ isLevel }) => isLevel);
      const whole = this.faceAt(words, of) ?? (isAlone && levels.length === 1 ? levels[0] : undefined);
      // "tâm của hình vuông đó": who makes it, is told elsewhere.
      const size = FIGURES.test(words[of]?.text ?? "") ? (words[of]!.text === "tam giác" ? 3 : 4) : 0;
      const spot = centre ? this.story.scene.spotOf(centre) : {};
      if (!whole && size === 0) return undefined;
      this.centres.push(spot);
      if (whole?.corners.every((corner) => this.story.lows.includes(corner))) this.story.lows.push(spot);
      this.story.facts.push(() => {
        const face = whole ?? this.all.findLast(({ corners }) => corners.length === size);
        this.story.lose("the middle of nobody knows what", !face);
        return face ? `${this.story.name(spot)} là tâm của ${this.story.names(face.corners)}` : "";
      });
      return put("ref", isAlone ? next : of + 1, [spot]);
    }
    if (text === "bằng nhau") return put("alike", at + 1, [], text);
    const shape = this.shapeAt(words, at);
    if (!shape || words[shape.to]?.sign === "name") return undefined;
    const owner = words[at - 1];
    this.shaped = owner?.noun === "land" && SHEETS.test(owner.text) ? owner.text.toLowerCase() : "";
    return { ...put("shape", shape.to, [], shape.text), values: shape.size ? [shape.size] : [] };
  }

  /** "một tam giác đều có cạnh bằng 90 cm" */
  private shapeAt(words: readonly Word[], from: number) {
    const at = words[from]?.sign === "count" ? from + 1 : from;
    if (!FIGURES.test(words[at]?.text ?? "")) return undefined;
    let to = at + 1;
    while (TRAITS.test(words[to]?.text ?? "")) to += 1;
    const text = words
      .slice(at, to)
      .map((word) => word.text)
      .join(" ");
    const size = words.findIndex(
      (word, i) => i >= to && !/^(?:near|idle|have|be|with|long)$/.test(word.sign),
    );
    const side = words.slice(to, size).some((word) => word.text === "cạnh") ? words[size] : undefined;
    return side?.sign === "length" ? { text, to: size + 1, size: side.value! } : { text, to, size: 0 };
  }

  private faceAt(words: readonly Word[], at: number): Face | undefined {
    const text = words[at]?.noun && words[at].text.toLowerCase();
    return this.all.findLast(({ word }) => word === text || (text && word.startsWith(`${text} `)));
  }
  /** "bốn góc vườn" */
  private cornersOf(words: readonly Word[], at: number) {
    const next = words[at + 1]?.sign === "of" ? at + 2 : at + 1;
    // "đến các đỉnh của bồn hoa"
    const face = /^(?:các|mỗi|từng)$/u.test(words[at - 1]?.text ?? "")
      ? this.faceAt(words, next)
      : this.all.findLast(({ corners }) => corners.length === words[at - 1]?.value);
    if (!face || !/^(?:góc|đỉnh|đỉnh góc)$/u.test(words[at]?.text ?? "")) return undefined;
    const isOwn = /^(?:level|land)$/.test(words[next]?.noun ?? "") || !!this.faceAt(words, next);
    if (words[next]?.sign === "name") return undefined;
    return { spots: face.corners, to: isOwn ? next + 1 : at + 1 };
  }
}
