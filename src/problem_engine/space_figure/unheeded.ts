/**
 * Words that name a point or tell a size of the solid and that nobody has taken up: no step was read from them, and no fact in them
 * was held against the figure. It may not honour them, so the user hears of them.
 */
import { stripNonPointLetters } from "../front/clauses/data-facts";
import type { SceneState } from "../plane_model/scene";
import { isBulk, isSize, type MetricConstraint } from "../solids/metric-facts";
import { estimateScale } from "../solids/residuals";
import { extractFigureFacts } from "../solids/solid-facts";
import { normalizeLabel } from "../space_model/intent-names";
import type { AddPoint3dIntent } from "../space_model/intents3d";
import { ANSWER_FORMAT_NOTE_RE } from "../space_rules/data-clauses";
import { listPointLabels, NAME_END, NAME_START, POINT } from "../text/labels";
import { LENGTH_UNIT, NUMBER } from "../text/lengths";
import { all, anyCase, either, listOf, named, phrase, rewrite, WORD_END, WORD_START } from "../text/phrase";
import { holds, readFigure, shapeWords, without } from "./audit";

const NAME = `(?:${POINT()}){1,2}${NAME_END}`;
const NAMES = listOf(NAME, 1);
const ROLE = "đỉnh|(?:(?:hai|chung) )?(?:cạnh )?đáy(?: (?:lớn|nhỏ))?|đường kính|cạnh bên";

/** What tells neither a size nor a place. */
const HARMLESS = phrase`${either(
  // "S.ABCD"
  `${NAME_START}(?:${POINT()}\\.?){3,12}${NAME_END}`,
  // "đáy lớn AD", "AD là đáy lớn"
  `(?:${ROLE}) (?:là )?${NAMES}`,
  `${NAMES} (?:là (?:(?:một|các) )?|làm )(?:${ROLE})`,
  // "AB và CD không song song", "M khác A", "0 < x < a"
  `(?:${NAMES}~)?(?:khác|≠|không (?:trùng|song song|thẳng hàng)|cắt)(?: (?:với|nhau))?(?:~${NAMES})?`,
  `(?:${NAME}|\\d+)?~[<>](?:~${NAME})?`,
  // "12 cm": whether the figure shows it is seen without any wording.
  `${NUMBER}~${LENGTH_UNIT}(?![\\p{L}²³])`,
  // "Đặt x = SB", "a = 2"
  `(?:vectơ )?(?<!\\p{L})[a-z]~=~(?:(?:vectơ )?${NAME}|\\d+)`,
  `vectơ ${NAME}~=~vectơ`,
  // "AM = x", "bằng a√b/c"
  `(?:${NAME}~=~)?(?<!\\p{L})(?=[a-z\\d√/·.]{0,12}[b-ln-z])(?:[a-z](?!\\p{L})|[\\d√/·.]){1,12}(?:${NAME})?`,
  // "lấy π ≈ 3,14", "3) Tính"
  "π~[≈=]~3[.,]14",
  "(?<![\\p{L}\\d])\\d\\)",
  // The sphere is held against its centre.
  `${NAMES} là tâm (?:của )?(?:(?:mặt|hình|khối) cầu|\\([A-Z]\\))`,
  // "Độ dài đoạn MB bằng": the answers to choose from are cut off.
  "[^]{1,200} (?:bằng|là|với|mặt phẳng)~$",
)}`;

const PART = "nửa(?! (?:lục|đường|mặt|hình|tia|khối))|rưỡi|gấp|phần (?:hai|ba|tư|bốn|năm|sáu)|lần(?! lượt)";
/** "AB", "2√3", "ba phần tư"; "ba cạnh" only counts. */
const UNHEEDED = phrase`${NAME_START}${NAME}|${WORD_START}(?:${PART})${WORD_END}|(?:[\d√]|[/.,](?=\d)){1,12}`;
/** "(P)", "đường thẳng d" */
const CALLED = phrase`\([PQRαβγ]['\d]?\)|(?:đường thẳng|giao tuyến) ${named("line", "[a-zΔ]['\\d]?")}(?!\p{L})`;

/** "1/3 SA" is no length of its own. */
const MEASURED_BY = phrase`${POINT()}${POINT()}${NAME_END}`;

/** "SA = a√2"; "SA = x" leaves the length open. */
const LENGTH_TOLD = phrase`(?<![\p{L}\d']|∩\s?|vectơ )[A-Z]'?[A-Z]'?~=(?!~[\d√/]{0,6}[b-ln-z](?![\p{Ll}\d])|~m(?![\p{Ll}\d√])|~\d{1,3}~(?:°|độ(?! dài)))|cạnh còn lại`;
const RELATION_TOLD = phrase`(?<![<≤]\s?\d{0,2})\d~(?:°|độ(?! dài|\p{L}))(?!~[<≤])|hình chiếu của ${POINT()} [^.;]{1,40} (?:là|trùng với) (?:trung điểm|(?:trọng |trực )?tâm|giao điểm|chân)|⊥|vuông góc(?! chung)|đôi một|(?:vuông|cân) (?:tại|ở|đỉnh)|(?:ngắn|nhỏ|dài|lớn) nhất(?! của)|bằng (?:tổng|hiệu|tích)(?!\p{L})`;
/** The same of polyhedra: "đường cao SH", "ABC vuông", "bằng nửa đường chéo", "cách đều". */
const OF_SOLID_TOLD = phrase`${[
  "(?:đường|chiều) cao [A-Z]'?[A-Z]'?(?!\\p{L})",
  "góc vuông|cạnh huyền|cách đều|góc (?:[A-Z]'?){3}~=~góc",
  "cạnh (?:(?:đáy|bên) )?(?:(?:đều |lần lượt )?bằng )?(?:\\d|√|a(?!\\p{L}))",
  "[A-Z]'? (?:là (?:một )?tam giác )?(?:vuông(?! góc)|cân|đều(?=~(?:[,.;]|$|và|cạnh)))(?!\\p{L})",
  "(?:bằng|gấp)(?: (?:đôi|nửa|một nửa|hai|ba|bốn|\\d{1,2}|lần)){0,3} (?:cạnh|đường chéo|chiều cao|đường cao)(?!\\p{L})",
].join("|")}`;

/** "bằng 2a", "bằng nhau" */
const SIZE_TOLD = phrase`(?<=(?:bằng|dài|là|cạnh|cao|kính) )\d{0,3}a(?:√\d+)?(?:/\d+)?(?![\p{L}\d·√²³/]|~[>·])|(?<!góc )bằng nhau(?!\p{L})`;

const AROUND = anyCase(
  phrase`^(?:~(?:[,;.:)]|(?:và|có|với|biết|cho|gọi|sao cho)${WORD_END}))+~|(?:~(?:[,;.(]|và))+~$`,
);
/** Of a sentence, between its commas, but not between those of a list: "SA, SB và SC". */
const PART_OF_SENTENCE = phrase`(?!\s)(?:[^.,;()]|[.,](?=\d)|(?<=[A-Z]'?),(?= ${NAME}~[^\s=⊥∥/])|[.](?! |$)|\([^()]*\))+`;
const SENTENCE = phrase`(?:[^.;]|[.;](?! ))+`;
const TAKEN = "\n";
const TELLS_LENGTHS = new Set(["lengthEq", "ratioEq", "vectorSum"]);

/**
 * `read` are the words that gave steps, `fulfilled` those among them that the figure meets by its construction, `astray` points that stand
 * off the edge that they are told to lie on.
 */
export function findUnheeded(
  text: string,
  scene: SceneState<"3d">,
  { read, fulfilled }: { readonly read: readonly string[]; readonly fulfilled: readonly string[] },
  astray: readonly AddPoint3dIntent[] = [],
): string[] {
  const { work, layout } = readFigure(text, scene);
  const facts = extractFigureFacts(work, [...layout.places.keys()]);
  const { hasScale } = facts;
  const plain = facts.constraints.filter((fact) => !isBulk(fact));
  const scale = estimateScale(plain.some(isSize) ? { ...facts, constraints: plain } : facts, layout);
  // The figure does without an area or a volume that asks for a needle.
  const constraints = facts.constraints.filter((fact) => !isBulk(fact) || holds(fact, { ...layout, scale }));
  const spansOf = (facts: typeof constraints) => facts.flatMap(readIn(constraints));
  const measured = [...spansOf(constraints), ...shapeWords(work)];
  // The words of a perpendicular may hold a length too: "SA = a√2 vuông góc với đáy".
  const lengths = spansOf(constraints.filter((fact) => isSize(fact) || TELLS_LENGTHS.has(fact.kind)));
  const unmeasured = without(work.text, [...measured, ...fulfilled]);
  const spots = [
    ...all(LENGTH_TOLD, without(work.text, lengths)),
    ...all(RELATION_TOLD, unmeasured),
    ...(work.base.length > 2 ? [...all(OF_SOLID_TOLD, unmeasured), ...all(SIZE_TOLD, unmeasured)] : []),
    ...(work.base.length > 2 ? findIdle(work.text, [...measured, ...read], hasScale) : []),
  ];
  const isAstray = (part: string) =>
    astray.some(({ name, constraint }) => {
      const { a = "", b = "" } = constraint.kind === "onSegmentEdge" ? constraint : {};
      const labels = listPointLabels(part);
      return [name, a, b].every((label) => labels.includes(label));
    });
  const parts = all(PART_OF_SENTENCE, work.text).filter(
    ({ at, end, text: part }) => isAstray(part) || spots.some((spot) => spot.at < end && at < spot.end),
  );
  return [...new Set(parts.map((part) => rewrite(part.text, AROUND, () => "").trim()))];
}

const SEGMENT = phrase`${NAME_START}${POINT("from")}${POINT("to")}${NAME_END}`;

/** Of "AB và CD bằng 2" only "và CD bằng 2" where no fact speaks of AB. */
const readIn =
  (facts: readonly MetricConstraint[]) =>
  ({ span }: MetricConstraint): string[] => {
    const told = JSON.stringify(facts.filter((fact) => fact.span === span));
    const idle = all(SEGMENT, span).filter((ends) =>
      [ends.from, ends.to].some((end) => !told.includes(`"${normalizeLabel(end)}"`)),
    );
    const cuts = [0, ...idle.flatMap(({ at, end }) => [at, end]), span.length];
    return idle.length === 0
      ? [span]
      : cuts.flatMap((at, i) => (i % 2 === 0 ? span.slice(at, cuts[i + 1]) : []));
  };

/** Names and numbers that stand in no words that were taken up. */
function findIdle(text: string, spans: readonly string[], hasScale: boolean): { at: number; end: number }[] {
  const left = without(text, spans, TAKEN);
  const taken = text.replace(/./g, (sign, i) => (left[i] === TAKEN ? sign : " "));
  const found = all(SENTENCE, text).flatMap(({ at, end }) => {
    const used = taken.slice(at, end);
    let from = at;
    return left
      .slice(at, end)
      .split(TAKEN)
      .flatMap((piece) => {
        const place = { at: from, end: from + piece.trimEnd().length };
        from += piece.length + 1;
        const words = rewrite(piece, ANSWER_FORMAT_NOTE_RE, () => "");
        const names = all(UNHEEDED, stripNonPointLetters(rewrite(words, HARMLESS, () => " ")));
        const called = all(CALLED, words).filter(({ line, text: name }) => !taken.includes(line || name));
        return [
          ...names.filter(({ text: name }) => !/^[A-Z]/.test(name) || !used.includes(name)),
          ...called,
        ].map((one) => ({ ...place, isScale: /\d/.test(one.text) && !MEASURED_BY.test(words) }));
      });
  });
  // A lone size tells the scale of the figure, which is free.
  return !hasScale && found.length === 1 && found[0]?.isScale ? [] : found;
}
