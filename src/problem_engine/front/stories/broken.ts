/** A tree that a storm has broken: the stump, the ground and the fallen top are a right triangle. */
import { first, named, type Phrase, phrase } from "../../text/phrase";
import { NAME } from "./words";

const SIZE = named("size", "\\d+(?:,\\d+)?~\\p{Ll}+");
const BROKEN = phrase`g[ãẫ]y[^.;]{0,30}? (?:tại|ở) (?:điểm )?${named("name", NAME)}`;
const TOP: readonly Phrase<"name">[] = [
  phrase`chạm (?:xuống )?(?:mặt )?(?:đất|sân)[^.;,]{0,12}? (?:tại|ở) (?:điểm )?${named("name", NAME)}`,
  phrase`ngọn(?: (?:cây|tre|cau))? ${named("name", NAME)}`,
];
const ROOT = phrase`gốc(?: cây| tre| cau)? ${named("name", NAME)}`;
const HEIGHT = phrase`(?<!\p{L})cao (?:(?:là|bằng|khoảng) )?${SIZE}`;
const STUMP = phrase`g[ãẫ]y[^.;,]{0,30}? cách (?:gốc|mặt đất)[^.;,\d]{0,15}${SIZE}`;
const FALLEN = phrase`chạm[^.;\d]{0,60}? cách (?:gốc|chân|${NAME})[^.;,\d]{0,30}${SIZE}`;

export function tellBroken(story: string): string | undefined {
  const broken = first(BROKEN, story)?.name;
  const top = TOP.map((form) => first(form, story)?.name).find((name) => name);
  const root = first(ROOT, story)?.name;
  if (!broken || !top || !root || new Set([broken, top, root]).size < 3) return undefined;
  const sizes = [
    [root + top, first(FALLEN, story)],
    [root + broken, first(STUMP, story)],
    [`${root}${broken} + ${broken}${top}`, first(HEIGHT, story)],
  ] as const;
  const told = sizes.flatMap(([line, found]) => (found ? `${line} = ${found.size}` : []));
  if (told.length !== 2) return undefined;
  const [ground, stump] = [root + top, root + broken];
  return `Cho đoạn thẳng ${ground}. Vẽ ${stump} vuông góc với ${ground} tại ${root}. Biết ${told.join(", ")}. Vẽ ${broken}${top}`;
}
