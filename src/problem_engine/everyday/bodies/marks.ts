/** What is in, on or around a solid: water, a stick, a ribbon, an ant on its side. */
import { lerp, type Vec3, vec3 } from "../../../common/vec3";
import { DEFAULT_VIEW_3D, towardsViewer } from "../../space_model/view";
import { anyCase, first, named } from "../../text/phrase";
import { countOf } from "../../text/proportions";
import { type Body, IN_CORNER } from "./read";
import {
  floorOf,
  levelCut,
  type Mark,
  type Piece,
  reachOf,
  rectangle,
  sizeOf,
  sizesOf,
  topOf,
} from "./solids";
import { walkOn } from "./walks";
import { NUMBER_WORDS } from "./words";

/** More of them would only blacken the figure. */
export const MOST = 12;
const COUNT = `\\d{1,2}|${NUMBER_WORDS}`;

const levelFace = (x: number, y: number, z: number, at: Vec3): readonly Vec3[] =>
  rectangle(x, y).map(([dx, dy]) => vec3(at.x + dx, at.y + dy, z));

/** The surface of water that stands so high in it */
function waterIn(piece: Piece, level: number): Mark | undefined {
  const { solid, at, isTurned } = piece;
  if (level >= topOf(piece) - floorOf(piece)) return undefined;
  const up = vec3(at.x, at.y, floorOf(piece) + level);
  if (piece.lies && solid.form === "round") {
    const half = Math.sqrt(solid.low ** 2 - (solid.low - level) ** 2);
    return { face: levelFace(solid.height / 2, half, up.z, vec3(at.x + solid.height / 2, at.y, 0)) };
  }
  const share = isTurned ? 1 - level / solid.height : level / solid.height;
  if (solid.form === "ball") {
    const off = solid.radius - level;
    return { ring: Math.sqrt(solid.radius ** 2 - off ** 2), at: up };
  }
  if (solid.form === "round") return { ring: solid.low + (solid.high - solid.low) * share, at: up };
  if (solid.form === "vault") return undefined;
  const corners = solid.corners.map(({ x, y, z }) => vec3(x, y, isTurned ? solid.height - z : z));
  return { face: levelCut(corners, level).map(([x, y]) => vec3(at.x + x, at.y + y, up.z)) };
}

/** In a ball, so far from its centre */
function ringOn({ solid, at, isTurned }: Piece, off: number, isBelow: boolean): Mark | undefined {
  if (solid.form !== "ball" || off >= solid.radius) return undefined;
  const middle = at.z + (solid.isHalf && !isTurned ? 0 : solid.radius);
  return {
    ring: Math.sqrt(solid.radius ** 2 - off ** 2),
    at: vec3(at.x, at.y, middle + (isBelow ? -off : off)),
  };
}
const IS_ABOVE = anyCase`phía trên|miệng|nắp|nửa[^.;]{0,30} (?:chìm|ngập)`;

const ON_STICK = anyCase`(?<!\p{L})(?:gắn|cắm) (?:vào|trên|với) (?:một )?(?:chiếc |cái )?(?:que|cán)(?!\p{L})`;
/** A stick leans from corner to corner, and out of what is too short for it. */
function stickIn({ solid, at }: Piece, text: string, length = 0): Mark {
  // A lollipop
  if (solid.form === "ball" || ON_STICK.test(text))
    return { line: [at, vec3(at.x, at.y, at.z - (length || 3 * reachOf(solid)[0]))] };
  const [x, y] = solid.form === "round" ? [reachOf(solid)[0], 0] : reachOf(solid);
  const way = Math.hypot(2 * x, 2 * y, solid.height);
  const share = length ? length / way : 1;
  // From left to right as one sees it: the other diagonals of a box lie behind its edges.
  const foot = vec3(at.x + x, at.y - y, at.z);
  return {
    line: [foot, vec3(foot.x - 2 * x * share, foot.y + 2 * y * share, foot.z + solid.height * share)],
  };
}

const SLICES = anyCase`
  (?<!\p{L})${named("count", COUNT)} (?:miếng|phần|múi|mẩu|ngăn)(?: \p{Ll}+){0,2} (?:bằng|đều|như) nhau(?!\p{L})
  |(?:chia|cắt) đều (?:\p{Ll}+ ){0,3}(?:thành|làm|ra) ${named("count", COUNT)}(?!\p{L})
  |một phần ${named("count", `${COUNT}|tư`)}(?!\p{L})
  |(?<!\p{L})${named("count", COUNT)} cánh (?:\p{Ll}+ ){1,8}trục(?!\p{L})
`;
/** Eight pieces of cheese in their round box, the four wings of a door that turns */
function slicesOf({ solid, at }: Piece, text: string): readonly Mark[] {
  const count = countOf(first(SLICES, text)?.count ?? "") ?? 0;
  if (solid.form !== "round" || solid.low !== solid.high || count < 3 || count > MOST) return [];
  return Array.from({ length: count }, (_, i): Mark[] => {
    const turn = (2 * Math.PI * i) / count + 0.3;
    const rim = (z: number) => vec3(at.x + solid.low * Math.cos(turn), at.y + solid.low * Math.sin(turn), z);
    const top = at.z + solid.height;
    return [{ line: [vec3(at.x, at.y, top), rim(top)] }, { line: [rim(top), rim(at.z)] }];
  }).flat();
}

const DEGREES = `góc(?: [^.;\\d]{1,20})? ${named("degrees", "\\d{1,3}")}~(?:°|độ)` as const;
export const WEDGE = anyCase`
  (?<!\p{L})(?![^.;]{0,200}(?:mặt phẳng|nghiêng|vát|chéo|với (?:mặt )?đáy))(?:
      (?:cắt|bổ|xẻ)(?!\p{L})[^.;]{0,60} (?:miếng|phần|mẩu)(?: [^.;\d]{1,40})? ${DEGREES}
      |(?:miếng|mẩu)(?!\p{L})[^.;]{0,40} (?:cắt|bổ|xẻ)(?!\p{L})[^.;]{0,90} ${DEGREES}
    )
`;
/** "cắt lấy một miếng pho mát có góc ở tâm 60°": from its axis to its side, at the front */
function wedgeOf({ solid, at, lies }: Piece, text: string): readonly Mark[] {
  const degrees = Number(first(WEDGE, text)?.degrees ?? 0);
  if (solid.form !== "round" || solid.low !== solid.high || lies || !degrees) return [];
  const viewer = towardsViewer(DEFAULT_VIEW_3D);
  const up = (z: number) => vec3(at.x, at.y, at.z + z);
  const [floor, top] = [up(0), up(solid.height)];
  return [-1, 1].map((side): Mark => {
    const turn = Math.atan2(viewer.y, viewer.x) + (side * degrees * Math.PI) / 360;
    const rim = ({ x, y, z }: Vec3) =>
      vec3(x + solid.low * Math.cos(turn), y + solid.low * Math.sin(turn), z);
    return { face: [floor, rim(floor), rim(top), top] };
  });
}

const ACROSS_FACE = "(?<!\\p{L})(?:cắt|chia|xẻ|bổ)(?!\\p{L})[^.;]{0,60}";
/** "cắt bánh theo hai đường chéo và hai đường trung bình" */
export const CUT_CROSS = anyCase`${ACROSS_FACE} đường (?:chéo|trung bình|nối trung điểm)[^.;,]*`;
const TO_CORNERS = anyCase`${ACROSS_FACE} đường chéo`;
const TO_SIDES = anyCase`${ACROSS_FACE}[^.;]{0,40} (?:đường trung bình|trung điểm)`;
/** Where the knife goes down, on the top of a box and on its sides */
function cutsOn({ solid, at }: Piece, text: string): readonly Mark[] {
  if (solid.form !== "flat" || solid.corners.length !== 8 || !CUT_CROSS.test(text)) return [];
  const top = levelFace(...reachOf(solid), at.z + solid.height, at);
  const middles = top.map((corner, i) => lerp(corner, top[(i + 1) % 4]!, 0.5));
  const down = ({ x, y }: Vec3) => vec3(x, y, at.z);
  const across = ([a, b, c, d]: readonly Vec3[]) => [[a!, c!] as const, [b!, d!] as const];
  return [
    ...(TO_CORNERS.test(text) ? across(top) : []),
    ...(TO_SIDES.test(text) ? [...across(middles), ...middles.map((end) => [end, down(end)] as const)] : []),
  ].map((line) => ({ line }));
}

/** "cắm một ống hút từ một góc của mặt trên đến góc đối diện ở đáy": how long it is, is asked. */
export const STUCK = anyCase`
  (?<!\p{L})(?:cắm|đặt|để|căng|bỏ)(?: \p{Ll}+){0,5} từ (?:một )?(?:góc|đỉnh)(?: \p{Ll}+){0,5} (?:đến|tới) (?:một )?(?:góc|đỉnh)(?: \p{Ll}+){0,6}
`;
export const TILTED = anyCase`
  (?<=(?:nước|rượu|sữa|dầu|trà)[^.;]{0,60})(?:được )?(?:đặt )?nghiêng(?!\p{L}|~\d)
  |nghiêng(?= [^.;]{0,60}(?:nước|rượu|sữa|dầu|trà))
`;
const TO_THE_FLOOR = anyCase`(?<!\p{L})chạm[^.;]{0,60}(?<!\p{L})đáy(?!\p{L})`;
/** In a cup that leans its water is an oval: from the rim to the floor, if that was told. */
function slantIn({ solid, at }: Piece, text: string): readonly Mark[] {
  if (solid.form !== "round" || !TILTED.test(text)) return [];
  const [middle, rise] = TO_THE_FLOOR.test(text) ? [0.5, 0.5] : [0.55, 0.2];
  const face = Array.from({ length: 36 }, (_, i) => {
    const [x, y] = [Math.cos((i * Math.PI) / 18), Math.sin((i * Math.PI) / 18)];
    return vec3(at.x + solid.low * x, at.y + solid.low * y, at.z + solid.height * (middle + rise * x));
  });
  return solid.low === solid.high ? [{ face }] : [];
}

/** "bổ dọc theo trục làm hai nửa", "được ngăn đôi bằng một vách" */
const HALVED = anyCase`
  (?<!\p{L})(?:ngăn|bổ|xẻ|cưa|chẻ)(?: \p{Ll}+){0,4} (?:đôi|(?:hai|2) (?:nửa|ngăn|phần))(?!\p{L})|(?<!\p{L})(?:ngăn|bổ|xẻ|cưa|chẻ) đôi(?!\p{L})
`;
const ALONG_LENGTH = /song song với (?:chiều|cạnh|thành) dài/u;
/** Where it is cut in two: a wall across a tank, the cut through a log */
function halvesOf({ solid, at, lies }: Piece, text: string): readonly Mark[] {
  const isBox = solid.form === "flat" && solid.corners.length === 8;
  if (lies || !HALVED.test(text) || !(isBox || solid.form === "round")) return [];
  const [x, y] = reachOf(solid);
  const isAlong = solid.form === "round" || ALONG_LENGTH.test(text);
  const corner = (side: number, z: number) =>
    vec3(at.x + (isAlong ? side * x : 0), at.y + (isAlong ? 0 : side * y), at.z + z);
  const ends = [corner(-1, 0), corner(1, 0), corner(1, solid.height), corner(-1, solid.height)];
  return ends.map((end, i): Mark => ({ line: [end, ends[(i + 1) % 4]!] }));
}

const ROPE = "(?:ruy[- ]băng|dây(?: \\p{Ll}+)?|lạt|đai|chỉ|nơ)";
const WRAPPED = anyCase`
  (?<!\p{L})(?:buộc|quấn|thắt|chằng|bó)(?!\p{L})[^.;]{0,40} ${ROPE}(?!\p{L})|${ROPE}(?: \p{Ll}+)? để (?:buộc|quấn|thắt|chằng|bó)(?!\p{L})
`;
const ALONG = anyCase`${named("count", COUNT)} (?:sợi|vòng|dải)(?: \p{Ll}+){0,3} dọc(?!\p{L})`;
const ACROSS = anyCase`${named("count", COUNT)} (?:sợi|vòng|dải)(?: \p{Ll}+){0,3} ngang(?!\p{L})`;
/** "Buộc ruy băng quanh hộp theo hai vòng", "hai sợi theo chiều dọc và hai sợi theo chiều ngang" */
function ribbonsOn({ solid, at }: Piece, text: string): readonly Mark[] {
  if (solid.form !== "flat" || solid.corners.length !== 8 || !WRAPPED.test(text)) return [];
  const [x, y] = reachOf(solid);
  const loopsIn = (form: typeof ALONG) => countOf(first(form, text)?.count ?? "") ?? 1;
  const loops = (form: typeof ALONG, wide: number, loopAt: (off: number, t: number, z: number) => Vec3) =>
    Array.from({ length: loopsIn(form) }, (_, i): Mark[] => {
      const off = ((2 * (i + 1)) / (loopsIn(form) + 1) - 1) * wide;
      const ends = [loopAt(off, -1, 0), loopAt(off, 1, 0), loopAt(off, 1, 1), loopAt(off, -1, 1)];
      return ends.map((end, k): Mark => ({ line: [end, ends[(k + 1) % 4]!] }));
    }).flat();
  const up = (z: number) => at.z + z * solid.height;
  return [
    ...loops(ALONG, y, (off, t, z) => vec3(at.x + t * x, at.y + off, up(z))),
    ...loops(ACROSS, x, (off, t, z) => vec3(at.x + off, at.y + t * y, up(z))),
  ];
}

const TIED = anyCase`(?<!\p{L})(?:bó|buộc|đai|chằng|quấn)(?!\p{L})`;
/** A belt around pipes that lie on each other, where it touches none of them */
function beltAround(pieces: readonly Piece[], text: string): readonly Mark[] {
  const [{ solid, lies }] = pieces as [Piece];
  if (!lies || solid.form !== "round" || !pieces[1] || !TIED.test(text)) return [];
  const ends = pieces.map(({ at }) => vec3(at.x + solid.height, at.y, at.z));
  return ends.flatMap((from) =>
    ends.flatMap((to): Mark[] => {
      const [y, z, gap] = [to.y - from.y, to.z - from.z, Math.hypot(to.y - from.y, to.z - from.z)];
      // To the right of the way from one to the other there is none.
      const isOutside = ends.every((end) => (end.y - from.y) * z - (end.z - from.z) * y < 1e-6 * gap * gap);
      const aside = (end: Vec3) => vec3(end.x, end.y + (solid.low * z) / gap, end.z - (solid.low * y) / gap);
      return from !== to && isOutside ? [{ line: [aside(from), aside(to)] }] : [];
    }),
  );
}

const WOUND = anyCase`(?<!\p{L})(?:quấn|cuốn|leo|xoắn|lượn)(?!\p{L})[^.;]{0,70}? ${named("count", COUNT)} vòng(?!\p{L})`;
const STEPS = 20;
/** "quấn một dây đèn từ chân lên đỉnh cột thành đúng 5 vòng" */
function spiralOn({ solid, at }: Piece, text: string): readonly Mark[] {
  const turns = countOf(first(WOUND, text)?.count ?? "") ?? 0;
  if (solid.form !== "round" || solid.low !== solid.high || turns < 1 || turns > MOST) return [];
  const places = Array.from({ length: turns * STEPS + 1 }, (_, i) => {
    const turn = (2 * Math.PI * i) / STEPS;
    const [x, y] = [Math.cos(turn), Math.sin(turn)].map((share) => share * solid.low) as [number, number];
    return vec3(at.x + x, at.y + y, at.z + (solid.height * i) / (turns * STEPS));
  });
  return places.slice(1).map((place, i) => ({ line: [places[i]!, place] }));
}

const CLINGS = anyCase`(?<!\p{L})(?:kiến|nhện|ruồi|con sâu|ong|thạch sùng|thằn lằn|giọt mật|hạt đường|mẩu)(?!\p{L})`;
/** "cách đáy 3 cm, có một con kiến; …, phía đối diện và cách miệng cốc 3 cm, có một giọt mật" */
function thingsOnSide({ solid, at }: Piece, body: Body): readonly Mark[] {
  const [x] = reachOf(solid);
  return [
    ...sizesOf(body, "lift").map((size) => [1, 0, size] as const),
    ...sizesOf(body, "gap").map((size) => [-1, solid.height, -size] as const),
  ].map(([side, from, size]) => ({
    line: [vec3(at.x + side * x, at.y, at.z + from), vec3(at.x + side * x, at.y, at.z + from + size)],
  }));
}

/** A ball in the corner of a room touches the floor and two walls behind it. */
function wallsBehind({ solid, at }: Piece, text: string): readonly Mark[] {
  if (solid.form !== "ball" || solid.isHalf || !IN_CORNER.test(text)) return [];
  const viewer = towardsViewer(DEFAULT_VIEW_3D);
  const [x, y] = [Math.sign(viewer.x), Math.sign(viewer.y)];
  const place = (a: number, b: number, c: number) =>
    vec3(
      at.x + x * solid.radius * (ROOM * a - 1),
      at.y + y * solid.radius * (ROOM * b - 1),
      at.z + solid.radius * ROOM * c,
    );
  return [
    { face: [place(0, 0, 0), place(1, 0, 0), place(1, 1, 0), place(0, 1, 0)] },
    { face: [place(0, 0, 0), place(1, 0, 0), place(1, 0, 1), place(0, 0, 1)] },
    { face: [place(0, 0, 0), place(0, 1, 0), place(0, 1, 1), place(0, 0, 1)] },
  ];
}
/** So many times as far as the ball's radius one sees of the floor and of the walls. */
const ROOM = 2.8;

/** "vành là hình vành khăn có bán kính ngoài 18 cm", or so wide around what it belongs to */
const brimOf = (body: Body, within: number): number =>
  Math.max(...sizesOf(body, "radius"), ...sizesOf(body, "diameter").map((size) => size / 2), 0) ||
  within + (sizeOf(body, "width", "thickness") ?? 0);

/** Of water that is told by its depth and by how far it is from the rim there is one surface. */
const areApart = (level: number, i: number, all: readonly number[]): boolean =>
  all.slice(0, i).every((other) => Math.abs(other - level) > 0.01 * level);

/** Nothing in the place of what was measured and can't be drawn */
export function marksOn(
  pieces: readonly Piece[],
  bodies: readonly Body[],
  text: string,
): readonly (Mark | undefined)[] {
  const holder = pieces[0]!;
  const own = bodies.find(({ sizes }) => sizes.has("lift") || sizes.has("gap"));
  const clings = own && CLINGS.test(text);
  const levels = bodies.flatMap((body) => [
    ...sizesOf(
      body,
      "level",
      ...(clings ? [] : ["lift" as const]),
      ...(body.kind === "dome" ? ["height" as const] : []),
    ),
    ...(clings ? [] : sizesOf(body, "gap").map((gap) => Math.max(...pieces.map(topOf)) - gap)),
  ]);
  const rings = bodies.flatMap((body) => [
    ...sizesOf(body, "off"),
    ...sizesOf(body, "ring").map((ring) =>
      holder.solid.form === "ball" ? Math.sqrt(Math.max(0, holder.solid.radius ** 2 - ring ** 2)) : 0,
    ),
  ]);
  return [
    ...bodies.flatMap((body) => (body.kind === "rod" ? stickIn(holder, text, sizeOf(body, "length")) : [])),
    ...levels
      .filter(areApart)
      .slice(0, 2)
      .map((told) => {
        // The wine in a glass stands so high over its stem.
        const cup = pieces.find((one) => one.isTurned && floorOf(one) > 0);
        const level = told + (cup ? floorOf(cup) : 0);
        const piece = pieces.find((one) => floorOf(one) <= level && level < topOf(one)) ?? holder;
        return waterIn(piece, level - floorOf(piece));
      }),
    ...rings.slice(0, 1).map((off) => ringOn(holder, off, !IS_ABOVE.test(text))),
    ...bodies.flatMap((body) => {
      // "Đĩa cân hình tròn đặt trên thân": what carries it is told to be below.
      const isOnTop = bodies.some(({ high = 0 }) => high < 0) && (body.high ?? 0) >= 0;
      const z = isOnTop ? topOf(holder) : holder.at.z;
      const ring = body.kind === "brim" && brimOf(body, reachOf(holder.solid)[0]);
      return ring ? { ring, at: vec3(holder.at.x, holder.at.y, z) } : [];
    }),
    ...(clings ? thingsOnSide(holder, own) : []),
    ...(pieces[1] ? [] : [...ribbonsOn(holder, text), ...spiralOn(holder, text), ...halvesOf(holder, text)]),
    ...(pieces[1] ? [] : [...walkOn(holder, text), ...cutsOn(holder, text)]),
    ...beltAround(pieces, text),
    ...slicesOf(holder, text),
    ...(pieces[1] ? [] : wedgeOf(holder, text)),
    ...slantIn(holder, text),
    ...(pieces[1] ? [] : wallsBehind(holder, text)),
  ];
}
