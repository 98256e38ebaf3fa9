/*
 * Checks which meeting points the rule reads from a statement and which two lines it gives for
 * each. The steps are joined into one string, so their order and that of the two lines count as
 * well. An empty string marks statements that must yield nothing, such as a meeting with a circle
 * or lines that meet in a shared end.
 */
import { expect, it } from "vitest";
import { stepsOf } from "../catalogue/short-steps";
import { intersection } from "./intersections";

/** "I intersection of=AB,CD" as "I=AB,CD" */
const short = (steps: readonly string[]) => steps.join(" ").replaceAll(" intersection of", "");

// With one line against several, the several come first: "DM với EG, EF" gives I=EG,DM and
// K=EF,DM. "AC ⊥ BD tại O" counts because the quadrilateral has named all four ends before,
// whereas "dây CD vuông góc với AB" introduces C and D itself and yields nothing. Three names for
// two bracketed pairs also yield nothing, since names and pairs are matched by index.
it.each([
  ["Gọi I là giao điểm của AB và CD", "I=AB,CD"],
  ["Gọi giao điểm của AM với BC là D", "D=AM,BC"],
  ["Đường thẳng d đi qua A, I là giao điểm của AB và CD", "I=AB,CD"],
  ["Gọi E, F lần lượt là giao điểm của AB và CD, AD và BC", "E=AB,CD F=AD,BC"],
  ["Gọi I và K lần lượt là giao điểm của đường thẳng DM với các đường thẳng EG, EF", "I=EG,DM K=EF,DM"],
  ["Gọi E, F lần lượt là giao điểm của BM, CN với AC, AB", "E=BM,AC F=CN,AB"],
  ["Gọi I là giao điểm của AB và đường tròn (O)", ""],
  ["AB cắt CD tại E, cắt EF tại G", "E=AB,CD G=AB,EF"],
  ["Gọi I1 là giao điểm của BN1 và CM1. A1B1 cắt AB tại K1", "I1=BN1,CM1 K1=A1B1,AB"],
  ["AB cắt AC tại A", ""],
  ["AB cắt CD tại C", ""],
  ["Các đoạn thẳng SM và QN lần lượt cắt đường chéo PR tại E và F", "E=SM,PR F=QN,PR"],
  ["AD, BE lần lượt cắt BC, AC tại M, N", "M=AD,BC N=BE,AC"],
  ["Cho đường thẳng d cắt AB, AC lần lượt tại M, N", "M=d,AB N=d,AC"],
  ["AM cắt đường tròn (O) tại N và cắt BC tại K", "K=AM,BC"],
  ["Gọi M là trung điểm của BC, AM cắt DE tại I", "I=AM,DE"],
  ["Gọi M là trung điểm của BC và AM cắt DE tại I", "I=AM,DE"],
  ["Đường thẳng qua trung điểm của AB và CD cắt EF tại K", ""],
  ["Hai trung tuyến AM và BN cắt nhau tại G", "G=AM,BN"],
  ["Hai cạnh bên DG và EF kéo dài cắt nhau tại S", "S=DG,EF"],
  ["Dây AB và dây CD vuông góc với nhau tại H", "H=AB,CD"],
  ["Cho tứ giác ABCD có AC ⊥ BD tại O", "O=AC,BD"],
  ["Cho đường kính AB. Vẽ dây CD vuông góc với AB tại H", ""],
  ["Qua M kẻ đường thẳng song song với AB cắt CD tại N", ""],
  ["Các đường trung trực của AB và CD cắt nhau tại O", "perpBisector A-B perpBisector C-D O=pb_AB,pb_CD"],
  ["Đường tròn đường kính AB cắt CD tại E", ""],
  ["Qua H vẽ đường thẳng d vuông góc với HM, d cắt AB, AC lần lượt tại I và K", "I=d,AB K=d,AC"],
  [
    "Cho tam giác ABC. AD cắt tia phân giác của góc B tại K",
    "line bisABC angleBisector p1=A vertex=B p2=C K=AD,bisABC",
  ],
  [
    "Cho tam giác ABC. Hai đường phân giác của góc B và góc C cắt AC, AB lần lượt tại D, E",
    "line bisABC angleBisector p1=A vertex=B p2=C D=bisABC,AC line bisACB angleBisector p1=A vertex=C p2=B E=bisACB,AB",
  ],
  ["AD cắt đường tròn ngoại tiếp tam giác ABC tại E và cắt BC tại F", "F=AD,BC"],
  ["AD cắt đường trung trực của BC tại K", "perpBisector B-C K=AD,pb_BC"],
  [
    "Qua M kẻ đường thẳng song song với AB. Đường thẳng này cắt AC tại N",
    "line parM parallelThrough through=M to=AB N=parM,AC",
  ],
  [
    "Gọi M, N, P lần lượt là giao điểm của các cặp đường thẳng (AB, CD), (AD, BC), (AC, BD)",
    "M=AB,CD N=AD,BC P=AC,BD",
  ],
  ["Gọi M, N, P lần lượt là giao điểm của các cặp đường thẳng (AB, CD), (AD, BC)", ""],
])("%s", (statement, steps) => {
  // Lines told by a description, such as a bisector, appear as steps of their own ahead of the
  // point that lies on them.
  expect(short(stepsOf(intersection, statement))).toBe(steps);
});
