/**
 * Choosing the notebook's paper. The choice goes through a hidden list, which holds every
 * paper there is; the popover shows those on offer.
 */
import { byId, el } from "../../common/el";
import { requestRender } from "../core/changes";
import { paperThumb } from "../core/paper/paper-sheets";
import { PAPER_LIST, PAPER_THEMES } from "../core/paper/papers";
import { boardReplaced, mayEdit, settingsChanged, state } from "../core/state";
import { placeBelow, togglePopover } from "../input/popovers";
import { choosePaper } from "../saving/saved-board";

/** A paper that isn't on offer has no name to show: the label stays. */
function syncPaperLabel(): void {
  byId<HTMLSelectElement>("paperTemplateSelect").value = state.paperTemplate;
  const name = PAPER_LIST.find(([id]) => id === state.paperTemplate)?.[1];
  if (name) byId("paperPickLabel").textContent = name;
}

/** Gives the notebook another paper; a name that no paper has changes nothing. */
export function changePaper(paper: string): void {
  choosePaper(paper);
  syncPaperLabel();
  settingsChanged.send();
  requestRender();
}

let thumbs: ReadonlyMap<string, string> | undefined;

/** Fills the picker; it is built anew after each choice. */
function renderPaperGrid(): void {
  thumbs ??= new Map(PAPER_LIST.map(([id]) => [id, paperThumb(id)]));
  const cards = PAPER_LIST.map(([id, name]) => {
    const chosen = id === state.paperTemplate;
    return el(
      "button",
      {
        class: chosen ? "paper-card active" : "paper-card",
        dataset: { paper: id },
        attrs: { "aria-pressed": String(chosen) },
        onclick: () => pickPaper(id),
      },
      el("img", { src: thumbs?.get(id) ?? "", alt: "" }),
      el("span", {}, name),
    );
  });
  byId("paperGrid").replaceChildren(...cards);
}

function pickPaper(id: string): void {
  const select = byId<HTMLSelectElement>("paperTemplateSelect");
  select.value = id;
  select.dispatchEvent(new Event("change", { bubbles: true }));
  renderPaperGrid();
}

export function startPaperPicker(): void {
  const select = byId<HTMLSelectElement>("paperTemplateSelect");
  select.append(...Object.keys(PAPER_THEMES).map((id) => el("option", { value: id }, id)));
  select.addEventListener("change", () => changePaper(select.value));
  const button = byId("btnPaperPick");
  button.hidden = false;
  button.addEventListener("click", () => {
    if (mayEdit() && togglePopover("popoverPaper", renderPaperGrid))
      placeBelow(byId("popoverPaper"), button, byId("popoverPaper").offsetWidth / 2);
  });
  boardReplaced.connect(syncPaperLabel);
  syncPaperLabel();
}
