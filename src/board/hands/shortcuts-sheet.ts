/** The sheet that lists the board's keys. It only tells of them: they are in `editing/shortcuts.ts`. */
import { byId, el } from "../../common/el";
import { closeButton } from "../../common/icon";
import { onPressOutside } from "../../common/presses";
import { closeAllPopovers } from "../input/popovers";
import { offerCommands } from "../input/upper-commands";
import "./shortcuts-sheet.css";

/** Keys stand between backticks, with words and signs around them. */
const GROUPS: readonly { title: string; rows: readonly (readonly [label: string, keys: string])[] }[] = [
  {
    title: "Công cụ viết & vẽ",
    rows: [
      ["Bút bi mượt", "`1` hoặc `B`"],
      ["Bút máy thanh đậm", "`2` hoặc `N`"],
      ["Bút lông / Phấn", "`3` hoặc `C`"],
      ["Bút dạ quang", "`4` hoặc `G`"],
      ["Thêm kiểu bút", "`5` hoặc `M`"],
      ["Kẻ đường / Mũi tên", "`6` hoặc `K`"],
      ["Vẽ hình cơ bản", "`S`"],
      ["Tẩy nét / hình", "`7` hoặc `E`"],
      ["Chọn & Sửa đỉnh", "`8` hoặc `V`"],
      ["Chọn vùng (Lasso)", "`9` hoặc `O`"],
      ["Gõ chữ / Công thức", "`0` hoặc `T`"],
      ["Bút Laser chỉ bài", "`L`"],
      ["Bàn tay kéo trang", "`H` / giữ `Space`"],
      ["Chèn ảnh đề bài", "`I` hoặc `Ctrl+V`"],
    ],
  },
  {
    title: "Chỉnh sửa & Kích thước",
    rows: [
      ["Chọn nhiều / Cộng bớt", "Kéo vùng trống / `Shift+Click`"],
      ["Chọn tất cả trên trang", "`Ctrl+A`"],
      ["Sao chép / Dán đối tượng", "`Ctrl+C` / `Ctrl+V`"],
      ["Sao chép thành ảnh PNG", "`Ctrl+Shift+C`"],
      ["Kéo nhân bản nhanh", "`Alt` + Kéo"],
      ["Nhân bản đối tượng", "`Ctrl+D`"],
      ["Nhích 1px / 10px", "`↑↓←→` / `Shift+↑↓←→`"],
      ["Đưa lên / xuống lớp", "`Ctrl+]` / `Ctrl+[`"],
      ["Khoá / Mở khoá vị trí", "`Ctrl+Shift+L`"],
      ["Gõ chữ nhanh tại chỗ", "Nhấp đúp vùng trống"],
      ["Menu thao tác nhanh", "Chuột phải"],
      ["Hoàn tác / Làm lại", "`Ctrl+Z` / `Ctrl+Y`"],
      ["Xoá đối tượng đang chọn", "`Delete` / `⌫`"],
      ["Giảm / Tăng cỡ nét, tẩy, chữ", "`[` / `]`"],
      ["Khoá góc 15° khi kẻ đường", "Giữ `Shift`"],
      ["Bỏ chọn / Đóng hộp thoại", "`Esc`"],
    ],
  },
  {
    title: "Toán học & Tiện ích",
    rows: [
      ["Hình phẳng 2D", "`Shift+2`"],
      ["Hình không gian 3D", "`F` hoặc `Shift+3`"],
      ["Hệ trục Oxy", "`Shift+X`"],
      ["Hệ trục Oxyz", "`X`"],
      ["Tự vẽ hình từ đề", "`W`"],
      ["Đồ thị hàm số Oxy", "`Y`"],
      ["Tạo bảng / BBT", "`U`"],
      ["Máy tính khoa học", "`Q`"],
      ["Nhãn dán học tập", "`Shift+S`"],
      ["Bật / tắt Thước kẻ", "`R`"],
      ["Bật / tắt Thước đo độ", "`D`"],
    ],
  },
  {
    title: "Trang vở & Giao diện",
    rows: [
      ["Thu nhỏ / Phóng to", "`Ctrl+-` / `Ctrl++`"],
      ["Thu phóng về 100%", "`Ctrl+0`"],
      ["Chèn trang trống sau trang này", "`Shift+N`"],
      ["Lưu bài giảng PDF", "`Ctrl+S`"],
      ["Đổi giao diện Sáng / Tối", "`Alt+Shift+D`"],
      ["Chế độ Tập trung / Đọc", "`Alt+F`"],
      ["Hoàn tác / Làm lại (cảm ứng)", "Chạm 2 / 3 ngón"],
      ["Mở / Đóng bảng phím tắt", "`?`"],
    ],
  },
];

const drawKeys = (keys: string): HTMLElement =>
  el("dd", {}, ...keys.split("`").map((part, i) => (i % 2 ? el("kbd", {}, part) : part)));

const buildCard = (): HTMLElement =>
  el(
    "div",
    { class: "card shortcuts-card" },
    el(
      "header",
      {},
      el("h2", { id: "shortcutsTitle" }, "⌨️ Phím tắt Vera veza"),
      closeButton({
        id: "btnCloseShortcuts",
        title: "Đóng (Esc)",
        onclick: () => toggleShortcutsModal(false),
      }),
    ),
    el(
      "div",
      { class: "shortcuts-groups" },
      ...GROUPS.map(({ title, rows }) =>
        el(
          "section",
          {},
          el("h3", {}, title),
          el("dl", {}, ...rows.map(([label, keys]) => el("div", {}, el("dt", {}, label), drawKeys(keys)))),
        ),
      ),
    ),
  );

const sheet = el("div", {
  id: "shortcutsModal",
  class: "scrim",
  hidden: true,
  attrs: { role: "dialog", "aria-modal": "true", "aria-labelledby": "shortcutsTitle" },
});

export function toggleShortcutsModal(open = sheet.hidden): void {
  if (!sheet.hasChildNodes()) sheet.append(buildCard());
  sheet.hidden = !open;
  if (open) byId("btnCloseShortcuts").focus({ preventScroll: true });
}

export function startShortcutsSheet(): void {
  document.body.append(sheet);
  onPressOutside(sheet, () => toggleShortcutsModal(false));
  offerCommands({ toggleShortcutsModal });
  const button = byId("btnShortcuts");
  button.hidden = false;
  button.addEventListener("click", () => {
    closeAllPopovers();
    toggleShortcutsModal();
  });
}
