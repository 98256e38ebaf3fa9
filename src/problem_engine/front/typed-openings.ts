/**
 * How typed statements open: "SABCD đáy hbh", "GT: …", "Góc xOy = 60°". Only whole statements are read here, never a part of one; their
 * short words have been spelled out.
 */
import { NAME_END, POINT } from "../text/labels";
import { cap, named, phrase, WORD_END, WORD_START } from "../text/phrase";
import { type Repair, repair } from "../text/repair";

/**
 * The entry for "S.ABC, SA, SB, SC đôi một vuông góc" reads one such side and up to three more
 * before it looks for the relation that they share.
 */
const SIDE = `${POINT()}${POINT()}${NAME_END}`;

/**
 * What has to follow a bare noun before "Cho" is put in front of it: "xOy", "Ax", "ABCD", "(O;
 * 5cm)" or "tâm". The lookahead refuses a name that runs on into a word, so the first two letters
 * of a capitalized word do not pass as a ray.
 */
const FIGURE_NAME = `(?:[a-z]?[A-Z][a-z]|${POINT()}{1,4}|\\([A-Z][^()]{0,8}\\)|tâm)(?![\\p{L}\\d'])`;

/**
 * Several patterns are tied to the start of the text, which is why a part of a statement must not
 * be passed in: it would get a "Cho" in mid-sentence. The entry for "Góc xOy" also wants no
 * question mark up to the end, so a question is not turned into something given. It splits off the
 * first letter to lower it by Vietnamese rules: "G" and "óc" give "Cho góc". The "Qua đỉnh A"
 * entry moves the figure forward, so that ABCD is introduced before its corner A is used.
 */
export const TYPED_OPENINGS: readonly Repair[] = [
  repair(
    "Qua đỉnh A của hình vuông ABCD cạnh a dựng Ax → Cho hình vuông ABCD cạnh a. Qua A dựng Ax",
    phrase`^~${named("from", "Qua|Từ|Tại")} (?:(?:đỉnh|điểm) )?${named("point", `${POINT()}`)} của (?:một )?${named("figure", "(?:tam giác|tứ giác|hình) [^.;]{3,60}?")}~,?~${named("verb", "(?:ta )?(?:dựng|kẻ|vẽ|hạ)")}(?= )`,
    ({ from, point, figure, verb }) => `Cho ${figure}. ${from} ${point} ${verb}`,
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
    "Cho hình chóp S.ABC, SA, SB, SC đôi một vuông góc → Cho hình chóp S.ABC có SA, SB, SC đôi một vuông góc",
    phrase`(?<=(?:chóp|trụ|hộp|lập phương|tứ diện)[^.;,]{0,16} [A-Z'.]{4,17})~, (?=${SIDE}(?:~(?:,|và)~${SIDE}){0,3}~(?:=|⊥|đôi|vuông))`,
    " có ",
  ),
  repair(
    "chóp S.ABCD đáy hình bình hành tâm O → chóp S.ABCD có đáy là hình bình hành tâm O",
    phrase`(?<=${WORD_START}(?:chóp|trụ|hộp)(?: (?:đứng|xiên|tam giác|tứ giác)){0,2} ${named("name", "[A-Z'.]{4,17}")}),? (?:có )?đáy (?:là )?(?=hình|tam giác|tứ giác)`,
    " có đáy là ",
  ),
];
