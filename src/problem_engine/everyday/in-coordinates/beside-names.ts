/** Words beside names that only tell what stands there: "cảng A", "bờ ao MN", "cột SO được dựng". */
import { named } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";
import { END, LABEL, said, say, words } from "../../text/say";
import { STATION } from "./places";
import { CLASSIFIER, MOVER, POLE, ROAD, SIZE, STRETCHED } from "./words";

/** Behind them a point follows, or a word for what stands there. */
const LEADS_TO = words("(?:trên|thuộc|đến|tới|với|qua|xuống)");
/**
 * Words after which a noun may go because the name behind it is enough. They stand in a
 * lookbehind, so they stay in the text themselves: "cách bờ ao MN" loses "bờ ao " and keeps
 * "cách". "đều" has to be here for "cách đều hai trạm phát sóng B và C", where it stands right
 * before what is cut. A noun behind another word, as in "gọi trạm A", keeps its place.
 */
const BESIDE = words("(?:đến|tới|gần|từ|qua|cách|đều|của|với|giữa|và|tại|ở|nối|dưới|trên|tìm|hơn)");
/** "tại điểm thấp nhất I": such words tell which point it is. */
const TELLS_OF_POINT = words(
  "(?:một|hai|ba|ngay|dưới|phía|bên|thẳng|điểm|vị|đỉnh|tr(?:ung|ọng|ực)|trên|thuộc|của|có|nằm|thứ|còn|khác|chung|đối|cố|mà|nào|này|đó|phân" +
    "|duy|lần|cách|chính|là|cao|thấp|và|với|sao|để|gốc|theo|tâm|giữa|gần|xa|bất|như|đặt|đầu|cuối)",
);
/**
 * A noun that may be dropped before a point's name: one of the fixed words, a station, a mover, a
 * pole, or a classifier with one lower-case word of two to eight letters. After the classifier
 * "của", "trên", "là", "có", "ở" and "tại" are refused, since they begin a relation and name no
 * thing; the inner lookahead refuses them as whole words only, so a longer word that merely begins
 * with "có" still passes. The outer group must stay, or the bars would split the whole pattern
 * that this is put into.
 */
const A_PLACE = `(?:${words(
  "(?:tọa độ )?tâm (?:chấn|bão|động đất)|khu (?:dân cư|phố|nhà|đô thị)|ngôi làng|(?:chân )?thang|cổng|cửa|phòng|sân|vườn|xã|thôn|mốc|chốt|lỗ",
)}|${STATION}|${MOVER}|${POLE}|${CLASSIFIER} (?!${words("(?:của|trên|là|có|ở|tại)")}(?!\\p{L}))\\p{Ll}{2,8})`;

/**
 * Each entry shows its effect as "before → after", then the pattern, then what to put in its
 * place; without that last part the match is just cut out. What must stay, such as the name or a
 * mark like ⟨0⟩, stands in a lookbehind or lookahead. A pattern takes the space on one side only,
 * so "trục số Ox" loses "số " and becomes "trục Ox". In "tại điểm hòa vốn H" up to three
 * lower-case words go, unless the first is in TELLS_OF_POINT: "tại điểm thấp nhất I" stays whole,
 * as "thấp" tells which point it is.
 */
export const BESIDE_NAMES: readonly Repair[] = [
  repair(
    "T nằm trên con đường ⟨0⟩ → T nằm trên đường thẳng ⟨0⟩",
    say`
      (?<=(?:trên|thuộc|đến|tới|với|qua) )(?:(?:con|tuyến|đoạn) )?(?:đường|quốc lộ|tỉnh lộ)
        (?: (?:quốc lộ|tỉnh lộ|làng|cái|nhựa))?(?= ⟨)
    `,
    () => "đường thẳng",
  ),
  repair(
    "máy bay ở độ cao 5 km. Hình chiếu của máy bay A là H → máy bay A ở độ cao 5 km. Hình chiếu của máy bay A là H",
    say`
      (?<!\p{L})${said("what", "máy bay|trực thăng|drone|flycam|khinh khí cầu|chim|diều|bóng đèn|vệ tinh")} (?:(?:đang|bay|ở|có|lơ lửng) ){1,4}
        (?=độ cao \d)
    `,
    ({ what, text }, whole) => {
      // The name may stand anywhere in the statement, before or after the height, so the whole of
      // it is searched and the first name behind the same noun is taken. The noun's first letter
      // is cut off because its case may differ: "Máy bay" becomes "áy bay", which also finds "máy
      // bay A". Then "máy bay đang bay ở độ cao 5 km" turns into "máy bay A ở độ cao 5 km". Where
      // no name follows the noun, the matched text goes back unchanged. The nouns are plain
      // letters and spaces, so they need no escaping in the new pattern.
      const name = new RegExp(`${what.slice(1)} (${LABEL})${END}`, "u").exec(whole)?.[1];
      return name ? `${what} ${name} ở ` : text;
    },
  ),
  repair(
    "sợi dây nối B với D → sợi dây BD",
    say`
      (?<=(?<!\p{L})(?:${STRETCHED})(?: thẳng)?) (?:được )?(?:nối|căng|bắc) (?:(?:từ|giữa) )?(?:điểm )?
        ${named("one", LABEL)} (?:với|và|đến|tới|sang) (?:điểm )?(?=${LABEL}${END}(?! ?⟨))
    `,
    ({ one }) => ` ${one}`,
  ),
  repair(
    "bóng xuống bờ sông là trục Ox → bóng xuống trục Ox",
    say`(?<=${LEADS_TO} )(?:bờ |đường )?${words(ROAD)} là (?=(?:trục|đường thẳng) )`,
  ),
  repair(
    "cắt nhau tại điểm hòa vốn H → cắt nhau tại điểm H",
    say`
      (?<=(?:(?:tại|là|ở) (?:điểm|vị trí)|(?:cắt|gặp|giao) nhau (?:tại|ở)) )(?!${TELLS_OF_POINT}${END})
        (?:\p{Ll}+ ){1,3}(?=${LABEL}${END})
    `,
  ),
  repair(
    "cách bờ ao MN → cách MN",
    say`
      (?<=${BESIDE} )(?:bờ|mép|lề|hàng|bức)(?: (?:ruộng|ao|hồ|sông|rào|đường|tường|vườn))? (?=${LABEL}${LABEL}${END})
    `,
  ),
  repair(
    "hình chiếu của máy bay A, cách đều hai trạm phát sóng B và C → hình chiếu của A, cách đều B và C",
    say`
      (?<=${BESIDE} )(?:(?:hai|ba|bốn|các) )?(?:(?:đỉnh|đầu|góc|gốc) )?${A_PLACE}(?: (?:quan sát|phát sóng|kiểm soát|ra-?đa|radar))? (?=${LABEL}${END})
    `,
  ),
  repair(
    "Tìm bóng D của C trên mặt đất → Tìm bóng D của C",
    say`
      (?<=bóng (?:nắng )?(?:${LABEL} )?của [^.;,]{0,20}?${LABEL}) (?:trên|lên|xuống) (?:mặt )?(?:đất|sàn|nền|sân)(?: nhà)?
        ${END}(?: \(Oxy\))?
    `,
  ),
  repair(
    "Bóng đèn L treo tại điểm ⟨0⟩ → Bóng đèn L ⟨0⟩",
    say`
      (?<=(?<![\p{L}\d'])${LABEL}) (?:(?:đang|được) )?(?:treo|đặt|gắn|lắp|đứng|đậu|đỗ|neo|nằm|ở|tại)(?: (?:tại|ở))?
        (?: (?:(?:điểm|vị trí)(?: có tọa độ)?|tọa độ))?(?= ⟨)
    `,
  ),
  repair(
    "camera gắn trên tường tại điểm C ⟨0⟩ → camera tại điểm C ⟨0⟩",
    say`
      (?<=\p{Ll}) (?:nằm|đặt|gắn|treo|lắp|đứng|ở) (?:trên|sát|cạnh|dưới) (?:bức |mặt |chân )?
        (?:tường|trần|sàn|nền|bàn|đất|nóc|mái)(?: nhà)?(?= (?:tại|ở) (?:(?:điểm|vị trí) )?${LABEL} ?⟨)
    `,
  ),
  repair(
    "Cột SO được dựng vuông góc với mặt đất → Cột SO vuông góc với mặt đất",
    say`
      (?<=${LABEL}${LABEL}) (?:(?:được )?(?:vẽ|dựng|đặt|cắm|đứng|gắn|trồng)|của (?:${STATION}|${POLE}))
        (?= (?:vuông góc|song song)${END})
    `,
  ),
  repair(
    "cột MN dựng ở chính giữa hồ cao 5 m → cột MN cao 5 m",
    say`
      (?<=${LABEL}${LABEL}) (?:(?:được )?(?:vẽ|dựng|đặt|cắm|đứng|gắn|trồng)|của (?:${STATION}|${POLE})) (?:ở )?
        (?:chính )?giữa \p{Ll}+(?: \p{Ll}+)?(?= (?:cao|dài)${END})
    `,
  ),
  repair(
    "hai bức tường vuông góc với nhau → hai bức tường",
    say`(?<=tường) (?:đôi một )?vuông góc(?: với)? nhau${END}`,
  ),
  repair(
    "quả bóng được đặt ở góc phòng sao cho nó chạm sàn → quả bóng sao cho nó chạm sàn",
    say` (?:(?:được|đặt|nằm|để|kê|sát|trong|ở|vào|một) ){2,5}góc (?:phòng|nhà|tường)${END}(?=,? (?:sao cho|và|để|vừa|chạm|tiếp xúc))`,
  ),
  repair(
    "đường tròn biểu diễn vành gương. → đường tròn.",
    say`
      (?<=(?:mặt cầu|đường tròn)) (?:ứng với|mô tả|biểu diễn) (?:(?:bề )?mặt|mép|vành)(?: ngoài)?(?: của)? (?:quả |viên |cái |chiếc )?\p{Ll}+(?=[.,;]| và${END})
    `,
  ),
  repair(
    "đường tròn nằm trong mặt phẳng của vòng quay, tâm I → đường tròn, tâm I",
    say` (?:nằm |đặt )?(?:trong|trên) mặt phẳng (?:của|chứa) (?:(?:vòng (?:đu )?quay|đường tròn|bánh xe|cổng|tường))(?= ?[.,;])`,
  ),
  repair(
    "tổng độ dài đường ống MA + MB → tổng MA + MB",
    say`
      (?<=tổng )(?:chiều dài|độ dài|khoảng cách|quãng đường)(?: [^.;,A-Z⟨]{2,20}?)? (?=${LABEL}${LABEL} ?\+)
    `,
  ),
  repair(
    "người thả diều đứng tại A → người đứng tại A",
    say`
      (?<=người) (?:thả diều|lái tàu|lái xe|câu cá|chèo thuyền|đi bộ|quan sát)(?= (?:đang )?(?:đứng|ngồi|ở)${END})
    `,
  ),
  repair("ngang với tâm I → ngang với I", say`(?<=ngang với )tâm (?=${LABEL}${END})`),
  repair("trục số Ox → trục Ox", say`(?<=trục )số (?=O[xy]${END})`),
  repair(
    "trạm A phát sóng → trạm A",
    say`
      (?<=trạm ${LABEL}) (?:xe buýt|xăng|biến áp|y tế|bơm|sạc|điện|thu phí|cứu hộ|phát sóng|quan sát)
    `,
  ),
  repair(
    "máy bay đang bay ở độ cao 10 km, lúc đó nó ở A ⟨0⟩ → máy bay đang bay, lúc đó nó ở A ⟨0⟩",
    say`(?<=bay) (?:ổn định )?ở độ cao (?:không đổi )?${SIZE}(?=[^.;]{0,90} ${LABEL} ?⟨)`,
  ),
  repair(
    "vị trí B của tàu nằm trên d → vị trí B nằm trên d",
    say`
      (?<=(?:vị trí|(?<!(?:trung|giao|tiếp) )điểm|đầu|mút) ${LABEL}) của (?:(?:con|chiếc|sợi) )?
        (?:${MOVER}|dây(?: cung)?|đoạn(?: thẳng)?)${END}(?! (?:[A-Z]|thẳng|cung))(?: (?:này|đó)${END})?
    `,
  ),
];
