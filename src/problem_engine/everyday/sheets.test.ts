/*
 * Checks how `tellSheets` retells stories of flat things in space as plain geometry. The results
 * are compared as whole strings, so wording, order of facts and punctuation all count. One table
 * holds stories that are retold, the other stories that must come back untouched.
 */
import { expect, it } from "vitest";
import { tellSheets } from "./sheets";

// Most sizes are only carried over, but in the last pair the 200 cm is worked out: D is above A by
// the height of the mirror, told as BC, so 80 + 120.
it.each([
  // One sheet in two places
  [
    "Cánh cửa hình chữ nhật ABCD quay quanh bản lề AB. Khi mở, nó chuyển sang vị trí ABEF, góc CBE = 60°. Biết BC = 0,9 m, tính khoảng cách giữa hai điểm C và E.",
    "Trong không gian, cho hai hình chữ nhật ABCD và ABEF, AD = AF, BC = 0,9 m, góc CBE = 60°. Tính CE.",
  ],
  // On the ground with one edge
  [
    "Một tấm pin hình chữ nhật ABCD có AB = 2 m, AD = 1 m đặt trên sân sao cho cạnh AB nằm trên mặt sân và tấm pin nghiêng 30° so với mặt sân. Gọi H là hình chiếu của D trên mặt sân. Tính DH.",
    "Trong không gian, cho hình chữ nhật ABCD, A, B thuộc mặt phẳng (α), mặt phẳng (ABCD) tạo với mặt phẳng (α) góc 30°, AB = 2 m, AD = 1 m. Gọi H là hình chiếu của D trên mặt phẳng (α). Tính DH.",
  ],
  [
    "Sườn đồi nghiêng 20° so với mặt đất. Trên đó có bãi cỏ hình vuông ABCD cạnh 10 m, cạnh AB nằm ở chân đồi. Lâm đi từ A lên C. Hỏi Lâm lên cao bao nhiêu mét?",
    "Trong không gian, cho hình vuông ABCD, A, B thuộc mặt phẳng (α), mặt phẳng (ABCD) tạo với mặt phẳng (α) góc 20°, AB = 10 m. Vẽ AC. Hỏi Lâm lên cao bao nhiêu mét?",
  ],
  [
    "Mặt dốc là hình chữ nhật ABCD, AB là chân dốc nằm trên mặt đường, đỉnh dốc CD cao hơn mặt đường 3 m. Biết AD = 25 m. Tính góc giữa mặt dốc và mặt đường.",
    "Trong không gian, cho hình chữ nhật ABCD, A, B thuộc mặt phẳng (α), khoảng cách từ C đến mặt phẳng (α) bằng 3 m, AD = 25 m. Tính góc giữa mặt phẳng (ABCD) và mặt phẳng (α).",
  ],
  // Upright above it
  [
    "Tấm gương hình chữ nhật ABCD treo trên tường, mép dưới AB cách sàn nhà 80 cm. Biết AB = 60 cm, BC = 120 cm. Tính khoảng cách từ D đến sàn nhà.",
    "Trong không gian, cho hình chữ nhật ABCD, AD vuông góc với mặt phẳng (α), A cách mặt phẳng (α) 80 cm, D cách mặt phẳng (α) 200 cm, AB = 60 cm, BC = 120 cm. Tính khoảng cách từ D đến mặt phẳng (α).",
  ],
])("%s", (story, geometry) => expect(tellSheets(story)).toBe(geometry));

// Each fails for its own reason: the first and the last have no word of turning such as "quay" or
// "mở", the second names no edge that lies on the ground, and "hình hộp" in the third is a solid.
it.each([
  "Cánh cửa hình chữ nhật ABCD chuyển sang vị trí ABEF, góc CBE = 60°. Tay nắm cửa cách mép 5 cm.",
  "Tấm pin hình chữ nhật ABCD nghiêng 30° so với mặt sân.",
  "Mở hộp quà hình hộp ABCD.EFGH, nắp EFGH quay quanh bản lề EF.",
  "Hai hình chữ nhật ABCD và ABEF nằm trong hai mặt phẳng khác nhau.",
])("%s tells more, or too little", (story) => expect(tellSheets(story)).toBe(story));
