/*
 * Pins how far endOfTalk reads from a given place and when isIdleTalk takes a whole text for talk.
 * A bar in each sample marks that place, and the tests compare what is left behind it.
 */
import { expect, it } from "vitest";
import { endOfTalk, isIdleTalk } from "./idle-words";

/** What is left behind the bar once talk has been passed over there */
function restOf(marked: string): string {
  // The bar's index still fits once it is removed, since nothing before it moves: in "SA = 3
  // (|chỗ" it is 8 either way.
  const text = marked.replace("|", "");
  return text.slice(endOfTalk(text, marked.indexOf("|"))).trim();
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
  "(ABCD) |xoè",
  "đáy ABCD |xoè, SA = 3",
  "hình chiếu của S |rơi vào trung điểm của AB",
  "đỉnh S |nghiêng về phía A",
  "SB |nhỉnh hơn SA 1 cm",
  "Cho S.ABCD |cân đối có SO = 3",
  "Cho S.ABC, |bạn em đoán SA = SB",
  "Cho S.ABC, |mình nhầm SA là đường cao",
  "|trội các cạnh SA, SB lấy M, N",
])("stops where more may be told in %j", (text) => {
  // Talk before the telling word may be passed over, so the rest is not fixed exactly: it must end
  // the sample and still hold that word.
  const rest = restOf(text);
  expect(text.endsWith(rest)).toBe(true);
  expect(rest).toMatch(/vuôg|chọc|xoè|rơi|nghiêng|nhỉnh|cân đối|đoán|nhầm|trội/);
});

it.each([
  [true, "góc này lẻ, phải bấm máy"],
  [true, "dm hay gì đó, em quên rồi"],
  [false, "góc này bằng 60°"],
  [false, "AB là đáy lớn"],
  [false, "cạnh bên dài hơn"],
])("%j: nothing but talk is %j", (isTalk, text) => {
  expect(isIdleTalk(text)).toBe(isTalk);
});
