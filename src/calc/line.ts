/**
 * How an input line is drawn and written: the natural display with stacked
 * fractions and roots, the flat line display, and plain text for the page.
 */
import { enclosing, TEMPLATES } from "./edit";
import { type CalcToken, tokText } from "./parse";
import { fracHtml } from "./write";

const CURSOR = '<span class="lcd-cursor"></span>';
const BOX = '<span class="lcd-box"></span>';

/** For text between tags only: quotes stay, so never for attributes. */
export const escapeHtml = (text: string): string =>
  text.replace(/&/g, "&amp;").replace(/</g, "&lt;").replace(/>/g, "&gt;");

const ANGLE_MARKS = ["°", "′", "″"];

/** What stands for each token. The one sign of angles is read as degrees, minutes and seconds, and so it is written. */
function shownTexts(tokens: readonly CalcToken[]): string[] {
  let marks = 0;
  return tokens.map((t, i) => {
    if (/^[\d.]$/.test(t)) return tokText(t);
    const isNext = t === "°" && /^[\d.]$/.test(tokens[i - 1] ?? "");
    const text = isNext ? (ANGLE_MARKS[marks] ?? t) : tokText(t);
    marks = isNext ? (marks + 1) % ANGLE_MARKS.length : 0;
    return text;
  });
}

/** The line display; the cursor stands before the token at `cur`, -1 for none. */
export function tokensHtml(tokens: readonly CalcToken[], cur: number): string {
  const texts = shownTexts(tokens).map((text, i) => (i === cur ? CURSOR : "") + escapeHtml(text));
  return `<span class="lcd-flat">${texts.join("")}${cur === tokens.length ? CURSOR : ""}</span>`;
}

/** What was typed into a slot, or the box that marks it as empty. */
const slot = (html = ""): string => (html === "" || html === CURSOR ? html + BOX : html);
const rootHtml = (index: string, radicand: string): string =>
  `<span class="lcd-root">${index && `<span class="lcd-index">${index}</span>`}<span class="lcd-root-sign">√</span><span class="lcd-radicand">${radicand}</span></span>`;
const sup = (html: string): string => `<sup>${html}</sup>`;
const sub = (html: string): string => `<sub>${html}</sub>`;
const X = "<i>x</i>";
/** A large sign between its limits. */
const bounded = (sign: string, upper: string, lower: string): string =>
  `<span class="lcd-big"><span>${upper}</span><b>${sign}</b><span>${lower}</span></span>`;
const sumHtml =
  (sign: string) =>
  ([f, a, b]: string[]): string =>
    `${bounded(sign, slot(b), `${X}=${slot(a)}`)}(${slot(f)})`;

/** What stands around a template's slots; missing slots are drawn as boxes. */
const DRAWN: ReadonlyMap<CalcToken, (slots: string[]) => string> = new Map([
  ["F(", ([a, b]) => fracHtml(slot(a), slot(b))],
  ["MF(", ([w, a, b]) => slot(w) + fracHtml(slot(a), slot(b))],
  ["√(", ([a]) => rootHtml("", slot(a))],
  ["∛(", ([a]) => rootHtml("3", slot(a))],
  ["ⁿ√(", ([n, a]) => rootHtml(slot(n), slot(a))],
  ["logab(", ([a, b]) => (b === undefined ? `log(${slot(a)})` : `log${sub(slot(a))}(${slot(b)})`)],
  ["e^(", ([a]) => `e${sup(slot(a))}`],
  ["10^(", ([a]) => `10${sup(slot(a))}`],
  ["Abs(", ([a]) => `<span class="lcd-abs">${slot(a)}</span>`],
  ["d/dx(", ([f, a]) => `${fracHtml("d", `d${X}`)}(${slot(f)})<span class="lcd-at">${X}=${slot(a)}</span>`],
  ["∫(", ([f, a, b]) => `${bounded("∫", slot(b), slot(a))}(${slot(f)})d${X}`],
  ["Σ(", sumHtml("Σ")],
  ["Π(", sumHtml("∏")],
] as [CalcToken, (slots: string[]) => string][]);

const POWERS: ReadonlyMap<CalcToken, string> = new Map([
  ["²", "2"],
  ["³", "3"],
  ["⁻¹", "-1"],
]);
const OPERATORS: readonly CalcToken[] = ["×", "÷", "+", "-", "="];

interface Item {
  html: string;
  /** An operator cannot be a numerator. */
  isOperator?: boolean;
}

/** The natural display. Groups read tokens up to one of their stops and leave that to their caller. */
class NaturalLine {
  private at = 0;
  private isPlaced: boolean;
  private readonly texts: readonly string[];

  constructor(
    private readonly tokens: readonly CalcToken[],
    private readonly cur: number,
  ) {
    this.isPlaced = cur < 0;
    this.texts = shownTexts(tokens);
  }

  draw(): string {
    const html = this.group([]);
    return this.isPlaced ? html : html + CURSOR;
  }

  private cursor(): string {
    if (this.isPlaced || this.at !== this.cur) return "";
    this.isPlaced = true;
    return CURSOR;
  }

  private group(stops: readonly CalcToken[]): string {
    const items: Item[] = [];
    for (;;) {
      const cursor = this.cursor();
      const last = items.at(-1);
      if (cursor && last && !last.isOperator) last.html += cursor;
      else if (cursor) items.push({ html: cursor, isOperator: true });
      const t = this.tokens[this.at];
      if (t === undefined || stops.includes(t)) return items.map((item) => item.html).join("");
      this.read(t, items);
    }
  }

  private read(t: CalcToken, items: Item[]): void {
    if (t === "⌟") {
      this.at++;
      const last = items.at(-1);
      const top = last && !last.isOperator ? items.pop()?.html : undefined;
      items.push({ html: fracHtml(slot(top), slot(this.operand())) });
    } else if (t === "^(" || POWERS.has(t)) {
      const raised = sup(this.power(t));
      const last = items.at(-1);
      if (last) last.html = attach(last.html, raised);
      else items.push({ html: attach(BOX, raised) });
    } else items.push(this.item(t));
  }

  /** The item under a linear fraction bar, with its powers. */
  private operand(): string {
    const t = this.tokens[this.at];
    if (t === undefined || t === ")" || t === "," || OPERATORS.includes(t)) return this.cursor();
    let html = this.cursor() + this.item(t).html;
    for (
      let next = this.tokens[this.at];
      next && (next === "^(" || POWERS.has(next));
      next = this.tokens[this.at]
    ) {
      html = attach(html, sup(this.power(next)));
    }
    return html;
  }

  private power(t: CalcToken): string {
    this.at++;
    return POWERS.get(t) ?? slot(this.slots([")"])[0]);
  }

  private item(t: CalcToken): Item {
    if (/^[\dE.]$/.test(t)) return { html: this.number() };
    const text = escapeHtml(this.texts[this.at++] ?? "");
    const draw = DRAWN.get(t);
    if (draw) return { html: draw(this.slots(TEMPLATES.get(t) ?? [")"])) };
    if (t.endsWith("(")) {
      const inner = this.group([")"]);
      return { html: `${text}${inner}${this.take(")") ? ")" : ""}` };
    }
    if (OPERATORS.includes(t)) return { html: `<span class="lcd-op">${t}</span>`, isOperator: true };
    return { html: t === "X" || t === "i" ? `<i>${text}</i>` : text };
  }

  private take(t: CalcToken): boolean {
    if (this.tokens[this.at] !== t) return false;
    this.at++;
    return true;
  }

  /** The template's slots up to its separators and its close; later ones are missing when one is. */
  private slots(ends: readonly CalcToken[]): string[] {
    const slots: string[] = [];
    for (let i = 0; i < ends.length; i++) {
      slots.push(this.group(ends.slice(i)));
      if (!this.take(ends[i]!)) {
        this.take(")");
        break;
      }
    }
    return slots;
  }

  /** Digits, the point, the ×10 mark and its sign are one number, with the cursor between them. */
  private number(): string {
    let html = "";
    for (let before = ""; ; ) {
      const t = this.tokens[this.at];
      if (t === undefined || !(/^[\dE.]$/.test(t) || (t === "-" && before === "E"))) return html;
      html += this.cursor() + tokText(t);
      before = t;
      this.at++;
    }
  }
}

/** A raised part behind a tall item stands at its top. */
const attach = (base: string, raised: string): string =>
  base.includes("lcd-frac") || base.includes("lcd-big")
    ? `<span class="lcd-raised">${base}${raised}</span>`
    : base + raised;

export const mathHtml = (tokens: readonly CalcToken[], cur: number): string =>
  `<span class="lcd-math">${new NaturalLine(tokens, cur).draw()}</span>`;

/** The separators of the fraction templates as plain text. */
const WRITTEN: ReadonlyMap<CalcToken, readonly string[]> = new Map([
  ["F(", [")/("]],
  ["MF(", [" ", "/"]],
]);

/** Before and after a fraction, these would seem to take only one half of it. */
const BINDS_BEFORE: readonly CalcToken[] = ["÷", "÷R", "nPr", "nCr"];
const BINDS_AFTER: readonly CalcToken[] = [...POWERS.keys(), "^(", "!", "°", "nPr", "nCr"];

/** The line as text for the page: (1)/(2)+3, but 6÷((1)/(2)) and ((2)/(3))². */
export function tokensText(tokens: readonly CalcToken[]): string {
  const open: string[][] = [];
  const shown = shownTexts(tokens);
  const texts = tokens.map((t, i) => {
    if (t === ")") open.pop();
    if (t === "⌟" || t === ",") return open.at(-1)?.shift() ?? (t === "⌟" ? "/" : t);
    if (t.endsWith("(")) open.push([...(WRITTEN.get(t) ?? [])]);
    return shown[i] ?? "";
  });
  tokens.forEach((t, i) => {
    const close = t === "F(" ? enclosing(tokens, i + 1)?.close : undefined;
    if (close === undefined || close === tokens.length) return;
    if (BINDS_BEFORE.includes(tokens[i - 1] ?? "") || BINDS_AFTER.includes(tokens[close + 1] ?? "")) {
      texts[i] = "((";
      texts[close] = "))";
    }
  });
  return texts.join("");
}
