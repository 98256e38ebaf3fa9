/**
 * Points that an angle fixes: "Trên cạnh BC lấy điểm M sao cho góc BAM = 30°", "Trên tia phân giác của góc A lấy điểm M sao cho
 * AM = AB + AC".
 * A point on a line is moved until its angles are as told; what is drawn here is the side that the angle has there.
 */
import { type Intent2d, makeAddPointIntent, makeConnectIntent } from "../plane_model/intents";
import { readAngleProportions, readStatedAngles } from "../plane_phrases/angle-facts";
import { areFacts, readCondition } from "../plane_phrases/conditions";
import { readTakenPoints } from "../plane_phrases/taken-points";
import { angleAt } from "../plane_phrases/which-figure";
import { eachClause, type PlaneRule } from "../rules/rule";
import { CAPITAL, CAPITALS_END, CAPITALS_START, NAME_END, PAIR } from "../text/labels";
import { DEGREE_MARK } from "../text/lengths";
import { all, cap, named, opt, phrase, WORD_END } from "../text/phrase";
import { slideOnLine } from "./place-on-line";
import { drawRaysFromLine, drawTurnedRays, placeByTurnedRays, placeOverBases } from "./turned-rays";

/** "góc BAM = 30°": AM */
function* drawSides(text: string): Generator<Intent2d[]> {
  const angles = [
    ...readStatedAngles(text).map(({ name }) => name),
    ...readAngleProportions(text).flatMap(({ one, other }) => [one, other]),
  ].filter((name) => name.length === 3);
  for (const { name, host } of readTakenPoints(text)) {
    const vertices = angles.flatMap(([p = "", vertex = "", q = ""]) => ([p, q].includes(name) ? vertex : []));
    const sides = [...new Set(vertices)].filter((vertex) => !host.includes(vertex));
    if (sides.length > 0) yield sides.map((vertex) => makeConnectIntent(vertex, name));
  }
}

const POINT = `${CAPITAL("P")}${NAME_END}` as const;
const BISECTOR =
  `(?:tia|đường) phân~giác ${opt("trong")}${opt("của")}(?:góc |∠~)?${named("angle", "[A-Z]{3}|[A-Z]")}${NAME_END}` as const;
/** "sao cho AM = AB + AC" */
const LENGTH =
  `(?:~,?~sao~cho ${PAIR("length")}~=~${PAIR("one")}${CAPITALS_END}(?:~${named("sign", "[-+−–]")}~${PAIR("two")}${CAPITALS_END})?(?!~[-+*/·.=]~[\\dA-Z]))?` as const;
const ON_BISECTOR = [
  phrase`${cap("trên")} ${BISECTOR}~,?~lấy ${opt("một")}${opt("điểm")}${POINT}${LENGTH}`,
  phrase`(?<!\p{L})${POINT} ${opt("là (?:một )?điểm")}(?:nằm trên|trên|thuộc) ${BISECTOR}${LENGTH}`,
];
/** Of the way from the corner to the side across. */
const INSIDE = 0.6;
/** From here a point finds both the foot of a corner and the place as far from one corner as from the other. */
const OUTSIDE = 1.3;

function* onBisectors(text: string, problem: string): Generator<Intent2d[]> {
  const condition = readCondition(text);
  for (const found of ON_BISECTOR.flatMap((form) =>
    all<"angle" | "P" | "length" | "one" | "sign" | "two">(form, text),
  )) {
    const { angle: name, P, length, one, sign, two } = found;
    const angle = name.length === 3 ? name : angleAt(name, problem);
    const [a = "", vertex = "", b = ""] = angle ?? "";
    const isOwn = length.includes(vertex) && length.includes(P) && !(one + two).includes(P);
    if (!angle || angle.includes(P) || !(isOwn || areFacts(condition))) continue;
    const foot = `${vertex}_${P}`;
    const along = (
      point: string,
      from: string,
      through: string,
      segment: string,
      isOn: boolean,
    ): Intent2d => {
      const [p1 = "", p2 = ""] = segment;
      const distance = { kind: "segmentLength", p1, p2 } as const;
      const place = { kind: "pointAtDistance", from, through, distance } as const;
      return makeAddPointIntent(point, isOn ? place : { ...place, origin: "from" });
    };
    const ahead = makeAddPointIntent(foot, { kind: "angleBisectorFoot", from: vertex, onLine: a + b });
    const first = two ? `${P}_s` : P;
    const steps = isOwn
      ? [along(first, vertex, foot, one, false)]
      : slideOnLine(P, [vertex, foot], condition ? OUTSIDE : INSIDE);
    // A sum goes on from the first length, a difference comes back from it.
    const rest =
      isOwn && two
        ? [sign === "+" ? along(P, vertex, first, two, true) : along(P, first, vertex, two, false)]
        : [];
    yield [ahead, ...steps, ...rest, makeConnectIntent(vertex, P)];
  }
}

export const pointAngleOnLine: PlaneRule = {
  example: "Cho tam giác ABC. Trên cạnh BC lấy điểm M sao cho góc BAM = 30°",
  patterns: [phrase`góc|∠|phân~giác|tia đối`],
  match: eachClause(function* (clause, { problem }) {
    const { text } = clause;
    yield* drawSides(text);
    yield* onBisectors(text, problem);
    yield* drawTurnedRays(text, problem);
    yield* placeByTurnedRays(text, problem);
    yield* drawRaysFromLine(clause, problem);
    yield* placeOverBases(clause, problem);
  }),
};

// ---------------------------------------------------------------------------------------------------------------
// Points of a line from which a segment is seen at a right angle: "Trên d lấy điểm M sao cho góc AMB = 90°", "… MA ⊥ MB".

const RIGHT_ANGLE = phrase`(?:${cap("góc")} |∠~)${CAPITAL("a")}${CAPITAL("M")}${CAPITAL("b")}${CAPITALS_END}~(?:(?:=|bằng|là)~90~(?:${DEGREE_MARK}|o(?!\p{L}))|vuông${WORD_END})`;
const PERPENDICULAR = phrase`${CAPITALS_START}${PAIR("one")}~(?:⊥|vuông~góc(?: với)?)~${PAIR("two")}${CAPITALS_END}`;

const readViews = (text: string) => [
  ...all(RIGHT_ANGLE, text),
  ...all(PERPENDICULAR, text).flatMap(({ one, two }) => {
    const M = [...one].find((end) => two.includes(end));
    return M ? { M, a: one.replace(M, ""), b: two.replace(M, "") } : [];
  }),
];

export const rightAngleViewing: PlaneRule = {
  example: "Cho hình chữ nhật ABCD. Trên đường thẳng CD lấy điểm M sao cho góc AMB = 90°",
  patterns: [RIGHT_ANGLE, PERPENDICULAR],
  match: eachClause(function* ({ text }) {
    const views = readViews(text);
    for (const { name, host, on } of readTakenPoints(text)) {
      const [view, another] = views.filter(({ M }) => M === name);
      // On a side or a ray the point must stay in its part: there it is moved until the angle is right.
      const isFree =
        on === "beyond" || (on === "line" && !/^[A-Z]{2}$/.test(host)) || text.includes(`thẳng ${host}`);
      if (!isFree || !view || another || new Set([name, view.a, view.b]).size < 3) continue;
      const { a, b } = view;
      const which = on === "beyond" ? { which: 1 as const } : {};
      yield [makeAddPointIntent(name, { kind: "rightAngleViewing", a, b, onLine: host, ...which })];
    }
  }),
};
