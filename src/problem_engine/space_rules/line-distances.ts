/**
 * Two lines and what lies between them: "Gọi MN là đoạn vuông góc chung của SA và BC", "khoảng cách giữa AB và CD bằng a".
 *
 * The common perpendicular is drawn where the lines are skew. Parallel lines have many, and one from the middle of the first is
 * shown; lines that meet have none.
 */
import { cross, dot, length, sub } from "../../common/vec3";
import { eachSpaceClause, type Reading, type SpaceRule } from "../rules/space-rule";
import type { Pair } from "../solids/relations";
import { unit } from "../space_model/geometry";
import { type Intent3d, makeAddPoint3dIntent, makeConnect3dIntent } from "../space_model/intents3d";
import { type Clause, perName } from "../text/clause";
import { DOUBLE_PRIMED, NAME_END, splitPointLabels } from "../text/labels";
import { about, all, anyCase, cap, either, first, named, overlapsAnySpan, phrase } from "../text/phrase";
import { drawAsked } from "./feet";
import { findLine, LINE_WORD } from "./lines-and-planes";
import { type Sketch, sketchOf } from "./sketch";
import { allDiffer, LABEL_START, LINE_NAME_PATTERN, RESPECTIVELY_PATTERN, SEGMENT, SEPARATOR } from "./words";

// ---------------------------------------------------------------------------------------------------------------
// Forms

const ADJECTIVE = "(?:(?:chéo nhau|đối diện|đối) )?";
const LINE = `(?:${SEGMENT}|(?<!\\p{L})${LINE_NAME_PATTERN})${NAME_END}`;
const line = <Name extends string>(name: Name) =>
  `${LINE_WORD}${ADJECTIVE}\\(?${named(name, LINE)}\\)?` as const;
const BOTH = `(?:hai )?${line("one")} (?:và|với|đến|tới) ${line("other")}` as const;

const PERPENDICULAR = "[Đđ](?:oạn|ường)(?: thẳng)? vuông~góc chung";
const ON_LINE = `${DOUBLE_PRIMED()}~(?:∈|thuộc|(?:nằm )?trên)~${LINE_WORD}${LINE}`;
const DRAWN = named("drawn", `${SEGMENT}${NAME_END}`);
/** "… cắt SA, BC lần lượt tại M, N" */
const CUTS =
  ` cắt (?:chúng|hai đường thẳng (?:đó|này)|${line("first")}${SEPARATOR}${LINE}) ${RESPECTIVELY_PATTERN}tại ${named("drawn", `${DOUBLE_PRIMED()}${SEPARATOR}${DOUBLE_PRIMED()}${NAME_END}`)}` as const;
const COMMON_PERPENDICULAR = phrase`(?:(?:${["gọi", "vẽ", "xác định"].map(cap).join("|")}) )?${either(
  `(?:${DRAWN} là ${PERPENDICULAR}|${PERPENDICULAR} ${DRAWN})(?: (?:của|giữa) ${BOTH})?(?:~[,(]~(?:với )?${ON_LINE}(?:${SEPARATOR}${ON_LINE})?~\\)?)?`,
  `${PERPENDICULAR} (?:của|giữa) ${BOTH}${CUTS}`,
)}`;

const DISTANCES = [
  // "khoảng cách giữa hai đường thẳng SA và BC", "đoạn vuông góc chung của SA và BC"
  phrase`(?:${cap("khoảng")}~cách (?:(?:giữa|của|từ) )?|(?:${cap("vẽ")} (?:và tính (?:độ dài )?)?)?${PERPENDICULAR} (?:(?:của|giữa) )?)${BOTH}`,
  // "d(SA, BC)"
  phrase`(?<![A-Za-z])d~\(~${line("one")}~[,;]~${line("other")}~\)`,
];

/** "M ∈ SA", "M thuộc cạnh SA" */
const PLACE = about`${LABEL_START}$1(?!['′\d])~(?:∈|thuộc|(?:nằm )?trên)~${LINE_WORD}${named("on", LINE)}`;
const lineUnder = perName((point, problem) => first(PLACE(point), problem)?.on ?? "");

// ---------------------------------------------------------------------------------------------------------------
// How two lines stand to each other

const EXACT = 1e-9;

/** In the figure; lines through unknown points are taken to be skew. */
export function relationOf([a, b]: Pair, [c, d]: Pair, sketch: Sketch): "parallel" | "meeting" | "skew" {
  const [p, q, r, s] = [a, b, c, d].map((label) => sketch.place(label));
  if (!p || !q || !r || !s) return "skew";
  const normal = cross(unit(sub(q, p)), unit(sub(s, r)));
  if (length(normal) <= EXACT) return "parallel";
  return Math.abs(dot(normal, sub(r, p))) <= EXACT ? "meeting" : "skew";
}

const pairOf = (text: string, sketch: Sketch): Pair | null =>
  (text && findLine(text, sketch.problem)?.direction) || null;

// ---------------------------------------------------------------------------------------------------------------
// Drawing

const foot = (name: string, [a1, b1]: Pair, [a2, b2]: Pair, visible?: boolean): Intent3d =>
  makeAddPoint3dIntent(name, { kind: "commonPerpFoot", a1, b1, a2, b2 }, visible);

/** Both feet with the lines, which may have to reach out to them. */
const perpendicular = (names: Pair, one: Pair, other: Pair, visible?: boolean): Intent3d[] => [
  foot(names[0], one, other, visible),
  foot(names[1], other, one, visible),
  makeConnect3dIntent(...names),
  makeConnect3dIntent(one[0], names[0]),
  makeConnect3dIntent(other[0], names[1]),
];

function between(one: Pair, other: Pair, helpers: Pair, sketch: Sketch): Intent3d[] {
  const [from, to] = helpers;
  const [[p1, p2], [a, b]] = [one, other];
  switch (relationOf(one, other, sketch)) {
    case "meeting":
      return [];
    case "skew":
      return perpendicular(helpers, one, other, false);
    case "parallel":
      return [
        makeAddPoint3dIntent(from, { kind: "midpoint", p1, p2 }, false),
        makeAddPoint3dIntent(to, { kind: "perpFootLine", from, a, b }, false),
        makeConnect3dIntent(from, to),
        makeConnect3dIntent(a, to),
      ];
  }
}

// ---------------------------------------------------------------------------------------------------------------

function* readCommonPerpendiculars(
  text: string,
  sketch: Sketch,
): Generator<Reading & { readonly lines: readonly [Pair, Pair]; readonly at: number; readonly end: number }> {
  for (const { drawn, one, other, first: cutFirst, text: span, at, end } of all(COMMON_PERPENDICULAR, text)) {
    const [p, q] = splitPointLabels(drawn);
    if (!p || !q || p === q) continue;
    const [ofP, ofQ] = [cutFirst || lineUnder(p, sketch.problem), lineUnder(q, sketch.problem)].map((told) =>
      pairOf(told, sketch),
    );
    const [line, second] = [pairOf(one, sketch) ?? ofP, pairOf(other, sketch) ?? ofQ];
    if (!line || !second || !allDiffer([...line, ...second])) continue;
    if (relationOf(line, second, sketch) !== "skew") continue;
    const isOn = (name: string, told: Pair | null | undefined, ends: Pair) =>
      isFixed(name, sketch) ? sketch.isOnLine(name, ends) : ends.every((label) => told?.includes(label));
    const names: Pair = isOn(p, ofP, second) || isOn(q, ofQ, line) ? [q, p] : [p, q];
    const lines = [line, second] as const;
    if (names.some((name, i) => isFixed(name, sketch) && !sketch.isOnLine(name, lines[i]!))) continue;
    // An end that has its place already keeps it; whether the segment is at right angles there, the figure is asked.
    const steps = perpendicular(names, line, second).filter((step) =>
      step.op === "add-point-3d"
        ? !isFixed(step.name, sketch)
        : step.op !== "connect" || step.from !== step.to,
    );
    yield {
      lines,
      span,
      at,
      end,
      steps: [...lines.map((ends) => makeConnect3dIntent(...ends)), ...steps],
    };
  }
}

/** By the solid, or by a definition that rests on it. */
const isFixed = (name: string, sketch: Sketch): boolean =>
  sketch.vertices.length > 0 && sketch.isDefined(name);

export const skewDistance3d: SpaceRule = {
  example: "Cho hình chóp S.ABC. Gọi MN là đoạn vuông góc chung của SA và BC",
  patterns: [anyCase`khoảng~cách|vuông~góc chung`, phrase`(?<![A-Za-z])d~\(`],
  match(context) {
    const sketch = sketchOf(context);
    const drawn = new Set<string>();
    const keyOf = (lines: readonly Pair[]) =>
      lines
        .map((ends) => ends.toSorted().join())
        .sort()
        .join("|");
    const read = function* ({ text }: Clause): Generator<Reading> {
      const taken: [number, number][] = [];
      for (const reading of readCommonPerpendiculars(text, sketch)) {
        drawn.add(keyOf(reading.lines));
        taken.push([reading.at, reading.end]);
        yield reading;
      }
      for (const { one, other, at, end, text: span } of DISTANCES.flatMap((form) => all(form, text))) {
        const [line, second] = [pairOf(one, sketch), pairOf(other, sketch)];
        if (!line || !second || !allDiffer([...line, ...second]) || overlapsAnySpan(at, end, taken)) continue;
        taken.push([at, end]);
        const key = keyOf([line, second]);
        const isNew = !drawn.has(key);
        drawn.add(key);
        const helpers: Pair = [`auxSk1_${drawn.size}`, `auxSk2_${drawn.size}`];
        const steps = isNew
          ? [
              makeConnect3dIntent(...line),
              makeConnect3dIntent(...second),
              ...between(line, second, helpers, sketch),
            ]
          : [];
        yield { span, steps };
      }
    };
    return [...eachSpaceClause(read)(context), ...drawAsked(context, sketch, read)];
  },
};
