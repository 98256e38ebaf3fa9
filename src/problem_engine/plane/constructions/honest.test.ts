/** What can't be, and what nobody can read, is refused or shown as a part: never as a whole figure. */
import { expect, it } from "vitest";
import { findBroken } from "../../../testing/facts";
import { generateFromProblem } from "../../generate";

// biome-ignore format: one line each
it.each([
  // What can't be, or contradicts itself
  "Cho góc vuông xOy = 60°",
  "Cho góc AOB = 200°",
  "Cho bốn điểm A, B, C",
  "Cho đoạn thẳng AB = 6 cm. Trên đoạn AB lấy điểm M sao cho AM = 7 cm",
  "Cho tam giác ABC. Trên cạnh AB lấy điểm M sao cho AM = 2AB",
  "Cho tam giác ABC. Kẻ đường cao AH, phân giác BH",
  "Cho tam giác ABC. Vẽ AH ⊥ BC tại K",
  "Cho tam giác ABC có AB = 3, AC = 6. Tính BC nếu AB = 6",
  "Cho hình chữ nhật ABCD có góc A = 60°",
  "Cho hình bình hành ABCD có góc A = 60°, góc B = 60°",
  "Cho hình bình hành ABCD có AB = 8 cm, AC = 10 cm, BD = 6 cm",
  "Cho lục giác ABCDEFG",
  "Cho tam giác ABC. Phép quay tâm A góc 90° biến B, C thành D",
  "Cho tam giác ABC. Gọi D, E, F lần lượt là chân các đường cao vẽ từ A, B",
  "Cho tam giác ABC. Đường tròn (I) tiếp xúc với BC, CA, AB tại D, E",
  "Gọi I và J lần lượt là tâm đường tròn nội tiếp tam giác ABC",
  "Gọi A là trực tâm tam giác ABC và tam giác ABC nhọn",
  "Cho đường tròn (O; 0)",
  "Cho hai đường tròn (O) và (I). OI là tiếp tuyến chung của (O) và (I)",
  // What nobody can read or place
  "Hôm nay trời đẹp.",
  "Cho đường tròn (T): (x - 2|² + (y + 3)² = 25. Tìm tâm I.",
  "Cho tam giác ABC. Dựng đường cong Peano của đường tròn lạ.",
  "Cho tam giác ABC. Vẽ đường tròn (O) chia đôi chu vi tam giác",
  "Cho tam giác ABC có AB so với AC là 2/3",
  "Cho tam giác ABC có AB so với AC là 2/3 con mèo",
  "Cho tam giác ABC nội tiếp (O). Vẽ đường thẳng Simson của A",
  "Cho tam giác ABC, cạnh lớn nhất gấp đôi cạnh nhỏ nhất, đường cao AH",
  "Cho tam giác ABC, M là trung điểm của BC. Chứng minh AM ⊥ BC",
  "Cho đường tròn (O; 5 cm). Vẽ các dây AB, AC cùng nghiêng đều nhau so với OA",
  "Cho hai đường tròn (O) và (I) cắt nhau tại A, B, đường tròn này nằm đối xứng với đường tròn kia",
])("%s", (statement) => {
  // No facts are passed, so a row can't fail for a wrong expectation of its own; what counts is
  // that something is reported at all. The check doesn't pin down which complaint comes back. Some
  // rows need arithmetic to see why they can't be: in the parallelogram with AB = 8 and diagonals
  // 10 and 6, the half diagonals 5 and 3 add up to exactly 8, which leaves the triangle on AB
  // flat.
  expect(findBroken(statement)).not.toEqual([]);
});

// Both statements also stand in the table above, where any complaint will do; here the wording
// counts too. The second row expects the unread sentence quoted without its closing full stop.
it.each([
  ["Hôm nay trời đẹp.", "Úi, Kelvo đọc mãi"],
  [
    "Cho tam giác ABC. Dựng đường cong Peano của đường tròn lạ.",
    "• «Dựng đường cong Peano của đường tròn lạ» (phần này Kelvo chưa học tới)",
  ],
])("says in words what it lacks: %s", (statement, words) => {
  const result = generateFromProblem(statement, { mode: "2d" });
  // The words sit in the partial result when something was drawn, and on the result itself when
  // nothing was. A whole figure has neither, so the value is undefined and the check fails, as it
  // should.
  expect(result.ok ? result.partial?.message : result.message).toContain(words);
});

// In a triangle isosceles at B, BA = BC already makes the angles at A and C equal, so the goal
// adds no condition.
it("moves nothing for a goal that holds", () => {
  const given = "Cho tam giác ABC cân tại B.";
  // The two texts differ in nothing but the goal sentence, and the order of the array decides
  // which result is the plain one.
  const [plain, asked] = [given, `${given} Chứng minh góc A = góc C.`].map((statement) =>
    generateFromProblem(statement, { mode: "2d" }),
  );
  // Compares the whole results, not just the points, so both runs must give the same output for
  // the same givens. Anything random in the generator would break this.
  expect(asked).toEqual(plain);
});
