/**
 * The entry bars of Oxy and Oxyz: fields whose texts become lines of code. Both bars are
 * built from one description each, and each is shown in its own group only.
 */
import { askText } from "../../board/bars/dialogs";
import { el } from "../../common/el";
import { isComposing } from "../../common/keys";
import { promptLink2 } from "../constructions";
import { addPoint, drawEquation, type EntryOutcome, toggleOxyGrid } from "../entries";
import { type Dimensions, type EntryChoices, type EquationKind, KIND, OXY_KIND } from "../entry-kinds";
import type { StudioState } from "./session";

/**
 * Describes one bar. The builders below read only this object and the session, so a difference
 * between the two bars belongs here and not in a test on the group.
 */
interface BarSpec {
  group: "oxy" | "oxyz";
  /** The ids of the controls begin with this. */
  id: string;
  /**
   * Sets the number of coordinate fields. It also decides on the grid box, on Enter in the point
   * row, and on whether the equation row is there outside the app.
   */
  dimensions: Dimensions;
  heading: string;
  kinds: readonly EquationKind[];
  /**
   * The question serves twice: the dialog shows it first, and promptLink2 gets it again together
   * with the answer.
   */
  link: { keyword: "doan" | "vecto"; label: string; title: string; question: string };
}

export const OXY_BAR: BarSpec = {
  group: "oxy",
  id: "oxy",
  dimensions: 2,
  heading: "Thêm điểm trong Oxy",
  kinds: OXY_KIND,
  link: {
    keyword: "vecto",
    label: "→ Vectơ",
    title: "Vẽ vectơ từ 2 điểm: nhập 2 tên điểm, ví dụ O A",
    question: "Vẽ vectơ từ 2 điểm nào? Nhập 2 tên điểm (đầu cuối), ví dụ: O A",
  },
};

/**
 * The id prefix is shorter than the group name: this bar has oxN, oxX and oxAdd where the other
 * has oxyN, oxyX and oxyAdd. Both bars stand in the page together, so the prefixes must differ.
 */
export const OXYZ_BAR: BarSpec = {
  group: "oxyz",
  id: "ox",
  dimensions: 3,
  heading: "Thêm điểm theo toạ độ",
  kinds: KIND,
  link: {
    keyword: "doan",
    label: "→ Nối 2 điểm",
    title: "Nối 2 điểm bằng vectơ: nhập 2 tên điểm, ví dụ A B",
    question: "Nối 2 điểm nào? Nhập 2 tên điểm, ví dụ: A B",
  },
};

type Input = HTMLInputElement;

const tickBox = (id: string): Input => el("input", { type: "checkbox", id, checked: true });
const button = (id: string, label: string, onclick: () => void): HTMLButtonElement =>
  el("button", { class: "btn", id, onclick }, label);
/**
 * A tick box stands before its text, any other field after it. Wrapping the field ties it to its
 * label without a "for" attribute.
 */
const labelled = (label: string, field: Input): HTMLLabelElement =>
  field.type === "checkbox"
    ? el("label", { class: "check" }, field, label)
    : el("label", { class: "ox-field" }, label, field);

/** Presses a button on Enter, unless the key ends a character of an input method. */
function pressOnEnter(target: HTMLButtonElement, ...fields: Input[]): void {
  for (const field of fields) {
    field.addEventListener("keydown", (event) => {
      if (event.key !== "Enter" || isComposing(event)) return;
      event.preventDefault();
      // Going through the button keeps a single path: Enter runs exactly the handler that a click
      // runs.
      target.click();
    });
  }
}

export function buildBar(session: StudioState, spec: BarSpec): HTMLElement {
  const { id, dimensions, group } = spec;
  const guides = tickBox(`${id}G`);
  const coordinates = tickBox(`${id}T`);
  const grid = dimensions === 2 ? tickBox(`${id}Grid`) : null;
  // A function and not an object, so the boxes are read when something is drawn, not when the bar
  // is built. Without a grid box the answer for the grid is true.
  const choices = (): EntryChoices => ({
    guides: guides.checked,
    coordinates: coordinates.checked,
    grid: grid?.checked ?? true,
  });
  const bar = el(
    "div",
    { class: group === "oxy" ? "oxyz-bar oxy-bar" : "oxyz-bar", hidden: true },
    pointRow(session, spec, choices, [
      labelled("Đường gióng", guides),
      labelled("Ghi toạ độ", coordinates),
      grid && labelled("Ô lưới", grid),
    ]),
    (dimensions === 2 || session.isApp) && equationRow(session, spec, choices),
  );
  // The grid lives in the code, so ticking the box rewrites the code. The view is not refitted,
  // since the figure keeps its extent.
  grid?.addEventListener("change", () =>
    apply(session, toggleOxyGrid(session.code, grid.checked), false, false),
  );
  session.changed.connect(() => {
    bar.hidden = session.currentGroup !== group;
    const axes = session.compiled?.axes;
    // The box follows the figure: it is cleared only for two-dimensional axes without a grid. With
    // no compiled figure axes is undefined, the comparison fails and the box is ticked. Setting
    // checked from a script fires no change event, so this does not run the handler above.
    if (grid) grid.checked = !(axes?.dim === 2 && !axes.grid);
  });
  return bar;
}

/** Takes over new code as one undoable step; says what was done or why nothing was. */
function apply(session: StudioState, outcome: EntryOutcome, refit: boolean, autoMode: boolean): boolean {
  // An outcome without code carries a fault instead. The session's code is then left as it was,
  // and the false result lets the caller keep its fields.
  if (outcome.code === undefined) {
    session.say(outcome.fault);
    return false;
  }
  session.edit(outcome.code, refit, autoMode);
  session.say(outcome.message);
  return true;
}

function pointRow(
  session: StudioState,
  { id, dimensions, heading, link }: BarSpec,
  choices: () => EntryChoices,
  ticks: (HTMLElement | null)[],
): HTMLElement {
  const name = el("input", { type: "text", class: "field", id: `${id}N`, value: "M", maxLength: 4 });
  // The fields start with 1, 2 and, in space, 3. Their texts go to addPoint as typed, so nothing
  // is parsed here.
  const fields = ["x", "y", "z"].slice(0, dimensions).map((letter, i) =>
    el("input", {
      type: "text",
      class: "field",
      id: id + letter.toUpperCase(),
      value: String(i + 1),
      inputMode: "decimal",
      attrs: { "aria-label": letter },
    }),
  );
  const add = button(`${id}Add`, "＋ Gắn điểm", () => {
    const texts = fields.map(({ value }) => value);
    if (apply(session, addPoint(session.code, name.value.trim(), texts, choices()), true, false)) {
      // Only a point that was really added moves the name on, so a refused entry can be corrected
      // in place. Z stays Z, because the pattern ends at Y.
      name.value = nextLetter(name.value.trim());
    }
  });
  const join = button(`${id}Vec`, link.label, async () => {
    const answer = await askText(link.question, "", "Vẽ");
    if (!answer) return;
    // Must come before session.compiled is read below: the dialog was awaited, and the link has to
    // be built on the figure as it stands now, not as it was at the click.
    session.settleTyping();
    const { keyword, question } = link;
    session.build(promptLink2(session.compiled, answer, keyword, question, session.colorWord));
  });
  join.title = link.title;
  if (dimensions === 2) pressOnEnter(add, name, ...fields);
  return el(
    "div",
    { class: "ox-row ox-point-row" },
    el("b", {}, heading),
    labelled("Tên", name),
    ...fields.map((field, i) => labelled(["x", "y", "z"][i] ?? "", field)),
    ...ticks,
    add,
    join,
  );
}

/** M is followed by N; a name of more letters stays. */
const nextLetter = (name: string): string =>
  /^[A-Y]$/.test(name) ? String.fromCharCode(name.charCodeAt(0) + 1) : name;

function equationRow(session: StudioState, spec: BarSpec, choices: () => EntryChoices): HTMLElement {
  const { id, kinds, dimensions } = spec;
  const kindList = el(
    "select",
    { class: "field", id: `${id}Kind`, attrs: { "aria-label": "Loại phương trình" } },
    ...kinds.map((kind) => el("option", { value: kind.id }, kind.label)),
  );
  const name = el("input", { type: "text", class: "field", id: `${id}EN`, maxLength: 5 });
  const equation = el("input", {
    type: "text",
    class: "field",
    id: `${id}Eq`,
    spellcheck: false,
    autocomplete: "off",
    attrs: { "aria-label": "Phương trình" },
  });
  const hint = el("span", { class: "ox-hint", id: `${id}EqHint` });
  // The fallback needs at least one kind in the description; an empty list would give undefined
  // here.
  const currentKind = (): EquationKind => kinds.find((kind) => kind.id === kindList.value) ?? kinds[0]!;
  const syncKind = (): void => {
    const kind = currentKind();
    equation.placeholder = kind.example;
    hint.textContent = kind.hint;
    // The name is replaced only while it is empty or still the default of some kind. A name of the
    // user's own survives a change of kind.
    if (name.value === "" || kinds.some((other) => other.name === name.value)) name.value = kind.name;
  };
  kindList.addEventListener("change", syncKind);
  // Fills placeholder, hint and name once, as no change event comes for the option selected at the
  // start.
  syncKind();
  const draw = button(`${id}EqAdd`, "＋ Vẽ", () => {
    const outcome = drawEquation(session.code, dimensions, {
      kind: currentKind(),
      name: name.value,
      equation: equation.value,
      color: session.colorWord,
      choices: choices(),
    });
    apply(session, outcome, true, true);
    // The cursor goes back to the equation only if that is what the outcome asks for; other faults
    // leave the focus alone.
    if (outcome.code === undefined && outcome.wants === "equation") equation.focus();
  });
  pressOnEnter(draw, equation);
  return el(
    "div",
    { class: "ox-row ox-eq-row" },
    el("b", {}, "Thêm phương trình"),
    kindList,
    labelled("Tên", name),
    equation,
    draw,
    hint,
  );
}
