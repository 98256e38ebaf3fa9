/** Edges that are told together: "SA, SB, SC đôi một tạo với nhau góc 60°", "các cạnh bên cũng bằng a". */
import { NAME_END, POINT, splitPointLabels } from "../text/labels";
import { named, phrase } from "../text/phrase";
import { type Repair, repair } from "../text/repair";

const SEGMENT = `${POINT()}${POINT()}`;
/**
 * A length such as "2a√3" or "4,5 cm". A dot or comma counts only before a digit, so the comma
 * that ends a clause stays outside. The closing lookahead keeps angles out: in "60°" neither "60"
 * nor the shorter "6" can match.
 */
const VALUE = "(?:[\\da√(](?:[\\da√()/]|[.,](?=\\d)){0,15}(?:~[cdm]?m)?)(?![\\p{L}\\d°]|~độ)";

/** Three edges from one corner, each two at the same angle. */
function tellCornerAngles({
  edges,
  size,
  equal,
  angle,
  text,
}: Record<"edges" | "size" | "equal" | "angle" | "text", string>): string {
  const labels = splitPointLabels(edges);
  // The corner is the label that occurs three times: "SA, SB, SC" splits into S, A, S, B, S, C,
  // which gives S and leaves A, B, C. Edges such as AB, BC, CA have no such label, and the text
  // then comes back unchanged.
  const corner = labels.find((label) => labels.filter((other) => other === label).length === 3);
  const [a, b, c, more] = labels.filter((label) => label !== corner);
  if (!corner || !a || !b || !c || more) return text;
  // Equality may be told in words or by "=" between the edges. With "SA = SB = SC = a" the size "
  // = a" goes on after the last edge.
  const areEqual = equal || edges.includes("=");
  const lengths = areEqual ? `${corner}${a} = ${corner}${b} = ${corner}${c}${size}, ` : "";
  return `${lengths}góc ${a}${corner}${b} = góc ${b}${corner}${c} = góc ${c}${corner}${a} = ${angle}`;
}

/**
 * Where a pattern holds its surroundings in a lookbehind or lookahead, those words stay and just
 * the words between them change: after "Trên hai cạnh SB, SD", " có " becomes " lấy " if named
 * points follow.
 */
export const EDGE_WORDS: readonly Repair[] = [
  repair(
    "SA, SB, SC bằng nhau và đôi một tạo với nhau góc 60° → SA = SB = SC, góc ASB = góc BSC = góc CSA = 60°",
    phrase`(?<![\p{L}\d'])${named("edges", `${SEGMENT}(?:~(?:,|và|=)~${SEGMENT}){2}`)}${named("size", `(?:~=~${VALUE})?`)}(?: của [^.;,]{2,20}?(?= (?:bằng|đều|cùng|đôi)))?${named("equal", "(?: (?:đều |cùng )?bằng nhau)?")}(?:,| và)?(?: (?:có|từng)){0,2} đôi một (?:cùng )?(?:tạo|hợp)(?: với nhau)?(?: thành)? (?:một |các )?góc (?:bằng )?${named("angle", "\\d{1,3}~°")}`,
    tellCornerAngles,
  ),
  repair(
    "Tam giác ABC đều có cạnh bằng a → Tam giác ABC đều cạnh a",
    phrase`(?<=[Tt]am giác (?:${POINT()}){3} (?:là tam giác )?đều)~,?~(?:và )?(?:có )?(?:độ dài )?cạnh (?:bằng|dài|là) (?=${VALUE})`,
    " cạnh ",
  ),
  repair(
    "các cạnh bên cũng đều bằng a → các cạnh bên đều bằng a",
    phrase`(?<=(?:cạnh(?: bên| đáy)?|cao)\s)cũng (?=(?:có độ dài |đều ){0,2}bằng )`,
    "",
  ),
  repair(
    "Trên hai cạnh SB, SD có hai điểm M, N → Trên hai cạnh SB, SD lấy hai điểm M, N",
    phrase`(?<=(?:^|[.;:)]~)[Tt]rên [^.;]{2,40}${SEGMENT}) có (?=(?:(?:một|hai|ba|các) )?điểm ${POINT()}${NAME_END})`,
    " lấy ",
  ),
  repair(
    "bát diện đều ABCDEF, trong đó A và F là hai đỉnh đối diện, BCDE là hình vuông tâm O → bát diện đều ABCDEF với A, F là hai đỉnh đối diện. Gọi O là tâm hình vuông BCDE",
    phrase`(?<=bát diện đều [^.; ][^.;]{5,40})~,? (?:trong đó|với|có) ${POINT("top")}~(?:,|và)~${POINT("bottom")} là hai đỉnh đối diện(?:,| và) ${named("around", `(?:${POINT()}){4}`)} là hình vuông tâm ${POINT("middle")}${NAME_END}`,
    ({ top, bottom, around, middle }) =>
      ` với ${top}, ${bottom} là hai đỉnh đối diện. Gọi ${middle} là tâm hình vuông ${around}`,
  ),
];
