/**
 * The numbers of a statement: coordinates and equations. They are taken out of the text, and a mark such as "⟨2⟩" stays in
 * the place of each, so that the sentence around them can be read like any other.
 *
 * Letters among the numbers are unknown numbers: "A(1; m; 2)", "(P): mx + y = 1".
 */
import { scale, type Vec3, vec3 } from "../../common/vec3";
import { unit } from "../space_model/geometry";
import { type Found, named, phrase, rewrite } from "../text/phrase";
import { END, LABEL, listOf, namesIn, say, words } from "../text/say";
import {
  coordinateStatement,
  coordinatesFrom,
  differenceOf,
  type Equation,
  locateFormulas,
} from "./equations";
import { edgeOf } from "./formulas";
import { type Polynomial, plus, readNumber, readPolynomial } from "./polynomial";
import { type Kind, type Lookup, type Point, Thing, type Values } from "./things";

/** The unknown number behind a letter. */
export type Letters = (letter: string) => Thing<"number">;

/** What a mark stands for, made anew for each thing that has it; null where the numbers make no sense. */
export interface Datum {
  (letters: Letters): Thing | null;
  /** Of a line with a parameter: its point for one value of it */
  pointFor?(value: number): Datum;
}

export interface Data {
  /** The statement with marks for its numbers. */
  readonly prose: string;
  readonly data: readonly Datum[];
  /** How the statement writes them. */
  readonly texts: readonly string[];
}

export const MARK = named("mark", "⟨\\d{1,3}⟩");

/** `isFlat`: in the coordinate plane, where points have two coordinates. */
export const readData = (statement: string, isFlat = false): Data =>
  takeData(coordinateStatement(statement), isFlat);

/** Those of a text with plain signs. */
export function takeData(statement: string, isFlat = false): Data {
  const data: Datum[] = [];
  const texts: string[] = [];
  const mark = (datum: Datum, text: string): string => {
    texts.push(text.trim());
    return `⟨${data.push(datum) - 1}⟩`;
  };
  const named = namePlaces(rewrite(statement, ANY_PLACE, () => ""));
  const plain = isFlat ? named : rewrite(liftPlaces(named), GENERAL, () => "");
  const text = rewrite(plain, COORDINATES, ({ coordinates, text }) => {
    const parts = coordinates.split(coordinates.includes(";") ? ";" : ",").map((part) => part.trim());
    if (parts.every((part) => /^[xyz]\d$/.test(part))) return ` ${mark(pointOf(parts), text)}`;
    const sums = parts.map(readPolynomial);
    const told = sums.length === (isFlat ? 2 : 3) ? sums.filter((sum) => sum !== undefined) : [];
    return told.length === sums.length ? ` ${mark((letters) => pointAt(told, letters), text)}` : text;
  });
  const placeAt = ({ values, names }: Found<"values" | "names">): string | undefined => {
    const line = data.findLast(({ pointFor }) => pointFor);
    const [numbers, points] = [values.match(VALUE) ?? [], namesIn(names)];
    if (!line || numbers.length !== points.length) return undefined;
    const told = numbers.map((number) => mark(line.pointFor!(readNumber(number)), `(t = ${number})`));
    return points.map((name, i) => `điểm ${name} ${told[i]}`).join(", ");
  };
  const prose = locateFormulas(text).reduceRight((left, { at, end, equations }) => {
    // "ba mặt phẳng x + y = 6, x - y = 0, z = 2"
    const areThree = equations.length === 3 && !coordinatesFrom(equations, "xyz");
    const areApart = areThree || (equations.length === 2 && PLANES.test(left.slice(0, at)));
    const inSpace = areApart ? equations.map(readFlat) : [readEquations(equations)];
    const data = isFlat ? readFlatEquations(equations) : inSpace;
    const marks = data.map((datum) => mark(datum, left.slice(at, end))).join(", ");
    return `${left.slice(0, at)} ${marks} ${left.slice(end)}`;
  }, text);
  const placed = [VALUES_BEHIND, VALUES_FIRST].reduce(
    (text, form) => rewrite(text, form, (found) => placeAt(found) ?? found.text),
    prose,
  );
  return { prose: placed, data, texts };
}

const PAIR = "\\(~-?~\\d[\\d.,/]{0,8}~;~-?~\\d[\\d.,/]{0,8}~\\)";
const HEIGHT =
  `(?:(?:đều|cùng|chung|có) ){0,3}${words("cao độ")} (?:(?:đều|cùng|là|bằng|chung) ){0,3}${named("height", "-?\\d+(?:[.,]\\d+)?(?![.,]?\\d)")}` as const;
const PAIRS = named("pairs", `${PAIR}(?:~(?:,~và|,|và|;)~${PAIR}){1,7}`);
/** "A, B, C cùng có cao độ 3; hoành độ và tung độ lần lượt là (0; 0), (6; 0), (6; 4)", in either order */
const LEVEL_PLACES = [
  say`
    ${HEIGHT}[;,]?${named("before", "[^.⟨(]{0,60}?")}(?:(?:các|cặp|hoành độ và tung độ|hoành độ, tung độ|\(x; ?y\)) ?){1,3}
      (?:của chúng )?${named("amid", "[^.⟨(]{0,30}")}${PAIRS}
  `,
  say`
    ${named("before", "")}(?:(?:các|cặp|hoành độ và tung độ|hoành độ, tung độ) ?){1,3}(?:của chúng )?
      ${named("amid", "[^.⟨(]{0,30}")}${PAIRS}[;,]?(?: (?:và|còn|chúng|cả|ba|bốn|hai|điểm|đỉnh|góc|với)){0,4} ${HEIGHT}
  `,
] as const;
const liftPlaces = (statement: string): string =>
  LEVEL_PLACES.reduce(
    (text, form) =>
      rewrite(
        text,
        form,
        ({ before, amid, pairs, height }) => `${before}${amid}${pairs.replaceAll(")", `; ${height})`)}`,
      ),
    statement,
  );

/** "tập hợp các điểm M(x; y)" */
const ANY_PLACE = say`(?<=(?:tập hợp|quỹ tích)[^.;()]{0,24}điểm ${LABEL}) ?\(x ?[;,] ?y(?: ?[;,] ?z)?\)`;

const PLACE = "\\((?=[^()]*;)[-+*/\\d.,;a-z√^\\s]{3,60}\\)";
const KNOWN_AS = `(?:${words("là|gọi|k[íý] hiệu|tên|ứng với|đánh dấu|của")})`;
const CALLED_SO = `(?:,? ${words(`(?:(?:lần lượt|theo thứ tự|tương ứng|được|ta|đặt|mang|có(?= tên)|chính|tọa độ
  |vị trí|bằng|các|hai|ba|bốn|chữ(?: cái)?|điểm|đỉnh) )*`)}
  ${KNOWN_AS})+ ${words("(?:(?:lần lượt|theo thứ tự|bằng|các|hai|ba|bốn|chữ(?: cái)?|điểm|đỉnh) )*")}`;
/** "điểm (1; 2) gọi là A", "ba đỉnh (1; 2), (5; 2), (3; 6), kí hiệu lần lượt A, B, C", "tại (1; 2) có trạm A" */
const NAMED_PLACES = [
  say`
    (?<!vectơ |= ?|[A-Z]['\d]? ?)${named("thing", "")}${named("places", listOf(PLACE, 1))}
      (?:
        ${CALLED_SO}${named("names", listOf(`${LABEL}${END}`, 1))}
        | ?\((?:(?:điểm|đỉnh|gọi là) )*${named("names", LABEL)}\)
      )(?! ?[(⟨])
  `,
  say`
    (?:tại|ở) (?:(?:vị trí|điểm|tọa độ|có) )*${named("places", PLACE)},? (?:(?:người )?ta )?(?:có|đặt|dựng|xây)${END}
      ${named("thing", " (?:\\p{Ll}+ ){0,4}")}${named("names", `${LABEL}${END}`)}(?! ?[(⟨])
  `,
] as const;
const namePlaces = (statement: string): string =>
  NAMED_PLACES.reduce(
    (text, form) =>
      rewrite(text, form, ({ thing, places, names, text }) => {
        const [points, told] = [namesIn(names), places.match(/\([^()]*\)/gu) ?? []];
        return points.length === told.length
          ? thing + points.map((name, i) => `${name}${told[i]}`).join(", ")
          : text;
      }),
    statement,
  );

const VALUE = /-?\s?\d+(?:[.,/]\d+)?/gu;
const FITS = words("(?:tương )?ứng với");
const VALUES =
  `(?: ${words("(?:(?:các|những) )?(?:giá trị|tham số)(?: (?:của )?tham số)?")})? (?<!\\p{L})[tsk]'?~
    (?:=|${words("(?:(?:lần lượt|nhận|lấy|bằng|là|các|những|hai|ba|giá trị) )+")})~${named("values", listOf("(?:[tsk]'?~=~)?-?~\\d+(?:[./]\\d+)?(?![\\d/])", 1))}` as const;
const NAMES = named("names", listOf(`${LABEL}${END}`, 1));
/** "Điểm M của d ứng với t = 2", "A, B là các điểm của d lần lượt ứng với t = 0 và t = 1" */
const VALUES_BEHIND = say`
  (?:(?:hai |các |ba )?điểm )?${NAMES}
    (?: (?:là|(?:các |hai |ba )?điểm|của|thuộc|trên|nằm|đường thẳng|[a-zΔ]\d?'?|lần lượt|theo thứ tự)${END}){0,9} ${FITS}
    ${VALUES}
`;
/** "Ứng với t = 0 ta có điểm A", "Cho t nhận các giá trị -1, 0, 1, ta có ba điểm của d, theo thứ tự là C, A, B" */
const VALUES_FIRST = say`
  (?:${FITS}|với|khi|cho|thay|tại|lấy|và|còn)${VALUES}
    (?:,? (?:vào|phương trình|thì|ta|có|được|thu|nhận|cho|là|(?:hai|ba|các) điểm|điểm|vị trí|của|trên|thuộc
      |[a-zΔ]\d?|đường thẳng|viết|(?:theo )?thứ tự|lần lượt|tương ứng)${END}){1,14} ${NAMES}
`;

/** "(P): x + by + cz + d = 0" tells no more than that it is a plane. */
const TERM = "[-+]?~[\\da-d]{0,3}";
const GENERAL = phrase`
  (?:~:)?~(?=[^=;.]{0,40}[a-d][xyz])(?<![\p{L}\d)])${TERM}x~${TERM}y~${TERM}z~(?:[-+]~[\da-d]{1,3}~)?=~[\da-d]{1,3}
    (?!\p{L})
`;
const PLANES = /(?:hai|các) mặt phẳng\s*$/iu;
/** "(1; -2; 3)", "(a, 0, 1/2)" */
const COORDINATES = phrase`~(?:=|bằng(?= ))?~\(${named("coordinates", "[-+*/\\d.,;a-z√()^\\s]{3,60}?")}\)(?!~[\^/])`;

// ---------------------------------------------------------------------------------------------------------------
// Sums with letters

type Coordinate = "x" | "y" | "z";
const AXES: readonly Coordinate[] = ["x", "y", "z"];

/** The sum of the terms that hold exactly these coordinates, without them. */
function factorOf(sum: Polynomial, coordinates: string): Polynomial {
  const factor = new Map<string, number>();
  for (const [letters, value] of sum) {
    const held = letters.replace(/[^xyz]/g, "");
    if (held === coordinates) factor.set(letters.replace(/[xyz]/g, ""), value);
  }
  return factor;
}

function totalOf(sum: Polynomial, at: Lookup, letters: Letters): number {
  let total = 0;
  for (const [product, value] of sum)
    total += [...product].reduce((so, letter) => so * at(letters(letter)), value);
  return total;
}

/** With no letter in its numbers it is known at once. */
function made<K extends Kind>(
  kind: K,
  sums: readonly Polynomial[],
  letters: Letters,
  build: (numbers: readonly number[]) => Values[K],
): Thing<K> {
  const unknown = [...new Set(sums.flatMap((sum) => [...sum.keys()].join("").split("")))];
  const numbersAt = (at: Lookup) => sums.map((sum) => totalOf(sum, at, letters));
  if (unknown.length > 0) return Thing.from(kind, unknown.map(letters), (at) => build(numbersAt(at)));
  const nothing: Lookup = () => {
    throw new Error("no letters");
  };
  return Thing.at(kind, build(numbersAt(nothing)));
}

/** "A(x1; y1)": its coordinates have names. */
const pointOf =
  (names: readonly string[]): Datum =>
  (letters) => {
    const numbers = names.map(letters);
    return Thing.from("point", numbers, (at) => {
      const [x = 0, y = 0, z = 0] = numbers.map(at);
      return vec3(x, y, z);
    });
  };
const pointAt = (sums: readonly Polynomial[], letters: Letters): Point =>
  made("point", sums, letters, ([x = 0, y = 0, z = 0]) => vec3(x, y, z));

// ---------------------------------------------------------------------------------------------------------------
// Equations

function readEquations(equations: readonly Equation[]): Datum {
  const [only, second, third, more] = equations;
  if (!only || more) return () => null;
  if (second && third) return readParameters(equations);
  if (second) {
    const planes = [readFlat(only), readFlat(second)];
    return (letters) => {
      const [one, other] = planes.map((plane) => plane(letters));
      return one?.kind === "plane" && other?.kind === "plane"
        ? edgeOf(one as Thing<"plane">, other as Thing<"plane">)
        : null;
    };
  }
  return only.sides.length === 3 ? readRatios(only) : readFlat(only);
}

/** "x = 1 + 2t; y = 2 - t; z = 3t", with any letter for t */
function readParameters(equations: readonly Equation[], coordinates = "xyz"): Datum {
  const sums = coordinatesFrom(equations, coordinates);
  const used = sums?.flatMap((sum) => [...sum.keys()]).join("") ?? "";
  const parameter = ["t", "s", "k", "u", "v", "m", "n"].find((letter) => used.includes(letter));
  if (!parameter || !sums) return () => null;
  const part = (sum: Polynomial, held: string): Polynomial =>
    new Map(
      [...sum].flatMap(([letters, value]) => {
        const isHeld = letters.includes(parameter);
        return isHeld === (held !== "") ? [[letters.replace(parameter, ""), value]] : [];
      }),
    );
  const level = coordinates.length < 3 ? [new Map<string, number>()] : [];
  const [starts, ways] = ["", parameter].map((held) => [...sums.map((sum) => part(sum, held)), ...level]);
  const line: Datum = (letters) => lineBy([...starts!, ...ways!], letters);
  const at = (value: number) => starts!.map((start, i) => plus(start, ways![i]!, value));
  return Object.assign(line, {
    pointFor:
      (value: number): Datum =>
      (letters) =>
        pointAt(at(value), letters),
  });
}

const lineBy = (sums: readonly Polynomial[], letters: Letters): Thing<"line"> =>
  made("line", sums, letters, ([x = 0, y = 0, z = 0, u = 0, v = 0, w = 0]) => ({
    at: vec3(x, y, z),
    along: unit(vec3(u, v, w)),
  }));

/** "(x - 1)/2 = (y - m)/3 = (z + 1)/(-1)" */
function readRatios({ sides }: Equation): Datum {
  const slopes = AXES.map((axis, i) => factorOf(sides[i] ?? new Map(), axis));
  const isRead = sides.every((side, i) => {
    const held = [...(side?.keys() ?? [])].map((key) => key.replace(/[^xyz]/g, ""));
    return held.every((key) => key === "" || key === AXES[i]) && slopes[i]!.size === 1 && slopes[i]!.has("");
  });
  const steps = slopes.map((slope) => 1 / (slope.get("") ?? 0));
  if (!isRead || !steps.every(Number.isFinite)) return () => null;
  const starts = sides.map((side, i) => plus(new Map(), factorOf(side!, ""), -steps[i]!));
  return (letters) => lineBy([...starts, ...steps.map((step) => new Map([["", step]]))], letters);
}

/** A plane, or a sphere when there are squares. */
function readFlat(equation: Equation): Datum {
  const sum = differenceOf(equation);
  if (!sum || ![...sum.values()].every(Number.isFinite)) return () => null;
  const slopes = AXES.map((axis) => factorOf(sum, axis));
  const rest = factorOf(sum, "");
  const squares = AXES.map((axis) => factorOf(sum, axis + axis).get("") ?? 0);
  const isHeld = (count: number) =>
    [...sum.keys()].every((key) => key.replace(/[^xyz]/g, "").length <= count);
  if (isHeld(1))
    return (letters) =>
      made("plane", [...slopes, rest], letters, ([a = 0, b = 0, c = 0, d = 0]) => {
        const size = Math.hypot(a, b, c);
        return { normal: scale(vec3(a, b, c), 1 / size), offset: -d / size };
      });
  const [square = 0] = squares;
  const isRound = square !== 0 && squares.every((one) => Math.abs(one - square) < 1e-9);
  const isPure = [...sum.keys()].every((key) => !/xy|xz|yz/.test(key)) && isHeld(2);
  if (!isRound || !isPure) return () => null;
  return (letters) =>
    made("sphere", [...slopes, rest], letters, ([a = 0, b = 0, c = 0, d = 0]) => {
      const centre: Vec3 = scale(vec3(a, b, c), -0.5 / square);
      const { x, y, z } = centre;
      return { centre, radius: Math.sqrt(x * x + y * y + z * z - d / square) };
    });
}

// ---------------------------------------------------------------------------------------------------------------
// In the plane

/** "x = 1 + 2t; y = 3 - t" is one line, "y = x, y = 2" are two. */
function readFlatEquations(equations: readonly Equation[]): Datum[] {
  const isOne = equations.length === 2 && coordinatesFrom(equations, "xy") !== undefined;
  const both = isOne ? readParameters(equations, "xy") : undefined;
  return both?.(() => new Thing("number")) ? [both] : equations.map(readCurve);
}

/** A line, a circle where both squares have one factor, or else a conic. */
function readCurve(equation: Equation): Datum {
  const sum = differenceOf(equation);
  if (!sum || ![...sum.values()].every(Number.isFinite)) return () => null;
  const isPure = [...sum.keys()].every((key) => /^(?:xx|yy|x|y|)$/.test(key.replace(/[^xy]/g, "")));
  if (!isPure) return () => null;
  const [xx, yy, ...rest] = ["xx", "yy", "x", "y", ""].map((held) => factorOf(sum, held));
  if (xx!.size + yy!.size === 0)
    return (letters) =>
      made("line", rest, letters, ([a = 0, b = 0, c = 0]) => {
        // Of two places on it the left one comes first, or else the upper one.
        const size = (b < 0 || (b === 0 && a < 0) ? -1 : 1) * Math.hypot(a, b);
        return { at: scale(vec3(a, b, 0), -c / size ** 2), along: vec3(b / size, -a / size, 0) };
      });
  const [across, up] = [xx!.get("") ?? 0, yy!.get("") ?? 0];
  const isRound = xx!.size === 1 && yy!.size === 1 && Math.abs(across - up) < 1e-9 && across !== 0;
  if (isRound)
    return (letters) =>
      made("circle", rest, letters, ([a = 0, b = 0, c = 0]) => {
        const centre = vec3(-a / (2 * across), -b / (2 * across), 0);
        const radius = Math.sqrt(centre.x ** 2 + centre.y ** 2 - c / across);
        return { centre, radius, normal: vec3(0, 0, 1) };
      });
  return (letters) =>
    made("conic", [xx!, yy!, ...rest], letters, ([xx = 0, yy = 0, x = 0, y = 0, one = 0]) => ({
      xx,
      yy,
      x,
      y,
      one,
    }));
}
