/** The buttons of the side bar, and the bar as the apps have it. */
import { byId, el, findId } from "../../common/el";
import { icon } from "../../common/icon";
import { NATIVE } from "../core/setting";

/** An icon over a word of a few letters. */
export const sideButton = (
  props: Partial<Pick<HTMLButtonElement, "id" | "title" | "onclick">>,
  svg: string,
  tag: string,
): HTMLButtonElement =>
  el("button", { ...props, class: "side-btn" }, icon(svg), el("span", { class: "mini-tag" }, tag));

const separator = (): HTMLElement => el("span", { class: "side-sep" });

export function arrangeSidebar(): void {
  if (!NATIVE) return;
  const bar = document.querySelector(".left-sidebar");
  for (const line of bar?.querySelectorAll(".side-sep") ?? []) line.remove();
  // Their keys remain.
  for (const id of ["btnToggleRuler", "btnToggleProtractor"]) byId(id).hidden = true;
  const last = ["btnSplitPdf", "btnStickers", "btnTheme"].flatMap((id) => findId(id) ?? []);
  byId("btnOpenCalc").after(separator(), byId("btnOptics"), separator(), ...last);
  byId("btnCursorPick").textContent = "🖊";
}
