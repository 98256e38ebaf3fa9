/** Names and figures without the things that they stand for: "hai thanh tre AC và BD buộc với nhau tại O" → "AC và BD cắt nhau tại O". */
import { splitPairList } from "../../text/labels";
import { about, all, first, listOf, named, phrase, rewrite, WORD_END, WORD_START } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";
import { usageWith } from "../../text/usage";
import { NAME } from "./words";

const NOUN = "(?!(?:là|của|cách|và|đến|với|từ|tại|cho|thì|sao|có)(?!\\p{L}))\\p{Ll}+";
/**
 * What may be walked, stretched or laid between two points. The lookaheads keep words of geometry
 * out: "đường" before "thẳng", "tròn", "kính" or "cao" is no path, nor is "dây" before "cung".
 */
const WAY =
  "(?:(?:quãng |chặng )?đường (?:về|quay về)(?!\\p{L})|(?:con )?đường(?: (?:đi|nhỏ|mòn))?(?! (?:thẳng|tròn|chéo|kính|cao|trung|phân))|lối đi|(?:sợi )?dây(?! cung| [A-Z]{2} của)(?: (?:cáp|thừng|đèn|kéo))?|thanh(?: (?:tre|gỗ|ngang|thép))?|kim(?: (?:phút|giờ))?|[Hh]àng rào|(?:con )?mương(?: nước)?|(?<!\\p{L})(?:đường )?ống(?: (?:nước|dẫn|tưới)){0,2})";

const usage = usageWith(
  new Map([
    ["lối đi", WAY],
    ["từ ", "(?:đi )?(?:thẳng )?từ (?:(?:góc|đỉnh|điểm|vị trí) )?"],
    ["đến ", "(?:thẳng )?đến (?:(?:góc|đỉnh|điểm|vị trí) )?"],
    ["cạnh ", "(?:cạnh )?"],
  ]),
);
/**
 * First the plain wording, then the dressed ones that mean it. The bare path before a pair comes
 * last, since it would strip "lối đi" from the longer wordings above before they were tried.
 */
const USAGES = [
  usage(
    "tia phân giác của góc {BAC} cắt {BC} tại {D}",
    "(?:một )?{lối đi} {từ }{A}, chia đôi góc {BAC} và cắt {cạnh }{BC} tại {D}",
  ),
  usage(
    "{B}{H} vuông góc với {AC} tại {H}",
    "(?:một )?{lối đi} {từ }{B}(?:,)? vuông góc (?:với|đến|tới|xuống) (?:lối đi |cạnh |hàng rào )?{AC} tại {H}",
    "(?:một )?{lối đi} ngắn nhất {B}{H} (?:đến|tới|xuống|ra) {cạnh }{AC}",
  ),
  usage("{A}{C}", "(?:một )?{lối đi} (?:thẳng )?{từ }{A} {đến }{C}"),
  usage("cắt nhau tại", "(?:buộc|gặp|nối)(?: vào| với)? nhau tại"),
  usage("có {AC}", "(?:bằng|bởi) (?:hai|ba|một|các) {lối đi} {AC}"),
  usage("{AC}", "(?:(?:hai|ba|bốn|các) )?{lối đi} {AC}"),
];

const SIZE = "\\d+(?:[.,]\\d+)? (?:km|cm|m)";
/** "cảng P" */
const SOME_SIZE = phrase`${SIZE}`;
/**
 * The ends of a path, from "từ B đến D" or straight from a named one such as "lối đi BD". The
 * repair that meets "lối đi đó" later looks back for this.
 */
const FROM_TO = phrase`từ (?:\p{Ll}+ )?${named("from", NAME)} (?:(?:chạy|đi|quay|bơi|bay) )?(?:thẳng )?(?:đến|tới|về) (?:\p{Ll}+ )?${named("to", NAME)}|${WAY}(?: thẳng)? ${named("from", "[A-Z]")}${named("to", NAME)}`;
const LEANS = phrase`${named("noun", "[Cc]ây|[Tt]háp|[Cc]ột|[Tt]hanh|[Ss]ào|[Gg]ậy")}(?: \p{Ll}+){0,2}(?: [A-Z]{2}(?: dài [\\d,]+ m)?)? (?:đổ nghiêng|ngả|nghiêng|(?:dựa|tựa) vào)`;
const ROAD =
  "(?:(?:con|tuyến) đường|đường (?:phố|làng|ray|nhựa|mòn|đi|quốc lộ)|phố|lối đi|đại lộ|quốc lộ)(?: (?:phố|làng|ray|nhựa|mòn|thẳng|đi|quốc lộ|lớn|nhỏ))*";
const CROSSING = "(?:[Tt]ại|[Ởở])(?: (?:một|điểm|ngã (?:ba|tư)|giao lộ|nút giao|vị trí))*";
/** How they meet may be told in any order. */
const HOW = `(?:,?~(?:(?:cắt|gặp|giao|vuông góc|với|nhau|và|cùng|tạo|hợp|lập|thành|một|góc|bằng)${WORD_END}|\\d+~°|${CROSSING}~${NAME}${WORD_END}))+`;
const ROADS = phrase`(?:${CROSSING}~${named("name", NAME)}${WORD_END},?~)?(?:[Cc]ó~)?[Hh]ai~${ROAD}${named("how", HOW)}`;
const MEETS_AT = phrase`${CROSSING}~${named("name", NAME)}${WORD_END}`;
const ANGLE = phrase`${named("size", "\\d+")}~°`;

/** "Hai con đường vuông góc với nhau tại ngã tư O. Cây xăng A trên đường thứ nhất" */
export const ROADS_MEET: Repair = {
  example:
    "Hai con đường cắt nhau tại ngã ba O và tạo thành góc 50°. A trên con đường thứ nhất → Cho góc xOy = 50°. A trên tia Ox",
  apply(text) {
    const roads = first(ROADS, text);
    // The crossing may be named before the roads ("Tại O có hai con đường …") or among the words
    // on how they meet. The angle is the told degrees, or 90 when only "vuông" is said. Without a
    // name or an angle the text stays.
    const name = roads && (roads.name || first(MEETS_AT, roads.how)?.name);
    const size = roads && (first(ANGLE, roads.how)?.size ?? (/vuông/u.test(roads.how) && "90"));
    if (!name || !size) return text;
    // The roads turn into the sides of one angle: "con đường thứ nhất" becomes "tia Ox", and "thứ
    // hai", "kia" or "còn lại" makes it "tia Oy".
    const told = `${text.slice(0, roads.at)}Cho góc x${name}y = ${size}°${text.slice(roads.end)}`;
    return rewrite(told, ONE_ROAD, ({ other }) => `tia ${name}${other ? "y" : "x"}`);
  },
};
/**
 * Stands after ROADS_MEET but is read only inside `apply`, which runs once the module has loaded.
 * A road without the words of `other`, "này" included, counts as the first.
 */
const ONE_ROAD = phrase`(?:(?:con|tuyến) )?(?:đường|phố)(?: (?:phố|thẳng))? (?:thứ nhất|này|${named("other", "thứ hai|kia|còn lại")})(?!\p{L})|(?<=trên )một (?:con )?(?:đường|phố)(?=~[.,;]| cách)`;

export const MIDDLE_OF: Repair = repair(
  "thanh xà AB, I là chính giữa thanh → thanh xà AB, I là trung điểm của AB",
  phrase`(?<!\p{L})${named("name", NAME)} (?:là (?:điểm )?(?:chính )?|(?:(?:được|đặt|nằm|đứng|ở|tại|treo|gắn) )+chính )giữa (?:của )?${named("noun", "(?!cung(?!\\p{L}))(?:mặt )?\\p{Ll}+")}(?: (?:này|đó|ấy|\p{Ll}+))?(?=~(?:[.,;]|$))`,
  ({ text, at, name, noun }, whole) => {
    const line = first(LINE_CALLED(noun), whole.slice(0, at))?.line;
    return line ? `${name} là trung điểm của ${line}` : text;
  },
);
const LINE_CALLED = about`(?<!\p{L})$1(?: \p{Ll}+){0,2} ${named("line", "[A-Z]{2}")}(?!\p{L})`;
/**
 * "Opposite" may stand between the two names or after the second one. The last lookahead refuses
 * the latter form if a further name follows "đối diện với", since that name is then the one meant.
 */
const OPPOSITE = phrase`(?<![\p{L}\d'])(?:${named("one", NAME)}[^.;A-Z\d]{0,60}? đối diện (?:với )?[^.;A-Z\d]{0,20}${named("other", NAME)}|${named("one", NAME)}[^.;A-Z\d]{0,50}${named("other", NAME)}(?: \p{Ll}+){0,2} đối diện(?! với [^.;A-Z\d]{0,20}[A-Z]))`;
/** Who looks or rows straight across a river does so at right angles. */
const ACROSS: Repair = {
  example: "Trên sông, cây A đối diện với cọc B → AB vuông góc với bờ. Trên sông, cây A đối diện với cọc B",
  apply(text) {
    // Being opposite means a right angle with the bank only across water, so a river, canal,
    // stream, ditch or lake must be mentioned somewhere in the text.
    const found = /(?<!\p{L})(?:sông|kênh|suối|mương|hồ)(?!\p{L})/iu.test(text)
      ? first(OPPOSITE, text)
      : undefined;
    if (!found) return text;
    // Start of the sentence that holds the match. The pattern can match nothing at all, so the
    // search never fails, and it gives 0 in a first sentence. The new fact goes in front of that
    // sentence, which itself stays whole.
    const from = text.slice(0, found.at).search(/[^.;]*$/u);
    const [before, rest] = [text.slice(0, from), text.slice(from).trimStart()];
    return `${before}${before && " "}${found.one}${found.other} vuông góc với bờ. ${rest}`;
  },
};

/** Before anybody looks for things */
export const LISTS: readonly Repair[] = [
  ACROSS,
  ROADS_MEET,
  MIDDLE_OF,
  {
    example: "Một cây thông đổ nghiêng, ngọn cây C → Một thang đổ nghiêng, ngọn thang C",
    // Whatever leans is called a ladder from here on, so "cây thông" and the later "cây" both
    // become "thang". The noun comes from the fixed list in LEANS and hence needs no escaping in
    // the new pattern.
    apply(text) {
      const { noun } = first(LEANS, text) ?? {};
      return noun
        ? text.replace(new RegExp(`${noun}(?: (?:thông|tre|sào|gỗ|gậy|cột))?(?!\\p{L})`, "gu"), "thang")
        : text;
    },
  },
  {
    example: "Vòm cửa hình bán nguyệt, điểm C trên vòm → Vòm cửa nửa đường tròn, điểm C trên nửa đường tròn",
    // A vault or gate is taken as the half circle only when "bán nguyệt" has been said, and then
    // only after "trên" or "thuộc", where a point lies on it.
    apply: (text) =>
      text.includes("bán nguyệt")
        ? text.replace(
            /(?:hình )?bán nguyệt|(?<=(?:trên|thuộc) )(?:vòm|cổng|mái|hầm)(?: (?:cửa|cổng|cầu|nhà))?(?!\p{L})/gu,
            "nửa đường tròn",
          )
        : text,
  },
  repair(
    "Theo quy định, góc dốc BAC không được vượt quá 5° → ",
    phrase`${WORD_START}[Tt]heo (?:quy định|tiêu chuẩn|khuyến cáo|yêu cầu)[^.;?]{3,80}(?:quá|tối đa|hơn|nhất|ngoài)[^.;?]{0,12}\d[^.;?]{0,20}|(?:,? (?:nếu|biết|với) )?mỗi (?:tầng|bậc)(?: \p{Ll}+){0,2} cao (?:khoảng )?[\d,]+ c?m|(?<=dốc )(?:lên|xuống|vào) (?:\p{Ll}+ ){1,3}(?=[A-Z]{2}(?!\p{L}))|(?<=(?:chân|đầu dưới)(?: của)?(?: (?:cái|chiếc|cây))? (?:thang|cột|dây|ván)) (?:được )?(?:đặt|nằm|chạm|tì|chống|để|tựa)(?: (?:trên|xuống|vào))?(?: mặt| nền)? (?:đất|sàn|sân|nền)(?= (?:tại|ở) (?:điểm )?${NAME})`,
  ),
  repair(
    "lối đi từ B đến D và một vòi nước tại trung điểm M của lối đi đó → lối đi từ B đến D và một vòi nước tại trung điểm M của BD",
    phrase`(?:${named("middle", "(?:ở )?(?:đúng |chính |ngay )?giữa ")}${WAY}(?: (?:này|đó|ấy))?,? (?:tại|ở) (?:điểm |vị trí )?${named("name", NAME)}|${WAY} (?:này|đó|ấy)${WORD_END}|(?<=(?:trên|dọc|thuộc|với|cắt|tới|đến|xuống|(?:đúng|chính) giữa) )${WAY}(?= sao cho| tại|~[.;,])|(?<=điểm ${NAME} của )${WAY}(?!~\p{L}))`,
    ({ text, at, middle, name }, whole) => {
      // The nearest path told before the match, not the first in the text, is what "lối đi đó"
      // points to. After "từ B đến D" it gives BD, and with "giữa … tại M" in the match it gives
      // "tại trung điểm M của BD".
      const way = all(FROM_TO, whole.slice(0, at)).at(-1);
      return way ? `${middle && `tại trung điểm ${name} của `}${way.from}${way.to}` : text;
    },
  ),
  repair(
    "Khoảng cách từ một chiếc đèn đường S đến mặt đất là SH = 6 m → Đèn ở đỉnh S của cột SH cao 6 m",
    phrase`Khoảng cách từ (?:(?:một|chiếc|ngọn|bóng) ){0,2}đèn (?:đường )?${named("top", NAME)} (?:đến|tới) mặt (?:đất|đường) (?:là|bằng) (?:${named("post", "[A-Z]{2}")}~=~)?(?=\d)`,
    ({ top, post }) => `Đèn ở đỉnh ${top} của cột ${post && `${post} `}cao `,
  ),
  repair(
    "nhìn thấy chân và đỉnh một cột cờ → nhìn thấy chân một cột và đỉnh một cột cờ",
    phrase`${named("one", "đỉnh|ngọn|nóc|chân|gốc")} và ${named("other", "đỉnh|ngọn|nóc|chân|gốc")} ${named("thing", "(?:của )?(?:một )?(?:ngọn )?\\p{Ll}+")}`,
    ({ one, other, thing }) => `${one} ${thing} và ${other} ${thing}`,
  ),
  repair(
    "A và C là chân cột đèn và chân người → A là chân cột đèn và C là chân người",
    phrase`(?<!\p{L})${named("one", NAME)}(?:,| và) ${named("two", NAME)} (?:lần lượt )?là ${named("what", "(?:chân|gốc|đỉnh|ngọn|nóc)(?: \\p{Ll}+){1,3}")} và (?=chân|gốc|đỉnh|ngọn|nóc)`,
    ({ one, two, what }) => `${one} là ${what} và ${two} là `,
  ),
  repair(
    "AB, BC, CA dài lần lượt 60 m, 80 m và 100 m → AB = 60 m, BC = 80 m, CA = 100 m",
    phrase`${named("pairs", listOf("[A-Z]{2}(?!\\p{L})"))}${named("how", "(?: cùng vuông góc với mặt \\p{Ll}+)?")}(?: của(?: \p{Ll}+){1,4}?)?,? (?:(?:dài )?(?:cùng|đều) bằng|(?:dài|có độ dài|${named("high", "(?:có )?(?:chiều )?cao")})? ?lần lượt|(?:cùng |đều )?(?:có độ )?dài) (?:là |bằng |dài )?${named("sizes", listOf(SIZE, 1))}`,
    ({ pairs, how, high, sizes }) => {
      // One size for several lines is shared by them: "AB, CD dài 5 m" has no second size, so CD
      // falls back to the first.
      const each = all(SOME_SIZE, sizes);
      // "cao lần lượt" says more than lengths: the lines stand upright, and that is told before
      // the sizes. "AB, CD cao lần lượt 3 m và 5 m" gives "AB, CD cùng vuông góc với mặt đất, AB =
      // 3 m, CD = 5 m". Spreading an empty string adds nothing.
      const stands = how || (high && " cùng vuông góc với mặt đất");
      const told = splitPairList(pairs).map((pair, i) => `${pair} = ${(each[i] ?? each[0])?.text}`);
      return [...(stands && [pairs + stands]), ...told].join(", ");
    },
  ),
  repair(
    "Đỉnh dốc E cao hơn chân dốc D là 6 m → Đỉnh dốc E cách mặt đất 6 m",
    phrase`(?<=${NAME} )cao hơn (?:điểm|chân) (?:\p{Ll}+ ){0,3}${NAME} (?:là )?(?=(?:[A-Z]{2}~=~)?\d)`,
    "cách mặt đất ",
  ),
  repair(
    "cọc DE sao cho đỉnh cọc D vừa chạm đoạn AC → cọc DE, A, D, C thẳng hàng",
    phrase`,? (?:(?:sao cho|và|mà|để) )?(?:đỉnh|đầu|ngọn) (?:${NOUN} ){0,2}${named("name", NAME)} (?:(?:vừa|nằm|ở|đúng) ){0,3}(?:chạm(?: (?:vào|tới|đến))?(?: đoạn(?: thẳng)?)?|(?:chạm|trên|thuộc) (?:tia(?: (?:sáng|nắng))?|dây)) ${named("one", "[A-Z]")}${named("other", NAME)}`,
    ({ name, one, other }) => `, ${one}, ${name}, ${other} thẳng hàng`,
  ),
  repair(
    "bóng là đoạn BC dài 42 m → bóng BC = 42 m",
    phrase`(?:(?:là|bằng) )?đoạn(?: thẳng)? ${named("side", "[A-Z]{2}")} dài (?=\d)`,
    ({ side }) => `${side} = `,
  ),
];

/**
 * The words before a name, such as "đầu cọc" in "đầu cọc D", go before the usages are tried, so
 * those meet bare letters.
 */
export const DRESSES: readonly Repair[] = [
  repair(
    "đứng ở trung điểm M của BD nhìn lên hai đỉnh cột A và C → ; M là trung điểm của BD; ",
    phrase`(?:đứng|đặt|dừng)(?: \p{Ll}+){0,3} trung điểm ${named("name", NAME)} của ${named("side", "[A-Z]{2}")}(?: (?:nhìn|ngắm|quan sát) [^.;,\d¤]{3,60}(?=[.;,]|$))?`,
    ({ name, side }) => `; ${name} là trung điểm của ${side}; `,
  ),
  repair(
    "C, đầu cọc D và ngọn cây A thẳng hàng → C, D và A thẳng hàng",
    phrase`(?<=(?:^|[(,;.]|và|giữa|hàng với) )(?:(?:hai|ba|các) )?(?:điểm|vị trí|đầu|đỉnh|ngọn|chân|gốc|nóc)(?: ${NOUN}){0,2} (?=${NAME})|(?<= ${NAME}) của(?: ${NOUN}){1,3}(?= thẳng hàng)`,
  ),
  ...USAGES.flatMap(({ repairs }) => repairs),
  repair(
    "AB tạo với bờ sông AD một góc 50° → AB ; góc BAD = 50°",
    phrase`(?: và)? (?:tạo|hợp) với (?:\p{Ll}+ ){0,3}${named("line", "[A-Z]{2}")} (?:một )?góc (?:(?:là|bằng) )?${named("size", "[\\d,]+")}~°`,
    ({ line, size, at, text }, whole) => {
      // Takes the last pair before the match and the line after it. AB and AD share A, which is
      // the vertex; B and D are left, giving góc BAD = 50°. Pairs without a common letter have no
      // vertex, and equal pairs leave no ends, so both stay as typed.
      const pair = splitPairList(whole.slice(0, at)).at(-1) ?? "";
      const [one, other] = [pair, line].map((ends) =>
        [...ends].filter((name) => !(pair.includes(name) && line.includes(name))).join(""),
      );
      const vertex = [...pair].find((name) => line.includes(name));
      return vertex && one && other ? ` ; góc ${one}${vertex}${other} = ${size}°` : text;
    },
  ),
];
