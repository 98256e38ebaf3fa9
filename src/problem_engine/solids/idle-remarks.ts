/** Remarks that tell nothing new. */

import { type Repair, repair } from "../text/repair";
import { END, LABEL, listOf, say, words } from "../text/say";

/**
 * Stands between two names, or two lists of three names, in the two rows on corners told in
 * brackets; those rows supply the spaces around it. The qualifiers may repeat in any order before
 * "trên" or "dưới", and each carries its own trailing space, so "lần lượt ở trên" is read as "lần
 * lượt ", "ở ", "trên", and a bare "trên" passes too. The branch for "ứng với" takes just "lần
 * lượt" and "tương" before it, in that order. Keep the outer group: without it the "|" would split
 * the whole row that holds this piece, and half a bracket could match.
 */
const ABOVE = words(
  "(?:(?:lần lượt |theo thứ tự |nằm |ở |ngay |thẳng |phía )*(?:trên|dưới)|(?:lần lượt )?(?:tương )?ứng với)",
);

/** Remarks in brackets, and others that tell nothing new */
export const REMARKS: readonly Repair[] = [
  repair(
    "H là điểm nằm trong đường tròn (khác O) → H là điểm nằm trong đường tròn",
    say` \(khác (?:${LABEL}(?:,| và) )?${LABEL}\)`,
  ),
  repair(
    "Hình lập phương ABCD.EFGH (E trên A, F trên B, G trên C, H trên D) → Hình lập phương ABCD.EFGH",
    say` ?\(${LABEL} ${ABOVE} ${LABEL}(?:(?:,| và) ${LABEL} ${ABOVE} ${LABEL}){1,5}\)`,
  ),
  repair(
    "Lăng trụ ABC.DEF (các đỉnh D, E, F lần lượt ở trên A, B, C) → Lăng trụ ABC.DEF",
    say` ?\((?:các đỉnh )?${words(listOf(LABEL, 3))} ${ABOVE} ${words(listOf(LABEL, 3))}\)`,
  ),
  repair(
    "A thuộc đường tròn đáy (đáy tâm O) → A thuộc đường tròn đáy",
    say` ?\((?:mặt )?(?:phẳng (?:chứa )?)?đáy (?:chứa|tâm) [A-Z]'?(?:(?:,| và) [A-Z]){0,3}\)`,
  ),
  repair(
    "Hình hộp ABCD.A'B'C'D' (đáy ABCD) → Hình hộp ABCD.A'B'C'D'",
    say` ?\((?:đo(?!\p{L}) [^()]{3,25}|(?:đáy|ngoại tiếp (?:tam giác|hình vuông)) [A-Z'\d]{3,8})\)`,
  ),
  repair(
    "Lăng trụ nội tiếp hình trụ (hai đáy ABC và A'B'C') → Lăng trụ nội tiếp hình trụ",
    say`
      (?<=nội tiếp hình trụ)(?: \((?:hai )?đáy (?:[^()]|\([A-Z]'?\))*\)|~?[:,] (?:hai|các) (?:mặt )?đáy [^.;,A-Z]{3,40} nội tiếp (?:hai|các) (?:đường tròn )?đáy(?! [A-Z(]))
    `,
  ),
  repair(
    "O là tâm đáy (giao điểm của hai đường chéo) → O là tâm đáy",
    say` ?\((?:tức(?: là)? |(?:cũng |chính )?là )?(?:giao điểm|chỗ (?:gặp|cắt)) (?:của )?(?:các|hai|bốn) đường chéo[^()]{0,80}\)`,
  ),
  repair(
    "Hình chóp tứ giác đều (đáy ABCD, các cạnh bên SA, SB, SC, SD) → Hình chóp tứ giác đều",
    say` ?\((?:với )?(?:(?:mặt )?đáy (?:${LABEL}){3,4}, )?(?:các )?(?:cạnh bên )?${LABEL}${LABEL}(?:(?:,| và) ${LABEL}${LABEL}){2,5}(?: là (?:các|ba|bốn) cạnh (?:bên|đứng))?\)`,
  ),
  repair(
    "Hình lập phương nội tiếp hình trụ, sao cho tám đỉnh đều nằm trên hai đáy → Hình lập phương nội tiếp hình trụ",
    say`
      (?<=nội tiếp hình trụ),? sao cho [^.;,A-Z]{3,20} đỉnh (?:đều |cùng )?(?:nằm )?trên hai (?:đường tròn )?đáy
        (?: của hình trụ)?
    `,
  ),
  repair(
    "Hình lập phương nội tiếp hình nón, một mặt nằm trên đáy, bốn đỉnh thuộc mặt nón → Hình lập phương nội tiếp hình nón, bốn đỉnh thuộc mặt nón",
    say`(?<=nội tiếp hình nón), (?:có )?một mặt nằm trên (?:mặt )?đáy(?: (?:của )?hình nón)?(?=,)`,
  ),
  repair(
    "M thuộc SD (không trùng với S, D) → M thuộc SD",
    say` ?\((?:${LABEL} )?không trùng (?:với )?(?:(?:hai |các )?(?:điểm|đỉnh) )?${LABEL}(?:,| và) ${LABEL}\)`,
  ),
  repair(
    "M thuộc AB, không trùng với các đỉnh → M thuộc AB",
    say`,? (?:và )?không trùng (?:với )?(?:hai |các )?(?:đầu mút|đầu|đỉnh)${END}(?! [A-Z])`,
  ),
  repair(
    "Gọi M là trung điểm của BC để làm bài → Gọi M là trung điểm của BC",
    say`,? để (?:làm bài|giải|tiện|dễ)(?: (?:bài|toán|hơn|cho|việc|chứng|minh|tính|này)){0,3}(?=[.,;]|$)`,
  ),
  repair(
    "Hai tam giác ABC và DBC tạo thành tứ diện ABCD → Hai tam giác ABC và DBC, tứ diện ABCD",
    say`,? (?:và )?(?:cùng )?(?:tạo|lập) (?:thành|nên|ra) (?:một )?(?=tứ diện ${LABEL}${LABEL})`,
    ", ",
  ),
  repair(
    "SA = 4 m, chân tre tạo thành tam giác đều ABC → SA = 4 m, tam giác đều ABC",
    say`(?<=,) [^.;,A-Z\d]{2,30} (?:tạo|lập) thành (?:một )?(?=tam giác (?:\p{Ll}+ )?(?:${LABEL}){3}${END})`,
    " ",
  ),
  repair("Trong không gian, cho đường thẳng d → cho đường thẳng d", say`trong không gian(?!\p{L}),?`),
  repair(
    "Tam giác ABC không cân có trực tâm H → Tam giác ABC có trực tâm H",
    say`,? không (?:cân|đều)(?!\p{L}),?`,
  ),
  repair(
    "Mặt bên là hình chữ nhật như vậy → Mặt bên là hình chữ nhật",
    say`(?<=hình (?:thang|vuông|thoi|chữ nhật|bình hành)) như (?:vậy|thế|trên)$`,
  ),
  repair(
    "Lấy N trên SB, P trên SC theo cùng tỉ số → Lấy N trên SB, P trên SC",
    say`theo cùng (?:một )?(?:cách|tỉ số|tỉ lệ)~:?`,
  ),
];

/** What the names of points say already */
export const KNOWN: readonly Repair[] = [
  repair(
    "Lăng trụ đứng tứ giác đều → Lăng trụ tứ giác đều",
    say`(?<=lăng trụ )đứng (?=(?:tam|tứ|ngũ|lục) giác đều${END})`,
  ),
  repair(
    "Trọng tâm G của một tam giác nhọn ABC → Trọng tâm G của tam giác nhọn ABC",
    say`(?<=của )một (?=tam giác (?:\p{Ll}+ ){0,3}(?:[A-Z]'?){3}(?!\p{L}))`,
  ),
  repair(
    "Đặt V1 = V_S.ABM, V2 = V_S.ABCD → ",
    say`^(?:(?:đặt|gọi|kí hiệu) )?V\d?'? ?= ?V_[A-Z.'\d]+(?:(?:,| và) V\d?'? ?= ?V_[A-Z.'\d]+)*$`,
  ),
  repair(
    "AC' là một đường chéo của hình lập phương → ",
    say`
      (?<=^|biết )(?:${LABEL}${LABEL}|đó) là (?:một |hai )?(?:đường chéo|cạnh(?: bên)?)(?: (?:dài|ngắn) nhất)? của (?:một )?
        (?:hình|tứ|lăng|khối|mặt)[^;,]{3,40}$
    `,
  ),
  repair(
    "Khối trụ nằm trong lăng trụ ABC.A'B'C', có hai đáy nội tiếp hai đáy của lăng trụ → Khối trụ có hai đáy nội tiếp hai đáy của lăng trụ",
    say`
      (?<=(?:hình|khối) (?:trụ|nón)) (?:(?:được )?(?:nằm|đặt|ở) )?(?:bên )?trong (?:hình |khối )?
        (?:lăng trụ|hộp|lập phương|chóp)(?: (?:${LABEL}\.?){4,12})?,?
        (?= (?:(?:mà|và|sao cho) )?(?:có |với )?(?:(?:một|hai|các) )?(?:mặt )?đáy(?!\p{L}))
    `,
  ),
  repair(
    "Thanh sắt AB = 13 cm nội tiếp hình trụ → Thanh sắt AB = 13 cm",
    say`(?<=${LABEL}${LABEL} ?(?:=|dài|bằng) ?\d{1,4}(?:,\d{1,3})?(?: [cdk]?m)?) nội tiếp (?:trong )?(?:hình|khối) trụ(?!\p{L})`,
  ),
  repair(
    "Hai tam giác ABC và DEF nằm trong hai mặt phẳng song song → Hai tam giác ABC và DEF",
    say` nằm trong hai mặt phẳng song song(?: với nhau)?(?=[.,; ]*(?:\((?!\p{L}\d?'?\))|$))`,
  ),
  repair(
    "Phòng hình hộp chữ nhật ABCD.EFGH có nền ABCD dài 6 m → Phòng hình hộp chữ nhật ABCD.EFGH dài 6 m",
    say`(?<=hộp chữ nhật [A-Z'.\d]{8,17}),? (?:có |với )?(?:nền|đáy|sàn)(?: nhà)? (?:${LABEL}){4}(?= (?:có )?(?:chiều )?dài )`,
  ),
  repair(
    "Hình lập phương cạnh 6, bên trong có một hình cầu → Hình lập phương cạnh 6, có một hình cầu",
    say`
      (?<=, )(?:ở )?(?:bên )?trong (?:nó |đó )?
        (?=(?:có |là |khắc |đặt |chứa )?(?:một )?(?:hình(?! (?:vuông|chữ nhật|thoi|bình hành|thang|tam giác)${END})|khối))
    `,
  ),
  repair(
    "Bát diện có A và F là hai đỉnh đối diện → Bát diện có",
    say`${LABEL} và ${LABEL} là hai đỉnh đối diện`,
  ),
  repair(
    "Hình hộp ABCD.EFGH, đặt a = vectơ AB → Hình hộp ABCD.EFGH,",
    say`(?:đặt )?(?:[a-z] ?= ?vectơ [A-Z]'?[A-Z]'?|vectơ [A-Z]'?[A-Z]'? ?= ?(?:vectơ )?[a-z])(?! ?[-+−\p{L}])`,
  ),
  repair(
    "Các tia song song với nhau, cùng phía và không nằm trong (ABCD) → Các tia song song với nhau và không nằm trong (ABCD)",
    say`
      ,? (?:và )?(?:ở |nằm )?cùng phía(?! (?:(?:đối )?với|của))(?<!cầu(?!\p{L})[^.;]{0,160})(?: với nhau)?(?: và(?= cùng ))?
        (?=[.;, ]|$)(?! với [A-Zt])
    `,
  ),
  repair(
    "Các tia Ax, By, Cz song song với nhau không nằm trong (ABC) → Các tia Ax, By, Cz song song với nhau",
    say`(?<=[a-z](?: song song)?(?: với nhau)?,?) (?:và )?không nằm trong (?:mặt phẳng )?\([A-Z]{3,}\)`,
  ),
  repair(
    "Ax, By song song với nhau và nằm cùng phía đối với (ABCD) → Ax, By song song với nhau",
    say`
      (?<=song song(?: với nhau)?|[A-Z][x-z] (?:cùng )?vuông góc với [^.;,]{4,20}),? (?:và )?(?:nằm )?cùng phía (?:đối )?với (?:mặt phẳng )?\([A-Z]+\)
    `,
  ),
  repair(
    "d đi qua A và không song song với các cạnh của đáy → d đi qua A",
    say`,? (?:và )?không song song với (?:các )?cạnh[^.;,]{0,30}`,
  ),
  repair(
    "Đường vuông góc chung của hai đường thẳng chéo nhau BC' và CD' → Đường vuông góc chung của hai đường thẳng BC' và CD'",
    say`(?<=đường thẳng )chéo nhau (?=[A-Z])`,
  ),
  repair(
    "Cát tuyến ABC (AB < AC) tới đường tròn → Cát tuyến ABC (AB < AC)",
    say`(?<=[<>] ?${LABEL}${LABEL}\)) (?:tới|đến|với|của) (?:đường tròn|\([A-Z]\))(?=[.,;]|$)`,
  ),
  repair(
    "Đường tròn (O) và (O') có bán kính khác nhau → Đường tròn (O) và (O')",
    say`(?<=tròn [^.;]{3,20}) có bán kính khác nhau`,
  ),
  repair(
    "Các đường thẳng chứa cạnh bên AA', BB' → cạnh bên AA', BB'",
    say`(?:các )?đường thẳng chứa (?:các )?(?=cạnh)`,
  ),
  repair(
    "Cạnh bên của hình chóp đôi một vuông góc → Cạnh bên đôi một vuông góc",
    say`
      (?<=mặt(?: (?:${LABEL}){3,4})?|đường chéo|(?<!bằng )cạnh(?: bên)?) của (?:
          (?:một )?hình (?:lập phương|hộp(?: chữ nhật)?|chóp|lăng trụ|(?<!bên của hình )thang)
          |khối (?:gỗ|đá|chóp|lăng trụ|hộp|lập phương)
          |(?:chiếc |cái )?hộp
          |(?<!hai đường chéo của )nó
        )(?: (?:này|đó|ấy)(?!\p{L}))?(?! [A-Z])
    `,
  ),
  repair(
    "Hình chóp S.ABCD, đỉnh S, đáy ABCD là hình vuông → Hình chóp S.ABCD, đáy ABCD là hình vuông",
    say`(?<=[A-Z]['\d]?\.(?:${LABEL}){3,6}),? (?:có |với )?đỉnh ${LABEL}(?=(?:,| và)(?: có| mặt)* đáy${END})`,
  ),
  repair(
    "Vẽ ra ngoài mặt phẳng (ABC) các đoạn AA', BB' → Vẽ các đoạn AA', BB'",
    say`(?<=vẽ )ra (?:phía )?ngoài (?:mặt phẳng )?\([A-Z]{3,4}\) (?=hai|các|đoạn|tia)`,
  ),
  repair("Hình thoi có góc nhọn A → Hình thoi có góc A", say`(?<=góc )(?:nhọn|tù) (?=[A-Z]'?(?!\p{L}))`),
  repair(
    "Cạnh bên AA' của hình lăng trụ → Cạnh bên AA'",
    say`
      (?<=${LABEL}${LABEL}) của (?:
          (?:hình|khối) (?:lăng trụ|hộp|chóp|lập phương)(?=[,;]|$)
          |(?:thiết diện|mặt cắt|tam giác|hình \p{Ll}+)(?: qua trục)? (?:này|đó|ấy)(?= \(|[,;]|$)
        )
      |(?<=đường sinh ${LABEL}${LABEL}) nằm trên (?:hình|khối|thân) \p{Ll}+$
    `,
  ),
  repair(
    "trong đó S là đỉnh của hình chóp → ",
    say`
      ^(?:trong đó )?${LABEL} là (?:đỉnh|ngọn) (?:của )?(?:
          (?:(?:hình|khối) )?(?:chóp|tứ diện)(?: [A-Z.'\d]{4,10})?
          |${LABEL}${LABEL}
        )$
    `,
  ),
  repair(
    "Mặt bên SAB và SAD cùng nằm trong các mặt phẳng vuông góc với đáy → Mặt bên SAB và SAD cùng vuông góc với đáy",
    say`
      (?<=mặt (?:bên|phẳng) \(?(?:${LABEL}){3}\)?(?: và(?: mặt phẳng)? \(?(?:${LABEL}){3}\)?(?: cùng)?)?) nằm trong (?:(?:một|các|hai) )?mặt phẳng
        (?= (?:cùng )?vuông góc với)
    `,
  ),
  repair(
    "Trong hình hộp chữ nhật ABCD.EFGH → hình hộp chữ nhật ABCD.EFGH",
    say`
      ^trong (?:
          (?:một )?(?=tứ diện|(?:hình|khối) (?:chóp|lăng trụ|hộp|lập phương)|lăng trụ)
          |(?:mặt )?(?:phẳng )?(?:đáy|\((?:${LABEL}){3,6}\)),? (?=(?:(?:hai|các) )?(?:(?:cạnh|đường thẳng) )?${LABEL}${LABEL} (?:và|cắt|không)${END})
        )
    `,
  ),
  repair(
    "Cạnh AB thuộc đáy dưới → Cạnh AB",
    say`(?<=cạnh ${LABEL}${LABEL}) (?:thuộc|của|ở) (?:mặt )?đáy (?:trên|dưới)(?! [A-Z])`,
  ),
  repair(
    "OA, OB, OC có chung đầu O và đôi một vuông góc → OA, OB, OC đôi một vuông góc",
    say`
      (?<=${LABEL}${LABEL}),? (?:có )?(?:cùng )?chung (?:điểm )?(?:đầu|gốc|đỉnh) ${LABEL}(?: và)?
        (?= (?:đôi|vuông|cùng|đều|bằng))
    `,
  ),
  repair(
    "Hai hình nón chung đáy, nằm khác phía đối với đáy → Hai hình nón chung đáy",
    say`
      (?:^|(?<=(?:(?:chung|cùng) (?:mặt )?đáy|đáy chung)(?: [^.;,]{0,12})?),? (?:và )?(?:(?:có )?(?:các |hai )?đỉnh )?)nằm (?:(?:về |ở )?(?:hai|khác) phía(?: khác nhau)?)
        (?: (?:(?:đối với|của|so với) )?(?:mặt )?(?:phẳng )?đáy(?: (?:chung|này|đó|ấy))?)?(?=[.,;]|$)
    `,
  ),
  repair(
    "O là tâm đáy chung ấy → O là tâm đáy",
    say`(?<=(?:tâm|tròn) (?:của )?đáy) chung(?: (?:này|đó|ấy)(?!\p{L}))?`,
  ),
  repair(
    "Đường tròn giao tuyến này có tâm H → Đường tròn này có tâm H",
    say`(?<=đường tròn) (?:chung|giao tuyến)(?= (?:này|đó|ấy)(?!\p{L}))`,
  ),
  repair(
    "Khoảng cách từ O đến mặt phẳng chứa thiết diện → Khoảng cách từ O đến thiết diện",
    say`mặt phẳng chứa (?=thiết diện(?!\p{L}))`,
  ),
  repair("C là chân đường vuông góc → ", say`^${LABEL} là chân (?:của )?đường vuông góc(?: (?:này|đó|ấy))?$`),
  repair(
    "Hai quả cầu tiếp xúc với nhau và với hai đáy của hình trụ → Hai quả cầu tiếp xúc với nhau",
    say`
      (?<=hai (?:quả|mặt|hình|viên) (?:cầu|bi)(?!\p{L})[^.;]{3,160}(?:với|xúc) nhau[^.;]{0,60}),?~(?:và )?(?:với )?
        (?:cả )?hai (?:mặt )?đáy(?: (?:của )?hình trụ)?
    `,
  ),
  repair(
    "Đường chéo BC' của mặt bên (BB'C'C) tạo với đáy góc 30° → Đường chéo BC' tạo với đáy góc 30°",
    say`
      (?<=(?:đường chéo|cạnh) ${LABEL}${LABEL}${END} )của (?:mặt(?: bên| đáy)?|hình (?:vuông|chữ nhật|bình hành|thoi)) \(?
        (?:${LABEL}){4}(?:\)|${END}) (?=(?:tạo|hợp|vuông góc|song song|cắt)${END})
    `,
  ),
  repair(
    "D là đỉnh thứ tư của hình bình hành → hình bình hành",
    say`${LABEL} là đỉnh (?:thứ tư|còn lại) của (?=hình)`,
  ),
  repair(
    "Chóp cụt có đáy lớn ABC → Chóp cụt có đáy ABC",
    say`(?<=đáy|mặt) (?:lớn|nhỏ|trên|dưới|kia|đối diện)(?= (?:là )?(?:${LABEL}){3,6}${END})`,
  ),
  repair("Đường chéo lớn AD' → Đường chéo AD'", say`(?<=đường chéo) lớn(?= [A-Z])`),
];

/** What stands before the name or the size of a thing */
export const CALLED: readonly Repair[] = [
  repair(
    "Hai nửa mặt phẳng (P) và (Q) vuông góc với nhau → Hai mặt phẳng (P) và (Q) vuông góc với nhau",
    say`nửa (?=mặt phẳng \([A-Zα-ω]'?\))`,
  ),
  repair(
    "Biết chiều cao của đồng hồ OO' = 20 cm → Biết chiều cao OO' = 20 cm",
    say`(?<=(?:chiều )?cao) (?:của )?đồng hồ(?: cát)?(?= [A-Z])`,
  ),
  repair(
    "Trên hình trụ này, AC là một đường sinh → AC là một đường sinh",
    say`^trên (?:hình|khối) (?:trụ|nón)(?: (?:này|đó|ấy))?,? ?(?=[A-Z])`,
  ),
  repair(
    "Hình hộp có các kích thước là AB = 3, AD = 4 → Hình hộp có AB = 3, AD = 4",
    say`(?:(?:ba|các) )?kích thước (?:(?:lần lượt )?(?:là|bằng) )?(?=${LABEL}${LABEL} ?=)`,
  ),
  repair(
    "Hình hộp có chiều rộng AD = 3 → Hình hộp có AD = 3",
    say`(?:(?:bề|chiều) )?(?:ngang|rộng|dài|dày|sâu) (?=[A-Z]'?[A-Z]'? ?=)`,
  ),
  repair(
    "Bể bơi có phía nông là AD = 1 → Bể bơi có AD = 1",
    say`(?:ở )?(?:đầu|phía) (?:nông|sâu|cạn|thấp|cao|này|kia|còn lại)(?: (?:hơn|nhất))? là (?=[A-Z]'?[A-Z]'? ?=)`,
  ),
  repair("Số liệu đo được: AB = 6, SA = 5 → AB = 6, SA = 5", say`^(?:số liệu|kích thước)[^.;:]{0,30}:~`),
  repair(
    "Giữa hình nón đỉnh S có đường cao SO → hình nón đỉnh S có đường cao SO",
    say`^(?:ở )?(?:chính )?giữa (?=(?:hình|khối) (?:nón|trụ)[^.;]{0,30} (?:có|đặt|dựng|cắm) )`,
  ),
  repair(
    "Tia nhìn SA tạo với SH góc 60° → SA tạo với SH góc 60°",
    say`tia (?:nhìn|ngắm|tín hiệu) (?=[A-Z]{2} )`,
  ),
  repair(
    "Đỉnh lều cách mặt đáy một đoạn SO = 4 → SO = 4",
    say`^(?:đỉnh|nóc|chóp) [^.;,A-Z\d]{2,20} cách [^.;,A-Z\d]{2,20} (?=[A-Z]'?[A-Z]'? ?=)`,
  ),
  repair(
    "Trên đáy dưới có đường kính AB → đáy dưới có đường kính AB",
    say`(?<=^|, |và )trên (?=(?:mặt|đáy|đường tròn)(?:(?!thứ)[^.;,A-Z]){3,50} (?:có|theo) (?:một )?đường kính ${LABEL}${LABEL})`,
  ),
  repair(
    "A, B tạo thành góc AOB = 120° → A, B góc AOB = 120°",
    say`(?<=[A-Z]['\d]?) tạo thành(?= góc (?:${LABEL}){3} ?=)`,
  ),
  repair(
    "Hình nón đỉnh O' cũng có tâm đáy là O → Hình nón đỉnh O' có tâm đáy là O",
    say`(?<= )cũng (?=(?:có )?(?:tâm|bán kính))`,
  ),
  repair(
    "Hình chóp S.ABCD cùng có cạnh đáy 4 → Hình chóp S.ABCD có cạnh đáy 4",
    say`(?<= )cùng (?=có (?:độ dài )?cạnh)`,
  ),
  repair(
    "Cạnh kề với nó là NP = 3 → Cạnh NP = 3",
    say`(?<=cạnh) kề(?: (?:với )?(?:nó|cạnh (?:này|đó|ấy|${LABEL}${LABEL})))?(?: là)?(?= ${LABEL}${LABEL})`,
  ),
  repair("Trên quả địa cầu tâm O → quả địa cầu tâm O", say`^trên (?:bề mặt )?(?=(?:một )?(?:quả )?địa cầu)`),
  repair(
    "Trong bình hình trụ, nước sâu 12 cm → hình trụ, nước sâu 12 cm",
    say`^trong (?:(?:một|chiếc|cái) )*(?:bình|cốc|ly|bể|thùng|lọ|ống|xô|bồn|phễu) (?=hình (?:trụ|nón))`,
  ),
  repair(
    "Vẽ đường sinh EF xuống đáy (M) → Vẽ đường sinh EF",
    say`(?<=đường sinh ${LABEL}${LABEL}) xuống (?:mặt )?đáy(?: \(${LABEL}\))?`,
  ),
  repair(
    "Coi Trái Đất là hình cầu tâm O → hình cầu tâm O",
    say`^(?:coi|xem) [^.;,\d]{3,20} (?:là|như)(?: một)? (?=(?:hình|khối|mặt) )`,
  ),
  repair(
    "Hai đầu mút M, N nằm trên AB và CD → M, N nằm trên AB và CD",
    say`(?<=^|[Cc]ho )(?:[Hh]ai )?(?:[Đđ]ầu(?: mút)?|[Mm]út) (?=${LABEL}(?:,| và) ${LABEL}${END} )`,
  ),
  repair(
    "M, N của đoạn thẳng lần lượt nằm trên AB và CD → M, N lần lượt nằm trên AB và CD",
    say`(?<= [A-Z]'?) của (?:một |cùng một )?đoạn thẳng(?= (?:nằm|thuộc|lần lượt|ở) )`,
  ),
  repair(
    "thành bên của hình nón (đường sinh) dài 10 cm → đường sinh dài 10 cm",
    say`(?:thành|vách) (?! (?:hai|ba|bốn|các|\d))[^.;,()A-Z]{3,20} (?=\()|(?<=\(đường sinh)\)|\((?=đường sinh\))`,
  ),
  repair(
    "Đường sinh, khi trải phẳng mặt nón, là bán kính → Đường sinh là bán kính",
    say`, khi [^.;,A-Z\d]{3,40},(?= là )`,
  ),
  repair(
    "Trên bề mặt hình cầu lấy hai điểm A, B → Trên hình cầu lấy hai điểm A, B",
    say`bề mặt (?=(?:hình|khối|quả) cầu)`,
  ),
  repair(
    "Chiều cao của cả chiếc đồng hồ là OO' = 20 → OO' = 20",
    say`chiều cao của (?:cả )?(?:(?:chiếc|cái) )?đồng hồ(?: cát)? là (?=[A-Z]'?[A-Z]'? ?=)`,
  ),
  repair(
    "Hình lăng trụ có AB = 3, AA' = 5 → AB = 3, AA' = 5",
    say`^(?:hình|khối)(?: (?:lăng trụ|hộp(?: chữ nhật)?|chóp|lập phương))?(?: có)? (?=${LABEL}${LABEL} ?=)`,
  ),
  repair(
    "Một chiếc hộp quà là hình lập phương ABCD.A'B'C'D' → hình lập phương ABCD.A'B'C'D'",
    say`^\p{L}[^.;,A-Z]{2,40} (?:là|gồm) (?=(?:một )?(?:(?:hình|khối) )?(?:chóp|lăng trụ|hộp|lập phương)[^.;,A-Z]{0,25} [A-Z]['.A-Z]{3})`,
  ),
  repair(
    "Đoạn thẳng dài nhất nối hai đỉnh là AC' → AC'",
    say`^(?:một )?[^.;,A-Z]{3,40} (?:dài|ngắn) nhất [^.;,A-Z]{0,40}là (?=${LABEL}${LABEL}$)`,
  ),
  repair(
    "Tâm của ba quả bóng kể từ dưới lên là A, B, C → Tâm của ba quả bóng là A, B, C",
    say`
      (?<=bóng|cầu|bi),? (?:(?:theo thứ tự|kể|tính) )*từ (?:dưới lên(?: trên)?|đáy (?:dưới|tâm [A-Z](?!['\d]))),?
        (?= (?:lần lượt )?là )
    `,
  ),
  repair(
    "Khối trụ có tâm đáy là O → Khối trụ tâm đáy O",
    say`(?<=(?:hình|khối) (?:trụ|nón)) có(?= tâm đáy là ${LABEL}${END})|(?<=(?:trụ|nón) có tâm đáy) là(?= ${LABEL}${END})`,
  ),
  repair(
    "Hai quả cầu nằm sát nhau → Hai quả cầu",
    say`(?<!góc (?:[a-zA-Z]{3}(?:,| và) (?:góc )?[a-zA-Z]{3} )?),? (?:(?:đứng|nằm|đặt|xếp) )?(?:sát|kề|cạnh) nhau`,
  ),
  repair("(P) cách O đúng 13 cm → (P) cách O 13 cm", say`(?:vừa )?đúng (?=\d)`),
  repair(
    "Độ dài các cạnh lần lượt là SA = 5, AB = 6 → SA = 5, AB = 6",
    say`^độ dài (?:các|ba|bốn|sáu) cạnh(?: của [^;:,]{3,30})? (?:như sau|lần lượt là|là)~:?`,
  ),
];
