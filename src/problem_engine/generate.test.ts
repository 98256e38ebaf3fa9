/*
 * Sends statements in Vietnamese and English through generateFromProblem and judges what comes
 * back, mainly by the figure that its code compiles to. A result is either refused, with a mode, a
 * reason and a message, or ok with a code, and then it carries a partial message if something in
 * the statement was left undrawn. To check places and sizes, the tests hand the code to
 * compileFigureCode and read points, segments, fills or marks from it. They compare ratios and
 * directions, because the scale of a figure is not that of the statement. Many pass an empty code
 * on when the result was refused or partial, so that a failure shows as a point or mark that isn't
 * there.
 */
import { expect, it } from "vitest";
import { cross, dot, length, sub, vec3 } from "../common/vec3";
import { compileFigureCode } from "../figure/compile";
import { makeProjector } from "../figure/view";
import { generateFromProblem } from "./generate";
import { unit } from "./space_model/geometry";
import { splitPointLabels } from "./text/labels";

/**
 * The plain case that the tests vary: drawn whole as it stands, partly with a strange sentence
 * added, and refused when asked for as a solid or in coordinate space. With its space it has 52
 * characters, so 400 copies make 20,800, which is over the limit for length.
 */
const RIGHT_TRIANGLE = "Cho tam giác ABC vuông tại A, AB = 6 cm, AC = 8 cm.";

// The columns are the statement, the mode asked for, the mode reported and the reason. The two
// modes can differ: blank text asked for as "3d" is reported as "2d", and "auto" is reported as
// the mode whose attempt gives the reason.
it.each([
  [undefined, "2d", "2d", "empty"],
  ["  ", "3d", "2d", "empty"],
  [`${RIGHT_TRIANGLE} `.repeat(400), undefined, "2d", "too-long"],
  // What is asked for by name has no second try
  [RIGHT_TRIANGLE, "oxyz", "oxyz", "oxyz-no-match"],
  [RIGHT_TRIANGLE, "3d", "3d", "3d-miss"],
  // The first attempt tells why
  ["Hôm nay trời đẹp.", "2d", "2d", "no-match"],
  ["Trong không gian Oxyz", "auto", "oxyz", "oxyz-no-match"],
  // A letter in brackets may be anything, and a box may hold marbles
  ["Cho đồ thị (C) của hàm số y = sin x", "auto", "2d", "no-match"],
  ["Lớp (A) có 40 học sinh", "auto", "2d", "no-match"],
  ["Một hộp có 5 viên bi đỏ và 3 viên bi xanh.", "auto", "2d", "no-match"],
  // A triangle with two corners, a trapezoid with three
  ["Cho tam giác ABC và tam giác DED.", "2d", "2d", "verify-fail"],
  ["Cho hình thang DBCD có AB // DC, AB = 2DC.", "2d", "2d", "verify-fail"],
  // A part of a solid is no plane figure
  ["Quay tam giác ABC quanh cạnh AB. Gọi X là điểm lạ của khối đó.", "auto", "3d", "3d-miss"],
])("refuses %j asked as %s", (problem, asked, mode, reason) => {
  const result = generateFromProblem(problem, { mode: asked });
  expect(result).toMatchObject({ ok: false, mode, reason });
  // The wording of the message is free, but there must be one. The test of ok narrows the type so
  // that message can be read, and makes the check fail for a result that was drawn.
  expect(!result.ok && result.message).toBeTruthy();
});

// The axis is told by midpoints of sides of the same rectangle that turns about it, so each thing
// can be looked up through the others. The call is synchronous: a search without end would hang
// here instead of failing an expectation.
it("comes to an end on things that are told by things in many ways", () => {
  const turned =
    "Cho hình chữ nhật ABCD. Cho nó quay quanh trục là đoạn nối trung điểm M của AB và trung điểm N của CD.";
  // Only the mode is checked, since getting an answer is the point. Whether this solid is drawn or
  // refused is left open.
  expect(generateFromProblem(turned, { mode: "3d" }).mode).toBe("3d");
});

it("draws a plane figure, whole or in part", () => {
  // Plane figures come with mode3 off and these two fixed angles, whether they are whole or
  // partial, so both expectations below share them.
  const view = { ok: true, mode: "2d", mode3: false, th: -0.45, ph: 0.32 };
  expect(generateFromProblem(RIGHT_TRIANGLE)).toMatchObject({ ...view, provider: "deterministic-2d" });
  // The provider's name tells a partial figure from a whole one, and the message quotes the
  // sentence that was left out, without its full stop. Asking for "oxy" here still reports "2d".
  expect(
    generateFromProblem(`${RIGHT_TRIANGLE} Dựng đường cong của tam giác lạ.`, { mode: "oxy" }),
  ).toMatchObject({
    ...view,
    provider: "deterministic-2d-partial",
    partial: { message: expect.stringContaining("«Dựng đường cong của tam giác lạ»") },
  });
});

// The second column is the word that the message must name, or undefined where there must be no
// message at all. "Bxôxô" is as unknown as "vxuxong", but it tells nothing of the figure, so the
// drawing counts as whole.
it.each([
  ["Cho tam giác ABC vxuxong tại A, đường cao AH.", "vxuxong"],
  ["Cho tam giác ABC. Bạn Bxôxô nhìn hình và vẽ đường cao AH.", undefined],
  ["Cổng hypebol có hai chân là A và B, AB = 8 m, cổng cao 6 m.", "hypebol"],
])("names a word that nobody knows where it tells something of the figure: %s", (problem, word) => {
  const result = generateFromProblem(problem);
  // The empty string is there for the type alone: this object is used only when a word is given.
  // Used without one, it would match any message.
  const partial = { partial: { message: expect.stringContaining(word ?? "") } };
  if (word) expect(result).toMatchObject({ ok: true, ...partial });
  else expect(result).not.toHaveProperty("partial");
});

// OA = 8 against a radius of 5 puts A outside in space, yet seen nearly along OA it would still be
// drawn inside the outline of the ball. So the distance is taken on the screen and not in space.
it.each([
  "Cho mặt cầu (S) tâm O và điểm A nằm ngoài mặt cầu.",
  "Cho mặt cầu (S) tâm O bán kính 5 cm. Lấy điểm A sao cho OA = 8 cm.",
])("shows a point outside a ball beside it: %s", (problem) => {
  const result = generateFromProblem(problem);
  if (!result.ok) throw new Error(result.reason);
  const figure = compileFigureCode(result.code);
  // The result itself serves as the view, so the points are projected from the angles that the
  // generator chose for this figure. The box of 400 by 300 sets the scale.
  const { scr, scale } = makeProjector(figure, result, { x: 0, y: 0, w: 400, h: 300 });
  const [[x1, y1], [x2, y2]] = [scr(figure.pts.get("O")!), scr(figure.pts.get("A")!)];
  // Dividing by the scale turns pixels back into units of the figure, in which the radius is
  // given. The factor 1.05 asks for a gap of a twentieth of the radius, so that A doesn't sit on
  // the outline.
  expect(Math.hypot(x1 - x2, y1 - y2) / scale).toBeGreaterThan(1.05 * figure.spheres[0]!.r);
});

it.each([
  [
    "Cho tam giác ABC, đường cao AH. a) Tam giác ABC vuông tại A. b) AB = AC. c) HB = 2HC. d) Trung điểm M của BC trùng với H.",
    "Cho tam giác ABC, đường cao AH. Gọi M là trung điểm của BC.",
  ],
  [
    "Cho hình chóp S.ABC có SA ⊥ (ABC). Mỗi khẳng định sau đúng hay sai? a) SA = AB. b) Nếu M là trung điểm của SB thì AM ⊥ SB.",
    "Cho hình chóp S.ABC có SA ⊥ (ABC). Gọi M là trung điểm của SB.",
  ],
  // What a claim defines is where the definition puts it, and not where the claim says
  [
    "Cho A(1; 1), B(3; 1). Các mệnh đề sau đúng hay sai? a) Trung điểm của AB là I(1; 2). b) Đường thẳng AB đi qua C(5; 4). c) AB: x = 9.",
    "Cho A(1; 1), B(3; 1). Gọi I là trung điểm của AB. Cho điểm C(5; 4).",
  ],
])("draws the situation alone, with the points of its claims: %s", (problem, situation) => {
  const [result, alone] = [problem, situation].map((text) => generateFromProblem(text));
  // Called without an argument, it gives the lines for the statement with claims. A refused result
  // gives an empty set, so all lines of the other figure would then be reported as lacking.
  const lines = (one = result) => new Set(one?.ok ? one.code.split("\n") : []);
  // The situation must be drawn whole first. If it were refused, its set of lines would be empty
  // and the comparison below would pass with nothing compared.
  expect(alone).toMatchObject({ ok: true });
  expect(alone).not.toHaveProperty("partial");
  // The comparison goes one way: each line of the bare situation must be in the other code, which
  // may have lines of its own besides. Comparing the filtered list with an empty one makes a
  // failure print the lines that are lacking.
  expect([...lines(alone)].filter((line) => !lines().has(line))).toEqual([]);
});

it("names rays and lines at their ends, and hides a centre that nobody told", () => {
  const codeOf = (problem: string): string => {
    const result = generateFromProblem(problem);
    return result.ok ? result.code : "";
  };
  const rays = codeOf("Cho tam giác ABC. Qua A kẻ đường thẳng xy // BC. Vẽ Bz là tia phân giác của góc ABC.");
  // A name can stand in the code as the text of a "nhan" line or as a single small letter that is
  // given a value, so both are gathered. Sorting makes their order in the code irrelevant, while a
  // name that came twice would still fail.
  expect(rays.match(/(?<=^nhan \S+ ).+|^[a-z](?= =)/gm)?.sort()).toEqual(["x", "y", "z"]);
  const circle = "Cho tam giác ABC. Phân giác góc A cắt đường tròn ngoại tiếp tam giác ABC tại D.";
  // The statement names no centre, so O is the generator's own and must be on an "an" line. Once
  // the radius of that circle is asked for, O has a part to play and must not be on such a line.
  expect(codeOf(circle)).toMatch(/^an .*\bO\b/m);
  expect(codeOf(`${circle} Tính bán kính đường tròn đó.`)).not.toMatch(/^an .*\bO\b/m);
});

it.each([
  "Trên nửa mặt phẳng bờ BC không chứa A vẽ tia Cx sao cho góc DCx = 60°.",
  "Vẽ về phía ngoài tam giác ABC nửa đường tròn đường kính AB.",
  "Vẽ nửa đường tròn đường kính BC khác phía với A đối với BC.",
])("draws on the side that is told: %s", (side) => {
  // CD lies on the ray away from B, so D is outside the triangle and each row has a definite side
  // to choose for what it adds.
  const problem = `Cho tam giác ABC cân tại A. Trên tia đối của tia CB lấy điểm D sao cho CD = AB. ${side}`;
  // The name must be exactly this one, without "-partial" at its end, so a figure that left out
  // the sentence about the side doesn't pass.
  expect(generateFromProblem(problem)).toMatchObject({ ok: true, provider: "deterministic-2d" });
});

// The columns after the question are the right choice and a wrong one. In the first row the
// projection on (Oxy) sets z to 0, which gives H(2; -1; 0). In the second, G gives 2·2 - 1 + 3 = 6
// and is off the line, while E gives 0. In the third, the coordinates add up to 3 and 3, so the
// centroid is (1; 1).
it.each([
  [
    "Hình chiếu của M(2; -1; 3) trên (Oxy) là điểm nào? A. H(2; -1; 0) B. K(0; -1; 3) C. P(2; 0; 3)",
    "H",
    "K",
  ],
  ["Điểm nào sau đây không nằm trên d: 2x - y + 3 = 0?\na) E(0; 3)\nb) F(-1; 1)\nc) G(2; 1)", "G", "E"],
  ["Trọng tâm của tam giác ABC với A(1; 0), B(0; 2), C(2; 1) là A. G(1; 1) B. I(3; 3) C. K(2; 1)", "G", "K"],
])("shows the true answer of %s", (problem, right, wrong) => {
  const result = generateFromProblem(problem);
  const { pts } = compileFigureCode(result.ok ? result.code : "");
  // Both halves are needed: a figure with all the choices in it would give the answer no better
  // than one with none.
  expect([pts.has(right), pts.has(wrong)]).toEqual([true, false]);
});

it.each([
  "Cho parabol (P): y = x² và đường thẳng d: y = 4. Gọi A, B là giao điểm của d và (P). a) A(-2; 4). b) Tam giác OAB cân tại O.",
  "Trong không gian Oxyz, cho A(1; 2; 2), B(3; 4; 0). Xét tính đúng sai: a) OA = 3. b) OB = 4.",
])("shows the origin of which only claims speak: %s", (problem) => {
  const result = generateFromProblem(problem);
  expect(result).not.toHaveProperty("partial");
  // Comparing the first two coordinates lets one expectation serve both the row in the plane and
  // the row in space. If there is no O, the value is undefined and the test fails.
  expect(
    compileFigureCode(result.ok ? result.code : "")
      .pts.get("O")
      ?.slice(0, 2),
  ).toEqual([0, 0]);
});

it("draws half a cylinder by the arcs at its ends", () => {
  const result = generateFromProblem("Nhà màng có dạng nửa hình trụ dài 30 m, bán kính 3 m.");
  // A partial figure counts as none here: the empty code has no arcs, so the check fails. More
  // than one is asked for because the solid has two ends.
  expect(compileFigureCode(result.ok && !result.partial ? result.code : "").arcs.length).toBeGreaterThan(1);
});

// Neither the point nor the plane has a name, and no mode is asked for, so the space must be found
// from the three coordinates and the equation alone.
it("draws things in coordinate space that have no names", () => {
  const problem = "Khoảng cách từ điểm (1; 2; 3) đến mặt phẳng x + 2y + 2z - 5 = 0 bằng bao nhiêu?";
  expect(generateFromProblem(problem)).toMatchObject({ ok: true, mode: "oxyz", provider: "oxyz-parser" });
});

// The first column only fills the title, so the test ignores it. The last one is what the message
// must list.
it.each([
  [
    "a point that only a goal speaks of",
    "Cho tứ diện ABCD. Gọi M, N lần lượt là trung điểm của AB, CD. Chứng minh M, N và giao điểm Q của MN với mặt trụ lạ thẳng hàng.",
    "Q",
  ],
  [
    "a point among coordinates that a question measures at",
    "Cho A(1; 2), B(3; 4). Hỏi góc AKB bằng bao nhiêu?",
    "K",
  ],
  ["a point of a cone", "Cho hình nón đỉnh S, đáy là đường tròn (O). Gọi X là điểm lạ của nón.", "X"],
  [
    "a section by a plane that nobody told",
    "Cho tứ diện ABCD. Gọi M là trung điểm của AB. Thiết diện ấy là hình gì?",
    "thiết diện",
  ],
])("names %s, when it can't be drawn", (_, problem, name) => {
  // The result is still ok, since the rest of the figure is drawn. The bullet before the name and
  // the bracket behind it tie the match to an entry in the list, so that a chance "Q" or "X"
  // elsewhere in the message is not enough.
  expect(generateFromProblem(problem)).toMatchObject({
    ok: true,
    partial: { message: expect.stringContaining(`• ${name} (bạn chấm thêm`) },
  });
});

// The number is how many corners the section has. Line MN meets BC and CD produced, and from there
// the plane through P cuts SB and SD, which makes five corners with M, N and P. A plane through
// the top S and M, N cuts out just the triangle SMN.
it.each([
  ["Vẽ thiết diện tạo bởi mặt phẳng qua ba điểm ấy với hình chóp.", 5],
  ["Thiết diện của hình chóp khi cắt bởi mặt phẳng xác định bởi ba điểm M, N và P là hình gì?", 5],
  ["Tìm phần chung của mặt phẳng (MNP) và hình chóp.", 5],
  ["Mặt phẳng (MNP) cắt các mặt của hình chóp theo các đoạn thẳng nào?", 5],
  ["Tính diện tích thiết diện qua M, N, S.", 3],
])("draws the section: %s", (question, count) => {
  const solid = "Cho hình chóp S.ABCD có đáy là hình bình hành.";
  const points = "Gọi M, N, P lần lượt là trung điểm của AB, AD, SC.";
  const result = generateFromProblem(`${solid} ${points} ${question}`);
  const { fills } = compileFigureCode(result.ok && !result.partial ? result.code : "");
  // Comparing the whole list also demands that there is exactly one fill: a second section, or a
  // face filled by mistake, fails as well as a wrong number of corners.
  expect(fills.map(({ names }) => names.length)).toEqual([count]);
});

it("gives points on rays room where no length is told", () => {
  const result = generateFromProblem(
    "Cho ba tia Ox, Oy, Oz không đồng phẳng. Lấy A, B, C lần lượt thuộc Ox, Oy, Oz sao cho OA = OB = OC, góc AOB = 60°, góc BOC = 90°, góc COA = 120°.",
  );
  const { pts } = compileFigureCode(result.ok ? result.code : "");
  const [O, A] = ["O", "A"].map((name) => vec3(...(pts.get(name) as [number, number, number])));
  // The statement gives only equal distances and angles, which a figure of any size satisfies. The
  // lower bound keeps the points from being crowded together at O.
  expect(length(sub(A!, O!))).toBeGreaterThan(1);
});

it("looks at a section from where it is seen as a face", () => {
  const result = generateFromProblem(
    "Cho hình chóp S.ABCD có đáy là hình vuông cạnh a, SA ⊥ (ABCD), SA = a√3. Mặt phẳng (P) chứa AB và vuông góc với (SCD) cắt SC, SD tại M, N.",
  );
  // Only some results carry view angles, so looking for "th" narrows the type before the angles
  // are read below.
  if (!result.ok || !("th" in result)) throw new Error("no solid");
  const { pts } = compileFigureCode(result.code);
  const [A, B, N] = ["A", "B", "N"].map((name) => vec3(...(pts.get(name) as [number, number, number])));
  // Turns the angles of the view into a direction in space: the turn about the vertical axis, and
  // the rise above the ground plane.
  const [turn, rise] = [-Math.PI / 2 - Number(result.th), Number(result.ph)];
  const sight = vec3(Math.cos(rise) * Math.cos(turn), Math.cos(rise) * Math.sin(turn), Math.sin(rise));
  // A, B and N span the section, and their cross product is its normal. Both vectors have length
  // 1, so the product is the cosine of the angle between them, and 0 would mean a section seen
  // edge-on as a mere line. More than 0.2 keeps the line of sight at least about 11.5° out of its
  // plane. The absolute value lets it be seen from either face.
  expect(Math.abs(dot(unit(cross(sub(B!, A!), sub(N!, A!))), sight))).toBeGreaterThan(0.2);
});

// Each question asks for a line without giving it a letter, so there is no name to look for in the
// figure. What counts is that segments are drawn and nothing is left over.
it.each([
  "Qua M dựng đường thẳng song song với BC.",
  "Nối M với trung điểm của CD.",
  "Mặt phẳng (MCD) và (ABD) có giao tuyến nào?",
  "Đường thẳng qua M song song với BC cắt (ACD) tại điểm nào?",
])("draws a line that nobody names: %s", (asked) => {
  const result = generateFromProblem(`Cho tứ diện ABCD. Gọi M là trung điểm của AB. ${asked}`);
  const { segs } = compileFigureCode(result.ok && !result.partial ? result.code : "");
  expect(segs.length).toBeGreaterThan(0);
});

it("draws what is understood beside words that nobody knows", () => {
  const known = "Hình chóp S.ABC có mặt bên SBC là tam giác đều, và mặt đó vuông góc với đáy.";
  const figure = generateFromProblem(`${known} Đáy là tam giác vuông tại A. Điểm A kẹt ở S.`);
  // The sentence that makes no sense is quoted in the message, while what the other sentences tell
  // must still hold in the figure.
  expect(figure).toMatchObject({ partial: { message: expect.stringContaining("Điểm A kẹt ở S") } });
  const { pts } = compileFigureCode(figure.ok ? figure.code : "");
  const [S, B, C] = ["S", "B", "C"].map((name) => pts.get(name)!);
  // SBC is equilateral, so SB must equal BC. The lengths are taken over all the coordinates, and
  // two digits allow for the rounding in the code.
  expect(Math.hypot(...S!.map((x, i) => x - B![i]!))).toBeCloseTo(
    Math.hypot(...C!.map((x, i) => x - B![i]!)),
    2,
  );
});

it.each([
  "Cho tứ diện ABCD. Đường thẳng d song song với BC cắt AB, AC lần lượt tại M, N.",
  "Cho mặt cầu (S) tâm O. Hai mặt phẳng (P) và (Q) tiếp xúc với (S) lần lượt tại A và B, cắt nhau theo giao tuyến d.",
  "Cho tam giác ABC vuông tại B. Vẽ đường thẳng d vuông góc với (ABC) tại A. Lấy S trên d.",
])("draws the line d: %s", (problem) => {
  const result = generateFromProblem(problem);
  const { tags } = compileFigureCode(result.ok && !result.partial ? result.code : "");
  // The tags are the names written on the figure. A line that was drawn without its letter, or a
  // partial figure, doesn't pass.
  expect(tags.map(({ text }) => text)).toContain("d");
});

// Some of these contradict themselves: a chord of 8 cm doesn't fit in a circle 6 cm across, OA = 2
// cm is not outside a radius of 3 cm, and an equilateral triangle has no right angle. Others hold
// words or points that can't be placed.
it.each([
  "Cho đường tròn (O) và điểm A bấp bênh",
  "Cho hình chữ nhật ABCD có AB = 2BC ngoại tiếp đường tròn (O)",
  "Let ABC be a triangle. AB wobbles towards AC.",
  "Cho tam giác đều ABC vuông tại A",
  "Cho tam giác ABC vuông tại A, cân tại B",
  "Cho tam giác ABC có AB = 3, AB = 4, AC = 5",
  "Cho đường tròn (O; 3 cm) và dây AB = 8 cm",
  "Cho đường tròn (O; 3 cm). Điểm A nằm ngoài (O) sao cho OA = 2 cm",
  "Cho tam giác ABC vuông tại A có BC < AB",
  // One letter for two points, a second meeting point that a tangent hasn't, and a point that nobody can place
  "Cho tam giác ABC, đường tròn tâm I nội tiếp tam giác. Gọi I là trung điểm của BC",
  "Cho đường tròn (O) đường kính AB. Tiếp tuyến tại A cắt (O) tại điểm thứ hai M",
  "Cho tam giác ABC. Hãy để ý đến K và AK",
  // The grammar of solids would pass over "dạng vuông"
  "Cho hình dạng vuông ABCD. Gọi M là trung điểm của BC",
  "Cho tam giác ABC. Gọi M là trung điểm của BC. Gọi M là giao điểm của AB và tia phân giác góc C",
])("makes neither a whole figure nor a solid of %j", (problem) => {
  const result = generateFromProblem(problem);
  expect(result.mode).toBe("2d");
  // Either a refusal or a partial figure will do, but not a whole one. The check of the mode
  // before it catches a statement that was handed on to the solids after the plane had failed.
  expect(result.ok && !result.partial).toBe(false);
});

it("draws the same figure however a statement is typed", () => {
  const typed =
    "Cho tam giác ABC vuông tại A, đường cao AH. Gọi M là trung điểm của BC. Tia AM cắt HK tại I, biết HK ⊥ AC tại K.";
  // The last full stop is cut off first, so that the three sentences can be joined again with
  // other marks between them.
  const sentences = typed.slice(0, -1).split(". ");
  const code = generateFromProblem(typed);
  // Without this, a statement that was refused in the same way in each spelling would pass as
  // equal.
  expect(code).toMatchObject({ ok: true });
  // The spellings are sentences on lines of their own, a heading with a score, lettered parts with
  // a goal in between, lines broken at the first space after 18 characters, and all small or all
  // capital letters. The whole result is compared, so the view and the provider must agree as well
  // as the code.
  for (const spelling of [
    sentences.join("\n"),
    `Bài 3 (2,5 điểm): ${typed}`,
    `${sentences[0]} a) Chứng minh AB² = BH.BC b) ${sentences[1]}, c)${sentences[2]}`,
    typed.replace(/(.{18}\S*) /g, "$1\r\n"),
    typed.toLowerCase(),
    typed.toUpperCase(),
  ])
    expect(generateFromProblem(spelling), spelling).toEqual(code);
});

/** Distances as the figure has them, by pairs of points. */
function measure(problem: string): (pair: string) => number {
  const result = generateFromProblem(problem, { mode: "2d" });
  // A partial figure is turned down too, because its distances could lack a condition that the
  // statement sets.
  if (!result.ok || result.partial) throw new Error(`not drawn: ${problem}`);
  const { errs, pts } = compileFigureCode(result.code);
  expect(errs).toEqual([]);
  // The figure is made once, and the returned function measures as many pairs in it as needed. Its
  // units are those of the figure and not centimetres, so callers should compare distances with
  // one another. A label that the figure lacks makes it throw.
  return (pair) => {
    const [from = "", to = ""] = splitPointLabels(pair);
    const [[x1, y1], [x2, y2]] = [pts.get(from)!, pts.get(to)!];
    return Math.hypot(x2 - x1, y2 - y1);
  };
}

// The ratios are worked out by hand from the statement. If AB is 2 more than BC and the perimeter
// is 28, the sides are 8 and 6, so AB to BC is 1.3333. Where a side is told, the ratio tells it
// apart: for an equilateral triangle ABE on a square, DE to AB is 2·sin 15° = 0.5176 if E is
// inside and 2·cos 15° = 1.9319 if it is outside.
it.each([
  // Each line: pairs of points and the ratio of their distances
  ["Cho tam giác ABC vuông tại A, AB = 600 m, AC = 800 m", "AC AB 1.3333, BC AB 1.6667"],
  ["Cho tam giac ABC vuong tai A, AB = 3, AC = 4", "AC AB 1.3333, BC AB 1.6667"],
  ["Cho tam giác ABC. Biết cạnh AB = 5cm, AC = 7cm, cạnh BC = 8cm. Tính diện tích.", "AC AB 1.4, BC AB 1.6"],
  ["Cho hai hình vuông ABCD và BEFC", "BE AB 1, EF BE 1, BF BE 1.4142"],
  ["Cho hình vuông ABCD và đường tròn (O; 3cm)", "AC AB 1.4142"],
  ["Cho hình thang cân ABCD (AB // CD) có góc D = 60°", "AD BC 1, AC BD 1"],
  ["Cho hình thoi ABCD cạnh 5 cm, AC = 6 cm", "AC AB 1.2, BD AB 1.6"],
  ["Cho tứ giác ABCD nội tiếp đường tròn (O)", "OA OB 1, OC OD 1, OA OC 1"],
  ["Cho tam giác ABC vuông tại A nội tiếp đường tròn (O)", "OA OB 1, OB OC 1, BC OB 2"],
  [
    "Cho tam giác ABC. Vẽ ra phía ngoài tam giác các hình vuông ABDE, ACFG",
    "AE AB 1, BE AB 1.4142, CG AC 1.4142",
  ],
  // Sizes in words, as sums, and as they are pasted
  ["Cho tam giác ABC có cạnh AB dài 6 cm, AC bằng 8 cm, BC = 9 cm", "AC AB 1.3333, BC AB 1.5"],
  ["Cho tam giác ABC có độ dài ba cạnh là 4 cm, 5 cm, 6 cm", "BC AB 1.25, CA AB 1.5"],
  ["Cho tam giác ABC có góc A : góc B : góc C = 1 : 2 : 3", "AB BC 2"],
  ["Cho tam giác ABC có AB + AC = 7, BC = 5, AB = 3", "AC AB 1.3333"],
  ["Cho tam giác ABC vuông tại A có AB + AC = 17 cm, AB - AC = 7 cm", "AB AC 2.4"],
  ["Cho hình chữ nhật ABCD có AB hơn BC 2 cm, chu vi hình chữ nhật ABCD là 28 cm", "AB BC 1.3333"],
  ["Cho tứ giác ABCD có AC là đường trung trực của BD", "AB AD 1, CB CD 1"],
  ["Cho tam giác ABC có góc B - góc C = 30°, A = 90°", "BC AB 2"],
  ["Cho tam giác ABC cân tại A có góc ở đáy bằng 30°", "BC AB 1.7321"],
  [
    "Cho hình thang ABCD có đáy AB = 4, CD = 8. Gọi S là giao điểm hai đường chéo của hình thang ABCD",
    "CS AS 2",
  ],
  ["Cho \\(\\Delta ABC\\) vuông tại \\(A\\) có \\(\\widehat{B} = 60^{0}\\)", "BC AB 2"],
  ["Cho tứ giác ABCD là hình chữ nhật có AB gấp đôi AD", "AB AD 2, AC BD 1"],
  ["Cho tam giác ABC đồng dạng với tam giác DEF, AB = 2, AC = 3, BC = 4", "EF DE 2, DF DE 1.5"],
  ["Isosceles triangle ABC with apex B", "BA BC 1"],
  ["Right triangle ABC has hypotenuse AB. M is the midpoint of AB.", "AB CM 2"],
  ["Đường tròn (O) ngoại tiếp tứ giác ABCD", "OA OB 1, OC OD 1, OA OC 1"],
  ["Let ABCD be a cyclic quadrilateral with center O", "OA OB 1, OC OD 1"],
  ["ABCD is a parallelogram. E and F are points on AB and CD such that AE = CF.", "AE CF 1"],
  ["Let ABC be a triangle with incenter I. The line AI meets the circumcircle again at M.", "MB MI 1"],
  ["Cho tam giác ABC có các góc A, B, C tỉ lệ với 1; 2; 3", "AB BC 2"],
  ["Cho tam giác ABC có góc B hơn góc C là 60°, góc A = 60°", "AC AB 2"],
  ["Cho tam giác ABC có hai đường cao BE và CF bằng nhau", "AB AC 1"],
  ["Cho tam giác ABC cân tại A có chu vi 20 cm, cạnh đáy BC = 4 cm", "AB BC 2"],
  ["Cho tam giác ABC vuông tại A có tan B = 5/12", "BC AC 2.6"],
  ["Cho hình thang ABCD (AB // CD) có DB là tia phân giác của góc D", "AB AD 1"],
  ["Cho tam giác ABC có A(1; 2), B(4; 2), C(1; -2)", "BC AC 1.25"],
  // Circles and points that nothing introduces
  ["Tu diem A ke hai tiep tuyen AB, AC den (O)", "AB AC 1, OB OC 1"],
  ["Cho đường tròn (O; R) đi qua hai điểm A, B", "OA OB 1"],
  ["Lấy A, B, C thuộc (O). Tam giác ABC nội tiếp (O)", "OA OB 1, OA OC 1"],
  [
    "Cho tứ giác ABCD ngoại tiếp đường tròn (I). Các cạnh AB, BC, CD, DA tiếp xúc với (I) lần lượt tại M, N, P, Q",
    "IM IP 1, CN CP 1, DP DQ 1",
  ],
  // Radii in the scale of the sides
  ["Cho tam giác ABC nội tiếp đường tròn (O; 5cm), BC = 8 cm", "BC OB 1.6"],
  ["Cho hình vuông ABCD cạnh 8 cm. Vẽ đường tròn (A; 2 cm) cắt AB tại M", "AB AM 4"],
  ["Cho tam giác vuông cân ABC nội tiếp đường tròn (O)", "AB AC 1, BC OA 2"],
  // Points that are told twice
  ["Cho tứ giác ABCD có hai đường chéo cắt nhau tại O, O là trung điểm của BD", "OB OD 1"],
  ["Cho tam giác ABC. Đường trung trực của BC cắt AC tại D, D là trung điểm của AC", "DA DC 1, DB DC 1"],
  ["Cho tam giác ABC có trung tuyến BM vuông góc với trung tuyến CN, AB = AC", "MA MC 1, BC AB 0.6325"],
  [
    "Cho hai dây AB và CD của đường tròn (O) cắt nhau tại P. Biết AP = 4, PB = 6, CP = 3",
    "AB AP 2.5, CD CP 3.6667",
  ],
  // What only a question names
  [
    "Cho tam giác nhọn ABC, các đường cao BD, CE. Chứng minh tứ giác BEDC nội tiếp, xác định tâm I của đường tròn ngoại tiếp tứ giác BEDC",
    "IB ID 1, IE IC 1",
  ],
  ["Cho tam giác ABC. Tính bán kính R của đường tròn (O) ngoại tiếp tam giác ABC", "OA OB 1, OA OC 1"],
  ["Cho tam giác ABC. Tìm điểm D để tứ giác ABCD là hình bình hành", "AB CD 1, AD BC 1"],
  ["Cho hình bình hành ABCD, AB = 2AD. Xác định giao điểm I của AC và trung trực của AD. Tính IA", "IA ID 1"],
  // On the side that is told
  [
    "Cho hình vuông ABCD. Dựng tam giác đều ABE ở phía trong và tam giác đều BCF ở phía ngoài hình vuông",
    "DE AB 0.5176, AF AB 1.9319",
  ],
  ["Cho hình vuông ABCD, điểm M nằm trong hình vuông, vẽ tam giác đều ABE ra phía ngoài", "DE AB 1.9319"],
  ["Cho hình thang cân ABCD (AB // CD). Phân giác của góc A và góc B cắt nhau tại I thuộc đáy CD", "CD DI 2"],
  ["Hai dây AB và CD của (O) cắt nhau tại P nằm trong (O). Biết PA = 4, PB = 6, PC = 3.", "PD PA 2"],
  // Where a line meets a side
  ["Cho hình bình hành ABCD, phân giác góc A cắt CD tại trung điểm của CD", "AB AD 2"],
  [
    "Hình thang ABCD có đáy lớn CD, BD vuông góc với BC và phân giác góc D là DB. Góc C bằng 60°.",
    "AB AD 1, CD BC 2",
  ],
  [
    "Cho tam giác ABC. Lấy M trên AB, N trên AC sao cho AM = 2MB, AN = NC. Qua M và N kẻ các đường thẳng song song với BC, lần lượt cắt AC tại P và cắt AB tại Q.",
    "AP PC 2, AQ QB 1",
  ],
  // In the middle of a sentence
  ["Hai đoạn thẳng MN và PQ cắt nhau tại O, trong đó O là trung điểm chung của cả hai", "OM ON 1, OP OQ 1"],
  ["Cho đường tròn (O; 5 cm) và (I; 3 cm) có OI = 7 cm cắt nhau tại A và B", "OA IA 1.6667, OI OB 1.4"],
  [
    "Tiếp tuyến tại A của đường tròn tâm O cắt đường thẳng chứa bán kính OB tại T; cho góc AOB bằng 60°, tính AT",
    "OT OA 2, OB OA 1",
  ],
  [
    "Bốn đỉnh của tứ giác ABCD nằm trên cùng một đường tròn tâm O, góc A bằng 80° và góc B bằng 110°, vậy hai góc còn lại bằng bao nhiêu?",
    "BD OA 1.9696, AC OA 1.8794",
  ],
  [
    "Hình chữ nhật MNPQ có M thuộc cạnh AB, N thuộc cạnh AC, còn P và Q thuộc cạnh BC của tam giác ABC. Biết BC = 12 cm, đường cao AH = 6 cm, MN = 2MQ",
    "BC AH 2, BC MN 2",
  ],
  [
    "Hình vuông MNPQ có M thuộc cạnh AB, N thuộc cạnh AC, còn P và Q thuộc cạnh BC của tam giác ABC. Tính cạnh của hình vuông này khi BC = 12 cm và đường cao AH = 6 cm.",
    "BC MN 3, AH MN 1.5",
  ],
])("%s", (problem, ratios) => {
  const distance = measure(problem);
  for (const line of ratios.split(", ")) {
    const [one = "", two = "", ratio] = line.split(" ");
    // Two digits allow a difference of less than 0.005. The line is passed as the message, so a
    // failure says which of the ratios of a statement is wrong.
    expect(distance(one) / distance(two), line).toBeCloseTo(Number(ratio), 2);
  }
});

it.each([
  // Each line: the shorter and the longer distance
  ["Cho tam giác ABC có góc A = 60°, AB > AC", "AC AB"],
  ["Cho tam giác ABC có góc B > góc C", "AB AC"],
  ["Cho tam giác ABC. Biết AB nhỏ hơn AC, góc A = 50°, AC < BC + 1", "AB AC"],
  ["Cho hình chữ nhật ABCD (AB < AD)", "AB AD"],
  ["Cho hình bình hành ABCD có góc A tù", "AC BD"],
  ["Cho tam giác nhọn ABC có góc A = 30°, đường cao CH", "AH AB"],
])("%s", (problem, order) => {
  // The problem is drawn once, and map then measures both pairs in that one figure. The zeros only
  // satisfy the type: a missing second pair would make the comparison fail.
  const [shorter = 0, longer = 0] = order.split(" ").map(measure(problem));
  // The shorter must be at least 2% shorter, so that the difference is more than rounding.
  expect(shorter).toBeLessThan(0.98 * longer);
});

// The second column lists the corners of the marks in the order in which the figure has them. "AA"
// means two marks at one corner, one for each triangle there. The last row has sides of 3, 4 and
// 5, so its angle is right, but the statement asks for a proof and the figure must not give it
// away.
it.each([
  // Right angles are marked where they are told, each by its corner
  ["Cho đường tròn (O) đường kính AB, dây CD vuông góc với AB tại I.", "I"],
  ["Cho đường tròn (O) và dây MN. Gọi K là chân đường vuông góc kẻ từ O đến MN.", "K"],
  ["Cho tứ giác ABCD có góc B = 90°.", "B"],
  ["Vẽ ra phía ngoài tam giác nhọn ABC các tam giác vuông cân tại A là ABD và ACE.", "AA"],
  [
    "Chứng minh DE = BD + CE, với d là đường thẳng đi qua đỉnh A của tam giác ABC vuông cân tại A, không cắt cạnh BC, còn BD và CE là các đoạn vuông góc kẻ từ B và C xuống d.",
    "ADE",
  ],
  // To be proved
  ["Cho tam giác ABC có AB = 3 cm, AC = 4 cm, BC = 5 cm. Chứng minh tam giác ABC vuông.", ""],
])("%s", (problem, corners) => {
  const result = generateFromProblem(problem);
  const marks = compileFigureCode(result.ok ? result.code : "").rights;
  // A mark is named by three points with the corner in the middle, hence the index 1. Joining them
  // checks the number, the places and the order of the marks at once.
  expect(marks.map(({ names }) => names[1]).join("")).toBe(corners);
});
