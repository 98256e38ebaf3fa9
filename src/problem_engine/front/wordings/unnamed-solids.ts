/**
 * A solid from its name alone: "Cho lăng trụ tam giác đều có cạnh đáy bằng a" says nothing about labels, so the solid
 * gets the usual ones.
 */

import { cornersIn, POLYGONS } from "../../text/counts";
import { POINT } from "../../text/labels";
import { all, anyCase, either, first, named, phrase, rewrite, WORD_END, WORD_START } from "../../text/phrase";
import { countOf } from "../../text/proportions";
import { nameInnerSolid } from "./inner-solids";

const NOT_A_LABEL_PAIR = "(?<!(?:tại|góc|ở|bằng|là|điểm|đỉnh) )";
const ABBREVIATION = "(?:HCN|HBH|GTLN|GTNN|THPT|ĐPCM|VNĐ|SGK|SBT)";
const ANY_SOLID =
  "(?:tứ diện(?: (?:đều|vuông|gần đều|trực tâm|lồi))?|(?:(?:hình|khối) )?(?:chóp|lăng trụ|hộp|lập phương))";
const QUADRILATERAL_WORDS = "(?:hình (?:vuông|chữ nhật|thoi|bình hành|thang)|tứ giác)";

/** A solid with labels anywhere: "S.ABCD", "ABC.A'B'C'", "khối chóp SABC". */
const LABELLED_SOLID_MENTION_RE = phrase`${either(
  `(?<![V_(])${NOT_A_LABEL_PAIR}[A-Z]['′]?\\.[A-Z'′\\d]{3,6}`,
  `${NOT_A_LABEL_PAIR}[A-Z]{3,6}\\.[A-Z'′\\d]{3,6}`,
  `${ANY_SOLID} (?:(?:tam|tứ|ngũ|lục) giác )?(?:(?:đều|đứng|xiên|chữ nhật) )?(?!${ABBREVIATION})(?:${POINT()}){3,6}(?!\\p{L}| là (?:một )?${QUADRILATERAL_WORDS})`,
)}`;

const BASE_SHAPES =
  "(?:(?:tam|tứ|ngũ|lục|thất|bát|cửu|thập) giác|hình (?:vuông|chữ nhật|thoi|bình hành|thang))(?: (?:đều|vuông|cân|lồi)){0,2}";

/** "hai mặt đáy ABC là tam giác vuông", "đáy là hình vuông ABCD", "mặt trước là ngũ giác ABCDE" */
const BASE_DESCRIPTION_RE = anyCase`
  (?:(?:hai|2|các) )?(?:(?:mặt )?đáy|(?<=lăng trụ[^.;]{0,60})mặt (?:trước|cắt(?: ngang)?|đầu|hồi)) (?:(?:lớn|nhỏ|dưới|trên) )?(?:${named("labels", "[A-Z]{3,6}")} )?
    (?:(?:của )?(?:một )?(?:hình |khối )?(?:chóp|lăng trụ|hộp) )?(?:là )?(?:(?:một|hai|2) )?${named("shape", BASE_SHAPES)}
    (?: ${named("after", "[A-Z]{3,6}")}(?![\p{L}'′]))?
`;
const CONE_OR_CYLINDER = anyCase`(?:hình|khối|mặt)~(?:nón|trụ)`;

/** The corners of a solid: an apex, or a top whose corners stand over those of the base. */
interface Corners {
  readonly baseLabels: readonly string[];
  readonly apex?: string | undefined;
  readonly topLabels?: readonly string[];
}

const defaultLabels = (count: number): string[] => [..."ABCDEFGHIJ"].slice(0, count);

// ---------------------------------------------------------------------------------------------------------------
// The corners of the base

const POLYGON = `(?:${[...POLYGONS.keys()].join("|")}) giác`;

/** "đáy ABC là tam giác vuông". Words that look like labels are none. */
function describedBase(text: string): readonly string[] | null {
  const found = first(BASE_DESCRIPTION_RE, text);
  if (!found) return null;
  const count = cornersIn(found.shape) ?? 4;
  const labels = [...(found.labels || found.after)];
  const areLabels = new Set(labels).size === count && labels.every((label) => /[A-Z]/.test(label));
  return areLabels && labels.length === count ? labels : defaultLabels(count);
}

// ---------------------------------------------------------------------------------------------------------------
// The apex of a pyramid named by its base

const PERPENDICULAR_EDGE = phrase`(?<!\p{L})${named("X", "[A-Z]")}[A-Z]~(?:⊥|vuông~góc)`;
const CALLED_APEX = phrase`đỉnh ${named("X", "[A-Z]")}(?![\p{L}'′])`;
const CONSTRUCTED = [
  phrase`(?:[Gg]ọi|[Ll]ấy|[Vv]ẽ) (?:điểm )?${named("X", "[A-Z]")}(?![\p{L}'′])`,
  phrase`(?<!\p{L})${named("X", "[A-Z]")} là (?:trung điểm|trọng tâm|tâm|hình chiếu|giao điểm|điểm)`,
];
const EDGE = `(?<!\\p{L})${named("X", "[A-Z]")}${named("B", "[A-Z]")}(?![\\p{L}'′])` as const;
const MEASURED_EDGE = phrase`${EDGE}~=`;

function guessApexLetter(text: string, baseLabels: readonly string[]): string {
  const isBase = (label: string): boolean => baseLabels.includes(label);
  for (const form of [PERPENDICULAR_EDGE, CALLED_APEX]) {
    const found = first(form, text);
    if (found && !isBase(found.X)) return found.X;
  }
  const constructed = new Set(CONSTRUCTED.flatMap((form) => [...all(form, text)].map(({ X }) => X)));
  const edges = all(MEASURED_EDGE, text).filter(({ B }) => isBase(B));
  const apex = edges.find(({ X }) => !isBase(X) && !constructed.has(X));
  return apex?.X ?? [..."SPMK"].find((label) => !isBase(label)) ?? "S";
}

// ---------------------------------------------------------------------------------------------------------------
// What the words cannot tell

const TRAILING_REQUEST = anyCase`
  (?:tính|tìm) (?:t[ỉỷy] số|thể tích|diện tích|chiều cao|đường (?:cao|chéo)|độ dài)(?:[^.;?!]|\.(?=[A-Z])){0,300}[.?]?~$
`;
/** "Hình lăng trụ có đáy là hình thang ABCD … Tính thể tích khối lăng trụ ABCD.MNPQ" */
const DOTTED_NAME = phrase`(?<![\p{L}'.])${named("name", "(?:[A-Z]['′]?){1,6}\\.(?:[A-Z]['′]?){3,6}")}(?![\p{L}'′])`;
const SPHERE = "(?:mặt|khối|hình)~cầu";
const ANY_SPHERE = anyCase`${SPHERE}`;
const ROUND_OR_OCTAHEDRON = anyCase`(?:hình|khối|mặt)~(?:trụ|nón|cầu)|(?:hình|khối)~bát diện`;
const INSCRIBED = anyCase`
  (?:nội|ngoại)~tiếp
  |(?:đặt|nằm) (?:vào )?(?:bên )?trong (?:một )?(?:hình|khối) nón
  |qua (?:tất cả )?(?:các|bốn|năm|sáu|tám|8) đỉnh
  |đỉnh (?:của nó )?(?:đều |cùng )?(?:thuộc|nằm trên)
  |tiếp xúc với (?:tất cả |cả )?(?:\p{Ll}{2,5} |\d{1,2} ){0,2}(?:cạnh|mặt(?! (?:phẳng|cầu|xung)))
`;
const VESSEL = "(?! (?:sữa|(?:hình )?(?:trụ|nón|cầu)|tròn|đựng))";
const CARVED = anyCase`gọt|tiện|khoét|đục|ghép|cắt từ|từ (?:một )?(?:(?:khối|hình) )?(?:gỗ|lập phương|hộp${VESSEL}|lăng trụ)`;
const POLYHEDRON = anyCase`lập phương|hộp${VESSEL}|lăng trụ|chóp`;

/** Labelled solids are read elsewhere; cones, cylinders and spheres are no polyhedra, unless one is inscribed. */
function isReadElsewhere(text: string): boolean {
  if (LABELLED_SOLID_MENTION_RE.test(text.replace(TRAILING_REQUEST, ""))) return true;
  const isCarved = CARVED.test(text) && POLYHEDRON.test(text);
  if (!isCarved && ROUND_OR_OCTAHEDRON.test(text) && !INSCRIBED.test(text)) return true;
  return ANY_SPHERE.test(text) && CONE_OR_CYLINDER.test(text);
}

const STATEMENT = anyCase`
  ^~(?:câu \d{1,3}[:.]~)?(?:cho|một|xét|biết)
  |diện tích
  |chiều cao
  |đường cao
  |thể tích
  |cạnh
  |góc
  |đáy
  |số (?:lượng|mặt|cạnh|đỉnh)
  |bao nhiêu (?:mặt|cạnh|đỉnh)
`;

// ---------------------------------------------------------------------------------------------------------------
// Tetrahedra

const RIGHT_AT = phrase`[Vv]uông tại ${named("X", "[A-Z]")}(?![\p{L}'′])`;
const PERPENDICULAR_EDGES = phrase`
  [Tt]ứ diện${WORD_END}[^.;]{0,90}?${named("X", "[A-Z]")}${named("Y", "[A-Z]")}~,~\k<X>${named("Z", "[A-Z]")}~(?:,|và)~\k<X>
    ${named("W", "[A-Z]")} (?:(?:từng )?đôi một )?vuông góc
`;
const RIGHT_CORNER = anyCase`tứ diện (?:vuông|có (?:ba|3) cạnh (?:bên )?(?:từng )?đôi một vuông góc)`;

function tetrahedron(text: string): Corners {
  const edges = first(PERPENDICULAR_EDGES, text);
  if (edges) return { apex: edges.W, baseLabels: [edges.X, edges.Y, edges.Z] };
  if (!RIGHT_CORNER.test(text)) return { apex: "S", baseLabels: defaultLabels(3) };
  const corner = first(RIGHT_AT, text)?.X ?? "O";
  const [a = "", b = "", apex] = [..."ABCD"].filter((label) => label !== corner);
  return { apex, baseLabels: [corner, a, b] };
}

// ---------------------------------------------------------------------------------------------------------------
// All solids

/** Not one that "có 5 viên bi đỏ" */
const BOX =
  "(?:(?:hình|khối) )?hộp(?! (?:sữa|thứ|đựng (?:bóng|quả)|(?:có|chứa|đựng) \\d+ (?!mặt|cạnh|đỉnh)|(?:hình )?(?:trụ|nón|cầu|tròn)))";
const KIND = anyCase`
  ${WORD_START}${named("noun", `chóp cụt|chóp|lăng trụ|tứ diện|lập phương(?! trình)|${BOX}|đa diện(?= (?:đều|lồi))`)}
    ${named("form", `(?: (?:đứng|xiên|vuông(?! tại)|lồi|thoi|chữ nhật|(?:gần )?đều|${POLYGON})(?!\\p{L}))*`)}${WORD_END}
`;
const FACES = anyCase`${named("count", "\\d{1,2}")} mặt`;

const NUMBER = named("number", "(?<![\\p{L}\\d])(?:\\d{1,4}|bốn|năm|sáu|bảy|tám|chín|mười)");
const PART = named("part", "cạnh|mặt|đỉnh");
const COUNTED = anyCase`
  đa giác (?:đều )?(?:có )?${NUMBER} cạnh
  |${NUMBER} (?:mặt|cạnh) (?:bên|đáy)
  |${NUMBER} ${PART}(?=~(?:[.,;?!]|$)| (?:thì|có|và|hỏi|là hình)${WORD_END})
  |số ${PART} (?:là|bằng) ${NUMBER}
`;

/** "Một hình chóp có 10 cạnh", "lăng trụ có số mặt là 8": the corners of the base. */
function countedSides(text: string, isPyramid: boolean): number {
  const { number, part } = first(COUNTED, text) ?? {};
  const count = countOf(number ?? "") ?? 0;
  if (part === "cạnh") return count / (isPyramid ? 2 : 3);
  if (part === "mặt") return count - (isPyramid ? 1 : 2);
  return part ? (isPyramid ? count - 1 : count / 2) : count;
}

/** Of "Một hộp bánh hình chóp tam giác đều" the pyramid. */
function kindIn(text: string) {
  const kinds = all(KIND, text);
  return kinds.find(({ noun }) => !/^hộp/i.test(noun)) ?? kinds[0];
}

const LISTED_OCTAHEDRON = phrase`
  ${named("solid", "(?:[Bb]át diện|[Tt]ám mặt) đều")},? (?:có|với) (?:(?:các|sáu|6) )?đỉnh (?:là )?
    ${named("corners", "[A-Z](?:(?:,~| và )[A-Z]){5}")}(?!\p{L}|')
`;
const SQUARE = phrase`(?<!\p{L})${named("square", "[A-Z]{4}")} là (?:một )?hình vuông`;
/** Without a name anywhere: "Cho khối bát diện đều cạnh a"; "bát diện đều có ABCD là hình vuông" tells its corners. */
const OCTAHEDRON = phrase`
  ^(?![^]*(?:diện(?: đều)? [A-Z]|[A-Z]\.[A-Z]{4}))[^]*?(?:[Bb]át diện|[Tt]ám mặt) đều${WORD_END}
    (?! (?:(?:có|với) )?[A-Z]{4} là hình vuông)
`;
/** "tứ diện trực tâm ABCD" */
const NAMED_BEHIND = phrase`^(?: (?!có|với|mà|đáy|là)\p{Ll}+){0,3} [A-Z]['\d]?\.?(?:[A-Z]['\d]?){2}`;
/** "EFGH là một tứ diện" */
const NAMED_AHEAD = phrase`(?:[A-Z]['′\d]?\.?){4,12} (?:lập thành |là )(?:một )?(?:(?:hình|khối) )?$`;
const ALL_CENTRES =
  "âm (?:của )?(?:các|sáu|6) mặt(?: (?:của )?(?:một )?(?:(?:hình|khối) lập phương|nó)(?: này| đó| ấy)?)?(?: (?:[A-Z]'?){4}\\.(?:[A-Z]'?){4})?";
/** "Tâm các mặt của hình lập phương là các đỉnh của một hình bát diện đều", and the other way round */
const OF_CENTRES = phrase`
  [Tt]${ALL_CENTRES} là (?:các |sáu |6 )?đỉnh (?:của )?(?:một )?(?:(?:hình|khối) )?(?:bát diện|tám mặt) đều
  |(?:(?:một )?(?:hình|khối) )?(?:bát diện|tám mặt) đều có (?:(?:các|sáu|6) )?đỉnh là t${ALL_CENTRES}
  |(?:(?:một )?(?:hình|khối) )?đa diện có (?:(?:các|sáu|6) )?đỉnh là t(?=[^.;,]*lập phương)${ALL_CENTRES}
`;
const CUBE = phrase`lập phương ${named("base", "[A-Z]{4}")}\.${named("top", "(?:[A-Z]'?){4}")}`;
/** The centres get letters that nobody uses. */
function nameCentres(text: string): string | undefined {
  const cube = first(CUBE, text);
  const { base, top } = cube ?? { base: "ABCD", top: "A'B'C'D'" };
  const [a, b, c, d] = base;
  const [e, f, g, h] = top.match(/[A-Z]'?/gu) ?? [];
  const names = [..."MNPQRSTUVIKLEFGH"].filter((letter) => !text.includes(letter)).slice(0, 6);
  const [low, high, ...sides] = names;
  if (!low || sides.length < 4) return undefined;
  const faces = [base, top, `${a}${b}${f}${e}`, `${b}${c}${g}${f}`, `${c}${d}${h}${g}`, `${d}${a}${e}${h}`];
  return `${cube ? "" : `Cho hình lập phương ${base}.${top}. `}Gọi ${names.join(", ")} lần lượt là tâm của các mặt ${faces.join(", ")}. Chứng minh ${low}${sides.join("")}${high} là hình bát diện đều`;
}

const STACKED = anyCase`(?<!\p{L})(?:mái|nóc|phần|(?:phía|bên|ở|đặt|chồng|úp) (?:lên )?trên|gồm)${WORD_END}`;
const GABLE = phrase`
  (?<=cân tại M)(?: cân)?${named("high", "(?:,? (?:có |với )?(?:chiều )?cao(?: (?:là|bằng))?(?= \\d))?")}
`;
/** "Ngôi nhà có thân là hình hộp chữ nhật, mái là hình chóp tứ giác đều": the roof stands on the upper base. */
function nameRoof(text: string): string | undefined {
  const [one, other, more] = all(KIND, text);
  if (!one || !other || more || !STACKED.test(text) || isReadElsewhere(text)) return undefined;
  const [house, roof] = /hộp|phương/iu.test(one.noun) ? [one, other] : [other, one];
  const isPyramid = /^chóp$/iu.test(roof.noun) && !/(?:tam|ngũ|lục) giác/iu.test(roof.form);
  const isGable = /trụ/iu.test(roof.noun) && /tam giác/iu.test(roof.form);
  if (
    !/hộp|phương/iu.test(house.noun) ||
    !(isPyramid || isGable) ||
    INSCRIBED.test(text) ||
    CARVED.test(text)
  )
    return undefined;
  const roofed = rewrite(text, KIND, ({ at, text: told }) =>
    at === house.at
      ? `${told} ABCD.A'B'C'D'`
      : isPyramid
        ? `${told} S.A'B'C'D'`
        : "lăng trụ đứng A'B'M.D'C'N có tam giác A'B'M cân tại M",
  );
  return isGable ? rewrite(roofed, GABLE, ({ high }) => high && ", khoảng cách từ M đến A'B' bằng") : roofed;
}

/** "Cho hình chóp tam giác đều có cạnh đáy 6" → "Cho hình chóp tam giác đều S.ABC có cạnh đáy 6": what is told of it, all readers know. */
export function nameSolid(problem: string): string {
  const typed = nameInnerSolid(problem);
  const text = rewrite(typed, OF_CENTRES, ({ text: told, at }) => {
    const said = nameCentres(typed);
    // "Tính thể tích khối bát diện đều có các đỉnh là tâm …"
    const isBehind = /[^.;:\s]\s*$/u.test(typed.slice(0, at));
    return said ? `${isBehind ? ". " : ""}${said}` : told;
  });
  const listed = first(LISTED_OCTAHEDRON, text);
  if (listed) {
    // Those of its square stand between the other two.
    const corners = listed.corners.match(/[A-Z]/gu)!;
    const square = [...(first(SQUARE, text.slice(listed.end))?.square ?? corners.slice(1, 5).join(""))];
    const [top, foot] = corners.filter((corner) => !square.includes(corner));
    if (top && foot)
      return `${text.slice(0, listed.at)}${listed.solid} ${top}${square.join("")}${foot}${text.slice(listed.end)}`;
  }
  const octahedron = first(OCTAHEDRON, text);
  // "Chứng minh MPQRSN là hình bát diện đều"
  if (octahedron && NAMED_AHEAD.test(octahedron.text.replace(/(?:[Bb]át diện|[Tt]ám mặt) đều$/u, "")))
    return text;
  if (octahedron) return `${text.slice(0, octahedron.end)} SABCDS'${text.slice(octahedron.end)}`;
  const stacked = nameRoof(text);
  if (stacked) return stacked;
  const found = kindIn(text);
  if (!found || /^đa/i.test(found.noun) || NAMED_BEHIND.test(text.slice(found.end))) return text;
  if (NAMED_AHEAD.test(text.slice(0, found.at))) return text;
  const spec = cornersOf(text);
  if (!spec) return text;
  const { apex, baseLabels, topLabels = [] } = spec;
  const usual = `${apex ?? baseLabels.join("")}.${(apex ? baseLabels : topLabels).join("")}`;
  const told = first(DOTTED_NAME, text)?.name ?? "";
  const [own, given] = [usual, told].map((name) =>
    name.split(".").map((half) => half.match(/[A-Z]/gu)?.length),
  );
  const isOwn = own!.join() === given!.join() && baseLabels.every((corner) => told.includes(corner));
  const before = text.slice(0, found.end).replace(/(?<=[Đđ]áy của )một (?=[\p{Ll} ]+$)/u, "");
  return `${before} ${isOwn ? told : usual}${text.slice(found.end)}`;
}

const BOTH_BASES = phrase`
  hai (?:mặt )?đáy [^.;A-Z]{0,40}${named("base", "[A-Z]{3,6}")}[^.;A-Z]{1,25}${named("top", "[A-Z]{3,6}")}${WORD_END}
`;
function cornersOf(text: string): Corners | null {
  const found = isReadElsewhere(text) ? undefined : kindIn(text);
  if (!found) return null;
  const [noun, form] = [found.noun.toLowerCase(), found.form.toLowerCase()];
  if (noun === "đa diện") {
    const solid = { 5: "lăng trụ tam giác", 6: "lập phương" }[first(FACES, text)?.count ?? ""];
    return cornersOf(solid ?? "tứ diện đều");
  }
  if (noun === "tứ diện") return tetrahedron(text);
  const isCube = noun === "lập phương";
  // "Hộp có hai đáy là hai tam giác đều ABC và MNP. Đó là một hình lăng trụ đứng"
  const { base, top } = first(BOTH_BASES, text) ?? {};
  const told = base ? [...base] : describedBase(text);
  if (!told && !form && !isCube && !STATEMENT.test(text)) return null;

  const isBox = isCube || noun.endsWith("hộp");
  const isPyramid = noun === "chóp";
  const isFrustum = noun === "chóp cụt";
  const sides = cornersIn(form);
  const usualCount = isFrustum || (isPyramid && form.includes("đều")) ? 4 : 3;
  const counted = countedSides(text, isPyramid);
  const count = isBox ? 4 : (sides ?? told?.length ?? (counted > 2 ? counted : usualCount));
  // Nobody can tell the corners of a base with so many.
  if (!defaultLabels(count)[count - 1]) return null;
  const baseLabels = told?.length === count ? told : defaultLabels(count);
  if (isPyramid) return { apex: guessApexLetter(text, baseLabels), baseLabels };
  return {
    baseLabels,
    topLabels: top?.length === count ? [...top] : baseLabels.map((label) => `${label}'`),
  };
}
