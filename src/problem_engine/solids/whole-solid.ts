/** Whether a phrase such as "tứ diện đều" or "tất cả các cạnh bằng a" speaks of the whole solid or only of a face or an edge of it. */
import { POINT } from "../text/labels";
import { all, anyCase, type Found, gap, type Phrase, phrase } from "../text/phrase";

const PLURAL = anyCase`các|mọi|tất cả|hai|ba|bốn|cạnh bên|mặt bên`;
const PARTS_OF = anyCase`(?:(?:tất cả )?(?:các|hai|ba|bốn|[234]|mọi) (?:mặt(?: (?:bên|chéo))?|cạnh(?: (?:bên|đáy))?|góc|đỉnh|đường(?: (?:chéo|cao))?)|cạnh bên|mặt bên)${gap(30, ".;")}(?<!\p{L})của(?: (?:hình|khối))?~$`;
const RELATES = anyCase`^ (?:tạo|hợp|nằm|cắt|song|tiếp|nghiêng|cách|thuộc|đi|bằng|vuông góc|là|dài|cùng|lớn|nhỏ|chia|chứa|đồng|đạt|có (?:cùng|chung))(?!\p{L})`;

const NAMED = phrase`^ (?:${POINT()}|\.){4,}`;

/** "các mặt bên của tứ diện đều" doesn't say that the tetrahedron is regular, "của tứ diện đều ABCD" does. */
export function isWholeSolidMention(text: string, mention: Found | null | undefined): boolean {
  if (!mention || PLURAL.test(mention.text)) return false;
  const before = text.slice(Math.max(0, mention.at - 55), mention.at);
  const after = text.slice(mention.end, mention.end + 28);
  return (NAMED.test(after) || !PARTS_OF.test(before)) && !RELATES.test(after);
}

const FIGURES = "tam giác|tứ giác|hình (?:vuông|thoi|bình hành|thang|chữ nhật)";

/** What an "equal edges" phrase speaks of: an edge of a face, an edge of the solid, or a part described before it. */
const EDGE_PHRASE_GUARDS = {
  ofPart: anyCase`cạnh (?:của )?(?:mặt )?(?:đáy|bên|chéo|thiết diện|${FIGURES})|mặt bên${gap(20, ".;,")}cạnh`,
  ofSolid: anyCase`cạnh của (?:(?:hình|khối) )?(?:chóp|tứ diện|lăng trụ|hộp)`,
  // "hình chóp có đáy là hình bình hành và có tất cả các cạnh bằng a" speaks of the pyramid.
  describedPart: anyCase`(?:(?:đáy(?: [A-Z]{3,6})?|mặt (?:bên|chéo|cắt)|thiết diện|(?<!(?:chóp|cụt|trụ|đứng|đều) )(?:${FIGURES}))[^.;,]*(?<!\p{L}|\svà\s)có|(?:mặt (?:bên|chéo|cắt)|thiết diện)(?: (?:là )?(?:tam giác|tứ giác|[A-Z]{3,4}))?)~$`,
};

/** The first match of the phrase that speaks of the solid's own edges. */
export function findWholeSolidMatch<Names extends string>(
  text: string,
  form: Phrase<Names>,
): Found<Names> | null {
  for (const found of all(form, text)) {
    if (EDGE_PHRASE_GUARDS.ofSolid.test(`${found.text} ${text.slice(found.end, found.end + 30)}`))
      return found;
    const before =
      text
        .slice(Math.max(0, found.at - 55), found.at)
        .split(/[.;,]/)
        .at(-1) ?? "";
    if (!EDGE_PHRASE_GUARDS.ofPart.test(found.text) && !EDGE_PHRASE_GUARDS.describedPart.test(before))
      return found;
  }
  return null;
}
