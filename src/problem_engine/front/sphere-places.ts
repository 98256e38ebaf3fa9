/** Points that the centre or a diameter of a sphere fixes, in words that every reader of points knows. */
import { NAME_END, POINT, splitPointLabels } from "../text/labels";
import { named, phrase, WORD_END } from "../text/phrase";
import { type Repair, repair } from "../text/repair";

const PAIR = `(?:${POINT()}){2}${NAME_END}`;
const LINE = "(?:(?:đường thẳng|cạnh|đoạn(?: thẳng)?|tia) )?";
const BALL = "(?:[Mm]ặt|[Hh]ình|[Kk]hối)~cầu";

/** The sphere on a diameter meets a line through one end where the other end falls on it. */
const footOf = (diameter: string, line: string): string | undefined => {
  // Keeps the ends of the diameter that the line does not share. For AB and SB that leaves A, and
  // since an angle in a half circle is right, the second meeting point is the foot of A on SB. Two
  // ends left (no shared end) or none give undefined, and the caller then keeps the typed words.
  const from = splitPointLabels(diameter).filter((end) => !splitPointLabels(line).includes(end));
  return from.length === 1 ? `hình chiếu của ${from[0]} trên ${line}` : undefined;
};

/**
 * A callback that gives back `text` leaves its match as typed. The first repair writes R/2 only if
 * "bán kính R" stands before the match, so a radius told later does not count. The last one
 * weakens a square to a parallelogram, as three known corners and that shape already fix the
 * fourth.
 */
export const SPHERE_PLACES: readonly Repair[] = [
  repair(
    "mặt cầu bán kính R. (P) cách O một khoảng bằng nửa bán kính → mặt cầu bán kính R. (P) cách O một khoảng bằng R/2",
    phrase`(?<=(?:khoảng|\)) (?:bằng )?)(?:một )?nửa bán kính(?: (?:của )?${BALL})?${WORD_END}`,
    ({ text, at }, whole) => (/bán kính (?:bằng |= ?)?R(?!\p{L})/u.test(whole.slice(0, at)) ? "R/2" : text),
  ),
  repair(
    "H là giao điểm thứ hai của mặt cầu đường kính AB với đường thẳng SB → H là hình chiếu của A trên SB",
    phrase`giao điểm(?: thứ hai)? (?:của |giữa )?(?:${BALL} đường kính ${named("diameter", PAIR)} (?:với|và) ${LINE}${named("line", PAIR)}|${LINE}${named("line", PAIR)} (?:với|và) ${BALL} đường kính ${named("diameter", PAIR)})`,
    ({ diameter, line, text }) => footOf(diameter, line) ?? text,
  ),
  repair(
    "Trục của đường tròn ngoại tiếp tam giác SBC cắt mặt phẳng trung trực của SA tại O → Gọi O là điểm cách đều bốn điểm S, B, C, A",
    phrase`[Tt]rục (?:của )?(?:đường tròn ngoại tiếp )?(?:tam giác|đáy|mặt) ${named("face", `(?:${POINT()}){3}${NAME_END}`)} cắt (?:mặt phẳng )?trung trực (?:của )?(?:cạnh |đoạn (?:thẳng )?)?${named("line", PAIR)} tại (?:điểm )?${POINT("centre")}${NAME_END}`,
    ({ face, line, centre, text }) => {
      // The set drops the corner that face and line share: SBC and SA give S, B, C, A. On the axis
      // a point is equally far from S, B and C, and on the bisecting plane from S and A, hence
      // from all four. SB would leave three corners and AD five, so those texts stay.
      const corners = [...new Set([...splitPointLabels(face), ...splitPointLabels(line)])];
      return corners.length === 4 ? `Gọi ${centre} là điểm cách đều bốn điểm ${corners.join(", ")}` : text;
    },
  ),
  repair(
    "Trên đường thẳng vuông góc với (P) tại A lấy điểm S sao cho SA = 2R → Lấy điểm S sao cho SA vuông góc với (P) và SA = 2R",
    phrase`[Tt]rên đường thẳng (?:đi )?(?:qua ${POINT("foot")} và )?vuông góc với ${named("plane", "(?:(?:mặt phẳng|mp) )?\\([A-Zα-ω]\\)")}(?: tại (?:điểm )?${POINT("foot")})?,? (?:ta )?lấy (?:(?:một )?điểm )?${POINT("name")} (?:sao cho|với|thỏa mãn) (?=[A-Z]['′]?[A-Z]['′]?~=)`,
    ({ foot, plane, name, text }) =>
      foot ? `Lấy điểm ${name} sao cho ${name}${foot} vuông góc với ${plane} và ` : text,
  ),
  repair(
    "I là điểm sao cho tứ giác HGIK là hình vuông → I là điểm sao cho tứ giác HGIK là hình bình hành",
    phrase`(?<=là điểm (?:sao cho|để) (?:tứ giác )?(?:${POINT()}){4} là hình )(?:vuông|chữ nhật|thoi)${NAME_END}`,
    "bình hành",
  ),
];
