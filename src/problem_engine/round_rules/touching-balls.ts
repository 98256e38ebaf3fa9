/** Balls that touch each other and lie on a plane: "Ba quả cầu đôi một tiếp xúc ngoài và cùng tiếp xúc với mặt phẳng (P)". */
import { vec3 } from "../../common/vec3";
import type { SpaceContext, SpaceMatch } from "../rules/space-rule";
import { NAME_END, POINT, splitPointLabels } from "../text/labels";
import { all, anyCase, first, listOf, named, phrase } from "../text/phrase";
import { matchOfFigure, withoutQuestions } from "./answers";
import { BALL_CENTRES } from "./companions";
import { between, fixed, type Place, RoundFigure } from "./figure";
import { joinNamedLines } from "./named-lines";
import { measuredSphere, requireSizes } from "./sizes";
import { addPlane } from "./sphere-figure";

/**
 * Places two to four balls so that each pair touches, resting on height 0 where a plane is told.
 * The words give the number of balls, their centres, their feet on the plane and whether one
 * radius serves for all. Each ball then gets a place made of fixed and open numbers, the open ones
 * starting from USUAL. Contact is a requirement on each pair of these places, and told sizes are
 * required on the same radii.
 */
const COUNTS = ["hai", "ba", "bốn"];
const BALLS = anyCase`${named("count", `${COUNTS.join("|")}|[2-4]`)} (?:mặt|khối|hình|quả|viên|trái) (?:cầu|bóng|bi)`;
const TOUCHING = anyCase`(?:đôi một )?tiếp xúc (?:ngoài )?(?:với )?nhau|(?:đôi một )?tiếp xúc ngoài|đôi một tiếp xúc`;
const CENTRE = phrase`tâm ${POINT("name")}${NAME_END}`;
const ON_PLANE = phrase`(?:tiếp xúc (?:với )?|đặt |nằm )(?:trên )?(?:(?:một )?mặt (?:phẳng|bàn|sàn|đất)(?:~\(~${named("plane", "[A-Zα-ω]")}~\))?|\(~${named("plane", "[A-Zα-ω]")}~\))(?:(?: lần lượt)? (?:tại|ở) (?:các điểm )?${named("feet", listOf(POINT()))})?`;
/** "Đặt thêm quả cầu thứ tư tâm D lên trên" */
const ONE_MORE = phrase`(?:cầu|bóng|bi) (?:nữa|thứ (?:ba|tư))[^.;A-Z]{0,40} tâm ${POINT("name")}${NAME_END}`;
/**
 * A radius followed by a digit or a lone letter, as in "bán kính r", counts as one radius for all.
 * The lookahead keeps the first letter of a longer word from passing for it.
 */
const EQUAL = anyCase`bằng nhau|giống nhau|cùng (?:có )?bán kính|bán kính (?:bằng |là )?(?:\d|[a-z](?!\p{L}))`;
const EACH = phrase`lần lượt (?:là|bằng) \d|bán kính[^.;]{1,60} bán kính`;

/** Where equal balls about the first one lie that touch each other, in radii. */
const USUAL = [
  [0, 0, 0],
  [2, 0, 0],
  [1, Math.sqrt(3), 0],
  [1, 1 / Math.sqrt(3), Math.sqrt(8 / 3)],
] as const;
const RADIUS = 1;

/** Null when they aren't told to touch, or when two of them do nothing else. */
export function matchTouchingBalls(context: SpaceContext): SpaceMatch[] | null {
  const told = withoutQuestions(context.problem);
  const listed = first(BALL_CENTRES, told);
  const more =
    listed && !listed.names.includes(first(ONE_MORE, told)?.name ?? "") ? first(ONE_MORE, told) : undefined;
  const names = listed
    ? [...splitPointLabels(listed.names), ...splitPointLabels(more?.name ?? "")]
    : all(CENTRE, told).map(({ name }) => name);
  const word = (first(BALLS, told)?.count ?? "").toLowerCase();
  // A told number wins over the names: "ba" has index 1, so 1 + 2 = 3, and one more ball makes 4.
  const count = word ? (Number(word) || COUNTS.indexOf(word) + 2) + (more ? 1 : 0) : names.length;
  const planes = all(ON_PLANE, told);
  const plane = planes.find(({ feet }) => feet) ?? planes[0];
  // USUAL has four places, so a higher count can't be drawn.
  if (count < 2 || count > 4 || !TOUCHING.test(told) || (count === 2 && !plane)) return null;
  const figure = new RoundFigure(context.problem);
  const areEqual = EQUAL.test(told) && !EACH.test(told);
  const radius = figure.openLength(RADIUS);
  const feet = splitPointLabels(plane?.feet ?? "");
  const balls = USUAL.slice(0, count).map(([x, y, z], i) => {
    const own = areEqual ? radius : figure.openLength(RADIUS);
    // The first ball is held at 0 both ways and the second at 0 back, so the group can't drift or
    // turn while the open numbers settle.
    const [across, back] = [i > 0 ? figure.open(x) : () => 0, i > 1 ? figure.open(y) : () => 0];
    const up = plane && i < 3 ? own : figure.open(z);
    const at: Place = (numbers) => vec3(across(numbers), back(numbers), up(numbers));
    const center = names.length === count ? names[i]! : `auxBall${i}`;
    figure.put(center, at, names.length === count);
    const foot = feet[i];
    if (foot) {
      figure.put(foot, (numbers) => ({ ...at(numbers), z: 0 }));
      figure.join(center, foot);
    }
    figure.addBall(center, own);
    return { at, own };
  });
  // Zero when the centres lie as far apart as both radii together: for radii 1 and 2, 3 / 3 - 1.
  // The division makes the gap relative to the size of the balls.
  for (const [i, one] of balls.entries())
    for (const other of balls.slice(i + 1))
      figure.require((x) => between(one.at, other.at)(x) / (one.own(x) + other.own(x)) - 1);
  if (plane) addPlane(figure, plane.plane, (u, v) => fixed(u, v, 0));
  requireSizes(figure, told, balls.map(({ own }) => measuredSphere(own)).slice(0, areEqual ? 1 : count));
  joinNamedLines(figure, told, context.emittedPoints);
  return matchOfFigure(figure);
}
