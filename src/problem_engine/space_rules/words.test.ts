import { expect, it } from "vitest";
import { first } from "../text/phrase";
import { LATERAL_EDGE_MEETS_RE } from "./words";

it("reads how a plane cuts the lateral edges", () => {
  const meets = "Gọi M, N, P lần lượt là giao điểm của (α) với các cạnh bên SA, SB, SC";
  expect(first(LATERAL_EDGE_MEETS_RE, meets)).toMatchObject({
    points: "M, N, P",
    plane: "α",
    text: meets.slice(0, meets.indexOf(" SA")),
  });
});
