/**
 * In coordinates, what is asked for is what must be drawn: "Tìm toạ độ trực tâm H của tam giác ABC" → "Gọi H là trực tâm của
 * tam giác ABC". What is only to be computed or proved is left out, but for the figures that it speaks of.
 */
import { all, named, phrase } from "../../text/phrase";
import { applyRepairs, type Repair, repair } from "../../text/repair";
import { END, LABEL, namesIn, run, START, said, say, words } from "../../text/say";
import { COORDINATES, EACH, FIND, KIND, NAMES, ONE_BY_ONE, OPENING, PLEASE } from "./asked-items";

/** "Tìm toạ độ trực tâm H của tam giác ABC"; the corners of a polygon are there with it. */
const ASKED_KIND = phrase`${OPENING}${PLEASE}${FIND}(?:${COORDINATES})?${EACH}(?!${words("đỉnh")}~${NAMES}(?!~${words("của (?!tam giác|tứ giác|hình)")}))${named("kind", KIND)}~(?:${words("là|điểm")}~)?${named("names", NAMES)}`;

// ---------------------------------------------------------------------------------------------------------------
// Goals

const COMPUTED = words(
  "(?:tính|suy ra|chứng minh|chứng tỏ|cmr|so sánh|hỏi|nêu|kiểm tra|nhận xét|giải|biện luận|xét (?:vị trí|tính)|tìm (?:số|giá trị|tham số|độ dài|diện tích|chu vi|khoảng cách|góc|bán kính|(?:hoành|tung) độ)|(?:độ dài|diện tích|chu vi|khoảng cách|số đo|góc|bán kính|giá trị|tổng|vị trí|số|có bao nhiêu|khi đó|trong các|khẳng định|mệnh đề|phát biểu)(?! [A-Z]{3} ?=))",
);
/**
 * A goal runs from its verb to the next full stop, semicolon or question mark, at most 300
 * characters on, and the stop itself stays in the text. No letter may follow the verb, so that a
 * short one is not found at the head of a longer word. In "Tính diện tích tam giác ABC" the verb
 * is "Tính" and what follows is "diện tích tam giác ABC"; keepDrawn finds the triangle there and
 * the goal becomes "Vẽ tam giác ABC". The area itself is dropped, since nothing in a drawing
 * answers it.
 */
const GOAL = phrase`${OPENING}${PLEASE}${COMPUTED}(?!\p{L})${named("what", "[^.;?]{0,300}")}`;
/**
 * No verb is asked for here, so this fits whatever sentence ends in a question mark within 300
 * characters. It must therefore stay behind the repairs that turn a question into a request, such
 * as the one for "có phương trình là gì?"; ahead of them it would take their sentences and keep
 * just the figures. The question mark is part of the match and goes with it.
 */
const QUESTION = phrase`${OPENING}${named("what", "[^.;?]{0,300}")}\?`;
/** What a goal speaks of, as it is drawn. */
const DRAWN = say`(?:đường tròn|elip|parabol|hypebol|đường thẳng|tiếp tuyến)(?! [a-z]${END} (?! ?(?:đi qua|vuông góc|song song|tiếp xúc))) (?=[^.;?]{0,60}(?:[A-Z]|(?<!\p{L})[a-z](?!\p{L})))[^.;?]{5,}|(?:tam giác|tứ giác|hình (?:bình hành|vuông|chữ nhật|thoi|thang)) [A-Z]{3,4}${END}|đường (?:cao|trung tuyến|phân giác(?: trong)?) (?:[A-Z]{2}${END}|(?:kẻ |hạ |xuất phát )?từ (?:đỉnh )?[A-Z]${END}(?! của))`;
/** "với mọi điểm N thuộc d ta có NA + NB = …" claims it of any point there. */
const ANY_POINT = say`(?:với |cho )?(?:mọi|mỗi|bất k[ìỳ])(?: vị trí)?(?: của)?(?: điểm)? ${named("place", `[A-Z]${END}~${words("(?:thuộc|nằm trên|trên|∈)")}~(?:${words("(?:đường thẳng|đường tròn|elip|parabol|hypebol)")}~)?(?:[a-zελμσφψω]${END}|\\([A-Z]\\)|[A-Z]{2}${END})`)}`;
/**
 * A condition inside a goal still shapes the figure, so it has to survive when the goal is
 * dropped. It must show "=", "bằng" or "là" near its beginning, which tells "biết AB = 5" from a
 * loose "khi" or "với" that states nothing. "với mọi", "với mỗi" and "với bất kì" are refused
 * because they speak of a moving point, which ANY_POINT reads. The capture runs to the end of the
 * goal, as a condition may have several parts joined by commas.
 */
const KNOWN = say`${START}(?:biết|nếu|khi|với)(?! (?:mọi|mỗi|bất)) (?:rằng )?${named("known", "(?=[^]{0,40}(?:=|bằng|là))[^]*")}$`;

/**
 * Turns the words of a goal into orders to draw, and gives an empty string when they speak of no
 * figure, point or condition, so that the goal vanishes from the prose. Goals, questions and asked
 * kinds without a name share it. From "diện tích tam giác ABC biết AB = 5" it makes "Vẽ tam giác
 * ABC. Biết AB = 5". Whatever is not matched by DRAWN, ANY_POINT or KNOWN is lost here, so a new
 * sort of figure has to be added to one of those patterns.
 */
function keepDrawn({ what }: { what: string }): string {
  // The first condition is enough, because its capture already reaches to the end of the text;
  // without one this stays undefined and no "Biết" is written below.
  const known = all(KNOWN, what)[0]?.known;
  // A set, since a goal often names the same figure twice, as in comparing two measures of tam
  // giác ABC, and it should be drawn once. It keeps the order in which the figures were found.
  const drawn = new Set(all(DRAWN, what).map(({ text }) => `Vẽ ${text}`));
  // The claim about the moving point is dropped, but the point is still placed on its line or
  // curve: "với mọi điểm N thuộc d" leaves "Lấy điểm N thuộc d".
  for (const { place } of all(ANY_POINT, what)) drawn.add(`Lấy điểm ${place}`);
  // Figures come first, then points, then the condition, so that the names used in the condition
  // have been introduced before it. The full stops make sentences of the parts, which matters for
  // patterns that are anchored at the opening of a sentence.
  return [...drawn, ...(known ? [`Biết ${known}`] : [])].join(". ");
}

// ---------------------------------------------------------------------------------------------------------------

const EQUATION = words(
  "(?:phương trình )(?:(?:tổng quát|tham số|chính tắc|đoạn chắn)(?: và(?: phương trình)? (?:tổng quát|tham số|chính tắc))? )?",
);
/**
 * The kind is captured under a name because the repair below turns the order round: from "ABCD là
 * hình bình hành" it takes the corners and the kind and writes "Vẽ hình bình hành ABCD". The
 * optional "cân" and "vuông" after "thang" belong to the kind, as otherwise they would be left
 * standing behind the rewritten words.
 */
const QUADRILATERAL = said("kind", "hình (?:bình hành|chữ nhật|vuông|thoi|thang(?: cân| vuông)?)");

/** "toạ độ ba đỉnh của tam giác ABC" */
const CORNERS =
  `(?:${COORDINATES})?${words("(?:của )?(?:các |ba |bốn |những )?đỉnh (?:còn lại )?(?:của )?")}(?:${said("shape", "(?:tam giác|tứ giác|hình (?:vuông|chữ nhật|thoi|bình hành|thang(?: cân| vuông)?))(?: này| đó| đã cho)?")}~)?(?:${run("name", 3, 4)})?` as const;

/**
 * Stands either behind both curves, "(C) và (D) cắt nhau", or between them, "(C) cắt (D)"; the
 * repair that uses it tries both arrangements. That is why "với" and "nhau" are both optional.
 */
const MEET = words("(?:luôn )?(?:cắt|tiếp xúc)(?: ngoài| trong)?(?: với)?(?: nhau)?");
/**
 * One of two curves that meet. It is lazy, so that it ends at the first "và" or meeting verb that
 * lets the rest fit, and it may not cross a comma or a stop, so that both curves come from one
 * clause. In "(C) và (D) cắt nhau" the parts are "(C)" and "(D)".
 */
const PART = "[^.;,]{1,40}?";

/**
 * The words that begin a request. The repairs below use them in lookaheads, to see that a new
 * request follows a joint or a "khi đó" without consuming its verb, which later patterns need.
 * "xác định bởi" is excepted because there it describes a figure and asks nothing; a sentence cut
 * at that place would lose its subject. A verb missing here leaves its request joined to the one
 * before it.
 */
const VERB = words(
  "(?:em )?(?:hãy )?(?:tìm|xác định(?! bởi)|viết|lập|tính(?! từ)|vẽ|chỉ (?:ra|rõ)|nêu rõ|chứng minh|chứng tỏ|suy ra)",
);

/**
 * The order of the list carries meaning. Joined requests are split near the front, since most of
 * the later patterns begin at an opening and would not see a request in the middle of a sentence.
 * Questions are then turned into requests, names that stand apart are brought to their kind, and
 * the forms with a name come before the general one without. GOAL and QUESTION close the list
 * because they take nearly whole sentences and keep little of them; a repair added behind them
 * would find its sentence gone. The first text of a repair shows what goes in and what comes out.
 */
export const REQUESTS: readonly Repair[] = [
  repair(
    "Tìm giao điểm của (P) và d bằng phép tính → Tìm giao điểm của (P) và d",
    say` ?,? (?:bằng|theo) (?:phép (?:tính|toán)|đồ thị|phương pháp (?:đại số|toạ độ|tọa độ))`,
    "",
  ),
  repair(
    "Tìm giao điểm của (P) và d. Gọi chúng là M và N → Gọi M và N là giao điểm của (P) và d",
    phrase`${OPENING}${PLEASE}${FIND}(?:${COORDINATES})?${EACH}${named("kind", words("giao điểm|tiếp điểm"))}~${named("of", `${words("của")}~[^.;]{3,100}?`)}~[.,;]~(?:${words("và")}~)?${words("gọi (?:chúng|(?:các|hai|hai) (?:giao )?điểm (?:đó|này|ấy)|nó) là")}~${named("names", NAMES)}`,
    ({ kind, of, names }) => `Gọi ${names} là ${kind} ${of}`,
  ),
  repair(
    "cho A, B tìm toạ độ trung điểm M → cho A, B. tìm toạ độ trung điểm M",
    phrase`(?<=[A-Z)\d])\s(?=${words("(?:hãy )?(?:tìm|xác định|tính|viết|lập) (?:(?:các )?(?:toạ|tọa) độ|phương trình|trọng tâm|trực tâm|trung điểm|giao điểm|điểm|diện tích|chu vi|độ dài|tâm)")})`,
    ". ",
  ),
  repair(
    "Tìm I và tính IA. Biết A, hãy tìm B → Tìm I. tính IA. Biết A. tìm B",
    phrase`~(?:,?~${words("(?:rồi|và|từ đó|sau đó|đồng thời)")}|,)~(?:${words("từ đó|sau đó")}~)?(?=${VERB} )${PLEASE}`,
    ". ",
  ),
  repair(
    "Khi đó hãy tìm G → tìm G",
    phrase`${OPENING}${words("(?:khi đó|từ đó|sau đó|với (?:giá trị )?[a-z] vừa tìm được)")}~,?~(?:${words("hãy")}~)?(?=${VERB} )`,
    "",
  ),
  repair(
    "Tìm m để tam giác ABC vuông tại A → Cho tam giác ABC vuông tại A",
    phrase`${OPENING}${PLEASE}(?:${FIND}|${words("định")}~)(?:${words("(?:các )?giá trị (?:thực )?(?:của )?")})?(?:${words("tham số (?:thực )?")})?[a-z]${END}~${words("(?:để|sao cho)")}~(?!${words("phương trình")})`,
    "Cho ",
  ),
  repair(
    "Chứng minh (C) và (D) cắt nhau. Tìm giao điểm A, B → Gọi A, B là giao điểm của (C) và (D)",
    phrase`${OPENING}${PLEASE}${words("(?:chứng minh|chứng tỏ)(?: rằng)?")}~:?~${named("one", PART)}~(?:${words("và")}~${named("two", PART)}~${MEET}|${MEET}~${named("two", PART)})(?:~${words("tại (?:hai|một) điểm(?: phân biệt)?")})?~(?:[,.;]|,?~${words("(?:rồi|và)")})~${FIND}(?:${COORDINATES})?${EACH}${words("(?:giao điểm|tiếp điểm)")}~(?:${words("là")}~)?${named("names", NAMES)}(?!~${words("của")})`,
    ({ one, two, names }) => `Gọi ${names} là giao điểm của ${one} và ${two}`,
  ),
  repair(
    "Chứng minh (C) và (D) tiếp xúc tại T → (C) và (D) tiếp xúc tại T",
    phrase`${OPENING}${PLEASE}${words("(?:chứng minh|chứng tỏ)(?: rằng)?")}~:?~(?=[^.;]{0,120}${words("(?:cắt|tiếp xúc)")}[^.;]{0,80}${words("tại")})`,
    "",
  ),
  repair(
    "Phương trình đường thẳng AB là → Viết phương trình đường thẳng AB",
    phrase`${OPENING}${words("phương trình")}~(?!${words("nào")})${named("what", "[^.;?]{3,200}?")}~${words("(?:là|có dạng)")}(?:~${words("(?:gì|như thế nào|phương trình nào(?: sau đây| dưới đây)?)")})?~:?~(?=[.;?]|$)`,
    ({ what }) => `Viết phương trình ${what}`,
  ),
  repair(
    "Đường thẳng AB có phương trình là gì? → Viết phương trình Đường thẳng AB",
    phrase`${OPENING}${named("what", "[^.;?]{3,200}?")}~${words("có phương trình")}(?:~${words("(?:là|dạng)")})?(?:~${words("(?:gì|như thế nào|phương trình nào(?: sau đây| dưới đây)?)")})?~:?~(?:\?|(?=[.;]|$))`,
    ({ what }) => `Viết phương trình ${what}`,
  ),
  ONE_BY_ONE,
  repair(
    "Tìm trên d điểm P → Tìm điểm P thuộc d",
    phrase`${FIND}${words("trên")}~${named("place", "[^.;,]{1,40}?")}~(?:${words("một|các|hai")}~)?${words("điểm")}~${named("names", NAMES)}`,
    ({ place, names }) => `Tìm điểm ${names} thuộc ${place}`,
  ),
  repair(
    "tam giác ABC có diện tích bằng bao nhiêu? → tam giác ABC?",
    phrase`~(?:${words("có")}~)?${words("(?:diện tích|chu vi|bán kính|độ dài|hệ số góc|tâm sai|tiêu cự)")}~[^.;,?]{0,30}?${words("(?:bằng|là) (?:bao nhiêu|số nào)")}`,
    "",
  ),
  repair(
    "Gọi I, r là tâm và bán kính đường tròn (C) → Gọi I là tâm đường tròn (C)",
    phrase`${named("name", LABEL)}${END}~(?:,|và)~[rR]${END}~(?:${words("lần lượt")}~)?${words("là")}~${words("tâm")}~(?:,|và)~${words("bán kính")}`,
    ({ name }) => `${name} là tâm`,
  ),
  repair(
    "d đi qua điểm nào sau đây? → d",
    phrase`~(?:${words("không")}~)?${words("(?:đi qua|song song với|vuông góc với|trùng với|cắt|tiếp xúc với|thuộc|chứa)")}~(?:\p{L}+~){0,3}${words("nào(?: (?:dưới đây|sau đây|trong các \\p{L}+(?: \\p{L}+)? sau))?")}~\??~(?=[.;]|$)`,
    "",
  ),
  repair(
    "Tâm I của (C) là điểm nào? → Tìm tâm I của (C)",
    phrase`${OPENING}(?=(?:${COORDINATES})?${KIND})${named("what", "[^.;?]{3,200}?")}~${words("(?:là|bằng) (?:bao nhiêu|gì|điểm nào)")}~\??~(?=[.;]|$)`,
    ({ what }) => `Tìm ${what.charAt(0).toLowerCase()}${what.slice(1)}`,
  ),
  repair(
    "Tìm tâm I của (C) và bán kính R. → Tìm tâm I của (C).",
    say` (?:,|và) (?:tính )?(?:độ dài )?bán kính(?: [rR]${END})?(?: của nó)? ?(?=[.;?]|$)`,
    "",
  ),
  repair(
    "Toạ độ trọng tâm G là → Tìm toạ độ trọng tâm G",
    phrase`${OPENING}${words("(?:toạ|tọa) độ")}~${named("what", "[^.;?]{3,200}?")}~${words("là")}~:?~(?=[.;?]|$)`,
    ({ what }) => `Tìm toạ độ ${what}`,
  ),
  repair(
    "Trung điểm H của AB có toạ độ là → Tìm trung điểm H của AB",
    phrase`${OPENING}(?=${KIND}|${words("(?:điểm|đỉnh)")})${named("what", "[^.;?]{3,200}?")}~${words("có (?:toạ|tọa) độ")}(?:~${words("là")})?(?:~${words("(?:gì|bao nhiêu|như thế nào)")})?~:?~(?:\?|(?=[.;]|$))`,
    ({ what }) => `Tìm ${what.charAt(0).toLowerCase()}${what.slice(1)}`,
  ),
  repair(
    "Tìm các đỉnh của tam giác và trọng tâm G → Tìm trọng tâm G",
    phrase`${named("find", FIND)}${CORNERS}~(?:,|và)~`,
    ({ find }) => find,
  ),
  repair(
    "Tìm toạ độ các đỉnh của hình vuông ABCD biết A thuộc d → Vẽ hình vuông ABCD. Biết A thuộc d",
    phrase`${OPENING}${PLEASE}${FIND}${CORNERS}(?:~(?:,~)?${said("known", "biết|sao cho|nếu")}|(?=~(?:[.;,]|$)))`,
    ({ shape, name, known }) =>
      [name ? `Vẽ ${shape} ${name}` : "", known ? "Biết " : ""].filter(Boolean).join(". "),
  ),
  repair(
    "Hình chiếu của M trên d là điểm H có toạ độ → Gọi H là Hình chiếu của M trên d",
    phrase`${OPENING}(?:${FIND})?(?:${COORDINATES})?(?=${KIND})(?!${KIND}~${LABEL}${END})${named("what", "[^.;?]{3,200}?")}~${words("là (?:điểm )?")}${named("name", LABEL)}${END}(?:~${words("(?:có )?(?:toạ|tọa) độ(?: là| bằng)?")})?~:?~(?=[.;?]|$)`,
    ({ what, name }) => `Gọi ${name} là ${what}`,
  ),
  repair(
    "Viết phương trình đường cao AH → Vẽ đường cao AH",
    phrase`${START}${PLEASE}${words("(?:viết|lập|tìm|xác định)")}(?:~${words("các")})?~${EQUATION}${EACH}`,
    "Vẽ ",
  ),
  repair("có phương trình các cạnh AB → có các cạnh AB", say`${EQUATION}(?=các|hai|ba|đường|cạnh|đoạn)`, ""),
  repair(
    "Tìm điểm D sao cho ABCD là hình bình hành → . Vẽ hình bình hành ABCD",
    phrase`(?:${FIND}(?:${COORDINATES})?${words("(?:của )?(?:điểm |đỉnh )?")}~[A-Z]${END}[^.;]{0,20}?)?${words("(?:sao cho|để|biết(?: rằng)?)")}~${words("(?:tứ giác |bốn điểm )?")}${run("name", 4)}~${words("(?:là|tạo thành|lập thành)")}~${words("(?:bốn đỉnh của )?(?:một )?")}${QUADRILATERAL}`,
    ({ name, kind }) => `. Vẽ ${kind} ${name}`,
  ),
  repair(
    "Tìm tâm I và bán kính R của (C) → Gọi I là tâm của (C)",
    phrase`${FIND}(?:${COORDINATES})?${words("(?:của )?tâm")}(?:~${named("name", LABEL)}${END})?~(?:,|và)~${words("(?:tính )?(?:độ dài )?bán kính")}(?:~[Rr]${END})?(?:~${words("của")})?`,
    ({ name }) => (name ? `Gọi ${name} là tâm của ` : "Vẽ "),
  ),
  repair(
    "Tìm toạ độ điểm B đối xứng với A → Gọi B là điểm đối xứng với A",
    phrase`${FIND}(?:${COORDINATES})?${words("(?:của )?(?:điểm )?")}${named("name", LABEL)}${END}~(?:${words("là")}~(?:${words("điểm")}~)?|(?=${words("đối xứng")}))`,
    ({ name, text }) => `Gọi ${name} là ${/là/i.test(text) ? "" : "điểm "}`,
  ),
  repair(
    "Tìm ảnh của d qua phép quay → Vẽ ảnh của d qua phép quay",
    phrase`${OPENING}${PLEASE}${FIND}(?:${COORDINATES})?${EACH}(?=${words("ảnh của")})`,
    "Vẽ ",
  ),
  repair(
    "Tìm toạ độ trực tâm H của tam giác ABC → Gọi H là trực tâm của tam giác ABC",
    ASKED_KIND,
    ({ kind, names }) => {
      // The names are matched as one piece of text, "A, B" or "A và B", and have to be taken apart
      // before they can be counted and joined again with commas.
      const points = namesIn(names);
      // What follows the names in the sentence is not part of the match and completes the
      // definition. For "Tìm toạ độ trực tâm H của tam giác ABC" the kind is "trực tâm" and there
      // is one name, so this gives "Gọi H là trực tâm", and "của tam giác ABC" still stands behind
      // it. Two names get "lần lượt", which tells a reader that they are matched in order.
      return `Gọi ${points.join(", ")} ${points.length > 1 ? "lần lượt " : ""}là ${kind}`;
    },
  ),
  repair(
    "Tìm toạ độ tâm đường tròn nội tiếp tam giác ABC → Vẽ đường tròn nội tiếp tam giác ABC",
    phrase`${OPENING}${PLEASE}${FIND}(?:${COORDINATES})?${EACH}(?=${KIND})(?!${words("đỉnh")})${named("what", "[^.;]{0,200}")}`,
    keepDrawn,
  ),
  repair(
    "Tìm toạ độ điểm D sao cho AD ⊥ BC → Lấy điểm D sao cho AD ⊥ BC",
    phrase`${OPENING}${PLEASE}${FIND}(?:${COORDINATES})?${EACH}(?:${words("(?:điểm|đỉnh)")}~)?(?=${NAMES}[^.;]{0,80}?${words("(?:sao cho|thoả mãn|thỏa mãn|để)")})`,
    "Lấy điểm ",
  ),
  repair("Tính diện tích tam giác ABC → Vẽ tam giác ABC", GOAL, keepDrawn),
  repair("Tam giác ABC là tam giác gì? → Vẽ Tam giác ABC", QUESTION, keepDrawn),
];

/** One blank between words, none before a stop. */
export const tidy = (text: string): string =>
  text
    .replace(/\s+(?=[,.;])/g, "")
    .replace(/\s{2,}/g, " ")
    .trim();

/** Twice, for requests that stand behind others. */
export const drawWhatIsAsked = (prose: string): string =>
  tidy(applyRepairs(applyRepairs(prose, REQUESTS), REQUESTS));
