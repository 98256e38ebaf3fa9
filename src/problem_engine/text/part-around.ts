/** The part of a sentence around some words of it. */
/** Where a sentence may be cut: not between names, nor in a number or in "(O; 5 cm)". */
const CUT = /\.(?!\S)|(?:;|,(?=\s+\p{L}?\p{Ll})|(?<![A-Z]['\d]?),(?=\s+[A-Z]))(?![^(]*\))/u;

export function partAround(text: string, at: number, end: number): string {
  const before = text.slice(0, at).split(CUT).at(-1) ?? "";
  const after = text.slice(end).split(CUT, 1)[0] ?? "";
  return (before + text.slice(at, end) + after).trim();
}
