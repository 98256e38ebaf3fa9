/**
 * Numbers and names as they stand in figure code. A statement reaches the code
 * only through these: a name is letters, digits, "_" and "'", never a word of
 * the language, and a number has at most four decimals.
 */

/** Colours, line styles and commands; a point of such a name would be read as one. */
const FIGURE_RESERVED_WORDS: ReadonlySet<string> = new Set(
  [
    "do xanh xanhla cam tim vang hong den red blue green orange purple",
    "dut net_dut dashed lien net_lien solid dam thick",
    "doan seg dagiac poly to fill khoi tron circle vuong right goc angle non cone tru cylinder cau sphere",
    "an hide truc axes giong guide toado coord duong line tia ray",
  ].flatMap((words) => words.split(" ")),
);

const isReserved = (name: string): boolean => FIGURE_RESERVED_WORDS.has(name.toLowerCase());

/** At most four decimals without trailing zeros; what is no number is "0". */
export function formatFigureNumber(x: number): string {
  if (!Number.isFinite(x)) return "0";
  if (Math.abs(x) >= 1e15) return BigInt(Math.trunc(x)).toString();
  const rounded = Math.round(x * 10000) / 10000;
  return Math.abs(rounded) < 1e-9 ? "0" : rounded.toFixed(4).replace(/\.?0+$/, "");
}

/** A₁ → A1, A′ → A', 1A → P1A, # → P */
export function sanitizeFigureName(label: string | null | undefined): string {
  const name = (label ?? "")
    .normalize("NFC")
    .trim()
    .replace(/[′’´‘]/g, "'")
    .replace(/[₀-₉]/g, (digit) => String(digit.charCodeAt(0) - 0x2080))
    .replace(/[^A-Za-z0-9_'\u00C0-\u1EF9]/g, "");
  return /^[A-Za-z_\u00C0-\u1EF9]/.test(name) ? name : `P${name}`;
}

// A, A', A″ as A'', A1, C12, A1', A'1; a, a'
const PLAIN_LABEL = /^(?:[A-Z](?:['′]{0,2}|\d{1,2}|\d['′]|['′]\d)|[a-z]['′]{0,2})$/;
// _h1, l_AB; midAB, t1
const HELPER_NAME = /_|^[a-z]+[A-Z\d]/;
// hlp, tanP, Mid1
const HELPER_STEM = /^(?:hlp|aux|tmp|helper|mid|rad|tan|arc|dir|pt.)/i;

/** Names that the engine makes up for points no statement names. */
export function isHelperPointName(name: string): boolean {
  const trimmed = name.trim();
  return !PLAIN_LABEL.test(trimmed) && (HELPER_NAME.test(trimmed) || HELPER_STEM.test(trimmed));
}

/** One key for a pair of names in either order. */
export const segmentKey = (a: string, b: string): string => (a < b ? `${a}|${b}` : `${b}|${a}`);

/** Hands out the names of one figure's code and remembers which are to be hidden. */
export class SafeNameRegistry {
  /** In the order in which they were hidden. */
  readonly hiddenSet = new Set<string>();
  private readonly usedNames = new Set<string>();
  private readonly keyToSafe = new Map<string, string>();
  private readonly helperCounters = new Map<string, number>();

  /** `before` has taken names in the same code. */
  constructor(before?: SafeNameRegistry) {
    for (const name of before?.usedNames ?? []) this.usedNames.add(name);
  }

  /** The name of the point behind `key`; the same on every later call. */
  registerPoint(label: string, key = label): string {
    const known = this.keyToSafe.get(key);
    if (known !== undefined) return known;
    const text = sanitizeFigureName(label);
    const base = isReserved(text) ? `${text}_p` : text;
    let name = base;
    for (let count = 2; this.isTaken(name); count++) name = `${base}_${count}`;
    this.usedNames.add(name);
    this.keyToSafe.set(key, name);
    return name;
  }

  /** A fresh hidden name: _vg1, _vg2, … */
  mintHelper(prefix = "_h"): string {
    const stem = sanitizeFigureName(prefix.startsWith("_") ? prefix : `_${prefix}`);
    let count = (this.helperCounters.get(stem) ?? 0) + 1;
    while (this.isTaken(stem + count)) count++;
    this.helperCounters.set(stem, count);
    this.usedNames.add(stem + count);
    this.hiddenSet.add(stem + count);
    return stem + count;
  }

  get = (key: string): string | undefined => this.keyToSafe.get(key);
  isHidden = (name: string): boolean => this.hiddenSet.has(name);
  markHidden(name: string): void {
    this.hiddenSet.add(name);
  }

  private isTaken = (name: string): boolean => this.usedNames.has(name) || isReserved(name);
}

/** O, O_c and O_t are one circle. */
export const baseCircleName = (name: string): string => name.replace(/_[ct]$/, "");
