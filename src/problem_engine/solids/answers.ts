/**
 * What questions speak of is seen, too: "Tính khoảng cách từ A đến (SBC)" shows the perpendicular with its foot. They are read when the figure
 * stands already, and what they tell is forgotten: nothing that is misread here can move or refuse it.
 */
import { readOn } from "../grammar/reader";
import { isKnown } from "../story/places";
import type { Story } from "../story/story";
import { isKind, isPoint, type Lookup, type Point, pointsIn, sourceOf, type Thing } from "../story/things";
import { rewrite } from "../text/phrase";
import { END, say } from "../text/say";
import { type Ends, Shown } from "./asked-lines";
import { madeFrom } from "./following";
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
const MEETS = say`cắt${END}`;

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

/** "Mặt phẳng qua M và song song với (SBC)" has no name; (P) shows by itself where it cuts. */
const cuttingIn = (spoken: readonly Thing[]): Thing<"plane"> | undefined => {
  const planes = spoken.filter((one) => isKind(one, "plane"));
  const plane = planes.find(({ name }) => name === "") ?? planes[0];
  return plane?.name.length === 1 ? undefined : plane;
};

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
  const shown = new Shown(story, points, at);
  const cuts: Thing<"plane">[] = [];
  const corners = story.shapes.flatMap((shape) => (shape.isSolid ? shape.corners : []));
  const isRound = story.bodies.length > 0 || story.things.some((one) => isKind(one, "sphere"));
  for (const [what, one, other] of story.sought) shown.measure(what, one, other);
  for (const clause of clauses) {
    const isAsked = isQuestion(clause) || ORDERS.test(clause);
    const isCut = CUTS.test(clause);
    const meets = !isAsked && !isCut && MEETS.test(clause);
    if (!isAsked && (isRound || !(isCut || meets))) continue;
    const { sought, things, mentions } = readAsked(clause, story);
    for (const [what, one, other] of isAsked ? sought : []) shown.measure(what, one, other);
    const parts = new Set(things.flatMap(({ formula }) => formula?.parts ?? []));
    for (const one of isAsked ? things : []) {
      if (one.name || parts.has(one)) continue;
      if (isKind(one, "line")) shown.line(one);
      else if (isPoint(one) && !PROVES.test(clause)) shown.spot(one);
    }
    if (isRound) continue;
    const cut = isCut ? cuttingIn([...(isAsked ? things : []), ...mentions]) : undefined;
    // "(AHK) cắt SC tại I": where more than corners tell the plane, it cuts the solid.
    const [first] = meets ? mentions : [];
    const isOwn =
      isKind(first, "plane") && pointsIn(sourceOf(first)).some((point) => !corners.includes(point));
    const plane = cut ?? (isOwn ? first : undefined);
    if (plane && isKnown(plane, at)) cuts.push(plane);
  }
  return { points: shown.points, lines: shown.lines, cuts };
}
