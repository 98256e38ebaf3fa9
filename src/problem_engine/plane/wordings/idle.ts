/** Words of a plane statement that tell nothing which a figure shows. */
import { phrase } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";
import { END, LABEL, words } from "../../text/say";

const TELLS_NOTHING = words(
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
          |(?:(?:sử |áp |vận )?dụng|dùng|nhờ) phép (?:quay|vị tự|tịnh tiến|đối xứng(?: trục| tâm)?|dời hình|đồng dạng)(?: tâm ${LABEL})?
            (?:,? (?:góc(?: quay)?|tỉ số) -?[\\d/,]+ ?°?)?
        ),? (?:(?:để|hãy) )?(?=(?:so sánh|tính|chứng minh|hỏi|tìm)${END})`,
    // "Chứng minh BM vuông góc với CN khi và chỉ khi AB² + AC² = 5BC²": neither has to hold.
    "(?<=^|[.;] ?|\\) )chứng minh (?:rằng )?[^.;]{3,90} (?:khi và chỉ khi|nếu và chỉ nếu) [^.;]{3,90}",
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
    ",? (?:với|trong đó) p là nửa chu vi(?: (?:của )?tam giác(?: [A-Z]{3})?)?(?=~(?:[.;,)]|$))",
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
    // "Vẽ các cung tròn tâm A và C bán kính AB nằm trong hình vuông"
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
    // "Tiếp tuyến tại M của cung đó cắt BC": of its circle
    `(?<=tiếp tuyến tại ${LABEL}) của cung(?: tròn)?(?: (?:này|đó|ấy|nói trên))?(?= (?:cắt|gặp)${END})`,
    // "Trên cùng một đường tròn (O) lấy A và B"
    `(?<=trên )cùng (?:một )?(?=(?:nửa )?đường tròn (?:\\(|tâm${END}))`,
    // "đường thẳng Simson của điểm M trên (O)", "hình vuông ADEF nội tiếp tam giác với D thuộc AB"
    `(?<=simson của (?:điểm )?${LABEL}) (?:thuộc|nằm trên|trên) (?:đường tròn )?\\([^()]+\\)`,
    `(?<=hình (?:vuông|chữ nhật|thoi) (?:${LABEL}){4} )nội tiếp (?:trong )?tam giác(?: (?:${LABEL}){3}${END})?(?=,? (?:với|có|sao cho|\\()? ?${LABEL}${END} (?:thuộc|∈|nằm|trên))`,
  ].join("|"),
);

export const IDLE: readonly Repair[] = [repair("Hình bên có AB // DE → AB // DE", phrase`${TELLS_NOTHING}`)];
