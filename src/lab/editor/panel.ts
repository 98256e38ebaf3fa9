/** The property panel: the rows that the selected element's kind lists, kept up to date. */
import copy from "lucide-static/icons/copy.svg?raw";
import trash from "lucide-static/icons/trash-2.svg?raw";
import { el } from "../../common/el";
import { icon } from "../../common/icon";
import type { Field } from "../fields";
import { type LabElement, MAX_TEXT } from "../model";
import { kindOf, nameOf, takeAlong } from "../registry";
import type { LabSession } from "./session";

type Control = HTMLInputElement | HTMLSelectElement;

interface Row {
  element: HTMLElement;
  /** Shows what the element holds now. */
  refresh(): void;
}

/**
 * Rows hold on to the element object they were built for, so they must be rebuilt whenever the
 * selection is replaced. LabSession.select sends selectionChanged before changed, so the second
 * handler already finds the new rows. The panel stays empty until the first selectionChanged,
 * which load sends through select(null).
 */
export function buildPanel(session: LabSession): HTMLElement {
  const panel = el("aside", { class: "lab-panel", attrs: { "aria-label": "Thuộc tính" } });
  let rows: Row[] = [];
  session.selectionChanged.connect(() => {
    const { selected } = session;
    rows = selected
      ? (kindOf(selected)?.fields ?? []).map((field) => buildRow(session, selected, field))
      : [];
    panel.replaceChildren(
      ...(selected
        ? [el("h3", {}, nameOf(selected)), ...rows.map(({ element }) => element), buttons(session)]
        : emptyPanel(session)),
    );
  });
  session.changed.connect(() => {
    for (const { refresh } of rows) refresh();
  });
  return panel;
}

const emptyPanel = ({ module }: LabSession): HTMLElement[] => [
  el("p", {}, "Bấm vào một phần tử trên hình để sửa tên, số liệu."),
  el("p", {}, el("b", {}, "Mẹo:"), ` ${module.tip}`),
];

const buttons = (session: LabSession): HTMLElement =>
  el(
    "div",
    { class: "lab-row-buttons" },
    el("button", { class: "btn", onclick: () => session.duplicate() }, icon(copy), "Nhân bản"),
    el("button", { class: "btn lab-delete", onclick: () => session.remove() }, icon(trash), "Xoá"),
  );

function buildRow(session: LabSession, element: LabElement, field: Field<LabElement>): Row {
  if (field.form === "button") {
    // The snapshot has to come before field.press, since undo goes back to the last one that
    // differs from the scene.
    const press = (): void => {
      session.snap();
      field.press(element, session.scene);
      session.changed.send();
    };
    return {
      element: el("button", { class: "btn", onclick: press }, field.label),
      refresh() {},
    };
  }
  if (field.form === "note") {
    const note = el("p", { class: "lab-note" });
    // An empty text hides the paragraph, and a later refresh shows it again once there is
    // something to say.
    const refresh = (): void => {
      note.textContent = field.text(element, session.scene);
      note.hidden = !note.textContent;
    };
    refresh();
    return { element: note, refresh };
  }

  const control = buildControl(field);
  // One step back takes back all that was typed into a row, not the element that was added before.
  let follow: (() => void) | null = null;
  // Typing 12 sends two input events: the first takes a snapshot and asks takeAlong, both before
  // store writes; the second finds follow set and goes straight to store. The function from
  // takeAlong runs after each store, not before it.
  control.addEventListener("input", () => {
    if (!follow) session.snap();
    follow ??= takeAlong(element, session.scene);
    store(field, element, control, session);
    follow();
    session.changed.send();
  });
  // A text box sends change when it is left or Enter is pressed, so the next input after that
  // counts as a new step to undo.
  control.addEventListener("change", () => {
    follow = null;
  });
  const label = el("span", {}, field.label);
  const row =
    field.form === "tick"
      ? el("label", { class: "check" }, control, label)
      : el("label", { class: `lab-field lab-${field.form}` }, label, control);
  // Only an explicit false from when hides the row; a field without when stays in sight.
  // focusPanel passes over hidden rows.
  const refresh = (): void => {
    row.hidden = field.when?.(element) === false;
    // What is being typed stays as it is typed.
    if (document.activeElement !== control || field.form === "tick") show(field, element, control, session);
  };
  // A number may have been bounded.
  control.addEventListener("blur", refresh);
  refresh();
  return { element: row, refresh };
}

type Editable = Exclude<Field<LabElement>, { form: "note" | "button" }>;

/**
 * The control comes back without a value; the first refresh in buildRow fills it through show.
 */
function buildControl(field: Editable): Control {
  switch (field.form) {
    case "choice":
      return el(
        "select",
        { class: "field" },
        ...field.options.map(([value, label]) => el("option", { value }, label)),
      );
    case "number":
      return el("input", { type: "number", class: "field", step: String(field.step) });
    case "text":
      return el("input", {
        type: "text",
        class: "field",
        maxLength: MAX_TEXT,
        autocomplete: "off",
        spellcheck: false,
      });
    case "tick":
      return el("input", { type: "checkbox" });
    case "color":
      return el("input", { type: "color" });
  }
}

/**
 * A number box that is emptied has an empty value, which Number turns into 0, so field.set gets 0
 * rather than NaN. A select hands over the option's value as a string, even where the options are
 * numbers.
 */
function store(field: Editable, element: LabElement, control: Control, { scene }: LabSession): void {
  if (field.form === "tick") field.set(element, (control as HTMLInputElement).checked, scene);
  else if (field.form === "number") field.set(element, Number(control.value), scene);
  else field.set(element, control.value, scene);
}

function show(field: Editable, element: LabElement, control: Control, { scene }: LabSession): void {
  if (field.form === "tick") (control as HTMLInputElement).checked = field.get(element, scene);
  else control.value = String(field.get(element, scene));
}

/** The first row in which something can be typed or chosen, with its text selected. */
export function focusPanel(panel: HTMLElement): void {
  // The class names come from the form names that buildRow puts after "lab-", so tick and color
  // rows are not matched. A select has no text to mark, hence the check before select(); with no
  // matching row nothing gets the focus.
  const control = panel.querySelector<Control>(
    ":is(.lab-choice, .lab-number, .lab-text):not([hidden]) :is(select, input)",
  );
  control?.focus();
  if (control instanceof HTMLInputElement) control.select();
}
