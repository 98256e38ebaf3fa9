/**
 * Circles that the statement describes: "đường tròn tâm I đi qua A", "đường tròn đi qua A, B và có tâm thuộc d". As for lines,
 * one step where one says it all.
 */
import { makeAddPointIntent, makeDrawCircleIntent, type PointConstraint } from "../../plane_model/intents";
import { before, first, listOf, named, next, phrase, rewrite } from "../../text/phrase";
import { CENTER_WORD, END, namesIn, pair, pt, said, say, triple, words } from "../../text/say";
import { readNumber } from "../polynomial";
import { CENTRE } from "./givens";
import { circle, line, locus, pastJoint, readChain, rewriteChains, type Term, term, value } from "./phrases";
import type { Told } from "./told";

/**
 * What one chain of phrases says of one circle. The terms below fill it in the order of the prose,
 * and define turns it into steps and conditions once the chain has ended. The lists begin empty;
 * an optional field stays undefined unless its phrase occurs.
 */
interface Described {
  center: string | undefined;
  /**
   * Set for a radius in numbers; a radius told as a segment goes to span instead, because its
   * length depends on the figure.
   */
  radius?: number;
  readonly through: string[];
  /** "bán kính AB" */
  span?: readonly [string, string];
  /** What the centre lies on. */
  readonly carriers: string[];
  /**
   * An empty "at" means that the prose gives no name to the point of contact.
   */
  readonly touched: { readonly locus: string; readonly at: string }[];
  /** What it cuts out of lines. */
  readonly chords: { readonly of: string; readonly long: string }[];
  diameter?: readonly [string, string];
  /**
   * The corners of this triangle lie on the circle and are added to its points. Those of the
   * triangle in "inside" do not, as that circle touches the sides.
   */
  around?: readonly string[];
  inside?: readonly string[];
  /** The circle that it mirrors. */
  image?: { readonly of: string; readonly through: string };
}

/**
 * Longer forms stand before the shorter ones that fit their beginning. The form with two lines and
 * two points must precede the one with a single point, which would also accept "tiếp xúc với a, b"
 * and leave "lần lượt tại E, F" unread.
 */
const TERMS: readonly Term<Described>[] = [
  term(say`tâm (?:là )?(?:điểm )?${pt("I")}`, (described, { I }) => {
    described.center = I;
  }),
  // "tâm thuộc d", and after its name "nằm trên đường thẳng d"
  term(say`(?:tâm )?(?:thuộc|nằm trên|ở trên|∈) ${locus("place")}`, ({ carriers }, { place }) =>
    carriers.push(place),
  ),
  term(
    say`bán kính (?:bằng |là |= ?)?(?:độ dài )?(?:đoạn (?:thẳng )?)?${pair("A", "B")}`,
    (described, { A, B }) => {
      described.span = [A, B];
    },
  ),
  term(say`bán kính (?:bằng |là )?${value("r")}`, (described, { r }) => {
    described.radius = readNumber(r);
  }),
  term(
    say`(?:đi )?qua (?:các |hai |ba |bốn )?(?:điểm |đỉnh )?${named("points", listOf(`[A-Z]${END}`, 1))}`,
    ({ through }, { points }) => through.push(...namesIn(points)),
  ),
  // "tiếp xúc với a, b lần lượt tại E, F"
  term(
    say`tiếp xúc (?:với )?(?:cả )?(?:hai |các )?${locus("touched")} (?:,|và|, và) (?:với )?${locus("other")} (?:lần lượt |theo thứ tự )?tại (?:các |hai )?(?:điểm )?${pt("T")} (?:,|và) (?:điểm )?${pt("U")}`,
    ({ touched }, found) =>
      touched.push({ locus: found.touched, at: found.T }, { locus: found.other, at: found.U }),
  ),
  term(
    say`tiếp xúc (?:với )?(?:cả )?(?:hai |các )?${locus("touched")}(?: tại (?:điểm )?${pt("T")})?(?: (?:và|,) (?:với )?${line("other")}(?! cắt))?`,
    ({ touched }, found) => {
      touched.push({ locus: found.touched, at: found.T });
      if (found.other) touched.push({ locus: found.other, at: "" });
    },
  ),
  // "cắt d theo một dây cung có độ dài bằng 8"
  term(
    say`(?:cắt|chắn trên) ${line("of")} (?:theo )?(?:một )?(?:dây cung|dây|đoạn thẳng|đoạn) (?:có )?(?:độ )?dài (?:bằng |là )?${value("long")}`,
    ({ chords }, { of, long }) => chords.push({ of, long }),
  ),
  term(
    say`(?:có |nhận )?(?:đoạn (?:thẳng )?)?${pair("A", "B")} (?:làm|là) (?:một )?đường kính`,
    (described, { A, B }) => {
      described.diameter = [A, B];
    },
  ),
  term(say`đường kính (?:là )?(?:đoạn )?${pair("A", "B")}`, (described, { A, B }) => {
    described.diameter = [A, B];
  }),
  term(say`ngoại tiếp (?:của )?(?:tam giác )?${triple("A", "B", "C")}`, (described, { A, B, C }) => {
    described.around = [A, B, C];
  }),
  term(say`nội tiếp (?:của )?(?:tam giác )?${triple("A", "B", "C")}`, (described, { A, B, C }) => {
    described.inside = [A, B, C];
  }),
  term(
    say`đối xứng (?:với )?${circle("of")} qua (?:${line("line")}|(?:điểm )?${pt("P")})`,
    (described, { of, line, P }) => {
      // One of the two is found, the line or the point. They share a field, and centreStep tells
      // them apart by their spelling.
      described.image = { of, through: line || P };
    },
  ),
];

/** "đường tròn (C) …"; of a given circle the equation says enough. */
const HEAD = say`${said("word", "(?:(?:các |hai |một )?đường tròn |(?<=^ ?|[.;,] ?|và ))")}\( ?${named("label", "[A-Z]\\d?'?")} ?\)|${said("word", "(?:các |hai |một )?đường tròn")}`;

/** "đường tròn (C) tâm I và (D) [tâm J]" */
const BEGINS = say` ?(?:có )?(?:tâm|bán kính|đường kính)${END}`;

/** "I là tâm của …", "tâm I của …" */
const CENTRE_OF = phrase`(?:${CENTER_WORD}~${pt("I")}|${pt("I")}~${words("là (?:toạ độ )?tâm")})~(?:${words("của")}~)?$`;

/**
 * Replaces the descriptions it understands with a plain "đường tròn (I) " and records their
 * content in told, so that later readers meet a circle by the name it has in the drawing.
 */
export function readCircles(prose: string, told: Told): string {
  const { circles } = told.givens;
  const read = rewriteChains(prose, HEAD, (head) => {
    const known =
      first(CENTRE_OF, before(prose, head.at))?.I ??
      (head.label ? first(CENTRE(head.label), prose)?.I : undefined);
    const described: Described = { center: known, through: [], carriers: [], touched: [], chords: [] };
    const end = readChain(TERMS, prose, head.end, described, head.label && `(${head.label})`);
    const isGiven = circles.has(head.label);
    const isIntroduced = head.word !== "" || next(BEGINS, prose, head.end) !== undefined;
    // Without a readable chain, or for a mere mention of an unknown circle, nothing has been
    // recorded yet and the words are left as they are.
    if (end === undefined || !(isIntroduced || isGiven)) return undefined;
    // A circle given by its equation keeps its label; a new one gets its name from told, which
    // takes the centre into account.
    const center = isGiven ? head.label : told.nameCircle(head.label, described.center);
    define(center, described, told, isGiven);
    return { end: pastJoint(prose, end), put: `đường tròn (${center}) ` };
  });
  // An order to draw a circle without saying which is dropped once there is a circle that it can
  // mean.
  const left = told.circles.size > 0 ? rewrite(read, ONLY_DRAWN, () => "") : read;
  // Its name stands for it from here on.
  return rewrite(left, CALLED, ({ label, text }) => {
    // Labels for which told has no centre, such as those of given circles, pass through unchanged.
    const center = told.called.get(label);
    return center ? `(${center})` : text;
  });
}
/** "Viết phương trình đường tròn", when it is there */
const ONLY_DRAWN = say`vẽ đường tròn(?= ?[.,;]| ?$)`;
const CALLED = phrase`\(~${named("label", "[A-Z]\\d?'?")}~\)`;

/** The points that fix the centre by a step of their own. */
function centreStep(described: Described): PointConstraint | undefined {
  const { diameter, around, inside, through, carriers, touched, radius, image } = described;
  // A single capital is a point; "d" and "AB" both fail the test and are lines. The mirror image
  // of the old centre is the new centre.
  if (image) return { kind: /^[A-Z]$/.test(image.through) ? "reflectPoint" : "reflectLine", ...image };
  if (diameter) return { kind: "midpoint", of: diameter.join("") };
  if (around) return { kind: "circumcenter", of: around };
  if (inside) return { kind: "incenter", of: inside };
  // Three points fix a circle only when nothing else is said. With a carrier, a tangent or a
  // radius beside them the centre stays free and the conditions decide.
  const isFixed = through.length === 3 && carriers.length + touched.length === 0 && radius === undefined;
  return isFixed ? { kind: "circumcenter", of: through } : undefined;
}

/**
 * Writes a described circle into told. A given circle gains just conditions, as it is drawn
 * already; a new one needs its centre first and then one step that draws it. For "đi qua A, B và
 * có tâm thuộc d" the centre is free, the circle is drawn through A, and two conditions remain:
 * the centre on d and B on the circle.
 */
function define(center: string, described: Described, told: Told, isGiven: boolean): void {
  const { diameter, around, inside, carriers, touched, image, span } = described;
  // A reflection keeps the size, so the radius of a mirrored circle is that of its original, if
  // that one is given with an equation.
  const radius = described.radius ?? (image && told.givens.circles.get(image.of)?.r);
  const round = `(${center})`;
  // "đường tròn tâm A bán kính AB" goes through B.
  const end = span?.find((name) => name !== center);
  // The first of these points draws the circle, the others become conditions.
  const through = [
    ...described.through,
    ...(diameter ?? []),
    ...(around ?? []),
    ...(end && span?.includes(center) ? [end] : []),
  ];
  // Here the segment lies elsewhere and lends just its length. When it begins at the centre its
  // other end is on the circle, which says the same without an equation.
  if (span && !span.includes(center))
    told.require(`R = ${span.join("")}`, (figure) => figure.circle(center).radius - figure.distance(...span));
  for (const place of carriers) told.lies(center, place);
  const constraint = centreStep(described);
  // Names of circles begin with a bracket. A perpendicular foot needs a line, so a touched circle
  // cannot serve to draw this one.
  const touch = touched.find(({ locus }) => !locus.startsWith("("));
  const [rim] = through;
  if (isGiven) {
    if (constraint) told.definePoint(center, constraint);
    for (const P of through) told.lies(P, round);
  } else {
    told.definePoint(center, constraint ?? { kind: "free" });
    // The cases go from the most definite to the least: an incircle, a point on the rim, a known
    // radius, a tangent line, and at last a circle whose size is left open.
    if (inside) told.steps.push(makeDrawCircleIntent(center, "inscribedIn", { triangle: inside }));
    else if (rim) told.steps.push(makeDrawCircleIntent(center, "centerThrough", { center, through: rim }));
    else if (radius) told.steps.push(makeDrawCircleIntent(center, "centerRadius", { center, radius }));
    else if (touch) {
      // The foot of the perpendicular from the centre is the point of contact. An unnamed one gets
      // a helper name, "I_t" for the centre I, and must be added before the circle that goes
      // through it.
      const foot = touch.at || `${center}_t`;
      told.steps.push(makeAddPointIntent(foot, { kind: "perpFoot", from: center, onLine: touch.locus }));
      told.steps.push(makeDrawCircleIntent(center, "centerThrough", { center, through: foot }));
    } else told.steps.push(...told.openCircle(center));
    const isAround = constraint !== undefined;
    // For a centre with its own construction, such as the midpoint of a diameter, the remaining
    // points need no condition; for a free centre they do.
    if (!isAround) for (const P of through.slice(1)) told.lies(P, round);
    // The circle was drawn through a point, so its radius follows from the centre and the number
    // has to be required separately. Without such a point the number went into the drawing step.
    if (radius && rim) told.require(`R = ${radius}`, (figure) => figure.circle(center).radius - radius);
  }
  // Half the chord, the distance of the centre from the line and the radius form a right triangle:
  // a chord of 8 at distance 3 asks for hypot(3, 4) = 5 as radius.
  for (const { of, long } of described.chords)
    told.require(
      `dây ${of} = ${long}`,
      (figure) => Math.hypot(figure.off(center, of), readNumber(long) / 2) - figure.circle(center).radius,
    );
  for (const { locus, at } of touched) told.touches(center, locus, at);
}
