/** Solids that get their name after their description: "Một lều có dạng hình chóp tứ giác đều. Gọi S là đỉnh, ABCD là đáy". */
import { NAME_END, POINT, splitPointLabels } from "../text/labels";
import { first, named, opt, phrase } from "../text/phrase";
import type { Repair } from "../text/repair";

const NAMED_LATER = phrase`(?:${named("call", "[Gg]ọi|[Kk]í hiệu|[Đđ]ặt(?: tên)?|[Xx]ét")} ${opt("tên")}(?:(?!là )\p{Ll}{2,7} ){1,5}là|(?:~,)?~(?:được )?(?:đặt tên|kí hiệu)(?: là)?) ${named("name", `(?:${POINT()}){1,6}.(?:${POINT()}){3,6}`)}${NAME_END}~[.,;]?~`;
const NAMELESS = phrase`(?:${opt("hình|khối")}(?:chóp|lăng trụ|lập phương)|(?:hình|khối) hộp|hộp(?= (?:chữ nhật|đứng)))(?: (?:cụt|đứng|đều|chữ nhật|(?:tam|tứ|ngũ|lục) giác)){0,3}${NAME_END}(?! (?:${POINT()}|\.){4}| (?:cụt|đứng|đều|chữ nhật|(?:tam|tứ|ngũ|lục) giác))`;

export const DOTTED_NAME = phrase`(?<![\p{L}'.])(?:${POINT()}){1,6}\.(?:${POINT()}){3,6}${NAME_END}`;
const CORNERS = phrase`(?<![\p{L}'.])(?:${POINT()}){3,6}${NAME_END}`;
/** Not that of a part: the polygon before it is one of its faces. */
function isOwnName(name: string, before: string): boolean {
  const labels = splitPointLabels(name);
  const face = splitPointLabels(first(CORNERS, before)?.text ?? "");
  return face.length > 0 && face.every((label) => labels.includes(label));
}

/** The name stands where the solid is first spoken of. */
function nameSolidFirst(text: string): string {
  const naming = first(NAMED_LATER, text);
  const solid = first(NAMELESS, text);
  if (!naming && solid) {
    // "Một bể hình lăng trụ đứng … Tính thể tích bể ABC.A'B'C'"
    const named = first(DOTTED_NAME, text);
    return named && named.at > solid.end && isOwnName(named.text, text.slice(0, named.at))
      ? `${text.slice(0, solid.end)} ${named.text}${text.slice(solid.end)}`
      : text;
  }
  if (!naming || !solid || solid.end > naming.at) return text;
  const rest = text.slice(naming.end);
  const call = naming.call ? (/^[A-Z]['\d]?[\s,]/.test(rest) ? "Gọi " : "") : ". ";
  return `${text.slice(0, solid.end)} ${naming.name}${text.slice(solid.end, naming.at)}${call}${rest}`;
}

export const LATE_SOLID_NAMES: readonly Repair[] = [
  {
    example:
      "Một hình chóp tứ giác đều có cạnh đáy bằng a. Gọi hình chóp đó là S.ABCD, O là tâm → Một hình chóp tứ giác đều S.ABCD có cạnh đáy bằng a. Gọi O là tâm",
    apply: nameSolidFirst,
  },
];
