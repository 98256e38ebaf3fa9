/*
 * Feeds short Vietnamese statements to the perpFoot rule through stepsOf and compares the
 * resulting steps, in order, as one joined string. Each statement follows a sentence that
 * introduces triangle ABC, so the rule reads it with those corners already known. Rows with an
 * empty string expect no step at all.
 */
import { describe, expect, it } from "vitest";
import { stepsOf } from "../catalogue/short-steps";
import { perpFoot } from "./perp-feet";

/**
 * Altitudes rely on this triangle: "các đường cao vẽ từ A, B, C" names no sides, yet the foot from
 * A is expected on BC.
 */
const ABC = "Cho tam giác ABC.";
/** "H perpFoot from=A onLine=BC" as "H=A>BC" */
const short = (steps: readonly string[]) =>
  steps
    .join(" ")
    .replace(/ perpFoot from=(\S+) onLine=(\S+)/g, "=$1>$2")
    .replace(/segment /g, "");

describe("perpFoot", () => {
  // Empty rows pin what must not match: three feet for two vertices, a line d that nothing
  // introduced, or AH said to end at K. A triangle named in the clause wins over ABC, so the
  // altitude from B in ABD lands on AD.
  it.each([
    ["Gọi H là hình chiếu của A trên BC", "H=A>BC"],
    ["Gọi hình chiếu vuông góc của M' trên các cạnh AB, AC lần lượt là E, F", "E=M'>AB M'-E F=M'>AC M'-F"],
    [
      "Gọi A1, B1, C1 lần lượt là hình chiếu của A, B, C trên BC, CA, AB",
      "A1=A>BC A-A1 B1=B>CA B-B1 C1=C>AB C-C1",
    ],
    ["Gọi E, F lần lượt là hình chiếu của B trên AC và của C trên AB", "E=B>AC B-E F=C>AB C-F"],
    ["Cho đường thẳng d. Gọi H, K là chân các đường vuông góc vẽ từ B, C đến d", "H=B>d B-H K=C>d C-K"],
    ["Gọi H, K là chân các đường vuông góc vẽ từ B, C đến d", ""],
    ["Gọi D, E, F lần lượt là chân các đường cao vẽ từ A, B, C", "D=A>BC A-D E=B>AC B-E F=C>AB C-F"],
    ["Gọi D, E, F lần lượt là chân các đường cao vẽ từ A, B", ""],
    ["Đường thẳng d đi qua B, H là hình chiếu của A trên BC", "H=A>BC"],
    ["Gọi M là trung điểm của hình chiếu của A trên BC", ""],
    ["Vẽ AH ⊥ BC tại H", "H=A>BC A-H"],
    ["Vẽ AH vuông góc với BC, AH cắt BD tại K", "H=A>BC A-H"],
    ["Vẽ AH ⊥ BC tại K", ""],
    ["Vẽ HE, HF lần lượt vuông góc với AB, AC", "E=H>AB H-E F=H>AC H-F"],
    ["Từ M vẽ các đường vuông góc ME, MF xuống AB, AC", "E=M>AB M-E F=M>AC M-F"],
    ["Vẽ đường vuông góc AH từ A xuống BC", "H=A>BC A-H"],
    ["Từ A vẽ đường thẳng vuông góc với BC tại H", "H=A>BC A-H"],
    ["Vẽ hình thang ABCD có AC ⊥ BD", ""],
    [
      "Trên BC lấy điểm M, vẽ MN ⊥ BC",
      "line N_up perpThrough through=M to=BC visible=false N onSegment of=N_up t=0.6 M-N",
    ],
    ["Vẽ dây AB ⊥ CD", ""],
    ["Hai đường cao BD và CE cắt nhau tại H", "H orthocenter of=A,B,C"],
    ["Vẽ các đường cao BD, CE, đường thẳng DE và BC cắt nhau tại K", ""],
    ["Gọi H là chân đường cao vẽ từ B của tam giác ABD", "H=B>AD B-H"],
    [
      "Vẽ AH, AK lần lượt vuông góc với BC, CD, cắt BD, BC lần lượt tại E, F",
      "H=A>BC A-H K=A>CD A-K E intersection of=AH,BD A-E F intersection of=AK,BC A-F",
    ],
    [
      "Gọi M, N lần lượt là hình chiếu của A trên các đường phân giác tại B và C",
      "line bisABC angleBisector p1=A vertex=B p2=C line bisACB angleBisector p1=A vertex=C p2=B M=A>bisABC A-M N=A>bisACB A-N",
    ],
    [
      "Cho đường tròn (O). Gọi D, E lần lượt là hình chiếu của A trên các tiếp tuyến tại B và C",
      "line tB tangentAt through=B circle=O line tC tangentAt through=C circle=O D=A>tB A-D E=A>tC A-E",
    ],
  ])("%s", (statement, steps) => {
    // Joining keeps the order and number of steps under test; a foot comes before the segment that
    // leads to it, as in "H=A>BC A-H".
    expect(short(stepsOf(perpFoot, `${ABC} ${statement}`))).toBe(steps);
  });
});

// The first letter of each segment picks the starting point, not the order of the list: BE starts
// at B even when the statement says "Từ C và B", so both rows expect the same steps.
it.each([
  ["Từ B và C vẽ BE, CF lần lượt vuông góc với AC, AB", "E=B>AC B-E F=C>AB C-F"],
  ["Từ C và B vẽ BE, CF lần lượt vuông góc với AC, AB", "E=B>AC B-E F=C>AB C-F"],
])("from two points: %s", (statement, steps) => {
  expect(short(stepsOf(perpFoot, `${ABC} ${statement}`))).toBe(steps);
});
