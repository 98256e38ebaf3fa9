/**
 * What everyday words are, by the part they play in a figure. Of a noun only its kind counts: whatever stands upright has a foot and a top,
 * whatever leads somewhere has two ends, and where somebody is, there is a point. Words that are missing here tell nothing.
 */

const split = (row: string) => row.split("/").map((form) => form.trim());

/** What a noun stands for. `spot` is a place that has no ends of its own, `land` a piece of ground with corners. */
export type Kind =
  | "post"
  | "wall"
  | "way"
  | "light"
  | "shadow"
  | "air"
  | "person"
  | "mover"
  | "spot"
  | "here"
  | "level"
  | "bank"
  | "land"
  | "round"
  | "plumb"
  | "rim"
  | "centre"
  | "middle"
  | "rider"
  | "top"
  | "foot"
  | "end"
  | "inner"
  | "eye";

/** Names of one thing are joined by "/", the first of them is what it is called by. */
const NOUNS: Readonly<Record<Kind, string>> = {
  post:
    "cây/thân cây/cây nêu/nêu/cổ thụ/cây xanh, cột/cột giữa/cột dọc/cột cờ/cột điện/cột đèn/trụ điện/trụ đèn/cột trụ/trụ/cột ăng-ten/" +
    "cột ăng ten/cột sóng/cột thu lôi/cột phát sóng/cột buồm/cột gỗ/cột nhà, " +
    "tháp/tòa tháp/ngọn tháp/tháp chuông/tháp chuông nhà thờ/tháp nhà thờ/hải đăng/ngọn hải đăng/đèn biển/đài quan sát/đài/tháp nước/tháp đồng hồ/tháp canh/tháp truyền hình/chòi canh/chòi quan sát/vọng gác, " +
    "nhà/tòa nhà/tòa nhà cao tầng/ngôi nhà cao tầng/ngôi nhà/căn nhà/cao ốc/tòa cao ốc/chung cư/khách sạn/tòa/nhà cao tầng/nhà hàng xóm/trường học/chùa/ngôi chùa/đền/ngôi đền/nhà thờ/lâu đài, " +
    "cọc/cái cọc/cọc tiêu/tiêu/cọc gỗ/cây cọc, gậy/cây gậy/que/cây que/thước/cây thước/cây sào/sào/cái sào, ăng-ten/ăng ten/cần ăng-ten, ống khói, " +
    "tượng/tượng đài/bức tượng/pho tượng, bệ/bệ đá/bệ tượng, núi/ngọn núi/quả núi/hòn núi/đồi/ngọn đồi/" +
    "quả đồi, vách đá/vách núi/mỏm đá, kim tự tháp, " +
    "cổng/cổng chào/cổng trường, đèn/ngọn đèn/bóng đèn/đèn đường, nến/ngọn nến/cây nến, tuabin gió/tua bin gió/" +
    "cối xay gió/quạt gió, biển báo/biển quảng cáo/bảng quảng cáo/bức tranh/bức ảnh/tấm bản đồ/tấm áp phích, cần cẩu, giá đỡ/trụ đỡ/chân đỡ/bệ đỡ/cột chống/cột đỡ, bậc thềm/thềm/bậc/bục/gờ/thềm nhà/" +
    "bậc cửa, giàn khoan, rào chắn, bút chì/cây bút chì/cây bút, chai/chai nước/hộp sữa/hộp bút",
  wall: "màn/màn chiếu/tấm màn/phông, tường/bức tường/bờ tường/vách tường/vách/tường nhà/tường rào/tường thành",
  way:
    "thang/cái thang/chiếc thang/cây thang/thang gỗ/thang tre/thang nhôm/thang cứu hỏa/xe thang/thang xếp/thang gấp, " +
    "dây/dây câu/dây cung/sợi dây/sợi chỉ/dây cáp/cáp/sợi cáp/dây thừng/dây thép/dây diều/dây néo/dây neo/dây chằng/dây điện/đường dây/" +
    "đường dây điện/dây cờ/dây phơi/dây đèn/dây kéo/xích/sợi xích/cáp treo/đường cáp/tuyến cáp treo/đường cáp treo/" +
    "dây an toàn/dây văng/dây treo/xích đu/con lắc/quả lắc/dây xích đu/dây con lắc, " +
    "ván/tấm ván/ván gỗ/miếng ván/tấm gỗ/khúc gỗ/cây gỗ/tấm kệ/cái kệ/ván kệ, thanh/thanh gỗ/thanh sắt/thanh thép/thanh chống/thanh giằng/thanh đỡ/" +
    "thanh tre/thanh nẹp/nẹp/nẹp gỗ/xà/xà ngang/xà gồ/thanh xà/tay vịn/thanh vịn/thanh ngang/thanh dọc/thanh xiên/thanh chéo/dầm/" +
    "kèo/vì kèo/đòn tay/nan/nan tre, đòn bẩy/bập bênh/đòn, " +
    "dốc/con dốc/đoạn dốc/đường dốc/mặt dốc/sườn dốc/dốc nghiêng/đoạn lên dốc/đoạn xuống dốc/đoạn đường dốc/" +
    "triền dốc/sườn đồi/sườn núi/lối dốc/mặt phẳng nghiêng, " +
    "cầu trượt/máng trượt/máng/mặt trượt/ống trượt/đường trượt, băng chuyền/băng tải/thang cuốn/thang máy cuốn/" +
    "cầu thang, mái dốc/mái tôn/mái che/mái hiên/mái nhà/mái/tấm tôn, " +
    "đường/con đường/đường đi/lối đi/lối/đường mòn/đoạn đường/quãng đường/tuyến đường/đường phố/phố/con phố/" +
    "con hẻm/hẻm/ngõ/đường thẳng/đường cao tốc/đại lộ/đường nhựa/đường bê tông/đường tàu/đường ray/đường sắt/đường chạy/ray/thanh ray/" +
    "đường bơi/đường hầm/hầm/hành lang/đường bay/quỹ đạo/quốc lộ/đường quốc lộ/xa lộ/đường lát gạch/" +
    "lối lát gạch/con đường thẳng, " +
    "cầu/cây cầu/chiếc cầu/cầu gỗ/cầu tre/cầu treo/cầu phao/cầu khỉ/cầu đi bộ, mương/con mương/mương nước/rãnh/" +
    "rãnh nước/con rãnh/mương dẫn nước/máng nước, " +
    "ống/đường ống/ống nước/ống dẫn/đường ống nước/đường ống dẫn nước/ống dẫn nước, kim giờ/kim phút, hàng rào/rào/dãy rào/lưới/" +
    "tấm lưới/hàng cây/hàng gạch/hàng hoa/bờ ngăn/bờ đất/bờ ruộng/vách ngăn/vạch/vạch kẻ/vạch sơn/băng dính/" +
    "ruy băng/dải lụa, cần câu/tay đòn/cánh tay/tay cần/tay cẩu/cần nâng/cần trục/cánh tay đòn, khung thành/cầu môn",
  light:
    "tia nắng/ánh nắng/tia nắng mặt trời/nắng/ánh sáng mặt trời/ánh sáng/tia sáng/tia sáng mặt trời/mặt trời/" +
    "tia mặt trời/các tia nắng/những tia nắng/tia laze/tia laser/chùm sáng",
  shadow: "bóng/cái bóng/bóng râm/bóng nắng/chiếc bóng",
  air:
    "máy bay/trực thăng/máy bay trực thăng/phi cơ/máy bay không người lái/drone/flycam/thiết bị bay, diều/con diều/cánh diều/chiếc diều, " +
    "khinh khí cầu/khí cầu/quả khinh khí cầu/quả khí cầu/bóng bay/quả bóng bay/bóng thám không, chim/con chim/" +
    "đại bàng/diều hâu/chim ưng, vệ tinh, tên lửa, tàu ngầm/thợ lặn",
  person:
    "đội/tốp/người/chủ đất/chủ nhà/chủ vườn/bạn/em/em bé/cậu bé/cô bé/bé/học sinh/anh/chị/ông/bà/bác/chú/cô/thầy/thợ/người thợ/người quan sát/" +
    "du khách/khách du lịch/thủy thủ/cầu thủ/vận động viên/kĩ sư/kỹ sư/cảnh sát/lính gác/lính canh/người lính/người đàn ông/" +
    "người phụ nữ/người đó/người ấy/người này/cậu/nhà địa chất/nhân viên/người gác/người gác đèn/" +
    "người canh hải đăng/người lái tàu/người lái đò/người thuyền trưởng/người bảo vệ/trắc địa viên/người đi bộ/" +
    "người thả diều/người câu cá/phi công/hoa tiêu/thuyền trưởng/ngư dân/nông dân/bác nông dân/bộ đội/chiến sĩ/trinh sát/" +
    "thủ môn/trọng tài/huấn luyện viên/khán giả/thợ xây/công nhân/bác sĩ/thầy giáo/cô giáo/lính cứu hỏa/nhân viên cứu hộ/kiểm lâm viên, " +
    "giác kế/máy đo góc/máy ngắm/máy kinh vĩ/máy trắc địa/dụng cụ đo góc/thiết bị đo góc/ống nhòm/máy ảnh/camera/kính thiên văn",
  mover:
    "quả bóng/trái bóng/viên bi/bi/quả cầu, viên sỏi/hòn sỏi/hòn đá/viên đá/cục đá/mũi tên/viên đạn, tàu/con tàu/chiếc tàu/tàu thủy/tàu cá/tàu hàng/tàu du lịch/" +
    "tàu chở hàng/tàu chiến/tàu cứu hộ/thuyền/con thuyền/chiếc thuyền/thuyền buồm/thuyền đánh cá/tàu đánh cá/" +
    "ca nô/cano/xuồng/chiếc xuồng/phà/bè/đò/chiếc đò/con đò/du thuyền/tàu thuyền, " +
    "xe/xe lăn/xe đẩy/xe nôi/ô tô/xe ô tô/xe máy/xe đạp/xe hơi/xe tải/xe buýt/chiếc xe/xe khách/xe con/mô tô/tàu hỏa/xe lửa/" +
    "đoàn tàu, chó/con chó/mèo/con mèo/kiến/con kiến/bò/con bò/trâu/con trâu/dê/con dê/ốc sên/con ốc sên/thỏ/ếch/con ếch/cá/con cá/rùa/con rùa/vịt/con vịt/chuột/con chuột/con sâu/" +
    "con thỏ/ngựa/con ngựa/cừu/con cừu/con nhện/nhện/con ong/con bướm/robot/rô-bốt",
  spot:
    "trường/ngôi trường, chợ, làng/thôn/xã/bản/ấp/xóm/buôn/khu dân cư, thị trấn/thành phố/thị xã/huyện/tỉnh/" +
    "khu phố, bến/cảng/bến tàu/bến phà/bến cảng/bến xe/bến đò/bến sông, đảo/hòn đảo/cù lao/cồn/cồn nổi/cồn cát/bãi bồi, " +
    "trạm/trạm xe buýt/trạm bơm/trạm y tế/trạm biến áp/trạm điện/trạm dừng/trạm kiểm lâm/trạm cứu hộ/" +
    "trạm quan sát/trạm phát sóng/trạm ra-đa/trạm radar/trạm khí tượng/đồn/chốt, giếng/cái giếng/giếng nước, " +
    "ga/nhà ga/sân bay, " +
    "bệnh viện/trạm xá/phòng khám, thư viện/bảo tàng/rạp chiếu phim/rạp, nhà hàng/quán/quán ăn/căng tin/căn tin, bếp/nhà bếp/bếp ăn, " +
    "bãi xe/bãi đỗ xe/nhà để xe, đồn biên phòng/miếu, chuồng/chuồng gà/tổ chim/tổ kiến/tổ ong/bông hoa, " +
    "thùng rác/tủ điện/ổ cắm/lửa trại/phao cứu sinh, nhà văn hóa, siêu thị, cửa hàng/hiệu sách/hiệu thuốc/hiệu ảnh, bưu điện, ủy ban, nhà máy, xưởng, kho/nhà kho, " +
    "trại, lều/chòi, phao/cái phao/phao tiêu, mốc/cột mốc/cọc mốc, ngã tư/ngã ba/giao lộ, vòi/vòi nước/" +
    "vòi phun/đài phun nước, " +
    "ghế/ghế đá/băng ghế, bàn/mặt bàn/chiếc bàn, chậu/chậu cây/chậu hoa, máy bơm/máy tưới/vòi tưới, ổ điện/công tắc, bóng đá, " +
    "tảng đá/hòn đá/khối đá, kho báu, cổng công viên, nhà vệ sinh, vườn hoa, đài tưởng niệm, " +
    "cọc mốc nhỏ, gương/chiếc gương/cái gương/tấm gương/vũng nước/chậu nước/thau nước/xô nước/bát nước, cái neo/mỏ neo/móng neo/cọc neo, móc/cái móc/đinh/cái đinh/chốt/cái chốt/vòng sắt/khuyên sắt, rada/ra-đa/radar, nhà (?=[A-Z])",
  here:
    "góc trên/góc dưới/nơi xuất phát/điểm xuất phát/điểm cất cánh/vị trí xuất phát/vị trí ban đầu/vị trí/điểm/chỗ/nơi/địa điểm/điểm quan sát/" +
    "vị trí quan sát/chỗ đứng/vị trí đứng/nơi đứng/góc/đỉnh góc/điểm neo/điểm buộc/điểm cắm/điểm mốc/điểm tựa",
  level:
    "mặt đất/đất/mặt đất phẳng/nền đất/mặt nước/mặt nước biển/mực nước biển/mặt biển/mực nước/mặt sân/sân/" +
    "sân trường/mặt đường/mặt phố/mặt sàn/sàn/sàn nhà/sàn hầm/nền/nền nhà/nền sân/mặt hồ/mặt sông/mặt ruộng/" +
    "mặt phẳng ngang/mặt phẳng nằm ngang/mặt phẳng đất/" +
    "phương ngang/phương nằm ngang/vị trí nằm ngang/vị trí ngang/đường nằm ngang/đường ngang/đường thẳng nằm ngang/tia nằm ngang/" +
    "phương thẳng ngang/đường chân trời/chân trời/mặt bàn/mặt cầu/mặt bằng/mặt nền/đường băng/mặt phẳng sân/" +
    "vỉa hè/mặt bồn/mặt bồn hoa/mặt vườn/mặt bục/mặt sân khấu/mặt bệ/mặt ao/mặt boong/boong tàu/sàn tàu/sàn diễn/mặt phẳng mặt đất/dưới đất/dưới mặt đất/dưới sân/mặt đất nằm ngang/mặt sân phẳng/mặt phẳng sàn/mặt phẳng",
  bank: "thành bàn/băng bàn/thành bàn bi-a/thành bàn bi a/bờ/bờ sông/bờ kênh/bờ suối/bờ mương/bờ ao/bờ biển/bờ hồ/sông/con sông/khúc sông/dòng sông/đoạn sông/kênh/con kênh/dòng kênh/kênh dẫn nước/kênh đào/suối/con suối/dòng suối",
  land:
    "vườn/khu vườn/mảnh vườn/ruộng/thửa ruộng/mảnh ruộng/mảnh đất/khu đất/miếng đất/thửa đất/lô đất/cánh đồng/" +
    "đám ruộng/sân chơi/sân khấu/sân bóng/sân vận động/sân cỏ/công viên/bãi cỏ/bãi đất/tấm bìa/tờ giấy/tấm vải/tấm kính/" +
    "khung/khung tranh/bức tranh/phòng/căn phòng/bể bơi/hồ bơi/hồ/ao/hồ nước/cái hồ/cái ao/đầm/đầm lầy/khu rừng/" +
    "rừng/vật cản/chướng ngại vật/bồn hoa/luống hoa/thảm cỏ/màn hình/nắp/nắp hộp/nắp rương/bàn phím/mặt bàn phím/bảng/mặt bàn chữ nhật/bản đồ/khu đô thị/" +
    "quảng trường/khu vui chơi/trang trại/ao cá/hồ cá/mặt cắt/mặt cắt ngang/bãi biển/con đê/đê/mảnh sân/" +
    "cánh buồm/cánh cổng/ô cửa sổ/cánh cửa/cánh cửa sổ/cánh cửa ra vào/cửa/cửa ra vào/mặt trước/vải",
  round:
    "đường tròn/hình tròn/quả đất/tròn/vòng tròn/dạng hình tròn/dạng đường tròn/có dạng hình tròn, bánh xe/bánh/" +
    "bánh trước/bánh sau/bánh đà/bánh răng/ròng rọc/bánh ròng rọc/bánh xe đạp, " +
    "vòng quay/đu quay/vòng đu quay/vòng xoay/vòng xuyến/vòng quay mặt trời/guồng nước, đồng hồ/mặt đồng hồ, vòm/vòm cầu/" +
    "cung tròn/cầu vòm/cây cầu vòm/cung/mái vòm/vòm cổng/vòm cửa, đĩa/chiếc đĩa/mâm, phạm vi/vùng phủ sóng/" +
    "vùng/vùng sóng/vùng có sóng/vùng chiếu sáng/vùng tưới, ống cống/cống/miệng cống/miệng giếng",
  middle: "trung điểm/điểm giữa/điểm chính giữa",
  rider: "cabin/ca-bin/ca bin/gàu/ghế ngồi/van xe/van",
  plumb: "phương thẳng đứng/đường thẳng đứng/trục thẳng đứng/phương đứng",
  rim:
    "mép/viền/vành/rìa/miệng/vành ngoài/đường viền/phần mép/mép ngoài/phần viền/mép còn nguyên/thành/thành hồ/" +
    "thành bể/thành bể bơi/thành hồ bơi/băng/phần mép còn nguyên/thành ngoài/vành bánh",
  centre: "tâm/tâm điểm/trục/trục quay/tâm của",
  top:
    "đỉnh/ngọn/nóc/đầu trên/điểm trên cùng/đỉnh đầu/sân thượng/tầng thượng/mép trên/điểm cao nhất/vị trí cao nhất/chỗ cao nhất/" +
    "đầu ngọn/phần ngọn/chóp/đỉnh cao nhất/mái nhà cao tầng/tầng trên cùng",
  foot: "chân/gốc/điểm thấp nhất/điểm dưới cùng/vị trí thấp nhất/chỗ thấp nhất/đầu dưới/mép dưới/đáy/phần gốc/đế",
  end: "đầu/đầu mút/mút/điểm đầu/điểm cuối/đầu kia/đầu còn lại/đầu thứ hai/cuối",
  inner: "cửa sổ/ban công/chỗ gãy/điểm gãy/vị trí gãy/tầng/lan can/nhánh cây/cành cây/cành/chạc cây",
  eye: "mắt/điểm nhìn/vị trí nhìn/tầm mắt/đôi mắt/tay/bàn tay/ống ngắm/ống kính",
};

/** Words that put things into a relation. Who doesn't find a partner falls away, unless it tells how things lie. */
const RELATIONS = {
  be: "là/chính là/tức là/nghĩa là/bằng/=/khoảng bằng/dài đúng/:/xấp xỉ/được gọi là/gọi là/kí hiệu là/ký hiệu là/tên là/đặt là/ứng với/biểu diễn/biểu thị",
  have: "có",
  of: "của",
  and: "và/cùng với/hay/còn",
  at: "ở/tại/ngay tại/đứng ở/đứng tại",
  from: "từ/khỏi/kể từ/tính từ/xuất phát từ",
  to: "đạt/đạt đến/đến/tới/sang/về/ra/lên/xuống/vào/xuống đến/lên đến/cho đến/ra đến/xuống tới/cập/cập bến/cập bờ/sang đến/sang tới",
  toward: "về phía/về hướng/tiến về phía/lại gần/tiến lại gần/đến gần/hướng về phía",
  with: "với/so với/đối với",
  on: "trên/thuộc/nằm trên/ở trên/trên cùng/ven/cạnh bờ",
  in: "trong/bên trong/ở trong/qua/ngang qua/băng qua/cắt ngang/cắt ngang qua/cắt qua/chạy ngang qua/ngang/bắc qua/bắc ngang/bắc ngang qua",
  far: "cách/cách xa/ở cách/đứng cách",
  apart: "cách nhau/cách xa nhau/đứng cách nhau/ở cách nhau/nằm cách nhau/cách nhau một khoảng",
  equal: "cách đều",
  use: "cho/dành cho",
  hide: "che vừa đúng/che vừa khít/che vừa/che đúng/che lấp/che khuất nhau/che nhau/che khuất/khớp nhau/chồng lên nhau/trùng nhau",
  distance: "khoảng cách/khoảng cách ngắn nhất",
  high: "cao/chiều cao/có chiều cao/độ cao/cao độ/bề cao",
  long: "dài/chiều dài/độ dài/có chiều dài/có độ dài/bề dài",
  wide: "rộng/chiều rộng/bề rộng/độ rộng/bề ngang/khoảng rộng",
  deep: "sâu/độ sâu/chiều sâu",
  make: "tỏa thành/tạo/hợp/tạo thành/hợp thành/làm thành/tạo ra/tạo nên/làm",
  slant: "lệch/nghiêng/nghiêng góc/dốc/xiên/chếch/góc nghiêng/độ nghiêng/độ dốc/góc dốc",
  among: "góc giữa/góc tạo bởi/góc hợp bởi/góc tạo thành bởi/góc hợp giữa/góc tạo bởi giữa/góc của",
  rise: "chỉ góc/góc nâng/góc nhìn lên/góc ngẩng/góc nâng lên",
  sink: "góc hạ/góc nhìn xuống/góc nghiêng xuống/góc chúc/góc hạ xuống/góc tới",
  upright: "thẳng đứng/đứng thẳng/dựng đứng/theo phương thẳng đứng/vuông góc xuống/cắm thẳng",
  flat: "giữ nguyên độ cao/nằm ngang/theo phương ngang/theo phương nằm ngang",
  square: "vuông góc/vuông góc nhau/⊥",
  parallel: "song song/∥",
  see:
    "nhìn/thấy/nhìn thấy/nhìn về/nhìn ra/nhìn sang/nhìn tới/nhìn đến/nhìn về phía/trông thấy/quan sát/quan sát thấy/ngắm/ngắm thấy/nhắm/trông/nhìn lên/nhìn xuống/" +
    "ngắm nhìn/hướng mắt/phát hiện/đo được góc nhìn",
  lean: "dựa/tựa/bắc/kê/gác/ngả/tì/dựa lưng/dựng tựa/dựa nghiêng/áp",
  touch: "đập vào/va vào/đập phải/chạm/chạm vào/chạm tới/chạm đúng/chạm xuống/chạm đến/đụng/chạm phải",
  meet: "gặp/cắt/giao",
  cross: "cắt nhau/gặp nhau/giao nhau/bắt chéo nhau/chéo nhau/bắt chéo/bắt vít với nhau",
  join: "bắt vít/chốt với nhau/ghim/nối/căng/kéo/mắc/chăng/buộc/neo/giăng/giằng/móc/gắn/treo/cột chặt/chằng/dẫn/nối liền/được xích/bị xích/néo/giữ/cố định/kéo căng/chụm/chụm lại/chụm đầu",
  go:
    "lặn/lặn xuống/đạp xe/lái xe/đi xe đạp/đi xe máy/đi xe buýt/đi ô tô/đi tàu/đi xe khách/đi phà/đi đò/đi/chạy/bay/bơi/chèo/lái/đạp/di chuyển/tiến/lùi/chuyển động/bay lên/" +
    "đi thẳng/chạy thẳng/bay thẳng/bơi thẳng/đi bộ/lăn/bước/hạ cánh/chèo thuyền/lùi lại/lùi ra/tiến lại/tiến về/" +
    "chạy xe/lùi xa/đi lùi/trôi/trôi tự do/trôi dạt",
  leave:
    "rời/rời khỏi/xuất phát/khởi hành/xuất phát từ/khởi hành từ/cất cánh/cất cánh từ/rời bến/ra khơi từ/ra khơi",
  veer: "rẽ/quẹo/chuyển sang/đổi hướng/chuyển hướng/quay/ngoặt/đổi sang",
  along: "dọc theo/dọc/men theo/dọc bờ/dọc theo bờ/men theo bờ/dọc theo bờ sông/dọc bờ sông",
  onward:
    "đi tiếp/tiếp tục đi/chạy tiếp/tiếp tục chạy/theo hướng ấy/theo hướng đó/tiếp tục/đi thêm/tiếp/thêm",
  near: "gần/cạnh/bên cạnh/kế bên/sát/trước/phía trước/quanh/xung quanh/sau/phía sau",
  below:
    "ngay dưới/thẳng dưới/ngay phía dưới/ngay bên dưới/thẳng phía dưới/chính dưới/nằm ngay dưới/" +
    "thẳng đứng phía dưới/thẳng đứng bên dưới/ở ngay dưới/thẳng xuống dưới",
  above: "ngay trên/ngay phía trên/thẳng phía trên/ngay bên trên/thẳng đứng phía trên/ở ngay trên/chính trên",
  between: "giữa/nằm giữa/ở giữa/nằm ở giữa",
  halfway: "chính giữa/ở chính giữa/ngay chính giữa/đúng giữa/ngay giữa",
  project:
    "hình chiếu/hình chiếu vuông góc/bóng vuông góc/chân đường vuông góc/chân đường cao/chân các đường vuông góc/" +
    "chân các đường cao/chân đường thẳng đứng/chân của đường vuông góc",
  common: "tiếp tuyến chung ngoài/tiếp tuyến chung",
  radius: "bán kính",
  diameter: "đường kính",
  tangent: "tiếp xúc/tiếp xúc với",
  row:
    "thẳng hàng/cùng nằm trên một tia gốc/nằm trên một tia gốc/nằm trên một đường thẳng/cùng nằm trên một đường thẳng/trên cùng một đường thẳng/" +
    "nằm trên cùng một đường thẳng/cùng thuộc một đường thẳng/thuộc cùng một đường thẳng",
  sameside:
    "cùng ở một bên/cùng ở một phía/cùng nằm một phía/cùng nằm một bên/cùng nằm về một phía/cùng phía/cùng một phía/ở cùng phía/về cùng phía/cùng bên/cùng một bên/ở cùng một phía",
  bothsides:
    "hai phía/khác phía/hai bên/ở hai phía/ở hai bên/hai phía khác nhau/về hai phía/hai phía đối diện",
  facing: "đối diện nhau/đối diện với nhau",
  opposite: "đối diện/ngay đối diện/ở đối diện",
  banks:
    "hai bờ đối diện/hai bờ đối diện nhau/hai bên bờ/hai bờ/hai bên bờ sông/hai bờ sông/hai bờ khác nhau/" +
    "hai bờ của con sông/hai bên bờ của con sông",
  farbank:
    "bờ bên kia/bờ đối diện/bên kia/bờ kia/bên kia sông/bờ bên kia sông/phía bên kia/bờ sông bên kia/bờ sông đối diện/bờ phía bên kia/" +
    "thành bể đối diện/thành bể bên kia/thành hồ đối diện/thành hồ bên kia/băng đối diện/băng bên kia",
  higher: "cao hơn",
  lower: "thấp hơn",
  evenly:
    "cách đều nhau/đều nhau/cách nhau như nhau/luôn cách nhau như nhau/cách nhau đều/cách nhau đều nhau",
  slide: "trượt/tụt/dịch/dịch chuyển/tụt xuống/trượt ra/trượt xuống/bị trượt/kéo ra/đẩy ra/trượt đến",
  halves:
    "hai phần có diện tích bằng nhau/hai phần bằng nhau/hai mảnh có diện tích bằng nhau/hai phần diện tích bằng nhau/hai mảnh bằng nhau",
  shortest: "ngắn nhất/gần nhất",
  aim: "hướng nhìn/phương nhìn/tia nhìn/tầm nhìn/đường ngắm/hướng ngắm/hướng từ tàu",
  course:
    "hướng tàu chạy/hướng đi/hướng đi của tàu/hướng chuyển động/hướng tàu đi/hướng chạy/" +
    "hướng chuyển động của tàu/hướng chạy của tàu/hướng tàu/hướng bay",
  largest: "lớn nhất/to nhất/lớn nhất có thể",
  falls:
    "kết thúc/chấm dứt/cùng kết thúc/trùng/rơi đúng vào/rơi vào/rơi trúng/trùng khít/trùng khít với/trùng với/đến trùng/rơi đúng",
  crease: "nếp gấp/đường gấp/vết gấp",
  broken:
    "làm gãy/quật gãy/thổi gãy/làm gãy ngang/làm gãy ngang thân/gãy ngang thân cây/quật gãy ngang thân/gãy đổ/bị gãy ngang/" +
    "bị gãy ngang thân/gãy/bị gãy/gãy ngang/gãy ngang thân/gãy gập",
  asks: "tính/hỏi/tìm/xác định/ước tính/ước lượng/cho biết/hãy tính/đo",
  given: "biết/biết rằng/nếu/khi/giả sử/cho biết rằng/với điều kiện",
  perhaps: "lúc đầu/ban đầu/đầu tiên/bắt đầu/lúc sau/phải/cần/cần phải/muốn/định/nên đặt",
  open: "(",
  close: ")",
  stop: ",/;",
} as const;
/**
 * Drawn from the table, so a new row above is a new relation at once. Kind works the other way
 * round: it is written out first, and the compiler then demands a row in NOUNS for every member.
 * Brackets and the comma are relations as well (open, close, stop), since they too divide a
 * sentence. Take care when renaming a key: journeys.ts tests signs such as go, veer, leave or stop
 * inside regular expressions, where a misspelt name still compiles and merely stops matching. Only
 * the keys make up this type; the forms behind them are plain strings to be split at "/".
 */
export type Relation = keyof typeof RELATIONS;

/** What only geometry says: its readers get such a clause in its own words. */
const GEOMETRY =
  "tam giác/tứ giác/hình/chữ nhật/hình vuông/hình chữ nhật/hình thang/hình thoi/hình bình hành/vuông/cân/" +
  "tiếp tuyến/tiếp tuyến chung/tiếp tuyến chung ngoài/tiếp tuyến chung trong/nửa đường tròn/nửa hình tròn/cung nhỏ/cung lớn/" +
  "phân giác/trung tuyến/đường cao/trung trực/giao điểm/đối xứng/nội tiếp/ngoại tiếp/trọng tâm/trực tâm/gấp/lần/tổng/hiệu/hơn/kém/kéo dài/tia đối/" +
  "nhọn/tù/đồng dạng/bằng nhau/nửa/parabol/elip/đường chéo/cạnh huyền/nhất/bằng một nửa/tỉ số/tỉ lệ/" +
  "chính giữa cung/vectơ/lực/hàng đơn vị/mặt phẳng bờ là/mặt phẳng có bờ là/chia đôi/hợp lực/tốc độ gió/quay quanh/xoay";

/** Words that only seem to tell something: "lần lượt" counts nothing. */
export const IDLE = new Set(
  split(
    "diện tích/vùng sáng/vùng tối/nhảy cầu/leo núi/phát thanh/chỉ dẫn/hướng dẫn/" +
      "truyền thanh/lên cao thêm/được nâng lên/lần lượt/theo thứ tự/" +
      "theo thứ tự đó/tương ứng/một lần/lần này/cùng lúc/không thẳng hàng/đo được/đo thấy/cao tầng/ngang thân/" +
      "gần đấy/gần đó/gần đây/sau đó/trước đó/trong đó/bằng phẳng/bản lề/thạch cao/kim loại/cân bằng/không lưu/" +
      "không khí/không gian/cái cân/cân đòn/cân đĩa/thăng bằng/cao su/mỗi lần/bàn gấp/ghế gấp/thang gấp/" +
      "ngày Tết/tết/noel/bảng hiệu/treo tường/liên tiếp/liền nhau/biên ngang/biên dọc/kể từ khi/kể từ lúc/" +
      "neo đậu/máy tính xách tay/sau khi/trước khi/nhất định/ở xa/ở đằng xa/ở phía xa/ở ngoài xa/ở ngoài khơi/" +
      "ngoài khơi/từ xa/ngang tầm đầu/ngang tầm mắt/người ta/tiếp điểm/gấp khúc/đường gấp khúc/truyền hình/" +
      "tín hiệu/giao thông/gặp nạn/gặp sự cố/cuối cùng/ngang tầm/chưa gãy/lúc chưa gãy/khi chưa gãy/" +
      "trước khi gãy/chưa bị gãy/trước khi bị gãy",
  ),
);

// "không cùng nằm trên một đường thẳng": any three points do so, unless told otherwise.
for (const form of split(RELATIONS.row)) IDLE.add(`không ${form}`);

/** People who open a sentence */
export const GIVEN_NAMES = new Set(
  (
    "An Bình Chi Cường Dũng Duy Đức Giang Hà Hải Hạnh Hằng Hiếu Hoa Hòa Hùng Huy Hương Khánh Khoa Lan Linh Long " +
    "Mai Minh My Nam Nga Ngọc Nhung Phong Phúc Phương Quân Quang Sơn Tâm Thảo Thu Tú Tuấn Trang Trung Tùng Việt " +
    "Vy Yến Lâm Kiên Đạt Hưng Thành Vân Oanh Loan Thủy Tuyết Bảo Khang"
  ).split(" "),
);
/** Nobody stands at these: "một lúc", "một cách" */
export const NOWHERE =
  /^(?:lúc|cách|góc|đoạn|khoảng|số|phần|nửa|lần|hướng|bước|phía|bên|cạnh|vài|ít|chút|trong|mặt|nhát|cặp|thời|buổi|ngày|giờ|tia|độ|loại|nhóm|lớp|dạng|phương|thể|giá|kết|khi)$/u;

/** These come before a noun and count it, or only tell of which sort it is. */
export const COUNTS = new Map<string, number>(
  "một 1, hai 2, ba 3, bốn 4, năm 5, 2 2, 3 3, 4 4, 5 5, cả hai 2, cả ba 3".split(", ").map((row) => {
    // The last space and not the first, because what is counted with may itself be two words: "cả
    // hai 2" has to give "cả hai" and 2, while a cut at the first space would leave "cả" and a
    // count of NaN. Every row therefore has to end in a space and a number. Without any space
    // lastIndexOf gives -1, and the row would lose its last letter as a key and have NaN as its
    // value, with no error to show it.
    const at = row.lastIndexOf(" ");
    // Digits are keys like the words: "2 2" becomes the text "2" with the number 2, so "hai", "2"
    // and "cả hai" all lead to the same count. The key stays text and only the value is a number,
    // so whoever looks up must pass a string. Rows reach from 1 to 5, and 1 is there only as
    // "một"; for "1" or "6" the map gives undefined, which has to be told apart from a count.
    return [row.slice(0, at), Number(row.slice(at + 1))];
  }),
);
/**
 * One word each, since the row is cut at every space; a form of two words can't be added here
 * without being torn apart. Unlike COUNTS this tells only whether a word belongs, never how many.
 * Some of these are nouns in their own right: "cây" is also a post, "người" a person, "thanh" a
 * way, and entryOf still finds them as such. So being in this set doesn't rule out that the word
 * is the noun itself, as when nothing follows it. "cả" stands here alone, but "cả hai" is in
 * COUNTS with its 2, which is lost if "cả" is taken off first.
 */
export const CLASSIFIERS = new Set(
  "cái con chiếc cây ngọn tòa ngôi căn bức tấm sợi thanh đoạn quả hòn đôi cặp nhịp người mỗi các những từng cả".split(
    " ",
  ),
);
/** "cột kia", "tòa nhà đối diện", "tàu thứ hai" */
export const ORDERS = new Map<string, number>([
  ["thứ nhất", 1],
  ["thứ hai", 2],
  ["thứ ba", 3],
  ["kia", 2],
  ["còn lại", 2],
  ["khác", 2],
  ["nữa", 2],
]);
/**
 * The three shapes share no tag, so they are told apart by which key is there, as in `"noun" in
 * entry`. Only a noun remembers more than its sort: its head is the first form of its group, so
 * that "thang gỗ" gives the kind way and the head "thang", and different names for one thing can
 * be seen to agree. A relation drops the form it was found by: "đi" and "chạy" both come out as
 * go, and whoever needs the very word must keep the text beside the entry. Geometry says no more
 * than that the word belongs there.
 */
export type Entry =
  | { readonly noun: Kind; readonly head: string }
  | { readonly relation: Relation }
  | { readonly geometry: true };

/**
 * Order decides here, because a Map keeps the last value set for a key: relations win over
 * geometry, and nouns over both. "tiếp tuyến chung" is in GEOMETRY and under common, and ends up
 * as the relation; "tiếp tuyến chung trong" is only in the former and stays geometry. Among nouns
 * the later row of NOUNS wins: "mặt bàn" is named under spot and again under level, and comes out
 * as level. Moving a spread or a row thus changes what words mean, without any error.
 * Object.entries gives its keys as plain strings, hence the casts back to Relation and Kind.
 */
const ENTRIES = new Map<string, Entry>([
  ...split(GEOMETRY).map((form): [string, Entry] => [form, { geometry: true }]),
  ...Object.entries(RELATIONS).flatMap(([relation, forms]) =>
    split(forms).map((form): [string, Entry] => [form, { relation: relation as Relation }]),
  ),
  ...Object.entries(NOUNS).flatMap(([noun, groups]) =>
    groups.split(/,\s+/u).flatMap((group) => {
      // Nouns are cut twice: a comma with a space after it parts one thing from the next, and "/"
      // parts the names of one thing. Relations are cut only at "/", which is why "," can be a
      // form of stop. The long strings are glued from pieces, so how a piece ends matters: "ngọn
      // đồi/" followed by "quả đồi, vách đá" keeps "quả đồi" in the group whose head is "núi", and
      // "vách đá" begins a new one. A piece that ends in neither mark would fuse two names into
      // one. Splitting gives at least one form, so the head below is always there.
      const forms = split(group);
      return forms.map((form): [string, Entry] => [form, { noun: noun as Kind, head: forms[0]! }]);
    }),
  ),
]);
/** In words */
export const LONGEST = Math.max(...[...ENTRIES.keys(), ...IDLE].map((form) => form.split(" ").length));
/**
 * Finds whole forms only, letter for letter: nothing is trimmed, lowercased or cut down here, so
 * "Tháp" misses where "tháp" is found. How many words the caller takes together therefore decides
 * the meaning: "tháp đồng hồ" is a post with the head "tháp", while "đồng hồ" alone is round;
 * "góc" is a place, but "góc giữa" is the relation among. No form has more words than LONGEST, so
 * longer stretches needn't be tried. Undefined doesn't always mean an unknown word: "cao tầng" is
 * in IDLE, and counts, orders and given names have tables of their own, which have to be asked
 * separately.
 */
export const entryOf = (form: string): Entry | undefined => ENTRIES.get(form);
