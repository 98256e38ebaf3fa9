/** Two planes that cut a ball: "hai mặt phẳng song song nằm về hai phía của O cắt mặt cầu theo hai đường tròn (I; 3) và (K; 4)". */
import { dot } from "../../../common/vec3";
import { named } from "../../text/phrase";
import { END, LABEL, said, say } from "../../text/say";
import * as make from "../things/formulas";
import { heightOver, on } from "../things/relations";
import { isKind, type Thing } from "../things/things";
import type { Things } from "./figure-names";
import { isPoint, type Verb, type VerbContext } from "./verb";

/** "(P) và (Q) nằm về hai phía của O", "nằm cùng phía đối với tâm O" */
export const aroundCentre: Verb = {
  word: say`(?:nằm |ở )?(?:về )?${said("side", "khác|cùng|hai|cùng một")} phía(?: khác nhau)? (?:đối với|so với|của|với)${END}(?: tâm${END})?`,
  read({ nouns, subjects }, { side }) {
    const [one, other] = subjects;
    const point = isKind(one, "plane") && isKind(other, "plane") ? nouns.one() : null;
    if (!isPoint(point ?? undefined) || subjects.length !== 2) return null;
    const sign = /cùng/i.test(side ?? "") ? 1 : -1;
    const [p, q] = subjects as readonly Thing<"plane">[];
    const middle = point as Thing<"point">;
    nouns.story.choose({
      things: [p!, q!, middle],
      holds(at) {
        // Their normals may lead either way.
        const turned = Math.sign(dot(at(p!).normal, at(q!).normal));
        return sign * turned * heightOver(at(p!), at(middle)) * heightOver(at(q!), at(middle)) > 0;
      },
    });
    return subjects;
  },
};

const IN_CIRCLES = say`theo (?:(?:giao tuyến|thiết diện|lần lượt|là)${END}~){0,3}hai đường tròn${END}(?: giao tuyến${END})?(?: (?:lần lượt|có)${END}(?= (?:tâm|là|có)))*(?: là${END})?`;
const ABOUT = say`(?:có )?(?:tâm )?(?:là )?\(?${named("centre", LABEL)}${END}\)?`;
const NEXT = say`(?:,|và)~`;

/** Each plane cuts the ball in a circle of its own. */
export function meetInCircles({ nouns, subjects }: VerbContext, objects: Things): Things | null {
  const { story, cursor } = nouns;
  const [ball] = objects;
  const arePlanes = subjects.length === 2 && subjects.every((one) => isKind(one, "plane"));
  if (!arePlanes || objects.length !== 1 || !isKind(ball, "sphere") || !nouns.take(IN_CIRCLES)) return null;
  const circles = subjects.map((plane) => story.add(make.commonOf(plane, ball)!) as Thing<"circle">);
  for (const [i, circle] of circles.entries()) {
    const centre = nouns.attempt(() => (i === 0 || nouns.take(NEXT)) && cursor.take(ABOUT))?.centre;
    if (!centre) break;
    story.equate(story.get("point", centre), make.centreOf(circle));
    story.equate(story.get("circle", centre), circle);
    // "tâm H bán kính HA = 8 cm"
    nouns.tellMore(circle, true);
  }
  return circles;
}

/** "Hai đường tròn (I) và (K) có dây chung AB" */
export const haveChord: Verb = {
  word: say`(?:có )?(?:chung dây|dây chung|dây cung chung)(?: cung)?(?: là)?${END}(?= ${LABEL}${LABEL})`,
  read({ nouns, subjects }) {
    const line =
      subjects.length === 2 && subjects.every((one) => isKind(one, "circle")) ? nouns.segment() : null;
    for (const end of line ?? []) for (const circle of subjects) nouns.story.require(on(end, circle));
    return line ? [nouns.story.line(line[0]!, line[1]!)] : null;
  },
};
