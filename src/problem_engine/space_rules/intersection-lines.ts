/**
 * Lines in which planes meet: "(P) cắt (SCD) theo giao tuyến d", "Gọi d là giao tuyến của (SAB) và (SCD)", "Tìm giao tuyến của
 * (SAC) và (SBD)".
 */
import { eachSpaceClause, type SpaceRule } from "../rules/space-rule";
import { edgePointPhrases } from "../solids/edge-points";
import type { Pair } from "../solids/relations";
import {
  type Intent3d,
  makeAddPoint3dIntent,
  makeConnect3dIntent,
  makeLineIntent,
} from "../space_model/intents3d";
import { NAME_END, splitPointLabels } from "../text/labels";
import { all, anyCase, cap, named, overlapsAnySpan, type Phrase, phrase, WORD_END } from "../text/phrase";
import { type Cut, readCuts } from "./cuts";
import { namedPlaneRegistry } from "./defined-planes";
import {
  EACH_PLANE,
  findPlane,
  NOT_REFERRED_TO,
  nameOfLine,
  PLANE,
  plane,
  planeThrough,
  type SpacePlane,
} from "./lines-and-planes";
import { type Sketch, sketchOf } from "./sketch";
import {
  LINE_NAME_PATTERN,
  LINE_OR_RAY_PATTERN,
  OF_SOLID_PATTERN,
  PLANE_SYMBOL_PATTERN,
  SEGMENT,
} from "./words";

const NAME =
  `(?:(?:đường thẳng|đoạn thẳng) )?\\(?${named("name", `(?:${SEGMENT}|${LINE_OR_RAY_PATTERN})${NAME_END}`)}\\)?` as const;
const PLANE_WORDS = "(?:(?:(?:hai|các|2) )?(?:mặt~phẳng|mặt bên|mp) )?";
const FACES = `(?:(?:(?:mặt )?đáy và )?(?:tất cả )?(?:các )?mặt(?: bên)?${WORD_END}${OF_SOLID_PATTERN})`;
const ASK = `(?:(?:${["gọi", "tìm", "xác định"].map(cap).join("|")}) )?(?:các )?`;
const ONE = plane("one");
const OTHERS = named("others", `(?:${PLANE}|${FACES})(?:~(?:,|và)(?: với)?~${PLANE}){0,5}`);
const ALONG = `theo (?:một )?(?:giao tuyến|đường thẳng|đoạn(?: thẳng)?)(?: (?:là )?${NAME})?` as const;

const FORMS: readonly Phrase<"name" | "one" | "others">[] = [
  // "Gọi d là giao tuyến của (SAB) và (SCD)"
  phrase`${ASK}${NAME} là giao tuyến (?:của |giữa )?${PLANE_WORDS}${ONE}~(?:và|với|,)~${OTHERS}`,
  // "Giao tuyến của (ABM) và (SCD) là MN"
  phrase`${ASK}${cap("giao")} tuyến (?:của |giữa )?${PLANE_WORDS}${ONE}~(?:và|với|,)~${PLANE_WORDS}${OTHERS} là ${NAME}`,
  // "Tìm giao tuyến d của (SAB) và (SCD)"
  phrase`${ASK}${cap("giao")} tuyến (?:${NAME} )?(?:của |giữa )?${PLANE_WORDS}${ONE}~(?:và|với|,)~${PLANE_WORDS}${OTHERS}`,
  // "(P) cắt (SCD) theo giao tuyến d"
  phrase`${NOT_REFERRED_TO}${ONE}~(?:lần lượt )?cắt ${OTHERS} ${ALONG}`,
  // "Mặt phẳng (P) qua M song song với (SAB) cắt đáy theo giao tuyến d"
  phrase`(?<=(?:${cap("mặt")}~phẳng|${cap("mp")})~(?:\(${named("one", PLANE_SYMBOL_PATTERN)}\) )?(?:đi )?(?:qua|chứa) [^.;]{1,90}?)cắt ${OTHERS} theo (?:giao tuyến|đường thẳng) ${named("name", LINE_NAME_PATTERN)}${NAME_END}`,
  // "(SAB) và (SCD) cắt nhau theo giao tuyến d"
  phrase`${ONE}~(?:và|,)~${OTHERS} cắt nhau ${ALONG}`,
  // "d = (SAB) ∩ (SCD)"
  phrase`${NAME}~=~${ONE}~∩~${OTHERS}`,
  phrase`${ONE}~∩~${OTHERS}(?:~=~${NAME})?`,
  // "giao tuyến của (SAC) và (SBD); (SAB) và (SCD)"
  phrase`(?<=giao tuyến[^.]{0,90}\)~[;,]~)${ONE}~(?:và|với)~${OTHERS}`,
];
/** "(P) cắt (SCD) theo một giao tuyến" shows it as a side of the section. */
const IS_CUT = phrase`(?<!\p{L})cắt(?! nhau)${WORD_END}`;

/** The pairs of planes of whose line a text speaks, each by the points that name it. */
export const listMeetings = (text: string): (readonly [string[], string[]])[] =>
  FORMS.flatMap((form) => all(form, text)).flatMap(({ one, others }) =>
    all(EACH_PLANE, others).map(({ plane }) => [splitPointLabels(one), splitPointLabels(plane)] as const),
  );

/** Where the line of two planes meets an edge that lies in one of them: there the other one cuts it. */
function meetOnEdge(
  name: string,
  [a, b]: Pair,
  planes: readonly SpacePlane[],
  sketch: Sketch,
): Intent3d[] | null {
  const holds = ({ points }: SpacePlane) =>
    points && sketch.isInPlane(a, points) && sketch.isInPlane(b, points);
  const [across, another] = planes.filter((plane) => !holds(plane));
  if (!across || another) return null;
  return [
    ...across.steps,
    makeAddPoint3dIntent(name, { kind: "intersectionLinePlane", a, b, plane: across.name }),
  ];
}

/** "theo giao tuyến MN": an end that nothing else fixes lies on its told edge, or on the first that the line crosses, or else reaches. */
function placeEnd(name: string, other: string, planes: readonly SpacePlane[], sketch: Sketch): Intent3d[] {
  if (sketch.isDefined(name) || planes.some(({ points }) => points?.includes(name))) return [];
  const told = edgePointPhrases(sketch.problem).flatMap(({ points }) =>
    points.filter((one) => one.name === name),
  );
  // "(SAC) và (SBD) cắt nhau theo SO": O lies on AC, too.
  const traces = planes.flatMap(({ points = [] }) => {
    const [a, b, more] = points.filter((one) => one !== other);
    return a && b && !more ? [[a, b] as const] : [];
  });
  const beside = [...traces, ...sketch.edges].filter((edge) => !sketch.isOnLine(other, edge));
  const isMet = (edge: Pair, how: "crosses" | "pointsTo") =>
    planes.some(({ points }) => points && sketch[how](edge, points));
  const edges =
    told.length > 0
      ? told.map(({ ends }) => ends)
      : (["crosses", "pointsTo"] as const).flatMap((how) => beside.filter((edge) => isMet(edge, how)));
  return edges.map((edge) => meetOnEdge(name, edge, planes, sketch)).find(Boolean) ?? [];
}

/** "Giao tuyến của (SAB) và (IJG) cắt SA, SB lần lượt tại M, N" */
function drawCuts(cuts: readonly Cut[], planes: readonly SpacePlane[], sketch: Sketch): Intent3d[] | null {
  const points = cuts.map(({ line = "", point }) => {
    const [a, b] = splitPointLabels(line);
    return point && a && b ? meetOnEdge(point.label, [a, b], planes, sketch) : null;
  });
  const [from, to] = cuts.map(({ point }) => point?.label);
  const joined = from && to ? [makeConnect3dIntent(from, to)] : [];
  return points.every((some) => some !== null) ? [...points.flat(), ...joined] : null;
}

/** Null when the planes are one and the same. */
function drawLine(name: string, one: SpacePlane, other: SpacePlane, sketch: Sketch): Intent3d[] | null {
  const isSame = one.points && other.points?.every((label) => sketch.isInPlane(label, one.points!));
  if (one.name === other.name || isSame) return null;
  const [from, to] = splitPointLabels(name);
  if (from && to) {
    const ends = [placeEnd(from, to, [one, other], sketch), placeEnd(to, from, [one, other], sketch)];
    return [...ends.flat(), makeConnect3dIntent(from, to)];
  }
  const line = { ...(name ? { name: nameOfLine(name) } : {}), kind: "planePlaneIntersection" } as const;
  return [...one.steps, ...other.steps, makeLineIntent({ ...line, plane1: one.name, plane2: other.name })];
}

const WITH_BASES = phrase`đáy|mặt(?! bên)`;
/** "các mặt bên", "các mặt của hình chóp", but for the face that lies in the plane itself. */
const facesIn = (told: string, { points }: SpacePlane, sketch: Sketch): SpacePlane[] =>
  sketch.faces
    .slice(WITH_BASES.test(told) ? 0 : sketch.top.length > 0 ? 2 : 1)
    .filter((face) => !points || !face.every((label) => sketch.isInPlane(label, points)))
    .flatMap((face) => planeThrough(face, sketch) ?? []);

const SPEAKS_OF_LINE = anyCase`giao tuyến|∩|cắt${WORD_END}[^.;]{0,60}theo`;

export const intersectionLine: SpaceRule = {
  example: "Cho hình chóp S.ABCD. Gọi d là giao tuyến của (SAB) và (SCD)",
  patterns: [SPEAKS_OF_LINE],
  match: eachSpaceClause(function* (clause, context) {
    if (!SPEAKS_OF_LINE.test(clause.text)) return;
    const sketch = sketchOf(context);
    const planes = namedPlaneRegistry(context);
    const read: (readonly [number, number])[] = [];
    const told = FORMS.flatMap((form) => all(form, clause.text));
    for (const { name = "", one, others, text, at, end } of told) {
      if (overlapsAnySpan(at, end, read)) continue;
      const named = [one || "mặt phẳng đó", ...all(EACH_PLANE, others).map((found) => found.plane)];
      const [first, ...rest] = named.map((each) => findPlane(each, sketch, planes));
      if (!first || !rest.every((each) => each !== null)) continue;
      const isAsked = !IS_CUT.test(text);
      const met = rest.length > 0 || !isAsked ? rest : facesIn(others, first, sketch);
      const lines = name || isAsked ? met.map((other) => drawLine(name, first, other, sketch)) : [];
      if (!lines.every((line) => line !== null)) continue;
      read.push([at, end]);
      yield { span: text, steps: lines.flat() };
      const cut = readCuts(clause.text, end, sketch);
      const steps = rest.length === 1 ? drawCuts(cut.cuts, [first, ...rest], sketch) : null;
      if (steps) yield { span: clause.text.slice(end, cut.end), steps };
    }
  }),
};
