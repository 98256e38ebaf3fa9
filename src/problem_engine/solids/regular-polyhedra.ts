/**
 * The two regular polyhedra of which no book names the corners: "Cho khối mười hai mặt đều cạnh a", "khối đa diện đều loại {3; 5}". Each is
 * drawn by all of its edges.
 */
import { distance, type Vec3, vec3 } from "../../common/vec3";
import {
  type Intent3d,
  makeAddPoint3dIntent,
  makeConnect3dIntent,
  makeHullIntent,
} from "../space_model/intents3d";
import { first } from "../text/phrase";
import { said, say, words } from "../text/say";
import { note } from "../text/trace";

const WITH = (faces: string, corners: string) =>
  `đa diện đều (?:(?:có|gồm) )?(?:${faces} mặt|${corners} đỉnh|loại ~\\{`;
const TWENTY = `(?:hai mươi|20) mặt đều|nhị thập diện đều|${WITH("(?:hai mươi|20)", "(?:mười hai|12)")}3~[;,]~5\\})`;
const TWELVE = `(?:mười hai|12) mặt đều|thập nhị diện đều|${WITH("(?:mười hai|12)", "(?:hai mươi|20)")}5~[;,]~3\\})`;
/** Nothing else may be told of it but its size. */
const ALONE = say`
  ^(?:(?:cho|xét|vẽ|có) )?(?:(?:tính |hỏi )?số (?:cạnh|đỉnh|mặt) của )?(?:một )?(?:(?:khối|hình) )?
    (?:${said("twenty", TWENTY)}|${words(TWELVE)})
    (?:,? (?:có )?(?:độ dài )?cạnh (?:(?:bằng|là|dài) )?[^.;,]{1,10})?
    (?: (?:có (?:tất cả )?)?(?:là|bằng|(?:bao nhiêu|mấy) (?:cạnh|đỉnh|mặt)))?[ ?:]*$
`;

/** From its middle to a corner */
const RADIUS = 1.7;
const GOLDEN = (1 + Math.sqrt(5)) / 2;
const SIGNS = [-1, 1];

/** A rectangle in each of the three planes of the axes */
const rectangles = (short: number, long: number): Vec3[] =>
  SIGNS.flatMap((a) =>
    SIGNS.flatMap((b) => [
      vec3(0, a * short, b * long),
      vec3(a * short, b * long, 0),
      vec3(b * long, 0, a * short),
    ]),
  );

function cornersOf(isTwenty: boolean): readonly Vec3[] {
  if (isTwenty) return rectangles(1, GOLDEN);
  const cube = SIGNS.flatMap((a) => SIGNS.flatMap((b) => SIGNS.map((c) => vec3(a, b, c))));
  return [...cube, ...rectangles(1 / GOLDEN, GOLDEN)];
}

/** Corners without names, and an edge between all that are as near as the nearest. */
export function polyhedronIn(told: readonly string[]): readonly Intent3d[] | null {
  const [clause = "", ...others] = told.map((text) => text.replace(/[.;\s]+$/u, ""));
  const found = others.length > 0 ? undefined : first(ALONE, clause);
  if (!found) return null;
  note(() => `solids/regular-polyhedra.ts: «${found.text}»`);
  const corners = cornersOf(found.twenty !== "");
  const size = RADIUS / Math.hypot(...Object.values(corners[0]!));
  const edge = Math.min(...corners.slice(1).map((other) => distance(corners[0]!, other)));
  const nameOf = (i: number) => `auxFace${i + 1}`;
  const edges = corners.flatMap((from, i) =>
    corners.flatMap((to, k) => (k > i && distance(from, to) < 1.01 * edge ? [[i, k] as const] : [])),
  );
  return [
    ...corners.map(({ x, y, z }, i) =>
      makeAddPoint3dIntent(nameOf(i), { kind: "free", x: x * size, y: y * size, z: z * size }, false),
    ),
    makeHullIntent(corners.map((_, i) => nameOf(i))),
    ...edges.map(([from, to]) => makeConnect3dIntent(nameOf(from), nameOf(to))),
  ];
}
