/**
 * True-or-false questions: what stands before the claims is told, the claims may be false. "Xét tính đúng sai của các khẳng
 * định sau: a) Trung điểm của AB là M(1; 2). b) …"
 */
import { all, first, listOf, named, phrase, rewrite, WORD_END } from "../../text/phrase";
import { END, namesIn, pt, run, START, said, say, words } from "../../text/say";

const CLAIM = "(?:[Mm]ệnh đề|[Kk]hẳng định|[Pp]hát biểu|[Nn]hận định|ý)";
const ANNOUNCED = say`(?:[.,:;] ?)?(?:hãy )?(?:xét tính đúng,? ?sai|xét (?:các |những )?${CLAIM}(?: sau)?(?= ?:)|(?:trong )?(?:các|những|mỗi|bốn) ${CLAIM}[^.:;]{0,40}? (?:sau|dưới đây)|${CLAIM} (?:nào )?(?:sau|dưới) (?:đây )?(?:là )?(?:đúng|sai))`;
const ITEM = phrase`(?<=^|[.:;?,\s])\(?[a-f][).]\s`;
/** Items that ask or draw are no claims. */
const ORDERS = say`^ ?(?:hãy|chứng minh|chứng tỏ|tính|tìm|xác định|viết|lập|gọi|lấy|dựng|kẻ|vẽ|cho|biết|giả sử|xét|trên|từ|qua|hạ|nêu|so sánh|có bao nhiêu)${WORD_END}`;

const KIND = words(
  "(?:trọng tâm|trực tâm|tâm (?:của )?đường tròn (?:nội|ngoại) tiếp|trung điểm|hình chiếu(?: vuông góc)?|chân đường cao|giao điểm|điểm đối xứng)",
);
const COORDINATES = `\\([^()]{3,24}\\)`;
const NEW = `${pt("name")}~(?:${COORDINATES})?` as const;
const OF = named("of", "[^.;,()]{0,60}?");
const DEFINES = [
  // "Trọng tâm của tam giác ABC là G(1; 3)", "Trung điểm của AB là điểm M(0; 1)"
  say`${named("kind", KIND)} ${OF} (?:có (?:toạ|tọa) độ )?là (?:điểm )?${NEW}`,
  // "Trọng tâm G của tam giác ABC có toạ độ (1; 3)"
  say`${named("kind", KIND)} ${NEW} ${named("of", "của [^.;,()]{2,60}?")}(?= có| là| ?[.,;(]|$)`,
  // "Đường tròn ngoại tiếp tam giác ABC có tâm I(2; -1)"
  say`(?=đường tròn (?:nội|ngoại) tiếp)${named("kind", "")}${named("of", "[^.;,()]{10,60}?")} có tâm (?:là )?${NEW}`,
];
const PLACED = say`${START}${NEW}`;
const NEWS = listOf(`[A-Z]\\d?${END}(?:~${COORDINATES})?`, 1);
/** In these the coordinates may be the false part, too. */
const MEETS = say`${START}${named("what", `[^.;]{2,80}?${words("(?:cắt|tiếp xúc)")}[^.;]{1,60}?${words("(?:tại|ở)")}~`)}(?:(?:hai|một) )?(?:điểm )?(?:phân biệt )?(?:là )?${named("names", NEWS)}`;
const SOUGHT = say`(?:điểm )?${START}${pt("name")} ${named("how", `${words("(?:thuộc|nằm trên|trên)")}~[^.;]{1,80}?${words("(?:sao cho|để|mà|cách đều)")}~[^.;]{3,80}?`)} (?=có (?:(?:toạ|tọa|hoành|tung) độ)|là|thì)`;
const COORDINATES_OF = phrase`~${COORDINATES}`;

/** "Tứ giác ABCD là hình bình hành khi D(0; -5)" */
const COMPLETES = say`(?:tứ giác )?${run("name", 4)} là ${said("kind", "hình (?:bình hành|chữ nhật|vuông|thoi)")} (?:khi|nếu|thì|khi và chỉ khi|với)${WORD_END}`;

const isNew = (name: string, before: string): boolean =>
  !new RegExp(`(?<![a-z])${name}(?![a-z'\\d])`).test(before);

/**
 * What a claim tells of a point that nobody has named before. Its place is that of the definition, since the coordinates may be
 * the false part; without a definition the coordinates are given, and something else is claimed.
 */
function defineFrom(claim: string, before: string): string[] {
  const parallelogram = first(COMPLETES, claim);
  if (parallelogram && namesIn(parallelogram.name).filter((name) => isNew(name, before)).length === 1)
    return [`Vẽ ${parallelogram.kind} ${parallelogram.name}.`];
  const meeting = first(MEETS, claim);
  if (meeting && namesIn(meeting.names).every((name) => isNew(name, before)))
    return [`${meeting.what}${rewrite(meeting.names, COORDINATES_OF, () => "")}.`];
  const sought = first(SOUGHT, claim);
  if (sought && isNew(sought.name, before)) return [`Lấy điểm ${sought.name} ${sought.how}.`];
  const defined = DEFINES.flatMap((form) => all(form, claim)).filter(({ name }) => isNew(name, before));
  if (defined.length > 0)
    return defined.map(({ name, kind, of }) => `Gọi ${name} là ${kind.toLowerCase() || "tâm của"} ${of}.`);
  return all(PLACED, claim).flatMap(({ name, text }) =>
    text.endsWith(")") && isNew(name, before) ? `Cho điểm ${text}.` : [],
  );
}

const SHAPE = say`(?:tam giác|tứ giác) ${run("name", 3, 4)}`;
/** "Phương trình đường cao AH là …" */
const ROLE = say`đường (?:cao|trung tuyến|phân giác(?: trong)?) [A-Z]${pt("foot")}`;

/** "Diện tích tam giác OMN bằng 6": the triangle is there, whatever its area. */
const showShapes = (claim: string, known: string): string[] => [
  ...all(SHAPE, claim).flatMap(({ name, text }) =>
    namesIn(name).every((point) => point === "O" || !isNew(point, known)) ? `Vẽ ${text}.` : [],
  ),
  ...all(ROLE, claim).flatMap(({ foot, text }) => (isNew(foot, known) ? `Vẽ ${text}.` : [])),
];

/** The statement without its claims, but with the points and figures that they bring. */
export function withoutClaims(text: string): string {
  const { told, claims } = cutClaims(text);
  return claims.reduce(
    (known, claim) => [known, ...defineFrom(claim, known), ...showShapes(claim, known)].join(" "),
    told,
  );
}

interface Claims {
  readonly told: string;
  readonly claims: readonly string[];
}

function cutClaims(text: string): Claims {
  const announced = first(ANNOUNCED, text);
  const items = all(ITEM, text, announced?.end);
  const claims = items.map(({ end }, i) => text.slice(end, items[i + 1]?.at).trim());
  const [opening] = items;
  if (announced) return { told: `${text.slice(0, announced.at)}.`, claims };
  if (!opening || claims.length < 3 || claims.some((claim) => ORDERS.test(claim) || claim.endsWith("?")))
    return { told: text, claims: [] };
  return { told: text.slice(0, opening.at), claims };
}
