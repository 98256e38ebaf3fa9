/*
 * Checks which solids come out when a statement in Vietnamese turns a plane figure about a line.
 * The first table passes each statement to figureAs together with the wanted text, which names the
 * solids and their points before the semicolon and ratios of lengths behind it. The second table
 * calls generateFromProblem directly and reads the message of a partial result, because there the
 * wording that was left undrawn is what counts.
 */
import { expect, it } from "vitest";
import { figureAs } from "../../testing/round-figures";
import { generateFromProblem } from "../generate";

// The ratios follow from the sizes told. Radius 3 and slant 5 give the height 4, so h/r = 4/3 =
// 1.333. A volume of 12π with AB = 4 gives BC² = 9, which is 4/3 again. The two cones of triangle
// PQR have the volumes π·PR²·PQ/3 and π·PQ²·PR/3, so 1920/800 = 2.4 is PQ/PR itself.
it.each([
  // Its sizes are told of the solid
  [
    "Cho tam giác ABC vuông tại A. Quay tam giác quanh AB ta được hình nón có bán kính đáy bằng 3 và đường sinh bằng 5.",
    "non B A; non.h/non.r = 1.333",
  ],
  [
    "Cho tam giác ABC vuông tại B. Quay tam giác quanh cạnh AB được khối nón đỉnh A có thể tích 12π, biết AB = 4.",
    "non A B; AB/BC = 1.333",
  ],
  [
    "Cho tam giác ABC vuông tại A, đường cao AH, BC = 6. Quay tam giác quanh BC ta được khối tròn xoay có thể tích bằng 8π.",
    "non B H, non C H; AH/BC = 0.333",
  ],
  // Each solid is seen, and what is told of one counts for the others
  [
    "Cho tam giác PQR vuông tại P. Quay tam giác quanh PQ được khối nón có thể tích 800π cm³, quay quanh PR được khối nón có thể tích 1920π cm³.",
    "non Q P, non; PQ/PR = 2.4",
  ],
  [
    "Cho hình chữ nhật ABCD có AB = 2AD. Lần lượt quay hình chữ nhật quanh AB, AD.",
    "tru A B, tru; tru.h/tru.r = 2, AB/AD = 2",
  ],
  // Lines and circles that go with the figure
  [
    "Hình chữ nhật ABCD có AB = 8, AD = 6 quay quanh AB. Khi quay, đường chéo BD vạch nên mặt xung quanh của một hình nón.",
    "non B A, tru A B; AB/AD = 1.333",
  ],
  [
    "Khi tam giác đều ABC quay quanh đường cao AH thì đường tròn nội tiếp tâm I của tam giác cũng sinh ra một mặt cầu.",
    "non A H, cau I H; AI/IH = 2",
  ],
  // Axes by what they are
  [
    "Cho hình thang vuông có hai đáy bằng 3 và 5, chiều cao bằng 4. Quay hình thang quanh cạnh bên vuông góc với hai đáy.",
    "noncut D A; CD/AB = 1.667, AD/AB = 1.333",
  ],
  [
    "Cho tam giác ABC cân tại A, AB = 10, BC = 12. Xoay tam giác quanh trục đối xứng của nó thì được hình gì?",
    "non A; non.h/non.r = 1.333",
  ],
  [
    "Một tam giác vuông có hai cạnh góc vuông 3 cm và 4 cm quay quanh cạnh huyền. Tính thể tích vật thể tạo thành.",
    "non B, non C; AB/AC = 0.75",
  ],
  [
    "Cho hình chữ nhật ABCD có AB = 2AD. Khi quay đường gấp khúc ADCB quanh AB ta được hình trụ.",
    "tru A B; tru.h/tru.r = 2",
  ],
  ["Hình vuông ABCD có tâm O. Quay nó quanh đường thẳng qua O và vuông góc với AB.", "tru; tru.h/tru.r = 2"],
  // Hollow
  [
    "Cho tam giác ABC vuông tại A có AB = 6a, AC = 8a và M là trung điểm của cạnh AC. Tính thể tích khối tròn xoay do tam giác BMC quay một vòng quanh cạnh AB tạo thành.",
    "non B A, non B A; AM/AC = 0.5",
  ],
  [
    "Cho nửa đường tròn tâm O, đường kính AB = 2R. Hình chữ nhật MNPQ nội tiếp nửa đường tròn, M và N thuộc AB. Quay hình vẽ quanh AB.",
    "tru N M, cau O A; OP/OA = 1, OM/ON = 1",
  ],
  // More points on the solid
  [
    "Hình nón được tạo thành khi quay tam giác SOA vuông tại O quanh SO. Biết SO = 4 cm, OA = 3 cm. Gọi B là điểm trên đường tròn đáy sao cho góc AOB bằng 90°.",
    "non S O; AB/OA = 1.414, SO/OA = 1.333",
  ],
  [
    "Cho hình chữ nhật ABCD. Quay hình chữ nhật quanh AB được hình trụ. Gọi EF là đường sinh của hình trụ, E thuộc đường tròn tâm A, góc DAE bằng 120°.",
    "tru A B; DE/AD = 1.732, EF/AB = 1",
  ],
  // The axis is told with its length
  [
    "Cho tam giác vuông có hai cạnh góc vuông 3 cm, 4 cm quay quanh cạnh góc vuông 3 cm.",
    "non B A; AC/AB = 1.333",
  ],
  // A sector sweeps no ball
  ["Hình quạt tròn tâm O bán kính R, góc ở tâm 90° quay quanh một bán kính biên OA.", ""],
])("%s", (statement, figure) => {
  // The comparison is exact, so the order of the solids counts, and a ratio is written with at
  // most three decimals, as in 1.333 and 2.4.
  expect(figureAs(figure, statement)).toBe(figure);
});

it.each([
  // "(C)" is no name for it where C is the apex
  [
    "Cho tam giác ABC vuông tại A. Quay tam giác quanh AC được hình nón. Mặt phẳng qua trung điểm của AC song song với đáy cắt hình nón theo đường tròn (C).",
    "theo đường tròn (C)",
  ],
])("names what it lacks: %s", (statement, lacking) => {
  const figure = generateFromProblem(statement);
  // A result that isn't ok gives false here and one without a partial gives undefined; neither
  // contains the text, so both fail the row.
  expect(figure.ok && figure.partial?.message).toContain(lacking);
});
