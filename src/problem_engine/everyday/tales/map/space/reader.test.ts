/*
 * Vietnamese word problems about posts, ropes, doors, lamps and ships go through the reading of
 * maps in space, and three tables pin down what comes out. Where the numbers of a story settle its
 * shape, `figureAs` draws it in 3d and ratios of lengths are compared. Where they don't,
 * `tellMapInSpace` is called on the tale directly and single told facts are looked for. The last
 * table holds stories that must be given up altogether, so that a half-understood one yields no
 * text instead of a wrong figure.
 */
import { expect, it } from "vitest";
import { figureAs } from "../../../../../testing/round-figures";
import { taleIn } from "../../told";
import { tellMapInSpace } from "./reader";

// Each row pairs the expected ratios with its story; being quotients, they don't depend on the
// scale of the drawing. In the first, SO = 8 and OA = 6 give SA = 10, so SA/SO = 1.25, and an
// equilateral triangle around O has AB = 6·√3, so AB/OA = 1.732. For the crane, Q hangs 25 m below
// P at height 40, so it ends 15 m above the ground and 30 m aside: QN = √(30² + 15²) ≈ 33.54, and
// QN/MN = 0.839. Taking Q for a point on the ground would give 0.75.
it.each<[string, string]>([
  [
    "SA/SO = 1.25, AB/OA = 1.732",
    "Một cột ăng-ten SO vuông góc với mặt đất, cao 8 m. Từ S căng ba sợi dây xuống ba cọc A, B, C trên mặt đất, cách chân cột 6 m và tạo thành tam giác đều.",
  ],
  [
    "SO/OA = 1, AB/OA = 2",
    "Một trụ điện SO vuông góc với mặt đất tại O. Hai người đứng ở A và B trên mặt đất nhìn thấy đỉnh trụ với góc nâng lần lượt là 45° và 30°. Tính AB, biết góc AOB = 90° và OA = 10 m.",
  ],
  [
    "TX/TY = 1, XY/YZ = 1",
    "Ba chân của chiếc giá đỡ dài bằng nhau, cùng gắn vào đầu giá T và chạm mặt sàn tại ba điểm X, Y, Z. Mỗi chân dài 130 cm. Ba điểm đó tạo thành một tam giác đều.",
  ],
  [
    "EF/AB = 1, AE/AB = 0.5",
    "Nhà xe có nền là hình chữ nhật ABCD, AB = 6 m. Hai cột AE và BF dựng vuông góc với nền, cùng cao 3 m. Hỏi khi đó EF dài bao nhiêu?",
  ],
  [
    "SA/OA = 1.667, AB/OA = 1.732",
    "Một đèn chùm có khung là đường tròn tâm O bán kính 30 cm, được treo nằm ngang nhờ ba sợi dây SA, SB, SC cùng dài 50 cm. Ba điểm A, B, C chia đường tròn thành ba cung bằng nhau.",
  ],
  [
    "AB/OA = 1.333, BC/OA = 2.357, OC/OA = 1.667",
    "Một drone cất cánh từ điểm O trên mặt đất, bay thẳng đứng lên 30 m đến điểm A. Sau đó, nó bay về hướng đông 40 m đến điểm B. Người điều khiển đi từ O về phía bắc 50 m đến C.",
  ],
  [
    "AH/CH = 1",
    "Tháp CH cao 30 m vuông góc với mặt đất tại H. An đứng ở A phía nam của tháp, Bình đứng ở B phía bắc của tháp, góc CAH = 45°.",
  ],
  [
    "SA/SB = 1, AB/BC = 1",
    "Chiếc mâm hình tam giác đều ABC được treo bằng ba dây SA, SB, SC dài bằng nhau. Móc S cách mâm 40 cm.",
  ],
  [
    "SA/AB = 0.927",
    "Trên mảnh đất hình vuông ABCD cạnh 10 m, người ta dựng một cột SO cao 6 m ở chính giữa mảnh đất và căng bốn dây từ S đến bốn góc.",
  ],
  // Who looks is found wherever he stands in the sentence.
  [
    "DC/AC = 1.111",
    "Hằng chọn hai điểm A và B trên mặt đất không thẳng hàng với gốc cây C, AB = 20 m, góc CAB = 62°, và nhìn ngọn D của cây từ A dưới góc 48°.",
  ],
  // Which end of a pole is its foot
  [
    "AB/OA = 1.083, AC/AD = 1",
    "Cột buồm OA vuông góc với sàn tàu. Người ta nối đầu A với ba vòng sắt B, C, D trên sàn tàu bằng ba sợi dây. Cho OA = 6 m, OB = OC = OD = 2,5 m.",
  ],
  [
    "DF/AD = 1.414, AB/AD = 2",
    "Cánh cửa ABCD có AB vuông góc với sàn nhà. Khi cửa mở đến vị trí ABEF, góc DAF bằng 90°. Biết AD = 1 m, AB = 2 m.",
  ],
  [
    "AB/AD = 0.45, BB'/AB = 1",
    "Một cánh cửa hình chữ nhật ABCD có bản lề gắn dọc cạnh AD, AB = 90 cm, AD = 2 m. Khi cửa mở một góc 60°, cánh cửa ở vị trí AB'C'D. Tính BB'.",
  ],
  [
    "CC'/BC = 0.518",
    "Một ô cửa sổ lật hình vuông ABCD cạnh 60 cm quay quanh cạnh AB. Khi cửa mở 30°, cạnh CD ở vị trí C'D'. Tính CC'.",
  ],
  // What hangs from a ceiling or dives is below the level from which it is measured.
  [
    "OA/OB = 1, OB/OC = 1",
    "Một bóng đèn treo ở điểm O cách trần nhà 1 m bởi ba sợi dây OA, OB, OC dài bằng nhau, gắn vào trần nhà tại A, B, C.",
  ],
  [
    "OA/OB = 1, OB/OC = 1",
    "Một đèn tròn được treo song song với mặt phẳng nằm ngang bởi ba sợi dây xuất phát từ điểm O trên trần nhà và lần lượt buộc vào ba điểm A, B, C trên đèn. OA = OB = OC.",
  ],
  [
    "MH/MN = 0.8, NH/MN = 0.6",
    "Một cây sào MN dài 5 m dựa vào tường sao cho đầu M cách sàn 4 m, đầu N chạm sàn. H là hình chiếu của M trên sàn.",
  ],
  // Feet in a row, and what is to be proved
  [
    "AH/SH = 1.6, AB/SH = 1.667",
    "Núi SH cao 300 m, H là chân. Hai điểm A và B trên mặt đất cách nhau 500 m, thẳng hàng với chân núi. Góc nâng nhìn đỉnh núi từ A là 32°.",
  ],
  // Straight up and level on, and what hangs over the ground
  [
    "AB/OA = 1.333, OB/OA = 1.667",
    "Một trực thăng bay thẳng đứng từ điểm O trên sân lên điểm A ở độ cao 300 m, rồi bay ngang 400 m đến điểm B. Tính khoảng cách từ O đến B.",
  ],
  [
    "QN/MN = 0.839",
    "Cần trục có thân MN thẳng đứng cao 40 m, N là chân; tay cần MP dài 30 m nằm ngang. Kiện hàng treo tại P bằng dây PQ dài 25 m thẳng đứng. Tính QN.",
  ],
  [
    "SA/SH = 1.083, SB/SH = 1.25",
    "Hai sợi dây SA và SB giữ một cột SH cao 24 m vuông góc với mặt đất. Các điểm A, B, H thẳng hàng, HA = 10 m, HB = 18 m.",
  ],
  [
    "AB/LM = 3, LA/LM = 2.6",
    "Ngọn hải đăng LM cao 50 m, M là chân. Thuyền A ở phía đông và thuyền B ở phía bắc của hải đăng, MA = 120 m, MB = 90 m.",
  ],
])("draws %s: %s", (wanted, story) => {
  // The first call wants nothing and serves only to get the part before the first "; ", which the
  // table leaves open. That part is then put before the wanted ratios in both the argument and the
  // expected result, so a row has to state nothing but its ratios.
  const solids = figureAs("", story, "3d").split("; ")[0];
  expect(figureAs(`${solids}; ${wanted}`, story, "3d")).toBe(`${solids}; ${wanted}`);
});

/** Of these no two distances follow from each other. */
it.each<[string, readonly string[]]>([
  [
    "Một tàu ngầm T ở độ sâu 200 m so với mặt biển. Tàu cứu hộ C trên mặt biển cách T 520 m.",
    ["T nằm phía dưới mặt phẳng (α)", "TC = 520 m"],
  ],
  [
    "Cột AB vuông góc với mặt sân tại B. Trên sân lấy hai điểm C và D. Chứng minh rằng AB vuông góc với CD.",
    ["AB vuông góc với mặt phẳng (α) tại B", "C thuộc mặt phẳng (α)", "Vẽ CD"],
  ],
  [
    "Một camera đặt tại điểm C trên đỉnh cột CD cao 6 m ở góc sân hình chữ nhật DEFG. Tính khoảng cách từ camera đến góc F của sân.",
    ["CD vuông góc với mặt phẳng (α) tại D", "F thuộc mặt phẳng (α)", "Tính CF"],
  ],
])("tells %s", (story, facts) => {
  // Facts are matched as substrings, so other sentences may stand around them, but spelling and
  // the order of letters count: "CT = 520 m" would not match "TC = 520 m". They are written in the
  // final wording, with "mặt phẳng (α)" where `Ground` tells of "mặt đất". A story that is given
  // up returns undefined and fails here as well.
  const told = tellMapInSpace(taleIn(story));
  for (const fact of facts) expect(told).toContain(fact);
});

// The first item only completes the title of the test; the reason itself is not compared. The
// result must be undefined, which comes about when the reader's `tell()` returns undefined; an
// empty list of facts would be joined to an empty string and fail. In the third story "5 m ấy"
// belongs to no length, and in the last one M gets neither a height nor a distance from anything.
it.each([
  [
    "two things have nothing to do with one another",
    "Cột CH thẳng đứng, hai điểm A và B trên mặt đất cách nhau 50 m. Biết cột và mặt đất bằng phẳng.",
  ],
  [
    "nobody knows where M is",
    "Cột CH thẳng đứng, hai điểm A và B trên mặt đất cách nhau 50 m. Bóng vuông góc của một tổ chim ở M.",
  ],
  ["a number is left over", "Cột SO dựng vuông góc với mặt đất tại O. Hai cọc A và B trên mặt đất, 5 m ấy."],
  ["nobody knows where M is", "Cột SO dựng vuông góc với mặt đất tại O, cao 8 m. Một tổ chim ở M."],
])("tells nothing where %s", (_, story) => expect(tellMapInSpace(taleIn(story))).toBeUndefined());
