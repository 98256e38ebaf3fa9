/**
 * Circles in which a round solid is cut across: the surface of water, where a saw went through, the parallels of a globe. They are told
 * like its bases, and whoever lies on one has but one open number.
 */

import { cross, distance, dot, sub } from "../../common/vec3";
import { along, unit } from "../space_model/geometry";
import { hasTip, isOn, parallelAt, rimAt, rimsOf, type Sort, sortOf } from "../story/bodies";
import { commonOf, imageOf, lineThrough, planeOf, planeThrough } from "../story/formulas";
import { footOnLine, footOnPlane, on, onSameSide } from "../story/relations";
import type { Story } from "../story/story";
import { AXES, areOne, isKind, isPoint, type Lookup, type Point, Thing } from "../story/things";
import { parseDecimal } from "../text/lengths";
import { named, phrase } from "../text/phrase";
import { readTimes, TIMES } from "../text/proportions";
import { END, LABEL, run, said, say, words } from "../text/say";
import type { FigureNames, Things } from "./figure-names";
import type { MeasureReader } from "./measures";
import type { NounReader } from "./nouns";
import type { Verb } from "./verb";
import { AND, EQUALS, ONTO } from "./words";

type Rim = Thing<"circle">;

const WATER = "(?:nước|chất lỏng|sữa|dầu|rượu|cát|xăng(?!-)|thóc|lúa|gạo|ngô|trà|cà phê)";
const NOW = "(?: (?:này|đó|ấy|(?:lúc|khi) (?:này|đó|ấy)|(?:lúc|ban) đầu))*";
const IS_ROUND = words(`${NOW} (?:là|có dạng) (?:một )?(?:hình|đường) tròn`);
const SURFACE = say`
  (?:
      (?:mặt|mực) (?:thoáng(?: (?:của )?${words(WATER)})?|${words(WATER)})
        (?: trong \p{Ll}+(?: (?!là|có|cách|cắt|lúc|ban|dâng|hạ|rút|chạm)\p{Ll}+)?)?
      |(?:đường |vạch |vệt )?(?:ngấn|mép|vạch) ${words(WATER)}
      |${words(WATER)}(?= (?:đã |sẽ |lại )?dâng (?:lên )?thành)
      |(?<=nổi trên )mặt (?:hồ|biển|ao|sông|bể(?: bơi)?)
      |(?:vết|lát|nhát) (?:cắt|cưa)(?: phẳng)?(?: (?:của )?(?:quả|khối|hình|mặt) cầu(?= là))?
      |(?:mặt cắt|thiết diện)(?=${IS_ROUND}| tại ${LABEL})
    )${words(NOW)}${END}
`;

/** A plane, and not that of a base */
export const isLaid = (one: Thing) => isKind(one, "plane") && !isKind(one.formula?.parts[0], "circle");

/** Where nothing more is told it is somewhere between the bases of the last solid, or across the last ball. */
export function newLevel(story: Story): Rim | null {
  const body = story.body ?? story.lastBody;
  const globe = body ? undefined : story.lastBall;
  const plane = story.mentions.findLast(isLaid);
  if (!body && (!globe || plane)) return null;
  const share = body ? story.share(0.45) : story.share(0.45, -0.98);
  const level = body ? story.add(rimAt(body, share)) : parallelOf(story, share);
  if (body) story.cutAt(level!, share);
  // "Một mặt phẳng vuông góc với trục cắt SO tại I, thiết diện là hình tròn (C)"
  if (isKind(plane, "plane")) story.equate(plane, planeOf(level!));
  return level;
}

/** "Mặt cắt này cách O 6 cm, A là một điểm trên mép của nó" */
const SAME_CUT = say`
  (?:(?:mép|vành|viền|rìa) (?:của )?(?:nó|(?:mặt|vết|lát) cắt|mặt nước)|(?:mặt|vết|lát) cắt(?= (?:này|đó|ấy)))
    (?: (?:này|đó|ấy))?${END}
`;
/** "mặt nước", "vết cưa" */
export function readLevel({ cursor, story }: FigureNames): Rim | null {
  const isCut = (one: Thing): one is Rim => isKind(one, "circle") && isKind(one.formula?.parts[0], "sphere");
  const last = story.isSpace && (story.levels.at(-1)?.level ?? story.things.findLast(isCut));
  if (last && cursor.take(SAME_CUT)) return last;
  const isHere = story.isSpace && cursor.see(SURFACE) && (story.bodies.length > 0 || story.lastBall);
  if (!isHere || !cursor.take(SURFACE)) return null;
  cursor.take(AT_BALL);
  // "Mặt nước dâng lên, tâm mặt nước mới là J"
  if (cursor.take(ANEW))
    return (story.levels.length > 1 ? story.levels.at(-1)?.level : null) ?? newLevel(story);
  return (cursor.see(MOVES) ? null : story.levels.at(-1)?.level) ?? newLevel(story);
}
const ANEW = say`mới${END}`;
/** "Phần mặt nước tiếp giáp với quả bóng là đường tròn tâm H" */
const AT_BALL = say`
  (?:(?:tiếp giáp|tiếp xúc|giao|chạm)(?: (?:với|vào))?|trên|quanh) (?:(?:quả|trái|khối|hình|mặt) (?:cầu|bóng)|phao|nó)
    ${END}(?= (?:là|có dạng) )
`;
/** "Mặt nước dâng lên thành hình tròn tâm K": another one */
const MOVES = say`(?:đã |sẽ |lại )?(?:dâng|hạ|rút)${END}(?! (?:đến|tới) (?:một )?(?:nửa|phần))`;

/** "Cắt hình nón … Phần còn lại là hình nón cụt", "hình nón nhỏ": they are seen already. */
export function partOfCone(story: Story, sort: Sort): Thing<"body"> | null {
  const cone = story.bodies.find((body) => sortOf(body) === "cone");
  const isCut = story.levels.length > 0 || story.mentions.some(isLaid);
  const level = cone && isCut ? (story.levels.at(-1)?.level ?? newLevel(story)) : null;
  if (!cone || !level) return null;
  const [base, tip] = rimsOf(cone);
  const [low, high] = sort === "cone" ? [level, tip] : [base, level];
  return Thing.from(
    "body",
    [low, high],
    (at) => ({ low: at(low).centre, high: at(high).centre, radius: at(low).radius, top: at(high).radius }),
    sort,
  );
}

const OF_SECTION = say`
  mặt phẳng (?:(?:chứa|của|cắt theo) )?(?:thiết diện|mặt cắt)(?: (?:này|đó|ấy))?${END}
  |(?<=(?:đến|tới|với|cách) )(?:thiết diện|mặt cắt)(?: (?:này|đó|ấy))?${END}
`;
/** "khoảng cách từ O đến mặt phẳng chứa thiết diện": of the one that is told, or of the last one */
export function planeOfSection({ cursor, story, subjects: [told] }: FigureNames): Thing<"plane"> | null {
  const cut = story.shapes.findLast(({ isSolid }) => !isSolid)?.corners;
  const isHere = story.bodies.length > 0 && cursor.take(OF_SECTION) !== undefined;
  if (!isHere) return null;
  if (isKind(told, "plane") && story.things.includes(told)) return told;
  const [a, b, c] = cut ?? [];
  return a && b && c ? story.add(planeThrough(a, b, c)) : null;
}

const GOES = say`(?:(?:đi )?qua|vuông góc|song song|cắt|chạm(?: vào| tới)?)${END}`;
/** "Mặt nước đi qua I", "cắt SA tại B": as a plane */
export function levelHere(nouns: FigureNames): Thing<"circle" | "plane"> | null {
  const level = readLevel(nouns);
  return level && nouns.cursor.see(GOES) ? nouns.story.add(planeOf(level)) : level;
}

const SHARE = say`
  (?:(?:có )?(?:chiều|độ) (?:cao|sâu) (?:của ${words(WATER)} )?(?=bằng|là|chỉ|chiếm))?
    (?:(?:đến|tới|ở|ngang|ngay|đúng|cao|sâu|bằng|mức|khoảng|chỉ|tại|chừng|đầy|vị trí) ){1,5}
    (?:${said("middle", "(?:chính )?giữa")}|${named("times", TIMES)})
    (?:
      (?: (?:của )?)(?:chiều|đường|độ) (?:cao|sâu)
      |(?= (?:của )?(?:hình|khối) trụ)
    )(?: (?:của )?${LABEL}${LABEL}${END})?
    (?: (?:của )?(?:\p{Ll}+ )?(?:phễu|cốc|ly|li|bình|bát|nón|trụ|nó|khối|bồn|bể|thùng))?${END}
    (?:,? (?:và )?(?:song song|vuông góc) với (?:mặt )?(?:đáy|trục)(?: ${LABEL}${LABEL})?${END})?
`;
const WATER_WITHIN = say`
  ${words(WATER)} (?:trong|ở) \p{Ll}+(?: (?!có|cao)\p{Ll}+)?(?= (?:có|cao|sâu|chiếm|đầy|dâng|ngập|đến|tới)${END})
`;
const RISES_TO = say`
  (?:(?:có|mức|cao|sâu|dâng|ngập|đầy|lên|vừa|đúng|ngang|chạm) ){0,3}(?:đến|tới|ngang)${END}
    (?= (?:(?:đúng|ngang|ngay) )?(?:(?:trung )?điểm )?${LABEL}${END})
`;
const RISES_BY = say`
  (?:
      (?:(?:cao|dâng|lên|đầy) ){0,2}(?:đến|tới|ở)
      |(?:(?:mực|mặt|cột|lớp) )?${words(WATER)}(?: (?:trong|ở) \p{Ll}+)?(?: (?:có|dâng|lên))?
    ) (?:(?:độ |chiều |mức )?(?:cao|sâu)|(?<=(?:đến|tới|ở) )(?:mức|vạch))${END}(?= ${run("ends", 2)})
`;
const FILLS = say`(?:${words(WATER)}|rót|đổ|bơm|cưa|cắt|chặt|xẻ)${END}[^.]*$`;
/** "Nước được đổ vào phễu cao 5 cm" */
const POURED = say`
  (?:
      ${words(WATER)} (?:[^.;,\d]{0,20} )?(?:đổ|rót|bơm|chảy)
      |(?:đổ|rót|múc|bơm|chứa)(?: [^.;,\d]{0,12})? ${words(WATER)}
    )${END}[^.;,\d]{0,25}$
`;
const SAWS = say`(?:cưa|cắt|chặt|xẻ)${END}[^.]*$`;
const DEEP =
  "(?:(?:(?:độ|chiều) )?(?:cao|sâu)(?: (?:là|bằng|khoảng|chừng|đến|tới)){0,2}|mức|vạch)(?= (?:\\d|[A-Z]'?[A-Z]'?~=))";
const RISES = say`(?:(?:dâng|đến|tới|ở|đầy|lên|ngập|mức|vừa) ){1,4}${DEEP}`;
const IS_DEEP = say`(?:(?:dâng|đến|tới|ở|đầy|lên|ngập|mức|vừa|có) ){0,4}${DEEP}`;
/** "Tháp nước cao 10 m" is no water. */
const DEPTH_OF = say`
  (?:trong \p{Ll}+(?: (?!có|đang|chứa)\p{Ll}+)? (?=(?:có|đang|chứa|còn) ))?
    (?:(?:được |đang |có |đã ){0,2}(?:chứa|đựng|đổ|rót|bơm|có|còn) )?
    (?:${words(WATER)} (?:với|và) (?=(?:mực|mặt|chiều|độ) ))?(?:(?:chiều|độ) (?:cao|sâu) (?:của )?)?
    (?<!(?:tháp|bể|bồn|thùng|chai|cốc|ly|giếng|bình|hồ|ống|máng|xô|chậu|đài|phun|ngọn|dẫn) )
    (?:(?:mực|mặt|lớp|cột|lượng|phần) )?${words(WATER)}
    (?: (?:trong|ở) \p{Ll}+(?: (?!có|cao|sâu|là|bằng|dâng)\p{Ll}+)?)?(?: (?:có|là|bằng))*${END}
`;
const FROM_BOTTOM = say`(?:tính|kể) từ${END}|so với (?:đáy|điểm thấp nhất)(?: (?:của )?\p{Ll}+)?${END}`;
const CAP = say`
  (?:phần (?:(?:của )?(?:quả )?(?:phao|bóng|cầu|hình cầu) )?)?${said("part", "chìm|ngập|nổi|nhô")}
    (?: (?!có|cao|sâu|là)\p{Ll}+){0,5}(?: có)?(?: (?:chiều|độ))? (?:cao|sâu)(?: (?:là|bằng))?${END}(?= \d)
`;
/** "Đổ nước đến độ sâu 8 cm", "mực nước trong cốc cao 5 cm": over the lowest place of the vessel */
export function tellDepth(nouns: NounReader, measures: MeasureReader): Things | null {
  const { cursor, story } = nouns;
  // "phần chìm dưới nước sâu 4 cm", "phần phao nhô lên khỏi mặt nước cao 4 cm"
  const part = story.lastBall && !story.body ? cursor.take(CAP)?.part : undefined;
  const told = part ? measures.sum() : null;
  const [pole] = (told && poleOf(story, !/nổi|nhô/iu.test(part!))) ?? [];
  if (told && isPoint(pole)) {
    const cut = story.levels.at(-1)?.level ?? newLevel(story)!;
    const misses = (at: Lookup) => [distance(at(story.centre(cut)), at(pole)) - Number(told.at(at))];
    story.require({ things: [cut, pole, ...told.things], misses });
    return [cut];
  }
  const { at } = cursor;
  const isOfWater = cursor.take(DEPTH_OF) !== undefined;
  if (!(isOfWater || FILLS.test(cursor.text.slice(0, at))) || SAWS.test(cursor.text.slice(0, at)))
    return null;
  const isNamed = isOfWater && /cao|sâu|mực[^.;]* (?:là|bằng)/iu.test(cursor.text.slice(at, cursor.at));
  const isPoured = POURED.test(cursor.text.slice(0, at));
  if (!cursor.take(isOfWater || isPoured ? IS_DEEP : RISES) && !isNamed) return null;
  // "Nước trong phễu cao SH = 9 cm": H is the middle of its surface.
  const ends = nouns.attempt(() => nouns.segment());
  if (ends) nouns.take(EQUALS);
  const size = measures.sum();
  const body = story.body ?? story.lastBody;
  // "Thả viên bi vào, nước dâng lên đến độ cao 9 cm": another one
  const isOther = /dâng|hạ|rút/iu.test(cursor.text.slice(at, cursor.at));
  const level = size || ends ? ((isOther ? null : story.levels.at(-1)?.level) ?? newLevel(story)) : null;
  if (!level) return null;
  const lowest = body ? null : (poleOf(story, true)?.[0] as Point);
  const [low, high] = body ? rimsOf(body).map(story.centre) : [lowest!, lowest!];
  // A bowl or a funnel stands on its tip.
  const isTurned = () => body !== undefined && (hasTip(body) || story.upper.includes(rimsOf(body)[0]));
  if (body && hasTip(body) && !story.upper.includes(rimsOf(body)[0])) story.lift(rimsOf(body)[0]);
  const middle = ends?.find((end) => ![low, high].some((one) => one && areOne(end, one)));
  if (middle) story.equate(middle, story.centre(level));
  if (!size) return middle ? [level] : null;
  story.require({
    things: [level, low!, high!, ...size.things],
    misses: (place) => [
      distance(place(story.centre(level)), place(isTurned() ? high! : low!)) - Number(size.at(place)),
    ],
  });
  nouns.take(FROM_BOTTOM);
  return [level];
}

/** "Rót nước tới một nửa chiều sâu", "Cưa ngang hình nón ở chính giữa chiều cao SO": in a cone water stands over the tip. */
export function tellShare(nouns: NounReader): Things | null {
  const { cursor, story } = nouns;
  cursor.take(WATER_WITHIN);
  const before = cursor.text.slice(0, cursor.at);
  // "Nước trong xô cao đến trung điểm I của OO'"
  const point = FILLS.test(before) && cursor.take(RISES_TO) ? nouns.one() : null;
  // "Phễu chứa nước đến độ cao SI = 4 cm"
  const ends = FILLS.test(before) || cursor.see(DEPTH_OF) ? cursor.take(RISES_BY)?.ends : undefined;
  if (ends) {
    const level = story.levels.at(-1)?.level ?? newLevel(story);
    const middle = nouns.points(ends).find((end) => end.isOpen);
    if (level && middle) story.equate(middle, story.centre(level));
    // "… đến mức SI = 6 cm" over the tip S: a cup stands on it.
    const cup = story.lastBody;
    const tip = cup && hasTip(cup) ? story.centre(rimsOf(cup)[1]) : undefined;
    if (tip && nouns.points(ends).some((end) => areOne(end, tip)) && !story.upper.includes(rimsOf(cup!)[0]))
      story.lift(rimsOf(cup!)[0]);
    return level && [level];
  }
  const surface = isPoint(point) && (story.levels.at(-1)?.level ?? newLevel(story));
  if (surface) story.require(on(point, planeOf(surface)));
  if (point) return surface ? [surface] : null;
  const found = FILLS.test(before) ? cursor.take(SHARE) : undefined;
  const level = found && (story.levels.at(-1)?.level ?? newLevel(story));
  const { share } = story.levels.at(-1) ?? {};
  if (!level || !share) return null;
  const part = found.middle ? 0.5 : readTimes(found.times);
  const isFromTip = hasTip(story.lastBody!) && !SAWS.test(before);
  story.equate(share, Thing.at("number", isFromTip ? 1 - part : part));
  return [level];
}

// ---------------------------------------------------------------------------------------------------------------
// The globe

const SOUTH = say`nam${END}`;
const OF_GLOBE = say`(?:của|trên) (?:quả |mặt )?(?:trái đất|địa cầu|cầu|bóng)${END}`;

/** The end of its axis that is called N, or one of which nothing was told */
function northOf(story: Story, globe: Thing<"sphere">): Point {
  const north = story.get("point", "", "Bắc");
  const [named, middle] = [story.find("N", "point"), story.centre(globe)];
  const above = Thing.from("point", [middle, globe], (at) => along(at(middle), AXES.z, at(globe).radius));
  const isKnown = isPoint(named) && (!named.isOpen || story.isTold(named));
  if (north.isOpen) {
    story.equate(north, isKnown ? named : above);
    story.crown(north);
  }
  return north;
}
/** The highest place of a ball that is cut across, or the lowest */
export function poleOf(story: Story, isLow: boolean): Things | null {
  const globe = story.lastBall;
  const north = globe && northOf(story, globe);
  return north ? [isLow ? imageOf(north, story.centre(globe)) : north] : null;
}

/** "cực Bắc", "hai địa cực" */
export function poles(nouns: NounReader): Things | null {
  const { story, areSeveral } = nouns;
  const globe = story.lastBall;
  if (!globe) return null;
  const isSouth = nouns.take(SOUTH) || !nouns.take(NORTH);
  nouns.take(OF_GLOBE);
  return (areSeveral ? [false, true] : [isSouth]).flatMap((isLow) => poleOf(story, isLow) ?? []);
}
const NORTH = say`bắc${END}`;

const DEGREES = phrase`${named("size", "\\d+(?:[.,]\\d+)?")}~(?:°|độ)~(?:vĩ )?(?:[Bb]ắc|${named("south", "[Nn]am")})?${END}`;
/** So far from the equator */
function parallelOf(story: Story, share: Thing<"number">): Rim | null {
  const globe = story.lastBall;
  if (!globe) return null;
  const level = story.add(parallelAt(globe, story.centre(globe), northOf(story, globe), share));
  story.cutAt(level, share);
  return level;
}
function parallelHere({ cursor, story }: FigureNames): Rim | null {
  const told = cursor.take(DEGREES);
  if (!told) return null;
  const sine = Math.sin((parseDecimal(told.size) * Math.PI) / 180);
  return parallelOf(story, Thing.at("number", told.south ? -sine : sine));
}
/** "chỏm cầu": what a plane cuts off a ball, told by its circle */
export function capOfBall(nouns: NounReader): Things | null {
  const { story } = nouns;
  if (!story.isSpace) return null;
  if (!story.lastBall) story.add(story.new("sphere"));
  // "Cắt hình cầu bằng một mặt phẳng, ta được một chỏm cầu"
  const plane = story.mentions.findLast((one): one is Thing<"plane"> => isKind(one, "plane"));
  const cut = plane && commonOf(story.lastBall, plane);
  const known =
    story.levels.at(-1)?.level ?? story.things.findLast(isSection) ?? (cut && (story.add(cut) as Rim));
  const level = known ?? parallelOf(story, story.share(0.45, -0.98));
  return level && [level];
}
const isSection = (one: Thing): one is Rim =>
  isKind(one, "circle") && isKind(one.formula?.parts[0], "sphere");

/** "Bóng của quả cầu trên sàn": the light hangs upright over the middle of the ball, or the shadow would be no circle. */
export function shadowOfBall(nouns: NounReader): Things | null {
  const { story } = nouns;
  const ball = story.isSpace ? nouns.oneOf(["sphere"], OF_BALL) : null;
  const plane = ball && nouns.take(ONTO) ? nouns.oneOf(["plane"]) : null;
  if (!isKind(ball, "sphere") || !isKind(plane, "plane")) return null;
  const middle = story.centre(ball);
  const isLight = (one: Thing): one is Point =>
    isPoint(one) && one.name !== "" && one.isOpen && !areOne(one, middle) && !story.isOn(one, plane);
  const [light, more] = story.things.filter(isLight);
  if (!light || more) return null;
  const wayIn = (at: Lookup) => sub(at(middle), at(light));
  story.require({
    things: [light, ball, plane],
    dimension: 0,
    misses(at) {
      const { x, y, z } = cross(unit(wayIn(at)), at(plane).normal);
      return [x, y, z];
    },
  });
  const shadow = Thing.from("circle", [light, ball, plane], (at) => {
    const centre = footOnPlane(at(light), at(plane));
    const [gap, { radius }] = [distance(at(light), at(middle)), at(ball)];
    const height = distance(at(light), centre);
    return {
      centre,
      radius: (height * radius) / Math.sqrt(Math.max(1e-9, gap ** 2 - radius ** 2)),
      normal: at(plane).normal,
    };
  });
  return [story.add(shadow)];
}
const OF_BALL = say`(?:của|do)${END}`;

/** "Chỏm cầu có chiều cao 2": from its circle to the ball's nearer pole */
export const isCapHigh: Verb = {
  word: say`(?:có |với )?(?:(?:chiều|độ) )?(?:cao|sâu|dày)(?: h)?(?: (?:là|bằng))?${END}`,
  read({ nouns, story, measures, subjects: [rim, more] }) {
    const ball = story.lastBall;
    if (!ball || more || story.bodies.length > 0 || !isKind(rim, "circle")) return null;
    nouns.take(EQUALS);
    const size = measures.sum();
    if (!size) return null;
    const rise = (at: Lookup) => distance(at(rim).centre, at(ball).centre);
    story.require({
      things: [rim, ball, ...size.things],
      misses(at) {
        const [height, radius] = [Number(size.at(at)), at(ball).radius];
        return [(radius - height) ** 2 - rise(at) ** 2];
      },
    });
    return [rim];
  },
};

/** "… theo đường tròn tâm H, đỉnh S": the tip of the smaller cap */
export const hasPole: Verb = {
  word: say`(?:có |với )?đỉnh (?:là )?${named("name", LABEL)}${END}(?! (?:là|thuộc|nằm))`,
  read({ story, subjects: [rim, more] }, { name = "" }) {
    const ball = story.lastBall;
    const hasSolid = story.bodies.length > 0 || story.shapes.length > 0;
    if (!ball || more || hasSolid || !isKind(rim, "circle")) return null;
    const wayUp = (at: Lookup) => unit(sub(at(rim).centre, at(ball).centre));
    const pole = Thing.from("point", [rim, ball], (at) => along(at(ball).centre, wayUp(at), at(ball).radius));
    story.equate(story.get("point", name), pole);
    return [rim];
  },
};

const THROUGH = say`(?:(?:đi )?qua|của|có) (?:điểm |thành phố )?(?=${LABEL}${END})`;

/** "vĩ tuyến 60° Bắc", "vĩ tuyến đi qua A" */
export function parallels(nouns: NounReader): Things | null {
  const { story } = nouns;
  const known = parallelHere(nouns);
  nouns.take(OF_GLOBE);
  if (known) return [known];
  const point = nouns.take(THROUGH) ? nouns.one() : null;
  const held = story.levels.findLast(({ level }) => isPoint(point) && isOn(point, level));
  if (held) return [held.level];
  const share = story.share();
  const isNew = /^\s*là (?:một )?(?:đường|hình) tròn/u.test(nouns.cursor.text.slice(nouns.cursor.at));
  const level = isPoint(point) || isNew ? parallelOf(story, share) : null;
  if (level && point) story.require(on(point as Point, level));
  return level && [level];
}

/** "Đỉnh A vạch nên một đường tròn tâm I" */
export const drawsRim: Verb = {
  word: say`(?:sẽ )?(?:vạch|vẽ|quét|tạo|sinh)(?: (?:ra|nên|thành))? (?:một )?đường tròn${END}`,
  read({ nouns, story, subjects: [point, more] }) {
    const rim = more
      ? undefined
      : story.bodies
          .flatMap(rimsOf)
          .find((one) => isPoint(point) && (isOn(point, one) || story.isOn(point, one)));
    if (!rim) return null;
    nouns.tellMore([rim], true);
    story.mention(rim);
    return [rim];
  },
};

const BY_POINT = say`(?:mà|do) (?:điểm )?(?=${LABEL})`;
const DRAWS = say`(?:vạch|vẽ|quét|tạo|sinh)(?: (?:ra|nên|thành))?${END}`;
/** "đường tròn mà điểm C vạch ra": the circle of the turned solid on which it lies */
export function traced(nouns: NounReader): Things | null {
  const point = nouns.take(BY_POINT) ? nouns.one() : null;
  const rim = nouns.story.bodies.flatMap(rimsOf).find((one) => isPoint(point) && isOn(point, one));
  return rim && nouns.take(DRAWS) ? [rim] : null;
}

/** "Đường sinh SA bị cưa đứt tại B": where the last cut goes through */
export const isSawn: Verb = {
  word: say`(?:bị|được) (?:cưa|cắt|chặt|xẻ)(?: (?:đứt|rời|ngang))?${END}(?= (?:tại|ở) )`,
  read({ nouns, story, subjects: [line, more] }) {
    const last = story.mentions.findLast((one) => isKind(one, "plane"));
    const level = story.levels.at(-1)?.level ?? last;
    const point = !more && isKind(line, "line") && level && nouns.take(AT) ? nouns.one() : null;
    if (!isPoint(point)) return null;
    for (const holder of [level!, line!]) story.require(on(point, holder));
    return [line!];
  },
};
const AT = say`(?:tại|ở)(?: điểm)?${END}`;

/** "xích đạo", "mặt phẳng xích đạo" */
export const equator =
  (isPlane: boolean) =>
  (nouns: NounReader): Things | null => {
    const level = parallelOf(nouns.story, Thing.at("number", 0));
    nouns.take(OF_GLOBE);
    return level && [isPlane ? nouns.story.add(planeOf(level)) : level];
  };

/** "đường tròn lớn (C) của mặt cầu": around its centre */
export function greatCircle(nouns: NounReader): Things | null {
  const { story } = nouns;
  const ball = story.isSpace ? (nouns.oneOf(["sphere"]) ?? story.lastBall) : null;
  if (!ball) return null;
  const plane = story.new("plane");
  story.require(on(story.centre(ball), plane));
  return [story.add(commonOf(ball, plane)!)];
}

/** "A ở vĩ độ 30° Bắc", "M thuộc bán cầu Bắc" */
export const liesNorth: Verb = {
  word: say`
    (?:(?:nằm|ở|có|tại|thuộc) ){0,2}(?:vĩ độ )?(?=\d+(?:[.,]\d+)? ?(?:°|độ) ?(?:vĩ |bắc|nam))
    |(?:(?:nằm|ở|thuộc|trên|trong|về) ){1,3}(?:
        (?:nửa|bán) cầu (?:phía )?${said("side", "bắc|nam")}
        |${said("side", "bắc|nam")} bán cầu
        |phía ${said("side", "bắc|nam")} (?:của )?(?:đường )?xích đạo
      )${END}
  `,
  read({ nouns, subjects }, { side }) {
    const [pole] = (side && poleOf(nouns.story, /nam/iu.test(side))) || [];
    const [plane] = (pole && subjects.every(isPoint) && equator(true)(nouns)) || [];
    for (const point of isKind(plane, "plane") ? subjects : [])
      nouns.story.choose(onSameSide(plane as Thing<"plane">, point as Point, pole as Point));
    if (side) return plane ? subjects : null;
    const level = subjects.every(isPoint) ? parallelHere(nouns) : null;
    for (const point of subjects) if (level) nouns.story.require(on(point, level));
    return level && subjects;
  },
};

const EAST = phrase`${named("size", "\\d+(?:[.,]\\d+)?")}~(?:°|độ)~(?:(?:kinh )?(?:[Đđ]ông|${named("west", "[Tt]ây")}))?${END}`;
/** "A và B có kinh độ 0° và 90° Đông": so far round from each other */
export const liesEast: Verb = {
  word: say`(?:nằm |ở |có |lần lượt ){0,2}kinh độ(?: (?:lần lượt )?(?:là)?)?${END}`,
  read({ nouns, cursor, story, subjects }) {
    const globe = story.lastBall;
    const [first, ...others] = subjects.map((point, i) => {
      const told = i > 0 && !nouns.take(AND) ? undefined : cursor.take(EAST);
      return {
        point,
        turn: told ? ((told.west ? -1 : 1) * parseDecimal(told.size) * Math.PI) / 180 : Number.NaN,
      };
    });
    if (
      !globe ||
      !first ||
      ![first, ...others].every(({ point, turn }) => isPoint(point) && !Number.isNaN(turn))
    )
      return null;
    const axis = lineThrough(story.centre(globe), northOf(story, globe));
    const wayOf = (end: Point, at: Lookup) => unit(sub(at(end), footOnLine(at(end), at(axis))));
    for (const { point, turn } of others)
      story.require({
        things: [first.point, point, axis],
        dimension: 0,
        misses: (at) => [
          dot(wayOf(first.point as Point, at), wayOf(point as Point, at)) - Math.cos(turn - first.turn),
        ],
      });
    return subjects;
  },
};

const ON_MERIDIAN = say`(?:(?:nằm|ở|thuộc) )?(?:trên )?(?:cùng )?(?:một )?kinh tuyến${END}(?: (?:đi qua|qua|với|của|có)${END})?`;
/** "B nằm trên kinh tuyến đi qua A": as far round as A */
export const liesOnMeridian: Verb = {
  word: ON_MERIDIAN,
  read({ nouns, story, subjects }) {
    const [point, other = nouns.one()] = subjects;
    const globe = story.lastBall;
    if (!isPoint(point) || !isPoint(other) || !globe) return null;
    const [middle, north] = [story.centre(globe), northOf(story, globe)];
    for (const end of [point, other]) if (end.isOpen) story.require(on(end, globe));
    story.require(on(point, planeThrough(middle, north, other)));
    const axis = lineThrough(middle, north);
    const wayOf = (end: Point, at: Lookup) => sub(at(end), footOnLine(at(end), at(axis)));
    story.choose({
      things: [point, other, globe],
      holds: (at) => dot(wayOf(point, at), wayOf(other, at)) > 0,
    });
    return subjects;
  },
};
