import { expect, it } from "vitest";
import { listPointLabels } from "../../text/labels";
import { behindNonsense } from "../../text/nonsense";
import { splitDataFacts, stripNonPointLetters } from "./data-facts";

it.each([
  ["Câu 2: Cho hình chóp S.ABCD có V = a³", "A B C D"],
  ["Sxq = 2πa²", ""],
  ["2πR", ""],
  ["(P) ⊥ (Q)", ""],
  ["M + m = 10", ""],
  ["Gọi M, N là trung điểm", "N"],
  ["SA = a", "S A"],
])("the points of %s", (text, labels) => {
  expect(listPointLabels(stripNonPointLetters(text)).join(" ")).toBe(labels);
});

it.each([
  ["SA = a, AB = 2a và BC = a√3", ["SA = a", "AB = 2a", "BC = a√3"]],
  ["SA và SB bằng nhau", ["SA", "SB bằng nhau"]],
  [", SA = a,", ["SA = a"]],
  ...[
    "góc giữa SC và (ABCD) bằng 60°",
    "khoảng cách giữa AB và SC bằng a",
    "AB = 1,5a",
    "góc (SA, (ABC)) = 60°",
    "cạnh đáy và cạnh bên lần lượt bằng a và 2a",
    "đường sinh và chiều cao lần lượt là a và b",
    "chiều dài, chiều rộng, chiều cao lần lượt là 2, 3 và 4",
    "cạnh SA và SB bằng nhau",
    "tổng của AB và CD bằng 5",
  ].map((fact) => [fact, [fact]] as const),
] as const)("%s", (clause, facts) => {
  expect(splitDataFacts(clause)).toEqual(facts);
});

it("comes to an end on long nonsense", () => {
  const text = behindNonsense("cạnh SA và SB bằng a", "cạnh và ", "SA và ", "góc giữa ", "hai cạnh đáy ");
  splitDataFacts(text);
  stripNonPointLetters(text);
});
