/** Circles through a point that touch a line or circle at another: "đường tròn (I) qua A và tiếp xúc với BC tại B". */
import {
  type Intent2d,
  makeAddPointIntent,
  makeDrawCircleIntent,
  makeDrawLineIntent,
} from "../plane_model/intents";
import { CAPITAL, CAPITALS_END, NAME_END, PAIR } from "../text/labels";
import { all, named, opt, phrase } from "../text/phrase";
import { bracketed, CIRCLE_NAME, theCircle } from "./circle-text";
import { CIRCLE_WORD, LINE_NOUN } from "./words";

interface TouchingCircle {
  readonly name: string;
  readonly touched: string;
  /** Takes the touch point, where it is new. */
  readonly take: Intent2d;
  readonly steps: readonly Intent2d[];
  readonly at: number;
  readonly end: number;
}

const CIRCLE =
  `(?:${CIRCLE_WORD}(?:~(?:${bracketed("O")}|tâm ${named("O", CIRCLE_NAME)}${NAME_END}))?|${bracketed("O")})` as const;
const TOUCHES = `tiếp~xúc ${opt("với")}${LINE_NOUN}${PAIR("line")}${CAPITALS_END}` as const;
const TOUCHES_CIRCLE = `tiếp~xúc ${opt("trong|ngoài")}${opt("với")}${theCircle("around")}` as const;
const AT = `(?: tại ${CAPITAL("T")}${NAME_END})` as const;
const THROUGH = `(?:đi )?qua ${opt("(?:hai |các )?(?:điểm|đỉnh)")}${CAPITAL("P")}${CAPITALS_END}` as const;
const FORMS = [
  phrase`${CIRCLE} ${THROUGH}~(?:,|và)?~(?:${TOUCHES}|${TOUCHES_CIRCLE})${AT}`,
  phrase`${CIRCLE} (?:${TOUCHES}|${TOUCHES_CIRCLE})${AT}~(?:,|và)~${THROUGH}`,
  // "đường tròn qua A, B và tiếp xúc với BC": it touches BC in B.
  phrase`${CIRCLE} ${THROUGH}~(?:,|và)~${CAPITAL("P2")}${CAPITALS_END}~(?:,|và)?~(?:${TOUCHES}|${TOUCHES_CIRCLE})${AT}?`,
];

/** The centre lies over the touch point, or in line with it and the other centre, and as far from it as from the other point. */
function drawCircle(name: string, P: string, T: string, line: string, around: string): Intent2d[] {
  const centre = /^w/.test(name) ? `${name}_o` : name;
  const [up, across] = [`${centre}_up`, `${centre}_pb`];
  return [
    around
      ? makeDrawLineIntent(up, "lineThrough", { points: [around, T], visible: false })
      : makeDrawLineIntent(up, "perpThrough", { through: T, to: line, visible: false }),
    makeDrawLineIntent(across, "perpBisector", { p1: P, p2: T, visible: false }),
    makeAddPointIntent(centre, { kind: "intersection", of: [up, across] }),
    makeDrawCircleIntent(name, "centerThrough", { center: centre, through: T }),
  ];
}

export const findTouchingCircles = (text: string): TouchingCircle[] =>
  FORMS.flatMap((form) => all<"O" | "P" | "P2" | "line" | "around" | "T">(form, text)).flatMap(
    ({ O, P, P2, line, around: other, T, at, end }) => {
      const touch = T || [P, P2].find((point) => point && line.includes(point));
      const through = touch === P ? P2 : P;
      if (!touch || !through || touch === through) return [];
      const around = other ?? "";
      const name = O || `w${through}${touch}`;
      return {
        name,
        touched: touch,
        take: makeAddPointIntent(
          touch,
          around ? { kind: "onCircle", circle: around, theta: 1.1 } : { kind: "onSegment", of: line },
        ),
        steps: drawCircle(name, through, touch, line, around),
        at,
        end,
      };
    },
  );
