/**
 * In the apps the side bar's calculator button offers two calculators: the basic
 * one and the scientific one. In a plain browser nothing of this is set up and the
 * button keeps the board's own behaviour.
 */
import { closeAllPopovers } from "../../board/editing/popovers";
import { el, findId } from "../../common/el";
import { clamp } from "../../common/number";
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

const CHOICES: readonly { kind: CalcKind; icon: string; title: string; line: string }[] = [
  { kind: "basic", icon: "123", title: "Máy tính thường", line: "Cộng trừ nhân chia, căn, %, π" },
  {
    kind: "vorin",
    icon: "f(x)",
    title: "Máy tính khoa học",
    line: "Giải phương trình, tích phân, bảng giá trị, số phức...",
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

  const chooser = el("div", { id: "calcChooser", class: "calc-chooser menu" });
  const pick = (kind: CalcKind): void => {
    writeText("zvCalcKind", kind);
    chooser.classList.remove("open");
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
      openChooser(chooser, button, pick);
      return;
    }
    TavBasicCalc.close();
    if (scientific.isOpen()) scientific.close();
  };
  // In the capture phase it comes before the board's own handler, which it replaces.
  button.addEventListener("click", onClick, { capture: true });

  const onPress = ({ target }: Event): void => {
    if (target instanceof Node && !chooser.contains(target) && !button.contains(target)) {
      chooser.classList.remove("open");
    }
  };
  document.addEventListener("pointerdown", onPress, { capture: true });
  new MutationObserver(updateCalcButton).observe(document.body, { childList: true });
}

function openChooser(chooser: HTMLElement, button: HTMLElement, pick: (kind: CalcKind) => void): void {
  const choices = CHOICES.map(({ kind, icon, title, line }) =>
    el(
      "button",
      { type: "button", class: "menu-item", onclick: () => pick(kind) },
      el("span", { class: "cc-icon", attrs: { "aria-hidden": "true" } }, icon),
      el("span", { class: "cc-text" }, el("b", {}, title), el("small", {}, line)),
    ),
  );
  chooser.replaceChildren(el("h2", {}, "Chọn máy tính"), ...choices);
  if (!chooser.isConnected) document.body.append(chooser);
  const { right, top } = button.getBoundingClientRect();
  // The phone layout places it above the dock instead.
  chooser.style.setProperty("--chooser-x", `${right + 10}px`);
  chooser.style.setProperty(
    "--chooser-y",
    `${clamp(top - 40, 56, Math.max(56, window.innerHeight - 200))}px`,
  );
  chooser.classList.add("open");
}
