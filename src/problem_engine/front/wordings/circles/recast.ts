/** Sentences that say of a circle in one breath what the rules read one by one. */
import { named, opt, phrase } from "../../../text/phrase";
import { type Repair, repair } from "../../../text/repair";
import { CIRCLE } from "./words";

export const RECAST: readonly Repair[] = [
  repair(
    "ABCD nội tiếp (O) có các cạnh AB, CD kéo dài cắt nhau tại M → ABCD nội tiếp (O). Các cạnh AB, CD kéo dài cắt nhau tại M",
    phrase`(?<=nội~tiếp ${opt("trong")}${CIRCLE}),? có ${named("count", "các|hai")}(?= (?:cạnh(?: đối)?|đường~thẳng|tia) [A-Z]{2}~(?:,|và)~[A-Z]{2} ${opt("kéo dài")}cắt nhau )`,
    ({ count }) => `. ${count === "hai" ? "Hai" : "Các"}`,
  ),
];
