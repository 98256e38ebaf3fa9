/** What sentences tell of chords: whose they are, how long, and how far from the centre. */
import type { Grammar, Row } from "./grammar";
import type { Talk } from "./talk";

/**
 * One capital, with or without a prime, right after the bracket and closed by ")" or ";". "(O; 5
 * cm)" and "(O)" both give O, while a name of two letters gives nothing.
 */
const CENTRE = /\((?<O>[A-Z]['′]?)[);]/;
/** The name of its centre, where it is called by that. */
export const centreOf = (circle: string | undefined): string | undefined =>
  CENTRE.exec(circle ?? "")?.groups?.O;

/** "AB là dây của đường tròn (O)" */
export const sayChords = (lines: readonly string[], circle: string | undefined): string => {
  // The list holds one chord here, so pasting it prints just that chord, without a comma.
  if (lines.length === 1) return `${lines} là dây của ${circle}`;
  return `Cho ${lines.length === 2 ? "hai" : "các"} dây ${lines.join(" và ")} của ${circle}`;
};

/** Where "the chord AB" of a solid lies. */
const ROUND_HOSTS: ReadonlyMap<string | undefined, string> = new Map([
  ["mặt cầu", "mặt cầu"],
  ["hình nón", "đường tròn đáy"],
  ["hình trụ", "đường tròn đáy"],
]);

/** One length for each chord, or one for all. */
function tellChords(
  lines: readonly string[],
  [told]: readonly string[],
  lengths: readonly string[],
  talk: Talk,
): string | readonly string[] | undefined {
  // The order matters: a circle named in the sentence, then the one spoken of last, then the round
  // part of a solid. tellSomeCircle comes last because it tells a new circle, which would be one
  // too many if another was meant.
  const circle = told ?? talk.circle ?? ROUND_HOSTS.get(talk.round) ?? talk.tellSomeCircle();
  // No length and a single length fit any number of chords. Several must match one to one, so two
  // lengths for three chords are refused.
  if (!circle || (lengths.length > 1 && lengths.length !== lines.length)) return undefined;
  talk.line = lines[0];
  return [
    sayChords(lines, circle),
    ...lines.flatMap((line, i) => (lengths.length > 0 ? `${line} = ${lengths[i] ?? lengths}` : [])),
  ];
}

const FROM_CENTRE = "away? from (the|its center (of CIRCLE1)? | NAME)";

/**
 * CIRCLE and CIRCLE1 are two places for the same circle, before and after the length. The rows
 * that allow both join them, and tellChords takes the first it finds.
 */
export const CHORDS: readonly Row[] = [
  [
    "let|given|consider? CIRCLE and|with|has|contains a|its? chord PAIR LONG? (,? (which|that is)? not a|its diameter)?",
    ({ PAIR, CIRCLE, LONG }, talk) => tellChords(PAIR, CIRCLE, LONG, talk),
  ],
  [
    "let|given|consider? CIRCLE and|with|has|contains two|three? chords LINES LONG?",
    ({ LINES, CIRCLE, LONG }, talk) => tellChords(LINES, CIRCLE, LONG, talk),
  ],
  [
    "let? PAIR be|is a|the? chord (of|in CIRCLE)? LONG? (of|in CIRCLE1)?",
    ({ PAIR, CIRCLE, CIRCLE1, LONG }, talk) => tellChords(PAIR, [...CIRCLE, ...CIRCLE1], LONG, talk),
  ],
  [
    "a|the? chord PAIR (of|in CIRCLE)? LONG? (of|in CIRCLE1)?",
    ({ PAIR, CIRCLE, CIRCLE1, LONG }, talk) => tellChords(PAIR, [...CIRCLE, ...CIRCLE1], LONG, talk),
  ],
  [
    "the|two|three? chords LINES (of|in CIRCLE)? LONG (of|in CIRCLE1)?",
    ({ LINES, CIRCLE, CIRCLE1, LONG }, talk) => tellChords(LINES, [...CIRCLE, ...CIRCLE1], LONG, talk),
  ],
  [
    `a|the? chord PAIR (of|in CIRCLE)? LONG? ,? and|which|that? is|lies? AMOUNT ${FROM_CENTRE}`,
    ({ PAIR, CIRCLE, LONG, AMOUNT }, talk) => {
      // tellChords has to run before the centre is looked up, since it may be what creates the
      // circle and sets talk.circle. On the base of a cone there may still be no named centre, and
      // then the sentence is refused, as a distance needs a point to start from.
      const told = tellChords(PAIR, CIRCLE, LONG, talk);
      const centre = centreOf(CIRCLE[0] ?? talk.circle);
      return told && centre && [...told, `khoảng cách từ ${centre} đến ${PAIR} bằng ${AMOUNT}`];
    },
  ],
];

/**
 * One amount serves all chords, two go to the chords in order: "of lengths 6 cm and 8 cm" for AB
 * and CD gives AB = 6 cm and CD = 8 cm. A chord as long as the radius gets "R".
 */
export const LENGTHS = {
  /** "of length 8 cm", "which is 8 cm long", "of lengths 6 cm and 8 cm" */
  LONG: [
    ["AMOUNT long?", "AMOUNT"],
    ["=|of AMOUNT", "AMOUNT"],
    [",? of|with|having|has a|the? length (of|equal to)? AMOUNT", "AMOUNT"],
    [",? (which|that is)? (of|with length)? (equal to | as long as) the|its radius (of the circle)?", "R"],
    [",? which|that? is|are|measures|measure|measuring|each? AMOUNT long? (in length)?", "AMOUNT"],
    [
      ",? of|with|having lengths? (of)? AMOUNT1 and AMOUNT2",
      ({ AMOUNT1, AMOUNT2 }) => [...AMOUNT1, ...AMOUNT2],
    ],
    [
      ",? which|that? are|measure AMOUNT1 and AMOUNT2 long? (in length)?",
      ({ AMOUNT1, AMOUNT2 }) => [...AMOUNT1, ...AMOUNT2],
    ],
  ],
} satisfies Grammar;
