/**
 * What stands upright on the ground or comes straight down to it, and what light makes of it: "cột cao 5 m, chân A, đỉnh B",
 * "hạ cánh thẳng đứng xuống H", "bóng của A trên mặt sàn là B", "tia sáng từ A tới gương (Oxy) tại M rồi phản xạ qua B".
 */
import { add, vec3 } from "../../../common/vec3";
import { all, first, named } from "../../text/phrase";
import { END, LABEL, namesIn, run, said, say, words } from "../../text/say";
import { crossing, footOf, imageOf, lineThrough } from "../things/formulas";
import { above } from "../things/relations";
import type { Story } from "../things/story";
import { isKind, type Lookup, openParts, type Point, Thing } from "../things/things";
import { POLE, pointsOf, SENTENCE, SIZE } from "./words";

const TALL = say`${words(`(?:${POLE}|người(?! ta))`)}(?: thẳng đứng)?(?: ${run("pole", 2)})?${END}[^.;]{0,60}? cao (?:là |bằng )?${SIZE}[^.;,\d]{0,60}`;
/** "Một tháp cao 60 m dựng tại O. Gọi T là đỉnh tháp." */
const TOP = say`(?:đỉnh|ngọn)(?: ${LABEL})?(?: của)? (?:${POLE})${END}`;
const UPRIGHT = say`(?:lên|chống|cột)${END}[^.;]{0,20} thẳng đứng|thẳng (?:lên|xuống)${END}`;
const DOWN = say`(?:hạ(?: cánh| xuống)?|đáp|rơi|thả|chiếu|rọi|vẽ)${END}[^.;]{0,20} thẳng đứng|hình chiếu (?:vuông góc )?của (?:nó|(?:(?:con|chiếc) )?\p{Ll}{2,8}(?: \p{Ll}{2,8})?(?: (?:này|đó))?)${END}`;
/** "Giọt nước rơi thẳng đứng chạm tấm bạt tại T": not on the ground */
const ON_THING = say`(?:chạm|trúng|gặp|đụng)(?: vào| xuống)?${END}(?! (?:(?:mặt )?(?:đất|sàn|nền|biển|nước)|tại|ở)${END})`;
const SHADOW = say`bóng (?:nắng )?(?:${LABEL} )?của (?:(?:đỉnh|điểm|đầu|vật|${POLE}|người) ){0,2}${named("of", LABEL)}${END}`;
const MIRRORED = say`phản xạ${END}`;

/** "có chân A, đỉnh B", "O là chân cột, D là đỉnh cột" */
const OF_POLE = `(?: (?:của )?(?:${POLE})${END})?`;
const END_OF_POLE = say`(?:${said("foot", "chân")}|đỉnh|ngọn|đầu(?: trên)?)${words(OF_POLE)}(?: (?:là|đặt tại|ở|tại|trùng(?: với)?))?(?: (?:điểm|gốc(?: tọa độ)?))? ${named("name", LABEL)}${END}|${named("name", LABEL)}${END} là ${said("foot", "chân")}? ?(?:đỉnh|ngọn)?${words(OF_POLE)}(?=[.,;]| và)`;
const ANY_POLE = say`(?<!\p{L})(?:${POLE})${END}`;

/** The top of a pole stands right above its foot; of "cột CD" with its foot in O that is D. */
function readPoles(text: string, story: Story): void {
  const isStory = ANY_POLE.test(text) && !story.isFlat && !story.shapes.some(({ isSolid }) => isSolid);
  const ends = isStory ? all(END_OF_POLE, text) : [];
  const [own = ""] = namesIn(all(TALL, text).find(({ pole }) => pole)?.pole ?? "");
  for (const [i, { foot, name }] of ends.entries()) {
    if (!foot) continue;
    const [base, top] = [story.get("point", name), ends[i ^ 1]];
    const named = story.find(own, "point");
    if (isKind(named, "point") && named.isOpen) story.equate(named, base);
    if (!top || top.foot) continue;
    const end = story.get("point", top.name);
    if (openParts([base, end]).size > 0) story.require(above(end, base));
    story.join(base, end);
  }
}

/** After the statement has been read. */
export function readUpright(text: string, story: Story): void {
  readPoles(text, story);
  let last: Point | undefined;
  let pole: { readonly foot: Point; readonly height: number } | undefined;
  for (const { text: sentence, at: start } of all(SENTENCE, text)) {
    if (story.isFlat && !MIRRORED.test(sentence)) continue;
    const [tall, down] = [first(TALL, sentence), first(DOWN, sentence)];
    const ends = namesIn(tall?.pole ?? "");
    const { known, sought } = pointsOf(`${sentence} ${ends.join(" ")}`, story);
    last = known.at(-1) ?? last;
    const [point, more] = sought;
    const foot = known.find(({ name }) => ends.includes(name)) ?? known[0] ?? last;
    if (tall && !point && foot) {
      pole = { foot, height: story.lengthOf(tall) };
      story.heed(start + tall.at, start + tall.end);
    }
    if (!point || more || !last) continue;
    const shaded = story.find(first(SHADOW, sentence)?.of ?? "", "point");
    const own = tall ? { foot: foot!, height: story.lengthOf(tall) } : TOP.test(sentence) ? pole : undefined;
    if (tall) story.heed(start + tall.at, start + tall.end);
    if (own) {
      const topAt = (at: Lookup) => add(at(own.foot), vec3(0, 0, own.height));
      story.equate(point, Thing.from("point", [own.foot], topAt));
      story.join(own.foot, point);
    } else if (isKind(shaded, "point")) {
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
    else if (down) {
      story.equate(point, footOf(last, story.surface("Oxy")));
      story.heed(start + down.at, start + sentence.length);
    }
  }
}
