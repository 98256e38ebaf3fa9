/**
 * Work that would hold up the pen is ordered from a worker. Where none can be loaded this window does it; one that ends
 * or hangs fails its orders, and the next order goes to a new one.
 */

interface Order<Work, Result> {
  readonly work: Work;
  resolve(result: Result | Promise<Result>): void;
  reject(failure: Error): void;
  readonly silence: ReturnType<typeof setTimeout>;
}

type Answer<Result> = { readonly n: number } & ({ readonly result: Result } | { readonly failure: string });

export class WorkerOrders<Work, Result> {
  private readonly orders = new Map<number, Order<Work, Result>>();
  private last = 0;
  private worker: Worker | undefined;
  private canLoad = typeof Worker !== "undefined";
  private hasAnswered = false;
  /**
   * A worker that is silent for so long has ended or hangs. Or there is much to do on a slow machine: so the next one gets
   * more time, or such work would never be done.
   */
  private patience = 30_000;

  constructor(
    private readonly load: () => Worker,
    private readonly doHere: (work: Work) => Promise<Result>,
  ) {}

  /** Loading takes a moment, so that is begun before there is work. What failed once may have lacked only the network. */
  start(): void {
    this.canLoad = typeof Worker !== "undefined";
    this.employ();
  }

  private employ(): void {
    if (!this.canLoad || this.worker) return;
    this.hasAnswered = false;
    this.worker = this.load();
    this.worker.addEventListener("message", this.take);
    this.worker.addEventListener("error", this.hearError);
  }

  /** Fails with the message of who does the work, or with none when there is no answer. */
  send(work: Work): Promise<Result> {
    this.employ();
    const { worker } = this;
    if (!worker) return this.doHere(work);
    const n = ++this.last;
    try {
      worker.postMessage({ n, work });
    } catch {
      // It holds something that no other thread can be given.
      return this.doHere(work);
    }
    return new Promise((resolve, reject) => {
      this.orders.set(n, { work, resolve, reject, silence: setTimeout(this.endSilence, this.patience) });
    });
  }

  /** A worker can't be stopped other than by its end. What was under way fails. */
  end(): void {
    for (const { reject } of this.dismiss()) reject(new Error());
  }

  private readonly take = ({ data }: MessageEvent<Answer<Result>>): void => {
    this.hasAnswered = true;
    const order = this.orders.get(data.n);
    this.orders.delete(data.n);
    clearTimeout(order?.silence);
    if ("result" in data) order?.resolve(data.result);
    else order?.reject(new Error(data.failure));
  };

  private readonly endSilence = (): void => {
    this.patience *= 2;
    this.end();
  };

  private readonly hearError = (): void => {
    if (this.hasAnswered) {
      this.end();
      return;
    }
    this.canLoad = false;
    for (const { work, resolve } of this.dismiss()) resolve(this.doHere(work));
  };

  /** Ends the worker, and gives what it owes. */
  private dismiss(): Order<Work, Result>[] {
    this.worker?.terminate();
    this.worker = undefined;
    const owed = [...this.orders.values()];
    this.orders.clear();
    for (const { silence } of owed) clearTimeout(silence);
    return owed;
  }
}

/** In the worker: does what is ordered. */
export function takeOrders<Work, Result>(work: (order: Work) => Promise<Result>): void {
  addEventListener("message", async ({ data }: MessageEvent<{ n: number; work: Work }>) => {
    const { n } = data;
    const answer: Answer<Result> = await work(data.work).then(
      (result) => ({ n, result }),
      (failure: unknown) => ({ n, failure: failure instanceof Error ? failure.message : String(failure) }),
    );
    postMessage(answer);
  });
}
