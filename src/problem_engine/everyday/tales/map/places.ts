/** What a place, a line or a thing is to those of whom was told before it. */
import { areSame, real, type Spot } from "../scene";
import { type Being, canMove, isPoint, isRound, type Mention } from "./beings";
import type { Role } from "./focus";
import { isTall } from "./heights";
import type { Levels } from "./levels";
import type { Sizes } from "./sizes";
import { type Desk, Topic } from "./topic";
import type { Ways } from "./ways";

export class Places extends Topic {
  constructor(
    desk: Desk,
    private readonly ways: Ways,
    private readonly levels: Levels,
    private readonly sizes: Sizes,
  ) {
    super(desk);
  }

  put({ who, to }: Mention, from = to): void {
    const { atlas, focus, lines } = this;
    const { role } = focus;
    if (role === "of" && (atlas.heights.isOpen || atlas.heights.isNamed)) {
      atlas.heights.tellOf(who);
      focus.role = "";
      return;
    }
    // "góc nâng của đỉnh tháp"
    const isSighted = role === "of" || (role === "" && /^(?:rise|sink)$/.test(focus.signAt(from - 1) ?? ""));
    if (isSighted && atlas.looks.sight && who.every(isPoint)) {
      atlas.looks.lookAt(who.map(({ spot }) => spot));
      [focus.role, focus.open] = ["", []];
      return;
    }
    if (role === "of") {
      // "hai đầu A và B của sợi dây"
      const [way] = who;
      const { recent } = focus;
      const areEnds = focus.before(from, 7).some(({ text }) => /đầu$/u.test(text));
      if (way?.line && !way.line.ends && areEnds && recent[0] && recent[1] && !recent[2]) {
        way.line.ends = [recent[0].spot, recent[1].spot];
        [focus.role, focus.about] = ["", [way]];
        focus.open = [atlas.seen(way.line.ends)];
        return;
      }
      // "Từ cửa sổ E của tòa nhà AB"
      const isInner = focus.last?.being.noun === "inner";
      const isEnd = isInner && way?.pair?.some((end) => areSame(end, focus.last!.being.spot));
      if (isInner && !isEnd && way?.pair && atlas.beings.isUpright)
        atlas.walls.reach([focus.last!.being.spot], way);
      else if (isInner && !isEnd && way && isTall(way) && atlas.beings.isUpright)
        atlas.heights.stack(focus.last!.being.spot, way.spot);
      // "điểm S của đoạn AB"
      const side = way?.line;
      if (side?.ends && !focus.isQuestion && focus.last && real(focus.last.being.spot).name)
        side.on.push(focus.last.being.spot);
      // "vị trí O của giếng"
      const isPlace = /^(?:vị trí|điểm|địa điểm|nơi)$/u.test(focus.words[focus.lastTo - 2]?.text ?? "");
      if (isPlace && focus.last && way && isPoint(way) && !real(way.spot).name)
        atlas.scene.merge(way.spot, focus.last.being.spot);
      focus.role = "";
      return;
    }
    // "Bốn cột của nhà sàn là AM, BN, CP, DQ"
    const { about } = focus;
    const areCalled =
      role === "be" &&
      about.length === who.length &&
      about.every(({ noun, pair }) => noun === "post" && !pair) &&
      who.every(({ line }) => line?.ends);
    if (areCalled) {
      for (const [i, post] of about.entries()) {
        post.top ??= {};
        post.pair = who[i]!.line!.ends!;
      }
      focus.role = "";
      return;
    }
    const points = who.filter(isPoint);
    // "Tia nắng đi qua đỉnh A và đỉnh C"
    const ray = atlas.beings.all.findLast(({ noun }) => noun === "light")?.line;
    const isOnRay = !!ray && !!focus.last && ray.on.some((spot) => areSame(spot, focus.last!.being.spot));
    if (isOnRay && role === "" && focus.signAt(from - 1) === "and" && points.length === who.length) {
      ray.on.push(...points.map(({ spot }) => spot));
      return;
    }
    const [one] = who;
    // "hồ hình tròn có đường kính AB"
    const { round } = atlas.beings;
    if (role === "diameter" && one?.line?.ends && round) {
      this.sizes.tellDiameter(one.line, round);
      [focus.role, focus.about, focus.open] = ["", [one], []];
      return;
    }
    // "Gọi AB là tháp"
    const called = lines.named[0]?.ends;
    if (
      role === "be" &&
      called &&
      atlas.beings.isUpright &&
      one &&
      /^(?:post|person)$/.test(one.noun) &&
      !one.pair
    ) {
      one.top ??= {};
      if (!real(one.spot).name || called.some((end) => areSame(end, one.spot))) one.pair = called;
      focus.role = "";
      return;
    }
    if (atlas.heights.isOpen && (one?.line?.ends || /^(?:be|have|)$/.test(role))) {
      atlas.heights.tellOf(who);
      focus.role = "";
      return;
    }
    if (this.callEnds(who)) return;
    // "đoạn AB nghiêng 20° và đoạn BC nghiêng 35°"
    const isNext = one?.line?.ends && /^(?:have|)$/.test(role) && atlas.beings.isUpright;
    if (isNext && this.angles.waiting.length > 0 && !this.angles.partner && focus.open.length > 0)
      this.angles.place();
    // "bán kính vùng ảnh hưởng là 150 km", "chiều rộng của khúc sông"
    const isOwned = /^(?:radius|wide)$/.test(role) && points.length === 0 && !one?.line?.ends;
    if (!isOwned) focus.role = "";
    const { subject } = focus;
    // "Cây trước nhà ông Năm cao 8 m"
    if (
      role === "near" &&
      atlas.beings.isUpright &&
      one?.noun === "post" &&
      focus.words[focus.at]?.text !== "nhất"
    )
      return;
    // "Gọi AB là chiều rộng khúc sông"
    const width = lines.named[0]?.ends;
    if (points.length > 0) this.putPoints(points, role, subject, from);
    else if (isOwned && role === "wide" && width && focus.signAt(from - 2) === "be")
      this.atlas.river.across.push(width);
    else if (isOwned) focus.about = who;
    else if (role === "with" && one?.line) this.angles.partner = one;
    else if (who.length > 1 && who.every(isRound)) focus.about = who;
    // "mỗi máy tưới được vùng hình tròn bán kính 20 m"
    else if (
      one &&
      isRound(one) &&
      role === "" &&
      !real(one.spot).name &&
      focus.words.some(({ text }) => /^mỗi$/iu.test(text)) &&
      focus.about.length > 1 &&
      focus.about.every(isPoint)
    )
      atlas.beings.all.splice(atlas.beings.all.indexOf(one), 1);
    else if (one && isRound(one)) lines.rims.put(one, role);
    else lines.put(who, role);
    focus.lastTo = to;
    // "Bạn Kiệt đứng trước tường tại E": he does, not the wall.
    const isBeside = role === "near" && atlas.beings.isUpright && focus.about.some(canMove);
    // "điểm C trên tường, ở dưới A 1 m": C is
    const [hung] = role === "on" && points[0]?.noun === "wall" && subject.length === 1 ? subject : points;
    focus.last = points.length === 1 && !isBeside ? { being: hung!, to } : undefined;
    if (points.length > 0) focus.recent = points;
    if (points.length === 1) focus.singles.push(points[0]!);
    if (points.length === 2) focus.pairs.push(points);
  }
  /** "cách gốc cây một khoảng AC", "có bóng là AC": the letters of what was told right before */
  private callEnds([one, more]: readonly Being[]): boolean {
    const { focus, atlas } = this;
    const [ray, another] = focus.open;
    const names = one?.line?.ends;
    const isAlone = names && !more && ray && !another && ray.length === undefined && !ray.who;
    const before = focus.words.slice(0, focus.at).findLast(({ sign }) => sign !== "name");
    const isIt = focus.about[0]?.noun === "shadow" || /^(?:khoảng|đoạn|là|=)$/u.test(before?.text ?? "");
    return !!isAlone && atlas.beings.isUpright && isIt && atlas.heights.callEnds([ray.base, ray.end], names);
  }
  /** "nhà An, trạm xá và nhà Thảo" */
  private isListed(from: number): boolean {
    const gap = this.focus.words.slice(this.focus.lastTo, from).map(({ sign }) => sign);
    return !this.focus.isTold && /^(?:idle )?(?:(?:stop|and|count|sort) ?)*$/.test(gap.join(" "));
  }

  private others: Being[] | undefined;
  private unnamed: readonly Being[] = [];
  /** Another sentence */
  begin(): void {
    [this.others, this.unnamed] = [undefined, []];
  }
  private putPoints(points: readonly Being[], role: Role, subject: readonly Being[], from: number): void {
    const { atlas, focus, lines } = this;
    const [only, more] = points;
    // "cách đều hai bạn Phong (điểm P) và Quân (điểm Q)"
    const isMore = role === "" && this.others && focus.signAt(from - 1) === "and";
    if (role === "in" && focus.isSeen && only?.words.some((word) => /^(?:gương|nước)$/u.test(word))) {
      atlas.heights.reflect(only.spot, focus.open[0]);
      return;
    }
    // "Ở chính giữa con dốc AB có cột chống MN": it reaches up to there.
    const slope = atlas.beings.all.find(
      ({ line, words }) => !!line?.ends && line.ends === lines.middle && words.includes("dốc"),
    );
    if (slope && only?.pair && /^(?:have|)$/.test(role)) lines.halve([(only.top ??= {})], lines.middle);
    const isSized = focus.isSeen && this.angles.waiting.length > 0 && atlas.beings.isUpright;
    if (isSized && /^(?:see|)$/.test(role)) this.angles.place();
    // "…, trạm Q nhìn thấy máy bay với góc nâng 45°": that one looks, too.
    const isLooker = role === "" && focus.signAt(focus.at) === "see";
    const isNext = isSized && !isLooker;
    // "Một ca-bin đi từ A đến vị trí B"
    if (/^(?:from|to|at)$/.test(role) && focus.about.some(({ noun }) => noun === "rider"))
      for (const { spot } of points) atlas.rims.push({ spot });
    const stand = subject.find(
      ({ spot }) =>
        only?.noun === "post" && only.pair?.some((end) => areSame(end, spot)) && !!real(spot).name,
    );
    // "Cô giáo treo tấm bản đồ MN lên tường"
    const isHanging =
      only?.noun === "wall" && focus.recent.some(({ noun, pair }) => noun === "post" && !!pair);
    if (isHanging) lines.crossings.joined = undefined;
    const [next] = this.unnamed;
    if (
      next &&
      role === "" &&
      only &&
      !more &&
      !real(only.spot).name &&
      /^(?:stop|and)$/.test(focus.signAt(from - 1) ?? "")
    ) {
      atlas.scene.merge(only.spot, next.spot);
      this.unnamed = this.unnamed.slice(1);
    } else if (isMore) this.others!.push(...points);
    else if (lines.cut.length > 0 && role === "at" && points.length === lines.cut.length) {
      for (const [i, { on }] of lines.cut.entries()) if (points[i]) on.push(points[i].spot);
      lines.cut = [];
      if (more && !points[2]) this.callCrossing([only!.spot, more.spot]);
      else lines.rows.put(points.map(({ spot }) => spot));
    } else if (lines.crossings.joined && !isHanging) lines.crossings.join(points);
    else if (focus.meeting.length > 0 && role === "at") lines.crossings.meetAt(points);
    else if (lines.middle && (role === "at" || (role === "have" && !atlas.beings.isUpright)))
      lines.halve(
        points.map(({ spot }) => spot),
        lines.middle,
      );
    // "chân N đặt trên bệ NP": its upper end
    else if (role === "on" && stand && only) {
      atlas.scene.merge((only.top ??= {}), stand.spot);
      const { soles } = atlas.beings;
      for (const sole of soles.filter((one) => areSame(one, stand.spot)))
        soles.splice(soles.indexOf(sole), 1);
    }
    // "D là một điểm trên cột AB"
    else if (role === "on" && only?.pair && subject.every(({ spot }) => real(spot).name))
      atlas.beings.add("way", [], {
        line: { ends: only.pair, on: subject.map(({ spot }) => spot), feet: [] },
      });
    else if (role === "on" && only?.noun === "wall" && subject[0]?.pair)
      this.levels.putAtWall(only, role, subject);
    else if (/^(?:below|above|on)$/.test(role) && atlas.beings.isUpright) {
      // "Bốn góc đáy bể là M, N, P, Q, lần lượt nằm thẳng đứng phía dưới A, B, C, D": each below his own
      const areEach = points.length > 1 && focus.recent.length === points.length;
      atlas.heights.put(role, points, areEach ? focus.recent : subject);
      // "điểm C trên tường, ở dưới A 1 m"
      if (role !== "on" && focus.signAt(focus.at) === "length")
        focus.open = focus.pair(points, subject.filter(isPoint), true);
    } else if (/^(?:higher|lower)$/.test(role) && only && subject[0])
      focus.open = [
        role === "higher"
          ? atlas.heights.rayAbove(only.spot, subject[0].spot)
          : atlas.heights.rayAbove(subject[0].spot, only.spot),
      ];
    else if (
      atlas.beings.isUpright &&
      /^(?:to|on|with|at)$/.test(role) &&
      (only?.noun === "wall" ||
        (only?.noun === "post" &&
          focus.before(from, 4).some(({ sign }) => sign === "lean" || (role === "with" && sign === "make"))))
    )
      this.levels.putAtWall(only, role, subject);
    // "từ E là 30°, từ F là 45°"
    else if (role === "from" && atlas.looks.sight) {
      if (this.angles.waiting.length > 0) this.angles.place();
      [focus.view, focus.open] = [points, []];
    } else if (role === "from") this.ways.leaveFrom(points);
    else if (role === "to") this.ways.goTo(points, from);
    else if (role === "at" || role === "in") this.putAt(points, role, subject);
    else if (role === "toward" && only && focus.isGoing) {
      const { tells, names, name } = atlas;
      for (const { base, end } of focus.open)
        tells(() => (areSame(end, only.spot) ? "" : `${name(end)} thuộc đoạn ${names([base, only.spot])}`));
    } else if (role === "far") {
      const { crack } = atlas.beings;
      const isCrack = ({ spot }: Being) => !!crack && areSame(crack, spot);
      // "đứng trên thang tại điểm M cách chân thang 3 m"
      const isOnWay = ({ spot }: Being) =>
        atlas.beings.all.some(({ line }) => line?.on.some((own) => areSame(own, spot)));
      // Who is so far from a foot stands on the same ground.
      if (
        !focus.isQuestion &&
        atlas.beings.isUpright &&
        points.every(({ spot }) => atlas.beings.soles.some((sole) => areSame(sole, spot)))
      )
        atlas.heights.onGround(
          subject
            .filter((one) => isPoint(one) && !canMove(one) && !one.top && !isCrack(one) && !isOnWay(one))
            .map(({ spot }) => spot),
        );
      // "Đường quốc lộ cách trạm 3 km"
      const who = this.isOnLineFrom(points) ? focus.singles.slice(-1) : subject;
      const road = who[0]?.line;
      // "Tàu cách đảo 90 m", where a lighthouse stands up there
      const shores = points.map((one) =>
        one.noun === "spot" && atlas.heights.isUpper(one.spot)
          ? atlas.beings.add("here", [], { spot: atlas.heights.groundUnder(one.spot) })
          : one,
      );
      focus.open = road ? points.map(({ spot }) => lines.dropOn(spot, road)) : focus.pair(shores, who);
    } else if (role === "see") {
      // "lùi đến điểm D thì nhìn thấy"
      // "Hai người đứng ở A và B, B ở phía đông, nhìn thấy nó với góc nâng 30° và 45°": both look.
      const areBoth = /turn (?:and|stop) turn/.test(focus.signsFrom(focus.at, 12));
      const [last, more] = focus.about;
      const isOf = (pair: readonly Being[]) => pair.some(({ spot }) => !!last && areSame(spot, last.spot));
      // "Góc hạ khi nhìn tàu P là 42°": who looked before does so still.
      const isLone = !focus.hasSubject && !!atlas.looks.sight;
      const seers = [
        (areBoth && !more && focus.pairs.findLast(isOf)) || [],
        focus.isGoing ? focus.movers.filter(({ noun }) => noun === "person") : [],
        focus.view,
        // "Góc nhìn hai tấm bia là 90°": they don't look at themselves.
        focus.isSeen || isLone || points.every((one) => focus.about.includes(one)) ? focus.eyes : focus.about,
        focus.eyes,
      ];
      focus.eyes = seers.find((all) => all.length > 0) ?? [];
      atlas.looks.lookAt(points.map(({ spot }) => spot));
      focus.open = focus.pair(atlas.looks.eyesOf(focus.eyes), points, true);
      [focus.about, focus.isSeen] = [points, true];
    } else if (role === "near") this.putNear(points);
    else if (role === "opposite" && only && subject[0]) atlas.river.across.push([only.spot, subject[0].spot]);
    else if (role === "be") {
      const isEndOf = (name: Spot, { spot }: Being) =>
        atlas.beings.all.some(
          ({ pair, top, spot: foot }) =>
            (top === spot || foot === spot) && pair?.some((end) => areSame(end, name)),
        );
      // "Gọi A, B, T lần lượt là vị trí nhà An, nhà Bình và trường"
      this.unnamed = focus.about.every(isPoint) ? focus.about.slice(points.length) : [];
      for (const [i, own] of focus.about.slice(0, points.length).entries()) {
        const { spot } = points.find((one) => points.length > 1 && isEndOf(own.spot, one)) ?? points[i]!;
        if (isPoint(own) && !(real(own.spot).name && real(spot).name)) atlas.scene.merge(own.spot, spot);
      }
    } else if (role === "between" || role === "halfway") this.putBetween(points, role);
    else if (role === "equal") {
      const others = [...points];
      this.others = others;
      // "ba cọc cách đều chân cột 4 m", "cách đều hai chân cột một khoảng 5 m"
      const ways = focus.pair(subject, points);
      const gaps = subject.length > 1 && !more ? ways : undefined;
      const isSized =
        /^(?:length|be)$/.test(focus.signAt(focus.at) ?? "") ||
        /khoảng$/u.test(focus.words[focus.at + 1]?.text ?? "");
      focus.open = isSized ? ways : [];
      if (gaps) atlas.tells(() => gaps.map(({ base, end }) => atlas.names([base, end])).join(" = "));
      for (const { spot } of gaps ? [] : subject)
        atlas.tells(() => others.map((own) => atlas.names([spot, own.spot])).join(" = "));
    } else if (role === "" || role === "have") {
      // "trên một thanh dọc có các điểm A, C, E": not on whom was told before
      const [bearer] = role === "have" && !focus.ground ? lines.named : [];
      atlas.heights.stand(points);
      // "thấy chân C dưới góc 30° và đỉnh D dưới góc 45°"
      // "nhìn thấy đỉnh B và chân C"
      const isMore =
        atlas.beings.isUpright &&
        focus.isSeen &&
        focus.open.length > 0 &&
        only?.noun !== "person" &&
        !isLooker &&
        /^(?:and|stop)$/.test(focus.signAt(from - 1) ?? "");
      if (isMore && !isNext) {
        focus.open = [...focus.open, ...focus.pair(atlas.looks.eyesOf(focus.eyes), points, true)];
        focus.about = [...focus.about, ...points];
        return;
      }
      if (isNext) {
        focus.open = focus.pair(atlas.looks.eyesOf(focus.eyes), points, true);
        focus.about = points;
        return;
      }
      // "Hai vị trí ngồi A và B" at a round table
      if (atlas.beings.round && points.some(({ words }) => words.includes("ngồi")))
        for (const { spot } of points) atlas.rims.push({ spot });
      const areAlike = focus.about.every(isPoint);
      focus.about = areAlike && this.isListed(from) ? [...focus.about, ...points] : points;
      [focus.isSeen, focus.isTold, focus.hasSubject] = [false, false, true];
      if (bearer) bearer.on.push(...points.map(({ spot }) => spot));
      else if (focus.ground) lines.ground(points);
      else if (focus.rim) for (const { spot } of points) atlas.rims.push({ spot });
      // "Đứng ở điểm O, một người …"
      const [place] = focus.view;
      if (only && !more && canMove(only) && place && !real(only.spot).name && focus.signAt(0) === "at")
        atlas.scene.merge(only.spot, place.spot);
      focus.open = focus.waysOf(focus.about);
    }
  }

  private putAt(points: readonly Being[], role: Role, told: readonly Being[]): void {
    const { focus, lines, atlas } = this;
    // "thấy tàu thứ nhất ở A và tàu thứ hai ở B": only the second
    const isLast = focus.isSeen && told.length > 1 && points.length === 1 && focus.last;
    // "Em cắm cọc DE, rồi nằm ở C và thấy …": she does.
    const isHis =
      focus.before(focus.at, 7).some(({ text }) => /^(?:đứng|nằm|ngồi)(?: ở| tại)?$/u.test(text)) &&
      told.length > 0 &&
      told.every(({ noun, pair }) => noun === "post" && pair?.every((end) => !areSame(end, points[0]!.spot)));
    if (isHis) focus.about = focus.movers;
    const subject = isLast ? [isLast.being] : isHis ? focus.about : told;
    // "có mắt ở E, đứng tại D": he does, not his eye.
    const [eye, another] = subject;
    const body = eye && !another ? atlas.heights.bodyAt(eye.spot) : undefined;
    const isStanding = focus.before(focus.at, 4).some(({ text }) => /đứng/u.test(text));
    if (role === "at" && body?.noun === "person" && isStanding && !real(body.spot).name) {
      atlas.scene.merge(body.spot, points[0]!.spot);
      focus.last = { being: body, to: focus.at };
      return;
    }
    // "Tại M người ta thấy hải đăng H", "tại N góc đó là 70°"
    const isLook = focus.words.some(({ sign }) => sign === "see") && this.angles.isSameAngle;
    // "trạm T ở chân núi": somewhere on the ground
    const isHill = ({ words, spot }: Being) =>
      /^(?:núi|đồi)$/u.test(words[0] ?? "") &&
      !real(spot).name &&
      points.some((one) => areSame(one.spot, spot));
    const isPlaced = role === "at" && subject.some((one) => isPoint(one) && real(one.spot).name);
    if (isPlaced && atlas.beings.all.some(isHill)) {
      atlas.heights.onGround(subject.map(({ spot }) => spot));
      return;
    }
    // "gãy ngang thân tại điểm C", "ngọn cây chạm đất tại B"
    if (role === "at" && atlas.trees.call(points[0]!.spot)) return;
    const isWall = focus.before(focus.at, 6).some(({ noun }) => noun === "wall");
    if (role === "at" && isWall && atlas.ladders.callLeaning(points[0]!.spot)) return;
    // "Góc nâng đo được tại A là 35°"
    // "thấy khinh khí cầu ở vị trí B với góc nâng 28°", but "Góc nâng tại M là 35°"
    const isThere =
      atlas.beings.isUpright &&
      focus.isSeen &&
      focus.words.slice(0, focus.at).some(({ sign }) => sign === "see") &&
      subject.some(canMove) &&
      !subject.some((one) => focus.eyes.includes(one));
    if (atlas.looks.sight && role === "at" && !isThere) {
      // "… tại A là 40° và tại B là 65°"
      if (this.angles.waiting.length > 0) this.angles.place();
      [focus.view, focus.open] = [points, []];
      return;
    }
    // "Người ta dựng một bảng chỉ dẫn tại M": not where the roads of the sentence before meet
    const isNew =
      !focus.ground &&
      focus.before(focus.at, 7).some(({ text }) => /^(?:dựng|đặt|xây|trồng|đào)$/iu.test(text));
    // "đi từ A đến B rồi đến C. Tại B ô tô rẽ trái": there he has been.
    const ways = atlas.rays.filter(({ who }) => who);
    const [place] = points;
    const isPassed =
      ways.some(({ end }) => areSame(end, place!.spot)) &&
      ways.some(({ base }) => areSame(base, place!.spot));
    const isOpening = !focus.hasSubject && (isLook || isNew || isPassed || focus.signAt(focus.at) === "stop");
    const roads = focus.about.flatMap(({ line }) => line ?? []);
    if (focus.lastTo > 0 && !focus.isQuestion && focus.about.some(isRound))
      for (const { spot } of points) {
        atlas.rims.push({ spot });
        for (const { on } of roads) on.push(spot);
      }
    else if (role === "at" && (isOpening || this.angles.isTurnAt)) {
      focus.view = points;
      // "Một con tàu đang chạy theo hướng bắc. Tại A, thuyền trưởng nhìn thấy …"
      const [way] = focus.waysOf(focus.movers);
      if (way && focus.isFresh(way) && !real(way.base).name) atlas.scene.merge(way.base, points[0]!.spot);
    } else if (roads.length > 0) lines.crossings.end(roads, points);
    else if (role === "in" && focus.isGoing) this.ways.goThrough(points);
    else if (role === "in") return;
    // "Đặt ở C một máy phát sóng": the towns stay where they are.
    else if (subject.length > 1 && subject.every((one) => !canMove(one) && !!real(one.spot).name))
      focus.view = points;
    else if (subject.length > 0) {
      const { open } = focus;
      focus.come(subject, points);
      // "thấy khinh khí cầu lúc đầu ở vị trí B với góc nâng 28°, ba phút sau ở vị trí C với góc nâng 55°"
      if (isThere) {
        focus.open = focus.pair(atlas.looks.eyesOf(focus.eyes), points, true);
        atlas.looks.lookAt(points.map(({ spot }) => spot));
        return;
      }
      // "đến chợ ở C dài 3 km"
      if (focus.open.length === 0 && (focus.isGoing || focus.isSeen)) focus.open = open;
      // "Từ ban công, bạn Hương ở A nhìn thấy …"
      const [place] = focus.view;
      if (atlas.beings.isUpright && place && !real(place.spot).name && points[0] && subject.some(canMove))
        atlas.scene.merge(place.spot, points[0].spot);
      // "Dọc theo một con đường thẳng có năm cột đèn tại A, B, C, D, E"
      if (focus.ground && !focus.isGoing) lines.ground(points);
    } else focus.view = points;
  }

  /** "Một con đường cắt hai hàng cây tại E và F": so it is called. */
  private callCrossing(ends: readonly [Spot, Spot]): void {
    const [road] = this.lines.all;
    if (road && !road.ends && !road.letter) road.ends = ends;
    this.focus.open = [this.atlas.seen(ends)];
  }

  /** "lối đi từ A đến E trên cạnh CD, cách D 8 m": E is, not the way that leads there. */
  private isOnLineFrom([end, more]: readonly Being[]): boolean {
    const last = this.focus.last ? undefined : this.focus.singles.at(-1);
    const isIt = (spots: readonly Spot[] = [], one?: Being) =>
      !!one && spots.some((spot) => areSame(spot, one.spot));
    return !more && this.atlas.beings.all.some(({ line }) => isIt(line?.ends, end) && isIt(line?.on, last));
  }

  /** "điểm gần T nhất trên bờ", "H là điểm trên đường quốc lộ gần nhà Nam nhất" */
  private putNear([one]: readonly Being[]): void {
    const { focus, atlas, lines } = this;
    if (focus.words[focus.at]?.text !== "nhất") return;
    const [own] = focus.about;
    const isOn = ({ line }: Being) => !!own && !!line?.on.some((spot) => areSame(spot, own.spot));
    const road = atlas.beings.all.find(isOn)?.line;
    if (own && road) atlas.scene.merge(own.spot, lines.dropOn(one!.spot, road).base);
    else {
      lines.nearest = one;
      focus.about = [atlas.beings.add("here")];
    }
  }

  private putBetween([one, other, more]: readonly Being[], role: Role): void {
    const { focus } = this;
    const { names, name, tells } = this.atlas;
    if (!one || !other || more) return;
    const ends = [one.spot, other.spot];
    const isAlone = !focus.about.some(isPoint) && focus.last;
    // "kéo dây đến điểm S nằm giữa A và B"
    const who = isAlone ? [isAlone.being] : focus.about.filter(isPoint);
    const spots = who.map(({ spot }) => spot);
    if (role === "halfway")
      for (const spot of spots) tells(() => `${name(spot)} là trung điểm của ${names(ends)}`);
    else if (focus.isMeasured || /^(?:be|length|asked)$/.test(focus.signAt(focus.at) ?? ""))
      focus.open = focus.pair([one], [other], true);
    // "khinh khí cầu C ở giữa hai người": what is right below it is.
    else
      for (const spot of spots)
        tells(() => `${name(this.atlas.heights.footOf(spot))} nằm giữa ${ends.map(name).join(" và ")}`);
    focus.isTold = true;
  }
}
