/*
 * Checks how pointRatio places points told by ratios, lengths or vector equations, and how
 * oppositeRayPoint places those beyond a side with no length given. The helpers build the expected
 * steps in the text form that stepsOf returns, with numbers rounded to two decimals. The groups go
 * from points on sides to vectors, to lengths copied from other segments, and last to points past
 * an end. An empty list means that the statement must give no steps.
 */
import { describe, expect, it } from "vitest";
import { stepsOf } from "../catalogue/short-steps";
import { oppositeRayPoint, pointRatio } from "./points-at-lengths";

/**
 * A point at a fraction of its side, counted from the side's first letter: 0.67 on "AB" is two
 * thirds of the way from A to B. Above 1 it lies past B.
 */
const share = (point: string, side: string, scale: number | string): string => {
  const [p1, p2] = side;
  return `${point} pointAtDistance from=${p1} through=${p2} distance={kind=segmentLength p1=${p1} p2=${p2} scale=${scale}} origin=from`;
};
/**
 * A point whose distance from `from` copies the segment `length`; no scale is printed, since the
 * two are equal.
 */
const measured = (point: string, from: string, through: string, length: string): string =>
  `${point} pointAtDistance from=${from} through=${through} distance={kind=segmentLength p1=${length[0]} p2=${length[1]}} origin=from`;

describe("pointRatio on sides", () => {
  // The ratio becomes a share of the whole side: AM = 2MB gives 2/3, and MA/MB = 2/3 gives 2/(2 +
  // 3) = 0.4. A length in cm needs the side's own length: 2 of 6 gives 0.33, while 2 with no
  // length for AB, or 7 on a side of 6, gives nothing. An angle told along with the ratio also
  // leaves the clause without steps.
  it.each([
    ["Trên cạnh AB lấy điểm M sao cho AM = 2MB", [share("M", "AB", 0.67)]],
    ["Lấy điểm M thuộc cạnh AB sao cho MA/MB = 2/3", [share("M", "AB", 0.4)]],
    ["Trên cạnh BC lấy các điểm M, N sao cho BM = MN = NC", [share("M", "BC", 0.33), share("N", "BC", 0.67)]],
    ["Trên cạnh BC lấy hai điểm M, N sao cho CM = MN = NB", [share("M", "BC", 0.67), share("N", "BC", 0.33)]],
    ["Trên cạnh BC lấy M, N sao cho BM = CN", [share("M", "BC", 0.3), share("N", "BC", 0.7)]],
    [
      "Trên các cạnh AB, AC lấy M, N sao cho AM/AB = AN/AC = 1/3",
      [share("M", "AB", 0.33), share("N", "AC", 0.33)],
    ],
    ["Cho AB = 6 cm. Trên cạnh AB lấy điểm M sao cho AM = 2 cm", [share("M", "AB", 0.33)]],
    [
      "Cho BC = 6. Trên cạnh BC lấy M, N sao cho BN = 2BM, CM = 4",
      [share("M", "BC", 0.33), share("N", "BC", 0.67)],
    ],
    ["Trên tia AB lấy điểm M sao cho AM = 3AB", [share("M", "AB", 3), "segment B-M"]],
    ["Trên cạnh AB lấy điểm M sao cho AM = 2AB", [share("M", "AB", 2)]],
    // So many points can't be tried in every order.
    ["Trên cạnh AB lấy các điểm C, D, E, F, G, H, I, K, L, M, N, P sao cho AC = 2AB", [share("C", "AB", 2)]],
    ["Trên cạnh AB lấy điểm M sao cho AM = 2 cm", []],
    ["Cho AB = 6 cm. Trên cạnh AB lấy điểm M sao cho AM = 7 cm", []],
    ["Trên cạnh AB lấy điểm M sao cho AM = 2MB và góc ACM = 30°", []],
  ])("%s", (statement, steps) => {
    expect(stepsOf(pointRatio, statement)).toEqual(steps);
  });
});

describe("pointRatio by vectors", () => {
  // The weight of the second point is the share: MA + 2MB = 0 gives M = (A + 2B)/3, so 0.67 from
  // A. A negative share is measured from B through A instead, and the part outside the side is
  // drawn. Three points give an affine step. A point taken on side AB may not leave it, so a
  // factor of 2 gives nothing there.
  it.each([
    ["Gọi M là điểm thỏa mãn vectơ MA + 2vectơ MB = vectơ 0", [share("M", "AB", 0.67)]],
    [
      "Gọi G là điểm thỏa mãn vectơ GA + vectơ GB + vectơ GC = vectơ 0",
      ["G affine points=A,B,C weights=0.33,0.33,0.33"],
    ],
    ["Lấy điểm M sao cho vectơ AM = 3vectơ AB", [share("M", "AB", 3), "segment B-M"]],
    [
      "Lấy điểm M sao cho vectơ AM = -vectơ AB",
      ["M pointAtDistance from=B through=A distance={kind=segmentLength p1=A p2=B scale=1}", "segment A-M"],
    ],
    [
      "Gọi D, E là các điểm thỏa mãn vec-tơ AD = 2/3 vec-tơ AB; vec-tơ AE = 2/5 vec-tơ AC",
      [share("D", "AB", 0.67), share("E", "AC", 0.4)],
    ],
    ["Gọi M là điểm thỏa mãn vectơ MA = vectơ 0", []],
    ["Trên cạnh AB lấy M sao cho vectơ AM = 2vectơ AB", []],
  ])("%s", (statement, steps) => {
    expect(stepsOf(pointRatio, statement)).toEqual(steps);
  });
});

describe("pointRatio by lengths", () => {
  // With AM = AN neither length is known, so M is placed first and N then copies AM; swapping the
  // steps would measure a segment that has no end yet. On a ray M starts at 1.35 of AB, past B,
  // and so needs the segment B-M.
  it.each([
    ["Trên các cạnh AB, AC lấy M, N sao cho AM = AN", ["M onSegment of=AB", measured("N", "A", "C", "AM")]],
    [
      "Trên cạnh AB lấy M, trên cạnh AC lấy N sao cho BM = CN",
      ["M onSegment of=AB", measured("N", "C", "A", "BM")],
    ],
    ["Trên cạnh AB lấy điểm M sao cho AM = BC", [measured("M", "A", "B", "BC")]],
    [
      "Trên tia AB lấy M, trên tia AC lấy N sao cho AM = AN",
      [share("M", "AB", 1.35), "segment B-M", measured("N", "A", "C", "AM")],
    ],
    ["Trên cạnh AB lấy điểm M sao cho MN = 3 cm", []],
  ])("%s", (statement, steps) => {
    expect(stepsOf(pointRatio, statement)).toEqual(steps);
  });
});

// D and E share a side but are measured from opposite corners, B and C. In the second row BD = DE
// ties D to the other taken point, and no steps are expected.
it.each([
  [
    "Trên cạnh BC lấy hai điểm D, E sao cho BD = BA, CE = CA",
    [measured("D", "B", "C", "BA"), measured("E", "C", "B", "CA")],
  ],
  ["Trên cạnh BC lấy hai điểm D, E sao cho BD = DE, CE = CA", []],
])("pointRatio on one side: %s", (statement, steps) => {
  expect(stepsOf(pointRatio, statement)).toEqual(steps);
});

describe("pointRatio beyond a side", () => {
  // Without origin=from the distance counts from `through`, away from `from`: BD = AB on "AB" puts
  // D one length of AB past B. The extra segment joins the side's end to the new point.
  const beyond = (point: string, [from, through]: string, distance: string) => [
    `${point} pointAtDistance from=${from} through=${through} distance={${distance}}`,
    `segment ${through}-${point}`,
  ];
  // A stated length turns 3 into a scale, 3/6 = 0.5; with no length it stays literal. A radius
  // keeps its circle, and √3/2 is printed as 0.87.
  it.each([
    ["Kéo dài AB về phía B lấy điểm D sao cho BD = AB", beyond("D", "AB", "kind=segmentLength p1=A p2=B")],
    ["Kéo dài AB một đoạn BD = 2AB", beyond("D", "AB", "kind=segmentLength p1=A p2=B scale=2")],
    ["Kéo dài AB lấy điểm D sao cho BD = 3 cm", beyond("D", "AB", "kind=literal value=3")],
    [
      "Cho (O; R), AB = 6. Kéo dài AB lấy điểm D sao cho BD = 3",
      beyond("D", "AB", "kind=segmentLength p1=A p2=B scale=0.5"),
    ],
    ["Cho (O; R). Kéo dài AB lấy điểm D sao cho BD = R", beyond("D", "AB", "kind=circleRadius circle=O")],
    [
      "Cho (O; R). Kéo dài AB lấy điểm D sao cho BD = R√3/2",
      beyond("D", "AB", "kind=circleRadius circle=O scale=0.87"),
    ],
  ])("%s", (statement, steps) => {
    expect(stepsOf(pointRatio, statement)).toEqual(steps);
  });

  // D goes half of AB past B, and E copies BD, so the steps for D must come first.
  const EQUAL = [
    ...beyond("D", "AB", "kind=segmentLength p1=A p2=B scale=0.5"),
    ...beyond("E", "AC", "kind=segmentLength p1=B p2=D"),
  ];
  // Which point lies between the others sets the direction: B in the middle puts C past B, while C
  // in the middle is measured from B towards A.
  it.each([
    ["Trên tia đối của tia BA lấy D, trên tia đối của tia CA lấy E sao cho BD = CE", EQUAL],
    ["Trên các tia đối của tia BA, CA lấy các điểm D, E sao cho BD = CE < BA", EQUAL],
    [
      "Trên đường thẳng AB lấy điểm C sao cho B nằm giữa A và C và BC = 2AB",
      beyond("C", "AB", "kind=segmentLength p1=A p2=B scale=2"),
    ],
    [
      "Trên đường thẳng AB lấy điểm C sao cho C nằm giữa A và B và BC = 2AB",
      ["C pointAtDistance from=B through=A distance={kind=segmentLength p1=A p2=B scale=2} origin=from"],
    ],
  ])("%s", (statement, steps) => {
    expect(stepsOf(pointRatio, statement)).toEqual(steps);
  });

  // No length is told here, so the point gets the fixed distance 2.5 past A. C between A and B is
  // not beyond the side, and this rule leaves it alone.
  it.each([
    ["Điểm C thuộc đường thẳng AB sao cho A nằm giữa B và C", beyond("C", "BA", "kind=literal value=2.5")],
    ["Điểm C thuộc đường thẳng AB sao cho C nằm giữa A và B", []],
  ])("%s", (statement, steps) => {
    expect(stepsOf(oppositeRayPoint, statement)).toEqual(steps);
  });
});
