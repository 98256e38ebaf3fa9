/**
 * What the user reads when a figure can't be drawn, or only in part. The texts
 * quote the statement: show them as text, with their line breaks.
 */
import type { Clause } from "../../text/clause";
import type { Fault } from "./last-checks";

/** Without the marks of English words that nobody has read. */
const quote = ({ text }: Pick<Clause, "text">): string => `«${text.trim().replace(/[‹›]/g, "")}»`;

export const UNRECOGNISED =
  "Úi, Kelvo đọc mãi mà chưa nhận ra dáng hình nào trong đề này 🙈 Bạn thử viết rõ tên hình hơn (vd: tam giác ABC, đường tròn (O)...) hoặc mở Studio vẽ tay nhé!";

export const TANGLED =
  "Hic, Kelvo hiểu ý đề rồi mà lúc ráp nét vẽ lại hơi rối chỉ 🧶 Bạn thử diễn đạt gọn lại một chút hoặc mở Studio chỉnh tiếp nhé!";

const MISMATCHED =
  "Ớ, hình dựng thử ra thấy các số đo chưa khớp nhau lắm nên Kelvo không dám vẽ bừa 🧐 Bạn kiểm tra lại số liệu đề bài nhé!";

/** Why a plane statement has no figure. */
export type Failure2d =
  | { readonly reason: "no-match" }
  | { readonly reason: "incomplete-coverage"; readonly uncovered: readonly string[] }
  | Fault;

export function explainFailure2d(failure: Failure2d): string {
  if (failure.reason === "no-match") return UNRECOGNISED;
  if (failure.reason === "incomplete-coverage") {
    const parts = failure.uncovered.map((text) => quote({ text })).join("; ");
    return `
      Kelvo mới hiểu được một phần đề thôi nè 🥺 Chưa vẽ tự động được đoạn: ${parts}. Bạn thử diễn đạt gọn lại hoặc vẽ tiếp trong Studio nha!`;
  }
  return failure.reason === "verify-fail"
    ? MISMATCHED
    : `Kelvo thấy đề nhắc tới ${failure.detail.replaceAll(",", ", ")} nhưng chưa tìm được chỗ đặt cho chuẩn nè 🤔 Bạn thử bổ sung dữ kiện hoặc chỉnh thêm trong Studio nha!`;
}

/** What is left for the user to draw after a partial figure. */
export interface PartialTodo {
  /** Clauses that no rule understood. */
  uncovered?: readonly Pick<Clause, "text">[];
  missingNamed?: readonly string[];
  /** Names of what had to be taken out again. */
  pruned?: readonly string[];
  /** Told numbers that the figure doesn't show. */
  unseen?: readonly string[];
  /** Words of clauses that were understood, which nobody has read or which the figure doesn't fulfil. */
  unread?: readonly string[];
}

const DOUBTS =
  "\u270F\uFE0F Kelvo vẽ thử rồi nè, nhưng chỗ này Kelvo chưa chắc đã hiểu đúng ý đề, bạn so lại với hình giúp Kelvo nha:";

export function formatPartialTodo(todo: PartialTodo): string {
  const { uncovered = [], missingNamed = [], pruned = [], unseen = [], unread = [] } = todo;
  const bullets = [
    ...uncovered.map((clause) => `• ${quote(clause)} (phần này Kelvo chưa học tới)`),
    ...missingNamed.map((name) => `• ${name} (bạn chấm thêm giúp Kelvo nha)`),
    ...pruned.map((name) => `• ${name} (phụ thuộc phần chưa vẽ được)`),
    ...unseen.map((size) => `• ${size} (hình chưa theo đúng số đo này)`),
  ];
  if (bullets.length + unread.length === 0)
    return "✨ Kelvo đã vẽ xong phần khung chắc chắn đúng rồi nè! Bạn kiểm tra lại phần còn lại nhé.";
  // What was passed over may be told of the frame itself.
  const isSure = uncovered.length + unseen.length === 0;
  const opening =
    unread.length > 0
      ? [DOUBTS, ...unread.map((text) => `• ${quote({ text })}`)]
      : [
          isSure
            ? "✨ Kelvo đã vẽ giúp bạn phần khung chắc chắn đúng rồi nè!"
            : "✨ Kelvo đã vẽ giúp bạn phần khung rồi nè, nhưng hình chưa theo hết những gì đề cho!",
          "\u270F\uFE0F Bạn tự dựng nốt vài chi tiết này trong Studio nha:",
        ];
  return [...opening, ...bullets].join("\n");
}

/** `message` tells what else the figure lacks, if anything. */
export const withStrangeWords = (message: string | undefined, words: readonly string[]): string =>
  [message ?? DOUBTS, ...words.map((word) => `• «${word}» (từ này Kelvo chưa biết)`)].join("\n");
