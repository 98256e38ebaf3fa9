/** On which side of a line stands what a sentence draws: "về phía ngoài tam giác ABC", "trên cùng một nửa mặt phẳng bờ AB". */
import { add, cross, dot, sub, type Vec3 } from "../../common/vec3";
import { leftOf, middleOfArc } from "../story/arcs";
import { centroid } from "../story/formulas";
import { type Choice, footOnLine, sideways, within, withRoom, withShare } from "../story/relations";
import type { Story } from "../story/story";
import type { Angle } from "../story/telling";
import { isKind, isPoint, type Lookup, type Point, pointsIn, sourceOf, type Thing } from "../story/things";
import { END, LABEL, run, said, say, words } from "../text/say";
import { readAngle } from "./angles";
import type { NounReader } from "./nouns";
import { NOTHING_MORE } from "./words";

const ON = words("(?:(?:trên|ở|vẽ|đặt|thuộc|nằm|gọn|vừa khít|về|ra|cùng(?! (?:một )?phía)) ){0,4}");
/** "khác phía với B đối với AC" */
const BESIDE_POINT = say`${ON}${said("how", "cùng|khác")} phía với (?=${LABEL} đối với|nửa đường tròn)`;
const HALF_PLANE = say`
  ${ON}${said("how", "(?:cùng )?(?:một )?|hai ")}nửa mặt phẳng (?:
      (?:(?:đối|khác) nhau )?(?:có )?bờ(?: (?:là|chứa)${END}){0,2}(?: đường thẳng chứa${END})?
      |(?=(?:không )?chứa (?:điểm )?${LABEL}${END})
    )
`;
const SIDES = say`${ON}${said("how", "(?:cùng )?một|cùng|khác|hai")} phía(?: (?:khác|đối) nhau)?${END}`;
const BORDER = say`(?:đối với|so với|của|với)${END}`;
const FIGURE =
  "(?:tam giác(?: (?:nhọn|tù|đều|vuông cân|vuông|cân)(?! (?:tại|ở)))?|(?:tứ|ngũ|lục|thất|bát) giác(?: đều)?|hình (?:vuông|chữ nhật|bình hành|thoi|thang)|nó)";
const OUTSIDE = say`
  ${ON}(?:vào )?(?:(?:phía|bên|miền) )?${said("how", "ngoài|trong(?! (?:đó|đây|ấy|trường hợp|(?:nửa )?đường tròn))")}
    (?: của)?${END}(?: ${words(FIGURE)}(?: (?:này|đó|ấy)${END})?)?(?: ?${run("corners", 3, 4)})?
`;

const AN_ANGLE = say`góc${END}(?! phần)`;

/** Whether "vẽ" stands in front of such words, or begins them. */
export const DRAWING = /^.{0,4}(?<!\p{L})vẽ(?!\p{L})/iu;
const ALL_OF_THEM =
  /(?:cả (?:hai|ba)|chúng)(?: (?:hình|tam giác)(?: vuông| đều)?)?(?: (?:này|đó|ấy))?(?: (?:cùng|đều))? $/iu;

/** How much was there before. */
export interface Drawn {
  readonly things: number;
  readonly shapes: number;
}
/** Tells on its side all that has been drawn since. */
export type Sides = (from: Drawn) => void;

export function readSides(nouns: NounReader, drawn: number): Sides | null {
  const { cursor, story } = nouns;
  const outside = cursor.take(OUTSIDE);
  if (outside) {
    const named = nouns.points(outside.corners);
    const isOut = /ngoài/i.test(outside.how);
    const angle = named.length === 0 && (isOut || cursor.see(AN_ANGLE)) && readAngle(nouns);
    if (angle) return (from) => (isOut ? standOutsideAngle : standInAngle)(story, angle, from);
    // "Tìm x trong hình thang ABCD có …": the figure is told here for the first time.
    const isKnown = story.shapes.some(({ corners }) => named.every((one) => corners.includes(one)));
    const at = isKnown ? -1 : outside.text.search(/(?:tam|tứ) giác|hình/iu);
    // "Trên cạnh AB của tam giác ABC vẽ về phía ngoài hình vuông ABDE": outside of the triangle
    const last = story.shapes.at(-1)?.corners;
    const isDrawing = DRAWING.test(cursor.text.slice(Math.max(0, outside.at - 4), cursor.at));
    if (last && named.length > 0 && at >= 0 && isDrawing && cursor.see(NOTHING_MORE)) {
      cursor.move(outside.at + at);
      return (from) => standOutside(story, last, from, isOut);
    }
    if (named.length > 0 && at >= 0) {
      cursor.move(outside.at + at);
      nouns.figures();
    }
    const before = story.shapes.slice(0, Math.max(1, drawn)).map(({ corners }) => corners);
    const count = /tam giác/i.test(outside.text) ? 3 : 4;
    const alike =
      / (?:hình|tứ|tam)/i.test(outside.text) && before.findLast((corners) => corners.length === count);
    // "… nằm ngoài hình vuông, còn tam giác đều CDF nằm trong": the figure with which it shares a side
    const sharing = (from: Drawn) =>
      before.findLast((corners) =>
        story.shapes
          .slice(from.shapes)
          .some(
            (shape) =>
              shape.corners !== corners && shape.corners.filter((one) => corners.includes(one)).length > 1,
          ),
      );
    const baseOf = (from: Drawn) => (named.length > 0 ? named : alike || sharing(from) || before.at(-1));
    // "…, cả hai nằm ngoài tam giác"
    const areAll = isOut && ALL_OF_THEM.test(cursor.text.slice(0, outside.at));
    return (from) => {
      const base = baseOf(from);
      if (base) standOutside(story, base, areAll ? { things: 0, shapes: 0 } : from, isOut);
    };
  }
  const beside = cursor.take(BESIDE_POINT);
  let from = beside ? nouns.one() : null;
  const how = beside ?? cursor.take(HALF_PLANE) ?? cursor.take(SIDES);
  if (!how || (beside && !isPoint(from) && !isHalf(from))) return null;
  nouns.take(BORDER);
  const named =
    nouns.attempt(() => nouns.oneOf(["line"])) ?? (isHalf(from) ? diameterLine(story, from) : null);
  // "Trên nửa mặt phẳng bờ xx' vẽ tia OA. Trên nửa mặt phẳng không chứa A vẽ tia OB"
  const border = named ?? (cursor.see(HOLDS) ? story.calledBefore(BORDER_ROLE)[0] : undefined);
  if (!isKind(border, "line")) return null;
  story.callAs(BORDER_ROLE, [border]);
  // "nửa mặt phẳng bờ BC không chứa A"
  const held = cursor.take(HOLDS);
  if (held) from = nouns.one();
  const sign = /khác|hai/i.test(how.how) || held?.not ? -1 : 1;
  return (since) => {
    const figures = sign < 0 && !from ? figuresOn(story, border, since.shapes) : [];
    const [one, other] = figures;
    if (one && other && one.length + other.length > 6) putApart(story, border, one, other);
    else standBeside(story, border, from, since.things, sign);
  };
}

/** "Hình vuông ABPQ và lục giác đều ABCDEF nằm khác phía đối với AB" */
const figuresOn = ({ shapes }: Story, border: Thing<"line">, since: number): readonly (readonly Point[])[] =>
  shapes
    .slice(since)
    .map(({ corners }) => corners)
    .filter((corners) => pointsIn(sourceOf(border)).every((end) => corners.includes(end)));
function putApart(story: Story, border: Thing<"line">, one: readonly Point[], other: readonly Point[]): void {
  const middles = [one, other].map((figure) => centroid(...figure));
  story.choose(sideways([...one, ...other], (at) => middles.map(at), border, -1));
}

const BORDER_ROLE = "bờ";
const HOLDS = say`(?:có )?${said("not", "(?:không )?")}chứa (?=(?:điểm |đỉnh )?${LABEL}${END}|(?:cả )?nửa đường tròn${END})`;
const isHalf = (thing: Thing | null): thing is Thing<"circle"> =>
  isKind(thing, "circle") && thing.arc !== null;
const diameterLine = (story: Story, { arc }: Thing<"circle">): Thing<"line"> | null =>
  arc?.ends[0] && arc.ends[1] ? story.line(arc.ends[0], arc.ends[1]) : null;

/** A point or a ray between the arms of an angle */
export function inAngle(subject: Thing, { vertex, arms }: Angle, isInside = true): Choice {
  // "Vẽ tia OC nằm trong góc AOB"
  const end = isPoint(subject) ? subject : pointsIn(subject).find((one) => one !== vertex);
  const room = (at: Lookup): number => {
    const [u, v] = arms.map(at);
    const way = end ? sub(at(end), at(vertex)) : at(subject as Thing<"line">).along;
    const turn = Math.sign(cross(u!, v!).z);
    const inside = Math.min(turn * cross(u!, way).z, turn * cross(way, v!).z);
    return isInside ? inside : -inside;
  };
  return withRoom([end ?? subject, vertex, ...arms], room);
}

/** "Trong góc xOy vẽ các tia Oz, Ot", "Trong góc xOy lấy điểm M" */
function standInAngle(story: Story, angle: Angle, from: Drawn): void {
  for (const thing of story.things.slice(from.things)) {
    const isDrawn = isPoint(thing) ? thing.name !== "" && thing.isOpen : isRay(thing);
    if (isDrawn) story.choose(inAngle(thing, angle));
  }
}

/** "Ở ngoài góc xOy vẽ tia OA vuông góc với Ox": across Ox from Oy. */
function standOutsideAngle(story: Story, { vertex, arms }: Angle, from: Drawn): void {
  const drawn = new Set(story.things.slice(from.things));
  for (const { isSquare, things } of story.conditions)
    for (const [i, arm] of isSquare ? arms.entries() : []) {
      const parts = arm.formula?.parts ?? [];
      const isArm = (one: Thing) =>
        parts.includes(one) ||
        (parts.length > 1 && parts.every((end) => pointsIn(one).includes(end as Point)));
      const line = things.find(isArm);
      const end = things.flatMap(pointsIn).find((point) => point !== vertex && drawn.has(point));
      const other = arms[1 - i]!;
      const placesOf = (at: Lookup) => [at(end!), add(at(vertex), at(other))];
      if (isKind(line, "line") && end) story.choose(sideways([end, vertex, other, line], placesOf, line, -1));
    }
}

function putAcross(story: Story, base: readonly Point[], corners: readonly Point[], isOut: boolean): void {
  const [a, b, more] = corners.filter((corner) => base.includes(corner));
  if (!a || !b || more) return;
  const middles = [base, corners].map((figure) => centroid(...figure));
  story.choose(sideways([...base, ...corners], (at) => middles.map(at), story.line(a, b), isOut ? -1 : 1));
  story.sided.push({ corners, base, isOut });
}

/** Whatever shares a side with the figure lies across that side from its middle. */
function standOutside(story: Story, base: readonly Point[], from: Drawn, isOut: boolean): void {
  for (const { corners } of story.shapes.slice(from.shapes)) putAcross(story, base, corners, isOut);
  for (const thing of story.things.slice(from.things)) {
    const { arc } = isHalf(thing) ? thing : {};
    if (!arc || arc.ends.length < 2 || !arc.ends.every((end) => base.includes(end))) continue;
    const middle = centroid(...base);
    arc.isToldOutside = isOut;
    arc.side = (at) => (isOut ? -1 : 1) * leftOf(arc.ends, at(middle), at);
  }
  // "Vẽ ra phía ngoài tam giác đoạn thẳng AD vuông góc với AB"
  const isFresh = (point: Point) => !base.includes(point) && story.things.indexOf(point) >= from.things;
  for (const { isSquare, things } of story.conditions) {
    const ways = isSquare ? things.map(pointsIn) : [];
    const side = ways.find((ends) => ends.length === 2 && ends.every((end) => base.includes(end)));
    const tip =
      side &&
      ways.find((ends) => ends.some((end) => side.includes(end)) && ends.some(isFresh))?.find(isFresh);
    const places = (at: Lookup) => [at(tip!), at(centroid(...base))];
    if (tip) story.choose(sideways([tip, ...base], places, story.line(side[0]!, side[1]!), isOut ? -1 : 1));
  }
  // "Trong tam giác ABC có hình vuông ADEF, E thuộc BC": such a figure has its corners on the sides.
  const isHeld = (point: Point) =>
    base.includes(point) ||
    story.holdersOf(point).some((side) => pointsIn(side).filter((end) => base.includes(end)).length > 1);
  const fitted = story.shapes.slice(from.shapes).filter(({ corners }) => corners.some(isHeld));
  // "Trong hình vuông ABCD lấy điểm E"
  for (const point of isOut ? [] : story.things.slice(from.things))
    if (
      isPoint(point) &&
      point.name &&
      point.isOpen &&
      !fitted.some(({ corners }) => corners.includes(point))
    )
      story.choose(within(point, base));
}

/** "Về phía ngoài tam giác vẽ hình vuông ABDE. Vẽ hình vuông ACFG": the other one, too, where no side is told of it. */
export function keepOutside(story: Story): void {
  const { shapes, sided, conditions, choices } = story;
  for (const [i, { corners }] of shapes.entries()) {
    const alike = sided.find((one) => one.isOut && one.corners.length === corners.length);
    const from = shapes.findIndex((one) => one.corners === alike?.corners);
    const own = corners.filter((one) => !alike?.base.includes(one));
    const isNew = own.every((one) => !shapes.slice(0, i).some((shape) => shape.corners.includes(one)));
    const isRegular = conditions.some(({ things }) => things === corners);
    const isTold =
      sided.some((one) => one.corners === corners) ||
      choices.some(
        ({ things }) => things.some((one) => isKind(one, "line")) && own.some((one) => things.includes(one)),
      );
    if (alike && from < i && isNew && isRegular && !isTold) putAcross(story, alike.base, corners, true);
  }
}

const isRay = (thing: Thing): thing is Thing<"line"> =>
  isKind(thing, "line") && /^[A-Z][a-z]'?$/.test(thing.name) && thing.reach !== null;
const tipOf = (ray: Thing<"line">) => (at: Lookup) => add(at(ray).at, at(ray).along);

/** "Nửa đường tròn đường kính AB, hai tia Ax, By vuông góc với AB": they rise on its side, as in all books. */
export function raiseRays(story: Story): void {
  for (const half of story.things.filter(isHalf)) {
    const border = diameterLine(story, half);
    const top = middleOfArc(half, half.arc!);
    const ends = half.arc!.ends.map(({ name }) => name);
    for (const ray of story.things.filter(isRay))
      if (border && ends.includes(ray.name.charAt(0)))
        story.choose(sideways([top, ray, border], (at) => [at(top), tipOf(ray)(at)], border, 1));
  }
  // Tangents from outside lead to their circle.
  for (const ray of story.things.filter(isRay))
    for (const { touched, things } of [...story.conditions])
      if (isKind(touched, "circle") && things.some((line) => sourceOf(line) === sourceOf(ray)))
        story.choose({
          things: [ray, touched],
          holds: (at) => dot(sub(at(touched).centre, at(ray).at), at(ray).along) > -1e-3 * at(touched).radius,
        });
}

/** "Ba nửa đường tròn cùng phía. Đường thẳng d cắt nửa đường tròn lớn nhất tại D": which one that is only shows later, but not on which side. */
export function keepOnHalves(story: Story): void {
  for (const { things } of [...story.conditions]) {
    const [point, rim] = [things.find(isPoint), things.find((one) => isKind(one, "circle"))];
    const halves = (rim?.formula?.parts ?? []).filter(isHalf);
    const [half] = halves;
    const border = half && halves.length > 1 ? diameterLine(story, half) : null;
    if (!point || !half || !border) continue;
    const top = middleOfArc(half, half.arc!);
    story.choose(sideways([top, point, border], (at) => [at(top), at(point)], border, 1));
  }
}

const RAY_OF = /^[A-Z]([a-z])('?)$/u;
/** "xx' // yy', góc xAB = 70°, góc ABy'": x and y are on one side, as in all books. */
export function alignRays(story: Story): void {
  const partsOf = ({ name }: Thing) => RAY_OF.exec(name) ?? [];
  const isOfWhole = (ray: Thing<"line">) => {
    const [, letter] = partsOf(ray);
    return letter !== undefined && story.find(`${letter}${letter}'`, "line") !== undefined;
  };
  const [first, ...others] = story.things.filter(isRay).filter(isOfWhole);
  for (const other of others) {
    if (partsOf(other)[1] === partsOf(first!)[1]) continue;
    const sign = partsOf(other)[2] === partsOf(first!)[2] ? 1 : -1;
    const alike = (at: Lookup) => sign * dot(at(first!).along, at(other).along);
    story.wish(withShare([first!, other], alike));
  }
}

/** "Ax // By, góc xAC = 50°, góc CBy = 40°": C lies between the two rays, as in all books. */
export function keepBetweenRays(story: Story): void {
  for (const { isSquare, things } of story.conditions) {
    const rays = isSquare === false ? things.filter(isRay) : [];
    const [one, other] = rays.map((ray) =>
      story.angles.filter(({ vertex }) => vertex.name === ray.name.charAt(0)),
    );
    const shared = one
      ?.flatMap(({ sides }) => sides)
      .find((name) => other?.some(({ sides }) => sides.includes(name)));
    const point = shared ? story.find(shared, "point") : undefined;
    if (!isPoint(point) || rays.length !== 2) continue;
    const awayFrom = (ray: Thing<"line">, at: Lookup) => sub(at(point), footOnLine(at(point), at(ray)));
    const room = (at: Lookup) => -dot(awayFrom(rays[0]!, at), awayFrom(rays[1]!, at));
    story.wish(withShare([point, ...rays], room));
  }
}

function standBeside(
  story: Story,
  border: Thing<"line">,
  from: Thing | null,
  count: number,
  sign: number,
): void {
  const isOnBorder = (thing: Thing) =>
    sourceOf(thing) === sourceOf(border) ||
    sourceOf(border).formula?.parts.includes(thing) ||
    story.holdersOf(thing).some((holder) => sourceOf(holder) === sourceOf(border));
  const drawnSince = (start: number) =>
    story.things.slice(start).flatMap((thing): { thing: Thing; place(at: Lookup): Vec3 }[] => {
      if (isPoint(thing))
        return thing.name && thing.isOpen && !isOnBorder(thing) ? [{ thing, place: (at) => at(thing) }] : [];
      return isRay(thing) && !isOnBorder(thing) ? [{ thing, place: tipOf(thing) }] : [];
    });
  // "… ACD, BCE là hai tam giác đều. Vẽ trên cùng một nửa mặt phẳng bờ AB": of what was drawn before
  const own = drawnSince(count);
  const all = own.length > 0 || from ? own : drawnSince(0);
  // "Vẽ tam giác ABC, rồi khác phía đối với AB vẽ tam giác ABD": of what was drawn last
  const isAlone = own.length === 1 && sign < 0 && !from;
  const drawn = (isAlone ? drawnSince(0).slice(-2) : all).filter(({ thing }) => thing !== from);
  // "nửa đường tròn đường kính BC khác phía với A đối với BC"
  for (const { arc } of isPoint(from) ? story.things.slice(count).filter(isHalf) : []) {
    if (!arc) continue;
    arc.isToldOutside = sign < 0;
    arc.side = (at) => sign * leftOf(arc.ends, at(from as Point), at);
  }
  // What is told to lie on one side of a diameter lies there with its half circle.
  const half = isHalf(from)
    ? from
    : story.things.findLast(
        (thing) => isHalf(thing) && sign > 0 && diameterLine(story, thing) === sourceOf(border),
      );
  const top =
    !isPoint(from) && isHalf(half ?? null) ? middleOfArc(half as Thing<"circle">, half!.arc!) : null;
  const fixed = isPoint(from) ? from : top;
  const first = fixed ? { thing: fixed, place: (at: Lookup) => at(fixed) } : drawn.shift();
  const choices = drawn.map((other): Choice => {
    const places = (at: Lookup) => [first!.place(at), other.place(at)];
    return sideways([first!.thing, other.thing, border], places, border, sign);
  });
  for (const choice of choices) story.choose(choice);
}
