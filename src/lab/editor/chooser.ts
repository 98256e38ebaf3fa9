/** The small menu at the lab's button: the modules of its subject. */
import { openChooser } from "../../board/bars/chooser";
import { closeAllPopovers } from "../../board/input/popovers";
import { el } from "../../common/el";
import { onPressElsewhere } from "../../common/presses";
import { SUBJECTS, type Subject } from "../module";
import { MODS } from "../registry";

/** The board finds it by its own class. */
const chooser = el("div", { class: "chooser phys-choose menu" });

export function toggleChooser(button: HTMLElement, subject: Subject, open: (mod: string) => void): void {
  const wasOpen = chooser.classList.contains("open");
  closeAllPopovers();
  if (wasOpen) return;
  if (!chooser.isConnected)
    onPressElsewhere(`.phys-choose, #${button.id}`, () => chooser.classList.remove("open"));
  const choices = [...MODS]
    .filter(([, module]) => module.subject === subject)
    .map(([key, { icon, title, desc }]) => ({ sign: icon, name: title, about: desc, run: () => open(key) }));
  openChooser(chooser, button, 100, SUBJECTS[subject], choices);
}
