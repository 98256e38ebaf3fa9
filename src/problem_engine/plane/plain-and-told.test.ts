/*
 * Checks that a word problem from daily life is drawn like the bare geometry it amounts to. Each
 * row of the table pairs a Vietnamese story about ladders, shadows, rivers, ships or clocks with a
 * plain statement of the same figure, and both go to `findLost`, which must come back with
 * nothing. The rows share no state, so each stands or falls alone and their order doesn't matter.
 * A last test takes the opposite case: it calls `generateFromProblem` directly on a story with a
 * detail that can't be placed, and expects that the result isn't passed off as complete.
 */
import { expect, it } from "vitest";
import { findLost } from "../../testing/drawn-otherwise";
import { generateFromProblem } from "../generate";

// The story comes first in a row, its plain counterpart second. The plain text must hold what the
// story only implies, worked out by hand. A ladder at 25° to the wall stands at 90° − 25° = 65° to
// the ground; an angle of elevation of 36° from M is 90° + 36° = 126° when measured from the
// upright MH. At 9:30 the hour hand is at 9.5 × 30° = 285° and the minute hand at 180°, hence
// 105°. A tree of 8 m that broke gives no single length, only the sum AB + BC = 8 m.
it.each([
  // The paper of a fan begins on its ribs.
  [
    "Một chiếc quạt giấy hình quạt tròn tâm O có hai nan OA và OB dài 24 cm. Giấy dán từ C đến A trên nan OA và từ D đến B trên nan OB với OC = OD = 8 cm.",
    "Cho đường tròn (O). Lấy các điểm A, B trên đường tròn (O). C thuộc đoạn OA. D thuộc đoạn OB. Biết OA = 24 cm, OB = 24 cm, OD = 8 cm, OC = OD.",
  ],
  // A sphere is no bridge
  [
    "Một cây cau cao 8 m bị bão quật gãy ngang thân tại điểm B. Đỉnh ngọn chạm mặt đất tại điểm C cách gốc cây A một khoảng 4 m.",
    "Cho đoạn thẳng AC. Vẽ AB vuông góc với AC tại A. Biết AC = 4 m, AB + BC = 8 m. Vẽ BC.",
  ],
  // What stands upright
  [
    "Mắt Nam ở điểm C ngay phía trên D, CD = 1,6 m. Nam nhìn thấy ngọn B của cây AB với góc nâng 35° so với phương nằm ngang CE. Gốc cây A cách D 20 m.",
    "Cho CD và BEA vuông góc với mặt đất DA. Biết CD = 1,6 m, AD = 20 m, CE nằm ngang, góc BCE = 35°.",
  ],
  [
    "Đoạn đường dốc PQ dài 200 m nghiêng 8° so với phương nằm ngang PR (R nằm ngay dưới Q).",
    "Cho QR vuông góc với mặt đất PR. Biết PQ = 200 m, góc QPR = 8°.",
  ],
  [
    "Một con dốc MN dài 120 m, độ cao của đỉnh dốc N so với mặt đường nằm ngang là NP = 15 m.",
    "Cho NP vuông góc với mặt đất MP. Biết MN = 120 m, NP = 15 m.",
  ],
  [
    "Từ một đài quan sát S cao 15 m so với mực nước biển, người ta thấy một chiếc thuyền T với góc hạ 12°. Gọi H là chân đài quan sát.",
    "Cho SH vuông góc với mặt đất TH. Biết SH = 15 m, góc STH = 12°.",
  ],
  [
    "Hai tòa nhà AB và CD cùng vuông góc với mặt đất BD, cách nhau BD = 24 m. Tòa nhà AB cao 18 m, tòa nhà CD cao 25 m.",
    "Cho AB và CD vuông góc với mặt đất BD. Biết AB = 18 m, CD = 25 m, BD = 24 m.",
  ],
  [
    "Một người đứng ở vị trí A cách chân tháp B 60 m, dùng giác kế đặt tại C cao 1,2 m nhìn lên đỉnh tháp D với góc nâng 42°. Gọi E là giao điểm của đường nằm ngang qua C với BD.",
    "Cho DB và CA vuông góc với mặt đất BA. E nằm giữa D và B. Biết CA = 1,2 m, AB = 60 m, CE nằm ngang, góc DCE = 42°.",
  ],
  [
    "Một cây bị gãy ngang thân tại K, ngọn cây T chạm đất cách gốc G một đoạn 6 m. Phần thân còn đứng GK cao 2,5 m.",
    "Cho đoạn thẳng GT. Vẽ GK vuông góc với GT tại G. Biết GT = 6 m, GK = 2,5 m. Vẽ KT.",
  ],
  [
    "Bạn Nga nhìn thấy đỉnh một cái cây qua một vũng nước. Vũng nước tại O, gốc cây tại B, ngọn cây tại A, chân Nga tại D, mắt Nga tại C. Biết OB = 8 m, OD = 1,6 m, CD = 1,5 m, O nằm giữa B và D, góc AOB bằng góc COD.",
    "Cho CD và AB vuông góc với mặt đất BOD. Biết OB = 8 m, OD = 1,6 m, CD = 1,5 m, O nằm giữa B và D, góc AOB bằng góc COD.",
  ],
  [
    "Ô tô đi lên dốc với độ nghiêng 6°. Đoạn dốc dài 500 m. Chân dốc là X, đỉnh dốc là Y, Z là hình chiếu của Y trên mặt phẳng nằm ngang qua X.",
    "Cho YZ vuông góc với mặt đất XZ. Biết YX = 500 m, góc YXZ = 6°.",
  ],
  [
    "Một chiếc thang EF dựa vào tường GH (H là chân tường), chân thang F cách H 2 m, thang tạo với tường một góc 25°.",
    "Cho tam giác EHF. Biết EH ⊥ FH, FH = 2 m, góc EFH = 65°. Lấy điểm G thuộc tia đối của tia EH.",
  ],
  // Banks that have names, or that lie opposite
  [
    "Từ điểm A trên bờ sông này ngắm sang gốc cây B ở bờ bên kia sao cho AB vuông góc với bờ sông. Đi dọc bờ sông từ A đến C được 40 m rồi đo góc ACB được 52°.",
    "Cho tam giác ACB. Biết AC = 40 m, góc ACB = 52°, AB ⊥ AC.",
  ],
  [
    "Một con thuyền đi từ A, định sang điểm B đối diện ở bờ bên kia nhưng bị nước đẩy lệch đến C cách B 45 m. Sông rộng 150 m.",
    "Cho tam giác CBA. Biết CB = 45 m, AB ⊥ BC. Biết AB = 150 m.",
  ],
  [
    "Một con thuyền qua sông từ A đến B, AB tạo với bờ sông AD một góc 50°, BD vuông góc với bờ AD. Sông rộng BD = 120 m.",
    "Cho tam giác BDA. Biết BD = 120 m, BD ⊥ AD. Biết góc BAD = 50°.",
  ],
  [
    "Từ bến sông M, con đò cập bờ bên kia tại N chứ không phải tại K đối diện với M, đường đi MN dài 180 m và tạo với MK góc 25°.",
    "Cho tam giác MNK. Biết MN = 180 m, KM ⊥ KN. Biết góc NMK = 25°.",
  ],
  [
    "Từ đỉnh S của ngọn hải đăng cao 45 m, người ta nhìn thấy con tàu T dưới góc hạ 20°. Tính khoảng cách từ tàu đến chân H của hải đăng.",
    "Cho SH vuông góc với mặt đất TH. Biết SH = 45 m, góc STH = 20°.",
  ],
  [
    "Bạn Hải đứng cách gốc cây 15 m, mắt ở vị trí M cách mặt đất 1,5 m và nhìn thấy ngọn cây N dưới góc nâng 36°.",
    "Cho MH và NK vuông góc với mặt đất HK. Biết MH = 1,5 m, HK = 15 m, góc HMN = 126°.",
  ],
  [
    "Bạn An thả diều ở vị trí A trên mặt đất, dây diều AD dài 50 m và tạo với mặt đất góc 50°. Gọi H là hình chiếu của D trên mặt đất.",
    "Cho DH vuông góc với mặt đất AH. Biết AD = 50 m, góc DAH = 50°.",
  ],
  [
    "Khoảng cách từ đèn đường S đến mặt đất là SH = 6 m. Bạn Lan cao 1,5 m đứng tại K, đỉnh đầu là điểm L. Bóng của Lan trên mặt đất là đoạn KT dài 2 m; H, K, T cũng thẳng hàng.",
    "Cho LK và SH vuông góc với mặt đất TKH. Biết SH = 6 m, LK = 1,5 m, KT = 2 m, T, L, S thẳng hàng.",
  ],
  [
    "Một cây dừa trồng ở P bị bão làm gãy tại Q cách gốc 3 m, ngọn cây chạm đất tại R cách gốc 4 m.",
    "Cho đoạn thẳng PR. Vẽ PQ vuông góc với PR tại P. Biết PR = 4 m, PQ = 3 m. Vẽ QR.",
  ],
  // Where a ladder touches a wall is not where that stands
  [
    "Một cái thang dài 4 m dựa vào tường. Đầu trên của thang chạm tường ở A, chân thang đặt trên mặt đất ở B. Điểm C nằm ở chân tường, ngay phía dưới A, và cách B 2 m.",
    "Cho AC vuông góc với mặt đất BC. Biết AB = 4 m, CB = 2 m.",
  ],
  [
    "Một con thuyền rời bến A đi thẳng về hướng đông 3 km thì đến B. Ở đó nó rẽ sang hướng bắc, đi tiếp 4 km nữa đến C, rồi từ C chạy thẳng về bến A. Trạm T nằm đúng giữa quãng đường về. Tính TB.",
    "Cho tam giác ABC. Biết AB = 3 km, BC = 4 km, góc ABC = 90°. Lấy điểm T nằm đúng giữa CA.",
  ],
  [
    "Một cây tre cao 9 m bị gãy ngang thân tại C, ngọn tre chạm đất tại điểm B cách gốc A một khoảng 3 m.",
    "Cho đoạn thẳng AB. Vẽ AC vuông góc với AB tại A. Biết AB = 3 m, AC + CB = 9 m. Vẽ CB.",
  ],
  [
    "Em bé cao 1,2 m đứng cách chân cột đèn 8 m, bóng của em trên mặt đường có đầu mút là E. Đèn ở đỉnh D của cột cao 6 m.",
    "Cho HK và DF vuông góc với mặt đất EKF. Biết HK = 1,2 m, DF = 6 m, E, H, D thẳng hàng, KF = 8 m.",
  ],
  [
    "Một người MN cao 1,7 m đứng cách chân cột đèn PQ 4 m, cột đèn cao 5 m (N và Q lần lượt là chân người và chân cột đèn). Bóng của người đó là đoạn NR.",
    "Cho MN và PQ vuông góc với mặt đất RNQ. Biết MN = 1,7 m, PQ = 5 m, R, M, P thẳng hàng, NQ = 4 m.",
  ],
  [
    "Một người ở vị trí C trên đài quan sát của ngọn hải đăng cao 60 m nhìn thấy hai thuyền A và B với các góc hạ lần lượt là 30° và 45°. Gọi H là chân hải đăng.",
    "Cho CH vuông góc với mặt đất ABH. Biết CH = 60 m, góc CAH = 30°, góc CBH = 45°.",
  ],
  [
    "Bạn An cắm cọc DE cao 2 m sao cho bóng của cọc và bóng của cây BC trùng nhau tại A. Biết AE = 3 m, AC = 15 m, E và C là chân cọc và gốc cây.",
    "Cho DE và BC vuông góc với mặt đất AEC. Biết DE = 2 m, A, D, B thẳng hàng, AE = 3 m, AC = 15 m.",
  ],
  [
    "Một sợi dây cáp căng từ đỉnh C của cột thẳng đứng CB cao 8 m xuống điểm A trên mặt đất cách chân cột B 6 m.",
    "Cho CB vuông góc với mặt đất AB. Biết CB = 8 m, AB = 6 m. Vẽ CA.",
  ],
  [
    "Cột cờ AB (B là chân cột) có bóng trên sân là đoạn BC dài 12 m. Cùng lúc đó, một chiếc cọc DE cao 1,5 m cắm tại E có bóng là đoạn EF dài 2 m.",
    "Cho DE và AB vuông góc với mặt đất BE. C và F nằm trên mặt đất. Biết DE = 1,5 m, BC = 12 m, EF = 2 m, AC // DF.",
  ],
  [
    "Hai người đứng tại M và N cách nhau 200 m cùng nhìn thấy chiếc diều D ở phía trên đoạn MN. Góc nâng tại M là 35°, tại N là 50°. Gọi H là hình chiếu của D trên MN.",
    "Cho DH vuông góc với mặt đất MHN. Biết MN = 200 m, góc DMH = 35°, góc DNH = 50°.",
  ],
  [
    "Một lối đi có mặt dốc AB dài 6 m, điểm cao nhất B cách mặt đất BC = 0,5 m (BC vuông góc với mặt đất AC). Theo quy định, góc dốc BAC không được vượt quá 5°.",
    "Cho BC vuông góc với mặt đất AC. Biết AB = 6 m, BC = 0,5 m.",
  ],
  [
    "Cây dừa cao 16 m bị gió quật gãy. Gọi A là gốc cây, B là điểm gãy và C là điểm ngọn cây chạm đất, AC = 8 m.",
    "Cho đoạn thẳng AC. Vẽ AB vuông góc với AC tại A. Biết AC = 8 m, AB + BC = 16 m. Vẽ BC.",
  ],
  // On a map
  [
    "Để đo khoảng cách AB qua hồ, người ta chọn điểm C sao cho CA = 120 m và gọi M, N là trung điểm của CA, CB.",
    "Cho tam giác CAB. Biết CA = 120 m. Gọi M, N là trung điểm của CA, CB.",
  ],
  [
    "Hai điểm A và B ở hai bên hồ. Người ta chọn điểm C trên bờ, xác định trung điểm M của CA rồi đo được BM = 45 m.",
    "Cho tam giác ABC. Gọi M là trung điểm của CA. Biết BM = 45 m.",
  ],
  [
    "Bạn Nam đo khoảng cách giữa hai điểm A và B ở hai bên hồ: bạn lấy điểm C. Trên tia đối của tia CA lấy điểm D sao cho CD = CA rồi đo được BD = 45 m.",
    "Cho tam giác BAC. Biết BD = 45 m, D thuộc tia đối của tia CA, CD = CA.",
  ],
  [
    "Ba xã ở ba vị trí D, E, F, DE = 7 km, EF = 9 km, DF = 8 km. Người ta xây bệnh viện K cách đều ba xã.",
    "Cho tam giác DEF. Biết DE = 7 km, EF = 9 km, DF = 8 km. Gọi K là điểm cách đều ba đỉnh của tam giác DEF.",
  ],
  [
    "Một con tàu rời cảng A đi theo hướng N30°E được 20 km đến B, sau đó đi theo hướng chính đông được 15 km đến C.",
    "Cho tam giác ABC. Biết AB = 20 km, BC = 15 km, góc ABC = 120°.",
  ],
  [
    "Hai tàu cùng rời cảng C theo hai hướng tạo với nhau góc 60°. Tàu thứ nhất đi đến A với tốc độ 20 hải lí/giờ, tàu thứ hai đi đến B với tốc độ 30 hải lí/giờ.",
    "Cho tam giác CAB. Biết góc ACB = 60°. Biết CA = 20 km. Biết CB = 30 km.",
  ],
  [
    "Ba cọc A, B, C trên sân có AB = 6 m, góc BAC là góc vuông.",
    "Cho tam giác ABC. Biết AB = 6 m, góc BAC là góc vuông.",
  ],
  [
    "Kim giờ OA dài 6 cm và kim phút OB dài 8 cm. Lúc 3 giờ đúng, khoảng cách giữa hai đầu kim là bao nhiêu?",
    "Cho tam giác OAB. Biết OA = 6 cm, OB = 8 cm, góc AOB = 90°.",
  ],
  // Round things
  [
    "Nhịp cầu có dạng cung tròn AB, AB = 40 m. Gọi M là trung điểm của AB và K là điểm cao nhất của cung, KM = 8 m.",
    "Cho đường tròn (O). Vẽ dây AB. Gọi M là trung điểm của AB, K là điểm chính giữa cung nhỏ AB. Biết AB = 40 m, KM = 8 m.",
  ],
  [
    "Dây đai quấn quanh hai bánh đà tâm O bán kính 15 cm và tâm O' bán kính 5 cm, OO' = 26 cm, tiếp xúc với bánh lớn tại C và với bánh nhỏ tại D.",
    "Cho hai đường tròn (O; 15 cm) và (O'; 5 cm). Vẽ tiếp tuyến chung ngoài CD, C thuộc (O), D thuộc (O'). Biết OO' = 26 cm.",
  ],
  [
    "Vòng đu quay có tâm O, bán kính 40 m. Điểm thấp nhất A cách mặt đất 5 m, gọi B là điểm trên mặt đất nằm thẳng phía dưới A. Cabin ở vị trí P sao cho góc AOP = 60°.",
    "Cho đường tròn (O; 40 m). Lấy các điểm A, P trên đường tròn (O). B thuộc tia đối của tia AO. Biết AB = 5 m, góc AOP = 60°.",
  ],
  [
    "Một bánh xe đạp hình tròn tâm O bán kính 35 cm tiếp xúc với mặt đường tại H. Một điểm P trên mặt đường cách H 84 cm.",
    "Cho OH vuông góc với mặt đất PH. Vẽ đường tròn tâm O bán kính OH. Biết OH = 35 cm, PH = 84 cm.",
  ],
  [
    "Hai bánh xe có tâm A, B, bán kính lần lượt là 9 cm và 4 cm, tiếp xúc ngoài với nhau và cùng nằm trên một thanh ngang, tiếp xúc với thanh tại C và D.",
    "Cho hai đường tròn (A; 9 cm) và (B; 4 cm) tiếp xúc ngoài. Vẽ tiếp tuyến chung ngoài CD, C thuộc (A), D thuộc (B).",
  ],
  [
    "Kim giờ và kim phút của một chiếc đồng hồ tròn tâm O lúc 8 giờ đúng nằm trên hai bán kính OA và OB. Bán kính của đồng hồ bằng 15 cm.",
    "Cho đường tròn (O; 15 cm). Lấy các điểm A, B trên đường tròn (O). Biết góc AOB = 120°.",
  ],
  [
    "Hai cột điện AB và CD cùng vuông góc với mặt đất, cao lần lượt 6 m và 9 m, hai chân cột B và D cách nhau 4 m.",
    "Cho AB và CD vuông góc với mặt đất BD. Biết AB = 6 m, CD = 9 m, BD = 4 m.",
  ],
  [
    "Hai tòa nhà AB và CD cao lần lượt là 6 m và 9 m, cùng đứng thẳng trên mặt đất, hai chân B và D cách nhau 4 m. Người ta căng một sợi dây đèn thẳng nối hai đỉnh A và C.",
    "Cho AB và CD vuông góc với mặt đất BD. Biết AB = 6 m, CD = 9 m, BD = 4 m. Vẽ AC.",
  ],
  [
    "Từ hai điểm P, Q trên mặt đất cách nhau 100 m, người ta nhìn thấy đỉnh T của tháp, góc TPQ = 30°, góc TQP = 50°. Tính chiều cao TH của tháp.",
    "Cho TH vuông góc với mặt đất PHQ. Biết PQ = 100 m, góc TPQ = 30°, góc TQP = 50°.",
  ],
  [
    "Một cột đèn AB được giữ bởi dây cáp AC dài 10 m tạo với mặt đất góc 50°.",
    "Cho AB vuông góc với mặt đất CB. Biết AC = 10 m, góc ACB = 50°.",
  ],
  [
    "Để đo chiều cao BC của một cây, người ta đứng tại A cách cây một khoảng AB = 15 m và đo được góc CAB = 35°.",
    "Cho CB vuông góc với mặt đất AB. Biết AB = 15 m, góc CAB = 35°.",
  ],
  [
    "Bóng của một ngọn tháp AB trên mặt đất là đoạn BC dài 42 m. Tia nắng tạo với mặt đất góc 40°.",
    "Cho AB vuông góc với mặt đất CB. Biết BC = 42 m, góc ACB = 40°.",
  ],
  [
    "Trên mặt đồng hồ tâm O, gọi A là điểm ứng với số 12 và B là điểm ứng với số 4.",
    "Cho đường tròn (O). Lấy các điểm A, B trên đường tròn (O). Biết góc AOB = 120°.",
  ],
  [
    "Đồng hồ treo tường có tâm O, đầu kim giờ chỉ điểm A và đầu kim phút chỉ điểm B. Lúc 9 giờ 30 phút góc AOB bằng bao nhiêu?",
    "Cho đường tròn (O). Lấy các điểm A, B trên đường tròn (O). Biết góc AOB = 105°.",
  ],
  [
    "Một bồn hoa hình tròn tâm O có hai lối đi AB và CD cùng đi qua tâm, góc AOC = 60°. Biết A, B, C, D nằm trên mép bồn hoa.",
    "Cho đường tròn (O). Vẽ đường kính AB và CD. Biết góc AOC = 60°.",
  ],
  [
    "Hai cột đèn AB và CD cùng cao 6 m, BD = 16 m. Một người đứng ở trung điểm M của BD nhìn lên hai đỉnh cột A và C.",
    "Cho AB và CD vuông góc với mặt đất BD. Biết CD = 6 m, AB = 6 m, BD = 16 m. Gọi M là trung điểm của BD.",
  ],
  [
    "Bóng của cột điện dài 5 m, cột cao 7 m. Gọi MN là cột điện, NP là bóng của nó trên mặt đất.",
    "Cho MN vuông góc với mặt đất PN. Biết MN = 7 m, NP = 5 m.",
  ],
  [
    "Đặt một cái thang AB dài 3,5 m dựa vào bức tường sao cho đầu trên A cách mặt đất 3 m. Gọi C là chân tường.",
    "Cho AC vuông góc với mặt đất BC. Biết AC = 3 m, AB = 3,5 m.",
  ],
  [
    "Cây AB có bóng trên mặt đất là đoạn BC dài 9 m. Cùng lúc đó, cọc DE cao 1,5 m cắm thẳng đứng có bóng là đoạn EC dài 2 m.",
    "Cho DE và AB vuông góc với mặt đất CEB. Biết DE = 1,5 m, BC = 9 m, C, A, D thẳng hàng, EC = 2 m.",
  ],
  [
    "Bóng đèn treo ở đầu L của cột đèn KL cao 6 m. Con mèo ngồi ở điểm M trên mặt đất. Góc giữa tia sáng LM và cột đèn là 40°.",
    "Cho LK vuông góc với mặt đất MK. Biết LK = 6 m, góc LMK = 50°.",
  ],
  [
    "Từ nóc L của tòa nhà LK cao 45 m nhìn thấy đỉnh X của cột XY với góc nâng 20° và chân Y của cột với góc hạ 35°.",
    "Cho LK và XY vuông góc với mặt đất KY. Biết LK = 45 m, góc KLX = 110°, góc LYK = 35°.",
  ],
  [
    "Cây bị gãy ngang thân tại C. Ngọn cây A chạm đất cách gốc cây B 4 m, phần gãy AC tạo với mặt đất góc 35°.",
    "Cho đoạn thẳng BA. Vẽ BC vuông góc với BA tại B. Biết BA = 4 m, góc CAB = 35°. Vẽ CA.",
  ],
  [
    "Thuyền xuất phát từ A, sang bờ bên kia tại C, đường đi AC tạo với bờ góc 60° và AC = 200 m. Gọi AB là chiều rộng khúc sông.",
    "Cho tam giác ACB. Biết AC = 200 m, AB ⊥ BC. Biết AC tạo với BC góc 60°.",
  ],
  [
    "Từ cửa sổ A của một ngôi nhà, cách mặt đất 10 m, một người nhìn thấy đỉnh C của tòa nhà đối diện với góc nâng 40° và nhìn thấy chân D của tòa nhà đó với góc hạ 20°. Gọi B là chân ngôi nhà ở ngay dưới A, H là hình chiếu của A trên CD. Tính chiều cao CD.",
    "Cho CHD và AB vuông góc với mặt đất DB. Biết AB = 10 m, AH nằm ngang, góc CAH = 40°, góc ADB = 20°.",
  ],
  [
    "Một người đứng ở A trên bờ sông, nhìn thấy cây C ở bờ bên kia, AC vuông góc với bờ. Người đó đi dọc bờ 40 m đến B thì đo được góc ABC = 52°.",
    "Cho tam giác ABC. Biết AB = 40 m, góc ABC = 52°, AC ⊥ AB.",
  ],
  // A goal has posts, but no shadow.
  [
    "Một khung thành bóng đá có hai cột A và B. Cầu thủ đứng tại C, CA = 20 m, CB = 24 m.",
    "Cho tam giác CAB. Biết CA = 20 m, CB = 24 m.",
  ],
  // D is no place on the ground, nor is the ladder's foot where its wall is.
  [
    "Một người đứng ở vị trí D trên nóc tòa nhà CD cao 25 m nhìn thấy ô tô đỗ tại E trên mặt đất với góc nghiêng xuống là 38°.",
    "Cho DC vuông góc với mặt đất EC. Biết DC = 25 m, góc DEC = 38°.",
  ],
  [
    "Chiếc thang AB dài 5 m, đầu A tựa vào tường ở chiều cao AC = 4,5 m và C là chân tường.",
    "Cho AC vuông góc với mặt đất BC. Biết AB = 5 m, AC = 4,5 m.",
  ],
  [
    "Máy bay cất cánh từ điểm A, bay theo đường thẳng tạo với mặt đất góc 20°. Khi đến vị trí B thì máy bay cách mặt đất BH = 3 km.",
    "Cho BH vuông góc với mặt đất AH. Biết BH = 3 km, góc BAH = 20°.",
  ],
  // One direction tells nothing.
  [
    "Một tàu cá rời cảng A, chạy theo hướng đông 30 km đến vị trí B rồi đổi hướng chạy tiếp 20 km đến vị trí C sao cho góc ABC = 120°.",
    "Cho tam giác ABC. Biết AB = 30 km, BC = 20 km, góc ABC = 120°.",
  ],
  [
    "Hai cột AC và BD thẳng đứng trên mặt đất phẳng, cột thứ nhất cao 3 m, cột thứ hai cao 7 m, hai chân cột A và B cách nhau 3 m.",
    "Cho CA và DB vuông góc với mặt đất AB. Biết CA = 3 m, DB = 7 m, AB = 3 m.",
  ],
  [
    "Một cái thang AB dài 4 m dựa vào tường và tạo với mặt đất một góc 65°. A ở trên tường và B ở dưới đất; C là chân tường.",
    "Cho AC vuông góc với mặt đất BC. Biết AB = 4 m, góc ABC = 65°.",
  ],
  [
    "Để đo chiều cao của cây AB, người ta cắm cọc CD cao 2 m thẳng đứng, D cách gốc cây B 9 m. Từ điểm E trên mặt đất cách D 3 m thấy đầu cọc C và ngọn cây A thẳng hàng với E.",
    "Cho CD và AB vuông góc với mặt đất EDB. Biết CD = 2 m, DB = 9 m, ED = 3 m, C và A, E thẳng hàng.",
  ],
])("draws %s like %s", (story, plain) => {
  // The arguments go in the opposite order to the row: the plain statement is the first, the story
  // the second. Swapped, the two texts would change roles in the comparison while the test title
  // still read the same. `toBeUndefined` is strict, so an empty string, an empty list or null
  // would fail here too; only undefined counts as nothing lost. Both texts are part of the test's
  // title, so a failing row can be told from the report alone, and a changed wording renames its
  // test.
  expect(findLost(plain, story)).toBeUndefined();
});

// The pole and the angle of 40° could be drawn, but the flag 2 m wide has no named points to hang
// that width on. Two outcomes pass: `ok` is false, so that no figure is given at all, or `ok` is
// true and `partial` is set, so that the figure admits its gap. `partial` is read only when `ok`
// holds. What fails is a result with `ok` true and `partial` unset, which would show the reader a
// figure as whole although the flag's width went missing. The test leaves open which of the two
// outcomes occurs, so a change from one to the other goes unnoticed here.
it("shows no figure as whole that lacks what nobody understands", () => {
  const story = "Một cột cờ cao 8 m, từ A trên mặt đất nhìn thấy đỉnh B dưới góc 40° và thấy lá cờ rộng 2 m.";
  const drawn = generateFromProblem(story, { mode: "2d" });
  expect(drawn.ok && !drawn.partial).toBe(false);
});
