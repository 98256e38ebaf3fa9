/**
 * The app has one main window. Each keeps the whole library in memory, so a second one
 * would write over the notebooks of the first.
 */
const LOCK = "kelvo-main-window";

/** Time that the page before a reload may take to go. */
const PATIENCE_MS = 800;

/**
 * Done when this window is the main one, and it stays so until it closes. `onWait` is
 * called when another window is in the way.
 */
export function becomeMainWindow(onWait: () => void): Promise<void> {
  if (!navigator.locks) return Promise.resolve();
  const waiting = setTimeout(onWait, PATIENCE_MS);
  return new Promise((resolve) => {
    void navigator.locks.request(LOCK, () => {
      clearTimeout(waiting);
      resolve();
      return new Promise(() => {
        // Held until the window is gone.
      });
    });
  });
}
