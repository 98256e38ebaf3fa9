/**
 * Names of places that no statement names, for facts that need them beside points: one on the rim of a circle, and two on a line
 * that is called "d" or "Ox".
 */

/** Of the circle about O. */
export const rimOf = (centre: string): string => `(${centre})`;

/** How steps call the smaller of two circles about one centre. */
export const innerName = (centre: string): string => `${centre}_in`;

/** The ends of "AB", or two places on the line "d". */
export const endsOf = (line: string): readonly [string, string] =>
  /^[A-Z]{2}$/.test(line) ? [line.charAt(0), line.charAt(1)] : [`${line}/0`, `${line}/1`];

interface Spot {
  readonly circle: string;
  readonly line: string;
  readonly end: 0 | 1;
}

export function readSpot(name: string): Spot {
  const [line = "", end] = name.split("/");
  return { circle: name.replace(/^\((.+)\)$/, "$1"), line: end ? line : "", end: end === "1" ? 1 : 0 };
}
