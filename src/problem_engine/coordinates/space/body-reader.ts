/**
 * Reads what is told of cones, cylinders and frusta: "hình nón đỉnh S, đáy là đường tròn (O), bán kính đáy OA = 5, chiều cao 12". Each is
 * one or two circles about an axis, so that everything else can be told of these.
 */
import { distance } from "../../../common/vec3";
import { named, phrase } from "../../text/phrase";
import { END, LABEL, namesIn, run, said, say, words } from "../../text/say";
import { readAxialSection } from "./axial-sections";
import {
  areOne,
  type Body,
  type Circle,
  inscribed,
  sharesAxis,
  sharesBase,
  tipOf,
  touchesSide,
} from "./bodies";
import { kindOf } from "./body-names";
import { readPair } from "./body-pairs";
import { BodySizes } from "./body-sizes";
import { fitDome, SHARES_RIM, shareRim } from "./domes";
import * as make from "./formulas";
import type { MeasureReader } from "./measures";
import { beginBody, closeBody } from "./new-bodies";
import type { NounReader } from "./nouns";
import { on, parallel } from "./relations";
import { tellEnds } from "./round-lines";
import { roundAbout } from "./round-roles";
import { fitFigure } from "./round-verbs";
import type { Story } from "./story";
import { isKind, type Thing } from "./things";
import { addSwept } from "./turnings";
import { haveSameSizes, readTwinCones } from "./twin-cones";
import { readUnrolled } from "./unrolled";

const NOUN = say`(?<!(?<!\p{L})(?:hai|ba|bốn|các) )${said("count", "(?:(?:một|hai|cái|chiếc) )?")}(?:(?:hình|khối) )?${said("kind", "nón cụt|nón|trụ")}(?: tròn xoay)?${said("nth", "(?: thứ (?:nhất|hai))?")}${said("again", "(?: (?:này|đó|ấy|trên|nói trên|đã cho))?")}${END}(?: \([A-Z]\))?`;
/** "hình nón (N₁)" */
const BODY_NAME = phrase`\(${named("name", "[NHTC][₁₂₃\\d]")}\)`;
const OBJECT = say`(?:(?:có )?(?:dạng|kiểu) )(?=(?:hình|khối) (?:nón|trụ))`;
const JOIN = say`(?:(?:,|;|:|\)|\((?![A-Z]['\d]?\))|(?:và|có|với|biết|cho|gồm|lần lượt|được|nó|trong đó|sao cho|của nó)${END})~){1,4}`;

const ONE = `\\(?${named("one", LABEL)}${END}\\)?` as const;
const OTHER = `\\(?${named("other", LABEL)}${END}\\)?` as const;
const ROUND = words("(?:(?:hai|các) ){0,2}(?:(?:đường|hình) tròn )?");

const APEX = say`(?:chung )?đỉnh (?:(?:là|tại) )?${ONE}`;
/** "đỉnh là tâm O' của đáy trên": that of the cylinder around it */
const APEX_WITHIN = say`đỉnh (?:(?:là|tại|trùng với) )?tâm ${said("one", `(?:${LABEL}${END} )?`)}(?:của )?(?:một )?(?:(?:mặt|đường tròn) )?đáy${said("which", "(?: (?:trên|dưới|kia|còn lại))?")}${END}(?: (?:của )?(?:hình|khối) trụ${END})?`;
const BASE = say`(?:hai đường tròn (?=\([A-Z]'?\) bán)|(?:hai |(?:đường|hình) tròn )?(?:mặt )?đáy (?:(?:dưới|lớn) )?(?:(?:là|có) )?(?:một )?${ROUND}(?:có )?(?:tâm (?:là )?)?|tâm (?:của )?(?:(?:mặt|đường tròn|hình tròn) )?đáy (?:là )?)${ONE}(?! ?(?:,|và) [A-Z]['\d]? ?(?:là|lần)|[A-Z])`;
const BASES = say`(?:${ROUND}(?:mặt )?đáy (?:(?:là|có) )?${ROUND}(?:có )?(?:tâm )?|hai đường tròn (?:tâm )?|(?:hai )?tâm (?:của )?${ROUND}(?:hai )?(?:mặt )?đáy )(?:lần lượt )?(?:là )?(?:hai )?${ONE}(?: (?:và|,)|,) ?(?:tâm )?${OTHER}`;
const AXIS = say`(?:trục(?: đối xứng)?|đường cao|chiều cao)(?: là)? ${run("ends", 2)}(?! của (?:tam|hình th|hình b))`;
const TRIANGLE_HEIGHT = say`đường cao${END}`;
const BASE_IS = say`(?:hai )?(?:mặt )?đáy (?:lần lượt )?(?:là|trùng với)${END}(?= (?:(?:một|hai|các) )?đường tròn (?:ngoại|nội|giao))`;
const BRACKETED = say`(?:(?:đường|hình) tròn )?(?:\(|tâm )${named("one", LABEL)}${END}\)?`;
const LID = say`(?:tâm (?:của )?)?(?:mặt )?đáy (?:còn lại|trên|nhỏ|kia) (?:(?:là|có) )?(?:đường tròn )?(?:có )?(?:tâm (?:là )?)?${ONE}`;
const WITHIN = say`(?:(?:được|đặt|nằm|để|thả|vừa|khít|đủ) ){0,4}(?:nội tiếp(?: trong)?|(?<=(?:khít|đủ) )(?:bên )?trong)${END}`;
const AROUND = say`(?:(?:được )?ngoại tiếp|chứa (?:vừa |vừa đủ )?khít)${END}`;
const ABOUT_FIGURE = say`${said("side", "nội|ngoại")} tiếp${END}(?= (?:tam giác|tứ giác|hình (?:vuông|chữ nhật|thoi|thang)|lục giác|đáy))`;
const ALIKE = say`bằng nhau${END}`;
const IT = say`nó${END}`;
/** "đáy dưới nằm trên đáy của hình nón" */
const STANDS = say`(?:một |mặt )?đáy ${said("which", "(?:dưới |kia |còn lại )?")}(?:của hình trụ )?(?:nằm trên|thuộc|trùng với|trùng|nằm trong) (?:mặt (?:phẳng )?)?đáy${END}(?: (?:của )?(?:hình|khối) (?:nón|trụ)${END})?`;
const OWN_CENTRE = say`(?:,|và)? ?(?:có )?tâm ${ONE}`;
/** "Hình nón cụt này được cắt ra từ một hình nón đỉnh S" */
const CUT_FROM = say`(?:(?:được|là|phần|có|bị|khi|bằng cách|tạo thành|tạo ra|lấy|thu được|còn lại) ){0,5}(?:cắt (?:ra )?(?:từ )?|từ )(?:một )?(?:hình|khối) nón (?:có )?đỉnh (?:là )?${ONE}(?: (?:ban đầu|lớn))?(?:,? (?:bởi|bằng) (?:một )?mặt phẳng song song với (?:mặt )?đáy${END})?`;
/** "Hình nón có chung đáy với hình trụ" */
const SHARES_BASE = say`(?:có )?(?:chung|cùng)(?: một)? (?:mặt )?đáy${said("which", "(?: (?:trên|dưới))?")} với${END}(?= (?:hình|khối) (?:nón|trụ))`;
const TOUCHES = say`(?:tiếp xúc|chạm|cắt) (?:với )?${said("word", "(?:(?:sườn|đoạn|cạnh) )?")}${run("line", 2)} (?:của (?:hình|khối) nón )?(?:tại|ở) ${ONE}`;

const TOUCHES_SIDE = say`(?:(?:,|và|cùng|đồng thời) ?){0,3}tiếp xúc (?:với )?(?:(?:tất cả|mọi|các|cả) ){0,3}(?:sườn|mặt (?:xung quanh|bên))(?: (?:của )?(?:nó|(?:hình|khối) (?:nón cụt|nón|trụ)))?${END}(?! [A-Z])`;

const OWN_SIZE = say`(?:,|và|có|với)? ?bán kính (?:${LABEL}${LABEL} ?=|(?:là |bằng )?\d)`;

/** "đáy nằm trong mặt phẳng (P)" */
const LIES_IN = say`(?:mặt )?đáy (?:nằm )?(?:trong|trên|thuộc)${END}(?= (?:mặt phẳng )?\([A-Zα-ω]\))`;

export class BodyReader {
  private readonly sizes: BodySizes;

  constructor(
    private readonly nouns: NounReader,
    measures: MeasureReader,
  ) {
    this.sizes = new BodySizes(nouns, measures);
  }

  private get story(): Story {
    return this.nouns.story;
  }

  /** "đỉnh S nằm trên d": the point on which the last words end. */
  named: readonly Thing[] = [];

  private round: Thing | undefined;
  /** "(O) bán kính 6 và (O') bán kính 3": the circle of which the next words speak. */
  private focus: Circle | undefined;
  /** Those of bodies that lie in others. */
  private readonly inner = new Set<Circle>();

  /** `round` is the circle or sphere of which the sentence speaks. */
  read(round?: Thing): boolean {
    const { nouns, story } = this;
    if (!story.hasBodies) return false;
    [this.named, this.round, this.focus] = [[], round, undefined];
    if (isKind(round, "sphere") && nouns.attempt(() => this.fits(round) || this.touchesSide(round))) {
      this.named = [round];
      return true;
    }
    if (nouns.attempt(() => readTwinCones(nouns) || readUnrolled(nouns, this.sizes))) return true;
    nouns.take(OBJECT);
    const noun = nouns.cursor.take(NOUN);
    if (!noun) {
      const last = story.bodies.at(-1);
      return last !== undefined && this.details(last) > 0;
    }
    const kind = kindOf(noun.kind);
    if (/hai/i.test(noun.count)) return this.areAlike(kind);
    const alike = story.bodies.filter((body) => body.kind === kind);
    const nth = noun.nth ? alike[/hai/i.test(noun.nth) ? 1 : 0] : alike.at(-1);
    const name = nouns.cursor.take(BODY_NAME)?.name;
    const called = name ? story.bodyNames.get(name) : undefined;
    // "Hình nón (N₂)" after "hình nón (N₁)"
    const isAnother = name && !called && nth && [...story.bodyNames.values()].includes(nth);
    const known = called ?? (isAnother || /một/i.test(noun.count) ? undefined : nth);
    if (known) {
      if (name) story.nameBody(name, known);
      this.details(known);
      return true;
    }
    const swept = addSwept(kind, story);
    // "Hình nón đó", and none was told: what makes it was not understood.
    if (!swept && noun.again) return false;
    const body = swept ?? beginBody(kind, this.story);
    if (name) story.nameBody(name, body);
    this.details(body);
    if (!swept) closeBody(body, this.story);
    return true;
  }

  /** "Hai hình nón bằng nhau", both told before */
  private areAlike(kind: Body["kind"]): boolean {
    const { nouns, story } = this;
    const [one, other] = story.bodies.filter((body) => body.kind === kind).slice(-2);
    if (!one || !other || !nouns.take(ALIKE)) return false;
    story.require(haveSameSizes(one, other));
    return true;
  }

  // -- What is told of it

  private details(body: Body): number {
    const { nouns } = this;
    const next = () =>
      nouns.attempt(() => {
        nouns.take(JOIN);
        const before = this.named;
        this.named = [];
        this.sizes.drawn = [];
        const isRead = this.detail(body);
        const { drawn } = this.sizes;
        // "hai sườn SA, SB"
        if (drawn.length > 0) this.named = [...before.filter(({ kind }) => kind === "line"), ...drawn];
        if (!isRead) this.named = before;
        return isRead;
      });
    let count = 0;
    while (next()) count += 1;
    return count;
  }

  private detail(body: Body): boolean {
    const { nouns } = this;
    if (this.ends(body) || this.neighbours(body) || this.bases(body)) return true;
    // "Quay tam giác ABC quanh AB. Kẻ đường cao AH": of the triangle
    const axis = body.isSwept && nouns.cursor.see(TRIANGLE_HEIGHT) ? undefined : nouns.cursor.take(AXIS);
    if (axis) return this.axis(body, axis.ends);
    return readAxialSection(body, nouns, this.sizes) || this.sizes.read(body, this.focus, this.round);
  }

  /** "đỉnh S", "hai đáy là (O) và (O')" */
  private ends(body: Body): boolean {
    const { story } = this;
    const { cursor } = this.nouns;
    const { kind, circles, top } = body;
    const [base, lid] = circles as [Circle, Circle?];
    if (kind === "cone" && this.nouns.attempt(() => this.apexWithin(body))) return true;
    const apex = kind === "cone" ? cursor.take(APEX) : undefined;
    if (apex) {
      const point = story.get("point", apex.one);
      story.equate(point, top);
      this.named = [point];
      return true;
    }
    // "hai đáy là (O) và (O'), (O) cũng là …" tells of the first one again.
    const next = lid && this.focus === base ? cursor.see(BRACKETED) : undefined;
    const told = next && story.find(next.one, "circle");
    const another = next && !(told && areOne(told, base)) ? cursor.take(BRACKETED) : undefined;
    if (another) {
      this.focus = lid;
      this.name(lid!, another.one);
      return true;
    }
    const tip = kind === "frustum" ? cursor.take(CUT_FROM) : undefined;
    if (tip) {
      story.equate(story.get("point", tip.one), tipOf(body));
      return true;
    }
    // "Tâm hai đáy là O và O'" may tell of two cones.
    const [twin, last] = story.bodies
      .slice(-2)
      .map((one) => (one.kind === "cone" ? one.circles[0] : undefined));
    const [first, second] = lid ? [base, lid] : [twin, last];
    const bases = first && second && cursor.take(BASES);
    if (bases) {
      this.focus = first;
      this.name(first, bases.one);
      this.name(second, bases.other);
      this.named = [first, second];
      return true;
    }
    return false;
  }

  private apexWithin({ circles: [base], top }: Body): boolean {
    const { story, cursor } = this.nouns;
    const found = cursor.take(APEX_WITHIN);
    const seats = story.bodies.findLast(({ kind }) => kind === "cylinder")?.circles;
    if (!found || !seats) return false;
    const [name] = namesIn(found.one);
    const point = name ? story.get("point", name) : null;
    if (point) story.equate(point, top);
    const stand = (seat: Circle) => {
      if (!areOne(make.centreOf(seat), top)) story.equate(top, make.centreOf(seat));
    };
    if (!/kia|còn/i.test(found.which)) stand(seats[/dưới/i.test(found.which) ? 0 : 1]!);
    else story.postpone(() => stand(seats.findLast((seat) => !areOne(seat, base!))!));
    this.named = point ? [point] : [];
    return true;
  }

  /** What it shares with other solids, and on what it stands. */
  private neighbours(body: Body): boolean {
    const { nouns, story } = this;
    const { cursor } = nouns;
    const { circles } = body;
    const [base, lid] = circles as [Circle, Circle?];
    if (nouns.attempt(() => nouns.take(SHARES_RIM) && shareRim(circles, story))) return true;
    if (nouns.attempt(() => readPair(body, story, cursor))) return true;
    if (nouns.attempt(() => this.fits(body)) || nouns.attempt(() => this.surrounds())) return true;
    const shared = nouns.attempt(() => {
      const found = cursor.take(SHARES_BASE);
      const other = found && this.solid();
      if (!other || other === body || !("circles" in other)) return null;
      const own = other.circles[/trên/i.test(found.which) ? 1 : 0];
      if (found.which && own) story.equate(base, own);
      else story.require(sharesBase(body, other));
      return true;
    });
    if (shared) return true;
    const host = story.bodies.findLast((other) => other !== body);
    const stands = host && cursor.take(STANDS);
    if (stands) {
      const own = /kia|còn/i.test(stands.which) ? lid : base;
      story.require(sharesAxis(body, host, own));
      // "một đáy nằm trên đáy hình nón và có tâm O"
      const centre = own && cursor.take(OWN_CENTRE);
      if (centre) this.name(own, centre.one);
      return true;
    }
    const plane = nouns.attempt(() => nouns.take(LIES_IN) && nouns.one());
    if (isKind(plane, "plane")) {
      story.equate(plane, make.planeOf(base));
      return true;
    }
    return false;
  }

  /** "đáy trên là (O')", "đáy là đường tròn ngoại tiếp tam giác ABC" */
  private bases({ circles }: Body): boolean {
    const { nouns, story } = this;
    const { cursor } = nouns;
    const [base, lid] = circles as [Circle, Circle?];
    const upper = lid && cursor.take(LID);
    if (upper) {
      // "đáy trên là (O), đáy nhỏ là (I)"
      const isTold = story.things.some(
        ({ name, kind }, i, all) =>
          kind === "point" && name !== upper.one && name && areOne(all[i]!, make.centreOf(lid)),
      );
      const own = isTold ? base : lid;
      this.focus = own;
      this.name(own, upper.one);
      return true;
    }
    const touched = lid && !isKind(this.round, "sphere") && cursor.take(TOUCHES);
    if (touched) {
      const [a, b] = nouns.points(touched.line);
      tellEnds(touched.word, [a!, b!], null, story);
      const point = story.get("point", touched.one);
      story.require(on(point, story.line(a!, b!)));
      story.require(on(point, lid));
      return true;
    }
    const told = nouns.attempt(() => {
      const found = cursor.take(BASE_IS);
      const drawn = found ? nouns.group((thing) => isKind(thing, "circle")) : [];
      return drawn.length === (/hai/i.test(found?.text ?? "") ? 2 : 1) && (drawn as Circle[]);
    });
    if (told) {
      for (const [i, circle] of told.entries()) story.equate(circles[i] ?? base, circle);
      return true;
    }
    const own = cursor.take(BASE);
    if (own) {
      this.focus = base;
      this.name(base, own.one);
      // "đỉnh S và đường tròn đáy (H) thuộc mặt cầu"
      if (!/^tâm/i.test(own.text)) this.named = [base];
      return true;
    }
    return false;
  }

  /** "(O)" is the circle about O, unless it is one that was told before. */
  private name(circle: Circle, name: string): void {
    const { story } = this;
    const told = story.find(name, "circle");
    const isInner = this.inner.has(circle);
    // A cylinder in a cone is thinner, a roof wider than its tower: both circles are about O.
    const host =
      isKind(told, "circle") && story.bodies.find(({ circles }) => circles.some((one) => areOne(one, told)));
    const isWider = () =>
      this.nouns.cursor.see(OWN_SIZE) !== undefined &&
      host !== false &&
      host?.circles.some((one) => story.isWidthTold(one));
    if (isKind(told, "circle") && host && (isInner || isWider())) {
      story.equate(story.get("point", name), make.centreOf(circle));
      if (!isInner) story.postpone(() => story.require(parallel(make.planeOf(circle), make.planeOf(told))));
      return;
    }
    if (told) story.equate(circle, told);
    if (!told || told.isOpen) {
      this.named = [story.get("point", name)];
      story.equate(story.get("point", name), make.centreOf(circle));
      if (!told) story.equate(story.get("circle", name), circle);
    }
  }

  /** "chiều cao SO = 3", "trục OO'" */
  private axis(body: Body, names: string): boolean {
    const { kind, circles, top } = body;
    const { story, nouns } = this;
    const [a, b] = nouns.points(names);
    // "đường kính đáy AB, chiều cao AD"
    const isOnRim = (point: Thing) =>
      story.conditions.some(
        ({ things }) =>
          things.includes(point) && things.some((thing) => circles.some((circle) => areOne(circle, thing))),
      );
    if (kind !== "cone" && isOnRim(a!)) {
      tellEnds("sườn", [a!, b!], null, story);
      return this.sizes.measured([a!, b!], (at) => distance(at(a!), at(b!)));
    }
    const centre = make.centreOf(circles[0]!);
    // "SO" and "OS" are the same axis, "OO'" begins in the base.
    const isTurned = areOne(a!, centre) || areOne(b!, top);
    const isUp = kind === "cone" ? !isTurned : areOne(a!, top) || areOne(b!, centre);
    const [high, low] = isUp ? [a!, b!] : [b!, a!];
    story.equate(high, top);
    story.equate(low, centre);
    // "đường tròn (O')" is known from here on.
    for (const [i, { name }] of (kind === "cone" ? [low] : [low, high]).entries())
      if (name && !story.find(name, "circle")) story.equate(story.get("circle", name), circles[i]!);
    story.join(a!, b!);
    this.sizes.measured([a!, b!], (at) => distance(at(a!), at(b!)), body);
    return true;
  }

  private solid(): Body | Thing<"sphere"> | null {
    const { nouns, story } = this;
    const noun = nouns.cursor.take(NOUN);
    if (noun) {
      const kind = kindOf(noun.kind);
      const alike = story.bodies.filter((body) => body.kind === kind);
      const known = /nhất/i.test(noun.nth) ? alike[0] : alike.at(-1);
      if (known) return known;
      if (noun.again) return null;
      const body = beginBody(kind, this.story);
      this.details(body);
      closeBody(body, this.story);
      return body;
    }
    if (nouns.take(IT)) return story.bodies.at(-1) ?? null;
    const sphere = nouns.one();
    return isKind(sphere, "sphere") ? sphere : null;
  }

  /** "(đáy là đường tròn (O)) ngoại tiếp tam giác ABC" */
  private surrounds(): boolean {
    const { nouns, focus } = this;
    const side = focus && nouns.cursor.take(ABOUT_FIGURE)?.side;
    const figure = side && roundAbout("circle", /nội/i.test(side))(nouns)[0];
    if (!figure) return false;
    nouns.story.equate(focus, figure);
    return true;
  }

  /** "tiếp xúc với mọi đường sinh" */
  private touchesSide(ball: Thing<"sphere">): boolean {
    const body = this.story.bodies.at(-1);
    if (!body || !this.nouns.take(TOUCHES_SIDE)) return false;
    this.story.require(touchesSide(ball, body));
    return true;
  }

  /** "nội tiếp hình nón" */
  private fits(one: Body | Thing<"sphere">): boolean {
    const { nouns, story } = this;
    const isWithin = nouns.take(WITHIN);
    if (!isWithin && !nouns.take(AROUND)) return false;
    if ("circles" in one && isWithin && fitDome(nouns, one)) return true;
    if ("circles" in one && fitFigure(nouns, one, isWithin)) return true;
    const other = this.solid();
    const condition = other && other !== one && (isWithin ? inscribed(one, other) : inscribed(other, one));
    if (!condition) return false;
    story.require(condition);
    const within = isWithin ? one : other;
    if ("circles" in within && "circles" in one && "circles" in other)
      for (const circle of within.circles) this.inner.add(circle);
    return true;
  }
}
