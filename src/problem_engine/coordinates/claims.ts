/**
 * True-or-false questions: what stands before the claims is told, the claims may be false. "Xét tính đúng sai của các khẳng
 * định sau: a) Trung điểm của AB là M(1; 2). b) …"
 */
import { all, first, phrase, WORD_END } from "../text/phrase";
import { say } from "../text/say";

const CLAIM = "(?:[Mm]ệnh đề|[Kk]hẳng định|[Pp]hát biểu|[Nn]hận định|ý)";
const ANNOUNCED = say`(?:[.,:;] ?)?(?:hãy )?(?:xét tính đúng,? ?sai|(?:trong )?(?:các|những|mỗi|bốn) ${CLAIM}[^.:;]{0,40}? (?:sau|dưới đây)|${CLAIM} (?:nào )?(?:sau|dưới) (?:đây )?(?:là )?(?:đúng|sai))`;
const ITEM = phrase`(?<=^|[.:;?,\s])\(?[a-f][).]\s`;
/** Items that ask or draw are no claims. */
const ORDERS = say`^ ?(?:hãy|chứng minh|chứng tỏ|tính|tìm|xác định|viết|lập|gọi|lấy|dựng|kẻ|vẽ|cho|biết|giả sử|xét|trên|từ|qua|hạ|nêu|so sánh|có bao nhiêu)${WORD_END}`;

export interface Claims {
  /** The statement without them. */
  readonly told: string;
  readonly claims: readonly string[];
}

export function cutClaims(text: string): Claims {
  const announced = first(ANNOUNCED, text);
  const items = all(ITEM, text, announced?.end);
  const claims = items.map(({ end }, i) => text.slice(end, items[i + 1]?.at).trim());
  const [opening] = items;
  if (announced) return { told: `${text.slice(0, announced.at)}.`, claims };
  if (!opening || claims.length < 3 || claims.some((claim) => ORDERS.test(claim) || claim.endsWith("?")))
    return { told: text, claims: [] };
  return { told: text.slice(0, opening.at), claims };
}
