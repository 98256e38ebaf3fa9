/** Chords of one circle that touch another one inside of it: "Dây AB của (O; R) tiếp xúc với (O; r) tại H". */
import {
  type Intent2d,
  makeAddPointIntent,
  makeConnectIntent,
  makeDrawLineIntent,
} from "../plane_model/intents";
import { theCircle } from "../plane_phrases/circle-text";
import { tangentLineName } from "../plane_phrases/point-on-circle";
import { IN_ORDER } from "../plane_phrases/words";
import { CAPITALS_END, NAME_END, splitPairList, splitPointList } from "../text/labels";
import { all, cap, listOf, named, opt, phrase } from "../text/phrase";

const CHORDS = named("chords", listOf(`(?:dây )?[A-Z]{2}${CAPITALS_END}`, 1));
/** "tiếp xúc với (I)", "cùng là tiếp tuyến của (I)" */
const TOUCH =
  `${opt("và|cùng")}${opt(IN_ORDER)}(?:tiếp~xúc ${opt("với")}|là tiếp~tuyến (?:của|với) )${theCircle("I")}` as const;
const AT_POINTS =
  ` ${opt(IN_ORDER)}tại ${opt("(?:các |hai )?(?:tiếp~)?điểm")}${named("points", listOf(`[A-Z]${NAME_END}`, 1))}` as const;
/** "Hai dây AB, AC của (O) tiếp xúc với (I) lần lượt tại D, E" */
const TOUCHING_CHORDS = phrase`(?<!\p{L})(?:(?:${cap("hai")}|${cap("các")}) )?${cap("dây")} ${CHORDS}(?: của ${theCircle("O")}|[^.;()A-Z]{0,30})~,?~${TOUCH}(?:${AT_POINTS}|(?=~(?:$|[.,;])))`;
/** Radians, from the touch point of one chord to that of the next. */
const [FIRST_TOUCH, NEXT_TOUCH] = [1.15, 1.25];

export class TouchingChords {
  /** The ends of the chords that are drawn, with the side on which each lies. */
  private readonly placed = new Map<string, 0 | 1>();
  private count = 0;

  /** The chords that a clause tells; `outer` is their circle when it isn't named with them. */
  *read(text: string, outer: string | undefined): Generator<Intent2d[]> {
    for (const { chords, points, O, I } of all(TOUCHING_CHORDS, text)) {
      const touches = splitPointList(points);
      const [circle, inner] = [O || (outer ?? ""), I];
      for (const [i, chord] of splitPairList(chords).entries()) {
        const steps =
          circle && inner && circle !== inner
            ? this.draw(chord, touches[i] ?? `${chord}_t`, circle, inner)
            : [];
        if (steps.length > 0) yield steps;
      }
    }
  }

  private draw(chord: string, touch: string, outer: string, inner: string): Intent2d[] {
    const { placed } = this;
    const [a = "", b = ""] = chord;
    const [known, another] = [a, b].filter((end) => placed.has(end));
    if (another || !touch || new Set([a, b, touch, outer]).size < 4) return [];
    const line = tangentLineName(touch);
    if (known) {
      const end = known === a ? b : a;
      const which = placed.get(known) === 0 ? 1 : 0;
      placed.set(end, which === 0 ? 1 : 0);
      return [
        makeAddPointIntent(touch, { kind: "tangentPoint", from: known, circle: inner, which }),
        makeDrawLineIntent(line, "lineThrough", { points: [known, touch], visible: false }),
        makeAddPointIntent(end, { kind: "secondIntersection", line, circle: outer, other: known }),
        makeConnectIntent(known, end),
      ];
    }
    placed.set(a, 0).set(b, 1);
    const theta = FIRST_TOUCH + NEXT_TOUCH * this.count++;
    const ends = [a, b].map((end, i) =>
      makeAddPointIntent(end, { kind: "intersection", of: [line, outer], branch: i === 0 ? 0 : 1 }),
    );
    return [
      makeAddPointIntent(touch, { kind: "onCircle", circle: inner, theta }),
      makeDrawLineIntent(line, "tangentAt", { through: touch, circle: inner }),
      ...ends,
      makeConnectIntent(a, b),
    ];
  }
}
