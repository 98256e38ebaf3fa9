/**
 * Places told by steps: "trục Ox hướng về phía nam, Oy về phía đông. Khinh khí cầu ở vị trí A cách O 2 km về phía nam và 1 km
 * về phía đông, cách mặt đất 0,5 km", "Từ P đi sang phải 4 đơn vị rồi lên 3 đơn vị thì tới Q", "Tại Q nó rẽ trái, đi tiếp 2 đơn vị thì đến R".
 */
import { add, dot, scale, sub, type Vec3, vec3 } from "../../../common/vec3";
import { unit } from "../../space_model/geometry";
import { lookupIn } from "../../story/places";
import type { Story } from "../../story/story";
import { isKind, isPoint, openParts, Thing } from "../../story/things";
import { all, type Found, first, named, phrase } from "../../text/phrase";
import { END, LABEL, listOf, said, say, words } from "../../text/say";
import { stationsOf } from "./distances";
import { countRounds } from "./motion";
import { STATION } from "./places";
import { ANY_POINT, MOVER, namesOf, pointsOf, SENTENCE } from "./words";

const AXES = new Map([
  ["Ox", vec3(1, 0, 0)],
  ["Oy", vec3(0, 1, 0)],
  ["Oz", vec3(0, 0, 1)],
]);

/** Half a turn on lies the opposite way. */
const AROUND = ["nam", "đông", "bắc", "tây"];
const WAYS = "phải|trái|lên|xuống|nam|bắc|đông|tây";
const WAY = said("way", WAYS);
const AXIS = say`${named("axis", "O[xyz]")}${END}[^.;,\d]{0,40}? (?:(?:về|theo|hướng|phía|bên|chính) ){1,4}${WAY}${END}`;
const SIZE =
  `${named("size", "\\d{1,5}(?:[.,]\\d{1,4})?")}~${named("unit", "(?:đơn vị|ô|bước|nấc|[kcd]?m|mét|hải l[íý])(?!\\p{L}|~[/^²³])")}` as const;
const GOES = words("(?:đi|bò|chạy|bay|tiến|lăn|bước|bơi|lái)");
/** "đi theo chiều âm của trục Ox được 4 đơn vị", "bò dọc tia Oy 4 đơn vị" */
const FOLLOWS =
  `(?:${GOES}${words("(?: \\p{Ll}+){0,2} (?:dọc|song song với)")}|${words("theo")})${words("(?: \\p{Ll}+){0,7} ")}
    ${named("along", "O[xyz]")}${END}[^.;,\\d]{0,24}~${SIZE}${words("(?: theo (?:chiều|hướng) (?:dương|âm))?")}` as const;
/** "theo hướng của vectơ u ⟨0⟩ được 10 m" */
const ALONG =
  `${words("theo (?:(?:hướng|chiều|phương) )?(?:của )?vectơ ")}${named("along", "[a-z]")}(?:~=?~⟨\\d+⟩)?,?~(?:${words("(?:được|thêm|một đoạn)")}~)?${SIZE}` as const;
/** "rẽ trái (quay 90°)", "quay sang phải đi 3 đơn vị" */
const TURNS =
  `${words("(?:rẽ|quay|ngoặt|quẹo|xoay)(?: (?:sang|về|tay|bên|phía|vuông góc)){0,3} ")}${said("turn", "trái|phải")}
    ${END}(?![^.;\\d]{0,20}~(?!90~°)\\d+~°)(?:[^.;,\\d]{0,24}~${SIZE})?` as const;
const AHEAD =
  `${GOES}${words("(?: (?:thẳng|tiếp|thêm|được|tới|nữa)){0,3} ")}${SIZE}(?!~${words(`(?:\\p{Ll}+ ){0,4}?
    (?:${WAYS}|O[xyz])`)}${END}|~${words("(?:\\p{Ll}+ ){0,2}?(?:theo|về|sang|dọc|song|vuông|chếch|chéo|xiên)")}${END})` as const;
/** "sang phải 4 đơn vị", "3 m về phía đông", "3 m theo chiều âm của trục Ox", "cách mặt đất 50 m" */
const STEP = say`
  (?:
      (?!Nam${END})${WAY}(?:
          (?: \p{Ll}+)?
          |(?: (?:thẳng|đứng|cao|thêm|trên|dưới|tiếp|đúng|được|đi|bay|một|đoạn|khoảng)(?!\p{L})){2,4}
        ) ${SIZE}
      |${said("high", "(?:cách (?:mặt )?đất|độ cao|cao)")}(?: (?:một|khoảng|là|bằng)){0,3} ${SIZE}
      |${SIZE} (?:(?:theo|về|song|cùng|ngược) (?:\p{Ll}+ ){2,4}?)?
        (?:(?!rồi|thì|đến|tới|và|xúc|cắt|chạm|nằm|thuộc|cách)\p{Ll}+ ){0,4}?(?:${WAY}|${named("along", "O[xyz]")})
      |${FOLLOWS}
      |${ALONG}
      |${TURNS}
      |${AHEAD}
    )${END}
`;
const FROM = say`
  (?:từ|cách|tịnh tiến|dịch chuyển|dịch|dời) (?:\p{Ll}+ ){0,2}${named("from", LABEL)}${END}
  |(?:tại|ở) (?:(?:điểm|vị trí) )?${named("from", LABEL)}
    (?= ?(?:⟨\d+⟩)?,?(?: (?:nó|đi|xe|tàu|bắt đầu|xuất phát|và|rồi)){0,3} ${GOES})
  |lên (?:(?:đến|tới) )?(?:(?:điểm|vị trí) )?${named("from", LABEL)} (?:ở|có|với) độ cao (?:là |bằng )?\d+(?:[.,]\d+)?
    (?: ?k?m)?${END}
`;
const ARRIVES = say`
  (?:đến|tới|gặp|thấy) (?:(?:\p{Ll}+ ){1,2})${named("to", LABEL)}${END}
  |(?:(?:đến|tới|được|thành)|(?:dừng|đỗ|đứng|đáp|hạ cánh)(?: lại)? (?:ở|tại)) (?:(?:điểm|vị trí) )?
    ${named("to", LABEL)}${END}
  |(?:ở|tại) (?:(?:điểm|vị trí) )?${named("to", LABEL)}${END}(?!,? cách)
`;
const MOVES = phrase`${FROM.source}|${STEP.source}|${ARRIVES.source}`;
/** "Xe thứ nhất đi 6 km về phía đông đến A, xe thứ hai …": from where the first one began */
const ANOTHER = say`thứ (?:hai|ba|tư)${END}`;
const AWAY = say`
  cách (?!(?:mặt|đất|nước|sàn|điểm|gốc|nó|vị trí|trục|nhau|đáy|bờ)${END})
    ${named("word", "\\p{Ll}{2,8}(?: \\p{Ll}{2,8})?")}(?: (?:một|khoảng|đoạn))* $
`;
type Move = "from" | "size" | "unit" | "way" | "high" | "along" | "to" | "turn";

const isBack = (spoken: string): boolean => /âm|đối|ngược|xuống|trái/iu.test(spoken);

/** To the left or right of somebody who goes this way; undefined for who climbs. */
const turned = ({ x, y, z }: Vec3, turn: string): Vec3 | undefined =>
  z === 0 ? scale(vec3(-y, x, 0), /trái/iu.test(turn) ? 1 : -1) : undefined;

/** "Nó cách O 3 km về phía nam. … Gọi K là vị trí của khinh khí cầu" */
const CALLED_LATE = say`
  ${named("name", LABEL)} là (?:vị trí|điểm|nơi|chỗ)
    (?: (?:của|đứng|đỗ|dừng|đặt|mà|khi|lúc|hiện|nó|này|đó|${MOVER}|${STATION})${END})+
`;
/** "Khinh khí cầu K bay lên từ O. Sau một giờ nó ở vị trí cách O 3 km về phía nam" */
const MOVER_CALLED = say`(?<!\p{L})(?:${MOVER}) ${named("name", LABEL)}${END}`;
const SAME_WAY = new Map([
  ["trên", "lên"],
  ["dưới", "xuống"],
]);
/** "E nằm ở phía bắc hai trạm", "W ở phía trên mặt phẳng (Oxy)" */
const BESIDE = say`
  (?<![\p{L}\d'])${named("name", LABEL)}${END}[^.;,⟨A-Z]{0,50}? (?:ở|về|nằm)(?: (?:ở|về|nằm))* (?:phía|hướng|bên) ${said("way", `${WAYS}|trên|dưới`)}
    ${END}(?! nhất)
    ${named("of", `(?: (?!(?:và|cắt|nằm|cách|rồi|thì|là)(?!\\p{L}))\\p{Ll}+){0,5}(?:~${listOf(`${LABEL}${END}`, 1)}|~\\(?O[xyz]{1,2}\\)?)?`)}
`;
/** On which side of what something lies, where nobody has understood it */
function readSides(text: string, story: Story, ways: ReadonlyMap<string, Vec3>): void {
  for (const { name, way, of, at, end } of all(BESIDE, text)) {
    const [point, told] = [
      story.find(name, "point"),
      ways.get(SAME_WAY.get(way.toLowerCase()) ?? way.toLowerCase()),
    ];
    if (!isPoint(point) || !told || openParts([point]).size === 0 || SIZED.test(text.slice(at, end)))
      continue;
    const named = namesOf(of).flatMap((other) => story.find(other, "point") ?? []);
    const from = named.length > 0 ? named : stationsOf(of, text.slice(0, at), story);
    const isGround = FRAME_THERE.test(of);
    const places = from.length > 0 || !isGround ? from : [Thing.at("point", vec3(0, 0, 0))];
    for (const place of places.filter(isPoint))
      story.choose({ things: [point, place], holds: (at) => dot(sub(at(point), at(place)), told) > 0 });
    story.heed(at, end);
  }
}
const FRAME_THERE = say`^ (?:của |so với )?(?:(?:mặt (?:phẳng )?|trục )?(?:đất|sàn|nước|hoành|tung|Ox|Oy|\(Oxy\))|gốc|$)`;
const SIZED = /\d ?(?:k?m|đơn vị) (?:về|theo)(?!\p{L})/u;
const TOGETHER = say`(?:(?:cả )?(?:hai|ba|bốn)|đều|cùng|chúng)${END}[^.;,]{0,40}$`;
/**
 * "A cách O 2 km về phía đông, B cách O 3 km về phía nam, cả hai ở độ cao 1 km": each of them is named before its steps. Nothing where a
 * step stands before all names, or leads to one.
 */
function readSteps(part: string, story: Story, stepOf: (move: Found<Move>) => Vec3 | undefined): boolean {
  const moves = all<Move>(MOVES, part);
  const { sought } = pointsOf(part, story);
  const names = all(ANY_POINT, part).filter(({ name }) => sought.some((one) => one.name === name));
  const [step, end] = [
    moves.findIndex(({ size, turn }) => size || turn),
    moves.findLastIndex(({ to }) => sought.some(({ name }) => name === to)),
  ];
  // "… thì tới Q", but not "ta thấy cột khói K cách đó 3 km về phía tây"
  if (sought.length === 0 || step < end) return false;
  const places = new Map<string, { from: Thing | undefined; gone: Vec3; count: number }>();
  let home = story.find("O", "point");
  for (const move of moves) {
    const own = names.findLast(({ at }) => at < move.at)?.name;
    if (move.from) home = story.find(move.from, "point");
    if (own && !places.has(own)) places.set(own, { from: home, gone: vec3(0, 0, 0), count: 0 });
    const place = own ? places.get(own) : undefined;
    if (place && move.from) place.from = home;
    if (move.from || move.to) continue;
    const step = stepOf(move);
    if (!place || !step) return false;
    const isOfAll = move.high !== "" && TOGETHER.test(part.slice(0, move.at));
    for (const one of isOfAll ? places.values() : [place]) one.gone = add(one.gone, step);
    if (!move.high) place.count += 1;
  }
  if (places.size !== sought.length || [...places.values()].some(({ count }) => count === 0)) return false;
  for (const point of sought) {
    const { from, gone } = places.get(point.name)!;
    if (!isPoint(from) || from === point) return false;
    story.equate(
      point,
      Thing.from("point", [from], (at) => add(at(from), gone)),
    );
    story.join(from, point);
  }
  return true;
}

/** After the statement has been read. */
export function readCompass(text: string, story: Story): void {
  const up = story.isFlat ? vec3(0, 1, 0) : vec3(0, 0, 1);
  const ways = new Map([
    ["lên", up],
    ["xuống", scale(up, -1)],
  ]);
  // A map has the north above.
  for (const [right, left] of story.isFlat
    ? ([
        ["phải", "trái"],
        ["đông", "tây"],
      ] as const)
    : [])
    ways.set(right, vec3(1, 0, 0)).set(left, vec3(-1, 0, 0));
  if (story.isFlat) ways.set("bắc", up).set("nam", scale(up, -1));
  for (const found of all(AXIS, text)) {
    const [axis, way] = [AXES.get(found.axis)!, found.way.toLowerCase()];
    ways.set(way, axis);
    const i = AROUND.indexOf(way);
    if (i >= 0) ways.set(AROUND[(i + 2) % 4]!, scale(axis, -1));
  }
  readSides(text, story, ways);
  const along = (name: string): Vec3 | undefined => {
    const vector = story.find(name, "vector");
    const isTold = isKind(vector, "vector") && openParts([vector]).size === 0;
    return AXES.get(name) ?? (isTold ? unit(lookupIn(new Map())(vector)) : undefined);
  };
  const nowhere = vec3(0, 0, 0);
  let start = story.find("O", "point");
  let home = start;
  let facing: Vec3 | undefined;
  // "Mỗi phút nó đi 3 m về phía đông. Sau 2 phút nó đến B"
  const joined = text.replace(/(?<=mỗi (?:giờ|phút|giây)[^.;]{5,120})\.(?= (?:sau|đến|tới|lúc) )/giu, ",");
  for (const { text: part, at: opening } of all(SENTENCE, joined)) {
    let [gone, began, ended, isSideways] = [nowhere, -1, 0, false];
    const rounds = countRounds(part, text.slice(0, opening));
    if (!(rounds > 0)) continue;
    const before = start;
    const stepOf = (move: Found<Move>): Vec3 | undefined => {
      const line = along(move.along);
      const told = ways.get(move.way.toLowerCase()) ?? (line && scale(line, isBack(move.text) ? -1 : 1));
      const way = move.high ? up : told;
      return way && move.size
        ? scale(
            way,
            rounds * story.lengthOf({ size: move.size, unit: move.unit.replace(/đơn vị|ô|nấc/u, "") }),
          )
        : undefined;
    };
    if (readSteps(part, story, stepOf)) {
      story.heed(opening, opening + part.length);
      continue;
    }
    for (const { at, end, text: spoken, ...move } of all<Move>(MOVES, part)) {
      const point = story.find(move.from || move.to, "point");
      if (move.from) home = point;
      if (move.size && ANOTHER.test(part.slice(ended, at))) start = home;
      // "cách chợ 6 km về phía đông", and nobody told where that is
      const away = move.size && !ended ? first(AWAY, part.slice(0, at))?.word.toLowerCase() : undefined;
      if (away) start = story.aliases.get(away)?.[0];
      if (away && !start) break;
      const line = along(move.along);
      const told = ways.get(move.way.toLowerCase()) ?? (line && scale(line, isBack(spoken) ? -1 : 1));
      if (move.turn) facing &&= turned(facing, move.turn);
      const way = move.high ? up : told || (move.way || move.along ? undefined : facing);
      if ((move.size || move.turn) && !way) break;
      if (told) facing = told;
      if (move.turn && !move.size) {
        if (began < 0) began = at;
        continue;
      }
      if (move.size && way) {
        const far = story.lengthOf({ size: move.size, unit: move.unit.replace(/đơn vị|ô|nấc/u, "") });
        gone = add(gone, scale(way, rounds * far));
        [began, ended, isSideways] = [began < 0 ? at : began, end, isSideways || !move.high];
        continue;
      }
      const [from, gap] = [start, gone];
      if (move.to && isSideways && isPoint(from) && isPoint(point) && openParts([point]).size > 0) {
        story.equate(
          point,
          Thing.from("point", [from], (at) => add(at(from), gap)),
        );
        story.join(from, point);
        story.heed(opening + began, opening + end);
      }
      [start, gone, began, isSideways] = [point, nowhere, -1, false];
    }
    if (!isSideways) continue;
    // "Tại H cách O 3 m về bên phải dựng cột HK"
    const named = pointsOf(part.slice(0, began), story).sought;
    const called = (first(CALLED_LATE, text) ?? first(MOVER_CALLED, text))?.name;
    const late = called ? story.find(called, "point") : undefined;
    const told = named.length === 1 ? named : pointsOf(part, story).sought;
    const [own, more] = told.length === 0 && isPoint(late) && late.isOpen ? [late] : told;
    // "Chiếc thứ nhất cách điểm xuất phát 2 km về phía nam" has no name.
    if (more || (!own && namesOf(part).some((name) => name !== "O"))) continue;
    story.heed(opening + began, opening + ended);
    const point = own ?? story.new("point");
    // "…, rồi đi về phía tây 8 đơn vị": from where it was by then
    const here = start !== before && isPoint(start) ? start : null;
    story.equate(
      point,
      here ? Thing.from("point", [here], (at) => add(at(here), gone)) : Thing.at("point", gone),
    );
    if (own) continue;
    story.ask(point);
    story.tell(point);
  }
}
