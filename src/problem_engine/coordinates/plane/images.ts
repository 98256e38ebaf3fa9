/**
 * Images under translations, reflections, rotations and homotheties: "A' là ảnh của A qua phép quay tâm O góc 90°", "Phép tịnh
 * tiến theo vectơ (1; 2) biến d thành e".
 */
import { add, distance, scale, sub, type Vec2, vec2 } from "../../../common/vec2";
import { quarterTurn } from "../../plane_model/geometry";
import type { PointConstraint } from "../../plane_model/intents";
import { degToRad } from "../../text/lengths";
import { first, named, type Phrase, rewrite } from "../../text/phrase";
import { END, namesIn, pair, pt, START, say, VALUE, words } from "../../text/say";
import { readNumber } from "../polynomial";
import { footOn, offCurve } from "./curves";
import type { Figure } from "./figure";
import { line, value } from "./phrases";
import type { Told } from "./told";

/** Where a place goes. */
type Move = (figure: Figure, place: Vec2) => Vec2;

/** Turned about a centre, and stretched from it. */
const spiral = (centre: string, angle: number, factor: number): Move => {
  // The stretch is folded into the cosine and sine, so one matrix turns and stretches at once:
  // angle π with factor 1 gives the reflection in a point, angle 0 with factor k the homothety.
  // With centre (1; 1) and 90°, the place (3; 1) has offset (2; 0), which turns to (0; 2), so it
  // goes to (1; 3).
  const [cos, sin] = [factor * Math.cos(angle), factor * Math.sin(angle)];
  return (figure, place) => {
    const middle = figure.point(centre);
    const { x, y } = sub(place, middle);
    return add(middle, vec2(cos * x - sin * y, sin * x + cos * y));
  };
};

/**
 * `move` computes places for the conditions; `step` exists just for the two reflections. A point's
 * image under anything else becomes a free point held by equations.
 */
interface Transformation {
  readonly move: Move;
  /** The step for the image of a point, where there is one. */
  readonly step?: (of: string) => PointConstraint;
}

interface Kind<Names extends string = string> {
  readonly form: Phrase<Names>;
  readonly read: (found: Readonly<Record<Names, string>>) => Transformation;
}
/**
 * The cast drops the group names of each form, so that kinds with different groups fit in one
 * array; `read` is handed matches of its own form alone.
 */
const kind = <Names extends string>(form: Phrase<Names>, read: Kind<Names>["read"]): Kind =>
  ({ form, read }) as Kind;

const KINDS: readonly Kind[] = [
  kind(
    say`phép tịnh tiến theo (?:vectơ )?(?:\p{Ll} ?=? ?)?(?:\( ?${named("x", VALUE)} ?[;,] ?${named("y", VALUE)} ?\)|${pair("A", "B")})`,
    ({ x, y, A, B }) => ({
      // Without A the vector was written in coordinates: (1; 2) takes (3; 0) to (4; 2). With A and
      // B it is read from the figure at each call, so it follows those points.
      move: (figure, place) =>
        add(place, A ? sub(figure.point(B), figure.point(A)) : vec2(readNumber(x), readNumber(y))),
    }),
  ),
  kind(say`phép đối xứng (?:qua )?(?:trục )?${line("axis")}`, ({ axis }) => ({
    // The foot on the axis lies halfway to the image, hence twice the way there: (3; 1) has foot
    // (0; 1) on x = 0 and lands on (-3; 1).
    move: (figure, place) => add(place, scale(sub(footOn(figure.line(axis), place), place), 2)),
    step: (of) => ({ kind: "reflectLine", of, through: axis }),
  })),
  kind(say`phép đối xứng (?:qua )?(?:tâm |điểm )?${pt("I")}`, ({ I }) => ({
    move: spiral(I, Math.PI, 1),
    step: (of) => ({ kind: "reflectPoint", of, through: I }),
  })),
  kind(
    say`phép quay tâm ${pt("I")} ?,? (?:với )?góc (?:quay )?(?:bằng )?${value("size")} ?°`,
    ({ I, size }) => ({ move: spiral(I, degToRad(readNumber(size)), 1) }),
  ),
  kind(
    say`phép vị tự tâm ${pt("I")} ?,? (?:với )?tỉ số (?:vị tự )?(?:bằng )?${value("factor")}`,
    ({ I, factor }) => ({ move: spiral(I, 0, readNumber(factor)) }),
  ),
];

function readTransformation(text: string): Transformation | undefined {
  for (const { form, read } of KINDS) {
    const found = first(form, text);
    // The match must span the whole text. With words left over, the next kind is tried, and a
    // transformation understood only in part counts as unread.
    if (found?.text === text.trim()) return read(found);
  }
  return undefined;
}

/**
 * Stops and semicolons end the description, except inside a short bracket, so that "(1; 2)" stays
 * whole.
 */
const HOW = `(?<how>${words("phép")}~(?:[^.;()]|\\([^()]{1,30}\\)){3,60}?)` as const;
const thing = <Name extends string>(name: Name) =>
  `(?:${words("(?:điểm|đường thẳng|đường tròn)")}~)?(?<${name}>\\(~[A-Z]\\d?'?~\\)|[A-Za-z]${END})` as const;
/** A second transformation would follow the first. */
const LAST = `(?=~(?:[,.;]|$|${words("(?:và|rồi|là)")}(?!~${words("phép")})))`;

/**
 * Order matters: the last form leaves `to` empty and would also match inside the first two, losing
 * the name of the image.
 */
const SAYINGS = [
  say`${START}${thing("to")} là ảnh của ${thing("of")} qua ${HOW}${LAST}`,
  say`ảnh của ${thing("of")} qua ${HOW} là ${thing("to")}`,
  say`${HOW} biến ${thing("of")} thành ${thing("to")}`,
  say`qua ${HOW} ?,? ${thing("of")} biến thành ${thing("to")}`,
  // "Vẽ ảnh của d qua phép …"
  say`ảnh của ${thing("of")} qua ${HOW}${LAST}${named("to", "")}`,
];
// "đường thẳng e đối xứng với d qua I"
const MIRRORED = say`đường thẳng ${named("to", `[a-z]${END}`)} (?:là )?(?:đường thẳng )?đối xứng (?:với|của) (?:đường thẳng )?${named("of", `[a-z]${END}`)} qua (?:${line("axis")}|(?:điểm )?${pt("I")})`;

// "phép … biến A thành B và biến d thành e"
const SAME_AGAIN = say`${HOW} biến ${thing("of")} thành ${thing("to")} ?(?:,|và|, và) (?:biến )?(?=(?:(?:điểm|đường thẳng|đường tròn) )?[A-Za-z(][^.;,]{0,6}? thành)`;

// "phép … biến các điểm A, B, C lần lượt thành D, E, F", "… biến tam giác ABC thành tam giác DEF"
const RUN = "(?:[A-Z]{3,4}|[A-Z](?:~(?:,|và)~[A-Z]){1,3})";
const ALL_AT_ONCE = say`${HOW} biến (?:các |hai |ba |bốn )?(?:điểm |đỉnh |tam giác |tứ giác |hình \p{Ll}+ )?${named("of", `${RUN}${END}`)} (?:lần lượt |theo thứ tự )?(?:tương ứng )?thành (?:các |hai |ba |bốn )?(?:điểm |tam giác |tứ giác |hình \p{Ll}+ )?${named("to", `${RUN}${END}`)}`;

function oneByOne(prose: string): string {
  return rewrite(prose, ALL_AT_ONCE, ({ how, of, to, text }) => {
    const [from, images] = [namesIn(of), namesIn(to)];
    // Names pair up by position: ABC to DEF gives A to D, B to E, C to F, a sentence each. Runs of
    // unequal length stay as written.
    return from.length === images.length
      ? from.map((point, i) => `${how} biến ${point} thành ${images[i]}`).join(". ")
      : text;
  });
}

/**
 * The rewrites come first, since they turn runs, shared transformations and mirrored lines into
 * sentences that `SAYINGS` can read one image at a time.
 */
export function readImages(prose: string, told: Told): string {
  const apart = rewrite(
    oneByOne(prose),
    SAME_AGAIN,
    ({ how, of, to }) => `${how} biến ${of} thành ${to}. ${how} biến `,
  );
  const mirrored = rewrite(
    apart,
    MIRRORED,
    ({ to, of, axis, I }) => `${to} là ảnh của ${of} qua phép đối xứng ${axis || I}`,
  );
  // Each form works on the text left by the one before, where images already told are replaced by
  // their names. An unread transformation leaves its words in place and tells nothing.
  return SAYINGS.reduce(
    (text, form) =>
      rewrite(text, form, ({ of, to, how, text }) => {
        const transformation = readTransformation(how);
        return transformation ? tellImage(told, of, to, transformation) : text;
      }),
    mirrored,
  );
}

/** Gives what stands for the image in the prose. */
function tellImage(told: Told, of: string, to: string, { move, step }: Transformation): string {
  const { lines, labels, spare } = told.givens;
  // The spelling decides the sort of object: brackets for a circle, a small letter for a line,
  // anything else for a point.
  if (of.startsWith("(")) {
    const [original, label] = [of.slice(1, -1), to.slice(1, -1)];
    const image = told.givens.circles.has(label) ? label : told.nameCircle(label);
    if (image !== label) told.steps.push(...told.openCircle(image));
    told.require(`(${image}): ảnh của ${of}`, (figure) => {
      const [{ center, radius }, { center: middle, radius: size }] = [
        figure.circle(original),
        figure.circle(image),
      ];
      // A point of the rim moves along with the centre, so the new radius is their distance and no
      // factor is needed: radius 2 about O, under factor -3 from O, sends (2; 0) to (-6; 0),
      // giving 6.
      const [place, rim] = [center, vec2(center.x + radius, center.y)].map((p) => move(figure, p));
      return [middle.x - place!.x, middle.y - place!.y, size - distance(place!, rim!)];
    });
    return `đường tròn (${image})`;
  }
  if (/^[a-z]$/.test(of)) {
    const image = to || spare.line();
    if (!lines.has(image)) told.steps.push(...told.openLine(image));
    told.require(`${image}: ảnh của ${of}`, (figure) => {
      const { n, d } = figure.line(of);
      // Two points of the original, the foot of the origin and one a step along the line, must
      // both land on the image; one alone would leave its direction open.
      const places = [scale(n, -d), add(scale(n, -d), quarterTurn(n))];
      return places.map((place) => offCurve(figure.line(image), move(figure, place)));
    });
    return `đường thẳng ${image}`;
  }
  const image = to || spare.point();
  // An unnamed image is shown as its original with a prime, so the image of A' reads A''.
  if (!to) labels.set(image, `${labels.get(of) ?? of}'`);
  told.definePoint(image, step?.(of) ?? { kind: "free" });
  // A step already fixes the point. A free one needs both coordinates held.
  if (!step)
    told.require(`${image}: ảnh của ${of}`, (figure) => {
      const [place, meant] = [figure.point(image), move(figure, figure.point(of))];
      return [place.x - meant.x, place.y - meant.y];
    });
  return image;
}
