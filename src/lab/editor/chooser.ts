/** The small menu at the lab's button: the modules of its subject. */
import { closeAllPopovers } from "../../board/editing/popovers";
import { el } from "../../common/el";
import { clamp } from "../../common/number";
import { SUBJECTS, type Subject } from "../module";
import { MODS } from "../registry";

/** Both the calculators' and this menu look alike; the board finds it by its own class. */
const chooser = el("div", { class: "calc-chooser phys-choose menu" });

export function toggleChooser(button: HTMLElement, subject: Subject, open: (mod: string) => void): void {
  const wasOpen = chooser.classList.contains("open");
  closeAllPopovers();
  if (wasOpen) return;
  if (!chooser.isConnected) {
    document.body.append(chooser);
    const onPress = ({ target }: Event): void => {
      if (target instanceof Node && !chooser.contains(target) && !button.contains(target))
        chooser.classList.remove("open");
    };
    document.addEventListener("pointerdown", onPress, { capture: true });
  }
  const modules = [...MODS].filter(([, module]) => module.subject === subject);
  chooser.replaceChildren(
    el("h2", {}, SUBJECTS[subject]),
    ...modules.map(([key, { icon, title, desc }]) => {
      const pick = (): void => {
        chooser.classList.remove("open");
        open(key);
      };
      return el(
        "button",
        { type: "button", class: "menu-item", onclick: pick },
        el("span", { class: "cc-icon", attrs: { "aria-hidden": "true" } }, icon),
        el("span", { class: "cc-text" }, el("b", {}, title), el("small", {}, desc)),
      );
    }),
  );
  chooser.classList.add("open");
  const { right, top } = button.getBoundingClientRect();
  const lowest = Math.max(56, window.innerHeight - chooser.offsetHeight - 8);
  // The phone layout places it above the dock instead.
  chooser.style.setProperty("--chooser-x", `${right + 10}px`);
  chooser.style.setProperty("--chooser-y", `${clamp(top - 100, 56, lowest)}px`);
}
