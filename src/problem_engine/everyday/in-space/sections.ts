/** Troughs, pools, tents and dikes of which a face has names: "máng dài 3 m có mặt cắt ngang là hình thang ABCD" is a prism on that face. */
import { splitPointLabels } from "../../text/labels";
import { all, cap, first, named, next, phrase, rewrite, WORD_END } from "../../text/phrase";
import type { Repair } from "../../text/repair";
import { inMetres, LENGTH, SOLID } from "./words";

const SHAPE =
  "(?:hình (?:thang(?: vuông| cân)?|chữ nhật|vuông)|tam giác(?: (?:đều|vuông cân|vuông|cân))?|(?:tứ|ngũ|lục) giác(?: đều)?)";
const SECTION = phrase`
  (?:,~)?(?:(?:có|với|và) ){0,2}(?:${cap("mặt")} (?:cắt|bên|trước|đầu|hồi|đứng)|${cap("tiết")} diện|${cap("đầu")} hồi|${cap("thành")}|${cap("vách")})${WORD_END}
    (?: \p{Ll}+){0,9}? (?:là|có dạng|hình dạng) (?:một )?${named("shape", SHAPE)} ${named("face", "[A-Z]{3,6}")}(?![\p{L}'.])
`;
const OF_FACE = "(?:[Đđ]áy|[Cc]ạnh|[Đđ]ường|[Bb]ên|[Cc]hiều|[Hh]ai|[Mm]ái|[Mm]ỗi|[Mm]ép)(?!\\p{L})";
/** Of the thing itself */
const EXTENT = phrase`(?<!\p{L})(?:dài|rộng|cao|sâu|dày)(?: (?:là|bằng|khoảng))? ${named("size", LENGTH)}`;
/** "Đoạn đê dài 100 m.", ", nhà dài 10 m", but "Đáy lớn dài 9 m" */
const extentOf = (how: string) => phrase`
  (?:(?<=[.;]~)(?!\s)(?!${OF_FACE})\p{Lu}\p{Ll}*|,)(?: (?!${OF_FACE})\p{Ll}+){0,7} (?:${how})(?: (?:là|bằng|khoảng))? ${named("size", LENGTH)}
`;
const LONG = extentOf("dài");
/** Behind a face at its side a thing goes on as far as it is wide. */
const WIDE = extentOf("dài|rộng");
const AT_SIDE = /(?:bên|dọc|thành|vách)(?!\p{L})/iu;
/** "với AB = 2 m, CD = 1 m, sâu 1,2 m" */
const DEEP = phrase`(?<=, )(?:sâu|cao)(?= ${LENGTH})`;
/** "cạnh bên 13 cm": of the face, and no edge of the prism */
const LEG = phrase`(?<=[,;] |và )(?:(?:độ dài )?(?:mỗi )?cạnh bên)(?: (?:là|bằng|dài))?(?= ${LENGTH})`;
const BASES = phrase`đáy(?: (?:lớn|nhỏ|lớn là|nhỏ là|dài|bé))? ${named("base", "[A-Z]{2}")}`;
const APEX = phrase`cân tại ${named("apex", "[A-Z]")}`;
/** One of the two sides that are alike */
function legOf(face: string, told: string): string {
  const [a = "", b = "", c = "", d = ""] = face;
  const apex = first(APEX, told)?.apex;
  if (!d) return `${apex ?? a}${[b, c, a].find((corner) => corner !== (apex ?? a))}`;
  const base = first(BASES, told)?.base ?? a + b;
  return [a + b, b + a, c + d, d + c].includes(base) ? a + d : a + b;
}
const SIDE = phrase`[A-Z]{2}~=~${named("size", LENGTH)}`;
/** "AB = 25 m là mép trên của bể, AD = 1 m ở đầu nông" */
const REMARK = phrase`(?<=[A-Z]{2}~=~${LENGTH}) (?:là|ở|tại)(?: \p{Ll}+){1,6}(?=~[.,;]| và [A-Z]{2}~=)`;
/** But "lều hình lăng trụ" without names tells what it will be. */
const ANY_SOLID = phrase`(?!(?:(?:hình|khối) )?lăng trụ(?: đứng)?(?!~[A-Z]| đứng| tam| tứ))${SOLID}${WORD_END}`;
const NUMBER = /\d+(?:[.,]\d+)?/gu;

/** Of a dike that is 100 m long nobody would see the section. */
const LONGEST = 8;
const isThin = (deep: string, sides: readonly string[]): boolean => {
  const [own, ...others] = [deep, ...sides].map(inMetres);
  return others.length > 0 && own! > LONGEST * Math.max(...others);
};

export const SECTIONS: Repair = {
  example:
    "Một máng nước dài 3 m có mặt cắt ngang là hình thang cân ABCD, AB = 40 cm " +
    "→ Cho hình lăng trụ đứng ABCD.A'B'C'D' có AA' = 3 m, đáy là hình thang cân ABCD, AB = 40 cm",
  apply(text) {
    const section = first(SECTION, text);
    if (!section || ANY_SOLID.test(text) || next(SECTION, text, section.end)) return text;
    const { face, shape, at, end } = section;
    const corners = splitPointLabels(face);
    const before = text.slice(0, at);
    const behind = rewrite(text.slice(end), REMARK, () => "");
    const high = rewrite(behind, DEEP, () => "chiều cao");
    const rest = rewrite(high, LEG, () => `${legOf(face, text.slice(at))} =`);
    const isOther = (text.match(/(?<!\p{L})[A-Z]{3,}/gu) ?? []).some((name) =>
      [...name].some((corner) => !face.includes(corner)),
    );
    // Only how long, wide and deep the thing is may be told before, and of that the face tells the rest.
    const extents = all(EXTENT, before).map(({ size }) => size);
    const sides = all(SIDE, rest).map(({ size }) => size);
    const isMore = (before.match(NUMBER) ?? []).length > extents.length || /[A-Z](?!\p{Ll})/u.test(before);
    const later = extents.length === 0 ? first(AT_SIDE.test(section.text) ? WIDE : LONG, rest) : undefined;
    const [deep, another] = later ? [later.size] : extents.filter((size) => !sides.includes(size));
    if (isOther || isMore || !deep || another || isThin(deep, sides)) return text;
    const told = later
      ? `${rest.slice(0, later.at).trimEnd()}${rest.slice(later.end).replace(/^\s*\./u, "")}`
      : rest;
    const top = corners.map((corner) => `${corner}'`).join("");
    return `Cho hình lăng trụ đứng ${face}.${top} có ${corners[0]}${corners[0]}' = ${deep}, đáy là ${shape} ${face}${told}`;
  },
};
