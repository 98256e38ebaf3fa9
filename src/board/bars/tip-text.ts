/** What a tooltip says: a short name of the control and its first key, made from its title. */

/** Names where the title has too much to say, by the control's id. */
const SHORT: ReadonlyMap<string, string> = new Map([
  ["btnSideFig2D", "Hình 2D"],
  ["btnSideFig3D", "Hình 3D"],
  ["btnSideOxy", "Toạ độ Oxy"],
  ["btnSideOxyz", "Toạ độ Oxyz"],
  ["btnSideProblemFig", "Vẽ hình từ đề bài"],
  ["btnOpenGraphModal", "Đồ thị"],
  ["btnOpenTable", "Bảng"],
  ["btnOpenCalc", "Máy tính"],
  ["btnStickers", "Nhãn dán"],
  ["btnToggleRuler", "Thước kẻ"],
  ["btnToggleProtractor", "Thước đo độ"],
  ["btnTheme", "Sáng / tối"],
  ["btnPages", "Bảng trang"],
  ["btnSplitPdf", "PDF bên cạnh"],
  ["btnLasso", "Chọn vùng"],
  ["btnImportImg", "Chèn ảnh"],
  ["btnSShape", "Vẽ hình"],
  ["btnPenExtra", "Thêm kiểu bút"],
  ["btnUndo", "Hoàn tác"],
  ["btnRedo", "Làm lại"],
  ["btnPaperPick", "Loại giấy"],
  ["btnAddPage", "Thêm trang"],
  ["btnClearAll", "Làm mới trang"],
  ["btnCursorPick", "Con trỏ"],
  ["btnExportPdf", "Lưu PDF"],
  ["btnFullscreen", "Toàn màn hình"],
  ["btnPenOnly", "Chỉ viết bằng bút"],
  ["btnBackWeb", "Trang chủ"],
  ["btnCropImg", "Cắt ảnh"],
  ["btnShowMenu", "Chiếu cho học sinh"],
  ["btnOptics", "Vật lý"],
  ["btnDeleteObj", "Xoá"],
  ["btnShortcuts", "Phím tắt"],
  ["btnLockObj", "Khoá vị trí"],
]);

/** The same by the tool that the control selects. */
const SHORT_TOOL: ReadonlyMap<string, string> = new Map([
  ["pen_smooth", "Bút bi"],
  ["pen_fountain", "Bút máy"],
  ["pen_chalk", "Bút lông"],
  ["pen_highlighter", "Bút dạ quang"],
  ["line_tool", "Kẻ đường"],
  ["eraser", "Tẩy"],
  ["select", "Chọn"],
  ["text_note", "Gõ chữ"],
  ["pan", "Kéo trang"],
  ["sshape", "Vẽ hình"],
  ["laser", "Bút laser"],
]);

/**
 * The first form takes whatever follows the word "Phím" in brackets; the second needs a known key
 * name right after the bracket. Other remarks in brackets match neither and give no key.
 */
const KEY_FORMS = [/\([Pp]hím\s+([^)]*)\)/, /\(((?:Ctrl|Cmd|Shift|Alt|Delete)[^)]*)\)/];
const MAX_NAME = 28;

interface TipText {
  name: string;
  /** Empty when there is none. */
  key: string;
}

export function parseTitle(title: string): TipText {
  // The order of the forms decides, not the place in the title: the second counts only when the
  // first finds nothing.
  const found = KEY_FORMS.map((form) => form.exec(title)?.[1]).find((key) => key !== undefined);
  // Brackets go first, so that a comma or colon inside them can't cut the name. What is left ends
  // at the first colon, comma or middle dot.
  const name = (title.replace(/\([^)]*\)/g, "").split(/[:,·]/)[0] ?? "").trim();
  // A name over 28 characters keeps its first 26, less any space at the end, plus the ellipsis. Of
  // several keys joined by "hoặc" the first stays: "H hoặc giữ Space" becomes "H".
  return {
    name: name.length > MAX_NAME ? `${name.slice(0, MAX_NAME - 2).trim()}…` : name,
    key: (found ?? "").replace(/\s*hoặc.*/i, ""),
  };
}

/**
 * A short name by id wins over one by tool, and the name from the title is the last resort. The
 * key is taken from the title in every case, so a control with a fixed short name still shows the
 * shortcut its title gives.
 */
export function tipText(title: string, id: string, tool = ""): TipText {
  const parsed = parseTitle(title);
  return { ...parsed, name: SHORT.get(id) ?? SHORT_TOOL.get(tool) ?? parsed.name };
}
