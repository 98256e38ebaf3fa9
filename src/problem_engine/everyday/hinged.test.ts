/*
 * Runs tellHinged on short Vietnamese stories and compares whole strings. One table pairs a story
 * with its retelling as two rectangles sharing an edge; the other expects the very text that went
 * in.
 */
import { expect, it } from "vitest";
import { tellHinged } from "./hinged";

// Unnamed sheets become ABCD and ABEF, while a told hinge turns the order: MNPQ about NP reads
// NPQM. The wording must match to the letter, commas included.
it.each([
  [
    "Mở quyển sách dài 24 cm, rộng 16 cm sao cho hai bìa tạo với nhau góc 120°.",
    "Trong không gian, cho hai hình chữ nhật ABCD và ABEF, góc CBE bằng 120°, BC = BE, AB = 24 cm, BC = 16 cm.",
  ],
  // A door stands on its lower edge, and turns about the one that is told.
  [
    "Cánh cửa hình chữ nhật MNPQ quay quanh bản lề NP một góc 60°.",
    "Trong không gian, cho hai hình chữ nhật NPQM và NPEF, góc QPE bằng 60°, PQ = PE, P, Q, E thuộc mặt đất.",
  ],
  // Shut and open
  [
    "Cánh cửa hình chữ nhật quay quanh bản lề AB từ vị trí ABCD một góc 60° đến vị trí ABC'D'. Cửa rộng AD = 90 cm, hỏi D' cách D bao nhiêu?",
    "Trong không gian, cho hai hình chữ nhật ABCD và ABC'D', góc CBC' bằng 60°, BC = BC', BC = 90 cm, B, C, C' thuộc mặt đất. Vẽ DD'.",
  ],
  // A roof, and its shadow at noon
  [
    "Mái hiên là một tấm tôn hình chữ nhật dài 5 m, rộng 2 m, nghiêng 10° so với mặt đất. Tính diện tích bóng của nó khi tia nắng vuông góc với mặt đất.",
    "Trong không gian, cho hai hình chữ nhật ABEF và ABCD, góc CBE bằng 10°, góc CEB = 90°, AB = 5 m, BC = 2 m. Vẽ CE, DF.",
  ],
])("%s", (story, sheets) => expect(tellHinged(story)).toBe(sheets));

// Each is turned down for its own reason: an extra point H, no hinged thing, a single length for a
// panel, and a wall.
it.each([
  "Cánh cửa cao 2 m. Gọi H là điểm trên bản lề, mở cửa một góc 60°.",
  "Người đứng ở cửa sổ cao 10 m nhìn xuống theo tia tạo với phương ngang góc 30°.",
  "Tấm tôn dài 4 m tạo với mặt đất góc 30°.",
  "Tấm bảng tạo với tường góc 30°, cách chân tường 2 m.",
])("%s tells more", (story) => expect(tellHinged(story)).toBe(story));
