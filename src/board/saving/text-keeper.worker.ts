/** The worker in which the texts of the notebooks are read, kept and written. */
import { readStored } from "./db";
import { type BoardWrite, writeTexts } from "./text-keeper";

export interface KeeperOrder {
  n: number;
  /** A notebook's key, or what is to be written. */
  order: string | BoardWrite;
}

export interface KeeperAnswer {
  n: number;
  /** What `readStored` or `writeTexts` gives; missing when the database refused. */
  result?: string | boolean | null;
}

addEventListener("message", async ({ data: { n, order } }: MessageEvent<KeeperOrder>) => {
  const answer: KeeperAnswer = { n };
  try {
    answer.result = await (typeof order === "string" ? readStored(order) : writeTexts(order));
  } catch {
    // No result says it.
  }
  postMessage(answer);
});
