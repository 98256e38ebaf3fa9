/**
 * Reads text into a story, after it has been said in the words that the grammar knows: sentence by sentence (`readOn`), as plane figures
 * and solids are read, or a whole statement in coordinates (`readStory`). There what is asked for is read like what is given, since "tìm
 * tọa độ hình chiếu H của A trên d" tells where H is.
 */

import { readEvents, readStage } from "../everyday/in-coordinates";
import { EVERYDAY_WORDINGS } from "../everyday/in-coordinates/wordings";
import { type Data, MARK, takeData } from "../story/data";
import { coordinateSentence } from "../story/equations";
import { Story } from "../story/story";
import { all, named, phrase, rewrite } from "../text/phrase";
import { applyRepairs, type Repair } from "../text/repair";
import { END, LABEL, listOf, namesIn, say } from "../text/say";
import { tellUsualNames } from "./conics";
import { FILLERS } from "./fillers";
import { FLAT_WORDINGS } from "./flat-wordings";
import { fixPoints, showMovers } from "./loci";
import { BELONGS } from "./reader-words";
import { StatementReader } from "./statement";
import { USUAL_WORDINGS } from "./wordings";
import { IS_AHEAD } from "./wordings/sides";

/** No statement in coordinates has more characters, equations not counted. */
const LONGEST = 3000;

/** "bán kính (là) R", "giá trị của T", "V là thể tích", and what lengths are sought in */
const SIZE =
  "(?:bán kính|đường kính|thể tích|diện tích|chu vi|biểu thức|giá trị|tổng|(?<!(?:đèn|tín|biển|kí|ký) )hiệu|(?<!quỹ )tích|khoảng cách)";
const QUANTITIES = [
  say`${SIZE} (?:(?:lớn|nhỏ) nhất )?(?:của |là )?(?:biểu thức )?${named("name", LABEL)}${END}`,
  say`
    (?<![\p{L}\d'])${named("name", LABEL)}(?:(?:,| và) [a-z])? (?:lần lượt |theo thứ tự )?(?:là|=) (?:độ dài )?
      (?:các )?${SIZE}
  `,
  // "Tính MA theo R"
  say`theo (?:[a-z](?:,| và) )?${named("name", "R")}${END}`,
];
const NAMED_POINTS = say`(?:tại|điểm|điểm thứ hai|(?<!kính )là) ${named("name", "R")}${END}(?! ?=)`;
export function quantitiesIn(prose: string): ReadonlySet<string> {
  const found = new Set(QUANTITIES.flatMap((form) => all(form, prose).map(({ name }) => name)));
  // "(O; R) …, cắt (O) tại điểm thứ hai R"
  for (const { name } of all(NAMED_POINTS, prose)) found.delete(name);
  return found;
}
/** "Tìm tọa độ các điểm M, N" */
const WANTED = say`
  (?:tìm|xác định|tính)(?: (?:tọa độ|vị trí|tất cả|những|các|hai|ba|của|điểm|đỉnh)){0,5} ${named("names", listOf(`${LABEL}${END}`, 1))}
`;
const IS_ORIGIN = say`
  O${END} (?:là|trùng(?: với)?) gốc
  |gốc (?:tọa độ )?(?:(?:là|tại|trùng với|trùng) )?O${END}
  |(?:chọn|gắn|đặt|lập|vẽ|xét)\s{1,3}(?:với|sao cho|có|mà)${END}
    (?= (?:điểm )?O${END} (?:là|trùng)|[^.;]{1,60} tia O[xy]${END})
`;
/** "Chọn hệ trục Oxyz sao cho …": O is its origin, whatever else it may be. */
const OWN_FRAME = say`(?:chọn|gắn|đặt|vẽ|lập|xét|xây dựng) (?:\p{L}+ ){0,4}hệ (?:trục|tọa độ)${END}`;
/** What stands on it or flies over it is nowhere told to be above. */
const ON_GROUND = say`
  (?:mặt|trên) (?:đất|sàn|nền)${END}
  |máy bay
  |drone
  |flycam
  |khinh khí cầu
  |trực thăng
  |(?<!\p{L})(?:thẳng đứng|cột|tháp|cần cẩu|ăng-?ten|cọc|(?:tòa|ngôi|nền|mái) nhà)${END}
`;
const IN_ROOM = say`(?:hai|các) (?:bức )?tường${END}|góc (?:phòng|nhà|tường)${END}|${IS_AHEAD}`;
/** Of the upper half of a figure, whose ground is the axis. */
const STANDS_ON_AXIS = say`
  nửa trên${END}
  |(?:hầm|cổng|vòm|mái|cột|tháp)${END}
  |(?:Ox|trục hoành)${END}[^.;]{0,30} mặt (?:đất|nước|đường|sàn)${END}
  |mặt (?:đất|nước|đường|sàn)${END}[^.;]{0,30} (?:Ox|trục hoành)${END}
`;
/** "hình vuông ABCD tâm O" */
const NOT_ORIGIN = phrase`
  (?:[Gg]iao điểm|[Gg]ọi) O(?! là gốc)${END}
  |(?:hình|tam giác|(?<!tròn )đáy)(?! cầu| nón| trụ)[^.;]{0,30} tâm O${END}
  |(?<!\p{L})(?<!(?:sao cho|để|tâm|qua|từ|tới|đến|và) )O là (?!gốc|(?:vị trí|nơi|chỗ|trạm|đài|nhà|trường|trung tâm)(?!\p{L}))
`;

const ANY_DATA = phrase`${MARK}`;

const WORDINGS: readonly Repair[] = [...FILLERS, ...EVERYDAY_WORDINGS, BELONGS, ...USUAL_WORDINGS];

/** In the words that the readers know. */
const sayPlainly = (prose: string): string => applyRepairs(prose.slice(0, LONGEST), WORDINGS);

/** Neighbouring words that are unknown, and how often they stand before that. */
export interface Unknown {
  readonly words: string;
  readonly earlier: number;
}

/** "Dựng đường cong Peano": whatever that is, the figure lacks it. */
const BUILDS = say`(?:vẽ|lấy|dựng|gọi)(?: (?:một|thêm|các|hai|ba))? ?$`;
/** "SA không vuông góc với đáy" tells the contrary of what is read. */
const DENIES = say`(?:không|chưa|chẳng|khác|trừ)${END}`;
/** "4a", "60", "song song": what nobody has read of these would change the figure, however complete it seems without. */
const SIZES_OR_RELATES = say`
  (?<![\p{L}\d.,])(?:√?\d[\d.,]*)?(?:√\(?\d+\)?)?[.·]?[a-zR](?:√\(?\d+\)?)?(?:/\d+)?(?![\p{L}\d)])
  |\d
  |[=<>≤≥⊥∥]|//
  |(?:song song|vuông góc|vuông|cân|đều|gấp|tỉ (?:số|lệ)|đối xứng|tiếp xúc|nội|ngoại|quanh|thẳng hàng|đồng quy|trung điểm|kích thước|chu vi|(?:diện|thể) tích)${END}
`;

/** Reads one more sentence of a story, and gives the words that it doesn't know: then nothing of it counts. `isEmpty` hears of each, and of what stands around it. */
export function readOn(
  sentence: string,
  story: Story,
  isEmpty: (word: string, rest: string, before: string) => boolean,
): readonly Unknown[] {
  // Without axes x is a length: "AM = DN = x"
  const plain = coordinateSentence(sentence);
  const { prose, data } = story.hasAxes ? takeData(plain) : { prose: plain, data: [] };
  const text = sayPlainly(prose);
  const unknown: { at: number; end: number }[] = [];
  story.attempt(() => {
    for (const { word, at } of new StatementReader(text, story, data).read()) {
      const end = at + word.length;
      const last = unknown.at(-1);
      if (isEmpty(word, text.slice(end), text.slice(0, at))) continue;
      if (last && text.slice(last.end, at).trim() === "") last.end = end;
      else unknown.push({ at, end });
    }
    const tellsMore = ({ at, end }: { at: number; end: number }) =>
      DENIES.test(text.slice(at, end)) ||
      SIZES_OR_RELATES.test(text.slice(at, end)) ||
      (BUILDS.test(text.slice(0, at)) && !/^\s*hình$/u.test(text.slice(at, end)));
    if (story.passesOver && !unknown.some(tellsMore)) unknown.length = 0;
    return unknown.length === 0;
  });
  // "Trên đó" in the next sentence means what this one told.
  if (unknown.length > 0) story.spoken = [];
  return unknown.map(({ at, end }) => {
    const words = text.slice(at, end);
    return { words, earlier: text.slice(0, at).split(words).length - 1 };
  });
}

/** The statement without its numbers, in the words that the readers know. */
export const proseOf = ({ prose }: Data, isFlat: boolean): string =>
  isFlat ? applyRepairs(sayPlainly(prose), FLAT_WORDINGS) : sayPlainly(prose);

/** O may be the middle of a figure that lies elsewhere: "hình vuông ABCD tâm O". */
export function mayLeaveOrigin(told: Data, isFlat: boolean): boolean {
  const prose = proseOf(told, isFlat);
  return !IS_ORIGIN.test(prose) && !OWN_FRAME.test(prose) && NOT_ORIGIN.test(prose);
}

export function readStory(told: Data, isFlat = false, isOrigin = !mayLeaveOrigin(told, isFlat)): Story {
  const [prose, { data, texts }] = [proseOf(told, isFlat), told];
  const story = new Story(isOrigin, quantitiesIn(prose), isFlat);
  story.wanted = new Set(all(WANTED, prose).flatMap(({ names }) => namesIn(names)));
  readStage(prose, story, data);
  new StatementReader(prose, story, data).read();
  if (!isFlat && (IN_ROOM.test(told.prose) || IN_ROOM.test(prose))) story.stayAbove(true);
  // "Thang đứng trên mặt đất là tia Ox" has become "trên tia Ox".
  else if (
    isFlat
      ? STANDS_ON_AXIS.test(told.prose) || STANDS_ON_AXIS.test(prose)
      : OWN_FRAME.test(prose) || ON_GROUND.test(prose)
  )
    story.stayAbove();
  story.standAhead(isFlat && OWN_FRAME.test(told.prose));
  if (isFlat) fixPoints(prose, story);
  showMovers(told.prose, prose, story);
  readEvents(prose, story);
  for (const { text } of story.unread) if (!story.lacks.some((lack) => lack.includes(text))) story.lack(text);
  if (isFlat) tellUsualNames(story);
  for (const { mark } of all(ANY_DATA, prose)) {
    const i = Number(mark.slice(1, -1));
    if (isFlat && !data[i]!(story.letter)) story.refuse(`no equation of a figure: ${texts[i]}`);
    if (!story.used.includes(mark)) story.ask(texts[i]!);
  }
  // "A ⟨0⟩" stood there as "A(1; 2)".
  const withData = (text: string) =>
    rewrite(text, ANY_DATA, ({ mark }) => texts[Number(mark.slice(1, -1))]!).replace(
      /(?<=\p{L}['\d]?) (?=\([-\d])/gu,
      "",
    );
  for (const [i, sentence] of story.lacks.entries()) story.lacks[i] = withData(sentence);
  for (const question of story.supposed) question.text = withData(question.text);
  for (const tell of story.late.splice(0)) tell();
  story.finish();
  return story;
}
