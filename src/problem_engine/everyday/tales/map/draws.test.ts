/*
 * Checks that Vietnamese word problems about everyday scenes, such as ladders, rivers, towers and
 * ships, turn into figures with the right proportions. A row pairs the summary expected of a
 * figure with the statement it is drawn from, and a single test body hands both to `figureAs` and
 * compares what comes back with the summary. Lengths are compared as ratios, so a row pins the
 * shape of the drawing and not its scale or the unit of the story. The rows share no state and
 * their order does not matter. What is checked is the figure, which need not be the quantity the
 * story asks for.
 */
import { expect, it } from "vitest";
import { figureAs } from "../../../../testing/round-figures";

it.each<[string, string]>([
  [
    "; AC/BT = 2.732",
    "Một chiếc xe chạy trên đường thẳng từ A qua B rồi đến C. Tháp nước T nằm cách đường 300 m. Biết góc TAB = 30°, góc TCB = 45° và B là điểm gần tháp nhất. Tính AC.",
  ],
  [
    "cung; OH/MH = 1.118",
    "Một cái cổng có dạng nửa đường tròn đường kính AB = 6 m. Thùng xe chạm vòm cổng tại điểm M. Gọi H là hình chiếu của M trên AB, MH = 2 m. Tính OH, với O là trung điểm của AB.",
  ],
  [
    "; AE/AB = 0.708",
    "Khu vườn hình chữ nhật ABCD có AB = 24 m, AD = 15 m. Ông Năm lát một lối đi thẳng từ góc A đến điểm E trên cạnh CD, cách D một đoạn 8 m. Tính AE.",
  ],
  [
    "; MP/MQ = 1",
    "Hai khu dân cư P và Q ở cùng một phía của đường quốc lộ thẳng d. Hãy tìm trên d vị trí đặt trạm xe buýt M sao cho quãng đường từ trạm đến hai khu dân cư bằng nhau.",
  ],
  [
    "; CD/AB = 1.176",
    "Chiếc thang tre có ba thanh ngang AB, CD, EF song song với nhau; trên một thanh dọc lần lượt có các điểm A, C, E, trên thanh dọc kia lần lượt có các điểm B, D, F. Biết AC = CE, AB = 34 cm và EF = 46 cm. Tính CD.",
  ],
  [
    "tron; AB/OH = 4.8",
    "Một trạm phát sóng đặt tại O phủ sóng trong phạm vi bán kính 6,5 km. Con đường thẳng đi vào vùng phủ sóng ở A và ra khỏi vùng đó ở B; khoảng cách OH từ trạm đến con đường là 2,5 km. Tính AB.",
  ],
  [
    "; HN/CH = 1.732, HM/CH = 0.577, MN/CH = 1.155",
    "Camera C gắn trên tường, cách chân tường H một khoảng CH = 3 m. Camera quan sát được đoạn MN nằm trên đường thẳng vuông góc với tường tại H, trong đó góc HCM = 30°, góc HCN = 60° và M, N ở cùng phía so với tường. Tính MN.",
  ],
  [
    "tron; PE/PF = 1",
    "Từ một điểm ở ngoài đường tròn tâm I, kẻ hai tiếp tuyến. Điểm ấy là P, còn hai tiếp điểm là E và F.",
  ],
  [
    "; OM/ON = 1.333",
    "Lúc 8 giờ, hai ô tô cùng rời bến O, xe thứ nhất đi về hướng đông với vận tốc 60 km/h, xe thứ hai đi về hướng bắc với vận tốc 45 km/h. Đến 10 giờ, xe thứ nhất ở điểm M và xe thứ hai ở điểm N. Tính MN.",
  ],
  [
    "; AC/AB = 2, BC/AB = 1.732",
    "Hai tàu rời cảng A theo hai hướng tạo với nhau góc 60°. Tàu thứ nhất đến B cách cảng 20 km, tàu thứ hai đến C cách nơi xuất phát 40 km. Tam giác ABC vuông tại B?",
  ],
  [
    "; OB/OA = 1.5, AB/OA = 1.323",
    "Trục quay của hai kim là O, đầu kim giờ là A, đầu kim phút là B; kim giờ dài 6 cm, kim phút dài 9 cm. Lúc 2 giờ đúng, hai đầu kim cách nhau bao nhiêu?",
  ],
  [
    "; AC/AB = 1.103",
    "Một chiếc đò chèo từ bến A định sang điểm B đối diện ở bờ bên kia của một khúc sông rộng 250 m. Do nước chảy mạnh, đò bị đẩy xiên một góc 25° và cập bờ bên kia tại C. Tính AC.",
  ],
  [
    "; AC/AB = 1.062",
    "Một tàu rời cảng A, chạy theo hướng S70°E với tốc độ 70 km/h. Sau 90 phút, tàu đến vị trí B thì động cơ bị hỏng nên trôi tự do theo hướng nam với tốc độ 8 km/h. Sau 2 giờ kể từ khi hỏng, tàu neo đậu được vào đảo C. Tính AC.",
  ],
  [
    "; AD/AB = 3",
    "Trên một con đường thẳng có bốn cột đèn đặt tại các điểm A, B, C, D theo thứ tự đó, hai cột liên tiếp cách nhau 35 m. Tính AD.",
  ],
  [
    "; NB/NT = 0.75",
    "Nhà Ngân ở N, trường ở T, bưu điện ở B. Đường từ nhà đến trường vuông góc với đường từ nhà đến bưu điện. Biết NT = 800 m, TB = 1000 m. Tính NB.",
  ],
  [
    "; CH/AB = 0.866",
    "Hai bạn đứng ở hai vị trí A và B trên bờ biển cách nhau 100 m cùng nhìn về một con tàu C. Biết góc CAB = 60°, góc CBA = 60°. Tính khoảng cách CH từ con tàu đến bờ biển.",
  ],
  [
    "tron; AB/OA = 1.6, OH/OA = 0.6",
    "Một bồn hoa hình tròn tâm O bán kính 5 m. Một lối đi thẳng AB dài 8 m cắt ngang bồn hoa (A, B thuộc mép bồn). Tính khoảng cách OH từ tâm bồn hoa đến lối đi.",
  ],
  [
    "; BM/MC = 1",
    "Ruộng hình tam giác ABC. Bác Tư đắp bờ AM (M thuộc cạnh BC) để chia ruộng thành hai phần có diện tích bằng nhau.",
  ],
  [
    "; AC/AB = 1.064",
    "Thuyền đi từ A định sang B (AB vuông góc với bờ sông) nhưng bị trôi lệch 20° so với hướng AB và cập bờ tại C. Tính AC.",
  ],
  [
    "; NH/MN = 0.598",
    "Một tàu đi từ M đến N. Tại M người ta thấy hải đăng H theo hướng tạo với hướng đi của tàu một góc 25°, tại N góc đó là 70°. Tính NH.",
  ],
  [
    "; AC/AB = 1.25",
    "Khúc sông có hai bờ song song, rộng 40 m. Thuyền đi từ A sang B đối diện ở bờ bên kia (AB vuông góc với bờ) nhưng cập bờ bên kia tại C cách B 30 m.",
  ],
  [
    "; AC/AB = 1.25",
    "Thuyền rời bến A, định sang bến B ở bờ sông đối diện, nhưng do nước chảy nên cập bến C cách B 30 m. Biết AB = 40 m.",
  ],
  [
    "tron; AB/OA = 1",
    "Chiếc bánh hình tròn tâm O được cắt thành 6 miếng bằng nhau. Một miếng có hai mép là OA và OB.",
  ],
  [
    "; BH/AB = 0.5",
    "Từ điểm A trên mặt nước, tàu ngầm lặn xuống theo hướng tạo với mặt nước góc 30°. Đi được 300 m thì tàu tới B. H là điểm trên mặt nước ở ngay phía trên B.",
  ],
  [
    "; HQ/PQ = 1",
    "Một tàu cá ở vị trí P nhìn thấy ngọn hải đăng H theo hướng tạo với hướng đi của tàu một góc 30°. Tàu đi thẳng thêm 5 km đến Q thì thấy góc PQH bằng 120°. Tính khoảng cách từ Q đến hải đăng.",
  ],
  [
    "tron; AB/OH = 1.5",
    "Trạm phát sóng đặt tại O có vùng phủ sóng là hình tròn bán kính 5 km. Một con đường thẳng đi qua vùng phủ sóng, cắt đường tròn giới hạn tại A và B. Khoảng cách từ trạm đến con đường là OH = 4 km. Một người đi xe máy trên con đường đó thì được phủ sóng trong bao nhiêu phút?",
  ],
  [
    "; AB/BC = 2",
    "Bên kia sông có một cái cây A. Nhóm của Hà cắm cọc B ở sát mép nước đối diện với A, rồi cắm cọc C trên tia đối của tia BA sao cho BC = 5 m. Từ B và C, các bạn đi theo hai hướng song song, cùng vuông góc với AC, lần lượt đến D và E sao cho A, D, E thẳng hàng. Biết BD = 8 m, CE = 12 m. Tính AB.",
  ],
  [
    "; AL/AK = 1.057",
    "Hai anh em cùng xuất phát từ vị trí A ở thành bể bên này, bơi sang thành bể bên kia. Anh bơi đến K với AK vuông góc với thành bể, em bơi đến L cách K 12 m. Biết AK = 35 m. Tính AL.",
  ],
  [
    "; HT/FH = 2.5",
    "Nhà máy F cách bờ sông một khoảng FH = 2 km, với H là điểm trên bờ gần nhà máy nhất. Trạm bơm T ở trên bờ, cách H 5 km. Người ta đặt ống từ T dọc bờ đến điểm K nằm giữa T và H rồi đi thẳng từ K đến F. Điểm K cách T bao nhiêu để chi phí thấp nhất?",
  ],
  [
    "; BH/AB = 0.5",
    "Lối đi dành cho xe lăn là mặt nghiêng AB dẫn từ điểm A trên sân lên mép sảnh B cao hơn mặt sân 0,5 m. Gọi H là hình chiếu của B trên mặt sân. Biết góc BAH bằng 30°, tính AB.",
  ],
  [
    "; MH/AB = 0.167",
    "Một nhịp cầu đá có dạng một cung tròn tâm O với hai chân cầu là A và B, AB = 24 m. Gọi H là trung điểm của AB, M là điểm cao nhất của nhịp cầu. Biết MH = 4 m.",
  ],
  [
    "; OB/OA = 1, BH/OA = 0.766",
    "Chiếc xích đu có dây treo OA dài 2,4 m. Khi đu đến vị trí cao nhất, ghế ở điểm B và góc AOB = 50°. Kẻ BH vuông góc với OA tại H. Tính AH.",
  ],
  [
    "; BC/AB = 0.389",
    "Cần AB của một xe cẩu dài 18 m, nghiêng 60° so với phương nằm ngang; chân cần A cách mặt đất 2 m. Từ đầu cần B, dây cáp BC dài 7 m được thả thẳng đứng xuống. Gọi H là hình chiếu của B trên mặt đất. Tính CH.",
  ],
  [
    "tron, tron; AB/OP = 0.923",
    "Hai bánh xe có tâm O và P, bán kính lần lượt là 25 cm và 10 cm, OP = 39 cm. Đoạn dây AB là tiếp tuyến chung ngoài của hai đường tròn (A thuộc (O), B thuộc (P)). Tính AB.",
  ],
  [
    "; AE/AB = 4",
    "Dọc theo một con đường thẳng có năm cột đèn tại các điểm A, B, C, D, E theo thứ tự đó, hai cột liên tiếp cách nhau 25 m. Tính AE.",
  ],
  [
    "; BM/MN = 1, NC/MN = 1",
    "Ông Tư có mảnh đất hình tam giác ABC. Ông rào hai hàng rào AM và AN (M, N thuộc cạnh BC, M nằm giữa B và N) sao cho ba phần đất có diện tích bằng nhau.",
  ],
  [
    "; DE/BD = 0.333",
    "Buổi tối, anh Dũng cao 1,5 m đứng cách cột đèn AB cao 6 m một khoảng BD = 6 m (A là bóng đèn, B là chân cột, D là chân anh Dũng). Gọi C là đỉnh đầu anh Dũng, DE là bóng của anh trên mặt đường. Tính DE.",
  ],
  [
    "; NA/MN = 2.5",
    "Một người đứng ở A cách bức tường có treo tranh 3 m. Bức tranh MN cao 1,2 m, mép dưới N ngang tầm mắt người đó. Tính góc nhìn bức tranh MAN.",
  ],
  [
    "; BH/AB = 0.358",
    "Một tàu ngầm ở trên mặt biển tại A lặn xuống theo phương tạo với mặt nước một góc 21°. Khi tàu chuyển động được 200 m thì tới B. Tính độ sâu BH của tàu so với mặt nước.",
  ],
  [
    "; AC/BD = 2.564",
    "Một cái thang AB dựa vào tường tại B, chân thang A cách tường 1,2 m. Kéo chân thang ra thêm 0,5 m đến C thì đầu thang tụt xuống D. Biết AB = 4 m. Tính BD.",
  ],
  [
    "; CD/AD = 0.353",
    "Một tấm biển quảng cáo CD được gắn trên tường, mép dưới D cách mặt đất 6 m. Từ điểm A trên mặt đất cách tường 8 m, người ta nhìn thấy mép trên C với góc nâng 50°.",
  ],
  [
    "; AD/AB = 0.6",
    "Một con robot di chuyển từ A đến B dài 5 m, quay 90° sang phải, đi tiếp 3 m đến C, lại quay phải 90° và đi 5 m đến D. Hỏi robot cách A bao nhiêu mét?",
  ],
  [
    "; BC/AB = 1.152",
    "Hải muốn đo chiều cao của cột cờ AB. Bạn cắm một cọc CD cao 1,5 m thẳng đứng rồi lùi ra xa đến điểm E thì thấy đỉnh cọc C và đỉnh cột A thẳng hàng. Biết ED = 2 m, EB = 14 m.",
  ],
  [
    "; AC/AB = 0.97",
    "Một con mèo ở trên cành cây tại điểm A cao 6,5 m. Để bắt mèo xuống, người ta đặt thang AB dài 6,7 m. Hỏi chân thang B cách gốc cây C bao nhiêu mét?",
  ],
  [
    "; AB/TA = 1.25",
    "Nhà An cách trường 800 m, nhà Bình cách trường 600 m. Gọi A, B, T lần lượt là vị trí nhà An, nhà Bình và trường. Biết góc ATB = 90°.",
  ],
  [
    "; HT/CT = 2.18",
    "Một người đi xe đạp từ nhà ở H đến chợ ở C dài 3 km, rẽ trái 60° rồi đi 2 km đến trường ở T. Tính khoảng cách từ nhà đến trường.",
  ],
  [
    "; AB/AC = 2.5",
    "Trên một khúc sông thẳng, cầu C cách làng A ở bờ sông 2 km và cách làng B ở bờ sông 3 km, cầu nằm giữa hai làng. Tính AB.",
  ],
  [
    "; AB/AC = 1.25",
    "Tháp đồng hồ có bóng dài 12 m trên mặt đất, cùng lúc một cọc tiêu cao 1 m có bóng dài 0,8 m. Gọi AB là tháp, AC là bóng tháp, DE là cọc, DF là bóng cọc. Tính AB.",
  ],
  [
    "; AC/AB = 0.657",
    "Một quả đồi có hai sườn AB và AC. Sườn AB dài 120 m nghiêng 25°, sườn AC nghiêng 40° so với mặt đất. Gọi H là hình chiếu của đỉnh A trên BC. Tính AH và AC.",
  ],
  [
    "; EB/AB = 0.167",
    "Nhà kho ABCD hình chữ nhật có AB = 6 m, AD = 4 m. Một con dê được buộc ở góc ngoài A của nhà kho bằng sợi dây dài 5 m. Khi dây kéo căng dọc theo tường AB thì con dê đứng ở điểm E. Tính EB.",
  ],
  [
    "; AB/DE = 4, BC/CD = 4",
    "Để đo chiều rộng AB của một khúc sông, nhóm của Thảo đi từ B dọc bờ sông theo phương vuông góc với AB một đoạn BC = 40 m rồi cắm cọc tại C, đi tiếp theo hướng cũ thêm CD = 10 m; từ D đi vuông góc với bờ, ra xa con sông, cho đến điểm E sao cho A, C, E thẳng hàng. Biết DE = 12 m.",
  ],
  [
    "; AB/BC = 0.707",
    "Tháp nước AB dựng thẳng đứng trên một sườn đồi dốc 15° so với phương nằm ngang, B là chân tháp. Từ điểm C trên sườn đồi, ở phía dưới và cách chân tháp 40 m, người ta đo được góc ACB = 30°. Tính AB.",
  ],
  [
    "; AC/AB = 1.25",
    "Thuyền rời bến A, vận tốc của thuyền so với nước là 2 m/s, vận tốc của dòng nước là 1,5 m/s. Do nước chảy nên thuyền cập bờ bên kia tại C chứ không phải tại điểm B đối diện với A. Biết chiều rộng khúc sông AB = 120 m. Tính AC.",
  ],
  [
    "; AB/OA = 1.453",
    "Một xe cứu thương ở ngã tư O. Bệnh viện A nằm trên đường Ox cách O 3 km, bệnh viện B nằm trên đường Oy cách O 5 km, góc xOy = 60°. Tính AB.",
  ],
  [
    "; MH/AB = 0.4",
    "Trên sân có hai cọc thẳng đứng AB = 3 m và CD = 2 m, chân cọc là B và D. Người ta căng dây từ A đến D và từ C đến B, hai dây gặp nhau tại M. Gọi H là hình chiếu của M trên BD. Tính độ cao MH.",
  ],
  [
    "; BC/AB = 0.792",
    "Một khinh khí cầu bay lên theo phương thẳng đứng từ điểm H trên mặt đất. Bạn Ngọc đứng ở A cách H 80 m thấy khinh khí cầu lúc đầu ở vị trí B với góc nâng 28°, ba phút sau ở vị trí C với góc nâng 55°. Tính BC.",
  ],
  [
    "; AH/BC = 0.48",
    "Một khu đất hình tam giác ABC có AB = 30 m, AC = 40 m, góc A vuông. Người ta làm lối đi AH ngắn nhất từ A đến cạnh BC. Tính AH.",
  ],
  [
    "; BH/AB = 0.53",
    "Cáp treo nối ga A ở chân núi với ga B trên đỉnh núi dài 1200 m, nghiêng 32° so với phương ngang. Gọi H là chân đường vuông góc hạ từ B xuống mặt phẳng ngang qua A. Tính BH và AH.",
  ],
  // Who hovers goes nowhere, whatever he is called by next.
  [
    "; FK/AB = 0.441",
    "Một chiếc flycam F bay phía trên đoạn đường AB dài 300 m. Từ A nhìn thấy flycam với góc nâng 50°, từ B nhìn thấy nó với góc nâng 35°. Gọi K là hình chiếu của F trên AB. Tính FK.",
  ],
  [
    "; TH/AH = 0.839",
    "Máy bay trực thăng T đang bay ngay phía trên mặt hồ, Lan đứng ở điểm A trên bờ nhìn thấy trực thăng với góc nâng 40°. Gọi H là điểm trên mặt hồ ngay dưới trực thăng, AH = 200 m. Tính TH.",
  ],
  [
    "; PM/PN = 1.333",
    "Cây dừa cao 9 m bị bão làm gãy tại điểm M, ngọn cây N chạm đất tại một chỗ cách gốc P 3 m. Tính độ cao PM của phần còn lại.",
  ],
  [
    "; BK/AB = 2.379",
    "Trên ngọn đồi có tháp AB cao 20 m với B là chân tháp. Từ điểm C dưới chân đồi nhìn thấy A và B lần lượt dưới các góc 50° và 40° so với phương nằm ngang. Gọi K là giao điểm của AB với mặt phẳng nằm ngang qua C. Tính BK.",
  ],
  [
    "; KH/AB = 0.634",
    "Khinh khí cầu K bay phía trên mặt hồ. Từ hai điểm A và B trên mặt hồ cách nhau 400 m ở hai phía của khí cầu, người ta nhìn thấy khí cầu với góc nâng 45° và 60°. Tính độ cao KH của khí cầu, H là hình chiếu của K trên AB.",
  ],
  [
    "; MP/PQ = 0.732",
    "Một máy bay M bay ngay phía trên đường thẳng nối hai trạm ra-đa P và Q cách nhau 10 km. Trạm P nhìn thấy máy bay với góc nâng 30°, trạm Q nhìn thấy máy bay với góc nâng 45°. Tính khoảng cách từ máy bay đến mỗi trạm.",
  ],
  // Each bar has a side of its own, and both corners are square.
  [
    "; HM/AB = 0.48, HN/AB = 0.48",
    "Mái nhà có dạng tam giác cân ABC, AB = AC = 5 m, đáy BC = 8 m. Cột chống AH vuông góc với BC. Hai thanh HM và HN vuông góc với AB và AC tại M và N. Tính HM.",
  ],
  [
    "; AD/AB = 1.2, AC/AB = 1.25",
    "Một mảnh đất hình tứ giác ABCD có góc B và góc D vuông, AB = 20 m, BC = 15 m, CD = 7 m. Tính độ dài hàng rào AD.",
  ],
  [
    "; CD/DF = 0.8",
    "Bạn Bình cao 1,6 m đứng tại B, bóng của bạn trên mặt đất là BE dài 2 m. Cùng lúc đó cột đèn CD có bóng DF dài 7,5 m. Tính chiều cao CD của cột đèn.",
  ],
  [
    "; QM/PQ = 0.6, OQ/PQ = 0.3",
    "Một chiếc thang PQ dài 5 m dựa vào tường, chân thang Q cách chân tường O 1,5 m. Người thợ đứng trên thang tại điểm M cách chân thang 3 m. Tính khoảng cách từ M đến tường.",
  ],
  // Ropes on both sides of a post, and a slide from its top
  [
    "; CD/AB = 2.083",
    "Cột AB cao 6 m được giữ bởi hai dây cáp AC và AD, C và D nằm trên mặt đất ở hai phía của cột, AC = 10 m, AD = 7,5 m. Tính CD.",
  ],
  [
    "; MH/AB = 0.382",
    "Một máng trượt AB dài 6 m nghiêng 35° so với mặt sân, đỉnh máng A. Bé Su ngồi tại điểm M trên máng cách A 2 m. Gọi H là hình chiếu của M trên mặt sân. Tính MH.",
  ],
  [
    "; ST/AB = 1.333",
    "Hai bạn Sơn và Tùng đứng ở S và T ở hai phía của cây AB cao 9 m, BS = 5 m, BT = 7 m. Tính ST.",
  ],
  // What is fixed to a bar turns with it.
  [
    "; ST/OT = 1.147",
    "Cánh cửa OA rộng 90 cm quay quanh bản lề O. Tay nắm là điểm T nằm giữa O và A, TA = 10 cm. Khi mở cửa đến vị trí OB thì góc AOB = 70°, tay nắm đến vị trí S. Tính khoảng cách TS.",
  ],
  [
    "; EF/AB = 1.333",
    "Chiếc thang có năm bậc AB, CD, EF, GH, IK song song với nhau; các điểm A, C, E, G, I nằm trên một thanh dọc, các điểm B, D, F, H, K nằm trên thanh dọc kia. Khoảng cách giữa hai bậc liên tiếp bằng nhau. Biết AB = 30 cm, IK = 50 cm. Tính EF.",
  ],
  // By the picture of a wheel, and of what hangs above the eyes
  [
    "tron; EF/IE = 1.414",
    "Vòng đu quay tâm I bán kính 30 m quay mỗi vòng hết 20 phút. Nam lên cabin ở điểm thấp nhất E, cách mặt đất 3 m. Sau 5 phút cabin của Nam ở vị trí F. Tính số đo góc EIF và độ cao của Nam so với mặt đất.",
  ],
  [
    "; CE/DE = 1.342",
    "Một tấm bảng quảng cáo CD cao 2 m gắn trên tường, mép dưới D cao hơn mắt người quan sát 1 m. Người đó đứng cách tường 3 m, mắt đặt tại E. Tính góc nhìn CED.",
  ],
  [
    "; PR/PQ = 1.133",
    "Một người đứng ở vị trí P trên bờ sông muốn sang vị trí Q ở bờ đối diện, PQ vuông góc với bờ sông và dài 150 m. Do nước chảy nên thuyền bị dạt đến vị trí R cách Q 80 m. Tính quãng đường thuyền đã đi.",
  ],
  // Streets, shelves, sagging wires and balls that bounce off
  [
    "; EF/DE = 1.5",
    "Ba con phố song song AD, BE, CF nối hai đại lộ thẳng; các ngã tư A, B, C nằm trên đại lộ thứ nhất, còn D, E, F nằm trên đại lộ thứ hai. Biết AB = 200 m, BC = 300 m, DE = 240 m. Tính EF.",
  ],
  [
    "; BC/AB = 1.25",
    "Thanh AB dài 40 cm gắn vuông góc với tường tại A, thanh chống BC nối đầu B với điểm C trên tường, C cao hơn A 30 cm. Tính độ dài thanh chống.",
  ],
  [
    "; AM/AC = 0.515",
    "Dây điện mắc giữa hai đỉnh A và C của hai cột cách nhau 40 m bị võng xuống, điểm thấp nhất M nằm chính giữa và thấp hơn hai đỉnh 5 m. Tính độ dài dây.",
  ],
  [
    "; AF/AD = 2, EF/AE = 1",
    "Mặt bàn bi-a là hình chữ nhật ABCD với AB = 3 m, AD = 1 m. Viên bi đặt sát góc A được đánh đi theo tia phân giác của góc BAD, chạm băng CD tại E rồi bật lại chạm băng AB tại F. Tính AF.",
  ],
  [
    "; DE/CD = 1.333, CE/CD = 1.667",
    "Tàu rời cảng C, chạy theo hướng lệch 20° về phía đông so với hướng bắc được 30 km đến D, rồi chạy theo hướng lệch 70° về phía đông so với hướng nam thêm 40 km đến E. Tính CE.",
  ],
  [
    "; AB/CD = 1.639",
    "Người ta đặt giác kế cao 1,5 m tại C rồi tại D, cách nhau 20 m, C và D thẳng hàng với chân tháp B của tháp AB. Các góc nhìn lên đỉnh A so với phương ngang là 48° và 33°. Tính chiều cao của tháp.",
  ],
  [
    "; BC/AB = 2, AD/AB > 1",
    "Một người ở trên thuyền tại A cách điểm B gần nhất trên bờ biển 4 km. Người đó cần đến điểm C trên bờ, cách B 8 km. Anh chèo thuyền vào bờ tại điểm D nằm giữa B và C rồi chạy bộ dọc bờ từ D đến C.",
  ],
  [
    "; OB/OC = 1",
    "Cột cờ OA vuông góc với sân trường, O là chân cột. Hai dây AB và AC dài bằng nhau, buộc vào hai cọc B, C trên sân sao cho B, O, C thẳng hàng.",
  ],
  // Who looks across goes nowhere; who is told of together, and whom "nó" means
  [
    "; AB/AC = 1.28",
    "Anh Tú đứng ở A sát mép nước, ngắm thẳng sang gốc dừa B ở mép bờ đối diện sao cho AB vuông góc với bờ sông. Sau đó anh đi dọc bờ 45 m tới điểm C thì đo được góc ACB = 52°. Khúc sông rộng bao nhiêu mét?",
  ],
  [
    "; AM/BM = 1.5",
    "Nhà anh Ba ở vị trí A, chuồng bò ở vị trí B, cả hai nằm cùng phía so với một con kênh thẳng và cách bờ kênh lần lượt là AH = 300 m, BK = 200 m (H, K thuộc bờ kênh, HK = 500 m). Mỗi sáng anh đi từ nhà ra điểm M trên bờ kênh lấy nước rồi mang đến chuồng bò. Hỏi M nằm ở đâu thì quãng đường anh đi ngắn nhất?",
  ],
  [
    "; HK/KN = 1.22",
    "Hà đứng ở điểm H, Nam đứng ở điểm N, cách nhau 200 m. Một khinh khí cầu K lơ lửng ngay phía trên đoạn đường thẳng nối hai bạn; Hà thấy nó dưới góc nâng 48°, còn Nam thấy nó dưới góc nâng 65°. Hỏi khinh khí cầu cách mặt đất bao nhiêu mét?",
  ],
  [
    "; AB/DE = 6",
    "Em cắm một chiếc cọc DE cao 1,5 m vuông góc với mặt đất (D là chân cọc), rồi nằm sát đất ở điểm C và thấy đầu cọc E che vừa đúng ngọn cây B. Biết gốc cây A, chân cọc D và điểm C thẳng hàng, CD = 2 m, DA = 10 m. Tính chiều cao AB của cây.",
  ],
  [
    "tron; AB/OA = 1.732",
    "Vòng đu quay có bán kính 25 m, tâm O cách mặt đất 27 m. Một cabin bắt đầu từ vị trí thấp nhất A, sau 5 phút quay được 120° và đến vị trí B. Lúc ấy cabin cách mặt đất bao nhiêu mét?",
  ],
  [
    "; HM/AH = 0.923, HN/HM = 1",
    "Vì kèo có dạng tam giác ABC cân tại A, AB = 5,2 m, thanh ngang BC = 9,6 m. Người thợ dựng trụ AH với H là trung điểm của BC, rồi đóng hai thanh chống HM, HN lần lượt vuông góc với AB tại M và với AC tại N. Tính HM.",
  ],
  [
    "; OB/OA = 1.25",
    "Hai máy bay cùng rời sân bay O lúc 8 giờ, bay thẳng theo hai hướng tạo với nhau góc 60°. Máy bay thứ nhất bay với vận tốc 600 km/h, máy bay thứ hai 750 km/h. Lúc 10 giờ chúng lần lượt ở các vị trí A và B. Tính khoảng cách AB.",
  ],
  // On both sides, from nearer by, by the shortest way
  [
    "; AB/AQ = 2.8",
    "Người ta dùng hai dây cáp PA và PB để giữ cột buồm thẳng đứng PQ cao 12 m. A và B nằm ở hai bên chân cột Q, QA = 5 m, QB = 9 m. Tính tổng chiều dài hai dây cáp.",
  ],
  [
    "; AB/MN = 1.628",
    "Toà tháp AB có đỉnh A. Từ hai điểm M và N trên mặt đất ở cùng một phía của tháp, M gần tháp hơn, người ta đo được các góc nâng là 60° và 40°. Biết MN = 25 m. Tính chiều cao của tháp.",
  ],
  [
    "; BM/AM = 1.5",
    "Bạn Phúc xuất phát từ A chạy thẳng đến bức tường d chạm tay tại M rồi chạy về B. Biết A và B cách tường lần lượt 4 m và 6 m, chân các đường vuông góc hạ từ A, B xuống tường cách nhau 10 m. Tìm M để quãng đường chạy ngắn nhất.",
  ],
  [
    "; AD/BC = 1, MN/AB = 1.25",
    "Chiếc thang tre trên hẹp dưới rộng: bậc trên cùng AB dài 40 cm, bậc dưới cùng CD dài 60 cm, AB // CD, hai thanh dọc là AD và BC. Bậc chính giữa MN (M là trung điểm của AD, N là trung điểm của BC) bị gãy. Tính MN.",
  ],
])("draws %s", (wanted, statement) => {
  // The expected text goes in as an argument as well as into the assertion, so `figureAs` has to
  // hand back exactly that string: `toBe` compares it character by character, and a changed last
  // decimal, space or order of ratios fails the row. The `%s` in the title takes the first entry
  // of a row, so a failure is named by its ratios and not by its story. Titles may repeat: ";
  // AC/AB = 1.25" belongs to three river crossings, and only the statement tells them apart.
  expect(figureAs(wanted, statement)).toBe(wanted);
});
