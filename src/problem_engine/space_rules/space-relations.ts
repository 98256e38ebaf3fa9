/**
 * What a clause says of planes, lines and points that it only names: "Cho hai mặt phẳng (P) và (Q) cắt nhau theo giao tuyến c và
 * tạo với nhau một góc 60°", "Lấy điểm M thuộc a và điểm N thuộc b".
 *
 * The clause is read word by word. A relation holds between the things before it and those behind it, or among all of them
 * when they stand on one side. A clause with any other word in it is left to other readers.
 */
import { ANGLE, parseAngleDegrees } from "../solids/fact-words";
import { DOUBLE_PRIMED, NAME_END } from "../text/labels";
import { anyCase, cap, first, named, next, type Phrase, phrase, WORD_END } from "../text/phrase";
import { LINE_NAME_PATTERN, normalizeLabel } from "./words";

export interface Thing {
  readonly kind: "plane" | "line" | "point";
  readonly name: string;
}

export type RelationKind =
  | "parallel"
  | "perpendicular"
  | "meeting"
  | "skew"
  /** The first lies in the second. */
  | "on"
  | "off"
  /** Of two points, seen from a plane. */
  | "sameSide"
  | "otherSide"
  /** Of three lines: through one point, not so, in no plane. */
  | "concurrent"
  | "scattered"
  | "spread"
  | "angle";

export interface Relation {
  readonly kind: RelationKind;
  readonly one: Thing;
  readonly other: Thing;
  /** The plane between two points, or the third line. */
  readonly of?: Thing;
  readonly degrees?: number;
}

export interface Saying {
  /** In the order of their mention. */
  readonly things: readonly Thing[];
  readonly relations: readonly Relation[];
}

// ---------------------------------------------------------------------------------------------------------------
// Words

type Word =
  | { readonly is: "thing"; readonly thing: Thing }
  | { readonly is: "relation"; readonly kind: RelationKind; readonly isTurned?: boolean }
  /** "tại", "theo giao tuyến": what follows is where the two meet. */
  | { readonly is: "where" }
  /** "Trên d lấy A, B": what stands before is what they lie on. */
  | { readonly is: "within" | "take" }
  /** "cắt ba mặt phẳng": all that are known. */
  | { readonly is: "allPlanes" }
  | { readonly is: "degrees"; readonly degrees: number }
  | { readonly is: "and" | "filler" };

const thing =
  (kind: Thing["kind"]) =>
  (text: string): Word => ({
    is: "thing",
    thing: { kind, name: normalizeLabel(text.replace(/^[^(]*\(|[()\s]/g, "").replace(/^.*\s/, "")) },
  });
const relation =
  (kind: RelationKind, isTurned = false) =>
  (): Word => ({ is: "relation", kind, isTurned });
const plain = (is: "where" | "within" | "take" | "allPlanes" | "and" | "filler") => (): Word => ({ is });

const words = (list: string): Phrase => anyCase(phrase`(?:${list})${WORD_END}`);
const COUNT = "(?:hai|ba|bốn|các|cả|[234])";

const PLANE = "\\(?[A-Zαβγδφπ](?:['′]|\\d)?\\)?";

/** The first that fits counts. */
const WORDS: readonly (readonly [form: Phrase, word: (text: string) => Word])[] = [
  [phrase`\(~[A-Zαβγδφπ](?:['′]|\d)?~\)`, thing("plane")],
  [phrase`\(?${LINE_NAME_PATTERN}${NAME_END}\)?`, thing("line")],
  [phrase`${DOUBLE_PRIMED()}${NAME_END}`, thing("point")],
  [phrase`${ANGLE}`, (text) => ({ is: "degrees", degrees: parseAngleDegrees(text) ?? 0 })],
  [
    anyCase(
      phrase`(?:cả )?(?:hai|ba|[23]) mặt~phẳng(?= (?:lần lượt|trên|đó|này|đã cho|tại|theo)${WORD_END})`,
    ),
    plain("allPlanes"),
  ],

  // Nothing that is not told is drawn as if it held.
  [words("không (?:song~song|vuông~góc|thẳng hàng)"), plain("filler")],
  [words("giao điểm(?: của)?"), relation("on")],
  [words("song~song"), relation("parallel")],
  [phrase`//|∥`, relation("parallel")],
  [words("vuông~góc"), relation("perpendicular")],
  [phrase`⊥`, relation("perpendicular")],
  [words("chéo(?: nhau)?"), relation("skew")],
  [words("không (?:thuộc|nằm(?: (?:trong|trên))?)|(?:nằm |ở )(?:bên )?ngoài"), relation("off")],
  [phrase`∉|⊄`, relation("off")],
  [words("không chứa"), relation("off", true)],
  [words("chứa|(?:đi )?qua"), relation("on", true)],
  [words("(?:(?:nằm|ở) )?(?:về )?cùng (?:một )?phía(?: (?:đối với|so với|của))?"), relation("sameSide")],
  [
    words("(?:(?:nằm|ở) )?(?:về )?(?:khác phía|hai phía)(?: (?:khác nhau|đối với|so với|của)){0,2}"),
    relation("otherSide"),
  ],
  [words("không đồng quy"), relation("scattered")],
  [words("không (?:đồng phẳng|cùng (?:nằm )?(?:trong |trên )?(?:một )?mặt~phẳng)"), relation("spread")],
  [words("đồng quy"), relation("concurrent")],
  [words("cắt|giao(?! (?:tuyến|điểm))"), relation("meeting")],
  [words("(?:tạo|hợp)(?: với)?|góc giữa"), relation("angle")],
  [
    words(`(?:theo )?(?:(?:một|có|chung) )?giao tuyến(?: (?:chung|là))?|theo(?: đường thẳng)?|tại|ở`),
    plain("where"),
  ],
  [words("lấy|chọn|cho(?! biết)|gọi"), plain("take")],
  [words("trong không gian"), plain("filler")],
  [anyCase(phrase`(?:trên|trong) (?=[^,.;]{1,40}? (?:lấy|chọn|cho|gọi)${WORD_END})`), plain("within")],
  [words("(?:nằm )?(?:trong|trên)|thuộc"), relation("on")],
  [phrase`∈|⊂`, relation("on")],
  [
    words(
      `là (?:một )?(?:đường~thẳng|mặt~phẳng)|${COUNT} (?:đường~thẳng|mặt~phẳng)|${COUNT}|một|mặt~phẳng|mp|nửa mặt~phẳng|đường~thẳng(?! (?:vuông|song|(?:đi )?qua))|điểm|xét|biết|giả sử|có|là|với|nhau|phân biệt|bất k[ìỳ]|t(?:uỳ|ùy|uy) ý|cố định|(?:từng )?đôi một|cùng|lần lượt|đồng thời|khi đó|góc|bằng|số đo|đó|này`,
    ),
    plain("filler"),
  ],
  [phrase`[,;]`, plain("and")],
  [words("và"), plain("and")],
  [phrase`[:.=]`, plain("filler")],
];
const BLANKS = phrase`~`;

/** Null at the first word that is none of these. */
function readWords(text: string): Word[] | null {
  const found: Word[] = [];
  for (let at = next(BLANKS, text, 0)!.end; at < text.length; ) {
    let end = at;
    for (const [form, word] of WORDS) {
      const match = next(form, text, at);
      if (!match || match.end === at) continue;
      found.push(word(match.text));
      end = match.end;
      break;
    }
    if (end === at) return null;
    at = next(BLANKS, text, end)!.end;
  }
  return found;
}

// ---------------------------------------------------------------------------------------------------------------
// Relations

interface Pending {
  readonly kind: RelationKind;
  readonly isTurned: boolean;
  objects: Thing[];
  /** The points and lines in which the two meet. */
  readonly where: Thing[];
  degrees?: number;
}

const samePair = (a: Thing, b: Thing): boolean => a.kind === b.kind && a.name === b.name;
/** What a thing may be told to lie in. */
const canHold = (thing: Thing, kind: RelationKind): boolean =>
  thing.kind !== "point" || !["on", "off", "meeting", "parallel", "perpendicular", "skew"].includes(kind);

class Reader {
  readonly things: Thing[] = [];
  readonly relations: Relation[] = [];
  private subjects: Thing[] = [];
  private pending: Pending | null = null;
  private inWhere = false;
  private isWithin = false;
  /** The last word was one of the things in which two others meet. */
  private isAtPlace = false;

  constructor(private readonly planes: readonly Thing[]) {}

  take(word: Word): void {
    if (word.is === "and") this.isAtPlace = false;
    switch (word.is) {
      case "thing":
        this.takeThing(word.thing);
        break;
      case "relation":
        this.takeRelation(word.kind, word.isTurned ?? false);
        break;
      case "allPlanes":
        this.pending?.objects.push(...this.planes);
        break;
      case "where":
        this.inWhere = this.pending !== null;
        break;
      case "within":
        this.finish();
        this.subjects = [];
        this.isWithin = true;
        break;
      case "take":
        // "Trên d lấy A, B": A and B are on d.
        if (this.isWithin) this.pending = { kind: "on", isTurned: true, objects: [], where: [] };
        this.isWithin = false;
        break;
      case "degrees":
        if (this.pending) this.pending.degrees = word.degrees;
        break;
    }
  }

  private takeThing(thing: Thing): void {
    if (!this.things.some((known) => samePair(known, thing))) this.things.push(thing);
    const { pending } = this;
    if (!pending) this.subjects.push(thing);
    else if (this.inWhere && thing.kind !== "plane") {
      pending.where.push(thing);
      this.isAtPlace = true;
    } else if (pending.isTurned || canHold(thing, pending.kind)) pending.objects.push(thing);
    else {
      // "M thuộc a và N thuộc b"
      this.finish();
      this.subjects = [thing];
    }
  }

  private takeRelation(kind: RelationKind, isTurned: boolean): void {
    const { pending } = this;
    const last =
      pending && this.subjects.length > 0 && pending.objects.length > 1 ? pending.objects.pop() : undefined;
    // "cắt (P) tại điểm O không thuộc a"
    const place = this.isAtPlace ? pending?.where.at(-1) : undefined;
    if (pending) this.finish();
    if (place ?? last) this.subjects = [place ?? last!];
    this.isAtPlace = false;
    this.pending = { kind, isTurned, objects: [], where: [] };
    this.inWhere = false;
  }

  finish(): void {
    const { pending, subjects } = this;
    this.pending = null;
    this.inWhere = false;
    if (!pending) return;
    const { kind, isTurned, objects, where, degrees } = pending;
    const own = subjects.filter((thing) => !objects.some((object) => samePair(object, thing)));
    const all = [...own, ...objects];
    if (kind === "sameSide" || kind === "otherSide") {
      const [one, other] = all.filter((thing) => thing.kind === "point");
      const of = [...subjects, ...objects].find((thing) => thing.kind === "plane");
      if (one && other && of) this.relations.push({ kind, one, other, of });
      return;
    }
    if (kind === "concurrent" || kind === "scattered" || kind === "spread") {
      const [one, other, of] = all.filter((thing) => thing.kind === "line");
      if (one && other && of) this.relations.push({ kind, one, other, of });
      if (kind === "spread") return;
    }
    const pairs =
      own.length > 0 && objects.length > 0
        ? own.flatMap((one) => objects.map((other) => [one, other] as const))
        : all.flatMap((one, i) => all.slice(i + 1).map((other) => [one, other] as const));
    for (const [i, [one, other]] of pairs.entries()) {
      const [first, second] = isTurned ? [other, one] : [one, other];
      const each = kind === "concurrent" || kind === "scattered" ? "meeting" : kind;
      this.relations.push({ kind: each, one: first, other: second, ...(degrees ? { degrees } : {}) });
      // Several pairs have their places in turn, or one for all.
      const place = where.length === 1 ? where[0] : where[i];
      if (place) for (const at of [one, other]) this.relations.push({ kind: "on", one: place, other: at });
    }
    if (subjects.length === 0) this.subjects = objects;
  }
}

/** "góc nhị diện [P, d, Q] bằng 120°" */
const DIHEDRAL = phrase`^~(?:(?:${cap("cho")}|${cap("biết")}) )?(?:góc )?(?:phẳng )?nhị diện~\[~${named("one", PLANE)}~[,;]~${named("edge", LINE_NAME_PATTERN)}~[,;]~${named("other", PLANE)}~\]~(?:(?:bằng|=|có số đo(?: bằng)?)~${named("size", ANGLE)})?~\.?~$`;

function readDihedral(text: string): Saying | null {
  const found = first(DIHEDRAL, text);
  if (!found) return null;
  const [one, other] = [found.one, found.other].map(
    (name): Thing => ({ kind: "plane", name: name.replace(/[()]/g, "") }),
  );
  const edge: Thing = { kind: "line", name: found.edge };
  const degrees = parseAngleDegrees(found.size);
  const relations: Relation[] = [
    { kind: "meeting", one: one!, other: other! },
    ...(degrees ? [{ kind: "angle", one: one!, other: other!, degrees } as const] : []),
    ...[one!, other!].map((plane): Relation => ({ kind: "on", one: edge, other: plane })),
  ];
  return { things: [one!, other!, edge], relations };
}

/** `planes` are those that were named before. */
export function readSaying(text: string, planes: readonly Thing[]): Saying | null {
  const dihedral = readDihedral(text);
  if (dihedral) return dihedral;
  const found = readWords(text);
  if (!found?.some(({ is }) => is === "thing")) return null;
  const reader = new Reader(planes);
  for (const word of found) reader.take(word);
  reader.finish();
  return { things: reader.things, relations: reader.relations };
}
