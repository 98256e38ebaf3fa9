/*
 * Checks how statements about one or two circles turn into drawing steps, across the rules for
 * meeting, touching and separate circles, the line of centres, named circles and radii. Each
 * statement goes through stepsOf with one rule, and the resulting short texts are compared as an
 * ordered list. The helpers build the texts for a circle and its centre, so the tables hold little
 * more than coordinates and radii.
 */
import { expect, it } from "vitest";
import { stepsOf } from "../catalogue/short-steps";
import { givenNamedCircle, radius } from "./given-circles";
import { circlesMeet } from "./meets";
import { twoCirclesMeet, twoCirclesTangent } from "./two-circles";

const circle = (O: string, x: number, radius: number) => [
  `${O} free at=${x},0`,
  `circle ${O} centerRadius center=${O} radius=${radius}`,
];
/**
 * Both centres come first and then both circles, the order in which the rule emits them.
 */
const pair = (left: string[], right: string[]) => [left[0], right[0], left[1], right[1]];
const meet = (point: string, which: number) => `${point} circleIntersection c1=O c2=O' which=${which}`;
const AB = [meet("A", 0), meet("B", 1)];

// The numbers are half the distance between the centres, then the radii of O and O'. For 3.2 and
// 2.4 the distance is 3.2 + 0.42 * 2.4, about 4.21, so each centre stands about 2.1 from the
// middle. A given 5 cm scales the other radius to 3.75.
it.each([
  ["Cho hai đường tròn (O) và (O') cắt nhau tại A và B", [2.1, 3.2, 2.4]],
  ["Cho hai đường tròn (O; R) và (O'; r) cắt nhau tại A, B. Biết R < r", [2.1, 2.4, 3.2]],
  ["Cho hai đường tròn (O; 5cm) và (O'; r) cắt nhau tại A và B", [3.29, 5, 3.75]],
  ["Cho hai đường tròn (O; R) và (O'; R) cắt nhau tại A và B", [2.27, 3.2, 3.2]],
  ["Hai đường tròn O và O' cắt nhau tại hai điểm phân biệt A và B", [2.1, 3.2, 2.4]],
])("%s", (statement, [x = 0, R = 0, r = 0]) => {
  expect(stepsOf(twoCirclesMeet, statement)).toEqual([
    ...pair(circle("O", -x, R), circle("O'", x, r)),
    ...AB,
  ]);
});

// A circle about a triangle gets no steps here, and since A is a corner already, only D is added.
// Separate circles lie 3 + 2 + 2 = 7 apart, hence 3.5 on either side.
it.each([
  [
    "Cho tam giác ABC nội tiếp (O). Hai đường tròn (O) và (O') cắt nhau tại A và D",
    [
      "O' free at=2.1,0",
      "circle O' centerRadius center=O' radius=2.4",
      "D circleSecondIntersection c1=O c2=O' exclude=A",
    ],
  ],
  ["Cho hai đường tròn (O) và (O') ở ngoài nhau", pair(circle("O", -3.5, 3), circle("O'", 3.5, 2))],
])("%s", (statement, steps) => {
  expect(stepsOf(twoCirclesMeet, statement)).toEqual(steps);
});

// The touch point is the origin. Circles that touch inside have both centres on its left; outside,
// they lie on opposite sides, at -4 and 1 for radii of 4 and 1.
it.each([
  ["Cho hai đường tròn (O) và (O') tiếp xúc trong tại A", [-3, -1.8]],
  ["Cho hai đường tròn (O; 4cm) và (O'; 1cm) tiếp xúc ngoài với nhau tại A", [-4, 1]],
])("%s", (statement, [x, y]) => {
  expect(stepsOf(twoCirclesTangent, statement)).toEqual([
    "A free at=0,0",
    `O free at=${x},0`,
    `O' free at=${y},0`,
    "circle O centerThrough center=O through=A",
    "circle O' centerThrough center=O' through=A",
  ]);
});

it("cuts the line of centres in the order of its points", () => {
  const statement =
    "Cho hai đường tròn (O) và (O') ngoài nhau. Đường nối tâm cắt (O) tại A và B, cắt (O') tại C và D";
  // The first point on each circle is found against the centre O and the second against the first,
  // so B has to precede A, and C has to precede D.
  expect(stepsOf(circlesMeet, statement)).toEqual([
    "B secondIntersection line=OO' circle=O other=O",
    "A secondIntersection line=OO' circle=O other=B",
    "C secondIntersection line=OO' circle=O' other=O",
    "D secondIntersection line=OO' circle=O' other=C",
  ]);
});

it.each([
  ["Cho đường tròn (O), đường thẳng d cắt (O) tại A và B", "O 3"],
  ["Cho đường tròn (O; 2,5cm)", "O 2.5"],
  ["Cho đường tròn (O; 0)", ""],
  ["Cho đường tròn (O') và điểm A nằm ngoài", "O' 3"],
  ["Cho hai đường tròn (O) và (I; 2 cm)", "O 3, I 2"],
  // Only whoever reads the triangle knows that circle
  ["Cho tam giác ABC nội tiếp đường tròn (O)", ""],
  // What ties the circle to the figure can't be read
  ["Cho tam giác ABC. Vẽ đường tròn (O) chia đôi chu vi tam giác", ""],
])("givenNamedCircle: %s", (statement, circles) => {
  // The column lists circles as name and radius: "O 3, I 2" becomes two expected steps. An item
  // without a name adds none.
  const names = circles.split(", ").flatMap((circle) => {
    const [O, radius] = circle.split(" ");
    return O ? `circle ${O} centerRadius center=${O} radius=${radius} isUsual=true` : [];
  });
  expect(stepsOf(givenNamedCircle, statement)).toEqual(names);
});

it("spreads radii", () => {
  expect(stepsOf(radius, "Cho đường tròn (O). Vẽ các bán kính OA, OB")).toEqual([
    "A onCircle circle=O theta=0.9",
    "segment O-A",
    "B onCircle circle=O theta=2",
    "segment O-B",
  ]);
  // The second radius is turned a quarter circle, 1.57 radians, from A instead of taking its own
  // place on the circle.
  expect(stepsOf(radius, "Cho (O; R), hai bán kính OA và OB vuông góc với nhau")).toEqual([
    "A onCircle circle=O theta=0.9",
    "segment O-A",
    "B onCircle circle=O theta=1.57 from=A",
    "segment O-B",
  ]);
  expect(stepsOf(radius, "Cho đường tròn (O). Vẽ các bán kính OA, OA")).toEqual([]);
  expect(stepsOf(radius, "Cho đường tròn (O), bán kính OA")).toEqual([
    "A onCircle circle=O theta=0.9",
    "segment O-A",
  ]);
  expect(stepsOf(radius, "Cho tam giác OAB. Vẽ đường tròn (O), bán kính OA")).toEqual([]);
});
