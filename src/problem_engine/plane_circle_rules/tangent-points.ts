/**
 * Tangents that are named by a point and the point where they touch: "Từ A vẽ các tiếp tuyến AB, AC với (O)",
 * "vẽ tiếp tuyến thứ hai PE", "Từ M vẽ hai tiếp tuyến đến (O), A và B là các tiếp điểm".
 */

import {
  type Intent2d,
  makeAddPointIntent,
  makeConnectIntent,
  makeDrawLineIntent,
  makePointOutside,
} from "../plane_model/intents";
import { circleNameOf, onCircleNameFor } from "../plane_phrases/circle-names";
import { bracketed } from "../plane_phrases/circle-text";
import { nameToldCircles, pointsOnCircle } from "../plane_phrases/described-circles";
import { isNamedBefore, placeOf } from "../plane_phrases/named-before";
import { tangentLineName } from "../plane_phrases/point-on-circle";
import { IN_ORDER } from "../plane_phrases/words";
import { eachClause, type PlaneRule } from "../rules/rule";
import type { Clause } from "../text/clause";
import { CAPITAL, CAPITALS_START, NAME_END, PRIMED, splitPointList } from "../text/labels";
import { about, all, before, cap, first, listOf, named, next, opt, phrase } from "../text/phrase";

// ---------------------------------------------------------------------------------------------------------------
// Phrases

interface Tangent {
  readonly from: string;
  readonly touch: string;
  readonly circle: string;
}

const TANGENT = `(?<!\\p{L})${cap("tiếp")}~tuyến`;
const ORDINAL = opt("phân biệt|thứ (?:nhất|hai|ba|2|3)|còn lại|khác");
const CIRCLE = "(?:với|của|đến|tới) (?:(?:nửa )?đường~tròn~)?(?:\\([^()]*\\))?~";
const PAIR = `[A-Z]${PRIMED()}${NAME_END}`;
const PAIRS = named("pairs", listOf(PAIR, 1));
const SOME_PAIR = phrase`${CAPITAL("from")}${PRIMED("touch")}`;
const TANGENTS = [
  // "các tiếp tuyến AB, AC", "tiếp tuyến thứ hai với (O) PE"
  phrase`${TANGENT} ${ORDINAL}(?:${CIRCLE})?${PAIRS}`,
  // "AB, AC là các tiếp tuyến"
  phrase`(?<!\p{L})${PAIRS} là ${opt("các|hai|một|2")}${TANGENT}(?! chung)`,
];
/** "cắt tiếp tuyến AB": that one is there already. */
const IS_THERE = phrase`(?:cắt|của|với|giữa|trên|song~song|vuông~góc) ${opt("các|hai")}$`;

const CUTS = phrase` cắt (?!nhau)`;

const POINTS = named("points", listOf(`${PRIMED()}${NAME_END}`, 1));
/** "Từ M vẽ hai tiếp tuyến đến (O)", "Các tiếp tuyến với (O) vẽ từ M", without names */
const FROM_POINT = phrase`(?:${cap("từ")}|${cap("qua")}) ${opt("một")}${opt("điểm")}${PRIMED("from")}(?![\p{L}\d])[^.;]{0,60}?vẽ ${opt("thêm")}${opt("một|hai|các|2")}${TANGENT}(?! [A-Z]{2})(?! (?:tại|chung) )|(?<!cắt (?:các |hai )?)${TANGENT} (?:${CIRCLE})?vẽ từ ${opt("điểm")}${PRIMED("from")}(?= (?!và ))`;
const UP_TO = "(?:(?!cắt|tại|gọi|vẽ)[^.]){0,60}?";
/** "… tiếp xúc với (O) tại A, B", ", tiếp điểm là A", "(A, B là các tiếp điểm)" */
const TOUCHES = phrase`${UP_TO}(?:tại ${POINTS}|tiếp~điểm ${opt("là")}${POINTS}|${CAPITALS_START}${POINTS} ${opt(IN_ORDER)}là ${opt("các|hai|2")}tiếp~điểm)`;
const TOUCH_POINTS = phrase`^\(?(?:(?:với|trong đó) )?${POINTS} ${opt(IN_ORDER)}là ${opt("các|hai|2")}tiếp~điểm`;

/** After "tiếp tuyến AT": "tại A", "(A là tiếp điểm)" */
const TOUCHES_IN = about`(?:(?!cắt|và |nhau)[^.;]){0,40}?(?:tại ${opt("(?:tiếp~)?điểm")}$1|(?<!\p{L})$1 là ${opt("một")}tiếp~điểm|tiếp~điểm ${opt("là")}$1)${NAME_END}`;

/** "A, B là các tiếp điểm của hai tiếp tuyến vẽ từ M đến (O)" */
const TOUCH_POINTS_OF = phrase`${CAPITALS_START}${POINTS} ${opt(IN_ORDER)}là ${opt("các|hai|một")}tiếp~điểm của ${opt("các|hai|một")}${TANGENT} ${ORDINAL}(?:${CIRCLE})?vẽ từ ${opt("điểm")}${PRIMED("from")}${NAME_END}`;

/** The circle that is named with a tangent. */
const ITS_CIRCLE = phrase`^[^.;]{0,60}?(?:với|của|đến|tới|xúc) (?:(?:nửa )?đường~tròn~)?${bracketed("O")}`;

function readTangents(clause: Clause, problem: string): Tangent[] {
  const place = placeOf(clause, problem);
  const { text } = nameToldCircles(clause.text, problem, place);
  const circleOf = (at: number): string | undefined => {
    const named = first(ITS_CIRCLE, text.slice(at));
    return named ? circleNameOf(problem, named.O) : onCircleNameFor(problem);
  };
  const told = TANGENTS.flatMap((form) => all(form, text)).flatMap(({ pairs, at, end, text: written }) => {
    const circle = circleOf(at);
    if (!circle || (!/^[A-Z]{2}/.test(written) && IS_THERE.test(before(text, at)))) return [];
    const listed = all(SOME_PAIR, pairs);
    // "hai tiếp tuyến AB và AC, OA cắt BC": the last line is something else.
    const isOther = next(CUTS, text, end) && listed.at(-1)?.from !== listed[0]?.from;
    return listed.slice(0, isOther ? -1 : undefined).map((pair) => {
      const ends = [pair.from, pair.touch] as const;
      const [touch, from] = next(TOUCHES_IN(ends[0]), text, end) ? ends : ends.toReversed();
      return { from: from!, touch: touch!, circle };
    });
  });
  const from = (from: string, touches: string, circle = ""): Tangent[] =>
    splitPointList(circle && touches).map((touch) => ({ from, touch, circle }));
  const unnamed = all(FROM_POINT, text).flatMap((told) => {
    const touches = next(TOUCHES, text, told.end) ?? next(TOUCHES, problem, place + clause.text.length);
    return from(told.from, touches?.points ?? "", circleOf(told.end));
  });
  const touching = all(TOUCH_POINTS_OF, text).flatMap((told) =>
    from(told.from, told.points, circleOf(told.at)),
  );
  return [...told, ...unnamed, ...touching].filter(({ from, touch }) => from !== touch);
}

// ---------------------------------------------------------------------------------------------------------------

/** "tiếp tuyến AM" at a point A of the circle: M lies anywhere on it. */
const takeOnTangent = (touch: string, point: string, circle: string): Intent2d[] => [
  makeDrawLineIntent(tangentLineName(touch), "tangentAt", { through: touch, circle }),
  makeAddPointIntent(point, { kind: "onSegment", of: tangentLineName(touch) }),
];

class TouchPoints {
  /** How many tangents were drawn from a point. */
  private readonly counts = new Map<string, number>();
  readonly placed = new Set<string>();

  constructor(private readonly problem: string) {}

  draw({ from, touch, circle }: Tangent, earlier: string): Intent2d[] {
    const { problem } = this;
    const segment = makeConnectIntent(from, touch);
    const isKnown = (point: string): boolean => this.placed.has(point) || isNamedBefore(earlier, point);
    const on = pointsOnCircle(circle, problem);
    if (isKnown(touch) && isKnown(from)) return [segment];
    if (isKnown(touch) && on.has(touch)) return [...takeOnTangent(touch, from, circle), segment];
    if (isKnown(from) && on.has(from)) return [...takeOnTangent(from, touch, circle), segment];
    const outside = isKnown(from) || this.counts.has(from) ? [] : [makePointOutside(from, circle)];
    const count = this.counts.get(from) ?? 0;
    this.counts.set(from, count + 1);
    this.placed.add(touch);
    const which = count === 0 ? 0 : 1;
    return [...outside, makeAddPointIntent(touch, { kind: "tangentPoint", from, circle, which }), segment];
  }
}

export const tangentsFromPoints: PlaneRule = {
  example: "Cho đường tròn (O). Từ điểm A nằm ngoài (O) vẽ hai tiếp tuyến AB, AC với (O)",
  patterns: [phrase`${cap("tiếp")}~tuyến`],
  match(context) {
    const points = new TouchPoints(context.problem);
    return eachClause<Intent2d>(function* (clause, { problem }) {
      const earlier = problem.slice(0, placeOf(clause, problem));
      for (const tangent of readTangents(clause, problem)) yield points.draw(tangent, earlier);
      const named = first(TOUCH_POINTS, clause.text);
      if (named && splitPointList(named.points).every((point) => points.placed.has(point))) yield [];
    })(context);
  },
};
