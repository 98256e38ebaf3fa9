/** Holes and hollows, and what was turned or hewn from a block. */
import { vec3 } from "../../../common/vec3";
import { anyCase, first, named } from "../../text/phrase";
import { each } from "./counted";
import type { Body } from "./read";
import {
  hasWidth,
  heightOf,
  type Piece,
  type Reach,
  reachOf,
  rectangle,
  solidsOf,
  withSizes,
} from "./solids";
import { isCap } from "./stacked";

export const CARVED = anyCase`(?<!\p{L})(?:khoét|khoan|đục|lỗ|lõi|ruột(?: \p{Ll}+)? (?:là|có)|rỗng|lấy đi|ở (?:chính )?giữa có|cắt (?:bỏ|đi|bớt) (?:ở|tại)|(?<!trong )lòng(?: \p{Ll}+){0,2} là)(?!\p{L})`;
const ALONG = anyCase`(?<!\p{L})(?:dọc|(?:suốt|theo|hết) chiều dài)(?!\p{L})`;
/** "ở mặt dưới một lỗ hình trụ" */
const FROM_BELOW = /(?<!\p{L})(?:mặt|phía|bên) (?:dưới|đáy)(?: \p{Ll}+){0,5}\s*$/iu;
/** "khoét một hình nón có đáy trùng với đáy dưới, đỉnh là tâm đáy trên" */
const TIP_ABOVE = anyCase`(?<!\p{L})(?:đỉnh[^.;,]{0,30} (?:đáy|mặt) trên|(?:cùng|chung) (?:mặt )?đáy)(?!\p{L})`;
/** "cắt bỏ ở một góc một khối lập phương cạnh 5 cm" */
const IN_CORNERS = anyCase`(?<!\p{L})(?:ở|tại) ${named("count", "một|mỗi|các|bốn|tám")} (?:góc|đỉnh)(?!\p{L})`;
/** "đầu bút được gọt thành hình nón cao 2 cm" */
const SHARPENED = anyCase`(?<!\p{L})(?:đầu|mũi|ngọn)(?: \p{Ll}+){0,3} (?:gọt|vót|chuốt|mài|đẽo|tiện)(?: \p{Ll}+)? thành(?!\p{L})`;
export function carved(outer: Body, inner: readonly Body[], text: string): readonly Piece[] {
  const [block] = solidsOf(outer);
  if (!block) return [];
  const [tip, more] = inner;
  const [point] = tip && !more && isCap(tip) && SHARPENED.test(text) ? solidsOf(tip, reachOf(block)) : [];
  if (point && block.form !== "ball" && block.form !== "vault" && point.height < block.height) {
    const height = block.height - point.height;
    const own = block.form === "flat" && block.corners.map((at) => (at.z > 0 ? { ...at, z: height } : at));
    return [
      { solid: { ...block, height, ...(own && { corners: own }) }, at: vec3(0, 0, 0) },
      { solid: point, at: vec3(0, 0, height) },
    ];
  }
  const [x, y] = reachOf(block);
  const corner = first(IN_CORNERS, text);
  const [cut] = corner && tip && !more ? solidsOf(tip) : [];
  if (cut?.form === "flat" && block.form === "flat") {
    const [u, v] = reachOf(cut);
    const places = rectangle(x - u, y - v).slice(corner!.count === "một" ? 3 : 0);
    const levels = [block.height - cut.height, ...(/^[mb]/u.test(corner!.count) ? [] : [0])];
    return [
      { solid: block, at: vec3(0, 0, 0) },
      ...levels.flatMap((z) => places.map(([dx, dy]) => ({ solid: cut, at: vec3(dx, dy, z) }))),
    ];
  }
  // "một thanh gỗ có đáy là hình vuông lớn nhất": its corners lie on the round side.
  const roomFor = ({ kind }: Body): Reach =>
    block.form === "flat" || !["box", "cube", "pyramid", "prism"].includes(kind!)
      ? [x, y]
      : [x * Math.SQRT1_2, y * Math.SQRT1_2];
  const bodies = each(inner);
  const isHole = CARVED.test(text);
  const [rows, columns] = bodies.length > 3 ? [2, Math.ceil(bodies.length / 2)] : [1, bodies.length];
  const cells = (i: number) =>
    [((i % columns) + 0.5) / columns, (Math.floor(i / columns) + 0.5) / rows] as const;
  const holes = bodies.flatMap((body, i): Piece[] => {
    const [own] = solidsOf(body, hasWidth(body) ? undefined : roomFor(body));
    if (!own) return [];
    const rest = block.height - own.height;
    if (own.form === "ball")
      return own.isHalf
        ? [{ solid: own, at: vec3(0, 0, i > 0 ? 0 : rest), isTurned: i === 0 }]
        : [{ solid: own, at: vec3(0, 0, rest / 2) }];
    const [u, v] = cells(i);
    // A beam is turned to a pole as long as it is.
    const isBeam = !isHole && x > block.height;
    // Of a pencil its height is the long way.
    const isAlong = ALONG.test(text) && 2 * x > block.height;
    if ((isAlong || isBeam) && own.form === "round" && block.form === "flat")
      return [
        {
          solid: { ...own, height: 2 * x },
          at: vec3(-x, (2 * u - 1) * y, v * block.height),
          lies: true,
          isHole,
        },
      ];
    const whole = heightOf(body)
      ? own
      : solidsOf(withSizes(body, { height: block.height }), roomFor(body))[0]!;
    // "khoan một lỗ sâu 3 cm": from above
    const isFromBelow = FROM_BELOW.test(body.lead);
    const floor = isHole && !isFromBelow ? block.height - whole.height : 0;
    const isTurned = isHole && !isFromBelow && isCap(body) && !TIP_ABOVE.test(text);
    if (isFromBelow) return [{ solid: whole, at: vec3(0, 0, floor), isTurned, isHole }];
    return [{ solid: whole, at: vec3((2 * u - 1) * x, (2 * v - 1) * y, floor), isTurned, isHole }];
  });
  return [{ solid: block, at: vec3(0, 0, 0) }, ...holes];
}
