/**
 * Stories of things that stand on the ground, seen from the side. Whatever they are called, each is an upright line, a way that leads up or a
 * place; their ends may be named before or after something is told of them, or never. Such a story is told again of points and lines alone;
 * what isn't understood stays in it as it was typed.
 */
import { all, first, named, next, phrase, rewrite } from "../../text/phrase";
import { END, LABEL, namesIn } from "../../text/say";
import { isStory } from "../words/story-words";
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
 * Names are filled in as the story yields them, so top, foot and pair may each stay unset for a
 * long time. Facts read early hold on to the Thing itself and ask for its letters only when they
 * are said.
 */
interface Thing {
  readonly noun: string;
  /** What tells it from others: "đèn" of "cột đèn" */
  more: string;
  /**
   * May change while reading: a post that is told to be tilted becomes a way, and is no longer
   * taken for vertical.
   */
  kind: Kind;
  /** Both ends, in any order */
  pair?: string;
  /**
   * Of a shadow this is the tip; of something in the air or a deck it is the place where that
   * thing is.
   */
  top?: string;
  foot?: string;
  /** Points between them */
  readonly inner: string[];
  /** Whose shadow it is */
  owner?: Thing;
  /**
   * On an eye it means that a height was told, so a bare mention stands for its top. On a post it
   * means that the foot isn't on the ground, so tellPlaces doesn't put it there.
   */
  isHigh?: boolean;
  /** "hai dây từ S xuống U và V" */
  ropes?: readonly (readonly [Mention, Mention])[];
  /** Where its ends slid */
  moved?: { readonly top?: string; readonly foot?: string };
  /** Whoever looks through it stands where it does. */
  isTool?: boolean;
}
/** Something upright that has no name of its own */
const newPost = (ends: Partial<Thing>): Thing => ({ noun: "", more: "", kind: "post", inner: [], ...ends });

/** Where the story speaks of a name, or of a thing or one of its ends. */
interface Mention {
  /**
   * A mention with a thing carries no name of its own. Its letter is asked of the thing when
   * needed, so "đỉnh cột" can be noted long before "E là đỉnh cột" is read.
   */
  readonly thing?: Thing;
  readonly end?: End;
  readonly name?: string;
}

/** Shadows tell where things stand, and these what leans on them. */
const ORDER: readonly Kind[] = ["shadow", "post", "eye", "air", "deck", "way"];

/** Each mention is one sign. */
const FIRST_SIGN = 0xe000;
/**
 * One character of Unicode's private use area stands for one mention, so the forms below match a
 * thing by a single character, whatever words it had in the story. Its distance from FIRST_SIGN is
 * the index in mentions.
 */
const SIGN = "[\\uE000-\\uF8FF]";
const ONE = named("one", SIGN);
const TWO = named("two", SIGN);
const THREE = named("three", SIGN);
const FOUR = named("four", SIGN);
/**
 * Skips at most 45 characters, as few as possible, and no digit, full stop, semicolon or other
 * sign. So a form can't tie a thing to a number or a partner across another mention.
 */
const GAP = "[^.;\\d\\uE000-\\uF8FF]{0,45}?";
/**
 * Takes a whole list such as "X, Y và Z" as one group, which signsIn breaks up again.
 */
const ENDS = named("ends", `(?:${SIGN}(?:, (?:điểm )?${SIGN})*,? và (?:điểm )?)*${SIGN}`);
const signsIn = (text: string): readonly string[] => text.match(/[\uE000-\uF8FF]/gu) ?? [];
const ABOUT = "(?:(?:là|bằng|khoảng|một|đoạn|tới|dài|chừng) )*";
const AT = "(?:(?:đứng|đặt|nằm|đang|được) )*(?:ở|tại|đến|tới)(?: (?:ở|tại|vị trí|điểm))* ";
const TO_LEVEL = `(?: (?:so với|so|với|tính từ|trên) ${LEVEL})?`;

const LISTED = phrase`${ONE} và ${TWO}${GAP}(?<!\p{L})${named("how", "cao|dài")} (?:lần lượt (?:là |bằng )?${SIZE} và ${named("more", "\\d+(?:[.,]\\d+)?~k?m")}(?!\p{L}))`;
const ALIKE = phrase`${ONE} và ${TWO}${GAP}(?:cùng|đều) (?:có )?(?:chiều )?${named("how", "cao|dài")} ${ABOUT}${SIZE}`;
const SHADOW = phrase`${ONE}(?: (?:nắng|râm|của|một|cái|chiếc))* ${TWO}(?: trên ${LEVEL})?|${TWO}${GAP} có ${THREE}(?: trên ${LEVEL})?`;
const ROLE =
  "(?:(?:các|hai|vị trí|thẳng|biểu (?:diễn|thị)|điểm|độ dài|chiều cao|đoạn|của|một|chiếc|cái|con) )*";
const CALLED = phrase`(?:[Gg]ọi )?(?:${ONE}(?:,| và) ${TWO} (?:lần lượt|tương ứng) là ${ROLE}${THREE}(?:,| và) ${FOUR}|${ONE} là ${ROLE}${THREE})`;
const HIS_PLACE = phrase`(?:chỗ|vị trí) ${ONE}(?: đứng)? là ${TWO}|${TWO} là (?:chỗ|vị trí|nơi|điểm) ${ONE}(?: (?:thả|cầm|giữ)(?: ${SIGN})?)?(?: đang)? đứng`;
const LANDS = phrase`${TWO} là (?:điểm|nơi|chỗ|vị trí)(?: mà)? ${ONE}(?: \p{Ll}+)? (?:chạm|tiếp|đáp|hạ cánh)(?: (?:xuống|cánh|vào))*(?: ${LEVEL})?`;
const STARTS = phrase`${named("how", "cất cánh|xuất phát|rời|bay lên|hạ cánh|tiếp đất|lặn")}${GAP}(?:từ|tại|ở|khỏi|xuống|băng) (?:(?:vị trí|điểm) )?${ONE}`;
const ON_DECK = phrase`${ONE}(?: (?:nằm|ở|trên|thuộc|của|và))+ ${TWO}`;
/**
 * Up to four small words may stand between the thing and its place, but none that tells of a
 * distance, a look or a movement, because then the place would belong to something else.
 */
const STANDS_AT = phrase`${ONE}(?: (?!(?:cách|từ|thấy|nhìn|bị|gãy|đến|có|và|chạm|cắt|gặp|xuống|nối|kéo|rồi)(?!\p{L}))\p{Ll}+){0,4}?,? ${AT}${TWO}`;
const IS_ON_TOP = phrase`${ONE}${GAP}(?:đứng|ở|ngồi|từ)(?: (?:trên|ở|tại|từ))* ${TWO}`;
const WALKED = phrase`(?:lùi|đi|bước)${GAP}(?:đến|tới) (?:(?:vị trí|điểm) )?${ONE}`;
const MIRROR = phrase`(?:gương|vũng nước)${GAP}${ONE}`;
const STANDS = phrase`(?<!\p{L})[Đđ]ứng(?: (?:ở|tại|vị trí|điểm))+ ${ONE}`;
const HEIGHT_OF = phrase`(?:chiều|độ|bề) (?:cao|sâu) ${ONE}(?! =)(?: của (?:(?:một|cái|chiếc|con) )?${TWO})?`;

/**
 * The ray begins with the word "tia" or with a sign, since the words for the light may have become
 * a sign already. Groups one and two are points that it passes, four is one that it comes from,
 * and three is where it meets the ground.
 */
const RAY = phrase`(?:(?<!\p{L})tia|${named("light", SIGN)})(?:${GAP} từ ${GAP}${FOUR})?${GAP} (?:qua|sát) ${GAP}${ONE}(?: (?:và|rồi) ${GAP}${TWO})?${GAP}(?:cắt|gặp|chạm|xuống|tới|đến) ${LEVEL} (?:tại|ở) (?:điểm )?${THREE}`;
const SQUARE = phrase`${ONE}(?:(?:,| và) ${TWO})?${GAP}(?<!phương |tường |phía )(?:thẳng đứng|đứng thẳng|dựng đứng|vuông góc với ${LEVEL}(?: ${THREE})?)(?: trên ${LEVEL})?(?:,? (?:tại|ở) ${FOUR})?`;
const DROPPED = phrase`${ONE} của đường (?:cao|vuông góc) vẽ từ ${GAP}${TWO}(?: xuống ${LEVEL})?|${ONE} là (?:hình chiếu(?: vuông góc)? của|chân (?:của )?đường (?:vuông góc|cao) vẽ từ) ${GAP}${TWO}${GAP}(?:trên|lên|xuống|đến|tới) (?:${LEVEL}(?: (?:đi )?qua ${THREE})?|(?:đoạn |cầu |đường )?${FOUR}(?=~(?:[.,;]|$)))|hình chiếu ${ONE} của ${GAP}${TWO} (?:trên|lên|xuống) ${LEVEL}`;
/**
 * The wording with the ground is ruled out if a number follows: "cao hơn mặt đất 3 m" is a height,
 * which IS_HIGH has to read.
 */
const HIGHER = phrase`${ONE} (?:cao|thấp) hơn ${LEVEL}(?! \d)|${ONE}(?: (?:ở|nằm))? ${named("side", "cao|thấp")} hơn ${TWO}`;
const LEVEL_WAY = phrase`(?:từ|qua) ${GAP}${ONE},? (?:ta )?vẽ (?:một )?(?:đường (?:thẳng )?|tia )?nằm ngang${GAP} (?:gặp|cắt) ${GAP}${TWO}${GAP} (?:tại|ở) (?:điểm )?${THREE}|${THREE} là hình chiếu (?:vuông góc )?của ${GAP}${ONE} (?:trên|lên) ${TWO}`;
/**
 * The groups level and order can match nothing at all, so an empty one works as a flag that the
 * words weren't there.
 */
const IN_ROW = phrase`${ONE}(?:,| và) ${GAP}${TWO}(?:,| và|, và) ${GAP}${THREE}${named("level", `(?:(?: (?:nằm|ở))? trên ${LEVEL})?`)} (?:(?:cùng|cũng|luôn) )?(?:nằm )?thẳng hàng(?! với)${named("order", "(?:,? theo (?:đúng )?thứ tự(?: (?:đó|này|ấy|trên))?)?")}`;
const ALL_IN_ROW = phrase`(?:hai|ba|các) (?:\p{Ll}+ ){1,3}và ${ONE} (?:cùng )?(?:nằm )?thẳng hàng`;
const IN_ROW_WITH = phrase`${ONE}(?: và ${TWO})?${GAP}thẳng hàng với ${GAP}${THREE}`;
const UPRIGHT = phrase`thẳng đứng ${ONE}`;
const ON_WAY = phrase`(?<!của (?:\p{Ll}+ )?)${ONE}(?:,? (?:nằm|ở|là|điểm|một))* (?:trên|thuộc)(?: (?:đoạn|đường|thẳng|thân|cạnh))* ${TWO}`;
const BELOW = phrase`${ONE}(?: là)?(?:,? (?:điểm|vị trí|nằm|ở|đứng|trên|và|cũng)| ${LEVEL})*,?(?: (?:ngay|thẳng|chính|thẳng đứng))+(?: (?:ở|phía|bên))* ${named("side", "dưới|trên")} (?:của )?${GAP}${TWO}|(?:ngay|thẳng) (?:phía |bên )?dưới ${named("it", "nó|máy bay|đó")}${GAP} là (?:điểm )?${ONE}`;
const ON_LEVEL = phrase`${ENDS}(?:,? (?:cùng|đều|được|nằm|ở|đặt|đứng|cắm|neo|buộc|gắn|đậu|đỗ|trên|dưới|chạm|tiếp|xuống|thuộc|sát|là|điểm|ngang|vị trí|tì|vào))+ ${LEVEL}`;
const MEETS_LEVEL = phrase`(?:(?:(?:cùng|đứng|đặt|nằm|trên) )*)${LEVEL} (?:tại|ở) (?:(?:hai |các )?(?:vị trí|điểm) )?${ENDS}`;
const LEANS = phrase`(?:${ONE}${GAP}(?:dựa|tựa|bắc|ngả|kê|tì|gác)|(?:dựa|tựa|bắc|ngả|kê|tì|gác) ${GAP}${ONE})${GAP} (?:vào|lên) ${GAP}${TWO}`;
const STANDS_ON = phrase`(?:trên|ở) ${ONE}(?: cao)? (?:có|người ta (?:đặt|dựng|gắn)|(?:đặt|dựng|gắn)) ${GAP}${TWO}|${TWO}(?: (?:được|đặt|đứng|dựng|gắn))+ trên ${ONE}`;
const ROPE = named("rope", SIGN);
/**
 * The verb may not be followed at once by "xuống", "đến", "tới", "lên" or "ra", because the words
 * after it then tell only where the rope goes and not where it starts.
 */
const JOINS = phrase`(?:nối|căng|chăng|kéo|buộc|neo)(?! (?:xuống|đến|tới|lên|ra)(?!\p{L}))(?: (?:thẳng|một|hai|ba|các|sợi))*(?: ${ROPE}(?: \p{Ll}+){0,3}? từ)?(?: (?:từ|hai|giữa))* ${GAP}${ONE} (?:và|với|đến|tới|xuống|ra(?! xa)|lên) ${GAP}${ENDS}`;
const LEADS = phrase`${ROPE}(?: \p{Ll}+){0,3} từ ${GAP}${ONE}${GAP}(?:đến|tới|lên|xuống) ${GAP}${ENDS}|từ ${GAP}${ONE},? (?:\p{Ll}+ ){1,5}${ROPE}(?: \p{Ll}+){0,3} (?:đến|tới|xuống|ra) ${GAP}${ENDS}`;
const IS_OF_ROPE = /^ (?:dài|có|tạo|hợp|nghiêng)/u;
const CROSS = phrase`${ENDS}(?: (?:này|đó|ấy))? cắt nhau (?:tại|ở) (?:điểm )?${THREE}`;
const SLIDES = phrase`(?:${ONE}${GAP}(?:trượt|tụt|dịch|kéo|hạ|nâng)|(?:kéo|dịch|đẩy|dời) ${ONE})${GAP}(?:${SIGN}${GAP})?(?:${SIZE}${GAP})?(?:đến|tới|xuống|ra|lên|tại) (?:(?:vị trí|điểm) )?${TWO}`;
const RUNS_LEVEL = phrase`${ONE}(?: (?:luôn|và|được|là|cùng))* song song với ${LEVEL}(?: ${TWO})?`;

const IS_HIGH = phrase`${ONE}${GAP}(?<!\p{L})cao ${ABOUT}(?:hơn ${LEVEL} )?${SIZE}${TO_LEVEL}`;
const OVER_LEVEL = phrase`${ONE}${GAP}cách ${LEVEL} ${ABOUT}(?:${TWO}~=~)?${SIZE}`;
const AWAY = phrase`${ONE}${GAP}cách ${GAP}${TWO} ${ABOUT}(?:${THREE}~=~)?${SIZE}|khoảng cách (?:giữa|từ) ${GAP}${ONE} (?:và|đến|tới) ${GAP}${TWO} ${ABOUT}${SIZE}|${ONE} và ${GAP}${TWO}${GAP}cách nhau ${ABOUT}${SIZE}`;
const IS_LONG = phrase`${ONE}(?:~=~|${GAP}(?:(?<!\p{L})dài|bằng|có độ dài|=) ${ABOUT})${SIZE}`;
const FLEW = phrase`(?:đã )?(?:bay|lặn|đi|chạy)(?: (?:lên|xuống|thêm|được|quãng đường|một|đoạn))* ${SIZE}`;
const WALKS = phrase`(?:lùi|tiến|đi|bước|di chuyển)${GAP}(?:${SIGN}${GAP})?${SIZE}${GAP}(?:đến|tới|tại|ở) ${GAP}${ONE}`;
const SLOPE = phrase`(?:${ONE}${GAP}(?:(?:tạo|hợp|làm)(?: thành)? với ${LEVEL} (?:(?:một|góc|bằng|là) )*${TURN}|(?:có )?(?:độ )?nghiêng (?:(?:một|góc|bằng|là) )*${TURN}${TO_LEVEL}|nghiêng so với ${LEVEL} (?:(?:một|góc|bằng|là) )*${TURN})|góc (?:(?:nghiêng|dốc|giữa|tạo|bởi|của) )*${GAP}${ONE}(?:${GAP}(?:với|và) ${LEVEL})? ${ABOUT}${TURN})`;
const ANGLE = phrase`góc ${named("names", `(?:${LABEL}){3}${END}`)}(?: (?:giữa|tạo bởi|hợp bởi) [^.;,\d]{3,30}?)?~(?:=|bằng|là)~${TURN}`;

/**
 * "quan sát" doesn't count after words such as "đài" or "người", where it is part of a noun. "đến"
 * is listed too, since reaching a place can begin a new list of points.
 */
const SEES = "nhìn|thấy|ngắm|(?<!(?:vị trí|điểm|đài|người) )quan sát|trông|đến";
/**
 * Unlike the other forms this one cuts a sentence into single tokens: a sign, an angle or a key
 * word. readSights walks through them in order.
 */
const SIGHTS = phrase`${ONE}|${TURN}|(?<!\p{L})(?:${named("from", "từ|tại|đứng")}|${named("sees", SEES)}|${named("steep", "góc (?:nâng|hạ|vẽ|nghiêng xuống)")})(?!\p{L})`;
const PLUMB = phrase`từ ${GAP}${ONE},? ${GAP}${named("rope", `${SIGN}?`)}${GAP}thẳng đứng(?: (?:xuống|chạm|tới|đến))+ (?:${LEVEL} )?(?:tại |ở )?${TWO}`;
const SQUARE_SIGHT = phrase`(?:hai cạnh (?:của )?)?góc vuông|ê ?ke`;
const HAS_SIGHT = phrase`(?<!\p{L})(?:nhìn|thấy|ngắm|quan sát|trông|góc (?:nâng|hạ|vẽ))(?!\p{L})`;

/** What people ask or only want to know */
const ASKS = phrase`(?<!\p{L})(?:[Tt]ính|[Hh]ỏi|[Tt]ìm|[Vv]ì sao|[Cc]hứng minh|bao (?:nhiêu|xa)|nào sau đây|đúng hay sai|(?:[Đđ]ể|[Mm]uốn) (?:đo|tính|biết)|không(?=\s*$))(?!\p{L})`;
/**
 * A leftover piece survives only if it has a number, a relation sign or one of these words of
 * geometry. Anything else is taken for scenery and dropped.
 */
const TELLS = phrase`\d|=|⊥|//|(?<!\p{L})(?:trung điểm|hình chiếu|vuông|song song|thẳng hàng|phân giác|giữa|gấp|đều|đối xứng|cắt|gặp|kéo dài|góc|nửa|tròn|cân|hơn|kém|tam giác|gãy|hướng|đi qua)(?!\p{L})`;
const SOME_NAME = phrase`(?<![\p{L}\d'])(?:${LABEL}){1,2}${END}(?! và góc)`;
const IS_NEARER = phrase`${ONE} (?:ở |nằm )?gần ${GAP}${TWO} hơn`;
const SAYS = phrase`\d|(?<!\p{L})(?:điểm|hình|góc|tia|đường|vẽ|gọi|lấy|của|cách)(?!\p{L})`;
const IS_SIDE_VIEW = phrase`(?<!\p{L})${LEVEL}(?!\p{L})|thẳng đứng|góc (?:nâng|hạ)|chân tường|(?:chiều|độ) cao|(?<!\p{L})cao \d`;
/**
 * One such word turns the whole story away. "hình" is meant to catch named figures like "hình
 * thang", hence the exception for "hình chiếu", a foot of a perpendicular, which is understood
 * here.
 */
const IS_OTHER = phrase`(?<!\p{L})(?:gãy|và ngang với|tròn|cung|parabol|elip|(?:tam|tứ) giác|xích đu|con lắc|(?<!(?:bên|cạnh|sát) )bờ(?! [^.;]{0,30}(?:mương|ao))|km/h|m/s|tọa độ|thứ (?:nhất|hai)|Oxy|hình(?! chiếu)|bánh|(?:hai|ba|mỗi) lần|lặn|độ sâu)(?!\p{L})`;
/** "được giữ bởi hai sợi cáp AB và AC" */
const HELD_BY = phrase`(?:giữ|neo|chằng|níu)(?: \p{Ll}+){1,7} ${named("lines", `${LABEL}${LABEL}(?:(?:,| và) ${LABEL}${LABEL})*`)}${END}`;
const BOTH_SIDES = phrase`hai (?:phía|bên)|khác phía|phía trên (?:đoạn |khoảng )?[A-Z]{2}|giữa (?:họ|hai người|hai bạn)`;
const ON_GROUND_LINE = phrase`${ONE} vuông góc với (?:(?:đoạn|đường thẳng) )?${TWO}(?: tại ${THREE})?`;
const SIDES = phrase`,?(?: (?:và|ở|nằm|về|đứng))* (?:hai|khác|cùng(?: một)?) (?:phía|bên)(?: (?:khác|nhau|của|so|đối|với))*(?: ${SIGN})?(?!\p{L})`;
const SAME_SIDE = phrase`cùng (?:một )?(?:phía|bên)`;
const IS_BETWEEN = phrase`(?<!\p{L})${LABEL} (?:nằm |ở )?(?:chính )?giữa ${LABEL}${END}`;
const AMID = phrase`${ONE}(?: trên mặt đất)?,?(?: (?:nằm|ở|và|cũng))* (?:chính )?giữa ${GAP}${TWO}(?: (?:của )?(?:mình|đo))? và ${GAP}${THREE}`;
const NEARER = phrase`(?<!\p{L})${named("name", LABEL)} (?:ở |nằm )?gần (?:\p{Ll}+ ){1,3}hơn`;
const LEANS_TO = phrase`về phía (?:\p{Ll}+ ){1,2}nghiêng`;
/**
 * Tested on the text in front of a mention: a word for two, three or several, then at most two
 * small words right up to the mention.
 */
const ARE_MANY = /(?:^|[^\p{L}])(?:hai|ba|các|những) (?:\p{Ll}+ ){0,2}$/iu;
const ALSO = phrase`(?:,| và) ${named("name", `(?:${LABEL}){1,2}${END}`)}`;

/**
 * Only what stands before " a) " is retold, so the questions after it aren't read as facts. The
 * text must speak of the ground or pass as a story, hint at a side view and have no word of
 * IS_OTHER. The answer is undefined otherwise, and also when SideView can't follow the story.
 */
export function tellSideView(typed: string): string | undefined {
  const text = withoutPeople(typed.split(" a) ", 1)[0]!);
  const isSeen =
    (isStory(typed) || /mặt (?:đất|đường|sân|sàn|nước)/u.test(text)) &&
    IS_SIDE_VIEW.test(text) &&
    !IS_OTHER.test(text);
  return isSeen ? new SideView(text, LEANS_TO.test(typed)).tell() : undefined;
}

/**
 * The stages must keep their order. The constructor replaces mentions by signs, the read methods
 * match forms on that text and queue facts, settle and link decide which end is up and what hangs
 * together, and only then do the facts become sentences. Queues and free letters are used up on
 * the way, so an object tells one story once.
 */
class SideView {
  /**
   * During the first reading a thing moves to the back when it is spoken of again. findLast
   * therefore yields the latest one, while a plain find takes the one that has gone unmentioned
   * longest.
   */
  private readonly things: Thing[] = [];
  private readonly mentions: Mention[] = [];
  /** Each is said when all names are known. */
  private readonly facts: (() => string)[] = [];
  /**
   * Holds mentions and not letters, so a point can be put on the ground before its name is known.
   * The same point may be in it twice; listLow and tell drop the repeats.
   */
  private readonly ground = new Set<Mention>();
  /**
   * Letters known to be high although no thing may have them as its top yet.
   */
  private readonly raised = new Set<string>();
  private readonly free: string[];
  private readonly areNamed: boolean;
  /**
   * Once this is set, tell answers undefined. Facts can set it as well, so its value is final only
   * after they have all run.
   */
  private isLost = false;
  private text: string;
  /** Where somebody stood last, and what he looked at. */
  private place?: () => string;
  /**
   * Kept from one sentence to the next, so an angle told later without a place still belongs to
   * the last one.
   */
  private from: Mention[] = [];
  private start?: Mention;
  private to: Mention[] = [];

  constructor(
    private readonly typed: string,
    /** What is spoken of stands where the tree leans to. */
    private readonly leansTo: boolean,
  ) {
    const used = new Set(
      all(phrase`(?<!\p{L})(?:${LABEL}){1,4}${END}`, typed).flatMap((one) => namesIn(one.text)),
    );
    // Letters for ends that nobody named. Those in the story are left out, so an invented point
    // can't clash with a told one: if the story uses E, F and G, the first letter given out is H.
    this.free = [..."HKEFMNPQTUVXYZ"].filter((name) => !used.has(name));
    this.areNamed = used.size > 0;
    this.text = this.findThings(typed);
  }

  // -------------------------------------------------------------------------------------------------------------
  // Which things there are

  private sign(mention: Mention): string {
    this.mentions.push(mention);
    return String.fromCharCode(FIRST_SIGN + this.mentions.length - 1);
  }
  /** Nothing for a sign that a form does without */
  private of = (sign: string): Mention => this.mentions[sign.charCodeAt(0) - FIRST_SIGN] ?? {};

  private findThings(typed: string): string {
    let [text, done] = ["", 0];
    for (let found = first(REFERENCE, typed); found; found = first(REFERENCE, typed, done)) {
      const names = [found.own || found.names];
      done = found.end;
      const areMany = ARE_MANY.test(typed.slice(0, found.at));
      // After a word for many, the names in the list share one noun: in "hai cọc U và V" the name
      // V is read with the noun of U.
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
        (/ có (?:\p{Ll}+ )?$/u.test(typed.slice(0, found.at)) ||
          /^ (?:\p{Ll}+ )?của /u.test(typed.slice(done)));
      // Many things without names, as in "Hai dây cắt nhau", point back to what was told before.
      // If at least two of that noun are known, each gets its own sign; otherwise the words become
      // a single mention.
      const alike =
        areMany && !names[0]
          ? this.things.filter(
              ({ noun, kind, pair, top, foot }) =>
                noun === nounOf(found!) && (pair || top || foot || kind === "way"),
            )
          : [];
      const signs =
        alike.length > 1
          ? alike.map((thing) => this.sign({ thing, end: endOf(found!) }))
          : names.map((name) => this.sign(this.mentionOf(found!, name!)));
      text += typed.slice(text === "" ? 0 : this.read, found.at) + signs.join(" và ");
      this.read = done;
    }
    return text + typed.slice(this.read);
  }
  /**
   * Field initializers run before the constructor's body. findThings is called from there and
   * relies on this and isNext being set.
   */
  private read = 0;
  private isNext = false;

  private mentionOf(found: Told, name: string): Mention {
    const { more, own, names } = found;
    const [noun, end] = [nounOf(found), endOf(found)];
    if (!noun && !end) return { name };
    const thing = this.thingOf(noun, more.trim(), end, own || names ? name : "", own ? names : "");
    // If no thing fits, the mention is only a name, but the word for a top still tells that this
    // point is high up.
    if (!thing && end === "top") this.raised.add(name);
    if (!thing) return { name };
    if (/^(?:giác kế|máy ngắm)$/u.test(found.noun)) thing.isTool = true;
    const mention = { thing, ...(end && { end }) };
    if (name) this.call(mention, name);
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
    const ends = pair.length > 1 ? pair : name.length > 1 ? name : "";
    // "cột đèn … chân cột"
    const isKnown = noun !== "cột" || this.things.some((one) => one.noun === "cột");
    // If a lamp or an aerial was told but no "cột" yet, the word is taken for the post of that
    // one, and the search starts again with its noun.
    const own = isKnown ? undefined : this.things.find((one) => /^(?:đèn|ăng-ten)$/.test(one.noun));
    if (own) return this.thingOf(own.noun, "", end, name, pair);
    const alike = this.things.filter((one) => (noun ? one.noun === noun : !/eye|deck/.test(one.kind)));
    // A thing fits as long as nothing known of it contradicts the mention. After "cột AB", a "cột
    // CD" doesn't fit, because C and D aren't in AB, and so makes a second post, while "đỉnh cột
    // A" fits the first.
    const isFree = (one: Thing) => {
      if (ends && one.pair) return namesIn(ends).every((own) => one.pair!.includes(own));
      const known = [one.top, one.foot].filter(Boolean);
      if (ends) return known.every((own) => ends.includes(own!));
      if (name && one.pair) return one.pair.includes(name);
      if (name && !end) return [one.top, one.foot].every((own) => !own || own === name);
      if (name && end && end !== "inner") return !one[end] || one[end] === name;
      return !(more && one.more && more !== one.more);
    };
    const known = alike.findLast(isFree);
    // Words such as "kia" or "khác" call for a new thing only the first time. Once one is stored
    // with the same words, the mention may go back to a known thing.
    const isOther = /đối diện|kia|khác|nữa|bên cạnh/u.test(more) && alike.every((one) => one.more !== more);
    if (known && !isOther && !this.isNext) {
      // "Tòa nhà đó" is the one of which was spoken last.
      this.things.push(...this.things.splice(this.things.indexOf(known), 1));
      return known;
    }
    // A top or foot without anything that it could belong to opens no new thing, whereas a point
    // in between does.
    if (!noun && end !== "inner") return undefined;
    const thing: Thing = { noun: noun || "nhà", more, kind: kindOf(noun), inner: [] };
    if (ends) thing.pair = ends;
    this.things.push(thing);
    return thing;
  }

  /** "B là chân cột", "cột AB", "khinh khí cầu ở vị trí R" */
  private call({ thing, end }: Mention, name: string): void {
    if (!thing) return;
    // A single letter for a whole post is stored as its foot at first. "đài quan sát O" gives foot
    // O; when H is then told as the foot, O moves up to the top and H takes its place. A single
    // letter for a way doesn't say which end it is, so nothing is stored.
    if (namesIn(name).length > 1) thing.pair = name;
    else if (end === "inner") thing.inner.push(name);
    else if (end) {
      // "đài quan sát O … chân đài là H"
      if (end === "foot" && thing.kind === "post" && thing.foot !== name) thing.top ??= thing.foot;
      thing[end] = name;
    } else if (/air|deck/.test(thing.kind) || thing.noun === "giác kế") thing.top = name;
    else if (thing.kind !== "way") thing.foot ??= name;
  }

  // -------------------------------------------------------------------------------------------------------------
  // Their names

  private endOf(thing: Thing, end: "top" | "foot"): string {
    // A shadow begins where its owner stands, so this end is asked of the owner.
    if (thing.owner && end === "foot") return this.endOf(thing.owner, "foot");
    // "Đỉnh tháp S … H ngay dưới S"
    const isUnder = (one: Thing) =>
      one.kind === "post" && one.foot && (one.top === thing.top || one.inner.includes(thing.top!));
    // If a post with a known foot has this point on it, both share that foot. When S is on a tower
    // that stands on H, something else with top S gets H and no new letter.
    if (end === "foot" && thing.top && /post|eye/.test(thing.kind))
      thing.foot ??= this.things.find(isUnder)?.foot;
    // The first question for an unnamed end takes a letter from free and keeps it, so later
    // questions get the same answer. Asking thus has an effect: do it only after the story has had
    // its chance to name the end.
    thing[end] ??= this.free.shift() ?? "";
    return thing[end];
  }
  /** An eye is only high where somebody tells how high. */
  private pointOf({ thing, end, name }: Mention, isLow = false): string {
    if (name && namesIn(name).length > 1) return isLow ? this.below(name) : name;
    // Without an end, things in the air, decks and eyes that are high or have a top stand for
    // their top, and other things for their foot.
    const point =
      name ??
      (end === "inner"
        ? (thing!.inner[0] ?? "")
        : this.endOf(
            thing!,
            end ??
              (/air|deck/.test(thing!.kind) || (thing!.kind === "eye" && (thing!.isHigh || thing!.top))
                ? "top"
                : "foot"),
          ));
    // isLow serves distances measured along the ground: the top of a post is then replaced by its
    // foot.
    return isLow ? this.below(point) : point;
  }
  /**
   * A mention of ropes told in one phrase stands for several lines, so whatever is told of it
   * holds for each.
   */
  private linesOf(mention: Mention): readonly string[] {
    const ropes = mention.thing?.ropes?.map(([one, two]) => this.pointOf(one) + this.pointOf(two));
    return ropes ?? [this.lineOf(mention)];
  }
  private lineOf({ thing, name }: Mention): string {
    // Nobody knows which one it is.
    this.isLost ||= thing?.kind === "way" && !thing.top && !thing.foot;
    // The foot comes first, which is why a post with foot F and top E is told as "FE = 8 m".
    return name ?? (thing ? this.endOf(thing, "foot") + this.endOf(thing, "top") : "");
  }
  /**
   * Ways are left out, because the foot of a ladder isn't right below its top.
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
    // Gathers the letters that are surely low, then those that are high, so that each pair can be
    // compared with them.
    const low = new Set(
      [...this.ground].flatMap(
        ({ name, thing, end }) => name ?? (end && end !== "inner" && thing?.[end]) ?? [],
      ),
    );
    for (const { foot, kind } of this.things) if (foot && kind !== "way") low.add(foot);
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
      // The tip is the letter that the owner doesn't have. For the shadow BC of a tree AB it is C,
      // and B becomes the tree's foot. Since shadows are settled first, the tree then comes out as
      // A above B.
      if (thing.owner) {
        thing.top =
          [one, two].find((name) => name !== thing.owner!.foot && !thing.owner!.pair?.includes(name)) ?? two;
        thing.owner.foot ??= thing.top === one ? two : one;
        continue;
      }
      // True if the second letter is up. An end already named decides; then a single low letter,
      // then a single high one. Without any hint a way leads up from its first letter, while other
      // things have their first letter on top, so "cột AB" gets foot B.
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
      // Each settled pair helps those after it: the foot of a post can tell which end of a ladder
      // starts there.
      high.add(thing.top);
      if (thing.kind !== "way") low.add(thing.foot);
    }
    // Also reaches ways whose ends were named one at a time, which the loop above skips as they
    // have no pair.
    for (const way of this.things)
      if (way.kind === "way" && way.top && way.foot && low.has(way.top) && !low.has(way.foot))
        [way.top, way.foot] = [way.foot, way.top];
  }

  // -------------------------------------------------------------------------------------------------------------
  // What is told of them

  tell(): string | undefined {
    // Looked up before anything is rewritten, since the words around it may be dropped later.
    const mirror = first(MIRROR, this.text);
    this.mirror = mirror && this.of(mirror.one);
    // "Cọc cao 2 m, cách cột 8 m": the second stands next to its thing when the first is read.
    for (let text = ""; text !== this.text; ) {
      // Rewriting brings signs closer together, so forms can match that had too much in between
      // before. The passes end when one changes nothing; a handler must therefore not return words
      // that it would go on changing for ever.
      text = this.text;
      this.readShadows();
      this.readNames();
      this.readSizes();
    }
    this.readPlaces();
    this.text = this.text
      .split(/(?<=[.;?])/u)
      .map((sentence) => this.readSights(sentence))
      .join("");
    // settle comes before link, which asks for tops and feet, and both come before the facts,
    // whose sentences need the final letters.
    this.settle();
    this.link();
    const facts = this.facts.map((fact) => fact());
    const rest = rewrite(this.text, IS_NEARER, () => "")
      .split(/[.;?]|[()]|,\s+/u)
      .flatMap((piece) => {
        // "Khi giữ ê ke sao cho một cạnh nằm ngang": an angle tells what it is for.
        const isAside = ASKS.test(piece) || (/ê ?ke/u.test(piece) && first(ANGLE, this.typed));
        // A question isn't dropped if it has a number in it, since a fact may be told along with
        // it, as in "Tính BC biết AB = 5 m".
        const isTold = TELLS.test(piece) && !(isAside && !/\d/u.test(piece));
        const said = isTold
          ? this.withNames(piece)
              .replace(/(vẽ [A-Z])([A-Z]) vuông góc với ([A-Z]{2})(?! tại)/gu, "$1$2 vuông góc với $3 tại $2")
              .replace(/([A-Z]) (?:luôn )?cách đều (?:hai )?([A-Z]) và ([A-Z])(?!\p{L})/gu, "$1$2 = $1$3")
              .replace(
                /(?<!\p{L})hai (?=[A-Z] và )|^\s*[A-Z]{1,2} và (?=[A-Z]'? (?:là|nằm) |góc)|^\s*[A-Z] và (?=[A-Z]{2} (?:song|vuông|cắt))/gu,
                "",
              )
              .trim()
          : "";
        // "Hai con chim cùng nhìn thấy con cá tại M nằm giữa B và D"
        const start = first(SOME_NAME, said)?.at ?? 0;
        // Words ahead of the first name are cut off, unless they contain a number or a word such
        // as "điểm" or "tia" that says what is named.
        return isTold ? (SAYS.test(said.slice(0, start)) ? said : said.slice(start)) : [];
      });
    // The facts have run by now. Some of them put further points on the ground, and tellPlaces and
    // tellSides have to see those.
    const told = [...this.tellPlaces(facts), ...facts, ...this.tellSides(), ...rest];
    // Told only if nothing was lost, the story has names and some sentence speaks of the ground.
    // The Set removes repeats, as several forms may have told the same thing.
    return this.isLost ||
      !this.areNamed ||
      !told.some((one) => one.includes("mặt đất")) ||
      told.some((one) => one === "")
      ? undefined
      : `${[...new Set(told)].join(". ")}.`;
  }

  private withNames = (text: string): string =>
    text.replace(/[\uE000-\uF8FF]/gu, (sign) => {
      const mention = this.of(sign);
      const { name, end, thing } = mention;
      const isNamed = thing && (thing.pair || thing.top || thing.foot || thing.inner.length > 0);
      // A thing without any letter is written as its noun. pointOf would invent a letter for
      // something that the story never named.
      if (name !== undefined || !isNamed) return name ?? thing?.noun ?? "";
      return end || !thing.pair ? this.pointOf(mention) : this.lineOf(mention);
    });

  /** "Bóng của cây", "cây có bóng" */
  private readShadows(): void {
    this.text = rewrite(this.text, SHADOW, ({ one, two, three, text }) => {
      // Both word orders link a shadow to what casts it, and the first owner stays. After "bóng
      // của cây" only the shadow's sign is left, so a length told next belongs to the shadow and
      // not to the tree.
      const [shadow, owner] = [this.of(one || three).thing, this.of(two).thing];
      if (shadow?.kind !== "shadow" || !owner || !/post|eye/.test(owner.kind)) return text;
      shadow.owner ??= owner;
      return one ? one : `${two}, ${three}`;
    });
  }

  /** What hangs on the ends of others */
  private link(): void {
    for (const { moved, top, foot } of this.things) {
      if (!moved) continue;
      // A ladder keeps its length while it slides. If the top of AB moves to C and its foot to D,
      // the fact is "CD = AB"; an end that stayed keeps its letter.
      const ends = [moved.top ?? top ?? "", moved.foot ?? foot ?? ""];
      const wall = this.things.find((one) => one.kind === "post" && one.foot);
      if (moved.foot) this.ground.add({ name: moved.foot });
      if (moved.top && wall && !wall.inner.includes(moved.top)) wall.inner.push(moved.top);
      this.facts.push(() => `${ends.join("")} = ${top}${foot}`);
    }
    for (const [person, post] of this.tops) {
      // Person and post get one common top. With the person's own foot cleared, endOf looks for
      // the foot of the post below instead.
      post.top ??= person.top ?? person.foot;
      person.top = this.endOf(post, "top");
      person.foot = undefined;
    }
    // Read from the typed words, because names may be signs in text by now. A line counts only if
    // one of its ends is up; the loop over reaches then puts the other on the ground.
    for (const line of first(HELD_BY, this.typed)?.lines.split(/,? và |, /u) ?? []) {
      if (!namesIn(line).some(this.isUp)) continue;
      this.reaches.push(...namesIn(line));
      this.facts.push(() => `Nối ${line}`);
    }
    const way = this.things.find(({ kind }) => kind === "way");
    // A deck without a letter is taken to be where the first way leads up to.
    for (const deck of this.things) if (deck.kind === "deck" && way) deck.top ??= this.endOf(way, "top");
    for (const [high, low] of this.drops) {
      const [top, foot] = [this.pointOf(high), this.pointOf(low)];
      // The point below completes a post that has this top, or else the two make a nameless post.
      // That one is marked isHigh if its foot isn't known to lie on the ground, as when a point is
      // projected onto a level above it.
      const known = this.things.find(
        (one) => one.kind === "post" && one.top === top && (!one.foot || one.foot === foot),
      );
      if (known) known.foot = foot;
      else this.things.push(newPost({ top, foot, isHigh: !this.listLow().has(foot) }));
    }
    // Who looks at a balloon stands on one side of it.
    const flyer = this.things.find(({ kind, top, foot }) => kind === "air" && top && !foot);
    // Something in the air with no point below it gets an invented one as soon as two ground
    // points are known. tellSides then has an upright line to place them against.
    if (flyer?.top && !this.columnOf(flyer.top) && this.listLow().size > 1)
      this.things.push({ ...flyer, noun: "", kind: "post", foot: this.free.shift() ?? "" });
    for (const name of this.reaches) if (!this.isUp(name)) this.ground.add({ name });
    for (const place of this.stands) if (!this.isUp(this.pointOf(place))) this.ground.add(place);
    for (const [way, wall] of this.leaning) {
      // Where a way touches a wall becomes a point of the wall, so it is told as right above the
      // wall's foot. If only the two letters of the way are known, it is the one that isn't low.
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
      // Light leaves a level mirror as steeply as it arrives. With the eye A above B, the mirror
      // at M and the post's top D above E, this tells "M nằm giữa B và E. góc AMB = góc DME".
      const [here, there] = [eye, seen].map(
        (one) => [this.endOf(one, "top"), this.endOf(one, "foot")] as const,
      );
      this.facts.push(
        () =>
          `${at} nằm giữa ${here![1]} và ${there![1]}. góc ${here![0]}${at}${here![1]} = góc ${there![0]}${at}${there![1]}`,
      );
    }
    const shadow = this.things.find(({ kind, owner }) => kind === "shadow" && owner);
    const light = this.things.find(({ noun }) => noun === "nắng");
    if (!shadow) return;
    // Shadows of two different owners are taken to come from the same sun, so the lines from each
    // top to its tip are parallel.
    const another = this.things.find((one) => one.owner && one.owner !== shadow.owner);
    if (another) {
      const rays = [shadow, another].map((one) => this.endOf(one.owner!, "top") + this.endOf(one, "top"));
      this.facts.push(() => rays.join(" // "));
      return;
    }
    const [tip, top] = [this.endOf(shadow, "top"), this.endOf(shadow.owner!, "top")];
    // Sunlight without letters runs from the tip of the shadow up to the top of its owner. An
    // angle told of "nắng" is then said of that line, which works because the facts run later.
    if (light && !light.pair && !light.foot) [light.foot, light.top] = [tip, top];
    const lamp = this.things.find(({ noun }) => noun === "đèn");
    // A lamp that throws the shadow of something else lies on the line through tip and top. A
    // shadow of the lamp itself gives no such line.
    if (lamp && lamp !== shadow.owner)
      this.facts.push(() => `${tip}, ${top}, ${this.endOf(lamp, "top")} thẳng hàng`);
  }

  /**
   * Gives letters to things. Each handler returns what replaces the matched words: often a sign,
   * so that a size or an angle told next still has its subject, or the same text if the match
   * doesn't fit.
   */
  private readNames(): void {
    this.text = rewrite(this.text, LEVEL_WAY, ({ one, two, three, text }) => {
      const [wall, { name }] = [this.of(two).thing, this.of(three)];
      if (wall?.kind !== "post" || !name) return text;
      wall.inner.push(name);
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
    this.text = rewrite(this.text, CALLED, ({ one, two, three, four, text }) => {
      const pairs = [[one, three], ...(two ? [[two, four]] : [])].map((signs) => signs.map(this.of));
      // In each pair exactly one side must be a bare letter, since two letters or two things name
      // nothing. "Gọi E là đỉnh cột" passes, and E becomes the top of the post.
      if (!pairs.every(([a, b]) => !a!.name !== !b!.name)) return text;
      for (const [a, b] of pairs as [Mention, Mention][]) this.call(a.name ? b : a, (a.name ?? b.name)!);
      if (two) return "";
      const [name, thing] = this.of(one).name ? [one, three] : [three, one];
      // For a shadow the sign of the thing stays and not that of the letter, because a length told
      // next is one of the whole shadow.
      return this.of(thing).thing?.kind === "shadow" ? thing : name;
    });
    this.text = rewrite(this.text, STARTS, ({ one, text }) => {
      const flyer = this.things.find(({ kind }) => kind === "air");
      if (!flyer || !this.of(one).name) return text;
      flyer.foot ??= this.of(one).name;
      this.ground.add(this.of(one));
      return one;
    });
    this.text = rewrite(this.text, ON_DECK, ({ one, two, text }) => {
      const [place, { thing }] = [this.of(one), this.of(two)];
      const name = place.name ?? ((place.end && place.end !== "inner" && place.thing?.[place.end]) || "");
      if (thing?.kind !== "deck" || namesIn(name).length !== 1) return text;
      thing.top = name;
      this.raised.add(name);
      return one;
    });
    this.text = rewrite(this.text, ON_WAY, ({ one, two, text }) => {
      const [{ name = "" }, thing] = [this.of(one), this.postOf(two)];
      if (!thing || namesIn(name).length !== 1) return text;
      const known = namesIn([thing.pair, thing.top, thing.foot, ...thing.inner].join(""));
      // A letter that is already an end must stay out of inner, or it would be told as lying
      // between the ends.
      if (!known.includes(name)) thing.inner.push(name);
      return one;
    });
    this.text = rewrite(this.text, STANDS_AT, ({ one, two, text }) => {
      const [thing, place] = [this.of(one), this.of(two)];
      if (!thing.thing || thing.thing.kind === "shadow" || !place.name || namesIn(place.name).length > 1)
        return text;
      // After a comma or a movement the place may belong to somebody else in the sentence, so the
      // post isn't named by it.
      if (thing.thing.kind === "post" && !thing.end && /,|đến|tới/u.test(text)) return text;
      this.call(thing, place.name);
      if (thing.thing.kind === "eye" && / nằm /u.test(text)) thing.thing.top = place.name;
      return thing.thing.kind === "post" && !thing.end ? one : two;
    });
    this.text = rewrite(this.text, IS_ON_TOP, ({ one, two, text }) => {
      const [person, place] = [this.of(one), this.of(two)];
      if (person.thing?.kind === "eye" && place.name && this.isUp(place.name)) {
        person.thing.top = place.name;
        return `${one}, ${two}`;
      }
      if (person.thing?.kind !== "eye" || place.end !== "top" || place.thing?.kind !== "post") return text;
      // The letter of the top may not be known yet. The two are only noted here and joined in
      // link.
      this.tops.push([person.thing, place.thing]);
      person.thing.isHigh = true;
      return `${one}, ${two}`;
    });
    this.text = rewrite(this.text, SQUARE, ({ one, two, three, four, text }) => {
      const lines = [one, two].filter(Boolean).map(this.of);
      for (const { name, thing } of lines)
        if (namesIn(name ?? "").length === 2) this.stand(name!, this.of(four).name);
        else if (thing && four) thing.foot ??= this.of(four).name;
      // The words stay if a single point or a way without a pair is among the lines, so another
      // pass can try once more is known.
      if (
        lines.some(({ name, thing }) =>
          name ? namesIn(name).length !== 2 : thing?.kind === "way" && !thing.pair,
        )
      )
        return text;
      for (const { thing } of lines) if (thing?.kind === "way") this.stand(thing.pair!, thing.foot);
      for (const name of namesIn(this.of(three).name ?? "")) this.ground.add({ name });
      return two ? `${one} và ${two}` : one;
    });
    this.text = rewrite(this.text, JOINS, ({ one, ends: list, rope: own, text }) => {
      const ends = signsIn(list);
      if (![one, ...ends].every((sign) => this.isPoint(sign))) return text;
      // If the phrase has no rope of its own, the first way about which nothing is known yet is
      // taken to be the one that joins these points.
      const rope = own
        ? this.of(own).thing
        : this.things.find(
            (thing) => thing.kind === "way" && !thing.pair && !thing.top && !thing.foot && !thing.ropes,
          );
      const ropes = ends.map((end) => [this.of(one), this.of(end)] as const);
      for (const [from, to] of ropes) this.facts.push(() => `Nối ${this.pointOf(from)}${this.pointOf(to)}`);
      if (rope) rope.ropes = ropes;
      return `${one} , ${list}`;
    });
    this.text = rewrite(this.text, LEADS, ({ one, ends, rope, text, end }) => {
      const { thing } = this.of(rope);
      const isRope = thing?.kind === "way" && !thing.pair && !thing.ropes;
      if (!isRope || ![one, ...signsIn(ends)].every(this.isPoint)) return text;
      thing.ropes = signsIn(ends).map((other) => [this.of(one), this.of(other)] as const);
      for (const [from, to] of thing.ropes)
        this.facts.push(() => `Nối ${this.pointOf(from)}${this.pointOf(to)}`);
      // If the words go on with the rope's length or slope, only its sign is left, so that the
      // rope and not its last end becomes the subject.
      return IS_OF_ROPE.test(this.text.slice(end)) ? rope : `${rope} , ${ends}`;
    });
    this.text = rewrite(this.text, CROSS, ({ ends, three }) => {
      this.facts.push(() => {
        const lines = [...new Set(signsIn(ends).flatMap((sign) => this.linesOf(this.of(sign))))];
        // A crossing needs exactly two different lines. Repeated mentions of one line count once,
        // and two ropes told in one phrase count as two.
        this.isLost ||= lines.length !== 2;
        return `Hai đoạn thẳng ${lines.join(" và ")} cắt nhau tại ${this.pointOf(this.of(three))}`;
      });
      return "";
    });
    this.text = rewrite(this.text, SLIDES, ({ one, two, size, text }) => {
      const [{ thing, end }, { name = "" }] = [this.of(one), this.of(two)];
      if (thing?.kind !== "way" || !(end === "top" || end === "foot") || namesIn(name).length !== 1)
        return text;
      thing.moved = { ...thing.moved, [end]: name };
      const [was, wall] = [() => this.endOf(thing, end), this.things.find(({ kind }) => kind === "post")];
      if (size) this.facts.push(() => `${was()}${name} = ${size}`);
      if (size && wall && end === "foot")
        this.facts.push(() => {
          // "gần" and "vào" mean towards the wall, so the new place is the nearer one; otherwise
          // the old one is. If the foot slides out from B to D and the wall stands on H, B is told
          // to lie between H and D.
          const [near, far] = /gần|vào/u.test(text) ? [name, was()] : [was(), name];
          return `${near} nằm giữa ${this.endOf(wall, "foot")} và ${far}`;
        });
      return two;
    });
    this.text = rewrite(this.text, PLUMB, ({ one, two, text }) => {
      if (!this.isPoint(one) || !this.isPoint(two)) return text;
      this.drop(two, one);
      this.ground.add(this.of(two));
      return one;
    });
    const eye = this.things.find(({ kind }) => kind === "eye");
    this.text = rewrite(this.text, WALKED, ({ one, text }) => {
      const { name = "" } = this.of(one);
      // Only in a story with a mirror is the place to which somebody walks taken for where the eye
      // stands.
      if (!eye || eye.foot || !this.text.includes("gương") || namesIn(name).length !== 1) return text;
      eye.foot = name;
      return one;
    });
    this.text = rewrite(this.text, HEIGHT_OF, ({ one, two, text }) => {
      const { name = "" } = this.of(one);
      if (namesIn(name).length !== 2) return text;
      const owner = this.of(two).thing;
      // A height becomes the pair of its owner only if the letters known so far are part of it.
      // Otherwise it makes an upright line of its own.
      const isOwn =
        !!owner &&
        /post|eye/.test(owner.kind) &&
        !owner.pair &&
        [owner.top, owner.foot].every((end) => !end || name.includes(end));
      if (isOwn) owner.pair = name;
      else this.stand(name);
      return "";
    });
  }

  private stand(pair: string, foot?: string): void {
    // Letters are compared in either order. If the first thing that has them is a post, at most
    // its foot is filled in; otherwise a new post is added.
    const known = this.things.find(
      (one) => one.pair && namesIn(pair).every((name) => one.pair!.includes(name)),
    );
    if (known?.kind === "post") known.foot ??= foot;
    else this.things.push(newPost({ pair, foot }));
  }

  private isPoint = (sign: string): boolean => {
    const { name, thing, end } = this.of(sign);
    // A way or a shadow is a line unless one of its ends is meant. Other things count as the point
    // where they are.
    return name ? namesIn(name).length === 1 : end !== undefined || !/way|shadow/.test(thing?.kind ?? "");
  };
  /** "cột AB", or AB where such a one was told */
  private postOf(sign: string): Thing | undefined {
    const { name = "", thing, end } = this.of(sign);
    const isIt = (one: Thing) =>
      namesIn(name).length === 2 &&
      namesIn(name).every((own) => (one.pair ?? `${one.top}${one.foot}`).includes(own));
    const known = end ? undefined : (thing ?? this.things.find(isIt));
    return known?.kind === "post" ? known : undefined;
  }

  /**
   * Runs once, when the repeated passes are over. The letters of the points may still be open, so
   * most sentences are made inside facts and not here.
   */
  private readPlaces(): void {
    const { isPoint } = this;
    this.text = rewrite(this.text, STANDS, ({ one, text }) => {
      if (!this.isPoint(one)) return text;
      this.stands.push(this.of(one));
      return one;
    });
    this.text = rewrite(this.text, RAY, ({ one, two: then, three, four, light, text }) => {
      if (light && this.of(light).thing?.noun !== "nắng") return text;
      this.ground.add(this.of(three));
      const two = then || four;
      // With a second point, passed or started from, the ray is told as three points in line: a
      // ray past A and C that lands at O gives "O, C, A thẳng hàng". With just one point, the
      // light itself gets these two ends.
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
    // Taken out so that these words don't stand between signs. tellSides looks them up in the
    // typed story instead.
    this.text = rewrite(this.text, SIDES, () => "");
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
      const isLine = way.thing ? way.thing.kind === "way" && !way.end : way.name?.length === 2;
      if (!point.name || !isPoint(one) || !isLine || way.name?.includes(point.name)) return text;
      this.facts.push(() => `${point.name} thuộc đoạn ${this.lineOf(way)}`);
      return one;
    });
    this.text = rewrite(this.text, DROPPED, ({ one, two, three, four, text }) => {
      if (!isPoint(two) || !this.of(one).name) return text;
      const ends = namesIn(this.of(four).name ?? "");
      // A foot on some line counts as a ground point only if both ends of the line can lie there
      // too: neither may be up or be part of a thing's pair.
      if (
        four &&
        (ends.length !== 2 ||
          ends.some((end) => this.isUp(end) || this.things.some(({ pair }) => pair?.includes(end))))
      )
        return text;
      for (const name of ends) this.ground.add({ name });
      this.drop(one, two);
      // When the level goes through another point, the foot is as high as that point, so it isn't
      // put on the ground.
      if (three) this.facts.push(() => `${this.of(one).name}${this.pointOf(this.of(three))} nằm ngang`);
      else this.ground.add(this.of(one));
      return one;
    });
    this.text = rewrite(this.text, BELOW, ({ one, two, side, text }) => {
      const flyer = this.things.find(({ kind }) => kind === "air");
      // Words like "dưới nó" have no sign of their own, so one is made here for the top of the
      // first thing in the air.
      const other = two || (flyer ? this.sign({ thing: flyer, end: "top" }) : "");
      if (!other || !isPoint(one) || !isPoint(other)) return text;
      const [low, high] = side === "trên" ? [other, one] : [one, other];
      this.drop(low, high);
      this.ground.add(this.of(low));
      return one;
    });
    this.text = rewrite(this.text, AMID, ({ one, two, three, text }) => {
      if (![one, two, three].every(isPoint) || !this.of(one).name) return text;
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
    this.text = rewrite(this.text, HIGHER, ({ one, two, side, text }) => {
      if (!two) return "";
      if (!isPoint(one) || !isPoint(two)) return text;
      const [high, low] = side === "cao" ? [one, two] : [two, one];
      this.facts.push(() => `${this.pointOf(this.of(high))} nằm phía trên ${this.pointOf(this.of(low))}`);
      return "";
    });
    this.text = rewrite(this.text, ALL_IN_ROW, ({ one }) => one);
    this.text = rewrite(this.text, IN_ROW, ({ one, two, three, order, level, text }) => {
      if (![one, two, three].every(isPoint)) return text;
      if (level) this.ground.add(this.of(three));
      this.facts.push(() => {
        const names = [one, two, three].map((sign) => this.pointOf(this.of(sign)));
        // Whether the row lies on the ground can be judged only once all posts are settled. If one
        // of the three is low and none is up, the line through them is the ground, and all three
        // are put there.
        const isLevel = names.some((name) => this.listLow().has(name)) && !names.some(this.isUp);
        if (isLevel) for (const name of names) this.ground.add({ name });
        return order ? `${names[1]} nằm giữa ${names[0]} và ${names[2]}` : `${names.join(", ")} thẳng hàng`;
      });
      return "";
    });
    this.text = rewrite(this.text, IN_ROW_WITH, ({ one, two, three, text }) => {
      const places = [one, two, three].filter(Boolean);
      if (!places.every(isPoint)) return text;
      this.facts.push(() => {
        const names = places.map((sign) => this.pointOf(this.of(sign)));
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
      // The top of the lower post and the foot of the upper one are a single point. For a building
      // AB and an aerial BC it is B, and isHigh keeps that foot from being told as lying on the
      // ground.
      if (shared) [under.top, upper.foot] = [shared, shared];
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
      const ways = places.map((sign) => this.of(sign)).map(({ name, thing }) => name ?? thing?.pair ?? "");
      if (ways.every((way) => namesIn(way).length === 2)) {
        // Whole lines that reach the ground touch it with one end. link finds out which by asking
        // isUp of each letter.
        this.reaches.push(...ways.flatMap(namesIn));
        return ends;
      }
      // Takes only the points after the last entry that is no point, and leaves out tops and
      // raised letters, which can't lie on the ground.
      const points = places
        .slice(places.findLastIndex((place) => !isPoint(place)) + 1)
        .filter((place) => this.of(place).end !== "top" && !this.raised.has(this.of(place).name ?? ""));
      if (points.length === 0) return text;
      for (const place of points)
        if (this.of(place).name || this.of(place).end) this.ground.add(this.of(place));
      return ends;
    });
    // "Vẽ CH vuông góc với AB tại H", where A and B stand on the ground
    this.text = rewrite(this.text, ON_GROUND_LINE, ({ one, two, three, text }) => {
      const [{ name = "" }, line] = [this.of(one), namesIn(this.of(two).name ?? "")];
      const isLow = (end: string) => [...this.ground].some((place) => place.name === end);
      if (namesIn(name).length !== 2 || line.length !== 2 || !line.every(isLow)) return text;
      // Everything is drawn in one upright plane, so a line square to one that lies on the ground
      // stands upright.
      this.stand(name, this.of(three).name);
      return "";
    });
  }
  private mirror?: Mention;
  private readonly stands: Mention[] = [];
  private readonly reaches: string[] = [];
  private readonly tops: [Thing, Thing][] = [];
  private readonly leaning: [Mention, Thing][] = [];

  /** One point right above the other */
  private drop(low: string, high: string): void {
    const [foot, top] = [this.of(low), this.of(high)];
    if (top.name) this.raised.add(top.name);
    // A post that has this top but no foot gets the letter at once. Otherwise the pair waits for
    // link, when the ends have been settled.
    const column = top.thing?.kind === "post" ? top.thing : undefined;
    if (column && !column.foot && foot.name) column.foot = foot.name;
    else this.drops.push([top, foot]);
  }
  private readonly drops: [Mention, Mention][] = [];

  private readSizes(): void {
    // Queues the size until the letters are known and hands the sign back as the replacement. Each
    // rope behind the mention gets its own sentence.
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
        // Both forms are turned into one size for each thing, which the forms below can read: "A
        // và B cao lần lượt 3 m và 6 m" becomes "A cao 3 m, B cao 6 m, A và B". The pair at the
        // end stays for what is told of both next. ALIKE has just one size, which is used twice.
        const more = (rest as { more?: string }).more || size;
        return `${one} ${how} ${size}, ${two} ${how} ${more}, ${one} và ${two}`;
      });
    this.text = rewrite(this.text, ANGLE, ({ names, turn }) => {
      this.facts.push(() => `góc ${names} = ${degrees(turn)}`);
      return "";
    });
    this.text = rewrite(this.text, OVER_LEVEL, ({ one, two, size }) => {
      const [high, own] = [this.of(one), this.of(two).name];
      // If the height has letters of its own, they are an upright line, and the size is told of
      // that line.
      if (own) this.stand(own);
      if (high.thing?.kind === "eye") high.thing.isHigh = true;
      if (high.name) this.raised.add(high.name);
      this.facts.push(() => (own ? `${own} = ${size}` : this.height(this.pointOf(high), size)));
      return one;
    });
    this.text = rewrite(this.text, IS_HIGH, ({ one, size }) => {
      const { name, thing, end } = this.of(one);
      if (thing?.kind === "way" && !end) {
        this.facts.push(() => this.height(this.endOf(thing, "top"), size));
        return one;
      }
      if (thing?.kind === "eye") thing.isHigh = true;
      if ((name && namesIn(name).length === 1) || end || /air|deck/.test(thing?.kind ?? "")) {
        // The foot of a thing isn't raised by a height: in "chân cột là B, cao 3 m" the size is
        // that of the post above B.
        if (name && !this.things.some((own) => own.foot === name)) this.raised.add(name);
        this.facts.push(() => this.height(this.pointOf(this.of(one)), size));
        return one;
      }
      if (name) this.stand(name);
      return line(one, size);
    });
    this.text = rewrite(this.text, IS_LONG, ({ one, size, text }) => {
      const { name, thing, end } = this.of(one);
      return end || (name && namesIn(name).length !== 2) || (thing && !/way|shadow|post/.test(thing.kind))
        ? text
        : line(one, size);
    });
    this.text = rewrite(this.text, SLOPE, ({ one, turn, text }) => {
      // "Thanh WU có đầu W ở trên mặt đất và nghiêng 70°"
      const { name = "" } = this.of(one);
      const isLine = (other: Mention) => {
        const ends = namesIn(other.name ?? other.thing?.pair ?? "");
        return ends.length === 2 && ends.includes(name) && other.thing?.kind !== "post";
      };
      // For a single letter the last line that contains it is meant. In "Thanh WU có đầu W ở trên
      // mặt đất và nghiêng 70°" the angle goes to WU and not to W.
      const mention =
        (namesIn(name).length === 1 && !text.startsWith("góc") && this.mentions.findLast(isLine)) ||
        this.of(one);
      if (mention.name && namesIn(mention.name).length !== 2) return text;
      if (name && first(ON_LEVEL, text)?.at === 0) this.ground.add({ name });
      if (mention.thing && mention.end) return text;
      // "Cây bị gió thổi nghiêng, tạo với mặt đất góc 70°"
      if (mention.thing?.kind === "post") mention.thing.kind = "way";
      this.facts.push(() =>
        this.linesOf(mention)
          .map((one) => this.slope(one, turn))
          .join(". "),
      );
      return one;
    });
    this.text = rewrite(this.text, AWAY, ({ one, two, three, size, text }) => {
      // "đầu C nằm trên mặt đất, cách gốc cây 3 m"
      if (first(ON_LEVEL, text)?.at === 0)
        for (const sign of text.includes("nhau") ? [one, two] : [one])
          if (this.of(sign).name) this.ground.add(this.of(sign));
      const [here, there] = [this.of(one), this.of(two)];
      const own = this.of(three).name;
      // Remembers from where the last distance was measured, so that a walk told later has a
      // starting point.
      this.place = () => this.pointOf(here, true);
      this.facts.push(() => {
        const [from, to] = [this.pointOf(here, true), this.pointOf(there, true)];
        // "A cách mặt đất 2,5 m và cách tòa nhà 8 m": not as far from its foot
        const isAfloat = this.raised.has(from) && !this.columnOf(from) && there.thing?.kind === "post";
        // The distance from something that hovers to a building isn't one between two ground
        // points. Unless the line has its own letters, the story is given up.
        this.isLost ||= !own && isAfloat;
        this.isLost ||= !own && from === to && this.pointOf(here) === this.pointOf(there);
        // Two points above the same foot are an upright distance apart, so the points themselves
        // are used. Otherwise the distance is told between their places on the ground.
        return `${own || (from === to ? this.pointOf(here) + this.pointOf(there) : from + to)} = ${size}`;
      });
      return text.includes("cách nhau") ? `${one} và ${two}` : one;
    });
    const flyer = this.things.find(({ kind }) => kind === "air");
    this.text = rewrite(this.text, FLEW, ({ size, text }) =>
      flyer ? line(this.sign({ thing: flyer }), size) : text,
    );
    this.text = rewrite(this.text, WALKS, ({ one, size }) => {
      // place is taken now, as further reading may replace it. start is looked up when the fact
      // runs, because readSights sets it only later.
      const { place } = this;
      this.ground.add(this.of(one));
      this.facts.push(() => {
        const from = place?.() ?? (this.start ? this.pointOf(this.start, true) : "");
        this.isLost ||= from === "";
        return `${from}${this.pointOf(this.of(one))} = ${size}`;
      });
      return one;
    });
  }

  private height(point: string, size: string): string {
    // "chân cột là B và D, cao lần lượt 3 m và 6 m"
    const column = this.columnOf(point);
    // The letter may be a foot, in which case the height is the length of the post that stands
    // there.
    const own = column ? undefined : this.things.find((one) => one.kind === "post" && one.foot === point);
    if (own?.top) return `${own.top}${point} = ${size}`;
    // For the top of a column the height is the column's length: K with J right below it gives "KJ
    // = 3 km". A point without a column, or part of the way up one, is told by its distance from
    // the ground.
    return column && column.top === point
      ? `${point}${this.endOf(column, "foot")} = ${size}`
      : `${point} cách mặt đất ${size}. ${point} nằm phía trên mặt đất`;
  }

  private isUp = (point: string): boolean =>
    this.raised.has(point) ||
    this.things.some(({ kind, top, inner }) => kind !== "way" && (top === point || inner.includes(point)));

  /** The second end is the upper one, unless it lies on the ground. */
  private slope(line: string, turn: string): string {
    const [one = "", two = ""] = namesIn(line);
    const isLow = (name: string) => this.listLow().has(name);
    // Of the rope SV with V on the ground, V is low and S is high. If both or neither are known to
    // be low, the first letter is taken as the lower end.
    const [low, high] = isLow(two) && !isLow(one) ? [two, one] : [one, two];
    const other = this.leansTo ? [...this.listLow()].find((name) => !line.includes(name)) : undefined;
    // What leans towards something makes its angle on that side, so the angle is told with another
    // ground point in place of the ground.
    if (other) return `Nối ${line}. góc ${high}${low}${other} = ${degrees(turn)}`;
    return `Nối ${line}. ${line} tạo với mặt đất góc ${degrees(turn)}. ${high} nằm phía trên ${low}`;
  }

  /** "Từ A nhìn thấy đỉnh B và chân C với góc nâng lần lượt là 50° và 40°" */
  private readSights(sentence: string): string {
    if (!HAS_SIGHT.test(sentence)) return sentence;
    const eye = this.things.find(({ kind }) => kind === "eye");
    const flyer = this.things.find(({ kind }) => kind === "air");
    // mode tells whether signs are now places to look from or things looked at, and isNew that the
    // next sign begins a new list. turns gathers angles until something else follows them.
    let [mode, steep, isNew] = ["", "", true];
    const turns: string[] = [];
    const tell = () => {
      if (turns.length === 0) return true;
      const seer = eye ?? flyer;
      // An eye that is high or has a top is itself the point to look from, ahead of a place that
      // was told.
      const isTold = this.from.length > 0 && !(eye?.isHigh || eye?.top);
      const from = isTold ? this.from : seer ? [{ thing: seer }] : [];
      const post = this.things.find(({ kind, top, pair }) => kind === "post" && (top ?? pair));
      const seen = post ? [{ thing: post, end: "top" as const }] : flyer ? [{ thing: flyer }] : [];
      const to = this.to.length > 0 ? this.to : seen;
      const count = Math.max(from.length, to.length);
      // A single angle may serve all pairs, but several must be as many as the pairs. Looking from
      // A at B and C with 50° and 40° gives AB with 50° and AC with 40°.
      if (from.length === 0 || to.length === 0 || (turns.length !== count && turns.length > 1)) return false;
      // Copied, because turns is emptied below, long before the facts run.
      const [own, isDown] = [[...turns], /hạ|vẽ|xuống/u.test(steep)];
      for (let i = 0; i < count; i += 1) {
        const [eyes, seen] = [from[i] ?? from[0]!, to[i] ?? to[0]!];
        this.facts.push(() => {
          const isTall = eyes.thing?.kind === "post" && !eyes.end;
          const [here, there] = [this.pointOf(isTall ? { ...eyes, end: "top" } : eyes), this.pointOf(seen)];
          if (!this.isUp(here)) this.ground.add({ name: here });
          if (!this.isUp(there)) this.ground.add({ name: there });
          // The kind of angle tells who is higher: with "góc hạ" it is the one who looks. If no
          // kind was told, what is seen is above unless it is known to be on the ground.
          const isAbove = steep ? !isDown : !this.listLow().has(there);
          const [low, high] = isAbove ? [here, there] : [there, here];
          return `Nối ${here}${there}. ${here}${there} tạo với mặt đất góc ${degrees(own[i] ?? own[0]!)}. ${high} nằm phía trên ${low}`;
        });
      }
      turns.length = 0;
      return true;
    };
    let isThere = false;
    let isTold = true;
    let subject: Mention | undefined;
    let isOfTwo = false;
    let end = 0;
    for (const found of all(SIGHTS, sentence)) {
      const isMore = /^\s*(?:,|và|,? và)\s*$/u.test(sentence.slice(end, found.at));
      const isDone = !found.turn && turns.length > 0;
      // Anything but another angle closes the group. An angle after it then belongs to the next
      // sight and not to this one.
      if (isDone) isTold &&= tell();
      // "thấy một ca nô tại B"
      // "thấy một ca nô tại B với góc hạ 45° và một ca nô khác tại C"
      const isSeen = isNew || (isDone && /^,? và \p{L}/u.test(sentence.slice(end, found.at)));
      if (found.from)
        [mode, isNew] = mode === "to" && isSeen && found.from === "tại" ? [mode, true] : ["from", true];
      else if (found.sees) {
        // "A nhìn nó dưới góc 45°, B dưới góc 60°"
        if (subject && mode === "" && found.sees !== "đến")
          [this.from, this.to, isOfTwo] = [[subject], [], true];
        // "tiến đến điểm H thì nhìn thấy"
        if (isThere && !isNew && found.sees !== "đến") this.from = this.to;
        isThere = found.sees === "đến";
        [mode, isNew] = ["to", true];
      } else if (found.steep) steep = found.text;
      else if (found.turn) turns.push(found.turn);
      else if (mode === "") subject = this.isPoint(found.one) ? this.of(found.one) : undefined;
      else if (isDone && isOfTwo && this.to.length === 0) this.from = [this.of(found.one)];
      else if (mode !== "" && (isNew || isMore)) {
        const isSelf = mode === "from" && !isNew && this.of(found.one).thing?.kind === "eye";
        if (isSelf) continue;
        const list = mode === "from" ? "from" : "to";
        // A sign joined by a comma or "và" extends the list; after a new verb or a finished group
        // it starts a fresh one.
        this[list] = isNew || isDone ? [this.of(found.one)] : [...this[list], this.of(found.one)];
        if (mode === "from") this.start ??= this.of(found.one);
        isNew = false;
      }
      end = found.end;
    }
    isTold &&= tell();
    const [one, two] = this.to;
    if (
      eye &&
      one &&
      two &&
      [one, two].every(({ name }) => namesIn(name ?? "A").length === 1) &&
      SQUARE_SIGHT.test(sentence)
    ) {
      // A set square held at the eye puts the two lines of sight at a right angle, so the eye is
      // its vertex.
      this.facts.push(
        () => `góc ${this.pointOf(one)}${this.pointOf({ thing: eye })}${this.pointOf(two)} = 90°`,
      );
      return "";
    }
    // Angles that were told are cut out, or they would turn up again among the leftovers. If some
    // group couldn't be told, the sentence stays as it was.
    return isTold
      ? sentence
          .replace(/(?:góc (?:nâng|hạ|vẽ)[^.;\d]{0,30})?\d+(?:[.,]\d+)?\s?(?:°|độ)(?:\s?\d+['′])?/gu, "")
          .replace(/(?<!vuông )góc(?! vuông| [A-Z])/gu, "")
      : sentence;
  }

  // -------------------------------------------------------------------------------------------------------------
  // Where they are

  private listLow(): ReadonlySet<string> {
    // Made anew at each call, because things and ground keep growing until the last fact has run.
    const feet = this.things
      .filter(({ kind, isHigh }) => kind === "post" && !isHigh)
      .flatMap(({ foot }) => foot ?? []);
    return new Set([...feet, ...[...this.ground].map((one) => this.pointOf(one))]);
  }

  private tellPlaces(facts: readonly string[]): readonly string[] {
    const told: string[] = [];
    for (const { kind, top, foot, inner, noun, owner, isHigh } of this.things) {
      if (kind === "shadow" && top && owner) told.push(`${top} thuộc mặt đất`);
      // Ladders, slopes, boards and the like start on the ground unless their foot was raised.
      // Ropes aren't among these nouns, so their lower end has to be told.
      if (kind === "way" && foot && /thang|dốc|ván|máng|trượt|cây|cột/.test(noun) && !this.raised.has(foot))
        told.push(`${foot} thuộc mặt đất`);
      if (kind !== "post" && kind !== "eye") continue;
      const points = [...new Set([top, ...inner, foot].flatMap((name) => name ?? []))];
      const isOn = (one: Thing) =>
        one.kind === "post" && one.foot !== foot && (one.top === foot || one.inner.includes(foot!));
      if (foot && !(kind === "post" && isHigh) && !this.things.some(isOn)) told.push(`${foot} thuộc mặt đất`);
      // "Từ cửa sổ B … gặp tường tại H"
      for (const [i, name] of points.entries())
        if (!foot && i > 0 && kind === "post") told.push(`${points[i - 1]}${name} thẳng đứng`);
      for (const name of points)
        if (foot && name !== foot) told.push(`${name}${foot} thẳng đứng`, `${name} nằm phía trên ${foot}`);
      // Nobody tells how high a wall is.
      const [leaning] = inner;
      // Both orders of letters are tried, because lineOf puts the foot first and height puts the
      // top first.
      const isSized = facts.some(
        (fact) => fact.startsWith(`${top}${foot} =`) || fact.startsWith(`${foot}${top} =`),
      );
      // The wall is made a quarter higher than where the ladder touches it. With top T, foot B and
      // the ladder at A this tells "TB = 1,25AB", which keeps A between the two.
      if (noun === "tường" && leaning && top && foot && leaning !== top && !isSized)
        told.push(`${top}${foot} = 1,25${leaning}${foot}`);
      for (const name of inner)
        if (top && foot && name !== top) told.push(`${name} nằm giữa ${top} và ${foot}`);
    }
    for (const one of this.ground) told.push(`${this.pointOf(one)} thuộc mặt đất`);
    return told;
  }

  /** Who watches a tower stands on one side of it, unless something else is told. */
  private tellSides(): readonly string[] {
    const near = first(NEARER, this.typed)?.name;
    const posts = this.things.filter(({ kind, top, foot }) => kind === "post" && top && foot);
    // If the story tells of two sides, the feet of eyes aren't left out below, because they may be
    // the very points that have to be placed.
    const standing = BOTH_SIDES.test(this.typed) ? /post/ : /post|eye/;
    const feet = this.things.flatMap(({ kind, foot }) => (standing.test(kind) ? (foot ?? []) : []));
    const [one, two, ...more] = [...this.listLow()].filter((name) => !feet.includes(name));
    const [post, another] = posts;
    const isTriangle = all(ANGLE, this.typed).some(
      ({ names }) => one && two && names.includes(one) && names.includes(two),
    );
    // Sides are told only with a single complete post and at least two ground points beside it,
    // and only if no angle through both and no "giữa" has fixed their order already.
    if (!post || another || !one || !two || isTriangle || IS_BETWEEN.test(this.typed)) return [];
    if (more.length > 0 && SAME_SIDE.test(this.typed))
      return [two, ...more].map(
        (other) => `${one} và ${other} nằm cùng phía đối với ${post.top}${post.foot}`,
      );
    if (more.length > 0) return [];
    // "gần … hơn" puts the nearer point between the foot of the post and the other one.
    if (near === one || near === two) return [`${near} nằm giữa ${post.foot} và ${near === one ? two : one}`];
    const side = BOTH_SIDES.test(this.typed) ? "khác" : "cùng";
    return [`${one} và ${two} nằm ${side} phía đối với ${post.top}${post.foot}`];
  }
}

/** "15°30'" → "15,5°" */
const degrees = (turn: string): string => sayDegrees(degreesOf(turn));
