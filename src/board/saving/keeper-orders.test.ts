/*
 * Runs the orders against a fake worker on a fake clock: two writes go unanswered, and the third,
 * just as slow, must still come through.
 */
import { expect, test, vi } from "vitest";
import type { BoardWrite } from "./text-keeper";

/** Needs longer for each write than a worker that hangs is given at first. */
class SlowWorker extends EventTarget {
  private answer?: ReturnType<typeof setTimeout>;
  postMessage({ n }: BoardWrite): void {
    const data = { n, isKnown: true };
    this.answer = setTimeout(() => this.dispatchEvent(new MessageEvent("message", { data })), 70_000);
  }
  /**
   * A worker that was ended must stay silent, so its pending answer goes too.
   */
  terminate(): void {
    clearTimeout(this.answer);
  }
}

test("a notebook that takes long to write is written at last", async () => {
  vi.useFakeTimers();
  vi.stubGlobal("Worker", SlowWorker);
  const { orderWrite } = await import("./keeper-orders");
  const attempts: unknown[] = [];
  for (let n = 1; n <= 3; n++) {
    const write = { n, key: "nb:a", around: null, objects: [], old: null, keepStored: false };
    void orderWrite(write).then(
      () => attempts.push("written"),
      () => attempts.push("no answer"),
    );
    // Well past the 70 seconds an answer takes, so each order settles before the next is sent.
    await vi.advanceTimersByTimeAsync(200_000);
  }
  expect(attempts).toEqual(["no answer", "no answer", "written"]);
  vi.useRealTimers();
});
