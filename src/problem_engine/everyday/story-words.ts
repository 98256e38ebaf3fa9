/** Who did what in a story, and what a thing is made of or used for, tells nothing of its figure. */
import { isOfStory } from "../front/spelling/vocabulary";
import { END, LABEL, say, words } from "../text/say";
import { GIVEN_NAMES } from "./tales/lexicon";

const PEOPLE =
  /^(?:logo|người|ông|bà|bác|chú|anh|chị|nhóm|đội|ngồi|ngắm|bay|buộc|chụm|giữ|đỡ|que|đống|thìa|mẹ|bố|dao|bưởi|dưa|trượt|úp|banh|bập|vòm)$/iu;
/** "Em hãy tính", "Hỏi S.ABC là hình gì?", "lăng trụ", "chu vi", "hình viên phân", and the names AO and BI */
const OF_BOOKS = /^(?:[Ee]m|[Bb]ạn|học|[Hh]ỏi|trụ|vi|viên|quạt|khăn|[A-Z]{2,})$/u;
const BY_NAME =
  /(?<!\p{L})(?:[Bb]ạn|[Ee]m|[Cc]ô|[Cc]hú|[Bb]ác|[Tt]hầy|[Ôô]ng|[Bb]à|[Aa]nh|[Cc]hị) \p{Lu}\p{Ll}/u;
/** "B ở phía nam của A", "theo hướng S20°W" */
const BY_COMPASS = /(?<!\p{L})(?:phía (?:đông|tây|nam|bắc)|hướng (?:[NS] ?)?\d{1,3} ?°(?: ?[EW])?)(?!\p{L})/u;
/** "Từ N, Nam đi ra đường PQ" */
const SOMEBODY = new RegExp(
  `(?<!\\p{L})(?:(?:${[...GIVEN_NAMES].join("|")}) (?:đi|đứng|chạy|bơi|ở|nhìn|thấy|muốn|đo)|(?:bạn|em|học sinh) (?:đứng|ngồi|chạy|bơi))(?!\\p{L})`,
  "u",
);
/** No prism and no trapezium */
const STANDS =
  /(?<!(?:[Ll]ăng|[Hh]ình|[Kk]hối) )(?:[Tt]rụ|[Tt]hang) (?:điện|đèn|đỡ|chữ|xếp|nhôm|gỗ|tre|cuốn|máy|dài|[A-Z]{2}(?![A-Z\d]))/u;
/** "Đỉnh thang cách mặt đất 4 m", "một chiếc ô khi mở" */
const LADDER =
  /(?<!\p{L})(?:(?:chân|đầu|đỉnh|cái|chiếc|cây) thang(?! (?:vuông|cân))|(?:cái|chiếc|cây) (?:ô|dù))(?!\p{L})/iu;
/** Everyday things and people, of whom problems of geometry don't speak. */
export const isStory = (text: string): boolean =>
  BY_NAME.test(text) ||
  /(?:mặt (?:đất|nước|đường|sàn|hồ|ao)|(?<!kim )đồng hồ)(?!\p{L})|tấm lưới(?!\p{L})|cần (?:trục|cẩu)/iu.test(
    text,
  ) ||
  SOMEBODY.test(text) ||
  BY_COMPASS.test(text) ||
  STANDS.test(text) ||
  LADDER.test(text) ||
  text
    .replace(
      /(?<!(?:hai|các) )kim đồng hồ|kích thước|vành khăn|(?<=(?:điểm|tâm|thì|,) [A-Z] )chạy(?= trên)/gu,
      "",
    )
    .split(/[^\p{L}]+/u)
    .some((word) => (isOfStory(word) && !OF_BOOKS.test(word)) || PEOPLE.test(word));

/** A word, and what stands behind it */
type WordTable = readonly (readonly [word: string, ahead: string])[];
const before = (table: WordTable) => table.map(([word, ahead]) => `${word}(?= (?:${ahead})(?!\\p{L}))`);
const unlessBefore = (table: WordTable) => table.map(([word, ahead]) => `${word}(?! (?:${ahead})(?!\\p{L}))`);

/** These tell how things lie and what shape they have, whatever a story is about. */
const SHAPES_AND_PLACES =
  "vuông|song|xúc|xứng|đều|cân|kém|nhau|nửa|lần|nghiêng|lệch|phía|quay|gập|cuốn|cuộn|quấn|uốn|gò|trải|chiếu|trọng|trực|tâm|trùng|quy|tam" +
  "|tứ|lục|lăng|chóp|lập";
const BEFORE_OTHERS: WordTable = [
  ["(?:trên|thuộc)", "(?:nửa )?đường tròn"],
  ["mặt", "phẳng (?:đáy|miệng|nắp)"],
  ["(?:nội|ngoại)", "tiếp"],
  ["thẳng", "đứng"],
  ["giao", "tuyến"],
  ["qua", "(?:cả )?(?:hai|ba|bốn|các)"],
  ["bát", "giác|diện"],
  ["tiếp", "tuyến|điểm|diện"],
  ["phân", "giác"],
  ["bằng", "nhau"],
  [
    "không",
    "(?:(?:hề|có|phải|cùng|đi|được|còn|bị) )*(?:trùng|thẳng|vuông|song|thuộc|đồng|chứa|qua|là|cắt|bằng|cân|đều|nằm|ở|đổi|vượt|quá" +
      "|nhỏ|lớn|chạm|tiếp|giao|chung|điểm|đường|hình)",
  ],
];
const UNLESS_BEFORE: WordTable = [
  ["cắt", "giấy|bìa|dán|vải"],
  ["gấp", "giấy (?:được|thành|ra)|gọn"],
  ["(?<!(?:thùng|kiện|kho|cửa) )hàng", "rào|cây|ghế|hóa|quán"],
  ["hình", "ảnh|cái|chiếc|vẽ|bên|minh"],
  ["khối", "bê tông|gỗ|đá|kim loại|nhựa|thép|đồ chơi|đất|pha lê"],
  ["ngũ", "cốc"],
  ["cung", "cấp"],
];

/** These count where a name or a number comes soon: "cao 3 m", but "cao ráo". */
const SIZES_AND_PARTS =
  "cạnh|mặt|đáy|đoạn|tia|trên|dưới|ngoài|giữa|qua|theo|từ|đến|tới|thuộc|cao|dài|rộng|sâu|dày|cách|khoảng|bán|chu|diện|thể|bằng|góc|đỉnh" +
  "|điểm|mỗi|tổng|tích|tỉ|số|tạo|hợp|trung|phần";
const PARTS_UNLESS_BEFORE: WordTable = [
  ["trong", "phòng|lớp|nhà|vườn|trường|tủ|sân|thư viện|công viên|cửa hàng"],
  ["(?<!(?:hạt|viên|cục|hũ) )đường", "(?:\\p{Ll}+ ){1,2}(?:thẳng )?(?:từ|nối)"],
  ["(?<!tín )hiệu", "sách"],
  [
    "cùng",
    "(?:được )?(?:buộc|treo|gắn|neo|móc|nối|nhìn|thấy|ngắm|quan|phát|nhận|xuất|khởi|rời|đứng|khoan|đào|xây|chạy|bơi|đạp|chèo|lái|bay|bắt)" +
      "|một (?:con |khúc )?bờ|[A-Z]",
  ],
];
const SOON = "(?=[^.;,\\d]{0,30}(?:\\d|[A-Z(]))";

/** What still counts in a story: names, numbers, figures, and how they lie. */
export const WEIGHTY = say`
  [^\p{L}]
  |[A-Z](?!\p{Ll})
  |(?<=[A-Z]['\d]? là )(?:trung|giao)(?= điểm)
  |(?<=(?:${LABEL}){2,4} (?:được )?)(?:nằm|đặt|gắn|kê|tựa) (?:trên|vào|xuống)${END}
  |(?<=[A-Z]['\d]? )(?:so(?= với)|trên(?= (?:mép|vành|viền|miệng|chân)${END}))
  |(?<!(?:${LABEL}){3,4}[^.;,A-Z]{1,40} )ngang${END}
  |(?<=chính )giữa${END}
  |hơn(?!~(?:[.,;)]|$))${END}
  |là(?= [A-Z]['\d]?(?:~[,.;)]|$))
  |${words([SHAPES_AND_PLACES, ...before(BEFORE_OTHERS), ...unlessBefore(UNLESS_BEFORE)].join("|"))}${END}
  |${words([SIZES_AND_PARTS, ...unlessBefore(PARTS_UNLESS_BEFORE)].join("|"))}${END}${SOON}
  |(?<=đường |bán )kính${END}${SOON}
  |(?<!(?:tàu|xe|người|thuyền|bạn|chiếc|ô tô) thứ )nhất${END}${SOON}
`;
/** In a story of the plane these tell, too, where something stands. */
export const UPRIGHT = say`
  (?:
      (?:ngắn|gần|xa)(?= (?:\p{Ll}+ ){0,3}nhất)
      |dựa
      |tựa
      |(?<!cầu )trượt
      |chạm
      |ngả
      |đổ
      |gãy
      |gương
      |hướng
      |dốc
      |đối(?= diện (?:với|ở|bờ|bên|nhau))
      |thẳng (?=hàng|đứng)
      |giao (?=điểm)
    )${END}
`;

/** "tam giác ABC (trội tại B)", "các mặt bên (dốc như nhau)": what a triangle is at one of its corners, and faces are alike, in whatever word */
export const AT_CORNER = say`
  (?<=(?:(?:${LABEL}){3}|giác|thang) )\p{Ll}{2,7} (?:\p{Ll}{2,7} )?(?=(?:tại|ở) (?:đỉnh )?${LABEL}${END})
  |\p{Ll}{2,7} như nhau${END}
`;

/** Then half a ball lies within the solid on which it stands. */
export const HOLLOW = say`
  (?:khoét|hốc|lõm|đào|rỗng|trong (?:hình|khối|nửa))${END}
  |từ [^.;]{3,60} (?:tiện|đẽo|gọt)(?: (?:ra|thành|được|bỏ|đi))?(?: một)? (?:hình|khối) nón${END}(?! (?:và|cùng)${END})
`;

const BRIDGE = /(?:cây|chiếc) cầu(?!\p{L})|cầu (?:treo|dây|bộ hành|vượt)(?!\p{L})/u;
/** Of a bridge "mặt cầu" is where people walk, and no ball. */
export const withoutDecks = (text: string): string =>
  BRIDGE.test(text) ? text.replaceAll("mặt cầu", "") : text;
