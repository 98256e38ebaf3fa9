/** Connects the side bar's buttons to the calculators and the graph drawer. */

import { closeAllPopovers } from "../../board/input/popovers";
import { insertCalcText } from "../../board/text/text-editor";
import { findId } from "../../common/el";
import { TavGraphRenderer } from "../graph-render";
import { TavMathEngine } from "../math-engine";
import { startBasicCalc } from "./calc-chooser";
import { startGraphDrawer } from "./graph-drawer";
import { TavCalc } from "./panel";

export function startCalculators(): void {
  // Makes the three reachable as globals of the page, under the same names.
  Object.assign(window, { TavCalc, TavGraphRenderer, TavMathEngine });
  TavCalc.setInsertHandler(insertCalcText);
  const button = findId("btnOpenCalc");
  // A page without this button skips only the click handling; the basic calculator and the graph
  // drawer are still started.
  if (button) {
    button.hidden = false;
    button.addEventListener("click", () => {
      // Open popovers are closed first, before the panel is shown or hidden.
      closeAllPopovers();
      TavCalc.toggle();
    });
  }
  startBasicCalc(TavCalc);
  startGraphDrawer();
}
