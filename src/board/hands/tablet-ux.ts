/** What the phone layout and the native bridge can switch. */

import { applyQuickPreset, quickPresets, saveCurrentToPreset } from "../bars/quick-pens";
import { state } from "../core/state";
import { setFocusMode, setReadingMode } from "../input/modes";
import { type InputSwitch, setSwitch } from "../input/preferences";
import { toggleStylusEraser } from "../input/tools";

/**
 * Fixes the name of a switch and leaves the rest to the caller: `setter("penOnly")(1, true)`
 * becomes `setSwitch("penOnly", 1, true)`. The value is passed on as it came, unchecked.
 */
const setter = (name: InputSwitch) => (on: unknown, quiet?: boolean) => setSwitch(name, on, quiet);

/**
 * The property names are what callers on `window` use, so renaming one breaks them even where the
 * imports still fit.
 */
export const TavTabletUX = {
  setPenOnly: setter("penOnly"),
  setTouchGestures: setter("touchGestures"),
  setStylusBarrelEraser: setter("stylusBarrelEraser"),
  setStylusDynamics: setter("stylusDynamics"),
  setShowQuickPens: setter("showQuickPens"),
  setFocusMode,
  setReadingMode,
  applyQuickPreset,
  saveCurrentToPreset,
  toggleStylusEraser,
  // Builds a new object at each call, so switches changed later do not show in one fetched before.
  getState() {
    const { penOnly, touchGestures, stylusBarrelEraser, stylusDynamics } = state;
    const { showQuickPens, focusMode, readingMode } = state;
    return {
      penOnly,
      touchGestures,
      stylusBarrelEraser,
      stylusDynamics,
      showQuickPens,
      focusMode,
      readingMode,
      quickPresets: quickPresets(),
    };
  },
};

declare global {
  interface Window {
    /**
     * Optional, so typed code has to test for it before use; its type follows the object above.
     */
    TavTabletUX?: typeof TavTabletUX;
  }
}
