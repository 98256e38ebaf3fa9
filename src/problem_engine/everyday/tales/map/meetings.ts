/** Where things meet and touch, what lies in a row, halfway or right below, and what joins them. */
import { namesIn } from "../../../text/say";
import { areSame, real } from "../scene";
import { canMove, isPoint, isRound } from "./beings";
import type { Clause } from "./clause";
import type { Figures } from "./figures";
import { isTall } from "./heights";
import type { Levels } from "./levels";
import type { Places } from "./places";
import { type Acts, type Desk, Topic } from "./topic";
import type { Ways } from "./ways";

export class Meetings extends Topic {
  constructor(
    desk: Desk,
    private readonly clause: Clause,
    private readonly ways: Ways,
    private readonly levels: Levels,
    private readonly figures: Figures,
    private readonly places: Places,
  ) {
    super(desk);
  }

  readMiddle(): void {
    const { atlas, focus } = this;
    const { beings, mentions } = atlas;
    // "trung điểm M, N của các cạnh AB, BC"
    const isCalled = mentions.isName(focus.at) && namesIn(focus.words[focus.at]!.text).length === 1;
    const called = isCalled ? mentions.read(focus.at) : undefined;
    focus.at = called?.to ?? focus.at;
    const start = focus.signAt(focus.at) === "of" ? focus.at + 1 : focus.at;
    // "D là trung điểm của AC, AB vuông góc với AC"
    const isOne =
      mentions.isName(start) &&
      focus.signAt(start + 1) === "stop" &&
      (called?.who ?? focus.subject).length < 2;
    const of = isOne
      ? { who: [beings.lineOf(focus.words[start]!.text)], to: start + 1 }
      : mentions.read(start);
    // "tại trung điểm O của mỗi chân"
    const isEach = /^mỗi$/iu.test(focus.words[start]?.text ?? "") && this.lines.both;
    const halved = isEach ? isEach : (of?.who.flatMap(({ line }) => line ?? []) ?? []);
    const pairs = halved.flatMap(({ ends }) => (ends ? [ends] : []));
    // "Tấm ván AB được đỡ tại trung điểm O"
    const [line] = this.lines.named;
    if (called && pairs.length === 0 && line?.ends) pairs.push(line.ends);
    else focus.at = of?.to ?? focus.at;
    if (pairs.length === 0) return;
    focus.isTold = true;
    const isOwn = !called && focus.role === "be" && focus.about.length > 0;
    // "đến điểm M là trung điểm của CD"
    const own = called?.who ?? (isOwn ? focus.subject : pairs.map(() => beings.add("here")));
    for (const [i, ends] of pairs.entries()) {
      const middle = own[Math.min(i, own.length - 1)]!;
      atlas.tells(() => `${atlas.name(middle.spot)} là trung điểm của ${atlas.names(ends)}`);
    }
    if (!isOwn) this.places.put({ who: own, to: focus.at });
  }

  /** "hình chiếu của A và B trên bờ kênh" */
  private readProjection(): void {
    const { atlas, focus } = this;
    const { beings, scene, heights, mentions } = atlas;
    const behind = (at: number, signs: RegExp) => (signs.test(focus.signAt(at) ?? "") ? at + 1 : at);
    // "Hình chiếu H của khinh khí cầu trên mặt đất"
    const isCalled = mentions.isName(focus.at) && /^(?:of|from)$/.test(focus.signAt(focus.at + 1) ?? "");
    const called = isCalled ? mentions.read(focus.at) : undefined;
    const of = mentions.read(behind(called?.to ?? focus.at, /^(?:of|from)$/));
    const at = of && behind(of.to, /^(?:on|to)$/);
    const isLevel = at !== undefined && focus.words[at]?.noun === "level";
    const on = at === undefined || isLevel ? undefined : mentions.read(at);
    // "trên thân cây AB"
    const own = on?.who[0];
    const line = own?.line ?? (own?.pair && { ends: own.pair, on: [], feet: [] });
    const isColumn = beings.all.some(
      ({ pair, top, spot }) =>
        top && line?.ends?.every((end) => (pair ?? [top, spot]).some((own) => areSame(own, end))),
    );
    // What hangs in the air is above the ground.
    const isTop = focus.words.slice(focus.at, of?.to).some(({ noun }) => noun === "top");
    // "nhìn thấy nó": whatever it is called by now, it hangs there.
    const isAir = beings.all.some(
      ({ noun, spot }) => noun === "air" && !!of?.who[0] && areSame(spot, of.who[0].spot),
    );
    const isHung = beings.isUpright && (isAir || isTop) && !isColumn;
    // "chân đường cao AH"
    const ends = of?.who[0]?.line?.ends;
    if (ends && beings.isUpright) {
      focus.at = of.to;
      const { spot } = heights.standUp(ends);
      this.places.put({ who: [beings.add("here", [], { spot })], to: focus.at });
      return;
    }
    if (!of || !(isLevel || line)) {
      this.clause.isGeometry = true;
      return;
    }
    focus.at = on?.to ?? at! + 1;
    const spots = of.who.filter(isPoint).map(({ spot }) => spot);
    // "H, K là hình chiếu của M trên Ox, Oy"
    const lines = on?.who.flatMap((one) => one.line ?? []) ?? [];
    const isSpread = spots.length === 1 && lines.length > 1 && !isColumn && !isHung;
    const feet = isSpread
      ? lines.map((own) => this.lines.dropOn(spots[0]!, own).base)
      : spots.map((spot) =>
          isColumn
            ? heights.levelWith(spot, line!.ends!)
            : line && !isHung
              ? this.lines.dropOn(spot, line).base
              : isLevel
                ? heights.groundUnder(spot)
                : heights.under(spot),
        );
    // "Tính độ cao KH của khí cầu, H là hình chiếu của K trên AB": only the last one
    const { about, last } = focus;
    const told = about.length > feet.length && feet.length === 1 && last ? [last.being] : about;
    const names = called?.who ?? (focus.role === "be" ? told : []);
    for (const [i, foot] of feet.entries()) if (names[i]) scene.merge(names[i].spot, foot);
    if (called || focus.role !== "be")
      this.places.put({ who: feet.map((spot) => beings.add("here", [], { spot })), to: focus.at });
  }

  /** "Sợi dây tiếp xúc với ròng rọc tại A và đi thẳng đến M" */
  private touch(): void {
    const { focus, atlas, lines } = this;
    const round = atlas.mentions.read(focus.pastWith);
    const at = round && focus.signAt(round.to) === "at" ? atlas.mentions.read(round.to + 1) : undefined;
    const line = focus.about[0]?.line;
    const [ring, place] = [round?.who[0], at?.who[0]];
    // "Đầu thang chạm tường", "đầu A chạm đất"
    if (atlas.beings.isUpright && ring && (ring.noun === "wall" || atlas.ladders.isLeaning(ring))) {
      focus.at = round!.to;
      // "Thang chạm tường tại E"
      const ladder = place && focus.about.find((one) => one.line && one.top);
      if (ladder && !real(ladder.top!).name) {
        focus.at = at!.to;
        atlas.scene.merge(ladder.top!, place.spot);
      }
      atlas.walls.reach(ladder ? [place.spot] : focus.places, ring);
      return;
    }
    if (focus.words[focus.at]?.noun === "level") {
      focus.at += 1;
      // "thả dây chạm đất ở C"
      const place = focus.signAt(focus.at) === "at" ? atlas.mentions.read(focus.at + 1)?.who : undefined;
      if (place && focus.about.some(({ line }) => line))
        atlas.heights.onGround(place.map(({ spot }) => spot));
      // "Thang chạm đất tại F"
      const ladder = focus.about.find((one) => one.line && one.top);
      if (place?.[0] && ladder && !real(ladder.spot).name) atlas.scene.merge(ladder.spot, place[0].spot);
      atlas.heights.onGround(focus.places);
      return;
    }
    // "mỗi lần chạm băng, góc tới bằng góc phản xạ": it goes nowhere.
    if (ring?.noun === "bank" && focus.before(focus.at - 1, 1)[0]?.text.endsWith("lần")) {
      focus.at = round!.to;
      return;
    }
    // "bi đập vào thành bàn AB tại I": that is where it gets.
    if (!line && !(ring && isRound(ring)) && focus.about.some(canMove)) {
      // "bật lại chạm băng AB tại F": another way begins there.
      if (!focus.isGoing || focus.open.some(({ end }) => real(end).name)) this.ways.setOut();
      focus.role = "to";
      this.figures.hasBounced = true;
      return;
    }
    // "điểm cao nhất C của thùng xe chạm vào cổng", "thùng xe chạm vòm cổng tại M", which is half a circle
    const { arch } = atlas;
    if (!line && arch && ring && (ring.noun === "post" || isRound(ring))) {
      for (const spot of place ? [place.spot] : focus.places)
        atlas.tells(() => `${atlas.name(spot)} thuộc ${arch}`);
      // "vòm hầm"
      focus.at = at && place ? at.to : round!.to + Number(focus.words[round!.to]?.sign === "noun");
      if (isRound(ring) && !real(ring.spot).name) atlas.beings.all.splice(atlas.beings.all.indexOf(ring), 1);
      return;
    }
    // "Đưa hai đầu A, B chạm vào thành trong của miệng lọ": that isn't drawn.
    if (!line && !ring && !place) {
      // "Cái ao hình tròn tiếp xúc với bốn cạnh của khu vườn" is.
      if (focus.about.some(isRound)) focus.lose("what a circle touches");
      return;
    }
    if (!line || !ring || !isRound(ring) || !place) {
      this.clause.isGeometry = true;
      return;
    }
    focus.at = at!.to;
    line.on.push(place.spot);
    line.feet.push(place.spot);
    atlas.tells(
      () => `${atlas.lineName(line)} tiếp xúc với ${lines.sayAll([ring])} tại ${atlas.name(place.spot)}`,
    );
  }

  /** "Tia nắng qua đỉnh A và đỉnh C gặp mặt sân tại O" */
  private reachLevel(): boolean {
    const { focus, atlas, lines } = this;
    const at = focus.pastWith;
    const light = atlas.beings.all.findLast(({ noun, line }) => noun === "light" && !line?.ends)?.line;
    const place = focus.signAt(at + 1) === "at" ? atlas.mentions.read(at + 2) : undefined;
    if (focus.words[at]?.noun !== "level" || !light || !place) return false;
    const [spot] = place.who.map((one) => one.spot);
    light.on.push(spot!);
    atlas.heights.onGround([spot!]);
    focus.at = place.to;
    if (light.on.length > 2) lines.rows.put(light.on);
    return true;
  }

  /** "gặp bức tường tại D" */
  private reachWall(): boolean {
    const { focus, atlas } = this;
    const wall = atlas.beings.isUpright ? atlas.mentions.read(focus.pastWith) : undefined;
    const own = wall?.who[0];
    const place =
      own?.noun === "wall" && focus.signAt(wall!.to) === "at" ? atlas.mentions.read(wall!.to + 1) : undefined;
    if (!own || !place) return false;
    atlas.walls.reach(
      place.who.map(({ spot }) => spot),
      own,
    );
    focus.at = place.to;
    return true;
  }

  readonly acts: Acts = {
    row: ({ text }) => {
      const { focus } = this;
      // "đến điểm E thẳng hàng với B và D"
      // "cùng nằm trên một tia gốc K"
      const isWith = focus.signAt(focus.at) === "with";
      const others =
        isWith || text.endsWith("gốc")
          ? this.atlas.mentions.read(isWith ? focus.at + 1 : focus.at)
          : undefined;
      if (others) focus.at = others.to;
      const who = [...(others ? focus.subject : focus.about), ...(others?.who ?? [])];
      const seen = who.filter(isPoint).map(({ spot }) => spot);
      // "lùi đến E thì thấy hai đỉnh A và C thẳng hàng"
      const eyes = focus.isSeen && seen.length === 2 ? this.atlas.looks.eyesOf(focus.eyes.slice(0, 1)) : [];
      const spots = [...eyes.map(({ spot }) => spot), ...seen];
      if (!focus.isAsked && !focus.isYesNo && spots.length > 2) this.lines.rows.put(spots);
    },
    square: () => {
      const { focus, angles } = this;
      // "Hai dây SA và SB giữ cột SH vuông góc với mặt đất"
      // "Cần cẩu có thân OH vuông góc với mặt đất"
      const { latest } = this.atlas.mentions;
      const isPost = (latest.some(({ line }) => line?.ends) ? latest : [...focus.subject, ...latest]).some(
        isTall,
      );
      if (this.levels.isToLevel()) {
        if (!isPost) for (const { ends } of this.lines.named) if (ends) this.atlas.heights.standUp(ends);
      } else if (this.levels.isToWall()) return;
      else if ((angles.waiting.length > 0 && !angles.partner) || focus.role === "with")
        angles.isOffSquare = true;
      else if (!this.lines.relations.square()) angles.waiting = [90];
    },
    parallel: (word) => {
      const { focus, atlas } = this;
      const at = focus.pastWith;
      const isLevel = focus.words[at]?.noun === "level";
      if (isLevel && atlas.mentions.isName(at + 1)) focus.at = at + 1;
      // "sợi dây DE song song với nền nhà"
      const named = this.lines.named.filter(({ ends }) => ends);
      if (isLevel && focus.at !== at + 1 && named.length > 0) {
        for (const { ends } of named) atlas.heights.lieLevel(ends!);
        focus.at = at + 1;
      } else this.lines.relations.parallel(word);
    },
    meet: (word) => {
      if (!this.reachLevel() && !this.reachWall()) this.lines.crossings.meet(word);
    },
    cross: ({ text }) => {
      const rounds = this.focus.about.filter(isRound);
      if (rounds.length > 1) this.clause.isGeometry = true;
      else this.lines.crossings.cross(text);
    },
    sameside: () => this.lines.relations.aside("cùng"),
    bothsides: () => this.lines.relations.aside("khác"),
    // "Con dê được buộc vào cọc O", "con đường nối A với B", but "thả neo ở C"
    join: () => {
      const { focus, lines } = this;
      const isRope = /buộc|xích|cột|neo|néo/u.test(focus.words[focus.at - 1]!.text);
      this.ways.isTied = isRope && focus.signAt(focus.at) === "to" && focus.about.some(canMove);
      const line = lines.last?.ends ? undefined : lines.last;
      const next = this.ways.isTied ? undefined : this.atlas.mentions.read(focus.at);
      // "Một cây cầu MN nối hai con mương a và b": from one to the other
      const banks = next?.who.flatMap(({ line: bank }) => bank ?? []) ?? [];
      if (lines.last?.ends && banks.length === 2) {
        for (const [i, { on }] of banks.entries()) on.push(lines.last.ends[i]!);
        focus.at = next!.to;
        return;
      }
      // "Thanh ngang DE nối trung điểm hai tấm ván"
      const own = lines.last?.ends;
      const isOpen = own?.every((spot) => !real(spot).name) && next?.who.every(isPoint);
      if (own && (isOpen || focus.words[focus.at]?.noun === "middle"))
        lines.crossings.joined = { ends: [], names: own };
      // "hai thanh AC và BD buộc với nhau tại O", "buộc vào nhau tại O"
      else if (lines.both && /^(?:(?:idle|with|to) )*at/.test(this.focus.signsFrom(focus.at)))
        focus.meeting = lines.both;
      // "treo một quả cầu tại I"
      else if (next?.who.every(isPoint) && !/^(?:idle )*at/.test(this.focus.signsFrom(next.to)))
        lines.crossings.joined = { ends: [], ...(line && { line }) };
    },
    // "đến điểm D thì thấy cọc E che khuất gốc cây B"
    hide: () => {
      const { focus, atlas } = this;
      const [look] = focus.open;
      const behind = atlas.mentions.read(focus.at)?.who.find(isPoint);
      if (look && behind)
        atlas.tells(
          () => `${atlas.name(look.end)} nằm giữa ${atlas.name(look.base)} và ${atlas.name(behind.spot)}`,
        );
      else focus.lose("hidden from nobody");
    },
    project: () => this.readProjection(),
    tangent: () => this.touch(),
    touch: () => this.touch(),
  };
}
