/** The worker in which problems are drawn and pictures of them prepared. */
import { takeOrders } from "../common/worker-orders";
import { generateFromProblem } from "../problem_engine";
import { readyPhrases } from "../problem_engine/text/phrase";
import { doTask } from "./engine";

/** Between them these two hold the words of most problems. */
const PLANE =
  "Cho tam giác nhọn ABC (AB < AC) nội tiếp đường tròn (O), các đường cao AD, BE, CF cắt nhau tại H. Gọi M là trung điểm của BC, tia AO cắt đường tròn tại điểm thứ hai K. Đường thẳng qua H song song với EF cắt AB, AC lần lượt tại P và Q. Chứng minh tứ giác BCEF nội tiếp và AH vuông góc với BC.";
const SOLID =
  "Cho hình chóp S.ABCD có đáy ABCD là hình vuông cạnh a, cạnh bên SA vuông góc với mặt phẳng đáy, góc giữa SC và mặt phẳng (ABCD) bằng 60°. Gọi M, N lần lượt là trung điểm của SB và SD, H là hình chiếu vuông góc của A trên SC. Tính thể tích khối chóp S.ABCD và khoảng cách từ A đến mặt phẳng (SBC).";

/** Each asks a little more of the engine than the one before, so that none holds up an order for long. */
const REHEARSED = [
  "Cho tam giác ABC. Gọi M là trung điểm của BC.",
  "Cho tam giác nhọn ABC nội tiếp đường tròn (O) có các đường cao AD, BE cắt nhau tại H.",
  PLANE,
  "Cho hình chóp S.ABCD có đáy là hình vuông, SA ⊥ (ABCD).",
  SOLID,
];

/** So long that orders which wait already go first. */
const PAUSE_MS = 20;

/**
 * A browser is slow at all that it does for the first time. So it does it while the user still types or pastes the first
 * problem; an order that comes meanwhile is done in between.
 */
async function warmUp(): Promise<void> {
  for (const text of REHEARSED) {
    await new Promise((resolve) => setTimeout(resolve, PAUSE_MS));
    generateFromProblem(text, { mode: "auto" });
  }
  await readyPhrases();
}

takeOrders(doTask);
void warmUp();
