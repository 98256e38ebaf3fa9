/** Isosceles and right triangles whose corner is told by the side across from it: "tam giác ABC cân, đáy BC" is one with the apex A. */
import { NAME_END, PAIR } from "../text/labels";
import { named, phrase } from "../text/phrase";
import { type Repair, repair } from "../text/repair";

const apexOf = (name: string, side: string): string | undefined => {
  const [apex, another] = [...name].filter((corner) => !side.includes(corner));
  return another ? undefined : apex;
};

export const APEXES: readonly Repair[] = [
  repair(
    "tam giác vuông cân đỉnh A → tam giác vuông cân tại A",
    phrase`(?<=(?:vuông|cân)) (?:ở )?đỉnh (?=[A-Z]${NAME_END})`,
    " tại ",
  ),
  repair(
    "tam giác vuông ABC, BC là cạnh huyền → tam giác ABC vuông tại A",
    phrase`tam giác (?:vuông ${named("name", "[A-Z]{3}")}|${named("name", "[A-Z]{3}")} vuông)~,?~(?:(?:có|với) )?(?:${PAIR("side")} là cạnh huyền|cạnh huyền (?:là )?${PAIR("side")})${NAME_END}${named("size", "(?:~(?:=|bằng|dài)~\\d[\\d,.]{0,6}(?:~[cdm]?m)?)?")}`,
    ({ name, side, size, text }) => {
      const apex = apexOf(name, side);
      return apex ? `tam giác ${name} vuông tại ${apex}${size && `, ${side}${size}`}` : text;
    },
  ),
];
