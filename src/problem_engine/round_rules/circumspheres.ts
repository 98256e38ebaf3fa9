/**
 * Spheres through given points: around a solid, on a diameter, through four points; and the points that are as far from all of
 * them. "Gọi I là tâm mặt cầu ngoại tiếp hình chóp S.ABCD", "Mặt cầu đường kính BC cắt AB, AC tại E, F".
 */
import { distance } from "../../common/vec3";
import { eachSpaceClause, type Reading, type SpaceRule } from "../rules/space-rule";
import { toIdentifierPart } from "../solids/patterns";
import type { Pair } from "../solids/relations";
import { CONE_RE, CYLINDER_RE } from "../solids/round-words";
import { centroid3D } from "../space_model/geometry";
import {
  type Intent3d,
  makeAddPoint3dIntent,
  makeConnect3dIntent,
  makeSolidIntent,
  makeSphereIntent,
} from "../space_model/intents3d";
import { readCuts } from "../space_rules/cuts";
import { findLine } from "../space_rules/lines-and-planes";
import { octahedronCorners } from "../space_rules/regular-polyhedra";
import { type Sketch, sketchOf } from "../space_rules/sketch";
import { allDiffer, LABEL_START } from "../space_rules/words";
import { DOUBLE_PRIMED, listPointLabels, NAME_END, splitPointLabels } from "../text/labels";
import { all, anyCase, cap, first, gap, named, phrase } from "../text/phrase";
import {
  CENTRE,
  centreOf,
  cornersOf,
  LABEL,
  LEAD,
  NOUN,
  RADIUS,
  SOLID,
  SPHERE,
  SYMBOL,
  WITH_CENTRE,
} from "./sphere-names";

// ---------------------------------------------------------------------------------------------------------------
// Forms

const ALL = "(?:(?:tất cả |cả )?(?:các|bốn|năm|sáu|bảy|tám|\\d) )";
const COUNT = `${ALL}?`;
const LIST = named("corners", `${LABEL}(?:~(?:[,;]|và)~${LABEL}){3,7}`);
/** "bốn điểm A, B, C, D", "các đỉnh của hình chóp", "cả tám đỉnh" */
const POINTS = `(?:${COUNT}(?:(?:điểm|đỉnh) )?(?:${LIST}|của ${SOLID})|${ALL}đỉnh(?=~(?:[.,;]|$)))` as const;

/** Without these, "mặt cầu ngoại tiếp" is that of the solid. */
const OTHER_THINGS = "hình|khối|tam giác|tứ giác|đa giác|các|bốn|4|[A-Z]";
const AROUND = [
  // "Gọi I là tâm mặt cầu ngoại tiếp hình chóp S.ABCD"
  phrase`${LEAD}${SPHERE} ngoại~tiếp(?: (?:của )?(?:một )?${SOLID}|(?! (?:của )?(?:một )?(?:${OTHER_THINGS})))${WITH_CENTRE}${RADIUS}`,
  // "hình chóp S.ABC nội tiếp mặt cầu tâm O"
  phrase`(?:${SOLID}|(?<!\p{L})(?:và|a)|[,\d]) nội~tiếp (?:trong )?${SPHERE}`,
  // "tứ diện ABCD có các đỉnh nằm trên mặt cầu tâm O"
  phrase`${SOLID} có ${COUNT}đỉnh (?:(?:cùng|đều) )?(?:nằm )?(?:trên|thuộc) (?:${SPHERE}|\(S\))`,
  // "mặt cầu đi qua các đỉnh của hình chóp"
  phrase`${LEAD}${SPHERE} (?:(?:đi )?qua|chứa|ngoại~tiếp) ${POINTS}${WITH_CENTRE}${RADIUS}`,
  // "S, A, B, C, D cùng nằm trên một mặt cầu"
  phrase`${POINTS} (?:không đồng phẳng )?(?:(?:cùng|đều) )?(?:nằm trên|thuộc) (?:cùng )?${SPHERE}`,
];
/** A proof has told of the sphere that a question then asks about, or of the points that lie on one. */
const PROVED = anyCase`${NOUN} (?:đó|này)|cắt (?:lại )?${NOUN}|(?:chứng minh|chứng tỏ|cmr)${gap(80, ".;")}(?:(?:nằm trên|thuộc) (?:cùng )?(?:một )?${NOUN}|${NOUN} đường kính)`;
/** Without these, four points on a sphere are no solid. */
const MAKES_SOLID = anyCase`ngoại~tiếp (?:bốn|4|các) điểm|tứ diện`;
/** "I là điểm cách đều bốn điểm A, B, C, D" */
const EQUIDISTANT = phrase`(?:(?:${["gọi", "tìm", "xác định", "lấy", "chỉ ra", "vẽ"].map(cap).join("|")}) )?(?:điểm )?${LABEL_START}${CENTRE}(?: là)?(?: điểm)? cách đều ${POINTS}`;
const DIAMETER = phrase`${LEAD}${NOUN}${SYMBOL}${WITH_CENTRE} (?:có )?đường kính ${named("diameter", `(?:${DOUBLE_PRIMED()}){2}`)}${NAME_END}`;

// ---------------------------------------------------------------------------------------------------------------

/** The spheres of one statement. */
class Spheres {
  private readonly centres = new Map<string, string>();
  /** A cone or cylinder brings its own points: "Tính bán kính mặt cầu ngoại tiếp tứ diện OABO'". */
  private readonly isOnRound: boolean;

  constructor(
    private readonly problem: string,
    private readonly sketch: Sketch,
    /** Of any solid: "ba tia Ox, Oy, Oz đôi một vuông góc" with a point on each is one, too. */
    private readonly drawn: ReadonlySet<string>,
  ) {
    this.isOnRound = CONE_RE.test(problem) || CYLINDER_RE.test(problem);
  }

  /** Null when the points hold no sphere. */
  around(points: readonly string[], told: string): Intent3d[] | null {
    const [from = "", ...others] = points;
    if (others.length < 3 || !allDiffer(points)) return null;
    const isAlone = this.sketch.vertices.length === 0 && !this.isOnRound && !octahedronCorners(this.problem);
    if (isAlone && (points.length > 4 || !MAKES_SOLID.test(this.problem))) return null;
    const key = points.toSorted().join();
    const known = this.centres.get(key);
    if (known) return told && told !== known ? null : [];
    const { name } = centreOf(this.problem, points, told);
    this.centres.set(key, name);
    return [
      ...this.missingSolid(points),
      makeAddPoint3dIntent(name, { kind: "circumsphereCenter", vertices: points }),
      makeSphereIntent({ center: name, surfacePoint: from }),
    ];
  }

  /** Four points without a solid are the corners of a tetrahedron. */
  private missingSolid(points: readonly string[]): Intent3d[] {
    const [apex = "", ...baseLabels] = points;
    const isDrawn =
      this.sketch.vertices.length > 0 || this.isOnRound || points.every((label) => this.drawn.has(label));
    if (isDrawn || points.length !== 4) return [];
    return [makeSolidIntent({ flavor: "tetrahedron", apex, baseLabels })];
  }
}

/** The sphere on a diameter meets a line through one end where the other end falls on it. */
function* readDiameters(text: string, sketch: Sketch): Generator<Reading> {
  for (const { diameter, centre, at, end: until } of all(DIAMETER, text)) {
    const [p1 = "", p2 = ""] = splitPointLabels(diameter);
    if (p1 === p2) continue;
    const { cuts, end } = readCuts(text, until, sketch);
    const feet = cuts.map(({ line, point }) => {
      const ends = line ? findLine(line, sketch.problem)?.direction : undefined;
      const from = ends?.includes(p1) ? p2 : ends?.includes(p2) ? p1 : undefined;
      return ends && from && point ? footOn(point.label, from, ends) : null;
    });
    if (!feet.every((foot) => foot !== null)) continue;
    const { name, isTold } = centreOf(sketch.problem, [p1, p2], centre);
    const center = isTold ? name : `auxSphMid_${toIdentifierPart(p1 + p2)}`;
    const steps = [
      makeAddPoint3dIntent(center, { kind: "midpoint", p1, p2 }, isTold ? undefined : false),
      makeSphereIntent({ center, surfacePoint: p1 }),
      ...feet.flat(),
    ];
    yield { span: text.slice(at, end), steps };
  }
}

const footOn = (name: string, from: string, [a, b]: Pair): Intent3d[] => [
  makeAddPoint3dIntent(name, { kind: "perpFootLine", from, a, b }),
  makeConnect3dIntent(from, name),
];

// ---------------------------------------------------------------------------------------------------------------
// Points with a given sum of squared distances

const SQUARE = "(?:²|\\^~2)";
const SQUARED_DISTANCES = phrase`(?:[Xx]ét|[Ll]ấy|[Gg]ọi|[Tt]ập hợp|[Qq]uỹ tích)(?: các)? điểm ${named("M", "[A-Z]")} (?:trong không gian )?(?:mà|sao cho|thỏa mãn) ${named("sum", `[A-Z]{2}${SQUARE}(?:~\\+~[A-Z]{2}${SQUARE}){2,7}`)}~=~${named("value", "\\d{1,4}(?:[.,]\\d{1,4})?")}~(?:a${SQUARE})?`;
const EDGE = phrase`[Cc]ạnh (?:đều )?bằng ${named("value", "\\d{1,4}(?:[.,]\\d{1,4})?")}`;
/** Where the statement tells too little, the point is inside the sphere around the solid. */
const USUAL_SHARE = 0.58;
const numberIn = (text: string): number => Number(text.replace(",", "."));

/** Such points lie on a sphere about the middle of the corners. */
function* readSquaredDistances(text: string, sketch: Sketch): Generator<Reading> {
  for (const { M, sum, value, text: span } of all(SQUARED_DISTANCES, text)) {
    const vertices = listPointLabels(sum.replace(/[²^\d+]/g, " ").replaceAll(M, " "));
    const isSound =
      vertices.length > 2 &&
      allDiffer(vertices) &&
      vertices.every((label) => sketch.vertices.includes(label));
    const share = isSound ? shareOfRadius(vertices, numberIn(value), sketch) : null;
    if (share === null) continue;
    const [from = ""] = vertices;
    const { name: center } = centreOf(sketch.problem, [...vertices, M], "");
    yield {
      span,
      steps: [
        makeAddPoint3dIntent(center, { kind: "centroid", vertices }),
        makeAddPoint3dIntent(M, { kind: "translated", base: center, dirA: center, dirB: from, scale: share }),
        makeSphereIntent({ center, surfacePoint: M }),
      ],
    };
  }
}

/** How far such a point is from the middle, against a corner: the sum is n · distance² + the sum for the middle itself. */
function shareOfRadius(vertices: readonly string[], sum: number, sketch: Sketch): number | null {
  const corners = vertices.flatMap((label) => sketch.place(label) ?? []);
  const [a, b] = corners;
  if (!a || !b || corners.length < vertices.length) return null;
  const unit = distance(a, b) / numberIn(first(EDGE, sketch.problem)?.value ?? "1");
  const edges = corners.flatMap((p, i) => corners.slice(i + 1).map((q) => distance(p, q)));
  if (edges.some((edge) => Math.abs(edge - edges[0]!) > 1e-6)) return USUAL_SHARE;
  const middle = centroid3D(corners);
  const own = corners.reduce((total, corner) => total + distance(corner, middle) ** 2, 0);
  const squared = (sum * unit ** 2 - own) / corners.length;
  return squared > 1e-6 ? Math.sqrt(squared) / distance(a, middle) : null;
}

// ---------------------------------------------------------------------------------------------------------------

export const circumsphere: SpaceRule = {
  example: "Cho hình chóp S.ABCD có đáy là hình vuông. Gọi I là tâm mặt cầu ngoại tiếp hình chóp S.ABCD",
  patterns: [anyCase`ngoại~tiếp|(?:mặt|khối|hình|quả)~cầu|cách đều`, SQUARED_DISTANCES],
  match(context) {
    const sketch = sketchOf(context);
    const spheres = new Spheres(context.problem, sketch, context.emittedPoints);
    const matches = eachSpaceClause(function* ({ text }) {
      for (const { corners, centre, text: span } of AROUND.flatMap((form) => all(form, text))) {
        const steps = spheres.around(cornersOf(corners, sketch), centre);
        if (steps) yield { span, steps };
      }
      for (const { corners, centre, text: span } of all(EQUIDISTANT, text)) {
        const vertices = cornersOf(corners, sketch);
        if (vertices.length < 4 || !allDiffer([...vertices, centre])) continue;
        const steps = [makeAddPoint3dIntent(centre, { kind: "circumsphereCenter", vertices })];
        yield { span, steps };
      }
      // Without a solid the sphere is all there is, and another rule's.
      if (sketch.vertices.length > 0) yield* readDiameters(text, sketch);
      yield* readSquaredDistances(text, sketch);
    })(context);
    if (matches.length > 0) return matches;
    if (!PROVED.test(context.problem)) return [];
    const proved = AROUND.flatMap((form) => all(form, context.problem));
    const intents = [
      ...proved.flatMap(({ corners, centre }) => spheres.around(cornersOf(corners, sketch), centre) ?? []),
      ...(sketch.vertices.length > 0 ? [...readDiameters(context.problem, sketch)] : []).flatMap(
        ({ steps }) => steps,
      ),
    ];
    return intents.length > 0 ? [{ clauseIds: [], intents }] : [];
  },
};
