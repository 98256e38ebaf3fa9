/**
 * The basic calculator without its panel: what each key does, and what the two
 * lines of the screen show then. The expression is kept in the texts of the keys.
 *
 * A result is final after "=". It can then be switched between fraction and
 * decimal text, and an operator goes on from it as "Ans".
 */
import { evaluate, fmt, isApproximated, toFrac, withAnswer } from "./basic-expression";

interface ResultLine {
  look: "result" | "preview" | "error";
  text: string;
  /** Shown in place of the text, one above the other. */
  fraction?: { n: number; d: number };
}

/** Keys that continue from a final result. */
const OPERATORS = new Set(["+", "−", "×", "÷", "^", "%", "x²", "a/b"]);

/** Keys that type something else than their label. */
const TYPED = new Map([
  ["x²", "²"],
  ["a/b", "÷"],
]);

export class BasicMachine {
  private exprStr = "";
  private lastAns: number | null = null;
  /** What "Ans" stood for when the final result was computed. */
  private usedAns: number | null = null;
  private justEq = false;
  private showDec = false;
  result: ResultLine = { look: "result", text: "0" };

  get expressionLine(): string {
    return this.justEq ? `${this.exprStr} =` : this.exprStr || " ";
  }

  press(key: string): void {
    if (key === "=") this.equals();
    else if (key === "⇄") this.switchForm();
    else this.edit(key);
  }

  private edit(key: string): void {
    if (key === "C") this.exprStr = "";
    else if (key === "⌫") this.exprStr = this.exprStr.replace(/(?:Ans|.)$/, "");
    else this.type(key);
    this.justEq = false;
    this.preview();
  }

  private type(key: string): void {
    if (this.justEq) this.exprStr = OPERATORS.has(key) ? "Ans" : "";
    this.exprStr += TYPED.get(key) ?? key;
  }

  private equals(): void {
    const outcome = evaluate(this.exprStr, this.lastAns);
    if (!outcome) return;
    this.justEq = outcome.error === undefined;
    if (outcome.error !== undefined) {
      this.result = { look: "error", text: outcome.error };
      return;
    }
    this.usedAns = this.lastAns;
    this.lastAns = outcome.value;
    this.showDec = false;
    this.result = written("result", outcome.value, false);
  }

  private switchForm(): void {
    if (!this.justEq || this.lastAns === null) return;
    this.showDec = !this.showDec;
    this.result = written("result", this.lastAns, this.showDec);
  }

  /** While an expression is unfinished the line keeps its last text, greyed. */
  private preview(): void {
    const outcome = evaluate(this.exprStr, this.lastAns);
    if (!outcome) this.result = { look: "preview", text: "0" };
    else if (outcome.error !== undefined) this.result = { ...this.result, look: "preview" };
    else this.result = written("preview", outcome.value, false);
  }

  /** The calculation as one line for the page; empty when there is none. */
  insertText(): string {
    const ans = this.justEq ? this.usedAns : this.lastAns;
    const text = withAnswer(this.exprStr, ans);
    const outcome = evaluate(this.exprStr, ans);
    if (!outcome || outcome.error !== undefined) return text;
    // On a page an equation must be true.
    const asDecimal = (this.justEq && this.showDec) || isApproximated(outcome.value);
    const { fraction, text: decimal } = written("result", outcome.value, asDecimal);
    return `${text} = ${fraction ? `${fraction.n}/${fraction.d}` : decimal}`;
  }
}

function written(look: ResultLine["look"], value: number, asDecimal: boolean): ResultLine {
  const fraction = asDecimal ? null : toFrac(value);
  return { look, text: fmt(value), ...(fraction && { fraction }) };
}
