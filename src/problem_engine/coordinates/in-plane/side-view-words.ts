/** What stands on the ground in stories, what leads up, and how their ends are called. */
import { all, type Found, first, named, type Phrase, phrase, rewrite } from "../../text/phrase";
import { LABEL, END as NAME_END } from "../../text/say";

/**
 * "inner" is for places between the two ends, such as a window or a balcony.
 */
export type End = "top" | "foot" | "inner";
export type Kind = "post" | "way" | "eye" | "air" | "deck" | "shadow";

/** The ground, or what runs level */
export const LEVEL =
  "(?:mặt (?:phẳng )?(?:đất|nước(?: biển)?|biển|sân|đường|sàn|hồ|cầu|ruộng|nền)|mực nước(?: biển)?|(?:nền|sàn) nhà|sàn(?: (?:dưới|tầng (?:1|một|trệt)))?|tầng (?:một|trệt)|sân(?: trường)?|đất|đường băng|(?:phương|đường|mặt phẳng) (?:thẳng )?(?:nằm )?ngang)(?:(?<=sàn|nền)(?! tầng| thùng)|(?<!sàn|nền))(?: (?:nằm ngang|bằng phẳng|phẳng)(?!\\p{L}))*(?!\\p{L})";

/** The first of its words names each thing. */
const NOUNS: readonly (readonly [Kind, ...(readonly string[])[]])[] = [
  [
    "post",
    ["đèn", "cột đèn", "trụ đèn", "ngọn đèn", "ngọn đèn đường", "đèn đường", "bóng đèn"],
    ["hải đăng"],
    ["ăng-ten", "ăng ten", "cột ăng-ten", "cột ăng ten", "cột thu lôi"],
    ["đài", "đài quan sát"],
    ["tháp"],
    ["cột"],
    ["trụ"],
    ["cọc"],
    ["gậy", "que", "thước"],
    ["sào"],
    ["cây(?! (?:cột|cọc|sào|gậy|cầu|số|nến))", "thân cây", "tre", "cau"],
    ["tường", "vách(?! đá)"],
    ["vách đá", "vách núi", "vách biển"],
    ["núi", "đồi"],
    [
      "nhà",
      "tòa nhà",
      "ngôi nhà",
      "tường nhà",
      "tường tòa nhà",
      "chung cư",
      "khách sạn",
      "tòa tháp",
      "cao ốc",
    ],
    ["ống khói"],
    ["tượng", "tượng đài", "bức tượng"],
    ["bệ(?! phóng)"],
    ["cổng"],
  ],
  [
    "way",
    ["thang", "thang cuốn", "cầu thang"],
    ["dây", "dây cáp", "cáp", "dây diều", "dây văng", "dây đèn", "dây điện", "dây thép"],
    ["ván", "tấm ván"],
    ["dốc", "con dốc", "đường dốc", "đoạn dốc", "mặt dốc"],
    ["máng", "máng trượt", "cầu trượt"],
    ["băng chuyền"],
    ["thanh(?! chống)", "thanh gỗ", "khúc gỗ"],
    ["nắng", "tia nắng", "ánh nắng", "tia sáng", "mặt trời"],
  ],
  ["eye", ["người", "giác kế", "máy ngắm", "ống nhòm"]],
  [
    "air",
    ["diều(?! và)", "con diều"],
    [
      "máy bay",
      "máy bay trực thăng",
      "trực thăng",
      "drone",
      "flycam",
      "khinh khí cầu",
      "khí cầu",
      "tàu ngầm",
    ],
  ],
  [
    "deck",
    [
      "sàn thùng xe",
      "thùng xe",
      "sàn xe",
      "sàn tầng hai",
      "sàn tầng lầu",
      "sàn tầng trên",
      "tầng hai",
      "tầng lầu",
      "hiên",
      "hiên nhà",
      "thềm",
      "thềm nhà",
      "bậc thềm",
    ],
  ],
  ["shadow", ["bóng(?! (?:đá|rổ|chuyền|đèn))"]],
];
/**
 * Keyed only by the first word of each group, without its lookahead. "thang cuốn" is no key, so it
 * must pass through nounOf, which makes it "thang", before its kind can be looked up. `bare` is
 * used here above its declaration, which works because it is a function declaration; as a constant
 * it would fail on loading.
 */
const KINDS = new Map(
  NOUNS.flatMap(([kind, ...things]) =>
    (things as string[][]).map(([name]) => [bare(name!), kind as Kind] as const),
  ),
);
/**
 * Pairs each form with its group's name, longest form first, because an alternation takes the
 * first branch that fits. "cột đèn" has to be tried before "cột", or a lamp post would be read as
 * a plain column. The length includes any lookahead written into the form.
 */
const FORMS = NOUNS.flatMap(([, ...things]) =>
  (things as string[][]).flatMap((forms) => forms.map((form) => [form, bare(forms[0]!)] as const)),
).toSorted(([one], [other]) => other.length - one.length);
/**
 * Cuts from the first "(?" to the end, so "bệ(?! phóng)" gives "bệ". Forms in NOUNS must therefore
 * carry their lookaheads at the very end.
 */
function bare(form: string): string {
  return form.replace(/\(\?.*/u, "");
}
/**
 * Leads from the words as found to the group's name, for instance from "ngọn đèn đường" to "đèn".
 * The lookaheads are cut from the keys, as they are no part of the found text.
 */
const BY_FORM = new Map(FORMS.map(([form, name]) => [bare(form), name]));

/**
 * Expects a name from nounOf. Anything without an entry, the empty string for a missing noun
 * included, counts as a post.
 */
export const kindOf = (noun: string): Kind => KINDS.get(noun) ?? "post";

/**
 * Several words name a top only in company: "ngọn" before a tree or pole, "đầu" before a pole,
 * ladder or slope. "đài quan sát" is a top only before "của" or "trên"; elsewhere it is a thing
 * from NOUNS. The far end of a shadow counts as a top too.
 */
const TOPS =
  "đài quan sát(?= (?:của|trên) )|đỉnh(?: đầu)?|ngọn(?= (?:(?:của )?(?:cái |thân )?(?:cây|cột|sào|tre|dừa)|[A-Z]|là)(?!\\p{L}))|nóc(?! xe)|sân thượng|tầng thượng|(?:đầu|mép)(?: phía)? trên|đầu(?= (?:cọc|cột|gậy|thang|trụ|sào|dốc))|(?:điểm|chỗ) cao nhất|điểm cuối(?= [A-Z](?!\\p{L}))|mắt|(?:đầu mút|điểm cuối|đầu|mút)(?= (?:của )?(?:cái )?bóng)";
/**
 * "chân đường" is excluded because the foot of a perpendicular is geometry and no foot of a thing.
 */
const FEET =
  "điểm đầu(?= [A-Z](?!\\p{L}))|chân(?! đường| của đường)|gốc|(?:đầu|mép)(?: phía)? dưới|góc(?= tường)";
const INNER = "cửa sổ|ban công|(?:cành|cạnh)(?= cây)";
/**
 * One of the three groups is filled in a match, and endOf tells the ends apart by which one it is.
 */
const ENDS = `(?:${named("top", TOPS)}|${named("foot", FEET)}|${named("inner", INNER)})(?!\\p{L})` as const;
const MORE = `(?: (?:cờ|điện|thông|dừa|cọ|tre|cau|bàng|phượng|cổ thụ|cao tầng|căng|thẳng(?! đứng| dưới| phía| xuống)|chống|quan sát|đối diện|kia|khác|nữa|bên cạnh|trường|này|đó|ấy|đôi)(?!\\p{L}))*`;
/**
 * Guards the words allowed between a noun and its name. In "thang nằm trên AB" the word "nằm" is
 * refused, so AB does not become the name of the ladder.
 */
const OTHERS =
  "(?!(?:là|có|cao|dài|cách|và|đến|tới|từ|ở|tại|trên|dưới|với|của|được|nằm|đứng|dựng|thẳng|cắm|đặt|tạo|hợp|nghiêng|thì|sao|bị|rồi|nhìn|thấy|so|bằng|khoảng|vào|lên|xuống|ngay|gặp|chạm|cho|để|khi|cần|phải|lúc|cùng|qua|theo|mà|nếu|vẽ|bay|đi|gãy|thuộc|như|vuông|lần|tương|gọi|căng|nối|không|trong|ngoài|giữa|đang|tia|góc|đoạn|xuất|cất|mọc)(?!\\p{L}))";
/**
 * A label right before an equals sign is refused, since there it is a length being told and not
 * the name of a thing.
 */
const NAMES = `(?:${LABEL}){1,2}${NAME_END}(?!~=)`;
const A = "(?:(?:các|hai|ba|mỗi|một|cả|cái|chiếc|con|ngọn|bức|sợi|tấm|thân) )*";

/**
 * Three branches, fullest first: a thing, perhaps with its end before it and its name after; an
 * end alone; bare labels. "đỉnh A của tháp AB" fills `top` with "đỉnh", `own` with A, `noun` with
 * "tháp" and `names` with AB. If the bare labels came first they could not steal that match, but
 * an end alone placed first would cut it off before the tower.
 */
export const REFERENCE = phrase`(?<![\p{L}\d'])(?:(?:${ENDS}(?: ${named("own", NAMES)})?(?: (?:của|trên))? ${A})?${named("noun", FORMS.map(([form]) => form).join("|"))}(?!\p{L})${named("more", MORE)}(?:(?: ${OTHERS}\p{Ll}+){0,2} ${named("names", NAMES)})?|${ENDS}(?: ${named("own", NAMES)})?|${named("names", `(?:${LABEL}){1,2}${NAME_END}`)})`;
export type Told = Found<"top" | "foot" | "inner" | "own" | "noun" | "more" | "names">;

/**
 * Lamps and sighting instruments stand for their upper end even when nobody says so, unless a foot
 * is named or the name has two letters: "đèn A" is a top, "đèn AB" is the whole post. The test
 * takes the noun as found, because nounOf makes "đèn" of "cột đèn" as well.
 */
export const endOf = ({ top, foot, inner, noun, names }: Told): End | undefined =>
  top || (/^(?:giác kế|máy ngắm|ống nhòm|(?:ngọn |bóng )?đèn)$/u.test(noun) && !foot && names.length < 2)
    ? "top"
    : foot
      ? "foot"
      : inner
        ? "inner"
        : undefined;
/** Who speaks of eyes speaks of somebody. */
export const nounOf = ({ top, noun }: Told): string => (top === "mắt" ? "người" : (BY_FORM.get(noun) ?? ""));

const FIRST_NAMES =
  "An|Bình|Chi|Cường|Dũng|Duy|Đức|Giang|Hà|Hải|Hạnh|Hằng|Hiếu|Hoa|Hòa|Hùng|Huy|Hương|Khánh|Khoa|Lan|Linh|Long|Mai|Minh|My|Nam|Nga|Ngọc|Nhung|Phong|Phúc|Phương|Quân|Quang|Sơn|Tâm|Thảo|Thu|Tú|Tuấn|Trang|Trung|Tùng|Việt|Vy|Yến";
/**
 * Only a single person fills `one` and becomes "người"; groups and phrases such as "người ta"
 * leave it empty and disappear. A bare first name is refused after "phía" or "hướng", because
 * "Nam" there is the south.
 */
const PEOPLE = phrase`(?<!\p{L})(?:(?:[Cc]ác|[Nn]hóm) (?:bạn|em)(?: học sinh)?(?: lớp [A-Z\d]{1,3})?|(?:[Nn]gười|[Bb]ạn) (?:ta|lái|dân|thợ)|${named(
  "one",
  `(?:[Bb]ạn|[Ee]m|[Aa]nh|[Cc]hị|[Cc]ô|[Cc]hú|[Bb]ác|[Ôô]ng|[Bb]à) \\p{Lu}\\p{Ll}+|(?<!phía |hướng )(?:${FIRST_NAMES})|[Hh]ọc sinh|[Nn]gười quan sát|[Dd]u khách|[Ee]m bé|[Bb]ạn|em(?! hãy)`,
)})(?!\p{L})`;
const OF_SOMEBODY = phrase`(?<!(?:cao|mắt|bóng|đầu|chân)(?: \p{Ll}+)?) của người(?!\p{L})`;
const REMARKS = phrase` (?:gấp )?(?:hình )?chữ [A-Z](?!\p{L})|(?:hai|các) chân (?:thang )?(?=${LABEL}${LABEL} và ${LABEL}${LABEL})| ?\((?:làm tròn|tính đến|như hình|xem hình|hình)[^()]*\)|Trả lời ngắn\.?| (?:của|lọt qua) cửa sổ| giữa (?:sân|vườn|đồng)(?: trường)?(?!\p{L})|(?:,? (?:vào )?)lúc \d+ giờ(?: \d+ phút)?(?!\p{L})`;
/** "Con dốc từ nhà đến trường dài 500 m", "sau 2 phút" */
const ROUTE = phrase` (?:nối|từ) (?:sàn )?tầng \p{Ll}+ (?:với|lên|đến|và|tới) (?:sàn )?tầng \p{Ll}+(?: của (?:một )?\p{Ll}+ \p{Ll}+(?: \p{Ll}+(?= và | dài ))?)?| từ (?:\p{Ll}+ ){1,4}(?:đến|lên|tới|sang) (?:\p{Ll}+ ){1,4}?(?=(?:dài|cao|nghiêng|có độ)(?!\p{L}))|(?<!\p{L})(?:[Ss]au|[Tt]rong) \d+ (?:phút|giây|giờ)(?!\p{L}),?|(?<=pin|năng lượng) mặt trời|,? về phía (?:\p{Ll}+ ){1,2}nghiêng`;
const BRIDGE = phrase`(?<!\p{L})(?:[Hh]ình )?${named("post", "[Tt]rụ|[Tt]háp")} (?:của )?(?:một )?(?:cây )?cầu(?: dây (?:văng|võng))?(?!\p{L})`;
/**
 * Lifts out only brackets holding a word of two letters or a capital, so "(1)" stays in place.
 */
const NOTE = phrase`~\(${named("note", "[^()]*(?:\\p{L}{2}|[A-Z])[^()]*")}\)`;
const PLACED = phrase`(?<![\p{L}\d])${named("name", LABEL)} là (?:(?:vị trí|điểm|chỗ) )+${named("what", "\\p{Ll}+(?: \\p{Ll}+){0,3}")}(?=~(?:[.,;)]|$|và ))|(?<![\p{L}\d])${named("name", LABEL)} là ${named("what", "điểm(?: (?!trên|ở|nằm)\\p{Ll}+){1,2}")}(?=~(?:[.,;)]|$|và ))`;

/**
 * The closing lookahead refuses areas, volumes and speeds: "5 m/s" and "5 m²" are no lengths. It
 * also makes "mm" match whole, though "m" is tried earlier.
 */
export const SIZE = named("size", "\\d+(?:[.,]\\d+)?(?:√\\d+)?~(?:km|m|dm|cm|mm)(?![\\p{L}/²³])");
export const TURN = named("turn", "\\d+(?:[.,]\\d+)?~(?:°|độ(?!\\p{L}))(?:~\\d+['′])?");
/** "15°30'" → 15.5 */
export function degreesOf(turn: string): number {
  const [whole = "", minutes = ""] = turn.split(/°|độ/u);
  // A decimal comma becomes a point first. Without minutes the second part is empty and Number
  // gives 0, so "12,5°" is 12.5.
  return Number(whole.trim().replace(",", ".")) + Number(minutes.replace(/\D/gu, "")) / 60;
}
/**
 * Rounding to four places removes the noise of subtracting fractions, and the comma is written
 * back so that TURN can read the result: 74.5 gives "74,5°".
 */
export const sayDegrees = (size: number): string =>
  `${String(Math.round(size * 1e4) / 1e4).replace(".", ",")}°`;

const PLUMB =
  "(?:(?:phương|đường) thẳng đứng|(?:(?:bức|mặt|vách) )?tường(?: nhà)?|cột(?: (?:cờ|điện|đèn))?)(?!\\p{L}| [A-Z])";
/**
 * Angles measured from something upright, in three wordings. In the last, "góc giữa … và" stands
 * in a lookbehind and stays in the text, so the replacement must complete that phrase instead of
 * starting a new one.
 */
const OFF_PLUMB = phrase`(?:(?:tạo|hợp|làm)(?: thành)? với ${PLUMB} (?:(?:một|góc|bằng|là|khoảng) )*${TURN}|(?:nghiêng|lệch)(?: (?:đi|một|góc|khoảng))* ${TURN} (?:so )?với ${PLUMB}|(?<=góc (?:giữa|tạo bởi|của) [^.;\d]{3,40} (?:và|với) )${PLUMB} (?:(?:bằng|là|khoảng) )*${TURN})`;

/** "hai dây cáp AB, AC … dây thứ nhất dài 15 m" */
const IN_LIST = phrase`(?<!\p{L})(?:[Vv]ẽ|(?:hai|ba|bốn) (?:(?:sợi|thanh|cái|chiếc|cây|con|tòa) )?${named("noun", "\\p{Ll}+")}(?: \p{Ll}+){0,2}) ${named("names", `${LABEL}${LABEL}(?:(?:,| và|, và) ${LABEL}${LABEL}){1,3}${NAME_END}`)}`;
const IN_TURN = phrase`(?<!\p{L})${named("noun", "\\p{L}\\p{Ll}+")}(?: \p{Ll}+)? thứ ${named("which", "nhất|hai|ba")}(?!\p{L})`;
/** "H và K lần lượt là hình chiếu của B và C trên mặt đất" */
const TWO_FEET = phrase`${named("one", LABEL)} và ${named("two", LABEL)} lần lượt là ${named("what", "(?:hình chiếu(?: vuông góc)?|chân(?: của)? đường (?:vuông góc|cao) (?:vẽ|hạ))")} ${named("from", "của|từ")} ${named("first", LABEL)} và ${named("second", LABEL)} ${named("where", "(?:trên|lên|xuống|đến) [^.;,()]+")}`;
/** "nghĩa là đoạn EF vuông góc với BD tại F dài bao nhiêu?" */
const ASKED_LINE = phrase`,? (?:tức|nghĩa)(?: là)? (?:(?:độ|dài|đoạn|thẳng) )*${named("line", `${LABEL}${LABEL} vuông góc với ${LABEL}${LABEL}(?: tại ${LABEL})?${NAME_END}`)}[^.;?]*[?]?`;
const MIRROR_AT = phrase`gương(?: \p{Ll}+){0,6} ${named("name", LABEL)}${NAME_END}`;
const TO_MIRROR = phrase`(?<=(?:cách|đến|tới|từ) )(?:(?:cái|chiếc|tấm) )?gương(?! (?:phẳng )?[A-Z])(?!\p{L})`;

/** "đỉnh B và chân C của cột ăng-ten" */
const BOTH_ENDS = phrase`${named("top", "đỉnh|nóc|ngọn")} ${named("high", LABEL)} và ${named("foot", "chân|gốc")} ${named("low", LABEL)} của ${named("noun", `${A}(?:${FORMS.map(([form]) => form).join("|")})`)}(?!\p{L})`;

/** "thấy hai thuyền theo hướng tạo với phương ngang các góc 25° và 40°" */
const UNDER = phrase`(?:theo|dưới) (?:các )?(?:hướng|phương|tia) (?:tạo|hợp) với ${LEVEL} (?:các |một )?góc`;
const BETWEEN_ENDS = phrase`khoảng cách ${named("one", LABEL)}${named("two", LABEL)} giữa ${named("ends", "hai (?:chân|gốc|đỉnh|ngọn) \\p{Ll}+")}`;

const TIED = phrase`(?<=(?:buộc|gắn|neo|móc|mắc|cột|giữ|cố định) (?:chặt )?vào) ${named("post", "(?:\\p{Ll}+ ){1,3}")}(?:tại|ở) (?:(?:điểm|vị trí) )?${named("name", LABEL)}${NAME_END}`;
const EACH_AWAY = phrase`${named("one", LABEL)} và ${named("two", LABEL)} cách ${named("from", "[^.;,\\d]{2,25}?")} lần lượt (?:là )?${named("near", "\\d[^.;\\s]*~k?m")} và (?=\d)`;

/**
 * Binds a pattern to its replacement and gives back a function from text to text, so that it can
 * stand in one list with plain functions.
 */
const step =
  <Names extends string>(form: Phrase<Names>, tell: (found: Found<Names>) => string) =>
  (text: string) =>
    rewrite(text, form, tell);

function tellPlainly(typed: string): string {
  // The mirror's name and the lists are read from the text as typed, before any step has reworded
  // it.
  const mirror = first(MIRROR_AT, typed)?.name;
  const lists = all(IN_LIST, typed);
  const steps = [
    step(OFF_PLUMB, ({ turn, text: told }) => {
      // An angle with the upright is turned into the one with the ground: 20° from the vertical
      // becomes 70°.
      const size = sayDegrees(90 - degreesOf(turn));
      return /^(?:tạo|hợp|làm|nghiêng|lệch)/u.test(told)
        ? `tạo với mặt đất góc ${size}`
        : `mặt đất là ${size}`;
    }),
    step(IN_TURN, ({ noun, which, text: told }) => {
      // A list opened by "Vẽ" has no noun and serves for any. For "hai dây cáp AB, AC" the words
      // "dây thứ hai" ask for place 1 and become "dây AC".
      const names = lists
        .find((one) => [noun.toLowerCase(), ""].includes(one.noun))
        ?.names.split(/,? và |, /u);
      const name = names?.[["nhất", "hai", "ba"].indexOf(which)];
      // If no list fits, or it is shorter than the place asked for, the words stay as told.
      return name ? `${noun} ${name}` : told;
    }),
    step(
      TWO_FEET,
      ({ one, two, what, from, first: high, second, where }) =>
        `${one} là ${what} ${from} ${high} ${where}, ${two} là ${what} ${from} ${second} ${where}`,
    ),
    step(ASKED_LINE, ({ line }) => `. ${line}.`),
    step(TO_MIRROR, ({ text }) => mirror ?? text),
    (text: string) => text.replace(/(?<=trên )(?=biển(?!\p{L}| [A-Z]))/gu, "mặt "),
    step(UNDER, () => "dưới góc"),
    // "B và C cách chân cột lần lượt 8 m và 10 m"
    step(EACH_AWAY, ({ one, two, from, near }) => `${one} cách ${from} ${near}, ${two} cách ${from} `),
    // "buộc vào cột tại điểm P"
    step(TIED, ({ post, name }) => ` ${name} trên ${post}`),
    // "khoảng cách AC giữa hai chân cột là 4 m"
    step(BETWEEN_ENDS, ({ one, two, ends }) => `${one} và ${two} lần lượt là ${ends}, ${one}${two}`),
    step(
      BOTH_ENDS,
      ({ top, high, foot, low, noun }) => `${top} ${high} của ${noun} và ${foot} ${low} của ${noun}`,
    ),
    // "E nằm ở điểm E"
    (text: string) =>
      text.replace(
        /(?<![\p{L}\d])([A-Z]) (?=(?:nằm|đứng|ngồi) (?:ở|tại) (?:(?:điểm|vị trí) )?\1(?!\p{L}))/gu,
        "người ",
      ),
  ];
  // Each step works on what the one before it returned.
  return steps.reduce((text, change) => change(text), typed);
}

/** Who they are tells nothing; sentences begin with small letters, and a place that gets its name late has it from the start. */
export function withoutPeople(typed: string): string {
  // Remarks go first, so that a bracket such as "(xem hình)" is gone before the remaining notes
  // are lifted out.
  const told = rewrite(typed, REMARKS, () => "");
  // Notes in brackets are moved to the end as sentences of their own, so they no longer interrupt
  // the one they stood in. Storeys 1 and 2 are then spelled out, because LEVEL and NOUNS know
  // "tầng một" and "tầng hai" in words.
  const whole = [rewrite(told, NOTE, () => ""), ...all(NOTE, told).map(({ note }) => note)]
    .join(". ")
    .replace(/(?<=(?:sàn|nền)) nhà(?!\p{L})/gu, "")
    .replace(/(?<=tầng )[12](?!\d)/gu, (one) => (one === "1" ? "một" : "hai"));
  const people = rewrite(tellPlainly(whole), PEOPLE, ({ one }) => (one ? "người" : ""));
  // Has to follow the replacement of people, since it looks for "người": "diều của bạn Lan" is
  // first "diều của người" and then just "diều".
  const things = rewrite(people, OF_SOMEBODY, () => "");
  const plain = rewrite(things, BRIDGE, ({ post }) => post);
  // The small letter at the start of a sentence lets the patterns, written in small letters, find
  // their words there. A capital changes only if a small letter follows, so labels such as AB are
  // left alone.
  let text = rewrite(plain, ROUTE, () => " ")
    .replace(/Mặt Trời/gu, "mặt trời")
    .replace(/(?<!\p{L})sợi (?=(?:nữa|khác|kia)(?!\p{L}))/gu, "dây ")
    .replace(/(?<=^|[.?;:(] ?)\p{Lu}(?=\p{Ll})/gu, (letter) => letter.toLocaleLowerCase("vi"));
  // The places are collected once, but `text` grows inside the loop, so positions are searched
  // afresh on each round.
  for (const { name, what } of all(PLACED, text)) {
    const at = text.indexOf(what);
    const own = text.indexOf(`${name} là `);
    // The name is added only if the place is mentioned before the words that name it, and no label
    // already follows directly or after one word. "từ bến tàu, A là vị trí bến tàu" becomes "từ
    // bến tàu A, A là vị trí bến tàu".
    if (at >= 0 && at < own && !/^ (?:[A-Z]|\p{Ll}+ [A-Z](?!\p{L}))/u.test(text.slice(at + what.length)))
      text = `${text.slice(0, at + what.length)} ${name}${text.slice(at + what.length)}`;
  }
  return text;
}
