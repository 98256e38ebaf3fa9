/** Signs. */
import { INDEXED } from "../../../text/labels";
import { named, phrase, WORD_END, WORD_START } from "../../../text/phrase";
import { type Repair, repair } from "../../../text/repair";
import { END } from "./pieces";

/** Relations stand between blanks. */
export const COMMAND_SIGNS = new Map(
  [
    ["perp bot", " ⊥ "],
    ["parallel", " ∥ "],
    ["nparallel", " không song song "],
    ["cap", " ∩ "],
    ["notin", " ∉ "],
    ["subset subseteq", " ⊂ "],
    ["in", " ∈ "],
    ["ne neq", " ≠ "],
    ["le leq leqslant", " ≤ "],
    ["ge geq geqslant", " ≥ "],
    ["backsim sim", " ∽ "],
    ["approx simeq cong", " ≈ "],
    ["pm mp", " ± "],
    ["infty", "∞"],
    ["forall", "∀"],
    ["exists", "∃"],
    ["ldots cdots dots", "..."],
    ["div", "/"],
    ["sphericalangle", "∠"],
    ["to rightarrow", " → "],
    ["Rightarrow implies", " ⇒ "],
    ["Leftrightarrow iff", " ⇔ "],
    ["cdot", "·"],
    ["times", "×"],
    ["alpha", "α"],
    ["beta", "β"],
    ["gamma", "γ"],
    ["delta", "δ"],
    ["epsilon varepsilon", "ε"],
    ["phi varphi", "φ"],
    ["theta vartheta", "θ"],
    ["lambda", "λ"],
    ["omega", "ω"],
    ["Delta", "Δ"],
    ["ell", "l"],
    ["equiv", "≡"],
    ["tg", "tan"],
    ["cotg", "cot"],
    ["pi", "π"],
    ...["arccos", "arcsin", "arctan", "cos", "sin", "tan", "cot", "max", "min"].map((name) => [name, name]),
  ].flatMap(([names = "", sign = ""]) => names.split(" ").map((name) => [name, sign] as const)),
);
/**
 * The keys are the alternatives of the row in SIGNS that looks them up; a new sign belongs in both
 * places.
 */
const PLAIN_SIGNS = new Map([
  ["⟂", " ⊥ "],
  ["||", " ∥ "],
  ["⫽", " ∥ "],
  ["⋂", " ∩ "],
  ["∊", " ∈ "],
]);

/**
 * What has to follow "mp" before it is written out as a plane: a bracket, three or four labels,
 * one of the usual letters, or a word said of planes. "mp = 3" has none of these and stays.
 */
const PLANE_FOLLOWS = `(?:\\(|(?:${INDEXED()}){3,4}${WORD_END}|[PQRαβγδφ]${WORD_END}|[Đđ]áy|chiếu|đi qua|qua|chứa|song song|vuông góc|cắt|là|tạo|hợp|tiếp xúc)`;

/**
 * The two rows for "\not" come first: the general row would turn "\parallel" into "∥" and leave
 * "\not" standing before it. That row reads the whole name of a command, so "\infty" is not
 * mistaken for "\in", and unknown commands stay as typed. Relations bring their own blanks, which
 * may double those already there; a later row evens them out around five of the signs. The last
 * row joins groups of three digits: "1 234 567" → "1234567".
 */
export const SIGNS: readonly Repair[] = [
  repair("a \\not\\parallel b → a  không song song  b", phrase`\\not~\\parallel${END}`, " không song song "),
  repair("A \\not\\in d → A  ∉  d", phrase`\\not~\\in${END}`, " ∉ "),
  repair(
    "SA\\perp BC → SA ⊥  BC",
    phrase`\\${named("name", "[A-Za-z]+")}`,
    ({ name, text }) => COMMAND_SIGNS.get(name) ?? text,
  ),
  repair("a||b → a ∥ b", phrase`⟂|\|\||⫽|⋂|∊`, ({ text }) => PLAIN_SIGNS.get(text) ?? text),
  repair(
    "SA⊥(ABC), M  ∈ d, M≠A → SA ⊥ (ABC), M ∈ d, M ≠ A",
    phrase`(?<=[\p{L}\d'′)])~${named("sign", "[⊥∥∈∉≠]")}~(?=[\p{L}\d'′(])`,
    ({ sign }) => ` ${sign} `,
  ),
  repair("( P ) → (P)", phrase`\(~${named("x", "[A-Zαβγδφπ\u03a9][\\d'′]?")}~\)`, ({ x }) => `(${x})`),
  repair(
    "mp(ABC), mp P → mặt phẳng (ABC), mặt phẳng P",
    phrase`${WORD_START}[Mm]p\.?~(?=${PLANE_FOLLOWS})`,
    "mặt phẳng ",
  ),
  repair("12 800 km → 12800 km", phrase`(?<=(?<![\p{L}\d,.])\d{1,3}(?: \d{3})*) (?=\d{3}(?!\d))`),
];
