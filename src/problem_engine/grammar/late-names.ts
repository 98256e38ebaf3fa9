/**
 * Points that get their names behind what they are, or are taken up again without one: "AC và BD cắt nhau, gọi chỗ gặp ấy là K", "chân của
 * chúng lần lượt là E và F". Whoever tells of a point without a name leaves it to the story; here it is found again.
 */
import { distance } from "../../common/vec3";
import { footOf } from "../story/formulas";
import { on } from "../story/relations";
import type { Story } from "../story/story";
import type { Nameless } from "../story/telling";
import { areSameLine, isKind, isPoint, type Point, pointsIn, sourceOf, Thing } from "../story/things";
import { named, phrase } from "../text/phrase";
import { END, LABEL, listOf, namesIn, said, say, words } from "../text/say";
import type { Things } from "./figure-names";
import type { NounReader } from "./nouns";
import { pairUp } from "./words";

/** What such a point is called, and as what it may have been told. */
const KINDS = [
  [
    "(?:giao )?điểm (?:chung|đồng quy)|giao điểm|(?:chỗ|điểm|nơi|vị trí) (?:gặp|cắt|giao)(?: nhau)?",
    /crossing/,
  ],
  ["tiếp điểm|(?:chỗ|điểm|nơi|vị trí) (?:chạm|tiếp xúc)(?: nhau)?", /contact/],
  [
    "hình chiếu|chân(?: (?:của )?(?:các |hai )?(?:đoạn |đường )(?:vuông góc|cao))?|(?:đầu|mút) (?:kia|còn lại)",
    /foot/,
  ],
  ["trung điểm|điểm (?:chính )?giữa", /midpoint/],
  ["(?:điểm|mốc) chia", /parting/],
  ["tâm(?: chung(?: của chúng)?)?(?= (?:này|đó|ấy))", /centre|middle/],
] as const;
const HOWS = KINDS.map(([name, how]) => [say`^${words(name)}`, how] as const);
const ANY_HOW = /./;
const howOf = (kind: string): RegExp => HOWS.find(([name]) => kind && name.test(kind))?.[1] ?? ANY_HOW;
const KIND = KINDS.map(([name]) => name).join("|");

const BACK = words(
  "(?:" +
    "đó" +
    "|ấy" +
    "|này" +
    "|trên(?= ?(?:[.,;:)]|$)| (?:là|có|lần|theo|ta|gọi|cắt|vẽ|với|và|đến)(?!\\p{L}))" +
    "|nói trên" +
    "|vừa nói" +
    "|(?:vừa |cần )?(?:tìm|xác định)(?: được)?" +
    "|của (?:nó|chúng)" +
    ")",
);
const IN_TURN = "(?:lần lượt|theo (?:đúng )?thứ tự(?: (?:đó|ấy|này|trên))?)";
const CALL = "(?:gọi|đặt|kí hiệu|ký hiệu|ghi)(?: tên)?(?: cho)?";
const CALLED = words(`(?:(?:ta|được|có|tên|${CALL}|${IN_TURN}) )`);
const NAMES = named("names", listOf(`${LABEL}${END}`, 1));
const ANY = `(?:${words("điểm|chỗ|nơi|vị trí")}) ${BACK}`;
const NAMING = say`
  (?:(?:và|rồi|thì|mà),? )?${CALLED}*(?:
      (?:một trong )?(?:(?:các|(?:cả )?(?:hai|ba|bốn)) )?(?:${said("kind", KIND)}(?: ${BACK})*|${ANY}|đó|nó|chúng) ${CALLED}*
      |(?<=(?:${CALLED}|${words("mà ")}))
    )là (?:(?:(?:các|hai|ba) )?điểm )?${NAMES}(?! của| ?[=⟨]|(?<= và ${LABEL}, ${LABEL}) \p{Ll})
`;
/** In "tiếp tuyến tại N, chỗ gặp là L" and "một xuống AB, một xuống AC" no list goes on. */
export const NAMES_NEXT = say`
  (?:,|và) một (?:(?:đường|đoạn) )?xuống${END}
  |, ?(?=(?:${words(KIND)}(?: ${BACK})*|${ANY}|đó) ${CALLED}*là ${LABEL}${END})
`;

/** "N là giao điểm này", "Gọi E, F là hai giao điểm" */
const TURNED = say`
  ${CALLED}*${NAMES} (?:${words(IN_TURN)} )?là (?:một trong )?(?:(?:các|hai|ba) )?
    (?:${said("kind", KIND)}|điểm(?= ${BACK}))(?: ${BACK}| ${words(IN_TURN)})*(?= ?(?:[.,;)]|$))
`;

/** "Lấy một điểm giữa B và C, chẳng hạn điểm M" */
const SUCH_AS = say`${said("kind", "")}(?:chẳng hạn|ví dụ|tạm)(?: (?:là|như|gọi|điểm|đó))* ${NAMES}(?= ?[.,;)])`;
/** "Từ B vẽ đường vuông góc với Ox, được điểm C" */
const GOT = say`
  ${said("kind", "")},? ?(?:ta )?(?:thu )?được (?:(?:các |hai )?điểm )?${NAMES}
    (?= ?(?:[.,;)]|$)| (?:thuộc|(?:nằm )?trên)${END})
`;

const AGAIN = say`
  (?:(?:các|(?:cả )?(?:hai|ba)) )?(?:${said("kind", KIND)}|điểm|chỗ|nơi|vị trí)(?: ${BACK})+
    (?! ${CALLED}*là ${LABEL}${END}|(?<=của (?:nó|chúng)) (?:trên|lên|xuống|với)${END})
`;
const THERE = say`${said("kind", "")}(?:(?<=(?:tại|ở|qua|đến|tới) )đó${END}|(?<=từ )đó${END}(?= (?:vẽ|đến|tới|xuống)))`;

/** "điểm gần M hơn", "tiếp điểm phía trên", "điểm có hoành độ dương", "điểm kia" */
const ONE_OF_BOTH = say`
  (?:trong (?:số )?(?:hai|các) (?:(?:${words(KIND)}|điểm)(?: ${BACK})*),? )?(?:(?:và|còn) )?${CALLED}*
    (?:
      (?:(?:giao |tiếp )?điểm(?: chung| chia)?|cái|chỗ) (?:
          (?:nằm |ở )?${said("way", "gần|xa")}(?: (?:(?:gốc tọa độ|điểm) )?${named("from", LABEL)}(?= )|${said("origin", " gốc tọa độ")})? hơn
          |kia
          |còn lại
          |thứ hai
          |(?=(?:nằm |ở )?(?:phía|bên|trong|trên|dưới|góc|khác|có (?:hoành|tung|cao) độ)${END}[^.;,⟨]{0,40} là ${LABEL}${END})
        )
      |một (?:giao )?điểm(?= ${CALLED}*là ${LABEL}${END})
    )
`;
/** "Gọi A là điểm có hoành độ lớn hơn, B là điểm còn lại" */
const NAMED_FIRST = say`
  (?:(?:và|còn) )?${CALLED}*(?:điểm )?
    ${named("name", LABEL)} là (?=(?:giao |tiếp )?điểm(?: chung)? (?:kia|còn lại|thứ hai|(?:nằm |ở )?(?:gần|xa)(?: [^ .;,]{1,8})? hơn
    |(?:(?:nằm|ở) )?(?:(?:phía|bên) )+(?:trái|phải|trên|dưới)(?: (?:trục )?(?:O[xy]|hoành|tung))?
    |có (?:hoành|tung|cao) độ (?:dương|âm|(?:lớn|nhỏ|bé) hơn))(?= ?(?:[.,;)]|$|và${END})))
`;
const WHICH_ONE = say`
  (?:giao |tiếp )?điểm(?: chung)?
    (?: (?:(?:nằm |ở )?${said("way", "gần|xa")}(?: (?:(?:gốc tọa độ|điểm) )?${named("from", LABEL)}(?= )|${said("origin", " gốc tọa độ")})? hơn|kia|còn lại|thứ hai))?
`;
const IS_NAMED = say`${CALLED}*là ${named("name", LABEL)}${END}(?= ?(?:[.,;)]|$|(?:và|còn)${END}))`;

const namedAs = ({ things }: Story, point: Point): Thing | undefined =>
  things.find((one) => one.name !== "" && sourceOf(one) === sourceOf(point));
const isNamed = (story: Story, one: Nameless): boolean =>
  (story.placed.get(one) ?? []).some((point) => namedAs(story, point));

/** The last that fit and have no name, as many as there are names; null where nobody has told of so many. */
function findLast(story: Story, how: RegExp, count: number, isSome = false): readonly Nameless[] | null {
  const found: Nameless[] = [];
  let left = count;
  for (const one of story.nameless.toReversed()) {
    const isAny = isSome || story.placed.has(one);
    // "Từ một điểm vẽ hai tiếp tuyến. Điểm ấy gọi là S": it is none of the two where they touch.
    if (!how.test(one.how) || isNamed(story, one) || (one.count > left && !isAny)) continue;
    // "Hai đường tròn tiếp xúc nhau, có tâm lần lượt là I và J": where they touch is none of these.
    if (story.hasAxes && found[0] && found[0].how !== one.how) return null;
    found.unshift(one);
    if (left <= (one.most ?? one.count)) return found;
    left -= one.count;
  }
  return null;
}

/** "… cắt (O) tại hai điểm, điểm gần M hơn là E, điểm kia gọi là F" */
function nameOneOfBoth(nouns: NounReader): Things | null {
  const { story, cursor } = nouns;
  const named = cursor.take(NAMED_FIRST)?.name;
  const told = cursor.take(named ? WHICH_ONE : ONE_OF_BOTH);
  const both = told && story.nameless.findLast(({ count, most = count }) => most === 2);
  if (!both || (named && story.find(named, "point")?.isOpen === false)) return null;
  const places = story.placed.get(both) ?? story.settle(both, openPoints(story, 2));
  const from = (told.from || told.origin) && story.get("point", told.from || "O");
  const sign = /gần/iu.test(told.way) ? 1 : -1;
  // Where both are known, the way tells which one it is.
  const points = from && !places.some(({ isOpen }) => isOpen) ? sortFrom(from, places, sign) : places;
  if (points !== places) leavePoints(story, both.how, points);
  const one = points.find((point) => !namedAs(story, point));
  const other = points.find((point) => point !== one);
  if (!one || !other) return null;
  // "điểm phía trên" lies above the other one.
  story.mention(other);
  const isSingled = /(?:hơn|kia|còn lại|thứ hai|một (?:giao )?điểm)$/iu.test(told.text.trim());
  const isTold = isSingled || nouns.tellMore([one], true);
  const name = isTold ? (named ?? cursor.take(IS_NAMED)?.name) : undefined;
  if (name) story.equate(story.get("point", name), one);
  if (from && points === places)
    story.choose({
      things: [from, one, other],
      holds: (at) => sign * (distance(at(other), at(from)) - distance(at(one), at(from))) > 0,
    });
  const point = namedAs(story, one);
  return point ? [point] : null;
}

/** The nearest first, or the farthest */
const sortFrom = (from: Point, points: readonly Point[], sign: number): readonly Point[] =>
  points.map((_, i) =>
    Thing.from("point", [from, ...points], (at) => {
      const gapTo = (point: Point) => sign * distance(at(point), at(from));
      return at(points.toSorted((one, other) => gapTo(one) - gapTo(other))[i]!);
    }),
  );

const openPoints = (story: Story, length: number): readonly Point[] =>
  Array.from({ length }, () => story.new("point"));

const ON = say`(?:(?:nằm |ở )?(?:trên|thuộc)|∈|${said("drops", "xuống|(?:làm )?tương tự (?:với|xuống|cho)")})${END}`;
const FROM = say`của (?:đường|đoạn)(?: (?:thẳng|cao|vuông góc))? (?:vẽ )?(?:từ|qua)${END}`;
const NTH = say`(?:của )?(?:(?:đường|đoạn|cái) )?thứ ${said("nth", "nhất|hai|ba")}${END}`;
const WHICH = say`(?:(?:và|còn) )?${CALLED}*(?:(?:${said("kind", KIND)}|điểm|chỗ|cái) )?`;
const IS = say`(?:${CALLED}*là|(?:(?:thì|ta) )*(?:thu )?được) (?:điểm |${LABEL}(?=${LABEL}${END}))?${NAMES}`;
const HEAD = say`
  (?:(?:và|còn) )?${CALLED}*(?:(?:các|hai|ba) )?${said("kind", KIND)}(?: ${BACK})* ${CALLED}*là (?=${LABEL} \(?(?:nằm |ở )?(?:trên|thuộc)${END})
`;
const NAME = say`(?:(?:và|còn) )?${named("name", LABEL)}${END}`;
const NEXT = say`,|(?=và${END})`;
const [OPENS, CLOSES] = [phrase`\(`, phrase`\)`];
const FIRST_OF = ["nhất", "hai", "ba"];

/** Of those without names the one that fits */
function findAmong(
  story: Story,
  how: RegExp,
  isMeant: (place: Point, others: readonly Point[]) => boolean,
): Point | null {
  const isFree = (place: Point) => !story.things.some((one) => one.name && sourceOf(one) === sourceOf(place));
  for (const one of story.nameless.filter((one) => how.test(one.how)).toReversed()) {
    const place = story.attempt(() => {
      const places = story.placed.get(one) ?? story.settle(one, openPoints(story, one.count));
      const [found, more] = places.filter((place) => isMeant(place, places));
      return !more && found && isFree(found) && found;
    });
    if (place) return place;
  }
  return null;
}

/** "Từ H hạ đường vuông góc xuống AB được D, xuống AC được E" */
function dropNext(story: Story, target: Thing<"line" | "plane">): Point | null {
  const last = sourceOf(story.mentions.findLast(isPoint) ?? target).formula;
  if (last?.how === "foot") return story.add(footOf(last.parts[0] as Point, target));
  const [line, before] = story.conditions.findLast(({ isSquare }) => isSquare)?.things ?? [];
  const isStart = (one: Thing): one is Point =>
    isPoint(one) && !story.holdersOf(one).includes(before as never);
  const told = story.conditions.flatMap(({ holder, things }) => (holder === line ? things : []));
  const start = [...pointsIn(line), ...told].find(isStart);
  return start ? story.add(footOf(start, target)) : null;
}

/** "trên AC", "của đường vẽ từ B", "thứ hai" */
function placeHere(nouns: NounReader, how: RegExp): Point | null {
  const { story, cursor } = nouns;
  const holdersOf = (place: Point) => [...(sourceOf(place).formula?.parts ?? []), ...story.holdersOf(place)];
  const lies = cursor.take(ON);
  if (lies) {
    const holder = nouns.oneOf(["line", "plane", "circle", "sphere"]);
    // "Bóng của A trên mặt sàn là B": nothing tells that it is one of several.
    const isThere = (place: Point, others: readonly Point[]) =>
      (others.length > 1 || how !== ANY_HOW) &&
      (holdersOf(place).some((one) => areSameLine(one, holder!)) ||
        story.conditions.some(({ things }) => things.includes(place) && things.includes(holder!)));
    const place = holder && findAmong(story, how, isThere);
    return place ?? (lies.drops && isKind(holder, "line", "plane") ? dropNext(story, holder) : null);
  }
  if (nouns.take(FROM)) {
    const start = nouns.oneOf(["point"]) as Point | null;
    const begins = (line: Thing) =>
      pointsIn(line).includes(start!) || story.holdersOf(start!).includes(line as never);
    return start && findAmong(story, how, (place) => holdersOf(place).some(begins));
  }
  const nth = FIRST_OF.indexOf(cursor.take(NTH)?.nth.toLowerCase() ?? "");
  if (nth < 0) return null;
  const fitting = story.nameless.filter((one) => how.test(one.how));
  const count = fitting.at(-1)?.count ?? 0;
  // "Từ B vẽ một đường vuông góc với AC, từ C một đường …"
  const one = count === 1 ? fitting.slice(/thứ ba/iu.test(cursor.text) ? -3 : -2)[nth] : fitting.at(-1);
  const places = one && (story.placed.get(one) ?? story.settle(one, openPoints(story, count)));
  return places?.[count === 1 ? 0 : nth] ?? null;
}

/** "Điểm trên Ox là A, trên Oy là B", "chân của chúng là D trên BC, E trên CA": which of them that is tells what it lies on. */
function nameByPlace(nouns: NounReader): Things | null {
  const { story, cursor } = nouns;
  const head = cursor.take(HEAD);
  const nameNext = (): Point | null => {
    const name = head ? cursor.take(NAME)?.name : undefined;
    if (head) nouns.take(OPENS);
    const kind = head?.kind ?? cursor.take(WHICH)?.kind ?? "";
    const place = placeHere(nouns, howOf(kind));
    if (head) nouns.take(CLOSES);
    const [point] = nouns.points(name ?? cursor.take(IS)?.names ?? "");
    if (place && point) story.equate(point, place);
    return place && point ? point : null;
  };
  const points: Point[] = [];
  for (;;) {
    const point = nouns.attempt(() => (points.length === 0 || cursor.take(NEXT)) && nameNext());
    if (!point) return points.length > 0 ? points : null;
    points.push(point);
  }
}

const ANY_OF = say`(?:(?:và|còn) )?${CALLED}*một điểm (?:bất k[ìỳ] )?(?:(?:nằm |ở )?(?:trên|thuộc)|của)${END}`;
/** "một điểm của đường tròn ấy là A" */
function nameOneOn(nouns: NounReader): Things | null {
  const holder = nouns.take(ANY_OF) ? nouns.oneOf(["line", "plane", "circle", "sphere"]) : null;
  const points = holder && nouns.points(nouns.cursor.take(IS)?.names ?? "");
  for (const point of points ?? []) nouns.story.require(on(point, holder!));
  return points?.length === 1 ? points : null;
}

/** "…, gọi là E và F": names what was told last and has none. */
export function nameLate(nouns: NounReader): Things | null {
  const { story, cursor } = nouns;
  const ways = [nameOneOfBoth, nameByPlace, nameOneOn];
  const one = ways.reduce<Things | null>((found, way) => found ?? nouns.attempt(() => way(nouns)), null);
  if (one) return one;
  const naming = cursor.take(NAMING) ?? cursor.take(TURNED) ?? cursor.take(SUCH_AS) ?? cursor.take(GOT);
  const names = namesIn(naming?.names ?? "");
  const found = naming && findLast(story, howOf(naming.kind), names.length, /một trong/iu.test(naming.text));
  if (!found) return null;
  const points = nouns.points(naming.names);
  for (const point of points) story.mention(point);
  const left = [...points];
  for (const one of found) {
    const own = left.splice(0, found.length > 1 ? one.count : points.length);
    const known = story.placed.get(one);
    if (known) for (const [i, point] of own.entries()) story.equate(point, known[i]!);
    else story.settle(one, own);
  }
  return points;
}

/** "Nối A với giao điểm ấy", "Từ chân đường vuông góc này", "tiếp tuyến tại đó" */
export function takeUp({ story, cursor, subjects }: NounReader): Things | null {
  const { nameless, mentions, placed } = story;
  const again = cursor.take(AGAIN) ?? cursor.take(THERE);
  if (!again) return null;
  const count = /(?:hai|các) /iu.test(again.text) ? 2 : /ba /iu.test(again.text) ? 3 : 1;
  const how = howOf(again.kind);
  const fitting = nameless.filter((one) => how.test(one.how));
  const last = fitting.at(-1);
  // "Lấy điểm C trên (O), kẻ tiếp tuyến tại đó"
  // "B đối xứng với điểm đó qua O": not with itself
  const isMeant = (one: Thing) => isPoint(one) && (/của/iu.test(again.text) || !subjects.includes(one));
  const isNewer = (one: Thing, i: number) => isMeant(one) && one.name !== "" && i >= (last?.since ?? 0);
  if (!again.kind && mentions.some(isNewer)) return count > 1 ? null : [mentions.findLast(isMeant)!];
  const found: Point[] = [];
  for (const one of fitting.toReversed()) {
    const own = () => openPoints(story, one.most ? Math.max(one.count, count) : one.count);
    found.unshift(...(placed.get(one) ?? story.settle(one, own())));
    if (found.length >= count) break;
  }
  return found.length === count ? found : null;
}

/** They are there already, but have no names yet. */
export function leavePoints(story: Story, how: string, points: readonly Point[]): void {
  const nameless = { how, count: points.length, place: () => {} };
  story.leave(nameless);
  story.settle(nameless, points);
}

/** "trung điểm của BC", "hai điểm chung của d và (P)", and the foot of "đường cao vẽ từ A" */
export function leaveNameless(story: Story, told: Things, word = ""): void {
  // "tiếp điểm" is the foot of a radius, too.
  const called = HOWS.find(([name]) => name.test(word))?.[1].source ?? "";
  const howOf = ({ formula }: Thing) => `${formula?.how ?? "point"} ${called}`;
  const known = [...story.placed.values()].flat();
  const isLeft = (point?: Thing): point is Point =>
    isPoint(point) && point.name === "" && !known.includes(point);
  const [one, other, more] = told;
  const both = isLeft(one) && isLeft(other) && !more ? [one, other] : [];
  if (both.length > 0) leavePoints(story, howOf(one!), both);
  for (const thing of both.length > 0 ? [] : told) {
    const isDrawn = isKind(thing, "line") && thing.formula?.how === "drawn";
    const point = isDrawn ? thing.formula!.parts[1] : thing;
    if (isLeft(point)) leavePoints(story, isDrawn ? "foot" : howOf(point), [point]);
  }
}

/** "Từ A và B vẽ các đường vuông góc với d": each ends on its own. */
export function leaveFeet(story: Story, lines: Things, targets: Things): void {
  const ways = pairUp(lines, targets, (line, target) => [line, target]);
  if (!ways || !lines.every((line) => isKind(line, "line"))) return;
  story.leave({
    how: "foot",
    count: ways.length,
    place(points) {
      for (const [i, point] of points.entries())
        for (const holder of ways[i]!) story.require(on(point, holder));
    },
  });
}

/** "Từ M vẽ đường vuông góc với AB và AC": no line goes both ways, so each has its own. */
export function dropOnEach(story: Story, [line, more]: Things, targets: Things): Things {
  const isAcross =
    targets.length > 1 &&
    targets.every((one) => isKind(one, story.isFlat ? "line" : "plane", story.hasAxes ? "line" : "plane"));
  if (more || !isAcross || !isKind(line, "line") || line.name || !line.isOpen) return targets;
  story.leave({
    how: "foot",
    count: targets.length,
    place(points) {
      const start = story.conditions.find(({ holder }) => holder === line)?.things.find(isPoint);
      for (const [i, target] of start ? targets.entries() : [])
        story.equate(points[i]!, footOf(start!, target as Thing<"line" | "plane">));
    },
  });
  return targets.slice(0, 1);
}
