import { findId, setPressed } from "../../common/el";

/** The side bar's calculator button is lit while either calculator is open. */
export function updateCalcButton(): void {
  const isOpen = ["basicCalc", "calcPanel"].some((id) => findId(id)?.classList.contains("open"));
  setPressed(findId("btnOpenCalc"), isOpen);
}
