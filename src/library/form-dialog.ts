/** What the library's own dialogs share: a form in a card, closed by Escape and the area around it. */
import { el } from "../common/el";
import { consumeKey, isComposing } from "../common/keys";
import { onPressOutside } from "../common/presses";
import { homeLayer } from "./home-layer";
import "./form-dialog.css";

/**
 * Builds modal forms from parts that the caller supplies, along with the titled sections and
 * picture choices to fill them. `openForm` puts the form on the home layer, moves the focus into
 * it and hands back `close`. Escape, a press outside and the cancel button merely call `cancel`,
 * and sending the form calls `submit`. The caller must call `close` itself in both cases, or the
 * form stays and goes on catching Escape.
 */
interface FormDialog {
  layer: HTMLElement;
  close: () => void;
}

interface FormParts {
  title: string;
  /** Stands before the title. */
  sign?: SVGSVGElement;
  okText: string;
  content: readonly HTMLElement[];
  /** Takes the focus when the dialog opens. */
  first: HTMLInputElement;
  submit: () => void;
  cancel: () => void;
  class: string;
}

/** Shows the form over everything else until `close` is called. */
export function openForm(parts: FormParts): FormDialog {
  // Remembered before the focus moves, so that `close` can give it back.
  const opener = document.activeElement;
  const title = el("h2", { id: "whFormTitle" }, parts.sign, parts.title);
  const form = el(
    "form",
    {
      class: "card wh-card-form",
      noValidate: true,
      onsubmit: (event: Event) => {
        // Without this the browser would send the form and load a page.
        event.preventDefault();
        parts.submit();
      },
    },
    title,
    el("div", { class: "wh-form-body" }, ...parts.content),
    el(
      "div",
      { class: "card-actions" },
      el("button", { class: "btn", dataset: { x: "cancel" }, onclick: parts.cancel }, "Huỷ"),
      el("button", { type: "submit", class: "btn btn-primary" }, parts.okText),
    ),
  );
  const layer = el(
    "div",
    {
      class: `scrim ${parts.class}`,
      attrs: { role: "dialog", "aria-modal": "true", "aria-labelledby": title.id },
    },
    form,
  );
  onPressOutside(layer, parts.cancel);
  const onKeyDown = (event: KeyboardEvent): void => {
    // During text composition Escape belongs to the input method, and must not throw away the
    // form.
    if (event.key !== "Escape" || isComposing(event)) return;
    consumeKey(event);
    parts.cancel();
  };
  // Listens in the capture phase, so the form gets Escape before handlers further down in the
  // page. `close` has to pass the same function and the same `true` to remove it.
  document.addEventListener("keydown", onKeyDown, true);
  homeLayer.append(layer);
  const focus = (): void => {
    parts.first.focus({ preventScroll: true });
    parts.first.select();
  };
  focus();
  // Looks again in the next frame, in case something took the focus away after opening. The form
  // may be closed by then, and a focus already inside it is left alone.
  requestAnimationFrame(() => {
    if (layer.isConnected && !layer.contains(document.activeElement)) focus();
  });
  return {
    layer,
    close: () => {
      document.removeEventListener("keydown", onKeyDown, true);
      layer.remove();
      if (opener instanceof HTMLElement) opener.focus({ preventScroll: true });
    },
  };
}

interface ChoiceItem {
  id: string;
  label: string;
  picture: HTMLElement;
}

/** Pictures of which one is picked; `pick` hears of every choice. */
export function choiceGrid(
  name: string,
  items: readonly ChoiceItem[],
  picked: string,
  pick: (id: string) => void,
): HTMLElement {
  // The shared `name` makes the radio buttons one group, of which the browser keeps at most one
  // checked. If `picked` matches no item, none is checked at first.
  const choices = items.map(({ id, label, picture }) =>
    el(
      "label",
      { class: "wh-choice", title: label },
      el("input", {
        type: "radio",
        name,
        value: id,
        checked: id === picked,
        onchange: () => pick(id),
        attrs: { "aria-label": label },
      }),
      picture,
      el("span", { class: "wh-choice-label" }, label),
    ),
  );
  return el("div", { class: `wh-choices wh-choices-${name}`, attrs: { role: "radiogroup" } }, ...choices);
}

export const section = (title: string, content: HTMLElement): HTMLElement =>
  el("section", { class: "wh-section" }, el("h3", {}, title), content);
