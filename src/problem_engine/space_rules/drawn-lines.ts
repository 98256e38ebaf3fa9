/**
 * Lines that a statement draws without saying where exactly: "Trong (ABCD) vẽ đường thẳng d cắt AB, CD lần lượt tại M, N",
 * "Vẽ đường thẳng d qua M nằm trong (ABC)". Two points hold such a line: those that it is led through, then those in which it
 * cuts an edge, then a hidden one on a side of its plane. In all others it meets what it cuts.
 */

import type { Reading } from "../rules/space-rule";
import { toIdentifierPart } from "../solids/patterns";
import type { Pair } from "../solids/relations";
import {
  type Intent3d,
  makeAddPoint3dIntent,
  makeConnect3dIntent,
  makeLineIntent,
} from "../space_model/intents3d";
import { NAME_END } from "../text/labels";
import { about, all, before, cap, either, first, named, next, phrase, WORD_END } from "../text/phrase";
import { makeLinesIntersectionSteps } from "./centres";
import { readCuts } from "./cuts";
import { NAMED_AGAIN } from "./line-statements";
import { findLine, findPlane, nameOfLine, PARALLEL_TO, PERPENDICULAR_TO, plane } from "./lines-and-planes";
import { readPoint } from "./point-phrases";
import type { Sketch } from "./sketch";
import { LINE_NAME_PATTERN, NEXT_ITEM } from "./words";

const LETTER = named("name", `(?<!\\p{L})${LINE_NAME_PATTERN}${NAME_END}`);
const VERB = `(?:${["gọi", "vẽ", "lấy", "cho"].map(cap).join("|")})`;
/** "Qua M vẽ đường thẳng d" */
const FROM =
  `(?:${cap("qua")}|${cap("từ")}) (?:điểm )?${named("from", `[A-Z](?:['′]|\\d)?${NAME_END}`)}~,?~(?:ta )?vẽ` as const;
const DRAWN = phrase`(?:(?:${cap("trong")}|${cap("trên")}) ${plane("plane")}~(?:,~)?)?${either(
  `${FROM} (?:một )?đường thẳng(?: \\(?${LETTER}\\)?)?` as const,
  `${VERB} (?:một )?đường thẳng(?: \\(?${LETTER}\\)?)?(?: (?:bất k[ìỳ]|là đường thẳng)${WORD_END})?`,
  `${VERB} \\(?${LETTER}\\)? là đường thẳng`,
  `^Đường thẳng \\(?${LETTER}\\)?(?= (?:đi )?qua)`,
  "^Một đường thẳng(?: (?:bất k[ìỳ]|thay đổi))?(?= (?:đi )?qua)",
)}`;
const THROUGH = phrase`~(?:đi )?qua (?:(?:hai )?điểm )?`;
/** "Qua trung điểm của SA vẽ": a point that `FROM` can't read. */
const IS_LED = phrase`(?:${cap("qua")}|${cap("từ")}) [^.;]{1,60}$`;
/** Any place does for it. */
const NOT_PARALLEL = phrase`(?:~(?:,~)?(?:và )?không ${PARALLEL_TO}[^,.;]{1,50}?(?=,| cắt|$))?`;
/** In another sentence: "d nằm trong mặt phẳng (ABCD)" */
const LIES_IN = about`(?<!\p{L})\(?$1\)? (?:được )?(?:nằm|chứa) trong ${plane("plane")}`;
const IN_PLANE = phrase`~(?:[,;]~)?(?:(?:và|${LINE_NAME_PATTERN}|được) ){0,2}(?:nằm|chứa) trong ${plane("plane")}`;
/** Lines with a direction are drawn elsewhere. */
const HAS_DIRECTION = phrase`~(?:[,;]~)?(?:và )?(?:${PARALLEL_TO}|${PERPENDICULAR_TO})`;

const HOLDS = [0.37, 0.63];

export function* readFreeLines(text: string, sketch: Sketch): Generator<Reading> {
  for (const start of all(DRAWN, text)) {
    const led = next(THROUGH, text, start.end);
    if (!start.from && !led && IS_LED.test(before(text, start.at))) continue;
    const one = led ? readPoint(text, led.end, sketch) : readPoint(start.from, 0, sketch);
    const and = led && one && next(NEXT_ITEM, text, one.end);
    const through = [one, and && readPoint(text, and.end, sketch)].flatMap((point) => point ?? []);
    const behind = led ? (through.at(-1)?.end ?? start.end) : start.end;
    const inside = next(IN_PLANE, text, behind);
    const end = next(NOT_PARALLEL, text, inside?.end ?? behind)?.end ?? behind;
    if (next(HAS_DIRECTION, text, end) || (led && !one)) continue;
    const { cuts, end: last } = readCuts(text, next(NAMED_AGAIN, text, end)?.end ?? end, sketch);
    const elsewhere = start.name ? first(LIES_IN(start.name), sketch.problem) : undefined;
    const face = findPlane(inside?.plane || start.plane || elsewhere?.plane || "", sketch)?.points;
    const edges = cuts.flatMap(({ line = "", point }) => {
      const ends = findLine(line, sketch.problem)?.direction;
      return ends && point ? [{ ends, label: point.label }] : [];
    });
    const steps = drawFreeLine(
      start.name,
      through.map(({ label }) => label),
      edges,
      face ?? [],
      sketch,
    );
    const span = text.slice(start.at, cuts.length > 0 && edges.length === cuts.length ? last : end);
    if (steps) yield { span, steps: [...through.flatMap((point) => point.steps), ...steps] };
  }
}

function drawFreeLine(
  name: string,
  through: readonly string[],
  cuts: readonly { readonly ends: Pair; readonly label: string }[],
  face: readonly string[],
  sketch: Sketch,
): Intent3d[] | null {
  const steps: Intent3d[] = [];
  const held = [...through];
  for (const { ends, label } of cuts) {
    const [a, b] = ends;
    if (held.includes(label)) continue;
    const [a1, b1] = held;
    if (a1 && b1) {
      steps.push(...makeLinesIntersectionSteps(label, [a1, b1], ends));
      continue;
    }
    steps.push(
      makeAddPoint3dIntent(label, { kind: "onSegmentEdge", a, b, t: HOLDS[held.length]!, isFree: true }),
    );
    held.push(label);
  }
  const [p1 = "", p2] = held;
  if (p2) return [...steps, name ? drawNamed(name, p1, p2) : makeConnect3dIntent(p1, p2)];
  const side = face
    .map((label, i): Pair => [label, face[(i + 1) % face.length]!])
    .find((edge) => !sketch.isOnLine(p1, edge));
  if (!p1 || !side || !name) return null;
  const hidden = `auxLn_${toIdentifierPart(name)}`;
  const [a, b] = side;
  const hold = makeAddPoint3dIntent(hidden, { kind: "onSegmentEdge", a, b, t: HOLDS[0]! }, false);
  return [...steps, hold, drawNamed(name, p1, hidden)];
}

const drawNamed = (name: string, p1: string, p2: string): Intent3d =>
  makeLineIntent({ name: nameOfLine(name), kind: "line", p1, p2 });
