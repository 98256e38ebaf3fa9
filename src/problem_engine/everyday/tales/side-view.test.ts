/*
 * Feeds short Vietnamese word problems through taleIn and tellSideView and checks the geometry
 * that comes back. The stories are about heights, shadows, ladders, slopes, rivers, wheels and the
 * like. The first table holds stories that must yield a picture, each with pieces of text that
 * have to occur in it. The second holds stories for which the answer must be undefined, so the two
 * together mark where understanding ends. Both go through one helper, so a story is read and told
 * in the same way whichever table it stands in, and a new case needs no more than another row.
 */
import { expect, it } from "vitest";
import { tellSideView } from "./side-view";
import { taleIn } from "./told";

/**
 * tellSideView takes the story twice, as the raw text and as the tale that taleIn made of it, so
 * both arguments have to come from the same string. The helper keeps that pairing in one place.
 * taleIn is called anew for each story, and nothing is kept here between cases. The result is
 * handed back as it is, undefined included, since the second table depends on seeing it.
 */
const tell = (story: string) => tellSideView(story, taleIn(story));

// A row is a title that completes "sees …", the story, and the facts to find. Some facts are
// worked out, not copied: 300 km/h for 2 minutes gives 10000 m, 20 steps of 18 cm give 360 cm, and
// 10 of 30 minutes turn a wheel by 120°. An angle told from the upright becomes its complement, as
// 30° with a wall gives 60° at the ground and a pendulum 25° off gives 65°. Centimetres turn into
// metres beside a size in metres, so 60 cm is 0,6 m next to 300 m, but stay where all sizes are in
// centimetres.
it.each([
  [
    "whose angles are told, whatever else has a name",
    "Từ đỉnh A của một vách đá cao 60 m, một người nhìn thấy hai chiếc thuyền C và D thẳng hàng với chân vách đá B, dưới các góc hạ 50° và 35°.",
    ["AB = 60 m", "góc ACB = 50°", "góc ADB = 35°"],
  ],
  [
    "that who looks at the foot of a tower looks down",
    "Một người đứng cách một cái tháp 10 m, nhìn thẳng đỉnh tháp và chân tháp lần lượt dưới góc 55° và 10° so với phương nằm ngang.",
    ["CE nằm ngang", "góc ACE = 55°", "góc BCE = 10°"],
  ],
  [
    "ropes that cross between two posts",
    "Hai cột đèn AB và CD cao lần lượt 6 m và 9 m, hai chân cột A và C cách nhau 10 m. Hai sợi dây AD và BC cắt nhau tại I. Tính khoảng cách IK từ I đến mặt đất.",
    ["BA = 6 m", "DC = 9 m", "AC = 10 m", "BC cắt DA tại I"],
  ],
  [
    "an arm that turns about an end above the ground",
    "Thanh chắn dài 4,5 m, quay quanh một trục ở đầu thanh, trục cách mặt đường 1 m. Khi được nâng lên, thanh tạo với phương ngang góc 55°.",
    ["AC = 4,5 m", "CD = 1 m", "góc ACE = 55°"],
  ],
  [
    "the sun over one house on the wall of the next",
    "Hai chung cư cách nhau 30 m. Chung cư thứ nhất cao 45 m. Buổi chiều, tia nắng tạo với mặt đất góc 35°. Hỏi bóng của chung cư thứ nhất in lên tường chung cư thứ hai cao bao nhiêu mét?",
    ["A nằm giữa B và E", "CD = 45 m", "góc ACE = 35°"],
  ],
  [
    "a jib that is longer than its foot is high",
    "Một cần cẩu có tay cần dài 25 m, gắn ở độ cao 2 m so với mặt đất, nghiêng 55° so với phương ngang.",
    ["AC = 25 m", "CD = 2 m", "góc ACE = 55°"],
  ],
  [
    "the end of a seesaw that is in the air",
    "Cầu bập bênh dài 3 m, khi một đầu chạm đất thì đầu kia cao 1 m.",
    ["AB = 3 m", "AK = 1 m"],
  ],
  [
    "a bridge that goes on level",
    "Một cây cầu vượt có đoạn dốc lên dài 60 m, nghiêng 6°, sau đó là đoạn bằng dài 40 m.",
    ["AC = 60 m", "AD = 40 m", "góc ACB = 6°"],
  ],
  [
    "two posts of one height",
    "Hai cột đèn cao 5 m đặt đối diện nhau ở hai bên đường rộng 12 m.",
    ["AB = 5 m", "CD = 5 m", "BD = 12 m"],
  ],
  [
    "that one floor lies above the other",
    "Cầu thang cuốn nối hai tầng cách nhau 5 m, nghiêng 30° so với mặt sàn.",
    ["AB = 5 m", "góc ACB = 30°"],
  ],
  [
    "what hides something that is far away",
    "Đứng cách tòa tháp 300 m, Trang cầm cây thước cách mắt 60 cm thì thấy đoạn thước dài 20 cm che vừa khít tòa tháp.",
    ["OD = 300 m", "OB = 0,6 m", "AB = 0,2 m"],
  ],
  [
    "a ladder whose foot slides away",
    "Thang dài 6,5 m dựa vào tường, chân thang cách tường 2,5 m. Sau đó chân thang bị trượt ra xa tường thêm 1,4 m.",
    ["AC = 6,5 m", "BC = 2,5 m", "CD = 1,4 m", "ED = AC"],
  ],
  [
    "where a tree is broken",
    "Cây thông bị gãy cách gốc 4 m, ngọn chạm đất cách gốc 7 m.",
    ["CB = 4 m", "BD = 7 m"],
  ],
  [
    "what is on its way up a slope",
    "Tuyến cáp treo nối chân núi A với đỉnh núi B dài 1200 m, tạo với phương ngang góc 32°. Một ca-bin dừng tại điểm M cách A 450 m.",
    ["M thuộc đoạn BA", "BA = 1200 m", "MA = 450 m"],
  ],
  [
    "what a shadow is called",
    "Bóng của một cột điện AB trên mặt đất là AC dài 4,5 m. Cùng lúc đó, một thanh sắt DE cao 2,1 m có bóng DF dài 0,6 m.",
    ["AC = 4,5 m", "ED = 2,1 m", "DF = 0,6 m"],
  ],
  [
    "a light, however the sentence is built",
    "Một cột đèn có bóng trên mặt đất dài 7,5 m. Các tia sáng mặt trời tạo với mặt đất một góc xấp xỉ 42°.",
    ["BC = 7,5 m", "góc ACB = 42°"],
  ],
  [
    "whose height it is that stands behind a shadow",
    "Bóng của tòa tháp cao 60 m dài 80 m. Hỏi tia nắng tạo với mặt đất góc bao nhiêu độ?",
    ["AB = 60 m", "BC = 80 m"],
  ],
  [
    "names by elimination",
    "Thang AB dài 4 m được đặt dựa vào tường, chân thang A tạo với mặt đất một góc 65°. Gọi H là chân tường. Tính khoảng cách AH.",
    ["BH thẳng đứng", "BA = 4 m", "góc BAH = 65°"],
  ],
  [
    "an angle with the wall",
    "Một thanh chống dài 2 m tạo với bức tường góc 30°. Hỏi chân thanh cách chân tường bao nhiêu mét?",
    ["AC = 2 m", "góc ACB = 60°"],
  ],
  [
    "a river between its banks",
    "Khúc sông rộng 40 m. Đường đi của thuyền tạo với bờ sông góc 70°.",
    ["a song song với HC", "AH = 40 m", "góc ACH = 70°"],
  ],
  [
    "how far somebody gets at his speed",
    "Một máy bay cất cánh theo đường thẳng nghiêng 20° so với mặt đất với tốc độ 300 km/h. Hỏi sau 2 phút nó ở độ cao nào?",
    ["AC = 10000 m", "góc ACB = 20°"],
  ],
  [
    "hands and eyes above the ground",
    "Dây diều căng thẳng dài 80 m và tạo với phương ngang góc 48°. Tay bạn Đức cầm đầu dây cách mặt đất 1,2 m. Diều cao bao nhiêu?",
    ["CD = 1,2 m", "CE nằm ngang", "góc ACE = 48°"],
  ],
  [
    "steps and slopes in hundredths",
    "Cầu thang có 20 bậc, mỗi bậc cao 18 cm và rộng 24 cm. Tính độ dài tấm ván đặt dọc cầu thang.",
    ["AB = 360 cm", "BC = 480 cm"],
  ],
  [
    "what is under water",
    "Tàu ngầm lặn xuống theo đường thẳng tạo với mặt nước góc 21°. Khi tàu đi được 200 m thì nó ở độ sâu bao nhiêu?",
    ["B nằm phía trên A", "AC = 200 m"],
  ],
  [
    "who comes nearer, by the steeper angle",
    "Từ nóc nhà cao 45 m, chú bảo vệ nhìn thấy một ô tô với góc nghiêng xuống 30°. Lát sau, chú lại thấy nó với góc 60° so với phương ngang. Hỏi xe đã chạy bao xa?",
    ["C nằm giữa B và D", "góc ADB = 30°", "góc ACB = 60°"],
  ],
  [
    "which angle is seen where",
    "Từ hai đài radar M và N cách nhau 25 km người ta thấy máy bay T. Các góc nâng đo được tại M và N là 37° và 53°, hình chiếu K của T trên mặt đất nằm giữa M và N. Tính TK.",
    ["K nằm giữa N và M", "góc TMK = 37°", "góc TNK = 53°"],
  ],
  [
    "a tower on a hill",
    "Trên đỉnh đồi có tháp PQ cao 50 m (Q là chân tháp). Từ điểm R dưới chân đồi, người ta nhìn thấy P và Q dưới các góc 40° và 25° so với phương ngang.",
    ["Q nằm giữa H và P", "PQ = 50 m", "góc QRH = 25°"],
  ],
  [
    "who stands in the light of a lamp",
    "Một ngọn đèn ở đỉnh cột cao 6 m. Khoa cao 1,5 m đứng cách chân cột 4,5 m. Tính độ dài bóng của bạn Khoa.",
    ["A, C, E thẳng hàng", "BD = 4,5 m"],
  ],
  [
    "a mirror on the ground",
    "Chị Hằng đặt một chiếc gương trên mặt đất tại G, cách chân tòa nhà 24 m. Chị lùi ra xa gương 1,6 m thì thấy nóc nhà trong gương. Mắt chị cách mặt đất 1,5 m.",
    ["G nằm giữa", "G = 24 m", "G = 1,6 m"],
  ],
  [
    "a tree before it broke",
    "Một cây tre cao 9 m bị gió làm gãy, ngọn cây chạm đất cách gốc 3 m. Hỏi chỗ gãy cách gốc bao nhiêu?",
    ["CB + CD = 9 m", "BD = 3 m"],
  ],
  [
    "what leads up from above the ground",
    "Một xe cứu hỏa có thang dài 15 m, tạo với phương nằm ngang một góc 60°. Chân thang đặt trên nóc xe cách mặt đất 2 m. Hỏi đầu thang cách mặt đất bao nhiêu mét?",
    ["AC = 15 m", "góc ACE = 60°", "CD = 2 m"],
  ],
  [
    "how far a wheel has turned",
    "Một vòng quay có bán kính 50 m, trục quay cách mặt đất 55 m, quay mỗi vòng hết 30 phút. Nam lên cabin ở vị trí thấp nhất. Hỏi sau 10 phút Nam ở độ cao bao nhiêu?",
    ["OH = 55 m", "góc AOC = 120°"],
  ],
  [
    "a swing, and where it is projected",
    "Bé Na ngồi trên chiếc xích đu có dây dài 2 m treo tại điểm O. Ở vị trí cân bằng, ghế ngồi ở điểm A; khi đu lên cao nhất, ghế ở điểm B với góc AOB bằng 30°. Gọi H là hình chiếu vuông góc của B trên OA. Tính AH.",
    ["OA = 2 m", "góc AOB = 30°", "H thuộc đoạn OA"],
  ],
  [
    "a pendulum and its lowest place",
    "Con lắc gồm sợi dây dài 80 cm treo vào điểm O. Khi nó lệch khỏi phương thẳng đứng góc 25° thì quả nặng lên cao bao nhiêu?",
    ["OK = 80 cm", "OH = OK", "góc OHE = 65°"],
  ],
  [
    "ladders with two legs",
    "Thang xếp chữ A có mỗi bên dài 2,5 m, hai chân thang cách nhau 1,4 m. Tính chiều cao của đỉnh thang.",
    ["ABC cân tại A", "BC = 1,4 m"],
  ],
  [
    "a wheel and who rides on it",
    "Vòng quay có tâm O, bán kính 40 m, điểm thấp nhất cách mặt đất 2 m. Cabin ở điểm C, góc COD bằng 60°, trong đó D là điểm thấp nhất của vòng quay.",
    ["D thuộc đường tròn (O)", "OD = 40 m", "DH = 2 m", "góc COD = 60°"],
  ],
  [
    "each shadow beside its own post",
    "Một tòa nhà có bóng dài 16 m, cùng thời điểm đó một cây cột cao 2,7 m có bóng dài 1,8 m. Gọi AB là tòa nhà, AC là bóng của nó (A là chân tòa nhà).",
    ["AC = 16 m", "= 2,7 m", "BC //"],
  ],
  [
    "two posts that are equally high, from between",
    "Hai cột điện AB và CD cao bằng nhau, dựng hai bên đường rộng 80 m. Từ điểm M trên mặt đường giữa hai cột, người ta nhìn đỉnh A và đỉnh C với góc nâng lần lượt là 30° và 60°. Biết B, D là chân hai cột.",
    ["AB = CD", "BD = 80 m", "góc AMB = 30°", "góc CMD = 60°"],
  ],
  [
    "a plane that flies on at its height",
    "Một máy bay đang bay ngang ở độ cao 3 km. Lúc đầu người quan sát nhìn thấy nó với góc nâng 60°, sau đó với góc nâng 35°. Tính quãng đường máy bay đã bay.",
    ["AC nằm ngang", "góc CED = 60°", "góc AEB = 35°"],
  ],
  [
    "a size that waits behind another one",
    "Bạn Chi đứng cách cột đèn đường cao 5,4 m một khoảng 4 m thì bóng của Chi trên mặt đất dài 1,6 m.",
    ["AB = 5,4 m", "BD = 4 m", "DE = 1,6 m"],
  ],
  [
    "a mast on a house, whose height is told",
    "Một cột cờ đứng trên nóc tòa nhà cao 20 m. Từ điểm A trên mặt đất nhìn thấy đỉnh cột cờ dưới góc nâng 50° và chân cột cờ dưới góc nâng 42°.",
    ["K nằm giữa H và E", "KH = 20 m", "góc EAH = 50°", "góc KAH = 42°"],
  ],
  [
    "a statue on its pedestal, and from how far it is seen",
    "Tượng đài Trần Hưng Đạo cao 10 m được đặt trên bệ cao 4 m. Một du khách đứng cách tượng đài 20 m nhìn đỉnh tượng.",
    ["A nằm giữa B và C", "CA = 10 m", "AB = 4 m", "BD = 20 m"],
  ],
  [
    "how high the top of a mast is above the ground",
    "Đỉnh cột thu lôi trên nóc nhà cách mặt đất 18 m. Cột thu lôi cao 3 m. Từ điểm V cách nhà 20 m nhìn đỉnh cột thu lôi.",
    ["EH = 18 m", "EK = 3 m", "HV = 20 m"],
  ],
  [
    "a mast whose height is told behind its house",
    "Một tòa nhà cao 30 m và một cột ăng-ten dựng trên nóc tòa nhà cao 5 m. Từ một điểm cách tòa nhà 40 m, tính góc nhìn đỉnh ăng-ten.",
    ["AB = 30 m", "CA = 5 m", "BD = 40 m"],
  ],
  [
    "what is fixed on a gate",
    "Cổng chào cao 5 m, trên cổng gắn bảng chữ cao 1 m. Xe cách cổng 20 m.",
    ["AB = 5 m", "CA = 1 m", "BD = 20 m"],
  ],
  [
    "a pedestal that only is that of a statue",
    "Tượng Nữ thần cao 46 m, bệ tượng cao 47 m. Phà cách chân bệ 200 m.",
    ["CA = 46 m", "AB = 47 m", "BD = 200 m"],
  ],
  [
    "somebody who stands on a roof and looks down",
    "Một người cao 1,6 m đứng trên nóc tòa nhà cao 30 m nhìn thấy một chiếc xe dưới góc hạ 28°. Hỏi xe cách chân tòa nhà bao nhiêu mét?",
    ["A nằm giữa B và C", "CA = 1,6 m", "AB = 30 m", "góc CDB = 28°"],
  ],
  [
    "whatever it is that stands on a roof",
    "Trên nóc một ngôi đền cao 8 m có một con rồng đá. Từ điểm G cách chân đền 12 m, bạn Hoa nhìn thấy đỉnh đầu rồng dưới góc nâng 42°.",
    ["KH = 8 m", "HG = 12 m", "góc EGH = 42°"],
  ],
  [
    "a mast on a house by somebody's eyes",
    "Trên nóc tòa nhà cao 20 m có một cột ăng-ten. Bạn Nam cao 1,6 m đứng cách tòa nhà 30 m thấy đỉnh ăng-ten dưới góc nâng 40°.",
    ["AB = 20 m", "FD = 1,6 m", "BD = 30 m", "góc CFE = 40°"],
  ],
  [
    "that an island is as high as is told, and a ship as far from its shore",
    "Hải đăng trên hòn đảo cao 12 m so với mực nước biển, ngọn hải đăng cao 20 m. Một con tàu cách đảo 90 m. Tính góc nâng nhìn đỉnh hải đăng.",
    ["A nằm giữa B và C", "AB = 12 m", "CA = 20 m", "BD = 90 m"],
  ],
  [
    "a picture on a wall",
    "Một bức tranh cao 0,9 m treo trên tường, mép dưới cách sàn 1,8 m. Người xem có mắt cách sàn 1,6 m và đứng cách tường 2 m. Tính góc nhìn bức tranh.",
    ["AB = 0,9 m", "BK = 1,8 m", "CD = 1,6 m"],
  ],
  [
    "a wheel before a step",
    "Bánh xe bán kính 25 cm vướng vào một bậc thềm cao 5 cm.",
    ["OA = 25 cm", "DE = 5 cm", "D thuộc đường tròn (O)"],
  ],
  [
    "what stands on its head behind a small hole",
    "Cây nến cao 15 cm đặt cách lỗ kim 30 cm, màn cách lỗ kim 10 cm. Ảnh của nến trên màn cao bao nhiêu?",
    ["AB = 15 cm", "OB = 30 cm", "OD = 10 cm"],
  ],
  [
    "that a puppet is nearer to its lamp than the screen",
    "Ngọn đèn được đặt cách màn 3 m. Con rối cao 25 cm cách đèn 50 cm. Bóng của con rối trên màn cao bao nhiêu?",
    ["OD = 3 m", "AB = 0,25 m", "OB = 0,5 m"],
  ],
  [
    "who goes up and then on at that height",
    "Trực thăng bay thẳng đứng lên 300 m rồi bay ngang 400 m.",
    ["AC nằm ngang", "AB = 300 m", "AC = 400 m"],
  ],
  [
    "a pendulum that swings as far to both sides",
    "Con lắc dài 60 cm, khi dao động lệch tối đa 15° về mỗi phía so với phương thẳng đứng.",
    ["ABC cân tại A", "góc ABH = 75°"],
  ],
  [
    "how far somebody walks along a river",
    "Một người thấy cây gạo ở ngay đối diện bên kia sông. Đi dọc bờ sông 40 m thì hướng nhìn tới cây tạo với bờ sông một góc 58°.",
    ["HC = 40 m", "góc ACH = 58°"],
  ],
  [
    "a rope that is tied below the top",
    "Cột cờ được chằng bởi một sợi dây nối từ điểm cách đỉnh cột 1 m xuống mặt đất. Cột cao 9 m, dây dài 10 m.",
    ["M thuộc đoạn AB", "AM = 1 m", "AB = 9 m", "MC = 10 m"],
  ],
  [
    "that the same angle is told again",
    "Người ta đo góc nâng tới đỉnh hải đăng là 12°. Thuyền tiến lại gần thêm 200 m thì góc đó là 20°.",
    ["CD = 200 m", "góc ADB = 12°", "góc ACB = 20°"],
  ],
  [
    "how far a boat is led off the way straight across",
    "Một chiếc đò định sang sông theo hướng vuông góc với bờ nhưng bị dòng nước đẩy lệch 25° so với hướng đó. Sông rộng 180 m.",
    ["góc HAC = 25°", "AH = 180 m"],
  ],
  [
    "the same, told by the way itself",
    "Một người chèo xuồng qua khúc sông rộng 90 m, đường đi tạo với phương vuông góc với bờ một góc 30°.",
    ["góc HAC = 30°", "AH = 90 m"],
  ],
  [
    "that a ladder is no higher for its rungs",
    "Một cái thang có 10 bậc dựa vào tường, chân thang cách tường 1,2 m, đầu thang cao 4 m.",
    ["AB = 4 m", "BC = 1,2 m"],
  ],
  [
    "a slope by how much it rises",
    "Cứ đi được 100 m theo phương ngang thì đường lên cao thêm 10 m. Con dốc nghiêng bao nhiêu độ?",
    ["AB = 10 m", "BC = 100 m"],
  ],
  [
    "what of a shadow climbs a wall",
    "Một cột điện đứng cách bức tường 8 m. Khi tia nắng tạo với mặt đất góc 40°, bóng của cột còn hắt lên tường một đoạn cao 1,5 m. Tính chiều cao cột điện.",
    ["BD = 8 m", "CD = 1,5 m", "góc ACE = 40°", "E thuộc đoạn AB"],
  ],
  [
    "a right angle before one's eye",
    "Nam dùng ê ke để đo chiều cao một cái cây. Mắt Nam cách mặt đất 1,5 m và Nam đứng cách gốc cây 3 m. Tính chiều cao của cây.",
    ["AC vuông góc với BC", "CE nằm ngang"],
  ],
])("sees %s", (_, story, facts) => {
  // Told once for each story, so that all its facts are looked for in the same text. Where a story
  // names no points, the letters in its facts are those that the program gave out: "Hai cột đèn
  // cao 5 m" has no letter, yet AB, CD and BD are expected. A change in the order in which points
  // get their names therefore breaks such rows even if the geometry stays right. Where the story
  // does name its points, the facts must keep those names, as with the radar stations M and N and
  // the plane T.
  const told = tell(story);
  // Facts are matched as pieces of text, neither as whole lines nor in any order. That is why "=
  // 2,7 m" can leave open which letters the post gets, and "G = 24 m" which end of the building's
  // distance is named first. The price is that a short piece holds wherever it occurs, and that
  // further lines, even wrong ones, go unnoticed; a row guards only what it lists. Letters do
  // count in their order, so "BA = 6 m" isn't met by "AB = 6 m". If there is no picture at all,
  // told is undefined and toContain fails on the first fact.
  for (const fact of facts) expect(told).toContain(fact);
});

// These rows are plain strings, so each story is the only argument and also stands in the title of
// its test. Several lie close to stories of the first table, and the pairs show where the border
// runs. Somebody 1,6 m tall on a roof has a picture when he looks down at 28°, but none when he
// looks up at 30° to another tower. A ladder with its foot 1,2 m from the wall has one, but not
// with a worker standing on it at 2 m. Whoever widens what is understood has to keep both sides of
// such a pair.
it.each([
  // One tower, and no two
  "Tháp Chàm có phần thân cao 12 m và phần mái cao 5 m. Đứng cách tháp 15 m, du khách nhìn đỉnh tháp.",
  // Whoever stands on a roof and looks up sees more than that.
  "Một người cao 1,6 m đứng trên nóc nhà cao 10 m nhìn thấy đỉnh tháp cách đó 50 m dưới góc nâng 30°.",
  // The bar is level, not the one that leans.
  "Cánh cửa sổ được chống bởi một thanh sắt dài 40 cm. Thanh sắt vuông góc với tường và cánh cửa tạo với tường góc 35°.",
  "Mái che nằm ngang ngay mép trên cửa sổ cao 1,6 m. Tia nắng tạo với phương thẳng đứng góc 25°.",
  "Trên sườn đồi nghiêng 20° có một cây. Bóng của cây dọc theo sườn đồi dài 10 m khi tia nắng tạo với phương ngang góc 60°.",
  // Nothing stands on what stands elsewhere.
  "Thang dài 4 m tựa vào tường, chân thang cách tường 1,2 m. Một người thợ đứng trên thang ở độ cao 2 m.",
  "Dốc cầu dài 12 m nghiêng 8° so với phương ngang, ở chân dốc có một biển báo cao 2,5 m.",
  "Tháp nghiêng 4° so với phương thẳng đứng. Du khách đứng cách chân tháp 60 m nhìn đỉnh tháp dưới góc nâng 45°.",
])("has no picture of %s", (story) => {
  // Only undefined counts as having no picture: an empty string, null or a picture with some lines
  // left out would fail here, and so would an error thrown on the way. A story that begins to
  // yield a figure fails too, even if the figure happens to be right; its row then belongs in the
  // first table, together with the facts that prove it.
  expect(tell(story)).toBeUndefined();
});
