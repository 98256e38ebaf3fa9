/**
 * Has notebooks read and written by the worker: taking over a large text from the database, or
 * handing it over, would hold the pen up. Where there is no worker, this window does it.
 */
import { readStored } from "./db";
import { type BoardWrite, writeTexts } from "./text-keeper";
import type { KeeperAnswer, KeeperOrder } from "./text-keeper.worker";

/** A worker that is silent for so long has ended or hangs. */
const SILENCE_MS = 30_000;

interface Waiting {
  resolve(result: unknown): void;
  reject(error: Error): void;
  patience: ReturnType<typeof setTimeout>;
}

const waiting = new Map<number, Waiting>();
let orders = 0;
let worker: Worker | null = null;
let hasWorkers = typeof Worker !== "undefined";

function take({ data: { n, result } }: MessageEvent<KeeperAnswer>): void {
  const order = waiting.get(n);
  waiting.delete(n);
  clearTimeout(order?.patience);
  if (result === undefined) order?.reject(new Error("refused by the database"));
  else order?.resolve(result);
}

/** What was under way counts as failed; the next order goes to a new worker, which knows nothing yet. */
function giveUp(): void {
  worker?.terminate();
  worker = null;
  for (const { reject, patience } of waiting.values()) {
    clearTimeout(patience);
    reject(new Error("no answer"));
  }
  waiting.clear();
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

function send(order: KeeperOrder["order"]): Promise<unknown> {
  const n = ++orders;
  const message: KeeperOrder = { n, order };
  worker?.postMessage(message);
  return new Promise((resolve, reject) => {
    waiting.set(n, { resolve, reject, patience: setTimeout(giveUp, SILENCE_MS) });
  });
}

/** Answers as `writeTexts` does. */
export async function orderWrite(write: BoardWrite): Promise<boolean> {
  startKeeper();
  return worker ? (await send(write)) === true : writeTexts(write);
}

/** The text under a notebook's key. */
export async function orderRead(key: string): Promise<string | null> {
  startKeeper();
  if (!worker) return readStored(key);
  const text = await send(key).catch(() => readStored(key));
  return typeof text === "string" ? text : null;
}
