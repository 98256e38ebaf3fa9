/*
 * Feeds whole Vietnamese stories to `tellTale` and checks the geometry text that comes back, where
 * the level from which all is measured appears as the plane (α). One table holds stories that must
 * be understood, with phrases their telling has to contain. The tests after it hold the opposite
 * side: a story with a statement that can't be placed gives `undefined` as a whole, not a telling
 * with that part left out. No state is shared between cases, so rows can be added or moved freely.
 */
import { expect, it } from "vitest";
import { tellTale } from "./tell";

// Each row is a story and phrases of its telling, spelled as the result spells them, so the order
// of letters counts. The phrases pin choices made in `space.ts`. For "OA" with ropes from A and
// lengths from O, `weigh` lifts A for its ropes and lowers O for its gaps, hence "AO … tại O". A
// drone flying east along AB and a walker going north along OC differ by 90 degrees, which
// `tellLegs` says as "vuông góc"; a difference of 0 or 180 would give "song song". Tripod legs get
// their equality from `settle`, so 130 cm is looked for on one leg alone.
it.each([
  [
    "Một cột ăng-ten SO vuông góc với mặt đất, cao 8 m. Từ S căng ba sợi dây xuống ba cọc A, B, C trên mặt đất, cách chân cột 6 m và tạo thành tam giác đều.",
    [
      "SO vuông góc với mặt phẳng (α) tại O",
      "A, B, C thuộc mặt phẳng (α)",
      "BO = 6 m",
      "Cho tam giác đều ABC",
      "Vẽ CS",
    ],
  ],
  [
    "Một trụ điện SO vuông góc với mặt đất tại O. Hai người đứng ở A và B trên mặt đất nhìn thấy đỉnh trụ với góc nâng lần lượt là 45° và 30°. Tính AB, biết góc AOB = 90° và OA = 10 m.",
    ["AS tạo với mặt phẳng (α) góc 45°", "BS tạo với mặt phẳng (α) góc 30°", "góc AOB = 90°"],
  ],
  [
    "Ba chân của chiếc giá đỡ dài bằng nhau, cùng gắn vào đầu giá T và chạm mặt sàn tại ba điểm X, Y, Z. Mỗi chân dài 130 cm. Ba điểm đó tạo thành một tam giác đều.",
    ["X, Y, Z thuộc mặt phẳng (α)", "XT = YT = ZT", "ZT = 130 cm", "Cho tam giác đều XYZ"],
  ],
  [
    "Nhà xe có nền là hình chữ nhật ABCD, AB = 6 m. Hai cột AE và BF dựng vuông góc với nền, cùng cao 3 m. Hỏi khi đó EF dài bao nhiêu?",
    ["EA vuông góc với mặt phẳng (α) tại A", "C, D thuộc mặt phẳng (α)", "E, F nằm cùng phía", "Tính EF"],
  ],
  [
    "Một đèn chùm có khung là đường tròn tâm O bán kính 30 cm, được treo nằm ngang nhờ ba sợi dây SA, SB, SC cùng dài 50 cm. Ba điểm A, B, C chia đường tròn thành ba cung bằng nhau.",
    ["đường tròn tâm O bán kính 30 cm", "SA = 50 cm", "Cho tam giác đều ABC", "A thuộc đường tròn (O)"],
  ],
  [
    "Một drone cất cánh từ điểm O trên mặt đất, bay thẳng đứng lên 30 m đến điểm A. Sau đó, nó bay về hướng đông 40 m đến điểm B. Người điều khiển đi từ O về phía bắc 50 m đến C.",
    ["AO vuông góc với mặt phẳng (α) tại O", "AB song song với mặt phẳng (α)", "AB vuông góc với OC"],
  ],
  [
    "Tháp CH cao 30 m vuông góc với mặt đất tại H. An đứng ở A phía nam của tháp, Bình đứng ở B phía bắc của tháp, góc CAH = 45°.",
    ["CH vuông góc với mặt phẳng (α) tại H", "góc AHB = 180°", "góc CAH = 45°"],
  ],
  [
    "Chiếc mâm hình tam giác đều ABC được treo bằng ba dây SA, SB, SC dài bằng nhau. Móc S cách mâm 40 cm.",
    ["SA = SB = SC", "khoảng cách từ S đến mặt phẳng (ABC) bằng 40 cm"],
  ],
  [
    "Trên mảnh đất hình vuông ABCD cạnh 10 m, người ta dựng một cột SO cao 6 m ở chính giữa mảnh đất và căng bốn dây từ S đến bốn góc.",
    ["O là tâm của ABCD", "SO = 6 m", "Vẽ DS"],
  ],
  // Who looks is found wherever he stands in the sentence.
  [
    "Hằng chọn hai điểm A và B trên mặt đất không thẳng hàng với gốc cây C, AB = 20 m, góc CAB = 62°, và nhìn ngọn D của cây từ A dưới góc 48°.",
    ["DC vuông góc với mặt phẳng (α) tại C", "AD tạo với mặt phẳng (α) góc 48°"],
  ],
  // Which end of a pole is its foot
  [
    "Cột buồm OA vuông góc với sàn tàu. Người ta nối đầu A với ba vòng sắt B, C, D trên sàn tàu bằng ba sợi dây. Cho OA = 6 m, OB = OC = OD = 2,5 m.",
    ["AO vuông góc với mặt phẳng (α) tại O", "Vẽ DA"],
  ],
  [
    "Cánh cửa ABCD có AB vuông góc với sàn nhà. Khi cửa mở đến vị trí ABEF, góc DAF bằng 90°. Biết AD = 1 m, AB = 2 m.",
    ["Cho hình chữ nhật ABCD", "Cho hình chữ nhật ABEF", "BC = BE"],
  ],
  // What hangs from a ceiling or dives is below the level from which it is measured.
  [
    "Một bóng đèn treo ở điểm O cách trần nhà 1 m bởi ba sợi dây OA, OB, OC dài bằng nhau, gắn vào trần nhà tại A, B, C.",
    ["A, B, C thuộc mặt phẳng (α)", "O nằm phía dưới mặt phẳng (α)", "OA = OB = OC"],
  ],
  [
    "Một tàu ngầm T ở độ sâu 200 m so với mặt biển. Tàu cứu hộ C trên mặt biển cách T 520 m.",
    ["T nằm phía dưới mặt phẳng (α)", "C thuộc mặt phẳng (α)"],
  ],
  [
    "Một đèn tròn được treo song song với mặt phẳng nằm ngang bởi ba sợi dây xuất phát từ điểm O trên trần nhà và lần lượt buộc vào ba điểm A, B, C trên đèn. OA = OB = OC.",
    ["O thuộc mặt phẳng (α)", "mặt phẳng (ABC) song song với mặt phẳng (α)", "Vẽ AO"],
  ],
  [
    "Một cây sào MN dài 5 m dựa vào tường sao cho đầu M cách sàn 4 m, đầu N chạm sàn. H là hình chiếu của M trên sàn.",
    ["MH vuông góc với mặt phẳng (α) tại H", "N thuộc mặt phẳng (α)", "MN = 5 m"],
  ],
  // Feet in a row, and what is to be proved
  [
    "Núi SH cao 300 m, H là chân. Hai điểm A và B trên mặt đất cách nhau 500 m, thẳng hàng với chân núi. Góc nâng nhìn đỉnh núi từ A là 32°.",
    ["A, B, H thẳng hàng"],
  ],
  [
    "Cột AB vuông góc với mặt sân tại B. Trên sân lấy hai điểm C và D. Chứng minh rằng AB vuông góc với CD.",
    ["C, D thuộc mặt phẳng (α)", "Vẽ CD"],
  ],
  // Straight up and level on, and what hangs over the ground
  [
    "Một trực thăng bay thẳng đứng từ điểm O trên sân lên điểm A ở độ cao 300 m, rồi bay ngang 400 m đến điểm B. Tính khoảng cách từ O đến B.",
    ["AO vuông góc với mặt phẳng (α) tại O", "AB song song với mặt phẳng (α)", "AB = 400 m"],
  ],
  [
    "Cần trục có thân MN thẳng đứng cao 40 m, N là chân; tay cần MP dài 30 m nằm ngang. Kiện hàng treo tại P bằng dây PQ dài 25 m thẳng đứng. Tính QN.",
    ["Q thuộc đoạn PH", "MP song song với mặt phẳng (α)"],
  ],
  // All corners of a yard are on the ground, and who stands in a row with the foot of a pole.
  [
    "Một camera đặt tại điểm C trên đỉnh cột CD cao 6 m ở góc sân hình chữ nhật DEFG. Tính khoảng cách từ camera đến góc F của sân.",
    ["E, F, G thuộc mặt phẳng (α)", "Vẽ CF"],
  ],
  [
    "Hai sợi dây SA và SB giữ một cột SH cao 24 m vuông góc với mặt đất. Các điểm A, B, H thẳng hàng, HA = 10 m, HB = 18 m.",
    ["A, B thuộc mặt phẳng (α)"],
  ],
  [
    "Ngọn hải đăng LM cao 50 m, M là chân. Thuyền A ở phía đông và thuyền B ở phía bắc của hải đăng, MA = 120 m, MB = 90 m.",
    ["LM vuông góc với mặt phẳng (α) tại M", "góc BMA = 90°"],
  ],
])("%s", (story, facts) => {
  // The match is by substring: further sentences in the telling and their order don't matter, so a
  // row proves that its phrases are there, not that nothing wrong stands beside them. A story that
  // isn't understood gives `undefined`, and that fails here too.
  const told = tellTale(story, true);
  for (const fact of facts) expect(told).toContain(fact);
});

it("passes over talk where it may, and never a relation", () => {
  // The last sentence says that pole and ground are even, which gives no length, angle or place.
  // The text ends in a full stop so that another sentence can be appended below.
  const pole =
    "Cột CH thẳng đứng, hai điểm A và B trên mặt đất cách nhau 50 m. Biết cột và mặt đất bằng phẳng.";
  // Both calls get the same story and differ in the third argument alone: without it the idle last
  // sentence costs the whole telling, with it the sentence is skipped and the 50 m between A and B
  // survive. Comparing them as a pair keeps the strict result from loosening unnoticed.
  expect([tellTale(pole, true), tellTale(pole, true, true)]).toEqual([
    undefined,
    expect.stringContaining("AB = 50 m"),
  ]);
  // "vuông góc" makes the added sentence a relation, so even the lenient call must give up. The
  // same call has just succeeded without that sentence, so the refusal comes from it and not from
  // the pole.
  expect(tellTale(`${pole} Bóng vuông góc của một tổ chim ở M.`, true, true)).toBeUndefined();
});

// The first column goes into the title and is ignored by the callback. Each row has one loose
// piece beside a pole that is well placed: 5 m that belong to no line, or a nest at M with neither
// height nor distance. In the second row the 8 m are the pole's height, so M alone is left open.
// Keep to one loose piece when adding rows, or the title no longer tells why the story fails.
it.each([
  ["a number is left over", "Cột SO dựng vuông góc với mặt đất tại O. Hai cọc A và B trên mặt đất, 5 m ấy."],
  ["nobody knows where M is", "Cột SO dựng vuông góc với mặt đất tại O, cao 8 m. Một tổ chim ở M."],
])("tells nothing where %s", (_, story) => expect(tellTale(story, true)).toBeUndefined());
