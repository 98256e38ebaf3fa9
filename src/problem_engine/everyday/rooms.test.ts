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
  [
    "; FG/EF = 0.923, EG/EF = 0.385",
    "Chiếc thang EF dài 6,5 m dựa vào bức tường thẳng đứng, chân thang E cách chân tường 2,5 m, đầu thang F chạm tường. Gọi G là điểm trên chân tường ngay dưới F. Tính FG.",
  ],
  [
    "khoi A B C M; MA/MN = 1.25, MB/MA = 1",
    "Cây cột MN thẳng đứng trên sân, được giữ bởi ba sợi dây MA, MB, MC neo xuống đất tại A, B, C cách chân cột N 3 m, sao cho AB = BC = CA. Biết cột cao 4 m, tính độ dài mỗi sợi dây.",
  ],
  // Sheets that turn about an edge, lie aslant or hang on a wall
  [
    "; CE/BC = 1, BE/BC = 1",
    "Cánh cửa hình chữ nhật ABCD quay quanh bản lề AB. Khi mở, nó chuyển sang vị trí ABEF, góc CBE = 60°. Biết BC = 0,9 m, tính khoảng cách giữa hai điểm C và E.",
  ],
  [
    "; DH/AD = 0.5, AB/AD = 2",
    "Một tấm pin hình chữ nhật ABCD có AB = 2 m, AD = 1 m đặt trên sân sao cho cạnh AB nằm trên mặt sân và tấm pin nghiêng 30° so với mặt sân. Gọi H là hình chiếu của D trên mặt sân. Tính DH.",
  ],
  [
    "; AC/AB = 1.414",
    "Sườn đồi nghiêng 20° so với mặt đất. Trên đó có bãi cỏ hình vuông ABCD cạnh 10 m, cạnh AB nằm ở chân đồi. Lâm đi từ A lên C. Hỏi Lâm lên cao bao nhiêu mét?",
  ],
  [
    "; AB/AD = 1.5",
    "Mặt dốc là hình chữ nhật ABCD, AB là chân dốc nằm trên mặt đường, đỉnh dốc CD cao hơn mặt đường 3 m. Biết AD = 25 m. Tính góc giữa mặt dốc và mặt đường.",
  ],
  [
    "; DH/AB = 3.333, BC/AB = 2",
    "Tấm gương hình chữ nhật ABCD treo trên tường, mép dưới AB cách sàn nhà 80 cm. Biết AB = 60 cm, BC = 120 cm. Gọi H là hình chiếu của D trên sàn nhà.",
  ],
])("%s: %s", (facts, statement) => expect(figureAs(facts, statement, "3d")).toBe(facts));
