/*
 * Checks that marked points such as A' are renamed to free capitals and come back in the figure
 * code and messages, both by calling the renaming directly and by running whole statements through
 * the generator.
 */
import { expect, it } from "vitest";
import { generateFromProblem } from "../../generate";
import { withPlainNames } from "./marked-names";

it.each([
  ["Lấy A' sao cho MA' = MA, B1 thuộc A'B", "Lấy U sao cho MU = MA, V thuộc UB"],
  ["góc A1 = góc A1BC", "góc A1 = góc UBC"],
  ["tam giác P'Q'R' có P'R' = 2", "tam giác UVW có UW = 2"],
  ["Cho (O') và (I'), I'A = R1", undefined],
])("%s", (statement, plain) => {
  // The last row expects undefined: O' and I' are named as circles and R1 is a radius, so no label
  // is left to rename.
  expect(withPlainNames(statement)?.text).toBe(plain);
});

it("gives the figure the statement's own names", () => {
  const result = generateFromProblem(
    "Cho tam giác ABC, trung tuyến AM. Trên tia đối của tia MA lấy điểm A' sao cho MA' = MA",
  );
  expect(result).toMatchObject({ provider: "deterministic-2d", code: expect.stringMatching(/^A' = /m) });
  expect(withPlainNames("Lấy A' trên AB")?.restore("«UB = AB» (bạn chấm thêm U)")).toBe(
    "«A'B = AB» (bạn chấm thêm A')",
  );
});

it("knows names with two marks", () => {
  const result = generateFromProblem(
    "Cho tứ diện ABCD. Gọi A', A'' là trung điểm của BC và CD. B'' là trung điểm của AA''.",
  );
  expect(result).toMatchObject({ ok: true, code: expect.stringMatching(/^B'' = trungdiem\(A, A''\)/m) });
  expect(result).not.toHaveProperty("partial");
});
