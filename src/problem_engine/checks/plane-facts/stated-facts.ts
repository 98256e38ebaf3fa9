/**
 * What a statement says of its figure in signs: "AB = 2CD", "MN // BC", "góc ABC = 60°".
 *
 * Rules read phrases, and one of them may have read only half of a clause. Whatever a figure shows must be true, so a
 * figure that breaks a fact between its own points is no answer.
 */

import type { ConstructionSpec } from "../../plane_model/entities";
import {
  angleSize,
  apart,
  exactly,
  type Fact,
  lengthRatio,
  lineAngle,
  parallel,
  perpendicular,
  type Relation,
  sizeless,
} from "../../plane_model/relax";
import { Resolver2d } from "../../plane_model/resolver";
import { endsOf, innerName, rimOf } from "../../plane_model/spots";
import {
  CAPITAL,
  CAPITALS_END,
  CAPITALS_START,
  NAME_END,
  PAIR,
  splitPairList,
  splitPointLabels,
} from "../../text/labels";
import { degToRad, LENGTH, LENGTH_UNIT, NUMBER, parseDecimal, parseLength } from "../../text/lengths";
import { all, before, cap, listOf, named, opt, phrase, WORD_START } from "../../text/phrase";
import {
  PERPENDICULAR_TOGETHER,
  readAngleProportions,
  readAngleSums,
  readDirections,
  readStatedAngles,
} from "../plane-phrases/angle-facts";
import { readDiameters } from "../plane-phrases/diameter-circles";
import { findInnerCircle } from "../plane-phrases/inner-circle";
import { angleAt } from "../plane-phrases/which-figure";
import { namedPolygon, POINT_WORD, RELATION, SEGMENT_WORD } from "../plane-phrases/words";
import { readCircleFacts } from "./circle-facts";
import { readForms } from "./form-facts";
import { readOnLines } from "./incidence-facts";
import { readLengthFacts } from "./length-facts";
import { readOrders } from "./stated-orders";
import { ROUNDED, readSizes } from "./stated-sizes";
import { directed, onLine, readDescribedLines, readRows } from "./straight-rows";
import { sidesOf } from "./triangle-facts";
import { spellOutFacts } from "./worded-facts";

/** From here on a clause speaks of another case, or asks. */
const SUPPOSES = phrase`${WORD_START}(?:để|nếu|khi|trường hợp|tìm|[Cc]hứng~minh|tính)(?!\p{L})`;

/** "góc vuông xOy" */
const RIGHT_ANGLE = phrase`góc vuông ${named("name", "[a-z][A-Z][a-z]")}${NAME_END}`;

/** Of "xOy": the ray Ox ends in x, or is the line Ox from its start on. */
const rayAngle = (name: string, degrees: number): Relation => {
  const [one = "", vertex = "", other = ""] = name.match(/\p{L}'?/gu) ?? [];
  const arms = [one, other].map((end) => [vertex, end, ...endsOf(vertex + end)] as const);
  return (at) => {
    const turns = arms.map(([from, to, start, onward]) => {
      const [a, b] = Number.isFinite(at(to)[0]) ? [at(from), at(to)] : [at(start!), at(onward!)];
      return Math.atan2(b[1] - a[1], b[0] - a[0]);
    });
    const turn = turns[0]! - turns[1]!;
    return Math.abs(Math.atan2(Math.sin(turn), Math.cos(turn))) - degToRad(degrees);
  };
};

const LETTERED = `(?:[a-z]\\d?|[A-Z][t-z])(?![\\p{L}\\d'′])`;
/** "BC // d", "AH vuông góc với đường thẳng d" */
const TO_LETTERED = phrase`
  ${CAPITALS_START}${PAIR("line")}~${RELATION}~${opt("với")}${opt("đường~thẳng")}${named("to", "[a-z]\\d?")}
    (?![\p{L}\d'′])
`;
/** "đường thẳng d vuông góc với AB", "tia Ax // BC", "a // b", "đường thẳng d đi qua A và song song với BC" */
const LETTERED_TO = phrase`
  (?:(?:${cap("đường~thẳng")}|${cap("tia")}) |(?<![\p{L}\d])(?=[a-z]\d?~(?://|∥|⊥)))${named("line", LETTERED)}~,?~
    ${opt(`(?:đi )?qua ${POINT_WORD}[A-Z]${NAME_END}(?: và|,)?`)}${RELATION}~${opt("với")}${opt("đường~thẳng|tia")}
    ${SEGMENT_WORD}${named("to", `(?:[A-Z]{2}|${LETTERED})`)}${NAME_END}
`;
/** "Qua A vẽ đường thẳng d", "đường thẳng d đi qua A" */
const LETTERED_THROUGH = phrase`
  ${cap("qua")} ${POINT_WORD}${CAPITAL("P")}${NAME_END}(?: của [A-Z]{2}${NAME_END})?~,?~vẽ ${opt("một")}đường~thẳng ${named("line", LETTERED)}
  |đường~thẳng ${named("line", LETTERED)} (?:đi )?qua ${POINT_WORD}${CAPITAL("P")}${NAME_END}
`;

/** "hai đường thẳng song song a và b", "hai đường thẳng a và b song song" */
const LETTERED_PAIR = phrase`
  hai (?:đường~thẳng|tia) ${opt("song~song")}${named("one", LETTERED)} và ${named("two", LETTERED)}
    (?: (?:cùng )?song~song(?! với [^n]))?
`;

const readLetteredLines = (text: string): Fact[] => [
  ...all(LETTERED_PAIR, text)
    .filter((found) => found.text.includes("song"))
    .map(({ one, two }) => directed(one, "//", two)),
  ...[...all(TO_LETTERED, text), ...all(LETTERED_TO, text)].map(({ line, relation, to }) =>
    directed(line, relation, to),
  ),
  ...all(LETTERED_THROUGH, text).map(({ P, line }) => onLine(P, line)),
];

const MARKED = "[A-Z](?:['′]|\\d)?[A-Z](?:['′]|\\d)?(?![\\p{L}\\d'′])";
/** "O'N ⊥ CD", "OB // O'C" */
const MARKED_DIRECTION = phrase`
  (?<![\p{L}\d'′])${named("line", MARKED)}~${RELATION}~${opt("với")}${SEGMENT_WORD}${named("to", MARKED)}
`;

const readMarkedDirections = (text: string): Fact[] =>
  all(MARKED_DIRECTION, text).flatMap(({ line, relation, to }) => {
    const ends = [line, to].map((pair) => splitPointLabels(pair));
    return /['′\d]/u.test(line + to) ? directed(line, relation, to, ends) : [];
  });

/** The smaller of two circles about one centre has its name as a point, too. */
export function readFacts(givens: string): Fact[] {
  const inner = findInnerCircle(givens);
  if (!inner) return readAll(givens);
  const { centre, name } = inner;
  const places = new Map([
    [name, centre],
    [rimOf(name), rimOf(innerName(centre))],
  ]);
  return readAll(inner.rename(givens)).map((fact) => ({
    ...fact,
    off: (at) => fact.off((label) => at(places.get(label) ?? label)),
  }));
}

function readAll(givens: string): Fact[] {
  const written = givens.split(".").map((clause) => clause.split(SUPPOSES, 1)[0] ?? "");
  const text = [...written, ...spellOutFacts(written.join(". "))].join(". ");
  return [
    ...readSegmentDirections(text),
    ...readMarkedDirections(text),
    ...readLikeChords(text),
    ...readLetteredLines(text),
    ...readLengthFacts(text),
    ...readAngles(text),
    ...readSizes(text),
    ...readDiameters(text).map(({ centre, ends }) =>
      exactly(`${centre} ∈ ${ends.join("")}`, parallel([ends[0], centre], ends)),
    ),
    ...readChordsBeside(text),
    ...readDescribedLines(text),
    ...readForms(text),
    ...readOnLines(text),
    ...readLikeFigures(text),
    ...readOrders(text),
    ...readRows(text),
    ...readInsideAngles(text),
    ...readCircleFacts(text),
  ];
}

function readSegmentDirections(text: string): Fact[] {
  const together = all(PERPENDICULAR_TOGETHER, text).map(({ a, b }) => ({
    line: a,
    to: b,
    isParallel: false,
  }));
  return [...readDirections(text), ...together].map(({ line, to, isParallel }) =>
    isParallel
      ? exactly(`${line} // ${to}`, apart(line, to))
      : exactly(`${line} ⊥ ${to}`, perpendicular(line, to)),
  );
}

/** "(AC, BD) = 60°", wherever they meet */
const BETWEEN_LINES = phrase`\(~${PAIR("one")}~[,;]~${PAIR("two")}~\)~=~${named("size", NUMBER)}°`;

function readAngles(text: string): Fact[] {
  /** "góc A" of the triangle ABC is BAC. */
  const sizeOf = (name: string, degrees = 0): Relation =>
    /[a-z]/.test(name)
      ? rayAngle(name, degrees)
      : angleSize(name.length === 3 ? name : (angleAt(name, text) ?? ""), degrees);
  const rightAngles = all(RIGHT_ANGLE, text).map(({ name }) => ({ name, size: 90 }));
  return [
    ...all(BETWEEN_LINES, text).map(({ one, two, size }) => ({
      text: `∠(${one}, ${two})`,
      off: lineAngle(one, two, parseDecimal(size)),
      tolerance: ROUNDED,
    })),
    ...[...readStatedAngles(text), ...rightAngles].map(({ name, size }) => ({
      text: `∠${name}`,
      off: sizeOf(name, size),
      tolerance: ROUNDED,
    })),
    ...readAngleProportions(text).map(({ one, other, times }) =>
      exactly(`∠${one} : ∠${other}`, (at) => sizeOf(one)(at) - times * sizeOf(other)(at)),
    ),
    ...readAngleSums(text).map(({ one, other, times, size }) =>
      exactly(`∠${one} ± ∠${other}`, (at) => sizeOf(one, size)(at) + times * sizeOf(other)(at)),
    ),
  ];
}

/** "Vẽ các tia OC, OD nằm trong góc AOB", "… nằm trong góc đó" */
const ANGLE = `góc ${named("angle", "[A-Z]{3}")}${NAME_END}` as const;
const NAMED_ANGLE = phrase`${ANGLE}`;
const WITHIN = phrase`
  ${named("rays", listOf(`(?:tia )?[A-Z]{2}${NAME_END}`, 1))} (?:cùng )?nằm (?:ở )?(?:bên )?trong (?:${ANGLE}|góc (?:đó|này|ấy))
`;

/** The two parts of the angle are together as large as the whole. */
const readInsideAngles = (text: string): Fact[] =>
  all(WITHIN, text).flatMap(({ rays, angle, at }) => {
    const [from = "", vertex = "", to = ""] =
      angle || (all(NAMED_ANGLE, before(text, at)).at(-1)?.angle ?? "");
    return splitPairList(rays).flatMap((ray) => {
      const end = ray.charAt(1);
      if (ray.charAt(0) !== vertex || end === from || end === to) return [];
      const [whole, ...parts] = [from + vertex + to, from + vertex + end, end + vertex + to].map((name) =>
        angleSize(name, 0),
      );
      return sizeless(`${ray} trong ∠${from}${vertex}${to}`, (at) =>
        parts.reduce((sum, part) => sum + part(at), -whole!(at)),
      );
    });
  });

/** "AB = 8 cm" */
const SIZED = `(?:~=~${NUMBER}~${LENGTH_UNIT}?)?` as const;

/** "hai dây AB và CD bằng nhau", "hai dây song song AB = 8 cm, CD = 6 cm" */
const LIKE_CHORDS = phrase`
  dây ${opt(named("how", "bằng nhau|song~song"))}${PAIR("one")}${SIZED}~(?:,|và)~${opt("dây")}${PAIR("two")}
    (?: ${named("how", "bằng nhau|song~song(?! (?:với )?[A-Z]| với (?!nhau))")})?
`;

const readLikeChords = (text: string): Fact[] =>
  all(LIKE_CHORDS, text).flatMap(({ one, two, how }) => {
    const off = how.startsWith("bằng") ? lengthRatio(one, two, 1) : parallel(one, two);
    return how ? exactly(`${one}, ${two} ${how}`, off) : [];
  });

/** "hai dây AB và CD song song với nhau, nằm khác phía đối với O" */
const CHORDS_BESIDE = phrase`
  dây ${opt("song~song")}${PAIR("one")}${SIZED}~(?:,|và)~
    ${PAIR("two")}[^.;]{0,60} (?:${named("same", "cùng|một")}|khác|hai) ${opt("một")}phía (?:của|đối với|so với|với) ${opt("tâm|điểm")}
    ${CAPITAL("O")}${NAME_END}
`;

/** "O nằm giữa hai dây AB và CD", which are parallel */
const CENTRE_BETWEEN = phrase`${CAPITAL("O")} (?:nằm )?(?:ở )?giữa hai dây ${PAIR("one")}~(?:,|và)~${PAIR("two")}${CAPITALS_END}`;

const readChordsBeside = (text: string): Fact[] =>
  [
    ...all(CHORDS_BESIDE, text).filter((found) => found.text.includes("song")),
    ...all(CENTRE_BETWEEN, text).map((found) => ({ ...found, same: "" })),
  ].flatMap(({ one, two, same, O }) => {
    const off: Relation = (at) => {
      const [[x, y], [u, v]] = [one, two].map(([a = "", b = ""]) =>
        [0, 1].map((axis) => at(a)[axis]! + at(b)[axis]! - 2 * at(O)[axis]!),
      ) as [[number, number], [number, number]];
      return x * u + y * v > 0 === !!same ? 0 : 1;
    };
    return exactly(`${one}, ${two} ${same ? "cùng" : "khác"} phía ${O}`, off);
  });

/** "tam giác ABC = tam giác MNP", "hình chữ nhật ABCD đồng dạng với hình chữ nhật DEFG" */
const LIKE_FIGURES = phrase`
  ${namedPolygon("one")}~(?:${named("equal", "=|bằng")}|[∽∼]|đồng dạng(?: với)?)~${namedPolygon("two")}
    (?:,? ${opt("theo|với|có")}t[ỉỷ] số ${opt("đồng dạng")}${opt("là|bằng")}(?:k~)?(?:=~)?${LENGTH})?
`;

const readLikeFigures = (text: string): Fact[] =>
  all(LIKE_FIGURES, text).flatMap(({ one, two, equal, ...parts }) => {
    const ratio = equal ? 1 : parseLength(parts)?.value;
    if (one.length !== two.length) return [];
    const [own, theirs] = [one, two].map((name) => [...sidesOf(name), name[0]! + name[2]!]);
    const [first, ...others] = own!.map((line, i) => lengthRatio(line, theirs![i]!, ratio ?? 1));
    const relations = others.map(
      (other): Relation =>
        (at) =>
          other(at) - first!(at),
    );
    return [...relations, ...(ratio ? [first!] : [])].map((off) => exactly(`${one} ∽ ${two}`, off));
  });

export function findBrokenFacts(facts: readonly Fact[], spec: ConstructionSpec): Fact[] {
  const { coord } = new Resolver2d(spec);
  // A ray that nobody has drawn holds nothing.
  return facts.filter(({ text, off, tolerance }) =>
    text.includes(" ∈ tia ") ? !(Math.abs(off(coord)) <= tolerance) : Math.abs(off(coord)) > tolerance,
  );
}
