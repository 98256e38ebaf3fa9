/** What is done and seen in everyday words, as geometry: "Đi từ S xuống C được hai phần ba quãng đường thì tới N", "A cao 3 cm so với (P)". */
import { NAME_END, POINT } from "../../text/labels";
import { all, listOf, named, phrase } from "../../text/phrase";
import { sayTimes, TIMES } from "../../text/proportions";
import { type Repair, repair } from "../../text/repair";

const EDGE = `${POINT()}${POINT()}${NAME_END}`;
const PLANE = "(?:(?:mặt phẳng|mp|mặt) ?)?\\([^()]{1,6}\\)";
const SIZE = "\\d[\\d.,]*(?:~[cdk]?m(?!\\p{L}))?";
const HIGH = `${POINT()} (?:ở độ )?cao (?:hơn )?${SIZE}`;
const EACH_HIGH = phrase`${POINT("name")} (?:ở độ )?cao (?:hơn )?${named("size", SIZE)}`;
const CEVIANS = "(?:[Bb]a|[Hh]ai|[Cc]ác) (?:đường )?(?:trung tuyến|cao|phân giác|trung trực)";

/** "M trên SA, N trên SB" */
const ON_EDGES = named("points", listOf(`${POINT()} (?:nằm )?(?:trên|thuộc) (?:cạnh )?${EDGE}`));
const edgesOf = (points: string): string => (points.match(/(?:[A-Z]['′\d]?){2}/gu) ?? []).join(", ");
const endsOf = (points: string): string[] => points.match(/[A-Z]['′\d]?(?= )/gu) ?? [];

export const EVERYDAY: readonly Repair[] = [
  repair(
    "Đặt mắt tại E thì thấy đỉnh cọc D che khuất ngọn cây B → Đặt mắt tại E, E, D, B thẳng hàng",
    phrase`(?<=(?:mắt|nhìn|ngắm|đứng)(?!\p{L})[^.;,A-Z]{0,30} (?:tại|ở|từ) (?:điểm )?${named("eye", `[A-Z]${NAME_END}`)}[^.;,]{0,50}?),? (?:thì )?(?:nhìn )?thấy (?:\p{Ll}+ ){0,4}${named("near", `[A-Z]${NAME_END}`)} (?:vừa )?che (?:vừa )?(?:khít|khuất|lấp)(?: hẳn)? (?:\p{Ll}+ ){0,4}${named("far", `[A-Z]${NAME_END}`)}`,
    ({ eye, near, far }) => `, ${eye}, ${near}, ${far} thẳng hàng`,
  ),
  repair(
    "Trên mỗi cạnh đi từ S lấy một điểm cách S 3 cm: M trên SA, N trên SB → Trên SA, SB lần lượt lấy các điểm M, N sao cho SM = SN = 3 cm",
    phrase`[Tt]rên (?:(?:mỗi|các|hai|ba|cả|tất cả) )+cạnh[^.;:,]{0,40} (?:lấy|vẽ) (?:một )?điểm(?: cách (?:đỉnh )?${POINT("from")} (?:một (?:khoảng|đoạn) )?${named("size", SIZE)})?~:~${ON_EDGES}`,
    ({ from, size, points }) => {
      const ends = endsOf(points);
      const told = size && ` sao cho ${ends.map((end) => from + end).join(" = ")} = ${size}`;
      return `Trên ${edgesOf(points)} lần lượt lấy các điểm ${ends.join(", ")}${told}`;
    },
  ),
  repair(
    "M, N, P là trung điểm của ba cạnh đi từ B: M trên BA, N trên BC, P trên BB' → M, N, P là trung điểm của BA, BC, BB'",
    phrase`(?<=trung điểm )(?:của )?(?:hai|ba|bốn|các) cạnh[^.;:]{0,40}~:~${ON_EDGES}`,
    ({ points }) => `của ${edgesOf(points)}`,
  ),
  repair(
    "Đi từ S xuống C được hai phần ba quãng đường là tới điểm N → Trên cạnh SC lấy điểm N sao cho SN = 2/3SC",
    phrase`[Đđ]i (?:dọc )?(?:từ|theo cạnh ${EDGE} từ) (?:đỉnh |điểm )?${POINT("from")} (?:xuống|đến|tới|lên|về) (?:đỉnh |điểm )?${POINT("to")},? (?:được|hết|qua) (?:đúng )?${named("part", TIMES)} (?:quãng đường|đoạn đường|đường|cạnh)(?: (?:ấy|đó|này))?,? (?:(?:thì|là|sẽ|ta) ){0,3}(?:tới|đến|gặp|có) (?:điểm )?${POINT("name")}${NAME_END}`,
    ({ from, to, part, name }) =>
      `Trên cạnh ${from}${to} lấy điểm ${name} sao cho ${from}${name} = ${sayTimes(part)}${from}${to}`,
  ),
  repair(
    "điểm S mà khoảng cách từ đó đến đỉnh nào của hình vuông cũng là 9 cm → điểm S cách mỗi đỉnh của hình vuông 9 cm",
    phrase`(?:(?:mà|có|sao cho) )?khoảng cách từ (?:đó|nó|điểm (?:đó|này|ấy)) (?:đến|tới) (?:mỗi )?${named("what", "đỉnh|cạnh")} nào${named("of", "(?: (?:của|trong) [^.;,\\d]{3,30}?)?")} (?:(?:cũng|đều|là|bằng) ){1,3}(?=\d)`,
    ({ what, of }) => `cách mỗi ${what}${of} `,
  ),
  repair(
    "Ngoài mặt phẳng (ABC) có điểm S cách A 5 cm → Lấy điểm S nằm ngoài mặt phẳng (ABC) cách A 5 cm",
    phrase`(?<=(?:^|[.;:]~))(?!\s)(?:[Bb]ên |[Pp]hía )?[Nn]goài ${named("plane", `(?:${PLANE}|mặt phẳng (?:của (?:nó|tam giác|hình [^.;,A-Z]{3,12})|chứa \\p{Ll}+(?: \\p{Ll}+)?)(?: [A-Z]{3,4})?)`)},? (?:(?:có|lấy|cho|vẽ) )(?:một )?điểm ${POINT("name")}${NAME_END}`,
    ({ plane, name }) => `Lấy điểm ${name} nằm ngoài ${plane}`,
  ),
  repair(
    "vẽ về cùng một phía ba đoạn AA', BB' vuông góc với (ABC) và bằng 6 cm → vẽ ba đoạn AA', BB' vuông góc với (ABC) và bằng 6 cm, A', B' nằm cùng phía đối với (ABC)",
    phrase`(?<=vẽ )(?:về|ra|ở) cùng (?:một )?phía(?: của ${PLANE})? ${named("told", `(?:(?:các|hai|ba|bốn) )?(?:đoạn(?: thẳng)? |tia )?${named("lines", listOf(EDGE))} (?:cùng )?vuông góc với ${named("plane", PLANE)}[^.;,]{0,40}`)}`,
    ({ told, lines, plane }) =>
      `${told}, ${lines.replace(/[A-Z]['′\d]?(?=[A-Z])/gu, "")} nằm cùng phía đối với ${plane}`,
  ),
  repair(
    "Ba đường trung tuyến của mặt SBC đồng quy tại G, của mặt SAB thì đồng quy tại K → Ba đường trung tuyến của mặt SBC đồng quy tại G, ba đường trung tuyến của tam giác SAB đồng quy tại K",
    phrase`(?<=${named("lines", CEVIANS)} của (?:mặt |tam giác )?[A-Z]{3} (?:đồng quy|cắt nhau) (?:tại|ở) ${POINT()}(?:,| và|, còn) )(?:còn )?của (?:mặt |tam giác )?${named("face", "[A-Z]{3}")} (?:thì )?`,
    ({ lines, face }) => `${lines.toLowerCase()} của tam giác ${face} `,
  ),
  repair(
    "Các cạnh bên AA', BB', … đều bằng 4 cm → Các cạnh bên đều bằng 4 cm",
    phrase`(?<=[Cc]ác cạnh (?:bên|đáy)) ${listOf(EDGE)}(?:,| và)? ?(?:…|\.{3})`,
  ),
  repair(
    "Cạnh đáy 3 cm (nên OA cũng 3 cm) → Cạnh đáy 3 cm",
    phrase`~\((?:nên|do đó|vì (?:thế|vậy)|suy ra|bởi vậy) [^()]{2,60}\)`,
  ),
  repair(
    "có tâm đáy là O (cũng là chân đường cao) → có tâm đáy là O, O là chân đường cao",
    phrase`(?<=là ${POINT("name")})~\((?:cũng|đồng thời) là ${named("more", "[^()]{3,60}")}\)`,
    ({ name, more }) => `, ${name} là ${more}`,
  ),
  repair(
    "cùng dựng đứng trên đáy (tức là vuông góc với đáy) → cùng vuông góc với đáy",
    phrase`(?:nằm |dựng |đứng ){1,2}(?:thẳng )?(?:đứng )?(?:trên|lên|với) ${named("base", "(?:mặt )?đáy|\\([^()]{1,6}\\)")}(?:~\((?:tức|nghĩa)(?: là)? vuông góc[^()]{0,20}\))?`,
    ({ base, text }) => (/đứng/u.test(text) ? `vuông góc với ${base}` : text),
  ),
  repair(
    "A cao 3 cm, B cao 7 cm so với (P) → A cách (P) 3 cm, B cách (P) 7 cm",
    phrase`${named("heights", listOf(HIGH, 1))} (?:so với|trên|tính từ) ${named("plane", PLANE)}`,
    ({ heights, plane }) =>
      all(EACH_HIGH, heights)
        .map(({ name, size }) => `${name} cách ${plane} ${size}`)
        .join(", "),
  ),
];
