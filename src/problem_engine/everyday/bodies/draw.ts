/** Everyday bodies as a figure: in true proportion, on the ground, without names. */
import { add, type Vec3, vec3 } from "../../../common/vec3";
import { buildScene3d } from "../../space_figure/build";
import { type SpaceFigureCode, writeFigureCode3d } from "../../space_figure/write-3d";
import type { Intent3d } from "../../space_model/intents3d";
import { anyCase } from "../../text/phrase";
import { note } from "../../text/trace";
import { lostSizes } from "./lost-sizes";
import { readBodies } from "./read";
import { reachOf } from "./solids";
import { type Mark, type Piece, standTogether } from "./stand";

/** How long the figure is, in its own units */
const SIZE = 4;
/** What is smaller can't be seen beside the others. */
const SPECK = 0.02;
/** Longer things would be no more than a line, lower ones a sheet. */
const SLIMMEST = 7;

class Sketch {
  readonly steps: Intent3d[] = [];
  private count = 0;

  constructor(private readonly scale: Vec3) {}

  add(piece: Piece | Mark): void {
    if ("solid" in piece) this.addSolid(piece);
    else if ("line" in piece) {
      const [from, to] = piece.line.map((end) => this.point(end)) as [string, string];
      this.steps.push({ op: "connect", from, to });
    } else if ("ring" in piece)
      this.steps.push({ op: "circle", center: this.point(piece.at), radius: piece.ring * this.scale.x });
    else this.steps.push({ op: "polygon", vertices: piece.face.map((corner) => this.point(corner)) });
  }

  private point({ x, y, z }: Vec3): string {
    this.count += 1;
    const name = `v${this.count}`;
    const constraint = {
      kind: "free",
      x: x * this.scale.x,
      y: y * this.scale.y,
      z: z * this.scale.z,
    } as const;
    this.steps.push({ op: "add-point-3d", name, constraint, visible: false });
    return name;
  }

  private addSolid({ solid, at, isTurned, lies }: Piece): void {
    const up = (z: number): Vec3 =>
      add(at, lies ? vec3(z, 0, 0) : vec3(0, 0, isTurned ? solid.height - z : z));
    if (solid.form === "ball") {
      const middle = up(solid.isHalf ? 0 : solid.radius);
      const [center, surfacePoint] = [this.point(middle), this.point(add(middle, vec3(solid.radius, 0, 0)))];
      const half = isTurned ? "lower" : "upper";
      this.steps.push({ op: "sphere", center, surfacePoint, ...(solid.isHalf && { half }) });
    } else if (solid.form === "round") {
      const [baseCenter, top] = [this.point(up(0)), this.point(up(solid.height))];
      const [radius, topRadius] = [solid.low * this.scale.y, solid.high * this.scale.y];
      if (topRadius === 0) this.steps.push({ op: "cone", baseCenter, apex: top, radius });
      else this.steps.push({ op: "cylinder", baseCenter, topCenter: top, radius, topRadius });
    } else {
      const vertices = solid.corners.map(({ x, y, z }) => this.point(add(up(z), vec3(x, y, 0))));
      this.steps.push({ op: "hull", vertices, base: solid.base });
    }
  }
}

/** A number without a unit, as in books: "chiều cao bằng 6" */
const BARE = "\\d+(?:,\\d+)?(?=~(?:[.;,?)]|$)| và )(?!,\\d)";
/** Words that tell more of a figure than what bodies it has and how large they are */
const MORE_TOLD = anyCase`
  (?<!\p{L})(?:
    (?<!tháp )nghiêng|thiết diện|mặt cắt|cắt (?:bỏ|đi|bớt|rời|bởi|qua)|quay|cuộn lại|cuốn|gò|uốn|gập|quạt|đường chéo|song song|vuông góc|cung|dây
    |nửa (?:(?:hình|khối|mặt) )?trụ|parabol|elip|đồ thị|hàm|tọa độ|trục|góc(?! vuông)|tâm(?! (?:của )?(?:(?:hai|mỗi|một|các) )?(?:mặt|đáy))|tiếp tuyến|nội tiếp(?! (?:trong )?(?:(?:đường|hình) tròn )?(?:mặt )?đáy)|ngoại tiếp|gấp (?:đôi|rưỡi|hai|ba|bốn|năm|\d|theo|lại|lên)
    |(?:cao|dài|rộng|sâu|kính)(?: \p{Ll}+){0,4} (?:bằng|hơn|kém) (?:một |nửa |\p{Ll}+ phần |\p{Ll}+ lần )*(?:chiều|đường kính|cạnh|nửa|chu vi|\p{Ll}+ phần)
  )(?!\p{L})
  |\d~°(?!~?C)
  |(?<!\p{L})(?:(?:cao|dài|rộng|sâu|kính|cạnh|sinh|đáy)(?:~(?:=|bằng|là))?|=|bằng|là)~${BARE}
`;
/** Of points, and of sizes: "cao 2a", "bán kính r" */
const NAMES =
  /(?<![\p{L}\d])(?!(?:LED|STEM|PVC|HDPE|PET|THCS|THPT|TP|CLB|UBND)(?!\p{L}))(?:[A-Z]['\d]?){1,8}(?!\p{L})|(?<![\p{L}\d/])\d*[abhlrx]\d?(?![\p{L}\d)])/u;

/** Nothing where a statement tells more than this, or names points */
export function drawBodies(text: string): SpaceFigureCode | undefined {
  if (NAMES.test(text) || MORE_TOLD.test(text)) return undefined;
  const told = readBodies(text);
  const whole = told?.find((body) => body.isWhole);
  const isTold = ({ kind, isSure, sizes, lead }: NonNullable<typeof told>[number]) =>
    kind && (isSure || sizes.size > 0 || (kind === "ball" && /(?:một|hai|ba|bốn|\d) $/iu.test(lead)));
  const [lowest, ...others] = told?.filter((body) => body !== whole && isTold(body)) ?? [];
  const water = [...(whole?.sizes ?? [])].filter(([measure]) => measure === "level" || measure === "gap");
  const parts = lowest ? [{ ...lowest, sizes: new Map([...lowest.sizes, ...water]) }, ...others] : [];
  const length = whole && (whole.sizes.get("length") ?? whole.sizes.get("height"))?.[0]?.value;
  const things = standTogether(parts[0] || !whole ? parts : [whole], text, length);
  const all = things.flat();
  if (all.length === 0) return undefined;
  const lost = lostSizes(told ?? [], all);
  if (lost.length > 0) note(() => `bodies: no line is so long: ${lost.join(", ")} mm`);
  if (lost.length > 0) return undefined;
  const sizes = things.map(sizeOf);
  const [wide, high] = [0, 1].map((i) => Math.max(...sizes.map((size) => size[i]!))) as [number, number];
  const hasBall = all.some((piece) => "solid" in piece && piece.solid.form === "ball");
  const rise = hasBall ? 1 : Math.min(1, (SLIMMEST * wide) / high) * Math.max(1, wide / high / SLIMMEST);
  const scale = SIZE / Math.max(wide, rise * high);
  const isSeen = (piece: Piece | Mark) =>
    !("solid" in piece) ||
    Math.min(...reachOf(piece.solid).map((reach) => 2 * reach * scale), piece.solid.height * scale * rise) >
      SPECK;
  if (!all.every(isSeen)) return undefined;
  const [scene, ...beside] = things.map((pieces) => {
    const sketch = new Sketch(vec3(scale, scale, scale * rise));
    for (const piece of pieces) sketch.add(piece);
    return buildScene3d(sketch.steps);
  });
  return writeFigureCode3d(scene!, beside);
}

/** How wide and how high */
function sizeOf(pieces: readonly (Piece | Mark)[]): readonly [wide: number, high: number] {
  const ends = pieces.flatMap((piece) => {
    if (!("solid" in piece)) return "line" in piece ? piece.line : [];
    const [x, y] = reachOf(piece.solid);
    return piece.lies
      ? [piece.at]
      : [add(piece.at, vec3(-x, -y, 0)), add(piece.at, vec3(x, y, piece.solid.height))];
  });
  const spread = (places: readonly number[]) => Math.max(...places) - Math.min(...places);
  return [
    Math.max(spread(ends.map(({ x }) => x)), spread(ends.map(({ y }) => y))),
    spread(ends.map(({ z }) => z)),
  ];
}
