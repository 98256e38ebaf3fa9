/** Numbers and their signs as they were meant: "góc ABC = 600" is 60°, "2aV3" is 2a√3, "AB? + AC?" are squares. */
import { HATTED } from "../../../text/labels";
import { all, before, named, phrase } from "../../../text/phrase";
import { type Repair, repair } from "../../../text/repair";

/**
 * START takes up no character; it only forbids a letter or digit just before. \p{L} also counts
 * accented Vietnamese letters, which \b would take for the edge of a word.
 */
const START = "(?<![\\p{L}\\d])";
const PAIR = "[A-Z]'?[A-Z]'?";
/**
 * A pair after "giữa … và" is the second side of an angle, so in "góc giữa SA và BC bằng" the BC
 * is not read as a length, and ON_TO_SIZE can go on to the number.
 */
const LENGTH_IS = `(?<!giữa [^.;,]{1,30} và )${PAIR}~(?:=|bằng)`;
/** The way from the angle leads past no length and no size: "góc B = 60°, AB = 300". */
const ON_TO_SIZE = `(?:(?!(?<!\\p{L})${LENGTH_IS}|dài|kính|tích|°)[^.;\\n]){0,80}`;
/** "góc SAB bằng", "tạo với đáy", "ABC = ", "góc A = 60°, B = ", but not "diện tích tam giác ABC = " */
const BEFORE_ANGLE = phrase`
  (?:
      (?<!vuông )[Gg](?:óc|ÓC)(?!\p{L})${ON_TO_SIZE}
      |(?:tạo|hợp) với${ON_TO_SIZE}
      |(?<![\p{L}_'])(?<!(?:tích|vi) (?:của )?(?:tam giác )?)(?:(?:[A-Z]'?){3}|(?![PRSV])[A-Z])~=~
    )$
`;
/**
 * Matches where "góc" or ∠, the name and the equals sign run right up to the number. That is
 * strong enough evidence for sizes that USUAL_ANGLE does not list, such as 50.
 */
const BESIDE_ANGLE = phrase`(?:∠~|[Gg]óc )[A-Z]{1,3}~(?:=|bằng)~$`;
const USUAL_ANGLE = /^(?:15|30|45|60|75|90|120|135|150)$/;
/**
 * A number with this behind it is a length. The last lookahead keeps the "m" of a word such as
 * "mà" from passing for metres.
 */
const UNIT = "~(?:[cdkm]?m|mét|a)(?!\\p{L})";

/** Volumes V1 and V2: their V is no root. */
const NAMED_VOLUME = phrase`${START}V_?1`;
/**
 * A decimal goes on after the comma, a sentence does not: "a3, " may become a√3, "a3,5" stays.
 */
const NUMBER_END = "(?!\\d|[.,]\\d)";

/**
 * The comma may be a decimal sign or part a list. In "A01,2,3)" the pattern first tries 1,2 as one
 * number, finds too few coordinates and falls back to 1, 2 and 3.
 */
const NUMBER = "[+−-]?\\d{1,12}(?:[.,/]\\d{1,12})?";
/** Values x1 and x2: the 2 is no square. */
const NUMBERED_VALUES = phrase`(?<![A-Za-z\d])[xyz]_?1(?!\d)`;

/**
 * The repair of "72" looks for x² and y² as signs, so it has to stay behind the one that makes
 * them from x2 and y2. A single 2 or 3 after the "m" is left out of the metres, since "1m3" is a
 * volume.
 */
export const EQUATIONS: readonly Repair[] = [
  // "1m2" is an area.
  repair(
    "cọc cao 1m5, người cao 1m65 → cọc cao 1,5 m, người cao 1,65 m",
    phrase`(?<![\p{L}\d.,])${named("metres", "\\d{1,2}")}m${named("rest", "\\d\\d|[14-9]")}(?![\p{L}\d²³/])`,
    ({ metres, rest }) => `${metres},${rest} m`,
  ),
  repair(
    "A01; 2; 3) → A(1; 2; 3)",
    phrase`${START}${named("point", "[A-Z]'?")}0(?=${NUMBER}~[;,]~${NUMBER}~[;,]~${NUMBER}~\))`,
    ({ point }) => `${point}(`,
  ),
  repair(
    "(x-1)2 + y2 = 4 → (x-1)² + y² = 4",
    phrase`${named("term", `\\([xyz]~[+−-]~${NUMBER}\\)|(?<![A-Za-z\\d])[xyz]`)}2(?=~[-−+=/])`,
    ({ text: read, term }, text) => (all(NUMBERED_VALUES, text).length ? read : `${term}²`),
  ),
  repair(
    "(x - 2ð + y² = 4 → (x - 2)² + y² = 4",
    phrase`${named("term", `\\([xyz]~[+−-]~${NUMBER}`)}ð(?=~[-−+=])`,
    ({ term }) => `${term})²`,
  ),
  repair(
    "Cho (p): x + y = 0, A thuộc (p) → Cho (P): x + y = 0, A thuộc (P)",
    phrase`(?<=\()[pqr](?=\))`,
    ({ text }, whole) => (whole.includes(`(${text}):`) ? text.toUpperCase() : text),
  ),
  repair("x² + y² + 72 - 2x → x² + y² + z² - 2x", phrase`(?<=x²~\+~y²~\+~)72(?=~[-−+=])`, "z²"),
  repair(
    "M(1; -3: 2) → M(1; -3; 2)",
    phrase`${named("first", `\\(~${NUMBER}~;~${NUMBER}~`)}:(?=~${NUMBER}~\))`,
    ({ first }) => `${first};`,
  ),
];

/**
 * The lost degree sign has to be found before bare numbers get one. In "góc C = 50 0" the second
 * repair would otherwise see a bare 50 and write "50° 0", and the stray 0 would no longer match
 * the first.
 */
export const SIZES: readonly Repair[] = [
  repair(
    "góc ABC = 600, góc C = 50 0, AB = 300, SB tạo với đáy góc 75 o → góc ABC = 60°, góc C = 50°, AB = 300, SB tạo với đáy góc 75°",
    phrase`(?<!\d|\d[.,])${named("size", "\\d{2,3}")}~[0oO](?![\p{L}\d]|[.,]\d|~(?:°|độ)|${UNIT})(?:~(?=,))?`,
    ({ size, at, text }, whole) => {
      // "góc A = 90" has lost nothing.
      if (Number(size) > 180 || Number(text) <= 180) return text;
      // A whole number up to 180, such as "120", has already been returned as typed. "50 0" and
      // "75 o" get this far because Number gives NaN for them, and NaN <= 180 is false. The 100
      // characters hold the 80 that ON_TO_SIZE may span and the word that opens them.
      const words = before(whole, at, 100);
      // Further from the word "góc" the size must also be a usual one. "tạo với đáy góc 75 o"
      // passes with 75. "góc C = 50°, AB = 300" gives the usual size 30, but the way from "góc"
      // stops at the length AB, so 300 stays.
      const isAngle = BESIDE_ANGLE.test(words) || (USUAL_ANGLE.test(size) && BEFORE_ANGLE.test(words));
      return isAngle ? `${size}°` : text;
    },
  ),
  repair(
    "góc B = 60, sđ cung AB = 120, góc ASB = BSC = 60, góc SC với đáy 45 → góc B = 60°, sđ cung AB = 120°, góc ASB = BSC = 60°, góc SC với đáy 45°",
    phrase`
      (?:
          (?<=(?:(?:∠~|[Gg]óc )(?:[A-Z]{1,3}|[A-Z]\d|[a-z][A-Z][a-z]|[A-Z]{2}[a-z]|[a-z][A-Z]{2})|${HATTED()})~(?:=|bằng)~)\d{2,3}
          |(?<=[Gg]óc [A-Z]{3}(?:~=~(?:góc )?[A-Z]{3}){1,4}~=~)\d{2,3}
          |(?<=(?:sđ|[Ss]ố đo)~(?:của )?cung (?:nhỏ |lớn )?[A-Z]{2,3}~(?:=|bằng|là)~)\d{2,3}
          |(?<=[Gg]óc ở (?:đỉnh|đáy)[^.;,=\d]{0,30}(?:=|bằng|là)~)\d{2,3}
          |(?<=(?<!vuông )[Gg]óc (?:[^.;,=\d]{2,40}(?:đáy|đỉnh|[A-Z)])~(?:=|bằng|là)?~)?)(?:30|45|60|90)
        )(?!\d|[.,]\d|${UNIT}|~(?:[°*·:/+−-]|độ|rad|lần))
    `,
    ({ text }) => (Number(text) < 180 ? `${text}°` : text),
  ),
  repair(
    "cao 2.5m, bán kính 0.4 cm → cao 2,5m, bán kính 0,4 cm",
    phrase`(?<=(?<![\p{L}\d.,])\d{1,3})\.(?=\d{1,2}~(?:[cdkm]?m|mét)(?![\p{L}²³]))`,
    ",",
  ),
  repair("góc A bằng 60 độ → góc A bằng 60°", phrase`(?<=\d)~độ(?!\p{L})(?! (?:dài|cao|lớn))`, "°"),
  repair(
    "cạnh bên hợp đáy 60, SC tạo với (ABC) góc 45 → cạnh bên hợp đáy góc 60°, SC tạo với (ABC) góc 45°",
    phrase`
      (?<=(?:tạo|hợp) (?:với )?(?:mặt )?(?:phẳng )?(?:đáy|\([A-Z'′]{3,8}\)) )(?:(?:một )?góc )?${named("size", "[1-8]\\d")}
        (?![\d°]|~(?:°|độ|cm)|[.,]\d)
    `,
    ({ size }) => `góc ${size}°`,
  ),
  repair("góc ABC bằng A5° → góc ABC bằng 45°", phrase`(?<==~|[Bb]ằng )[Aa]5~°`, "45°"),
  repair(
    "AB? + AC? = 4 → AB² + AC² = 4",
    phrase`(?<=[A-Z)xyz])\?(?=~[-=+]|\)(?<=\([^()]*[-=+][^()]*\)))`,
    "²",
  ),
  repair(
    "AD2 = DH.DB, BC2 = AB2 + AC2 → AD² = DH.DB, BC² = AB² + AC²",
    phrase`(?<=(?<![\p{L}\d'])[A-Z]{2})2(?=~[=+-]~\d?[A-Z]{2}~[.·*2])|(?<=[A-Z]{2}2~[=+-]~[A-Z]{2})2(?![\p{L}\d])`,
    "²",
  ),
  repair("¢ = 3 → c = 3", phrase`¢`, "c"),
  repair("2aV3 → 2a√3", phrase`(?<=${START}\d{0,9}[aR])~[V\\v]~(?=[23567]${NUMBER_END})`, "√"),
  repair("AB = a3 → AB = a√3", phrase`(?<=${PAIR}~=~\d{0,9}a)(?=[2356]${NUMBER_END})`, "√"),
  repair("AB = V3 → AB = √3", phrase`(?<==~|bằng |/~)V(?=[23567]${NUMBER_END})`, (_, whole) =>
    all(NAMED_VOLUME, whole).length ? "V" : "√",
  ),
  repair(
    "AB √ = 3√2, trung điểm của √ BC → AB = 3√2, trung điểm của BC",
    phrase`~√(?=~=)|√ (?=${PAIR}(?![A-Z']))`,
  ),
];
