/** What is seen from the side: the ground, what stands upright on it, who looks up or down, and shadows. */
import { namesIn } from "../../../text/say";
import { areSame, real, type Spot } from "../scene";
import type { Atlas, Ray } from "./atlas";
import { type Being, isPoint, type Line } from "./beings";
import { ANGLE_TOLD } from "./looks";

type Ends = readonly [Spot, Spot];
interface Upright {
  readonly top: Spot;
  readonly foot: Spot;
}

const YARD =
  /(?<!\p{L})(?:vườn|sân|ruộng|đất|nền|sàn|bãi|công viên|bể|hồ|ao)(?: \p{Ll}+){0,3} hình (?:chữ nhật|vuông|thoi|thang|bình hành|tam giác)(?: \p{Ll}+){0,2} ([A-Z]{3,4})(?!\p{L})/u;
const distinct = (spots: readonly Spot[]): readonly Spot[] => [...new Set(spots.map(real))];
const REACHES_DOWN = /thẳng đứng[^.;]*(?:xuống|đến|tới) (?:mặt )?đất/u;
const LAMP = /(?<!\p{L})(?:bóng đèn|đèn)(?!\p{L})/iu;

export class Heights {
  constructor(protected readonly atlas: Atlas) {}

  readonly ground: Spot[] = [];
  readonly level: Ends[] = [];
  readonly uprights: Upright[] = [];
  readonly shadows: { readonly owner: Being; readonly line: Being }[] = [];
  /** Somebody told how high something is, and hasn't said yet what, or how much. */
  isOpen = false;
  /** Whoever is told of next is on the ground. */
  isGroundNext = false;
  /** On it the next post stands. */
  stage: Spot | undefined;
  /** Whose end a place is */
  private bodyAt = (spot: Spot): Being | undefined =>
    this.atlas.beings.all.find(
      (one) => one.top && !one.line && areSame(one.top, spot) && !areSame(one.spot, spot),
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
  isAloft = (spot: Spot): boolean => this.isUpper(spot);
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
    else if (before?.line?.ends && one?.line) this.standUp(before.line.ends);
    else this.whose = who;
    // "cao AB = 1,5 m": formulas are read elsewhere.
    if (ends) for (const each of this.whose) this.rayUp(each);
    [this.isOpen, this.isNamed] = [!ends, !!ends];
  }
  /** At the end of a clause */
  close(): void {
    this.isOpen = false;
  }
  /** Things are fixed to a wall: none of them reaches the ground. */
  isOnWall = false;
  /** Another sentence */
  begin(): void {
    [this.isOpen, this.isNamed, this.isGroundNext] = [false, false, false];
    [this.stage, this.against] = [undefined, undefined];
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
    return this.whose.filter((one) => isKnown(one) && !isSteep(one)).map(this.rayUp);
  }
  standUp(ends: Ends): Being {
    const body = this.atlas.beings.stand(ends, "post");
    this.standing(body);
    return body;
  }
  /** "Thanh AB bắt vào tường": it doesn't reach the ground. */
  fix([top, end]: Ends): void {
    const { tells, name, names } = this.atlas;
    tells(() => `${names([top, end])} thẳng đứng. ${name(top)} nằm phía trên ${name(end)}`);
  }
  /** "sườn đồi dốc 15°": whoever is told of there is "phía dưới", or farther up. */
  slope(line: Line, degrees: number): void {
    this.slopes.push({ line, degrees });
  }
  private readonly onSlope: Spot[] = [];
  private readonly slopes: { readonly line: Line; readonly degrees: number }[] = [];
  private tellSlopes(): void {
    for (const { line, degrees } of this.slopes) {
      const [one, other, more] = distinct(line.on);
      if (!one || !other || more) this.atlas.scene.lose("a slope with nobody on it");
      if (!one || !other) continue;
      const [low, high] = /phía dưới|chân (?:dốc|đồi|núi)/u.test(this.atlas.text)
        ? [other, one]
        : [one, other];
      const corner: Spot = {};
      this.level.push([low, corner]);
      this.uprights.push({ top: high, foot: corner });
      this.held.add(real(corner));
      this.onSlope.push(low, high);
      this.atlas.angle(high, low, corner, degrees);
    }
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
  private readonly upward = new Set<Ray>();
  isRising = (ray: Ray): boolean => this.upward.has(ray);
  /** "bay thẳng đứng từ O lên A" */
  flyUp(ray: Ray): void {
    this.upward.add(ray);
    this.uprights.push({
      top: ray.end,
      // From where is told later.
      get foot() {
        return ray.base;
      },
    });
  }
  /** A balloon that has gone straight up goes on so, wherever it is seen next. */
  private rise(): void {
    const balloons = new Set(
      [...this.upward].flatMap(({ who }) =>
        who?.words.some((word) => /^(?:khí|khinh)/u.test(word)) ? who : [],
      ),
    );
    for (const { who, base, end } of this.atlas.rays)
      if (who && balloons.has(who) && !this.isFlown(base, end)) this.uprights.push({ top: end, foot: base });
  }
  /** "rồi bay ngang": on, and no higher */
  flyLevel({ base, end, before }: Ray): void {
    const foot: Spot = {};
    this.level.push([base, end]);
    this.uprights.push({ top: end, foot });
    const { tells, name } = this.atlas;
    if (before) tells(() => `${name(this.under(base))} nằm giữa ${name(before.base)} và ${name(foot)}`);
  }

  /** "Trên nóc nhà có một cột ăng-ten", "người đứng ở D trên nóc nhà CD" */
  put(role: string, [place]: readonly Being[], subject: readonly Being[]): void {
    if (!place) return;
    const [own] = subject;
    // "Cột CD dựng trên nóc nhà"
    if (this.isOnWall && role === "below") for (const { spot } of subject) this.held.add(spot);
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
  private isHeld = (spot: Spot): boolean => [...this.held].some((one) => areSame(one, spot));
  /** "B cao hơn A 100 m": from the level of one to the other */
  rayAbove(lower: Spot, upper: Spot): Ray {
    // "đầu thang P thấp hơn M 1 m": where it leant, and where it does now
    if (this.atlas.ladders.hasSunk(upper, lower))
      return this.atlas.ray({ base: lower, end: upper, isSeen: true });
    const isLow = !this.isUpper(lower);
    const foot = isLow ? this.under(upper) : {};
    if (isLow) this.onGround([lower]);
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

  /** "Cây gãy tại C, ngọn chạm đất tại B": the upper part is as long as it was. */
  private broken: { readonly body: Being; readonly crack: Spot; tip?: Spot } | undefined;
  crack(body: Being | undefined): void {
    if (!body) return;
    this.broken = { body, crack: {} };
    this.atlas.beings.crack = this.broken.crack;
    this.rayUp(body);
  }
  callBroken(spot: Spot): boolean {
    const { broken } = this;
    if (!broken || broken.tip) return false;
    const { top } = broken.body;
    // "ngọn cây C chạm đất ở chỗ cách gốc 4 m"
    if (real(broken.crack).name && top && real(top).name && !real(spot).name)
      this.atlas.scene.merge(top, spot);
    else if (real(broken.crack).name) broken.tip = spot;
    else this.atlas.scene.merge(broken.crack, spot);
    return true;
  }
  /** "Đoạn thân còn lại BC" */
  callStump([one, other]: Ends): boolean {
    const { broken } = this;
    if (!broken || real(broken.crack).name) return false;
    const isTurned = areSame(broken.body.spot, one);
    this.atlas.scene.merge(broken.crack, isTurned ? other : one);
    this.atlas.scene.merge(broken.body.spot, isTurned ? one : other);
    return true;
  }
  private tellBroken(): void {
    const { body, crack } = this.broken!;
    const tip = this.broken!.tip ?? body.top!;
    // "Cây tre AB gãy tại C, ngọn cây chạm đất tại D": where its top was has a name, too.
    const ends = body.pair;
    if (ends && tip !== body.top) {
      const isTurned = areSame(ends[0], body.spot) || this.isOnGround(ends[0]);
      const [was, foot] = isTurned ? [ends[1], ends[0]] : ends;
      const { scene, tells, names, name } = this.atlas;
      scene.merge(body.top!, was);
      scene.merge(body.spot, foot);
      delete body.pair;
      tells(
        () =>
          `${name(crack)} thuộc đoạn ${names([was, foot])}. ${names([crack, tip])} = ${names([crack, was])}`,
      );
    }
    const at = this.uprights.findIndex(({ top, foot }) => top === body.top && foot === body.spot);
    const height = this.atlas.rays.find(({ base, end }) => base === body.top && end === body.spot);
    if (at >= 0) this.uprights.splice(at, 1);
    this.uprights.push({ top: crack, foot: body.spot });
    body.top = crack;
    this.onGround([tip]);
    this.atlas.ray({ base: crack, end: tip, isSeen: true });
    const { tells, names, sizeOf } = this.atlas;
    if (!height?.length || ends) return;
    const { length } = height;
    delete height.length;
    height.isSeen = false;
    tells(() => `${names([crack, body.spot])} + ${names([crack, tip])} = ${sizeOf(length)}`);
  }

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

  /** "bóng của anh dài ra hay ngắn lại": the one that has been told of */
  shadowOf = (own: Being): Being | undefined =>
    this.atlas.beings.isUpright
      ? this.shadows.find(({ owner }) => areSame(owner.spot, own.spot))?.line
      : undefined;
  cast(owner: Being, line: Being): void {
    this.standing(owner);
    this.shadows.push({ owner, line });
  }

  protected isOnGround = (spot: Spot): boolean => this.ground.some((one) => areSame(one, spot));

  protected isLower = (one: Spot, other: Spot): boolean => this.isOnGround(one) && !this.isOnGround(other);
  /** Which end of each is the upper one: where nobody tells, the one that is named first */
  protected settle(): void {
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
  /** What is right below one top is one place. */
  protected joinFeet(): void {
    const { scene } = this.atlas;
    for (const one of this.uprights)
      for (const other of this.uprights)
        if (one !== other && areSame(one.top, other.top)) scene.merge(one.foot, other.foot);
  }

  /** "Chiếu lên tường … tại T": whatever is told next lies on it. */
  against: Being | undefined;
  /** "Thang chạm tường tại M": as far up as that the wall counts. */
  reach(spots: readonly Spot[], wall: Being): void {
    wall.top ??= {};
    // "tường GH"
    if (wall.pair) {
      const { tells, names } = this.atlas;
      const { top, spot: foot } = wall;
      for (const spot of spots) {
        this.uprights.push({ top, foot: spot }, { top: spot, foot });
        // Nobody tells how far it reaches beyond.
        tells(() => `${names([top, foot])} = 1,25${names([spot, foot])}`);
      }
      return;
    }
    for (const spot of spots) this.atlas.scene.merge(wall.top, spot);
    this.standing(wall);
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

  private tellShadows(): void {
    const { beings, tells, names, name, text } = this.atlas;
    const isLit = LAMP.test(text) && !/nắng|[Mm]ặt [Tt]rời/u.test(text);
    const hung = beings.all.find((one) => one.noun === "air" && one.words.includes("đèn"))?.spot;
    const lit = isLit
      ? (hung ?? beings.all.find((one) => one.top && one.words.includes("đèn"))?.top)
      : undefined;
    const rays = this.shadows.map(({ owner, line }) => [owner.top!, line.line!.ends![1]] as const);
    // "Cùng lúc đó cột đèn CD có bóng DF": no light comes from there.
    const lamp = lit && !rays.some(([top]) => areSame(top, lit)) ? lit : undefined;
    this.ground.push(...rays.map(([, tip]) => tip));
    if (lamp)
      for (const [top, tip] of rays) tells(() => `${[lamp, top, tip].map(name).join(", ")} thẳng hàng`);
    else if (rays[0] && rays[1])
      tells(() =>
        areSame(rays[0]![1], rays[1]![1])
          ? `${[rays[0]![1], rays[1]![0], rays[0]![0]].map(name).join(", ")} thẳng hàng`
          : `${names(rays[0]!)} // ${names(rays[1]!)}`,
      );
  }

  /** "Tấm biển CD gắn trên tường" */
  mount(body: Being, wall: Being): void {
    this.mounted = { body, wall };
  }
  private mounted: { readonly body: Being; readonly wall: Being } | undefined;
  /** "Bức tranh MN treo trên tường, mép dưới N ngang tầm mắt": so far as the wall is from whoever looks, N is. */
  private hangPictures(): void {
    const { beings, rays, scene } = this.atlas;
    const { mounted } = this;
    if (mounted && !mounted.wall.pair) {
      mounted.body.top ??= {};
      this.settle();
      scene.merge(mounted.wall.spot, this.groundUnder(mounted.body.spot));
    }
    const wall = beings.all.find(
      ({ noun, spot, pair }) => noun === "wall" && !pair && !real(spot).name,
    )?.spot;
    const ray = wall && rays.find(({ base, end }) => areSame(base, wall) || areSame(end, wall));
    const eye = ray && (areSame(ray.base, wall) ? ray.end : ray.base);
    const level = eye && this.level.find((ends) => ends.some((end) => areSame(end, eye)));
    const edge = level?.find((end) => !areSame(end, eye!));
    if (wall && edge) scene.merge(wall, edge);
  }

  /** Whoever has a pair of names stands between them. */
  protected standUpAll(): void {
    for (const one of this.atlas.beings.all)
      if (one.pair && /^(?:post|wall|person)$/.test(one.noun)) this.standing(one);
    if (this.broken) this.tellBroken();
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
    this.hangPictures();
    this.standUpAll();
    const [left, right] = beings.rims;
    if (left && right) this.level.push([left, right]);
    this.onGround(beings.soles);
    this.settle();
    this.checkFloor();
    this.tellSlopes();
    this.rise();
    this.layRows();
    this.tellSummits();
    this.tellShadows();
    this.atlas.looks.tell();
    // Where nothing stands on it, nobody needs to know what is level.
    const isTold = /nằm ngang|phương ngang|song song với (?:mặt|nền|sàn)/u.test(text);
    const isStanding = isTold || this.atlas.looks.areTold || this.uprights.length + beings.summits.length > 0;
    // Under water nothing stands on the ground.
    for (const spot of this.isDiving || !isStanding ? [] : this.lowered())
      tells(() => `${name(spot)} thuộc mặt đất`);
    for (const column of this.columns())
      tells(() => {
        const [top, ...more] = column.map(name);
        const foot = more.pop()!;
        const between = more.map((own) => `. ${own} nằm giữa ${top} và ${foot}`).join("");
        return `${top}${foot} thẳng đứng. ${top} nằm phía trên ${foot}${between}`;
      });
    for (const ends of isStanding ? this.level : []) tells(() => `${names(ends)} nằm ngang`);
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
    for (const { base, end } of this.atlas.rays.filter(this.leadsDown))
      for (const [one, other] of [
        [base, end],
        [end, base],
      ] as const)
        if (
          isRaised(one) &&
          !isRaised(other) &&
          real(other).name &&
          !isOnLine(other) &&
          !beings.summits.some(({ spot }) => areSame(spot, other)) &&
          !this.level.some((ends) => [one, other].every((own) => ends.some((end) => areSame(own, end)))) &&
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
        .filter((spot) => !this.onSlope.some((one) => areSame(one, spot))),
    );
  }
}

export const isTall = (one: Being): boolean => isPoint(one) && /^(?:post|wall|person|air)$/.test(one.noun);
