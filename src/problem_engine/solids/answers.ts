/**
 * What questions speak of is seen, too: "Tính khoảng cách từ A đến (SBC)" shows the perpendicular with its foot. They are read when the figure
 * stands already, and what they tell is forgotten: nothing that is misread here can move or refuse it.
 */
import { readOn } from "../grammar/reader";
import { heightOver } from "../story/relations";
import type { Story } from "../story/story";
import { SPECK } from "../story/telling";
import { isKind, isPoint, type Lookup, type Point, pointsIn, sourceOf, type Thing } from "../story/things";
import { rewrite } from "../text/phrase";
import { END, LABEL, say } from "../text/say";
import { AskedLines } from "./asked-lines";
import { madeFrom } from "./following";
import type { Ends } from "./in-figure";
import { isQuestion, PROVES } from "./questions";
import { sayPlainly } from "./wordings";

/** "Vẽ đoạn vuông góc chung của AB và CD" */
const ORDERS = say`^(?:[a-h1-9]~[).]~)?(?:hãy )?vẽ${END}`;
/** "Thiết diện của hình chóp với (MNP)", "(MNP) chia khối chóp thành hai phần", "Cắt hình hộp bởi (MNP)" */
const CUTS = say`
  (?:thiết|tiết) diện
  |mặt cắt
  |phần chung
  |(?<!\p{L})(?:cắt|chia) (?:các (?:mặt|cạnh)(?: bên)? của )?(?:(?:hình|khối) )?(?:chóp|tứ diện|lăng trụ|hộp|lập phương)${END}
`;
/** "(AHK) cắt SC tại I": where more than corners tell the plane, it cuts the solid. */
const MEETS = say`cắt [^.;()]{0,12}${LABEL}${LABEL}${END}[^.;()]{0,30} (?:tại|ở) `;

/** "khi bị cắt bởi (MNP) là hình gì?" names no triangle. */
const KIND_ASKED = say`
  ,? (?:là|có dạng) [^.;,A-Z]{0,30}(?:gì|nào)${END}[^.;A-Z]*$
  |(?:khi )?(?:(?:bị|được) )?(?=cắt bởi)
`;

/** Reads a sentence as part of the story, which stays as it was. */
function readAsked(clause: string, story: Story) {
  const { things, sought, mentions } = story;
  const [known, measured, spoken] = [things.length, sought.length, mentions.length];
  const made = new Map<Thing, Thing["formula"]>();
  const asked = { sought: [...sought], things: [...things], mentions: [...mentions] };
  story.attempt(() => {
    readOn(
      `${sayPlainly(
        rewrite(clause, KIND_ASKED, () => ""),
        [],
        () => false,
        story.isFlat,
      )}.`,
      story,
      () => true,
    );
    Object.assign(asked, {
      sought: sought.slice(measured),
      things: things.slice(known),
      mentions: mentions.slice(spoken),
    });
    for (const one of asked.things)
      made.set(one, (one.isOpen && madeFrom(story, one)?.formula) || one.formula);
    return false;
  });
  // They still follow from the figure.
  for (const [one, formula] of made) one.formula = formula;
  return asked;
}

type Asked = ReturnType<typeof readAsked>;

/** The plane whose section a sentence speaks of; (P) shows by itself where it cuts. */
function cutIn(clause: string, isAsked: boolean, asked: Asked, story: Story, at: Lookup) {
  const corners = story.shapes.flatMap((shape) => (shape.isSolid ? shape.corners : []));
  const divides = (plane: Thing): plane is Thing<"plane"> => {
    const sides = isKind(plane, "plane") ? corners.map((corner) => heightOver(at(plane), at(corner))) : [];
    return Math.min(...sides) < -SPECK && Math.max(...sides) > SPECK;
  };
  if (asked.mentions.some((one) => isKind(one, "plane") && one.name.length === 1)) return undefined;
  // "Mặt phẳng qua M và song song với (SBD)" comes before (SBD).
  const nameless = isAsked ? asked.things.filter(({ name }) => name === "") : [];
  if (CUTS.test(clause)) return [...nameless, ...asked.mentions].find(divides);
  const [first] = !isAsked && MEETS.test(clause) ? asked.mentions : [];
  const isOwn = first && pointsIn(sourceOf(first)).some((point) => !corners.includes(point));
  return isOwn && divides(first) ? first : undefined;
}

export interface Answers {
  /** Feet that nobody has named are called after the point above them. */
  readonly points: readonly Point[];
  readonly lines: readonly Ends[];
  /** Those whose section is wanted */
  readonly cuts: readonly Thing<"plane">[];
}

export function answersTo(
  clauses: readonly string[],
  story: Story,
  points: readonly Point[],
  at: Lookup,
): Answers {
  const shown = new AskedLines(story, points, at);
  const cuts: Thing<"plane">[] = [];
  const isRound = story.bodies.length > 0 || story.things.some((one) => isKind(one, "sphere"));
  const hasSections = story.isSpace && !isRound;
  const show = (things: readonly Thing[], hasSpots: boolean) => {
    const parts = new Set(things.flatMap(({ formula }) => formula?.parts ?? []));
    for (const one of things.filter((each) => !each.name && !parts.has(each)))
      if (isKind(one, "line")) shown.line(one);
      else if (isPoint(one) && hasSpots) shown.spot(one);
  };
  for (const told of story.sought) shown.measure(...told);
  // "(ADM) cắt (SBC) theo giao tuyến song song với AD"
  if (hasSections) show(story.things, false);
  for (const clause of clauses) {
    const isAsked = isQuestion(clause) || ORDERS.test(clause);
    if (!isAsked && !(hasSections && (CUTS.test(clause) || MEETS.test(clause)))) continue;
    const asked = readAsked(clause, story);
    for (const one of isAsked ? asked.sought : []) shown.measure(...one);
    // What is to be proved of a point needs no dot.
    if (isAsked && story.isSpace) show(asked.things, !PROVES.test(clause));
    const cut = hasSections && cutIn(clause, isAsked, asked, story, at);
    if (cut) cuts.push(cut);
  }
  return { points: shown.added, lines: shown.lines, cuts };
}
