/** "Tìm tập hợp các điểm M sao cho MA² - MB² = 4": which plane or sphere that is, a line or circle when two things are told. */
import { dot, length, scale, type Vec3, vec3 } from "../../../common/vec3";
import { all, named } from "../../text/phrase";
import { END, LABEL, say } from "../../text/say";
import { commonOf, crossing } from "../things/formulas";
import { lookupIn } from "../things/places";
import type { Condition } from "../things/relations";
import type { Story } from "../things/story";
import { AXES, GROUND, isKind, type Lookup, type Point, sourceOf, Thing } from "../things/things";

const ELSEWHERE = [vec3(2, -3, 1.5), vec3(-1.2, 0.7, 4), vec3(5, 1, -2)];
const CLOSE = 1e-6;

/** Where all these conditions of the point hold. */
export function locusOf(point: Point, conditions: readonly Condition[]): Thing | null {
  const surfaces = conditions.flatMap((condition) => surfacesOf(point, condition));
  const [one, other, more] = surfaces;
  if (!one || more || surfaces.includes(null)) return null;
  if (point.isFlat) return other === undefined ? commonOf(one, GROUND) : null;
  return other === undefined ? one : commonOf(one, other ?? undefined);
}

function surfacesOf(point: Point, { things, misses }: Condition): (Thing<"plane" | "sphere"> | null)[] {
  const missesAt = (place: Vec3) => misses(lookupIn(new Map([[point, place]])));
  return things.includes(point)
    ? missesAt(vec3(0, 0, 0)).map((_, i) => surfaceWhere((place) => missesAt(place)[i]!))
    : [null];
}

/** Where a number is 0 that grows like the square of a distance, or evenly: a·p² + b·p + c. */
function surfaceWhere(valueAt: (place: Vec3) => number): Thing<"plane" | "sphere"> | null {
  const c = valueAt(vec3(0, 0, 0));
  const sides = Object.values(AXES).map((way) => [valueAt(way), valueAt(scale(way, -1))] as const);
  const [a = 0] = sides.map(([up, down]) => (up + down) / 2 - c);
  const [x, y, z] = sides.map(([up, down]) => (up - down) / 2);
  const b = vec3(x!, y!, z!);
  const isMet = (place: Vec3) =>
    Math.abs(a * dot(place, place) + dot(b, place) + c - valueAt(place)) < CLOSE * (1 + Math.abs(c));
  if (![...Object.values(AXES), ...ELSEWHERE].every(isMet)) return null;
  if (Math.abs(a) > CLOSE) {
    const centre = scale(b, -0.5 / a);
    const square = dot(centre, centre) - c / a;
    return square > CLOSE ? Thing.at("sphere", { centre, radius: Math.sqrt(square) }) : null;
  }
  const size = length(b);
  return size > CLOSE ? Thing.at("plane", { normal: scale(b, 1 / size), offset: -c / size }) : null;
}

const THROUGH = say`đi qua (?:một )?(?:điểm )?${named("name", LABEL)}${END}`;

/** "Với mọi m, d luôn đi qua điểm M": where two of these lines meet, all of them do. */
export function fixPoints(text: string, story: Story): void {
  for (const { name } of all(THROUGH, text)) {
    const point = story.find(name, "point");
    const [condition, more] = story.conditions.filter(({ things }) => things.includes(point!));
    const line = condition?.holder && sourceOf(condition.holder);
    if (!point?.isOpen || more || !isKind(line, "line")) continue;
    const { parts: [letter, also] = [], build } = line.formula ?? {};
    if (!build || !isKind(letter, "number") || also) continue;
    const [one, other] = [1, 2].map((value) => Thing.at("line", build((() => value) as Lookup)));
    const meeting = crossing(one!, other!).formula!.build(({ data }) => data!);
    if (Number.isFinite(meeting.x)) story.equate(point, Thing.at("point", meeting));
  }
}
