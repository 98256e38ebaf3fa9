/** Has notebooks written by the worker. Where there is none, this window does it. */
import { WorkerOrders } from "../../common/worker-orders";
import { type BoardWrite, writeTexts } from "./text-keeper";

const keeper = new WorkerOrders<BoardWrite, boolean>(
  () => new Worker(new URL("./text-keeper.worker.ts", import.meta.url), { type: "module" }),
  writeTexts,
);

/** Starting it takes a moment, so that is done before it is needed. */
export const startKeeper = (): void => keeper.start();

/** Answers as `writeTexts` does. */
export const orderWrite = (write: BoardWrite): Promise<boolean> => keeper.send(write);
