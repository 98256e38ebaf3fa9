/*
 * Feeds whole statements to the search: numbers that the readers understand leave the list empty,
 * others come back as written.
 */
import { expect, it } from "vitest";
import { findUnreadNumbers } from "./told-numbers";

// "2/3" is tried as "3/3" and "đôi" as "một phần ba"; an unchanged reading marks the number as
// unread.
it.each([
  ["Cho tam giác ABC có AB = 2AC = 6 cm, góc B gấp đôi góc C. Tính 5AB", []],
  ["Cho (O; 3 cm), dây AB = 4 cm, đường kính CD = 2R", []],
  ["Cho hình thoi ABCD cạnh a, AC = 2a. Câu 3", []],
  ["Cho tam giác ABC có AB so với AC là 2/3", ["2/3"]],
  ["Cho tam giác ABC có cạnh lớn nhất gấp đôi cạnh nhỏ nhất, AB = 5 cm", ["đôi"]],
])("finds the numbers of %j that nobody has read", (statement, numbers) => {
  expect(findUnreadNumbers(statement)).toEqual(numbers);
});
