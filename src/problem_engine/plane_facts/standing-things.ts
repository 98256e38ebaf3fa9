/**
 * Things that stand in the world, told in points and segments: "Cột đèn AB có bóng trên mặt đất là đoạn AC" → "AB ⊥ AC". Trees, poles
 * and walls are upright; their feet, the ends of shadows and whatever is on the ground lie on one level.
 */
import { CAPITALS_END, NAME_END, PAIR } from "../text/labels";
import { DEGREE_MARK, NUMBER } from "../text/lengths";
import { all, first, named, phrase, WORD_START } from "../text/phrase";
import { applyRepairs, type Repair, repair } from "../text/repair";

const GROUND = "(?:mặt (?:đất|sân|sàn|nước(?: biển)?|đường|phẳng nằm ngang)|bờ(?: sông)?|sàn(?: nhà)?|sân)";
const UPRIGHT =
  "cột(?: (?:đèn|cờ|điện|mốc|nhà))?|cây(?: (?:cột|cọc|thông|cau|dừa|tre|sào|bàng|cổ thụ))?|cọc(?: tiêu)?|(?:toà|tòa|ngôi|căn) (?:nhà|tháp)|(?:ngọn |cái |toà |tòa )?(?:tháp|hải đăng)|(?:bức )?tường|ống khói|đài quan sát|cái sào";
const LINE = `${PAIR("line")}${CAPITALS_END}` as const;
const X = `${named("x", "[A-Z]")}${NAME_END}` as const;
const SIZE = `${NUMBER}~(?:[cdk]?m)(?!\\p{L})`;

const PLAIN_WORDS: readonly Repair[] = [
  repair(
    "cọc DE cao 1,2 m → cọc DE = 1,2 m",
    phrase`(?<=(?<![A-Z])[A-Z]{2}) (?:có chiều )?(?:cao|dài|rộng|sâu)(?: (?:là|bằng|khoảng))? (?=\d)`,
    " = ",
  ),
  repair(
    "chân thang C cách chân tường A một đoạn 2,5 m → C cách A một đoạn 2,5 m",
    phrase`${WORD_START}(?:(?:chân|gốc|đỉnh|ngọn|đầu|mắt|vị trí)(?: (?!(?:cách|là|của|ở|tại) )\p{Ll}{1,8}){0,3}|${UPRIGHT}) (?=${X})`,
    "",
  ),
  repair("C cách A một đoạn 4 m → C cách A 4 m", phrase`(?<=cách [A-Z]) (?:một )?(?:đoạn|quãng)(?= )`, ""),
  repair(
    "căng dây từ B đến C và từ D đến A, hai dây cắt nhau tại E → BC và DA cắt nhau tại E",
    phrase`từ ${named("a", "[A-Z]")} (?:đến|tới|xuống) ${named("b", "[A-Z]")}(?:,| và)(?: nối)? từ ${named("c", "[A-Z]")} (?:đến|tới|xuống) ${named("d", "[A-Z]")}${NAME_END}[^.;A-Z]{0,20}(?=cắt nhau)`,
    ({ a, b, c, d }) => `${a}${b} và ${c}${d} `,
  ),
];

const BESIDES = "(?: (?:được|mọc|dựng|cắm|đặt|đứng|và|là|cùng|đều|xây)){0,5}";
const STANDS = phrase`${WORD_START}(?:${UPRIGHT})(?: (?:thẳng đứng|dựng đứng|đứng))? ${LINE}|(?<![A-Z])${LINE}${BESIDES} (?:thẳng đứng|(?:vuông góc|⊥)(?: với| xuống)? ${GROUND})|cách ${GROUND} ${LINE}`;
/** "Hai cây cột AB và CD" */
const TWO_STAND = phrase`${WORD_START}(?:${UPRIGHT}) ${PAIR("one")} và ${PAIR("two")}${CAPITALS_END}`;
/** "Một chiếc thang AB dựa vào tường": its top is on the wall. */
const LEANS = phrase`${LINE}[^.;A-Z]{0,40} (?:dựa|tựa|bắc) (?:vào|lên)[^.;A-Z]{0,20} tường(?! [A-Z]{2})`;
const WALL_FOOT = phrase`chân (?:bức )?tường(?: là)? ${X}`;
const SHADOW = phrase`${WORD_START}[Bb]óng(?:(?! bóng )[^.;]){0,50}? (?:là|dài) ${`(?:đoạn )?(?:thẳng )?`}${LINE}`;
/** "Từ đỉnh A của ngọn hải đăng", "Gọi B là chân ngọn hải đăng" */
const TOP = phrase`${WORD_START}(?:đỉnh|ngọn|nóc|đầu trên) ${X}`;
const FOOT = phrase`${WORD_START}(?:chân|gốc)(?: (?!(?:là|cách) )\p{Ll}{1,8}){0,4}(?: là)? ${X}|(?<![A-Z])${X} là (?:chân|gốc)(?!\p{L})`;
const ON_GROUND = [
  FOOT,
  phrase`(?:chạm (?:đất|${GROUND})|(?:trên|ở|cập) ${GROUND}(?: (?:bên kia|phẳng))?) (?:tại |ở )?(?:điểm )?${X}`,
  phrase`(?:tại|ở) (?:điểm )?${X} trên ${GROUND}`,
  phrase`(?:thuyền|tàu|xe|người|đứng)(?: \p{Ll}{1,8}){0,2} (?:tại|ở)(?: vị trí| điểm)? ${X}`,
];
/** "mặt đất AC" */
const ALONG_GROUND = phrase`${GROUND}(?: (?:là|đoạn|thẳng|nằm ngang)){0,3} ${LINE}`;
/** "nhìn thấy thuyền tại C dưới góc 30°", "tia nắng tạo với mặt đất góc 40°" */
const SIGHT = phrase`(?:dưới|với ${GROUND}|góc (?:nâng|hạ))(?: một)?(?: góc)?(?: (?:là|bằng))? ${named("size", NUMBER)}~${DEGREE_MARK}`;
const FEET_APART = phrase`(?:chân|gốc)[^.;]{0,24} cách nhau(?: một khoảng)? ${named("size", SIZE)}`;

interface Retold {
  /** The statement with what its things tell of points, in signs. */
  readonly text: string;
  /** Something that stands upright, its foot last. */
  readonly upright?: string;
}

export function retellThings(text: string): Retold {
  const names = (form: Parameters<typeof all<"x">>[0]) => all(form, text).map(({ x }) => x);
  const shadows = all(SHADOW, text).map(({ line }) => line);
  const ground = new Set([
    ...ON_GROUND.flatMap(names),
    ...[...all(ALONG_GROUND, text).map(({ line }) => line), ...shadows].flatMap((line) => [...line]),
  ]);
  const wall = first(WALL_FOOT, text)?.x;
  const leaning = all(LEANS, text).flatMap(({ line }) => [...line].find((end) => !ground.has(end)) ?? []);
  const standing = [
    ...all(STANDS, text).map(({ line }) => line),
    ...all(TWO_STAND, text).flatMap(({ one, two }) => [one, two]),
    ...(wall ? leaning.map((top) => top + wall) : []),
  ];
  const [top, base] = [first(TOP, text)?.x, first(FOOT, text)?.x];
  if (standing.length === 0 && top && base && top !== base) standing.push(top + base);

  // Each with its foot last.
  const upright = [...new Set(standing)].map(([a = "", b = ""]) =>
    ground.has(a) && !ground.has(b) ? b + a : a + b,
  );
  const feet = upright.map((thing) => thing.charAt(1));
  const level = [...new Set([...ground, ...feet])];
  const far = level.filter((place) => !upright[0]?.includes(place));
  const rays = shadows.flatMap((shadow) =>
    upright.flatMap(([tip = "", foot = ""]) => (shadow.includes(foot) ? tip + shadow.replace(foot, "") : [])),
  );
  const [distance, angle] = [first(FEET_APART, text)?.size, first(SIGHT, text)?.size];
  const sentences = [
    applyRepairs(text, PLAIN_WORDS),
    ...upright.flatMap((thing) =>
      level.flatMap((place) => (thing.includes(place) ? [] : `${thing} ⊥ ${thing.charAt(1)}${place}`)),
    ),
    ...upright.slice(1).flatMap((thing) => tellSameSide(upright[0]!, thing)),
    // The sun's rays are parallel.
    ...rays.slice(1).map((ray) => `${ray} // ${rays[0]}`),
    ...(distance && feet.length === 2 ? [`${feet.join("")} = ${distance}`] : []),
    ...(angle && far.length === 1 ? [`góc ${upright[0]?.charAt(0)}${far[0]}${feet[0]} = ${angle}°`] : []),
  ];
  return { text: sentences.join(". "), upright: upright[0] };
}

const tellSameSide = ([one, foot]: string, [other, otherFoot]: string): string[] =>
  foot === otherFoot ? [] : [`${one} và ${other} nằm cùng phía đối với ${foot}${otherFoot}`];
