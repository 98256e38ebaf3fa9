/**
 * What questions speak of is seen, too: "Tính khoảng cách từ A đến (SBC)" shows the perpendicular with its foot. They are read when the figure
 * stands already, and what they tell is forgotten: nothing that is misread here can move or refuse it.
 */
import { readOn } from "../grammar/reader";
import { heightOver } from "../story/relations";
import type { Story } from "../story/story";
import { SPECK } from "../story/telling";
import { isKind, type Lookup, type Point, pointsIn, sourceOf, type Thing } from "../story/things";
import { rewrite } from "../text/phrase";
import { END, LABEL, say } from "../text/say";
import { AskedLines } from "./asked-lines";
import { madeFrom } from "./following";
import type { Ends } from "./in-figure";
import { isQuestion, PART, PROVES } from "./questions";
import { sayPlainly } from "./wordings";

/** "Vẽ đoạn vuông góc chung của AB và CD" */
const ORDERS = say`${PART}(?:hãy )?vẽ${END}`;
/** "Thiết diện của hình chóp với (MNP)", "(MNP) chia khối chóp thành hai phần", "Cắt hình hộp bởi (MNP)" */
const CUTS = say`
  (?:thiết|tiết) diện
  |mặt cắt
  |phần chung
  |(?<!\p{L})(?:cắt|chia) (?:các (?:mặt|cạnh)(?: bên)? của )?(?:(?:hình|khối) )?(?:chóp|tứ diện|lăng trụ|hộp|lập phương)${END}
`;
/** "(AHK) cắt SC tại I" */
const MEETS = say`cắt [^.;()]{0,20}${LABEL}${LABEL}${END}[^.;()]{0,30} (?:tại|ở) `;
/** Of other questions nothing is seen: "Tính thể tích khối chóp", "Chứng minh BC ⊥ (SAB)". */
const IS_SEEN = say`
  khoảng cách
  |đường chéo
  |góc(?! với| chung)
  |nhị diện
  |giao (?:tuyến|điểm)
  |chiếu
  |(?<!${LABEL}${LABEL} là (?:đoạn|đường)(?: thẳng)? vuông góc (?=chung ?(?:[.;]|$)))chung
  |cắt
  |đồng quy
  |thiết diện
  |\([^()]*[,;]
  |(?:đường cao|trung tuyến|phân giác) [^.;,]{0,20}(?:từ|góc|đỉnh)
  |(?:chiều|đường) cao(?: của)? (?:hình|tam giác)
`;
/** "Chứng minh AH, SK và BC đồng quy" */
const CONCUR = /đồng quy/iu;
/** "Tính độ dài đường chéo của hình hộp" */
const ACROSS = /đường chéo/iu;
/** "Tính chiều cao của hình thang" */
const HEIGHT = /(?:chiều|đường) cao(?: của)? (?:hình|tam giác)(?![^.;,]* (?:từ|ứng|đỉnh))/iu;
/** "khi bị cắt bởi (MNP) là hình gì?" names no triangle. */
const KIND_ASKED = say`
  ,? (?:là|có dạng) [^.;,A-Z]{0,30}(?:gì|nào|(?:mấy|bao nhiêu) cạnh)${END}[^.;A-Z]*$
  |(?<=thiết diện [^.;]{3,90}) là (?:một )?(?:tam|tứ|ngũ|lục|hình)[^.;,A-Z]{0,20}(?: (?:${LABEL}){3,6}|(?=[.;]?$))
  |(?:khi )?(?:(?:bị|được) )?(?=cắt bởi)
`;

/** "Góc giữa đường chéo A'C của hình lập phương và mặt đáy": which solid that is, everybody knows. */
const OF_SOLID = say`
  (?<=${LABEL}\)?) của (?:(?:hình|khối) (?:chóp|lăng trụ|hộp|lập phương)|tứ diện)(?: (?:tam giác|tứ giác|chữ nhật|đứng|đều))*
    (?: (?:${LABEL}\.?){4,12}${END}| (?:này|đó|ấy|đã cho|trên)${END})?
`;

/** What a sentence speaks of */
interface Spoken {
  readonly clause: string;
  readonly isAsked: boolean;
  /** Distances and angles */
  readonly sought: Story["sought"];
  /** Those that nobody had told before */
  readonly things: readonly Thing[];
  readonly mentions: readonly Thing[];
}

/** Reads a sentence as part of the story, which stays as it was. */
function listen(clause: string, isAsked: boolean, story: Story): Spoken {
  const from = [story.sought, story.things, story.mentions].map(({ length }) => length);
  const sought: Story["sought"][number][] = [];
  const [things, mentions]: [Thing[], Thing[]] = [[], []];
  const formulas: Thing["formula"][] = [];
  story.attempt(() => {
    const said = [KIND_ASKED, OF_SOLID].reduce((text, idle) => rewrite(text, idle, () => ""), clause);
    readOn(`${sayPlainly(said, story.isFlat)}.`, story, () => true);
    sought.push(...story.sought.slice(from[0]));
    things.push(...story.things.slice(from[1]));
    mentions.push(...story.mentions.slice(from[2]));
    formulas.push(
      ...things.map((one) => (one.isOpen ? (madeFrom(story, one)?.formula ?? null) : one.formula)),
    );
    return false;
  });
  // They still follow from the figure.
  for (const [i, one] of things.entries()) one.formula = formulas[i]!;
  return { clause, isAsked, sought, things, mentions };
}

/** The plane whose section is wanted; (P) shows by itself where it cuts. */
function cutIn({ clause, isAsked, things, mentions }: Spoken, corners: readonly Point[], at: Lookup) {
  const divides = (plane: Thing): plane is Thing<"plane"> => {
    const sides = isKind(plane, "plane") ? corners.map((corner) => heightOver(at(plane), at(corner))) : [];
    return Math.min(...sides) < -SPECK && Math.max(...sides) > SPECK;
  };
  // One that only this question tells does not.
  const isShown = (one: Thing) => isKind(one, "plane") && one.name.length === 1 && !things.includes(one);
  if (mentions.some(isShown)) return undefined;
  // "Mặt phẳng qua M và song song với (SBD)" comes before (SBD).
  const nameless = isAsked ? things.filter(({ name }) => name === "") : [];
  if (CUTS.test(clause)) return [...nameless, ...mentions].find(divides);
  const [first] = !isAsked && MEETS.test(clause) ? mentions : [];
  // Where more than corners tell it
  const isOwn = first && pointsIn(sourceOf(first)).some((point) => !corners.includes(point));
  return isOwn && divides(first) ? first : undefined;
}

export interface Answers {
  /** Feet that nobody has named are called after the point above them. */
  readonly points: readonly Point[];
  readonly lines: readonly Ends[];
  /** From a face to a foot beside it */
  readonly ledOn: readonly Ends[];
  /** Planes whose sections are wanted */
  readonly cuts: readonly Thing<"plane">[];
}

/** `corners` are those of the solid, where there is one without a curved side. */
export function answersTo(
  clauses: readonly string[],
  story: Story,
  points: readonly Point[],
  at: Lookup,
  corners: readonly Point[] = [],
): Answers {
  const drawn = new AskedLines(story, points, at, corners);
  const isRound = story.bodies.length > 0 || story.things.some((one) => isKind(one, "sphere"));
  const hasSections = corners.length > 0 && !isRound;
  const spoken = clauses.flatMap((clause) => {
    const isAsked = IS_SEEN.test(clause) && (isQuestion(clause) || ORDERS.test(clause));
    const isCut = hasSections && (CUTS.test(clause) || MEETS.test(clause));
    return isAsked || isCut ? [listen(clause, isAsked, story)] : [];
  });
  const asked = spoken.filter(({ isAsked }) => isAsked);
  const cuts = hasSections ? spoken.flatMap((one) => cutIn(one, corners, at) ?? []) : [];
  // "Các mặt bên tạo với đáy góc 60°. Tính khoảng cách từ O đến (SCD)": that angle is shown where SCD has its foot.
  const isAny = ([, ...pair]: Story["sought"][number]) => Number(pair.some(({ name }) => name === ""));
  const sought = [story, ...asked].flatMap((one) => one.sought);
  for (const one of sought.toSorted((p, q) => isAny(p) - isAny(q))) drawn.measure(...one);
  // "(ADM) cắt (SBC) theo giao tuyến song song với AD"
  if (hasSections) drawn.show(story.things, false);
  for (const one of asked) answer(one, drawn, story.isSpace);
  // Where no section shows it
  if (hasSections && cuts.length === 0) drawn.edges();
  return { points: drawn.added, lines: drawn.lines, ledOn: drawn.ledOn, cuts };
}

function answer({ clause, things, mentions }: Spoken, drawn: AskedLines, isSpace: boolean): void {
  const lines = mentions.filter((one) => isKind(one, "line"));
  if (CONCUR.test(clause)) drawn.meet(lines);
  if (ACROSS.test(clause)) drawn.diagonals(lines);
  if (HEIGHT.test(clause) && !isSpace) drawn.height();
  // What is to be proved of a point needs no dot.
  drawn.show(things, isSpace && !PROVES.test(clause));
}
