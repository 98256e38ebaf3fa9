import { expect, it } from "vitest";
import { first } from "../text/phrase";
import {
  ANSWER_FORMAT_NOTE_RE,
  ASSUMPTION_CLAUSE_RE,
  ITEM_MARKER_PREFIX_RE,
  SOLID_OPENING_CLAUSE_RE,
} from "./data-phrases";
import {
  CUTS_LATERAL_EDGES_RE,
  findPrismBaseTop,
  LATERAL_EDGE_MEETS_RE,
  PLANE_CUTS_LATERAL_EDGES_RE,
  parenthesizePlaneSymbols,
  restorePlaneSymbolText,
} from "./words";

it.each([
  ["mặt phẳng P cắt SB", "mặt phẳng (P) cắt SB"],
  ["Mặt Phẳng Q'", "Mặt Phẳng (Q')"],
  ["mp α1, mp (P), mặt phẳng PQR", "mp (α1), mp (P), mặt phẳng PQR"],
])("brackets the planes of %s, and takes the brackets back", (text, bracketed) => {
  expect(parenthesizePlaneSymbols(text)).toBe(bracketed);
  expect(restorePlaneSymbolText(text, bracketed)).toBe(text);
});

it("reads how a plane cuts the lateral edges", () => {
  const named = "(α) song song với AB, cắt các cạnh bên của hình chóp S.ABCD lần lượt tại M, N, P, Q";
  expect(first(PLANE_CUTS_LATERAL_EDGES_RE, named)).toMatchObject({ plane: "α", points: "M, N, P, Q" });
  expect(first(CUTS_LATERAL_EDGES_RE, "cắt các cạnh bên tại E và F")?.points).toBe("E và F");
  const meets = "Gọi M, N, P lần lượt là giao điểm của (α) với các cạnh bên SA, SB, SC";
  expect(first(LATERAL_EDGE_MEETS_RE, meets)).toMatchObject({
    points: "M, N, P",
    plane: "α",
    text: meets.slice(0, meets.indexOf(" SA")),
  });
});

it.each<[string, string | undefined]>([
  ["Cho lăng trụ ABC.A'B'C'", "ABC A'B'C'"],
  ["hình hộp ABCD.A₁B₁C₁D₁", "ABCD A1B1C1D1"],
  ["lăng trụ có hai đáy là ABC và DEF", "ABC DEF"],
  ["hình hộp có hai đáy là ABCD và ABEF", undefined],
])("finds the two faces of %s", (text, faces) => {
  const found = findPrismBaseTop(text);
  expect(found && `${found.base.join("")} ${found.top.join("")}`).toBe(faces);
});

it.each<[RegExp, string, boolean]>([
  [ITEM_MARKER_PREFIX_RE, "a) Tính SA", true],
  [ITEM_MARKER_PREFIX_RE, "A, B là hai điểm", false],
  [SOLID_OPENING_CLAUSE_RE, "a) Cho hình chóp S.ABCD", true],
  [SOLID_OPENING_CLAUSE_RE, "Gọi M là trung điểm", false],
  [ASSUMPTION_CLAUSE_RE, "Giả sử M không là trung điểm của AB.", true],
  [ASSUMPTION_CLAUSE_RE, "Giả sử AB cắt CD, EF", true],
  [ASSUMPTION_CLAUSE_RE, "Giả sử AB = 3", false],
  [ANSWER_FORMAT_NOTE_RE, "Tính V (làm tròn đến hàng phần trăm)", true],
  [ANSWER_FORMAT_NOTE_RE, "V = a/b, trong đó a, b là các số nguyên dương", true],
  [ANSWER_FORMAT_NOTE_RE, "(lấy π ≈ 3,14)", true],
  [ANSWER_FORMAT_NOTE_RE, "mặt phẳng (P)", false],
])("%# knows data by its words", (form, text, matches) => {
  expect(form.test(text)).toBe(matches);
});
