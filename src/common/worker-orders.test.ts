/*
 * Tests how orders end when a worker answers, is slow, cannot load, breaks or is stopped. The
 * workers are fakes on vitest's fake timers, so minutes of silence pass at once. The fallback
 * answers with the type of the work, which shows that this window did it. `started` is shared by
 * the tests and begins each one at 0.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { WorkerOrders } from "./worker-orders";

/** Doubles numbers after `ms`; at 0 it breaks. `started` counts the workers. */
let started = 0;
class Doubler extends EventTarget {
  private answer?: ReturnType<typeof setTimeout>;
  constructor(
    private readonly ms = 10,
    private readonly canLoad = true,
  ) {
    super();
    started++;
  }
  postMessage({ n, work }: { n: number; work: number }): void {
    // Throws for a function, as a real `postMessage` does, which sends the order to the fallback.
    structuredClone(work);
    const event =
      this.canLoad && work
        ? new MessageEvent("message", { data: { n, result: 2 * work } })
        : new Event("error");
    this.answer = setTimeout(() => this.dispatchEvent(event), this.ms);
  }
  terminate(): void {
    clearTimeout(this.answer);
  }
}

const ordersOf = (...given: ConstructorParameters<typeof Doubler>) =>
  new WorkerOrders<unknown, unknown>(
    () => new Doubler(...given) as EventTarget as Worker,
    async (work) => `${typeof work} done here`,
  );

/** What comes of each order; the next one is given when the one before has ended. */
async function outcomes(orders: WorkerOrders<unknown, unknown>, works: readonly unknown[]) {
  const results: unknown[] = [];
  for (const work of works) {
    void orders.send(work).then(
      (result) => results.push(result),
      ({ message }) => results.push(message),
    );
    // Outlasts even a patience of 120,000 ms, so each order has ended before the next is sent.
    await vi.advanceTimersByTimeAsync(200_000);
  }
  return results;
}

beforeEach(() => {
  started = 0;
  vi.useFakeTimers();
  // `WorkerOrders` looks for this global when it is built and at `start`; without one it would not
  // call its loader.
  vi.stubGlobal("Worker", Doubler);
});
afterEach(() => vi.useRealTimers());

test("work that takes longer than a worker is given at first is done at last", async () => {
  // Patience goes from 30,000 to 60,000 to 120,000 ms, so an answer after 70,000 is too late
  // twice.
  expect(await outcomes(ordersOf(70_000), [1, 1, 1])).toEqual(["", "", 2]);
});

test("where no worker can be loaded the work is done here, until another start", async () => {
  const orders = ordersOf(10, false);
  expect(await outcomes(orders, [1, 2])).toEqual(["number done here", "number done here"]);
  expect(started).toBe(1);
  orders.start();
  expect(started).toBe(2);
});

test("a worker that breaks fails what it was at, and another takes its place", async () => {
  // The answer to 1 makes the error at 0 a break; before any answer it would count as a failed
  // load.
  expect(await outcomes(ordersOf(), [1, 0, 3])).toEqual([2, "", 6]);
  expect(started).toBe(2);
});

test("what can't be sent is done here", async () => {
  expect(await outcomes(ordersOf(), [() => 1, 4])).toEqual(["function done here", 8]);
});

test("what is stopped gives no answer, and holds nothing up", async () => {
  const orders = ordersOf(5000);
  const stopped = expect(orders.send(1)).rejects.toThrow();
  orders.end();
  await stopped;
  expect(await outcomes(orders, [2])).toEqual([4]);
});
