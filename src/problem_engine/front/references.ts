/**
 * "Mặt phẳng đó", "hai hình vuông nói trên": what is spoken of again is said with its name, which every reader knows. Only whole
 * statements are read, as the name stands in an earlier sentence.
 */
import { capitalized } from "../text/first-letter";
import { NAME_END, POINT } from "../text/labels";
import { all, listOf, named, phrase, WORD_END, WORD_START } from "../text/phrase";
import { type Repair, repair } from "../text/repair";

/**
 * A prime belongs to its letter, so counting labels counts corners: "A'BD" is three, not four.
 */
const LABEL = "[A-Z]['′]?";
/**
 * "trên" points back only before a stop, a closing bracket or the end of the text. In "hình vuông
 * trên cạnh AB" it is a plain "on" and must not match.
 */
const AGAIN =
  "(?:đó|này|ấy|nói trên|vừa (?:vẽ|dựng|nêu)|đã (?:vẽ|dựng|nêu)|trên(?=~(?:[.,;)]|$)))(?![\\p{L}])";

/** The noun with the names that follow it; none, where it is told in another way. */
function sayNamed(example: string, noun: string, name: string): Repair {
  const anyNoun = `(?:${noun}|${capitalized(noun)})`;
  const mentioned = phrase`${anyNoun}(?! ${AGAIN})(?: ${named("names", listOf(name, 1))}(?![\p{L}\d]))?`;
  const one = phrase`${name}`;
  return repair(
    example,
    phrase`${WORD_START}${named("two", "(?:(?:hai|2) )?")}${named("noun", anyNoun)} ${AGAIN}`,
    ({ two, noun: told, text, at }, whole) => {
      // The names are optional in this pattern, so a mention without any still counts as the last
      // one. The phrase then stays as it is instead of taking names from a figure further back.
      const mentions = all(mentioned, whole.slice(0, at));
      const last = mentions.at(-1)?.names ?? "";
      // Two figures may have been told one at a time: after "hình vuông ABDE và hình vuông ACFG"
      // the last mention holds one name, so the one before it is read too and "hai hình vuông đó"
      // gets both.
      const earlier = all(one, last).length < 2 && two ? (mentions.at(-2)?.names ?? "") : "";
      const names = all(one, `${earlier} ${last}`).map((found) => found.text);
      // The number of names must fit exactly, one or two. With three names in the last mention it
      // isn't clear which are meant, and the text is left alone.
      return names.length === (two ? 2 : 1) ? `${two}${told} ${names.join(" và ")}` : text;
    },
  );
}

/**
 * Exactly three capitals, so a longer name is not read as a triangle.
 */
const TRIANGLE = phrase`[Tt]am giác (?:(?:vuông cân|vuông|cân|nhọn|tù|đều) )?${named("name", "[A-Z]{3}")}(?!\p{L})`;

export const REFERENCES: readonly Repair[] = [
  repair(
    "Cho tam giác ABC. AI cắt đường tròn (O) ngoại tiếp tam giác tại D → Cho tam giác ABC. AI cắt đường tròn (O) ngoại tiếp tam giác ABC tại D",
    phrase`(?<=(?:ngoại|nội) tiếp )tam giác(?=~(?:[.,;]|$)| (?:tại|lần)${WORD_END})`,
    ({ text, at }, whole) => {
      // A set, since one triangle is often named several times.
      const names = new Set(all(TRIANGLE, whole.slice(0, at)).map(({ name }) => name));
      // With ABC and DEF both told before, either could be meant, and no name is added.
      return names.size === 1 ? `${text} ${[...names].join("")}` : text;
    },
  ),
  repair(
    "A, B, C là ba đỉnh của một tam giác → A, B, C là ba đỉnh của tam giác ABC",
    phrase`(?<=${POINT("A")}~(?:,|và)~${POINT("B")}~(?:,|và)~${POINT("C")}${NAME_END} (?:là|tạo thành|lập thành) (?:(?:ba|3) đỉnh (?:của )?)?)(?:một |1 )?tam giác(?! [A-Z])`,
    ({ A, B, C }) => `tam giác ${A}${B}${C}`,
  ),
  sayNamed(
    "AC' ⊥ mặt phẳng (A'BD). AC' cắt mặt phẳng đó tại G → AC' ⊥ mặt phẳng (A'BD). AC' cắt mặt phẳng (A'BD) tại G",
    "mặt phẳng",
    `\\((?:${LABEL}){3,4}\\)`,
  ),
  ...["hình vuông", "hình chữ nhật", "hình bình hành"].map((noun) =>
    sayNamed(
      `Vẽ các ${noun} ABDE và ACFG. Gọi I, K là tâm của hai ${noun} nói trên → Vẽ các ${noun} ABDE và ACFG. Gọi I, K là tâm của hai ${noun} ABDE và ACFG`,
      noun,
      `(?:${LABEL}){4}`,
    ),
  ),
  ...["tam giác đều", "tam giác"].map((noun) =>
    sayNamed(
      `Vẽ các ${noun} ABD và ACE. Gọi I, K là tâm của hai ${noun} đó → Vẽ các ${noun} ABD và ACE. Gọi I, K là tâm của hai ${noun} ABD và ACE`,
      noun,
      `(?:${LABEL}){3}`,
    ),
  ),
];
