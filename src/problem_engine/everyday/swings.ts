/**
 * Whatever hangs from a point and swings there, as geometry: pendulums, swings, what a rope holds. It is as long wherever it comes, and hangs
 * straight down where it rests.
 */
import { all, first, named, phrase } from "../text/phrase";
import { END, LABEL } from "../text/say";
import { SIZE } from "./told-sizes";

const NAME = `${LABEL}${END}`;
const SWINGS = /(?<!\p{L})(?:xích đu|con lắc|quả lắc|quả nặng)(?!\p{L})/iu;
const TURNED = phrase`
  góc ${named("one", LABEL)}${named("hub", LABEL)}${named("other", NAME)} (?:(?:là|bằng|=) ?)+${named("turn", "\\d+(?:[.,]\\d+)?")}~(?:°|độ)
`;
/** "Ở vị trí cân bằng, quả nặng ở điểm A", "Khi đứng yên, ghế ở vị trí thấp nhất A", "vị trí chính giữa OC" */
const RESTS = phrase`
  (?<!\p{L})(?:cân bằng|đứng yên|thấp nhất|thẳng đứng|chính giữa)(?!\p{L})[^.;A-Z\d]{0,40} (?:${LABEL}(?=${LABEL}))?${named("name", NAME)}
`;
const LONG = phrase`(?<!\p{L})(?:dây|lắc|đu)(?!\p{L})[^.;A-Z\d]{0,30}dài (?:là |bằng )?${named("size", SIZE)}`;
const EACH = phrase`(?<![\p{L}\d'])${named("names", `(?:${LABEL}){1,3}`)}${END}`;
/** "Kẻ BH vuông góc với OA tại H", "Gọi H là hình chiếu của B trên OA" */
const DRAWN = phrase`
  (?:[Kk]ẻ|[Vv]ẽ|[Gg]ọi|[Hh]ạ) (?:${LABEL}){1,2}${END}(?: là(?: \p{Ll}+){1,4} (?:của|từ) ${NAME})? (?:vuông góc|trên|lên|xuống|đến)(?: với| đường| thẳng)*
    (?: )${LABEL}${NAME}(?: tại ${NAME})?
`;

/** Nothing where a story names more points than these */
export function tellSwing(text: string): string | undefined {
  const turned = SWINGS.test(text) ? first(TURNED, text) : undefined;
  if (!turned) return undefined;
  const { one, hub, other, turn } = turned;
  const rest = first(RESTS, text)?.name;
  const size = first(LONG, text)?.size;
  const ends = [...new Set([one, other, ...(rest && rest !== hub ? [rest] : [])])];
  const isThird = ends.length > 2;
  const drawn = all(DRAWN, text).map((found) => found.text);
  const told = [
    `Nối ${ends.map((end) => hub + end).join(". Nối ")}`,
    `Cho cung tròn ${one}${other} tâm ${hub}`,
    `Góc ${one}${hub}${other} = ${turn}°`,
    ...(isThird ? [`${hub}${rest} = ${hub}${one}`] : []),
    ...(size ? [`${hub}${one} = ${size}`] : []),
    ...(isThird ? [`${hub}${rest} là tia phân giác của góc ${one}${hub}${other}`] : []),
    ...(rest && rest !== hub ? [`${hub}${rest} thẳng đứng. ${hub} nằm phía trên ${rest}`] : []),
    ...drawn,
  ].join(". ");
  const isTold = all(EACH, text).every(({ names }) =>
    [...names.matchAll(/[A-Z]['\d]?/g)].every(([name]) => told.includes(name)),
  );
  return isTold ? `${told}.` : undefined;
}
