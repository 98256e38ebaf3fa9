/**
 * What a statement says on its way: words that tell nothing of its figure, and those that are never passed over without a word to the user.
 */
import { anyOf } from "../text/any-of";
import { named, type Phrase } from "../text/phrase";
import { END, LABEL, say, words } from "../text/say";
import type { Cursor } from "./cursor";

/** In the example the words stand in quotes. */
type Row = readonly [example: string, words: Phrase];
const passOne = (rows: readonly Row[], cursor: Cursor): boolean =>
  rows.some(([, words]) => cursor.take(words) !== undefined);

// -- They tell nothing

/** What joins two pieces */
const JOINTS = anyOf([
  ["Cho tam giác ABC «và» điểm M", "và|đồng thời|nhưng|mà"],
  ["Lấy M «sao cho» MA = 3", "sao cho|để|biết|thỏa mãn|thoả mãn"],
  ["M và N «lần lượt» thuộc AB và AC", "lần lượt|theo thứ tự|luôn"],
  ["Trên d «có» M thuộc (P)", `có(?= ${LABEL}(?:${LABEL}| (?:thuộc|nằm|ở)${END}))`],
]);
export const JOINS = say`(?:,|${JOINTS}${END})`;

const MATERIALS =
  "kim loại, bê tông, thủy tinh, thuỷ tinh, pha lê, thạch cao, kính, nhựa, gỗ, tôn, thép, đồng, giấy, bìa, inox, nhôm, sắt, đá, " +
  "vải, gốm, sứ, tre, nứa, lá, da, cao su, đất sét, sáp";

/** Wherever they stand */
export const SMALL_WORDS: readonly Row[] = [
  ["Cho tam giác ABC «và» điểm M", JOINS],
  // What leads on
  [
    "Cạnh bên SA «thì» vuông góc với đáy",
    say`(?:còn(?! lại)|lại|thì|thêm|(?:hơn )?nữa|ngoài ra|bên cạnh đó)${END}`,
  ],
  [
    "Đáy là hình vuông, «cụ thể là» hình vuông ABCD",
    say`(?:cụ thể(?: là)?|tức(?: là)?|nghĩa là|chẳng hạn)${END}`,
  ],
  [
    "Cho tứ diện «như sau»",
    say`(?:như (?:sau|thế|vậy|trên|hình vẽ)|(?:ở|tại) đây|(?:trong|ở) đó|theo đó)${END}`,
  ],
  ["AB «chính» là đường kính", say`(?:chính|vốn|tất nhiên|dĩ nhiên|h(?:oá|óa) ra|ngược lại)${END}`],
  ["Vẽ AH, «sau đó» vẽ HK", say`(?:tiếp(?! (?:xúc|tuyến|điểm|theo))|tiếp theo|rồi|sau đó|từ đó)${END}`],
  ["Điểm M «đang» nằm trên AB", say`(?:vừa(?! tìm)|hiện|đang|đã|(?:cho )?(?:đến|tới) khi)${END}`],
  [
    "«Giả sử rằng» AB = 3",
    say`(?:miễn(?: là)?|trong trường hợp|với điều kiện|giả (?:thiết|sử)(?: rằng)?|nếu|khi(?: ấy)?|cần|có thể)${END}`,
  ],
  [
    "Các cạnh đều bằng 3, «trừ» AB = 5",
    say`
      (?:(?:chỉ |ngoại )?(?:trừ|riêng)(?: có)?|ngoài)
        (?= (?:cạnh )?(?:${LABEL}){2} ?(?:=|(?:có |độ )*(?:bằng|dài)${END}|[.,;]|$))${END}
    `,
  ],
  // Single turns
  ["Nếu em «nhớ không nhầm» thì AB = 3 cm", say`nhớ (?:không|chẳng) (?:nhầm|lầm|sai)${END}`],
  ["Hai hình vuông «có chung» cạnh AB", say`(?:có )?chung(?= (?:cạnh|đáy|đỉnh|mặt|đường chéo) [A-Z])${END}`],
  [
    "Mặt phẳng «chứa một» tam giác đều có cạnh 3 cm",
    say`chứa một(?= (?:hình|tam giác) [^.;,]{3,25} có)${END}`,
  ],
  ["«Ngoài hai điểm đó ra», d còn cắt (O) tại C", say`ngoài [^.;,]{1,25} ra(?=~(?:[.;,]|$))${END}`],
  ["«Quay» nửa đường tròn đường kính AB", say`quay(?= nửa đường tròn)${END}`],
  ["«Ghép» hai hình tam giác ABC và BCD", say`ghép(?= hai (?:hình|khối|nửa))${END}`],
  ["Cho hình chóp, «nó» có đáy là hình vuông", say`nó(?= (?:còn |cũng |lại )?có)${END}`],
  ["«Tương tự», vẽ DE", say`tương tự${END}`],
  ["«Bước 3»: nối E với F", say`bước \d${END}`],
  ["«Gợi ý»: vẽ đường cao AH", say`gợi ý${END}`],
  ["«Lúc đó» AB cắt CD tại I", say`lúc (?:này|đó|ấy)${END}`],
  ["«Trước» hình vuông ABCD vẽ d", say`(?:trước|mới)(?= (?:vẽ|hình|khối|tam|tứ|lăng))${END}`],
  ["Đường tròn đó chạm d «ngay» tại A", say`ngay(?= tại)${END}`],
  ["AB không song song với d «nên» cắt d tại E", say`(?:do đó|vì (?:thế|vậy)|nên)(?= cắt)${END}`],
  ["Cạnh AB «chỉ» dài 3 cm", say`chỉ(?= (?:có|dài|cao|rộng|sâu|cách)${END})${END}`],
  ["Hai tia «xuất phát» từ O", say`xuất phát(?= từ)${END}`],
  ["AB «kéo dài» cắt CD tại E", say`kéo dài(?= (?:cắt|gặp))${END}`],
  ["Xác định «vị trí của» M", say`(?:tọa độ|vị trí|phương trình)(?: của)?${END}`],
  ["Một sợi dây «kim tuyến»", say`kim tuyến${END}`],
  ["Một bể cá «bằng kính»", say`(?:(?:được )?làm )?bằng ${words(MATERIALS.replaceAll(", ", "|"))}${END}`],
];
export const passSmallWords = (cursor: Cursor): boolean => passOne(SMALL_WORDS, cursor);

/** "Trong hình trụ này có …", "Đặt một mặt cầu vào hình nón": what more is told of both says how they lie. */
const WITHIN_SOLID = say`
  (?:(?:được|bị|nằm|đặt|để|giấu|lọt|gọn|bỏ|thả|chứa|vẽ|xếp|hoàn toàn|ở) ){0,5}
    (?:
      (?:vào )?(?:bên |phía )?trong(?: lòng| của)?
      |vào
      |đội(?: (?:thêm|mái|nắp))?
    )${END}(?: (?:chiếc|cái|hộp|bể|thùng)${END}){0,2}
    (?= (?:(?:một|khối|lòng|nửa) ){0,2}(?:(?:hình|khối|mặt|quả) (?:nón|trụ|cầu|chóp|lăng|hộp|lập|tứ)|tứ diện|lăng trụ|hộp|nó${END}))
`;
/** Of solids, and how they were made */
export const SOLID_WORDS: readonly Row[] = [
  ["Một hình nón «nằm trong» hình trụ", WITHIN_SOLID],
  ["Một cái hộp «đủ lớn»", say`(?:đủ|khá|rất|hơi) (?:cao|lớn|rộng|dài|sâu)${END}(?! \d)`],
  [
    "Khối gỗ «được tiện thành» một hình trụ",
    say`
      (?:(?:được|bị|người ta|đem|ta) ){0,2}(?:tiện|gọt|đẽo|khoét|đúc|nặn|mài|cắt|bào)
        (?: (?:thành|ra(?: khỏi)?|nên|lấy|đi|bỏ|khỏi))${END}(?= (?:(?:một|hai|phần|khối) ){0,2}(?:hình|khối|nửa))
    `,
  ],
  [
    "Dây treo «thẳng đứng» từ S xuống O",
    say`thẳng đứng(?= (?:nối |đi )?từ [^.;,]{1,40} (?:lên|xuống)${END})`,
  ],
  [
    "«Cưa ngang hình nón tại» điểm M",
    say`(?:cưa|cắt|chặt|xẻ) ngang (?:hình|khối) (?:nón|trụ)(?: cụt)? (?:qua|tại)(?= (?:điểm )?${LABEL}${END})`,
  ],
  ["«Cưa ngang» một hình nón", say`(?:cưa|cắt|chặt|xẻ) ngang(?= (?:một )?(?:hình|khối))`],
  [
    "Biết «cả khối» cao SO = 9 cm",
    say`(?:cả|toàn bộ) (?:khối|vật|hình)(?= (?:dài |cao )?${LABEL}${LABEL} ?=)`,
  ],
  ["Biết «riêng» phần hình nón cao 3 cm", say`riêng(?= (?:bán|đường|chiều|phần)${END})`],
  [
    "Hai hình trụ «được xếp chồng lên nhau»",
    say`(?:được )?(?:(?:xếp|chồng|đặt|ghép) ){1,2}(?:khít )?(?:lên|khít) nhau${END}`,
  ],
  [
    "«Khối tạo thành là» một hình nón",
    say`(?:khối|hình|vật thể) (?:(?:được )?tạo (?:thành|ra)|thu được|nhận được|sinh ra) là(?= )`,
  ],
  [
    "Mặt phẳng đó «chia hình nón thành hai phần».",
    say`
      (?:và )?chia (?:(?:hình|khối) (?:nón|trụ|cầu)(?: (?:đó|này|ấy))?|nó) (?:thành|ra)
        (?: (?:hai|ba|bốn|các|\d)) (?:phần|khối|hình)${END}[^.;,A-Z]{0,40}
    `,
  ],
  [
    "Nửa hình cầu «úp bên trên» hình trụ",
    say`(?:(?:đặt|xếp|úp|chồng|gắn|nằm|lên|ở) ){0,4}(?:phía |bên )trên(?= (?:(?:hình|khối) (?:nón|trụ)|miệng)${END})`,
  ],
  [
    "«Cắt hình nón đó bởi» một mặt phẳng",
    say`(?:cắt|bổ|xẻ) (?:hình|khối) (?:nón|trụ)(?: cụt)?(?: (?:đó|này|ấy))? (?:bởi|bằng|theo)(?= (?:một )?mặt phẳng${END})`,
  ],
  [
    "«Cắt bỏ phần trên bằng» một mặt phẳng",
    say`
      (?:cắt|bổ|xẻ) (?:bỏ |đi ){0,2}(?:phần|đầu|chóp|ngọn) (?:phía )?(?:trên|nhọn|đỉnh) (?:bởi|bằng|theo)
        (?= (?:một )?mặt phẳng${END})
    `,
  ],
  [
    "«Cắt bỏ phần hình nón nhỏ chứa đỉnh S».",
    say`
      (?:cắt )?bỏ (?:đi )?(?:phần|hình nón (?:nhỏ|phía trên))${END}[^.;A-Z\d]{0,60}(?:nón|trụ|cầu|chóp)(?: cụt)?${END}
        (?: (?:nhỏ|phía trên|ở trên))?(?: chứa (?:đỉnh |điểm )?${LABEL}${END})?(?= ?(?:[.,;]|$))
    `,
  ],
];
export const passSolidWords = (cursor: Cursor): boolean => passOne(SOLID_WORDS, cursor);

/** "bay từ A đến B và dừng lại ở C" isn't told of B. */
const ENDS_IN_NAME = /(?:[A-Z]['\d]?|[⟩)])\s*$/u;
const STANDING =
  "đứng|ngồi|nghỉ|chơi|trồng|mọc|xây|dựng|đào|khoan|cắm|chôn|đóng|đặt|để|gắn|treo|mắc|lắp|buộc|lơ lửng|đậu|đỗ|neo|dừng";
/** Whoever stands on one of these has his place in the figure. */
const IN_FIGURE =
  "đường|trục|tia|đoạn|cạnh|mặt phẳng|mặt cầu|elip|parabol|hypebol|đồ thị|hình|tâm|điểm|vị|giữa|chính|trung|độ|gốc|góc|phía|cùng|một";
/** "Cây bưởi B (trồng sát hàng rào), trên tia Oy", "hai đầu P, Q (gắn trên hai tháp) cách nhau 100 m": still of B, and of P and Q */
const STANDS_SO = say`
  (?:(?:đang|được|đã|vừa|mới|cùng|đều|hiện) ){0,3}${words(STANDING)}${END}
    (?: (?:lại|yên|im|ngay|đúng|thẳng)${END}){0,2}
    (?: (?:sát|cạnh|trên|vào|ở|trong|bên|dưới) (?!${words(IN_FIGURE)}${END})
      (?:(?:hai|các|bức|cái|hàng|mép|bờ|đỉnh|nóc|chiếc) )?\p{Ll}{2,8}(?: (?:nhà|phòng))?(?=,| và| cách| trên| thuộc| đối))?
`;
/** How a thing with a name stands there, behind that name */
export const passWhereItStands = (cursor: Cursor): boolean =>
  ENDS_IN_NAME.test(cursor.text.slice(0, cursor.at)) && cursor.take(STANDS_SO) !== undefined;

/** "Tính chu vi và diện tích (tam giác ABC, biết …)" */
const TASK = say`
  (?:hãy )?(?:tính|tìm|so sánh|hỏi|cho biết(?! [^.;?]{2,50} (?:bằng|vuông góc với|song song với) nhau${END}))${END}
    (?: (?:tổng|hiệu|tích|tỉ số|chu vi|diện tích|(?:độ|chiều) dài|số đo|bán kính|giá trị|các|hai|của|và|theo)${END}){1,6}
    (?! =)
`;
/** "… dài bao nhiêu", "… có gì đặc biệt", "… là hình gì": what stands before it tells of the figure all the same. */
const ASKS_SIZE_OR_KIND = say`
  (?:(?:có|thì|là|bằng|dài|rộng|cao|được|thành|nằm|ở|phải|điểm|hình|tam giác|tứ giác|góc|đường|đoạn|vị trí|đặc điểm
    |tính chất|số đo|độ dài|quan hệ|cách|tâm)${END} ){0,4}
    (?:
      gì
      |bao nhiêu
      |bao xa
      |mấy
      |đâu
      |(?:như )?thế nào
      |ra sao
      |sao(?= ?\?)
      |nào(?= ?(?:[.,;?]|$|đặc biệt|của|với))
    )${END}(?: (?:đặc biệt|độ|[cdk]?m|mm|mét|đơn vị|phần|lần)${END}){0,2}
`;
export const passQuestion = (cursor: Cursor): boolean =>
  (cursor.take(ASKS_SIZE_OR_KIND) ?? cursor.take(TASK)) !== undefined;

// -- They tell something

/** "gấp đôi", but not "gấp tờ giấy" */
const NO_PAPER = "(?! (?:tấm|tờ|mảnh|miếng|giấy|bìa|theo))";

export const OBJECT = say`
  (?:
      đường(?! kính)
      |tiệm
      |trục
      |hình
      |mặt
      |tiếp
      |giao
      |đoạn
      |tia
      |cạnh
      |chân
      |ảnh
      |bóng
      |quỹ
      |trung
      |trọng
      |trực
      |tâm
      |đỉnh
      |tiêu
      |điểm(?! [A-Z⟨])
    )${END}
`;
/** What is asked for must be drawn, too. */
export const DRAWN_THING = say`
  (?<!(?:theo|phương trình|con|trên|thuộc) )(?:
      đường tròn
      |đường thẳng
      |mặt phẳng
      |mặt cầu
      |tiếp tuyến
      |đường cao
      |trung tuyến
      |phân giác
      |trung trực
    )${END}
    (?= (?:nào|của|với|qua|đi qua|có|chứa|cắt|tiếp xúc|song song|vuông góc|ngoại tiếp|nội tiếp|tâm|đường kính|vẽ|từ|tại|ứng|chung)${END})
`;
/** Whatever tells one of these is no small thing to pass over. */
const RELATIONS = anyOf([
  ["SA «vuông góc» với đáy", "vuông góc|song song"],
  ["d «tiếp xúc» với (O)", "tiếp xúc|(?:nội|ngoại) tiếp"],
  ["B và C «đối xứng» qua d", "đối xứng|cách đều|đồng quy|thẳng hàng|phép"],
  // "mặt cắt", "cắt Oxy"
  ["d «cắt» AB", "(?<!(?:mặt|hẹn|bạn|người) )cắt(?! (?!O[xyz])\\p{Lu}\\p{Ll})"],
  ["d «hợp với» đáy góc 30°", "(?:tạo|hợp) với|(?:tạo|lập) thành(?= (?:một )?(?:tam|tứ) giác)"],
  ["«Tập hợp» các điểm M", "tập hợp|quỹ tích"],
  ["AB «gấp» đôi CD", `gấp${NO_PAPER}|bấy nhiêu`],
  ["M «chia» AB theo tỉ số 2", "chia(?= [^.;]{1,40} (?:thành|theo))"],
  [
    "d «đi qua» điểm A",
    `(?:đi qua|(?<!(?:bể|kho|thùng|bồn) )chứa|thuộc|nằm trên)(?= (?:nó${END}|(?:\\p{Ll}+ ){0,2}[A-Z(]))`,
  ],
  ["«vị trí» ABC", `vị trí(?= (?:${LABEL}){3})`],
]);
export const RELATION = say`
  ${RELATIONS}${END}(?! (?:tính|toán|chiếu)|[^.;,?]{0,30} không ?(?:[.,;?]|$))
`;
/** Words that tell which of several places is meant. */
const PLACES = anyOf([
  ["M «nằm» trên AB", "nằm|(?<!phụ )thuộc|ngoài|phía|bên (?:trái|phải)"],
  ["M «khác» A", "khác|không trùng"],
  ["M có «hoành độ» là 3", "(?:hoành|tung|cao) độ"],
  ["A có hoành độ «dương»", "dương|âm|cùng|ngược"],
  ["Điểm «gần» A", "gần|xa|(?:lớn|nhỏ) hơn"],
  ["Đường «ngắn nhất»", "(?:ngắn|nhỏ|bé|lớn|dài|nhanh|ít|cao|thấp|nhiều|duy) nhất"],
]);
export const PLACING = say`
  ${PLACES}${END}(?! (?:
      của
      |bằng
      |nhau
      |bao nhiêu
      |trên (?:một |cùng )*(?:vùng|khu)
      |(?:ở )?(?:đâu|chỗ nào|vị trí nào)
      |(?:trên )?(?:đường|trục|góc)(?: (?:thẳng|tròn|phần tư))? nào
    ))
`;
/** "bằng" and "bằng nhau" compare, but not these: "bằng bao nhiêu", "hai cột bằng nhau nối", "biểu diễn bằng đồ thị", "giữ bằng hai sợi". */
const COMPARES_NOTHING = `
  (?! ?(?:
      [.:;?]
      |$
      |bao nhiêu
      |nhau (?:nối|buộc|căng|treo|giữ|chằng|được)
      |ph(?:ép|ương)
      |(?:một )?(?:đồ thị|đường (?:thẳng|tròn|cong)|parabol|elip|mặt (?:phẳng|cầu)|hàm số|công thức)
      |\\p{Ll}+ (?:sợi|dây|cáp|tuyến|con|cây|chiếc)
    ))`;
const COMPARISONS = anyOf([
  [
    "AB «dài hơn» CD",
    "(?:(?:lớn|nhỏ|bé|dài|ngắn|cao|thấp|xa|gần|nhiều|ít) )?(?<!(?:sớm|muộn|nhanh|chậm) )hơn|kém",
  ],
  ["AB «gấp» đôi CD", `gấp${NO_PAPER}|một nửa|(?:\\d+|hai|ba) lần`],
  ["AB «bằng» CD", `(?<!mặt )bằng${COMPARES_NOTHING}`],
  ["«Tổng» hai cạnh", "tổng(?! quát)|(?<!(?:kí|ký|tín|đèn|biển|báo|bảng) )hiệu"],
  ["«Tích» hai cạnh", "(?<!(?:diện|thể|phân) )tích|tỉ số|bình phương|căn bậc"],
]);
/** Numbers, names and comparisons are no small things either. */
export const WEIGHTY = say`
  (?:
      \d
      |${LABEL}${END}
      |[A-Z]''(?!\p{L})
      |${named("compares", COMPARISONS)}${END}
    )
`;
