/** What everybody expects of a plane figure where nothing speaks against it: points "on AB" stand between A and B. */
import { cross, dot, length, sub } from "../../common/vec3";
import { pairsOf } from "../grammar/words";
import { roomOnArc } from "../story/arcs";
import { betweenEnds, clearlyOn, isSide, within } from "../story/between-ends";
import { crossing } from "../story/formulas";
import { type Choice, footOnLine, inOrder, withRoom, withShare } from "../story/relations";
import type { Story } from "../story/story";
import {
  areOne,
  isKind,
  isPoint,
  type Lookup,
  openParts,
  type Point,
  pointsIn,
  sourceOf,
  type Thing,
} from "../story/things";
import { acrossChord, aroundCircles, besideCentres, besideChords, clearlyWithin } from "./usual-circles";

export const wishesFor = (story: Story): readonly Choice[] => [
  ...story.wishes,
  ...betweenEnds(story),
  ...aroundCircles(story),
  ...overGround(story),
  ...sideBySide(story),
  ...alongLine(story),
  ...acrossParallels(story),
  ...acrossLines(story),
  ...alongRays(story),
  ...alongCentres(story),
  ...whereRaysMeet(story),
  ...whereSidesMeet(story),
  ...aroundMiddles(story),
  ...alongRadii(story),
  ...beyondSides(story),
  ...besideChords(story),
  ...clearlyWithin(story),
  ...besideCentres(story),
  ...acrossChord(story),
  ...overLine(story),
  ...withinSides(story),
  ...acuteAngle(story),
  ...onOppositeSides(story),
  ...amidSides(story),
  // "A, C, E thẳng hàng"
  ...story.conditions.filter(({ isRow }) => isRow).map(({ things }) => inOrder(things as readonly Point[])),
];

/** The feet of altitudes */
const onOppositeSides = ({ things, shapes }: Story): Choice[] =>
  things.filter(isPoint).flatMap((foot) => {
    const { how, parts: [top, side] = [] } = sourceOf(foot).formula ?? {};
    const [a, b] = how === "foot" && side ? pointsIn(sourceOf(side)) : [];
    const isOpposite = shapes.some(({ corners }) =>
      [top, a, b].every((corner) => corners.includes(corner as Point)),
    );
    return isOpposite ? within(foot, a!, b!) : [];
  });

/** From the orthocentre of a triangle to its sides, as a share of the longest: it isn't squeezed into a corner. */
const AMID = 0.115;
const amidSides = ({ things, conditions }: Story): Choice[] =>
  things.filter(isPoint).flatMap((point): Choice[] => {
    const { how, parts = [] } = sourceOf(point).formula ?? {};
    const corners = parts.filter(isPoint);
    // Where more is told of the triangle it may have to be there.
    const isTold = conditions.some((told) => corners.every((corner) => told.things.includes(corner)));
    if (how !== "orthocentre" || isTold || !corners.every(({ isOpen }) => isOpen)) return [];
    const holds = (at: Lookup) => {
      const [place, ends] = [at(point), corners.map(at)];
      const sides = ends.map((end, i) => [end, sub(ends.at(i - 1)!, end)] as const);
      const gaps = sides.map(([end, way]) => length(cross(way, sub(place, end))) / length(way));
      return Math.min(...gaps) > AMID * Math.max(...sides.map(([, way]) => length(way)));
    };
    return [{ things: [point, ...corners], holds }];
  });

/** "Bán kính OC song song với dây AD" leads the same way. */
const alongRadii = ({ conditions, things, centre }: Story): Choice[] =>
  conditions.flatMap(({ isSquare, things: lines }) => {
    const ways = isSquare === false ? lines.map(pointsIn).filter(({ length }) => length === 2) : [];
    const isRadius = ([from]: readonly Point[]) =>
      things.some((round) => isKind(round, "circle") && areOne(centre(round), from!));
    const [one, other] = ways;
    if (!one || !other || !(isRadius(one) || isRadius(other))) return [];
    const wayOf = ([from, to]: readonly Point[], at: Lookup) => sub(at(to!), at(from!));
    return [{ things: [...one, ...other], holds: (at) => dot(wayOf(one, at), wayOf(other, at)) > 0 }];
  });

/** "Tam giác ABC nội tiếp (O), M thuộc cung nhỏ BC": A isn't on that arc, but on the greater one. */
const beyondSides = ({ things, shapes }: Story): Choice[] =>
  things.flatMap((thing) => {
    const { arc = null } = isKind(thing, "circle") ? thing : {};
    const corners = shapes.find(
      (one) => one.corners.length === 3 && arc?.ends.every((end) => one.corners.includes(end)),
    );
    const apex = corners?.corners.find((corner) => !arc!.ends.includes(corner));
    if (!arc || !apex || arc.ends.length !== 2) return [];
    const holds = (at: Lookup) => roomOnArc(arc, at(apex), at) > 0 === (arc.isGreater ?? false);
    return [{ things: [thing, ...arc.ends, apex], holds }];
  });

/** As a share of the way from A to B */
const FROM_END = 0.2;
/** "Vẽ đường thẳng qua P vuông góc với đường thẳng AB": it meets AB between A and B, and in none of them. */
const overLine = (story: Story): Choice[] =>
  story.conditions.flatMap(({ isSquare, things }) => {
    const [one, other] = isSquare ? things.filter((thing) => isKind(thing, "line")) : [];
    const ways = one && other ? [[one, other] as const, [other, one] as const] : [];
    return ways.flatMap(([line, across]): Choice[] => {
      const [a, b] = pointsIn(sourceOf(across));
      const held = line.isOpen ? story.things.filter((point) => story.holdersOf(point).includes(line)) : [];
      const [point, more] = held.filter(isPoint);
      const isFree = (end?: Point) => end?.isOpen && story.holdersOf(end).length === 0 && end !== point;
      if (!point || more || !isFree(a) || !isFree(b) || story.shapes.length > 0) return [];
      const clearly = (at: Lookup) => {
        const way = sub(at(b!), at(a!));
        const share = dot(sub(at(point), at(a!)), way) / dot(way, way);
        return Math.min(share, 1 - share) - FROM_END;
      };
      return [withShare([point, a!, b!], clearly)];
    });
  });

/** "Tia Mx cắt (O) tại C và D": C comes first. */
const alongRays = (story: Story): Choice[] =>
  story.things.flatMap((ray) => {
    const [start] = ray.reach === "ray" ? pointsIn(sourceOf(ray)) : [];
    const held = story.things.filter(isPoint).filter((one) => story.holdersOf(one).includes(ray as never));
    return pairsOf(start ? held : []).flatMap(([a, b]): Choice[] => {
      const areOnRim = story.things.some(
        (rim) => isKind(rim, "circle") && [a, b].every((one) => story.isOn(one, rim)),
      );
      const wayTo = (end: Point, at: Lookup) => length(sub(at(end), at(start!)));
      return areOnRim ? [{ things: [start!, a, b], holds: (at) => wayTo(a, at) < wayTo(b, at) }] : [];
    });
  });

/** In lengths of the side that is made longer */
const FARTHEST = 4;
/** "Các tia AB và DC cắt nhau tại E": so the corners must stand before E has its place. */
const whereRaysMeet = (story: Story): Choice[] =>
  story.things.filter(isPoint).flatMap((point) => {
    const [one, other] = story.holdersOf(point).filter((line) => isKind(line, "line"));
    const place = one?.reach && other?.reach ? crossing(one, other) : null;
    return [one!, other!].flatMap((ray) => {
      const [a, b] = pointsIn(ray);
      const sizeOf = (end: Point, at: Lookup) => length(sub(at(end), at(a!)));
      // Lines that are nearly parallel meet off the page.
      const isNear = (at: Lookup) => FARTHEST - sizeOf(place!, at) / sizeOf(b!, at);
      return (place && a && b ? clearlyOn(place, ray) : []).map(({ things, holds, clearly }) => ({
        things,
        holds: (at) => holds(at) && isNear(at) > 0,
        clearly: (at, size) => Math.min(clearly!(at, size), isNear(at)),
      }));
    });
  });

/** "C là trung điểm của AE. C là trung điểm của BD": both don't lie in one line. */
const aroundMiddles = ({ conditions }: Story): Choice[] =>
  conditions.flatMap(({ things }) => {
    const halved = things.flatMap((one) => {
      const { how, parts = [] } = sourceOf(one).formula ?? {};
      return how === "midpoint" ? [parts as readonly Point[]] : [];
    });
    const ends = halved.flat();
    const [a, b, c, d, more] = ends;
    if (!a || !b || !c || !d || more || new Set(ends).size < 4) return [];
    const isSteep = (at: Lookup) => {
      const [one, other] = [sub(at(b), at(a)), sub(at(d), at(c))];
      return length(cross(one, other)) > STEEP * length(one) * length(other);
    };
    return [{ things: ends, holds: isSteep }];
  });

/** "Gọi E là giao điểm của AB và CD": those sides of a quadrilateral are far from parallel. */
const whereSidesMeet = (story: Story): Choice[] =>
  story.things.filter(isPoint).flatMap((point) => {
    const { how, parts = [] } = sourceOf(point).formula ?? {};
    const lines = how === "crossing" ? parts : story.holdersOf(point);
    const [one, other, more] = lines.filter((line): line is Thing<"line"> => isKind(line, "line"));
    const sides = one && other && !more ? [one, other].map((line) => pointsIn(sourceOf(line))) : [];
    if (!sides.length || !sides.every((side) => side.length === 2 && isSide(side, story.shapes))) return [];
    // Where they meet is known before the point has its place.
    const place = how === "crossing" ? point : crossing(one!, other!);
    return sides.map(([a, b]): Choice => {
      const wayTo = (end: Point, at: Lookup) => length(sub(at(end), at(place)));
      const room = (at: Lookup) => {
        const beyond = Math.min(wayTo(a!, at), wayTo(b!, at)) / length(sub(at(a!), at(b!)));
        return Math.min(NEAR_SIDE - beyond, beyond - AT_SIDE);
      };
      return withShare([place, a!, b!], room);
    });
  });
/** In lengths of the side */
const [AT_SIDE, NEAR_SIDE] = [0.3, 1.5];

/** "OO' cắt (O) tại A, B và cắt (O') tại C, D": in this order, where they can be. */
const alongCentres = (story: Story): Choice[] => {
  const rounds = story.things.filter((thing) => isKind(thing, "circle"));
  const rimOf = (one: Point) => rounds.findIndex((rim) => story.isOn(one, rim));
  const points = story.things.filter(isPoint).filter((one) => one.name && rimOf(one) >= 0);
  return story.things.flatMap((line) => {
    const held = points.filter((one) => story.holdersOf(one).includes(line as never));
    const [a, b, c, d] = held.map(rimOf);
    return held.length === 4 && a === b && c === d && a !== c ? [inOrder(held)] : [];
  });
};

/** "Cho góc xOy" where nobody tells how wide it is: neither narrow nor obtuse */
function acuteAngle({ things, conditions, said }: Story): Choice[] {
  const rays = things
    .filter((thing) => isKind(thing, "line"))
    .filter(({ name }) => /^[A-Z][t-z]$/.test(name));
  const [one, other, more] = rays;
  if (!one || !other || more || one.name.charAt(0) !== other.name.charAt(0)) return [];
  const waysOf = (ray: Thing) => [...openParts([ray])].filter(({ kind }) => kind === "vector");
  const ways = [one, other].map(waysOf);
  const isTold = conditions.some((told) => {
    const parts = openParts(told.things);
    // "M nằm trong góc xOy" tells of M.
    const isOfOthers = [...parts].some((part) => isPoint(part) && part.name !== one.name.charAt(0));
    return !isOfOthers && ways.every((own) => own.some((way) => parts.has(way)));
  });
  if (isTold || /(?<!khác )góc (?:tù|vuông|bẹt)/u.test(said) || ways.some(({ length }) => length !== 1))
    return [];
  const cosine = (at: Lookup) => {
    const [u, v] = [at(one).along, at(other).along];
    return dot(u, v) / (length(u) * length(v));
  };
  const clearly = (at: Lookup) => Math.min(cosine(at) - 0.2, 0.8 - cosine(at));
  return [withShare([one, other], clearly)];
}

/** A height of a triangle ends on its side, and what lies on it stands between its ends. */
const withinSides = (story: Story): Choice[] =>
  story.things.flatMap((line): Choice[] => {
    const isDropped = (from: Point, to: Point) => {
      const { how: place, parts: [first, ...others] = [] } = sourceOf(to).formula ?? {};
      if (place === "foot" || place === "bisector") return first === from;
      // "cắt trung tuyến AM tại N"
      const corners = place === "midpoint" ? [from, first, ...others] : [];
      return (
        corners.length === 3 &&
        // Of a parallelogram such a line may go on behind the side.
        story.shapes.some(
          (one) => one.corners.length === 3 && corners.every((end) => one.corners.includes(end as Point)),
        )
      );
    };
    const [one, other] = line.formula?.how === "through" ? pointsIn(line) : [];
    // "Vẽ AH vuông góc với BC" draws the same.
    const dropped =
      one && other
        ? [
            [one, other],
            [other, one],
          ].find(([from, to]) => isDropped(from!, to!))
        : [];
    const [top, foot] = line.formula?.how === "drawn" ? pointsIn(line) : (dropped ?? []);
    const { how, parts = [] } = (foot && sourceOf(foot).formula) ?? {};
    const ends =
      how === "foot"
        ? pointsIn(parts[1])
        : (how === "midpoint" ? parts : how === "bisector" ? parts.slice(1) : []).filter(isPoint);
    if (!top || !foot || ends.length !== 2 || !isSide(ends, story.shapes)) return [];
    // "AH cắt (O) tại D", "phân giác BD cắt tiếp tuyến tại C ở K": these lie beyond the foot.
    const leadsPast = (holder: Thing) =>
      isKind(holder, "circle") ||
      story.conditions.some(
        ({ touched, things }) => touched && things.some((one) => sourceOf(one) === sourceOf(holder)),
      );
    const isHeld = (one: Point) => {
      const holders = story.holdersOf(one);
      return holders.includes(line as never) && !holders.some(leadsPast);
    };
    const held = story.things.filter(isPoint).filter((one) => one.isOpen && isHeld(one));
    return [[foot, ends] as const, ...held.map((one) => [one, [top, foot]] as const)].flatMap(
      ([point, [a, b]]) => within(point, a!, b!),
    );
  });

/** "Ba đường thẳng song song a, b, c": b runs between the others. */
function sideBySide({ things, areToldParallel }: Story): Choice[] {
  const lines = things.filter((thing) => isKind(thing, "line")).filter(({ name }) => /^[a-z]/.test(name));
  return lines.slice(2).flatMap((last, i): Choice[] => {
    const [one, middle] = [lines[i]!, lines[i + 1]!];
    if (!areToldParallel(one, middle) || !areToldParallel(middle, last)) return [];
    const wayTo = (line: Thing<"line">, at: Lookup) =>
      sub(footOnLine(at(middle).at, at(line)), at(middle).at);
    return [{ things: [one, middle, last], holds: (at) => dot(wayTo(one, at), wayTo(last, at)) < 0 }];
  });
}

/** As a share of the way between them */
const APART_ALONG = 0.5;
/** "A, B nằm khác phía đối với đường thẳng d": one doesn't stand right over the other. */
function alongLine({ things, shapes, conditions, holdersOf }: Story): Choice[] {
  const [line, ...others] = things
    .filter((one) => isKind(one, "line"))
    .filter(({ name }) => /^\p{Ll}/u.test(name));
  const free = things.filter(isPoint).filter((one) => one.name && one.isOpen && holdersOf(one).length === 0);
  const [a, b, more] = free;
  const isTold = conditions.some(({ things: told }) => [a, b].every((one) => told.includes(one!)));
  if (!line || !a || !b || more || isTold || others.length + shapes.length > 0) return [];
  const clearly = (at: Lookup) => {
    const [way, { along }] = [sub(at(b), at(a)), at(line)];
    return Math.abs(dot(way, along)) / (length(way) * length(along)) - APART_ALONG;
  };
  return [withShare([a, b, line], clearly)];
}

/** The sine of 27° */
const STEEP = 0.45;
/** "d cắt ba đường thẳng song song a, b, c tại M, N, P": in this order, and so steep that there is room between them */
function acrossParallels({ things, conditions, holdersOf }: Story): Choice[] {
  const lines = things.filter(
    (one): one is Thing<"line"> => isKind(one, "line") && /^\p{Ll}['\d]?$/u.test(one.name),
  );
  const parallels = conditions.flatMap(({ isSquare, things: told }) =>
    isSquare === false && told.every((one) => (lines as readonly Thing[]).includes(one)) ? told : [],
  );
  const levels = lines.filter((line) => parallels.includes(line));
  const [level] = levels;
  return lines.flatMap((line): Choice[] => {
    if (!level || levels.includes(line)) return [];
    const met = levels.flatMap(
      (one) =>
        things.filter(isPoint).find((point) => [one, line].every((own) => holdersOf(point).includes(own))) ??
        [],
    );
    const isSteep = (at: Lookup) => {
      const [one, other] = [at(line).along, at(level).along];
      return length(cross(one, other)) > STEEP * length(one) * length(other);
    };
    return [{ things: [line, level], holds: isSteep }, ...(met.length > 2 ? [inOrder(met)] : [])];
  });
}

/** "Đường thẳng EF cắt AB tại G và cắt CD tại H": from E to F, with A and C on the same side */
function acrossLines(story: Story): Choice[] {
  const { things, shapes, holdersOf } = story;
  if (shapes.length > 0 || things.some((one) => isKind(one, "circle"))) return [];
  const lines = things.filter((one) => isKind(one, "line") && sourceOf(one).formula?.how === "through");
  const endsOf = (line: Thing) => pointsIn(sourceOf(line));
  return lines.flatMap((line): Choice[] => {
    const [from, to] = endsOf(line);
    const met = things.filter(isPoint).flatMap((point) => {
      const holders = holdersOf(point);
      const other = holders.find((one) => one !== line && lines.includes(one));
      const isMet = holders.some((one) => one === line) && other && !endsOf(other).includes(point);
      return isMet && point !== from && point !== to ? [[point, endsOf(other)[0]!] as const] : [];
    });
    const [one, other, more] = met;
    if (!from || !to || !one || !other || more) return [];
    const leanOf = ([corner, end]: readonly [Point, Point], at: Lookup) => {
      const [way, arm] = [sub(at(to), at(from)), sub(at(end), at(corner))];
      return cross(way, arm).z / (length(way) * length(arm));
    };
    return [
      ...within(one[0], from, other[0]),
      ...within(other[0], one[0], to),
      withShare([from, to, ...one, ...other], (at) => leanOf(one, at) * leanOf(other, at)),
    ];
  });
}

/** Nothing that a story speaks of lies under its ground. */
const overGround = ({ things }: Story): Choice[] =>
  things.some(({ name, kind, data }) => kind === "line" && name === "" && data)
    ? things
        .filter((thing) => isPoint(thing) && thing.name !== "")
        .map((thing) => withRoom([thing], (at) => at(thing as Point).y, -1e-6))
    : [];
