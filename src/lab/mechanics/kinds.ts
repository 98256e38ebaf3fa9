/** Bodies, what they stand on and hang from, and the forces on them. */
import { clamp } from "../../common/number";
import { distance, distanceToSegment, lerp, sub } from "../../common/vec2";
import { markAngle } from "../angle-mark";
import { arrow, circle, hatchLine, line, polygon, type Surface, spot } from "../canvas";
import { color, flip, type NumberField, note, number, text, tick } from "../fields";
import { along, inPoly, norm, normal } from "../geometry";
import { handle, isOnPath, type LabKinds, nearLine, pointHandles } from "../kind";
import { drawName, nameBeside, nameOver, upward } from "../lettering";
import type { Force, LabElement, Lever, Point, Scene, Spring } from "../model";
import { blockCorners, blockHandles, drawBlock, HALF_BAR, placeBlock, takeBlocks, takeForces } from "./block";
import { drawThrow, trajPts } from "./throw";

/** How near the tail of a force comes to a body before it goes to its middle. */
const BODY_REACH = 26;

/**
 * Takes the first block, charge or lab in scene order whose middle is nearer than 26, which need
 * not be the nearest one. At a distance of exactly 26 the tail stays where it was dropped. What
 * comes back is the body's own point, not a copy, so a point must be replaced when something
 * moves, not changed in place.
 */
function snapForceTail(at: Point, scene: Scene): Point {
  const body = scene.find(
    (element) =>
      (element.type === "block" || element.type === "charge" || element.type === "lab") &&
      distance(element.p, at) < BODY_REACH,
  );
  return body && "p" in body ? body.p : at;
}

const FORCE = "#1d4ed8";
/** One that says only where something goes, as in a food chain. */
export const PLAIN_ARROW = { label: "", vec: false, color: "#334155" } as const;

/** The corners of what is filled with a colour. */
function areaOf(element: LabElement): readonly Point[] {
  if (element.type === "incline") return element.pts;
  return element.type === "block" ? blockCorners(element) : [];
}

function drawForce(surface: Surface, force: Force, scene: Scene): void {
  const { p, q, label: name, color: ink = FORCE, dash, vec } = force;
  surface.strokeStyle = surface.fillStyle = ink;
  surface.lineWidth = 2.4;
  // The dash holds for the arrow alone. It is taken off again before the spot at the tail is
  // drawn, or it would carry over into whatever uses this surface next.
  if (dash) surface.setLineDash([6, 5]);
  arrow(surface, p, q, 13);
  surface.setLineDash([]);
  // A plain arrow acts on nothing.
  if (vec !== false) spot(surface, p, 2.6);
  // The name hangs 4 short of the tip, on the upper side of the arrow. `clear` is asked for only
  // when the tip lies in no block and no slope, the two kinds for which `areaOf` gives corners.
  nameBeside(surface, name, along(q, norm(sub(q, p)), -4), upward(p, q), 10, {
    color: ink,
    vector: vec !== false,
    clear: !scene.some((element) => inPoly(q, areaOf(element))),
  });
}

/** Half the width of a spring. */
const COIL = 9;

/** A zigzag between two straight leads. */
function coilPath({ a, b, coils }: Spring): Point[] {
  // Missing or 0 coils count as 9, and anything else is brought into 2 to 30, so a single coil is
  // drawn as 2.
  const turns = clamp(coils || 9, 2, 30);
  const [reach, way] = [distance(a, b), norm(sub(b, a))];
  const across = normal(way);
  // Each lead takes 12% of the length but no more than 14: a spring of 100 gets leads of 12, one
  // of 180 gets 14. However short it is, at least 76% is left for the zigzag.
  const lead = Math.min(14, 0.12 * reach);
  // The way between the leads is cut into 2 * turns equal steps with a peak at each inner cut, on
  // alternating sides. With 10 turns over a length of 180 a step is (180 - 28) / 20 = 7.6, so 19
  // peaks begin at 21.6. Their number is odd, so the first and the last lie on the same side.
  const peaks = Array.from({ length: 2 * turns - 1 }, (_, i) =>
    along(along(a, way, lead + ((i + 1) * (reach - 2 * lead)) / (2 * turns)), across, i % 2 ? -COIL : COIL),
  );
  return [a, along(a, way, lead), ...peaks, along(b, way, -lead), b];
}

/**
 * `f` is the share of the way from `a` to `b`: with ends at -220 and 220, 0.4 gives -44. The clamp
 * keeps the support under the bar even if a stored value lies outside 0 to 1.
 */
const fulcrum = ({ a, b, f = 0.4 }: Lever): Point => lerp(a, b, clamp(f, 0, 1));

/**
 * The stand is built straight down from the fulcrum in scene directions, so it stays upright when
 * the bar is tilted. The bar comes last and lies over the tip of the stand.
 */
function drawLever(surface: Surface, lever: Lever): void {
  const { a, b, label: name } = lever;
  const { x, y } = fulcrum(lever);
  surface.lineWidth = 1.6;
  polygon(
    surface,
    [
      { x, y: y + HALF_BAR },
      { x: x - 22, y: y + 40 },
      { x: x + 22, y: y + 40 },
    ],
    "#d1d5db",
  );
  hatchLine(surface, { x: x - 40, y: y + 40 }, { x: x + 40, y: y + 40 });
  surface.strokeStyle = "#92400e";
  // The bar is 7 wide, twice the same half that `block.ts` adds when it sets a block on a lever.
  // If the two differed, blocks would float above the bar or sink into it.
  surface.lineWidth = 2 * HALF_BAR;
  line(surface, a, b);
  drawName(surface, name || "O", { x: x + 24, y: y + 18 });
}

const leverage: NumberField<Lever> = {
  form: "number",
  key: "f",
  label: "Vị trí điểm tựa (%)",
  step: 5,
  // Shown in whole percent but stored as a share: 0.4 reads as 40, and 35 is written back as 0.35.
  // Input beyond 0 to 100 ends at the nearer end of the bar.
  get: ({ f = 0.4 }) => Math.round(100 * f),
  set: (lever, percent) => void (lever.f = clamp(percent / 100, 0, 1)),
};

/**
 * Each key is an element type, and `points` names the fields that hold its places. `takeAlong`
 * links the kinds: floors, slopes and levers carry the blocks that stand on them, and a block
 * carries its forces. `satisfies` checks the table but keeps the exact type of each entry.
 */
export const MECHANICS = {
  ground: {
    name: "Mặt sàn / trần",
    points: ["a", "b"],
    draw: (surface, { a, b, side }) => hatchLine(surface, a, b, { side }),
    hit: nearLine(9),
    fields: [flip("Đổi mặt gạch")],
    create: {
      ground: ({ x, y }) => ({ a: { x: x - 200, y: y + 80 }, b: { x: x + 200, y: y + 80 }, side: 1 }),
    },
    takeAlong: takeBlocks,
  },

  block: {
    name: "Vật (khối)",
    points: ["p"],
    draw: drawBlock,
    hit: (block, at) => inPoly(at, blockCorners(block)),
    fields: [
      note("Kéo chấm xanh phía trên vật để xoay vật bằng tay (bắt mỗi 5°)"),
      text("label", "Tên vật (m, m₁...)"),
      number("ang", "Góc nghiêng (°)", { step: 1 }),
      color("fill", "#fde9c8"),
    ],
    create: { block: (p) => ({ p, w: 80, h: 56, ang: 0, label: "m" }) },
    hint: "Kéo vật lại gần mặt sàn / mặt phẳng nghiêng / đòn bẩy: vật tự nằm đúng trên mặt. Kéo chấm xanh phía trên để xoay vật",
    handles: blockHandles,
    place: placeBlock,
    takeAlong: takeForces,
  },

  incline: {
    name: "Mặt phẳng nghiêng",
    points: ["pts"],
    draw(surface, { pts, label: name }) {
      surface.lineWidth = 1.9;
      polygon(surface, pts, "rgba(100, 116, 139, 0.1)");
      // The marked angle is the one at the first point, between the other two, so the order of
      // `pts` matters. With fewer than three points the area is drawn without a mark.
      const [corner, b, c] = pts;
      if (!corner || !b || !c) return;
      surface.lineWidth = 1.3;
      markAngle(surface, corner, b, c, 34, name || "α");
    },
    hit: ({ pts }, at) => inPoly(at, pts),
    fields: [text("label", "Nhãn góc (α, 30°...)")],
    create: {
      // The first point is the sharp corner at the lower right, where the angle is marked. The
      // rise is 230 over 400, which makes about 29.9°.
      incline: ({ x, y }) => ({
        pts: [
          { x: x + 200, y: y + 100 },
          { x: x - 200, y: y + 100 },
          { x: x - 200, y: y - 130 },
        ],
        label: "α",
      }),
    },
    takeAlong: takeBlocks,
  },

  force: {
    name: "Vectơ lực",
    points: ["p", "q"],
    draw: drawForce,
    hit: ({ p, q }, at) => distanceToSegment(at, p, q) < 9,
    fields: [
      text("label", "Tên lực (P, N, F, T...)"),
      tick("vec", "Có mũi tên vectơ trên tên", true),
      tick("dash", "Nét đứt (thành phần)"),
      color("color", FORCE),
    ],
    create: {
      force: (p) => ({ p, q: { x: p.x + 100, y: p.y - 60 }, label: "F" }),
      arrow: ({ x, y }) => ({ ...PLAIN_ARROW, p: { x: x - 70, y }, q: { x: x + 70, y } }),
    },
    hint: "Kéo chấm gốc lực lại gần vật: tự dính vào tâm vật. Kéo đầu mũi tên để đổi hướng, độ lớn",
    // The tail has a handle of its own so that it can snap to a body; the tip is a plain point.
    // Moving the tail leaves the tip in place, so length and direction change.
    handles: (force, scene) => [
      handle(
        "p",
        () => force.p,
        (to) => void (force.p = snapForceTail(to, scene)),
      ),
      ...pointHandles(force, "q"),
    ],
  },

  spring: {
    name: "Lò xo",
    points: ["a", "b"],
    draw(surface, spring) {
      surface.lineWidth = 1.7;
      line(surface, ...coilPath(spring));
      nameOver(surface, spring.label, spring.a, spring.b, COIL + 7);
    },
    hit: nearLine(9),
    fields: [
      number("coils", "Số vòng", { step: 1, empty: 9, min: 2, max: 30, whole: true }),
      text("label", "Nhãn (k)"),
    ],
    create: { spring: ({ x, y }) => ({ a: { x: x - 120, y }, b: { x: x + 60, y }, coils: 9, label: "" }) },
  },

  pulley: {
    name: "Ròng rọc",
    points: ["c"],
    draw(surface, { c, r, label: name }) {
      // The same fallback of 26 stands in the drawing, the hit test and the radius handle. They
      // must agree, or the handle would leave the rim.
      const radius = r || 26;
      surface.lineWidth = 1.9;
      circle(surface, c, radius, "#f1f5f9");
      spot(surface, c, 4);
      nameBeside(surface, name, c, { x: 1, y: -1 }, radius + 4);
    },
    hit: ({ c, r }, at) => distance(at, c) < (r || 26) + 6,
    fields: [text("label", "Tên ròng rọc")],
    create: { pulley: (c) => ({ c, r: 28, label: "" }) },
    handles: (pulley) => [
      ...pointHandles(pulley, "c"),
      handle(
        "r",
        () => ({ x: pulley.c.x + (pulley.r || 26), y: pulley.c.y }),
        ({ x }) => void (pulley.r = Math.max(10, x - pulley.c.x)),
      ),
    ],
  },

  lever: {
    name: "Đòn bẩy",
    points: ["a", "b"],
    draw: drawLever,
    hit: nearLine(10),
    fields: [leverage, text("label", "Tên điểm tựa")],
    create: {
      lever: ({ x, y }) => ({ a: { x: x - 200, y }, b: { x: x + 200, y }, f: 0.4, label: "O" }),
    },
    takeAlong: takeBlocks,
  },

  traj: {
    name: "Quỹ đạo ném",
    points: ["o", "v"],
    draw: drawThrow,
    hit: (thrown, at) =>
      distanceToSegment(at, thrown.o, thrown.v) < 9 || isOnPath(at, trajPts(thrown).points, 7),
    fields: [
      text("label", "Tên vận tốc (v₀)"),
      tick("showTop", "Đánh dấu đỉnh quỹ đạo", true),
      note("Kéo đầu mũi tên v₀ để đổi hướng và độ lớn vận tốc ném, quỹ đạo tự đổi theo"),
    ],
    create: {
      traj: ({ x, y }) => ({ o: { x: x - 200, y: y + 100 }, v: { x: x - 110, y }, label: "v₀" }),
    },
    handles: (thrown) => [
      handle(
        "o",
        () => thrown.o,
        (to) => {
          // The tip moves by the same step as the start, which keeps the velocity and so the shape
          // of the throw. Both old points are read before either is replaced. A `floor` is a fixed
          // height and does not move along, so a start that is lifted falls further.
          const { o, v } = thrown;
          thrown.v = { x: v.x + to.x - o.x, y: v.y + to.y - o.y };
          thrown.o = to;
        },
      ),
      ...pointHandles(thrown, "v"),
    ],
  },
} satisfies LabKinds;
