/**
 * What lies level at a told height, and what flies or dives through such a height: "ở độ cao 1 km có một lớp mây nằm ngang", "nó bay qua độ
 * cao 3 m ở điểm C", "ở độ sâu 5 m thợ lặn gặp con cá tại C".
 */
import { add, vec3 } from "../../../common/vec3";
import { crossing } from "../../story/formulas";
import { on } from "../../story/relations";
import type { Story } from "../../story/story";
import { isPoint, openParts, Thing } from "../../story/things";
import { all, first, named } from "../../text/phrase";
import { END, LABEL, said, say } from "../../text/say";
import { MOVER, namesOf, pointsOf, SENTENCE, SIZE } from "./words";

const HEIGHT = say`
  (?:
      độ (?:cao|${said("deep", "sâu")})
      |cách (?:mặt )?(?:đất|nước|biển|sàn|nền)
      |cao (?:hơn )?(?:so với )?(?:mặt )?(?:đất|nước|biển|sàn|nền)?
    )(?: (?:là|bằng|đúng|khoảng|còn|một)){0,2} ${SIZE}
`;
const IS_LEVEL = say`
  nằm ngang${END}
  |(?:song song|bằng phẳng) (?:với )?mặt (?:đất|nước|sàn|biển)${END}
  |(?:lớp|tầng|tấm|mặt|trần) [^.;,⟨A-Z]{0,24}(?:ngang|phẳng)${END}
`;

const ALL_FLY = say`(?:hai|ba|các|cả) (?:chiếc |con )?(?:${MOVER})${END}[^.;,⟨A-Z]{0,40}(?:cùng|đều|ở|bay)${END}`;
/** "Hai máy bay đang bay cùng độ cao 10 km. Máy bay thứ nhất ở A, …" */
function readCommonHeight(text: string, story: Story): void {
  for (const { text: sentence, at: start } of all(SENTENCE, text)) {
    const told = ALL_FLY.test(sentence) ? first(HEIGHT, sentence) : undefined;
    if (!told || namesOf(sentence).some((name) => name !== "O")) continue;
    const plane = Thing.at("plane", { normal: vec3(0, 0, 1), offset: story.lengthOf(told) });
    for (const point of pointsOf(text, story).sought) if (point.isOpen) story.require(on(point, plane));
    story.heed(start + told.at, start + told.end);
  }
}

const RIGHT_ABOVE = say`
  (?:
      độ (?:cao|sâu)
      |cách (?:mặt )?(?:đất|nước|biển|sàn|nền)
      |cao (?:hơn )?(?:so với )?(?:mặt )?(?:đất|nước|biển|sàn|nền)?
    )(?: (?:là|bằng|đúng|khoảng|còn|một)){0,2} ${SIZE}[^.;,⟨A-Z\d]{0,20}? ${said("side", "trên|dưới")} (?:điểm )?
    ${named("foot", LABEL)}${END}
`;
const CALLED = say`${named("name", LABEL)} là (?:vị trí|điểm|nơi|chỗ)${END}`;
/** "Tàu ngầm ở độ sâu 200 m, ngay dưới điểm A. Gọi S là vị trí tàu ngầm" */
function readRightAbove(text: string, story: Story): void {
  for (const { text: sentence, at: start } of all(SENTENCE, text)) {
    const told = first(RIGHT_ABOVE, sentence);
    const [own, more] = told ? pointsOf(sentence, story).sought : [];
    const foot = story.find(told?.foot ?? "", "point");
    const point = own ?? story.find(first(CALLED, text)?.name ?? "", "point");
    if (!told || more || !isPoint(foot) || !isPoint(point) || !point.isOpen) continue;
    const height = (/dưới/iu.test(told.side) ? -1 : 1) * story.lengthOf(told);
    story.equate(
      point,
      Thing.from("point", [foot], (at) => add(at(foot), vec3(0, 0, height))),
    );
    story.join(foot, point);
    story.heed(start + told.at, start + told.end);
  }
}

/** After the statement has been read. */
export function readLevels(text: string, story: Story): void {
  if (!story.isFlat) readCommonHeight(text, story);
  if (!story.isFlat) readRightAbove(text, story);
  const path = [...story.paths.values()].at(-1);
  for (const { text: sentence, at: start } of path ? all(SENTENCE, text) : []) {
    const told = first(HEIGHT, sentence);
    const [point, more] = told ? pointsOf(sentence, story).sought : [];
    if (!told || more || openParts([path!]).size > 0) continue;
    const height = (told.deep ? -1 : 1) * story.lengthOf(told);
    const level = story.isFlat
      ? Thing.at("line", { at: vec3(0, height, 0), along: vec3(1, 0, 0) })
      : Thing.at("plane", { normal: vec3(0, 0, 1), offset: height });
    const isLevel = IS_LEVEL.test(sentence);
    if (isLevel) story.add(level);
    else if (!isPoint(point)) continue;
    if (isPoint(point)) story.equate(point, crossing(path!, level));
    story.heed(start, start + sentence.length);
  }
}
