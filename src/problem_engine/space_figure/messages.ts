/** What the user reads when a figure in space can't be drawn. */
export type FailureReason =
  "no-match" | "incomplete-coverage" | "build-throw" | "verify-fail" | "named-missing";

export const FAILURE_MESSAGES_3D: Record<FailureReason, string> = {
  "no-match":
    "Úi, Kelvo chưa nhận ra khối hình 3D nào trong đề này 🧊 Bạn thử ghi rõ tên khối (vd: hình chóp S.ABCD, lăng trụ đứng...) hoặc mở Studio vẽ nhé!",
  "incomplete-coverage":
    "Đề 3D này có vài chi tiết hơi hóc búa nên Kelvo chưa vẽ hết tự động được 🥺 Bạn thử rút gọn câu đề hoặc mở Studio vẽ tiếp nha!",
  "build-throw":
    "Ối, các quan hệ không gian trong đề hơi xoắn não làm Kelvo dựng hình bị vấp rồi \u{1F635}\u200D\u{1F4AB} Bạn thử rà lại dữ kiện hoặc mở Studio nhé!",
  "verify-fail":
    "Ớ, dựng thử khối 3D thấy số liệu chưa khớp lắm nên Kelvo không dám vẽ bừa 🧐 Bạn kiểm tra lại đề giúp mình nha!",
  "named-missing":
    "Kelvo thấy thiếu mất vài điểm trong đề nên chưa dám ghép hình 🤔 Bạn thử ghi rõ vị trí các điểm hơn hoặc chấm thêm trong Studio nhé!",
};
