/**
 * What a statement asks tells nothing of its figure: "Tính thể tích", "Thiết diện là hình gì?". But a question may place points that
 * nothing else tells of: "Chứng minh AA' và BB' cắt nhau tại G" (`told-in-questions.ts`, in the plane `told-in-plane-questions.ts`).
 */
import { tellsSize as hasMeasure } from "../front/clauses/measures";
import { joinsParts } from "../grammar/words";
import type { Clause } from "../text/clause";
import { listPointLabels } from "../text/labels";
import { all, first, named, type Phrase, phrase, rewrite } from "../text/phrase";
import { END, LABEL, listOf, namesIn, run, say, words } from "../text/say";

// -- What only asks

const LEADS = words(
  "(?:(?:làm sao(?: để)?|trước hết|từ đó|qua đó|từ đây|khi đó|khi ấy|lúc đó|rồi|sau đó|tiếp theo|và|hãy|em hãy|theo a),? ){0,3}",
);
/** "a) ", "2. " */
export const PART = "^(?:[a-h1-9]~[).]~)?";
export const OPENING = `${PART}${LEADS}`;
export const PROVES = say`${OPENING}(?:chứng minh|chứng tỏ|chỉ ra|cmr)${END}(?: rằng${END})?:?`;
/** Of quantities, which may have names: "Tính thể tích V" */
export const MEASURES = say`${OPENING}(?:tính|so sánh|hỏi)${END}`;
export const FINDS = say`
  ${OPENING}(?:
      suy ra
      |tìm
      |xác định
      |viết
      |nêu
      |kể tên
      |(?:chỉ|nói|nêu) rõ
      |giải(?= (?:tam giác|thích))
      |trong (?:số )?(?:các|những)(?= (?:cạnh|mặt|đỉnh|mệnh đề|khẳng định)${END})
      |(?:vì|tại) sao
      |giải thích
      |(?:có )?nhận xét
      |phân tích
      |biểu (?:diễn|thị)
      |(?:áp|vận) dụng
      |(?:sử )?dụng(?= [^.;]{3,40} để )
      |dùng(?= [^.;]{3,40} để | (?:tính chất|định lí|định lý|kết quả|hệ quả)${END})
      |xét vị trí
      |vẽ (?:
          (?:các )?(?:đoạn )?(?:thiết diện|giao tuyến|mặt cắt)
          |(?:(?:đa|tam|tứ|ngũ|lục) giác|hình(?: \p{Ll}+){1,2}) (?:đó|ấy|này)$
        )
    )${END}
`;
export const IS_SIZED = "(?:=|bằng|là) ?[\\d√]";
/** "Gọi α là góc giữa SB và đáy", but not "…, tan α = 2" */
export const NAMES_SIZE = say`
  ${PART}(?:gọi |đặt |kí hiệu )?
    ${named("letters", "(?:[α-ω]|[a-zVRS]\\d?'?)(?:~(?:,|và)~(?:[α-ω]|[a-zVRS]\\d?'?)){0,3}")}(?: lần lượt)? là (?:số đo |độ lớn |độ dài )?
    (?:của )?(?:góc|khoảng cách|diện tích|thể tích|chu vi|tỉ số|cạnh|bán kính)${END}(?![^;]*${IS_SIZED})
`;
/** "Đặt x = SB", "Đặt V1 = V_S.ABM, V2 = V_S.ABCD" */
const SETS_LETTER = say`
  ${PART}(?:gọi |đặt |kí hiệu )
    ${listOf(`[a-zVRS]\\d?'?~=~(?:${words("(?:độ dài|thể tích|diện tích|khoảng cách) ")})?(?=[VSd][_(]|[A-Z]['\\d]?[A-Z]|\\p{Ll}{2})[^;=,\\d]{2,60}`, 1)}$
`;
/** "Tính: a) Thể tích khối chóp. b) Khoảng cách giữa AB và SC." */
const LISTED = say`
  ${OPENING}(?:
      (?:số đo |cosin |côsin )?(?:của )?góc
      |khoảng cách
      |thể tích
      |diện tích
      |tỉ số
      |giữa
      |từ(?= [A-Z]['\d]? (?:đến|tới))
    )${END}(?:(?!(?:là|bằng|có|tạo|vuông|song|bởi|cho|khi|biết|nếu|lần|đều|nhau|gấp|hơn)${END})[^=⊥∥≡<>\d°])*$
`;
/** "Góc SIO là góc giữa (SAB) và đáy", "Khi MN ngắn nhất": what follows from the rest, or is asked for */
const FOLLOWS = say`
  ${PART}(?:
      (?:góc )?(?:${LABEL}){3} (?:chính )?là (?:số đo (?:của )?)?góc (?:giữa|phẳng|tạo)${END}(?![^;]*${IS_SIZED})
      |(?:khi|với|lúc) [^;=]{2,80} (?:lớn|nhỏ|bé|ngắn|dài) nhất$
      |(?:(?:hai|ba|các) )?(?:mặt phẳng )?${listOf(`(?:${words("mặt phẳng")} )?\\((?:${LABEL}){3,4}\\)`, 1)} (?:cắt|chia) (?:(?:hình|khối) )?
        (?:chóp|lăng trụ|hộp|lập phương|tứ diện)(?: chữ nhật)?$
    )
`;
/** "Tính chiều cao x của khối nón để thể tích của nó lớn nhất", but not "Tìm điểm M để MA + MB nhỏ nhất" */
const BEST_SIZE = say`
  ${OPENING}(?:tính|tìm|xác định|hỏi)${END}
    (?: (?:số đo|độ lớn|giá trị|các|của|theo [a-zR])){0,3} (?:góc|độ dài|bán kính|đường kính|chiều|kích thước|cạnh(?! [A-Z]{2} )|[a-zα-ω]${END})[^.;=]{0,80}
    (?:để|sao cho|thì)${END}[^.;=]{3,90} (?:lớn|nhỏ|bé|ngắn|dài) nhất
`;
/** "Thể tích khối M.A'B'C' là V" */
const CALLS_SIZE = say`^(?:gọi |biết )?(?:thể|diện) tích${END}[^;=]{3,60}? (?:là|bằng) [VS]['\d]?$`;
const OPEN_ENDS: readonly Phrase[] = [
  // "Còn diện tích đáy?"
  say`^(?:còn |vậy |thế )*(?:chu vi|diện tích|độ dài|số đo|bán kính|tỉ số|góc) [^;=\d]{2,40}\?$`,
  // "MN song song với mặt phẳng:"
  say`(?:song song|vuông góc) với (?:mặt phẳng|đường thẳng)[ :.?]*$`,
  // "Góc giữa SB và đáy bằng", "Thể tích khối chóp là a³√2/3"
  say`
    (?<!\p{L})(?:bằng|là|gần nhất với|xấp xỉ|(?:cách|dài|cao) [^.;,\d]{2,20} khoảng)
      (?: (?=[^ ]{0,8}[b-ln-z])(?:[a-z](?!\p{L})|[\d√/·π]){2,9}[³²]?(?: với [a-z][^.;]*)?)?[ :.?…_]*$
  `,
  // "SB = ?", "Khi đó ta có:"
  say`=~\?~$|(?<!\p{L})ta (?:có|được)[ :.?]*$`,
  // "Tứ giác MNPQ là hình gì?"
  say`
    (?<!\p{L})(?:
        nào
        |bao (?:nhiêu|xa|lâu)
        |mấy
        |(?<=(?:ở|chỗ) )đâu
        |không\?
        |hay [^.;?]{2,30}\?
        |được không [^.;?]{2,60}\?
        |(?:vì|tại|thì) sao
        |(?<=có [^.;?]{3,50} )không(?= (?:khi|nếu|lúc)${END})
        |(?:hình|giác|đường|điểm|chất|có|trò) gì
        |(?<=là )gì(?= (?:của|đối|trong)| ?(?:\?|$))
      )${END}
  `,
];
/** What it asks for stands at its end, or nothing does. */
export const isOpenEnded = (clause: string): boolean => OPEN_ENDS.some((end) => end.test(clause));
/** "Tính V biết SA = 3", but nothing in "Tính diện tích vải để phủ bốn mặt bên" */
const TELLS = say`
  (?<!\p{L})(?:biết(?! [^.;,=]{2,40} (?:nào|gì|mấy|bao nhiêu)${END})|khi(?! (?:(?:bị|được) )?cắt (?:bởi|bằng))|nếu|sao cho|để|thỏa mãn|trong trường hợp)
    ${END}(?! (?:đó|ấy))[^.;]{0,80}(?:
      [=⊥∥]
      |//
      |(?:bằng|là|vuông góc|song song|vuông|cân|đều|nhất|tỉ lệ)${END}(?! (?:bao nhiêu|hình gì|đường gì))
    )
`;
/** "Tứ giác ABCD cần thêm điều kiện gì để MNPQ là hình thoi?" tells of no rhombus. */
const CONDITION_ASKED = say`
  (?:tìm |cần |thêm |có ){0,4}(?<!(?:đến|tới|ở|tại|sang|cập) (?=vị trí [A-Z]))(?:điều kiện|vị trí)${END}[^.;]{0,60} (?:để|sao cho)
    ${END}
`;
/** "Khi nào thì thiết diện là hình thoi, nếu …?" */
const WHEN = say`${OPENING}khi nào${END}`;
/** "Vì hai đáy song song nên MN // B'C'" */
const REASONS = say`^vì [^;]{5,150} nên${END}`;
const ASKS = [PROVES, MEASURES, FINDS, NAMES_SIZE, SETS_LETTER, CALLS_SIZE, ...OPEN_ENDS, LISTED];
export const isQuestion = (clause: string): boolean =>
  [REASONS, WHEN, FOLLOWS, CONDITION_ASKED, BEST_SIZE].some((form) => form.test(clause)) ||
  (ASKS.some((form) => form.test(clause)) && !TELLS.test(rewrite(clause, FINDS, () => "")));

const ASKED = new Set(
  [
    "bán kính nội ngoại tiếp tròn khoảng cách góc giữa từ đến tới độ dài diện tích thể khối hình chóp lăng trụ " +
      "tứ diện số đo phẳng nhị mặt bên đáy đường thẳng",
    "phần quạt viên phân vành khuyên giới hạn bởi chiếm bao nhiêu mấy phần bằng là côsin tang sin cos tan tỉ " +
      "tỷ chu vi xung quanh toàn phần chiều cao cạnh đoạn nhau đi qua đặc điểm biệt gì / : =",
  ].flatMap((line) => line.split(" ")),
);
/** Whether a word only tells what is asked of a thing. */
export const isAsked = (word: string): boolean => joinsParts(word) || ASKED.has(word.toLowerCase());

// -- The points of which a text speaks

const LABELS = phrase`(?<![\p{L}\d'])${run("names", 1, 8)}`;
/** "xOy", "Ax", but "So sánh" */
const IN_RAYS = phrase`(?<![\p{L}\d'](?=[A-Z]))(?<!\p{L}[a-z]?)${named("name", "[A-Z]")}(?=[b-df-hj-np-tv-z]'?(?!\p{L}))`;
/** The points of which a text speaks. */
export const labelsOf = (text: string): string[] => [
  ...all(LABELS, text).flatMap(({ names }) => namesIn(names)),
  ...all(IN_RAYS, text).map(({ name }) => name),
];
const LENGTHS = phrase`(?<=[,;] |có |Biết |và )${run("ends", 2)}~=~[\d√]`;
/** "Có AB = 6 cm, SO = 7 cm" places no O. */
export const placedIn = (clause: string): string[] => labelsOf(rewrite(clause, LENGTHS, () => ""));

// -- A question without what only asks

/** "Tính độ dài …", "Chứng minh rằng góc …" */
const ASKS_AHEAD = words(`
  ${OPENING}
    (?:(?:tính|tìm|so sánh|hỏi|hãy|kể tên|nêu|chỉ ra|xác định|giải|vì sao|tại sao|chứng minh|chứng tỏ)${END}(?: rằng${END})? )?
    (?:(?:
        tổng
        |tỉ số
        |độ dài
        |số đo
        |thể tích
        |diện tích(?: (?:xung quanh|toàn phần))?
        |chu vi
        |bán kính
        |độ lớn
        |khoảng cách(?! ${LABEL}${LABEL} (?:vẽ )?từ)
        |góc [A-Z]
        |theo [a-zR]
      )${END} (?:của |và |giữa )?)*
`);
const QUANTITY = words(`
  (?:có )?(?:độ dài|số đo|diện tích|thể tích|chu vi|bán kính|đường kính|chiều cao|(?:(?:hai|các) )?cạnh (?:góc vuông|huyền|còn lại))
`);
/** "…, thì có diện tích bằng bao nhiêu?", "… là hình gì?" */
const ASKS_WHAT = words(`
  ,? (?:thì |khi đó )?(?:${QUANTITY} )?
    (?:(?:bằng|là|dài|rộng|cao|có phải là|là hình|thành)${END}|(?<=(?:kính|tích|vi|dài|cao|đo) )(?=bao nhiêu))
    [^.;,A-Z]{0,20}(?:bao nhiêu|gì|nào|không)${END}[^.;A-Z]*(?=$|[?.])
`);
/** "… đi qua điểm cố định nào?" */
const ASKS_WHICH = words(",? (?:còn )?(?:đi qua|chứa|cắt) [^.;,A-Z]{0,25}nào(?=$|[?.])");
const ASKS_WHY = words(",? (?:và giải thích |và )?vì sao ?\\??$");
const ASKING = phrase`${ASKS_AHEAD}|${ASKS_WHAT}|${ASKS_WHICH}|${ASKS_WHY}`;
/** "…, PQ = 14, thì bán kính đường tròn (H) là bao nhiêu?" */
const THEN_ASKED = say`,? thì${END}(?![^;]*[=\d])${named("what", "[^;]{2,90}")} (?:bao nhiêu|mấy|gì|nào)${END}[^;]*$`;
/** What is told before it, where the question speaks of nothing else */
export function headOf(clause: string): string {
  const tail = first(THEN_ASKED, clause);
  const head = clause.slice(0, tail?.at);
  return tail && labelsOf(tail.what).every((name) => labelsOf(head).includes(name)) ? head : clause;
}
export const withoutAsking = (clause: string): string => rewrite(headOf(clause), ASKING, () => "").trim();

/** "Tìm vị trí của điểm M trên BC để DE ngắn nhất" */
const PLACE_ASKED = say`
  ^(?:hãy )?(?:tìm|xác định) (?:vị trí )(?:của )?
    ${named("place", `(?:${words("điểm")}~)?[A-Z]['\\d]? ${words("(?:trên|thuộc|nằm trên)")} [^.;,]{2,30}?`)},? (?:để|sao cho)
    ${END}.*nhất$
`;
export const placeAsked = (clause: string): string => rewrite(clause, PLACE_ASKED, ({ place }) => place);

/** "AM cắt (SBD) tại đâu? Gọi giao điểm ấy là I", "Tìm giao điểm của MN và (ABC). Đặt tên cho điểm tìm được là P" */
const ASKS_WHERE = say`
  (?:nằm )?(?:tại|ở) (?:đâu|(?:điểm|chỗ|vị trí) nào)${END}(?: (?:trên|của|trong) (?:tam giác|hình|khối)${END}[^.;,?]*)?
`;
const FINDS_MEETING = say`${OPENING}(?:tìm|xác định|nêu|chỉ ra) (?=giao điểm của )`;
const THAT_POINT = say`(?:giao điểm|điểm|chỗ (?:cắt|gặp)(?: nhau)?) (?:ấy|đó|này|(?:vừa |cần )?(?:tìm|xác định)(?: được)?)${END}`;
export const asksWhere = (clause: string): boolean => ASKS_WHERE.test(clause);
export const withoutWhere = (clause: string): string =>
  [ASKS_WHERE, FINDS_MEETING].reduce((told, form) => rewrite(told, form, () => ""), clause).trim();
/** Where a later sentence takes up the point that is asked for */
export const meetingAsked = (clause: string, clauses: readonly string[]): string | undefined =>
  (asksWhere(clause) || FINDS_MEETING.test(clause)) && clauses.some((one) => THAT_POINT.test(one))
    ? withoutWhere(clause)
    : undefined;

/** "Chứng minh MN cắt (ABCD). Xác định giao điểm I của chúng" */
const THEIR_POINT = say`giao điểm(?: [A-Z]['\d]?)? của chúng${END}`;
export const provesMeeting = (clause: string, next = ""): boolean =>
  PROVES.test(clause) && THEIR_POINT.test(next);

// -- Questions that tell something

/** "Tìm chu vi hình thoi MNPQ", "Tính góc của tam giác ABC cân tại A" */
const DESCRIBES = say`
  (?:hình (?:thoi|vuông|chữ nhật|bình hành|thang)|tam giác) (?:\p{Ll}+ ){0,3}${run("corners", 3, 6)}(?! là| có phải)
`;
/** In the plane a question that describes its figure tells of it, whatever it asks. */
export const isTelling = (clause: string): boolean =>
  !PROVES.test(clause) && !CONDITION_ASKED.test(clause) && (DESCRIBES.test(clause) || tellsSize(clause));
/** "Tính ND theo ba cạnh MN = 8 cm, NP = 9 cm" */
const SIZED = say`${LABEL}${LABEL}${END} ?(?:=|(?:chỉ )?(?:dài|bằng|là)) ?(?:[\d√]|R√)`;
export const tellsSize = (clause: string): boolean =>
  SIZED.test(clause) && !/(?:không|sai)[\s?]*$/u.test(clause);

/** "Tính góc giữa cạnh bên và mặt đáy", "Tính chiều cao của hình chóp" */
const ASKS_BETWEEN = say`(?:(?:góc|khoảng cách) (?:giữa|từ)|(?:chiều|đường) cao|đường chéo)${END}`;
/** "Tính thể tích một hình nón, biết đường cao SH …": nobody else may tell whose height it is. */
const ASKS_OF_BODY = say`^(?:hãy )?tính [^.;,\d]{0,40}(?:hình|khối) (?:nón|trụ)(?: cụt)? ?[.?]?$`;
export const DESCRIBES_LINE = say`
  (?:đường(?: (?:thẳng|tròn))?|tia|điểm)(?: nào)? (?:đường kính|(?:đi )?qua|vuông góc|song song|tiếp xúc|cách đều)
    ${END}
`;
const DRAWS_ROUND = /^(?:Vẽ|Cho|Có) một (?:dây|đường (?:kính|tròn))$/u;
/** Sizes of things without a name */
const SIZES: readonly RegExp[] = [
  // "dốc 30°", "số đo cung nhỏ 60°", "góc vuông xOy"
  /(?:nghiêng|dốc|góc) \d|số đo [^?]{0,12}\d|góc (?:vuông|nhọn|tù) [a-z][A-Z]/u,
  // "cách tâm 3 cm", "cao khoảng 12 m"
  /cách \p{Ll}[^.;,\d]{1,25} \d|(?:cao|rộng|sâu)(?: (?:đến|tới|khoảng|chừng|là|bằng)){0,2} \d/u,
  // "Bán kính đáy 3 cm", "Nón cao 4 cm"
  /^[Bb]án kính [^?]*\d|^(?:Hình )?(?:[Nn]ón|[Tt]rụ) (?:cao|dài|sâu) \d/u,
  // "2/3 chiều cao"
  /(?:nửa|phần \p{Ll}+|\d\s?\/\s?\d+) (?:của )?(?:chiều|độ) (?:cao|sâu)/u,
];
const TELLING: readonly (Phrase | RegExp)[] = [
  ASKS_OF_BODY,
  ASKS_BETWEEN,
  DESCRIBES_LINE,
  DRAWS_ROUND,
  ...SIZES,
];
/** Clauses that tell of a figure, or at least name something of it. */
export const tellingIn = (clauses: readonly Clause[]): string[] =>
  clauses
    .filter(
      ({ hasGeometry, text }) =>
        hasGeometry ||
        hasMeasure(text) ||
        listPointLabels(text).length > 0 ||
        TELLING.some((form) => form.test(text)),
    )
    .map(({ text }) => text);
