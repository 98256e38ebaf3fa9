/** Names of points, with their primes, and what stands above and below letters. */
import { named, phrase, WORD_END } from "../../../text/phrase";
import { type Repair, repair } from "../../../text/repair";
import { convertLatexRoots } from "./numbers";
import { END, NAME, squeeze } from "./pieces";

/**
 * Both brace rows refuse a brace that directly follows a letter or a backslash, or else require a
 * dot before it, so the argument of "\sqrt{AB}" keeps its braces. The last row reads roots here,
 * because a fraction is matched only when its two parts hold no braces.
 */
export const BRACES: readonly Repair[] = [
  repair(
    "{S}.{ABCD} → S.{ABCD}",
    phrase`(?<![\\A-Za-z])\{${NAME}\}(?=~[_^]|\.(?:[A-Z]|\{[A-Z]))`,
    ({ x }) => x,
  ),
  repair("S.{ABCD} → S.ABCD", phrase`(?<=\.)\{${NAME}\}`, ({ x }) => x),
  repair("A{A} ' → AA'", phrase`(?<!\\[A-Za-z]{0,20})\{${named("x", "[A-Z]")}\}~(?=['′])`, ({ x }) => x),
  repair("A^{''} B^' → A'' B'", phrase`(?<=[A-Za-z\d])~\^~\{?~${named("x", "''?")}(?:~\})?`, ({ x }) => x),
  { example: "\\sqrt{3} → √3", apply: convertLatexRoots },
];

/** The top face of a prism whose labels were typed as separate symbols: "A' B' C'". */
const RUN = "[A-Z]['′]{1,2}(?: [A-Z]['′]{1,2}){1,5}";
/**
 * Nouns that announce a solid, a face or a segment. Primed labels with blanks between them are
 * joined behind one of these, since elsewhere "A' B'" may be two separate points.
 */
const NAMED_BY_RUN = `(?:${[
  "[Ll]ăng trụ(?: (?:đứng|đều|xiên|tam|tứ|ngũ|lục|giác)){0,6}",
  "[Hh]ộp(?: (?:chữ nhật|đứng|xiên|thoi))?",
  "[Ll]ập phương",
  "[Cc]hóp(?: cụt)?",
  "[Tt](?:ứ diện|am giác|ứ giác)",
  "[Mm]ặt(?:~(?:phẳng|bên|đáy))?",
  "[Mm]p",
  "[Đđ](?:áy|oạn(?: thẳng)?|ường thẳng)",
  "[Δ∆]",
  "[Cc]ạnh(?: bên)?",
  "trung điểm(?: của)?",
].join("|")})`;

/**
 * A run holds two to six primed labels. It is joined when a dot, a bracket or a noun stands before
 * it, or when a relation follows: in "A' B' = a" the equals sign alone is enough.
 */
export const SPACED_RUNS: readonly Repair[] = [
  repair(
    "ABC.A' B' C', mặt phẳng A' B' C', A' B' = a → ABC.A'B'C', mặt phẳng A'B'C', A'B' = a",
    phrase`
      (?=[A-Z]['′]{1,2} )(?:
          (?<=[.(]~|${NAMED_BY_RUN} )${RUN}(?!\p{Ll})
          |${RUN}(?=~(?:=|⊥|∥|//|tạo|hợp|cắt|vuông góc|song song|\\perp|\\parallel))
        )
    `,
    ({ text }) => squeeze(text),
  ),
];

/**
 * Keys are in small letters with single blanks, because areaSubscript brings the code into that
 * form before it looks here. The solids map to an empty code, which drops the subscript.
 */
const SUBSCRIPT_CODES = new Map([
  ["xung quanh", "xq"],
  ["toàn phần", "tp"],
  ["đáy lớn", "đ"],
  ["đáy nhỏ", "đ"],
  ["đáy", "đ"],
  ...["chóp", "nón", "trụ", "cầu", "mặt cầu", "thiết diện"].map((solid) => [solid, ""] as const),
]);
const areaSubscript = ({ x, code }: { x: string; code: string }): string => {
  const key = code.replace(/\s+/g, " ").toLowerCase();
  // An empty code counts as found, so this must stay "??": "S_{chóp}" becomes "S", where "||"
  // would give "Schóp". Codes without an entry pass through in small letters, as "XQ" → "xq".
  return x + (SUBSCRIPT_CODES.get(key) ?? key);
};
/**
 * Read only between braces; the row has its own shorter list for a subscript without them. A word
 * added here needs an entry in SUBSCRIPT_CODES, or it is glued to the S in full.
 */
const AREA =
  "[Xx][Qq]|xung quanh|[Tt][Pp]|toàn phần|[Mm][Bb]|[Mm][Cc]|[Tt][Dd]|[Mm]ax|[Mm]in|[Đđ]áy(?: (?:lớn|nhỏ))?|đ|chóp|nón|trụ|(?:mặt )?cầu|thiết diện";
/**
 * The range from à to ỹ also takes in đ, ơ and ư.
 */
const SMALL_WORD = "[a-zà-ỹ]{1,12}";
/**
 * The subscript digits stand in order from U+2080, so "₂" is 0x2082 and gives 2.
 */
const digitOf = (subscript: string): string => String((subscript.codePointAt(0) ?? 0) - 0x2080);

/**
 * Degrees come before powers. The area codes come before the general row for V, S, R, P and B,
 * which would otherwise keep "S_{xq}" as "S_xq". Numbers may pass through two rows: "S_{1}"
 * becomes "S_1" and then "S1".
 */
export const SCRIPTS: readonly Repair[] = [
  repair("60^\\circ 60^{\\circ} → 60° 60°", phrase`\^~(?:\{~\\circ~\}|\\circ)`, "°"),
  repair("60\\circ → 60°", phrase`(?<=\d)~\\circ${END}`, "°"),
  repair("60\\degree → 60°", phrase`\\degree${END}`, "°"),
  repair("60^o 60^{0} 60∘ → 60° 60° 60°", phrase`(?<=\d)~(?:\^~(?:\{~[oO0]~\}|[oO]|0(?!\d))|[∘˚])`, "°"),
  repair("60⁰ → 60°", phrase`⁰`, "°"),
  repair("a^2 (x)^{2} → a² (x)²", phrase`(?<=[A-Za-z\d)])~\^~(?:\{~2~\}|2(?!\d))`, "²"),
  repair("a^3 → a³", phrase`(?<=[A-Za-z\d)])~\^~(?:\{~3~\}|3(?!\d))`, "³"),
  repair(
    "S_{xq} S_{toàn phần} S_td → Sxq Stp Std",
    phrase`${named("x", "[Ss]")}~_~(?:\{~${named("code", AREA)}~\}|${named("code", "xq|tp|mb|mc|td|đáy|đ")}${WORD_END})`,
    areaSubscript,
  ),
  repair(
    "V_{khối chóp} → V",
    phrase`(?<=[hHrBVR])~_~\{~(?:\([A-Z]\)|${SMALL_WORD}(?: ${SMALL_WORD}){0,2})~\}`,
  ),
  repair(
    "V_{S.ABCD} S_{\\triangle ABC} → V_S.ABCD S_ABC",
    phrase`${named("x", "[VSRPB]")}~_~\{${named("of", "[^{}]*")}\}`,
    ({ x, of }) => {
      // Triangle signs and blanks carry nothing in a subscript: "\triangle ABC" leaves "ABC". If
      // nothing is left, as in "S_{\Delta}", the letter stands without an underscore.
      const name = of.replace(/\\(?:(?:big|var)?triangle(?:up)?|Delta)|[Δ△∆]|\s+/g, "");
      return name ? `${x}_${name}` : x;
    },
  ),
  repair(
    "A_1 A'_{12} → A1 A'12",
    phrase`${named("x", "[A-Za-z]['′]?")}~_~(?:\{~${named("n", "\\d+")}~\}|${named("n", "\\d")})`,
    ({ x, n }) => x + n,
  ),
  repair("A₁₂ → A12", phrase`(?<=[\p{L}'′₀-₉])[₀-₉]`, ({ text }) => digitOf(text)),
];
