/** The screen where a line is typed, and the error screen that leads back to it. */
import { templateNav } from "../../edit";
import { inputHtml, row } from "../draw";
import { type CalcResult, genericEdit, openInput, SCREEN, setLine, state } from "../state";
import { doEquals, historyStep } from "./equals";
import { addToMemory, showRcl } from "./memory";
import { openOptn } from "./optn";
import { startCalc, startSolve } from "./prompts";

/** Runs =; the change applies only when a result came of it. */
function equalsThen(change: (result: CalcResult) => void): void {
  doEquals();
  // Success is read from the state afterwards: if doEquals did not end on the result screen, the
  // change is dropped.
  if (state.screen === "result" && state.result) change(state.result);
}

type KeyAction = (shift: boolean, alpha: boolean) => void;

const ACTIONS: Readonly<Record<string, KeyAction>> = {
  ac: () => setLine(),
  // The template gets the key first; the history moves only when templateNav reports that it did
  // not use it.
  up: () => templateNav(state, -1) || historyStep(1),
  down: () => templateNav(state, 1) || historyStep(-1),
  eq: (shift) =>
    equalsThen((result) => {
      if (shift) result.showDec = true;
    }),
  calc: (shift) => (shift ? startSolve() : startCalc()),
  optn: openOptn,
  sd: (shift) =>
    equalsThen((result) => {
      // Unlike the shifted key on the result screen, which toggles, this sets the mixed form
      // outright, as the result is new.
      if (shift) Object.assign(result, { mixed: true, showDec: false });
      else result.showDec = !result.showDec;
    }),
  sto(shift) {
    if (shift) {
      showRcl();
      return;
    }
    // Set before the evaluation, so it already holds when the result screen opens; there the next
    // key names the variable to store into.
    state.pendingSto = true;
    doEquals();
    // Without a result the request is withdrawn, or a later result would take its first key for a
    // variable name.
    if (state.screen !== "result") state.pendingSto = false;
  },
  mplus: (shift) => equalsThen(() => addToMemory(shift)),
};

/** Keys whose ALPHA label is a token. */
const TYPES_WITH_ALPHA = ["calc", "sd", "mplus"];

SCREEN.input = {
  keys(id, shift, alpha) {
    // With ALPHA these three keys fall through to genericEdit; the other keys listed in ACTIONS
    // act the same with or without ALPHA.
    const action = alpha && TYPES_WITH_ALPHA.includes(id) ? undefined : ACTIONS[id];
    if (action) action(shift, alpha);
    else genericEdit(id, shift, alpha);
  },
  body: () => row("lcd-input", inputHtml(state.tokens, state.cur)),
};

SCREEN.error = {
  keys(id) {
    // AC starts afresh, while the arrows only switch the screen back to the one recorded in
    // errBack, leaving the typed line alone.
    if (id === "ac") openInput();
    else if (id === "left" || id === "right") state.screen = state.errBack ?? "input";
    else return;
    // Reached only by keys that leave; any other key returns earlier, so the message stays on
    // show.
    state.error = null;
  },
  body: () =>
    row(
      "lcd-error",
      `<b>${state.error ?? ""}</b>`,
      row("lcd-hint", "[AC] :Cancel"),
      row("lcd-hint", "[◀][▶]:Goto"),
    ),
};
