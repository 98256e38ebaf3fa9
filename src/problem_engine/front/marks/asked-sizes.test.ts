/*
 * Checks that nameAskedSizes writes S, V, R and r out in words where a question asks for a size,
 * and keeps the letters that are names.
 */
import { expect, it } from "vitest";
import { nameAskedSizes } from "./asked-sizes";

// In the last row S is also a point on AB, yet it becomes an area because "tam giác" follows it.
it.each([
  ["Cho tam giác ABC. Tính đường cao AH, S, r", "Cho tam giác ABC. Tính đường cao AH, diện tích, bán kính"],
  ["Cho A(2; 0; 0). Tính V tứ diện OABC", "Cho A(2; 0; 0). Tính thể tích tứ diện OABC"],
  [
    "Hình chóp S.ABCD có O là tâm đáy. Tính SO, Sxq và V.",
    "Hình chóp S.ABCD có O là tâm đáy. Tính SO, Sxq và thể tích.",
  ],
  ["Hình nón có r = 3, h = 4.Sxq, S và V?", "Hình nón có r = 3, h = 4. Tính Sxq, diện tích và thể tích"],
  ["Góc AOB = 60°. Tính S quạt", "Góc AOB = 60°. Tính diện tích quạt"],
  ["Lấy S trên AB. Tính S tam giác ABC", "Lấy S trên AB. Tính diện tích tam giác ABC"],
])("says in words which size is meant: %s", (typed, said) => expect(nameAskedSizes(typed)).toBe(said));

// "biết S = 3" lies outside the question and so makes S a name. The last V is kept because it
// follows "thể tích" and not the verb.
it.each([
  "Cho đường tròn (O; R) và tam giác ABC. Tính S theo R, biết S = 3.",
  "Lấy V trên AB. Tính khoảng cách từ V đến BC",
  "Cho hình chóp S.ABC. Tính khoảng cách từ S đến (ABC)",
  "Cho tam giác RST. Tính RS",
  "Cho hình lập phương cạnh 3. Tính thể tích V của khối lập phương",
])("keeps names: %s", (told) => expect(nameAskedSizes(told)).toBe(told));
