/** Points in which a sphere touches the solid that it lies in are feet of its centre, and so every reader of feet knows them. */
import { NAME_END, POINT, splitPointLabels } from "../text/labels";
import { all, listOf, named, phrase } from "../text/phrase";
import { type Repair, repair } from "../text/repair";

const FACE = "(?:mặt(?: (?:phẳng|bên|đáy))?~)?";
const EDGE = "(?:(?:đường sinh|cạnh|đoạn(?: thẳng)?|đường thẳng) )?";

const EACH_TARGET = phrase`\(?(?:${POINT()}){2,4}${NAME_END}\)?`;

const PAIR = `(?:${POINT()}){2}${NAME_END}`;
const TARGET = `(?:${FACE}\\((?:${POINT()}){3,4}\\)|${EDGE}${PAIR})`;
const LABEL = `${POINT()}${NAME_END}`;

export const TOUCH_POINTS: readonly Repair[] = [
  repair(
    "tiếp xúc với SA, SB lần lượt tại M và N → tiếp xúc với SA tại M, SB tại N",
    phrase`tiếp xúc (?:với )?(?:(?:các|hai|ba) )?${named("targets", `(?:(?:đường sinh|cạnh|mặt(?: (?:bên|phẳng))?) )?${listOf(TARGET)}`)} (?:lần lượt )?tại (?:(?:các|hai) )?(?:điểm )?${named("points", listOf(LABEL))}`,
    ({ targets, points, text }) => {
      const [each, labels] = [all(EACH_TARGET, targets), splitPointLabels(points)];
      return each.length === labels.length
        ? `tiếp xúc với ${each.map((target, i) => `${target.text} tại ${labels[i]}`).join(", ")}`
        : text;
    },
  ),
];
