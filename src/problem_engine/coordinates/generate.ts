/** A statement in the coordinate plane or in coordinate space as figure code, with the names of what could not be placed. */
import { length, sub } from "../../common/vec3";
import { formatPartialTodo } from "../checks/plane-figure/messages";
import { sentencesOf, written } from "../front/parts/sentences";
import { tellInPieces } from "../front/typed";
import { findUnsettled, listAreas, listGoals } from "../solids/unsettled";
import { isKnown } from "../story/places";
import { areOne, isKind, isPoint, type Lookup, type Point, sourceOf, type Thing } from "../story/things";
import { END, LABEL, say, words } from "../text/say";
import { writeSpace } from "./drawing/write";
import { writePlane } from "./drawing/write-plane";
import { FRAME, type SolvedStory, solveCoordinates } from "./solve-statement";

type Failure = "no-match" | "unreadable" | "contradiction";

type Written<Code> =
  | ({ readonly ok: true; readonly partial?: { readonly message: string } } & Code)
  | { readonly ok: false; readonly reason: Failure; readonly message: string };

const MESSAGES: Record<Failure, readonly [inSpace: string, inPlane?: string]> = {
  "no-match": [
    "Úi, Kelvo chưa tìm thấy điểm, đường thẳng, mặt phẳng hay mặt cầu Oxyz nào trong đề 🧭 Bạn thử kiểm tra lại tọa độ/phương trình rồi vẽ lại nha!",
    "Úi, Kelvo chưa tìm thấy điểm, đường thẳng hay đường cong nào trong hệ trục Oxy của đề này 📈 Bạn kiểm tra lại toạ độ và phương trình nhé!",
  ],
  unreadable: [
    "Kelvo gặp một phương trình hay tọa độ chưa đọc được nên chưa dám vẽ bừa 🧐 Bạn kiểm tra lại cách viết giúp mình nha!",
  ],
  contradiction: [
    "Ớ, các số liệu trong đề chưa khớp với nhau nên Kelvo không dám vẽ bừa 🧐 Bạn kiểm tra lại tọa độ và phương trình giúp mình nha!",
  ],
};

type Draw<Code> = (problem: string) => Written<Code>;

/**
 * As it was typed, or else with the numbers before all that is asked, or with the figure in front. `typed` is the statement in the words of all
 * readers.
 */
function inAnyOrder<Code>(draw: Draw<Code>): (problem: string, typed?: string) => Written<Code> {
  const isWhole = (figure: Written<Code>) => figure.ok && !figure.partial;
  const drawTyped = (typed: string) => {
    const pieces = sentencesOf(tellInPieces(typed));
    const hasData = ({ told }: (typeof pieces)[number]) => TELLS_DATA.test(told);
    const dataFirst = pieces.toSorted((one, other) => Number(hasData(other)) - Number(hasData(one)));
    const asTyped = draw(written(pieces));
    return isWhole(asTyped) ? asTyped : draw(written(dataFirst));
  };
  return (problem, typed) => {
    const figure = typed ? drawTyped(typed) : draw(problem);
    const other = isWhole(figure) || !typed ? figure : draw(problem);
    return isWhole(other) || !figure.ok ? other : figure;
  };
}
const TELLS_DATA = /\(\s*[-−]?\d|[xyz²]\s*=|=\s*-?\d/u;

export const oxyzToFigureCode = inAnyOrder((problem) => generate(problem, false, writeSpace));

/** The same where z is 0. */
export const oxyToFigureCode = inAnyOrder((problem) =>
  generate(problem, true, (solved) => ({ code: writePlane(solved) })),
);

function generate<Code extends object>(
  problem: string,
  isFlat: boolean,
  write: (solved: SolvedStory) => Code,
): Written<Code> {
  const solved = solveCoordinates(problem, isFlat);
  const reason = findFailure(solved);
  if (reason) {
    const [inSpace, inPlane = inSpace] = MESSAGES[reason];
    return { ok: false, reason, message: isFlat ? inPlane : inSpace };
  }
  const missingNamed = [...solved.missing, ...(isFlat ? [] : findFallenTogether(solved))];
  const isSettled = missingNamed.length + solved.others.size + solved.values.size === 0;
  const uncovered = solved.story.lacks.flatMap((text) =>
    isSettled && !OF_FIGURE.test(text) ? [] : { text },
  );
  const unread = missingNamed.length + uncovered.length > 0 ? [] : findOpen(problem, solved);
  const partial = { message: formatPartialTodo({ uncovered, missingNamed, unread }) };
  const isPart = missingNamed.length + uncovered.length + unread.length > 0;
  return { ok: true, ...write(solved), ...(isPart && { partial }) };
}

const THINGS =
  "điểm|đường (?:tròn|thẳng|kính|cao|cong|chéo)|bán kính|hình|tam giác|tứ giác|góc|tia|đoạn|tâm|khối|mặt (?:cầu|phẳng)" +
  "|parabol|elip|hypebol|đồ thị|hàm số|phương trình|vectơ|vùng|phạm vi|tầm";
const RELATIONS = "tiếp|giao|cách|song song|vuông|đối xứng|cắt|gặp|chạm|phủ|xa|tới|quanh|tròn|đều";
const COMPARISONS = "gấp|nửa|hơn|kém|(?<!thứ )nhất|lần(?! lượt)";
/** Without these a sentence tells nothing of a figure in which all has its place: "Khung thành rộng 3 m", "một mép bàn nằm trên trục Ox" */
const OF_FIGURE = say`
  (?!O[xyz]{0,2}${END})${LABEL}${END}
  |${words(`${THINGS}|${RELATIONS}|${COMPARISONS}`)}${END}
`;

/** Questions about points that could as well stand elsewhere. */
function findOpen(problem: string, { story, at, free = [] }: SolvedStory): readonly string[] {
  if (free.length === 0) return [];
  const places = new Map(free.map((thing) => [thing, thing.data]));
  const points = story.things.filter(isPoint).filter((point) => isKnown(point, at));
  for (const thing of free) thing.data = null;
  const lookup: Lookup = (thing) => (places.get(thing) as never) ?? at(thing);
  const unread = findUnsettled(
    [...listGoals(problem), ...listAreas(problem)],
    { story, points, size: 1 },
    lookup,
  );
  for (const [thing, place] of places) thing.data = place;
  return unread;
}

/**
 * Whoever gives two names means two points: where something else that meets there was mistaken for what was meant, both lie in one place.
 * Feet may do so, and corners ("A trùng gốc tọa độ").
 */
function findFallenTogether({ story, at, others }: SolvedStory): string[] {
  const corners = new Set(story.shapes.flatMap((shape) => shape.corners));
  const points = story.things.filter(
    (thing): thing is Point =>
      isPoint(thing) && thing.name !== "" && isKnown(thing, at) && !others.has(thing),
  );
  const isAnother = (one: Point) => (other: Point) =>
    !areOne(one, other) && length(sub(at(one), at(other))) < 1e-6;
  return points
    .filter((one) => !corners.has(one) && !isTold(sourceOf(one)) && points.some(isAnother(one)))
    .map(({ name }) => name);
}
const isTold = ({ formula, isOpen }: Thing) =>
  formula
    ? isPoint(formula.parts[0]) && formula.parts.some((part) => isKind(part, "line", "plane"))
    : !isOpen;

function findFailure({ story, at, isContradictory }: SolvedStory): Failure | undefined {
  if (story.isUnreadable) return "unreadable";
  if (isContradictory) return "contradiction";
  const isDrawn = story.things.some(
    (thing) => thing.kind !== "number" && !FRAME.test(thing.name) && isKnown(thing, at),
  );
  return isDrawn ? undefined : "no-match";
}
