/** What everybody expects of circles in a plane figure, where nothing speaks against it: they cross clearly, and lie side by side or clearly in each other. */
import { cross, dot, length, sub } from "../../common/vec3";
import { diameterOf } from "../grammar/circles";
import { pairsOf } from "../grammar/words";
import { isSide, within } from "../story/between-ends";
import { crossing } from "../story/formulas";
import { type Choice, footOnLine, withRoom, withShare } from "../story/relations";
import type { Story } from "../story/story";
import {
  areOne,
  isKind,
  isPoint,
  type Lookup,
  type Point,
  pointsIn,
  sourceOf,
  type Thing,
} from "../story/things";

/** "(I) tiếp xúc với (O) và với dây AB" lies within (O). */
export const besideChords = (story: Story): Choice[] => {
  const touching = story.conditions.filter(({ touched }) => isKind(touched, "circle"));
  return touching.flatMap(({ touched, things: [line] }) => {
    const inner = touched as Thing<"circle">;
    const ends = isKind(line, "line") ? pointsIn(sourceOf(line)) : [];
    const hasChord = (round: Thing<"circle">) =>
      [diameterOf(story, round), ends.filter((end) => story.isOn(end, round))].some(
        (held) => held.length === 2 && ends.every((end) => held.includes(end)),
      );
    const outer = touching
      .flatMap(({ things }) => (things.includes(inner) ? things.filter((one) => one !== inner) : []))
      .find((one): one is Thing<"circle"> => isKind(one, "circle") && ends.length === 2 && hasChord(one));
    const room = (at: Lookup) => at(outer!).radius - length(sub(at(inner).centre, at(outer!).centre));
    return outer ? [{ things: [inner, outer], holds: (at) => room(at) > 0 }] : [];
  });
};

/** Of two circles of which one lies in the other, as a share of the larger: nobody takes them for a double line. */
const [SMALLEST, LARGEST] = [0.3, 0.8];
/** "Hai đường tròn đồng tâm", "(O') tiếp xúc trong với (O)" */
export const clearlyWithin = (story: Story): Choice[] => {
  const { things, conditions, centre, sized } = story;
  const isCircle = (one: Thing) => isKind(one, "circle");
  const ringed = pairsOf(things.filter(isCircle)).filter(([one, other]) =>
    areOne(centre(one), centre(other)),
  );
  const touching = conditions.filter(({ isWithin }) => isWithin).map((told) => told.things.filter(isCircle));
  return [...ringed, ...touching].flatMap(([one, other]): Choice[] => {
    if (!one || !other) return [];
    // "(O; r) và (O'; R)", "(O) tiếp xúc trong với (O')"; else the large one is named first.
    const isTurned = story.isSmaller(one, other) || sized.get(false) === one || sized.get(true) === other;
    const [large, small] = isTurned ? [other, one] : [one, other];
    const clearly = (at: Lookup) => {
      const share = at(small).radius / at(large).radius;
      return Math.min(share - SMALLEST, LARGEST - share);
    };
    return [withShare([one, other], clearly)];
  });
};

/** As a share of the radius */
const FROM_CENTRE = 0.3;
/** "(O) và (O') tiếp xúc trong tại A. Một đường thẳng qua A cắt (O) và (O') tại B và C": not the line of their centres */
export const besideCentres = (story: Story): Choice[] => {
  const points = story.things.filter(isPoint);
  const rounds = story.things.filter((one) => isKind(one, "circle"));
  return story.things.flatMap((line): Choice[] => {
    if (!isKind(line, "line") || line.name || !line.isOpen) return [];
    const held = points.filter((one) => story.holdersOf(one).includes(line));
    const cut = rounds.filter((rim) => held.some((one) => story.isOn(one, rim)));
    return (cut.length > 1 ? cut : []).map((rim) => {
      const clearly = (at: Lookup) => {
        const { centre, radius } = at(rim);
        return length(sub(footOnLine(centre, at(line)), centre)) / radius - FROM_CENTRE;
      };
      return withShare([line, rim], clearly);
    });
  });
};

/** "(O) và (O') cắt nhau tại A và B. Một đường thẳng qua A cắt (O) tại C và (O') tại D": A stands between C and D. */
export const acrossChord = (story: Story): Choice[] => {
  const points = story.things.filter(isPoint).filter(({ name }) => name);
  const rounds = story.things.filter((one): one is Thing<"circle"> => isKind(one, "circle"));
  const lines = story.things.filter((one) => isKind(one, "line"));
  return pairsOf(rounds).flatMap(([one, other]) => {
    const isShared = (point: Point) => [one, other].every((rim) => story.isOn(point, rim!));
    const shared = points.filter(isShared);
    return (shared.length === 2 ? shared : []).flatMap((middle) =>
      lines.flatMap((line): Choice[] => {
        const held = points.filter((point) => story.holdersOf(point).includes(line));
        const ends = [one, other].map((rim) =>
          held.filter((point) => !isShared(point) && story.isOn(point, rim!)),
        );
        const isCut = held.includes(middle) && ends.every(({ length }) => length === 1);
        // As soon as one of them stands it is known where the line goes on.
        return (isCut ? ends.flat() : []).map((end, i) => {
          const rim = [other, one][i]!;
          const clearly = (at: Lookup) => {
            const [way, inward] = [sub(at(end), at(middle)), sub(at(rim).centre, at(middle))];
            return -dot(way, inward) / (length(way) * length(inward));
          };
          return { things: [end, middle, rim], holds: (at) => clearly(at) > 0 };
        });
      }),
    );
  });
};

/** A chord that is led on to a far point, as a share of the whole */
const SHORTEST = 0.25;
/** How far circles that cross reach into each other, as a share of the smaller radius: what is drawn there has room. */
const [LEAST_SHARED, MOST_SHARED] = [0.35, 1.05];
/** By how much one of them is larger, as a share of its radius, or they would look as if told to be equal. */
const [LEAST_MORE, MOST_MORE] = [0.08, 0.5];
/** Chords meet inside their circle, and circles that cross lie on both sides of the chord that they share. */
export function aroundCircles({ conditions, shapes, things, centre }: Story): Choice[] {
  const points = things.filter(isPoint);
  const holdersOf = (point: Thing): Thing[] => {
    const { how, parts = [] } = sourceOf(point).formula ?? {};
    const told = conditions.flatMap(({ things: [one, other, more] }) =>
      one === point && other && !more ? [sourceOf(other)] : [],
    );
    return how === "crossing" ? [...parts.map(sourceOf), ...told] : told;
  };
  const holders = new Map(points.map((point) => [point, holdersOf(point)]));
  // "Đường tròn tâm A bán kính a" may be the same as one that was told before.
  const rounds = [...new Set(things.map(sourceOf))].filter((thing) => isKind(thing, "circle"));
  // "P, Q, R, S thuộc một đường tròn": three of them tell where it is.
  const isCorner = (point: Point, { formula }: Thing) =>
    formula !== null && formula.how === undefined && formula.parts.slice(2).includes(point);
  const rimsOf = (point: Point) =>
    rounds.filter((round) => holders.get(point)?.includes(round) || isCorner(point, round));
  const isChord = ([a, b]: readonly Point[]) => rimsOf(a!).some((rim) => rimsOf(b!).includes(rim));
  const crossings = points.flatMap((point) => {
    const lines = (holders.get(point) ?? []).filter(
      (line): line is Thing<"line"> => isKind(line, "line") && line.formula?.how === "through",
    );
    const ends = lines.map(({ formula }) => formula!.parts as readonly Point[]);
    const [one, other] = lines;
    // Opposite sides meet beyond their ends.
    if (ends.length > 1 && ends.every((each) => isSide(each, shapes))) return [];
    // Where two lines meet is known before the point has its place.
    const place = one && other ? crossing(one, other) : point;
    return ends.flatMap(([a, b]): Choice[] => {
      if (!a || !b || a === point || b === point) return [];
      // "OB cắt (O) tại C": on the same side of O as B, unless that lies on the circle
      const [rim] = rimsOf(point);
      const [O, end] = rim && areOne(b, centre(rim)) ? [b, a] : [a, b];
      if (rim && areOne(O, centre(rim)) && !rimsOf(end).includes(rim))
        return [
          { things: [point, O, end], holds: (at) => dot(sub(at(end), at(O)), sub(at(point), at(O))) > 0 },
        ];
      if (!isChord([a, b])) return [];
      // "Hai dây AB và CD cắt nhau tại M nằm ngoài (O)": both are drawn on, beyond B and D.
      const wayTo = (one: Point, at: Lookup) => length(sub(at(place), at(one)));
      const isBeyond = (at: Lookup) => {
        const [near, far, size] = [wayTo(b, at), wayTo(a, at), length(sub(at(b), at(a)))];
        return near < Math.max(far, size) && size > SHORTEST * Math.max(near, far);
      };
      const areChords = ends.length > 1 && ends.every(isChord);
      return [...within(place, a, b), ...(areChords ? [{ things: [place, a, b], holds: isBeyond }] : [])];
    });
  });
  const shared = pairsOf(points).flatMap(([a, b]): Choice[] => {
    const [one, other] = rimsOf(a).filter((rim) => rimsOf(b).includes(rim));
    if (!one || !other) return [];
    const sideOf = (at: Lookup, round: Thing<"circle">) =>
      cross(sub(at(b), at(a)), sub(at(round).centre, at(a))).z;
    const clearly = (at: Lookup) => {
      const [near, far] = [one, other].map((round) => sideOf(at, round) / length(sub(at(b), at(a)))) as [
        number,
        number,
      ];
      return (Math.abs(near - far) - Math.abs(near + far)) / 2;
    };
    const reachInto = (at: Lookup) => {
      const [p, q] = [at(one), at(other)];
      const reach = p.radius + q.radius - length(sub(p.centre, q.centre));
      const share = reach / Math.min(p.radius, q.radius);
      return Math.min(share - LEAST_SHARED, MOST_SHARED - share);
    };
    const sizes = [one, other].map((round) => sourceOf(round).formula?.parts[1]);
    const areFree =
      sizes[0] !== sizes[1] &&
      sizes.every((size) => size?.isOpen) &&
      !conditions.some((told) => sizes.some((size) => told.things.includes(size!)));
    const unlike = (at: Lookup) => {
      const [p, q] = [at(one).radius, at(other).radius];
      const more = Math.abs(p - q) / Math.max(p, q);
      return Math.min(more - LEAST_MORE, MOST_MORE - more);
    };
    return [
      withRoom([a, b, one, other], clearly),
      withShare([one, other], reachInto),
      ...(areFree ? [withShare([one, other], unlike)] : []),
    ];
  });
  return [...crossings, ...shared];
}
