/**
 * Where something is that moves evenly: "máy bay bay thẳng đều từ A đến B trong 20 phút. Vị trí của nó sau 5 phút tiếp theo là
 * C." Two places with their times tell all others.
 */
import { along } from "../../../space_model/geometry";
import { all, first, named, phrase } from "../../../text/phrase";
import { END, LABEL, said, say } from "../../../text/say";
import { between, footOf } from "../formulas";
import type { Story } from "../story";
import { isKind, openParts, Thing } from "../things";
import { axisUnitIn, inAxisUnits, metresOf } from "./units";
import { GROUND, NUMBER, numberOf, PATH_WORD, pointsOf, SENTENCE } from "./words";

const EVENLY = say`phút sau khi|thẳng đều|chuyển động đều|bay đều|giữ nguyên|(?:vận tốc|tốc độ|hướng)[^.;]{0,40} không đổi`;
const PARTS = phrase`[^.;?!,]{1,300}`;
/** "Lúc 8 giờ, máy bay ở A" */
const OPENING_TIME = say`^ (?:hỏi |vào )?(?:lúc|sau|trong)${END}[^A-Z]{1,30}$`;
const CLOCK = say`lúc ${named("hours", "\\d{1,2}")} (?:giờ|h)${END}(?: ${named("minutes", "\\d{1,2}")}(?: phút)?)?`;
const COUNT = named("count", "\\d{1,4}(?:[.,]\\d{1,3})?");
const UNIT = said("unit", "giây|phút|giờ|tiếng");
const LASTING = say`(?:sau|trong|hết|mất|thêm)(?: (?:khi|lúc) [^.,;\d⟨]{0,30}?)?(?: (?:vòng|khoảng|thời gian|đúng)){0,2} ${COUNT} ${UNIT}${END}`;
/** "sau khi cất cánh 10 giây", "10 giây kể từ lúc bay" */
const FROM_START = say`(?:sau|từ|kể từ|tính từ) (?:khi|lúc) (?:bắt đầu |máy bay |nó )?(?:cất cánh|xuất phát|khởi hành|bắt đầu|rời|bay|phóng|chuyển động|đi)${END}`;
/** "10 phút sau khi ở M" */
const AFTER = say`${COUNT} ${UNIT} sau khi (?:(?:máy bay|nó|tàu|ở|rời|qua|đi|bay|cất cánh|từ|khỏi|đến) ?){0,4}${named("from", LABEL)}${END}`;
const FROM_THERE = say`nữa${END}|tiếp${END}|kế tiếp|sau đó|giữ nguyên`;
const FROM = say`từ (?:(?:điểm|vị trí) )?${named("from", LABEL)}${END}`;
const PLACE = phrase`(?<![\p{L}\d'])${named("name", LABEL)}${END}`;
const MINUTES = new Map([
  ["giây", 1 / 60],
  ["phút", 1],
  ["giờ", 60],
  ["tiếng", 60],
]);

/** The parts of sentences; a time that opens one stays with what follows. */
function partsOf(text: string): string[] {
  const parts: string[] = [];
  for (const { text: part } of all(PARTS, text)) {
    const before = parts.at(-1);
    if (before !== undefined && OPENING_TIME.test(before)) parts[parts.length - 1] = `${before} ${part}`;
    else parts.push(part);
  }
  return parts;
}

/** The points of a journey with their times in minutes. */
function stopsIn(text: string, story: Story): Map<Thing<"point">, number> {
  const stops = new Map<Thing<"point">, number>();
  let now = 0;
  let last: string | undefined;
  const stopAt = (name: string | undefined, time: number): void => {
    const point = name && story.find(name, "point");
    if (isKind(point || undefined, "point") && !stops.has(point as Thing<"point">)) {
      stops.set(point as Thing<"point">, time);
      now = time;
    }
  };
  // "Tàu đang ở A. Sau 2 giờ nó ở B."
  const opening = text.search(/\d+ (?:giây|phút|giờ|tiếng)/u);
  const [opener] = all(PLACE, text.slice(0, Math.max(0, opening)));
  if (!FROM.test(text) && !CLOCK.test(text)) stopAt(opener?.name, 0);
  for (const part of partsOf(text)) {
    const [from] = all(FROM, part);
    stopAt(from?.from, now);
    const place = last;
    last = all(PLACE, part).at(-1)?.name ?? last;
    const after = first(AFTER, part);
    if (after) {
      const since = [...stops].find(([point]) => point.name === after.from)?.[1] ?? 0;
      const own = all(PLACE, part).find(({ name }) => name !== after.from);
      stopAt(own?.name, since + numberOf(after.count) * (MINUTES.get(after.unit.toLowerCase()) ?? 1));
      continue;
    }
    const [clock] = all(CLOCK, part);
    const [lasting] = all(LASTING, part);
    const length = lasting ? numberOf(lasting.count) * (MINUTES.get(lasting.unit.toLowerCase()) ?? 1) : 0;
    if (!clock && !lasting) continue;
    // "từ A đến B trong 30 giây. Sau 10 giây nó ở C": before it is at B
    const since = FROM_START.test(part) || !FROM_THERE.test(text) ? 0 : now;
    const time = clock ? 60 * numberOf(clock.hours) + Number(clock.minutes || 0) : since + length;
    const places = all(PLACE, part).filter(({ name }) => name !== from?.from);
    const { at } = clock ?? lasting!;
    const own = places.find((found) => found.at > at) ?? places.at(-1);
    // "… đến B, đến nơi lúc 7 giờ 30 phút"
    stopAt(own?.name ?? place, time);
  }
  return stops;
}

/** "rơi từ A theo phương thẳng đứng xuống đất tại B" */
const FALL = say`từ (?:(?:điểm|vị trí|đỉnh) )?${named("from", LABEL)}${END}[^.;]{0,60}thẳng đứng[^.;]{0,80}?(?:tại|ở|đến|là)${END} (?:(?:điểm|vị trí) )?${named("foot", LABEL)}${END}`;

const SHARE = say`(?:được|độ cao|ở|bằng) ${said("share", "\\d/\\d|(?:một )?nửa")},? (?:của )?(?:quãng|đoạn|chặng|đường|hành trình|độ dài|chiều)`;

/** "Khi đi được 1/3 quãng đường, nó ở điểm C" */
function readShares(text: string, story: Story): void {
  for (const { text: sentence } of all(SENTENCE, text)) {
    const found = first(SHARE, sentence);
    const word = found && first(PATH_WORD, sentence, found.end)?.word;
    const path = word ? story.path(word) : [...story.paths.values()].at(-1);
    const [from, to] = path?.formula?.parts ?? [];
    const [top = 1, under = 2] = found?.share.match(/\d/g)?.map(Number) ?? [];
    const { sought } = pointsOf(sentence, story);
    if (found && isKind(from, "point") && isKind(to, "point") && sought.length === 1)
      story.equate(sought[0]!, between(from, to, top / under));
  }
}

const GONE = say`(?:được|hết) (?:một )?(?:quãng đường|đoạn đường|đoạn)(?: (?:dài|là))? ${named("size", NUMBER)}(?![\d/])`;

/** "Khi đi được quãng đường 300 m thì đến B" */
function readLengths(text: string, story: Story): void {
  const path = [...story.paths.values()].at(-1);
  const start = path?.formula?.parts[0];
  if (!path || !isKind(start, "point")) return;
  for (const { text: sentence } of all(SENTENCE, inAxisUnits(text))) {
    const size = first(GONE, sentence)?.size;
    const { sought } = pointsOf(sentence, story);
    if (size && sought.length === 1) story.equate(sought[0]!, farOn(path, start, numberOf(size)));
  }
}

const farOn = (path: Thing<"line">, start: Thing<"point">, far: number): Thing<"point"> =>
  Thing.from("point", [start, path], (at) => along(at(start), at(path).along, far));

/** Tells the places that follow from others. */
export function readJourney(text: string, story: Story): void {
  for (const { from, foot } of all(FALL, text)) {
    const [start, end] = [story.find(from, "point"), story.find(foot, "point")];
    if (isKind(start, "point") && isKind(end, "point") && end.isOpen)
      story.equate(end, footOf(start, GROUND));
  }
  readShares(text, story);
  readLengths(text, story);
  const speed = speedIn(text);
  if (!EVENLY.test(text) && !speed) return;
  const stops = [...stopsIn(text, story)];
  if (speed) readSpeed(speed, stops, story);
  const [start, end] = stops.filter(([point]) => point.data ?? !point.isOpen);
  if (!start || !end || start[1] === end[1]) return;
  for (const [point, time] of stops)
    if (openParts([point]).size > 0)
      story.equate(point, between(start[0], end[0], (time - start[1]) / (end[1] - start[1])));
}

// ---------------------------------------------------------------------------------------------------------------
// "… theo hướng vectơ u với tốc độ 4,5 m/s"

const SPEED = say`(?:vận tốc|tốc độ)${END}[^.;⟨\d]{0,40}${named("count", "\\d{1,4}(?:[.,]\\d{1,3})?")} ?${said("length", "km|m")}/${said("time", "s|giây|phút|h|giờ")}${END}`;
const SPEED_TIMES = new Map([
  ["s", 1 / 60],
  ["giây", 1 / 60],
  ["phút", 1],
  ["h", 60],
  ["giờ", 60],
]);

/** How far it goes in a minute, as the axes count. */
function speedIn(text: string): number {
  const speed = first(SPEED, text);
  if (!speed) return 0;
  const unit = axisUnitIn(text) ?? metresOf(speed.length);
  return (
    (numberOf(speed.count) * metresOf(speed.length)) / (SPEED_TIMES.get(speed.time.toLowerCase()) ?? 1) / unit
  );
}

function readSpeed(speed: number, stops: readonly (readonly [Thing<"point">, number])[], story: Story): void {
  const path = [...story.paths.values()].at(-1);
  const start = path?.formula?.parts[0];
  if (!path || !isKind(start, "point")) return;
  const since = stops.find(([point]) => point === start)?.[1] ?? 0;
  for (const [point, time] of stops)
    if (point !== start && openParts([point]).size > 0)
      story.equate(point, farOn(path, start, speed * (time - since)));
}
