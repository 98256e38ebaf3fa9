/** Bowls and domes that are a part of a ball: "miệng bể là đường tròn (I) nằm phía trên O", "chân mái". Each rim is a level circle on it. */
import { cross } from "../../../common/vec3";
import { named } from "../../text/phrase";
import { END, LABEL, said, say } from "../../text/say";
import type { Things } from "./figure-names";
import { UP } from "./flat-circles";
import * as make from "./formulas";
import type { NounReader } from "./nouns";
import { on, parts } from "./relations";
import { isKind, type Thing } from "./things";
import type { Verb } from "./verb";

const RIM = say`${said("part", "miệng|đáy|chân|mép|vành|viền")}(?: (?:của )?(?:bể|bát|chén|mái|vòm|mái vòm|lọ|bình|chậu|đèn|vật|khối|mô hình|chụp|cốc|ly|tô))?(?: (?:cá|đèn|này|đó))?${END}(?! [A-Z(])`;

export function rimOfBall({ story, cursor }: NounReader): Things | null {
  const ball = story.isPartOfBall ? story.things.find((one) => isKind(one, "sphere")) : undefined;
  if (!ball) return null;
  const word = cursor.take(RIM)?.part.toLowerCase();
  if (!word) return null;
  const isNew = !story.find(`rim ${word}`, "circle");
  const rim = story.get("circle", "", `rim ${word}`);
  if (isNew) {
    story.require(on(rim, ball));
    story.require({ things: [rim], misses: (at) => parts(cross(at(rim).normal, UP)) });
  }
  return [rim];
}

/** "Miệng bể là đường tròn tâm I nằm phía trên O" */
export const liesOver: Verb = {
  word: say`(?:nằm |ở )?(?:về )?phía ${said("side", "trên|dưới")}(?: (?:của|so với))?(?: tâm)? ${named("point", LABEL)}${END}`,
  read({ nouns, subjects }, { side, point = "" }) {
    const circles = subjects.filter((one): one is Thing<"circle"> => isKind(one, "circle"));
    // Elsewhere nothing tells which way is up.
    if (!nouns.story.isPartOfBall || circles.length !== subjects.length || circles.length === 0) return null;
    const from = nouns.story.get("point", point);
    const sign = /trên/i.test(side ?? "") ? 1 : -1;
    for (const circle of circles) {
      const centre = make.centreOf(circle);
      nouns.story.choose({ things: [centre, from], holds: (at) => sign * (at(centre).z - at(from).z) > 0 });
    }
    return subjects;
  },
};

/** "C thuộc thành bát": on the ball, or on a circle on which it was told to lie */
export const onWall: Verb = {
  word: say`(?:thuộc|(?:nằm )?(?:trên|ở))(?: mặt)? (?:thành|mặt trong|lòng)(?: (?:của )?(?:bát|tô|chén|cốc|ly|phễu|bể|bình|lọ|chậu|xô))${END}`,
  read({ nouns: { story }, subjects }) {
    const balls = story.things.filter((one) => isKind(one, "sphere"));
    const isHeld = (point: Thing) =>
      story.conditions.some(
        ({ things }) => things.includes(point) && things.some((thing) => isKind(thing, "circle")),
      );
    if (subjects.length === 0 || !subjects.every((one) => isKind(one, "point"))) return null;
    if (balls.length === 1) for (const point of subjects) story.require(on(point, balls[0]!));
    return balls.length === 1 || subjects.every(isHeld) ? subjects : null;
  },
};
