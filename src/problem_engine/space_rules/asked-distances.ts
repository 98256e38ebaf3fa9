/**
 * Distances that a statement only asks for: "Tính khoảng cách từ A đến (SBC)". They tell nothing of the figure, and so no clause
 * of theirs is data; but the segment that is to be measured is drawn where all its points have known places.
 */
import { splitClauses3d } from "../front/clauses/space";
import type { SpaceContext, SpaceMatch } from "../rules/space-rule";
import type { Clause } from "../text/clause";
import { listPointLabels } from "../text/labels";
import { anyCase, phrase, WORD_END } from "../text/phrase";
import type { Reading } from "./claims";
import type { Sketch } from "./sketch";
import { normalizeLabel } from "./words";

const DISTANCE = "(?:khoảng~cách|đoạn vuông~góc chung|(?<!\\p{L})d~\\()";
const ASKS = anyCase(
  phrase`(?:tính|tìm|xác định|hỏi)${WORD_END}[^.;]{0,80}?${DISTANCE}|^~(?:[a-f\d]\)~)?${DISTANCE}[^=]{1,120}? (?:bằng|là)(?: bao nhiêu)?~[:?.]?~$`,
);
/** "Tìm x để khoảng cách từ A đến (SBC) lớn nhất" */
const DEPENDS = anyCase(phrase`(?:lớn|nhỏ) nhất|(?<!\p{L})(?:để|nếu|khi|sao cho)${WORD_END}`);

/** `read` gives what a rule would draw for a clause. */
export function drawAskedDistances(
  { problem }: SpaceContext,
  sketch: Sketch,
  read: (clause: Clause) => Iterable<Reading>,
): SpaceMatch[] {
  if (sketch.vertices.length === 0) return [];
  const isKnown = (label: string) => sketch.place(normalizeLabel(label)) !== null;
  const steps = splitClauses3d(problem)
    .filter(({ text, hasGeometry }) => !hasGeometry && ASKS.test(text) && !DEPENDS.test(text))
    .flatMap((clause) => [...read(clause)])
    .filter(({ span }) => listPointLabels(span).every(isKnown))
    .flatMap((reading) => reading.steps);
  return steps.length > 0 ? [{ clauseIds: [], intents: steps }] : [];
}
