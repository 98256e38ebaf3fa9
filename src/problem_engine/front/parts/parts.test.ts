/*
 * Feeds Vietnamese geometry statements to `readTyped` and compares the whole returned text with an
 * expected one. Each row of the table pairs a statement as typed with the order in which it should
 * be told: the figure, then what is known of it, then the question, with mere claims and answer
 * choices left out. Some rows expect their own input back, which pins down statements that must
 * stay untouched, such as questions in coordinates. The rows share no state beyond a constant
 * opening sentence, so each one passes or fails alone.
 */
import { expect, it } from "vitest";
import { readTyped } from "../typed";

/**
 * Opening for rows whose figure is already told, so a row can test just what follows. Its capitals
 * count as named points in `tellInOrder`, so for later sentences `tellFigure` is skipped and facts
 * become sentences of their own: "Tính BC khi góc A bằng 60°" gives "Biết góc A bằng 60°. Tính
 * BC", not a new "Cho tam giác …". It has no coordinates or equations in x, y, z, since
 * `IN_COORDINATES` is tested on the known text too and would leave the questions behind it as they
 * are. Changing the wording or the closing full stop changes input and expected text together.
 */
const TRIANGLE = "Cho tam giác ABC có AB = 3, AC = 4.";

// Each row must be a pair, since `it.each` spreads it into `typed` and `told`; so unchanged
// statements are mapped to `[typed, typed]`, as a bare string would leave `told` undefined. Mapped
// lists run several wordings against one expected pattern; the `replace(" ,", ",")` there drops
// the space that the link ", trong đó" would leave before its comma. A case worth tracing: "góc A
// = 60°" under a) and "góc A = 90°" under b) give one subject to two items, so `findCases` returns
// both sentences and `tellInOrder` drops their "Biết …" facts, while "Gọi M là trung điểm của BC"
// measures nothing and stays.
it.each([
  [
    "Với hình chóp S.ABC có SA = SB, hãy cho biết đúng hay sai: a) SA ⊥ BC. b) SA = AB.",
    "Cho hình chóp S.ABC có SA = SB.",
  ],
  [
    "Cho tứ giác ABCD. Biết AC = 8, AC ⊥ BD thì ABCD là hình gì?",
    "Cho tứ giác ABCD. Biết AC = 8, AC ⊥ BD. ABCD là hình gì?",
  ],
  // A point that moves comes before those that need it
  [
    `${TRIANGLE} Chứng minh DE < AC khi D di động trên BC (D khác B), biết E là hình chiếu của D trên AB.`,
    `${TRIANGLE} Lấy điểm D trên BC. Gọi E là hình chiếu của D trên AB. Chứng minh DE < AC khi D di động trên BC (D khác B).`,
  ],
  [
    "Tính góc BIC, biết tam giác ABC có góc A bằng 70° và hai đường phân giác của góc B, góc C cắt nhau tại I.",
    "Cho tam giác ABC có góc A bằng 70° và hai đường phân giác của góc B, góc C cắt nhau tại I. Tính góc BIC.",
  ],
  [
    "Cho tam giác ABC. Trên tia đối của tia MA (M là trung điểm của BC) lấy điểm D sao cho MD = MA.",
    "Cho tam giác ABC. Gọi M là trung điểm của BC. Trên tia đối của tia MA lấy điểm D sao cho MD = MA.",
  ],
  [
    "Tính OM, trong đó M là trung điểm cạnh BC của tứ diện OABC có ba cạnh OA, OB, OC bằng nhau.",
    "Cho tứ diện OABC có ba cạnh OA, OB, OC bằng nhau. Gọi M là trung điểm của cạnh BC. Tính OM.",
  ],
  [
    "Chứng minh IK // (SBC), với I, K là trung điểm của AB, SA (S.ABC là hình chóp có SA, AB, AC đôi một vuông góc và SA = AB).",
    "Cho hình chóp S.ABC có SA, AB, AC đôi một vuông góc. Gọi I, K là trung điểm của AB, SA. Biết SA = AB. Chứng minh IK // (SBC).",
  ],
  [
    "Chứng minh MN // BC, biết rằng trên các cạnh AB, AC của tứ diện ABCD lần lượt lấy M, N sao cho AM = 2MB, AN = 2NC.",
    "Cho tứ diện ABCD. Trên các cạnh AB, AC lần lượt lấy M, N sao cho AM = 2MB. Biết AN = 2NC. Chứng minh MN // BC.",
  ],
  [
    "Đường thẳng d qua A(1; 0; 2), B(2; 1; 3) có phương trình gì? Đường thẳng ấy cắt (Oxy) tại M.",
    "Đường thẳng d qua A(1; 0; 2), B(2; 1; 3) có phương trình gì? Đường thẳng d cắt (Oxy) tại M.",
  ],
  // A question about a figure that is told behind it, with or without a word that leads there
  [
    "Tính khoảng cách từ A đến (SBC), chóp S.ABC có SA ⊥ (ABC), đáy đều cạnh a, SA = a.",
    "Cho hình chóp S.ABC có SA ⊥ (ABC), đáy đều cạnh a, SA = a. Tính khoảng cách từ A đến (SBC).",
  ],
  [
    "Vẽ hình rồi cho biết MN và BC có song song không. Dữ kiện: ABCD là tứ diện, M, N là trung điểm của AB và AC.",
    "Cho tứ diện ABCD, M, N là trung điểm của AB và AC. Hỏi MN và BC có song song không?",
  ],
  [
    "Vì sao BD vuông góc với SC, nếu đáy ABCD là hình thoi, SA vuông góc với đáy?",
    "Cho hình chóp S.ABCD. Biết đáy ABCD là hình thoi, SA vuông góc với đáy. Chứng minh BD vuông góc với SC?",
  ],
  [
    "Vẽ và tính đoạn vuông góc chung của SC và AB, biết hình chóp S.ABC có SA ⊥ (ABC).",
    "Cho hình chóp S.ABC có SA ⊥ (ABC). Tính đoạn vuông góc chung của SC và AB.",
  ],
  [
    "Vì sao (SBC) ⊥ (SAB) khi S.ABC có SA vuông góc với đáy, ABC là tam giác vuông tại B và M, N, P là trung điểm của AB, BC, SC?",
    "Cho hình chóp S.ABC có SA vuông góc với đáy, ABC là tam giác vuông tại B. Gọi M, N, P là trung điểm của AB, BC, SC. Vì sao (SBC) ⊥ (SAB)?",
  ],
  // What a sentence only leans on is told first, whatever its kind and size
  ...["góc nhọn xOy", "góc xOy nhọn", "một góc nhọn xOy"].map((angle) => [
    `Trên hai cạnh Ox, Oy của ${angle} lấy A, B.`,
    "Cho góc nhọn xOy. Trên hai cạnh Ox, Oy của góc xOy lấy A, B.",
  ]),
  ...["có số đo 70°", "= 70°", "bằng 70°", "(góc xOy = 70°)"].map((size) => [
    `Gọi Oz là tia phân giác của góc xOy ${size}.`,
    "Cho góc xOy = 70°. Gọi Oz là tia phân giác của góc xOy.",
  ]),
  ...["đường tròn (O; 5 cm)", "đường tròn tâm O, bán kính 5 cm", "đường tròn bán kính 5 cm tâm O"].map(
    (circle) => [
      `Từ P nằm ngoài ${circle} vẽ tiếp tuyến PA.`,
      `Cho ${circle}. Từ P nằm ngoài đường tròn (O) vẽ tiếp tuyến PA.`,
    ],
  ),
  ["Tổng của góc xOy và góc yOz bằng 180°.", "Tổng của góc xOy và góc yOz bằng 180°."],
  // The steps in which a figure is told, joined in any way, stand in front of the question
  ...["; lấy", ", lấy", ". Lấy"].map((next) => [
    `Tính AD, biết tam giác ABC vuông tại A${next} D trên tia BC. Vẽ AH ⊥ BC.`,
    "Cho tam giác ABC vuông tại A. Lấy D trên tia BC. Vẽ AH ⊥ BC. Tính AD.",
  ]),
  [
    "Tính góc COD, biết góc bẹt AOB; trên nửa mặt phẳng bờ AB, vẽ hai tia OC, OD sao cho góc AOC = 40°.",
    "Cho góc bẹt AOB. Trên nửa mặt phẳng bờ AB, vẽ hai tia OC, OD sao cho góc AOC = 40°. Tính góc COD.",
  ],
  // Claims go, and the points they bring in stay
  [
    `${TRIANGLE} Xét các khẳng định: a) AB = AC. b) Với D là điểm thuộc cạnh BC thì AD = 2. Khẳng định nào đúng?`,
    `${TRIANGLE} Lấy điểm D thuộc cạnh BC.`,
  ],
  [
    `${TRIANGLE} a) Tam giác ABC đều. b) AB = AC. c) Góc A bằng 90°. d) Gọi M là trung điểm của BC. Khi đó AM = 2.`,
    `${TRIANGLE} Gọi M là trung điểm của BC.`,
  ],
  [
    `Thí sinh chọn đúng hoặc sai. Câu 3. ${TRIANGLE} a) Trung điểm M của BC cách đều A và B. b) Đường cao AH bằng 2.`,
    `${TRIANGLE} Gọi M là trung điểm của BC. Vẽ đường cao AH.`,
  ],
  [
    `${TRIANGLE} Mệnh đề nào sau đây đúng? (I) Nếu E là trung điểm của AB thì CE ⊥ AB. (II) Tia CE cắt đường tròn (ABC) tại F và EF = 1.`,
    `${TRIANGLE} Gọi E là trung điểm của AB. Tia CE cắt đường tròn (ABC) tại F.`,
  ],
  [
    `${TRIANGLE} Xét tính đúng sai: a) AB = AC. b) Từ A kẻ được đúng hai tiếp tuyến với đường tròn đường kính BC.`,
    `${TRIANGLE}`,
  ],
  [
    "Cho d: x + y = 7. Biết d cắt Ox tại A. Các mệnh đề sau đúng hay sai? a) A(4; 0). b) OA = 7.",
    "Cho d: x + y = 7. d cắt Ox tại A.",
  ],
  [
    "Cho A(1; 1), B(3; 1). Các mệnh đề sau đúng hay sai? a) Trung điểm của AB là I(1; 2). b) Điểm C(5; 1) thuộc AB.",
    "Cho A(1; 1), B(3; 1). Gọi I là trung điểm của AB. Cho điểm C(5; 1).",
  ],
  [
    "Cho A(1; 1), B(3; 1). Các mệnh đề sau đúng hay sai? a) Điểm C thỏa mãn AC = 2AB có tọa độ (5; 1). b) Tọa độ điểm D sao cho B là trung điểm của AD là (5; 2).",
    "Cho A(1; 1), B(3; 1). Lấy điểm C sao cho AC = 2AB. Lấy điểm D sao cho B là trung điểm của AD.",
  ],
  [
    "Cho tam giác ABC. Chứng minh rằng: a) AB = AC; b) Tam giác ABC vuông.",
    "Cho tam giác ABC. a) Chứng minh rằng AB = AC; b) Chứng minh rằng tam giác ABC vuông.",
  ],
  [
    "Cho tam giác ABC có các đường cao BE, CF cắt nhau tại H. a) Chứng minh BE = CF. b) AH là phân giác của góc A. c) Tia AH cắt BC tại D.",
    "Cho tam giác ABC có các đường cao BE, CF cắt nhau tại H. a) Chứng minh BE = CF. b) Chứng minh AH là phân giác của góc A. c) Tia AH cắt BC tại D.",
  ],
  // What a question tells stands in front of it, whatever leads there
  [
    "Đường thẳng qua C vuông góc với tia phân giác góc A của tam giác ABC cắt AB tại K.",
    "Cho tam giác ABC. Đường thẳng qua C vuông góc với tia phân giác góc A cắt AB tại K.",
  ],
  [
    "Cho hình thang cân có đáy nhỏ AB = 4 cm, đáy lớn CD = 10 cm.",
    "Cho hình thang cân ABCD (AB // CD) có đáy nhỏ AB = 4 cm, đáy lớn CD = 10 cm.",
  ],
  [
    "Chứng minh BE = CD, biết rằng ABD và ACE là hai tam giác đều được vẽ ra phía ngoài tam giác ABC.",
    "Cho tam giác ABC. Vẽ ra phía ngoài tam giác ABC các tam giác đều ABD và ACE. Chứng minh BE = CD.",
  ],
  [
    "Chứng minh đoạn thẳng MN nối trung điểm hai cạnh bên AD và BC của hình thang ABCD song song với AB.",
    "Cho hình thang ABCD. Gọi M, N lần lượt là trung điểm của AD và BC. Chứng minh đoạn thẳng MN nối trung điểm hai cạnh bên AD và BC song song với AB.",
  ],
  [
    "Tính bán kính mặt cầu đi qua S, A, B, C, biết ba đoạn thẳng SA, SB, SC đôi một vuông góc và SA = 2.",
    "Biết ba đoạn thẳng SA, SB, SC đôi một vuông góc, SA = 2. Tính bán kính mặt cầu đi qua S, A, B, C.",
  ],
  [
    "Bằng cách kẻ đường cao NK, hãy tính diện tích tam giác MNP có MN = 8, MP = 10.",
    "Cho tam giác MNP có MN = 8, MP = 10. Tính diện tích tam giác MNP. Vẽ đường cao NK.",
  ],
  [
    "Tính AM, trong đó M là trung điểm cạnh BC của tứ diện OABC có ba cạnh OA, OB, OC bằng nhau.",
    "Cho tứ diện OABC có ba cạnh OA, OB, OC bằng nhau. Gọi M là trung điểm của cạnh BC. Tính AM.",
  ],
  [
    "Tính diện tích hình nón đỉnh S, có tâm đáy là I, biết đường sinh bằng 6.",
    "Cho hình nón đỉnh S, có tâm đáy là I, đường sinh bằng 6. Tính diện tích hình nón.",
  ],
  [
    "Tính SO, biết S là đỉnh của hình nón có chiều cao và bán kính đáy cùng bằng 3, O là tâm đáy.",
    "Gọi S là đỉnh của hình nón có chiều cao và bán kính đáy đều bằng 3. Gọi O là tâm đáy. Tính SO.",
  ],
  [
    "Tính thể tích khối nón, trong đó S.ABC là hình chóp tam giác đều cạnh đáy 3, cạnh bên 2?",
    "Cho hình chóp tam giác đều S.ABC cạnh đáy 3, cạnh bên 2. Tính thể tích khối nón?",
  ],
  [
    `${TRIANGLE} Chứng minh rằng AM = AN, ở đó AM là trung tuyến, rồi tính AN khi AB = 3.`,
    `${TRIANGLE} Vẽ trung tuyến AM. Biết AB = 3. Chứng minh rằng AM = AN rồi tính AN.`,
  ],
  ...["khi", "với", "nếu", "biết rằng", "trong trường hợp", ", trong đó"].map((link) => [
    `${TRIANGLE} Tính BC ${link} góc A bằng 60°.`.replace(" ,", ","),
    `${TRIANGLE} Biết góc A bằng 60°. Tính BC.`,
  ]),
  [
    "Chứng minh BC ⊥ (SAB), biết SA ⊥ (ABC), M là trung điểm của SB và hình chóp S.ABC có AB = a.",
    "Cho hình chóp S.ABC có AB = a, SA ⊥ (ABC). Gọi M là trung điểm của SB. Chứng minh BC ⊥ (SAB).",
  ],
  [
    "Biết góc giữa SC và đáy bằng 60°, hãy tính thể tích khối chóp S.ABC có đáy là tam giác đều.",
    "Cho khối chóp S.ABC có đáy là tam giác đều. Biết góc giữa SC và đáy bằng 60°, tính thể tích khối chóp S.ABC.",
  ],
  [
    "Cho tứ diện ABCD. Lấy M trên AB; mặt phẳng qua M song song với AC và BD cắt BC tại N.",
    "Cho tứ diện ABCD. Lấy M trên AB; Mặt phẳng qua M song song với AC và BD cắt BC tại N.",
  ],
  [
    "Cho (P) // (Q). Tính B'C', biết d và d' chéo nhau, AB = 4.",
    "Cho (P) // (Q). Biết d và d' chéo nhau, AB = 4. Tính B'C'.",
  ],
  [
    "Trong hình chóp S.ABC với SA = AB thì cạnh SC dài bao nhiêu?",
    "Cho hình chóp S.ABC có SA = AB. Hình chóp S.ABC cạnh SC dài bao nhiêu?",
  ],
  [
    `${TRIANGLE} Chứng minh AM ⊥ BC (M là trung điểm của BC).`,
    `${TRIANGLE} Gọi M là trung điểm của BC. Chứng minh AM ⊥ BC.`,
  ],
  [
    `${TRIANGLE} Chứng minh rằng: a) MN // BC; b) AM, BN, CP đồng quy tại G`,
    `${TRIANGLE} a) Chứng minh rằng MN // BC; AM cắt BN tại G. b) Chứng minh rằng AM, BN, CP đồng quy tại G`,
  ],
  [
    `${TRIANGLE} Chứng minh ba đường cao AD, BE, CF đồng quy.`,
    `${TRIANGLE} Vẽ đường cao AD, BE, CF. Chứng minh ba đường cao AD, BE, CF đồng quy.`,
  ],
  [
    `${TRIANGLE} Chứng minh AB tiếp xúc với đường tròn đường kính CH tâm N.`,
    `${TRIANGLE} Cho đường tròn (N) đường kính CH. Chứng minh AB tiếp xúc với đường tròn tâm N đường kính CH.`,
  ],
  // The last number before it is told as well
  [
    "Đường cao AH của tam giác ABC vuông tại A với AB = 6 cm, AC = 8 cm bằng bao nhiêu?",
    "Cho tam giác ABC vuông tại A có AB = 6 cm, AC = 8 cm. Vẽ đường cao AH. Tính đường cao AH.",
  ],
  [
    "Hỏi đường cao AH dài bao nhiêu nếu AB = 3?",
    "Vẽ đường cao AH. Biết AB = 3. Hỏi đường cao AH dài bao nhiêu?",
  ],
  [
    `${TRIANGLE} Tìm M trên BC để AM nhỏ nhất.`,
    `${TRIANGLE} Lấy điểm M trên BC để AM nhỏ nhất. Tìm M trên BC để AM nhỏ nhất.`,
  ],
  // Several facts in one sentence: each thing stands in a sentence of its own, behind what it needs
  [
    "Trung tuyến AM của tam giác ABC cắt đường thẳng đi qua B và trung điểm N của AC tại G, còn tia CG thì cắt AB tại P.",
    "Cho tam giác ABC. Gọi N là trung điểm của AC. Trung tuyến AM cắt đường thẳng đi qua B và N tại G. Tia CG cắt AB tại P.",
  ],
  [
    `${TRIANGLE} Gọi I là trung điểm của BC và AD, BE là hai đường cao; vẽ DF ⊥ AB rồi chứng minh IE = ID và tính DF.`,
    `${TRIANGLE} Gọi I là trung điểm của BC. Vẽ hai đường cao AD, BE. Vẽ DF ⊥ AB. Chứng minh IE = ID và tính DF.`,
  ],
  ...[
    `${TRIANGLE} Các đường cao AD, BE cắt nhau tại H. Đường thẳng qua H song song với AB, AC cắt BC tại I, K.`,
    `${TRIANGLE} Lấy D sao cho AD = 2 và DE ⊥ AB tại E.`,
  ].map((typed) => [typed, typed]),
  [
    `${TRIANGLE} Tính bán kính đường tròn nội tiếp tam giác ABC và tìm tâm I của đường tròn đó.`,
    `${TRIANGLE} Gọi I là tâm của đường tròn nội tiếp tam giác ABC. Tính bán kính đường tròn nội tiếp tam giác ABC và tìm tâm I của đường tròn đó.`,
  ],
  [
    "Hai đường chéo AC và BD của hình thang ABCD (AB // CD) vuông góc với nhau tại I, tính góc AIB.",
    "Cho hình thang ABCD (AB // CD) có hai đường chéo AC và BD vuông góc với nhau tại I. Tính góc AIB.",
  ],
  [
    "Tính AD và chu vi tam giác ABC ngoại tiếp đường tròn (I) khi các tiếp điểm trên AB, BC, CA là D, E, F và AF = 3 cm.",
    "Cho tam giác ABC ngoại tiếp đường tròn (I) có các tiếp điểm trên AB, BC, CA là D, E, F, AF = 3 cm. Tính AD và chu vi tam giác ABC.",
  ],
  [
    `${TRIANGLE} Tính các cạnh của tam giác DEF đồng dạng với tam giác MNP có MN = 4.`,
    `${TRIANGLE} Cho tam giác MNP có MN = 4. Tam giác DEF đồng dạng với tam giác MNP. Tính các cạnh của tam giác DEF đồng dạng với tam giác MNP có MN = 4.`,
  ],
  [
    "Tính độ dài dây MN của đường tròn tâm O bán kính 10 cm, biết khoảng cách từ O đến dây đó bằng 6 cm.",
    "Cho đường tròn tâm O bán kính 10 cm. Vẽ dây MN của (O). Biết khoảng cách từ O đến dây MN bằng 6 cm. Tính độ dài dây MN của đường tròn (O).",
  ],
  [
    `${TRIANGLE} Tính tổng các khoảng cách DH và DK từ một điểm D trên cạnh BC đến hai cạnh AB và AC.`,
    `${TRIANGLE} Lấy điểm D trên cạnh BC. Vẽ DH vuông góc với AB tại H, DK vuông góc với AC tại K. Tính tổng các khoảng cách DH và DK từ điểm D trên cạnh BC đến hai cạnh AB và AC.`,
  ],
  // What is told before a question counts
  [
    "Cho hình chóp đều S.ABCD. Biết AB = 6 cm và SA = 6 cm, tam giác SAC là tam giác gì?",
    "Cho hình chóp đều S.ABCD. Biết AB = 6 cm, SA = 6 cm. Tam giác SAC là tam giác gì?",
  ],
  [
    "Cho tứ diện ABCD. AB và CD vuông góc với nhau, AC và BD cũng vậy.",
    "Cho tứ diện ABCD. AB và CD vuông góc với nhau, AC và BD vuông góc với nhau.",
  ],
  // Two cases have no room in one figure
  [
    "Cho tứ giác ABCD. a) Tính AC. b) Nếu AB = AD thì ABCD là hình gì?",
    "Cho tứ giác ABCD. a) Tính AC. b) ABCD là hình gì?",
  ],
  [
    `${TRIANGLE} a) Tính BC khi góc A = 60°. b) Tính BC khi góc A = 90°, với M là trung điểm của BC.`,
    `${TRIANGLE} a) Tính BC. Gọi M là trung điểm của BC. b) Tính BC.`,
  ],
  // No facts; the reader of coordinates takes questions as they are
  ...[
    "Chứng minh tam giác ABC vuông, biết A(1; 1), B(4; 1), C(4; 5).",
    "Tính khoảng cách từ điểm A(1; 2; 3) đến mặt phẳng (P): 2x - 2y + z = 4.",
    `${TRIANGLE} Tính góc giữa AB với BC.`,
    `${TRIANGLE} Tính diện tích tam giác ABM khi M di động trên BC.`,
    "Cho (P): y = x². Tìm giao điểm A của (P) và d, biết A có hoành độ âm.",
  ].map((typed) => [typed, typed]),
  // Answers go, but not what stands behind the name of a point
  [`${TRIANGLE} Độ dài BC là: A. 5 B. 6 C. 7 D. 8`, `${TRIANGLE} Tính độ dài BC?`],
  [
    `${TRIANGLE} Lấy M trên cung BC không chứa A. Gọi H là trung điểm của MB. Khẳng định nào đúng? A. MH ⊥ BC. B. MH = HB. C. MB = MC. D. MH = 1.`,
    `${TRIANGLE} Lấy M trên cung BC không chứa A. Gọi H là trung điểm của MB. Khẳng định nào đúng?`,
  ],
  ...[
    `${TRIANGLE} Lấy M trên cung BC không chứa A. Gọi d là tiếp tuyến tại B. Qua M vẽ đường thẳng song song với d, cắt AC tại C. Gọi E là hình chiếu của M trên AB. Vẽ ME.`,
  ].map((typed) => [typed, typed]),
  // A line that is asked for by what it is, between points that are told
  [
    `${TRIANGLE} M thuộc cạnh BC. Tính độ dài đường trung tuyến AM.`,
    `${TRIANGLE} M thuộc cạnh BC. Vẽ đường trung tuyến AM. Tính độ dài đường trung tuyến AM.`,
  ],
  // Items that are data, or are drawn
  ...[
    "Cho tam giác ABC thỏa mãn các điều kiện sau: a) AB = 3. b) AC = 4. c) Góc A = 60°.",
    `${TRIANGLE} a) Vẽ đường cao AH. b) Tính AH. c) Góc A = 60°.`,
  ].map((typed) => [typed, typed]),
])("%s", (typed, told) => {
  // `toBe` compares the full string, so spaces, capitals and closing marks count as much as the
  // order of sentences: one row expects a capital behind a semicolon ("AB; Mặt phẳng"), and a
  // statement typed without a final full stop is expected without one. The statement passes
  // through the whole reader, not `tellApart` alone, so a change to a pattern in one step can
  // break rows written for another. The `%s` in the title prints `typed`, which makes a failing
  // row easy to find by its statement.
  expect(readTyped(typed)).toBe(told);
});
