/** "Điểm cao nhất của quả bóng", "điểm thấp nhất của nửa hình cầu": what upwards is, the ground or the rest of the solid tells. */
import { add, dot, length, scale, sub, type Vec3, vec3 } from "../../../common/vec3";
import { END, say } from "../../text/say";
import type { Things } from "./figure-names";
import { centreOf } from "./formulas";
import type { NounReader } from "./nouns";
import { heightOver } from "./relations";
import type { Story } from "./story";
import { isKind, type Lookup, Thing } from "./things";

type Ball = Thing<"sphere">;

export const utmost =
  (isHighest: boolean) =>
  (nouns: NounReader): Things | null => {
    const { story } = nouns;
    if (!story.hasBodies) return null;
    const told =
      !nouns.take(OF_WHAT) &&
      nouns.attempt(() => {
        const one = nouns.one();
        return isKind(one, "sphere") && one;
      });
    const ball = told || story.things.findLast((thing): thing is Ball => isKind(thing, "sphere"));
    const dome = ball && domeOf(ball, story);
    const up = dome ? awayFromRest(dome, story) : ball && upFrom(ball, story);
    if (!ball || !up) return null;
    const sign = dome || isHighest ? 1 : -1;
    return [
      Thing.from(
        "point",
        [ball, ...up.things],
        (at) => {
          const { centre, radius } = at(ball);
          const way = up.way(at);
          return add(centre, scale(way, (sign * radius) / (length(way) || 1)));
        },
        isHighest ? HIGHEST : LOWEST,
      ),
    ];
  };
/** "Hai đầu mút của bồn": the tips of its half balls */
export function domeTips({ story, cursor }: NounReader): Things | null {
  cursor.take(OF_WHOLE);
  const tips = story.domes.map((rim) => {
    const up = awayFromRest(rim, story);
    return Thing.from("point", up.things, (at) => {
      const { centre, radius } = at(rim);
      return add(centre, scale(up.way(at), radius));
    });
  });
  return tips.length === 2 ? tips : null;
}
const OF_WHOLE = say`(?:của )?(?:(?:cái|chiếc|khối|viên) )?(?:bồn|bể|bình|vật|vật thể|viên thuốc|viên|thuốc|khối|chi tiết(?: máy)?|con nhộng|thùng)${END}(?: (?:này|đó|chứa|nước|xăng|gas|ga))*`;

const [HIGHEST, LOWEST] = ["highest", "lowest"];

/** "Mặt nước trong bát": what cuts half a ball cuts it on the side of its lowest point. */
export function keepWithin(story: Story): void {
  for (const pole of [...story.things]) {
    const { how, parts = [] } = (pole.formula?.how === "same" ? pole.formula.parts[0] : pole)?.formula ?? {};
    const [ball] = parts;
    if ((how !== HIGHEST && how !== LOWEST) || !isKind(pole, "point") || !isKind(ball, "sphere")) continue;
    if (!domeOf(ball, story)) continue;
    const cuts = story.things.filter(
      (thing): thing is Thing<"circle"> =>
        isKind(thing, "circle") && thing.formula?.how === "section" && thing.formula.parts[0] === ball,
    );
    for (const cut of cuts)
      story.choose({
        things: [pole, ball, cut],
        holds(at) {
          const { centre } = at(ball);
          return dot(sub(at(cut).centre, centre), sub(at(pole), centre)) > 0;
        },
      });
  }
}

/** Which way is up, if one of these points tells it. */
export function upBy(points: readonly Thing<"point">[], at: Lookup): Vec3 | null {
  for (const point of points) {
    const told = point.formula?.how === "same" ? point.formula.parts[0] : point;
    const { how, parts = [] } = told?.formula ?? {};
    const [ball] = parts;
    // The north of a globe is up already.
    if (how === "pole") return vec3(0, 0, 1);
    if ((how !== HIGHEST && how !== LOWEST) || !isKind(ball, "sphere")) continue;
    return scale(sub(at(point), at(ball).centre), how === HIGHEST ? 1 : -1);
  }
  return null;
}

const OF_WHAT = say`(?:lòng |đáy )?(?:bát|chén|bồn|cây kem|que kem|phần kem|viên kem|kem|phần mái|mái vòm|vòm|mái|vật|khối)${END}`;

interface Upwards {
  readonly things: Things;
  way(at: Lookup): Vec3;
}

const domeOf = (ball: Ball, { domes }: Story) => domes.find((rim) => ball.formula?.parts[0] === rim);

/** A half ball bulges out of the solid on which it sits, or into that out of which it was carved. */
function awayFromRest(rim: Thing<"circle">, { bodies, isHollow }: Story): Upwards {
  const body = bodies.at(-1);
  const ends = body ? [body.top, ...body.circles.map(centreOf)] : [];
  return {
    things: [rim, ...ends],
    way(at) {
      const { centre, normal } = at(rim);
      const inwards = ends.reduce((sum, end) => sum + dot(sub(at(end), centre), normal), 0);
      return inwards > 0 !== isHollow ? scale(normal, -1) : normal;
    },
  };
}

/** From the plane on which some ball lies, or from the rim of the cup in which it sits. */
function upFrom(ball: Ball, story: Story): Upwards | null {
  const { conditions, bodies, things } = story;
  if (story.isPartOfBall) return { things: [], way: () => vec3(0, 0, 1) };
  const ground = conditions
    .filter(({ touched }) => touched)
    .flatMap(({ things }) => things)
    .find((thing): thing is Thing<"plane"> => isKind(thing, "plane"));
  if (ground)
    return {
      things: [ground],
      way: (at) => scale(at(ground).normal, heightOver(at(ground), at(ball).centre)),
    };
  const circle = things.findLast((thing): thing is Thing<"circle"> => isKind(thing, "circle"));
  const cup = bodies.findLast(({ kind }) => kind === "cylinder")?.circles[0] ?? circle;
  return cup ? { things: [cup], way: (at) => sub(at(ball).centre, at(cup).centre) } : null;
}
