/**
 * The lines that a statement speaks of: those of "AC = 8 cm" and "chứng minh MN // BC", the sides of "tam giác MDE", the arms of "góc AOB".
 * A book shows them all, for one figure serves the data and every question.
 */
import { computeConvexHull } from "../../figure/hull";
import { cross, distance, dot, length, type Point3, sub } from "../../figure/vector";
import { segmentKey } from "../plane_model/figure-names";
import { NAME_END, POINT, QUADRUPLE, splitPointLabels, splitPointList } from "../text/labels";
import { all, listOf, named, phrase, rewrite, WORD_START } from "../text/phrase";

/** In units of a figure in space */
const NEAR = 1e-3;

export type Ends = readonly [string, string];

const RUN = `(?:${POINT()}){2,8}`;
const RUNS = `${RUN}(?:~(?:,|=|và|and)~${RUN}(?![\\p{L}\\d'])){0,5}`;

/** "hai cung nhỏ AB và CD" */
const NO_LINES = phrase`${WORD_START}(?:[Cc]ung(?: (?:nhỏ|lớn|tròn))?|[Aa]rcs?) ${RUNS}`;
/** "Vẽ các vectơ AB, AC và AM" */
const ARROWS = phrase`
  (?:[Vv]ẽ|[Dd]ựng|[Bb]iểu diễn) (?:\p{Ll}+ ){0,2}vectơ ${named("list", listOf(`(?:vectơ )?${POINT()}${POINT()}${NAME_END}`, 1))}
`;
/** "góc AOB", "các góc BCD và CDA", "góc ABC = ACB", "angles ABC and ACB" */
const ANGLES = phrase`
  (?:
      ${WORD_START}(?:(?<!vuông )[Gg]óc(?: (?:nhọn|tù|vuông|bẹt|ở tâm|nội tiếp|kề (?:bù|nhau)|đối đỉnh))?|[Aa]ngles?)
      |∠
    )~${RUNS}
`;
const ANGLE = phrase`(?<![\p{L}\d'])${named("arms", `(?:${POINT()}){3}`)}(?![\p{L}\d'])`;
/** "Chứng minh ba điểm H, I, K thẳng hàng" */
const ALIGNED = phrase`${named("points", listOf(`${POINT()}${NAME_END}`, 3))} thẳng hàng`;
/** "hình quạt AOB": between A and B runs an arc. */
const SECTOR = phrase`
  quạt (?:tròn )?${named("corners", `(?:${POINT()}){3}`)}${NAME_END}
  |${WORD_START}${named("corners", `(?:${POINT()}){3}`)} là (?:một )?hình quạt
`;
const CENTRAL = "hình (?:bình hành|chữ nhật|vuông|thoi)";
const QUADRILATERAL = phrase`(?:hình (?:bình hành|chữ nhật|vuông|thoi|thang[^A-Z.,;]{0,8})|tứ giác) ${QUADRUPLE("corners")}${NAME_END}`;
/** In the centre the diagonals meet: "hình chữ nhật ABCD có tâm I", "Tìm tâm I của hình bình hành đó", "Hai đường chéo vuông góc với nhau". */
const CROSSED = phrase`
  tâm (?:${POINT()} )?(?:của )?${CENTRAL}(?! [A-Z])
  |${CENTRAL} ${QUADRUPLE()}(?:~,)?(?: có)? tâm
  |(?:hai|các) đường chéo(?! (?:${POINT()}){2})
`;
/** "góc nhị diện [A', BD, A]" */
const DIHEDRAL = phrase`\[~${named("points", `${POINT()}~[,;]~(?:${POINT()}){2}~[,;]~${POINT()}`)}~\]`;
const THINGS = "dây|cáp|sào|gậy|que|đũa|thanh|thước|ống|xà|sợi|dải|tia(?: sáng| laser| laze)?";
/** "đặt một cây sào từ góc đáy A đến góc trên đối diện C'": what reaches so far is seen. */
const REACHES = phrase`
  ${WORD_START}(?:${THINGS})(?!\p{L})[^.;,A-Z\d]{0,40} từ (?:[^.;,A-Z\d]{1,30} )?${POINT("from")}${NAME_END}(?: [^.;,A-Z\d]{1,30})? (?:đến|tới|sang|xuống|lên)
    (?: [^.;,A-Z\d]{1,30})? ${POINT("to")}${NAME_END}
`;
/** "AB", "BFEC", "S.AMN"; in "AE.AF" these are two lines. */
const NAMED = phrase`
  (?<![\p{L}'])${named("run", `(?:(?:${POINT()}|(?:${POINT()}){3,6})\\.(?=(?:${POINT()}){3}))?${RUN}`)}(?![\p{L}\d'])
`;

/** The vectors that a text has drawn. */
export const listSpokenArrows = (text: string): string[] => [
  ...new Set(
    all(ARROWS, text).flatMap(({ list }) => list.split(/[^\p{Lu}\d']+/u).filter((name) => name !== "")),
  ),
];

interface Seen {
  /** Knows the points that can be seen. */
  readonly placeOf: (name: string) => Point3 | undefined;
  /** The corners of sections and of all that is tinted */
  readonly faces: readonly (readonly Point3[])[];
  /** The points to which lines lead from a point in space */
  readonly nextTo: (name: string) => readonly string[];
  /** Hears of solids that the text names. */
  readonly meetSolid?: (corners: readonly string[]) => void;
}

/** The lines that a text speaks of. */
export function listSpokenLines(text: string, { placeOf, faces, nextTo, meetSolid }: Seen): Ends[] {
  const spoken = new Map<string, Ends>();
  const joinAll = (...labels: readonly string[]) => {
    if (!labels.every((label) => label && placeOf(label))) return;
    for (const [i, label] of labels.slice(1).entries())
      spoken.set(segmentKey(labels[i]!, label), [labels[i]!, label]);
  };
  /** "Tìm giao điểm P của SC và (AMN)": lines lead from M by P to N, and none of the four sides of AMPN is MN. */
  const isPassed = (from: string, to: string, across: string): boolean => {
    const [a, b, c] = [from, to, across].map((name) => placeOf(name)!) as [Point3, Point3, Point3];
    const up = (p: Point3) => cross(sub(b, a), sub(p, a));
    return nextTo(from).some((name) => {
      const place = nextTo(to).includes(name) ? placeOf(name) : undefined;
      const [one, other] = [up(c), up(place ?? a)];
      return dot(one, other) < (NEAR - 1) * length(one) * length(other);
    });
  };
  const placesOf = (labels: readonly string[]) => labels.map(placeOf).filter((place) => place !== undefined);
  const isFace = (places: readonly Point3[]): boolean =>
    places.length === 3 &&
    faces.some((face) => places.every((place) => face.some((corner) => distance(corner, place) < NEAR)));
  /** The edges of a solid, the sides of anything flat. */
  const outline = (labels: readonly string[]) => {
    const places = placesOf(labels);
    const solid = labels.length > 3 && places.length === labels.length && computeConvexHull(places);
    // "(MNP) cắt hình chóp theo thiết diện MNPQ": no diagonal of it is a side of MNP.
    if (isFace(places)) return;
    if (solid) {
      meetSolid?.(labels);
      for (const [i, k] of solid.edges) joinAll(labels[i]!, labels[k]!);
    } else if (places.length === 3 && labels.length === 3) {
      for (const [i, from] of labels.entries())
        if (!isPassed(from, labels.at(i - 1)!, labels.at(i - 2)!)) joinAll(from, labels.at(i - 1)!);
    } else joinAll(...labels, ...(labels.length > 2 ? labels.slice(0, 1) : []));
  };
  for (const { from, to } of all(REACHES, text)) joinAll(from, to);
  for (const { points } of all(ALIGNED, text)) joinAll(...splitPointList(points));
  const quadrilaterals = all(QUADRILATERAL, text);
  for (const { end } of all(CROSSED, text)) {
    const own = quadrilaterals.findLast(({ at }) => at < end) ?? quadrilaterals[0];
    const [a = "", b = "", c = "", d = ""] = splitPointLabels(own?.corners ?? "");
    joinAll(a, c);
    joinAll(b, d);
  }
  for (const { points } of all(DIHEDRAL, text)) {
    const [one = "", from = "", to = "", other = ""] = splitPointLabels(points);
    // Between two tinted sheets everybody sees the angle.
    const open = [one, other].filter((end) => !isFace(placesOf([from, end, to])));
    if (open.length === 2) joinAll(one, from, other, to, one);
    else for (const end of open) joinAll(from, end, to);
  }
  const withoutArcs = rewrite(
    rewrite(text, NO_LINES, () => " "),
    SECTOR,
    ({ corners }) => {
      const [first, ...others] = splitPointLabels(corners);
      const centre = others.includes("O") ? "O" : first!;
      for (const end of [first!, ...others]) if (end !== centre) joinAll(centre, end);
      return " ";
    },
  );
  const plain = rewrite(withoutArcs, ANGLES, ({ text: angles }) => {
    for (const { arms } of all(ANGLE, angles)) joinAll(...splitPointLabels(arms));
    return " ";
  });
  for (const { run } of all(NAMED, plain)) {
    const labels = splitPointLabels(run);
    // The area of ABC is called SABC.
    const isArea = labels.length > 3 && /^[SV]/.test(run) && !placeOf(labels[0]!);
    outline(isArea ? labels.slice(1) : labels);
  }
  return [...spoken.values()];
}
