/*
 * Checks that parseTitle splits the title of a control into a short name and its first key. Each
 * row holds a title, the expected name and the expected key.
 */
import { expect, it } from "vitest";
import { parseTitle } from "./tip-text";

// The name in the fourth row is 29 characters long, one too many, so it is cut and gets an
// ellipsis.
it.each([
  ["Làm lại (Ctrl+Y / Ctrl+Shift+Z)", "Làm lại", "Ctrl+Y / Ctrl+Shift+Z"],
  ["Bàn tay cuộn trang vở (Phím H hoặc giữ Space)", "Bàn tay cuộn trang vở", "H"],
  [
    "Chế độ Tập trung / Đọc: ẩn thanh công cụ tối đa diện tích viết (Alt+F)",
    "Chế độ Tập trung / Đọc",
    "Alt+F",
  ],
  [
    "Tuỳ chọn bút cảm ứng & cử chỉ (chống tì tay, chạm 2/3 ngón, nút sườn bút)",
    "Tuỳ chọn bút cảm ứng & cử…",
    "",
  ],
  ["Mở bảng trang: xem ảnh thu nhỏ, chèn trang trống, xoay, xoá trang", "Mở bảng trang", ""],
  ["Bảng phím tắt (Phím ?)", "Bảng phím tắt", "?"],
])("%s", (title, name, key) => {
  expect(parseTitle(title)).toEqual({ name, key });
});
