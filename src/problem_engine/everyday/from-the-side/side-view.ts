/**
 * Stories of things that stand on the ground, seen from the side. Whatever they are called, each is an upright line, a way that leads up or a
 * place; their ends may be named before or after something is told of them, or never. Such a story is told again of points and lines alone;
 * what isn't understood stays in it as it was typed.
 */
import { all, first, named, next, phrase, rewrite } from "../../text/phrase";
import { END, LABEL, namesIn } from "../../text/say";
import { isStory } from "../story-words";
import {
  degreesOf,
  type End,
  endOf,
  type Kind,
  kindOf,
  LEVEL,
  nounOf,
  REFERENCE,
  SIZE,
  sayDegrees,
  type Told,
  TURN,
  withoutPeople,
} from "./side-view-words";

/**
 * A record that later passes keep filling in. Mentions hold a reference to it and not a copy, so
 * an end written here changes what earlier and later mentions of the same thing resolve to. Any
 * end may still be undefined until `settle` or `endOf` gives it a letter.
 */
interface Thing {
  readonly noun: string;
  /** What tells it from others: "đèn" of "cột đèn" */
  more: string;
  /**
   * Not fixed at creation. `tell` turns a pole that leans into a "way", and so does the slope form
   * in `readSizes`. Both do it before `settle`, which reads the kind to decide which letter of a
   * pair is up.
   */
  kind: Kind;
  /** Both ends, in any order */
  pair?: string;
  /**
   * One letter, the upper end. For a shadow it is the tip, which lies on the ground, so code that
   * treats a top as something high has to look at the kind as well.
   */
  top?: string;
  /**
   * One letter, the lower end. A shadow with an owner borrows the owner's foot through `endOf` and
   * needs none of its own.
   */
  foot?: string;
  /** Points between them */
  readonly inner: string[];
  /** Whose shadow it is */
  owner?: Thing;
  /**
   * For an eye it means that a height was told, so `pointOf` takes its top. For a post it means
   * that it doesn't start from the ground, so `listLow` and `tellPlaces` leave its foot out.
   */
  isHigh?: boolean;
  /** "hai dây từ S xuống U và V" */
  ropes?: readonly (readonly [Mention, Mention])[];
  /** Where its ends slid */
  moved?: { readonly top?: string; readonly foot?: string; readonly pair?: string };
  /** Whoever looks through it stands where it does. */
  isTool?: boolean;
}
/** Something upright that has no name of its own */
const newPost = (ends: Partial<Thing>): Thing => ({ noun: "", more: "", kind: "post", inner: [], ...ends });

/** Where the story speaks of a name, or of a thing or one of its ends. */
interface Mention {
  /**
   * Set when a noun, or an end of something known, was recognised. With neither `end` nor `name`,
   * the mention means the thing as a whole, and the caller decides between its line and one of its
   * points.
   */
  readonly thing?: Thing;
  readonly end?: End;
  /**
   * Letters as typed: one for a point, two for a line. It is set when no thing could be found for
   * them, and it then wins over `thing` wherever a mention is turned into letters.
   */
  readonly name?: string;
}

/** What else such a part may belong to */
const PARTS = new Map([
  ["cột", /^(?:đèn|ăng-ten)$/],
  ["tường", /^nhà$/],
]);

/**
 * Words that point at something without telling its sort. `thingOf` strips them before it compares
 * two descriptions, so "đèn này" and "đèn" count as one sort while "cờ" and "điện" stay apart. The
 * lookahead keeps them from matching the beginning of a longer word.
 */
const IS_REFERENCE =
  /(?:căng|thẳng|chống|quan sát|cổ thụ|cao tầng|đối diện|kia|khác|nữa|bên cạnh|trường|này|đó|ấy|đôi)(?!\p{L})/gu;

/** Shadows tell where things stand, and these what leans on them. */
const ORDER: readonly Kind[] = ["shadow", "post", "eye", "air", "deck", "way"];

/** Each mention is one sign. */
const FIRST_SIGN = 0xe000;
/**
 * A range of private use characters, 6400 in all, which bounds how many mentions a story can hold.
 * One mention is exactly one UTF-16 unit, so forms can match it with a single class and `of` can
 * find its index by `charCodeAt`.
 */
const SIGN = "[\\uE000-\\uF8FF]";
const ONE = named("one", SIGN);
const TWO = named("two", SIGN);
const THREE = named("three", SIGN);
const FOUR = named("four", SIGN);
/**
 * Filler between two parts of a form, as short as possible and 45 characters at most. It stops at
 * a sentence end, a digit or another sign, so a form can't jump over a measure or another thing
 * and join parts that don't belong together.
 */
const GAP = "[^.;\\d\\uE000-\\uF8FF]{0,45}?";
/**
 * One sign or a list such as "U, điểm V và W", caught as a single group. `signsIn` takes the list
 * apart again; given text without a sign it returns an empty list.
 */
const ENDS = named("ends", `(?:${SIGN}(?:, (?:điểm )?${SIGN})*,? và (?:điểm )?)*${SIGN}`);
const signsIn = (text: string): readonly string[] => text.match(/[\uE000-\uF8FF]/gu) ?? [];
const ABOUT = "(?:(?:là|bằng|khoảng|một|đoạn|tới|dài|chừng) )*";
const AT = "(?:(?:đứng|đặt|nằm|đang|được) )*(?:ở|tại|đến|tới)(?: (?:ở|tại|vị trí|điểm))* ";
const TO_LEVEL = `(?: (?:so với|so|với|tính từ|trên) ${LEVEL})?`;

/**
 * "AB và CD cao lần lượt 4 m và 6 m". The second measure needs a group of its own, `more`, beside
 * the one that SIZE fills. `readSizes` turns the sentence into two simple ones so that the
 * ordinary forms can read each height.
 */
const LISTED = phrase`
  ${ONE} và ${TWO}${GAP}(?<!\p{L})${named("how", "cao|dài")} (?:lần lượt (?:là |bằng )?)?${SIZE} và ${named("more", "\\d+(?:[.,]\\d+)?~k?m")}
    (?!\p{L})
`;
const ALIKE = phrase`${ONE} và ${TWO}${GAP}(?:cùng|đều) (?:có )?(?:chiều )?${named("how", "cao|dài")} ${ABOUT}${SIZE}`;
/**
 * Either order is caught: the shadow first, in `one`, with its owner in `two`, or the owner first,
 * in `two`, with the shadow in `three`. `readShadows` therefore takes `one || three` for the
 * shadow.
 */
const SHADOW = phrase`
  ${ONE}(?: (?:nắng|râm|của|một|cái|chiếc))* ${TWO}(?: trên ${LEVEL})?
  |${TWO}${GAP} (?:có|in|đổ|hắt|ngả|tạo)${GAP} ${THREE}(?: trên ${LEVEL})?
`;
/** "Bóng của cọc và bóng của cột cùng kết thúc tại C" */
const SHADOWS_END = phrase`
  ${ENDS}(?: trên ${LEVEL})?(?: (?:cùng|đều|vừa|cũng|đúng|sẽ|phải|có|đầu|mút|điểm|cuối))* (?:
      kết thúc
      |trùng
      |dừng
      |chấm dứt
      |gặp
      |rơi
      |có (?:đầu|mút|điểm)(?: (?:mút|cuối))?
    )(?: (?:nhau|với|tại|ở|đúng|điểm|là|vào|xuống|trên))* ${ONE}
`;
const ROLE =
  "(?:(?:các|hai|chỗ|ở|tại|nằm|vị trí|thẳng|biểu (?:diễn|thị)|điểm|độ dài|chiều cao|đoạn|của|một|chiếc|cái|con) )*";
/**
 * Two shapes share the groups: "M và N lần lượt là đỉnh và chân" pairs `one` with `three` and
 * `two` with `four`, while "M là đỉnh" only fills `one` and `three`. Which side holds the letter
 * is left to the reader of the match.
 */
const CALLED = phrase`
  (?:[Gg]ọi )?(?:
      ${ONE}(?:,| và) ${TWO} (?:lần lượt|tương ứng) là ${ROLE}${THREE}(?:,| và) ${FOUR}
      |${ONE}(?: của nó)?(?: (?:in|đổ|hắt|ngả|trải))?${TO_LEVEL} là ${ROLE}${THREE}
    )
`;
/** "Đầu thang chạm tường tại B", "A là chỗ thang chạm đất" */
const TOUCHES = phrase`
  ${ONE}${GAP}(?:chạm|tựa|dựa|tì|gác|đặt)(?: (?:vào|lên|tới|xuống|trên))* (?:${LEVEL}|${GAP}${TWO}) (?:là|tại|ở)
    (?: điểm)? ${THREE}
  |${ONE}${GAP}(?:chạm|tựa|dựa|tì|gác|đặt)(?: (?:vào|lên|tới|xuống|trên|điểm|vị trí|tại|ở))* ${THREE} trên (?:${LEVEL}|${GAP}${TWO})
  |${THREE} là (?:(?:điểm|chỗ|nơi|vị trí|mà) )+${GAP}${ONE}${GAP}(?:chạm|tựa|dựa|tì|gác|đặt)
    (?: (?:vào|lên|tới|xuống|trên))* (?:${LEVEL}|${GAP}${TWO})
`;
const HIS_PLACE = phrase`
  (?:chỗ|vị trí) ${ONE}(?: đứng)? là ${TWO}
  |${TWO} là (?:chỗ|vị trí|nơi|điểm) ${ONE}(?: (?:thả|cầm|giữ)(?: ${SIGN})?)?(?: đang)? đứng
`;
const LANDS = phrase`
  ${TWO} là (?:điểm|nơi|chỗ|vị trí)(?: mà)? ${ONE}(?: \p{Ll}+)? (?:chạm|tiếp|đáp|hạ cánh)(?: (?:xuống|cánh|vào))*
    (?: ${LEVEL})?
`;
const ON_ROOF = phrase`${ONE}(?:,? (?:được|nằm|ở|đặt|đứng|gắn|lắp))* trên (?:nóc|mui|mái|thùng|boong)(?: (?:xe|tàu|nhà|thuyền))?`;
const STARTS = phrase`
  ${named("how", "cất cánh|xuất phát|rời|bay lên|hạ cánh|tiếp đất|lặn")}${GAP}(?:từ|tại|ở|khỏi|xuống|băng) (?:(?:vị trí|điểm) )?
    ${ONE}
`;
const ON_DECK = phrase`${ONE}(?: (?:nằm|ở|trên|thuộc|của|và))+ ${TWO}`;
/**
 * Up to four words may stand between the thing and "at", but none from the excluded list. After a
 * verb such as "nhìn", "cắt" or "gãy", the place named next tells where that happens and not where
 * the thing stands.
 */
const STANDS_AT = phrase`
  ${ONE}(?: (?!(?:cách|từ|thấy|nhìn|bị|gãy|đến|có|và|chạm|cắt|gặp|xuống|nối|kéo|rồi)(?!\p{L}))\p{Ll}+){0,4}?,? ${AT}
    ${TWO}
`;
const IS_ON_TOP = phrase`${ONE}${GAP}(?:đứng|ở|ngồi|từ)(?: (?:trên|ở|tại|từ|vị trí|điểm))* ${TWO}`;
const WALKED = phrase`(?:lùi|đi|bước)${GAP}(?:đến|tới) (?:(?:vị trí|điểm) )?${ONE}`;
const MIRROR = phrase`(?:gương|vũng nước)${GAP}${ONE}`;
const STANDS = phrase`(?<!\p{L})[Đđ]ứng(?: (?:ở|tại|vị trí|điểm))+ ${ONE}`;
/**
 * The lookahead leaves "chiều cao AB = 5 m" alone, so that the measure form can still read the
 * equation. Without it the letters would be taken out and the figure would lose its line.
 */
const HEIGHT_OF = phrase`(?:chiều|độ|bề) (?:cao|sâu) ${ONE}(?! =)(?: của (?:(?:một|cái|chiếc|con) )?${TWO})?`;

/**
 * `one` is the first point the ray passes, `two` the second if there is one, `four` where it
 * starts and `three` where it meets the ground. "Qua đỉnh A và đầu C gặp mặt sân tại O" gives
 * `one` A, `two` C and `three` O.
 */
const RAY = phrase`
  (?:(?<!\p{L})tia|${named("light", SIGN)})(?:${GAP} từ ${GAP}${FOUR})?${GAP} (?:qua|sát) ${GAP}${ONE}(?: của ${SIGN})?
    (?: (?:và|rồi) ${GAP}${TWO})?${GAP}(?:cắt|gặp|chạm|xuống|tới|đến) ${LEVEL} (?:tại|ở) (?:điểm )?${THREE}
`;
/**
 * The lookbehind skips "phương thẳng đứng" and its like, where the words name a direction and say
 * nothing about the thing before them. `three` is what the ground is called, `four` the point
 * where the line stands.
 */
const SQUARE = phrase`
  ${ONE}(?:(?:,| và) ${TWO})?${GAP}(?<!phương |tường |phía )(?:
      thẳng đứng
      |đứng thẳng
      |dựng đứng
      |vuông góc với ${LEVEL}(?: ${THREE})?
    )(?: trên ${LEVEL})?(?:,? (?:tại|ở) ${FOUR})?
`;
/** "kệ AB vuông góc với tường tại A" */
const OFF_WALL = phrase`${ONE}${GAP}vuông góc với ${GAP}${TWO} (?:tại|ở) ${THREE}`;
/** "cắm thẳng đứng một cái cọc DE" */
const IS_OF_NEXT = /^ (?:(?:một|cái|chiếc) )*[\uE000-\uF8FF]/u;
/**
 * Used on the text right after a match. If it goes on to tell where a point lies, the reader of
 * the match keeps the point's sign, so that the next form still finds a subject.
 */
const IS_WHERE = /^,? (?:(?:nằm|ở) )?(?:giữa|trên|thuộc|cách)(?!\p{L})/u;
/**
 * In each variant `one` is the lower point and `two` the upper one. `three` is a point the level
 * line passes, and `four` a segment on which the foot falls, accepted only at the end of a clause.
 */
const DROPPED = phrase`
  chân (?:của )?đường (?:thẳng đứng|vuông góc|cao|thẳng) vẽ từ ${GAP}${TWO} (?:xuống|đến|tới) ${LEVEL} là (?:điểm )?
    ${ONE}
  |${ONE} của đường (?:cao|vuông góc) vẽ từ ${GAP}${TWO}(?: xuống ${LEVEL})?
  |${ONE} là (?:hình chiếu(?: vuông góc)? của|chân (?:của )?đường (?:vuông góc|cao) vẽ từ) ${GAP}${TWO}${GAP}
    (?:trên|lên|xuống|đến|tới) (?:${LEVEL}(?: (?:đi )?qua ${THREE})?|(?:đoạn |cầu |đường )?${FOUR}(?=~(?:[.,;]|$)))
  |hình chiếu ${ONE} của ${GAP}${TWO} (?:trên|lên|xuống) ${LEVEL}
`;
/**
 * The first variant has no second thing and no figure, and `readPlaces` simply drops it. Its
 * lookahead refuses a following number, so "cao hơn mặt đất 3 m" is left for the height form.
 */
const HIGHER = phrase`
  ${ONE} (?:cao|thấp) hơn ${LEVEL}(?! \d)
  |${ONE}(?: (?:ở|nằm))? ${named("side", "cao|thấp")} hơn ${TWO}(?: ${ABOUT}${SIZE})?
`;
const LEVEL_WAY = phrase`
  (?:từ|qua) ${GAP}${ONE},? (?:ta )?vẽ (?:một )?(?:đường (?:thẳng )?|tia )?nằm ngang${GAP} (?:gặp|cắt) ${GAP}${TWO}
    ${GAP} (?:tại|ở) (?:điểm )?${THREE}
  |${THREE} là (?:
      hình chiếu (?:vuông góc )?của
      |chân (?:của )?đường vuông góc vẽ từ
      |giao điểm (?:của|giữa) (?:đường thẳng|đường|tia) nằm ngang(?: \p{Ll}+){0,3}
    ) ${GAP}${ONE} (?:trên|lên|đến|tới|xuống|với|và) ${GAP}${TWO}
`;
/**
 * The groups `level` and `order` are there in any match and are empty when nothing of the kind is
 * said. Their being non-empty is what tells the reader of the match that the points lie on the
 * ground, or that the middle one is really between.
 */
const IN_ROW = phrase`
  ${ONE}(?:,| và) ${GAP}${TWO}(?:,| và|, và) ${GAP}${THREE}${named("level", `(?:(?: (?:nằm|ở))? trên ${LEVEL})?`)} (?:(?:cùng|cũng|luôn) )?
    (?:nằm )?thẳng hàng(?! với)${named("order", "(?:,? theo (?:đúng )?thứ tự(?: (?:đó|này|ấy|trên))?)?")}
`;
/**
 * Only one letter is known here and the others are bare words, so no line can be told.
 * `readPlaces` puts the sign back alone and drops the claim.
 */
const ALL_IN_ROW = phrase`
  (?:hai|ba|các) (?:\p{Ll}+ ){1,3}và ${ONE} (?:cùng )?(?:nằm )?thẳng hàng
  |(?:hai|ba|các) (?:\p{Ll}+ ){1,3}?(?:(?:cùng|đều|và|nằm) )*thẳng hàng với ${GAP}${ONE}
`;
const SEEN_IN_ROW = phrase`(?:nhìn|thấy|ngắm)${GAP}${ONE} và ${GAP}${TWO}(?: (?:cùng|nằm))* thẳng hàng(?! với)`;
const IN_ROW_WITH = phrase`${ONE}(?: và ${TWO})?${GAP}thẳng hàng với ${GAP}${THREE}`;
const UPRIGHT = phrase`thẳng đứng ${ONE}`;
const ON_WAY = phrase`
  (?<!của (?:\p{Ll}+ )?)${ONE}(?:,? (?:nằm|ở|là|điểm|một|vừa|đúng))* (?:trên|thuộc|chạm(?: (?:vào|tới|đúng))?)
    (?: (?:đoạn|đường|thẳng|thân|cạnh))* ${TWO}
`;
const BELOW = phrase`
  ${ONE}(?: là)?(?:,? (?:điểm|vị trí|nằm|ở|đứng|trên|và|cũng)| ${LEVEL})*,?(?: (?:ngay|thẳng|chính|thẳng đứng))+
    (?: (?:ở|phía|bên))* ${named("side", "dưới|trên")} (?:của )?${GAP}${TWO}
  |(?:ngay|thẳng) (?:phía |bên )?dưới ${named("it", "nó|máy bay|đó")}${GAP} là (?:điểm )?${ONE}
`;
/**
 * The second variant takes vehicles and boats as being on the ground or the water without a word
 * for it. The lookbehind refuses those that come after "nóc", "mui", "boong" or "trên", for there
 * something is on them.
 */
const ON_LEVEL = phrase`
  ${ENDS}
    (?:,? (?:cùng|đều|được|nằm|ở|đặt|đứng|cắm|neo|buộc|gắn|đậu|đỗ|trên|dưới|chạm|tiếp|xuống|thuộc|sát|là|một|điểm|ngang|vị trí|tì|vào))+ ${LEVEL}
  |(?<!\p{L}|(?:nóc|mui|boong|trên) )(?:thuyền|tàu|xe|ô tô|ca nô|phao|xuồng)(?: (?!có|cách|và)\p{Ll}+){0,2} ${ENDS}
`;
const MEETS_LEVEL = phrase`(?:(?:(?:cùng|đứng|đặt|nằm|trên) )*)${LEVEL} (?:tại|ở) (?:(?:hai |các )?(?:vị trí|điểm) )?${ENDS}`;
const LEANS = phrase`
  (?:${ONE}${GAP}(?:dựa|tựa|bắc|ngả|kê|tì|gác)|(?:dựa|tựa|bắc|ngả|kê|tì|gác) ${GAP}${ONE})${GAP} (?:vào|lên) ${GAP}
    ${TWO}
`;
const LEANING = phrase`${ONE}[^.;\uE000-\uF8FF]{0,45}? (?:dựa|tựa|ngả|gác) (?:vào|lên)(?!\p{L})`;
/**
 * In both variants `one` is what carries and `two` what stands on it, whichever of them is spoken
 * of first.
 */
const STANDS_ON = phrase`
  (?:trên|ở) ${ONE}(?: cao)? (?:có|người ta (?:đặt|dựng|gắn)|(?:đặt|dựng|gắn)) ${GAP}${TWO}
  |${TWO}(?: (?:được|đặt|đứng|dựng|gắn))+ trên (?:(?:một|cái|chiếc) )*${ONE}
`;
const ROPE = named("rope", SIGN);
/** "buộc một đầu dây vào đỉnh A, đầu kia neo xuống đất tại C" */
const OTHER_END = phrase`
  ${ROPE}${GAP}(?:${SIGN}${GAP}(?:tại|ở) (?:điểm )?)?${ONE}${named("wall", `(?: trên ${SIGN})?`)}${GAP}đầu (?:kia|còn lại|thứ hai|dưới|trên)
    ${named("how", GAP)}(?:${SIGN}${GAP}(?:tại|ở) (?:điểm )?)?${TWO}
`;
const JOINS = phrase`
  (?:nối|căng|chăng|kéo|buộc|neo)(?! (?:xuống|đến|tới|lên|ra)(?!\p{L}))(?: (?:thẳng|một|hai|ba|các|sợi))*
    (?: ${ROPE}(?: \p{Ll}+){0,3}? từ)?(?: (?:từ|hai|giữa))* ${GAP}${ONE} (?:và|với|đến|tới|xuống|ra(?! xa)|lên) ${GAP}
    ${ENDS}
`;
const LEADS = phrase`
  ${ROPE}(?: \p{Ll}+){0,3} từ ${GAP}${ONE}${GAP}(?:đến|tới|lên|xuống) ${GAP}${ENDS}
  |từ ${GAP}${ONE},? (?:\p{Ll}+ ){1,5}${ROPE}(?: \p{Ll}+){0,3} (?:đến|tới|xuống|ra) ${GAP}${ENDS}
  |từ ${GAP}${ONE}(?: \p{Ll}+)? (?:lên|đến|tới|xuống) ${GAP}${ENDS} (?:theo|bằng|qua|nhờ) ${GAP}${ROPE}
`;
/** "mái dốc xuống phía cột và tạo với phương ngang góc 15°" */
const FALLS_TO = phrase` dốc ${named("side", "xuống|lên")} (?:về )?phía ${ONE}`;
/** "chiều cao BC của cây … cách cây một khoảng AB": B is its foot. */
const AWAY_BY = phrase`cách ${GAP}${ONE} ${ABOUT}${TWO}`;
const IS_LEVEL = phrase`(?<!\p{L})${LEVEL}`;
const IS_OF_ROPE = /^,? (?:dài|có|tạo|hợp|nghiêng)/u;
const CROSS = phrase`
  ${ENDS}(?:,? (?:này|đó|ấy|chúng|hai (?:dây|sợi|thanh)))* (?:(?:được )?(?:gắn|bắt|đặt|ghép) )?(?:cắt|chéo) nhau (?:tại|ở) (?:(?:điểm|chốt|trục|đinh|vít) )*
    ${THREE}
`;
const SLIDES = phrase`
  (?:${ONE}${GAP}(?<!\p{L})(?:trượt|tụt|dịch|kéo|hạ|nâng)|(?:kéo|dịch|đẩy|dời) ${ONE})${GAP}(?:${SIGN}${GAP})?
    (?:${SIZE}${GAP})?(?:đến|tới|xuống|ra|lên|tại|thành) (?:(?:vị trí|điểm)(?: mới)? )?${TWO}
`;
const RUNS_LEVEL = phrase`${ONE}(?: (?:luôn|và|được|là|cùng))* song song với ${LEVEL}(?: ${TWO})?`;

const IS_HIGH = phrase`${ONE}${GAP}(?<!\p{L})cao ${ABOUT}(?:hơn ${LEVEL} )?${SIZE}${TO_LEVEL}`;
const OVER_LEVEL = phrase`
  (?:${ONE}${GAP}cách|khoảng cách (?:từ|giữa) ${GAP}${ONE} (?:đến|tới|xuống|và)) ${LEVEL} ${ABOUT}
    (?:(?:${TWO}~=~)?${SIZE}|${TWO})
`;
/**
 * A following `three` is a letter pair for the distance itself, as in "cách B một khoảng AB = 5
 * m". When present it names the segment directly and nothing has to be worked out from the two
 * ends.
 */
const AWAY = phrase`
  ${ONE}${GAP}cách ${GAP}${TWO} ${ABOUT}(?:${THREE}~=~)?${SIZE}
  |(?:khoảng cách giữa|(?:khoảng cách )?từ) ${GAP}${ONE} (?:và|đến|tới) ${GAP}${TWO} ${ABOUT}${SIZE}
  |${ONE} và ${GAP}${TWO}${GAP}cách nhau ${ABOUT}${SIZE}
`;
/**
 * Looks back from a match to the last sign that was said to be on or touching something. It finds
 * the true subject in "D nằm trên đoạn AC và cách C 2 m", where the nearest sign is the segment
 * and not D.
 */
const ON_IT = /([\uE000-\uF8FF])[^.;\uE000-\uF8FF]{0,25}(?:trên|thuộc|chạm)[^.;\uE000-\uF8FF]{0,15}$/u;
const EACH_AWAY = phrase`
  ${named("ends", `${SIGN}(?:(?:,| và) ${SIGN})+`)}${named("more", "[^.;\\d]{0,60}?")} (?:cùng|đều) cách ${GAP}${TWO} ${ABOUT}
    ${SIZE}
`;
const IS_LONG = phrase`${ONE}(?:~=~|${GAP}(?:(?<!\p{L})dài|bằng|có độ dài|=) ${ABOUT})${SIZE}`;
const FLEW = phrase`(?:đã )?(?:bay|lặn|đi|chạy)(?: (?:lên|xuống|thêm|được|quãng đường|một|đoạn))* ${SIZE}`;
const WALKS = phrase`
  (?:lùi|tiến|đi|bước|di chuyển)${GAP}(?:${SIGN}${GAP})?${SIZE}${GAP}(?:${SIGN}${GAP})?(?:đến|tới|tại|ở) ${GAP}${ONE}
`;
const SLOPE = phrase`
  (?:
      ${ONE}${GAP}(?:
          (?:tạo|hợp|làm)(?: thành)? với ${LEVEL}(?: ${TWO})? (?:(?:một|góc|bằng|là) )*${TURN}
          |(?:có )?(?:độ )?(?:nghiêng|xiên) (?:(?:một|góc|bằng|là) )*${TURN}${TO_LEVEL}
          |nghiêng so với ${LEVEL} (?:(?:một|góc|bằng|là) )*${TURN}
        )
      |góc (?!nâng|hạ|vẽ)(?:(?:nghiêng|dốc|giữa|tạo|bởi|của) )*${GAP}${ONE}(?:${GAP}(?:với|và) ${LEVEL})? ${ABOUT}
        ${TURN}
    )
`;
const ANGLE = phrase`
  (?:góc (?:(?:nâng|hạ|nghiêng) )?|(?<=\d~° (?:và|,) ))${named("names", `(?:${LABEL}){3}${END}`)}
    (?: (?:giữa|tạo bởi|hợp bởi) [^.;,\d]{3,30}?| (?:lúc|khi) (?:này|đó|ấy))?~(?:=|bằng|là)~${TURN}
`;

const SEES =
  "(?<=góc nâng )lên|(?<=góc hạ )xuống|(?:hướng|chiếu)(?= (?:về|đến|tới|lên|xuống))|nhìn|thấy|ngắm|(?<!(?:vị trí|điểm|đài|người) )quan sát|trông|đến";
/**
 * Cuts a sentence into tokens: a thing, an angle, a word for the place one looks from, a word for
 * looking, or a word for the sort of angle. Each match fills one of these, and `readSights` walks
 * over them in order.
 */
const SIGHTS = phrase`
  ${ONE}
  |${TURN}
  |(?<!\p{L})(?:
      ${named("from", "từ|tại|đứng")}
      |${named("sees", SEES)}
      |${named("steep", "góc (?:nâng|hạ|vẽ|nghiêng xuống)")}
    )(?!\p{L})
`;
const PLUMB = phrase`
  từ ${GAP}${ONE},? ${GAP}${named("rope", `${SIGN}?`)}${GAP}thẳng đứng(?: (?:xuống|chạm|tới|đến))+ (?:${LEVEL} )?
    (?:tại |ở )?${TWO}
`;
const SQUARE_SIGHT = phrase`(?:hai cạnh (?:của )?)?góc vuông|ê ?ke`;
/**
 * A quick test that keeps `readSights` away from sentences in which nobody looks at anything. Such
 * sentences pass through untouched.
 */
const HAS_SIGHT = phrase`
  (?<!\p{L})(?:nhìn|thấy|ngắm|quan sát|trông|(?:hướng|chiếu) (?:về|đến|tới|lên|xuống)|góc (?:nâng|hạ|vẽ|này|đó|ấy))
    (?!\p{L})
`;

/** What people ask or only want to know */
const ASKS = phrase`
  (?<!\p{L})(?:
      [Tt]ính
      |[Hh]ỏi
      |[Tt]ìm
      |[Vv]ì sao
      |[Cc]hứng minh
      |bao (?:nhiêu|xa)
      |nào sau đây
      |đúng hay sai
      |(?:[Đđ]ể|[Mm]uốn) (?:đo|tính|biết)
      |không(?=\s*$)
    )(?!\p{L})
`;
/**
 * What a leftover piece must contain to be worth keeping: a figure, an equation or a word of
 * geometry. Pieces without any of them are taken for mere talk and dropped in `tell`.
 */
const TELLS = phrase`
  \d
  |=
  |⊥
  |//
  |(?<!\p{L})(?:
      trung điểm
      |(?:ngay|thẳng) (?:phía |bên )?(?:trên|dưới)
      |giao điểm
      |hình chiếu
      |vuông
      |song song
      |thẳng hàng
      |phân giác
      |giữa
      |gấp
      |đều
      |đối xứng
      |cắt
      |gặp
      |kéo dài
      |góc
      |nửa
      |tròn
      |cân
      |hơn
      |kém
      |tam giác
      |gãy
      |hướng
      |đi qua
    )(?!\p{L})
`;
const SOME_NAME = phrase`(?<![\p{L}\d'])(?:${LABEL}){1,2}${END}(?! và góc)`;
const IS_NEARER = phrase`${ONE} (?:ở |nằm )?gần ${GAP}${TWO} hơn`;
const SAYS = phrase`\d|(?<!\p{L})(?:điểm|hình|góc|tia|đường|đoạn|vẽ|gọi|lấy|của|cách)(?!\p{L})`;
/**
 * At least one of these has to occur before the story is taken for a view from the side. The last
 * ones are narrow on purpose: "cao" counts before a digit or "hơn" with a capital, so "đường cao
 * AH" isn't enough.
 */
const IS_SIDE_VIEW = phrase`
  (?:cái|chiếc|chân) thang
  |(?:đỉnh|chân|nóc) (?:tháp|cột|tòa|hải đăng)
  |nằm ngang
  |(?<!\p{L})${LEVEL}(?!\p{L})
  |thẳng đứng
  |góc (?:nâng|hạ)
  |chân tường
  |(?<!\p{L})(?:(?:ngay|thẳng) dưới|gãy)(?!\p{L})
  |(?:chiều|độ) cao
  |(?<!\p{L})cao (?:\d|hơn [A-Z])
  |(?:thân|ngọn) cây
`;
/**
 * Any of these hands the story to somebody else. "hình" is refused except in "hình chiếu" and
 * "truyền hình", which is why "Cho hình thang cân ABCD có đường cao AH = 4 cm" stays unread.
 */
const IS_OTHER = phrase`
  (?<!\p{L})(?:
      và ngang với
      |tròn
      |cung
      |parabol
      |elip
      |(?:tam|tứ) giác
      |xích đu
      |con lắc
      |(?<!(?:bên|cạnh|sát|(?:đứng|dựng|nằm|đặt|ở) trên) )bờ(?! tường| [^.;]{0,30}(?:mương|ao))
      |km/h
      |m/s
      |tọa độ
      |thứ (?:nhất|hai)
      |Oxy
      |(?<!truyền )hình(?! chiếu)
      |bánh
      |(?:hai|ba|mỗi) lần
      |lặn
      |độ sâu
      |sườn (?:dốc|đồi|núi)
    )(?!\p{L})
`;
/** "được giữ bởi hai sợi cáp AB và AC" */
const HELD_BY = phrase`
  (?:giữ|neo|chằng|níu)(?: \p{Ll}+){1,7} ${named("lines", `${LABEL}${LABEL}(?:(?:,| và) ${LABEL}${LABEL})*`)}${END}
`;
const BOTH_SIDES = phrase`
  (?:hai|ở) (?:phía|bên)(?<!ở phía|ở bên)
  |bên kia
  |khác phía
  |phía trên (?:(?:đoạn|khoảng|đường|thẳng) )*[A-Z]{2}
  |giữa (?:họ|hai người|hai bạn)
`;
const ON_GROUND_LINE = phrase`${ONE} vuông góc với (?:(?:đoạn|đường thẳng) )?${TWO}(?: tại ${THREE})?`;
const LACKS_SUBJECT =
  /(?<line>[\uE000-\uF8FF])(?<more>[^.;,\uE000-\uF8FF]{0,30}), (?:và )?(?=(?:song song|vuông góc) với)/gu;
/**
 * Talk of sides is taken out of the working text before anything is read, since it would stand
 * between things and what is told of them. `tellSides` looks for it in the typed text instead.
 */
const SIDES = phrase`
  ,?(?: (?:và|ở|nằm|về|đứng))* (?:hai|khác|cùng(?: một)?) (?:phía|bên)(?: (?:khác|nhau|của|so|đối|với))*(?: ${SIGN})?
    (?!\p{L})
  |,?(?: (?:và|ở|nằm|phía))+ bên kia (?:của )?${SIGN}
`;
/** "hai thuyền B và C cùng nằm trên một tia gốc H" */
const ON_ROAD = phrase`
  ,?(?: (?:cùng|đều|và|đang|nằm|ở|đứng|đậu))* trên (?:(?:cùng|một|con) )*(?:tia|đường)(?: thẳng)?
    (?: (?:gốc|đi|qua|chứa|có|với))+ ${ONE}(?: trên ${LEVEL})?
`;
const FLOATS = phrase`
  (?<!\p{L})(?:thuyền|tàu|ca nô|xuồng|phà|bè|phao|xe|ô tô)(?: (?!(?:cách|bay|và|từ)(?!\p{L}))\p{Ll}+){0,3} ${ENDS}
`;
const ROAD = phrase`(?:${SIGN} (?:chiếu sáng|soi sáng|rọi) )?(?:đoạn|quãng|khoảng) (?:đường |sân )?từ ${ONE} (?:đến|tới) ${TWO}`;
const OVER_LINE = phrase`,?(?: (?:đang|bay|ở|nằm|lơ lửng))* phía trên (?:(?:đoạn|khoảng|đường|thẳng) )*${TWO}`;
/** "bay lên theo đường thẳng tạo với mặt đất góc 25°" */
const FLIES_UP = phrase`
  (?:
      (?:bay|cất cánh|nghiêng) (?:lên )?với (?:một )?góc ${TURN}${TO_LEVEL}
      |(?:theo|bằng) (?:(?:một|đường|phương|hướng|thẳng|bay) )+(?:(?:tạo|hợp|làm)(?: thành)? với ${LEVEL}|nghiêng) (?:(?:một|góc|bằng|là) )*
        ${TURN}${TO_LEVEL}
    )
`;
const ANY_NAME = phrase`(?<!\p{L})(?:${LABEL}){1,4}${END}`;
const SAME_SIDE = phrase`cùng (?:một )?(?:phía|bên)`;
const IS_BETWEEN = phrase`
  (?<!\p{L})${LABEL} là trung điểm của (?:đoạn )?${LABEL}${LABEL}${END}
  |(?<!\p{L})${LABEL} (?:nằm |ở )?(?:chính )?giữa ${LABEL}${END}
`;
const AMID = phrase`
  ${ONE}(?: trên mặt đất)?,?(?: (?:nằm|ở|và|cũng))* (?:chính )?giữa ${GAP}${TWO}(?: (?:của )?(?:mình|đo))? và ${GAP}
    ${THREE}
`;
/** "Ở chính giữa tấm ván có thanh chống IK", "bập bênh AB có trục quay O ở chính giữa" */
const MIDDLE = phrase`
  (?:[Ởở]|tại|ngay)(?: (?:chính|đúng|điểm))* giữa ${GAP}${ONE},? ${GAP}(?:có|đặt|gắn|dựng|chống|treo) ${GAP}${TWO}
  |${ONE}${named("more", "[^.;\\uE000-\\uF8FF]{0,20}?")} có ${GAP}${TWO}(?: (?:ở|nằm|đặt|tại|ngay))* (?:chính|đúng|điểm) giữa
    (?=~[.,;])
`;
const NEARER = phrase`(?<!\p{L})${named("name", LABEL)} (?:ở |nằm )?gần (?:\p{Ll}+ ){1,3}hơn`;
const LEANS_TO = phrase`về phía (?:\p{Ll}+ ){1,2}nghiêng`;
/**
 * Tested on the text before a reference. It must end in a plural word with at most two words after
 * it, so "hai cây " makes the next reference a plural one.
 */
const ARE_MANY = /(?:^|[^\p{L}])(?:hai|ba|các|những) (?:\p{Ll}+ ){0,2}$/iu;
const ARTICLES = /(?<!\p{L})(?:ngọn|bức|ngôi) $/u;
const ALSO = phrase`(?:,| và) ${named("name", `(?:${LABEL}){1,2}${END}`)}`;

/**
 * Returns undefined when the story isn't of this sort or can't be told without guessing, so a
 * caller has to be ready to go on with the typed text.
 */
export function tellSideView(typed: string): string | undefined {
  // The limit of 1 keeps what comes before the first " a) ", or the whole text when there is none,
  // so element 0 exists. The questions after it don't take part in any reading.
  const text = withoutPeople(typed.split(" a) ", 1)[0]!);
  // Three conditions together: it is a story or names ground-like places, it shows signs of a side
  // view, and it has nothing from the excluded list. The last one wins, so a tower beside a "tam
  // giác" is refused.
  const isSeen =
    (isStory(typed) || /mặt (?:đất|đường|sân|sàn|nước)|chân (?:thang|cột|tháp|tường)/u.test(text)) &&
    IS_SIDE_VIEW.test(text) &&
    !IS_OTHER.test(text);
  return isSeen ? new SideView(text, LEANS_TO.test(typed)).tell() : undefined;
}

/**
 * Good for one story and one call of `tell`. The constructor swaps each mention for a sign; the
 * reading passes then eat the text and store facts as functions; `settle` and `link` decide the
 * letters; only then are the facts called. A letter taken before `settle` may be an invented one
 * where the story names it elsewhere.
 */
class SideView {
  private readonly things: Thing[] = [];
  private readonly mentions: Mention[] = [];
  /** Each is said when all names are known. */
  private readonly facts: (() => string)[] = [];
  /**
   * Holds mentions by identity, so one place may be in it twice. That does no harm, because `tell`
   * removes equal statements at the end. Their letters are looked up only when `listLow` or
   * `tellPlaces` asks.
   */
  private readonly ground = new Set<Mention>();
  /**
   * Letters, not mentions, of what is known to be high up. `isUp` reads it to keep such points
   * from being put on the ground.
   */
  private readonly raised = new Set<string>();
  /**
   * Letters nobody has used, handed out from the front by `shift`. They are never put back, so the
   * order in which ends are asked for decides which letter each one gets.
   */
  private readonly free: string[];
  private readonly isNameless: boolean;
  /**
   * Once true it stays true and makes `tell` return undefined. It is set where a line, a point or
   * a viewpoint can't be told apart, since a wrong retelling would be worse than none.
   */
  private isLost = false;
  /**
   * The story with signs in place of mentions. A form that understood its match returns less than
   * it matched, often only the sign; one that didn't returns the match as it was, which leaves it
   * for later forms and for `withNames`.
   */
  private text: string;
  /** Where somebody stood last, and what he looked at. */
  private place?: () => string;
  private from: Mention[] = [];
  /**
   * The first place from which somebody looked. `readSights` sets it once, and the walking fact in
   * `readSizes` uses it as the start when no distance gave a better one.
   */
  private start?: Mention;
  private to: Mention[] = [];

  constructor(
    private readonly typed: string,
    /** What is spoken of stands where the tree leans to. */
    private readonly leansTo: boolean,
  ) {
    const used = new Set(all(ANY_NAME, typed).flatMap((one) => namesIn(one.text)));
    this.isNameless = used.size === 0;
    // A story with letters gets H first, then K, E and so on, minus those in use. With P, A and B
    // taken, the first invented point is H. A story without any letter is named A, B, C in the
    // order of need.
    this.free = [...(used.size > 0 ? "HKEFMNPQTUVXYZ" : "ABCDEFGH")].filter((name) => !used.has(name));
    // Must come last: reading the things consults `isNameless`, and a name can only be invented
    // once the used ones are known.
    this.text = this.findThings(typed);
  }

  // -------------------------------------------------------------------------------------------------------------
  // Which things there are

  private sign(mention: Mention): string {
    // Each call adds a new entry, even for something already mentioned, and its index becomes the
    // character: the first is U+E000, the second U+E001. Entries are only appended, so a sign
    // keeps its meaning for as long as the object lives.
    this.mentions.push(mention);
    return String.fromCharCode(FIRST_SIGN + this.mentions.length - 1);
  }
  /** Nothing for a sign that a form does without */
  private of = (sign: string): Mention => this.mentions[sign.charCodeAt(0) - FIRST_SIGN] ?? {};

  private findThings(typed: string): string {
    let [text, done] = ["", 0];
    for (let found = first(REFERENCE, typed); found; found = first(REFERENCE, typed, done)) {
      // A reference may carry a letter of its own besides those of the thing, as in "đỉnh P của
      // cột PQ". The own one counts as the name; otherwise the letters of the thing do.
      const names = [found.own || found.names];
      done = found.end;
      // After "hai", "các" and the like, the names that follow with "," or "và" belong to the same
      // noun. The loop below collects them and moves `done` forward, so "hai cọc U và V" becomes
      // two mentions of that noun.
      const areMany = ARE_MANY.test(typed.slice(0, found.at));
      for (
        let more = areMany && names[0] ? next(ALSO, typed, done) : undefined;
        more;
        more = next(ALSO, typed, done)
      ) {
        names.push(more.name);
        done = more.end;
      }
      // "có bóng", "bóng của cây": of another thing than the one before
      this.isNext =
        found.noun === "bóng" &&
        (/ (?:có|đổ|in|hắt|ngả) (?:\p{Ll}+ )?$/u.test(typed.slice(0, found.at)) ||
          /^ (?:\p{Ll}+ )?của /u.test(typed.slice(done)));
      // A bare foot without a noun is taken to be of the post spoken of last. `findLast` finds
      // that one because `thingOf` moves whatever is mentioned to the end of the list.
      const noun = nounOf(found) || (found.foot && this.things.findLast(({ kind }) => kind === "post")?.noun);
      const isSo = (thing: Thing) => thing.noun === noun || PARTS.get(noun || "")?.test(thing.noun);
      const same = areMany && !names[0] ? this.things.filter(isSo) : [];
      const known = same.filter(({ kind, pair, top, foot }) => pair || top || foot || kind === "way");
      // "Hai cột" without letters means things already met. Those with a letter, and ways, are
      // preferred; if fewer than two qualify but exactly two of that noun exist, both are meant.
      // With one or none, the words are read as a single mention instead.
      const alike = known.length < 2 && same.length === 2 ? same : known;
      const signs =
        alike.length > 1
          ? alike.map((thing) => this.sign({ thing, end: endOf(found!) }))
          : names.map((name) => this.sign(this.mentionOf(found!, name!)));
      // Copies the text since the last reference, minus a trailing article, and adds the signs.
      // They are joined by " và " so that forms for lists and pairs also match things that were
      // named together by one word.
      text += typed.slice(text === "" ? 0 : this.read, found.at).replace(ARTICLES, "") + signs.join(" và ");
      this.read = done;
    }
    return text + typed.slice(this.read);
  }
  private read = 0;
  /**
   * Set by `findThings` just before it makes the mentions of a reference and read in `thingOf`.
   * True means that this shadow must be a new one, even if a fitting shadow is already known.
   */
  private isNext = false;

  /**
   * Decides what a reference stands for and records its letter at once. If no thing can be found
   * or made, the plain name is returned, and an unattached "đỉnh" at least leaves its letter in
   * `raised`.
   */
  private mentionOf(found: Told, name: string): Mention {
    const { more, own, names } = found;
    const [noun, end] = [nounOf(found), endOf(found)];
    if (!noun && !end) return { name };
    const thing = this.thingOf(noun, more.trim(), end, own || names ? name : "", own ? names : "");
    if (!thing && end === "top") this.raised.add(name);
    if (!thing) return { name };
    // A measuring device counts as a tool until its top is spoken of. From then on `isTool` is
    // false and stays so, because the second condition refuses to set it back.
    if (/^(?:giác kế|máy ngắm)$/u.test(found.noun)) thing.isTool = !found.top && thing.isTool !== false;
    const mention = { thing, ...(end && !(this.isNameless && thing.isTool) && { end }) };
    if (name) this.call(mention, name);
    // "Hai chân A, B" of two props
    if (name && found.foot && thing.noun === "thanh") this.ground.add({ name });
    return mention;
  }

  /** The one that was spoken of, or a new one */
  private thingOf(
    noun: string,
    more: string,
    end: End | undefined,
    name: string,
    pair: string,
  ): Thing | undefined {
    // Letters for both ends, from the pair if there is one, else from a name longer than one
    // character. Empty means that at most a single point is known.
    const ends = pair.length > 1 ? pair : name.length > 1 ? name : "";
    // "cột đèn … chân cột", "tòa nhà … bức tường"
    const isKnown = this.things.some((one) => one.noun === noun);
    // A part may be spoken of by a word that was never introduced: "cột" after "cột đèn" means the
    // lamp. The search is then repeated with the noun that is known, and since that noun exists,
    // the second call can't get here again.
    const own = isKnown ? undefined : this.things.find((one) => PARTS.get(noun)?.test(one.noun));
    if (own) return this.thingOf(own.noun, "", end, name, pair);
    const kind = more.replace(IS_REFERENCE, "").trim();
    // "cây cau" and "cây bưởi", "cột cờ" and "cột điện"
    const isSame = (one: Thing) => {
      const other = one.more.replace(IS_REFERENCE, "").trim();
      return !kind || !other || kind === other;
    };
    // Without a noun, any thing but an eye or a deck may be meant, since a bare "đỉnh" or "chân"
    // rarely speaks of a person. With one, noun and sort must agree.
    const alike = this.things.filter((one) =>
      noun ? one.noun === noun && isSame(one) : !/eye|deck/.test(one.kind),
    );
    // Can this thing take these letters without contradiction? Letters are compared regardless of
    // order, so "BA" fits "AB". A single letter must be in the known pair, or its end must be
    // unset or the same; an inner point fits any pair.
    const isFree = (one: Thing) => {
      if (ends && one.pair) return namesIn(ends).every((own) => one.pair!.includes(own));
      const known = [one.top, one.foot].filter(Boolean);
      if (ends) return known.every((own) => ends.includes(own!));
      if (name && one.pair) return end === "inner" || one.pair.includes(name);
      if (name && !end) return [one.top, one.foot].every((own) => !own || own === name);
      if (name && end && end !== "inner") return !one[end] || one[end] === name;
      return !(more && one.more && more !== one.more && !/(?:này|đó|ấy)$/u.test(more));
    };
    // "Hai chân A, B" are of the ways that lead there.
    const known =
      (noun ? undefined : alike.find((one) => name && one.pair?.includes(name) && isFree(one))) ??
      alike.findLast(isFree);
    // "Tòa nhà đối diện" makes a new thing the first time. When the same wording comes again, the
    // thing with that description already exists and is found instead of making a third.
    const isOther = /đối diện|kia|khác|nữa|bên cạnh/u.test(more) && alike.every((one) => one.more !== more);
    if (known && !isOther && !this.isNext) {
      // "Tòa nhà đó" is the one of which was spoken last.
      this.things.push(...this.things.splice(this.things.indexOf(known), 1));
      if (pair.length > 1) known.pair ??= pair;
      return known;
    }
    // An end without a noun and without a known owner can't make a thing, so the caller falls back
    // to the bare letter. An inner point can: it gets a building to belong to.
    if (!noun && end !== "inner") return undefined;
    const thing: Thing = { noun: noun || "nhà", more, kind: kindOf(noun), inner: [] };
    if (ends) thing.pair = ends;
    this.things.push(thing);
    return thing;
  }

  /** "B là chân cột", "cột AB", "khinh khí cầu ở vị trí R" */
  private call({ thing, end }: Mention, name: string): void {
    // Writes a letter where the mention says it belongs. Two letters become the pair, or an
    // upright line of their own if said of a top. One letter goes to the named end; without an end
    // it is the top of what flies or carries, the foot of what stands, and is ignored for a way.
    if (!thing) return;
    // "Độ cao của đỉnh dốc so với mặt đường là NP"
    if (namesIn(name).length > 1 && end === "top") this.stand(name);
    else if (namesIn(name).length > 1) thing.pair = end && thing.kind !== "eye" ? thing.pair : name;
    else if (end === "inner") thing.inner.push(name);
    else if (end) {
      // "đỉnh của tòa nhà đối diện … chân ngôi nhà là B"
      const isSister = (one: Thing) => one.noun === thing.noun && !one.pair && !one[end];
      // When the end already has another letter, a second thing of the same noun with that end
      // free is probably meant. If there is no such thing, the old letter is replaced.
      const meant = ((thing[end] ?? name) !== name && this.things.find(isSister)) || thing;
      // "đài quan sát O … chân đài là H"
      if (end === "foot" && meant.kind === "post" && meant.foot !== name) meant.top ??= meant.foot;
      // Overwrites on purpose of the choice above: `meant` is either free at this end, has the
      // same letter already, or is the only candidate.
      meant[end] = name;
    } else if (/air|deck/.test(thing.kind) || (thing.noun === "giác kế" && thing.isTool)) thing.top = name;
    else if (thing.kind !== "way") thing.foot ??= name;
  }

  // -------------------------------------------------------------------------------------------------------------
  // Their names

  private endOf(thing: Thing, end: "top" | "foot"): string {
    // Not a mere lookup. If no letter is known, one is taken from `free` and kept in the thing, so
    // a call in another place can change the letters of everything asked for later. A shadow's
    // foot is passed on to its owner and stored there.
    if (thing.owner && end === "foot") return this.endOf(thing.owner, "foot");
    // "Đỉnh tháp S … H ngay dưới S"
    const isUnder = (one: Thing) =>
      one.kind === "post" && one.foot && (one.top === thing.top || one.inner.includes(thing.top!));
    if (end === "foot" && thing.top && /post|eye/.test(thing.kind))
      thing.foot ??= this.things.find(isUnder)?.foot;
    // With no letters left the end becomes an empty string, and it stays that way on later calls
    // since `??=` only replaces undefined.
    thing[end] ??= this.free.shift() ?? "";
    return thing[end];
  }
  /** An eye is only high where somebody tells how high. */
  private pointOf({ thing, end, name }: Mention, isLow = false): string {
    // Turns a mention into its letter, and may invent one through `endOf`. A name of two letters
    // comes back as it is. Without an end, what flies, carries or looks from a height is taken by
    // its top and anything else by its foot.
    if (name && namesIn(name).length > 1) return isLow ? this.below(name) : name;
    const point =
      name ??
      (end === "inner"
        ? (thing!.inner[0] ??= this.free.shift() ?? "")
        : this.endOf(
            thing!,
            end ??
              (/air|deck/.test(thing!.kind) || (thing!.kind === "eye" && (thing!.isHigh || thing!.top))
                ? "top"
                : "foot"),
          ));
    // `isLow` asks for the place on the ground beneath, as needed for distances along the ground.
    // For the top of a column it gives the column's foot.
    return isLow ? this.below(point) : point;
  }
  /**
   * One line, or several where the mention is of ropes that were tied separately. Two ropes from S
   * to U and V give "SU" and "SV", and a statement such as a slope is then repeated for each.
   */
  private linesOf(mention: Mention): readonly string[] {
    const ropes = mention.thing?.ropes?.map(([one, two]) => this.pointOf(one) + this.pointOf(two));
    return ropes ?? [this.lineOf(mention)];
  }
  /**
   * Foot first, then top. In the story of a nameless ladder, the top got A and the wall's foot B
   * while `link` ran, so the ladder's foot gets C here and its length is told as "CA = 4 m".
   */
  private lineOf({ thing, name }: Mention): string {
    // Nobody knows which one it is.
    this.isLost ||= thing?.kind === "way" && !thing.top && !thing.foot;
    return name ?? (thing ? this.endOf(thing, "foot") + this.endOf(thing, "top") : "");
  }
  /**
   * Finds the upright thing of which this point is the top or an inner point. A foot doesn't
   * count, so a place on the ground has no column.
   */
  private columnOf = (point: string): Thing | undefined =>
    this.things.find(
      (one) => /^(?:post|eye)$/.test(one.kind) && (one.top === point || one.inner.includes(point)),
    );
  /** Of what is high up, the place on the ground */
  private below(point: string): string {
    const column = this.columnOf(point);
    return column ? this.endOf(column, "foot") : point;
  }

  /** Of "cột AB" nobody may have told which end is up. */
  private settle(): void {
    // "Bóng của nó trên sân là AC"
    for (const shadow of this.things)
      if (shadow.kind === "shadow")
        shadow.owner ??= this.things.find(
          ({ kind, pair = "", foot = "" }) =>
            /post|eye/.test(kind) && namesIn(shadow.pair ?? "").some((name) => (pair + foot).includes(name)),
        );
    // Letters known to be on the ground, gathered before any pair is decided. Feet of ways are
    // left out in the next step, because the foot of a ramp may still turn out to be its upper
    // end.
    const low = new Set(
      [...this.ground].flatMap(
        ({ name, thing, end }) => name ?? (end && end !== "inner" && thing?.[end]) ?? [],
      ),
    );
    for (const { foot, kind } of this.things) if (foot && kind !== "way") low.add(foot);
    // The opposite evidence: raised letters, inner points and tops. Tops of shadows are excluded
    // since those are tips on the ground.
    const high = new Set([
      ...this.raised,
      ...this.things.flatMap(({ top, kind, inner }) => (kind === "shadow" ? [] : [...inner, top ?? ""])),
    ]);
    // Those that stand go before those that lean on them.
    for (const thing of this.things.toSorted((a, b) => ORDER.indexOf(a.kind) - ORDER.indexOf(b.kind))) {
      const [one, two] = namesIn(thing.pair ?? "");
      if (!one || !two) continue;
      // "đặt giác kế tại điểm C, chiều cao của giác kế là OC"
      if (thing.isTool && thing.top) [thing.foot, thing.top] = [thing.top, undefined];
      // A shadow "BC" of the post "AB": C is the letter that the owner doesn't have, so it is the
      // tip, and B becomes the owner's foot if none was told. That is why shadows are sorted to
      // come first.
      if (thing.owner) {
        thing.top =
          [one, two].find((name) => name !== thing.owner!.foot && !thing.owner!.pair?.includes(name)) ?? two;
        thing.owner.foot ??= thing.top === one ? two : one;
        continue;
      }
      // True if the second letter is the upper one. Told ends decide first, then a letter known to
      // be low, then one known to be high. With no evidence, "cột AB" has A on top, while a way AB
      // is read from A up to B.
      const isTurned =
        thing.top === two || thing.foot === one
          ? true
          : thing.top === one || thing.foot === two
            ? false
            : low.has(one) !== low.has(two)
              ? low.has(one)
              : high.has(one) !== high.has(two)
                ? high.has(two)
                : thing.kind === "way";
      [thing.top, thing.foot] = isTurned ? [two, one] : [one, two];
      // What was just decided serves as evidence for the things after it, so a ladder that shares
      // a letter with a wall settled before is turned the right way. The foot of a way or of a
      // raised post isn't passed on as low.
      high.add(thing.top);
      if (thing.kind !== "way" && !(thing.kind === "post" && thing.isHigh)) low.add(thing.foot);
    }
    for (const { kind, owner, top } of this.things)
      if (kind === "shadow" && owner && top)
        for (const other of this.things) if (other.owner === owner) other.top ??= top;
    // A last correction once all feet are known. A way whose top is on the ground and whose foot
    // isn't is turned round; if both or neither are low, it stays.
    for (const way of this.things)
      if (way.kind === "way" && way.top && way.foot && low.has(way.top) && !low.has(way.foot))
        [way.top, way.foot] = [way.foot, way.top];
  }

  // -------------------------------------------------------------------------------------------------------------
  // What is told of them

  tell(): string | undefined {
    // A pole or trunk that leans on something isn't upright. Its kind has to change before the
    // readers run, because they accept or refuse a match by kind.
    for (const { one } of all(LEANING, this.text)) {
      const { thing } = this.of(one);
      if (thing && /^(?:sào|gậy|cây|cọc|cột)$/u.test(thing.noun)) thing.kind = "way";
    }
    const mirror = first(MIRROR, this.text);
    this.mirror = mirror && this.of(mirror.one);
    this.text = rewrite(this.text, SIDES, () => "");
    // "Cọc cao 2 m, cách cột 8 m": the second stands next to its thing when the first is read.
    for (let text = ""; text !== this.text; ) {
      // Runs until a round changes nothing. In "con dốc AB dài 13 m có cột chống MN", the digits
      // keep the middle form from matching until `readSizes` has removed the length; the next
      // round then finds it. A form must not answer with text that it would keep changing, or this
      // never ends.
      text = this.text;
      this.readShadows();
      this.readNames();
      this.readSizes();
    }
    this.readPlaces();
    // The split keeps each stop with its sentence, so joining gives the text back. Sights are read
    // last because they need to know which eyes are high and which things exist.
    this.text = this.text
      .split(/(?<=[.;?])/u)
      .map((sentence) => this.readSights(sentence))
      .join("");
    this.settle();
    this.link();
    // Only here are the stored functions called, after `settle` and `link` have fixed the letters.
    // Calling them can still invent names, add to `ground` and set `isLost`, so whatever depends
    // on those has to come later.
    const facts = this.facts.map((fact) => fact());
    const rest = rewrite(this.text, IS_NEARER, () => "")
      // "ảnh CD lộn ngược, song song với AB"
      .replace(LACKS_SUBJECT, "$<line>$<more>, $<line> ")
      .split(/[.;?]|[()]|,\s+/u)
      .flatMap((piece) => {
        // "Khi giữ ê ke sao cho một cạnh nằm ngang": an angle tells what it is for.
        const isAside = ASKS.test(piece) || (/ê ?ke/u.test(piece) && first(ANGLE, this.typed));
        // Questions and asides are dropped unless they hold a digit, since "tính BC biết AB = 5"
        // still tells something. The rest must contain at least one word or sign that `TELLS`
        // knows.
        const isTold = TELLS.test(piece) && !(isAside && !/\d/u.test(piece));
        const said = isTold
          ? this.withNames(piece)
              .replace(/(vẽ [A-Z])([A-Z]) vuông góc với ([A-Z]{2})(?! tại)/gu, "$1$2 vuông góc với $3 tại $2")
              .replace(/([A-Z]) (?:luôn )?cách đều (?:hai )?([A-Z]) và ([A-Z])(?!\p{L})/gu, "$1$2 = $1$3")
              .replace(/ và\s*$/u, "")
              // Nobody means lines beyond what is seen.
              .replace(
                /([A-Z]'?) là giao điểm của ((?:[A-Z]'?){2} và (?:[A-Z]'?){2})$/u,
                "Hai đoạn thẳng $2 cắt nhau tại $1",
              )
              .replace(
                /(?<!\p{L})hai (?=[A-Z] và )|^\s*[A-Z]{1,2} và (?=[A-Z]'? (?:là|nằm) |góc)|^\s*[A-Z] và (?=[A-Z]{2} (?:song|vuông|cắt))/gu,
                "",
              )
              .trim()
          : "";
        // "Hai con chim cùng nhìn thấy con cá tại M nằm giữa B và D"
        const start = first(SOME_NAME, said)?.at ?? 0;
        // "mỗi sợi dài 13 m": of what nobody knows
        this.isLost ||= isTold && /\d\s?k?m(?!\p{L})/u.test(said) && !SOME_NAME.test(said);
        // The talk before the first letter is cut off, unless it holds a figure or a word of
        // geometry which the statement needs. Pieces that tell nothing leave no entry.
        return isTold ? (SAYS.test(said.slice(0, start)) ? said : said.slice(start)) : [];
      });
    // Places are told first and sides after the facts. Both run after the facts were called, which
    // lets them see points that only then were put on the ground.
    const told = [...this.tellPlaces(facts), ...facts, ...this.tellSides(facts), ...rest];
    // Gives up if something was ambiguous, if a statement came out empty, or if nothing mentions
    // the ground or an upright line. Equal statements are reduced to one, then joined into
    // sentences.
    return this.isLost ||
      !told.some((one) => /mặt đất|thẳng đứng/u.test(one)) ||
      told.some((one) => one === "")
      ? undefined
      : `${[...new Set(told)].join(". ")}.`;
  }

  /**
   * Puts letters back for signs in text that no form understood. A thing that never got a letter
   * is written with its noun, so the sentence still reads and no name is invented for it. A known
   * pair without an end gives the line, otherwise a point.
   */
  private withNames = (text: string): string =>
    text.replace(/[\uE000-\uF8FF]/gu, (sign) => {
      const mention = this.of(sign);
      const { name, end, thing } = mention;
      const isNamed = thing && (thing.pair || thing.top || thing.foot || thing.inner.length > 0);
      if (name !== undefined || !isNamed) return name ?? thing?.noun ?? "";
      return end || !thing.pair ? this.pointOf(mention) : this.lineOf(mention);
    });

  /** "Bóng của cây", "cây có bóng" */
  private readShadows(): void {
    this.text = rewrite(this.text, SHADOW, ({ one, two, three, text }) => {
      const [shadow, owner] = [this.of(one || three).thing, this.of(two).thing ?? this.postOf(two)];
      if (shadow?.kind !== "shadow" || !owner || !/post|eye/.test(owner.kind)) return text;
      shadow.owner ??= owner;
      // The shadow's sign stays in place so that a length after it is still read as the shadow's.
      // When the owner came first, both signs stay, parted by a comma.
      return one ? one : `${two}, ${three}`;
    });
    this.text = rewrite(this.text, SHADOWS_END, ({ ends, one, text }) => {
      const shadows = signsIn(ends).map((sign) => this.of(sign).thing);
      const { name = "" } = this.of(one);
      // The sentence is left alone unless everything listed is a shadow and the place is a single
      // letter. Then all of them share that tip, which `link` later recognises.
      if (!shadows.every((thing) => thing?.kind === "shadow") || namesIn(name).length !== 1) return text;
      for (const shadow of shadows) shadow!.top = name;
      return ends;
    });
  }

  /** What hangs on the ends of others */
  private link(): void {
    // The order of these steps matters: ends that other steps rely on are filled first, then
    // upright lines are added, and only after that are doubtful places checked with `isUp` and put
    // on the ground.
    this.linkBroken();
    for (const [under, upper] of this.roofs) under.top ??= upper.foot;
    // Where nothing has a name, all of it is to be seen.
    for (const thing of this.isNameless ? this.things : []) {
      if (thing.kind === "eye" && !thing.isHigh) thing.foot ??= thing.top;
      if (thing.kind === "eye" && thing.foot === thing.top) thing.top = undefined;
      const isSeen = this.mentions.some((one) => one.thing === thing && one.end === "top");
      if (thing.kind === "post" && isSeen) this.endOf(thing, "foot");
    }
    for (const { moved: told, top, foot, pair = "" } of this.things) {
      if (!told) continue;
      const [one, two] = namesIn(told.pair ?? "");
      // A pair for the new position is read in the same order as the old one. If MN has M on top,
      // PQ has P on top, which gives "PQ = MN". An end told by itself overrides this, and one that
      // didn't move keeps its old letter.
      const moved = pair.startsWith(top!)
        ? { top: one, foot: two, ...told }
        : { top: two, foot: one, ...told };
      const ends = [moved.top ?? top ?? "", moved.foot ?? foot ?? ""];
      const wall = this.things.find((one) => one.kind === "post" && one.foot);
      if (moved.foot) this.ground.add({ name: moved.foot });
      // The new top touches the same wall, so it becomes one of the wall's inner points.
      // `tellPlaces` then puts it straight above the wall's foot.
      if (moved.top && wall && !wall.inner.includes(moved.top)) wall.inner.push(moved.top);
      this.facts.push(() => `${ends.join("")} = ${top}${foot}`);
    }
    for (const [person, post] of this.tops) {
      post.top ??= person.top ?? person.foot;
      // Somebody on top of a tower is at the tower's top and has no foot of his own. Clearing it
      // keeps `listLow` from putting him on the ground.
      person.top = this.endOf(post, "top");
      person.foot = undefined;
    }
    for (const line of first(HELD_BY, this.typed)?.lines.split(/,? và |, /u) ?? []) {
      // A line counts as a rope only if one of its ends is known to be up. Both letters go into
      // `reaches`, from which only those that aren't up are later put on the ground.
      if (!namesIn(line).some(this.isUp)) continue;
      this.reaches.push(...namesIn(line));
      this.facts.push(() => `Nối ${line}`);
    }
    // Who flies a kite holds its string.
    const kite = this.things.find(({ noun }) => noun === "diều");
    const holder = this.things.find(({ kind, foot }) => kind === "eye" && foot);
    for (const rope of kite && holder ? this.things : [])
      if (rope.noun === "dây" && !rope.pair && !rope.top && !rope.foot && !rope.ropes)
        rope.ropes = [[{ thing: holder! }, { thing: kite! }]];
    const way = this.things.find(({ kind }) => kind === "way");
    for (const deck of this.things) if (deck.kind === "deck" && way) deck.top ??= this.endOf(way, "top");
    // Pairs of points of which one is right above the other. If a post already has that top and
    // its foot is free or the same, it gets the foot; otherwise a nameless post is added. That one
    // is marked high if its lower end isn't known to be on the ground.
    for (const [high, low] of this.drops) {
      const [top, foot] = [this.pointOf(high), this.pointOf(low)];
      const known = this.things.find(
        (one) => one.kind === "post" && one.top === top && (!one.foot || one.foot === foot),
      );
      if (known) known.foot = foot;
      else this.things.push(newPost({ top, foot, isHigh: !this.listLow().has(foot) }));
    }
    // Who looks at a balloon stands on one side of it.
    const flyer = this.things.find(({ kind, top, foot }) => kind === "air" && top && !foot);
    // Something in the air, watched from more than one place, gets a point beneath it and an
    // upright line. Without that line there would be nothing with regard to which `tellSides`
    // could place the watchers.
    if (flyer?.top && !this.columnOf(flyer.top) && this.listLow().size > 1)
      this.things.push({ ...flyer, noun: "", kind: "post", foot: this.free.shift() ?? "" });
    for (const name of this.reaches) if (!this.isUp(name)) this.ground.add({ name });
    for (const place of this.stands) if (!this.isUp(this.pointOf(place))) this.ground.add(place);
    // The top of what leans is a point of the wall. If only two letters are known, the one that
    // isn't low is taken. Asking for the wall's foot here also reserves its letter before the
    // facts are called.
    for (const [way, wall] of this.leaning) {
      const top = way.thing
        ? this.endOf(way.thing, "top")
        : namesIn(way.name!).find((name) => !this.listLow().has(name))!;
      if (wall.top !== top && !wall.inner.includes(top)) wall.inner.push(top);
      this.endOf(wall, "foot");
    }
    const eye = this.things.find(({ kind, top }) => kind === "eye" && top);
    const seen = this.things.find(({ kind }) => kind === "post");
    if (this.mirror && eye && seen) {
      const at = this.pointOf(this.mirror);
      const [here, there] = [eye, seen].map(
        (one) => [this.endOf(one, "top"), this.endOf(one, "foot")] as const,
      );
      // By the law of reflection, the lines from the mirror to the eye and to the top of the
      // object make equal angles with the ground. With the mirror between the two feet this gives
      // two similar right triangles.
      this.facts.push(
        () =>
          `${at} nằm giữa ${here![1]} và ${there![1]}. góc ${here![0]}${at}${here![1]} = góc ${there![0]}${at}${there![1]}`,
      );
    }
    const shadow = this.things.find(({ kind, owner }) => kind === "shadow" && owner);
    const light = this.things.find(({ noun }) => noun === "nắng");
    if (!shadow) return;
    const another = this.things.find((one) => one.owner && one.owner !== shadow.owner);
    if (another) {
      // The sun's rays run from each owner's top to the tip of its shadow and are parallel. If
      // both tips are one point they fall together: AE and CE give "A, E, C thẳng hàng".
      const rays = [shadow, another].map((one) => this.endOf(one.owner!, "top") + this.endOf(one, "top"));
      const isOne = shadow.top === another.top;
      this.facts.push(() =>
        isOne ? `${[...new Set(namesIn(rays.join("")))].join(", ")} thẳng hàng` : rays.join(" // "),
      );
      return;
    }
    const [tip, top] = [this.endOf(shadow, "top"), this.endOf(shadow.owner!, "top")];
    // A sunbeam without ends of its own is the line from the tip of the shadow up to the top of
    // what casts it, so an angle told of the sun is read as that line's slope.
    if (light && !light.pair && !light.foot) [light.foot, light.top] = [tip, top];
    const lamp = this.things.find(({ noun }) => noun === "đèn");
    if (lamp && lamp !== shadow.owner)
      this.facts.push(() => `${tip}, ${top}, ${this.endOf(lamp, "top")} thẳng hàng`);
  }

  /**
   * Inside a callback `this.text` is still the text from before that rewrite, because the
   * assignment comes after it. That is what lets callbacks look at what follows a match by slicing
   * from `end`.
   */
  private readNames(): void {
    this.text = rewrite(this.text, PLUMB, ({ one, two, text }) => {
      if (!this.isPoint(one) || !this.isPoint(two)) return text;
      this.drop(two, one);
      this.ground.add(this.of(two));
      return one;
    });
    this.text = rewrite(this.text, MIDDLE, ({ one, two, more, text }) => {
      const way = this.of(one);
      if (way.end || !(way.thing?.kind === "way" || way.name?.length === 2)) return text;
      this.facts.push(() => {
        const post = this.postOf(two);
        const point = post ? this.endOf(post, "top") : this.pointOf(this.of(two));
        // The post's top touches the middle of the way, so for a prop MN under a ramp AB this says
        // "M là trung điểm của AB". The callback waits until `settle` has decided which letter of
        // MN is the upper.
        return `${point} là trung điểm của ${this.lineOf(way)}`;
      });
      return text.endsWith("giữa") ? `${one}${more}, ${two}` : two;
    });
    this.text = rewrite(this.text, LEVEL_WAY, ({ one, two, three, text }) => {
      const [wall, { name }] = [this.postOf(two), this.of(three)];
      if (!wall || !name) return text;
      wall.inner.push(name);
      // Remembers which point of the wall is level with this one. `across` uses it later, so a
      // distance to the wall is told of that point and not of a newly invented one.
      this.levels.set(this.of(one).name ?? "", name);
      this.facts.push(() => `${this.pointOf(this.of(one))}${name} nằm ngang`);
      return "";
    });
    for (const [kind, form] of Object.entries({ eye: HIS_PLACE, air: LANDS }))
      this.text = rewrite(this.text, form, ({ one, two, text }) => {
        const { thing } = this.of(one);
        if (thing?.kind !== kind) return text;
        thing.foot = this.of(two).name;
        this.ground.add(this.of(two));
        return two;
      });
    this.text = rewrite(this.text, FALLS_TO, ({ side, one }) => {
      this.falls = { to: this.of(one).thing, isDown: side === "xuống" };
      return "";
    });
    this.text = rewrite(this.text, OTHER_END, ({ rope, one, two, wall, how, text }) => {
      const { thing } = this.of(rope);
      if (thing?.kind !== "way" || thing.pair || thing.ropes || ![one, two].every(this.isPoint)) return text;
      this.tie(one, [two], thing);
      if (first(IS_LEVEL, how)) this.ground.add(this.of(two));
      return `${rope}, ${one}${wall}, ${two}`;
    });
    this.text = rewrite(this.text, TOUCHES, ({ one, two, three, text }) => {
      const [{ thing }, wall, { name = "" }] = [this.of(one), this.of(two).thing, this.of(three)];
      if (
        thing?.kind !== "way" ||
        thing.pair ||
        thing.noun === "nắng" ||
        /thẳng đứng/u.test(text) ||
        (two && wall?.kind !== "post") ||
        namesIn(name).length !== 1
      )
        return text;
      // "Thang chạm tường tại E, chạm đất tại F": with a wall the letter is the top, with the
      // ground it is the foot. Only the ladder's sign is put back, so in the next round the second
      // clause stands right after its subject and is read too.
      thing[wall ? "top" : "foot"] = name;
      if (wall) this.leaning.push([{ thing }, wall]);
      else this.ground.add({ name });
      return one;
    });
    this.text = rewrite(this.text, CALLED, ({ one, two, three, four, text }) => {
      const pairs = [[one, three], ...(two ? [[two, four]] : [])].map((signs) => signs.map(this.of));
      // In each pair exactly one side must be a letter and the other a thing. Two letters or two
      // things would name nothing, so the text is left as it was.
      if (!pairs.every(([a, b]) => !a!.name !== !b!.name)) return text;
      for (const [a, b] of pairs as [Mention, Mention][]) this.call(a.name ? b : a, (a.name ?? b.name)!);
      if (two) return "";
      const [name, thing] = this.of(one).name ? [one, three] : [three, one];
      return this.of(thing).thing?.kind === "shadow" ? thing : name;
    });
    this.text = rewrite(this.text, STARTS, ({ one, text }) => {
      const flyer = this.things.find(({ kind }) => kind === "air");
      if (!flyer || !this.of(one).name) return text;
      flyer.foot ??= this.of(one).name;
      this.ground.add(this.of(one));
      return one;
    });
    this.text = rewrite(this.text, ON_ROOF, ({ one, text }) => {
      const { name, thing, end } = this.of(one);
      const point = name ?? (end && end !== "inner" && thing?.[end]);
      if (point) this.raised.add(point);
      return point ? one : text;
    });
    this.text = rewrite(this.text, ON_DECK, ({ one, two, text }) => {
      const [place, { thing, end }] = [this.of(one), this.of(two)];
      const name = place.name ?? ((place.end && place.end !== "inner" && place.thing?.[place.end]) || "");
      // "ở vị trí D trên nóc tòa nhà"
      const isTop = end === "top" && thing?.kind === "post" && !!place.name && text.includes(" trên ");
      if (!thing || !(isTop || thing.kind === "deck") || namesIn(name).length !== 1) return text;
      thing.top = name;
      this.raised.add(name);
      return isTop ? two : one;
    });
    this.text = rewrite(this.text, ON_WAY, ({ one, two, text, end }) => {
      const [{ name = "" }, thing] = [this.of(one), this.postOf(two)];
      if (!thing || namesIn(name).length !== 1) return text;
      const known = namesIn([thing.pair, thing.top, thing.foot, ...thing.inner].join(""));
      // A letter that is already an end of the post isn't an inner point as well. Without this
      // test `tellPlaces` would place the top between itself and the foot.
      if (!known.includes(name)) thing.inner.push(name);
      // "A ở trên tường và B ở dưới đất"
      return /^ và [\uE000-\uF8FF]/u.test(this.text.slice(end)) ? `${one};` : one;
    });
    this.text = rewrite(this.text, STANDS_AT, ({ one, two, text, end }) => {
      const [thing, place] = [this.of(one), this.of(two)];
      // "Điểm C nằm ở chân tường"
      if (thing.name && this.isPoint(one) && place.end && !place.thing?.[place.end]?.length) {
        this.call(place, thing.name);
        return one;
      }
      if (!thing.thing || thing.thing.kind === "shadow" || !place.name || namesIn(place.name).length > 1)
        return text;
      // Words that mean arriving don't tell where an end stands, and after a comma a post is
      // likely no longer the subject. For other things the pattern `$^` matches no text here, so
      // nothing is refused.
      if ((thing.end ? /đến|tới/u : thing.thing.kind === "post" ? /,|đến|tới/u : /$^/u).test(text))
        return text;
      this.call(thing, place.name);
      if (thing.thing.kind === "eye" && / nằm /u.test(text)) thing.thing.top = place.name;
      if (thing.thing.kind !== "post" || thing.end) return two;
      return IS_WHERE.test(this.text.slice(end)) ? `${one}, ${two}` : one;
    });
    this.text = rewrite(this.text, IS_ON_TOP, ({ one, two, text }) => {
      const [person, place] = [this.of(one), this.of(two)];
      if (person.thing?.kind === "eye" && place.name && this.isUp(place.name)) {
        person.thing.top = place.name;
        return `${one}, ${two}`;
      }
      if (person.thing?.kind !== "eye" || place.end !== "top" || place.thing?.kind !== "post") return text;
      this.tops.push([person.thing, place.thing]);
      person.thing.isHigh = true;
      return `${one}, ${two}`;
    });
    this.text = rewrite(this.text, OFF_WALL, ({ one, two, three, text }) => {
      const [line, wall, { name = "" }] = [this.of(one), this.of(two).thing, this.of(three)];
      if (wall?.noun !== "tường" || this.isPoint(one) || namesIn(name).length !== 1) return text;
      wall.inner.push(name);
      this.facts.push(() => `${this.lineOf(line)} nằm ngang`);
      return one;
    });
    this.text = rewrite(this.text, SQUARE, ({ one, two, three, four, text, end }) => {
      // If a noun follows directly, "thẳng đứng" belongs to that one, as in "cắm thẳng đứng một
      // cái cọc DE". The match is refused so that the upright line isn't given to the thing
      // before.
      if (IS_OF_NEXT.test(this.text.slice(end))) return text;
      // "C là gốc cây, cây vuông góc với mặt đất"
      if (two && !three && namesIn(this.of(one).name ?? "").length === 1 && this.of(two).thing)
        return `${one}, ${two}`;
      const lines = [one, two].filter(Boolean).map(this.of);
      // Two letters become an upright line at once, with the point after "tại" as its foot. A
      // thing only gets a foot if it has none yet.
      for (const { name, thing } of lines)
        if (namesIn(name ?? "").length === 2) this.stand(name!, this.of(four).name);
        else if (thing && four) thing.foot ??= this.of(four).name;
      if (
        lines.some(({ name, thing }) =>
          name ? namesIn(name).length !== 2 : thing?.kind === "way" && !thing.pair,
        )
      )
        return text;
      for (const { thing } of lines) if (thing?.kind === "way") this.stand(thing.pair!, thing.foot);
      for (const name of namesIn(this.of(three).name ?? "")) this.ground.add({ name });
      // "cọc DE cao 2 m thẳng đứng tại D nằm giữa A và C"
      const isMore = four && IS_WHERE.test(this.text.slice(end));
      return two ? `${one} và ${two}` : isMore ? `${one}, ${four}` : one;
    });
    for (const { one, two } of all(AWAY_BY, this.text)) {
      const post = this.postOf(one);
      if (post?.pair)
        post.foot ??= namesIn(this.of(two).name ?? "").find((name) => post.pair!.includes(name));
    }
    this.text = rewrite(this.text, JOINS, ({ one, ends: list, rope: own, text }) => {
      const ends = signsIn(list);
      if (![one, ...ends].every((sign) => this.isPoint(sign))) return text;
      // The rope named in the sentence, or else the first way about which nothing is known. That
      // way a length told of "sợi dây" later on applies to the line drawn here.
      const rope = own
        ? this.of(own).thing
        : this.things.find(({ kind, pair, top, foot }) => kind === "way" && !pair && !top && !foot);
      this.tie(one, ends, rope);
      if (text.includes(" xuống ")) this.stands.push(...ends.map(this.of));
      return `${one} , ${list}`;
    });
    this.text = rewrite(this.text, LEADS, ({ one, ends, rope, text, end }) => {
      const { thing } = this.of(rope);
      const isRope = thing?.kind === "way" && !thing.pair;
      if (!isRope || ![one, ...signsIn(ends)].every(this.isPoint)) return text;
      // Going up, the start is near the ground; going down, the far ends are. They are only
      // candidates: `link` drops those that turn out to be high.
      if (/ lên /u.test(text)) this.stands.push(this.of(one));
      if (text.includes(" xuống ")) this.stands.push(...signsIn(ends).map(this.of));
      this.tie(one, signsIn(ends), thing);
      return IS_OF_ROPE.test(this.text.slice(end)) ? rope : `${rope} , ${ends}`;
    });
    this.text = rewrite(this.text, CROSS, ({ ends, three }) => {
      this.facts.push(() => {
        // Two crossing things must come down to exactly two different lines. With more or fewer it
        // is unknown which ones meet, and the whole story is given up.
        const lines = [...new Set(signsIn(ends).flatMap((sign) => this.linesOf(this.of(sign))))];
        this.isLost ||= lines.length !== 2;
        return `Hai đoạn thẳng ${lines.join(" và ")} cắt nhau tại ${this.pointOf(this.of(three))}`;
      });
      return "";
    });
    this.text = rewrite(this.text, SLIDES, ({ one, two, size, text }) => {
      const [{ thing, end }, { name = "" }] = [this.of(one), this.of(two)];
      if (thing?.kind === "way" && !end && namesIn(name).length === 2) {
        thing.moved = { pair: name };
        return two;
      }
      if (thing?.kind !== "way" || !(end === "top" || end === "foot") || namesIn(name).length !== 1)
        return text;
      thing.moved = { ...thing.moved, [end]: name };
      const [was, wall] = [() => this.endOf(thing, end), this.things.find(({ kind }) => kind === "post")];
      if (size) this.facts.push(() => `${was()}${name} = ${size}`);
      if (size && wall && end === "foot")
        this.facts.push(() => {
          // The foot slides along the ground, so the order of the wall, the old and the new place
          // follows from the direction. Words of approaching put the new place nearer to the wall;
          // otherwise the old one is nearer.
          const [near, far] = /gần|vào/u.test(text) ? [name, was()] : [was(), name];
          return `${near} nằm giữa ${this.endOf(wall, "foot")} và ${far}`;
        });
      return two;
    });
    const eye = this.things.find(({ kind }) => kind === "eye");
    this.text = rewrite(this.text, WALKED, ({ one, text }) => {
      const { name = "" } = this.of(one);
      if (!eye || eye.foot || !this.text.includes("gương") || namesIn(name).length !== 1) return text;
      eye.foot = name;
      return one;
    });
    this.text = rewrite(this.text, HEIGHT_OF, ({ one, two, text, end }) => {
      const { name = "" } = this.of(one);
      if (namesIn(name).length !== 2) return text;
      const owner = this.of(two).thing;
      const isOwn =
        !!owner &&
        /post|eye/.test(owner.kind) &&
        !owner.pair &&
        [owner.top, owner.foot].every((end) => !end || name.includes(end));
      // "Chiều cao AB của tháp" names the tower itself, if that has no pair and its known ends are
      // among these letters. Otherwise the letters become an upright line of their own.
      if (isOwn) owner.pair = name;
      else this.stand(name);
      return /^ (?:là|bằng) /u.test(this.text.slice(end)) ? one : "";
    });
  }

  /**
   * Adds to the ropes already there, so a second sentence about the same ropes doesn't lose the
   * first. The mentions are kept and not their letters, which may still change.
   */
  private tie(from: string, ends: readonly string[], thing?: Thing): void {
    const ropes = ends.map((to) => [this.of(from), this.of(to)] as const);
    if (thing) thing.ropes = [...(thing.ropes ?? []), ...ropes];
    for (const rope of ropes) this.facts.push(() => `Nối ${rope.map((end) => this.pointOf(end)).join("")}`);
  }

  /** Its two pieces, and how long it was */
  private linkBroken(): void {
    const fallen = this.things.find(({ noun }) => noun === "khúc gãy");
    if (!fallen) return;
    const stump = this.things.find(({ noun }) => noun === "khúc đứng");
    const posts = this.things.filter(({ kind }) => kind === "post");
    // The tree is the post with a point inside it, where it broke. Failing that, the standing
    // piece serves, then the first post; without any of them nothing is linked.
    const tree = posts.find(({ inner }) => inner.length > 0) ?? stump ?? posts[0];
    if (!tree) return;
    const root = (tree.foot ??= stump?.foot);
    if (stump) stump.foot ??= root;
    const at = tree.inner[0] ?? stump?.top ?? this.free.shift()!;
    if (tree !== stump && !tree.inner.includes(at)) tree.inner.push(at);
    fallen.top = at;
    this.ground.add({ thing: fallen, end: "foot" });
    this.facts.push(() => {
      const line = this.lineOf({ thing: fallen });
      // The fallen piece was once the upper part. With AB broken at C, whose top was B and which
      // now touches the ground at D, this gives "Nối DC. DC = CB".
      return tree !== stump && tree.top ? `Nối ${line}. ${line} = ${at}${tree.top}` : `Nối ${line}`;
    });
  }

  /**
   * Makes sure that these two letters are an upright line. A post that already has both only gains
   * a foot; if they belong to something of another kind, or to nothing, a new post is added. Which
   * one is up may remain open until `settle`.
   */
  private stand(pair: string, foot?: string): void {
    const known = this.things.find(
      (one) => one.pair && namesIn(pair).every((name) => one.pair!.includes(name)),
    );
    if (known?.kind === "post") known.foot ??= foot;
    else this.things.push(newPost({ pair, foot }));
  }

  /**
   * A single letter, an end, or something that can be seen as one place, such as a person or a
   * post. Ways and shadows as a whole aren't. An absent sign passes too, so optional parts have to
   * be filtered before this test.
   */
  private isPoint = (sign: string): boolean => {
    const { name, thing, end } = this.of(sign);
    return name ? namesIn(name).length === 1 : end !== undefined || !/way|shadow/.test(thing?.kind ?? "");
  };
  /** "cột AB", or AB where such a one was told */
  private postOf(sign: string): Thing | undefined {
    // An end of a post isn't the post, so such a mention gives undefined. Two letters are matched
    // against the pair, or against top and foot once those are known, in any order.
    const { name = "", thing, end } = this.of(sign);
    const isIt = (one: Thing) =>
      namesIn(name).length === 2 &&
      namesIn(name).every((own) => (one.pair ?? `${one.top}${one.foot}`).includes(own));
    const known = end ? undefined : (thing ?? this.things.find(isIt));
    return known?.kind === "post" ? known : undefined;
  }

  private readPlaces(): void {
    const { isPoint } = this;
    this.text = rewrite(this.text, STANDS, ({ one, text }) => {
      if (!this.isPoint(one)) return text;
      const person = this.things.find(({ kind, top, foot }) => kind === "eye" && !top && !foot);
      if (person) person.foot = this.of(one).name;
      this.stands.push(this.of(one));
      return one;
    });
    this.text = rewrite(this.text, ON_ROAD, ({ one, text }) => (isPoint(one) ? "" : text));
    // Only collects, and changes no text, so the sentences about boats can still be read for
    // distances. As in other uses of `stands`, the points are put on the ground later, and only if
    // they aren't up.
    for (const { ends } of all(FLOATS, this.text))
      for (const sign of signsIn(ends))
        if (this.of(sign).name && isPoint(sign)) this.stands.push(this.of(sign));
    this.text = rewrite(this.text, ROAD, ({ one, two, text }) => {
      if (!isPoint(one) || !isPoint(two)) return text;
      this.stands.push(this.of(one), this.of(two));
      return "";
    });
    this.text = rewrite(this.text, OVER_LINE, ({ two, text }) =>
      namesIn(this.of(two).name ?? "").length === 2 ? "" : text,
    );
    this.text = rewrite(this.text, RAY, ({ one, two: then, three, four, light, text }) => {
      if (light && this.of(light).thing?.noun !== "nắng") return text;
      this.ground.add(this.of(three));
      // With two points on the ray, or one and its start, they lie in a row with the place it
      // reaches: A, C and O give "O, C, A thẳng hàng". With only one, a sunbeam is remembered as
      // the line between that point and the ground.
      const two = then || four;
      if (two)
        this.facts.push(
          () =>
            `${this.pointOf(this.of(three))}, ${this.pointOf(this.of(two))}, ${this.pointOf(this.of(one))} thẳng hàng`,
        );
      else if (light)
        Object.assign(this.of(light).thing!, {
          foot: this.of(three).name,
          top: this.pointOf(this.of(one)),
        });
      return "";
    });
    this.text = rewrite(this.text, RUNS_LEVEL, ({ one, two, text }) => {
      const { name = "" } = this.of(one);
      if (namesIn(name).length !== 2) return text;
      this.facts.push(() => `${name} nằm ngang`);
      for (const end of namesIn(this.of(two).name ?? "")) this.ground.add({ name: end });
      return one;
    });
    this.text = rewrite(this.text, UPRIGHT, ({ one, text }) => {
      const { name = "" } = this.of(one);
      if (namesIn(name).length !== 2) return text;
      this.stand(name);
      return one;
    });
    this.text = rewrite(this.text, ON_WAY, ({ one, two, text }) => {
      const [point, way] = [this.of(one), this.of(two)];
      const isLine = way.thing ? /way|shadow/.test(way.thing.kind) && !way.end : way.name?.length === 2;
      if (!(point.name ?? point.end) || !isPoint(one) || !isLine || way.name?.includes(point.name!))
        return text;
      const line = text.includes("đường thẳng") ? "đường thẳng" : "đoạn";
      this.facts.push(() => `${this.pointOf(point)} thuộc ${line} ${this.lineOf(way)}`);
      return one;
    });
    this.text = rewrite(this.text, DROPPED, ({ one, two, three, four, text }) => {
      if (!isPoint(two) || !this.of(one).name) return text;
      const ends = namesIn(this.of(four).name ?? "");
      // A projection onto a segment is read only if both its ends can lie on the ground. If one is
      // up, or belongs to the pair of something, the segment isn't ground and the text is left for
      // others.
      if (
        four &&
        (ends.length !== 2 ||
          ends.some((end) => this.isUp(end) || this.things.some(({ pair }) => pair?.includes(end))))
      )
        return text;
      for (const name of ends) this.ground.add({ name });
      if (three && /đất|sân|sàn|nước/u.test(text))
        for (const place of [one, three]) this.ground.add(this.of(place));
      this.drop(one, two);
      if (three) this.facts.push(() => `${this.of(one).name}${this.pointOf(this.of(three))} nằm ngang`);
      else this.ground.add(this.of(one));
      return one;
    });
    this.text = rewrite(this.text, BELOW, ({ one: near, two, side, text, at }) => {
      // "R chạm mép mái, ngay trên Q"
      const one = isPoint(near) ? near : (ON_IT.exec(this.text.slice(0, at))?.[1] ?? near);
      const flyer = this.things.find(({ kind }) => kind === "air");
      // "Ngay dưới nó" has no second sign in the text, so one is made here for what flies. Without
      // anything in the air the match is refused.
      const other = two || (flyer ? this.sign({ thing: flyer, end: "top" }) : "");
      if (!other || !isPoint(one) || !isPoint(other)) return text;
      const [low, high] = side === "trên" ? [other, one] : [one, other];
      this.drop(low, high);
      if (!this.isUp(this.of(low).name ?? "")) this.ground.add(this.of(low));
      return one;
    });
    this.text = rewrite(this.text, AMID, ({ one, two, three, text }) => {
      if (![one, two, three].every(isPoint) || !(this.of(one).name ?? this.of(one).end)) return text;
      // "gương ở giữa chân B của mình và chân E của cột"
      const eye = this.mirror && this.things.find(({ kind }) => kind === "eye");
      if (eye) eye.foot ??= this.of(two).name;
      const names = () => [one, two, three].map((sign) => this.pointOf(this.of(sign)));
      this.facts.push(() => {
        const [point, start, end] = names();
        return /chính giữa/.test(text)
          ? `${point} là trung điểm của ${start}${end}`
          : `${point} nằm giữa ${start} và ${end}`;
      });
      return one;
    });
    this.text = rewrite(this.text, HIGHER, ({ one, two, side, size, text }) => {
      if (!two) return "";
      if (!isPoint(one) || !isPoint(two)) return text;
      const [high, low] = side === "cao" ? [one, two] : [two, one];
      this.facts.push(() => {
        const [top, under] = [this.pointOf(this.of(high)), this.pointOf(this.of(low))];
        const column = size ? this.columnOf(top) : undefined;
        // Both points are on one column, so their difference is simply the segment between them.
        // For M and P on a wall, "P thấp hơn M 1 m" gives "MP = 1 m. MP thẳng đứng. M nằm phía
        // trên P".
        const isAbove = column && (column.foot === under || column === this.columnOf(under));
        const isLow = (name = "") =>
          this.listLow().has(name) ||
          this.things.some(({ kind, foot }) => kind === "way" && foot === name && !this.raised.has(name));
        const isFromGround = column && isLow(under) && isLow(column.foot);
        // If the lower point and the column's foot are both on the ground, the difference is the
        // column's height: with H under B, "B cao hơn A 5 m" gives BH = 5 m. Otherwise, given a
        // size, a new corner is taken, level with the lower point and right below the upper one.
        const level = isAbove ? under : isFromGround ? column.foot : size && this.free.shift();
        const told = size ? `${top}${level} = ${size}. ${top}${level} thẳng đứng. ` : "";
        return `${told}${level && !isAbove && !isFromGround ? `${under}${level} nằm ngang. ` : ""}${top} nằm phía trên ${level || under}`;
      });
      return "";
    });
    this.text = rewrite(this.text, ALL_IN_ROW, ({ one }) => one);
    this.text = rewrite(this.text, IN_ROW, ({ one, two, three, order, level, text }) => {
      if (![one, two, three].every(isPoint)) return text;
      if (level) this.ground.add(this.of(three));
      this.facts.push(() => {
        const names = [one, two, three].map((sign) => this.pointOf(this.of(sign)));
        // One point on the ground and none of them high means that the whole row lies on the
        // ground. The points are added while facts are being called, which is early enough for
        // `tellPlaces`.
        const isLevel = names.some((name) => this.listLow().has(name)) && !names.some(this.isUp);
        if (isLevel) for (const name of names) this.ground.add({ name });
        return order ? `${names[1]} nằm giữa ${names[0]} và ${names[2]}` : `${names.join(", ")} thẳng hàng`;
      });
      return "";
    });
    this.text = rewrite(this.text, SEEN_IN_ROW, ({ one, two, text }) => {
      if (!isPoint(one) || !isPoint(two)) return text;
      this.facts.push(() => {
        const eye = this.things.find(({ kind }) => kind === "eye");
        const places = [...this.listLow()].filter((name) => !this.things.some(({ foot }) => foot === name));
        // Who sees two things in a row stands in line with them. The viewpoint is the only place
        // on the ground that is nobody's foot, or else the eye. With neither, the story is given
        // up.
        const from = places.length === 1 ? places[0] : eye && this.pointOf({ thing: eye });
        this.isLost ||= !from;
        return `${from}, ${this.pointOf(this.of(one))}, ${this.pointOf(this.of(two))} thẳng hàng`;
      });
      return "";
    });
    this.text = rewrite(this.text, IN_ROW_WITH, ({ one, two, three, text }) => {
      const places = [one, two, three].filter(Boolean);
      if (!places.every(isPoint)) return text;
      this.facts.push(() => {
        const names = places.map((sign) => this.pointOf(this.of(sign)));
        // "Từ đó nhìn thấy đỉnh cọc C và ngọn cây A thẳng hàng"
        const isFoot = (name: string) =>
          this.things.some(({ kind, foot }) => kind === "post" && foot === name);
        const eyes = three ? [] : [...this.listLow()].filter((name) => !isFoot(name));
        // Two points don't make a row worth telling, so the third has to be the one place on the
        // ground that isn't the foot of a post. None or several such places leave it open which is
        // meant.
        this.isLost ||= !three && eyes.length !== 1;
        names.push(...eyes);
        if (names.some(this.isUp)) return `${names.join(", ")} thẳng hàng`;
        for (const name of names) this.ground.add({ name });
        return names.map((name) => `${name} thuộc mặt đất`).join(". ");
      });
      return two ? `${one} và ${two}` : one;
    });
    this.text = rewrite(this.text, STANDS_ON, ({ one, two, text }) => {
      const [under, upper] = [this.of(one).thing, this.of(two).thing];
      if (!under || !upper || under === upper || under.kind !== "post" || upper.kind !== "post") return text;
      const shared =
        namesIn(under.pair ?? "").find((name) => upper.pair?.includes(name)) ?? upper.foot ?? under.top;
      // What stands on something shares a point with it: a letter that both pairs contain, the
      // foot of the upper or the top of the lower. If none is known yet, `link` joins them after
      // `settle`. Either way the upper one is marked high, so its foot isn't put on the ground.
      if (shared) [under.top, upper.foot] = [shared, shared];
      else this.roofs.push([under, upper]);
      upper.isHigh = true;
      return two;
    });
    this.text = rewrite(this.text, LEANS, ({ one, two, text }) => {
      const [way, wall] = [this.of(one), this.of(two).thing];
      if (wall?.kind !== "post" || !(way.thing?.kind === "way" || way.name) || /giữa/u.test(text))
        return text;
      this.leaning.push([way, wall]);
      return one;
    });
    this.text = rewrite(this.text, MEETS_LEVEL, ({ ends, text }) => {
      if (!signsIn(ends).every(isPoint)) return text;
      for (const sign of signsIn(ends)) this.ground.add(this.of(sign));
      return ` , ${ends}`;
    });
    this.text = rewrite(this.text, ON_LEVEL, ({ ends, text }) => {
      const places = signsIn(ends);
      const ways = places
        .map((sign) => this.of(sign))
        .map(({ name, thing, end }) => name ?? (end ? "" : thing?.pair) ?? "");
      if (ways.every((way) => namesIn(way).length === 2)) {
        // Of a line that reaches the ground only one end may be there. Both letters are noted and
        // `link` keeps those that aren't up, which it can only judge when all is read.
        this.reaches.push(...ways.flatMap(namesIn));
        return ends;
      }
      const isHigh = (name: string) =>
        this.raised.has(name) || this.things.some(({ kind, top }) => /post|way/.test(kind) && top === name);
      // Only the points after the last line or shadow in the list are taken, and tops are skipped.
      // If none is left the sentence stays as it was.
      const points = places
        .slice(places.findLastIndex((place) => !isPoint(place)) + 1)
        .filter((place) => this.of(place).end !== "top" && !isHigh(this.of(place).name ?? ""));
      if (points.length === 0) return text;
      for (const place of points)
        if (this.of(place).name || this.of(place).end) this.ground.add(this.of(place));
      return ends;
    });
    // "Vẽ CH vuông góc với AB tại H", where A and B stand on the ground
    this.text = rewrite(this.text, ON_GROUND_LINE, ({ one, two, three, text }) => {
      const [{ name = "" }, line] = [this.of(one), namesIn(this.of(two).name ?? "")];
      const isLow = (end: string) =>
        [...this.ground].some((place) => place.name === end) || this.things.some(({ foot }) => foot === end);
      // "đoạn BH vuông góc với AH", where A stands on the ground
      const shared = line.find((end) => name.includes(end) && !isLow(end));
      if (
        namesIn(name).length !== 2 ||
        line.length !== 2 ||
        !line.every((end) => end === shared || isLow(end))
      )
        return text;
      if (shared && isLow(name.replace(shared, ""))) return text;
      this.stand(name, this.of(three).name ?? shared);
      return "";
    });
  }
  private mirror?: Mention;
  private readonly stands: Mention[] = [];
  private readonly reaches: string[] = [];
  private readonly tops: [Thing, Thing][] = [];
  private readonly roofs: [Thing, Thing][] = [];
  private readonly leaning: [Mention, Thing][] = [];

  /** One point right above the other */
  private drop(low: string, high: string): void {
    const [foot, top] = [this.of(low), this.of(high)];
    if (top.name) this.raised.add(top.name);
    const column = top.thing?.kind === "post" ? top.thing : undefined;
    // A post whose top is meant takes the foot directly. In other cases both mentions wait in
    // `drops`, because their letters may not be known before `settle`.
    if (column && !column.foot && foot.name) column.foot = foot.name;
    else this.drops.push([top, foot]);
  }
  private readonly drops: [Mention, Mention][] = [];

  private readSizes(): void {
    // Stores a length for later and gives the sign back, so that the rest of the sentence keeps
    // its subject. The line is looked up when the fact is called, so it may be several ropes, each
    // with the same length.
    const line = (sign: string, size: string) => {
      const mention = this.of(sign);
      this.facts.push(() =>
        this.linesOf(mention)
          .map((one) => `${one} = ${size}`)
          .join(". "),
      );
      return sign;
    };
    for (const form of [LISTED, ALIKE])
      this.text = rewrite(this.text, form, ({ one, two, how, size, ...rest }) => {
        const more = (rest as { more?: string }).more || size;
        // "AB và CD cao 4 m và 6 m" becomes "AB cao 4 m, CD cao 6 m, AB và CD". The pair is
        // repeated at the end for whatever the sentence goes on to say of both. If only one size
        // is told, it serves for both.
        return `${one} ${how} ${size}, ${two} ${how} ${more}, ${one} và ${two}`;
      });
    this.text = rewrite(this.text, ANGLE, ({ names, turn }) => {
      this.facts.push(() => `góc ${names} = ${degrees(turn)}`);
      return "";
    });
    this.text = rewrite(this.text, OVER_LEVEL, ({ one, two, size }) => {
      const [high, own] = [this.of(one), this.of(two).name];
      if (own) this.stand(own);
      if (high.thing?.kind === "eye") high.thing.isHigh = true;
      if (high.name) this.raised.add(high.name);
      if (size) this.facts.push(() => (own ? `${own} = ${size}` : this.height(this.pointOf(high), size)));
      return one;
    });
    this.text = rewrite(this.text, IS_HIGH, ({ one, size, text }) => {
      const { name, thing, end } = this.of(one);
      if (thing?.kind === "way" && !end) {
        // A ladder or ramp that is so and so high means the height of its upper end, not its
        // length, so the figure must not go through `line`.
        this.facts.push(() => this.height(this.endOf(thing, "top"), size));
        return one;
      }
      if (thing?.kind === "eye") {
        thing.isHigh = true;
        if (/độ cao/u.test(text) && !thing.top) [thing.top, thing.foot] = [thing.foot, undefined];
      }
      if ((name && namesIn(name).length === 1) || end || /air|deck/.test(thing?.kind ?? "")) {
        // A letter that is the foot of something isn't raised, even if a height is told after it:
        // in "chân cột là B và D, cao lần lượt 3 m và 6 m" the heights are those of the posts.
        // `height` sorts that out.
        if (name && !this.things.some((own) => own.foot === name)) this.raised.add(name);
        this.facts.push(() => this.height(this.pointOf(this.of(one)), size));
        return one;
      }
      if (name) this.stand(name);
      return line(one, size);
    });
    this.text = rewrite(this.text, IS_LONG, ({ one, size, text, at }) => {
      const { name, thing, end } = this.of(one);
      if (end || (name && namesIn(name).length !== 2) || (thing && !/way|shadow|post/.test(thing.kind)))
        return text;
      // "BO vuông góc với AB và BO = 40 cm"
      const isMore = text.includes("=") && / và $/u.test(this.text.slice(0, at));
      // The sign is dropped only for an equation after "và", where it would repeat the subject.
      // `line` runs once in either case, for the sign it returns is never empty here.
      return isMore && line(one, size) ? "" : line(one, size);
    });
    this.text = rewrite(this.text, SLOPE, ({ one, two, turn, text }) => {
      // "Thanh WU có đầu W ở trên mặt đất và nghiêng 70°"
      const { name = "" } = this.of(one);
      const isLine = (other: Mention) => {
        const ends = namesIn(other.name ?? other.thing?.pair ?? "");
        return ends.length === 2 && ends.includes(name) && other.thing?.kind !== "post";
      };
      // A single letter that is an end of a line means that line, so the last mention of a pair
      // with this letter is preferred. Posts are left out, since they are upright and have no
      // slope to tell.
      const mention =
        (namesIn(name).length === 1 && !text.startsWith("góc") && this.mentions.findLast(isLine)) ||
        this.of(one);
      if (mention.name && namesIn(mention.name).length !== 2) return text;
      if (name && first(ON_LEVEL, text)?.at === 0) this.ground.add({ name });
      if (mention.thing && mention.end) return text;
      const level = this.of(two).name;
      if (level) this.facts.push(() => `${level} nằm ngang`);
      // "Thang dựa vào tường và tạo với mặt đất góc 70°"
      const leaning = /^(?:tường|nhà)$/u.test(mention.thing?.noun ?? "")
        ? this.things.find(({ kind }) => kind === "way")
        : undefined;
      // "Cây bị gió thổi nghiêng, tạo với mặt đất góc 70°"
      if (mention.thing?.kind === "post" && !leaning) mention.thing.kind = "way";
      const isOnGround = /mặt|đất|sàn|nền|sân/u.test(text);
      this.facts.push(() =>
        this.linesOf(leaning ? { thing: leaning } : mention)
          .map((one) => this.slope(one, turn, isOnGround))
          .join(". "),
      );
      return one;
    });
    this.text = rewrite(this.text, EACH_AWAY, ({ ends, more, two, size }) => {
      for (const sign of signsIn(ends))
        this.facts.push(
          () => `${this.pointOf(this.of(sign), true)}${this.pointOf(this.of(two), true)} = ${size}`,
        );
      return ends + more;
    });
    this.text = rewrite(this.text, AWAY, ({ one, two, three, size, text, at }) => {
      // "đầu C nằm trên mặt đất, cách gốc cây 3 m"
      if (first(ON_LEVEL, text)?.at === 0)
        for (const sign of text.includes("nhau") ? [one, two] : [one])
          if (this.of(sign).name) this.ground.add(this.of(sign));
      // "D nằm trên đoạn AC và cách C 2 m"
      const { name = "" } = this.of(one);
      const isOn = namesIn(name).length === 2 || this.of(two).name === name;
      const [here, there] = [this.of((isOn && ON_IT.exec(this.text.slice(0, at))?.[1]) || one), this.of(two)];
      const own = this.of(three).name;
      // Remembered for somebody who walks on from there. `WALKS` reads it while the text is being
      // read, so a distance found after that doesn't change where he started.
      this.place = () => this.pointOf(here, true);
      this.facts.push(() => {
        const isLow = !text.startsWith("từ");
        const from = this.pointOf(here, isLow);
        // "A cách mặt đất 2,5 m và cách tòa nhà 8 m": not as far from its foot
        const isAfloat = this.raised.has(from) && !this.columnOf(from) && there.thing?.kind === "post";
        // Something afloat and a wall: the distance is level and not measured to the wall's foot.
        // P at 9 m up and 12 m from the post gives "PH nằm ngang. PH = 12 m", with H a point of
        // that post.
        if (!own && isAfloat) return `${this.across(from, there.thing!)} = ${size}`;
        const to = this.pointOf(there, isLow);
        this.isLost ||= !own && from === to && this.pointOf(here) === this.pointOf(there);
        // Usually both ends are brought down to the ground. If that makes them one point, or one
        // is the foot right below the other, the distance is an upright one and the points
        // themselves are used.
        const isAbove = from === to || this.columnOf(this.pointOf(here))?.foot === this.pointOf(there);
        return `${own || (isAbove ? this.pointOf(here) + this.pointOf(there) : from + to)} = ${size}`;
      });
      return text.includes("cách nhau") ? `${one} và ${two}` : one;
    });
    const flyer = this.things.find(({ kind }) => kind === "air");
    this.text = rewrite(this.text, FLIES_UP, ({ turn, text }) => {
      if (!flyer) return text;
      this.facts.push(() => this.slope(this.lineOf({ thing: flyer }), turn));
      return "";
    });
    this.text = rewrite(this.text, FLEW, ({ size, text }) =>
      flyer ? line(this.sign({ thing: flyer }), size) : text,
    );
    this.text = rewrite(this.text, WALKS, ({ one, size, text }) => {
      const { place } = this;
      const goal = this.things.find(({ kind }) => kind === "post");
      const isNear = /về phía|lại gần|tiến/u.test(text);
      this.ground.add(this.of(one));
      this.facts.push(() => {
        // Where he came from: the place from which a distance was last told, else where he first
        // looked, else the first place somebody stood. With none of them the walk has no start and
        // the story is given up.
        const from =
          place?.() ??
          ((this.start ?? this.stands[0]) ? this.pointOf((this.start ?? this.stands[0])!, true) : "");
        this.isLost ||= from === "";
        const [to, foot] = [this.pointOf(this.of(one)), goal ? this.endOf(goal, "foot") : ""];
        const [near, far] = isNear ? [to, from] : [from, to];
        const isTold = (isNear || /lùi|ra xa/u.test(text)) && foot && near !== foot && far !== foot;
        // Walking 50 m from P towards the tower ST to Q gives "PQ = 50 m. Q nằm giữa T và P";
        // walking back swaps the two. The order is only told if the direction is known and neither
        // place is the tower's foot.
        return `${from}${to} = ${size}${isTold ? `. ${near} nằm giữa ${foot} và ${far}` : ""}`;
      });
      return one;
    });
  }

  /** From what is high up level to a wall */
  private across(from: string, wall: Thing): string {
    // The returned text ends in the letters of the segment, and the caller adds " = " and the
    // size. A new point also joins the wall's inner ones, so it is told to lie between top and
    // foot.
    const known = this.levels.get(from);
    const at = known ?? this.free.shift()!;
    if (!known) wall.inner.push(at);
    return `${from}${at} nằm ngang. ${from}${at}`;
  }
  private readonly levels = new Map<string, string>();

  private height(point: string, size: string): string {
    // "chân cột là B và D, cao lần lượt 3 m và 6 m"
    const column = this.columnOf(point);
    // The letter may turn out to be the foot of a post, and then the height is that of the post
    // above it. A top is measured down to its foot. Any other point is only said to be so far
    // above the ground, without a line.
    const own = column ? undefined : this.things.find((one) => one.kind === "post" && one.foot === point);
    if (own?.top) return `${own.top}${point} = ${size}`;
    return column && column.top === point
      ? `${point}${this.endOf(column, "foot")} = ${size}`
      : `${point} cách mặt đất ${size}. ${point} nằm phía trên mặt đất`;
  }

  /**
   * Raised, or the top or an inner point of something other than a way. The end of a ladder alone
   * proves nothing, as its direction may rest on a mere default.
   */
  private isUp = (point: string): boolean =>
    this.raised.has(point) ||
    this.things.some(({ kind, top, inner }) => kind !== "way" && (top === point || inner.includes(point)));

  private falls?: { readonly to?: Thing; readonly isDown: boolean };
  /** The second end is the upper one, unless it lies on the ground. */
  private slope(line: string, turn: string, isOnGround = false): string {
    const [one = "", two = ""] = namesIn(line);
    const isLow = (name: string) => this.listLow().has(name);
    const { to, isDown } = this.falls ?? {};
    // True if the first letter is the lower end. For KL with L on the ground and K not, it is
    // false, so K ends up above L. If both or neither are low, a told direction of fall decides;
    // without one the second letter is up.
    const isFirst =
      isLow(one) === isLow(two) && to ? (this.columnOf(one) === to) === isDown : !isLow(two) || isLow(one);
    const [low, high] = isFirst ? [one, two] : [two, one];
    // Who holds the string of a kite stands on the ground.
    const isHeld = isOnGround || this.things.some(({ noun, top }) => noun === "diều" && top === high);
    // The lower end is put on the ground only if the angle was told against the ground, or a kite
    // hangs at the other end. An end that is up, or inside the other's column, stays where it is.
    if (isHeld && !this.isUp(low!) && !this.columnOf(high!)?.inner.includes(low!))
      this.ground.add({ name: low! });
    const other = this.leansTo ? [...this.listLow()].find((name) => !line.includes(name)) : undefined;
    // A tree that leans towards a place makes its angle on that side. Naming the angle by that
    // place fixes the side, which a slope against the ground alone leaves open.
    if (other) return `Nối ${line}. góc ${high}${low}${other} = ${degrees(turn)}`;
    return `Nối ${line}. ${line} tạo với mặt đất góc ${degrees(turn)}. ${high} nằm phía trên ${low}`;
  }

  /** "Từ A nhìn thấy đỉnh B và chân C với góc nâng lần lượt là 50° và 40°" */
  private readSights(sentence: string): string {
    if (!HAS_SIGHT.test(sentence)) return sentence;
    const eye = this.things.find(({ kind }) => kind === "eye");
    const flyer = this.things.find(({ kind }) => kind === "air");
    let [mode, isNew] = ["", true];
    let steep: string[] = [];
    const turns: string[] = [];
    // Turns the collected places and angles into facts. It returns false when they can't be
    // matched, and then the sentence keeps its angles. With no angles waiting there is nothing to
    // do, and that counts as success.
    const tell = () => {
      if (turns.length === 0) return true;
      const seer = eye ?? flyer;
      const isTold = this.from.length > 0 && !(eye?.isHigh || eye?.top);
      const from = isTold ? this.from : seer ? [{ thing: seer }] : [];
      const post = this.things.find(({ kind, top, pair }) => kind === "post" && (top ?? pair));
      const seen = post ? [{ thing: post, end: "top" as const }] : flyer ? [{ thing: flyer }] : [];
      const to: readonly Mention[] = this.to.length > 0 ? this.to : seen;
      // One line of sight for each place on the longer side; a single place on the other side is
      // used for all. From A to B and C with 50° and 40° gives AB 50° and AC 40°. One angle may
      // serve for all, any other mismatch is refused.
      const count = Math.max(from.length, to.length);
      if (from.length === 0 || to.length === 0 || (turns.length !== count && turns.length > 1)) return false;
      // Copied, because `turns` is emptied below for the next group while the facts that need
      // these angles are called much later.
      const [own, ways] = [[...turns], steep];
      // "thấy M và N dưới các góc 30° và 45°": N is the upper end.
      const ends = to.map(({ name }) => name ?? "");
      const isPost = ({ kind, pair }: Thing) =>
        kind === "post" && ends.every((end) => end && pair?.includes(end));
      // Two points on one post seen at different angles, with nothing said about up or down: the
      // one at the greater angle is taken for the upper end, so 30° for M and 45° for N raises N.
      if (steep.length === 0 && ends.length === 2 && own.length === 2 && this.things.some(isPost))
        this.raised.add(ends[degreesOf(own[0]!) > degreesOf(own[1]!) ? 0 : 1]!);
      for (let i = 0; i < count; i += 1) {
        const way = ways.length === count ? ways[i]! : (ways.at(-1) ?? "");
        const isDown = /hạ|vẽ|xuống/u.test(way);
        const [eyes, seen]: Mention[] = [from[i] ?? from[0]!, to[i] ?? to[0]!] as const;
        this.facts.push(() => {
          const { kind, top, pair } = eyes.thing ?? {};
          // Who looks from a building looks from its top if he looks down or if its letters are
          // known. In the same way a post is seen by its top unless one looks down at it.
          const isTall = kind === "post" && !eyes.end && (isDown || !!(top ?? pair));
          const isAll = seen.thing?.kind === "post" && !seen.end && !isDown;
          const [here, there] = [
            this.pointOf(isTall ? { ...eyes, end: "top" } : eyes),
            this.pointOf(isAll ? { ...seen, end: "top" } : seen),
          ];
          if (!this.isUp(here)) this.ground.add({ name: here });
          if (!this.isUp(there)) this.ground.add({ name: there });
          // A word for the sort of angle decides which end is up. Without one, what is seen is the
          // higher end unless it lies on the ground.
          const isAbove = way ? !isDown : !this.listLow().has(there);
          const [low, high] = isAbove ? [here, there] : [there, here];
          return `Nối ${here}${there}. ${here}${there} tạo với mặt đất góc ${degrees(own[i] ?? own[0]!)}. ${high} nằm phía trên ${low}`;
        });
      }
      turns.length = 0;
      return true;
    };
    const isSquare = SQUARE_SIGHT.test(sentence);
    if (isSquare) this.to = [];
    let [isThere, isFrom, isAlso] = [false, false, false];
    let seen: Mention[] = [];
    let isTold = true;
    let subject: Mention[] = [];
    let isOfTwo = false;
    let end = 0;
    // A small state machine. `mode` tells which list a sign belongs to, and `isNew` whether it
    // starts that list afresh or adds to it. `subject` keeps the things named before any verb, as
    // they may be the ones who look.
    for (const found of all(SIGHTS, sentence)) {
      const isMore = /^\s*(?:,|và|,? và)\s*$/u.test(sentence.slice(end, found.at));
      isFrom ||= found.from === "từ";
      // Anything but an angle after angles ends the group. It has to be told before the lists are
      // touched, or the angles would be tied to the next places.
      const isDone = !found.turn && turns.length > 0;
      if (isDone) isTold &&= tell();
      // "thấy một ca nô tại B", "… và một ca nô khác tại C", "với góc hạ 45° và một ca nô khác tại C"
      const isSecond = /^,? và \p{L}/u.test(sentence.slice(end, found.at));
      const isSeen = isNew || (isDone && isSecond);
      isAlso ||= mode === "to" && !isSeen && isSecond && found.from === "tại";
      if (found.from && isAlso) continue;
      if (found.from)
        [mode, isNew] = mode === "to" && isSeen && found.from === "tại" ? [mode, true] : ["from", true];
      else if (found.sees) {
        // "A nhìn nó dưới góc 45°, B dưới góc 60°"
        const areBoth = subject.every(({ name, thing }) => name ?? thing?.kind === "eye");
        if (subject.length > 0 && mode === "" && found.sees !== "đến")
          [this.from, this.to, isOfTwo] = [areBoth ? subject : subject.slice(-1), [], true];
        // "tiến đến điểm H thì nhìn thấy"
        if (isThere && !isNew && found.sees !== "đến") this.from = this.to;
        isThere = found.sees === "đến";
        if (isThere) seen = this.to;
        [mode, isNew] = ["to", true];
      } else if (found.steep)
        steep = isMore || /và/u.test(sentence.slice(end, found.at)) ? [...steep, found.text] : [found.text];
      else if (found.turn) {
        // "đến D thì góc ấy là 60°": what he saw before, from there
        if (isThere && !isNew && !isFrom) [this.from, this.to, isThere] = [this.to, seen, false];
        if (mode === "" && turns.length === 0 && subject.length > 0) this.from = subject;
        turns.push(found.turn);
      } else if (mode === "") {
        // "Đến Q, Hoa nhìn": from there
        const isThere = subject.at(-1)?.name && this.of(found.one).thing?.kind === "eye";
        const isHis = isThere && /^\s*,\s*$/u.test(sentence.slice(end, found.at));
        if (!this.isPoint(found.one)) subject = [];
        else if (!isHis) subject = [...(isMore ? subject : []), this.of(found.one)];
      } else if (isDone && isOfTwo && this.to.length === 0) this.from = [this.of(found.one)];
      else if (mode !== "" && (isNew || isMore || isAlso)) {
        isAlso = false;
        const isSelf = mode === "from" && !isNew && this.of(found.one).thing?.kind === "eye";
        if (isSelf) continue;
        const list = mode === "from" ? "from" : "to";
        this[list] =
          (isNew && !isSquare) || isDone ? [this.of(found.one)] : [...this[list], this.of(found.one)];
        // Only the first place is kept, so looking again from somewhere else doesn't move the
        // start of a walk.
        if (mode === "from") this.start ??= this.of(found.one);
        isNew = false;
      }
      end = found.end;
    }
    isTold &&= tell();
    const [one, two] = this.to;
    // Two things seen along the sides of a right angle give 90° at the eye. The sentence has then
    // been told in full and is dropped.
    if (eye && one && two && [one, two].every(({ name }) => namesIn(name ?? "A").length === 1) && isSquare) {
      this.facts.push(
        () => `góc ${this.pointOf(one)}${this.pointOf({ thing: eye })}${this.pointOf(two)} = 90°`,
      );
      return "";
    }
    // Once every group is told, the angles are cut out so that `tell` doesn't repeat them as
    // leftover text. "góc vuông" and "góc" before a capital are kept. If any group failed, the
    // sentence stays whole.
    return isTold
      ? sentence
          .replace(/(?:góc (?:nâng|hạ|vẽ)[^.;\d]{0,30})?\d+(?:[.,]\d+)?\s?(?:°|độ)(?:\s?\d+['′])?/gu, "")
          .replace(/(?<!vuông )góc(?! vuông| [A-Z])/gu, "")
      : sentence;
  }

  // -------------------------------------------------------------------------------------------------------------
  // Where they are

  private listLow(): ReadonlySet<string> {
    // Worked out anew on each call, since things and `ground` keep changing. It goes through
    // `pointOf` and may therefore give a letter to a place that has none.
    const feet = this.things
      .filter(({ kind, isHigh }) => /post|eye/.test(kind) && !isHigh)
      .flatMap(({ foot }) => foot ?? []);
    return new Set([...feet, ...[...this.ground].map((one) => this.pointOf(one))]);
  }

  private tellPlaces(facts: readonly string[]): readonly string[] {
    const told: string[] = [];
    for (const { kind, top, foot, inner, noun, owner, isHigh } of this.things) {
      if (kind === "shadow" && top && owner) told.push(`${top} thuộc mặt đất`);
      // Only ways that rest on the ground by nature, or trunks and poles that lean, have their
      // foot put there. A rope could just as well end on something else, and a raised foot is left
      // out.
      if (kind === "way" && foot && /thang|dốc|ván|máng|trượt|cây|cột/.test(noun) && !this.raised.has(foot))
        told.push(`${foot} thuộc mặt đất`);
      if (kind !== "post" && kind !== "eye") continue;
      // From top to foot with the inner ones between, each letter once and unknown ends left out.
      // The steps below depend on this order.
      const points = [...new Set([top, ...inner, foot].flatMap((name) => name ?? []))];
      const isOn = (one: Thing) =>
        one.kind === "post" && one.foot !== foot && (one.top === foot || one.inner.includes(foot!));
      // A foot isn't on the ground if the post is marked high or if the foot is the top or an
      // inner point of another post, as with a mast on a roof.
      if (foot && !(kind === "post" && isHigh) && !this.things.some(isOn)) told.push(`${foot} thuộc mặt đất`);
      // "Từ cửa sổ B … gặp tường tại H"
      for (const [i, name] of points.entries())
        if (!foot && i > 0 && kind === "post") told.push(`${points[i - 1]}${name} thẳng đứng`);
      for (const name of points)
        if (foot && name !== foot) told.push(`${name}${foot} thẳng đứng`, `${name} nằm phía trên ${foot}`);
      // Nobody tells how high a wall is.
      const [leaning] = inner;
      const isSized = facts.some(
        (fact) => fact.startsWith(`${top}${foot} =`) || fact.startsWith(`${foot}${top} =`),
      );
      // Gives the drawing a wall that goes on above the point of contact. If the ladder touches 4
      // m up, the wall is 5 m high. It is left out when a fact already tells the height or when
      // the contact point is the top itself.
      if (noun === "tường" && leaning && top && foot && leaning !== top && !isSized)
        told.push(`${top}${foot} = 1,25${leaning}${foot}`);
      for (const name of inner)
        if (top && foot && name !== top) told.push(`${name} nằm giữa ${top} và ${foot}`);
    }
    for (const one of this.ground) told.push(`${this.pointOf(one)} thuộc mặt đất`);
    return told;
  }

  /** Who watches a tower stands on one side of it, unless something else is told. */
  private tellSides(facts: readonly string[]): readonly string[] {
    const near = first(NEARER, this.typed)?.name;
    const posts = this.things.filter(({ kind, top, foot }) => kind === "post" && top && foot);
    // The foot of an eye normally doesn't count as a place to be put on a side. If the story
    // speaks of sides, watchers do count, and only the feet of posts are left out.
    const standing = BOTH_SIDES.test(this.typed) || SAME_SIDE.test(this.typed) ? /post/ : /post|eye/;
    const feet = this.things.flatMap(({ kind, foot }) => (standing.test(kind) ? (foot ?? []) : []));
    const [one, two, ...more] = [...this.listLow()].filter((name) => !feet.includes(name));
    const [post, another] = posts;
    const isTriangle = all(ANGLE, this.typed).some(
      ({ names }) => one && two && names.includes(one) && names.includes(two),
    );
    const isAmid = facts.some(
      (fact) => one && two && /trung điểm|nằm giữa/u.test(fact) && fact.includes(one) && fact.includes(two),
    );
    // Sides are told only for a single post and at least two places beside it, and only if neither
    // an angle through both places nor a midpoint or "between" has already fixed how they lie.
    if (!post || another || !one || !two || isTriangle || isAmid || IS_BETWEEN.test(this.typed)) return [];
    if (more.length > 0 && SAME_SIDE.test(this.typed))
      return [two, ...more].map(
        (other) => `${one} và ${other} nằm cùng phía đối với ${post.top}${post.foot}`,
      );
    if (more.length > 0) return [];
    // If one is said to be nearer, the order from the post's foot outwards is told, which is
    // stronger than naming a side. Otherwise both places go to the same side, unless words such as
    // "hai phía" occur.
    if (near === one || near === two) return [`${near} nằm giữa ${post.foot} và ${near === one ? two : one}`];
    const side = BOTH_SIDES.test(this.typed) ? "khác" : "cùng";
    return [`${one} và ${two} nằm ${side} phía đối với ${post.top}${post.foot}`];
  }
}

/** "15°30'" → "15,5°" */
const degrees = (turn: string): string => sayDegrees(degreesOf(turn));
