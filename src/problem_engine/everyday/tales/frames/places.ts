/** Where things are. */

import type { Relations } from "../relations";
import { areSame, real } from "../scene";
import { type Frame, frame } from "../scheme";
import { each, ref, sideOf, thingOf } from "./reading";
/**
 * Reads where things stand, lean, touch or line up. What is certain at once is merged or moved in
 * the scene; what needs names is put off as a fact, a function that gives its sentence when
 * called. Ground points gather in story.lows, and sides, middles and reaches are likewise kept in
 * lists on the story. Some patterns are wider than their readers, which look at the things found,
 * or at the whole sentence, and return undefined when these do not fit.
 */
export const tellPlaces = (story: Relations): readonly Frame[] => [
  // Where things are
  ...frame("shadow:s on level", () => "s"),
  ...frame("on level things:x", () => "x"),
  ...frame("points:x ~ on|at|touch|to level at name:y; points:x ~ touch at name:y on level", ({ x, y }) => {
    story.lows.push(...y!.refs.map(story.place));
    return story.identify(x!, y!) ? "x" : undefined;
  }),
  ...frame("on level ~ names:x", ({ x }) => {
    // A pair is a line, not a point on the ground, so it is left to other frames.
    if (x!.refs.some(({ pair }) => pair)) return undefined;
    story.lows.push(...x!.refs.map(story.place));
    return "x";
  }),
  ...frame(
    "distance from point:x ~ to level ~ be pair:n; distance from point:x ~ to level ~ be? length|asked?:l",
    ({ x, n, l }) => {
      // The distance to the ground runs from the point to the foot right below it; the pair, if
      // told, names these two ends in that order.
      const ends = story.rise(ref(x));
      if (n) story.identifyEnds(ends, ref(n));
      story.measure(ends, l);
      return "x";
    },
  ),
  ...frame("points:x ~ on|at|touch|to level; points:x level", ({ x }) => {
    story.lows.push(...x!.refs.map(story.place));
    return "x";
  }),
  ...frame("among line:x and|with post|plumb|wall ~ be? turn:t", ({ x, t }) => {
    // The angle is told from the vertical but a slope counts from the ground: 30° with the post is
    // 60° here.
    story.slope(story.endsOf(ref(x)), 90 - t!.values[0]!);
    return "x";
  }),
  ...frame("among|slant of? line:x and|with level:g be? turn:t", ({ x, g, t }) => {
    story.slopeWith(ref(x), g, t!.values[0]);
    return "x";
  }),
  ...frame("lines:x ~ join? ~ point ~ to|with|on level; lines:x ~ to|with|on level", ({ x }) => {
    each(x, (own) => story.reaches.push(story.endsOf(own)));
    return "x";
  }),
  ...frame("way|pair:w ~ lean to|on? wall|post:p; lean way|pair:w to|on? wall|post:p", ({ w, p }) => {
    story.lean(ref(w), thingOf(p)!);
    return "w";
  }),
  ...frame("point:x ~ lean|touch|on to|on? wall:p", ({ x, p }) => {
    // Touching the wall puts the point right above the wall's foot.
    story.scene.merge(story.rise({ spot: story.place(ref(x)) })[1], thingOf(p)!.foot);
    return "x";
  }),
  ...frame("person:x ~ on|at post:p; person:x ~ on|at point:p", ({ x, p }) => {
    const { spot, thing } = ref(p);
    if (!spot && thing!.lone) return undefined;
    // On a named point the person stands at that spot, on a post at its top.
    const [person, place] = [thingOf(x)!, spot ?? story.rise(ref(p))[0]];
    // "ở vị trí C trên đài quan sát"
    if (!spot && person.isPlaced && !real(place).name) story.scene.merge(place, person.foot);
    else story.scene.move(person, place);
    return "x";
  }),
  ...frame("post:x ~ on|at point:p; on point|post:p ~ post:x", ({ x, p }) => {
    const [upper, under] = [thingOf(x)!, ref(p)];
    // A point of the post itself would have it stand on itself.
    if (upper === under.thing) return undefined;
    // A lamp has no foot of its own.
    const isLamp = upper.head === "đèn" && !!under.spot && under.thing?.kind === "post";
    if (isLamp) story.scene.merge(upper.top, under.spot!);
    // An aerial on a house has the top of the house as its foot. A lamp at a point of a post
    // shares the foot of that post, while its own top is that point.
    story.scene.merge(upper.foot, isLamp ? under.thing!.foot : (under.spot ?? story.rise(under)[0]));
    return isLamp ? "p" : "x";
  }),
  ...frame("points:x ~ on|at bank:y", ({ x, y }) => {
    thingOf(y)!.on.push(...x!.refs.map(story.place));
    return "x";
  }),
  ...frame("air:x ~ at? on way|pair:y", ({ x, y }) => {
    const [, foot] = story.rise(ref(x));
    story.facts.push(
      () => `${story.name(foot)} nằm giữa ${story.endsOf(ref(y)).map(story.name).join(" và ")}`,
    );
    return "x";
  }),
  ...frame("point:x ~ on mover|post:p", ({ x, p }) => {
    const { spot, thing } = ref(x);
    const under = thingOf(p)!;
    // Just the end of a way can be fixed like this, and only to something tall that is not told by
    // a point of its own.
    if (!spot || thing?.kind !== "way" || !under.isTall || ref(p).spot) return undefined;
    story.scene.merge(spot, under.top);
    return "x";
  }),
  ...frame("way:w ~ on post:p ~ halfway; way:w ~ on post:p", ({ w, p }) => {
    const [way, post] = [ref(w), story.rise(ref(p))];
    // The pattern matches without "halfway" too, so the sentence itself must speak of the middle.
    if (!/chính giữa|trung điểm|điểm giữa/u.test(story.sentence)) return undefined;
    // The ends are given as a function, so they are worked out when the middle is used, not while
    // this phrase is read.
    story.scene.middles.push({ spot: post[0], ends: () => story.endsOf(way) });
    return "w";
  }),
  // "ở vị trí C trên đài quan sát"
  ...frame("name:x ~ on post:p", ({ x, p }) => {
    const [post, spot] = [thingOf(p)!, ref(x).spot!];
    // The name must be where a person stands, and the post must still lack names; else the letter
    // may mean some other point of it.
    const isSomebody = story.scene.things.some(({ kind, foot }) => kind === "person" && areSame(foot, spot));
    if (!isSomebody || post.pair || real(post.top).name) return undefined;
    story.scene.merge(story.rise(ref(p))[0], spot);
    return "x";
  }),
  ...frame("points:x ~ on line|post:y", ({ x, y }) => {
    const line = ref(y);
    const isNamed = line.pair ?? line.thing?.pair;
    if (!isNamed && line.thing?.kind === "way") {
      const spots = x!.refs.map(story.place);
      const [one, two, three] = spots;
      line.thing.on.push(...spots);
      // Exactly three points told "theo thứ tự" give an order: for A, B, C it is B that lies
      // between A and C.
      if (one && two && three && !spots[3] && /thứ tự/u.test(story.sentence))
        story.facts.push(() => `${story.name(two)} nằm giữa ${story.name(one)} và ${story.name(three)}`);
      return "x";
    }
    // A single point on a line with two named ends is also kept with those ends, besides the fact
    // below.
    if (line.pair && x!.refs.length === 1) story.onSides.push({ spot: story.place(ref(x)), ends: line.pair });
    if (!isNamed || x!.refs.some((own) => !own.spot && !real(story.place(own)).name)) return undefined;
    story.facts.push(() =>
      x!.refs
        .map((own) => `${story.knownName(own)} thuộc ${line.line ? "" : "đoạn "}${story.knownName(line)}`)
        .join(". "),
    );
    return "x";
  }),
  ...frame("point:x ~ see points:y and? points?:z ~ hide|row", ({ x, y, z }) => {
    const spots = [...x!.refs, ...y!.refs, ...(z?.refs ?? [])].map(story.sightOf);
    // Watcher and things seen make one line of sight of exactly three spots, whether y holds two
    // of them or y and z one each.
    if (spots.length !== 3) return undefined;
    story.facts.push(() => `${spots.map(story.name).join(", ")} thẳng hàng`);
    return "x";
  }),
  ...frame("points:x and points:z ~ row with points:y; points:x ~ row with points:y", ({ x, y, z }) => {
    const spots = [...x!.refs, ...(z?.refs ?? []), ...y!.refs].map(story.place);
    story.facts.push(() =>
      !story.space && spots.every(story.isLow) ? "" : `${spots.map(story.name).join(", ")} thẳng hàng`,
    );
    return "x";
  }),
  ...frame(
    "points:x stop|and points:y stop|and points:z ~ row; points:x stop|and points:y ~ row; points:x ~ row",
    ({ x, y, z }) => {
      const spots = [...x!.refs, ...(y?.refs ?? []), ...(z?.refs ?? [])].map(story.place);
      const [one, two, three] = spots;
      // With four points the order is not told, just that they are in line; with fewer than three
      // there is no fact at all.
      const isOrdered = /thứ tự/u.test(story.sentence) && spots.length === 3;
      if (one && two && three)
        story.facts.push(() =>
          isOrdered
            ? `${story.name(two)} nằm giữa ${story.name(one)} và ${story.name(three)}`
            : !story.space && spots.every(story.isLow)
              ? ""
              : `${spots.map(story.name).join(", ")} thẳng hàng`,
        );
      return "x";
    },
  ),
  ...frame("lines:x ~ sameside|bothsides:s of|with? point:y", ({ x, s, y }) => {
    const at = story.place(ref(y));
    // A line stands for its end that belongs to no column. Lines without such an end drop out, and
    // then the two spots needed are not there.
    const spots = x!.refs.flatMap((own) => story.endsOf(own).find((end) => !story.columnOf(end)) ?? []);
    if (spots.length === 2) story.sides.push({ spots, side: sideOf(s), at });
    return "x";
  }),
  ...frame("points:x ~ sameside|bothsides:s of|with? point:y", ({ x, s, y }) => {
    const spots = x!.refs.map(story.place);
    if (spots.length === 2) story.sides.push({ spots, side: sideOf(s), at: story.place(ref(y)) });
    return "x";
  }),
  ...frame("halfway of? line:y ~ post:x", ({ x, y }) => {
    const [top] = story.rise(ref(x));
    story.scene.middles.push({ spot: top, ends: () => story.endsOf(ref(y)) });
    return "x";
  }),
  ...frame("point:x ~ at? halfway of? line:y", ({ x, y }) => {
    story.facts.push(() => `${story.knownName(ref(x))} là trung điểm của ${story.knownName(ref(y))}`);
    return "x";
  }),
];
