/** Segments that a statement draws between points: "Nối S với trung điểm M của BC", "Nối SM, SN", "Kẻ đoạn thẳng SM". */
import { type Intent3d, makeConnect3dIntent } from "../space_model/intents3d";
import { NAME_END } from "../text/labels";
import { all, cap, listOf, named, next, phrase } from "../text/phrase";
import type { Reading } from "./claims";
import { labelsOf } from "./lines-and-planes";
import { readPoint } from "./point-phrases";
import { SEGMENT } from "./point-words";
import type { Sketch } from "./sketch";

/** No noun stands before it: "đoạn nối A và B" is spoken of, not drawn. */
const JOIN = phrase`(?<=(?:^|[,.:)]|(?<!\p{L})(?:và|rồi|ta|thì))\s{0,3})(?:${cap("nối")}(?: (?:các )?đoạn(?: thẳng)?)?|(?:${cap("kẻ")}|${cap("vẽ")}) (?:các )?đoạn(?: thẳng)?(?: nối)?) (?:từ )?`;
const SEGMENTS = phrase`${named("segments", listOf(`${SEGMENT}${NAME_END}`, 1))}(?! (?:vuông|song|cắt|kéo|sao|bằng|lần)|~[⊥∥/=])`;
const WITH = phrase`~(?:với|và|đến|tới|lên|xuống) `;

export function* readJoinedPoints(text: string, sketch: Sketch): Generator<Reading> {
  for (const { at, end } of all(JOIN, text)) {
    const listed = next(SEGMENTS, text, end);
    const drawn = listed
      ? { steps: segmentsOf(labelsOf(listed.segments)), end: listed.end }
      : joinTwo(text, end, sketch);
    if (drawn) yield { span: text.slice(at, drawn.end), steps: drawn.steps };
  }
}

const segmentsOf = (labels: readonly string[]): Intent3d[] =>
  labels.flatMap((label, i) => (i % 2 ? [makeConnect3dIntent(labels[i - 1]!, label)] : []));

function joinTwo(
  text: string,
  at: number,
  sketch: Sketch,
): { readonly steps: Intent3d[]; readonly end: number } | null {
  const from = readPoint(text, at, sketch);
  const and = from && next(WITH, text, from.end);
  const to = and && readPoint(text, and.end, sketch);
  if (!to || to.label === from.label) return null;
  return { steps: [...from.steps, ...to.steps, makeConnect3dIntent(from.label, to.label)], end: to.end };
}
