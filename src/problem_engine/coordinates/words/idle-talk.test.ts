/*
 * Checks that passTalk moves the cursor over side remarks and stops before words that may tell
 * something about the figure. A bar in each case marks where the cursor starts, and restOf gives
 * the text left after the call. The first table demands an exact remainder, the second that the
 * telling word is still unread.
 */
import { expect, it } from "vitest";
import { Cursor } from "./cursor";
import { passTalk } from "./idle-talk";

/** What is left behind the bar once talk has been passed over there */
function restOf(text: string): string {
  const cursor = new Cursor(text.replace("|", ""));
  // Taking out the bar shifts nothing before it, so its index is also the starting place in the
  // cleaned text.
  cursor.move(text.indexOf("|"));
  passTalk(cursor);
  return cursor.text.slice(cursor.at);
}

it.each([
  ["SA = 3 (|chỗ này hay nhầm lắm), AB = 4", "), AB = 4"],
  ["Cho S.ABC, |các bạn đọc kĩ đề, có SA = 3", ", có SA = 3"],
  ["Cho S.MNP |mà lớp em đang tranh cãi: SM = 3", ": SM = 3"],
  ["|Đề có hình chóp S.ABCD", "có hình chóp S.ABCD"],
  ["|Thầy bắt tính SO", "tính SO"],
  ["|Câu a là chứng minh AB = CD", "là chứng minh AB = CD"],
  ["AA' = 5 (|phải bấm máy)", ")"],
])("passes over what tells nothing in %j", (text, rest) => {
  expect(restOf(text)).toBe(rest);
});

it.each([
  "SA |vuôg góc với đáy",
  "SA |chọc với đáy",
  "đáy ABCD |xoè, SA = 3",
  "hình chiếu của S |rơi vào trung điểm của AB",
  "đỉnh S |nghiêng về phía A",
  "SB |nhỉnh hơn SA 1 cm",
  "Cho S.ABCD |cân đối có SO = 3",
  "Cho S.ABC, |bạn em đoán SA = SB",
  "Cho S.ABC, |mình nhầm SA là đường cao",
  "|trội các cạnh SA, SB lấy M, N",
])("stops where more may be told in %j", (text) => {
  const rest = restOf(text);
  expect(text.endsWith(rest)).toBe(true);
  expect(rest).toMatch(/vuôg|chọc|xoè|rơi|nghiêng|nhỉnh|cân đối|đoán|nhầm|trội/);
});
