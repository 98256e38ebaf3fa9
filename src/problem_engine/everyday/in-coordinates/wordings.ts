/** What is told of positions on a way, as it is told of points on a line. */
import { capitalized, uncapitalized } from "../../text/first-letter";
import { about, all, first, named, phrase, rewrite } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";
import { END, LABEL, listOf, namesIn, said, say, words } from "../../text/say";
import { STATION } from "./places";
import { CLASSIFIER, MATHS, MOVER, PATH, POLE, SIZE, STRETCHED, VERTICAL_SUN, WAY } from "./words";

const [A_PATH, MOVES] = [
  said("path", PATH),
  words("(?:(?:đang|sẽ|bay|đi|chạy|di chuyển|chuyển động|đạt|ở|cách) ){0,3}"),
];

/** "người ta đào một con mương thẳng" */
const DIG = words(
  "(?:(?:người ta|ta|họ|muốn|cần|định) ){0,2}(?:đào|làm|kéo|xây|mở|căng|đặt|lắp|vạch|đi|bắc|rải|trải|rào|dựng) (?:một )?" +
    "(?:(?:con|đoạn|sợi|đường|tuyến|chiếc) )?(?:" +
    "mương" +
    "|đường(?: ống| dây| mòn)?" +
    "|lối đi" +
    "|ống(?: nước)?" +
    "|dây" +
    "|cáp" +
    "|hàng rào" +
    "|kênh" +
    "|rãnh" +
    "|hào" +
    "|cầu" +
    ")(?: thẳng)?",
);
const YARD = "\\k<yard>";
const AXIS_ON_GROUND = say`
  ${said("ground", "mặt (?:đất|nước|sàn|đường|hồ|sông)")} (?:(?:nằm|là|trùng|với|trên) ){1,4}trục (?:Ox|hoành)${END}
  |(?:trục )?(?:Ox|hoành) (?:(?:nằm|đặt|là|trùng|với|dọc|theo|trên|ở|ngang) ){1,4}
    ${said("ground", "mặt (?:đất|nước|sàn|đường|hồ|sông)")}${END}
`;
const GROUND_AGAIN = about`(?<=(?:cách|đến|tới|từ|với|xuống|chạm) )$1${END}`;
const SAME = "\\k<to>";
const ON_WAY = words(`(?:trên (?:${WAY}|(?:đoạn(?: thẳng)? )?${LABEL}${LABEL}) )?`);
const NEAREST = named("near", words("(?:gần|xa) [^.;,]{1,40}? nhất"));
const A_MOVER = say`(?<!\p{L})${A_PATH}${END}`;

const ROAD =
  "tuyến đường|bờ(?: (?:biển|sông|hồ))?|(?:con )?(?:sông|kênh|suối)|quốc lộ|(?:con )?đường(?: (?:cao tốc|ray|sắt|đi|bộ|mòn))|con đường|hàng rào";
const IS_LINE = say`
  (?:đường thẳng|trục) ${named("line", "(?:O[xy]|[a-zΔ]\\d?'?|hoành|tung)")} (?:(?:là|biểu diễn|ứng với|trùng với|một|con|đường) ){1,3}
    ${said("road", ROAD)}${END}
  |(?<!\p{L})(?<!(?:hai|ba|các|những) )${said("road", ROAD)}${END}[^.;,⟨A-ZΔ]{0,50}? (?:
      (?:(?:đường thẳng|trục) |(?:đường thẳng|đoạn(?: thẳng)?|cạnh|đường chéo) (?=[A-Z]))
        ${named("line", `(?:O[xy]|[a-zΔ]\\d?'?|hoành|tung|${LABEL}${LABEL})`)}
      |(?:đường thẳng|phương trình)(?: là)? ${named("line", "⟨\\d+⟩")}
      |(?:qua|nối|từ)(?: \p{Ll}+){0,4} ${named("one", LABEL)}(?: ?⟨\d+⟩)? (?:và|với|đến|tới)(?: \p{Ll}+){0,3} ${named("other", LABEL)}
    )${END}
`;

/** "Con sông là trục Ox. Trên bờ sông …" */
const ROAD_AGAIN = about`
  (?<!(?:quãng|chặng|đoạn|cung) )${said("made", "(?:(?:làm|mở|xây|xây dựng|đắp|đào) (?:thêm )?(?=một ))?")}
    ${said("one", "(?:một )?")}(?:bờ )?(?:con |tuyến |đường (?=cao tốc))?$1
    (?: (?:biển|sông|hồ|này|đó|ấy|mới|khác|(?:ở )?trên(?=~(?:[.,;?]|$))))?${END}
    (?! (?:thứ|ngắn|vuông|phân|sinh|ống|dây|thẳng|tròn|đi(?! qua)|kính|cao|chéo|trung)(?!\p{L}))
`;

const RING =
  "đường (?:dạo|đua|chạy|ray|đi|biên|viền|băng)" +
  "|vành đai" +
  "|quỹ đạo" +
  "|đu quay" +
  "|vòng quay" +
  "|công viên" +
  "|quảng trường" +
  "|sàn" +
  "|phòng" +
  "|mặt bàn" +
  "|hồ" +
  "|ao" +
  "|vườn" +
  "|sân(?: (?:khấu|vận động|bóng|chơi))?" +
  "|đảo" +
  "|bãi" +
  "|ruộng" +
  "|thảm" +
  "|bồn" +
  "|bể" +
  "|gương" +
  "|chảo" +
  "|cổng" +
  "|cống" +
  "|vòm" +
  "|hầm" +
  "|dây cáp" +
  "|cáp(?! treo)" +
  "|(?<!(?:mặt|hình|khối|nửa|quả|hòn) )cầu";
const IS_CURVE = say`
  (?<!\p{L})${said("ring", RING)}${END}(?: cầu)?(?:(?!(?<!\p{L})(?:${RING})${END})[^.;⟨A-Z]){0,60}? ${named("curve", words("đường tròn|elip|parabol|hypebol"))}
    ${END}
`;
const OF_ONE = /(?:của|trong|trên|quanh|theo)(?: một)?\s*$/u;
const ANY_RING = say`(?<!\p{L})${words(RING)}${END}`;
/** "Hồ có dạng elip … Lan đứng trên bờ hồ" */
const RING_AGAIN = about`
  (?<=(?:^|[.;])~(?=(?:[Mm]ép|[Bb]ờ|[Vv]iền|[Rr]ìa|[Vv]ành|[Rr]anh giới) )
    |(?:biểu diễn|mô tả) |\s(?:trên|thuộc|theo|dọc|cạnh|cắt|gặp|chạm|tới|của|tâm|cách) |\s(?:ở|tại) (?=bờ|mép|viền|rìa)|\s(?=[\p{Ll} ]{2,20} có phương trình))
    (?:(?:(?:đường (?:tròn )?)?(?:biên|viền|bao quanh)|[Rr]anh giới|[Bb]ờ|[Mm]ép|[Vv]ành|[Rr]ìa|[Vv]iền|mái|trần|nóc) (?:của )?)?
    (?:(?:con|chiếc|cái|khu|cửa|miệng|đường) )?$1(?: (?:nước|hoa|bơi|này|đó))?${END}
  |(?<=phương trình (?:của )?)đường (?:biên|viền|bao(?: quanh)?)(?= (?:là|có)${END})
`;

/** What flew before it is told */
const LATE_CURVE = say`
  (?<=\. ?)(?:quỹ đạo|đường (?:đi|bay))[^.;⟨A-Z]{0,40} (?:là|có dạng) (?:một )?(?:phần (?:của )?)?(?:một )?
    (?:đường |cung )?parabol(?=\.)
`;

/** "Vệ tinh ở gần tâm Trái Đất nhất tại P và xa nhất tại Q" */
const NEAREST_ON_ORBIT = say`
  (?<=${named("curve", "elip|đường tròn")}(?!\p{L})[^]{1,300}?)${words(`${MOVER}|nó`)}${END}
    (?: (?:ở|bay|đến|nằm|tại|đi|qua|vị trí)){0,4} ${named("how", "gần|xa")} (?:với )?${named("from", "[^.;,]{1,24}?")} nhất (?:tại|ở|là|khi ở) (?:(?:điểm|vị trí) )?
    ${named("one", LABEL)}${END}
    (?:(?:,| và|, và)(?: (?:ở|nó|nằm|đến|vị trí)){0,3} (?:gần|xa)(?: [^.;,]{1,24}?)? nhất (?:tại|ở|là|khi ở) (?:(?:điểm|vị trí) )?${named("other", LABEL)}${END})?
`;
const LABELLED = phrase`^${LABEL}$`;
/** "tâm Trái Đất trùng với tiêu điểm F" */
const IS_FOCUS = about`
  $1 (?:(?:được|nằm|đặt|ở|tại|trùng|với|là|làm|một) ){1,5}(?:tiêu điểm|tâm|điểm|gốc) ${named("name", LABEL)}${END}
`;

/** "ngay dưới flycam", "hình chiếu của hai máy bay đó trên mặt đất" */
const OF_THING = say`
  (?<=(?:(?:ngay|thẳng(?: đứng)?|phía|bên) (?:dưới|trên)|hình chiếu(?: (?:vuông góc|thẳng đứng))?(?: của)?
    |bóng (?:nắng )?của|khoảng cách (?:từ|giữa)|khoảng cách từ (?:điểm )?${LABEL} (?:đến|tới)|cách|rời|gần) )
    (?:(?:${CLASSIFIER}|hai|ba|các|vị trí(?: của)?) ){0,2}(?!(?:${CLASSIFIER}|của|từ|điểm|mặt|gốc|tâm|trục)${END})
    ${named("thing", "\\p{Ll}{2,9}(?: \\p{Ll}{2,9}){0,2}?")}(?: (?:này|đó|ấy))?
    (?= (?:trên|lên|xuống|là|lúc|khi|vào|theo|đến|tới|bằng|nhỏ|ngắn|lớn|nhất|bao|một)${END}| \d|~[.,;?)]|$)
`;
/** "thùng hàng hình lập phương", "khinh khí cầu có dạng hình cầu" */
const IS_SOLID = say`
  (?<!\p{L})(?:${words(`${CLASSIFIER}|cái|căn`)} ){0,2}${named("thing", "\\p{L}\\p{Ll}{1,7}(?: \\p{Ll}{2,8}){0,2}?")}
    (?: (?:có|dạng|là|như|một)){0,3} ${named("solid", "hình (?:hộp chữ nhật|hộp|lập phương)|(?:hình|mặt|khối) cầu")}
    ${END}(?! [A-Z])
`;
const SOLID_AGAIN = about`
  (?<=(?:[Tt]âm (?:[A-Z] )?của|nhất (?:của|trên)|(?<!\p{L})(?:trên|thuộc)) )(?:(?:cái|chiếc|căn|quả) )?$1
    (?: (?:này|đó|ấy))?${END}
`;
const AT_NOON = say`(?:,? (?:vào|lúc|khi|giữa trưa|đúng trưa)){1,4}(?:,? (?:khi )?${VERTICAL_SUN})?,?(?= là${END})`;
/** "một flycam đang bay ở vị trí A ⟨0⟩" */
const STANDS_AT = about`(?<!\p{L})$1${END}[^.;,⟨A-Z]{0,50} ${named("names", listOf(`${LABEL} ?⟨\\d+⟩`, 1))}`;

/** "nhà Lan ở điểm L ⟨0⟩" */
const OWN_PLACE = phrase`
  (?:
      (?<=(?:đến|tới|gặp|thấy|một|cái) )${named("thing", STATION)}
      |(?<=(?:^|[.;:,])~)(?!\s)
        ${named(
          "thing",
          `(?:${words(CLASSIFIER)} \\p{Ll}{2,8}|(?!${words(`(?:${MATHS})`)}(?!\\p{L}))\\p{L}\\p{Ll}{1,7}
          (?: \\p{Ll}{2,7}){1,2}(?= [A-Z] (?:cách|nằm|ở|đặt|trồng|đậu|trùng)(?!\\p{L})))`,
        )}
    ) ${named("name", LABEL)}${END}
  |(?<!\p{L})(?:
      ${named("thing", "[\\p{L}]\\p{Ll}+(?: \\p{Lu}\\p{Ll}+){1,2}")}
      |(?<=(?:^|[.;:,]|và|còn)~)(?!\s)
        (?!${words(`(?:hai|ba|bốn|các|tại|ở|có|điểm|đỉnh|đầu|chân|gốc|tâm|vị trí|tr[uọự]ng|trực|tiêu|giao|tiếp
          |đường|đoạn|mặt|hình|tam|tứ|đáy|nó|lúc|khi|cạnh|cắt|lấy|vẽ|nối|gặp|chạm|đi|về|qua|tiếp|song|vuông|dựng
          |chọn|gọi|cho|là|nằm|đứng|đối|quay|kéo|xuất|dừng|đậu|đỗ|neo|rồi|thì|sau|với|từ|trên|trong|một|trục|bạn
          |anh|chị|cô|chú|người|${CLASSIFIER}|${MOVER})(?!\\p{L})`)})
        ${named("thing", "\\p{L}\\p{Ll}{1,7}(?: \\p{Ll}{2,7}){1,2}?")}
    ) ${words("(?:(?:đang|đặt|nằm|đứng|ở|tại|có|tọa độ|vị trí|là|điểm) ){1,4}")}${named("name", LABEL)}(?=~⟨)
`;

const TOWARDS = "trên|thuộc|đến|tới|với|qua|xuống|vào|lên|ra|từ|cách|theo|dọc|chạm|gặp|cắt|trúng|dựa|về|sát";
const IN_STORY = `
  (?:(?:bức|tấm|mép|bờ|vạch|cạnh|mặt|con|hàng) )?
    (?!(?:${TOWARDS}|${MATHS}|giao|quỹ|ảnh|hình|bán|dây|tiếp|tia|trục|cạnh)(?!\\p{L}))\\p{Ll}{2,7}
    (?: (?!là)\\p{Ll}{2,7})?`;
/** "dựa vào tường là trục Oy" */
const APPOSED = say`
  (?<=(?<!\p{L})(?:${TOWARDS})\s)${named("what", IN_STORY)},? (?:là|có phương trình|chính là) (?=${named(
    "object",
    `
    (?:(?:trục|tia|đường thẳng|mặt phẳng) )?(?:O[xyz]|\\(O[xyz]{2}\\)|\\([A-Zα-ω]\\)|[a-zΔ]\\d?'?|⟨\\d+⟩)
      (?![\\p{L}\\d'])`,
  )})
`;
const LEANS = say`
  (?<=(?<![A-Z]['\d]?)${named("one", LABEL)}${named("other", LABEL)}${END}[^.;⟨A-Z]{0,40}),? (?:được )?
    (?:dựa|tựa|gác|bắc)${END}(?: \p{Ll}+${END})?(?: (?:vào|lên))? (?=(?:trục|tia|đường thẳng|O[xy]|⟨|[a-zΔ]\d?'?${END}))
`;
const FOOT = say`(?:chân|gốc|đầu dưới)(?: \p{Ll}+){0,2} (?:là |ở |tại )?${named("name", LABEL)}${END}`;
const AGAIN = about`(?<=(?<!\p{L})(?:${words(TOWARDS)}) )(?:(?:bức|tấm|mặt|con) )?$1(?: (?:này|đó|ấy))?${END}(?! là)`;

const NAMED_PLANES = "\\(O[xyz]{2}\\)(?:~(?:,~và|,|và)~(?:mặt phẳng )?\\(O[xyz]{2}\\)){0,2}";
const LEGEND = say`
  (?:,~(?:(?:và|còn) )?)?(?:(?:hai |các )?mặt phẳng )?${named("planes", NAMED_PLANES)} (?:lần lượt )?
    (?:là|biểu diễn|ứng với|trùng với) (?:mặt )?${said("what", "(?:hai )?(?:bức |mặt )?tường|sàn|nền|trần")}
    (?: (?:nhà|phòng))?${END}
`;
const FLOOR = say`(?:mặt )?(?:sàn|nền)(?: (?:nhà|phòng))?${END}(?! \(O)`;
const WALLS = say`hai (?:(?:bức|mặt) )?tường${END}(?! \(O)`;
/** Of a floor and walls that are planes of the frame only these count. */
function nameWalls(text: string): string {
  const legends = all(LEGEND, text);
  const rest = rewrite(text, LEGEND, () => "").replace(/(?<=(?:^|[.;])\s*)[.,]\s+/gu, "");
  const told = legends.reduce(
    (one, { what, planes }) =>
      /trần/u.test(what) ? one : rewrite(one, /tường/u.test(what) ? WALLS : FLOOR, () => planes),
    rest,
  );
  return legends.length === 0 ? text : told.replace(/(\(O..\)) và (?=\(O..\) và \(O)/gu, "$1, ");
}

/** Behind them a point follows, or a word for what stands there. */
const LEADS_TO = words("(?:trên|thuộc|đến|tới|với|qua|xuống)");
const BESIDE = words("(?:đến|tới|gần|từ|qua|cách|đều|của|với|giữa|và|tại|ở|nối|dưới|trên|tìm|hơn)");
/** "tại điểm thấp nhất I": such words tell which point it is. */
const TELLS_OF_POINT = words(
  "(?:một|hai|ba|ngay|dưới|phía|bên|thẳng|điểm|vị|đỉnh|tr(?:ung|ọng|ực)|trên|thuộc|của|có|nằm|thứ|còn|khác|chung|đối|cố|mà|nào|này|đó|phân" +
    "|duy|lần|cách|chính|là|cao|thấp|và|với|sao|để|gốc|theo|tâm|giữa|gần|xa|bất|như|đặt|đầu|cuối)",
);
const A_PLACE = `(?:${words(
  "(?:tọa độ )?tâm (?:chấn|bão|động đất)|khu (?:dân cư|phố|nhà|đô thị)|ngôi làng|(?:chân )?thang|cổng|cửa|phòng|sân|vườn|xã|thôn|mốc|chốt|lỗ",
)}|${STATION}|${MOVER}|${POLE}|${CLASSIFIER} (?!${words("(?:của|trên|là|có|ở|tại)")}(?!\\p{L}))\\p{Ll}{2,8})`;

export const EVERYDAY_WORDINGS: readonly Repair[] = [
  {
    example:
      "Bóng chạm sàn nhà và hai bức tường. (Oxy) là sàn, (Oxz) và (Oyz) là hai bức tường. Bóng → Bóng chạm (Oxy), (Oxz) và (Oyz). Bóng",
    apply: nameWalls,
  },
  repair(
    "Quả bóng ở góc phòng. Tâm bóng là I → Quả bóng ở góc phòng. Tâm quả bóng là I",
    say`(?<=(?:tâm|bán kính) (?:của )?)${named("ball", "bóng|bi")}${END}(?! (?:đèn|nắng|của)${END})`,
    ({ ball, text, at }, whole) => {
      const one = ball === "bi" ? "viên bi" : "quả bóng";
      return whole.slice(0, at).toLowerCase().includes(one) ? one : text;
    },
  ),
  repair(
    "treo sát chính giữa trần nhà, nằm yên ở góc phòng → treo chính giữa trần nhà, nằm ở góc phòng",
    say`
      (?:sát|ngay|đúng) (?=(?:ở )?(?:chính )?giữa trần${END})
      |(?<=(?:nằm|đứng|đậu|để|đặt) )(?:yên|im|cố định) (?=(?:ở|tại|trong|trên)${END})
    `,
  ),
  {
    example: "thang dựa vào tường là trục Oy, cách tường 3 m → thang dựa vào trục Oy, cách trục Oy 3 m",
    apply: (text) =>
      all(APPOSED, text).reduceRight((told, { at, end, what, object }) => {
        const word = what.replace(/^(?:bức|tấm|mặt|con) /u, "");
        return told.slice(0, at) + rewrite(told.slice(end), AGAIN(word), () => object);
      }, text),
  },
  {
    example: "nhà Lan ở L ⟨0⟩. Từ nhà Lan đến trường → nhà Lan ở L ⟨0⟩. Từ L đến trường",
    apply: (text) =>
      all(OWN_PLACE, text).reduce((told, { thing, name }) => {
        const again = `(?<!hai|ba|bốn|các|mỗi) ${uncapitalized(thing)}(?!\\p{L}| (?:[A-Z](?!\\p{L})|thứ|khác|kia))`;
        return told.replaceAll(new RegExp(`(?<=[^]{${told.indexOf(thing) + 1}})${again}`, "gu"), ` ${name}`);
      }, text),
  },
  {
    example: "Bóng của K lúc giữa trưa, khi nắng thẳng đứng, là H → nắng thẳng đứng. Bóng của K là H",
    apply: (text) => {
      const noon = first(AT_NOON, text);
      return noon ? `nắng thẳng đứng. ${text.slice(0, noon.at)}${text.slice(noon.end)}` : text;
    },
  },
  {
    example:
      "Một thùng hàng hình lập phương. I là tâm của thùng hàng → Một thùng hàng hình lập phương. I là tâm của hình lập phương",
    apply(text) {
      const { thing, solid = "", end } = first(IS_SOLID, text) ?? {};
      const again = solid.endsWith("cầu") ? "mặt cầu" : solid;
      const told = thing?.toLowerCase() ?? "";
      // "bồn nước", and then "tâm của bồn"
      const sayAgain = (rest: string, word: string) => rewrite(rest, SOLID_AGAIN(word), () => again);
      return told ? text.slice(0, end) + [told, told.split(" ")[0]!].reduce(sayAgain, text.slice(end)) : text;
    },
  },
  {
    example: "Flycam bay ở A ⟨0⟩. H nằm ngay dưới flycam → Flycam bay ở A ⟨0⟩. H nằm ngay dưới A",
    apply: (text) =>
      rewrite(text, OF_THING, ({ thing, at, text: told }) => {
        const before = text.slice(0, at);
        // "bóng của đỉnh cọc": "một cây cọc có chân P ⟨0⟩ và đỉnh Q ⟨1⟩"
        const parts = /^(?:đỉnh|đầu|ngọn)/u.test(thing)
          ? [thing, thing.replace(/ \p{L}+$/u, ""), thing.split(" ")[0]!]
          : [thing];
        const stood = parts
          .flatMap((word) => [word, capitalized(word)])
          .flatMap((word) => all(STANDS_AT(word), before).slice(-1))[0]?.names;
        return stood ? namesIn(stood).join(" và ") : told;
      }),
  },
  {
    example:
      "thang AB dài 5 m dựa vào trục Oy, chân thang A → thang AB dài 5 m, B thuộc trục Oy, chân thang A",
    apply: (text) =>
      rewrite(text, LEANS, ({ one, other }) => {
        const foot = first(FOOT, text)?.name;
        return `, ${foot === other ? one : other} thuộc `;
      }),
  },
  repair(
    "K nằm trên đường thẳng nối hai cảng A ⟨0⟩ và B ⟨1⟩ → K nằm trên đoạn nối A ⟨0⟩ và B ⟨1⟩",
    say`
      (?<=(?:trên|thuộc) )(?:(?:con|tuyến|đoạn) )?đường(?: thẳng)? nối (?:hai |các )?
        (?!(?:${MATHS}|hai|các|trung|tâm)${END})(?:\p{Ll}+ ){1,2}(?=${LABEL}${END})
    `,
    "đoạn nối ",
  ),
  repair(
    "tiếp xúc với sàn (Oxy) cùng hai bức tường (Oxz), (Oyz) → tiếp xúc với sàn (Oxy) và các mặt phẳng (Oxz), (Oyz)",
    say`
      ${said("too", "(?<=\\)) cùng(?: với)? ")}?(?:(?:hai|các) )?(?:(?:bức|mặt) )?(?:tường|vách)
        (?= \(O[xyz]{2}\)(?:,| và) \(O[xyz]{2}\))
    `,
    ({ too }) => `${too && " và "}các mặt phẳng`,
  ),
  repair(
    "Vùng phủ sóng của trạm đặt tại I ⟨0⟩ là khối cầu bán kính 5 → Vùng phủ sóng của trạm đặt tại I ⟨0⟩, mặt cầu tâm I bán kính 5",
    say`
      (?<=(?:phủ|phát|quét|chiếu|hoạt động|kiểm soát|quan sát|ảnh hưởng)${END}[^.;⟨]{0,50} (?:tại|ở) (?:điểm )?
        ${named("centre", LABEL)}(?: ?⟨\d+⟩)?) (?:là|có dạng)
        (?: (?:một|hình|khối|mặt))* (?:${said("ball", "cầu")}|(?:đường )?tròn)${END}(?! tâm)
    `,
    ({ centre, ball }) => `, ${ball ? "mặt cầu" : "đường tròn"} tâm ${centre}`,
  ),
  repair(
    "Thanh CD nằm ngang nối hai điểm của parabol → Thanh CD nằm ngang, C và D thuộc parabol, CD",
    say`
      (?<=${named("one", LABEL)}${named("other", LABEL)}${END}[^.;,⟨A-Z]{0,30}) (?:nối|có|với)(?: (?:hai|các|cả)){1,2} (?:điểm|đầu(?: mút)?|mút)
        (?: (?:nằm|ở|đều|cùng))* (?:của|trên|thuộc) (?:[^.;,⟨\dA-Z]{0,24} )?
        ${named("curve", "(?:parabol|elip|hypebol|đường tròn|đồ thị)(?: \\([A-Z]'?\\))?(?:~⟨\\d+⟩)?")}${END}
    `,
    ({ one, other, curve }) => `, ${one} và ${other} thuộc ${curve}, ${one}${other}`,
  ),
  repair(
    "Bóng đỉnh cột in trên mặt đất tại M → Bóng của đỉnh cột trên mặt đất là M",
    say`
      (?<=bóng (?:nắng )?của [^.;,⟨]{1,24}?)(?: (?:trên|lên|xuống) [^.;,⟨A-Z]{2,20})? (?:tại|ở) (?:điểm )?
        (?=${LABEL}${END})
      |(?<=^|[.;,] )(?:bóng (?:của )?(?=[^.;,⟨]{2,24} (?:đổ|in|hắt|rơi|nằm|ở) ))?
        ${named("what", "[^\\s.;,⟨][^.;,⟨]{1,24}?")} (?:(?:đổ|in|hắt) bóng|(?<=bóng [^.;,⟨]{2,32})
          (?:đổ|in|hắt|rơi|nằm|ở)) (?:xuống|lên|trên) ${named("ground", "[^.;,⟨]{2,24}?")} (?:tại|ở) (?:điểm )?
        (?=${LABEL}${END})
    `,
    ({ what, ground }) => (what ? `Bóng của ${uncapitalized(what)} trên ${ground} là ` : " là "),
  ),
  repair(
    "xe cách cảm biến một khoảng ngắn nhất → xe gần cảm biến nhất",
    say`
      cách ${named("from", "[^.;,]{1,40}?")} (?:một )?(?:khoảng|đoạn|quãng)(?: cách)? (?:${said("far", "xa|lớn|dài")}|ngắn|nhỏ|bé|gần) nhất
        ${END}
    `,
    ({ from, far }) => `${far ? "xa" : "gần"} ${from} nhất`,
  ),
  {
    example:
      "Bờ biển là đường thẳng d, H nằm trên bờ biển → Bờ biển là đường thẳng d, H nằm trên đường thẳng d",
    apply(text) {
      const { road, line, one, other, end } = first(IS_LINE, text) ?? {};
      if (!road) return text;
      const [word = ""] = /bờ|cao tốc|quốc lộ|\S+$/u.exec(road.toLowerCase()) ?? [];
      const name = line || `${one}${other}`;
      const kind = /^(?:hoành|tung)$/u.test(name) ? "trục" : "đường thẳng";
      const later = rewrite(text.slice(end), ROAD_AGAIN(word), ({ made, one }) =>
        one ? `${made && "vẽ "}một đường thẳng` : `${kind} ${name}`,
      );
      return text.slice(0, end) + later.replaceAll(`${name} ${name}`, name);
    },
  },
  {
    example: "Hồ nước có dạng elip (E). M nằm trên bờ hồ → Hồ nước có dạng elip (E). M nằm trên elip",
    apply(text) {
      const plain = text.replace(/(?<!tích )hình(?= tròn)/gu, "đường");
      const { curve, at = 0, end = 0 } = first(IS_CURVE, plain) ?? {};
      if (!curve) return text;
      // "tâm của một quảng trường hình tròn"
      const isOne = OF_ONE.test(plain.slice(0, at)) && !/ là /u.test(plain.slice(at, end));
      const start = isOne ? `${plain.slice(0, at)}${curve}` : plain.slice(0, end);
      // "Mái vòm của một đường hầm là nửa đường tròn": both words stand for it.
      const told = all(ANY_RING, plain.slice(plain.lastIndexOf(".", end - 1) + 1, end));
      const words = new Set(told.map(({ text }) => text.toLowerCase()));
      const later = [...words].reduce(
        (rest, word) =>
          rewrite(rest, RING_AGAIN(word), () => (curve === "đường tròn" ? "đường tròn đó" : curve)),
        plain.slice(end),
      );
      return start + later;
    },
  },
  repair(
    "phương trình đường tròn biểu diễn đường tròn → phương trình đường tròn",
    say`${named("curve", "đường tròn|elip|parabol")} (?:biểu diễn|mô tả|ứng với|là) (?=${"\\k<curve>"}${END})`,
  ),
  {
    example:
      "Bóng được ném từ A rồi rơi vào rổ tại C. Quỹ đạo là một parabol. → Quỹ đạo là một parabol. Bóng được ném từ A rồi rơi vào rổ tại C.",
    apply(text) {
      const last = first(LATE_CURVE, text);
      return last && !text.slice(0, last.at).includes("parabol")
        ? `${last.text}. ${text.slice(0, last.at)}${text.slice(last.end + 1)}`
        : text;
    },
  },
  repair(
    "Từ C người ta đào một con mương vuông góc với OB, đào một con mương từ P vuông góc với OB " +
      "→ Từ C vẽ đường thẳng vuông góc với OB, từ P vẽ đường thẳng vuông góc với OB",
    say`
      ${DIG}(?: (?:nối )?từ ${named("from", LABEL)}${END}(?: (?:đến|tới|ra|xuống) [^.;,⟨]{2,24}?)?,?(?: và)?)? (?=(?:vuông góc|song song) với)
    `,
    ({ from }) => `${from && `từ ${from} `}vẽ đường thẳng `,
  ),
  repair(
    "kéo một đường ống ngắn nhất từ P đến cạnh MN, gặp MN ở H → từ P vẽ đường thẳng vuông góc với cạnh MN tại H",
    say`
      ${DIG} ngắn nhất (?:nối )?từ ${named("from", LABEL)}${END} (?:đến|tới|ra|xuống|với) ${named("to", "[^.;,⟨]{1,24}?")}[,;]?
        (?: (?:và|con|đường|ống|dây|mương|lối|đi|này|đó|ấy|nó|bờ|cạnh|tại|ở|gặp|cắt|chạm|tới|đến)| ${SAME}| ${LABEL}${LABEL}){1,7} (?=${LABEL}${END})
    `,
    ({ from, to }) => `từ ${from} vẽ đường thẳng vuông góc với ${to} tại `,
  ),
  repair(
    "vuông góc với bờ MN và gặp bờ này tại H → vuông góc với bờ MN tại H",
    say`
      vuông góc với ${named("to", "[^.;,⟨]{1,24}?")}(?:,| và|, và| rồi) (?:gặp|cắt|chạm|đến|tới) (?:(?:\p{Ll}+ ){1,3}(?:này|đó|ấy)|nó|${SAME}) (?=(?:tại|ở)${END})
    `,
    ({ to }) => `vuông góc với ${to} `,
  ),
  repair(
    "từ đảo vào điểm gần nhất trên d, gọi là B → từ đảo. B là hình chiếu của đảo lên d",
    say`
      (?<=
          từ ${named("from", "[^.;,⟨]{1,16}?")}
          |(?:ở|tại) ${named("from", LABEL)}(?: ?⟨\d+⟩)?,?(?: (?:và|rồi|muốn|nó|đi|chạy|bơi|bò|bay|chèo|thẳng)){1,5}
        ) (?:vào|ra|đến|tới|xuống) (?:điểm|chỗ|vị trí) gần (?:nó |mình )?nhất (?:trên|của) ${named("line", "[^.;,]{1,24}?")}
        (?: để [^.;,⟨]{3,24})?(?:[.,]? (?:(?:gọi|đó|điểm|ấy|này) )*là| tại| ở) (?:điểm )?${named("foot", LABEL)}${END}
    `,
    ({ from, line, foot }) => `. ${foot} là hình chiếu của ${from} lên ${line}`,
  ),
  repair(
    "Mép trên của parabol là điểm M → M thuộc parabol, M nằm phía trên, M",
    say`
      (?:điểm ở )?(?:mép|vành|đầu|rìa)${named("side", "(?: (?:trên|dưới|trái|phải))?")} của ${named("curve", "(?:parabol|elip|hypebol|đường tròn)")} là (?:điểm )?
        ${named("name", LABEL)}${END}
    `,
    ({ side, curve, name }) => `${name} thuộc ${curve}${side && `, ${name} nằm phía${side}`}, ${name}`,
  ),
  repair(
    "Giếng G được đào ở vị trí cách đều A, B, C → Giếng G cách đều A, B, C",
    say`
      (?<=(?<![\p{L}\d'])${LABEL}) (?:(?:đang|được|nằm|đặt|xây|đào|dựng|đứng|lắp|trồng|treo|lơ lửng|ở|tại|một|vị trí|chỗ|điểm|nơi|mà) ){1,8}
        (?=(?:cách|ở độ cao)${END})
    `,
    " ",
  ),
  repair(
    "I, J, K được trồng tại trung điểm của AB, BC, CA → I, J, K là trung điểm của AB, BC, CA",
    say`
      (?<=(?<![\p{L}\d'])${LABEL}) (?:(?:đang|được|đặt|xây|đào|dựng|đứng|lắp|trồng|treo|nằm(?= (?:đúng|ngay))) ){1,3}
        (?:(?:ở|tại|đúng|ngay) ){0,2}(?=(?:${said("middle", "chính giữa")}|(?:(?:các|hai|ba|bốn) )?trung điểm)${END})
    `,
    ({ middle }) => (middle ? " " : " là "),
  ),
  repair(
    "Đèn E đặt ở tiêu điểm bên trái, hai loa F, G ở hai tiêu điểm → Đèn E là tiêu điểm bên trái, hai loa F, G là hai tiêu điểm",
    say`
      (?<=(?<![\p{L}\d'])${LABEL}) (?:(?:đang|được|nằm|đặt|gắn|lắp|dựng|treo|đứng|ở|tại|đúng|ngay) ){1,5}
        (?=(?:(?:hai|các|một) )?(?:tiêu điểm|(?:điểm|chỗ|vị trí) (?:cao|thấp) nhất)${END}(?! [A-Z]))
    `,
    " là ",
  ),
  repair(
    "Sóng từ tâm chấn I ⟨0⟩ lan ra theo hình tròn → Sóng từ tâm chấn I ⟨0⟩, đường tròn tâm I",
    say`
      (?<=${named("centre", LABEL)}(?: ?⟨\d+⟩)?) (?:lan|tỏa|loang|truyền)
        (?: (?:truyền|rộng|ra|đi|theo|thành|các|những|một|mọi|phía|hướng)){0,6} (?:hình|đường) tròn${END}(?! tâm)
    `,
    ({ centre }) => `, đường tròn tâm ${centre}`,
  ),
  repair(
    "nửa elip, chiều rộng AB = 20 m, chiều cao OC = 6 m → nửa elip. A, B là hai đỉnh trên trục lớn, C là đỉnh trên trục nhỏ, AB = 20 m, OC = 6 m",
    say`
      (?<=elip(?: \([A-Z]\))?),? (?:(?:có|với) )?(?:chiều |bề )?rộng (?:(?:mặt )?đường )?(?:là )?(?=[A-Z])
        ${named("wide", `${LABEL}${LABEL}~=~\\d+(?:[.,]\\d+)?`)}(?: ?[cd]?m)?(?:,| và|, và) (?:chiều )?cao (?:là )?
        (?=[A-Z])${named("high", `${LABEL}${LABEL}~=~\\d+(?:[.,]\\d+)?`)}(?: ?[cd]?m)?${END}
    `,
    ({ wide, high, text }) => {
      const [[a, b], [, c]] = [namesIn(wide), namesIn(high)];
      const sizeOf = (told: string) => Number(/\d+(?:[.,]\d+)?$/u.exec(told)![0].replace(",", "."));
      const [one, other] = sizeOf(wide) > 2 * sizeOf(high) ? ["lớn", "nhỏ"] : ["nhỏ", "lớn"];
      const sizes = text.slice(text.indexOf(wide)).replace(/(?:,| và|, và) (?:chiều )?cao (?:là )?/iu, ", ");
      return `. ${a}, ${b} là hai đỉnh trên trục ${one}, ${c} là đỉnh trên trục ${other}, ${sizes}`;
    },
  ),
  repair(
    "nửa đường tròn có hai chân A ⟨0⟩, B ⟨1⟩ → nửa đường tròn đường kính AB, A ⟨0⟩, B ⟨1⟩",
    say`
      (?<=đường tròn) (?:(?:có|với) )?hai (?:chân|đầu|mép) (?:(?:là|ở|tại) )?
        (?=${named("one", LABEL)}(?: ?⟨\d+⟩)?(?:,| và) ${named("other", LABEL)}${END})
    `,
    ({ one, other }) => ` đường kính ${one}${other}, `,
  ),
  repair(
    "Một con thuyền neo tại A ⟨0⟩, một chiếc khác neo tại B ⟨1⟩ → Một con thuyền neo tại A ⟨0⟩, thuyền neo tại B ⟨1⟩",
    say`
      (?<=(?<!\p{L})${named("word", words(`(?:${STATION}|${MOVER})`))}${END}[^.;⟨]{1,40}⟨\d+⟩[^.;⟨]{0,40}(?:[,;]|và|còn) )
        (?:một )?(?:chiếc|con|cái) (?:khác|kia|còn lại|thứ hai|nữa)${END}
    `,
    ({ word }) => word.toLowerCase(),
  ),
  repair(
    "Hai vòi đặt ở hai tiêu điểm của elip, vòi bên trái là F → Hai vòi đặt ở hai tiêu điểm của elip, điểm bên trái là F",
    say`
      (?<=hai ${named("thing", "\\p{Ll}{2,8}")}${END}[^.;]{1,60}(?:điểm|đầu|đỉnh)${END}[^.;]{0,50}[,.;(] ?(?:còn |và )?)
        ${"\\k<thing>"} (?=(?:nằm |ở )?(?:bên|phía) (?:trái|phải|trên|dưới)${END}[^.;,]{0,12} là ${LABEL}${END})
    `,
    "điểm ",
  ),
  repair(
    "Tia laser phát từ S theo phương vuông góc với mặt sàn (Oxy) → Tia laser phát từ S chiếu thẳng đứng xuống mặt sàn (Oxy)",
    say`(?:(?:chiếu|rọi) )?theo (?:phương|hướng) vuông góc với (?=mặt (?:đất|sàn|nước)${END})`,
    "chiếu thẳng đứng xuống ",
  ),
  repair(
    "đỉnh A ⟨0⟩ và B ⟨1⟩. Dây cáp treo giữa hai đỉnh tháp có dạng parabol → đỉnh A ⟨0⟩ và B ⟨1⟩. parabol đi qua A và B,",
    say`
      (?:dây(?: cáp)?|cáp)(?: chính)? (?:được )?(?:treo|căng|nối|mắc)
        (?: (?:giữa|vào|trên|từ))? hai (?:đỉnh|đầu) (?:tháp|trụ|cột) (?:(?:có|dạng|là|hình|một|đường) ){1,4}parabol
        ${END}${said("low", "(?:,? (?:với|có|và)(?: điểm| vị trí) thấp nhất(?: là)?(?= [A-Z]))?")}
    `,
    ({ at, text, low }, whole) => {
      const [one, other] = all(phrase`${named("name", LABEL)}~⟨\d+⟩`, whole.slice(0, at)).slice(-2);
      return one && other ? `parabol đi qua ${one.name} và ${other.name},${low && " có đỉnh là"}` : text;
    },
  ),
  repair(
    "Vẽ mặt cầu biểu diễn vùng phủ sóng và cho biết → cho biết",
    say`
      (?<=^|[.;?!] )vẽ (?:mặt cầu|đường tròn) (?:ứng với|mô tả|biểu (?:diễn|thị)) [^.;,⟨]{3,50}? và (?=cho biết|hỏi)
    `,
  ),
  repair(
    "hai trụ tháp cao bằng nhau, → hai trụ tháp,",
    say`(?<=tháp|trụ|cột|cọc) (?:cùng |có )?(?:(?:chiều|độ) )?cao (?:bằng|như) nhau(?=[,.;])`,
  ),
  repair("nối hai đỉnh cột → nối hai đỉnh", say`(?<=hai đỉnh) (?:cột|tháp|trụ|cọc|cây)${END}`),
  repair(
    "M trên bờ sông là trục Ox → M trên trục Ox",
    say`
      (?<=(?:trên|thuộc|dọc|đến|tới|ra) )(?:${ROAD})(?: thẳng)? (?:là|trùng với|có dạng) (?=(?:đường thẳng|trục)${END})
    `,
  ),
  repair(
    "Tìm vị trí I để xây bệnh viện cách đều ba trường → Tìm vị trí I cách đều ba trường",
    say`
      (?<=(?:vị trí|điểm|nơi|chỗ) ${LABEL}) (?:để )?(?:đặt|xây|xây dựng|dựng|lắp|mở)(?: \p{Ll}+){1,4}?
        (?= (?:cách|sao cho|trên|thuộc|nằm|để)${END})
    `,
  ),
  repair(
    "phạm vi theo dõi là mặt cầu bán kính 5 km → phạm vi theo dõi bán kính 5 km",
    say`
      (?<=(?:phạm vi|vùng|tầm) [^.;,]{0,30}) là (?:một )?(?:mặt cầu|hình cầu|khối cầu|đường tròn|hình tròn)(?: có)?
        (?= bán kính)
    `,
  ),
  repair(
    "đoạn CD có điểm chính giữa là M → đoạn CD có trung điểm là M",
    say`(?<=(?:đoạn|dây|nối|cáp)(?! cung)${END}[^.;]{1,40} (?:có|với) )điểm (?:ở )?(?:chính )?giữa(?= là)`,
    "trung điểm",
  ),
  repair(
    "cổng parabol, đỉnh cổng I cách mặt đất 8 m → cổng parabol, đỉnh cổng I cao 8 m",
    say`
      (?<=(?:parabol|elip)[^]{1,300}?(?:đỉnh|cao nhất)[^.;,⟨]{0,25}),? (?:nằm )?cách (?:mặt )?
        (?:đất|sàn|nước|đường|nền|hồ|cầu)(?: (?:một|khoảng|đoạn|là))*(?= \d)
    `,
    " cao",
  ),
  repair(
    "Vòi đặt tại I ⟨0⟩. Vòi tưới được một hình tròn chạm hai bờ → Vòi đặt tại I ⟨0⟩. đường tròn tâm I chạm hai bờ",
    say`
      (?<=(?:tại|ở|là) (?:điểm |vị trí )?${named("centre", LABEL)}${END}[^]{1,200}?)
        (?:${words(`nó|${STATION}`)}${END}(?: \p{Ll}+){0,3} )?
        (?:tưới|phủ sóng|phủ|chiếu sáng|chiếu|quét|bao phủ|phát sóng)(?: (?:được|kín|trọn|lên|vùng|trong))* (?:một )?
        (?:vùng |miền )?hình tròn(?: (?:vừa|luôn))?(?= (?:chạm|tiếp xúc|đi qua))
    `,
    ({ centre }) => `đường tròn tâm ${centre}`,
  ),
  repair(
    "một bồn hoa tròn tiếp xúc với hai con đường → một đường tròn tiếp xúc với hai đường thẳng",
    say`
      (?:vòng (?:đu )?quay|đu quay|bánh (?:xe|răng|đà))(?: mặt trời)?
        (?:
          (?= (?:có )?(?:tâm|bán kính))
          |(?<=của (?:vòng )?(?:đu )?quay)${END}
        )
      |(?:(?:bồn|đài|vườn|thảm|khu) (?:hoa|nước|cỏ|phun nước)|sân|hồ|ao|đảo|bể|vòng xuyến|bãi|vườn|giếng|thảm)
        (?: \p{Ll}{2,6})? (?:hình )?tròn
        (?= (?:tiếp xúc|đi qua|nội tiếp|ngoại tiếp|có (?:tâm|phương trình)|tâm|bán kính))
      |(?<=(?:hai|cả|các|ba|giữa|với) )${said("road", "con đường")}(?: thẳng)?
        (?= (?:song song|cắt|vuông|có phương trình|này|đó|ấy)| ?[,.;?]|$)
    `,
    ({ road }) => (road ? "đường thẳng" : "đường tròn"),
  ),
  repair(
    "cột thẳng đứng nối H ⟨0⟩ với điểm K trên parabol → H ⟨0⟩, K thuộc parabol, HK thẳng đứng",
    say`
      (?:(?:cây|chiếc|một) ){0,2}${words(`${POLE}|${STRETCHED}`)}(?: treo)? thẳng đứng(?: [^.;,A-Z⟨]{1,20})? nối (?:từ )?
        (?:điểm )?${named("low", LABEL)}${named("told", "(?:~⟨\\d+⟩)?")}(?: (?:trên|dưới) [^.;,A-Z⟨]{2,20})? (?:với|đến|tới|và) (?:điểm )?
        ${named("high", LABEL)}${END}
        (?: (?:trên|thuộc) ${named("curve", "(?:parabol|vòm|cổng|elip|đường \\p{Ll}+|dây(?: cáp)?|cáp)")})?${END}
    `,
    ({ low, told, high, curve }) =>
      `${low}${told}, ${curve && `${high} thuộc ${/^(?:dây|cáp)/u.test(curve) ? "parabol" : curve}, `}${low}${high} thẳng đứng`,
  ),
  repair(
    "Một cột thẳng đứng dựng tại M chạm đường tròn tại N → N thuộc đường tròn, MN thẳng đứng",
    say`
      (?:(?:cây|chiếc|một) ){0,2}${words(`${POLE}|${STRETCHED}`)} thẳng đứng (?:(?:vẽ|dựng|đặt|trồng|có|chân) ){0,2}
        (?:tại|ở|từ) (?:điểm )?${named("low", LABEL)}(?:,| và)? (?:(?:vừa|đúng|có|đỉnh) ){0,2}(?:chạm|gặp|cắt|đến|tới)
        (?: vào)? ${named("curve", "(?:parabol|elip|đường tròn)")} (?:tại|ở) (?:điểm )?${named("high", LABEL)}${END}
    `,
    ({ low, curve, high }) => `${high} thuộc ${curve}, ${low}${high} thẳng đứng`,
  ),
  repair(
    "đường tròn giữa sân có tâm I, hình chữ nhật có ba góc M ⟨0⟩ → đường tròn có tâm I, hình chữ nhật có ba đỉnh M ⟨0⟩",
    say`
      (?<=đường tròn) (?:ở )?(?:chính )?giữa \p{Ll}+(?: \p{Ll}+)??(?= (?:có |là )?(?:tâm|bán kính)${END})
      |(?<=(?:ba|bốn|hai|các) )${said("corner", "góc")}(?= (?:(?:lần lượt )?(?:là|ở|tại) )?${LABEL} ?⟨)
    `,
    ({ corner }) => (corner ? "đỉnh" : ""),
  ),
  repair(
    "sân bóng là hình chữ nhật OABC, tâm của sân, góc còn lại của sân " +
      "→ sân bóng là hình chữ nhật OABC, tâm của hình chữ nhật, góc còn lại của hình chữ nhật",
    say`
      (?<=${named("yard", "sân|vườn|phòng|bàn|đất|ruộng|ao|hồ|bể")}(?: \p{Ll}+)? (?:(?:là|có|dạng|một) )*
        ${named("figure", "hình (?:chữ nhật|vuông|thoi|thang|bình hành)")}${END}[^]{1,300}? (?:của|giữa) (?:(?:khu|mảnh|thửa|cái) )?)
        ${YARD}(?: (?:bóng|chơi|trường|này|đó|học))?${END}
    `,
    ({ figure }) => figure,
  ),
  repair(
    "Khi cabin lên cao nhất thì nó ở B → điểm cao nhất là B",
    say`
      (?:(?:khi|lúc|${MOVER}|nó|ở|lên|xuống|đến|tới|đạt|vị trí|điểm|chỗ) ){1,6}${named("how", words("cao|thấp"))} nhất
        (?: (?:của|trên) [^.;,A-Z⟨]{2,20})?,? (?:thì )?(?:(?:${MOVER}|nó) )?(?:ở|tại) (?:(?:điểm|vị trí) )?
        (?=${LABEL}${END})
      |(?<=đường tròn${END}[^]{1,500}?${LABEL} )là vị trí(?: của)? (?:${MOVER}|ghế|nó)(?: (?:khi|lúc))?
        (?= (?:(?:nó|đang|ở|nằm) ){0,3}ngang${END})
      |(?<=đường tròn${END}[^]{1,500}?)(?:cabin|ghế|khoang|van) ${named("name", LABEL)}${END}
        (?:
          (?= (?:(?:đang|ở|nằm) ){0,3}ngang${END})
          | (?:(?:đang|ở|lên|xuống|đến|tới|đạt|tại|vị trí|điểm|chỗ) ){1,5}${named("how", words("cao|thấp"))} nhất
            ${END}
        )
    `,
    // "Cabin A lên cao nhất, cabin B ở ngang với tâm I"
    ({ how, name }) => (how ? `điểm ${how} nhất là ${name}` : `${name} thuộc đường tròn,`),
  ),
  repair(
    "tâm I. Lúc đầu cabin ở A. Khi vòng quay quay 90° thì cabin đến B → tâm I. Lúc đầu cabin ở A. B là ảnh của A qua phép quay tâm I góc 90°",
    say`
      (?<=tâm ${named("centre", LABEL)}${END}[^]{1,600}?${named("from", LABEL)}${END}(?:[^A-Z]|[A-Z]\p{Ll}){1,60})
        (?:(?:khi|sau|nếu) ){0,2}(?:(?:vòng|đu|bánh|xe|nó|đường tròn|quay) ){1,3}quay (?:(?:được|thêm|đi|một|góc) ){0,4}
        ${said("turn", "\\d{1,3} ?°(?: (?:ngược|cùng|theo|thuận) chiều (?:quay )?(?:của )?kim đồng hồ)?")},? (?:thì )?
        (?:\p{L}\p{Ll}+ ){1,5}?(?:đến|tới|ở|tại|lên|sang) (?:(?:vị trí|điểm) )?${named("to", LABEL)}${END}
      |quay (?:đoạn(?: thẳng)?|thanh|tam giác|tứ giác|hình \p{Ll}+(?: \p{Ll}+)?) (?:${LABEL}){2,4} quanh (?:điểm |đỉnh )?
        ${named("centre", LABEL)} (?:(?:một|góc) ){0,2}
        ${said("turn", "\\d{1,3} ?°(?: (?:ngược|cùng|theo|thuận) chiều (?:quay )?(?:của )?kim đồng hồ)?")},? (?:thì )?
        (?:điểm )?${named("from", LABEL)} (?:(?:đi|chuyển|biến|đến|tới|thành) ){1,2}(?:(?:vị trí|điểm) )?
        ${named("to", LABEL)}${END}
    `,
    ({ centre, from, turn, to }) => `${to} là ảnh của ${from} qua phép quay tâm ${centre} góc ${turn}`,
  ),
  repair(
    "H là điểm quả bóng chạm sàn → H là tiếp điểm của quả bóng với sàn",
    say`
      (?<!parabol${END}[^]{1,400})(?<=${LABEL} là )(?:điểm|chỗ|nơi)
        (?: mà)? ${said("round", "(?:quả (?:bóng|cầu)|viên bi|mặt cầu|đường tròn)(?: \\([A-Z]\\))?")} (?:chạm|tiếp xúc)
        (?: (?:với|vào))? 
    `,
    ({ round }) => `tiếp điểm của ${round} với `,
  ),
  repair(
    "đường tròn bán kính 3 đang đứng trên mặt đường → đường tròn bán kính 3 tiếp xúc với mặt đường",
    say`
      (?<=đường tròn${END}(?:(?!trục)[^.;]){0,60})(?<!đường kính ${LABEL}${LABEL}[^.;]{0,15}),? (?:đang )?
        (?:đứng|lăn|nằm|tựa)(?: yên)? trên (?=mặt (?:đất|sàn|đường)${END})
    `,
    " tiếp xúc với ",
  ),
  {
    example:
      "trục Ox nằm trên mặt đất, tâm I cách mặt đất 12 m → trục Ox nằm trên mặt đất, tâm I cách trục Ox 12 m",
    apply(text) {
      const ground = first(AXIS_ON_GROUND, text)?.ground;
      return ground ? rewrite(text, GROUND_AGAIN(ground), () => "trục Ox") : text;
    },
  },
  repair(
    "I nằm chính giữa quãng đường thẳng từ nhà đến trường → I nằm chính giữa nhà và trường",
    say`
      (?<=giữa )(?:quãng|đoạn|con|chặng) đường(?: thẳng)? (?:(?:nối|từ) ){1,2}${named("one", "[^.;,⟨]{1,20}?")} (?:đến|tới|với|và) 
    `,
    ({ one }) => `${one} và `,
  ),
  repair(
    "hai chân vòm đặt tại A và B → hai chân vòm là A và B",
    say`
      (?<=(?:chân|đỉnh)(?: (?:vòm|cổng|cầu|hầm|cáp|dây))?) (?:được )?(?:(?:đặt|nằm|đóng|gắn) )?(?:lần lượt )?(?:tại|ở)
        (?= (?:điểm )?${LABEL}${END})
    `,
    " là",
  ),
  repair(
    "cổng parabol. Căng ngang một băng rôn ở độ cao 6 m, hai đầu M và N gắn vào cổng " +
      "→ cổng parabol. M, N thuộc parabol, MN song song với trục Ox, M cách trục Ox 6 m",
    say`
      (?<=parabol${END}[^]{1,400}?)(?:(?:ở|tại) độ cao ${named("high", "\\d[\\d.,]*(?: ?[cd]?m)?")},? (?:có )?)?
        (?:(?:(?:người ta|ta|họ) )?(?:căng|treo|mắc|lắp|gắn|đặt|bắc|làm) (?:ngang )?)?(?:một )?
        (?:(?:chiếc|cái|tấm|sợi) )?(?:băng rôn|biểu ngữ|biển|thanh|xà|dầm|dây|đèn)(?: \p{Ll}+){0,2}?
        ${named("ends", `(?: ${LABEL}${LABEL}${END})?`)}
        (?: (?:nằm ngang|ngang|song song với mặt (?:đất|đường|nước)),?)?(?: (?:được|căng|treo|đặt|lắp)){0,2}
        (?: (?:ở độ cao|cách mặt (?:đất|đường|nước|sàn)) ${named("size", "\\d[\\d.,]*(?: ?[cd]?m)?")}|(?<=độ cao \d[^.;]{5,90}))
        (?:
          (?<= ${LABEL}${LABEL} [^.;]{0,60})
          |[.,;] hai đầu (?:là |của nó là )?(?:điểm )?${named("both", `${LABEL}(?:,| và) ${LABEL}${END}`)}[^.;,]{0,40}
        )
    `,
    ({ ends, both, high, size }) => {
      const [one, other] = namesIn(ends || both);
      return `${one}, ${other} thuộc parabol, ${one}${other} song song với trục Ox, ${one} cách trục Ox ${size || high}`;
    },
  ),
  repair(
    "một cột thẳng đứng chạm cổng tại K → một cột thẳng đứng cắt cổng tại K",
    say`
      (?<=thẳng đứng (?:${LABEL}${LABEL} )?)(?:(?:vừa|chạm|gặp|đúng|vào|tới|đến) ){1,4}(?=\p{Ll}|\()
      |(?:(?:chạy|đi|bay|bơi) )?(?:ngang|băng|vượt) qua (?=[^.;,⟨]{2,30} (?:tại|ở) (?:điểm )?${LABEL}${END})
    `,
    "cắt ",
  ),
  repair(
    "Trạm đặt tại I ⟨0⟩ thấy mọi vật trong đường tròn bán kính 5 km quanh nó " +
      "→ Trạm đặt tại I ⟨0⟩ thấy mọi vật trong đường tròn tâm I bán kính 5 km",
    say`
      (?<=(?:tại|ở|là) (?:điểm |vị trí )?${named("centre", LABEL)}${END}[^.A-Z]{1,120}?(?:đường|hình) tròn )
        ${named("size", "bán kính [^.;,A-Z]{1,14}?")} (?:xung )?quanh (?:nó|${STATION})${END}
    `,
    ({ centre, size }) => `tâm ${centre} ${size}`,
  ),
  repair(
    "vị trí cao nhất là A, thấp nhất là B, điểm cao nhất và thấp nhất → vị trí cao nhất là A, điểm thấp nhất là B, điểm cao nhất và điểm thấp nhất",
    say`
      (?<= nhất (?:là|tại|ở) (?:điểm )?${LABEL}(?:,| và|, còn| còn) )(?=(?:cao|thấp) nhất (?:là|tại|ở)${END})
      |(?<=(?:điểm|vị trí) (?:cao|thấp) nhất và )(?=(?:cao|thấp) nhất)
    `,
    "điểm ",
  ),
  repair(
    "quỹ đạo elip ⟨0⟩. P là vị trí vệ tinh gần Trái Đất nhất → quỹ đạo elip ⟨0⟩. vệ tinh ở gần Trái Đất nhất tại P",
    say`
      (?<=(?:elip|đường tròn)${END}[^]{1,300}?)(?:gọi )?${named("name", LABEL)} là (?:vị trí|điểm|chỗ|nơi) (?:mà |của )?
        ${named("what", words(`${MOVER}|nó`))} (?:(?:ở|nằm|đi|bay|đang) )*${named("how", "gần|xa")} (?:với )?
        ${named("from", "[^.;,⟨]{1,24}?")} nhất
    `,
    ({ name, what, how, from }) => `${what} ở ${how} ${from} nhất tại ${name}`,
  ),
  {
    example:
      "quỹ đạo là elip ⟨0⟩, Trái Đất ở tiêu điểm F. Vệ tinh ở gần Trái Đất nhất tại P và xa nhất tại Q " +
      "→ quỹ đạo là elip ⟨0⟩, Trái Đất ở tiêu điểm F. P thuộc elip gần F nhất, Q thuộc elip xa F nhất",
    apply: (text) =>
      rewrite(text, NEAREST_ON_ORBIT, ({ curve, how, from, one, other, text: told }) => {
        const centre = LABELLED.test(from) ? from : first(IS_FOCUS(from), text)?.name;
        const isNear = /gần/iu.test(how);
        return centre
          ? `${one} thuộc ${curve} ${how} ${centre} nhất${other && `, ${other} thuộc ${curve} ${isNear ? "xa" : "gần"} ${centre} nhất`}`
          : told;
      }),
  },
  repair(
    "Nam đứng trên elip tại N có hoành độ 4 → Nam đứng tại N trên elip có hoành độ 4",
    say`
      (?<=(?:đứng|ở|đậu|đỗ|neo|dừng|đặt|gắn|treo|nằm|chạy|đi|bay|bò) )(?:trên|ở|thuộc|theo|dọc|dọc theo|cạnh) ${named(
        "place",
        `
        (?:đường (?:thẳng(?= [a-zΔ](?!\\p{L}))|tròn)|parabol|elip|hypebol|trục)
          (?: \\([A-Z]\\)| O[xy]| [a-zΔ](?!\\p{L}))?`,
      )} ${named("name", `(?:tại|ở|đến|tới) (?:(?:điểm|vị trí) )?${LABEL}${END}(?!~⟨)`)}
    `,
    ({ place, name, end }, whole) =>
      `${name} trên ${place}${/^ (?:thuộc|trên|nằm)(?!\p{L})/u.test(whole.slice(end)) ? " và" : ""}`,
  ),
  repair(
    "Khi máy bay ở gần ra đa nhất, nó ở H → điểm H thuộc máy bay gần ra đa nhất",
    say`
      (?:(?:khi|lúc) (?:${A_PATH} )?${MOVES}${NEAREST}|${A_PATH} ${MOVES}${NEAREST} (?:khi|lúc)),?(?: thì| \()?~
        (?:(?:nó|${named("later", words(PATH))}) )?(?:(?:đang|sẽ|bay|đi) )?(?:ở|đến|tới|qua|tại) (?:(?:đúng|điểm|vị trí) )*
        ${named("name", LABEL)}${END}\)?
    `,
    ({ path, later, near, name }, whole) =>
      `điểm ${name} thuộc ${path || later || first(A_MOVER, whole)?.path || "nó"} ${near}`,
  ),
  repair(
    "Thợ đứng ở chính giữa AB, tại M → Thợ. M là điểm chính giữa AB",
    say`
      (?<=\p{L}) (?:(?:đang|được) )?(?:treo|đặt|gắn|lắp|đứng|ngồi|đậu|đỗ|neo|nằm|trồng|dựng|xây)
        (?: (?:ở|tại|đúng|ngay|vào)){0,3} ${named(
          "place",
          `
          (?:chính giữa|trung điểm|(?:trọng )?tâm|giao điểm) [^.;,⟨]{2,40}?`,
        )},? (?:ở|tại|gọi là|đó là) (?:(?:điểm|vị trí) )?
        ${named("name", LABEL)}${END}
    `,
    ({ place, name }) => `. ${name} là ${place.replace(/^chính/u, "điểm chính")}`,
  ),
  repair(
    "tàu đi từ A đến B và gần hải đăng nhất tại H → tàu đi từ A đến B. H là vị trí của tàu gần hải đăng nhất",
    say`
      (?<=(?<!\p{L})${A_PATH}(?!\p{L})[^.;]{3,90}?)(?:,| và|, và) (?:nó )?(?:(?:ở|đến|tới) )?
        ${named("near", "(?:gần|xa) [^.;,]{1,45}? nhất")} (?:tại|khi (?:(?:đi|bay|chạy|nó) ){0,2}(?:ở|đến|tới|qua)) (?:(?:điểm|vị trí) )?
        ${named("name", LABEL)}${END}
    `,
    ({ path, near, name }) => `. ${name} là vị trí của ${path} ${near}`,
  ),
  repair(
    "vị trí H mà tại đó máy bay ở gần K nhất → điểm H thuộc máy bay gần K nhất",
    say`
      (?:vị trí|điểm)${named("name", `(?: ${LABEL}${END})?`)} ${ON_WAY}(?:(?:của|mà|tại đó|ở đó|lúc|khi) ){0,3}
        (?:(?:con|chiếc) )?${A_PATH} ${ON_WAY}(?:(?:khi|lúc|mà) )?(?:(?:nó|${PATH}) )?${MOVES}
        (?=gần|xa|có khoảng cách|(?:độ )?cao)
    `,
    ({ name, path }) => `điểm${name} thuộc ${path} `,
  ),
  repair(
    "dây cáp parabol, hai đầu dây gắn vào đỉnh hai tháp A, B, điểm thấp nhất của dây là I → dây cáp parabol, hai chân A, B, đỉnh của parabol là I",
    say`
      (?<=parabol[^]{1,200}?)(?:
          ${said(
            "ends",
            "(?:hai đầu(?: (?:của )?(?:dây|cáp)){1,2}|cáp(?= (?:được )?(?:gắn|treo|buộc|neo)))" +
              "(?: (?:(?:được )?(?:gắn|treo|buộc|neo|đặt) )?(?:vào|trên|lên|ở|tại))?" +
              "(?: (?:(?:đỉnh|đầu) )?(?:của )?hai (?:trụ |cột )?(?:tháp|trụ|cột)(?: cầu)?(?: tại)?)?",
          )}
            (?= (?:(?:lần lượt )?là )?${LABEL}${END})
          |(?:(?:lên|bay|đạt|đi) (?:(?:đến|tới|được) )?)?(?:điểm|vị trí) (?:thấp|cao) nhất(?! [A-Z])
            (?: (?:của|trên|mà) (?:parabol|cổng|cầu|vòm|hầm|dây(?: cáp)?|cáp|quỹ đạo|đường (?:đi|bay)
              |(?:(?:quả|viên|tia) )?(?:bóng|tạ|đạn|cầu|pháo|nước)|vật|nó)(?: (?:này|đó|ấy|đạt được|đạt tới|lên tới))?)?
        )
    `,
    ({ ends }) => (ends ? "hai chân" : "đỉnh của parabol"),
  ),
  repair(
    "quỹ đạo là parabol ⟨0⟩. Bóng đạt độ cao lớn nhất tại I và chạm đất tại A " +
      "→ quỹ đạo là parabol ⟨0⟩. Bóng, I là đỉnh của parabol và chạm đất tại A",
    say`
      (?<=parabol[^]{1,200}?) (?:(?:đạt|lên|bay|đi|ở) (?:(?:được|tới|đến|qua|vị trí|điểm) ){0,2})?
        (?:độ cao (?:lớn nhất|cực đại|tối đa)|cao nhất)(?: (?:tại|ở|là))? (?:điểm )?
        ${named("top", `${LABEL}${END}(?: ⟨\\d+⟩)?`)}
    `,
    ({ top }) => `, ${top} là đỉnh của parabol`,
  ),
  repair(
    "quỹ đạo là parabol ⟨0⟩. Bóng rơi vào rổ tại C → quỹ đạo là parabol ⟨0⟩. Bóng, C thuộc parabol",
    say`
      (?<=parabol[^]{1,300}?)(?: rồi| và)? (?:rơi|bay|lọt|trúng|chui)(?: trúng)? (?:vào|qua|tới|đến) (?!đất|nước)\p{Ll}+
        (?: \p{Ll}+)? (?:tại|ở) (?:điểm )?${named("name", LABEL)}${END}
    `,
    ({ name }) => `, ${name} thuộc parabol`,
  ),
  repair(
    "quỹ đạo là parabol ⟨0⟩. Bóng chạm đất tại A → quỹ đạo là parabol ⟨0⟩. Bóng, A là giao điểm khác O của parabol với tia Ox",
    say`
      (?<=parabol[^]{1,200}?) (?:
          (?:và )?(?:(?:rơi|chạm|trở|xuống|lại|tiếp|trúng) ){1,4}(?:mặt )?(?:đất|nước|hồ|sân|biển|sàn|cỏ)
            (?: \([^()⟨]{2,20}\))? (?:tại|ở)
          |(?:điểm|vị trí|chỗ|nơi) (?:(?:(?:quả )?bóng|nó|vật|đạn) )?(?:chạm|rơi xuống) (?:mặt )?đất
            (?: của [^.;,A-Z]{2,14})? là
        ) (?:điểm )?${named("foot", LABEL)}${END}
    `,
    ({ foot }) => `, ${foot} là giao điểm khác O của parabol với tia Ox`,
  ),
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
