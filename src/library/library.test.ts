/*
 * Checks the library's pure rules against one small fixed index: which notebooks shownNotebooks
 * picks and in what order, then the date, copy-name and picture-text helpers. Each table row
 * overrides part of the home view, and the ids that come back are joined into one string, so a
 * single comparison covers both choice and order.
 */
import { expect, test } from "vitest";
import {
  copyName,
  fmtDate,
  isPictureText,
  type LibraryView,
  type NotebookEntry,
  type NotebookFolder,
  shownNotebooks,
} from "./library";

const folder: NotebookFolder = { id: "f", name: "Lớp 12", note: "", cover: "zv", created: 1 };
const entry = (id: string, name: string, rest: Partial<NotebookEntry> = {}): NotebookEntry => ({
  id,
  name,
  paper: "blank",
  created: 0,
  updated: 0,
  ...rest,
});

/**
 * The equal times are there to make ties, and "gone" matches no folder, so "c" counts as top
 * level: "c" (9) comes first, then "a" and "d" (5 each) in index order, giving "cad".
 */
const index = [
  entry("a", "Vở 10", { updated: 5, subject: "Địa lý" }),
  entry("b", "Vở 2", { updated: 9, fav: true, folder: "f" }),
  entry("c", "Toán 12", { updated: 9, folder: "gone" }),
  entry("d", "Ảnh", { updated: 5, fav: true }),
];

const home: LibraryView = { sec: "all", sort: "updated", search: "", openFolder: null };

test.each<[string, Partial<LibraryView>, string]>([
  ["the top level, also of a folder that is gone; ties keep their order", {}, "cad"],
  ["an open folder", { openFolder: "f" }, "b"],
  ["the favourites of every folder", { sec: "fav" }, "bd"],
  ["names with numbers by value", { sec: "all", sort: "name", search: "vo" }, "ba"],
  ["a search without accents, in subjects too", { search: " dia LY " }, "a"],
  ["a search from inside a folder", { search: "toan", openFolder: "f" }, "c"],
])("shows %s", (_, view, ids) => {
  const shown = shownNotebooks(index, [folder], { ...home, ...view });
  expect(shown.map(({ id }) => id).join("")).toBe(ids);
});

test("dates, names of copies and pictures", () => {
  const now = new Date(2025, 2, 5, 20, 0);
  expect(fmtDate(new Date(2025, 2, 5, 9, 5).getTime(), now)).toBe("Hôm nay 09:05");
  expect(fmtDate(new Date(2025, 2, 4, 23, 59).getTime(), now)).toBe("04/03/2025");
  // 55 letters and the 10 of the mark make 65; the cut at 60 leaves five characters of the mark.
  expect(copyName("x".repeat(55))).toBe(`${"x".repeat(55)} (bản`);
  expect(isPictureText(" data:image/JPEG;base64,AB+/ =")).toBe(true);
  expect(isPictureText('data:image/png;base64,A" onerror="x')).toBe(false);
  expect(isPictureText("data:image/svg+xml;base64,AAAA")).toBe(false);
});
