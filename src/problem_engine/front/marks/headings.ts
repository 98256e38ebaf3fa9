/** What a statement opens with and doesn't need: "GT:", "Cho hình vẽ:", points for a question. */
import { anyCase, named, phrase, WORD_END } from "../../text/phrase";
import { applyRepairs, type Repair, repair } from "../../text/repair";

export const HEADINGS: readonly Repair[] = [
  repair("b) (1,5 điểm) Kẻ HK → b) Kẻ HK", phrase`~\(~\d{1,2}(?:[.,]\d{1,2})?~(?:điểm|diem|đ)~\)`),
  repair(
    "Cho hình chóp (xem hình vẽ bên). Tính SB (lấy π ≈ 3,14, làm tròn đến hàng phần trăm). → Cho hình chóp. Tính SB.",
    anyCase`~\(~(?:(?:(?:xem|như|tham khảo|minh họa) )?(?:ở |trong |bởi )?(?:hình(?: vẽ)?(?: (?:bên|dưới|sau|đây|minh họa|\d+(?:\.\d+)?)){0,2}|h\.~\d+(?:\.\d+)?)|[^()A-Z=]{0,40}(?:làm tròn|lấy π|π~≈)(?:[^()]|\([^()]*\)){0,90})~\)`,
  ),
  repair(
    "Điền số thích hợp: Hình chóp → Hình chóp",
    phrase`^~[Đđ]iền (?:số|từ|kết quả|đáp số|vào)[^.;:A-Z\d]{0,40}[:.]~`,
  ),
  repair("GT: Cho tam giác ABC → Cho tam giác ABC", phrase`^~(?:GT|Gt|Giả thiết)~[:|-]~`),
  repair(
    "KL: AB // CD → Chứng minh: AB // CD",
    phrase`(?<=(?:^|[.;\n])~)(?:KL|Kl|Kết luận)~[:|-]`,
    "Chứng minh:",
  ),
  repair(
    "Cho chóp S.ABC, nón đỉnh S → Cho hình chóp S.ABC, nón đỉnh S",
    phrase`(?<=^~(?:[Cc]ho (?:một )?)?)${named("letter", "[CcNnTtHhLl]")}(?=(?:hóp|ón|rụ|ộp(?= (?:chữ nhật|đứng|xiên|[A-Z]))|ập phương)${WORD_END}(?! (?:trình|luận|cổng|cầu|cờ|điện|đèn|đỡ|chống|[A-Z]{2} của)${WORD_END}))`,
    ({ letter, at }) => `${at === 0 ? "Hình" : "hình"} ${letter.toLowerCase()}`,
  ),
  repair(
    "Đố các em: tam giác ABC có AB = 3 → tam giác ABC có AB = 3",
    phrase`^~Đố (?:các )?(?:em|bạn|con)(?: biết)?~[:,]?~(?:trong )?(?=\p{Ll}+ )`,
  ),
  repair(
    "Trong mặt phẳng cho hai điểm → Cho hai điểm",
    phrase`^~[Tt]r(?:ong|ên) (?:một )?mặt phẳng~,?~[Cc]ho(?= \p{L})`,
    "Cho",
  ),
  repair(
    "Trong hình vẽ bên, cho biết ABCD là hình thang → Cho ABCD là hình thang",
    phrase`^~(?:(?:[Tt]rong|[Ởở]|[Tt]rên|[Cc]ho|[Xx]em|[Qq]uan sát) hình(?: vẽ)?(?: \d{1,3}(?:\.\d{1,3})?)?(?: (?:bên|sau|dưới đây)){0,2}~[.,:]?~)?(?:[Cc]ho )?(?:[Bb]iết )?(?:rằng )?(?=[A-Z]{3,4} là (?:hình|tam giác|tứ giác))`,
    "Cho ",
  ),
  repair(
    "Trên hình bên, AB song song với CD → Cho AB song song với CD",
    phrase`^~(?:[Tt]rong|[Ởở]|[Tt]rên|[Tt]heo) hình(?: vẽ)?(?: (?:bên|sau|dưới đây|dưới)){1,2}~[.,:]?~(?:có )?(?=[A-Z]{2}~(?:[=⊥]|//|song song|vuông góc|và|,))`,
    "Cho ",
  ),
];

/** One heading may stand behind another: "Bài 3. (2 điểm) [TH]" */
export const withoutHeading = (text: string): string =>
  [1, 2].reduce((rest) => applyRepairs(rest, HEADINGS), text);
