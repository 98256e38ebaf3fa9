/**
 * What everyday things are as solids, and what their sizes are called. A new thing is a word in a row of `THINGS`; a word for a part of one
 * ("mái", "đế") tells how high it stands among the others.
 */
import { anyCase, named, phrase } from "../../text/phrase";

export const NUMBER_WORDS = "một|hai|ba|bốn|năm|sáu|bảy|tám|chín|mười";
const SIDES = "(?: (?:tam|tứ|ngũ|lục|bát) giác)?(?: đều)?";
const ANY = "(?:(?:hình|khối|mặt) )?";
const SURE = "(?:hình|khối|mặt|phần|chóp|mái)";

/** Long things that are wide below, and those that are wide above */
const BANKS = "(?:con )?(?:đê|đập|kè)(?: (?:nước|chắn sóng))?";
const DITCHES = "(?:con )?(?:(?<!cập )kênh|mương|hào|rãnh)(?: (?:nước|dẫn nước))?|máng(?: (?:nước|xối))?";
export const IS_DITCH = /^(?:con )?(?:kênh|mương|hào|rãnh|máng)/u;

/** "Mặt trước gồm một hình chữ nhật và một tam giác cân" */
export const isGabled = (base: string): boolean => /chữ nhật/u.test(base) && /tam giác/u.test(base);

/** By the words of books, those that say more first */
const SHAPES = [
  ["vault", "(?:(?:hình|khối) )?(?:nửa|bán) (?:(?:hình|khối|mặt) )?trụ(?: tròn)?"],
  [
    "dome",
    `(?:nửa|bán) (?:(?:viên|quả|cục) \\p{Ll}+ )?(?:(?:hình|khối|mặt|quả) )*cầu|${SURE} (?:nửa|bán) (?:quả )?cầu|chỏm cầu`,
  ],
  ["frustum", `${ANY}nón cụt`],
  ["cone", `${SURE} nón(?! (?:lá|bảo hiểm))`],
  [
    "cylinder",
    `(?:${SURE}|ống|thanh) trụ(?: tròn(?! xoay))?|(?<!mặt (?:trước|bên)[^.;]{0,40})lỗ (?:hình )?tròn(?![^.;]{0,50} mặt (?:trước|bên))`,
  ],
  ["ball", `(?:${SURE}|quả) cầu(?! lông)`],
  ["cube", `${ANY}lập phương`],
  ["box", `${ANY}hộp chữ nhật|(?:hình|khối) hộp`],
  ["prism", `${ANY}lăng trụ(?: đứng)?${SIDES}`],
  ["stump", `${ANY}chóp cụt${SIDES}`],
  [
    "pyramid",
    `(?:hình|khối|lều|mái) chóp${SIDES}|(?:tứ|bát) diện(?: đều)?|(?:bốn|4|tám|8) mặt (?:đều )?là (?:các |những |\\p{Ll}+ )?tam giác (?:đều|cân)`,
  ],
  ["brim", "(?:hình )?vành (?:khuyên|khăn|tròn)|vành(?= (?:mũ |nón )?rộng)"],
  ["box", "lỗ (?:hình )?(?:vuông|chữ nhật)(?=[^.;]{0,60} xuyên)"],
] as const;

/** What things look like, unless they are told to be of another shape */
const THINGS = [
  [
    "ball",
    "(?:quả|trái) (?:bóng(?: (?:đá|bàn|rổ|chuyền|tennis|chày|golf))?|banh|địa cầu|dưa hấu|dưa|bưởi|cam|quýt|táo|châu)|(?:viên|hòn) bi|bong bóng|trái đất|mặt trăng|(?:viên|hạt) (?:ngọc|kẹo|cườm|bi)",
  ],
  ["vault", "(?:đường )?hầm(?! (?:rượu|khí|chứa|biogas|bi-ô-ga))|nhà (?:màng|kính)"],
  [
    "dome",
    "(?:mái |nhà )?vòm|bát(?! (?:giác|diện))|(?:thuyền )?thúng|tô|chén|chảo|nón bảo hiểm|mũ bảo hiểm|lều tuyết",
  ],
  [
    "cone",
    "phễu|(?<!(?:hình|khối|mặt) )nón(?: lá)?(?! (?:cụt|bảo hiểm))|mũ(?! bảo hiểm)|đống (?:cát|thóc|lúa|muối|sỏi|đất|đá)|ốc quế",
  ],
  ["frustum", "xô|chao đèn|chụp đèn|gàu|chậu"],
  [
    "cylinder",
    "lon|đồng hồ cát|hộp sữa đặc|thùng (?:phuy|phi)|ống|cống|cuộn(?= (?:giấy|vải|dây|băng|phim|thép|tôn|len|chỉ|rơm|ni lông))|(?<!xe )bồn|téc|giếng|cối|thớt|cục pin|pin|(?<!ngũ )cốc|ly|(?<!-)li(?!-| )|(?<!trung )bình(?! phương| thường| quân)|lọ|hũ|chai|vại|chum|cây nến|nến|cột(?! nước)|(?<!(?:khoảng|phần|chỗ|còn|gian) )trống|xi lanh|con lăn|bánh (?:xe lu|lu|kem|sinh nhật|bông lan|quy|pizza)" +
      "|(?:mặt )?(?:bàn|ghế)(?= (?:hình )?tròn)|khúc gỗ|thân cây|đồng xu|viên (?:thuốc|phấn)|bút|tháp nước|silo|nồi|xoong|đĩa|phô mai|con lăn|(?:trục|bánh) lăn|xi-lô",
  ],
  ["cube", "(?:khối )?rubik|(?:con )?(?:xúc xắc|xúc sắc|súc sắc)|viên đá"],
  [
    "box",
    "mặt (?:bàn|ghế)(?! đất| \\d)(?=[^]{3,90} chân )|bức tường|rương|hòm|bể|(?<!đồng )hồ|ao|hố(?: móng)?|thùng|hộp|phòng|buồng|lớp học|gạch|tủ|container|kho|khối (?:gỗ|đá|bê tông|thép|sắt|kim loại)|thanh (?:gỗ|sắt|thép)|(?:quyển|cuốn) sách" +
      "|va li|vali|khay|kiện hàng|ngăn kéo|két|xe tải|bánh chưng|bục|bệ",
  ],
  ["pyramid", "kim tự tháp"],
  [
    "prism",
    `lều|lán(?: trại)?|mái nhà|(?:con|đoạn|đường) dốc|nêm|(?:(?:tấm|quyển|cuốn|tờ) )?lịch (?:để )?bàn|${BANKS}|${DITCHES}`,
  ],
  // What is spread out, folded or rolled
  [
    "sheet",
    "(?:tấm|tờ|miếng|mảnh) (?:\\p{Ll}+)|thửa ruộng|mái bằng|(?:con|đoạn) đường|sân(?! khấu)(?: \\p{Ll}+)?(?= hình)",
  ],
  [
    "rod",
    "thanh (?:nhôm|kẽm|tre|nứa|thẳng|kim loại|inox)|que|đũa|gậy|cây sào|sào|ống hút|cần câu|(?<!kích )thước(?! (?:khối|ê ke|đo góc))|thìa",
  ],
  ["stairs", "bậc tam cấp|cầu thang|bậc thang|bậc thềm|tam cấp|bục nhận giải"],
] as const;
export type Kind = (typeof SHAPES | typeof THINGS)[number][0];

/** Parts of things, and how high each stands among the others */
const PARTS: readonly (readonly [high: number, words: string])[] = [
  [4, "mũi|chóp đỉnh|ngòi"],
  [3, "mái(?! (?:dốc|nghiêng)(?!\\p{L}))|nắp|nóc(?! (?:\\p{Ll}+ )?dài)|cổ|ngọn"],
  [2, "vai"],
  [
    1,
    "(?:phần|tầng|bậc|ngăn|lớp|phía|bên|ở|khối) (?:trên|đỉnh)|phần (?:đầu|chóp|kem|bầu)|đầu(?= là)|đầu (?:bút|gọt)|phần đầu gọt",
  ],
  [0, "thân|phần giữa"],
  [
    -1,
    "(?:phần|tầng|bậc|ngăn|lớp|phía|bên|ở|khối) dưới|phần (?:vỏ|đui)|vỏ(?= hình)|(?:phần )?đáy(?= (?:là|có dạng|dạng) (?:một )?(?:nửa|hình nón|hình chóp|chỏm))",
  ],
  [-2, "đế|bệ|chân(?! (?:con )?(?:đê|đập|kè))|đuôi|móng"],
];

const scan = (rows: readonly (readonly [unknown, string])[]) =>
  rows.map(([, words]) => anyCase`(?<!\p{L})(?:${words})(?!\p{L})`);

export const SHAPE_FORMS = scan(SHAPES).map((form, i) => ({ form, kind: SHAPES[i]![0], isSure: true }));
export const THING_FORMS = scan(THINGS).map((form, i) => ({ form, kind: THINGS[i]![0], isSure: false }));
/** "6 chiếc kẹo dừa …, mỗi chiếc dài 4 cm": whatever that is, its sizes tell what it looks like. */
export const OTHER_FORM = {
  form: anyCase`
    (?<=(?<![\p{L}\d])(?:\d{1,3}|${NUMBER_WORDS}) (?:chiếc|cái|viên|miếng|gói|thanh) )\p{Ll}+(?=[^.;]{0,60} mỗi (?:chiếc|cái|viên|miếng|gói|thanh) )
  `,
};
export const PART_FORMS = scan(PARTS).map((form, i) => ({ form, high: PARTS[i]![0] }));

// ---------------------------------------------------------------------------------------------------------------
// Sizes

export const UNIT =
  "(?:mm|cm|dm|km|m|mét|(?:xăng|xen)-?~ti-?~mét|đề-?~xi-?~mét|ki-?~lô-?~mét|mi-?~li-?~mét)(?![\\p{L}²³/]| (?:vuông|khối))";
const ONE = "\\d+(?: \\d{3})*(?:[.,]\\d+)?";
/** "20 cm", "12 cm và 32 cm", "60 × 42 × 38 cm" */
export const SIZES = phrase`
  (?<![\d,.])(?:${ONE}~(?:${UNIT})?~(?:[×x,;]|và|,~và)~){0,5}${ONE}~${UNIT}
`;
export const ONE_SIZE = phrase`${named("number", ONE)}~${named("unit", `(?:${UNIT})?`)}`;

export const LIQUID = "(?:nước|dầu|cát|canh|sữa|xăng|trà|súp|rượu|bia|cà phê|mật|si-?rô)";

/** "đỉnh lều", "nóc nhà quay xuống và" */
const FROM_TIP = "(?:đỉnh|nóc|chóp|điểm cao nhất|mặt trên)(?: \\p{Ll}+){0,6}?";
/** "mỗi thanh sườn nối đỉnh với góc mái", "từ đỉnh nón đến vành": along its side, and not to the middle of its base */
export const ALONG_SIDE =
  "(?:từ|nối|giữa) đỉnh(?: \\p{Ll}+){0,3}? (?:với|đến|tới|xuống|và) (?!tâm|mặt|nền|sàn|đáy)(?:\\p{Ll}+ ?){1,5}";

/** Of two words that fit, the one nearer to the number counts; of those that begin together, the first row. */
const MEASURES = [
  // "Nước dâng từ 10 cm lên 12,5 cm"
  [
    "level",
    `${LIQUID}(?: \\p{Ll}+){0,3} (?:dâng|hạ|tăng|giảm) từ|^\\s*(?:lên|xuống)(?: đến| tới| còn)?\\s*$`,
  ],
  ["rise", "(?:dâng|tăng|hạ|giảm|tụt)(?: \\p{Ll}+){0,4}"],
  ["shrink", "(?:cạnh|bán kính|đường kính)(?: đáy)?(?: lại| cũng| đều)? giảm(?: \\p{Ll}+){0,2}"],
  ["shrink", "(?:ngắn|nhỏ|hẹp|bé|thấp) hơn(?: \\p{Ll}+){0,4}"],
  ["span", "khoảng cách giữa hai (?:đỉnh|mặt|(?:mặt )?đáy)(?: \\p{Ll}+){0,5}"],
  [
    "gap",
    "khoảng cách từ (?:mực|mặt) nước(?: \\p{Ll}+){0,3} (?:đến|tới) (?:miệng|mép|nắp)(?: \\p{Ll}+){0,3}",
  ],
  ["gap", "cách (?:hai |mỗi )?(?:miệng|mép|nắp|mặt trên)(?: \\p{Ll}+){0,3}"],
  ["gap", "(?:nổi|nhô)(?: \\p{Ll}+){0,3} (?:mặt|mực) nước(?: (?:là|cao|dài|một|đoạn))*"],
  ["lift", "cách (?:đáy|mặt đáy)(?: \\p{Ll}+){0,3}"],
  ["off", "cách tâm(?: \\p{Ll}+){0,3}"],
  [
    "level",
    `(?:(?:mực|mức|cột|lượng|mặt) ${LIQUID}|(?:chứa|đựng|đổ|rót|có|còn|,|và) ${LIQUID})(?: (?!dâng|tăng|hạ|cao|sâu|hình|dạng)\\p{Ll}+){0,6}? (?:cao|sâu)|${LIQUID} trong \\p{Ll}+ (?:cao|sâu)|đang (?:cao|sâu)|trong \\p{Ll}+(?: \\p{Ll}+)? ${LIQUID}(?: còn| chỉ)? (?:cao|sâu)|${LIQUID}(?: \\p{Ll}+){0,8}? (?:đến|tới) (?:độ |mức )?(?:cao|sâu)`,
  ],
  ["level", `cao (?:của )?(?:mực|mức|cột|lượng|phần) ${LIQUID}(?: \\p{Ll}+){0,5}`],
  ["height", `${FROM_TIP} cách (?:mặt |cạnh |mép )?(?:bàn|đáy|miệng|trên|đối diện)(?: \\p{Ll}+){0,2}`],
  ["top", `${FROM_TIP} cách (?:mặt )?(?:đất|nền|sàn|sân)(?: \\p{Ll}+){0,2}`],
  ["height", "từ (?:chân|đáy|mặt đất|nền|sàn)(?: \\p{Ll}+){0,3} (?:đến|tới|lên)(?: \\p{Ll}+){1,5}"],
  [
    "edge",
    "(?:dài|rộng) theo (?:phương|chiều) (?:nằm )?ngang|chân dốc(?: \\p{Ll}+){0,2} cách(?: \\p{Ll}+){1,3}",
  ],
  [
    "slant",
    `${ALONG_SIDE}|(?:sườn|gọng|kèo|mặt)(?: (?:dốc|nghiêng|mái|tháp|ô|dù|đống))? dài|(?:bờ|vách|mái) nghiêng dài`,
  ],
  ["apothem", "trung đoạn|(?:đường|chiều) cao (?:của )?(?:các |mỗi )?mặt(?: bên)?"],
  [
    "slant",
    "thành(?: \\p{Ll}+)?(?: nghiêng)? dài|đường sinh|(?:cạnh|thanh) (?:bên|xiên|nghiêng)(?: (?:\\p{Ll}+ ){0,5}dài)?",
  ],
  ["radius", "bán kính"],
  ["diameter", "đường kính"],
  ["girth", "chu vi"],
  ["thickness", "dày"],
  ["height", "cao ứng với cạnh(?: đáy)?|cao|sâu|nông"],
  ["sides", "(?:các|ba|bốn) cạnh(?! (?:đáy|bên))|kích thước|khổ"],
  ["edge", "(?<!(?:kính|vi)(?: (?:của |hai )?)?)(?:đáy (?:lớn|nhỏ|bé)|hai đáy)"],
  [
    "edge",
    "(?<!(?:kính|vi|cạnh|tích|mặt|hai|cách)(?: (?:của )?(?:hai |mỗi )?)?)đáy(?: (?:dài|là|bằng))?\\s*$",
  ],
  ["edge", "(?:cạnh|mép|thanh đáy)(?: (?!(?:bên|cao)(?!\\p{L}))\\p{Ll}+){0,3}? dài|cạnh|thanh đáy"],
  ["length", "dài"],
  ["width", "rộng|ngang|(?:chân|đáy|mặt|miệng) (?:con )?(?:đê|đập|kè|mương|kênh|máng)\\s*$"],
] as const;
/** Also a circle on a ball, and an angle in degrees */
export type Measure = (typeof MEASURES)[number][0] | "ring" | "turn";
export const MEASURE_FORMS = MEASURES.map(([measure, words]) => ({
  measure,
  form: anyCase`(?<!\p{L})(?:${words})(?!\p{L})`,
}));
