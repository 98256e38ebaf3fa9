/** A tree that a storm has broken: the stump, the ground and the fallen top are a right triangle. */
import { about, first, named, type Phrase, phrase } from "../../text/phrase";
import { NAME } from "./words";

const POINT = named("name", NAME);
const SIZE = named("size", "\\d+(?:,\\d+)?~\\p{Ll}+");
const BREAKS = phrase`g[ãẫ]y(?!\p{L})`;
const DOWN = "(?:đổ|gục|ngã|rơi|gập|đập|cắm)";
/** "AC = 8 m" */
const TOLD = about`(?<!\p{L})(?:$1$2|$2$1)~(?:=|là|bằng|dài|cao)~${SIZE}`;
/**
 * Forms are tried from the top, so a match of the first wins over one of the second even if it
 * stands later in the story. BROKEN and TOP are read in the same way.
 */
const ROOT = [
  phrase`(?:[Gg]ốc|[Cc]hân)(?: (?:cây|tre|cau|cột))?(?: (?:cây|đặt|nằm))?(?: (?:là|tại|ở))?(?: điểm)? ${POINT}`,
  phrase`${POINT} là (?:điểm |vị trí )?(?:gốc|chân)|(?:mọc|trồng)(?: thẳng(?: đứng)?)? (?:ở|tại) (?:điểm )?${POINT}`,
];
const BROKEN = [
  phrase`g[ãẫ]y[^.;]{0,30}? (?:tại|ở|là) (?:điểm |vị trí )?${POINT}`,
  phrase`(?:[Đđ]iểm|[Cc]hỗ|[Vv]ị trí|[Vv]ết) (?:bị )?g[ãẫ]y(?: (?:của )?(?:cây|thân))?(?: là)?(?: điểm)? ${POINT}|${POINT} là (?:điểm|chỗ|vị trí|vết)(?: (?:bị|cây|thân))* g[ãẫ]y`,
];
const TOP = [
  phrase`(?:chạm|${DOWN}) (?:(?:xuống|vào|tới) )?(?:mặt )?(?:đất|sân)[^.;,]{0,12}? (?:tại|ở) (?:điểm )?${POINT}`,
  phrase`(?:[Nn]gọn|[Đđ]ỉnh)(?: (?:cây|tre|cau|cột))?(?: là)? ${POINT}|${POINT} là (?:điểm |vị trí |chỗ )?(?:(?:mà )?(?:ngọn|đỉnh)|chạm)`,
  phrase`(?:[Đđ]iểm|[Cc]hỗ|[Vv]ị trí|[Nn]ơi|[Tt]iếp điểm của)(?: mà)? (?:phần )?ngọn[^.;,A-Z\d]{0,30} là (?:điểm )?${POINT}`,
];
const TREE = phrase`cây(?: \p{Ll}+)? ${named("ends", "[A-Z]{2}")}(?!\p{L})`;
/** "phần thân còn lại AB cao 2 m" */
const STANDING = phrase`còn (?:lại|đứng)(?: \p{Ll}+){0,2} ${named("ends", "[A-Z]{2}")}(?!\p{L})`;
const HEIGHT = phrase`(?<!\p{L})cao (?:(?:là|bằng|khoảng) )?${SIZE}`;
const STUMP = phrase`còn (?:lại|đứng)[^.;,\d]{0,20} cao (?:(?:là|bằng|khoảng) )?${SIZE}|g[ãẫ]y[^.;,]{0,30}? cách (?:gốc|mặt đất)[^.;,\d]{0,15}${SIZE}`;
const FALLEN = phrase`(?:chạm|${DOWN})[^.;\d]{0,60}? cách (?:gốc|chân|${NAME})[^.;,\d]{0,30}${SIZE}`;

const SLOPE = phrase`(?:tạo|hợp) với (?:mặt|phương|nền)[^.;,\d]{0,25} góc (?:(?:là|bằng) )?${named("size", "\\d+(?:,\\d+)?~°")}`;

export function tellBroken(story: string): string | undefined {
  if (!BREAKS.test(story)) return undefined;
  // Letters for points that the story leaves unnamed. A capital that merely begins a word counts
  // as taken too: after "Cây" the letter C is not handed out.
  const free = [..."ABCDEF"].filter((name) => !story.includes(name));
  // The order of the calls matters: an unnamed point shifts one letter off `free`, so root, break
  // and top of a story without names become A, B and C.
  const nameBy = (forms: readonly Phrase<"name">[], told?: string): string =>
    forms.map((form) => first(form, story)?.name).find((name) => name) ?? told ?? free.shift()!;
  const root = nameBy(ROOT);
  const broken = nameBy(BROKEN, first(STANDING, story)?.ends.replace(root, ""));
  const top = nameBy(TOP);
  const tip = first(TREE, story)?.ends.replace(root, "");
  const [ground, stump] = [root + top, root + broken];
  const standing = first(STUMP, story) ?? first(TOLD(root, broken), story);
  // Pairs a line with the size told for it. The whole height belongs to root and tip, or without a
  // tip to the stump plus the fallen part. The stump's own words are cut out before HEIGHT looks,
  // or its "cao 2 m" could be taken for the whole tree.
  const sizes = [
    [ground, first(FALLEN, story) ?? first(TOLD(root, top), story)],
    [stump, standing],
    [broken + top, first(TOLD(broken, top), story)],
    [`góc ${broken}${top}${root}`, first(SLOPE, story)],
    [
      tip ? root + tip : `${stump} + ${broken}${top}`,
      first(HEIGHT, standing ? story.replace(standing.text, "") : story),
    ],
  ] as const;
  // Exactly two sizes must be told and the three points must differ, or the result is undefined.
  // "Một cây cao 8 m bị gãy, ngọn chạm đất cách gốc 4 m" gives AC = 4 m and AB + BC = 8 m.
  const told = sizes.flatMap(([line, found]) => (found ? `${line} = ${found.size}` : []));
  if (told.length !== 2 || new Set([root, broken, top]).size < 3) return undefined;
  const upright = `Cho đoạn thẳng ${ground}. Vẽ ${root}${tip ?? broken} vuông góc với ${ground} tại ${root}`;
  // The fallen top was the piece from break to tip, so with a tip D both are equally long: BC =
  // BD.
  const split = tip
    ? `. Trên đoạn ${root}${tip} lấy điểm ${broken} sao cho ${broken}${top} = ${broken}${tip}`
    : "";
  return `${upright}${split}. Biết ${told.join(", ")}. Vẽ ${broken}${top}`;
}
