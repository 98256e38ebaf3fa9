/** Whole lines and circles that are mirrored, shifted, turned or enlarged: "ảnh của (C) qua phép vị tự tâm O tỉ số -2". */
import { add, cross, distance, scale, sub, type Vec3, vec3 } from "../../common/vec3";
import { unit } from "../space_model/geometry";
import { imageOf, type Mirror, moved, nearestOn } from "../story/formulas";
import { readNumber } from "../story/polynomial";
import { isKind, type Lookup, type Point, Thing } from "../story/things";
import { degToRad } from "../text/lengths";
import { named } from "../text/phrase";
import { END, said, say, VALUE } from "../text/say";
import type { NounReader } from "./nouns";

/**
 * What a told mapping comes down to: `place` carries a position to its image, and `parts` are the
 * things it hangs on, which `map` lists beside the mapped thing as what the image is built from.
 */
interface Mapping {
  readonly parts: readonly Thing[];
  /** A point turns at the end of an arm, which is drawn. */
  readonly isTurn?: boolean;
  /** For the drawing and for points, which know how they follow from others. */
  readonly ofPoint?: (point: Point) => Point;
  place(place: Vec3, at: Lookup): Vec3;
}

const mirroredIn = (mirror: Mirror): Mapping => ({
  parts: [mirror],
  ofPoint: (point) => imageOf(point, mirror),
  // The nearest spot on the mirror lies midway between a place and its image, so the image is
  // twice that spot less the place: 5 with its nearest spot at 3 goes to 1.
  place: (place, at) => sub(scale(nearestOn(place, at(mirror)), 2), place),
});

const isMirror = (thing: Thing | null): thing is Mirror => isKind(thing, "point", "line", "plane");
const REFLECTION = say`(?:phép )?đối xứng${END}(?: (?:trục|tâm|qua)${END}){0,2}`;
const SHIFT = say`(?:phép )?tịnh tiến (?:theo )?`;
const TURN = say`(?:phép )?quay${END}(?: quanh${END})?(?: tâm${END})?`;
const ABOUT = say`,? ?(?:quanh|với|tâm|điểm)${END}(?: (?:tâm|điểm)${END}){0,2}`;
const ANGLE = say`,? ?(?:một )?(?:góc )?(?:quay )?(?:là |bằng )?${named("angle", "[-+]?~\\d{1,3}")} ?(?:°|độ)`;
/** Angles are told the other way round. */
export const CLOCKWISE = say`
  ,? ?(?:được (?:ghi|đặt(?: tên)?|đánh dấu|kí hiệu|viết|xếp|lấy) (?:(?:lần lượt|theo thứ tự) )?)?
    (?:
      ${said("against", "ngược(?: với)? chiều|theo chiều ngược(?: với)?")}
      |(?:theo|cùng|thuận)(?: với)? chiều(?! (?:dài|rộng|cao|sâu|dương|âm)${END})
    )(?: (?:quay )?(?:của )?kim đồng hồ)?${END}
`;
const ENLARGING = say`(?:phép )?vị tự${END}(?: tâm${END})?`;
const RATIO = say`(?:,|và)? ?(?:tỉ|tỷ) số (?:k )?(?:=|là|bằng)? ?${named("ratio", VALUE)}`;

/** In radians, against the clock as `axis` sees it. */
export function turnedAbout(centre: Vec3, place: Vec3, turn: number, axis = vec3(0, 0, 1)): Vec3 {
  const arm = sub(place, centre);
  // Holds for an `axis` of length 1 with the arm at right angles to it, as no term keeps a part
  // along the axis. A quarter turn about z takes the arm (1, 0, 0) to (0, 1, 0); a turn of 0
  // leaves any arm as it is.
  return add(centre, add(scale(arm, Math.cos(turn)), scale(cross(axis, arm), Math.sin(turn))));
}

/**
 * Null may come after words have already been taken, so `transformed` calls this through
 * `attempt`.
 */
function mappingHere(nouns: NounReader): Mapping | null {
  const { cursor } = nouns;
  if (nouns.take(REFLECTION)) {
    const mirror = nouns.one();
    return isMirror(mirror) ? mirroredIn(mirror) : null;
  }
  if (nouns.take(SHIFT)) {
    const vector = nouns.vector();
    return (
      vector && {
        parts: [vector],
        ofPoint: (point) => moved(point, vector),
        place: (place, at) => add(place, at(vector)),
      }
    );
  }
  const isTurn = nouns.take(TURN);
  const isMapped = isTurn || nouns.take(ENLARGING);
  // "góc 60° thuận chiều kim đồng hồ quanh tâm A", in any order
  let [clock, angle, centre]: [{ readonly against: string }?, string?, (Thing<"point"> | null)?] = [];
  // Three pieces need at most three rounds, and `??=` keeps what is already found. In the example
  // above, the first round takes the angle, the second the direction and then the centre.
  for (let i = 0; isMapped && i < 3; i += 1) {
    if (isTurn) clock ??= cursor.take(CLOCKWISE);
    if (isTurn) angle ??= cursor.take(ANGLE)?.angle;
    centre ??= nouns.oneOf(["point"], ABOUT);
  }
  // Also the way out when neither a turn nor an enlargement was read, since the loop then never
  // ran.
  if (!centre) return null;
  const factor = isTurn ? undefined : cursor.take(RATIO)?.ratio;
  if (angle === undefined && factor === undefined) return null;
  if (angle) nouns.story.isTurned = true;
  // Without a told direction the turn counts against the clock; 60° clockwise becomes -π/3. Blanks
  // go first because `Number("- 60")` is NaN. An enlargement has no angle and gets 0.
  const turn = (clock && !clock.against ? -1 : 1) * degToRad(Number(angle?.replace(/\s/g, "") ?? 0));
  const ratio = factor === undefined ? 1 : readNumber(factor);
  return {
    parts: [centre],
    isTurn,
    place(place, at) {
      // One formula serves both: a turn has ratio 1, an enlargement turn 0. With ratio -2 and the
      // centre at 1, a place at 3 has arm 2, which becomes -4, and lands on -3.
      return turnedAbout(at(centre), add(at(centre), scale(sub(place, at(centre)), ratio)), turn);
    },
  };
}

function map(thing: Thing, { parts, isTurn, ofPoint, place }: Mapping): Thing | null {
  const all = [thing, ...parts];
  if (isKind(thing, "point"))
    return (
      ofPoint?.(thing) ??
      Thing.from("point", all, (at) => place(at(thing), at), isTurn ? "turned" : undefined)
    );
  if (isKind(thing, "line"))
    return Thing.from("line", all, (at) => {
      const from = place(at(thing).at, at);
      // The direction comes from the images of two spots on the line. An enlargement stretches the
      // gap between them, hence `unit`; ratio -2 turns the direction round.
      return { at: from, along: unit(sub(place(add(at(thing).at, at(thing).along), at), from)) };
    });
  if (!isKind(thing, "circle")) return null;
  return Thing.from("circle", all, (at) => {
    const { centre, radius, normal } = at(thing);
    // Measuring to the image of a second spot keeps the radius positive: radius 3 under ratio -2
    // gives 6.
    const rim = place(add(centre, vec3(radius, 0, 0)), at);
    return { centre: place(centre, at), radius: distance(rim, place(centre, at)), normal };
  });
}

const OVER = say`qua${END}`;

/** "(ảnh của) A, d qua phép quay tâm O góc 90°", "(đối xứng với) d qua Δ" */
export function transformed(nouns: NounReader, isMirrored: boolean): readonly Thing[] | null {
  const from = nouns.group((thing) => isKind(thing, "point", "line", "circle"));
  if (!nouns.take(OVER)) return null;
  // "ảnh của S qua gương (P)"
  const told = isMirrored ? null : nouns.attempt(() => mappingHere(nouns));
  const mirror = told ? null : nouns.one();
  const mapping = isMirror(mirror) ? mirroredIn(mirror) : told;
  const images = mapping ? from.map((thing) => map(thing, mapping)) : [];
  // All or nothing: one thing without an image, or an empty group, makes the whole phrase fail.
  return images.length > 0 && images.every((image) => image !== null) ? images : null;
}
