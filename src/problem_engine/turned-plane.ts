/**
 * Solids that a plane figure with more than its corners sweeps: "Cho nửa đường tròn (O) đường kính AB, C thuộc nửa đường tròn, CH ⊥ AB.
 * Quay tam giác ABC quanh AB". The plane engine draws the figure; here it is stood up and turned.
 */

import { distance, type Vec3, vec3 } from "../common/vec3";
import { compileFigureCode } from "../figure/compile";
import type { CompiledFigure } from "../figure/types";
import { stripQuestionClauses } from "./front/questions";
import type { SceneState } from "./plane_model/scene";
import { type Profile, profileOf, surfacesOf } from "./round_rules/revolution";
import { SPHERE_RE } from "./solids/round-words";
import { buildSettledScene } from "./space_figure/free-points";
import { normalizeLabel } from "./space_model/intent-names";
import {
  type Intent3d,
  makeAddPoint3dIntent,
  makeConnect3dIntent,
  makePolygonIntent,
  makeSphereIntent,
} from "./space_model/intents3d";
import { spaceObjectsOf } from "./space_model/objects";
import { NAME_END, normalizePrimeMarks, POINT, splitPointLabels } from "./text/labels";
import { anyCase, first, named, phrase } from "./text/phrase";

/** Undefined when the statement turns nothing, or when not all of its plane figure can be drawn. */
export function buildTurnedFigure(
  problem: string,
  drawInPlane: (statement: string) => string | undefined,
): SceneState<"3d"> | undefined {
  // A cheap first test: without a verb of turning the plane engine is never asked.
  if (!TURNS.test(problem)) return undefined;
  // English words that were not read stand in these signs.
  const { plane, turnings } = takeApart(problem.replace(/[‹›]/gu, ""));
  // `drawInPlane` is called only once an axis has been read. With no turning, no code or a refusal
  // by `turn`, the result is undefined.
  const code = turnings.length > 0 ? drawInPlane(plane) : undefined;
  const steps = code && turn(compileFigureCode(code), turnings, problem);
  return steps ? buildSettledScene(steps) : undefined;
}

/**
 * Labels that start with a small letter, such as `auxBallC0`, are left out, so helper points don't
 * count when two scenes are compared.
 */
const labelsOf = (scene: SceneState<"3d">): string[] =>
  spaceObjectsOf(scene, "point3d").flatMap(({ label }) =>
    /^[A-Z]/.test(label) ? normalizeLabel(label) : [],
  );

/**
 * `scene` may have more points than `other`. Where `other` has no label with a capital, the answer
 * is true.
 */
export const holdsPointsOf = (scene: SceneState<"3d">, other: SceneState<"3d">): boolean => {
  const labels = labelsOf(scene);
  return labelsOf(other).every((label) => labels.includes(label));
};

// ---------------------------------------------------------------------------------------------------------------
// The statement

const TURNS = anyCase(phrase`(?<!\p{L})(?:quay|xoay|rotat(?:ing|ed|es?)|revolv(?:ing|ed|es?))(?!\p{L})`);
/**
 * "quanh điểm O" or "about point O" names a centre and not an axis, so the lookahead rejects it.
 */
const ABOUT = anyCase(phrase`(?<!\p{L})(?:(?:xung )?quanh|about|around)(?! (?:điểm|tâm|point) )`);
const IS_ENGLISH = phrase`triangle|rectangle|square|trapezium`;

const PAIR = `${POINT()}${POINT()}${NAME_END}`;
const ENDS = `${POINT("from")}${POINT("to")}${NAME_END}` as const;
/** "quanh đường thẳng nối trung điểm M của AB và trung điểm N của CD" */
const MIDLINE = phrase`trung điểm ${POINT("from")} (?:của )?(?:cạnh )?${named("one", PAIR)}(?:,| và)(?: trung điểm)? ${POINT("to")} (?:của )?(?:cạnh )?${named("other", PAIR)}`;
/**
 * No capital may stand before the pair: the first one after "quanh" has to begin the axis, within
 * 60 characters.
 */
const AXIS = phrase`^[^.;A-Z]{0,60}? ${ENDS}`;
/** Only its name may introduce its foot: "quanh đường cao AH" */
const CEVIAN = phrase`đường (?:cao|trung tuyến) ${PAIR}$`;
const DIAMETER = phrase`[Đđ]ường kính ${ENDS}`;
/**
 * A diameter told without its ends; `takeApart` then looks for them in the whole problem.
 */
const ABOUT_DIAMETER = phrase`^ (?:trục |một )?đường kính`;
/** "quanh AB, biết AB = 5 cm" */
const DATA = phrase`(?:,|và) biết (?:rằng )?${named("data", "[^.;]{3,120}")}`;

const NOUNS =
  "[Tt]am giác|[Tt]ứ giác|[Hh]ình (?:vuông|chữ nhật|thoi|bình hành|thang)|[Ll]ục giác|[Δ∆]|triangle|rectangle|square|trapezium";
const SOME_POLYGON = phrase`${NOUNS}`;
const POLYGON = phrase`(?:${NOUNS})(?:~(?:vuông|cân|đều)){0,2}~${named("corners", `(?:${POINT()}){3,6}${NAME_END}`)}`;
/**
 * "tròn xoay" describes the solid that results, so it must not count as a circle that is turned.
 */
const CIRCLE = anyCase(phrase`(?:hình|đường)~tròn(?! xoay)`);
const WHOLE = anyCase(phrase`hình (?:vẽ|trên|này|đó|phẳng)|toàn bộ`);

/**
 * A full stop ends a sentence only where a space follows, so "3.5 cm" stays in one piece. The
 * lookbehind leaves the mark with its sentence.
 */
const SENTENCE_END = /(?<=[.;?!])\s+|\n+/u;
/** "Khi cho …" before the verb */
const LEAD = anyCase(phrase`(?:,?~(?<!\p{L})(?:khi|nếu|và|rồi|cho|ta|người ta|thì|when|if|is)(?!\p{L}))*~$`);
/** "hình tam giác ABC một vòng" */
const TRIMMINGS = /^\s+(?:hình (?=tam giác))?|(?: một vòng|,)?\s*$/gu;
/**
 * A capital at the end of a word: "ABC" matches by its C, "Khi" does not.
 */
const SPEAKS_OF_POINTS = phrase`[A-Z](?!\p{L})`;

interface Turning {
  readonly axis: readonly [string, string];
  /** What is turned. */
  readonly words: string;
}

/** The statement of the plane figure alone, and how it is turned. */
function takeApart(problem: string): { readonly plane: string; readonly turnings: readonly Turning[] } {
  const turnings: Turning[] = [];
  let plane = "";
  for (const sentence of problem.split(SENTENCE_END)) {
    // A sentence turns something only if the verb comes before "quanh". All others go to the plane
    // statement word for word.
    const [turn, about] = [first(TURNS, sentence), first(ABOUT, sentence)];
    if (!turn || !about || about.at < turn.at) {
      plane += ` ${sentence}`;
      continue;
    }
    // From "Cho tam giác ABC, khi quay …" this leaves "Cho tam giác ABC", which the plane engine
    // can read by itself.
    const before = sentence.slice(0, first(LEAD, sentence.slice(0, turn.at))?.at);
    const [turned, rest] = [sentence.slice(turn.end, about.at), sentence.slice(about.end)];
    // `turned` says what turns, `rest` begins with the axis. Two midpoints are tried first, then a
    // named pair, and last a diameter without a name: after "đường kính AB" earlier in the
    // problem, "quanh đường kính" gives A and B.
    const midline = first(MIDLINE, rest);
    const axis =
      midline ?? first(AXIS, rest) ?? (ABOUT_DIAMETER.test(rest) ? first(DIAMETER, problem) : undefined);
    if (axis)
      turnings.push({
        axis: [normalizePrimeMarks(axis.from), normalizePrimeMarks(axis.to)],
        words: `${before} ${turned}`,
      });
    // Compares with the plane statement as it stands before this sentence is added, so it has to
    // be used before `plane` grows below.
    const isNew = (name: string) => !`${plane} ${before}`.includes(name);
    const corners = first(POLYGON, turned)?.corners;
    const cevian = first(CEVIAN, axis?.text ?? "")?.text;
    const data = first(DATA, rest)?.data;
    // What the plane figure needs from a turning sentence, told anew in an order where corners
    // come before the midpoints and feet that depend on them. Apart from the axis and the data
    // after "biết", what follows "quanh" is dropped, since it would tell the plane engine about
    // the solid.
    const told = [
      SPEAKS_OF_POINTS.test(before) && before,
      corners &&
        isNew(corners) &&
        `${IS_ENGLISH.test(turned) ? "Given" : "Cho"} ${turned.replace(TRIMMINGS, "")}`,
      midline &&
        isNew(`trung điểm ${midline.from}`) &&
        `Gọi ${midline.from} là trung điểm của ${midline.one}`,
      midline && `Gọi ${midline.to} là trung điểm của ${midline.other}`,
      cevian && isNew(cevian.slice(-2)) && `Vẽ ${cevian}`,
      data && `Biết ${data}`,
    ];
    plane += told.map((text) => (text ? ` ${text}.` : "")).join("");
  }
  return { plane: plane.trim(), turnings };
}

// ---------------------------------------------------------------------------------------------------------------
// The figure

type Placed = Profile & { readonly name: string };
/**
 * One tolerance for distinct axis ends, points on the axis, equal levels and known centres.
 */
const NEAR = 1e-3;

/** One axis is enough: what other questions turn about another one stays flat. */
function turn(
  { pts, hidden, segs, circles, arcs, errs }: CompiledFigure,
  turnings: readonly Turning[],
  problem: string,
): Intent3d[] | undefined {
  // An unknown name gives NaN, which makes the distance between the axis ends NaN as well. The
  // negated comparison below then refuses it; `<= NEAR` would let it pass.
  const at = (name: string): Vec3 => {
    const [x, y] = pts.get(name) ?? [Number.NaN, Number.NaN];
    return vec3(x, y, 0);
  };
  const { axis } = turnings[0]!;
  const [from, to] = axis.map(at) as [Vec3, Vec3];
  if (errs.length > 0 || !(distance(from, to) > NEAR)) return undefined;
  // Turnings about AB and BA belong together, as the order of the ends is ignored.
  const own = turnings.filter((other) => other.axis.every((end) => axis.includes(end)));
  const words = own.map((turning) => turning.words).join(" ");
  const [hasPolygon, hasCircle] = [SOME_POLYGON.test(words), CIRCLE.test(words)];
  // Where neither a polygon nor a circle is named, everything drawn is turned.
  const isWhole = WHOLE.test(words) || !(hasPolygon || hasCircle);

  const told = first(POLYGON, words) ?? first(POLYGON, problem);
  // If only a circle turns, there are no corners, and the profile is taken from all visible points
  // instead.
  const corners = isWhole || hasPolygon ? splitPointLabels(told?.corners ?? "").map(normalizePrimeMarks) : [];
  const names = [...pts.keys()].filter((name) => !hidden.has(name) && !name.startsWith("_"));
  if (!corners.every((corner) => names.includes(corner))) return undefined;
  const exact = profileOf((corners.length > 0 ? corners : names).map(at), { from, to });
  const levels = corners.map((corner) => exact(at(corner)).z);
  // The code of the plane figure has rounded numbers: a level side must not sweep a flat cone.
  const profile = (p: Vec3): Profile => {
    // With corner levels 0, 2 and 2.0004, the last two both become 2, because the first level
    // within `NEAR` wins. The side between them then sweeps a flat disc.
    const { away, z } = exact(p);
    return {
      away: Math.abs(away) < NEAR ? 0 : away,
      z: levels.find((level) => Math.abs(level - z) < NEAR) ?? z,
    };
  };
  const placed: Placed[] = names.map((name) => ({ name, ...profile(at(name)) }));

  // Radii are still in units of the plane figure. If the axis ends are 6 apart there and 3 apart
  // in the profile, the scale is 0.5 and a radius of 3 becomes 1.5.
  const scale = Math.abs(profile(to).z - profile(from).z) / distance(from, to);
  const rounds = [...circles, ...arcs.map(({ o, a }) => ({ c: o, r: distance(at(o), at(a)) }))];
  const balls = (isWhole || hasCircle ? rounds : []).map(({ c, r }) => ({
    ...profile(at(c)),
    radius: r * scale,
  }));
  // Any other circle sweeps a ring.
  if (balls.some(({ away }) => Math.abs(away) > NEAR)) return undefined;
  // Without a ball there must be corners to sweep. A sphere named outside the questions also has
  // to be drawn, unless some turning has another axis and the sphere may belong to that one.
  if (
    balls.length === 0 &&
    (corners.length === 0 ||
      (own.length === turnings.length && SPHERE_RE.test(stripQuestionClauses(problem))))
  )
    return undefined;
  // Points come first, since surfaces, polygon and segments refer to them by name. The figure
  // stands in the plane y = 0 with its axis along z.
  return [
    ...placed.map(({ name, away, z }) => makeAddPoint3dIntent(name, { kind: "free", x: away, y: 0, z })),
    ...surfacesOf(
      corners.map((corner) => profile(at(corner))),
      placed,
    ),
    ...(corners.length > 0 ? [makePolygonIntent({ vertices: corners })] : []),
    ...segs
      .filter(({ a, b }) => names.includes(a) && names.includes(b))
      .map(({ a, b }) => makeConnect3dIntent(a, b)),
    ...balls.flatMap((ball, i) => drawBall(ball, placed, i)),
  ];
}

function drawBall(
  { z, radius }: Profile & { readonly radius: number },
  placed: readonly Placed[],
  i: number,
): Intent3d[] {
  // A point already drawn at the centre is used again; otherwise the index `i` keeps the helper
  // names of several balls apart.
  const known = placed.find((point) => Math.hypot(point.away, point.z - z) < NEAR)?.name;
  const [center, surfacePoint] = [known ?? `auxBallC${i}`, `auxBallR${i}`];
  const at = (name: string, x: number) => makeAddPoint3dIntent(name, { kind: "free", x, y: 0, z }, false);
  return [
    ...(known ? [] : [at(center, 0)]),
    at(surfacePoint, radius),
    makeSphereIntent({ center, surfacePoint }),
  ];
}
