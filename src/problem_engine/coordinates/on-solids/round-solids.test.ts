/*
 * Takes each statement all the way from words to a compiled 3d figure and checks one ratio of two
 * lengths in it. A row holds the statement, the names of four points run together, and what the
 * distance of the first two must be as a share of that of the last two. A ratio doesn't depend on
 * the size at which a figure is drawn, so the rows need no scale. The numbers follow from the
 * statement: in a ball of radius 5 with SO = 8, IO is 3, so OA is 4 and OA/SO is 0.5.
 */
import { expect, it } from "vitest";
import { distance, vec3 } from "../../../common/vec3";
import { compileFigureCode } from "../../../figure/compile";
import { generateFromProblem } from "../..";

/** Cones, cylinders and spheres with their parts, and what figures sweep that turn about a line. */
it.each([
  [
    "Thiết diện qua trục của một hình nón đỉnh S là tam giác vuông cân có cạnh huyền AB = 8.",
    "SAAB",
    Math.SQRT1_2,
  ],
  [
    "Đỉnh S và đường tròn đáy (tâm O) của một hình nón cùng nằm trên mặt cầu tâm I bán kính 5, chiều cao SO = 8. Tính bán kính đáy OA.",
    "OASO",
    0.5,
  ],
  [
    "Hình thang MNPQ vuông tại M và Q quay một vòng quanh cạnh MQ thì tạo thành hình nón cụt. MN = 2, PQ = 5, MQ = 4.",
    "NPMQ",
    5 / 4,
  ],
  [
    "Cho hình chữ nhật ABCD có AB = 3, BC = 4. Gọi M, N là trung điểm của AB, CD. Quay hình chữ nhật quanh MN ta được hình trụ.",
    "ACMN",
    5 / 4,
  ],
  ["Cho tam giác ABC vuông tại A, AB = 3, AC = 4. Quay tam giác quanh BC được khối tròn xoay.", "ABBC", 0.6],
  [
    "Hai mặt phẳng song song, nằm về hai phía của tâm O, cắt mặt cầu bán kính 5 theo hai đường tròn tâm H và K có bán kính lần lượt là HA = 3 và KB = 4.",
    "HKHA",
    7 / 3,
  ],
  [
    "Xô hình nón cụt có đáy dưới tâm O bán kính 6, đáy trên tâm K bán kính 3, OK = 4. Cắt xô theo trục được hình thang cân ABDC, A và C ở đáy dưới.",
    "ABOK",
    5 / 4,
  ],
  [
    "Hai hình nón chung đáy, đáy chung có tâm O và đường kính AB = 6. Đỉnh trên S cách đáy 4, đỉnh dưới T cách đáy 6.",
    "SASO",
    5 / 4,
  ],
  [
    "Hình trụ nằm trong hình nón: đáy dưới của trụ nằm trên đáy nón và cùng tâm O, đường tròn đáy trên của trụ (tâm K) nằm trên mặt xung quanh của nón. Nón có đỉnh S, SO = 8, bán kính OA = 6. Trụ cao 4. Đường sinh SA gặp đường tròn tâm K tại M.",
    "KMOK",
    0.75,
  ],
  [
    "Ba cạnh của tam giác ABC cùng tiếp xúc với mặt cầu tâm O bán kính 5. H là hình chiếu của O trên (ABC), AB = 13, BC = 14, CA = 15.",
    "OHAB",
    3 / 13,
  ],
])("draws %s", (problem, ends, ratio) => {
  const result = generateFromProblem(problem, { mode: "3d" });
  // A failed or partial result is compiled as empty code, which has none of the points, so a row
  // can't pass on half a figure.
  const { pts } = compileFigureCode(result.ok && !result.partial ? result.code : "");
  // "OASO" gives O, A, S and O; a stroke would stay with its letter.
  const [a, b, c, d] = ends
    .match(/[A-Z]'?/g)!
    .map((name) => vec3(...(pts.get(name) as [number, number, number])));
  expect(distance(a!, b!) / distance(c!, d!)).toBeCloseTo(ratio, 2);
});
