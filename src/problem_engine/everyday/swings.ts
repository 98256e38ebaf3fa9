/**
 * Whatever hangs from a point and swings there, as geometry: pendulums, swings, what a rope holds. It is as long wherever it comes, and hangs
 * straight down where it rests.
 */
import { all, first, named, phrase } from "../text/phrase";
import { sayDecimal } from "../text/proportions";
import { END, LABEL } from "../text/say";
import { cutFormulas } from "./tales/formulas";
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
/** "con lắc dây OA treo tại O. Kéo con lắc sang vị trí B" */
const PULLED = phrase`(?:dây|lắc|đu) ${named("names", `${LABEL}${NAME}`)} .*(?<!\p{L})(?:[Kk]éo|[Đđ]ưa|[Đđ]ẩy|lệch)(?!\p{L})`;
const LONG = phrase`(?<!\p{L})(?:dây|lắc|đu)(?!\p{L})(?: ${LABEL}${LABEL})?[^.;A-Z\d]{0,50}dài (?:là |bằng |${LABEL}${LABEL}~=~)?${named("size", SIZE)}`;
const EACH = phrase`(?<![\p{L}\d'])${named("names", `(?:${LABEL}){1,3}`)}${END}`;
/** "Kẻ BH vuông góc với OA tại H", "Gọi H là hình chiếu của B trên OA" */
const DRAWN = phrase`
  (?:[Kk]ẻ|[Vv]ẽ|[Gg]ọi|[Hh]ạ) (?:${LABEL}){1,2}${END}(?: là(?: \p{Ll}+){1,4} (?:của|từ) ${NAME})? (?:vuông góc|trên|lên|xuống|đến)(?: với| đường| thẳng)*
    (?: )${LABEL}${NAME}(?: tại ${NAME})?
`;

/** "5 m" of "10 m" */
const halfOf = (size: string): string =>
  `${sayDecimal(Number.parseFloat(size.replace(",", ".")) / 2)}${size.replace(/^[\d,.]+/u, "")}`;
/** Whether all points that a story names are in what was made of it */
const hasAll = (told: string, text: string): boolean =>
  all(EACH, text).every(({ names }) =>
    [...names.matchAll(/[A-Z]['\d]?/g)].every(([name]) => told.includes(name)),
  );

/** Between two ends that are as high as one another, something hangs in the middle of a rope. */
const SAGS =
  /(?<!\p{L})(?:dây|cáp)(?!\p{L}).*(?<!\p{L})(?:võng|trùng xuống|thấp hơn|hạ thấp|căng thành)(?!\p{L})/isu;
const ENDS = phrase`(?:điểm|đầu|đỉnh|cột|cọc)(?: \p{Ll}+){0,3} ${named("one", NAME)}(?:,| và) ${named("other", NAME)}`;
const AMID = phrase`
  (?:giữa|trung điểm|thấp nhất) ${named("name", NAME)}
  |giữa(?: \p{Ll}+){0,3},? (?:tại|ở) (?:điểm )?${named("name", NAME)}
  |điểm ${named("name", NAME)}(?: \p{Ll}+){0,2} giữa
`;
const APART = phrase`cách nhau(?: (?:một|khoảng|là|bằng))* ${named("size", SIZE)}`;
const LOWER = phrase`(?:thấp hơn|võng(?: xuống)?|hạ thấp)(?: \p{Ll}+| (?:${LABEL}){1,2}${END}){0,5} ${named("size", SIZE)}`;
const POSTS = phrase`(?:cột|trụ|cọc)(?: \p{Ll}+){0,2} ${named("one", `${LABEL}${NAME}`)} và ${named("other", `${LABEL}${NAME}`)}`;

/** "Đèn treo vào chính giữa sợi dây, tại R": how long all of the rope is, is seen nowhere. */
export function tellSag(typed: string): { readonly tale: string; readonly unseen: string } | undefined {
  const text = typed.replace(/(?<=[.?!])\s+[^.?!]*\?/gu, "");
  const [ends, amid] = SAGS.test(typed) ? [first(ENDS, text), first(AMID, text)?.name] : [];
  if (!ends || !amid || amid === ends.one || amid === ends.other) return undefined;
  const { one, other } = ends;
  const long = first(LONG, text)?.size;
  const [apart, lower] = [first(APART, text)?.size, first(LOWER, text)?.size];
  const { formulas } = cutFormulas(text);
  const isTold = (line: string) =>
    formulas.some(
      (fact) => fact.startsWith(`${line} =`) || fact.startsWith(`${[...line].reverse().join("")} =`),
    );
  const half = long && halfOf(long);
  const posts = first(POSTS, text);
  // How high they are, nobody needs to know.
  const tall = apart && halfOf(apart);
  const middle = MIDDLE.exec(typed)?.[1] ?? [..."HIKEF"].find((name) => !text.includes(name))!;
  const told = [
    `Nối ${one}${amid}. Nối ${other}${amid}. ${one}${amid} = ${other}${amid}`,
    ...(half && !isTold(one + amid) ? [`${one}${amid} = ${half}`] : []),
    ...(apart && !isTold(one + other) ? [`${one}${other} = ${apart}`] : []),
    ...formulas.filter((fact) => / = \d/.test(fact)),
    `${middle} là trung điểm của ${one}${other}`,
    ...(lower ? [`${middle}${amid} = ${lower}`] : []),
    `${middle}${amid} thẳng đứng. ${middle} nằm phía trên ${amid}`,
    ...(posts
      ? [posts.one, posts.other].map(
          (post) =>
            `Nối ${post}. ${tall ? `${post} = ${tall}. ` : ""}${post} thẳng đứng. ${post[0]} nằm phía trên ${post[1]}. ${post[1]} thuộc mặt đất`,
        )
      : []),
  ].join(". ");
  return hasAll(told, text) ? { tale: `${told}.`, unseen: long ? `dài ${long}` : "" } : undefined;
}
const MIDDLE = /(?<!\p{L})([A-Z]) là trung điểm của(?: \p{Ll}+)* [A-Z]{2}(?!\p{L})/u;

/** Nothing where a story names more points than these */
export function tellSwing(text: string): string | undefined {
  const turned = SWINGS.test(text) ? first(TURNED, text) : undefined;
  if (!turned) return undefined;
  const { one, hub, other, turn } = turned;
  const hung = first(PULLED, text)?.names;
  const rest = first(RESTS, text)?.name ?? hung?.replace(hub, "");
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
  return hasAll(told, text) ? `${told}.` : undefined;
}
