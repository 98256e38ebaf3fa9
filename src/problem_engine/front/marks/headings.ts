/** What a statement opens with and doesn't need: "GT:", "Cho hình vẽ:", points for a question. */
import { anyCase, cap, named, phrase, WORD_END } from "../../text/phrase";
import { applyRepairs, type Repair, repair } from "../../text/repair";

/** "hình vẽ", "hình 5", "hình vẽ bên dưới"; not "hình vuông" */
const PICTURE =
  "hình(?= vẽ| bên| sau| dưới| trên| \\d+(?! mặt)(?!\\d))(?: vẽ)?(?: \\d{1,3}(?:\\.\\d{1,3})?)?(?: (?:ở |phía )?(?:bên|sau|dưới|trên|đây|đã cho))*(?!\\p{L})";

/**
 * Entries that begin with ^ act only at the start of the text, so one of them may not fit until
 * another heading is gone; withoutHeading therefore goes through the list twice. A bracket about
 * rounding stays if an equals sign comes before the rounding words, because it then tells of the
 * figure. Where a picture phrase is cut, the next word decides: "AB song song với CD" needs a new
 * "Cho ", but "Tính" or "chứng" opens a sentence by itself. "chóp S.ABC" gains "hình", while words
 * like "điện" or "cầu" behind the noun mean an everyday object and prevent it.
 */
export const HEADINGS: readonly Repair[] = [
  repair(
    "Tính AB (2 TH?) → Tính AB",
    anyCase`~\(~(?:xét |chia |có )?(?:[2-4]|hai|ba|các) (?:th|trường hợp)~\??~\)`,
  ),
  repair("b) (1,5 điểm) Kẻ HK → b) Kẻ HK", phrase`~\(~\d{1,2}(?:[.,]\d{1,2})?~(?:điểm|diem|đ)~\)`),
  repair(
    "Cho hình chóp (xem hình vẽ bên). Tính SB (lấy π ≈ 3,14, làm tròn đến hàng phần trăm). → Cho hình chóp. Tính SB.",
    anyCase`
      ~\(~(?:
          (?:(?:xem|như|tham khảo|minh họa) )?(?:ở |trong |bởi )?
            (?:
              hình(?: vẽ)?(?: (?:bên|dưới|sau|đây|minh họa|\d+(?:\.\d+)?)){0,2}
              |h\.~\d+(?:\.\d+)?
            )
          |[^()A-Z=]{0,40}(?:làm tròn|lấy (?:số )?(?:π|pi)(?!\p{L})|π~≈)(?:[^()]|\([^()]*\)){0,90}
        )~\)
    `,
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
    "Cho chóp S.ABC, nón đỉnh S, biết S.ABC là chóp đều → Cho hình chóp S.ABC, nón đỉnh S, biết S.ABC là hình chóp đều",
    phrase`
      (?<=^~(?:[Cc]ho (?:một )?)?|[A-Z]['\d]? là (?:một )?)${named("letter", "[CcNnTtHhLl]")}
        (?=(?:hóp|ón|rụ|ộp(?= (?:chữ nhật|đứng|xiên|[A-Z]))|ập phương)${WORD_END}(?! (?:trình|luận|tháp|rào|sắt|gỗ|bê|cổng|cầu|cờ|điện|đèn|đỡ|chống|[A-Z]{2} của)${WORD_END}))
    `,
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
    "Trong hình vẽ bên, cho biết AB song song với CD → Cho AB song song với CD",
    phrase`
      ^~(?:${["trong", "ở", "trên", "theo", "cho", "xem", "quan sát", "dựa vào", "với"].map(cap).join("|")}) ${PICTURE}~[.,:]?~
        (?:(?:hãy )?(?:cho )?biết (?:rằng )?|có |cho (?=[A-Z]))?(?!\s)(?=${named("next", "\\p{L}+")})
    `,
    ({ next }) => (/^(?:\p{Lu}\p{Ll}+|tính|tìm|chứng|hãy|số|độ|khẳng|so|góc)$/u.test(next) ? "" : "Cho "),
  ),
  repair(
    "Cho tam giác ABC như hình vẽ bên, AB = 4 → Cho tam giác ABC, AB = 4",
    phrase`~,?~(?:(?:được )?(?:cho |vẽ |biểu diễn )?(?:như|theo)|xem|tham khảo|minh họa) (?:ở |trong )?${PICTURE}(?=~[.,;])`,
  ),
  repair(
    "ABCD là hình thang → Cho ABCD là hình thang",
    phrase`^~(?:[Cc]ho )?(?:[Bb]iết )?(?:rằng )?(?=[A-Z]{3,4} là (?:hình|tam giác|tứ giác))`,
    "Cho ",
  ),
];

/** One heading may stand behind another: "Bài 3. (2 điểm) [TH]" */
export const withoutHeading = (text: string): string =>
  [1, 2].reduce((rest) => applyRepairs(rest, HEADINGS), text);
