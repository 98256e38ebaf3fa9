/** What is taken out of a photo's text on the way to its statement, in the words in which the user is told. */
export const REMOVED = [
  "phương án A–D",
  "lời giải/đáp án",
  "tiêu đề/số trang",
  "watermark/URL",
  "câu kế cận",
] as const;
export type Removed = Set<(typeof REMOVED)[number]>;
