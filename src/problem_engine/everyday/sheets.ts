/**
 * Flat things with named corners that turn about an edge or lie aslant on the ground: "Màn hình ABCD và bàn phím ABEF", "tấm pin ABCD nghiêng
 * 30° so với mặt sân". What they are used for is left out; every size, and whatever is drawn or asked, is told as it was.
 */
import { splitPointLabels } from "../text/labels";
import { all, anyCase, first, named, phrase, rewrite } from "../text/phrase";
import { countNumbers, storyOf } from "./told-sizes";

const CORNER = "[A-Z]['′]?";
const PAIR = `(?:${CORNER}){2}`;
const NAME = phrase`(?<![\p{L}'′.(])${named("name", `(?:${CORNER}){4}`)}(?![\p{L}'′.])`;
const SHAPE = phrase`hình ${named("shape", "chữ nhật|vuông")}(?: bằng nhau)?`;
const EQUATION = phrase`(?<![\p{L}'′])${named("told", `(?:${PAIR}~=~)+\\d+(?:,\\d+)?~(?:mm|cm|dm|m)`)}(?!\p{L})`;
const DEGREES = "\\d+(?:,\\d+)?~(?:°|độ)";
const ANGLE = phrase`(?:góc ?|∠ ?)${named("corner", `(?:${CORNER}){3}`)}~(?:=|bằng|là)~${named("size", DEGREES)}`;
/** "hình vuông ABCD cạnh 10 m" */
const EDGE = phrase`vuông (?:${CORNER}){4} (?:có )?cạnh (?:bằng |là )?${named("size", "\\d+(?:,\\d+)?~(?:mm|cm|dm|m)")}(?!\p{L})`;

const HINGED = anyCase`(?<!\p{L})(?:bản lề|gáy|mở|gập|gấp|khép|quay|trục)(?!\p{L})`;
const MOVED = anyCase`(?<!\p{L})(?:bằng nhau|vị trí|sang|cánh cửa|nắp)(?!\p{L})`;
const MORE = anyCase`(?<!\p{L})(?:chóp|lăng trụ|hình hộp|lập phương|nón|trụ|cầu|Oxyz)(?!\p{L})`;

const LEVEL = `(?:mặt )?(?:đất|sân|sàn|nền|đường|phẳng (?:nằm )?ngang)(?: (?:nhà|thượng|nằm ngang|chứa ${PAIR}))*(?!\\p{L})`;
/** "nghiêng 30° so với mặt sân", "mở nắp lên một góc 50° so với mặt sàn" */
const SLANTS = anyCase`
  (?<!\p{L})(?:nghiêng|tạo|hợp|mở|nâng|kê|dựng)(?!\p{L})[^.;\d]{0,40}?${named("angle", DEGREES)} (?:so )?với ${LEVEL}
  |(?<!\p{L})(?:tạo|hợp) với ${LEVEL}(?: một)? góc ${named("angle", DEGREES)}
`;
/** "Đỉnh dốc CD cao hơn mặt đường 3 m", "CD ở độ cao 2 m" */
const SIZE = "\\d+(?:,\\d+)?~(?:mm|cm|dm|m)(?!\\p{L})";
const RAISED = phrase`
  ${named("high", PAIR)} (?:(?:cách|cao hơn) ${LEVEL}(?: (?:là|một khoảng))?|(?:ở|có) độ cao(?: (?:là|bằng))?) ${named("rise", SIZE)}
`;
/** The edge on which it stands */
const FOOT = anyCase`
  (?<!\p{L})(?:cạnh|mép|bản lề|trục)(?: (?!và)\p{Ll}+){0,4}? ${named("foot", PAIR)}(?![\p{L}'′])
  |(?<![\p{L}'′])${named("foot", PAIR)}(?= (?:là (?:\p{Ll}+ ){1,3})?(?:nằm|đặt|ở) )
`;
const IS_LEVEL = anyCase`(?<!\p{L})(?:(?:trên|ở|sát|chạm|xuống) (?:\p{Ll}+ ){0,2}(?:đất|sàn|sân|nền|đường|phẳng|chân)|bản lề)(?!\p{L})`;

const SENTENCES = /(?<=[.?!;])\s+/u;
/** What is drawn or asked stays. */
const KEPT = /^(?:[a-z]\) ?)?(?:Gọi|Kẻ|Vẽ|Nối|Tính|Hỏi|Tìm|Chứng minh)(?!\p{L})/u;
const WAY = phrase`(?<!\p{L})từ ${named("from", CORNER)} (?:lên|xuống|đến|tới|sang) ${named("to", CORNER)}(?![\p{L}'′])`;
/** "tính khoảng cách giữa hai vị trí C và E của góc dưới cánh cửa" */
const BETWEEN = phrase`(?<!\p{L})[Tt]ính khoảng cách [^.;?A-Z]* ${named("from", CORNER)} (?:và|đến) ${named("to", CORNER)}(?![\p{L}'′])[^.?]*`;

const UPRIGHT = phrase`(?<![\p{L}'′])${named("post", PAIR)} vuông góc với ${LEVEL}(?: tại ${CORNER}(?![\p{L}'′]))?`;

/** All that has a number or a name, or nothing where a number would be lost */
function factsOf(typed: string, slant = ""): { readonly facts: string; readonly rest: string } | undefined {
  const text = storyOf(typed);
  const sentences = text.split(SENTENCES);
  const told = sentences.filter((sentence) => !KEPT.test(sentence)).join(" ");
  const [, edge] = [0, first(EDGE, told)?.size];
  const name = first(NAME, told)?.name ?? "";
  const facts = [
    ...all(EQUATION, told).map((one) => one.told),
    ...all(ANGLE, told).map(({ corner, size }) => `góc ${corner} = ${size}`),
    ...all(UPRIGHT, told).map(
      ({ post, text: said }) => `${post} vuông góc với mặt phẳng (α)${/ tại .+$/u.exec(said)?.[0] ?? ""}`,
    ),
    ...(edge ? [`${splitPointLabels(name).slice(0, 2).join("")} = ${edge}`] : []),
  ];
  if (countNumbers(told) !== countNumbers([...facts, slant].join(" "))) return undefined;
  const drawn = all(WAY, told).map(({ from, to }) => `Vẽ ${from}${to}.`);
  const asked = all(BETWEEN, told).map(({ from, to }) => `Tính ${from}${to}.`);
  const kept = sentences
    .filter((sentence) => KEPT.test(sentence))
    .map((sentence) => rewrite(sentence, BETWEEN, ({ from, to }) => `Tính ${from}${to}`));
  const rest = [...drawn, ...kept, ...asked, typed.slice(text.length).trim()].filter(Boolean).join(" ");
  return { facts: facts.map((fact) => `, ${fact}`).join(""), rest };
}

/** "tấm pin ABCD, cạnh AB nằm trên mặt sân, nghiêng 30° so với mặt sân", "… CD cao hơn mặt sân 3 m" */
function tellSlant(typed: string): string | undefined {
  const text = storyOf(typed);
  const slant = first(SLANTS, text);
  const raised = slant ? undefined : first(RAISED, text);
  const [sheet, shape] = [first(NAME, text)?.name ?? "", first(SHAPE, text)?.shape];
  const corners = splitPointLabels(sheet);
  const foot = all(FOOT, text)
    .map((found) => ({ ...found, ends: splitPointLabels(found.foot) }))
    .find(({ ends, at, end }) => areNext(corners, ends) && IS_LEVEL.test(text.slice(at, end + 40)));
  const told = (slant || raised) && factsOf(typed, slant?.angle ?? raised?.rise);
  const isAcross = !raised || !splitPointLabels(raised.high).some((end) => foot?.ends.includes(end));
  if (!shape || !foot || !told || !isAcross) return undefined;
  const rest = rewrite(onLevel(told.rest), OWN_FACE, () => `mặt phẳng (${sheet})`);
  const tilt = slant
    ? `mặt phẳng (${sheet}) tạo với mặt phẳng (α) góc ${slant.angle}`
    : `khoảng cách từ ${splitPointLabels(raised!.high)[0]} đến mặt phẳng (α) bằng ${raised!.rise}`;
  return `Trong không gian, cho hình ${shape} ${sheet}, ${foot.ends.join(", ")} thuộc mặt phẳng (α), ${tilt}${told.facts}. ${rest}`;
}

/** "mép dưới AB cách sàn nhà 80 cm" */
const HUNG = anyCase`
  (?<!\p{L})(?:mép|cạnh|viền)(?: \p{Ll}+){0,2} dưới ${named("foot", PAIR)} (?:cách|cao hơn) ${LEVEL}(?: (?:là|một khoảng))? ${named("rise", SIZE)}
`;
const ON_WALL = anyCase`(?<!\p{L})(?:thẳng đứng|(?:trên|vào|lên) (?:bức |mặt )?tường)(?!\p{L})`;

/** The one at the end */
function sizeIn(text: string): { readonly value: number; readonly unit: string } | undefined {
  const [, value = "", unit = ""] = /([\d,]+)\s*(\p{L}+)$/u.exec(text) ?? [];
  return value ? { value: Number(value.replace(",", ".")), unit } : undefined;
}

/** "Tấm gương ABCD treo trên tường, mép dưới AB cách sàn nhà 80 cm" */
function tellHung(typed: string): string | undefined {
  const text = storyOf(typed);
  const [sheet, shape] = [first(NAME, text)?.name ?? "", first(SHAPE, text)?.shape];
  const { foot, rise } = first(HUNG, text) ?? { foot: "", rise: "" };
  const [corners, ends] = [splitPointLabels(sheet), splitPointLabels(foot)];
  const told = foot && ON_WALL.test(text) && shape && areNext(corners, ends) && factsOf(typed, rise);
  if (!told) return undefined;
  const others = corners.filter((corner) => !ends.includes(corner));
  const [low, high] = [ends[0]!, others.find((other) => areNext(corners, [ends[0]!, other]))!];
  const sides = [low + high, high + low, ends[1]! + others.find((other) => other !== high)!].flatMap(
    (side) => [side, splitPointLabels(side).toReversed().join("")],
  );
  const tall = all(EQUATION, text).find((one) => sides.some((side) => one.told.includes(side)))?.told;
  const [from, height] = [sizeIn(rise), sizeIn(tall ?? "")];
  if (!from || from.unit !== height?.unit) return undefined;
  const top = `${String(from.value + height.value).replace(".", ",")} ${from.unit}`;
  return `Trong không gian, cho hình ${shape} ${sheet}, ${low}${high} vuông góc với mặt phẳng (α), ${low} cách mặt phẳng (α) ${rise}, ${high} cách mặt phẳng (α) ${top}${told.facts}. ${onLevel(told.rest)}`;
}

const onLevel = (text: string): string =>
  rewrite(text, anyCase`(?<=(?:trên|với|xuống|lên|và|đến) )${LEVEL}`, () => "mặt phẳng (α)");

/** "góc giữa mặt dốc và mặt đường" */
const OWN_FACE = phrase`(?<=(?:giữa|và|với|đến) )(?:mặt|tấm|miếng|cánh) (?!phẳng)\p{Ll}+(?: \p{Ll}+)?(?= và |~[.,?])`;

/** Whether they are two neighbours around it */
function areNext(corners: readonly string[], ends: readonly string[]): boolean {
  const [one, other] = ends.map((end) => corners.indexOf(end)) as [number, number];
  return one >= 0 && other >= 0 && Math.abs(one - other) % 2 === 1;
}

/** "Cánh cửa chuyển từ vị trí ABCD sang vị trí ABEF" */
function tellTwo(typed: string): string | undefined {
  const text = storyOf(typed);
  const [one, other, more] = [...new Set(all(NAME, text).map(({ name }) => name))];
  const [own = [], its = []] = [one, other].map((name) => splitPointLabels(name ?? ""));
  const hinge = own.filter((corner) => its.includes(corner));
  const told = more || hinge.length !== 2 || !HINGED.test(text) ? undefined : factsOf(typed);
  if (!told || !SHAPE.test(text) || ![own, its].every((corners) => areNext(corners, hinge))) return undefined;
  // One sheet in two places is as wide in both.
  const [end] = hinge as [string, string];
  const across = [own, its].map((corners) => {
    const i = corners.indexOf(end);
    return [corners.at(i - 1)!, corners[(i + 1) % 4]!].find((corner) => !hinge.includes(corner))!;
  });
  const same = MOVED.test(text) ? `, ${across.map((corner) => end + corner).join(" = ")}` : "";
  return `Trong không gian, cho hai hình chữ nhật ${one} và ${other}${same}${told.facts}. ${told.rest}`;
}

const NAMES = /(?<!\p{L})(?:[A-Z]['′]?)+(?!\p{L})/gu;
const namesIn = (text: string): readonly string[] => (text.match(NAMES) ?? []).flatMap(splitPointLabels);

export function tellSheets(typed: string, mode?: string): string {
  const text = storyOf(typed);
  if (mode === "2d" || MORE.test(text) || !NAME.test(text)) return typed;
  const told = (tellSlant(typed) ?? tellTwo(typed) ?? tellHung(typed) ?? typed).trim();
  return namesIn(typed).every((name) => namesIn(told).includes(name)) ? told : typed;
}
