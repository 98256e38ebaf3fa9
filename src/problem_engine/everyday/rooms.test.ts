import { expect, it } from "vitest";
import { figureAs } from "../../testing/round-figures";

/** What is fixed to walls and floors, by how long its lines are to one another */
it.each([
  [
    "; PQ/OP = 1.667, OQ/OP = 1.333",
    "Hai bức tường vuông góc với nhau và gặp nhau theo một mép thẳng đứng, O là chân của mép đó trên sàn. Từ điểm P trên mép tường, cách sàn 1,5 m, người ta kéo một sợi dây thẳng đến điểm Q trên sàn. Biết Q cách hai bức tường lần lượt 1,2 m và 1,6 m.",
  ],
  [
    "khoi O M K N; KM/OM = 1.25, KN/KM = 1",
    "Ở góc phòng, anh Dũng lắp một tấm kệ nằm ngang hình tam giác vuông cân OMN, hai cạnh góc vuông OM = ON = 40 cm áp sát hai bức tường. Phía dưới kệ, tại điểm K trên mép đứng của góc tường với OK = 30 cm, anh bắt hai thanh chống KM và KN.",
  ],
  [
    "; ED/AE = 1.667, FC/ED = 1",
    "Mái hiên hình chữ nhật ABCD nằm ngang, cạnh AB gắn vào bức tường thẳng đứng, AB = 3 m, AD = 2 m. Trên tường lấy E ở ngay phía trên A, F ở ngay phía trên B với AE = BF = 1,5 m rồi căng hai thanh giằng ED và FC.",
  ],
  [
    "; LV/LK = 1.667",
    "Một bức tường thẳng đứng gặp mặt sân theo đường thẳng d. Trên tường có chiếc đèn tại điểm L, chân đường vuông góc hạ từ L xuống d là K, LK = 3 m. Bạn Vy đứng ở điểm V trên sân với VK vuông góc với d, VK = 4 m. Tính khoảng cách LV.",
  ],
])("%s: %s", (facts, statement) => expect(figureAs(facts, statement, "3d")).toBe(facts));
