import { expect, it } from "vitest";
import { stepsOf } from "../catalogue/short-steps";
import { curvilinearCircle } from "./circles-inside";

const TWO_INSIDE =
  "Cho hai đường tròn (E) và (F) tiếp xúc ngoài tại T. Hai đường tròn này nằm trong (O) và tiếp xúc trong với (O) lần lượt tại A và B";

it.each([
  [
    TWO_INSIDE,
    [
      "O free at=0,0",
      "E free at=-3,0",
      "F free at=-1.5,3.16",
      "circle E centerRadius center=E radius=2",
      "circle F centerRadius center=F radius=1.5",
      "circle O centerRadius center=O radius=5",
      "A pointAtDistance from=O through=E distance={kind=literal value=5} origin=from",
      "B pointAtDistance from=O through=F distance={kind=literal value=5} origin=from",
      "T affine points=E,F weights=0.43,0.57",
    ],
  ],
  [
    "Cho tam giác ABC ngoại tiếp (I). Tiếp tuyến của (I) song song với BC cắt AB, AC lần lượt tại M, N",
    [
      "tpBC tangencyPoint circle=I onLine=BC",
      "qtBC reflectPoint of=tpBC through=I",
      "line tan_BC parallelThrough through=qtBC to=BC",
      "M intersection of=tan_BC,AB",
      "N intersection of=tan_BC,AC",
      "segment M-N",
    ],
  ],
  [
    "Cho hai đường tròn (O) và (I) tiếp xúc trong tại A. Dây BC của (O) tiếp xúc với (I) tại D",
    [
      "D onCircle circle=I theta=1.15",
      "line tD tangentAt through=D circle=I",
      "B intersection of=tD,O branch=0",
      "C intersection of=tD,O branch=1",
      "segment B-C",
    ],
  ],
])("%s", (statement, steps) => {
  expect(stepsOf(curvilinearCircle, statement)).toEqual(steps);
});
