/** The sheet that lists the board's keys. It only tells of them: they are in `shortcuts.ts`. */
import { byId, el } from "../../common/el";
import { closeButton } from "../../common/icon";
import { onPressOutside } from "../../common/presses";
import { closeAllPopovers } from "../input/popovers";
import { offerCommands } from "../input/upper-commands";
import { keysOf } from "./shortcuts";
import "./shortcuts-sheet.css";

/** Keys stand between backticks, with words and signs around them. */
const GROUPS: readonly { title: string; rows: readonly (readonly [label: string, keys: string])[] }[] = [
  {
    title: "Công cụ viết & vẽ",
    rows: [
      ["Bút bi mượt", keysOf("ballPen")],
      ["Bút máy thanh đậm", keysOf("fountainPen")],
      ["Bút lông / Phấn", keysOf("chalk")],
      ["Bút dạ quang", keysOf("highlighter")],
      ["Thêm kiểu bút", keysOf("morePens")],
      ["Kẻ đường / Mũi tên", keysOf("line")],
      ["Vẽ hình cơ bản", keysOf("shape")],
      ["Tẩy nét / hình", keysOf("eraser")],
      ["Chọn & Sửa đỉnh", keysOf("select")],
      ["Chọn vùng (Lasso)", keysOf("lasso")],
      ["Gõ chữ / Công thức", keysOf("text")],
      ["Bút Laser chỉ bài", keysOf("laser")],
      ["Bàn tay kéo trang", `${keysOf("hand")} / giữ \`Space\``],
      ["Chèn ảnh đề bài", `${keysOf("picture")} hoặc \`Ctrl+V\``],
    ],
  },
  {
    title: "Chỉnh sửa & Kích thước",
    rows: [
      ["Chọn nhiều / Cộng bớt", "Kéo vùng trống / `Shift+Click`"],
      ["Chọn tất cả trên trang", keysOf("selectAll")],
      ["Sao chép / Dán đối tượng", `${keysOf("copy")} / \`Ctrl+V\``],
      ["Sao chép thành ảnh PNG", keysOf("copyPicture")],
      ["Kéo nhân bản nhanh", "`Alt` + Kéo"],
      ["Nhân bản đối tượng", keysOf("duplicate")],
      ["Nhích 1px / 10px", "`↑↓←→` / `Shift+↑↓←→`"],
      ["Đưa lên / xuống lớp", `${keysOf("forward")} / ${keysOf("backward")}`],
      ["Khoá / Mở khoá vị trí", keysOf("lock")],
      ["Gõ chữ nhanh tại chỗ", "Nhấp đúp vùng trống"],
      ["Menu thao tác nhanh", "Chuột phải"],
      ["Hoàn tác / Làm lại", `${keysOf("undo")} / ${keysOf("redo")}`],
      ["Xoá đối tượng đang chọn", "`Delete` / `⌫`"],
      ["Giảm / Tăng cỡ nét, tẩy, chữ", `${keysOf("smaller")} / ${keysOf("larger")}`],
      ["Khoá góc 15° khi kẻ đường", "Giữ `Shift`"],
      ["Bỏ chọn / Đóng hộp thoại", "`Esc`"],
    ],
  },
  {
    title: "Toán học & Tiện ích",
    rows: [
      ["Hình phẳng 2D", keysOf("figurePlane")],
      ["Hình không gian 3D", keysOf("figureSpace")],
      ["Hệ trục Oxy", keysOf("axesPlane")],
      ["Hệ trục Oxyz", keysOf("axesSpace")],
      ["Tự vẽ hình từ đề", keysOf("problem")],
      ["Đồ thị hàm số Oxy", keysOf("graph")],
      ["Tạo bảng / BBT", keysOf("table")],
      ["Máy tính khoa học", keysOf("calculator")],
      ["Nhãn dán học tập", keysOf("stickers")],
      ["Bật / tắt Thước kẻ", keysOf("ruler")],
      ["Bật / tắt Thước đo độ", keysOf("protractor")],
    ],
  },
  {
    title: "Trang vở & Giao diện",
    rows: [
      ["Thu nhỏ / Phóng to", `${keysOf("zoomOut")} / ${keysOf("zoomIn")}`],
      ["Thu phóng về 100%", keysOf("zoomReset")],
      ["Chèn trang trống sau trang này", keysOf("addPage")],
      ["Lưu bài giảng PDF", "`Ctrl+S`"],
      ["Đổi giao diện Sáng / Tối", keysOf("theme")],
      ["Chế độ Tập trung / Đọc", keysOf("focusMode")],
      ["Hoàn tác / Làm lại (cảm ứng)", "Chạm 2 / 3 ngón"],
      ["Mở / Đóng bảng phím tắt", "`?`"],
    ],
  },
];

/**
 * Splitting at the backticks leaves the plain text at even places and the keys at odd ones, so
 * only odd pieces become `kbd`. "`[` / `]`" gives "", "[", " / ", "]", "": places 1 and 3 are
 * keys. A label without backticks is one piece at place 0 and stays plain. Backticks must come in
 * pairs, since after a lone one the rest would be drawn as a key.
 */
const drawKeys = (keys: string): HTMLElement =>
  el("dd", {}, ...keys.split("`").map((part, i) => (i % 2 ? el("kbd", {}, part) : part)));

/**
 * Called from `toggleShortcutsModal` the first time it runs, and the result is kept. The id of the
 * heading must stay the one that `aria-labelledby` on the sheet names, and the id of the close
 * button the one that gets the focus on opening.
 */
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
        // The explicit false matters: a click event handed on as `open` would count as true and
        // leave the sheet up.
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

/**
 * Its `hidden` flag is the only record of whether the sheet is open. It starts without children,
 * which is how the first call knows that the card has yet to be built.
 */
const sheet = el("div", {
  id: "shortcutsModal",
  class: "scrim",
  hidden: true,
  attrs: { role: "dialog", "aria-modal": "true", "aria-labelledby": "shortcutsTitle" },
});

/**
 * The default is worked out anew at each call: while the sheet is hidden, `open` becomes true,
 * otherwise false, so a call without an argument flips it. With true or false the outcome is
 * fixed, whatever the state before.
 */
function toggleShortcutsModal(open = sheet.hidden): void {
  // The rows never change after loading, so one card serves every later opening. Even a first call
  // with false builds it.
  if (!sheet.hasChildNodes()) sheet.append(buildCard());
  sheet.hidden = !open;
  // Must come after the two lines above: the button exists only once the card is built, and a
  // hidden element cannot take the focus.
  if (open) byId("btnCloseShortcuts").focus({ preventScroll: true });
}

/**
 * To be run once, when the page has its `btnShortcuts`. A second run would add another click
 * listener, and the two would open and close the sheet in one press.
 */
export function startShortcutsSheet(): void {
  document.body.append(sheet);
  onPressOutside(sheet, () => toggleShortcutsModal(false));
  offerCommands({ toggleShortcutsModal });
  const button = byId("btnShortcuts");
  button.hidden = false;
  // No argument is passed, so the same button opens and closes the sheet. Popovers go first, so
  // that the focus set on opening is the last thing to happen.
  button.addEventListener("click", () => {
    closeAllPopovers();
    toggleShortcutsModal();
  });
}
