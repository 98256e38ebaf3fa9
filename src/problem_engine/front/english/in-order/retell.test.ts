import { expect, it } from "vitest";
import { sayInOrder } from "./retell";

it.each([
  // Relative clauses, participles and phrases with "with" stay where they are
  [
    "A right circular cone has vertex V and a base with centre O and radius 6 cm. The points A and B lie on the circumference of the base such that AÔB = 120°.",
    "Cho hình nón có đỉnh V, tâm đáy O, bán kính đáy 6 cm. A và B thuộc đường tròn đáy sao cho góc AOB = 120°.",
  ],
  [
    "Let S.ABCD be a pyramid with SA ⊥ (ABCD), ABCD a square of side a and SC forming an angle of 60° with the base.",
    "Cho hình chóp S.ABCD có SA vuông góc với (ABCD), ABCD là hình vuông cạnh a, SC tạo với đáy một góc 60°.",
  ],
  [
    "The pyramid V.ABCD has a square base. V is 12 cm vertically above O, the point of intersection of the diagonals of the base.",
    "Cho hình chóp V.ABCD có đáy là hình vuông. O là giao điểm của hai đường chéo của đáy, VO vuông góc với đáy, VO = 12 cm.",
  ],
  // Each clause is a sentence of its own, but no list is cut
  [
    "In the cube ABCD.EFGH, M and N are the midpoints of AB and CG, and the plane DMN meets BC at P.",
    "Cho hình lập phương ABCD.EFGH. M và N là trung điểm của AB và CG. Mặt phẳng (DMN) cắt BC tại P.",
  ],
  [
    "P and Q lie on the edges AB and CD of a tetrahedron ABCD so that AP : PB = 1 : 2 and CQ : QD = 1 : 2.",
    "P và Q thuộc các cạnh AB và CD của tứ diện ABCD sao cho 2AP = PB và 2CQ = QD.",
  ],
  // What the base has is said of the solid
  [
    "The cone has vertex V, and its base is a circle of radius 9 cm whose centre is O.",
    "Cho hình nón có đỉnh V. Hình nón có bán kính đáy 9 cm, tâm đáy O.",
  ],
  // Words that tell what kind of pyramid or line it is are kept
  [
    "The regular pyramid V.ABC has slant height 5 cm. A sphere touches all edges of the pyramid V.ABC. M is the point where it touches AB.",
    "Cho hình chóp đều V.ABC có trung đoạn 5 cm. Mặt cầu tiếp xúc với tất cả các cạnh của hình chóp V.ABC. M là tiếp điểm của mặt cầu và AB.",
  ],
  // What is to be found is drawn, what is to be proved is told
  [
    "S.ABCD is a pyramid. Find the point P where SC meets the plane (ABM). Show that AB is parallel to MP.",
    "Cho hình chóp S.ABCD. Gọi P là giao điểm của SC và mặt phẳng (ABM). Chứng minh AB song song với MP.",
  ],
])("says %s", (english, vietnamese) => {
  expect(sayInOrder(english)).toBe(vietnamese);
});

it.each([
  "A pyramid S.ABCD has a base ABCD that is wobbly.",
  "S.ABCD is a pyramid. If SA is twice as long as AB, find the angle ASB.",
])("leaves the whole of %s", (english) => {
  expect(sayInOrder(english)).toBeUndefined();
});
