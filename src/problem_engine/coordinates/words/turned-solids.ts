/** What a flat figure sweeps when it turns about a line: "quay hình chữ nhật ABCD quanh AB, ta được hình trụ". */
import { named } from "../../text/phrase";
import { END, LABEL, said, say } from "../../text/say";
import { ballAround, ballWithin, newBody, rimsOf, type Sort, sortOf } from "../things/bodies";
import { footOf } from "../things/formulas";
import { on } from "../things/relations";
import { shareRim } from "../things/stacks";
import { isKind, type Point, pointsIn, sourceOf, type Thing } from "../things/things";
import type { NounReader } from "./nouns";
import { endsOf, readBody } from "./round-solids";
import type { Verb } from "./verb";

const TURNS = say`,? ?(?:(?:khi|thì|được|cho) ){0,2}(?:(?:quay|xoay) )?(?:(?:trọn )?(?:một|1) vòng )?(?:xung )?quanh(?: trục(?: đối xứng)?(?= [A-Z]))?${END}`;
/**
 * Takes up a revolution told after the axis, as in "quanh AB một vòng, ta được", which TURNS has
 * no room for once it has passed "quanh".
 */
const GIVES = say`(?:trọn |đủ )?(?:(?:một|1) vòng)?,? ?(?:(?:ta|thì|sẽ|và|nó) ){0,2}(?:(?:thu )?được|tạo (?:thành|ra|nên)|sinh ra|thành)${END}(?: (?:một )?(?:khối|hình|vật thể)(?: tròn xoay)? gồm${END})?`;
const ONE_BASE = say`(?:có )?(?:(?:chung|cùng) (?:một )?(?:mặt )?đáy|úp đáy vào nhau)${END}(?: tâm ${named("name", LABEL)}${END})?`;

const ANY_SOLID = say`(?:một )?(?:khối|hình|vật thể) tròn xoay${END}`;

const SWEEPS = say`,? ?(?:(?:ta|thì|sẽ|và|nó) ){0,2}(?:(?:thu )?được|(?:tạo|quét|vạch|sinh)(?: (?:thành|ra|nên))?|thành)${END}`;
/** "Nửa đường tròn đường kính AB quay quanh AB, quét thành một mặt cầu" */
export const sweepsBall: Verb = {
  word: TURNS,
  // A second subject or a plane story gives null before any noun is read, so the words stay for
  // other readers.
  read({ nouns, story, subjects: [circle, more] }) {
    const axis = isKind(circle, "circle") && !more && story.isSpace ? nouns.one() : null;
    if (!isKind(circle, "circle") || !isKind(axis, "line")) return null;
    // The sphere may be one the story already has or a new one. Where no result is told, or it is
    // something else, a sphere is made below, since the turn alone implies it.
    const told = nouns.attempt(() => nouns.take(SWEEPS) && (nouns.oneOf(["sphere"]) ?? nouns.fresh()));
    const ball = isKind(told, "sphere") ? told : story.new("sphere");
    story.equate(story.centre(ball), story.centre(circle));
    story.equate(story.radius(ball), story.radius(circle));
    story.mention(ball);
    return [ball];
  },
};

/** Null where nothing turns. */
export function readTurn(nouns: NounReader, corners: readonly Point[]): boolean | null {
  const { story } = nouns;
  // A return of null says that these words tell of no turn, while false says that a turn was read
  // but couldn't be worked out.
  if (!story.isSpace || corners.length > 4) return null;
  // Has to come before TURNS, because the circle is told ahead of the verb. Its lookahead leaves
  // "quay quanh" unread for the next line.
  const ring = nouns.cursor.take(WITH_CIRCLE)?.side;
  if (!nouns.take(TURNS)) return null;
  const [p, q] = pointsIn(nouns.one());
  if (!p || !q) return false;
  const told = nouns.attempt(() => nouns.take(GIVES) && (nouns.take(ANY_SOLID) ? [] : readBody(nouns))) ?? [];
  // Leaving out `known` means the first told body, while null asks for a new one. The result is
  // the body's rims in the order of its ends, low before high.
  const make = (sort: Sort, low: Point, high: Point, known: Thing<"body"> | null | undefined = told[0]) => {
    const body = known ?? story.add(newBody(story, sort));
    if (!known) story.speakOf(body);
    for (const [i, end] of endsOf(story, body).entries()) story.equate([low, high][i]!, end);
    return rimsOf(body);
  };
  const [one, other] = corners.filter((corner) => corner !== p && corner !== q);
  const isTriangle = corners.length === 3;
  // Some corner must lie off the axis to sweep anything, and a triangle goes with cones only, just
  // as other figures go with anything but cones.
  if (!one || told.some((body) => isTriangle !== (sortOf(body) === "cone"))) return false;
  const isRight = story.rights.some(([, at]) => at === p || at === q);
  // A trapezoid about its base sweeps more than one solid.
  const isPlain = isTriangle || isRight || told.length > 0 || /chữ nhật|vuông/iu.test(nouns.cursor.text);
  if (!isPlain) return false;
  if (isTriangle && !other && !isRight) {
    // About its longest side it makes two cones.
    if (told.length === 1) return false;
    const foot = story.add(footOf(one, story.line(p, q)));
    const name = nouns.cursor.take(ONE_BASE)?.name;
    if (name) story.equate(story.get("point", name), foot);
    const [base] = make("cone", foot, p);
    // With one told body, `told[1]` is undefined and would bring back the default `told[0]`, so
    // null is passed to get a second cone. Its base centre is a fresh point, tied to the first
    // cone through the shared rim.
    shareRim(story, base, make("cone", story.new("point"), q, told[1] ?? null)[0], true);
    story.require(on(one, base));
    return true;
  }
  // "quanh đường cao AH", "quanh cạnh góc vuông AC"
  const isTurned = isTriangle && (corners.includes(q) ? story.rights.some(([, at]) => at === q) : true);
  // The first end is the base centre. For "quanh AH" with H no corner, p = A and q = H, so H
  // becomes the base and A the apex. For a leg AC the right angle decides: at C the base is C, at
  // A it is A.
  const [low, high] = make(
    isTriangle
      ? "cone"
      : told[0]
        ? sortOf(told[0])
        : /thang/iu.test(nouns.cursor.text)
          ? "frustum"
          : "cylinder",
    isTurned ? q : p,
    isTurned ? p : q,
  );
  // Neighbours in the ring differ by an odd index. For ABCD about AB, D is 3 from A and goes on
  // A's rim, while C is 2 away and goes on the other. Where p is no corner, such as a midpoint of
  // AB, the points it is made from lie beside it.
  const besideP = (corner: Point) =>
    corners.includes(p)
      ? Math.abs(corners.indexOf(corner) - corners.indexOf(p)) % 2 === 1
      : pointsIn(sourceOf(p)).includes(corner);
  for (const corner of corners)
    if (corner !== p && corner !== q) story.require(on(corner, isTriangle || besideP(corner) ? low : high));
  if (!ring) return true;
  // Only about the axis of its triangle the circle sweeps a ball.
  const cone = story.lastBody;
  // An axis through two corners is a side of the triangle, so the turned circle is given up there.
  if (!isTriangle || !cone || (corners.includes(p) && corners.includes(q))) return false;
  const ball = nouns.attempt(() => nouns.take(AND_BALL) && nouns.fresh()) ?? story.new("sphere");
  nouns.take(WITHIN_IT);
  // The circle's own word decides between the two balls; the words taken by WITHIN_IT are only
  // passed over.
  story.equate(ball, /nội/i.test(ring) ? ballWithin(cone) : ballAround(cone));
  story.mention(story.add(ball));
  return true;
}
/** "Quay tam giác ABC cùng đường tròn nội tiếp của nó quanh AH" */
const WITH_CIRCLE = say`(?:(?:cùng(?: với)?|và) (?:cả )?)đường tròn ${said("side", "nội|ngoại")} tiếp(?: (?:của )?(?:nó|tam giác (?:này|đó|ấy|${LABEL}${LABEL}${LABEL})))?${END}(?= (?:quay |xoay )?(?:(?:một|1) vòng )?(?:xung )?quanh${END})`;
const AND_BALL = say`(?:và|,) (?:một )?(?=(?:mặt|hình|khối) cầu)`;
const WITHIN_IT = say`(?:nằm )?(?:(?:bên )?trong|ngoài|nội tiếp|ngoại tiếp) (?:hình |khối )?(?:nón|nó)(?: (?:đó|này|ấy))?${END}`;
