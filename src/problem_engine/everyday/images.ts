/**
 * What light draws, as geometry: a candle behind a small hole, a thing before a lens, a puppet before a lamp. Thing and image are parallel, and
 * whatever leads from one to the other goes through one point.
 */
import { all, first, named, phrase } from "../text/phrase";
import { END, LABEL } from "../text/say";
import { cutFormulas } from "./tales/formulas";
import { SIZE } from "./told-sizes";

const NAME = `${LABEL}${END}`;
const THROUGH = /(?<!\p{L})(?:lỗ (?:nhỏ|kim|tròn)|hộp tối|buồng tối|thấu kính)(?!\p{L})/iu;
const LAMP = /(?<!\p{L})(?:rối|(?:đèn|nguồn sáng)[^.;]{0,30} chiếu)(?!\p{L})/iu;
const UPRIGHT_IMAGE = /ảnh ảo|cùng chiều|gương/u;
const CENTRE = phrase`(?<!\p{L})(?:[Ll]ỗ|tâm|[Tt]hấu kính|[Đđ]èn|[Nn]guồn sáng)(?: \p{Ll}+){0,3} ${named("name", NAME)}`;
/** "ảnh ngược A'B'", "cái bóng CD" */
const IMAGE = phrase`(?<!\p{L})(?:[Ảả]nh|[Bb]óng)(?: \p{Ll}+){0,5} ${named("one", LABEL)}${named("other", NAME)}`;
const THING = phrase`
  (?<!\p{L})(?:[Nn]ến|[Vv]ật|[Rr]ối|[Bb]út|[Cc]ây|[Tt]hước|[Nn]gười|[Mm]ũi tên)(?: \p{Ll}+){0,3} ${named("one", LABEL)}${named("other", NAME)}
`;
const TALL = phrase`(?<!\p{L})cao (?:là |bằng )?${named("size", SIZE)}`;
const FAR = phrase`(?<!\p{L})cách ${named("whom", "[^.;,\\d]{2,30}")} ${named("size", SIZE)}`;
const ON_AXIS = phrase`${named("name", NAME)} (?:nằm |ở |thuộc )*trên trục`;
const [IS_SCREEN, IS_THING] = [
  /(?<!\p{L})(?:màn|giấy|phim|tường|ảnh|bóng)(?!\p{L})/iu,
  /(?<!\p{L})(?:nến|vật|rối|bút|cây|thước|người)(?!\p{L})/iu,
];
const EACH = phrase`(?<![\p{L}\d'])${named("names", `(?:${LABEL}){1,3}`)}${END}`;

/** How far from the point through which all light goes: whoever is spoken of last before a size */
function distancesIn(text: string): { thing?: string; image?: string } {
  const found: { thing?: string; image?: string } = {};
  for (const { whom, size, at } of all(FAR, text)) {
    const clauses = text.slice(0, at).split(/[.;,]/u).toReversed();
    const told = [whom, ...clauses].find((words) => IS_SCREEN.test(words) || IS_THING.test(words)) ?? "";
    found[IS_SCREEN.test(told) ? "image" : "thing"] ??= size;
  }
  return found;
}

/** Nothing where it isn't all told */
export function tellImage(typed: string): string | undefined {
  const isLamp = LAMP.test(typed);
  if (!(isLamp || THROUGH.test(typed)) || UPRIGHT_IMAGE.test(typed)) return undefined;
  const text = typed.replace(/(?<=[.?!])\s+[^.?!]*\?/gu, "");
  const [centre, image, thing] = [first(CENTRE, text)?.name, first(IMAGE, text), first(THING, text)];
  if (!centre || !image || !thing) return undefined;
  const [a, b, c, d] = [thing.one, thing.other, image.one, image.other];
  const { thing: near, image: far } = distancesIn(text);
  const { formulas } = cutFormulas(text);
  const tall = first(TALL, text.slice(text.indexOf(a + b)))?.size;
  // Which of its ends is as high as the hole, nobody needs to know.
  const isTold = (end: string) => formulas.some((one) => one.startsWith(`${centre}${end} =`));
  const isFirst = first(ON_AXIS, text)?.name === a || (isTold(a) && !isTold(b));
  const [foot, top, footOfImage, topOfImage] = isFirst ? [a, b, c, d] : [b, a, d, c];
  const rays = isLamp
    ? [`${a} nằm giữa ${centre} và ${c}`, `${b} nằm giữa ${centre} và ${d}`]
    : [`${centre} nằm giữa ${foot} và ${footOfImage}`, `${centre} nằm giữa ${top} và ${topOfImage}`];
  const isLevel = !isLamp || !!near;
  const told = [
    `Nối ${a}${b}. Nối ${c}${d}. Nối ${a}${c}. Nối ${b}${d}`,
    ...rays,
    `${a}${b} song song với ${c}${d}`,
    isLevel ? `${a}${b} vuông góc với ${centre}${foot}` : `${centre}${a} = ${centre}${b}`,
    ...(near ? [`${centre}${foot} = ${near}`] : []),
    ...(far ? [`${centre}${footOfImage} = ${far}`] : []),
    ...(tall && !formulas.some((one) => one.startsWith(`${a}${b} =`)) ? [`${a}${b} = ${tall}`] : []),
    ...formulas.filter((one) => /= \d/.test(one)),
    `${a}${b} thẳng đứng. ${top} nằm phía trên ${foot}`,
  ].join(". ");
  const isWhole = all(EACH, text).every(({ names }) =>
    [...names.matchAll(/[A-Z]['\d]?/g)].every(([name]) => told.includes(name)),
  );
  return isWhole ? `${told}.` : undefined;
}
