/** Vectors whose arrows were lost when the text was copied: "Điểm M thỏa mãn AM = 1/3 AB", "KA + 2KB = 0". */
import { all, named, phrase } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";

const PAIR = "[A-Z]['′\\d]?[A-Z]['′\\d]?(?![\\p{L}'′\\d])";
const TERM = `(?:\\(?\\d{1,3}(?:[/.,]\\d{1,3})?\\)?~[.·*]?~)?(?:vectơ )?${PAIR}`;
const SUM = `-?~${TERM}(?:~[-+]~${TERM}){0,5}`;
const EQUATION = `${SUM}~=~(?:${SUM}|0(?![\\p{L}\\d.,]))`;
const LISTED = phrase`${EQUATION}`;
const SEGMENT = phrase`${named("from", "[A-Z]['′\\d]?")}${named("to", "[A-Z]['′\\d]?")}(?![\p{L}'′\d])`;

/** No length is a negative one, and only vectors lead on from one point to the next: "AM = AB + AD", "SM = 2MB", "AM = 1/3 AB" */
function areVectors(equation: string, free: readonly string[]): boolean {
  const [left = "", right = ""] = equation.split("=").map((side) => side.trim());
  const [lefts, rights] = [left, right].map((side) => all(SEGMENT, side));
  const [first, ...more] = lefts!;
  if (!first || ![...lefts!, ...rights!].some(({ from, to }) => free.includes(from) || free.includes(to)))
    return false;
  if (right === "0") return more.length > 0;
  if (more.length > 0) return false;
  if (left.startsWith("-") || right.startsWith("-")) return true;
  const [next, ...others] = rights!;
  // "SM = MB" leaves M on a plane.
  if (others.length === 0 && !/^\(?\d/u.test(right)) return false;
  const isOnward = others.length === 0 && first.to === next?.from;
  return isOnward || (free.includes(first.to) && rights!.every(({ from }) => from === first.from));
}

/** Where the point was told to lie on something, lengths place it there. */
const PLACED = /(?<!\p{L})(?:trên|thuộc|trong(?! không gian)|nằm|tia|qua|từ|vẽ|là|kéo dài)(?!\p{L})[^.;]*$/iu;
const NAMED = phrase`[A-Z]['′\d]?`;

export const LOST_ARROWS: Repair = repair(
  "Lấy các điểm M, N sao cho AM = 1/3 AB, NC = -2ND → Lấy các điểm M, N sao cho vectơ AM = 1/3 vectơ AB, vectơ NC = -2 vectơ ND",
  phrase`
    ${named("free", `(?:điểm|[Gg]ọi|[Ll]ấy|[Tt]ìm|[Cc]ho) [A-Z]['′\\d]?(?:(?:,| và) [A-Z]['′\\d]?){0,4} (?:(?:là )?(?:các |hai |ba )?(?:những )?điểm )?(?:thỏa mãn|sao cho|với)(?: (?:các )?(?:hệ thức|đẳng thức|điều kiện))?:? `)}
      ${named("told", `${EQUATION}(?:(?:,|;|~và)~${EQUATION}){0,4}`)}
      ${named("arrows", "(?: \\((?:các |với )?vectơ\\))?")}
  `,
  ({ free, told, arrows, text, at }, whole) => {
    const before = whole.slice(whole.slice(0, at).search(/[^.;]*$/u), at);
    const points = all(NAMED, free.replace(/^\p{L}+/u, "")).map(({ text }) => text);
    const equations = all(LISTED, told).map(({ text }) => text);
    const isSure =
      /vectơ/.test(told + arrows) ||
      (!PLACED.test(before) && equations.every((one) => areVectors(one, points)));
    if (!isSure) return text;
    return `${free}${told.replace(/(?<=\d\)?) ?[.·*]? ?(?=vectơ|[A-Z])/gu, " ").replace(/(?:vectơ )?([A-Z]['′\d]?[A-Z]['′\d]?)/gu, "vectơ $1")}`;
  },
);
