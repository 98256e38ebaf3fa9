/*
 * Tests two stages of the same path: readTakenPoints, which pairs each new point with the line it
 * is taken on, and onSegmentPoint, which turns such pairs into onSegment steps. The second stage
 * drops what the first may report, such as points beyond a side or on a line that the problem
 * never introduces.
 */
import { describe, expect, it } from "vitest";
import { stepsOf } from "../catalogue/short-steps";
import { readTakenPoints } from "../plane_phrases/taken-points";
import { onSegmentPoint } from "./points-on-lines";

describe("points that are taken", () => {
  // For a point beyond a side, the host's letters give the direction of travel: the ray opposite
  // to BA starts at B and leads away from A, so it reads "beyond AB". Extending AB towards A gives
  // "beyond BA". An end of the segment, as A on AB, is no new point.
  it.each([
    ["Trên cạnh AB lấy hai điểm M, N", "M:AB N:AB"],
    ["Trên các cạnh AB, AC của tam giác ABC lần lượt lấy các điểm M, N", "M:AB N:AC"],
    ["Lấy M, N lần lượt trên các cạnh AB, AC", "M:AB N:AC"],
    ["Trên cạnh AB lấy điểm M và cạnh AC lấy điểm N", "M:AB N:AC"],
    ["Từ M kẻ ME // AC, MF // AB (E thuộc AB, F ∈ AC)", "E:AB F:AC"],
    ["Trên tia AB lấy điểm M', trên d lấy N", "M':AB N:d"],
    ["Qua một điểm M bất kì thuộc đáy BC kẻ đường thẳng", "M:BC"],
    ["Lấy điểm M trên cạnh AB hoặc cạnh AC", "M:AB"],
    ["Trên cạnh BC lấy D, E là trung điểm của AD", "D:BC"],
    ["Đường thẳng cắt AB tại M, N thuộc cạnh CD", "N:CD"],
    ["Trên tia đối của tia BA lấy điểm D", "D:beyond AB"],
    ["Lấy D, E lần lượt thuộc các tia đối của tia BA, CA", "D:beyond AB E:beyond AC"],
    ["Trên cạnh AB và tia đối của tia CA lấy D và E", "D:AB E:beyond AC"],
    ["Kéo dài AB về phía A lấy điểm D", "D:beyond BA"],
    ["Trong đoạn thẳng AB lấy điểm M", "M:AB"],
    ["Cho tam giác ABC có D, E thuộc cạnh BC", "D:BC E:BC"],
    ["Trên tia Ox vẽ hai đoạn thẳng OA = 3 cm và OB = 6 cm", "A:Ox B:Ox"],
    ["Trên tia AB lấy điểm C nằm ngoài đường tròn (O)", "C:beyond AB"],
    ["Lấy điểm C thuộc đường thẳng AB và không thuộc đoạn AB", "C:beyond AB"],
    ["Lấy điểm M trên d nằm ngoài (O)", "M:d"],
    ["A là điểm trên đoạn AB", ""],
  ])("%s", (text, points) => {
    // Only "beyond" is spelled out, so a side and a ray with the same letters look alike here.
    expect(
      readTakenPoints(text)
        .map(({ name, host, on }) => `${name}:${on === "beyond" ? "beyond " : ""}${host}`)
        .join(" "),
    ).toBe(points);
  });
});

describe("on-segment-point", () => {
  // "N nằm giữa A và M" after "sao cho" is a condition, so N is placed just once, on AB. "Trên đó"
  // takes the line described before it, unless the point's letter begins that line's name, as M
  // does in Mx.
  it.each([
    ["Trên cạnh AB lấy hai điểm M, N", ["M onSegment of=AB", "N onSegment of=AB"]],
    ["M là điểm nằm giữa A và B", ["M onSegment of=AB"]],
    ["Trên cạnh AB lấy hai điểm M, N sao cho N nằm giữa A và M", ["M onSegment of=AB", "N onSegment of=AB"]],
    ["Lấy điểm D thuộc cạnh BC sao cho BD > DC", ["D onSegment of=BC"]],
    ["Cho đường thẳng d và (O). Lấy điểm M trên d nằm ngoài (O)", ["M onSegment of=d outsideCircle=O"]],
    ["Kẻ tiếp tuyến Ax. Trên tia Ax lấy hai điểm P, Q", ["P onSegment of=Ax", "Q onSegment of=Ax"]],
    ["Vẽ tia Ax. Trên đó lấy điểm M", ["M onSegment of=Ax"]],
    ["Vẽ tia Mx. Trên đó lấy điểm M", []],
    ["Trên e lấy điểm M", []],
  ])("%s", (statement, steps) => {
    expect(stepsOf(onSegmentPoint, statement)).toEqual(steps);
  });
});

it.each([
  ["M là một điểm trên cạnh AB", ["M onSegment of=AB"]],
  ["A là điểm trên đoạn AB", []],
])("%s", (statement, steps) => {
  expect(stepsOf(onSegmentPoint, statement)).toEqual(steps);
});
