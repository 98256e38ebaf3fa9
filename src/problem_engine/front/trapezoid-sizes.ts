/** Sizes of a trapezoid that a statement tells without names: "cạnh bên 2", "chiều cao bằng 3 cm". */
import { about, named, phrase, rewrite } from "../text/phrase";

const SIZE = phrase`${named("what", "cạnh bên|chiều cao|đường cao")}(?:~=~| (?:(?:là|bằng|dài) )?)(?=\d|a(?!\p{L}))`;

const OTHER_BASES = about(
  (one, other) => phrase`đáy(?: (?:lớn|nhỏ|bé))? (?:${one}|${other})|${one}~(?://|∥)`,
);

/** The same in the names of its corners. */
export function nameTrapezoidSizes(
  text: string,
  [a = "", b = "", c = "", d = ""]: readonly string[],
): string {
  const isTurned = OTHER_BASES(`${a}${d}`, `${b}${c}`).test(text);
  const [leg, far] = isTurned ? [b, `${d}${a}`] : [d, `${c}${d}`];
  return rewrite(text, SIZE, ({ what }) =>
    what === "cạnh bên" ? `${a}${leg} = ` : `khoảng cách từ ${isTurned ? b : a} đến ${far} bằng `,
  );
}
