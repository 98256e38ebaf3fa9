/*
 * Checks the rules for plane figures against Vietnamese statements, which are split into clauses
 * and given to the rule runner. Each rule in the list has to recognise the example it carries and
 * has to finish on a long nonsense text made from all the examples together. Two tables then
 * settle which rule answers: in one, the named rule must add a point for the last clause of the
 * statement, and in the other, the named rule must stay out. The rule list and the nonsense text
 * are built once at load and shared by the cases.
 */
import { expect, it } from "vitest";
import { splitClauses2d } from "../front/clauses/plane";
import { normalizeStatement } from "../plane_figure/recognise";
import { behindNonsense } from "../text/nonsense";
import { RULES_2D_BY_PRIORITY } from "./plane";
import { runRules2d } from "./run-plane";

/**
 * Every clause is marked as geometric without a check, so that no rule is held back by that mark
 * and the cases turn on the wording alone.
 */
const contextOf = (problem: string) => ({
  problem,
  clauses: splitClauses2d(problem).map((clause) => ({ ...clause, hasGeometry: true })),
});

/**
 * The id comes first because the test runner spreads each pair over the arguments and puts the
 * first into the title.
 */
const RULES = RULES_2D_BY_PRIORITY.map((rule) => [rule.id, rule] as const);

// Other rules may match the example as well; it is enough that its own is among them.
it.each(RULES)("%s reads its own example", (id, { example }) => {
  expect(runRules2d(contextOf(example)).some(({ ruleId }) => ruleId === id)).toBe(true);
});

/** One text for all rules, and no other between them: what they read of it in common is read once. */
const NONSENSE = contextOf(behindNonsense(RULES.map(([, { example }]) => example).join(". ")));

// Nothing is asserted, since what counts is that the calls return: a pattern that backtracks
// without bound would keep the test from finishing.
it.each(RULES)("%s comes to an end on long nonsense", (_, rule) => {
  // Patterns are also tried one by one, so each meets the full text even if match were to return
  // before using it.
  for (const pattern of rule.patterns) pattern.test(NONSENSE.problem);
  rule.match(NONSENSE);
});

/** Groups of phrases without a rule of their own, with the rule that places their last point. */
it.each([
  [
    "namedLinesMeet",
    "intersection",
    "Vẽ tia Bx vuông góc với AB, tia Cy vuông góc với AC, chúng cắt nhau tại D",
  ],
  [
    "two-circles-center-radius-meet",
    "circlesMeet",
    "Lấy A làm tâm vẽ đường tròn bán kính AC, lấy B làm tâm vẽ đường tròn bán kính BC, hai đường tròn cắt nhau tại D",
  ],
  [
    "right-angle-vertex-circles",
    "circlesMeet",
    "Cho góc vuông xOy. Lấy D, E lần lượt trên Ox, Oy. Đường tròn (D; DE) cắt tia Ox tại F",
  ],
  [
    "altitude-diameter-circles",
    "circlesMeet",
    "Vẽ đường cao AD, BE. Đường tròn đường kính AD và đường tròn đường kính BE cắt nhau tại P, Q",
  ],
  ["pointOnSegmentNote", "on-segment-point", "Vẽ đường thẳng d song song với BC qua M (M ∈ AB)"],
  ["namedRayLines", "perp-named-line", "Vẽ tia Ax song song với BC cắt trung tuyến BM tại E"],
  ["pointNamedOnSegment", "on-segment-point", "Cho tam giác ABC, M là một điểm trên cạnh BC"],
  ["perpFeetFromTwo", "perpFoot", "Từ B và C vẽ BE, CF lần lượt vuông góc với AC, AB"],
  ["perpBisectorsMeet", "intersection", "Các đường trung trực của AB và AC cắt nhau tại O"],
  ["pointOnNamedSide", "on-segment-point", "Tam giác ABC vuông tại A, điểm M thuộc cạnh huyền"],
  [
    "linesAtPointsMeet",
    "twoThroughLinesMeet",
    "Đường thẳng vuông góc với AB tại B và đường thẳng vuông góc với AC tại C cắt nhau tại D",
  ],
  [
    "intersectionDistrib",
    "intersection",
    "Vẽ trung tuyến AD, BE, CF. Gọi M, N lần lượt là giao điểm của AD với BE, EF",
  ],
  ["perpThroughCutsLines", "parallelPerp", "Đường thẳng qua C vuông góc với BC cắt trung trực của AC tại D"],
  [
    "throughLineCutsTwice",
    "parallelPerp",
    "Qua trọng tâm G vẽ đường thẳng song song với BC cắt AB tại D và cắt AC tại E",
  ],
  [
    "perpChordAtFoot",
    "directedChords",
    "Cho đường tròn (O) đường kính MN, H thuộc OM. Vẽ dây PQ vuông góc với MN tại H",
  ],
  [
    "angleBisectorCutsSideCircle",
    "circlesMeet",
    "Tam giác ABC nội tiếp (O). Tia phân giác góc A cắt BC tại D và cắt (O) tại M",
  ],
  [
    "angleBisectorCutsCircleLine",
    "circlesMeet",
    "Tam giác ABC nội tiếp (O). Tia phân giác góc A cắt (O) tại M và cắt BC tại D",
  ],
  [
    "circleCutsArcSecond",
    "circlesMeet",
    "Tam giác ABC nội tiếp (O), đường cao AH. Đường tròn đường kính AH cắt cung nhỏ AC của (O) tại K",
  ],
  [
    "lineCutsLineAndCircle",
    "circlesMeet",
    "Tam giác ABC nội tiếp (O), trực tâm H. AH cắt BC tại D và cắt (O) tại K",
  ],
  ["footsExtra", "perpFoot", "Gọi H, K là chân đường vuông góc vẽ từ B, C đến tia phân giác của góc A"],
  [
    "lineThroughPointCutsCircle",
    "circlesMeet",
    "Tam giác ABC nội tiếp (O). Đường thẳng qua A song song với BC cắt (O) tại D",
  ],
  ["linesCutDistrib", "intersection", "Trọng tâm G. AG, BG lần lượt cắt BC, CA tại D, E"],
  [
    "parallelLineCutsSegments",
    "parallelsThroughCut",
    "Đường thẳng song song với BC cắt AB, AC lần lượt tại D, E",
  ],
])("%s is read by %s", (_, ruleId, phrases) => {
  // The opening sentence supplies A, B and C for phrases that do not introduce them, and the text
  // is normalised before it is split.
  const context = contextOf(normalizeStatement(`Cho tam giác ABC. ${phrases}`));
  // Only the last clause is followed, so the phrase to be tested must end its row; what stands
  // before it just sets the scene.
  const { id } = context.clauses.at(-1)!;
  const read = runRules2d(context).filter(({ clauseIds }) => clauseIds.includes(id));
  // A rule may read the clause without placing anything. Only matches that add a point count, so a
  // rule that merely joins points cannot satisfy the row.
  const places = ({ intents }: (typeof read)[number]) => intents.some(({ op }) => op === "add-point");
  // The first column of the table is just a label for the title. The rule in the second must be
  // among those that place a point, though not necessarily alone.
  expect(read.filter(places).map((match) => match.ruleId)).toContain(ruleId);
});

/** What a guard keeps away from a rule, which would make a wrong figure of it. */
it.each([
  ["directedChords", "Cho đường kính AB. Vẽ dây CD vuông góc với AB tại H"],
  ["directedChords", "Cho (O). Dây AB song song với CD"],
  ["circleExternalPoint", "Cho (O; R). Kéo dài AB lấy điểm D sao cho BD = R"],
  ["triangleBisectorsMeet", "Phân giác của góc A và góc B cắt nhau tại E"],
  ["connect", "Cho tam giác ABC. Trên tia đối của tia BC lấy điểm D"],
  ["named-line", "Cho a // b. Đường thẳng c cắt a tại A, cắt b tại B"],
  ["perp-named-line", "Cho đường thẳng d song song với AB"],
  ["parallelsThroughCut", "Lấy M thuộc đường thẳng CD sao cho MA ⊥ MB"],
  ["perpFoot", "Cho (O), bán kính OC vuông góc với đường kính AB"],
  ["pointAngleOnLine", "Cho hình chữ nhật ABCD. Trên đường thẳng CD lấy điểm M sao cho góc AMB = 90°"],
])("%s leaves alone: %s", (id, problem) => {
  // Only the named rule is barred. Others may read the statement, and the case also passes when
  // none does.
  expect(runRules2d(contextOf(problem)).map(({ ruleId }) => ruleId)).not.toContain(id);
});
