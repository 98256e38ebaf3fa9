/**
 * Words that tell something of a figure. All others only dress it: "Người thợ dựng cột chống AH" says no more than "AH". A sentence
 * counts as understood when none of these words was left over.
 */
import { anyCase, phrase } from "../../text/phrase";
import { isEmpty } from "./wordings";

const TELLING = new Set(
  [
    // Relations
    "vuông góc song cắt giao tại bằng cách đều giữa xứng chiếu tiếp xúc nội ngoại trùng khít vừa thuộc nằm qua chứa hợp tạo nhìn",
    // Places
    "trên dưới trong ngoài xuống bên phía trước sau trái phải cùng ngược đối hướng nghiêng đứng ngang thẳng phẳng chân đỉnh gốc đầu cuối",
    "nước nóc trần tường sàn đất nền sân đông tây nam bắc",
    // Sizes
    "cao sâu dài rộng chiều độ gấp lần nửa phần hơn kém tổng hiệu tích tỉ tỷ số đôi chia diện thể chu vi",
    // Figures
    "hình khối tam tứ giác tròn bán tâm trung nón trụ cầu chóp lăng thoi cạnh đáy mặt đường tuyến phân góc",
    "chéo cung trục tia nhọn tù cân chữ nhật hành",
    "sườn",
    // Changes
    "quay xoay gập cuộn cuốn khoét đục ghép bỏ không nhau mỗi mọi bất nhất",
    // English ones that look like Vietnamese
    "on at in to is of by top the that from",
  ].flatMap((line) => line.split(" ")),
);
const VOWELS = "aàáảãạăằắẳẵặâầấẩẫậeèéẻẽẹêềếểễệiìíỉĩịoòóỏõọôồốổỗộơờớởỡợuùúủũụưừứửữựyỳýỷỹỵ";
/** Short forms and English words may tell anything. */
const SYLLABLE = anyCase(
  phrase`^(?:ngh?|nh|ch|gh|gi|kh|ph|qu|th|tr|[bcdđghklmnpqrstvx])?[${VOWELS}]{1,3}(?:ch|ng|nh|[cmnpt])?$`,
);
const HYPHEN = /^[-–"“”]$/;

/** Whether a sentence tells the same without this word. */
export const isClothing = (word: string): boolean =>
  isEmpty(word) ||
  HYPHEN.test(word) ||
  (SYLLABLE.test(word) && !CAPITALS.test(word) && !TELLING.has(word.toLowerCase()));
const CAPITALS = /^[A-Z]{1,8}$/;
