/** What would be misread word by word, and as what it is told instead: "con kiến bò đến C" is no cow. */
const PLAIN: readonly (readonly [RegExp, string])[] = [
  [
    /(?<!(?:[Qq]uả|sân|đá) )[Bb]óng(?= (?:tại|ở|được đặt|đến|lăn|dừng|nằm yên|rơi))|(?<=(?:sút|đá|đặt|chuyền|ném) )bóng/gu,
    "quả bóng",
  ],
  [/(?<!\p{L})bắc (?=(?:một |cây |chiếc )*cầu)/gu, "làm "],
  [
    /(?<=(?:kiến|sên|rùa|sâu|nhện|rắn|cua) )bò(?!\p{L})|(?<=(?:rồi|đã|tiếp tục) )bò|bò(?= (?:tiếp|từ|đến|dọc|theo|thẳng) )/gu,
    "đi",
  ],
  [/Trái [Đđ]ất/gu, "quả đất"],
  // "Một người đi bộ từ A đến B": he goes, and isn't only called so.
  [/(?<=người )đi bộ (?=(?:từ|thẳng|dọc|theo|về|đến|tới|\d))/giu, "đi "],
  [/(?:Tại|Từ) (?:đây|đó),? /gu, ""],
  [/(?<= )LED(?!\p{L})/gu, ""],
  [/\(trong đó /gu, "("],
  [
    /(?<!dọc )theo (?=(?:đoạn|cạnh|đường chéo|(?:con )?đường)(?: thẳng)? (?:[A-Z]{2}|[A-Z]?[a-z])(?!\p{L}))/gu,
    "dọc theo ",
  ],
  [/(?<=(?:chân|đầu|đỉnh) )cần (?=[A-Z])/gu, ""],
  // "Bộ đàm trên tàu chỉ liên lạc được trong phạm vi 35 hải lí": nobody draws that around a ship.
  [
    /(?<=(?:trên|của) (?:mỗi |hai |các )?(?:tàu|thuyền|xe|máy bay)(?!\p{L})[^.;]{0,50}) trong (?:phạm vi|vòng|bán kính)(?: bán kính)? \d[\d.,]* ?(?:km|m|hải lí)(?!\p{L})/gu,
    "",
  ],
  [
    /chân (?:của )?(?:(?:các|hai) )?đường cao (?:hạ|kẻ|vẽ) từ ([A-Z] và [A-Z])(?= (?:là|bằng|cách)|[,.])/gu,
    "hình chiếu của $1 trên mặt đất",
  ],
  [/(?<=^|[.;] )(?:(?:[Tt]rong|[Tt]rên) )?(?:[Hh]ình vẽ|[Ss]ơ đồ|[Bb]ản đồ)(?: \p{Ll}+){0,8}, /gu, ""],
  [/(?<=chân thang) ra(?: phía)?(?: xa| ngoài)*(?: (?:chân |bức )*tường)?(?= thêm)/gu, ""],
  // What a lorry measures, nobody draws.
  [/(?<=(?:xe|xe tải|ô tô|xe khách|xe buýt)) (?:rộng|cao) \d[\d,]* ?m(?= (?:đi|chạy|qua|có|muốn|chở))/gu, ""],
  [/(?:ở|nằm) (?:phía )?dưới (?=[A-Z](?!\p{L}))/gu, "ngay dưới "],
  // "(để ủi quần áo)"
  [/ ?\((?![^()]*(?:vuông|song song|thẳng|đều|cân|giữa|trùng|phía))[^()A-Z\d]*\)/gu, ""],
  // "Cây cau trước sân nhà ông Năm mọc thẳng đứng"
  [
    / (?:ở )?(?:trước|sau|trong|cạnh|ngoài) (?:(?:sân|vườn|cổng|ngõ) )+(?:nhà|trường)(?: (?:ông|bà|bác|chú|cô|anh|chị|bạn|em|thầy))?(?: \p{Lu}\p{Ll}+)?(?= (?:mọc|cao|có|bị|dài|được)(?!\p{L})|,)/gu,
    "",
  ],
  [/(?<=(?:đến|tới) )(?:khi|lúc) (?:(?:bàn )?chân|mắt|bạn|người|mình) (?:đứng )?(?:ở|tại) /gu, ""],
  // "mắt ở vị trí M, cách tường MH = 5 m": no wall is called MH.
  [
    /(?<=(?:ở|tại) (?:(?:vị trí|điểm) )?([A-Z])(?!\p{L})[^.;]{0,30}cách (?:\p{Ll}+ ){1,3})(?=\1[A-Z] =)/gu,
    "một khoảng ",
  ],
  [
    /(?:[Đđ]ường|[Pp]hố|[Đđ]ại lộ)(?: \p{Lu}\p{Ll}+){1,3} \((?:đoạn|đường)(?: thẳng)? ([A-Z]{2})\)/gu,
    "đường $1",
  ],
  [
    /(?:[Kk]hi )?(?:[Nn]hìn|[Xx]em) (?:từ )?(?:phía )?(?:bên cạnh|bên hông|ngang|nghiêng|trước)(?!\p{L}),?/gu,
    "",
  ],
  [/(?<=(?:[Bb]àn|[Gg]hế|[Gg]iường) )gấp /gu, ""],
  [/(?:đỉnh|chân) (?:con )?(?:đèo|dốc) (?=[A-Z](?!\p{L}))/gu, "điểm "],
  [/(?<=(?<!\p{L})góc )(?:nhọn|tù) (?=(?:tạo|hợp|giữa))/gu, ""],
  // "Gọi H là hình chiếu của C trên đường thẳng nằm ngang qua A"
  [
    /(?<=hình chiếu (?:vuông góc )?của [A-Z] (?:trên|lên|xuống) )(?:đường (?:thẳng )?|phương )nằm ngang (?:đi )?qua [A-Z](?!\p{L})/gu,
    "mặt đất",
  ],
  [/áp sát (?:vào )?(?=(?:bức )?tường)/gu, "bắt vào "],
  [/(?<=hai bờ(?: \p{Ll}+){0,2}) (?:thẳng )?song song(?: (?:với )?nhau)?(?!\p{L}| [A-Za-z](?!\p{L}))/gu, ""],
  // "khoảng cách từ K đến cạnh dưới CD"
  [/(?<=cạnh )(?:dưới|trên|đáy|dài|ngắn|bên|lớn|nhỏ|còn lại) (?=[A-Z]{2}(?!\p{L}))/gu, ""],
  // "từ D đi vuông góc với bờ, ra xa con sông, …"
  [
    /,? (?:và )?(?:đi )?(?:theo hướng )?(?:ra |về phía )xa (?:(?:bờ|con|dòng|khúc|mép) )*(?:sông|kênh|suối|bờ|nước)(?!\p{L}),?/gu,
    "",
  ],
  // "nằm trong khu đất giới hạn bởi ba con đường và cách đều ba con đường đó"
  [
    / (?:nằm )?(?:ở )?(?:bên )?trong (?:khu đất|khu vực|vùng|vùng đất|tam giác|phần đất) (?:(?:được )?(?:giới hạn|tạo|tạo thành) )?bởi ba (?:con )?đường(?: \p{Ll}+)?(?: và)?(?= cách đều)/gu,
    "",
  ],
  [/(?<=(?:[Kk]hung thành|[Cc]ầu môn)(?: [A-Z]{2})?) (?:của|trên|ở) (?:một )?sân(?: (?:bóng|đá|cỏ))*/gu, ""],
  // "treo ở đầu B bằng dây cáp BD"
  [
    /(?<=treo [^.;]*bằng (?:một )?(?:sợi |đoạn )?(?:dây|cáp|xích)(?: \p{Ll}+)? [A-Z]{2})(?!\p{L})/gu,
    " thẳng đứng",
  ],
  [/(?<=(?:rẽ|quay|quẹo|ngoặt|hướng)(?: [\d,]+ ?°)?) sang (?=(?:bên )?(?:phải|trái)(?!\p{L}))/gu, " "],
  [/(?:đổi|chuyển) hướng (?:một góc )?(?=\d)/gu, "rẽ "],
  [/là (?:ba |bốn )?đỉnh của (?:một )?(?=(?:tam|tứ) giác|hình)/gu, "tạo thành "],
  [/(?<!\p{L})[Cc]ắt (?=(?:một |hai )?(?:miếng|tấm|mảnh|bỏ|ra|đi|thành|theo)(?!\p{L}))/gu, ""],
  [/(?<=đường )cắt (?=[A-Z]{2}(?!\p{L}))/gu, ""],
  [/(?<!\p{L})(?:đang )?bay (?=ở độ cao|ở cùng|cùng độ cao|ngang nhau|lơ lửng)/gu, ""],
  // "bay phía trên đoạn AB": it goes nowhere, unless that is told.
  [
    /(?<!\p{L}|[Mm]áy |[Bb]óng )(?:đang )?bay (?=(?:ngay |ở )?phía trên (?![^.;]*(?<!\p{L})(?:từ|đến|tới|theo)(?!\p{L})))/gu,
    "",
  ],
  // "H là giao điểm của PQ với mặt phẳng nằm ngang qua M", of a tower PQ
  [
    /giao điểm của (?:đường thẳng )?([A-Z])([A-Z])(?<=(?:tháp|cột|cây|tượng|ăng-ten|nhà)(?: \p{Ll}+){0,3} \1\2(?!\p{L}).*) (?:với|và) mặt phẳng (?:nằm )?ngang (?:đi )?qua [A-Z](?!\p{L})/gu,
    "hình chiếu của $2 trên mặt đất",
  ],
  // "Sau đó anh kéo chân thang ra xa thêm 1 m đến D"
  [
    /(?<=^|[.;] )(?:[^.;\d]{0,30} )?(?:[Kk]éo|[Đđ]ẩy|[Dd]ịch|[Dd]ời) ((?:chân|đầu)(?: (?:dưới|trên|của))*(?: cái| chiếc)? thang) /gu,
    "Thang bị trượt, $1 ",
  ],
  // "Bậc trên cùng AB dài 40 cm" of a ladder
  [
    /(?<=(?<!cầu )thang(?!\p{L}).*)(?<!\p{L})(?:[Bb]ậc|[Tt]hanh)(?: thang| gỗ| tre)?(?: (?:ở )?(?:(?:trên|dưới) cùng|(?:chính )?giữa)(?= [A-Z]{2}(?!\p{L})))?/giu,
    "thanh",
  ],
  [
    /chân (?:của )?(?:(?:các|hai|những) )?đường (?:cao|vuông góc) (?:hạ|kẻ|vẽ|dựng) từ ((?:[A-Z](?:, | và )?)+) (?:xuống|đến|tới|lên) /gu,
    "hình chiếu của $1 trên ",
  ],
  [/(?<=(?:hướng|phía|như sau)(?: khác nhau)?): (?=\p{Lu}\p{Ll}+ )/gu, ". "],
  [/(?:chỗ|nơi) (?=(?:xuất phát|ban đầu)(?!\p{L}))/gu, "điểm "],
  // "ở điểm D dưới mặt nước 12 m"
  [/(?:ở |nằm )?(?:bên )?dưới mặt (?:nước|biển|hồ)(?: một khoảng| sâu)? (?=\d)/gu, "ở độ sâu "],
  [/(?:ngay )?(?:bên|ven|cạnh|sát) (?=(?:con )?đường [a-z](?!\p{L}))/gu, "trên "],
  [/bay ngang(?! qua)/gu, "bay nằm ngang"],
  [/(cung tròn|đường tròn)([^.;,]*?) và đi qua (?=hai|các|[A-Z])/gu, "$1$2. $1 đi qua "],
  [/,? biết (?:rằng )?1 \p{L}+ (?:≈|=|bằng|là) (?:khoảng )?[\d,]+ \p{L}+/gu, ""],
  [/(?<=đường tròn) giới hạn (?:vùng|phạm vi)[^,.;]*?(?= (?:cắt|có|là|tại)(?!\p{L}))/gu, ""],
  [/, trong đó /gu, ". "],
  [/(?<!\p{L})cách (?=(?:xác định|chia|vẽ|dựng|làm)(?!\p{L}))/gu, ""],
  [/(?<!(?:bờ|bên|phía)) đối diện(?= (?:với|dưới) (?:một )?góc)/gu, " kia"],
  [
    /([A-Z]) là giao điểm của đường (?:thẳng )?nằm ngang (?:đi )?qua ([A-Z]) (?:với|và) ([A-Z]{2})(?!\p{L})/gu,
    "$1 thuộc đoạn $3. $2$1 nằm ngang",
  ],
  [
    /đầu (?:mút )?(?:của )?bóng (?:của )?(\p{Ll}[^,.;]*?) (?:cũng )?trùng (?:với|vào) (?:điểm )?([A-Z])(?!\p{L})/gu,
    "bóng của $1 có đầu mút là $2",
  ],
  [
    /bóng của ([^,.;]+?) và (?:bóng )?của ([^,.;]+?) (?:trùng nhau|kết thúc|trùng|cùng kết thúc) (?:tại|ở) (?:điểm )?([A-Z])(?!\p{L})/gu,
    "bóng của $1 có đầu mút là $3, bóng của $2 có đầu mút là $3",
  ],
  [/,? ?\(?không (?:nằm )?(?:trên|thuộc) [^.,;()]*\)?/gu, ""],
  [
    /(?<=tứ giác [A-Z]{4}(?!\p{L})[^.;]*)góc ([A-Z]) và (?:góc )?([A-Z]) (?:đều |cùng )?vuông(?!\p{L}| góc)/gu,
    "góc $1 = 90°, góc $2 = 90°",
  ],
  [/(?<!góc [A-Z](?:,| và) )góc ([A-Z]) vuông(?=[.,;])/gu, "góc $1 = 90°"],
  // "hình thang ABCD có đáy lớn CD = 3 m, độ sâu 1 m"
  [/(?<=hình thang(?: \p{Ll}+)? [A-Z]{4}(?!\p{L})[^.;]*(?:độ|chiều) )sâu(?= \d)/gu, "cao"],
  [/(?<=(?:sàn|nền)) (?:của )?tầng (?:một|hai|ba|trệt|dưới|trên)(?!\p{L})/gu, ""],
  // "lối đi AH ngắn nhất từ A đến cạnh BC"
  [
    /([A-Z])([A-Z]) ngắn nhất (?:nối |đi )?từ (?:\p{Ll}+ )?\1 (?:đến|tới|ra|sang) (?:\p{Ll}+ ){0,2}([A-Z]{2})(?!\p{L})/gu,
    "$1$2 vuông góc với $3 tại $2",
  ],
  // "cáp treo nối ga A ở chân núi với ga B trên đỉnh núi dài 1200 m"
  [
    /[Cc]áp treo nối (?:\p{Ll}+ ){0,2}([A-Z])(?: \p{Ll}+){0,4} (?:với|và) (?:\p{Ll}+ ){0,2}([A-Z])(?: \p{Ll}+){0,3}(?= dài)/gu,
    "đường cáp treo $1$2",
  ],
  [/hai (?:mái|sườn|bên)(?: \p{Ll}+)? ([A-Z]{2}) và ([A-Z]{2}) (?:dốc|dài|nghiêng) như nhau/gu, "$1 = $2"],
  // "thanh chống CD thẳng đứng từ điểm C … lên đến vòm"
  [/(?<!\p{L})([A-Z])([A-Z])(?= thẳng đứng từ (?:điểm )?\1(?!\p{L})[^.;]* lên )/gu, "$2$1"],
  // "căng dây từ A đến D và từ C đến B, hai dây gặp nhau"
  [
    /(căng|kéo|chăng|nối) (dây(?: \p{Ll}+)?) (từ [A-Z] (?:đến|tới|sang) [A-Z]) và (?=từ [A-Z] (?:đến|tới|sang) [A-Z])/gu,
    "$1 một sợi $2 $3 và một sợi $2 ",
  ],
  [/(?<=một sợi dây.*) hai dây(?= (?:cắt|gặp|giao) nhau)/gu, " hai sợi dây"],
  // "cột thẳng đứng BC"
  [/(?<=(?:cột|cọc|trụ|tháp|gậy|que|kệ|sào|ống)(?: [\p{Ll}-]+){0,2}) thẳng đứng(?= [A-Z]{2}(?!\p{L}))/gu, ""],
  [/có (?:hai )?góc ([A-Z]) và (?:góc )?([A-Z]) vuông/gu, "vuông tại $1 và $2"],
  [/nằm trong mặt phẳng thẳng đứng (?:chứa|đi qua) (?:đường thẳng |đoạn )?[A-Z]{2}(?: và|,)? ?/gu, ""],
  // "Trên tia đối của tia BA, các bạn lấy điểm C cách B 12 m"
  [
    /[Tt]rên tia đối của (?:tia )?([A-Z])([A-Z]), ((?:[^.;A-Z]|\p{Lu}\p{Ll})*)(?<!\p{L})([A-Z])(?!\p{L})([^.;]*)/gu,
    "$3$4$5. $1 nằm giữa $2 và $4",
  ],
  // "thanh trên AB": not what lies on AB
  [/(?:thanh|xà|gióng|nan)(?: ngang)? trên (?=[A-Z]{2}(?!\p{L}))/gu, "tay vịn "],
  // Both sides of a pool are like those of a river.
  [
    /thành (?:bể|hồ)(?: bơi)?(?= bên (?:này|kia))|(?<=thành (?:bể|hồ)(?: bơi)? bên kia.*)thành (?:bể|hồ)/gu,
    "bờ",
  ],
  [/,? (?:chứ )?không phải (?:tại|ở|đến) /gu, ". "],
  [/(?<=tia (?:sáng|tới).*)(?:(?:mặt|tấm|chiếc) )?gương(?: phẳng)?/gu, "đường thẳng xy"],
  [
    /(?<!\p{L})((?:[A-Z]['′]?\d?){3,6}) (?:là )?(?:một )?((?:tam giác|hình) (?:chữ nhật|bình hành|thang cân|thang vuông|tam giác|\p{Ll}+))(?= (?:có|và|vuông tại|gắn|dựng|đặt|nằm|treo|được|căng|phủ|che|kê|gác|bắc|lợp)(?!\p{L})|[,.;])/gu,
    "$2 $1",
  ],
];

/** "Một người đứng ở A … mép dưới N ngang tầm mắt người đó" */
const LOOKS_FROM = /(?:đứng|ngồi|mắt)(?: \p{Ll}+){0,2} (?:ở|tại) (?:điểm |vị trí )?([A-Z])(?!\p{L})/u;
const AT_EYE_LEVEL =
  /(?:mép dưới |chân |đáy )?([A-Z]) (?:ở |nằm )?ngang (?:với )?tầm mắt(?: (?:của )?(?:người|bạn|anh|chị) \p{L}+)?/u;

/** "đi vào vùng quan sát tại A và ra khỏi vùng đó tại B. Khoảng cách ngắn nhất từ tàu đến ra-đa là OH" */
const PASSES =
  /(?:vào|gặp|cắt)(?!\p{L})[^.;]{0,40} tại (?:điểm )?([A-Z])(?!\p{L})[^.;]{0,15} (?:ra|rời)(?!\p{L})[^.;]{0,30} tại (?:điểm )?([A-Z])(?!\p{L})/u;
const NEAREST = /[Kk]hoảng cách ngắn nhất từ [^.;]{3,60} là ([A-Z])([A-Z])(?= =)/u;
const tellNearest = (text: string): string => {
  const [, one, other] = PASSES.exec(text) ?? [];
  return one
    ? text
        .replace(NEAREST, `$1 là tâm và $1$2 vuông góc với ${one}${other} tại $2. $1$2`)
        .replace(/[A-Z] là tâm và /u, "")
    : text;
};

const ARCH = /nửa (?:hình|đường) tròn[^.;]{0,20} đường kính (?:là )?([A-Z]{2})(?!\p{L})/u;
const SUMMIT = /(?:[Gg]ọi )?([A-Z]) là (?:điểm|vị trí) cao nhất(?: của(?: \p{Ll}+){1,3})?/u;
/** "Gọi K là điểm cao nhất của cửa sổ" over which there is half a circle */
const tellSummit = (text: string): string => {
  const [, line] = ARCH.exec(text) ?? [];
  return line ? text.replace(SUMMIT, `$1 là điểm chính giữa của cung ${line}`) : text;
};

/** "Ba thị xã nằm trên một đường thẳng và B ở giữa", where three have been named */
const AMID = /(?<!\p{L})([A-Z]) (?:nằm )?ở giữa(?=[.,;])/u;
const tellAmid = (text: string): string => {
  const found = AMID.exec(text);
  const named = new Set(text.slice(0, found?.index ?? 0).match(/(?<![\p{L}\d])[A-Z](?!\p{L})/gu));
  const others = [...named].filter((name) => name !== found?.[1]);
  return found && named.size === 3 && others.length === 2
    ? text.replace(AMID, `$1 nằm giữa ${others.join(" và ")}`)
    : text;
};

export function sayPlainly(typed: string): string {
  const text = tellAmid(tellSummit(typed));
  const plain = tellNearest(PLAIN.reduce((told, [pattern, saying]) => told.replace(pattern, saying), text));
  const [, eye] = LOOKS_FROM.exec(plain) ?? [];
  return eye ? plain.replace(AT_EYE_LEVEL, `$1${eye} nằm ngang`) : plain;
}
