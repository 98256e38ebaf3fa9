/** Distribution and Ratio modes: a list of tasks, each a form with one answer. */
import { DISTS } from "../../distribution";
import { C, fail } from "../../number";
import { decimalOut, formatValue } from "../../write";
import { listScreen, MODE_START, openList, resetToMode, SCREEN, state } from "../state";
import { openForm, showOut } from "./grids";

MODE_START.dist = () =>
  openList(
    "distType",
    "Distribution",
    DISTS.map((dist) => dist.name),
  );

SCREEN.distType = listScreen((index) => {
  const { name, fields, out, value } = DISTS[index]!;
  // The values last executed for this distribution, or undefined before the first time; then each
  // field shows its start value.
  const last = state.distVals[index];
  openForm({
    title: name,
    fields: fields.map(([label, start], i) => [label, last?.[i] ?? start]),
    back: () => resetToMode("dist"),
    onDone(inputs) {
      // Stored before the calculation, so the inputs are kept even when it fails.
      state.distVals[index] = inputs;
      const result = value(...inputs);
      // A result smaller in size than 1e-300 is shown as 0.
      const val = decimalOut(Math.abs(result) < 1e-300 ? 0 : result, state.setup);
      showOut([{ label: `${out} =`, val }], "form");
    },
  });
});

interface Ratio {
  title: string;
  /**
   * One letter for each field, in the order in which terms receives the values.
   */
  fields: string;
  /** The missing term is a·b ÷ divisor. */
  terms(values: number[]): [a: number, b: number, divisor: number];
}

/**
 * For 2 : 4 = X : 10 the first entry gives [2, 10, 4], so X = 2 × 10 ÷ 4 = 5.
 */
const RATIOS: readonly Ratio[] = [
  { title: "A : B = X : D", fields: "ABD", terms: ([a = 0, b = 0, d = 0]) => [a, d, b] },
  { title: "A : B = C : X", fields: "ABC", terms: ([a = 0, b = 0, c = 0]) => [b, c, a] },
];

MODE_START.ratio = () =>
  openList(
    "ratioType",
    "Ratio",
    RATIOS.map((ratio) => ratio.title),
  );

SCREEN.ratioType = listScreen((index) => {
  const { title, fields, terms } = RATIOS[index]!;
  openForm({
    title,
    fields: [...fields].map((label) => [label, 1]),
    back: () => resetToMode("ratio"),
    onDone(values) {
      const [a, b, divisor] = terms(values);
      // A zero divisor ends in a Math error instead of an infinite or undefined number.
      const x = divisor === 0 ? fail("Math") : (a * b) / divisor;
      showOut([{ label: "X =", val: formatValue(C(x), state.setup, false, { surd: true }) }], "form");
    },
  });
});
