/** What is told of lines and figures by cones and cylinders: that they are diameters, that they lie within. */
import { distance } from "../../../common/vec3";
import { named } from "../../text/phrase";
import { END, LABEL, run, said, say } from "../../text/say";
import { areOne, type Body, type Circle, cornersOn, rimNamed } from "./bodies";
import { ownerHere } from "./body-names";
import type { Point } from "./figure-names";
import * as make from "./formulas";
import type { NounReader } from "./nouns";
import * as lie from "./relations";
import { tellEnds } from "./round-lines";
import { isKind, type Thing } from "./things";
import { isPoint, type Verb } from "./verb";
import { AND } from "./words";

const OF = say`(?=đáy${END})|(?:(?:của|thuộc|trên|trong|ở|lần lượt|tương ứng)${END} ?){1,3}`;
const BASES = say`(?:(?:hai|các|mặt|đường tròn|hình tròn) ){0,3}đáy${said("which", "(?: (?:trên|dưới))?")}${END}(?: tâm${END})?`;

/** "(O) và (O')", "hai đáy tâm O và O'", "đáy" */
function circlesHere(nouns: NounReader, most: number): readonly Circle[] {
  const { story } = nouns;
  const isCircle = (thing: Thing): thing is Circle => isKind(thing, "circle");
  const told = nouns.attempt(() => {
    const found = nouns.group(isCircle, most).filter(isCircle);
    // "đường tròn (O) và O'"
    const more = found.length > 0 && found.length < most && nouns.take(AND) ? nouns.one() : null;
    const rim = isPoint(more ?? undefined) ? rimNamed(more!.name, story) : undefined;
    return found.length > 0 && (rim ? [...found, rim] : more ? null : found);
  });
  if (told) return told;
  const base = nouns.cursor.take(BASES);
  const circles = story.bodies.at(-1)?.circles ?? [];
  if (!base) return [];
  const centres = nouns.attempt(() => {
    const found = nouns.group(isPoint, most).filter(isPoint);
    return found.length > 0 && found;
  });
  const own = /trên/i.test(base.which) ? circles.slice(1) : circles;
  if (!centres) return own.slice(0, most);
  return centres.map((centre, i) => {
    const known = story.find(centre.name, "circle");
    if (isKind(known, "circle")) return known;
    if (own[i]) story.equate(centre, make.centreOf(own[i]));
    return own[i] ?? story.get("circle", centre.name);
  });
}

/** "Bốn điểm A, B, C, D thuộc hai đường tròn đáy": each lies on one of them. */
export const onEitherBase: Verb = {
  word: say`(?:(?:nằm |ở )?trên|thuộc) (?:hai|các) (?:đường tròn )?đáy${END}(?! [(A-Z])`,
  read({ nouns: { story }, subjects, isInTurn }) {
    const { circles } = story.bodies.at(-1) ?? { circles: [] };
    const points = subjects.filter(isPoint);
    if (isInTurn || circles.length !== 2 || points.length < 3) return null;
    for (const point of points)
      story.require({
        things: [point, ...circles],
        misses: lie.nearestOf(circles.map((circle) => [lie.on(point, circle)!])),
      });
    return subjects;
  },
};

/** "AB và CD lần lượt là đường kính của (O) và (O')", "AB là một dây của đường tròn đáy" */
export const areRoundLines: Verb = {
  word: say`là (?:(?:một|các|hai|ba) )?${said("line", "đường kính|dây(?: cung)?|sườn|đường sinh")}${END}(?! [A-Z])`,
  read({ nouns, subjects }, { line = "" }) {
    const { story } = nouns;
    const ends = subjects.map(({ formula }) => (formula?.parts ?? []).filter(isPoint));
    if (!story.hasBodies || ends.some(({ length }) => length !== 2)) return null;
    const circles = nouns.attempt(() => nouns.take(OF) && circlesHere(nouns, ends.length)) ?? [];
    const isDiameter = /kính/i.test(line);
    if (isDiameter && circles.length === 0) return null;
    for (const [i, pair] of ends.entries()) {
      const circle = circles[i] ?? circles[0] ?? null;
      if (circle && isDiameter) story.equate(make.centreOf(circle), make.midpoint(pair[0]!, pair[1]!));
      if (circle && isDiameter) for (const end of pair) story.require(lie.on(end, circle));
      if (!isDiameter) tellEnds(line, pair, circle, story);
    }
    return subjects;
  },
};

/** "(O) cũng là đáy của hình nón" */
export const isBaseOfBody: Verb = {
  word: say`(?:(?:cũng|đồng thời|chính) ){0,2}là (?:(?:đường tròn|hình tròn|mặt) )?đáy${said("which", "(?: (?:trên|dưới|lớn|nhỏ))?")}${END}(?= (?:của )?(?:hình|khối) (?:nón|trụ))`,
  read({ nouns, subjects }, { which = "" }) {
    const { story, cursor } = nouns;
    // "Hai đáy là (O) và (O'), (O) cũng là đáy của hình nón": the last one
    const circle = subjects.at(-1);
    const body = ownerHere(cursor, story);
    if (!body || !isKind(circle, "circle")) return null;
    if (body.circles.some((own) => areOne(own, circle))) return subjects;
    story.equate(body.circles[/trên|nhỏ/i.test(which) ? 1 : 0] ?? body.circles[0]!, circle);
    return subjects;
  },
};

const SPECK = 1e-3;
/** "BC và AD không phải là đường sinh" */
export const isNoGenerator: Verb = {
  word: say`không (?:phải )?(?:là )?(?:các |hai )?(?:sườn|đường sinh)${END}`,
  read({ nouns, subjects }) {
    const [base] = nouns.story.bodies.at(-1)?.circles ?? [];
    if (!base) return null;
    const axis = make.axisOf(base);
    for (const line of subjects) {
      if (!isKind(line, "line")) return null;
      const { misses } = lie.parallel(line, axis);
      nouns.story.choose({
        things: [line, base],
        holds: (at) => misses(at).some((miss) => Math.abs(miss) > SPECK),
      });
    }
    return subjects;
  },
};

/** A circle fits in a rectangle only where that is a square. */
function touchesSides(ring: readonly Point[]): lie.Condition {
  const middle = make.centroid(...ring);
  const sides = ring.map((corner, i) => make.lineThrough(corner, ring[(i + 1) % ring.length]!));
  return {
    things: ring,
    misses(at) {
      const gaps = sides.map((side) => distance(at(middle), lie.footOnLine(at(middle), at(side))));
      return ring.length === 3 ? [] : gaps.slice(1).map((gap) => gap - gaps[0]!);
    },
  };
}

const FIGURE = say`(?:(?:một|hình|khối) ){0,2}(?:lăng trụ|hộp|lập phương|chóp|tứ diện)[^.;,:A-Z\d]{0,30} ${named("apex", `(?:${LABEL}\\.)?`)}${run("base", 3, 6)}(?:\.${run("top", 3, 6)})?`;
/** "(hình trụ) ngoại tiếp lăng trụ ABC.A'B'C'", "nội tiếp": the prism itself is still to be read. */
export function fitFigure({ cursor, story, points }: NounReader, body: Body, isWithin: boolean): boolean {
  const found = cursor.see(FIGURE);
  if (!found) return false;
  const base = points(found.base);
  const corners = [...points(found.apex.replace(".", "")), ...base, ...points(found.top ?? "")];
  const conditions = isWithin ? [] : cornersOn(corners, body);
  for (const condition of conditions) story.require(condition);
  const [low, lid] = body.circles;
  if (!isWithin || !low) return conditions.length > 0;
  const inner = (ring: readonly Point[]) =>
    make.roundOf(
      "circle",
      ring.length === 3 ? make.incentre(...ring) : make.centroid(...ring),
      ring,
      true,
    ) as Circle;
  story.equate(low, inner(base));
  story.require(touchesSides(base));
  if (found.top && lid) story.equate(lid, inner(points(found.top)));
  else if (found.apex && !lid) story.equate(points(found.apex.replace(".", ""))[0]!, body.top);
  return true;
}
