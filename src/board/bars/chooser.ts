/** The menu at a button of the side bar that stands for several things: each with a sign, a name and a line about it. */
import { el } from "../../common/el";
import { placeBeside } from "../input/popovers";
import "./chooser.css";

export interface Choice {
  sign: string;
  name: string;
  about: string;
  run(): void;
}

/** Fills an element of the class "chooser menu" and opens it, its upper edge `lift` pixels above the button's. */
export function openChooser(
  chooser: HTMLElement,
  button: HTMLElement,
  lift: number,
  title: string,
  choices: readonly Choice[],
): void {
  const row = ({ sign, name, about, run }: Choice): HTMLElement =>
    el(
      "button",
      {
        class: "menu-item",
        onclick: () => {
          chooser.classList.remove("open");
          run();
        },
      },
      el("span", { class: "chooser-sign", attrs: { "aria-hidden": "true" } }, sign),
      el("span", { class: "chooser-text" }, el("b", {}, name), el("small", {}, about)),
    );
  chooser.replaceChildren(el("h2", {}, title), ...choices.map(row));
  if (!chooser.isConnected) document.body.append(chooser);
  chooser.classList.add("open");
  placeBeside(chooser, button, lift);
}
