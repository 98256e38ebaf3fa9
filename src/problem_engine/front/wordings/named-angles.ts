/** Angles that are called by a letter: "Gọi α là góc giữa SC và đáy. Biết tan α = 2" tells of the angle, which all readers know. */
import { about, all, cap, type Found, first, named, phrase } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";

/**
 * ϕ (U+03D5) lies outside the range α-ω, which already holds φ, so it is listed on its own. The
 * lookahead keeps out a letter that only begins a longer word.
 */
const GREEK = "[α-ωϕ](?!\\p{L})";
const CALLS = ["gọi", "đặt", "kí hiệu", "ký hiệu"].map(cap).join("|");
/**
 * A bracketed group counts as one of the 60 steps, so "góc giữa (SAB) và (ABC)" is taken whole,
 * while a stray bracket ends the match. The lookbehind keeps out "vuông góc", which tells of
 * perpendicular lines.
 */
const ANGLE = named(
  "angle",
  "(?<!vuông )[Gg]óc (?:(?!(?:bằng|là|biết|có)(?!\\p{L}))(?:\\([^()]{1,20}\\)|[^.;=°()])){1,60}?",
);
const SIZE =
  "(?:thể tích|diện tích|chu vi|khoảng cách|độ dài|chiều cao)(?:(?! (?:bằng|là|biết|có)(?!\\p{L}))(?:[^.;,=]|\\.(?=[A-Z]))){1,60}";
const RATIO = "(?:sin|cos|tan|cot)~";
const JOINT = "(?:với|và|mà|trong đó|sao cho|thỏa mãn|có|[Bb]iết(?: rằng)?)";
const CALLED = phrase`(?:(?:(?:${CALLS}) )?${named("letter", GREEK)} là (?:(?:số đo|độ lớn) (?:của )?)?${ANGLE}|(?<!\p{L})${ANGLE}(?: (?:bằng|là) (?:góc )?|~=~)${named("letter", GREEK)}|(?:(?:${CALLS}) )?${named("letter", "[VShdPp]")} là ${named("angle", SIZE)})(?=~(?:[.,;)]|$|\((?:với )?(?:0|${GREEK}))| ${JOINT} (?:${RATIO})?${GREEK})`;
const SAID = about`${named("joint", `(?:~[.,;])?~(?:${JOINT} )?|~\\((?:với )?(?:0°?~[<≤]~)?`)}${named("ratio", `(?<!\\p{L})(?:${RATIO})?`)}$1${named("is", "~[=<]~| (?:bằng|là) ")}(?=[\d√a])`;

export const NAMED_ANGLES: readonly Repair[] = [
  repair(
    "góc giữa SC và đáy là α = 60°, SB tạo với đáy một góc α = 45° → góc giữa SC và đáy là 60°, SB tạo với đáy một góc 45°",
    phrase`(?<=góc [^.;=°]{1,70} (?:bằng|là) |(?:tạo|hợp) [^.;=°]{3,60} góc )${GREEK}~=~(?=[\d√])`,
  ),
  {
    example:
      "Gọi α là góc giữa SC và đáy. Biết tan α = 2. Góc B = β với cos β = 1/2, góc A = γ (γ < 90°) → Biết tan góc giữa SC và đáy = 2. cos góc B = 1/2, góc A = γ, góc A < 90°",
    // The matches come from the text as it was at the start, but every step may rewrite it, so
    // tellOfAngle looks for the words again instead of using the old positions.
    apply: (text) => all(CALLED, text).reduce(tellOfAngle, text),
  },
];

function tellOfAngle(told: string, { text: naming, letter, angle }: Found<"letter" | "angle">): string {
  const at = told.indexOf(naming);
  const end = at + naming.length;
  const size = at < 0 ? undefined : first(SAID(letter), told, end);
  if (!size) return told;
  const { joint, ratio, is } = size;
  const said = `${ratio}${angle.replace(/^G/, "g")} ${/^g/i.test(angle) ? is.trim() : "bằng"} ${told.slice(size.end)}`;
  if (joint.includes("(")) return `${told.slice(0, size.at)}, ${said.replace(")", "")}`;
  // A figure told straight behind the naming takes its place: "Góc B = β với cos β = 1/2" becomes
  // "cos góc B = 1/2".
  if (size.at === end && !/[.;]/.test(joint)) return told.slice(0, at) + said;
  const rest = told.slice(end, size.at) + joint + said;
  // "Góc A = α" tells of its figure, too.
  if (/[α-ωϕ]$/.test(naming)) return told.slice(0, end) + rest;
  // The rest brings its own punctuation, so one of the two marks around the dropped naming has to
  // go: the leading one at the start of the text, else the one before the naming.
  return at === 0 ? rest.replace(/^[.,;\s]+/, "") : told.slice(0, at).replace(/[.,;]\s*$/, "") + rest;
}
