/** How a statement names its circles, and what it tells of them before anything is drawn there. */
import { capitalized } from "../../../text/first-letter";
import { CAPITAL, NAME_END, NAME_START, PAIR } from "../../../text/labels";
import { cap, first, listOf, named, opt, phrase, WORD_END } from "../../../text/phrase";
import { type Repair, repair } from "../../../text/repair";
import { AND, IN_ORDER, NAME, POINT, SIDE_WORD, SIZE, SOME_CIRCLE } from "./words";

/** Of two circles the one that its radius or a remark tells to be the larger; else the first. */
const TWO_CIRCLES = phrase`\(${named("O", NAME)}~(?:[;,]~${named("R", "[^()]{1,10}")})?\)${AND}(?:đường~tròn )?\(${named("I", NAME)}~(?:[;,]~${named("r", "[^()]{1,10}")})?\)`;
/**
 * Tells that the first circle is the smaller one, when R is its radius and R' or r that of the
 * second. The (?!') keeps the R in "R' > R" from being the start of another R'.
 */
const SMALLER_FIRST = phrase`R~<~R'|R'~>~R(?!')|r~>~R|R~<~r`;

/** "(O), bán kính OA và đường tròn đường kính OA": the second is the smaller one. */
const ON_RADIUS = phrase`(?:\(|tâm )${CAPITAL("O")}${NAME_END}[^.]{0,50}đường~tròn đường~kính ${named("ends", "(?:\\k<O>[A-Z]|[A-Z]\\k<O>)")}${NAME_END}`;

/**
 * The row that pulls a radius into the brackets, "(O) bán kính 3 cm" to "(O; 3 cm)", refuses a
 * size that a letter, digit or root follows: "bán kính 3√2" would otherwise be cut after the 3.
 * Where a circle moves to the start of a new sentence, replace("đ", "Đ") raises its first letter
 * and does nothing if that is a capital already.
 */
export const NAMES: readonly Repair[] = [
  repair(
    "(O; R) và (I; r), dây AB của đường tròn lớn tiếp xúc với đường tròn nhỏ → (O; R) và (I; r), dây AB của (O) tiếp xúc với (I)",
    phrase`đường~tròn ${named("size", "lớn|nhỏ")}(?: hơn)?${WORD_END}`,
    ({ size, text, end }, whole) => {
      // "đường tròn lớn (O)"
      if (/^\s*\(/.test(whole.slice(end))) return "đường tròn";
      // The pair is sought in the whole statement, since it may be told far from the words "lớn"
      // and "nhỏ".
      const two = first(TWO_CIRCLES, whole);
      // A circle on a radius counts only where no pair in brackets was found.
      const radius = two ? undefined : first(ON_RADIUS, whole);
      // The diameter of the second circle is a radius of (O), so it is half as large. It has no
      // letter of its own and is called by its diameter.
      if (radius) return size === "lớn" ? `(${radius.O})` : `đường tròn đường kính ${radius.ends}`;
      // Circles with one centre can't be told apart by its letter, so the words stay.
      if (!two || two.O === two.I) return text;
      // parseFloat reads the leading number, 4 from "4 cm". A radius in letters or none at all
      // gives NaN.
      const [R, r] = [two.R, two.r].map(Number.parseFloat);
      // A comparison with NaN is false, so without numbers and without a told inequality the first
      // circle counts as the larger.
      const isSwapped = SMALLER_FIRST.test(whole) || (R !== undefined && r !== undefined && R < r);
      // For (O; 3 cm) and (I; 5 cm) isSwapped is true: "lớn" gives true === true and so I, "nhỏ"
      // gives false === true and so O. Unswapped, the two answers change places.
      return `(${(size === "lớn") === isSwapped ? two.I : two.O})`;
    },
  ),
  repair(
    "Đường tròn ngoại tiếp các tam giác ABD và ACD có tâm lần lượt là E và F → Gọi E và F lần lượt là tâm đường tròn ngoại tiếp các tam giác ABD và ACD",
    phrase`${cap("đường")}~tròn ${named("about", `(?:ngoại|nội)~tiếp (?:các|hai) tam~giác ${listOf("[A-Z]{3}")}`)} ${opt("có")}tâm ${IN_ORDER}là ${named("names", listOf(POINT))}`,
    ({ about, names }) => `Gọi ${names} lần lượt là tâm đường tròn ${about}`,
  ),
  repair(
    "đường tròn (O) bán kính 3 cm và (I) có bán kính 2 cm → đường tròn (O; 3 cm) và (I; 2 cm)",
    phrase`(?:\(${named("O", NAME)}\)|(?<=ường~tròn |ường~tròn tâm [^.;]{5,30} và )tâm ${named("O", NAME)})~,?~${opt("có|với|và")}bán~kính ${opt("là|bằng|R~=")}${named("size", SIZE)}(?![\p{L}\d√])`,
    ({ O, size }) => `(${O}; ${size})`,
  ),
  repair(
    "Lấy BC làm đường kính vẽ đường tròn (O) → Vẽ đường tròn (O) đường kính BC",
    phrase`${cap("lấy")} ${SIDE_WORD}${PAIR("ends")} làm đường~kính~,?~${named("draw", "(?:vẽ|dựng|kẻ)")} ${named("circle", SOME_CIRCLE)}`,
    ({ ends, draw, circle }) => `${capitalized(draw)} ${circle} đường kính ${ends}`,
  ),
  repair(
    "Đường tròn (A; AH) với H là chân đường cao kẻ từ A cắt AB → H là chân đường cao kẻ từ A. Đường tròn (A; AH) cắt AB",
    phrase`${named("circle", `${cap("đường")}~tròn~(?:(?:tâm [A-Z]|\\([A-Z]\\)) )?(?:bán~kính |\\([A-Z]; )[A-Z]{2}\\)?`)},? (?:với|trong đó) ${named("told", "[A-Z] là [^.;,]{1,50}?")}(?= cắt )`,
    ({ circle, told }) => `${told}. ${circle.replace("đ", "Đ")}`,
  ),
  repair(
    "Đường tròn (O) là trung điểm của BC tiếp xúc với AB → O là trung điểm của BC. Đường tròn (O) tiếp xúc với AB",
    phrase`${named("circle", `${cap("đường")}~tròn`)} (?:tâm ${CAPITAL("O")}|\(${CAPITAL("O")}\)) là ${named("place", "(?:trung~điểm|giao~điểm|trọng~tâm|trực~tâm) [^.;,]{1,40}?")}(?= (?:tiếp~xúc|cắt|đi qua|qua) )`,
    ({ circle, O, place }) => `${O} là ${place}. ${circle.replace("đ", "Đ")} (${O})`,
  ),
  repair(
    "hai đường tròn có cùng tâm O, bán kính 4 cm và 2 cm → hai đường tròn đồng tâm (O; 4 cm) và (O; 2 cm)",
    phrase`(?:${opt("có")}(?:cùng|chung)|đồng) tâm \(?${CAPITAL("O")}\)?,? ${opt("có|và")}bán~kính ${IN_ORDER}${opt("là|bằng")}${named("one", SIZE)}${AND}${named("two", SIZE)}(?!\p{L})`,
    ({ O, one, two }) => `đồng tâm (${O}; ${one}) và (${O}; ${two})`,
  ),
  repair(
    "Gọi I là tâm đường tròn đi qua A → Gọi (I) là đường tròn đi qua A",
    phrase`${NAME_START}${CAPITAL("O")} là ${opt("tâm(?: của)?")}đường~tròn (?=(?:đi )?qua |tiếp~xúc )`,
    ({ O }) => `(${O}) là đường tròn `,
  ),
];
