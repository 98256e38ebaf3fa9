/** The lists that open over any screen: MENU and SETUP, and CONST, CONV and RESET. */
import { writeText } from "../../../common/storage";
import { CONSTS, CONVS, MODES } from "../../data";
import { escapeHtml } from "../../line";
import { C, fail, isArr } from "../../number";
import { formatValue } from "../../write";
import { row } from "../draw";
import {
  attempt,
  conversionLabel,
  currentList,
  DEFAULT_SETUP,
  evalTokens,
  insertTok,
  listPick,
  listScreen,
  openInput,
  openList,
  resetToMode,
  SCREEN,
  setResult,
  state,
  zeroVars,
} from "../state";
import { toToks } from "./grids";

/** What picks item `index` of a list: 1 to 9, then A, B, C; later items have no key. */
export const keyLabel = (index: number): string => "123456789ABC"[index] ?? "";

// MENU and SETUP

/** Opened from one another, they still lead back to the screen before both. */
function keepScreen(): void {
  // Going from MENU to SETUP must not overwrite the saved screen, or AC would lead back to the
  // menu instead of the screen beneath it.
  if (state.screen === "menu" || state.screen === "setup") return;
  state.prevScreen = state.screen;
  // The list is saved with its screen because openList is about to fill in another one; callers
  // therefore run keepScreen first.
  state.prevList = currentList();
}

function goBack(): void {
  state.screen = state.prevScreen ?? "input";
  // Puts the saved list fields back, so that a list screen underneath shows its own items again.
  // Object.assign ignores a missing prevList.
  Object.assign(state, state.prevList);
}

export function openMenu(): void {
  keepScreen();
  const names = MODES.map((mode) => mode.name);
  openList("menu", "MENU", names);
}

/**
 * Up and down move by four, half of a page of PER_PAGE icons. No step is 0, so a falsy step below
 * means the key is not an arrow.
 */
const MENU_STEPS = new Map([
  ["left", -1],
  ["right", 1],
  ["up", -4],
  ["down", 4],
]);
const PER_PAGE = 8;

SCREEN.menu = {
  keys(id) {
    // Adding MODES.length before the remainder keeps the index from going negative: left from item
    // 0 gives MODES.length - 1, so the selection wraps round at both ends.
    const step = MENU_STEPS.get(id);
    if (id === "ac") goBack();
    else if (step) state.listSel = (state.listSel + step + MODES.length) % MODES.length;
    else {
      // A key that picks nothing gives an index with no mode behind it, and the menu stays as it
      // is. A real pick leaves through resetToMode, not goBack.
      const mode = MODES[listPick(id)];
      if (mode) resetToMode(mode.id);
    }
  },
  body: () => menuGridHtml(state.listSel),
};

function menuGridHtml(selected: number): string {
  // Rounds down to the start of the page: with item 10 selected, 10 - 10 % 8 = 8, so the page
  // begins at item 8.
  const first = selected - (selected % PER_PAGE);
  const cells = MODES.slice(first, first + PER_PAGE).map(({ icon }, i) => {
    // A string icon is the path data of a drawing; otherwise it is a list of text lines, escaped
    // one by one before they are joined.
    const drawing =
      typeof icon === "string"
        ? `<svg viewBox="0 0 24 18" aria-hidden="true"><path d="${icon}"/></svg>`
        : `<span class="lcd-icon-text">${icon.map(escapeHtml).join("<br>")}</span>`;
    const mark = first + i === selected ? ' class="selected"' : "";
    return `<div${mark}>${drawing}<b>${keyLabel(first + i)}</b></div>`;
  });
  // The arrow points down on the first page and up on later ones, towards the rest of the modes.
  return (
    row("lcd-menu", ...cells) +
    row(
      "lcd-mode-name",
      `${keyLabel(selected)}:${MODES[selected]?.name}`,
      `<i>${first === 0 ? "▼" : "▲"}</i>`,
    )
  );
}

interface Setting {
  name: string;
  value(): string;
  next(): void;
}

/** Number formats in the order in which picking steps through them. */
const FORMATS: readonly { fix: number | null; norm: number }[] = [
  { fix: null, norm: 2 },
  { fix: null, norm: 1 },
  ...Array.from({ length: 10 }, (_, fix) => ({ fix, norm: 2 })),
];

/**
 * value() and next() read the setup when called, so one entry serves for both display and change.
 * The order here is the order of the list, and the picked index points straight into it.
 */
const SETTINGS: readonly Setting[] = [
  {
    name: "Angle Unit",
    value: () => (state.setup.angle === "deg" ? "Degree" : "Radian"),
    next: () => {
      state.setup.angle = state.setup.angle === "deg" ? "rad" : "deg";
    },
  },
  {
    name: "Result",
    value: () => (state.setup.exact ? "Exact (a/b, √, π)" : "Decimal"),
    next: () => {
      state.setup.exact = !state.setup.exact;
    },
  },
  {
    name: "Number Format",
    // A Fix setting takes precedence: norm is shown only while fix is null.
    value: () => (state.setup.fix === null ? `Norm ${state.setup.norm}` : `Fix ${state.setup.fix}`),
    next() {
      // Norm is compared only when fix is null, so a setup with fix 3 matches the Fix 3 entry
      // whatever its norm.
      const at = FORMATS.findIndex(
        ({ fix, norm }) => fix === state.setup.fix && (fix !== null || norm === state.setup.norm),
      );
      // From Fix 9, the last of twelve entries at index 11, (11 + 1) % 12 gives 0, which is Norm
      // 2. A setup that matches no entry gives -1 and so also goes to the first. The fields are
      // copied, so the table itself stays unchanged.
      Object.assign(state.setup, FORMATS[(at + 1) % FORMATS.length]);
    },
  },
  {
    name: "Input/Output",
    value: () => (state.setup.mathio ? "MathI/MathO" : "LineI/LineO"),
    next: () => {
      state.setup.mathio = !state.setup.mathio;
    },
  },
  {
    name: "Table",
    value: () => (state.setup.tableG ? "f(x),g(x)" : "f(x)"),
    next() {
      state.setup.tableG = !state.setup.tableG;
      // Turning g off also empties its part of the table, so switching it on again starts without
      // the old content.
      if (!state.setup.tableG) state.tbl.g = [];
    },
  },
  {
    name: "Language",
    value: () => (state.setup.lang === "vi" ? "Tiếng Việt" : "English"),
    next() {
      state.setup.lang = state.setup.lang === "vi" ? "en" : "vi";
      // Of the settings here, only the language is also written to storage.
      writeText("zvCalcLang", state.setup.lang);
    },
  },
];

/**
 * The current values are written into the strings, so the items must be built again after every
 * change.
 */
const settingItems = (): string[] => SETTINGS.map(({ name, value }) => `${name}: ${value()}`);

export function openSetup(): void {
  keepScreen();
  openList("setup", "SETUP", settingItems());
}

// SETUP stays open after a pick: the setting steps on, the items are rebuilt with the new value,
// and the highlight follows the picked item.
SCREEN.setup = listScreen((index) => {
  SETTINGS[index]?.next();
  state.menuItems = settingItems();
  state.listSel = index;
}, goBack);

// CONST, CONV and RESET

const closeList = (): void => {
  state.screen = state.listBack ?? "input";
};

/** To the line being typed; one that already has its result makes room. */
function backToInput(): void {
  // Coming from anywhere but a result, only the screen changes, so the typed tokens remain and a
  // constant joins them.
  if (state.listBack === "result") openInput();
  else state.screen = "input";
}

/** SHIFT 7, 8 and 9. */
export const SHIFT_LISTS: Readonly<Record<string, () => void>> = {
  // The names are chosen when the list opens, in the language set at that moment.
  7: () =>
    openList(
      "constList",
      "CONST",
      CONSTS.map(
        ([symbol, english, vietnamese]) => `${symbol} : ${state.setup.lang === "vi" ? vietnamese : english}`,
      ),
    ),
  8: () =>
    openList(
      "convList",
      "CONV",
      CONVS.map((_, i) => conversionLabel(i, state.setup.lang)),
    ),
  9: () => openList("resetList", "RESET", ["Setup Data", "Variable Memory", "Initialize All"]),
};

SCREEN.constList = listScreen((index) => {
  backToInput();
  // The fourth field holds what gets typed; it is split into tokens and inserted one by one, after
  // backToInput has prepared the line that receives them.
  toToks(CONSTS[index]![3]).forEach(insertTok);
}, closeList);

SCREEN.convList = listScreen((index) => {
  backToInput();
  attempt("input", () => {
    // An empty line means Ans is converted. That is also the case after a result, since
    // backToInput has just opened a new line.
    const usesAns = state.tokens.length === 0;
    const z = usesAns ? state.ans : evalTokens(state.tokens);
    if (isArr(z)) return fail("Dim");
    // The source value is kept as text only for Ans; when something was typed, the line itself
    // already shows it.
    const from = usesAns ? formatValue(C(z.re), state.setup).text : undefined;
    // Only the real part is converted. setResult must come first, because the conversion is then
    // attached to the result it made.
    setResult(C(CONVS[index]![2](z.re)));
    state.result!.conversion = { index, from };
    state.toast = conversionLabel(index, state.setup.lang);
  });
}, closeList);

SCREEN.resetList = listScreen((index) => {
  // The two conditions cover the three items: index 0 resets the setup alone, index 1 the memory
  // alone, and index 2 passes both tests.
  if (index !== 1) Object.assign(state.setup, DEFAULT_SETUP);
  if (index !== 0) Object.assign(state, { vars: zeroVars(), ans: C(0), preAns: C(0), store: {} });
  // Whichever item was picked, the calculator ends up in calc mode; the toast is set after that.
  resetToMode("calc");
  state.toast = "Reset All";
}, closeList);
