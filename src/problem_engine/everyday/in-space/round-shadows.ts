/** A lamp over a round table, whose shadow falls on the floor: the light that passes its rim is a cone, which the table cuts. */
import { all, first, named, phrase } from "../../text/phrase";
import { sayDecimal } from "../../text/proportions";
import type { Repair } from "../../text/repair";
import { inMetres, LENGTH } from "./words";

const FLOOR = "(?:mặt )?(?:sàn|đất|nền|tường|màn)(?!\\p{L})";
/**
 * Neither a digit nor a full stop followed by a space can lie inside "told", so it holds just the
 * words that lead up to their own length.
 */
const SIZED = phrase`${named("told", "(?:[^.;\\d]|[.;](?!\\s)){0,120}?")}${named("size", LENGTH)}`;
const LAMP = /(?<!\p{L})(?:bóng đèn|đèn|nguồn sáng|ngọn nến)(?!\p{L})/iu;
/**
 * "bóng" is also the first word of "bóng đèn", a bulb, so that reading is shut out.
 */
const SHADOW = phrase`(?<!\p{L})[Bb]óng(?! đèn)(?!\p{L})[^.;]{0,60} (?:${FLOOR}|trên (?:mặt )?bàn(?!\p{L}))`;
/** Then that is the floor. */
const ON_TABLE = phrase`(?<!\p{L})[Bb]óng(?! đèn)(?!\p{L})[^.;]{0,60} trên (?:mặt )?bàn(?!\p{L})`;
const ROUND = /(?<!\p{L})tròn(?!\p{L})/u;
/**
 * Tied to the end of the told words, so that "cao" speaks of the length that follows and not of an
 * earlier one.
 */
const HIGH = phrase`(?:cao|cách ${FLOOR}(?: nhà)?)(?: (?:là|bằng|khoảng|một|đoạn))*~$`;
const BELOW = phrase`cách (?:bóng )?(?:đèn|nguồn sáng|nến)(?: (?:là|bằng|khoảng|một|đoạn))*~$`;
const FROM_TABLE = phrase`cách (?:mặt )?bàn(?: tròn)?(?: (?:là|bằng|khoảng|một|đoạn))*~$`;
const ASKS = phrase`(?:Tính|Hỏi)(?!\p{L})[^.?]*[.?]?`;

export const ROUND_SHADOWS: Repair = {
  example:
    "Đèn treo cao 2 m, phía trên tâm chiếc bàn tròn đường kính 1,2 m, mặt bàn cao 0,8 m. Tính bán kính của bóng bàn trên sàn. " +
    "→ Cho hình nón có chiều cao 2 m. Mặt phẳng song song với đáy cách đáy 0,8 m cắt hình nón theo một hình tròn bán kính 0,6 m. Tính bán kính đáy.",
  apply(text) {
    const goal = first(ASKS, text);
    // A capital without a small letter after it is a point label; a statement that has names is
    // left as it stands.
    if (!LAMP.test(text) || !SHADOW.test(text) || !ROUND.test(text) || /[A-Z](?!\p{Ll})/u.test(text) || !goal)
      return text;
    const sizes = all(SIZED, text);
    const find = (isIt: (told: string) => boolean) => sizes.filter(({ told }) => isIt(told.trimEnd()));
    const isAcross = (told: string) => /(?:bán|đường) kính(?: (?:là|bằng|khoảng))*$/u.test(told);
    const isOnTable = ON_TABLE.test(text);
    const isHigh = (told: string) => HIGH.test(told) || (isOnTable && FROM_TABLE.test(told));
    // A role that two lengths could fill counts as not found, for nothing tells which is meant.
    const [across, lamp, low, gap] = [
      find(isAcross),
      find((told) => isHigh(told) && LAMP.test(told)),
      find((told) => isHigh(told) && !LAMP.test(told)),
      find((told) => BELOW.test(told) || (!isOnTable && FROM_TABLE.test(told) && LAMP.test(told))),
    ].map(([one, more]) => (more ? undefined : one));
    if (sizes.length !== 3 || (text.match(/\d+(?:,\d+)?/gu) ?? []).length !== 3 || !across) return text;
    const radius = inMetres(across.size) / (/đường kính/u.test(across.told) ? 2 : 1);
    // Without the lamp's own height it is the table's plus the gap: 0,8 m and 1,2 m give 2 m.
    const high = lamp
      ? inMetres(lamp.size)
      : low && gap
        ? inMetres(low.size) + inMetres(gap.size)
        : Number.NaN;
    const table = low ? inMetres(low.size) : gap ? high - inMetres(gap.size) : Number.NaN;
    // Written as a negation because NaN fails each comparison, so a height that could not be
    // worked out also ends here. The lamp must hang above the table, or there is no cone to cut.
    if (!(high > table && table > 0 && radius > 0)) return text;
    const [cone, disc, wide] = [high, table, radius].map(sayDecimal);
    return `Cho hình nón có chiều cao ${cone} m. Mặt phẳng song song với đáy cách đáy ${disc} m cắt hình nón theo một hình tròn bán kính ${wide} m. Tính bán kính đáy.`;
  },
};
