/**
 * Places told by steps: "trục Ox hướng về phía nam, Oy về phía đông. Khinh khí cầu ở vị trí A cách O 2 km về phía nam và 1 km
 * về phía đông, cách mặt đất 0,5 km", "Từ P đi sang phải 4 đơn vị rồi lên 3 đơn vị thì tới Q".
 */
import { add, vec3 } from "../../../common/vec3";
import { all, named, phrase } from "../../text/phrase";
import { END, LABEL, said, say } from "../../text/say";
import type { Story } from "../things/story";
import { isPoint, openParts, Thing } from "../things/things";
import { namesOf, pointsOf, SENTENCE } from "./words";

type Axis = "x" | "y" | "z";

/** Half a turn on lies the opposite way. */
const AROUND = ["nam", "đông", "bắc", "tây"];
const WAY = said("way", "phải|trái|lên|xuống|nam|bắc|đông|tây");
const AXIS = say`O${named("axis", "[xyz]")}${END}[^.;,\d]{0,40}? (?:(?:về|theo|hướng|phía|bên|chính) ){1,4}${WAY}${END}`;
const SIZE =
  `${named("size", "\\d{1,5}(?:[.,]\\d{1,4})?")}~${named("unit", "(?:đơn vị|ô|[kcd]?m|mét)(?!\\p{L}|~[/^²³])")}` as const;
/** "sang phải 4 đơn vị", "3 m về phía đông", "3 m theo chiều âm của trục Ox", "cách mặt đất 50 m" */
const STEP = say`(?:${WAY}(?: \p{Ll}+)? ${SIZE}|${said("high", "(?:cách (?:mặt )?đất|độ cao|cao)")}(?: (?:một|khoảng|là|bằng)){0,3} ${SIZE}|${SIZE} (?:(?!rồi|thì|đến|tới|và)\p{Ll}+ ){0,4}?(?:${WAY}|${named("along", "O[xyz]")}))${END}`;
const FROM = say`(?:từ|cách|tịnh tiến|dịch chuyển|dịch|dời) (?:(?:điểm|vị trí|gốc(?: tọa độ)?) )?${named("from", LABEL)}${END}`;
const ARRIVES = say`(?:(?:đến|tới|được|thành)|(?:dừng|đỗ|đứng|đáp|hạ cánh)(?: lại)? (?:ở|tại)) (?:(?:điểm|vị trí) )?${named("to", LABEL)}${END}`;
const MOVES = phrase`${FROM.source}|${STEP.source}|${ARRIVES.source}`;
type Move = "from" | "size" | "unit" | "way" | "high" | "along" | "to";

/** After the statement has been read. */
export function readCompass(text: string, story: Story): void {
  const up: Axis = story.isFlat ? "y" : "z";
  const ways = new Map<string, readonly [axis: Axis, sign: number]>([
    ["lên", [up, 1]],
    ["xuống", [up, -1]],
  ]);
  if (story.isFlat) ways.set("phải", ["x", 1]).set("trái", ["x", -1]);
  for (const found of all(AXIS, text)) {
    const [axis, way] = [found.axis as Axis, found.way.toLowerCase()];
    ways.set(way, [axis, 1]);
    ways.set(AROUND[(AROUND.indexOf(way) + 2) % 4]!, [axis, -1]);
  }
  const nowhere = vec3(0, 0, 0);
  let start = story.find("O", "point");
  for (const { text: part, at: from } of all(SENTENCE, text)) {
    let [gone, began, ended, isSideways] = [nowhere, -1, 0, false];
    for (const { at, end, text: words, ...move } of all<Move>(MOVES, part)) {
      const point = story.find(move.from || move.to, "point");
      const [axis = up, sign = 1] =
        ways.get(move.way.toLowerCase()) ??
        (move.along ? [move.along.charAt(1) as Axis, /âm/iu.test(words) ? -1 : 1] : []);
      if (move.size && !move.high && !move.along && !ways.has(move.way.toLowerCase())) break;
      if (move.size) {
        const unit = move.unit.replace(/đơn vị|ô/u, "");
        gone = { ...gone, [axis]: gone[axis] + sign * story.lengthOf({ size: move.size, unit }) };
        [began, ended, isSideways] = [began < 0 ? at : began, end, isSideways || !move.high];
        continue;
      }
      const [before, way] = [start, gone];
      if (move.to && isSideways && isPoint(before) && isPoint(point) && openParts([point]).size > 0) {
        story.equate(
          point,
          Thing.from("point", [before], (at) => add(at(before), way)),
        );
        story.join(before, point);
        story.heed(from + began, from + end);
      }
      [start, gone, began, isSideways] = [point, nowhere, -1, false];
    }
    if (!isSideways) continue;
    // "Tại H cách O 3 m về bên phải dựng cột HK"
    const named = pointsOf(part.slice(0, began), story).sought;
    const [own, more] = named.length === 1 ? named : pointsOf(part, story).sought;
    // "Chiếc thứ nhất cách điểm xuất phát 2 km về phía nam" has no name.
    if (more || (!own && namesOf(part).some((name) => name !== "O"))) continue;
    story.heed(from + began, from + ended);
    const point = own ?? story.new("point");
    story.equate(point, Thing.at("point", gone));
    if (own) continue;
    story.ask(point);
    story.tell(point);
  }
}
