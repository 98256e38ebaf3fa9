/** Has the problem engine work. It comes with its worker; only where none can be loaded does it come to this window. */
import { WorkerOrders } from "../common/worker-orders";
import type { EngineOrder, Tasks } from "./engine";

const engine = new WorkerOrders<EngineOrder, unknown>(
  () => new Worker(new URL("./engine.worker.ts", import.meta.url), { type: "module" }),
  async (order) => {
    const { doTask } = await import("./engine").catch(() => {
      throw new Error("Không nạp được tệp problem_engine");
    });
    return doTask(order);
  },
);

/** It takes a moment until the engine is there, so that is begun before there is a problem. */
export const startEngine = (): void => engine.start();

export const askEngine = <Name extends keyof Tasks>(
  name: Name,
  ...given: Parameters<Tasks[Name]>
): Promise<Awaited<ReturnType<Tasks[Name]>>> =>
  engine.send([name, ...given]) as Promise<Awaited<ReturnType<Tasks[Name]>>>;

export const endEngine = (): void => engine.end();

/** Drops what the engine is at, and has it ready for something else. */
export function restartEngine(): void {
  endEngine();
  startEngine();
}
