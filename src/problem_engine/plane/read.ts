/** Plane statements without coordinates, read word by word, in any order of words. */

import { FORCES_TOLD } from "../everyday/forces";
import { WALKS } from "../everyday/walks";
import { splitClauses2d } from "../front/clauses/plane";
import { isEveryday } from "../front/spelling/readings";
import { FOOT_CALLED, MEETINGS, meetingOfThree } from "../grammar/wordings";
import { tellingIn } from "../solids/questions";
import { readWhole, type Told } from "../solids/whole-story";
import { readNumber } from "../story/polynomial";
import { isMentioned } from "../text/labels";
import { about, all, first, named, phrase, rewrite } from "../text/phrase";
import { applyRepairs, type Repair, repair } from "../text/repair";
import { END, LABEL, listOf, namesIn, run, said, say, VALUE, words } from "../text/say";

const CALLED = phrase`(?<![\p{L}\d'])${named("words", "(?:\\p{L}\\p{Ll}+ ){1,6}")}(?=(?:${LABEL}){1,2}${END})`;
/** They join the words of a thing, and what mirrors and slopes do counts. */
const JOINS =
  /^(?:mỗi|một|hai|ba|các|cái|chiếc|con|tấm|miếng|mảnh|mặt|đường|đoạn|tia|ngang|đứng|dốc|trượt|góc|bờ|hàng|của)$/iu;
const ACTS =
  /^(?:hơn|kém|gấp|gương|nhìn|thấy|chạy|bơi|bò|treo|căng|gắn|cắm|neo|đặt|dựng|buộc|xây|trồng|đứng|ngồi)$/iu;
/** "Gấp tờ giấy hình chữ nhật ABCD", "Lật tam giác ABC" */
const MOVES = /(?:^| )(?:gấp|gập|lật|quay|xoay|trượt|dời|đẩy)(?: |$)/iu;
/** "Chu vi tam giác ABC bằng nửa chu vi hình vuông" is told of their sizes. */
const MEASURES = /(?:^| )(?:chu vi|diện tích|độ dài|(?:bán|đường) kính)(?: |$)/iu;
/** In the plane "trụ" is a post. */
const isThing = (word: string): boolean =>
  !ACTS.test(word) && !MOVES.test(word) && (isEveryday(word) || /^(?:trụ|sân)$/iu.test(word));
/** "Mặt cắt ngang của một con đê là hình thang cân ABCD" */
const OPENS = say`
  (?<=(?:^|[.] )(?:khi |biết )?)(?!Tính|Tìm|Hỏi|Chứng)${named("words", "(?:\\p{L}\\p{Ll}+ ){1,12}?")}
    (?:(?:là|gồm|(?:được )?(?:tạo|ghép|cắt)(?: (?:ra|thành))? (?:từ|bởi)) (?:một )?)?
    (?=(?:hình|(?:tam|tứ|ngũ|lục) giác|cung(?: tròn)?|(?:nửa )?đường tròn) )
`;
/** Whatever a thing is called by, its name tells which point or segment it is. */
function withoutThing(told: string): string {
  const words = told.trim().split(" ");
  const last = words.findLastIndex((word) => !isThing(word) && !JOINS.test(word));
  // "dây diều AC" is no chord.
  const isRope = /^dây$/iu.test(words[last] ?? "");
  return words.slice(last + 1).some(isThing)
    ? words
        .slice(0, last + Number(!isRope))
        .map((word) => `${word} `)
        .join("")
    : told;
}

const ROUND_THING =
  "guồng" +
  "|đồng hồ" +
  "|quảng trường" +
  "|sân khấu" +
  "|hồ" +
  "|ao" +
  "|bàn" +
  "|đĩa" +
  "|sân" +
  "|bánh" +
  "|vòng" +
  "|đu" +
  "|giếng" +
  "|bồn" +
  "|mâm" +
  "|khay" +
  "|gương" +
  "|bể" +
  "|thớt" +
  "|lỗ" +
  "|đảo" +
  "|thảm" +
  "|ống" +
  "|cống" +
  "|hầm" +
  "|nắp" +
  "|nón" +
  "|mũ" +
  "|vườn" +
  "|công viên(?! có)" +
  "|bãi" +
  "|bùng binh" +
  "|cửa sổ" +
  "|bìa" +
  "|gỗ" +
  "|tôn";
const MORE =
  "(?: (?:nước|trước|sau|xoay|giao thông|chơi|cổ|xe|răng|đà|đai|hoa|quay|Mặt Trời|tròn|báo|đạp|này|đó|ấy))*";
const SIZE = named("size", "(?: (?:lớn|nhỏ|to|bé)(?: hơn)?(?!\\p{L}))?");
const IS_ROUND = phrase`
  (?<!\p{L})(?:(?:(?:[Mm]ột|[Cc]ái|[Cc]hiếc|hòn|[Mm]ảnh|[Tt]ấm|[Mm]iếng) )*(?=\p{Ll}+ (?:hình )?tròn))?(?=\p{L}\p{Ll})
    ${named("head", words(ROUND_THING))}
    ${named("made", "(?: (?:có|là|dạng|(?!có|là|tâm|của|tròn|hình)\\p{Ll}+)){0,4}?(?: hình| đường)?")} tròn(?!\p{L})
  |(?<!\p{L})(?:(?:[Mm]ột|[Cc]ái|[Cc]hiếc) )*${named("head", "[Bb]ánh|[Vv]òng|[Đđ]u|[Đđ]ồng hồ|[Đđ]ĩa|[Mm]âm")}${MORE}
    ${SIZE},?(?: có)?(?= tâm(?!\p{L}))
`;
const OF_ROUND = phrase`
  (?<!\p{L}|trong )(?:(?:phần |đường )?(?:mép|bờ|vành|viền|rìa|thành|miệng)(?: ngoài)?
    (?: của)? |(?<=(?:tâm|kính|[Đđ]iểm (?:thấp|cao) nhất(?: [A-Z])?)(?: của)? |(?:chạm|cắt|với|vào|với hai|hai(?= bánh)) )
    |(?<=(?:trên|thuộc) )(?=bánh|vòng|đu)|(?=\p{L}\p{Ll}* (?:\p{Ll}+ ){0,3}(?:chạm|tiếp xúc|lăn|có (?:tâm|bán kính))(?!\p{L})))
    (?:(?:cái|chiếc|mặt|hòn) )*${named("head", words(ROUND_THING))}${MORE}${SIZE}(?!\p{L})
`;
/** "một chiếc bàn tròn tâm I …, mép bàn chạm tường", "một hồ nước hình tròn … bờ hồ": later on the edge, and the thing itself, is that circle. */
function sayRounds(told: string): string {
  const rounds = all(IS_ROUND, told);
  const centre = rounds.length === 0 && HAS_RIM.test(told) ? first(ANNOUNCED, told) : undefined;
  if (centre) return `Cho đường tròn (${centre.name}). ${told.slice(0, centre.at)}${told.slice(centre.end)}`;
  if (rounds.length === 0) return told;
  const heads = rounds.map(({ head }) => head.toLowerCase());
  const isOne = rounds.length === 1 && IS_DESCRIBED.test(told.slice(rounds[0]!.end));
  const text = rewrite(told, IS_ROUND, (found) =>
    IS_TOLD.test(found.made) ? found.text : `đường tròn${found.size}`,
  ).replace(/(?:mép|bờ|vành|viền|rìa) (?:của )?(?:một )?(?=đường tròn)/gu, "");
  return rewrite(text, OF_ROUND, ({ head, size, text: said, end }) =>
    heads.includes(head.toLowerCase()) && !IS_MADE.test(text.slice(end))
      ? `${/^\p{Lu}/u.test(said) ? "Đ" : "đ"}ường tròn${size}${isOne ? " đó" : ""}`
      : said,
  );
}
/** "lấy A, B, C trên vành. Gọi O là tâm của chiếc đĩa đó": a plate is round, whether or not anybody says so. */
const HAS_RIM = phrase`^(?!.*tròn).*(?:trên|cắt|chạm) (?:phần )?(?:mép|vành|viền|rìa)`;
const ANNOUNCED = phrase`
  (?:[Gg]ọi )?${named("name", LABEL)} là tâm (?:của )?(?:(?:cái|chiếc|mặt) )*${words(ROUND_THING)}${MORE}(?!\p{L})
  |(?<!\p{L})[Tt]âm ${named("name", LABEL)}${END}
`;
const IS_DESCRIBED = phrase`^~,?~(?:có )?(?:tâm|bán kính|đường kính)(?!\p{L})`;
/** "Cái bàn có mặt hình tròn" is not a circle itself. */
const IS_TOLD = phrase`(?<!\p{L})(?:có|là|dạng)(?!\p{L})`;
const IS_MADE = phrase`^(?: \p{Ll}+){0,4} tròn(?!\p{L})`;

const FIGURES = words("(?:đoạn(?: thẳng)?|hình|ảnh|(?:tam|tứ) giác)");
const SHAPE =
  say`(?:hình (?:vuông|thoi|chữ nhật|thang(?: cân)?|bình hành)|(?:tam|tứ) giác(?: đều| vuông| cân)?) (?:${LABEL}){3,4}${END}`
    .source;
const TWO_TRIANGLES = named("corners", `(?:${LABEL}){3}(?: và|,) (?:${LABEL}){3}${END}`);
const LINE_WORD = "(?:đường(?: thẳng| cao| chéo)?|đoạn(?: thẳng)?|tia|dây|cát tuyến|tiếp tuyến)";
const BISECTOR = "(?:(?:đường|tia) )?phân giác ";
const CEVIAN = words("(?:đường )?(?:cao|trung tuyến|phân giác)");
const CENTRE = "(?:trọng tâm|trực tâm|tâm[^.;,]{5,30}?)";
/** What leads a line: "qua F song song với BN", "vuông góc với CP tại P" */
const LED = words(
  `(?:(?:(?:đi )?qua|vẽ (?:từ|qua)) ${LABEL},? (?:song song|vuông góc) với [^.;,]{1,20}|(?:song song|vuông góc) với [^.;,]{1,20} tại ${LABEL}${END})`,
);
const WAY = "đường thẳng|đoạn thẳng|đoạn";
/** "mỗi cặp điểm trong bốn điểm A, B, C, D" */
const TWO_OF_THEM = words(
  `(?:(?:(?:mỗi|cứ|bất kì) )?hai(?: điểm)?|(?:(?:các|mỗi|từng) )?cặp điểm)(?: (?:bất kì|đó|này|ấy|trên|đã cho))*(?: trong (?:số )?(?:(?:\\p{Ll}+|\\d) ){1,3}(?:${listOf(LABEL, 1)}|đó|này|ấy|trên))?`,
);
const SEGMENT = words(`(?:(?:các|hai) )?(?:(?:cạnh|dây|đoạn(?: thẳng)?) )?${LABEL}${LABEL}${END}`);
const TWO_SIDES = `${SEGMENT}(?:~,|~và)~${SEGMENT}`;
/** What stands behind a comma and belongs to no list that went on before it. */
const NEW_SENTENCE = phrase`${[
  `(?: còn)? một (?:đường tròn|đường thẳng|cát tuyến|dây) (?:khác|nữa)${END}`,
  `(?<==[^.;,=]{1,12},) trên (?:tia|cạnh|đoạn|đường|dây|cung)[^.;,=]{2,40} lấy${END}`,
  `(?<=[Gg]ọi ${LABEL} là [^.;,=]{3,30},) (?:nửa )?đường tròn \\([^()]+\\) [^.;,]{0,30}(?:tiếp xúc|cắt|đi qua)${END}`,
  `(?<=(?:tại|thuộc|∈|góc với|song với|là) [^.;,]{1,40},)(?: ${LINE_WORD})? ${LABEL}${LABEL} và (?:${LINE_WORD} )?${LABEL}${LABEL} (?:lại )?(?:cắt|giao) nhau${END}`,
  `(?<=(?:tại|ở) [^.;,A-Z]{0,15}${LABEL},) ${LABEL} là [a-z]`,
  " (?:Trên|Từ|Qua|Lấy|Gọi|Vẽ) ",
  // "đường thẳng d đi qua A, B và C nằm cùng phía đối với d"
  `(?<=qua (?:điểm |đỉnh )?${LABEL},) ${LABEL} và ${LABEL} (?:(?:cùng )?nằm|cùng phía|khác phía|ở)${END}`,
  // "Lấy D thuộc cung BC không chứa A, H, I, K lần lượt là hình chiếu của D"
  `(?<=chứa (?:điểm |đỉnh )?${LABEL},) ${listOf(LABEL)} (?:lần lượt|theo thứ tự) là${END}`,
  `(?<=là trung điểm (?:của )?(?:đoạn thẳng |đoạn |cạnh )?${LABEL}${LABEL},) ${LABEL}${LABEL} (?:dài|bằng) \\d`,
  // "vẽ hai tiếp tuyến AB, AC dài 7 cm, tiếp tuyến tại M cắt AB tại D"
  `(?<=\\d(?: [cdk]?m)?,) tiếp tuyến tại (?:điểm )?${LABEL}[^.;,]{0,60} cắt${END}`,
  " (?:ở |về )?(?:bên |phía )?ngoài (?:tam giác|hình)[^.;,]{0,20} vẽ ",
  `(?<=vuông góc với [^.;,]{2,20},) ${LABEL}${LABEL} là (?!các|hai|ba)[^\\s]`,
].join("|")}`;
/** What tells nothing that a figure shows. */
const IDLE = words(
  [
    // "Để kiểm tra góc nhà có vuông hay không, bác thợ lấy A", "Một người thợ muốn tìm tâm của chiếc đĩa. Ông lấy"
    "(?<=^|[.;] ?)để [^.;,A-Z\\d]{3,60}, ",
    // "Từ A, người ta căng dây AB", "trên bờ sông cùng phía với A", "tưới được phần vườn trong đường tròn"
    `(?<=^|[.;] ?)từ (?<F>${LABEL}),? [^.;,A-Z\\d]{0,20}(?:lắp|làm|xây|dựng|đào|kéo|căng|mắc|gắn|hàn|đóng|bắc|mở|rào|có)${END}[^.;,A-Z\\d]{0,30}(?=\\k<F>${LABEL}${END})`,
    `(?<=trên bờ(?: sông)?),? (?:ở )?cùng (?:một )?phía với (?:điểm )?${LABEL}${END}`,
    `
      (?<=(?:tưới|chiếu|phủ|quét|gặm|quan sát)${END}[^.;A-Z\\d]{0,15} )phần (?:\\p{Ll}+ ){1,3}(?:nằm )?(?:bên )?trong (?=(?:đường|hình) tròn)
      |đến (?=(?:chạm|gặp|cắt)${END})`,
    `(?<=^|[.;] ?)\\p{L}[^.;A-Z\\d]{2,40} (?:muốn|cần|định) (?:tìm|xác định|đo|biết|tính|kiểm tra|vẽ lại|khôi phục)${END}[^.;A-Z\\d]{3,80}[.;] ?`,
    // "Dây cua-roa căng giữa hai bánh gồm hai đoạn thẳng MN và PQ", "góc sút AMB", "Tâm O nằm ở đâu?"
    "(?<=^|[.;] )(?:phần [^.;\\d]{3,40} nhìn thấy|mỗi (?:bạn|người) đi)[^.;=\\d]{3,50}(?=[.;])",
    "(?<=^|[.;] ?)(?:(?:một|sợi|đoạn) )*(?:dây|đai|xích)[^.;,A-Z\\d]{3,60} gồm (?=hai đoạn)| ?\\(không bắt chéo\\)",
    `
      (?<=góc )(?:sút|nhìn|quay|bắn|chiếu|mở|ngắm|nghiêng|dốc|lệch) (?=(?:${LABEL}){3}${END})
      |(?<=^|[.;] ?)(?:ở )?phía (?:trên|dưới) có 
      |(?<=tâm ${LABEL}) nằm ở đâu[^.;?]{0,30}\\?`,
    // "Xe tải cao 4,8 m có đi lọt qua cổng không?", "Trong các vectơ có điểm đầu là đỉnh của lục giác, chỉ ra"
    `(?<=^|[.;] ?)\\p{L}[^.;?A-Z\\d]{2,40}(?:cao|rộng|dài) [\\d,]+ c?m[^.;?A-Z]{0,40} có (?:thể )?[^.;?A-Z]{0,20}(?:lọt|qua|vừa|chui)${END}[^.;?A-Z]{0,60}không ?\\?`,
    `(?<=^|[.;] )trong (?:số )?(?:các|những) vectơ [^.;]{3,100}?[.,] (?=(?:chỉ ra|tìm|kể tên|nêu|vectơ nào|có bao nhiêu)${END})`,
    // "Hình bên có AB // DE", "Cho hình vẽ: tam giác ABC", "nhìn hình và vẽ đường cao AH"
    "(?<=^|[.;] )(?:trong |ở )?hình (?:bên|vẽ|sau|dưới|trên)(?: (?:đây|bên|sau))?,? (?:có|cho(?: biết)?|biết) ",
    "(?<=cho )hình vẽ(?: bên| dưới đây| sau)?(?::| có| với| biết) ",
    `(?:(?:nhìn|xem|quan sát) )?(?:vào )?(?<=^|[.;,] ?|(?:nhìn|xem|sát|vào) )hình(?: vẽ)? (?:và|rồi) (?=vẽ${END})`,
    // "Vẽ hình theo các bước sau: (1) vẽ đoạn thẳng AB", "Bây giờ so sánh", "M chạy đến đâu cũng vẽ MP"
    "(?:vẽ hình|dựng hình|thực hiện|làm)(?: lần lượt)? (?:theo )?(?:các |những )?bước(?: như)?(?: sau)?(?: đây)?: ?",
    `
      (?:
          bây giờ
          |giờ
          |lúc này
          |sau đó
          |(?:(?:sử |áp |vận )?dụng|dùng|nhờ) (?:phép quay|phép vị tự)(?: tâm ${LABEL})?
            (?:,? (?:góc(?: quay)?|tỉ số) -?[\\d/,]+ ?°?)?
        ),? (?=(?:so sánh|tính|chứng minh|hỏi|tìm)${END})`,
    `(?:(?:điểm )?${LABEL} )?(?:chạy|di chuyển|di động|ở|nằm) (?:đến |ở |tới )?(?:đâu|vị trí nào)(?: thì)?(?: ta)? (?:cũng )?(?=vẽ)`,
    // "Trên các cạnh AB, BC, CA, đi vòng từ A qua B qua C, lấy"
    `
      (?<=trên (?:(?:(?:các|ba|bốn) )*cạnh|đường tròn) [^.;]{3,40}),? (?:theo|đi) (?:một |cùng )?(?:vòng|chiều)
        (?: (?:từ|qua|đến|tới|về) ${LABEL})*(?: (?:quay )?(?:của )?kim đồng hồ)?,?${END}`,
    // "Trên hai cạnh Ox, Oy, bạn An đánh dấu bốn điểm: A và B trên Ox", "ba địa điểm A, B, C trên bản đồ"
    `
      trên (?:hai cạnh|hai tia|các cạnh|các tia) ${LABEL}[a-z](?:,| và) ${LABEL}[a-z],? (?:[^.;,:\\d]{0,20} )?
        (?:lấy|đánh dấu|vẽ) (?:các|bốn|hai|ba) điểm: 
      |trên (?:hai|các) cạnh (?:của )?góc [a-z]${LABEL}[a-z],? (?=lấy [^.;=]{1,20} (?:thuộc|trên)${END})
      |(?<=^|[.;] )vẽ hình: `,
    `(?:được )?(?:(?:đánh dấu|vẽ|biểu diễn) )?trên (?:một )?(?:tấm )?bản (?:đồ|vẽ)${END}|địa (?=điểm${END})`,
    // '(hình "cái diều")', "(a, b, c là độ dài các cạnh đối diện với A, B, C)", "(E và F không trùng đỉnh nào)"
    // "Hình vành khăn giới hạn bởi (O; 3 cm) và (O; 2 cm)"
    "(?<=(?:^|[.;]) ?)(?:phần |hình )*vành (?:khăn|khuyên)(?: tròn)? (?:được )?(?:giới hạn|tạo(?: thành)?) bởi ",
    ' ?,? (?:còn |hay |thường )*(?:được )?gọi là (?:một )?(?:hình )?["“][^"”]{2,20}["”]',
    ' ?\\((?:nhiều )?(?:người )?(?:ta )?(?:hay |thường |còn )?gọi (?:(?:tam|tứ) giác [A-Z]{3,4} )?[^()A-Z]{3,60}\\)| ?\\((?:hình )?["“][^"”()]+["”]\\)',
    " ?\\((?:với )?a, b, c (?:lần lượt )?là (?:độ dài )?(?:các |ba )?cạnh[^()]{0,60}\\)",
    `
      (?<=${LABEL}${LABEL}) \\
        ((?:khác|không trùng)(?: với)?(?: (?:hai )?(?:điểm|đỉnh|đầu))? ${LABEL}(?:,| và) ${LABEL}\\)
      | ?\\(?(?:${LABEL}(?:,| và) )?${LABEL} không trùng (?:với )?(?:các )?(?:đỉnh|điểm)(?: nào| [^.;()]{1,20})?\\)`,
    // "Tính diện tích S, bán kính đường tròn ngoại tiếp R", "AM = R√3, với R là bán kính của (O)"
    "(?<=tính [^.;]{0,90}(?:diện tích|chu vi|bán kính(?: đường tròn (?:nội|ngoại) tiếp)?|đường cao)) (?:[SRrp]|h_[abc])(?=~(?:[.;,)]|và|của|$))",
    ",? (?:với|trong đó) [Rr] là (?:độ dài )?bán kính(?: (?:của )?(?:đường tròn )?(?:\\([^()]+\\)|này|đó|đã cho))?(?=~(?:[.;,)]|$))",
    // "Cho tam giác ABC nội tiếp (O). Tính R theo a"
    `(?<=(?:tròn|tiếp|\\(${LABEL}\\))${END}[^]{0,200}(?:^|[.;] )tính )(?:bán kính )?[Rr] theo [a-z](?=~(?:[.;,]|$))`,
    // "Trên tia Ax không trùng với tia AB lấy điểm D", "cắt AB, AD kéo dài lần lượt tại E và F", "không chứa tia OA"
    `(?<=tia ${LABEL}[a-z]'?),? (?:không|khác|chẳng) (?:trùng|nằm)(?: (?:với|trên))? (?:(?:tia|đường thẳng) )?${LABEL}${LABEL}${END}`,
    `(?<=${LABEL}${LABEL}) (?:kéo dài|nối dài)(?= (?:lần lượt |theo thứ tự )?(?:tại|ở)${END})`,
    `(?<=(?<!thẳng |bờ )chứa )(?:tia|cạnh|đoạn(?: thẳng)?) ${LABEL}(?=${LABEL}${END})`,
    // "tâm O của mặt bàn", "tiếp xúc với cả bốn cạnh của sân", "tam giác ABC làm bằng dây thép"
    `
      (?<=(?<!\\p{L}|${LABEL} là )tâm(?: ${LABEL})?) (?:của )?(?:(?:cái|chiếc|mặt) )?
        (?:
          bàn
          |hồ
          |ao
          |đĩa
          |sân
          |bánh
          |vòng
          |đu
          |đồng hồ
          |trái đất
          |giếng
          |biển báo
          |bồn
          |mâm
          |khay
          |gương
          |bể
        )${END}(?: (?:hoa|xe|quay|nước|tròn)${END})?`,
    `
      (?<=(?:các|ba|bốn|mỗi) (?:cạnh|đỉnh)) của (?:(?:mảnh|khu|thửa|tấm|cái|chiếc|miếng) )?
        (?:
          sân
          |vườn
          |đất
          |ruộng
          |tôn
          |bìa
          |giấy
          |bàn
          |phòng
          |khung
          |bể
          |gạch
          |kính
          |gỗ
          |thước
          |khăn
          |biển
        )${END}(?: (?:vườn|ruộng|chơi|này|đó|ấy)${END})?`,
    ` (?:được )?(?:làm|uốn|ghép|cắt) (?:từ|bằng|bởi) (?:(?:một|những|các|ba|bốn|sợi|đoạn) )*(?:dây|thanh|que|tấm|miếng)
      (?: (?:thép|gỗ|tre|sắt|nhôm|đồng|kẽm|bìa|tôn))+${END}`,
    // "phần trên là nửa đường tròn", "hai đáy của hình thang là AB = 4 cm", "Ba cạnh của tam giác là AB = 4 cm"
    `(?<=^|[.;] )phần (?=(?:(?:tam|tứ) giác|hình [^.;A-Z\\d]{3,12}) (?:${LABEL}){3,6} được )|(?<=(?:xem|coi) )(?:mặt cắt (?:của )?)?trái đất (?:là|như) (?=đường tròn)`,
    "(?<=[.,] ?|(?:gồm|có|và) )(?:phần|nửa) (?:phía |bên |ở )?(?:trên|dưới|giữa|còn lại)(?: của [^.;,A-Z]{2,20})? là (?:một )?(?=hình|nửa|tam giác)",
    `
      (?<=(?:đáy|cạnh góc vuông|cạnh bên|đường chéo|dây))(?: của (?:nó|(?:tam giác|hình)[^.;,=]{0,20}?))?(?: lần lượt)? là
        (?= ${LABEL}${LABEL} ?=)
      |(?<=có cạnh huyền) là(?= ${LABEL}${LABEL}${END})`,
    `(?:(?:hai|ba|bốn|các) cạnh|độ dài (?:hai|ba|các) cạnh)(?: của [^.;,=]{2,20}?)?(?: lần lượt)? (?:là|có)(?= ${LABEL}${LABEL} ?=)`,
    `(?<=vẽ (?:một )?cát tuyến) (?:với|của|đối với) (?:đường tròn(?: \\([^()]+\\))?|\\([^()]+\\)),?(?= cắt (?:\\(|đường tròn))`,
    // "Mặt nước là dây AB", "đường chéo MP tính bằng inch (1 inch ≈ 2,54 cm)"
    `(?<=^|[.;] )mặt nước (?:[^.;,A-Z\\d]{0,20} )?là (?=(?:một )?dây${END}[^.;]{2,30} có trung điểm)|,? (?:tính |đo )?(?:bằng|theo) (?:đơn vị )?inch${END}| ?\\(1 ?inch[^()]*\\)`,
    // "Vẽ cung tròn tâm A bán kính AB nằm trong hình vuông"
    `(?<=cung tròn [^.;]{3,50}?),? (?:nằm |ở )?(?:bên |phía )?trong (?:tam giác|hình (?:vuông|chữ nhật))${END}(?: (?:đó|này|ấy)${END}| (?:${LABEL}){3,4}${END})?`,
    // "vừa tiếp xúc với (O) tại M, vừa tiếp xúc với (I) tại N", "Đường kính MN của đường tròn đi qua I"
    `
      vừa (?=[^.;]{3,60} vừa${END})
      |(?<=vừa [^.;]{3,60}?)vừa (?=(?:tiếp xúc|cắt|vuông góc|song song|đi qua|là)${END})
      |(?<=(?:đường kính|dây)(?: ${LABEL}${LABEL})?) của (?:nửa )?đường tròn
        (?= (?:đi qua|qua|vẽ từ|vuông góc|song song|cắt)${END})`,
    // "hai góc kề với cạnh ấy là góc B = 50°", "Tam giác đều BCD được vẽ trên cạnh BC và nằm ngoài tam giác ABC"
    `
      (?:hai|các) cạnh kề (?:với )?(?=góc ${LABEL} ?=)
      |(?:hai|các) (?:góc|cạnh) kề (?:với )?(?:(?:cạnh |góc |đáy )?(?:${LABEL}){1,2}|nó|(?:cạnh|góc) (?:này|đó|ấy))
        (?: lần lượt)? là (?=góc ${LABEL}|${LABEL}${LABEL})`,
    `
      (?<=(?:${LABEL}){3,4}) (?:được )?vẽ trên (?:(?:các|hai|ba) )?cạnh(?: ${LABEL}${LABEL})?
        (?: của tam giác(?: (?:${LABEL}){3})?)?(?:,| và)?(?: (?:đều|cùng))?(?= (?:(?:nằm|ở|về|phía|bên) )*ngoài)`,
    // "cạnh huyền BC ấy", "chân của đường phân giác", "hai đường thẳng chứa hai cạnh bên", "hai hình vuông: hình vuông ABDE và hình vuông ACFG"
    `(?<=${LABEL}${LABEL}) (?:ấy|đó|này)(?=[.;,]|$| (?:cắt|lấy|vẽ|có|bằng)${END})`,
    `(?<=chân )của (?=đường)|(?<=${LABEL}${LABEL} ?= ?[^.;,A-Z]{1,12}(?:,| và) ${LABEL}${LABEL} ?= ?[^.;,A-Z]{1,12}),? (?:và )?chúng(?= (?:cắt|vuông góc với) nhau${END})`,
    `(?:(?:hai|các) )?đường thẳng chứa (?:(?:(?:hai|các) )?cạnh bên (?=${LABEL}${LABEL}${END})|(?=(?:(?:hai|các) )?(?:cạnh|đáy|đoạn|đường chéo)${END}))`,
    `
      (?<=(?:hai|ba|các) (?:tam giác|hình (?:vuông|thoi|chữ nhật|bình hành))(?: [^.;:,]{3,20}?)?(?::| là| gồm)? (?:(?:\\p{Ll}+ ){0,3}(?:${LABEL}){3,4}(?:,| và|, và) )*)
        (?:tam giác|hình (?:vuông|thoi|chữ nhật|bình hành)) (?=(?:${LABEL}){3,4}${END})`,
    // "nửa đường tròn đường kính AB, AC nằm cùng phía", "vẽ PR vuông góc với AC vuông góc với các cạnh đó"
    "(?<=đường kính [^.;]{2,20}),? (?:(?:và|cùng|nằm|ở|về) ){0,3}(?:nằm|ở|về)(?= cùng (?:một )?phía(?=~(?:[.;,]|$)))" +
      "|(?<=cùng) một(?= phía~(?:[.;,]|$))" +
      "|(?<=vẽ )(?:về )?cùng (?:một )?phía (?=(?:các|hai|ba) nửa đường tròn)",
    `(?<=vuông góc với ${LABEL}${LABEL}),? (?:đều |cùng |lần lượt )?vuông góc với (?:các|hai|mỗi) cạnh (?:đó|ấy|này|trên)${END}`,
    // "tiếp xúc với ba cạnh của tam giác (hoặc phần kéo dài của chúng)", "Cho tam giác ABC và (O) nằm trong mặt phẳng"
    ` (?:cùng )?(?:nằm )?(?:trong|trên) (?:cùng )?(?:một )?mặt phẳng(?= ?[.,;]|$)`,
    `,? ?\\(?hoặc (?:(?:với|trên) )?(?:các )?phần kéo dài(?: của (?:chúng|nó|(?:(?:các|hai|ba) )?cạnh(?: (?:đó|ấy|này))?))?${END}\\)?`,
    // "Đường thẳng phân giác ngoài của góc A", "Cho (O) đường kính AB quay quanh O"
    `đường thẳng (?=(?:đường )?phân giác${END})|(?<=đường kính ${LABEL}${LABEL}) quay quanh (?:(?:tâm|điểm) )?${LABEL}${END}`,
    // "Trên cùng một đường tròn (O) lấy A và B"
    `(?<=trên )cùng (?:một )?(?=(?:nửa )?đường tròn (?:\\(|tâm${END}))`,
    // "đường thẳng Simson của điểm M trên (O)", "hình vuông ADEF nội tiếp tam giác với D thuộc AB"
    `(?<=simson của (?:điểm )?${LABEL}) (?:thuộc|nằm trên|trên) (?:đường tròn )?\\([^()]+\\)`,
    `(?<=hình (?:vuông|chữ nhật|thoi) (?:${LABEL}){4} )nội tiếp (?:trong )?tam giác(?: (?:${LABEL}){3}${END})?(?=,? (?:với|có|sao cho|\\()? ?${LABEL}${END} (?:thuộc|∈|nằm|trên))`,
  ].join("|"),
);
/** "A cách B 5 cm" is a fact of its own; in "lấy M trên AB cách A 5 cm" it isn't. */
const STARTS_FACT = "(?:^|[.;,:(]|(?<!\\p{L})(?:và|còn|biết|mà|rằng|thì|có|trong đó|với)) ?";
const SO_FAR = "(?: (?:một khoảng|khoảng|là|bằng|cũng|đều|đúng))* (?=\\d)";
/** One line alone: no list goes on behind it. */
const A_LINE_OF =
  "(?<!(?<!\\p{L})(?:[Hh]ai|[Bb]a|[Cc]ác) (?:đường |tia )?)(?<!đường |tia )(?:đường |tia )?(?:cao|trung tuyến|phân giác|tiếp tuyến|đường kính|chéo|kính)";
const WORDINGS: readonly Repair[] = [
  repair(
    "có đường cao AH và BC = 6 cm, hai tiếp tuyến AB, AC và OA = 6 → có đường cao AH, BC = 6 cm, hai tiếp tuyến AB, AC, OA = 6",
    phrase`(?= và [A-Z])(?<=${A_LINE_OF} [A-Z]{2}|(?<!\p{L})[Hh]ai (?:\p{Ll}+ ){1,3}[A-Z]{2}, [A-Z]{2}) và (?=[A-Z]{2}~=~\d)`,
    ", ",
  ),
  repair(
    "∠xOy = 60°, M ∈ AB → góc xOy = 60°, M thuộc AB",
    phrase`∠~(?=[A-Za-z])|(?<=[A-Z]['′\d]?)~∈~(?=\p{L})`,
    ({ text }) => (text.startsWith("∠") ? "góc " : " thuộc "),
  ),
  repair("Hình bên có AB // DE → AB // DE", phrase`${IDLE}`),
  repair(
    "Để đo chiều rộng AB của một khúc sông, lấy điểm C trên tia AB → lấy điểm C trên tia AB",
    say`
      (?<=^|[.;] ?)(?:để|muốn) (?:đo|tính|biết|tìm|xác định|ước lượng) [^.;,]{3,120}, 
      |(?<=^|[.;] ?)không (?:thể )?(?:đo|đi|tính)${END}[^.;\d]{3,120}[.;] ?
      |(?<=${LABEL}) (?:muốn|cần|định) (?:đo|tính|biết|tìm) [^.;,\d]{3,120}(?=[.;])
    `,
    ({ text, end }, whole) => (namesIn(text.slice(1)).every((name) => whole.includes(name, end)) ? "" : text),
  ),
  {
    example: "một chiếc bàn tròn tâm I, mép bàn chạm tường → đường tròn tâm I, đường tròn chạm tường",
    apply: sayRounds,
  },
  repair(
    "Từ M có hai lối đi thẳng, tiếp xúc với bờ → Từ M có hai đường thẳng tiếp xúc với bờ",
    say`
      (?:(?:con |lối |đoạn )(?:đường|đi)(?: (?:đi|đường))?|thanh|(?:sợi |đoạn )?dây(?: (?:xích|đai|cáp|cua-roa))?) thẳng
        ${END}(?: phía (?:trên|dưới))?,?(?= (?:tiếp xúc|chạm|cắt|đi qua)${END})
    `,
    "đường thẳng",
  ),
  repair(
    "Ở góc A của căn phòng, hai bức tường vuông góc → hai bức tường cắt nhau tại A, hai bức tường vuông góc",
    say`
      (?:ở|tại|trong) (?:một )?góc (?:(?:phòng|nhà|tường) )?${named("corner", LABEL)}${END}
        (?: (?:của )?(?:một )?(?:(?:căn|ngôi) )?(?:phòng|nhà|tường|sân)${END})?,? (?:có )?(?=hai (?:bức )?tường)
    `,
    ({ corner }) => `hai bức tường cắt nhau tại ${corner}, `,
  ),
  repair(
    "cổng hình bán nguyệt → cổng nửa đường tròn",
    say`
      (?:hình )?bán nguyệt${END}
      |hình nửa (?:đường )?tròn${END}
      |(?<=nửa đường tròn[^]{1,200} (?:trên|thuộc) )(?:phần )?cung(?: tròn)?(?=~(?:[.,;]|$|và|sao))
    `,
    "nửa đường tròn",
  ),
  {
    example:
      "Cho TF và BEA vuông góc với mặt đất AF → A và F thuộc mặt đất, BA và TF thẳng đứng, E nằm giữa B và A",
    apply: (text) =>
      rewrite(text, ON_GROUND, ({ columns, ground }) => {
        const row = (names: readonly string[]) =>
          names.length === 3
            ? `${names[1]} nằm giữa ${names[0]} và ${names[2]}. `
            : names.length > 3
              ? `${names.join(", ")} thẳng hàng. `
              : "";
        const endsOf = (names: readonly string[]) => `${names[0]}${names.at(-1)}`;
        const ways = columns.split(/,|và/u).map(namesIn);
        const level = namesIn(ground);
        const listed = (names: readonly string[]) => `${names.slice(0, -1).join(", ")} và ${names.at(-1)}`;
        return `${listed(level)} thuộc mặt đất. ${row(level)}${ways.map((way) => `${endsOf(way)} thẳng đứng. ${way[0]} nằm phía trên ${way.at(-1)}. ${row(way)}`).join("")}`;
      }),
  },
  repair(
    "Hai phân giác ngoài của góc B và góc C của tam giác ABC cắt nhau → Cho tam giác ABC. Hai phân giác ngoài của góc B và góc C cắt nhau",
    say`
      ^${said("what", `(?!cho )\\p{L}[^.;,=A-Z]{3,50} ${LABEL}(?:,| và) [^.;,=A-Z]{0,12}${LABEL}`)} (?:của|trong) ${said("figure", `tam giác (?:${LABEL}){3}`)}
        ${END}(?= )
    `,
    ({ what, figure }) => `Cho ${figure}. ${what}`,
  ),
  repair(
    "Từ điểm P nằm ngoài (O), với OP = 13 cm, vẽ → Lấy điểm P nằm ngoài (O), với OP = 13 cm. Từ P vẽ",
    say`
      (?<=^|[.;] ?)${said("from", "qua|từ")} ${said("noun", "(?:(?:một|hai|các) )?(?:điểm )?")}
        ${named("points", listOf(`${LABEL}${END}`, 1))}(?:,| cố định| bất k[ìỳ])? (?:
          \(${LABEL} ${said("place", "(?:∈|thuộc|nằm|trên|ngoài|trong) [^.;()]{1,30}")}\)
          |${said("place", "(?:(?:nằm|ở|thuộc|trên|trong|ngoài|cách|với|có|sao cho)(?!\\p{L})|∈)(?:[^.;()]|\\([^()]*\\)){1,90}?")}
        ),? (?=(?:(?:ta )?vẽ|đường(?: thẳng)? (?:song|vuông))${END})
    `,
    ({ from, noun, points, place }) => `Lấy ${noun || "điểm "}${points} ${place}. ${from} ${points} `,
  ),
  repair(
    "Trên tia đối của tia MA, với M là trung điểm của BC, lấy D → Gọi M là trung điểm của BC. Trên tia đối của tia MA lấy D",
    say`
      (?<=^|[.;] ?)${said("on", "(?:trên|từ|qua) [^.;,]{2,40}")}, (?:với|trong đó) ${said("told", `${LABEL} là [^.;,]{4,60}`)},
        (?= (?:ta )?(?:lấy|vẽ)${END})
    `,
    ({ on, told }) => `Gọi ${told}. ${on}`,
  ),
  repair(
    "bán kính đường tròn lớn 10 cm → bán kính đường tròn lớn bằng 10 cm",
    say`(?<=(?:bán|đường) kính (?:của )?đường tròn (?:lớn|nhỏ|\([A-Z]'?\)|tâm [A-Z]'?)) (?=\d)`,
    " bằng ",
  ),
  repair(
    "Qua D, đường thẳng song song với AM cắt AB → Đường thẳng qua D song song với AM cắt AB",
    say`(?<=^|[.;] ?)(?:qua|từ) (?:điểm )?${named("point", LABEL)},? đường (?:thẳng )?(?=(?:song|vuông)${END})`,
    ({ point }) => `Đường thẳng qua ${point} `,
  ),
  repair(
    "Trên d, về phía Q so với OP, lấy điểm R → Trên d lấy điểm R (R và Q cùng phía đối với OP)",
    say`
      ,? (?:(?:nằm|ở) )?về phía (?:có )?(?:điểm )?${named("side", LABEL)} (?:so với|đối với|của) ${run("line", 2)},? (?:(?:người )?ta )?lấy (?:điểm )?
        ${named("name", LABEL)}${END}
    `,
    ({ side, line, name }) => ` lấy điểm ${name} (${name} và ${side} cùng phía đối với ${line})`,
  ),
  repair(
    "hai tia Ax, By vuông góc với AB và nằm cùng phía → hai tia Ax, By vuông góc với AB, cùng phía đối với AB",
    say`
      (?<=(?:hai|các|vẽ|kẻ|dựng) tia ${named("one", LABEL)}[a-z](?:,| và) ${named("other", LABEL)}[a-z] [^.;()]{3,40}?)
        (?:(?: và|,) (?:nằm |ở )?(?:về )?| (?:nằm |ở )?về )cùng (?:một )?phía(?: (?:đối )?với (?:điểm )?${named("beside", LABEL)})?(?= ?[.;,]|$)
    `,
    ({ one, other, beside }) => `, cùng phía${beside && ` với ${beside}`} đối với ${one}${other}`,
  ),
  repair(
    "lấy ba điểm A, B, C. Vẽ về cùng một phía hai tam giác đều ABD và BCE → lấy ba điểm A, B, C. Vẽ hai tam giác đều ABD và BCE cùng phía đối với AB",
    say`
      (?<=vẽ )(?:(?:về|ở) )?cùng (?:(?:một|1) )?phía ${said(
        "figures",
        `(?:hai|các) (?:tam giác|hình vuông|hình chữ nhật)(?: (?:đều|vuông|cân))* (?:${LABEL}){3,4}(?:,| và) (?:${LABEL}){3,4}${END}`,
      )}
    `,
    ({ figures, at, text }, whole) => {
      const [corners = ""] = /(?:[A-Z]['\d]?){3,4}/u.exec(figures) ?? [];
      const known = namesIn(corners).filter((name) => isMentioned(whole.slice(0, at), name));
      return known.length === 2 ? `${figures} cùng phía đối với ${known.join("")}` : text;
    },
  ),
  repair(
    "Vẽ hình vuông BCDE không chứa điểm A → Vẽ hình vuông BCDE khác phía với A đối với BC",
    say`
      (?<=vẽ (?:tam giác|hình vuông)(?: \p{Ll}+){0,2} ${named("side", `${LABEL}${LABEL}`)}(?:${LABEL}){1,2}) không chứa (?:điểm )?
        ${named("point", LABEL)}${END}
    `,
    ({ side, point }) => ` khác phía với ${point} đối với ${side}`,
  ),
  repair(
    "Từ A vẽ AE và AF vuông góc với BC và CD → Từ A vẽ AE vuông góc với BC, vẽ AF vuông góc với CD",
    say`
      (?<=vẽ )${run("one", 2)}(?:,| và) ${run("other", 2)} (?:lần lượt )?
        vuông góc với ${run("first", 2)}(?:,| và) ${run("second", 2)}(?= ?(?:[.;]|$))
    `,
    ({ one, other, first, second, text }) =>
      one.charAt(0) === other.charAt(0)
        ? `${one} vuông góc với ${first}, vẽ ${other} vuông góc với ${second}`
        : text,
  ),
  repair(
    "hình thoi ABCD. O là tâm đối xứng của hình → hình thoi ABCD. O là tâm của hình thoi ABCD",
    say`
      (?<=${named("figure", `(?:hình (?:bình hành|chữ nhật|thoi|vuông)|lục giác đều) (?:${LABEL}){4,6}`)}${END}[^]*?)
        tâm đối xứng (?:của )?(?=(?:hình|lục|nó)${END})${said("bare", "(?:(?:hình|nó)(?= ?(?:[.,;)]|$)))?")}
    `,
    ({ figure, bare }) => `tâm của ${bare && figure}`,
  ),
  repair(
    "D là điểm đối xứng của A qua M là trung điểm của BC → D là điểm đối xứng của A qua M. M là trung điểm của BC",
    say`
      (?<=đối xứng (?:của|với) [^.;,]{1,12} qua (?:điểm )?${named("mirror", LABEL)}) là (?=(?:trung|giao) điểm [^.;,]{4,40}(?:[.;,]|$))
    `,
    ({ mirror }) => `. ${mirror} là `,
  ),
  repair(
    "E đối xứng với B qua tâm A → E đối xứng với B qua A",
    say`(?<=đối xứng (?:của|với) [^.;,]{1,12} qua )(?:tâm|trục) (?=(?:${LABEL}){1,2}${END})`,
  ),
  repair(
    "trung trực xy của CD → đường thẳng xy là đường trung trực của CD",
    say`(?:đường )?trung trực ${named("line", "[a-z]{2}")}(?= của)`,
    ({ line }) => `đường thẳng ${line} là đường trung trực`,
  ),
  repair(
    "MA = k MB → MA = 2,5 MB",
    say`(?<=(?<!vectơ )${LABEL}${LABEL} ?= ?)k ?[.·]? ?(?=${LABEL}${LABEL}${END}(?![^]*(?<!\p{L})k ?[=<]))`,
    "2,5 ",
  ),
  repair(
    "Trên BC, CA lần lượt đặt CE = AF = 2 → Trên BC, CA lần lượt lấy các điểm E, F sao cho CE = AF = 2",
    say`
      (?:
          (?<=trên [^.;=]{2,60}?,? (?:lần lượt |theo thứ tự )?)(?:lấy|đặt)
          |(?:lấy|đặt)(?: liên tiếp)? ${said("on", "trên [^.;=\\d]{2,40}?")}(?= (?:hai |các |ba |một )?đoạn)
        ) (?:(?:lần lượt|các|hai|ba|đoạn|thẳng|bằng nhau) )*(?:
          ${run("alone", 2)}(?= (?:[.;,]|$|sao${END}))
          |(?=${said("told", `${LABEL}${LABEL}(?: (?:= (?:\\d[\\d,]* (?:[cdk]?m)?(?:,| và) )?|,|và) ${LABEL}${LABEL})*`)} (?:=|bằng${END}|dài${END}|[.;,]|$))
        )
    `,
    ({ on, told, alone, at, text }, whole) => {
      const known = (whole.slice(0, at) + on).replace(/(?<=\p{Lu})[a-z](?!\p{L})/gu, "");
      const taken = [...new Set(namesIn(told + alone))].filter((name) => !isMentioned(known, name));
      const points = `${taken[1] ? "các " : ""}điểm ${taken.join(", ")}`;
      return taken.length > 0 ? `${on && `${on} `}lấy ${points}${alone ? "" : " sao cho "}` : text;
    },
  ),
  repair(
    "kéo dài HE lấy EM = EH → kéo dài HE một đoạn EM = EH",
    say`(?<=kéo dài ${LABEL}${LABEL}),? (?:ta )?lấy (?:đoạn )?(?=${LABEL}${LABEL} ?=)`,
    " một đoạn ",
  ),
  repair(
    "đường cao từ B là BD và đường cao từ C là CE cắt nhau → đường cao từ B là BD và đường cao từ C là CE. BD và CE cắt nhau",
    say`(?<= là ${run("one", 2)}(?:,| và) [^.;,]{3,60} là ${run("other", 2)}) (?=(?:cắt|vuông góc với|song song với) nhau${END})`,
    ({ one, other }) => `. ${one} và ${other} `,
  ),
  repair(
    "trên hai đường thẳng song song đó lấy hai tia Am và Bn → hai tia Am và Bn song song",
    say`
      (?<=^|[.;,] ?)
        ${said(
          "on",
          `
          trên (?:(?:hai|các) )?đường thẳng (?:
              (?:song song )?(?:đó|này|ấy)
              |(?:[a-z]|${LABEL}${LABEL})(?: và (?:[a-z]|${LABEL}${LABEL}))?
            )`,
        )} ${said("each", "(?:lần lượt |theo thứ tự )?")}
        (?:lấy|vẽ) ${said("rays", `(?:(?:các|hai|một) )?tia ${LABEL}[a-z](?: và ${LABEL}[a-z])?`)}${END}
        (?: (?=(?:nằm|cùng|sao)${END}))?
    `,
    ({ on, each, rays, text }, whole) =>
      `${rays} ${/hai [^A-Z]*[óấà]y?$/u.test(on) && whole.includes("thẳng song song") ? "song song" : `${each}nằm ${on}`}${text.endsWith(" ") ? ", " : ""}`,
  ),
  {
    example:
      "trung tuyến AM = 3 cm, BN = 4 cm, where N is told nowhere → trung tuyến AM = 3 cm, trung tuyến BN = 4 cm",
    apply: (text) =>
      rewrite(text, NEXT_ALIKE, ({ what, line, next, text: told }) => {
        const [corner, foot] = namesIn(next);
        const rest = namesIn(text.replace(new RegExp(`(?<![A-Z])${next}(?![A-Z])`, "g"), ""));
        return rest.includes(corner!) && !rest.includes(foot!) ? `${what} ${line}${what} ${next}` : told;
      }),
  },
  repair(
    "D, E là chân đường phân giác trong và ngoài của góc A → D là chân đường phân giác trong của góc A, E là chân đường phân giác ngoài của góc A",
    say`
      ${named("one", LABEL)}(?:,| và) ${named("other", LABEL)} (?:lần lượt|theo thứ tự)? ?là chân (?:của )?
        (?:(?:các|hai) )?(?:đường )?phân giác trong và (?:(?:đường )?phân giác )?ngoài ${said("of", `(?:(?:của|góc|tại|từ|đỉnh|vẽ|hạ) ){1,4}(?:${LABEL}){1,3}`)}
        ${END}
    `,
    ({ one, other, of }) =>
      `${one} là chân đường phân giác trong ${of}, ${other} là chân đường phân giác ngoài ${of}`,
  ),
  repair(
    "AD, AE lần lượt là phân giác trong và ngoài của góc A → vẽ phân giác trong AD và phân giác ngoài AE",
    say`
      (?:(?:gọi|có|vẽ) )?
        (?:${named("lines", `${LABEL}${LABEL}(?:,| và) ${LABEL}${LABEL}`)} (?:(?:lần lượt|theo thứ tự|thứ tự) )?là )?
        (?:(?:các|hai) )?${BISECTOR}${said("first", "trong|ngoài")}(?: và|,) (?:${BISECTOR})?
        ${said("second", "trong|ngoài")}
        (?: (?:(?:của|tại|từ|vẽ|góc|đỉnh) ){1,3}(?:${LABEL}){1,3}${END}${said("triangle", ` của (?:nó|tam giác(?: (?:${LABEL}){3})?)${END}`)}?)?
        ${named("behind", ` ${LABEL}${LABEL}(?:,| và) ${LABEL}${LABEL}${END}`)}?
    `,
    ({ lines, behind, first, second, text }) => {
      const [a, b, c, d] = namesIn(lines || behind);
      return d ? `vẽ phân giác ${first} ${a}${b} và phân giác ${second} ${c}${d}` : text;
    },
  ),
  repair(
    "Phân giác trong và ngoài của góc A cắt BC tại D, E → Phân giác trong của góc A cắt BC tại D. Phân giác ngoài của góc A cắt BC tại E",
    say`
      (?:các |hai )?(?:tia |đường )?phân giác trong và (?:phân giác )?ngoài ${said(
        "of",
        `
        (?:của góc|của|góc|tại|(?:tại |của |ở )?đỉnh|vẽ từ) (?:${LABEL}){1,3}${END}[^.;,]{0,40}? cắt [^.;,]{2,20}?`,
      )} (?:lần lượt |theo thứ tự )?
        (?:tại|ở) ${named("one", LABEL)}(?:,| và) ${named("other", LABEL)}${END}
    `,
    ({ of, one, other }) => `Phân giác trong ${of} tại ${one}. Phân giác ngoài ${of} tại ${other}`,
  ),
  repair(
    "G, H lần lượt là trọng tâm, trực tâm của tam giác ABC, ABD → G là trọng tâm của tam giác ABC, H là trực tâm của tam giác ABD",
    say`
      ${named("one", LABEL)}(?:,| và) ${named("other", LABEL)} (?:lần lượt|theo thứ tự) là ${said("first", CENTRE)}
        (?:,| và) ${said("second", CENTRE)} của (?:(?:các |hai )?tam giác )${run("A", 3)}(?:,| và) (?:tam giác )?
        ${run("B", 3)}
    `,
    ({ one, other, first, second, A, B }) =>
      `${one} là ${first} của tam giác ${A}, ${other} là ${second} của tam giác ${B}`,
  ),
  repair(
    "đường tròn đường kính AOB → đường tròn tâm O đường kính AB",
    say`(?<=đường tròn )đường kính ${named("one", LABEL)}O${named("other", LABEL)}${END}`,
    ({ one, other }) => `tâm O đường kính ${one}${other}`,
  ),
  repair(
    "(J) tiếp xúc với BC tại D và đường thẳng AB, AC tại E, F → (J) tiếp xúc với BC tại D và tiếp xúc với đường thẳng AB, AC tại E, F",
    say`
      (?<=tiếp xúc với [^.;,]{2,14} tại ${LABEL}(?: và|,) )(?:với )?
        (?=(?:(?:các |hai )?(?:đường thẳng|cạnh|tia) )?${LABEL}${LABEL}[^.;]{0,12} (?:lần lượt |theo thứ tự )?(?:tại|ở)${END})
    `,
    "tiếp xúc với ",
  ),
  repair(
    "hai tiếp tuyến Ax và By. … cắt các tiếp tuyến Ax và By tại C và D → hai tiếp tuyến Ax và By. … cắt Ax và By tại C và D",
    say`
      (?<=(?<!\p{L})${named("T", `${LABEL}[a-z]`)}${END}[^]{0,300} cắt )(?:(?:các|hai) )?(?:tia )?tiếp tuyến (?=\k<T>${END})
    `,
  ),
  repair(
    "phân giác ngoài tại đỉnh B và tại đỉnh C cắt nhau → phân giác ngoài tại đỉnh B và C cắt nhau",
    say`
      (?<=(?:tại|ở) (?:(?:điểm|đỉnh) )?${LABEL}(?: và|,) )(?:(?:tại|ở) (?:(?:điểm|đỉnh) )?|đỉnh )(?=${LABEL} (?:cắt|của)${END})
    `,
  ),
  repair(
    "tam giác ABC cân tại A có cạnh đáy BC, đỉnh là A → tam giác ABC cân tại A có cạnh đáy BC",
    say`(?<=cân tại ${named("A", LABEL)}${END}[^.;]{0,50}),? (?:có |với )?đỉnh là \k<A>${END}`,
  ),
  repair(
    "Biết chu vi tam giác ABC bằng 32 cm → Biết tam giác ABC có chu vi 32 cm",
    say`
      ${said("what", "chu vi|diện tích")} (?:của )?
        ${said("figure", `(?:tam giác|tứ giác|hình [^.;,=A-Z]{3,15}?) (?:${LABEL}){3,4}`)} (?:bằng|là|=) (?=\d)
    `,
    ({ what, figure }) => `${figure} có ${what} `,
  ),
  repair(
    "tam giác ABC cân tại A. Từ M vẽ đường thẳng song song với hai cạnh bên cắt AB tại D → tam giác ABC cân tại A. Từ M vẽ đường thẳng song song với AC cắt AB tại D",
    say`
      (?<=tam giác ${run("corners", 3)}[^]{0,120} song song với )(?:(?:hai|các) )?cạnh bên (?=cắt (?:cạnh )?${named("cut", `${LABEL}${LABEL}`)} tại)
        (?<=cân tại ${named("top", LABEL)}${END}[^]{0,140})
    `,
    ({ corners, cut, top }) => {
      const end = namesIn(corners).find((corner) => !cut.includes(corner));
      return `${top}${end} `;
    },
  ),
  repair(
    "Giải thích vì sao C, B, D thẳng hàng → Chứng minh C, B, D thẳng hàng",
    say`(?:(?:bây giờ|theo em|em nào|em hãy|hãy),? )*giải thích (?:được )?(?:cho \p{Ll}+ )?(?:vì|tại) sao${END}`,
    "Chứng minh",
  ),
  repair(
    "Trên nửa đường tròn (O) đường kính AB, có điểm C → Trên nửa đường tròn (O) đường kính AB lấy điểm C",
    say`(?<=(?:^|[.;] )trên (?:nửa )?đường tròn [^.;]{3,40}),? (?:có|cho) (?:một )?điểm (?=${LABEL}${END})`,
    " lấy điểm ",
  ),
  repair(
    "Các điểm cách O 5 cm làm thành một đường tròn → Cho đường tròn (O; 5 cm)",
    say`
      (?:(?:tất cả|tập hợp|mọi) )*(?:các )?điểm (?:trong mặt phẳng )?cách (?:điểm )?${named("O", LABEL)} (?:một khoảng (?:bằng )?)?
        ${named("size", "\\d[\\d,]*(?: [cdk]?m)?")} (?:(?:làm|tạo|lập) thành|là) (?:một )?đường tròn${END}
    `,
    ({ O, size }) => `Cho đường tròn (${O}; ${size})`,
  ),
  repair(
    "đường tròn (O) ngoại tiếp tam giác, đường tròn (O) nội tiếp tam giác " +
      "→ đường tròn (O) ngoại tiếp tam giác, một đường tròn khác tâm O nội tiếp tam giác",
    say`
      (?<=đường tròn \(${named("O", LABEL)}\) ${named("W", "nội|ngoại")} tiếp [^]{3,90})đường tròn \(\k<O>\)
        (?= (?!\k<W>)(?:nội|ngoại) tiếp)
    `,
    ({ O }) => `một đường tròn khác tâm ${O}`,
  ),
  repair(
    "Hai đường tròn (O) và (I) tiếp xúc trong tại A, bán kính (O) lớn hơn → đường tròn (I) tiếp xúc trong với đường tròn (O) tại A",
    say`
      (?:hai )?đường tròn \(${named("O", LABEL)}\) và \(${named("I", LABEL)}\) tiếp xúc trong(?: với nhau)? tại ${named("T", LABEL)},? (?:trong đó |với )?bán kính (?:của )?
        (?:đường tròn )?\(${named("large", LABEL)}\) lớn hơn${END}
    `,
    ({ O, I, T, large }) =>
      `đường tròn (${large === O ? I : O}) tiếp xúc trong với đường tròn (${large}) tại ${T}`,
  ),
  repair(
    "Nối E, F, G, H lại thành tứ giác EFGH → vẽ tứ giác EFGH",
    say`(?:nối|vẽ) (?:(?:các|ba|bốn) điểm )?${listOf(`${LABEL}${END}`, 3)} (?:lại )?(?:để )?(?:thành|được|có) (?=(?:tam|tứ) giác|hình)`,
    "vẽ ",
  ),
  repair(
    "Bạn Hoa cắt theo đường thẳng MN và theo đoạn PQ → vẽ đường thẳng MN và vẽ đoạn PQ",
    say`
      (?:(?:bạn|bác|em|người ta) (?:[A-Z]\p{Ll}+ )?)?cắt (?:[^.;,A-Z\d]{3,15} )?theo (?=(?:hai |các )?(?:đường|đoạn))
      |(?<=(?<!\p{L})và )theo (?=đoạn|đường)
    `,
    "vẽ ",
  ),
  repair(
    "Bạn Hoa cắt ra một hình vuông → vẽ hình vuông",
    say`(?:(?:bạn|bác|em|người ta) (?:[A-Z]\p{Ll}+ )?)?cắt (?:ra|lấy) (?:được )?(?:một )?(?=hình|tam giác)`,
    "vẽ ",
  ),
  repair(
    "Lấy E sao cho hình chiếu F của nó trên AB là I → Lấy E sao cho hình chiếu F của E trên AB là I",
    say`(?<=${named("it", LABEL)} (?:sao cho|để) hình chiếu (?:${LABEL} )?của )nó${END}`,
    ({ it }) => it,
  ),
  repair(
    "M thuộc (O) có hình chiếu trên AB là K → M thuộc (O), M có hình chiếu trên AB là K",
    say`(?<=${named("M", LABEL)} (?:thuộc|(?:nằm )?trên) [^.;,]{2,40}) có (?=(?:hình chiếu|khoảng cách)${END})`,
    ({ M }) => `, ${M} có `,
  ),
  repair(
    "nửa đường tròn đường kính BC nằm cùng phía với A → nửa đường tròn đường kính BC nằm cùng phía với A đối với BC",
    say`
      (?<=nửa đường tròn (?:có )?đường kính ${run("line", 2)}[^.;]{0,20} cùng phía với (?:điểm )?${LABEL})
        (?=~(?:[.,;]|$)| cắt${END})
    `,
    ({ line }) => ` đối với ${line}`,
  ),
  repair(
    "Lấy đỉnh A của tam giác ABC làm tâm, vẽ đường tròn → Vẽ đường tròn tâm A",
    say`
      lấy (?:(?:điểm|đỉnh) )?${said("right", "(?:góc vuông )?")}(?:tại )?${named("A", LABEL)} (?:của ${said("figure", "[^.;,]{3,25}")} )?làm tâm
        (?:(?: và|,) (?:lấy )?(?:đoạn(?: thẳng)? )?${said("size", "[^.;,]{2,25}")} làm bán kính)?[,.]? (?:ta )?
        (?:vẽ|quay) (?:một )?(?:đường|cung) tròn${END}
    `,
    ({ A, right, figure, size }) =>
      `${right && figure ? `${figure} vuông tại ${A}. ` : ""}Vẽ đường tròn tâm ${A}${size && ` bán kính bằng ${size.replace(" dài ", " = ")}`}`,
  ),
  repair(
    "lấy một điểm rồi trên AD lấy một điểm khác → lấy một điểm. trên AD lấy một điểm",
    say`(?<=lấy (?:thêm )?một điểm)(?: (?:khác|nữa)(?=~(?:[.,;]|$)))?(?:,? (?:rồi|sau đó)(?: lại)? (?=(?:trên|từ|qua)${END}))?`,
    ({ text }) => (/rồi|sau/iu.test(text) ? ". " : ""),
  ),
  repair(
    "cung AC, cung CD và cung DB bằng nhau → các cung AC, CD, DB bằng nhau",
    say`
      ${said("noun", "cung|cạnh|đoạn|dây")} ${named("one", `${LABEL}${LABEL}`)}, (?:cung|cạnh|đoạn|dây) ${named("two", `${LABEL}${LABEL}`)}
        (?:, và|,| và) (?:cung|cạnh|đoạn|dây) (?=${LABEL}${LABEL} (?:(?:đều|cùng) )?bằng nhau)
    `,
    ({ noun, one, two }) => `các ${noun} ${one}, ${two}, `,
  ),
  repair(
    "AC và AD là đường kính của (O) và (O') → AC và AD lần lượt là đường kính của (O) và (O')",
    say`
      (?<=${LABEL}${LABEL}(?:,| và) ${LABEL}${LABEL}) là (?:(?:các|hai) )?
        (?=(?:đường|bán) kính của (?:(?:hai|các) )?(?:đường tròn )?\([^()]+\)(?:,| và) (?:đường tròn )?\()
    `,
    " lần lượt là ",
  ),
  repair(
    "AD, BE là đường cao và trung tuyến → AD, BE lần lượt là đường cao và trung tuyến",
    say`
      (?<=${LABEL}${LABEL}(?:,| và) ${LABEL}${LABEL}) là (?=${CEVIAN}(?:,| và) (?:đường )?${CEVIAN})
    `,
    " lần lượt là ",
  ),
  repair(
    "đường chéo AC và BD là 8 cm và 6 cm → đường chéo AC và BD lần lượt là 8 cm và 6 cm",
    say`
      (?<=(?<!(?:giữa|từ|của|với) )${LABEL}${LABEL}(?:,| và) ${LABEL}${LABEL}) (?=(?:là|bằng|dài) \d[\d,]*(?: [cdk]?m)?(?:,| và) \d[\d,]*(?: [cdk]?m)?(?=~(?:[.;]|$)))
    `,
    " lần lượt ",
  ),
  repair(
    "tiếp tuyến AB và cát tuyến ACD (C nằm giữa A và D) đến (O) → tiếp tuyến AB và cát tuyến ACD đến (O) (C nằm giữa A và D)",
    say`
      (?<=(?:tiếp|cát) tuyến [^.;()]{2,50})
        (?: \(${named("remark", "(?!khác )[^()]{3,60}")}\)| (?:với|sao cho) ${named("order", `${LABEL}${LABEL} ?[<>] ?${LABEL}${LABEL}`)})
        ,? ${named("to", words("(?:với|đến|tới|đối với) (?:đường tròn(?: \\([^()]+\\))?|\\([^()]+\\))"))}
    `,
    ({ remark, order, to }) => ` ${to} (${remark || order})`,
  ),
  repair(
    "đường tròn bàng tiếp tam giác ABC trong góc A → đường tròn bàng tiếp góc A của tam giác ABC",
    say`
      (?<=bàng tiếp )${said("figure", `tam giác (?:${LABEL}){3}`)},? (?:(?:trong|ứng với|đối diện) )?(?:góc|đỉnh) ${named("corner", LABEL)}${END}
    `,
    ({ figure, corner }) => `góc ${corner} của ${figure}`,
  ),
  repair(
    "M chia đoạn AB = 10 cm thành hai phần tỉ lệ với 2 và 3 → M chia đoạn AB theo tỉ số 2 : 3, AB = 10 cm",
    say`
      chia (?:(?:đoạn thẳng|đoạn|cạnh) )?${run("line", 2)}
        ${named("size", "(?: ?(?:=|dài) ?\\d[\\d,]*(?: [cdk]?m)?)?")} (?:(?:thành|ra|làm) hai (?:phần|đoạn(?: thẳng)?) )?
        (?:t[iỉ] lệ (?:với|theo)|(?:có|theo) tỉ số)(?: là)? ${named("one", "\\d+")} ?(?:[:/]|và) ?
        ${named("other", "\\d+")}
    `,
    ({ line, size, one, other }) =>
      `chia đoạn ${line} theo tỉ số ${one} : ${other}${size && `, ${line}${size}`}`,
  ),
  repair(
    "M và N lần lượt chia đôi AB và AC → M và N lần lượt là trung điểm của AB và AC",
    say`
      (?<=${LABEL}(?:,| và) ${LABEL}) (?:(?:lần lượt|theo thứ tự) )?chia đôi (?:(?:hai|các) )?
        (?=(?:(?:cạnh|đoạn(?: thẳng)?) )?${LABEL}${LABEL}(?:,| và) )
    `,
    " lần lượt là trung điểm của ",
  ),
  repair(
    "Cắt tam giác ABC thành hai phần theo đường cao AH → Cắt tam giác ABC. Vẽ đường cao AH",
    say`
      (?<=(?:tam|tứ) giác [^.;,]{3,40}|hình [^.;,]{3,40}) (?:thành|làm|ra) (?:hai|ba) (?:mảnh|phần|miếng|tấm)
        (?: (?:theo|dọc(?: theo)?|bởi|bằng))+ (?=(?:đường|đoạn)${END})
    `,
    ". Vẽ ",
  ),
  repair(
    "bàn tròn tâm O được trải khăn hình vuông ABCD → bàn tròn tâm O. Vẽ hình vuông ABCD",
    say`
      ,? (?:được |người ta |có |rồi )*(?:trải|phủ|lát|dán|khoét|lót|kê) (?:(?:một|tấm|cái|chiếc|miếng|lỗ) )*
        (?:\p{Ll}+ )?(?=hình (?:vuông|chữ nhật|tam giác) ${LABEL}${LABEL})
    `,
    ". Vẽ ",
  ),
  repair(
    "Khu vườn hình vuông ABCD cạnh 9 m. Ở chính giữa vườn có một đài phun nước O → Khu vườn hình vuông ABCD cạnh 9 m. O là tâm của hình vuông ABCD",
    say`
      (?<=${said("figure", "hình (?:vuông|chữ nhật|thoi|bình hành)|tam giác đều")} ${run("corners", 3, 4)}[^]{1,90}[.;,] ?)
        (?:
          (?:ở|tại) (?:ngay )?(?:chính )?giữa (?:của )?(?:(?:mảnh|khu|thửa|cái|tấm|hình) )?\p{Ll}+
            (?: (?!có|người|ta|đặt|trồng)\p{Ll}+)?,? (?:(?:người ta|ta|bác \p{Lu}\p{Ll}+) )?
            (?:có|đặt|trồng|dựng|đào|xây|làm|khoan)(?: \p{Ll}+){0,5}
          |\p{L}[^.;,A-Z\d]{2,40} (?:đứng|đặt|nằm|trồng|ở)(?: (?:ở|tại))? (?:ngay )?(?:chính|đúng) giữa (?!hai|cung|cạnh|đoạn)
            (?:\p{Ll}+ ){1,3}(?:tại|ở)(?: (?:điểm|vị trí))?
        ) ${named("middle", LABEL)}${END}(?:,? cách đều (?:ba|bốn|các) (?:đỉnh|góc|cạnh))?
    `,
    ({ figure, corners, middle }) => `${middle} là tâm của ${figure.toLowerCase()} ${corners}`,
  ),
  repair(
    "hai hình vuông trên hai cạnh góc vuông: ABDE và ACFG → hai hình vuông ABDE và ACFG",
    say`
      (?<=(?:hai|các) (?:hình (?:vuông|chữ nhật|thoi|bình hành)|tam giác(?: (?:vuông cân|vuông|cân|đều))?))
        (?: (?:trên|có)(?: (?:cạnh là|hai|các|mỗi|cạnh|góc vuông|bên|của tam giác)){1,5}(?: ${listOf(`${LABEL}
          ${LABEL}${END}`)})?(?: lần lượt)?(?: là|:|,)|:) (?=(?:${LABEL}){3,4}${END})
    `,
    " ",
  ),
  repair(
    "cắt nhau tại O tạo thành bốn góc, một trong bốn góc ấy là góc xOz có số đo 50° → cắt nhau tại O, góc xOz có số đo 50°",
    say`
      ,? (?:(?:và )?tạo (?:thành|ra) )?(?:bốn|các) góc,? (?:trong đó (?:có )?|(?:có )?(?:một|biết) (?:trong )?(?:(?:bốn|các|số) )?(?:góc )?(?:(?:đó|ấy|này) )?là )
        (?=góc)
    `,
    ", ",
  ),
  repair(
    "d cách O 3 cm nên cắt đường tròn → d cách O 3 cm và cắt đường tròn",
    say`,? (?:nên|vì vậy|do đó|vì thế) (?=(?:nó )?(?:cắt|tiếp xúc)${END})`,
    " và ",
  ),
  repair(
    "tỉ lệ với 3; 4; 5 → tỉ lệ với 3 và 4 và 5",
    say`(?<=(?<![\p{L}\d])\d[\d,]{0,6}(?: ?(?:[cdk]?m|°))?) ?; ?(?=\d)`,
    " và ",
  ),
  repair(
    "Giao điểm của hai đường chéo bạn ghi chữ O → Giao điểm của hai đường chéo là O",
    say`
      (?<=(?:giao|trung) điểm [^.;,]{3,30}) (?:(?:bạn|ta|em|được) )?(?:ghi|kí hiệu|đặt)(?: (?:chữ|là|tên|bằng))+ (?=${LABEL}${END})
    `,
    " là ",
  ),
  repair(
    "đặt liên tiếp các cung AB = 60°, BC = 80° → lấy các điểm A, B, C theo thứ tự đó sao cho cung AB = 60°, cung BC = 80°",
    say`
      (?:đặt|lấy|vẽ) (?:(?:liên tiếp|lần lượt|theo thứ tự) )*(?:(?:các|hai|ba|bốn) )?cung
        ${named("arcs", ` ${LABEL}${LABEL}~=~\\d+~°(?:(?:,| và|, và) (?:cung )?${LABEL}${LABEL}~=~\\d+~°)+`)}
    `,
    ({ arcs }) => {
      const told = arcs.split(/,? và |,/u).map((arc) => `cung ${arc.replace("cung", "").trim()}`);
      const points = [...new Set(told.flatMap((arc) => namesIn(arc)))];
      return `lấy các điểm ${points.join(", ")} theo thứ tự đó sao cho ${told.join(", ")}`;
    },
  ),
  repair(
    "góc A = 2C, góc B = C → góc A = 2 góc C, góc B = góc C",
    phrase`(?<=góc [A-Z]~=~${named("times", "(?:\\d[\\d,]*~[.·]?~)?")})(?=[A-Z](?![\p{L}\d']))`,
    ({ times }) => (times ? " góc " : "góc "),
  ),
  repair(
    "đặt theo cùng một chiều, kể từ điểm A, ba cung AB, BC, CD → lấy các điểm A, B, C, D theo thứ tự đó",
    say`
      (?:lần lượt )?(?:đặt|lấy|vẽ) (?:theo (?:cùng )?(?:một )?chiều,? )?(?:(?:kể |bắt đầu )?từ (?:điểm )?${LABEL},? )?
        (?:các|hai|ba|bốn) cung ${said("arcs", listOf(`${LABEL}${LABEL}${END}`, 2))}
    `,
    ({ arcs }) => `lấy các điểm ${[...new Set(namesIn(arcs))].join(", ")} theo thứ tự đó`,
  ),
  repair(
    "O nằm trong phần giữa hai dây → O nằm giữa hai dây",
    say`nằm (?:trong|ở) (?:phần|khoảng|miền) giữa${END}`,
    "nằm giữa",
  ),
  repair(
    "Từ A vẽ hai tiếp tuyến với (O), tiếp xúc tại M và N, cắt (I) tại B và C → Từ A vẽ hai tiếp tuyến AM, AN với (O). AM, AN cắt (I) lần lượt tại B và C",
    say`
      (?<=từ (?:điểm )?${named("A", LABEL)}${END}(?:[^.;]|;(?=[^()]{1,9}\))){0,40} vẽ hai tiếp tuyến )
        ${said("round", "(?:với|đến|tới) [^.;,]{3,25}")}(?:
          , (?:chúng )?(?:tiếp xúc|chạm)(?: (?:với )?(?:nó|đường tròn(?: (?:này|đó|nhỏ))?))? (?:lần lượt )?tại
          |[,.;] (?:các |hai )?tiếp điểm (?:của chúng )?(?:lần lượt )?là
        ) ${named("M", LABEL)}(?:,| và) ${named("N", LABEL)}${END}
        (?:,? (?:và )?cắt ${said("other", "[^.;,]{3,25}?")} (?:lần lượt )?tại (?=${LABEL}(?:,| và) ${LABEL}${END}))?
    `,
    ({ A, M, N, round, other }) =>
      `${A}${M}, ${A}${N} ${round}${other && `. ${A}${M}, ${A}${N} cắt ${other} lần lượt tại `}`,
  ),
  repair(
    "Từ D vẽ hai đường vuông góc đến AB và AC là DM và DN → Từ D vẽ DM và DN vuông góc với AB và AC",
    say`
      hai (?:đường|đoạn)(?: thẳng)? vuông góc (?:đến|xuống|tới|với|lên) ${said(
        "lines",
        `
        (?:
            hai cạnh góc vuông(?= (?:là )?${LABEL}${LABEL} và)
            |(?:hai cạnh )?${LABEL}${LABEL}(?:,| và) ${LABEL}${LABEL}(?=,? (?:lần lượt |theo thứ tự )?là)
          )`,
      )},?
        (?: lần lượt| theo thứ tự)? là ${said("drawn", `${LABEL}${LABEL} và ${LABEL}${LABEL}`)}${END}
    `,
    ({ lines, drawn }) => `${drawn} vuông góc với ${lines}`,
  ),
  repair(
    "cắt BC, đường thứ nhất tại D, đường thứ hai tại E → cắt BC lần lượt tại D và E",
    say`
      (?<=cắt (?:cạnh |đường thẳng )?${LABEL}${LABEL}), đường (?:thẳng )?thứ nhất (?:tại|ở) ${named("one", LABEL)},?
        (?: còn| và)? đường (?:thẳng )?(?:thứ hai|kia) (?:tại|ở) ${named("other", LABEL)}${END}
    `,
    ({ one, other }) => ` lần lượt tại ${one} và ${other}`,
  ),
  repair("kho hàng K → kho K", say`(?<=(?<!\p{L})(?:kho|cửa|nhà|gian)) hàng(?= ${LABEL}${END})`),
  repair(
    "Trên tia đối của tia NM lấy E, về phía M thêm đoạn MF = MP → Trên tia đối của tia NM lấy E. Trên tia đối của tia MN lấy F sao cho MF = MP",
    say`
      (?<=tia đối của tia ${named("N", LABEL)}${named("M", LABEL)} lấy [^.;]{1,40}),? (?:và |còn )?về phía \k<M>,? (?:ta )?
        (?:thêm|lấy|vẽ) (?:
          (?:một )?đoạn(?: thẳng)? ${named("part", "\\k<M>")}(?=${named("F", LABEL)})
          |(?:điểm )?(?=${LABEL}${END})
        )
    `,
    ({ N, M, F, part }) => `. Trên tia đối của tia ${M}${N} lấy ${part ? `${F} sao cho ${M}` : ""}`,
  ),
  repair(
    "hình chữ nhật ABCD, tỉ số giữa chiều dài và chiều rộng là 4: 3 → hình chữ nhật ABCD, AB/BC = 4/3",
    say`
      (?<=hình chữ nhật ${run("corners", 4)}[^]{0,60} )tỉ số (?:giữa |của )?(?:hai cạnh|chiều dài và chiều rộng)
        (?: của [^.;,\d]{2,20})? (?:là|bằng) ${named("over", "\\d+")} ?[:/] ?${named("under", "\\d+")}
    `,
    ({ corners, over, under }) => {
      const [a, b, c] = namesIn(corners);
      return `${a}${b}/${b}${c} = ${over}/${under}`;
    },
  ),
  FOOT_CALLED,
  repair(
    "Từ M vẽ các đường vuông góc với AB và AC, cắt AB tại D và cắt AC tại E → Từ M vẽ đường vuông góc với AB tại D và đường vuông góc với AC tại E",
    say`
      (?:các|hai|những) đường(?: thẳng)? ${named("how", "vuông góc|song song")} (?:với|xuống) (?:hai cạnh )?
        ${run("one", 2)}(?:,| và) ${run("two", 2)},?(?: chúng)?(?: lần lượt)? cắt ${named("met", `${LABEL}${LABEL}`)} (?:tại|ở) ${named("D", LABEL)}
        (?:,| và|, và) (?:cắt )?${named("next", `${LABEL}${LABEL}`)} (?:tại|ở) ${named("E", LABEL)}${END}
    `,
    ({ how, one, two, met, D, next, E }) =>
      `đường ${how} với ${one} ${met === one ? "" : `cắt ${met} `}tại ${D} và đường ${how} với ${two} ${next === two ? "" : `cắt ${next} `}tại ${E}`,
  ),
  repair(
    "(đi từ B thì gặp D trước) → (D gần B hơn)",
    say`
      (?:(?:nếu|khi) )?(?:đi |tính |kể )?từ (?:điểm )?${named("from", LABEL)}(?: (?:đến|tới|sang) ${LABEL})?,?
        (?: thì| ta){0,2} (?:gặp|cắt|đến|tới) (?:điểm )?${named("first", LABEL)} trước${END}
    `,
    ({ from, first }) => `${first} gần ${from} hơn`,
  ),
  repair(
    "đường tròn tâm A và đường tròn tâm B có cùng bán kính 5 cm, chúng cắt nhau → hai đường tròn (A; 5 cm) và (B; 5 cm) cắt nhau",
    say`
      (?:hai )?(?:đường|cung|vòng) tròn (?:tâm |\()${named("A", LABEL)}\)? và (?:(?:đường|cung|vòng) tròn )?
        (?:tâm |\()?${named("B", LABEL)}\)?(?: có| với)? cùng (?:có )?bán kính (?:bằng |là )?
        ${named("size", "\\d[\\d,]*(?: [cdk]?m(?!\\p{L}))?")}
        (?:,? (?:chúng|hai (?:đường|cung|vòng)(?: tròn)?(?: này| đó| ấy)?)(?= (?:lại )?cắt))?
    `,
    ({ A, B, size }) => `hai đường tròn (${A}; ${size}) và (${B}; ${size})`,
  ),
  repair("hình quạt tròn tâm O → đường tròn tâm O", say`hình quạt (?:tròn )?(?=tâm)`, "đường tròn "),
  repair(
    "thanh AB dài 2 m được cưa tại C sao cho AC = 1 m → thanh AB dài 2 m, C thuộc đoạn AB sao cho AC = 1 m",
    say`
      (?<=${run("line", 2)}${END}[^.;A-Z]{0,25}?),? (?:(?:rồi|và|đã) )*(?:được|bị) (?:người ta )?
        (?:cưa|cắt|chặt|xẻ|chia|ngắt|đỡ|kê|khoan|đục|thắt|đánh dấu)(?: \p{Ll}+){0,3}? (?:tại|ở) (?:(?:các|hai|ba|điểm|vị trí|chỗ) )*
        ${named("places", listOf(`${LABEL}${END}`, 1))}
    `,
    ({ line, places }) => `, ${places} thuộc đoạn ${line}`,
  ),
  repair(
    "hình vuông ABCD sao cho bốn góc khăn vừa chạm đường tròn → hình vuông ABCD có bốn đỉnh thuộc đường tròn",
    say`
      (?:sao cho |với |có )?(?:cả )?${said("count", "ba|bốn|các")} (?:góc|đỉnh)
        (?: (?:của )?(?:nó|khăn|tấm|bìa|gỗ|giấy|vải))* (?:(?:vừa|đều|cùng|khít) )*(?:chạm|nằm (?:trên|ở)|tựa)
        (?: (?:vào|đến|tới))? (?=(?:mép|viền|vành|đường tròn)${END})
    `,
    ({ count }) => `có ${count} đỉnh thuộc `,
  ),
  ...FORCES_TOLD,
  ...WALKS,
  repair(
    "góc MPQ = 60° và MQP = 45° → góc MPQ = 60° và góc MQP = 45°",
    phrase`
      (?:[Cc]ác góc(?: đo được)? là |(?<![\p{L}\d']|(?:góc|∠)~(?:${LABEL}~)?(?:\p{Ll}+~){0,4}|[=+~-]~))
        (?=(?:${LABEL}){3}~=~\d[\d,]*~(?:°|độ))
    `,
    "góc ",
  ),
  repair(
    "MN // PQ và MN ngắn hơn → MN // PQ, MN < PQ",
    say`
      ${run("one", 2)} ?(?:\/\/|song song(?: với)?) ?${run("other", 2)}(?: và|,) (?:${named("which", `${LABEL}${LABEL}`)}|cạnh này) ${said("how", "ngắn|nhỏ|dài|lớn")} hơn
        (?=~(?:[.,;)]|$))
    `,
    ({ one, other, which, how }) => {
      const rest = which === one ? other : one;
      return `${one} // ${other}, ${which} ${/^[nN]/u.test(how) ? "<" : ">"} ${rest}`;
    },
  ),
  repair(
    "Trên đường tròn, điểm gần A nhất là M, N là điểm xa A nhất → M là điểm trên đường tròn gần A nhất, N là điểm trên đường tròn xa A nhất",
    say`
      (?<!cắt [^.;]{0,90})(?:trên đường tròn[.,]? |(?<=đường tròn [^.;]{0,70}))(?:${named("name", LABEL)} là )?điểm (?:(?:của|trên|thuộc) đường tròn )?
        ${said("how", "gần|xa")} (?:điểm )?${named("from", LABEL)} nhất(?: là (?:điểm )?${named("name", LABEL)})?
        ${END}
    `,
    ({ name, how, from, text }) => (name ? `${name} là điểm trên đường tròn ${how} ${from} nhất` : text),
  ),
  repair(
    "A, B, C, D cách đều nhau. Hai cột cạnh nhau cách nhau 20 m → A, B, C, D cách đều nhau. AB = 20 m",
    say`
      (?<=(?<!\p{L}|, )${named("one", LABEL)}, ?${named("other", LABEL)},[^]{1,90} đều(?!\p{L})[^]{0,60})
        (?:khoảng cách (?:giữa )?)?hai (?:\p{Ll}+ ){1,3}?(?:cạnh|liền|kề|sát|kế|gần|liên) (?:nhau|kề|tiếp|nhất)
        (?: nhau)?(?: cách nhau| là| bằng)+ (?=\d)
    `,
    ({ one, other }) => `${one}${other} = `,
  ),
  repair(
    "AM chia tam giác ABC thành hai tam giác có diện tích bằng nhau, BD chia tam giác ABC thành hai tam giác cân " +
      "→ M thuộc BC sao cho BM = MC, D thuộc AC, tam giác BDA cân, tam giác BDC cân",
    say`
      (?:(?:đoạn|đường|tia)(?: thẳng)? )?${run("line", 2)} (?:chia|cắt) tam giác ${run("corners", 3)} (?:thành|ra|làm) (?:hai|2) (?:phần|tam giác|mảnh)
        (?: nhỏ)?${said("equal", "(?: (?:có )?diện tích bằng nhau| bằng nhau về diện tích)?")}${said("kind", "(?: (?:đều )?(?:vuông cân|cân|vuông)(?= ?(?:[.,;]|$| và )))?")}(?: là)?
    `,
    ({ line, corners, equal, kind, end, text }, whole) => {
      const [ends, all] = [namesIn(line), namesIn(corners)];
      const foot = ends.find((name) => !all.includes(name));
      const [one, other, more] = all.filter((name) => !ends.includes(name));
      if (!foot || !one || !other || more) return text;
      const isNamed = /^ ?[A-Z]{2}/u.test(whole.slice(end));
      const halves = [one, other].map((corner) => `, tam giác ${line}${corner}${kind.replace(" đều", "")}`);
      if (kind) return `${foot} thuộc ${one}${other}${halves.join("")}`;
      return `${foot} thuộc ${one}${other}${equal && ` sao cho ${one}${foot} = ${foot}${other}`}${isNamed ? ", hai tam giác" : ""}`;
    },
  ),
  repair(
    "tam giác ABM có diện tích gấp đôi tam giác ACM → tam giác ABM có diện tích gấp đôi diện tích tam giác ACM",
    say`
      (?<=${said("what", "diện tích|chu vi")} (?:[^.;,A-Z]{0,20}(?:tam|tứ) giác ${run("one", 3, 4)} )?(?:gấp|bằng|lớn hơn|nhỏ hơn|kém|hơn)${END}[^.;,A-Z]{0,15} )
        (?<!(?:diện tích|chu vi) )(?=(?:tam|tứ) giác ${LABEL}${LABEL})
    `,
    ({ what }) => `${what.toLowerCase()} `,
  ),
  repair(
    "tổng hai góc AOC và BOD bằng 100° → góc AOC + góc BOD = 100°",
    say`tổng (?:(?:của|số đo|các|hai) )*góc ${run("one", 3)}(?:,| và) (?:góc )?${run("other", 3)} (?:bằng|là) (?=\d)`,
    ({ one, other }) => `góc ${one} + góc ${other} = `,
  ),
  repair(
    "AM, BN đồng quy tại I với M, N lần lượt thuộc BC, CA → AM, BN đồng quy tại I, với M, N lần lượt thuộc BC, CA",
    say`(?<=(?:tại|ở) ${LABEL}) (?=với ${listOf(`${LABEL}${END}`, 1)} (?:(?:lần lượt|theo thứ tự) )?(?:thuộc|nằm|trên)${END})`,
    ", ",
  ),
  repair(
    "so sánh OB + OC → so sánh OB, OC",
    say`(?<=so sánh [^.;=]{0,40}${LABEL}${LABEL}) ?[+−-] ?(?=${LABEL}${LABEL}${END}(?![^.;]*=))`,
    ", ",
  ),
  repair("A ngoài (O): OA = 2R → A ngoài (O), OA = 2R", say`(?<=\)): (?=${LABEL}${LABEL} ?=)`, ", "),
  repair(
    "Trên một đường thẳng lấy ba điểm A, B, C → lấy ba điểm A, B, C thẳng hàng",
    say`
      (?<!đường thẳng [a-z]${END}[^]*)trên (?:(?:cùng )?một )?đường thẳng,? (?:ta )?(?:lấy|cho|có) ${named(
        "points",
        `(?:ba |bốn |các )?
        (?:điểm )?(?:phân biệt )?${listOf(`${LABEL}${END}`, 3)}`,
      )}
    `,
    ({ points }) => `lấy ${points} thẳng hàng`,
  ),
  repair(
    "xOy là góc vuông, xOy và yOz là hai góc kề bù → góc xOy vuông, góc xOy và góc yOz là hai góc kề bù",
    phrase`
      (?<![\p{L}\d]|góc )${named("angle", "[a-z][A-Z][a-z]")} (?:
          là (?:một )?góc (?=vuông|nhọn|tù)
          |và ${named("other", "[a-z][A-Z][a-z]")} (?=là hai góc)
        )
    `,
    ({ angle, other }) => `góc ${angle} ${other && `và góc ${other} `}`,
  ),
  repair(
    "I, K lần lượt là giao điểm các đường phân giác của tam giác ABD, ACD → I, K lần lượt là tâm đường tròn nội tiếp tam giác ABD, ACD",
    say`
      (?<=${LABEL}(?:,| và) ${LABEL} (?:(?:lần lượt|theo thứ tự) )?là )(?:các )?giao điểm (?:của )?(?:(?:ba|các) )?
        (?:đường |tia )?${said("lines", [...MEETINGS.keys()].join("|"))}(?: trong)?(?: của)?(?: (?:các|hai))?
        (?= tam giác (?:${LABEL}){3}(?:,| và) (?:tam giác )?(?:${LABEL}){3}${END})
    `,
    ({ lines }) => MEETINGS.get(lines.toLowerCase())!,
  ),
  // It is the bisectors that are seen, not the circle.
  meetingOfThree(
    "Ba đường phân giác của tam giác ABC cắt nhau tại I → I là giao điểm của ba đường phân giác của tam giác ABC",
    "phân giác",
    () => "giao điểm của ba đường phân giác",
  ),
  repair(
    "phân giác ngoài tại đỉnh A, bàng tiếp đối diện đỉnh A → phân giác ngoài góc A, bàng tiếp góc A",
    say`
      (?<=phân giác(?: trong| ngoài)? )(?:(?:tại|ở) (?:đỉnh |góc )?|của (?:(?:các|hai) )?đỉnh )(?=${LABEL}${END})
      |(?<=bàng tiếp )(?:đối diện (?:với )?)?(?:góc |đỉnh )(?=${LABEL}${END})
    `,
    "góc ",
  ),
  repair(
    "D là điểm di động trên cạnh BC → D thuộc cạnh BC",
    say`
      (?<=${LABEL} )là (?:một )?điểm (?:(?:bất k[ìỳ]|di động|thay đổi|chuyển động|t[uù][ỳy] ý) )?(?:nằm )?
        (?:trên|thuộc)${END}(?! bờ)
    `,
    "thuộc",
  ),
  // Nothing else tells of the right angle.
  repair(
    "hai cạnh góc vuông AB = 5 cm và AC = 12 cm → AB vuông góc với AC, AB = 5 cm và AC = 12 cm",
    say`(?:hai )?cạnh góc vuông (?=${run("one", 2)} ?= ?[^=;]{1,20}?(?:,|và) ${run("other", 2)} ?=)`,
    ({ one, other, text }, whole) =>
      /vuông(?: cân)? (?:[A-Z]{3}|tại|ở|đỉnh)|tam giác vuông|90 ?°/u.test(whole)
        ? text
        : `${one} vuông góc với ${other}, `,
  ),
  repair(
    "cạnh dài nhất là BC → BC là cạnh dài nhất",
    say`
      (?:có )?${said("role", "(?:đường chéo|cạnh(?: góc vuông)?) (?:dài|lớn|ngắn|nhỏ|bé)(?: (?:nhất|hơn))?")} là ${run("line", 2)}
        (?=${named("size", "(?: ?= ?\\d)?")})
    `,
    ({ role, line, size }) => `${line} là ${role.toLowerCase()}${size && `, ${line}`}`,
  ),
  repair("cung AB của hình quạt → cung AB", say` của hình quạt(?: tròn)?(?: (?:này|đó|ấy))?${END}`),
  repair("mảnh ruộng hình tam giác ABC → mảnh ruộng tam giác ABC", say`hình (?=(?:tam|tứ|ngũ|lục|bát) giác)`),
  repair(
    "A'B' là hình đồng dạng phối cảnh tâm O của đoạn thẳng AB theo tỉ số 2 → A', B' lần lượt là ảnh của A, B qua phép vị tự tâm O tỉ số 2",
    say`
      (?:(?:${FIGURES} )?${named("to", `(?:${LABEL}){2,4}${END}`)} (?:là )?)?(?:${FIGURES} )?đồng dạng phối cảnh (?:với nhau )?tâm (?=${LABEL} )
        ${named("centre", LABEL)} (?:của )?(?:${FIGURES} )?${run("from", 2, 4)}(?: (?:theo|với)|,)? (?=tỉ số)
    `,
    ({ to, centre, from }) => {
      const points = namesIn(from);
      const images = to ? namesIn(to) : points.map((name) => `${name}'`);
      return `${images.join(", ")} lần lượt là ảnh của ${points.join(", ")} qua phép vị tự tâm ${centre} `;
    },
  ),
  {
    example: "Â = 100°, B̂ = 70° → góc A = 100°, góc B = 70°",
    apply: (text) => rewrite(text, HATTED, ({ letter }) => `góc ${letter.normalize("NFD").charAt(0)} `),
  },
  repair(
    "hình vuông ABCD và tam giác đều AEF cùng nội tiếp (O) → hình vuông ABCD nội tiếp (O) và tam giác đều AEF nội tiếp (O)",
    say`(?<=${SHAPE}) và (?=${SHAPE})${said("other", `${SHAPE}`)} (?:đều|cùng) ${said("how", "(?:nội|ngoại) tiếp [^.,;]{3,30}")}`,
    ({ other, how }) => ` ${how} và ${other} ${how}`,
  ),
  repair(
    "vẽ các tam giác ABM, ACN vuông cân lần lượt tại B, C → vẽ tam giác ABM vuông cân tại B và tam giác ACN vuông cân tại C",
    say`
      (?:các |hai )?tam giác ${run("one", 3)}(?:,| và) ${run("two", 3)} (?:cùng )?
        ${said("how", "vuông cân|vuông|cân")} (?:lần lượt )?(?:tại|ở) ${named("A", LABEL)}(?:,| và) ${named("B", LABEL)}
        ${END}
    `,
    ({ one, two, how, A, B }) => `tam giác ${one} ${how} tại ${A} và tam giác ${two} ${how} tại ${B}`,
  ),
  repair(
    "hình bình hành ABCD có AC là đường chéo lớn → hình bình hành ABCD có AC > BD",
    say`(?<=${run("corners", 4)} (?:có |với )?)${run("line", 2)} là đường chéo ${said("how", "lớn|dài|nhỏ|ngắn")}(?: hơn)?${END}`,
    ({ corners, line, how }) => {
      const rest = namesIn(corners).filter((corner) => !namesIn(line).includes(corner));
      return `${line} ${/^[ld]/iu.test(how) ? ">" : "<"} ${rest.join("")}`;
    },
  ),
  repair(
    "Vẽ đường vuông góc từ C đến BD, cắt BD tại E → Vẽ đường thẳng qua C vuông góc với BD, cắt BD tại E",
    say`
      (?<=^|[.;,)] |vẽ )đường (?:thẳng )?vuông góc (?:vẽ )?từ ${named("from", LABEL)} (?:đến|tới|xuống)${END}
        (?=[^.;,]{2,20},? cắt${END})
    `,
    ({ from }) => `đường thẳng qua ${from} vuông góc với`,
  ),
  repair(
    "Dây AB song song và bằng dây CD → Dây AB song song với dây CD, AB = CD",
    say`
      ${run("one", 2)} (?:vừa )?${said("how", "song song|vuông góc")}(?: với)?(?: và|,|,? vừa) bằng ${said("kind", "(?:dây |cạnh |đoạn thẳng |đoạn )?")}
        ${run("two", 2)}
    `,
    ({ one, how, kind, two }) => `${one} ${how} với ${kind}${two}, ${one} = ${two}`,
  ),
  repair(
    "CE vuông góc với AB tại E, BD và CE cắt nhau tại H → CE vuông góc với AB tại E. BD và CE cắt nhau tại H",
    phrase`,(?=${NEW_SENTENCE.source})`,
    ".",
  ),
  repair(
    "Một đường thẳng khác qua M cắt (O), từ C vẽ tiếp tuyến thứ hai với (O) → Một đường thẳng qua M cắt (O), từ C vẽ tiếp tuyến với (O)",
    say`
      (?<=một (?:đường thẳng|cát tuyến|đường tròn|dây|tia)) (?:thứ hai|khác)(?: cũng(?: có)?)?
        (?= (?:(?:đi )?qua|tâm)${END})
      |(?<=(?:đường thẳng|cát tuyến|đường kính|dây) ${LABEL}${LABEL}) (?:khác|nữa)(?= ?[.,;]| ?$| (?:đi )?qua${END})
      |(?<=từ ${LABEL}[^.;]{0,20} vẽ (?:một )?tiếp tuyến) (?:thứ hai|khác|còn lại)${END}
    `,
  ),
  repair(
    "Trên đoạn KL dài 10 cm lấy H → KL = 10 cm. Trên đoạn KL lấy H",
    say`
      (?<=^|[.;] )
        ${said(
          "on",
          `
          (?:lấy (?:một )?điểm ${LABEL} )?(?:trên|thuộc) (?:đoạn(?: thẳng)?|cạnh|dây) ${LABEL}${LABEL}`,
        )} (?:dài|=|bằng) ${named("size", "\\d[^ ]*(?: (?:[cdk]?m|mm))?")},? (?=(?:ta )?lấy|(?<=^|[.;] )lấy|sao${END}|$)
    `,
    ({ on, size }) => `${on.slice(-2)} = ${size}. ${on} `,
  ),
  repair(
    "Ghép tấm bìa tam giác ABE vào tấm bìa hình vuông ABCD, hai tấm không đè lên nhau → Cho hình vuông ABCD. Về phía ngoài hình vuông ABCD vẽ tam giác ABE",
    say`
      ghép (?:một |tấm |miếng |bìa ){0,3}${said("one", `(?:tam giác|hình)[^.;,]{0,20} (?:${LABEL}){3,4}`)} vào (?:một |tấm |miếng |bìa ){0,3}
        ${said("other", `(?:tam giác|hình)[^.;,]{0,20} (?:${LABEL}){3,4}`)}[^.;]{0,30}, (?:hai|các) (?:tấm|miếng)
        (?: bìa)? không (?:đè|chồng) lên nhau
    `,
    ({ one, other }) => `Cho ${other}. Về phía ngoài ${other} vẽ ${one}`,
  ),
  repair(
    "sin B = 0,8, cot góc ABC = √3 → góc B = 53,1301°, góc ABC = 30,0000°",
    phrase`
      (?<!\p{L})${named("how", "[Ss]in|[Cc]os|[Tt]an|[Tt]g|[Cc]otg?")}~(?:(?:của )?góc )?
        ${named("angle", "(?:[A-Z]'?){1,3}")}~(?:=|bằng)~${named("value", VALUE)}(?!~[√/\p{L}\d])
    `,
    ({ how, angle, value, text }) => {
      const size = readNumber(value);
      const turn = { s: Math.asin(size), t: Math.atan(size), cos: Math.acos(size), cot: Math.atan(1 / size) }[
        how.toLowerCase().replace(/^([st]).*|g$/, "$1")
      ];
      return turn ? `góc ${angle} = ${((turn * 180) / Math.PI).toFixed(4).replace(".", ",")}°` : text;
    },
  ),
  repair(
    "(O), (I), (J) lần lượt là tâm → O, I, J lần lượt là tâm",
    say`\(${named("name", `${LABEL}[a-z]?`)}\)(?=(?:(?:,| và) \(${LABEL}[a-z]?\))* lần lượt là tâm${END})`,
    ({ name }) => name,
  ),
  repair(
    "phân giác của góc tạo bởi đường cao BH và cạnh BC → phân giác của góc HBC",
    say`
      (?<=phân giác (?:của )?)góc (?:(?:tạo|hợp) (?:thành )?bởi|giữa) (?:hai )?(?:\p{Ll}+ ){0,2}${run("one", 2)}
        (?:,| và) (?:\p{Ll}+ ){0,2}${run("other", 2)}
    `,
    ({ one, other, text }) => {
      const corner = namesIn(one).find((end) => other.includes(end));
      return corner ? `góc ${one.replace(corner, "")}${corner}${other.replace(corner, "")}` : text;
    },
  ),
  repair(
    "góc A của hình thoi ABCD bằng 60° → hình thoi ABCD có góc A bằng 60°",
    say`
      (?<=^|[.;] |cho |biết )${said("angle", `góc ${LABEL}`)} của ${said("figure", `(?:tam giác|tứ giác|hình [^.;,=A-Z]{3,15}?) (?:${LABEL}){3,4}`)}
        (?= ?(?:=|bằng|là|vuông|nhọn|tù)${END})
    `,
    ({ angle, figure }) => `${figure} có ${angle}`,
  ),
  repair(
    "góc A = 60°, góc B = 70° trong tam giác ABC → tam giác ABC có góc A = 60°, góc B = 70°",
    phrase`
      (?<=(?:^|[.;])~(?:Cho |Biết )?)
        ${named("told", "[Gg]óc [A-Z]~=~\\d{1,3}~°(?:(?:,| và) góc [A-Z]~=~\\d{1,3}~°){0,2}")} (?:trong|của) ${named("figure", "tam giác [A-Z]{3}")}
        (?![\p{L}\d'])
    `,
    ({ told, figure }) => `${figure} có ${told}`,
  ),
  repair(
    "A, B, C thẳng hàng, B ở giữa → A, B, C thẳng hàng, B nằm giữa A và C",
    say`
      (?<=${named("points", listOf(LABEL, 3))} thẳng hàng ?(?:,|và|\(|, và|với) ?(?:điểm )?)${named("one", LABEL)} (?:nằm (?:ở )?|ở )giữa
        (?= ?[.;,)]|$)
    `,
    ({ points, one }) =>
      `${one} nằm giữa ${namesIn(points)
        .filter((name) => name !== one)
        .join(" và ")}`,
  ),
  repair(
    "Đường cao vẽ từ A chạm BC → Đường cao vẽ từ A cắt BC",
    say`
      (?<=đường (?:cao|phân giác|trung tuyến|trung trực|vuông góc|thẳng)${END}[^.;,]{0,30} )chạm(?: (?:vào|tới))?
        (?= (?:cạnh )?[A-Z])
      |(?:đi )?qua(?= (?:(?:cạnh|đoạn|đường thẳng|tia) )?${LABEL}${LABEL} (?:tại|ở)${END})
    `,
    "cắt",
  ),
  repair(
    "Trong đường tròn (O) có hai bán kính OA và OB → cho đường tròn (O) có hai bán kính OA và OB",
    say`(?<=^|[.;] )trong (?=(?:nửa )?đường tròn \([^()]*\) có )`,
    "cho ",
  ),
  repair("cả hai đều nằm ngoài tam giác → cả hai nằm ngoài tam giác", say`(?<=cả hai) (?:đều|cùng)${END}`),
  repair(
    "Về phía ngoài tam giác, lấy các cạnh AB và AC làm cạnh. Vẽ hai hình vuông → Về phía ngoài tam giác vẽ hai hình vuông",
    say`,? ?(?:lấy )?(?:các |hai )?(?:cạnh )?${listOf(`${LABEL}${LABEL}${END}`, 1)} làm cạnh[,.]? (?:ta )?vẽ${END}`,
    " vẽ",
  ),
  repair(
    "Cắt thành hai mảnh tam giác → Cắt thành hai phần",
    say`thành (?:hai|ba) mảnh(?: tam giác)?${END}`,
    "thành hai phần",
  ),
  repair(
    "Chân đường vuông góc này (gọi là I) chia EG → I là chân đường vuông góc này , I chia EG",
    say`
      (?<=^|[.;,] )${said("what", "(?:chân|giao điểm|trung điểm|điểm|tâm) [^.;,()]{0,40}")} \((?:gọi|kí hiệu) là ${named("name", LABEL)}\)
        (?= \p{Ll})
    `,
    ({ what, name }) => `${name} là ${what.toLowerCase()}, ${name}`,
  ),
  repair(
    "H là chân đường vuông góc từ A xuống BD, đường vuông góc này cắt CD → H là chân đường vuông góc từ A xuống BD, đường thẳng AH cắt CD",
    say`
      (?<=${named("foot", LABEL)} là chân đường (?:vuông góc|cao) [^.;,]{0,12}từ ${named("from", LABEL)} [^.;,]{3,30}[.;,] )đường (?:vuông góc|cao) (?:này|đó|ấy)
        ${END}
    `,
    ({ foot, from }) => `đường thẳng ${from}${foot}`,
  ),
  repair(
    "giao điểm của các cặp đường thẳng (AB, CD), (AD, BC) → giao điểm của AB và CD, AD và BC",
    say`
      (?<=giao điểm của )(?:(?:các|hai|ba) )?cặp (?:đường thẳng|đoạn thẳng|cạnh(?: đối(?: diện)?)?) ${named(
        "pairs",
        `\\(?~
        ${LABEL}${LABEL}~(?:,|và)[^.;]{3,40}?(?:;[^.;]{3,20})?(?=~(?:[.;]|$))`,
      )}
    `,
    ({ pairs }) => pairs.replace(/\(([^(),]+),([^()]+)\)/gu, "$1 và$2").replaceAll(";", ","),
  ),
  repair(
    "Gọi D là giao điểm của hai đường thẳng → Gọi D là giao điểm của hai đường thẳng đó",
    say`(?<=giao điểm (?:của )?hai (?:đường thẳng|đoạn thẳng|tia))(?=~(?:[.;,]|$)| là${END})`,
    " đó",
  ),
  repair(
    "được xác định bởi hệ thức MA = 2MB → sao cho MA = 2MB",
    say`(?:được )?xác định bởi(?: (?:hệ|đẳng) thức)?${END}`,
    "sao cho",
  ),
  repair(
    "hai đường thẳng AB và CD song song tại M → hai đường thẳng song song AB và CD tại M",
    say`
      (?<=hai đường thẳng )${named("lines", `(?:${LABEL}${LABEL}|[a-z]) và (?:${LABEL}${LABEL}|[a-z])`)} song song
        (?: với nhau)? (?=(?:lần lượt )?(?:tại|ở)${END})
    `,
    ({ lines }) => `song song ${lines} `,
  ),
  repair(
    "đường chéo AC = 10 cm, nó tạo với AB góc 30° → đường chéo AC = 10 cm, AC tạo với AB góc 30°",
    say`
      (?<=${run("line", 2)} ?= ?\d[\d.,√]{0,6}(?: ?[cdk]?m)?,? (?:(?:và|mà|còn) )?)nó
        (?= (?:cũng )?(?:tạo|hợp|cách|chia|cắt|vuông góc|song song|đi qua|tiếp xúc|gấp)${END})
    `,
    ({ line }) => line,
  ),
  repair(
    "đường chéo AC dài 10 cm, BD ngắn hơn nó 4 cm → đường chéo AC dài 10 cm, BD ngắn hơn AC 4 cm",
    say`
      (?<=${run("line", 2)} (?:= ?|dài |bằng )\d[^.;A-Z]{0,12}(?:,| và|, còn) [^.;,A-Z\d]{0,15}${LABEL}${LABEL} [^.;,A-Z\d]{0,12}hơn )nó
        (?= \d)
    `,
    ({ line }) => line,
  ),
  repair(
    "tiếp tuyến vẽ từ A chạm đường tròn tại B, C → hai tiếp tuyến vẽ từ A chạm đường tròn tại B, C",
    say`
      (?<!(?:hai|các|những) )(?:các )?tiếp tuyến (?=(?:vẽ )?từ (?:điểm )?${LABEL}${END}[^.;]{0,30} (?:tiếp xúc|chạm)
        ${END}[^.;]{0,25} tại (?:(?:các |hai )?điểm )?${LABEL}(?:,| và) ${LABEL}${END})
    `,
    "hai tiếp tuyến ",
  ),
  repair(
    "vẽ hình vuông ABDE trên cạnh huyền AB → vẽ hình vuông ABDE",
    say`
      (?<=vẽ (?:[^.;]{0,80} )?(?:hình vuông|tam giác đều|hình chữ nhật) ${run("corners", 3, 4)}) (?:trên|có) cạnh (?:huyền )?
        ${run("side", 2)}(?! ?=| (?:nằm|thuộc|trên|nhận|là|song|vuông|ở|lấy|dài|bằng)${END})
    `,
    ({ corners, side, text }) => (namesIn(side).every((end) => namesIn(corners).includes(end)) ? "" : text),
  ),
  repair(
    "Hình diều ABCD có AB = AD và CB = CD → tứ giác ABCD có AB = AD và CB = CD",
    say`(?:(?:là|tức là|gọi là) (?:một )?)?\(?hình (?:cái )?diều\)?`,
    ({ text }, whole) =>
      all(phrase`[A-Z]{2}~=~[A-Z]{2}`, whole).length < 2 ? text : /^hình/iu.test(text) ? "tứ giác" : "",
  ),
  repair(
    "các tam giác vuông cân tại A là ABD và ACE, các tam giác vuông cân BCM và BDN tại B " +
      "→ các tam giác ABD và ACE vuông cân tại A, các tam giác BCM và BDN vuông cân tại B",
    say`
      (?<=tam giác )(?:
          ${named("how", `(?:vuông cân|vuông|cân) tại ${LABEL}`)}(?: là| gồm|:) ${TWO_TRIANGLES}
          |${named("how", "vuông cân|vuông|cân")} ${TWO_TRIANGLES}(?= (?:lần lượt )?(?:tại|ở) ${LABEL}${END})
        )
    `,
    ({ how, corners }) => `${corners} ${how}`,
  ),
  repair(
    "hai tam giác vuông cân ABD vuông tại B và ACE vuông tại C → hai tam giác vuông cân ABD vuông cân tại B và ACE vuông cân tại C",
    say`(?<=(?:hai|các) tam giác vuông cân [^.;]{0,40}${run("corners", 3)}) vuông (?=(?:tại|ở) )`,
    " vuông cân ",
  ),
  repair(
    "Các đường thẳng qua F song song với BN và vuông góc với CP tại P → đường thẳng qua F song song với BN và đường thẳng vuông góc với CP tại P",
    say`
      (?:(?:các|hai) )?(?=đường thẳng )${said("one", `đường thẳng ${LED}`)} và (?:đường thẳng )?(?=${LED}${END})
    `,
    ({ one }) => `${one} và đường thẳng `,
  ),
  repair(
    "Từ điểm M nằm ngoài góc xOy = 60° vẽ → Cho góc xOy = 60°. Từ điểm M nằm ngoài góc xOy vẽ",
    say`
      từ ${named("point", `(?:một )?(?:điểm )?${LABEL} (?:nằm |ở )?(?:trong|ngoài)`)} ${named("angle", "góc [a-z][A-Z][a-z]")}
        ${named("size", "~=~\\d+~°")}
    `,
    ({ point, angle, size }) => `Cho ${angle}${size}. Từ ${point} ${angle}`,
  ),
  repair(
    "hai mép trên AB và AD, cạnh bên trái AB → hai cạnh AB và AD, cạnh AB",
    say`(?:mép|cạnh|thanh|nẹp|gờ)(?: bên)? (?:trên|dưới|trái|phải|trước|sau|ngắn|dài)(?= ${LABEL}${LABEL}${END})`,
    "cạnh",
  ),
  {
    example: "E trên mặt dốc AC, tia nắng AB, phao Q → E trên AC, AB, Q",
    apply: (text) =>
      rewrite(
        rewrite(text, OPENS, ({ words, text: told }) =>
          !MOVES.test(words) && !MEASURES.test(words) && words.split(" ").some(isThing) ? "" : told,
        ),
        CALLED,
        ({ words }) => withoutThing(words),
      ),
  },
  repair(
    "X cách Y 50 m, còn Y với Z cách nhau 60 m → XY = 50 m, còn YZ = 60 m",
    say`
      (?<=${STARTS_FACT})${named("one", LABEL)} (?:
          cách ${named("other", LABEL)}
          |(?:và|với) ${named("other", LABEL)} cách nhau
        )${SO_FAR}
      |(?<=${STARTS_FACT}${named("one", LABEL)} cách ${LABEL}${SO_FAR}[^.;A-Z]{1,16})cách ${named("other", LABEL)}
        ${SO_FAR}
    `,
    ({ one, other }) => `${one}${other} = `,
  ),
  repair(
    "Qua D và E vẽ đường thẳng song song với BC, qua trung điểm của AD và BC → Qua D và E vẽ các đường thẳng song song với BC, qua các trung điểm của AD và BC",
    say`
      (?<=(?:qua|từ) (?:(?:các|hai) (?:điểm|đỉnh) )?${LABEL}(?: và|,) ${LABEL} (?:lần lượt )?vẽ )
        (?=đường thẳng (?:song song|vuông góc)${END})
      |(?<=vẽ )(?=đường thẳng lần lượt (?:song song|vuông góc)${END})
      |(?<=^|[.;] )(?=đường thẳng (?:vuông góc|song song) với [^.;,]{1,20}(?:, ${LABEL}${LABEL})? (?:lần lượt )?(?:tại|ở) ${LABEL}(?: và|,) ${LABEL} cắt)
      |(?<=qua )(?=trung điểm của ${LABEL}${LABEL} và ${LABEL}${LABEL}${END})
      |(?<=^|[.;,] )(?:đường )?(?=trung trực của ${TWO_SIDES} (?:lần lượt )?cắt${END})
    `,
    "các ",
  ),
  repair(
    "Ở ngoài đường tròn (O) có điểm A sao cho → Lấy điểm A nằm ngoài đường tròn (O) sao cho",
    say`
      (?<=^|[.;] )(?:(?:ở|về) )?(?:(?:bên|phía) )?ngoài ${named("round", "(?:đường tròn )?\\([A-Z]'?\\)")},? (?:có|cho|lấy|chọn) (?:một )?điểm ${named("name", LABEL)}
    `,
    ({ round, name }) => `Lấy điểm ${name} nằm ngoài ${round}`,
  ),
  repair(
    "hai tam giác vuông ABC (vuông tại A) và DEF (vuông tại D) → hai tam giác ABC vuông tại A và DEF vuông tại D",
    say`
      (?<=tam giác )(?:vuông cân|vuông|cân) (?=(?:${LABEL}){3} \((?:vuông|cân))
      |(?<=(?:${LABEL}){3}) \(${named("how", `(?:vuông cân|vuông|cân) (?:tại|ở) ${LABEL}`)}\)
    `,
    ({ how }) => how && ` ${how}`,
  ),
  repair(
    "tia phân giác của hai góc xOy và yOz. Gọi Om, On là hai tia phân giác đó → tia phân giác của hai góc xOy và yOz. Gọi Om, On lần lượt là tia phân giác của góc xOy và góc yOz",
    say`(?<=${LABEL}[a-z](?:,| và) ${LABEL}[a-z]) (?:lần lượt )?là hai tia phân giác (?:đó|ấy|này|nói trên)`,
    ({ text }, whole) => {
      const { one, other } = first(BOTH_ANGLES, whole) ?? {};
      return one && other ? ` lần lượt là tia phân giác của góc ${one} và góc ${other}` : text;
    },
  ),
  repair(
    "M và N đối xứng với D lần lượt qua AB và AC → M và N lần lượt đối xứng với D qua AB và AC",
    say`
      (?<=${LABEL}) (?:là )?(?:các điểm )?(?=đối xứng (?:với|của) (?:điểm )?${LABEL} (?:lần lượt|theo thứ tự) qua)
        ${named("told", `đối xứng (?:với|của) (?:điểm )?${LABEL}`)} (?:lần lượt|theo thứ tự)
    `,
    ({ told }) => ` lần lượt ${told}`,
  ),
  repair(
    "Trong mặt phẳng cho 3 điểm không thẳng hàng M, N, P → cho 3 điểm M, N, P",
    say`
      (?:trên|trong) (?:một |cùng )*mặt phẳng,? (?=(?:cho|lấy|có|vẽ)${END})
      |(?<=(?:ba|3) điểm) (?:phân biệt )?không thẳng hàng(?= ${LABEL}, ?${LABEL})
      |(?<=điểm ${LABEL}) (?:nằm )?trong mặt phẳng(?= sao cho)
    `,
  ),
  repair(
    "Cho đường tròn (O), từ điểm A nằm ngoài vẽ → Cho đường tròn (O), từ điểm A nằm ngoài đường tròn (O) vẽ",
    say`
      (?<=${named("round", "đường tròn \\([A-Z]'?\\)")}[^]{0,60}[Tt]ừ (?:một )?(?:điểm )?${LABEL}) (?:nằm |ở )?
        (?:bên |phía )?ngoài(?=,? (?:ta )?vẽ${END})
    `,
    ({ round }) => ` nằm ngoài ${round}`,
  ),
  repair(
    "Trên tia tiếp tuyến Ax cùng phía với nửa đường tròn lấy M → Vẽ tia tiếp tuyến Ax cùng phía với nửa đường tròn. Trên Ax lấy M",
    say`
      (?<=^|[.;] )trên ${named("line", `${words("(?:tia )?(?:tiếp tuyến )?(?:tia )?")}${named("name", `${LABEL}[a-z]`)}`)}
        ${named("told", ",? (?:nằm )?(?:cùng|khác) (?:phía|nửa mặt phẳng)[^.;,]{3,60}?")},? (?=(?:ta )?lấy${END})
    `,
    ({ line, name, told }) => `Vẽ ${line}${told}. Trên ${name} `,
  ),
  repair(
    "vẽ tiếp tuyến AB, C là tiếp điểm còn lại → vẽ tiếp tuyến AB, vẽ tiếp tuyến thứ hai AC",
    say`
      (?<=tiếp tuyến ${named("from", LABEL)}${LABEL}${END}[^]{0,200}[,;.] )(?:(?:với|trong đó|gọi) )?(?:điểm )?
        ${named("touch", LABEL)} là tiếp điểm (?:còn lại|thứ hai|kia)${END}
    `,
    ({ from, touch }) => `vẽ tiếp tuyến thứ hai ${from}${touch}`,
  ),
  repair(
    "ba điểm A, B, C. Cứ qua hai điểm ta vẽ một đường thẳng → ba điểm A, B, C. vẽ các đường thẳng AB, AC, BC",
    say`
      (?<=điểm ${LABEL}, [^]{3,200})(?:
          (?:cứ )?(?:(?:đi )?qua|nối) ${TWO_OF_THEM},?(?: (?:ta|vẽ|được|có)){1,3} (?:một |các )?${said("what", WAY)}${END}
          |${said("drawn", WAY)} (?:(?:đi )?qua|nối|có (?:hai )?(?:đầu(?: mút)?|mút) (?:mút )?là) ${TWO_OF_THEM}${END}
          |nối ${TWO_OF_THEM}(?: (?:lại )?với nhau| lại)?(?=~(?:[.;,]|$))
        )
    `,
    ({ what, drawn, text, at }, whole) => {
      // "Qua mỗi cặp điểm trong bốn điểm A, B, C, D"
      const told = namesIn(/[A-Z]['\d]?(?:(?:,| và) [A-Z]['\d]?){2,}/u.exec(text)?.[0] ?? "");
      const points = told[0] ? told : namesIn(all(SOME_POINTS, whole.slice(0, at)).at(-1)?.names ?? "");
      const pairs = points.flatMap((one, i) => points.slice(i + 1).map((other) => one + other)).join(", ");
      return drawn ? `${drawn} ${pairs}` : `vẽ các ${what || "đoạn thẳng"} ${pairs}`;
    },
  ),
  repair(
    "(các đỉnh ghi theo chiều dương) → (các đỉnh theo thứ tự ngược chiều kim đồng hồ)",
    say`(?:(?:được )?(?:ghi|đặt|lấy|viết) )?theo (?:thứ tự )?chiều ${said("way", "dương|âm")}${END}(?= ?[).,;])`,
    ({ way }) => `theo thứ tự ${way === "âm" ? "cùng" : "ngược"} chiều kim đồng hồ`,
  ),
  repair(
    "Tìm tập hợp các điểm M sao cho góc AMB = 90° → lấy điểm M sao cho góc AMB = 90°",
    say`
      (?:(?:hãy |ta )*(?:tìm|xác định|vẽ|dựng) )?(?:tập hợp|quỹ tích)(?: (?:của|tất cả|những|các))* điểm ${named("name", LABEL)}${END}
        (?= (?:thỏa|sao cho|cách|nằm|mà|để|có|nhìn)${END})
    `,
    ({ name, text, at }, whole) => (namesIn(whole.slice(0, at)).includes(name) ? text : `lấy điểm ${name}`),
  ),
  repair(
    "Điểm M nằm trong góc và cách đều hai cạnh của góc → Điểm M nằm trong góc đó và cách đều hai cạnh của góc đó",
    say`(?<=(?:trong|cạnh của) góc)(?= (?:và|sao|thì|lấy|vẽ)${END}|[.,;]|$)`,
    " đó",
  ),
  repair(
    "Cho ba tia Ox, Oy, Oz chung gốc → Cho ba tia Ox, Oy, Oz",
    say`(?<=${LABEL}[a-z]'?),? (?:có )?(?:cùng )?chung (?:một )?gốc(?: ${LABEL})?${END}(?=~(?:[.,;]|$)| (?:và|sao)${END})`,
  ),
  repair(
    "lục giác đều ABCDEF. Vẽ ba đường chéo chính và gọi O là giao điểm của chúng → lục giác đều ABCDEF. Vẽ các đường chéo AD, BE và CF cắt nhau tại O",
    say`
      (?<=lục giác(?: đều)? ${run("corners", 6)}[^]{0,160})(?:(?:các|ba|những) )?đường chéo chính${END}
        (?:(?: cắt nhau (?:tại|ở) |,? (?:và |rồi )?gọi )${named("point", LABEL)}(?: là giao điểm(?: của (?:chúng|ba đường (?:đó|này|ấy)))?)?)?
    `,
    ({ corners, point }) => {
      const [a, b, c, d, e, f] = namesIn(corners);
      return `các đường chéo ${a}${d}, ${b}${e} và ${c}${f}${point && ` cắt nhau tại ${point}`}`;
    },
  ),
  repair(
    "a, b, c, d đôi một cắt nhau và không có ba đường nào đồng quy → a, b, c, d đôi một cắt nhau và không đồng quy",
    say`
      (?:trong đó )?không có (?:bất k[ìỳ] )?ba đường(?: thẳng)? nào (?:cùng )?(?:đồng quy|(?:đi )?qua một điểm)${END}
    `,
    "không đồng quy",
  ),
  repair(
    "Bên trong góc xAy vẽ tia Az → Vẽ tia Az nằm giữa hai tia Ax và Ay",
    say`
      (?:ở |về )?(?:bên |phía )?trong góc (?:nhọn |vuông |tù )?${named("x", "[a-z]")}${named("O", LABEL)}
        ${named("y", "[a-z]")},? (?:ta )?vẽ (?:một )?tia ${named("ray", `${LABEL}[a-z]`)}${END}
    `,
    ({ x, O, y, ray }) => `Vẽ tia ${ray} nằm giữa hai tia ${O}${x} và ${O}${y}`,
  ),
  repair(
    "Tính góc zAy và vẽ tia phân giác At → Tính góc zAy. vẽ tia phân giác At",
    say`
      (?<=(?:^|[.;] )tính (?:góc|số đo|độ dài)${END}[^.;]{2,60}),? (?:và|rồi) (?=vẽ (?:(?:tiếp|thêm) )?(?:tia|đường|đoạn|phân giác|trung tuyến)${END})
    `,
    ". ",
  ),
  repair(
    "đường trung bình song song với BC là MN → đường trung bình MN song song với BC",
    say`
      (?<=đường trung bình)${named("of", "(?: của [^.;,]{3,25}?)?")} song song với (?:cạnh )?${run("side", 2)} là (?:đoạn )?
        ${run("line", 2)}
    `,
    ({ of, side, line }) => ` ${line}${of} song song với ${side}`,
  ),
  repair(
    "cạnh huyền LM 13 cm → cạnh huyền LM = 13 cm",
    say`(?<=(?:cạnh (?:huyền|đáy|bên)|đường (?:cao|chéo|kính)|trung tuyến|dây) ${LABEL}${LABEL}) (?=\d[\d,]* ?[cdk]?m${END})`,
    " = ",
  ),
  repair(
    "d cắt b tại B tạo thành góc 50° với a → d cắt b tại B và tạo với a góc 50°",
    say`(?<=(?:tại|ở) ${LABEL}),?(?: và)? tạo thành (?:một )?góc (?:bằng )?${named("size", "\\d{1,3} ?°")} với (?:đường thẳng )?${named("line", "[a-z]'?")}${END}`,
    ({ size, line }) => ` và tạo với ${line} góc ${size}`,
  ),
  repair(
    "Ba đường thẳng đi qua O tạo thành 6 góc. → Ba đường thẳng đi qua O.",
    say`,?(?: và)? tạo (?:thành|ra) (?:\d{1,2}|\p{Ll}{2,4}) góc(?: không có điểm (?:trong )?chung| đỉnh ${LABEL}| khác nhau)*(?=\.|;|$)`,
  ),
  repair(
    "P, Q là điểm chính giữa các cung BC, CA bởi các góc A, B → P, Q là điểm chính giữa các cung BC, CA",
    say`(?<=${LABEL}${LABEL}) (?:bị chắn )?bởi (?:các )?góc ${listOf(`${LABEL}${END}`, 1)}`,
  ),
  repair(
    "Tam giác ABC đồng dạng với tam giác DEF. Biết hiệu chu vi hai tam giác là 14 cm. → Tam giác ABC đồng dạng với tam giác DEF.",
    say`(?<=đồng dạng[^;]{3,120})[.;,] (?:biết |có )?(?:tổng|hiệu) (?:các |hai )?chu vi (?:của )?(?:hai tam giác|chúng)(?: (?:đó|này|ấy|trên))? (?:là|bằng) \d[\d,]* ?[cd]?m${END}`,
  ),
  repair(
    "Vẽ góc 60° đỉnh I có hai cạnh cắt AB, AC tại D, E → lấy D trên AB, E trên AC sao cho góc DIE = 60°",
    say`
      (?:vẽ |cho |dựng )?(?:một )?góc (?:${named("size", "\\d{1,3} ?°")}|vuông) (?:có )?đỉnh ${named("top", LABEL)} (?:có|sao cho) hai (?:cạnh|tia) (?:của nó )?(?:lần lượt )?cắt (?:(?:hai|các) )?(?:cạnh |tia )?
        ${run("one", 2)}(?:,| và) ${run("two", 2)} (?:lần lượt |theo thứ tự )?(?:tại|ở) ${named("M", LABEL)}(?:,| và) ${named("N", LABEL)}${END}
    `,
    ({ size, top, one, two, M, N }) =>
      `lấy ${M} trên ${one}, ${N} trên ${two} sao cho góc ${M}${top}${N} = ${size || "90°"}`,
  ),
  repair(
    "Góc vuông xAy quay quanh A, Ax cắt BC → Góc vuông xAy, Ax cắt BC",
    say`(?<=góc (?:vuông )?[a-z]${named("T", LABEL)}[a-z](?: ?= ?\d{1,3} ?°)?) (?:đi qua|quay quanh|xoay quanh) (?:đỉnh |điểm )?\k<T>${END}`,
  ),
  repair(
    "t cắt m tại E, một trong các góc tạo thành là 115° → t cắt m tại E, góc giữa t và m bằng 65°",
    say`
      (?:
          (?:(?:một|trong|các) )*góc nhọn (?:(?:được )?tạo thành|(?:(?:có )?đỉnh|tại|ở) ${LABEL})
          |(?:một|1) trong (?:số )?(?:các|những|bốn|tám|4|8) góc(?: (?:(?:được )?tạo (?:thành|ra)|đó|ấy|này)| (?:(?:có )?đỉnh|tại|ở) ${LABEL})*
        )(?: (?:là|bằng|có số đo))* ?(?:= ?)?${named("size", "\\d{1,3}")}(?= ?(?:°|độ${END}))
    `,
    ({ size, text }, whole) => {
      const { one, other } = first(LINES_CUT, whole) ?? first(LINES_MEET, whole) ?? {};
      return one && other
        ? `góc giữa ${one} và ${other} bằng ${Math.min(Number(size), 180 - Number(size))}`
        : text;
    },
  ),
  repair(
    "hình bình hành EFGH có hai cạnh liên tiếp dài 6 cm và 9 cm → hình bình hành EFGH có EF = 6 cm và FG = 9 cm",
    say`
      (?<=hình (?:bình hành|chữ nhật) ${run("corners", 4)},? (?:có |với )?)(?:độ dài )?hai cạnh (?:liên tiếp|kề(?: nhau)?|liền kề)
        (?: (?:lần lượt|có độ dài|dài|là|bằng))* ${named("one", "\\d[\\d,]*(?: ?[cdk]?m)?")} và (?=\d)
    `,
    ({ corners, one }) => {
      const [a, b, c] = namesIn(corners);
      return `${a}${b} = ${one} và ${b}${c} = `;
    },
  ),
  repair(
    "a // b, c cắt a → a // b. đường thẳng c cắt a",
    say`
      (?<=(?://|∥|⊥|song song với|vuông góc với) ?[a-z]['\d]?|(?:song song|vuông góc)(?: với nhau)?),
        (?= [a-z]['\d]? (?:cắt|đi qua|vuông góc|tiếp xúc)${END})
    `,
    ". đường thẳng",
  ),
  repair(
    "Từ điểm A trên (O). Lấy B → lấy điểm A trên (O). Lấy B",
    say`
      (?<=^|[.;] )từ (?=(?:một )?điểm ${LABEL} (?:nằm |ở )?(?:trên|thuộc|ngoài|trong) (?:\([^()]*\)|(?!vẽ|lấy|dựng|đặt|hạ|có)[^.;, ()]+| ){1,12}(?:\.|$))
    `,
    "lấy ",
  ),
  repair(
    "MK là đường vuông góc vẽ từ M đến BC, vẽ BH xuống CD, MD, ME là các đường vuông góc với AB, AC " +
      "→ MK vuông góc với BC, vẽ BH vuông góc với CD, MD, ME vuông góc với AB, AC",
    say`
      (?<=${LABEL}${LABEL} (?:lần lượt |theo thứ tự )?)là (?:(?:các|hai|ba) )?(?:đường|đoạn)(?: thẳng)? vuông góc
        (?: (?:vẽ )?từ ${LABEL})? (?:đến|tới|xuống|với)${END}
      |(?<=vẽ ${LABEL}${LABEL} )xuống(?= (?:(?:cạnh|đáy|đoạn|tia) )?${LABEL}${LABEL}${END})
    `,
    "vuông góc với",
  ),
  repair(
    "lục giác đều ABCDEF. Gọi O là tâm của lục giác → lục giác đều ABCDEF. Gọi O là tâm của lục giác đều ABCDEF",
    say`
      (?<=${said("K", "(?:tam|lục|ngũ|bát) giác")} đều ${run("corners", 3, 8)}[^]{0,120} tâm (?:${LABEL} )?(?:của )?)\k<K>
        (?: (?:đều|này|đó|ấy))*${END}(?!(?: đều)? ?[A-Z])
    `,
    ({ K, corners }) => `${K} đều ${corners}`,
  ),
  repair(
    "các tiếp điểm là M trên (O) và N trên (I) → M thuộc (O) và N thuộc (I)",
    say`
      (?:với )?(?:các |hai )?tiếp điểm (?:lần lượt )?là ${named("one", LABEL)} (?:trên|thuộc) ${named("round", "\\([A-Z]'?\\)")}
        (?:,| và) ${named("other", LABEL)} (?:trên|thuộc) 
    `,
    ({ one, round, other }) => `${one} thuộc ${round} và ${other} thuộc `,
  ),
  repair(
    "trên cung AB, trên cung AC của đường tròn ngoại tiếp tam giác ABC " +
      "→ trên cung AB của đường tròn ngoại tiếp tam giác ABC, trên cung AC của đường tròn ngoại tiếp tam giác ABC",
    say`
      ${said("arc", `cung (?:(?:nhỏ|lớn) )?${LABEL}${LABEL}${END}(?: (?:nhỏ|lớn))?(?: (?:không )?chứa (?:điểm |đỉnh )?${LABEL}${END})?`)}
        (?=(?:,| và|[.] (?:gọi|lấy|trên))${END}[^.;:()]{0,40}cung [^.;:()]{2,30}?${said("of", ` (?:của|trên|thuộc) đường tròn ngoại tiếp tam giác (?:${LABEL}){3}`)})
    `,
    ({ arc, of }) => `${arc}${of}`,
  ),
  repair(
    "Cho tam giác ABC, r là bán kính đường tròn nội tiếp → Cho tam giác ABC. Gọi r là bán kính đường tròn nội tiếp",
    say`
      (?<=[\p{L}\d)°])(?<!(?:gọi|với|cho|và|biết) [a-zR]), (?:với |trong đó )?
        (?=(?:[a-zR](?:,| và) )?[a-zR] (?:(?:lần lượt|theo thứ tự) )?là (?:bán kính|chu vi|nửa chu vi|diện tích)${END})
    `,
    ". Gọi ",
  ),
  repair(
    "AB cắt CD tại M nằm ngoài (O) → AB cắt CD tại M, M nằm ngoài (O)",
    say`
      (?<= cắt [^.;,]{2,40} (?:tại|ở) (?:(?:một )?điểm )?
        ${named("point", LABEL)}) (?=(?:nằm |ở )?(?:bên )?(?:ngoài|trong)${END} (?:đường tròn|tam giác|hình|\())
    `,
    ({ point }) => `, ${point} `,
  ),
  repair(
    "bán kính đường tròn ngoại tiếp và nội tiếp tam giác ABC → bán kính đường tròn ngoại tiếp tam giác ABC và đường tròn nội tiếp tam giác ABC",
    say`
      (?:các |hai )?đường tròn ${said("one", "(?:ngoại|nội) tiếp")}(?:,| và) ${said("other", "(?:ngoại|nội|bàng) tiếp")} ${said(
        "figure",
        `
        (?:của )?(?:tam|tứ) giác(?: (?:${LABEL}){3,4}${END}| (?:đó|này|ấy|trên)${END})?`,
      )}
    `,
    ({ one, other, figure }) => `đường tròn ${one} ${figure} và đường tròn ${other} ${figure}`,
  ),
  repair(
    "O, I lần lượt là tâm đường tròn ngoại tiếp, nội tiếp → O, I lần lượt là tâm đường tròn ngoại tiếp, tâm đường tròn nội tiếp",
    say`
      (?<=(?:,| và) ${LABEL} (?:lần lượt |theo thứ tự )?là tâm (?:của )?(?:(?:các|hai|ba) )?(?:đường tròn )?
        (?:ngoại|nội) tiếp(?: (?:tam|tứ) giác [A-Z]{3,4})?(?:,| và|, và) (?:(?:đường tròn )?(?:ngoại|nội) tiếp(?:,| và|, và) )?)
        (?:đường tròn )?(?=(?:ngoại|nội|bàng) tiếp${END})
    `,
    "tâm đường tròn ",
  ),
  repair(
    "ba cây trồng ở mép sân tại A, B, C → ba cây A, B, C thuộc đường tròn",
    say`
      (?<!(?:cắt|gặp) [^.,;]{3,60} )(?:(?:được )?(?:đặt|trồng|đứng|cắm|gắn|đóng|nằm) )?(?:ở|trên|quanh) (?:
          (?:mép|rìa|vành|viền|bờ)(?: (?!cung)\p{Ll}+)?
          |đường tròn${named("round", "(?: (?:đó|này|ấy)| tâm [A-Z](?: bán kính \\d[\\d,]*~[cdkm]?m)?)?")}
        ),? (?:tại|ở|từ) (?:(?:các |hai |ba )?(?:điểm |vị trí ))?
        ${named("points", `${listOf(`${LABEL}${END}`, 1)}(?: đến (?:điểm |vị trí )?${LABEL}${END})?`)}
    `,
    ({ points, round }) => `${namesIn(points).join(", ")} thuộc đường tròn${round}`,
  ),
  repair(
    "trên mép bàn → trên đường tròn",
    say`
      (?<=(?:gặp|cắt|chạm) )(?:vòm|mép|vành|viền)(?: \p{Ll}+)?(?= tại)
      |(?<=(?:trên|thuộc) )(?:phần |đường )?(?:mép|rìa|vành|viền|vòm|(?:bờ|thành)(?= (?:hồ|ao|bể|giếng|bồn|cong)))
        (?: còn (?:nguyên(?: vẹn)?|lại)| (?:của )?(?!sao|và|là|để|tại|thì|với|cung)\p{Ll}+)?
    `,
    "đường tròn",
  ),
  repair(
    "Cho đường tròn. Lấy ba điểm A, B, C trên đường tròn. → Vẽ đường tròn đi qua A, B, C.",
    say`
      (?:cho đường tròn\. )?(?:lấy|chọn|đánh dấu) (?:ba )?(?:điểm )?${named("names", listOf(`${LABEL}${END}`, 3))} (?:nằm )?trên đường tròn
        (?: đó)?(?=~[.,;])
    `,
    ({ names, text }, whole) =>
      /tâm [A-Z]|\([A-Z]|kính [A-Z]/u.test(whole) ? text : `Vẽ đường tròn đi qua ${names}`,
  ),
  {
    example: "Cho tam giác ABC có a = 13, b = 14 (với a = BC, b = CA) → Cho tam giác ABC có BC = 13, CA = 14",
    apply: (text) =>
      all(LETTERED, text).reduce((told, { text: legend, letters }) => {
        const sides = [...letters.matchAll(/([a-z])\s*=\s*([A-Z]['\d]?[A-Z]['\d]?)/gu)];
        const isSized = ([, letter]: readonly string[]) => SIZED_BY(letter!).test(told);
        return sides.every(isSized)
          ? sides.reduce(
              (so, [, letter, side]) => rewrite(so, SIZED_BY(letter!), () => side!),
              told.replace(legend, ""),
            )
          : told;
      }, text),
  },
  {
    example: "Cho tam giác ABC có a = 7, b = 5 → Cho tam giác ABC có BC = 7, CA = 5",
    apply: (text) =>
      rewrite(text, SIDE_LETTER, ({ corners, side, text: told }) => {
        const [a, b, c] = namesIn(corners);
        const ends = { a: `${b}${c}`, b: `${c}${a}`, c: `${a}${b}` }[side];
        return ends ?? told;
      }),
  },
];
const HATTED = phrase`(?<![\p{L}\d])${named("letter", "[ÂĈÊĜĤÎĴÔŜÛŴŶẐ]|[A-Z]\u0302")}~(?=[=<>:]|bằng|là|nhọn|tù)`;
/** "a = 13, b = 14 (với a = BC, b = CA)" */
const LETTERED = phrase`
  ~(?:[,(]~)?(?:(?:với|trong đó|ở đó)~)${named("letters", `[a-z]~=~(?:${LABEL}){2}${END}(?:~(?:,|;|và)~[a-z]~=~(?:${LABEL}){2}${END}){0,3}`)}~\)?
`;
const SIZED_BY = about`(?<![\p{L}\d'])$1(?=~=~\d)`;
/** "AB = c" stands in the sentence of its triangle. */
const SIDE_LETTER = phrase`(?<=tam giác ${run("corners", 3)}[^.;]{0,60}[ ,(])${named("side", "[abc]")}(?=~=~\d)`;
const BOTH_ANGLES = say`
  hai góc (?:kề(?: bù| nhau)? )?${named("one", `[a-z]${LABEL}[a-z]`)} và (?:góc )?
    ${named("other", `[a-z]${LABEL}[a-z]`)}${END}
`;
const LINES_CUT = phrase`
  (?<![\p{L}\d'])${named("one", "[a-z]['\\d]?")} cắt (?:(?:hai|các) )?(?:đường thẳng )?(?:song song )?
    ${named("other", "[a-z]['\\d]?")}(?![\p{L}\d'])
`;
/** "Hai đường thẳng xx' và yy' cắt nhau" */
const LINES_MEET = say`
  (?<![\p{L}\d'])${named("one", `(?:[a-z]{1,2}'?|${LABEL}${LABEL})`)} và (?:đường thẳng )?${named("other", `(?:[a-z]{1,2}'?|${LABEL}${LABEL})`)} cắt nhau
`;
const SOME_POINTS = say`điểm ${named("names", listOf(`${LABEL}${END}`, 3))}`;
const NEXT_ALIKE = say`
  (?<!(?:hai|ba|các) )${said("what", "(?:đường cao|(?:đường )?trung tuyến|(?:đường )?phân giác)")} ${named("line", `${LABEL}${LABEL}~=~\\d[^.;,A-Z]{0,8}(?:,|và)~`)}
    ${run("next", 2)}(?= ?= ?\d)
`;
/** Columns from the top down, and the ground from the left to the right */
const ON_GROUND = say`
  Cho ${named("columns", listOf(`(?:${LABEL}){2,4}${END}`, 1))} vuông góc với mặt đất ${run("ground", 2, 9)}\.?
`;
/** Solids */
const OF_OTHERS = say`
  (?:tứ diện|lăng trụ|hình (?:hộp|chóp|lập phương)|khối (?:hộp|chóp))${END}
  |^(?![^]*tròn (?:\([A-Z]'?(?:;[^()]*)?\)(?:,| và) )?\(P[;)])[^]*\(P\)
`;

/** `statement` is in its normal form. `passesOver`: words that nobody knows don't count. */
export const readPlane = (statement: string, without?: readonly string[], passesOver?: boolean): Told =>
  OF_OTHERS.test(statement)
    ? { whole: null, unread: [] }
    : readWhole(
        tellingIn(splitClauses2d(applyRepairs(statement, WORDINGS))).map((text) =>
          text.replace(PART, "").replace(/ {2,}/g, " "),
        ),
        { isFlat: true, typed: statement, without, passesOver },
      );

/** "b) Gọi M …" */
const PART = /^\s*\(?(?:[a-h]|\d)[).]\s+/u;
