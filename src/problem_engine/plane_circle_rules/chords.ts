/** Chords that a statement names: "Cho đường tròn (O) và dây AB", "Vẽ dây AC = R", "hai dây AB, CD vuông góc tại I". */
import {
  type Intent2d,
  makeAddPointIntent,
  makeConnectIntent,
  makeDrawCircleIntent,
  makeDrawLineIntent,
} from "../plane_model/intents";
import { isNamedBefore, placeOf } from "../plane_rules/named-before";
import { eachClause, type PlaneRule } from "../rules/rule";
import { CAPITAL, CAPITALS_END, NAME_END, normalizePrimeMarks, PAIR } from "../text/labels";
import { about, all, before, cap, first, named, next, opt, phrase, WORD_END } from "../text/phrase";
import { equalChordAngles, parallelChordAngles, perpendicularChordAngles } from "./chord-angles";
import { type CircleSoFar, centralAngle, tieToOthers } from "./chord-conditions";
import { circleNameOf, tangentCircleName } from "./circle-names";
import { makeSecondIntersectionIntent, pointsKnownOnCircleBefore } from "./circle-points";
import {
  DEFAULT_CIRCLE_RADIUS,
  inscribedTriangleLettersBefore,
  isInOrCircumscribedCircle,
  theCircle,
} from "./circle-text";
import { lengthInRadii } from "./radii";

// ---------------------------------------------------------------------------------------------------------------
// Phrases

const CHORD_WORD = `${cap("dây")}(?:~cung)?`;
const MANNER = opt("(?:thay đổi|cố định|di~động|bất~k[iìyỳ]),?");
const TWO = `${PAIR("one")}~(?:,|và)~${opt("dây")}${PAIR("two")}${CAPITALS_END}` as const;
const HOW = "bằng nhau|song~song|vuông~góc";
const IS_ONE = "(?! (?:là|(?:song~song|vuông~góc) (?:với )?[A-Z]{2})|~=)";
/** "hai dây AB, CD", "hai dây bằng nhau AB và CD", "AB và AC là hai dây", but only AB in "dây AB, AC cắt (O) tại D" */
const TWO_CHORDS = phrase`(?:${cap("hai")}|${cap("các")}|2) ${CHORD_WORD} ${MANNER}${named("how", opt(HOW))}${TWO}${IS_ONE}|${CHORD_WORD} ${MANNER}${TWO}${IS_ONE}(?! cắt (?!nhau))|(?<![A-Z])${PAIR("one")}~(?:,|và)~${PAIR("two")} là ${opt("hai|các")}dây${WORD_END}`;
/** "dây cung AB", "AB là một dây" */
const ONE_CHORD = phrase`${CHORD_WORD} ${PAIR("ends")}${CAPITALS_END}|(?<![A-Z])${PAIR("ends")} là ${opt("một")}dây${WORD_END}`;

/** "cắt dây AB", "vuông góc với dây AB": the chord is there already. */
const IS_OBJECT = phrase`(?:cắt|vuông~góc(?: với)?|⊥|song~song(?: với)?|//|của|trên|thuộc|chứa|trung~điểm) ?$`;
const OF = `(?:~(?:của )?${theCircle("O")})?` as const;
/** "… vuông góc với CD": rules for lines with a direction draw such a chord. */
const HAS_DIRECTION = phrase`${OF}[^,;A-Z]{0,20}(?:vuông~góc|⊥|song~song|//)~${opt("với")}${opt("đường~thẳng|đường~kính|bán~kính|cạnh|đoạn|dây")}[A-Z]{2}`;
const TOUCHES_CIRCLE = phrase`${OF}[^.;]{0,35}?tiếp~xúc ${opt("với")}(?:đường~tròn|\()`;
const GOES_THROUGH = phrase`~${MANNER}${OF}~,?~${opt("sao cho")}(?:${CHORD_WORD} )?(?:[A-Z]{2} )?${opt("luôn|cùng")}(?:đi )?qua ${opt("điểm")}${CAPITAL("P")}${NAME_END}`;
/** "Qua M kẻ hai dây …", "Qua M kẻ dây AB vuông góc với OM và dây …" */
const DRAWN_THROUGH = phrase`(?:${cap("qua")}|${cap("từ")}) ${opt("điểm")}${CAPITAL("P")}${CAPITALS_END}[^.;]{0,24}? (?:kẻ|vẽ|dựng) (?:${opt("một")}dây [^.;]{0,40} và )?${opt("một|hai|các")}$`;
const BISECTS = phrase`${OF}~là ${opt("đường")}trung~trực ${opt("của")}${opt("đoạn(?: thẳng)?|bán~kính")}${PAIR("other")}${CAPITALS_END}`;
const MEET = phrase`~${MANNER}${OF}~(?:bằng nhau~(?:và )?)?${named("how", "vuông~góc|⊥|cắt nhau")}~${opt("với nhau")}(?:(?:tại|ở) ${opt("điểm")}${CAPITAL("P")}${NAME_END})?`;
const RELATION = phrase`~${MANNER}${OF}~(?:và )?${named("how", `${HOW}|//|⊥`)}`;
const ARE_EQUAL = about((one: string, two: string) => phrase`(?<![A-Z])${one}~=~${two}(?![A-Z])`);
const OF_CIRCLE = phrase`~${MANNER}của ${theCircle("O")}`;

// ---------------------------------------------------------------------------------------------------------------

interface Chord {
  readonly ends: string;
  readonly at: number;
  readonly end: number;
  /** The angles of both ends, when the phrase fixes them. */
  readonly thetas?: readonly [number, number];
  /** A chord that this one is parallel to. */
  readonly along?: string;
  /** Where it meets another one. */
  readonly crossing?: { readonly point: string; readonly other: string };
  /** A point within the circle that it goes through. */
  readonly through?: string;
  /** A chord through the same point that this one is perpendicular to. */
  readonly across?: string;
}

/** Where two chords end that are told together, unless they only cross. */
function layOut(one: string, two: string, relations: string, meeting: string | undefined, problem: string) {
  const circle = tangentCircleName(problem) ?? "";
  if (/vuông|⊥/.test(relations)) return perpendicularChordAngles(problem, one, two, meeting);
  if (/song|\//.test(relations)) return parallelChordAngles(problem, one, two, circle);
  if (!/bằng/.test(relations) && !ARE_EQUAL(one, two).test(problem)) return [];
  const length = lengthInRadii(one, circle, problem) ?? lengthInRadii(two, circle, problem);
  return equalChordAngles(/cắt/.test(relations), length && 2 * Math.asin(Math.min(1, length / 2)));
}

function readChords(text: string, problem: string, place: number): Chord[] {
  const isKnown = (name: string, at: number): boolean => isNamedBefore(problem.slice(0, place + at), name);
  /** The known point that chords with these ends go through. */
  const findThrough = (ends: string, at: number, end: number, meeting = ""): string | undefined => {
    const point = next(GOES_THROUGH, text, end)?.P ?? first(DRAWN_THROUGH, before(text, at))?.P;
    const through = point ?? (isKnown(meeting, at) ? meeting : "");
    return through && !ends.includes(through) ? through : undefined;
  };
  const pairs = all(TWO_CHORDS, text).flatMap(({ one, two, how, at, end }): Chord[] => {
    const meet = next(MEET, text, end);
    const relations = [how, next(RELATION, text, end)?.how, meet?.how].join();
    const through = findThrough(one + two, at, end, meet?.P);
    if (through) {
      const across = /vuông|⊥/.test(relations) ? { across: one } : {};
      return [
        { ends: one, at, end, through },
        { ends: two, at, end, through, ...across },
      ];
    }
    const [first, second] = layOut(one, two, relations, meet?.P, problem);
    const crossing =
      meet?.P && !(one + two).includes(meet.P) ? { crossing: { point: meet.P, other: one } } : {};
    const along = /song|\//.test(relations) ? { along: one } : {};
    return [
      { ends: one, at, end, ...(first ? { thetas: first } : {}) },
      { ends: two, at, end, ...(second ? { thetas: second } : {}), ...along, ...crossing },
    ];
  });
  const singles = all(ONE_CHORD, text).flatMap(({ ends, at, end }): Chord[] => {
    const isThere = IS_OBJECT.test(before(text, at)) && isKnown(ends.charAt(0), at);
    if (isThere || next(HAS_DIRECTION, text, end) || next(TOUCHES_CIRCLE, text, end)) return [];
    const through = findThrough(ends, at, end);
    return [{ ends, at, end, ...(through ? { through } : {}) }];
  });
  const known = new Set<string>();
  return [...pairs, ...singles].filter(({ ends }) => {
    const key = [...ends].sort().join("");
    return ends.charAt(0) !== ends.charAt(1) && !known.has(key) && known.add(key);
  });
}

/** Radians; every further chord is turned on by the step. */
const THETAS = [2.3, 0.7] as const;
const STEP = 0.9;
const THROUGH_THETA = 1.05;
/** "dây MC cắt AB tại D": C is beyond AB. */
const CROSSES = phrase`~cắt ${opt("cạnh|đoạn(?: thẳng)?|dây(?: cung)?")}${PAIR("line")}${CAPITALS_END}`;

/** "điểm A trên cung lớn BC": then the chord lies below the centre, and A above it. */
const HAS_MAJOR_ARC = about(
  (a: string, b: string) => phrase`cung (?:lớn (?:${a}${b}|${b}${a})|(?:${a}${b}|${b}${a}) lớn)`,
);

/** Where the ends of a chord stand that nothing is said of but its size. */
function usualThetas(
  [a = "", b = ""]: string,
  angle: number | undefined,
  problem: string,
  turn: number,
): number[] {
  const thetas = angle ? [(Math.PI + angle) / 2, (Math.PI - angle) / 2] : THETAS;
  const isLow = turn === 0 && HAS_MAJOR_ARC(a, b).test(problem);
  return thetas.map((theta) => (isLow ? -theta : theta + STEP * turn));
}

/** The chords so far: their ends, and how many they are. */
interface Earlier {
  readonly ends: ReadonlySet<string>;
  readonly turn: number;
}

/** Puts the ends on the circle that aren't there yet. */
function placeEnds(
  { ends, end, thetas, along, through, across }: Chord,
  text: string,
  so: CircleSoFar,
  { ends: chordEnds, turn }: Earlier,
): Intent2d[] {
  const { circle, points, problem } = so;
  const fresh = [...ends].filter((point) => !points.has(point));
  const b = fresh.at(-1);
  const a = ends.replace(b ?? "", "");
  if (!b) return [];
  const onLine = (line: string): Intent2d[] =>
    [a, b].map((point, i) =>
      makeAddPointIntent(point, { kind: "intersection", of: [line, circle], branch: i === 0 ? 0 : 1 }),
    );
  const [p1, p2] = next(BISECTS, text, end)?.other ?? "";
  if (fresh.length === 2 && p1 && p2)
    return [makeConnectIntent(p1, p2, "perpBisector"), ...onLine(`pb_${p1}${p2}`)];
  if (fresh.length === 2 && through && across) {
    const line = `prp${through}_${across}`;
    return [
      makeDrawLineIntent(line, "perpThrough", { through, to: across, visible: false }),
      ...onLine(line),
    ];
  }
  const angle = fresh.length === 2 ? centralAngle(a, b, so) : undefined;
  const fixed = fresh.length === 2 ? thetas : undefined;
  const usual = fixed ?? usualThetas(ends, angle, problem, turn);
  const at = (point: string, theta = usual[ends.indexOf(point)]) =>
    makeAddPointIntent(point, { kind: "onCircle", circle, theta });

  const start = fresh.length === 2 ? [at(a, through ? THROUGH_THETA + 2 * STEP * turn : undefined)] : [];
  if (through) return [...start, makeSecondIntersectionIntent(b, a + through, circle, a)];
  if (fixed || angle) return [...start, at(b)];

  const [from = "", to = ""] = next(CROSSES, text, end)?.line ?? "";
  if (fresh.length === 1 && from !== a && to !== a && points.has(from) && points.has(to)) {
    // The second of two chords from A goes past the first.
    const beyond = { mode: "notContaining", ref: a, t: chordEnds.has(a) ? 0.7 : 0.35 } as const;
    return [makeAddPointIntent(b, { kind: "onArc", circle, a: from, b: to, ...beyond })];
  }
  const conditions = along ? `${ends} // ${along}` : text.slice(end);
  const tied = tieToOthers(b, conditions, { ...so, points: new Set([...points, a]) });
  if (tied) return [...start, ...tied];
  // Two chords from A run to different sides.
  const aside = { kind: "onCircle", circle, theta: THETAS[0] - THETAS[1], from: a } as const;
  return chordEnds.has(a) ? [makeAddPointIntent(b, aside)] : [...start, at(b)];
}

export const chord: PlaneRule = {
  id: "chord",
  example: "Cho đường tròn (O) và dây AB",
  patterns: [phrase`[Dd]ây`],
  match(context) {
    const drawn = new Set<string>();
    const placed = new Set<string>();
    let turn = 0;
    const read = eachClause<Intent2d>(function* (clause, { problem }) {
      const { text } = clause;
      for (const told of readChords(text, problem, placeOf(clause, problem))) {
        const { ends, crossing } = told;
        const written = next(OF_CIRCLE, text, told.end)?.O ?? "";
        const circle = written
          ? circleNameOf(problem, normalizePrimeMarks(written))
          : tangentCircleName(problem);
        if (!circle || ends.includes(circle.charAt(0))) continue;
        const position = placeOf(clause, problem) + told.at;
        const points = new Set([
          ...placed,
          ...pointsKnownOnCircleBefore(problem, position, circle),
          ...inscribedTriangleLettersBefore(problem, circle, position),
        ]);
        const isNew =
          !circle.endsWith("_c") && !drawn.has(circle) && !isInOrCircumscribedCircle(problem, circle);
        drawn.add(circle);
        yield [
          ...(isNew
            ? [
                makeDrawCircleIntent(circle, "centerRadius", {
                  center: circle,
                  radius: DEFAULT_CIRCLE_RADIUS,
                }),
              ]
            : []),
          ...placeEnds(told, text, { circle, problem, position, points }, { ends: placed, turn }),
          makeConnectIntent(ends.charAt(0), ends.charAt(1)),
          ...(crossing
            ? [makeAddPointIntent(crossing.point, { kind: "intersection", of: [crossing.other, ends] })]
            : []),
        ];
        for (const end of ends) placed.add(end);
        turn += 1;
      }
    });
    return read(context);
  },
};
