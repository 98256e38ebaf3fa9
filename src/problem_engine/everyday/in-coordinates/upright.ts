/**
 * What stands upright on the ground or comes straight down to it, and what light makes of it: "cột cao 5 m, chân A, đỉnh B",
 * "hạ cánh thẳng đứng xuống H", "bóng của A trên mặt sàn là B", "tia sáng từ A tới gương (Oxy) tại M rồi phản xạ qua B".
 */
import { add, vec3 } from "../../../common/vec3";
import { type Data, MARK } from "../../story/data";
import { crossing, footOf, imageOf, lineThrough, segmentBetween, vectorTo } from "../../story/formulas";
import { lookupIn } from "../../story/places";
import { above, type Condition, on } from "../../story/relations";
import type { Story } from "../../story/story";
import { isKind, isPoint, openParts, type Point, sourceOf, Thing } from "../../story/things";
import { all, first, named, phrase } from "../../text/phrase";
import { END, LABEL, listOf, namesIn, run, said, say, words } from "../../text/say";
import { ANY_POINT, lineIn, namesOf, POLE, pointsOf, SENTENCE, SIZE, SIZES, VERTICAL_SUN } from "./words";

const TALL = say`
  ${words(`(?:${POLE}|người(?! ta))`)}(?: thẳng đứng)?(?: ${run("pole", 2)})?${END}[^.;]{0,60}? cao (?:là |bằng )?
    ${SIZE}[^.;,\d]{0,60}
`;
const GROUNDS = "(?:mặt )?(?:đất|sàn|nền|biển|nước|hồ|sông)(?!\\p{L})";
const UPRIGHT = say`
  (?:lên|chống|cột)${END}[^.;]{0,40} thẳng đứng
  |thẳng (?:lên|xuống${END}(?! ${GROUNDS}))${END}
  |thẳng đứng (?:lên${END}|(?:lên )?từ${END})
`;
const DOWN = say`
  ngay (?:(?:phía|bên) )?dưới${END}
  |(?:hạ(?: cánh| xuống)?|đáp|rơi|thả|lao|lặn|nhảy|đi xuống|bay xuống|chiếu|rọi|vẽ)${END}[^.;]{0,20} thẳng (?:đứng|xuống ${GROUNDS})
  |hình chiếu (?:vuông góc )?của (?:
      nó
      |(?:(?:con|chiếc) )?(?!gốc|tâm|trung|trọng|đỉnh|điểm)\p{Ll}{2,8}(?: \p{Ll}{2,8})?(?: (?:này|đó))?
    )${END}(?! ${LABEL}${END}| (?:lên|trên|xuống) (?:đường|trục|mặt phẳng (?!\(O)|\((?!O)|[a-z]${END}))
`;
/** "Giọt nước rơi thẳng đứng chạm tấm bạt tại T": not on the ground */
const ON_THING = say`(?:chạm|trúng|gặp|đụng)(?: vào| xuống)?${END}(?! (?:(?:mặt )?(?:đất|sàn|nền|biển|nước)|tại|ở)${END})`;
const SHADOW = say`bóng (?:nắng )?(?:${LABEL} )?của (?:(?:đỉnh|điểm|đầu|vật|${POLE}|người) ){0,2}${named("of", LABEL)}${END}`;
const MIRRORED = say`(?:phản xạ|(?:bật|nảy|nẩy|dội|hắt)(?: ngược)?(?: (?:lại|ra|lên|trở lại|tới|đến|vào|về|qua))+)${END}`;

const ANY_POLE = say`(?<!\p{L}|lăng )(?:${POLE})${END}`;
const NAMES = named("names", listOf(`${LABEL}${END}(?:~⟨\\d+⟩)?`, 1));
const OF_POLE = `(?: (?:(?:của|hai|ba|bốn|các) ){0,2}(?:${POLE}|chúng|nó)${END}[^.,;⟨A-Z]{0,20}?)?`;
const AT = words(" (?:(?:lần lượt|là|đặt|thẳng đứng|ở|tại|trùng(?: với)?|điểm|gốc(?: tọa độ)?) ){0,4}");
/** "có chân A, đỉnh B", "dựng hai cột tại A, B", "O là chân cột, D là đỉnh cột" */
const END_OF_POLE = say`
  (?<!\p{L})(?:
      ${said("foot", `chân|(?:${POLE})${END}[^.;⟨A-Z]{0,50}? (?:đặt|dựng|(?<!thẳng )đứng|trồng|mọc|xây|cắm)`)}
      |đỉnh
      |ngọn
      |đầu(?: trên|(?= (?:của )?(?:${POLE})${END}))
    )${words(OF_POLE)}${AT}${NAMES}
  |${named("names", LABEL)}${END} (?:là|(?:(?:đặt|nằm|ngay|trùng) ){0,2}(?:ở|tại|với)(?= (?:chân|đỉnh|ngọn)${END})) ${said("foot", "chân")}? ?
    (?:đỉnh|ngọn)?${words(OF_POLE)}(?=[.,;]| và)
`;
/** "Hệ trục có gốc tại chân cột" */
const ORIGIN = /(?<!\p{L})gốc(?: tọa độ)?(?! (?:tọa độ|O|cây|cột)(?!\p{L}))(?!\p{L})/gu;
function polesIn(text: string, story: Story): readonly [feet: Point[], tops: Point[]] {
  const isStory = ANY_POLE.test(text) && !story.shapes.some(({ isSolid }) => isSolid);
  const ends = isStory ? all(END_OF_POLE, text.replace(ORIGIN, "$& O")) : [];
  const pointsOf = (isFoot: boolean) =>
    ends.filter(({ foot }) => isFoot === (foot !== "")).flatMap(({ names }) => namesIn(names));
  const [feet, tops] = [true, false].map((isFoot) =>
    [...new Set(pointsOf(isFoot))].map((name) => story.get("point", name)),
  );
  return [feet!, tops!];
}

/** Before the statement is read: "cột có chân A, đỉnh B", and then "M trên cột, cách đỉnh 1 m" */
export function readPole(text: string, story: Story): void {
  if (story.isFlat) return;
  const [[foot, another], [top, more]] = polesIn(text, story);
  if (!foot || !top || another || more) return;
  const word = first(ANY_POLE, text)!.text.split(" ")[0]!.toLowerCase();
  story.aliases
    .set(word, [segmentBetween(foot, top)])
    .set("đỉnh", [top])
    .set("chân", [foot]);
}

/** Of a pole: "thân tháp song song với trục Oy" */
const STANDS_STRAIGHT = say`
  (?:thân )?(?:${POLE})${END}[^.;,⟨A-Z\d]{0,30}(?:
      song song với (?:trục )?O[yz]
      |vuông góc với (?:mặt (?:đất|sàn)|(?:trục )?Ox|\(Oxy\))
    )${END}
`;

function raise(story: Story, foot: Point, top: Point, height: number): void {
  story.equate(
    top,
    Thing.from("point", [foot], (at) =>
      add(at(foot), story.isFlat ? vec3(0, height, 0) : vec3(0, 0, height)),
    ),
  );
  story.join(foot, top);
}

const HEIGHTS = say`cao${END}[^.;\d⟨A-Z]{0,20}${listOf("\\d{1,5}(?:[.,]\\d{1,4})?~(?:km|m|mét|đơn vị)(?!\\p{L})", 1)}`;
/** The top of a pole stands right above its foot, as high as it is told; of "cột CD" with its foot in O that is D. */
function readPoles(text: string, story: Story): void {
  const [feet, tops] = polesIn(text, story);
  const told = all(HEIGHTS, text);
  const heights = told.flatMap(({ text }) => all(SIZES, text).map(story.lengthOf));
  const [own = ""] = namesIn(all(TALL, text).find(({ pole }) => pole)?.pole ?? "");
  const named = story.find(own, "point");
  // In the plane arches have feet and tops, too.
  if (story.isFlat && (heights.length !== tops.length || openParts(feet).size > 0)) return;
  if (feet[0] && isKind(named, "point") && named.isOpen) story.equate(named, feet[0]);
  for (const [i, top] of feet.length === tops.length ? tops.entries() : []) {
    const [foot, height = heights[0]] = [feet[i]!, heights[i]];
    // "Cột cao 12 m, đỉnh cột T thuộc tia Oz"
    const isOnlyHeight = heights.length === tops.length && openParts([top]).size > 0;
    if ((top.isOpen || isOnlyHeight) && height) raise(story, foot, top, height);
    else {
      if (openParts([foot, top]).size > 0) story.require(above(top, foot));
      story.join(foot, top);
    }
    for (const { at, end } of [...told, ...all(STANDS_STRAIGHT, text)]) story.heed(at, end);
  }
}

/** "bay thẳng đứng lên 50 m tới B", "đèn L treo ở M bằng sợi dây dài 2 m" */
const RISES = say`
  (?<!\p{L})${said("before", "(?:(?:lên|xuống|hạ|lặn|rơi)(?: \\p{Ll}+){0,3} )?")}thẳng${END}
    ${named("way", "[^.;,⟨\\dA-Z]{0,40}?")}${SIZE}[^.;⟨\dA-Z]{0,20}? (?:đến|tới|tại|ở|là|được) (?:(?:điểm|vị trí) )?
    ${named("name", LABEL)}${END}
  |(?<=${named("name", LABEL)} (?:được )?${said("before", "treo")} (?:vào|ở|tại|dưới) (?:(?:điểm|đầu) )?${LABEL} (?:⟨\d+⟩ )?)
    (?:bằng|bởi) (?:một )?(?:(?:sợi|đoạn) )?(?:dây|cáp)(?: (?:cáp|thép|thẳng|đứng|có|độ))* dài ${SIZE}
`;
function readRises(text: string, story: Story): void {
  for (const rise of all(RISES, text)) {
    const way = `${rise.before} ${rise.way}`.toLowerCase();
    const from = story.find(all(ANY_POINT, text.slice(0, rise.at)).at(-1)?.name ?? "", "point");
    const point = story.get("point", rise.name);
    if (!/lên|xuống|hạ|lặn|rơi|treo/.test(way) || /độ cao/.test(way) || !isPoint(from) || !point.isOpen)
      continue;
    const step = (/lên/.test(way) ? 1 : -1) * story.lengthOf(rise);
    raise(story, from, point, step);
    story.heed(rise.at, rise.end);
  }
}

const SUN = say`
  (?:(?:tia|ánh|chùm)(?: tia)? (?:nắng|sáng)|(?<!\p{L})nắng|mặt trời)[^.;⟨]{0,60}? (?:vectơ|hướng|phương)${END}[^.;⟨A-Z]{0,30}
    ${MARK}
`;
const LAMP = say`
  (?:đèn|nguồn sáng)${END}[^.;,⟨A-Z]{0,30} ${named("lamp", LABEL)}
    (?= ?⟨| (?:được )?(?:treo|đặt|gắn|mắc|ở|nằm|cao)${END})
`;
const NOON = say`${VERTICAL_SUN}|(?:giữa|đúng) trưa${END}`;
/** "Các tia nắng song song với vectơ (1; 2; -2)", "lúc nắng chiếu thẳng đứng" */
export function readSun(text: string, story: Story, data: Data["data"]): void {
  for (const { at, end } of story.isFlat ? [] : all(NOON, text)) {
    story.aliases.set("nắng", [vectorTo(Thing.at("point", vec3(0, 0, -1)))]);
    story.heed(at, end);
  }
  const { lamp } = story.isFlat ? {} : (first(LAMP, text) ?? {});
  if (lamp && !story.aliases.has("đèn")) story.aliases.set("đèn", [story.get("point", lamp)]);
  const told = first(SUN, text);
  const target = told && data[Number(told.mark.slice(1, -1))]?.(story.letter);
  if (!told || !isPoint(target ?? undefined)) return;
  story.aliases.set("nắng", [vectorTo(target as Point)]);
  story.use(told.mark);
  story.heed(told.at, told.end);
}

const COMES_UP = say`(?:gặp|chạm|cắt|đến|tới|lên) ${GROUNDS}`;
/** "lên trần nhà ⟨0⟩ theo phương thẳng đứng" */
const UP_TO = say`(?:gặp|chạm|cắt|đến|tới|lên)${END}[^.;,A-Z]{0,24} ⟨`;
/** The only plane without a name */
function flatIn({ things }: Story): Thing<"plane"> | undefined {
  const [only, more] = things.filter(
    (one): one is Thing<"plane"> => isKind(one, "plane") && !one.name && openParts([one]).size === 0,
  );
  return more ? undefined : only;
}
const SMALL = say`^(?:\p{L}|một|con|chiếc|đang|tại|vị|trí|điểm|và|có|bay)?$`;
const STOOD = phrase`${named("who", "[^.;,⟨A-Z]{2,60}")} ${named("name", LABEL)} ?⟨`;
/** "Một con chim ở C ⟨0⟩, một con cá ở F ⟨1⟩. Chim lao thẳng đứng xuống H": from C, which isn't on the ground */
function highestOf(sentence: string, text: string, story: Story, last: Point): Point | undefined {
  const named = namesOf(sentence);
  const said = new Set(sentence.toLowerCase().split(/[^\p{L}]+/u));
  const stood = all(STOOD, text)
    .map(({ who, name }) => ({
      point: story.find(name, "point"),
      shared: named.includes(name)
        ? 99
        : who.split(" ").filter((word) => !SMALL.test(word) && said.has(word.toLowerCase())).length,
    }))
    .toSorted(
      (one, other) => one.shared - other.shared || Number(one.point === last) - Number(other.point === last),
    )
    .map(({ point }) => point);
  return stood
    .filter((one) => isKind(one, "point"))
    .findLast((one) => ((sourceOf(one) as Point).data?.z ?? 0) !== 0);
}

/** "xuống điểm H trên mặt đất" */
const isOnGround = ({ things: [point, ground, more] }: Condition): boolean =>
  isKind(point, "point") && isKind(ground, "plane") && ground.name === "Oxy" && !more;

/** After the statement has been read. */
export function readUpright(text: string, story: Story): void {
  if (!story.isFlat) readRises(text, story);
  readPoles(text, story);
  // "bay thẳng xuống M trên mặt đất sao cho MA + MB ngắn nhất"
  const isAimed = (point: Point) =>
    story.aims.some(({ things }) => [...openParts([point])].some((part) => openParts(things).has(part)));
  let last: Point | undefined;
  let lastSaid = "";
  for (const { text: sentence, at: start } of all(SENTENCE, text)) {
    if (story.isFlat && !MIRRORED.test(sentence)) continue;
    const [tall, down, earlier] = [first(TALL, sentence), first(DOWN, sentence), last];
    const ends = namesIn(tall?.pole ?? "");
    const { known, sought } = pointsOf(`${sentence} ${ends.join(" ")}`, story);
    last = known.at(-1) ?? last;
    lastSaid = known.length > 0 ? sentence.toLowerCase() : lastSaid;
    // "hạ thẳng xuống K, rồi chạy 3 km theo hướng trục Ox đến L": L follows from K.
    const [point, more] = sought.filter(
      (one) => !sought.some((other) => other !== one && openParts([one]).has(other)),
    );
    // "Cọc A ⟨0⟩. Cột cờ cao 9 m, đỉnh cột là D": it doesn't stand in A.
    const isSame = lastSaid.includes((tall?.text ?? "").split(" ")[0]!.toLowerCase());
    const foot = known.find(({ name }) => ends.includes(name)) ?? known[0] ?? (isSame ? last : undefined);
    // "Một người cao 2 m đứng tại B" needs no point for the head.
    if (tall && foot && !more) story.heed(start + tall.at, start + tall.end);
    if (!point || more || !last) continue;
    const shaded = story.find(first(SHADOW, sentence)?.of ?? "", "point");
    // "Trên nóc tòa nhà cao 50 m có chân A, ăng-ten đặt tại B cách A 60 m"
    const isSized = story.conditions.filter(({ things }) => things.includes(point)).length > 1;
    if (tall && !isSized && foot) raise(story, foot, point, story.lengthOf(tall));
    else if (tall && !foot) continue;
    else if (isKind(shaded, "point")) {
      const light = [...story.paths.values()].at(-1);
      if (light) story.equate(point, crossing(light, story.surface("Oxy")));
    } else if (MIRRORED.test(sentence) && known.length === 2) {
      const [from, to] = known as [Point, Point];
      const mirror = story.isFlat ? (lineIn(sentence, story) ?? lineIn("Ox", story)) : story.surface("Oxy");
      // "Tia sáng từ A gặp Ox tại B ⟨1⟩ rồi phản xạ, gặp d tại C": it goes on from B.
      const isMet = story.isFlat
        ? mirror !== undefined &&
          on(to, mirror)!
            .misses(lookupIn(new Map()))
            .every((miss) => Math.abs(miss) < 1e-6)
        : (sourceOf(to) as Point).data?.z === 0;
      if (mirror && isMet) story.paths.set("phản xạ", lineThrough(imageOf(from, mirror), to));
      else if (mirror) story.equate(point, crossing(lineThrough(from, imageOf(to, mirror)), mirror));
      for (const end of known) story.join(end, point);
      story.heed(start, start + sentence.length);
    } else if (ON_THING.test(sentence.slice(down?.at)) || isAimed(point)) continue;
    else if (UPRIGHT.test(sentence)) {
      // "lên thẳng đứng từ A tới B rồi bay đến C": above A
      const named = namesOf(sentence);
      const before = known.filter(({ name }) => named.indexOf(name) < named.indexOf(point.name)).at(-1);
      story.require(above(point, before ?? (sourceOf(last).formula && earlier) ?? last));
      // "Tàu ngầm nổi lên theo phương thẳng đứng, gặp mặt nước tại N"
      const told = UP_TO.test(sentence) ? flatIn(story) : undefined;
      if (told || COMES_UP.test(sentence)) {
        story.require(on(point, told ?? story.surface("Oxy")));
        story.heed(start, start + sentence.length);
      }
    }
    // "Cho M, biết hình chiếu của nó lên (Oxy) là A ⟨0⟩": M lies above A.
    else if (
      down &&
      !story.conditions.some((told) => openParts(told.things).has(point) && !isOnGround(told))
    ) {
      story.equate(point, footOf(highestOf(sentence, text, story, last) ?? last, story.surface("Oxy")));
      story.heed(start + down.at, start + sentence.length);
    }
  }
}
