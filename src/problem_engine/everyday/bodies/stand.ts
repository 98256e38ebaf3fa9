/**
 * How the bodies of one text stand to one another, by what they are and by a few words: on each other (`stacked`), in each other (`inside`), cut
 * from a block (`carved`), or beside one another (`beside`).
 */
import { vec3 } from "../../../common/vec3";
import { anyCase, named } from "../../text/phrase";
import { built, IN_ROW, inRow, LIES, layDown, MELTED, piled, STEPS, sideBySide, stairs } from "./beside";
import { CARVED, carved } from "./carved";
import { areUnlike, each, isLeg, nth, standing } from "./counted";
import { held, laidIn, stackedIn } from "./inside";
import { MOST, marksOn } from "./marks";
import { isOpenAbove, openAbove } from "./mouths";
import type { Body } from "./read";
import {
  heightOf,
  type Mark,
  type Piece,
  reachOf,
  rectangle,
  sizeOf,
  sizesOf,
  solidsOf,
  topOf,
} from "./solids";
import { column, isCap, tipped } from "./stacked";
import { type Kind, NUMBER_WORDS } from "./words";

const IS_HOLE = /(?<!\p{L})(?:lỗ|hốc|rãnh)(?: \p{Ll}+){0,2}\s$/iu;
const CUT_FROM = anyCase`(?<!\p{L})(?:tiện|đẽo|xẻ|cưa|gọt|vót|mài|khắc|cắt)(?: \p{Ll}+){0,6} (?:thành|ra|lấy|một)(?!\p{L})`;
const POURED = anyCase`
  (?<!\p{L})(?:
      nặn (?:các|được|những)
      |(?:rót|đổ|múc|chia|chuyển)(?: \p{Ll}+){0,6} (?:vào|ra|sang|từ)
      |(?:cuộn|cuốn|gò|uốn)(?: \p{Ll}+){0,6} thành
      |so sánh
      |(?:khối|cốc|hộp|thùng|bình|vật|cái|\p{Ll}+(?= nào (?:chứa|đựng|lớn|nặng|to|cao))) nào
      |thứ nhất[^]{3,200} thứ hai
    )(?!\p{L})
`;
const JOINED = anyCase`
  (?<!\p{L})(?:
      gồm|ghép|gắn|chồng|chụp|úp|dán|nối|hàn|nằm giữa|hai đầu|(?:lên|phía|bên|đặt|ở) trên
      |(?:trên|lên) (?:một|mỗi|mặt|nóc|nắp|đỉnh|miệng)|trên \p{Ll}+ (?:đặt|gắn|dựng)
      |(?<!toàn )phần(?! (?:trăm|không gian|còn|trống|gỗ|nước|giấy|thừa|bỏ))|mái|nắp|nóc|tầng|thân|đế|chân|chung|trùng
      |nhô|mỗi đầu
    )(?!\p{L})
`;
/** Of several equal things: "ba tầng chồng lên nhau", "hai hình chóp chung đáy" */
const STACKED = anyCase`(?<!\p{L})(?:đồng hồ cát|chồng|tầng|bậc|úp|chung|nối|ghép bởi|ghép từ|(?:với|vào|lên) nhau|trùng đáy|đáy(?: \p{Ll}+){0,2} trùng|áp đáy)(?!\p{L})`;
const ON_TOP = anyCase`(?<!\p{L})(?:(?:đặt|gắn|dựng|đứng|nằm) (?:trên|lên)(?! (?:mặt )?(?:bàn|đất|sàn|nền|quả)(?!\p{L}))|hai đầu|gắn|đội|đỉnh|(?:trên|lên) (?:một|mỗi|nóc|nắp|miệng)|trên \p{Ll}+ (?:đặt|gắn|dựng)|(?:phía|bên|ở|lên) trên)(?!\p{L})`;
const HELD = anyCase`(?<!\p{L})(?:xây|ốp|đựng|chứa|chở|đặt|thả|bỏ|xếp|để|nằm|lọt|nhúng|trong|vào|khít)(?!\p{L})`;
/** "xếp 27 khối nhỏ thành một khối lớn" */
const BUILT = anyCase`(?<!\p{L})(?:xếp|ghép|cắt|chia|xẻ|cưa)[^.;]{0,60} thành|được (?:ghép|tạo|xếp) (?:từ|bởi|bằng)(?!\p{L})`;
const SECOND = anyCase`(?:thứ (?:nhất|hai)|so sánh)(?!\p{L})`;

/** "Bình lớn cao 20 cm, bình nhỏ cao 15 cm" */
const APART = anyCase`
  (?<!\p{L})${named("what", "(?!đáy)\\p{Ll}+")} (?:lớn|to|nhỏ|bé)(?!\p{L}| hơn)[^]{3,90}(?<!\p{L})\k<what> (?:nhỏ|bé|lớn|to)(?!\p{L}| hơn)
`;

const HOLDERS: readonly (Kind | undefined)[] = ["box", "cube", "cylinder", "frustum", "prism"];

/** "được đặt vừa khít trong một chiếc hộp", "để trong lồng đèn hình lập phương" */
const LAID_INTO = anyCase`
  (?<!\p{L})(?:đặt|thả|bỏ|xếp|để|nằm|đựng|lọt|nhúng)(?!\p{L})[^.;]{0,40} (?:trong|vào)(?: (?:một|chiếc|cái|lòng))*
    (?: (?!${NUMBER_WORDS}|đó|này)\p{Ll}+){0,2}~$
`;
/** "Cây nến đặt trong một hộp": what something was put into holds the others. */
const isEntered = ({ lead, isFilled }: Body): boolean =>
  !!isFilled ||
  /(?:trong|vào)(?: (?:một|chiếc|cái|lòng|vừa|khít|đúng|đầy))*(?:(?<= một) (?:khung|vỏ|ống|vật))?\s*$/iu.test(
    lead,
  ) ||
  LAID_INTO.test(lead);

const INSIDE = /(?<!\p{L})trong(?: (?:một|chiếc|cái|lòng))*\s*$/iu;
/** "… xếp vừa khít 4 chiếc bánh" */
const HOLDS = anyCase`(?<!\p{L})(?:xếp|đựng|chứa|bỏ)(?: (?:được|vừa|khít|đúng|đủ|đầy))* (?:\d+|${NUMBER_WORDS}) (?:\p{Ll}+ ){0,3}$`;

/** "Lồng đèn …, ở giữa đặt một cây nến" */
const IN_MIDDLE = anyCase`(?<!\p{L})giữa(?: \p{Ll}+){0,2} (?:đặt|để|treo|thắp|dựng)(?: \p{Ll}+){0,2}~$`;

/** What stands beside each other is a list of its own. */
function thingsOf(bodies: readonly Body[], text: string, whole?: number): readonly (readonly Piece[])[] {
  const [one, more] = bodies;
  const isLaidInto = more && bodies.length === 2 && LAID_INTO.test(more.lead);
  if (more && !isLaidInto && (MELTED.test(text) || (POURED.test(text) && !CARVED.test(text))))
    return sideBySide(bodies, text);
  // "Hộp thứ nhất cao 12 cm; hộp thứ hai cao 9 cm", "bình lớn cao 20 cm, bình nhỏ cao 15 cm"
  const areApart = (body: Body) => areUnlike(body) && APART.test(text) && !STACKED.test(text);
  if (one && !more && ((one.count === 2 && SECOND.test(text)) || areApart(one)))
    return each([one]).map((body) => standing(solidsOf(body)));
  return [piecesOf(bodies, text, whole)];
}

/** "trên mỗi cột có một quả cầu" */
const ON_EACH = /(?<!\p{L})(?:trên|trong) (?:\p{Ll}+ )?mỗi \p{Ll}+(?: \p{Ll}+){0,3}\s*$/iu;
/** So many times, apart from one another */
function repeated(pieces: readonly Piece[], count: number): readonly Piece[] {
  const wide = Math.max(...pieces.map(({ solid }) => reachOf(solid)[0]));
  const step = Math.max(3 * wide, Math.max(...pieces.map(topOf)) / 2);
  return Array.from({ length: count }, (_, i) =>
    pieces.map((piece) => ({ ...piece, at: vec3(piece.at.x + i * step, piece.at.y, piece.at.z) })),
  ).flat();
}

function piecesOf(bodies: readonly Body[], text: string, whole?: number): readonly Piece[] {
  const [one, more, ...others] = bodies;
  if (!one) return [];
  if (more && one.count > 1 && one.count <= MOST && ON_EACH.test(more.lead))
    return repeated(piecesOf([{ ...nth(one, 0), count: 1 }, more, ...others], text, whole), one.count);
  if (one.kind === "stairs" || (one.kind === "box" && !more && STEPS.test(text))) return stairs(one, text);
  if (BUILT.test(text) && bodies.every(({ kind }) => kind === "cube")) return built(bodies, text);
  const pile = more ? undefined : piled(one, text);
  if (pile) return pile;
  if (IN_ROW.test(text) && each(bodies).length > 1 && bodies.every(({ kind }) => kind === one.kind))
    return inRow(bodies, text);
  if (!more)
    return one.count > 1 && STACKED.test(text) && !MELTED.test(text) && !POURED.test(text)
      ? column(bodies, text, whole)
      : standing(solidsOf(nth(one, 0))).map((piece, _, [shell]) =>
          layDown(openAbove(piece, shell!, isOpenAbove(one, text)), one, text),
        );
  // "kê trên hai khúc gỗ": nobody tells where those are.
  if (bodies.some((body) => body.count > 1 && !isLeg(body) && ON_SEVERAL.test(body.lead))) return [];
  const isHolder = ({ kind }: Body) => HOLDERS.includes(kind);
  const outer =
    bodies.find((body) => isHolder(body) && isEntered(body)) ??
    bodies.find((body) => isHolder(body) && !IS_HOLE.test(body.lead)) ??
    bodies.find(isHolder);
  const inner = bodies.filter((body) => body !== outer);
  if (outer && (CARVED.test(text) || (CUT_FROM.test(text) && !/(?<!\p{L})gồm /u.test(text))))
    return carved(outer, inner, text);
  const areCaps = inner.every((body) => isCap(body) && body.kind !== "ball");
  if (outer && isEntered(outer) && STACKED.test(text) && areCaps) return stackedIn(outer, inner, text);
  const isFilled =
    !!outer?.isFilled ||
    (!!outer && (LAID_INTO.test(outer.lead) || INSIDE.test(outer.lead))) ||
    inner.some(({ lead }) => HOLDS.test(lead) || IN_MIDDLE.test(lead)) ||
    (inner.some(({ kind }) => kind === "ball") ? !ON_TOP.test(text) : !JOINED.test(text));
  if (outer && isFilled && (HELD.test(text) || inner.some(({ lead }) => IN_MIDDLE.test(lead))))
    return held(outer, inner, text);
  if (!JOINED.test(text) && bodies.every(({ high }) => high === undefined)) return [];
  const strewn = STACKED.test(text) ? undefined : bodies.find(isStrewn);
  const carriers = bodies.filter((body) => body !== strewn);
  const below = strewn && carriers[0] ? column(carriers, text, whole) : [];
  const top = below.toSorted((one, other) => topOf(other) - topOf(one))[0];
  if (strewn && top)
    return [
      ...below,
      ...laidIn(
        top.solid,
        each([strewn]).flatMap((body) => solidsOf(body)[0] ?? []),
      ).map((piece) => ({ ...piece, at: vec3(piece.at.x, piece.at.y, piece.at.z + topOf(top)) })),
    ];
  const pieces = column(bodies, text, whole);
  return LIES.test(text) ? tipped(pieces) : pieces;
}

const ON_SEVERAL = anyCase`(?<!\p{L}|phía |bên )(?:trên|lên) (?:\d+|hai|ba|bốn|năm|sáu)(?: \p{Ll}+)?~$`;
/** "đặt bốn quả dâu hình cầu" on a cake: side by side */
const isStrewn = ({ kind, count, isAtEnds }: Body): boolean => kind === "ball" && count > 1 && !isAtEnds;

/** Nothing where nobody tells how they stand, or something that was measured has no place */
export function standTogether(
  bodies: readonly Body[],
  text: string,
  whole?: number,
): readonly (readonly (Piece | Mark)[])[] {
  // "Để xe lên bậc thềm cao 0,3 m, người ta đổ một khối bê tông hình lăng trụ"
  const isAside = ({ kind, isSure }: Body) =>
    kind === "stairs" && !isSure && bodies.some((one) => one.isSure);
  // "đặt giữa một chiếc đĩa hình tròn": as flat as a circle
  const isPlate = (body: Body) =>
    bodies.length > 1 &&
    !heightOf(body) &&
    !sizeOf(body, "thickness") &&
    body.names.some((name) => name === "đĩa" || name === "khay");
  const told = bodies
    .filter((body) => !isAside(body))
    .map((body) => (body.kind === "cylinder" && isPlate(body) ? { ...body, kind: "brim" as const } : body));
  const isSolid = ({ kind }: Body) => !["rod", "brim", "sheet"].includes(kind!);
  const [pieces = [], ...others] = thingsOf(told.filter(isSolid), text, whole);
  if (!pieces[0]) return [];
  // "nắp dạng chỏm cầu cao 3 cm": less than half a ball
  const isCut = (body: Body) =>
    body.kind === "dome" &&
    sizesOf(body, "height").some((height) =>
      pieces.every(({ solid }) => solid.form !== "ball" || Math.abs(solid.height / height - 1) > 0.01),
    );
  if (pieces.length > 1 && told.some(isCut)) return [];
  const marks = marksOn(pieces, told, text);
  const wide = Math.max(...pieces.map(({ solid }) => reachOf(solid)[1]));
  const sheets = told.filter(({ kind }) => kind === "sheet").flatMap((sheet) => spreadOut(sheet, wide));
  if (marks.includes(undefined) || (sheets.length > 0 && !SPREAD.test(text))) return [];
  return [[...pieces, ...(marks as Mark[]), ...sheets], ...others];
}

const SPREAD = anyCase`(?<!\p{L})(?:rải|trải|san|phủ|đắp|đổ|dẫn|chảy|hứng|tưới|lát)(?!\p{L})`;
/** "Đất đào lên được rải đều trên mảnh vườn hình chữ nhật dài 12 m, rộng 7 m": beside what reaches so far */
function spreadOut(sheet: Body, reach: number): readonly Mark[] {
  const [long = 0, wide = long] = sizesOf(sheet, "sides", "length", "width", "edge");
  const radius = sizeOf(sheet, "radius") ?? (sizeOf(sheet, "diameter") ?? 0) / 2;
  const middle = 1.4 * reach + (radius || wide / 2);
  if (radius) return [{ ring: radius, at: vec3(0, middle, 0) }];
  return long ? [{ face: rectangle(long / 2, wide / 2).map(([x, y]) => vec3(x, middle + y, 0)) }] : [];
}
