/*
 * Feeds Vietnamese statements about plane figures to the drawing code and checks the figures that
 * come out. The table at the top holds one row for each wording: the statement becomes places of
 * points, a small function reads one number from them, and that number must match what geometry
 * gives. The tests after it look at what such a number can't tell: which way is up, on which side
 * a half circle lies, whether the figure code holds a certain segment, and when there must be no
 * figure at all. Each test reads its own statements and shares no variable with the others.
 */
import { expect, it } from "vitest";
import { readTyped } from "../../front/typed";
import { writeFigureCode2d } from "../../plane_model/writer";
import { type At, placesOf, ratio } from "./testing";
import { drawWorded } from "./whole-figure";

// A row is a title, a statement, a measure and the number it must give. The measures are built
// from ratios of lengths, so the size and the place of a drawing don't matter: "OMOA" stands for
// OM / OA, and with tangents that meet at 60° this is 1 / sin 30° = 2. Where a statement leaves a
// point free, its row has to ask for something that holds wherever the point lands: M anywhere on
// the segment BC gives BM / BC + MC / BC = 1, while M beyond B or C gives more.
it.each<[string, string, (at: At) => number, number]>([
  [
    "the angle between a chord and half of a tangent",
    "Cho đường tròn (O), tiếp tuyến xy tại A. Lấy điểm B trên (O) sao cho góc BAx = 30°.",
    (at) => ratio(at, "ABOA"),
    1,
  ],
  [
    "two tangents at their angle",
    "Cho đường tròn (O). Hai tiếp tuyến tại A và B tạo với nhau góc 60° và cắt nhau tại M.",
    (at) => ratio(at, "OMOA"),
    2,
  ],
  [
    "the shortest chord through a point",
    "Cho (O; 5 cm) và điểm M trong đường tròn, OM = 3 cm. Qua M vẽ dây EF ngắn nhất.",
    (at) => ratio(at, "EFOM"),
    8 / 3,
  ],
  [
    "circles about three corners",
    "Cho ba đường tròn (A), (B), (C) đôi một tiếp xúc ngoài, bán kính lần lượt là 1, 2, 3.",
    (at) => ratio(at, "BCAB"),
    5 / 3,
  ],
  [
    "chords on both sides of their centre",
    "Cho đường tròn (O). Biết hai dây AB = 8 và CD = 6 song song với nhau, nằm về hai phía của O và cách nhau 7.",
    (at) => ratio(at, "OAAB"),
    5 / 8,
  ],
  [
    "points that divide a circle evenly",
    "Chia đường tròn (O) thành sáu phần bằng nhau bởi các điểm A, B, C, D, E, F theo thứ tự đó.",
    (at) => ratio(at, "ACAD"),
    Math.sqrt(3) / 2,
  ],
  [
    "a chord by its share of the circle",
    "Trong đường tròn (O), dây AB căng một cung bằng một phần ba đường tròn.",
    (at) => ratio(at, "ABOA"),
    Math.sqrt(3),
  ],
  [
    "another place than the one that was told",
    "Cho tam giác ABC vuông tại B, AB = BC. Vẽ đường tròn đường kính BC. Ngoài C ra, đường tròn này còn cắt AC tại D.",
    (at) => ratio(at, "ADAC"),
    1 / 2,
  ],
  [
    "the larger ones of several circles",
    "Ba đường tròn tâm A, tâm B, tâm C đôi một tiếp xúc ngoài, bán kính của chúng lần lượt là 1 cm, 2 cm, 3 cm. Hai đường tròn lớn hơn chạm nhau tại D.",
    (at) => ratio(at, "BDBC"),
    2 / 5,
  ],
  [
    "a tangent at the place that was told last",
    "Lấy điểm C trên nửa đường tròn tâm O đường kính AB sao cho AC = CB. Tiếp tuyến tại đó cắt tiếp tuyến tại A ở điểm D.",
    (at) => ratio(at, "ADOA"),
    1,
  ],
  [
    "the ends of a chord, and what its centre makes with them",
    "Nối tâm O của đường tròn với hai đầu dây AB thì được một tam giác đều. Hai tiếp tuyến tại hai đầu dây cắt nhau tại C.",
    (at) => ratio(at, "OCOA"),
    2 / Math.sqrt(3),
  ],
  [
    "the common chord of two circles, and the line of their centres",
    "Dây chung của hai đường tròn (O; 15 cm) và (O'; 13 cm) là AB, dài 24 cm. Hai tâm ở hai phía của dây chung, đoạn nối tâm cắt dây này tại I.",
    (at) => ratio(at, "OIAB"),
    9 / 24,
  ],
  [
    "circles that are told as the large one and the small one",
    "Đường tròn nhỏ tâm I nằm trong đường tròn lớn tâm O, tiếp xúc với đường tròn lớn tại A và đi qua O. Một dây AB của đường tròn lớn cắt thêm đường tròn nhỏ tại C.",
    (at) => ratio(at, "ACAB"),
    1 / 2,
  ],
  [
    "a line that touches both of two circles, each at its own place",
    "Hai đường tròn (O; 9 cm) và (O'; 4 cm) tiếp xúc ngoài. Một đường thẳng tiếp xúc với cả hai, với đường tròn lớn tại B, với đường tròn nhỏ tại C.",
    (at) => ratio(at, "BCOB"),
    4 / 3,
  ],
  [
    "a side that is made longer beyond one of its ends",
    "Cho tam giác đều ABC. Kéo dài AB về phía B, cắt đường thẳng qua C vuông góc với AC tại D.",
    (at) => ratio(at, "ADAB"),
    2,
  ],
  [
    "the other leg of a right triangle",
    "Tam giác ABC vuông tại A, cạnh góc vuông AB = 6 cm, cạnh góc vuông còn lại dài 8 cm.",
    (at) => ratio(at, "BCAB"),
    5 / 3,
  ],
  [
    "the height of a trapezoid with its length",
    "Cho hình thang ABCD có đáy nhỏ AB = 20, đáy lớn CD = 30, đường cao AH = 15.",
    (at) => ratio(at, "AHCD"),
    1 / 2,
  ],
  [
    "a point that a ray has, at its distance",
    "Tam giác ABC có AB = 4 cm, AC = 5 cm, BC = 6 cm. Tia đối của tia AB có điểm D mà AD = AB.",
    (at) => ratio(at, "BDAB"),
    2,
  ],
  [
    "sides that a line cuts, told from their end",
    "Cạnh AB của tam giác ABC bị đường thẳng d cắt tại M, cạnh AC cũng bị đường thẳng đó cắt, tại N. Biết d song song với BC, AM = 2 cm, MB = 3 cm.",
    (at) => ratio(at, "MNBC"),
    2 / 5,
  ],
  [
    "an angle between sides that were told with their lengths",
    "Tính độ dài cạnh BC của tam giác ABC nếu hai cạnh AB, AC lần lượt dài 5 cm, 8 cm và góc xen giữa chúng bằng 120°.",
    (at) => ratio(at, "BCAB"),
    Math.sqrt(129) / 5,
  ],
  [
    "distances by the names of what is drawn for them",
    "Góc xOy bằng 60°. Điểm M nằm trên tia phân giác của góc xOy. Khoảng cách từ M đến Ox và Oy là MH và MK.",
    (at) => ratio(at, "OHMK"),
    Math.sqrt(3),
  ],
  [
    "a base that only its length tells",
    "Hình thang ABCD vuông tại A và D có AB = AD = 3 cm, CD = 6 cm. Gọi M là trung điểm của đáy lớn, N là trung điểm của đáy nhỏ.",
    (at) => ratio(at, "DMAN"),
    2,
  ],
  [
    "the sides of several squares",
    "Hai hình vuông ABCD và CEFG có cạnh lần lượt là 5 cm và 3 cm, điểm C nằm giữa B và E, điểm G nằm trên cạnh CD.",
    (at) => ratio(at, "BECG"),
    8 / 3,
  ],
  [
    "the foot of a height by the height's name",
    "Chân đường cao AH chia cạnh huyền BC thành hai đoạn HB = 3,6 cm và HC = 6,4 cm. Tam giác ABC (vuông tại A) có hai cạnh góc vuông dài bao nhiêu?",
    (at) => ratio(at, "ACAB"),
    4 / 3,
  ],
  [
    "heights with the base to which they go",
    "Cho hình thang cân ABCD có hai đáy AB = 4 cm, CD = 10 cm, AD = 5 cm. Vẽ hai đường cao AH, BK xuống đáy lớn.",
    (at) => ratio(at, "AHHK"),
    1,
  ],
  [
    "lines that halve each other",
    "Hai đường chéo AC = 8 cm và BD = 6 cm của tứ giác ABCD vuông góc với nhau và cắt nhau tại chính giữa O của mỗi đường.",
    (at) => ratio(at, "ABOA"),
    5 / 4,
  ],
  [
    "lines that are perpendicular to another one, each in its point",
    "Cho hai đường thẳng a và b cùng vuông góc với đường thẳng AB, lần lượt tại A và B, một đường thẳng khác cắt a tại D và cắt b tại C sao cho góc ADC bằng 120°.",
    (at) => ratio(at, "ABCD"),
    Math.sqrt(3) / 2,
  ],
  [
    "the angle between two sides told with their lengths",
    "Cho hình bình hành DEFG có DE = 7 cm, DG = 5 cm hợp với nhau góc 60°.",
    (at) => ratio(at, "EGDE"),
    Math.sqrt(39) / 7,
  ],
  [
    "the side across from where a line begins",
    "Hai cạnh AB, AC của tam giác ABC lần lượt bằng 4 cm và 6 cm, góc giữa chúng 60°. Phân giác trong góc A cắt cạnh đối diện ở D.",
    (at) => ratio(at, "BDDC"),
    2 / 3,
  ],
  [
    "a line that joins two middles, and what cuts it",
    "EF là đường nối trung điểm hai cạnh bên AD, BC của một hình thang (đáy AB = 9 cm, đáy CD = 4,5 cm). Đường chéo AC cắt nó tại K.",
    (at) => ratio(at, "EKKF"),
    1 / 2,
  ],
  [
    "feet that are named behind their lines",
    "Cho hình chữ nhật ABCD có AB = 8 cm, BC = 6 cm. Từ B và D hạ đường vuông góc xuống AC, chân lần lượt là E và F.",
    (at) => ratio(at, "EFAC"),
    0.28,
  ],
  [
    "the foot where perpendicular segments meet",
    "Cho hai đoạn thẳng AB và CD vuông góc với nhau tại H, HA = HC, HB = 2HA.",
    (at) => ratio(at, "ABHC"),
    3,
  ],
  [
    "the tangent that a later sentence means",
    "Cho tam giác ABC nội tiếp đường tròn (O). Tiếp tuyến tại A của (O) cắt đường thẳng BC tại D. Tiếp tuyến tại B cắt tiếp tuyến đó tại E.",
    (at) => ratio(at, "EAEB"),
    1,
  ],
  [
    "a height as long as a median",
    "Cho tam giác ABC có đường cao AH bằng đường trung tuyến BM.",
    (at) => ratio(at, "AHBM"),
    1,
  ],
  [
    "medians that are perpendicular",
    "Cho tam giác ABC có hai trung tuyến BM và CN vuông góc, AB = 6, AC = 8.",
    (at) => ratio(at, "BCAB"),
    Math.sqrt(20) / 6,
  ],
  [
    "equal lengths on the sides of an angle",
    "Cho góc xOy. Trên hai cạnh Ox, Oy đặt các đoạn OA = OB. Từ A và B kẻ các đường vuông góc với Ox, Oy cắt nhau tại C.",
    (at) => ratio(at, "CACB"),
    1,
  ],
  [
    "two bisectors of segments",
    "Cho tứ giác ABCD có đường trung trực của AC và của BD cắt nhau tại O.",
    (at) => ratio(at, "OBOD"),
    1,
  ],
  [
    "a triangle whose sides are letters with their sizes",
    "Cho tam giác ABC có BC = a, CA = b, AB = c, biết a = 8, b = 7, c = 5.",
    (at) => ratio(at, "BCAB"),
    8 / 5,
  ],
  [
    "a trapezoid with a diagonal across its side",
    "Hình thang cân MNPQ (MN // PQ, MN > PQ) có đường chéo vuông góc với cạnh bên, MN = 10, NP = 6.",
    (at) => ratio(at, "MPMN"),
    4 / 5,
  ],
  [
    "an angle that is the sum of two",
    "Cho tam giác ABC có góc A bằng tổng hai góc B và C, AB = 3, AC = 4.",
    (at) => ratio(at, "BCAB"),
    5 / 3,
  ],
  [
    "the centres of two squares",
    "Cho đoạn thẳng AB, M nằm giữa A và B. Vẽ cùng phía đối với AB các hình vuông AMNP, BMLK có tâm lần lượt là C, D.",
    (at) => ratio(at, "CAAN"),
    1 / 2,
  ],
  [
    "a rectangle like another",
    "Hai hình chữ nhật ABCD và MNPQ đồng dạng, AB = 6, BC = 4, MN = 3.",
    (at) => ratio(at, "NPAB"),
    1 / 3,
  ],
  [
    "two triangles with one word for both",
    "Cho tam giác ABC và tam giác ADE đều cân tại A, góc BAC = góc DAE.",
    (at) => ratio(at, "ABAC"),
    1,
  ],
  [
    "the parts of a segment",
    "Cho đoạn thẳng AB. Điểm M chia AB thành hai đoạn MA = 2 cm và MB = 4 cm.",
    (at) => ratio(at, "MAAB"),
    1 / 3,
  ],
  [
    "an angle beside another one",
    "Cho góc AOB = 60°, OA = OB = OC. Góc kề bù với góc AOB là góc BOC.",
    (at) => ratio(at, "ABAC"),
    1 / 2,
  ],
  [
    "points on a line in the order in which they are told",
    "Cho AB // CD // EF, AC = 4, CE = 6, BD = 5. A, C, E thẳng hàng và B, D, F thẳng hàng.",
    (at) => ratio(at, "AEAC"),
    5 / 2,
  ],
  [
    "where a point is asked for, by two lines that are told in a row",
    "Chứng minh BHCK là hình bình hành, với H là trực tâm tam giác ABC, K là giao điểm của đường vuông góc với AB tại B và đường vuông góc với AC tại C.",
    (at) => ratio(at, "BKHC"),
    1,
  ],
  [
    "two triangles, each with its own apex",
    "Cho BC = 6. Hai tam giác ABC và DBC cân tại A và D nằm về hai phía của BC. Nối AD cắt BC tại I.",
    (at) => ratio(at, "IBBC"),
    1 / 2,
  ],
  [
    "a segment that is made longer by itself",
    "Nối trung điểm E của cạnh AB với trung điểm F của cạnh AC trong tam giác ABC, rồi kéo dài đoạn nối ấy về phía F thêm một đoạn FK đúng bằng nó.",
    (at) => ratio(at, "EKBC"),
    1,
  ],
  [
    "two lines that are counted first and told one by one",
    "Từ điểm M trên cạnh BC của tam giác ABC hạ hai đường vuông góc, một xuống AB, một xuống AC; chân của chúng lần lượt là P và Q. Biết AB = AC = 5 cm, BC = 6 cm, BM = 2 cm.",
    (at) => ratio(at, "MQMP"),
    2,
  ],
  [
    "feet that are named by the sides they lie on",
    "Tam giác ABC có AB = 5, BC = 6, CA = 5. Ba đường cao của nó đồng quy. Điểm đồng quy đó là H, còn chân của chúng là D trên BC, E trên CA, F trên AB.",
    (at) => ratio(at, "BEAD"),
    6 / 5,
  ],
  [
    "feet of the first and of the second line",
    "Cho tam giác ABC có AB = 5, BC = 6, CA = 5. Từ B vẽ một đường vuông góc với AC, từ A một đường vuông góc với BC; chân của đường thứ nhất là E, chân của đường thứ hai là F.",
    (at) => ratio(at, "BEAF"),
    6 / 5,
  ],
  [
    "a point that is taken as an example",
    "Cho tam giác ABC. Lấy một điểm nằm giữa B và C, chẳng hạn điểm M. Biết BM = 2 cm, BC = 6 cm.",
    (at) => ratio(at, "MCBM"),
    2,
  ],
  [
    "the middles of both bases",
    "Cho hình thang cân ABCD có AB // CD, AB = 4, CD = 10, AD = 5. Trung điểm của hai đáy ta lần lượt gọi là M và N.",
    (at) => ratio(at, "MNAB"),
    1,
  ],
  [
    "where on its ray a point lies",
    "Cho góc xAy và điểm M ở trên tia phân giác của góc đó. Từ M vẽ MP vuông góc với Ax tại P, MQ vuông góc với Ay tại Q.",
    (at) => ratio(at, "MPMQ"),
    1,
  ],
  [
    "the arc of an inscribed angle with its size",
    "Cho góc nội tiếp ACB của đường tròn (O) chắn cung nhỏ AB có số đo 90°.",
    (at) => ratio(at, "ABOA"),
    Math.SQRT2,
  ],
  [
    "what a point is, told right behind its name",
    "Cho đường tròn (O) và dây AB = 6. Lấy điểm C chính giữa cung nhỏ AB sao cho CA = 4.",
    (at) => ratio(at, "CACB"),
    1,
  ],
  [
    "chords of a circle without a name that meet in it",
    "Cho biết KA = 3 cm, KB = 8 cm, KC = 4 cm, K là giao điểm của hai dây AB và CD của một đường tròn.",
    (at) => ratio(at, "KDCD"),
    6 / 10,
  ],
  [
    "an arc by its length, in front of its circle",
    "Biết độ dài cung nhỏ PQ là 3π cm, đường tròn (O) có bán kính 6 cm.",
    (at) => ratio(at, "PQOP"),
    Math.SQRT2,
  ],
  [
    "the ends of an arc in front of its only circle",
    "Trên cung lớn MN lấy điểm P. Biết dây MN bằng bán kính của đường tròn (O).",
    (at) => ratio(at, "MNOM"),
    1,
  ],
  [
    "chords that are told before their circle, and the angle between chord and tangent",
    "Dây AB tạo với tiếp tuyến tại A của đường tròn (O) một góc 30°.",
    (at) => ratio(at, "ABAO"),
    1,
  ],
  [
    "a centre between chords that belong to a circle without a name",
    "Hai dây AB = 6 và CD = 8 của một đường tròn tâm O song song với nhau, khoảng cách giữa chúng bằng 7, O nằm giữa hai dây.",
    (at) => ratio(at, "OAAB"),
    5 / 6,
  ],
  [
    "the radii of two circles at once, and chords as long as one",
    "Hai đường tròn (O) và (I) cắt nhau tại A và B, đoạn nối tâm OI dài 14, bán kính của chúng là 13 và 15. Lấy C thuộc (O) sao cho AC bằng bán kính.",
    (at) => ratio(at, "ABOI"),
    24 / 14,
  ],
  [
    "the distance from the centre of a circle that is told there",
    "Tính khoảng cách OH từ tâm O của một đường tròn bán kính 13 cm đến dây MN dài 24 cm của nó.",
    (at) => ratio(at, "OHOM"),
    5 / 13,
  ],
  [
    "three circles that touch each other, told in a sentence of its own",
    "Ba đường tròn tâm A, B, C có bán kính lần lượt là 1 cm, 2 cm, 3 cm. Chúng đôi một tiếp xúc ngoài với nhau.",
    (at) => ratio(at, "ABAC"),
    3 / 4,
  ],
  [
    "points whose order is told before their names",
    "Trên đường tròn (O) lấy bốn điểm theo thứ tự M, N, P, Q sao cho MN = PQ.",
    (at) => ratio(at, "MPNQ"),
    1,
  ],
  [
    "a chord through the middle of a radius",
    "Cho đường tròn (O). Dây CD đi qua trung điểm H của bán kính OA và vuông góc với OA.",
    (at) => ratio(at, "OCOA"),
    1,
  ],
  [
    "a radius that is made longer",
    "Kéo dài bán kính OA = 6 cm của đường tròn (O) thêm một đoạn AB = OA rồi từ B kẻ tiếp tuyến BC với đường tròn (C là tiếp điểm).",
    (at) => ratio(at, "OBOA"),
    2,
  ],
  [
    "a diameter and a chord of a circle that nobody names",
    "Đường kính AB vuông góc với dây MN ở I, AI = 2 cm, IB = 8 cm.",
    (at) => ratio(at, "MNAB"),
    0.8,
  ],
  [
    "a line through the centre of the circle that it cuts",
    "Một đường thẳng đi qua tâm O của đường tròn cắt đường tròn tại A và B.",
    (at) => ratio(at, "ABOA"),
    2,
  ],
  [
    "diameters of two circles through their centres",
    "Cho hai đường tròn (O) và (O') cắt nhau tại A và D, AO = 3, AO' = 2. Vẽ các đường kính AOB và AO'C.",
    (at) => ratio(at, "ABAC"),
    3 / 2,
  ],
  [
    "a radius that cuts a chord on its way",
    "Cho đường tròn (O; 5 cm), dây AB = 8 cm. Vẽ bán kính OM vuông góc với dây AB tại H.",
    (at) => ratio(at, "HMOM"),
    2 / 5,
  ],
  [
    "touch points of which the sides are told first",
    "Cho tam giác ABC có AB = 7, BC = 8, CA = 9. Đường tròn (I) nội tiếp tam giác ABC. Gọi D, E, F là các tiếp điểm của AB, BC, CA với đường tròn.",
    (at) => ratio(at, "ADAB"),
    4 / 7,
  ],
  [
    "a point in a claim that says more of it in words of its own",
    "Chứng minh hai đường chéo của hình thang ABCD (đáy nhỏ AB = 3, đáy lớn CD = 6) gặp nhau tại T cách đều hai đầu mút của đáy lớn. Hình thang ABCD cân.",
    (at) => ratio(at, "TATC"),
    1 / 2,
  ],
  [
    "corners without a name of their own, in sides of a figure that is told last",
    "Chứng minh tứ giác có các đỉnh là trung điểm E, F, G, H của các cạnh AB, BC, CD, DA của hình thoi ABCD là hình chữ nhật.",
    (at) => ratio(at, "EGFH"),
    1,
  ],
  [
    "a verb before its lines",
    "Cắt nhau tại G, hai trung tuyến BM và CN của tam giác ABC vuông góc với nhau.",
    (at) => ratio(at, "BGGM"),
    2,
  ],
  [
    "where lines meet that were told together, after others",
    "Hai đoạn thẳng AE và DF bằng nhau, E và F là trung điểm các cạnh BC và AB của hình vuông ABCD. Gọi S là giao điểm của chúng.",
    (at) => ratio(at, "ASSE"),
    2 / 3,
  ],
  [
    "distances from a point inside, and what is claimed of them",
    "Chứng minh tổng các khoảng cách MD, ME, MF từ một điểm M ở trong tam giác đều ABC đến ba cạnh BC, CA, AB không phụ thuộc vị trí của M.",
    (at) => ratio(at, "ABBC"),
    1,
  ],
  [
    "lines and their middles, told in turn",
    "Hai cạnh AB, CD của hình vuông ABCD có trung điểm lần lượt là M, N. Trung tuyến AK của tam giác ABC có trung điểm là I.",
    (at) => ratio(at, "IKBM"),
    Math.sqrt(5) / 2,
  ],
  [
    "legs by their ratio, and what they throw on the longest side",
    "Hai cạnh góc vuông AB, AC của tam giác ABC vuông tại A tỉ lệ với 3 và 4. Tính các hình chiếu HB, HC của chúng trên cạnh huyền BC.",
    (at) => ratio(at, "HBBC"),
    9 / 25,
  ],
  [
    "points of a line in the order in which they are told",
    "Cho AB // CD // EF, AC = 4 cm, CE = 6 cm; A, C, E thẳng hàng và B, D, F thẳng hàng.",
    (at) => ratio(at, "BDBF"),
    4 / 10,
  ],
  [
    "both bisectors of one angle, told in turn",
    "AD và AE là đường phân giác trong và đường phân giác ngoài tại đỉnh A của tam giác ABC (D và E thuộc đường thẳng BC), AB = 4, AC = 6, BC = 5.",
    (at) => ratio(at, "DEBC"),
    12 / 5,
  ],
  [
    "the feet of all altitudes",
    "Cho tam giác ABC có AB = 13, BC = 14, CA = 15. Gọi D, E, F là chân các đường cao.",
    (at) => ratio(at, "BDBC"),
    5 / 14,
  ],
  [
    "the other bisector of the same angle",
    "Cho tam giác ABC có AB = 4, BC = 5, CA = 6. Phân giác ngoài của góc A cắt BC tại E, phân giác trong cắt BC tại D.",
    (at) => ratio(at, "BDDC"),
    4 / 6,
  ],
  [
    "feet on several lines from a point that is placed on the way",
    "Cho tam giác ABC vuông tại A. Chân các đường vuông góc vẽ từ trung điểm M của BC đến AB, AC lần lượt là D, E.",
    (at) => ratio(at, "ADAB"),
    1 / 2,
  ],
  [
    "chords that meet inside of their circle",
    "Hai dây AC và BD của một đường tròn cắt nhau tại E, biết EA = 3, EC = 8, EB = 4.",
    (at) => ratio(at, "ACEA"),
    11 / 3,
  ],
  [
    "how far each of two chords is from the middle",
    "Khoảng cách từ tâm đến hai dây AB và AC của đường tròn (O) lần lượt là 3 cm và 4 cm, dây AB = 8 cm.",
    (at) => ratio(at, "ACAB"),
    6 / 8,
  ],
  [
    "angles by their place in a circle",
    "Góc nội tiếp BAC của đường tròn (O) bằng 30°.",
    (at) => ratio(at, "BCOA"),
    1,
  ],
  [
    "what two points join, and what it is compared with",
    "Cho hình thang ABCD có đáy nhỏ AB của hình thang này bằng một phần ba đáy lớn CD. Đoạn nối trung điểm M của AD với trung điểm N của BC cắt AC tại E.",
    (at) => ratio(at, "MNAB"),
    2,
  ],
  [
    "a line as long as two others",
    "Cho tam giác PQR cân tại P có đường phân giác QS (S thuộc PR) có độ dài bằng cả PS lẫn QR.",
    (at) => ratio(at, "PQQR"),
    (1 + Math.sqrt(5)) / 2,
  ],
  [
    "lines that are named in a list",
    "Cho tam giác đều ABC. Vẽ BD, CE lần lượt vuông góc với AC, AB, BD cắt CE tại H. Tia AH cắt BC tại K.",
    (at) => ratio(at, "AHHK"),
    2,
  ],
  [
    "a condition told in passing",
    "Cho đoạn thẳng AB. Lấy điểm C nằm ngoài đoạn thẳng AB nhưng thuộc đường thẳng AB sao cho BC = AB.",
    (at) => ratio(at, "ACAB"),
    2,
  ],
  [
    "circles with a radius in their brackets, whose letter counts as a length",
    "Cho hai đường tròn đồng tâm (O; R) và (O; r) với R > r, R = 2r. Dây AB của đường tròn lớn tiếp xúc với đường tròn nhỏ tại H.",
    (at) => ratio(at, "ABOH"),
    2 * Math.sqrt(3),
  ],
  [
    "lines from one point, and others that only follow in the list",
    "Cho (O; R), điểm A sao cho OA = 2R. Từ A kẻ hai tiếp tuyến AB, AC tới đường tròn, OA và BC cắt nhau tại H.",
    (at) => ratio(at, "OAOH"),
    4,
  ],
  [
    "a triangle in a circle of which more was told between",
    "Cho tam giác ABC (AB < AC) có trực tâm H và nội tiếp (O). AH cắt BC tại D, cắt lại đường tròn (O) tại điểm thứ hai E.",
    (at) => ratio(at, "HDDE"),
    1,
  ],
  [
    "arcs, and what lies in the middle of them",
    "Cho tam giác đều ABC nội tiếp đường tròn (O). Lấy M trên cung BC không chứa A sao cho MB = MC. N là điểm chính giữa cung nhỏ AC.",
    (at) => ratio(at, "MNAM"),
    Math.sqrt(3) / 2,
  ],
  [
    "half circles on one side, and the order of points on them",
    "Cho nửa đường tròn (O) đường kính AB. Lấy C, D trên nửa đường tròn sao cho C nằm giữa A và D, số đo cung AC bằng 60°, CD = CA.",
    (at) => ratio(at, "ADAC"),
    Math.sqrt(3),
  ],
  [
    "arcs that are measured, and the order in which points lie on them",
    "Trên nửa đường tròn (O) đường kính AB lấy hai điểm C, D theo thứ tự A, C, D, B, cung AC có số đo 40°, CD = DB.",
    (at) => ratio(at, "CDAB"),
    Math.sin((35 * Math.PI) / 180),
  ],
  [
    "rays on both sides of a straight angle",
    "Cho góc bẹt xOy. Trên hai nửa mặt phẳng đối nhau bờ xy vẽ tia Om, On sao cho góc xOm = góc yOn = 35°.",
    (at) => ratio(at, "mnOm"),
    2,
  ],
  [
    "a ray between others, and the one opposite",
    "Cho tia Oz nằm giữa hai tia Ox và Oy. Biết góc xOz = 45°, góc zOy = 75°. Vẽ tia Om là tia đối của tia Oy.",
    (at) => ratio(at, "xmOx"),
    1,
  ],
  [
    "what circles have in common, also where it stands in a question",
    "Cho (O; 5) và (I; 5) cắt nhau tại A và B, OI = 8. Tính độ dài dây chung AB.",
    (at) => ratio(at, "ABOI"),
    6 / 8,
  ],
  [
    "two triangles of one kind, told behind their names",
    "Cho tam giác ABC. Vẽ ra phía ngoài các tam giác ABD và ACE vuông cân tại A.",
    (at) => ratio(at, "ABAD"),
    1,
  ],
  [
    "equal chords of a circle that is named behind them, and where they meet outside",
    "Hai dây bằng nhau AB và CD của đường tròn (O) kéo dài cắt nhau tại điểm S nằm ngoài đường tròn.",
    (at) => ratio(at, "OAOC"),
    1,
  ],
  [
    "how far a chord is from a centre that needs no name",
    "Cho đường tròn (O) có dây AB dài 24 cm. Khoảng cách OH từ tâm đến dây AB bằng 5 cm.",
    (at) => ratio(at, "ABOH"),
    24 / 5,
  ],
  [
    "a line from each of two corners",
    "Cho tam giác đều ABC. Đường trung tuyến kẻ từ B và C lần lượt cắt AC, AB tại D, E.",
    (at) => ratio(at, "BCDE"),
    2,
  ],
  [
    "heights onto the chord that was told, where no triangle was",
    "Cho đường tròn (O) đường kính AB, điểm C trên đường tròn sao cho AC = 2CB. Kẻ đường cao CH.",
    (at) => ratio(at, "ABCH"),
    2.5,
  ],
  [
    "a place in a garden that is as far from all its sides",
    "Một khu vườn hình tam giác ABC vuông tại A có AB = 3 m, AC = 4 m. Bác Tâm đặt một vòi phun nước ở vị trí I trong vườn, cách đều ba cạnh của khu vườn.",
    (at) => ratio(at, "AIBC"),
    Math.SQRT2 / 5,
  ],
  [
    "angles that a sentence of their own compares",
    "Cho hình thang cân ABCD (AB // CD), AB = AD. Góc A gấp đôi góc D.",
    (at) => ratio(at, "CDAB"),
    2,
  ],
  [
    "circles each with its own diameter",
    "Cho hai đường tròn (O; R) và (O'; r) tiếp xúc ngoài tại A, R = 2r. Vẽ các đường kính AB, AC của (O), (O').",
    (at) => ratio(at, "ABAC"),
    2,
  ],
  [
    "both arcs of a chord",
    "Cho tam giác ABC nội tiếp (O), AB = 2AC, góc A bằng 60°. M, N lần lượt là điểm chính giữa của cung BC không chứa A và chứa A. MN cắt BC tại I.",
    (at) => ratio(at, "NIIM"),
    3,
  ],
  [
    "a third tangent of half a circle",
    "Cho nửa đường tròn (O) đường kính AB = 4 cm, các tiếp tuyến Ax, By. Qua điểm M thuộc nửa đường tròn vẽ tiếp tuyến thứ ba cắt Ax, By tại C, D.",
    (at) => ratio(at, "ACCD") + ratio(at, "BDCD"),
    1,
  ],
  [
    "altitudes of the triangle that the statement is about, and a diameter of its circle",
    "Cho tam giác ABC nội tiếp đường tròn (O), góc A bằng 60°. Đường tròn ngoại tiếp tam giác OBC cắt AB tại X. Hai đường cao BE, CF cắt nhau tại H. Vẽ đường kính AM.",
    (at) => ratio(at, "EFBC") * ratio(at, "AMBC"),
    1 / Math.sqrt(3),
  ],
  [
    "lines that are taken up again, and a figure that is told in passing",
    "Kéo dài hai cạnh bên PM và QN của hình thang MNQP (MN // PQ, MN = 3 cm, PQ = 9 cm) thì chúng gặp nhau tại T.",
    (at) => ratio(at, "TMMP"),
    1 / 2,
  ],
  [
    "distances with the place from which they go, and a side that is divided by others",
    "Cạnh EF của tam giác DEF được hai điểm U và V chia thành ba phần bằng nhau (U gần E hơn), khoảng cách UK từ điểm U trên EF đến DE là 2 cm, EF = 9 cm.",
    (at) => ratio(at, "UKEU"),
    2 / 3,
  ],
  [
    "what comes of a step",
    "Lấy đối xứng đỉnh R của tam giác đều PQR qua cạnh PQ, ta được điểm S. Nối S với trung điểm N của QR, ta được đoạn thẳng cắt PQ ở L.",
    (at) => ratio(at, "SLLN"),
    2,
  ],
  [
    "a meeting, a middle and a foot that get their names behind them",
    "Cho hình bình hành ABCD. Lấy trung điểm của cạnh AB, trung điểm ấy đặt là M. Đoạn DM gặp đường chéo AC, gọi chỗ gặp là I. Từ I kẻ đường vuông góc với AB, chân đường vuông góc này kí hiệu là H.",
    (at) => ratio(at, "ICIA"),
    2,
  ],
  [
    "where a circle touches sides, named in their order",
    "Đường tròn nội tiếp tam giác DEF có tâm K, nó chạm ba cạnh EF, FD, DE, các điểm chạm theo thứ tự đó là M, N, P.",
    (at) => ratio(at, "DNDP"),
    1,
  ],
  [
    "a point that is named in brackets behind where it lies",
    "Từ một điểm nằm ngoài đường tròn (O) (gọi điểm ấy là S) vẽ hai tiếp tuyến tới đường tròn, tiếp điểm lần lượt là M và N.",
    (at) => ratio(at, "SMSN"),
    1,
  ],
  [
    "lines that were joined, and points that are taken up again without a name",
    "Cho hình bình hành ABCD. Lấy trung điểm của cạnh BC và trung điểm của cạnh CD. Nối hai trung điểm đó với A, các đoạn vừa nối cắt BD lần lượt tại E và F.",
    (at) => ratio(at, "BEEF"),
    1,
  ],
  [
    "a line that is made longer by its own length",
    "Hai trung tuyến EM và FN của tam giác DEF gặp nhau ở một điểm, ta đặt tên điểm ấy là G. Kéo dài GM về phía M thêm một đoạn MK dài bằng chính nó.",
    (at) => ratio(at, "GKGM"),
    2,
  ],
  [
    "the nearer one of two meetings, and the other one",
    "Cho đường tròn (O; 3 cm) và điểm M, OM = 5 cm. Tia MO cắt đường tròn ở hai điểm; điểm gần M hơn ta gọi là E, điểm kia gọi là F.",
    (at) => ratio(at, "MFME"),
    4,
  ],
  [
    "what the next one is of, where the last one tells what it is",
    "Cho tam giác ABC có M là trung điểm của AB, N của BC. Chân đường cao kẻ từ A là D, từ B là E.",
    (at) => ratio(at, "NBNE"),
    1,
  ],
  [
    "the name of a chord that was asked for",
    "Dây ngắn nhất đi qua điểm M là dây nào? M ở trong đường tròn (O; 5 cm), OM = 3 cm. Vẽ dây đó, gọi là AB.",
    (at) => ratio(at, "ABOM"),
    8 / 3,
  ],
  [
    "sizes within what is asked",
    "Cho tam giác MNP có trung tuyến MK chỉ dài 5 cm. Tính MP theo hai cạnh MN = 6 cm, NP = 10 cm.",
    (at) => ratio(at, "MPMN"),
    8 / 6,
  ],
  [
    "the centre of a nine-point circle",
    "Cho tam giác ABC có AB = 5, BC = 6, CA = 7, M là trung điểm của BC. Đường tròn Euler của tam giác ABC có tâm E. Gọi O là tâm đường tròn ngoại tiếp tam giác ABC.",
    (at) => ratio(at, "OAEM"),
    2,
  ],
  [
    "a circle that touches three sides from within",
    "Cho tam giác ABC đều cạnh 2. Đường tròn (I) tiếp xúc với ba cạnh của tam giác.",
    (at) => ratio(at, "IAAB"),
    1 / Math.sqrt(3),
  ],
  [
    "the centre of a circle of which only the triangle is told",
    "Cho tam giác đều ABC có cạnh bằng 3 nội tiếp đường tròn. Gọi O là tâm đường tròn đó.",
    (at) => ratio(at, "OAAB"),
    1 / Math.sqrt(3),
  ],
  [
    "how a chord runs of which something is to be proved",
    "Cho đường tròn (O) và điểm I nằm trong đường tròn. Chứng minh rằng dây AB vuông góc với OI tại I ngắn hơn mọi dây khác đi qua I.",
    (at) => ratio(at, "AIIB"),
    1,
  ],
  [
    "a circle called by another letter than O",
    "Từ điểm P ở ngoài đường tròn tâm S, kẻ PQ và PR tiếp xúc với đường tròn tại Q và R. Chứng minh PS là đường trung trực của QR.",
    (at) => ratio(at, "SQSR"),
    1,
  ],
  [
    "a circle that is only spoken of by its parts",
    "PQ là đường kính, dài 10 cm. R là một điểm của đường tròn đó, PR = 6 cm.",
    (at) => ratio(at, "QRPR"),
    4 / 3,
  ],
  [
    "two circles, each told by itself",
    "Cho hai đường tròn có tâm cách nhau 10 cm, một cái bán kính 8 cm (tâm I), một cái bán kính 6 cm (tâm K). Chúng cắt nhau tại M và N.",
    (at) => ratio(at, "MNIK"),
    0.96,
  ],
  [
    "where a circle touches one side and the other",
    "Đường tròn (I) bán kính 2 cm chạm hai cạnh của góc xAy, một cạnh tại P, một cạnh tại Q; góc xAy bằng 60°.",
    (at) => ratio(at, "PQIP"),
    Math.sqrt(3),
  ],
  [
    "a chord by its number",
    "Cho hai dây PQ và RS của đường tròn (O; 5 cm) không cắt nhau, PQ = 8 cm, RS = 6 cm. Từ tâm hạ OH xuống dây thứ nhất, OK xuống dây thứ hai, đều vuông góc.",
    (at) => ratio(at, "OHOK"),
    3 / 4,
  ],
  [
    "a foot on what the sentence began with",
    "Dây EF của đường tròn tâm O bán kính 13 cm dài 24 cm, chân đường vuông góc kẻ từ tâm đến nó là H.",
    (at) => ratio(at, "OHEH"),
    5 / 12,
  ],
  [
    "a line that is taken up again without a name",
    "Một tiếp tuyến và một cát tuyến cùng xuất phát từ P ở ngoài đường tròn (O). Tiếp điểm là T. Cát tuyến gặp đường tròn ở E trước, ở F sau.",
    (at) => (ratio(at, "PEPT") * ratio(at, "PFPT")) / Number(ratio(at, "PEPF") < 1),
    1,
  ],
  [
    "the centre of a circle about a quadrilateral",
    "Hình chữ nhật MNPQ (MN = 8 cm, NP = 6 cm) nội tiếp một đường tròn, tâm của nó là I. Từ N kẻ NH vuông góc MP, đường vuông góc này gặp đường tròn thêm một lần nữa ở E.",
    (at) => ratio(at, "IENH"),
    5 / 4.8,
  ],
  [
    "a side that is a diameter, and nothing more of that side",
    "Cho tam giác MNP có cạnh NP là đường kính của đường tròn (O), MN = 3 cm, MP = 5 cm, NP = 6 cm.",
    (at) => ratio(at, "ONMN"),
    1,
  ],
  [
    "a base that is a diameter, with the other corners on its circle",
    "Hình thang cân MNPQ có đáy lớn MN là đường kính của đường tròn tâm O, hai đỉnh P, Q cũng ở trên đường tròn. MN = 10 cm, PQ = 6 cm.",
    (at) => ratio(at, "OPPQ"),
    5 / 6,
  ],
  [
    "how far something is from the centre of a circle that is named with it",
    "Đường thẳng a cách tâm I của đường tròn bán kính 13 cm một đoạn 5 cm, cắt đường tròn tại hai điểm P và Q.",
    (at) => ratio(at, "PQIP"),
    24 / 13,
  ],
  [
    "a rectangle in half a circle",
    "Hình chữ nhật MNPQ nội tiếp nửa đường tròn đường kính EF, tâm O: M, N nằm trên đường kính, P, Q nằm trên nửa đường tròn. MN = 6 cm, NP = 4 cm.",
    (at) => ratio(at, "EFMN"),
    5 / 3,
  ],
  [
    "chords of a circle of which only the centre is told",
    "Hai dây song song MN = 6 cm và PQ = 8 cm nằm về hai phía của tâm I. Bán kính là 5 cm.",
    (at) => ratio(at, "IMPQ"),
    5 / 8,
  ],
  [
    "perpendiculars from both ends of a diameter",
    "Từ hai đầu đường kính MN kẻ MP và NQ vuông góc với tiếp tuyến d tại T của đường tròn (O), P và Q thuộc d.",
    (at) => ratio(at, "TPTQ"),
    1,
  ],
  [
    "all sides with their lengths, and where they touch a circle",
    "Ba cạnh NP, PM, MN của tam giác MNP lần lượt dài 8 cm, 9 cm, 7 cm và tiếp xúc với đường tròn nội tiếp (I) theo thứ tự tại A, B, C.",
    (at) => ratio(at, "MCMN"),
    4 / 7,
  ],
  [
    "chords that only their lengths name",
    "Từ điểm M trên đường tròn (O) kẻ hai dây vuông góc với nhau, MN = 10 cm và MP = 24 cm.",
    (at) => ratio(at, "OMMN"),
    1.3,
  ],
  [
    "half a circle with its size and its centre, on which something is taken",
    "Trên nửa đường tròn đường kính MN = 10 cm (tâm O) lấy điểm P sao cho cung MP có số đo 60°.",
    (at) => ratio(at, "MPMN"),
    1 / 2,
  ],
  [
    "sides with their lengths that touch a circle",
    "Hai cạnh AB = 8 cm và AC = 6 cm của tam giác ABC vuông tại A tiếp xúc với đường tròn nội tiếp (I) theo thứ tự tại M, N.",
    (at) => ratio(at, "AMAB"),
    1 / 4,
  ],
  [
    "a circle called by the middle of its diameter",
    "Cho tam giác ABC có góc BAC = 110°. Gọi K là trung điểm của AC. Vẽ đường tròn đường kính AC. Tia BA cắt đường tròn (K) tại điểm thứ hai E.",
    (at) => ratio(at, "EKAC"),
    1 / 2,
  ],
  [
    "the large one of three half circles",
    "Cho đoạn thẳng AB = 5 và điểm C nằm giữa A và B, AC = 1. Vẽ các nửa đường tròn đường kính AB, AC, CB. Đường thẳng qua C vuông góc với AB cắt nửa đường tròn lớn tại D.",
    (at) => ratio(at, "CDAB"),
    2 / 5,
  ],
  [
    "the first of several half circles",
    "Cho nửa đường tròn đường kính AB = 5, H thuộc AB, AH = 1. Vẽ các nửa đường tròn đường kính AH, HB. Đường thẳng vuông góc với AB tại H cắt nửa đường tròn đã cho tại C.",
    (at) => ratio(at, "CHAB"),
    2 / 5,
  ],
  [
    "a line of two small letters, which aren't points",
    "Cho điểm A nằm ngoài đường thẳng mn. Kẻ AH vuông góc với mn tại H. Lấy hai điểm B, C trên mn sao cho HB = HC.",
    (at) => ratio(at, "ABAC"),
    1,
  ],
  [
    "what a known line halves",
    "Cho góc vuông xOy và điểm M nằm trong góc đó. Ox là đường trung trực của MA, Oy là đường trung trực của MB.",
    (at) => ratio(at, "ABOM"),
    2,
  ],
  [
    "the radical axis of two circles",
    "Cho hai đường tròn (O; 3 cm) và (I; 2 cm), OI = 8 cm. Lấy điểm M trên trục đẳng phương của hai đường tròn. Kẻ tiếp tuyến MA với (O) và tiếp tuyến MB với (I).",
    (at) => ratio(at, "MAMB"),
    1,
  ],
  [
    "sides made longer until they meet",
    "Cho hình thang ABCD có AB // CD, CD = 2AB. Kéo dài DA và CB về phía A, B, chúng cắt nhau tại S.",
    (at) => ratio(at, "SDSA"),
    2,
  ],
  [
    "a point on each of two sides, taken by one verb",
    "Cho hình vuông ABCD. Lấy trên cạnh AB điểm E sao cho AE = BE và trên cạnh BC điểm F sao cho BF = 2FC.",
    (at) => ratio(at, "BFBE"),
    4 / 3,
  ],
  [
    "parallel lines in the order of their names",
    "Cho ba đường thẳng a, b, c song song với nhau. Một đường thẳng cắt chúng lần lượt tại A, B, C.",
    (at) => ratio(at, "ABAC") + ratio(at, "BCAC"),
    1,
  ],
  [
    "triangles on one side of the line that points share",
    "Cho ba điểm A, B, C thẳng hàng theo thứ tự đó, AB = 2BC. Vẽ về một phía của đường thẳng ấy hai tam giác đều ABD và BCE.",
    (at) => ratio(at, "DEBC"),
    Math.sqrt(3),
  ],
  [
    "areas that are compared",
    "Đoạn AM cắt tam giác ABC thành hai tam giác, và tam giác ABM có diện tích gấp đôi tam giác ACM.",
    (at) => ratio(at, "BMMC"),
    2,
  ],
  [
    "a point that is taken as an example",
    "Lấy một điểm bất kì trên đáy BC của tam giác cân ABC, chẳng hạn điểm M.",
    (at) => ratio(at, "BMBC") + ratio(at, "MCBC"),
    1,
  ],
  [
    "the bisector of the right angle",
    "Tam giác RST vuông ở R có RS = 6 cm, RT = 8 cm. Phân giác của góc vuông cắt cạnh huyền tại K.",
    (at) => ratio(at, "SKKT"),
    0.75,
  ],
  [
    "two sides of the base that triangles share",
    "Hai tam giác cân ABC và DBC có đáy chung BC, AB = BC = BD, A và D nằm ở hai phía khác nhau của đáy chung ấy.",
    (at) => ratio(at, "ADBC"),
    Math.sqrt(3),
  ],
  [
    "a sheet that is folded",
    "Gấp tờ giấy hình chữ nhật ABCD (AB = 10 cm, AD = 8 cm) theo nếp gấp AF, với F trên cạnh BC, thì góc tờ giấy ở B rơi đúng vào điểm E trên cạnh CD.",
    (at) => ratio(at, "CEAB"),
    0.4,
  ],
  [
    "a sheet that is folded from corner to corner",
    "Gấp hình chữ nhật ABCD có AB = 4, BC = 2 sao cho đỉnh B trùng với đỉnh D, nếp gấp cắt AB tại M và cắt CD tại N.",
    (at) => ratio(at, "AMMB"),
    0.6,
  ],
  [
    "a triangle that is turned",
    "Hình vuông ABCD có điểm M trên cạnh BC. Quay tam giác ABM quanh A một góc 90° cho B trùng với D, lúc đó M đến vị trí N.",
    (at) => ratio(at, "MNAM") + ratio(at, "DNBM"),
    Math.SQRT2 + 1,
  ],
  [
    "a side that is moved",
    "Trượt cạnh EF của tam giác EFG, không xoay, cho tới khi F trùng với G; khi ấy E đến vị trí H.",
    (at) => ratio(at, "GHEF") + ratio(at, "EHFG"),
    2,
  ],
  [
    "what a question describes and the next sentence takes up",
    "Cho tam giác ABC vuông tại A, AB = 3, AC = 4. Đường tròn nào đi qua cả ba đỉnh? Gọi tâm của nó là O. Vẽ đường kính AD.",
    (at) => ratio(at, "ADAB"),
    5 / 3,
  ],
  [
    "two nameless diameters that are called one after the other",
    "Trong đường tròn (O) có hai đường kính vuông góc với nhau, một cái là AB, cái kia là CD.",
    (at) => ratio(at, "ACAO"),
    Math.SQRT2,
  ],
  [
    "the angle of two tangents that holds their circle",
    "Hai tiếp tuyến của đường tròn (O) kẻ từ A có tiếp điểm là B và C. Biết góc giữa chúng là 60°.",
    (at) => ratio(at, "AOOB"),
    2,
  ],
  [
    "a distance that is a line",
    "Cho đường tròn (O), dây AB dài 16. Khoảng cách từ O đến AB, tức là đoạn OH, dài 6.",
    (at) => ratio(at, "OAOH"),
    10 / 6,
  ],
  [
    "one line and the other one, whose circle is told once",
    "Cho đường tròn (O; 3) và OA = 5. Từ A vẽ hai tiếp tuyến tới (O), một tiếp tuyến chạm đường tròn tại B, tiếp tuyến kia chạm tại C.",
    (at) => ratio(at, "ABAC"),
    1,
  ],
  [
    "the smaller of two circles about one centre, which is open until something touches it",
    "Cho hai đường tròn đồng tâm O. Từ điểm A nằm trên đường tròn lớn vẽ hai tiếp tuyến AB, AC với đường tròn nhỏ (B, C là tiếp điểm), chúng cắt đường tròn lớn tại D và E.",
    (at) => ratio(at, "DEBC"),
    2,
  ],
  [
    "the line that crosses a side, of two that were drawn alike",
    "Cho tam giác ABC vuông tại A, D trên cạnh BC, DB = 2DC. Từ D kẻ các đường thẳng song song với AB, AC, một đường cắt AB tại M, đường kia cắt AC tại N.",
    (at) => ratio(at, "DMAC") + ratio(at, "DNAB"),
    1,
  ],
  [
    "lines that are only letters, in relation to others",
    "Đường thẳng c vuông góc với cả a và b, cắt chúng lần lượt tại A, B. Lấy C trên a, D trên b sao cho AC = BD = 2AB, C và D cùng phía với c.",
    (at) => ratio(at, "CDAB"),
    1,
  ],
  [
    "an angle with its name in brackets",
    "Từ điểm P nằm ngoài đường tròn (O) vẽ hai tiếp tuyến, tiếp điểm là E và F. Góc giữa hai tiếp tuyến ấy (góc EPF) bằng 60°.",
    (at) => ratio(at, "OPOE"),
    2,
  ],
  [
    "chords that cross within their circle, however long their parts are",
    "Đường tròn (O) có hai dây AB và CD vuông góc với nhau. Chúng cắt nhau tại I, IA = IC = 2 cm, IB = ID = 14 cm.",
    (at) => ratio(at, "ABIA"),
    8,
  ],
  [
    "one chord and the other one",
    "Cho đường tròn (O; 25 cm). Hai dây AB và CD song song với nhau, một dây dài 40 cm (dây CD), dây kia dài 48 cm.",
    (at) => ratio(at, "ABCD"),
    1.2,
  ],
  [
    "this circle and the other one, which have no names",
    "Vẽ hai đường tròn bằng nhau, tâm O và tâm I, sao cho đường tròn này đi qua tâm của đường tròn kia. Chúng cắt nhau tại P và Q.",
    (at) => ratio(at, "PQOI"),
    Math.sqrt(3),
  ],
])("draws word by word: %s", (_, statement, measure, expected) => {
  // The 3 allows a difference below 0.0005, so a rounded 2.67 in place of 8 / 3 would fail. That
  // row follows from its statement: radius 5 and OM = 3 leave half a chord of √(25 − 9) = 4, so EF
  // / OM = 8 / 3. The row with the secant from P also needs its divisor: PE · PF = PT² holds
  // whichever meeting is called E, but with E as the farther one `Number(false)` makes it a
  // division by 0, and Infinity isn't close to 1.
  expect(measure(placesOf(statement))).toBeCloseTo(expected, 3);
});

// Reads coordinates and not a ratio, because lengths can't tell whether a figure stands or lies:
// turned by a quarter, this triangle would keep BC = 6, AC = 8 and its right angle at C.
it("stands what is level on the ground of its figure", () => {
  // AC is called the ground ("mặt đất") and BC is square to it, so the right angle is at C, with A
  // 8 away along the ground and B 6 away from it. The words don't say whether A is to the left or
  // to the right of C, and the checks leave that open too.
  const at = placesOf("Cho BC vuông góc với mặt đất AC. Biết BC = 6, AC = 8.");
  // Without a second argument `toBeCloseTo` allows a difference below 0.005, here in units of the
  // drawing. Only the two heights are compared with each other, so the ground itself may lie at
  // any height.
  expect(at("A").y).toBeCloseTo(at("C").y);
  // Larger y is higher. The check before this one would also pass for a figure that hangs upside
  // down under its ground; B above C rules that out.
  expect(at("B").y).toBeGreaterThan(at("C").y);
});

// The statement doesn't say how the pair is turned. What is checked is one fixed way to draw it,
// so that the same words don't come out tilted or mirrored.
it("stands two circles side by side", () => {
  const at = placesOf(
    "Cho hai đường tròn (O) và (I) cắt nhau tại A và B. Vẽ các đường kính AC của (O) và AD của (I).",
  );
  // Levels the line of centres. The common chord AB is perpendicular to that line, so this also
  // sets AB upright, and the last check then means that A is straight above B and not just a
  // little higher on a slanting chord.
  expect(at("O").y).toBeCloseTo(at("I").y);
  expect(at("O").x).toBeLessThan(at("I").x);
  // Settles the other mirror image, in which A and B change places. With level centres four
  // drawings are possible, O left or right and A up or down; the three checks together let one of
  // them pass.
  expect(at("A").y).toBeGreaterThan(at("B").y);
});

// Both wordings are drawn, outside and inside. With one alone, code that ignores the word and
// picks the same side each time could still pass.
it("draws half circles outside a figure where that is told", () => {
  // `side` is the one word in which the two statements differ, so a difference between the results
  // comes from it. Of each half only the second member, its ends, is read, and the two names are
  // joined to one string such as "AB", which keeps their order visible. If there is no figure,
  // `?.` gives undefined, and the comparison with a list fails.
  const halvesOf = (side: string) =>
    drawWorded([
      readTyped(
        `Cho tam giác ABC vuông tại A. Vẽ về phía ${side} tam giác các nửa đường tròn đường kính AB, AC.`,
      ),
    ])?.halves.map(([, ends]) => ends.join(""));
  // The order of the ends tells the side. Going round the triangle as A, B, C and back to A, its
  // sides run AB, BC, CA. Outside, both halves follow this way round, so the second one reads "CA"
  // although the statement says AC. The halves themselves must stay in the order in which their
  // diameters were told.
  expect(halvesOf("ngoài")).toEqual(["AB", "CA"]);
  // Inside, both pairs are turned about and run against the way round A, B, C. If only one of them
  // were turned, one half circle would lie inside the triangle and the other outside, so the two
  // entries have to change together.
  expect(halvesOf("trong")).toEqual(["BA", "AC"]);
});

// The ray is told by A and M, but it has to be seen as far as N, so the part from M to N needs a
// line of its own.
it("draws a line on to the point where it meets a circle", () => {
  // M may land anywhere between C and D. CD is a chord of the circle about the square, so M lies
  // within the circle, and the ray from A leaves it only after M. With A (0, 0), B (2, 0), C (2,
  // 2), D (0, 2) and M (1, 2), the circle has its centre at (1, 1) and N falls on (1.2, 2.4): past
  // the side, outside the square, where no line of the square reaches it.
  const statement = readTyped(
    "Cho hình vuông ABCD, O là tâm đường tròn ngoại tiếp. Điểm M thuộc cạnh CD. Tia AM cắt đường tròn (O) tại N.",
  );
  // Looks into the written code and not at the places, because N can stand at the right spot and
  // still have no line to it. `toContain` looks for this text as it is, so the order of the two
  // names and the spaces between them count. The `!` only quiets the type checker: without a
  // figure, reading `dsl` throws and the test fails.
  expect(writeFigureCode2d(drawWorded([statement])!.dsl)).toContain("doan M N");
});

// Two statements that look alike mark the border. Code that refuses each segment with loose ends
// would pass the first check and fail the second; code that draws whatever it is given would do
// the opposite.
it("draws no figure whose ends stand anywhere because nobody has understood what they are", () => {
  // AD, BE and CF are named right behind the orthocentre, but the words don't say how they belong
  // to it, nor where D, E and F lie. Ends put just anywhere would show three lines that need not
  // pass through H, as if the statement had said so. No figure at all is expected instead.
  expect(drawWorded(["Cho tam giác ABC. Gọi H là trực tâm AD, BE, CF"])).toBeUndefined();
  // D and E are just as loose here, but the statement itself introduces DE as a segment and asks
  // nothing more of it, so any place for it agrees with the words. The check asks only that there
  // is a figure, not where the segment stands.
  expect(drawWorded(["Cho tam giác ABC và đoạn thẳng DE"])).toBeDefined();
});
