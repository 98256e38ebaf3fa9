/**
 * Words of stories that stand side by side, each with those that usually follow it; of names there are the samples of `vocabulary.ts`. They tell
 * what was meant where no marks were typed: "mat ban" is "mặt bàn", "canh cua" "cánh cửa".
 */
export const EVERYDAY_PAIRS =
  "cửa sổ hàng hình ra là ở mở, mặt bàn biển sàn trống dốc đê trái, bê tông, một tấm thanh miếng cột quả ngôi cửa dải cọc tờ công " +
  "tòa đầu bồn cánh thửa ô bãi biển lỗ lối bàn vệ dây vòi cần gốc chú đĩa bông lọ bạn lá thảm vạch đáy bể cốc bảng ca hòn trận kĩ " +
  "tượng đèn bệ, đứng ở trên ABCD thẳng dưới, con đường dốc kiến dê đê sông lắc ruồi mương sâu nhộng tàu bò thuyền kênh cá phố rối " +
  "nhện lật, bức tường tượng, tờ giấy bìa, hai đầu thanh cột con bạn cọc tấm tầng lực anh tâm mươi với quả cánh làng chòi thửa, cột " +
  "điện mốc cao AB thu gôn đá phát cách là đến 5 A dọc xuống buồm và có trại đình bê, dây cáp đèn điện diều cờ thép văng dọi đai " +
  "nối từ chuyền thừng, sâu 5 bao AB của, bờ sông biển, thanh chống sắt gỗ xà chắn AB giằng tre ngang thép chéo dài đỡ ván đứng " +
  "kim, bãi cỏ biển đỗ xe cát, biển báo quảng thẳng tại cùng có số hình hiệu, công viên nhân nhìn cộng A, dày 5 của, ngôi nhà chùa " +
  "sao làng đình, cánh cửa quạt tay đồng buồm cổng diều dài từ liền, tích giấy vải tấm trồng cần lá tăng bê thửa miếng đá cửa cỏ " +
  "thảm cánh ngôi bề phần da căn, ban đầu công quản, trên sàn tường bàn bãi con cột tấm bệ biển, quảng cáo trường, đỉnh cột dốc đồi " +
  "đầu tượng, tấm biển ván thảm kính gỗ bạt bảng thiệp bia vải bê bản chăn ảnh khăn lưới thạch đệm đá, giấy hình màu làm có gói cần " +
  "dán bạc của dày đựng để khi bìa ra được theo dài vệ là, quả cầu dưa bi tạ nặng đồi lắc có trứng cam, thửa ruộng, cây cầu cột nến " +
  "sào cổ nêu bàng phượng, của cột con tấm biển bạn thang quả căn bồn thanh miếng diều đội cần bà cửa mình bác đèn xentimét ngôi " +
  "anh công ông cánh hải, lá cờ cần của bùa, người đứng, sàn nhà tầng 5 tại diễn bao có cách không một nhảy, cầu thang thủ thẳng đá " +
  "bắc dây cùng vượt lông, sợi cáp, trồng cỏ hoa rau cây một được trọt 5 lúa bốn, dự định, đổ đầy bê vào nước bóng, đặt một cách " +
  "giác vòi nằm trong sát trạm thanh nghiêng dựa, bạn AB hà minh lan hùng tú đứng mai phúc khôi thảo ngân thư hải hiếu bình quân " +
  "hoa linh quỳnh tuấn việt khoa tùng dung lâm sơn cách vân ngọc nào đức đạt kiên tín phương dũng tí lê, về hướng đúng cảng bốn, " +
  "hướng đông bắc nam, bàn hình có cờ bi tròn AB ăn là và một đặt tại học 5 phím không trà, bác thợ tư năm hòa sáu tám lâm bảo ba " +
  "hùng cần hai tâm đắp nông hải hưng, trực thăng, cọc A cao AB tiêu 5 cách trên tại thẳng sắt, tòa tháp thứ, thủy tinh, khi mở xoè " +
  "lăn, vận động, chiếc đèn thang quạt bàn diều đĩa cọc tủ đò lá dù ô cốc thước đu, cảng A, quạt giấy có trần vạch bằng, thị trấn " +
  "xã, độ sâu dày cao, kiến bò ở đã, bề rộng dày, với sàn tường xà, ruy băng, ca nô, gió thổi bão, đường hầm dốc băng quốc gấp và " +
  "viền mòn đó trần lê, hình quạt, lúc đầu này bốn mặt chưa, phô mai, nhà bạn bác mai văn ông thờ rông bà hà đó thấp, cáp AB treo " +
  "nối dài từ và tạo, nối hai với từ đỉnh bốn, bể bơi đầy, bán nguyệt, đáy bé nằm hồ, trong công bồn trò căn 5, chiếu sáng đặt tới " +
  "thẳng qua đèn, chao đèn, tượng đài, sau đó, phần giấy trống cỏ trồng vỏ tường viền có hình cổ vải, nếp gấp, mở ra rộng cửa nắp, " +
  "ta trồng đổ dùng thấy dự mở bắc trải cần đóng, đảo A, bản lề, miếng bìa đất phô bằng bánh tôn vải gỗ hình có pho vườn dưa, nước " +
  "biển dâng chảy đẩy, thang AB máy và gấp cách cuốn có leo đó chữ tạo là, cô giáo hạnh lan thủy mai, ngã tư ba, vệ tinh, chi phí " +
  "đứng, cỏ hình rộng mà nhân bò, kĩ sư, bến A xe, 5 miếng ô hải cột bước tấn lỗ, hồ bơi cá, ô cửa vuông đỗ kính tủ là hình có, thu " +
  "lôi phát sét, bé 5 na, trải bàn thảm cỏ giữa, khung cửa sắt, dựng vuông tủ mặt cột, để trồng đo bàn may đổ lợp đúc viền đẩy bảo " +
  "lát, ba con bạn tầng cánh cột thanh tấm thị, căn phòng hộ, bảo vệ hiểm, mỗi miếng ô tầng thanh cột đầu bạn cánh quả lối con thửa " +
  "đường tấm, tựa vào, giác kế, rời cảng đảo, chống AB, ra xa khỏi, cá hình rời bơi, đáng kể, dài thanh dây dải thang gấp, thẳng " +
  "dài, khối bê đá pha đa, cần cẩu đổ sơn để trục lát quét thêm ít AB ốp gạt lợp mua cách lắp, viên đá thuốc phấn kẹo đạn, thảm cỏ " +
  "hình, toàn bộ, đu quay, góc tường sút sàn, bơi có hình đến trẻ, bút chì, quốc lộ, sinh nhật, cùng nhìn thời độ xuất AB kéo đường " +
  "cao, điện AB cao tử A, lát gạch đá một, tường có hình dài vuông cao và cần AB tại, thủ đứng A chạy, đầu là kia kim hồi cánh cọc " +
  "trên của cầu thanh chạm cần sâu tiên một nông bút có 5 con ở dưới cát cột cao gắn, anh dũng em sơn kĩ, cách sàn cột cọc cảng lỗ " +
  "đó góc chỗ, tính dung bề cosin tang, mái hiên đê dốc, bồn chứa nước cây chở cỏ, đang chứa bay đỗ mở cách đậu neo, sổ hình tầng " +
  "gồm, hạ cánh, từ tấm bến cửa đầu cảng tầng tâm con gốc ban, treo tường, vải bạt hình làm có để cần may, hộp đựng giấy phấn đứng, " +
  "dải ruy đèn giấy băng lụa, bóng đá rổ bàn lăn, bệnh viện, gắn vào ở đèn trên, chụp đèn, đào một chung lên, cáo hình, ống khói " +
  "cống dẫn dày, giá đỡ, thì thấy đầu dừng, ông tư bảy sáu tám nội định năm AB, thợ mộc lặn cần cưa đặt dùng, bắc 5 qua một với từ, " +
  "gốc 5 cần, năm cánh đỉnh cung, chùm sáng, tinh hình A có, pha lê, đầy nước bể một chậu bồn, xe đạp lăn buýt chở bồn, lỗ tròn nhỏ " +
  "A khóa, cổ thụ trong tìm, đá hình có lát cao rộng cần nặng, an toàn, đã đi dùng bơi bò bay chạy đẩy, liền nhau kề, đi bộ về, lăn " +
  "được trọn sơn từ, tia sáng, đông 5 bắc nam, cm đặt đang gắn đựng dày, gia đình cố súc, dâng lên thêm, phía nam, cái cọc diều cốc " +
  "thang bàn bảng hố trống, dân cư dùng, tay bạn cần cầm vịn cẩu đang, vách đá, tối đa, ốc quế sên, gấp tờ khúc một 5, tăng thêm 5 " +
  "gấp chiều, văn hóa, thành bàn, xa nhất tường cọc, muốn đặt đào bò, phạt đền, tầm mắt, dốc AB dài 5 đều dẫn cao nghiêng có dành " +
  "của là bao lên, sân thượng khấu, thư viện đứng, đo khoảng bề, hòn non đá sỏi, non bộ, nón lá chung bảo, cuộn giấy lại, d đặt " +
  "đứng dựng thấy gắn nối tựa bắc, mắt bạn người A của anh cao, ngọn đồi đèn nến, ở giữa đầu công, chú hề bảo chó hải hùng tư, cứu " +
  "hộ hoả, bảng quảng hiệu, nêu cách ngày, bay đang trực, vỉa hè, nhiêu xăngtimét xentimét tạ, rồi bật gấp gập, trò chơi, như thế, " +
  "được trải nối dựng mở kê tối lát đỡ viền chiếu gấp đóng tô tín đổ mắc mấy lắp cưa, tháp chuông, bằng giấy đá, tông hình một cần " +
  "nặng, chứa đầy, xã A, và đo thanh sàn sâu bình cập số, đựng nước được trà quà bút đầy bỏng, đèn biển A lồng đường AB nhìn hình " +
  "ngủ được bàn từ ABC dài để trang là chiếu pha chùm pin ông thả, khán đài giả, dao động, vạch nên số vôi, không khí kể đáng cần, " +
  "kể cả chỗ, bánh răng chưng đà, đóng cọc một thêm, tư có A đổ, đò đã chèo, thả diều chìm, xà ngang, các thanh bạn ô cột cửa, đất " +
  "là trồng cần sét ban 5 đào, giờ đúng sáng, lan can đứng nặn, cờ AB vua tổ từ đuôi trong, mầm non, mọc thẳng, quần áo, ăn được " +
  "quả, trưng bày, dưới cùng biển, trục lăn bé bản, thuốc con, bậc thềm thang, chân đồi bàn dốc đê đài cọc sào, che nắng, bị gió " +
  "bão ngăn, siêu thị, hà đứng, mảnh vải giấy vỡ, vào cọc, trần phú, lê lợi, nguyệt có đường, đám khói cháy, khăn trải quàng, A về " +
  "tựa gắn, gác đèn, sông rộng thẳng 5 có nhưng, đại lộ, vòng đu xuyến, hoạt động, khách sạn, trấn A, cứ 5, thực tế, qua sông cửa " +
  "năm, bưu điện, sườn đồi, dùng một 5 để giác làm tấm, AB đứng nối gắn dựng bắc, sáng chiếu hình, đến đảo tấm con độ cọc đầu cửa " +
  "chợ bến sàn, tầng một 5 là thượng hai trên cao dưới của hầm, dán giấy, thùng đựng, quét vôi, nam 5 với đứng của, đài phun bao 5, " +
  "đế hình nến, trại hè A hình có, bắt chéo vít, nhô lên ra, số 5, vì kèo, tô màu đang đỗ, ao cá, chấm phạt, bão quật làm, chung cư " +
  "đỉnh, dẫn nước, tuyến cáp, đê là thẳng rộng AB cao, dành cho một, hầm có là, chòi nghỉ, dê được có ăn, nhật hình, chì chưa, giữ " +
  "cột, thắt nơ, xuống sàn đáy đất dốc, nặng 5, la bàn, dưa hấu, động viên có gồm quanh huyện cơ, thời điểm, mép bàn tường, bốn cọc " +
  "thanh lỗ, chặn giấy cửa, trống trong là cơm, tràn ra, cát chảy, diều dài hình ở của đang AB có, bi trắng sắt đỏ, nông trại dân " +
  "sâu, sên bò, viền đỏ xung quanh đăng ren, ghế đá ngồi, có tam viền dây tay đủ sàn thể mấy cần bề tấm cánh, giới hạn, tàu cá " +
  "ngầm, vỏ lon dày bánh, cập bờ, đỗ xe tại, hết cỡ, coi trái, điểm xa dân cố mỗi tựa, mạch vữa, lối vào dốc, hao hụt, hay không, " +
  "hành lang, bò trên được từ theo dài đến, chưa gọt, lên tường khỏi tầng dốc, thoát nước, chở được hàng, hỏi cần trồng lúc bác con " +
  "chỗ đầu, lon nước, trái tim, đó có đi đổi thì một bay 5, định làm xây A đặt sang đào, cắm cọc trại, thấy đỉnh đám một hai con " +
  "ba, phi công, trẻ em, thấp hơn, lọ hoa, sắt hình thẳng có dài, lại trồng, tủ lạnh đứng quần, trời chiếu, căng dây, sát tường " +
  "thấy, còn trống, phấn hình, bà ngoại tám trồng năm, lộ thống hòa, thống nhất, tiền lát công, sà lan, vòi phun nước tưới chảy, tự " +
  "động A do, bạt cần, ánh sáng đèn nắng, nhóm của, gây ồn, nhân tạo, dòng nước, đoạn đê dốc, cưa bỏ, chìm hẳn, nổi trên, chạm sàn " +
  "đất, cống bê, mai có hình nhìn, nhát dao, chưng hình, lõi rỗng, xi măng, nếu tăng, sản xuất, trở về thành, may một mắn, thượng " +
  "A, thầy giáo, biết mắt cột, phải đặt bò dùng, sút ABC phạt, trung thu, đậu ở, kính lòng trong trồng, đạp lên từ, đấu đong, giữa " +
  "thang tấm thanh căn, trụ đỡ đó, ngón tay, đĩa nhạc tròn cổ, sáu thanh, vùng sáng, đỡ bởi AB kệ, chong chóng, dã ngoại, đỏ rộng, " +
  "băng keo chuyền rôn quanh dài, đồ chơi, làn bơi, pho mát, kẹo hình, dụng cụ, trùng nhau A, khúc cua, tổ quốc, do nước, cầm dây, " +
  "du lịch, bộ từ phần, ngồi ở, bật lại ra, khỏi mặt, thổi làm, ngoài cùng khơi, giàn mướp, tín hiệu, khảo cổ, trường mầm, sóng AB, " +
  "mà con, khí trong, vành đèn đĩa, đúc thành 5, bơm đầy, vĩ tuyến, bình đứng, kệ sách, nhất mấy, cao tòa tầng cột su, lặn xuống, " +
  "cẩu có, đồi có cao, thềm cao, cốc đầy hình nước, chăng dây, trà hình khô, buýt A, đánh cá, màu đỏ trắng, em bé, kiểm lâm, tạ " +
  "tay, chim đậu, tú đứng, chừa lề, hoa văn, bông hoa, đa diện, tìm quỹ, quỹ tích đạo, tang của, đối AB, mươi mặt, cosin của, thước " +
  "d, biệt AB d, mọi đường cạnh, côsin của, bệ tượng, cạnh đôi, đúng là, rằng mọi, vẽ bốn, hạn bởi, kế đặt cao, họ đo, báo nguy " +
  "giao, dừng lại, bên thang, hóa có, hòa bình, quật gãy, chỗ gãy đặt sâu, tiềm vọng, vỡ của, sư đặt đứng, chắn ở, kia sông, đập " +
  "vào, trúng quả, móc cẩu, tỉ đồng, đình ở, cơn bão, vũ trụ, đắp một đê, màn chiếu, tảng đá, quanh bản, thể ăn, làng chuông A " +
  "hình, sơn đỏ, mứt tết, đống cát, chuyến xe, giọt mật, đề can, bó chặt cỏ, chèn đầy, quế hình gồm, chảy vào hết mạnh, bát giác " +
  "nước cơm, tốn ít, ngắm đỉnh thấy, ngăn cách, chị mai, việt đứng, đẩy hàng nên, ngầm đang, cồn đất, nên một cập, xẻ thành, thờ " +
  "gồm, gôn A, múc đầy, ruồi đang, dung nói, thi đấu, xách tay, lợp mái, lòng bát, lều vải, bởi thang, trôi tự, thuyền đang, minh " +
  "đứng, cành cây, mộc cưa đóng, gặp nạn, nơi xảy, tai nạn, khuyết tật, da dùng, gạch lát, nuôi cá, tiện thành, gần đúng, mốc A " +
  "biên, nhưng bị, hộ đặt, rãnh nước thoát, sơ đồ, quầy cá, kê lên bàn, bục cao, võng được, luống rau, đinh A, rộng con, mới trồng, " +
  "ngày tết, lắp một, đăng ten, bầu dục, quàng đỏ, lâm có, tán dù, sao năm, vệt nắng, họa tiết, hiếu đứng, trọng tài, đuôi diều, " +
  "giếng làng, tám phơi, phản quang, cảnh báo, rông có, hội trại, cổng trại, quán cà, dọi từ, cho gia, pháo nổ, xúc xắc, lật đật, " +
  "nến hình, gói thanh, hạt trân, trân châu";
