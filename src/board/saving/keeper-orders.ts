/** Has notebooks written by the worker. Where there is none, this window does it. */
import { type BoardWrite, writeTexts } from "./text-keeper";
import type { WriteAnswer } from "./text-keeper.worker";

/**
 * A worker that is silent for so long has ended or hangs. Or its disk is slow and the notebook full of photos: so the
 * next one gets more time, or such a notebook would never be written.
 */
let patience = 30_000;

interface Order {
  resolve(isKnown: boolean): void;
  reject(error: Error): void;
  silence: ReturnType<typeof setTimeout>;
}

const orders = new Map<number, Order>();
let worker: Worker | null = null;
let hasWorkers = typeof Worker !== "undefined";

function take({ data: { n, isKnown } }: MessageEvent<WriteAnswer>): void {
  const order = orders.get(n);
  orders.delete(n);
  clearTimeout(order?.silence);
  if (isKnown === null) order?.reject(new Error("refused by the database"));
  else order?.resolve(isKnown);
}

/** What was under way counts as failed; the next order goes to a new worker, which knows nothing yet. */
function giveUp(): void {
  worker?.terminate();
  worker = null;
  for (const { reject, silence } of orders.values()) {
    clearTimeout(silence);
    reject(new Error("no answer"));
  }
  orders.clear();
}

function endSilence(): void {
  patience *= 2;
  giveUp();
}

/** The worker could not be loaded. */
function doWithout(): void {
  hasWorkers = false;
  giveUp();
}

/** Starting it takes a moment, so that is done before it is needed. */
export function startKeeper(): void {
  if (!hasWorkers || worker) return;
  worker = new Worker(new URL("./text-keeper.worker.ts", import.meta.url), { type: "module" });
  worker.addEventListener("message", take);
  worker.addEventListener("error", doWithout);
}

/** Answers as `writeTexts` does. */
export function orderWrite(write: BoardWrite): Promise<boolean> {
  startKeeper();
  if (!worker) return writeTexts(write);
  worker.postMessage(write);
  return new Promise((resolve, reject) => {
    orders.set(write.n, { resolve, reject, silence: setTimeout(endSilence, patience) });
  });
}
