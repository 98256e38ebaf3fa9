/**
 * Tangents that a statement tells by a point: "tiếp tuyến tại A của (O)", "các tiếp tuyến tại B và C".
 *
 * The tangent at A is the line "tA" in the whole problem. Where circles meet in A, the tangent to the second of them that
 * is spoken of is "tA_I".
 */

import {
  type AddPointIntent,
  type Intent2d,
  makeAddPointIntent,
  makeDrawLineIntent,
} from "../plane_model/intents";
import { perName, perProblem } from "../text/clause";
import { NAME_END, PRIMED, splitPointList } from "../text/labels";
import {
  about,
  all,
  before,
  cap,
  type Found,
  first,
  named,
  next,
  opt,
  phrase,
  rewrite,
} from "../text/phrase";
import { ARC_WORDS } from "./arcs";
import { onCircleNameFor, tangentCircleAt } from "./circle-names";
import { centreOf, theCircle } from "./circle-text";
import { nameToldCircles, pointsOnCircle } from "./described-circles";
import { nameLetteredTangents } from "./lettered-tangents";
import type { NamedText } from "./line-names";
import { tangentLineName } from "./point-on-circle";
import { ANY, IN_ORDER } from "./words";

/** "hai tiếp tuyến", "Các đường thẳng tiếp xúc" */
const TANGENT = `(?<!\\p{L})(?:(?:[Cc]ác|[Hh]ai|2) )?(?:${cap("tiếp")}~tuyến|${cap("đường")}~thẳng tiếp~xúc)`;
/** "(wABD)", "(O_c)": names that only steps have for circles */
const BY_STEP_NAME = `\\(${named("O", "(?:[kw][A-Z]{2,4}|[A-Z]['\\d]?_c)")}\\)` as const;
const OF = `(?: (?:của|với) (?:${theCircle("O")}|${BY_STEP_NAME}|(?:nửa |hai )?đường~tròn))?` as const;
/** "tiếp tuyến tại B của đường tròn ngoại tiếp tam giác ABD", "… của (ABD)" */
const TOLD_CIRCLE = phrase`(?<=iếp~(?:tuyến|xúc) (?:[^.;]{0,24} )?(?:của|với) )(?:đường~tròn~)?(?:(?:ngoại|nội)~tiếp tam~giác [A-Z]{3}|đường~kính [A-Z]{2}|\(~[A-Z]{3}~\))(?![A-Z])`;
/** "tại A, B là …": B begins something else. */
const MORE = `~(?:,|và)~(?:(?:(?:tiếp~tuyến )?tại|điểm) )?${PRIMED()}${NAME_END}(?! (?:là|thuộc|nằm) )`;
const POINTS = named("points", `${PRIMED()}${NAME_END}(?:${MORE})*`);
/** "tiếp tuyến chung tại T của (O) và (I)" */
const AND_OTHER = `(?:(?<=chung [^.;]{0,50})~và ${theCircle("other")})?` as const;
/** "tiếp tuyến của (O) tại B", "hai tiếp tuyến tại B và C của (O)" */
const AT_POINTS = phrase`(?<!là )${TANGENT}(?: chung(?: trong)?| thứ (?:hai|ba|2|3)| khác)?(?: tiếp~xúc)?${OF}${AND_OTHER} (?:tại|(?:đi )?qua) ${opt("(?:các |hai |một )?điểm")}${POINTS}(?: (?:${ANY}|thay đổi|di~động))?(?: (?:thuộc|trên|của) (?:${theCircle("O")}|nửa đường~tròn(?!~\()|(?=cung )${ARC_WORDS}))?${OF}${AND_OTHER}`;

/** "hai tiếp tuyến tại A và B, chúng cắt nhau tại M" */
const THEY = phrase`~,?~chúng(?= cắt nhau)`;

/** "Qua điểm M thuộc (O) vẽ tiếp tuyến thứ ba cắt …", "Từ A vẽ tiếp tuyến với (O) cắt …" */
const THROUGH = phrase`(?:${cap("qua")}|${cap("từ")}|Tại) ${opt("một")}${opt("điểm")}${PRIMED("A")}${NAME_END}[^.;]{0,70}?~vẽ ${opt("thêm")}${opt("một")}tiếp~tuyến(?: thứ (?:nhất|ba|3|hai|2)| khác)?${OF}(?! (?:[a-z]{1,2}|[A-Z][A-Za-z])(?!\p{L}))(?:~,~tiếp~tuyến (?:này|đó)(?= cắt ))?`;
const CUTS = phrase`~,?~(?:tiếp~tuyến (?:này|đó) )?${opt(IN_ORDER)}cắt `;

/** "Một tiếp tuyến của (I) cắt AB, AC lần lượt tại M và N" */
const ANY_TANGENT = phrase`Một tiếp~tuyến (?:của|với) ${theCircle("O")}(?= ${opt(IN_ORDER)}cắt )`;
const ANY_TOUCH = 1.5;

const FROM = `${TANGENT} vẽ từ ${opt("điểm")}${PRIMED("A")}${NAME_END}` as const;
/** "T là tiếp điểm của tiếp tuyến vẽ từ M" */
const TOUCH = phrase`(?<![A-Z])${named("T", "[A-Z]")}${NAME_END} là tiếp~điểm ${opt("của")}${FROM}`;

type Told = Found<"points" | "O">;
const pointsOf = ({ points }: Told): string[] =>
  splitPointList(points.replace(/tiếp\s?tuyến|tại|điểm/gu, ""));

function nameCirclesTouched(clause: string, problem: string): NamedText {
  const drawn = new Map<string, readonly Intent2d[]>();
  const text = rewrite(clause, TOLD_CIRCLE, ({ text: told }) => {
    const circle = nameToldCircles(told, problem, 0);
    for (const [name, steps] of circle.drawn) drawn.set(name, steps);
    return circle.text;
  });
  return { text, drawn };
}

const findFirstCircles = perProblem((problem) => {
  const circles = new Map<string, string>();
  for (const told of all(AT_POINTS, nameCirclesTouched(problem, problem).text))
    for (const point of pointsOf(told)) {
      const circle = tangentCircleAt(point, told, problem);
      if (circle && !circles.has(point)) circles.set(point, circle);
    }
  return circles;
});

/** Where the tangent from a point outside touches the circle: under the name that the statement gives to it. */
function placeTold(from: string, circle: string, problem: string): AddPointIntent {
  const touch = all(TOUCH, problem).find(({ A }) => A === from)?.T ?? `tg${from}`;
  return makeAddPointIntent(touch, { kind: "tangentPoint", from, circle, which: 0 });
}

export const readTouchPoints = (text: string, problem: string): Intent2d[] =>
  all(TOUCH, text).flatMap(({ A }) => {
    const circle = onCircleNameFor(problem);
    return circle ? placeTold(A, circle, problem) : [];
  });

const MENTION = about`(?<!\p{Ll})$1(?![\p{Ll}'′])`;
const TANGENT_AT = phrase`(?:${cap("tiếp")}~tuyến|tiếp~xúc(?! (?:ngoài|trong|với nhau|nhau) )) [^.,;A-Z]{0,20}(?:\([^()]*\) )?(?:tại|qua) ${opt("(?:một|hai|các) điểm|điểm")}(?:${PRIMED()}~(?:,|và)~${opt("tại")})*$`;
/** Points that the statement only names with their tangents: "Cho đường tròn (O) và tiếp tuyến tại A của (O)" */
const findTouchesAlone = perProblem((problem) => {
  const points = new Set(all(AT_POINTS, problem).flatMap(pointsOf));
  return [...points].filter((point) =>
    TANGENT_AT.test(before(problem, first(MENTION(point), problem)?.at ?? 0)),
  );
});
/** In radians: of the only one, of the first of several, and from one of them to the next. */
const [ONLY_TOUCH, FIRST_TOUCH, NEXT_TOUCH] = [1.1, 0.65, 1.8];

function placeTouchAlone(point: string, circle: string, problem: string): Intent2d[] {
  const alone = findTouchesAlone(problem);
  const turn = alone.indexOf(point);
  const theta = alone.length > 1 ? FIRST_TOUCH + NEXT_TOUCH * turn : ONLY_TOUCH;
  return turn < 0 ? [] : [makeAddPointIntent(point, { kind: "onCircle", circle, theta })];
}

/** "Tiếp tuyến tại B và C của (O) cắt nhau" as "tB và tC cắt nhau" */
export const nameTangents = perName((clause: string, problem: string): NamedText => {
  const circles = nameCirclesTouched(clause, problem);
  const lettered = nameLetteredTangents(circles.text, problem);
  const { text } = lettered;
  const drawn = new Map(lettered.drawn);
  const put = (name: string, ...steps: readonly Intent2d[]): string => {
    drawn.set(name, steps);
    return name;
  };
  const atPoints = rewrite(text, AT_POINTS, (told) => {
    const names = pointsOf(told).flatMap((through) => {
      const circle = tangentCircleAt(through, told, problem);
      if (!circle || circle === through) return [];
      const isFirst = (findFirstCircles(problem).get(through) ?? circle) === circle;
      const name = tangentLineName(through) + (isFirst ? "" : `_${centreOf(circle)}`);
      return put(
        name,
        ...(circles.drawn.get(circle) ?? []),
        ...placeTouchAlone(through, circle, problem),
        makeDrawLineIntent(name, "tangentAt", { through, circle }),
      );
    });
    return names.length > 0 ? names.join(" và ") : told.text;
  }).replace(THEY, (written) => (drawn.size > 1 ? "" : written));
  // No point of a circle has the name of its centre, so "tI" is free for any tangent to (I).
  const any = rewrite(atPoints, ANY_TANGENT, (told) => {
    const { O } = told;
    const touch = makeAddPointIntent(`tg${O}`, { kind: "onCircle", circle: O, theta: ANY_TOUCH });
    return put(
      tangentLineName(O),
      touch,
      makeDrawLineIntent(tangentLineName(O), "tangentAt", { through: touch.name, circle: O }),
    );
  });
  const drawFrom = (told: Found<"A" | "O">, meets: boolean): string => {
    const { A } = told;
    const circle = tangentCircleAt(A, told, problem);
    if (!circle || circle === A) return told.text;
    const name = tangentLineName(A);
    if (pointsOnCircle(circle, problem).has(A))
      return put(name, makeDrawLineIntent(name, "tangentAt", { through: A, circle }));
    if (!meets) return told.text;
    const touch = placeTold(A, circle, problem);
    return put(name, touch, makeDrawLineIntent(name, "lineThrough", { points: [A, touch.name] }));
  };
  const through = rewrite(any, THROUGH, (told) => drawFrom(told, !!next(CUTS, any, told.end)));
  return { text: through, drawn };
});
