/** Cones, cylinders and frusta of which only the kind is told: what is still open of them gets a place to begin with. */
import { dot, sub, vec3 } from "../../../common/vec3";
import { areOne, type Body, type Circle, isToldBetween, rimOf } from "./bodies";
import * as make from "./formulas";
import { on } from "./relations";
import type { Story } from "./story";
import { openParts } from "./things";

/** Which way it usually stands, in its own size. */
const USUAL = { radius: 0.7, height: 1.2 };

export function beginBody(kind: Body["kind"], story: Story): Body {
  const circles = [story.new("circle"), ...(kind === "cone" ? [] : [story.new("circle")])];
  const top = kind === "cone" ? story.new("point") : make.centreOf(circles[1]!);
  return { kind, circles, top };
}

/** What is still open of its circles lies across the axis. */
export function closeBody(body: Body, story: Story): void {
  const { kind, circles, top } = body;
  const [base, lid] = circles as [Circle, Circle?];
  const sign = story.bodies.length === 0 ? 1 : -1;
  const length = (usual: number) => {
    const number = story.new("number");
    story.choose({ things: [number], holds: (at) => at(number) > 0 });
    story.guess(number, usual);
    return number;
  };
  const point = (height: number) => {
    const centre = story.new("point");
    story.guess(centre, vec3(0, 0, height));
    return centre;
  };
  const openOf = (circle: Circle) => [...openParts([circle])].find((part) => part.kind === "circle");
  const [first, second] = [openOf(base), lid && openOf(lid)] as [Circle?, Circle?];
  if (kind === "cone") {
    const apex = [...openParts([top])][0];
    const host = story.bodies.find(({ circles }) => circles.some((circle) => areOne(circle, base)));
    if (host) story.postpone(() => standOutside(body, host, story));
    const isOnLid = host !== undefined && !areOne(host.circles[0]!, base);
    const height = isOnLid ? (story.isHollow ? 0 : 2) : host && story.isHollow ? 1 : sign;
    if (apex) story.guess(apex, vec3(0, 0, height * USUAL.height));
    if (first) {
      const centre = point(0);
      story.follow(first, make.circleAbout(centre, length(USUAL.radius), make.planeAt(centre, top)));
    } else story.require(on(top, make.axisOf(base)));
  } else {
    const from = first ? point(0) : make.centreOf(base);
    const to = second ? point(sign * USUAL.height) : make.centreOf(lid!);
    const radius = first ? length(USUAL.radius) : make.radiusOf(base);
    if (first) story.follow(first, make.circleAbout(from, radius, make.planeAt(from, to)));
    else story.require(on(to, make.axisOf(base)));
    const other = kind === "cylinder" ? radius : length(0.6 * USUAL.radius);
    if (second) story.follow(second, make.circleAbout(to, other, make.planeAt(to, from)));
  }
  const rims = circles.map((circle) => rimOf(circle));
  story.shape({
    corners: [...rims.flat(), ...(kind === "cone" ? [top] : [])],
    base: rims[0]!,
    isSolid: true,
  });
  story.addBody(body);
}

/** A cone on a base that it shares goes on outside of the other solid, unless it was cut out of that. */
function standOutside({ circles: [base], top }: Body, host: Body, story: Story): void {
  const isOnLid = !areOne(host.circles[0]!, base!);
  const far = isOnLid ? make.centreOf(host.circles[0]!) : host.top;
  // "Hình nón đỉnh O', đáy là (O)" stands within.
  if (areOne(top, far) || isToldBetween(top, host, story)) return;
  story.choose({
    things: [base!, top, far],
    holds(at) {
      const { centre } = at(base!);
      return dot(sub(at(top), centre), sub(at(far), centre)) > 0 === story.isHollow;
    },
  });
}
