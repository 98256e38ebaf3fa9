/**
 * The words by which talk is told from geometry: who speaks, what he does with his problem, and what speaks of a figure. A new word joins its
 * list here, and every reader of talk knows it.
 */
import { anyCase, phrase, WORD_END, WORD_START } from "../../text/phrase";

const any = (...words: readonly string[]): string => `(?:${words.join(" ").replaceAll(" ", "|")})`;

// ---------------------------------------------------------------------------------------------------------------
// Who speaks

const ASKERS = "em mình mik mk tớ tui tôi con cháu";
const HELPERS = "bạn thầy cô anh chị";
export const PERSONS = "mẹ bố dì bạn em thầy cô bác chú ông bà anh chị bé cậu thợ".split(" ");

/** Whoever asks for help: "bọn em", "cháu" */
export const SELF = `(?:(?:chúng|tụi|bọn|nhóm|lớp) )?${any(ASKERS, "e")}(?: lớp \\d{1,2})?`;
/** Whom he asks, and who or what has told him something: "bạn cùng bàn em", "đáp án của trường" */
export const OTHERS = `
  (?:
      (?:mấy )?${any(HELPERS)}(?: giáo)?(?: (?:cùng )?(?:lớp|bàn))?(?: (?:của )?${SELF})?
      |thầy cô
      |mọi người
      |mng?
      |cả nhà
      |(?:đáp án|đáp số|sách|máy(?: tính)?)(?: (?:của )?(?:em|mình|thầy|cô|trường))?
      |có (?:bạn|người)
      |ai
    )`;

/** People, and what a pupil works with */
export const SCHOOL: ReadonlySet<string> = new Set(
  `${ASKERS} ${HELPERS} người ta lớp trường đề bài sách vở bảng thi kiểm máy mạng câu hỏi dữ kiện giáo phiếu ôn toán đáp yêu ý`.split(
    " ",
  ),
);

// ---------------------------------------------------------------------------------------------------------------
// What he does

const ADVERB =
  "đang cũng mới đã chỉ có không chưa vẫn thì lại hay bị đều cứ còn thử tự vừa định sẽ phải đc được toàn hơi rất";
export const ADVERBS = `(?:${any(ADVERB)} )*`;
/** Who does one of these draws nothing. */
const THINKING = [
  "nghĩ|nhớ|tưởng|đoán|phân vân|hiểu|thấy|quên|nhầm|sai",
  "bí|chịu|sợ|lo|mong|kẹt|thắc mắc|lúng túng|băn khoăn|loay hoay|yếu|kém|mất điểm",
  "bảo|nói|gợi ý|nhắc|khuyên|nhờ|hướng dẫn",
  "chép lại|chụp lại|điền|khoanh|bấm|giải|trừ|học|nộp|làm|ghi",
].join("|");
export const THINKS = `(?:${THINKING}|chọn(?= (?:đáp án|câu|ý|phương án|[A-DĐS]${WORD_END}))
  |tính(?= (?:ra|mãi|hoài|chưa|không|thử|được rồi|ngược))|ra(?= (?:[\\dA-Z(√−-]|số|kết|đáp|khác|không|nghiệm|là)))`;
/** Or speaks of his problem, at least */
export const WORKS = `(?:${THINKING}|${any(ADVERB, "cần muốn tính tìm ra biết hỏi xin vướng mắc vẽ gặp mất tịt nhà")}|chứng minh)`;

/** Words of which one is enough to tell that somebody talks */
export const CHATTED =
  "em mình mik mk tớ tui cháu thầy mẹ bố mọi người ai bạn mng giúp giùm cứu nhờ cảm cám thanks thank tks thks help pls plz sos " +
  "hic hix huhu hihi haha sr sorry xin lỗi nha nhé nhỉ ơi nộp kiểm kt thi học lớp btvn hk khó sai hiểu quên nhớ chịu giải thích " +
  "đáp lời rep ib inbox tick follow like nhanh gõ phông unikey laptop";
/** What else is usual there */
export const ASIDES =
  "ạ e mn ad nhà trường máy điện thoại mạng tôi con cô anh chị ba bác các bọn tụi với vs hộ me trước sau sớm giờ nay mai tối sáng chiều trưa hôm qua tuần tháng lát phút tiếng " +
  "chút tí cần gấp tra kì kỳ giữa cuối dạy giáo bài tập đề cương ôn sách vở trang phiếu điểm chấm câu phần ý dữ kiện thiếu biết nghĩ thấy " +
  "xem hỏi trả chỉ bảo gợi hướng dẫn chi tiết kĩ kỹ trình bày đầy đủ viết ghi chép chụp gửi đăng up sao làm mãi hoài ra kết quả án số đúng " +
  "dễ hay lạ quá lắm ghê thật luôn thôi nữa rồi r xong chưa không ko k hok được đc bị lỗi chữ dấu bật tắt việt xấu đẹp rõ mờ thông mong bó " +
  "tay chết trời đất mất gốc kiến thức cách khác ngắn gọn nào gì j vậy thế này đó kia đây hết huhu thì là mà nhưng nên vì tại do để cho và " +
  "hoặc có một hai mấy nhiều ít lần đầu tiên đang sẽ đã vẫn cũng còn mới từ của về trong ở trên lên vào tự đừng phải như theo a á hả nè đi " +
  "hình vẽ toán môn cả bằng ủa ta ghi nghỉ ốm phản hồi";

// ---------------------------------------------------------------------------------------------------------------
// What speaks of a figure

/** Wherever they stand */
const FIGURES = "cạnh mặt đáy đường đoạn tia góc khối giác chóp trụ lăng nón cung dây tâm tuyến";
const TRAITS = "vuông cao dài rộng thuộc cắt chiếu xứng thoi";
/** With a word beside them: "trả lời ngắn", "0,5 điểm" and "làm tròn" tell nothing. */
const MORE_FIGURES = "đỉnh điểm hình diện hộp phương cầu tròn trục gốc hoành tung nửa phần miền bờ";
const MORE_TRAITS =
  "trung trọng trực giao tiếp xúc phẳng thẳng song cân đều nhọn tù bẹt thang bằng nhau gấp gập lần rưỡi hơn kém tổng hiệu tích tỉ tỷ " +
  "lệ thể chu vi thấp ngắn hẹp sâu dày mỏng lớn nhỏ bé to cách khoảng gần xa bán kính chéo huyền sinh bóng đối quy hàng " +
  "trùng khít phía bên ngang dọc nghiêng xiên lệch ngả đổ dốc dựng đứng nằm treo rơi chạm tựa dựa kê chia chẻ cụt chung cùng hợp thành tạo " +
  "nhất xoay quay lật uốn cuốn trượt chạy lướt xuyên đâm kéo di động chứa ngoại nội ngoài dưới giữa quanh sát kề liền lồi lõm cong đôi cố " +
  "hướng chiều nối chồng ghép úp ngược xuôi trải đục khoét mút dương âm";
const TOGETHER = [
  "hình (?:chữ|thang|bình|tròn|hộp|cầu|lập)|tứ diện|lập phương",
  "song song|nằm trên|cách(?! (?:vẽ|làm|giải|tính|tìm|chứng|nào|này|khác))",
  "điểm nào|(?:trung|giao|tiếp) điểm|tiếp (?:diện|xúc)|trung trực|quỹ tích|bán kính",
  "elip|parabol|hypebol|đồ thị|hàm số|vectơ|phương trình|t(?:ọa|oạ) độ|oxyz?",
  "is|are",
].join("|");

export const KINDS = any(FIGURES, MORE_FIGURES);
export const TELLING: ReadonlySet<string> = new Set(
  [FIGURES, TRAITS, MORE_FIGURES, MORE_TRAITS].join(" ").split(" "),
);

export const SPEAKS = anyCase`${WORD_START}(?:${any(FIGURES, TRAITS)}|${TOGETHER})${WORD_END}`;
export const MEASURES = phrase`[=⊥∥∩∈°Δ△∠$\\]|\(~[-−–]?\d+~;|//|\d~(?:[cdk]?m|độ)${WORD_END}`;
/** "S" is also a wrong answer. */
export const NAMES = phrase`
  (?<![\p{L}/])(?!(?:I{2,3}|IV|HSG|THCS|THPT|KSCL|SGK|SBT|[HGC]K)${WORD_END})(?:[A-RT-Z]|[A-Z]{2,4})['′]?(?![\p{L}\d])
`;

/** No word of the figure, no size and no name. */
export const tellsNothing = (said: string): boolean =>
  !MEASURES.test(said) && !SPEAKS.test(said) && !NAMES.test(said);
