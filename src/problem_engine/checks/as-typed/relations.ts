/**
 * What a statement tells of things that it calls by name, looked for in the finished figure, whoever drew it. The statement is read as it
 * was typed, so nothing that others say in other words or pass over is lost here. What is to be proved is true as well.
 */

import type { CompiledFigure } from "../../../figure/types";
import { distance, type Point3 } from "../../../figure/vector";
import { uncapitalized } from "../../text/first-letter";
import { NAME_END } from "../../text/labels";
import { NUMBER, parseDecimal } from "../../text/lengths";
import { partAround } from "../../text/part-around";
import { all, before, first, named, phrase, rewrite, WORD_END, WORD_START } from "../../text/phrase";
import { AT, ENDS, FORMS, LINES, MEETS, SOLIDS } from "./forms";
import { bisector, foot, middle, on } from "./holds";
import { type Form, type Holds, ROUND } from "./round";
import * as tell from "./telling";

/** "đáy là hình vuông" tells of the base, whatever it is called. */
const KIND_OF_BASE = phrase`
  (?<!\p{L})đáy (?:là )?(?:một )?(?=hình (?:vuông|chữ|thoi|bình))
  |(?<!\p{L})đáy là ${named("triangle", "tam giác")} 
`;
const THE_BASE = phrase`(?<=(?:với|lên|xuống|trên|và|⊥) )(?:mặt )?(?:phẳng )?(?:chứa )?đáy(?! (?:lớn|nhỏ|là|[A-Z])|~\()`;
const SQUARE_LEG = phrase`${named("leg", `${tell.P}${tell.P}`)} (?:vuông góc với|⊥) $`;
const SOLID = phrase`
  (?:chóp|lăng trụ|hộp|lập phương)(?: \p{L}+)*? (?:
      ${tell.P}\.${named("base", `(?:${tell.P}){3,6}`)}
      |${named("base", `(?:${tell.P}){3,6}`)}\.(?:${tell.P}){3,6}
    )${NAME_END}
`;
function nameBase(told: string): string {
  const [solid, other] = all(SOLID, told);
  if (!solid || (other && other.base !== solid.base)) return told;
  const kind = rewrite(told, KIND_OF_BASE, ({ triangle }) =>
    triangle ? `tam giác ${solid.base} ` : `${solid.base} là `,
  );
  // "hình thang vuông, cạnh bên AB vuông góc với đáy": with a side of it
  const isSide = (before: string) => {
    const { leg } = first(SQUARE_LEG, before) ?? {};
    return leg !== undefined && tell.labelsOf(leg).every((end) => solid.base.includes(end));
  };
  return rewrite(kind, THE_BASE, ({ at, text }) => (isSide(kind.slice(0, at)) ? text : `(${solid.base})`));
}

type Names = readonly string[];
interface Read {
  readonly at: number;
  readonly end: number;
  /** What each letter of a form stands for, in the order of the letters; several for a list */
  readonly things: readonly (readonly Names[])[];
  readonly isList?: readonly boolean[];
  readonly size: number;
}

/** Letters that stand for names, but not those of "\p{L}" and "[A-Z]" */
const TOKEN = /\((?<circle>[A-Z])\)|(?<![{[A-Z\\-])(?<names>[A-Z]+)(?<many>[…+]?)|#/gu;
const POINT_WORDS = tell.words("hai|ba|các|những|điểm|đỉnh");
const OPENS_IN_NAME = phrase`^${POINT_WORDS}[A-Z]`;

function readerOf(sample: string): (text: string) => readonly Read[] {
  const tokens = new Map<string, string>();
  const pattern = sample.replace(TOKEN, (token, circle: string, names: string, many: string, at: number) => {
    if (token === "#") return named("size", NUMBER);
    tokens.set(circle ?? names, many ?? "");
    if (circle) return tell.CIRCLE.replaceAll("<O>", `<${circle}>`);
    const [one, several, its] =
      names.length === 1
        ? [tell.ONE, tell.POINTS, POINT_WORDS]
        : names.length === 2
          ? [tell.SEGMENT, tell.SEGMENTS, tell.ITS]
          : [
              tell.CORNERS,
              tell.FIGURES,
              `${tell.words("các|hai|ba|mặt|phẳng|mp|đáy|tam|tứ|giác|nhọn|tù|vuông|cân|đều")}\\(?`,
            ];
    const end = names.length > 2 ? "\\)?" : many ? `(?: (?:${tell.IN_TURN}|các|hai))*` : "";
    return (at > 0 ? its : "") + named(names, many ? several : one) + end;
  });
  const form = phrase`${pattern}`;
  const letters = [...tokens.keys()].sort();
  const isList = letters.map((letter) => tokens.get(letter) === "…");
  return (text) =>
    all(form, text).flatMap((found) => {
      const groups = found as unknown as Readonly<Record<string, string>>;
      const object = OPENS_IN_NAME.test(found.text)
        ? first(tell.IS_OBJECT, before(text, found.at))
        : undefined;
      const things = letters.map((letter) => {
        const told = groups[letter]!;
        // A list ends with its "và"; in "vuông tại A, D thuộc BC" the last one begins something new.
        const own = found.text.startsWith(told)
          ? told.replace(object ? /^.*,/u : /^.* và .*,/u, "")
          : told.replace(/( và [^,]*),.*$/u, "$1");
        const names = letter.length > 1 ? tell.runsIn(own) : tell.labelsOf(own);
        const items = names.map((name) => [name].flat());
        return tokens.get(letter) === "+" ? [items.flat()] : items;
      });
      const isNew = !object || (object.place && groups[letters[0]!]!.includes(","));
      return isNew
        ? [{ at: found.at, end: found.end, things, isList, size: parseDecimal(groups.size ?? "") }]
        : [];
    });
}

interface Told {
  readonly at: number;
  readonly end: number;
  readonly points: Names;
  readonly holds: Holds;
  readonly size: number;
}

/** Lists go together one by one, or all with the same thing. */
function tellEach({ things, isList = [], ...read }: Read, holds: Holds): Told[] {
  // What solids without names share is told without any letter.
  const count = Math.max(...things.map((list) => list.length), things.length > 0 ? 0 : 1);
  if (things.some((list, i) => list.length !== count && (isList[i] || list.length > 1))) return [];
  return Array.from({ length: count }, (_, i) => ({
    ...read,
    holds,
    points: things.flatMap((list) => list[i] ?? list[0] ?? []),
  }));
}

type Reader = (text: string) => readonly Told[];
const tellBy = ([sample, holds]: Form): Reader => {
  const read = readerOf(sample);
  return (text) => read(text).flatMap((found) => tellEach(found, holds));
};

const LINE_READERS = LINES.map(([sample, holds]) => ({ read: readerOf(sample), holds }));
const READ_MEETINGS = ["nhau", "(?:BC…|(?:(?!tiếp tuyến)[^;]){2,40}?)"].map((others) =>
  readerOf(`${MEETS} ${others} ${AT}A…${ENDS}`),
);
/** "Hai dây AB và CD vuông góc với nhau. Chúng cắt nhau tại I" */
const THEY = /^(?!.*(?: (?:qua|từ) [A-Z]|kéo dài)).*(?<!của )chúng\s*$/su;
/** "Dây CM cắt đường thẳng AB tại D": both are made longer. */
const MEETS_LINE = /^(?:cắt|gặp) (?:lại )?(?:các |hai )?đường thẳng /u;
const CHORD = /dây (?=(?:cung )?\S+\s*$)/u;
/** "Vẽ tiếp tuyến EF, tia EO (cắt (O) tại G và H)": that ray alone */
const DRAWN_BEFORE = /^.*(?:vẽ|kẻ) (?!.* cắt ).*(?:,| và) (?=(?:tia|đường thẳng) \p{Lu}{2}\s*$)/su;
const readPairs = readerOf("(?:dây |đường chéo )?AB và CD");
/** "AB cắt CD tại M", "đường thẳng qua M song song với BC cắt AB, AC lần lượt tại D, E", "tiếp tuyến tại A và B cắt nhau ở S" */
const tellMeetings: readonly Reader[] = READ_MEETINGS.map(
  (readMeetings, isApart) => (text) =>
    readMeetings(text).flatMap(({ things: [points = [], others = []], ...found }) => {
      const sentences = before(text, found.at, 160).split(";");
      const both = sentences.slice(-2).join(";");
      const last = sentences.at(-1)!.replace(DRAWN_BEFORE, "");
      const own = MEETS_LINE.test(text.slice(found.at)) ? last.replace(CHORD, "") : last;
      const head = THEY.test(both) ? both.slice(0, readPairs(both).at(-1)?.end) : own;
      const cut = others.length > 0 ? tellEach({ ...found, things: [points, others] }, on) : [];
      if (/mặt (?:phẳng|cầu)|mp/u.test(head) || (others.length > 0 && others.length !== points.length))
        return cut;
      for (const { read, holds } of LINE_READERS) {
        const line = read(head).at(-1);
        if (!line) continue;
        const things = line.things.map((list) => list.slice(isApart ? -points.length : -2));
        const isObject = tell.IS_OBJECT.test(before(head, line.at));
        const met = tellEach({ ...found, isList: [], things: [points, ...things] }, holds);
        return isObject || (!isApart && points.length > 1) ? cut : [...cut, ...met];
      }
      return cut;
    }),
);

const CEVIANS: readonly Form[] = [
  [
    "(?:đường|chiều) cao",
    ([a, b, ...side], figure, size) => figure.is3d || foot([b!, a!, ...side], figure, size),
  ],
  ["trung tuyến", ([, ...places], ...how) => middle(places, ...how)],
  ["phân giác", ([a, b, c, d], ...how) => bisector([b!, c!, a!, d!], ...how)],
];
const readTriangles = readerOf("tam giác (?:vuông |cân |đều |nhọn |tù )*ABC");
/** "đường cao AH", "AM là trung tuyến": of the only triangle that the line may belong to */
const tellCevians: readonly Reader[] = CEVIANS.map(([noun, holds]) => {
  const read = readerOf(
    `${noun} AB(?! (?:của|trong) (?:góc|hình|tứ giác))|(?:hai|ba|các) (?:đường )?${noun} AB…|AB là (?:đường |tia )?${noun}(?! (?:ngoài|trong(?: và|,)|của (?:góc|hình)|(?:của )?(?:góc )?[A-Z]{3}(?!\\p{L}))|(?:,| và) (?:đường )?(?:cao|trung tuyến|phân giác))`,
  );
  return (text) =>
    read(text).flatMap(({ things: [lines = []], ...found }) =>
      lines.flatMap(([from = "", foot = ""]) => {
        const sides = readTriangles(text).flatMap(({ things: [[corners = []] = []] }) =>
          corners.includes(from) && !corners.includes(foot)
            ? [corners.filter((name) => name !== from).sort()]
            : [],
        );
        const isSure = new Set(sides.map(String)).size === 1;
        return isSure ? [{ ...found, holds, points: [from, foot, ...sides[0]!] }] : [];
      }),
    );
});

const COORDINATE = `[-−]?\\d+(?:,\\d+|\\.\\d+)?`;
const PLACE = phrase`
  ${named("name", tell.ONE.replace(NAME_END, "(?!\\d)"))}~\(~${named("x", COORDINATE)}~;~${named("y", COORDINATE)}
    (?:~;~${named("z", COORDINATE)})?~\)
`;
/** "A(1; 2)" */
const tellPlaces: Reader = (text) =>
  all(PLACE, text).map(({ name, x, y, z, at, end }) => {
    const told = [x, y, z || "0"].map((part) => parseDecimal(part.replace("−", "-"))) as unknown as Point3;
    const holds: Holds = ([place], { axes }) => !axes || distance(place!, told) < 1e-2;
    return { at, end, points: tell.labelsOf(name), holds, size: 0 };
  });

const READERS: readonly Reader[] = [
  tellPlaces,
  ...[...FORMS, ...SOLIDS, ...ROUND].map(tellBy),
  ...tellMeetings,
  ...tellCevians,
];

/** A sheet is no longer as it was. */
const FOLDED = phrase`${WORD_START}(?:gấp(?! (?:đôi|rưỡi|\p{Ll}+ lần|\d))|gập|cuộn|cuốn)${WORD_END}`;

/** "Đường Trung trực": no name; "M, N trên AB,AC": a list */
const CAPITAL_IN_TEXT = /(?<=\p{Ll} )(?!O[xyz])\p{Lu}(?=\p{Ll}{2})/gu;
const CLOSE_COMMA = /,(?=\p{Lu})/gu;

/** The told clauses that the figure breaks. */
export function findMissed(sentences: readonly string[], figure: CompiledFigure): string[] {
  const plain = sentences.map((one) =>
    uncapitalized(one.trim())
      .replace(CAPITAL_IN_TEXT, (letter) => letter.toLowerCase())
      .replace(CLOSE_COMMA, ", "),
  );
  const told = nameBase(plain.join("; "));
  if (FOLDED.test(told)) return [];
  const missed = READERS.flatMap((read) => read(told)).flatMap(({ at, end, points, holds, size }) => {
    const places = points.flatMap((name) => (figure.pts.has(name) ? [figure.pts.get(name)!] : []));
    return places.length < points.length || holds(places, figure, size) ? [] : partAround(told, at, end);
  });
  // As it was written, where a sentence begins with a capital.
  const written = sentences.join("; ");
  const asWritten = (clause: string) => {
    const at = written.toLowerCase().indexOf(clause.toLowerCase());
    return at < 0 ? clause : written.slice(at, at + clause.length);
  };
  return [...new Set(missed.map(asWritten))];
}
