/**
 * Angles as sizes: "góc giữa SC và (ABCD)", "(SC, (ABCD))", "góc nhị diện [S, BC, A]", "góc SBA", "α". What is told of any of them is its
 * measure, or a ratio of it: "tan của góc giữa …", "cos α".
 */
import { cross, dot, length, sub } from "../../common/vec3";
import { isOn, rimsOf } from "../story/bodies";
import { crossing, footOf, planeThrough, vectorBetween } from "../story/formulas";
import { angleBetween, type Directed, isDirected } from "../story/relations";
import type { Story } from "../story/story";
import { areOne, isKind, type Lookup, type Point, pointsIn, Thing } from "../story/things";
import { named, phrase } from "../text/phrase";
import { END, LABEL, namesIn, said, say, words } from "../text/say";
import { between, readAngle } from "./angles";
import type { Measure } from "./measures";
import type { NounReader } from "./nouns";
import { lastSolid } from "./solid-parts";

/** "(α)" is a plane, and π a number. */
export const GREEK = "(?<!\\()[α-ορ-ωϕ](?!\\p{L})";

const RATIOS = new Map<string, (turn: number) => number>([
  ["sin", Math.sin],
  ["cos", Math.cos],
  ["tan", Math.tan],
  ["cot", (turn) => 1 / Math.tan(turn)],
]);
export const RATIO = said("ratio", [...RATIOS.keys()].join("|"));

export const ratioOf = ({ things, at }: Measure, ratio: string): Measure => ({
  things,
  isRatio: true,
  at: (lookup) => RATIOS.get(ratio.toLowerCase())!(Number(at(lookup))),
});

const RATIO_OF = say`(?:giá trị (?:của )?)?${RATIO}(?: (?:của${END})?)?(?=[ (\p{L}])`;
const [OPENS, CLOSES, COMMA] = [phrase`\((?=~(?:${GREEK}|[Gg]óc ))`, phrase`\)`, phrase`[,;]`];
/** "tan của góc giữa SC và đáy", "cos((SBC), (ABC))", "tan SBA", "cot α" */
export function readRatio(nouns: NounReader): Measure | null {
  const { cursor } = nouns;
  const ratio = cursor.take(RATIO_OF)?.ratio;
  if (!ratio) return null;
  const isInBrackets = nouns.take(OPENS);
  const angle = readAngleSize(nouns, true) ?? ofArms(nouns.attempt(() => readAngle(nouns, true)?.arms));
  return angle && (!isInBrackets || nouns.take(CLOSES)) ? ratioOf(angle, ratio) : null;
}

const ofArms = (arms: readonly [Thing<Directed>, Thing<Directed>] | null): Measure | null =>
  arms && { ...angleOf(...arms), isNamed: true };

const SIZE_OF = say`(?:số đo|độ lớn) (?:của )?(?=(?:góc|nhị diện)${END}|\()`;
const LETTER = phrase`(?:[Gg]óc (?:nhọn )?)?${named("letter", GREEK)}(?! (?:giữa|tạo|hợp|của)(?!\p{L}))`;
const CORNER = phrase`[Gg]óc~${named("corners", `(?:${LABEL}){3}`)}${END}(?: của (?:đường tròn )?\(~${LABEL}~\))?`;
/** "góc A" of a triangle, "góc xOy" */
const AT_VERTEX = phrase`[Gg]óc~(?:${LABEL}|[a-z]'?${LABEL}[a-z]'?)${END}`;
const SIDE = `(?:(?:${LABEL}){2}|[a-zΔ]\\d?'?|${words("(?:mặt )?(?:phẳng )?")}(?:\\([^()]{1,9}\\)|${words("đáy")}))`;
const PAIR = phrase`
  ${named("word", "(?:[Gg]óc (?:giữa )?)?")}\(
    (?=~${SIDE}~[,;]~${SIDE}~\)${named("told", `(?:~=|~${words("(?:bằng|là|có (?:số đo|sin|cos|tan|cot))")}${END})?`)})
`;
const BETWEEN = say`
  (?:góc (?:phẳng )?nhị diện|góc)(?: (?:nhọn|nghiêng)${END})?(?: ${named("letter", GREEK)})? (?:giữa|tạo bởi|hợp bởi|của)
    ${END}
`;
const LEANS = say`góc (?:mà )?(?=[^.;,=]{1,40} (?:tạo|hợp)(?: thành)? với${END})`;
const WITH = say`(?:tạo|hợp)(?: thành)? với${END}`;

const IS_TOLD = /[α-ω°]\s*(?:=|là)\s*$/u;

/** `isBare`: nothing but an angle can stand here. */
export function readAngleSize(nouns: NounReader, isBare = false): Measure | null {
  const { cursor, story } = nouns;
  nouns.take(SIZE_OF);
  const letter = story.hasAxes ? undefined : cursor.take(LETTER)?.letter;
  if (letter) return calledAngle(letter, story);
  const corners = cursor.take(CORNER)?.corners;
  if (corners) {
    const [a, b, c] = nouns.points(corners);
    // "Cho góc AOB = 100°. Vẽ tia phân giác OM của góc đó"
    if (story.isPlane) story.turn({ ...between(nouns, corners), isKnown: true });
    return ofArms([vectorBetween(b!, a!), vectorBetween(b!, c!)]);
  }
  const pair = cursor.see(PAIR);
  const isCalled = pair && IS_TOLD.test(cursor.text.slice(0, cursor.at));
  if (pair && (isBare || pair.word || ((pair.told || isCalled) && !story.hasAxes))) {
    cursor.take(PAIR);
    const one = nouns.one();
    const other = nouns.take(COMMA) ? nouns.one() : null;
    return other && nouns.take(CLOSES) ? betweenSides(one, other, story) : null;
  }
  const edge = nouns.attempt(() => readDihedral(nouns));
  if (edge) return edge;
  const isAtVertex = story.isFlat || cursor.see(AT_VERTEX);
  const angle = isAtVertex ? ofArms(nouns.attempt(() => readAngle(nouns)?.arms)) : null;
  if (angle) return angle;
  const told = cursor.take(BETWEEN);
  if (told) {
    const each = nouns.pairs().map(([one, other]) => betweenSides(one, other, story));
    const [first, more] = each;
    if (!first || each.includes(null)) return null;
    if (more) return { ...first, each: each as Measure[] };
    // "Góc α giữa SC và đáy có tan α = 2"
    if (!told.letter || story.hasAxes) return first;
    const own = calledAngle(told.letter, story);
    story.equate(own.called, asNumber(first));
    return own;
  }
  const one = nouns.take(LEANS) ? nouns.one() : null;
  return one && nouns.take(WITH) ? betweenSides(one, nouns.one(), story) : null;
}

function calledAngle(letter: string, story: Story) {
  const called = story.get("number", letter);
  return { things: [called], at: (at: Lookup) => at(called), isAngle: true, called };
}
export const asNumber = ({ things, at: sizeAt }: Measure, share = 1): Thing<"number"> =>
  Thing.from("number", things, (at) => Number(sizeAt(at)) / share);

function betweenSides(one: Thing | null, other: Thing | null, story: Story): Measure | null {
  if (!isDirected(one) || !isDirected(other)) return null;
  if (story.isSpace) story.seek("angle", one, other);
  // "góc giữa AB và AC 60°"
  return { ...(story.hasAxes ? angleOf(one, other) : angleFromEnd(one, other, story)), isNamed: true };
}

export const angleOf = (one: Thing<Directed>, other: Thing<Directed>): Measure => ({
  things: [one, other],
  at: (at) => angleBetween(one, other, at),
  isAngle: true,
});

/** From the centre of a base to its rim */
function radiusFrom(story: Story, ends: readonly Point[]): Thing<"vector"> | undefined {
  const rims = story.bodies.flatMap(rimsOf);
  const isCentre = (end: Point, other?: Point) =>
    other && rims.some((rim) => areOne(story.centre(rim), end) && isOn(other, rim));
  const centre = ends.find((end) =>
    isCentre(
      end,
      ends.find((one) => one !== end),
    ),
  );
  const end = centre && ends.find((one) => one !== centre);
  return end && vectorBetween(centre, end);
}

/** Of sides that begin in one point: from there on they stand so, and not their other ways. */
export function angleFromEnd(one: Thing<Directed>, other: Thing<Directed>, story?: Story): Measure {
  // "Hai tiếp tuyến vẽ từ P tạo với nhau góc 60°": the angle in which their circle lies
  const rounds = [one, other].map(
    (line) => story?.conditions.find(({ touched, things }) => touched && things[0] === line)?.touched,
  );
  if (
    isKind(one, "line") &&
    isKind(other, "line") &&
    rounds[0] === rounds[1] &&
    isKind(rounds[0], "circle")
  ) {
    const centre = story!.centre(rounds[0]);
    const [start, ...ends] = [crossing(one, other), footOf(centre, one), footOf(centre, other)];
    return angleOf(vectorBetween(start!, ends[0]!), vectorBetween(start!, ends[1]!));
  }
  const [ends, others] = [one, other].map((side) => (isKind(side, "line") ? pointsIn(side) : []));
  const shared = ends!.find((end) => others!.includes(end));
  const [u, v] = [ends!, others!].map((pair) => pair.find((end) => end !== shared));
  // "Hai bán kính OA và O'B của hai đáy hợp với nhau góc 60°"
  const radii = shared || !story ? [] : [ends!, others!].flatMap((pair) => radiusFrom(story, pair) ?? []);
  if (radii[0] && radii[1]) return angleOf(radii[0], radii[1]);
  return shared && u && v ? angleOf(vectorBetween(shared, u), vectorBetween(shared, v)) : angleOf(one, other);
}

// ---------------------------------------------------------------------------------------------------------------
// Between two faces

const FACE = `${words("(?:mặt phẳng )?")}(?:\\(~(?:${LABEL}){3,4}~\\)|(?:${LABEL}){1,4})`;
const EDGE = `(?:${LABEL}){2}${END}`;
const OF_BOTH = words("(?: (?:của|tạo bởi|giữa|hợp bởi))? (?:(?:hai )?(?:nửa )?mặt phẳng )?");
const DIHEDRAL = say`
  (?:góc (?:phẳng )?(?:của )?(?:góc )?)?nhị diện(?: ?[[(] ?${named("one", FACE)} ?[,;] ?${named("edge", EDGE)} ?[,;] ?${named("other", FACE)} ?[\])]
    |(?: (?:có |theo )?(?:cạnh )?${named("edge", EDGE)})?${OF_BOTH}${named("one", FACE)} và (?:mặt phẳng )?${named("other", FACE)}| (?:có |theo )?(?:cạnh )?${named("edge", EDGE)})
    (?: có số đo(?= (?:bằng|là|=|≤|≥)))?
`;

/** "góc nhị diện [S, BC, A]", between the ways from the edge to S and to A; "góc nhị diện cạnh BC" of a pyramid */
function readDihedral(nouns: NounReader): Measure | null {
  const told = nouns.cursor.take(DIHEDRAL);
  if (!told) return null;
  const [one, other] = [told.one, told.other].map(namesIn);
  const shared = told.edge || one!.filter((name) => other!.includes(name)).join("");
  const edge = nouns.points(shared);
  const ends = told.one
    ? [one, other].flatMap((names) => beyond(nouns.points(names!.join("")), edge))
    : facesAt(edge, nouns);
  const [b, c] = edge;
  const [s, a] = ends;
  if (!s || !a || !b || !c) return null;
  if (nouns.story.isSpace) nouns.story.seek("angle", faceBy(s, b, c), faceBy(a, b, c));
  return { ...angleAtEdge(s, [b, c], a), isNamed: true };
}

const faceBy = (...corners: readonly [Point, Point, Point]): Thing<"plane"> =>
  Object.assign(planeThrough(...corners), { name: corners.map(({ name }) => name).join("") });

const beyond = (face: readonly Point[], edge: readonly Point[]): readonly Point[] =>
  face.filter((corner) => !edge.includes(corner)).slice(0, 1);

/** In an edge of the base it meets a side face, in an edge up to the top two of these meet. */
function facesAt(edge: readonly Point[], nouns: NounReader): readonly (Point | undefined)[] {
  const { top = [], base = [] } = lastSolid(nouns) ?? {};
  const foot = base.findIndex((corner) => edge.includes(corner));
  return edge.includes(top[0]!)
    ? [base.at(foot - 1), base[(foot + 1) % base.length]]
    : [top[0], base.find((corner) => !edge.includes(corner))];
}

const angleAtEdge = (one: Point, [from, to]: readonly [Point, Point], other: Point): Measure => ({
  things: [one, from, to, other],
  isAngle: true,
  at(at: Lookup) {
    const along = sub(at(to), at(from));
    const [u, v] = [one, other].map((point) => cross(along, sub(at(point), at(from))));
    return Math.acos(Math.max(-1, Math.min(1, dot(u!, v!) / (length(u!) * length(v!)))));
  },
});
