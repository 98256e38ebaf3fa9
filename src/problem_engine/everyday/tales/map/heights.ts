/** What stands on what: keeps the ground and all that is upright on it until everything is told, and says it as geometry. */
import { namesIn } from "../../../text/say";
import { areSame, distinct, real, type Spot } from "../scene";
import type { Atlas, Ray } from "./atlas";
import { type Being, isPoint } from "./beings";
import { ANGLE_TOLD } from "./looks";

type Ends = readonly [Spot, Spot];
interface Upright {
  readonly top: Spot;
  readonly foot: Spot;
}

const YARD =
  /(?<!\p{L})(?:vườn|sân|ruộng|đất|nền|sàn|bãi|công viên|bể|hồ|ao)(?: \p{Ll}+){0,3} hình (?:chữ nhật|vuông|thoi|thang|bình hành|tam giác)(?: \p{Ll}+){0,2} ([A-Z]{3,4})(?!\p{L})/u;
const REACHES_DOWN = /thẳng đứng[^.;]*(?:xuống|đến|tới|chạm) (?:mặt )?(?:đất|sàn|sân|nước|biển|hồ)(?!\p{L})/u;

/** Places that have something in common */
class Shared {
  private readonly next = new Map<Spot, Spot>();
  of(spot: Spot): Spot {
    const next = this.next.get(spot);
    return next ? this.of(next) : spot;
  }
  has = (one: Spot, other: Spot): boolean => this.of(one) === this.of(other);
  join(one: Spot, other: Spot): void {
    if (!this.has(one, other)) this.next.set(this.of(one), this.of(other));
  }
}

export class Heights {
  constructor(protected readonly atlas: Atlas) {}

  readonly ground: Spot[] = [];
  readonly level: Ends[] = [];
  readonly uprights: Upright[] = [];
  /** Somebody told how high something is, and hasn't said yet what, or how much. */
  isOpen = false;
  /** Whoever is told of next is on the ground. */
  isGroundNext = false;
  /** On it the next post stands. */
  stage: Spot | undefined;
  /** Whose end a place is */
  bodyAt = (spot: Spot): Being | undefined =>
    this.atlas.beings.all.find(
      (one) => one.top && !one.line && !one.isLeaning && areSame(one.top, spot) && !areSame(one.spot, spot),
    );
  isUpper = (spot: Spot): boolean =>
    !!this.bodyAt(spot) || this.uprights.some(({ top }) => areSame(top, spot));

  onGround(spots: readonly Spot[]): void {
    this.ground.push(...spots.filter((spot) => !this.isUpper(spot)));
  }
  /** "hai thuyền thẳng hàng với chân tháp": all of them are down there. */
  readonly rows: (readonly Spot[])[] = [];
  private layRows(): void {
    const isFoot = (spot: Spot) => this.uprights.some(({ foot }) => areSame(foot, spot));
    for (const row of this.rows) if (row.some(isFoot) && !row.some(this.isUpper)) this.ground.push(...row);
  }
  isLevel = (ends: Ends): boolean => this.level.includes(ends);
  /** "hình chiếu H của A trên cột CD" */
  levelWith(spot: Spot, column: Ends): Spot {
    // "mép dưới B cao hơn tầm mắt 0,5 m … H là hình chiếu của mắt trên AB"
    const known = this.level
      .find((ends) => ends.some((end) => areSame(end, spot)))
      ?.find((end) => !areSame(end, spot));
    if (known) return known;
    const foot: Spot = {};
    const { tells, name, names } = this.atlas;
    this.level.push([spot, foot]);
    tells(() => `${name(foot)} thuộc đoạn ${names(column)}`);
    return foot;
  }
  lieLevel = (ends: Ends): void => void this.level.push(ends);

  /** "ban công C của tòa nhà": right above where that stands */
  stack = (top: Spot, foot: Spot): void => void this.uprights.push({ top, foot });

  /** The place on the ground right below another */
  under(spot: Spot): Spot {
    const rope = this.ropes.find(({ foot }) => areSame(foot, spot));
    if (rope) return this.groundUnder(rope.top);
    const body = this.bodyAt(spot);
    if (body) return this.standing(body).foot;
    const known = this.uprights.find(({ top }) => areSame(top, spot));
    if (known) return known.foot;
    // "dùng giác kế đặt tại C": above whoever looks through it
    const { all } = this.atlas.beings;
    const isHeld = all.some((one) => one.words[0] === "giác" && areSame(one.spot, spot));
    const holder = all.findLast(({ noun, words }) => noun === "person" && words[0] !== "giác");
    const foot = (isHeld && holder?.spot) || {};
    this.uprights.push({ top: spot, foot });
    return foot;
  }
  /** Below whatever stands on something else */
  groundUnder(spot: Spot, steps = 4): Spot {
    const foot = this.under(spot);
    return steps > 0 && !areSame(foot, spot) && this.isUpper(foot) ? this.groundUnder(foot, steps - 1) : foot;
  }
  /** What is on the ground is below itself. */
  footOf = (spot: Spot): Spot => (this.isUpper(spot) ? this.groundUnder(spot) : spot);
  /** From one place in the air to another */
  isFlown = (one: Spot, other: Spot): boolean =>
    this.level.some((ends) => [one, other].every((own) => ends.some((end) => areSame(own, end))));
  standing(body: Being): Upright {
    body.top ??= {};
    const known = this.uprights.find(({ top }) => top === body.top);
    const upright = known ?? { top: body.top, foot: body.spot };
    if (!known) this.uprights.push(upright);
    return upright;
  }

  /** "Cây cao", "chiều cao" */
  open(who: readonly Being[]): void {
    [this.isOpen, this.whose] = [true, who];
  }
  private whose: readonly Being[] = [];
  /** "Lan ở độ cao nào": not how tall she is */
  isPlace = false;
  /** "chiều cao CD", and of what it is may be told next. */
  isNamed = false;
  /** "chiều cao của tháp", "cao AB", "chiều cao AB của cây" */
  tellOf(who: readonly Being[]): void {
    const [one] = who;
    const ends = one?.line?.ends;
    const [before] = this.whose;
    const isHis = before && /^(?:post|person)$/.test(before.noun) && !before.pair && !real(before.spot).name;
    if (ends && isHis) {
      before.top ??= {};
      before.pair = ends;
    } else if (before?.line?.ends && one && isTall(one))
      this.atlas.beings.join(this.standUp(before.line.ends), one);
    // "chiều cao AH của mái", whose sides lean
    // "AH là độ cao của vị trí quan sát"
    else if (before?.line?.ends && one) this.standUp(before.line.ends);
    else this.whose = who;
    // "cao AB = 1,5 m": formulas are read elsewhere.
    if (ends) for (const each of this.whose) this.rayUp(each);
    [this.isOpen, this.isNamed] = [!ends, !!ends];
  }
  /** At the end of a clause */
  close(): void {
    this.isOpen = false;
  }
  /** Another sentence */
  begin(): void {
    [this.isOpen, this.isNamed, this.isGroundNext] = [false, false, false];
    this.stage = undefined;
    this.atlas.looks.begin();
  }
  /** From the feet of whoever is so high to their upper ends */
  raysUp(isAsked: boolean): readonly Ray[] {
    this.isOpen = false;
    // "Người đi hết dốc lên cao bao nhiêu": nobody stands there.
    const isKnown = ({ noun, words, line, spot, top }: Being) =>
      !isAsked || (line ? words.length === 0 : noun !== "person" || !!top || !!real(spot).name);
    // How long a slope is has been told, but not how high.
    const { isSteep } = this.atlas.looks;
    // "Cầu ST nằm ngang ở độ cao 40 m"
    const lies = ({ line }: Being) =>
      !!line?.ends && this.isPlace && this.level.some((ends) => ends === line.ends);
    const placed = (one: Being): Being =>
      lies(one)
        ? this.atlas.beings.at(this.atlas.name(one.line!.ends![0]))
        : this.isPlace && /^(?:person|rider)$/.test(one.noun) && !one.pair
          ? this.atlas.beings.at(this.atlas.name(one.spot))
          : one;
    return this.whose.filter((one) => isKnown(one) && !isSteep(one)).map((one) => this.rayUp(placed(one)));
  }
  standUp(ends: Ends): Being {
    const body = this.atlas.beings.stand(ends, "post");
    this.standing(body);
    return body;
  }
  private readonly ropes: Upright[] = [];
  /** "dây cáp BC thả thẳng đứng": it is called by where it hangs first, and ends above the ground. */
  hang([top, end]: Ends): void {
    if (REACHES_DOWN.test(this.atlas.text)) {
      this.uprights.push({ top, foot: end });
      return;
    }
    const { tells, name, names } = this.atlas;
    this.held.add(real(end));
    this.ropes.push({ top, foot: end });
    tells(() => `${names([top, end])} thẳng đứng. ${name(top)} nằm phía trên ${name(end)}`);
  }
  /** "Tàu ngầm lặn xuống": what is level is above it. */
  get isDiving(): boolean {
    return /(?<!\p{L})lặn(?!\p{L})/u.test(this.atlas.text);
  }
  surfaceAbove(spot: Spot): Spot {
    const known = this.uprights.find(({ foot }) => areSame(foot, spot))?.top;
    const top = known ?? {};
    if (!known) this.uprights.push({ top, foot: spot });
    this.held.add(real(spot));
    return top;
  }
  /** "độ sâu BH" */
  callDepth([one, other]: Ends): void {
    const isReached = (spot: Spot) => this.atlas.rays.some(({ who, end }) => who && areSame(end, spot));
    const [low, high] = isReached(other) ? [other, one] : [one, other];
    this.atlas.scene.merge(this.surfaceAbove(low), high);
  }
  /** "Trên nóc nhà có một cột ăng-ten", "người đứng ở D trên nóc nhà CD" */
  put(role: string, [place]: readonly Being[], subject: readonly Being[]): void {
    if (!place) return;
    const [own] = subject;
    if (role === "on" && place.noun === "wall" && this.atlas.walls.hang(subject.map(({ spot }) => spot)))
      return;
    // "Camera C gắn trên tường, cách chân tường H …"
    const isFixed = role === "on" && place.noun === "wall" && !place.top && !!own && !own.pair;
    if (isFixed && !own.line && real(own.spot).name) {
      this.atlas.walls.reach([own.spot], place);
      return;
    }
    // "Tượng AB đặt trên bệ BC"
    const isStacked = role === "on" && own?.noun === "post" && place.noun === "post" && own !== place;
    if (isStacked && (own.pair || !real(own.spot).name)) {
      own.top ??= {};
      place.top ??= {};
      this.atlas.scene.merge(own.spot, place.top);
      this.standing(own);
      this.standing(place);
    } else if (role === "on" && own?.pair && own !== place) this.atlas.scene.merge(own.spot, place.spot);
    else if (role === "on" && own && real(own.spot).name && !real(place.spot).name && this.bodyAt(place.spot))
      this.atlas.scene.merge(place.spot, own.spot);
    // "vào điểm K trên thân cây"
    else if (
      role === "on" &&
      this.atlas.ground &&
      place.noun === "post" &&
      !place.top &&
      own &&
      real(own.spot).name
    )
      this.uprights.push({ top: own.spot, foot: place.spot });
    else if (role === "on")
      this.stage = this.isUpper(place.spot) || this.bodyAt(place.spot) ? place.spot : undefined;
    else
      for (const { spot } of subject) {
        // "Chiếc bàn cao 0,8 m đặt ngay dưới bóng đèn": both are so high above one place.
        const isBetween =
          role === "below" &&
          [spot, place.spot].every((own) => this.uprights.some(({ top }) => areSame(top, own)));
        if (isBetween) this.atlas.scene.merge(this.under(spot), this.under(place.spot));
        else
          this.uprights.push(
            role === "below" ? { top: place.spot, foot: spot } : { top: spot, foot: place.spot },
          );
      }
  }
  stand(points: readonly Being[]): void {
    const [one] = points;
    if (this.isGroundNext && this.atlas.ground && one?.noun === "here")
      this.onGround(points.map(({ spot }) => spot));
    this.isGroundNext = false;
    if (this.stage && one?.noun === "post") one.top ??= {};
    if (this.stage && one?.top) this.atlas.scene.merge(one.spot, this.stage);
    if (one?.top) this.stage = undefined;
  }

  /** What two places are called that belong together: "một khoảng AC" */
  callEnds(spots: Ends, names: Ends): boolean {
    const { scene, beings } = this.atlas;
    const canBe = (spot: Spot, name: Spot) => {
      const own = beings.all.find((one) => one.pair && (one.spot === spot || one.top === spot))?.pair;
      return areSame(spot, name) || (own ? own.some((end) => areSame(end, name)) : !real(spot).name);
    };
    const [one, other] = names;
    const ways = [[one, other] as const, [other, one] as const].filter((way) =>
      way.every((name, i) => canBe(spots[i]!, name)),
    );
    const [way] = ways;
    if (way) for (const [i, name] of way.entries()) scene.merge(spots[i]!, name);
    if (way) this.onGround(spots);
    return !!way;
  }

  /** Places of which nobody says that they are on the ground */
  protected readonly held = new Set<Spot>();
  hold = (spot: Spot): void => void this.held.add(real(spot));
  private isHeld = (spot: Spot): boolean => [...this.held].some((one) => areSame(one, spot));
  /** "B cao hơn A 100 m": from the level of one to the other */
  rayAbove(lower: Spot, upper: Spot): Ray {
    // "đầu thang P thấp hơn M 1 m": where it leant, and where it does now
    if (this.atlas.ladders.hasSunk(upper, lower))
      return this.atlas.ray({ base: lower, end: upper, isSeen: true });
    const isLow = !this.isUpper(lower);
    const foot = isLow ? this.under(upper) : {};
    if (isLow && !this.isHeld(lower)) this.onGround([lower]);
    else if (isLow) return this.atlas.ray({ base: foot, end: upper, isSeen: true });
    else {
      this.uprights.push({ top: upper, foot });
      this.held.add(foot);
      this.level.push([lower, foot]);
    }
    return this.atlas.ray({ base: foot, end: upper, isSeen: true });
  }

  /** "mép sảnh B cao hơn mặt sân 0,5 m": a place that has a name is up there itself. */
  rayAboveGround = (own: Being): Ray => this.rayAbovePlace(own);
  protected rayAbovePlace = (own: Being): Ray =>
    isPoint(own) && !own.top && real(own.spot).name
      ? this.atlas.ray({ base: own.spot, end: this.under(own.spot), isSeen: true })
      : this.rayUp(own);

  /** From the foot of somebody, or from below him, to his upper end */
  rayUp = (own: Being): Ray => this.rayUpFrom(own);
  protected rayUpFrom = (own: Being): Ray => {
    const { noun, spot, line, top: end } = own;
    const body = line?.ends
      ? this.atlas.beings.stand(line.ends, "post")
      : /^(?:post|wall|person)$/.test(noun) || end
        ? own
        : this.bodyAt(spot);
    const { top, foot } = body ? this.standing(body) : { top: spot, foot: this.under(spot) };
    const known = this.atlas.rays.find(({ base, end }) => base === top && end === foot);
    return known ?? this.atlas.ray({ base: top, end: foot, isSeen: true });
  };

  /** "nhìn thấy ngọn cây trong gương" */
  reflect(mirror: Spot, look?: Ray): void {
    if (!look) return;
    const { base, end } = look;
    look.isSeen = false;
    for (const spot of [base, end]) this.atlas.ray({ base: mirror, end: spot, isSeen: true });
    const { tells, names, name } = this.atlas;
    tells(() => {
      const [here, there] = [this.under(base), this.under(end)];
      return `${name(mirror)} nằm giữa ${name(here)} và ${name(there)}. góc ${names([base, mirror, here])} = góc ${names([end, mirror, there])}`;
    });
  }

  isOnGround = (spot: Spot): boolean => this.ground.some((one) => areSame(one, spot));

  protected isLower = (one: Spot, other: Spot): boolean => this.isOnGround(one) && !this.isOnGround(other);
  /** Which end of each is the upper one: where nobody tells, the one that is named first */
  settle(): void {
    const { scene, beings } = this.atlas;
    for (const { pair, top, spot } of beings.all) {
      if (!pair || !top) continue;
      const [one, two] = pair;
      const isTurned =
        areSame(top, two) ||
        areSame(spot, one) ||
        (!areSame(top, one) && !areSame(spot, two) && this.isLower(one, two));
      scene.merge(top, isTurned ? two : one);
      scene.merge(spot, isTurned ? one : two);
    }
    // "Bạn Phương đứng ở P, dùng giác kế cao 1,5 m"
    const device = beings.all.find(({ words, top, spot }) => words[0] === "giác" && top && !real(spot).name);
    const user = beings.all.findLast(
      (one) => one.noun === "person" && one.words[0] !== "giác" && !one.top && !!real(one.spot).name,
    );
    if (device && user) scene.merge(device.spot, user.spot);
    this.atlas.looks.settle();
    // "Con mèo ở trên cành cây tại A cao 6 m … gốc cây C"
    const stumps = beings.all.filter(
      ({ noun, top, spot, pair }) =>
        /^(?:post|wall)$/.test(noun) && top && !pair && !real(top).name && real(spot).name,
    );
    const below = this.uprights.filter(({ top, foot }) => real(top).name && !real(foot).name);
    const isBare = ({ top }: Being) => this.atlas.rays.every(({ base, end }) => base !== top && end !== top);
    if (stumps.length === 1 && below.length === 1 && isBare(stumps[0]!) && /cành|cây/u.test(this.atlas.text))
      scene.merge(below[0]!.foot, stumps[0]!.spot);
    // "B cao hơn tầm mắt 0,5 m … cách tường MH, MH nằm ngang": on a wall only one place is as high as his eyes.
    for (const [eye, foot] of this.level)
      for (const [own, other] of this.level)
        if (areSame(eye, own) && !areSame(foot, other) && !(real(foot).name && real(other).name))
          scene.merge(foot, other);
    this.joinFeet();
  }
  /** What stands upright shares a plumb line, what lies level a height: two places that share both are one. */
  protected joinFeet(): void {
    const { scene } = this.atlas;
    const ground: Spot = {};
    const [plumbs, levels] = [new Shared(), new Shared()];
    for (const { top, foot } of this.uprights) plumbs.join(real(top), real(foot));
    for (const [one, other] of this.level) levels.join(real(one), real(other));
    // What has a name below it isn't down there.
    const isHigh = (spot: Spot) =>
      this.uprights.some(({ top, foot }) => areSame(top, spot) && !!real(foot).name && !areSame(foot, spot));
    const feet = this.uprights
      .map(({ foot }) => foot)
      .filter((foot) => !this.isUpper(foot) && !this.isHeld(foot));
    for (const spot of [...this.ground.filter((one) => !isHigh(one)), ...feet])
      levels.join(real(spot), ground);
    const all = distinct([
      ...this.uprights.flatMap(({ top, foot }) => [top, foot]),
      ...this.level.flat(),
      ...this.ground,
    ]);
    for (const [i, one] of all.entries())
      for (const other of all.slice(i + 1))
        if (!areSame(one, other) && plumbs.has(one, other) && levels.has(one, other)) scene.merge(one, other);
  }

  private tellSummits(): void {
    const { beings, tells, name, names } = this.atlas;
    for (const { spot, round, isUpper } of beings.summits) {
      this.atlas.rims.push({ spot });
      const side = isUpper ? "dưới" : "trên";
      tells(
        () => `${names([round.spot, spot])} thẳng đứng. ${name(round.spot)} nằm phía ${side} ${name(spot)}`,
      );
    }
  }

  /** What stands on each other, from the top down */
  protected columns(): readonly (readonly Spot[])[] {
    const known = this.uprights.filter(({ top, foot }) => !areSame(top, foot));
    const heads = known.filter(({ top }) => !known.some(({ foot }) => areSame(foot, top)));
    return distinct(heads.map(({ top }) => top)).map((head) => {
      const column = [head];
      for (let next: Upright | undefined; column.length < 5; column.push(next.foot)) {
        next = known.find(({ top }) => areSame(top, column.at(-1)!));
        if (!next) break;
      }
      return column;
    });
  }

  /** Whoever has a pair of names stands between them. */
  protected standUpAll(): void {
    for (const one of this.atlas.beings.all) {
      const { noun, pair, top, spot, isLeaning } = one;
      if (isLeaning) this.ground.push(spot);
      if (isLeaning) continue;
      // "B là gốc cây, C là ngọn cây"
      const isNamed = !!top && !areSame(top, spot) && !!real(top).name && !!real(spot).name;
      if (pair ? /^(?:post|wall|person)$/.test(noun) : isNamed && /^(?:post|wall)$/.test(noun))
        this.standing(one);
    }
    this.atlas.trees.tell();
  }

  /** "góc ACB = 90°" of three who stand on the ground beside a tower, or a post in a yard ABCD: no plane holds them all. */
  private checkFloor(): void {
    const { beings, scene, text } = this.atlas;
    const columns = this.columns();
    const people = beings.all.filter(({ noun }) => /^(?:person|mover)$/.test(noun)).map(({ spot }) => spot);
    const low = [...this.ground, ...columns.map((column) => column.at(-1)!), ...people];
    const isLow = (letter = "") => {
      const spot = scene.named.find((own) => own.name === letter);
      return !!spot && !this.isUpper(spot) && low.some((one) => areSame(one, spot));
    };
    const isFlat = [...text.matchAll(ANGLE_TOLD)].some(
      ([, one, at, other, size]) => !/^(?:0|180)$/.test(size!) && [one, at, other].every(isLow),
    );
    const yard = namesIn(YARD.exec(text)?.[1] ?? "");
    const isInYard = columns.some((column) => {
      const [top, foot] = [column[0]!, column.at(-1)!].map((spot) => real(spot).name ?? "");
      return yard.includes(foot!) && !!top && !yard.includes(top);
    });
    if (columns.length > 0 && (isFlat || isInYard))
      scene.lose("corners on the ground beside something upright");
  }

  tell(): void {
    const { beings, tells, name, names, text } = this.atlas;
    this.atlas.walls.hangPictures();
    this.standUpAll();
    const [left, right] = beings.rims;
    if (left && right) this.level.push([left, right]);
    this.onGround(beings.soles);
    this.settle();
    this.checkFloor();
    this.atlas.slopes.tell();
    this.atlas.flights.rise();
    this.layRows();
    this.tellSummits();
    this.atlas.shadows.tell();
    this.atlas.looks.tell();
    // Where nothing stands on it, nobody needs to know what is level.
    const isTold = /nằm ngang|phương ngang|song song với (?:mặt|nền|sàn)/u.test(text);
    const apex = this.isDiving ? undefined : this.apexOfLegs();
    if (apex) tells(() => `${name(apex)} nằm phía trên ${name(beings.soles[0] ?? this.ground[0]!)}`);
    const isStanding =
      isTold || !!apex || this.atlas.looks.areTold || this.uprights.length + beings.summits.length > 0;
    // Under water nothing stands on the ground.
    for (const spot of this.isDiving || !isStanding ? [] : this.lowered())
      if (!apex || !areSame(apex, spot)) tells(() => `${name(spot)} thuộc mặt đất`);
    for (const column of this.columns())
      tells(() => {
        const [top, ...more] = column.map(name);
        const foot = more.pop()!;
        const between = more.map((own) => `. ${own} nằm giữa ${top} và ${foot}`).join("");
        return `${top}${foot} thẳng đứng. ${top} nằm phía trên ${foot}${between}`;
      });
    for (const ends of isStanding ? this.level : []) tells(() => `${names(ends)} nằm ngang`);
  }

  /** "hai tấm ván AB và AC, hai chân B, C đặt trên sàn": where both meet, if nothing else tells that it is above */
  private apexOfLegs(): Spot | undefined {
    const { all, soles } = this.atlas.beings;
    const [one, other, more] = distinct(soles.length > 0 ? soles : this.ground);
    const along = (line: Being["line"]) => (line?.ends ? [...line.ends, ...line.on] : []);
    const isLeg = (line: Being["line"], top: Spot, foot?: Spot) =>
      !!foot && [top, foot].every((spot) => along(line).some((end) => areSame(end, spot)));
    const tops = all.flatMap(({ line }) => along(line));
    return more || this.uprights.length > 0
      ? undefined
      : tops.find(
          (top) =>
            !areSame(top, one ?? top) &&
            !areSame(top, other ?? top) &&
            [one, other].every((foot) => all.some(({ line }) => isLeg(line, top, foot))),
        );
  }

  /** What tells only that something is on the ground */
  isOfGround = (_: string): boolean => false;
  /** What has nothing to do with others but that all lie there */
  isAside = (_: string): boolean => false;
  /** What nobody has told of it, once all facts are known */
  tellRest = (_: readonly string[]): readonly string[] => [];

  protected leadsDown = (_: Ray): boolean => true;
  /** All that is on the ground */
  protected lowered(): ReadonlySet<Spot> {
    const { beings } = this.atlas;
    const isRaised = (spot: Spot) => this.uprights.some(({ top }) => areSame(top, spot));
    // Ropes from a top lead down to the ground.
    const isOnLine = (spot: Spot) =>
      beings.all.some(({ line }) => line?.on.some((one) => areSame(one, spot)));
    // "Từ cửa sổ C của một căn hộ"
    const isWindow = (spot: Spot) =>
      beings.all.some(
        ({ noun, words, spot: own }) => noun === "inner" && words.includes("cửa") && areSame(own, spot),
      );
    for (const { base, end } of this.atlas.rays.filter(this.leadsDown))
      for (const [one, other] of [
        [base, end],
        [end, base],
      ] as const)
        if (
          isRaised(one) &&
          !this.atlas.rims.some(({ spot }) => areSame(spot, other)) &&
          !isRaised(other) &&
          real(other).name &&
          !isOnLine(other) &&
          !isWindow(other) &&
          !beings.summits.some(({ spot }) => areSame(spot, other)) &&
          !this.level.some(
            (ends) =>
              ends.some((end) => areSame(other, end)) &&
              ends.some((end) => areSame(one, end) || isRaised(end)),
          ) &&
          !this.isHeld(other)
        )
          this.ground.push(other);
    return new Set(
      [
        ...this.ground,
        ...this.uprights.flatMap(({ foot }) => (isRaised(foot) || this.isHeld(foot) ? [] : foot)),
      ]
        .map(real)
        // "Trên đồi có tháp AB, B là chân tháp": the hill is below it.
        .filter((spot) => !this.uprights.some(({ top, foot }) => areSame(top, spot) && !areSame(foot, spot)))
        .filter((spot) => !this.atlas.slopes.holds(spot)),
    );
  }
}

export const isTall = (one: Being): boolean => isPoint(one) && /^(?:post|wall|person|air)$/.test(one.noun);
