/** What is told of balls alone: in what they fit, on what they lie, about which point they all lie. */
import { distance } from "../../../common/vec3";
import { END, said, say } from "../../text/say";
import { centroid, lineThrough } from "../things/formulas";
import * as lie from "../things/relations";
import { isKind, Thing } from "../things/things";
import type { Point } from "./figure-names";
import type { NounReader } from "./nouns";
import { aroundCentre, haveChord } from "./parallel-sections";
import { roundAbout } from "./round-roles";
import { isPoint, type Verb } from "./verb";

/** "Quả bóng vừa khít trong hình lập phương", "tiếp xúc với cả sáu mặt", "tiếp xúc với các cạnh của tứ diện" */
const fitsIn: Verb = {
  word: say`(?:(?:được )?(?:đặt |nằm |để |bỏ |xếp )?vừa khít (?:bên )?trong|tiếp xúc (?:với )?(?:(?:tất cả|cả|các|mọi|bốn|năm|sáu) ){1,3}${said("sides", "mặt|cạnh")}(?: bên)?)(?: của)?${END}(?! [A-Z])`,
  read({ nouns, subjects }, { sides }) {
    const [ball, more] = subjects;
    if (more || !isKind(ball, "sphere")) return null;
    if (sides === "cạnh") {
      const [corners] = nouns.figures();
      const round = corners && touchesEdges(corners);
      if (round) nouns.story.equate(ball, round);
      return round ? subjects : null;
    }
    const [round] = roundAbout("sphere", true)(nouns);
    if (!round) return null;
    nouns.story.equate(ball, round);
    return subjects;
  },
};

/** "Mặt cầu tâm I đi qua tất cả các đỉnh của hình hộp" */
const throughCorners: Verb = {
  word: say`(?:đi )?qua (?:(?:tất cả|cả|các|bốn|năm|sáu|tám) ){1,3}đỉnh(?: của)?${END}(?! [A-Z])`,
  read({ nouns, subjects }) {
    const [ball, more] = subjects;
    const round = more || !isKind(ball, "sphere") ? undefined : roundAbout("sphere", false)(nouns)[0];
    if (!round) return null;
    nouns.story.equate(ball!, round);
    return subjects;
  },
};

/** Of a cube or a regular tetrahedron: no other solid is told to have such a sphere. */
function touchesEdges(corners: readonly Point[]): Thing<"sphere"> | null {
  const [a, b] = corners;
  if (!a || !b || (corners.length !== 8 && corners.length !== 4)) return null;
  const [middle, edge] = [centroid(...corners), lineThrough(a, b)];
  return Thing.from("sphere", [middle, edge], (at) => ({
    centre: at(middle),
    radius: distance(at(middle), lie.footOnLine(at(middle), at(edge))),
  }));
}

/** "Ba quả cầu cùng đặt trên mặt bàn": on one side of it */
const restsOn: Verb = {
  word: say`(?:(?:cùng|được|đều|đang) ){0,2}(?:đặt|nằm|để|kê)(?: yên)? trên${END}(?= (?:mặt|sàn|nền|\())`,
  read({ nouns, subjects }) {
    const balls = subjects.filter((one) => isKind(one, "sphere"));
    const ground = balls.length === subjects.length && balls.length > 0 ? nouns.one() : null;
    if (!isKind(ground, "plane")) return null;
    layOn(nouns, balls, ground);
    return subjects;
  },
};

export function layOn(
  { story }: NounReader,
  balls: readonly Thing<"sphere">[],
  ground: Thing<"plane">,
): void {
  for (const ball of balls) {
    story.require(lie.touching(ground, ball));
    const heightAt = (one: Thing<"sphere">, at: Parameters<lie.Choice["holds"]>[0]) =>
      lie.heightOver(at(ground), at(one).centre);
    story.choose({
      things: [ground, ball, balls[0]!],
      holds: (at) => heightAt(ball, at) * heightAt(balls[0]!, at) > 0,
    });
  }
}

/** "Hai mặt cầu đồng tâm O" */
const sharesCentre: Verb = {
  word: say`(?:đồng tâm|cùng (?:có )?(?:chung )?tâm|(?:có )?chung tâm)(?: (?:là|tại))?${END}`,
  read({ nouns, subjects }) {
    const [first, ...others] = subjects.filter((one) => isKind(one, "sphere"));
    if (!first || others.length === 0) return null;
    const centre = nouns.story.centre(first);
    for (const other of others) nouns.story.require(lie.same(nouns.story.centre(other), centre));
    const point = nouns.attempt(() => {
      const one = nouns.one();
      return isPoint(one ?? undefined) && (one as Point);
    });
    if (point) nouns.story.equate(point, centre);
    return subjects;
  },
};

export const BALL_VERBS: readonly Verb[] = [
  aroundCentre,
  haveChord,
  fitsIn,
  throughCorners,
  restsOn,
  sharesCentre,
];
