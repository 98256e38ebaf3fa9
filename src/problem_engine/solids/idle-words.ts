/**
 * Words in statements about solids that tell neither a size nor a place. Each row leaves out what it finds; its example, read by the tests,
 * shows in which sentences such words stand.
 */
import { type Repair, repair } from "../text/repair";
import { END, LABEL, say, words } from "../text/say";
import { CALLED, KNOWN, REMARKS } from "./idle-remarks";

/**
 * Ends in a lazy run, so it must be followed by more pattern, as the two rows in CUT do with "
 * thành" and " theo"; alone it would stop at the first word. In "chia khối chóp thành hai phần" it
 * takes "khối", then grows by the five characters of " chóp" until " thành" fits. The run spans at
 * most 40 characters and may not cross a comma or semicolon, but a full stop is allowed, since
 * names such as S.ABCD hold one. The lookahead refuses "khối nón" and "hình trụ", so cuts of cones
 * and cylinders are left to other rows; "lăng trụ" has its own branch.
 */
export const SOLID = "(?:(?:khối|hình)(?! (?:nón|trụ))|tứ diện|lăng trụ)[^;,]{0,40}?";
/**
 * One capital V, S or R with at most one mark after it: a prime, a digit or a subscript 1 or 2.
 * The backslash is doubled because this is a plain string, and the pattern must receive \d. The
 * last row of CUT repeats it with ", " between, so "có thể tích V1, V2" goes as a whole. A letter
 * alone gives no size, which is why it may be dropped; that row's closing lookahead refuses a
 * letter followed by "=", so "có thể tích V = 30" keeps its number.
 */
const LETTERED = "[VSR]['\\d₁₂]?";

/** How a solid is cut or hollowed: what comes of that is told beside it. */
const CUT: readonly Repair[] = [
  repair(
    "Khối gỗ có lỗ hình trụ bán kính 4 cm suốt chiều cao → Khối gỗ có lỗ hình trụ bán kính 4 cm",
    say`
      (?<=(?:lỗ|lõi|khoét|khoan)(?!\p{L})[^.;]{2,80}),? (?:chạy |dọc |xuyên )*(?:suốt|thông)(?: theo)?
        (?: (?:cả|toàn bộ))? (?:
          chiều (?:cao|dài)(?: (?:của )?(?:khối gỗ|khối|hình trụ|ống|nó))?
          |hai đáy
          |từ đáy này (?:sang|đến) đáy kia
        )
    `,
  ),
  repair(
    "Hình trụ được khoét bỏ hai hình nón → Hình trụ hai hình nón",
    say`
      (?<=(?:hình|khối) [^.;]{2,80}) (?:(?:người ta|ta|bị|được|đã|và|sau đó) ){0,3}khoét(?: (?:bỏ|đi|bớt|ra|rỗng|lấy)){0,2}
        (?= (?:một|hai|các|phần|nửa|hình|khối) )
    `,
  ),
  repair(
    "hình trụ, mặt phẳng không song song với đáy cắt theo một elip → hình trụ",
    say`(?<=(?:hình|khối) trụ), (?:một )?mặt phẳng (?:nghiêng|không (?:song song|vuông góc))(?!\p{L})[^.;\d]{0,70} elip(?!\p{L})`,
  ),
  repair(
    "Mặt phẳng tạo với đáy góc 30°, thiết diện là một hình elip → Mặt phẳng tạo với đáy góc 30°",
    say`
      ,? (?:(?:thì |ta )*(?:thu )?được )?(?:theo )?(?:(?:thiết diện|mặt cắt|giao tuyến) )?(?:(?:thu )?được )?
        (?:là|có dạng|(?<=theo)) (?:một )?(?:(?:hình|đường) )?elip(?: \([A-Z]\))?(?!\p{L})
    `,
  ),
  repair(
    "Mặt phẳng nghiêng so với đáy → Mặt phẳng",
    say`
      (?<=mặt phẳng),? (?:(?:và|mà) )?(?:
          nghiêng(?: (?:so )?với (?:mặt )?(?:đáy|trục)(?= ?(?:[.,;]|$|ta|thì|được)))?
          |không (?:song song|vuông góc)(?: (?:và|cũng|hay|hoặc)(?: không)? (?:song song|vuông góc))? với (?:mặt )?
            (?:đáy|trục)(?: và không (?:song song|vuông góc) với (?:mặt )?(?:đáy|trục))?
        )
    `,
  ),
  repair(
    "Mặt phẳng chứa hai đường sinh AD và BC cắt hình trụ theo một hình chữ nhật → Mặt phẳng chứa hai đường sinh AD và BC",
    say`
      (?<=đường sinh [^.;]{3,80}),? (?:thì )?cắt (?:hình|khối) trụ (?:đó |này )?theo (?:(?:thiết diện|là|một) ){0,3}hình chữ nhật
        (?! [A-Z])
    `,
  ),
  repair(
    "Quả cầu tâm O được mài phẳng một phần để đặt đứng → Quả cầu tâm O",
    say`
      (?<=cầu [^.;]{0,60}),? (?:được|bị|sau khi(?: đã)?) (?:cắt|gọt|mài|bỏ)(?: (?:bỏ|đi|bớt|phẳng))* (?:một|hai) (?:phần|chỏm|miếng)[^.;,A-Z\d(]{0,60}
        (?:\(α\))?
    `,
  ),
  repair(
    "Cắt quả cầu tâm O → quả cầu tâm O",
    say`^(?:(?:người )?ta )?(?:cắt|bổ|xẻ) (?=(?:một )?(?:hình|khối|mặt|quả) cầu[^.;,]{0,30}$)`,
  ),
  repair(
    "Cắt hình nón theo đường sinh SA rồi trải phẳng thì được một hình quạt tròn → ",
    say`^(?:nếu |khi |ta )*(?:cắt|rạch|xẻ) [^.;\d]{3,60} (?:trải|khai triển)[^.;\d]{0,50} hình (?:quạt(?: tròn)?|chữ nhật)$`,
  ),
  repair(
    "Hình nón cụt được cắt ra từ hình nón đỉnh S → hình nón đỉnh S",
    say`(?:một )?(?:hình|khối) nón cụt (?:được )?(?:làm|cắt|tạo|cưa)(?: (?:ra|thành))? từ (?=(?:một )?(?:hình|khối) nón)`,
  ),
  repair(
    "Cắt bỏ khối tứ diện A'.ABD → ",
    say`^cắt bỏ [^.;,A-Z]{3,25} (?:${LABEL}\.?){4}(?: khỏi [^.;,]{5,40})?$`,
  ),
  repair(
    "Cắt bởi (A'BD), ta được hình chóp A'.ABD → Cắt bởi (A'BD)",
    say`,? (?:ta )?(?:thu )?được (?:một )?(?:hình|khối) (?:chóp|lăng trụ|hộp|bình hành|bát diện đều)(?: [A-Z.']+)?$`,
  ),
  repair(
    "(α) cắt SB, SC, SD của hình chóp lần lượt tại M, N, P → (α) cắt SB, SC, SD lần lượt tại M, N, P",
    say`
      (?<=${LABEL}${LABEL}${END}) của (?:tứ diện|(?:hình|khối) (?:chóp|lăng trụ|hộp(?: chữ nhật)?))
        (?: [A-Z.'\d]{3,14}| (?:này|đó|ấy))?
        (?= (?:đôi một|cùng|đều(?! [A-Z])|vuông góc|bằng|tạo|(?:lần lượt )?dài|(?:lần lượt )?(?:tại|ở)) )
    `,
  ),
  repair(
    "Mặt phẳng (AMN) chia khối chóp thành hai phần → Mặt phẳng (AMN)",
    say` chia ${words(SOLID)} thành (?![^.;]{0,120}(?:bằng nhau|t[ỉỷ] (?:số|lệ)|(?:bằng|là) \d))(?:(?!(?:,| và|, và| rồi|, rồi) (?:(?:cắt|gặp|song|vuông|đi qua) |(?:biết |với )?${LABEL}${LABEL} ?=))[^.;]){3,80}`,
  ),
  repair(
    "Mặt phẳng (M, BC) cắt tứ diện theo một thiết diện → Mặt phẳng (M, BC)",
    say` cắt (?![^.;,]{0,120} (?:bởi|bằng) )${words(SOLID)} theo (?:một )?(?:thiết diện(?: (?:là [^.;,]{2,30}|gì|nào))?|(?:(?:đa|tam|tứ|ngũ|lục) giác|hình (?:thang|bình hành|thoi|vuông|chữ nhật))(?: (?:đều|cân|vuông|vuông cân))?(?= ?(?:[.;,]|$)))`,
  ),
  repair(
    "Mặt phẳng (AMN), ta được thiết diện là ngũ giác → Mặt phẳng (AMN)",
    say`,? (?:ta )?(?:thu )?được (?:một )?thiết diện là (?:một )?(?:đa|tam|tứ|ngũ|lục) giác(?= ?(?:[.;,]|$))`,
  ),
  repair(
    "(AMN) chia ra hai phần có thể tích V1, V2 → (AMN) chia ra hai phần",
    say` (?:có|là) (?:thể tích|diện tích|bán kính) (?:bằng |là )?${LETTERED}(?:, ${LETTERED})*${END}(?! ?=|√| và \d?[rR]${END})`,
  ),
];

/** What a solid is made of, and what it costs */
const MADE: readonly Repair[] = [
  repair(
    "Mũ hình nón không đáy → Mũ hình nón",
    say`
      (?<=cầu|trụ|nón|nón cụt|ống|hộp|thùng),? (?:
          (?:hở|rỗng)(?: (?:(?:ở )?(?:cả |một |hai |đầu|đáy|phía |trên)+))?
          |(?:không (?:có )?|chưa (?:có |kể )?)(?:đáy|nắp)(?: (?:trên|dưới))?
        )(?!\p{L}| (?:trong|trên))
    `,
  ),
  repair(
    "Khối cầu pha lê tâm O → Khối cầu tâm O",
    say`
      (?<=cầu|trụ|nón|phương|chóp|bóng|bể|hộp|thùng|đường tròn) (?:(?:đặc|rỗng|bằng) ){0,2}
        (?:
          đặc
          |rỗng(?! trong)
          |không nắp
          |kính
          |pha lê
          |th[uủ][ỷy] tinh
          |kim loại
          |thạch cao
          |gỗ
          |đá
          |sắt
          |thép
          |nhựa
          |đồng(?! (?:tâm|trục)(?!\p{L}))
          |nhôm
          |bê tông
          |đất sét
          |sứ
          |tuyết
          |cao su
        )(?!\p{L})
    `,
  ),
  repair(
    "Xô có bán kính hai đáy 10 cm và 15 cm, miệng rộng hơn đáy → Xô có bán kính hai đáy 10 cm và 15 cm",
    say`,? (?:có )?miệng (?:rộng|to|lớn) hơn đáy`,
  ),
  repair(
    "Lăng trụ ABC.A'B'C' bị nghiêng → Lăng trụ ABC.A'B'C'",
    say`(?<=(?:${LABEL}){3}) bị (?:nghiêng|xiên)~:?`,
  ),
  repair(
    "Tính khối lượng gạo, biết mỗi mét khối gạo nặng 800 kg → Tính khối lượng gạo",
    say`
      ,? (?:và )?(?:biết )?(?:rằng )?(?:mỗi|1|một|cứ) (?:mét|m|cm|dm|lít|kg|viên|quả|chiếc)[^.;,]{0,30} (?:nặng|giá|cần|hết|tốn|có giá|sơn được|phủ được)
        (?: (?:là|khoảng|hết))? [\d.,]+ [^.;,]{1,14}
    `,
  ),
];

/** How a thing stands, lies or hangs: a figure may be turned. */
const STANDS: readonly Repair[] = [
  repair(
    "Đặt chiếc mũ xuống bàn thì đỉnh S cách mặt bàn 21 cm → đỉnh S cách mặt bàn 21 cm",
    say`
      ^(?:khi |nếu )?(?:đặt|để|úp|dựng) [^.;,A-Z\d]{2,30} (?:lên|xuống|trên) (?:(?:mặt )?(?:đáy|bàn|đất|sàn)|mặt phẳng \(α\))
        (?: thì|,)
    `,
  ),
  repair(
    "Một bồn hình trụ nằm ngang → Một bồn hình trụ",
    say`(?<=hình trụ(?: tròn xoay)?),? (?:(?:được|đang) )?(?:(?:đặt|để) )?nằm ngang`,
  ),
  repair(
    "Thiết diện ABCD có AB = 6, mặt nước thấp hơn trục OO' → Thiết diện ABCD có AB = 6",
    say`
      ,? (?:(?:và|biết) )?mặt (?:phẳng|nước|dầu|xăng) (?:nằm )?(?:thấp|cao) hơn (?:trục|tâm)
        (?: (?:của )?(?:bồn|bể|thùng|ống|hình trụ))?(?: ${LABEL}(?:${LABEL})?)?(?=[.,;]|$)
    `,
  ),
  repair(
    "Nửa hình cầu úp lên trên đáy của hình trụ → Nửa hình cầu úp lên đáy của hình trụ",
    say`(?<=(?:úp|đặt|gắn|chồng|ghép|xây|chụp) lên) trên(?= (?:mặt |đáy |hình |khối ))`,
  ),
  repair(
    "Hình trụ cao 5 m (bồn đặt thẳng đứng) → Hình trụ cao 5 m",
    say` ?\((?:[\p{Ll} ]{2,15} )?(?:đặt|đứng|để|dựng) thẳng đứng(?:, (?:mặt )?đáy[^();,=\d]{0,12} (?:nằm |đặt )?trên (?:(?:mặt )?(?:đất|sàn|bàn)|mặt phẳng \(α\)))?\)`,
  ),
  repair(
    "Vật được treo ở S bằng ba sợi dây SA, SB, SC → Vật được treo ở S ba sợi dây SA, SB, SC",
    say`
      (?<=(?:treo|giữ|neo|buộc|mắc) [^.;,]{1,40}) bằng
        (?= (?:(?:hai|ba|bốn|các) )?(?:(?:sợi|đoạn|thanh) )?(?:dây|cáp|xích|thanh)(?: \p{Ll}+){0,4} [A-Z])
    `,
  ),
  repair(
    "Khung đường tròn được treo bằng ba đoạn dây → Khung đường tròn được treo ba đoạn dây",
    say` bằng(?= (?:hai|ba|bốn|các|những) (?:sợi|đoạn) (?:dây|cáp|xích))`,
  ),
  repair(
    "Một giá treo hình đường tròn nằm ngang có tâm O → Một giá treo hình đường tròn có tâm O",
    say`(?<=đường tròn(?: \p{Ll}+)?),? (?:(?:được )?(?:đặt|nằm|treo) )?(?:nằm )?ngang(?= (?:có |bán |tâm ))`,
  ),
  repair(
    "Khi cầm kem thẳng đứng, SO vuông góc với mặt đất → SO vuông góc với mặt đất",
    say`^(?:khi |nếu )(?:cầm|đặt|để|dựng|giữ)[^.;,A-Z\d]{2,25} (?:thẳng )?đứng,`,
  ),
  repair(
    "Khúc gỗ đặt nằm ngang trên hai giá → Khúc gỗ đặt trên hai giá",
    say`(?<=treo|đặt|giữ|kê) (?:nằm )?ngang(?=,| (?:bằng|bởi|nhờ|trên|trong) )`,
  ),
  repair(
    "Bát đặt trên bàn, miệng bát là hình tròn → miệng bát là hình tròn",
    say`
      ^(?:(?:chiếc|cái) )?(?:cốc|bát|ly|li|chén|bình|phễu|xô|thùng|hộp|bể|bồn|chậu|lọ|lon)(?: (?:này|đó))? (?:được )?
        (?:đặt|để|đứng|kê)(?: (?:thẳng|đứng|yên|cố định))* trên (?:(?:mặt )?(?:bàn|đất|sàn)|mặt phẳng \(α\)),?
    `,
  ),
  repair(
    "Bồn dài 3 m, dầu chưa đầy một nửa bồn → Bồn dài 3 m",
    say`
      ,? (?:và |biết )?(?:mực |lượng )?(?:nước|dầu|xăng|sữa) (?:trong \p{Ll}+ )?
        (?:(?:chưa|không|ít|nhiều|hơn|quá|đầy|đến|tới|được) ?){1,4} (?:một )?nửa (?:hình trụ|bồn|thùng|bể)
    `,
  ),
  repair(
    "Hình chữ nhật ABCD, mặt nước nằm phía trên trục OO' → Hình chữ nhật ABCD",
    say`,? (?:và )?(?:mặt|mực) nước (?:nằm |ở )*(?:phía |bên )*(?:trên|dưới) trục(?: ${LABEL}${LABEL}${END})?`,
  ),
  repair(
    "Cho hình nón đặt úp trên mặt đáy → Cho hình nón",
    say`
      (?<=^cho (?:một )?(?:hình|khối) (?:nón|trụ)(?: cụt)?(?: đỉnh [A-Z])?) (?:(?:được|nằm) )?(?:đặt|úp|để|đứng)
        (?: (?:úp|đứng))? (?:trên|lên|xuống) mặt đáy(?=[:,.;]|$)
    `,
  ),
  repair(
    "E là điểm cao nhất khi cây kem dựng thẳng đứng → E là điểm cao nhất",
    say`
      ,? (?:khi|lúc) (?:[^.;,A-Z\d]{2,25} )?(?:được )?(?:cầm|đặt|để|dựng|giữ|đứng)
        (?: (?:cho|nó|thẳng|đứng|yên|ngay ngắn))+(?=~(?:[.,;]|$))
    `,
  ),
  repair(
    "Hình nón đặt thẳng đứng, đỉnh ở phía dưới → Hình nón",
    say`
      (?<=(?:nón|trụ|cụt|ngược|đỉnh ${LABEL})),? (?:được )?(?:
          (?:đặt|để|dựng|đứng|giữ|cầm) thẳng(?: đứng)?
          |(?=(?:có |với )?đỉnh (?:ở|nằm|quay|hướng))
        )
        (?:,? (?:và |có |với )?(?:đỉnh|miệng|đáy)(?: ${LABEL})? (?:(?:ở|nằm|quay|hướng|úp|phía|bên|về) ){1,4}(?:dưới|trên|xuống|lên)(?: (?:dưới|trên|cùng))?)?
        (?=[.,;]|$)
    `,
  ),
  repair(
    "Ba quả bóng xếp thẳng hàng → Ba quả bóng",
    say`
      (?<=(?:bóng|cầu|bi)(?!\p{L})[^.;]{0,60}),? (?:được )?(?:
          (?:xếp|đặt|nằm) (?:thẳng |thành )?hàng
          |(?:nằm|đặt|lăn) (?:sát |vào |ở )*góc (?:tường|phòng|nhà)
        )(?= ?[,.;:]|$)
    `,
  ),
  repair("Quả cầu nằm yên trên bàn → Quả cầu nằm trên bàn", say`(?<=nằm|đặt|đứng) yên(?= trên )`),
  repair(
    "Phễu có đỉnh quay xuống dưới → Phễu",
    say`,? ?\(?(?:có )?(?:(?:đỉnh )?(?:quay|hướng|chúc|úp|lộn)|đỉnh (?:ở|nằm)) (?:xuống )?(?:phía |bên )?dưới\)?(?=[.,;]|$| và)`,
  ),
];

/** What is put along a line, or in a solid */
const PLACED: readonly Repair[] = [
  repair(
    "Hai tam giác được dán vào nhau theo cạnh AB → Hai tam giác",
    say`,? (?:được )?(?:đóng|ghép|gắn|dán|hàn|nối) (?:vào|với) nhau (?:dọc )?theo (?:mép|cạnh) (?:chung )?${LABEL}${LABEL}${END}`,
  ),
  repair(
    "Một sợi dây căng theo đường kính AB → đường kính AB",
    say`
      (?:(?:một |sợi )*(?:dây|thanh|thước|que|vạch|nẹp|nan|dải)(?: \p{Ll}+)? )?(?:(?:được|(?:người )?ta) )?
        (?:căng|đặt|dán|vẽ|buộc|gắn|nội tiếp)(?: (?!theo )\p{Ll}+){0,5} (?:dọc )?theo (?=(?:đoạn(?: thẳng)?|đường (?:kính|chéo|sinh|cao)|cạnh|trục) ${LABEL}${LABEL})
    `,
  ),
  repair(
    "Chiếc đũa đặt nghiêng trong cốc sao cho A chạm đáy → Chiếc đũa sao cho A chạm đáy",
    say`
      (?<=(?:ống hút|que|đũa|thìa|thước|bút|gậy|thanh)(?: \p{Ll}+){0,2}) (?:được )?(?:đặt|để|gác|dựng|cắm|dựa|tựa) (?:(?:nghiêng|chéo|xiên) )?
        (?:ở )?(?:bên )?trong (?:hình trụ|cốc|ly|lon|bình|hộp|lọ|ống)(?= sao cho|~[,:]| (?:chạm|tựa|tì|có một đầu))
    `,
  ),
  repair(
    "Đặt một chiếc thước trong hộp theo đoạn thẳng AC' → đoạn thẳng AC'",
    say`
      ^[^.;,A-Z\d]{0,40}(?<!\p{L})(?:đặt|để|gác|dựng|cắm|nằm|căng|chéo|kéo|đi|bò|bay)(?!\p{L})[^.;,A-Z\d]{0,40} theo (?=(?:đoạn(?: thẳng)?|đường (?:chéo|kính|sinh)|cạnh) ${LABEL}${LABEL})
    `,
  ),
  repair(
    "Hai lỗ E và F nhỏ để luồn dây tại trung điểm của AB và CD → Hai lỗ E và F tại trung điểm của AB và CD",
    say`(?<=${LABEL}(?:,| và) ${LABEL}) (?:nhỏ )?để [^.;,A-Z\d]{3,25}?(?= (?:ở|tại|nằm) )`,
  ),
  repair(
    "Trong cốc có một viên bi → một viên bi",
    say`
      ^(?:bên )?trong (?:(?:cái|chiếc|lòng) )?(?:(?:hình|khối) (?:nón|trụ)|\p{Ll}{2,5}) (?:(?:này|đó|ấy) )?
        (?:có|đặt|chứa|thả|để|bỏ) (?=(?:một )?(?:(?:hình|khối|quả) cầu|viên bi|quả bóng)(?!\p{L}))
    `,
  ),
  repair(
    "Tam giác đều SAB được vẽ trên cạnh AB của hình vuông → Tam giác đều SAB hình vuông",
    say`(?:được )?vẽ trên cạnh ${LABEL}${LABEL} của (?=hình)`,
  ),
  repair("Dây đèn MN bên trong lều → Dây đèn MN", say`(?:ở )?bên trong (?:mô hình|lều|phòng|hộp|nhà)$`),
  repair(
    "Dây kéo từ S dọc theo mặt lều xuống A → Dây kéo từ S xuống A",
    say`(?:dọc )?theo (?:mái|mặt|hình \p{Ll}+|cạnh)(?: (?:lều|tháp|bên|(?:hình )?nón))?(?= (?:xuống|lên|đến|tới) )`,
  ),
  repair(
    "kéo từ góc trên A' của bức tường đến góc đối diện C → kéo từ A' của bức tường đến C",
    say`
      (?<=(?:từ|đến|tới|xuống|lên) )(?:góc|đỉnh)(?: (?:trên|dưới|đáy|sàn|trần|nhà|phòng|trong|ngoài|bên|đối|diện|cùng|kia)){0,5} (?=${LABEL}${END})
    `,
  ),
  repair(
    "kéo từ A' của bức tường đến C → kéo từ A' đến C",
    say`
      (?<=(?:từ|đến|tới|xuống|lên) ${LABEL}) (?:ở|trên|của) (?:(?:(?:bức|mặt) )?(?:tường|trần|sàn|nền|mái)|mặt phẳng \([^()]{3,8}\))(?: (?:nhà|phòng))?
        (?= (?:đến|tới|xuống|lên)${END}|~(?:[.,;]|$))
    `,
  ),
  repair(
    "Cửa lều là phần vải giữa hai đường sinh SA và SB → hai đường sinh SA và SB",
    say`^\p{L}[^.;,A-Z\d]{2,40} giữa (?=hai đường sinh [A-Z])`,
  ),
];

/** How everyday solids lie and hang, which `everyday/levels.ts` knows */
const HUNG: readonly Repair[] = [
  repair(
    "Lăng trụ ABC.DEF có cạnh AB nằm ngang dài 6 m, cạnh BC thẳng đứng có chiều cao 2 m → Lăng trụ ABC.DEF có cạnh AB dài 6 m, cạnh BC dài 2 m",
    say`
      (?<=(?:lăng trụ|hộp|chóp)${END}[^]{0,200} cạnh ${LABEL}${LABEL}${END}) (?:nằm ngang|thẳng đứng)
        (?: (?:(?:có )?(?:chiều )?cao|dài)(?= \d))?(?= ?(?:\d|[.,;=]|và${END}))
    `,
    ({ text }) => (/cao|dài/u.test(text) ? " dài" : ""),
  ),
  repair(
    "AC tạo với mặt phẳng nằm ngang (ABED) → AC tạo với mặt phẳng (ABED)",
    say`(?<=mặt phẳng) nằm ngang(?= \((?:${LABEL}){3,5}\))`,
  ),
  repair(
    "SA, SB, SC, SD bằng nhau, móc vào bốn góc của mặt ABCD → SA, SB, SC, SD bằng nhau",
    say`
      (?<=${LABEL}${LABEL}${END}[^.;]{0,30}),? (?:(?:được )?(?:móc|buộc|gắn|nối|neo)|${LABEL}) vào (?:(?:các|ba|bốn) )?(?:góc|đỉnh|đầu)(?: của)?
        (?: (?:mặt|nắp|tấm)(?: \p{Ll}+)?)? \(?(?:${LABEL}){3,4}${END}\)?
    `,
  ),
  repair(
    "Ngũ giác ABCDE ghép bởi hình chữ nhật ABCE và tam giác CDE → Ngũ giác ABCDE, hình chữ nhật ABCE và tam giác CDE",
    say`
      (?<=giác (?:${LABEL}){5,6}${END}),? (?:được )?(?:ghép|tạo|hợp)(?: thành)? (?:bởi|từ)(?: hai (?:hình|phần))?~:? (?=(?:hình|tam giác|tứ giác) [^.;]{0,15}(?:${LABEL}){3,4}${END})
    `,
    ", ",
  ),
  repair(
    "Cho tứ diện ABCD và muốn cắt tứ diện bởi mặt phẳng đi qua M → Cho tứ diện ABCD. Mặt phẳng đi qua M",
    say`(?<=${LABEL}${END}),? (?:và )?(?:muốn|định|cần|phải) cắt [^.;,A-Z]{2,30} (?:bởi|theo|bằng) (?:một )?mặt phẳng${END}`,
    ". Mặt phẳng",
  ),
  repair(
    "Quai nón buộc tại B, C trên đường tròn đáy → B, C trên đường tròn đáy",
    say`
      ^\p{L}[^.;,A-Z\d]{2,30} (?:buộc|gắn|móc|treo|đóng|nối) (?:ở|tại|vào) (?:(?:hai|ba|bốn) )?(?:điểm )?
        (?=${LABEL}(?:(?:,| và) ${LABEL})*${END} (?:trên|thuộc)${END})
    `,
  ),
  repair(
    "Tia sáng ngoài cùng SA tạo với đáy góc 60° → đường sinh SA tạo với đáy góc 60°",
    say`tia sáng (?:ngoài cùng|ngoài|biên|rìa)(?= ${LABEL}${LABEL}${END})`,
    "đường sinh",
  ),
  repair("Đường tròn đường tròn đáy tâm O → đường tròn đáy tâm O", say`đường tròn (?=đường tròn đáy${END})`),
];

/**
 * Order matters wherever one row clears the way for another, so add a row after those whose result
 * it needs. With "Một bồn hình trụ thép nằm ngang", MADE first drops " thép"; then "nằm ngang"
 * follows "hình trụ" directly, as the row in STANDS demands, and "Một bồn hình trụ" is left. The
 * same holds inside a group: in CALLED, "Hình hộp có các kích thước là AB = 3" becomes "Hình hộp
 * có AB = 3", and a later row cuts that down to "AB = 3". HUNG stands first, so its rows meet the
 * wording before the broader groups shorten it.
 */
export const IDLE: readonly Repair[] = [
  ...HUNG,
  ...CUT,
  ...MADE,
  ...STANDS,
  ...PLACED,
  ...REMARKS,
  ...KNOWN,
  ...CALLED,
];
