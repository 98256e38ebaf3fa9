/** Quadrilaterals and triangles in circles and around them. */
import { CAPITAL, NAME_END, PAIR, splitPointList, TRIPLE } from "../../text/labels";
import { first, listOf, named, opt, phrase, WORD_END } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";
import { AND, CIRCLE, POINT, SOME_CIRCLE } from "./words";

/**
 * The rhombus is left out here, and ANY_QUAD adds it back. A circle can be drawn inside a rhombus,
 * but around one just when it is a square, so the entry for circles around a shape must not pick
 * up a rhombus's corners.
 */
const QUAD = "(?:hình (?:vuông|chữ nhật|thang(?: cân)?)|tứ~giác)";
const ANY_QUAD = phrase`(?:${QUAD}|hình thoi) ${named("corners", "[A-Z]{4}")}`;
/**
 * Nothing in the pattern makes it the first: that comes from passing it to first(). A rhombus
 * before the square is passed over.
 */
const FIRST_QUAD = phrase`${QUAD} ${named("corners", "[A-Z]{4}")}`;

/**
 * Entries pair a sample "before → after" with a pattern and a replacement, and returning text
 * leaves the wording as it stood. In the first entry ABCD with diameter AD and "B và C" passes, as
 * A, B, C and D are found in the ends and the two points together; with "A và B", C is missing and
 * nothing changes.
 */
export const POLYGONS: readonly Repair[] = [
  repair(
    "tứ giác ABCD có hai đỉnh B và C ở trên nửa đường tròn đường kính AD → tứ giác ABCD nội tiếp nửa đường tròn đường kính AD",
    phrase`(?<=[Tt]ứ~giác ${named("name", "[A-Z]{4}")}),? (?:có|với) hai đỉnh ${named("two", `[A-Z]${AND}[A-Z]`)} (?:cùng )?(?:(?:nằm|ở) trên|thuộc) ${named("circle", SOME_CIRCLE)}(?= đường~kính ${PAIR("ends")}${NAME_END})`,
    ({ name, two, circle, ends, text }) =>
      [...name].every((corner) => (ends + two).includes(corner)) ? ` nội tiếp ${circle}` : text,
  ),
  repair(
    "Hình vuông ABCD và tam giác đều AEF cùng nội tiếp (O) → Hình vuông ABCD nội tiếp (O). Lấy E, F thuộc (O) sao cho tam giác AEF đều",
    phrase`${named("quad", `(?:[Hh]ình (?:vuông|chữ nhật)|[Tt]ứ giác|[Tt]am giác(?: đều)?) ${TRIPLE("first")}[A-Z]?`)} và ${named("other", `tam giác ${named("kind", "đều |cân ")}`)}${TRIPLE("corners")} (?:cùng |đều )?nội~tiếp ${opt("trong")}${named("circle", CIRCLE)}`,
    ({ quad, first: known, corners, kind, circle, text }) => {
      // The fourth corner of the quadrilateral is not in the group first, so it is tested through
      // the last letter of quad. For ABCD and AEF this leaves E, F; for ADE, D is dropped by
      // endsWith and one letter is left.
      const fresh = [...corners].filter((corner) => !known.includes(corner) && !quad.endsWith(corner));
      // With two fresh corners the third belongs to the first shape, so the new triangle hangs on
      // a known point. One or three fresh corners leave the sentence alone. kind was captured with
      // its trailing space, hence the trim.
      return fresh.length === 2
        ? `${quad} nội tiếp ${circle}. Lấy ${fresh.join(", ")} thuộc ${circle} sao cho tam giác ${corners} ${kind.trim()}`
        : text;
    },
  ),
  repair(
    "hình thoi ABCD, (O) nội tiếp hình thoi → hình thoi ABCD, (O) nội tiếp hình thoi ABCD",
    phrase`(?<=(?:\)|tròn) nội~tiếp )${named("what", `${QUAD}|hình thoi`)}(?: (?:đó|này))?(?= tiếp~xúc|~(?:$|[.,;]))`,
    ({ what, at }, whole) => {
      // The search stops before the match, because the bare noun refers back to a shape that has
      // already been given its corners.
      const known = first(ANY_QUAD, whole.slice(0, at));
      return known ? `${what} ${known.corners}` : what;
    },
  ),
  repair(
    "hình vuông ABCD, (O) ngoại tiếp hình vuông → hình vuông ABCD, (O) ngoại tiếp tứ giác ABCD",
    phrase`(?<=(?:\)|tròn) )ngoại~tiếp ${QUAD}(?: (?:đó|này))?(?: ${named("corners", "[A-Z]{4}")})?${WORD_END}`,
    ({ corners, text, at }, whole) => {
      // The search covers the whole statement, so it can also find the matched phrase itself. That
      // is why isNew is worked out next.
      const known = first(FIRST_QUAD, whole);
      // "(O) ngoại tiếp hình vuông ABCD" may be what brings the square in.
      const isNew = corners && !whole.slice(0, at).includes(corners);
      // A phrase without corners borrows them: after "hình vuông ABCD", "ngoại tiếp hình vuông"
      // becomes "ngoại tiếp tứ giác ABCD". Corners already seen earlier are kept, and corners seen
      // here for the first time leave the text as it is, or the square would lose its kind.
      return known && !isNew ? `ngoại tiếp tứ giác ${corners || known.corners}` : text;
    },
  ),
  repair(
    "tam giác ABC, vẽ (O) đi qua ba đỉnh → tam giác ABC, vẽ (O) ngoại tiếp tam giác ABC",
    phrase`(?<=[Tt]am giác (?:\p{L}{2,5} ){0,2}${TRIPLE("corners")}${NAME_END}[^]{0,200}(?:\)|tròn) )${opt("đi")}qua (?:ba|3|các) đỉnh(?: (?:của )?tam giác(?: (?:đó|này|[A-Z]{3}))?)?(?!\p{L}| [A-Z])`,
    ({ corners }) => `ngoại tiếp tam giác ${corners}`,
  ),
  repair(
    "(O) đi qua hai đỉnh B, C của tam giác ABC và cắt AB → Cho tam giác ABC. (O) đi qua B, C và cắt AB",
    phrase`${named("start", "(?:^|(?<=[.]\\s))")}${named("lead", "[^.;]{0,60}?")}(?:đi )?qua (?:hai |các )?(?:đỉnh|điểm) ${CAPITAL("B")}${AND}${CAPITAL("C")} của ${named("triangle", "tam giác [A-Z]{3}")}${NAME_END}`,
    ({ lead, B, C, triangle, at }, whole) =>
      `${whole.slice(0, at).includes(triangle.slice(-3)) ? "" : `Cho ${triangle}. `}${lead}đi qua ${B}, ${C}`,
  ),
  repair(
    "(O) đi qua bốn điểm A, B, C, D → (O) ngoại tiếp tứ giác ABCD",
    phrase`(?<=(?:\)|tròn) )${opt("đi")}qua (?:bốn|4) (?:điểm|đỉnh) ${named("corners", listOf(POINT, 4))}`,
    ({ corners }) => `ngoại tiếp tứ giác ${splitPointList(corners).join("")}`,
  ),
  repair(
    "nội tiếp (O) có AC là đường kính → nội tiếp (O) đường kính AC",
    phrase`(?<=nội~tiếp ${SOME_CIRCLE}),? (?:có|với) ${PAIR("ends")} là đường~kính(?! của)`,
    ({ ends }) => ` đường kính ${ends}`,
  ),
];
