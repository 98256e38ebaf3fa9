/** Where points lie that a statement only measures or cuts out: on the rim of a solid, on the half of a ball that is there. */
import { dot, length, sub } from "../../../common/vec3";
import { areOne, type Circle } from "../space/bodies";
import { ballOn } from "../space/domes";
import { on, placeOf } from "../space/relations";
import type { Story } from "../space/story";
import { isKind, type Thing } from "../space/things";

/** As a share of the radius: a point of the rim lies on both halves. */
const LEVEL = 1e-3;

/** "Hình nón đáy (O), OA = 6": where the radius isn't told in another way, it is OA. */
export function putOnRims(story: Story): void {
  for (const circle of story.bodies.flatMap(({ circles }) => circles)) {
    if (story.isWidthTold(circle)) continue;
    const isCentre = (thing: Thing) => areOne(thing, story.centre(circle));
    const isBody = (thing: Thing) =>
      story.bodies.some(({ circles, top }) =>
        [top, ...circles.map((one) => story.centre(one))].some((end) => areOne(end, thing)),
      );
    const told = [...story.conditions, ...story.choices];
    const ends = story.conditions.flatMap(({ things: [one, other, more] }) =>
      !more && isKind(one, "point") && isKind(other, "point")
        ? isCentre(one)
          ? other
          : isCentre(other)
            ? one
            : []
        : [],
    );
    const [end, another] = ends.filter(
      (point) =>
        point.isOpen &&
        point.name &&
        !isBody(point) &&
        told
          .filter(({ things }) => things.includes(point))
          .every(
            ({ things }) => things.length === 2 && things.every((thing) => thing === point || isBody(thing)),
          ),
    );
    if (end && !another) story.require(on(end, circle));
  }
}

/** "Nửa hình cầu cắt trục tại M": a half ball stands out of its solid, or was cut into it. */
export function putOnHalves(story: Story): void {
  for (const rim of story.domes) {
    const ball = ballOn(rim, story);
    const body = story.bodies.find(({ circles }) => circles.some((circle) => areOne(circle, rim)));
    const base = body?.circles[0];
    if (!ball || !body || !base) continue;
    const far: Thing<"point" | "circle"> = areOne(base, rim) ? (body.circles[1] ?? body.top) : base;
    for (const { things } of [...story.conditions]) {
      const [point, round, more] = things;
      if (!isKind(point, "point") || more || !round || !areOne(round, ball) || areOne(point, far)) continue;
      story.choose({
        things: [point, rim, far],
        holds(at) {
          const { centre, radius } = at(rim as Circle);
          const way = sub(placeOf(far, at), centre);
          const height = dot(sub(at(point), centre), way) / (length(way) * radius);
          return story.isHollow ? height > -LEVEL : height < LEVEL;
        },
      });
    }
  }
}
