/*
 * Runs whole statements through to a finished figure and measures that figure. Each statement is
 * turned into figure code, the code is compiled, and the tests look up points by name. Most checks
 * are ratios, products or distances between points, so they hold wherever the solid is placed; a
 * few also look at the lines of the code, to see how a segment is drawn.
 */
import { expect, it } from "vitest";
import { cross, distance, dot, length, lerp, sub, type Vec3, vec3 } from "../../common/vec3";
import { compileFigureCode } from "../../figure/compile";
import { generateFromProblem } from "..";

const PYRAMID = "Cho hình chóp S.ABCD có đáy là hình bình hành.";
const WITH_M = `${PYRAMID} Gọi M là trung điểm của SA.`;
const BOX = "Cho hình lập phương ABCD.A'B'C'D'.";

/**
 * A statement that is refused throws its reason, so the test fails with that and not with a
 * missing point. Looking up a name that the figure lacks throws as well.
 */
function draw(statement: string) {
  const result = generateFromProblem(statement);
  if (!result.ok) throw new Error(result.reason);
  const { pts } = compileFigureCode(result.code);
  return { code: result.code, at: (name: string) => vec3(...pts.get(name)!) };
}

// Each row names a point and two ends, and the share of the way from the first end to the second.
// "E A B" with 2 puts E as far beyond B as A is before it; a negative share lies before the first
// end. Where the statement leaves room, as with SE > EA, the share pins the place that the program
// picks.
it.each<[statement: string, pointAndEnds: string, share: number]>([
  // On edges
  [`${PYRAMID} Trên phần kéo dài của AB lấy E sao cho BE = AB`, "E A B", 2],
  [`${PYRAMID} Trên AB kéo dài về phía A lấy điểm E`, "E A B", -0.6],
  [`${PYRAMID} Trên các tia SA, SB lần lượt lấy E, F sao cho SE = 2SA, SF = 3SB`, "F S B", 3],
  [`${PYRAMID} Gọi E là điểm thỏa mãn vt EA = 2 vt EB`, "E A B", 2],
  [`${PYRAMID} Lấy E thuộc SA sao cho SE > EA`, "E S A", 0.63],
  [`${WITH_M} Lấy N thuộc SC sao cho MN // (ABCD)`, "N S C", 0.5],
  [`${WITH_M} Lấy N thuộc SD sao cho M, B, C, N đồng phẳng`, "N S D", 0.5],
  [
    "Cho hình chóp S.ABC có đáy ABC vuông tại B. Vẽ hình chữ nhật ABCD. Gọi O là trung điểm của BD",
    "O A C",
    0.5,
  ],
  ["Cho hình chóp S.ABC. Lấy E sao cho B là trung điểm của AE", "E A B", 2],
  [
    "Cho hình chóp S.ABC. Dựng điểm D sao cho ABCD là hình bình hành. Gọi O là trung điểm của BD",
    "O A C",
    0.5,
  ],
  // Centres and mirrors
  [`${BOX} Gọi M, N và P lần lượt là tâm của các mặt ABB'A', BCC'B' và CDD'C'`, "P C D'", 0.5],
  [`${BOX} Gọi O là tâm của đáy trên`, "O A' C'", 0.5],
  ["Cho lăng trụ đứng ABC.A'B'C' có mặt bên BCC'B' là hình vuông tâm I", "I B C'", 0.5],
  [`${PYRAMID} Gọi E, F lần lượt là các điểm đối xứng của S qua A, B`, "F S B", 2],
  ["Cho hình chóp S.ABC. Gọi M là điểm đối xứng với A qua trung điểm I của BC", "M A I", 2],
  [
    "Cho hình chóp S.ABC. Gọi M là điểm đối xứng với A qua trung điểm của BC. Lấy I là trung điểm của BC",
    "M A I",
    2,
  ],
  // Lines
  [`${WITH_M} Qua S kẻ đường thẳng d song song với AB. BM cắt d tại K`, "K B M", 2],
  [`${WITH_M} Gọi d là giao tuyến của (SAB) và (SCD). BM cắt d tại K`, "K B M", 2],
  [`${WITH_M} Qua M kẻ đường thẳng Mx song song với SC và Mx cắt (ABCD) tại K`, "K A C", 0.5],
  [`${WITH_M} (MBC) cắt (SAD) theo giao tuyến MN (N thuộc SD)`, "N S D", 0.5],
  [
    "Cho hình chóp S.ABCD có đáy là hình thang, AB // CD, AB = 2CD. Giao tuyến của (SAD) và (SBC) là SI",
    "D A I",
    0.5,
  ],
  [`${WITH_M} Giao tuyến của (MBC) và (SAD) cắt SD tại N`, "N S D", 0.5],
  // Two names of one point
  [
    `${PYRAMID} Gọi O là tâm của đáy, M là trung điểm SC, E là hình chiếu song song của M trên đáy theo phương SA`,
    "E A C",
    0.5,
  ],
  [`${PYRAMID} Theo phương SA, trung điểm M của SC được chiếu xuống đáy thành điểm O`, "O A C", 0.5],
  [`${PYRAMID} Phép chiếu phương SA, mặt phẳng chiếu (ABCD) đưa trung điểm M của SC đến O`, "O A C", 0.5],
  // All side edges
  [`${PYRAMID} Gọi E, F, G, H lần lượt là trung điểm của các cạnh bên`, "H S D", 0.5],
  [`${WITH_M} Mặt phẳng qua M song song với đáy cắt các cạnh bên còn lại tại E, F, G`, "G S D", 0.5],
  // A sphere through a circle that touches a face
  [
    `${BOX} Gọi M, N là tâm của ABCD, A'B'C'D'. Mặt cầu tâm I đi qua bốn điểm A, B, C, D và tiếp xúc với (A'B'C'D')`,
    "I M N",
    0.25,
  ],
  // Points told by the way
  [`${PYRAMID} Nối S với trung điểm E của BC`, "E B C", 0.5],
  ["Cho hình chóp cụt đều ABCD.A'B'C'D' có O, O' lần lượt là tâm của hai đáy", "O' A' C'", 0.5],
  ["Cho hình chóp cụt đều ABCD.A'B'C'D' có đường cao OO' = h", "O' A' C'", 0.5],
  // Planes
  [
    `${PYRAMID} M là trung điểm của SC. Gọi E là giao điểm của mặt phẳng (P) đi qua AM, song song với BD với SB`,
    "E S B",
    2 / 3,
  ],
  [
    "Cho tứ diện ABCD có AB = 6, CD = 4. Mặt phẳng (P) song song với AB và CD cắt tứ diện theo thiết diện là hình thoi. Gọi M là giao điểm của (P) với BC",
    "M B C",
    0.6,
  ],
  [`${WITH_M} Gọi (P) = (M, BC). (P) cắt SD tại N`, "N S D", 0.5],
  [`${WITH_M} Gọi N là giao điểm của SC với mặt phẳng qua M và song song với đáy`, "N S C", 0.5],
  [
    `${WITH_M} Dựng mặt phẳng qua M song song với đáy. Gọi N là giao điểm của mặt phẳng đó với SD`,
    "N S D",
    0.5,
  ],
  [`${BOX} Mặt phẳng vuông góc với AB tại trung điểm I của AB cắt CD tại N`, "N C D", 0.5],
  [
    `${PYRAMID} Mặt phẳng (P) qua A song song với BD cắt SC tại trung điểm I. (P) cắt SB tại E`,
    "E S B",
    2 / 3,
  ],
  [
    `${WITH_M} Gọi (P), (Q) là hai mặt phẳng song song với (SBC) và lần lượt đi qua D, M. (Q) cắt AB tại E`,
    "E A B",
    0.5,
  ],
  [`${BOX} Mặt phẳng qua tâm của hình lập phương và song song với (A'BD) cắt BC tại M`, "M B C", 0.5],
])("%s: %s", (statement, pointAndEnds, share) => {
  const [point, from, to] = pointAndEnds.split(" ").map(draw(statement).at);
  expect(distance(point!, lerp(from!, to!, share))).toBeLessThan(1e-3);
});

it("holds a plane by the points that are named as its meetings", () => {
  // M and B alone leave the plane free to turn about MB, so E and F have to settle it together.
  const { at } = draw(
    `${WITH_M} Gọi (P) là mặt phẳng qua M, B. Gọi E, F lần lượt là giao điểm của (P) với SC, SD`,
  );
  const [b, e, f] = ["B", "E", "F"].map((name) => sub(at(name), at("M")));
  // The triple product vanishes when M, B, E and F lie in one plane.
  expect(dot(cross(b!, e!), f!)).toBeCloseTo(0, 2);
  // With E on C the points could still share a plane, so the check above would not notice that
  // collapse.
  expect(distance(at("E"), at("C"))).toBeGreaterThan(0.3);
});

it("moves a free point until what is built on it comes apart", () => {
  const { at } = draw(
    `${PYRAMID} Gọi M, N là trung điểm của SB, SD. Lấy P thuộc SC. Gọi Q là giao điểm của SA và (MNP), I là giao điểm của QM và AB`,
  );
  expect(distance(at("Q"), at("A"))).toBeGreaterThan(0.5);
});

it("draws a line dashed in a hidden face and solid beyond it", () => {
  const { code } = draw(`${PYRAMID} Gọi M là trung điểm của BC. AM cắt CD tại E`);
  // E lies on CD beyond C, so only AM runs inside the base; "lien" marks the solid parts. Other
  // lines and their order do not matter here.
  expect(code.split("\n")).toEqual(
    expect.arrayContaining(["doan A M xanh", "doan M E xanh lien", "doan C E xanh lien"]),
  );
});

// Each row gives the segment that must be drawn and a line that it must be perpendicular to. For
// the mirror images, SB stands for the whole plane (SBC).
it.each([
  ["Gọi O là tâm của đáy. Qua O vẽ đường thẳng vuông góc với (ABCD) cắt SB tại I", "O I", "A C"],
  ["Từ A vẽ đường thẳng vuông góc với SC cắt SB tại M", "A M", "S C"],
  ["A và A' đối xứng nhau qua (SBC)", "A' A", "S B"],
])("draws the line without a name in: %s", (told, line, across) => {
  const { at, code } = draw(`${PYRAMID} ${told}`);
  // For "O I" this accepts one segment, or two that meet at the helper point _ln1, the first of
  // them ending in "xanh".
  const [from, to, one, other] = `${line} ${across}`.split(" ").map(at) as [Vec3, Vec3, Vec3, Vec3];
  // It may go through a face.
  expect(code).toMatch(new RegExp(`doan ${line.replace(" ", " (?:_ln1 xanh\\ndoan _ln1 )?")}`));
  expect(dot(sub(to, from), sub(other, one))).toBeCloseTo(0, 2);
});

it("keeps the bases of a trapezoid parallel that shares a leg with another polygon", () => {
  const { at } = draw("Cho hình thang ABCD có đáy lớn AD và hình bình hành ABEF không đồng phẳng");
  // AD and BC are the bases and AB is the shared leg. The cross product of the bases is zero only
  // when they are parallel, and its product with itself tests all three coordinates at once.
  const across = cross(sub(at("D"), at("A")), sub(at("C"), at("B")));
  expect(dot(across, across)).toBeCloseTo(0);
});

it("leans a plane against another face than the base", () => {
  const { at } = draw(`${PYRAMID} Mặt phẳng (P) qua BC tạo với (SBC) góc 30° cắt SA tại M`);
  const [s, b, c, m] = ["S", "B", "C", "M"].map(at) as [Vec3, Vec3, Vec3, Vec3];
  // Both planes contain BC, so each normal is built from that edge and one more point, S or M. An
  // angle of 30° between the planes gives a cosine of √3/2; the absolute value is needed because
  // the normals may point to opposite sides.
  const [face, plane] = [cross(sub(s, b), sub(c, b)), cross(sub(m, b), sub(c, b))];
  expect(Math.abs(dot(face, plane)) / (length(face) * length(plane))).toBeCloseTo(Math.sqrt(3) / 2, 3);
});
