/**
 * How typed statements open: "SABCD đáy hbh", "GT: …", "Góc xOy = 60°". Only whole statements are read here, never a part of one; their
 * short words have been spelled out.
 */
import { uncapitalized } from "../text/first-letter";
import { NAME_END, POINT } from "../text/labels";
import { cap, named, phrase, WORD_END, WORD_START } from "../text/phrase";
import { type Repair, repair } from "../text/repair";

const SIDE = `${POINT()}${POINT()}${NAME_END}`;

const LENGTHS = new Map([
  ["r", "bán kính đáy"],
  ["h", "chiều cao"],
  ["l", "đường sinh"],
]);
const FIGURE_NAME = `(?:[a-z]?[A-Z][a-z]|${POINT()}{1,4}|\\([A-Z][^()]{0,8}\\)|tâm)(?![\\p{L}\\d'])`;
const SOLID =
  "(?:(?:hình|khối) )?(?:chóp|lăng trụ|hộp|lập phương|tứ diện)(?: (?:đều|đứng|xiên|chữ nhật|(?:tam|tứ) giác)){0,3}";
/** For the centre of a circle that nobody has named. */
const freeName = (text: string): string => [..."OIK"].find((name) => !text.includes(name)) ?? "O";

export const TYPED_OPENINGS: readonly Repair[] = [
  repair(
    "Giả sử ABC là tam giác nhọn có trực tâm H → Cho tam giác nhọn ABC có trực tâm H",
    phrase`^~(?:(?:Giả sử|Biết|Xét|Gọi|Cho) )?${named("name", "[A-Z]{3,4}")} là (?:một )?${named("kind", "(?:tam giác(?: (?:nhọn|tù|vuông cân|vuông|cân|đều))?|tứ giác(?: lồi)?)")}(?= (?:có|với|nội|ngoại|tại|ở)${WORD_END}|~[,.])(?! (?:tại|ở))`,
    ({ name, kind }) => `Cho ${kind} ${name}`,
  ),
  repair(
    "Qua đỉnh A của hình vuông ABCD cạnh a dựng Ax → Cho hình vuông ABCD cạnh a. Qua A dựng Ax",
    phrase`^~${named("from", "Qua|Từ|Tại")} (?:(?:đỉnh|điểm) )?${named("point", `${POINT()}`)} của (?:một )?${named("figure", "(?:tam giác|tứ giác|hình) [^.;]{3,60}?")}~,?~${named("verb", "(?:ta )?(?:dựng|kẻ|vẽ|hạ)")}(?= )`,
    ({ from, point, figure, verb }) => `Cho ${figure}. ${from} ${point} ${verb}`,
  ),
  repair(
    "Hai mặt bên (SAB) và (SAC) của hình chóp S.ABC vuông góc với đáy → Cho hình chóp S.ABC có hai mặt bên (SAB) và (SAC) vuông góc với đáy",
    phrase`^~(?:(?:Cho|Biết|Giả sử) )?${named("what", "(?:[Hh]ai|[Cc]ác|[Bb]a|[Mm]ặt|[Đđ]áy|[Cc]ạnh|[Tt]ất cả|[Mm]ỗi|[Bb]ốn)(?!\\p{L})[^.;,:]{0,50}?")} của ${named("solid", `${SOLID} [A-Z'.]{4,17}`)}(?= (?:cùng|đều|là|bằng|vuông|tạo|hợp|có|đôi)${WORD_END})`,
    ({ what, solid }) => `Cho ${solid} có ${uncapitalized(what)}`,
  ),
  repair(
    "ABC đều nội tiếp (O) → Cho tam giác ABC đều nội tiếp (O)",
    phrase`^~(?=[A-Z]{3} (?:đều|vuông|cân|nhọn|tù)${WORD_END})`,
    "Cho tam giác ",
  ),
  repair(
    "ABCD là hình chữ nhật, AC cắt BD tại O → Cho ABCD là hình chữ nhật, AC cắt BD tại O",
    phrase`^~(?=[A-Z]{3,4} là (?:một )?(?:hình|tam giác|tứ giác))`,
    "Cho ",
  ),
  repair(
    "(O; 3 cm) và (O'; 1 cm) tiếp xúc ngoài → Cho (O; 3 cm) và (O'; 1 cm) tiếp xúc ngoài",
    phrase`^~(?=\([A-Z]['′]?(?:~[;,][^()]{1,8})?\))`,
    "Cho ",
  ),
  repair(
    "dây AB = 8cm của (O; 5cm) → Cho (O; 5cm), dây AB = 8cm",
    phrase`^~(?:Cho )?${cap("dây")}${named("chord", "(?: cung)? [A-Z]{2}(?:~=~\\d[^.;,()]{0,8})?")} của (?:đường tròn )?${named("circle", "\\([A-Z]['′]?(?:~[;,][^()]{1,8})?\\)")}`,
    ({ chord, circle }) => `Cho ${circle}, dây${chord}`,
  ),
  repair(
    "Góc xOy = 60°, hai đường tròn (O) và (O') → Cho góc xOy = 60°, hai đường tròn (O) và (O')",
    phrase`^~${named("first", "[GgTtHhNnĐđBb]")}${named("noun", `(?:óc|ia|am giác|ứ giác|ình \\p{L}{3,5}(?: (?:hành|nhật))?|ửa đường tròn|ường (?:tròn|thẳng)|iểm|oạn thẳng|ai \\p{Ll}{2,8}(?: \\p{Ll}{2,6}){0,2}|a (?:điểm|đường thẳng|tia))(?: (?:vuông|cân|đều|nhọn|tù|bẹt))*`)} (?=${FIGURE_NAME}[^?]*$)`,
    ({ first, noun }) => `Cho ${first.toLocaleLowerCase("vi")}${noun} `,
  ),
  repair(
    "d là trung trực của AB, M thuộc d → Cho đoạn thẳng AB, d là trung trực của AB, M thuộc d",
    phrase`^~(?:Cho )?(?=(?:(?:đường thẳng )?[a-z]|[A-Z]) là (?:(?:đường )?trung trực|trung điểm) (?:của )?(?:đoạn (?:thẳng )?)?${named("side", SIDE)}~(?:[.,;]|$))`,
    ({ side }) => `Cho đoạn thẳng ${side}, `,
  ),
  repair(
    "AB // CD, AC cắt BD tại O → Cho hình thang ABCD có AB // CD, AC cắt BD tại O",
    phrase`^~(?:Cho )?(?:(?:hai )?đoạn thẳng )?${named("base", "[A-Z]{2}")}~//~${named("other", "[A-Z]{2}")}(?=~[,;.]~${named("one", "[A-Z]{2}")} (?:cắt|và|giao) ${named("two", "[A-Z]{2}")}${NAME_END})`,
    ({ base, other, one, two, text }) => {
      const [a = "", b = ""] = base;
      const last = [...other].find((end) =>
        [one, two].some((line) => line.includes(b) && line.includes(end)),
      );
      const across = [...other].find((end) => end !== last);
      const isCrossed =
        last && across && [one, two].some((line) => line.includes(a) && line.includes(across));
      return isCrossed ? `Cho hình thang ${a}${b}${across}${last} có ${base} // ${other}` : text;
    },
  ),
  repair(
    "Đường tròn nội tiếp hình vuông ABCD cạnh 4 → Cho hình vuông ABCD cạnh 4. Đường tròn (O) nội tiếp hình vuông ABCD",
    phrase`^~(?:[Vv]ẽ |[Cc]ho )?[Đđ]ường tròn ${named("how", "(?:nội|ngoại) tiếp")} ${named("figure", "(?:tam giác|tứ giác|lục giác|hình)[^.;,A-Z]{0,16} [A-Z]{3,6}")}${named("more", "(?! có (?:tâm|bán))[^.;,]{0,20}")}~\.?~$`,
    ({ how, figure, more }) => `Cho ${figure}${more}. Đường tròn (${freeName(figure)}) ${how} ${figure}`,
  ),
  repair(
    "Góc ở tâm AOB = 80° → Cho đường tròn (O), góc ở tâm AOB = 80°",
    phrase`^~(?:Cho )?[Gg]óc ở tâm (?=[A-Z]${POINT("O")}[A-Z]${NAME_END})`,
    ({ O }) => `Cho đường tròn (${O}), góc ở tâm `,
  ),
  repair(
    "S.ABCD, ABCD là hình vuông → Cho hình chóp S.ABCD, ABCD là hình vuông",
    phrase`^~(?:Cho )?(?=[A-Z]\.[A-Z]{3,4}~[,:])`,
    "Cho hình chóp ",
  ),
  repair("GT: Cho tam giác ABC → Cho tam giác ABC", phrase`^~(?:GT|Gt|Giả thiết)~[:|-]~`, ""),
  repair(
    "KL: AB // CD → Chứng minh: AB // CD",
    phrase`(?<=(?:^|[.;\n])~)(?:KL|Kl|Kết luận)~[:|-]`,
    "Chứng minh:",
  ),
  repair(
    "Cho chóp S.ABC, nón đỉnh S → Cho hình chóp S.ABC, nón đỉnh S",
    phrase`(?<=^~(?:Cho (?:một )?)?)${named("letter", "[CcNnTtHhLl]")}(?=(?:hóp|ón|rụ|ộp|ập phương)${WORD_END}(?! (?:trình|luận)))`,
    ({ letter, at }) => `${at === 0 ? "Hình" : "hình"} ${letter.toLowerCase()}`,
  ),
  repair(
    "Cho hình chóp S.ABC: SA ⊥ (ABC) → Cho hình chóp S.ABC có SA ⊥ (ABC)",
    phrase`(?<=(?:chóp|trụ|hộp|lập phương|tứ diện)[^.;,:]{0,16} [A-Z'.]{4,17})~:~(?=${SIDE}|đáy|góc)`,
    " có ",
  ),
  repair(
    "Cho hình chóp S.ABC, SA, SB, SC đôi một vuông góc → Cho hình chóp S.ABC có SA, SB, SC đôi một vuông góc",
    phrase`(?<=(?:chóp|trụ|hộp|lập phương|tứ diện)[^.;,]{0,16} [A-Z'.]{4,17})~, (?=${SIDE}(?:~(?:,|và)~${SIDE}){0,3}~(?:=|⊥|đôi|vuông))`,
    " có ",
  ),
  repair(
    "Đoạn AB = 10, C nằm giữa → Cho đoạn thẳng AB = 10, C nằm giữa",
    phrase`(?<=^~)(?:[Cc]ho )?[Đđ]oạn (?:thẳng )?(?=${SIDE}~(?:=|dài|bằng|,))`,
    "Cho đoạn thẳng ",
  ),
  repair(
    "chóp S.ABC đều cạnh đáy a → chóp đều S.ABC cạnh đáy a",
    phrase`(?<=[Cc]hóp )${named("name", "[A-Z]\\.?[A-Z]{3,4}")} đều(?! (?:bằng|là))`,
    ({ name }) => `đều ${name}`,
  ),
  repair(
    "nón đỉnh S, r=5, h=12, l=13 → nón đỉnh S, bán kính đáy r=5, chiều cao h=12, đường sinh l=13",
    phrase`(?<=(?:nón|trụ) [^.;]{0,60}(?:[,;]|có|và)~)${named("letter", "[rRhl]")}(?=~=~[\da√])`,
    ({ letter }) => `${LENGTHS.get(letter.toLowerCase())} ${letter}`,
  ),
  repair(
    "tứ diện ABCD đều cạnh a → tứ diện đều ABCD cạnh a",
    phrase`(?<=[Tt]ứ diện )${named("name", "[A-Z]{4}")} đều(?! (?:bằng|là))`,
    ({ name }) => `đều ${name}`,
  ),
  repair(
    "SABCD hình thang vuông tại A và D → Cho hình chóp S.ABCD có đáy là hình thang vuông tại A và D",
    phrase`(?<=^~)(?:[Cc]ho )?S\.?${named("base", "[A-Z]{3,4}")} (?=hình (?:thang|vuông|thoi|chữ nhật|bình hành)|tam giác)`,
    ({ base }) => `Cho hình chóp S.${base} có đáy là `,
  ),
  repair(
    "SABCD có đáy là hình thoi → Cho hình chóp S.ABCD có đáy là hình thoi",
    phrase`(?<=^~)(?:[Cc]ho )?S\.?${named("base", "[A-Z]{3,4}")}(?= (?:có |đáy)|~[,:])`,
    ({ base }) => `Cho hình chóp S.${base}`,
  ),
  repair(
    "chóp S.ABCD đáy hình bình hành tâm O → chóp S.ABCD có đáy là hình bình hành tâm O",
    phrase`(?<=${WORD_START}(?:chóp|trụ|hộp)(?: (?:đứng|xiên|tam giác|tứ giác)){0,2} ${named("name", "[A-Z'.]{4,17}")}),? (?:có )?đáy (?:là )?(?=hình|tam giác|tứ giác)`,
    " có đáy là ",
  ),
];
