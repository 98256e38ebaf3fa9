/** Short taps that the phone gives back to the finger. */
import { readSwitch, writeSwitch } from "../common/storage";
import { phoneService } from "./phone";

type HapticKind = "selection" | "success" | "warning" | "error" | "heavy" | "medium" | "light";

const SETTING = "zvHaptics";

let hapticsEnabled = readSwitch(SETTING, true);

export const isHapticsEnabled = (): boolean => hapticsEnabled;

export function setHapticsEnabled(on: unknown): boolean {
  hapticsEnabled = Boolean(on);
  writeSwitch(SETTING, hapticsEnabled);
  return hapticsEnabled;
}

/** A shell without the wanted feedback gives a light tap. */
async function feedBack(kind: HapticKind): Promise<void> {
  const service = phoneService("haptics");
  if (kind === "selection" && service?.selectionStart) {
    await service.selectionStart();
    await service.selectionChanged?.();
    await service.selectionEnd?.();
  } else if ((kind === "success" || kind === "warning" || kind === "error") && service?.notify) {
    await service.notify({ type: kind });
  } else {
    await service?.impact?.({ style: kind === "heavy" || kind === "medium" ? kind : "light" });
  }
}

/** Done when the phone has answered; nobody needs to wait for it. */
export async function haptic(kind: HapticKind = "light"): Promise<void> {
  if (!hapticsEnabled) return;
  await feedBack(kind).catch(() => undefined);
}
