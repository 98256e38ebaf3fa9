/*
 * Feeds short Vietnamese word problems to two readers and checks the facts they write. Stories
 * seen from above go through taleIn first, while those about forces and currents reach tellPull as
 * plain sentences. One table holds stories that must yield no triangle at all.
 */
import { expect, it } from "vitest";
import { tellPull } from "../forces";
import { tellFromAbove } from "./from-above";
import { taleIn } from "./told";

// Speeds become lengths before they are told: 18 km/h for 2 hours is AB = 36 km, and 24 km/h is AC
// = 48 km. Headings turn clockwise from north, so east is 90° and south 180°.
it.each([
  [
    "two ways and the angle between them",
    "Hai ô tô cùng xuất phát từ một ngã ba, đi theo hai con đường tạo với nhau một góc 60°. Xe thứ nhất đi được 40 km, xe thứ hai đi được 50 km.",
    ["góc BAC = 60°", "AB = 40 km", "AC = 50 km"],
  ],
  [
    "how far both get at their speeds, and where to",
    "Hai tàu cùng rời một cảng, một tàu chạy về hướng đông với vận tốc 18 km/h, tàu kia chạy về hướng nam với vận tốc 24 km/h. Sau 2 giờ hai tàu cách nhau bao nhiêu?",
    ["B nằm theo hướng 90° từ A", "C nằm theo hướng 180° từ A", "AB = 36 km", "AC = 48 km"],
  ],
  [
    "each of two like ropes",
    "Hai bạn cùng kéo một vật bằng hai sợi dây tạo với nhau một góc 50°, mỗi sợi dài 3 m.",
    ["AB = 3 m", "AC = 3 m"],
  ],
  [
    "what two people see, and how far it is from the shore",
    "Hai trạm quan sát ở bờ biển cách nhau 10 km. Góc giữa bờ biển và hướng nhìn tàu từ hai trạm lần lượt là 50° và 70°. Tàu cách bờ bao nhiêu?",
    ["AB = 10 km", "góc BAC = 50°", "góc ABC = 70°", "CH vuông góc với AB"],
  ],
  [
    "three villages and a well",
    "Ba làng tạo thành một tam giác có các khoảng cách là 5 km, 6 km và 7 km. Người ta đào một giếng cách đều ba làng.",
    ["AB = 5 km", "BC = 7 km", "O là tâm đường tròn ngoại tiếp"],
  ],
])("makes a triangle of %s", (_, story, facts) => {
  // Only the listed facts are looked for, so a story may tell more than its row shows.
  const told = tellFromAbove(taleIn(story));
  for (const fact of facts) expect(told).toContain(fact);
});

// Each has two lengths and an angle, yet they do not fit one triangle: a turn on a single path,
// the heights of posts, a distance to an unspecified station.
it.each([
  "Từ nhà đi 3 km rồi rẽ phải 60° đi tiếp 4 km.",
  "Hai trụ cao 3 m và 4 m tạo với nhau góc 60°.",
  "Hai trạm cách nhau 10 km, tàu cách một trạm 6 km và góc nhìn là 40°.",
])("makes no triangle of %s", (story) => expect(tellFromAbove(taleIn(story))).toBeUndefined());

// Sizes are drawn as metres whatever their unit: 40 N gives OA = 40 m and 5 km/h gives OB = 5 m.
// Wind from south to north heads for 0°.
it.each([
  [
    "Hai lực 40 N và 30 N cùng kéo một vật và hợp với nhau góc 60°. Tính hợp lực.",
    ["OA = 40 m", "góc AOB = 60°"],
  ],
  [
    "Ca nô chạy ngang sông với vận tốc 12 km/h, dòng nước chảy với vận tốc 5 km/h.",
    ["OB = 5 m", "OA vuông góc với OB"],
  ],
  [
    "Máy bay bay về phía đông với vận tốc 500 km/h, gió thổi từ nam lên bắc với vận tốc 60 km/h.",
    ["A nằm theo hướng 90° từ O", "B nằm theo hướng 0° từ O"],
  ],
])("adds what pulls or carries: %s", (story, facts) => {
  for (const fact of facts) expect(tellPull(story)).toContain(fact);
});
