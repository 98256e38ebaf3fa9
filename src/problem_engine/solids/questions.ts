/**
 * What a statement asks tells nothing of its figure: "Tính thể tích", "Thiết diện là hình gì?". But a question may place points that
 * nothing else tells of: "Chứng minh AA' và BB' cắt nhau tại G".
 */
import { tellsSize as hasMeasure } from "../front/clauses/measures";
import { joinsParts } from "../grammar/words";
import type { Clause } from "../text/clause";
import { capitalized } from "../text/first-letter";
import { listPointLabels } from "../text/labels";
import { about, all, first, named, phrase, rewrite } from "../text/phrase";
import { END, LABEL, listOf, namesIn, run, said, say, words } from "../text/say";

const LEADS = words(
  "(?:(?:làm sao(?: để)?|trước hết|từ đó|qua đó|từ đây|khi đó|khi ấy|lúc đó|rồi|sau đó|tiếp theo|và|hãy|em hãy|theo a),? ){0,3}",
);
const OPENING = `^(?:[a-h1-9]~[).]~)?${LEADS}`;
export const PROVES = say`${OPENING}(?:chứng minh|chứng tỏ|chỉ ra|cmr)${END}(?: rằng${END})?:?`;
/** "Chứng minh bốn đường chéo cắt nhau tại I và tổng bình phương của chúng bằng …" */
const CLAIMS_SIZE = say` và (?:tổng|hiệu|tích|tỉ số|thể tích|diện tích|chu vi)${END}[^;]*$`;
/** Of quantities, which may have names: "Tính thể tích V" */
const MEASURES = say`${OPENING}(?:tính|so sánh|hỏi)${END}`;
const FINDS = say`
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
      |(?:sử )?dụng (?=[^.;]{3,40} để )
      |dùng (?=[^.;]{3,40} để )
      |xét vị trí
      |vẽ (?:
          (?:các )?(?:đoạn )?(?:thiết diện|giao tuyến|mặt cắt)
          |(?:(?:đa|tam|tứ|ngũ|lục) giác|hình(?: \p{Ll}+){1,2}) (?:đó|ấy|này)$
        )
    )${END}
`;
const IS_SIZED = "(?:=|bằng|là) ?[\\d√]";
/** "Gọi α là góc giữa SB và đáy", but not "…, tan α = 2" */
const NAMES_SIZE = say`
  ^(?:[a-h1-9]~[).]~)?(?:gọi |đặt |kí hiệu )?
    ${named("letters", "(?:[α-ω]|[a-zVRS]\\d?'?)(?:~(?:,|và)~(?:[α-ω]|[a-zVRS]\\d?'?)){0,3}")}(?: lần lượt)? là (?:số đo |độ lớn |độ dài )?
    (?:của )?(?:góc|khoảng cách|diện tích|thể tích|chu vi|tỉ số|cạnh|bán kính)${END}(?![^;]*${IS_SIZED})
`;
/** "Đặt x = SB", "Đặt V1 = V_S.ABM, V2 = V_S.ABCD" */
const SETS_LETTER = say`
  ^(?:[a-h1-9]~[).]~)?(?:gọi |đặt |kí hiệu )
    ${listOf(`[a-zVRS]\\d?'?~=~(?:${words("(?:độ dài|thể tích|diện tích|khoảng cách) ")})?(?=[VSd][_(]|[A-Z]['\\d]?[A-Z]|\\p{Ll}{2})[^;=,\\d]{2,60}`, 1)}$
`;
const SIZED_LETTER = phrase`${named("letter", "[α-ω]")}~${IS_SIZED}`;
/** "Gọi α là góc giữa SB và đáy. Biết tan α = 2" */
const namesTold = (clause: string, clauses: readonly string[]): boolean => {
  const letters = first(NAMES_SIZE, clause)?.letters ?? "";
  return clauses.some((other) => all(SIZED_LETTER, other).some(({ letter }) => letters.includes(letter)));
};
/** "Gọi a là cạnh đáy. Biết SA = 2a": that edge is a. */
const IN_SIZE = about`=~[\d√.()]*$1(?!\p{L})|(?<!\p{L})$1~=`;
function sizeNamed(clause: string, clauses: readonly string[]): string | undefined {
  const letter = first(NAMES_SIZE, clause)?.letters ?? "";
  if (!/^[a-z]$/u.test(letter)) return undefined;
  const isUsed = clauses.some((other) => !isQuestion(other) && IN_SIZE(letter).test(other));
  return isUsed ? `Có ${clause.replace(/^.*? là /u, "")} bằng ${letter}` : undefined;
}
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
  ^(?:[a-h1-9]~[).]~)?(?:
      (?:góc )?(?:${LABEL}){3} (?:chính )?là (?:số đo (?:của )?)?góc (?:giữa|phẳng|tạo)${END}(?![^;]*${IS_SIZED})
      |(?:khi|với|lúc) [^;=]{2,80} (?:lớn|nhỏ|bé|ngắn|dài) nhất$
      |(?:(?:hai|ba|các) )?(?:mặt phẳng )?${listOf(`(?:${words("mặt phẳng")} )?\\((?:${LABEL}){3,4}\\)`, 1)} (?:cắt|chia) (?:(?:hình|khối) )?
        (?:chóp|lăng trụ|hộp|lập phương|tứ diện)(?: chữ nhật)?$
    )
`;
/** "Thể tích khối M.A'B'C' là V" */
const CALLS_SIZE = say`^(?:gọi |biết )?(?:thể|diện) tích${END}[^;=]{3,60}? (?:là|bằng) [VS]['\d]?$`;
/** "Góc giữa SB và đáy bằng", "Tứ giác MNPQ là hình gì?" */
const OPEN_END = say`
  ^(?:còn |vậy |thế )*(?:chu vi|diện tích|độ dài|số đo|bán kính|tỉ số|góc) [^;=\d]{2,40}\?$
  |(?:song song|vuông góc) với (?:mặt phẳng|đường thẳng)[ :.?]*$
  |(?<!\p{L})(?:bằng|là|gần nhất với|xấp xỉ|(?:cách|dài|cao) [^.;,\d]{2,20} khoảng)
    (?: (?=[^ ]{0,8}[b-ln-z])(?:[a-z](?!\p{L})|[\d√/·π]){2,9}[³²]?(?: với [a-z][^.;]*)?)?[ :.?…_]*$
  |=~\?~$
  |(?<!\p{L})ta (?:có|được)[ :.?]*$
  |(?<!\p{L})(?:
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
      |(?<=là )gì(?= (?:của|đối|trong))
    )${END}
`;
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

/** "Tìm vị trí của điểm M trên BC để DE ngắn nhất" */
const PLACE_ASKED = say`
  ^(?:hãy )?(?:tìm|xác định) (?:vị trí )(?:của )?
    ${named("place", `(?:${words("điểm")}~)?[A-Z]['\\d]? ${words("(?:trên|thuộc|nằm trên)")} [^.;,]{2,30}?`)},? (?:để|sao cho)
    ${END}.*nhất$
`;

/** "Tìm x để góc giữa SC và đáy bằng 60°", "Tính tỉ số AA' : AB để B'EDF là hình vuông": for the figure that is told. */
const SIZE_ASKED = say`
  ${OPENING}(?:tìm|tính|xác định)(?: (?:giá trị|độ dài|tỉ số|tỉ lệ|của|cạnh|đoạn)){0,4} (?:[a-z](?:~[/:]~[a-z])?|${LABEL}${LABEL}(?:~[/:]~${LABEL}${LABEL})?)
    ${END}(?: theo [a-z]${END})?,? (?:để|sao cho)(?: cho)?${END}${named("told", ".*")}$
`;
/** "Cạnh bên dài bao nhiêu để AB' vuông góc với BC'?", "AA' bằng bao nhiêu thì …?" */
const SIZE_SOUGHT = say`
  ${OPENING}(?:hỏi |với )?(?:[^.;,=]|\.(?=[A-Z])){2,70} (?:bằng|dài|cao|là) bao nhiêu
    (?: (?:[cdk]?m|lần [^.;,]{2,12}|theo [a-z]))?,? (?:để|thì)(?: cho)?${END}${named("told", ".*")}$
`;
/** No more than a size is sought, and any will do. */
const IS_EXTREME = say`nhất${END}`;

/** "Khi nào thì thiết diện là hình thoi, nếu …?" */
const WHEN = say`${OPENING}khi nào${END}`;
/** "Vì hai đáy song song nên MN // B'C'" */
const REASONS = say`^vì [^;]{5,150} nên${END}`;
export const isQuestion = (clause: string): boolean =>
  REASONS.test(clause) ||
  WHEN.test(clause) ||
  FOLLOWS.test(clause) ||
  CONDITION_ASKED.test(clause) ||
  ([PROVES, MEASURES, FINDS, NAMES_SIZE, SETS_LETTER, CALLS_SIZE, OPEN_END, LISTED].some((form) =>
    form.test(clause),
  ) &&
    !TELLS.test(rewrite(clause, FINDS, () => "")));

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

const LABELS = phrase`(?<![\p{L}\d'])${run("names", 1, 8)}`;
/** "xOy", "Ax", but "So sánh" */
const IN_RAYS = phrase`(?<![\p{L}\d'](?=[A-Z]))(?<!\p{L}[a-z]?)${named("name", "[A-Z]")}(?=[b-df-hj-np-tv-z]'?(?!\p{L}))`;
/** The points of which a text speaks. */
export const labelsOf = (text: string): string[] => [
  ...all(LABELS, text).flatMap(({ names }) => namesIn(names)),
  ...all(IN_RAYS, text).map(({ name }) => name),
];

/** "Tính khoảng cách từ trọng tâm G của tam giác ABC đến (SBC)" */
const PLACES = say`(?:trọng tâm|trực tâm|trung điểm|(?<!\p{L})tâm|hình chiếu|giao điểm|vẽ)${END} (?:[A-Z]|của|đáy)`;

/** "Xác định tâm I và tính bán kính mặt cầu ngoại tiếp …", "A, B, C, H cùng thuộc một mặt cầu, tìm tâm O của nó": both belong together. */
const ENDS_IN_CENTRE = say`tâm [A-Z]['\d]?$`;
const OF_SPHERE = say`(?:bán kính|diện tích|thể tích)[^.;]{0,12} (?:mặt|khối) cầu (?:ngoại|nội|đi qua)`;
const ON_ONE_SPHERE = say`(?:thuộc|trên) (?:cùng )?(?:một )?mặt cầu$`;
const NAMES_CENTRE = say`tâm [A-Z]['\d]?${END}|[A-Z]['\d]? là tâm${END}`;
/** "Chứng minh O là tâm mặt cầu ngoại tiếp. Tia SH cắt mặt cầu tại E" */
const IS_CENTRE = say`[A-Z]['\d]? là tâm (?:của )?(?:mặt|khối) cầu (?:ngoại|nội) tiếp`;
const SPHERE = say`(?:mặt|khối|hình) cầu${END}`;
/** "Chứng minh (P) cắt mặt cầu theo đường tròn (C)" */
const CUTS_IN_CIRCLE = say`cắt [^.;]{2,20} theo [^.;]{0,20}đường tròn \([A-Z]\)`;
/** "Tính thể tích tứ diện và tìm tâm I của mặt cầu ngoại tiếp" */
const NAMES_SPHERE = say`
  (?:mặt|khối) cầu${END}(?:[^.;]|\.(?=[A-Z])){0,60}? tâm(?: (?:mặt cầu|của nó|là)){0,2} [A-Z]['\d]?${END}
  |tâm [A-Z]['\d]? (?:của )?(?:mặt|khối) cầu${END}
`;
const tellsCentre = (clauses: readonly string[], i: number): boolean =>
  (ENDS_IN_CENTRE.test(clauses[i - 1] ?? "") && OF_SPHERE.test(clauses[i]!)) ||
  CUTS_IN_CIRCLE.test(clauses[i]!) ||
  (IS_CENTRE.test(clauses[i]!) &&
    clauses.slice(i + 1).some((next) => SPHERE.test(next) && !MEASURES.test(next))) ||
  (ON_ONE_SPHERE.test(clauses[i]!) && NAMES_CENTRE.test(clauses[i + 1] ?? ""));

/** "Chứng minh MN cắt (ABCD). Xác định giao điểm I của chúng" */
const THEIR_POINT = say`giao điểm(?: [A-Z]['\d]?)? của chúng${END}`;

/** "Tính độ dài dây chung AB của (O) và (O')": in the plane such a line is told in passing. */
const NAMES_LINE = say`
  (?:dây chung|tiếp tuyến chung(?: (?:ngoài|trong))?|dây(?= [^.;]{2,6} (?:ngắn|dài) nhất)) [A-Z]['\d]?[A-Z]['\d]?
    ${END}(?:[^.;]|;(?=[^()]{1,12}\)))*
`;

/** "Tìm giao tuyến SH của hai mặt phẳng (SCD) và (SAE)" */
const NAMES_EDGE = say`(?:giao tuyến|(?:đoạn|đường) vuông góc chung) [A-Z]['\d]?[A-Z]['\d]?${END}[^.;]*`;

const LETTERS_EDGE = say`giao tuyến ${named("name", "[a-zΔ]'?")}${END}[^.;]*`;

/** "Cắt tứ diện bởi mặt phẳng qua M và song song với AB thì được hình gì? Mặt phẳng ấy cắt …" */
const DESCRIBES_PLANE = say`
  ${said("told", "(?:[^.;]{0,50} )?mặt phẳng (?:\\([A-Zα-ω]\\) )?(?:đi )?(?:qua|chứa|song|vuông|trung trực)[^.;?]{3,120}?")},? (?:(?:thì|ta|thu) ){0,2}
    (?:được|là|cắt)${END}[^.;]{0,60}(?:gì|nào|bao nhiêu)${END}[^.;]*$
`;
/** "Chứng minh mặt phẳng qua M và song song với AB cắt tứ diện theo hình chữ nhật MNPQ": it holds these corners, whatever they make. */
const TELLS_SECTION = say`
  mặt phẳng (?:đi )?(?:qua|chứa|song|vuông)[^;]{3,120} cắt [^;]{2,25} theo [^.;A-Z]{3,40} ${run("corners", 3, 6)}
    ${END}
`;
/** Its section is wanted. */
const CUTS_SOLID = say`cắt (?:hình (?:chóp|lăng trụ|hộp|lập phương)|tứ diện|khối)${END}`;
/** "Mặt phẳng song song với trục và cách trục 3 cm cắt hình trụ theo thiết diện có diện tích bao nhiêu?": that is seen in the cylinder. */
const CUTS_TUBE = say`
  ${named("plane", `[Mm]ặt phẳng (?:\\([A-Zα-ω]\\) )?(?:(?:đi )?qua|song|vuông|cách|tạo|chứa)${END}[^.;?]{3,100}?`)}
    (?=
      ,? (?:(?:thì|ta|thu|và) ){0,2}(?:được|cắt|là|thì|tạo thành|diện tích|có diện tích)${END}
      |~[?.]
      |$
    )
`;
const TUBE_ALONE = /^(?!.*(?:nón|cầu|chóp|hộp|lăng trụ)(?!\p{L})).*(?:hình|khối) trụ(?!\p{L})/isu;

const THAT_PLANE = say`mặt phẳng (?:ấy|đó|này|nói trên)${END}`;

/** "AM cắt (SBD) tại đâu? Gọi giao điểm ấy là I", "Tìm giao điểm của MN và (ABC). Đặt tên cho điểm tìm được là P" */
const ASKS_WHERE = say`
  (?:nằm )?(?:tại|ở) (?:đâu|(?:điểm|chỗ|vị trí) nào)${END}(?: (?:trên|của|trong) (?:tam giác|hình|khối)${END}[^.;,?]*)?
`;
const MEETS = say`(?:cắt|gặp|giao|chạm|tiếp xúc)${END}`;
const FINDS_MEETING = say`${OPENING}(?:tìm|xác định|nêu|chỉ ra) (?=giao điểm của )`;
const THAT_POINT = say`(?:giao điểm|điểm|chỗ (?:cắt|gặp)(?: nhau)?) (?:ấy|đó|này|(?:vừa |cần )?(?:tìm|xác định)(?: được)?)${END}`;

/** "Tính diện tích mặt cầu đi qua sáu đỉnh của hình lăng trụ. Tâm của mặt cầu ấy là K" */
const DESCRIBES_BALL = say`
  ${named("told", "mặt cầu (?:(?:đi )?qua|ngoại tiếp|nội tiếp|tiếp xúc)(?:[^.;?]|\\.(?=[A-Z])){3,150}?")}
    (?=\?|\.(?![A-Z])|$|,? (?:là|bằng) bao nhiêu)
`;
export const ON_ONE_BALL = say`
  ${named("points", listOf(`${LABEL}${END}`, 4))} (?:(?:cùng|đều|luôn) )*(?:thuộc|nằm trên|ở trên) (?:cùng )?một mặt cầu
    ${END}
`;
const THAT_BALL = say`mặt cầu (?:ấy|đó|này|nói trên)${END}|tâm (?:của )?mặt cầu(?=~(?:[.,;]|$))`;

const DESCRIBES_ROUND = say`
  (?:nửa )?đường tròn (?:có )?(?:
      đường kính ${LABEL}${LABEL}${END}
      |(?:ngoại|nội) tiếp (?:\p{Ll}+ ){1,4}(?:${LABEL}){3,6}${END}
      |(?:đi )?qua [^.;?]{5,60}(?=\?|$)
    )
`;
const FITTED = "đường tròn (?:ngoại|nội) tiếp(?: (?:tam|tứ) giác(?: [A-Z]{3,4})?)?";
/** "Đường tròn ngoại tiếp tam giác có tâm là điểm nào của BC? Gọi điểm đó là O" */
const CENTRE_ASKED = say`
  (?:tâm (?:của )?${said("round", FITTED)}|${said("owner", FITTED)},? (?:thì )?có tâm)[^.;?]{0,20} (?:nào|đâu)${END}
`;
const THAT_ROUND = say`đường tròn (?:ấy|đó|này|nói trên)${END}`;

/** "Tính độ dài đường sinh O'A của hình nón" */
const NAMES_PART = say`
  (?:(?:mặt cầu tâm ${LABEL},? (?:có )?)?(?:(?:hai|ba|các) )?(?:đường sinh|bán kính đáy|đường kính|tiếp tuyến|dây
    |(?:chiều|đường) cao|trục) (?:${LABEL}${LABEL}(?:,| và) ){0,3}[A-Z]['\d]?|thiết diện (?:(?:đi )?qua (?:trục|đỉnh) )?(?:[A-Z]['\d]?){2,3}
    |điểm (?:cao|thấp|sâu) nhất )[A-Z]['\d]?
    ${END}(?: ?= ?[\da√][\d,a√/]{0,9}(?: [cdk]?m${END})?)?(?: \([^()]{3,30}\))?
    (?:,? (?:được )?vẽ từ [^.;,?]{1,20}?(?=[.;,?]|$| (?:của|với|đến|tới|và|bằng) ))?
    (?: (?:của|với|đến|tới) (?=(?:một )?(?:(?:mặt |đường tròn )?đáy|hình|khối|mặt cầu|đường tròn|\())[^.;,?]*?
      (?=[.;,?]| (?:và|bằng|theo|khi|nếu|cách|đến) |$))?
`;

/** What only asks: "Tính độ dài …", "… bằng bao nhiêu?", "… là hình gì, vì sao?" */
const ASKING = say`
  ^(?:[a-h1-9]~[).]~)?${LEADS}
    (?:(?:tính|tìm|so sánh|hỏi|hãy|kể tên|nêu|chỉ ra|xác định|giải|vì sao|tại sao|chứng minh|chứng tỏ)${END}(?: rằng${END})? )?
    (?:(?:tổng|tỉ số|độ dài|số đo|thể tích|diện tích(?: (?:xung quanh|toàn phần))?|chu vi|bán kính|độ lớn
      |khoảng cách(?! ${LABEL}${LABEL} (?:vẽ )?từ)|góc [A-Z]|theo [a-zR])${END} (?:của |và |giữa )?)*
  |(?:,? (?:thì |khi đó )?(?:(?:có )?(?:độ dài|số đo|diện tích|thể tích|chu vi|bán kính|đường kính|chiều cao
    |(?:(?:hai|các) )?cạnh (?:góc vuông|huyền|còn lại)) )?(?:(?:bằng|là|dài|rộng|cao|có phải là|là hình|thành)${END}
    |(?<=(?:kính|tích|vi|dài|cao|đo) )(?=bao nhiêu))[^.;,A-Z]{0,20}(?:bao nhiêu|gì|nào|không)${END}[^.;A-Z]*)
    (?=$|[?.])
  |,? (?:còn )?(?:đi qua|chứa|cắt) [^.;,A-Z]{0,25}nào(?=$|[?.])
  |,? (?:và giải thích |và )?vì sao ?\??$
`;
/** "…, PQ = 14, thì bán kính đường tròn (H) là bao nhiêu?" */
const THEN_ASKED = say`,? thì${END}(?![^;]*[=\d])${named("what", "[^;]{2,90}")} (?:bao nhiêu|mấy|gì|nào)${END}[^;]*$`;
/** What is told before it, where the question speaks of nothing else */
function headOf(clause: string): string {
  const tail = first(THEN_ASKED, clause);
  const head = clause.slice(0, tail?.at);
  return tail && labelsOf(tail.what).every((name) => labelsOf(head).includes(name)) ? head : clause;
}
export const withoutAsking = (clause: string): string => rewrite(headOf(clause), ASKING, () => "").trim();
/** "khi đổ nước đến 4/5 chiều cao": of a box nothing changes. */
const FILLED = say`^(?:(?:vậy|và|hỏi),? )?(?:khi|nếu) (?:đổ|rót|bơm) nước (?:vào [^.;,A-Z]{2,15} )?(?:đến|tới) [^.;,A-Z]{3,30}$`;
/** "Cho hình nón cụt (đáy trên tâm E, …), người ta cần bao nhiêu giấy?" */
const OPENS_TELLING = say`^(?:Cho|Có|Xét|Một|Biết)${END}`;
const ASKS_BEHIND = say`(?:,|(?<=\))) ?[^.;,A-Z\d()=]{3,60} bao nhiêu(?: [^.;,A-Z\d()=]{0,60})?\??$`;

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

/** Clauses that tell of a figure, or at least name something of it. */
export const tellingIn = (clauses: readonly Clause[]): string[] =>
  clauses
    .filter(
      ({ hasGeometry, text }) =>
        hasGeometry ||
        ASKS_OF_BODY.test(text) ||
        ASKS_BETWEEN.test(text) ||
        DESCRIBES_LINE.test(text) ||
        /^(?:Vẽ|Cho|Có) một (?:dây|đường (?:kính|tròn))$/u.test(text) ||
        hasMeasure(text) ||
        listPointLabels(text).length > 0 ||
        /(?:nghiêng|dốc|góc) \d|số đo [^?]{0,12}\d|góc (?:vuông|nhọn|tù) [a-z][A-Z]|cách \p{Ll}[^.;,\d]{1,25} \d|(?:cao|rộng|sâu)(?: (?:đến|tới|khoảng|chừng|là|bằng)){0,2} \d|^[Bb]án kính [^?]*\d|^(?:Hình )?(?:[Nn]ón|[Tt]rụ) (?:cao|dài|sâu) \d|(?:nửa|phần \p{Ll}+|\d\s?\/\s?\d+) (?:của )?(?:chiều|độ) (?:cao|sâu)/u.test(
          text,
        ),
    )
    .map(({ text }) => text);

/** "Tính góc giữa cạnh bên và mặt đáy", "Tính chiều cao của hình chóp" */
const ASKS_BETWEEN = say`(?:(?:góc|khoảng cách) (?:giữa|từ)|(?:chiều|đường) cao|đường chéo)${END}`;
/** "Tính thể tích một hình nón, biết đường cao SH …": nobody else may tell whose height it is. */
const ASKS_OF_BODY = say`^(?:hãy )?tính [^.;,\d]{0,40}(?:hình|khối) (?:nón|trụ)(?: cụt)? ?[.?]?$`;

const LENGTHS = phrase`(?<=[,;] |có |Biết |và )${run("ends", 2)}~=~[\d√]`;
/** "Có AB = 6 cm, SO = 7 cm" places no O. */
export const placedIn = (clause: string): string[] => labelsOf(rewrite(clause, LENGTHS, () => ""));

const isPlacing = (clause: string): boolean => !isQuestion(clause) && !/[=\d]/.test(clause);

const POINTS_BACK = say`(?:đường(?: (?:thẳng|tròn))?|tia|điểm) (?:đó|ấy|này)${END}|(?<!\p{L})nó${END}`;
const DESCRIBES_LINE = say`
  (?:đường(?: (?:thẳng|tròn))?|tia|điểm)(?: nào)? (?:đường kính|(?:đi )?qua|vuông góc|song song|tiếp xúc|cách đều)
    ${END}
`;
const WHICH = / nào(?!\p{L})/u;

const SPEAKS_OF_VOLUME = say`thể tích${END}|tỉ số V`;
const VOLUME = phrase`(?<![\p{L}\d'])V['\d]?(?![\p{L}\d'.])`;
const ROUND_NAMED = say`đường tròn \(${named("name", LABEL)}\)`;

const ROUND_BODY = say`(?:hình|khối) (?:nón|trụ)${END}`;
const IS_END = about`(?:tâm|trục|cao|đỉnh)[^.;,=A-Z]{0,25}(?<![\p{L}\d'])(?:[A-Z]'?)?$1(?![\p{L}\d'])`;
/** "Tính chiều cao OH của hình nón đỉnh O, biết OH = HM": nobody else tells that H is the centre of its base. */
const isAxisAsked = (asked: string, clauses: readonly string[], i: number): boolean =>
  clauses.some((one) => ROUND_BODY.test(one)) &&
  labelsOf(asked).some((name) => !clauses.some((one, k) => k !== i && IS_END(name).test(one)));
/** "I nằm trên TM. Tìm tâm I và bán kính mặt cầu ngoại tiếp hình chóp": that tells where I is, too. */
const FINDS_CENTRE = say`
  ^(?:tìm|xác định|tính) tâm ${named("name", LABEL)} (?:và bán kính )?(?:của )?
    ${named("ball", "(?:mặt|hình|khối) cầu (?:ngoại|nội) tiếp [^.;,?]{4,60}?")}(?=~(?:[.;,?]|$))
`;

/** `given` without what only asks. */
export function withoutQuestions(clauses: readonly string[], isFlat = false): string[] {
  const text = isFlat ? "" : clauses.join(". ");
  const isRound = /(?:nón|trụ|cầu|bán)(?!\p{L})/iu.test(text);
  // "Tính tỉ số V'/V": volumes, no points
  const known = new Set(SPEAKS_OF_VOLUME.test(text) ? all(VOLUME, text).map((size) => size.text) : []);
  return clauses.flatMap((typed, i) => {
    if (!isFlat && !isRound && FILLED.test(headOf(typed))) return [];
    const given = !isFlat && OPENS_TELLING.test(typed) ? rewrite(typed, ASKS_BEHIND, () => "") : typed;
    // "Cốc cao 12 cm thì đựng được bao nhiêu nước?"
    const head = isFlat ? given : headOf(given);
    const told = head !== given && /\d/u.test(head) && !isQuestion(head) ? head : given;
    const sized = isFlat
      ? undefined
      : (first(SIZE_ASKED, told) ?? first(SIZE_SOUGHT, told))?.told.replace(/[?\s]+$/u, "").trim();
    if (sized && IS_EXTREME.test(sized)) return [];
    const clause = sized ? capitalized(sized) : rewrite(told, PLACE_ASKED, ({ place }) => place);
    // What is to be proved of points that are told behind it is no part of their figure.
    const later = new Set(
      isFlat && PROVES.test(clause)
        ? clauses
            .slice(i + 1)
            .filter(isPlacing)
            .flatMap(labelsOf)
        : [],
    );
    // "Kiến phải bò bao xa từ A đến B? Lon có dạng hình trụ …": all of them are told behind it.
    const behind = clauses.slice(i + 1).filter((next) => !isQuestion(next));
    const asksAhead =
      !isFlat && i === 0 && OPEN_END.test(clause) && isQuestion(clause) && !PLACES.test(clause);
    if (
      asksAhead &&
      labelsOf(clause).length > 0 &&
      labelsOf(clause).every((name) => behind.flatMap(labelsOf).includes(name))
    )
      return [];
    // "Chứng minh D, E, F, M thuộc một đường tròn (K). (K) cắt AB tại N"
    const round = isFlat && first(ROUND_NAMED, clause)?.name;
    if (
      round &&
      clauses
        .slice(i + 1)
        .find((next) => labelsOf(next).includes(round))
        ?.startsWith(`(${round})`)
    )
      later.delete(round);
    const isNew = labelsOf(clause).some((name) => !known.has(name) && !later.has(name));
    const centre = isFlat || isNew ? undefined : first(FINDS_CENTRE, clause);
    if (centre) return [`Cho ${centre.ball} có tâm ${centre.name}`];
    for (const name of isFlat ? labelsOf(clause) : placedIn(clause)) known.add(name);
    const isTakenUp = clauses.some((one) => THAT_POINT.test(one));
    if (
      (isTakenUp || (!isFlat && MEETS.test(clause))) &&
      (ASKS_WHERE.test(clause) || (isTakenUp && FINDS_MEETING.test(clause)))
    )
      return [
        [ASKS_WHERE, FINDS_MEETING].reduce((told, form) => rewrite(told, form, () => ""), clause).trim(),
      ];
    const size = isFlat ? undefined : sizeNamed(clause, clauses);
    if (size) return [size];
    if (!isFlat && namesTold(clause, clauses)) return [`Có ${clause.replace(/^(?:Gọi|Đặt|Kí hiệu) /u, "")}`];
    // "Chứng minh A, B, C, H, K cùng thuộc một mặt cầu. Tìm tâm của mặt cầu đó"
    const points =
      isFlat || !clauses.slice(i + 1).some((next) => THAT_BALL.test(next))
        ? ""
        : first(ON_ONE_BALL, clause)?.points;
    if (points) return [`${points} cùng thuộc một mặt cầu`];
    if (!isQuestion(clause) || tellsCentre(clauses, i) || (isFlat && isTelling(clause))) return [clause];
    if (!isFlat && TELLS_SECTION.test(clause)) return [rewrite(clause, PROVES, () => "").trim()];
    // "Đường thẳng vuông góc với OA tại A là đường gì? Trên đường ấy lấy M", "Đường tròn nào đi qua ba đỉnh? Gọi tâm của nó là O"
    if (
      isFlat &&
      !PROVES.test(clause) &&
      POINTS_BACK.test(clauses[i + 1] ?? "") &&
      DESCRIBES_LINE.test(clause)
    )
      return [withoutAsking(clause).replace(WHICH, "")];
    const middle = isFlat && POINTS_BACK.test(clauses[i + 1] ?? "") && first(CENTRE_ASKED, clause);
    if (middle) return [`Vẽ tâm ${middle.round || middle.owner}`];
    // "Vì sao C nằm trên đường tròn đường kính AB? Tia CO cắt đường tròn ấy tại D"
    const isMeant = isFlat && clauses.slice(i + 1).some((next) => THAT_ROUND.test(next));
    const meant = isMeant && first(DESCRIBES_ROUND, clause)?.text;
    if (meant) return [`Vẽ ${meant}`];
    const isOfThem = PROVES.test(clause) && THEIR_POINT.test(clauses[i + 1] ?? "");
    const isSize = MEASURES.test(clause) || NAMES_SIZE.test(clause);
    const isCut = THAT_PLANE.test(clauses[i + 1] ?? "") || CUTS_SOLID.test(clause);
    const plane = !isFlat && isCut && first(DESCRIBES_PLANE, clause)?.told;
    const ball = !isFlat && clauses.some((one) => THAT_BALL.test(one)) && first(DESCRIBES_BALL, clause)?.told;
    if (plane || ball) return [plane || `Cho một ${ball}`];
    const cut = !isFlat && TUBE_ALONE.test(clauses.join(". ")) && first(CUTS_TUBE, clause)?.plane;
    if (cut) return [`Cho ${cut[0]!.toLowerCase()}${cut.slice(1)}`];
    // "Tìm giao tuyến d của (SAB) và (IJG). d cắt SA tại M"
    const edge = isFlat ? undefined : (first(LETTERS_EDGE, clause) ?? first(NAMES_EDGE, clause));
    const lines = isFlat
      ? all(NAMES_LINE, MEASURES.test(clause) ? clause : "").slice(0, 1)
      : edge
        ? [edge]
        : all(NAMES_PART, isSize || FINDS.test(clause) || /^điểm/iu.test(clause) ? clause : "").filter(
            // The height of a solid between known points is only asked for.
            ({ text }) => isNew || !/ cao |trục/u.test(text) || isAxisAsked(text, clauses, i),
          );
    if (lines.length > 0) return lines.map(({ text }) => `${edge ? "Cho" : "Vẽ"} ${text}`);
    const isPlaced = isNew && (isFlat || !isSize || PLACES.test(clause) || NAMES_SPHERE.test(clause));
    if (!isOfThem && !isPlaced) return [];
    if (isFlat) return [clause];
    return [[CLAIMS_SIZE, PROVES].reduce((told, form) => rewrite(told, form, () => ""), clause).trim()];
  });
}
