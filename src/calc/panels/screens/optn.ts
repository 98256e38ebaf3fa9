/** The OPTN lists: functions that have no key, by mode. */
import type { ModeId } from "../../data";
import { insertTok, listPick, type OptnItem, openOptnList, SCREEN, state } from "../state";
import { openMv } from "./grids";

/**
 * The typed token defaults to the name. Callers of map wrap this in an arrow function, since map
 * would otherwise pass the index as the second argument.
 */
const token = (name: string, typed = name): OptnItem => ({ name, token: typed });

/**
 * The kind is both the argument of openMv and the prefix of the tokens: "Mat" with "A" gives MatA,
 * and with "Ans" MatAns.
 */
const memories = (kind: "Mat" | "Vct", noun: string): OptnItem[] => [
  { name: `Define ${noun}`, run: () => openMv(kind, "define") },
  { name: `Edit ${noun}`, run: () => openMv(kind, "edit") },
  ...["A", "B", "C", "D", "Ans"].map((letter) => token(kind + letter)),
];

/**
 * Modes without an entry here get the GENERAL list.
 */
const OPTN: Partial<Record<ModeId, OptnItem[]>> = {
  matrix: [
    ...memories("Mat", "Matrix"),
    token("Determinant", "det("),
    token("Transposition", "Trn("),
    token("Identity", "Identity("),
    token("Reduced Row Echelon", "Rref("),
    token("Row Echelon Form", "Ref("),
  ],
  vector: [
    ...memories("Vct", "Vector"),
    token("Dot Product", "•"),
    token("Angle", "Angle("),
    token("Unit Vector", "UnitV("),
    token("Absolute Value", "Abs("),
  ],
  base: [
    ...["and", "or", "xor", "xnor"].map((name) => token(name)),
    token("Not", "Not("),
    token("Neg", "Neg("),
    token("d (Decimal)", "d"),
    token("h (Hexadecimal)", "h"),
    token("b (Binary)", "b"),
    token("o (Octal)", "o"),
  ],
  cmplx: [
    token("Argument", "Arg("),
    token("Conjugate", "Conjg("),
    token("Real Part", "ReP("),
    token("Imaginary Part", "ImP("),
    token("Absolute Value", "Abs("),
  ],
};

const GENERAL: OptnItem[] = [
  token("GCD", "GCD("),
  token("LCM", "LCM("),
  token("Integer Part", "Int("),
  token("Largest Integer", "Intg("),
  token("Absolute Value", "Abs("),
  token("Random Integer", "RanInt("),
  token("Random Number", "Ran#"),
  token("Permutation (nPr)", "nPr"),
  token("Percent (%)", "%"),
  token("Combination (nCr)", "nCr"),
];

export const openOptn = (): void => openOptnList(OPTN[state.mode] ?? GENERAL);

SCREEN.optn = {
  keys(id) {
    const leaves = id === "ac" || id === "optn";
    // For the two leaving keys, -2 finds no item, so only the screen changes. A negative index
    // from listPick means the key picks nothing, and the list stays open.
    const index = leaves ? -2 : listPick(id);
    if (!leaves && index < 0) return;
    // The screen is restored before the item acts: insertTok then works on the line underneath,
    // and a screen opened by run() is not overwritten.
    state.screen = state.optnBack ?? "input";
    const item = state.optnItems[index];
    if (item?.token) insertTok(item.token);
    item?.run?.();
  },
};
