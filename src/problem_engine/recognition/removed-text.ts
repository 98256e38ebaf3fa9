/** What is taken out of a photo's text on the way to its statement, and how the user is told. */
export type RemovedKind = "mcq_options" | "solution" | "header_footer" | "watermark" | "adjacent_question";

export interface RemovedSegment {
  readonly kind: RemovedKind;
  /** How the removed text begins. */
  readonly preview: string;
}

export const removedSegment = (kind: RemovedKind, text: string): RemovedSegment => ({
  kind,
  preview: text.trim().slice(0, 60),
});

const REASONS: readonly (readonly [RemovedKind, string])[] = [
  ["mcq_options", "phương án A–D"],
  ["solution", "lời giải/đáp án"],
  ["header_footer", "tiêu đề/số trang"],
  ["watermark", "watermark/URL"],
  ["adjacent_question", "câu kế cận"],
];

/** Each kind once. */
export const reasonsFor = (removed: readonly RemovedSegment[]): string[] =>
  REASONS.filter(([kind]) => removed.some((segment) => segment.kind === kind)).map(([, reason]) => reason);
