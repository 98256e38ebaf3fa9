/*
 * Checks the way from raw recognised text, or from lines with boxes, to the statement of a single
 * problem. Most cases are rows of tables that pair an input with the exact text expected. Where
 * parts are taken out, the row also names the reasons reported to the caller, joined into one
 * string, so an empty string means that no removal may be reported. The repair cases are built
 * from the list of repairs itself, so an added repair is tested through its own example.
 */
import { describe, expect, it } from "vitest";
import { behindNonsense } from "../../testing/nonsense";
import { exampleOf } from "../text/repair";
import { takeProblem } from "./main-question";
import { postProcessOcrText } from "./recognised-text";
import { type RecognitionBlock, readRecognitionLayout } from "./recognition-layout";
import { RECOGNITION_REPAIRS, repairRecognition } from "./recognition-repairs";

/**
 * The full stop matters: within a line, SOLUTION_START in page-furniture.ts accepts a solution
 * after the end of a sentence, as in the row with "Giải:".
 */
const TRIANGLE = "Cho tam giác ABC vuông tại A.";

// The answer options appear one to a line, two to a line, run together as "A.3.B.4" and without
// stops as "A3", since recognition may return any of these. The last row has misread letters
// repaired, which is not a removal and so gives no reason.
it.each<[read: string, statement: string, reasons: string]>([
  [`Câu 1: ${TRIANGLE} Câu 2: Tính 2 + 3.`, TRIANGLE, "câu kế cận"],
  [`${TRIANGLE}\nA. 3cm\nB. 4cm\nC. 5cm\nD. 6cm`, TRIANGLE, "phương án A–D"],
  [`${TRIANGLE} Tính AB. A. 3 B. 4 C. 5 D. 6\nTrang sau`, `${TRIANGLE} Tính AB.`, "phương án A–D"],
  [`${TRIANGLE} Độ dài AB bằng A. 3\nB. 4\nC. 5`, `${TRIANGLE} Độ dài AB bằng`, "phương án A–D"],
  [`${TRIANGLE}\nA. 3 B. 4\nC. 5 D. 6`, TRIANGLE, "phương án A–D"],
  [`${TRIANGLE} Tính AB. A.3.B.4\ncm.C. 5 D. 6`, `${TRIANGLE} Tính AB.`, "phương án A–D"],
  [`${TRIANGLE}\nA3 B.4 C5 D.6`, TRIANGLE, "phương án A–D"],
  [`${TRIANGLE}\nLời giải\nTa có AB = 3`, TRIANGLE, "lời giải/đáp án"],
  [`${TRIANGLE} Giải: AB = 3`, TRIANGLE, "lời giải/đáp án"],
  ["(2 điểm) Cho hình chóp S.ABCD", "Cho hình chóp S.ABCD", "tiêu đề/số trang"],
  [`SỞ GD&ĐT HÀ NỘI - Mã đề 101 ${TRIANGLE}`, TRIANGLE, "tiêu đề/số trang"],
  [`ĐỀ THI THỬ MÔN TOÁN - Trang 1/4 ${TRIANGLE}`, TRIANGLE, "tiêu đề/số trang"],
  [`SỞ GD&ĐT HÀ NỘI\nThời gian làm bài 90 phút\n${TRIANGLE}`, TRIANGLE, "tiêu đề/số trang"],
  [`Xem lời giải\n${TRIANGLE} | Nguồn: www.toan.vn`, "Cho tam giác ABC vuông tại A", "watermark/URL"],
  ["**Cho** hinh chop `5.4BCD`", "Cho hình chóp S.ABCD", ""],
])("takes the statement out of %j", (read, text, reasons) => {
  const result = postProcessOcrText(read);
  expect(result).toMatchObject({ ok: true, text });
  // Compares the whole list: a second, unexpected reason would add a comma and fail the row.
  expect(result.filteredReasons.join()).toBe(reasons);
});

// An undefined second value means that the text must come back whole. The first row expects the
// second problem and the next one the first, so position alone does not decide.
it.each([
  [
    `Bài 1. ${TRIANGLE}\nBài 2. Cho hình thang ABCD, hai đường chéo cắt nhau tại O.`,
    "Cho hình thang ABCD, hai đường chéo cắt nhau tại O.",
  ],
  [`3.14. ${TRIANGLE} 3.15. Cho hình thoi ABCD.`, TRIANGLE],
  ["bài 1\ncho tam giác abc vuông tại a\nbài 2\ngiải phương trình", undefined],
  // Parts of one problem
  [`${TRIANGLE}\nCâu 1. Gọi M là trung điểm của BC.\nCâu 2. Trên tia AM lấy D.`, undefined],
  [`${TRIANGLE}\n1. Tính AB\n2. Cho AB = 5. Tính BC`, undefined],
])("takes one problem of %j", (typed, taken) => {
  expect(takeProblem(typed)).toEqual({ text: taken ?? typed, isOneOfMany: taken !== undefined });
});

// The example goes through repairRecognition as a whole and not through its own rule alone.
it.each(RECOGNITION_REPAIRS.map(exampleOf))("reads $before as $after", ({ before, after }) => {
  expect(repairRecognition(before)).toBe(after);
});

it("says when nothing is left, and when the reading is doubtful", () => {
  const imageMeta = { maskedFigureRegions: 2 };
  // Full confidence does not help an empty text, and the masked figure is still reported as a
  // reason.
  expect(postProcessOcrText("", 100, { imageMeta })).toMatchObject({
    ok: false,
    reason: "empty",
    filteredReasons: ["hình vẽ minh họa"],
  });
  expect(postProcessOcrText("Cho A, B.").confidence).toBe("low");
  // 69 and 70 pin the border: 70 already counts as high. At 55 the result is still ok but marked
  // as scraps.
  expect(postProcessOcrText(TRIANGLE, 69).confidence).toBe("low");
  expect(postProcessOcrText(TRIANGLE, 70)).toMatchObject({ confidence: "high", isScraps: false });
  expect(postProcessOcrText(TRIANGLE, 55)).toMatchObject({ ok: true, isScraps: true });
  expect(postProcessOcrText(`${TRIANGLE} AÉC = 60°, < 3, 5?(`).warnings).toHaveLength(3);
  // About 3900 characters go in, and the text is cut to exactly 2000.
  expect(postProcessOcrText(`Cho ${"tam giác ABC ".repeat(300)}`).text).toHaveLength(2000);
});

describe("the layout of a photo", () => {
  /** A line of height 20 at x, y: [text, x, y, width, confidence]. */
  type Line = [text: string, x: number, y: number, width: number, confidence?: number];
  // Puts the lines into one block in the order given. A line at y = 40 gets a box from 40 to 60.
  const blocks = (...lines: Line[]): RecognitionBlock[] => [
    {
      lines: lines.map(([text, x0, y0, width, confidence = 90]) => ({
        text,
        confidence,
        bbox: { x0, y0, x1: x0 + width, y1: y0 + 20 },
      })),
    },
  ];
  const prose: Line = ["Cho tam giác ABC vuông tại A", 0, 0, 400];

  // Position is what tells the cases apart. In the fraction, "3" spans 40 to 60 and "4" spans 80
  // to 100, just above and below "AB =" at 60 to 80. The label "A" has the same x in both of its
  // rows: 180 below the prose it is dropped, 5 below it is kept. In the last row the right-hand
  // line comes first and lies 2 lower, so the order must come from the boxes.
  it.each<[what: string, lines: Line[], text: string, reasons: string]>([
    [
      "joins fractions",
      [prose, ["AB =", 0, 60, 60], ["3", 80, 40, 10], ["4", 80, 80, 10]],
      `${prose[0]}\nAB = 3/4`,
      "",
    ],
    [
      "takes a lone numerator before a bar",
      [
        ["AB = ~", 0, 60, 60],
        ["3", 60, 40, 10],
      ],
      "AB = 3",
      "",
    ],
    ["drops labels of the figure", [prose, ["A", 100, 200, 10]], prose[0], "nhãn hình vẽ rời"],
    ["keeps labels in the column", [prose, ["A", 100, 25, 10]], `${prose[0]}\nA`, ""],
    ["drops what was hardly read", [prose, ["~~", 10, 25, 20, 10]], prose[0], "nhiễu OCR"],
    [
      "reads from left to right",
      [
        ["BC = 5", 300, 2, 60],
        ["AB = 3", 0, 0, 60],
      ],
      "AB = 3   BC = 5",
      "",
    ],
  ])("%s", (_what, lines, text, reasons) => {
    const layout = readRecognitionLayout(blocks(...lines));
    expect(layout.text).toBe(text);
    expect(layout.reasons.join()).toBe(reasons);
  });

  // Without boxes the lines keep their given order, and a missing layout gives an empty text
  // instead of an error.
  it("needs no boxes", () => {
    expect(readRecognitionLayout([{ lines: [{ text: "một" }, { text: "hai" }] }]).text).toBe("một\nhai");
    expect(readRecognitionLayout(null).text).toBe("");
  });
});

// There is no expectation: the call just has to return. The pieces begin like things the patterns
// look for, such as "Trang chủ > " or "Mã đề ", and repeated they would expose a pattern whose
// search time explodes.
it("comes to an end on long nonsense", () => {
  const pieces = ["A. B. C. ", "Câu 1: ", "Trang chủ > ", "aaa.", "Mã đề ", "Giải ", "EE, E"];
  postProcessOcrText(behindNonsense(TRIANGLE, ...pieces));
});
