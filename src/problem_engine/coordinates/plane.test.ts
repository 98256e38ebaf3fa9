/*
 * Feeds statements about coordinates, written in Vietnamese, to oxyToFigureCode and checks what
 * comes back. The result is a tagged value: a refusal with a reason, a figure, or a figure with a
 * partial message about what was left out. For whole figures the code is compiled again, and the
 * places found are compared with places written by hand in a table, so the wording of the code may
 * change while the geometry stays. Where the wording itself matters, such as the line that writes
 * coordinates or the curve on which a point runs, the tests look at the text instead. The wordings
 * of the grammar are tested apart, one row at a time, from their own examples.
 */
import { expect, it } from "vitest";
import { compileFigureCode } from "../../figure/compile";
import { FLAT_WORDINGS } from "../grammar/flat-wordings";
import { exampleOf } from "../text/repair";
import { oxyToFigureCode } from "./generate";

/**
 * Two decimals are what the tables are written in. Math.round sends halves towards positive
 * infinity, also below zero, and expected values must follow that: 2.875 becomes 287.5, then 288,
 * then 2.88, but -0.375 becomes -37.5, then -37, then -0.37. That is why the gate 8 m wide and 6 m
 * high, whose coefficient is -6/16, is expected as "parabola 0 6 -0.37". Adding 0 turns the
 * negative zero that comes from a value such as -0.001 into plain zero.
 */
const round = (value: number): number => Math.round(value * 100) / 100 + 0;

/** Whether the code shows "A 1 2", "circle 1 2 3", "line 0 1 2 3" (through two places) or "ellipse 0 0 5 3". */
function shows(code: string): (item: string) => boolean {
  // The compiled figure keeps its places in pts, looked up by name, while the curves and lines
  // hold names of points and not coordinates: c is the centre of a circle, ellipse or hyperbola, v
  // the vertex of a parabola, a and b the two points that fix a line or segment. So whatever is
  // compared below must first go through pts. Note that a and b mean half axes in an ellipse or
  // hyperbola, but point names in lines and segs.
  const { pts, errs, circles, ellipses, parabolas, hyperbolas, lines, segs } = compileFigureCode(code);
  // Runs as soon as shows is called, before an item is asked for. Code that does not compile
  // cleanly thus fails here with the compiler's own messages, instead of failing later as a list
  // of missing items that would hide the cause. It also means that shows can be called only inside
  // a running test.
  expect(errs).toEqual([]);
  // Gives the rounded x and y of a named point and drops whatever further numbers the entry may
  // hold. A name that the figure does not know gives an empty list, not an exception. Joined to
  // text, that leaves no numbers behind the name, so the comparison with an expected item such as
  // "M 3 5" simply fails, and the item is reported as missing. The rounding happens here, at the
  // moment of comparing, so pts itself keeps its full precision for the test of lines.
  const at = (name = ""): readonly number[] => pts.get(name)?.slice(0, 2).map(round) ?? [];
  // Writes the round curves in the same form as the items of the tables, so that finding one is a
  // comparison of text. The place comes first, then the sizes: radius, half axes along x and y, or
  // the signed coefficient of a parabola. x²/4 + y²/9 = 1 gives "ellipse 0 0 2 3", with the
  // horizontal half axis first though it is the shorter. For y² = 8x the coefficient is 1/8, shown
  // as 0.13. The text of a parabola tells no direction, so a row that cares for it also names a
  // point, such as the focus "F 2 0".
  const rounds = [
    ...circles.map(({ c, r }) => `circle ${at(c).join(" ")} ${round(r)}`),
    ...ellipses.map(({ c, a, b }) => `ellipse ${at(c).join(" ")} ${round(a)} ${round(b)}`),
    ...parabolas.map(({ v, a }) => `parabola ${at(v).join(" ")} ${round(a)}`),
    ...hyperbolas.map(({ c, a, b }) => `hyperbola ${at(c).join(" ")} ${round(a)} ${round(b)}`),
  ];
  // Tells whether a place lies on the endless line through the points named a and b, also beyond
  // them. This lets a row describe a line by whichever two of its places are easy to work out by
  // hand, without knowing which points the generator chose to draw it through.
  const isOn = (x: number, y: number, a: string, b: string): boolean => {
    // Takes the exact coordinates, not those from at, since rounding the two points that carry the
    // line would tilt it, and the more so the closer they are to one another. The defaults satisfy
    // the type checker and stand in for a name that is not found. If both names are missing, the
    // two ends fall together at 0 0, which the next line answers with false.
    const [[p = 0, q = 0], [s = 0, t = 0]] = [pts.get(a) ?? [], pts.get(b) ?? []];
    // The left side is the cross product, which equals the distance from the line times the length
    // from a to b. Multiplying the limit by that length makes it a plain distance of 0.01, however
    // far apart the two points are. A place written with two decimals is off by at most about
    // 0.0071, so it still passes. With a at 0 3 and b at 3 0, the place 2 1 gives 0, while 2 1.1
    // gives 0.3 against a limit of 0.042. The strict sign matters: two points in one place give 0
    // < 0, so they carry no line.
    return Math.abs((x - p) * (t - q) - (y - q) * (s - p)) < 0.01 * Math.hypot(s - p, t - q);
  };
  // The answer is a function that remembers the compiled figure, so a statement is compiled once
  // while its row may ask for many items.
  return (item) => {
    // The first word decides how an item is read: "line", the word for a round curve, or else the
    // name of a point, such as A' or F2. The numbers stay text at this stage because curves and
    // points are compared as whole strings. An item must therefore be written with single spaces,
    // a decimal point and no idle zeros, just as JavaScript prints numbers: "M 0.5 -0.5" and not
    // "M 0.50 -0.50".
    const [kind = "", ...numbers] = item.split(" ");
    // These four are needed for a line only, as the two places x y and z w. For a point or a
    // circle they are worked out too, with 0 for those that are absent, but nothing reads them.
    const [x = 0, y = 0, z = 0, w = 0] = numbers.map(Number);
    // Both places are tested on the same line or segment, inside one call of some. Asking for them
    // separately would accept two different lines that hold one place each. Segments count like
    // lines, and as isOn looks at the endless line, a side of a triangle is found by places beyond
    // its ends as well. A row must give two different places, since one place alone would be
    // satisfied by whatever line passes through it. This branch returns at once, so "line" is not
    // looked up as a point.
    if (kind === "line") return [...lines, ...segs].some(({ a, b }) => isOn(x, y, a, b) && isOn(z, w, a, b));
    // What is left is either the text of a round curve or a point. For a point the text is built
    // anew from the place that the figure has under that name and must equal the item in full. A
    // point C at 13/3, 5/3 becomes "C 4.33 1.67". A point with the right place under another name
    // does not count, which is how the rows check that A and B have not been exchanged. An item
    // that begins with "circle" is found in rounds, as its text there begins with the same word.
    return rounds.includes(item) || `${kind} ${at(kind).join(" ")}` === item;
  };
}

// Builds one test for each row of the table of wordings, so a row that is added there is tested
// here without a change to this file. The example is put in front of the row because %s in the
// title prints the first argument; without the pair, the title would have to print the row object.
// The constant assertion keeps the pair a tuple, so that the second parameter has the type of a
// row and not of a union. The title is not needed in the body, hence the underscore.
it.each(FLAT_WORDINGS.map((row) => [row.example, row] as const))("reads %s", (_, row) => {
  // The example of a row serves as its documentation and as its test data at once: exampleOf hands
  // out the text before the rewriting and the text expected after it. An example that is changed
  // carelessly therefore breaks a test and not merely a note.
  const { before, after } = exampleOf(row);
  // Applies this one row and not the whole chain of wordings, so the example must show what the
  // row does by itself, before others have had their turn. Spaces at the ends of the result are
  // cut off, because taking words out of a sentence can leave them there. The expected side is not
  // trimmed, and toBe compares exactly, so spaces inside the text and the signs at its end do
  // count.
  expect(row.apply(before).trim()).toBe(after);
});

// Guards the running time and not a result, which is why it holds no expectation: it passes when
// the calls come back without throwing. Reading rests on many patterns that are tried against free
// text, and a pattern that can split the same words in many ways may take a time that grows far
// faster than the text. Whoever adds or loosens a wording should watch how long this test takes,
// since a slow pattern shows here first.
it("comes to an end on long nonsense", () => {
  // An ordinary task, put behind the nonsense so that there is still something to be read at the
  // very end of the text. A lies outside the circle, as 1 + 4 is more than 4, so the tangents that
  // are asked for exist. The tail thus brings points, a circle and a request into play after the
  // long run of repeated words.
  const statement = "Cho A(1; 2), (C): x² + y² = 4. Viết phương trình tiếp tuyến của (C) đi qua A.";
  // Most of the pieces are beginnings that keep a promise of more: an equation without its right
  // side, a sum without its second term, a centroid without its triangle. Repeated 2000 times,
  // they offer thousands of places at which a pattern can start, run on and fail. The first piece
  // alone makes some 42,000 characters, so work that grows with the square of the length would
  // need well over a billion steps. The answers are thrown away, since it does not matter here
  // what is made of such a text.
  for (const piece of ["đường thẳng d đi qua ", "A(1; 2), ", "x + y = ", "(C) ", "trọng tâm G của ", "MA + "])
    oxyToFigureCode(piece.repeat(2000) + statement);
});

// Pairs of a statement and the items that its figure must show, parted by a comma and a space.
// Points are written with their name and place, curves and lines as shows reads them, rounded to
// two decimals. A row lists what is worth checking, not the whole figure. The boat that starts at
// P(−2; 1) with velocity (4; 2) is after 2 hours at -2 + 2·4 and 1 + 2·2, hence "Q 6 5". Where two
// solutions remain, the second gets a 2 behind its name: MA = 2√2 from A(-1; 2) to the horizontal
// axis gives "M -3 0, M2 1 0".
it.each([
  // Whose things are is told behind the last of them
  ["Tìm tọa độ giao điểm I và số đo góc giữa hai đường thẳng x - y + 1 = 0 và y = 2x + 1.", "I 0 1"],
  [
    "Tìm đỉnh I và các giao điểm A, B, C của đồ thị hàm số y = x² - 4x + 3 với các trục tọa độ (A, B thuộc trục hoành, C thuộc trục tung).",
    "I 2 -1, C 0 3",
  ],
  [
    "Bồn hoa là elip x²/100 + y²/36 = 1. Đặt hai vòi ở hai tiêu điểm: vòi E bên phải, vòi F bên trái. Bác làm vườn đứng ở G, điểm cao nhất của elip trên bản vẽ.",
    "E 8 0, F -8 0, G 0 6",
  ],
  ["Cho elip x²/100 + y²/36 = 1. Hai đỉnh trên trục lớn: A bên phải, B bên trái.", "A 10 0, B -10 0"],
  [
    "Thuyền xuất phát ở P(−2; 1), vectơ vận tốc của thuyền là v = (4; 2) (km/h). Sau 2 giờ, thuyền tới Q.",
    "Q 6 5",
  ],
  ["Cho elip x²/100 + y²/36 = 1. Điểm G cao nhất trên elip, đỉnh dưới cùng của elip là K.", "G 0 6, K 0 -6"],
  ["Cho elip x²/100 + y²/36 = 1. K, điểm thấp nhất của elip, cách O bao nhiêu?", "K 0 -6"],
  ["Cho elip x²/100 + y²/36 = 1. Đặt hai đèn E, F tại hai tiêu điểm, đèn E nằm bên phải.", "E 8 0, F -8 0"],
  ["Cho elip x²/100 + y²/36 = 1. Loa E ở tiêu điểm bên phải, còn loa F ở tiêu điểm kia.", "E 8 0, F -8 0"],
  [
    "Sau 2 giờ thì thuyền đến vị trí Q nào, nếu nó rời bến P(−2; 1) và đi với vectơ vận tốc không đổi v = (4; 2), vận tốc tính bằng km/h?",
    "Q 6 5",
  ],
  [
    "Cho A(1; 5), B(-3; 1), C(5; 1). Tìm trực tâm H và D là chân đường cao AD của tam giác ABC.",
    "H 1 5, D 1 1",
  ],
  [
    "Tính độ dài dây AB đi qua tiêu điểm và vuông góc với trục đối xứng của parabol y² = 8x.",
    "A 2 4, B 2 -4",
  ],
  [
    "Trên elip (E): x²/25 + y²/9 = 1 với hai tiêu điểm F1 và F2, lấy điểm M có tung độ âm và hoành độ là 3.",
    "M 3 -2.4",
  ],
  // The median lies there, not the corner from which it is drawn
  [
    "Tam giác ABC có A(1; 2), đường trung tuyến vẽ từ B nằm trên đường thẳng x - 2y + 1 = 0, đường cao vẽ từ C có phương trình x + y - 6 = 0.",
    "B -1 0, C 4.33 1.67",
  ],
  [
    "Cho A(1; 2), d: x - 2y + 1 = 0 và Δ: x + y - 6 = 0. Đường trung tuyến vẽ từ B và đường cao vẽ từ C của tam giác ABC lần lượt nằm trên d và Δ.",
    "B -1 0, C 4.33 1.67",
  ],
  // Equations of lines that are told together
  [
    "Tam giác ABC có A(1; 2), phương trình hai trung tuyến vẽ từ B và C lần lượt là 2x + y + 1 = 0 và x + y - 1 = 0.",
    "B 0 -1, C -7 8",
  ],
  [
    "Cho tam giác ABC, M(2; 2) là trung điểm của BC, AB: 2x - y + 2 = 0 và AC: x + 2y - 4 = 0.",
    "A 0 2, B 0.8 3.6, C 3.2 0.4",
  ],
  [
    "Cho tam giác ABC có A(2; 1), B(-1; 4), C(5; 7). Các đường trung tuyến, đường cao và phân giác trong vẽ từ A cắt BC lần lượt tại M, H, D.",
    "M 2 5.5, H 0.2 4.6, D 1.32 5.16",
  ],
  // The end of a question asks, but what meets at T before it is told
  [
    "Đường tròn tâm I(3; 2) tiếp xúc với trục Ox tại T và có đi qua điểm A(5; 2) hay không?",
    "I 3 2, T 3 0, A 5 2",
  ],
  // What moves with the time stands where it starts, or where it is at the moment that is asked for
  ["Sau t giờ tàu A ở vị trí (3 - 33t; -4 + 25t), tàu B ở vị trí (4 - 30t; 3 - 40t).", "A 3 -4, B 4 3"],
  [
    "Sau t giờ tàu A ở vị trí (3 - 33t; -4 + 25t), tàu B ở vị trí (4 - 30t; 3 - 40t). Tính khoảng cách ngắn nhất giữa hai tàu.",
    "A -0.52 -1.33, B 0.8 -1.27",
  ],
  ["Sau t giờ tàu A ở vị trí (3 - 3t; 2t). Tìm vị trí của tàu sau 2 giờ.", "A -3 4"],
  // Where a list ends and something new is told
  [
    "Cho đường tròn x² + y² = 4 và điểm A(4; 0). Gọi M, N là các tiếp điểm của hai tiếp tuyến vẽ từ A, M nằm phía trên Ox.",
    "M 1 1.73, N 1 -1.73",
  ],
  [
    "Tam giác ABC có đỉnh A(0; 4), G(2; 1) là trọng tâm, M(-1; 2) là trung điểm của cạnh AB.",
    "B -2 0, C 8 -1",
  ],
  ["Cho P(0; 6), Q(8; 2). Tìm M trên trục Ox sao cho tổng khoảng cách từ M đến P và Q là nhỏ nhất.", "M 6 0"],
  // What points back is another thing than the one that is told
  ["Cho điểm A(2; 3). Gọi B là điểm đối xứng với điểm này qua O.", "B -2 -3"],
  ["Cho A(1; 4), B(5; 2). Hai điểm C và D lần lượt đối xứng với chúng qua trục hoành.", "C 1 -4, D 5 -2"],
  ["Cho d: y = 2x + 1. Đường thẳng e song song với nó, đi qua A(3; 0) và cắt trục tung tại B.", "B 0 -6"],
  ["Cho A(0; 0), B(8; 6). Điểm M nằm trên đoạn thẳng này và cách A một khoảng bằng 5.", "M 4 3"],
  [
    "Cho parabol (P): y = x² và đường thẳng d: y = x + 2. Hai đường này cắt nhau tại A và B, trong đó A có hoành độ âm.",
    "A -1 1, B 2 4",
  ],
  [
    "Cho A(1; 1), B(5; 1). Lấy điểm C có tung độ dương sao cho tam giác ABC vuông tại A và AC = 3. Gọi M là trung điểm của cạnh huyền.",
    "C 1 4, M 3 2.5",
  ],
  [
    "Cho A(-2; 3), B(4; -1). Vẽ đường thẳng qua A song song với Ox và đường thẳng qua B song song với Oy. Hai đường này cắt nhau tại C.",
    "C 4 3",
  ],
  [
    "Một robot ở A(1; 2), đi theo vectơ u = (4; 0) đến điểm B, rồi đi theo vectơ v = (0; 3) đến điểm C.",
    "B 5 2, C 5 5",
  ],
  // Two lines stay two when the origin is told by a word
  [
    "Cho đường tròn (C) tâm I(3; 3) bán kính 3. Hai tiếp tuyến của (C) vẽ từ gốc tọa độ tiếp xúc với (C) tại P và Q, P thuộc Ox.",
    "P 3 0, Q 0 3",
  ],
  ["Cho điểm M thuộc đường thẳng 2x + 3y = 12 và có hai tọa độ đều là số nguyên dương.", "M 3 2"],
  ["Cho A(2; 3), B(4; 2). Trên trục hoành lấy điểm N sao cho hai vectơ AN và AB cùng phương.", "N 8 0"],
  [
    "Mép hồ là đường tròn (x - 3)² + (y - 4)² = 4, cổng ở gốc O. Lối đi ngắn nhất từ cổng đến hồ là đoạn thẳng ON, với N nằm trên mép hồ.",
    "N 1.8 2.4",
  ],
  // The rules find what the statement asks for
  [
    "Hai đường thẳng y = x + 1 và y = -x + 5 cùng với trục Ox tạo thành một tam giác. Đỉnh không nằm trên Ox gọi là A, hai đỉnh kia là B và C (B nằm bên trái C).",
    "A 2 3, B -1 0, C 5 0",
  ],
  [
    "Đường hầm có dạng nửa elip, chiều rộng AB = 20 m, chiều cao OC = 6 m, O là trung điểm của AB. Chọn hệ trục Oxy sao cho B thuộc tia Ox, C thuộc tia Oy.",
    "B 10 0, C 0 6, ellipse 0 0 10 6",
  ],
  [
    "Hai cây cột thẳng đứng có chân tại A(0; 0) và B(10; 0), cao lần lượt 3 m và 7 m, đỉnh lần lượt là C và D. Sợi dây nối hai đỉnh cột có điểm chính giữa là M.",
    "C 0 3, D 10 7, M 5 5",
  ],
  [
    "Xe đặt tại E(-2; -1). Nó đi 7 bước theo chiều dương trục Ox rồi dừng ở F, sau đó chạy song song với trục Oy thêm 4 bước theo chiều âm đến G (mỗi bước là một đơn vị).",
    "F 5 -1, G 5 -5",
  ],
  ["Hình vuông ABCD có A(0; 0), B(6; 0), nằm phía trên trục Ox.", "C 6 6"],
  ["Điểm M thuộc trục Ox. M ở đâu thì cách đều hai điểm A(1; 3) và B(5; 1)?", "M 2 0"],
  ["Đường tròn nào sau đây có tâm I(1; 2) và đi qua điểm M(4; 6)?", "circle 1 2 5"],
  ["Tam giác có trọng tâm G(1; 2), hai đỉnh là D(-2; 3) và E(4; -1). Tìm đỉnh F còn lại.", "F 1 4"],
  [
    "Điểm A(3; -1) được lấy đối xứng qua trục Ox, ảnh là B; lại lấy đối xứng B qua trục Oy, ảnh là C.",
    "B 3 1, C -3 1",
  ],
  ["Tam giác ABC có M(1; 0) là trung điểm của BC, N(2; 2) của CA, P(-1; 3) của AB.", "A 0 5, B -2 1, C 4 -1"],
  ["Nhà An ở A(1; 1), nhà Bình ở B(7; 9). Quán Q nằm chính giữa nhà An và nhà Bình.", "Q 4 5"],
  [
    "Cho tam giác ABC có A(1; 4), B(-2; -2), C(4; 2). Tìm toạ độ trọng tâm G và trực tâm H.",
    "G 1 1.33, H 1.5 3.25",
  ],
  [
    "Cho A(2; 5) và d: x + 2y - 2 = 0. Tìm hình chiếu H của A trên d và điểm A' đối xứng với A qua d.",
    "H 0 1, A' -2 -3",
  ],
  ["Hình bình hành ABCD có A(-1; -2), B(3; 2), C(4; -1). Tìm đỉnh D.", "D 0 -5"],
  [
    "Điểm P thuộc đường tròn x² + y² = 4 gần A(5; 0) nhất. Điểm Q thuộc đường tròn x² + y² = 9 gần A nhất.",
    "P 2 0, Q 3 0",
  ],
  ["Cho (H): x²/16 - y²/9 = 1. Gọi E, F lần lượt là tiêu điểm bên trái và bên phải.", "E -5 0, F 5 0"],
  [
    "Cho A(4; 0), B(0; 3). Gọi J là tâm đường tròn nội tiếp tam giác OAB. Viết phương trình đường tròn đó.",
    "J 1 1, circle 1 1 1",
  ],
  [
    "Viết phương trình các tiếp tuyến của (C): (x - 2)² + (y + 1)² = 10 song song với d: x + 3y = 4. Gọi M, N là các tiếp điểm, M nằm phía trên.",
    "M 3 2, N 1 -4",
  ],
  ["Cho (E): x²/25 + y²/9 = 1. Điểm M thuộc (E) sao cho MF2 vuông góc với Ox, M nằm phía trên.", "M 4 1.8"],
  ["Tính độ dài cạnh AM, biết M thuộc đoạn BC sao cho MC = 2MB, A(0; 1), B(3; 0), C(-3; 6).", "M 1 2"],
  [
    "Cổng parabol có hai chân đặt tại A(-10; 0), B(10; 0), đỉnh S(0; 5). Cột thẳng đứng nối H(6; 0) với điểm K trên cổng.",
    "K 6 3.2",
  ],
  ["Điểm M thuộc Oy và thẳng hàng với A(2; 1), B(4; 5).", "M 0 -3"],
  ["Một tam giác cân đỉnh A có đáy là đoạn BC với B(-1; -2), C(5; 2). Biết A thuộc trục tung.", "A 0 3"],
  ["Hai đường thẳng y = x + 3 và y = -2x + 6. Đường thứ hai gặp trục hoành tại S.", "S 3 0"],
  [
    "Đáy nhỏ AB của hình thang ABCD nối A(1; -2) với B(5; 0), đáy lớn CD, C(6; 6), còn D thuộc trục tung.",
    "D 0 3",
  ],
  [
    "Tìm giao điểm của đường thẳng 2x + 3y - 6 = 0 với hai trục toạ độ (Q thuộc Oy, P thuộc Ox).",
    "P 3 0, Q 0 2",
  ],
  [
    "Đồ thị y = -2x + 4 cắt hai trục toạ độ ở hai điểm (điểm trên trục hoành là A, điểm trên trục tung là B).",
    "A 2 0, B 0 4",
  ],
  [
    "Parabol y = x² và đường thẳng y = 2x + 3 có hai điểm chung. Điểm chung có hoành độ dương gọi là N, điểm kia gọi là M.",
    "N 3 9, M -1 1",
  ],
  [
    "Từ M(5; 0) vẽ hai tiếp tuyến đến đường tròn x² + y² = 9; tiếp điểm nằm phía trên trục hoành là A, tiếp điểm còn lại là B.",
    "A 1.8 2.4, B 1.8 -2.4",
  ],
  ["Đường thẳng d đi qua M(1; 2), cắt Ox tại A và Oy tại B, nhận M làm trung điểm của AB.", "A 2 0, B 0 4"],
  ["Điểm M(2; 5) có điểm đối xứng qua trục Oy là N và điểm đối xứng qua gốc O là P.", "N -2 5, P -2 -5"],
  ["Điểm nằm trên trục Ox và cách đều A(1; 3), B(5; 1) là điểm P.", "P 2 0"],
  [
    "M(3; 1) là trung điểm của đoạn thẳng nối một điểm E trên trục Ox với một điểm F trên trục Oy.",
    "E 6 0, F 0 2",
  ],
  [
    "Cho tam giác ABC có A(-1; 1), B(5; 1), C(2; 7). Đường tròn đi qua trung điểm ba cạnh có tâm J.",
    "J 2 2.88",
  ],
  [
    "Đường thẳng d qua A chia tam giác ABC thành hai phần có diện tích bằng nhau, cắt BC tại M. Biết A(-2; 4), B(-4; -2), C(6; 0).",
    "M 1 -1, line -2 4 1 -1",
  ],
  ["Đường thẳng d: x - 2y + 4 = 0 cắt hai trục lần lượt tại E và F.", "E -4 0, F 0 2"],
  ["Vòi đặt tại I(6; 4) tưới được một hình tròn vừa chạm trục Ox.", "circle 6 4 4"],
  [
    "Cho hình vuông ABCD cạnh 4. Chọn hệ trục Oxy có gốc tọa độ là A, trục Ox chứa cạnh AB, trục Oy chứa cạnh AD.",
    "B 4 0, D 0 4",
  ],
  ["Cho (P) là đồ thị của hàm số y = -x² + 2x. Tìm đỉnh I của (P).", "I 1 1"],
  [
    "Cho A(0; 0), B(6; 0), C(3; 5), D(2; 1). Đường tròn nhỏ nhất chứa tam giác ABC có tâm I, đường tròn nhỏ nhất chứa tam giác ABD có tâm K.",
    "I 3 1.6, K 3 0",
  ],
  ["Cho A(1; 3), B(4; 7) và d: x - 2y - 5 = 0. Đi từ A theo đường ngắn nhất tới điểm H thuộc d.", "H 3 -1"],
  [
    "Người ở A(2; 3) đi ra bờ sông là đường thẳng y = -1 rồi về nhà ở B(8; 1). Tìm M trên bờ sông để quãng đường ngắn nhất.",
    "M 6 -1",
  ],
  ["Tìm giao điểm thứ hai B của đường thẳng qua O và A(2; 2) với parabol y = (1/4)x².", "B 4 4"],
  [
    "Viết phương trình đường thẳng qua P(2; -3) và song song với d: 3x - 2y + 6 = 0, rồi tìm giao điểm Q của đường thẳng ấy với trục hoành.",
    "Q 4 0",
  ],
  [
    "Cho ba đường thẳng y = 2x (d1), y = ½x (d2) và y = -x + 6 (d3). (d3) cắt (d1) tại A, (d2) tại B.",
    "A 2 4, B 4 2",
  ],
  [
    "Cho hàm số y = x² - 4x + 3. Vẽ đồ thị (P). Đường thẳng y = 3 cắt (P) tại A và B. Gọi I là đỉnh của (P).",
    "I 2 -1",
  ],
  [
    "Bể bơi hình elip dài 10 m, rộng 6 m. O là tâm của elip. Nam đứng trên mép bể tại N có hoành độ 4, tung độ dương.",
    "N 4 1.8",
  ],
  [
    "Tìm các giao điểm của (P): y = x² và (d): y = x + 2, gọi A là giao điểm có hoành độ âm, giao điểm thứ hai là B.",
    "A -1 1, B 2 4",
  ],
  [
    "Cho các hàm số y = 2x và y = -x + 3. M là giao điểm của hai đồ thị. N là giao điểm của đồ thị hàm số y = -x + 3 với trục Ox.",
    "M 1 2, N 3 0",
  ],
  ["Đường thẳng d cắt trục hoành tại A(4; 0), tạo với tia Ox một góc 135° và cắt trục tung tại B.", "B 0 4"],
  // A question may ask which curve it is
  ["Elip nào có phương trình chính tắc, nhận F(√5; 0) làm tiêu điểm và đi qua A(0; -2)?", "ellipse 0 0 3 2"],
  [
    "Một hòn đảo nhỏ ở vị trí I(1; 2). Một con tàu chạy từ A(-6; 1) đến B(6; -8) và gần đảo nhất tại H. Tìm H.",
    "H -2 -2",
  ],
  [
    "Cổng parabol có hai chân A, B cách nhau 8 m, đỉnh cổng I cách mặt đất 8 m. Chọn hệ trục Oxy có gốc O là trung điểm của AB, B thuộc tia Ox. Một xe tải rộng 4 m, cao 5 m đi giữa cổng. Hỏi xe có qua được cổng không?",
    "parabola 0 8 -0.5",
  ],
  // What is given finds what defines it
  [
    "Cho tam giác ABC có A(1; 2), trung tuyến BM: 2x + y + 1 = 0 và phân giác trong CD: x + y - 1 = 0.",
    "B 0.5 -2, C -7 8",
  ],
  [
    "Tam giác ABC có AB: x - y + 2 = 0, BC: 2x + y - 8 = 0, CA: x + 5y + 2 = 0.",
    "A -2 0, B 2 4, C 4.67 -1.33",
  ],
  [
    "Tam giác ABC có M(2; 0) là trung điểm của AB. Đường trung tuyến và đường cao qua đỉnh A lần lượt có phương trình là 7x - 2y - 3 = 0 và 6x - y - 4 = 0.",
    "A 1 2, B 3 -2, C -3 -1",
  ],
  [
    "Tam giác ABC có A(1; 3), hai đường trung tuyến có phương trình x - 2y + 1 = 0 và y = 1.",
    "B -3 -1, C 5 1",
  ],
  [
    "Hình vuông ABCD có tâm I(1; 1) và A(3; 2). Tìm B, C, D biết B có tung độ dương.",
    "B 0 3, C -1 0, D 2 -1",
  ],
  // Lines and circles in words
  [
    "Cho (C): (x + 1)² + y² = 25 và (T): x² + (y - 7)² = 4. Tìm tâm I của (C), tâm J của (T).",
    "I -1 0, J 0 7",
  ],
  [
    "Đường thẳng x - y = 0 tiếp xúc với đường tròn (C) có tâm I(3; 1) tại H, d: x = 3 cắt đường tròn (T) tâm I, bán kính 2 tại K có tung độ dương.",
    "H 2 2, K 3 3",
  ],
  ["Hai đường chéo của tứ giác ABCD cắt nhau tại E, biết A(0; 0), B(0; 4), C(4; 4), D(2; 0).", "E 1.33 1.33"],
  [
    "Cho A(1; 1), B(4; 2), C(3; 5). Phép tịnh tiến theo vectơ v = (2; -1) biến tam giác ABC thành tam giác MNP.",
    "M 3 0, N 6 1, P 5 4",
  ],
  ["Lúc t = 0 vật ở A(1; 2), lúc t = 3 vật ở B(7; 5). Tìm vị trí C của vật lúc t = 5.", "C 11 7"],
  ["Trung điểm của đoạn thẳng nối hai điểm (1; 2) và (5; 8) là điểm M.", "M 3 5"],
  ["Cho A(2; 1), B(-1; 2), C(3; -4). Tìm D sao cho vectơ AD = 2AB - 3AC.", "D -7 18"],
  ["Cho d: y = (m - 1)x + 2m + 3. Chứng minh d luôn đi qua điểm cố định A khi m thay đổi.", "A -2 5"],
  [
    "Từ đảo A(1; 3) kéo đường cáp ngắn nhất vào bờ biển là đường thẳng d: x - 2y - 5 = 0, cập bờ tại H.",
    "H 3 -1",
  ],
  [
    "Tàu đi theo đường thẳng 3x + 4y - 25 = 0. Hải đăng đặt tại O. Tìm điểm H trên đường đi của tàu gần hải đăng nhất.",
    "H 3 4",
  ],
  [
    "Tính độ dài đoạn tiếp tuyến PT kẻ từ P(9; 6) đến (x + 1)² + (y – 1)² = 25 (T là tiếp điểm).",
    "T -1 6, line 9 6 -1 6",
  ],
  ["Hình bình hành ABCD có A(1; 2), B(3; 4) và giao điểm của hai đường chéo I(0; 1).", "C -1 0, D -3 -2"],
  ["Hình bình hành ABCD có A(1; 2), B(3; 4), hai đường chéo cắt nhau tại I(0; 1).", "C -1 0, D -3 -2"],
  // Remarks in brackets
  [
    "Đường thẳng d: y = x cắt (C): x² + y² = 8 tại A (có hoành độ dương) và B, đường tròn (T): x² + y² - 2x - 4y = 0 cắt các trục tọa độ tại M, N (khác O).",
    "A 2 2, B -2 -2, M 2 0, N 0 4",
  ],
  [
    "Đường thẳng vuông góc với Ox tại tiêu điểm F (có hoành độ dương) của elip x²/25 + y²/16 = 1.",
    "F 3 0, line 3 0 3 1",
  ],
  [
    "Đường tròn đường kính MN, với M và N là các giao điểm của 3x + 4y – 24 = 0 lần lượt với Ox và Oy.",
    "circle 4 3 5",
  ],
  [
    "Elip (E) có phương trình chính tắc x²/a² + y²/b² = 1 (a > b > 0) đi qua M(0; 3), N(3; –12/5).",
    "ellipse 0 0 5 3",
  ],
  ["Tìm hàm số bậc nhất có đồ thị đi qua A(-2; -3) và B(1; 3). Đồ thị ở câu a cắt trục tung tại D.", "D 0 1"],
  [
    "Elip (E) có độ dài trục lớn bằng 10 và một tiêu điểm là F(3; 0). Tính diện tích tam giác OAB với A là đỉnh có hoành độ dương nằm trên trục lớn, B là đỉnh có tung độ dương nằm trên trục nhỏ của elip đó.",
    "A 5 0, B 0 4",
  ],
  [
    "Trạm của một trường THPT đặt tại T(2; 1) phủ sóng trong phạm vi bán kính 5 km. Con đường 3x + 4y - 25 = 0 cắt đường biên của vùng phủ sóng tại E và F.",
    "E 0.6 5.8, F 7 1",
  ],
  [
    "Cho elip (E) có độ dài trục lớn bằng 10 và một tiêu điểm là F(3; 0). A là đỉnh có hoành độ dương của elip đó.",
    "A 5 0",
  ],
  // The line that was sought, not the one that tells how it lies
  [
    "Xác định a, b để đồ thị hàm số y = ax + b đi qua K(-1; 3) và song song với đường thẳng y = -2x + 5. Đồ thị vừa tìm được cắt Ox tại D.",
    "D 0.5 0",
  ],
  [
    "Đường thẳng y = ax + b vuông góc với đường thẳng y = 0,5x + 7 và đi qua K(-1; 3). Đường thẳng đó cắt Oy tại E.",
    "E 0 1",
  ],
  ["Nửa trên của elip x²/100 + y²/36 = 1. Dựng cột thẳng đứng MN với M(6; 0), N thuộc elip.", "N 6 4.8"],
  [
    "1) Vẽ d: y = x + 1 và e: y = -x + 5. 2) d và e cắt nhau tại A. 3) Tìm trên đồ thị hàm số y = x² hai điểm có tung độ bằng 4, gọi là M và N (M nằm bên trái N).",
    "A 2 3, M -2 4, N 2 4",
  ],
  ["Cho elip (E): x²/100 + y²/36 = 1. Tìm các đỉnh M, N nằm trên trục nhỏ.", "M 0 -6, N 0 6"],
  ["Lập phương trình elip đi qua M(4; 9/5) và nhận F(4; 0) làm một tiêu điểm.", "ellipse 0 0 5 3"],
  ["Viết phương trình đường thẳng đi qua A(2; 1) và vuông góc với d: x - y = 0.", "line 2 1 3 0"],
  [
    "Cho (C): (x + 1)² + (y - 2)² = 4 và M(1; 4). Viết phương trình tiếp tuyến kẻ từ M đến (C).",
    "line 1 0 1 1, line 0 4 1 4",
  ],
  [
    "Viết phương trình đường thẳng song song với d: 3x + 4y - 2 = 0 và cách A(1; 1) một khoảng bằng 2.",
    "line 1 -1.5 -3 1.5, line 3 2 -1 5",
  ],
  [
    "Viết phương trình đường tròn có tâm thuộc d: 2x - y - 5 = 0 và đi qua A(1; 2), B(4; 1).",
    "circle 1 -3 5",
  ],
  [
    "Viết phương trình đường tròn nội tiếp tam giác ABC với A(0; 3), B(-4; 0), C(4; 0).",
    "circle 0 1.33 1.33",
  ],
  ["Cho tam giác ABC có A(1; 1), B(5; 1), C(1; 4). Gọi BE là đường phân giác trong của góc B.", "E 1 2.33"],
  [
    "Viết phương trình đường thẳng đi qua giao điểm của a: x + y = 2, b: x - y = 0 và song song với d: y = 2x.",
    "line 1 1 2 3",
  ],
  ["Viết phương trình đường tròn tâm O và đi qua hai tiêu điểm của (E): x²/25 + y²/16 = 1.", "circle 0 0 3"],
  ["Tìm m để ba đường thẳng y = x, y = 2 và mx + y - 4 = 0 đồng quy.", "line 0 4 2 2"],
  // Several things asked for at once, feet and tangent points in sentences of their own
  [
    "Cho A(-1; 3), B(5; 1), C(2; -4). Tìm toạ độ trung điểm M của đoạn thẳng AC và toạ độ trọng tâm G của tam giác ABC.",
    "M 0.5 -0.5, G 2 0",
  ],
  [
    "Hình bình hành ABCD có A(1; 2), B(3; 5), tâm I(4; 3). Biết A, B, hãy tìm toạ độ hai đỉnh còn lại.",
    "C 7 4, D 5 1",
  ],
  ["Cho A(4; 5) và d: 2x + y - 3 = 0. Kẻ AH vuông góc với d tại H.", "H 0 3"],
  [
    "Cho A(6; 2), B(2; 0). Đường tròn (C) tiếp xúc với trục hoành tại B và đi qua A. Tìm tâm I của (C).",
    "I 2 5",
  ],
  [
    "Cho hình vuông ABCD cạnh bằng 4. Chọn hệ trục toạ độ Oxy sao cho A trùng với gốc O, các tia Ox, Oy lần lượt chứa B, D.",
    "A 0 0, B 4 0, C 4 4",
  ],
  [
    "Cho (P): y = x² và d: y = (m + 1)x + 2. Khi m = 0, tìm giao điểm A, B của d và (P), A có hoành độ âm.",
    "A -1 1, B 2 4",
  ],
  // Stories
  [
    "Lúc 9 giờ máy bay ở A(100; 200), bay thẳng đều đến B(300; 350) lúc 10 giờ. C là vị trí của máy bay lúc 9 giờ 30 phút.",
    "C 200 275",
  ],
  [
    "Con sông là trục Ox, hai làng ở A(0; 2) và B(6; 4). Tìm M trên bờ sông có tổng khoảng cách đến hai làng nhỏ nhất.",
    "M 2 0",
  ],
  ["Mặt cắt của đường hầm là nửa hình elip rộng 20 m, cao 6 m.", "ellipse 0 0 10 6"],
  ["Vòm hầm là nửa trên của elip có trục lớn 12 m, nửa trục bé 4 m.", "ellipse 0 0 6 4"],
  ["Tia sáng đi từ A(1; 3), phản xạ trên trục hoành tại M rồi qua B(5; 1).", "M 4 0"],
  [
    "Một tàu đang ở vị trí M(-2; 6) và chạy thẳng theo vectơ v = (3; -1). Trạm quan sát đặt ở A(3; 1). Gọi H là vị trí của tàu khi tàu gần trạm A nhất.",
    "H 4 4",
  ],
  // In any order
  ["Nhận n = (2; 5) làm vectơ pháp tuyến, đường thẳng Δ đi qua B(-1; 2).", "line -1 2 4 0"],
  ["Vectơ n = (3; 4) là một vectơ pháp tuyến của đường thẳng d đi qua A(1; 2).", "line 1 2 5 -1"],
  ["Hai điểm A(1; 2) và B(-3; 4) đối xứng với nhau qua đường thẳng Δ.", "line -1 3 0 5"],
  [
    "Một đường tròn đi qua A(6; 6) và B(-1; 5), tâm I của nó nằm trên đường thẳng x - y - 1 = 0.",
    "circle 3 2 5, I 3 2",
  ],
  [
    "A(5; 5), B(-1; 5), C(2; -4) cùng thuộc một đường tròn. Tìm tâm I của đường tròn ấy.",
    "circle 2 1 5, I 2 1",
  ],
  ["Tâm của (C) là điểm I(2; 1), bán kính bằng 5.", "circle 2 1 5"],
  ["Tìm D để A(1; 1), B(5; 1), C(5; 5), D là bốn đỉnh của một hình vuông.", "D 1 5"],
  [
    "Qua M(7; 1) có những tiếp tuyến nào của (C): (x - 2)² + (y - 1)² = 9?",
    "line 7 1 3.8 3.4, line 7 1 3.8 -1.4",
  ],
  ["Ba đường thẳng y = x + 1, y = 3 - x và y = 2x cùng đi qua một điểm K.", "K 1 2"],
  // Two names for two solutions
  [
    "A, B là các tiếp điểm của hai tiếp tuyến kẻ từ M(7; 1) đến đường tròn tâm I(2; 1), bán kính 3.",
    "A 3.8 3.4, B 3.8 -1.4",
  ],
  [
    "Cho (C): (x - 2)² + (y - 1)² = 9 và M(7; 1). Viết phương trình các tiếp tuyến của (C) đi qua M. Gọi A, B là hai tiếp điểm.",
    "A 3.8 3.4, B 3.8 -1.4",
  ],
  // Where nothing more is told, at a place like any other
  [
    "Cho (E): x²/25 + y²/9 = 1 và điểm M thuộc (E). Gọi N đối xứng với M qua O.",
    "M 3.22 2.29, N -3.22 -2.29",
  ],
  // Data and questions between the words
  ["Đường thẳng AB, với A(0; 3), B(3; 0), cắt d: y = x tại C.", "C 1.5 1.5"],
  ["Điểm nào trên d: 3x + 4y = 10 gần M(5; 5) nhất? Gọi điểm đó là H.", "H 2 1"],
  ["Khoảng cách từ điểm M trên (P): y² = 4x đến tiêu điểm F bằng 2, M có tung độ âm.", "M 1 -2, F 1 0"],
  ["Cho (d1): y = x và (d2): y = -2x + 3. Đường thẳng thứ hai cắt Oy tại B.", "B 0 3"],
  ["Cho A(1; 2), B(5; 4), d: x - y = 1. Gọi hai hình chiếu của A và B trên d là H và K.", "H 2 1, K 5 4"],
  // Units of the axes
  ["Đơn vị trên mỗi trục là km. M thuộc đoạn AB với A(-1; 0), B(5; 0) sao cho MA = 2MB.", "M 3 0"],
  [
    "Đường thẳng y = 2x - 4 cùng với hai trục tọa độ tạo thành một tam giác vuông. Điểm trên Ox là P, điểm trên Oy là Q. Gọi H là trung điểm cạnh huyền.",
    "P 2 0, Q 0 -4, H 1 -2",
  ],
  ["Cho A(1; 2), B(5; 4). Gọi K là trung điểm và d là đường trung trực của AB.", "K 3 3"],
  [
    "Elip (E) tâm O có trục lớn nằm trên Ox và dài 10, trục nhỏ nằm trên Oy và dài 6. Nó cắt tia Ox tại A.",
    "A 5 0",
  ],
  // Conics
  ["Elip có độ dài trục lớn gấp đôi độ dài trục nhỏ và có tiêu cự bằng 6.", "ellipse 0 0 3.46 1.73"],
  [
    "Cho (E): x²/25 + y²/9 = 1. Qua tiêu điểm F2 kẻ dây MN vuông góc với trục lớn.",
    "F2 4 0, M 4 1.8, N 4 -1.8",
  ],
  [
    "Quỹ đạo của bóng là parabol y = -x² + 4x. Bóng đạt độ cao lớn nhất tại I và chạm đất tại A.",
    "parabola 2 4 -1, I 2 4, A 4 0",
  ],
  // Words that stand for places
  [
    "Cổng là một phần của parabol y = -(1/2)x², với O là đỉnh cổng. Hai chân cổng A, B (A nằm bên trái B) ở trên mặt đất nằm ngang và cách nhau 8 m.",
    "A -4 -8, B 4 -8",
  ],
  [
    "Ba trường học của xã là A(1; 1), B(7; 1) và C(5; 5). Tìm vị trí I để xây nhà thi đấu cách đều ba trường học.",
    "I 4 2",
  ],
  [
    "Hồ nước hình elip có phương trình x²/25 + y²/9 = 1. An đứng tại M trên bờ hồ có hoành độ 3 và tung độ dương.",
    "M 3 2.4",
  ],
  [
    "Bờ kênh trùng với trục hoành, A(1; 2), B(6; 3). Tìm trạm bơm M trên bờ kênh sao cho tổng độ dài đường ống MA + MB ngắn nhất.",
    "M 3 0",
  ],
  ["Trên parabol (P): y = ½x² lấy A và B có hoành độ -2 và 4.", "parabola 0 0 0.5, A -2 2, B 4 8"],
  ["Xác định y = ax² + bx + c, biết đồ thị của nó có đỉnh I(1; -4) và đi qua A(3; 0).", "parabola 1 -4 1"],
  ["Xác định đỉnh I và trục đối xứng của parabol y = x² - 4x + 3.", "I 2 -1, line 2 0 2 1"],
  [
    "Cho elip (E): x²/16 + y²/7 = 1 có hai tiêu điểm F1, F2. M thuộc (E) có hoành độ bằng 2 và tung độ dương.",
    "ellipse 0 0 4 2.65, F1 -3 0, F2 3 0, M 2 2.29",
  ],
  [
    "Lập phương trình chính tắc của elip (E) biết (E) có độ dài trục lớn bằng 10 và tiêu cự bằng 6.",
    "ellipse 0 0 5 4",
  ],
  [
    "Cho parabol (P): y² = 8x. Tìm tiêu điểm F và viết phương trình đường chuẩn Δ của (P).",
    "parabola 0 0 0.13, F 2 0, line -2 0 -2 1",
  ],
  [
    "Cho hypebol (H): x²/16 - y²/9 = 1 có hai đỉnh A1, A2. Tìm tiêu điểm F có hoành độ dương và viết phương trình các đường tiệm cận của (H).",
    "hyperbola 0 0 4 3, A1 -4 0, A2 4 0, F 5 0, line 0 0 4 3, line 0 0 4 -3",
  ],
  ["Cho hypebol (H): x²/9 - y²/16 = 1. A là đỉnh có hoành độ âm của (H).", "hyperbola 0 0 3 4, A -3 0"],
  [
    "Cho A(9; 9) và (C): x² + y² = 8. Gọi K là giao điểm có hoành độ nhỏ hơn của (C) với đường thẳng y = x.",
    "K -2 -2",
  ],
  [
    "Cho hypebol (H): x²/9 - y²/4 = 1 và d: y = 2. d cắt hypebol (H) tại A và B (A có hoành độ âm).",
    "A -4.24 2, B 4.24 2",
  ],
  ["Viết phương trình chính tắc của hypebol có trục thực bằng 8 và tiêu cự bằng 10.", "hyperbola 0 0 4 3"],
  ["(P): y = x² và d: y = 2x + 3 cắt nhau tại A và B, trong đó A có hoành độ âm.", "A -1 1, B 3 9"],
  ["Cho elip (E): x²/25 + y²/9 = 1 có hai đỉnh trên trục nhỏ là M, N.", "M 0 -3, N 0 3"],
  // Conditions
  ["Cho A(1; 1), B(4; 3). Tìm điểm M thuộc trục Ox sao cho MA + MB nhỏ nhất.", "M 1.75 0"],
  ["Cho A(-2; 1), B(4; 5) và d: x - 2y + 3 = 0. Tìm M trên d sao cho MA = MB.", "M 1.5 2.25"],
  [
    "Cho Δ: x - y - 4 = 0 và d: 2x - y - 2 = 0. N thuộc d sao cho đường thẳng ON cắt Δ tại M thoả mãn OM.ON = 8 và N có hoành độ dương.",
    "N 1.2 0.4, M 6 2",
  ],
  [
    "Tam giác ABC cân tại A(6; 6); đường thẳng đi qua trung điểm của các cạnh AB và AC có phương trình x + y - 4 = 0. E(1; -3) nằm trên đường cao đi qua C. B có hoành độ bằng 0.",
    "B 0 -4, C -4 0",
  ],
  [
    "Tam giác ABC có chân đường cao hạ từ A là H(3.4; -0.2), chân đường phân giác trong của góc A là D(5; 3) và trung điểm của cạnh AB là M(0; 1).",
    "A -3 3, B 3 -1, C 9 11",
  ],
  [
    "Tam giác ABC có M(-4.5; 1.5) là trung điểm của AB, H(-2; 4) và I(-1; 1) lần lượt là chân đường cao kẻ từ B và tâm đường tròn ngoại tiếp tam giác ABC. C có hoành độ dương.",
    "C 4 1",
  ],
  [
    "Hình thang cân ABCD có hai đường chéo vuông góc và AD = 3BC. BD: x + 2y - 6 = 0, tam giác ABD có trực tâm H(-3; 2). D có hoành độ dương.",
    "C -1 6, D 4 1",
  ],
  [
    "Hàm số y = ax² + bx + c có đồ thị có đỉnh I(1; -4) và cắt trục tung tại điểm có tung độ bằng -3.",
    "parabola 1 -4 1",
  ],
  // The least and the greatest
  [
    "Đường thẳng d đi qua M(3; 2) và cắt các tia Ox, Oy tại A, B sao cho diện tích tam giác OAB nhỏ nhất.",
    "A 6 0, B 0 4",
  ],
  ["Cho A(1; 3), B(5; 1). Tìm M thuộc d: x + y - 1 = 0 sao cho |MA - MB| lớn nhất.", "M -5 6"],
  ["Cho (P): y = x² và d: y = 2x - 3. Tìm M thuộc (P) sao cho khoảng cách từ M đến d đạt GTNN.", "M 1 1"],
  ["Cho A(1; 2), B(4; 6). Đường thẳng d đi qua A sao cho khoảng cách từ B đến d lớn nhất.", "line 1 2 5 -1"],
  // All places of a point
  ["Cho A(1; 2), B(4; 2). Tìm tập hợp các điểm M sao cho MA = 2MB.", "circle 5 2 2"],
  ["Cho A(1; 2), B(4; 2). Tập hợp các điểm M sao cho MA = 2MB là một đường tròn.", "M 6.29 3.53"],
  [
    "Nam ở A(-1; 3). Trạm đặt tại I(-2; 1). Hỏi ai bắt được sóng, biết trạm phủ sóng trong bán kính 3 km?",
    "circle -2 1 3",
  ],
  [
    "Cho A(0; 1), B(3; 5). Tập hợp các điểm M thoả mãn $\\overrightarrow{MA} \\cdot \\overrightarrow{MB} = 0$ là đường tròn (C). Tìm tâm I của (C).",
    "I 1.5 3, circle 1.5 3 2.5",
  ],
  ["Cho A(1; 2), B(4; 6). Tìm quỹ tích các điểm M cách đều A và B.", "line 2.5 4 6.5 1"],
  // Which of two points is meant
  [
    "Từ M(5; 3) kẻ hai tiếp tuyến MA, MB đến (C): (x - 1)² + (y - 1)² = 10 (A, B là các tiếp điểm), A có tung độ lớn hơn B.",
    "A 2 4, B 4 0",
  ],
  [
    "Cho (C): x² + y² = 25 và M(7; 1). Kẻ hai tiếp tuyến MA, MB đến (C) với A, B là các tiếp điểm, A có tung độ dương.",
    "A 3 4, B 4 -3",
  ],
  ["Cho (C): (x - 1)² + (y + 1)² = 25. Dây AB có trung điểm M(1; 2), A có hoành độ âm.", "A -3 2, B 5 2"],
  [
    "Cho (C1): x² + y² = 25 và (C2): (x - 7)² + (y - 1)² = 25. Chúng cắt nhau tại A, B trong đó B nằm phía trên trục hoành.",
    "A 4 -3, B 3 4",
  ],
  [
    "Đường tròn (K) đi qua A(-1; 0), B(5; 0), C(0; 5). Tìm tâm I và giao điểm thứ hai D của (K) và trục tung.",
    "I 2 2, D 0 -1",
  ],
  ["Cho A(2; 6), B(-3; -4). Điểm N nằm trên tia đối của tia AB sao cho AN = 1/5 AB.", "N 3 8"],
  [
    "Cho hai đường tròn (C1): (x + 1)² + y² = 4 và (C2): (x - 4)² + y² = 9. Chứng minh chúng tiếp xúc ngoài tại một điểm T. Viết phương trình tiếp tuyến chung d tại T.",
    "T 1 0, line 1 0 1 5",
  ],
  // Stories
  [
    "Một ngọn hải đăng đặt tại điểm H(2; 5) (đơn vị: km). Một con tàu chạy theo đường thẳng d: 3x - 4y + 4 = 0. Tìm vị trí M của tàu khi nó gần ngọn hải đăng nhất.",
    "M 3.2 3.4",
  ],
  [
    "Ba trạm phát sóng đặt tại A(0; 6), B(-4; -2), C(8; 2) trên bản đồ. Người ta muốn xây nhà điều hành tại điểm I cách đều cả ba trạm.",
    "I 2 0",
  ],
  [
    "Một trạm phát sóng 4G đặt ở vị trí I(-2; 1), bán kính phủ sóng 3 km. Viết phương trình đường tròn mô tả ranh giới của vùng phủ sóng.",
    "circle -2 1 3",
  ],
  ["Đường tròn (T) đi qua A(1; 2), B(3; 0) và có bán kính bằng √10, tâm J của (T) có tung độ âm.", "J 0 -1"],
  [
    "(C): x² + y² - 6x + 8y = 0. Đường thẳng d đi qua gốc toạ độ và tâm của (C) cắt lại (C) tại điểm E.",
    "E 6 -8",
  ],
  [
    "Cho A(0; 0), B(4; 2). Tìm C sao cho tam giác ABC vuông cân tại C và C nằm phía trên đường thẳng AB.",
    "C 1 3",
  ],
  ["Đường tròn (C) tâm I(2; -3) cắt trục hoành theo một dây cung có độ dài bằng 8.", "circle 2 -3 5"],
  ["Hình thoi ABCD có A(1; 2), C(5; 4) và độ dài cạnh bằng √10, B có tung độ lớn hơn D.", "B 2 5, D 4 1"],
  ["Cho tam giác ABC có A(1; 1), B(4; 1), C thuộc đường thẳng y = 5, vuông ở A.", "C 1 5"],
  // A side on a line
  ["Tam giác MNP cân tại M(1; 6), N(-3; -2) và cạnh NP nằm trên đường thẳng x - 3y - 3 = 0.", "P 9 2"],
  // Both of two solutions
  ["Cho A(-1; 2). Tìm điểm M trên trục hoành sao cho MA = 2√2.", "M -3 0, M2 1 0"],
  // Equations
  ["(x-1)^2 + (y+2)^2 = 9", "I 1 -2, circle 1 -2 3"],
  ["(x-1)^2 + (y+2)^2 = 3^2", "I 1 -2, circle 1 -2 3"],
  ["x² + y² - 2x + 4y - 4 = 0", "I 1 -2, circle 1 -2 3"],
  ["x^2 + (y-1)^2 = 4 và A(3; 1)", "I 0 1, A 3 1, circle 0 1 2"],
  ["x^2 + y^2 = 4", "circle 0 0 2"],
  ["x^2/9 + y^2/4 = 1", "A1 -3 0, A2 3 0, B1 0 -2, B2 0 2, F1 -2.24 0, F2 2.24 0, ellipse 0 0 3 2"],
  ["x^2/4 + y^2/9 = 1", "F1 0 -2.24, F2 0 2.24, ellipse 0 0 2 3"],
  ["(E): 4x² + 9y² = 36. Điểm M thuộc (E) có hoành độ bằng 2.", "M 2 1.49"],
  ["y^2 = 4x", "F 1 0, parabola 0 0 0.25"],
  ["y = x^2 - 4x + 3 cắt trục hoành", "I 2 -1, parabola 2 -1 1"],
  ["y = x^2 + x", "I -0.5 -0.25, parabola -0.5 -0.25 1"],
  ["$(C): \\left(x-1\\right)^{2}+y^{2}=\\frac{9}{4}$", "I 1 0, circle 1 0 1.5"],
  ["(x-1)²/9 + (y-2)²/4 = 1", "I 1 2, A2 4 2, ellipse 1 2 3 2"],
  ["y = f(x) = x² - 2.x - 3", "I 1 -4"],
  // True coordinates on numbered axes
  ["A( 1 ; - 2 ), B(1+√2; 0)", "A 1 -2, B 2.41 0"],
  ["x² + y² = 1/16", "circle 0 0 0.25"],
  ["Đường tròn tâm I(2; 3), bán kính R = 2√2.", "circle 2 3 2.83"],
  ["A(20; 5)", "A 20 5"],
  ["(x-1)^2 + (y-2)^2 = 100", "I 1 2, circle 1 2 10"],
  // A given point stays where it is, whatever is usually called so
  ["Cho I(5; 0) và (C): (x-1)^2 + (y-2)^2 = 4", "I 5 0, I1 1 2, circle 1 2 2"],
  [
    "Cho A(9; 9), M(4; 0) và (C): x^2 + y^2 = 4. Từ M kẻ hai tiếp tuyến đến (C).",
    "A 9 9, line 4 0 1 1.73, line 4 0 1 -1.73",
  ],
  // Meetings
  ["Parabol y = x² - 4x + 3 có đỉnh S, cắt trục hoành tại M, N.", "S 2 -1, M 1 0, N 3 0"],
  [
    "Tính diện tích tam giác ABC biết phương trình ba cạnh AB, BC, CA của nó theo thứ tự là x - y + 1 = 0, 3x + y - 17 = 0 và x + 3y - 3 = 0.",
    "A 0 1, B 4 5, C 6 -1",
  ],
  [
    "(P): y = x² và (d): y = x + 2 cắt nhau tại A và B (A có hoành độ dương). H, K lần lượt là hình chiếu của A, B trên Ox.",
    "A 2 4, B -1 1, H 2 0, K -1 0",
  ],
  ["d: x - y + 1 = 0 và d': y = 2x + 1 cắt nhau tại I", "I 0 1"],
  ["Đường thẳng d: y = 2x - 4 cắt trục hoành tại A và cắt trục tung tại B.", "A 2 0, B 0 -4"],
  ["Cho hàm số y = 2x - 4. Đường thẳng y = x cắt đồ thị hàm số tại K. Đồ thị cắt Ox tại A.", "K 4 4, A 2 0"],
  [
    "Cho (d1): y = x - 2 và (d2): y = -2x + 4. Đồ thị (d1) cắt Oy tại M, hai đồ thị cắt nhau tại P.",
    "M 0 -2, P 2 0",
  ],
  ["Cho đồ thị hàm số y = x²/2. Đường thẳng y = 8 cắt đồ thị tại C và D (C bên trái).", "C -4 8, D 4 8"],
  ["(C1): x² + y² = 4 và (C2): (x-3)² + y² = 4 cắt nhau tại A và B.", "A 1.5 1.32, B 1.5 -1.32"],
  [
    "Cho (C): (x-1)² + (y-2)² = 4. Đường thẳng d: x - y + 1 = 0 cắt (C) tại hai điểm A, B.",
    "A -0.41 0.59, B 2.41 3.41",
  ],
  [
    "Cho (E): x²/16 + y²/9 = 1. Đường thẳng qua F1 vuông góc với Ox cắt (E) tại M, N.",
    "M -2.65 2.25, N -2.65 -2.25",
  ],
  ["Cho A(3; 1), B(0; 7). Đường trung trực của đoạn thẳng AB cắt trục hoành tại M.", "M -6.5 0"],
  ["Tam giác ABC có AB: x + y - 1 = 0, BC: x - 2y + 5 = 0, CA: 2x + y - 8 = 0.", "A 7 -6, B -1 2, C 2.2 3.6"],
  ["d₁: y = √4x và d₂: x + y = 3. Tìm giao điểm M của d₁ và d₂.", "M 1 2"],
  [
    "Cho y = x + 1 và y = -x + 3. Hai đường thẳng cắt nhau tại C và cắt trục Ox theo thứ tự tại A và B.",
    "C 1 2, A -1 0, B 3 0",
  ],
  ["Đường thẳng đi qua A(2; -1) và có hệ số góc k = 3 cắt trục tung tại B.", "B 0 -7"],
  // Tangents, feet, images
  ["Cho A(3; 4). Gọi H, K lần lượt là hình chiếu của A trên Ox, Oy.", "H 3 0, K 0 4"],
  ["Cho d: 2x - y + 3 = 0 và M(1; 0). Tìm hình chiếu H của M trên d.", "H -1 1"],
  ["Cho Δ: x - 2y + 4 = 0 và A(3; 1). Tìm điểm A' đối xứng với A qua Δ.", "A' 1 5"],
  ["Cho A(1; 3), I(2; 1). Tìm điểm B đối xứng với A qua I.", "B 3 -1"],
  ["Cho M(3; 1) và vectơ v = (1; -2). Tìm ảnh N của M qua phép tịnh tiến theo vectơ v.", "N 4 -1"],
  ["Phép quay tâm O góc 90° biến đường thẳng d: x - 2y + 2 = 0 thành đường thẳng e.", "line -1 0 0 -2"],
  ["Tìm ảnh của (C): (x-1)² + (y-2)² = 4 qua phép vị tự tâm O tỉ số -2.", "circle 1 2 2, circle -2 -4 4"],
  ["Đường thẳng a đối xứng với d: x - 2y + 2 = 0 qua Δ: x - y = 0.", "line 1 0 2 2"],
  [
    "Phép tịnh tiến theo vectơ v = (2; -1) biến A(1; 3) thành B, biến d: x = 1 thành e.",
    "B 3 2, line 3 0 3 1",
  ],
  ["Dây AB của (P): y² = 4x đi qua tiêu điểm F và vuông góc với Ox.", "A 1 2, B 1 -2"],
  ["Cho M(-4; -4). Đường thẳng qua M và điểm A(2; -1) cắt trục tung tại B.", "B 0 -2"],
  // What tells two solutions apart
  ["Cho A(2; 1). B thuộc tia Ox, C thuộc tia Oy, tam giác ABC vuông tại A và OB=OC.", "B 1.67 0, C 0 1.67"],
  ["Cho A(3; 1). Tìm B, C sao cho OABC là hình vuông và B nằm trong góc phần tư thứ nhất.", "B 2 4, C -1 3"],
  ["Hình vuông ABCD có A(1; 1), cạnh AB song song với trục Ox và tâm I(3; 3).", "B 5 1, C 5 5, D 1 5"],
  // Polygons and circles in words
  ["Hình bình hành ABCD có A(1; 1), C(5; 3), D(0; 4). Tìm vectơ AB.", "B 6 0"],
  ["Cho A(2; 1), B(-1; 3), C(4; 5). Tìm D để tứ giác ABCD là hình bình hành.", "D 7 3"],
  ["Tam giác ABC có A(0; 4), B(-3; 0), C(6; 0), trọng tâm G, trực tâm H.", "G 1 1.33, H 0 4.5"],
  ["Tam giác ABC có A(2; 3), B(-1; 1), C(4; -1). Kẻ đường cao AH, trung tuyến AM.", "H 0.9 0.24, M 1.5 0"],
  ["Viết phương trình đường tròn tâm I(1; -2) tiếp xúc với Δ: 3x - 4y + 4 = 0.", "circle 1 -2 3"],
  ["Viết phương trình đường tròn đường kính AB với A(1; 1), B(7; 5).", "I 4 3, circle 4 3 3.61"],
  ["Cho tam giác ABC có A(1; 3), B(0; 0), C(4; 0). Tìm trực tâm H và chân đường cao hạ từ A.", "H 1 1"],
  ["Tam giác ABC có A(2; -1), hai đường cao BH: 3x + 4y = 10 và CK: 2x + y = 4.", "B 3.6 -0.2, C 2.3 -0.6"],
  ["Cho A(1; 1), B(4; 3) và d: x - y - 3 = 0. Tìm M thuộc d sao cho MA + MB nhỏ nhất.", "M 4 1"],
  ["Cho A(0; 0), B(4; 0), tam giác đều ABC, C ở nửa mặt phẳng bờ AB không chứa E(1; 5).", "C 2 -3.46"],
  ["Hình vuông ABCD có tâm I(1; 1), A(3; 1), các đỉnh đặt theo chiều kim đồng hồ.", "B 1 -1"],
  // Sums and comparisons in words
  ["Cho A(0; 0), B(10; 0). M thuộc đoạn AB sao cho MA lớn hơn MB là 4.", "M 7 0"],
  ["Cho A(-3; 0), B(3; 0). M thuộc tia Oy sao cho tích của MA và MB bằng 25.", "M 0 4"],
  ["Cho A(0; 0), B(6; 0). M thuộc trục Ox sao cho MA nhỏ hơn MB và tổng MA + MB = 10.", "M -2 0"],
  ["Cho A(0; 0), B(4; 0). D là điểm sao cho hai lần vectơ AD bằng vectơ AB.", "D 2 0"],
  ["Cho A(2; 0), B(2; 6). Điểm N nằm trên đoạn AB và cách A xa hơn cách B 2 đơn vị.", "N 2 4"],
  [
    "Cho d: x + y = 9. M thuộc d có tung độ gấp đôi hoành độ. N thuộc d có tung độ lớn hơn 3, ON = 9.",
    "M 3 6",
  ],
  ["Cho (C'): x² + y² = 4. (C) tâm I(5; 1) có bán kính lớn hơn bán kính của (C') là 1.", "circle 5 1 3"],
  ["Cho A(-3; 0), B(3; 0). M thuộc tia Oy, tổng khoảng cách từ M đến A và từ M đến B bằng 10.", "M 0 4"],
  // Lines of a triangle that are told by their equations alone
  [
    "Tam giác ABC có A(1; 3). Đường cao kẻ từ B có phương trình x - 2y + 1 = 0, đường trung tuyến kẻ từ C có phương trình y - 1 = 0.",
    "B -3 -1, C 2 1",
  ],
  ["Cho (P): y² = 2px (p > 0) đi qua A(1; 4). Đường thẳng AF cắt (P) tại B khác A.", "F 4 0, B 16 -16"],
  // "d." ends a sentence and begins no item
  [
    "Cho A(4; 3), d: x - y + 1 = 0. a) Tìm M thuộc d sao cho MA = 2. b) Viết phương trình đường tròn đường kính OA. c) Gọi H là hình chiếu của A trên d. Tìm toạ độ H.",
    "H 3 4",
  ],
  // A centre is that of the circle of which the sentence speaks
  ["Cho A(0; 0), B(4; 0), C(0; 3). Đường tròn bàng tiếp góc A của tam giác ABC có tâm K.", "circle 6 6 6"],
  ["Đường tròn (C) tâm I(3; 4) tiếp xúc ngoài với (C'): x² + y² = 4.", "circle 3 4 3"],
  // Stations, in units of the axes
  [
    "Mỗi đơn vị trên trục ứng với 100 m. Trạm thứ nhất đặt tại I(2; 3) có tầm phủ sóng 400 m, trạm thứ hai đặt tại J(10; 3) phủ sóng trong bán kính 0,3 km. Một người đứng tại A(5; 6).",
    "circle 2 3 4, circle 10 3 3",
  ],
  [
    "Gốc O là vị trí của đài kiểm soát. Máy bay bay thẳng từ A(-40; 20) đến B(40; 80). Gọi H là vị trí của máy bay khi nó ở gần đài nhất.",
    "H -24 32",
  ],
  [
    "Trạm phát sóng đặt tại I(2; 1), phủ sóng bán kính 5. Một người đi xe máy theo con đường thẳng từ A(-9; -2) đến B(11; 8). Người đó bắt đầu nhận được sóng tại M và bắt đầu mất sóng tại N.",
    "circle 2 1 5, M -3 1, N 5 5",
  ],
  [
    "Trạm đặt tại I(2; -1) phủ sóng bán kính 3. Một người ở A(6; 2) đi theo đường ngắn nhất để vào vùng phủ sóng, tới điểm B trên biên.",
    "B 4.4 0.8",
  ],
  [
    "Hình bình hành ABCD có A(-2; 1), CD: 3x - 4y - 5 = 0. Viết phương trình đường thẳng AB.",
    "line -2 1 2 4",
  ],
  ["Parabol (P) có đỉnh I(1; -4) và đi qua A(3; 0).", "parabola 1 -4 1"],
  // Points without names
  ["Đường thẳng d đi qua điểm (1; 2) và song song với đường thẳng x - y = 0, cắt Oy tại M.", "M 0 1"],
  ["M trên Ox cách đều hai điểm (1; 2) và (3; 4).", "M 5 0"],
  ["Tam giác ABC có ba đỉnh (0; 0), (4; 0), (0; 3).", "A 0 0, B 4 0, C 0 3"],
  // A question tells nothing
  ["Cho A(1; 2), B(3; 5). Đường thẳng AB đi qua gốc toạ độ O không? AB cắt trục tung tại M.", "M 0 0.5"],
  ["Cho A(1; 1), B(2; 5), C(6; 3), D(0; 4). Tứ giác ABCD có nội tiếp được đường tròn không?", "D 0 4"],
  ["Cho ba điểm A(0; 0), B(4; 0), C(1; 3). Tìm trực tâm H.", "H 1 1"],
  ["Cho hypebol (H): x²/9 - y²/16 = 1. M trên nhánh phải của (H) có tung độ 4.", "M 4.24 4"],
  ["Cho d: y = 1, A(0; 2), B(4; 2). M thuộc d, độ dài đường gấp khúc AMB nhỏ nhất.", "M 2 1"],
  // Letters that the statement settles, and letters that it leaves open
  [
    "Cho (P): y = x² và (d): y = mx + 2. Tìm m để (d) cắt (P) tại hai điểm phân biệt có hoành độ x₁, x₂ thỏa mãn (x₁ + 1)(x₂ + 1) = 3.",
    "line 0 2 1 6",
  ],
  ["Cho (P): y = ax². a) Tìm a biết (P) đi qua M(2; 2). b) Tìm N thuộc (P) có hoành độ bằng -4.", "N -4 8"],
  [
    "Cho (C): x² + y² = 25 và d: x + y + m = 0. a) Tìm m để d tiếp xúc với (C). b) Với m = 1, d cắt (C) tại hai điểm A, B.",
    "A -4 3, B 3 -4",
  ],
  ["Cho đường thẳng (d): y = mx + 3 (m là tham số) cắt trục tung tại A.", "A 0 3"],
  // One of both lines: nobody would know to which A and B belong
  [
    "Cho (C): x² + y² = 25 và d: x + y + m = 0. Tìm m để d cắt (C) tại A, B sao cho AB = 8.",
    "A -4.95 0.71, B 0.71 -4.95",
  ],
  ["Cho hai hàm số y = 2x - 1 và y = -x + 2. Vẽ hai đồ thị. Gọi A là giao điểm của chúng.", "A 1 1"],
  ["Cho parabol (P) là đồ thị hàm số y = 2x². Điểm M thuộc (P) có hoành độ 1.", "M 1 2"],
  ["Tìm giao điểm A của hai đường thẳng y = x + 1 (d1) và y = 2x (d2) bằng phép tính.", "A 1 2"],
  [
    "Parabol (P) có đỉnh O, đi qua A(2; 1) và có trục đối xứng là trục tung. Điểm B thuộc (P) có hoành độ 4.",
    "B 4 4",
  ],
  ["Elip (E) có một tiêu điểm là F(3; 0) và độ dài trục lớn bằng 10.", "ellipse 0 0 5 4"],
  [
    "A và B có toạ độ lần lượt là (1; 4) và (1; 7). M nằm ở vị trí nào trên d: x - y = 0 để MA + MB nhỏ nhất?",
    "M 3 3",
  ],
  [
    "Tam giác ABC có A(2; 1), đường cao BH nằm trên đường thẳng x - 3y = 7, đường trung tuyến CM nằm trên đường thẳng x + y + 1 = 0.",
    "B -2 -3, C 4 -5",
  ],
  [
    "Tam giác ABC có A(-1; 2), đường cao BH và đường trung tuyến CM lần lượt có phương trình x - y - 1 = 0 và 5x + y - 13 = 0.",
    "B 5 4, C 3 -2",
  ],
  // What was told last belongs to the thing that ends there
  ["Gọi M là giao điểm của Ox và đường thẳng Δ đi qua A(1; 2), có vectơ chỉ phương u = (1; -1).", "M 3 0"],
  ["Trong các điểm thuộc d: 2x + y - 5 = 0, điểm M nào gần O nhất?", "M 2 1"],
  ["Vẽ hai tiếp tuyến từ M(0; 5) đến (C): x² + y² = 5, tiếp điểm của chúng là A và B.", "A -2 1, B 2 1"],
  ["Cho A(1; 1), B(4; 5), C(7; -7). Phân giác của góc A trong tam giác ABC cắt BC tại D.", "D 5 1"],
  ["A, B là hai điểm mà parabol y = x² - 4 cắt trục hoành, A nằm bên trái.", "A -2 0, B 2 0"],
  [
    "Elip có hai tiêu điểm F(-4; 0), F'(4; 0) và tổng khoảng cách từ mỗi điểm của nó đến F và F' bằng 10.",
    "ellipse 0 0 5 3",
  ],
  ["d cắt trục hoành tại điểm A có hoành độ 3, cắt trục tung tại điểm B có tung độ -2.", "A 3 0, B 0 -2"],
  ["Tam giác ABC có A(2; 4), B(-1; 0), C(5; -2). Gọi M là trung điểm của cạnh đối diện với A.", "M 2 -1"],
  ["A(1; 1), B(4; 2), C(2; 5) là ba đỉnh của hình bình hành, đỉnh còn lại là D.", "D -1 4"],
  ["Gọi (P) là parabol y = x² - 2x. Tìm đỉnh I của (P).", "I 1 -1"],
  ["Biết A(1; 2), B(4; 3), trên tia Ox lấy điểm P để tam giác PAB cân tại P.", "P 3.33 0"],
  ["B và C của tam giác ABC là hình chiếu của A(3; 4) trên Ox và Oy.", "B 3 0, C 0 4"],
  [
    "Tìm B và C của tam giác ABC, biết A(1; 6), hai đường cao BE và CF lần lượt nằm trên các đường thẳng 2x - 3y = 0 và x + 2y - 5 = 0.",
    "B -3 -2, C 5 0",
  ],
  ["Tam giác ABC có trọng tâm O, hai đỉnh A(1; 3), B(-3; 1), đỉnh thứ ba C.", "C 2 -4"],
  [
    "Siêu thị ở S(1; 2), trường học ở B(5; 6). Quán C nằm trên trục Ox, cách đều siêu thị và trường học.",
    "C 7 0",
  ],
  ["Nhà An ở A(-2; 1), nhà Bình ở B(4; 3). M thuộc d: x + y - 5 = 0 và cách đều hai nhà.", "M 0 5"],
  [
    "Cổng có dạng parabol, hai chân cổng là A(-4; 0) và B(4; 0), đỉnh cổng là I(0; 8). Tại H(2; 0) vẽ một cột thẳng đứng chạm cổng tại K.",
    "K 2 6",
  ],
  [
    "Cổng vòm hình parabol có hai chân A(0; 0) và B(8; 0), đỉnh I(4; 8). Từ chân B kẻ BK vuông góc với AI.",
    "K 1.6 3.2",
  ],
  [
    "Cổng hình parabol cao 6 m, khoảng cách giữa hai chân cổng A và B là 8 m. Chọn hệ trục Oxy với O là trung điểm AB.",
    "O 0 0, parabola 0 6 -0.37",
  ],
  ["M thuộc đường thẳng y = x, khoảng cách từ nó tới A(0; 2) và B(6; 2) bằng nhau.", "M 3 3"],
  ["Đường tròn có đường kính là đoạn thẳng nối A(0; 6) và B(8; 0).", "circle 4 3 5"],
  ["Gọi I, R lần lượt là tâm và bán kính của (C): (x - 1)² + (y + 2)² = 9. Tìm I và R.", "circle 1 -2 3"],
  [
    "Cho tam giác PQR với P(2; 5), Q(-3; 1), R(6; -2). Lấy điểm E trên cạnh QR sao cho diện tích tam giác PQE gấp đôi diện tích tam giác PER.",
    "E 3 -1",
  ],
  // What is taken up again
  [
    "Cho (P): y = x² - 2x - 3. Gọi A, B là giao điểm của (P) với trục hoành, C là giao điểm của nó với trục tung.",
    "A -1 0, B 3 0, C 0 -3",
  ],
  [
    "Cho đường tròn (O; 5) với O là gốc tọa độ và dây AB: 4x + 3y - 15 = 0. Gọi H là trung điểm dây AB.",
    "H 2.4 1.8",
  ],
  ["Cho U(-3; -2) và V(6; 4). Gọi W là trung điểm của đoạn ấy.", "W 1.5 1"],
  ["Tìm đỉnh I của parabol (P): y = x² - 4x + 3 và điểm K đối xứng với đỉnh đó qua trục Ox.", "K 2 1"],
  [
    "Công viên hình tròn tâm K(4; 3), bán kính 5. Cổng A trên trục Ox và cổng B trên trục Oy, cả hai khác O và nằm trên đường biên của công viên.",
    "A 8 0, B 0 6",
  ],
  [
    "Ba máy ghi âm đặt tại O(0; 0), A(1; 0), B(1; 3) cùng nhận được tín hiệu phát từ điểm S tại một thời điểm, đồng thời.",
    "S 0.5 1.5",
  ],
  [
    "Cho tam giác MNP có M(-1; 1), N(1; 9), P(9; 1). Viết phương trình đường trung bình ứng với cạnh NP.",
    "line 0 5 4 1",
  ],
  // The first line cuts, not the one that it runs along
  ["Đường thẳng d qua A(2; 1) và song song với đường thẳng y = 2x + 1 cắt trục tung tại B.", "B 0 -3"],
  ["Qua A(1; 0) có đường thẳng d song song với đường thẳng 4x + 2y + 1 = 0, nó cắt trục Oy tại C.", "C 0 2"],
  [
    "Cho tam giác ABC có A(4; 3). Đường cao BH và trung tuyến CM có phương trình lần lượt là 3x - y + 11 = 0 và x + y - 1 = 0.",
    "B -4 -1, C -5 6",
  ],
  ["Ba đỉnh liên tiếp của một hình bình hành là M(1; 1), N(4; 1), P(6; 3). Tìm đỉnh Q còn lại.", "Q 3 3"],
  ["E(1; 3) và F(5; -1) là hai đầu mút của một đường kính. Tìm tâm K của đường tròn đó.", "K 3 1"],
  ["Cho A(-3; 2), B(6; 5). Điểm C chia đoạn AB thành hai phần sao cho CA = 2CB.", "C 3 4"],
  [
    "Một con đường thẳng đi qua A(0; 2) và B(8; 8). Từ nhà ở điểm H(8; 2) làm lối đi ngắn nhất ra con đường, gặp con đường tại K.",
    "K 5.12 5.84",
  ],
  ["Tìm D trên tia Oy, biết D nhìn đoạn thẳng nối A(-3; 0) với B(12; 0) dưới một góc vuông.", "D 0 6"],
  [
    "Cổng hình parabol y = -x²/2 có đỉnh O. Hai chân cổng M, N nằm trên cùng một đường nằm ngang và cách nhau 8 m.",
    "M -4 -8, N 4 -8",
  ],
  [
    "Cho ba đường thẳng y = 2x, y = -x, y = 4. Đường thẳng thứ ba cắt hai đường thẳng kia lần lượt tại P và Q.",
    "P 2 4, Q -4 4",
  ],
  [
    "Cho d1: y = x + 1, d2: y = -x + 3, d3: y = 0. Gọi A, B, C lần lượt là giao điểm của d1 và d2, d2 và d3, d3 và d1.",
    "A 1 2, B 3 0, C -1 0",
  ],
  [
    "Ba đường thẳng y = x, y = -x + 4, y = 0 cắt nhau đôi một tại O, A, B, trong đó B thuộc trục hoành.",
    "A 2 2, B 4 0",
  ],
  [
    "Cho tam giác MNQ có ba cạnh nằm trên ba đường thẳng y = x + 1, y = 3 - x, y = 0. M có tung độ dương, N có hoành độ âm.",
    "M 1 2, N -1 0, Q 3 0",
  ],
  ["Đường thẳng y = 2x + 4 tạo với hai trục tọa độ tam giác OAB, A thuộc Ox.", "A -2 0, B 0 4"],
  ["Hai điểm A, B thuộc (P): y = 2x² có hoành độ lần lượt là -1; 2.", "A -1 2, B 2 8"],
  [
    "Đường tròn (C1) có tâm I(0; 0), bán kính 3, đường tròn (C2) có tâm J(5; 0), bán kính 2 tiếp xúc ngoài tại T.",
    "T 3 0",
  ],
  ["A(1; 2), B(5; 4). Tìm trung điểm M của đoạn thẳng nối hai điểm đó.", "M 3 3"],
  [
    "Tìm m để đường thẳng y = mx + 3 đi qua điểm K(2; -1). Với giá trị m vừa tìm được, đường thẳng cắt trục tung tại L, cắt trục hoành tại T.",
    "K 2 -1, L 0 3, T 1.5 0",
  ],
  [
    "Đường tròn (T) nhận đoạn thẳng nối U(-2; -1) với V(4; 7) làm đường kính. (T) cắt đường thẳng y = -1 tại U và W.",
    "circle 1 3 5, W 4 -1",
  ],
  ["Đường thẳng y = 2x - 4 đi qua điểm A nằm trên trục hoành và điểm B thuộc trục tung.", "A 2 0, B 0 -4"],
  ["Cho d: y = x + 2 và (P): y = x². Chúng cắt nhau tại M và N, M có hoành độ âm.", "M -1 1, N 2 4"],
  ["Trục tung cắt đường thẳng 3x + 4y - 12 = 0 tại A. Đường thẳng đó cắt trục hoành tại B.", "A 0 3, B 4 0"],
  [
    "Từ O vẽ đường vuông góc với đường thẳng 4x + 3y - 25 = 0, chân đường vuông góc là T. Vẽ đường tròn tâm O tiếp xúc với đường thẳng đã cho.",
    "T 4 3, circle 0 0 5",
  ],
  ["Vẽ đồ thị của y = x² - 4x + 3. Đỉnh K của nó nằm ở đâu?", "K 2 -1"],
  [
    "Hai đồ thị y = x² và y = 2x + 3 có hai điểm chung là A và B, trong đó B nằm bên phải trục tung.",
    "A -1 1, B 3 9",
  ],
  ["Vectơ AB bằng (3; 4), A(1; -1).", "B 4 3"],
  [
    "Hai đường thẳng x - 2y + 2 = 0 và 2x + y - 6 = 0 (gọi lần lượt là a và b). a cắt Ox tại M, b cắt Ox tại N.",
    "M -2 0, N 3 0",
  ],
  // Names and coordinates apart
  [
    "Viết phương trình đường tròn ngoại tiếp tam giác RST nếu ba đỉnh R, S, T của nó lần lượt có tọa độ (0; 0), (6; 0) và (0; 8).",
    "R 0 0, T 0 8, circle 3 4 5",
  ],
  [
    "Tam giác DEF có tâm I của đường tròn nội tiếp. D, E, F là các điểm có tọa độ lần lượt bằng (0; 0), (4; 0), (0; 3).",
    "I 1 1",
  ],
  ["Cho tam giác ABC, tọa độ ba đỉnh của nó lần lượt là (1; 1), (4; 1), (1; 7). Tìm trọng tâm G.", "G 2 3"],
  ["Ba điểm (0; 3), (-4; 0), (4; 0) lần lượt là các đỉnh D, E, F của một tam giác.", "D 0 3, E -4 0, F 4 0"],
  // A point is "nó", too
  ["Tìm tọa độ điểm M', biết nó đối xứng với điểm M(4; 1) qua đường thẳng d: x + y - 1 = 0.", "M' 0 -3"],
  ["Tính khoảng cách từ A(3; 4) đến d: y = 1. Gọi H là hình chiếu của nó trên đường thẳng này.", "H 3 1"],
  [
    "Tam giác ABC có A(-1; 2), B(3; -2), C(3; 4). Đường cao vẽ từ A cắt BC tại H. Đường trung tuyến cũng vẽ từ đỉnh đó cắt BC tại M.",
    "H 3 2, M 3 1",
  ],
  [
    "E và F là hai tiếp điểm của các tiếp tuyến vẽ từ M(7; 1) đến đường tròn (x - 2)² + (y - 1)² = 9.",
    "E 3.8 3.4, F 3.8 -1.4",
  ],
  [
    "Qua ba điểm O(0; 0), A(6; 0), B(0; 8) chỉ vẽ được một đường tròn. Tìm tâm I của đường tròn ấy.",
    "I 3 4, circle 3 4 5",
  ],
  ["Tìm đỉnh thứ tư S của hình bình hành có ba đỉnh liên tiếp là V(-1; 1), T(3; 2), R(4; 5).", "S 0 4"],
  [
    "Cho điểm A(-2; 3). Điểm đối xứng với nó qua trục hoành là B, qua trục tung là C, qua gốc O là D.",
    "B -2 -3, C 2 3, D 2 -3",
  ],
  [
    "Cho A(2; 1). Trên Ox lấy điểm M sao cho khoảng cách từ nó đến A bằng √2, M có hoành độ lớn hơn 2.",
    "M 3 0",
  ],
  [
    "Đường thẳng d qua A(1; 2) và B(3; 4), d' là đường thẳng đối xứng với nó qua Ox. Hai đường thẳng này cắt nhau tại C.",
    "C -1 0",
  ],
  [
    "Parabol đi qua ba điểm A(-1; 0), B(3; 0), C(0; 3). Đường thẳng y = x + 1 cắt nó tại D và E.",
    "parabola 1 4 -1, D 2 3, E -1 0",
  ],
  [
    "Đường tròn có tâm ở gốc tọa độ O và đi qua điểm A(3; 4). Tiếp tuyến của nó tại điểm này cắt Ox tại B.",
    "B 8.33 0",
  ],
  [
    "Parabol y = x² - 2x - 3 cắt trục tung tại C. Điểm đối xứng với C qua trục đối xứng của nó là D.",
    "D 2 -3",
  ],
  ["Đường thẳng d đi qua A(0; 3) và tạo với tia Ox một góc 135°. Nó cắt trục hoành tại B.", "B 3 0"],
  [
    "Từ A(0; 5) vẽ tới đường tròn x² + y² = 9 hai tiếp tuyến, tiếp điểm là B và C (B có hoành độ âm).",
    "B -2.4 1.8, C 2.4 1.8",
  ],
  // Two that are told together
  [
    "Hai đường tròn có tâm lần lượt là A(0; 0) và B(6; 0), bán kính lần lượt là 4 và 2. Chúng tiếp xúc nhau tại T.",
    "T 4 0",
  ],
  [
    "Hai đường tròn: một đường tâm là gốc O bán kính 2, đường kia tâm K(5; 0) bán kính 3. Chúng tiếp xúc nhau tại T.",
    "T 2 0, circle 5 0 3",
  ],
  ["Tam giác ABC có A(1; 1), B(5; 1), C(1; 4). Cạnh huyền của nó có trung điểm M.", "M 3 2.5"],
  // What becomes of a point
  [
    "Lấy đối xứng M(3; 2) qua Ox thì được N, cũng điểm M ấy mà lấy đối xứng qua Oy thì được P.",
    "N 3 -2, P -3 2",
  ],
  ["Nếu quay A(4; 1) quanh gốc O một góc 90° ngược chiều kim đồng hồ thì nó đến vị trí B.", "B -1 4"],
  [
    "Từ A(4; 3) vẽ đường vuông góc với Ox và Oy, chân của chúng lần lượt là H và K. Hình chiếu của M lên Ox, Oy là P(2; 0), Q(0; 5).",
    "H 4 0, K 0 3, M 2 5",
  ],
  ["Hai điểm E(-1; 2), F(5; -6) nằm ở hai đầu một đường kính của đường tròn (C) tâm K.", "K 2 -2"],
  ["Trên Oy chỉ có một điểm M mà khoảng cách tới A(1; 2) và tới B(3; 4) như nhau.", "M 0 5"],
  [
    "Từ P(-2; 1) đi sang phải 4 đơn vị rồi lên 3 đơn vị thì tới Q, từ Q đi thẳng xuống 6 đơn vị thì tới R.",
    "Q 2 4, R 2 -2",
  ],
  [
    "Cho x_A = -2, y_A = 0, B(4; 0). Điểm C có tung độ dương và cùng với A, B làm thành tam giác đều.",
    "C 1 5.2",
  ],
  // What a circle or curve touches, holds and has
  [
    "Một đường tròn bán kính 2 nằm phía trên trục Ox và chạm trục này đúng tại T có hoành độ 3. Tâm của nó là I.",
    "T 3 0, I 3 2",
  ],
  [
    "Điểm M cách A(-3; 0) xa gấp đôi cách B(3; 0). Chứng minh M luôn nằm trên một đường tròn, tìm tâm I của đường tròn ấy.",
    "I 5 0, circle 5 0 4",
  ],
  ["Tập hợp những điểm cách đều A(1; 1) và B(5; 3) là đường thẳng Δ. Δ cắt trục hoành tại C.", "C 4 0"],
  [
    "Đường thẳng vuông góc với Ox tại F(2; 0) cắt parabol y² = 8x tại hai điểm: A ở trên, B ở dưới.",
    "A 2 4, B 2 -4",
  ],
  [
    "Elip (E) có trục lớn nằm trên Ox, dài 10, tiêu cự bằng 6. B, C là hai đỉnh của (E) nằm trên trục tung.",
    "B 0 -4, C 0 4",
  ],
  [
    "Nối A(-3; -1) với B(4; -1), B với C(2; 3), rồi C với A thì được một tam giác.",
    "line 4 -1 2 3, line 2 3 -3 -1",
  ],
  // Which of several points it is
  [
    "Elip x²/36 + y²/16 = 1 có hai đỉnh A, B nằm trên trục Ox (A bên trái) và hai đỉnh C, D nằm trên trục Oy (C phía trên).",
    "A -6 0, C 0 4",
  ],
  [
    "Elip x²/25 + y²/9 = 1 có một tiêu điểm là F(4; 0), tiêu điểm còn lại là G. Đỉnh gần F nhất là A.",
    "G -4 0, A 5 0",
  ],
  [
    "Cho hypebol x²/9 - y²/16 = 1. Đỉnh nằm bên phải trục tung là A, tiêu điểm cùng phía đó là F.",
    "A 3 0, F 5 0",
  ],
  [
    "M(5; 4) thuộc hypebol x² - y² = 9. Gọi H, K là hình chiếu của M lên tiệm cận y = x và tiệm cận kia.",
    "H 4.5 4.5, K 0.5 -0.5",
  ],
  [
    "Đường thẳng y = x + 1 và đường tròn x² + y² = 25 có hai điểm chung. Điểm có hoành độ dương là A, điểm còn lại là B.",
    "A 3 4, B -4 -3",
  ],
  [
    "Đường tròn tâm I(1; 2) đi qua O. Ngoài gốc tọa độ, nó còn cắt hai trục tại A (trên Ox) và B (trên Oy).",
    "A 2 0, B 0 4",
  ],
  [
    "Cho d: x = 1 + t, y = 2 - t. Ứng với t = 0 ta có điểm A, còn điểm B của d ứng với t = -1.",
    "A 1 2, B 0 3",
  ],
  [
    "Hai đường tròn (x - 1)² + (y - 1)² = 4 và (x - 4)² + (y - 5)² = 9 tiếp xúc ngoài. Tâm của chúng lần lượt là I và J, tiếp điểm là T.",
    "I 1 1, J 4 5, T 2.2 2.6",
  ],
  [
    "Cho A(4; 3), B(4; -3), C(-4; 3), D(-4; -3). Viết phương trình đường tròn đi qua cả bốn điểm này.",
    "circle 0 0 5",
  ],
  [
    "d1: x - y = 0 và d2: x + y = 4. d1 cắt đường thẳng y = 5 tại A, d2 cắt đường thẳng ấy tại B.",
    "A 5 5, B -1 5",
  ],
  [
    "Đường thẳng x = 5 cắt nhánh phải của hypebol x²/9 - y²/16 = 1 tại hai điểm P và Q, P ở phía trên.",
    "P 5 5.33, Q 5 -5.33",
  ],
  [
    "d cắt Ox tại điểm có hoành độ bằng 4 và cắt Oy tại điểm có tung độ bằng -2. Gọi hai điểm đó lần lượt là P và Q.",
    "P 4 0, Q 0 -2",
  ],
  ["Đường thẳng y = x cắt đường tròn (x - 2)² + (y - 2)² = 8 tại O và tại một điểm nữa là A.", "A 4 4"],
  ["Cho đường tròn x² + y² = 10 và điểm M(4; 2) nằm ngoài. Vẽ hai tiếp tuyến MA và MB.", "A 1 3, B 3 -1"],
  ["Tiếp tuyến tại A(1; 2) của parabol y² = 4x cắt trục hoành tại B.", "B -1 0"],
  ["Từ M(4; 3) vẽ hai tiếp tuyến đến elip x²/16 + y²/9 = 1, tiếp điểm là A và B.", "A 4 0, B 0 3"],
  ["Tiệm cận đi qua góc phần tư thứ nhất của hypebol x²/9 - y²/16 = 1 cắt đường thẳng x = 3 tại N.", "N 3 4"],
  ["Cho A(0; 2), B(4; 0). Về phía trên đường thẳng AB, vẽ hình vuông ABCD.", "C 6 4, D 2 6"],
  [
    "Hình vuông MNPQ nội tiếp đường tròn x² + y² = 8, các cạnh song song với hai trục. M là đỉnh nằm ở góc phần tư thứ nhất.",
    "M 2 2, P -2 -2",
  ],
  ["Cho đường tròn x² + y² - 8x = 0. Dây OA của nó nằm trên đường thẳng y = x.", "A 4 4"],
  ["Cho A(3; 1), B(1; 3), C(3; 3). A, C, B, D lần lượt là bốn đỉnh của một hình vuông.", "D 1 1"],
  ["Elip x²/2500 + y²/900 = 1 có đỉnh A nằm trên tia Ox, đỉnh B nằm trên tia Oy.", "A 50 0, B 0 30"],
  ["Tam giác ABC có B(0; 0), C(6; 0), đường cao AH = 4 với H(2; 0), A có tung độ dương.", "A 2 4"],
  [
    "Elip x²/36 + y²/20 = 1. Đường thẳng qua tiêu điểm bên phải F và vuông góc với trục lớn cắt elip tại C, D.",
    "F 4 0",
  ],
  [
    "Ba đường thẳng x = 1, y = 2, x + y = 7 đôi một cắt nhau tại A, B, C, A là giao điểm của hai đường thẳng đầu tiên.",
    "A 1 2",
  ],
  ["Hypebol x² − y²/4 = 1 có một đỉnh là A(1; 0). Gọi B là đỉnh còn lại.", "B -1 0"],
  ["Tam giác ABC có trung điểm cạnh BC là M(−1; 1), đỉnh A(5; 4). Trọng tâm của tam giác là G.", "G 1 2"],
  [
    "Cho đường tròn x² + y² = 4. Vẽ hai đường kính AB và CD, AB nằm trên trục hoành, CD nằm trên trục tung, A có hoành độ dương, C có tung độ dương.",
    "A 2 0, C 0 2",
  ],
  ["Nhà An ở A(2; 1), nhà Bình ở B(8; 9). Hai bạn gặp nhau ở điểm M nằm chính giữa hai nhà.", "M 5 5"],
  // Stories of curves
  [
    "Mảnh đất OABC có A(60; 0), B(60; 40), C(0; 40). Con đường chạy theo đoạn OB. Từ góc C người ta đào một con mương vuông góc với con đường, gặp con đường tại H.",
    "H 18.46 12.31",
  ],
  [
    "Mái vòm của một đường hầm là nửa đường tròn đường kính AB = 10 m. Chọn hệ trục Oxy có O là trung điểm của AB, B thuộc tia Ox. M trên vòm có hoành độ 3.",
    "A -5 0, M 3 4",
  ],
  [
    "Mặt cắt của hầm là nửa elip có trục lớn AB = 20 m, chỗ cao nhất của hầm là C, cách mặt đường 6 m. Đặt hệ trục Oxy với O là trung điểm của AB, B thuộc tia Ox. Tại H(8; 0) dựng cột thẳng đứng HK chạm vừa tới trần hầm tại K.",
    "B 10 0, C 0 6, K 8 3.6",
  ],
  [
    "Vệ tinh bay theo quỹ đạo là elip x²/169 + y²/144 = 1, tâm Trái Đất trùng với tiêu điểm F(5; 0). Vệ tinh ở gần tâm Trái Đất nhất tại P và xa nhất tại Q.",
    "P 13 0, Q -13 0",
  ],
  // One of two, and the other one
  [
    "Từ P(6; 0) vẽ hai tiếp tuyến đến (C): (x - 2)² + (y - 2)² = 4. Một trong hai tiếp tuyến đó là trục hoành, tiếp điểm là A. Gọi B là tiếp điểm của tiếp tuyến kia.",
    "A 2 0, B 3.6 3.2",
  ],
  [
    "Trên đường tròn x² + y² = 25 có hai điểm có hoành độ 3. Điểm nằm trên trục hoành là A, điểm nằm dưới là B.",
    "A 3 4, B 3 -4",
  ],
  [
    "Elip x²/9 + y²/25 = 1 có hai tiêu điểm, tiêu điểm ở trên là F, tiêu điểm kia là G. Đỉnh bên trái là A, đỉnh còn lại là B.",
    "F 0 4, G 0 -4, A -3 0, B 3 0",
  ],
  [
    "Đường thẳng đi qua A(1; 2) và B(3; 6) được gọi là d. Đường tròn tâm B và đi qua A kí hiệu là (C). Đường thẳng d cắt (C) tại điểm thứ hai là E.",
    "E 5 10, circle 3 6 4.47",
  ],
  [
    "Cho parabol y = x² và hai điểm A, B trên nó có hoành độ lần lượt là -1 và 2. AB cắt trục tung tại C. Tiếp tuyến với parabol tại hai điểm ấy cắt nhau ở D.",
    "C 0 2, D 0.5 -2",
  ],
  [
    "Đường thẳng x = 2 và đường thẳng y = -1 cắt nhau tại I. Đường tròn tâm I bán kính 3 cắt đường thẳng thứ nhất tại A và B (A ở trên), cắt đường thẳng còn lại tại C và D (C ở bên trái).",
    "A 2 2, B 2 -4, C -1 -1, D 5 -1",
  ],
  ["Tiếp tuyến của (C): x² + y² = 25 tại A(3; 4) và tại B(-3; 4) cắt nhau ở C.", "C 0 6.25"],
  [
    "Hai đường thẳng y = x + 1 và y = -x + 5 cắt nhau tại P. Đường thẳng thứ ba y = 0 cắt hai đường này lần lượt tại Q và R.",
    "P 2 3, Q -1 0, R 5 0",
  ],
  [
    "Con kênh thẳng có phương trình x - 2y + 2 = 0. Làng nằm ở L(3; 5). Đặt trạm bơm B trên con kênh sao cho B gần làng nhất.",
    "B 4 3",
  ],
  ["Đường thẳng qua A(3; 1) và vuông góc với đường thẳng x - 2y + 4 = 0 cắt đường thẳng này tại H.", "H 2 3"],
  [
    "Đu quay hình tròn có tâm I(0; 12) và bán kính 10 m. Vị trí cao nhất là A, thấp nhất là B.",
    "A 0 22, B 0 2",
  ],
  [
    "Con đường nối A(-4; 6) với B(8; -3). Nhà máy nằm ở C(7; 4). Đoạn đường ngắn nhất từ nhà máy ra con đường AB gặp con đường này tại H.",
    "H 4 0",
  ],
  [
    "Đoạn thẳng nối A(−3; 1) với B(6; 4) được chia thành ba phần bằng nhau. Trong hai điểm chia, điểm gần B hơn là E.",
    "E 3 3",
  ],
  [
    "Cửa hầm có dạng nửa elip, rộng AB = 10 m và cao 4 m. Chọn hệ trục Oxy với O là trung điểm của AB, B(5; 0). Đỉnh cao nhất của cửa hầm là C.",
    "ellipse 0 0 5 4, C 0 4",
  ],
  [
    "Kẻ qua A(2; 3) một đường thẳng song song với Oy và một đường thẳng song song với Ox. Đường thứ nhất cắt Ox ở M, đường thứ hai cắt Oy ở N.",
    "M 2 0, N 0 3",
  ],
  ["Elip (E) đi qua M(4; 9/5), hai tiêu điểm của nó là F₁(−4; 0) và F₂(4; 0).", "ellipse 0 0 5 3"],
  [
    "Đồ thị y = x² − 4x + 3 cắt trục hoành tại hai điểm, điểm gần gốc toạ độ hơn là A, điểm kia là B.",
    "A 1 0, B 3 0",
  ],
  [
    "Trên d: x + y − 3 = 0 có hai điểm cách gốc toạ độ một khoảng √5. Gọi A là điểm có hoành độ lớn hơn, B là điểm còn lại.",
    "A 2 1, B 1 2",
  ],
  ["Có hai điểm trên trục Ox cách A(3; 4) một khoảng bằng 5. Điểm khác gốc toạ độ gọi là B.", "B 6 0"],
  ["Gọi (d) là đường thẳng 2x + y − 5 = 0 và (a) là đường thẳng x − y − 1 = 0. Chúng gặp nhau ở A.", "A 2 1"],
  ["Từ A(1; 2) và B(3; 4) hạ các đường vuông góc xuống Ox, chân lần lượt là C và D.", "C 1 0, D 3 0"],
  [
    "Một thuyền đi từ A(1; 1) theo hướng đông 4 km đến B rồi rẽ sang hướng bắc đi 3 km đến C.",
    "B 5 1, C 5 4",
  ],
  // Who turns goes on from there
  [
    "Robot xuất phát từ O, đi theo chiều dương của trục Ox 4 đơn vị thì đến A. Tại A nó rẽ trái, đi tiếp 3 đơn vị thì đến B; ở B nó lại rẽ trái và đi thêm 8 đơn vị thì dừng ở C.",
    "A 4 0, B 4 3, C -4 3",
  ],
  ["Xe đi từ O về phía đông 4 đơn vị tới A, rồi đi về phía tây 8 đơn vị và dừng lại tại C.", "A 4 0, C -4 0"],
  [
    "Đường tròn x² + y² = 9 cắt phần dương của trục hoành tại A, cắt phần âm của trục tung tại B.",
    "A 3 0, B 0 -3",
  ],
  ["Cho x/6 + y/4 = 1 là phương trình đường thẳng d. Nó cắt Ox, Oy lần lượt tại A và B.", "A 6 0, B 0 4"],
  ["Hình chữ nhật OABC dài 8, rộng 5, có A thuộc tia Ox và C thuộc tia Oy.", "A 8 0, B 8 5, C 0 5"],
  [
    "Hình chữ nhật ABCD có AB song song với Ox, đỉnh dưới bên trái là A(1; 1), AB = 6, AD = 3.",
    "B 7 1, C 7 4, D 1 4",
  ],
  [
    "Cho hình chữ nhật OABC với A(10; 0), C(0; 6). Đường tròn có tâm I là tâm của hình chữ nhật và bán kính 1.",
    "I 5 3, circle 5 3 1",
  ],
  [
    "Vẽ parabol y = −x² + 4x − 3. Parabol này có đỉnh là S và cắt trục hoành tại A, B (A nằm bên trái B).",
    "S 2 1, A 1 0, B 3 0",
  ],
  // Names that are told behind their things
  [
    "Cho d: x − 2y + 4 = 0. Vẽ đường thẳng đi qua A(3; 1) song song với d, gọi đường thẳng này là Δ. Δ cắt Ox tại B.",
    "B 1 0",
  ],
  [
    "Chứng minh d: 3x + 4y − 25 = 0 tiếp xúc với (C): x² + y² = 25 và tìm tiếp điểm, gọi tiếp điểm đó là T.",
    "T 3 4",
  ],
  ["Cho A(1; 3), B(4; 2). Trên trục hoành lấy điểm cách đều hai điểm ấy, đặt tên là D.", "D 1.67 0"],
  [
    "Cho tam giác ABC có A(1; 3), B(−1; −1), C(5; −1), ba đường cao cùng đi qua một điểm. Gọi điểm đó là H.",
    "H 1 1",
  ],
  [
    "Cho A(2; 5). Đường thẳng đi qua nó và song song với trục hoành cắt đường thẳng y = x tại B; đường thẳng đi qua nó và song song với trục tung cắt đường thẳng ấy tại C.",
    "B 5 5, C 2 2",
  ],
  ["Gọi M là trung điểm của quãng đường thẳng AC. Biết A(1; 2), B(7; 2), C(7; 10).", "M 4 6, O 0 0"],
  ["Tam giác có hai đỉnh A(0; 3), B(4; 0) và trọng tâm G(2; 2) trong mặt phẳng Oxy. Tìm đỉnh C.", "C 2 3"],
  ["Đường tròn (C) có tâm I(1; 2) và đi qua A(4; 6). Điểm B(0; 0) thì không nằm trên đó.", "circle 1 2 5"],
  ["Trong hệ trục Oxy, tàu đi thẳng từ T(5; 12) đến O và dừng ở điểm D cách O 6,5 đơn vị.", "D 2.5 6"],
  ["Trong mặt phẳng Oxy cho A(1; 2), B(3; 4). Người thợ đứng ở chính giữa đoạn AB, tại điểm M.", "M 2 3"],
  [
    "Cho tam giác ABC có A(1; 3), B(-1; 0), C(4; 1). Qua A kẻ đường thẳng song song với BC, qua C kẻ đường thẳng song song với AB, hai đường này cắt nhau tại D.",
    "D 6 4",
  ],
  [
    "Đường thẳng y = -2x + 6 cắt hai trục toạ độ tại hai điểm. Gọi P là điểm nằm trên trục hoành, Q là điểm nằm trên trục tung.",
    "P 3 0, Q 0 6",
  ],
  [
    "Hai tàu cùng rời cảng O trong hệ trục Oxy. Tàu thứ nhất đi đến A(3; 4), tàu thứ hai đi đến B(-6; 8).",
    "line 0 0 3 4, line 0 0 -6 8",
  ],
  ["Tàu rời cảng C(0; 0), đi thẳng đến D(6; 8) rồi quay sang E(6; 0).", "line 6 8 6 0"],
  [
    "Tàu chạy thẳng từ A(-11; 27) đến B(33; -6) với tốc độ 20 hải lí mỗi giờ. Gọi H là vị trí của tàu trên đoạn AB khi nó gần O nhất.",
    "H 9 12",
  ],
  [
    "Vòng đu quay có dạng đường tròn tâm I(0; 30), bán kính 25 m, có trục Ox nằm trên mặt đất. Cabin của An ở A(15; 50), cabin của Bình ở B đối xứng với A qua I.",
    "B -15 10, circle 0 30 25",
  ],
  [
    "Đường tròn tâm I(-2; 1) bán kính 5 và đường tròn tâm K(7; 13) bán kính 10. Tìm tiếp điểm T của chúng.",
    "T 1 5",
  ],
  ["Tàu đi từ cảng C(0; 0) đến đảo D(12; 16). Trên đường đi, tàu dừng ở điểm E cách cảng 5 đơn vị.", "E 3 4"],
  ["Một trạm phát sóng đặt ở T(1; 2), phát xa tới 5 km. Nhà An ở A(4; 6).", "circle 1 2 5"],
  ["Một khung thành rộng 3 m, hai chân cột là A(0; 1,5) và B(0; -1,5). Bóng ở M(6; 2).", "M 6 2"],
  [
    "Lúc 8 giờ tàu ở A(-4; 2). Cứ mỗi giờ tàu đi 3 đơn vị về phía đông và 1 đơn vị về phía bắc, đến 10 giờ thì tàu ở vị trí B.",
    "B 2 4",
  ],
  [
    "Tàu thứ nhất đi từ O 5 km về phía đông đến điểm A. Tàu thứ hai đi 12 km về phía bắc đến điểm B.",
    "A 5 0, B 0 12",
  ],
  [
    "Robot xuất phát từ P(1; 2), đi thẳng theo hướng của vectơ u = (3; 4) được 10 đơn vị thì đến Q. Tại Q robot rẽ trái rồi đi thẳng thêm 5 đơn vị và dừng ở R.",
    "Q 7 10, R 3 13",
  ],
  [
    "Quay điểm A(4; 1) quanh gốc O một góc 90° ngược chiều kim đồng hồ, ta được B. Lại quay B như thế một lần nữa thì được C.",
    "B -1 4, C -4 -1",
  ],
  [
    "Đường tròn tâm I(0; 12) bán kính 10. Lúc đầu cabin ở vị trí thấp nhất A. Khi vòng quay quay được một góc 90° ngược chiều kim đồng hồ thì cabin đến vị trí B.",
    "A 0 2, B 10 12",
  ],
  [
    "Ba điểm P, Q, R có cùng tung độ là 2, hoành độ của chúng lần lượt là -3; 1 và 4.",
    "P -3 2, Q 1 2, R 4 2",
  ],
  ["Trên parabol y = x², điểm có hoành độ -1 là A, điểm có hoành độ 2 là B.", "A -1 1, B 2 4"],
  ["Đoạn thẳng AB có đường trung trực cắt trục Ox tại D. Biết A(-1; 1), B(3; 5).", "D 4 0"],
  [
    "Tia sáng đi từ A(0; 3) đến gặp trục hoành tại B(4; 0) rồi phản xạ, sau đó gặp đường thẳng x = 8 tại C.",
    "C 8 3",
  ],
  [
    "Một sân bóng hình chữ nhật dài 100 m, rộng 60 m. Đặt hệ trục Oxy sao cho gốc O là một góc sân, trục Ox dọc theo chiều dài, trục Oy dọc theo chiều rộng. Cờ K ở góc đối diện với O.",
    "K 100 60",
  ],
  [
    "Những điểm cách đều A(1; 2) và B(5; 4) tạo thành một đường thẳng. Đường thẳng này cắt trục tung tại C.",
    "C 0 9",
  ],
  ["Gốc O, điểm A(4; 0) và điểm B(0; 6) cùng thuộc một đường tròn. Gọi I là tâm đường tròn đó.", "I 2 3"],
  [
    "Ba người bạn Mai, Nam, Phúc ở nhà tại các điểm A(0; 0), B(8; 0), C(0; 6) trên bản đồ Oxy. Họ hẹn nhau ở quán K sao cho quãng đường thẳng từ nhà mỗi người đến quán dài như nhau. Tìm tọa độ K.",
    "A 0 0, K 4 3",
  ],
  [
    "Trong mặt phẳng Oxy, hai ngôi làng ở A(1; 2) và B(5; 4). Người ta muốn đặt bến xe P trên trục Ox sao cho hai làng đến bến xe xa bằng nhau. Tìm P.",
    "P 4.5 0",
  ],
  [
    "Ba bạn An, Bình, Chi ngồi ở A(1; 0), B(7; 0), C(4; 9) trên sân trường có hệ trục Oxy. Thầy giáo đặt hộp quà ở điểm Q sao cho ai cũng phải đi quãng đường bằng nhau để đến hộp quà. Tìm Q.",
    "Q 4 4",
  ],
  [
    "Cầu vòm có dạng parabol y = −0,25x² trong hệ trục Oxy, gốc O là đỉnh vòm. Hai chân vòm M, N (M bên phải) ở cùng độ cao và cách nhau 12 m. Tính chiều cao của vòm.",
    "M 6 -9, N -6 -9",
  ],
  [
    "Thanh giằng CD nằm ngang nối hai điểm của vòm cổng hình parabol y = 8 − x²/2 và dài 4 m; C ở bên trái. Hỏi thanh giằng ở độ cao bao nhiêu?",
    "C -2 6, D 2 6",
  ],
  [
    "Tam giác MNP có ba cạnh nằm trên các đường thẳng x = 1 (MN), y = 2 (NP) và x + y = 7 (MP). Tìm tọa độ M, N, P.",
    "M 1 6, N 1 2, P 5 2",
  ],
  [
    "Phương trình các đường thẳng chứa ba cạnh của tam giác ABC là: x + y − 2 = 0 (cạnh BC), x − y = 0 (cạnh CA), x + 3y − 8 = 0 (cạnh AB). Tìm tọa độ ba đỉnh.",
    "A 2 2, B -1 3, C 1 1",
  ],
  [
    "Một khu vườn hình tròn tâm O bán kính 10 m trong hệ trục Oxy. Cây bưởi B trồng sát hàng rào, trên tia Oy. Tính khoảng cách từ B đến giếng G(6; 2).",
    "B 0 10, G 6 2",
  ],
  [
    "Chiếc phao P cách ba đèn biển A(0; 0), B(3; 0), C(0; 4) lần lượt là 5 km, 4 km và 3 km. Tìm tọa độ P trong hệ trục Oxy.",
    "P 3 4",
  ],
  [
    "Trong hệ trục Oxy (đơn vị: km), ba trạm quan trắc A(0; 0), B(3; 0), C(0; 4) ghi nhận khoảng cách tới tâm chấn E của trận động đất lần lượt là 5 km, 4 km, 3 km. Tìm E.",
    "E 3 4",
  ],
  [
    "Trạm A(0; 0) đo được tàu T cách nó 5 km, trạm B(6; 0) cũng đo được 5 km, còn trạm C(3; 8) đo được 4 km. Tìm vị trí của tàu T trong hệ trục Oxy (đơn vị km).",
    "T 3 4",
  ],
  [
    "Một con tàu đi thẳng từ A(−12; 6) đến B(12; 6) trong mặt phẳng Oxy (đơn vị km). Đèn biển tại O chiếu sáng được trong phạm vi 10 km. Tàu đi vào vùng sáng ở P và ra khỏi vùng sáng ở Q. Tính PQ.",
    "P -8 6, Q 8 6",
  ],
  [
    "Hoành độ của P, Q, R lần lượt bằng 0, 3, 5; tung độ của cả ba điểm đều bằng 2. Trong mặt phẳng Oxy, hãy chứng tỏ P, Q, R thẳng hàng.",
    "P 0 2, Q 3 2, R 5 2",
  ],
  [
    "Đi được hai phần ba đường từ nhà A(0; 0) đến trường B(9; 6), Lan gặp Mai ở M. Tìm tọa độ M trong hệ trục Oxy.",
    "M 6 4",
  ],
  [
    "Xe xuất phát từ A(0; 0) đi thẳng đến B(8; 4) trong mặt phẳng Oxy. Khi còn một phần tư quãng đường nữa thì tới đích, xe hỏng ở H. Tìm tọa độ H.",
    "H 6 3",
  ],
  [
    "Quả bóng lăn từ A(1; 1) tới tường là trục Oy tại M rồi bật lại qua điểm B(2; 7). Tìm tọa độ M trong mặt phẳng Oxy.",
    "M 0 3",
  ],
  [
    "Trong mặt phẳng Oxy, người ta đặt máy bơm ở M thuộc đoạn nối hai giếng A(1; 2) và B(7; 5) sao cho MB = 2MA. Tìm tọa độ M.",
    "M 3 3",
  ],
  [
    "Một chiếc thang AB dài 5 m dựa vào tường là trục Oy, chân thang A nằm trên mặt đất là tia Ox và cách tường 3 m. Tìm tọa độ A và B.",
    "A 3 0, B 0 4",
  ],
  [
    "Bạn Minh đứng ở M(2; 1), bạn Tú đứng ở T(10; 7) trên sân trường gắn hệ trục Oxy. Hai bạn đi thẳng về phía nhau với tốc độ bằng nhau và gặp nhau tại G. Tìm tọa độ G.",
    "G 6 4",
  ],
  [
    "Vệ tinh chuyển động trên quỹ đạo elip x²/100 + y²/64 = 1 nhận tâm Trái Đất làm một tiêu điểm F có hoành độ dương. Gọi P là vị trí vệ tinh gần Trái Đất nhất. Tìm tọa độ P và tính PF.",
    "F 6 0, P 10 0",
  ],
  [
    "Một trạm quan sát động đất ở A(0; 0) ghi nhận tâm chấn cách nó 50 km; trạm B(60; 0) ghi nhận khoảng cách 50 km; tâm chấn E nằm ở phía bắc hai trạm. Trong hệ trục Oxy (Ox hướng đông, Oy hướng bắc, đơn vị km), tìm E.",
    "E 30 40",
  ],
  [
    "Điểm (−2; 0) đặt tên là A, điểm (6; 4) đặt tên là B. Trên trục hoành có một điểm M cách đều A và B.",
    "A -2 0, B 6 4, M 3 0",
  ],
  [
    "Tam giác có ba đỉnh (1; 2), (5; 2), (3; 6), kí hiệu lần lượt A, B, C. Tìm trực tâm H.",
    "A 1 2, B 5 2, C 3 6, H 3 3",
  ],
  [
    "Ba trung điểm của ba cạnh BC, CA, AB của tam giác ABC lần lượt rơi vào các điểm M(1; 0), N(2; 2), P(−1; 3).",
    "A 0 5, B -2 1, C 4 -1",
  ],
  [
    "Biết trực tâm H(2; 3) và hai đỉnh D(0; 1), E(6; 1) của tam giác DEF thì có tìm được đỉnh F không?",
    "F 2 5",
  ],
  [
    "Cho A(0; 0), B(4; 4), C(0; 4), D(4; 0). Hai đoạn thẳng AB và CD có cắt nhau không, nếu có thì cắt tại điểm K nào?",
    "K 2 2",
  ],
  [
    "Trên đường tròn x² + y² = 25, điểm nào gần A(6; 8) nhất, điểm nào xa nhất? Gọi hai điểm đó lần lượt là M và N.",
    "M 3 4, N -3 -4",
  ],
  [
    "Cổng hầm có dạng nửa elip, chân cổng AB rộng 20 m, điểm cao nhất C cách mặt đường 6 m. Chọn hệ trục Oxy có gốc O là trung điểm AB, B thuộc tia Ox, C thuộc tia Oy. Tại D trên đoạn OB, cách O 6 m, dựng cột DE vuông góc với mặt đường, E thuộc vòm cổng.",
    "A -10 0, B 10 0, C 0 6, D 6 0, E 6 4.8",
  ],
  [
    "Chảo thu sóng có mặt cắt là một phần của parabol. Chọn hệ trục Oxy với gốc O là đỉnh parabol, miệng chảo là đoạn AB với A(1; 3), B(1; −3). Đầu thu đặt tại tiêu điểm F của parabol.",
    "F 2.25 0",
  ],
  [
    "Một con sông có hai bờ song song là hai đường thẳng y = 0 và y = 1. Từ A(0; 5) đến B(8; −4) người ta xây cầu MN vuông góc với hai bờ, M thuộc bờ y = 1, N thuộc bờ y = 0, sao cho đường đi gồm ba đoạn AM, MN, NB ngắn nhất.",
    "M 4 1, N 4 0",
  ],
  [
    "Con đường có phương trình x − y + 1 = 0, hai thôn nằm ở D(1; 4) và E(7; 2). Xã xây trạm bơm T ngay trên con đường, cách đều hai thôn.",
    "T 5 6",
  ],
  [
    "Hình vuông ABCD cạnh 4. Chọn hệ trục Oxy với A làm gốc, AB nằm trên Ox, AD nằm trên Oy.",
    "B 4 0, C 4 4, D 0 4",
  ],
])("draws the whole of %s", (statement, expected) => {
  // The statement goes in as a pupil would write it, with no cleaning beforehand, so a row covers
  // the whole way from text to figure code. The result is kept and not asked for again, so that
  // the expectations below speak about one and the same answer.
  const figure = oxyToFigureCode(statement);
  // Stands first because the other checks make sense only for a figure. Comparing the object, and
  // not just its flag, makes a failing row print the result it got, with the reason for the
  // refusal, which is the first thing one wants to know. Keys beyond ok are ignored by
  // toMatchObject.
  expect(figure).toMatchObject({ ok: true });
  // A result can be ok and still leave out a part of the statement, which it then admits under
  // partial. For these rows that is not enough: a figure may show the expected points and yet have
  // passed over a sentence. The check is for the key itself, so a complete result has to leave
  // partial out and not merely set it to undefined. When a new wording makes a row fail here, the
  // message under that key tells which words were not understood.
  expect(figure).not.toHaveProperty("partial");
  // The expectation above has already stopped the test if there is no figure, but it does not
  // narrow the type, so the condition is needed before code may be read. The call compiles the
  // code and fails by itself when the compiler reports errors. A row can thus fail in three
  // separate ways before its items are looked at: refused, incomplete, or turned into code that
  // does not compile.
  const isShown = shows(figure.ok ? figure.code : "");
  // Collects the items that are not found and compares that list with an empty one, so the failure
  // prints exactly what is missing and not just that something is. Of "I 2 -1, C 0 3" with C in a
  // wrong place, the message shows "C 0 3" alone. The comparison goes one way: points, lines and
  // curves that the figure has beyond the row do not make it fail. As items are parted at a comma
  // and a space, no item may contain these two signs itself.
  expect(expected.split(", ").filter((item) => !isShown(item))).toEqual([]);
});

// Coordinates beside a point are a claim about what the statement told. Writing them at a point
// that is still to be found would give the answer away in the drawing, so this rule is checked on
// the text of the code, where places alone would not show the difference.
it("writes coordinates only at the points that the statement gives", () => {
  // Mixes the two kinds of points in one statement: A and B come with their numbers, while M has
  // to be worked out, as ((1 + 3)/2; (3 + 1)/2) = (2; 2). The circle adds a centre at the origin,
  // which the statement does not name as a point with coordinates either. M and that centre have
  // places in the figure, but neither may be labelled with them.
  const figure = oxyToFigureCode("Cho A(1; 3), B(3; 1) và (C): x² + y² = 4. Gọi M là trung điểm của AB.");
  // Keeps the lines of the code that begin with the command for showing coordinates and expects a
  // single one, with A and B in this order. A second such line, or a further name on this one,
  // breaks the equality, so the test covers both ways in which M could slip in. Without a figure
  // the expression is false, which does not equal the list either, so a refusal fails here without
  // a check of its own.
  expect(figure.ok && figure.code.split("\n").filter((line) => line.startsWith("toado"))).toEqual([
    "toado A B",
  ]);
});

// Statements of which a part can be drawn, each with a piece of the message that must admit the
// rest. Some contain words without a meaning in geometry, others ask for what does not exist. For
// A(1; 2), B(4; 6) and M on the horizontal axis, AM = 2MB leads to 3x² - 30x + 203 = 0, whose
// discriminant 900 - 2436 is negative. The line x = 5 likewise passes a circle of radius 2 without
// meeting it. A piece like "• M " includes the bullet and the space behind the name, so that it
// does not match a longer name such as M2.
it.each([
  ["Cho A(1; 2), B(3; 4). Gọi X là điểm lạ của đoạn thẳng AB.", "• X "],
  ["Cho A(1; 2), d: x + y = 2 và e: x - 2y = 1. d và e đối xứng nhau qua f.", "đối xứng nhau qua f"],
  // A value that nobody told answers no question
  ["Cho d: y = (m - 1)x + 3. Tìm m để hàm số đồng biến.", "Tìm m để hàm số đồng biến"],
  ["Hình vuông ABCD có A(0; 0), B(2; 0) và đường chéo vuông góc với điều lạ.", "điều lạ"],
  ["Cho A(1; 2), B(4; 6). Tìm M trên trục Ox sao cho AM = 2MB.", "• M "],
  ["Cho A(1; 4), B(4; 5) và d: y = 1. Tìm P, Q thuộc d sao cho ABQP là hình bình hành có PQ = 2.", "• P "],
  ["Cho A(0; 0), B(9; 0). M thuộc đoạn AB, căn bậc hai của MA bằng 2.", "«căn bậc hai của MA bằng 2»"],
  ["Cho A(1; 2), B(4; 6). Một con đường rộng 5 m nối A với B.", "rộng 5 m nối A với B"],
  ["Trọng tâm của tam giác có các đỉnh (0; 0), (6; 0), (0; 6) là điểm G.", "• G "],
  ["Cho d: y = 2x, e: y = 4 - x. Hai điểm lạ của d và e là P, Q. Tính diện tích tam giác OPQ.", "• P "],
  ["Đường thẳng d: x = 5 cắt đường tròn (C): x² + y² = 4 tại M và N.", "• M "],
  ["Đỉnh lạ đối diện với O là C. Cho A(1; 2).", "• C "],
  // Two points in one place
  ["Cho d: y = x. d cắt trục Ox tại A và cắt đường thẳng y = 2x tại B.", "• B "],
  // Nobody has read where they begin
  ["Đứng ở P(5; 0) nhìn (C): x² + y² = 9, ta vẽ hai tiếp tuyến của nó. M là một tiếp điểm.", "• M "],
  [
    "Cho d: 3x - 4y + m = 0 và (C): (x - 1)² + (y + 2)² = 9. Tìm m để trên d có điểm P duy nhất mà từ đó kẻ được hai tiếp tuyến PA, PB tới (C) sao cho tam giác PAB đều.",
    "• P ",
  ],
])("names what is missing of %s", (statement, missing) => {
  // These statements must neither be refused nor be passed off as complete. The useful middle way
  // is a figure with what was understood, together with an honest word about the remainder, and
  // the next line asks for both at once.
  const figure = oxyToFigureCode(statement);
  // One expectation covers three conditions. A refusal makes the value false, a figure that claims
  // to be complete makes it undefined, and toContain fails on both, as neither is a text. Only
  // then does it matter whether the message names the right thing. The comparison is for a part of
  // the message, so its other sentences may be reworded freely, but the bullet, the quotation
  // marks and the name behind them belong to what these rows rely on.
  expect(figure.ok && figure.partial?.message).toContain(missing);
});

// Statements for which no figure at all is given, with the reason that must be told. The two
// reasons ask different things of the reader: "unreadable" means that the statement is beyond what
// can be read, here a cubic and a curve with x in the denominator, while "contradiction" means
// that it was read but cannot be true. In the last row the corners have their centroid at (1/3;
// 1/3), so a centroid at (0; 0) is impossible. Drawing the triangle and leaving out G would hide
// that the task itself is at odds.
it.each([
  ["Vẽ đồ thị hàm số y = x³ - 3x.", "unreadable"],
  ["Cho hàm số y = 2/x có đồ thị (H). Tìm điểm M thuộc (H), gần gốc tọa độ O nhất.", "unreadable"],
  // No triangle has its centroid on a vertex
  ["Tam giác ABC có A(0; 0), B(1; 0), C(0; 1) và trọng tâm G(0; 0).", "contradiction"],
])("refuses %s", (statement, reason) => {
  // The reason is compared exactly, as callers can tell the cases apart by it, while other keys of
  // the refusal, such as a text for the reader, may change without breaking these rows.
  expect(oxyToFigureCode(statement)).toMatchObject({ ok: false, reason });
});

it.each([
  ["Cho A(-3; 0), B(3; 0). Điểm M di động luôn có MA = 2MB. M chạy trên một đường tròn.", "tron I M"],
  ["Cho A(-4; 0), B(4; 0). Điểm M di chuyển sao cho MA + MB = 10. Quỹ đạo của M là đường gì?", "elip O 5 3"],
  ["Cho A(-3; 0), B(3; 0). Điểm M chuyển động sao cho góc AMB = 90°.", "tron O 3"],
  [
    "Cho A(8; 0). M chạy trên đường tròn x² + y² = 9. N là trung điểm của AM. Tìm quỹ tích của N.",
    "tron I 1.5",
  ],
])("shows where a point runs in %s", (statement, curve) => {
  // The statements ask what the path of a point is and mostly do not name the curve, so it has to
  // be derived from the condition on the point. What is checked below is therefore the outcome of
  // a calculation and not a wording taken over from the text.
  const figure = oxyToFigureCode(statement);
  // Must come before the looks into the code: a refusal then shows its reason, whereas the later
  // lines would just report that false contains no text.
  expect(figure).toMatchObject({ ok: true });
  // The closing question, such as which curve the path is, must count as understood too. If the
  // curve were drawn but the question passed over, the result would carry a partial message, and
  // the row would fail here.
  expect(figure).not.toHaveProperty("partial");
  // Looks for the curve as a piece of the code, so the command may have more behind it. The
  // numbers have to appear as the generator writes them: a radius of 1.5 is found as "1.5", not as
  // a fraction. As the names belong to the piece, a circle with the right size around a centre
  // called otherwise does not pass.
  expect(figure.ok && figure.code).toContain(curve);
  // The curve alone is not enough, because the reader should also see a point on it. The pattern
  // asks for a line of the code that defines M; the m flag lets ^ match at the beginning of each
  // line and not just of the whole text. The name has to stand at the very start with the equals
  // sign behind it, so neither "M2 = " nor a use of M within another definition is taken for it.
  // This holds in the last row as well, where the path belongs to N and M runs on the given
  // circle.
  expect(figure.ok && figure.code).toMatch(/^M = /mu);
});

// Both statements leave two places for M, as x² = 4 gives (2; 4) and (-2; 4), mirrored in the
// vertical axis. In the first, M is merely a help for the length OM, which is √(4 + 16) = √20 on
// either side, so one point does, and a second would only crowd the figure. In the second, the
// places themselves are the answer, and leaving one out would make it wrong. The flag tells
// whether the second place has to be drawn.
it.each([
  ["Cho parabol (P): y = x². Điểm M thuộc (P) có tung độ bằng 4. Tính OM.", false],
  ["Cho parabol (P): y = x². Tìm điểm M thuộc (P) có tung độ bằng 4.", true],
])("shows places across an axis from one another only where they are asked for: %s", (statement, areBoth) => {
  // The two rows differ in hardly more than the request at their beginning or end, so a difference
  // between the results can come only from how that request is understood, not from the geometry.
  const figure = oxyToFigureCode(statement);
  // The second place is recognised by its name: a further solution for M is defined as M2 on a
  // line of its own. For the row that asks for the points, the value must be true, which needs a
  // figure as well as that line. The pattern has no g flag, so test keeps no position from one row
  // to the next. Whoever changes how further solutions are named has to change this pattern and
  // the items such as "M2 1 0" in the large table together.
  expect(figure.ok && /^M2 = /mu.test(figure.code)).toBe(areBoth);
});
