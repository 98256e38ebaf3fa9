/** In the apps the line tool's button offers its kinds of ends and shows the chosen one. */
import arrowBoth from "lucide-static/icons/move-diagonal.svg?raw";
import arrowEnd from "lucide-static/icons/move-up-right.svg?raw";
import slash from "lucide-static/icons/slash.svg?raw";
import { el } from "../../common/el";
import { icon } from "../../common/icon";
import { onPressElsewhere } from "../../common/presses";
import type { LineArrow } from "../core/model";
import { NATIVE } from "../core/setting";
import { settingsChanged, state } from "../core/state";
import { openBelow } from "../input/popovers";
import { setActiveTool } from "../input/tools";
import { applyArrow } from "../selection/style-edits";

/**
 * Serves both to find the button and to exempt it from the presses that close the popover, so the
 * two cannot drift apart.
 */
const BUTTON = '.pen-dock [data-tool="line_tool"]';

/**
 * Stands apart from the list because showKind also falls back on it.
 */
const PLAIN = { arrow: "none", label: "Đường thẳng", drawing: slash } as const;
const LINES: readonly { arrow: LineArrow; label: string; drawing: string }[] = [
  PLAIN,
  { arrow: "end", label: "Mũi tên", drawing: arrowEnd },
  { arrow: "both", label: "Hai đầu mũi tên", drawing: arrowBoth },
];

declare global {
  interface Window {
    __zvSyncLineIcon?: () => void;
  }
}

/** To be called before the tool buttons are wired. */
export function startLineKinds(): void {
  const button = document.querySelector<HTMLElement>(BUTTON);
  // Without the button, or outside the apps, nothing is built and the window hook stays undefined,
  // which is why it is declared optional.
  if (!button || !NATIVE) return;
  const popover = el("div", { class: "popover line-pop", id: "linePop" });
  document.body.append(popover);
  button.title = "Kẻ đường thẳng / mũi tên: bấm lần nữa để chọn kiểu, giữ Shift bắt góc 15° (Phím 6 / K)";

  // Choosing a kind also takes up the line tool, and does so before the arrow is applied.
  const choose = (arrow: LineArrow) => {
    popover.classList.remove("open");
    setActiveTool("line_tool");
    applyArrow(arrow);
  };
  const choice = ({ arrow, label, drawing }: (typeof LINES)[number]) => {
    const className = arrow === state.lineArrow ? "menu-item on" : "menu-item";
    const onclick = () => choose(arrow);
    return el("button", { class: className, dataset: { l: arrow }, onclick }, icon(drawing), label);
  };
  button.addEventListener("click", () => {
    // The rows are made anew at each press, so the mark follows a kind that was changed elsewhere
    // in the meantime.
    popover.replaceChildren(...LINES.map(choice));
    // After the press on the tool has closed all popovers.
    setTimeout(() => openBelow(popover, button, 110));
  });
  // The button counts as inside: a press on it is left to its own click handler, which refills the
  // popover and opens it.
  onPressElsewhere(`#linePop, ${BUTTON}`, () => popover.classList.remove("open"));

  const showKind = () => {
    // A kind that is not in the list gets the plain line's drawing, so the button is never left
    // empty.
    const kind = LINES.find(({ arrow }) => arrow === state.lineArrow) ?? PLAIN;
    button.replaceChildren(icon(kind.drawing));
  };
  window.__zvSyncLineIcon = showKind;
  settingsChanged.connect(showKind);
  // The signal tells only of later changes, so the first drawing has to be asked for here.
  showKind();
}
