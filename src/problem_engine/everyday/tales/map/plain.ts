/** What would be misread word by word, and as what it is told instead: "con kiến bò đến C" is no cow. */
import { EACH_SQUARE } from "../../../front/wordings/usual-lines";
import { onOneLine } from "../../../text/phrase";
import { applyRepairs } from "../../../text/repair";

const PLAIN: readonly (readonly [RegExp, string])[] = [
  [
    /(?<!(?:[Qq]uả|sân|đá) )[Bb]óng(?= (?:tại|ở|được đặt|đến|lăn|dừng|nằm yên|rơi))|(?<=(?:sút|đá|đặt|chuyền|ném|giành|chơi|tâng|bắt|đập|phát|dẫn) )bóng/gu,
    "quả bóng",
  ],
  // "Tú ở P bên bờ sông, Yến ở Q cùng bờ, cách Tú 80 m"
  [/(?<=[A-Z] )(?:ở |nằm )?cùng (?:một )?bờ(?= sông|,)/gu, "trên bờ"],
  [/(?:được |bị )(?:đánh|đẩy|gạt|búng|sút) (?=theo|từ|tới|đến|thẳng|đi)/gu, "lăn "],
  // "Đường X–Y dài 3 km", "khu đất chữ nhật ABCD"
  [/(?<=[Đđ](?:ường|oạn) )([A-Z]) ?[-–] ?([A-Z])(?!\p{L})/gu, "$1$2"],
  [/(?<!hình )chữ nhật (?=[A-Z]{4}(?!\p{L}))/gu, "hình chữ nhật "],
  [
    /mỗi (\p{Ll}+) cách \1 (?:kế tiếp|tiếp theo|liền kề|kế bên|bên cạnh|liền sau) /gu,
    "hai $1 liền nhau cách nhau ",
  ],
  // "ba loa tại A, B, C sao cho khoảng cách giữa hai loa bất kì đều là 15 m"
  [
    /khoảng cách giữa (?:mỗi )?hai \p{Ll}+ (?:bất k[ìỳ]|nào)(?: cũng)?(?: đều)? (?:là|bằng) (?=\d)(?<=([A-Z]), ([A-Z])(?:, | và )([A-Z])(?!\p{L}).*)/gsu,
    "$1$2 = $2$3 = $3$1 = ",
  ],
  // "buộc vào cọc ở góc A bằng sợi dây dài đúng bằng cạnh bãi cỏ"
  [
    /dài (?:đúng )?bằng (?:độ dài )?cạnh(?: (?:của )?\p{Ll}+){0,3}(?=[.,;])(?<=cạnh(?: dài| bằng)? (\d[\d,]* ?m)(?!\p{L}).*)/gsu,
    "dài $1",
  ],
  [
    /(?<=(?:kiến|sên|rùa|sâu|nhện|rắn|cua) )bò(?!\p{L})|(?<=(?:rồi|đã|tiếp tục) )bò|bò(?= (?:tiếp|từ|đến|dọc|theo|thẳng) )/gu,
    "đi",
  ],
  [/Trái [Đđ]ất/gu, "quả đất"],
  // "ở mép ván A"
  [/(?<=(?:ở|tại) )(?:mép|rìa) (?!dưới|trên)(?:\p{Ll}+ ){1,2}(?=[A-Z](?!\p{L}))/gu, "điểm "],
  // "Một người đi bộ từ A đến B": he goes, and isn't only called so.
  [/(?<=người )đi bộ (?=(?:từ|thẳng|dọc|theo|về|đến|tới|\d))/giu, "đi "],
  [/(?:Tại|Từ) (?:đây|đó),? |(?:tại|từ|ở) (?:đây|đó),? (?=người ta |họ |\p{Lu}\p{Ll})/gu, ""],
  [
    /(?<!dọc )theo (?=(?:đoạn|cạnh|đường chéo|(?:con )?đường)(?: thẳng)? (?:[A-Z]{2}|[A-Z]?[a-z])(?!\p{L}))/gu,
    "dọc theo ",
  ],
  // "Bộ đàm trên tàu chỉ liên lạc được trong phạm vi 35 hải lí": nobody draws that around a ship.
  [
    /(?<=(?:trên|của) (?:mỗi |hai |các )?(?:tàu|thuyền|xe|máy bay)(?!\p{L})[^.;]{0,50}) trong (?:phạm vi|vòng|bán kính)(?: bán kính)? \d[\d.,]* ?(?:km|m|hải lí)(?!\p{L})/gu,
    "",
  ],
  [
    /chân (?:của )?(?:(?:các|hai) )?đường cao (?:hạ|kẻ|vẽ) từ ([A-Z] và [A-Z])(?= (?:là|bằng|cách)|[,.])/gu,
    "hình chiếu của $1 trên mặt đất",
  ],
  // "Một xe tải rộng 4 m đi chính giữa; mép trên của thùng xe là đoạn MN"
  [
    /(?<=xe(?: \p{Ll}+)?) rộng (\d[\d,]* ?m)(?!\p{L})(.*?)(?:mép|cạnh|nóc)(?: trên)? (?:của )?(?:thùng )?xe là (?:đoạn )?([A-Z]{2})(?!\p{L})/gsu,
    "$2$3 = $1, $3",
  ],
  // What a lorry measures, nobody draws.
  [/(?<=(?:xe|xe tải|ô tô|xe khách|xe buýt)) (?:rộng|cao) \d[\d,]* ?m(?= (?:đi|chạy|qua|có|muốn|chở))/gu, ""],
  // "(để ủi quần áo)"
  [/ ?\((?![^()]*(?:vuông|song song|thẳng|đều|cân|giữa|trùng|phía))[^()A-Z\d]*\)/gu, ""],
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
  // "rồi từ C chạy thẳng về bến A. Trạm T nằm đúng giữa quãng đường về"
  [
    /(?<=từ ([A-Z]) [^.;A-Z\d]{0,30}về [^.;A-Z\d]{0,15}([A-Z])(?!\p{L}).{0,60}giữa )quãng đường về(?!\p{L})/gsu,
    "quãng đường $1$2",
  ],
  [/(?<=(?:[Bb]àn|[Gg]hế|[Gg]iường|[Tt]hước) )gấp /gu, ""],
  [/áp sát (?:vào )?(?=(?:bức )?tường)/gu, "bắt vào "],
  [/(?<=hai bờ(?: \p{Ll}+){0,2}) (?:thẳng )?song song(?: (?:với )?nhau)?(?!\p{L}| [A-Za-z](?!\p{L}))/gu, ""],
  // "khoảng cách từ K đến cạnh dưới CD"
  [/(?<=cạnh )(?:dưới|trên|đáy|dài|ngắn|bên|lớn|nhỏ|còn lại) (?=[A-Z]{2}(?!\p{L}))/gu, ""],
  // "nằm trong khu đất giới hạn bởi ba con đường và cách đều ba con đường đó"
  [
    / (?:nằm )?(?:ở )?(?:bên )?trong (?:khu đất|khu vực|vùng|vùng đất|tam giác|phần đất) (?:(?:được )?(?:giới hạn|tạo|tạo thành) )?bởi ba (?:con )?đường(?: \p{Ll}+)?(?: và)?(?= cách đều)/gu,
    "",
  ],
  [/(?<=(?:rẽ|quay|quẹo|ngoặt|hướng)(?: [\d,]+ ?°)?) sang (?=(?:bên )?(?:phải|trái)(?!\p{L}))/gu, " "],
  [/(?<!\p{L})[Cc]ắt (?=(?:một |hai )?(?:miếng|tấm|mảnh|bỏ|ra|đi|thành|theo)(?!\p{L}))/gu, ""],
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
  // "thành ba phần có diện tích bằng nhau cho ba người con": who gets them, nobody needs to know.
  [/(?<=nhau) cho (?:hai|ba|bốn|các|mỗi) \p{Ll}+(?: \p{Ll}+)?(?=[.,;])/gu, ""],
  // "Bậc trên cùng AB dài 40 cm" of a ladder
  [
    /(?<!\p{L})(?:[Bb]ậc|[Tt]hanh)(?<=(?<!cầu )thang(?!\p{L}).*)(?: thang| gỗ| tre)?(?: (?:ở )?(?:(?:trên|dưới) cùng|(?:chính )?giữa)(?= [A-Z]{2}(?!\p{L})))?/giu,
    "thanh",
  ],
  [
    /chân (?:của )?(?:(?:các|hai|những) )?đường (?:cao|vuông góc) (?:hạ|kẻ|vẽ|dựng) từ ((?:[A-Z](?:, | và )?)+) (?:xuống|đến|tới|lên) /gu,
    "hình chiếu của $1 trên ",
  ],
  [/(?:chỗ|nơi) (?=(?:xuất phát|ban đầu)(?!\p{L}))/gu, "điểm "],
  // "sao cho tam giác ABC là tam giác đều"
  [/(?<=tam giác (?:[A-Z]['′]?){3} )là (?:một )?tam giác (?=(?:đều|vuông|cân)(?!\p{L}))/gu, ""],
  [/(?<=đoạn )(?:phố|hẻm|ngõ) (?=(?:[A-Z]['′]?){2}(?!\p{L}))/gu, ""],
  // "B cao hơn điểm A theo phương thẳng đứng BH = 100 m"
  [
    /(?<=(?:cao|thấp) hơn (?:\p{Ll}+ ){0,2}[A-Z]) theo phương thẳng đứng(?: một khoảng)? (?=[A-Z]{2} =)/gu,
    " một khoảng ",
  ],
  // "dây diều của chị OA": whose it is, nobody needs to know.
  [
    /(?<=(?<!\p{L})(?:[Dd]ây|[Tt]hang|[Đđ]ường|[Ll]ối|[Ốố]ng)(?: \p{Ll}+){0,2}) của (?:(?:bạn|chị|anh|em|bác|chú|cô|ông|bà|người)(?: \p{Lu}?\p{Ll}+)?|\p{Lu}\p{Ll}+)(?= [A-Z]{2}(?!\p{L}))/gu,
    "",
  ],
  // "kéo dài PO đến M và QO đến N sao cho OM = OP, ON = OQ"
  [
    /,? (?:bằng cách )?kéo dài ([A-Z])([A-Z]) (?:đến|tới) (?:điểm )?([A-Z]) và (?:kéo dài )?([A-Z])([A-Z]) (?:đến|tới) (?:điểm )?([A-Z])(?!\p{L})(?: sao cho)?/gu,
    ". $2 nằm giữa $1 và $3. $5 nằm giữa $4 và $6. ",
  ],
  // "cùng bơi sang bờ đối diện và lên bờ lần lượt tại M, N, P"
  [
    /(?<=bờ (?:bên kia|đối diện|kia)(?:(?!nhưng)[^.;\d]){0,25}),? (?:và |rồi )?(?:lên|cập|ghé|tới) bờ(?= (?:lần lượt )?(?:tại|ở) )/gu,
    "",
  ],
  // "đoạn MN nằm trên đường thẳng vuông góc với tường tại H", where a wall stands on the ground
  [
    / (?:đoạn(?: thẳng)? )?([A-Z])([A-Z]) nằm trên đường thẳng vuông góc với (?:chân )?(?:bức )?tường tại ([A-Z])(?!\p{L})(?:, trong đó)?/gu,
    ". $1, $2 và $3 thẳng hàng.",
  ],
  // "ở điểm D dưới mặt nước 12 m"
  [/(?:ở |nằm )?(?:bên )?dưới mặt (?:nước|biển|hồ)(?: một khoảng| sâu)? (?=\d)/gu, "ở độ sâu "],
  [/(?<=bay |(?:rồi|sau đó|tiếp tục) (?:đi|bò) )ngang(?! qua)(?: sang (?:phải|trái|bên))?/gu, "nằm ngang"],
  [/(cung tròn|đường tròn)([^.;,]*?) và đi qua (?=hai|các|[A-Z])/gu, "$1$2. $1 đi qua "],
  [/(?<=đường tròn) giới hạn (?:vùng|phạm vi)[^,.;]*?(?= (?:cắt|có|là|tại)(?!\p{L}))/gu, ""],
  [/, trong đó |(?<=nhau tại [A-Z]), (?=[A-Z] và [A-Z] (?!lần lượt)\p{Ll})/gu, ". "],
  [/(?<!(?:bờ|bên|phía)) đối diện(?= (?:với|dưới) (?:một )?góc)/gu, " kia"],
  [
    /(?:đầu (?:mút )?(?:của )?)?bóng (?:của )?(\p{Ll}[^,.;]*?) (?:cũng )?trùng (?:với|vào) (?:\p{Ll}+ ){0,2}([A-Z])(?!\p{L})/gu,
    "bóng của $1 có đầu mút là $2",
  ],
  [
    /bóng của ([^,.;]+?) và (?:bóng )?của ([^,.;]+?) (?:trùng nhau|kết thúc|trùng|cùng kết thúc) (?:tại|ở) (?:điểm )?([A-Z])(?!\p{L})/gu,
    "bóng của $1 có đầu mút là $3, bóng của $2 có đầu mút là $3",
  ],
  [/,? ?\(?không (?:nằm )?(?:trên|thuộc) [^.,;()]*\)?/gu, ""],
  [
    /([A-Z]) là giao điểm của đường (?:thẳng )?nằm ngang (?:đi )?qua ([A-Z]) (?:với|và) ([A-Z]{2})(?!\p{L})/gu,
    "$1 thuộc đoạn $3. $2$1 nằm ngang",
  ],
  [/(?<!góc [A-Z](?:,| và) )góc ([A-Z]) vuông(?=[.,;])/gu, "góc $1 = 90°"],
  // "cáp treo nối ga A ở chân núi với ga B trên đỉnh núi dài 1200 m"
  [
    /[Cc]áp treo nối (?:\p{Ll}+ ){0,2}([A-Z])(?: \p{Ll}+){0,4} (?:với|và) (?:\p{Ll}+ ){0,2}([A-Z])(?: \p{Ll}+){0,3}(?= dài)/gu,
    "đường cáp treo $1$2",
  ],
  [/hai (?:mái|sườn|bên)(?: \p{Ll}+)? ([A-Z]{2}) và ([A-Z]{2}) (?:dốc|dài|nghiêng) như nhau/gu, "$1 = $2"],
  // "căng dây từ A đến D và từ C đến B, hai dây gặp nhau"
  [
    /(căng|kéo|chăng|nối) (dây(?: \p{Ll}+)?) (từ [A-Z] (?:đến|tới|sang) [A-Z]) và (?=từ [A-Z] (?:đến|tới|sang) [A-Z])/gu,
    "$1 một sợi $2 $3 và một sợi $2 ",
  ],
  // "Từ M và N, người ta đo được các góc nâng là 60° và 40°"
  [/đo được (?:các|hai) góc nâng (?:lần lượt )?(?=(?:là|bằng) )/gu, "nhìn thấy đỉnh với góc nâng lần lượt "],
  [/(?<=(?:ở|tại) )(giao điểm|trọng tâm|trực tâm) ([A-Z]) (?=của )/gu, "$2, $2 là $1 "],
  // "có trục quay tại trung điểm O cách mặt đất 0,8 m", of a seesaw
  [
    /có trục(?: quay| đỡ| xoay)? (?:là|tại|ở) (?:trung điểm|điểm (?:chính )?giữa) ([A-Z])(?= (?:cách|cao))/gu,
    "có trục đỡ $1 ở chính giữa, $1",
  ],
  // "được đỡ ngay chính giữa, tại O"
  [/(?:ngay |ở )*(?:chính|đúng) giữa,? (?:tại|ở) (?:điểm )?(?=[A-Z](?!\p{L}))/gu, "tại trung điểm "],
  // "Hùng chọn cây P ở sát bờ bên kia, đứng ở Q": he does, not the tree
  [
    /(?<!\p{L})(\p{Lu}\p{Ll}+) ((?:chọn|lấy|ngắm) (?:một )?(?:cây|mốc) [A-Z](?!\p{L})[^,.;]*), (?:rồi )?đứng (?=ở|tại)/gu,
    "$1 $2. $1 đứng ",
  ],
  // "Từ trên nóc tòa nhà BC"
  [/(?<=(?<!\p{L})từ )trên (?=(?:nóc|đỉnh|ngọn|sân thượng|ban công|cửa sổ|tầng)(?!\p{L}))/giu, ""],
  // "M gần tháp hơn": that is who sees its top from nearer by.
  [/, [A-Z] (?:ở )?(?:gần|xa) (?:chân )?\p{Ll}+ hơn(?=[,.] )/gu, ""],
  // "cột thẳng đứng BC"
  [
    /(?<=(?:cột|cọc|trụ|tháp|gậy|que|kệ|sào|ống)(?: [\p{Ll}-]+){0,2}) (?:thẳng|dựng) đứng(?= [A-Z]{2}(?!\p{L}))/gu,
    "",
  ],
  [/nằm trong mặt phẳng thẳng đứng (?:chứa|đi qua) (?:đường thẳng |đoạn )?[A-Z]{2}(?: và|,)? ?/gu, ""],
  // "thanh trên AB": not what lies on AB
  [/(?:thanh|xà|gióng|nan)(?: ngang)? trên (?=[A-Z]{2}(?!\p{L}))/gu, "tay vịn "],
  [/,? (?:chứ )?không phải (?:tại|ở|đến) /gu, ". "],
  [
    new RegExp(
      onOneLine(String.raw`
        (?<!\p{L})((?:[A-Z]['′]?\d?){3,6}) (?:là )?(?:một )?
          ((?:tam giác|hình) (?:chữ nhật|bình hành|thang cân|thang vuông|tam giác|\p{Ll}+))
          (?= (?:có|và|cạnh|vuông tại|gắn|dựng|đặt|nằm|treo|được|căng|phủ|che|kê|gác|bắc|lợp)(?!\p{L})|[,.;])
      `),
      "gu",
    ),
    "$2 $1",
  ],
  // What is seen
  // "mắt ở C, đỉnh góc vuông của ê ke đặt ngay mắt, một cạnh hướng đến ngọn A, cạnh kia hướng đến gốc B"
  [
    new RegExp(
      onOneLine(String.raw`
        (mắt(?: \p{Ll}+){0,3} (?:ở|tại|là) (?:điểm |vị trí )?([A-Z])(?!\p{L})[^.;]{0,60}?),? (?:(?:đặt|đưa) )?
          (?:đỉnh )?góc vuông (?:của )?(?:(?:thước|cái|chiếc) )*ê[- ]?ke[^.;,]*,[^.;A-Z]*([A-Z])(?!\p{L}),[^.;A-Z]*
          ([A-Z])(?!\p{L})(?: của \p{Ll}+)?
      `),
      "gu",
    ),
    "$1. góc $3$2$4 = 90°",
  ],
  // "T là điểm xa nhất của bóng em bé trên mặt đất"
  [
    new RegExp(
      onOneLine(String.raw`
        ([A-Z]) là (?:đỉnh|đầu|mút|điểm (?:xa nhất|xa gốc nhất|cuối cùng|tận cùng|cuối|đầu))(?: mút)? (?:của )?
          (?:cái |chiếc )?bóng (?:của )?(\p{Ll}[^,.;()]*?)(?: trên (?:mặt )?(?:đất|đường|sân))?(?=[,.;])
      `),
      "gu",
    ),
    "bóng của $2 có đầu mút là $1",
  ],
  // "lên bậc thềm N cao 45 cm so với mặt đường"
  [
    /(?:bậc thềm|thềm(?: nhà)?|sảnh|bục|hiên(?: nhà)?) ([A-Z])(?!\p{L}),? cao (\d[\d,]* ?c?m)(?: so với (?:mặt )?\p{Ll}+)?/gu,
    "điểm $1 cách mặt đất $2",
  ],
  [
    / (?:phải |cần )*(?:vượt|leo|trèo)(?: lên)? qua (?:một )?(?:con |cái )?(?:điểm|(?:đỉnh )?(?:đèo|dốc|đồi|núi)(?: đỉnh)?) [A-Z](?!\p{L})/gu,
    "",
  ],
  [/(?:(?:hình|dạng) )+bán nguyệt(?=,? (?:có )?đường kính)/gu, "nửa hình tròn"],
  // "nhìn thấy chân C và đỉnh D của một tháp"
  [
    /((?:chân|gốc|đáy|đỉnh|ngọn|nóc) [A-Z]) và ((?:chân|gốc|đáy|đỉnh|ngọn|nóc) [A-Z]) của một (\p{Ll}+)(?= )/gu,
    "$1 của một $3 và $2 của $3",
  ],
  // Who goes where
  // "M là chỗ Mai đứng"
  [
    /([A-Z]) là (?:chỗ|nơi|vị trí|điểm) ((?:(?:bạn|anh|chị|cô|chú|bác) )?\p{Lu}\p{Ll}+|người \p{Ll}+) đứng(?!\p{L})/gu,
    "$2 đứng ở $1",
  ],
  [/ chạm tay(?: vào (?:bức )?tường)?(?!\p{L})/gu, ""],
  // "giác kế cao 1,5 m tại C rồi tại D"
  [
    /(?:một )?giác kế( cao [\d,]+ ?c?m)?,? (?:lần lượt )?(?:tại|ở) (?:điểm )?([A-Z])(?:,? (?:rồi|sau đó|và)(?: \p{Ll}+){0,2})? (?:tại|ở) (?:điểm )?([A-Z])(?!\p{L})/gu,
    "hai giác kế$1 tại $2 và $3",
  ],
  // "chiếu sáng được trong phạm vi 15 km"
  [
    /(?:trong |với )?(?:phạm vi|tầm)(?: (?:tối đa|xa|chiếu|phủ|sóng))* (?=\d[\d,]* ?(?:km|m|hải lí)(?!\p{L}))/gu,
    "trong vùng hình tròn bán kính ",
  ],
  [
    /(?:,? sao cho ([^.;,]{2,25}))? chia góc ([A-Z]{3}|[A-Z]) thành hai (?:góc|phần) bằng nhau/gu,
    ". $1 là phân giác của góc $2",
  ],
  // "nhận được tín hiệu từ thuyền gặp nạn ở N"
  [/(?:nhận|bắt|thu)(?: được)? (?:\p{Ll}+ )?tín hiệu(?: (?:cấp|cầu) cứu)? (?:từ|của) /gu, "thấy "],
  // "Từ vị trí B xa núi hơn A 500 m"
  [
    /(?<!\p{L})([A-Z]) (?:ở |nằm )?(?:xa|gần) (?:\p{Ll}+ ){0,3}hơn (?:(?:điểm|vị trí) )?([A-Z])(?: một (?:khoảng|đoạn))? (?=\d)/gu,
    "$1 cách $2 ",
  ],
  // "ảnh hưởng đến ngôi nhà khi tàu ở cách nhà không quá 500 m"
  [
    /,? (?:khi|nếu) [^.;,A-Z\d]{3,40} (?:không quá|tối đa|nhỏ hơn|ít hơn|trong (?:vòng|phạm vi)) \d[\d,]* ?k?m(?!\p{L})/gu,
    "",
  ],
  // Balls on tables
  [/(?:đặt |nằm |ở )?(?:sát|ngay) (?=góc [A-Z](?!\p{L}))/gu, "ở "],
  [
    /(?:rơi|lăn|đi|chui)(?: (?:đúng|trúng|thẳng|gọn))* (?:vào|xuống)(?: (?:cái|chiếc|một))* (?:lỗ|túi)(?: \p{Ll}+)?(?: (?:ở|tại|đặt))* (?=góc [A-Z](?!\p{L}))/gu,
    "đến ",
  ],
  // Figures
  // At the corner of a yard they are square.
  [/cắt nhau tại góc (?:sân|vườn|phòng|bàn) (?=[A-Z](?!\p{L}))/gu, "vuông góc với nhau và cắt nhau tại "],
  [/(?<=[Hh]ai (?:thanh|lưỡi|cán|nhánh)) của (?:cái|chiếc|cây) kéo(?: cắt \p{Ll}+)?/gu, ""],
  [/ để (?:làm|tạo|được|có|kiểm tra|dựng)(?: (?:ra|thành|một))* góc vuông/gu, ""],
  // "vẽ các đường trung trực của AB và BC; hai đường này cắt nhau tại O"
  [
    new RegExp(
      onOneLine(String.raw`
        (?:[Vv]ẽ|[Kk]ẻ|[Dd]ựng) (?:các|hai) (?:đường )?(trung trực|phân giác|trung tuyến|cao) (của [^.;,]{2,30})[.;,]
          (?: (?:[Hh]ai|[Cc]húng|[Cc]ác)(?: đường)?(?: thẳng)?(?: này| đó| ấy)?)? cắt nhau tại ([A-Z])(?!\p{L})
      `),
      "gu",
    ),
    "hai đường $1 $2 cắt nhau tại $3",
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

/** "chân đê là CD … tạo với chân đê góc 45°" */
const EDGE_CALLED =
  /(?<!\p{L})((?:chân|mặt|đáy|miệng|thành|mái) (?:đê|đập|mương|kênh|máng|hào|rãnh|cống|bể)) (?:là )?([A-Z]{2})(?!\p{L})/gu;
const tellEdges = (text: string): string =>
  [...text.matchAll(EDGE_CALLED)].reduce((told, [said = "", edge = "", name = ""], _, all) => {
    const isOne = all.every(([, other, own]) => other !== edge || own === name);
    const after = told.indexOf(said) + said.length;
    const again = new RegExp(`(?<!\\p{L})${edge}(?! (?:là|[A-Z])|\\p{L})`, "gu");
    return isOne ? told.slice(0, after) + told.slice(after).replace(again, `${edge} ${name}`) : told;
  }, text);

/** "chạy theo hướng lệch 40° về phía đông so với hướng bắc", "hướng bắc lệch đông 40°": N40°E */
const QUARTER = "(?:(?:chính|hướng|phương|phía|về|sang) )*(bắc|nam|đông|tây)";
const OFF = "(?:lệch|chếch|nghiêng|hợp|tạo)(?: (?:đi|ra|một|góc|về|sang))*";
const SIZE = "(\\d+(?:,\\d+)?) ?°";
const COURSES: readonly (readonly [RegExp, off: number, side: number, from: number])[] = [
  [
    new RegExp(
      `(?:theo |về )?(?:hướng |phương )?${OFF} ${SIZE} ${QUARTER} so với ${QUARTER}(?!\\p{L})`,
      "giu",
    ),
    1,
    2,
    3,
  ],
  [
    new RegExp(
      `(?:theo |về )?(?:hướng |phương )?${OFF}(?: so)? với ${QUARTER} (?:(?:một|góc) )*${SIZE},? ${QUARTER}(?!\\p{L})`,
      "giu",
    ),
    2,
    3,
    1,
  ],
  [new RegExp(`(?:theo |về )?${QUARTER} ${OFF} ${QUARTER} (?:(?:một|góc) )*${SIZE}`, "giu"), 3, 2, 1],
  [new RegExp(`(?:theo |về )?${QUARTER} ${OFF} ${SIZE} ${QUARTER}(?!\\p{L})`, "giu"), 2, 3, 1],
];
const SIGN = new Map([
  ["bắc", "N"],
  ["nam", "S"],
  ["đông", "E"],
  ["tây", "W"],
]);
const tellCourses = (text: string): string =>
  COURSES.reduce(
    (told, [course, off, side, from]) =>
      told.replace(course, (said: string, ...found: string[]) => {
        const size = Number(found[off - 1]!.replace(",", "."));
        const [away, pole] = [side, from].map((at) => SIGN.get(found[at - 1]!.toLowerCase())!);
        const isOfPole = /[NS]/.test(pole!);
        if (isOfPole === /[NS]/.test(away!)) return said;
        const turn = String(isOfPole ? size : 90 - size).replace(".", ",");
        return `theo hướng ${isOfPole ? pole : away}${turn}°${isOfPole ? away : pole}`;
      }),
    text,
  );

export function sayPlainly(typed: string): string {
  const text = tellCourses(tellEdges(tellAmid(tellSummit(applyRepairs(typed, EACH_SQUARE.repairs)))));
  const plain = tellNearest(PLAIN.reduce((told, [pattern, saying]) => told.replace(pattern, saying), text));
  const [, eye] = LOOKS_FROM.exec(plain) ?? [];
  return eye ? plain.replace(AT_EYE_LEVEL, `$1${eye} nằm ngang`) : plain;
}
