/**
 * Things that stand in the world, told in points and segments: "Cột đèn AB có bóng trên mặt đất là đoạn AC" → "AB ⊥ AC". Trees, poles
 * and walls are upright; their feet, the ends of shadows and whatever is on the ground lie on one level.
 */

import { type Retold, standOn } from "../front/stories/level-ground";
import { GROUND, UPRIGHT } from "../front/stories/vietnamese";
import { CAPITALS_END, NAME_END, PAIR } from "../text/labels";
import { DEGREE_MARK, NUMBER } from "../text/lengths";
import { all, first, listOf, named, opt, type Phrase, phrase, WORD_START } from "../text/phrase";
import { applyRepairs, type Repair, repair } from "../text/repair";
import { listRows } from "./straight-rows";

/**
 * Patterns that embed this repeat the group `line` in several alternatives, so a caller reads the
 * same field whichever wording matched.
 */
const LINE = `${PAIR("line")}${CAPITALS_END}` as const;
const X = `${named("x", "[A-Z]")}${NAME_END}` as const;
/**
 * The unit is required, and the lookahead keeps the "m" from being the first letter of a longer
 * word. It has no group name, so wrap it in `named` where the size is needed.
 */
const SIZE = `${NUMBER}~(?:[cdk]?m)(?!\\p{L})`;

/**
 * The list order matters when entries run in turn: one entry cuts "cách A một đoạn 4 m" down to
 * "cách A 4 m", and later entries look for a size right after the letter. Lookarounds hold context
 * that must be there but stays in the text, so a replacement rewrites only the words between.
 */
const PLAIN_WORDS: readonly Repair[] = [
  repair(
    "cọc DE cao 1,2 m → cọc DE = 1,2 m",
    phrase`(?<=(?<![A-Z])[A-Z]{2})(?: thẳng đứng,?)? (?:có chiều )?(?:cao|dài|rộng|sâu)(?: (?:là|bằng|khoảng))? (?=\d)`,
    " = ",
  ),
  repair(
    "chân thang C cách chân tường A một đoạn 2,5 m → C cách A một đoạn 2,5 m",
    phrase`${WORD_START}(?:(?:chân|gốc|đỉnh|ngọn|đầu|mắt|vị trí)(?: (?!(?:cách|là|của|ở|tại) )\p{Ll}{1,8}){0,3}|${UPRIGHT}) (?=${X})`,
    "",
  ),
  repair(
    "cọc CD = 2 m cách gốc cây B một khoảng BD = 8 m → cọc CD = 2 m, BD = 8 m",
    phrase`~,?~(?:và )?cách [^.;,A-Z]{0,20}${named("to", "[A-Z]")} (?:một )?(?:khoảng|đoạn)(?: là)? (?=(?:\k<to>[A-Z]|[A-Z]\k<to>)~=)`,
    ", ",
  ),
  repair("C cách A một đoạn 4 m → C cách A 4 m", phrase`(?<=cách [A-Z]) (?:một )?(?:đoạn|quãng)(?= )`, ""),
  repair(
    "đặt gương tại G, đứng tại C, cách gương 2 m → đặt gương tại G, đứng tại C, cách G 2 m",
    phrase`(?<=gương(?: (?!tại )\p{Ll}{1,8}){0,8} tại(?: điểm)? ${named("g", "[A-Z]")}${NAME_END}[^]{0,200}cách )(?:(?:chiếc|cái|tấm) )?gương(?!\p{L})`,
    ({ g }) => g,
  ),
  repair(
    "cọc CD = 1,5 m thẳng đứng cách B 10 m → cọc CD = 1,5 m thẳng đứng, DB = 10 m",
    phrase`(?<=(?:cọc|cột|cây)(?: tiêu)? [A-Z]${named("d", "[A-Z]")}${NAME_END}[^.;A-Z]{0,40}) cách ${named("b", "[A-Z]")}(?: là| khoảng| bằng)? ${named("size", SIZE)}`,
    ({ d, b, size }) => `, ${d}${b} = ${size}`,
  ),
  repair(
    "ở C, cách B là 8 m → ở C, CB = 8 m",
    phrase`(?<=${named("x", "[A-Z]")}${NAME_END}~,?~)cách ${named("y", "[A-Z]")}(?: là| khoảng| bằng)? ${named("size", SIZE)}`,
    ({ x, y, size }) => `${x}${y} = ${size}`,
  ),
  repair(
    "cây AB bị gãy tại C, ngọn cây chạm đất tại D → cây AB có C nằm giữa A và B, CD = CB, chạm đất tại D",
    phrase`(?<=${named("a", "[A-Z]")}${named("b", "[A-Z]")}${NAME_END}[^.;A-Z]{0,30})(?:bị )?(?:gãy|gẫy)(?: ngang)? (?:tại|ở)(?: vị trí| điểm)? ${named("c", "[A-Z]")}${NAME_END}[^.;A-Z]{0,40} (?:chạm|gập|đổ)[^.;A-Z]{0,20} (?:tại|ở)(?: vị trí| điểm)? ${named("d", "[A-Z]")}${NAME_END}`,
    ({ a, b, c, d }) => `, ${c} nằm giữa ${a} và ${b}, ${c}${d} = ${c}${b}, chạm đất tại ${d}`,
  ),
  repair(
    "Tia sáng từ A qua đỉnh đầu C gặp mặt đất tại E → A, C, E thẳng hàng, E chạm đất",
    phrase`[Tt]ia (?:sáng|nắng|nhìn|ngắm)[^.;A-Z]{0,20} (?:từ|qua) ${named("a", "[A-Z]")}${NAME_END}[^.;A-Z]{0,30} (?:qua|và)(?: (?!qua )\p{Ll}{1,8}){0,4} ${named("c", "[A-Z]")}${NAME_END}[^.;A-Z]{0,40} (?:gặp|chạm|cắt|tới|đến) ${GROUND} (?:tại|ở)(?: điểm)? ${named("e", "[A-Z]")}${NAME_END}`,
    ({ a, c, e }) => `${a}, ${c}, ${e} thẳng hàng`,
  ),
  repair(
    "đi theo hướng vuông góc với AB một đoạn AC = 40 m → AC ⊥ AB, AC = 40 m",
    phrase`đi(?: thẳng)?(?: dọc)? theo (?:đường|hướng|phương)(?: thẳng)? vuông góc với ${PAIR("to")}(?: một đoạn| quãng đường)? ${PAIR("line")}~=`,
    ({ to, line }) => `${line} ⊥ ${to}, ${line} =`,
  ),
  repair(
    "AC = 40 m, đi tiếp 10 m nữa thì đến D → AC = 40 m, C nằm giữa A và D, CD = 10 m",
    phrase`(?<=${PAIR("line")}~=~${SIZE})~(?:,|rồi|và)~(?:rồi )?đi(?: thẳng)? tiếp(?: thêm)?(?: một đoạn)? ${named("size", SIZE)}(?: nữa)?(?: thì)? (?:đến|tới)(?: điểm| vị trí)? ${named("d", "[A-Z]")}${NAME_END}`,
    ({ line: [a = "", c = ""], size, d }) => `, ${c} nằm giữa ${a} và ${d}, ${c}${d} = ${size}`,
  ),
  repair(
    "Từ D đi theo hướng vuông góc với AD cho đến điểm E → DE ⊥ AD, E",
    phrase`[Tt]ừ ${named("d", "[A-Z]")}${NAME_END}[^.;A-Z]{0,20} đi(?: thẳng)? theo (?:đường|hướng|phương)(?: thẳng)? vuông góc với ${PAIR("to")}(?: cho)?(?: đến| tới)(?: khi đến)?(?: điểm| vị trí)? ${named("e", "[A-Z]")}${NAME_END}`,
    ({ d, to, e }) => `${d}${e} ⊥ ${to}, ${e}`,
  ),
  repair(
    "E thẳng hàng với B và C → E, B, C thẳng hàng",
    phrase`${named("some", listOf(`[A-Z]${NAME_END}`, 1))} thẳng hàng với ${named("others", listOf(`[A-Z]${NAME_END}`, 1))}`,
    ({ some, others }) => `${some}, ${others} thẳng hàng`,
  ),
  repair(
    "căng dây từ B đến C và từ D đến A, hai dây cắt nhau tại E → BC và DA cắt nhau tại E",
    phrase`từ ${named("a", "[A-Z]")} (?:đến|tới|xuống) ${named("b", "[A-Z]")}(?:,| và)(?: nối)? từ ${named("c", "[A-Z]")} (?:đến|tới|xuống) ${named("d", "[A-Z]")}${NAME_END}[^.;A-Z]{0,20}(?=cắt nhau)`,
    ({ a, b, c, d }) => `${a}${b} và ${c}${d} `,
  ),
];

/**
 * Up to five filler words may stand between the pair and what is said of it: "AB được dựng thẳng
 * đứng" passes over two. Any other word in between breaks the match.
 */
const BESIDES = "(?: (?:được|mọc|dựng|cắm|đặt|đứng|và|là|cùng|đều|xây)){0,5}";
/** "chiều cao AB của cái cây" */
const HEIGHT =
  `(?:[Cc]hiều cao ${LINE}(?= của)|(?:người|bạn(?: \\p{Lu}\\p{Ll}+)?|anh|chị|bác) cao ${LINE})` as const;
/**
 * Four wordings: a height, a noun for an upright thing before the pair, a pair said to be vertical
 * or perpendicular to the ground, and a distance from the ground. The letters come back as
 * written, so either may be the foot; `listUpright` settles that.
 */
const STANDS = phrase`${HEIGHT}|${WORD_START}(?:${UPRIGHT})(?: (?:thẳng đứng|dựng đứng|đứng|cao))? ${LINE}|(?<![A-Z])${LINE}${BESIDES} (?:thẳng đứng|(?:vuông góc|⊥)(?: với| xuống)? ${GROUND})|cách ${GROUND} ${LINE}`;
/** "Hai cây cột AB và CD" */
const TWO_STAND = phrase`${WORD_START}(?:${UPRIGHT}) ${PAIR("one")} và ${PAIR("two")}${CAPITALS_END}`;
/** "Một chiếc thang AB dựa vào tường": its top is on the wall. */
const LEANS = phrase`${LINE}[^.;A-Z]{0,40} (?:dựa|tựa|bắc) (?:vào|lên)[^.;A-Z]{0,20} tường(?! [A-Z]{2})`;
/**
 * Gives the lower end of the wall, which `listUpright` joins to the top of whatever leans on it.
 */
const WALL_FOOT = phrase`chân (?:bức )?tường(?: là)? ${X}`;
/**
 * The words in between may not run over another " bóng ", a full stop or a semicolon. Otherwise
 * the first of two shadows could take the pair that belongs to the second.
 */
const SHADOW = phrase`${WORD_START}[Bb]óng(?:(?:(?! bóng )[^.;]){0,50}? (?:là|dài))? (?:đoạn )?(?:thẳng )?${LINE}`;
/** "Từ đỉnh A của ngọn hải đăng", "Gọi B là chân ngọn hải đăng" */
const TOP = phrase`${WORD_START}(?:[Đđ]ỉnh|[Nn]gọn|[Nn]óc|[Đđ]ầu trên|[Mm]ắt)(?: (?!(?:là|cách|thấy) )[\p{L}]{1,8}){0,4}(?: là)? ${X}`;
/**
 * Reads both orders, "chân cột là B" and "B là chân cột". The filler words stop before "cách",
 * since in "chân cột cách A" the letter A is another place and not the foot.
 */
const FOOT = phrase`${WORD_START}(?:[Cc]hân|[Gg]ốc)(?: (?!(?:là|cách) )\p{Ll}{1,8}){0,4}(?: là)? ${X}|(?<![A-Z])${X} là (?:chân|gốc)(?!\p{L})`;
/**
 * Each pattern yields one letter in the group `x`, as `names` requires. That is why "hai điểm A và
 * B trên mặt đất" takes two entries, one for A and one for B.
 */
const ON_GROUND = [
  FOOT,
  phrase`(?:chạm (?:đất|${GROUND})|(?:trên|ở|cập) ${GROUND}(?: (?:bên kia|phẳng))?) (?:tại |ở )?(?:điểm )?${X}`,
  phrase`(?:tại|ở) (?:điểm )?${X} trên ${GROUND}`,
  phrase`[Tt]rên ${GROUND}[^.;A-Z]{0,24} (?:từ|tại|ở)(?: một)?(?: điểm| vị trí)? ${X}`,
  phrase`(?:hai|các) (?:vị trí|điểm) ${named("x", "[A-Z]")} và [A-Z]${NAME_END} (?:trên|ở|dưới) ${GROUND}`,
  phrase`(?:hai|các) (?:vị trí|điểm) [A-Z] và ${named("x", "[A-Z]")}${NAME_END} (?:trên|ở|dưới) ${GROUND}`,
  phrase`(?:thuyền|tàu|xe|người|đứng)(?: \p{Ll}{1,8}){0,2} (?:tại|ở)(?: vị trí| điểm)? ${X}`,
];
/** "mặt đất AC" */
const ALONG_GROUND = phrase`(?<!cách )${GROUND}(?: (?:là|đoạn|thẳng|nằm ngang)){0,3} ${LINE}`;
/** "nhìn thấy thuyền tại C dưới góc 30°", "tia nắng tạo với mặt đất góc 40°" */
const SIGHT = phrase`(?:dưới|với ${GROUND}|góc (?:nâng|hạ))(?: một)?(?: góc)?(?: (?:là|bằng))? ${named("size", NUMBER)}~${DEGREE_MARK}`;
/** "với góc nâng lần lượt là 30° và 60°": of two viewers in their order */
const TWO_SIGHTS = phrase`(?:dưới|với|góc (?:nâng|hạ))[^.;A-Z\d]{0,24}? ${opt("lần lượt|theo thứ tự")}${opt("là|bằng")}${named("first", NUMBER)}~${DEGREE_MARK}~(?:,|và)~${named("second", NUMBER)}~${DEGREE_MARK}`;
const FEET_APART = phrase`(?:chân|gốc)[^.;]{0,24} cách nhau(?: một khoảng)? ${named("size", SIZE)}`;

/** "Người ta chọn một điểm C, rồi …" */
const TAKEN_FREELY = phrase`${WORD_START}(?:[Nn]gười ta|[Bb]ác|[Bb]ạn|[Aa]nh|[Cc]hị|[Hh]ọ|[Ôô]ng)(?: \p{Lu}\p{Ll}+)?[^.;]{0,20} (?:lấy|chọn|xác định|đóng cọc)(?: thêm)?(?: tại)?(?: một)?(?: điểm| vị trí) [A-Z]${NAME_END}(?! (?:sao cho|trên|thuộc|nằm|là|để|mà|trong|ngoài|ở))`;

/**
 * Returns the reworded text with the derived facts added as further sentences, the first upright
 * thing (top letter, then foot), and a count of what the text leaves open. Ground places are found
 * first because `listUpright` needs them to tell foot from top.
 */
export function retellThings(text: string): Retold {
  // Only rows of points are looked up in this version. The other patterns read `text`, because the
  // repairs delete words such as "chân" and "gốc" that mark a foot.
  const plain = applyRepairs(text, PLAIN_WORDS);
  const shadows = all(SHADOW, text).map(({ line }) => line);
  const ground = findGround(text, plain, shadows);
  const upright = listUpright(text, ground);
  const feet = upright.map((thing) => thing.charAt(1));
  const level = [...new Set([...ground, ...feet])];
  // A ray runs from the top of a thing to the far end of its shadow. Thing "BA" with shadow "AC"
  // shares the foot A, so B and the remaining C give "BC". A shadow that doesn't contain the foot
  // gives no ray for that thing.
  const rays = shadows.flatMap((shadow) =>
    upright.flatMap(([tip = "", foot = ""]) => (shadow.includes(foot) ? tip + shadow.replace(foot, "") : [])),
  );
  // The size keeps its unit and is told only when there are exactly two feet: B and D with "20 m"
  // become "BD = 20 m". With three feet it would be unclear which two are meant.
  const distance = first(FEET_APART, text)?.size;
  // Each later ray is compared with the first, so a single ray adds no sentence. Viewing angles
  // are told of the first upright thing only.
  const sentences = [
    plain,
    ...standOn(upright, level),
    // The sun's rays are parallel.
    ...rays.slice(1).map((ray) => `${ray} // ${rays[0]}`),
    ...(distance && feet.length === 2 ? [`${feet.join("")} = ${distance}`] : []),
    ...tellSights(text, upright[0], level),
  ];
  // Things with shadows of their own stand anywhere beside one another.
  const freedom = 2 * all(TAKEN_FREELY, text).length + Math.max(0, rays.length - 1);
  // One freely chosen point and three rays give 2·1 + 2 = 4. `upright` is undefined when nothing
  // stands.
  return { text: sentences.join(". "), upright: upright[0], freedom };
}

const names = (form: Phrase<"x">, text: string): string[] => all(form, text).map(({ x }) => x);

/** The places on the ground. Whoever is in a row with two of them stands there too. */
function findGround(text: string, plain: string, shadows: readonly string[]): ReadonlySet<string> {
  const told = [
    ...ON_GROUND.flatMap((form) => names(form, text)),
    ...[...all(ALONG_GROUND, text).map(({ line }) => line), ...shadows].flatMap((line) => [...line]),
  ];
  // Rows come from the reworded text because some repairs write "thẳng hàng" themselves. One known
  // place is not enough, since a line of sight also meets the ground once. With C and D told, the
  // row C, D, E adds E. Names added by one row don't count towards another.
  const rows = listRows(plain).filter((row) => row.filter((name) => told.includes(name)).length > 1);
  return new Set([...told, ...rows.flat()]);
}

/** What stands upright, each with its foot last. */
function listUpright(text: string, ground: ReadonlySet<string>): string[] {
  const wall = first(WALL_FOOT, text)?.x;
  // The top of a ladder is the first end not known to be on the ground. If both ends are on the
  // ground, it gives nothing.
  const leaning = all(LEANS, text).flatMap(({ line }) => [...line].find((end) => !ground.has(end)) ?? []);
  // With ladder AB, B on the ground and wall foot C, the wall itself becomes the upright "AC".
  // Without a named wall foot the ladder adds nothing.
  const standing = [
    ...all(STANDS, text).map(({ line }) => line),
    ...all(TWO_STAND, text).flatMap(({ one, two }) => [one, two]),
    ...(wall ? leaning.map((top) => top + wall) : []),
  ];
  const tops = names(TOP, text);
  // A separately named top and foot are used only when no pair was found: "đỉnh A" and "B là chân"
  // give "AB". The letters must differ, or the thing would have no height.
  const [top, base] = [tops[0], first(FOOT, text)?.x];
  if (standing.length === 0 && top && base && top !== base) standing.push(top + base);
  // A pair is turned when only its first letter is on the ground, or only its second is named as a
  // top. "AB" with A on the ground becomes "BA". Callers rely on this order, taking the letter at
  // index 1 as the foot.
  return [...new Set(standing)].map(([a = "", b = ""]) =>
    (ground.has(a) && !ground.has(b)) || (tops.includes(b) && !tops.includes(a)) ? b + a : a + b,
  );
}

/** Under which angles the top of a thing is seen from the other places. */
function tellSights(text: string, thing: string | undefined, level: readonly string[]): string[] {
  if (!thing) return [];
  // The thing's own letters are left out because an angle needs a viewer away from it. The order
  // of `level` is kept, and angles are handed out in that order.
  const far = level.filter((place) => !thing.includes(place));
  const two = first(TWO_SIGHTS, text);
  const sizes = two ? [two.first, two.second] : [first(SIGHT, text)?.size];
  // Angles are told only if there are as many as viewers; one angle for two places would be
  // ambiguous. For "AB", viewer C and 30 the result is "góc ACB = 30°", with the viewer at the
  // vertex.
  return far.length === sizes.length && sizes[0]
    ? far.map((place, i) => `góc ${thing.charAt(0)}${place}${thing.charAt(1)} = ${sizes[i]}°`)
    : [];
}
