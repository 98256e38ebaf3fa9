/** Tangents of which only the direction is told: they touch the circle in the middle of an arc. */
import { CAPITAL, isMentioned, NAME_END } from "../../../text/labels";
import { cap, opt, phrase } from "../../../text/phrase";
import { type Repair, repair } from "../../../text/repair";
import { IN_ORDER } from "./words";

/**
 * Gives a tangent that is told only as parallel to a chord AB a point of touch: the middle of the
 * small arc AB, where the radius is perpendicular to both lines. That point takes the first of
 * these names that the statement doesn't mention, in this order. The centre is read from the
 * lookahead, as the letter that OA and OB share.
 */
const FREE_NAMES = [..."MTKNPSQ"];

export const TOUCHING: readonly Repair[] = [
  repair(
    "Cho (O) và dây AB. Một tiếp tuyến song song với AB cắt các tia OA, OB tại E, F → Cho (O) và dây AB. Gọi M là điểm chính giữa cung nhỏ AB. Tiếp tuyến tại M của (O) cắt các tia OA, OB tại E, F",
    phrase`(?:(?:Một|Kẻ|Vẽ) )?${opt("một")}${cap("tiếp")}~tuyến (?:của (?:đường~tròn )?(?:\([A-Z][^()]{0,10}\) )?)?song~song với ${opt("dây(?: cung)?")}${CAPITAL("A")}${CAPITAL("B")}(?:,? ${IN_ORDER}cắt )(?=${opt("các|hai")}(?:(?:tia|đoạn|bán~kính) )?${CAPITAL("O")}\k<A>(?:,| và) (?:tia )?\k<O>\k<B>${NAME_END})`,
    ({ A, B, O }, whole) => {
      const M = FREE_NAMES.find((name) => !isMentioned(whole, name));
      return `Gọi ${M} là điểm chính giữa cung nhỏ ${A}${B}. Tiếp tuyến tại ${M} của (${O}) cắt `;
    },
  ),
];
