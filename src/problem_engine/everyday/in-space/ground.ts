/** What stands on the ground around solids: poles and ropes under one word each. The ground itself is told in `level-ground.ts`. */

import { type Sentence, saying, sentencesOf, written } from "../../front/parts/sentences";
import { NAME_END, POINT, splitPointLabels } from "../../text/labels";
import {
  all,
  cap,
  type Found,
  first,
  listOf,
  named,
  type Phrase,
  phrase,
  rewrite,
  WORD_END,
  WORD_START,
} from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";
import { either, LEGS, LENGTH, PAIR, SOLID, SOMEBODY, WORD } from "./words";

/**
 * One segment is enough here; rules that need several ask for their own number.
 */
const SEGMENTS = listOf(PAIR, 1);

const FACE = `(?:${POINT()}){3,6}${NAME_END}`;

/**
 * Nouns for what stands upright. The checks in front keep "lăng trụ", "hình trụ" and "khối trụ"
 * out, as these are solids, and the one behind keeps out "cây kem" or "cây nến", where "cây" only
 * counts things.
 */
const STANDING = `(?<!lăng |hình |khối |\\p{L})(?!cây (?:kem|nến|bút|dù|ô)(?!\\p{L}))${either("cột|tháp|trụ|cây|cọc|gậy|sào|ăng-?ten|hải đăng")}`;

/**
 * What runs straight between two points without having to be upright. "dây" counts only with a
 * further word behind it, and not as "dây cung": alone before a segment it may be a chord, which
 * the rule in UPRIGHTS decides with ROUND.
 */
const STRETCHED = `(?<![Hh]ình |đáy |là |\\p{L})(?:${either(
  "sợi|cáp|dải|lỗ|ống|thanh|thang|đũa|que|xà|băng rôn|tia sáng|tia nắng|tia laser|chùm sáng|luồng sáng|mép|gờ|bản lề|nóc|chân|cán|bề rộng",
)}|[Dd]ây(?= (?!cung|chung)\\p{Ll}))`;

/**
 * Both parts are optional, so this also matches nothing, and "ba cây sào", "cây sào" and "sào" all
 * reach the noun that follows.
 */
const HOW_MANY = `(?:${either("một|hai|ba|bốn|các|những|mỗi")} )?(?:${either("chiếc|cái|cây|sợi|đoạn|thanh|đầu|ngọn|tấm")} )?`;

/** "phát sóng", "giữa lều", "thẳng" */
const LOOKS = `(?: (?!(?:và|với|theo|đến|tới|từ|là|có|ở|tại|của|song|vuông|cắt|cao|dài|cùng|đều|được|dựng|xuống|lên|trên)${WORD_END})${WORD}){0,3}?`;

/**
 * Bare words are bound to their surroundings, because they mean other things too: "đất" or "bàn"
 * counts only behind words such as "xuống" or "trên", and "mặt bàn" not before "là" or "hình",
 * where the table top is itself a figure.
 */
const LEVEL =
  "(?:" +
  "[Mm]ặt (?:đất|sân|sàn|nền|bàn(?! phím| (?:là|hình|có dạng))|(?<!nổi trên mặt )(?:hồ|biển))" +
  "|(?<!(?:[Tt]âm|[Mm]ép|vành|viền) (?:của )?)[Ss]àn" +
  "|(?<![Đđ]èn )[Ss]ân" +
  "|(?:sân )?thượng" +
  "|nền nhà" +
  "|(?<=(?:xuống|trên|chạm|với|cách) )(?:đất|bàn|nền(?= (?:tại|ở|và)))" +
  ")(?: (?:nhà|phòng|khấu|bóng|trường|thượng|gác|kho|lều|chơi|vườn|đình))?(?: (?:bằng phẳng|phẳng|nằm ngang))?";

/**
 * A list of one or more points, each with its name ended, so segments such as "AB" don't pass as
 * two points.
 */
const LABELS = listOf(`${POINT()}${NAME_END}`, 1);

/**
 * The ways in which a text says that points are on the ground. All alternatives use the same group
 * name, so feetOf can read the points without knowing which wording matched.
 */
const FOOT = phrase`
  ${named("feet", LABELS)} (?:lần lượt )?là (?:các |hai )?chân
  |${either("chân|gốc")}(?: ${STANDING})? (?:(?:lần lượt )?là )?${named("feet", LABELS)}
  |mặt đất tại (?:điểm )?${named("feet", LABELS)}
  |(?:đáy|tròn) tâm ${named("feet", LABELS)}
  |${named("feet", LABELS)} là (?:giao điểm|trung điểm|(?:trọng )?tâm) (?:của |hai )
`;

/** The ends of poles that stand on the ground: told somewhere, or those that are named last. */
function feetOf(lines: string, text: string): string[] {
  // Gathered from the whole text, since the foot may be told in another sentence than the pole.
  const told = all(FOOT, text).flatMap(({ feet }) => splitPointLabels(feet));
  return pairsOf(lines).map((line) => {
    // The second point is the foot unless the text speaks for the first. For AB with "chân A"
    // told, A is the foot. For PQ with nothing told it is Q. AA' with neither end told counts as
    // standing on A.
    const [top = "", foot = ""] = splitPointLabels(line);
    // "Ba cọc AA', BB', CC'": those at A, B and C
    return !told.includes(foot) && (told.includes(top) || foot === `${top}'`) ? top : foot;
  });
}

const ON = "(?:với|trên|xuống|ở|vào)";

/**
 * A letter without a prime that occurs twice. "OA, OB, OC" share O and so lean against each other,
 * while "AA', BB'" don't match, because the second A carries a prime.
 */
const MEET = /([A-Z])(?!').*\1(?!')/u;

/** There "dây" is a chord. */
const ROUND = /tròn|cầu|trụ|nón/u;

/**
 * One to three such words in a row, each with its blank, so "dài khoảng" is taken whole and the
 * number follows directly.
 */
const ABOUT = "(?:(?:phải|đo được|dài|cao|rộng|sâu|dày|là|bằng|khoảng|chừng|xấp xỉ|gần bằng) ){1,3}";

/**
 * Splits a list into segments of two points, each with an optional prime or digit: "AA', BB'"
 * gives AA' and BB'. Text without segments gives an empty list, so callers can loop without a
 * check.
 */
const pairsOf = (lines: string): string[] => lines.match(/(?:[A-Z]['\d]?){2}/gu) ?? [];

/** What was last said of "cột" or "cáp": "mỗi sợi dài 2,5 m" */
const lastLines = (noun: string, text: string): string =>
  pairsOf(all(noun === "cột" ? POLES : ROPES, text).at(-1)?.lines ?? "").join(" = ");

/**
 * These look for the words "cột" and "cáp" that the rule in UPRIGHTS writes, not for the nouns of
 * the original story. They stand below lastLines, which reads them only when it is called.
 */
const [POLES, ROPES] = ["cột", "cáp"].map((noun) => phrase`${noun} ${named("lines", SEGMENTS)}`) as [
  Phrase<"lines">,
  Phrase<"lines">,
];

/** "cột PQ dài 2 m xuống mặt đất tại điểm Q" */
const POLE = phrase`
  ${named("lead", "(?:(?:^|[,:]~)(?:(?:nếu|khi|biết|còn|có) )?)?")}(?:Trên mặt đất,? )?cột ${named("lines", `${SEGMENTS}(?:~=~${PAIR})*`)}
    (?!(?:[^.;,]|[.,](?=\d)){0,40} (?:vuông|thẳng) góc (?:với|xuống) (?:(?:cạnh )?${PAIR}|(?:mặt phẳng )?\((?:${POINT()}){3}))
    (?:,? (?:cùng )?(?:${ABOUT}|=~)${named("size", LENGTH)})?
    (?:,? (?:được |đang )?(?:dựng|cắm|đứng|chôn|trồng|đặt|xây|đóng))?
    (?: (?:vuông góc|thẳng đứng|thẳng góc)(?:,? (?:cùng )?${ABOUT}${named("size", LENGTH)})?)?(?: ${ON} mặt đất)?
    (?: (?:tại|ở) (?:điểm )?${LABELS})?(?:,? (?:và )?${ABOUT}${named("size", LENGTH)})?
    ${named("ends", "(?:$|~,~(?:còn )?(?!(?:và|được|đang|vuông|thẳng|dựng|cắm|đặt|đóng) ))?")}
`;

/** Words between those of geometry that tell nothing: "AB = 4 cm là bề rộng miệng máng", "Để giữ cột, …", "hình hộp không nắp" */
const IDLE = [
  // "đèn LED", "ống PVC"
  `(?<=\\p{Ll}) (?:LED|PVC|HDPE|GPS|UAV)(?!\\p{L})`,
  // "từ góc A' trên trần đến ổ cắm M"
  `(?<=(?:từ|đến|tới) (?:(?:góc|đỉnh|điểm) )?${POINT()}) (?:ở |trên |dưới |của )(?:trần|sàn|nền|mái|nóc|nắp)(?: nhà| phòng)?(?=~(?:đến|tới|xuống|lên|[.,;]))`,
  `(?<=(?:đến|tới) )(?!điểm|đỉnh|góc|trung|tâm|mặt|cạnh|đường|đoạn|tia|vị|trọng|chân|hình|hai|ba|bốn|các)\\p{Ll}+ \\p{Ll}+ (?=${POINT()}${NAME_END} là trung điểm)`,
  `(?:${either("ống|dây|đường ống|nẹp")})(?: \\p{Ll}+){0,2} (?:chạy|đi|lắp|đặt) (?:dọc )?theo (?:cạnh )?${PAIR}(?:,| và)?`,
  `(?<=${PAIR}),? (?:được )?(?:đặt )?(?:vừa )?khít trong (?:hình (?:trụ|nón|hộp)|thùng|cốc|hộp|ống|bình)(?=~[:,.;])`,
  `(?<=tâm ${POINT()})~\\((?:đáy|miệng|nắp|mặt)(?: \\p{Ll}+){0,2}\\)`,
  `(?<=[.;?)]~)Theo (?:quy định|tiêu chuẩn|thiết kế)[^.;?]{5,120} (?:không (?:được )?(?:vượt )?quá|tối đa|ít nhất|tối thiểu) \\d[^.;?]{0,20}[.;]`,
  `^(?:Tính|Hỏi|Tìm)(?: xem)? [^.;:A-Z\\d]{5,90}:~(?=\\p{Ll})`,
  `(?<=[.;]~)(?!\\s)(?:(?:Hình|Khối) (?:lăng trụ|hộp)(?: cao)?|\\p{L}[^.;,A-Z\\d]{1,40}? (?:dài|rộng|sâu|dày)) (?=${PAIR}~=~\\d)`,
  `(?<=bao nhiêu [^.;,A-Z\\d]{2,25}) (?:có )?(?:cỡ|kích (?:thước|cỡ)) ${LENGTH}(?:~[×x]~${LENGTH}){1,2}`,
  `(?<=(?:^|[.;]~))(?:${either("ban|lúc")} đầu|${either("hiện")} (?:nay|tại)),? `,
  `(?<=${PAIR}) (?:ở|đặt|dựng|nằm) (?:chính )?giữa (?!hai )\\p{Ll}{2,6}(?: \\p{Ll}{2,6})?(?= (?:cao|dài) )`,
  `,? (?:đỉnh|đầu|ngọn) (?:của )?(?:tượng|cột|cây|tháp)(?: \\p{Ll}+)? là ${POINT()}${NAME_END}(?=,)`,
  `(?<=[Đđ]ường sinh ${PAIR}) (?:nằm )?trên (?:hình|thân|mặt|vỏ)[^.;,A-Z]{2,25}(?=~[.;,])`,
  `(?<=(?:[Tt]ất cả|[Mm]ọi) (?:các )?cạnh) của (?!hình|khối|tam|tứ|đáy|mặt|nó)\\p{Ll}+(?: \\p{Ll}+)?(?= (?:đều|cùng|dài|bằng) )`,
  `[Kk]hi (?:đặt|để) [^.;,A-Z]{2,25} trên mặt đất[^.;,A-Z]{0,40}, `,
  `(?<=(?:hai|các|bốn) )mặt (?=(?:hình|tam giác) [^.;A-Z]{0,12}(?:${POINT()}){3,4}(?:,| và) (?:${POINT()}){3,4}${NAME_END})`,
  `(?<=(?:^|[.;]~))(?!\\s)Mái[^.;,A-Z\\d]{1,60} (?:phủ|che|lợp) (?:kín )?(?:trên |lên )?[^.;,A-Z\\d]{0,25}(?=hình (?:chữ nhật|vuông) (?:${POINT()}){4}${NAME_END})`,
  `(?<=cạnh(?: (?!và)\\p{Ll}+){0,5}) (?:được )?làm (?:bằng|từ) (?:(?:những|các) )?(?:thanh|ống|cây|đoạn)(?: \\p{Ll}+){0,2}(?= (?:cùng |đều )?dài )`,
  `${WORD_START}(?:${either("ba|bốn|các")} )?(?:chân|đầu)[^.;,A-Z\\d]{1,45}(?:tạo|lập) (?:thành )?(?:một )?(?=(?:tam giác|hình)(?: \\p{Ll}+){0,2} (?:${POINT()}){3,4}${NAME_END})`,
  `${SOMEBODY} (?:đã )?đo (?:đạc )?(?:được|thấy)(?: rằng)?:? `,
  `^Một (?:(?!hình |khối |tam |tứ |lăng |góc )${WORD} ){1,9}${WORD}:~`,
  String.raw`
    ~\((?:(?:đỉnh|điểm|cạnh|mặt) )?[A-Z']{1,5} (?:ở|nằm|hướng|quay|úp|đặt) (?!trên)[^()A-Z]{2,20}\)
    |~\((?:nền|trần|sàn|mái)(?: nhà| phòng)? [A-Z']{3,8}[^()\d=]{0,80}\)
    |,? (?:với )?(?:(?:hai|các) )?(?:mặt )?(?:đáy |bên )?[A-Z']{3,8}(?:(?:,| và) [A-Z']{3,8}){0,3} là (?:(?:hai|các) )?
      (?:cửa|mái|nền|trần|vách|tường)(?: \p{Ll}+){0,3}(?=~[.,;])`,
  `
    ,? (?:
        (?:khi|lúc)(?: (?:mới|vừa|ban|đầu|xây|dựng|xong|hoàn thành|khánh thành)){1,4}
        |ban đầu
        |hiện (?:nay|tại|giờ)
        |ngày nay
        |trên thực tế
      ),?(?= (?:(?:chỉ )?(?:còn )?(?:là|bằng|cao|dài|rộng|khoảng) ){1,2}\\d)`,
  `(?<= (?:bằng|là|dài|cao|rộng)) (?:vào )?(?:khoảng|xấp xỉ|chừng|gần bằng)(?= \\d)`,
  `(?<=điểm )(?:neo|buộc|đặt|cắm|chốt|cố định|treo|móc|mốc|gắn|giữ|đóng cọc)(?: (?:dây|cáp|cọc))? (?=trên |ở |tại |${POINT()}${NAME_END})`,
  String.raw`(?<=(?:^|[.;]\s+))Để (?:(?!hình |khối )[^.;,A-Z]){3,80}, `,
  String.raw`(?<=(?:^|[.;]~))(?!\s)${SOMEBODY} ${WORD}(?: ${WORD})? (?=${PAIR}~=)`,
  `,? (?:nằm ngang(?<!(?<![A-Z'])${PAIR}(?:[^.;,A-Z]|,(?=\\d)){0,25})|(?:các )?cạnh ${SEGMENTS} thẳng đứng(?<=(?:hộp|trụ|phương) [^]{0,300})|(?:sợi )?dây (?:được )?(?:kéo )?căng)(?=~[,.;)])`,
  `(?<=${LENGTH}) là (?:bề|chiều|độ|phần) (?:rộng|dài|cao|sâu|dốc|nằm|chạm|sát|áp)(?: (?!và|với)${WORD}){0,4}`,
  ` bằng (?:một )?(?:nhát|con) dao(?: phẳng)?`,
  `(?<=(?:^|[.;]~))(?!\\s)\\p{L}[^.;,A-Z\\d]{2,40} được (?:san|gạt|cào|trải) (?:phẳng|bằng)(?:,~(?:và )?|(?=~[.;]))`,
  `
    (?<=(?:${LENGTH}|${PAIR}|nhau)),? (?:được )?(?:cùng )?(?:buộc|neo|gắn|móc|treo) (?:vào|ở|tại|trên) (?:
        [^.;,A-Z]{3,30}
        |[^.;,A-Z]{2,20} ${POINT()}${NAME_END}(?!, ${POINT()}${NAME_END})
      )(?=~[.,;]|~$)`,
  `(?<=điểm ${POINT()}) (?:của|trên) trần(?: nhà)?(?=~[.,;])(?![^]*hộp)`,
  String.raw`
    ${WORD_START}(?:
        ${either("chiều|bề|độ")} (?:dài|rộng|sâu|dày)(?: (?:của )?(?:hình )?(?:(?! (?:và|với) )[^.;,A-Z]){2,25}?)?
        |[Nn]hà
        |[Mm]ái
        |[Bb]ể
        |(?<!hình )[Hh]ộp
      )(?: (?:là|dài|rộng|sâu))? (?=${PAIR}~=~\d)`,
  ` không(?: có)? (?:nắp|đáy)(?= [A-Z]|~[,.;])(?<=(?:hộp|nhật|phương|(?:chóp|trụ) [^;,]{0,30}) không(?: có)? \\p{Ll}+)`,
  `hình (?=tam giác )|(?<!(?:cầu|tròn)[^.;,]{0,12}),? (?:đi )?qua (?:cả )?(?:hai|ba|bốn|các) (?:đầu|đỉnh|ngọn)(?: (?:cọc|cột|sào|trụ|cây))?(?=~[.,;])`,
  `
    ~\\
      ((?:như|ví dụ|chẳng hạn|(?:không|chưa) (?:có|kể|tính)|(?:diện|thể) tích[^()]{1,20}(?:khoảng|xấp xỉ))[^()]{1,60}\\)
    | của (?:lớp|tổ|nhóm|đội) \\d+[A-Z]?\\d?(?!\\p{L})
    |(?<=\\.(?:${POINT()}){3,4}) (?:
        (?:có )?(?:cùng|chung) (?:mặt )?đáy (?:${FACE} )?với (?:[^.;,]|\\.(?=[A-Z])){3,40}
        |(?:nhận|lấy) [^.;]{3,60} làm (?:(?:ba|các) )?(?:cạnh|kích thước)
      )(?=~(?:[.,;]|$))
    |(?<=(?:^|[.;]~))(?:Ở|Tại) (?:chính )?giữa (?:hình \\p{Ll}+ )?\\p{Ll}+(?: có)? (?=(?:[^.;,A-Z]{2,40} )?${PAIR}[^]*(?:tâm|giao điểm))
    | cho biết độ (?:dốc|nghiêng)[^.;,A-Z]{0,30}[;,.]~(?:và )?[Gg]óc (?:đó|này|ấy)(?= )`,
].join("|");

/** "của giá đỡ", "của một hình chóp" */
const OWNED =
  "(?: của (?!(?:(?:một|mỗi) )?(?:đáy|đường|mặt|hình (?:tròn|cầu|trụ|nón)) )[^.;,A-Z\\d]{2,25}?)?";

/**
 * A capitalised word that stands, sits or lies at a named point. Each such word is then replaced
 * by the point where it looks at something.
 */
const STANDS_AT = phrase`
  (?<!\p{L})${named("who", "\\p{Lu}\\p{Ll}+")} (?:đang )?(?:đứng|ngồi|nằm)(?: (?:ở|tại|chỗ|vị trí|điểm)){1,3} ${POINT("name")}
    ${NAME_END}
`;

/** "An đứng tại A. An nhìn đỉnh C" → "An đứng tại A. A nhìn đỉnh C" */
const seeFromPlaces = (text: string): string =>
  all(STANDS_AT, text).reduce(
    (told, { who, name }) =>
      rewrite(
        told,
        phrase`
          (?<!\p{L})(?:(?:[Bb]ạn|[Aa]nh|[Cc]hị|[Cc]ô|[Cc]hú|[Bb]ác) )?${who}
            (?= (?:(?:lại|thì|cũng) )?(?:nhìn|thấy|ngắm|quan sát|trông)${WORD_END})
        `,
        () => name,
      ),
    text,
  );

/**
 * Whole or decimal degrees, one or more. The decimal comma is allowed inside a number, so whoever
 * splits the list has to respect it.
 */
const ANGLES = listOf("\\d{1,2}(?:[.,]\\d{1,2})?~(?:°|độ)", 1);

/** "Từ hai điểm C và D trên mặt đất người ta nhìn thấy đỉnh A dưới các góc 45° và 30° so với mặt đất" */
const SEES = phrase`
  (?:[Tt]ừ )?(?:(?:hai|ba|các|một) )?(?:(?:điểm|vị trí) )?${named("from", LABELS)}(?: (?:nằm )?(?:ở )?trên mặt đất)?[^.;A-Z]{0,60}?
    (?:nhìn|ngắm|quan sát|trông)(?: (?:thấy|được))? (?:đỉnh |điểm |ngọn )?${POINT("top")}${NAME_END}[^.;\d]{0,60}?góc
    (?! (?:[A-Z]'?){3})[^.;\d]{0,40}${named("angles", ANGLES)}(?: so với mặt đất)?
`;

/** "Từ đỉnh T của ngọn hải đăng người ta quan sát hai chiếc thuyền tại A và B trên mặt đất với các góc hạ 30° và 45°" */
const SEES_DOWN = phrase`
  [Tt]ừ (?:đỉnh |điểm )?${POINT("top")}${NAME_END}(?: của (?:${PAIR})?)?[^.;A-Z]{0,40}(?:nhìn|ngắm|quan sát|trông)[^.;A-Z]{0,40} ${named("from", LABELS)}[^.;\d]{0,60}?góc
    (?! (?:[A-Z]'?){3})[^.;\d]{0,40}${named("angles", ANGLES)}(?: so với mặt đất)?
`;

/** "hai chân cột cách nhau 8 m", "khoảng cách giữa hai cột là 8 m" */
const BOTH_POLES = phrase`${cap("hai")} (?:chân )?${STANDING}(?: (?:này|đó|ấy))?(?= (?:cách nhau|là|bằng) )|^~,?~(?=cách nhau )`;

/** What stands upright is told in a sentence of its own, before the one that speaks of it. */
function standUpright(text: string): string {
  // From the top of each pole to its foot. It is shared by all sentences and fills as they are
  // read, so a line of sight can use only poles told in its own sentence or an earlier one.
  const feet = new Map<string, string>();
  // Turns one sentence into the facts about its poles, followed by what remains of it. "cột PQ dài
  // 2 m xuống mặt đất tại điểm Q" gives "Cho đoạn thẳng PQ vuông góc với mặt đất tại Q" and "PQ =
  // 2 m", with no rest.
  const stand = ({ told, ...sentence }: Sentence): Sentence[] => {
    const facts: string[] = [];
    // The callback also collects the facts and feet, so this has to run before the lines of sight
    // are told from the map.
    const rest = rewrite(told, POLE, ({ lead, lines, size, ends, at, end }) => {
      const poles = pairsOf(lines);
      const low = feetOf(lines, text);
      facts.push(`Cho đoạn thẳng ${poles.join(", ")} vuông góc với mặt đất tại ${low.join(", ")}`);
      // The pole without its foot is its top: PQ without Q is P. For AA' standing on A the first A
      // is removed, which leaves A'.
      const tops = poles.map((pole, i) => pole.replace(low[i]!, ""));
      for (const [i, top] of tops.entries()) feet.set(top, low[i]!);
      // Without this, two poles at right angles to the ground could be drawn on opposite sides of
      // it.
      if (tops.length > 1) facts.push(`${tops.join(", ")} nằm cùng phía đối với mặt đất`);
      if (size) facts.push(`${poles.join(" = ")} = ${size}`);
      // True if the clause about the pole stands by itself, from the start of the sentence or a
      // comma to its end or a comma.
      const isAlone = (at === 0 || lead) && (end === told.length || ends);
      // A clause of its own disappears but for its lead, as the facts tell all of it. Inside a
      // longer sentence the segments stay, so that the sentence keeps its subject.
      return isAlone ? lead : `${lead}${lines}${ends}`;
    });
    // Used for looking up and for looking down. On level ground the angle of depression at the top
    // equals the angle of elevation at the eye, so both become the same angle.
    const tellSeen = ({ from, top, angles, text: found }: Found<"from" | "top" | "angles">) => {
      // A comma followed by a digit is a decimal comma and doesn't split, so "36,5°" stays one
      // angle.
      const [eyes, sizes] = [splitPointLabels(from), angles.split(/,(?!\d)|và/u)];
      const foot = feet.get(top);
      // Left as it was when the point seen is no pole's top, or when there is neither one angle
      // for all eyes nor one for each.
      if (!foot || ![1, eyes.length].includes(sizes.length)) return found;
      // The eye is the vertex, between top and foot. With pole AB on foot B, eyes C and D and
      // angles 45° and 30°, this gives "góc ACB = 45°, góc ADB = 30°". A single angle is repeated
      // for each eye.
      return `${from} trên mặt đất, ${eyes.map((eye, i) => `góc ${top}${eye}${foot} = ${(sizes[i] ?? sizes[0]!).trim()}`).join(", ")}`;
    };
    // Lines of sight are told first, then "hai cột" gives way to the two feet, as the distance
    // between poles is measured on the ground. It needs exactly two poles known so far; with more,
    // nobody could tell which are meant. If only blanks or a comma were matched, a blank is added
    // before "cách nhau".
    const seen = rewrite(
      rewrite(rewrite(rest, SEES_DOWN, tellSeen), SEES, tellSeen),
      BOTH_POLES,
      ({ text: found }) =>
        feet.size === 2 ? [...feet.values()].join(" và ") + (/\p{L}/u.test(found) ? "" : " ") : found,
    );
    // A removed clause may leave a comma or blanks at the front, which can't open a sentence. If
    // nothing else is left, no sentence is made of it.
    const left = seen.replace(/^[\s,]+/u, "");
    const sentences = [...facts.map(saying), ...(left ? [{ ...sentence, told: left }] : [])];
    // The sentence's own closing mark goes to the last one, so a question mark stays with the
    // question and not with a fact about a pole.
    return sentences.map((one, i) => (i === sentences.length - 1 ? { ...one, stop: sentence.stop } : one));
  };
  // The text is split into sentences and joined again only if "cột " occurs, so other texts pass
  // through unchanged.
  return text.includes("cột ") ? written(sentencesOf(text).flatMap(stand)) : text;
}

/**
 * Things whose size doesn't matter and that stand for the point where they are. Some words are
 * barred by what follows: "đèn lồng" and "quạt tròn" have a shape of their own.
 */
const AT_POINT = either(
  "bóng đèn" +
    "|máy (?:chiếu|quay|ảnh|ghi hình)" +
    "|đèn(?! (?:lồng|trang|ông|kéo))" +
    "|camera" +
    "|flycam" +
    "|drone" +
    "|máy bay" +
    "|chim" +
    "|kiến" +
    "|nhện" +
    "|quạt(?! tròn)" +
    "|loa" +
    "|mèo" +
    "|diều" +
    "|khinh khí cầu" +
    "|vệ tinh" +
    "|ruồi" +
    "|ong" +
    "|chuột" +
    "|móc" +
    "|đinh",
);

/**
 * The thing and its point, with words of place between them or not. "là" behind the point bars the
 * match, because the point is then being defined as something else.
 */
const HOLDER = phrase`
  ${WORD_START}(?<!hình )${HOW_MANY}(?:con )?${named("thing", AT_POINT)}${LOOKS}
    (?: [^.;,A-Z]{0,40}?(?:tại|ở|đậu)(?: (?:điểm|vị trí|đỉnh|góc)){0,2})? ${POINT("name")}${NAME_END}(?! là)
`;

/** "Một đèn chiếu đặt tại điểm S … Đèn cách mặt đất 12 m" → "điểm S … S cách mặt đất 12 m" */
function placeThings(text: string): string {
  // Keyed by the noun in small letters, so "Flycam" and "flycam" are one. If the same noun is
  // placed twice, the later point replaces the earlier.
  const names = new Map<string, string>();
  // First pass: "Một flycam đứng yên tại điểm K" becomes "điểm K" and K is noted. Later mentions
  // without a point are left for the last step, when all places are known.
  const placed = rewrite(text, HOLDER, ({ thing, name, text: said }) => {
    // "Giỏ của khinh khí cầu đặt tại G": the balloon itself is a ball.
    if (phrase`${cap(thing)}(?: \p{Ll}+){0,3} (?:mặt|hình|khối) cầu`.test(text)) return said;
    names.set(thing.toLowerCase(), name);
    // "Một con kiến đậu trên mặt đất tại điểm A"
    return `điểm ${name}${/ trên mặt đất/u.exec(said)?.[0] ?? ""}`;
  });
  // Only the first two are of interest: the second just shows whether there is more than one
  // thing. Both are undefined if nothing was placed.
  const [own, more] = names.values();
  // "Một con kiến ở đỉnh A. Nó bò đến M"
  const after = new RegExp(`(?<=điểm ${own}[^]*[.;,]\\s+)nó(?= \\p{Ll})`, "giu");
  // "nó" is replaced only if a single thing was placed; with two it could mean either.
  const all = own && !more ? placed.replace(after, own) : placed;
  // Each remaining mention gives way to its point: "Flycam cách mặt đất 80 m" becomes "K cách mặt
  // đất 80 m". With an empty map the text comes back as it is.
  return [...names].reduce(
    (told, [thing, name]) =>
      rewrite(
        told,
        phrase`${WORD_START}(?:(?:con|chiếc|cái) )?${cap(thing)}${WORD_END}(?! (?:hình|có dạng))(?: (?:này|đó))?`,
        () => name,
      ),
    all,
  );
}

/** "Bàn cờ ABCD" */
const BOARD = phrase`[Bb]àn(?: \p{Ll}+)? ${named("board", `(?:${POINT()}){4}`)}${NAME_END}`;

/** "bốn chân bàn AE, BF, CG, DH" */
const TABLE_LEGS = phrase`chân (?:bàn|ghế|giường|kệ|tủ)(?: là)? ${named("legs", listOf(PAIR, 3))}[^.;]*`;

/**
 * Positions told in everyday words become statements about points, segments and planes. Where a
 * named point is needed, the pattern demands it, so a place without a label stays in words.
 */
export const PLACES: readonly Repair[] = [
  {
    example:
      "Mặt bàn ABCD có bốn chân bàn AE, BF, CG, DH. Tính AG → Mặt bàn ABCD có bốn chân bàn AE, BF, CG, DH. E, F, G, H thuộc mặt đất. Tính AG",
    // The tips of table legs lie on the ground, which the story takes for granted but the figure
    // has to be told.
    apply: (text) =>
      rewrite(text, TABLE_LEGS, ({ legs, text: said }) => {
        // The second point of each leg is taken as its lower end: AE, BF, CG, DH give E, F, G, H.
        const feet = pairsOf(legs).map((leg) => splitPointLabels(leg)[1]);
        // The match runs up to the next full stop or semicolon, so the new sentence goes in behind
        // the whole clause and the mark that followed closes it.
        return `${said}. ${feet.join(", ")} thuộc mặt đất`;
      }),
  },
  repair(
    "Một thanh sắt đặt chéo trong thùng, hai đầu ở A và C' → Nối A với C'",
    phrase`
      (?<=(?:^|[.;]~))(?!\s)(?:[Mm]ột )?(?:thanh|que|sợi|dây|ống|cây|đoạn)[^.;A-Z\d]{3,60} hai đầu(?: \p{Ll}+)?
        (?: (?:ở|tại|là))(?: (?:hai )?(?:đỉnh|điểm))? ${POINT("one")}${NAME_END} và ${POINT("other")}${NAME_END}(?=~(?:[.;]|$))
    `,
    ({ one, other }) => `Nối ${one} với ${other}`,
  ),
  repair(
    "góc giữa AC' và sàn thùng (ABCD) → góc giữa AC' và mặt phẳng (ABCD)",
    phrase`(?<!\p{L})(?:(?:bức|mặt) )?(?:sàn|nền|trần|tường|mái|vách)(?: (?!và)\p{Ll}+){0,2} (?=\((?:${POINT()}){3,6}\))`,
    "mặt phẳng ",
  ),
  repair(
    "Cầu trượt trong sân chơi là hình chữ nhật ABCD → Cầu trượt là hình chữ nhật ABCD",
    phrase` (?:trong|ngoài|ở) (?:sân(?: \p{Ll}+)?|vườn|công viên|trường|lớp|phòng khách)(?= (?:là|có dạng) )`,
  ),
  repair(
    "Từ M có cầu thang lên thẳng đỉnh S → Nối M với S",
    phrase`
      (?<=(?:^|[.;]~))(?!\s)[Tt]ừ (?:(?:điểm|đỉnh|góc) )?${POINT("from")} (?:có|người ta (?:làm|bắc|kéo|căng|dựng)|bắc|kéo|căng) [^.;,A-Z\d]{3,30} (?:lên|xuống|đến|tới)(?: thẳng)?
        (?: (?:điểm|đỉnh|góc))? ${POINT("to")}${NAME_END}(?=~(?:[.;]|$))
    `,
    ({ from, to }) => `Nối ${from} với ${to}`,
  ),
  repair(
    "từ T nhìn hai cọc dưới góc 60° (góc CTD = 60°) → góc CTD = 60°",
    phrase`
      (?:từ (?:điểm |đỉnh )?${POINT()} )?(?:nhìn|thấy|trông) [^.;,()]{2,40} dưới (?:một )?góc [^.;,()]{1,9}\(
        (?:tức (?:là )?)?(?=góc )${named("angle", "[^()]{6,30}")}\)
    `,
    ({ angle }) => angle,
  ),
  repair(
    "cọc SO cao 2 m dựng ở giữa đáy → cọc SO cao 2 m, SO vuông góc với đáy, O là tâm của đáy",
    phrase`
      (?<=${POINT("top")}${POINT("foot")}(?: (?:cao|dài|=)~${LENGTH})?),?~(?:được )?
        ${either("dựng|vẽ|cắm|chôn|đặt|đứng")}(?: thẳng đứng| vuông góc)? (?:ở|tại|ngay|vào) (?:(?:đúng|ngay|chính) ){0,2}
        (?:giữa|tâm) (?:của )?(?:mặt )?(?:đáy|sàn|nền)(?: lều)?(?=~(?:[.,;]|$))
    `,
    ({ top, foot }) => `, ${top}${foot} vuông góc với đáy, ${foot} là tâm của đáy`,
  ),
  repair(
    "Người ta treo một quả cầu vào đúng tâm O của hình lập phương → O là tâm của hình lập phương",
    phrase`
      (?<!được )(?:${SOMEBODY} )?${either("treo|đặt|gắn|lắp|để|mắc")} (?!hình|khối)(?:${WORD} ){1,7}?(?:ở|tại|vào|lên) (?:(?:đúng|chính|điểm) ){0,2}
        ${named("role", "(?:trọng )?tâm|(?:trung|giao) điểm")} ${POINT("name")}${NAME_END}(?:~\([^()]{3,40}\))?
        (?= của )(?![^]*bán kính)
    `,
    ({ role, name }) => `${name} là ${role}`,
  ),
];

/**
 * The entries build on each other from top to bottom. Words for the ground become "mặt đất" and
 * nouns for poles and ropes become "cột" and "cáp"; standUpright and lastLines look for just
 * these. After that the two words have done their work and are dropped, so "cáp SA" ends as "SA".
 */
export const UPRIGHTS: readonly Repair[] = [
  { example: "An đứng tại A. An nhìn đỉnh C → An đứng tại A. A nhìn đỉnh C", apply: seeFromPlaces },
  repair(
    "Giá đỡ có ba chân SA, SB, SC → Cho hình chóp S.ABC. Giá đỡ có ba chân SA, SB, SC",
    phrase`^(?=[^]*?${LEGS})(?![^]*${SOLID})`,
    ({ apex, a, b, c, d }) => `Cho hình chóp ${apex}.${a}${b}${c}${d}. `,
  ),
  repair(
    "cách mỗi góc sân 5 m, xuống mặt sân phẳng → cách mỗi đỉnh 5 m, xuống mặt đất",
    phrase`
      ${WORD_START}
        ${named("corner", "(?:(?<=(?:cách|xuống|tới|đến|với) (?:mỗi|cả bốn|ba|bốn|sáu|các) )góc (?:của )?)?")}${LEVEL}
        ${WORD_END}
    `,
    // "Mặt bàn là hình chữ nhật ABCD": then it is no ground.
    ({ corner, text }, whole) => {
      // Looked up only for words about a table, since a table top with four corners named is a
      // plane of its own and not the ground.
      const board = text.includes("bàn") ? first(BOARD, whole)?.board : undefined;
      if (board && !corner) return `mặt phẳng (${board})`;
      // The table top has a shape but no label that could name its plane, so the words stay as
      // they are.
      if (text.includes("bàn") && /mặt bàn (?:là|hình|có dạng)/u.test(whole)) return text;
      // "cách mỗi góc sân 5 m" speaks of a corner and becomes "cách mỗi đỉnh 5 m"; all else is the
      // ground itself.
      return corner ? "đỉnh" : "mặt đất";
    },
  ),
  repair("Để giữ cột, người ta căng dây → người ta căng dây", phrase`${IDLE}`),
  repair(
    "SA, SB, SC cùng dài 50 cm, SH khoảng 21,6 m → SA = SB = SC = 50 cm, SH = 21,6 m",
    phrase`
      (?<![\p{L}']|(?:cao|sinh|kính)(?: [^.;=,A-Z]{2,30})?, )
        (?:
          ${named("lines", listOf(PAIR, 2))}${OWNED}(?: (?:(?:có )?cùng(?: độ)?|đều|mỗi \p{Ll}+)|(?= ${ABOUT}${LENGTH}(?!~(?:,|và)~\d)))
          |(?<!${PAIR}(?:,| và) )${named("lines", PAIR)}${OWNED}
        ) ${ABOUT}(?=${LENGTH})
    `,
    ({ lines }) => `${pairsOf(lines).join(" = ")} = `,
  ),
  repair(
    "Bạn Lan cắm một cọc thẳng đứng PQ → cột PQ",
    phrase`
      (?:${SOMEBODY}(?: ${WORD}){1,4}? |(?<=(?:^|[.;]~))(?!\s)(?:${WORD} ){1,9}(?:có|gồm) |(?<=(?:biết|có) )(?:${WORD} ){1,9}bằng )?
        ${HOW_MANY}(?:${named("pole", STANDING)}|${STRETCHED})${LOOKS} (?=${named("lines", `${SEGMENTS}(?:~=~${PAIR})*`)})
      |${WORD_START}(?:${either("ba|hai|bốn|các")} )?${named("chord", "dây")} (?=${SEGMENTS})
    `,
    // "ba cây sào OA, OB, OC" lean against each other.
    ({ pole, chord, lines, text }, whole) =>
      chord && ROUND.test(whole)
        ? text
        : (pole || /thẳng đứng/u.test(text)) && !MEET.test(lines)
          ? "cột "
          : "cáp ",
  ),
  repair(
    "A, B, C trên mặt đất. Ba cọc là ba đỉnh của tam giác → A, B, C trên mặt đất. A, B, C là ba đỉnh của tam giác",
    phrase`
      (?<=(?<![\p{L}'])${named("corners", listOf(`${POINT()}${NAME_END}`, 3))}[^A-Z]{0,120}[.,;] )
        (?:${either("ba|bốn|các")}) (?:cọc|chân|điểm|vị trí|đầu|móc|mốc)(?: [\p{Ll}]{1,6})? (?=(?:tạo|lập|là|đôi|cùng|cách) )
    `,
    ({ corners }) => `${corners} `,
  ),
  repair(
    "ba cọc A, B, C trên mặt đất tạo thành một tam giác đều cạnh 3 m → A, B, C trên mặt đất, tam giác ABC đều cạnh 3 m",
    phrase`
      (?:(?:tại|ở) )?(?:${either("các|ba|bốn|hai")} (?:${WORD} ){1,3})?
        ${named("corners", listOf(`(?:(?:chân|gốc|điểm) (?:\\p{Ll}+ )?)?${POINT()}${NAME_END}`, 3))}
        ${named("on", "(?: (?!của )[^.;,A-Z]{3,40}?)?")}(?:,| và)? (?:tạo|lập|là)
        (?: (?:thành|nên|ra|(?:(?:ba|bốn|các) )?(?:đỉnh|góc)(?: của)?))? (?:một )?
        ${named("shape", "(?:tam giác|hình (?:vuông|chữ nhật|thoi))")}(?! [A-Z]|\p{L})
        ${named("also", "(?:(?: đều)? và(?= (?:(?:cùng|đều) )?cách ))?")}
    `,
    ({ corners, on, shape, also, text }) =>
      `${/^(?:tại|ở) /u.test(text) ? `tại ${corners}, ` : on && `${corners}${on}, `}${shape} ${splitPointLabels(corners).join("")}${also && `${also.replace(" và", "")}, ${corners}`}`,
  ),
  repair(
    "cáp PA, PB, PC. Mỗi sợi tạo với mặt đất góc 60° → cáp PA, PB, PC. PA, PB, PC tạo với mặt đất góc 60°",
    phrase`${WORD_START}${HOW_MANY}${STRETCHED}${LOOKS} (?:(?:cùng|đều|cũng) )?(?=(?:tạo|hợp) với )`,
    ({ text, at }, whole) => {
      // Only ropes told before this place can be meant. The list comes joined by " = ", as others
      // use it for equal lengths.
      const lines = lastLines("cáp", whole.slice(0, at));
      // "PA = PB = PC" is turned back into "PA, PB, PC" to serve as a subject. Without ropes
      // before it, "Mỗi sợi" refers to nothing known and is kept.
      return lines ? `${lines.replaceAll(" =", ",")} ` : text;
    },
  ),
  {
    example:
      "cột PQ dài 2 m xuống mặt đất tại điểm Q → Cho đoạn thẳng PQ vuông góc với mặt đất tại Q. PQ = 2 m",
    apply: standUpright,
  },
  repair(
    "đèn treo ở S bằng cáp SA, SB → đèn treo ở S, cáp SA, SB",
    phrase`
      (?= (?:bằng|bởi|nhờ) cáp )(?<!cầu [^.;]{0,60}(?:treo|giữ|neo|buộc|mắc) [^.;,]{1,40})
        (?<=(?:treo|giữ|neo|buộc|mắc) [^.;,]{1,40}|${FACE}) (?:bằng|bởi|nhờ) (?=cáp ${PAIR})
    `,
    ", ",
  ),
  repair(
    "cáp SA → SA",
    phrase`
      ${LABELS} (?:lần lượt )?là (?:các |ba )?chân (?:các |ba )?(?:cột|cọc|trụ)(?:,| và) 
      |${WORD_START}(?:cáp|cột) (?=${SEGMENTS})
      |(?<=(?:${PAIR}|${LENGTH}),?) (?:được )?(?:dựng|đặt|cắm|đóng|kéo|mắc|căng)(?= (?:vuông góc|song song) với )
    `,
  ),
  {
    example: "Một flycam đứng yên tại điểm K. Flycam cách mặt đất 80 m → điểm K. K cách mặt đất 80 m",
    apply: placeThings,
  },
];
