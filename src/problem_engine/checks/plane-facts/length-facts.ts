/**
 * Lengths that a statement tells, in numbers or by each other: "AB = 2CD", "AB = 6 cm", "(O; 5 cm)", "O cách d 3 cm".
 *
 * A number alone tells nothing of a figure; any two of them do.
 */

import type { Coord } from "../../plane_model/geometry";
import { distanceFrom, EXACT, type Fact, lengthRatio, type Relation, sizeOf } from "../../plane_model/relax";
import { endsOf } from "../../plane_model/spots";
import { CAPITAL, NAME_END, PAIR, sortedLetters, splitPointLabels } from "../../text/labels";
import { LENGTH, type Length, parseLength } from "../../text/lengths";
import { all, cap, named, opt, phrase } from "../../text/phrase";
import { onlyCentre, parseSize, readCircleSizes, SIZE } from "../plane-phrases/circle-sizes";
import { isPart, type Part, readLengthConditions } from "../plane-phrases/length-equations";
import { findRadiusCentre } from "../plane-phrases/radii";
import { radiusOf } from "./circle-facts";
import { ROUNDED, readPerimeters } from "./stated-sizes";
import { readStatedLengths, sidesOf } from "./triangle-facts";

/**
 * Three readings feed one list. Equations between segments become ratios directly, numbers are
 * first collected and then compared in pairs, and sums equated to a third segment are held against
 * that segment. The same LENGTH_SUM match is split between the last two: with a number behind "="
 * it goes to listMeasured, with a segment to readLengthSums.
 */
export const readLengthFacts = (text: string): Fact[] => [
  ...readProportions(text),
  ...compareMeasured(listMeasured(text)),
  ...readLengthSums(text),
];

/** "AB = 2CD", "OA = R√3" */
function readProportions(text: string): Fact[] {
  const O = findRadiusCentre(text);
  // The letter R is no pair of points, so once a centre is found it is replaced by the segment
  // from that centre to its rim. "OA = 2R" then compares two segments like any other equation.
  const endsOfPart = ({ segment }: Part) => (segment === "R" && O ? radiusOf(O) : segment);
  // The factors move to one side: "2AB = 3CD" asks for AB : CD = 3 / 2 = 1.5.
  const ratioOf = (left: Part, right: Part): Relation =>
    lengthRatio(endsOfPart(left), endsOfPart(right), right.times / left.times);
  return text
    .split(".")
    .flatMap((clause) => readLengthConditions(clause).equations)
    .flatMap(({ left, right, as }) => {
      // Only segments on both sides make a ratio here; a right side of another kind yields nothing
      // from this reader.
      if (!isPart(right)) return [];
      const [own, other] = [ratioOf(left, right), as && ratioOf(as.left, as.right)];
      // With a second ratio behind the first, both offsets are logarithms and their difference
      // vanishes when the ratios agree: AB = 6, CD = 3, EF = 4, GH = 2 gives log 2 − log 2 = 0. A
      // plain equation has no second ratio and subtracts 0.
      const off: Relation = (at) => own(at) - (other?.(at) ?? 0);
      return { text: `${left.segment} : ${right.segment}`, off, tolerance: EXACT };
    });
}

interface Measured {
  readonly text: string;
  /**
   * What the drawing shows, in its own scale. For a difference of segments it can be 0 or
   * negative.
   */
  readonly size: Relation;
  /** Also in radii: "2R" */
  readonly length: Pick<Length, "value"> & { readonly unit: string };
}

/** "OO' = 5 cm" */
const MARKED_LENGTH = phrase`
  (?<![A-Z\d'′]|[-+−·*:/]\s?)${named("ends", "[A-Z]{2}['′]|[A-Z]['′][A-Z]['′]?")}~=~${LENGTH}(?!~[-+−·*:]~[A-Z\d(])
`;
/** "OO' = R√3" */
const MARKED_IN_RADII = phrase`
  (?<![A-Z\d'′]|[-+−·*:/]\s?)${named("ends", "[A-Z]{2}['′]?|[A-Z]['′][A-Z]['′]?")}~=~(?=[^,;.()]{0,4}[Rr])
    ${named("size", SIZE)}(?!~[-+−·*:])
`;
/**
 * Backslashes are doubled in these plain strings, as the pattern must still receive \d once they
 * are put into a phrase.
 */
const LINE = named("line", `(?:[A-Z]{2}|[a-z]{1,2}\\d?)${NAME_END}`);
const LINE_WORDS = opt("đường~thẳng|dây|cạnh|đoạn(?: thẳng)?");
/**
 * Steps over the circle's name without capturing it, so the centre still has to come from the
 * "tâm" part of the sentence.
 */
const OF_CIRCLE = "(?: của (?:đường~tròn )?\\([^()]{1,12}\\))?";
const IS = opt("là|bằng|=");
/** "3 cm", "2R" */
const HOW_FAR = `${IS}(?:(?=[^,;.()]{0,4}[Rr](?!\\p{L}))${named("size", SIZE)}|${LENGTH})` as const;
/** "O cách d 3 cm", "dây AB cách tâm O một khoảng 3 cm", "khoảng cách từ O đến AB bằng 3 cm" */
const DISTANCES = [
  phrase`${CAPITAL("O")} cách ${LINE_WORDS}${LINE} ${opt("một khoảng")}${HOW_FAR}`,
  phrase`
    (?<!\p{L}|(?:trên|thuộc|của) (?:(?:đường|đoạn)~thẳng )?)${LINE}(?:~=~\d[^.;=A-Z]{0,8}?)?${OF_CIRCLE}
      (?: nằm ngoài (?:đường~tròn)?(?:~\([^()]{1,12}\))?)?
        (?: và|,)? (?:cách|có khoảng cách (?:đến|tới)) (?:tâm(?: ${CAPITAL("O")}(?!\p{L}))?|${CAPITAL("O")}) ${opt("một khoảng")}
      ${HOW_FAR}
  `,
  phrase`${CAPITAL("O")}${NAME_END}[^.;,A-Z]{0,40} có khoảng cách (?:đến|tới) ${LINE_WORDS}${LINE} ${HOW_FAR}`,
  phrase`
    ${cap("khoảng")} cách từ (?:tâm(?: ${CAPITAL("O")}(?!\p{L}))?|${opt("điểm")}${CAPITAL("O")}) (?:đến|tới) ${LINE_WORDS}
      ${LINE}${OF_CIRCLE} ${HOW_FAR}
  `,
];

const CHORD = opt("dây|cạnh|đường~thẳng|đáy");
/** "khoảng cách giữa hai dây AB và CD bằng 3 cm", "AB và CD cách nhau 3 cm", "CD song song với AB và cách AB 3 cm" */
const LINES_APART = [
  phrase`${cap("khoảng")} cách giữa ${opt("hai|các")}${CHORD}${PAIR("one")} và ${CHORD}${PAIR("two")}${NAME_END} ${HOW_FAR}`,
  phrase`
    (?<!\p{L})${PAIR("one")} và ${CHORD}${PAIR("two")}${NAME_END}(?: song~song(?: với nhau)?(?: và|,))? cách nhau ${opt("một khoảng")}
      ${HOW_FAR}
  `,
  phrase`
    (?<!\p{L})${PAIR("one")} (?://|song~song với) ${CHORD}${PAIR("two")}(?: và|,) (?:có khoảng cách đến|cách) ${CHORD}\k<two> ${opt("một khoảng")}
      ${HOW_FAR}
  `,
];

/** "lấy điểm M cách A 4 cm" */
const POINTS_APART = phrase`(?<![\p{L}\d])${CAPITAL("P")} cách ${opt("điểm|tâm")}${CAPITAL("Q")} ${opt("một khoảng")}${HOW_FAR}`;

/**
 * HOW_FAR fills either the size in radii or the parts of a length. The size is tried first, and
 * the rest is parsed when there is none or it cannot be read.
 */
function parseDistance(
  parts: Parameters<typeof parseLength>[0] & { size?: string },
): Measured["length"] | undefined {
  const size = parts.size ? parseSize(parts.size) : undefined;
  return size ? { value: size.times, unit: size.unit } : parseLength(parts);
}

function listMeasured(text: string): Measured[] {
  const sides = new Map<string, Measured>();
  for (const { side, length } of readStatedLengths(text)) {
    // AB and BA share a key and the first length stays. A second, different value would be
    // compared with the first, which no drawing could satisfy.
    const key = sortedLetters(side);
    if (!sides.has(key)) sides.set(key, { text: side, size: sizeOf(side), length });
  }
  const marked = all(MARKED_LENGTH, text).flatMap((found) => {
    const length = parseLength(found);
    // Split into labels, because in the raw string the prime of "OO'" would count as a character
    // of its own.
    const ends = splitPointLabels(found.ends);
    return length ? { text: found.ends, size: sizeOf(ends), length } : [];
  });
  const inRadii = all(MARKED_IN_RADII, text).flatMap(({ ends, size: written }) => {
    const size = parseSize(written);
    const length = size && { value: size.times, unit: size.unit };
    return length ? { text: ends, size: sizeOf(splitPointLabels(ends)), length } : [];
  });
  const sizes = readCircleSizes(text);
  // "(O; 5 cm) và (O; 3 cm)": nobody can tell which of them is meant.
  const isOnly = (centre: string) => sizes.filter((one) => one.centre === centre).length === 1;
  // Every entry of such a centre is dropped, not just the later ones.
  const known = sizes.filter(({ centre }) => isOnly(centre));
  // Measured on the same centre-to-rim segment that the circle facts use, so a told radius also
  // sets the scale for points on the rim and for tangents.
  const radii = known.map(({ centre, times, unit }) => ({
    text: `R(${centre})`,
    size: sizeOf(radiusOf(centre)),
    length: { value: times, unit },
  }));
  const distances = DISTANCES.flatMap((form) => all(form, text)).flatMap(({ O: told, line, ...parts }) => {
    const length = parseDistance(parts);
    // "cách tâm 3 cm"
    const O = told || (onlyCentre(text) ?? "");
    // Without a centre of its own or a single one in the text, the distance has no starting point
    // and is left out.
    return length && O ? { text: `${O}, ${line}`, size: distanceFrom(O, endsOf(line)), length } : [];
  });
  // The distance is taken from the first end of one line to the other line. Between parallels any
  // point would give the same.
  const between = LINES_APART.flatMap((form) => all(form, text)).flatMap(({ one, two, ...parts }) => {
    const length = parseDistance(parts);
    return length ? { text: `${one}, ${two}`, size: distanceFrom(one.charAt(0), two), length } : [];
  });
  const apart = all(POINTS_APART, text).flatMap(({ P, Q, ...parts }) => {
    const length = parseDistance(parts);
    // A point's distance to itself is 0 in every drawing, so it could never fit a told length.
    return length && P !== Q ? { text: P + Q, size: sizeOf(P + Q), length } : [];
  });
  const sums = all(LENGTH_SUM, text).flatMap(({ one, sign, two, side, ...parts }) => {
    // A sum that equals a segment has no number to compare and is left to readLengthSums.
    const length = side ? undefined : parseLength(parts);
    const times = sign === "+" ? 1 : -1;
    const size: Relation = (at) => sizeOf(one)(at) + times * sizeOf(two)(at);
    return length ? { text: `${one} ${sign} ${two}`, size, length } : [];
  });
  // The empty unit means a perimeter is compared only with other values that have no unit, and
  // with the wider of the two tolerances in name, ROUNDED.
  const perimeters = readPerimeters(text).map(({ name, value }) => ({
    text: `chu vi ${name}`,
    size: (at: (label: string) => Coord) => sidesOf(name).reduce((sum, side) => sum + sizeOf(side)(at), 0),
    length: { value, unit: "" },
  }));
  return [
    ...[...sides.values(), ...marked, ...inRadii, ...radii, ...distances, ...between, ...apart],
    ...[...sums, ...perimeters],
  ];
}

/** Lengths in numbers are drawn to scale. */
const compareMeasured = (measured: readonly Measured[]): Fact[] =>
  measured.flatMap((one, i) =>
    measured.slice(i + 1).flatMap((two) =>
      one.length.unit === two.length.unit
        ? {
            text: `${one.text} : ${two.text}`,
            off: (at) => {
              // Multiplying crosswise makes the scale of the drawing cancel out. For told lengths
              // 6 and 4, drawn as 3 and 2, both products are 12 and the logarithm is 0; drawn as 3
              // and 3 they are 12 and 18, which gives about −0.41.
              const [first, second] = [one.size(at) * two.length.value, two.size(at) * one.length.value];
              // A difference may still be below 0.
              return first * second > 0
                ? Math.log(first / second)
                : (first - second) / Math.max(Math.abs(first), Math.abs(second));
            },
            tolerance: one.length.unit === "" ? ROUNDED : EXACT,
          }
        : [],
    ),
  );

/** "AD + BC = CD", "AC − AB = 2 cm" */
const LENGTH_SUM = phrase`
  (?<![A-Z\d'′]|[-+−·*:/]\s?)${PAIR("one")}~${named("sign", "[-+−]")}~${PAIR("two")}~=~
    (?:${PAIR("side")}${NAME_END}|${LENGTH})(?!~[-+−·*:/²^]|~[A-Z])
`;
/** "AD = AB + CD" */
const SIDE_OF_SUM = phrase`
  (?<![A-Z\d'′]|[-+−·*:/=]\s?)${PAIR("side")}~=~${PAIR("one")}~${named("sign", "[-+−]")}~${PAIR("two")}${NAME_END}
    (?!~[-+−·*:/²^=])
`;

const readLengthSums = (text: string): Fact[] =>
  [...all(LENGTH_SUM, text), ...all(SIDE_OF_SUM, text)].flatMap(({ one, sign, two, side }) => {
    // Here the number was told instead of a segment; listMeasured has taken it.
    if (!side) return [];
    const [first, second] = [lengthRatio(one, side, 1), lengthRatio(two, side, 1)];
    // lengthRatio gives a logarithm, so the exponential restores each share of the side before
    // they are added. With 3 + 2 = 5 this is 0.6 + 0.4 − 1 = 0. Both kinds of minus sign subtract,
    // since only "+" is tested.
    const off: Relation = (at) => Math.exp(first(at)) + (sign === "+" ? 1 : -1) * Math.exp(second(at)) - 1;
    return { text: `${one} ${sign} ${two} : ${side}`, off, tolerance: EXACT };
  });
