/**
 * Draws statements of which no rule knows the solid: two poles on a field, a roof on three columns. Each sentence is read word by
 * word, and the figure is shown only when all of them were understood.
 */
import { cross, distance, dot, length, scale, sub, type Vec3, vec3 } from "../../../common/vec3";
import type { Drawn } from "../../space_figure/left-over";
import { centroid3D, newellNormal, unit } from "../../space_model/geometry";
import { about, all, phrase } from "../../text/phrase";
import { END, LABEL, run, say } from "../../text/say";
import { somePointsOn } from "../space/formulas";
import { readOn } from "../space/reader";
import { on } from "../space/relations";
import { Story } from "../space/story";
import { isKind, openParts, type Thing } from "../space/things";
import { isClothing } from "./clothes";
import { sayStory, standsOnGround } from "./ground-words";
import { RoundSteps, type Stand } from "./round-steps";
import { sayRound, tellsRound } from "./round-words";
import { placeWhole } from "./whole-figure";
import { sayPlainly } from "./wordings";

type Point = Thing<"point">;

/** In characters: no problem without a solid tells more. */
const LONGEST = 1500;

/** Half of the figure's greatest width. */
const DRAWN = 2.2;

/** Of a solid, as a share of the cube on its longest edge. */
const FLAT = 1e-4;

/** Without these words nothing lies under the ground. */
const BELOW = say`(?<!\p{L})(?:phía dưới|bên dưới|sâu|hầm|giếng|hố|ngầm)${END}`;
/** "mặt BCFE nằm trên mặt đất" */
const LIES = say`(?:${LABEL}){3,4}\)? (?:được )?(?:đặt |nằm |áp )(?:sát )?(?:trên|xuống) (?:mặt|nền|sàn)`;
const SPECK = 1e-4;

const LABELS = phrase`(?<![\p{L}\d'])${run("names", 1, 8)}`;
const labelsOf = (text: string): string[] =>
  all(LABELS, text).flatMap(({ names }) => names.match(/[A-Z]['\d]?/g) ?? []);

const LENGTH_TOLD = phrase`(?<![\p{L}\d])\d{1,5}(?:[.,]\d{1,3})?(?=~(?:[cdk]?m|mm|hải lí)(?!\p{L}))|(?<==~)\d{1,5}(?:[.,]\d{1,3})?(?![\p{L}\d°√/.,])`;
/** Of the lengths that are told the middle one. */
function sizeIn(told: readonly string[]): number {
  const lengths = told
    .flatMap((clause) => all(LENGTH_TOLD, clause).map(({ text }) => Number(text.replace(",", "."))))
    .sort((a, b) => a - b);
  return lengths[lengths.length >> 1] || 1;
}

export function drawFromNothing(clauses: readonly string[]): Drawn | null {
  if (clauses.join().length > LONGEST) return null;
  const story = new Story(false, new Set());
  const isRound = tellsRound(clauses);
  const round = isRound ? sayRound(clauses) : null;
  if (isRound && !round) return null;
  story.hasBodies = isRound;
  const hasGround = !isRound && standsOnGround(clauses);
  const known = new Set<string>();
  for (const clause of round?.clauses ?? sayStory(clauses)) {
    const fresh = labelsOf(clause).filter((name) => !known.has(name));
    const said = sayPlainly(clause, fresh, []);
    for (const name of fresh) known.add(name);
    if (!readOn(`${said}.`, story, isClothing)) {
      return null;
    }
  }
  const unitLength = story.unit("a");
  if (unitLength && round?.unit !== null) unitLength.data = round?.unit ?? 1;
  if (story.isUnreadable || story.isDoubtful || story.aims.length > 0) return null;
  standOnGround(story, clauses);
  if (isRound) tieCentres(story, clauses.join(" "));
  story.finish();
  const points = story.things.filter((thing): thing is Point => isKind(thing, "point") && thing.name !== "");
  // What nothing is told of was told in words that were taken for clothes.
  const told = openParts(story.conditions.flatMap(({ things }) => things));
  if (points.some((point) => point.isOpen && !told.has(point))) return null;
  for (const { corners, isSolid } of story.shapes)
    if (isSolid) story.choose({ things: corners, holds: (at) => !isFlat(corners.map(at)) });
  if (hasGround && !clauses.some((clause) => BELOW.test(clause)))
    for (const point of points) story.choose({ things: [point], holds: (at) => at(point).z > -SPECK });
  const at = points.length > 3 ? placeWhole(story, points, sizeIn(clauses)) : null;
  if (!at) return null;
  const names = (corners: readonly Point[]) => corners.map(({ name }) => name);
  const isNamed = (corners: readonly Point[]) => corners.every(({ name }) => name !== "");
  const shapes = story.shapes.filter(({ corners }) => isNamed(corners));
  const solids = shapes.filter(({ isSolid }) => isSolid);
  const sides = shapes
    .filter(({ isSolid }) => !isSolid)
    .flatMap(({ corners }) =>
      corners.map((corner, i) => [corner, corners[(i + 1) % corners.length]!] as const),
    );
  const [first] = [...solids, ...shapes];
  const stand = turnUpright(
    points.map(at),
    hasGround
      ? null
      : (levelOf(story) ?? first?.base ?? first?.corners.slice(0, 3) ?? points.slice(0, 3)).map(at),
    story.things.flatMap((thing) => (isKind(thing, "sphere", "circle") ? [at(thing)] : [])),
  );
  const places = new Map(points.map((point) => [point.name, stand.place(at(point))]));
  return {
    places,
    scale: 1 / stand.size,
    steps: isRound ? new RoundSteps(places, stand).draw(story, at) : [],
    lines: [...story.segments.filter(isNamed), ...sides].map(([a, b]) => [a.name, b.name] as const),
    solids: solids.map(({ corners }) => names(corners)),
  };
}

/** "Hình chiếu của O trên sàn xe": a solid stands on its base, unless another face is told to lie below. */
function standOnGround(story: Story, clauses: readonly string[]): void {
  const ground = ["đất", "sàn", "nền"].map((word) => story.find(word, "plane")).find(Boolean);
  const base = story.shapes.find(({ isSolid }) => isSolid)?.base;
  if (!isKind(ground, "plane") || !base || clauses.some((clause) => LIES.test(clause))) return;
  for (const corner of base) story.require(on(corner, ground));
}

function isFlat(corners: readonly Vec3[]): boolean {
  const [from, ...others] = corners as readonly [Vec3, ...Vec3[]];
  const arms = others.map((corner) => sub(corner, from));
  const size = Math.max(...arms.map(length));
  const bulk = arms.flatMap((u, i) =>
    arms.slice(i + 1).flatMap((v, k) => arms.slice(i + k + 2).map((w) => Math.abs(dot(cross(u, v), w)))),
  );
  return Math.max(...bulk) < FLAT * size ** 3;
}

/** "Đường tròn (O)" is the one about O. */
function tieCentres(story: Story, text: string): void {
  for (const circle of [...story.things])
    if (isKind(circle, "circle") && (story.find(circle.name, "point") || CENTRE(circle.name).test(text)))
      story.equate(story.get("point", circle.name), story.centre(circle));
}
const CENTRE = about((name) => phrase`tâm (?:là )?\(?${name}(?![\p{L}\d'])|\(~${name}~[;,]`);

/** What lies level: the base of the first solid, or else a plane or a circle. */
function levelOf({ bodies, things }: Story): readonly Point[] | undefined {
  const [body] = bodies;
  const flat =
    body?.circles[0] ??
    things.find((thing): thing is Thing<"plane"> => isKind(thing, "plane") && thing.name.length === 1) ??
    things.find((thing): thing is Thing<"circle"> => isKind(thing, "circle"));
  return flat && somePointsOn(flat).slice(0, 3);
}

/** With its base level and below, in the size of all figures. Where there is a ground, z is the height over it. */
function turnUpright(
  places: readonly Vec3[],
  base: readonly Vec3[] | null,
  rounds: readonly { readonly centre: Vec3; readonly radius: number }[],
): Stand {
  const middle = centroid3D(places);
  const normal = base ? newellNormal(base) : vec3(0, 0, 1);
  const height = dot(normal, base ? sub(middle, base[0]!) : middle);
  const up = height < 0 ? scale(normal, -1) : normal;
  const [from, to] = base ?? places;
  const flat = sub(sub(to!, from!), scale(up, dot(up, sub(to!, from!))));
  const right = unit(flat);
  const back = cross(up, right);
  const width = Math.max(
    ...places.map((one) => Math.max(...places.map((other) => distance(one, other)))),
    ...rounds.map(({ radius }) => 2 * radius),
  );
  const size = (2 * DRAWN) / width;
  const ground = Math.min(...places.map((place) => dot(up, place)));
  return {
    size,
    turn: (way) => vec3(dot(right, way), dot(back, way), dot(up, way)),
    place(at) {
      const arm = sub(at, middle);
      return scale(vec3(dot(right, arm), dot(back, arm), dot(up, at) - ground), size);
    },
  };
}
