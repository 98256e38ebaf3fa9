/** What stands with its wide end above: a cup, a bucket, a funnel on its tip. */
import { vec3 } from "../../../common/vec3";
import { anyCase } from "../../text/phrase";
import type { Body } from "./read";
import type { Piece } from "./solids";
import { IS_DITCH, type Measure } from "./words";

/** What stands on its tip */
export const ON_TIP = anyCase`(?<!\p{L})(?:phễu|kem|quế|con quay|dọi|ngược|đỉnh (?:ở|nằm|hướng|quay|chúc|chổng)(?: phía| bên)? (?:xuống|dưới))(?!\p{L})`;
/** "Phễu được úp lên miệng chai" */
export const FACE_DOWN = anyCase`(?<!\p{L})úp (?:lên(?! (?:trên )?(?:miệng|đáy|đầu|đỉnh))|xuống|ngược)(?!\p{L})`;
export const FUNNEL = anyCase`(?<!\p{L})phễu(?!\p{L})`;

const BOWLS = ["bát", "tô", "chén", "chảo", "chậu", "thúng", "thuyền", "bồn", "cốc", "ly"];
/** Wider above, whoever tells only their two ends */
const VESSELS = ["xô", "gàu", "chậu", "cốc", "ly", "li", "hộp", "thùng", "hố", "ao", "hồ", "bể"];
/** Worn with their mouth below: "nón" alone names the hat "nón lá", for "hình nón" is a shape. */
const HATS = ["mũ", "nón"];
/** "miệng hộp là đáy lớn", "đáy lớn ở phía trên" */
const WIDE_MOUTH = anyCase`(?<!\p{L})(?:miệng(?: \p{Ll}+)? (?:là|ở) đáy lớn|đáy lớn (?:ở|là|nằm|đặt|quay|hướng)(?: phía| bên| ở| lên)* (?:trên|miệng))(?!\p{L})`;
const ACROSS: readonly Measure[] = ["radius", "diameter", "girth", "edge", "sides"];
/** A cup stands with its mouth above, a funnel on its tip. */
export function isOpenAbove(body: Body, text: string): boolean {
  const ends = [...body.sizes].flatMap(([measure, sizes]) => (ACROSS.includes(measure) ? sizes : []));
  const hasMouth = ends.some(({ place }) => place === "mouth");
  if (body.kind === "cone" && FACE_DOWN.test(text)) return false;
  if (body.names.some((name) => HATS.includes(name)) && !ON_TIP.test(text)) return false;
  if (body.kind === "dome") return hasMouth || body.names.some((name) => BOWLS.includes(name));
  if (body.kind === "vault") return body.names.some((name) => IS_DITCH.test(name));
  const isVessel = body.kind !== "pyramid" && body.names.some((name) => VESSELS.includes(name));
  if (body.kind === "cone" || body.kind === "pyramid") return hasMouth || isVessel || ON_TIP.test(text);
  if (body.kind !== "frustum" && body.kind !== "stump") return false;
  const above = ends.find(({ place }) => place === "above" || place === "mouth");
  const below = ends.find(({ place }) => place === "below") ?? ends.find((end) => hasMouth && end !== above);
  if (above && below) return above.value > below.value;
  if (WIDE_MOUTH.test(text)) return true;
  return hasMouth || isVessel || FUNNEL.test(text);
}

/** With its mouth above, the room in a bowl begins there. */
export function openAbove(piece: Piece, shell: Piece, isTurned: boolean): Piece {
  const { solid, at } = piece;
  const isBowl = isTurned && solid.form === "ball" && solid.isHalf;
  return { ...piece, isTurned, ...(isBowl && { at: vec3(at.x, at.y, shell.solid.height - solid.height) }) };
}
