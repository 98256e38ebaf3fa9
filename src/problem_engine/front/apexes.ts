/** Isosceles and right triangles whose corner is told by the side across from it: "tam giác ABC cân, đáy BC" is one with the apex A. */
import { CAPITAL, NAME_END, PAIR } from "../text/labels";
import { named, phrase } from "../text/phrase";
import { type Repair, repair } from "../text/repair";

const apexOf = (name: string, side: string): string | undefined => {
  const [apex, another] = [...name].filter((corner) => !side.includes(corner));
  return another ? undefined : apex;
};

export const APEXES: readonly Repair[] = [
  repair(
    "hai tam giác vuông ABC và DBC có chung cạnh huyền BC → tam giác ABC vuông tại A, tam giác DBC vuông tại D",
    phrase`(?:(?:hai |2 )?[Tt]am giác vuông ${named("one", "[A-Z]{3}")}~(?:,|và)~(?:tam giác )?${named("two", "[A-Z]{3}")}|(?:hai |2 )?[Tt]am giác ${named("one", "[A-Z]{3}")}~(?:,|và)~(?:tam giác )?${named("two", "[A-Z]{3}")} (?:cùng |đều )?vuông)~,?~(?:và )?(?:có )?(?:chung cạnh huyền(?: là)?|cạnh huyền chung(?: là)?) ${PAIR("side")}${NAME_END}`,
    ({ one, two, side, text }) => {
      const [first, second] = [apexOf(one, side), apexOf(two, side)];
      return first && second
        ? `tam giác ${one} vuông tại ${first}, tam giác ${two} vuông tại ${second}`
        : text;
    },
  ),
  repair(
    "tam giác vuông cân đỉnh A → tam giác vuông cân tại A",
    phrase`(?<=(?:vuông|cân)) (?:ở )?đỉnh (?=[A-Z]${NAME_END})`,
    " tại ",
  ),
  repair(
    "tam giác ABC cân, đáy BC = 6 → tam giác ABC cân tại A có cạnh đáy BC = 6",
    phrase`tam giác (?:cân ${named("name", "[A-Z]{3}")}|${named("name", "[A-Z]{3}")} cân)~,?~(?:(?:có|với) )?(?:cạnh )?đáy (?:là )?${PAIR("side")}${NAME_END}`,
    ({ name, side, text }) => {
      const apex = apexOf(name, side);
      return apex ? `tam giác ${name} cân tại ${apex} có cạnh đáy ${side}` : text;
    },
  ),
  repair(
    "tam giác vuông ABC, BC là cạnh huyền → tam giác ABC vuông tại A",
    phrase`tam giác (?:vuông ${named("name", "[A-Z]{3}")}|${named("name", "[A-Z]{3}")} vuông)~,?~(?:(?:có|với) )?(?:${PAIR("side")} là cạnh huyền|cạnh huyền (?:là )?${PAIR("side")})${NAME_END}${named("size", "(?:~(?:=|bằng|dài)~\\d[\\d,.]{0,6}(?:~[cdm]?m)?)?")}`,
    ({ name, side, size, text }) => {
      const apex = apexOf(name, side);
      return apex ? `tam giác ${name} vuông tại ${apex}${size && `, ${side}${size}`}` : text;
    },
  ),
  repair(
    "tam giác cân, đỉnh A, đáy BC → tam giác ABC cân tại A, BC",
    phrase`tam giác cân~,?~(?:có )?(?:đỉnh (?:là )?${CAPITAL("apex")}~(?:,|và)?~(?:cạnh )?đáy (?:là )?${PAIR("side")}|(?:cạnh )?đáy (?:là )?${PAIR("side")}${named("size", "(?:~(?:=|bằng|dài)~\\d[\\d,.]{0,6}(?:~[cdm]?m)?)?")}~(?:,|và)?~đỉnh (?:là )?${CAPITAL("apex")})${NAME_END}`,
    ({ apex, side, size }) => `tam giác ${apex}${side} cân tại ${apex}, ${side}${size}`,
  ),
];
