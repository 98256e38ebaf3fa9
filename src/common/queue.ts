/** Runs tasks one after another, in the order in which they were given. */
type Queue = <T>(task: () => Promise<T>) => Promise<T>;

/** A task that fails does not stop the next one. */
export function createQueue(): Queue {
  let last: Promise<unknown> = Promise.resolve();
  return (task) => {
    const result = last.then(task);
    last = result.catch(() => undefined);
    return result;
  };
}
