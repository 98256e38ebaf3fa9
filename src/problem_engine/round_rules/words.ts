/** How statements name cones, cylinders and spheres, and what they say of turning a plane figure. */
import type { Clause } from "../rules/rule";
import type { SpaceContext, SpaceMatch } from "../rules/space-rule";
import { anyCase, first, gap, type Phrase, phrase, WORD_END, WORD_START } from "../text/phrase";

// ---------------------------------------------------------------------------------------------------------------
// Solids

/** "(N)", "(S1)" after the word for a solid */
export const SOLID_NAME = "(?:~\\([A-Z](?:['′]|_?\\d)?\\))?";
const TURNED_SOLID = "(?: tròn xoay)?";
export const CONE = `(?:hình|khối|mặt)~nón(?! cụt)${TURNED_SOLID}`;
export const FRUSTUM = "(?:(?:hình|khối|mặt|dạng)~)?(?:nón|phễu) cụt";
export const CYLINDER = `(?:hình|khối|mặt)~trụ${WORD_END}${TURNED_SOLID}`;
export const SPHERE = "(?:mặt|khối|hình|quả)~cầu";

export const CONE_RE = anyCase(phrase`${CONE}|${FRUSTUM}|${WORD_START}nón tròn xoay`);
export const FRUSTUM_RE = anyCase(phrase`${FRUSTUM}`);
export const CYLINDER_RE = anyCase(phrase`${CYLINDER}|${WORD_START}trụ tròn xoay`);
export const SPHERE_RE = anyCase(phrase`${SPHERE}|(?:bán|nửa)~(?:(?:mặt|khối|hình|quả)~)?cầu|chỏm~cầu`);

export const POLYHEDRON = "(?:chóp|tứ diện|lăng trụ|hộp|lập phương|bát diện|đa diện)";
const DOTTED_NAME = "[A-Z]\\.[A-Z]{3}";

/** "nội tiếp hình chóp", "lăng trụ có đáy … nội tiếp hình nón": such solids have a rule of their own. */
export const withPolyhedron = (solid: string): Phrase =>
  anyCase(
    phrase`(?:nội|ngoại)~tiếp (?:trong )?(?:một )?(?:(?:hình|khối|mặt) )?(?:${POLYHEDRON}|${DOTTED_NAME})|${POLYHEDRON}${gap(50, ".;")}(?:nội|ngoại)~tiếp (?:một )?${solid}`,
  );

// ---------------------------------------------------------------------------------------------------------------
// Turning

const FIGURE =
  "(?:tam giác|Δ|hình (?:chữ nhật|vuông|thoi|bình hành|thang(?: (?:vuông|cân))?)|hình~tròn(?! xoay)|tứ giác|lục giác(?: đều)?)";
const CIRCLE_OR_FIGURE = `(?:${FIGURE}|(?:nửa )?(?:hình|đường)~tròn(?! xoay)|đường gấp khúc)`;
const TURN = `${WORD_START}(?:quay|xoay)`;
/** "quanh", but not "quanh điểm O", and not as a wheel turns. */
export const ABOUT = "(?:(?:xung )?quanh|theo trục)(?! (?:điểm|tâm|trục của) )";
const ABOUT_POINT = phrase`quanh [A-Z](?:['′]|_?\d)?(?![\p{L}\d'′])`;

/** "Quay tam giác ABC quanh cạnh AB", "hình chữ nhật ABCD quay quanh AB" */
export const REVOLUTION_RE = anyCase(
  phrase`${TURN} (?:(?:một|tấm) )?(?:(?:một )?nửa )?(?:${CIRCLE_OR_FIGURE}|hình (?:đó|này))${gap(200, ".;")}${ABOUT}|${TURN} (?:xung )?quanh${gap(120, ".;")},~(?:một )?${FIGURE}|${CIRCLE_OR_FIGURE}${gap(160, ".;")}${TURN} (?:một vòng )?${ABOUT}`,
);

/** A figure leaves its plane; "quay quanh O" only turns it there. */
export const isTurnedInSpace = (text: string): boolean => REVOLUTION_RE.test(text) && !ABOUT_POINT.test(text);

// ---------------------------------------------------------------------------------------------------------------
// Clauses

const OPENS_QUESTION = anyCase(phrase`^~(?:tính|hỏi|tìm|xác định|chứng minh)${WORD_END}`);

/**
 * A match that answers for whole clauses. Points that such a clause names and nobody draws, and measures that the
 * figure lacks, are found when the finished figure is held against the statement.
 */
export function matchOfClauses(
  { clauses }: Pick<SpaceContext, "clauses">,
  isRead: (text: string, clause: Clause) => boolean,
  intents: SpaceMatch["intents"],
): SpaceMatch {
  const read = clauses.filter((clause) => !OPENS_QUESTION.test(clause.text) && isRead(clause.text, clause));
  return {
    clauseIds: read.map(({ id }) => id),
    spansByClause: Object.fromEntries(read.map(({ id, text }) => [id, [text.trim()]])),
    intents,
    isLaidOut: true,
  };
}

/** Planes, lines and curves on a cone or cylinder, which stay out of the figure unless their own words were read. */
const DRAWS_MORE = anyCase(
  phrase`(?:mặt~phẳng|mp)[^.;]{0,40}? tiếp~xúc|tiếp~(?:diện|tuyến)|đường thẳng \(?[a-zΔ]\)?(?!\p{L})|elip|parabol|hypebol`,
);

const BALL = anyCase(phrase`(?:mặt|khối|hình|quả)~cầu|viên bi|(?:quả|trái) bóng`);

/** Whether the words that were read answer for a clause, or its being about the solid does. */
export function answersFor(
  clause: string,
  words: readonly string[],
  hasSphere: boolean,
  isAboutSolid: boolean,
): boolean {
  if (!hasSphere && BALL.test(clause)) return false;
  const read = words.filter((word) => word !== "" && clause.includes(word));
  const more = first(DRAWS_MORE, clause)?.text;
  return more ? read.some((word) => word.includes(more)) : isAboutSolid || read.length > 0;
}

/** Words that the figure fulfils by the way it is laid out, as a match of their own. */
export function fulfilledWords(
  { clauses }: Pick<SpaceContext, "clauses">,
  words: readonly string[],
): SpaceMatch[] {
  const spans = clauses.flatMap(({ id, text }) => {
    const found = words.filter((word) => word !== "" && text.includes(word));
    return found.length > 0 ? [[id, found] as const] : [];
  });
  return spans.length > 0
    ? [{ clauseIds: [], spansByClause: Object.fromEntries(spans), intents: [], isExact: true }]
    : [];
}
