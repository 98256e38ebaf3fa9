/*
 * Feeds Vietnamese geometry sentences to the space rules and checks what is built, in three tables
 * that go from exact to loose. The first compares the whole ordered list of steps, written as
 * short text lines; the second looks only at how the sentence's own plane is specified; the third
 * measures the finished figure and compares ratios of lengths. All three put the same pyramid in
 * front of the sentence under test, so a row holds only what is told of planes, lines and points.
 * A change in wording or order of steps breaks the first table, while the third still passes as
 * long as the geometry holds.
 */
import { expect, it } from "vitest";
import { lengthsIn } from "../../testing/lengths";
import { spaceStepsOf } from "../../testing/short-space-steps";
import type { SpaceRule } from "../rules/space-rule";
import { intersectionLine } from "./intersection-lines";
import { linePlanePoint } from "./line-plane-points";
import { crossSectionParallel, perpPlaneToLine } from "./sections";

/**
 * Gives the labels S, A, B, C, D that the rows build on. It ends with a full stop, and the tests
 * add the space, so the told text starts a sentence of its own. Many rows use M or N without
 * defining them; the expected steps then just refer to those names.
 */
const PYRAMID = "Cho hình chóp S.ABCD.";
/**
 * The expected line for a hidden plane that stands by three points: `face("SCD")` gives `mp_SCD`
 * with p1=S, p2=C, p3=D. The order of the letters counts, since lines are compared as text: SAD
 * and ADS are one plane but two different strings.
 */
const face = (labels: string) => {
  // Takes the string apart character by character, so labels must be single letters; a primed one
  // such as M' would fall into two. A fourth letter would get into the name but not into the
  // points, which is why rows about (ABCD) expect `face("ABC")`.
  const [p1, p2, p3] = labels;
  return `plane name=mp_${labels} spec={kind=threePoints p1=${p1} p2=${p2} p3=${p3}} visible=false`;
};

// Each row holds a rule, the told text and the steps in order. Numbers follow from the text: AM =
// 2MB on AB gives t = 2/3 counted from a=A, and an angle of 60° gives tanTheta = tan 60° ≈ 1.732.
// Where a plane is held by its cuts, only as many points are free as it still lacks: cutting SA,
// SB, SC, SD with nothing else told leaves M, N, P free, and Q has to be computed, or the four
// might not lie in one plane. An empty list means that nothing may be built, as for A, B and the
// midpoint of AB, which lie on one line.
it.each<[SpaceRule, string, string[]]>([
  // Planes that are fixed
  [
    crossSectionParallel,
    "Mặt phẳng đi qua điểm M thuộc cạnh SA sao cho SM = 2MA và song song với (ABCD) cắt SB tại N",
    [
      face("ABC"),
      "plane name=mp_sec0 spec={kind=parallelThrough point=M refPlane=mp_ABC}",
      "N intersectionLinePlane a=S b=B plane=mp_sec0",
    ],
  ],
  [
    crossSectionParallel,
    "Gọi (P) là mặt phẳng qua M và chứa cạnh AB",
    ["plane name=mp_P spec={kind=threePoints p1=M p2=A p3=B}"],
  ],
  [
    crossSectionParallel,
    "Gọi (α) là mặt phẳng qua trọng tâm G của tam giác ABC và song song với (SCD)",
    [
      "G centroid vertices=A,B,C",
      face("SCD"),
      "plane name=mp_a spec={kind=parallelThrough point=G refPlane=mp_SCD}",
    ],
  ],
  [
    crossSectionParallel,
    "Qua trung điểm của AB vẽ mặt phẳng song song với SC và BD",
    [
      "auxMid_AB midpoint p1=A p2=B hidden",
      "plane name=mp_sec0 spec={kind=parallelToTwoLines point=auxMid_AB dir1A=S dir1B=C dir2A=B dir2B=D}",
    ],
  ],
  [
    crossSectionParallel,
    "Mặt phẳng (P) qua AB tạo với đáy góc 60° cắt SC tại E",
    [
      "auxAng_AB dihedralLift edgeA=A edgeB=B base=A,B,C upPt=S tanTheta=1.7320508075688767 hidden",
      "plane name=mp_P spec={kind=threePoints p1=A p2=B p3=auxAng_AB}",
      "E intersectionLinePlane a=S b=C plane=mp_P",
    ],
  ],
  [
    crossSectionParallel,
    "Gọi (P) là mặt phẳng (M, d), với d là đường thẳng qua A song song với BC",
    ["plane name=mp_P spec={kind=parallelToTwoLines point=M dir1A=M dir1B=A dir2A=B dir2B=C}"],
  ],
  // Planes that their cuts hold
  [
    crossSectionParallel,
    "Gọi (P) là mặt phẳng qua M, N. (P) cắt SC, SD lần lượt tại E, F",
    [
      "E onSegmentEdge a=S b=C t=0.42 isFree=true",
      "plane name=mp_P spec={kind=threePoints p1=M p2=N p3=E}",
      "F intersectionLinePlane a=S b=D plane=mp_P",
    ],
  ],
  [
    crossSectionParallel,
    "Mặt phẳng (P) song song với (SAD) cắt đoạn AB tại M sao cho AM = 2MB",
    [
      face("SAD"),
      "M onSegmentEdge a=A b=B t=0.6666666666666666",
      "plane name=mp_P spec={kind=parallelThrough point=M refPlane=mp_SAD}",
    ],
  ],
  [
    crossSectionParallel,
    "Mặt phẳng cắt các cạnh SA, SB, SC, SD lần lượt tại M, N, P, Q",
    [
      "M onSegmentEdge a=S b=A t=0.42 isFree=true",
      "N onSegmentEdge a=S b=B t=0.58 isFree=true",
      "P onSegmentEdge a=S b=C t=0.37 isFree=true",
      "plane name=mp_sec0 spec={kind=threePoints p1=M p2=N p3=P}",
      "Q intersectionLinePlane a=S b=D plane=mp_sec0 isInside=true",
    ],
  ],
  [
    crossSectionParallel,
    "Gọi E là trung điểm của SA, (α) là mặt phẳng qua E song song với đáy. (α) cắt các cạnh bên còn lại tại F, G, H",
    [
      face("ABC"),
      "plane name=mp_a spec={kind=parallelThrough point=E refPlane=mp_ABC}",
      "F intersectionLinePlane a=S b=B plane=mp_a isInside=true",
      "G intersectionLinePlane a=S b=C plane=mp_a isInside=true",
      "H intersectionLinePlane a=S b=D plane=mp_a isInside=true",
    ],
  ],
  [
    crossSectionParallel,
    "Gọi M là trung điểm của SA, (P) là mặt phẳng qua M song song với SB",
    [
      "auxSlc_P_0 onSegmentEdge a=D b=A t=0.42 hidden",
      "plane name=mp_P spec={kind=parallelToTwoLines point=M dir1A=M dir1B=auxSlc_P_0 dir2A=S dir2B=B}",
    ],
  ],
  [
    crossSectionParallel,
    "Gọi (P), (Q) lần lượt là hai mặt phẳng qua M và song song với (SAB), (SCD)",
    [
      face("SAB"),
      "plane name=mp_P spec={kind=parallelThrough point=M refPlane=mp_SAB}",
      face("SCD"),
      "plane name=mp_Q spec={kind=parallelThrough point=M refPlane=mp_SCD}",
    ],
  ],
  [
    crossSectionParallel,
    "Gọi (P) là mặt phẳng qua A, M sao cho (P) cắt (SCD) theo một đường thẳng vuông góc với CD",
    [
      "plane name=auxQ_CD spec={kind=perpToLine point=S lineA=C lineB=D} visible=false",
      "auxK_CD intersectionLinePlane a=C b=D plane=auxQ_CD hidden",
      "plane name=mp_P spec={kind=parallelToTwoLines point=A dir1A=A dir1B=M dir2A=S dir2B=auxK_CD}",
    ],
  ],
  // No planes
  [crossSectionParallel, "Gọi (P) là mặt phẳng qua M và song song với hai mặt phẳng (SAB) và (SCD)", []],
  [crossSectionParallel, "Đường thẳng d qua M song song với (SBC)", []],
  [crossSectionParallel, "M là trung điểm AB. Gọi (P) là mặt phẳng qua A, B, M", []],
  [crossSectionParallel, "Tam giác SAB đều và nằm trong mặt phẳng vuông góc với đáy", []],
  // Upright planes
  [
    perpPlaneToLine,
    "Mặt phẳng (P) qua M vuông góc với SC cắt SB, SD lần lượt tại N, K. Mặt phẳng này cắt SA tại L",
    [
      "plane name=mp_P spec={kind=perpToLine point=M lineA=S lineB=C}",
      "N intersectionLinePlane a=S b=B plane=mp_P",
      "K intersectionLinePlane a=S b=D plane=mp_P",
      "L intersectionLinePlane a=S b=A plane=mp_P",
    ],
  ],
  [
    perpPlaneToLine,
    "Gọi (β) là mặt phẳng chứa AB và vuông góc với mặt phẳng (SCD)",
    [
      face("SCD"),
      "auxPF_B_SCD perpFootPlane from=B plane=mp_SCD hidden",
      "plane name=mp_b spec={kind=parallelToTwoLines point=A dir1A=A dir1B=B dir2A=auxPF_B_SCD dir2B=B}",
    ],
  ],
  [
    perpPlaneToLine,
    "Mặt phẳng trung trực của đoạn AB cắt SC tại E",
    [
      "auxMid_AB midpoint p1=A p2=B hidden",
      "plane name=mp_sec0 spec={kind=perpToLine point=auxMid_AB lineA=A lineB=B}",
      "E intersectionLinePlane a=S b=C plane=mp_sec0",
    ],
  ],
  // Lines and planes
  [
    linePlanePoint,
    "Gọi I là giao điểm của SC với (ABD)",
    [face("ABD"), "I intersectionLinePlane a=S b=C plane=mp_ABD"],
  ],
  [
    linePlanePoint,
    "Tìm giao điểm E của SB và (ACD), F của SD và (ABC)",
    [
      face("ACD"),
      "E intersectionLinePlane a=S b=B plane=mp_ACD",
      face("ABC"),
      "F intersectionLinePlane a=S b=D plane=mp_ABC",
    ],
  ],
  [linePlanePoint, "{I} = SC ∩ (ABD)", [face("ABD"), "I intersectionLinePlane a=S b=C plane=mp_ABD"]],
  [
    linePlanePoint,
    "Mặt phẳng (MNP) cắt SA tại Q",
    [face("MNP"), "Q intersectionLinePlane a=S b=A plane=mp_MNP"],
  ],
  [
    linePlanePoint,
    "Đường thẳng SB cắt (ACD) tại E, cắt (ACM) tại F",
    [
      face("ACD"),
      "E intersectionLinePlane a=S b=B plane=mp_ACD",
      face("ACM"),
      "F intersectionLinePlane a=S b=B plane=mp_ACM",
    ],
  ],
  [
    linePlanePoint,
    "Qua M vẽ đường thẳng d song song với SA. d cắt (ABC) tại I",
    [
      face("ABC"),
      "I intersectionLinePlane a=M b=auxLn_d plane=mp_ABC",
      "auxLn_d translated base=M dirA=S dirB=A hidden",
    ],
  ],
  [
    linePlanePoint,
    "Qua M vẽ đường thẳng song song với SD cắt mặt phẳng (ABCD) tại F",
    [
      face("ABC"),
      "auxPar_M_F translated base=M dirA=S dirB=D hidden",
      "F intersectionLinePlane a=M b=auxPar_M_F plane=mp_ABC",
    ],
  ],
  [linePlanePoint, "AB cắt (P) tại I", []],
  // Projections
  [
    linePlanePoint,
    "Tìm hình chiếu của tam giác SBC lên (ABCD) theo phương SA",
    [
      face("ABC"),
      "auxPD_S translated base=S dirA=S dirB=A hidden",
      "auxPI_S intersectionLinePlane a=S b=auxPD_S plane=mp_ABC hidden",
      "polygon vertices=auxPI_S,B,C",
    ],
  ],
  [
    linePlanePoint,
    "Qua phép chiếu song song lên (ABCD) theo phương SB, điểm M có ảnh là M'",
    [
      face("ABC"),
      "auxPD_M translated base=M dirA=S dirB=B hidden",
      "M' intersectionLinePlane a=M b=auxPD_M plane=mp_ABC",
    ],
  ],
  // Lines between planes
  [
    intersectionLine,
    "Gọi d là giao tuyến của (SAB) và (SCD)",
    [face("SAB"), face("SCD"), "line name=d kind=planePlaneIntersection refs={plane1=mp_SAB plane2=mp_SCD}"],
  ],
  [
    intersectionLine,
    "Mặt phẳng qua M song song với (SAB) cắt (SCD) theo giao tuyến d",
    [
      face("SAB"),
      "plane name=mp_sec0 spec={kind=parallelThrough point=M refPlane=mp_SAB}",
      face("SCD"),
      "line name=d kind=planePlaneIntersection refs={plane1=mp_sec0 plane2=mp_SCD}",
    ],
  ],
])("$id reads %s", (rule, told, steps) => {
  const found = spaceStepsOf(rule, `${PYRAMID} ${told}`);
  // Cross-section and segment steps are left out before comparing, so a row with an empty list
  // says nothing about those. Polygon steps stay, as the projection row needs them. What remains
  // must match in number and order.
  expect(found.filter((step) => !/^(?:cross-section|segment) /.test(step))).toEqual(steps);
});

/**
 * Shared by the rows in which A, C, M hold the plane whatever follows them. In "A, C, M và AB =
 * 2a" the equals sign behind AB stops the list before it; in "A, C và M thuộc SB" M is a single
 * label, not a segment, so it stays in.
 */
const ACM = "{kind=threePoints p1=A p2=C p3=M}";
// Names that belong to the plane, and those that open the next fact
it.each<[string, string[]]>([
  ["Mặt phẳng (P) qua A, C và M cắt SB tại N", [ACM]],
  ["Mặt phẳng (P) qua A, C, M và AB = 2a", [ACM]],
  ["Mặt phẳng (P) qua A, C và M thuộc SB", [ACM]],
  [
    "Mặt phẳng (P) qua M song song với (SAB), (SCD) cắt AB tại N",
    ["{kind=parallelThrough point=M refPlane=mp_SAB}"],
  ],
  ["Gọi α là góc giữa SB và mặt phẳng qua A, C, M", []],
])("tells the planes of «%s»", (told, specs) => {
  // Keeps the plane under its letter P, or `mp_sec0` where it has none. Helper planes such as
  // `mp_SAB` drop out, so the row with (SAB), (SCD) expects one spec only.
  const planes = spaceStepsOf(crossSectionParallel, `${PYRAMID} ${told}`).filter((step) =>
    /^plane name=mp_(?:P|sec0) /.test(step),
  );
  // Cuts off all up to the spec, so that rows needn't say which of the two names the plane got.
  expect(planes.map((plane) => plane.replace(/^.* spec=/, ""))).toEqual(specs);
});

// Each row names two ratios that must come out equal, whatever their value. With AM = 2MD and a
// plane parallel to (SAB), AM/AD is 2/3, and BN/BC must be 2/3 too. In the last row the plane
// (MBD) meets (SAC) in a line through the centre of the base parallel to SC, so M halves SA.
it.each<[string, string[]]>([
  // One direction: an edge that the plane cuts in one point only doesn't hold it
  ["Mặt phẳng (P) song song với AB cắt SA, SB, SC, SD lần lượt tại M, N, E, F", ["SM/SA", "SN/SB"]],
  ["Gọi (P) là mặt phẳng đi qua A, B và M thuộc SC. (P) cắt SD tại N", ["SM/SC", "SN/SD"]],
  [
    "Gọi P là trung điểm của SA. Mặt phẳng (P) đi qua P và song song với đáy cắt SB tại N",
    ["SP/SA", "SN/SB"],
  ],
  ["Mặt phẳng (P) song song với (SAB) cắt AD tại M (AM = 2MD), cắt BC tại N", ["AM/AD", "BN/BC"]],
  ["Mặt phẳng (P) đi qua A, B, cắt SC tại M; cắt SD tại N", ["SM/SC", "SN/SD"]],
  // Open points on the edges are the corners of the section that they are told with.
  [
    "Cắt hình chóp bởi mặt phẳng qua trung điểm của SA và song song với đáy, thiết diện là tứ giác MNPQ với N ∈ SB, P ∈ SC, Q ∈ SD",
    ["SN/SB", "SP/SC"],
  ],
  [
    "Cắt bỏ phần chóp S.MNPQ bởi mặt phẳng song song với đáy qua trung điểm của đường cao. M, N, P, Q thuộc SA, SB, SC, SD",
    ["SN/SB", "AM/AS"],
  ],
  [
    "Thiết diện của hình chóp S.ABCD cắt bởi mặt phẳng qua điểm M trên cạnh SA (SM = 2MA) và song song với đáy là tứ giác MNPQ (N ∈ SB, P ∈ SC, Q ∈ SD)",
    ["SM/SA", "SQ/SD"],
  ],
  // A point tied to its plane
  ["Gọi M là điểm thuộc cạnh SA sao cho SC song song với (MBD)", ["SM/SA", "AM/SA"]],
])("cuts edges alike: %s", (told, ratios) => {
  // The base is told to be a parallelogram because the ratios rest on it: a plane through AB meets
  // (SCD) parallel to CD only when AB ∥ CD. The ratios are flattened in order, so "SM/SA", "SN/SB"
  // asks for SM, SA, SN, SB.
  const lengths = lengthsIn(
    `${PYRAMID} Đáy là hình bình hành. ${told}`,
    ratios.flatMap((ratio) => ratio.split("/")),
  );
  // Quotients don't depend on the size of the figure or on where a free point was put. The
  // tolerance of five decimals leaves room for rounding.
  expect(lengths[0]! / lengths[1]!).toBeCloseTo(lengths[2]! / lengths[3]!, 5);
});
