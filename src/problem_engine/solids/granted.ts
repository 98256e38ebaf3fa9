/** What everybody takes for granted in space: where things stand, lie and touch when nobody tells it. */

import { distance, dot, length, sub } from "../../common/vec3";
import { endsOf, nameAt } from "../grammar/round-bodies";
import { newLevel } from "../grammar/round-sections";
import { pairsOf } from "../grammar/words";
import { centroid3D, newellNormal, unit } from "../space_model/geometry";
import { acrossRim, basesOf, hasTip, isOn, rimsOf, sortOf, USUAL } from "../story/bodies";
import { planeOf } from "../story/formulas";
import { type Condition, on, parallel, standing, touchingAt, withRoom } from "../story/relations";
import type { Story } from "../story/story";
import { SPECK } from "../story/telling";
import {
  areOne,
  isKind,
  isPoint,
  isRound,
  type Lookup,
  type Point,
  pointsIn,
  type Round,
  sourceOf,
  type Thing,
} from "../story/things";
import { about, all, named } from "../text/phrase";
import { END, LABEL, namesIn, run, say } from "../text/say";
import { PUT_TOGETHER } from "./put-together";

/** "mặt BCFE nằm trên mặt đất" */
const LIES = say`(?:${LABEL}){3,4}\)? (?:được )?(?:đặt |nằm |áp )(?:sát )?(?:trên|xuống) (?:mặt|nền|sàn)`;

/** "Từ A vẽ tiếp tuyến AB": it touches at the end of which nothing else is told; "tiếp tuyến chung BC" at B first. */
export function placeContacts(story: Story, sentences: ReadonlyMap<unknown, string>): void {
  // "C khác A" and lengths place nothing, and "Từ A vẽ đường thẳng song song với PB" places that line.
  const places = ({ things }: { readonly things: readonly Thing[] }) =>
    (!things.every(isPoint) || things.some(({ formula }) => formula?.how === "mirror")) &&
    !things.some((thing) => thing.kind === "line" && sourceOf(thing).isOpen);
  const isTold = (point: Point, ends: readonly Point[], isTangent: boolean) =>
    // "(I) tiếp xúc với AB, AC" touches no corner, "Vẽ hai tiếp tuyến MA, MB. Đường cao AH của tam giác MAB" does.
    (!isTangent && story.shapes.some(({ corners }) => corners.includes(point))) ||
    [...story.conditions, ...story.choices].some(
      // "Tiếp tuyến AT vẽ từ A nằm ngoài mặt cầu" tells of both ends.
      (told) =>
        told.things.includes(point) && places(told) && !ends.every((end) => told.things.includes(end)),
    );
  for (const touching of [...story.conditions]) {
    const { touched, things } = touching;
    const isTangent = TANGENT.test(sentences.get(touching) ?? "");
    const line = things
      .map(sourceOf)
      .find(({ kind, formula }) => kind === "line" && formula?.how === "through");
    const ends = pointsIn(line);
    const told = isRound(touched) && ends.find((end) => story.isOn(end, touched));
    if (told && line) story.require(touchingAt(told, line, touched));
    // "Đường tròn (I) tiếp xúc với AB tại D"
    const hasContact = story.conditions.some(
      ({ things }) =>
        things.some(isPoint) && touched && [line, touched].every((one) => things.includes(one!)),
    );
    // "Mặt cầu nội tiếp hình nón đỉnh S, tiếp xúc với SA": somewhere on a generator
    const isGenerator = story.bodies.some(
      (body) => hasTip(body) && ends.some((end) => areOne(end, endsOf(story, body)[1])),
    );
    if (!line || !isRound(touched) || told || hasContact || isGenerator) continue;
    const free = ends.filter((end) => end.isOpen && !isTold(end, ends, isTangent));
    const contact = free.length === 2 && isCommon(story, line) ? free[0] : free.at(-1);
    if (!contact) continue;
    story.require(on(contact, touched));
    story.require(touchingAt(contact, line, touched));
  }
}
/** "Đường cao SH của nó có trung điểm là I": what stands upright on a face from another corner, and is placed by nothing else, ends there. */
export function endAltitudes(story: Story): void {
  const { conditions, choices, shapes } = story;
  const isCorner = (end?: Point) => shapes.some(({ isSolid, corners }) => isSolid && corners.includes(end!));
  for (const upright of conditions.filter(({ isSquare }) => isSquare)) {
    const face = upright.things.find((one): one is Thing<"plane"> => isKind(one, "plane"));
    const ends = pointsIn(upright.things.find(({ kind }) => kind === "line"));
    const foot = ends.find((end) => end.isOpen && !isCorner(end));
    const from = ends.find((end) => end !== foot);
    if (!face || !foot || !isCorner(from) || pointsIn(sourceOf(face)).includes(from!)) continue;
    // "SH = 2a" tells how long it is.
    const isPlaced = [...conditions, ...choices].some(
      ({ things }) => things.includes(foot) && !things.every((one) => isKind(one, "point", "number")),
    );
    if (!isPlaced) story.require(on(foot, face));
  }
}

const TANGENT = say`
  (?:vẽ|kẻ) (?:(?:các|hai|ba|một) )?tiếp tuyến ${LABEL}${LABEL}
  |${LABEL}${LABEL}${END} là (?:(?:các|hai|ba|một) )?tiếp tuyến${END}
  |tiếp tuyến${END}[^.;]{0,40} (?:từ|qua) (?:điểm )?${LABEL}${END}[^.;]{0,25} là ${LABEL}${LABEL}
`;
const isCommon = ({ conditions }: Story, line: Thing): boolean =>
  conditions.filter(({ touched, things }) => touched && things.some((thing) => sourceOf(thing) === line))
    .length > 1;

/** "mặt đất", "sàn nhà", whatever the statement calls it */
export const groundOf = (story: Story): Thing<"plane"> | undefined =>
  ["đất", "sàn", "nền", "bàn"]
    .map((word) => story.find(word, "plane"))
    .find((one): one is Thing<"plane"> => isKind(one, "plane"));

/** Below the ground of a story nothing is, unless it tells so. */
export function keepAboveGround(story: Story): void {
  if (!story.isOfLife || !story.find("α", "plane") || UNDERGROUND.test(story.said)) return;
  for (const point of story.things.filter((thing) => isPoint(thing)))
    story.wish({
      things: [point],
      holds: (at) => at(point).z > -SPECK,
      clearly: (at, size) => at(point).z / size + SPECK,
    });
}
const UNDERGROUND = say`(?:trần|treo|móc|hố|hầm|giếng|đáy|sâu|dưới (?:mặt )?(?:đất|nước))${END}`;

/** A funnel, a cup, a bowl */
const BOWL = say`
  (?:miệng|điểm (?:thấp|sâu) nhất) (?:của )?nửa hình cầu
  |(?<!\p{L})(?:bát|chén|tô|chảo|thau|chậu)${END}(?! úp)
`;
const TIP_DOWN = say`
  đỉnh (?:${LABEL} )?(?:quay|hướng|chúc|chổng|ở|nằm) (?:xuống${END}|(?:(?:ở|phía|bên) )?dưới)
  |(?:lộn|úp) ngược
  |(?:
      phễu
      |kem
      |ốc quế
      |(?:li|ly|cốc|xô|gàu|chậu|chén|bát|tô)(?: \p{Ll}+){0,6} hình nón(?! (?:cụt|úp))
      |miệng (?:li|ly|cốc|xô|bát|chén|tô|gàu|bể|bồn|bình|thùng|vại|chum)
    )${END}
`;
/** "Hình chiếu của O trên sàn xe": a solid stands on its base, unless another face is told to lie below. */
export function standOnGround(story: Story, clauses: readonly string[]): void {
  const ground = groundOf(story);
  // A roof doesn't stand on the ground.
  const lowest = story.body && (story.bodies.find((body) => !hasTip(body)) ?? story.body);
  const floor = lowest && planeOf(rimsOf(lowest)[0]);
  // "Trên thân hộp có một vạch thẳng đứng MN"
  if (lowest && clauses.some((clause) => /thẳng đứng/iu.test(clause)))
    story.require(standing(story.line(...(endsOf(story, lowest) as [Point, Point])), true, false));
  // "góc giữa SA và mặt đất": of a plane that is only measured against, nothing else may be told.
  const loose = ground ?? story.find("α", "plane");
  const isMeasured = story.conditions.every(
    ({ things, dimension, holder }) =>
      !things.includes(loose!) || dimension === 0 || !holder || isKind(things[0], "circle"),
  );
  const cup = story.bodies.findLast((body) => /cone|frustum/.test(sortOf(body))) ?? story.body;
  const isBowl = (clause: string) =>
    sortOf(cup!) === "dome" && story.bodies.length === 1 && BOWL.test(clause);
  if (cup && sortOf(cup) !== "cylinder" && clauses.some((clause) => TIP_DOWN.test(clause) || isBowl(clause)))
    story.lift(rimsOf(cup)[0]);
  // "Một người đứng tại H trên mặt đất, H thuộc tia đối của tia AB", with A on the rim of a well
  const onGround = story.things.filter(
    (one) => isPoint(one) && story.holdersOf(one).some((held) => held === loose),
  );
  const ends = onGround.flatMap((one) => story.holdersOf(one as Point).flatMap(pointsIn));
  const rim = story.bodies.flatMap(rimsOf).find((each) => ends.some((end) => isOn(end, each)));
  if (rim && loose?.isOpen && isKind(loose, "plane")) {
    story.equate(loose, planeOf(rim));
    return;
  }
  if (floor && loose?.isOpen && isMeasured) {
    story.equate(loose, floor);
    return;
  }
  const base = story.shapes.find(({ isSolid }) => isSolid)?.base;
  if (!isKind(ground, "plane") || !base || clauses.some((clause) => LIES.test(clause))) return;
  // Below a roof on its poles the ground is where these end.
  const isRoof = clauses.some((clause) => PUT_TOGETHER.test(clause));
  const feet = isRoof ? polesUnder(story, base).filter((end) => !base.includes(end)) : [];
  for (const corner of feet.length > 0 ? feet : base) story.require(on(corner, ground));
}

/** "Mái hình chóp S.ABCD đặt trên bốn cột AM, BN, CP, DQ": all their ends, where each corner has one. */
function polesUnder({ conditions }: Story, corners: readonly Point[]): readonly Point[] {
  const held = conditions
    .filter(({ isSquare }) => isSquare)
    .map(({ things: [one] }) => pointsIn(one))
    .filter((ends) => ends.filter((end) => corners.includes(end)).length === 1);
  return held.length > 2 && corners.length % held.length < 2 ? [...new Set(held.flat())] : [];
}

/** A pyramid on a cube, a roof on a house: solids that were put together lie on the two sides of the face that they share. */
export function putRoofsOn(story: Story, clauses: readonly string[]): void {
  if (!clauses.some((clause) => PUT_TOGETHER.test(clause))) return;
  const solids = story.shapes.filter(({ isSolid }) => isSolid).map(({ corners }) => corners);
  for (const corners of [...solids]) {
    const poles = polesUnder(story, corners);
    if (poles.length > 0) solids.push(poles);
  }
  for (const [i, low] of solids.entries())
    for (const high of solids.slice(i + 1)) {
      const face = low.filter((corner) => high.includes(corner));
      const [below, above] = [low, high].map((solid) => solid.filter((corner) => !face.includes(corner)));
      if (face.length < 3 || !below?.length || !above?.length) continue;
      /** How far the second rises on the other side */
      const rise = (at: Lookup): number => {
        const places = face.map(at);
        const [middle, normal] = [centroid3D(places), unit(newellNormal(places))];
        const heightOf = (corners: typeof face) => dot(normal, sub(centroid3D(corners.map(at)), middle));
        return -Math.sign(heightOf(below)) * heightOf(above);
      };
      story.choose(withRoom([...low, ...above], rise));
    }
}

const UNROLLED = say`(?:khai triển|trải (?:phẳng|ra))${END}[^.;]* (?:hình|đường|quạt) tròn`;
/** "Chỗ loang là một hình tròn tâm I": a circle of which no plane is told lies across the only round solid. */
export function layAcross(story: Story, clauses: readonly string[]): void {
  if (story.bodies.length === 0 || story.things.some((one) => isKind(one, "sphere"))) return;
  for (const circle of story.things.filter((one) => isKind(one, "circle") && sourceOf(one).isOpen)) {
    // "Khai triển mặt xung quanh ta được nửa hình tròn": that lies nowhere in the solid.
    if (clauses.some((clause) => UNROLLED.test(clause)))
      story.refuse("an unrolled side lies nowhere in the solid");
    const isTold = story.conditions.some(
      ({ things }) => things.includes(circle) && things.some((one) => isKind(one, "plane")),
    );
    // Among several solids nobody knows across which.
    if (!isTold && story.bodies.length > 1)
      story.refuse("nobody knows across which of the solids a circle lies");
    const level = isTold ? null : newLevel(story);
    if (level) story.equate(circle, level);
  }
}

/** Where no length is told, all might shrink to a point. */
export function keepSize(story: Story): void {
  const round = story.bodies[0]
    ? rimsOf(story.bodies[0])[0]
    : story.things.find((one) => isKind(one, "sphere"));
  const radius = isRound(round) ? sourceOf(story.radius(round)) : undefined;
  if (radius?.isOpen) radius.data = USUAL.radius;
  // "Trên ba tia Ox, Oy, Oz lấy A, B, C sao cho OA = OB = OC"
  const [one, other] = story.things.filter((thing): thing is Point => isPoint(thing) && thing.name !== "");
  const isAnchored = story.things.some((thing) => isKind(thing, "plane", "body") || isRound(thing));
  if (one && other && !isAnchored)
    story.require({
      things: [one, other],
      dimension: 1,
      misses: (at) => [length(sub(at(one), at(other))) - 1],
    });
}

/** "Hình nón đỉnh S, tâm đáy O, OA = 5": of A only its way from the middle of a base is told. */
export function putOnRims(story: Story): void {
  callMiddle(story);
  callEnds(story);
  // Half a ball has no base on which a point would be looked for.
  const rims = story.bodies.flatMap((body) => (sortOf(body) === "dome" ? [] : basesOf(body)));
  for (const point of [...story.things]) {
    if (!isPoint(point) || !point.isOpen || !point.name || story.holdersOf(point).length > 0) continue;
    // "Ở tâm O dựng cột thẳng đứng OP": what is told of OP is told of P.
    const told = story.conditions.filter(({ things }) =>
      things.some((one) => one === point || pointsIn(one).includes(point)),
    );
    const rim = rims.find((one) => speaksOf(story, one, point, told));
    const others = [
      ...story.bodies.map((body) => endsOf(story, body)),
      ...story.shapes.map((one) => one.corners),
    ];
    if (!rim || others.flat().some((one) => areOne(point, one))) continue;
    const isSize = ({ things }: Condition) =>
      things.every((one) => isKind(one, "number") || (isPoint(one) && (one.name !== "" || one.isOpen)));
    const isOfLine = ({ things, isSquare }: Condition) =>
      isSquare === undefined &&
      things.some((one) => isKind(one, "line") && leadsTo(one, point, acrossRim(rim)));
    // Where words were passed over, they may have told where it is.
    const mayStand = told.length > 0 || !story.passesOver;
    if (mayStand && told.every((one) => isSize(one) || isOfLine(one))) story.require(on(point, rim));
  }
}

/** "Cho mặt cầu bán kính 5, (P) cách O một khoảng 3": its middle, if nothing else is told of O */
function callMiddle(story: Story): void {
  const [ball, more] = story.things.filter((one) => isKind(one, "sphere"));
  const point = story.find("O", "point");
  const isLoose = isPoint(point) && point.isOpen && story.holdersOf(point).length === 0;
  const isElsewhere =
    story.bodies.length > 0 ||
    [...story.choices, ...story.shapes.map(({ corners }) => ({ things: corners }))].some(({ things }) =>
      (things as readonly Thing[]).includes(point as Point),
    );
  const middle = ball && !more ? story.centre(ball) : undefined;
  if (middle && isLoose && !isElsewhere && !nameAt(story, middle)) story.equate(point, middle);
}

/** "Hình nón tâm đáy O có SO = 12", "Hình nón đỉnh S … cắt SO tại I" */
function callEnds(story: Story): void {
  const body = story.bodies.find(hasTip) ?? story.bodies.find((one) => sortOf(one) !== "dome");
  const isTube = body !== undefined && !hasTip(body);
  for (const [i, name] of body ? ["O", isTube ? "O'" : "S"].entries() : []) {
    const ends = endsOf(story, body!);
    const end = (isTube ? ends.find((one) => !nameAt(story, one)) : undefined) ?? ends[i]!;
    const point = story.find(name, "point");
    const isLoose = isPoint(point) && point.isOpen && story.holdersOf(point).length === 0;
    // "BC là dây của đường tròn đáy, (SBC) tạo với đáy góc 60°"
    const isOnRim = (one: Point) => rimsOf(body!).some((rim) => isOn(one, rim));
    const isCorner = story.shapes.some(
      ({ corners, isSolid }) => corners.includes(point as Point) && (isSolid || !corners.some(isOnRim)),
    );
    // "(O)" may be a circle that nobody has placed.
    const isAlone = isTube && i > 0 && !ends.some((one) => nameAt(story, one) === "O");
    if (isLoose && !isCorner && !isAlone && !nameAt(story, end)) story.equate(point, end);
  }
}

const leadsTo = (one: Thing, point: Point, end: Point): boolean =>
  pointsIn(one).includes(point) && pointsIn(one).some((other) => areOne(other, end));

/** Whether the middle of a rim, or the tip above it, is told together with a point. */
function speaksOf(story: Story, rim: Thing<"circle">, point: Point, told: readonly Condition[]): boolean {
  const [centre, tip] = [story.centre(rim), acrossRim(rim)];
  const isTold = told.some(({ things }) =>
    things.some((end) => isPoint(end) && [centre, tip].some((middle) => areOne(end, middle))),
  );
  // "M là trung điểm của SA", "Mặt cầu tiếp xúc với SA"
  const isTipped = story.bodies.some((body) => hasTip(body) && rimsOf(body)[0] === rim);
  return isTold || (isTipped && story.things.some((thing) => leadsTo(thing, point, tip)));
}

const BASE_TOLD = say`
  đáy ${named("size", "lớn|dài|nhỏ|bé")}(?: (?:chung )?(?:là )?(?:cạnh )?)?~${run("base", 2)}
  |${run("base", 2)} (?:là |làm )(?:cạnh )?đáy ${named("size", "lớn|dài|nhỏ|bé")}${END}
`;
/** "Đáy là hình thang, đáy lớn CD", "hai hình thang có chung đáy lớn AB": longer than the side across */
export function keepBases(story: Story): void {
  const faces = story.shapes.map(({ corners, base, isSolid }) => (isSolid ? (base ?? []) : corners));
  for (const { base, size } of all(BASE_TOLD, story.said)) {
    const ends = namesIn(base);
    for (const face of faces.filter(({ length }) => length === 4)) {
      const at = face.findIndex((one, i) =>
        [one, face[(i + 1) % 4]!].every(({ name }) => ends.includes(name)),
      );
      const [a, b, c, d] = [0, 1, 2, 3].map((i) => face[(at + i) % 4]!) as [Point, Point, Point, Point];
      const sign = /lớn|dài/iu.test(size) ? 1 : -1;
      const lead = (look: Lookup) => sign * (distance(look(a), look(b)) - distance(look(c), look(d)));
      if (at >= 0) story.choose(withRoom([a, b, c, d], lead, SPECK));
    }
  }
}

/** "Trong (P) cho tam giác ABC, trong (Q) cho tam giác ABD": two names, two planes */
export function keepPlanesApart(story: Story): void {
  const planes = story.things.filter(
    (one) => isKind(one, "plane") && one.isOpen && PLANE_LETTER.test(one.name),
  );
  for (const [one, other] of pairsOf(planes)) {
    story.tellApart(one, other);
    // "(P) chứa a và song song với b, (Q) chứa b và song song với a": a search would rather turn the lines.
    const linesIn = (plane: Thing) =>
      story.conditions.flatMap(({ isLaid, things }) => (isLaid && things[1] === plane ? things[0]! : []));
    // … and of "a và b trong (P) cắt nhau, a // (Q), b // (Q)"
    const [ones, others] = [linesIn(one), linesIn(other)];
    const along = [
      ...ones.filter((line) => story.areToldParallel(line, other)),
      ...others.filter((line) => story.areToldParallel(line, one)),
    ];
    const [a, b] = along;
    if (a && b && !story.areToldParallel(a, b) && !PLANES_MEET.test(story.said))
      story.require(parallel(one as Thing<"plane">, other as Thing<"plane">));
  }
}
const PLANES_MEET = /giao tuyến|\) cắt nhau/iu;
const PLANE_LETTER = /^[A-Zα-ω]['\d]?$/u;

/** "Cắt hình nón bởi mặt phẳng vuông góc với SO tại K": between S and O */
export function keepWithin(story: Story): void {
  for (const body of story.bodies) {
    const ends = endsOf(story, body);
    const isAxis = (line: Thing) => ends.every((end) => pointsIn(line).some((one) => areOne(one, end)));
    for (const point of story.things)
      if (isPoint(point) && point.name && point.isOpen && story.holdersOf(point).some(isAxis))
        story.choose({
          things: [point, ...ends],
          holds: (at) => dot(sub(at(point), at(ends[0])), sub(at(point), at(ends[1]))) < 0,
        });
  }
}

/** "Đường tròn (O)" is the one about O. */
export function tieCentres(story: Story, text: string, given: string): void {
  // "(A), (B), (C)" are the circles about three corners.
  const areCorners = story.things.some((one) => isKind(one, "circle") && /^[AB]$/.test(one.name));
  for (const round of [...story.things]) {
    if (!isRound(round) || !round.name) continue;
    const isCircle = isKind(round, "circle");
    // Only a few letters name no centre: "đường tròn (C)", "(C) tâm I", in space also (S) and (T).
    const isOwn =
      (isCircle &&
        story.isFlat &&
        (areCorners || !/^C/.test(round.name) || SPOKEN(round.name).test(given)) &&
        !hasNamedCentre(story, round)) ||
      (isCircle && story.find(round.name, "point")) ||
      // "theo hai đường tròn (H) và (K)"
      (isCircle && story.isSpace && !/^[CST]/.test(round.name) && !hasNamedCentre(story, round)) ||
      CENTRE(round.name).test(text);
    if (isOwn || /^[IO]$/.test(round.name)) story.equate(story.get("point", round.name), story.centre(round));
  }
}
/** "Nửa đường tròn đường kính AB, C thuộc nửa đường tròn, M là trung điểm của OC": nobody else has told where O is. */
export function tieOnlyCentre(story: Story): void {
  const [centre, rounds] = [story.find("O", "point"), story.things.filter((one) => isKind(one, "circle"))];
  const [round, ...more] = rounds.filter((one) => sourceOf(one) === one);
  if (!isPoint(centre) || !centre.isOpen || !round || more.length > 0 || hasNamedCentre(story, round)) return;
  if (!story.isTold(centre)) story.equate(centre, story.centre(round));
}
/** "Dây AB bằng bán kính" may be told before the circle. */
export function tieRadius(story: Story): void {
  const [circle, more] = story.things.filter((thing) => isKind(thing, "circle") && !thing.arc);
  const letter = story.find("R", "number");
  if (!isRound(circle) || more || !isKind(letter, "number")) return;
  const radius = story.radius(circle);
  if (radius.isOpen && !areOne(radius, letter)) story.equate(radius, letter);
}
const hasNamedCentre = (story: Story, round: Round): boolean =>
  story.things.some((point) => isPoint(point) && point.name !== "" && areOne(point, story.centre(round)));
/** "PS" */
const SPOKEN = about`(?<=[A-Z]['\d]?)$1(?![\p{L}\d'])|(?<![(\p{L}])$1(?=[A-Z])`;
const CENTRE = about`tâm (?:là )?\(?$1(?![\p{L}\d'])|\(~$1~[;,]`;
