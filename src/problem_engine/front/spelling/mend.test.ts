/*
 * Runs `mendWords` over Vietnamese geometry statements and compares the whole returned string.
 * Three tables pair a typed text with the wanted one: mixed slips and short forms, capitals, then
 * marks. The table between them holds texts that must come back as they went in, so a rule
 * loosened for one table tends to show up as damage in another. Rows share no setup, and each
 * builds on its own text alone. The last test gives a long input and looks only for the call to
 * return.
 */
import { expect, it } from "vitest";
import { behindNonsense } from "../../../testing/nonsense";
import { mendWords } from "./mend";

// Several rows use one spelling twice, since a reading is chosen for each occurrence and not for
// the text: "đt (O; R)" becomes a circle and "đt d" a line, "tg ABC" has three corners and "tg
// ABCD" four. "tgABC" is split because SHORT_AND_NAME finds two or more capitals behind a short
// form; "tgB" has one and stays. First letters matter too: "tg ABCD nt (O)" keeps a small start
// because its names already have capitals, and "Tg SAD" loses its capital because
// SHORT_IN_CAPITALS makes it small before words are read.
it.each([
  // Sides and lines that look like short forms
  [
    "cho hình vuông abcd, m thuộc ab, n thuộc bc sao cho am=bn. cm dm vuông góc an",
    "Cho hình vuông ABCD, M thuộc AB, N thuộc BC sao cho AM=BN. Cm DM vuông góc AN",
  ],
  [
    "vẽ đường trung trực d của mn, trên d lấy p, tính pm và cm tam giác pmn cân",
    "Vẽ đường trung trực d của MN, trên d lấy P, tính PM và cm tam giác PMN cân",
  ],
  ["kẻ tia phân giác om của góc xoy. tính góc xom", "Kẻ tia phân giác Om của góc xOy. Tính góc xOm"],
  ["cho (o) và dây AB. (o') cắt (o)", "cho (O) và dây AB. (O') cắt (O)"],
  // A trapezoid has bases, a circle chords
  ["Hinh thang ABCD co day AB = 4 cm, day CD = 9 cm", "Hình thang ABCD có đáy AB = 4 cm, đáy CD = 9 cm"],
  ["Cho duong tron (O) co day AB = 4 cm", "Cho đường tròn (O) có dây AB = 4 cm"],
  [
    "Canh MN dai gap hai lan canh MQ, duong trung truc do cat BC",
    "Cạnh MN dài gấp hai lần cạnh MQ, đường trung trực đó cắt BC",
  ],
  // Letters left out, doubled, exchanged, others; marks missing, wrong or at another place
  ["Cho tam gíac ABC vuôg tại A, đường caao AH", "Cho tam giác ABC vuông tại A, đường cao AH"],
  ["có ba góc ở đỉnh A đều vuông và cạnh dài", "có ba góc ở đỉnh A đều vuông và cạnh dài"],
  [
    "Cho hình bìnhh hành ABCD, hai đường chéo cắt nahu tại O",
    "Cho hình bình hành ABCD, hai đường chéo cắt nhau tại O",
  ],
  ["M là trung điển của SA, taam của đáy", "M là trung điểm của SA, tâm của đáy"],
  // Right words that look like slips of others
  ["Một đống cát, xe dừng ở A, bóng bật lại", "Một đống cát, xe dừng ở A, bóng bật lại"],
  // Words that are right elsewhere
  ["tam giác đểu ABC nội tiết đường tròn (O)", "tam giác đều ABC nội tiếp đường tròn (O)"],
  ["Cho lăng trụ đúng ABC.A'B'C'", "Cho lăng trụ đứng ABC.A'B'C'"],
  ["AD cắt (O) ở một điểm nữa, vẽ nữa đường tròn", "AD cắt (O) ở một điểm nữa, vẽ nửa đường tròn"],
  // Short forms, told by what stands beside them
  [
    "Cho tg ABC vg tại A, đcao AH. Cho tg ABCD nt (O)",
    "Cho tam giác ABC vuông tại A, đường cao AH. Cho tứ giác ABCD nội tiếp (O)",
  ],
  ["Cho đt (O; R) và đt d, SA vg (ABC)", "Cho đường tròn (O; R) và đường thẳng d, SA vuông góc (ABC)"],
  ["ke duong cao ah va bk, cm dh=ck", "Kẻ đường cao AH và BK, cm DH=CK"],
  ["tìm giao điểm I của AM vs (SBD) r cm IA=2IM", "tìm giao điểm I của AM với (SBD) rồi cm IA=2IM"],
  ["nón đỉnh s tâm đáy o, góc aso = 30°. tính Stp", "Nón đỉnh S tâm đáy O, góc ASO = 30°. Tính Stp"],
  ["Cho đường tròn tâm O bk 6cm, bt AB = 5", "Cho đường tròn tâm O bán kính 6cm, biết AB = 5"],
  ["tg ABCD nt (O)", "tứ giác ABCD nội tiếp (O)"],
  [
    "Tg SAD nằm trg mp, M tđ AB, H = hc A/SB, tpg góc A, cho đt (O;R), điểm C thuộc đt (C khác A)",
    "tam giác SAD nằm trong mặt phẳng, M trung điểm AB, H = hình chiếu A/SB, tia phân giác góc A, cho đường tròn (O;R), điểm C thuộc đường tròn (C khác A)",
  ],
  ["ch0 hình chóp S.ABCD, tính SO, Sxq và V", "cho hình chóp S.ABCD, tính SO, diện tích xung quanh và V"],
  ["H là hc của A trên BC, Cho hc S.ABCD", "H là hình chiếu của A trên BC, Cho hình chóp S.ABCD"],
  ["Cho h/thang ABCD, ltrụ ABC.A'B'C', cbên SA", "Cho hình thang ABCD, lăng trụ ABC.A'B'C', cạnh bên SA"],
  [
    "Cho nửa đt tâm O, C trên nửa đt, CH vgóc AB, AB = 4 cm. Cho h.chóp đáy hcn",
    "Cho nửa đường tròn tâm O, C trên nửa đường tròn, CH vuông góc AB, AB = 4 cm. Cho hình chóp đáy hình chữ nhật",
  ],
  [
    "Cho t.giác ABC, M là t.điểm BC, kẻ đ.thẳng v.góc vs AB, E, F lll thuộc AB, AC, G là ttâm",
    "Cho tam giác ABC, M là trung điểm BC, kẻ đường thẳng vuông góc với AB, E, F lần lượt thuộc AB, AC, G là trọng tâm",
  ],
  ["Tính dt tam giác ABC. Qua A kẻ dt // BC", "Tính diện tích tam giác ABC. Qua A kẻ đường thẳng // BC"],
  [
    "Cho đường tròn tâm O dk AB, dây CD k vgoc AB",
    "Cho đường tròn tâm O đường kính AB, dây CD không vuông góc AB",
  ],
  [
    "Cho đ.trnò (O), cát tuyến MCD k đi qua tâm, đường thẳng k đi qua A",
    "Cho đường tròn (O), cát tuyến MCD không đi qua tâm, đường thẳng k đi qua A",
  ],
  // … in capitals, too
  [
    "Cho HCN ABCD, ĐT (O) có đường kinh AB, N là điểm dx của D qua AC, hình hộp CN ABCD.A'B'C'D'",
    "Cho hình chữ nhật ABCD, đường tròn (O) có đường kính AB, N là điểm đối xứng của D qua AC, hình hộp chữ nhật ABCD.A'B'C'D'",
  ],
  // Keys that have put no marks
  ["Cho tam giasc ABC vuoong taij A, dduwowngf cao AH", "Cho tam giác ABC vuông tại A, đường cao AH"],
  ["Cho tam gaics ABC", "Cho tam giác ABC"],
  // Letters left out where one word alone fits
  [
    "Cắt theo giao tuyn, đểim M trên cnh SA, hình lập phơng, MNPQ là hình j",
    "Cắt theo giao tuyến, điểm M trên cạnh SA, hình lập phương, MNPQ là hình gì",
  ],
  // Words without marks among others that have theirs, and those of stories that look the same
  [
    "Cho (O) va day AB ko qua tam, A,B,C thang hang theo thứ tự đó, M o ngoài (O). tinh MA",
    "Cho (O) và dây AB không qua tâm, A,B,C thẳng hàng theo thứ tự đó, M ở ngoài (O). tính MA",
  ],
  [
    "Chiếc thang EF dài 3 m, thang tạo với tường góc 25°",
    "Chiếc thang EF dài 3 m, thang tạo với tường góc 25°",
  ],
  [
    "Cho hcn ABCD tam O co duong cheo lon AC, M la trung d' AB. Tu C kẻ CH vuông với BD, đáy là HBH, BC // vơi AD",
    "Cho hình chữ nhật ABCD tâm O có đường chéo lớn AC, M là trung điểm AB. Từ C kẻ CH vuông với BD, đáy là hình bình hành, BC // với AD",
  ],
  // Words that run together
  ["Cho tgABC, hcnABCD, tính tgB", "Cho tam giác ABC, hình chữ nhật ABCD, tính tgB"],
  ["đườngtròntâm O, đường caoAH, ABCcắt", "đường tròn tâm O, đường cao AH, ABC cắt"],
])("mends %j", (typed, meant) => {
  // The match is exact, so blanks, brackets and stops count as much as words. `mend` rebuilds the
  // text from the last word to the first and copies what lies between two words by their `at` and
  // `end`; a wrong offset would therefore show here as lost or doubled signs, even where every
  // word was read well.
  expect(mendWords(typed)).toBe(meant);
});

// These rows hold back the rules that other tables need. "dm" is a unit in "12 dm" but a side in
// "cm dm vuông góc an"; "xA" is refused by `isRead` because a small letter stands before a
// capital. A word that `isRead` refuses, that has no reading as a name and is not all capitals,
// gets its own spelling as its sole reading, so its neighbours cannot change it. When adding a
// word or short form, add a sentence here in which it is already right.
it.each([
  "Bạn Nam đứng ở bờ hồ Hạ Long, nhìn thấy con tàu dưới góc 30°.",
  "Trung điểm của A(xA; yA) và B(xB; yB), tỉnh B cách mỏ C 5 ki-lô-mét.",
  "Một cột ăng-ten cao 12 dm đặt trên nóc nhà, bị gió thổi nghiêng, tỉ số k = 1/2.",
  "Let ABC be a triangle. Câu 5. The circle with centre O meets AB at D.",
  "Điểm M xa mp (Oxy) nhất, A đối xứng với B qua mp (P)",
  "Thang MN tựa vào tường PQ, tranh treo cao 2 m, ba bạn Hoa, Mai, Lan mua 2 kg gạo, một sà lan đi từ A đến B",
  "Bốn góc của tứ giác ABCD cứ góc sau lớn hơn góc trước, DH và DM vuông góc làm với nhau, nón gỗ có đỉnh S.",
  "Trên đường Trần Phú có cột cờ ở tâm O của một sân tròn, Hoa cách Mai 12 m, cách cạnh dưới CD 3 m.",
])("leaves %j as it is", (text) => {
  // A text can come back equal in two ways. If it neither lacks marks nor has them, `mend` returns
  // the untouched input and drops even the blanks put in by `withBlanks`. Otherwise it goes the
  // whole way, and each word must win with the spelling it had.
  expect(mendWords(text)).toBe(text);
});

// Capitals come back by two routes. Shouted text is first made small, then its names are raised
// again: in "CHO TAM GIÁC ABC VUÔNG TẠI A giúp em với" five known words are shouted and three are
// small, and 5 is more than max(4, 3). Text typed small goes straight to the search for names.
// Where some capitals are present, a word that has one gets no readings from `namesOf`, so "AC"
// stays while "abcd" beside it is raised. Sentence starts are raised as well, also behind an item
// such as "a)".
it.each([
  [
    "cho góc xoy = 60°. trên tia ox lấy a, qua a kẻ đường thẳng d a) kẻ ba điểm b, c trên d, ab = 2 cm, cm = ba",
    "Cho góc xOy = 60°. Trên tia Ox lấy A, qua A kẻ đường thẳng d a) Kẻ ba điểm B, C trên d, AB = 2 cm, CM = BA",
  ],
  [
    "Cho hình vuông abcd cạnh a. Gọi d là đường thẳng ac, (o; r)",
    "Cho hình vuông ABCD cạnh a. Gọi d là đường thẳng AC, (O; R)",
  ],
  [
    "CHO TAM GIÁC ABC VUÔNG TẠI A.\nGỌI M LÀ TRUNG ĐIỂM",
    "Cho tam giác ABC vuông tại A.\nGọi M là trung điểm",
  ],
  ["cho hình chóp s.abcd. d(a; (sbc)) = ?", "Cho hình chóp S.ABCD. d(A; (SBC)) = ?"],
  ["CHO TAM GIÁC ABC VUÔNG TẠI A giúp em với", "Cho tam giác ABC vuông tại A giúp em với"],
  [
    "mặt cầu (s) tâm i, góc nhọn xay, d khác b, qua bc,ca.tinh gm theo a",
    "Mặt cầu (S) tâm I, góc nhọn xAy, D khác B, qua BC,CA.Tính GM theo a",
  ],
  [
    "tam giác mnp, d1 và d2 là hai tiếp tuyến, qua d kẻ đường song song với mp, lấy điểm t sao cho mt = 3, mn²=mb.mc",
    "Tam giác MNP, d1 và d2 là hai tiếp tuyến, qua D kẻ đường song song với MP, lấy điểm T sao cho MT = 3, MN²=MB.MC",
  ],
  ["Cho tam giác ABC. Trên tia Ax", "Cho tam giác ABC. Trên tia Ax"],
  ["Cho Ax // By, góc xAB = 60°", "Cho Ax // By, góc xAB = 60°"],
  [
    "cho hthang abcd (ab//cd) co ac=bd, cac dcao ad be cf, sa sb sc doi mot vuong goc",
    "Cho hình thang ABCD (AB//CD) có AC=BD, các đường cao AD BE CF, SA SB SC đôi một vuông góc",
  ],
  [
    "tu diem a ngoai (o;r) ke 2 tt ab ac voi (o), h la gd cua oa va bc, cm ha=hb",
    "Từ điểm A ngoài (O;R) kẻ 2 tiếp tuyến AB AC với (O), H là giao điểm của OA và BC, cm HA=HB",
  ],
  ["cho goc xoy = 60 do, ot la tia phan giac, goc xab", "Cho góc xOy = 60 độ, Ot là tia phân giác, góc xAB"],
  [
    "cho hcn abcd, ot la pg, e thuoc dc, f thuoc bc",
    "Cho hình chữ nhật ABCD, Ot là phân giác, E thuộc DC, F thuộc BC",
  ],
  // Roots and slips are no names, and no short form stands among sides
  [
    "cho chóp sabc có sa vuông góc mf (abc), đáy = acan3. (q) cắt sb sc sd lần lượt tại m n k. giúp e với",
    "Cho chóp SABC có SA vuông góc mặt phẳng (ABC), đáy = a√3. (Q) cắt SB SC SD lần lượt tại M N K. Giúp em với",
  ],
  [
    "cho hihn chop s.abcd co day la hv canh a Hinh chieu cua s la h",
    "Cho hình chóp S.ABCD có đáy là hình vuông cạnh a Hình chiếu của S là H",
  ],
  ["∠BAC = 60°", "∠BAC = 60°"],
  ["cho tam giác abc, m n p là trung điểm ab bc ca", "Cho tam giác ABC, M N P là trung điểm AB BC CA"],
  ["Cho tứ giác ABCD, m,n là trung điểm bc,cd", "Cho tứ giác ABCD, M,N là trung điểm BC,CD"],
  [
    "Xét: i) BC ⊥ SA; ii) BD ⊥ SC; iii) AM ⊥ SB là đúng",
    "Xét: i) BC ⊥ SA; ii) BD ⊥ SC; iii) AM ⊥ SB là đúng",
  ],
  ["cho Δabc đều, d là trung điểm bc", "Cho tam giác ABC đều, D là trung điểm BC"],
  ["Cho hình trụ có chiều cao h = 10", "Cho hình trụ có chiều cao h = 10"],
  [
    "Tìm m để đường thẳng y = mx + 2 cắt đường tròn x² + y² = 9",
    "Tìm m để đường thẳng y = mx + 2 cắt đường tròn x² + y² = 9",
  ],
  [
    "Tính thể tích của que kem, làm tròn đến hàng phần trăm của m³",
    "Tính thể tích của que kem, làm tròn đến hàng phần trăm của m³",
  ],
  ["draw a triangle and its circle", "draw a triangle and its circle"],
])("restores the capitals of %j", (typed, restored) => {
  // Rows with equal sides matter as much as the others: "m" is raised in "m,n là trung điểm" but
  // must stay small in "y = mx + 2" and "m³", as must "h" in "h = 10" and the second letter of
  // "Ax".
  expect(mendWords(typed)).toBe(restored);
});

// One bare spelling stands for several words here, and the neighbours decide. "do" becomes "độ"
// after "60", "đó" after "Tu" and "đồ" before "thi"; "goc" is "góc" before AOB but "gốc" before
// "toa do". Texts that lack marks are judged with `goTogether`, the others with
// `goTogetherInBooks`, so a pair of words may count in this table and not in the first.
it.each([
  [
    "cho hinh chop S.ABCD day la hinh vuong, SA vuong goc voi day",
    "cho hình chóp S.ABCD đáy là hình vuông, SA vuông góc với đáy",
  ],
  [
    "Cho (O), day AB. Tam giac OAB can o O, goc AOB = 60 do. Tu do suy ra",
    "Cho (O), dây AB. Tam giác OAB cân ở O, góc AOB = 60 độ. Từ đó suy ra",
  ],
  ["Cho tam giac ABC, duong cao AH. Chung minh", "Cho tam giác ABC, đường cao AH. Chứng minh"],
  ["Let ABC be a triangle, can you find D?", "Let ABC be a triangle, can you find D?"],
  ["Cho tam giác ABC, tam O", "Cho tam giác ABC, tâm O"],
  ["Hà đi dọc bờ tới đầu L của cột", "Hà đi dọc bờ tới đầu L của cột"],
  [
    "Cho duong tron (O), day AB co dinh. Ke duong thang qua trung diem cua cung do, v.goc vs day AB",
    "Cho đường tròn (O), dây AB cố định. Kẻ đường thẳng qua trung điểm của cung đó, vuông góc với dây AB",
  ],
  [
    "Mot cot co cao 6 m, thi bong cua toa nha dai may met",
    "Một cột cờ cao 6 m, thì bóng của tòa nhà dài mấy mét",
  ],
  [
    "Cho elip (E) co do thi cat truc hoanh tai A, do dai truc lon bang 10, goc toa do O",
    "Cho elip (E) có đồ thị cắt trục hoành tại A, độ dài trục lớn bằng 10, gốc tọa độ O",
  ],
])("restores the marks of %j", (typed, restored) => {
  // The expected text is the path with the highest score: the worth of each reading, plus 1 for
  // each word that fits the one before it. A reading worth -0.4 thus loses to the typed word at 0
  // when alone, but wins with one fitting neighbour, at 0.6. On a tie the reading listed first
  // stays, so the order of readings is part of the result.
  expect(mendWords(typed)).toBe(restored);
});

// Work must not explode with length. For each reading `mend` keeps just the best path so far: with
// three readings a word, that is nine comparisons a word, where trying all combinations for twenty
// words would take 3 to the power of 20. Looking back for a sentence start is held to 12
// characters for the same effect.
it("comes to an end on long nonsense", () => {
  // Nothing is expected of the result; the test passes if the call returns in time without
  // throwing. The repeated pieces are short forms, an open bracket phrase and single letters,
  // which set off many of the patterns in `withBlanks`. A new pattern with an unbounded look
  // behind would be felt here first.
  mendWords(behindNonsense("cho tam giac abc, duong cao ah", "tg ", "đtròn (O) tt ", "đường", "d "));
});
