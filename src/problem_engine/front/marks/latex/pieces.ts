/** What the tables of LaTeX share. */
import { named } from "../../../text/phrase";
import type { Repair } from "../../../text/repair";

/** A command's name ends where no letter follows: "\in" is not read out of "\infty". */
export const END = "(?![A-Za-z])";
export const ASCII_START = "(?<![A-Za-z\\d_])";
export const X = named("x", "[^{}]*");

export const squeeze = (text: string): string => text.replace(/\s+/g, "");
export const times = (count: number, rows: readonly Repair[]): Repair[] =>
  Array.from({ length: count }, () => rows).flat();

export const NAME = named("x", "[A-Za-z\\d'′]+");

export const FRAC = "\\\\[dtc]?frac";

export const inBrackets = (text: string, isNeeded: boolean): string => (isNeeded ? `(${text})` : text);

/** "(a+b)", but not "(a)(b)". */
export const isOneBracket = (text: string): boolean => /^\((?:[^()]|\([^()]*\))*\)$/.test(text);
