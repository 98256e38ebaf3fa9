import { expect, it } from "vitest";
import { readTyped } from "../typed";

const TRIANGLE = "Cho tam giác ABC có AB = 3, AC = 4.";

it.each([
  // Claims go, and the points they bring in stay
  [
    `${TRIANGLE} a) Tam giác ABC đều. b) AB = AC. c) Góc A bằng 90°. d) Gọi M là trung điểm của BC. Khi đó AM = 2.`,
    `${TRIANGLE} Gọi M là trung điểm của BC.`,
  ],
  [
    `Phần II. Thí sinh chọn đúng hoặc sai. Câu 3. ${TRIANGLE} a) Trung điểm M của BC cách đều A và B. b) Đường cao AH bằng 2.`,
    `${TRIANGLE} Gọi M là trung điểm của BC. Vẽ đường cao AH.`,
  ],
  [
    `${TRIANGLE} Mệnh đề nào sau đây đúng? (I) Nếu E là trung điểm của AB thì CE ⊥ AB. (II) Tia CE cắt đường tròn (ABC) tại F và EF = 1.`,
    `${TRIANGLE} Gọi E là trung điểm của AB. Tia CE cắt đường tròn (ABC) tại F.`,
  ],
  [
    "Cho A(1; 1), B(3; 1). Các mệnh đề sau đúng hay sai? a) Trung điểm của AB là I(1; 2). b) Điểm C(5; 1) thuộc AB.",
    "Cho A(1; 1), B(3; 1). Gọi I là trung điểm của AB. Cho điểm C(5; 1).",
  ],
  // Items that are data, or are to be proved
  ...[
    "Cho tam giác ABC thỏa mãn các điều kiện sau: a) AB = 3. b) AC = 4. c) Góc A = 60°.",
    `${TRIANGLE} a) Vẽ đường cao AH. b) Tính AH. c) Góc A = 60°.`,
  ].map((typed) => [typed, typed]),
])("%s", (typed, told) => {
  expect(readTyped(typed)).toBe(told);
});
