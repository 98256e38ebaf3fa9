/** What is said of solids alone, in the words of points, lines and planes. */
import { capitalized } from "../text/first-letter";
import { LENGTH, parseLength } from "../text/lengths";
import { about, all, first, gap, named, phrase, rewrite } from "../text/phrase";
import { applyRepairs, type Repair, repair } from "../text/repair";
import { END, LABEL, listOf, namesIn, run, said, say, words } from "../text/say";
import { ROUND_RULE } from "./asked-solids";

/** "(Cắt mặt cầu bởi một mặt phẳng), ta được thiết diện là", "…, thiết diện là" */
const CUT_ALONG =
  ",? (?:(?:thì|ta|thu) )*(?:(?:được|thấy)(?: (?:thiết diện|giao tuyến|mặt cắt) là)?|(?:thiết diện|giao tuyến|mặt cắt) là|theo) ";

/** Whether a point is known to lie on what these words name, or the line has both its ends: then there is no foot to be found. */
type LiesOn = (point: string, onto: string, foot: string) => boolean;

const FOOT = "\\k<foot>";
/** Before "SH ⊥ (ABC)": "SA và ", "dây " */
const NOT_DROPPED = words(
  `(?<!(?<!(?:⊥|với)(?: (?:đường thẳng|cạnh|đoạn|tia|dây))? )${LABEL}${LABEL}(?:,| và) (?:đoạn |vectơ )?|(?:dây|cung|kính(?: đáy)?|sinh|sườn|tuyến|giác) )`,
);
/** "Vẽ SH ⊥ (ABC)": where nobody has placed H, it is the foot. Of poles either end may stand on the ground. */
const DROPPED = say`
  ${NOT_DROPPED}(?:đoạn(?: thẳng)? |đường(?: thẳng)? |cạnh(?: bên)? |tia )?${named("from", LABEL)}
    ${named("foot", LABEL)}${END} (?:⊥|vuông góc(?! với mặt đất${END})(?: với)?) ${named("onto", gap(40, ".,;"))}
    (?: (?:tại|ở) ${FOOT})?(?:
      (?=[.,;]|$| (?:sao cho|biết|rồi|mà)${END}| ?\((?:${LABEL}(?:,| và)? ?)+(?:lần lượt )?(?:thuộc|∈|nằm))
      |${named("and", " và")}${END}
    )
`;
/** "Qua H vẽ (đường thẳng) CD vuông góc với AB": that line goes through H, and D is no foot. */
const LED_THROUGH = say`(?:qua|từ) (?:(?:điểm|trung điểm) )?${named("through", LABEL)}${END}[^.;]{0,20} vẽ (?:(?:một )?(?:đường thẳng|dây) )?$`;
const dropFeet = (text: string, missing: readonly string[], liesOn: LiesOn): string =>
  rewrite(text, DROPPED, ({ from, foot, onto, and, at, end, text: told }) => {
    // "vẽ MD vuông góc với BC (D thuộc AC)"
    const place = /^\s?\(([^()]+)\)/u.exec(text.slice(end))?.[1] ?? "";
    if (/[A-Z]['\d]?[A-Z]/u.test(place) && !place.includes(onto.split(" ").at(-1)!)) return told;
    // "Lấy A thuộc d, vẽ AC vuông góc với d": "đoạn AC" is dropped by no other reader.
    if (liesOn(from, onto, foot)) return told.startsWith(from) ? `đoạn ${told}` : told;
    const { through = from } = first(LED_THROUGH, text.slice(0, at)) ?? {};
    if (through !== from && through !== foot) return told;
    // "Hai dây AB và CD cắt nhau tại M, AB ⊥ CD" names B before.
    const isFoot =
      missing.includes(foot) && !namesIn(text.slice(0, at)).includes(foot) && !namesIn(onto).includes(from);
    return isFoot ? `${foot} là hình chiếu của ${from} trên ${onto}, nối ${from}${foot}${and && "."}` : told;
  });

const SOLID = "(?:(?:khối|hình)(?! (?:nón|trụ))|tứ diện|lăng trụ)[^;,]{0,40}?";
const LETTERED = "[VSR]['\\d₁₂]?";
const SHARED = `(?:${LABEL}){3,6}`;
const ABOVE =
  "(?:(?:lần lượt |theo thứ tự |nằm |ở |ngay |thẳng |phía )*(?:trên|dưới)|(?:lần lượt )?(?:tương )?ứng với)";
/** Of such points all are meant. */
const MOVES = words(
  `(?:(?:tập hợp|quỹ tích) (?:(?:các|những|tất cả) ){0,2}|(?=(?:điểm )?${LABEL} (?:di động|thay đổi)))`,
);

/** What tells neither a size nor a place. */
const IDLE = words(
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
    ",? cách [^.;,]{1,20} bao (?:nhiêu|xa)[ ?]*$",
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
    // "Hình chóp có SA = 2a, biết a = 3"
    "(?:,? |^)(?:biết |khi |với |cho ){1,2}[a-c] = \\d[\\d,√/]{0,6}(?: [cd]?m)?(?= ?(?:[.,;]|$))",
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
        (?= (?:đôi một|cùng|đều|vuông góc|bằng|tạo|(?:lần lượt )?dài|(?:lần lượt )?(?:tại|ở)) )`,
    // "Mặt phẳng (AMN) chia khối chóp thành hai phần có thể tích V1, V2"
    ` chia ${SOLID} thành (?![^.;]*(?:bằng nhau|t[ỉỷ] (?:số|lệ)|(?:bằng|là) \\d))(?:(?!(?:,| và|, và| rồi|, rồi) (?:(?:cắt|gặp|song|vuông|đi qua) |(?:biết |với )?${LABEL}${LABEL} ?=))[^.;]){3,80}`,
    ` cắt (?![^.;,]* (?:bởi|bằng) )${SOLID} theo (?:một )?(?:thiết diện(?: (?:là [^.;,]{2,30}|gì|nào))?
      |(?:(?:đa|tam|tứ|ngũ|lục) giác|hình (?:thang|bình hành|thoi|vuông|chữ nhật))(?: (?:đều|cân|vuông|vuông cân))?(?= ?(?:[.;,]|$)))`,
    ` (?:có|là) (?:thể tích|diện tích|bán kính) (?:bằng |là )?${LETTERED}(?:, ${LETTERED})*${END}(?! ?=| và \\d?[rR]${END})`,
    `(?:(?:ba|các) )?kích thước (?:(?:là|lần lượt là) )?(?=${LABEL}${LABEL} ?=)`,
    `${LABEL} và ${LABEL} là hai đỉnh đối diện`,
    "(?:đặt )?(?:[a-z] ?= ?vectơ [A-Z]'?[A-Z]'?|vectơ [A-Z]'?[A-Z]'? ?= ?(?:vectơ )?[a-z])(?! ?[-+−\\p{L}])",
    // "bốn tia Ax, By, Cz, Dt song song, cùng chiều và không nằm trong (ABCD)"
    `^đáy (?:kia|còn lại|trên|dưới) (?:là )?(?:[A-Z]'){3,6}$`,
    ",? (?:và )?cùng (?:chiều(?! cao)|hướng|phía(?! (?:(?:đối )?với|của))(?<!cầu(?!\\p{L})[^.;]{0,160}))(?: với nhau)?(?: và(?= cùng ))?(?=[.;, ]|$)(?! với [A-Zt])",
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

const [NAMES, SIDES] = [listOf(`${LABEL}${END}`), listOf(`${LABEL}${LABEL}${END}`)];
/** It lies around the centre of its ball. */
/** Whatever a ball is cut with */
const SECTIONS: Repair = repair(
  "Hai mặt phẳng cắt mặt cầu, tạo ra hai mặt cắt là hình tròn tâm H bán kính 8 → Hai mặt phẳng cắt mặt cầu theo hai hình tròn tâm H bán kính 8",
  say`
    (?:,? (?:(?:và|ta|thì) )*| )(?:tạo (?:ra|thành|nên)|(?:thu )?được) ${said("count", "(?:(?:một|hai) )?")}
      (?:mặt cắt|thiết diện|vết cắt) (?:(?:đều )?(?:là|có dạng) )?(?:(?:một|hai) )?(?:hình|đường) tròn${END}
  `,
  ({ count, text, at }, whole) => {
    const before = whole.slice(whole.lastIndexOf(". ", at) + 1, at);
    return /cầu/iu.test(before) && /cắt/iu.test(before) ? ` theo ${count}hình tròn` : text;
  },
);
const THEIR_RADII: Repair = repair(
  "Biết bán kính của chúng là 4 cm và 9 cm → Biết hai mặt cầu có bán kính lần lượt là 4 cm và 9 cm",
  say`
    (?<=^|[.,;] ?|biết )bán kính (?:của )?(?:chúng|hai (?:mặt|hình|khối|quả) cầu(?: (?:đó|này|trên))?)
      (?: (?:lần lượt|theo thứ tự))? (?:là|bằng) (?=[\da√][^.;,]{0,12} và [\da√])
  `,
  "hai mặt cầu có bán kính lần lượt là ",
);
const RIGHT_CORNER: Repair = repair(
  "Cho tứ diện OABC vuông có OA = 1 → Cho tứ diện OABC có OA, OB, OC đôi một vuông góc, OA = 1",
  say`
    tứ diện ${run("corners", 4)} vuông(?: (?:tại|ở|đỉnh) ${named("vertex", LABEL)})?${END}(?! góc)
      ${said("more", "(?:,? (?:có|với|và) )?")}
  `,
  ({ corners, vertex, more, text }) => {
    const names = namesIn(corners);
    const [from, ...others] = [vertex || names[0]!, ...names.filter((name) => name !== (vertex || names[0]))];
    const edges = others.map((name) => `${from}${name}`).join(", ");
    return `${/^T/u.test(text) ? "Tứ" : "tứ"} diện ${corners} có ${edges} đôi một vuông góc${more ? ", " : ""}`;
  },
);
const LETTERED_BASE: Repair = repair(
  "Gọi (C) là đường tròn. Hình nón đỉnh S đáy (C) → Gọi (C) là đường tròn. Hình nón đỉnh S có đáy là đường tròn (C)",
  say`(?:có )?đáy (?:là )?\(${named("name", "C\\d?")}\)`,
  ({ name }) => `có đáy là đường tròn (${name})`,
);
const NAMED_EDGE: Repair = repair(
  "Đường thẳng SA = 2, SA vuông góc với đáy → SA = 2, SA vuông góc với đáy",
  say`(?:đường thẳng|đoạn thẳng) (?=${LABEL}${LABEL} ?= ?[\da√])`,
  "",
);
const FLAT_BASE: Repair = repair(
  "Mặt đáy phẳng của nửa hình cầu, đèn S thẳng đứng trên H → Mặt đáy của nửa hình cầu, đèn S thẳng đứng phía trên H",
  say`(?<=đáy) phẳng${END}|(?<=thẳng đứng )(?=trên (?:điểm )?${LABEL}${END})`,
  ({ text }) => (text ? "" : "phía "),
);
const DISC_RIM: Repair = repair(
  "đáy kia là hình tròn tâm I thuộc SO, có đường tròn cắt SA tại M → đáy kia là hình tròn tâm I thuộc SO. Đường tròn này cắt SA tại M",
  say`(?<=hình tròn tâm ${LABEL}${END}[^.;]{0,30}),? (?:và )?có đường tròn(?= (?:cắt|đi qua|chạm)${END})`,
  ". Đường tròn này",
);
const DEEPEST: Repair = repair(
  "Đổ nước vào, chỗ sâu nhất là 4 cm → Đổ nước vào sâu 4 cm",
  say`(?<=(?:đổ|rót|múc|chứa|đựng) [^.;,\d]{2,25}),? (?:(?:chỗ|nơi|điểm|mức) )?sâu nhất (?:(?:là|bằng|được) )?(?=\d)`,
  " sâu ",
);
const BOTH_HALVES: Repair = repair(
  "Đồng hồ cát có hai nửa là hai hình nón bằng nhau → Đồng hồ cát gồm hai hình nón bằng nhau",
  say`(?:có|gồm) hai (?:nửa|phần|đầu)(?: bằng nhau)? (?:đều )?là (?=hai (?:hình|khối) (?:nón|trụ))`,
  "gồm ",
);
const CAPS: Repair = repair(
  "Mặt phẳng cắt mặt cầu thành hai chỏm cầu, chỏm cầu cao 3 cắt từ hình cầu tâm O → Mặt phẳng cắt mặt cầu, chỏm cầu cao 3, hình cầu tâm O",
  say`
    (?<=cắt [^.;,]{0,30}cầu[^.;,]{0,30}) thành hai (?:phần|chỏm(?: cầu)?)${END}(?=~[.,;])
    |(?<=chỏm cầu [^.;]{3,40}),? (?:được )?${said("from", "cắt (?:ra )?từ|của")} (?:một )?
      (?=(?:mặt|hình|khối) cầu${END})
  `,
  ({ from }) => (from ? ", " : ""),
);
const CUTTING: Repair = repair(
  "khoảng cách từ O đến mặt phẳng cắt bằng 4 → khoảng cách từ O đến mặt phẳng đó bằng 4",
  say`(?<=(?:đến|tới|với) mặt phẳng )cắt(?= (?:bằng|là|một|góc)${END}|~[.,;])`,
  "đó",
);
const GREAT_CIRCLE: Repair = repair(
  "(P) cắt mặt cầu theo đường tròn lớn → (P) đi qua tâm của mặt cầu và cắt mặt cầu theo đường tròn",
  say`
    (?:(?:đi )?qua tâm (?:${LABEL} |của nó )?(?:và )?)?cắt ${said("ball", `(?:mặt|hình|khối|quả) cầu(?: \\(${LABEL}\\))?`)} theo (?:một )?đường tròn lớn
      ${END}
  `,
  ({ ball }) => `đi qua tâm của ${ball} và cắt ${ball} theo đường tròn`,
);

/** Parts of a tent, a silo, a tower: a cone on a cylinder. */
const SOLID_AHEAD = `(?=(?:(?:một|hai) )?(?:nửa )?(?:hình|khối) (?:nón|trụ|cầu)${END})`;
const PUTS =
  "(?:là|có dạng|dạng|có|được|người ta|ta|gắn|đặt|úp|xây|ghép|lắp|dựng|nối|chụp|đậy|thêm|khít|chồng|vừa|một phần|phần)";
const PART_WORD =
  "(?:phần|thân|đầu|cổ|chân|đế|đáy|nắp|mũ|nóc|mái|tầng|bệ|đuôi|mũi)(?: \\p{Ll}{1,6}){0,3}?(?: (?:là|có dạng|dạng))?";
/** "phần thân hình trụ …, phần cổ là hình trụ": another one */
const INTRODUCED = phrase`
  (?<!\p{L}|đáy là )${named("part", PART_WORD)} (?:một )?(?=${named("solid", "(?:hình|khối) (?:nón|trụ)(?: cụt)?")})
`;
const isAnother = (before: string, part: string, solid: string): boolean => {
  const head = (words: string) =>
    /\p{Ll}+(?: \p{Ll}+)?/iu.exec(words.replace(/^phần /iu, ""))?.[0].toLowerCase();
  // "tâm của đáy hình trụ và nắp hình trụ": those are its bases.
  const isBase = (words: string) => /^(?:đáy|nắp)$/iu.test(words);
  const told = all(INTRODUCED, before).filter((one) => one.solid === solid && !isBase(one.part));
  return !isBase(part) && told.length > 0 && told.every((one) => head(one.part) !== head(part));
};
const ROOFED: readonly Repair[] = [
  repair(
    "bánh gồm hai tầng hình trụ, tầng dưới cao 10 cm → bánh gồm hai hình trụ chồng lên nhau, tầng dưới cao 10 cm",
    say`hai (?:tầng|phần|ngăn|bậc)(?: (?:đều|cùng))?(?: (?:là|(?:có )?dạng))? ${named("solid", "(?:hình|khối) trụ")}${END}(?! chồng)`,
    ({ solid }) => `hai ${solid} chồng lên nhau`,
  ),
  repair(
    "phần thân hình trụ bán kính 4, phần cổ chai là hình trụ bán kính 2 → phần thân hình trụ bán kính 4, phần kế là hình trụ bán kính 2",
    INTRODUCED,
    ({ part, solid, at, text }, whole) => (isAnother(whole.slice(0, at), part, solid) ? "phần kế là " : text),
  ),
  repair(
    "hình nón cụt miệng rộng 20 cm, bán kính đáy lớn 8 cm, đáy nhỏ 5 cm → hình nón cụt đường kính miệng 20 cm, bán kính đáy lớn 8 cm, bán kính đáy nhỏ 5 cm",
    say`
      (?<!\p{L})${said("edge", "miệng|đáy")} rộng (?=\d)
      |(?<=${said("size", "(?:bán|đường) kính")} (?:của )?đáy (?:lớn|nhỏ|trên|dưới|bé) (?:(?:là|bằng) )?\d[\d,.]*
        (?: ?[cdk]?m)?(?:,| và)) (?=đáy (?:lớn|nhỏ|trên|dưới|bé) (?:(?:là|bằng) )?\d)
    `,
    ({ edge, size }) => (edge ? `đường kính ${edge.toLowerCase()} ` : ` ${size} `),
  ),
  repair(
    "trên đỉnh của hình trụ đặt một quả cầu đá bán kính 0,3 m → một quả cầu đá bán kính 0,3 m đặt lên đáy trên của hình trụ",
    say`
      (?:ở )?(?:phía )?trên (?:đỉnh|đầu|nóc|nắp) (?:của )?(?:hình|khối) trụ,?
        (?: (?:người ta|ta|có|đặt|gắn|là|lắp|treo|để))+ ${named("ball", "(?:một )?(?:hình|khối|quả) (?:cầu|bóng)(?:[^.;,]|,(?=\\d)){0,60}")}
    `,
    ({ ball }) => `${ball} đặt lên đáy trên của hình trụ`,
  ),
  repair(
    "Nghiêng chiếc cốc nước hình trụ một góc 30° → hình trụ, một mặt phẳng tạo với đáy góc 30°",
    say`
      (?:đặt |để )?nghiêng (?:(?:một )?(?:chiếc|cái) )?(?:cốc|ly|li|bình|thùng|lọ|lon|chai|can)
        (?: (?:nước|sữa|dầu|rượu|chứa|đựng)){0,2} ${named("body", "(?:(?:có )?dạng )?(?:hình|khối) trụ")},? (?:đi )?
        (?:một )?(?:góc )?${named("size", "\\d+(?:[.,]\\d+)?~(?:°|độ)")}
    `,
    ({ body, size }) => `${body}, một mặt phẳng tạo với đáy góc ${size}`,
  ),
  repair(
    "hai đáy tâm I (ở trên) và K (ở dưới) → hai đáy tâm K và I",
    say`
      (?<=đáy [^.;]{0,40})${named("one", LABEL)} \((?:đáy |nằm |phía |ở |bên )*${said("side", "trên|dưới")}\)(?:,| và) (?:tâm )?
        ${named("other", LABEL)} \((?:đáy |nằm |phía |ở |bên )*(?:trên|dưới)\)
    `,
    ({ one, other, side }) => (/trên/i.test(side) ? `${other} và ${one}` : `${one} và ${other}`),
  ),
  repair(
    "Phía trên hình trụ là một hình nón → phần dưới là hình trụ, phần trên là một hình nón",
    say`
      (?<=^|, |và )(?:(?:phía|bên|ở|ngay|người|ta) ){0,3}${said("side", "trên|dưới")} (?:một )?
        ${named("low", "(?:hình|khối) (?:nón|trụ)(?: cụt)?(?! (?:lấy|vẽ|có))[^.;A-Z]{0,60}?")}(?: (?:này|đó|ấy))?,?
        (?: ${PUTS}){1,5} ${SOLID_AHEAD}
    `,
    ({ side, low }) => {
      const [own, other] = /trên/i.test(side) ? ["trên", "dưới"] : ["dưới", "trên"];
      return `phần ${other} là ${low}, phần ${own} là `;
    },
  ),
  repair(
    "phần phía dưới có dạng hình trụ, bên trên có gắn thêm một hình nón → phần dưới là hình trụ, phần trên là một hình nón",
    say`
      (?:
          (?:phần|nửa|khúc|đoạn|đầu)(?: (?!của|là|có)\p{Ll}{1,6}){0,3}? ${said("part", "trên|dưới")}
            (?: (?:cùng|của \p{Ll}{1,6}))?:?(?: ${PUTS}){0,5}
          |(?<=^|, |; |và |gồm |có |mà )(?:(?:phía|bên|ở|ngay) ){0,3}${said("side", "trên|dưới")}
            (?: (?:cùng|đó|nó|của \p{Ll}{1,6}))?,?(?: ${PUTS}){1,5}
        ) ${SOLID_AHEAD}
    `,
    ({ part, side }) => `phần ${(part || side).toLowerCase()} là `,
  ),
  repair(
    "mặt ghép là hình tròn tâm O → đáy của hình nón là hình tròn tâm O",
    say`(?:mặt|chỗ) (?:hai phần )?(?:ghép|nối|(?:tiếp )?giáp)(?: (?:chung|nhau))?(?= (?:là|có)${END})`,
    "đáy của hình nón",
  ),
  repair(
    "Cây kem ốc quế gồm hai phần: hình nón và nửa hình cầu → hình nón và nửa hình cầu",
    say`
      ^(?:\p{L}+ ){1,8}?gồm (?:có )?(?:hai phần(?: là)?~[:,]?~)?
        (?=[^.;,]{0,20}(?:hình|khối) (?:nón|trụ|cầu|chóp)${END})
    `,
  ),
  repair(
    "phần mái là hình nón, phần kem phía trên là nửa hình cầu → hình nón, nửa hình cầu",
    say`
      (?:(?:được )?đặt (?:lên |ở )?trên (?=phần|thân))?(?:(?<!toàn )phần (?!(?:trên|dưới|kế) là )(?:\p{Ll}{1,6} ){0,4}?
        |(?<!\p{L})(?:đầu|đuôi|cổ|chân|đế|mũ|mũi|bệ|tầng|nắp|mái|nóc)
        (?: (?!là|có|của)\p{Ll}{1,6}){0,3}? (?=(?:là|có dạng) (?!(?:một )?(?:hình|đường) tròn))
        |(?:mái|nóc|thân|(?<!(?:chạm|với|vào|lên) )(?:vung|nắp)) |(?<=^|, |và )(?:(?:phía|bên|ở) ){0,2}(?:trên|dưới)(?= là) )
        (?:là |có dạng )?
        (?=(?:một )?(?:nửa )?(?:hình|khối) (?:nón|trụ|cầu|chóp|hộp|lăng trụ|lập phương)${END}(?! (?:là|có) (?:một )?(?:hình|đường) tròn))
    `,
  ),
];

const CHORD_KIND = "đường kính|bán kính|dây(?: cung)?";
const OF_RIM = "của (?:(?:đường tròn|đáy) )*(?:\\([^()]{1,12}\\)|tâm [A-Z]['\\d]?)";
const ACTS = "(?: (?=(?:cùng |đều |luôn )?(?:song|vuông|tạo|hợp|bằng|chéo|cắt)(?!\\p{L})))?";
/** Lines in the two bases of a cylinder, told together */
const IN_BOTH_BASES: readonly Repair[] = [
  repair(
    "Hai đường tròn (O) và (O') là hai đáy của một hình trụ → một hình trụ có hai đáy là (O) và (O')",
    say`
      (?:hai (?:đường|hình) tròn )?${named("both", `\\(${LABEL}[^()]{0,12}\\)(?:,| và) \\(${LABEL}[^()]{0,12}\\)`)} (?:lần lượt )?là hai (?:đường tròn )?
        (?:mặt )?đáy của ${named("body", "(?:một )?(?:hình|khối) (?:trụ|nón cụt)")}
    `,
    ({ both, body }) => `${body} có hai đáy là ${both}`,
  ),
  repair(
    "MN và PQ là hai đường kính vuông góc của hai đáy → MN và PQ là hai đường kính của hai đáy và vuông góc với nhau",
    say`(?<=là hai (?:${CHORD_KIND}) )${said("how", "vuông góc|song song")}(?: với nhau)? ${named("of", "của [^.;,]{3,30}")}`,
    ({ how, of }) => `${of} và ${how} với nhau`,
  ),
  repair(
    "Hai đường kính AB của (O) và CD của (O') song song → đường kính AB của (O), đường kính CD của (O'), AB và CD song song",
    say`
      hai ${said("kind", CHORD_KIND)} ${run("one", 2)} ${named("first", OF_RIM)}(?:,| và) ${run("other", 2)} ${named("second", OF_RIM)}
        ${named("next", ACTS)}
    `,
    ({ kind, one, first: low, other, second, next }) =>
      `${kind} ${one} ${low}, ${kind} ${other} ${second}${next && `, ${one} và ${other} `}`,
  ),
  repair(
    "Trên hai đáy vẽ hai đường kính AB và CD vuông góc → vẽ đường kính AB của đáy, đường kính CD của đáy kia, AB và CD vuông góc",
    say`
      (?:trên|trong) hai (?:đường tròn )?(?:mặt )?đáy,? (?:lần lượt )?(?:vẽ|lấy|có) (?:hai )?
        ${said("kind", CHORD_KIND)} ${run("one", 2)}(?:,| và) ${run("other", 2)}${named("next", ACTS)}
    `,
    ({ kind, one, other, next }) =>
      `vẽ ${kind} ${one} của đáy, ${kind} ${other} của đáy kia${next && `, ${one} và ${other} `}`,
  ),
];

const SIZED_LINE = `${LABEL}${LABEL}${END}(?: ?= ?[^.;,=A-Z]{1,9}?)?`;
const CHORDS = "(?:dây|bán kính|đường kính|tiếp tuyến|đoạn thẳng|đường thẳng)";
/** "hai mặt bên kề nhau" */
const NEXT_TO = "(?:liền|kề|cạnh) nhau|(?:liền )?kề|liên tiếp";
const A_FACE = `\\(?(?:${LABEL}){3}\\)?`;
const WORDINGS: readonly Repair[] = [
  repair(
    "Đoạn thẳng AB có hai đầu mút nằm trên hai đường tròn đáy, tạo với trục → A, B nằm trên hai đường tròn đáy, AB tạo với trục",
    say`
      (?:(?:một )?(?:đoạn(?: thẳng)?|dây|thanh) )?${named("one", LABEL)}${named("other", LABEL)}
        ${END},? có hai (?:đầu(?: mút)?|mút) ${named("place", "(?:(?:nằm|ở) )?(?:trên|thuộc) hai [^.;,]{3,25}?")}
        (?:(?:,| và)+ (?=(?:tạo|hợp|dài|cách|song|vuông|không))|(?=[.;]|$))
    `,
    ({ one, other, place, text }) =>
      `${one}, ${other} ${place}${/[,à] $/u.test(text) ? `, ${one}${other} ` : ""}`,
  ),
  repair(
    "kích thước 3x4x5, AB.√2 → kích thước 3 × 4 × 5, AB · √2",
    phrase`(?<=\d(?:~[cdk]?m)?)~[x*]~(?=\d)|(?<=[\p{L}\d')])~\.~(?=√)`,
    ({ text }) => (text.includes(".") ? " · " : " × "),
  ),
  repair(
    "ngay phía trên chốt A của mặt phẳng (α) → ngay phía trên chốt A (thuộc mặt phẳng (α))",
    say`(?<=[A-Z]) của (?:một )?mặt phẳng \(α\)`,
    " (thuộc mặt phẳng (α))",
  ),
  repair(
    "đoạn vuông góc chung là AB = 4, đường cao vẽ từ A là AH = 3, theo giao tuyến CD = 5 " +
      "→ đoạn vuông góc chung là AB, AB = 4, đường cao vẽ từ A là AH, AH = 3, theo giao tuyến CD, CD = 5",
    say`
      (?<=vuông góc chung (?:(?:của|giữa) [^.;=]{1,30} )?(?:là )?|(?:đường cao|trung tuyến|phân giác)${END}[^.;,=]{0,40} là |theo giao tuyến )
        ${run("line", 2)}(?= ?= ?[\da√])
    `,
    ({ line }) => `${line}, ${line}`,
  ),
  repair(
    "cọc SO ở chính giữa cao 2 m → O là tâm của đáy, SO = 2 m",
    say`
      (?:(?:cột|cọc|trụ|thanh|sào)(?: \p{Ll}+){0,2} )?(?<![\p{L}\d'])${named("top", LABEL)}${named("foot", LABEL)}
        ${END} (?:(?:được )?(?:dựng|đặt|đứng|nằm) )?(?:ở )?(?:chính )?giữa
        (?: (?:lều|nhà|đáy|nền|trại|hình (?:nón|chóp)))?,? (?:có chiều )?(?:cao|dài)(?: (?:là|bằng))?(?= \d)
    `,
    ({ top, foot }) => `${foot} là tâm của đáy, ${top}${foot} =`,
  ),
  ...ROOFED,
  ...IN_BOTH_BASES,
  RIGHT_CORNER,
  LETTERED_BASE,
  NAMED_EDGE,
  FLAT_BASE,
  CAPS,
  DISC_RIM,
  BOTH_HALVES,
  DEEPEST,
  CUTTING,
  SECTIONS,
  GREAT_CIRCLE,
  repair(
    "bán kính của mỗi quả cầu là 2 cm → mỗi quả cầu có bán kính 2 cm",
    say`
      ${named("size", `${words("bán kính|đường kính")}`)} (?:của )?
        ${named("balls", `${words("mỗi (?:(?:mặt|hình|quả) cầu|quả bóng|viên bi|quả|viên|hòn)")}`)}${END}
        (?: (?:đều )?(?:là|bằng|dài)${END})?
    `,
    ({ size, balls }) => `${balls} có ${size}`,
  ),
  repair(
    "tiếp điểm của bi với SA → tiếp điểm của mặt cầu với SA",
    phrase`(?<!viên |hòn |\p{L})bi(?!\p{L})`,
    "mặt cầu",
  ),
  repair(
    "đáy dưới của trụ nằm trên đáy nón → đáy dưới của hình trụ nằm trên đáy hình nón",
    say`
      (?<=^|(?:đáy|đỉnh|chóp|vành|mép|trục|sinh|quanh|tâm|cao|tích|của|trong|ngoài|trên|dưới|lớn|nhỏ) )
        (?=(?:nón|trụ)${END}(?! (?:chống|đỡ|cổng|điện|cầu|đèn|cờ)${END}))
      |(?:chiếc|cái) (?=nón${END})
    `,
    "hình ",
  ),
  repair("đỉnh trên S → đỉnh S", say`(?<=đỉnh )(?:trên|dưới) (?=${LABEL}${END})`),
  repair(
    "Ba cạnh của tam giác ABC cùng tiếp xúc với mặt cầu tâm O → mặt cầu tâm O tiếp xúc với các cạnh của tam giác ABC",
    say`
      (?:${named("owner", `${words("(?:tam|tứ) giác")} (?:${LABEL}){3,4}`)} có )?(?:ba|bốn|sáu|các|cả|tất cả các) ${said("what", "cạnh|mặt")}
        (?: (?:của )?${named("figure", "[^.;,]{5,40}?")})? (?:(?:cùng|đều) ){0,2}(?:chạm|tiếp xúc(?: với)?) ${named("ball", `mặt cầu(?: tâm ${LABEL})?(?: bán kính [^.;,]{1,10})?`)}
        (?=[.,;]|$)
    `,
    ({ owner, what, figure, ball, text }) =>
      owner || figure
        ? `${owner && `${owner}, `}${ball} tiếp xúc với các ${what} của ${owner || figure}`
        : text,
  ),
  repair(
    "khoảng cách từ S đến mỗi đỉnh là 2 cm → S cách mỗi đỉnh 2 cm",
    say`
      khoảng cách từ (?:điểm )?${named("from", LABEL)} đến ${named(
        "all",
        `
        (?:${words("mỗi|các|cả|tất cả các")}) (?:(?:ba|bốn) )?đỉnh${END}[^.;,\\d]{0,25}?`,
      )} (?:(?:đều|cùng) )?
        (?:là|bằng)(?: nhau và bằng)? (?=\d)
    `,
    ({ from, all: corners }) => `${from} cách ${corners} `,
  ),
  repair(
    "khoảng cách từ O đến AB = 1 → khoảng cách từ O đến AB bằng 1",
    say`(?<=khoảng cách (?:từ|giữa) [^.;,=]{3,40}) = (?=\d)`,
    " bằng ",
  ),
  repair(
    "Trong mặt phẳng chứa OI, thành hình nón cụt được cắt theo hai đoạn AB và CD → Thiết diện qua trục là tứ giác ADCB",
    say`
      ^trong mặt phẳng (?:chứa|(?:đi )?qua) (?:trục(?: ${LABEL}${LABEL})?|${LABEL}
        ${LABEL}),? (?:thành |vách )?hình (?:nón cụt|trụ) (?:được|bị) cắt theo hai (?:đoạn(?: thẳng)?|đường sinh) ${named("a", LABEL)}
        ${named("b", LABEL)} và ${named("c", LABEL)}${named("d", LABEL)}${END}
    `,
    ({ a, b, c, d }) => `Thiết diện qua trục là tứ giác ${a}${d}${c}${b}`,
  ),
  repair(
    "tam giác SAB (thiết diện qua trục) có chu vi 16 → thiết diện qua trục là tam giác SAB có chu vi 16",
    say`
      ${named("face", `(?:${words("tam giác|tứ giác|hình (?:thang cân|thang|vuông|chữ nhật)")}) (?:${LABEL}){3,4}`)} \(
        (?:là )?${named("cut", "(?:thiết diện|mặt cắt) (?:qua|chứa) trục")}[^()]{0,20}\)
    `,
    ({ face, cut }) => `${cut} là ${face}`,
  ),
  repair(
    "Hình nón sinh ra khi tam giác ABC quay quanh AC có đường kính đáy BD → quay tam giác ABC quanh AC được hình nón có đường kính đáy BD",
    say`
      ${named("body", words("(?:hình|khối) (?:nón|trụ)(?: cụt)?"))} (?:được )?
        (?:(?:sinh|tạo) (?:ra|thành|nên)|thu được|có được) (?:khi|do|bởi|bằng cách) (?:cho )?(?:quay )?
        ${named("face", `[\\p{Ll} ]{5,30}(?:${LABEL}){3,4}`)} (?:quay )?(?:(?:một|1) vòng )?(?:xung )?quanh ${named("axis", `[\\p{Ll} ]{0,20}${LABEL}${LABEL}`)}
        ${END}
    `,
    ({ body, face, axis }) => `quay ${face} quanh ${axis} được ${body.toLowerCase()}`,
  ),
  repair(
    "Cắt hình trụ theo trục được hình vuông → hình trụ có thiết diện qua trục là hình vuông",
    say`
      ^(?:ta |người ta |nếu |khi )?(?:cắt|bổ|xẻ|cưa|chẻ)(?: (?:đôi|dọc))? (?:một )?
        ${named("body", "(?:(?:hình|khối) (?:nón|trụ)(?: cụt)?)?")}[^.;,A-Z]{0,45}? (?:dọc )?(?:theo|qua|chứa) ${named("axis", `(?:trục(?: ${LABEL}${LABEL}${END})?)`)},? (?:
          (?:thì )?(?:ta )?(?:(?:thu )?được|thấy)(?: (?:thiết diện|mặt cắt|lát cắt))?(?: là)?
          |(?:thiết diện|mặt cắt|lát cắt) là
        )${END}
    `,
    ({ body, axis }) =>
      `${body && `${body} có `}${/[A-Z]/.test(axis) ? `${axis}, ` : ""}thiết diện qua trục là`,
  ),
  repair(
    "SO bằng bán kính đáy, đều bằng 4 cm → SO bằng bán kính đáy, bán kính đáy bằng 4 cm",
    say`
      (?<=(?:bằng|=) ${named("size", `(?:${words("bán kính đáy|đường kính đáy|chiều cao|đường sinh")})|${LABEL}${LABEL}`)}),? (?:và )?
        (?:(?:cùng|đều) )?(?:bằng |dài |là )?(?=\d[\d.,√]* ?(?:cm|dm|m|mm)${END})
    `,
    ({ size }) => `, ${size} bằng `,
  ),
  repair(
    "hai đường sinh SA và SB có hai chân A, B cách nhau → hai đường sinh SA và SB, A, B cách nhau",
    say`
      (?<!(?:dây|đoạn(?: thẳng)?)(?: [^.;A-Z]{1,30})?),? có (?:hai |các )?(?:chân|đầu|mút)(?: là)?
        (?= ${LABEL}(?:,| và) ${LABEL}${END})
      |(?<=đường sinh(?: [^.;]{5,60})?) (?:và|với)(?= ${LABEL}${LABEL} là đường kính)
    `,
    ({ text }) => (text.includes("có") ? "," : "."),
  ),
  repair(
    "hai dây song song AB = 8 cm và CD = 6 cm → hai dây AB và CD song song với nhau, AB = 8 cm và CD = 6 cm",
    say`
      (?<=${CHORDS}) ${said("how", "song song|vuông góc|bằng nhau")}(?: với nhau)?
        ${said("same", "(?:,? (?:và )?cùng chiều)?")}(?:, | (?:là )?)
        ${named("lines", `${SIZED_LINE}(?:(?:,| và) ${SIZED_LINE}){1,2}`)}
        (?=
          [.;]
          |,(?! ${LABEL}${LABEL}${END})
          |$
          | của
          | sao cho
          | không
          | nằm
          | cách
        )
    `,
    ({ how, same, lines }) => {
      const names = lines.replace(/\s*=[^,=]+?(?=,|\svà\s|$)/gu, "");
      const sizes = names === lines ? "" : `, ${lines}`;
      if (same) return ` ${names.replace(/,| và/u, " cùng hướng với")}${sizes}`;
      return ` ${names} ${how === "bằng nhau" ? how : `${how} với nhau`}${sizes}`;
    },
  ),
  repair(
    "điểm B của đường sinh SA → điểm B thuộc đường sinh SA",
    say`
      (?<=(?<!(?:trung|giao|tiếp) )điểm [A-Z]['\d]?) của
        (?= (?:đường sinh|đoạn(?: thẳng)?|cạnh|dây|đường kính|đường cao) ${LABEL}${LABEL}${END})
    `,
    " thuộc",
  ),
  repair(
    "Nếu cắt hình nón bằng mặt phẳng (P) thì phần còn lại chiếm bao nhiêu? → Nếu cắt hình nón bằng mặt phẳng (P)",
    say`,? thì${END}[^.;=]{2,90} (?:bao nhiêu|mấy|gì|nào)${END}[^.;]*$`,
  ),
  repair(
    "hình tròn tâm K, trên đường tròn viền của mặt cắt → đường tròn tâm K, trên đường tròn đó",
    say`
      hình tròn${END}
      |(?<=đường tròn )${said("edge", "(?:viền|biên|bao)")}(?!(?: quanh)? (?:của )?(?:mặt )?đáy)(?: (?:ngoài|quanh))?
        (?: (?:của )?(?:mặt cắt|thiết diện|đường tròn))?(?: (?:này|đó|ấy))?${END}
    `,
    ({ edge }) => (edge ? "đó" : "đường tròn"),
  ),
  repair(
    "Cắt mặt cầu (S) bằng hai mặt phẳng song song, ta được hai đường tròn → hai mặt phẳng song song cắt mặt cầu (S) theo hai đường tròn",
    say`
      ^(?:khi |nếu )?(?:(?:người )?ta )?cắt (?:một )?
        ${named("ball", "(?:hình|khối|mặt|quả) cầu(?: \\([A-Z]\\d?\\))?")}
          ${named("told", "(?:,? [^;]{1,40}?)?")},? (?:bởi|bằng|theo) ${named("planes", "(?:(?:một|hai) )?mặt phẳng[^;]{0,80}?")}
        (?:
          ${named("along", CUT_ALONG)}(?=(?:(?:một|hai) )?(?:đường|hình) tròn)
          |(?=~$)
        )
    `,
    // What is told of the ball comes first: "cách tâm 3 cm" speaks of it.
    ({ ball, told, planes, along }) =>
      `${told && `${ball}${told}. `}${planes} cắt ${ball}${along && " theo "}`,
  ),
  repair(
    "hình nón cụt có bán kính đáy trên 14 cm, bán kính đáy 9 cm → hình nón cụt có bán kính đáy trên 14 cm, bán kính đáy dưới 9 cm",
    say`
      (?=(?:bán|đường) kính đáy (?:bằng |là )?\d)(?:(?<=đáy trên [^.;]{1,30})|(?=[^.;]{12,45} đáy trên${END}))
        ${named("size", "\\p{L}+ kính")} đáy
    `,
    ({ size }) => `${size} đáy dưới`,
  ),
  repair(
    "hai dây AB và CD song song với nhau, nằm trên hai đường tròn đáy → hai dây AB và CD nằm trên hai đường tròn đáy và song song với nhau",
    say`
      (?<=dây ${LABEL}${LABEL}(?:,| và) ${LABEL}${LABEL}) song song(?: với nhau)?(?:,? (?:và )?)
        ${named("place", "(?:lần lượt )?(?:nằm trên|thuộc) [^.;,]{3,40}?")}(?=~(?:[.;,]|$))
    `,
    ({ place }) => ` ${place} và song song với nhau`,
  ),
  repair(
    "điểm M di động sao cho MA ⊥ MB, tập hợp các điểm M nhìn đoạn AB dưới một góc vuông → điểm M di động sao cho góc AMB = 90°, tập hợp các điểm M sao cho góc AMB = 90°",
    say`
      (?<=${MOVES}(?:điểm )?${named("M", LABEL)}${END}[^.;,]{0,40}?) (?:
          ${words("(?:sao cho|mà|thỏa mãn|luôn)")} (?:
              ${"\\k<M>"}${named("A", LABEL)} (?:⊥|vuông góc(?: với)?) ${"\\k<M>"}${named("B", LABEL)}
              |tam giác ${run("corners", 3)} vuông (?:tại|ở) ${"\\k<M>"}
            )
          |(?:luôn )?nhìn (?:đoạn (?:thẳng )?)?${named("A", LABEL)}${named("B", LABEL)} dưới (?:một )?góc (?:vuông|90°)
        )${END}
    `,
    ({ M, A, B, corners }) => {
      const [a, b] = corners ? namesIn(corners).filter((name) => name !== M) : [A, B];
      return ` sao cho góc ${a}${M}${b} = 90°`;
    },
  ),
  repair(
    "mặt phẳng (P) không chứa ba điểm A, B, C → mặt phẳng (P), A, B, C không thuộc (P)",
    say`
      (?<=mặt phẳng )${named("plane", "\\([A-Zα-ω]\\)")} không (?:chứa|đi qua) (?:(?:ba|các|hai) )?(?:điểm |đỉnh )+
        ${named("names", listOf(`${LABEL}${END}`, 1))}
    `,
    ({ plane, names }) => `${plane}, ${names} không thuộc ${plane}`,
  ),
  repair(
    "Một thiết diện đi qua đỉnh của hình nón có khoảng cách từ tâm đáy đến mặt phẳng chứa thiết diện là 12 cm → Cắt hình nón bởi một mặt phẳng đi qua đỉnh và cách tâm đáy 12 cm",
    say`
      ^(?:một )?(?:thiết diện|mặt cắt) ${named("how", `(?:${words("(?:đi )?qua đỉnh|song song với trục")})`)}
        (?: (?:của )?${named("cone", `(?:${words("(?:hình|khối) (?:nón|trụ)")})`)})?,? (?:có |biết |và )?khoảng cách từ (?:tâm (?:của )?)?
        ${named("what", `(?:${words("đáy|trục")})`)}(?: (?:của )?(?:hình|khối) (?:nón|trụ))? (?:đến|tới) (?:mặt phẳng (?:chứa )?)?
        (?:thiết diện|mặt cắt)(?: (?:này|đó))? (?:là|bằng) 
    `,
    ({ how, cone, what }) =>
      `Cắt ${cone || (/đỉnh/iu.test(how) ? "hình nón" : "hình trụ")} bởi một mặt phẳng ${how} và cách ${/trục/iu.test(what) ? "" : "tâm "}${what} `,
  ),
  repair(
    "Cắt hình nón bởi một mặt phẳng qua trục → Thiết diện qua trục của hình nón là tam giác",
    say`
      ^(?:cắt ${named("cone", "(?:hình|khối) nón[^.;,]{0,20}?")} (?:bởi|bằng|theo) )?(?:một )?mặt phẳng (?:đi )?qua trục
        (?:(?<=^[^c][^]*) cắt ${named("other", "(?:hình|khối) nón")})?(?=~$)
    `,
    ({ cone, other }) => `Thiết diện qua trục của ${cone || other} là tam giác`,
  ),
  repair(
    "Mặt nước cắt mặt đáy này theo dây AB, MN là dây mà mặt nước tạo ra trên đáy ấy → vẽ dây AB của đường tròn đáy, MN là dây của đường tròn đáy",
    say`
      (?:mặt|mực) nước (?:cắt|gặp) (?:mặt )?đáy(?: (?:này|đó|ấy))? theo (?:một )?(?:dây|đoạn)(?: (?:cung|thẳng))? ${run("chord", 2)}
      |(?<=là (?:một )?dây(?: cung)?) mà (?:mặt|mực) nước (?:tạo(?: ra)?|cắt|để lại) (?:trên |ở )?(?:mặt )?đáy
        (?: (?:này|đó|ấy))?
    `,
    ({ chord }) => (chord ? `vẽ dây ${chord} của đường tròn đáy` : " của đường tròn đáy"),
  ),
  repair(
    "mặt nước có tâm I và chạm thành phễu SA tại M → mặt nước có tâm I và cắt thành phễu SA tại M",
    say`
      (?<=(?:mặt|mực) nước(?: [^.;]{0,60})?) (?:(?:vừa )?chạm(?: vào)?|tiếp xúc với) (?=(?:(?:thành|vách|đường sinh|cạnh|đoạn)(?: \p{Ll}+)? )?${LABEL}${LABEL}${END})
    `,
    " cắt ",
  ),
  repair(
    "bán kính đáy trên O'A = 3, bán kính đáy nhỏ EM = 8 → bán kính đáy O'A = 3, bán kính EM = 8",
    say`(?<=bán kính đáy) (?:trên|dưới)(?= ${LABEL}${LABEL}${END})|(?<=bán kính) đáy (?:lớn|nhỏ)(?= ${LABEL}${LABEL}${END})`,
  ),
  repair(
    "mặt phẳng song song với đáy, ta được thiết diện có diện tích π " +
      "→ mặt phẳng song song với đáy, ta được thiết diện là hình tròn có diện tích π",
    say`
      (?<=(?:song song với (?:mặt )?đáy|vuông góc với trục)${END}[^.;]{0,60} (?:thiết diện|mặt cắt)(?: thu được)?)
        (?= có (?:diện tích|chu vi|bán kính)${END})
    `,
    " là hình tròn",
  ),
  repair(
    "có đỉnh trùng với đỉnh của hình chóp → có đỉnh là đỉnh của hình chóp",
    say`(?<=đỉnh) trùng với(?= đỉnh${END})`,
    " là",
  ),
  repair(
    "hình nón nhỏ nội tiếp hình nón lớn → hình nón nhỏ nằm trong hình nón lớn",
    say`(?<=(?:hình|khối) ${named("kind", "nón|trụ")}(?: (?:nhỏ|bé|này|thứ \p{Ll}+))?) nội tiếp(?: trong)?(?= (?:hình|khối) ${"\\k<kind>"}${END})`,
    " nằm trong",
  ),
  repair(
    "mặt xung quanh đi qua bốn điểm A, B, C, D → A, B, C, D nằm trên mặt xung quanh",
    say`
      ${said("side", `mặt (?:xung quanh|nón)(?: của (?:(?:hình|khối) nón|nó))?`)} (?:đi qua|chứa) (?:(?:các|hai|ba|bốn) )?(?:(?:điểm|đỉnh) )?
        ${named("names", listOf(`${LABEL}${END}`))}
    `,
    ({ side, names }) => `${names} nằm trên ${side.toLowerCase()}`,
  ),
  repair(
    "có diện tích thiết diện qua trục bằng 48 → có thiết diện qua trục có diện tích bằng 48",
    say`
      ${said("size", "diện tích|chu vi|(?:độ dài )?đường chéo")} (?:của )?
        ${said("section", "(?:thiết diện|mặt cắt)(?: [^.;,=\\d]{1,40}?)?")} (?:bằng|là|=)(?= [\d√])
    `,
    ({ size, section }) => `${section} có ${size.toLowerCase()} bằng`,
  ),
  repair(
    "Tâm của chúng là P, Q, R → P, Q, R là tâm của chúng",
    say`
      ^(?:gọi )?${said("what", "tâm(?: của)? chúng")} (?:(?:lần lượt|theo thứ tự) )?là ${named("names", NAMES)}
    `,
    ({ what, names }) => `${names} là ${what.toLowerCase()}`,
  ),
  repair(
    "theo đường tròn (H, 3) và (K, 4) → theo đường tròn tâm H bán kính 3 và tâm K bán kính 4",
    say`
      (?<=theo (?:(?:một|hai|các) )?(?:đường|hình) tròn [^.;]{0,40})\(${named("centre", LABEL)}[,;] ?
        ${named("radius", "[^(),;]{1,12}")}\)
    `,
    ({ centre, radius }) => `tâm ${centre} bán kính ${radius}`,
  ),
  repair(
    "lần lượt theo đường tròn tâm H bán kính 3 và đường tròn tâm K, " +
      "theo đường tròn tâm H và đường tròn tâm K " +
      "→ theo hai đường tròn tâm H bán kính 3 và tâm K, theo hai đường tròn tâm H và K",
    say`
      (?:lần lượt )?theo (?:(?:các|hai) )?(?:giao tuyến là )?(?:đường|hình) tròn ${named("one", `(?:tâm |\\()${LABEL}(?![\\d'])[^.;]{0,30}?`)},? và (?:theo )?
        (?:đường|hình) tròn (?=tâm|\()${named("next", `(?:tâm ${LABEL}(?=[.,;]|$))?`)}
    `,
    ({ one, next }) =>
      `theo hai đường tròn ${one} và ${/^tâm [A-Z]['\d]?$/u.test(one) ? next.replace("tâm ", "") : next}`,
  ),
  repair(
    "Cắt hình trụ bởi mặt phẳng vuông góc với trục theo đường tròn (C) → mặt phẳng vuông góc với trục cắt hình trụ theo đường tròn (C)",
    say`
      ^cắt ${named("body", `${words("(?:hình|khối|mặt) (?:nón|trụ|cầu)")}(?: \\([A-Z]\\))?`)} (?:bởi|bằng) ${named("plane", "(?:một )?mặt phẳng [^.;]{3,50}?")}
        (?= theo (?:(?:một|giao tuyến|là) ){0,3}(?:(?:đường|hình) tròn|thiết diện|(?:hai |các )?đường sinh)${END})
    `,
    ({ body, plane }) => `${plane} cắt ${body}`,
  ),
  repair(
    "Cắt hình trụ bởi một mặt phẳng → hình trụ, một mặt phẳng",
    say`
      ^(?:khi |nếu )?(?:qua ${named("from", "[^.;,]{1,40}?")},? )?(?:(?:người )?ta )?cắt ${named(
        "body",
        `
        (?:một )?(?:hình|khối|mặt) (?:nón|trụ|cầu)(?:,? [^.;]{1,40}?)?`,
      )},? (?:bởi|bằng|theo) ${named("plane", "(?:(?:một|hai) )?(?:mặt phẳng|thiết diện(?= [A-Z]))")}
    `,
    ({ from, body, plane }) => `${body}, ${plane}${from && ` đi qua ${from},`}`,
  ),
  repair(
    "mặt cầu (tâm I) đi qua → mặt cầu tâm I đi qua",
    say` ?\((?:có )?tâm (?:là )?${named("centre", LABEL)}${named("size", "(?:, [^(),;A-Z]{5,18}\\d(?: ?[cd]?m)?)?")}\)`,
    // "Mặt cầu nội tiếp tứ diện (tâm I) tiếp xúc với (BCD)": the ball's
    ({ centre, size, at }, whole) =>
      /cầu (?:ngoại|nội) tiếp [^.;,]+$/u.test(whole.slice(0, at))
        ? `, có tâm ${centre},`
        : ` tâm ${centre}${size.replace(",", "")}`,
  ),
  repair(
    "Trong mặt cầu tâm O có một hình hộp ABCD.EFGH nội tiếp → hình hộp ABCD.EFGH nội tiếp mặt cầu tâm O",
    say`
      ^trong (?:một )?${named("ball", "(?:mặt|hình|khối) cầu[^.;,]{0,12}?")},? (?:ta )?(?:có|vẽ) (?:một )?
        ${named("solid", "(?:hình|khối|tứ) (?:[^.;,]|\\.(?=[A-Z])){3,50}?")} nội tiếp(?= ?(?:[.,;]|$))
    `,
    ({ ball, solid }) => `${solid} nội tiếp ${ball}`,
  ),
  repair(
    "Hai đường sinh của hình nón vuông góc với nhau, đó là SA và SB → Hai đường sinh SA và SB của hình nón vuông góc với nhau",
    say`
      ${named("what", `${words("(?:hai|ba|các) (?:đường sinh|dây|đường kính|bán kính|cạnh|tiếp tuyến)")}`)}
        ${named("rest", "[^.;,A-Z\\d]{3,60}")}, (?:đó|chúng) là ${named("lines", listOf(`${LABEL}${LABEL}${END}`))}
    `,
    ({ what, rest, lines }) => `${what} ${lines}${rest}`,
  ),
  repair(
    "Đáy là hình tròn, gọi tâm là O, có một dây là AB, đường kính CD đáy dưới → Đáy là hình tròn tâm O, có một dây AB, đường kính CD của đáy dưới",
    say`
      (?<=tròn),? (?:gọi |có )?tâm (?:của nó )?là(?= ${LABEL}${END})
      |(?<=(?:(?:một|có) (?:dây|đường kính|đường sinh)|, (?:đường|chiều) cao)) là(?= ${LABEL}${LABEL}${END})
      |(?<=đường kính ${LABEL}${LABEL})(?= đáy${END})
    `,
    ({ text }) => (text.includes("tâm") ? " tâm" : text ? "" : " của"),
  ),
  repair(
    "ống hút dài 13 cm đặt trong hình trụ, một đầu chạm đáy tại A, đầu kia tựa vào miệng tại B → hình trụ, A thuộc đường tròn đáy, B thuộc đường tròn đáy trên, AB = 13 cm",
    say`
      (?:một )?(?:(?:chiếc|cái|cây) )?(?:ống hút|que|đũa|thanh|gậy|thước|bút)(?: (?!dài|đặt|có)\p{Ll}+){0,2}
        (?: dài ${named("size", "\\d+(?:,\\d+)?(?: [cd]?m)?")})?
        (?: (?:được )?(?:đặt|để|cắm|gác|dựng|nằm) [^.;,A-Z\d]{0,30}?${named("body", "(?:hình trụ)?")})?,? (?:có )?
        (?:một đầu|đầu dưới) (?:chạm|tì|ở|nằm ở|đặt ở|tựa)(?: vào)? ${named("low", "[^.;,\\dA-Z]{3,25}?")} tại (?:điểm )?
        ${named("A", LABEL)}(?:,| và|, còn) (?:đầu kia|đầu còn lại|đầu trên) (?:chạm|tì|ở|nằm ở|đặt ở|tựa)
        (?: vào| lên)? ${named("high", "[^.;,\\dA-Z]{3,25}?")} tại (?:điểm )?${named("B", LABEL)}${END}
    `,
    ({ size, body, low, high, A, B }) =>
      `${body && "hình trụ, "}${A} thuộc đường tròn ${low.replace(/^(?:đường tròn|mép|vành) | (?:cốc|ly|lon|bình|hộp|hình trụ)$/gu, "")}, ${B} thuộc đường tròn ${high === "đáy trên" ? high : "đáy trên"}${size && `, ${A}${B} = ${size}`}`,
  ),
  repair(
    "Mặt nước trong hình trụ là hình chữ nhật ABCD → thiết diện song song với trục là hình chữ nhật ABCD",
    say`
      (?:mặt|mực) (?:thoáng (?:của )?)?(?:nước|dầu|xăng|sữa)(?: (?:trong|ở) [^.;,A-Z]{2,14}?)? (?:là|có dạng) (?:một )?
        (?=hình (?:chữ nhật|vuông)${END})
    `,
    "thiết diện song song với trục là ",
  ),
  repair(
    "(A'BD) chia đường chéo AC' thành hai đoạn → (A'BD) cắt đường chéo AC'",
    say`
      (?<=(?:\([A-Zα-ω][A-Z\d']{0,7}\)|phẳng (?:này|đó|ấy)) )chia ${named(
        "line",
        `
        (?:${words("đường chéo|đoạn(?: thẳng)?|cạnh")}~)?${LABEL}${LABEL}${END}(?:[^.;,]|\\.(?=[A-Z])){0,40}?`,
      )} thành (?:hai|2) (?:phần|đoạn)
        (?: (?:có|theo|với)(?: \p{Ll}+){1,5})?(?! bằng)
    `,
    ({ line }) => `cắt ${line}`,
  ),
  repair("Mặt phẳng (AMN) chia khối chóp thành hai phần → Mặt phẳng (AMN)", phrase`${IDLE}`),
  repair(
    "đường tròn (O, 3 cm) → đường tròn (O) bán kính 3 cm",
    phrase`
      (?<=(?:tròn|đáy|cầu|là|và|,|∈|thuộc|trên)~)(?<!\(${LABEL}, [a-z]\) và )S?\(~${named("name", LABEL)}~[,;]~${named("radius", "[^(),;]{1,12}")}\)
        ${named("more", "(?: (?=đường kính ))?")}
    `,
    ({ name, radius, more }) => `(${name}) bán kính ${radius}${more && ", "}`,
  ),
  repair(
    "thiết diện của hình lập phương ABCD.EFGH khi cắt bởi mặt phẳng (P) → hình lập phương ABCD.EFGH. mặt phẳng (P)",
    say`
      ^${said("through", "(?:qua [^.;,]{1,40}, )?")}(?:từ [^;,]{3,40}, |nếu |khi |ta )?
        (?:(?:người|bác|chú|anh|ông|thợ) [^.;,]{1,20} )?(?:(?:cắt|cưa)(?: bỏ một góc(?: của)?)?|thiết diện của) ?
        ${named("solid", "(?:[^.;,]|\\.(?=[A-Z])){3,90}?")} (?:(?:khi |được |bị )*cắt )?(?:bởi|bằng|theo) (?=(?:một )?mặt phẳng)
    `,
    ({ through, solid, text }) =>
      /(?:hình|khối) (?:nón|trụ)/i.test(solid)
        ? text
        : `${/[A-Z]{3}/.test(solid) ? `${solid}. ` : ""}${through && `${through.replace(",", "")}vẽ `}`,
  ),
  repair(
    "hai tam giác cân ABC và DBC là hai mặt của tứ diện ABCD, chúng nằm → tứ diện ABCD. hai tam giác cân ABC và DBC nằm",
    say`
      ^${named("faces", "[^.;]{8,90}?")}(?: và|,)? là (?:hai|ba|các) mặt (?:bên )?của ${named("solid", "(?:tứ diện|(?:hình|khối) \\p{Ll}+) [A-Z.'\\d]{4,14}")}
        (?:, chúng)?
    `,
    ({ faces, solid }) => `${solid}. ${faces}`,
  ),
  repair(
    "đáy là hình vuông, SC tạo với nó → đáy là hình vuông, SC tạo với đáy",
    say`(?<=đáy (?:là|[A-Z]{3,4}) [^.;]{3,60} (?:với|trên|lên|xuống) )nó${END}`,
    "đáy",
  ),
  repair(
    "mặt hình trụ phía trên, hai mặt hình trụ là → đáy trên, hai đáy là",
    say`
      mặt (?:(?:của )?(?:hình|khối) trụ(?: (?:phía|bên|ở))*|phía|bên)(?= (?:trên|dưới)${END})
      |(?<=hai |mép |vành )mặt (?:của )?(?:hình|khối) trụ(?= (?:là|có|tâm)${END})
    `,
    "đáy",
  ),
  repair(
    "SH vuông góc với đáy có chân H là trung điểm → SH vuông góc với đáy, H là trung điểm",
    say` có chân (?=${LABEL}${END})`,
    ", ",
  ),
  repair(
    "ba nửa đường thẳng Ox, Oy, tia sóng phát từ M → ba tia Ox, Oy, tia vẽ từ M",
    say`nửa đường thẳng|tia (?:sóng|sáng)(?: (?:phát|chiếu|đi|truyền|ra)){1,2}${said("from", " từ")}(?= ${LABEL})`,
    ({ from }) => (from ? "tia vẽ từ" : "tia"),
  ),
  repair(
    "Trong tam giác ABC vẽ đường cao BE → vẽ đường cao BE của tam giác ABC",
    say`
      trong (?:tam giác|mặt phẳng) \(?${run("corners", 3)}\)?,? (?:ta )?
        ${named("line", `(?:${words("vẽ|chân")}) ${words("đường (?:cao|trung tuyến|phân giác)")} (?:${LABEL}${LABEL}|(?:xuất phát |vẽ )?từ (?:đỉnh )?${LABEL})`)}
        ${END}
    `,
    ({ corners, line }) => `${line} của tam giác ${corners}`,
  ),
  repair(
    "HE, HF lần lượt vuông góc với AB, BC → HE vuông góc với AB, HF vuông góc với BC",
    say`
      ${named("lines", SIDES)} (?:lần lượt|theo thứ tự) (?:vuông góc với|⊥) (?:(?:các|hai) (?:cạnh|đường thẳng) )?${named("onto", SIDES)}
        ${named("feet", `(?: (?:lần lượt |theo thứ tự )?(?:tại|ở) ${NAMES}| ?\\(${NAMES} là (?:các )?chân (?:các )?đường vuông góc\\))?`)}
        ${named("next", "(?:,? (?:(?:và|rồi|sau đó) ){0,2}(?=cắt ))?")}
    `,
    ({ lines, onto, feet, next, text }) => {
      const [drawn = [], sides = []] = [lines, onto].map((list) => list.split(/\s*(?:,|và)\s*/u));
      const at = namesIn(feet);
      const isOwn = at.every((foot, i) => drawn[i]?.includes(foot));
      return drawn.length === sides.length && isOwn
        ? `${drawn.map((line, i) => `${line} vuông góc với ${sides[i]}`).join(", ")}${next && `. ${lines} `}`
        : text;
    },
  ),
  repair(
    "AM ⊥ SB, trên SC lấy N → AM ⊥ SB. trên SC lấy N",
    say`
      (?:,| và|, và) ${named("place", "trên|trong|qua|từ")} (?=[^.;,]{1,25} (?:lấy|vẽ) |(?<=trong )(?:mặt phẳng )?\([^()]{1,3}\)[^.;,]{0,40} cho )
    `,
    ({ place }) => `. ${place} `,
  ),
  repair(
    "AE, CF lần lượt là đường cao vẽ từ A của tam giác ABD, C của tam giác CBD → AE là đường cao của tam giác ABD, CF là đường cao của tam giác CBD",
    say`
      ${run("one", 2)}(?:,| và) ${run("other", 2)} (?:lần lượt )?là (?:(?:các|hai) )?
        ${said("what", "đường (?:cao|trung tuyến|phân giác)")}(?: vẽ từ (?:đỉnh )?${LABEL})? (?:của )?(?:(?:các|hai) )?
        (?:tam giác )?${run("first", 3)}(?:,| và)(?: (?:đỉnh )?${LABEL} của)? (?:tam giác )?${run("second", 3)}
    `,
    ({ one, other, what, first, second }) =>
      `${one} là ${what} của tam giác ${first}, ${other} là ${what} của tam giác ${second}`,
  ),
];
/** In a plane figure "(ABC)" is a circle. */
const FACES: readonly Repair[] = [
  repair(
    "vuông góc với đáy lớn ABC là tam giác đều → vuông góc với mặt phẳng (ABC), tam giác ABC là tam giác đều",
    say`
      (?<=(?:với|trên|xuống|lên|tới|đến|cách) )(?:mặt )?đáy(?: (?:lớn|nhỏ|dưới|trên))? (?:\((?=[A-Z']+\)))?
        ${run("corners", 3, 4)}\)?${said("is", "(?: là)?")}${END}
    `,
    ({ corners, is }) =>
      `mặt phẳng (${corners})${is && `, ${namesIn(corners).length > 3 ? "tứ" : "tam"} giác ${corners}${is}`}`,
  ),
  repair(
    "SF là giao tuyến của (SAB) và (SCD), giao tuyến của (SAC) và (SBD) là SO → giao tuyến SF của (SAB) và (SCD), giao tuyến SO của (SAC) và (SBD)",
    say`
      (?:đường thẳng )?${named("edge", `${LABEL}${LABEL}`)} (?:lần lượt )?là giao tuyến(?= (?:của|giữa) )
      |(?:giao tuyến |(?<=giao tuyến (?:của|giữa) [^.;]{5,60}(?:,|và) ))
        ${named("planes", "(?:của|giữa) [^.;,]{5,50}?")} là (?:đường thẳng )?${named("edge", `${LABEL}${LABEL}`)}
        ${END}
    `,
    ({ edge, planes }) => `giao tuyến ${edge}${planes && ` ${planes}`}`,
  ),
  repair(
    "theo hai đường tròn: một đường tròn tâm E bán kính 8, một đường tròn tâm F bán kính 6 → theo hai đường tròn tâm E bán kính 8 và tâm F bán kính 6",
    say`
      (?<=hai (?:đường|hình) tròn)(?: ?:|,)? (?:một|đường tròn(?: thứ nhất)?)(?: (?:đường|hình) tròn)? (?:có )?tâm (?=${LABEL}${END})
        ${named("first", "[^.;:]{1,30}?")}(?:,|;| và|, và) (?:một|đường tròn(?: thứ hai)?)(?: (?:đường|hình) tròn)? (?:có )?tâm
    `,
    ({ first }) => ` tâm ${first} và tâm`,
  ),
  repair(
    "Trên đường sinh SA, tiếp điểm là T → Tiếp điểm trên đường sinh SA là T",
    say`
      trên (?:đường sinh|cạnh) ${named("line", `${LABEL}${LABEL}`)}${END}${named("aside", "(?: \\([^()]{3,50}\\))?")}
        (?:,|, thì| thì)? (?:(?:quả cầu|mặt cầu|quả bóng) có )?(?:tiếp điểm|điểm tiếp xúc|điểm chạm) là ${named("point", LABEL)}
        ${END}
    `,
    ({ line, aside, point }) =>
      `Tiếp điểm trên đường sinh ${line} là ${point}${aside && `, ${aside.trim().slice(1, -1)}`}`,
  ),
  repair(
    "mặt bên SAB → mặt phẳng (SAB)",
    say`
      (?<!tâm (?:${LABEL} )?(?:(?<!\p{L})(?!và |chạm |tiếp )\p{Ll}{1,9} ){0,4}|chéo (?:của )?)mặt
        (?: (?:bên|đáy|chéo|phẳng chéo|trước|sau|trên|dưới|nghiêng|đứng|dốc|mái|bàn|kính|cửa|cắt))? \(?
        ${named("corners", `(?:${LABEL}){3,4}`)}(?:\)|${END})
    `,
    ({ corners }) => `mặt phẳng (${corners})`,
  ),
  repair(
    "(ABM) cắt SD → mặt phẳng (ABM) cắt SD",
    say`(?<!phẳng |mp |diện |mặt |[\p{L}\d(]|phẳng \((?:${LABEL}){3,4}\)(?: và|,|, và) )(?=\((?:${LABEL}){3,4}\))`,
    "mặt phẳng ",
  ),
];

const SYMBOL = "(?:\\([A-Zα-φ]['\\d]?\\)|[a-zΔ]['\\d]?(?!\\p{L})|[A-Z][a-z](?!\\p{L}))";
/** "a, b và AB là đoạn vuông góc chung" speaks of two lines first. */
/** "(C) tâm I, bán kính 2 cm", "(I, 2 cm)" */
const OWN_ROUND = `\\([A-Z]\\d?(?:\\) tâm ${LABEL}(?:,? (?:có )?bán kính (?:bằng )?[\\d.,√a-zR]+(?: [cdk]?m)?)?|[,;] ?[^()]{1,9}\\))`;
/** "đồng quy tại O và không đồng phẳng" */
const ONE_WAY = `(?:${words("đôi một ")})?(?:${words("song song|vuông góc|chéo nhau|cắt nhau|đồng quy|không đồng phẳng")})(?: ${words("tại")} ${LABEL}${END})?`;
const HOW_THEY_LIE = `${ONE_WAY}(?:(?:,| và) ${ONE_WAY})?`;
const OBJECTS = `(?:${listOf(SYMBOL)}|${listOf(`${LABEL}${LABEL}${END}`)})`;
const SHAPE = "(?:tam giác|tứ giác|hình \\p{Ll}+(?: \\p{Ll}+)?|đoạn thẳng|đoạn)";
const FIGURE = named("figure", `${words(SHAPE)}~${run("from", 2, 6)}`);
const IMAGE = named("image", `${words(SHAPE)}~${run("to", 2, 6)}`);
const SHADOW = said("what", "chiếu(?: vuông góc| song song)?");
const PAIRED = `${LABEL}${LABEL} (?:và|với) ${LABEL}${LABEL}${END}`;
const A_PLANE = `(?:${LABEL}|[α-ω])`;
/** Planes and lines that no solid holds. */
const FREE: readonly Repair[] = [
  repair(
    "Tìm tập hợp các điểm M trong không gian sao cho MA² + MB² = 50 → Tập hợp các điểm M sao cho MA² + MB² = 50 là mặt cầu",
    say`
      ^(?:
          (?:(?:tìm|xác định) )?(?:tập hợp|quỹ tích)(?: tất cả)?(?: của)?(?: (?:các|những))? điểm ${named("name", LABEL)}
          |(?:xét |cho )?(?:các |những )?điểm ${named("name", LABEL)} (?:di động|thay đổi)
          |lấy (?:một )?điểm ${named("name", LABEL)}(?=[^.;]*² ?\+[^.;]*² ?\+)
        )${END}(?: trong không gian)?,? (?:sao cho|mà|thỏa mãn|thoả mãn) ${named("rule", ROUND_RULE)}(?: là (?:hình )?gì)?
        (?=~$)
    `,
    ({ name, rule }) => `Tập hợp các điểm ${name} sao cho ${rule} là mặt cầu`,
  ),
  THEIR_RADII,
  repair(
    "các cặp đường thẳng A'B' và AB, B'C' và BC cắt nhau lần lượt tại D, E → A'B' và AB cắt nhau tại D, B'C' và BC cắt nhau tại E",
    say`
      (?:các |hai |ba )?cặp (?:đường thẳng|cạnh|đoạn thẳng)
        (?: đối)? ${named("pairs", listOf(PAIRED))} ${said("how", "(?:lần lượt |theo thứ tự )?(?:cắt|giao) nhau(?: (?:lần lượt|theo thứ tự))?")} tại (?:các điểm )?
        ${named("names", NAMES)}
    `,
    ({ pairs, names, text }) => {
      const [lines, ends] = [pairs.match(new RegExp(PAIRED, "gu")) ?? [], namesIn(names)];
      return lines.length === ends.length
        ? lines.map((both, i) => `${both} cắt nhau tại ${ends[i]}`).join(", ")
        : text;
    },
  ),
  repair(
    "Trong mặt phẳng (Q) vuông góc với (P) và chứa AB, vẽ tam giác ABE → Mặt phẳng (Q) vuông góc với (P) và chứa AB. Trong (Q) vẽ tam giác ABE",
    say`
      ^trong mặt phẳng ${named("plane", "\\([A-Zα-ω]\\)")} ${named("how", "(?:vuông góc|song song|chứa|đi qua|qua|cắt) [^.;]{2,60}")}, (?=(?:vẽ|lấy|cho|xét)${END})
    `,
    ({ plane, how }) => `Mặt phẳng ${plane} ${how}. Trong ${plane} `,
  ),
  repair(
    "ba điểm A, B, C thuộc (P), mỗi điểm cách chân cột H 6 m → ba điểm A, B, C thuộc (P) và cách H 6 m",
    say`
      (?<=(?:vuông|thoi|nhật|giác) ${run("corners", 3, 6)} [^.;]{0,40}|${LABEL} [^.;]{0,40}),? (?:và )?mỗi điểm (?:đều )?cách (?:chân (?:\p{Ll}+ ){0,2}(?=${LABEL}${END}))?
    `,
    ({ corners }) => (corners ? `. ${namesIn(corners).join(", ")} cách ` : " và cách "),
  ),
  repair(
    "Mặt phẳng (P) chứa tam giác ABC → trong mặt phẳng (P) cho tam giác ABC",
    say`^(?:cho )?(?:mặt phẳng )?${named("plane", "\\([A-Zα-ω]\\)")} chứa (?=(?:tam giác|tứ giác|hình|đường tròn)${END})`,
    ({ plane }) => `trong mặt phẳng ${plane} cho `,
  ),
  repair(
    "a cắt (P) tại O, b là đường thẳng nằm trong (P) → a cắt (P) tại O. Đường thẳng b nằm trong (P)",
    say`, ${named("name", "[a-zΔ]'?")} là (?:một )?đường thẳng (?=nằm|thuộc|song|vuông|cắt|chứa|đi)`,
    ({ name }) => `. Đường thẳng ${name} `,
  ),
  repair(
    "(R) cắt hai mặt phẳng song song (P) và (Q) theo a và b → (R) cắt hai mặt phẳng (P) và (Q) theo a và b. (P) và (Q) song song với nhau",
    say`
      (?<=(?:cắt|thuộc|trong|trên) (?:cả )?(?:(?:hai|ba) )?(?:đường thẳng|mặt phẳng) )
        (?:
          (?:đôi một )?song song ${named("names", OBJECTS)}
          |${named("names", OBJECTS)} song song(?: với nhau)?(?= (?:theo|tại|lần lượt))
        )${named("rest", "[^.;]*")}
    `,
    ({ names, rest }) => `${names}${rest}. ${names} song song với nhau`,
  ),
  repair(
    "tam giác DEF nằm trong mặt phẳng (Q) song song với (P) → tam giác DEF nằm trong mặt phẳng (Q). (Q) song song với (P)",
    say`
      (?<=${LABEL} (?:lần lượt )?(?:nằm |ở )?(?:trong|trên|thuộc) (?:mặt phẳng )?)
        ${named("plane", "\\([A-Zα-ω]\\d?'?\\)")} (?=(?:song song|vuông góc) với (?:mặt phẳng )?\(\p{L}{1,4}\)~(?:[.,;]|$))
    `,
    ({ plane }) => `${plane}. ${plane} `,
  ),
  repair(
    "hai đường tròn (C1) tâm I bán kính 1 và (C2) tâm J bán kính 2 lần lượt nằm trong (P), (Q) " +
      "→ đường tròn (C1) tâm I bán kính 1, đường tròn (C2) tâm J bán kính 2. " +
      "(C1) và (C2) lần lượt nằm trong (P), (Q)",
    say`
      hai đường tròn ${named("one", OWN_ROUND)},? và ${named("other", OWN_ROUND)}
        (?= (?:lần lượt|nằm|thuộc|cùng|cắt|song|có)${END})
    `,
    ({ one, other }) => {
      const [first, second] = [one, other].map((told) => `${/^\([A-Z]\d?/u.exec(told)![0]})`);
      return `đường tròn ${one}, đường tròn ${other}. ${first} và ${second}`;
    },
  ),
  repair(
    "hai đường thẳng chéo nhau a và b → hai đường thẳng a và b chéo nhau",
    say`
      (?<=(?:đường thẳng|mặt phẳng|tia|đoạn(?: thẳng)?) )${named("how", HOW_THEY_LIE)}(?: với nhau)? ${named("names", OBJECTS)}
    `,
    ({ how, names, at }, whole) => {
      const told = `${names} ${how}${how.endsWith("nhau") ? "" : " với nhau"}`;
      // "AB là đoạn vuông góc chung của hai đường thẳng chéo nhau a và b"
      return / (?:của|giữa) [^.;,]{0,20}$/u.test(whole.slice(0, at)) ? `${names}, ${told}` : told;
    },
  ),
  repair(
    "M nằm trong góc nhị diện tạo bởi (P) và (Q) → M không thuộc (P) và (Q)",
    say`nằm trong góc nhị diện (?:tạo bởi|của)${END}`,
    "không thuộc",
  ),
  repair(
    "hình chiếu của tam giác ABC lên (P) là tam giác DEF → tam giác DEF. tam giác ABC. D, E, F lần lượt là hình chiếu của A, B, C lên (P)",
    say`
      (?:
          ${IMAGE} là hình ${SHADOW} của ${FIGURE}
          |(?:hình )?${SHADOW} (?:của )?${FIGURE}${named("where", gap(40, ".;"))} (?:là|(?:ta )?được) ${IMAGE}
        )
    `,
    ({ image, to, what, figure, from, where }) =>
      `${image}. ${figure}. ${namesIn(to).join(", ")} lần lượt là hình ${what.toLowerCase()} của ${namesIn(from).join(", ")}${where}`,
  ),
  repair(
    "S nằm ngoài (P), có hình chiếu trên (P) là H → S nằm ngoài (P), H là hình chiếu của S trên (P)",
    say`
      (?<![\p{L}\d'])${named("from", LABEL)}${END}${named("told", gap(50, ".;"))} có hình chiếu(?: vuông góc)? ${named("where", "[^.;,]{4,25}?")} là (?:điểm )?
        ${named("foot", LABEL)}${END}
    `,
    ({ from, told, where, foot }) => `${from}${told} ${foot} là hình chiếu của ${from} ${where}`,
  ),
  repair(
    "Cho góc xOy nằm trong (P) → Cho hai tia Ox, Oy nằm trong (P)",
    say`góc ${named("one", "[a-z]")}${named("corner", LABEL)}${named("other", "[a-z]")} (?=(?:nằm )?(?:trong|trên)|thuộc)`,
    ({ one, corner, other }) => `hai tia ${corner}${one}, ${corner}${other} `,
  ),
  repair(
    "Từ A, B, C vẽ cùng phía đối với (P) ba đoạn thẳng AA', BB', CC' → A', B', C' nằm cùng phía đối với (P). Từ A, B, C vẽ ba đoạn thẳng AA', BB', CC'",
    say`
      ^${named("before", `(?:[^.;]{0,40}${words("vẽ")} )?`)}(?:về )?
        ${named("side", `${words("cùng (?:một )?phía (?:đối với|của|với)")} (?:${words("mặt phẳng")} )?\\([^()]{1,8}\\)`)},? ${named("what", "[\\p{Ll} ]{0,30}")}
        ${named("lines", listOf(SIZED_LINE))}
    `,
    ({ before, side, what, lines }) => {
      const ends = namesIn(lines).filter((_, i) => i % 2 === 1);
      return `${ends.join(", ")} nằm ${side}. ${before}${what}${lines}`;
    },
  ),
  repair(
    "a và b nhận AB làm đoạn vuông góc chung → a và b, AB là đoạn vuông góc chung",
    say`,? nhận ${run("ends", 2)}${said("size", "(?: ?= ?[^\\s,;]{1,9})?")} làm ((?:đường|đoạn) vuông góc chung)`,
    ({ ends, size }) => `, ${ends} là đoạn vuông góc chung${size && `, ${ends}${size}`}`,
  ),
];
/** Two planes make the smaller angle, their halves perhaps the other one. */
const meetAtAngle = (edge: string, size: string): string => {
  const acute = Math.min(Number(size), 180 - Number(size));
  const half = acute < 90 ? ` có góc nhị diện ${Number(size) > 90 ? "tù" : "nhọn"},` : "";
  return `${size && half} cắt nhau theo giao tuyến ${edge}${size && ` và tạo với nhau góc ${acute}°`}`;
};

/** "a√3/2", "3√5": the grammar of coordinates knows plain numbers. */
const ROOTED = phrase`(?<![\p{L}\d√])(?=[\da]{0,4}√)${LENGTH}(?![²³])`;
const sayRoots = (text: string): string =>
  rewrite(text, ROOTED, (found) => {
    const length = parseLength(found);
    return length ? `${length.value.toFixed(6)}${length.unit}` : found.text;
  });

export const sayPlainly = (
  text: string,
  missing: readonly string[],
  liesOn: LiesOn,
  isFlat: boolean,
): string =>
  dropFeet(
    sayRoots(applyRepairs(text, [...WORDINGS, ...(isFlat ? IN_PLANE : [...FREE, ...FACES])])),
    missing,
    liesOn,
  );

/** Where a plane cuts edges: "cắt SA, SB, SC tại M, N, P" */
const CUT_AT = say`(?:tại|ở) (?:các điểm )?${named("corners", listOf(`${LABEL}${END}`, 3))}`;

/** These have words of their own for what cuts them. */
const ROUND = say`(?:hình|khối|mặt) (?:nón|trụ|cầu)${END}`;

/** "Cắt hình chóp bởi mặt phẳng qua M và song song với đáy, (thiết diện là …)" */
const BY_PLANE = say`cắt (?:[^.;]|\.(?=[A-Z])){3,30} (?:bởi|bằng) mặt phẳng (?:đi )?(?:qua|song|vuông|chứa)[^.;]*$`;

const STORY_WORDS: readonly Repair[] = [
  repair(
    "một chú mèo chạy thẳng trên mặt dốc từ góc dưới R lên góc trên P' → nối RP'",
    say`
      (?:(?:một|chú|con|chiếc|bạn) ){0,3}(?:\p{Ll}+ ){1,2}(?:bò|chạy|đi|bay|leo|trèo|lăn) thẳng (?:(?:trên|theo) (?:mặt )?[^.;,A-Z\d]{2,30} )?từ (?:\p{Ll}+ ){0,3}
        ${named("from", LABEL)}${END} (?:lên|đến|tới|sang|về|xuống) (?:\p{Ll}+ ){0,3}${named("to", LABEL)}${END}
    `,
    ({ from, to }) => `nối ${from}${to}`,
  ),
  repair(
    "hình hộp ABCD.EFGH có nước, đổ nước đến đúng 4/5 chiều cao → hình hộp ABCD.EFGH có nước,",
    say`
      (?:khi |nếu )?(?:đổ|bơm|rót|chứa) (?:đầy )?nước (?:đến|tới|cao|bằng)(?: đúng| khoảng)? \d/\d{1,2} (?:chiều|độ) (?:cao|sâu)
        (?: (?:của )?(?:bể|hồ|thùng|hộp|nó))?${END}
    `,
    ({ text }, whole) =>
      /hộp|lập phương|lăng trụ/u.test(whole) && !/nón|cầu|hình trụ/u.test(whole) ? "" : text,
  ),
  repair(
    "Tại góc D vẽ DP vuông góc với (DEFG) → Tại D vẽ DP vuông góc với (DEFG)",
    say`(?<=(?:tại|ở) )góc (?=${LABEL},? (?:người ta |ta )?(?:vẽ|có)${END})`,
  ),
  repair(
    "Hình trụ có hai đáy tâm O và O' nội tiếp mặt cầu tâm I bán kính 5 cm → Hình trụ nội tiếp mặt cầu tâm I bán kính 5 cm, có hai đáy tâm O và O'",
    say`
      (?<=(?:hình|khối) (?:trụ|nón)) ${named("told", `${words("có hai (?:mặt )?đáy")} [^.;,=\\d]{3,30}?`)},? ${named("fit", `${words("(?:nội|ngoại) tiếp (?:hình|khối|mặt) cầu")} [^.;,]{3,50}`)}
        (?=[.,;]|$)
    `,
    ({ told, fit }) => ` ${fit}, ${told}`,
  ),
  repair(
    "Mặt phẳng song song với đáy tạo cắt một hình nón → Mặt phẳng song song với đáy cắt một hình nón",
    say`(?<=đáy|trục) tạo (?=cắt${END})`,
    " ",
  ),
  repair(
    "khoảng cách OO' giữa O và O' là 3, khoảng cách AB là 5 → OO' là 3, AB là 5",
    say`
      khoảng cách (?=${LABEL}${LABEL} (?:là|bằng|=))
      |khoảng cách ${named("from", LABEL)}${named("to", LABEL)} (?:giữa|từ) (?:điểm )?${"\\k<from>"}${END} (?:và|đến|tới) (?:điểm )?
        ${"\\k<to>"}${END}
    `,
    ({ from, to }) => (from ? `${from}${to}` : ""),
  ),
  repair(
    "đáy ABCD nằm dưới → đáy ABCD",
    say`(?<=đáy (?:(?:lớn|nhỏ|bé) )?[A-Z]{3,6}) (?:nằm |ở )(?:ở )?(?:(?:phía|bên) )?dưới${END}`,
  ),
  repair(
    "hình chóp A.BCDE, đỉnh là A → hình chóp A.BCDE, đỉnh A",
    say`
      (?<![\p{L}\d'])(?:
          đỉnh (?:của (?:nó|hình chóp) )?(?:chính )?là (?:điểm )?${named("name", LABEL)}
          |${named("own", LABEL)} (?:chính )?là đỉnh(?: (?:của )?(?:nó|hình chóp))?
        )(?=~(?:[.,;)]|$)| (?:và|còn)${END})
    `,
    ({ name, own, text }, whole) => (whole.includes(` ${name || own}.`) ? `đỉnh ${name || own}` : text),
  ),
  repair(
    "Từ khối lập phương ABCD.EFGH người ta tiện thành hình nón to nhất có thể → hình nón nội tiếp khối lập phương ABCD.EFGH",
    say`
      (?:từ )?(?:một )?
        ${named(
          "whole",
          `
          (?:hình|khối) (?:lập phương|hộp chữ nhật|lăng trụ|chóp|trụ|nón|cầu)(?:[^.;]|\\.(?=[A-Z])){0,70}?`,
        )},? (?:(?:người ta|ta|bác thợ|người thợ|được) )?
        (?:tiện|đẽo|gọt|cắt|khoét|khoan|làm|tạo)(?: (?:thành|ra|được))? (?:một )?
        ${named("part", "(?:hình|khối|lăng trụ|mặt) [^.;,]{2,50}?")} (?:to|lớn) nhất(?: có thể)?(?: được)?
    `,
    ({ whole, part }) => `${part} nội tiếp ${whole}`,
  ),
  repair(
    "hai dây AB và CD bằng nhau của đường tròn (O) → hai dây AB và CD của đường tròn (O) bằng nhau",
    say`
      (?<=[A-Z]['\d]?) ${said("how", "(?:bằng|(?:song song|vuông góc) với) nhau")}
        ${said("of", `(?: của| trong) (?:đường tròn )?(?:đáy )?(?:${LABEL}|\\(${LABEL}[^()]{0,12}\\))`)}(?=[ .,;]|$)
    `,
    ({ how, of }) => `${of} ${how}`,
  ),
  repair(
    "(P) cắt hình chóp theo thiết diện là hình vuông MNPQ → (P), chứa M, N, P, Q. M, N, P, Q thuộc các cạnh. Tứ giác MNPQ là hình vuông",
    say`
      ${named("cut", `(?:~,?~${words("cắt")} ${SOLID} ${words("theo")} )?`)}
        (?:(?:một )?thiết diện(?: (?:thu )?được)? là |(?<=theo ))(?:một )?
        ${said("shape", "(?:hình|tam giác) (?:vuông|chữ nhật|thoi|bình hành|thang(?: cân| vuông)?|cân|đều)|(?:tam|tứ) giác")}
        ${END}(?: ${run("names", 3, 4)})?
    `,
    ({ cut, shape, names, at, text }, whole) => {
      const corners = namesIn(names || (all(CUT_AT, whole.slice(0, at)).at(-1)?.corners ?? ""));
      if (corners.length !== (/^tam/iu.test(shape) ? 3 : 4) || ROUND.test(whole)) return text;
      const run = corners.join("");
      const kind = `${corners.length === 3 ? "Tam" : "Tứ"} giác ${run}${shape.includes(" giác") && !/đều|cân|vuông/.test(shape) ? "" : ` là ${shape}`}`;
      if (cut) return `, chứa ${corners.join(", ")}. ${corners.join(", ")} thuộc các cạnh. ${kind}`;
      return BY_PLANE.test(whole.slice(0, at))
        ? `${corners.join(", ")} thuộc mặt phẳng này. ${corners.join(", ")} thuộc các cạnh. ${kind}`
        : kind;
    },
  ),
  repair(
    "hai nửa mặt phẳng (P) và (Q) có chung bờ là d và tạo với nhau góc 120° " +
      "→ hai mặt phẳng (P) và (Q) có góc nhị diện tù, cắt nhau theo giao tuyến d và tạo với nhau góc 60°",
    say`
      nửa (?=mặt phẳng)${named("planes", "[^.;,]{5,20}?(?:, ?\\([A-Zα-ω]\\))?")} (?:có )?chung bờ (?:là )?(?:đường thẳng )?
        ${named("edge", "[a-zΔ]|[A-Z]{2}")}
        (?:(?:,| và|, và) (?:tạo|hợp)(?: với nhau| thành)? (?:một )?góc (?:nhị diện )?(?:(?:có số đo )?bằng )?${named("size", "\\d+")}~°)?
    `,
    ({ planes, edge, size }) => planes + meetAtAngle(edge, size),
  ),
  repair(
    "Đoạn thẳng AB tạo với (P) góc 30° → Đoạn thẳng AB, A thuộc (P), H là hình chiếu của B trên (P), AB tạo với (P) góc 30°",
    say`
      (?<=đoạn(?: thẳng)? )${named("from", LABEL)}${named("to", LABEL)}${END} (?=(?:tạo|hợp) với (?:mặt phẳng )?${named("plane", "\\([A-Zα-φ]\\)")})
    `,
    ({ from, to, plane, text }, whole) => {
      const isLow = (end: string) => [" thuộc ", " ∈ "].some((lies) => whole.includes(end + lies + plane));
      const [low, high] = isLow(to) ? [to, from] : [from, to];
      return /hình chiếu|H/u.test(whole)
        ? text
        : `${from}${to}, ${low} thuộc ${plane}, H là hình chiếu của ${high} trên ${plane}, ${from}${to} `;
    },
  ),
  repair(
    "góc nhị diện [P, d, Q] bằng 120° → hai mặt phẳng (P) và (Q) có góc nhị diện tù, cắt nhau theo giao tuyến d và tạo với nhau góc 60°",
    say`
      ${named("inner", `(?:(?:${words("điểm")} )?${LABEL} (?=${words("nằm")}))?`)}(?:nằm (?:bên )?trong )?(?:góc )?nhị diện (?:
          \[${named("one", A_PLANE)}, ${named("edge", "(?:[a-zΔ]'?|[A-Z]{2})")}, ${named("other", A_PLANE)}\]
          |cạnh ${named("side", "(?:[a-zΔ]'?|[A-Z]{2})")} có hai mặt (?:là )?\(${named("first", A_PLANE)}\) và \(
            ${named("second", A_PLANE)}\)
        )(?:,?(?: có)?(?: số đo)?(?: bằng| là)? ${named("size", "\\d+")}~(?:°|độ))?
    `,
    ({ inner, one, edge, other, side, first, second, size, text }, whole) => {
      if (edge.length > 1 && !whole.includes(`(${one})`)) return text;
      const planes = `(${one || first}) và (${other || second})`;
      return `hai mặt phẳng ${planes}${meetAtAngle(edge || side, size)}${inner && `. ${inner}không thuộc ${planes}`}`;
    },
  ),
  repair(
    "hình thang ABCD nhận AB làm đáy lớn và CD làm đáy nhỏ → hình thang ABCD có đáy lớn AB",
    say`
      nhận ${run("base", 2)} làm (?:cạnh )?đáy(?:${said("small", " (?:nhỏ|bé)")}| lớn)?
        (?: và ${LABEL}${LABEL} làm đáy (?:lớn|nhỏ))?
    `,
    ({ base, small }) => `có đáy ${small ? "nhỏ" : "lớn"} ${base}`,
  ),
  repair(
    "hai hình vuông ABCD và ABEF cùng cạnh a → hình vuông ABCD cạnh a, hình vuông ABEF cạnh a",
    say`
      (?:(?:hai|các) )?${named("shape", words("(?:tam giác đều|hình (?:vuông|thoi))"))} ${run("one", 3, 4)} và ${run("other", 3, 4)},? (?:có )?cùng (?:có )?
        (?:độ dài )?${named("edge", `cạnh (?:bằng |là )?[^.;, ]{1,8}(?: [cd]?m(?!\\p{L}))?`)}
    `,
    ({ shape, one, other, edge }) => `${shape} ${one} ${edge}, ${shape} ${other} ${edge}`,
  ),
];

const IN_PLANE: readonly Repair[] = [
  repair(
    "Dây CD quay quanh M → Dây CD đi qua M",
    say`(?<!phép )(?:luôn )?(?:quay|xoay) quanh${END}`,
    "đi qua",
  ),
  repair(
    "cắt nhau tại E nằm ngoài (O) → cắt nhau tại E, E nằm ngoài (O)",
    say`(?<=nhau (?:tại|ở) (?:điểm )?)${named("point", LABEL)}${END}(?= (?:nằm|ở) (?:bên |phía )?(?:ngoài|trong) )`,
    ({ point }) => `${point}, ${point}`,
  ),
];

/** "(O; R)", "(B, BA)", "(O; 3 cm)" */
const CIRCLE = phrase`
  \(~${named("centre", LABEL)}~[;,](?!~${LABEL} [\p{Ll}∈])~
    ${named("radius", "(?:[rR]\\d?'?|[^()]{0,12}(?:\\d|[A-Z]{2})[^()]{0,8})")}~\)
`;
/** "(O; R) và (O'; r) với R > r cắt nhau" */
const RADII_COMPARED = phrase`(?:~,)?~(?:với |\(|và )${named("order", "[rR]['\\d]?~[<>]~[rR]['\\d]?")}(?:~\)|(?!~\)))`;
/** Radii are told by themselves. Of circles about one point each gets a name of its own. */
function nameCircles(sentences: readonly string[]): string[] {
  const known = new Map<string, string[]>();
  return sentences.flatMap((sentence) => {
    const sizes: string[] = [];
    const said = rewrite(sentence, CIRCLE, ({ centre, radius, at }) => {
      const radii = known.get(centre) ?? [];
      known.set(centre, radii);
      const count = radii.indexOf(radius) + 1 || radii.push(radius);
      const name = count > 1 ? `(${centre.charAt(0)}${10 - count})` : `(${centre})`;
      const isHalf = count === 1 && /nửa đường tròn\s*$/iu.test(sentence.slice(0, at));
      const size = `${isHalf ? "Nửa đường" : "Đường"} tròn ${name}${count > 1 ? ` tâm ${centre}` : ""} bán kính ${radius}`;
      if (!sizes.includes(size)) sizes.push(size);
      return name;
    });
    const plain = rewrite(said, RADII_COMPARED, ({ order }) => {
      sizes.push(order);
      return "";
    });
    return [...sizes, plain];
  });
}

const NO_PLANE =
  "không (?:đồng phẳng|(?:cùng )?(?:nằm |thuộc )?(?:trên |trong )?(?:cùng )?(?:một )?mặt phẳng)";
const FOUR = listOf(`${LABEL}${END}`, 4);
const THREE = listOf(`${LABEL}${END}`, 3);
const OUTSIDE = words(
  "(?:không (?:thuộc|nằm (?:trong|trên))|(?:nằm )?(?:ở )?ngoài) (?:mặt phẳng )?(?:(?:đó|này|ấy|chứa chúng)(?!\\p{L})|\\([A-Z'\\d]{3,6}\\))",
);
const FACE = `\\(?(?:${LABEL}){3,4}\\)?${END}`;
const CENTRE = "trọng tâm|trực tâm|tâm";
/** What no plane holds are the corners of a solid. */
const TIPPED = phrase`(?<![\p{L}'.])${named("tip", LABEL)}\.${named("base", `(?:${LABEL}){3,6}`)}${END}`;
const EDGED = "(?:(?:hình|khối) (?:chóp|lăng trụ|hộp|lập phương|tứ diện)|tứ diện|lăng trụ)";
/** Solids with edges that share a face: only how they are told apart counts, since their names tell what they share. */
const ON_ONE_FACE: readonly Repair[] = [
  repair(
    "hai hình chóp E.ABCD và F.ABCD nằm khác phía đối với hình vuông ABCD → hai hình chóp E.ABCD và F.ABCD, E và F nằm khác phía đối với mặt phẳng (ABCD)",
    say`
      (?:,| và)* (?:cùng )?nằm (?:về |ở )?(?:khác|hai) phía(?: khác nhau)? (?:đối với|của|so với) (?:
          (?:mặt phẳng|mặt|(?:mặt )?đáy(?: chung)?|(?:hình|tam giác) [^.;,A-Z()]{0,15}) ?(?:${FACE})?
          |${FACE}
        )
    `,
    ({ text, at }, whole) => {
      const before = whole.slice(0, at);
      const [one, other] = all(TIPPED, before).slice(-2);
      const isOwn = !one || one.base !== other?.base || one.tip === other.tip || ENDS_IN_POINT.test(before);
      return isOwn ? text : `, ${one.tip} và ${other.tip} nằm khác phía đối với mặt phẳng (${one.base})`;
    },
  ),
  repair(
    "hình chóp S.ABCD đội hình lập phương ABCD.EFGH sao cho hai đáy trùng nhau → hình chóp S.ABCD đội hình lập phương ABCD.EFGH",
    say`,? sao cho (?:hai |các )?(?:mặt )?đáy[^.;,]{0,25} trùng (?:với )?nhau`,
    ({ text, at }, whole) => {
      const base = all(TIPPED, whole.slice(0, at)).at(-1)?.base;
      return base && whole.split(base).length > 2 ? "" : text;
    },
  ),
  repair(
    "Dán hai khối tứ diện ABCD và ABCE theo mặt ABC → hai khối tứ diện ABCD và ABCE",
    say`
      (?:(?:người ta|ta) )?(?:dán|ghép|gắn) (?=(?:hai|một)? ?${EDGED})
      |(?<=${EDGED} [^;]{3,90}),? (?:được )?(?:(?:dán|ghép|gắn|chồng|úp)(?: (?:chồng|lại|với|vào|nhau)){0,3} )?
        (?:theo|lên|tại|ở)(?: (?:trên|đúng))? (?:một )?mặt (?:chung )?${FACE}(?= ?[.,;]|$)
    `,
  ),
  repair(
    "Khối đa diện gồm hình lập phương ABCD.EFGH và hình chóp S.EFGH → hình lập phương ABCD.EFGH và hình chóp S.EFGH",
    say`
      (?:cho )?(?:(?:một )?(?:khối|hình) đa diện|vật thể|(?:một )?khối) (?:được )?
        (?:gồm|tạo bởi|tạo thành từ|ghép (?:bởi|từ)) (?=(?:một |hai )?${EDGED})
      |(?:có )?(?:phần|phía|bên|tầng) (?:trên|dưới)(?: cùng)? (?:là|có dạng) (?=(?:một )?${EDGED} [^.;,]{0,25}\.)
      |(?<=(?:vẽ|dựng) )(?:thêm )?(?:về |ra )?phía ngoài (?:(?:hình|khối) [^.;,A-Z]{2,15} )?(?=hình chóp)
    `,
  ),
];
const DIAGONALS: readonly Repair[] = [
  repair(
    "hình hộp có đáy là hình vuông, đường chéo của hình hộp bằng 5 → hình hộp có đáy là hình vuông, đường chéo hình hộp bằng 5",
    say`
      (?<=đường chéo )của (?=(?:hình|khối) (?:hộp|lập phương)${END}(?: chữ nhật)?(?: có độ dài)?(?: (?:bằng|là|dài)${END}| ?=)? ?[\d√a])
    `,
  ),
  repair(
    "hình hộp có AB = 6 và đường chéo 26 → hình hộp có AB = 6 và đường chéo bằng 26",
    say`(?<=đường chéo(?: (?:hình|khối) (?:hộp|lập phương))?) (?=\d)`,
    " bằng ",
  ),
];
const ENDS_IN_POINT = phrase`(?:,| và) ${LABEL}\s*$`;

const CUT_FIGURE = "(?:tam|tứ) giác|hình (?:thang(?: cân| vuông)?|bình hành|chữ nhật|thoi|vuông)";
const LETTER_TOLD = about`(?<![\p{L}\d'])$1(?![\p{L}\d'])`;
const USUAL_LETTERS = new Map([
  ["r", "bán kính"],
  ["R", "bán kính"],
  ["h", "chiều cao"],
  ["l", "đường sinh"],
]);
const CUT_SOLID =
  "(?:(?:hình|khối|mặt) (?:chóp|nón|trụ|cầu|hộp|lập phương)|(?:(?:hình|khối) )?lăng trụ|tứ diện)(?: (?:[A-Z][\\d']?\\.?){4,8})?";
const CUT_BY = "(?:(?:khi|bị|được) )*(?:cắt |tạo )?(?:bởi|bằng|với|và)";
const IN_SPACE: readonly Repair[] = [
  repair(
    "Gọi MNPQ là thiết diện của hình chóp với mặt phẳng (P) → Cắt hình chóp bởi mặt phẳng (P), ta được thiết diện MNPQ",
    say`
      (?:gọi )?${run("name", 3, 4)} là thiết diện (?:của )?
        ${named("solid", CUT_SOLID)} ${CUT_BY} ${named("plane", "(?:một )?mặt phẳng [^.;]{3,90}")}
    `,
    ({ name, solid, plane }) => `Cắt ${solid} bởi ${plane}, ta được thiết diện ${name}`,
  ),
  repair(
    "Thiết diện của hình chóp với mặt phẳng (P) là tứ giác MNPQ → Cắt hình chóp bởi mặt phẳng (P), ta được thiết diện là tứ giác MNPQ",
    say`
      thiết diện (?:
          (?:(?:của|tạo bởi) ${named("solid", CUT_SOLID)} )?${CUT_BY} ${named("plane", "(?:(?:một )?mặt phẳng [^.;]{3,90}?|\\([^()]{1,9}\\))")}
          |(?:của|giữa|tạo bởi) ${named("plane", "(?:mặt phẳng )?\\([^()]{1,9}\\)")} (?:và|với) ${named("solid", CUT_SOLID)}
        ) là (?=(?:một )?(?:tam|tứ|ngũ|lục|hình)[^.;,?A-Z]{3,20} (?:${LABEL}){3,6}${END})
    `,
    ({ solid, plane }) =>
      `Cắt ${solid || "hình chóp"} bởi ${plane.replace(/^\(/u, "mặt phẳng (")}, ta được thiết diện là `,
  ),
  repair(
    "Người ta xếp hình chóp S.ABCD lên trên hình lập phương ABCD.A'B'C'D' → hình chóp S.ABCD đội hình lập phương ABCD.A'B'C'D'",
    say`
      (?:(?:người ta|ta) )?(?:xếp|đặt|chồng|úp|gắn|ghép|dựng) ${named(
        "high",
        `${words("hình chóp")}[^.;,]{0,20} ${LABEL}\\.
        (?:${LABEL}){3,4}`,
      )} (?:(?:lên|ở|phía|vào) ){0,2}trên (?=(?:hình|khối) (?:lập phương|hộp|lăng trụ))
    `,
    ({ high }) => `${high} đội `,
  ),
  ...ON_ONE_FACE,
  ...DIAGONALS,
  repair(
    "Mặt cầu nội tiếp hình bát diện đều SABCDS' cạnh a → Cho hình bát diện đều SABCDS' cạnh a. Mặt cầu nội tiếp hình bát diện",
    say`
      (?<=^|\. )(?:cho )?${named("ball", `${words("(?:một )?(?:mặt|khối|hình|quả) cầu")}[^.;]{0,12} ${words("(?:nội|ngoại) tiếp")}`)}
        ${named("solid", `~${words("(?:hình |khối )?bát diện đều")} (?:${LABEL}){6}(?: cạnh [^.;]{1,12})?`)}(?=[.;]|$)
    `,
    ({ ball, solid }) => `Cho${solid}. ${ball} hình bát diện`,
  ),
  repair(
    "Cho mặt cầu tâm O. (P) tiếp xúc với (S) → Cho mặt cầu (S) tâm O. (P) tiếp xúc với (S)",
    say`
      (?<=^(?![^]*cầu \(S\))(?:(?!cầu)[^])*cầu)(?= (?:tâm|bán kính|đường kính|có)${END}[^]* \(S\))
    `,
    " (S)",
  ),
  repair(
    "(P) là tiếp diện của mặt cầu tại H → (P) tiếp xúc với mặt cầu tại H",
    say`(?<=\)) là (?:một )?(?:tiếp diện|mặt phẳng tiếp (?:diện|xúc)) (?:của|với)(?= )`,
    " tiếp xúc với",
  ),
  repair(
    "Lấy điểm M sao cho MA² + MB² = 50. M thuộc một mặt cầu cố định tâm G → Tập hợp các điểm M sao cho MA² + MB² = 50 là mặt cầu tâm G",
    say`
      lấy điểm ${named("name", LABEL)}(?: trong không gian)? (?:sao cho|mà|thỏa mãn|thoả mãn) ${named("rule", ROUND_RULE)}\. (?:chứng minh )?
        ${"\\k<name>"} (?:luôn )?(?:nằm |di động )?(?:thuộc|trên) (?:một )?mặt cầu(?: cố định)?(?= tâm)
    `,
    ({ name, rule }) => `Tập hợp các điểm ${name} sao cho ${rule} là mặt cầu`,
  ),
  repair(
    "Lấy điểm M thuộc một mặt cầu. Biết MA ⊥ MB → Tập hợp các điểm M sao cho góc AMB = 90°",
    say`
      lấy điểm ${named("M", LABEL)} (?:luôn )?(?:nằm |di động )?(?:thuộc|trên) (?:một )?mặt cầu(?: cố định)?\. (?:biết )?(?:
          ${"\\k<M>"}${named("A", LABEL)} (?:⊥|vuông góc(?: với)?) ${"\\k<M>"}${named("B", LABEL)}
          |góc ${named("A", LABEL)}${"\\k<M>"}${named("B", LABEL)} (?:(?:=|bằng|là) (?:góc )?)?(?:90°|vuông)
        )(?=~(?:[.;]|$))
    `,
    ({ M, A, B }) => `Tập hợp các điểm ${M} sao cho góc ${A}${M}${B} = 90°`,
  ),
  repair(
    "Điểm M nhìn đoạn thẳng AB dưới một góc vuông. Tập hợp điểm M là mặt cầu → Tập hợp các điểm M nhìn đoạn thẳng AB dưới một góc vuông là mặt cầu",
    say`
      (?:cho )?điểm ${named("name", LABEL)}${END} (?:luôn )?${named("rule", "nhìn [^.;]{4,25} góc (?:vuông|90°)")}\. (?:tập hợp|quỹ tích)
        (?: (?:các|những))? điểm ${"\\k<name>"}(?= là)
    `,
    ({ name, rule }) => `Tập hợp các điểm ${name} ${rule}`,
  ),
  repair(
    "góc nhị diện [B, SA, D] vuông → góc nhị diện [B, SA, D] bằng 90°",
    say`(?<=nhị diện \[[^\]]{5,20}\]) (?:là )?(?:góc )?vuông${END}`,
    " bằng 90°",
  ),
  repair(
    "(C) là thiết diện của mặt phẳng vuông góc với SO tại M với hình nón → Mặt phẳng vuông góc với SO tại M cắt hình nón theo đường tròn (C)",
    say`
      ${named("name", "\\([A-Z]\\)")} là (?:thiết diện|giao tuyến) (?:của|giữa) (?:một )?
        ${named("plane", "mặt phẳng [^.;,]{5,60}?")} (?:với|và|khi cắt) (?=(?:hình|khối) (?:nón|trụ|cầu)|mặt (?:cầu|nón|trụ))
        ${named("solid", "\\p{Ll}+ \\p{Ll}+")}${END}
    `,
    ({ name, plane, solid }) =>
      `${plane.charAt(0).toUpperCase()}${plane.slice(1)} cắt ${solid} theo đường tròn ${name}`,
  ),
  repair(
    "Gọi (T) là hình trụ có bán kính đáy 3 → Cho hình trụ (T) có bán kính đáy 3",
    say`
      (?:gọi|xét|kí hiệu|đặt) ${named("name", "\\([A-Z]\\d?\\)")} là (?:một )?
        ${named("solid", "(?:hình|khối) (?:nón cụt|nón|trụ)")}${END}
    `,
    ({ name, solid }) => `Cho ${solid} ${name}`,
  ),
  repair(
    "tỉ số thể tích của (N2) và (N1) bằng 1/8 → thể tích của (N2) bằng 1/8 thể tích của (N1)",
    say`
      tỉ số (?:giữa )?${named("size", "(?:thể tích|diện tích xung quanh|chiều cao|bán kính đáy)")} (?:của |giữa )?
        ${named("one", "(?:(?:hình|khối) (?:nón|trụ) )?\\([A-Z]\\d?\\)")} (?:và|với) ${named("other", "(?:(?:hình|khối) (?:nón|trụ) )?\\([A-Z]\\d?\\)")} (?:là|bằng|=) ?
        ${named("times", "\\d+(?:/\\d+|,\\d+)?")}
    `,
    ({ size, one, other, times }) => `${size} của ${one} bằng ${times} ${size} của ${other}`,
  ),
  repair(
    "gàu hình nón cụt, thành gàu AD dài 25 cm → gàu hình nón cụt, đường sinh AD dài 25 cm",
    say`
      (?<=(?:hình|khối) (?:nón|trụ).*)thành (?:của )?(?:(?:hình|khối) (?:nón cụt|nón|trụ)|xô|gàu|cốc|ly|phễu)?
        (?: (?:là|có))?(?= ${LABEL}${LABEL}${END})
    `,
    "đường sinh",
  ),
  // A cylinder that lies on its side
  repair(
    "hình trụ có đáy tâm O. Mặt nước cắt đường tròn đáy tại A và B → hình trụ có đáy tâm O. AB là một dây của đường tròn đáy",
    say`
      (?<=hình trụ.*)(?:mặt|mực) (?:thoáng (?:của )?)?(?:nước|dầu|xăng|sữa)(?: (?:trong|ở) [^.;,A-Z]{2,14}?)? (?:cắt|chạm|gặp) ${named(
        "rim",
        `
        (?:(?:đường tròn|mép|vành) )?(?:đáy|đường tròn)(?: (?:này|đó|ấy))?(?: (?:tâm )?\\(?[A-Z]'?\\)?)?`,
      )} (?:lần lượt )?
        (?:tại|ở) (?:hai điểm )?${named("one", LABEL)}(?:,| và) ${named("other", LABEL)}${END}
    `,
    ({ rim, one, other }) => `${one}${other} là một dây của ${rim}`,
  ),
  repair(
    "hình trụ có đáy tâm O. AB là một dây của đường tròn đáy. K là điểm thấp nhất của đường tròn → hình trụ có đáy tâm O. AB là một dây của đường tròn đáy. bán kính OK vuông góc với AB",
    say`
      (?<=hình trụ.* tâm ${named("centre", LABEL)}.* ${named("chord", `${LABEL}${LABEL}`)} là một dây.*)(?:gọi )?
        ${named("lowest", LABEL)} là điểm (?:thấp|cao|sâu) nhất (?:của|trên) (?:đường tròn|đáy|mép|vành)(?: đáy)?
        (?: (?:này|đó|ấy))?(?: \(?[A-Z]'?\)?)?(?=[.,;]|$)
    `,
    ({ centre, chord, lowest }) => `bán kính ${centre}${lowest} vuông góc với ${chord}`,
  ),
  repair(
    "Ở đáy ABCDE, nền AB = 6 m → AB = 6 m",
    say`
      (?<=^|[.;] )(?:ở|trên|trong|tại) (?:mặt )?(?:đáy|mặt(?: (?:bên|trước|sau|cắt|đầu hồi))?) (?:${LABEL}){3,6},? (?:có )?
        (?:nền |sàn )?(?=${LABEL}${LABEL} ?(?:=|bằng${END}|dài${END}|vuông góc${END}))
    `,
  ),
  repair(
    "Gọi điểm M thỏa mãn AM = 1/4 AB → Gọi điểm M thuộc tia AB, AM = 1/4 AB",
    say`
      (?<=(?:^|\. )(?:gọi |lấy |cho )?điểm ${LABEL}) (?:thỏa mãn|sao cho) (?=${named("from", LABEL)}${LABEL} = [\d/.,]+ ?${"\\k<from>"}${named("to", LABEL)}${END})
    `,
    ({ from, to }) => ` thuộc tia ${from}${to}, `,
  ),
  repair(
    "hình chóp cụt đều ABCD.A'B'C'D' có đường cao OO' → hình chóp cụt đều ABCD.A'B'C'D' có O, O' lần lượt là tâm của hai đáy, OO'",
    say`
      (?<=chóp cụt[^.;,A-Z]{0,20} đều (?:${LABEL}){3,4}\.(?:${LABEL}){3,4}) có (?:đường|chiều) cao (?=${named("low", LABEL)}${named("top", LABEL)}${END})
    `,
    ({ low, top }) => ` có ${low}, ${top} lần lượt là tâm của hai đáy, `,
  ),
  repair(
    "Cắt bỏ phần chóp S.MNPQ bởi mặt phẳng song song với đáy → cắt hình chóp bởi mặt phẳng song song với đáy. M, N, P, Q thuộc mặt phẳng này",
    say`
      cắt bỏ (?:phần )?(?:(?:hình|khối) )?chóp ${LABEL}\.${run("corners", 3, 6)} (?:bởi|bằng) ${named("plane", "mặt phẳng (?:đi )?(?:qua|song|vuông|chứa)[^.;]{3,90}")}
    `,
    ({ corners, plane }) => `cắt hình chóp bởi ${plane}. ${namesIn(corners).join(", ")} thuộc mặt phẳng này`,
  ),
  repair(
    "hình chóp S.ABCD có đáy là nửa lục giác đều → hình chóp S.ABCD có đáy ABCD là nửa lục giác đều",
    say`(?<=chóp ${LABEL}\.${run("base", 4)} có (?:mặt )?đáy)(?= là (?:một )?nửa lục giác đều${END})`,
    ({ base }) => ` ${base}`,
  ),
  repair(
    "Trong mặt phẳng (ABCD) kéo dài AB cắt DC tại E → Trong mặt phẳng (ABCD), AB cắt DC tại E",
    say`(?<=\)),? (?:ta )?kéo dài(?: (?:hai )?(?:cạnh|đoạn))?(?= ${LABEL}${LABEL}(?: và ${LABEL}${LABEL})? (?:cắt|gặp)${END})`,
    ",",
  ),
  repair(
    "tứ diện vuông OABC tại O → tứ diện OABC vuông tại O",
    say`(?<=tứ diện )vuông ${run("corners", 4)}`,
    ({ corners }) => `${corners} vuông`,
  ),
  repair(
    "(P) song song với đáy cắt hình chóp theo thiết diện MNPQ → (P) song song với đáy, chứa M, N, P, Q. Tứ giác MNPQ",
    say`
      ,? (?:(?:cắt (?![^.;,]* (?:bởi|bằng) )${SOLID} )?theo|(?:thì )?(?:(?:ta|thu) )*được) (?:một )?
        (?:
          (?:thiết diện|mặt cắt)(?: là)?(?: (?:một )?${said("figure", CUT_FIGURE)})?
          |${said("figure", CUT_FIGURE)}
        ) ${run("corners", 3, 4)}${END}
    `,
    ({ corners, figure, text, at }, whole) => {
      const names = namesIn(corners);
      // "Chiếu tam giác ABC lên (P) được tam giác DEF" cuts nothing.
      if (ROUND.test(whole) || /chiếu[^.;]*$/iu.test(whole.slice(0, at))) return text;
      // That it is a trapezoid follows from where it lies.
      const isPlain = figure === "" || /thang/u.test(figure);
      const told = isPlain ? (names.length === 3 ? "Tam giác" : "Tứ giác") : capitalized(figure);
      return `, chứa ${names.join(", ")}. ${told} ${corners}`;
    },
  ),
  repair(
    "lăng trụ ABC.DEF có các đỉnh của một đáy là A, B, C → lăng trụ ABC.DEF",
    say`
      (?<=(?:${LABEL}){3}\.(?:${LABEL}){3,6}) có (?:(?:các|ba|bốn) )?đỉnh của (?:một )?(?:mặt )?đáy(?: dưới)? là ${listOf(`${LABEL}${END}`, 3)}
    `,
  ),
  repair(
    "Các tam giác ABC, ABD có trọng tâm lần lượt là G và K → Các tam giác ABC, ABD. G và K lần lượt là trọng tâm của Các tam giác ABC, ABD",
    say`
      ${named("faces", `${words("(?:các|hai|ba) (?:tam giác|mặt(?: phẳng| bên)?|tứ giác|hình (?:bình hành|vuông|thoi|chữ nhật))")} ${listOf(FACE)}`)}
        ${named("more", "[^.;]{0,40}?")},? (?:lần lượt |theo thứ tự )?có ${said("what", CENTRE)}
        (?: (?:lần lượt|theo thứ tự))?(?: là)? ${named("names", NAMES)}
    `,
    ({ faces, more, what, names }) => `${faces}${more}. ${names} lần lượt là ${what} của ${faces}`,
  ),
  repair(
    "tam giác đều ABC có trọng tâm G nằm trong mặt phẳng (P) → tam giác đều ABC nằm trong mặt phẳng (P), có trọng tâm G",
    say`
      (?<=(?:giác|hình) [^.;,()]{0,25}(?:${LABEL}){3,4})
        ${named("centre", ` (?:có )?${words(`(?:${CENTRE})`)}(?: là)? ${LABEL}`)}
        ${named("place", ` (?:và )?(?:${words("nằm trong|nằm trên|thuộc")}) (?:${words("mặt phẳng")} )?\\([A-Zα-ω]\\)`)}
    `,
    ({ centre, place }) => `${place},${centre}`,
  ),
  repair(
    "giao điểm K của SB và giao điểm L của SD với (MNP) → giao điểm K của SB với (MNP) và giao điểm L của SD với (MNP)",
    say`
      (?<=giao điểm ${LABEL} của ${LABEL}${LABEL})
        (?=(?:,| và) giao điểm ${LABEL} của ${LABEL}${LABEL}${named("plane", " (?:với|và) (?:mặt phẳng )?\\([^()]{3,9}\\)")})
    `,
    ({ plane }) => plane,
  ),
  repair(
    "hai hình vuông có chung cạnh AB là ABCD và ABEF → hai hình vuông ABCD và ABEF có chung cạnh AB",
    say`
      (?<=(?:hai|các) hình (?:vuông|thoi|chữ nhật|bình hành|thang))
        ${named("shared", ` (?:${words("có ")})?${words("chung cạnh")} ${LABEL}${LABEL}`)} (?:lần lượt )?là ${named("faces", listOf(FACE))}
    `,
    ({ shared, faces }) => ` ${faces}${shared}`,
  ),
  repair(
    "đáy ABCD không là hình thang → đáy ABCD có các cạnh đối không song song",
    say`(?<=(?:${LABEL}){4}|tứ giác(?: lồi)?),? (?:(?:mà|nhưng) )?không (?:phải )?(?:là )?(?:một )?hình thang${END}`,
    " có các cạnh đối không song song",
  ),
  repair(
    "mặt phẳng qua M, N và E là trung điểm của BC → mặt phẳng qua M, N và E. E là trung điểm của BC",
    say`
      (?<=mặt phẳng (?:đi )?qua (?:(?:ba|các) )?(?:điểm )?${LABEL}, ${LABEL}(?:,| và|, và) )${named("third", LABEL)}
        ${END}(?= (?:là|thuộc|nằm)${END})
    `,
    ({ third }) => `${third}. ${third}`,
  ),
  repair(
    "giao điểm của các cặp đường thẳng AD và BC → giao điểm của AD và BC",
    say`(?<=của )(?:các|hai|ba) cặp (?:đường thẳng|cạnh|đoạn thẳng)(?: đối)? (?=${LABEL}${LABEL} và ${LABEL}${LABEL})`,
  ),
  repair(
    "trung điểm hai điểm B và D → trung điểm của BD",
    say`(?<=trung điểm) (?:của )?hai điểm ${named("one", LABEL)} và ${named("other", LABEL)}${END}`,
    ({ one, other }) => ` của ${one}${other}`,
  ),
  repair(
    "mặt cầu tiếp xúc với ba cạnh của tam giác ABC tại D, E, F → mặt cầu tiếp xúc với ba cạnh BC, CA, AB lần lượt tại D, E, F",
    say`
      (?:ba|các) cạnh (?:của )?tam giác ${run("corners", 3)}(?: (?:lần lượt|theo thứ tự))? (?:tại|ở) (?:(?:ba|các) )?
        (?:điểm )?(?=${LABEL}, ${LABEL}(?:,| và|, và) ${LABEL}${END})
    `,
    ({ corners }) => {
      const [a, b, c] = namesIn(corners);
      return `ba cạnh ${b}${c}, ${c}${a}, ${a}${b} lần lượt tại `;
    },
  ),
  repair(
    "hai hình trụ có chung trục OO', bán kính đáy lần lượt là OA = 6 cm và OB = 8 cm " +
      "→ hai hình trụ có chung trục OO'. OA = 6 cm và OB = 8 cm là bán kính đáy của chúng",
    say`
      ,? (?:(?:và|có|với|các) ){0,2}bán kính đáy(?: của chúng)? (?:lần lượt )?(?:là )?
        ${named("radii", `${LABEL}${LABEL} ?= ?${gap(9, ".;=")} và ${LABEL}${LABEL} ?= ?\\d+(?:,\\d+)?(?: ?[cdk]?m)?(?!,\\d)`)}
        ${END}
    `,
    ({ radii, text }, whole) =>
      /hai hình trụ/iu.test(whole) ? `. ${radii} là bán kính đáy của chúng` : text,
  ),
  repair(
    "hai mặt bên liên tiếp SAB, SAD, SAB và SAD là hai mặt bên kề nhau → hai mặt bên SAB, SAD, hai mặt bên SAB và SAD",
    say`
      (?<=(?:mặt(?: bên| phẳng)?|cạnh bên) )${words(NEXT_TO)} (?:(?:là|gồm) )?(?=\(?(?:${LABEL}){2,4})
      |${named("faces", `${A_FACE}(?:,| và) ${A_FACE}`)} (?:là (?:hai )?mặt (?:bên|phẳng) )?${words(NEXT_TO)}${END}
        (?: và(?= (?:cùng|đều|vuông)${END}))?
    `,
    ({ faces }) => faces && `hai mặt bên ${faces}`,
  ),
  repair("điểm chiếu của G → hình chiếu của G", say`điểm chiếu${END}`, "hình chiếu"),
  repair(
    "tâm đối xứng của hình hộp, tâm ngoại tiếp đáy ABC → tâm của hình hộp, tâm đường tròn ngoại tiếp tam giác ABC",
    say`(?<=tâm) (?:đối xứng(?= của)|${said("side", "ngoại|nội")} tiếp (?:của )?(?:đáy|tam giác) ${run("corners", 3)})`,
    ({ side, corners }) => (corners ? ` đường tròn ${side} tiếp tam giác ${corners}` : ""),
  ),
  repair(
    "Đặt (P) = (MNE) → (P) là mặt phẳng (MNE)",
    say`(?:đặt |gọi )?(?:mặt phẳng )?${named("plane", "\\([A-Zα-ω]\\)")} ?(?:=|≡) ?(?:mặt phẳng )?(?=\()`,
    ({ plane }) => `${plane} là mặt phẳng `,
  ),
  repair(
    "điểm xác định bởi vectơ AE = AB → điểm thỏa mãn vectơ AE = AB",
    say`(?:được )?(?:xác định bởi|thỏa mãn)(?: (?:hệ|đẳng) thức)?(?: vectơ)?(?= vectơ)`,
    "thỏa mãn",
  ),
  repair(
    "bát diện đều có các đỉnh S, A, B, C, D, S' → bát diện đều SABCDS'",
    say`(?<=bát diện đều) (?:có|với) (?:các|sáu|6) đỉnh(?: là)? ${named("names", listOf(`${LABEL}${END}`, 6))}`,
    ({ names }) => ` ${namesIn(names).join("")}`,
  ),
  repair(
    "bát diện đều có ABCD là hình vuông, E và F là hai đỉnh còn lại → bát diện đều EABCDF",
    say`
      (?<=bát diện đều) (?:có |với )?${run("square", 4)} là hình vuông(?:,| và|, và|\. gọi) (?:hai đỉnh còn lại là )?
        ${named("top", LABEL)} và ${named("low", LABEL)}${END}(?: là hai đỉnh (?:còn lại|đối diện))?
    `,
    ({ square, top, low }) => ` ${top}${square}${low}`,
  ),
  repair(
    "Cho hình bát diện đều cạnh a → Cho hình bát diện đều SABCDS' cạnh a",
    say`(?<=(?:cho|xét) (?:một )?(?:(?:hình|khối) )?bát diện đều)(?! ?[A-Z])`,
    " SABCDS'",
  ),
  repair(
    "hình hộp ABCD.A'B'C'D'. Gọi T là tứ diện có tất cả các cạnh là sáu đường chéo của sáu mặt bên của hình " +
      "hộp → hình hộp ABCD.A'B'C'D'. Vẽ tứ diện ACB'D'",
    say`
      (?<=${run("base", 4)}\.${run("top", 4)}[^]{0,80})(?:gọi )?(?:${LABEL} là )?
        (?:một )?tứ diện có (?:(?:tất cả|các|sáu|6) )+cạnh (?:đều )?là (?:(?:các|sáu|6) )?đường chéo (?:của )?
        (?:(?:các|sáu|6) )?mặt(?: bên)?(?: của (?:hình|khối) (?:hộp|lập phương))?${END}
    `,
    ({ base, top }) => {
      const [[a, , c], [, f, , h]] = [namesIn(base), namesIn(top)];
      return `Vẽ tứ diện ${a}${c}${f}${h}`;
    },
  ),
  repair(
    "lần lượt bằng 3; 4; 5, d(S; (ABC)) → lần lượt bằng 3, 4, 5, d(S, (ABC))",
    phrase`;(?=\s{1,3}(?:[\d√]|[a-z](?!\p{L})|${LABEL}${LABEL} ?= ?[\d√a]))|(?<=\([^()]{1,6});(?=\s{0,3}\(?[^()]{1,8}\))`,
    ",",
  ),
  repair(
    "Trong mặt phẳng (ABCD). gọi E là → Trong mặt phẳng (ABCD), gọi E là",
    say`(?<=trong (?:mặt phẳng )?\([A-Z'\d]{3,12}\))\. (?=(?:gọi|vẽ|lấy)${END})`,
    ", ",
  ),
  repair(
    "Cho hình trụ có r = 5, h = 7 → Cho hình trụ có bán kính r = 5, chiều cao h = 7",
    say`(?<=(?:có|với|và|biết|,) )${named("letter", "[rRhl]")}(?= ?= ?[\d√a])`,
    ({ letter, at }, whole) => {
      const end = /nón cụt/iu.test(whole) && { R: " đáy lớn", r: " đáy nhỏ" }[letter];
      return LETTER_TOLD(letter).test(whole.slice(0, at))
        ? letter
        : `${USUAL_LETTERS.get(letter)}${end || ""} ${letter}`;
    },
  ),
  repair(
    "Thể tích của một hình hộp chữ nhật bằng 60 → Một hình hộp chữ nhật có thể tích bằng 60",
    say`
      (?<=^|[.;] )${said("what", "(?:thể tích|(?:tổng )?diện tích (?:toàn phần|xung quanh|(?:tất cả )?(?:các|sáu) mặt)|(?:chiều|đường) cao)")} (?:của )?(?:một )?
        ${named("solid", `${words("(?:khối|hình)(?! (?:nón|trụ|cầu))|tứ diện|lăng trụ")}[^.;,A-Z\\d]{0,30}(?: (?:${LABEL}\\.?){4,10})?`)} (?=(?:bằng|là)${END} ?[\d√])
    `,
    ({ what, solid }) => `Một ${solid.trim()} có ${what.toLowerCase()} `,
  ),
  repair(
    "Xét hình nón đỉnh O là tâm hình vuông ABCD, đáy nội tiếp hình vuông A'B'C'D' → O là tâm hình vuông ABCD. Xét hình nón đỉnh O, đáy nội tiếp hình vuông A'B'C'D'",
    say`
      (?<=^|[.;] )${named("cone", "[^.;,]{0,20}(?:hình|khối) (?:nón|chóp)")} (?:có )?đỉnh ${named("tip", LABEL)} là
        ${named("what", " (?:tâm|trung điểm|trọng tâm|giao điểm) [^.;,]{2,50}?")}(?=,|[.;]|$| và (?:có )?đáy${END})
    `,
    ({ cone, tip, what }) => `${tip} là${what}. ${cone} đỉnh ${tip}`,
  ),
  repair(
    "tứ diện OABC có góc tam diện đỉnh O vuông → tứ diện OABC vuông tại O",
    say`có góc tam diện (?:(?:đỉnh|tại) )?${named("corner", LABEL)} vuông|có góc tam diện vuông (?:(?:đỉnh|tại) )?${named("corner", LABEL)}`,
    ({ corner }) => `vuông tại ${corner}`,
  ),
  repair(
    "Cho a, b là hai đường thẳng chéo nhau → Cho hai đường thẳng a, b chéo nhau",
    say`(?<=cho )${named("names", listOf("[a-z]['\\d]?(?!\\p{L})"))} là ${said("lines", "(?:hai|ba) đường thẳng")}(?= (?:chéo|song|cắt|vuông|phân))`,
    ({ names, lines }) => `${lines} ${names}`,
  ),
  repair(
    "Ba đường thẳng song song đi qua A, B, C → Ba đường thẳng song song với nhau đi qua A, B, C",
    say`(?<=(?:hai|ba|bốn|các) (?:đường thẳng|tia) song song)(?= (?:đi )?qua ${listOf(LABEL)})`,
    " với nhau",
  ),
  repair(
    "Mặt cầu ngoại tiếp bốn điểm A, B, C, D → Mặt cầu ngoại tiếp tứ diện ABCD",
    say`
      (?<=cầu [^.;,]{0,20})(?:ngoại tiếp|(?:đi )?qua(?= [^.;]{3,25} ${words(NO_PLANE)}))
        (?: (?:các|bốn|4))?(?: (?:điểm|đỉnh))? ${named("names", FOUR)}${END}(?: ${words(NO_PLANE)})?
    `,
    ({ names, text }, whole) =>
      // Of a solid that is told these are some of the corners.
      /chóp|diện|trụ|hộp|phương/iu.test(whole)
        ? text.replace("ngoại tiếp", "đi qua")
        : `ngoại tiếp tứ diện ${namesIn(names).join("")}`,
  ),
  repair(
    "bốn điểm A, B, C, D không đồng phẳng → tứ diện ABCD",
    say`
      (?:(?:các|bốn|năm|[45]) )?(?:điểm )?(?:
          ${named("names", FOUR)} (?:là (?:(?:các|bốn|năm|[45]) )?điểm )?${words(NO_PLANE)}
          |${words(NO_PLANE)} ${named("names", FOUR)}
        )${END}
    `,
    ({ names, at }, whole) => {
      const [a, b, c, d, ...more] = namesIn(names);
      // "Tìm điểm I cách đều bốn điểm A, B, C, D không đồng phẳng"
      const corners = /(?:cách đều|qua) $/u.test(whole.slice(0, at)) ? "bốn đỉnh của " : "";
      return `${corners}tứ diện ${a}${b}${c}${d}${more.map((one) => `, điểm ${one} không thuộc (${a}${b}${c}) và (${b}${c}${d})`).join("")}`;
    },
  ),
  repair(
    "ba điểm A, B, C không thẳng hàng và điểm D không thuộc mặt phẳng đó → tứ diện ABCD",
    say`(?:ba )?điểm ${named("names", THREE)} không thẳng hàng(?:,| và|, và)(?: một)? điểm ${named("apex", LABEL)} ${OUTSIDE}`,
    ({ names, apex }) => `tứ diện ${namesIn(names).join("")}${apex}`,
  ),
];

const ONLY_BALLS = say`^(?![^]*(?:nón|trụ|chóp|tứ diện|hộp|lập phương|chỏm|nửa)${END})[^]*(?:mặt|khối|hình) cầu${END}`;
const ROUND_SECTION = [
  repair(
    "Gọi H là tâm của thiết diện. thiết diện là hình tròn tâm H → Gọi H là tâm của đường tròn giao tuyến. đường tròn giao tuyến có tâm H",
    say`
      (?:(?<=tâm (?:của )?)|(?<=(?:^|[.;] )))(?:thiết diện|mặt cắt)(?: (?:này|đó|ấy))?${END}
        ${said("is", "(?: là (?:một )?(?:hình|đường) tròn(?= (?:có )?(?:tâm|bán kính)))?")}
    `,
    ({ is }) => `đường tròn giao tuyến${is && " có"}`,
  ),
];

/** The sentences of a story as sentences of geometry. */
export const sayStory = (told: readonly string[], isFlat: boolean): string[] => {
  const given = told.join(". ");
  const said = !isFlat && ONLY_BALLS.test(given) ? applyRepairs(given, ROUND_SECTION) : given;
  const text = applyRepairs(said, isFlat ? STORY_WORDS : [...IN_SPACE, ...STORY_WORDS]);
  return isFlat ? nameCircles(text.split(/[.;](?![^()]*\))\s+/u)) : text.split(/[.;]\s+/u);
};
