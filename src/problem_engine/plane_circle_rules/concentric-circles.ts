/**
 * Circles about one centre, and chords of the outer one that touch the inner: "Hai đường tròn đồng tâm (O; R) và (O; r). Dây AB
 * của (O; R) tiếp xúc với (O; r) tại H". The rules read the inner circle as "(O0)".
 */

import { comesFirst } from "../plane_facts/side-order";
import {
  type Intent2d,
  makeAddPointIntent,
  makeDrawCircleIntent,
  makeDrawLineIntent,
} from "../plane_model/intents";
import { findConcentricCentre, innerCircleOf } from "../plane_phrases/circle-pairs";
import { theCircle } from "../plane_phrases/circle-text";
import { IN_ORDER } from "../plane_phrases/words";
import { eachClause, type PlaneRule } from "../rules/rule";
import { CAPITAL, NAME_END, splitPointList } from "../text/labels";
import { all, cap, first, named, opt, phrase } from "../text/phrase";
import { TouchingChords } from "./touching-chords";

const [LARGE, SMALL] = [4, 2.2];

// ---------------------------------------------------------------------------------------------------------------
// Points between the circles, and tangents from outside

const POINT = `${CAPITAL("P")}${NAME_END}` as const;
/** "Lấy điểm M nằm trong hình vành khăn" */
const IN_RING = phrase`${POINT} ${opt("là (?:một )?điểm")}${opt("nằm|ở")}(?:trong (?:hình )?vành~khăn|giữa hai đường~tròn)`;

/** "Từ điểm A … vẽ hai tiếp tuyến với (O0)" */
const TANGENTS = phrase`(?:${cap("từ")}|${cap("qua")}) ${opt("một")}${opt("điểm")}${POINT}[^.]{0,60}?vẽ ${opt("hai|các|2")}tiếp~tuyến ${opt("phân biệt")}(?:đến|tới|với|của) ${theCircle("O")}`;
/** "Hai tiếp tuyến này cắt (O; R) lần lượt tại B, C và D, E" */
const THEIR_CUTS = phrase`(?:${cap("hai")}|${cap("các")}) tiếp~tuyến ${opt("này|đó|trên|ấy")}${opt(IN_ORDER)}cắt ${theCircle("O")} ${opt(IN_ORDER)}tại ${named("one", `[A-Z]~,~[A-Z]`)}~(?:và|;|,)~${named("two", `[A-Z]~,~[A-Z]`)}${NAME_END}`;

const readTangentCuts = (text: string): { O: string; pair: string }[] => [
  ...all(THEIR_CUTS, text).flatMap(({ O, one, two }) => [one, two].map((pair) => ({ O, pair }))),
];

/** Each tangent meets the outer circle twice, first in the point that is told first. */
function* cutByTangents(text: string, problem: string): Generator<Intent2d[]> {
  const P = first(TANGENTS, problem)?.P;
  const cuts = P ? readTangentCuts(text) : [];
  if (cuts.length > 0) {
    yield cuts.flatMap(({ O, pair }) => {
      const i = readTangentCuts(problem).findIndex((cut) => cut.pair === pair);
      const [X = "", Y = ""] = splitPointList(pair);
      const [near, far] = comesFirst(text, Y, X, P ?? "") ? [Y, X] : [X, Y];
      const touch = makeAddPointIntent(`tg${P}${i + 1}`, {
        kind: "tangentPoint",
        from: P ?? "",
        circle: innerCircleOf(O),
        which: i === 0 ? 0 : 1,
      });
      const line = `lt${P}${i + 1}`;
      const meet = (point: string, other: string): Intent2d =>
        makeAddPointIntent(point, { kind: "secondIntersection", line, circle: O, other });
      return [
        touch,
        makeDrawLineIntent(line, "lineThrough", { points: [P ?? "", touch.name] }),
        meet(near, P ?? ""),
        meet(far, near),
      ];
    });
  }
}

// ---------------------------------------------------------------------------------------------------------------

export const concentricTangents: PlaneRule = {
  example: "Cho hai đường tròn đồng tâm (O; R) và (O0; r). Dây AB của (O; R) tiếp xúc với (O0; r) tại H",
  patterns: [phrase`\(~[A-Z]0`],
  match(context) {
    const centre = findConcentricCentre(context.problem);
    if (!centre) return [];
    const inner = innerCircleOf(centre);
    const chords = new TouchingChords();
    return eachClause<Intent2d>(function* ({ text }, { problem }) {
      if (findConcentricCentre(text))
        yield [
          makeAddPointIntent(centre, { kind: "free", at: [0, 0] }),
          makeDrawCircleIntent(centre, "centerRadius", { center: centre, radius: LARGE }),
          makeDrawCircleIntent(inner, "centerRadius", { center: inner, radius: SMALL }),
        ];
      for (const { P } of all(IN_RING, text))
        yield [makeAddPointIntent(P, { kind: "free", at: [(LARGE + SMALL) / 2, 0] })];
      yield* cutByTangents(text, problem);
      yield* chords.read(text, centre);
    })(context);
  },
};
