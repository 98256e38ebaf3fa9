/** Buttons of the host page at the end of the side bar. Each only tells it that it was pressed. */
import book from "lucide-static/icons/book-open.svg?raw";
import { isRecord, type JsonRecord } from "../../common/json";
import { sideButton } from "../bars/app-sidebar";
import { embedPost } from "./parent-frame";

const TAG_LENGTH = 6;

let buttons: HTMLElement[] = [];

function drawButton({ key, label, short }: JsonRecord): HTMLElement {
  const tag = [...String(short ?? "")].slice(0, TAG_LENGTH).join("");
  const press = (): void => embedPost({ type: "BV_TOOL", key });
  const button = sideButton({ title: String(label || key), onclick: press }, book, tag);
  button.classList.add("host-btn");
  return button;
}

/** Takes the place of the buttons before. */
export function embedSetTools(tools: unknown): void {
  for (const button of buttons) button.remove();
  const rows = Array.isArray(tools) ? tools.filter(isRecord) : [];
  buttons = rows.filter(({ key }) => typeof key === "string").map(drawButton);
  document.querySelector(".left-sidebar")?.append(...buttons);
}
