/** Points on circles, beside them and on their arcs. */
import { CAPITAL, CAPITALS_END, NAME_END, PAIR, splitPairList, splitPointList } from "../../../text/labels";
import { NUMBER } from "../../../text/lengths";
import { cap, first, listOf, named, opt, phrase } from "../../../text/phrase";
import { type Repair, repair } from "../../../text/repair";
import { AND, FIRST_CENTRE, LABEL, ORDER, POINT, SIDE_WORD, SOME_CIRCLE } from "./words";

/**
 * Restates arcs as angles, and points as lying on a circle or on opposite rays. Both rows that
 * read the measure of an arc look up the letter of the centre in the whole statement through
 * FIRST_CENTRE; the one in ARCS can fall back on a diameter by way of angleOver. A builder whose
 * letters don't fit returns the matched text, which leaves the statement as it was.
 */
export const POINTS: readonly Repair[] = [
  repair(
    "Cho (O). Trên đường tròn lấy hai cung AB, BC sao cho số đo của chúng đều bằng 50° → Cho (O). Trên đường tròn lấy các điểm A, B, C sao cho góc AOB = 50°, góc BOC = 50°",
    phrase`(?:hai|ba|bốn|các) cung ${opt("liên tiếp")}${named("arcs", listOf("[A-Z]{2}"))}~,?~${opt("sao~cho|có|và")}${opt("số đo(?: của chúng)?")}${opt("đều|cùng")}(?:có số đo )?(?:bằng|là) ${named("size", NUMBER)}°`,
    ({ arcs, size, text }, whole) => {
      const O = first(FIRST_CENTRE, whole)?.O;
      const pairs = splitPairList(arcs);
      // Each arc must start where the one before ended: AB, BC is a row, AB, CD isn't and stays as
      // written.
      const isRow = pairs.every((arc, i) => i === 0 || arc.charAt(0) === pairs[i - 1]?.charAt(1));
      if (!O || !isRow) return text;
      // The start of the first arc and then the end of each: AB, BC gives A, B, C without telling
      // B twice.
      const points = [pairs[0]?.charAt(0), ...pairs.map((arc) => arc.charAt(1))];
      const angles = pairs.map(([a, b]) => `góc ${a}${O}${b} = ${size}°`);
      return `các điểm ${points.join(", ")} sao cho ${angles.join(", ")}`;
    },
  ),
  repair(
    "Kéo dài BC về hai phía, lấy D, E → Trên tia đối của tia BC lấy điểm D, trên tia đối của tia CB lấy điểm E",
    phrase`${cap("kéo")}~dài ${SIDE_WORD}${CAPITAL("B")}${CAPITAL("C")} về (?:hai|cả hai) phía~,?~(?:lấy|chọn) ${opt("hai điểm|các điểm")}${CAPITAL("D")}${AND}${CAPITAL("E")}${NAME_END}`,
    ({ B, C, D, E }) =>
      `Trên tia đối của tia ${B}${C} lấy điểm ${D}, trên tia đối của tia ${C}${B} lấy điểm ${E}`,
  ),
  repair(
    "bốn điểm A, B, C, D nằm trên (O) đường kính AD → (O) đường kính AD và các điểm B, C thuộc (O)",
    phrase`(?:ba|bốn|năm|[3-5]) điểm ${named("names", listOf(POINT, 3))} ${opt(`${ORDER}(?: đó)?`)}${opt("cùng")}(?:nằm trên|thuộc|trên) ${named("circle", SOME_CIRCLE)} đường~kính ${PAIR("ends")}${CAPITALS_END}`,
    ({ names, circle, ends, text }) => {
      const listed = splitPointList(names);
      // For A, B, C, D and the diameter AD this leaves B, C.
      const others = listed.filter((name) => !ends.includes(name));
      // Keeps the order running from the first end of the diameter: D, C, B, A with AD leaves C,
      // B, which becomes B, C.
      if (listed[0] !== ends.charAt(0)) others.reverse();
      // Both ends must be among the listed points, or the new sentence would lose what the list
      // tells.
      const isWithEnds = others.length === listed.length - 2;
      return isWithEnds
        ? `${circle} đường kính ${ends} và các điểm ${others.join(", ")} thuộc ${circle}`
        : text;
    },
  ),
];

const ARC = `(?:(?:sđ|số đo) )?cung ${opt("nhỏ")}`;

const DIAMETER = phrase`đường~kính ${PAIR("ends")}${CAPITALS_END}`;

/** The angle over a small arc: at the centre, or where that has no name, half of it at an end of the diameter. */
function angleOver([a = "", b = ""]: string, degrees: number, whole: string): string | undefined {
  const O = first(FIRST_CENTRE, whole)?.O;
  // The vertex must differ from both ends of the arc: for arc AB and diameter AC it is C.
  const end = [...(first(DIAMETER, whole)?.ends ?? "")].find((point) => point !== a && point !== b);
  // An angle at the centre equals its arc, one on the circle is half of it.
  const [vertex, size] = O ? [O, degrees] : [end, degrees / 2];
  // With no centre, an arc of 125° gives 62.5, written "62,5" with a decimal comma. From 180° on,
  // the arc is no longer a small one and there is no answer.
  return vertex && degrees < 180 ? `góc ${a}${vertex}${b} = ${String(size).replace(".", ",")}°` : undefined;
}

export const ARCS: readonly Repair[] = [
  repair(
    "(O) và cung AB có số đo 120° → (O) và dây AB, góc AOB = 120°",
    phrase`${named("given", "(?:(?:và |[Cc]ho |[Vv]ẽ |[Ll]ấy |,~)(?=cung))?")}(?:${ARC}|sđ~)${named("arcs", `[A-Z]{2}(?:~=~(?:${ARC}|sđ~)[A-Z]{2}){0,3}`)}~(?:=|bằng|là|có số đo(?: bằng| là)?)~${named("size", NUMBER)}°`,
    ({ given, arcs: written, size, at, text }, whole) => {
      const arcs = splitPairList(written);
      // The decimal comma becomes a point, or parseFloat would stop at it.
      const angles = arcs.map((arc) => angleOver(arc, Number.parseFloat(size.replace(",", ".")), whole));
      const [arc = ""] = arcs;
      // The chord is introduced only after a lead-in such as "và" or "Cho", for a single arc, and
      // if its second letter hasn't occurred yet. In the example B is new after "(O)", so "dây AB"
      // is added.
      const isNew = given && arcs.length === 1 && !LABEL(arc.charAt(1)).test(whole.slice(0, at));
      // One arc without an angle keeps the whole text, so that no part of an equation is lost.
      return angles.every((angle) => angle)
        ? `${given}${isNew ? `dây ${arc}, ` : ""}${angles.join(", ")}`
        : text;
    },
  ),
];
