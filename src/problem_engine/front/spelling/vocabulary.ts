/**
 * The words of problem statements and which of them stand side by side. From this the meant word is told from a misspelt one
 * (`mend.ts`), a word from the name of a point (`small-names.ts`), and a word that nobody knows from one that the engine may pass over.
 */
import { stripAccents } from "../../text/accents";
import { EVERYDAY_PAIRS } from "./everyday-pairs";

/**
 * Each word with those that usually follow it. Of names there are samples: "A" for a point, "AB", "ABC", "ABCD", "d" for a line or a length,
 * "5" for a number.
 */
const FOLLOWERS =
  "A là và thuộc sao lần trên của nằm cắt kẻ vẽ có đến khác qua bán lên song theo đường không thẳng lấy cách " +
  "đối dựng xuống với bằng cùng vuông tiếp một ở di bất tù thành nội ngoài cố đi góc tại để thỏa tương đều " +
  "chia đồng trung trùng, AB tại và cắt vuông lần lấy là sao của với theo song ở bằng có không đôi tạo cố kẻ " +
  "cùng về vẽ đi kéo đồng tương nằm ta dài đến gấp tiếp khác tới nhỏ cách, cho hình tam AB đường tứ hai góc " +
  "A mặt nửa ba lăng đoạn điểm khối ABCD bốn ABC lục các biết gốc mỗi, ABC có vuông là và nội cắt cân nhọn " +
  "bằng đều với tại tiếp quanh ngoại lấy đồng nằm sao của cạnh lần khác các, đường tròn thẳng kính cao trung " +
  "chéo phân vuông sinh xiên ống dạo, 5 cm và điểm km cắt độ phút có vectơ giờ, là trung hình giao tam điểm " +
  "tâm đường A trọng 5 hai các tiếp chân một mặt tia trực tứ AB góc đoạn thể d đáy nửa phân dây gốc, điểm A " +
  "của thứ AB đối trên chính thuộc di nằm hai bất phân thỏa sao chung các không nào, nào trên thuộc sau " +
  "đúng, và AB A điểm gốc cắt đường dây ABC mặt d song tiếp 5 vuông góc ABCD đáy tính nằm tam hai bằng cạnh " +
  "chiều có đi một cách hình thể bán trung cát không độ tia ba tạo tâm đỉnh diện khối, giác ABC đều nhọn " +
  "ABCD của vuông AB góc ngoài trong cân lồi có A nội các gì đó, hình chóp vuông bình chiếu thang nón chữ " +
  "trụ hộp thoi lập lăng tròn cầu gì bát vẽ, tại A điểm hai các trung đỉnh, của AB A tam góc hình đường tia " +
  "hai đáy các cạnh mặt đoạn khối d ABCD tứ cung nó điểm lăng một nửa ba dây cổng chúng đài không trạm elip " +
  "gốc hướng, ABCD có là và nội cạnh đáy vuông nằm tâm bằng không với, d và cắt là tại lấy song đi vuông " +
  "không sao của bắt nằm có với lần tiếp qua để bằng, tam giác, với AB đáy mặt nhau A đường d cạnh các hai " +
  "dây trục hệ 5 tam nửa trung ABC tia góc mp mọi gốc, góc với ABC A giữa 5 của nhọn và chung AB ở kẻ vuông " +
  "hạ nhị bẹt vẽ bằng tạo đó d phẳng ngoài kề tù tam, cắt AB nhau đường các cạnh mặt tia d hai hình tiếp " +
  "trục bởi cung lại nửa đoạn, vuông góc tại ABCD cạnh cân ABC tâm đáy đó, tròn tâm ngoại đường nội tại đáy " +
  "bàng này sao đó cắt lớn đồng đi lấy có nhỏ bán qua giao, có đáy AB hai cạnh tâm A góc ba độ đường bán các " +
  "chiều hoành đỉnh chung trọng phương tất trục số diện tan tọa một trung tung dạng trực cùng gốc đồ, đáy là " +
  "ABCD ABC bằng một tâm góc và lớn AB cắt của 5 nhỏ A tại d có lần theo, tiếp tuyến diện xúc đường tam điểm " +
  "hình góc tứ các mặt và là trong, gọi A AB d, thẳng AB song d vuông qua hàng này đi cắt ABC chéo đó đứng " +
  "từ với, tường thẳng, hai đường điểm A tiếp mặt đáy dây hình cạnh tia tam là đoạn của góc nửa đỉnh phần " +
  "tiêu phía lần AB vòi, mặt phẳng cầu bên đáy đất cắt của ABCD, cạnh AB d bên đáy bằng huyền 5 của đối góc, " +
  "trung điểm trực tuyến bình, song song với AB của d, trên cạnh AB tia đường cung d mặt các nửa đoạn hai " +
  "cùng đó một đáy trục mỗi ba tiếp bản, chóp A tứ cụt tam đều có lục, lần lượt, lượt là tại lấy vuông kẻ tỉ cắt " +
  "bằng ở thuộc song trên nằm, các cạnh đường điểm tiếp tam tia mặt đỉnh đoạn góc hình khẳng cung trung nửa " +
  "cặp mệnh trục, tâm A của đường tam đáy mặt hai lần hình các với xã, phẳng qua đáy vuông bờ song chứa đi " +
  "ABC tọa toạ đó khác trung cắt, qua A gốc điểm trung tâm AB trục đỉnh hai trọng phép các ba, lấy điểm A hai " +
  "các lần một ba, kính AB đáy 5 của A mặt, sao cho, vẽ đường các hai AB dây tia tiếp từ hình tam ra góc " +
  "đoạn điểm trung cát, tuyến AB tại của chung d ABC với thứ đó này kẻ qua, kẻ đường AB tiếp từ hai các dây " +
  "phân cát, nhau tại ở và theo d qua, tia AB phân đối, thuộc AB cạnh đường cung d đoạn một mặt tia nửa các, " +
  "bằng 5 d nhau bao A AB nửa, một đường điểm góc vuông hình mặt khoảng nửa khối tiếp cát chiếc đoạn vòng " +
  "căn, chứng minh tỏ, minh AB A rằng tứ tam ABCD ba góc mặt, tứ diện giác, cm và là, nằm trong ngoài giữa " +
  "trên cùng bên khác ngang dọc, đều cạnh A ABC ABCD bằng và có ba nằm dương, diện ABCD tích đều qua là của, " +
  "cao AB 5 của bằng kẻ vẽ hạ và, trong mặt không đường tam hai góc với của đó hình tại một mỗi, nội tiếp, " +
  "giao điểm tuyến, tính thể độ khoảng diện AB góc tỉ số bán đúng A chiều côsin, dây AB cung của đi không, " +
  "từ A điểm đỉnh một đó, nhọn ABC và nội, độ dài ABC điểm các dương âm A tâm bằng của lớn, phân giác biệt, " +
  "thứ hai ba tư năm tự nhất, bình hành, trụ ABC có đứng tam, không gian đi song thuộc chứa nằm đồng cắt thẳng trùng vuông " +
  "có cùng đổi quá, hành ABCD tâm, giữa A AB hai đường cung của mặt cạnh cổng, cầu tâm ngoại nội tại theo đi " +
  "đó, đoạn thẳng AB vuông, theo thứ phương giao d đường A một tỉ hai dõi, ở A đỉnh ngoài điểm vị các độ khác cùng hai " +
  "gần, ngoài đường tại tam góc mặt AB của với nhau, chiếu của vuông song A, đi qua theo được, đối của xứng " +
  "với diện nhau, ba điểm góc cạnh đường tia mặt phần xã, đỉnh A của bằng là còn, dài AB lần 5 đoạn các cạnh " +
  "tương cắt đường bằng, bên AB bằng của và tạo ABC trong cùng ABCD, xúc với ngoài trong, cân tại ABCD ABC " +
  "có, tích khối của tam xung bằng hình A toàn tứ, bán kính, nửa đường mặt hình lục, cung nhỏ AB lớn tròn, " +
  "ngoại tiếp, phương trình ABCD AB, nón đỉnh có cụt theo bằng, cách từ giữa đều A tâm trạm tàu đèn đài trụ, " +
  "chữ nhật, thang ABCD cân vuông với, nhật ABCD có, khối chóp nón lăng tứ trụ cầu hộp dầu nước xăng cát, lăng trụ, cùng vuông " +
  "thuộc phía một nằm tạo tâm, biết AB góc A rằng đỉnh d trong đường, tìm giao toạ tọa d A, trực tâm, " +
  "thể tích, tự là tại ở bằng cắt vuông đó, khác A phía nhau đường góc, trục AB là của hoành tung tọa lớn " +
  "đối, đó A lấy AB suy, chéo AB nhau của cắt, khoảng cách bằng AB, hộp chữ ABCD, chiều cao dài rộng, đến " +
  "mặt đường A AB hàng, trọng tâm, nhỏ AB nhất tại, tạo với bởi thành, số đo AB thể d bậc, lớn AB hơn nhất, " +
  "phía đối A ngoài của đông bắc, định sau tâm, gian ABC với, đôi một AB, lập phương, xứng với của, chung " +
  "của ngoài đáy trong cạnh AB, này cắt, lên mặt AB, thoi ABCD cạnh, chứa A AB đường, tọa độ, đồng quy phẳng " +
  "dạng tâm hồ thời, chân đường các cổng, vectơ AB 5 d chỉ, quanh cạnh AB đường của, trình đường mặt d của, " +
  "toạ độ, quay tam hình quanh tâm, dựng đường, kéo dài, hàng và phần, rằng AB A, thiết diện bị kế, tỉ số " +
  "lệ, cố định, di động, động trên theo, đứng ABC tại, bốn điểm đỉnh, đo góc 5 các bằng của, về phía hai, viết " +
  "phương, chính giữa tắc bắc nam đông tây, được một gắn sóng mọi đặt, bất kì kỳ, ứng là bằng, vị trí trên, xuống AB mặt, chiếu xuống lên, " +
  "thành A hai ba, cát tuyến, sinh AB, hạ từ AB, cụt tam tứ, tương ứng, bờ AB, kì trên, chúng cắt lần, khi đó, " +
  "bởi mặt, đặt tại ở, gấp đôi, mãn vectơ AB, xác định, lục giác, đúng sai hay, hoành độ để, mỗi trục ý " +
  "khẳng đơn xã mệnh, sau đúng, câu 5, nó cắt, bay ở theo từ lên thẳng với, bài 5, ta được đặt, bàng tiếp, " +
  "trùng với, bắt buộc đầu, cả các hai ba bốn AB, thỏa mãn, quy tại, sai của, đề sau, huyền AB, hệ trục tọa, hệ " +
  "thức, ra phía đa, tất cả, phép quay chiếu, dạng hình với, xung quanh, còn lại, tan bằng d, bao nhiêu, máy " +
  "bay, trí A của, hợp với lực, chia khối, tung độ, nối AB tâm, hơn AB, khẳng định, biến A, xét tính, biệt " +
  "A, tới đường, nhị diện, quả bóng, đơn vị, tiêu điểm, làm tròn trọng, thay đổi, phải là, bát diện, gốc tọa " +
  "A, rộng 5, ảnh của, chu vi, vì sao, lệ với, mệnh đề, người ta lái đó, đã cho, hay sai, ngũ giác, năm " +
  "điểm, phủ sóng, kề bù, kích thước, thoả mãn, toàn phần, sđ cung, từng đôi, miền trong, tùy ý, chuyển " +
  "động, so với, vào một cổng, tấm bìa pin, bóng đèn, tổng độ các hai ba diện số khoảng, miễn là, bị đường " +
  "cắt, phần bằng trăm tư của, chỉ phương, tù ABC, điều kiện, âm của, đồ thị, tắc của, trả lời, bản đồ, giá " +
  "trị, hải đăng lí, cổng chào là có, kết quả, phát sóng, hãy tìm viết xác cho, đang ở, gắn hệ, khinh khí, điện " +
  "thoại, công tắc, đài kiểm có đặt, chọn đúng, đạt giá, đánh dấu, cất cánh, ô tô, kể từ, nhất có, sợi dây, " +
  "tham số, mô tả, xây một, giới của, nền nhà, ổ điện, xe tải, cự của, cận của, hòn đảo, phản xạ, màn hình, " +
  "cột thẳng thứ, parabol đó, dương của, biểu diễn, nhiêu độ, đất tại, tốc độ, lực A, sóng đặt của, thị là, " +
  "ý d trên, trị của, đa đặt, tác dụng, phút kể, mọi d, hỏi diện, kính này đó, này bằng là dài hạ, dựa vào, vào tường, " +
  "chân tường tháp cột, cách tường, cây dừa cau, cùng lúc, lúc đó, độ dốc, mái tôn, bên mái, rẽ sang lên phải trái, sang phía, đi 5 thẳng, " +
  "ta đi, đông đi, tây đi, nam đi, bắc đi, nhánh phải trái, phải của, đặc điểm biệt";

/** Pairs that tell a word from its likes where no marks were typed: "nhìn thấy" from "thay", "dây cáp" from "cặp". */
const TOLD_APART =
  "gấp hai ba bốn, cờ cao, so sánh, sánh AB hai độ các diện, sinh giỏi, đối đỉnh, góc đối, cặp góc cạnh đường, hàng theo, thành 5, ABC tâm, A tam tứ tâm, tìm theo, công thức, di chuyển, trực đó này, đặt đoạn, nối trung, nhưng cắt không, phân tích, thì góc A tam tổng thể diện, " +
  "tâm đối vẽ theo và là, cột ăng chống đèn cờ, câu trắc này nào d hỏi, từ bốn các hai, một thời lon con, đặt " +
  "d tên A, ở đâu tâm đáy, hãy tính chỉ chọn, mấy cm độ mét, cùng tiếp rời, bay thì cất, phần lá AB, bỏ qua đi, đo chiều được, cần " +
  "dùng bao, tự tháp tâm, cũng là mấy, con diều, hộp quà, viên bi, dùng thước, bảo tàng, lúc 5, kể tên, bạn nam, tấm tôn, bồn hoa, " +
  "xích đạo, tư của, điền số, số thập, lều trại, thửa đất, quạt tròn, cm thì, kinh tuyến, phương chiếu, cảnh tâm, khúc sông, thập " +
  "phân, đề thi, có vĩ, tối giản, đi từ, gốc cây, mỗi câu, vị tự, AB thì, lối đi, tòa nhà, d thì, của tòa, thí sinh, bao xa, cắt bỏ, " +
  "đứng cách, vĩ độ, dưới đây, hợp bởi, chân thang, vuông vải, gặp nhau, tia nắng, hồ cát, bể cá, đây đúng, " +
  "cách gốc, đầu thang, đầu A, đầu cung, đầu dây, đầu mút, dương " +
  "và, nhìn thấy, tơ AB, sau đây, kí hiệu, nối A gốc, về cùng, xa A, ba cung, tám đỉnh, tiếp tục, thang cắt, đài quan, gợi ý, giải thích, " +
  "tháp canh, chòi canh, có cán, trung tâm, mọi người, minh hoạ, trực tiếp, định lí, đáp án, chiều sâu, dung tích, trái đất, ví dụ, được nhiều, nhiều nhất, thấp " +
  "nhất, tập hợp, tồn tại, nếu cần, kề với, kia thì, cao mấy, gấp mấy, phụ thuộc, thích hợp, thế nào, " +
  "nói trên, đậy bằng lên kín, thang dài, đúng ghi tại vào, xấp xỉ, căn 5, " +
  "dựng đứng, nè mọi, đứng vuông, tích cả, cả khối hình, ca bin, người ơi giúp chỉ xem, thầy ơi, bạn ơi, " +
  "anh ơi, ơi cho giúp chỉ em, là gì, diễn của, bên kề, kề nhau, thu được, trụ thu khi, khi cắt bị, có gì, gì đặc, góc mặt, vuông và, cùng trục, phần đó, quả địa, địa cầu, bề mặt, khối gỗ, xuyên suốt từ, lỗ hình, sinh ra, tạo ra, suy ra, sáng mai, mai em, em nộp, nộp bài, giúp em mình, cho em mình, " +
  "đáy hình, em hỏi với cảm, cảm ơn, ơn nhiều thầy mọi các trước, hộ em mình với";

/** Things of stories, and what is done with them: they tell nothing of a figure. */
const STORIES =
  "hỏi cẩu cột nước nhà cây vi tháp tàu trạm con lều bể nhìn thấy mái bạn viên kim miệng cái thuyền bồn tòa em bỏ thước hải giúp vườn " +
  "cờ cáp ngọn phễu phòng sông gỗ cốc tường công cọc sợi hoa dốc chỗ thanh khu khí vòi làng đăng sàn trần căng điện gắn nắng thợ quà " +
  "đồ chạy học treo lá cưa diều xô ống tưới cổng lít cảng ao cabin rào radar bàn gương neo bi cánh cá dõi chén kem kho bìa nắp đậy vải bò " +
  "núi nóc đầy đá tennis kiến quạt nền bánh cắm dán xe xếp lon miếng mương thửa ban ruộng thị drone biển bức cứu đài bảo tàng lái sữa " +
  "lồng khung mũ lọ bơi thủy mảnh giấy sơn quét bạt ngói lợp quế chim đảo kênh phun móc vách bãi tổ ốc mắt gãy băng cỏ rót cực cửa sổ " +
  "ngôi màn khai pin sách thùng ngọt gạch bơm chảy trồng nhện mốc bến hút leo tre ngã ghế nhịp xã gác đầm lầy triển sáng đỗ chìm vạch " +
  "cạn cau tôn le dầm ly khăn tượng bê tông đê chao chậu thuốc rượu bia chở dưa tiền triệu xoong nấu rổ nến rubik nung thịt rác túi " +
  "rau mèo hang phố huyện hầm lặn lăn bắn ong cư camera flycam nhớ robot micro taxi cano tivi wifi ra-đa golf bảng tỉnh mỏ giống nhô trứng ga loa " +
  "chợ tủ gậy đĩa đồi rìa đập che phao sen nô inch nan mini laze xuồng phà bông họ đền cua roa viện buồm chuồng sào cờ-lê bè lũy phi " +
  "cơ chòi silo suối cù lao sở bưu cục siêu thỏi lãm trưng sô-cô-la chìa đai thăng dọi kè đò bồ chai gas chưng nồi kệ đen cổ chuyền răng in " +
  "vỉa dải chùa xưởng trúc phượng tua bin pa ven du nổi trôi múc trút tràn ngập vết nhát xẻ chẻ bổ cống balo trơn đục dừa rẽ mọc xà " +
  "sắt nạn tinh phấn pháo thầy lôi mút bệ chục chiếm quầy máng rãnh thông chụp ông tay cầm gió bão tiệm may đào đu lùi trường đỡ bé " +
  "khay mâm cẩu ghim nhấc thìa trống nga khoa khang khải xu com dính bút chì xích nhộng đèn chum giếng đũa chảo";

/** Words of places and physics, and those of geometry that stand beside many others. */
const OTHERS =
  "đất nào thì km mét nếu phát rồi ấy ngắn dưới chọn hãy lời trả đầu luôn tổng gần sân kết hoặc cần đây elip hướng parabol cũng kia " +
  "sáu biểu cosin tỏ vừa thêm ngang xăng đa gồm xuất mấy gặp kilômét mép mười cos nghiêng sánh trăm hiệu xa bắc đáp giá trị khít dùng " +
  "ti tốc lúc trái mà nhận xoay kí tơ những vận nâng bị quãng sát tắc vùng kể điền sử nguyên mình dm tư mọi côsin hypebol quan tang âm " +
  "giả vĩ thí sâu giải véc ghi chạm hiện liên trại vòm đang thi đâu sin tập khinh đựng ngược giữ thân tên tuỳ đông tối nên chồng dấu " +
  "tức khúc que coi trắc nghiệm vecto muốn đổ vậy vệ thị hàm tham giản gợi dụng xem thức chơi thả lực xích đạo nhưng chắc mm chống thu " +
  "phối cảnh đạt chuẩn mô ngay như pháp trượt tám nam quát kinh quá thử rời cất cot đấu ten do kiểm cong trời ranh giới chín vật giây " +
  "phạm loại chắn mực lượng dịch vụ khảo tục chất lưu tồn mãi ốc ki lô xuyên hoá thường kế tác chịu phụ cuối cự dựa lớp vành xạ đẳng " +
  "chưa nói diễn tịnh tiến sáng phản quỹ tố bộ tả mươi mất thiếu tra mở bậc ghép rưỡi ký thực địa liệu ít chấm soát thuận quyển xong " +
  "chủ vẫn dày lẫn dâng rõ tiên lạ min trang dám gọn đẹp bừa rỗng hỗ trợ khoét đọc khớp hôm đỏ thừa chi hơi lắm cuốn vô trội vài đệ " +
  "hiểu nét họa phí nghìn uốn đóng m² rad trúng tầm sẽ rất hễ vỏ ruột hết cứng nặng chặn riêng đương trước";

/** Right words that may stand beside any others. */
const FREE = new Set(
  (
    "nêu và là thì mà còn do nó này đó ấy đây vừa cũng vẫn lại đều luôn rồi nên nếu khi để theo như nhưng hoặc chứa bị ai ông bà cô chú bác anh " +
    "chị em bạn an sơ hạt đinh đình mét cos bóng chân viền hướng đo cáo sẽ đã đang phải cần muốn rất cùng tự " +
    "mỗi mọi nước đầy cạn đục buộc trước " +
    "cứ hễ làm bàn gỗ lát lật gò dính dọi nơ đâm dời đẩy dọc khó dừng bật nẩy đống gõ đỏ khói vũ dê kẹo kem táo thìa dĩa vở êke keo kẹp sĩ kĩ " +
    "xế tụ lướt sạch lề hái xé mát kỉ khe kèn sáo thổi kệ rồng dội rỉ ròng tạt cản dắt ngọc kẽm ổi vó xi kép mạch địa thia tách lego kém " +
    // Of stories: "trên cành cây", "dòng nước"
    "thụ truyền vọng khách sạn tầng xóm mỏm cối báo quảng thềm bục gờ giàn nhôm hỏa thừng thép néo chằng phơi văng lắc ván giằng nẹp " +
    "gồ kèo đòn bẩy bập bênh sườn triền hiên mòn hẻm ngõ đại lộ nhựa quốc khỉ dẫn dãy lưới ngăn lụa ánh chùm râm thám hâu ưng lửa " +
    "ngầm cậu lịch sư lính đàn nữ trưởng nông dân đội chiến ngắm nhòm thiên văn đạp buýt đoàn chó trâu sên thỏ rô bốt thôn ấp buôn " +
    "trấn tế áp lâm đồn chốt bệnh thư hóa ủy tảng báu tưởng niệm vũng khuyên hè dòng đám rừng chướng ngại luống thảm rọc guồng gàu " +
    "ngồi thượng cành chạc cập lệch chếch ngẩng chúc trông nhắm tựa ngả tì lưng đụng mắc chăng giăng chặt liền chèo bước khởi khơi " +
    "quẹo ngoặt tụt rơi nếp gập trắng vàng xoài mít khế bưởi cồn nhánh nổi nhô chảy xiết đậu vắt thả ngược lặng gợn thác ghềnh bậc " +
    "nương rẫy boong mới cũ logo non gia"
  ).split(" "),
);
/**
 * Looks up the word exactly as given, so capitals are not folded here as they are in `isOfStory`.
 * Nothing in `FREE` goes through `learn`: a word that stands in this list and in no table has no
 * rank, is not found by `wordsOfKey`, and `isKnown` says false for it. A new word that should also
 * be proposed for an unmarked text needs a place in a table too.
 */
export const isFree = (word: string): boolean => FREE.has(word);

// ---------------------------------------------------------------------------------------------------------------

const PAIRS = new Set<string>();
/**
 * Pairs of `EVERYDAY_PAIRS` that `PAIRS` lacks, in the same form: word, one space, follower. They
 * are kept apart so that `goTogetherInBooks` can leave them out while `goTogether` accepts both.
 */
const OF_STORIES = new Set<string>();
/** How many words usually follow one, and which ones lead to it. */
const FOLLOWER_COUNTS = new Map<string, number>();
/**
 * `FOLLOWERS` read backwards: each follower with the heads of its rows, in table order. Samples
 * such as "A" and "AB" stand here among the heads; `hasFewLeaders` counts them, `leadersOf` drops
 * them.
 */
const LEADERS = new Map<string, string[]>();
/** Words in the order in which the tables have them: roughly the most usual first. */
const RANKS = new Map<string, number>();
/** Words by their letters without marks, and by those with one letter less. */
const BY_KEY = new Map<string, string[]>();

/**
 * Appends in place and does not look for duplicates, so a caller that wants each word once must
 * see to it: `learn` does it through `RANKS` and a set of keys, `pair` through `includes`.
 */
const listIn = (lists: Map<string, string[]>, key: string, word: string): void => {
  const list = lists.get(key);
  // Words stay in the order in which they were added. `wordsOfKey` passes this order on as "most
  // usual first", so putting a word at the front or sorting the list would change which meaning is
  // offered first.
  if (list) list.push(word);
  else lists.set(key, [word]);
};

/** Not the samples of names. */
export const isWord = (kind: string): boolean => /^(?:\p{Ll}{2,}|[à-ỹ])$/u.test(kind);

/**
 * "tam" gives "am", "tm" and "ta". A doubled letter gives the same key twice: "xoong" gives "xong"
 * for either "o". An empty key gives an empty list.
 */
const withOneLess = (key: string): string[] => [...key].map((_, i) => key.slice(0, i) + key.slice(i + 1));

/**
 * Gives a word its rank and its places in `BY_KEY`. The order of the calls below is itself data,
 * because the first call for a word fixes its rank and later ones change nothing. Moving a table
 * up or down therefore shifts ranks, and with them the answers of everything that compares
 * `rankOf` with a limit.
 */
function learn(word: string): void {
  // Samples such as "A", "d" and "5" are turned away here, though they stay in the pairs and
  // counts. So are "m²" and spellings with a hyphen such as "ra-đa", since `isWord` wants small
  // letters alone. A single letter passes if it is one like "ở" or "ý".
  if (!isWord(word) || RANKS.has(word)) return;
  // The size is read before the word is added, so ranks run from 0 without gaps: "tại" gets 0,
  // "từ" 1, "đi" 2.
  RANKS.set(word, RANKS.size);
  const key = stripAccents(word);
  // The whole key serves `wordsOfKey`, the shorter ones serve `wordsNear`. "xoong" is listed under
  // "xoong" and also under "xong", where `wordsOfKey("xong")` filters it out again because its own
  // key is longer. The set keeps it from being listed twice under "xong".
  for (const part of new Set([key, ...withOneLess(key)])) listIn(BY_KEY, part, word);
}

/** A pair of everyday words: they may be meant where marks are missing, and nobody knows them for that. */
function pair(word: string, follower: string): void {
  // Unlike `learn`, this gives no rank and no shorter keys. `wordsOfKey` can offer such a word,
  // but `isKnown` stays false and `rankOf` puts it behind all ranked words. `wordsNear` finds it
  // from its exact key or from one with a letter too many, not from one with a letter missing. The
  // `includes` test keeps a word that is already listed, by `learn` or by an earlier pair, from
  // being added again.
  for (const each of [word, follower])
    if (isWord(each) && !BY_KEY.get(stripAccents(each))?.includes(each))
      listIn(BY_KEY, stripAccents(each), each);
  // This test needs `PAIRS` to be complete, so `pair` may run only after the loops over
  // `FOLLOWERS` and `TOLD_APART`. Run earlier, it would file pairs of the books under stories as
  // well.
  if (!PAIRS.has(`${word} ${follower}`)) OF_STORIES.add(`${word} ${follower}`);
}

// Usual words that look like others without their marks come first.
for (const word of "tại từ đi gặp tâm đó hãy thì".split(" ")) learn(word);
// Rows are parted by a comma with a space, words by one space. The table is a sum of strings, so
// each piece but the last must end in a space, or two words or rows at the seam would melt into
// one.
for (const row of FOLLOWERS.split(", ")) {
  const [word = "", ...followers] = row.split(" ");
  // Counts the followers of this one row, samples included. Where a word heads two rows the later
  // count stands, while its pairs and leaders add up.
  FOLLOWER_COUNTS.set(word, followers.length);
  // Head first, then followers, so that ranks follow the reading order of the table. Words from
  // the short list above keep their earlier rank: "tâm" has rank 4 and so comes before "tam" under
  // the key "tam".
  for (const each of [word, ...followers]) learn(each);
  for (const follower of followers) {
    // A pair has a direction: "tam giác" is entered here, and that says nothing about "giác tam".
    // Samples stay in, which lets the kinds that `takeApart` gives be looked up directly, as in "A
    // là" or "5 cm".
    PAIRS.add(`${word} ${follower}`);
    // The same pair from the other side: the row "lần lượt" puts "lần" among the leaders of
    // "lượt".
    listIn(LEADERS, follower, word);
  }
}
// These words get a rank and keys but no pairs, and ranks behind those of `FOLLOWERS`. A word that
// heads no row and follows nothing there has neither count nor leaders, and the two `hasFew` tests
// then answer false for it. The space in the template parts the last word of one list from the
// first of the other.
for (const word of `${OTHERS} ${STORIES}`.split(" ")) learn(word);
// Rows have the same shape as in `FOLLOWERS`, but they feed neither `FOLLOWER_COUNTS` nor
// `LEADERS`. "gấp" has one follower there, "đôi", and keeps the count 1 although "gấp hai" and
// "gấp ba" become pairs here. `hasFewFollowers` thus goes on judging by the main table alone.
for (const row of TOLD_APART.split(", ")) {
  const [word = "", ...followers] = row.split(" ");
  // Words met here for the first time are ranked behind all the tables above, yet they are fully
  // known: `isKnown` is true for them and `wordsNear` finds them by their shorter keys.
  for (const each of [word, ...followers]) learn(each);
  // These go into the same set as the pairs of `FOLLOWERS`, so `goTogetherInBooks` cannot tell the
  // two tables apart.
  for (const follower of followers) PAIRS.add(`${word} ${follower}`);
}
// Comes last for two reasons: `pair` compares with the finished `PAIRS`, and its words should
// stand behind the learnt ones in `BY_KEY`, so that a usual word is still offered first.
for (const row of EVERYDAY_PAIRS.split(", ")) {
  const [word = "", ...followers] = row.split(" ");
  // The head is passed again with each follower, which the `includes` test in `pair` makes
  // harmless. A row with no follower adds nothing, whereas in the tables above its head would
  // still be learnt.
  for (const each of followers) pair(word, each);
}
/**
 * Taken from the raw list, not from what `learn` accepted, so "ra-đa" is of a story without being
 * known. The list also shares words with other tables: "hỏi" is of a story and heads a row of
 * `FOLLOWERS` too.
 */
const IN_STORIES = new Set(STORIES.split(" "));

/**
 * Folds capitals, so a word can be passed as it stands in the text. The lookups below do not, and
 * expect small letters or a sample from `kindOf`.
 */
export const isOfStory = (word: string): boolean => IN_STORIES.has(word.toLowerCase());
/**
 * True for words that went through `learn`. It is false for samples, for words found in everyday
 * pairs alone, and for a bare spelling such as "goc", which is what `lackSomeMarks` relies on.
 */
export const isKnown = (word: string): boolean => RANKS.has(word);
/**
 * An unranked word gets the number just behind the last rank. It then fails any test for usual
 * words without a special case at the caller.
 */
export const rankOf = (word: string): number => RANKS.get(word) ?? RANKS.size;
/**
 * The order of the arguments matters: `word` stands on the left. An empty neighbour from
 * `takeApart`, its sign for "nothing beside it", matches no pair of the tables.
 */
export const goTogetherInBooks = (word: string, next: string): boolean => PAIRS.has(`${word} ${next}`);
/**
 * The wider test, with everyday pairs. `lackSomeMarks` uses it to spare a bare word that fits the
 * word before or after it.
 */
export const goTogether = (word: string, next: string): boolean =>
  goTogetherInBooks(word, next) || OF_STORIES.has(`${word} ${next}`);
/**
 * Filtering makes a new array, so a caller cannot disturb `LEADERS`. The result is empty both for
 * a word with no leaders and for one led by samples alone, so its length may be smaller than the
 * count `hasFewLeaders` sees.
 */
export const leadersOf = (word: string): readonly string[] => (LEADERS.get(word) ?? []).filter(isWord);

/**
 * A rank must be below 200, while 10 followers or 8 leaders still count as few. From rank 200 on,
 * a word passes `hasFewFollowers` with at most one follower, and never passes `hasFewLeaders`.
 * This limit is separate from the `USUAL` of 150 in `typed-words.ts`.
 */
const [USUAL, FEW_FOLLOWERS, FEW_LEADERS] = [200, 10, 8];
/** "Bình" is followed by "hành" and hardly anything else, "ngũ" by "giác" alone. */
export const hasFewFollowers = (word: string): boolean =>
  (FOLLOWER_COUNTS.get(word) ?? Infinity) <= (rankOf(word) < USUAL ? FEW_FOLLOWERS : 1);

/** "Lượt" comes behind "lần" alone. */
export const hasFewLeaders = (word: string): boolean =>
  rankOf(word) < USUAL && (LEADERS.get(word)?.length ?? Infinity) <= FEW_LEADERS;

/** The words that a text without marks may mean, most usual first: "tam" gives "tam" and "tâm". */
export const wordsOfKey = (key: string): readonly string[] =>
  (BY_KEY.get(key) ?? []).filter((word) => stripAccents(word) === key);

/** Words that a slip or two lead to. */
export const wordsNear = (key: string): ReadonlySet<string> =>
  new Set([key, ...withOneLess(key)].flatMap((part) => BY_KEY.get(part) ?? []));

/** Letters left out, doubled, exchanged or others that lead from one word to another: 0, 1, or 2 for more. */
export function slipsBetween(one: string, two: string): number {
  // Equal words must leave here: further down both rests would be empty, `isRest(1, 1)` would
  // hold, and the answer would be 1.
  if (one === two) return 0;
  let i = 0;
  // Stops at the first difference, or at the end of `one` if `two` merely goes on. A single slip
  // has to lie at this place, so no other needs to be tried.
  while (i < one.length && one[i] === two[i]) i += 1;
  // Skips `from` letters of one word and `to` of the other and asks whether all that remains is
  // the same. Slicing past the end gives an empty string, so a slip in the last letter needs no
  // special case: "tamm" and "tam" differ at 3, and both rests are empty.
  const isRest = (from: number, to: number): boolean => one.slice(i + from) === two.slice(i + to);
  // "giac" and "gaic" part at 1; "i" and "a" stand crosswise and "c" is left on both sides, so
  // this is one slip. The three tests below would all fail for them and make it 2.
  const areExchanged = one[i] === two[i + 1] && one[i + 1] === two[i] && isRest(2, 2);
  // In order: another letter ("goc", "gac"), one too many in `one` ("gooc", "goc"), one too many
  // in `two`, and two exchanged. Letters are compared with their marks, so "tam" and "tâm" are one
  // slip apart. A 2 says merely that one slip is not enough; it is no measure of how far apart the
  // words are.
  return isRest(1, 1) || isRest(1, 0) || isRest(0, 1) || areExchanged ? 1 : 2;
}
