/*
 * Pins the exact text tellPlanes gives for boards cut by two lines and for the corner of a room,
 * then checks that stories short of a needed point come back unchanged. Spaces and full stops
 * count, as the comparison is on whole strings.
 */
import { expect, it } from "vitest";
import { tellPlanes } from "./planes";

// In the second story the lengths share a sentence with the walls, so each is lifted out as its
// own sentence; in the third they stand apart and stay whole.
it.each([
  [
    "Ba mặt sàn của một nhà kho song song với nhau. Hai thanh thép cắt ba mặt sàn lần lượt tại A, B, C và D, E, F. Biết AB = 2 m.",
    "Cho ba mặt phẳng (P), (Q), (R) song song với nhau. Đường thẳng a cắt (P), (Q), (R) lần lượt tại A, B, C. Đường thẳng b cắt (P), (Q), (R) lần lượt tại D, E, F. Biết AB = 2 m.",
  ],
  [
    "Hai bức tường và sàn nhà vuông góc với nhau tại O. Trên ba mép tường, Hùng đánh dấu A, B, C sao cho OA = 2 m, OB = 3 m, OC = 4 m. Tính AB.",
    "OA, OB, OC đôi một vuông góc. OA = 2 m. OB = 3 m. OC = 4 m. Tính AB.",
  ],
  [
    "Ở góc phòng, hai bức tường và sàn nhà vuông góc với nhau tại O. Người ta lắp tấm kính hình tam giác ABC, A và B trên hai chân tường, C trên giao tuyến. Biết OA = OB = 60 cm, OC = 80 cm.",
    "OA, OB, OC đôi một vuông góc. Vẽ tam giác ABC. Biết OA = OB = 60 cm, OC = 80 cm.",
  ],
  [
    "Ba đường mép chung của trần nhà và hai bức tường xuất phát từ O. Chú thợ che góc này bằng tấm gỗ hình tam giác ABC, OA = OB = OC = 30 cm.",
    "OA, OB, OC đôi một vuông góc. Vẽ tam giác ABC. Chú thợ che góc này bằng tấm gỗ hình tam giác ABC, OA = OB = OC = 30 cm.",
  ],
])("%s", (story, planes) => expect(tellPlanes(story)).toBe(planes));

// Three boards need three points on each line, but here each has two. The corner needs three edges
// from O, and only OA and OB are told.
it.each([
  "Ba tấm ván song song. Hai thanh sắt cắt chúng tại A, B và C, D.",
  "Hai bức tường và sàn nhà vuông góc với nhau. OA = 2 m, OB = 3 m.",
])("%s lacks something", (story) => expect(tellPlanes(story)).toBe(story));
