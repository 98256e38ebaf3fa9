/*
 * Runs the line-intersection rule over Vietnamese geometry statements and compares the steps it
 * yields, written as short strings, with an expected list. Where two plain lines meet, `meet`
 * spells that list out; rows with centroids, hidden helpers, planes or free points write theirs by
 * hand. Every row goes through the one assertion at the end, so a new phrasing needs only a new
 * row.
 */
import { expect, it } from "vitest";
import { spaceStepsOf } from "../../testing/short-space-steps";
import { lineIntersection3d } from "./line-intersections";

const PYRAMID = "Cho hình chóp S.ABCD.";
/**
 * The base here is the triangle ABC, so "tâm đáy" gives a centroid, whereas the same words after
 * `PYRAMID` give the point where the diagonals AC and BD meet.
 */
const TETRAHEDRON = "Cho hình chóp S.ABC.";

/**
 * Builds the point first, then one segment from each end in the order a, b, c, d, as `linesMeetAt`
 * does. For O with A, C, B, D the segments are A-O, C-O, B-O, D-O. It doesn't suit lines held by
 * an "aux" helper, since `drawLineTo` draws no segment from those ends.
 */
const meet = (name: string, a: string, b: string, c: string, d: string): string[] => [
  `${name} intersectionLines a1=${a} b1=${b} a2=${c} b2=${d}`,
  ...[a, b, c, d].map((end) => `segment ${end}-${name}`),
];
const O = meet("O", "A", "C", "B", "D");

// An empty list means that the rule must stay silent, as for a plane through M that cuts AB: the
// plane draws no line there.
it.each<[string, string[]]>([
  [`${PYRAMID} Gọi O là giao điểm của AC và BD`, O],
  [`${PYRAMID} AC cắt BD tại O`, O],
  [`${PYRAMID} Hai đường chéo AC và BD cắt nhau tại O`, O],
  [`${PYRAMID} O = AC ∩ BD`, O],
  [`${PYRAMID} AC ∩ BD = O`, O],
  [
    `${PYRAMID} Gọi I, J lần lượt là giao điểm của AB và CD, AD và BC`,
    [...meet("I", "A", "B", "C", "D"), ...meet("J", "A", "D", "B", "C")],
  ],
  [
    `${PYRAMID} MN cắt BC tại E, cắt CD tại F`,
    [...meet("E", "M", "N", "B", "C"), ...meet("F", "M", "N", "C", "D")],
  ],
  // Centres
  [`${PYRAMID} O là tâm của hình vuông ABCD`, O],
  [`${PYRAMID} Gọi O là tâm đáy`, O],
  [`${PYRAMID} Gọi O là giao điểm hai đường chéo của hình bình hành ABCD`, O],
  [`${TETRAHEDRON} Gọi O là tâm đáy`, ["O centroid vertices=A,B,C"]],
  ["Gọi O là tâm của hình lập phương ABCD.A'B'C'D'", meet("O", "A", "C'", "C", "A'")],
  ["Cho hình lập phương ABCD.A'B'C'D'. Gọi O là tâm của mặt cầu nội tiếp hình lập phương", []],
  [
    "Cho lăng trụ ABC.A'B'C'. Gọi O và O' lần lượt là tâm của hai đáy",
    ["O centroid vertices=A,B,C", "O' centroid vertices=A',B',C'"],
  ],
  [`${PYRAMID} Đoạn thẳng nối S và M cắt BC`, []],
  // Sides of the base
  [
    "Cho hình chóp S.ABCD có đáy là hình thang, AD // BC. Hai cạnh bên của hình thang cắt nhau tại I",
    meet("I", "A", "B", "D", "C"),
  ],
  // Parallels
  [
    `${PYRAMID} Qua M vẽ đường thẳng song song với AB cắt CD tại N`,
    [
      "N intersectionLines a1=M b1=auxPar_M_N a2=C b2=D",
      "auxPar_M_N translated base=M dirA=A dirB=B hidden",
      "segment M-N",
      "segment C-N",
      "segment D-N",
    ],
  ],
  [
    `${PYRAMID} Qua trung điểm I của SA vẽ đường thẳng song song với SB cắt AB tại J`,
    [
      "I midpoint p1=S p2=A",
      "J intersectionLines a1=I b1=auxPar_I_J a2=A b2=B",
      "auxPar_I_J translated base=I dirA=S dirB=B hidden",
      "segment I-J",
      "segment A-J",
      "segment B-J",
    ],
  ],
  [
    `${PYRAMID} Vẽ MN // AB (N ∈ CD)`,
    [
      "N intersectionLines a1=M b1=auxPar_M_N a2=C b2=D",
      "auxPar_M_N translated base=M dirA=A dirB=B hidden",
      "segment M-N",
      "segment C-N",
      "segment D-N",
    ],
  ],
  [
    `${PYRAMID} Từ M vẽ đường thẳng song song với (SAB) cắt SC tại P`,
    [
      "plane name=mp_SAB spec={kind=threePoints p1=S p2=A p3=B} visible=false",
      "segment S-P",
      "segment C-P",
      "plane name=mp_pe_MP spec={kind=parallelThrough point=M refPlane=mp_SAB} visible=false",
      "P intersectionLinePlane a=S b=C plane=mp_pe_MP",
      "segment M-P",
    ],
  ],
  [
    `${PYRAMID} Gọi d là đường thẳng qua S và song song với AB`,
    ["line name=d kind=parallelThrough refs={point=S dirA=A dirB=B}"],
  ],
  [
    `${PYRAMID} Vẽ MN song song với AB cắt SB tại N, MP song song với AD cắt SD tại P`,
    ["N", "P"].flatMap((met) => {
      // The same letter ends both the edge that is cut and the direction: N lies on SB with the
      // parallel running A to B, P on SD with A to D.
      const side = met === "N" ? "B" : "D";
      // The helper's name holds both M and the point met, which keeps the two parallels through M
      // apart as auxPar_M_N and auxPar_M_P.
      return [
        `${met} intersectionLines a1=M b1=auxPar_M_${met} a2=S b2=${side}`,
        `auxPar_M_${met} translated base=M dirA=A dirB=${side} hidden`,
        `segment M-${met}`,
        `segment S-${met}`,
        `segment ${side}-${met}`,
      ];
    }),
  ],
  [
    "Cho hình chóp S.ABCD và đường thẳng d song song với SA. Gọi N là hình chiếu của C lên (SBD) theo phương d",
    [
      "auxDir_d translated base=B dirA=D dirB=B scale=0.4 hidden",
      "line name=d kind=parallelThrough refs={point=auxDir_d dirA=S dirB=A}",
    ],
  ],
  // Free lines
  [
    `${PYRAMID} Trong (ABCD), vẽ đường thẳng d cắt các cạnh AB, CD tại M, N`,
    [
      "M onSegmentEdge a=A b=B t=0.37 isFree=true",
      "N onSegmentEdge a=C b=D t=0.63 isFree=true",
      "line name=d kind=line refs={p1=M p2=N}",
    ],
  ],
  [
    `${PYRAMID} Vẽ đường thẳng d qua M nằm trong (ABC)`,
    ["auxLn_d onSegmentEdge a=A b=B t=0.37 hidden", "line name=d kind=line refs={p1=M p2=auxLn_d}"],
  ],
  // What belongs to a plane
  [`${PYRAMID} Mặt phẳng (P) qua M song song với SC cắt AB tại N`, []],
  [`${PYRAMID} Mặt phẳng (P) qua AM cắt SB tại N`, []],
])("reads «%s»", (statement, steps) => {
  // The comparison covers the whole array, so an extra, missing or reordered step fails the row.
  expect(spaceStepsOf(lineIntersection3d, statement)).toEqual(steps);
});
