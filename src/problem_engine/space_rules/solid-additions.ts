/** What a statement adds to a labelled solid: a second pyramid on its base, the centres of its faces, parts cut off or put on. */
import { refinedPyramid } from "../solids/refine";
import {
  type Intent3d,
  makeAddPoint3dIntent,
  makeConnect3dIntent,
  makeHullIntent,
} from "../space_model/intents3d";
import { DOUBLE_PRIMED, NAME_END, POINT, splitPointLabels } from "../text/labels";
import { anyCase, cap, either, first, gap, named, opt, phrase } from "../text/phrase";

import { allDiffer } from "./words";

type Labels = readonly string[];
type Edge = readonly [string, string];

/** For names of helpers: "A'" gives "A". */
const plain = (label: string): string => label.replace(/[^A-Za-z\d]/g, "");

// ---------------------------------------------------------------------------------------------------------------
// Two pyramids on one base

/** "hai hình chóp tứ giác đều S.ABCD và S'.ABCD" */
const TWO_PYRAMIDS = phrase`(?:hai )?(?:hình|khối) chóp(?: (?:(?:tam|tứ|ngũ|lục) giác|đều)){0,2} ${POINT("one")}\.${named("base", `(?:${POINT()}){3,6}`)} và ${POINT("other")}\.${named("same", `(?:${POINT()}){3,6}`)}${NAME_END}`;

/** The second apex is the first one mirrored in the middle of the base. */
export function matchDoublePyramid(problem: string): Intent3d[] | null {
  const found = first(TWO_PYRAMIDS, problem);
  if (!found || found.base !== found.same) return null;
  const { one, other } = found;
  const base = splitPointLabels(found.base);
  if (!allDiffer([one, other, ...base])) return null;
  const centre = `auxBic_${plain(one)}`;
  return [
    refinedPyramid(problem, one, base),
    makeAddPoint3dIntent(centre, { kind: "centroid", vertices: base }, false),
    makeAddPoint3dIntent(other, { kind: "translated", base: centre, dirA: one, dirB: centre, scale: 1 }),
    makeHullIntent([one, ...base, other]),
  ];
}

// ---------------------------------------------------------------------------------------------------------------
// On prisms and boxes

/** A prism or box on four corners. */
interface Prism {
  readonly base: Labels;
  readonly top: Labels;
  /** Bottom, top, then the side faces around the base. */
  readonly faces: readonly Labels[];
}

type Addition = (problem: string, prism: Prism) => Intent3d[];

const OCTAHEDRON = "(?:bát diện|tám mặt) đều";
const MIDDLES = "tâm (?:của )?(?:các|6|sáu) mặt";
/** "tâm các mặt của hình lập phương là các đỉnh của một hình bát diện đều" */
const FACE_CENTRE_OCTAHEDRON_RE = anyCase`${MIDDLES} (?:của )?(?:hình|khối) lập phương${gap(70, ".;")}${OCTAHEDRON}|${OCTAHEDRON}${gap(70, ".;")}${MIDDLES}`;
/** Neighbouring faces: all but opposite ones. */
const NEIGHBOURS: readonly (readonly [number, number])[] = [
  ...[0, 1].flatMap((end) => [2, 3, 4, 5].map((side) => [end, side] as const)),
  [2, 3],
  [3, 4],
  [4, 5],
  [5, 2],
];

const FOUR = either(`${DOUBLE_PRIMED()}\\.(?:${DOUBLE_PRIMED()}){3}`, `(?:${DOUBLE_PRIMED()}){4}`);
/** "Cắt bỏ tứ diện A.BDA'" */
const CUT_TETRAHEDRON_RE = phrase`(?:${cap("cắt")} bỏ(?: đi)?|${cap("bỏ")} đi) ${opt("một")}${opt("khối|hình")}tứ diện ${named("corners", FOUR)}${NAME_END}`;

/** "tứ diện có sáu cạnh là sáu đường chéo của sáu mặt bên của hình hộp" */
const DIAGONAL_TETRAHEDRON_RE = phrase`tứ diện${gap(20, ".;")} cạnh là (?:(?:các|sáu|6) )?đường chéo (?:của )?(?:các|sáu|6) mặt`;

const ADDITIONS: readonly Addition[] = [
  (problem, { faces }) =>
    FACE_CENTRE_OCTAHEDRON_RE.test(problem)
      ? [
          ...faces.map((vertices, i) =>
            makeAddPoint3dIntent(`auxOct${i}`, { kind: "centroid", vertices }, false),
          ),
          ...NEIGHBOURS.map(([i, k]) => makeConnect3dIntent(`auxOct${i}`, `auxOct${k}`)),
        ]
      : [],
  (problem, { base, top, faces }) => {
    const corners = DIAGONAL_TETRAHEDRON_RE.test(problem)
      ? [base[0]!, base[2]!, top[1]!, top[3]!]
      : splitPointLabels(first(CUT_TETRAHEDRON_RE, problem)?.corners ?? "");
    const isInside = corners.every((corner) => base.includes(corner) || top.includes(corner));
    if (corners.length !== 4 || !allDiffer(corners) || !isInside) return [];
    const edges = faces.flatMap((face) => face.map((corner, i): Edge => [corner, face[(i + 1) % 4]!]));
    const isEdge = (a: string, b: string) => edges.some((edge) => edge.includes(a) && edge.includes(b));
    return corners.flatMap((a, i) =>
      corners.slice(i + 1).flatMap((b) => (isEdge(a, b) ? [] : [makeConnect3dIntent(a, b)])),
    );
  },
];

export function prismDecorations(problem: string, base: Labels, top: Labels): Intent3d[] {
  if (base.length !== 4 || top.length !== 4) return [];
  const sides = base.map((label, i) => [label, base[(i + 1) % 4]!, top[(i + 1) % 4]!, top[i]!]);
  const prism = { base, top, faces: [base, top, ...sides] };
  return ADDITIONS.flatMap((add) => add(problem, prism));
}
