/*
 * Tells short Vietnamese stories to drawShapeStory and checks the figure code that comes back.
 * Most checks compile that code with compileFigureCode and measure the points, circles, arcs and
 * segments, while others match single lines of the code as text. A story can end in three ways
 * here: drawn in full, drawn with a `partial` whose message names what was left out, or undefined.
 * Sizes and places are compared in proportion to the first outline, since the figure has a scale
 * of its own. Many rows are one string whose fields are parted by " → ", so a story must not
 * contain that arrow.
 */
import { expect, it } from "vitest";
import { compileFigureCode } from "../../../figure/compile";
import { drawShapeStory } from ".";

/** How wide and high each outline is, where the first one is `width` wide */
function outlinesOf(code: string, width: number): string {
  // Points are looked up by name and give x and y. A circle brings its radius along, but an arc
  // only names its centre `o` and a point `a` on it, so its radius has to be measured.
  const { pts, circles, arcs } = compileFigureCode(code);
  // The lazy group leaves a closing "dut" out of the names. Otherwise it would be looked up as a
  // point, and there is none of that name.
  const whole = [...code.matchAll(/^dagiac (.+?)(?: dut)?$/gm)].map(([, names]) => names!);
  // Where something is joined on, each side is drawn for itself.
  const sides = [...code.matchAll(/^doan (_\d _\d)$/gm)].map(([, names]) => names!);
  // At least three lone sides without any polygon are taken as one outline. A corner that two
  // sides share is then listed twice, which changes nothing, because only the smallest and largest
  // places count. With fewer sides the list stays empty and the round parts alone are measured.
  const flat = (whole.length > 0 || sides.length < 3 ? whole : [sides.join(" ")]).map((names) =>
    names.split(" ").map((name) => pts.get(name)!),
  );
  // Axis 0 gives the width and axis 1 the height of the box around an outline, not the lengths of
  // its sides. An equilateral triangle with side 12 therefore reads 12×10.4, as its height is 12 ·
  // √3 / 2 ≈ 10.39.
  const spans = flat.map((places) =>
    [0, 1].map((axis) => Math.max(...places.map((p) => p[axis]!)) - Math.min(...places.map((p) => p[axis]!))),
  );
  // All circles come before all arcs, and both come after the polygons, whatever the order in the
  // story or the code. Expected rows have to follow this order.
  const round = [
    ...circles.map(({ r }) => r),
    ...arcs.map(({ o, a }) => Math.hypot(pts.get(o)![0] - pts.get(a)![0], pts.get(o)![1] - pts.get(a)![1])),
  ];
  // Turns lengths of the figure into those of the story. The first polygon sets the scale, or else
  // the first round part by its diameter, which is why `width` must be a whole width and never a
  // radius.
  const unit = width / (spans[0]?.[0] ?? 2 * round[0]!);
  // One decimal is kept, and the scale itself comes from the rounded number in the row. For wheels
  // with radii 0.75 and 0.25 the row starts with r0.8, so the second one is 0.25 / 0.75 · 0.8 ≈
  // 0.27 and reads r0.3.
  const said = (size: number) => String(Math.round(size * unit * 10) / 10);
  // Polygons are written as width×height and round parts as r and the radius, parted by single
  // spaces, just as in the rows below.
  return [
    ...spans.map((span) => span.map(said).join("×")),
    ...round.map((radius) => `r${said(radius)}`),
  ].join(" ");
}

// After the arrow stand the outlines in the order of outlinesOf: polygons, circles, arcs. The coin
// with a square hole thus reads 8×8 before r15. Some sizes have to be worked out first: a
// perimeter of 280 m gives a + b = 140, and (a − 4)(b − 4) = 4256 then gives ab = 4800, so the
// garden is 80×60 and what is left inside the path is 76×56.
it.each([
  "Một mảnh vườn hình chữ nhật dài 25 m, rộng 15 m. Người ta làm lối đi rộng 1 m dọc theo bốn cạnh ở phía trong vườn. → 25×15 23×13",
  "Một đồng xu cổ hình tròn bán kính 15 mm, ở giữa có lỗ hình vuông cạnh 8 mm. Tính diện tích mặt đồng xu. → 8×8 r15",
  "Một hồ cá hình tròn có bán kính 12 m. Người ta lát một lối đi rộng 1,5 m bao quanh sát mép hồ. → r12 r13.5",
  "Một cái ao hình\ttròn có bán  kính 4 m, xung quanh có lối đi rộng 1 m. → r4 r5",
  "Khu vườn hình chữ nhật có chu vi 280 m. Người ta làm lối đi xung quanh vườn (thuộc đất trong vườn) rộng 2 m. Diện tích đất còn lại là 4256 m². → 80×60 76×56",
  "Một trang sách hình chữ nhật rộng 16 cm, dài 24 cm. Lề trên và lề dưới là 3 cm, lề trái và lề phải là 2 cm. → 16×24 12×18",
  "Bác Phúc đào một cái ao hình tròn bán kính 5 m, xung quanh ao làm một lối đi rộng 1,5 m. → r5 r6.5",
  "Ở giữa sân hình chữ nhật dài 14 m, rộng 9 m, trường đặt một bồn hoa hình vuông cạnh 3 m, phần còn lại trải cỏ giá 120 000 đồng một mét vuông. → 14×9 3×3",
  "Một hồ sen hình vuông nằm trong khuôn viên hình chữ nhật dài 30 m và rộng 22 m. Cạnh hồ dài 12 m. → 30×22 12×12",
  "Trên mảnh đất hình vuông cạnh 20 m có bốn bồn hoa là bốn phần tư hình tròn bán kính 4 m ở bốn góc. → 20×20 r4 r4 r4 r4",
  "Khu vườn hình tam giác đều cạnh 12 m có bồn nước hình tròn tiếp xúc với cả ba cạnh của vườn. → 12×10.4 r3.5",
  "Cửa sổ gồm một hình chữ nhật rộng 1,2 m, cao 1 m và phía trên là nửa hình elip cao 0,4 m. → 1.2×1",
  "Cửa sổ gồm phần dưới là hình chữ nhật cao 1,2 m, rộng 0,8 m và phần trên là nửa hình tròn. → 0.8×1.2 r0.4",
  "Mảnh đất hình chữ nhật dài 30 m, rộng 20 m có hai lối đi rộng 2 m vuông góc với nhau. → 30×20 30×2 2×20",
  "Sân có dạng chữ L, hai cạnh dài là 12 m và 10 m, bề rộng mỗi nhánh 4 m. → 12×10",
  "Thửa ruộng hình thang có đáy bé 15 m, đáy lớn gấp đôi đáy bé, chiều cao kém đáy bé 5 m. → 30×10",
  "Mảnh đất hình chữ nhật có chu vi 100 m. Nếu tăng chiều rộng thêm 5 m và giảm chiều dài đi 10 m thì diện tích giảm 100 m². → 20×25 30×20",
  "Mảnh đất hình chữ nhật có chu vi 96 m. Nếu tăng chiều rộng 4 m và giảm chiều dài 4 m thì mảnh đất thành hình vuông. → 24×24 28×20",
  "Hai tấm ảnh hình chữ nhật đồng dạng. Tấm ảnh nhỏ có kích thước 10 cm × 15 cm, tấm ảnh lớn có chiều rộng 24 cm. → 36×24 15×10",
  "Chú Tư rào mảnh vườn hình chữ nhật một cạnh giáp sông bằng 60 m lưới. Chiều rộng vườn là 15 m. → 30×15",
  "Con bò được buộc vào góc ngoài của chuồng hình vuông cạnh 4 m bằng sợi dây dài 3 m. → 4×4 r3",
  "Bồn hoa hình vành khuyên có bán kính lớn 5 m và bán kính nhỏ 3 m. → r5 r3",
  "Tấm bia gồm 4 đường tròn đồng tâm có bán kính lần lượt là 5 cm, 10 cm, 15 cm và 20 cm. → r20 r5 r10 r15",
  "Ba ống nước có cùng đường kính 10 cm được xếp sát nhau và buộc chặt bằng một sợi dây. → r5 r5 r5",
  "Cửa sổ gồm phần dưới là hình chữ nhật rộng 2 m và phần trên là nửa hình tròn. Biết chu vi cửa sổ là 8,1416 m. → 2×1.5 r1",
  "Căn phòng dài 6 m, rộng 4 m được lát bằng gạch hình vuông cạnh 50 cm. → 6×4",
  "Chiếc xe đạp cổ có bánh trước đường kính 1,5 m, bánh sau đường kính 0,5 m. → r0.8 r0.3",
  "Bức ảnh 20 cm × 30 cm được đặt vào một khung có viền rộng 5 cm. → 30×20 40×30",
  "Trên tường treo tấm bảng dài 5 m, rộng 1 m. Bức tường dài 8 m, cao 4 m. → 8×4 5×1",
  "Một bể bơi có lối đi rộng 2 m chạy quanh. Biết bể bơi dài 20 m, rộng 8 m. → 20×8 24×12",
  "Mặt cắt của đường hầm là nửa hình tròn bán kính 3,5 m. Xe tải cao 3 m, rộng 2 m chạy qua. → 2×3 r3.5",
  "Người thợ đậy giếng hình tròn đường kính 1 m bằng tấm gỗ hình vuông vừa khít bao quanh miệng giếng. → 1×1 r0.5",
  "Bồn hoa hình thoi có hai đường chéo 8 m và 6 m. Xung quanh bồn hoa người ta lát một viền gạch rộng 0,6 m. → 8×6 10×7.5",
  "Máng nước có mặt cắt là hình thang cân với đáy nhỏ 20 cm, cạnh bên 20 cm, góc giữa cạnh bên và đáy nhỏ là 120°. → 40×17.3",
  "Xung quanh hồ hình vuông trồng 40 cây, hai cây liên tiếp cách nhau 2 m. Cạnh hồ dài 20 m. → 20×20",
  "Ti vi có chiều rộng 120 cm và chiều cao 70 cm. → 120×70",
  "Cầu thang có 4 bậc, mỗi bậc cao 20 cm và rộng 30 cm. → 1.2×0.8",
  "Vòng gỗ có bán kính ngoài 8 cm, bán kính trong 5 cm. → r8 r5",
  "Chiếc diều có hai đường chéo vuông góc dài 60 cm và 90 cm. → 60×90",
  "Khu đất hình tam giác dài 12 m, 15 m và 18 m. → 18×9.9",
  "Bồn hoa hình tam giác cân có hai cạnh dài 4 m và 9 m. → 4×8.8",
  "Tờ lịch cao 60 cm, rộng 40 cm, phần in tranh cách đều các mép 4 cm. → 40×60 32×52",
  "Tấm ảnh rộng 3 cm, cao 4 cm được phóng to thành bức ảnh cao 24 cm. → 18×24 3×4",
  "Tấm áp phích cao 90 cm, rộng 60 cm được thu nhỏ 3 lần. → 60×90 20×30",
  "Khu đất hình chữ nhật rộng 60 m. Người ta cắt bớt chiều rộng 15 m, khi đó chiều dài gấp đôi chiều rộng. → 90×60",
  "Mảnh đất hình bình hành có đáy 36 m. Nếu kéo dài đáy thêm 5 m thì được mảnh đất mới có diện tích lớn hơn mảnh đất ban đầu 110 m². → 45×22",
  "Sáu lon nước là sáu hình tròn đường kính 6 cm xếp thành 2 hàng, mỗi hàng 3 lon, trong một khay hình chữ nhật vừa khít. → 18×12 r3 r3 r3 r3 r3 r3",
  "Người ta trồng hoa thành hai vòng tròn đồng tâm, vòng trong bán kính 5 m, vòng ngoài cách vòng trong 2 m. → r5 r7",
  "Thửa ruộng hình chữ nhật được chia thành một hình vuông cạnh 20 m và một hình chữ nhật rộng 8 m. → 28×20 20×20 8×20",
  "Vườn hình vuông được chia thành 2 luống hình chữ nhật, mỗi luống có chu vi 30 m. → 10×10 10×5 10×5",
  "Tấm thảm dài 3 m, rộng 2 m có hai sọc đỏ rộng 20 cm chạy dọc theo hai mép dài. → 3×2 3×0.2 3×0.2",
  "Ao hình vuông được mở rộng thành hình chữ nhật bằng cách kéo dài một cặp cạnh đối thêm 4 m. Biết diện tích tăng 60 m². → 15×15",
  "Bàn tròn đường kính 1,4 m được phủ một chiếc khăn tròn, khăn rủ đều xuống 20 cm. → r0.7 r0.9",
  "Trải lên mặt bàn tròn đường kính 2 m một chiếc khăn hình vuông sao cho bốn góc khăn vừa chạm mép bàn. → 1.4×1.4 r1",
  "Một khung cửa hình chữ nhật cao 2 m, rộng 1,2 m được chia thành 6 ô kính bằng nhau gồm 3 hàng và 2 cột. → 1.2×2",
  "Bàn cờ hình vuông cạnh 40 cm gồm 4 ô vuông, xung quanh có viền rộng 2 cm. → 40×40 20×20 20×20 20×20 20×20 44×44",
  "Đĩa tròn có vành trang trí rộng 2 cm, phần lòng đĩa có đường kính 18 cm. → r11 r9",
  "Miếng tôn hình vuông cạnh 1 m được cắt thành 4 hình tròn bằng nhau lớn nhất có thể. → 1×1 r0.3 r0.3 r0.3 r0.3",
  "Hộp tròn đường kính 24 cm, bên trong xếp 7 chiếc bánh tròn bằng nhau vừa khít. → r12 r4 r4 r4 r4 r4 r4 r4",
  "Thửa ruộng hình thang có đáy bé 18 m, đáy lớn 27 m, cao 12 m. Kéo dài đáy bé thêm 9 m thì thửa ruộng thành hình chữ nhật. → 27×12",
  "Sân hình chữ nhật dài 8 m, rộng 5 m được mở rộng thêm một phần hình bán nguyệt ở cạnh ngắn. → 8×5 r2.5",
  "Thanh sô-cô-la hình chữ nhật gồm 2 hàng, mỗi hàng 3 ô vuông cạnh 2 cm. → 6×4 2×2 2×2 2×2 2×2 2×2 2×2",
  "Tấm gương hình chữ nhật dài 12 m, rộng 8 m có bốn góc được vát thành các tam giác vuông cân cạnh 1 m. → 12×8 1×1 1×1 1×1 1×1",
  "Ba cái ao hình tròn bán kính 4 m, 6 m và 8 m nằm thẳng hàng, cách nhau 5 m. → r4 r6 r8",
  "Mảnh vườn hình vuông cạnh 20 m có một lối đi hình chữ thập rộng 2 m ở giữa. → 20×20 20×2 2×20",
  "Vùng hình tròn bán kính 6 m mà đèn chiếu sáng được nằm ở góc sân hình vuông cạnh 10 m. → 10×10 r6",
  "Mảnh đất hình chữ nhật dài 30 m, rộng 12 m, chừa lại một dải đất rộng 2 m ở mỗi đầu. → 30×12 2×12 2×12",
])("draws %s", (row) => {
  // The empty defaults are there for the types, as each row has both fields.
  const [story = "", outlines = ""] = row.split(" → ");
  const drawn = drawShapeStory(story);
  // A `partial` would mean that something in the story was not drawn, so right outlines alone are
  // not enough.
  expect(drawn).not.toHaveProperty("partial");
  // Only the first "r" is taken away, and parseFloat stops at the first sign that is no part of a
  // number: "25×15 23×13" gives 25. For "r12 r13.5" it gives 12, which is doubled to 24 because
  // outlinesOf wants a diameter.
  expect(
    outlinesOf(
      drawn!.code,
      Number.parseFloat(outlines.replace("r", "")) * (outlines.startsWith("r") ? 2 : 1),
    ),
  ).toBe(outlines);
});

// What comes before the arrow only makes the name of the test readable. The larger shape may be
// told first or last, so the check must not rely on their order.
it.each([
  "in a corner → Khu đất hình chữ nhật dài 35 m, rộng 20 m. Bác dành một phần đất hình vuông cạnh 12 m ở một góc.",
  "in a frame that is told later → Gương hình tròn bán kính 25 cm được lắp khung gỗ hình vuông cạnh 60 cm.",
  "on what is larger → Tấm đệm dài 2 m, rộng 1,6 m được đặt trên giường dài 2,1 m, rộng 1,8 m.",
  "where it was cut out → Miếng gỗ hình chữ nhật dài 80 cm, rộng 50 cm. Bác thợ khoét ở giữa một lỗ hình tròn đường kính 30 cm.",
])("puts a shape %s", (row) => {
  const story = row.split(" → ")[1]!;
  const drawn = drawShapeStory(story)!;
  expect(drawn).not.toHaveProperty("partial");
  const { pts, circles } = compileFigureCode(drawn.code);
  // Each shape is reduced to its left and right end: the outermost corners of a polygon, or the
  // centre of a circle less and plus its radius. Heights are not looked at here.
  const boxes = [
    ...[...drawn.code.matchAll(/^dagiac (.+)$/gm)].map(([, names]) =>
      names!.split(" ").map((name) => pts.get(name)![0]),
    ),
    ...circles.map(({ c, r }) => [pts.get(c)![0] - r, pts.get(c)![0] + r]),
  ].map((xs) => [Math.min(...xs), Math.max(...xs)] as const);
  // The narrowest comes first, whichever was told first. The mirror with radius 25 cm is 50 wide
  // and so becomes `inner`, and its frame of 60 becomes `outer`.
  const [inner, outer] = boxes.toSorted((one, other) => one[1] - one[0] - (other[1] - other[0]));
  // A shape in a corner shares an edge with what holds it, so both ends may differ by a rounding
  // error of 1e-3.
  expect(inner![0]).toBeGreaterThanOrEqual(outer![0] - 1e-3);
  expect(inner![1]).toBeLessThanOrEqual(outer![1] + 1e-3);
});

it("writes sizes at their lines, draws what is spoken of, and puts a gate and trees where they belong", () => {
  const code = (story: string) => drawShapeStory(story)!.code;
  // The story asks for the diagonal without telling its length. It should appear as a dashed
  // segment, while the told side keeps its number and unit as written.
  const screen = code("Ti vi có màn hình là hình chữ nhật dài 120 cm, rộng 68 cm. Tính độ dài đường chéo.");
  expect(screen).toMatch(/^nhan _\d 68 cm$/m);
  expect(screen).toMatch(/^doan _\d _\d dut$/m);
  expect(code("Sân hình vuông cạnh 20 m có cổng rộng 4 m.")).toMatch(/nhan _\d 4 m/);
  // The way round the pond is 4 · 10 = 40 m, and a tree every 5 m makes 40 / 5 = 8. The closing
  // `$` sees to it that there are exactly eight points on the line and no ninth.
  expect(
    code("Người ta trồng cây quanh ao hình vuông cạnh 10 m, hai cây cách nhau 5 m.").match(
      /^khongten(?: _\d+){8}$/m,
    ),
  ).not.toBeNull();
  // The `g` flag makes match return one entry for each line that begins with doan, so this counts
  // segments over the whole code.
  expect(code("Bánh pizza đường kính 30 cm được cắt thành 8 miếng bằng nhau.").match(/^doan/gm)).toHaveLength(
    9,
  );
});

// Each row holds a name, a story and a pattern for the code. The `m` flag lets `^` and `$` work
// line by line, and a repeated group such as `{4}` asks for that many lines directly after one
// another. Five rows of 4 pieces make the 20 polygons of the lattice.
it.each([
  [
    "the water in a pipe",
    "Ống cống có mặt cắt hình tròn đường kính 100 cm, nước trong cống sâu 20 cm.",
    /^nhan _\d+ 20 cm$/m,
  ],
  [
    "a way from corner to corner",
    "Kiến bò từ góc này sang góc kia của tờ giấy hình chữ nhật 12 cm × 9 cm.",
    /^doan _\d _\d dut$/m,
  ],
  [
    "pieces that are triangles",
    "Bánh hình vuông cạnh 15 cm được cắt thành 4 miếng tam giác bằng nhau.",
    /(?:^doan .*\n?){2}/m,
  ],
  [
    "a spiral",
    "Đường xoắn ốc ghép từ bốn nửa đường tròn nối tiếp nhau có bán kính 1 cm, 2 cm, 3 cm và 4 cm.",
    /(?:^cung .*\n?){4}/m,
  ],
  [
    "half circles on all sides",
    "Hoa văn gồm một hình vuông cạnh 20 cm và bốn nửa hình tròn vẽ ra phía ngoài trên bốn cạnh.",
    /(?:^cung .*\n?){4}/m,
  ],
  ["what has no shape", "Ở chính giữa sân hình vuông cạnh 6 m có một cột cờ.", /^khongten _\d+$/m],
  [
    "a square made of triangles",
    "Bạn An ghép 4 tam giác vuông cân bằng nhau có cạnh góc vuông 5 cm thành một hình vuông.",
    /(?:^doan .*\n){2}nhan _\d 5 cm$/m,
  ],
  [
    "a lattice",
    "Tấm chăn gồm 20 miếng vải hình vuông cạnh 30 cm, xếp thành 5 hàng, mỗi hàng 4 miếng.",
    /(?:^dagiac .*\n?){20}/m,
  ],
])("shows %s", (_, story, line) => {
  const drawn = drawShapeStory(story);
  // The pattern shows that the wanted part is there, and this that nothing else in the story was
  // left over.
  expect(drawn).not.toHaveProperty("partial");
  expect(drawn!.code).toMatch(line);
});

// These stories are drawn, but not wholly. The last field is a piece of the story that the message
// has to quote, so it must be spelt as in the story.
it.each([
  "a length that nobody has placed → Mảnh vườn hình chữ nhật dài 20 m, rộng 10 m có một hàng rào dài 7 m. → dài 7 m",
  "a shape that lies nowhere → Sân hình chữ nhật dài 20 m, rộng 10 m. Bác Tư cầm một cái mâm hình tròn bán kính 30 cm. → cái mâm",
  "a shape that nobody can draw → Bồn hoa hình trái tim rộng 2 m, cao 1 m. → trái tim",
  "what is cut out at the ends → Tấm bìa hình chữ nhật dài 30 cm, rộng 20 cm. Bạn Lan cắt ở hai đầu tấm bìa hai nửa hình tròn có đường kính bằng chiều rộng. → hai nửa hình tròn",
  "what is in the middle and no point → Khung cửa hình chữ nhật cao 2,2 m, rộng 1,6 m có một thanh gỗ đóng chéo từ góc này sang góc kia và một thanh đóng ngang ở giữa. → ở giữa",
  "how something lies → Mảnh vườn hình chữ nhật dài 20 m, rộng 10 m có hàng cây song song với chiều dài. → song song",
  "hands that are so long, and where they stand → Kim giờ của đồng hồ dài 4 cm, kim phút dài 6 cm. Tính khoảng cách giữa hai đầu kim lúc 4 giờ. → lúc 4 giờ",
])("tells of %s", (row) => {
  const [, story = "", unread] = row.split(" → ");
  // If nothing were drawn or no `partial` given, the value would be undefined and the check would
  // fail. Both are therefore needed: a result, and a word about what it lacks.
  expect(drawShapeStory(story)?.partial?.message).toContain(unread);
});

it("leaves alone what contradicts itself or has no shape", () => {
  // A side of 5 m makes a perimeter of 20 m, not 30 m. No drawing can fit both, so there is none
  // at all instead of a partial one.
  expect(drawShapeStory("Sân hình vuông cạnh 5 m có chu vi 30 m.")).toBeUndefined();
  // A length alone, with no shape that it could belong to, gives no drawing either.
  expect(drawShapeStory("Từ nhà đến trường dài 2 km.")).toBeUndefined();
  // Only those about one corner would be drawn.
  expect(drawShapeStory("Sáu viên gạch lục giác đều cạnh 10 cm lát quanh một viên gạch.")).toBeUndefined();
});

it("joins half circles to the ends of a pool", () => {
  const { code } = drawShapeStory(
    "Hồ bơi hình chữ nhật dài 12 m, rộng 5 m; hai đầu hồ là hai nửa hình tròn đường kính 5 m.",
  )!;
  // One arc for each end of the pool.
  expect(code.match(/^cung /gm)).toHaveLength(2);
  // Two sides of the rectangle are no edges any more.
  expect(code).not.toContain("dagiac");
  // The path follows the outline of the whole pool, half circles included. Two arcs belong to the
  // pool and two to the outer edge of the path, which makes four.
  const ringed =
    "Hồ hình chữ nhật dài 20 m, rộng 10 m, hai đầu là hai nửa hình tròn. Xung quanh hồ có lối đi rộng 2 m.";
  expect(drawShapeStory(ringed)!.code.match(/^cung /gm)).toHaveLength(4);
});

/** Where the middle of each outline lies, in tenths of the first one's width and height */
function middlesIn(code: string): string {
  // Unlike outlinesOf, this looks at where shapes lie and not at how large they are.
  const { pts, circles } = compileFigureCode(code);
  const outlines = [...code.matchAll(/^dagiac (.+)$/gm)].map(([, names]) =>
    names!.split(" ").map((name) => pts.get(name)!),
  );
  // A box is a pair of ranges, [low, high] for x and then for y. Polygons go before circles, so
  // the first polygon is the one by which all others are placed, and a stage told last still comes
  // before the round flower beds.
  const boxes = [
    ...outlines.map((places) =>
      [0, 1].map((axis) => [Math.min, Math.max].map((pick) => pick(...places.map((place) => place[axis]!)))),
    ),
    ...circles.map(({ c, r }) => [0, 1].map((axis) => [pts.get(c)![axis]! - r, pts.get(c)![axis]! + r])),
  ];
  // Gives the middle of a range as tenths of the first box, from 0 at its low edge to 10 at its
  // high one. A 2 m square in the corner of a 24 m × 14 m pool has its middle at 10 · 1 / 24 ≈ 0.4
  // and 10 · 1 / 14 ≈ 0.7, thus 0|1. The one opposite has 9.6 and 9.3, thus 10|9.
  const shareOf = ([low, high]: readonly number[], axis: number) => {
    const [from, to] = boxes[0]![axis] as [number, number];
    return Math.round((10 * ((low! + high!) / 2 - from)) / (to - from));
  };
  // The first box is left out, as its own middle would be 5|5 in any drawing.
  return boxes
    .slice(1)
    .map((box) => box.map(shareOf).join("|"))
    .join(" ");
}

// The numbers also tell which way a shape is turned. A penalty area of 12 m × 5 m reads 1|5 on the
// 40 m field only with its short side along the length: 10 · 2.5 / 40 ≈ 0.6 rounds to 1, while 10
// · 6 / 40 = 1.5 would round to 2.
it.each([
  "at both ends and in the middle → Sân bóng hình chữ nhật dài 40 m, rộng 25 m. Ở giữa sân kẻ một vòng tròn bán kính 3 m, ở hai đầu sân có hai vùng cấm địa hình chữ nhật dài 12 m, rộng 5 m. → 1|5 9|5 5|5",
  "in the corners and in the middle → Sân hình chữ nhật dài 60 m, rộng 40 m. Ở bốn góc sân trồng bốn bồn cây hình tròn bán kính 4 m, ở giữa sân đặt một sân khấu hình chữ nhật dài 10 m, rộng 6 m. → 5|5 1|1 9|1 9|9 1|9",
  "in two corners → Hồ hình chữ nhật dài 24 m, rộng 14 m, hai góc đối diện của hồ được xây hai bồn hoa hình vuông cạnh 2 m. → 0|1 10|9",
  "beside what is in the middle → Tấm bảng hình chữ nhật dài 3,6 m, cao 1,2 m treo chính giữa bức tường dài 8 m, cao 3,6 m. Hai bên bảng treo hai khung ảnh hình vuông cạnh 50 cm. → 5|5 1|5 9|5",
  "in one another → Khung tranh gồm hai hình chữ nhật, hình ngoài dài 50 cm, rộng 40 cm, hình trong dài 42 cm, rộng 32 cm. → 5|5",
])("lays shapes %s", (row) => {
  const [, story = "", middles] = row.split(" → ");
  const drawn = drawShapeStory(story);
  expect(drawn).not.toHaveProperty("partial");
  expect(middlesIn(drawn!.code)).toBe(middles);
});

it("stands a lorry on the ground of its tunnel, and a handrail over its stairs", () => {
  // Gives back the whole compiled figure, once it is clear that nothing in the story was left out.
  const sizesOf = (story: string) => {
    const drawn = drawShapeStory(story);
    expect(drawn).not.toHaveProperty("partial");
    return compileFigureCode(drawn!.code);
  };
  const { pts, segs } = sizesOf(
    "Mặt cắt của đường hầm là một nửa elip rộng 12 m, cao 4 m. Một xe tải rộng 3 m, thùng xe cao 3,6 m chạy đúng giữa hầm.",
  );
  // Both ends of each segment are taken, so a point where several segments meet is counted once
  // for each of them.
  const heights = segs.flatMap(({ a, b }) => [pts.get(a)![1], pts.get(b)![1]]);
  // The lowest end is at 0, so nothing sinks below the ground, and nine ends rest on it. One more
  // segment along the ground changes the count, even if the picture looks the same.
  expect([Math.min(...heights), heights.filter((y) => y < 1e-6).length]).toEqual([0, 9]);
  const stairs = sizesOf(
    "Cầu thang có các bậc cao 16 cm, rộng 28 cm. Tay vịn là một thanh thẳng song song với đường nối các mép bậc.",
  );
  // Level and upright segments have x · y = 0 and drop out, which removes the treads and risers
  // and also avoids dividing by zero. Only slanting lines are left.
  const slopes = stairs.segs
    .map(({ a, b }) => [0, 1].map((axis) => stairs.pts.get(b)![axis]! - stairs.pts.get(a)![axis]!))
    .flatMap(([x, y]) => (Math.abs(x! * y!) > 1e-6 ? y! / x! : []));
  // Each step rises 16 cm over 28 cm, and 16 / 28 = 4 / 7 ≈ 0.57. Exactly two slanting lines with
  // this slope are expected, as the handrail runs parallel to the line along the edges of the
  // steps.
  expect(slopes).toEqual([expect.closeTo(4 / 7, 2), expect.closeTo(4 / 7, 2)]);
});

it("writes how wide a disc is beside what lies in its middle", () => {
  const { code } = drawShapeStory(
    "Trên mặt bàn tròn đường kính 1,2 m, ở chính giữa đặt một khay hình chữ nhật dài 60 cm, rộng 30 cm.",
  )!;
  const { pts } = compileFigureCode(code);
  const heightOf = (name: string) => pts.get(name)![1];
  // Finds the name of the point at which the diameter is written. The size has to stand there with
  // its decimal comma, as in the story.
  const [, size = ""] = /^nhan (\S+) 1,2 m$/m.exec(code) ?? [];
  const tray = /^dagiac (.+)$/m.exec(code)![1]!.split(" ");
  // Heights are in units of the figure, not in metres. The label must be more than 0.3 above the
  // highest corner of the tray, or it could be taken for a size of the tray.
  expect(heightOf(size)).toBeGreaterThan(Math.max(...tray.map(heightOf)) + 0.3);
});

it.each([
  // Beside the wall it would be read as how long that is.
  [
    "Một con bò được buộc bằng sợi dây dài 5 m vào một góc ngoài của nhà kho hình chữ nhật có kích thước 6 m × 8 m.",
    "5 m",
  ],
  // A line leads from one centre to the other.
  ["Hai vòi phun nước đặt cách nhau 8 m, mỗi vòi tưới được một vùng hình tròn bán kính 5 m.", "5 m"],
])("gives a radius a line of its own: %s", (story, size) => {
  const { code } = drawShapeStory(story)!;
  const { pts, segs, tags } = compileFigureCode(code);
  // A tag holds its text and the name `n` of the point where it stands, so its place is found
  // through `pts`.
  const [x, y] = pts.get(tags.find(({ text }) => text === size)!.n)!;
  const lines = segs.map(({ a, b }) => [pts.get(a)!, pts.get(b)!] as const);
  // Sorts the segments by how far their middles are from the label. The nearest one is the line to
  // which a reader would take the size to belong.
  const nearest = lines.toSorted((one, other) => {
    const [near, next] = [one, other].map(([a, b]) =>
      Math.hypot((a[0] + b[0]) / 2 - x, (a[1] + b[1]) / 2 - y),
    );
    return near! - next!;
  })[0]!;
  // The ends of that line must differ in height by more than 0.5. A level line, such as one
  // between two centres at the same height, has a difference of 0 and fails.
  expect(Math.abs(nearest[0][1] - nearest[1][1])).toBeGreaterThan(0.5);
});

it.each([
  "Hai ống nước hình tròn bán kính 40 cm và 10 cm tiếp xúc với nhau và cùng nằm trên mặt đất.",
  "Hai bánh xe có bán kính 65 cm và 20 cm đặt trên mặt đường, hai điểm tiếp đất cách nhau 90 cm.",
])("lays both on the same ground: %s", (story) => {
  const { pts, circles } = compileFigureCode(drawShapeStory(story)!.code);
  // The lowest point of a circle is its centre less its radius. As the radii differ, the centres
  // have to lie at different heights for these two to agree.
  const [one, other] = circles.map(({ c, r }) => pts.get(c)![1] - r);
  expect(one).toBeCloseTo(other!, 2);
});
