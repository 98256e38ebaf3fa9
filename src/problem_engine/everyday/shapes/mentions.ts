/** Whether words speak of shapes that a story has told already: "mảnh thứ hai", "chiều rộng hình chữ nhật", "hình vuông đó". */
import { areOne, isClass, type Noun, whichIn } from "./nouns";
import type { Shape, Story } from "./story";
import { has, type Item, textOf } from "./words";

export type Group = readonly Shape[];

/** "tấm ảnh nhỏ", "mảnh thứ hai", "bán kính lớn" */
export function oneOf(group: Group, behind: readonly Item[]): Group {
  const which = group.length === 2 ? whichIn(textOf(behind)) : undefined;
  return which ? [group[which === "first" ? 0 : 1]!] : group;
}

/** Of which shapes a noun speaks that the story has already */
export function meantBy({ groups }: Story, noun: Noun): Group | undefined {
  // "hình thứ nhất dài 12 m", "loại nhỏ có đường kính 20 cm"
  const pair = isClass(noun) && noun.which ? groups.findLast(({ length }) => length === 2) : undefined;
  if (pair) return [pair[noun.which === "first" ? 0 : 1]!];
  const called = groups.filter(([shape]) => shape!.noun && areOne(noun, shape!.noun));
  const isThis = ([shape]: Group) => !noun.which || !shape!.noun!.which || noun.which === shape!.noun!.which;
  const [only, more] = called.length > 1 ? called.filter(isThis) : called;
  // "cắt ra 6 hình tròn, mỗi hình có đường kính 20 cm"
  if (!only && noun.isEach && isClass(noun)) return groups.findLast(({ length }) => length > 1);
  if (!only || more || (only.length === 1 && !isThis(only))) return undefined;
  return only.length === 2 && noun.which ? [only[noun.which === "first" ? 0 : 1]!] : only;
}

/** Whether a shape is one that the story has already: "chiều rộng hình chữ nhật", "mỗi hình thoi", "hình vuông đó" */
export function isAgain(items: readonly Item[], at: number, known: Group, noun?: Noun): boolean {
  const before = items.slice(0, at).findLast(({ sign }) => sign !== "word");
  const isSized = items[at + 1]?.sign === "size" || items[at + 2]?.sign === "size";
  const isMeasured = /^(?:measure|wide)$/.test(before?.sign ?? "");
  const last = items.findLastIndex(({ sign }, i) => i < at && sign === "shape");
  // "bánh xe lớn …, bánh xe nhỏ …"
  const [which, own] = [whichIn(textOf(items.slice(at + 1, at + 3))), known[0]!.noun?.which];
  if (which && own && which !== own) return false;
  return (
    // "chiều dài hình chữ nhật", "trên vành bánh xe"
    (/^(?:measure|rim)$/.test(items[at - 1]?.sign ?? "") &&
      !(isSized || has(items.slice(at, at + 3), "size"))) ||
    // "chiều dài phần chữ nhật là 100 m"
    (!noun && isMeasured) ||
    // "coi mỗi bánh răng là một đường tròn", "bánh xe tròn"
    (last >= 0 &&
      /^(?:(?:là|như|có dạng|dạng) )*(?:một )?$/u.test(
        `${textOf(items.slice(last + 1, at))} `.trimStart(),
      )) ||
    // "phần còn lại vẫn là hình bình hành"
    /(?:^| )vẫn(?: \p{Ll}+){0,2}$/u.test(textOf(items.slice(0, at))) ||
    // "đầu cánh quạt vạch ra một đường tròn"
    items.slice(0, at).some(({ text }) => /^(?:vạch|quét)$/u.test(text)) ||
    // "phần nằm giữa hai đường tròn lớn nhất"
    (!noun && before?.sign === "count" && before.value! > 1 && before.value! <= known.length && !isSized) ||
    /^(?:mỗi|của|cả)$/u.test(items[at - 1]?.text ?? "") ||
    // "bánh xe lăn đúng 800 vòng", "Hai ròng rọc có bán kính 20 cm và 5 cm … vòng quanh hai ròng rọc"
    (!isSized &&
      (before?.sign !== "count" || (known.length > 1 && before.value === known.length)) &&
      !!known[0]!.noun?.words.has(items[at]!.text.split(" ")[0]!)) ||
    /^(?:này|đó|ấy|trên|ban)$/u.test(items[at + 1]?.text ?? "") ||
    (!noun && !isSized && before?.sign !== "count")
  );
}
