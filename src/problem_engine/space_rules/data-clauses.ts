/**
 * The last rule: it vouches for clauses that draw nothing. They ask for a quantity, give it a name, tell how to answer, or state
 * measures of what other rules have drawn.
 *
 * It accepts only clauses whose points all stand in the figure already. Whether the measures hold there is not its affair:
 * the finished figure is held against them (`space_figure/audit.ts`).
 */

import {
  ASKED_EXPRESSION_RE,
  ASKED_QUANTITY_RE,
  CONSTRUCTION_WORD_RE,
  NAMED_QUANTITY_RES,
  POINT_CONSTRUCTION_RE,
  POINT_TASK_RE,
  ROUND_SOLID_RE,
  SIDE_CONDITION_RE,
  STATEMENT_OPENER_RE,
} from "../front/clauses/classes";
import { splitDataFacts, stripNonPointLetters } from "../front/clauses/data-facts";
import { DATA_STATEMENTS, type DataStatement, ROUND_DATA_STATEMENTS } from "../front/clauses/data-statements";
import {
  ASK_CLAUSE_RE,
  BARE_FIGURE_NAME_RE,
  ITEM_MARKER_PATTERN,
  QUESTION_CLAUSE_RE,
} from "../front/clauses/kinds";
import type { SpaceContext, SpaceRule } from "../rules/space-rule";
import { parseStrictSolidHeader } from "../solids/strict-header";
import { normalizeLabel } from "../space_model/intent-names";
import type { Clause } from "../text/clause";
import { DOUBLE_PRIMED, listPointLabels } from "../text/labels";
import { anyCase, cap, either, first, opt, phrase, rewrite, WORD_END } from "../text/phrase";
import { Claims } from "./claims";

// ---------------------------------------------------------------------------------------------------------------
// How clauses open, and what says only how to answer

/** "a) ", "(2) ", "III. ", "Câu 1: ", "- " */
export const ITEM_MARKER_PREFIX_RE = phrase`^${ITEM_MARKER_PATTERN} `;

/** "Cho hình chóp S.ABCD", "a) Xét tứ diện ABCD" */
export const SOLID_OPENING_CLAUSE_RE = anyCase`^(?:${ITEM_MARKER_PATTERN} )?(?:cho|một|xét|biết|với) (?:(?:hình|khối|mặt)~(?:chóp|lăng trụ|hộp|lập phương|nón|trụ|cầu)|tứ diện|bát diện)${WORD_END}`;

const PAIR = `${DOUBLE_PRIMED()}${DOUBLE_PRIMED()}`;
const SEGMENT = `${opt("đường thẳng|cạnh|đoạn(?: thẳng)?")}${PAIR}`;

/** "Giả sử M không là trung điểm của AB", "Giả sử AB không song song với CD, EF" */
export const ASSUMPTION_CLAUSE_RE = phrase`^(?:${ITEM_MARKER_PATTERN} )?${cap("giả")} sử ${either(
  `(?:cho trước )?(?:điểm )?${DOUBLE_PRIMED("M")} không (?:phải (?:là )?)?(?:là |trùng (?:với )?)?trung điểm(?: (?:của )?(?:(?:cạnh|đoạn(?: thẳng)?) )?${PAIR})?`,
  `${SEGMENT} (?:cắt|không song song(?: với)?) ${SEGMENT}(?:(?:~(?:[,;]|và)~| )${SEGMENT}){0,8}`,
)}~[.;]?~$`;

const LETTERS = "[a-z](?:~,~[a-z]){0,7}";
const NUMBER_KIND = `(?:là (?:các )?số (?:nguyên|thực)(?: dương)?|là (?:các )?số|nguyên(?: dương)?(?! tố)|(?:là (?:các )?số )?nguyên tố cùng nhau)`;
const BELONGS = "∈~(?:[ℕℤℝℚNZRQ](?:~\\^?~[*+0])?|ℝ~\\\\~\\{~0~\\})";
const COPRIME = "ƯCLN~\\([^()]{1,20}\\)~=~1|\\(~[a-z]~[,;]~[a-z]~\\)~=~1";
const upTo = (limit: number) => `[^()]{0,${limit}}`;

/** "(làm tròn đến hàng phần trăm)", ", trong đó a, b là các số nguyên dương", with the blanks around it */
export const ANSWER_FORMAT_NOTE_RE = anyCase`~${either(
  `\\(~${either(
    "(?:kết quả )?làm tròn[^()]{1,75}",
    `(?:với )?${LETTERS}~(?:${NUMBER_KIND})${upTo(65)}`,
    `(?:với )?${LETTERS}~${BELONGS}${upTo(45)}`,
    `(?:${COPRIME}|(?:phân số )?tối giản)${upTo(35)}`,
    "lấy π~[≈=]~3[.,]14\\d{0,10}",
    `đơn vị${upTo(35)}`,
  )}~\\)`,
  "(?:,~)?(?:kết quả )?làm tròn (?:kết quả )?(?:đến|tới)[^.;]{1,60}",
  `(?:,~)?(?:trong đó|với|và) ${either(
    `${LETTERS}~(?:${NUMBER_KIND}|${BELONGS})[^.;]{0,70}`,
    `(?:${COPRIME}|(?:[a-z]/[a-z] )?(?:là )?(?:phân số )?tối giản)[^.;]{0,35}`,
  )}`,
)}~`;

// ---------------------------------------------------------------------------------------------------------------
// Whole clauses

/** What a clause is judged by. */
interface Problem {
  /** The points of the figure. */
  readonly points: ReadonlySet<string>;
  /** Some plane cuts the solid, so a question may speak of the section. */
  readonly hasSection: boolean;
  readonly statements: readonly DataStatement[];
}

const SECTION = anyCase`thiết~diện|mặt phẳng~\([^()]{1,3}\) (?:đi )?(?:qua|song|vuông|cắt)`;

const withoutNotes = (text: string): string => rewrite(text, ANSWER_FORMAT_NOTE_RE, () => " ").trim();
const constructs = (text: string): boolean => CONSTRUCTION_WORD_RE.test(text) || POINT_TASK_RE.test(text);

function areKnown(text: string, { points }: Problem): boolean {
  const labels = listPointLabels(stripNonPointLetters(text)).map(normalizeLabel);
  return labels.every((label) => points.has(label));
}

/** "Tính thể tích khối chóp S.ABCD biết SA = a" */
function asksForQuantity(text: string, _problem: Problem): boolean {
  const isExpression = ASKED_EXPRESSION_RE.test(text) && !constructs(text);
  const isClaim = ITEM_MARKER_PREFIX_RE.test(text) && !constructs(text) && text.includes("=");
  return isExpression || ASKED_QUANTITY_RE.test(text) || isClaim;
}

/** "Chứng minh SA vuông góc với BC", "Mệnh đề nào sau đây đúng?" */
function asksOtherwise(text: string): boolean {
  if (SOLID_OPENING_CLAUSE_RE.test(text) || constructs(text)) return false;
  return ASK_CLAUSE_RE.test(text) || (QUESTION_CLAUSE_RE.test(text) && !STATEMENT_OPENER_RE.test(text));
}

const namesQuantity = (text: string): boolean =>
  (SIDE_CONDITION_RE.test(text) && !constructs(text)) || NAMED_QUANTITY_RES.some((form) => form.test(text));

function drawsNothing(text: string, problem: Problem): boolean {
  const told = withoutNotes(text);
  if (!problem.hasSection && /thiết diện/iu.test(told)) return false;
  const isKind =
    asksForQuantity(told, problem) ||
    asksOtherwise(told) ||
    namesQuantity(told) ||
    ASSUMPTION_CLAUSE_RE.test(told);
  return isKind && areKnown(told, problem);
}

// ---------------------------------------------------------------------------------------------------------------
// Facts

const LEAD = phrase`^~(?:${["biết(?: rằng)?", "cho", "với", "khi đó", "giả sử", "trong đó", "có", "đặt", "sao cho"].map(cap).join("|")})${WORD_END}~,?~`;
const NOTES = anyCase`\(~(?:[a-z\d,π°\s√/]{1,20}[<>≤≥][^()]{1,20}|(?:(?:như|xem) )?hình vẽ(?: bên)?)~\)`;
const INNER_LEAD = phrase` (?:có|với|sao cho|thỏa mãn|biết) `;

const lowered = (text: string): string =>
  text.replace(/^[A-ZĐ](?=\p{Ll})/u, (letter) => letter.toLowerCase());
const factOf = (text: string): string =>
  lowered(lowered(text.trim()).slice(first(LEAD, lowered(text.trim()))?.end ?? 0));

function isData(text: string, problem: Problem): boolean {
  const fact = factOf(text);
  if (POINT_CONSTRUCTION_RE.test(fact) || POINT_TASK_RE.test(fact)) return false;
  const isKind =
    problem.statements.some((statement) => statement.test(fact)) ||
    NAMED_QUANTITY_RES.some((form) => form.test(fact)) ||
    ASKED_QUANTITY_RE.test(fact);
  return isKind && areKnown(fact, problem);
}

/** The part of a fact that is data: all of it, or what follows "có" after the bare name of a figure. */
function dataIn(fact: string, problem: Problem): { readonly span: string; readonly isWhole: boolean } | null {
  if (isData(fact, problem)) return { span: fact, isWhole: true };
  for (let at = first(INNER_LEAD, fact); at; at = first(INNER_LEAD, fact, at.end - 1)) {
    const tail = fact.slice(at.end);
    if (!isData(tail, problem)) continue;
    const head = fact.slice(0, at.at).trim();
    const isNamed = BARE_FIGURE_NAME_RE.test(head) && areKnown(head, problem);
    return isNamed ? { span: fact, isWhole: true } : { span: tail, isWhole: false };
  }
  return null;
}

function readFacts(clause: Clause, problem: Problem, claims: Claims): void {
  const text = withoutNotes(rewrite(clause.text, NOTES, () => " ")).replace(/[.;:]\s*$/, "");
  const facts = splitDataFacts(text.slice(first(LEAD, text)?.end ?? 0));
  const data = facts.map((fact) => dataIn(fact, problem));
  for (const found of data) if (found) claims.add(clause, found.span);
  const isAllData = data.length > 0 && data.every((found) => found?.isWhole);
  if (isAllData && !SOLID_OPENING_CLAUSE_RE.test(clause.text)) claims.add(clause, clause.text);
}

// ---------------------------------------------------------------------------------------------------------------

/** What other rules have drawn, and the solid that the statement names. */
function pointsOf({ problem, emittedPoints }: SpaceContext): Set<string> {
  const { base = [], apex, top = [] } = parseStrictSolidHeader(problem) ?? {};
  return new Set([...emittedPoints, ...[...base, ...top, ...(apex ? [apex] : [])].map(normalizeLabel)]);
}

const opensProblem = (clause: Clause, clauses: readonly Clause[]): boolean =>
  clause === clauses[0] && SOLID_OPENING_CLAUSE_RE.test(clause.text);

export const duKienSoDo: SpaceRule = {
  example: "Cho hình chóp S.ABCD. Biết SA = 2a. Tính thể tích khối chóp S.ABCD",
  patterns: [phrase`\S`],
  match(context) {
    const { problem: text, clauses } = context;
    const points = pointsOf(context);
    if (points.size === 0) return [];
    const problem: Problem = {
      points,
      hasSection: SECTION.test(text),
      statements: ROUND_SOLID_RE.test(text) ? ROUND_DATA_STATEMENTS : DATA_STATEMENTS,
    };
    const claims = new Claims();
    for (const clause of clauses) {
      if (!opensProblem(clause, clauses) && drawsNothing(clause.text.trim(), problem))
        claims.add(clause, clause.text);
      else readFacts(clause, problem, claims);
    }
    const match = claims.toMatch([]);
    return match.clauseIds.length > 0 || Object.keys(match.spansByClause ?? {}).length > 0 ? [match] : [];
  },
};
