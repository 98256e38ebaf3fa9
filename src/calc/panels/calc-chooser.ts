/**
 * In the apps the side bar's calculator button offers two calculators: the basic
 * one and the scientific one. In a plain browser nothing of this is set up and the
 * button keeps the board's own behaviour.
 */
import { type Choice, openChooser } from "../../board/bars/chooser";
import { closeAllPopovers } from "../../board/input/popovers";
import { el, findId } from "../../common/el";
import { onPressElsewhere } from "../../common/presses";
import { writeText } from "../../common/storage";
import { isApp } from "../../platform/shell";
import { TavBasicCalc } from "./basic";
import { updateCalcButton } from "./calc-button";

interface Calculator {
  isOpen(): boolean;
  toggle(): void;
  close(): void;
}

type CalcKind = "basic" | "vorin";

const CHOICES: readonly (Omit<Choice, "run"> & { kind: CalcKind })[] = [
  { kind: "basic", sign: "123", name: "Máy tính thường", about: "Cộng trừ nhân chia, căn, %, π" },
  {
    kind: "vorin",
    sign: "f(x)",
    name: "Máy tính khoa học",
    about: "Giải phương trình, tích phân, bảng giá trị, số phức...",
  },
];

/** Publishes the basic calculator and takes over the calculator button. */
export function startBasicCalc(scientific: Calculator): void {
  if (!isApp()) return;
  window.TavBasicCalc = TavBasicCalc;
  const button = findId("btnOpenCalc");
  if (!button) return;
  button.hidden = false;
  button.title = "Máy tính thường và máy tính khoa học (Phím Q)";

  const chooser = el("div", { id: "calcChooser", class: "chooser menu" });
  const pick = (kind: CalcKind): void => {
    writeText("zvCalcKind", kind);
    if (kind === "vorin") {
      TavBasicCalc.close();
      if (!scientific.isOpen()) scientific.toggle();
    } else {
      if (scientific.isOpen()) scientific.close();
      TavBasicCalc.open();
    }
  };

  const onClick = (event: Event): void => {
    event.stopImmediatePropagation();
    event.preventDefault();
    if (!TavBasicCalc.isOpen() && !scientific.isOpen()) {
      closeAllPopovers();
      const choices = CHOICES.map((choice) => ({ ...choice, run: () => pick(choice.kind) }));
      openChooser(chooser, button, 40, "Chọn máy tính", choices);
      return;
    }
    TavBasicCalc.close();
    if (scientific.isOpen()) scientific.close();
  };
  // In the capture phase it comes before the board's own handler, which it replaces.
  button.addEventListener("click", onClick, { capture: true });

  onPressElsewhere("#calcChooser, #btnOpenCalc", () => chooser.classList.remove("open"));
  new MutationObserver(updateCalcButton).observe(document.body, { childList: true });
}
