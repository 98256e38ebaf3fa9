/**
 * Points that fall straight down on lines and planes: "H là hình chiếu của S lên (ABC)", "Vẽ AH ⊥ SB tại H", "AH là đường cao
 * của tam giác SAB", and the distances that a statement gives.
 *
 * Words for feet stand in the middle of their phrase: its names may come before them, behind them or at its end. So a phrase
 * is read from these words outwards, piece by piece.
 */

import { eachSpaceClause, type Reading, type SpaceRule } from "../rules/space-rule";
import { AT_VERTEX, NO_NEXT_FACT } from "../solids/fact-words";
import { ONTO_WORD_PATTERN } from "../solids/patterns";
import { type Pair, pairsOf } from "../solids/relations";
import { type Intent3d, makeConnect3dIntent } from "../space_model/intents3d";
import { DOUBLE_PRIMED, listPointLabels, NAME_END, splitPointLabels } from "../text/labels";
import {
  all,
  anyCase,
  before,
  cap,
  either,
  type Found,
  first,
  named,
  next,
  opt,
  overlapsAnySpan,
  phrase,
  WORD_END,
} from "../text/phrase";
import { namedPlaneRegistry } from "./defined-planes";
import { drawAsked, Feet, findGround, isOnGround } from "./feet";
import { EACH_TARGET, LINE, type NamedPlanes, PLANE, TARGET } from "./lines-and-planes";
import type { Target } from "./meetings";
import { readPerpendicularLines } from "./perpendiculars";
import { readPoint, type ToldPoint } from "./point-phrases";
import { type Sketch, sketchOf } from "./sketch";
import {
  allDiffer,
  LABEL_START,
  RESPECTIVELY_PATTERN,
  SEGMENT,
  SEPARATOR,
  SOLID_PATTERN,
  TRIANGLE_WORD,
} from "./words";

const LABEL = `${DOUBLE_PRIMED()}${NAME_END}`;
const NAMES = named("names", `${LABEL}(?:${SEPARATOR}${LABEL}){0,5}`);
/** No relation follows that would open another phrase: "AH ⊥ SB, AK ⊥ SC". */
const TARGETS = named("targets", `${TARGET}(?:${SEPARATOR}${TARGET}${NO_NEXT_FACT}){0,5}`);
const RUN = `(?:${DOUBLE_PRIMED()}){3}${NAME_END}`;
/** "lên SBC" */
const BARE_PLANE = named("bare", `(?:${DOUBLE_PRIMED()}){3,4}${NAME_END}`);
const TRIANGLE = `(?:(?:hai|các|2) )?(?:(?:${TRIANGLE_WORD}|[Δ∆]|mặt(?: (?:bên|đáy|phẳng))?)~)?\\(?${RUN}\\)?`;
const TRIANGLES = named("triangles", `${TRIANGLE}(?:${SEPARATOR}${TRIANGLE}){0,3}`);
const DRAW = cap("vẽ");

/** What the readers of one clause share. */
interface Scope {
  readonly text: string;
  readonly sketch: Sketch;
  readonly planes: NamedPlanes;
  readonly feet: Feet;
  /** The points that the statement has spoken of before the place. */
  knownBefore(at: number): ReadonlySet<string>;
  /** No phrase that is read already holds the place. */
  isFree(at: number): boolean;
}
type Spot = Reading & { readonly at: number; readonly end: number };

const spot = (text: string, at: number, end: number, steps: readonly Intent3d[]): Spot => ({
  span: text.slice(at, end),
  steps,
  at,
  end,
});

// ---------------------------------------------------------------------------------------------------------------
// Feet by name

const FOOT_WORD = phrase`(?:${cap("các")} )?(?:${cap("hình")}~chiếu(?: vuông~góc)?|${cap("chân")} (?:của )?(?:các )?đường (?:vuông~góc|cao)(?: ${SEGMENT}${NAME_END}(?= (?:vẽ|từ) ))?)`;
/** "H, K lần lượt là …" */
const LEAD = phrase`(?:(?:${["gọi", "lấy", "xác định", "vẽ"].map(cap).join("|")}) )?(?:(?:hai|các) )?(?:điểm )?${LABEL_START}${NAMES} ${RESPECTIVELY_PATTERN}là (?:các )?$`;
/** "trung điểm H của AB là …" */
const DEFINED_LEAD = phrase`(?:${["trung điểm", "trọng tâm", "trực tâm", "giao điểm", "tâm"].map(cap).join("|")}) ${DOUBLE_PRIMED("names")}${NAME_END}[^.;]{0,45}? là $`;
/** "hình chiếu H của …" */
const OWN_NAMES = phrase` ${NAMES}(?= (?:của|từ|vẽ) )`;
const OF = phrase` (?:(?:được )?vẽ )?(?:(?:của|từ) )?`;
const POINTS = phrase`(?:(?:các|hai|ba|bốn) )?(?:(?:đỉnh|(?:trung )?điểm|(?:trọng |trực )?tâm) )?${NAMES}`;
const DEFINED_POINT = phrase`trung điểm|trọng tâm|trực tâm|tâm|giao điểm`;
const OF_SOLID = phrase` (?:của|trong) ${SOLID_PATTERN}`;
const ONTO = phrase`~(?:(?:lần lượt|vuông góc) )?${ONTO_WORD_PATTERN} (?:các )?(?:${TARGETS}|${BARE_PLANE}|${named("facing", "mặt(?: phẳng)? đối diện")})`;
/** "của A trên SB và của B trên AC" */
const AND_OF = phrase`~(?:,|và)(?= của )`;
const IN_TRIANGLE = phrase` (?:của|trong) ${TRIANGLES}`;
const FROM_VERTEX = phrase` (?:vẽ )?(?:từ|${AT_VERTEX}) (?:đỉnh )?${DOUBLE_PRIMED("names")}${NAME_END}`;
const CALLED = phrase`~(?:,~)?${RESPECTIVELY_PATTERN}(?:là|trùng với|chính là) (?:(?:các|hai) )?`;

function* readFeet(scope: Scope): Generator<Spot> {
  const { text, sketch } = scope;
  for (const word of all(FOOT_WORD, text)) {
    if (!scope.isFree(word.at)) continue;
    const lead = first(LEAD, before(text, word.at, 90)) ?? first(DEFINED_LEAD, before(text, word.at, 90));
    const inner = next(OWN_NAMES, text, word.end);
    const start = inner?.end ?? word.end;
    const from = readAllSources(scope, start);
    if (!from) continue;
    const behind = next(CALLED, text, from.end);
    const called = behind && !lead && !inner ? readNames(text, behind.end, sketch) : null;
    const names = called?.names ?? splitPointLabels(lead?.names ?? inner?.names ?? "");
    const at = lead ? word.at - lead.text.length : word.at;
    const end = called?.end ?? from.end;
    const told = called?.steps ?? [];
    const [point, foot] = [from.points[0], names[0]];
    // "… là trung điểm H của AB": the foot has a place of its own.
    const drawn =
      told.length > 0 && point && foot
        ? [makeConnect3dIntent(point, foot)]
        : dropAll(scope, from.points, from.targets, names);
    if (drawn) yield spot(text, at, end, [...from.steps, ...told, ...drawn]);
  }
}

interface Sources {
  readonly points: readonly string[];
  readonly targets: readonly Target[];
  readonly steps: readonly Intent3d[];
  readonly end: number;
}

function readAllSources(scope: Scope, at: number): Sources | null {
  const one = readSources(scope, at);
  const and = one?.points.length === one?.targets.length ? one && next(AND_OF, scope.text, one.end) : null;
  const more = and && readSources(scope, and.end);
  if (!one || !more) return one;
  return {
    points: [...one.points, ...more.points],
    targets: [...one.targets, ...more.targets],
    steps: [...one.steps, ...more.steps],
    end: more.end,
  };
}

/** The face that the solid stands on when the vertex is at its top. */
function faceFacing(vertex: string, { vertices, base, top }: Sketch): string {
  if (!vertices.includes(vertex)) return "";
  if (!base.includes(vertex)) return "đáy";
  return (vertices.length === 4 ? vertices.filter((label) => label !== vertex) : top.slice(0, 4)).join("");
}

/** "của A, B lên SC", "của trung điểm M của SA trên đáy", "vẽ từ A của tam giác SAB" */
function readSources({ text, sketch }: Scope, at: number): Sources | null {
  const start = next(OF, text, at)?.end;
  if (start === undefined) return null;
  const first = next(IN_TRIANGLE, text, at);
  const vertex = first && next(FROM_VERTEX, text, first.end);
  if (vertex) return altitudeFrom(splitPointLabels(vertex.names), first.triangles, vertex.end);
  const point = next(DEFINED_POINT, text, start) ? readPoint(text, start, sketch) : null;
  const list = point ? undefined : next(POINTS, text, start);
  const points = point ? [point.label] : splitPointLabels(list?.names ?? "");
  const end = point?.end ?? list?.end;
  if (end === undefined) return null;
  const onto = next(ONTO, text, next(OF_SOLID, text, end)?.end ?? end);
  const steps = point?.steps ?? [];
  if (onto) {
    const facing = onto.facing ? points.map((label) => ({ plane: faceFacing(label, sketch) })) : undefined;
    const targets = facing ?? (onto.bare ? [{ plane: onto.bare }] : all(EACH_TARGET, onto.targets));
    return { points, targets, steps, end: onto.end };
  }
  const within = next(IN_TRIANGLE, text, end);
  return within ? altitudeFrom(points, within.triangles, within.end) : null;
}

function altitudeFrom(points: readonly string[], triangles: string, end: number): Sources | null {
  const corners = trianglesIn(triangles);
  const targets = corners.map((triangle, i) => sideFacing(points[i] ?? points[0] ?? "", triangle));
  return targets.every((line) => line !== "")
    ? { points, targets: targets.map((line) => ({ line })), steps: [], end }
    : null;
}

const trianglesIn = (text: string): string[][] =>
  all(EACH_TRIANGLE, text).map(({ text: run }) => splitPointLabels(run));
const EACH_TRIANGLE = phrase`${RUN}`;

/** "BC" for A and ABC; nothing for a point that is no corner. */
function sideFacing(vertex: string, triangle: readonly string[]): string {
  const side = triangle.filter((label) => label !== vertex);
  return side.length === 2 && allDiffer(triangle) ? side.join("") : "";
}

interface Names {
  readonly names: readonly string[];
  /** What defines them: "là trung điểm H của AB". */
  readonly steps: readonly Intent3d[];
  readonly end: number;
}

function readNames(text: string, at: number, sketch: Sketch): Names | null {
  const point: ToldPoint | null = next(DEFINED_POINT, text, at) ? readPoint(text, at, sketch) : null;
  if (point) return { names: [point.label], steps: point.steps, end: point.end };
  const list = next(POINTS, text, at);
  return list ? { names: splitPointLabels(list.names), steps: [], end: list.end } : null;
}

/** Points and targets go together item by item, or one of them with all others. */
function dropAll(
  { sketch, planes, feet }: Scope,
  points: readonly string[],
  targets: readonly Target[],
  names: readonly string[],
): Intent3d[] | null {
  const count = Math.max(points.length, targets.length);
  const isPaired = [points, targets].every(({ length }) => length === 1 || length === count);
  if (!isPaired || (names.length > 0 && names.length !== count) || !allDiffer(names)) return null;
  const steps: Intent3d[] = [];
  for (let i = 0; i < count; i += 1) {
    const [point, target] = [points[i] ?? points[0], targets[i] ?? targets[0]];
    const ground = target && findGround(target, sketch, planes);
    const drawn = point && ground && feet.drop(point, ground, names[i]);
    if (!drawn) return null;
    steps.push(...drawn);
  }
  return steps;
}

// ---------------------------------------------------------------------------------------------------------------
// Altitudes

const SEGMENTS = named("drawn", `${SEGMENT}${NAME_END}(?:${SEPARATOR}${SEGMENT}${NAME_END}){0,3}`);
const OF_WHAT = either(TRIANGLES, `(?:mặt )?${named("solid", SOLID_PATTERN)}`);
const ALTITUDES = [
  // "AH, AK lần lượt là đường cao của tam giác SAB, SAC"
  phrase`(?:${cap("gọi")} )?${SEGMENTS} ${RESPECTIVELY_PATTERN}là (?:(?:các|hai) )?đường cao (?:của |trong )?${OF_WHAT}`,
  // "Vẽ đường cao AH của tam giác SAB"
  phrase`(?:(?:${DRAW}|${cap("gọi")}|với|có) )?(?:(?:các|hai) )?(?:${cap("đường")} cao) ${SEGMENTS} (?:(?:của|trong) )?${OF_WHAT}`,
  // "Tam giác SAB có đường cao AH"
  phrase`(?:(?:[Tt]am giác|[Mm]ặt bên) |[Δ∆]~)${named("triangles", RUN)} có (?:(?:các|hai) )?đường cao ${SEGMENTS}`,
  // "Trong tam giác SAB, vẽ đường cao AH"
  phrase`(?:${cap("trong")} )${TRIANGLES}~(?:,~)?(?:ta )?${DRAW} (?:(?:các|hai) )?đường cao ${SEGMENTS}`,
];

const SEVERAL = phrase`(?:các|hai|ba|lần lượt) `;

function* readAltitudes(scope: Scope): Generator<Spot> {
  const { text, sketch } = scope;
  for (const { drawn, triangles, solid = "", at, end, text: span } of ALTITUDES.flatMap((form) =>
    all<"drawn" | "triangles" | "solid">(form, text),
  )) {
    const corners = trianglesIn(triangles ?? "");
    // "trung điểm của BC, AH là đường cao": the side before it belongs to something else.
    const isList = corners.length > 1 || SEVERAL.test(span);
    const altitudes = pairsOf(drawn)
      .slice(isList ? 0 : -1)
      .map((ends, i) => {
        const figure = solid ? sketch.vertices : (corners[i] ?? corners[0] ?? []);
        // "SA là đường cao của hình chóp" has two vertices: it starts from the one above.
        const [from, ...more] = figure.filter((label) => ends.includes(label)).toReversed();
        const foot = ends.find((label) => label !== from);
        if (!from || !foot || (more.length > 0 && !solid)) return null;
        const target = solid ? { plane: faceFacing(from, sketch) } : { line: sideFacing(from, figure) };
        return { from, foot, target };
      });
    if (altitudes.length === 0 || !altitudes.every((altitude) => altitude !== null)) continue;
    const steps = altitudes.map(({ from, foot, target }) => dropAll(scope, [from], [target], [foot]));
    if (steps.every((some) => some !== null)) yield spot(text, at, end, steps.flat());
  }
}

// ---------------------------------------------------------------------------------------------------------------
// Perpendicular segments

const PERPENDICULAR = "(?:~⊥~|(?: lần lượt| cùng)? vuông~góc(?: với)?~)";
const DOWN_TO = ` (?:vuông góc )?(?:xuống|lên|đến|tới) `;
const DRAWN = phrase`(?:${cap("từ")} (?:điểm |đỉnh )?${LABEL}~(?:,~)?(?:ta )?${RESPECTIVELY_PATTERN})?${DRAW} ${opt("(?:các )?(?:đường (?:cao|vuông góc|thẳng)|đoạn(?: thẳng)?)")}${SEGMENTS}(?:${PERPENDICULAR}|${DOWN_TO})(?:các )?${TARGETS}`;
const ANOTHER = phrase`${SEPARATOR}(?:${DRAW} )?${SEGMENTS}${PERPENDICULAR}${TARGETS}`;
/** "có SH ⊥ (ABC)", "AH ⊥ SB tại H": a fact, which tells where H is only by a plane or by naming the foot. */
const STANDS = phrase`(?<=^|(?:,|và|có|[Bb]iết|với)\s{1,3})${SEGMENTS}${PERPENDICULAR}${named("targets", `${PLANE}|${LINE}(?= tại )`)}`;
const AT = phrase` (?:lần lượt )?tại (?:các )?(?:điểm )?${NAMES}`;
const PLACE = `${LABEL}~(?:∈|thuộc|(?:nằm )?trên)~(?:${PLANE}|${LINE})`;
/** ", H ∈ BC", "(H thuộc SB, K thuộc SC)" */
const WHERE = phrase`~(?:,~(?:với )?${PLACE}|\(~(?:với )?${PLACE}(?:${SEPARATOR}${PLACE}){0,3}~\))`;

function* readPerpendiculars(scope: Scope): Generator<Spot> {
  const { text } = scope;
  for (const start of all(DRAWN, text)) {
    let found: Found<"drawn" | "targets"> | undefined = scope.isFree(start.at) ? start : undefined;
    while (found) {
      const told = dropDrawn(scope, found);
      if (!told) break;
      const end = next(WHERE, text, told.end)?.end ?? told.end;
      yield spot(text, found.at, end, told.steps);
      found = next(ANOTHER, text, end);
    }
  }
  for (const found of all(STANDS, text)) {
    const told = scope.isFree(found.at) ? dropDrawn(scope, found) : null;
    if (told) yield spot(text, found.at, told.end, told.steps);
  }
}

function dropDrawn(
  scope: Scope,
  { drawn, targets: told, at, end }: Found<"drawn" | "targets">,
): { readonly steps: readonly Intent3d[]; readonly end: number } | null {
  const segments = pairsOf(drawn);
  const listed = all(EACH_TARGET, told);
  // Of "Vẽ SH ⊥ (ABC), SK là đường cao" the second line belongs to the next fact.
  const targets = listed.slice(0, segments.length);
  const after = listed.length > targets.length ? end - told.length + (targets.at(-1)?.end ?? 0) : end;
  const called = next(AT, scope.text, after);
  const feet = splitPointLabels(called?.names ?? "");
  if (segments.length === 0 || (targets.length !== 1 && targets.length !== segments.length)) return null;
  const steps = segments.map((ends, i) => dropSegment(scope, ends, targets[i] ?? targets[0]!, feet, at));
  return steps.every((some) => some !== null) ? { steps: steps.flat(), end: called?.end ?? after } : null;
}

/** Which end is the foot: the one that the sentence names so, else the one that was not spoken of before. */
function dropSegment(
  { sketch, planes, feet, knownBefore }: Scope,
  ends: Pair,
  target: Target,
  named: readonly string[],
  at: number,
): Intent3d[] | null {
  const ground = findGround(target, sketch, planes);
  if (!ground) return null;
  const known = knownBefore(at);
  const [a, b] = ends;
  const foot =
    ends.find((label) => named.includes(label)) ??
    (known.has(b) && !known.has(a) ? a : undefined) ??
    (known.has(a) && known.has(b) && isOnGround(a, ground, sketch) ? a : b);
  const from = foot === a ? b : a;
  // Both may be points of the solid: the segment is all there is to draw.
  if (ends.every((label) => sketch.vertices.includes(label))) return [makeConnect3dIntent(from, foot)];
  return feet.drop(from, ground, foot);
}

// ---------------------------------------------------------------------------------------------------------------
// Distances

const OPERAND = `(?:${TARGET}|(?:(?:điểm|đỉnh|trung điểm|trọng tâm|tâm) )?${LABEL})`;
const DISTANCES = [
  // "khoảng cách từ A đến (SBC)", "khoảng cách giữa SA và (BCD)"
  phrase`${cap("khoảng")}~cách (?:(?:từ|giữa) )?${named("one", OPERAND)}(?: của (?:${SOLID_PATTERN}|(?:(?:cạnh|đoạn|tam giác) )?(?:${DOUBLE_PRIMED()}){2,3}${NAME_END}))? (?:đến|tới|và|với) ${named("other", OPERAND)}`,
  // "d(A, (SBC))"
  phrase`(?<![A-Za-z])d~\(~${named("one", OPERAND)}~[,;]~${named("other", OPERAND)}~\)`,
];

function* readDistances(scope: Scope): Generator<Spot> {
  const { text, sketch, planes, feet } = scope;
  for (const { one, other, at, end } of DISTANCES.flatMap((form) => all(form, text))) {
    if (!scope.isFree(at)) continue;
    const [near, far] = [one, other].map((told) => first(EACH_TARGET, told));
    // Between two lines it is another rule's; a plane counts before a line, and the second before the first.
    const ground = [far, near].find((target) => target?.plane) ?? far ?? near;
    if (!ground || (near?.line && far?.line)) continue;
    const found = findGround(ground, sketch, planes);
    const source = ground === far ? one : other;
    const from = found && pointsOf(source, scope).find((label) => !isOnGround(label, found, sketch));
    const steps = found && (from ? feet.drop(from, found) : []);
    if (steps) yield spot(text, at, end, steps);
  }
}

function pointsOf(told: string, { sketch, planes }: Scope): readonly string[] {
  const target = first(EACH_TARGET, told);
  const ground = target && findGround(target, sketch, planes);
  return ground ? (ground.plane?.points ?? ground.line ?? []) : splitPointLabels(told);
}

// ---------------------------------------------------------------------------------------------------------------

const IS_OBLIQUE = anyCase`(?:phép|hình) chiếu song song|theo phương`;

export const projectionFoot: SpaceRule = {
  example: "Cho hình chóp S.ABCD. Gọi H là hình chiếu của A lên SB",
  patterns: [
    anyCase`hình~chiếu|chân (?:của )?(?:các )?đường|đường cao|khoảng~cách|vuông~góc|⊥`,
    phrase`${DRAW} (?:đoạn )?${SEGMENT} (?:xuống|lên)${WORD_END}|(?<![A-Za-z])d~\(`,
  ],
  match(context) {
    const sketch = sketchOf(context);
    const planes = namedPlaneRegistry(context);
    const feet = new Feet(context);
    const told = new Set(sketch.vertices);
    const scopeOf = (text: string, taken: readonly [number, number][] = []): Scope => ({
      text,
      sketch,
      planes,
      feet,
      knownBefore: (at) => new Set([...told, ...listPointLabels(text.slice(0, at))]),
      isFree: (at) => !overlapsAnySpan(at, at + 1, taken),
    });
    const matches = eachSpaceClause(function* ({ text }) {
      const taken: [number, number][] = [];
      const scope = scopeOf(text, taken);
      const isOblique = IS_OBLIQUE.test(text);
      const readers = [
        readAltitudes,
        ...(isOblique ? [] : [readFeet]),
        () => readPerpendicularLines(text, "line", feet, sketch, planes),
        readPerpendiculars,
        readDistances,
      ];
      for (const read of readers) {
        for (const reading of read(scope)) {
          taken.push([reading.at, reading.end]);
          yield reading;
        }
      }
      for (const label of listPointLabels(text)) told.add(label);
    })(context);
    return [...matches, ...drawAsked(context, sketch, ({ text }) => readDistances(scopeOf(text)))];
  },
};
