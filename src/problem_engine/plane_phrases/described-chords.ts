/** Which chords a text tells of, and what it says of them: "hai dây AB, CD vuông góc tại I", "Qua M vẽ dây AB". */

import { CAPITAL, CAPITALS_END, NAME_END, PAIR, sortedLetters, splitPairList } from "../text/labels";
import {
  about,
  all,
  before,
  cap,
  either,
  first,
  listOf,
  named,
  next,
  opt,
  phrase,
  WORD_END,
} from "../text/phrase";
import { CONVERGING_CHORD_ANGLES, PERPENDICULAR_CHORD_ANGLES, parallelChordAngles } from "./chord-angles";
import { theCircle } from "./circle-text";
import { isNamedBefore } from "./named-before";
import { CHANGING, DIRECTION, IN_ORDER, POINT_WORD } from "./words";

// ---------------------------------------------------------------------------------------------------------------
// Phrases

const CHORD_WORD = cap("dây");
const MANNER = opt(`(?:${CHANGING}),?`);
const TWO = `${PAIR("one")}~(?:,|và)~${opt("dây")}${PAIR("two")}${CAPITALS_END}` as const;
const HOW = "bằng nhau(?: và song~song)?|song~song(?:(?: với nhau)? và bằng nhau)?|vuông~góc";
const IS_ONE = "(?! (?:là|(?:song~song|vuông~góc) (?:với )?[A-Z]{2})|~=)";
const TWO_CHORDS = phrase`${either(
  // "hai dây song song AB = 8 cm và CD = 6 cm"
  `${cap("hai")} ${CHORD_WORD} ${named("how", opt(HOW))}${PAIR("one")}~=~[^,;A-Z]{1,12}?~(?:,|và)~${PAIR("two")}(?=~=)`,
  // "hai dây AB, CD", "hai dây bằng nhau AB và CD"
  `(?:${cap("hai")}|${cap("các")}|2) ${CHORD_WORD} ${MANNER}${named("how", opt(HOW))}${TWO}${IS_ONE}`,
  // "Hai dây AB ⊥ CD", "Dây AB song song và bằng dây CD"
  `${cap("hai")} ${CHORD_WORD} ${PAIR("one")}~${named("how", "//|⊥")}~${PAIR("two")}`,
  `${CHORD_WORD} ${PAIR("one")} ${named("how", "song~song và bằng")} dây ${PAIR("two")}`,
  // "dây AB, CD", but only AB in "dây AB, AC cắt (O) tại D"
  `${CHORD_WORD} ${MANNER}${TWO}${IS_ONE}(?! cắt (?!nhau))`,
  // "AB và AC là hai dây"
  `(?<![A-Z]|kính )${PAIR("one")}~(?:,|và)~${PAIR("two")} là ${opt("hai|các")}dây${WORD_END}`,
)}`;
/** "dây AB", "AB là một dây" */
const ONE_CHORD = phrase`${CHORD_WORD} ${PAIR("ends")}${CAPITALS_END}|(?<![A-Z])${PAIR("ends")} là ${opt("một")}dây${WORD_END}`;
/** "cung AB có số đo 120°": its ends are those of a chord, too. */
export const SIZED_ARC = phrase`cung ${opt("nhỏ")}${PAIR("ends")}(?=~=~\d| (?:có số đo|bằng) )`;

/** "ba dây MA, MB, MC" */
const MANY_CHORDS = phrase`${CHORD_WORD} ${named("chords", listOf(`[A-Z]{2}${CAPITALS_END}`, 3))}`;

/** "cắt dây AB", "vuông góc với dây AB": the chord is there already. */
const IS_OBJECT = phrase`(?:cắt|vuông~góc(?: với)?|⊥|song~song(?: với)?|//|của|trên|thuộc|chứa|trung~điểm) ?$`;
const OF = `(?:~(?:của )?${theCircle("O")})?` as const;
/** "… vuông góc với CD": rules for lines with a direction draw such a chord. */
const HAS_DIRECTION = phrase`${OF}(?: (?:đi )?qua ${opt("điểm")}[A-Z],?)?[^,;A-Z]{0,20}${DIRECTION}~${opt("với")}${opt("đường~thẳng|đường~kính|bán~kính|cạnh|đoạn|dây")}[A-Z]{2}`;
const TOUCHES_CIRCLE = phrase`${OF}[^.;]{0,35}?tiếp~xúc ${opt("với")}(?:đường~tròn|\()`;
const GOES_THROUGH = phrase`~${MANNER}${OF}~,?~${opt("sao cho")}(?:${CHORD_WORD} )?(?:[A-Z]{2} )?${opt("luôn|cùng")}(?:(?:đi )?qua|quay quanh) ${opt("(?:trung~)?điểm")}${CAPITAL("P")}${NAME_END}`;
/** "Qua M vẽ hai dây …", "Qua M vẽ dây AB vuông góc với OM và dây …" */
const DRAWN_THROUGH = phrase`(?:${cap("qua")}|${cap("từ")}) ${POINT_WORD}${CAPITAL("P")}${CAPITALS_END}[^.;]{0,50}? vẽ (?:${opt("một")}dây [^.;]{0,40} và )?${opt("một|hai|các")}$`;
export const chordDrawnThrough = (text: string, at: number): string | undefined =>
  first(DRAWN_THROUGH, before(text, at, 120))?.P;
/** "Qua I vẽ dây AB sao cho I là trung điểm của AB", "dây CD qua trung điểm I của AB": any chord AB does, and I is its middle. */
const IS_MIDDLE = about`(?:(?<![A-Z])$1 là trung~điểm|trung~điểm $1) (?:của )?(?:dây |đoạn )?(?:$2$3|$3$2)(?![A-Z])`;
/** "dây MC cắt AB tại D": C is beyond AB. */
const CUTS = phrase`~${opt(IN_ORDER)}cắt ${opt("cạnh|đoạn(?: thẳng)?|dây|đường~kính|bán~kính")}${PAIR("line")}${CAPITALS_END}`;
const MEET = phrase`~${MANNER}${OF}~(?:bằng nhau~(?:và )?)?${named("how", "vuông~góc|⊥|cắt nhau")}~${opt("với nhau")}(?:tại ${CAPITAL("P")}${NAME_END})?`;
const OUTSIDE = phrase` ${opt("nằm|ở")}${opt("bên|phía")}ngoài`;
const RELATION = phrase`~${MANNER}${OF}~(?:và )?${named("how", `${HOW}|//|⊥`)}`;
const ARE_EQUAL = about`(?<![A-Z])$1~=~$2(?![A-Z])`;
const OF_CIRCLE = phrase`~${MANNER}của ${theCircle("O")}`;

// ---------------------------------------------------------------------------------------------------------------

export interface Chord {
  readonly ends: string;
  /** The circle that is named with it, or "". */
  readonly O: string;
  /** Where it stands in the text. */
  readonly at: number;
  /** What else the text says that may tie its ends to other points. */
  readonly conditions: string;
  /** The angles of both ends, when the phrase fixes them. */
  readonly thetas?: readonly [number, number];
  /** Where it meets another one. */
  readonly crossing?: { readonly point: string; readonly other: string };
  /** A point within the circle that it goes through. */
  readonly through?: string;
  /** A chord through the same point that this one is perpendicular to. */
  readonly across?: string;
  /** A chord that is as long and has the same direction. */
  readonly facing?: string;
  /** A line that it cuts. */
  readonly cuts?: string;
}

/** Where two chords end that are told together, unless they only cross. */
function layOut(relations: string, problem: string) {
  if (/vuông|⊥/.test(relations)) return PERPENDICULAR_CHORD_ANGLES;
  if (/song|\//.test(relations)) return parallelChordAngles(problem);
  return /ngoài/.test(relations) && !/bằng/.test(relations) ? CONVERGING_CHORD_ANGLES : [];
}

/** What stands right behind a chord, or behind two that are told together. */
function readRest(text: string, end: number): Pick<Chord, "O" | "conditions" | "cuts"> {
  const cuts = next(CUTS, text, end)?.line;
  return {
    O: next(OF_CIRCLE, text, end)?.O ?? "",
    conditions: text.slice(end),
    ...(cuts ? { cuts } : {}),
  };
}

/** Each chord once; `place` is where the text stands in the problem. */
export function readChords(text: string, problem: string, place: number): Chord[] {
  const isKnown = (name: string, at: number): boolean => isNamedBefore(problem.slice(0, place + at), name);
  /** The known point that chords with these ends go through. */
  const findThrough = (ends: string, at: number, end: number, meeting = ""): string | undefined => {
    const told = next(GOES_THROUGH, text, end)?.P ?? chordDrawnThrough(text, at);
    const through = told ?? (isKnown(meeting, at) ? meeting : "");
    return through && !ends.includes(through) ? through : undefined;
  };
  const goThrough = (P: string | undefined, [a = "", b = ""]: string): Pick<Chord, "through"> =>
    P && !IS_MIDDLE(P, a, b).test(text) ? { through: P } : {};
  const pairs = all(TWO_CHORDS, text).flatMap(({ one, two, how, at, end }): Chord[] => {
    const meet = next(MEET, text, end);
    const outside = meet && next(OUTSIDE, text, meet.end)?.text;
    const relations = [how, next(RELATION, text, end)?.how, meet?.how, outside].join();
    const [own, other] = [one, two].map((ends) => ({ ...readRest(text, end), ends, at }));
    if (!own || !other) return [];
    const through = findThrough(one + two, at, end, meet?.P);
    if (through) {
      const across = /vuông|⊥/.test(relations) ? { across: one } : {};
      return [
        { ...own, ...goThrough(through, one) },
        { ...other, ...goThrough(through, two), ...across },
      ];
    }
    const [first, second] = layOut(relations, problem);
    const crossing =
      meet?.P && !(one + two).includes(meet.P) ? { crossing: { point: meet.P, other: one } } : {};
    const isParallel = /song|\//.test(relations);
    const along = isParallel ? { conditions: `${two} // ${one}` } : {};
    const isFacing = isParallel && (/bằng/.test(relations) || ARE_EQUAL(one, two).test(problem));
    return [
      { ...own, ...(first ? { thetas: first } : {}), ...(isFacing ? { facing: two } : {}) },
      {
        ...other,
        ...(second ? { thetas: second } : {}),
        ...(isFacing ? { facing: one } : {}),
        ...along,
        ...crossing,
      },
    ];
  });
  const arcs = all(SIZED_ARC, text).filter(({ ends, at }) => !isKnown(ends.charAt(0), at));
  const many = all(MANY_CHORDS, text).flatMap((found) =>
    splitPairList(found.chords).map((ends) => ({ ...found, ends })),
  );
  const singles = [...many, ...all(ONE_CHORD, text), ...arcs].flatMap(({ ends, at, end }): Chord[] => {
    const isThere = IS_OBJECT.test(before(text, at)) && isKnown(ends.charAt(0), at);
    if (isThere || next(HAS_DIRECTION, text, end) || next(TOUCHES_CIRCLE, text, end)) return [];
    return [{ ...readRest(text, end), ends, at, ...goThrough(findThrough(ends, at, end), ends) }];
  });
  const known = new Set<string>();
  return [...pairs, ...singles].filter(({ ends }) => {
    const key = sortedLetters(ends);
    return ends.charAt(0) !== ends.charAt(1) && !known.has(key) && known.add(key);
  });
}
