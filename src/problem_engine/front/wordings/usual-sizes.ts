/** Sizes and angles, in the words that everybody uses. */

import type { Usage } from "../../text/usage";
import { usage } from "./usage-samples";

/**
 * The first argument is the wording wanted, the others are those it replaces: "hai đường chéo hình
 * thoi dài 6 cm" becomes "hình thoi có hai đường chéo 6 cm", with {a} carrying "6 cm" across. A
 * sample may stand in a later argument alone, as {tìm } does, but each one in the first also
 * occurs in every wording after it, or it would have no value. Narrow rows go before wide ones:
 * "góc xen giữa bằng" must meet its own row before "góc xen giữa", which would leave "góc giữa
 * bằng" without its two sides. Mapped lists yield one row per word.
 */
export const SIZE_USAGES: readonly Usage[] = [
  // Sizes
  usage(", {AB} = {a}", " (?:dài|rộng|cao) {a} \\((?:cạnh |đoạn )?{AB}\\)"),
  usage(", chiều cao {a}", ", cao {a}"),
  usage("rộng {AD} = {a}, {AM} =", "rộng {AD} = {a}(?:,| và|, và) cao {AM} ="),
  usage("{AB} =", "(?<!(?:[Cc]hiều|[Bb]ề|[Đđ]ường|[Đđ]ộ|thẳng|lòng|mặt|elip,?) )(?:dài|rộng) {AB} ="),
  usage("chiều cao {AB} =", "(?<!(?:[Cc]hiều|[Đđ]ường|[Đđ]ộ) )(?:độ )?(?:cao|sâu) {AB} ="),
  usage(
    "chiều cao {a}",
    "chiều cao (?:của )?(?:hình )?(?:chóp|thang) {a}",
    "cạnh bên vuông góc với (?:hai đáy|cạnh đáy|đáy|chúng) (?:dài |bằng )?{a}",
  ),
  usage("hình thang vuông tại {A} và {B}, {A}{B} =", "hình thang vuông (?:có |với )?đường cao {A}{B} ="),
  usage("hình chữ nhật", "hình chữ nhật(?:,)? không phải (?:là )?hình vuông"),
  usage("hình thoi có hai đường chéo {a}", "hai đường chéo hình thoi (?:dài |là )?{a}"),
  usage("ba cạnh là {a}", "ba cạnh {a}"),
  usage("ba kích thước", "ba cạnh (?:cùng )?(?:xuất phát|đi ra|vẽ) từ (?:một |cùng một )?đỉnh(?! [A-Z])"),
  usage("tính diện tích(?=~(?:[.,;?]|$))", "tính S(?=~(?:[.,;?]|$))"),
  usage(
    "góc {A} bằng {60°}",
    "góc (?:nhọn )?(?:tại|ở) đỉnh {A} bằng {60°}",
    "góc (?:nhọn|tù) (?:tại|ở) {A} bằng {60°}",
    "góc {A} (?:của|trong) (?:hình (?:thoi|bình hành)|(?:mặt )?đáy|tam giác đáy) bằng {60°}",
  ),
  usage("đi qua", "cắt ngang qua"),
  usage("bằng nhau và bằng", "bằng nhau(?:,| và|, và) (?:cùng|đều|cũng) bằng"),
  usage(
    "tìm",
    "(?:chọn|hãy chọn) (?:khẳng định|phát biểu|mệnh đề|câu|kết luận) (?:đúng|sai) (?:khi nói )?về",
  ),
  usage(
    "trên {đường thẳng} vuông góc với {cạnh AB} đi qua",
    "trên {đường thẳng} vuông góc với {cạnh AB} (?:được )?vẽ (?:từ|qua|tại)",
  ),
  usage(
    "{A, B} lần lượt thuộc",
    "(?:các )?chân (?:các )?đường vuông góc {A, B} (?:lần lượt )?(?:nằm trên|thuộc)",
  ),
  usage(
    "góc giữa {cạnh AB} và {đáy} bằng",
    "(?:góc nghiêng|độ dốc) (?:của |giữa )?{cạnh AB} (?:so với|với|và) {đáy} (?:là|bằng)",
  ),
  usage(
    "điểm đó là {trung điểm của AB}(?=~(?:[.,;]|$))",
    "(?<=(?:^|[.;,]| và)\\s?)(?:đó|đây) (?:(?:chính|cũng) )?là {trung điểm của AB}(?=~(?:[.,;]|$))",
  ),
  usage("trung tuyến của tam giác {ABC}", "trung tuyến của mặt(?: bên)? {ABC}"),
  usage("nằm trong", "(?:rơi|lọt) (?:vào )?(?:bên |phía )?trong"),
  usage(
    "tổng độ dài các cạnh bằng {a}",
    "cộng (?:độ dài )?(?:tất cả )?các cạnh(?: lại)?(?:,)? (?:thì )?(?:được|là|bằng) {a}",
  ),
  usage(
    "{AB} và {CD} chéo nhau và vuông góc",
    "{AB} và {CD} nằm trên hai đường thẳng chéo nhau và vuông góc",
  ),
  usage("đường thẳng khác chéo", "đường thẳng khác, chéo"),
  usage("gấp 1,5 lần", "gấp rưỡi(?: lần)?"),
  usage(
    "{EF} là đoạn vuông góc chung của {AB} và {CD}",
    "khoảng cách giữa (?:hai )?(?:đường thẳng )?{AB} và {CD} (?:chính )?là (?:độ dài )?(?:của )?(?:đoạn )?{EF}",
  ),
  usage(
    "{DE} là đoạn vuông góc chung của {AB} và {CD}",
    "(?:đoạn|đường) vuông góc chung của (?:hai (?:cạnh|đường thẳng) )?{AB}{, }{CD} là {DE}",
  ),
  usage("bằng {a}", "cũng (?:có độ dài |dài )?(?:bằng )?{a}"),
  usage("gấp {đôi}", "bằng gấp {đôi}"),
  usage("cách {điểm }{M} {a}", "cách (?:đỉnh |chân cột )?{điểm }{M} (?:cũng|đúng|là|bằng) {a}"),
  usage("là {AB, CD}", "(?:là độ dài|được đo (?:theo|bằng|bởi)) (?:đoạn )?{AB, CD}"),
  usage("lần lượt là điểm đối xứng với {H} qua", "là (?:hai |các )?điểm đối xứng với {H} lần lượt qua"),
  usage("góc {B} và góc {C}", "(?:hai|các) góc (?:kề|ở) (?:hai đầu |với )?(?:cạnh |đáy |cạnh đáy )?{B}{C}"),
  usage("đáy {AB}", "đáy là {AB}(?=~(?:[.,;]|$))"),
  usage("{đáy lớn} {AB}", "(?<!(?:xuống|đến|tới|với) ){đáy lớn}(?: là|:| đo được) {AB}"),
  usage(
    "đều bằng {a}",
    "cùng (?:có độ dài |dài )?bằng {a}",
    "có cùng độ dài (?:là |bằng )?{a}",
    "(?:cùng|đều) (?:dài|có độ dài) {a}",
  ),
  usage(
    "(?<!['\\p{L}](?:,| và) ){AB} = {AC} = {a}",
    "(?<!['\\p{L}](?:,| và) |đường (?:thẳng )?){AB}{, }{AC} bằng nhau và (?:cùng |đều )?bằng {a}",
    "(?<!['\\p{L}](?:,| và) |đường (?:thẳng )?|song song ){AB}{, }{AC} đều bằng {a}",
  ),
  usage("{AB} = {AD} = {a}", "đáy (?:nhỏ|lớn) {AB} và cạnh bên {AD} đều bằng {a}"),
  usage(
    "tam giác {A}{B}{C} cân tại {A} có {A}{B} = {A}{C}{; xét }cạnh đáy(?! [A-Z])",
    "tam giác {A}{B}{C} có (?:hai cạnh )?{A}{B} = {A}{C}{; xét }cạnh đáy(?! [A-Z])",
  ),
  usage("(?<!giữa ){BD}{, }{CE} đều bằng {a}", "(?<!giữa ){BD}{, }{CE} có độ dài (?:là |bằng )?{a}"),
  usage("bằng nhau", "(?:có độ dài|có số đo|dài) (?:bằng|như) nhau"),
  usage("tính bán kính(?=~(?:[.,;?]|$))", "tính R(?: và r)?(?=~(?:[.,;?]|$))"),
  usage("{DH} vuông góc với {AB}, {DH} = {a}", "(?:đường|chiều) cao ứng với (?:cạnh )?{AB} là {DH} = {a}"),
  usage("tổng góc {B} và góc {C}", "tổng (?:của )?(?:hai |số đo hai )?góc {B} và {C}"),
  usage("góc giữa hai cạnh đó bằng", "góc xen giữa (?:bằng|là|=)"),
  usage("góc giữa", "góc xen giữa"),
  usage("lần lượt bằng {60°}", "lần lượt có số đo (?:là )?{60°}", "có số đo lần lượt (?:là |bằng )?{60°}"),
  usage("góc {ABC} bằng", "góc ở đáy {ABC} bằng"),
  usage("góc giữa cạnh bên và", "góc cạnh bên (?:và|với)"),
  usage("góc giữa {cung AB} và {đáy}", "(?<!vuông )góc {cung AB}(?: và| với|,) {đáy}"),
  ...["đứng", "ngồi", "đi", "chạy", "nhìn"].map((does) =>
    usage(
      `người ${does}`,
      `(?:cầu thủ|thủ môn|trọng tài|học sinh|du khách|nông dân|công nhân|kỹ sư|bảo vệ|vận động viên|cậu bé|cô bé) ${does}`,
    ),
  ),
  ...["lớn", "nhỏ"].map((size) => usage(`cạnh đáy ${size} {a}`, `đáy ${size} cạnh (?:bằng )?{a}`)),
  usage("hai cạnh đáy lần lượt", "cạnh (?:của )?hai đáy(?: đó| này)? lần lượt"),
  usage("góc {ABC} = {60°}", "(?<!(?:hơn|kém) )góc {ABC} {60°}"),
  usage("dạng hình chóp", "dạng chóp"),
  usage(
    "thiết diện tạo bởi mặt phẳng qua {E} và {song song}",
    "thiết diện (?:đi )?qua {E}(?: và|,)? {song song}",
  ),
  usage("bằng trung bình cộng", "là trung bình cộng"),
  usage(
    "góc giữa {cạnh AB} và mặt đáy bằng",
    "góc giữa {cạnh AB} (?:và|với) (?:mặt )?đáy (?:lớn|nhỏ|trên|dưới) (?:bằng|là)",
  ),
  usage("tạo với mặt đáy", "tạo với (?:mặt )?đáy (?:lớn|nhỏ|trên|dưới)"),
  usage("{lấy} {điểm }{E} nằm giữa {A} và {B}", "{lấy} {điểm }{E} (?:ở )?giữa {A} và {B}"),
  usage("hơn {cung AB} {a}", "hơn {cung AB} (?:là|đúng|tới) {a}"),
  usage("{đỉnh} của {hình chóp}", "{đỉnh} của {hình chóp} (?:này|đó|ấy|đã cho|nói trên)"),
  usage("xác định vị trí tương đối", "(?<!(?:định|[Xx]ét|[Tt]ìm|biết|về|[Nn]êu|cho) )vị trí tương đối"),
  usage("(?<!quay [^.;]{0,20})góc {60°}", "các góc bằng nhau và (?:cùng |đều )?bằng {60°}"),
  usage("đều bằng {60°}", "bằng nhau và (?:cùng |đều )?bằng {60°}"),
  ...["chu vi", "diện tích"].map((size) =>
    usage(`{đáy hình vuông} có ${size} {a}`, `{đáy hình vuông} ${size} (?:là |bằng )?{a}`),
  ),
  usage("{đáy hình vuông}, cạnh đáy {a}", "{đáy hình vuông}, mỗi cạnh (?:dài |bằng )?{a}"),
  usage(
    "tất cả các cạnh",
    "(?<![Tt]rên |giác (?:đều )?(?:có )?)(?:mỗi|mọi|sáu|tám|chín|cả sáu|cả tám|cả chín|tất cả sáu|tất cả tám|tất cả chín) cạnh(?! (?:bên|đáy|[A-Z]))",
  ),
  usage("đều vuông", "đều là (?:các )?góc vuông"),
  usage("hai đáy", "hai (?:mặt )?đáy (?:này|đó|ấy)"),
  usage("tạo với {đáy} các góc bằng nhau", "nghiêng đều (?:trên|với|so với) {đáy}(?! (?:một )?góc| \\d)"),
  usage("mặt phẳng đó(?=~(?:[.;,]|$|tại |ở ))", "mặt phẳng cắt(?=~(?:[.;,]|$|tại |ở ))"),
  ...["tâm", "đáy", "đường thẳng", "mặt phẳng"].map((end) =>
    usage(`khoảng cách giữa hai ${end}`, `khoảng cách (?:của )?hai ${end}`),
  ),
  usage(
    "sinh ra khi quay",
    "(?:có|thu|nhận|tạo) (?:được|thành|ra|nên) (?:bằng cách|nhờ) (?:cho )?(?:quay|xoay)",
  ),
  // Names
  usage(
    "(?<=(?:^|[.;,])\\s?)gọi nó là {d}(?=~(?:[.;,]|$))",
    "(?<=(?:^|[.;,])\\s?)(?:gọi|đặt tên|đặt|kí hiệu)(?: (?:cho )?nó)? là {d}(?=~(?:[.;,]|$))",
  ),
  usage("gọi {điểm }{ABC}", "(?:kí|ký) hiệu {điểm }{ABC}"),
  usage(
    "gọi {A, B} lần lượt là {trung điểm của AB}(?=[.;]|$)",
    "gọi (?:các )?{trung điểm của AB}(?:,)? (?:lần lượt|theo thứ tự) là {A, B}",
    "(?<=(?:^|[.;,])\\s?){trung điểm của AB} (?:lần lượt|theo thứ tự) là {A, B}(?=~(?:[.;]|$|, (?:còn )?[A-Z] là ))",
    "(?<=(?:^|[.;,])\\s?)các {trung điểm của AB}(?<!lượt|tự) là {A, B}(?=~(?:[.;]|$))",
    "{tìm }{trung điểm của AB}(?:,)? (?:gọi|đặt|đặt tên) lần lượt là {A, B}",
  ),
  ...["đường cao", "đường trung tuyến", "trung tuyến"].map((line) =>
    usage(
      `gọi {AH} là ${line} của {tia CB}`,
      `(?<=(?:^|[.;,])\\s?)${line} của {tia CB} là {AH}(?=~(?:[.;,]|$))`,
    ),
  ),
  usage(
    "gọi {E} là {trung điểm của AB}(?=[.;]|$)",
    "(?<!(?:qua|với|tại|từ|đến|tới|và|là) ){tìm }{trung điểm của AB}(?:,|\\.| được| trong hình)? (?:gọi|đặt|đặt tên) (?:điểm đó |giao điểm đó |nó )?là {E}(?=~(?:[.;]|,(?! [A-Z])|$))",
    "gọi {trung điểm của AB} là {E}(?!(?:,| và) [A-Z](?:~[.,;]| và))(?! .đáy chứa)",
    "(?:đánh dấu|kí hiệu|ghi) {trung điểm của AB} (?:bằng|là) (?:chữ (?:cái )?)?{E}(?=~(?:[.;]|,(?! [A-Z])|$))",
    "(?<=(?:^|[.;,])\\s?)(?:còn )?{trung điểm của AB}(?<!lượt|tự|gọi|đặt|tên| là [^.;]{1,60}) là (?:điểm )?{E}(?=~(?:[.;]|$|,(?! [A-Z][,.;]| [A-Z] và | (?:còn )?(?:trên|qua|lên) )))",
  ),
];
