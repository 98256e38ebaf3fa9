/*
 * Runs whole statements through recognizeProblemText2d, with all rules at work, and compares the
 * steps that come out in their short text form. The first table looks at meeting points alone, cut
 * down by meetsOf, so the other steps of a statement don't matter there. The second table checks
 * secants by full steps, since the place of their first point and the drawn segments count too. As
 * no rule runs alone, a failing row can come from any rule that reads the statement.
 */
import { expect, it } from "vitest";
import { shortStep } from "../catalogue/short-steps";
import { recognizeProblemText2d } from "../plane_figure/recognise";

/** What all rules together make of the points where circles meet something, each as "D=AH,O other=A". */
const meetsOf = (statement: string): string =>
  recognizeProblemText2d(statement)
    .intents.map(shortStep)
    .flatMap((step) => {
      // The leading comma skips the whole match. For "D secondIntersection line=AH circle=O
      // other=A" the groups are D, AH, O and " other=A", the last one with its space. A step of
      // another kind doesn't match, and the empty array then leaves every name undefined.
      const [, point, line, circle, more] =
        /^(\S+) (?:secondIntersection line=|circleSecondIntersection c1=|circleIntersection c1=|intersection of=)([^ ,]+)(?: circle=| c2=|,)(\S+)(.*)$/.exec(
          step,
        ) ?? [];
      // An empty array vanishes in flatMap, so a statement without meeting points ends up as "".
      return point ? `${point}=${line},${circle}${more}` : [];
    })
    .join("; ");

/**
 * Puts A, B and C on (O), so a line from one corner has one known meeting point and its new name
 * is the other. BC has both already, which is why D on it yields nothing.
 */
const IN_CIRCLE = "Cho tam giác ABC nội tiếp đường tròn (O)";

// Steps are listed in the order they must be drawn: in "E_o=CB,B other=C; E=CB,B other=E_o" the
// helper E_o comes first, because E is told as the meeting point that is not E_o. A branch appears
// only where no point of the line is known to start from.
it.each([
  // The end of the line that lies on the circle is the known meeting point.
  [`${IN_CIRCLE}. Lấy H trên BC. AH cắt (O) tại điểm thứ hai D`, "D=AH,O other=A"],
  [`${IN_CIRCLE}. Lấy H trên BC. HA kéo dài cắt đường tròn tại D khác A`, "D=HA,O other=A"],
  [`${IN_CIRCLE}. Tia phân giác của góc A cắt cung BC không chứa A tại D`, "D=bisBAC,O other=A"],
  [`${IN_CIRCLE}. Qua A vẽ đường thẳng song song với BC cắt (O) tại D`, "D=parA,O other=A"],
  [`${IN_CIRCLE}. Lấy M trên BC. OM cắt cung nhỏ BC tại D`, "D=OM,O other=O"],
  [
    `${IN_CIRCLE}. Lấy I trên BC, K trên AC. AI, BK cắt (O) tại D, E (khác A, B)`,
    "D=AI,O other=A; E=BK,O other=B",
  ],
  [`${IN_CIRCLE}. Lấy H trên BC. Gọi D là giao điểm thứ hai của AH và (O)`, "D=AH,O other=A"],
  // Two new points follow one another along the line.
  [`${IN_CIRCLE}. Lấy M trên AB, N trên AC. MN cắt (O) tại D và E`, "D=MN,O other=M; E=MN,O other=D"],
  [
    `${IN_CIRCLE}. Lấy M trên AB, N trên AC. MN cắt (O) tại D và E (E nằm giữa M và D)`,
    "E=MN,O other=M; D=MN,O other=E",
  ],
  ["Cho (O). Đường thẳng d cắt (O) tại A và B", "A=d,O branch=0; B=d,O branch=1"],
  [`${IN_CIRCLE}. Qua A vẽ đường thẳng d cắt (O) tại D`, "D=d,O other=A"],
  ["Cho (O). AB cắt (O) tại A và C", "C=AB,O other=A"],
  [`${IN_CIRCLE}. BC cắt (O) tại D`, ""],
  // Circles told by what they are.
  ["Cho tam giác ABC. Lấy M trên AB. Đường tròn ngoại tiếp tam giác ACM cắt BC tại D", "D=BC,wACM other=C"],
  // That M is the other one is seen in the figure.
  [
    "Cho tam giác ABC, trung tuyến AM, N thuộc AB. Đường tròn ngoại tiếp tam giác ANM cắt BC tại D",
    "D=BC,wANM other=B",
  ],
  [
    "Cho nửa đường tròn (O) đường kính AB, C thuộc OA. Đường thẳng vuông góc với AB tại C cắt nửa đường tròn tại I",
    "I=prpC,O_c branch=1",
  ],
  ["Cho tam giác ABC. Đường tròn đường kính BC cắt AB, AC tại E, F", "E=AB,kBC other=B; F=AC,kBC other=C"],
  ["Cho tam giác ABC. Đường tròn (B; BA) cắt BC tại D", "D=BC,B other=B"],
  ["Cho tam giác ABC. Đường tròn (B; BA) cắt tia đối của tia BC tại E", "E_o=CB,B other=C; E=CB,B other=E_o"],
  [
    `${IN_CIRCLE}, M thuộc AB, N thuộc AC. Đường tròn ngoại tiếp tam giác AMN cắt (O) tại điểm thứ hai K`,
    "K=wAMN,O exclude=A",
  ],
  ["Cho tam giác ABC, D trên AB, E trên AC. (ABE) và (ACD) cắt nhau tại F khác A", "F=wABE,wACD exclude=A"],
  ["Cho tam giác ABC. Một đường tròn qua B và C cắt AB, AC tại D, E", "D=AB,wBC other=B; E=AC,wBC other=C"],
  [
    "Cho tứ giác ABCD nội tiếp (O), AC cắt BD tại I. Đường tròn ngoại tiếp tam giác ABI và CDI cắt nhau tại điểm thứ hai K",
    "K=wABI,wCDI exclude=I; I=AC,BD",
  ],
  [
    `Cho (O) đường kính AC và điểm M nằm ngoài (O). Qua M vẽ đường thẳng cắt (O) tại B và C`,
    "B=MC,O other=C",
  ],
  ["Cho (O) và dây BC. A là điểm trên cung lớn BC. Phân giác của góc A cắt (O) tại D", "D=bisBAC,O other=A"],
  // The tangent cuts AC, not its circle.
  ["Cho tam giác ABC và điểm I thuộc (A; AH). Vẽ tiếp tuyến BI với (A) cắt AC tại D", "D=BI,AC"],
  // Nobody can tell on which circle the points lie.
  [
    "Cho hai đường tròn (O) và (I) cắt nhau tại A và B. OI cắt (O) và (I) tại C, D, E, F",
    "A=O,I which=0; B=O,I which=1",
  ],
])("%s", (statement, meets) => {
  // Compares the whole string, so an extra meeting or a changed order fails as well.
  expect(meetsOf(statement)).toBe(meets);
});

const OUTSIDE = "Cho đường tròn (O) và điểm M nằm ngoài (O)";
/**
 * The first point of a free secant, set on the circle by theta because nothing in the statement
 * fixes it. The second then follows as a secondIntersection.
 */
const near = (X: string, theta: number, from = "M") => `${X} onCircle circle=O theta=${theta} from=${from}`;

// Two secants from M get different thetas, -0.5 and -0.25, or they would fall on one line. In the
// last row D on the tangent fixes the line, so no theta is needed and C follows from AD.
it.each([
  [
    `${OUTSIDE}. Qua M vẽ đường thẳng cắt (O) tại A và B`,
    [near("A", -0.5), "B secondIntersection line=MA circle=O other=A", "segment M-B"],
  ],
  [
    `${OUTSIDE}. Vẽ hai cát tuyến MAB và MCD`,
    [near("A", -0.5), "B secondIntersection line=MA circle=O other=A", "segment M-B", near("C", -0.25)],
  ],
  [
    "Cho hai đường tròn (O) và (I) cắt nhau tại A và B. Một đường thẳng qua A cắt (O), (I) lần lượt tại C, D",
    [near("C", 2.2, "A"), "D secondIntersection line=AC circle=I other=A", "segment C-D"],
  ],
  [
    "Cho đường tròn (O) đường kính AB. Đường thẳng qua A cắt (O) tại C và cắt tiếp tuyến tại B tại D",
    ["D onSegment of=tB", "C secondIntersection line=AD circle=O other=A", "segment A-D", "segment A-C"],
  ],
])("secants: %s", (statement, steps) => {
  const { intents } = recognizeProblemText2d(statement);
  // Only asks that these steps occur: order and further steps are not checked, such as the D of
  // secant MCD.
  expect(intents.map(shortStep)).toEqual(expect.arrayContaining(steps));
});
