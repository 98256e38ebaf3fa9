/** What is told of two cones or cylinders at once: that they share a base, that one stands on the other, that they are equally wide. */
import { named } from "../../text/phrase";
import { END, LABEL, said, say } from "../../text/say";
import { areOne, areToldOne, type Body, type Circle } from "./bodies";
import { measuresOf, type SizeWord, sizeNamed } from "./body-measures";
import type { Cursor } from "./cursor";
import * as make from "./formulas";
import type { Story } from "./story";

const OF_OTHER = "(?: (?:với|của) (?:(?:hình|khối) (?:nón|trụ)|nó)(?: (?:này|đó|trên|nói trên))?)?";
/** "có cùng đáy với khối trụ", "đáy trùng với đáy trên tâm O'" */
const SHARES = say`(?:có )?(?:(?:chung|cùng)(?: một)?|(?:mặt )?đáy (?:trùng(?: (?:khít|với))*|chính là|là)) (?:một )?(?:mặt |đường tròn )?đáy${said("which", "(?: (?:trên|dưới|còn lại|kia))?")}${END}${OF_OTHER}(?: \(?tâm ${named("centre", LABEL)}${END}\)?)?${OF_OTHER}(?! (?:là|tâm))`;
/** "cùng bán kính đáy và cùng chiều cao" */
const SAME = say`(?:(?:có|và|,) ?){0,2}(?:cùng|chung)${END}`;
const WITH_OTHER = say`với (?:(?:hình|khối) (?:nón|trụ)|nó)(?: (?:này|đó|trên|nói trên))?${END}`;

/** Of the other solid the circle on which more can stand: the upper one of a cylinder. */
const seatOf = ({ circles }: Body, isLower: boolean): Circle => (isLower ? circles[0]! : circles.at(-1)!);

export function readPair(body: Body, story: Story, cursor: Cursor): boolean {
  const host = story.bodies.findLast((other) => other !== body);
  if (!host) return false;
  const shares = cursor.take(SHARES);
  if (shares) {
    const centre = shares.centre ? story.get("point", shares.centre) : null;
    const known = centre && host.circles.find((circle) => areOne(centre, make.centreOf(circle)));
    const isOther = /còn|kia/i.test(shares.which);
    // "đỉnh là tâm của một đáy, đáy là đáy còn lại"
    const other = isOther && host.circles.find((circle) => !areOne(make.centreOf(circle), body.top));
    const seat = known || other || seatOf(host, /dưới/i.test(shares.which));
    if (centre && !known) story.equate(centre, make.centreOf(seat));
    const [base] = body.circles as [Circle];
    // "Hình nón và hình trụ chung đáy": on which one it stands may be told later.
    const share = () => {
      const isTold = host.circles.some((circle) => areToldOne(circle, base, story));
      if (!isTold) story.equate(base, seat);
    };
    if (centre || shares.which) share();
    else story.postpone(share);
    return true;
  }
  const from = cursor.at;
  const size = cursor.take(SAME) && sizeNamed(cursor);
  if (!size) {
    cursor.move(from);
    return false;
  }
  cursor.take(WITH_OTHER);
  story.require(areAlike(body, host, size));
  return true;
}

function areAlike(one: Body, other: Body, { sizeOf, dimension = 1 }: SizeWord) {
  const [own, its] = [measuresOf(one), measuresOf(other)];
  return {
    things: [...one.circles, one.top, ...other.circles, other.top],
    dimension,
    misses: (at: Parameters<typeof own>[0]) => [sizeOf(own(at)) - sizeOf(its(at))],
  };
}
