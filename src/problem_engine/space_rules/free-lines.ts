/**
 * Lines that a statement draws without saying where exactly: "Trong (ABCD) vẽ đường thẳng d cắt AB, CD lần lượt tại M, N",
 * "Kẻ đường thẳng d qua M nằm trong (ABC)". Two points hold such a line: those that it is led through, then those in which it
 * cuts an edge, then a hidden one on a side of its plane. In all others it meets what it cuts.
 */
import { toIdentifierPart } from "../solids/patterns";
import type { Pair } from "../solids/relations";
import {
  type Intent3d,
  makeAddPoint3dIntent,
  makeConnect3dIntent,
  makeLineIntent,
} from "../space_scene/intents3d";
import { NAME_END } from "../text/labels";
import { all, cap, named, next, phrase, WORD_END } from "../text/phrase";
import type { Reading } from "./claims";
import { readCuts } from "./cuts";
import { findLine, findPlane, nameOfLine, PARALLEL_TO, PERPENDICULAR_TO, plane } from "./lines-and-planes";
import { readPoint } from "./point-phrases";
import type { Sketch } from "./sketch";
import { LINE_NAME_PATTERN } from "./words";

const LETTER = named("name", `(?<!\\p{L})${LINE_NAME_PATTERN}${NAME_END}`);
const DRAWN = phrase`(?:(?:${cap("trong")}|${cap("trên")}) ${plane("plane")}~(?:,~)?)?(?:${["gọi", "vẽ", "kẻ", "dựng", "lấy"].map(cap).join("|")}) (?:một )?đường thẳng(?: \(?${LETTER}\)?)?(?: (?:bất k[ìỳ]|là đường thẳng)${WORD_END})?`;
const THROUGH = phrase`~(?:đi )?qua (?:điểm )?`;
const IN_PLANE = phrase`~(?:[,;]~)?(?:(?:và|${LINE_NAME_PATTERN}|được) ){0,2}(?:nằm|chứa) trong ${plane("plane")}`;
/** The name may stand there once more: "…, d cắt AB tại N". */
const AGAIN = phrase`~(?:[,;]~)?(?:và )?(?:${LINE_NAME_PATTERN}(?= cắt))?`;
/** Lines with a direction are drawn elsewhere. */
const HAS_DIRECTION = phrase`~(?:[,;]~)?(?:và )?(?:${PARALLEL_TO}|${PERPENDICULAR_TO})`;

const HOLDS = [0.37, 0.63];

export function* readFreeLines(text: string, sketch: Sketch): Generator<Reading> {
  for (const start of all(DRAWN, text)) {
    const led = next(THROUGH, text, start.end);
    const through = led ? readPoint(text, led.end, sketch) : null;
    const inside = next(IN_PLANE, text, through?.end ?? start.end);
    const end = inside?.end ?? through?.end ?? start.end;
    if (next(HAS_DIRECTION, text, end) || (led && !through)) continue;
    const { cuts, end: last } = readCuts(text, next(AGAIN, text, end)?.end ?? end, sketch);
    const face = findPlane(inside?.plane || start.plane, sketch)?.points;
    const steps = drawFreeLine(
      start.name,
      through ? [through.label] : [],
      cuts.flatMap(({ line = "", point }) => {
        const ends = findLine(line, sketch.problem)?.direction;
        return ends && point ? [{ ends, label: point.label }] : [];
      }),
      face ?? [],
      sketch,
    );
    if (steps)
      yield {
        span: text.slice(start.at, cuts.length > 0 ? last : end),
        steps: [...(through?.steps ?? []), ...steps],
      };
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
    const place =
      a1 && b1
        ? ({ kind: "intersectionLines", a1, b1, a2: a, b2: b } as const)
        : ({ kind: "onSegmentEdge", a, b, t: HOLDS[held.length]!, isFree: true } as const);
    steps.push(makeAddPoint3dIntent(label, place));
    if (a1 && b1) steps.push(makeConnect3dIntent(a1, label));
    else held.push(label);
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
