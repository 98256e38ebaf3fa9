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
  // Two shadows that end in one place
  [
    "Cây thông AB và cọc CD cùng vuông góc với mặt đất, bóng của cây và bóng của cọc cùng kết thúc tại E. Biết AB = 6 m, CD = 2 m, DE = 3 m, B và D là hai gốc.",
    "A, E, C thẳng hàng",
  ],
  // Where a ladder touches
  [
    "Một cái thang dài 4 m dựa vào tường. Thang chạm tường tại điểm E, chạm đất tại điểm F, chân tường là G. Biết FG = 2 m.",
    "EG thẳng đứng. E nằm phía trên G. FE = 4 m. FG = 2 m.",
  ],
  // One end of a rope, and the other
  [
    "Người ta buộc một đầu dây vào đỉnh P của cột PQ cao 6 m, đầu còn lại cắm xuống đất tại R. Biết dây tạo với mặt đất góc 60°.",
    "PR tạo với mặt đất góc 60°",
  ],
  // What stands under the middle of a ramp, and how much higher one end is than the other
  [
    "Ở chính giữa con dốc AB dài 13 m có cột chống MN vuông góc với mặt đất tại N. Đỉnh dốc B cao hơn chân dốc A 5 m. H là điểm trên mặt đất ngay dưới B.",
    "M là trung điểm của AB",
  ],
  // From what is high up to a wall
  [
    "Chim đậu ở điểm P cách mặt đất 9 m và cách cột điện 12 m. Cột điện AB cao 15 m, B là chân cột.",
    "PH nằm ngang. PH = 12 m",
  ],
  // A ladder that slides keeps its length
  [
    "Chiếc thang MN dài 5 m dựa vào tường, M ở trên tường, N ở trên mặt đất cách chân tường K 3 m. Thang trượt xuống vị trí PQ, đầu thang P thấp hơn M 1 m.",
    "MP = 1 m. MP thẳng đứng. M nằm phía trên P. PQ = MN.",
  ],
  // Nothing has a name.
  [
    "Một chiếc thang dài 4 m tựa vào tường và tạo với mặt đất góc 65°.",
    "CA = 4 m. Nối CA. CA tạo với mặt đất góc 65°.",
  ],
  // A broken tree, whose old top tells how long the fallen piece is
  [
    "Một cây tre AB cao 9 m bị gió bão làm gãy ngang thân tại điểm C, gốc cây là A. Ngọn cây chạm đất tại điểm D cách gốc 3 m.",
    "AB = 9 m. DA = 3 m. Nối DC. DC = CB",
  ],
  // What breaks gets its names late.
  [
    "Một cây thông bị gãy ngang, ngọn cây chạm đất cách gốc 3 m, phần thân còn đứng cao 4 m. Gọi A là gốc cây, B là điểm gãy, C là chỗ ngọn cây chạm đất.",
    "CA = 3 m",
  ],
  // Boats lie on the water, on one side of who sees them.
  [
    "Ngọn hải đăng AH cao 60 m, H là chân hải đăng. Hai chiếc thuyền B và C cùng nằm trên một tia gốc H trên mặt biển. Từ đỉnh A nhìn thuyền B với góc ABH bằng 45° và thuyền C với góc ACH bằng 30°.",
    "B và C nằm cùng phía đối với AH",
  ],
  // From where somebody has walked to
  [
    "Đứng tại P, Hoa nhìn đỉnh tháp ST dưới góc 30°. Đi thêm 50 m về phía tháp đến Q, Hoa nhìn đỉnh S dưới góc 45°. T là chân tháp.",
    "Q nằm giữa T và P",
  ],
])("tells %s", (story, told) => {
  expect(tellSideView(readWhole(story))).toContain(told);
});

it.each(["Cho hình thang cân ABCD có đường cao AH = 4 cm."])("leaves %s to others", (text) => {
  expect(tellSideView(readWhole(text))).toBeUndefined();
});
