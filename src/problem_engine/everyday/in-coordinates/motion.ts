/**
 * Where something is at what time, if it goes on as it began: "bay thẳng đều từ A đến B trong 10 phút. Sau 5 phút tiếp theo nó ở C",
 * "xuất phát từ A với vectơ vận tốc v. Gọi B là vị trí của nó sau 3 giây".
 */
import { add, distance, length, scale, sub, type Vec3 } from "../../../common/vec3";
import { between, segmentBetween } from "../../story/formulas";
import { on } from "../../story/relations";
import type { Story } from "../../story/story";
import { isKind, isPoint, type Lookup, openParts, type Point, Thing } from "../../story/things";
import { all, first, named, phrase } from "../../text/phrase";
import { countOf, readTimes, TIMES } from "../../text/proportions";
import { END, LABEL, said, say, words } from "../../text/say";
import { stationsOf } from "./distances";
import { namesOf, pointsOf, SENTENCE, SIZE, SPEED } from "./words";

const secondsIn = (unit: string): number => (/^h|giờ|tiếng/i.test(unit) ? 3600 : /^p/i.test(unit) ? 60 : 1);
const UNIT = named("clock", "(?:giờ|phút|giây|tiếng|h|s)(?!\\p{L})");
const COUNT = words("\\d{1,4}(?:[.,]\\d{1,3})?|một|hai|ba|bốn|năm|sáu|bảy|tám|chín|mười|nửa");
const TIME = `${named("count", COUNT)}~${UNIT}` as const;
const LASTS = say`(?:(?:trong|mất|hết)(?: (?:vòng|khoảng|thời gian|đúng)){0,2}|thời gian (?:bay|đi|chạy) (?:là|bằng)) ${TIME}`;
/** "Sau 5 phút tiếp theo", "5 phút sau khi qua B" */
const AFTER = say`
  (?:
      ${TIME} ${named("next", "(?:tiếp theo|nữa|sau(?: đó)?)")}
      |sau(?: (?:khi|khoảng|thời gian|đúng|bay|đi|chạy|được|tiếp|thêm|(?:qua|rời|đến|tới) ${LABEL})){0,4} ${TIME}
        ${named("next", "(?:~(?:tiếp theo|nữa|tiếp|sau đó))?")}
    )${END}
`;
const SINCE = say`sau(?: \p{Ll}+){0,5} (?:qua|rời|từ|đến|tới|ở) (?:(?:điểm|vị trí) )?${named("name", LABEL)}${END}`;
const PER = say`(?:km|m) ?/ ?${UNIT}`;
/** "cứ mỗi phút vị trí của nó thay đổi theo vectơ u" */
const EACH = say`(?:mỗi|từng) ${UNIT}`;
const FAST = say`(?:tốc độ|vận tốc)[^.;⟨\d]{0,40}${SPEED}${UNIT}`;

const inSeconds = ({ count, clock }: { readonly count: string; readonly clock: string }): number =>
  (/nửa/iu.test(count) ? 0.5 : (countOf(count) ?? Number(count.replace(",", ".")))) * secondsIn(clock);

const CLOCK =
  `(?:${words("(?:lúc|đến|tới)")} ${named("hour", "\\d{1,2}")}~(?:giờ|h)(?:~${named("minute", "\\d{1,2}")}(?:~phút)?)?
    |${words("(?:lúc|khi|tại thời điểm|ở thời điểm)")} t~=~${named("hour", "\\d{1,3}")}(?:~(?:giây|phút|giờ|s|h))?)(?!\\p{L})` as const;
const STOP = `${named("name", LABEL)}${END}` as const;
const THERE = words("(?:(?:ở|tại|đến|tới) (?:(?:vị trí|điểm) )?|(?:vị trí|điểm) )");
/** "lúc 8 giờ tàu ở A", "đến B lúc 9 giờ", "C là vị trí của tàu lúc 10 giờ" */
const AT_TIME = [
  phrase`${CLOCK}[^.;⟨]{0,60}? ${THERE}${STOP}`,
  phrase`${THERE}${STOP}(?:~⟨\d+⟩)?~${CLOCK}`,
  phrase`${STOP}~${words("là vị trí")}[^.;⟨]{0,60}? ${CLOCK}`,
];

/** "lúc 8 giờ ở A, lúc 8 giờ 10 phút ở B, lúc 8 giờ 20 phút ở C" */
function readClock(text: string, story: Story): void {
  const stops = AT_TIME.flatMap((form) => all<"hour" | "minute" | "name">(form, text)).flatMap(
    ({ hour, minute, name, at, end }) => {
      story.heed(at, end);
      const point = story.find(name, "point");
      return isKind(point, "point") ? [{ point, time: 60 * Number(hour) + Number(minute || 0) }] : [];
    },
  );
  const [one, two, ...more] = stops;
  if (!one || !two || one.time === two.time) return;
  for (const { point, time } of more)
    story.equate(point, between(one.point, two.point, (time - one.time) / (two.time - one.time)));
}

const ANY_CLOCK = phrase`${CLOCK}`;
/** How often "mỗi giờ" has come: "Lúc 8 giờ ở A. Mỗi giờ đi 3 km, đến 10 giờ thì ở B" */
export function countRounds(sentence: string, before: string): number {
  const [each, after] = [first(EACH, sentence), first(AFTER, sentence)];
  const hours = all<"hour" | "minute">(ANY_CLOCK, before + sentence);
  const [from = NaN, to = NaN] = hours.slice(-2).map((at) => 60 * Number(at.hour) + Number(at.minute || 0));
  return each ? (after ? inSeconds(after) : 60 * (to - from)) / secondsIn(each.clock) : 1;
}

const CLAUSE = phrase`(?:[^.;,?!]|[.,](?=\d)){1,400}`;
/** "Máy bay ở A. Hai phút sau nó ở B, sau hai phút nữa thì đến C" */
function readStops(text: string, story: Story): void {
  const stops: { readonly point: Point; readonly time: number }[] = [];
  let [time, isTimed] = [0, false];
  for (const { text: clause, at } of all(CLAUSE, text)) {
    const after = first(AFTER, clause);
    if (after) {
      [time, isTimed] = [(after.next ? time : 0) + inSeconds(after), true];
      story.heed(at + after.at, at + after.end);
    }
    const point = story.find(namesOf(clause).at(-1) ?? "", "point");
    if (!isKind(point, "point") || (!isTimed && stops.length > 1)) continue;
    // Before the first time is told, only the last place counts.
    if (!isTimed) stops.length = 0;
    stops.push({ point, time });
    isTimed = false;
  }
  const [one, two, ...more] = stops;
  if (!one || !two || one.time === two.time || openParts([one.point, two.point]).size > 0) return;
  for (const { point, time } of more)
    if (openParts([point]).size > 0) story.equate(point, between(one.point, two.point, time / two.time));
}

const WHOLE_WAY =
  "(?:(?:quãng|chặng|đoạn|cả|con|sợi|chiều dài|độ dài) ){0,2}(?:đường(?! (?:thẳng|tròn|cao|kính|chéo))|dây|cáp|hành trình|lộ trình|chiều dài)";
/** "đi được 900 m" */
const WAY_GONE = say`
  (?:đi|bay|chạy|di chuyển|trượt|bò|bơi|lăn|leo) (?:(?:được|hết|qua|thêm|đúng|khoảng|đoạn) ){1,3}
    (?:${SIZE}|${named("size", "\\d{1,5}(?:[.,]\\d{1,4})?")} đơn vị${END})
    (?! (?:theo|về|sang|lên|xuống|dọc|song)${END})
`;
const SHARE_GONE = say`
  ${said("left", "(?:(?<!\\p{L})còn (?:(?:lại|cách|đích|phải|đi|thêm|đúng) ){0,3})?")}
    (?=(?:một )?nửa|\p{Ll}+ phần|\d+ ?/)${named("share", TIMES)} ${WHOLE_WAY}${END}
  |giữa (?:${WHOLE_WAY}|chừng)${END}
  |(?:đến|tới|ở|tại) (?:(?:đúng|ngay) )?chính giữa(?= ?(?:[.,;]|$|(?:thì|và|rồi|nó|họ)${END}))
`;

const shareOf = ({ share = "", left = "" }: { readonly share?: string; readonly left?: string }): number => {
  const told = share ? readTimes(share) : 0.5;
  return left ? 1 - told : told;
};

/** "Khi đi được 1/3 quãng đường, máy bay ở C", "dừng ở chính giữa đường bay, tại M" */
function readShares(text: string, story: Story, from: Point, to: Point): void {
  for (const { text: sentence, at } of all(SENTENCE, text)) {
    const far = first(WAY_GONE, sentence);
    const gone = far ?? first(SHARE_GONE, sentence);
    const [point, more] = gone ? pointsOf(sentence, story).sought : [];
    if (!gone || !point || more) continue;
    story.heed(at + gone.at, at + gone.end);
    if (!far) story.equate(point, between(from, to, shareOf("share" in gone ? gone : {})));
    else {
      const way = (at: Lookup) =>
        scale(sub(at(to), at(from)), story.lengthOf(far) / distance(at(from), at(to)));
      story.equate(
        point,
        Thing.from("point", [from, to], (at) => add(at(from), way(at))),
      );
    }
  }
}

const TOWARDS_EACH_OTHER = say`
  (?:về phía nhau|ngược chiều|(?:lại|đến) gần nhau|hướng về nhau|(?:đến|tới|đi|chạy|bơi) gặp nhau)${END}
`;
const AS_FAST = say`(?:tốc độ|vận tốc)[^.;]{0,40} (?:bằng|như) nhau${END}|cùng (?:một )?(?:tốc độ|vận tốc)${END}`;
const MEET_AT = say`(?:gặp|cắt) (?:nhau|[^.;,⟨]{1,12}) (?:ở|tại)${END}`;
/** "Hai bạn đi về phía nhau với tốc độ bằng nhau và gặp nhau tại G": halfway */
function readMeeting(text: string, story: Story): void {
  if (!TOWARDS_EACH_OTHER.test(text) || !AS_FAST.test(text)) return;
  for (const { text: sentence, at } of all(SENTENCE, text)) {
    const [place, more] = MEET_AT.test(sentence) ? pointsOf(sentence, story).sought : [];
    const [one, other, third] = stationsOf(sentence, text.slice(0, at), story);
    if (!place || more || !one || !other || third) continue;
    story.equate(place, between(one, other, 0.5));
    story.heed(at, at + sentence.length);
  }
}

const RESTS = say`
  (?:dừng|nghỉ|đỗ|đậu|hỏng|hết xăng)(?: (?:lại|chân|tạm|nghỉ|máy)){0,2} (?:ở|tại) (?:(?:điểm|vị trí) )?
    ${named("name", LABEL)}${END}
`;
/** "Tàu đi từ A đến B thì dừng lại ở C cách A 5 km": on its way */
function readRests(text: string, story: Story, from: Point, to: Point): void {
  for (const { name } of all(RESTS, text)) {
    const point = story.find(name, "point");
    if (isPoint(point) && point.isOpen) story.require(on(point, segmentBetween(from, to)));
  }
}

/** After the statement has been read. */
export function readMotion(text: string, story: Story): void {
  readClock(text, story);
  readMeeting(text, story);
  const [from, to] = [...story.paths.values()].at(-1)?.formula?.parts ?? [];
  if (!isPoint(from) || !isKind(to, "point", "vector")) {
    readStops(text, story);
    return;
  }
  const end = isPoint(to) ? to : undefined;
  if (end) readShares(text, story, from, end);
  if (end) readRests(text, story, from, end);
  const stepAt = (at: Lookup): Vec3 => (end ? sub(at(end), at(from)) : at(to as Thing<"vector">));
  // "Sau 2 giờ tàu đi từ A đến B"
  const isWhole = (sentence: string): boolean =>
    [from, to].every(({ name }) => namesOf(sentence).includes(name)) &&
    pointsOf(sentence, story).sought.length === 0;
  const way = end && all(SENTENCE, text).find((sentence) => isWhole(sentence.text));
  const lasts = end && (first(LASTS, text) ?? (way && first(AFTER, way.text)));
  const speed = first(FAST, text);
  if (end && !lasts && !speed) return;
  const clock = (first(PER, text) ?? first(EACH, text))?.clock;
  const lasted = lasts ? inSeconds(lasts) : 0;
  /** How often `way` is gone in a second. */
  const paceAt = (at: Lookup): number => {
    if (lasted > 0) return 1 / lasted;
    if (speed) return story.lengthOf(speed) / secondsIn(speed.clock) / length(stepAt(at));
    return 1 / secondsIn(clock ?? first(AFTER, text)?.clock ?? "s");
  };
  let gone = 0;
  for (const { text: sentence } of all(SENTENCE, text)) {
    const { sought } = AFTER.test(sentence) ? pointsOf(sentence, story) : { sought: [] };
    // "Sau 2 phút máy bay đến B, sau 4 phút đến C", "M, N là vị trí của nó sau 1 giây và sau 3 giây"
    const times = all(AFTER, sentence);
    if (times.length !== sought.length) continue;
    for (const [i, after] of times.entries()) {
      const since = first(SINCE, sentence.slice(after.at))?.name;
      const isLater =
        since !== from.name && (after.next !== "" || (since !== undefined && since === end?.name));
      gone = inSeconds(after) + (isLater ? Math.max(gone, lasted) : 0);
      const time = gone;
      const placeAt = (at: Lookup): Vec3 => add(at(from), scale(stepAt(at), time * paceAt(at)));
      story.join(from, sought[i]!);
      story.equate(sought[i]!, Thing.from("point", [from, to], placeAt));
    }
  }
}
