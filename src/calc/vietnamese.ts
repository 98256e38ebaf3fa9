/**
 * The texts of the display in Vietnamese. The display is drawn in English; then
 * each piece of its text goes through `toVietnamese`, longest English text
 * first, so that "Variable ERROR" wins over "Variable".
 */
const VI: readonly (readonly [english: string, vietnamese: string])[] = [
  // Modes and their lists
  ["Calculate", "Tính toán"],
  ["Complex", "Số phức"],
  ["Base-N", "Cơ số N"],
  ["Matrix", "Ma trận"],
  ["Vector", "Vectơ"],
  ["Statistics", "Thống kê"],
  ["Distribution", "Phân phối"],
  ["Table", "Bảng"],
  ["Equation/Func", "Phương trình/Hàm"],
  ["Inequality", "Bất phương trình"],
  ["Ratio", "Tỉ lệ"],
  ["Spreadsheet", "Bảng tính"],
  ["Simul Equation", "Hệ phương trình"],
  ["Polynomial", "Đa thức"],
  ["Number of Unknowns?", "Số ẩn?"],
  ["Unknowns", "ẩn"],
  ["Degree?", "Bậc?"],
  ["Inequality Type", "Dạng bất phương trình"],
  ["Inequality · Degree?", "Bất phương trình · Bậc?"],
  ["Number of Rows?", "Số hàng?"],
  ["Number of Columns?", "Số cột?"],
  ["Dimension?", "Số chiều?"],
  ["Define Matrix", "Định nghĩa ma trận"],
  ["Edit Matrix", "Sửa ma trận"],
  ["Define Vector", "Định nghĩa vectơ"],
  ["Edit Vector", "Sửa vectơ"],
  ["1-Variable", "1 biến"],
  ["Table Range", "Miền bảng"],
  ["Start", "Bắt đầu"],
  ["End", "Kết thúc"],
  ["Step", "Bước"],
  ["Lower", "Cận dưới"],
  ["Upper", "Cận trên"],
  ["Area", "Diện tích"],
  ["FREQ", "Tần số"],
  // Results
  ["x-Value Minimum", "x Cực tiểu"],
  ["y-Value Minimum", "y Cực tiểu"],
  ["x-Value Maximum", "x Cực đại"],
  ["y-Value Maximum", "y Cực đại"],
  ["Local Max", "Cực đại"],
  ["Local Min", "Cực tiểu"],
  ["Infinite Solution", "Vô số nghiệm"],
  ["No Solution", "Vô nghiệm"],
  ["All Real Numbers", "Mọi số thực"],
  ["Solve for", "Giải theo"],
  // Errors
  ["Dimension ERROR", "Lỗi Kích thước"],
  ["Syntax ERROR", "Lỗi Cú pháp"],
  ["Variable ERROR", "Lỗi Biến"],
  ["Circular ERROR", "Lỗi Tham chiếu"],
  ["Range ERROR", "Lỗi Phạm vi"],
  ["Data ERROR", "Lỗi Dữ liệu"],
  ["Math ERROR", "Lỗi Toán"],
  ["Can't Solve", "Không thể giải"],
  // Key hints
  ["[AC] :Cancel", "[AC] :Hủy"],
  ["[◀][▶]:Goto", "[◀][▶]:Đi tới"],
  ["[AC] : Store", "[AC] : Lưu"],
  ["[=] : Solve", "[=] : Giải"],
  ["[=] : Execute", "[=] : Thực hiện"],
  ["[AC] : MENU", "[AC] : MENU"],
  // SETUP
  ["Angle Unit", "Đơn vị góc"],
  ["Number Format", "Định dạng số"],
  ["Input/Output", "Nhập/Xuất"],
  ["Language", "Ngôn ngữ"],
  ["Result:", "Kết quả:"],
  ["Exact (a/b, √, π)", "Chính xác (a/b, √, π)"],
  ["Decimal", "Thập phân"],
  ["Degree", "Độ"],
  // OPTN items
  ["Reduced Row Echelon", "Bậc thang rút gọn"],
  ["Row Echelon Form", "Dạng bậc thang"],
  ["Determinant", "Định thức"],
  ["Transposition", "Chuyển vị"],
  ["Identity", "Ma trận đơn vị"],
  ["Dot Product", "Tích vô hướng"],
  ["Unit Vector", "Vectơ đơn vị"],
  ["Absolute Value", "Giá trị tuyệt đối"],
  ["Argument", "Acgumen"],
  ["Conjugate", "Số phức liên hợp"],
  ["Real Part", "Phần thực"],
  ["Imaginary Part", "Phần ảo"],
  ["Integer Part", "Phần nguyên"],
  ["Largest Integer", "Số nguyên lớn nhất"],
  ["Random Integer", "Số nguyên ngẫu nhiên"],
  ["Random Number", "Số ngẫu nhiên"],
  ["Permutation", "Chỉnh hợp"],
  ["Combination", "Tổ hợp"],
  ["Percent", "Phần trăm"],
  ["Angle", "Góc"],
  ["1-Variable / Regression Calc", "Tính thống kê / Hồi quy"],
  ["Frequency: Off", "Tần số: Tắt"],
  ["Frequency: On", "Tần số: Bật"],
  ["Delete All", "Xóa tất cả"],
  ["Delete Row", "Xóa dòng"],
  // RESET, RECALL and messages
  ["Setup Data", "Dữ liệu cài đặt"],
  ["Variable Memory", "Bộ nhớ biến"],
  ["Initialize All", "Khởi tạo tất cả"],
  ["Reset All", "Đã cài lại"],
  ["Variable", "Biến nhớ"],
  ["stored", "đã lưu"],
  ["to use", "để dùng"],
  ["Insert", "Chèn"],
  ["Overwrite", "Ghi đè"],
];

/**
 * Spreading makes a copy because `sort` reorders in place and the table is read-only. The order
 * counts wherever one English text lies inside another: "1-Variable / Regression Calc" (28
 * characters) must come before "1-Variable" (10), and that before "Variable" (8). Texts of equal
 * length keep their order in the table, so a new pair can be added at any place in it.
 */
const LONGEST_FIRST = [...VI].sort(([a], [b]) => b.length - a.length);

/** Numbers and short signs stay as they are: only words have a translation. */
const HAS_WORDS = /[A-Za-z]{3}|\[AC\]|\[=\]|Can't/;

/**
 * Matching is by piece and by exact case, not by whole word: a listed text is replaced wherever it
 * occurs, even inside a longer word, and words that are not listed stay in English.
 */
export function toVietnamese(text: string): string {
  // A formula such as "x = 5" leaves here unchanged, without a pass through the table. A new
  // English text needs three unaccented letters in a row, or one of the key signs in the pattern,
  // or it is never looked up when it stands alone.
  if (!HAS_WORDS.test(text)) return text;
  // Each replacement works on the result of the one before. "Variable ERROR" becomes "Lỗi Biến" in
  // one step, and the later "Variable" finds nothing left; in the opposite order "Biến nhớ ERROR"
  // would remain. For the same reason a Vietnamese text must not contain a shorter English entry.
  // The search texts are plain strings, so the brackets in "[AC] :Cancel" and the question mark in
  // "Degree?" need no escaping.
  return LONGEST_FIRST.reduce(
    (result, [english, vietnamese]) => result.replaceAll(english, vietnamese),
    text,
  );
}
