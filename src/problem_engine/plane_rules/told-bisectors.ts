/**
 * Bisectors that a clause tells by their angle or their segment, put in by name: "cắt tia phân giác của góc BAC tại N" as
 * "cắt bisBAC tại N", "trung trực của AB" as "pb_AB".
 */
import {
  type DrawLineIntent,
  type Intent2d,
  makeAddPointIntent,
  makeConnectIntent,
  makeDrawLineIntent,
} from "../plane_model/intents";
import { CAPITAL, NAME_END, PAIR } from "../text/labels";
import { cap, named, opt, phrase, rewrite } from "../text/phrase";
import { angleAt } from "./which-figure";

export interface NamedLines {
  readonly text: string;
  /** How the lines are drawn that the text now names. */
  readonly drawn: ReadonlyMap<string, readonly Intent2d[]>;
}

/** "A", "BAC", and "CAx" between a segment and a ray */
export const ANGLE_NAME = "[A-Z]{3}|[A-Z]{2}[t-z]|[t-z][A-Z]{2}|[A-Z]";
const ANGLE = named("angle", ANGLE_NAME);
/** What goes on after a line that was told, and not after one of two: "phân giác của góc A và góc B cắt nhau". */
const ALONE = "(?=~(?:$|[.;)]|(?:tại|ở|cắt|là)(?!\\p{L})))";
const BISECTOR = phrase`(?:tia |đường )?(?<!\p{L})${cap("phân")}~giác ${opt("trong")}${opt("của")}(?:góc |∠~)?${ANGLE}${NAME_END}${ALONE}`;
/** "Các tia phân giác của góc A và góc B cắt nhau tại I và cắt …" */
const TWO_BISECTORS = phrase`(?:(?:${cap("các")}|${cap("hai")}|2) )?(?:đường |tia )?(?<!\p{L})${cap("phân")}~giác ${opt("trong")}${opt("của")}${opt("các|hai|2")}${opt("góc")}${CAPITAL("U")}~(?:,|và)~${opt("của")}${opt("góc")}${CAPITAL("V")}${NAME_END}(?= ${opt("lần~lượt")}cắt )`;
/** "phân giác ngoài của góc A", "phân giác góc ngoài tại đỉnh A", "phân giác trong và phân giác ngoài của góc A" */
const EXTERNAL = phrase`(?:tia |đường )?(?<!\p{L})${cap("phân")}~giác ${named("both", opt("trong và(?: phân~giác)?"))}${opt("của")}(?:góc )?ngoài (?:(?:của|góc|tại|ở|đỉnh) )*${ANGLE}${NAME_END}${ALONE}`;
const PERP_BISECTOR = phrase`(?:đường )?(?<!\p{L})${cap("trung")}~trực (?:(?:của|đoạn(?: thẳng)?|cạnh) )*${PAIR("side")}${NAME_END}${ALONE}`;

/** The bisector of "BAC"; in "CAx" a point of the ray stands for x. */
export function drawBisector(angle: string, name = `bis${angle}`): [...Intent2d[], DrawLineIntent] {
  const [one = "", vertex = "", other = ""] = angle;
  const rays = [one, other].filter((end) => /[a-z]/.test(end)).map((end) => vertex + end);
  const pointOf = (end: string): string => (rays.includes(vertex + end) ? `${vertex}${end}_b` : end);
  return [
    ...rays.map((ray) => makeAddPointIntent(`${ray}_b`, { kind: "onSegment", of: ray })),
    makeDrawLineIntent(name, "angleBisector", { p1: pointOf(one), vertex, p2: pointOf(other) }),
  ];
}

export function nameBisectors(clause: string, problem: string): NamedLines {
  const drawn = new Map<string, readonly Intent2d[]>();
  const put = (name: string, ...steps: readonly Intent2d[]): string => {
    drawn.set(name, steps);
    return name;
  };
  const readAngle = (name: string): string | undefined => (name.length === 3 ? name : angleAt(name, problem));
  const putBisector = (angle: string): string => put(`bis${angle}`, ...drawBisector(angle));
  let text = rewrite(clause, EXTERNAL, ({ both, angle: name, text: written }) => {
    const angle = readAngle(name);
    if (!angle) return written;
    const steps = drawBisector(angle, `in${angle}`).map((step) =>
      step.op === "draw-line" ? { ...step, visible: false } : step,
    );
    const across = { through: angle.charAt(1), to: `in${angle}` };
    const outer = put(`ex${angle}`, ...steps, makeDrawLineIntent(`ex${angle}`, "perpThrough", across));
    return both ? `${putBisector(angle)} và ${outer}` : outer;
  });
  text = rewrite(text, TWO_BISECTORS, ({ U, V, text: written }) => {
    const angles = [U, V].flatMap((vertex) => angleAt(vertex, problem) ?? []);
    return angles.length === 2 ? angles.map(putBisector).join(" và ") : written;
  });
  text = rewrite(text, BISECTOR, ({ angle: name, text: written }) => {
    const angle = readAngle(name);
    return angle ? putBisector(angle) : written;
  });
  text = rewrite(text, PERP_BISECTOR, ({ side }) => {
    const [p1 = "", p2 = ""] = side;
    return put(`pb_${side}`, makeConnectIntent(p1, p2, "perpBisector"));
  });
  return { text, drawn };
}
