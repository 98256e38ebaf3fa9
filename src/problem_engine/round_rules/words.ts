/** How statements name cones, cylinders and spheres, and what they say of turning a plane figure. */
import { stripQuestionClauses } from "../front/questions";
import { splitClauses3d } from "../front/space-clauses";
import type { Clause } from "../rules/rule";
import type { SpaceContext, SpaceMatch } from "../rules/space-rule";
import { normalizePrimeMarks, splitPointLabels } from "../text/labels";
import { anyCase, first, gap, type Phrase, phrase, WORD_END, WORD_START } from "../text/phrase";
import type { RoundFigure } from "./figure";

export const labelsIn = (text: string): string[] => splitPointLabels(text).map(normalizePrimeMarks);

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

/** "thiết diện qua trục" */
export const AXIAL_RE = anyCase(phrase`(?:thiết~diện|mặt~(?:phẳng|cắt))[^.]{0,40}?~(?:qua|chứa)~trục`);
/** "… cắt khối nón thành một khối nón cụt": the cone is drawn with its section. */
export const CUT_INTO_FRUSTUM = anyCase(
  phrase`(?:cắt|chia)${gap(140, ".;")} (?:thành|tạo ra|được)[^.;]{0,40}? (?:hình|khối)~nón cụt`,
);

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
  phrase`${TURN} (?:(?:một|tấm) )?(?:(?:một )?nửa )?(?:${CIRCLE_OR_FIGURE}|hình (?:đó|này))${gap(200, ".;")}${ABOUT}|${TURN} (?:xung )?quanh${gap(120, ".;")},~(?:một )?${FIGURE}|${CIRCLE_OR_FIGURE}${gap(160, ".;")}${TURN} (?:một vòng )?${ABOUT}|${CIRCLE_OR_FIGURE}[^]{0,160}?[.;] (?:khi )?(?:quay|xoay) (?:nó |hình (?:vẽ |trên )?)?(?:một vòng )?${ABOUT}`,
);

/** A figure leaves its plane; "quay quanh O" only turns it there. */
export const isTurnedInSpace = (text: string): boolean => REVOLUTION_RE.test(text) && !ABOUT_POINT.test(text);

// ---------------------------------------------------------------------------------------------------------------
// Clauses

const OPENS_QUESTION = anyCase(phrase`^~(?:tính|hỏi|tìm|xác định|chứng minh)${WORD_END}`);

/** The statement with its own commas, and without what it only asks: a phrase may reach over the end of a clause. */
export function withoutQuestions(problem: string): string {
  const told = stripQuestionClauses(problem);
  return splitClauses3d(problem)
    .filter(({ text, hasGeometry }) => !hasGeometry && !told.includes(text))
    .reduce((left, { text }) => left.replace(text, " "), problem);
}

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

/** A clause may end within the words that were read. */
const piecesOf = (words: readonly string[]): string[] =>
  [...words, ...words.flatMap((told) => told.split(/[,;] /))].filter((piece) => piece.length > 5);

/** The parts of the words that stand in a clause. */
export const readIn = (clause: string, words: readonly string[]): string[] =>
  piecesOf(words).filter((piece) => clause.includes(piece));

/** Whether the words that were read answer for a clause, or its being about the solid does. */
export function answersFor(
  clause: string,
  words: readonly string[],
  hasSphere: boolean,
  isAboutSolid: boolean,
): boolean {
  if (!hasSphere && BALL.test(clause)) return false;
  const read = readIn(clause, words);
  const more = first(DRAWS_MORE, clause)?.text;
  return more ? read.some((word) => word.includes(more)) : isAboutSolid || read.length > 0;
}

/** A figure that cannot have all that is told of it answers for nothing. */
export function matchOfFigure(
  context: SpaceContext,
  figure: RoundFigure,
  words: readonly string[],
  isRead: (text: string) => boolean,
): SpaceMatch[] {
  const match = matchOfClauses(context, (text) => figure.isTrue && isRead(text), figure.steps());
  return [match, ...(figure.isTrue ? fulfilledWords(context, words) : [])];
}

/** Words that the figure fulfils by the way it is laid out, as a match of their own. */
export function fulfilledWords(
  { clauses }: Pick<SpaceContext, "clauses">,
  words: readonly string[],
): SpaceMatch[] {
  const spans = clauses.flatMap(({ id, text }) => {
    const found = readIn(text, words);
    return found.length > 0 ? [[id, found] as const] : [];
  });
  return spans.length > 0
    ? [{ clauseIds: [], spansByClause: Object.fromEntries(spans), intents: [], isExact: true }]
    : [];
}
