/** Ants and spiders on the side of a can, a cone or a box: from where to where they walk, and the shortest way there. */
import { type Vec3, vec3 } from "../../../common/vec3";
import { DEFAULT_VIEW_3D } from "../../space_model/view";
import { anyCase } from "../../text/phrase";
import { type Mark, type Piece, reachOf } from "./solids";

/** No cow */
export const WALKS = anyCase`
  (?<!\p{L}|con |đàn |thịt |sữa |chuồng |cặp )bò(?= (?:từ|trên|quanh|theo|đến|tới|lên|xuống|men|một|đúng|về|qua|ra|vào|dọc|thẳng|ngược|vòng|hết)(?!\p{L}))
`;
const AT = "(?<!\\p{L})(?:ở|tại|từ|đến|tới|lên|xuống)(?: \\p{Ll}+)?";
const LOW = anyCase`(?<!\p{L})(?:mép|vành|rìa)(?: \p{Ll}+){0,2} (?:dưới|đáy)(?!\p{L})|${AT} (?:chân|đáy)(?!\p{L})`;
const HIGH = anyCase`
  (?<!\p{L})(?:mép|vành|rìa)(?: \p{Ll}+){0,2} (?:trên|miệng)(?!\p{L})|${AT} (?:miệng|đỉnh|nóc)(?!\p{L})
`;
const ACROSS = anyCase`(?<!\p{L})(?:đối diện|bên kia)(?!\p{L})`;
const AROUND = anyCase`(?<!\p{L})(?:đúng )?một vòng(?!\p{L})`;
const TO_CORNER = anyCase`(?<!\p{L})(?:đỉnh|góc) (?:\p{Ll}+ )?(?:đối diện|xa nhất)(?!\p{L})`;

/** Nobody begins or ends there on a rim or in a corner. */
const BETWEEN = anyCase`(?<!\p{L})(?:trung điểm|chính giữa|tâm)(?!\p{L})`;

const PIECES = 24;
/** A way over such places, with both of its ends in sight */
const wayOver = (places: readonly Vec3[]): readonly Mark[] => [
  ...places.slice(1).map((place, i): Mark => ({ line: [places[i]!, place] })),
  { spot: places[0]! },
  ...(places.at(-1) === places[0] ? [] : [{ spot: places.at(-1)! }]),
];

/** Half around a can, or once around it, on the side that is seen */
function aroundTube({ solid, at }: Piece, turns: number): readonly Mark[] {
  const from = DEFAULT_VIEW_3D.azimuth - Math.PI / 2;
  const [radius] = reachOf(solid);
  const places = Array.from({ length: 2 * turns * PIECES + 1 }, (_, i) => {
    const turn = from + (Math.PI * i) / PIECES;
    const up = (solid.height * i) / (2 * turns * PIECES);
    return vec3(at.x + radius * Math.cos(turn), at.y + radius * Math.sin(turn), at.z + up);
  });
  return wayOver(places);
}

/** From the rim of a cone around it and back: a straight line on its side, once that is spread out */
function aroundCone({ solid, at }: Piece): readonly Mark[] {
  const [radius] = reachOf(solid);
  const slant = Math.hypot(radius, solid.height);
  const half = (Math.PI * radius) / slant;
  // Wider than half a disc, the shortest way leads over the tip.
  if (half >= Math.PI / 2) return [];
  const places = Array.from({ length: 2 * PIECES + 1 }, (_, i) => {
    const aside = Math.tan(half) * (i / PIECES - 1);
    const share = Math.cos(half) * Math.hypot(1, aside);
    const turn = DEFAULT_VIEW_3D.azimuth + (Math.atan(aside) / half) * Math.PI;
    const reach = radius * share;
    return vec3(
      at.x + reach * Math.cos(turn),
      at.y + reach * Math.sin(turn),
      at.z + solid.height * (1 - share),
    );
  });
  return wayOver([...places.slice(0, -1), places[0]!]);
}

/** Over two faces that are seen, from one corner to the one across from it */
function overBox({ solid, at }: Piece): readonly Mark[] {
  const [x, y] = reachOf(solid);
  const [long, wide, high] = [2 * x, 2 * y, solid.height];
  const place = (right: number, back: number, up: number) => vec3(at.x + right, at.y + back, at.z + up);
  const ways = [
    [
      Math.hypot(long + wide, high),
      place(x, -y, 0),
      place(x, y, (high * wide) / (long + wide)),
      place(-x, y, high),
    ],
    [
      Math.hypot(long + high, wide),
      place(x, -y, 0),
      place(x, (wide * high) / (long + high) - y, high),
      place(-x, y, high),
    ],
    [
      Math.hypot(wide + high, long),
      place(-x, y, 0),
      place((long * high) / (wide + high) - x, y, high),
      place(x, -y, high),
    ],
  ] as const;
  const [, ...places] = ways.reduce((best, way) => (way[0] < best[0] - 1e-6 ? way : best));
  return wayOver(places);
}

export function walkOn(piece: Piece, text: string): readonly Mark[] {
  const { solid, lies } = piece;
  if (lies || !WALKS.test(text) || BETWEEN.test(text)) return [];
  if (solid.form === "flat") return solid.corners.length === 8 && TO_CORNER.test(text) ? overBox(piece) : [];
  if (solid.form !== "round") return [];
  if (solid.high === 0 && !piece.isTurned) return AROUND.test(text) ? aroundCone(piece) : [];
  if (solid.low !== solid.high || !LOW.test(text) || !HIGH.test(text)) return [];
  return AROUND.test(text) ? aroundTube(piece, 1) : ACROSS.test(text) ? aroundTube(piece, 0.5) : [];
}
