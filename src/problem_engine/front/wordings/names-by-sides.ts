/** Triangles and trapezoids that have no name, but whose sides have: "Hai cạnh góc vuông AB và AC của một tam giác", "một tam giác cân đỉnh L, đáy MN". */
import { capitalized } from "../../text/first-letter";
import { CAPITAL, NAME_END, PAIR } from "../../text/labels";
import { all, type Found, first, named, phrase } from "../../text/phrase";
import type { Repair } from "../../text/repair";

const KIND = named("kind", "(?: (?:vuông cân|vuông|cân|đều)(?!\\p{L}))?");
const TRIANGLE = phrase`(?<!(?:[Hh]ai|[Bb]a|[Cc]ác|[Mm]ỗi|[Nn]hững|là) )(?<!\p{L})(?:[Mm]ột )?[Tt]am giác${KIND}(?: (?:có |tại )?(?:đỉnh )?${CAPITAL("apex")}${NAME_END})?(?! (?:vuông|cân|đều|nhọn|này|đó|ấy|nào|có ba đỉnh)|~\(?[A-Z]{3,4}(?!\p{L})| [A-Z])`;
const TRAPEZOID = phrase`(?<!(?:[Hh]ai|[Cc]ác|[Mm]ỗi|là) )(?<!\p{L})(?:[Mm]ột )?[Hh]ình thang${KIND}(?! (?:vuông|cân|này|đó|ấy|nào)|~\(?[A-Z]{4}| [A-Z])`;
const FIGURE_BEFORE = /(?<!\p{L})[A-Z]{3,4}(?!\p{L})|chóp|lăng trụ|tứ diện|hình (?:hộp|nón|trụ)|khối/u;

const SIZE = "(?:~(?:=|dài|bằng|là)~\\d[\\d.,]{0,5}(?:~[cdk]?m)?)?";
/** "cạnh bên AB = AC", "cạnh đáy BC", "hai cạnh góc vuông AB = 3 cm, AC = 4 cm" */
export const LEGS =
  `góc vuông(?: là|~:| đo được| dài)? ${PAIR("one")}${SIZE}~(?:,|và)~${PAIR("two")}${NAME_END}|${PAIR("one")}${SIZE}~(?:,|và)~${PAIR("two")}${SIZE} là (?:hai )?cạnh góc vuông` as const;
const SIDES_OF_APEX = phrase`${LEGS}|${PAIR("one")}~=~${PAIR("two")}${NAME_END}|(?:đáy|huyền)(?: là)? ${PAIR("across")}${NAME_END}`;
const SOME_SIDE = phrase`(?<![\p{L}\d])${PAIR("side")}${NAME_END}`;
const CORNER = phrase`đỉnh (?:góc vuông )?(?:tại |là )?${CAPITAL("corner")}${NAME_END}`;
/** "đáy nhỏ AB = 4 cm, đáy lớn CD = 10 cm", "hai đáy là AB và CD" */
const BASES = phrase`đáy(?: nhỏ| lớn)?(?: là)? ${PAIR("one")}${NAME_END}${SIZE}(?:[^A-Z]{1,30} đáy(?: nhỏ| lớn)?|~,| và) ${PAIR("two")}${NAME_END}|${PAIR("one")} là đáy (?:nhỏ|lớn)(?:,| và) ${PAIR("two")} là đáy`;

const put = (text: string, { at, end }: Found, name: string): string =>
  `${text.slice(0, at)}${/^\p{Lu}/u.test(text.slice(at)) ? capitalized(name) : name}${text.slice(end)}`;

/** "trung điểm của AB, BC, CD, DA của một tứ giác" */
const QUAD = phrase`(?<!(?:[Hh]ai|[Cc]ác|[Mm]ỗi|là) )(?<!\p{L})(?:[Mm]ột )?[Tt]ứ giác(?: lồi)?(?: bất k[ìỳ])?(?=~(?:[.,;)]|$)| luôn )`;
const RING = phrase`(?<!\p{L})${CAPITAL("A")}${CAPITAL("B")}, \k<B>${CAPITAL("C")}, \k<C>${CAPITAL("D")}(?:,| và) \k<D>\k<A>${NAME_END}`;

function nameQuadrilateral(text: string): string {
  const found = first(QUAD, text);
  const ring = found && first(RING, text);
  return ring && !FIGURE_BEFORE.test(text.slice(0, found.at))
    ? put(text, found, `tứ giác ${ring.A}${ring.B}${ring.C}${ring.D}`)
    : text;
}

function nameTrapezoid(text: string): string {
  const found = FIGURE_BEFORE.test(text) ? undefined : first(TRAPEZOID, text);
  const bases = found && first(BASES, text);
  if (!bases) return text;
  return put(text, found, `hình thang${found.kind} ${bases.one}${bases.two} (${bases.one} // ${bases.two})`);
}

function nameTriangle(text: string): string {
  // "Vẽ tam giác đều có cạnh AC và tam giác đều có cạnh CB": the sides are those of two.
  const [found, more] = all(TRIANGLE, text);
  if (!found || more || FIGURE_BEFORE.test(text.slice(0, found.at))) return text;
  const sentence = text.slice(text.lastIndexOf(". ", found.at) + 1).split(/[.?!](?!\d)/u)[0]!;
  const { one = "", two = "", across = "" } = first(SIDES_OF_APEX, sentence) ?? {};
  const told = found.apex || (first(CORNER, sentence)?.corner ?? "");
  const sides = all(SOME_SIDE, sentence).flatMap(({ side }) => [...side]);
  const isTold = across && told && !across.includes(told);
  const corners = [...new Set(isTold ? told + across : sides)].sort().join("");
  if (corners.length !== 3 || !corners.includes(found.apex)) return text;
  const isApex = (corner: string) =>
    across ? !across.includes(corner) : one.includes(corner) && two.includes(corner);
  const apex = found.apex || [...corners].find(isApex);
  const kind = found.kind || (/góc vuông|cạnh huyền/u.test(sentence) ? " vuông" : "");
  const at = apex && /cân|vuông/u.test(kind) ? ` tại ${apex}` : "";
  return put(text, found, `tam giác ${corners}${kind}${at}`);
}

export const NAMED_BY_SIDES: Repair = {
  example: "Có một tam giác cân đỉnh L, đáy MN = 6 cm → Có tam giác LMN cân tại L, đáy MN = 6 cm",
  apply: (text) => nameTriangle(nameTrapezoid(nameQuadrilateral(text))),
};
