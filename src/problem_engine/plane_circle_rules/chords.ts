/** Chords that a statement names: "Cho đường tròn (O) và dây AB", "Vẽ dây AC = R", "hai dây AB, CD vuông góc tại I". */
import {
  type Intent2d,
  makeAddPointIntent,
  makeConnectIntent,
  makeDrawCircleIntent,
} from "../plane_model/intents";
import { placeOf } from "../plane_rules/named-before";
import { eachClause, type PlaneRule } from "../rules/rule";
import { CAPITAL, CAPITALS_END, NAME_END, normalizePrimeMarks, PAIR } from "../text/labels";
import { all, before, cap, named, next, opt, phrase, WORD_END } from "../text/phrase";
import { tieToOthers } from "./chord-conditions";
import { circleNameOf, tangentCircleName } from "./circle-names";
import { makeSecondIntersectionIntent, pointsKnownOnCircleBefore } from "./circle-points";
import {
  DEFAULT_CIRCLE_RADIUS,
  inscribedTriangleLettersBefore,
  isInOrCircumscribedCircle,
  theCircle,
} from "./circle-text";
import { perpendicularChordAngles } from "./perpendicular-chords";

// ---------------------------------------------------------------------------------------------------------------
// Phrases

const CHORD_WORD = `${cap("dây")}(?:~cung)?`;
const MANNER = opt("thay đổi|cố định|di~động|bất~k[iìyỳ]");
/** "hai dây AB, CD", but only AB in "dây AB, AC cắt (O) tại D" */
const TWO_CHORDS = phrase`(?:(?:[Hh]ai|[Cc]ác|2) )?${CHORD_WORD} ${MANNER}${PAIR("one")}~(?:,|và)~${opt("dây")}${PAIR("two")}${CAPITALS_END}(?! (?:là|cắt (?!nhau)|(?:song~song|vuông~góc) (?:với )?[A-Z]{2})|~=)`;
/** "dây cung AB", "AB là một dây" */
const ONE_CHORD = phrase`${CHORD_WORD} ${PAIR("ends")}${CAPITALS_END}|(?<![A-Z])${PAIR("ends")} là ${opt("một")}dây${WORD_END}`;

/** "cắt dây AB", "vuông góc với dây AB": the chord is there already. */
const IS_OBJECT = phrase`(?:cắt|vuông~góc(?: với)?|⊥|song~song(?: với)?|//|của|trên|thuộc|chứa|trung~điểm) ?$`;
const OF = `(?:~(?:của )?${theCircle("O")})?` as const;
/** "… vuông góc với CD": rules for lines with a direction draw such a chord. */
const HAS_DIRECTION = phrase`${OF}[^,;A-Z]{0,20}(?:vuông~góc|⊥|song~song|//)~${opt("với")}${opt("đường~thẳng|đường~kính|bán~kính|cạnh|đoạn|dây")}[A-Z]{2}`;
const TOUCHES_CIRCLE = phrase`${OF}[^.;]{0,35}?tiếp~xúc ${opt("với")}(?:đường~tròn|\()`;
const GOES_THROUGH = phrase`~${MANNER}${OF}~${opt("sao cho")}(?:${CHORD_WORD} )?(?:[A-Z]{2} )?${opt("luôn")}(?:đi )?qua ${opt("điểm")}${CAPITAL("P")}${NAME_END}`;
const MEET = phrase`${OF}~(?:bằng nhau~(?:và )?)?${named("how", "vuông~góc|⊥|cắt nhau")}~${opt("với nhau")}(?:(?:tại|ở) ${opt("điểm")}${CAPITAL("P")}${NAME_END})?`;
const PARALLEL = phrase`${OF}~(?:song~song|//)`;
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
}

function readChords(text: string, problem: string): Chord[] {
  const pairs = all(TWO_CHORDS, text).flatMap(({ one, two, at, end }): Chord[] => {
    const meet = next(MEET, text, end);
    const isRight = meet && !meet.how.startsWith("cắt");
    const [first, second] = isRight ? perpendicularChordAngles(problem, one, two, meet.P) : [];
    const crossing =
      meet?.P && !(one + two).includes(meet.P) ? { crossing: { point: meet.P, other: one } } : {};
    const along = next(PARALLEL, text, end) ? { along: one } : {};
    return [
      { ends: one, at, end, ...(first ? { thetas: first } : {}) },
      { ends: two, at, end, ...(second ? { thetas: second } : {}), ...along, ...crossing },
    ];
  });
  const singles = all(ONE_CHORD, text).filter(
    ({ at, end }) =>
      !IS_OBJECT.test(before(text, at)) &&
      !next(HAS_DIRECTION, text, end) &&
      !next(TOUCHES_CIRCLE, text, end),
  );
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

export const chord: PlaneRule = {
  id: "chord",
  example: "Cho đường tròn (O) và dây AB",
  patterns: [phrase`[Dd]ây`],
  match({ problem, clauses }) {
    let turn = 0;
    const drawn = new Set<string>();
    const placed = new Set<string>();
    const read = eachClause<Intent2d>(function* (clause) {
      const place = placeOf(clause, problem);
      for (const { ends, at, end, thetas, along, crossing } of readChords(clause.text, problem)) {
        const written = next(OF_CIRCLE, clause.text, end)?.O ?? "";
        const circle = written
          ? circleNameOf(problem, normalizePrimeMarks(written))
          : tangentCircleName(problem);
        if (!circle || ends.includes(circle.charAt(0))) continue;
        const position = place + at;
        const points = new Set([
          ...placed,
          ...pointsKnownOnCircleBefore(problem, position, circle),
          ...inscribedTriangleLettersBefore(problem, circle, position),
        ]);
        const steps: Intent2d[] = [];
        if (!circle.endsWith("_c") && !drawn.has(circle) && !isInOrCircumscribedCircle(problem, circle))
          steps.push(
            makeDrawCircleIntent(circle, "centerRadius", { center: circle, radius: DEFAULT_CIRCLE_RADIUS }),
          );
        drawn.add(circle);
        const through = next(GOES_THROUGH, clause.text, end)?.P;
        const conditions = along ? `${ends} // ${along}` : clause.text.slice(end);
        const [a = "", b = ""] = [...ends].sort((a, b) => Number(points.has(b)) - Number(points.has(a)));
        for (const point of [a, b]) {
          if (points.has(point)) continue;
          const isLast = point === b;
          if (through && isLast && !ends.includes(through))
            steps.push(makeSecondIntersectionIntent(point, a + through, circle, a));
          else {
            const tied = thetas
              ? undefined
              : tieToOthers(point, conditions, { circle, problem, position, points });
            const own = thetas ?? THETAS.map((theta) => theta + STEP * turn);
            const theta = through ? THROUGH_THETA : own[ends.indexOf(point)];
            steps.push(...(tied ?? [makeAddPointIntent(point, { kind: "onCircle", circle, theta })]));
          }
          points.add(point);
          placed.add(point);
        }
        turn += 1;
        steps.push(makeConnectIntent(ends.charAt(0), ends.charAt(1)));
        if (crossing)
          steps.push(
            makeAddPointIntent(crossing.point, { kind: "intersection", of: [crossing.other, ends] }),
          );
        yield steps;
      }
    });
    return read({ problem, clauses });
  },
};
