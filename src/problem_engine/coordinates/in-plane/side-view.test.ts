/*
 * Runs typed Vietnamese word problems through the reader and checks what tellSideView makes of
 * them. The first table pairs each story with a fragment that the retold text must contain,
 * chiefly where a name, a second rope or a landing point is told late or only indirectly. The
 * second table holds texts for which the answer must be undefined.
 */
import { expect, it } from "vitest";
import { readWhole } from "../../front/typed";
import { tellSideView } from "./side-view";

it.each([
  // Ends that get their names late
  [
    "Một cột điện cao 8 m được giữ thẳng đứng nhờ một sợi dây cáp nối từ đỉnh cột đến điểm neo dưới đất. Gọi E là đỉnh cột, F là chân cột và G là điểm neo. Biết FG = 6 m.",
    "F thuộc mặt đất. EF thẳng đứng. E nằm phía trên F. G thuộc mặt đất. Nối EG. FE = 8 m. FG = 6 m.",
  ],
  // A ray that leads past two ends
  [
    "Cột cờ AB thẳng đứng trên sân (B là chân cột), chiếc cọc CD cao 2 m vuông góc với mặt sân, chân cọc là D. Tia nắng đi qua đỉnh cột cờ A và đầu cọc C gặp mặt sân tại điểm O. Biết OD = 3 m và OB = 12 m.",
    "O, C, A thẳng hàng",
  ],
  // Two ropes, each as steep as the other
  [
    "Cột ăng-ten ST dựng vuông góc với mặt đất tại T và cao 15 m. Người ta căng hai dây cáp từ đỉnh S xuống hai cọc U và V trên mặt đất. Mỗi dây tạo với mặt đất góc 60°.",
    "SV tạo với mặt đất góc 60°. S nằm phía trên V",
  ],
  // The second rope is only "another one"
  [
    "Hai cột AB cao 4 m và CD cao 6 m dựng thẳng đứng trên sân, chân cột là B và D, cách nhau 10 m. Người ta căng một sợi dây từ đỉnh A đến chân D và một sợi nữa từ đỉnh C đến chân B. Hai dây cắt nhau tại I.",
    "cắt nhau tại I",
  ],
  // Where a plane lands
  [
    "Một máy bay đang ở vị trí K cách mặt đất 3 km thì hạ cánh theo đường thẳng KL tạo với mặt đất góc 15°, L là điểm tiếp đất. Gọi J là hình chiếu của K trên mặt đất.",
    "KJ = 3 km. Nối KL. KL tạo với mặt đất góc 15°. K nằm phía trên L.",
  ],
])("tells %s", (story, told) => {
  // toContain compares one unbroken stretch, so the wording and the order of neighbouring
  // sentences both count, while sentences before or after it may change freely.
  expect(tellSideView(readWhole(story))).toContain(told);
});

it.each([
  "Cho hình thang cân ABCD có đường cao AH = 4 cm.",
  "Một chiếc thang dài 4 m tựa vào tường và tạo với mặt đất góc 65°.",
])("leaves %s to others", (text) => {
  expect(tellSideView(readWhole(text))).toBeUndefined();
});
