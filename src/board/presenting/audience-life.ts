/**
 * Whether the audience window is still there. It can't say that it is being closed, but it holds a
 * lock for as long as it lives.
 */
const LOCK = "zv-audience";

const LOOK_MS = 500;
/** A window that is loaded again holds the lock again before the last of these looks. */
const LOOKS = 8;

export function holdAudienceLock(): void {
  void navigator.locks?.request(LOCK, () => new Promise(() => {}));
}

/** Calls `onGone` when a window that was there has been away for a while. Returns what ends the watch. */
export function watchAudience(onGone: () => void): () => void {
  let looksLeft = Number.POSITIVE_INFINITY;
  const look = (lock: Lock | null): void => {
    // Shells whose windows share no locks never see it held.
    if (!lock) looksLeft = LOOKS;
    else if (--looksLeft === 0) onGone();
  };
  const timer = setInterval(() => void navigator.locks?.request(LOCK, { ifAvailable: true }, look), LOOK_MS);
  return () => clearInterval(timer);
}
