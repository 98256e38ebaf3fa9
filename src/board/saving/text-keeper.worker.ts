/** The worker in which the texts of the notebooks are kept and written. */
import { type BoardWrite, writeTexts } from "./text-keeper";

export interface WriteAnswer {
  n: number;
  /** What `writeTexts` says; null when the database refused. */
  isKnown: boolean | null;
}

addEventListener("message", async ({ data }: MessageEvent<BoardWrite>) => {
  const isKnown = await writeTexts(data).catch(() => null);
  const answer: WriteAnswer = { n: data.n, isKnown };
  postMessage(answer);
});
