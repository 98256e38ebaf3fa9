/*
 * Tells one solid in many wordings and expects the same figure from each of them. An expected
 * figure is a string that names the corners and then some ratios of lengths, and `figureAs` must
 * give back exactly that string for the statement. The first table joins a shared opening with
 * many ways to state an angle; the second holds full statements, each with its own figure. Since
 * the ratios follow from the angles by plain trigonometry, a new row can be worked out by hand.
 */
import { expect, it } from "vitest";
import { figureAs } from "../../testing/round-figures";

/** One solid, one angle, and whatever people say for it */
const SQUARE = "Cho hình chóp S.ABCD có đáy ABCD là hình vuông, SA vuông góc với đáy";
/**
 * In a base of side AB, A lies AB·√3/2 from BC. An angle of 60° between (SBC) and the base
 * therefore gives SA = √3 · √3/2 · AB = 1.5 AB.
 */
const TRIANGLE = "Cho hình chóp S.ABC có đáy là tam giác đều, SA ⊥ (ABC)";
/**
 * The sides of the base are independent, so two angles are needed: SB or (SBC) settles SA/AB, SD
 * or (SCD) settles SA/AD. Tangents 2 and 1 give the ratios 2 and 1.
 */
const RECTANGLE = "Cho hình chóp S.ABCD có đáy là hình chữ nhật, SA ⊥ (ABCD)";

// Each telling brings its own comma or full stop, because it is joined to the solid as it stands.
// With SA upright, SC at 60° to the base gives SA/AC = tan 60° = 1.732. For SB and CD, the
// parallel AB takes the place of CD, so the angle is SBA and its tangent is SA/AB = 2.
it.each<[figure: string, solid: string, tellings: readonly string[]]>([
  [
    "khoi A B C D S; SA/AC = 1.732",
    SQUARE,
    [
      ", góc giữa SC và đáy là π/3",
      ", 60° là góc giữa SC và mặt phẳng (ABCD)",
      ", (SC, (ABCD)) = 60°",
      ", góc mà SC tạo với đáy bằng 60°",
      ", góc giữa SC và (ABCD) có tang bằng √3",
      ", SC hợp với đáy một góc có côsin bằng 1/2",
      ", cot của góc tạo bởi SC và đáy bằng √3/3",
      ", sin(SC, (ABCD)) = √3/2",
      ", tan SCA = √3",
      ", $\\tan\\widehat{SCA}=\\sqrt{3}$",
      ", SC tạo với đáy góc φ thỏa mãn tan φ = √3",
      ". Góc α giữa SC và đáy có cos α = 1/2",
      ". Gọi α là góc giữa SC và đáy. Biết tan α = √3",
      ". Đặt α = (SC, (ABCD)), α = 60°",
      ". Biết tan α = √3, với α là góc giữa SC và đáy",
      ". √3 là tan của góc giữa SC và đáy",
    ],
  ],
  [
    "khoi A B C S; SA/AB = 1.5",
    TRIANGLE,
    [
      ", (SBC) và (ABC) tạo với nhau góc 60°",
      ", ((SBC), (ABC)) = 60°",
      ". Góc giữa đáy và mặt phẳng (SBC) = 60°",
      ", cos((SBC), (ABC)) = 1/2",
      ", (SBC) hợp với đáy góc β, tan β = √3",
      ", nhị diện (S, BC, A) có số đo 60°",
      ", góc nhị diện [(SBC), BC, (ABC)] bằng π/3",
      ", số đo góc phẳng nhị diện [S; BC; A] bằng 60°",
      ", góc nhị diện cạnh BC có cos bằng 0,5",
      ", góc nhị diện tạo bởi hai mặt phẳng (SBC) và (ABC) bằng 60°",
    ],
  ],
  [
    "khoi A B C D S; SA/AB = 2",
    SQUARE,
    [", góc giữa hai đường thẳng SB và CD có cosin bằng 1/√5", ", tan(SB, CD) = 2", ", tan góc SBA bằng 2"],
  ],
  [
    "khoi A B C D S; SA/AB = 2, SA/AD = 1",
    RECTANGLE,
    [
      ", SB và SD lần lượt tạo với đáy các góc có tan bằng 2 và 1",
      ", tan góc giữa SB và đáy bằng 2, góc giữa SD và đáy bằng 45°",
      ". Gọi α, β lần lượt là góc giữa SB, SD và đáy, tan α = 2, tan β = 1",
      ". Gọi α và β lần lượt là góc giữa (SBC) và đáy, góc giữa (SCD) và đáy. Biết tan α = 2, cot β = 1",
    ],
  ],
])("draws %s for %s", (figure, solid, tellings) => {
  // Gathers all wordings that fail instead of stopping at the first, so one run shows every one
  // that is misread.
  const wrong = tellings.filter((told) => figureAs(figure, `${solid}${told}.`) !== figure);
  expect(wrong).toEqual([]);
});

// Ratios are given to at most three decimals. For equal edges from S, the side opposite an angle θ
// is 2·sin(θ/2)·SA: 1, 1.414 and 1.732 for 60°, 90° and 120°. In the regular pyramid with cos α =
// 1/2, the height is AB/2 · √3, so SA² = (0.75 + 0.5)·AB² and SA/AB = 1.118. The prism leaning at
// 30° has its foot AB·√3/2 away from A, which makes AA' = AB.
it.each([
  // Several angles at once
  [
    "Cho hình chóp S.ABCD có đáy là hình chữ nhật, AB = a, AD = 2a, các cạnh bên tạo với đáy những góc bằng nhau, SA = 2a",
    "khoi A B C D S; SA/SC = 1, SB/SD = 1, SA/AB = 2",
  ],
  [
    "Cho hình chóp S.ABCD có đáy là hình vuông. Góc giữa mỗi cạnh bên và đáy đều bằng 45°",
    "khoi A B C D S; SA/AB = 1, SB/SC = 1",
  ],
  [
    "Cho hình chóp tứ giác đều S.ABCD, các mặt bên tạo với đáy góc α, cos α = 1/2",
    "khoi A B C D S; SA/AB = 1.118",
  ],
  // Of edges that meet
  ["Cho hình chóp đều S.ABC, góc giữa cạnh bên và cạnh đáy bằng 60°", "khoi A B C S; SA/AB = 1"],
  [
    "Cho hình chóp S.ABC có ba góc ở đỉnh S lần lượt là ASB = 60°, BSC = 90°, CSA = 120°, SA = SB = SC",
    "khoi A B C S; AB/SA = 1, BC/SA = 1.414, CA/SA = 1.732",
  ],
  [
    "Cho hình chóp S.ABC có SA = SB = SC, các góc phẳng ở đỉnh S lần lượt bằng 60°, 90° và 60°",
    "khoi A B C S; AB/SA = 1, BC/SA = 1.414, CA/SA = 1",
  ],
  [
    "Cho hình chóp S.ABC có SA = SB = SC = a, AB = a√2 và góc ASB = góc BSC = góc CSA",
    "khoi A B C S; BC/SA = 1.414, CA/SA = 1.414",
  ],
  // Of a base
  [
    "Cho hình chóp S.ABCD có đáy là hình thoi cạnh a, góc nhọn bằng 60°, SA ⊥ (ABCD), SA = a",
    "khoi A B C D S; BD/AB = 1, SA/AB = 1",
  ],
  [
    "Cho hình lăng trụ đứng ABCD.A'B'C'D' có đáy là hình thoi với góc tù 120°, AA' = AB",
    "khoi A B C D A' B' C' D'; BD/AB = 1, AA'/AB = 1",
  ],
  // Leaning prisms
  [
    "Cho hình lăng trụ ABC.A'B'C' có đáy là tam giác đều cạnh a, góc giữa AA' và (ABC) bằng 30°, hình chiếu của A' lên (ABC) là trung điểm của BC",
    "khoi A B C A' B' C'; AA'/AB = 1",
  ],
  [
    "Cho lăng trụ ABC.A'B'C' có đáy là tam giác đều. Mặt bên ABB'A' là hình thoi có góc A'AB = 60° và (ABB'A') ⊥ (ABC)",
    "khoi A B C A' B' C'; AA'/AB = 1, A'B/AB = 1, A'C/AB = 1.225",
  ],
  // What follows "⊥ (ABCD)" is told anew
  [`${RECTANGLE}, SB, SD cùng tạo với đáy góc 45°`, "khoi A B C D S; SA/AB = 1, SA/AD = 1"],
  [
    "Cho hình chóp S.ABCD có đáy là hình vuông cạnh a, hai mặt bên chứa cạnh SA cùng vuông góc với đáy, SC tạo với đáy góc 45°",
    "khoi A B C D S; SA/AC = 1",
  ],
  [
    "Cho hình chóp S.ABCD có đáy là hình vuông, (SAB) và (SAD) cùng vuông góc với đáy, (SBC) và (SCD) đều tạo với đáy góc 45°",
    "khoi A B C D S; SA/AB = 1, SC/AB = 1.732",
  ],
  // No lines meet at such an angle
  ["Cho hình chóp S.ABCD. Góc giữa SA và BC bằng 120°", ""],
])("measures what is told: %s", (statement, figure) => {
  expect(figureAs(figure, `${statement}.`)).toBe(figure);
});
