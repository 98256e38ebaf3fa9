/** Buttons of the host page at the end of the side bar. Each only tells it that it was pressed. */
import book from "lucide-static/icons/book-open.svg?raw";
import { el } from "../../common/el";
import { icon } from "../../common/icon";
import { isRecord, type JsonRecord } from "../../common/json";
import { embedPost } from "./parent-frame";

const TAG_LENGTH = 6;

let buttons: HTMLElement[] = [];

function drawButton({ key, label, short }: JsonRecord): HTMLElement {
  const tag = [...String(short ?? "")].slice(0, TAG_LENGTH).join("");
  return el(
    "button",
    {
      type: "button",
      class: "side-btn host-btn",
      title: String(label || key),
      onclick: () => embedPost({ type: "BV_TOOL", key }),
    },
    icon(book),
    el("span", { class: "mini-tag" }, tag),
  );
}

/** Takes the place of the buttons before. */
export function embedSetTools(tools: unknown): void {
  for (const button of buttons) button.remove();
  const rows = Array.isArray(tools) ? tools.filter(isRecord) : [];
  buttons = rows.filter(({ key }) => typeof key === "string").map(drawButton);
  document.querySelector(".left-sidebar")?.append(...buttons);
}
