/**
 * The science lab as the rest of the page sees it: `window.TavOptics`, in the apps only. The lab
 * itself is a file of its own, which is loaded when it is first wanted.
 */

import { showToast } from "../board/core/toast";
import { offerCommands } from "../board/input/upper-commands";
import { findId } from "../common/el";
import { isApp } from "../platform/shell";
import type { Lab } from "./lab";

let lab: Lab | undefined;

async function use(act: (loaded: Lab) => void): Promise<void> {
  try {
    lab ??= (await import("./lab")).lab;
  } catch {
    showToast("Không nạp được phòng thí nghiệm, hãy thử lại");
    return;
  }
  Object.assign(TavOptics, lab.hooks);
  act(lab);
}

const TavOptics: TavOptics = {
  open: (scene, editId, mod) => use(({ open }) => open(scene, editId ?? null, mod)),
  close: () => lab?.close(),
};

interface TavOptics extends Partial<Lab["hooks"]> {
  /** Opens the lab on the scene of a picture, or without one on the templates of a module. */
  open(scene?: unknown, editId?: string | null, mod?: string): Promise<void>;
  /** Puts nothing on the page. */
  close(): void;
}

declare global {
  interface Window {
    TavOptics?: TavOptics;
  }
}

/** Comes before the board's buttons look for the lab. */
export function startLab(): void {
  if (!isApp()) return;
  window.TavOptics = TavOptics;
  offerCommands({ lab: TavOptics });
  const button = findId("btnOptics");
  if (!button) return;
  button.hidden = false;
  button.addEventListener("click", () => {
    void use(({ toggleChooser }) =>
      toggleChooser(button, "ly", (mod) => void TavOptics.open(null, null, mod)),
    );
  });
}
