/*
 * Runs whole Vietnamese statements through `nameSides` and compares the complete result, so a
 * change to wording that should stay as it was fails too.
 */
import { expect, it } from "vitest";
import { nameSides } from "./sides";

// Two rows expect their input back: a triangle that is only "cân" has no "cạnh huyền", and a side
// already followed by BC isn't named twice. In the xOy row both mentions of the angle become rays,
// so "Cho góc xOy." is put in front to keep it told.
it.each([
  [
    "Cho tam giác ABC vuông tại A. Lấy M thuộc cạnh huyền",
    "Cho tam giác ABC vuông tại A. Lấy M thuộc cạnh huyền BC",
  ],
  ["Tam giác DEF cân tại E. Trên cạnh đáy lấy M", "Tam giác DEF cân tại E. Trên cạnh đáy DF lấy M"],
  [
    "Tam giác ABC vuông cân tại B, M là trung điểm cạnh huyền",
    "Tam giác ABC vuông cân tại B, M là trung điểm cạnh huyền AC",
  ],
  [
    "Tam giác DEF cân tại D. Đường cao từ đỉnh cân cắt đáy tại K",
    "Tam giác DEF cân tại D. Đường cao từ đỉnh D cắt đáy EF tại K",
  ],
  ["Tam giác ABC cân tại A. Lấy M thuộc cạnh huyền", "Tam giác ABC cân tại A. Lấy M thuộc cạnh huyền"],
  ["Tam giác ABC vuông tại A, cạnh huyền BC = 5", "Tam giác ABC vuông tại A, cạnh huyền BC = 5"],
  [
    "Cho hình thang ABCD có AB // CD. Đường thẳng song song với hai đáy cắt AD",
    "Cho hình thang ABCD có AB // CD. Đường thẳng song song với AB cắt AD",
  ],
  [
    "Trên một cạnh của góc xOy lấy A. Trên cạnh thứ hai của góc đó lấy B",
    "Cho góc xOy. Trên tia Ox lấy A. Trên tia Oy lấy B",
  ],
  [
    "Cho tam giác ABC. Kẻ MH, MK vuông góc với hai cạnh của góc A",
    "Cho tam giác ABC. Kẻ MH, MK vuông góc với AB, AC",
  ],
])("%s", (text, written) => {
  expect(nameSides(text)).toBe(written);
});
