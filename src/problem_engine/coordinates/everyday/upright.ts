/**
 * What stands upright on the ground or comes straight down to it, and what light makes of it: "cột cao 5 m, chân A, đỉnh B",
 * "hạ cánh thẳng đứng xuống H", "bóng của A trên mặt sàn là B", "tia sáng từ A tới gương (Oxy) tại M rồi phản xạ qua B".
 */
import { add, vec3 } from "../../../common/vec3";
import { all, first, named } from "../../text/phrase";
import { END, LABEL, listOf, namesIn, run, said, say, words } from "../../text/say";
import { crossing, footOf, imageOf, lineThrough, segmentBetween } from "../things/formulas";
import { above } from "../things/relations";
import type { Story } from "../things/story";
import { isKind, openParts, type Point, Thing } from "../things/things";
import { namesOf, POLE, pointsOf, SENTENCE, SIZE, SIZES } from "./words";

const TALL = say`${words(`(?:${POLE}|người(?! ta))`)}(?: thẳng đứng)?(?: ${run("pole", 2)})?${END}[^.;]{0,60}? cao (?:là |bằng )?${SIZE}[^.;,\d]{0,60}`;
const UPRIGHT = say`(?:lên|chống|cột)${END}[^.;]{0,20} thẳng đứng|thẳng (?:lên|xuống)${END}`;
const DOWN = say`ngay (?:(?:phía|bên) )?dưới${END}|(?:hạ(?: cánh| xuống)?|đáp|rơi|thả|chiếu|rọi|vẽ)${END}[^.;]{0,20} thẳng đứng|hình chiếu (?:vuông góc )?của (?:nó|(?:(?:con|chiếc) )?(?!gốc|tâm|trung|trọng|đỉnh|điểm)\p{Ll}{2,8}(?: \p{Ll}{2,8})?(?: (?:này|đó))?)${END}(?! ${LABEL}${END}| (?:lên|trên|xuống) (?:đường|trục|mặt phẳng (?!\(O)|\((?!O)|[a-z]${END}))`;
/** "Giọt nước rơi thẳng đứng chạm tấm bạt tại T": not on the ground */
const ON_THING = say`(?:chạm|trúng|gặp|đụng)(?: vào| xuống)?${END}(?! (?:(?:mặt )?(?:đất|sàn|nền|biển|nước)|tại|ở)${END})`;
const SHADOW = say`bóng (?:nắng )?(?:${LABEL} )?của (?:(?:đỉnh|điểm|đầu|vật|${POLE}|người) ){0,2}${named("of", LABEL)}${END}`;
const MIRRORED = say`phản xạ${END}`;

const ANY_POLE = say`(?<!\p{L}|lăng )(?:${POLE})${END}`;
const NAMES = named("names", listOf(`${LABEL}${END}(?:~⟨\\d+⟩)?`, 1));
const OF_POLE = `(?: (?:(?:của|hai|ba|bốn|các) ){0,2}(?:${POLE}|chúng|nó)${END}[^.,;⟨A-Z]{0,20}?)?`;
const AT = words(" (?:(?:lần lượt|là|đặt|thẳng đứng|ở|tại|trùng(?: với)?|điểm|gốc(?: tọa độ)?) ){0,4}");
/** "có chân A, đỉnh B", "dựng hai cột tại A, B", "O là chân cột, D là đỉnh cột" */
const END_OF_POLE = say`(?<!\p{L})(?:${said("foot", `chân|(?:${POLE})${END}[^.;⟨A-Z]{0,50}? (?:đặt|dựng|(?<!thẳng )đứng|trồng|xây|cắm)`)}|đỉnh|ngọn|đầu(?: trên)?)${words(OF_POLE)}${AT}${NAMES}|${named("names", LABEL)}${END} là ${said("foot", "chân")}? ?(?:đỉnh|ngọn)?${words(OF_POLE)}(?=[.,;]| và)`;
function polesIn(text: string, story: Story): readonly [feet: Point[], tops: Point[]] {
  const isStory = ANY_POLE.test(text) && !story.isFlat && !story.shapes.some(({ isSolid }) => isSolid);
  const ends = isStory ? all(END_OF_POLE, text) : [];
  const pointsOf = (isFoot: boolean) =>
    ends.filter(({ foot }) => isFoot === (foot !== "")).flatMap(({ names }) => namesIn(names));
  const [feet, tops] = [true, false].map((isFoot) =>
    [...new Set(pointsOf(isFoot))].map((name) => story.get("point", name)),
  );
  return [feet!, tops!];
}

/** Before the statement is read: "cột có chân A, đỉnh B", and then "M trên cột, cách đỉnh 1 m" */
export function readPole(text: string, story: Story): void {
  const [[foot, another], [top, more]] = polesIn(text, story);
  if (!foot || !top || another || more) return;
  const word = first(ANY_POLE, text)!.text.split(" ")[0]!.toLowerCase();
  story.aliases
    .set(word, [segmentBetween(foot, top)])
    .set("đỉnh", [top])
    .set("chân", [foot]);
}

function raise(story: Story, foot: Point, top: Point, height: number): void {
  story.equate(
    top,
    Thing.from("point", [foot], (at) => add(at(foot), vec3(0, 0, height))),
  );
  story.join(foot, top);
}

const HEIGHTS = say`cao${END}[^.;\d⟨A-Z]{0,20}${listOf("\\d{1,5}(?:[.,]\\d{1,4})?~(?:km|m|mét)(?!\\p{L})", 1)}`;
/** The top of a pole stands right above its foot, as high as it is told; of "cột CD" with its foot in O that is D. */
function readPoles(text: string, story: Story): void {
  const [feet, tops] = polesIn(text, story);
  const told = all(HEIGHTS, text);
  const heights = told.flatMap(({ text }) => all(SIZES, text).map(story.lengthOf));
  const [own = ""] = namesIn(all(TALL, text).find(({ pole }) => pole)?.pole ?? "");
  const named = story.find(own, "point");
  if (feet[0] && isKind(named, "point") && named.isOpen) story.equate(named, feet[0]);
  for (const [i, top] of feet.length === tops.length ? tops.entries() : []) {
    const [foot, height = heights[0]] = [feet[i]!, heights[i]];
    if (top.isOpen && height) raise(story, foot, top, height);
    else {
      if (openParts([foot, top]).size > 0) story.require(above(top, foot));
      story.join(foot, top);
    }
    for (const { at, end } of told) story.heed(at, end);
  }
}

/** "bay thẳng đứng lên 50 m tới B" */
const RISES = say`(?<!\p{L})${said("before", "(?:(?:lên|xuống|hạ|lặn|rơi)(?: \\p{Ll}+){0,3} )?")}thẳng${END}${named("way", "[^.;,⟨\\dA-Z]{0,40}?")}${SIZE}[^.;⟨\dA-Z]{0,20}? (?:đến|tới|tại|ở|là|được) (?:(?:điểm|vị trí) )?${named("name", LABEL)}${END}`;
function readRises(text: string, story: Story): void {
  for (const rise of all(RISES, text)) {
    const way = `${rise.before} ${rise.way}`.toLowerCase();
    const from = story.find(namesOf(text.slice(0, rise.at)).at(-1) ?? "", "point");
    const point = story.get("point", rise.name);
    if (!/lên|xuống|hạ|lặn|rơi/.test(way) || /độ cao/.test(way) || !isKind(from, "point") || !point.isOpen)
      continue;
    const step = (/lên/.test(way) ? 1 : -1) * story.lengthOf(rise);
    raise(story, from, point, step);
    story.heed(rise.at, rise.end);
  }
}

/** After the statement has been read. */
export function readUpright(text: string, story: Story): void {
  if (!story.isFlat) readRises(text, story);
  readPoles(text, story);
  let last: Point | undefined;
  for (const { text: sentence, at: start } of all(SENTENCE, text)) {
    if (story.isFlat && !MIRRORED.test(sentence)) continue;
    const [tall, down] = [first(TALL, sentence), first(DOWN, sentence)];
    const ends = namesIn(tall?.pole ?? "");
    const { known, sought } = pointsOf(`${sentence} ${ends.join(" ")}`, story);
    last = known.at(-1) ?? last;
    const [point, more] = sought;
    const foot = known.find(({ name }) => ends.includes(name)) ?? known[0] ?? last;
    // "Một người cao 2 m đứng tại B" needs no point for the head.
    if (tall && foot && !more) story.heed(start + tall.at, start + tall.end);
    if (!point || more || !last) continue;
    const shaded = story.find(first(SHADOW, sentence)?.of ?? "", "point");
    if (tall) raise(story, foot!, point, story.lengthOf(tall));
    else if (isKind(shaded, "point")) {
      // "Một nguồn sáng đặt tại S"
      const [lamp] = story.aliases.get("đèn") ?? story.aliases.get("sáng") ?? [];
      const light = isKind(lamp, "point") ? lineThrough(lamp, shaded) : [...story.paths.values()].at(-1);
      if (light) story.equate(point, crossing(light, story.surface("Oxy")));
      if (isKind(lamp, "point")) story.join(lamp, point);
    } else if (MIRRORED.test(sentence) && known.length === 2) {
      const [from, to] = known as [Point, Point];
      const mirror = story.isFlat ? (story.find("Ox", "line") as Thing<"line">) : story.surface("Oxy");
      if (mirror) story.equate(point, crossing(lineThrough(from, imageOf(to, mirror)), mirror));
      for (const end of known) story.join(end, point);
      story.heed(start, start + sentence.length);
    } else if (ON_THING.test(sentence)) continue;
    else if (UPRIGHT.test(sentence)) story.require(above(point, last));
    // "Cho M, biết hình chiếu của nó lên (Oxy) là A ⟨0⟩": M lies above A.
    else if (down && !story.conditions.some(({ things }) => openParts(things).has(point))) {
      story.equate(point, footOf(last, story.surface("Oxy")));
      story.heed(start + down.at, start + sentence.length);
    }
  }
}
