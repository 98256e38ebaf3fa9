/** Everyday stories as figures. They are shown only where all of a story was understood. */

import { compileFigureCode } from "../../figure/compile";
import { CORNERS, FIGURE } from "../front/parts/words";
import { readMarks, readTyped } from "../front/typed";
import { drawSpoken } from "../spoken/figure";
import { withinHalf } from "../text/budget";
import { splitPointLabels } from "../text/labels";
import { all, named, phrase } from "../text/phrase";
import { note } from "../text/trace";
import { type Earth, tellEarth } from "./earth";
import { tellFan } from "./fans";
import { tellPull } from "./forces";
import { tellImage } from "./images";
import { type Level, uprightIn } from "./levels";
import { tellRound } from "./rounds";
import { withoutDecks } from "./story-words";
import { tellSag, tellSwing } from "./swings";
import { withoutClaims } from "./tales/claims";
import { tellFromAbove } from "./tales/from-above";
import { tellMap } from "./tales/map/reader";
import { tellMapInSpace } from "./tales/map/space/reader";
import { tellSideView } from "./tales/side-view";
import { askAll, PARTS, taleIn, withoutAmounts } from "./tales/told";
import { storyOf } from "./told-sizes";
import { withoutExtremes, writeSizes } from "./written-sizes";

/** Draws geometry, and gives the figure only if it is whole and has what `typed` tells. */
type DrawWhole<Drawn> = (geometry: string, typed: string, ground?: Level) => Drawn | undefined;

/** Elsewhere it is a chord. */
const ROPE = /(?<!\p{L})dây(?! cung)(?!\p{L})/gu;
/** Solids have readers of their own. */
const SOLID =
  /Oxy|chóp|lăng trụ|hình hộp|lập phương|(?:hình|khối|mặt) (?:nón|trụ)|mặt cầu|cầu tâm|tròn xoay|tứ diện|mặt (?:hình thang|tam giác)|(?:mặt phẳng|mp) ?\([A-Z]{3}\)|(?:tạo|hợp) với (?:mặt phẳng|mp) ?\([A-Z]|mặt đáy|trực tâm/u;

/** What is to be proved speaks of planes that no story needs. */
const TO_PROVE = /(?<!\p{L})(?:[Cc]hứng (?:minh|tỏ)|[Gg]iải thích)(?!\p{L})[^.?!;]*/gu;
/** Rays and angles with small letters, and "AB > BC" */
const OF_BOOKS =
  /[A-Z]{2} ?[<>≤≥]|góc [A-Z]{3}, [A-Z]{3}|(?<!\p{L})(?:(?!Vy)[A-Z][t-z]|[t-z][A-Z][t-z])(?!\p{L})|parabol|elip|vectơ/u;

/** What stands on the ground or hangs above it */
export function drawTaleInSpace<Drawn extends { readonly code: string }>(
  typed: string,
  drawWhole: DrawWhole<Drawn>,
): Drawn | undefined {
  const marked = withoutAmounts(readMarks(typed));
  if (SOLID.test(withoutDecks(marked).replace(TO_PROVE, "")) || OF_BOOKS.test(marked)) return undefined;
  const scene = tellMapInSpace(taleIn(marked));
  note(() => `told in space: ${scene ?? "nothing"}`);
  if (!scene || losesSizes(marked, scene) || losesNames(marked, scene)) return undefined;
  const ground = groundIn(scene);
  const drawn = drawWhole(scene, marked.replace(ROPE, "cáp"), ground);
  return drawn && !isLevel(drawn.code) ? drawSpoken(drawn, marked, readTyped(scene)) : undefined;
}

const ON_GROUND = phrase`
  ${named("name", "[A-Z]['′]?\\d?")} thuộc mặt phẳng \(α\)
  |vuông góc với mặt phẳng \(α\) tại ${named("name", "[A-Z]['′]?\\d?")}
`;
/** A figure begins with its first face, and lays that flat: three of those that are on the ground tell how all of it stands. */
function groundIn(scene: string): Level | undefined {
  const corners = [...new Set(all(ON_GROUND, scene).map(({ name }) => name))].slice(0, 3);
  const isOnTop = scene.includes("nằm phía dưới mặt phẳng (α)");
  return corners.length > 2 ? { corners, isOnTop } : undefined;
}

/** "Hình thoi ABCD": what never leaves the ground is no figure in space. */
const isLevel = (code: string): boolean => {
  const { pts, solids, cones, cylinders, spheres } = compileFigureCode(code);
  const heights = [...pts.values()].map(([, , z]) => z);
  const hasBodies = solids.length + cones.length + cylinders.length + spheres.length > 0;
  return !hasBodies && Math.max(...heights) - Math.min(...heights) < 1e-6;
};

/** "Một ô tô rộng 1,9 m có đỗ lọt không?": nobody draws it. */
const LORRY = /(?<=(?:xe|ô tô|xe tải|xe khách|xe buýt)) (?:rộng|cao|dài) \d[\d,]* ?m(?!\p{L})/gu;
const SIZE_TOLD = phrase`${named("size", "\\d+(?:,\\d+)?")}~(?:[cdk]?m(?![\p{L}²³/])|°|độ(?!\p{L}))`;
const losesSizes = (typed: string, tale: string): boolean => {
  const told = taleIn(typed)
    .split(/(?<=[.?!;])\s+/u)
    .filter((sentence) => !sentence.includes("?"));
  const sizes = all(SIZE_TOLD, tale).map(({ size }) => size);
  return all(SIZE_TOLD, told.join(" ")).some(({ size }) => !sizes.includes(size));
};

/** "Thuyền A ở phía đông, thuyền B ở phía bắc của hải đăng cao 50 m": no plane holds them all. */
const QUARTERS = [
  /phía (?:chính )?(?:đông|tây)(?!\p{L})|hướng (?:chính )?(?:đông|tây)(?!\p{L})/u,
  /(?:phía|hướng) (?:chính )?(?:nam|bắc)(?!\p{L})/u,
];
const TOWERS = /(?:hải đăng|tháp|cột|nhà|núi|cây)(?!\p{L})[^.]{0,40} cao \d|góc (?:nâng|hạ)|độ cao \d/u;
/** "ba sợi xích thẳng đứng AA', BB', CC'" */
const SPREAD = /(?<!\p{L})([A-Z])\1['′], ([A-Z])\2['′](?:,| và) ([A-Z])\3['′]/u;
export const standAround = (typed: string): boolean =>
  (/thẳng đứng|nằm ngang/u.test(typed) && SPREAD.test(typed)) ||
  (TOWERS.test(typed) && QUARTERS.every((quarter) => quarter.test(typed)));

/** Under an angle something is seen: what leads to it is drawn. */
function withSight(tale: string | undefined): string | undefined {
  const legs = [...(tale ?? "").matchAll(/góc ([A-Z])([A-Z])([A-Z]) = /gu)].flatMap(([, one, eye, other]) => [
    `${eye}${one}`,
    `${eye}${other}`,
  ]);
  const isJoined = (leg: string) => tale!.includes(`Nối ${leg}`) || tale!.includes(`Nối ${leg[1]}${leg[0]}`);
  const lines = [...new Set(legs)].filter((leg) => !isJoined(leg)).map((leg) => `Nối ${leg}. `);
  return tale?.replace(/(?=Tính )/u, lines.join(""));
}

/** "Đi đường tắt thì ngắn hơn bao nhiêu mét?": of places nothing is told there. */
const COMPARED = / (?:ngắn|dài|gần|xa|nhanh|ít|nhiều) hơn(?= [^.?]*\?)/gu;

const JOINS =
  /Vẽ vectơ [A-Z]{2}(?:, [A-Z]{2})*|(?:Cho|Vẽ) cung tròn [A-Z]['\d]?[A-Z]['\d]? tâm [A-Z]|(?:Nối|Vẽ|Tính) (?:[A-Z]['\d]?){2}(?!\p{L})|[A-Z]['\d]?(?:, [A-Z]['\d]?){2} thẳng hàng/gu;

/** Whether a place is left that no line and no circle leads to: nobody has understood where that is. */
function hasStray(code: string): boolean {
  const { pts, hidden, segs, lines, circles, arcs, vecs } = compileFigureCode(code);
  const at = (name: string) => pts.get(name)!;
  const gap = (one: readonly number[], other: readonly number[]) =>
    Math.hypot(one[0]! - other[0]!, one[1]! - other[1]!);
  const isOn = (name: string, a: string, b: string, isEndless: boolean) => {
    const [p, q, r] = [at(name), at(a), at(b)];
    const long = gap(q, r);
    const off = Math.abs((r[0] - q[0]) * (p[1] - q[1]) - (r[1] - q[1]) * (p[0] - q[0])) / long;
    return off < 1e-3 * long && (isEndless || gap(p, q) + gap(p, r) < long * 1.001);
  };
  return [...pts.keys()].some(
    (name) =>
      !hidden.has(name) &&
      !name.startsWith("_") &&
      ![...segs, ...vecs].some(({ a, b }) => isOn(name, a, b, false)) &&
      !lines.some(({ a, b }) => isOn(name, a, b, true)) &&
      !circles.some(({ c, r }) => c === name || Math.abs(gap(at(c), at(name)) - r) < 1e-3 * r) &&
      !arcs.some(({ o, a }) => o === name || Math.abs(gap(at(o), at(name)) / gap(at(o), at(a)) - 1) < 1e-3),
  );
}

/** "Một sợi dây nối giữa thang với chân tường": nobody draws that one. */
export const TO_MIDDLE =
  /(?<!\p{L})(?:dây|thanh|cáp|xích)(?!\p{L})[^.;,]{0,30} (?:nối|buộc|căng|từ|vào|đỡ|chống)(?: (?:từ|vào|ở))* (?:điểm |chính |đúng )?giữa (?:thân |chiếc )?(?:thang|cột|cây|ván|mái)(?!\p{L})/iu;
/** They are no walks. */
const MOTIONS = /(?<!\p{L})phép (?:quay|tịnh tiến|vị tự|đối xứng|dời hình|biến hình|đồng dạng)(?!\p{L})/iu;

/** An everyday problem of the plane. `isWhole` tells whether all of a plane statement can be drawn. */
export function drawTale<Drawn extends { readonly code: string }>(
  typed: string,
  drawWhole: DrawWhole<Drawn>,
  isWhole: (geometry: string) => boolean,
): Drawn | undefined {
  const marked = readMarks(typed);
  if (MOTIONS.test(marked)) return undefined;
  const story = taleIn(marked);
  const told = story.replace(COMPARED, "");
  const isNameless = pointsIn(storyOf(withoutClaims(marked)).replace(NO_NAME, "")).length === 0;
  const draw = (tale: string | undefined, arePlaces = true, sized = marked) => {
    if (
      isNameless &&
      tale &&
      (LONE_CIRCLE.test(tale) ||
        losesAngles(marked, tale) ||
        losesShape(marked, tale) ||
        losesLevel(marked, tale))
    )
      return undefined;
    // All sizes of what is seen from the side have found their lines.
    const facts = isNameless && !arePlaces ? "" : withoutClaims(marked).replace(LORRY, "");
    const drawn = drawTold(typed, marked, tale, drawWhole, isWhole, facts);
    if (drawn && isNameless && arePlaces && hasStray(drawn.code)) return undefined;
    return drawn && isNameless ? { ...drawn, code: writeSizes(drawn.code, tale!, sized, arePlaces) } : drawn;
  };
  const seen = tellSideView(marked, story);
  // How books lay things side by side may find no place.
  const bare = seen?.includes("[") ? seen.replace(/\[[^\]]*\]/gu, "") : undefined;
  const earth = tellEarth(marked);
  const sag = tellSag(marked);
  const drawUnseen = ({ tale, unseen }: Earth) =>
    drawTold(typed, marked, tale, drawWhole, isWhole, withoutClaims(marked).replace(unseen, ""));
  return (
    withinHalf(() => draw(tellImage(marked))) ??
    withinHalf(() => earth && drawUnseen(earth)) ??
    withinHalf(() => sag && drawUnseen(sag)) ??
    withinHalf(() => draw(tellFan(marked) ?? tellSwing(marked))) ??
    withinHalf(() => draw(tellRound(marked))) ??
    withinHalf(() => draw(seen?.replace(/[[\]]/gu, ""), false)) ??
    withinHalf(() => draw(bare, false)) ??
    (isNameless ? (draw(tellPull(typed), true, typed) ?? draw(tellFromAbove(story))) : undefined) ??
    (PARTS.test(marked) ? undefined : draw(isNameless ? withSight(tellMap(told)) : tellMap(told)))
  );
}

/** Where an angle is as large as another, the search is long. */
const ALIKE = /góc [A-Z]{3} = góc/u;
const SIZED = /^[A-Z'′\d]{2,6} = (\d+(?:,\d+)?) /u;
/** A figure is placed in the order in which it is told: from the longest line on, most of it is settled. Lines are joined later. */
const longestFirst = (tale: string): string => {
  const facts = tale.split(/(?<=\.) (?=\p{L})/u).filter((fact) => !/^Nối [A-Z'′]{2,4}\.$/u.test(fact));
  const sizeOf = (fact: string) => {
    const size = SIZED.exec(fact)?.[1];
    return fact.startsWith("Cho ") ? Infinity : size ? Number(size.replace(",", ".")) : -1;
  };
  return facts
    .toSorted((one, other) => (sizeOf(one) === sizeOf(other) ? 0 : sizeOf(other) - sizeOf(one)))
    .join(" ");
};

function drawTold<Drawn extends { readonly code: string }>(
  typed: string,
  marked: string,
  tale: string | undefined,
  drawWhole: DrawWhole<Drawn>,
  isWhole: (geometry: string) => boolean,
  facts: string,
): Drawn | undefined {
  note(() => `told by tales: ${tale ?? "nothing"}`);
  if (!tale || [losesLengths, losesRatio, losesEqual, losesEyes].some((loses) => loses(marked, tale)))
    return undefined;
  const told = `${tale}${uprightToo(marked, tale)}`;
  const shown = facts ? told : withoutExtremes(told);
  const orders = ALIKE.test(shown) ? [longestFirst(shown), shown] : [shown, told, longestFirst(told)];
  const whole = [...new Set(orders)].reduce<Drawn | undefined>(
    (found, tale) => found ?? drawWhole(tale, facts),
    undefined,
  );
  const drawn = whole ?? (told === tale ? undefined : standsSquare(drawWhole(tale, facts), typed));
  if (!drawn || losesCorners(marked, drawn.code)) return undefined;
  // Nothing of such a figure can move, or something has been passed over.
  // Of a way without names all counts that a map tells, whatever names it gives.
  const isMap = pointsIn(typed).length === 0 && facts !== "" && !tale.includes("mặt đất");
  const sizes = (!isMap && asksByName(tale)) || !tale.includes("Tính") ? "" : askAll(tale);
  if (sizes && !isWhole(`${shown} ${sizes}`)) return undefined;
  // "Cây gãy ở C, ngọn B chạm đất": what joins two points is seen.
  const joined = (tale.match(JOINS) ?? []).join(". ");
  const spoken = drawSpoken(drawn, joined, joined);
  return pointsIn(typed).length > 0 ? drawSpoken(spoken, typed) : spoken;
}

/** A pole or a swing stays upright, though all the rest lies as on a map. */
function uprightToo(typed: string, tale: string): string {
  const { names = [], hangs } = uprightIn(typed) ?? {};
  const isKnown = /thẳng đứng|nằm ngang|mặt đất/u.test(tale) || !names.every((name) => tale.includes(name));
  const [top, foot] = names;
  return !top || isKnown ? "" : ` ${top}${foot} thẳng đứng.${hangs ? ` ${top} nằm phía trên ${foot}.` : ""}`;
}

/** A pole that has no direction of its own stands square to something at least. */
function standsSquare<Drawn extends { readonly code: string }>(drawn: Drawn | undefined, typed: string) {
  const { pts } = compileFigureCode(drawn?.code ?? "");
  const [one, other] = uprightIn(typed)!.names.map((name) => pts.get(name));
  const isSquare = ([x, y]: readonly number[], [toX, toY]: readonly number[]) => {
    const [u, v] = [other![0] - one![0], other![1] - one![1]];
    const [across, along] = [u * (toY! - y!) - v * (toX! - x!), u * (toX! - x!) + v * (toY! - y!)];
    return Math.abs(along) < 1e-3 * Math.abs(across);
  };
  const isMet =
    one && other && [one, other].some((end) => [...pts.values()].some((place) => isSquare(end, place)));
  return isMet ? drawn : undefined;
}

/** "thang xếp chữ A", "40 N" */
const NO_NAME = /chữ [A-Z](?!\p{L})|(?<=\d ?)N(?!\p{L})/gu;
const NAMES = /(?<![\p{L}\d])(?:[A-Z]['′]?\d?)+(?!\p{L})/gu;
const pointsIn = (text: string): readonly string[] => (text.match(NAMES) ?? []).flatMap(splitPointLabels);
const losesNames = (typed: string, tale: string): boolean => {
  const told = pointsIn(tale);
  return pointsIn(withoutClaims(typed).replace(/lớp \d+[A-Z]\d?/gu, "")).some((name) => !told.includes(name));
};

const LENGTH_TOLD = phrase`\d~[cdk]?m(?![\p{L}²³/])`;
/** "… rồi đi dọc bờ 40 m đến C" */
const losesLengths = (typed: string, tale: string): boolean =>
  LENGTH_TOLD.test(withoutClaims(typed)) && !LENGTH_TOLD.test(tale);

/** "Góc phải từ 60° đến 75°" tells no size. */
const RANGE = /từ \d+(?:,\d+)?° (?:đến|tới) \d+(?:,\d+)?°/gu;
const countAngles = (text: string): number =>
  text.replace(RANGE, "").match(/\d\s*(?:°|độ(?!\p{L}))/gu)?.length ?? 0;
const losesAngles = (typed: string, tale: string): boolean =>
  countAngles(typed) > 0 && countAngles(tale) === 0;

/** "bò lên cao 3 m rồi bò ngang sang phải 4 m" */
const GOES_LEVEL = /(?<!\p{L})(?:bò|đi|bay|chạy|bơi|chuyển|lái) ngang(?!\p{L}| qua)/u;
const losesLevel = (typed: string, tale: string): boolean =>
  GOES_LEVEL.test(typed) && !/nằm ngang|vuông góc/u.test(tale);

/** What else is told of "12 vạch chia giờ" or "năm vòng tròn" only shapes can tell. */
const LONE_CIRCLE = /^Cho đường tròn tâm [A-Z] bán kính [\d,]+ \p{L}+\.(?: Tính [^.A-Z]*\.)?$/u;
const SHAPE = /hình (?:tròn|vuông|chữ nhật|thang|thoi|bình hành|tam giác)|đường kính|bán kính/u;
/** A round table cloth with so many metres of lace is no line. */
const losesShape = (typed: string, tale: string): boolean =>
  SHAPE.test(typed) && !/tam giác|đường tròn|hình/u.test(tale) && !/thẳng đứng|thuộc mặt đất/u.test(tale);

/** "AB so với AC là 2/3 con mèo" */
const losesRatio = (typed: string, tale: string): boolean =>
  (/(?<!\d)\d\/\d(?!\d)/.test(withoutClaims(typed)) && !/\d[/,]\d/.test(tale)) ||
  (AREAS.test(withoutClaims(typed)) && !tale.includes("diện tích"));
/** "diện tích phần MNE bằng hai phần ba diện tích phần MPE" */
const AREAS =
  /diện tích (?:\p{Ll}+ ){0,3}[A-Z]{3,4} (?:bằng|gấp|lớn|nhỏ|hơn|kém)(?!\p{L})[^.;?]{0,30}diện tích/u;

/** "mép dưới B ngang tầm mắt người xem" */
const losesEyes = (typed: string, tale: string): boolean =>
  /[A-Z](?!\p{L})[^.;,]{0,20} ngang (?:với )?(?:tầm )?mắt(?!\p{L})/u.test(typed) &&
  !tale.includes("nằm ngang");

/** "sao cho quãng đường từ trạm đến hai khu dân cư bằng nhau" */
const ARE_EQUAL = /(?:quãng đường|khoảng cách|đường đi)(?!\p{L})[^.;?,]{0,60} (?:bằng|như) nhau/u;
const losesEqual = (typed: string, tale: string): boolean =>
  ARE_EQUAL.test(withoutClaims(typed)) &&
  !/[A-Z]['′]? = \d?[A-Z]|trung|giữa|đều|cân|hình|(?:nội|ngoại) tiếp|phân giác|song song/u.test(tale);

const FIGURE_TOLD = phrase`${FIGURE} ${named("name", CORNERS)}`;
/** "Ngôi sao được tạo từ ngũ giác đều ABCDE" */
function losesCorners(typed: string, code: string): boolean {
  const { pts } = compileFigureCode(code);
  return all(FIGURE_TOLD, typed).some(({ name }) =>
    splitPointLabels(name).some((corner) => !pts.has(corner)),
  );
}

const asksByName = (tale: string): boolean => /Tính (?:góc )?[A-Z]/u.test(tale);
