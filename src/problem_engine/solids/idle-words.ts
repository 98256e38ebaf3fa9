/** Words in statements about solids that tell neither a size nor a place. */
import { END, LABEL, listOf, words } from "../text/say";

export const SOLID = "(?:(?:khối|hình)(?! (?:nón|trụ))|tứ diện|lăng trụ)[^;,]{0,40}?";
const LETTERED = "[VSR]['\\d₁₂]?";
const SHARED = `(?:${LABEL}){3,6}`;
const ABOVE =
  "(?:(?:lần lượt |theo thứ tự |nằm |ở |ngay |thẳng |phía )*(?:trên|dưới)|(?:lần lượt )?(?:tương )?ứng với)";
/** What tells neither a size nor a place. */
export const IDLE = words(
  [
    // "khúc gỗ hình trụ bị cắt theo một mặt phẳng song song với trục"
    "(?<=(?:hình|khối) trụ[^.;]{0,80}),? (?:thì )?(?:bị|được) (?:cắt|cưa|xẻ|bổ) (?:đôi )?(?:theo|bởi|bằng)(?= (?:một )?mặt phẳng )",
    "(?<=(?:chiều )?cao) (?:của )?đồng hồ(?: cát)?(?= [A-Z])",
    // "Đặt chiếc mũ xuống bàn thì đỉnh cách mặt bàn 21 cm", "Trên lon sữa, AC là một đường sinh"
    "^(?:khi |nếu )?(?:đặt|để|úp|dựng) [^.;,A-Z\\d]{2,30} (?:lên|xuống|trên) (?:(?:mặt )?(?:đáy|bàn|đất|sàn)|mặt phẳng \\(α\\))(?: thì|,)",
    "^trên (?:hình|khối) (?:trụ|nón)(?: (?:này|đó|ấy))?,? ?(?=[A-Z])",
    // "Một khối trụ nằm trong lăng trụ, có một đáy nội tiếp tam giác ABC"
    `
      (?<=(?:hình|khối) (?:trụ|nón)) (?:(?:được )?(?:nằm|đặt|ở) )?(?:bên )?trong (?:hình |khối )?
        (?:lăng trụ|hộp|lập phương|chóp)(?: (?:${LABEL}\\.?){4,12})?,?
        (?= (?:(?:mà|và|sao cho) )?(?:có |với )?(?:(?:một|hai|các) )?(?:mặt )?đáy(?!\\p{L}))`,
    // "Thanh sắt AB dài 2,5 m đặt vừa khít trong bể": its ends tell where it is.
    `(?<=${LABEL}${LABEL} ?(?:=|dài|bằng) ?\\d{1,4}(?:,\\d{1,3})?(?: [cdk]?m)?) nội tiếp (?:trong )?(?:hình|khối) trụ(?!\\p{L})`,
    // "một lỗ hình trụ bán kính 4 cm suốt chiều cao"
    "(?<=(?:lỗ|lõi|khoét|khoan)(?!\\p{L})[^.;]{2,80}),? (?:chạy |dọc |xuyên )*(?:suốt|thông)(?: theo)?" +
      "(?: (?:cả|toàn bộ))? (?:" +
      "chiều (?:cao|dài)(?: (?:của )?(?:khối gỗ|khối|hình trụ|ống|nó))?" +
      "|hai đáy" +
      "|từ đáy này (?:sang|đến) đáy kia" +
      ")",
    // "hình trụ được khoét bỏ hai hình nón"
    "(?<=(?:hình|khối) [^.;]{2,80}) (?:(?:người ta|ta|bị|được|đã|và|sau đó) ){0,3}khoét(?: (?:bỏ|đi|bớt|ra|rỗng|lấy)){0,2}" +
      "(?= (?:một|hai|các|phần|nửa|hình|khối) )",
    "(?<=(?:hình|khối) trụ), (?:một )?mặt phẳng (?:nghiêng|không (?:song song|vuông góc))(?!\\p{L})[^.;\\d]{0,70} elip(?!\\p{L})",
    // "Cắt hình trụ bởi mặt phẳng tạo với đáy góc 30°, thiết diện là một hình elip"
    ",? (?:(?:thì |ta )*(?:thu )?được )?(?:theo )?(?:(?:thiết diện|mặt cắt|giao tuyến) )?(?:(?:thu )?được )?" +
      "(?:là|có dạng|(?<=theo)) (?:một )?" +
      "(?:(?:hình|đường) )?elip(?: \\([A-Z]\\))?(?!\\p{L})",
    "(?<=mặt phẳng),? (?:(?:và|mà) )?(?:" +
      "nghiêng(?: (?:so )?với (?:mặt )?(?:đáy|trục)(?= ?(?:[.,;]|$|ta|thì|được)))?" +
      "|không (?:song song|vuông góc)(?: (?:và|cũng|hay|hoặc)(?: không)? (?:song song|vuông góc))? với (?:mặt )?" +
      "(?:đáy|trục)(?: và không (?:song song|vuông góc) với (?:mặt )?(?:đáy|trục))?" +
      ")",
    ",? (?<!hoảng )cách [^.;,]{1,20} bao (?:nhiêu|xa)[ ?]*$",
    // "Thanh PQ được gắn vào đỉnh của PM và QN"
    `(?<=${LABEL}${LABEL}) (?:được )?(?:gắn|đặt|bắc) (?:vào|lên|trên) (?:hai )?đỉnh của ${LABEL}${LABEL} và ${LABEL}${LABEL}`,
    // "Mặt phẳng chứa hai đường sinh AD và BC cắt hình trụ theo một hình chữ nhật"
    "(?<=đường sinh [^.;]{3,80}),? (?:thì )?cắt (?:hình|khối) trụ (?:đó |này )?theo (?:(?:thiết diện|là|một) ){0,3}hình chữ nhật(?! [A-Z])",
    ` nằm trong hai mặt phẳng song song(?: với nhau)?(?=[.,; ]*(?:\\((?!\\p{L}\\d?'?\\))|$))`,
    // "Bồn hình trụ nằm ngang", "mặt nước thấp hơn trục OO'": a figure may be turned.
    `
      (?<=hình trụ(?: tròn xoay)?),? (?:(?:được|đang) )?(?:(?:đặt|để) )?nằm ngang
      |,? (?:(?:và|biết) )?mặt (?:phẳng|nước|dầu|xăng) (?:nằm )?(?:thấp|cao) hơn (?:trục|tâm)
        (?: (?:của )?(?:bồn|bể|thùng|ống|hình trụ))?(?: ${LABEL}(?:${LABEL})?)?(?=[.,;]|$)`,
    // "hình nón cụt hở hai đầu", "mũ hình nón không đáy"
    "(?<=cầu|trụ|nón|nón cụt|ống|hộp|thùng),? (?:" +
      "(?:hở|rỗng)(?: (?:(?:ở )?(?:cả |một |hai |đầu|đáy|phía |trên)+))?" +
      "|(?:không (?:có )?|chưa (?:có |kể )?)(?:đáy|nắp)(?: (?:trên|dưới))?" +
      ")(?!\\p{L}| (?:trong|trên))",
    // "khối cầu pha lê tâm O", "bên trong có một hình lập phương"
    "(?<=cầu|trụ|nón|phương|chóp|bóng|bể|hộp|thùng|đường tròn) (?:(?:đặc|rỗng|bằng) ){0,2}" +
      "(?:" +
      "đặc" +
      "|rỗng(?! trong)" +
      "|không nắp" +
      "|kính" +
      "|pha lê" +
      "|th[uủ][ỷy] tinh" +
      "|kim loại" +
      "|thạch cao" +
      "|gỗ" +
      "|đá" +
      "|sắt" +
      "|thép" +
      "|nhựa" +
      "|đồng(?! (?:tâm|trục)(?!\\p{L}))" +
      "|nhôm" +
      "|bê tông" +
      "|đất sét" +
      "|sứ" +
      "|tuyết" +
      "|cao su" +
      ")(?!\\p{L})",
    `,? (?:được )?(?:đóng|ghép|gắn|dán|hàn|nối) (?:vào|với) nhau (?:dọc )?theo (?:mép|cạnh) (?:chung )?${LABEL}${LABEL}${END}`,
    // "Quả cầu gỗ bị cắt phẳng một phần để đứng vững. Mặt cắt là …"
    "(?<=cầu [^.;]{0,60}),? (?:được|bị|sau khi(?: đã)?) (?:cắt|gọt|mài|bỏ)(?: (?:bỏ|đi|bớt|phẳng))* (?:một|hai) (?:phần|chỏm|miếng)[^.;,A-Z\\d(]*(?:\\(α\\))?",
    // "nửa hình cầu úp lên trên đáy tâm B (bồn đặt thẳng đứng)"
    "(?<=(?:úp|đặt|gắn|chồng|ghép|xây|chụp) lên) trên(?= (?:mặt |đáy |hình |khối ))",
    " ?\\((?:[\\p{Ll} ]{2,15} )?(?:đặt|đứng|để|dựng) thẳng đứng(?:, (?:mặt )?đáy[^();,=\\d]{0,12} (?:nằm |đặt )?trên (?:(?:mặt )?(?:đất|sàn|bàn)|mặt phẳng \\(α\\)))?\\)",
    // "treo ở S bằng ba sợi dây SA, SB, SC"
    "(?<=(?:treo|giữ|neo|buộc|mắc) [^.;,]{1,40}) bằng(?= (?:(?:hai|ba|bốn|các) )?(?:(?:sợi|đoạn|thanh) )?(?:dây|cáp|xích|thanh)(?: \\p{Ll}+){0,4} [A-Z])",
    `(?:^(?:điểm )?${LABEL}| (?=muốn|phải|cần|định|tìm)) (?:muốn |phải |cần |định |tìm (?:đường|cách) )?
      (?:bò|đi|chạy) (?:trên|theo)(?: các| bề)? mặt (?!phẳng)[^.;,A-Z]{0,30}(?:đến|tới) (?:điểm |đỉnh |góc )?${LABEL}$`,
    `(?<=hộp chữ nhật [A-Z'.\\d]{8,17}),? (?:có |với )?(?:nền|đáy|sàn)(?: nhà)? (?:${LABEL}){4}(?= (?:có )?(?:chiều )?dài )`,
    " bằng(?= (?:hai|ba|bốn|các|những) (?:sợi|đoạn) (?:dây|cáp|xích))",
    "(?<=đường tròn(?: \\p{Ll}+)?),? (?:(?:được )?(?:đặt|nằm|treo) )?(?:nằm )?ngang(?= (?:có |bán |tâm ))",
    "(?<=, )(?:ở )?(?:bên )?trong (?:nó |đó )?(?=(?:có |là |khắc |đặt |chứa )?(?:một )?(?:hình|khối))",
    // "các cạnh OA, OB, OC của tứ diện OABC đôi một vuông góc"
    `
      (?<=${LABEL}${LABEL}${END}) của (?:tứ diện|(?:hình|khối) (?:chóp|lăng trụ|hộp(?: chữ nhật)?))
        (?: [A-Z.'\\d]{3,14}| (?:này|đó|ấy))?
        (?= (?:đôi một|cùng|đều(?! [A-Z])|vuông góc|bằng|tạo|(?:lần lượt )?dài|(?:lần lượt )?(?:tại|ở)) )`,
    // "Mặt phẳng (AMN) chia khối chóp thành hai phần có thể tích V1, V2"
    ` chia ${SOLID} thành (?![^.;]*(?:bằng nhau|t[ỉỷ] (?:số|lệ)|(?:bằng|là) \\d))(?:(?!(?:,| và|, và| rồi|, rồi) (?:(?:cắt|gặp|song|vuông|đi qua) |(?:biết |với )?${LABEL}${LABEL} ?=))[^.;]){3,80}`,
    ` cắt (?![^.;,]* (?:bởi|bằng) )${SOLID} theo (?:một )?(?:thiết diện(?: (?:là [^.;,]{2,30}|gì|nào))?
      |(?:(?:đa|tam|tứ|ngũ|lục) giác|hình (?:thang|bình hành|thoi|vuông|chữ nhật))(?: (?:đều|cân|vuông|vuông cân))?(?= ?(?:[.;,]|$)))`,
    ` (?:có|là) (?:thể tích|diện tích|bán kính) (?:bằng |là )?${LETTERED}(?:, ${LETTERED})*${END}(?! ?=| và \\d?[rR]${END})`,
    // "Đặt V1 = V_S.ABM, V2 = V_S.ABCD"
    "^(?:(?:đặt|gọi|kí hiệu) )?V\\d?'? ?= ?V_[A-Z.'\\d]+(?:(?:,| và) V\\d?'? ?= ?V_[A-Z.'\\d]+)*$",
    `(?:(?:ba|các) )?kích thước (?:(?:là|lần lượt là) )?(?=${LABEL}${LABEL} ?=)`,
    `${LABEL} và ${LABEL} là hai đỉnh đối diện`,
    "(?:đặt )?(?:[a-z] ?= ?vectơ [A-Z]'?[A-Z]'?|vectơ [A-Z]'?[A-Z]'? ?= ?(?:vectơ )?[a-z])(?! ?[-+−\\p{L}])",
    // "bốn tia Ax, By, Cz, Dt song song, cùng chiều và không nằm trong (ABCD)"
    `^đáy (?:kia|còn lại|trên|dưới) (?:là )?(?:[A-Z]'){3,6}$`,
    ",? (?:và )?cùng phía(?! (?:(?:đối )?với|của))(?<!cầu(?!\\p{L})[^.;]{0,160})(?: với nhau)?(?: và(?= cùng ))?(?=[.;, ]|$)(?! với [A-Zt])",
    `(?<=[a-z](?: song song)?(?: với nhau)?,?) (?:và )?không nằm trong (?:mặt phẳng )?\\([A-Z]+\\)`,
    "(?<=song song(?: với nhau)?|[A-Z][x-z] (?:cùng )?vuông góc với [^.;,]{4,20}),? (?:và )?(?:nằm )?cùng phía (?:đối )?với (?:mặt phẳng )?\\([A-Z]+\\)",
    ",? (?:và )?không song song với (?:các )?cạnh[^.;,]{0,30}",
    "(?<=đường thẳng )chéo nhau (?=[A-Z])",
    // "cát tuyến ABC (AB < AC) tới đường tròn"
    `(?<=[<>] ?${LABEL}${LABEL}\\)) (?:tới|đến|với|của) (?:đường tròn|\\([A-Z]\\))(?=[.,;]|$)`,
    "(?<=tròn [^.;]{3,20}) có bán kính khác nhau",
    // "H là điểm nằm trong đường tròn (khác O)", "trên cạnh AB (khác A và B)", "dây CD khác đi qua M"
    `
      ,? (?:và )?không trùng (?:với )?(?:hai |các )?(?:đầu mút|đầu|đỉnh)${END}(?! [A-Z])
      | \\(khác (?:${LABEL}(?:,| và) )?${LABEL}\\)
      |(?<=dây ${LABEL}${LABEL}) khác(?= (?:cũng )?(?:đi )?qua )`,
    "(?:các )?đường thẳng chứa (?:các )?(?=cạnh)",
    // "Cạnh đáy của lều là 2 m"
    "(?<=cạnh (?:đáy|bên)) của (?!(?:tam|tứ|hình|khối|đáy|mặt|nó)(?!\\p{L}))\\p{Ll}+(?: \\p{Ll}+){0,3}?(?= (?:(?:đều|cùng) )?(?:là|bằng|dài)(?!\\p{L}))",
    `
      (?<=mặt(?: (?:${LABEL}){3,4})?|đường chéo|(?<!bằng )cạnh(?: bên)?) của (?:
          (?:một )?hình (?:lập phương|hộp(?: chữ nhật)?|chóp|lăng trụ|(?<!bên của hình )thang)
          |khối (?:gỗ|đá|chóp|lăng trụ|hộp|lập phương)
          |(?:chiếc |cái )?hộp
          |(?<!hai đường chéo của )nó
        )(?: (?:này|đó|ấy)(?!\\p{L}))?(?! [A-Z])`,
    // "hình chóp S.ABCD, đỉnh S, đáy ABCD trên mặt đất": the apex isn't there
    `(?<=[A-Z]['\\d]?\\.(?:${LABEL}){3,6}),? (?:có |với )?đỉnh ${LABEL}(?=(?:,| và)(?: có| mặt)* đáy${END})`,
    "(?:(?:bề|chiều) )?(?:ngang|rộng|dài|dày|sâu) (?=[A-Z]'?[A-Z]'? ?=)",
    "(?:ở )?(?:đầu|phía) (?:nông|sâu|cạn|thấp|cao|này|kia|còn lại)(?: (?:hơn|nhất))? là (?=[A-Z]'?[A-Z]'? ?=)",
    ",? (?:có )?miệng (?:rộng|to|lớn) hơn đáy",
    // "khối chóp S.EFGH đặt khít lên mặt EFGH", "Trên mặt EFGH đặt khối chóp S.EFGH"
    `
      (?<=[A-Z]['\\d]?\\.(?:${LABEL}){3,6}(?: là hình chóp[^.;,A-Z]{1,20})?)
        (?: (?:được )?(?:đặt|gắn|úp|xây|chồng|dán|ghép|nằm|dựng)| (?:khít|chồng|vừa|sát|chặt|kín|khớp)){1,3} (?:lên|trên|vào|với) (?:(?:mặt|đáy|nóc|phẳng|trên) ){1,3}\\
        (?(?:${LABEL}){3,6}\\)?`,
    `
      ^(?:ở )?(?:phía )?trên (?:mặt|đáy|nóc) \\(?(${SHARED})\\)?(?: của (?:hình|khối)[^;,]{5,40}?)?,?
        (?= (?:người ta |ta |có )?(?:đặt|vẽ|gắn|ghép|xây|dựng|chồng|úp) [^.;,A-Z]{3,40}[A-Z]['\\d]?\\.\\1)`,
    "^(?:" +
      "phần (?:còn lại|(?:khối |hình )?(?:nằm )?(?:ở )?giữa)" +
      "|(?:phần )?(?:khối|hình) (?:nón|trụ) (?:nằm )?(?:ở )?giữa" +
      ") [^.;]{0,50}là (?:một )?(?:hình|khối) (?:nón|trụ|chóp)(?: cụt)?$",
    "^(?:số liệu|kích thước)[^.;:]{0,30}:~",
    // "Giữa hình nón đỉnh S có SO", "Cắt hình nón theo đường sinh SA rồi trải phẳng thì được một hình quạt tròn", "dây căng theo đường kính AB"
    "^(?:ở )?(?:chính )?giữa (?=(?:hình|khối) (?:nón|trụ)[^.;]{0,30} (?:có|đặt|dựng|cắm) )" +
      "|^(?:(?:người )?ta )?(?:cắt|bổ|xẻ) (?=(?:một )?(?:hình|khối|mặt|quả) cầu[^.;,]{0,30}$)",
    "^(?:nếu |khi |ta )*(?:cắt|rạch|xẻ) [^.;\\d]{3,60} (?:trải|khai triển)[^.;\\d]{0,50} hình (?:quạt(?: tròn)?|chữ nhật)$",
    "^(?:khi |nếu )(?:cầm|đặt|để|dựng|giữ)[^.;,A-Z\\d]{2,25} (?:thẳng )?đứng," +
      "|^từ [A-Z] nhìn[^.;,A-Z]{0,20}," +
      "|tia (?:nhìn|ngắm|tín hiệu) (?=[A-Z]{2} )" +
      "|^(?:đỉnh|nóc|chóp) [^.;,A-Z\\d]{2,20} cách [^.;,A-Z\\d]{2,20} (?=[A-Z]'?[A-Z]'? ?=)",
    "(?:một )?(?:hình|khối) nón cụt (?:được )?(?:làm|cắt|tạo|cưa)(?: (?:ra|thành))? từ (?=(?:một )?(?:hình|khối) nón)",
    `(?<=^|, |và )trên (?=(?:mặt|đáy|đường tròn)(?:(?!thứ)[^.;,A-Z]){3,50} (?:có|theo) (?:một )?đường kính ${LABEL}${LABEL})`,
    `
      (?:(?:một |sợi )*(?:dây|thanh|thước|que|vạch|nẹp|nan|dải)(?: \\p{Ll}+)? )?(?:(?:được|(?:người )?ta) )?
        (?:căng|đặt|dán|vẽ|buộc|gắn|nội tiếp)(?: (?!theo )\\p{Ll}+){0,5} (?:dọc )?theo (?=(?:đoạn(?: thẳng)?|đường (?:kính|chéo|sinh|cao)|cạnh|trục) ${LABEL}${LABEL})`,
    // "A, B tạo thành góc AOB = 120°", "đáy dưới cũng có tâm O"
    `(?<=[A-Z]['\\d]?) tạo thành(?= góc (?:${LABEL}){3} ?=)|(?<= )cũng (?=(?:có )?(?:tâm|bán kính))|(?<= )cùng (?=có (?:độ dài )?cạnh)`,
    // "Cạnh này dài 5 cm, cạnh kề với nó là NP dài 3 cm", "treo nằm ngang bằng ba sợi dây", "Trên quả địa cầu, N là cực Bắc"
    `(?<=cạnh) kề(?: (?:với )?(?:nó|cạnh (?:này|đó|ấy|${LABEL}${LABEL})))?(?: là)?(?= ${LABEL}${LABEL})`,
    "(?<=treo|đặt|giữ|kê) (?:nằm )?ngang(?=,| (?:bằng|bởi|nhờ|trên|trong) )",
    "^trên (?:bề mặt )?(?=(?:một )?(?:quả )?địa cầu)",
    "(?<=(?:ống hút|que|đũa|thìa|thước|bút|gậy|thanh)(?: \\p{Ll}+){0,2}) (?:được )?(?:đặt|để|gác|dựng|cắm|dựa|tựa) (?:(?:nghiêng|chéo|xiên) )?" +
      "(?:ở )?(?:bên )?trong (?:hình trụ|cốc|ly|lon|bình|hộp|lọ|ống)(?= sao cho|~[,:]| (?:chạm|tựa|tì|có một đầu))",
    // "Đặt một chiếc thước trong hộp theo đoạn thẳng AC"
    `^[^.;,A-Z\\d]{0,40}(?<!\\p{L})(?:đặt|để|gác|dựng|cắm|nằm|căng|chéo|kéo|đi|bò|bay)(?!\\p{L})[^.;,A-Z\\d]{0,40} theo (?=(?:đoạn(?: thẳng)?|đường (?:chéo|kính|sinh)|cạnh) ${LABEL}${LABEL})`,
    // "hai lỗ E và F nhỏ để luồn dây"
    `(?<=${LABEL}(?:,| và) ${LABEL}) (?:nhỏ )?để [^.;,A-Z\\d]{3,25}?(?= (?:ở|tại|nằm) )`,
    // "Trong bình hình trụ, nước sâu 12 cm"
    "^trong (?:(?:một|chiếc|cái) )*(?:bình|cốc|ly|bể|thùng|lọ|ống|xô|bồn|phễu) (?=hình (?:trụ|nón))",
    // "Bát đặt trên bàn", "dầu chưa đầy một nửa bồn"
    "^(?:(?:chiếc|cái) )?(?:cốc|bát|ly|li|chén|bình|phễu|xô|thùng|hộp|bể|bồn|chậu|lọ|lon)(?: (?:này|đó))? (?:được )?" +
      "(?:đặt|để|đứng|kê)(?: (?:thẳng|đứng|yên|cố định))* trên (?:(?:mặt )?(?:bàn|đất|sàn)|mặt phẳng \\(α\\)),?",
    ",? (?:và |biết )?(?:mực |lượng )?(?:nước|dầu|xăng|sữa) (?:trong \\p{Ll}+ )?" +
      "(?:(?:chưa|không|ít|nhiều|hơn|quá|đầy|đến|tới|được) ?){1,4} (?:một )?nửa (?:hình trụ|bồn|thùng|bể)",
    "(?<=đáy [^.;]{3,60}) và có đường tròn(?= nằm trên mặt (?:xung quanh|nón))",
    // "Vẽ đường sinh EF xuống đáy (M)"
    `(?<=đường sinh ${LABEL}${LABEL}) xuống (?:mặt )?đáy(?: \\(${LABEL}\\))?`,
    `,? (?:và )?(?:mặt|mực) nước (?:nằm |ở )*(?:phía |bên )*(?:trên|dưới) trục(?: ${LABEL}${LABEL}${END})?`,
    "(?<=nón|trụ|cụt|ngược) (?:(?:được )?(?:đặt|úp|để|đứng) )?(?:nằm )?trên (?:(?:mặt )?(?:bàn|đất|sàn)|mặt phẳng \\(α\\))(?=[:,.;]|$)",
    // "Cho hình nón úp trên mặt đáy": on its own one
    "(?<=^cho (?:một )?(?:hình|khối) (?:nón|trụ)(?: cụt)?(?: đỉnh [A-Z])?) (?:(?:được|nằm) )?(?:đặt|úp|để|đứng)" +
      "(?: (?:úp|đứng))? (?:trên|lên|xuống) mặt đáy(?=[:,.;]|$)",
    "^(?:coi|xem) [^.;,\\d]{3,20} (?:là|như)(?: một)? (?=(?:hình|khối|mặt) )",
    `(?<=^|[Cc]ho )(?:[Hh]ai )?(?:[Đđ]ầu(?: mút)?|[Mm]út) (?=${LABEL}(?:,| và) ${LABEL}${END} )`,
    "(?<= [A-Z]'?) của (?:một |cùng một )?đoạn thẳng(?= (?:nằm|thuộc|lần lượt|ở) )",
    "(?:thành|vách) (?! (?:hai|ba|bốn|các|\\d))[^.;,()A-Z]{3,20} (?=\\()|(?<=\\(đường sinh)\\)|\\((?=đường sinh\\))",
    ", khi [^.;,A-Z\\d]{3,40},(?= là )",
    // "E là điểm cao nhất của phần kem khi cây kem dựng thẳng đứng"
    ",? (?:khi|lúc) (?:[^.;,A-Z\\d]{2,25} )?(?:được )?(?:cầm|đặt|để|dựng|giữ|đứng)(?: (?:cho|nó|thẳng|đứng|yên|ngay ngắn))+(?=~(?:[.,;]|$))",
    // "hình nón đỉnh S đặt thẳng đứng, đỉnh ở phía dưới"
    `
      (?<=(?:nón|trụ|cụt|ngược|đỉnh ${LABEL})),? (?:được )?(?:
          (?:đặt|để|dựng|đứng|giữ|cầm) thẳng(?: đứng)?
          |(?=(?:có |với )?đỉnh (?:ở|nằm|quay|hướng))
        )
        (?:,? (?:và |có |với )?(?:đỉnh|miệng|đáy)(?: ${LABEL})? (?:(?:ở|nằm|quay|hướng|úp|phía|bên|về) ){1,4}(?:dưới|trên|xuống|lên)(?: (?:dưới|trên|cùng))?)?
        (?=[.,;]|$)`,
    ` ?\\(${LABEL} ${ABOVE} ${LABEL}(?:(?:,| và) ${LABEL} ${ABOVE} ${LABEL}){1,5}\\)`,
    ` ?\\((?:các đỉnh )?${listOf(LABEL, 3)} ${ABOVE} ${listOf(LABEL, 3)}\\)`,
    " ?\\((?:mặt )?(?:phẳng (?:chứa )?)?đáy (?:chứa|tâm) [A-Z]'?(?:(?:,| và) [A-Z]){0,3}\\)",
    " ?\\((?:đo(?!\\p{L}) [^()]{3,25}|(?:đáy|ngoại tiếp (?:tam giác|hình vuông)) [A-Z'\\d]{3,8})\\)",
    "(?<=nội tiếp hình trụ),? sao cho [^.;,A-Z]{3,20} đỉnh (?:đều |cùng )?(?:nằm )?trên hai (?:đường tròn )?đáy" +
      "(?: của hình trụ)?" +
      "|(?<=nội tiếp hình trụ)(?: \\((?:hai )?đáy (?:[^()]|\\([A-Z]'?\\))*\\)|~?[:,] (?:hai|các) (?:mặt )?đáy [^.;,A-Z]{3,40} nội tiếp (?:hai|các) (?:đường tròn )?đáy(?! [A-Z(]))" +
      "|(?<=nội tiếp hình nón), (?:có )?một mặt nằm trên (?:mặt )?đáy(?: (?:của )?hình nón)?(?=,)",
    // "Đo dọc theo mặt nón từ đỉnh đến vành thì được SA = 25 cm"
    "^đo [^.;,A-Z\\d]{3,60} (?:thì )?(?:ta )?được (?=[A-Z]['\\d]?[A-Z]['\\d]? = )",
    " ?\\((?:tức(?: là)? |(?:cũng |chính )?là )?(?:giao điểm|chỗ (?:gặp|cắt)) (?:của )?(?:các|hai|bốn) đường chéo[^()]*\\)",
    "(?<=của )một (?=tam giác (?:\\p{Ll}+ ){0,3}(?:[A-Z]'?){3}(?!\\p{L}))" +
      "|trong không gian(?!\\p{L}),?" +
      "|(?<=vẽ )ra (?:phía )?ngoài (?:mặt phẳng )?\\([A-Z]{3,4}\\) (?=hai|các|đoạn|tia)" +
      "|(?<=góc )(?:nhọn|tù) (?=[A-Z]'?(?!\\p{L}))" +
      "|,? không cân(?!\\p{L}),?" +
      "|bề mặt (?=(?:hình|khối|quả) cầu)" +
      "|chiều cao của (?:cả )?(?:(?:chiếc|cái) )?đồng hồ(?: cát)? là (?=[A-Z]'?[A-Z]'? ?=)" +
      "|,? để (?:làm bài|giải|tiện|dễ)(?: (?:bài|toán|hơn|cho|việc|chứng|minh|tính|này)){0,3}(?=[.,;]|$)",
    // "Đoạn đê dài AA' = 20 m", "Đỉnh S của tháp cách mặt đáy"
    `^(?:hình|khối)(?: (?:lăng trụ|hộp(?: chữ nhật)?|chóp|lập phương))?(?: có)? (?=${LABEL}${LABEL} ?=)`,
    `^(?:đỉnh |điểm )?${LABEL}(?: của [^.;,A-Z\\d]{2,20})? cách(?! đều)[^.;,\\d]{2,30}$`,
    "^[^.;,A-Z]{0,30}(?:đổ|rót|bơm) (?:đầy )?nước vào (?:hình|khối) [^.;,A-Z\\d]{2,15}(?=,|$)",
    `(?<=${LABEL}${LABEL}) của (?:(?:hình|khối) (?:lăng trụ|hộp|chóp|lập phương)(?=[,;]|$)
      |(?:thiết diện|mặt cắt|tam giác|hình \\p{Ll}+)(?: qua trục)? (?:này|đó|ấy)(?= \\(|[,;]|$))`,
    `^(?:trong đó )?${LABEL} là (?:đỉnh|ngọn) (?:của )?(?:(?:(?:hình|khối) )?(?:chóp|tứ diện)(?: [A-Z.'\\d]{4,10})?|${LABEL}${LABEL})$`,
    `
      (?<=(?:${LABEL}){3,4}),? (?:có )?(?:ba|bốn|các) (?:đỉnh|góc) (?:lần lượt )?(?:được )?
        (?:buộc|gắn|cố định|treo|neo|móc) (?:vào|lên|trên|ở|tại) ${listOf(`${LABEL}${LABEL}${END}`, 3)}`,
    "theo cùng (?:một )?(?:cách|tỉ số|tỉ lệ)~:?",
    `
      (?<=mặt (?:bên|phẳng) \\(?(?:${LABEL}){3}\\)?(?: và(?: mặt phẳng)? \\(?(?:${LABEL}){3}\\)?(?: cùng)?)?) nằm trong (?:(?:một|các|hai) )?mặt phẳng
        (?= (?:cùng )?vuông góc với)`,
    `^cắt bỏ [^.;,A-Z]{3,25} (?:${LABEL}\\.?){4}(?: khỏi [^.;,]{5,40})?$`,
    "^\\p{L}[^.;,A-Z]{2,40} là (?=(?:một )?(?:(?:hình|khối) )?(?:chóp|lăng trụ|hộp|lập phương)[^.;,A-Z]{0,25} [A-Z]['.A-Z]{3})",
    // "Trong cốc có một viên bi chạm đáy cốc"
    "^(?:bên )?trong (?:(?:cái|chiếc|lòng) )?(?:(?:hình|khối) (?:nón|trụ)|\\p{Ll}{2,5}) (?:(?:này|đó|ấy) )?" +
      "(?:có|đặt|chứa|thả|để|bỏ) (?=(?:một )?(?:(?:hình|khối|quả) cầu|viên bi|quả bóng)(?!\\p{L}))",
    `
      ^trong (?:
          (?:một )?(?=tứ diện|(?:hình|khối) (?:chóp|lăng trụ|hộp|lập phương)|lăng trụ)
          |(?:mặt )?(?:phẳng )?(?:đáy|\\((?:${LABEL}){3,6}\\)),? (?=(?:(?:hai|các) )?(?:(?:cạnh|đường thẳng) )?${LABEL}${LABEL} (?:và|cắt|không)${END})
        )`,
    `(?<=(?:${LABEL}){3}) bị (?:nghiêng|xiên)~:?`,
    `(?<=cạnh ${LABEL}${LABEL}) (?:thuộc|của|ở) (?:mặt )?đáy (?:trên|dưới)(?! [A-Z])`,
    `(?:được )?vẽ trên cạnh ${LABEL}${LABEL} của (?=hình)`,
    `^(?:một )?[^.;,A-Z]{3,40} (?:dài|ngắn) nhất [^.;,A-Z]{0,40}là (?=${LABEL}${LABEL}$)`,
    `(?<=${LABEL}${LABEL}),? (?:có )?(?:cùng )?chung (?:điểm )?(?:đầu|gốc|đỉnh) ${LABEL}(?: và)?(?= (?:đôi|vuông|cùng|đều|bằng))`,
    `(?<=^|biết )(?:${LABEL}${LABEL}|đó) là (?:một |hai )?(?:đường chéo|cạnh(?: bên)?)(?: (?:dài|ngắn) nhất)? của (?:một )?(?:hình|tứ|lăng|khối|mặt)[^;,]{3,40}$`,
    "(?<=hình (?:thang|vuông|thoi|chữ nhật|bình hành)) như (?:vậy|thế|trên)$",
    "(?:ở )?bên trong (?:mô hình|lều|phòng|hộp|nhà)$",
    "(?:dọc )?theo (?:mái|mặt|hình \\p{Ll}+|cạnh)(?: (?:lều|tháp|bên|(?:hình )?nón))?(?= (?:xuống|lên|đến|tới) )",
    // "Cửa lều là phần vải giữa hai đường sinh SA và SB"
    "^\\p{L}[^.;,A-Z\\d]{2,40} giữa (?=hai đường sinh [A-Z])",
    ",? (?:ta )?(?:thu )?được (?:một )?(?:hình|khối) (?:chóp|lăng trụ|hộp|bình hành|bát diện đều)(?: [A-Z.']+)?$",
    ` ?\\((?:với )?(?:(?:mặt )?đáy (?:${LABEL}){3,4}, )?(?:các )?(?:cạnh bên )?${LABEL}${LABEL}(?:(?:,| và) ${LABEL}${LABEL}){2,5}(?: là (?:các|ba|bốn) cạnh (?:bên|đứng))?\\)`,
    // "biết 1 cm³ phấn nặng 1,2 g", "mỗi mét khối gạo nặng 800 kg"
    ",? (?:và )?(?:biết )?(?:rằng )?(?:mỗi|1|một|cứ) (?:mét|m|cm|dm|lít|kg|viên|quả|chiếc)[^.;,]{0,30} (?:nặng|giá|cần|hết|tốn|có giá|sơn được|phủ được)" +
      "(?: (?:là|khoảng|hết))? [\\d.,]+ [^.;,]{1,14}",
    // "Quay tam giác ABC quanh AB, cạnh BC tạo nên mặt xung quanh của hình nón", "hai hình nón chung đáy, nằm khác phía đối với đáy"
    `
      (?<=quanh (?:cạnh |trục )?${LABEL}${LABEL}),? (?:thì )?(?:cạnh |đoạn )?${LABEL}${LABEL} (?:sẽ )?
        (?:tạo|sinh|quét|vạch) (?:nên|ra|thành) (?:một )?mặt xung quanh(?: của (?:một )?(?:hình|khối) (?:nón|trụ))?`,
    "(?:^|(?<=chung (?:mặt )?đáy [^.;,]{0,12}),? (?:và )?)nằm khác phía đối với (?:mặt )?đáy(?: (?:chung|này|đó|ấy))?(?=[.,;]|$)",
    // "Tâm của ba quả bóng kể từ dưới lên là A, B, C"
    "(?<=bóng|cầu|bi),? (?:(?:theo thứ tự|kể|tính) )*từ (?:dưới lên(?: trên)?|đáy (?:dưới|tâm [A-Z](?!['\\d]))),?(?= (?:lần lượt )?là )",
    // "Thể tích phần chứa đáy bằng kπ", "Ba quả bóng bàn xếp thẳng hàng", "đường tròn chung ấy"
    "^(?:thể tích|diện tích) [^.;]{3,80} (?:bằng|là|dạng) (?:[a-z]π|π[a-z])(?: [cd]?m[²³])?$",
    "(?<=(?:bóng|cầu|bi)(?!\\p{L})[^.;]{0,60}),? (?:được )?(?:" +
      "(?:xếp|đặt|nằm) (?:thẳng |thành )?hàng" +
      "|(?:nằm|đặt|lăn) (?:sát |vào |ở )*góc (?:tường|phòng|nhà)" +
      ")(?= ?[,.;:]|$)",
    "(?<=(?:tâm|tròn) (?:của )?đáy) chung(?: (?:này|đó|ấy)(?!\\p{L}))?" +
      "|(?<=đường tròn) (?:chung|giao tuyến)(?= (?:này|đó|ấy)(?!\\p{L}))" +
      "|(?<=nằm|đặt|đứng) yên(?= trên )" +
      "|mặt phẳng chứa (?=thiết diện(?!\\p{L}))",
    // "khối trụ có tâm đáy là O và khối nón"
    `(?<=(?:hình|khối) (?:trụ|nón)) có(?= tâm đáy là ${LABEL}${END})|(?<=(?:trụ|nón) có tâm đáy) là(?= ${LABEL}${END})`,
    // "hai quả cầu nằm sát nhau", "cách O đúng 13 cm"
    "(?<!góc ?),? (?:(?:đứng|nằm|đặt|xếp) )?(?:sát|kề|cạnh) nhau|(?:vừa )?đúng (?=\\d)",
    // "Vẽ AC vuông góc với đáy, C là chân đường vuông góc"
    `^${LABEL} là chân (?:của )?đường vuông góc(?: (?:này|đó|ấy))?$`,
    "^độ dài (?:các|ba|bốn|sáu) cạnh(?: của [^;:,]{3,30})? (?:như sau|lần lượt là|là)~:?",
    // "hai quả cầu tiếp xúc với nhau và với hai đáy của hình trụ": each touches one of them. "đỉnh S quay xuống dưới"
    "(?<=hai (?:quả|mặt|hình|viên) (?:cầu|bi)(?!\\p{L})[^.;]{3,160}(?:với|xúc) nhau[^.;]{0,60}),?~(?:và )?(?:với )?(?:cả )?hai (?:mặt )?đáy(?: (?:của )?hình trụ)?",
    ",? ?\\(?(?:có )?(?:(?:đỉnh )?(?:quay|hướng|chúc|úp|lộn)|đỉnh (?:ở|nằm)) (?:xuống )?(?:phía |bên )?dưới\\)?(?=[.,;]|$| và)",
    // "Đường chéo BC' của mặt bên (BB'C'C) tạo với", "E là đỉnh thứ tư của hình bình hành ABCE", "đáy lớn ABCD, đường chéo lớn AD'"
    `
      (?<=(?:đường chéo|cạnh) ${LABEL}${LABEL}${END} )của (?:mặt(?: bên| đáy)?|hình (?:vuông|chữ nhật|bình hành|thoi)) \\
        (?(?:${LABEL}){4}(?:\\)|${END}) (?=(?:tạo|hợp|vuông góc|song song|cắt)${END})`,
    `${LABEL} là đỉnh (?:thứ tư|còn lại) của (?=hình)`,
    `(?<=đáy|mặt) (?:lớn|nhỏ|trên|dưới|kia|đối diện)(?= (?:là )?(?:${LABEL}){3,6}${END})|(?<=đường chéo) lớn(?= [A-Z])`,
  ].join("|"),
);
