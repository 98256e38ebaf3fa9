/*
 * Runs whole Vietnamese problem statements through the generator and checks whether the result is
 * marked partial, which signals that the story tells more than the figure shows.
 */
import { expect, it } from "vitest";
import { generateFromProblem } from "../../generate";

// The cup row expects false because "quanh miệng" matches ON_RIM, so a walk along the rim counts
// as shown without extra lines.
it.each([
  [
    "Một con kiến đậu ở mép đáy hình nón có đường sinh 20 cm, bán kính đáy 5 cm. Nó bò đến trung điểm của đường sinh đối diện.",
    true,
  ],
  ["Một con kiến bò một vòng quanh miệng cốc hình trụ cao 10 cm, bán kính 3 cm.", false],
  [
    "Xô hình nón cụt cao 30 cm, bán kính đáy 10 cm, bán kính miệng 15 cm. Quai xô là nửa đường tròn nối hai điểm đối diện trên miệng.",
    true,
  ],
  ["Khối gỗ hình chóp tứ giác đều cạnh đáy 12 cm, cao 10 cm bị cưa ngang ở giữa chiều cao.", true],
])("shows a solid as a part where more is told of it: %s", (statement, isPart) => {
  const drawn = generateFromProblem(statement);
  expect(drawn.ok && !!drawn.partial).toBe(isPart);
});

it("draws no ladder without the rope that ties its middle", () => {
  const ladder = "Thang dài 4 m dựa vào tường, chân thang cách tường 1,2 m.";
  const isWhole = (statement: string) => {
    const drawn = generateFromProblem(statement);
    // False stands for a failed drawing as well as a partial one, so the rope statement may end in
    // either.
    return drawn.ok && !drawn.partial;
  };
  expect([ladder, `${ladder} Một sợi dây nối giữa thang với chân tường.`].map(isWhole)).toEqual([
    true,
    false,
  ]);
});
