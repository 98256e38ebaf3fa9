/**
 * Stories seen from above, and things of the plane: harbours and roads, ponds, clocks, tiles and tables. They are told as geometry before
 * anybody else reads them. What a noun was once called by a name, it is from there on; what nobody could tell so stays as it was typed.
 */
import { about, all, first, listOf, named, phrase, rewrite } from "../../text/phrase";
import { applyRepairs, type Repair, repair } from "../../text/repair";
import { END, LABEL, namesIn, pairsIn, words } from "../../text/say";
import { SCENES, SMALL_SCENES } from "./flat-scenes";
import { callLines, DEGREES, NAMES, QUARTERS, ROAD_AGAIN, retell, SIZE, THAT, TWO } from "./telling";
import { turnOf } from "./wheels";

// -- Places

const PLACES = words(
  "(?:cảng|bến(?: (?:tàu|xe|phà|cảng))?|trạm|ga|đảo|nhà(?! máy)|nhà máy|trường|chợ|làng|xã|thị trấn|thành phố|ngã (?:ba|tư)|phao|giếng|siêu thị|bệnh viện|thư viện|đài phun nước|vòi(?: nước)?|kho|chùa|đình|vệ tinh|khu|sân bay|bảo tàng|bưu điện|bình hoa|bồn hoa|hải đăng|điểm (?:móc|tựa|xuất phát))",
);
/**
 * Words that cannot belong to a place's own name. Up to three further words may follow the head,
 * as in "trạm xe buýt", but the name ends before any of these, so "trạm cách" is not taken for a
 * kind of station.
 */
const LINKS =
  "cách|đến|tới|và|là|từ|với|ở|tại|trên|của|có|cùng|rời|nằm|đứng|đặt|được|vuông|song|ra|qua|theo|chạy|đi|đó|này|ấy|hai|một|ba|các|không|tâm|điểm|vị";
/** "trạm xe buýt P", "nhà An ở vị trí A" */
const PLACE = phrase`(?<!\p{L})${named("place", `${named("head", PLACES)}(?: (?!(?:${LINKS})(?!\\p{L}))(?:\\p{Ll}+|\\p{Lu}\\p{Ll}+)){0,3}?`)}(?: (?:nằm|đứng|đặt|ở|tại|điểm|vị trí|tâm))* ${named("names", listOf(`${LABEL}${END}`, 1))}`;
/**
 * Words that show that a place is meant when the noun comes again without its letter, as "cách"
 * does in "cách cảng 8 km".
 */
const AT = words("(?:từ|đến|tới|cách|với|và|ra|về|rời|của|giữa|khỏi|biết|thì|mà|còn|qua|nối|gần)");
/**
 * What may follow such a noun: a stop, a number or one of these words. Another word after it may
 * make a different thing of it, so the noun is then left alone.
 */
const GOES_ON =
  "(?:~(?:[.,;:?)]|$|\\d)|~(?:cách|nằm|đến|tới|và|một|là|kẻ|vẽ|người|ta|đi|ra|vuông|thẳng|bao|theo|với|về|nhất|kéo|làm|bằng|khoảng|lần)(?!\\p{L}))";
/**
 * An article or "vị trí" before the noun is taken with it, since a bare letter cannot carry one;
 * "cách cảng 8 km" becomes "cách A 8 km".
 */
const THERE = about`(?<=(?:^|[.;,(:]~|(?<!\p{L})${AT}~))(?:(?:một|cái|chiếc|con|ngôi|tòa|vị trí)~)*$1${THAT}(?=${GOES_ON})`;
/**
 * For a noun that several points share: "hai trạm này", or "hai trạm" after "đều", stands for
 * their letters together.
 */
const THEY = about`(?<!\p{L})(?:[Cc]ả )?(?:[Hh]ai|[Bb]a) $1(?: \p{Ll}+){0,2}? (?:này|đó|ấy)(?!\p{L})|(?<=đều )(?:cả )?(?:hai|ba) $1(?=~[.,;])`;
const PAIR = phrase`(?<!\p{L})hai ${named("noun", "(?:chân |đầu |mép )\\p{Ll}+")} (?:lần lượt )?là ${named("one", LABEL)} và ${named("other", LABEL)}${END}`;
/**
 * The lookahead for "là" keeps this off the words that give the names. In "hai chân thang là A và
 * B" the noun stays, and a later "giữa hai chân thang" becomes "giữa A và B".
 */
const BOTH = about`(?<=${AT} |đều )hai $1(?!\p{L}| là)`;

const PLACED = phrase`(?:(?<=^|[.;]~)|(?<=(?<!\p{L})(?:một|chiếc|con|cái|và) ))${named("place", "\\p{L}\\p{Ll}+(?: \\p{Ll}+){1,2}")} (?:đang )?(?:đứng |đậu |nằm )?(?:ở|tại) (?:điểm|vị trí) ${named("name", LABEL)}${END}`;
const MOVES = phrase`(?<!\p{L})(?:chạy|đi|rời|bơi|bay|lăn|chuyển động|đến)(?!\p{L})`;

/** "cảng A … cách cảng 8 km", "hai trạm này" */
function callPlaces(text: string): string {
  // Maps a noun, with a small first letter, to the set of letters that have been given to it. The
  // set joins them over the whole text: harbours A and B under "cảng" make that noun ambiguous,
  // while a single letter can take the noun's place.
  const called = new Map<string, Set<string>>();
  // "trạm xe buýt P" is kept as "trạm xe buýt" and as "trạm", because the story may shorten it
  // later. The inner set avoids doing the work twice where both are the same word.
  for (const { place, head, names } of all(PLACE, text))
    for (const word of new Set([place, head])) {
      const key = word.charAt(0).toLowerCase() + word.slice(1);
      called.set(key, new Set([...(called.get(key) ?? []), ...namesIn(names)]));
    }
  // Who moves is there no longer.
  const placed = MOVES.test(text) ? [] : all(PLACED, text);
  // Overwrites instead of joining, so such a thing has one point, the last told.
  for (const { place, name } of placed)
    called.set(place.charAt(0).toLowerCase() + place.slice(1), new Set([name]));
  let told = text;
  // Longer nouns go first, so the full "trạm xe buýt" is replaced before the bare "trạm" is looked
  // for. Both spellings are tried, with a small and with a capital first letter, as the noun may
  // open a sentence.
  for (const [key, names] of [...called].toSorted(([one], [other]) => other.length - one.length))
    for (const word of [key, key.charAt(0).toUpperCase() + key.slice(1)]) {
      const list = [...names].join(" và ");
      // With one letter the plain noun is replaced. With several it would not be clear which is
      // meant, so only "hai trạm này" and its like become "A và B".
      told = rewrite(told, names.size === 1 ? THERE(word) : THEY(word), () => list);
    }
  // Reads the pairs from the untouched `text`, since the rewriting above may have changed the
  // words that name them.
  for (const { noun, one, other } of all(PAIR, text))
    told = rewrite(told, BOTH(noun), () => `${one} và ${other}`);
  return told;
}

// -- Roads, banks and bridges

/** "Một đường thẳng đi qua A và B" is no road. */
const ROAD =
  "(?:(?<=(?:[Cc]on|[Tt]uyến|[Đđ]oạn) )đường(?! (?:ray|phố|làng|sắt|nhựa|quốc lộ|xe lửa))|đường (?:ray|phố|làng|sắt|nhựa|quốc lộ|xe lửa)(?: (?:xe lửa|tàu hỏa))?|đê|kênh|sông|phố|quốc lộ|mương|đại lộ)";
/**
 * Needs points with names after "qua" or "nối". A closing "theo thứ tự đó" is taken along, as
 * callRoads writes that order itself for three or more points.
 */
const THROUGH = phrase`(?:(?:[Mm]ột|[Cc]on|[Tt]uyến|[Đđ]oạn) )*${named("road", ROAD)}(?: thẳng)? (?:(?:đi|chạy) )*(?:qua|nối) (?:(?:hai|ba|bốn|các) )?(?:\p{Ll}+ ){0,4}?${named("points", NAMES)}(?:,? theo (?:đúng )?thứ tự(?: (?:đó|ấy|này))?)?`;
const ON_ROAD = phrase`${named("points", NAMES)} (?:cùng |đều )?(?:nằm |ở )?(?:trên|ven|cạnh) (?:cùng )?(?:một )(?:con |tuyến )?${named("road", ROAD)} thẳng(?:,? và)?`;
const WATER = /sông|kênh|mương/u;
/**
 * The final lookahead refuses a road with a letter of its own after it: "cách sông d" tells its
 * line already, while a bare "cách sông" is to become the bank.
 */
const BESIDE = phrase`${named("how", "(?<=phía )(?:(?:đối )?với|của)|(?<=(?<![\\p{L}\\d'])[A-Z] )cách")} (?:một )?(?:con |tuyến )*(?:bờ )?${named("road", ROAD)}(?: thẳng)?(?!\p{L}|(?: thẳng)? (?:[A-Z]|[a-z](?!\p{L})))`;
/**
 * Two ways to tell such a line: by its pair, "cầu AB", or by its ends, "rãnh từ A đến B". In the
 * second `line` is empty and the caller joins `from` and `to`.
 */
const BRIDGE = phrase`(?<!\p{L})${named("road", "(?:cầu|lối đi|hàng rào|thanh|đường ống|thước|que|hành lang|vạch|rãnh|khung thành|tấm lưới|sợi dây)(?: chéo)?")}(?: (?:thẳng|kẻ|gỗ|sắt|tre))? ${named("line", TWO)}${END}|(?<!\p{L})${named("road", "rãnh|hàng rào|đường ống")}(?: (?:thoát|nước|thẳng|chéo))* từ (?:góc )?${named("from", LABEL)} (?:đến|tới|sang) (?:góc )?${named("to", LABEL)}${END}`;
/**
 * In the second branch `road` matches as empty text after "bờ", so callRoads puts "bờ" in its
 * place: "bờ d" names the bank itself.
 */
const ROAD_D = phrase`(?<!\p{L}|mặt )(?:(?:[Mm]ột|[Cc]on|[Tt]uyến|[Dd]òng|[Bb]ờ) )*(?:${named("road", ROAD)}(?: đào)?|(?<=[Bb]ờ )${named("road", "")})(?: (?:thẳng|là|đường))* ${named("line", `[a-z]|xy|${TWO}`)}${END}`;

/** "Người ta nối hai tòa nhà A và B bằng một hành lang dài 40 m" */
const JOINED = phrase`(?<=^|[.;]~)\p{Lu}[^.;A-Z\d]{0,30}nối (?:\p{Ll}+ ){0,4}${named("one", LABEL)} (?:với|và) (?:\p{Ll}+ ){0,3}${named("other", LABEL)} (?:(?!bằng)\p{Ll}+ ){0,3}(?:bằng|bởi) (?:(?:một|con|cây|chiếc|sợi) )*${named("road", "\\p{Ll}+(?: (?!thẳng|dài)\\p{Ll}+)?")}(?: thẳng)? dài ${named("size", SIZE)}`;
const SAME_SIDE = phrase`cùng (?:một )?phía với ${LABEL}${END}(?! (?:đối|so))`;

/**
 * Works in two stages. First the nouns are matched to lines while the sentences that introduce
 * them are rewritten; then the last loop puts the line where a noun comes again. With "đê chạy qua
 * hai làng A và B" the noun "đê" belongs to AB, and "vuông góc với đê" becomes "vuông góc với AB".
 */
function callRoads(text: string): string {
  const { lines, call } = callLines();
  for (const { road, line, from, to } of all(BRIDGE, text)) call(road, line || from + to);
  for (const { road, line } of all(ROAD_D, text)) call(road || "bờ", line);
  // If just one of the nouns is a river, canal or ditch, its line goes to "bờ" as well, so that a
  // bare "bờ" can be told by it. With two of them the bank would be ambiguous and gets no line
  // here.
  const banks = [...lines].filter(([road]) => WATER.test(road));
  if (banks.length === 1) call("bờ", banks[0]![1]);
  // This local `named` hides the imported helper in here. It is kept apart from `told` because
  // `end` below counts in this text.
  const named = rewrite(text, ROAD_D, ({ line }) => `đường thẳng ${line}`);
  let told = rewrite(named, THROUGH, ({ road, points, end }) => {
    // The first two points fix the line. Three or more are also told to lie in a row in that
    // order. For two, " dài" straight after the match asks for the segment AB, as a length belongs
    // to a segment, not to two points.
    const names = namesIn(points);
    call(road, names.slice(0, 2).join(""));
    return names.length > 2
      ? `Các điểm ${names.join(", ")} thẳng hàng theo thứ tự đó`
      : `${named.startsWith(" dài", end) ? `Đoạn thẳng ${names.join("")}` : `Hai điểm ${points}`}`;
  });
  // "nối hai tòa nhà A và B bằng một hành lang dài 40 m" becomes AB = 40 m, and the corridor is AB
  // from there on.
  told = rewrite(told, JOINED, ({ one, other, road, size }) => {
    call(road, `${one}${other}`);
    return `${one}${other} = ${size}`;
  });
  // The points on a straight road become one segment, written with all their letters, while the
  // road itself takes its line from the first two.
  told = rewrite(told, ON_ROAD, ({ road, points }) => {
    call(road, namesIn(points).slice(0, 2).join(""));
    return `Cho đoạn thẳng ${namesIn(points).join("")}.`;
  });
  // A road that has no letter here is told as the bank, "bờ", which gives the sentence a line to
  // refer to.
  told = rewrite(told, BESIDE, ({ how, road }) => {
    call(road, "bờ");
    return how === "cách" ? "cách bờ" : "đối với bờ";
  });
  // "Cùng phía với A" needs a line to be on the same side of. Once a road counts as the bank, that
  // line is added; without one the words stay.
  if ([...lines.values()].includes("bờ"))
    told = rewrite(told, SAME_SIDE, ({ text: side }) => `${side} đối với bờ`);
  // Must run last, when the rewriting above has had its chance to add to `lines`. Replacing
  // earlier would take away nouns that those patterns look for.
  for (const [road, line] of lines) if (line) told = rewrite(told, ROAD_AGAIN(road), () => line);
  return told;
}

// -- Sentences that are told anew

const MOVER = "(?:tàu|thuyền|ca nô|xe|ô tô|máy bay|người|bạn|xuồng|phà)";
/**
 * The lookbehind keeps "vuông tại A" and "cân tại A" out, which tell a triangle's corner and no
 * departure.
 */
const SETS_OUT = phrase`(?<!(?:vuông|cân) )(?:(?:cùng|xuất phát|khởi hành|ra khơi|đi|rời|[Tt]ừ|tại|ở|khỏi) )+(?:(?!tâm)\p{Ll}+ ){0,3}?${named("start", LABEL)}${END}`;
/**
 * May match without `size`: "hai hướng vuông góc" leaves it empty, and the caller takes 90.
 */
const APART = phrase`(?:theo |về )?hai (?:hướng|tuyến|con đường|đường thẳng|đường)(?: (?:khác nhau|thẳng|đi))*,? (?:(?:tạo|hợp|lập)(?: (?:với nhau|thành|nên|một))* góc(?: bằng)? ${DEGREES}|vuông góc(?: (?:với )?nhau)?)`;
const QUARTER = phrase`(?:hướng|phía) (?:chính )?${named("quarter", "(?:[Đđ]ông|[Tt]ây)(?: [Bb]ắc| [Nn]am)?|[Bb]ắc|[Nn]am")}(?!\p{L})`;
const SPEED = phrase`(?:vận )?tốc(?: độ)? (?:là |bằng )?${named("speed", "\\d+(?:,\\d+)?")}~(?:${named("unit", "km|hải l[íý]|m")})(?:/| (?:một |mỗi )?)(?:h|giờ|phút)(?!\p{L})`;
const HOUR = phrase`(?:[Ll]úc|[Đđ]ến) ${named("hour", "\\d+")} giờ(?: (?:sáng|chiều|tối|đúng))?(?! \d)`;
const LASTS = phrase`(?<!\p{L})(?:[Ss]au (?:đúng |khoảng )?${named("time", "\\d+(?:,\\d+)?|một|hai|ba|nửa")} (?:giờ|tiếng)|${named("time", "\\d+(?:,\\d+)?|[Mm]ột|[Hh]ai|[Bb]a|[Nn]ửa")} (?:giờ|tiếng) sau)(?!\p{L})`;
/**
 * The distance is optional and may be counted from a letter or from "nơi xuất phát"; in the latter
 * case `from` stays empty and the start is meant.
 */
const ARRIVES = phrase`(?<!\p{L}|(?:vuông|cân) )(?:đến|tới|ở|tại|cập)(?: (?:điểm|vị trí|đảo|bến|cảng|địa điểm|chỗ|trạm|xã|làng|thành phố))* ${named("goal", LABEL)}${END}(?:,? (?:và )?cách (?:${named("from", LABEL)}|(?:nơi|chỗ|điểm) (?:xuất phát|khởi hành)) (?:một khoảng |khoảng )?(?:là |bằng )?${named("size", SIZE)})?`;
const TIMES: Readonly<Record<string, number>> = { một: 1, hai: 2, ba: 3, nửa: 0.5 };
/**
 * Words from TIMES first, then digits with a decimal comma: "nửa" gives 0.5 and "1,5" gives 1.5.
 */
const numberIn = (text: string): number => TIMES[text.toLowerCase()] ?? Number(text.replace(",", "."));

/** "Hai tàu cùng rời A theo hai hướng tạo với nhau góc 60°. … tàu thứ nhất đến B cách A 30 km, tàu thứ hai đến C cách A 48 km" */
function tellShips(text: string): string {
  // Two ways out of one start become a triangle with a known angle. The text comes back unchanged
  // if there is no start, nothing that moves, no angle, not exactly two goals, or a distance
  // counted from elsewhere, and the next step then reads the story as it was.
  const apart = first(APART, text);
  const ways = all(QUARTER, text).map(({ quarter }) => QUARTERS.indexOf(quarter.toLowerCase()));
  const start = first(SETS_OUT, text)?.start;
  if (!start || !phrase`(?<!\p{L})${MOVER}(?!\p{L})`.test(text) || (!apart && ways.length !== 2)) return text;
  // QUARTERS must go round the compass in eight steps for this to hold: a step is 45°, and a gap
  // above four is shorter the other way. A gap of 6 gives min(6, 2) = 2 steps, so 90°. An angle
  // told by APART goes before the quarters.
  const turn = Math.abs((ways[0] ?? 0) - (ways[1] ?? 0));
  const angle = apart ? Number(apart.size || 90) : 45 * Math.min(turn, 8 - turn);
  // Arrivals told before the ways part belong to the story's opening, and the start itself is no
  // goal.
  const ends = all(ARRIVES, text).filter(({ goal, at }) => goal !== start && at > (apart?.at ?? 0));
  // The map leaves one entry for a goal that is named twice: it keeps the place of the first
  // mention with the details of the last. A third goal, `more`, makes the story one that this step
  // does not tell.
  const [one, other, more] = [...new Map(ends.map((found) => [found.goal, found] as const)).values()];
  if (!one || !other || more || ends.some(({ from }) => from && from !== start)) return text;
  // "tàu thứ hai ở B, tàu thứ nhất ở C": the other way round
  if (/(?:thứ hai|kia) (?:\p{Ll}+ )?$/u.test(text.slice(0, one.at))) return text;
  const speeds = all(SPEED, text);
  const [from, to] = all(HOUR, text).map(({ hour }) => Number(hour));
  const lasted = first(LASTS, text)?.time;
  // A told duration goes before the clock. Otherwise two times are needed: from 8 to 10 makes 2
  // hours, while a single time leaves 0, and then no distance is worked out from a speed.
  const hours = lasted ? numberIn(lasted) : to !== undefined ? to - from! : 0;
  // A told distance wins over speed times hours. Speeds are matched to goals by their order, so
  // exactly two are needed: 60 km/h for 2 hours gives 120 km, and 22.5 is written "22,5".
  const sizes = [one, other].map(({ size }, i) => {
    const speed = speeds.length === 2 && hours > 0 ? speeds[i] : undefined;
    return size || (speed && `${String(numberIn(speed.speed) * hours).replace(".", ",")} ${speed.unit}`);
  });
  // Speeds with no distance for the first goal end the attempt, as the story would otherwise be
  // retold without what they say.
  if (speeds.length > 0 && !sizes[0]) return text;
  // Facts are optional: a goal without a size adds nothing, and the triangle with its angle is
  // told even so.
  const facts = [one, other].flatMap(({ goal }, i) => (sizes[i] ? `${start}${goal} = ${sizes[i]}` : []));
  return retell(
    text,
    [ARRIVES, APART, QUARTER, SPEED, LASTS, HOUR, SETS_OUT],
    [
      `Cho tam giác ${one.goal}${start}${other.goal} có góc ${one.goal}${start}${other.goal} = ${angle}°`,
      ...facts,
    ],
  );
}

const SPOKE = "(?:cánh|kim|nan|thanh|cần)";
const HUB = phrase`(?:trục(?: quay)?|[Tt]rục(?: quay)?|chốt|tâm)(?: (?!là|tại|ở)\p{Ll}+){0,4}(?: (?:là|tại|ở))? ${named("hub", LABEL)}${END}`;
/**
 * `spoke` keeps the word after it, "kim giờ" rather than "kim", so that tellSpokes can give the
 * right length to the right hand.
 */
const TIPS = phrase`(?:(?:[Hh]ai|[Bb]a|[Bb]ốn|[Cc]ác) )?[Đđ]ầu (?:(?:hai|ba|bốn|các) )?${named("spoke", `${SPOKE}(?: (?:giờ|phút|giây|ngắn|dài))?`)}(?: (?:quạt|lần lượt|được|gọi|đặt|tên))* (?:là|ở|tại) ${named("tips", listOf(`${LABEL}${END}`, 1))}`;
const LONG = phrase`(?:(?:[Mm]ỗi|[Cc]ác|[Bb]a|[Hh]ai) )?${named("spoke", `[Kk]im (?:giờ|phút|giây|ngắn|dài)|${SPOKE}`)}(?: quạt)? (?:đều )?dài (?:là |bằng )?${named("size", SIZE)}`;
const TURNED = phrase`(?:(?:tạo|hợp|lập)(?: (?:với nhau|thành|một))* góc(?: bằng)? ${DEGREES}|vuông góc với nhau)`;

/** Between each way from a hub and the next: all around it, where that makes a whole turn */
const anglesBetween = (hub: string, ends: readonly string[], turn: number): readonly string[] =>
  ends
    .slice(0, ends.length > 2 && turn * ends.length === 360 ? undefined : -1)
    .map((end, i) => `${end}${hub}${ends[(i + 1) % ends.length]} = ${turn}°`);

/** "Trục quay của hai kim là O, đầu kim giờ là A, đầu kim phút là B; kim giờ dài 6 cm …" */
function tellSpokes(text: string): string {
  // Needs a hub and at least two tips, none of them the hub itself. Other texts go on unchanged,
  // as do those whose angle cannot be found.
  const hub = first(HUB, text)?.hub;
  const tips = all(TIPS, text).flatMap(({ spoke, tips }) => namesIn(tips).map((tip) => ({ spoke, tip })));
  if (!hub || tips.length < 2 || tips.some(({ tip }) => tip === hub)) return text;
  const turned = first(TURNED, text);
  // A time of day says something about an angle only if there are hands, hence the look for "kim".
  const hour = /kim/u.test(text) ? first(HOUR, text)?.hour : undefined;
  // A told angle goes first, with 90 where just "vuông góc" is said, then the angle of the hands
  // at that hour: two o'clock gives 60°.
  const angle = turned ? Number(turned.size || 90) : hour ? turnOf(Number(hour)) : undefined;
  // One angle for more than two spokes is accepted only if they share the whole turn: three blades
  // at 120° make 360, and anglesBetween then closes the ring with COA after AOB and BOC. For two
  // spokes it tells AOB alone.
  const areAround = angle !== undefined && tips.length * angle === 360;
  if (angle === undefined || (tips.length > 2 && !areAround)) return text;
  // Matches by the beginning of the noun, so "mỗi kim dài 5 cm" serves "kim giờ" and "kim phút",
  // whereas "kim giờ dài 6 cm" serves just the one hand.
  const sizes = all(LONG, text).flatMap(({ spoke, size }) =>
    tips
      .filter((one) => one.spoke.startsWith(spoke.toLowerCase()))
      .map(({ tip }) => `${hub}${tip} = ${size}`),
  );
  // Equality is told only when no length was found, since lengths say more.
  const areEqual = sizes.length === 0 && /dài bằng nhau|bằng nhau/u.test(text);
  const lines = tips.map(({ tip }) => `${hub}${tip}`);
  const ends = tips.map(({ tip }) => tip);
  return retell(
    text,
    [TIPS, LONG, TURNED, HOUR, HUB],
    [
      `Cho các đoạn thẳng ${lines.join(", ")}`,
      ...(areEqual ? [lines.join(" = ")] : sizes),
      ...anglesBetween(hub, ends, angle).map((one) => `Góc ${one}`),
    ],
  );
}

/**
 * Lines of one kind listed by pairs, as in "bốn cánh OA, OB, OC, OD". The noun found here is what
 * EACH and NEXT_TO are built with in tellEach and tellTurns.
 */
const ALIKE = phrase`(?<!\p{L})(?:[Hh]ai|[Bb]a|[Bb]ốn|[Cc]ác) ${named("noun", "\\p{Ll}+")}(?: \p{Ll}+){0,2} ${named("lines", listOf(`${TWO}${END}`))}`;
const EACH = about`[Mm]ỗi $1(?: (?!dài|có)\p{Ll}+)? (?:đều )?(?:có (?:độ |chiều )?)?dài (?:là |bằng )?${named("size", SIZE)}`;
const NEXT_TO = about`,? (?:và )?(?:cứ )?hai $1 (?:liên tiếp|liền nhau|kề nhau|cạnh nhau|bất kì|gần nhau)(?: (?:thì|đều))? (?:(?:tạo|hợp)(?: (?:với nhau|thành|một))* góc(?: bằng)? ${DEGREES}|vuông góc(?: (?:với )?nhau)?)`;
/** "bốn cánh OA, OB, OC, OD …, hai cánh liên tiếp vuông góc với nhau" */
function tellTurns(text: string): string {
  const { noun, lines } = first(ALIKE, text) ?? { noun: "", lines: "" };
  const ways = pairsIn(lines);
  const hub = ways[0]?.[0];
  // The pairs must all start at the same letter, which is then the hub. For OA, OB, OC, OD and a
  // right angle, 4 × 90 = 360, so the ring is closed and DOA is told as well.
  if (!noun || !hub || ways.some(([start]) => start !== hub)) return text;
  return rewrite(text, NEXT_TO(noun), ({ size }) => {
    const ends = ways.map(([, end]) => end);
    return anglesBetween(hub, ends, Number(size || 90))
      .map((one) => `, góc ${one}`)
      .join("");
  });
}

/** "hai nan hoa OA và OB …, mỗi nan dài 30 cm" */
const tellEach = (text: string): string =>
  all(ALIKE, text).reduce(
    (told, { noun, lines }) =>
      rewrite(told, EACH(noun), ({ size }) =>
        pairsIn(lines)
          .map((ends) => `${ends.join("")} = ${size}`)
          .join(", "),
      ),
    text,
  );

const HAND = phrase`[Kk]im (?:giờ|phút|ngắn|dài)(?: là)? ${named("line", TWO)}${END}`;
/** "Kim phút OM … kim giờ ON … Lúc 9 giờ" */
function tellHands(text: string): string {
  const [one, other] = all(HAND, text).map(({ line }) => namesIn(line));
  const hour = first(HOUR, text)?.hour;
  // The hub is the letter that both hands have in common: O for OM and ON. If a hand is absent or
  // they share nothing it is undefined, and the text stays.
  const hub = one?.find((end) => other?.includes(end));
  // An angle already told, or a right angle, goes before the clock; a second one for the same
  // hands could contradict it.
  if (!hub || !hour || /góc~?(?:[A-Z]{3}~?)?(?:=|bằng|\d)|vuông góc/u.test(text)) return text;
  // The fact takes the place of the hour itself, and "Khi đó" lets the rest of that sentence run
  // on after it.
  const angle = `Góc ${one!.find((end) => end !== hub)}${hub}${other!.find((end) => end !== hub)} = ${turnOf(Number(hour))}°. Khi đó`;
  return rewrite(text, HOUR, () => angle);
}

const RAILS = phrase`(?<=^|[.;]~)[^.;A-Z\d]{0,30}?[Hh]ai ${named("rail", "(?:con )?(?:đường(?: ray| phố)?|phố|kênh|bờ)")}(?: thẳng)? song song(?: với nhau)?(?:\.|,)`;
const RAIL = about`${named("both", "(?:cả )?hai ")}$1(?: (?:này|đó|ấy))?(?!\p{L})|$1 thứ (?:nhất|${named("far", "hai")})(?!\p{L})`;
/** "Hai đường ray song song với nhau. AB vuông góc với cả hai đường ray, A thuộc đường ray thứ nhất" */
function tellRails(text: string): string {
  const rail = first(RAILS, text)?.rail;
  // First the opening sentence gives the roads their letters, then the mentions follow: "cả hai
  // đường ray" becomes both lines, "thứ nhất" a and "thứ hai" b. If no such sentence is there,
  // nothing names the lines and the text stays.
  const told = rail ? rewrite(text, RAILS, () => "Cho hai đường thẳng a và b song song.") : text;
  return rail
    ? rewrite(told, RAIL(rail), ({ both, far }) =>
        both ? "hai đường thẳng a và b" : `đường thẳng ${far ? "b" : "a"}`,
      )
    : text;
}

const WHEEL = phrase`(?<!\p{L})${named("noun", "(?!tròn|cầu|cung|có|và)\\p{Ll}+")}(?: (?!tròn|cầu|có|và)\p{Ll}+)? (?:có )?tâm ${named("centre", LABEL)}(?=,? (?:có )?bán kính)`;
/** "đĩa xích tâm A bán kính 10 cm và líp tâm B bán kính 4 cm … tiếp xúc với đĩa tại M và với líp tại N" */
function sayWheels(text: string): string {
  const wheels = all(WHEEL, text);
  // Exactly two wheels with different nouns are wanted, as the noun is what tells later which of
  // them is touched. A text that speaks of "đường tròn" already is left alone.
  if (wheels.length !== 2 || wheels[0]!.noun === wheels[1]!.noun || /đường tròn/u.test(text)) return text;
  // The wheels are renamed as circles first; then "với đĩa" and "với líp" before "tại" become "với
  // (A)" and "với (B)". BELT_ENDS looks for just this bracket form, so it is tried on `told` and
  // not on `text`.
  const told = wheels.reduce(
    (rest, { noun, centre }) => rewrite(rest, TOUCHED(noun), () => `(${centre})`),
    rewrite(text, WHEEL, ({ centre }) => `đường tròn tâm ${centre}`),
  );
  // A belt runs around both of them.
  const ends = /xích|đai|cua-?roa/u.test(text) ? first(BELT_ENDS, told) : undefined;
  const centres = wheels.map(({ centre }) => centre).join("");
  return ends
    ? rewrite(
        told,
        BELT_ENDS,
        (found) => `${found.text}. ${ends.one} và ${ends.other} nằm cùng phía đối với ${centres}`,
      )
    : told;
}
const BELT_ENDS = phrase`với \([A-Z]\) tại (?:điểm )?${named("one", LABEL)} và (?:tiếp xúc )?với \([A-Z]\) tại (?:điểm )?${named("other", LABEL)}${END}`;
const TOUCHED = about`(?<=với )$1(?: (?!tại)\p{Ll}+)?(?= tại)`;

// -- Tiles and plates whose corners are named later

const FIGURE =
  "(?:tam giác(?: đều| vuông cân| cân| vuông)?|hình (?:vuông|chữ nhật|thoi|bình hành|thang(?: cân| vuông)?)|(?:hình )?(?:ngũ|lục|bát) giác đều)";
/**
 * A figure followed by three letters has its name, so the lookahead passes it over.
 */
const UNNAMED = phrase`(?<!\p{L})${named("figure", FIGURE)}(?!\p{L}| (?:${LABEL}){3})`;
const CORNERS = phrase`(?:(?<=[.;]~)\p{Lu}[^.;A-Z\d]{0,50}, |,? )?(?:(?:[Gg]ọi|[Đđ]ặt tên|[Kk]í hiệu)(?: cho)? )?(?:các|ba|bốn|năm|sáu|tám) đỉnh(?: (?!lần|là|được|theo|có|thuộc|nằm|đặt|gọi)\p{Ll}+){0,4}(?: (?:lần lượt|theo thứ tự|được|đặt tên|gọi))* là ${named("names", listOf(`${LABEL}${END}`, 3))}(?:(?:,| và) tâm(?: (?:của )?(?!là)\p{Ll}+){0,4} là ${named("centre", LABEL)}${END})?`;
const IS_FIGURE = phrase`${named("thing", "(?:viên|tấm|mảnh|miếng|thửa|khung|ô) \\p{Ll}+")}(?: (?:có|dạng|là|một))* ${named("figure", FIGURE)}(?!\p{L}| (?:${LABEL}){3})`;
const SUCH_ONE = about`$1(?= (?:${LABEL}){3,6}${END})`;
/** "các viên gạch hình vuông. Xét viên gạch ABCD" */
function sayFigures(text: string): string {
  const thing = first(IS_FIGURE, text);
  // The thing must come again after the figure with three to six letters behind it; those letters
  // then belong to the figure.
  const such = thing && first(SUCH_ONE(thing.thing), text.slice(thing.end));
  if (!such) return text;
  // Beginning of the sentence with the figure. That sentence is dropped if it ends right after the
  // figure and has no letter name or number before it: "Các viên gạch hình vuông. Xét viên gạch
  // ABCD" leaves "Xét hình vuông ABCD". The 2 below skips the space and the capital that may open
  // it.
  const from = text.slice(0, thing.at).search(/[^.;]*$/u);
  const rest = text.slice(thing.end).replace(such.text, thing.figure);
  // Nothing else is told before the figure.
  return /^~?[.;]/u.test(rest) && !/[A-Z\d]/u.test(text.slice(from + 2, thing.at))
    ? text.slice(0, from) + rest.replace(/^[.;\s]+/u, " ")
    : text.slice(0, thing.end) + rest;
}

function nameCorners(text: string): string {
  const [shape, found] = [first(UNNAMED, text), first(CORNERS, text)];
  // The letters must come after the figure, as the text in between is kept and the naming words
  // are cut out.
  if (!shape || !found || found.at < shape.at) return text;
  const corners = namesIn(found.names).join("");
  // "hình" goes only from "hình lục giác đều" and its like: "hình vuông" has no "giác" after the
  // next word and keeps it.
  const figure = `${shape.figure.replace(/^hình (?=.{2,4} giác)/u, "")} ${corners}`;
  // Puts the letters right behind the figure and closes up the gap. With "hình vuông cạnh 40 cm.
  // Gọi các đỉnh … là M, N, P, Q" the result is "hình vuông MNPQ cạnh 40 cm", followed by the
  // centre if one was told.
  const told = `${text.slice(0, shape.at)}${figure}${text.slice(shape.end, found.at)}`.replace(
    /[.;,\s]+$/u,
    "",
  );
  return `${told}${found.centre && `. Gọi ${found.centre} là tâm của ${figure}`}${text.slice(found.end)}`;
}

const A_WAY = "(?:lối|đường|con đường|mương|ống|hàng rào|kênh)";

/**
 * Repairs that run on the whole text before STEPS. Optional groups that did not match come as
 * empty strings, which is why callbacks test `bank &&` or `line &&` and may give back nothing,
 * dropping the words. Order counts in places: the repair for "Từ tấm tôn …" asks for a later ". Vẽ
 * ", which the cutting repair above it may have written.
 */
const ROWS: readonly Repair[] = [
  repair(
    "A và B nằm ở hai bên một cái ao nên không đo trực tiếp được khoảng cách AB → A và B nằm ở hai bên một cái ao",
    phrase`(?:,? (?:nên|mà|nhưng|vì vậy|do đó) (?:\p{Ll}+ ){0,3}?không (?:\p{Ll}+ ){0,3}?đo(?!\p{L})[^.;,\d]{0,60}(?=[.;,]|$)|,? (?:sao cho|mà|để) (?:từ (?:đó|${LABEL}) )?(?:(?:có thể|ta|đều) )*(?:đi|nhìn|tới|đến|thấy)(?: (?:thẳng|được|thấy|đến|tới|từ|cả|hai|điểm|và|${LABEL}${END}))+(?=[.;,]|$))`,
  ),
  repair(
    "Màn hình một chiếc ti vi có dạng hình chữ nhật → Bảng có dạng hình chữ nhật",
    phrase`${named("big", "M")}àn hình(?: (?!là|có|hình)\p{Ll}+){0,5}|màn hình(?: (?!là|có|hình)\p{Ll}+){0,5}|(?<=bàn) bi-?~?a(?!\p{L})|(?<=tia) nhìn(?= tiếp)|(?<=vạch) vôi|(?<=gần) tâm(?= ${LABEL} nhất)`,
    ({ big, text }) => (big ? "Bảng" : /^màn/u.test(text) ? "bảng" : ""),
  ),
  repair(
    "Một mặt bàn tròn tâm O → Một bàn tròn tâm O",
    phrase`(?<!\p{L})${named("word", "[Mm]ặt")} (?=(?:bàn|ghế|trống|gương|hồ|sân)(?: (?!hình|có)\p{Ll}+)? tròn(?!\p{L}))`,
    ({ word }) => (word === "Mặt" ? "Cái " : ""),
  ),
  repair(
    "điểm tựa O → điểm O; đi dọc theo bờ sông vuông góc với AB → đi theo hướng vuông góc với AB; bánh xe của xe đẩy có tâm O → bánh xe có tâm O",
    phrase`(?<=[Đđ]iểm) tựa(?= ${LABEL}${END})|${named("bank", "dọc (?:theo )?(?:bờ|mép)(?: (?:sông|kênh|suối|hồ|ao))?,? \\(?(?:theo (?:hướng|phương) )?")}vuông góc với ${named("line", TWO)}\)?|(?<=[Bb]ánh xe) của (?:(?:một|cái|chiếc) )*xe(?: (?!có)\p{Ll}+)?(?= có tâm)`,
    ({ bank, line }) => bank && `theo hướng vuông góc với ${line}`,
  ),
  repair(
    "điểm cao nhất C của vòm nằm ngay phía trên trung điểm M của đoạn AB và cách M 4 m → M là trung điểm của AB, C là điểm chính giữa cung AB, CM = 4 m",
    phrase`(?:điểm|đỉnh)(?: cao nhất)? ${named("top", LABEL)} của (?:\p{Ll}+ ){1,3}(?:nằm |ở )?(?:ngay |thẳng )?(?:phía )?trên trung điểm ${named("middle", LABEL)} của (?:đoạn |dây )?${named("line", TWO)}(?: và cách ${LABEL} ${named("size", SIZE)})?`,
    ({ top, middle, line, size }) =>
      `${middle} là trung điểm của ${line}, ${top} là điểm chính giữa cung ${line}${size && `, ${top}${middle} = ${size}`}`,
  ),
  repair(
    "Cánh cửa OA rộng 80 cm quay quanh bản lề O đến vị trí OB sao cho → Cánh cửa OA rộng 80 cm, OB = OA, ",
    phrase`(?<=(?<![\p{L}\d'])${named("was", TWO)}(?: (?:dài|rộng) ${SIZE})?),? (?:được )?(?:quay|xoay|mở|đẩy|lắc)(?!\p{L})[^.;,\d]{0,40}? (?:đến|tới|sang|ra) vị trí (?:mới )?${named("now", TWO)}(?: sao cho)?${END}`,
    ({ was, now, text }) => (namesIn(was).some((end) => now.includes(end)) ? `, ${now} = ${was}, ` : text),
  ),
  repair(
    "thanh MN dài 4 m có điểm O ở chính giữa → thanh MN dài 4 m, O là trung điểm của MN",
    phrase`(?<=(?<![\p{L}\d'])${named("line", TWO)}(?: dài ${SIZE})?),? (?:có|với) (?:\p{Ll}+ ){0,3}${named("name", LABEL)} (?:nằm |đặt )?(?:ở )?(?:chính |đúng )?giữa(?: thanh)?(?=~[.;,])`,
    ({ line, name }) => `, ${name} là trung điểm của ${line}`,
  ),
  repair(
    "C nằm trên khung cong → C nằm trên nửa đường tròn",
    phrase`(?<=${LABEL} (?:nằm )?trên )(?:khung|phần|đường|mép|viền|vành) cong(?!\p{L})(?: của(?: \p{Ll}+){1,2}(?=~[.;,]))?`,
    (_, whole) => (/bán nguyệt|nửa (?:đường |hình )?tròn/u.test(whole) ? "nửa đường tròn" : "đường tròn"),
  ),
  repair(
    "quả bi trắng nằm ở điểm E, lỗ bi → vật nằm ở điểm E, lỗ; thước gấp → thước; tấm kính bị vỡ → tấm kính; góc tại A bằng → góc A bằng",
    phrase`${named("ball", "(?:quả|viên|hòn) (?:bi|bóng)(?: (?:trắng|đỏ|đen|vàng|xanh|cái))?(?!\\p{L})")}|(?<=lỗ) bi(?!\p{L})|(?<=(?:[Tt]hước|[Bb]àn|[Gg]hế|[Gg]iường|[Tt]hang)) (?:gấp|xếp)(?!\p{L})|,? bị (?:vỡ|mẻ|sứt)(?: (?:một|mất|phần|mảnh|góc))*(?!\p{L})|(?<=(?:mép|vành|viền)(?: \p{Ll}+)?) còn lại(?!\p{L})|(?<=góc) (?:ở|tại)(?: đỉnh)?(?= ${LABEL} (?:bằng|=|là))`,
    ({ ball }) => ball && "vật",
  ),
  repair(
    "đứng ở P trên bờ một hồ hình tròn tâm O bán kính 100 m và muốn chèo đến điểm Q đối diện qua tâm O → P thuộc đường tròn tâm O bán kính 100 m. PQ là đường kính của đường tròn",
    phrase`(?<=^|[.;]~)\p{Lu}[^.;A-Z\d]{2,40} ${named("from", LABEL)} (?:nằm )?(?:trên|ở) (?:bờ|mép|rìa) (?:\p{Ll}+ ){1,4}tròn ${named("round", `tâm ${LABEL}(?:,? (?:có )?bán kính ${SIZE})?`)}[^.;A-Z\d]{2,50} (?:đến|tới|sang) (?:điểm )?${named("to", LABEL)} (?:ở )?đối diện(?: với \k<from>)? qua (?:tâm )?${LABEL}${END}`,
    ({ from, to, round }) => `Cho đường tròn ${round}. ${from}${to} là đường kính của đường tròn`,
  ),
  repair(
    "trạm phát sóng đặt tại điểm T phủ sóng trong vùng hình tròn bán kính 5 km → đường tròn tâm T bán kính 5 km; trên rìa vùng phủ sóng → trên đường tròn",
    phrase`(?<=^|[.;]~)\p{Lu}[^.;,A-Z\d]{2,50} ${named("centre", LABEL)},? (?:có )?(?:vùng )?(?:phủ sóng|chiếu sáng|tưới)[^.;,A-Z\d]{0,25} (?:hình tròn(?: có)?|trong|với) bán kính|(?<=trên )(?:rìa|mép|biên)(?: của)? vùng (?:\p{Ll}+ ?){1,2}(?=~[.;,])`,
    ({ centre }) => (centre ? `Cho đường tròn tâm ${centre} bán kính` : "đường tròn"),
  ),
  repair(
    "Ròng rọc tâm O có bán kính 8 cm. Sợi dây kéo tiếp xúc với ròng rọc tại A và đi thẳng đến điểm M → Đường tròn tâm O có bán kính 8 cm. MA tiếp xúc với đường tròn tại A",
    phrase`(?<=^|[.;]~)${named("wheel", "Ròng rọc")}(?= (?:có )?tâm)|(?:[Mm]ột |[Ss]ợi |[Đđ]oạn )+(?:dây|cáp|xích)(?: (?!tiếp|chạm)\p{Ll}+){0,2} (?:tiếp xúc|chạm)(?: với)? ${named("round", "(?:\\p{Ll}+ ){1,3}")}tại ${named("touch", LABEL)} (?:và|rồi) (?:(?:đi|kéo|căng|nối|thẳng) )+(?:đến|tới|xuống|ra) (?:điểm )?${named("far", LABEL)}${END}`,
    ({ wheel, touch, far }) => (wheel ? "Đường tròn" : `${far}${touch} tiếp xúc với đường tròn tại ${touch}`),
  ),
  repair(
    "hàn hai thanh sắt AC và BD với nhau tại trung điểm O của mỗi thanh → O là trung điểm của AC, O là trung điểm của BD",
    phrase`(?<=^|[.;]~)\p{Lu}[^.;A-Z\d]{0,60}hai (?!đoạn|đường|cạnh|dây|tia)(?:\p{Ll}+ ){1,3}${named("one", TWO)} và ${named("other", TWO)} [^.;A-Z\d]{0,30}tại trung điểm ${named("name", LABEL)} của (?:mỗi|cả hai) \p{Ll}+`,
    ({ one, other, name }) => `${name} là trung điểm của ${one}, ${name} là trung điểm của ${other}`,
  ),
  repair(
    "ba lá OA, OB, OC dài bằng nhau và cách đều nhau → ba lá OA, OB, OC dài bằng nhau, góc AOB = 120°, góc BOC = 120°, góc COA = 120°",
    phrase`${named("told", `ba (?:\\p{Ll}+ ){1,3}${named("hub", LABEL)}${named("a", LABEL)}, \\k<hub>${named("b", LABEL)}(?:,| và|, và) \\k<hub>${named("c", LABEL)}(?: (?:có |cùng )?dài bằng nhau)?`)},?(?: và)? (?:(?:được|gắn|đặt) )*(?:cách )?đều nhau`,
    ({ told, hub, a, b, c }) =>
      `${told}, góc ${a}${hub}${b} = 120°, góc ${b}${hub}${c} = 120°, góc ${c}${hub}${a} = 120°`,
  ),
  repair(
    "cơn bão có tâm C → điểm C; tàu T thấy tàu L cách mình 20 km → tàu T thấy tàu L cách T 20 km; cầu vượt AB → cầu AB",
    phrase`(?:[Mm]ột )?cơn bão (?:có tâm|ở|tại)(?: điểm)? (?=${LABEL})|(?<=(?:^|[.;]~)[^.;A-Z]{0,40}\p{Lu}?[^.;A-Z]{0,40} ${named("own", LABEL)}${END}[^.;]{0,80} cách )mình|(?<=cầu) vượt(?= ${TWO})`,
    ({ own, text }) => (/bão/u.test(text) ? "Điểm " : own),
  ),
  repair(
    "Bạn Mai gấp máy bay từ tờ giấy hình chữ nhật ABCD → Cho hình chữ nhật ABCD; Ông chia thửa đất bằng bờ rào BD. → Vẽ BD.",
    phrase`(?<=^|[.;]~)\p{Lu}(?:[^.;A-Z\d]|\p{Lu}\p{Ll}){2,60}? (?:từ (?:một )?(?:tờ|tấm|mảnh|miếng) (?:\p{Ll}+ ){1,2}(?=hình (?:vuông|chữ nhật) (?:${LABEL}){4})|(?:chia|ngăn) (?:\p{Ll}+ ){1,8}(?:bằng|bởi) (?:\p{Ll}+ ){1,5}${named("line", `${TWO}(?:(?:,| và) ${TWO})*`)}(?=~[.,]))`,
    ({ line }) => (line ? `Vẽ ${line}` : "Cho "),
  ),
  repair(
    "C trên đường cao tốc thẳng nối A với B → C trên đoạn thẳng AB; đường ray hình cung tròn → đường ray có dạng cung tròn",
    phrase`(?<=trên )(?:con |tuyến )?đường(?: (?!nối)\p{Ll}+){0,3} nối (?:\p{Ll}+ ){0,2}${named("one", LABEL)} (?:với|và|đến) (?:\p{Ll}+ ){0,2}${named("other", LABEL)}${END}|hình(?= cung tròn)`,
    ({ one, other }) => (one ? `đoạn thẳng ${one}${other}` : "có dạng"),
  ),
  repair(
    "đi từ A đến B, rẽ phải 90° và đi tiếp đến C → đi từ A đến B, rẽ vuông góc và đi tiếp đến C",
    phrase`(?:rẽ|quay|ngoặt)(?: sang)?(?: (?:phải|trái))? (?:một góc )?(?:vuông|90~(?:°|độ))(?!\p{L})`,
    "rẽ vuông góc",
  ),
  repair(
    "phòng hình vuông ABCD, tiếp xúc với bốn bức tường. Biết cạnh phòng dài 4 m → phòng hình vuông ABCD, tiếp xúc với bốn cạnh của hình vuông ABCD. Biết AB = 4 m",
    phrase`(?<=${named("figure", "hình (?:vuông|chữ nhật|thoi)")} ${named("corners", `(?:${LABEL}){4}`)}(?!\p{L}).*)(?:(?:cả )?${named("walls", "bốn bức tường")}|(?<=hình (?:vuông|thoi) .*)cạnh (?:của )?(?:căn |tấm |mảnh |viên )?(?:phòng|sân|vườn|bàn|thảm|đất|bìa|gạch|kính) (?:dài|bằng|là)(?= \d))`,
    ({ figure, corners, walls }) =>
      walls ? `bốn cạnh của ${figure} ${corners}` : `${namesIn(corners).slice(0, 2).join("")} =`,
  ),
  repair(
    "đóng hai cọc M, N lần lượt tại trung điểm của AB và AC → Gọi M, N lần lượt là trung điểm của AB và AC",
    phrase`(?:,? (?:(?:và|rồi|sau đó) )+(?:đóng|cắm|đặt|trồng|chôn) |(?<=^|[.;]~)\p{Lu}[^.;A-Z\d]{0,40}(?:đóng|cắm|đặt|trồng|chôn) )(?:hai|các) (?:\p{Ll}+ ){1,3}${named("names", `${LABEL}(?:,| và) ${LABEL}`)} (?:lần lượt )?(?:tại|ở) (?:các )?(?=trung điểm của ${TWO}(?:,| và))`,
    ({ names }) => `. Gọi ${names} lần lượt là `,
  ),
  repair(
    "được gia cố bằng thanh chéo MP → . Vẽ MP",
    phrase`,? (?:(?:và )?(?:được|người ta) )+(?:gia cố|chống|đỡ|giằng|giữ|chia|nẹp|đóng)[^.;,A-Z\d]{0,20} (?:bằng|bởi) (?:\p{Ll}+ ){1,4}${named("line", TWO)}(?=~[.;,])`,
    ({ line }) => `. Vẽ ${line}`,
  ),
  repair(
    "hình vuông ABCD cạnh 12 cm, bạn Lan cắt bỏ tam giác BEF → hình vuông ABCD cạnh 12 cm. Vẽ tam giác BEF",
    phrase`,? (?:(?:người ta|(?:bạn|bác|ông|chú|anh|em|cô) \p{Lu}\p{Ll}+|ta) )(?:đã |muốn )?cắt (?:bỏ|đi|ra|lấy|được)(?: (?:một|đi|phần|miếng|mảnh|ở góc)| (?:hai|ba|bốn|các) [^.;A-Z\d]{3,70}? (?:được|thành|lại|là))* (?=(?:tam giác|tứ giác|hình)(?: (?!tròn)\p{Ll}+){0,2} (?:${LABEL}){3})`,
    ({ text }, whole) => (/nửa (?:đường |hình )?tròn/u.test(whole) ? text : ". Vẽ "),
  ),
  repair(
    "Từ tấm tôn hình tròn tâm O bán kính 20 cm. Vẽ → Cho đường tròn tâm O bán kính 20 cm. Vẽ",
    phrase`(?<=^|[.;]~)Từ (?:một )?(?:\p{Ll}+ ){1,4}hình (?=${named("kind", "tròn|vuông|chữ nhật|tam giác|thang|thoi")}(?!\p{L})[^.;]{3,60}\. Vẽ )`,
    ({ kind }) => (kind === "tròn" ? "Cho đường " : "Cho hình "),
  ),
  repair(
    "Hai đồng xu tròn tâm A và tâm B có cùng bán kính 1,5 cm đặt tiếp xúc nhau → Đường tròn tâm A bán kính 1,5 cm và đường tròn tâm B bán kính 1,5 cm tiếp xúc ngoài với nhau",
    phrase`[Hh]ai (?:(?!đường)\p{Ll}+ ){1,4}tâm ${named("one", LABEL)} và (?:tâm )?${named("other", LABEL)},? (?:(?:có|cùng|đều) )+bán kính(?: (?:là|bằng))? ${named("size", SIZE)}${named("touch", "(?:,? (?:(?:được|đặt|và) )*tiếp xúc (?:ngoài )?(?:với )?nhau)?")}`,
    ({ one, other, size, touch }) =>
      `Đường tròn tâm ${one} bán kính ${size} và đường tròn tâm ${other} bán kính ${size}${touch && " tiếp xúc ngoài với nhau"}`,
  ),
  repair(
    "tiếp xúc với hai bức tường vuông góc tại A và B. Hai bức tường gặp nhau tại C. → tiếp xúc với hai bức tường tại A và B. Hai bức tường vuông góc với nhau tại C.",
    phrase`(?<=hai bức tường) vuông góc(?: với nhau)?${named("rest", " [^.;]{3,40}\\. Hai bức tường(?: đó| này)?")} (?:gặp|cắt|giao) nhau(?= tại)`,
    ({ rest }) => `${rest} vuông góc với nhau`,
  ),
  repair(
    "Hai con sông thẳng gặp nhau → Hai con đường thẳng gặp nhau",
    phrase`(?<=[Hh]ai con )(?:sông|kênh|mương|đê)(?= (?:thẳng|gặp|cắt|giao))`,
    "đường",
  ),
  repair(
    "nằm trong góc đó và cách đều hai con sông → thuộc tia phân giác của góc xOy",
    phrase`(?<=nhau tại (?:\p{Ll}+ ){0,2}${named("corner", LABEL)}(?!\p{L}).*)(?:nằm )?(?:ở )?(?:bên )?trong góc (?:đó|ấy|này)(?:,| và)? cách đều hai con (?:sông|đường|phố|kênh)(?: đó| ấy| này)?`,
    ({ corner }) => `thuộc tia phân giác của góc x${corner}y`,
  ),
  repair(
    "Kích cỡ của ti vi được tính bằng độ dài đường chéo MP. Biết 1 inch bằng 2,54 cm, → Vẽ đường chéo MP. ",
    phrase`(?:[Bb]iết(?: rằng)? |[Cc]ho(?: biết)? |\()?1~inch~(?:bằng|=|≈)~[\d,.]+~cm\)?,?|(?<=[.;]~)\p{Lu}[^.;,A-Z\d]{3,50} được tính (?:bằng|theo) (?:độ dài )?(?:của )?đường chéo ${named("line", TWO)}${END}`,
    ({ line }) => line && `Vẽ đường chéo ${line}`,
  ),
  repair(
    "Chiếc ghế có hai thanh chân AB và CD dài 90 cm, bắt chéo nhau tại chốt O → AB = CD = 90 cm. Hai đoạn thẳng AB và CD cắt nhau tại O",
    phrase`(?<=^|[.;]~)\p{Lu}[^.;A-Z\d]{0,90}?hai (?:\p{Ll}+ ){1,4}${named("one", TWO)} và ${named("other", TWO)}(?: (?:cùng |đều )?(?:${named("equal", "(?:dài )?bằng nhau")}|dài ${named("size", SIZE)}))?,? (?:\p{Ll}+ ){0,2}(?:(?:chéo|vắt qua|giao) (?:qua )?(?:với )?nhau|(?:ghép|nối|gắn|vít|chốt|buộc|đóng)(?: (?:vào|với))* nhau(?: bằng [^.;A-Z\d]{3,25})?|(?:quay|xoay)(?: được)?) (?:tại|ở|quanh) (?:\p{Ll}+ ){0,3}${named("crossing", LABEL)}${END}`,
    ({ one, other, equal, size, crossing, text }) =>
      `${one}${other}`.includes(crossing)
        ? text
        : `${equal || size ? `${one} = ${other}${size && ` = ${size}`}. ` : ""}Hai đoạn thẳng ${one} và ${other} cắt nhau tại ${crossing}`,
  ),
];

/**
 * The lookbehind asks for "đến" or "tới" before the point: there the point is reached and defined
 * in one breath, and the definition can be parted from the movement.
 */
const REACHED = phrase`(?<=(?:đến|tới) (?:đúng )?)${named("role", "trung điểm|giao điểm")} ${named("name", LABEL)} ${named("of", `của [^.;,\\d]{0,20}?${TWO}(?: và ${TWO})?`)}${END}`;
/** Once places and roads have their names */
const LAST: readonly Repair[] = [
  repair(
    ", sau đó hàn thêm một thanh từ B vuông góc với AC, gặp nó tại H → . Từ B vẽ BH vuông góc với AC tại H",
    phrase`(?:(?<=[.;]~)\p{Lu}\p{Ll}+ |,? )(?:\p{Ll}+ ){2,9}?từ (?:\p{Ll}+ ){0,2}${named("from", LABEL)}${END},? (?:đi |và )?vuông góc với (?:\p{Ll}+ ){0,2}${named("line", TWO)}${END},? (?:và )?(?:gặp|cắt|tới|đến) (?:nó |${named("met", TWO)} |\p{Ll}+ (?:đó|này|ấy) )?(?:tại|ở) (?:điểm )?${named("foot", LABEL)}${END}`,
    ({ from, line, met, foot, text }) =>
      met && met !== line ? text : `. Từ ${from} vẽ ${from}${foot} vuông góc với ${line} tại ${foot}`,
  ),
  repair(
    "Một diễn viên đứng ở điểm P trên nửa đường tròn → P nằm trên nửa đường tròn; Đầu tiên bạn đánh dấu trung điểm M → Lấy trung điểm M",
    phrase`(?<=^|[.;]~)(?:\p{Lu}[^.;,A-Z\d]{2,40} (?:đứng|ngồi|nằm|đặt|trồng|mọc|đậu|dừng) (?:ở|tại)(?: (?:điểm|vị trí))? ${named("name", LABEL)} (?:nằm )?(?=(?:trên|thuộc) (?:nửa )?đường tròn)|\p{Lu}[^.;A-Z\d]{0,30}đánh dấu (?=(?:trung )?điểm))`,
    ({ name }) => (name ? `${name} nằm ` : "Lấy "),
  ),
  repair(
    "hình chữ nhật ABCD và nửa đường tròn đường kính AB nằm phía trên → hình chữ nhật ABCD và nửa đường tròn đường kính AB nằm ngoài hình chữ nhật",
    phrase`(?<=hình chữ nhật ${named("corners", `(?:${LABEL}){4}`)}.{2,90})(?:nửa (?:đường |hình )?tròn đường kính ${named("side", TWO)} (?:nằm |ở )?(?:phía |bên )?trên|(?:phần|phía) trên là (?:một )?nửa (?:đường |hình )?tròn đường kính ${named("side", TWO)})(?:,? (?:có )?tâm ${named("centre", LABEL)})?(?=~[.,;])`,
    ({ corners, side, centre, text }) => {
      const names = namesIn(corners);
      const at = names.indexOf(side.charAt(0));
      // Both neighbours of the first end are looked at, one step on and three steps on round the
      // four corners, since `side` may run either way. For ABCD and AB they are B and D, and D is
      // the corner below; for BA they are C and A, which gives C.
      const below = [names[(at + 1) % 4], names[(at + 3) % 4]].find((name) => name && !side.includes(name));
      // Tells which way is up: AB lies level with A above D, so the half circle on AB lies on top,
      // outside the rectangle.
      return below
        ? `nửa đường tròn ${centre && `tâm ${centre} `}đường kính ${side} nằm ngoài hình chữ nhật. ${side} nằm ngang, ${side.charAt(0)} nằm phía trên ${below}`
        : text;
    },
  ),
  repair(
    "Bác thợ lát nền sân bằng những viên gạch lục giác đều ABCDEF → Cho lục giác đều ABCDEF",
    phrase`(?<=^|[.;]~)\p{Lu}[^.;,A-Z\d]{0,50} lát [^.;,A-Z\d]{0,30}(?:bằng|bởi) (?:(?:các|những|loại|viên) )*gạch (?=${FIGURE} (?:${LABEL}){3})`,
    "Cho ",
  ),
  repair(
    "Bác đào một rãnh thoát nước ngắn nhất từ A đến cạnh BC, gặp BC tại D → Từ A vẽ AD vuông góc với BC tại D",
    phrase`(?<=^|[.;]~)\p{Lu}(?:[^.;A-Z\d]|\p{Lu}\p{Ll}){2,60}? ngắn nhất,? (?:(?:nối|đi|chạy) )*từ (?:\p{Ll}+ ){0,3}${named("from", LABEL)} (?:đến|ra|tới|xuống|vào|với) (?:\p{Ll}+ ){0,3}${named("side", TWO)},? (?:và )?(?:gặp|cắt|tới|chạm|đến) (?:(?:\p{Ll}+ )?\k<side> |nó )?(?:tại|ở) (?:điểm )?${named("foot", LABEL)}${END}`,
    ({ from, side, foot }) => `Từ ${from} vẽ ${from}${foot} vuông góc với ${side} tại ${foot}`,
  ),
  repair(
    "Từ N, Nam đi thẳng ra PQ theo lối ngắn nhất, chỗ Nam ra tới PQ gọi là R → Từ N vẽ NR vuông góc với PQ tại R",
    phrase`[Tt]ừ (?:\p{Ll}+ ){0,3}${named("from", LABEL)}${END},? [^.;,]{0,40}?(?:ra|đến|tới|xuống|vào|về) (?:\p{Ll}+ ){0,2}${named("line", TWO)} (?:theo|bằng) (?:(?:một|con|đoạn|quãng) )*(?:lối|đường|cách)(?: đi)? ngắn nhất,? ?(?:và )?[^.;,]{0,50}?(?:là|tại|ở) (?:điểm )?${named("foot", LABEL)}${END}`,
    ({ from, line, foot }) => `Từ ${from} vẽ ${from}${foot} vuông góc với ${line} tại ${foot}`,
  ),
  repair(
    "làm AC, rồi làm thêm lối đi ngắn nhất từ B → làm AC. Người ta làm lối đi ngắn nhất từ B",
    phrase`,? (?:rồi|và|sau đó) (?:\p{Ll}+ ){0,3}(?=${A_WAY}(?: (?!ngắn)\p{Ll}+){0,2} ngắn nhất từ)`,
    ". Người ta làm ",
  ),
  repair(
    "Trên AB có một chỗ đứng ngắm gần O nhất, gọi chỗ đó là H → Gọi H là điểm trên AB gần O nhất",
    phrase`[Tt]rên (?:(?:cây|con) )?${named("line", `(?:\\p{Ll}+ )?${TWO}`)},? (?:có|chọn|lấy) (?:một )?(?:chỗ|điểm|vị trí|nơi)[^.;,A-Z\d]{0,25} gần (?:\p{Ll}+ ){0,3}${named("to", LABEL)} nhất,? (?:(?:gọi|chỗ|điểm|vị trí|nơi|đó|ấy|này) )*là ${named("name", LABEL)}${END}`,
    ({ line, to, name }) => `Gọi ${name} là điểm trên ${line} gần ${to} nhất`,
  ),
  repair(
    "một cây cầu AB nối hai điểm trên bờ hồ, cây cầu dài 60 m → dây AB của đường tròn. AB = 60 m",
    phrase`(?<=(?:^|[.;])~)\p{Lu}[^.;,A-Z\d]{2,30}(?:\p{Lu}\p{Ll}+ )?[^.;,A-Z\d]{0,30}(?:${named("line", TWO)} nối hai điểm(?: ${LABEL} và ${LABEL})?|từ (?:điểm )?${named("from", LABEL)} (?:đến|tới|sang) (?:điểm )?${named("to", LABEL)}) (?:nằm )?(?:trên|ở) (?:bờ|mép|thành)(?: \p{Ll}+){0,2}(?:,? (?:(?:cây|chiếc) )?(?:cầu|quãng đường|đoạn đường)(?: này| đó)? dài ${named("size", SIZE)})?`,
    ({ line, from, to, size, text }, whole) => {
      // `line` is filled by "AB nối hai điểm", `from` and `to` by "từ A đến B". Without a circle
      // somewhere in the text there is no chord to speak of, and the match stays.
      const chord = line || from + to;
      return /tròn/u.test(whole) ? `Vẽ dây ${chord} của đường tròn${size && `. ${chord} = ${size}`}` : text;
    },
  ),
  repair(
    "hình quạt tròn OAB → cung tròn AB tâm O",
    phrase`hình quạt(?: tròn)? ${named("centre", "O|I")}${named("arc", TWO)}${END}(?!,? (?:có |với )?(?:tâm|bán kính|góc))`,
    ({ centre, arc, text }, whole) => (/đường tròn/u.test(whole) ? text : `cung tròn ${arc} tâm ${centre}`),
  ),
  repair(
    "Hai bánh răng tâm A bán kính 6 cm và tâm B bán kính 4 cm → Đường tròn tâm A bán kính 6 cm và đường tròn tâm B bán kính 4 cm",
    phrase`[Hh]ai (?:bánh|ròng rọc|đĩa|đồng xu|vòng|bồn|hồ|cái)(?: (?!tâm)\p{Ll}+){0,3} ${named("one", `tâm ${LABEL},? (?:có )?bán kính ${SIZE}`)}(?:,| và) (?=tâm ${LABEL},? (?:có )?bán kính)`,
    ({ one }) => `Đường tròn ${one} và đường tròn `,
  ),
  repair(
    "hai tia tiếp xúc với đường tròn, các tiếp điểm đặt tên là A và B → hai tiếp tuyến với đường tròn, các tiếp điểm là A và B",
    phrase`(?<=hai )(?:tia|đường ngắm|sợi dây|lối đi)(?: (?:sáng|thẳng))? (?:tiếp xúc|chạm)(?: với)? (?=(?:đường )?(?:tròn|hồ|ao|bờ|mép))|${named("called", "(?<=điểm )(?:được )?(?:đặt tên|gọi) ")}(?=là)|${named("taken", "[Cc]oi (?:\\p{L}\\p{Ll}* ){1,8}là ")}(?=đường tròn)`,
    ({ called, taken }) => (taken ? "Cho " : called ? "" : "tiếp tuyến với "),
  ),
  repair(
    "Từ điểm M trên vòm, người ta thả dây dọi chạm đất tại N thuộc đoạn AB, cách A 1 m → Điểm M trên vòm. MN vuông góc với AB tại N. N cách A 1 m",
    phrase`[Tt]ừ (?:điểm )?${named("from", LABEL)}${named("place", "(?: (?:trên|thuộc) [^.;,A-Z\\d]{2,20})?")},? [^.;,A-Z\d]{0,25}dây dọi[^.;,A-Z\d]{0,25} (?:tại|ở) (?:điểm )?${named("foot", LABEL)} (?:trên|thuộc) (?:đoạn )?${named("line", TWO)}(?:, (?=cách))?`,
    ({ from, place, foot, line, end }, whole) =>
      `Điểm ${from}${place}. ${from}${foot} vuông góc với ${line} tại ${foot}${whole.startsWith("cách", end) ? `. ${foot} ` : ""}`,
  ),
  repair(
    "C trên thanh, cách O 1 m về phía A → C thuộc đoạn OA, CO = 1 m",
    phrase`${named("name", LABEL)} (?:nằm |ở )?trên (?:${TWO}|(?:\p{Ll}+ ?){1,3}),? (?:và )?cách ${named("from", LABEL)} ${named("size", SIZE)} về phía ${named("to", LABEL)}${END}`,
    ({ name, from, size, to }) => `${name} thuộc đoạn ${from}${to}, ${name}${from} = ${size}`,
  ),
  repair(
    "đi ra xa, cho đến điểm E thẳng hàng với A và C → đi ra xa, đến E. E, A và C thẳng hàng",
    phrase`(?:cho )?(?:đến|tới) (?:khi (?:gặp |tới |đến )?)?(?:điểm |vị trí )?${named("name", LABEL)} (?:sao cho (?:nó )?)?thẳng hàng với ${named("row", `(?:\\p{Ll}+ ){0,2}${LABEL} và (?:\\p{Ll}+ ){0,2}${LABEL}`)}${END}`,
    ({ name, row }) => `đến ${name}. ${name}, ${namesIn(row).join(" và ")} thẳng hàng`,
  ),
  repair(
    "Thay vì đi từ X đến Y, một số người đi tắt qua bãi cỏ hình chữ nhật XYZT theo đường thẳng XZ → Cho hình chữ nhật XYZT. Nối XZ",
    phrase`(?:Thay vì [^.;,]{3,60}, )[^.;,A-Z\d]{0,40}qua (?:\p{Ll}+ ){1,4}?${named("figure", `(?:hình|tam giác) [^.;,A-Z\\d]{0,12}(?:${LABEL}){3,4}`)} theo (?:đường(?: thẳng| chéo)?|đoạn) ${named("way", TWO)}${END}`,
    ({ figure, way }) => `Cho ${figure}. Nối ${way}`,
  ),
  repair(
    "Ông Ba có mảnh đất và muốn chia cho hai người con → Ông Ba có mảnh đất",
    phrase`,? (?:và )?(?:muốn|định|dự định) (?:chia|bán|trồng|rào|làm|xây)(?!\p{L})[^.;A-Z\d]{3,90}(?=[.;]|$)`,
    // What is to be equal counts, but for where a question tells it.
    ({ text }, whole) =>
      /bằng nhau/u.test(text) && !/(?:Vì|Tại) sao [^.;?]* phải là/u.test(whole) ? text : "",
  ),
  repair(
    "Vì sao M phải là trung điểm của BC? → M là trung điểm của BC.",
    phrase`(?:Vì|Tại) sao (?:điểm )?${named("name", LABEL)} phải là ${named("what", "(?:trung|giao) điểm [^.;?]{3,40}")}\?`,
    ({ name, what }) => `${name} là ${what}.`,
  ),
  repair(
    "Ở chính giữa mỗi bên thang có một móc, hai móc này là D (trên AB) và E (trên AC) → D là trung điểm của AB, E là trung điểm của AC",
    phrase`(?:Ở|Tại|ở|tại) (?:chính |đúng )?giữa mỗi [^.;A-Z\d]{3,80} là ${named("one", LABEL)} \((?:trên|thuộc) ${named("side", TWO)}\)(?:,| và) ${named("other", LABEL)} \((?:trên|thuộc) ${named("next", TWO)}\)`,
    ({ one, side, other, next }) => `${one} là trung điểm của ${side}, ${other} là trung điểm của ${next}`,
  ),
  repair(
    "kiến bò từ đỉnh A của viên gạch hình chữ nhật ABCD theo đường thẳng đến C → Cho hình chữ nhật ABCD. kiến bò từ A đến C",
    phrase`(?<=^|[.;]~)${named("start", "\\p{Lu}[^.;A-Z\\d]{2,40} từ (?:(?:đỉnh|góc|điểm) )?")}${named("from", LABEL)} của (?:một )?(?:\p{Ll}+ ){1,4}?${named("figure", `(?:hình|tam giác) [^.;,A-Z\\d()]{0,12}(?:${LABEL}){3,4}(?: \\([^()]{3,60}\\))?`)}(?: theo (?:một )?(?:đường|đoạn) thẳng)?`,
    ({ start, from, figure }) => `Cho ${figure}. ${start}${from}`,
  ),
  {
    example: "Bi lăn đến trung điểm M của cạnh CD → Gọi M là trung điểm của cạnh CD. Bi lăn đến M",
    // Goes sentence by sentence so that the definition can be put just before the sentence that
    // uses it. The split keeps the stop with the sentence before it, and needs a capital after the
    // space.
    apply: (text) =>
      text
        .split(/(?<=[.?!])\s+(?=\p{Lu})/u)
        .map((sentence) => {
          // "Gọi M là trung điểm của cạnh CD." is made here, and the rewriting below leaves the
          // bare M where the whole phrase stood. A sentence without such a point passes with
          // nothing added.
          const places = all(REACHED, sentence).map(({ role, name, of }) => `Gọi ${name} là ${role} ${of}. `);
          return places.join("") + rewrite(sentence, REACHED, ({ name }) => name);
        })
        .join(" "),
  },
  repair(
    "Trên tia OA, Minh lấy điểm C; đứng ở ba vị trí M, N, P trên sân sao cho → Trên tia OA, lấy điểm C; đứng ở ba vị trí M, N, P sao cho",
    phrase`(?<=,~)(?!\p{Lu}[m-z] )\p{Lu}\p{Ll}+ (?=(?:lấy|chọn|vẽ|kẻ|dựng|đánh dấu|cắm|đóng) )|(?<=${LABEL}) (?:ở )?(?:trên|trong) (?:sân|bảng|bản đồ|bãi cỏ|công viên|cánh đồng|bãi đất)(?: (?:trường|chơi|bóng|phẳng|trống|gỗ))?(?=~[.,;]| sao cho| tạo)`,
  ),
  repair(
    "hàng rào từ góc A đến cạnh BC, chân hàng rào trên BC là M → hàng rào từ góc A đến điểm M trên cạnh BC",
    phrase`(?<=từ (?:\p{Ll}+ )?${LABEL} )(?:đến|tới|ra) (?:cạnh )?${named("side", TWO)}, (?:chân|điểm cuối|đầu kia)[^.;,\d]{0,40}? là ${named("foot", LABEL)}${END}`,
    ({ side, foot }) => `đến điểm ${foot} trên cạnh ${side}`,
  ),
  repair(
    "khoảng cách giữa hai chân ở sàn là BC = 1,4 m, khoảng cách BC giữa hai chân thang là 1,4 m → BC = 1,4 m, BC = 1,4 m",
    phrase`[Kk]hoảng cách (?:(?:giữa )?[^.;,A-Z\d]{0,40} là (?=${TWO}~=)|${named("line", TWO)} giữa hai (?!(?:chân|gốc|đỉnh|ngọn) (?:cột|cây|tháp|tòa|trụ))[^.;,A-Z\d]{3,30} (?:là|bằng) (?=\d))`,
    ({ line }) => line && `${line} = `,
  ),
  repair(
    "đặt ở giữa lối đi AC tại M → đặt tại trung điểm M của AC",
    phrase`(?:[Ởở] |[Tt]ại )?(?:chính |đúng |ngay )?giữa (?:\p{Ll}+ ){0,2}${named("line", TWO)},? ${named("thing", "(?:(?:người ta )?(?:đặt|có|dựng|trồng|treo) [^.;,A-Z\\d]{2,30} )?")}(?:tại|ở) (?:điểm |vị trí )?${named("name", LABEL)}${END}`,
    ({ line, name, thing }) =>
      thing ? `${name} là trung điểm của ${line}` : `tại trung điểm ${name} của ${line}`,
  ),
  repair(
    "Khung thành rộng 7 m, hai chân cột là A và B → AB = 7 m",
    phrase`(?<=^|[.;]~)\p{Lu}[^.;,A-Z\d]{2,60} (?:rộng|dài) ${named("size", SIZE)},? (?:có |với )?hai (?:đầu|mép|chân|cột)(?: \p{Ll}+)? (?:lần lượt )?là ${named("one", LABEL)} và ${named("other", LABEL)}${END}`,
    ({ size, one, other }) => `Đoạn thẳng ${one}${other} = ${size}`,
  ),
];

/**
 * Order matters. SCENES see the story first, then sayFigures and nameCorners settle the letters of
 * figures. callPlaces goes before tellShips, so that "cách cảng 20 km" has become "cách A 20 km",
 * a distance from the start. The steps below SCENES return the text they were given when they find
 * nothing to tell, so a story can pass through them all.
 */
const STEPS = [
  ...SCENES,
  sayWheels,
  tellRails,
  sayFigures,
  nameCorners,
  callPlaces,
  callRoads,
  tellShips,
  tellSpokes,
  tellHands,
  tellTurns,
  tellEach,
];

/** Statements of books hold none of these things. */
export function tellFromAbove(typed: string): string {
  // Coordinates mark a statement from a book. Brackets with a digit, a comma or semicolon and
  // another digit count as such, for instance (2; -3), and so does a decimal in brackets like (dài
  // 2,5 m).
  if (/Oxy|\([^()]*\d ?[;,] ?-?\d[^()]*\)/u.test(typed)) return typed;
  const text = applyRepairs(typed, [...SMALL_SCENES, ...ROWS]);
  // LAST waits until the steps have put letters for places and roads, because many of its patterns
  // ask for a pair such as AC where the story had a path or a bank.
  return applyRepairs(
    STEPS.reduce((told, step) => step(told), text),
    LAST,
  );
}
