// How the bench measures a page, and how it tells what it found.
export const median = (numbers) => numbers.toSorted((a, b) => a - b)[Math.floor(numbers.length / 2)] ?? 0;
export const ms = (value) => `${value.toFixed(1)} ms`;
export const mb = (bytes) => `${(bytes / 1e6).toFixed(1)} MB`;
export const report = (what, value, aim) =>
  console.log(`${what.padEnd(58)} ${value.padStart(10)}   aim ${aim}`);

export const nextFrame = (page) =>
  page.evaluate(() => new Promise((done) => requestAnimationFrame(() => setTimeout(done))));

/** Main-thread time since the last call, everything included. */
export async function taskClock(page) {
  const devtools = await page.context().newCDPSession(page);
  // Other programs change little in a thread's own time.
  await devtools.send("Performance.enable", { timeDomain: "threadTicks" });
  let last = 0;
  return async () => {
    const { metrics } = await devtools.send("Performance.getMetrics");
    const now = 1000 * (metrics.find(({ name }) => name === "TaskDuration")?.value ?? 0);
    const spent = now - last;
    last = now;
    return spent;
  };
}

/** The longest task of the main thread during the work, and the sum of all, in its own time. */
export async function watchTasks(page, work) {
  const devtools = await page.context().browser().newBrowserCDPSession();
  const events = [];
  devtools.on("Tracing.dataCollected", ({ value }) => events.push(...value));
  const traceConfig = { includedCategories: ["toplevel", "__metadata"], excludedCategories: ["*"] };
  await devtools.send("Tracing.start", { transferMode: "ReportEvents", traceConfig });
  await work();
  const complete = new Promise((resolve) => devtools.once("Tracing.tracingComplete", resolve));
  await devtools.send("Tracing.end");
  await complete;
  await devtools.detach();
  const threads = events.filter(({ name, args }) => name === "thread_name" && args.name === "CrRendererMain");
  const spent = threads.map(({ pid, tid }) => {
    const isTask = (event) => event.pid === pid && event.tid === tid && event.name.endsWith("::RunTask");
    const tasks = events.filter(isTask).map(({ tdur = 0 }) => tdur / 1000);
    return { longest: Math.max(0, ...tasks), total: tasks.reduce((sum, task) => sum + task, 0) };
  });
  // Of several pages the one that works is measured.
  return spent.reduce((busy, page) => (page.total > busy.total ? page : busy));
}

/** The heap without what can be freed. */
export async function heapOf(page) {
  // What only weak references hold goes in the second round.
  for (let round = 0; round < 3; round++) await page.evaluate(() => window.gc());
  return page.evaluate(() => performance.memory.usedJSHeapSize);
}
