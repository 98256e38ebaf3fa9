/** The ten variables: storing into them, M+ and M−, and the RECALL list. */
import { cadd, csub, isArr } from "../../number";
import { tokText, VARS } from "../../parse";
import { row } from "../draw";
import { SCREEN, showError, state, writeAny } from "../state";

/** Stores the value on show; variables hold numbers only. */
export function storeResult(name: string): void {
  const z = state.result?.z;
  if (!z) return;
  if (isArr(z)) {
    showError("Dim", state.screen);
    return;
  }
  state.vars[name] = z;
  state.toast = `Ans → ${name}`;
}

/** M+ and M− on the value on show. */
export function addToMemory(isMinus: boolean): void {
  const z = state.result?.z;
  if (!z) return;
  if (isArr(z)) {
    showError("Dim", state.screen);
    return;
  }
  state.vars.M = (isMinus ? csub : cadd)(state.vars.M!, z);
  state.toast = isMinus ? "M-" : "M+";
}

export function showRcl(): void {
  if (state.screen !== "rcl") state.rclBack = state.screen;
  state.screen = "rcl";
}

SCREEN.rcl = {
  keys(id) {
    if (["ac", "eq", "sto"].includes(id)) state.screen = state.rclBack ?? "input";
  },
  body() {
    const named = VARS.map((name) => [name === "X" ? tokText(name) : name, state.vars[name]!] as const);
    const lines = [...named, ["Ans", state.ans] as const].map(
      ([name, value]) => `<span>${name} = ${writeAny(value).text}</span>`,
    );
    return row("lcd-title", "Variable") + row("lcd-variables", ...lines);
  },
};
