/**
 * What a space problem tells, without what it asks: sub-questions, proofs, computations and claims to be judged are left
 * out. The readers of solids and their measures read this text, so that nothing asked is taken for given.
 */
import { LruMap } from "../../../common/lru-map";
import { anyCase, phrase, WORD_END, WORD_START } from "../../text/phrase";
import { normalizeProblemText3d } from "../space";
import { ITEM_MARKER_LEAD_PATTERN, withoutItemMarker } from "./kinds";
import { cutClauses3d } from "./space-cuts";

// ---------------------------------------------------------------------------------------------------------------
// Single clauses

const LEAD = `^(?:${ITEM_MARKER_LEAD_PATTERN})?`;
const asks = (what: string) => anyCase`${LEAD}(?:${what})`;

const COMPUTE = asks(
  `(?:hãy )?(?:tính|hỏi|tìm (?:thể tích|diện tích|t[ỉỷy] số|giá trị|khoảng cách|góc|bán kính|chiều cao|độ dài))${WORD_END}`,
);
const PROOF = asks(
  `(?:(?:từ đó|em hãy|hãy|suy ra) )?(?:chứng minh|chứng tỏ|cmr|c/m|kiểm tra xem)${WORD_END}`,
);
const NEW_SENTENCE = phrase`
  ^(?:Cho|Một|Xét|Biết|Giả sử|Với|Gọi|Lấy|Vẽ|Trên|Từ|Qua|Đặt|Chọn|Tính|Tìm|Xác định|Trong|Hình|Khối)${WORD_END}
`;
const MARKED = phrase`^${ITEM_MARKER_LEAD_PATTERN}`;
/** "b) Điểm M thuộc đoạn SO sao cho MO = 1/3 SO, mặt phẳng qua M cắt …" after a proof gives new things. */
const DESCRIBES_NEW = phrase`
  ^(?:(?:Một|Hai|Ba|Các) )?(?:[Đđ]iểm|[Mm]ặt phẳng|[Đđ]ường thẳng) (?:[^.;]{0,40} )?
    (?:thuộc|nằm|trên|cắt|qua|sao cho|di động|thay đổi)${WORD_END}
  |^[A-Z]['′]?(?:~(?:,|và)~[A-Z]['′]?){0,4} (?:lần lượt )?
    (?:là (?:(?:một|hai|các) )?điểm|(?:thuộc|nằm|trên) [^.;]{1,60}sao cho)${WORD_END}
`;

const ANY_WORD = "[^.;]{0,300}?";
const DROPPED = [
  asks(`(?:suy ra|hỏi) ${ANY_WORD}(?:đúng|sai|không|bao nhiêu|khi nào|${WORD_START}(?:nào|gì)${WORD_END})`),
  asks(`(?:nếu|khi|để|muốn) ${ANY_WORD}${WORD_START}thì${WORD_END}`),
  asks(`(?:hãy )?(?:tìm|xác định)${WORD_END}${ANY_WORD}${WORD_START}(?:để|sao cho|khi nào)${WORD_END}`),
];

const ENDS_AS_QUESTION = phrase`[?:]~$`;
const OPENS_AS_DATA = anyCase`^(?:cho|biết|với|giả sử)${WORD_END}`;
const ASKS_WHICH = anyCase`điều kiện nào|khi nào|đúng hay sai|hỏi|${WORD_START}(?:nào|gì)${WORD_END}`;

const isAsked = (text: string): boolean =>
  DROPPED.some((form) => form.test(text)) ||
  COMPUTE.test(text) ||
  (ENDS_AS_QUESTION.test(text) && (!OPENS_AS_DATA.test(text) || ASKS_WHICH.test(text)));

/** Leaves out proofs with the items that belong to them. */
function dropProofs(texts: readonly string[]): string[] {
  let afterProof = false;
  return texts.filter((text) => {
    const isMarked = MARKED.test(text);
    if (afterProof) {
      const told = withoutItemMarker(text);
      if (!NEW_SENTENCE.test(told) && !DESCRIBES_NEW.test(told) && !PROOF.test(text)) {
        afterProof = isMarked;
        return false;
      }
      afterProof = false;
    }
    if (!PROOF.test(text)) return true;
    afterProof = true;
    return false;
  });
}

/** Every reader of a solid asks for the same statement and its clauses. */
const RESULTS = new LruMap<string, string>(64);

export const stripQuestionClauses = (problem: string): string =>
  RESULTS.getOr(problem, () =>
    dropProofs(cutClauses3d(normalizeProblemText3d(problem)))
      .filter((clause) => !isAsked(clause))
      .join(". ")
      .replace(/\s+/g, " "),
  );
