/**
 * How far a place is from several stations that are told together: "ba trạm đo được khoảng cách đến tàu lần lượt là 5 km, 4 km và 3 km",
 * "cả ba bạn đi đến đó xa như nhau", "trạm A cách tàu 5 km, trạm B cách nó 4 km".
 */
import { distance } from "../../../common/vec3";
import type { Story } from "../../story/story";
import { type Lookup, openParts, type Point } from "../../story/things";
import { all, first, named, phrase } from "../../text/phrase";
import { countOf } from "../../text/proportions";
import { END, said, say } from "../../text/say";
import { ANY_POINT, pointsOf, SENTENCE } from "./words";

const FAR = say`(?:khoảng cách|cách|xa|gần|quãng đường|đoạn đường|đường đi|đi|chạy)${END}`;
const ALIKE = say`
  (?:xa|gần|dài|ngắn|đều|khoảng(?: cách)?|(?:quãng |đoạn |con )?đường(?: đi)?|cách)${END}[^.;]{0,120}?
    (?:như|bằng|giống) nhau${END}
  |(?:cùng|đúng) (?:một )?(?:khoảng(?: cách)?|quãng đường)${END}
  |cách đều${END}
`;
/** "cùng nhận được tín hiệu tại một thời điểm": what comes from there has gone as far to each of them. */
const AT_ONCE = say`
  (?:tín hiệu|âm(?: thanh)?|tiếng|sóng)${END}[^.;]*(?:
      cùng (?:một )?lúc
      |(?:cùng|một) (?:một )?(?:thời điểm|khoảng thời gian|thời gian)
      |đồng thời
    )${END}
  |(?:cùng (?:một )?lúc|đồng thời|cùng (?=nhận|nghe|bắt|thu))${END}[^.;]*(?:tín hiệu|âm(?: thanh)?|tiếng|sóng)${END}
`;
const NUMBER =
  `${named("size", "\\d{1,5}(?:[.,]\\d{1,4})?")}(?:~${named("unit", "(?:km|m|mét|dm|cm|đơn vị|hải l[íý])(?!\\p{L}|~[/^²³])")})?` as const;
const A_NUMBER = phrase`(?<![\p{L}\d'⟨,.]|[\p{L}\d'] ?[,.])${NUMBER}(?![\p{L}\d⟩]|~[/°%]|[,.]\d)`;
const PLAIN = "\\d{1,5}(?:[.,]\\d{1,4})?(?:~(?:km|m|mét|dm|cm|đơn vị|hải l[íý])(?!\\p{L}))?";
/** "lần lượt là 5 km, 4 km và 3 km" */
const EACH_ITS_OWN = say`
  (?:lần lượt|theo thứ tự|tương ứng)${END}[^.;⟨\dA-Z]{0,40}
    ${named("sizes", `${PLAIN}(?:~(?:,~và|,|và|;)~${PLAIN}){1,5}`)}(?![\d\p{L}])
`;
/** "cả ba bạn", "hai làng", "mỗi người", "ai cũng" */
const GROUP = say`
  (?<!\p{L})(?:${said("count", "hai|ba|bốn|năm")}|các|mỗi|mọi|ai|họ|chúng|những)${END}(?! (?:đường|trục|khoảng|cách))
`;

/** "cách mỗi xưởng đúng 9 km" */
const OF_EACH = say`
  (?:khoảng cách|cách)${END}[^.;⟨\d]{0,60}?(?:mỗi|đều|cùng|cả (?:hai|ba|bốn)|từng)${END}[^.;⟨\d]{0,40}?
    ${named("sizes", PLAIN)}(?![\d\p{L}])
`;

const sizesIn = (text: string, story: Story): number[] => {
  const told = all(A_NUMBER, text);
  const last = told.findLast(({ unit }) => unit)?.unit ?? "";
  return told.map(({ size, unit }) => story.lengthOf({ size, unit: unit || last }));
};

const isAt = (place: Point, station: Point, size: number) => ({
  things: [place, station],
  dimension: 2 as const,
  misses: (at: Lookup) => [distance(at(place), at(station)) ** 2 - size ** 2],
});
const isAsFar = (place: Point, one: Point, other: Point) => ({
  things: [place, one, other],
  dimension: 2 as const,
  misses: (at: Lookup) => [distance(at(place), at(one)) ** 2 - distance(at(place), at(other)) ** 2],
});

/** The points of which a sentence speaks together: those that it names, or those that were named last before it. */
export function stationsOf(sentence: string, before: string, story: Story): readonly Point[] {
  const own = pointsOf(sentence, story).known;
  const group = first(GROUP, sentence);
  if (own.length > 1 || !group) return own;
  const count = countOf(group.count);
  const isMeant = ({ length }: readonly Point[]) => (count ? length === count : length > 1);
  const told = all(SENTENCE, before).map(({ text }) => pointsOf(text, story).known);
  // "Trạm A …; trạm B …; E nằm ở phía bắc hai trạm"
  return [pointsOf(before, story).known, ...told].findLast(isMeant) ?? [];
}

/** "trạm A cách tàu 5 km, trạm B đo được 4 km": each station with the size that stands behind it */
function pairsIn(sentence: string, story: Story): readonly (readonly [Point, number])[] {
  const known = pointsOf(sentence, story).known;
  const stations = all(ANY_POINT, sentence).filter(({ name }) => known.some((one) => one.name === name));
  return stations.flatMap(({ name, end }, i) => {
    const [size, more] = sizesIn(sentence.slice(end, stations[i + 1]?.at), story);
    const station = known.find((one) => one.name === name)!;
    return size !== undefined && more === undefined ? [[station, size] as const] : [];
  });
}

/** "Trạm A cách tàu 5 km; trạm B cách nó 4 km" */
const WHOLE_SENTENCE = phrase`(?:[^.?!]|[.](?=\d)){1,900}`;

/** After the statement has been read. */
export function readDistances(text: string, story: Story): void {
  for (const { text: sentence, at: start } of [...all(SENTENCE, text), ...all(WHOLE_SENTENCE, text)]) {
    const atOnce = first(AT_ONCE, sentence);
    const far = atOnce ?? first(FAR, sentence);
    if (!far) continue;
    const own = pointsOf(sentence, story).sought;
    const [place, more] = own.length > 0 ? own : pointsOf(text, story).sought;
    const isRead = (station: Point) =>
      story.conditions.some(({ things }) => {
        const parts = openParts(things);
        return things.includes(station) && [...openParts([place!])].some((part) => parts.has(part));
      });
    const stations = place && !more ? stationsOf(sentence, text.slice(0, start), story) : [];
    if (!place || stations.length === 0 || stations.some(isRead)) continue;
    const [told, alike] = [first(EACH_ITS_OWN, sentence), atOnce ?? first(ALIKE, sentence)];
    const sizes = sizesIn(told?.sizes ?? "", story);
    const same = told ? [] : sizesIn(first(OF_EACH, sentence)?.sizes ?? "", story);
    const ways = told ? [] : pairsIn(sentence, story);
    const from = Math.min(far.at, ...all(ANY_POINT, sentence).map(({ at }) => at));
    if (told && sizes.length === stations.length)
      for (const [i, station] of stations.entries()) story.require(isAt(place, station, sizes[i]!));
    else if (same.length === 1 && stations.length > 1)
      for (const station of stations) story.require(isAt(place, station, same[0]!));
    else if (alike && stations.length > 1 && ways.length === 0)
      for (const other of stations.slice(1)) story.require(isAsFar(place, stations[0]!, other));
    else if (ways.length > 1 && ways.length === stations.length)
      for (const [station, size] of ways) story.require(isAt(place, station, size));
    else continue;
    story.heed(start + from, start + sentence.length);
    for (const station of stations) story.join(station, place);
  }
}
