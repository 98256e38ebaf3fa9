/** Where things are that move with the time: "sau t giờ tàu A ở vị trí (3 - 33t; -4 + 25t)". */
import { distance } from "../../../common/vec3";
import type { Story } from "../../story/story";
import { isKind, isPoint, openParts, type Point, Thing } from "../../story/things";
import { first } from "../../text/phrase";
import { END, number, said, say } from "../../text/say";

const WHILE = say`
  (?:sau|lúc|tại|khi|ở|qua|trong|thời điểm|thời gian)${END} t
    (?: ?\(?${said("unit", "giờ|giây|phút|h|s")}${END}\)?|${END})
`;
/** "sau 3 giây", "tại thời điểm t = 3" */
const MOMENT = say`
  (?:sau|lúc|qua)(?: đúng)? ${number("hours")} ${said("unit", "giờ|giây|phút|h|s")}${END}
  |t ?= ?${number("moment")}
`;
const NEAREST = say`(?:ngắn|nhỏ|bé|gần)(?: nhau)? nhất${END}`;

/** Unless more is told of that time, all are drawn at the moment that is asked for, or where they start, or where two of them are nearest to one another. */
export function readTime(text: string, story: Story): void {
  const told = first(WHILE, text);
  const time = told && story.find("t", "number");
  if (!isKind(time, "number") || !time.isOpen) return;
  const movesWith = (things: readonly Thing[]) => openParts(things).has(time);
  if ([...story.conditions, ...story.aims].some(({ things }) => movesWith(things))) return;
  const movers = story.things.filter(
    (one): one is Point => isPoint(one) && one.name !== "" && movesWith([one]),
  );
  const [one, other, more] = movers;
  if (one && other && !more && NEAREST.test(text))
    story.aim({ things: [one, other], isLeast: true, sizeOf: (at) => distance(at(one), at(other)) ** 2 });
  else if (one) {
    const { hours = "", moment = "", unit = "" } = first(MOMENT, text) ?? {};
    const isMeant = moment || unit.toLowerCase() === told!.unit.toLowerCase();
    story.equate(time, Thing.at("number", isMeant ? Number((moment || hours).replace(",", ".")) : 0));
  }
}
