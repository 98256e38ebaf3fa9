/**
 * Statements dressed as stories: "Một ngọn hải đăng đặt tại H. Một con tàu chạy theo đường thẳng d. Tìm vị trí M của tàu khi nó gần
 * ngọn hải đăng nhất" → "Cho H. Cho đường thẳng d. Tìm điểm M thuộc d sao cho khoảng cách từ M đến H nhỏ nhất". A thing is known by
 * the point where it stands, or by the line that it follows.
 */
import { about, first, listOf, named, phrase, rewrite } from "../../text/phrase";
import { applyRepairs, type Repair, repair } from "../../text/repair";
import { END, namesIn, pt, said, say, VALUE, words } from "../../text/say";
import type { SpareNames } from "./names";

const POINT = `[A-Z]${END}`;
const COUNT = words("(?:(?:một|hai|ba|bốn|các|những) )?");
/** "…, vuông ở A", "…, cắt d ở A", "có tâm ở I" tell of figures. */
const GEOMETRY = words(
  "(?:vuông|cân|đều|nhọn|tù|góc|cắt|giao|gặp|tiếp|xúc|tâm|trực|trọng|trung|tam|tứ|giác|hình|đường|thẳng|tròn|đoạn|cạnh|điểm|đỉnh|trục|parabol|elip|hypebol|đồ|cho|gọi|lấy|gần|nhất|khi|biết|tìm|[a-z])",
);
const WORD = `(?!${GEOMETRY}(?!\\p{L}))[\\p{Ll}\\d]{1,20}G?`;
const THING = named("thing", `(?:${WORD}|(?!${GEOMETRY}(?!\\p{L}))\\p{L}\\p{Ll}{1,20})(?: ${WORD}){0,5}?`);
const STANDS = words(
  "(?:được |đang )?(?:đặt|xây|xây dựng|định vị|nằm|đóng|neo|đứng|ở|có vị trí|toạ lạc) (?:tại |ở |là )?(?:các |hai |ba )?(?:điểm |vị trí |toạ độ |tọa độ )*",
);
const OPENING = "(?<=^~|[.;,]~|~(?:có|và)~)";

// "Ba trạm phát sóng đặt tại A, B, C"
const PLACED = phrase`${OPENING}${COUNT}${THING}~${STANDS}${named("names", listOf(POINT, 1))}`;
// "O là vị trí đài kiểm soát"
const PLACE_OF = say`${named("names", POINT)} là vị trí (?:của |đặt )?${COUNT}${THING}(?= ?[.,;])`;
// "Một con tàu chạy theo đường thẳng d"
const FOLLOWS = say`${COUNT}${THING} (?:đang )?(?:chạy|đi|chuyển động|di chuyển|bay|bơi)(?: thẳng)?(?: đều)? (?:theo|trên|dọc theo|dọc) (?:đường thẳng |đường |quỹ đạo |tuyến đường )*${named("line", `[a-z]${END}`)}`;

// "Một tàu chạy thẳng từ A đến B"
const CROSSES = say`${COUNT}${THING} (?:đang )?(?:chạy|đi|chuyển động|di chuyển|bay|bơi)(?: thẳng)?(?: đều)? từ (?:điểm |vị trí |cảng |bến )?${pt("A")} (?:đến|tới|về) (?:điểm |vị trí |cảng |bến )?${pt("B")}`;
// "… ở M và chạy thẳng theo hướng vectơ v = (3; -1)"
const HEADS = say`${pt("A")} ?(?:,|và|rồi)? (?:đang )?(?:chạy|đi|chuyển động|di chuyển|bay|bơi)(?: thẳng)?(?: đều)? theo (?:hướng )?(?:của )?(?:vectơ |vectơ chỉ phương )?(?:\p{Ll} ?=? ?)?${named("way", "\\([^()]{3,24}\\)")}`;

/** "Một bánh xe có dạng đường tròn (C)" */
const SHAPED = say`(?:trên )?(?:một |mép của |bờ của )?[\p{Ll} ]{2,40}? (?:có (?:dạng|hình)|nằm dọc theo|được mô tả bởi|là một phần của) (?:là )?(?:một )?(?=(?:đường (?:tròn|thẳng)|parabol|elip|hypebol|hình \p{Ll}+) ?(?:\p{Ll}+ ){0,2}[A-Za-z(])`;
const MAP = say` ?(?:trên|trong) (?:một )?(?:bản đồ|màn hình|sơ đồ|mặt phẳng(?= (?:toạ|tọa)))(?: (?:toạ độ|tọa độ|radar|số|gắn))* ?(?:có )?|\([^()]{0,40}(?:đơn vị|km|mét)[^()]{0,40}\)`;
/** "tuyến đường sắt là đường thẳng d" */
const TRACK = say`(?<=(?:trên|thuộc|dọc theo) )(?:một )?[\p{Ll} ]{3,30}? (?:là|có dạng|ứng với|biểu diễn bởi) (?=đường thẳng [a-z]${END})`;
const BUILT = say`(?:người ta|\p{Ll}+ ty|thành phố|xã|huyện|bác(?: \p{L}+)?|ông(?: \p{L}+)?|anh(?: \p{L}+)?|chủ \p{Ll}+) (?:(?:dự định|dự kiến|muốn|cần|định|sẽ) )?(?:xây dựng|xây|đặt|dựng|lắp|làm|mở) ${COUNT}[\p{Ll} ]{2,40}? (?:(?:tại|ở) )?(?:(?:điểm|vị trí) )?(?=${POINT})`;

const CLASSIFIER = /^(?:con|chiếc|ngọn|cái|toà|tòa|ngôi|nhà|máy) /;
/** "con tàu" is "tàu" later on, and "trạm phát sóng" just "trạm". */
const shorten = (thing: string): string =>
  CLASSIFIER.test(thing) ? thing.replace(CLASSIFIER, "") : (thing.split(" ")[0] ?? thing);
const MENTION = about(
  (thing: string, short: string) =>
    phrase`(?<!\p{L})(?:${words("(?:cả )?(?:hai|ba|bốn|các|chiếc|con|ngọn)")}~)?(?:${thing}|${short})(?:~${words("này|đó")})?(?!\p{L})`,
);

// "Tìm vị trí M của tàu khi nó gần H nhất", "Khi tàu ở gần H nhất thì nó ở vị trí M"
const NEAREST = words("(?:ở |cách )?(?:gần |ngắn )?");
const NEAREST_PLACE = [
  // "Gọi M là vị trí của tàu gần trạm nhất"
  say`(?:gọi )?(?:cho )?${pt("M")} là vị trí (?:của )?(?:đường thẳng )?${named("line", "(?:[a-z]|[A-Z]{2})")} (?:khi |mà |lúc |ở )?(?:nó |[a-z] |[A-Z]{2} )?${NEAREST}${pt("H")} (?:gần )?nhất`,
  say`vị trí ${pt("M")} của (?:đường thẳng )?${named("line", "(?:[a-z]|[A-Z]{2})")} (?:khi|mà|để|sao cho|lúc) (?:tại đó )?(?:nó |[a-z] |[A-Z]{2} )?${NEAREST}${pt("H")} (?:gần )?nhất`,
  say`(?:khi|lúc) ${named("line", "(?:[a-z]|[A-Z]{2})")} ${NEAREST}${pt("H")} nhất ?(?:thì|,)? (?:nó |[a-z] |[A-Z]{2} )?(?:đang )?(?:ở|tại) (?:vị trí |điểm )?${pt("M")}`,
];
// "trạm đặt tại I có bán kính phủ sóng 3 km. Viết phương trình đường tròn mô tả ranh giới"
const REACH = say`bán kính (?:phủ sóng|hoạt động|phát sóng|quét|\p{Ll}+ \p{Ll}+)(?: là| bằng)? ${named("size", VALUE)} (?:km|m|mét)?`;
const BORDER = say`đường tròn ${said("what", "(?:mô tả|biểu diễn|là|giới hạn) [^.;]{3,80}?")}(?= ?[.;]|$)`;

/** Things that stand for lines and figures, wherever they are named. */
export const THINGS: readonly Repair[] = [
  repair(
    "một trạm bơm P trên bờ kênh d → một trạm bơm P trên đường thẳng d",
    say`(?<=(?:trên|thuộc|ra|đến|dọc(?: theo)?) )(?:(?:một|bờ|mép|con|dòng|tuyến) ){0,2}(?:kênh|sông|suối|mương|rạch|đường(?: (?:sắt|ray|nhựa|cao tốc|quốc lộ))?|quốc lộ|cao tốc|bãi biển|bờ biển|ranh giới) (?=[a-z]${END})`,
    "đường thẳng ",
  ),
  repair(
    "P trên d để cấp nước cho hai xã A và B sao cho → P trên d sao cho",
    say` ?,? (?:để|nhằm) (?:cấp|phục vụ|cung cấp|nối|phát|đưa|dẫn|phủ)[\p{Ll} ]{0,30}? (?:cho|đến|tới) (?:(?:cả )?(?:hai|ba|các) )?[\p{Ll} ]{0,16}?${listOf(POINT, 1)} ?,? (?=sao cho|mà|với)`,
    " ",
  ),
  repair(
    "Một người muốn đi ra đường thẳng d lấy nước tại M rồi về B sao cho → Lấy điểm M thuộc đường thẳng d sao cho",
    say`(?<=^|[.;] ?)[^.;]{0,60}?(?:ra|đến|tới|trên|bên|ở) (?:đường thẳng )?${named("line", `[a-z]${END}`)}[^.;A-Z]{0,40}? (?:tại|ở) (?:điểm |vị trí )?${pt("M")}[^.;]{0,60}? (?=sao cho|để)`,
    ({ line, M }) => `Lấy điểm ${M} thuộc đường thẳng ${line} `,
  ),
  repair(
    "có dạng parabol, phương trình ε → có dạng parabol ε",
    say`(?<=parabol|elip|hypebol|đường thẳng|đường tròn) ?,? (?:có )?(?:phương trình|với phương trình) (?:là )?(?=[a-zελμσφψω]${END}|\([A-Z]\))`,
    " ",
  ),
  {
    example:
      "Bác An có mảnh vườn hình chữ nhật ABCD. I là tâm của mảnh vườn → Cho hình chữ nhật ABCD. I là tâm của hình chữ nhật ABCD",
    apply: nameShapes,
  },
  repair(
    "Người ta đặt vòi nước tại tâm I của hình vuông ABCD → Gọi I là tâm của hình vuông ABCD",
    say`(?<=^|[.;] ?)[^.;]{3,60}? (?:tại|ở|vào) ${named("kind", "tâm|trung điểm|giao điểm|trọng tâm|đỉnh")} ${pt("I")} (?=của|giữa)`,
    ({ kind, I }) => `Gọi ${I} là ${kind} `,
  ),
];

const SHAPED_THING = say`(?<=^|[.;] ?)[^.;]{0,40}?(?:một |có |mảnh )?${named("thing", `${WORD}(?: ${WORD})?`)} (?:có (?:dạng|hình)(?: là)? |dạng )?(?:một )?${named("shape", `(?:hình (?:chữ nhật|vuông|thoi|thang|bình hành)|tam giác|parabol|elip|hypebol) (?:[A-Z]{3,4}|[ελμσφψω])${END}`)}`;
const NO_THING =
  /(?:^| )(?:cho|nội|ngoại|hợp|chứa|với|vẽ|dựng|gọi|xét|biết|phần|của|là|một|có|trong|tứ|các|hai|và|tìm|tính|đỉnh)$/i;

/** "mảnh vườn" is "hình chữ nhật ABCD" from there on. */
function nameShapes(text: string): string {
  const found = first(SHAPED_THING, text);
  if (!found || NO_THING.test(found.thing)) return text;
  const rest = rewrite(text.slice(found.end), MENTION(found.thing, shorten(found.thing)), () => found.shape);
  return rest === text.slice(found.end) ? text : `${text.slice(0, found.at)}Cho ${found.shape}${rest}`;
}

export function readRealPlaces(prose: string, spare: SpareNames): string {
  const shaped = rewrite(applyRepairs(prose, THINGS), SHAPED, () => "cho ");
  const told = rewrite(shaped, MAP, () => " ");
  const calls = new Map<string, string>();
  const keep = (thing: string, names: string): void => void calls.set(thing.toLowerCase(), names);
  const placed = rewrite(told, PLACED, ({ thing, names }) => {
    keep(thing, namesIn(names).join(", "));
    return `cho ${names}`;
  });
  const located = rewrite(placed, PLACE_OF, ({ thing, names }) => {
    keep(thing, names);
    return `cho ${names}`;
  });
  const heading = rewrite(located, HEADS, ({ A, way }) => {
    const line = spare.line();
    const thing = [...calls].find(([, stands]) => stands === A)?.[0];
    if (thing) keep(thing, line);
    return `cho ${A}. Cho đường thẳng ${line} đi qua ${A} và có vectơ chỉ phương ${way}`;
  });
  const crossed = rewrite(heading, CROSSES, ({ thing, A, B }) => {
    keep(thing, A + B);
    return `cho ${A}, ${B}`;
  });
  const followed = rewrite(crossed, FOLLOWS, ({ thing, line }) => {
    keep(thing, line);
    return `cho đường thẳng ${line}`;
  });
  if (calls.size === 0) return shaped;
  const called = [...calls].reduce(
    (text, [thing, stands]) => rewrite(text, MENTION(thing, shorten(thing)), () => stands),
    followed,
  );
  // "trạm A" was "A A" for a moment.
  const once = called.replace(/(?<![A-Z])([A-Z]) \1(?![A-Z])/g, "$1");
  const nearest = NEAREST_PLACE.reduce(
    (text, form) =>
      rewrite(text, form, ({ M, H, line }) => `điểm ${M} thuộc ${line} sao cho ${M}${H} nhỏ nhất`),
    once,
  );
  const built = rewrite(
    rewrite(nearest, BUILT, () => "lấy điểm "),
    TRACK,
    () => " ",
  );
  const size = first(REACH, built)?.size;
  const [centre] = [...calls.values()].filter((stands) => /^[A-Z]$/.test(stands));
  if (!size || !centre) return built;
  const withoutReach = rewrite(built, REACH, () => "");
  return rewrite(withoutReach, BORDER, () => `đường tròn tâm ${centre} bán kính ${size}`);
}
