/**
 * Everything the scientific calculator knows, in one record that lives as long
 * as the page, and the steps that all screens share.
 *
 * Each screen file puts its screens into `SCREEN`; a screen opens another one by
 * name, so the files need not know each other. Modes start through `MODE_START`
 * in the same way.
 */
import { readText } from "../../common/storage";
import type { BaseName } from "../basen";
import { CONVS, type ModeId } from "../data";
import * as edit from "../edit";
import { makeEval } from "../evaluate";
import type { CalcEnv, Variables } from "../functions";
import { keyToToken } from "../keys";
import {
  C,
  type CalcArray,
  type CalcValue,
  type Complex,
  fail,
  isArr,
  isMat,
  isReal,
  realOf,
} from "../number";
import { type CalcNode, type CalcToken, type ParseOptions, parse, VARS } from "../parse";
import type { EqnAnswer, Sign } from "../solve";
import type { StatKind } from "../statistics";
import { type CalcText, formatValue, type NumberSetup, plain } from "../write";

export type ScreenName =
  | "input"
  | "result"
  | "solveResult"
  | "error"
  | "rcl"
  | "calcPrompt"
  | "solvePrompt"
  | "menu"
  | "setup"
  | "optn"
  | "constList"
  | "convList"
  | "resetList"
  | "eqnType"
  | "eqnSub"
  | "ineqType"
  | "ineqSign"
  | "eqnCoef"
  | "eqnResult"
  | "mvPick"
  | "mvRows"
  | "mvCols"
  | "mvDim"
  | "distType"
  | "ratioType"
  | "form"
  | "outList"
  | "sheet"
  | "statType"
  | "statEdit"
  | "statResult"
  | "tblF"
  | "tblG"
  | "tblRange"
  | "tblView";

interface Screen {
  /** Gets the latches as they were before the press; false when the key was not used. */
  keys(id: string, shift: boolean, alpha: boolean): unknown;
  /** Markup of the display's body; list screens have none of their own. */
  body?(): string;
}

export const SCREEN: Partial<Record<ScreenName, Screen>> = {};
/** What opens a mode's first screen, where that is not the input line. */
export const MODE_START: Partial<Record<ModeId, () => void>> = {};

interface CalcSetup extends NumberSetup {
  angle: "deg" | "rad";
  mathio: boolean;
  tableG: boolean;
  lang: "en" | "vi";
}

export interface CalcResult {
  z: CalcValue;
  showDec: boolean;
  mixed?: boolean;
  fact?: CalcText;
  /** Exponent of the engineering display, a multiple of 3. */
  engE?: number;
  /** The two lines of Pol, Rec and ÷R. */
  pair?: CalcText;
  base?: boolean;
  /** A unit conversion: its row of CONVS, and Ans where that was converted. */
  conversion?: { index: number; from?: string };
}

export interface CalcLine {
  label: string;
  /** The label without markup, for the page. */
  plain?: string;
  val: CalcText;
}

export interface CalcGrid {
  kind: "sys" | "poly" | "ineq" | "mv";
  /** Unknowns or degree. */
  n?: number;
  name?: string;
  rows: number;
  cols: number;
  labels: string[];
  vals: number[][];
  r: number;
  c: number;
  editing: boolean;
  sign?: Sign;
  /** What = does when no cell is being typed. */
  onSolve(): void;
}

export interface CalcForm {
  title: string;
  labels: string[];
  toks: CalcToken[][];
  idx: number;
  onDone(values: number[]): void;
  back(): void;
  /** The next token key replaces the field's value. */
  fresh: boolean;
}

export interface CalcPrompt {
  kind: "calc" | "solve";
  list: string[];
  idx: number;
  ast: CalcNode;
  target?: string;
  exprTokens: CalcToken[];
}

/** A line and its cursor. */
interface CalcUndoEntry {
  t: CalcToken[];
  c: number;
}

type SheetCell = { v: number } | { f: CalcToken[] };

export interface OptnItem {
  name: string;
  token?: CalcToken;
  run?: () => void;
}

/** The list on show: title, items (markup) and selection. */
interface ListView {
  menuTitle: string;
  menuItems: string[];
  listSel: number;
}

const zero = (): Complex => C(0);
export const zeroVars = (): Record<string, Complex> => Object.fromEntries(VARS.map((name) => [name, zero()]));

export const DEFAULT_SETUP = {
  angle: "deg",
  exact: true,
  fix: null,
  norm: 2,
  mathio: true,
  tableG: false,
} as const satisfies Omit<CalcSetup, "lang">;

function startState() {
  return {
    mode: "calc" as ModeId,
    screen: "input" as ScreenName,
    shift: false,
    alpha: false,
    tokens: [] as CalcToken[],
    cur: 0,
    result: null as CalcResult | null,
    error: null as string | null,
    ans: zero(),
    preAns: zero(),
    off: false,
    undo: [] as CalcUndoEntry[],
    vars: zeroVars(),
    history: [] as { tokens: CalcToken[] }[],
    histIdx: -1,
    setup: { ...DEFAULT_SETUP, lang: readText("zvCalcLang") === "vi" ? "vi" : "en" } as CalcSetup,
    base: "DEC" as BaseName,
    baseAns: 0,
    store: {} as Record<string, CalcArray>,
    form: null as CalcForm | null,
    sheet: { cells: {} as Record<string, SheetCell>, r: 0, c: 0, editing: false, top: 0, left: 0 },
    listSel: 0,
    menuItems: [] as string[],
    menuTitle: "",
    prompt: null as CalcPrompt | null,
    eqn: null as CalcGrid | null,
    tbl: {
      f: [] as CalcToken[],
      g: [] as CalcToken[],
      start: ["1"] as CalcToken[],
      end: ["5"] as CalcToken[],
      step: ["1"] as CalcToken[],
      field: 0,
      fresh: false,
      rows: [] as { x: string; f: string; g: string }[],
      useG: false,
    },
    stat: {
      kind: "1var" as StatKind,
      useFreq: true,
      data: [] as [number, number][],
      row: 0,
      col: 0,
      editing: false,
    },
    lines: null as CalcLine[] | null,
    scroll: 0,
    insertText: "",
    /** The screen on show offers its text to the page. */
    canInsert: false,

    // Where MENU and SETUP, lists, errors, RECALL, OPTN and output lists return to.
    prevScreen: undefined as ScreenName | undefined,
    prevList: undefined as ListView | undefined,
    listBack: undefined as ScreenName | undefined,
    errBack: undefined as ScreenName | undefined,
    rclBack: undefined as ScreenName | undefined,
    optnBack: undefined as ScreenName | undefined,
    outBack: undefined as ScreenName | undefined,

    optnItems: [] as OptnItem[],
    pendingSto: false,
    overwrite: false,
    toast: "",
    eqnKind: "sys" as "sys" | "poly",
    ineqDeg: 2,
    eqnOut: null as EqnAnswer | null,
    eqnDec: false,
    mvKind: "Mat" as "Mat" | "Vct",
    mvAction: "define" as "define" | "edit",
    mvName: "",
    mvR: 1,
    /** The last values of each distribution's form. */
    distVals: {} as Record<number, number[]>,
    solveOut: null as { name: string; x: number; lr: number } | null,
  };
}

export type CalcState = ReturnType<typeof startState>;
export const state: CalcState = startState();

export const isMathLayout = (): boolean => state.setup.mathio && state.mode !== "base";

// Evaluating

export const env = (): CalcEnv => ({
  angle: state.setup.angle,
  complex: state.mode === "cmplx",
  store: state.store,
  fix: state.setup.fix,
});

export const variables = (): Variables => ({ ...state.vars, Ans: state.ans, PreAns: state.preAns });

export const evalTokens = (tokens: readonly CalcToken[], options?: ParseOptions): CalcValue =>
  makeEval(env())(parse(tokens, options), variables());

/** A number; outside the Complex mode a real one. */
export function checkReal(z: CalcValue): Complex {
  if (isArr(z)) return fail("Dim");
  if (state.mode === "cmplx") return z;
  return isReal(z) ? C(z.re) : fail("Math");
}
export const checkAny = (z: CalcValue): CalcValue => (isArr(z) ? z : checkReal(z));

/** The real number that a typed value stands for; cells and fields must be able to show it. */
export function evalReal(tokens: readonly CalcToken[]): number {
  const x = realOf(evalTokens(tokens));
  return Number.isFinite(x) ? x : fail("Math");
}

/** A value of the RECALL list or a prompt: these must show even what cannot be written. */
export function writeAny(z: Complex, wantDecimal = false): CalcText {
  try {
    return formatValue(z, state.setup, wantDecimal);
  } catch {
    return plain("Math ERROR");
  }
}

// Errors and results

const ERROR_TEXTS = new Map([
  ["Syntax", "Syntax ERROR"],
  ["Math", "Math ERROR"],
  ["Dim", "Dimension ERROR"],
]);

const errName = (e: unknown): string => (typeof e === "string" ? (ERROR_TEXTS.get(e) ?? e) : "Math ERROR");

export function showError(error: unknown, back: ScreenName = "input"): true {
  state.error = errName(error);
  state.errBack = back;
  state.screen = "error";
  return true;
}

/** Runs a step; a failure shows the error screen, which leads back to `back`. */
export function attempt(back: ScreenName, step: () => void): boolean {
  try {
    step();
    return true;
  } catch (error) {
    showError(error, back);
    return false;
  }
}

export function setAns(z: Complex): void {
  state.preAns = state.ans;
  state.ans = z;
}

export function setResult(z: CalcValue): void {
  if (isArr(z)) state.store[isMat(z) ? "MatAns" : "VctAns"] = z;
  else setAns(z);
  showResult({ z, showDec: !state.setup.exact });
}

export function showResult(result: CalcResult): void {
  state.result = result;
  state.screen = "result";
}

// The line being typed

export function setLine(tokens: readonly CalcToken[] = [], cur = tokens.length): void {
  state.tokens = [...tokens];
  state.cur = cur;
}

/** The input screen with this line and no result, and nothing that waits to be stored. */
export function openInput(tokens: readonly CalcToken[] = []): void {
  setLine(tokens);
  state.pendingSto = false;
  state.result = null;
  state.screen = "input";
}

export const tokenOf = (id: string, shift: boolean, alpha: boolean): CalcToken | undefined =>
  keyToToken(id, shift, alpha, state.mode === "cmplx");

export const insertTok = (t: CalcToken): void =>
  edit.insertTok(state, t, { math: isMathLayout(), overwrite: state.overwrite });

/** The editing keys that all typed lines share; false when the key is none of them. */
export function genericEdit(id: string, shift: boolean, alpha: boolean): boolean {
  if (id === "del") edit.deleteBack(state, isMathLayout());
  else if (id === "up" || id === "down") edit.templateNav(state, id === "down" ? 1 : -1);
  else if (id === "left" || id === "right") edit.moveCursor(state, id === "right" ? 1 : -1);
  else {
    const token = tokenOf(id, shift, alpha);
    if (!token) return false;
    insertTok(token);
  }
  return true;
}

/** A field shows its old value until the first token replaces it. */
export function editFresh(field: { fresh: boolean }, id: string, shift: boolean, alpha: boolean): void {
  const keeps = ["left", "right", "del"].includes(id);
  if (field.fresh && !keeps && tokenOf(id, shift, alpha)) setLine();
  field.fresh = false;
  genericEdit(id, shift, alpha);
}

// Lists and modes

export function openList(screen: ScreenName, title: string, items: readonly string[]): void {
  state.screen = screen;
  state.menuTitle = title;
  state.menuItems = [...items];
  state.listSel = 0;
}

export const currentList = (): ListView => ({
  menuTitle: state.menuTitle,
  menuItems: state.menuItems,
  listSel: state.listSel,
});

export function openOptnList(items: OptnItem[]): void {
  state.optnBack = state.screen;
  state.optnItems = items;
  openList(
    "optn",
    "OPTN",
    items.map((item) => item.name),
  );
}

const LIST_LETTERS = ["neg", "deg", "inv"];

/** The picked item's index; -1 when only the selection moved, -2 for other keys. */
export function listPick(id: string): number {
  const count = state.menuItems.length;
  if (id === "up" || id === "down") {
    state.listSel = (state.listSel + (id === "down" ? 1 : -1) + count) % count;
    return -1;
  }
  if (id === "eq") return state.listSel;
  const letter = LIST_LETTERS.indexOf(id);
  const index = letter >= 0 ? letter + 9 : /^[1-9]$/.test(id) ? Number(id) - 1 : -2;
  return index < count ? index : -2;
}

/** The keys of a list screen. */
export const listScreen = (onPick: (index: number) => void, onBack?: () => void): Screen => ({
  keys(id) {
    if (id === "ac") onBack?.();
    const index = id === "ac" ? -2 : listPick(id);
    if (index >= 0) onPick(index);
  },
});

export function resetToMode(mode: ModeId): void {
  Object.assign(state, { mode, error: null, lines: null, scroll: 0, prompt: null });
  openInput();
  MODE_START[mode]?.();
}

/** Where an arrow key leads in a grid of cells. */
export const ARROW_STEPS: ReadonlyMap<string, [rows: number, cols: number]> = new Map([
  ["up", [-1, 0]],
  ["down", [1, 0]],
  ["left", [0, -1]],
  ["right", [0, 1]],
]);

/** ▲ ▼ in a scrolled view of `count` lines. */
export function scrollBy(id: string, count: number): void {
  const step = id === "down" ? 1 : id === "up" ? -1 : 0;
  state.scroll = Math.max(0, Math.min(count - 1, state.scroll + step));
}

export const conversionLabel = (index: number, lang: "en" | "vi"): string =>
  CONVS[index]?.[lang === "vi" ? 1 : 0] ?? "";
