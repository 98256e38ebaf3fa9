/** The words of Vietnamese stories, for `scene.ts`. */
import { NAME_END } from "../../text/labels";
import { all, first, named, type Phrase, phrase } from "../../text/phrase";
import { applyRepairs, type Repair, repair } from "../../text/repair";
import { Scene, type StoryWords } from "./scene";

/**
 * Already grouped, so a form can put it straight after another word. UPRIGHT below is not.
 */
export const GROUND =
  "(?:mặt (?:đất|sân|sàn|nước(?: biển)?|đường|phẳng nằm ngang)|bờ(?: sông)?|sàn(?: nhà)?|sân)";
/**
 * A bare alternation: every use has to wrap it, as `(?:${UPRIGHT})` or through `named`, or the
 * words around it would bind to the first and last choices alone.
 */
export const UPRIGHT =
  "cột(?: (?:đèn|cờ|điện|mốc|nhà))?|cây(?: (?:cột|cọc|thông|cau|dừa|tre|sào|bàng|cổ thụ))?|cọc(?: tiêu)?|(?:toà|tòa|ngôi|căn) (?:nhà|tháp)|(?:ngọn |cái |toà |tòa )?(?:tháp|hải đăng)|(?:bức )?tường|ống khói|đài quan sát|cái sào";

/**
 * `Name` and `as const` keep the result a literal type instead of a plain string. The two capitals
 * are the ends of one line, captured together, as in "AB".
 */
const PAIR = <Name extends string>(name: Name) => `${named(name, "[A-Z]{2}")}${NAME_END}` as const;
const X = `${named("x", "[A-Z]")}${NAME_END}` as const;
const Y = `${named("y", "[A-Z]")}${NAME_END}` as const;
/**
 * Takes "1,6 m", "250 cm" and "3 km". The lookahead refuses an m with another letter after it, so
 * "4 mét" only counts once PLAIN_WORDS has made it "4 m".
 */
const LENGTH = "\\d+(?:[.,]\\d+)?~(?:[ck]?m)(?!\\p{L})";
const SIZE = named("size", LENGTH);
/**
 * Shares the group name `size` with SIZE, so only the form that matched tells whether `size` is a
 * length or an angle; one branch of a form should not hold both.
 */
const ANGLE = named("size", "\\d+(?:[.,]\\d+)?~°");
/** Some small words; none of them begins another statement. */
const words = (most: number): string =>
  `(?:(?!(?:cách|là|và|với|đến|từ|thì|dưới|trên)(?!\\p{L}))\\p{Ll}+ ){0,${most}}`;
/**
 * Every part is optional and brings its own leading space, so this may match nothing and the form
 * goes on with a space before the number. "cách nhau một khoảng là 5 m" uses up all three parts.
 */
const ABOUT = "(?: một)?(?: khoảng| đoạn| quãng)?(?: (?:là|bằng|khoảng|dài))?";
/**
 * Fails at every position. Forms that begin with it match nothing, while the empty groups after it
 * still give them their group names.
 */
const NEVER = "(?!)";

/**
 * "dây" may take up to two more words before the name, but not "là", which would start a statement
 * about it.
 */
const SLOPING = phrase`(?:thang|cáp|dây(?: (?!là)\p{Ll}+){0,2}|dốc|ván|cầu trượt|đường(?: bay)?) ${PAIR("line")}`;
/**
 * The name may come after the foot or before it. `words` stops at "và", so in "chân tháp và đỉnh
 * B" B is not taken for a foot. This form also serves in `onGround`: a foot is a place on the
 * ground too.
 */
const FOOT = phrase`(?<!\p{L})(?:[Cc]hân|[Gg]ốc) ${words(4)}${X}|(?<!\p{L})${X} là (?:chân|gốc)(?!\p{L})`;

/**
 * Stricter than FOOT: the thing has to stand right before the letter and is captured, so that a
 * foot can be matched to the top of the same thing.
 */
const FOOT_OF = phrase`(?<!\p{L})(?:[Cc]hân|[Gg]ốc) (?:của )?${named("thing", UPRIGHT)} ${X}`;

/**
 * A replacement function gets the match and the whole text; returning `text` leaves the passage as
 * it was. In the first repair only "cao 1,6 m" is replaced: B and A are read in a lookahead, so
 * "đứng tại B, mắt ở A" stays for `eyes` to find.
 */
const PLAIN_WORDS: readonly Repair[] = [
  repair(
    "người cao 1,6 m đứng tại B, mắt ở A → người AB = 1,6 m đứng tại B, mắt ở A",
    phrase`(?<=người |bạn )(?:có tầm mắt )?cao ${SIZE}(?= đứng (?:tại|ở) (?:điểm )?${X}~,?~(?:và )?mắt ${words(2)}(?:(?:tại|ở) )?(?:điểm )?${Y})`,
    ({ size, x, y }) => `${y}${x} = ${size}`,
  ),
  repair("4 mét → 4 m", phrase`(?<=\d~)mét(?!\p{L})`, "m"),
  repair("tại điểm C → tại C", phrase`(?<!\p{L})(?:điểm|vị trí) (?=[A-Z]${NAME_END})`, ""),
  repair(
    "chân tháp B … đỉnh tháp A → chân tháp B … đỉnh A của tháp AB",
    phrase`(?<!\p{L})${named("end", "[Đđ]ỉnh|[Nn]óc")} (?:của )?${named("thing", UPRIGHT)} ${X}`,
    ({ end, thing, x, text }, whole) => {
      // Things are compared word for word: "chân tháp B" gives B for "đỉnh tháp A", but a foot of
      // "ngọn tháp" would not.
      const foot = all(FOOT_OF, whole).find((other) => other.thing === thing)?.x;
      // Without a foot there is no line to name, and if AB or BA is written anywhere, even inside
      // a longer name such as ABC, none is added.
      const isNamed = !foot || whole.includes(x + foot) || whole.includes(foot + x);
      // With x = A and foot = B this writes "đỉnh A của tháp AB", whose "tháp AB" the `stands`
      // form can read.
      return isNamed ? text : `${end} ${x} của ${thing} ${x}${foot}`;
    },
  ),
  repair(
    "thang AB … trung điểm của thang → thang AB … trung điểm của AB",
    phrase`(?<=trung điểm (?:của )?)(?:cái |chiếc )?thang(?! [A-Z])`,
    ({ text }, whole) => first(SLOPING, whole)?.line ?? text,
  ),
  repair(
    "thang AB cao 4 m → thang AB = 4 m",
    phrase`${PAIR("line")}(?: thẳng đứng)?~,?~(?:có )?(?:chiều |độ )?(?:cao|dài|rộng|sâu)${ABOUT} ${SIZE}`,
    ({ line, size }) => `${line} = ${size}`,
  ),
];

/**
 * The group names are how a form hands over what it found: `line` for two ends, `x` and `y` for
 * points, `size` for a measure. Branches of one form repeat the same name, so a new branch must
 * capture under it as well.
 */
const WORDS: StoryWords = {
  stands: phrase`(?<!\p{L})(?:${UPRIGHT})(?: (?:thẳng đứng|dựng đứng|đứng|cao))? ${PAIR("line")}|(?<![A-Z])${PAIR("line")}(?: (?:được|mọc|dựng|cắm|đặt|đứng|và|là|cùng|đều|xây)){0,5} (?:thẳng đứng|(?:vuông góc|⊥)(?: với| xuống)? ${GROUND})|[Cc]hiều cao ${PAIR("line")}(?= của)|độ cao ${PAIR("line")}|(?:người|bạn|anh|chị|bác)(?: \p{Lu}\p{Ll}+)? cao ${PAIR("line")}`,
  twoStand: phrase`(?<!\p{L})(?:${UPRIGHT}) ${PAIR("one")} và ${PAIR("two")}`,
  leans: phrase`${PAIR("line")}[^.;A-Z]{0,40} (?:dựa|tựa|bắc) (?:vào|lên)[^.;A-Z]{0,20} tường`,
  wallFoot: phrase`chân (?:bức )?tường(?: là)? ${X}`,
  foot: FOOT,
  top: phrase`(?<!\p{L}|[Bb]an )(?:[Đđ]ỉnh|[Nn]gọn|[Nn]óc|[Đđ]ầu|[Mm]ắt) ${words(4)}${X}|(?<!\p{L})${X} là (?:đỉnh|ngọn|nóc)(?!\p{L})`,
  onSlope: phrase`${X} (?:nằm )?trên (?:cái |chiếc )?thang(?! [A-Z])`,
  onGround: [
    FOOT,
    phrase`(?:chạm (?:đất|${GROUND})|(?:trên|ở|cập|xuống) (?:đất|${GROUND})(?: (?:bên kia|phẳng))?) (?:(?:tại|ở) )?${X}`,
    phrase`(?:đất|${GROUND}) (?:tại|ở) [A-Z] và ${X}`,
    phrase`${X} (?:nằm )?(?:trên|ở|dưới) ${GROUND}`,
    phrase`[Tt]rên ${GROUND}[^.;A-Z]{0,24} (?:từ|tại|ở)(?: một)? ${X}`,
    phrase`(?:thuyền|tàu|xe|người|đứng) ${words(2)}${X}`,
    phrase`(?:thuyền|tàu|xe) [A-Z] và ${X}`,
  ],
  shadow: phrase`(?<!\p{L})[Bb]óng(?:(?:(?! bóng )[^.;]){0,50}? (?:là|dài))? (?:đoạn )?(?:thẳng )?${PAIR("line")}`,
  below: phrase`${X} là hình chiếu (?:vuông góc )?của ${Y} (?:trên|lên|xuống) (?:đường thẳng )?${named("host", "[^.;,]{2,16}")}`,
  high: phrase`${X} (?:cao|ở độ cao|cách ${GROUND})(?: (?:là|khoảng))? ${SIZE}`,
  eyes: phrase`đứng (?:tại|ở) ${X}~,?~(?:và )?mắt ${words(2)}(?:(?:tại|ở) )?${Y}`,
  twoBelow: phrase`${NEVER}${named("a", "")}${named("b", "")}${named("c", "")}${named("d", "")}`,
  from: phrase`cách ${words(5)}${Y}${ABOUT} ${SIZE}`,
  apart: phrase`cách nhau${ABOUT} ${SIZE}`,
  stretched: phrase`từ ${X} (?:đến|tới|xuống) ${Y}`,
  cross: phrase`cắt nhau (?:tại|ở) ${X}`,
  leg: phrase`${SIZE} (?:(?:thẳng|theo|về) ){0,3}(?:hướng|phía) (?:chính )?${named("way", "(?:[Đđ]ông|[Tt]ây|[Nn]am|[Bb]ắc)(?:~[ -]~(?:[Bb]ắc|[Nn]am))?")}${named("bearing", "")}[^.;A-Z]{0,30} ${X}`,
  start: phrase`(?<!\p{L})(?:[Tt]ừ|rời|tại) ${words(3)}${X}`,
  nearest: phrase`${X} là điểm (?:trên|thuộc) ${words(2)}${PAIR("line")} gần ${Y} nhất`,
  broken: phrase`(?:gãy|gẫy)[^.;A-Z]{0,20} (?:tại|ở) ${X}`,
  tall: phrase`cao(?: (?:là|bằng|khoảng))? ${SIZE}`,
  lands: phrase`${X} (?:đổ )?(?:chạm|xuống) (?:mặt )?đất(?! (?:tại|ở) [A-Z])|chạm (?:mặt )?đất (?:tại|ở) ${X}`,
  shadowTip: phrase`bóng[^.;]{0,50} trùng[^.;A-Z]{0,40} (?:tại|ở) ${X}`,
  pulled: phrase`(?:trượt|kéo|dịch|lùi)[^.;]{0,30}? ra(?: xa)?[^.;A-Z\d]{0,24}(?:${SIZE} )?(?:nữa )?(?:đến|tới|tại) ${X}`,
  slid: phrase`từ ${X} (?:trượt )?xuống (?:đến |tới )?${Y}`,
  swung: phrase`${NEVER}${named("size", "")}${named("line", "")}`,
  climbs: phrase`cất cánh (?:từ|tại) ${X}[^.;A-Z]{0,90} ${Y}`,
  level: phrase`${NEVER}${named("size", "")}${named("x", "")}`,
  sight: phrase`góc ${named("kind", "nâng|hạ")}|(?:dưới|với)(?: một)? góc`,
  seen: phrase`(?:thấy|nhìn|ngắm|quan sát) ${words(7)}${X}(?: và ${words(4)}${Y})?`,
  seenFrom: phrase`(?<!\p{L})(?:[Tt]ừ|[Tt]ại|[Ởở]|đứng) ${words(5)}${X}(?: và ${words(2)}${Y})?`,
  inclined: phrase`(?:tạo|hợp|nghiêng)(?: (?:với|so với))? (?:phương (?:nằm )?ngang|${GROUND})(?: một)?(?: góc)?(?: (?:là|bằng|khoảng))? ${ANGLE}|(?:tạo|hợp) (?:một )?góc ${ANGLE} (?:so )?với (?:phương (?:nằm )?ngang|${GROUND})`,
  alongBank: phrase`dọc (?:theo )?bờ[^.;A-Z\d]{0,20} ${SIZE}[^.;A-Z]{0,20} ${X}`,
  across: phrase`${PAIR("line")} (?:vuông góc|⊥) (?:với )?(?:hai )?bờ|${PAIR("line")} là (?:bề|chiều) rộng|(?:bề|chiều) rộng ${PAIR("line")}`,
  drifts: phrase`lệch[^.;\d]{0,24} ${ANGLE}[^.;A-Z]{0,40} ${X}|(?:sang|cập|tới|đến) bờ (?:bên kia|đối diện) (?:tại|ở) ${X}`,
  opposite: phrase`${NEVER}${named("x", "")}${named("y", "")}`,
  walks: phrase`(?:đi|lùi|tiến|bước|di chuyển) (?:thẳng )?(?:(?:tiếp|thêm) )?${named("way", "về phía|lại gần|ra xa")}[^.;A-Z\d]{0,24} (?:${SIZE}[^.;A-Z]{0,20}|(?:đến|tới)) ${X}`,
  sloping: SLOPING,
};

/** What a story says of points as any other statement does. */
const PLAIN_FACTS: readonly Phrase[] = [
  phrase`(?<!\p{L})[A-Z] (?:nằm )?giữa [A-Z] và [A-Z]${NAME_END}`,
  phrase`(?<!\p{L})[A-Z](?:(?:, | và )[A-Z]){0,3} (?:lần lượt )?là trung điểm (?:của )?[A-Z]{2}(?:(?:, | và )[A-Z]{2}){0,3}${NAME_END}`,
  phrase`(?<!\p{L})[A-Z]{2} (?:⊥|//|vuông góc với|song song với) [A-Z]{2}${NAME_END}`,
  phrase`(?<!\p{L})[A-Z]{2} = \d?[A-Z]{2}${NAME_END}`,
];
/**
 * "đường thẳng AB" is not accepted, since a point on a line need not lie between A and B.
 */
const ON_SEGMENT = phrase`(?<!\p{L})${X} (?:nằm )?(?:trên|thuộc) (?:(?:đoạn|cạnh) )?${PAIR("line")}`;
const EQUAL_ANGLES = phrase`góc ${named("x", "[A-Z]{3}")} và (?:góc )?${named("y", "[A-Z]{3}")} bằng nhau`;

/**
 * One such word is enough, but only as a whole word; the guards on both sides keep out longer
 * words that contain it.
 */
const IS_STORY = phrase`(?<!\p{L})(?:${UPRIGHT}|thang|diều|thuyền|tàu|máy bay|mặt đất|bờ sông|khúc sông|hướng)(?!\p{L})`;

/**
 * Gives undefined when the statement has no story word; otherwise the answer is whatever the scene
 * tells.
 */
export function retellVietnamese(statement: string): string | undefined {
  if (!IS_STORY.test(statement)) return undefined;
  // Has to come before the facts are collected: "M là trung điểm của thang" fits PLAIN_FACTS only
  // after "thang" has become "AB".
  const text = applyRepairs(statement, PLAIN_WORDS);
  // Plain facts are copied as they stand, the other two kinds are reworded: "M thuộc đoạn AB"
  // becomes "M nằm giữa A và B".
  const facts = [
    ...PLAIN_FACTS.flatMap((form) => all(form, text).map((found) => found.text)),
    ...all(ON_SEGMENT, text).map(({ x, line }) => `${x} nằm giữa ${line.charAt(0)} và ${line.charAt(1)}`),
    ...all(EQUAL_ANGLES, text).map(({ x, y }) => `góc ${x} = góc ${y}`),
  ];
  // The scene gets the repaired text, not the original statement, so its forms and the facts rest
  // on the same wording.
  return new Scene(text, WORDS, facts).tell();
}
