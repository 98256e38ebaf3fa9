/**
 * How a call goes up: the lower file sends, the upper one listens.
 * Listeners run at once, in the order in which they were connected.
 */
export class Signal<Args extends unknown[] = []> {
  private readonly listeners: ((...args: Args) => void)[] = [];

  /** Returns the function that takes the listener off again. */
  connect(listener: (...args: Args) => void): () => void {
    this.listeners.push(listener);
    return () => {
      const at = this.listeners.indexOf(listener);
      if (at >= 0) this.listeners.splice(at, 1);
    };
  }

  send(...args: Args): void {
    for (const listener of [...this.listeners]) listener(...args);
  }
}
