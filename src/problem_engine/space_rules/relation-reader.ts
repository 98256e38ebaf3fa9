/**
 * Relations among planes, lines, circles and points, put together while a clause is read word by word.
 *
 * A relation holds between the things before its word and those behind it, or among all of them when they stand on one side:
 * "a song song với (P)", "a và b song song".
 */
import { parseAngleDegrees } from "../solids/fact-words";
import {
  isRay,
  isSame,
  isSegment,
  on,
  pointOf,
  type Relation,
  type RelationKind,
  type Saying,
  segmentOf,
  type Thing,
  type ToldCircle,
  type ToldPolygon,
} from "./free-things";

interface Pending {
  readonly kinds: RelationKind[];
  /** The first lies in the second, but is named after it. */
  readonly isTurned: boolean;
  /** "lần lượt": each with its own. */
  isInTurn: boolean;
  readonly objects: Thing[];
  /** The points and lines in which the two meet. */
  readonly where: Thing[];
  isInWhere: boolean;
  /** "a và b cắt nhau": nothing more is to come. */
  isMutual: boolean;
  /** "chứa hai đường thẳng cắt nhau a và b" */
  among?: RelationKind;
  /** "theo hai giao tuyến song song a và b" */
  amongPlaces?: RelationKind;
  /** "hai đường thẳng b và c" */
  isPlural: boolean;
  /** Its objects are the first things of their sentence. */
  isTaken: boolean;
  /** "hai đường thẳng chéo nhau a, b và …": nothing after the second. */
  readonly most: number;
  /** "a và (P) cùng vuông góc với b": of things of all kinds. */
  readonly isShared: boolean;
  /** Of these and of the sizes one for all, or one for each in turn. */
  readonly degrees: (number | null)[];
  sizes: readonly string[];
}

/** "và", "hai đường thẳng", "cùng" */
type Mark = "and" | "plural" | "all";

const AMONG_LINES: readonly RelationKind[] = ["concurrent", "scattered", "spread"];
const JOINED: readonly RelationKind[] = ["meeting", "perpendicular"];
const ASIDE: readonly RelationKind[] = ["on", "off"];
const DIRECTIONS: readonly RelationKind[] = ["parallel", "perpendicular"];
/** From one thing to another, never among equals. */
const ONE_WAY: readonly RelationKind[] = ["on", "off", "origin", "axis"];
/** What a point can be told. */
const OF_POINTS: readonly RelationKind[] = [
  "on",
  "off",
  "sameSide",
  "otherSide",
  "between",
  "beyond",
  "origin",
  "distance",
];

export class RelationReader {
  readonly things: Thing[] = [];
  readonly relations: Relation[] = [];
  readonly polygons: ToldPolygon[] = [];
  /** A relation without the things that it should join. */
  isLost = false;
  private subjects: Thing[] = [];
  private pending: Pending | null = null;
  /** "Trên d lấy", "Qua A kẻ": what the next things lie on, or what lies on them. */
  private frame: "within" | "through" | null = null;
  private through: readonly Thing[] = [];
  private isInTurn = false;
  private expected = Number.POSITIVE_INFINITY;
  /** The objects of the relation before. */
  private former: readonly Thing[] = [];
  private last: "thing" | "place" | Mark | null = null;

  constructor(private readonly known: Saying) {}

  // -- Names

  name(...things: readonly Thing[]): void {
    for (const thing of things) {
      this.meet(thing);
      this.put(thing);
    }
  }

  /** "… và AB = a": it belongs to no relation before it. */
  nameAnew(thing: Thing): void {
    if (this.pending && this.pending.objects.length + this.pending.where.length > 0) this.restart([]);
    this.name(thing);
  }

  /** "với giao tuyến Δ": of the two planes that there are. */
  nameEdge(line: Thing): void {
    const planes = this.allOf("plane");
    if (!this.knows("line", line.name)) {
      this.isLost ||= planes.length !== 2;
      this.relations.push(...planes.map((plane) => on(line, plane)));
    }
    this.name(line);
  }

  /** Of this clause and those before it, each once. */
  private allOf(kind: Thing["kind"]): Thing[] {
    const things = [...this.known.things, ...this.things].filter((thing) => thing.kind === kind);
    return things.filter((thing, i) => things.findIndex((other) => isSame(other, thing)) === i);
  }

  /** Nothing more is told of it here. */
  meet(thing: Thing): void {
    const isNew = !this.knows(thing.kind, thing.name);
    for (const label of thing.points ?? []) this.meet(pointOf(label));
    if (!this.things.some((known) => isSame(known, thing))) this.things.push(thing);
    if (!isNew || isSegment(thing)) return;
    const kind = thing.kind === "plane" ? "on" : "origin";
    this.relations.push(
      ...(thing.points ?? []).map((label): Relation => ({ kind, one: pointOf(label), other: thing })),
    );
  }

  /** Things without a name, as many as are told: "ba đường thẳng đôi một cắt nhau". */
  unnamed(kind: Thing["kind"], count = this.through.length || 1): void {
    this.isInTurn ||= this.through.length > 1;
    for (let i = 0; i < count; i += 1) this.name({ kind, name: this.number() });
  }
  private readonly number = (): string => `?${this.known.things.length + this.things.length}`;

  private put(thing: Thing): void {
    const { pending } = this;
    this.last = "thing";
    if (this.through.length > 0) {
      // A ray tells itself where it starts.
      if (!isRay(thing)) this.leadThrough(thing);
      this.subjects.push(thing);
    } else if (!pending) this.subjects.push(thing);
    else if (
      pending.isInWhere &&
      thing.kind !== "plane" &&
      (pending.where[0]?.kind ?? thing.kind) === thing.kind
    ) {
      pending.where.push(thing);
      this.last = "place";
    } else if (this.isOver(pending, thing)) this.restart([thing]);
    else if (pending.isMutual && this.subjects.length > 1) this.restart([thing]);
    else if (pending.isTurned || thing.kind !== "point" || !this.needsMore(pending))
      pending.objects.push(thing);
    // "M thuộc a và N thuộc b"
    else this.restart([thing]);
  }

  private leadThrough(thing: Thing): void {
    const own = this.through[this.subjects.length];
    const held = this.isInTurn && own ? [own] : this.through;
    // "Từ d chọn điểm N"
    const join = (each: Thing) => (thing.kind === "point" ? on(thing, each) : on(each, thing));
    this.relations.push(...held.filter((each) => !isSame(each, thing)).map(join));
  }

  /** "góc giữa a và (P) bằng 45°, a cắt …", "b nằm trong (Q), a và b chéo nhau": nothing can be added to it. */
  private isOver({ kinds, isTurned, objects, degrees, sizes, most }: Pending, { kind }: Thing): boolean {
    const isWithin = kinds.includes("on") && !isTurned && this.subjects.some((each) => each.kind === "line");
    const isMeasured = degrees.length + sizes.length > 0 && objects.length + this.subjects.length > 1;
    return objects.length >= most || (objects.length > 0 && (isMeasured || (isWithin && kind === "line")));
  }

  /** Whether its objects are no points. */
  private readonly needsMore = ({ kinds }: Pending): boolean =>
    kinds.some((kind) => !["sameSide", "otherSide", "distance"].includes(kind));

  private restart(subjects: Thing[]): void {
    this.finish();
    this.subjects = subjects;
  }

  /** "(ABC)": the plane in which the points are known to lie, or a new one. */
  planeOf(points: readonly string[]): void {
    const relations = [...this.known.relations, ...this.relations];
    const holds = (plane: Thing) =>
      points.every((label) =>
        relations.some(({ kind, one, other }) => kind === "on" && one.name === label && isSame(other, plane)),
      );
    this.name(this.allOf("plane").find(holds) ?? { kind: "plane", name: points.join(""), points });
  }

  /** "(M, a)", "(a, b)" */
  planeWith(parts: readonly Thing[]): void {
    const plane: Thing = { kind: "plane", name: parts.map(({ name }) => name).join() };
    for (const part of parts) {
      this.meet(part);
      this.relations.push(on(part, plane), ...(part.points ?? []).map((label) => on(pointOf(label), plane)));
    }
    this.name(plane);
  }

  /** `side` is how long its sides are. */
  polygon(polygon: ToldPolygon, side: string): void {
    this.polygons.push(polygon);
    const { labels, centre } = polygon;
    const corners = labels.map(pointOf);
    for (const [i, one] of side ? corners.entries() : [])
      this.relations.push({ kind: "distance", one, other: corners[(i + 1) % corners.length]!, size: side });
    this.name(...[...labels, ...(centre ? [centre] : [])].map(pointOf));
  }

  /** "tam giác ABC nội tiếp": its corners lie on what follows. */
  inscribe(): void {
    this.restart((this.polygons.at(-1)?.labels ?? []).map(pointOf));
    this.relate("on");
  }

  /** "tại tâm O": that of the polygon told last. */
  centreOfPolygon(centre: string): void {
    const last = this.polygons.at(-1) ?? this.known.polygons.at(-1);
    if (!last || last.centre) this.isLost = true;
    else this.polygons.push({ ...last, centre });
    this.name(pointOf(centre));
  }

  /**
   * "trung điểm O của AC", and without a name "là trung điểm của AC": the point before it. Nothing in `from` is the polygon told
   * last.
   */
  define(name: string, from: readonly string[]): void {
    const point = name ? pointOf(name) : (this.pending?.objects ?? this.subjects).at(-1);
    const last = this.polygons.at(-1) ?? this.known.polygons.at(-1);
    for (const label of from) this.meet(pointOf(label));
    if (point?.kind !== "point") this.isLost = true;
    else if (from[0]) this.relations.push({ kind: "defined", one: point, other: pointOf(from[0]) });
    else if (last && !last.centre) this.polygons.push({ ...last, centre: point.name });
    else this.isLost = true;
    if (point && name) this.name(point);
  }

  /** Of the points before it each from its own line. */
  defineEach(lines: readonly (readonly string[])[]): void {
    const points = (this.pending?.objects ?? this.subjects).slice(-lines.length);
    this.isLost ||= points.length !== lines.length || points.some(({ kind }) => kind !== "point");
    for (const [i, line] of lines.entries()) {
      for (const label of line) this.meet(pointOf(label));
      const one = points[i];
      if (one) this.relations.push({ kind: "defined", one, other: pointOf(line[0] ?? "") });
    }
  }

  /** Those between no two points. */
  allLines = (): Thing[] => this.allOf("line").filter((line) => !isSegment(line));

  /** "trên đó lấy điểm S" */
  lastLine(): void {
    const line = this.allLines().at(-1);
    if (line) this.name(line);
    else this.isLost = true;
  }

  /** "Qua B và C kẻ các đường thẳng …, trên đó lần lượt lấy": so many, or those without names, in turn. */
  lastLines(count?: number): void {
    const lines = this.allLines();
    const named = lines.findLastIndex(({ name }) => !name.startsWith("?"));
    const latest = lines.slice(count ? -count : named + 1);
    if (latest.length > 1) this.name(...latest);
    else this.lastLine();
  }

  /** The last one that was told, when no letter is given. */
  circle({ letter, centre, diameter, radius }: ToldCircle): void {
    const known = this.allOf("circle");
    const name = letter || centre;
    const middle = centre || (letter === "C" ? "" : letter) || this.number();
    const circle = (name ? known.find((each) => each.name === name) : known.at(-1)) ?? {
      kind: "circle",
      name: name || middle,
      points: [middle],
      ...(radius ? { radius } : {}),
    };
    this.meet(circle);
    if (diameter.length === 2) {
      const chord = segmentOf(...diameter);
      this.meet(chord);
      this.relations.push(...diameter.map((label) => on(pointOf(label), circle)), on(pointOf(middle), chord));
    }
    this.put(circle);
  }

  knows = (kind: Thing["kind"], name: string): boolean =>
    this.allOf(kind).some((thing) => thing.name === name);

  allPlanes(): void {
    this.name(...this.allOf("plane"));
  }

  // -- Relations

  relate(kind: RelationKind, isTurned = false): void {
    const { pending, last } = this;
    const isOpen = pending?.objects.length === 0;
    // "(P) chứa hai đường thẳng cắt nhau a và b"
    if (pending && isOpen && last === "plural") {
      pending.among = kind;
      return;
    }
    // "theo ba giao tuyến song song a, b, c"
    if (pending?.isInWhere && pending.where.length === 0) {
      pending.amongPlaces = kind;
      return;
    }
    // "cắt và vuông góc với b"
    const isJoint = isOpen && !pending.isMutual && last === "and";
    if (pending && isJoint && [...pending.kinds, kind].every((each) => JOINED.includes(each))) {
      pending.kinds.push(kind);
      return;
    }
    // "Cho (P) và hai đường thẳng chéo nhau a, b"
    const most = last === "plural" ? this.expected : Number.POSITIVE_INFINITY;
    if (last === "plural") this.restart([]);
    else this.turnTo(kind, isTurned);
    const { isInTurn } = this;
    const fresh = {
      isInTurn,
      objects: [],
      where: [],
      isInWhere: false,
      isMutual: false,
      isPlural: false,
      isTaken: false,
      isShared: last === "all",
      most,
      degrees: [],
      sizes: [],
    };
    this.pending = { kinds: [kind], isTurned, ...fresh };
    this.through = [];
    this.isInTurn = false;
    this.last = null;
  }

  /** Ends the relation before and finds out of what the next one speaks. */
  private turnTo(kind: RelationKind, isTurned: boolean): void {
    const { pending, subjects, last } = this;
    this.former = pending?.objects.slice() ?? [];
    // No point is at a right angle: "S nằm trên đường thẳng vuông góc với (P)".
    const canBear = (thing: Thing) => thing.kind !== "point" || (OF_POINTS.includes(kind) && !isTurned);
    const latest = pending?.objects.at(-1) ?? subjects.at(-1);
    let next: readonly Thing[] | undefined;
    const place = pending?.where.at(-1);
    // "theo các giao tuyến a, b và c đồng quy"
    if (last === "place" && place && canBear(place)) next = place.kind === "line" ? pending?.where : [place];
    // "Trong (P) cho đường thẳng a vuông góc với d"
    else if (pending?.isTaken) next = [...pending.objects];
    else if (last === "thing" && pending && subjects.length > 0 && latest) {
      const { objects, isPlural, kinds } = pending;
      // "a song song với b và c cắt d"
      if (objects.length > 1 && !isPlural) next = objects.splice(-1);
      // "a song song với đường thẳng b nằm trong (P)"
      else if (ASIDE.includes(kind) && !isTurned && objects.length > 0) next = [...objects];
      // "(P) chứa đường thẳng b đi qua M"
      else if (ASIDE.includes(kind) && pending.isTurned && latest.kind === "line") next = [...objects];
      // "a song song với b vuông góc với c" may mean either.
      else if (DIRECTIONS.includes(kind) && kinds.some((each) => DIRECTIONS.includes(each)))
        this.isLost = true;
    }
    this.finish(last === "place");
    if (next) this.subjects = [...next];
    else if (latest && this.subjects.length > 0 && !this.subjects.some(canBear)) this.subjects = [latest];
  }

  /** "tại", "theo giao tuyến": what follows is where the two meet. */
  where(isEdge: boolean): void {
    if (!this.pending && isEdge) this.relate("meeting");
    if (this.pending) this.pending.isInWhere = true;
  }

  /** "(P) chứa a và b cắt nhau": one thing alone can't. */
  mutual(): void {
    const { pending, former } = this;
    if (!pending) return;
    if (pending.objects.length === 0 && this.subjects.length === 1 && former.length > 1)
      this.subjects = [...former];
    pending.isMutual = true;
  }

  /** "(P), (Q), (R) đôi một vuông góc và có điểm chung O" */
  sharedPoint(): void {
    if (!this.pending) this.relate("meeting");
    this.where(false);
  }

  degrees(text: string): void {
    this.pending?.degrees.push(parseAngleDegrees(text));
  }

  /** "Ax, By nhận AB làm đoạn vuông góc chung" */
  joinSquarely(segment: Thing): void {
    this.finish();
    this.meet(segment);
    const lines = this.subjects.filter(({ kind }) => kind === "line");
    if (lines.length !== 2) this.isLost = true;
    this.relations.push(...lines.map((other): Relation => ({ kind: "perpendicular", one: segment, other })));
  }

  /** "…, đoạn vuông góc chung là AB": of the two lines told last, each with its end. */
  bridge(segment: Thing, isTurned: boolean): void {
    this.finish();
    const lines = this.allLines().slice(-2);
    this.meet(segment);
    const ends = (segment.points ?? []).map(pointOf);
    if (lines.length !== 2) this.isLost = true;
    for (const [i, line] of (isTurned ? lines.toReversed() : lines).entries())
      this.relations.push(on(ends[i]!, line), { kind: "perpendicular", one: segment, other: line });
    this.subjects = [segment];
  }

  /** "Trong (P) kẻ AC vuông góc với d": C is free when A lies on the line, and otherwise others' business. */
  erect(plane: Thing, segment: Thing, line: Thing): void {
    this.restart([]);
    const [foot = "", end = ""] = segment.points ?? [];
    const isFoot =
      line.points?.includes(foot) ||
      [...this.known.relations, ...this.relations].some(
        ({ kind, one, other }) => kind === "on" && one.name === foot && isSame(other, line),
      );
    this.isLost ||= !isFoot;
    this.meet(segment);
    this.relations.push(on(pointOf(end), plane), { kind: "perpendicular", one: segment, other: line });
    this.subjects = [segment];
  }

  /** "S …, có hình chiếu trên (P) là H" */
  drop(foot: string, plane: Thing): void {
    const from = this.subjects.findLast(({ kind }) => kind === "point");
    this.finish();
    this.meet(plane);
    const segment = segmentOf(from?.name ?? "", foot);
    if (from) this.meet(segment);
    else this.isLost = true;
    this.relations.push(on(pointOf(foot), plane), { kind: "perpendicular", one: segment, other: plane });
  }

  /** "HM > HN", "B nằm giữa A và C": a relation with all its things. */
  relateAlone(relation: Relation): void {
    this.restart([]);
    for (const thing of [relation.one, relation.other, ...(relation.of ? [relation.of] : [])])
      this.meet(thing);
    this.relations.push(relation);
  }

  slant(segment: Thing): void {
    const plane = this.allOf("plane").at(-1);
    const foot = segment.points?.[1];
    this.restart([]);
    this.meet(segment);
    if (plane && foot) this.relations.push(on(pointOf(foot), plane));
    else this.isLost = true;
    this.subjects = [segment];
  }

  /** "(P) và (Q) cắt nhau, góc giữa chúng bằng 60°" */
  angleBetweenThem(): void {
    const two = [...this.subjects, ...(this.pending?.objects ?? [])].slice(-2);
    this.restart([]);
    this.relate("angle");
    this.isLost ||= two.length !== 2;
    this.pending?.objects.push(...two);
  }

  /** In brackets: what is told before goes on behind it. */
  addNote(relation: Relation): void {
    this.meet(relation.other);
    this.meet(relation.one);
    this.relations.push(relation);
  }

  /** "góc AHB = 90°" */
  corner([one = "", at = "", other = ""]: readonly string[], degrees: number | null): void {
    this.relateAlone({
      kind: "corner",
      one: segmentOf(at, one),
      other: segmentOf(at, other),
      ...(degrees ? { degrees } : {}),
    });
  }

  /** "Khoảng cách từ A và B đến (P)" */
  towards(): void {
    const { pending } = this;
    if (pending && this.subjects.length === 0) this.subjects = pending.objects.splice(0);
  }

  /** "bằng 2 và 4" */
  sizes(sizes: readonly string[]): void {
    if (this.pending?.kinds.includes("distance")) this.pending.sizes = sizes;
  }

  open(frame: "within" | "through"): void {
    this.restart([]);
    this.frame = frame;
  }

  take(): void {
    const { frame, subjects } = this;
    this.frame = null;
    this.through = [];
    if (frame === "within") {
      this.finish();
      // "Trên a, b lấy A, B"
      this.isInTurn = true;
      this.relate("on", true);
      if (this.pending) this.pending.isTaken = true;
    } else this.restart([]);
    if (frame === "through") this.through = subjects;
  }

  mark(last: Mark): void {
    this.last = last;
  }

  /** "hai đường thẳng": so many names are to come. */
  plural(count = Number.POSITIVE_INFINITY): void {
    this.expected = count;
    if (this.pending?.objects.length === 0) this.pending.isPlural = true;
    this.mark("plural");
  }

  inTurn(): void {
    const { pending } = this;
    // "Hai mặt phẳng song song (P), (Q) lần lượt chứa a, b"
    if (!pending || (this.subjects.length === 0 && pending.objects.length > 0)) this.isInTurn = true;
    // Behind the things it speaks of the places where they meet.
    else if (pending.objects.length === 0) pending.isInTurn = true;
  }

  /** `goesOn`: the next relation speaks of the last place. */
  finish(goesOn = false): void {
    const { pending } = this;
    this.pending = null;
    if (!pending) return;
    const { kinds, isTurned, isInTurn, objects, where, among, amongPlaces } = pending;
    const own = this.subjectsOf(pending);
    const isOneWay = kinds.some((each) => ONE_WAY.includes(each));
    const told = [...this.subjects, ...objects];
    if (objects.length > 0 && own.length > 0) this.subjects = own;
    const all = [...own, ...objects];
    if (this.relateThree(kinds, told)) return;

    const mutual = all.flatMap((one, i) => all.slice(i + 1).map((other) => [one, other] as const));
    const areInTurn = isInTurn && own.length > 1 && own.length === objects.length;
    const crossed = own.flatMap((one, i) =>
      (areInTurn ? [objects[i]!] : objects).map((other) => [one, other] as const),
    );
    const isCrossed = own.length > 0 && objects.length > 0;
    const pairs = isCrossed || isOneWay ? crossed : mutual;
    const inner = objects.flatMap((one, i) => objects.slice(i + 1).map((other) => [one, other] as const));
    const add = (kind: RelationKind, [one, other]: readonly [Thing, Thing], i = 0) => {
      const [from, to] = isTurned && ONE_WAY.includes(kind) ? [other, one] : [one, other];
      const pick = <Value>(values: readonly Value[]) => values[values.length === 1 ? 0 : i];
      const [degrees, size] = [pick(pending.degrees), pick(pending.sizes)];
      if (kind === "distance" && !size) this.isLost = true;
      this.relations.push({
        kind: AMONG_LINES.includes(kind) ? "meeting" : kind,
        one: from,
        other: to,
        ...(kind === "angle" && degrees ? { degrees } : {}),
        ...(kind === "distance" && size ? { size } : {}),
      });
    };
    for (const kind of kinds) for (const [i, pair] of pairs.entries()) add(kind, pair, i);
    if (among) for (const pair of inner) add(among, pair);
    // Several pairs have their places in turn, or one for all.
    if (amongPlaces)
      for (const [i, one] of where.entries())
        for (const other of where.slice(i + 1)) add(amongPlaces, [one, other]);
    // "(P), (Q), (R) cắt a và b tại A, B, C và A', B', C'": first all on a, then all on b.
    const byObject = objects.flatMap((other) => own.map((one) => [one, other] as const));
    const areTurned = isCrossed && !areInTurn && own.length > objects.length;
    const meetings = among && !kinds.includes("meeting") ? inner : areTurned ? byObject : pairs;
    // One more may belong to what follows: "cắt (P) tại O và điểm M thuộc a".
    const isCounted = where.length < 2 || [0, Number(goesOn)].includes(where.length - meetings.length);
    if (pairs.length === 0 || !isCounted) this.isLost = true;
    for (const [i, pair] of meetings.entries()) {
      const place = where.length === 1 ? where[0] : where[i];
      if (place) this.relations.push(...pair.map((each) => on(place, each)));
    }
    if (this.subjects.length === 0) this.subjects = [...objects];
  }

  /** "Cho đường thẳng d và điểm A thuộc (P)" speaks of A alone, "Cho (P) và a, b song song" of both lines. */
  private subjectsOf({ kinds, objects, isShared }: Pending): Thing[] {
    const isOfPoints = kinds.some((kind) => OF_POINTS.includes(kind));
    const others = this.subjects.filter(
      (thing) => (isOfPoints || thing.kind !== "point") && !objects.some((object) => isSame(object, thing)),
    );
    const latest = others.slice(others.findLastIndex(({ kind }) => kind !== others.at(-1)?.kind) + 1);
    return isShared || (objects.length === 0 && latest.length < 2) ? others : latest;
  }

  /** True when nothing more is to be said. */
  private relateThree(kinds: readonly RelationKind[], all: readonly Thing[]): boolean {
    const of = (kind: Thing["kind"]) => all.filter((thing) => thing.kind === kind);
    const [kind] = kinds;
    if (kind === "sameSide" || kind === "otherSide") {
      const [one, ...others] = [...of("point"), ...all.filter(isRay)];
      // "Ax, Cy vuông góc với (P) và cùng phía"
      const plane = of("plane")[0] ?? this.allOf("plane").at(-1);
      const isCounted = kind === "sameSide" ? others.length > 0 : others.length === 1;
      if (one && plane && isCounted)
        this.relations.push(...others.map((other) => ({ kind, one, other, of: plane })));
      else this.isLost = true;
      return true;
    }
    if (kind === "between" || kind === "beyond") {
      const [[point], [plane, next]] = [of("point"), of("plane")];
      if (point && plane && next) this.relations.push({ kind, one: point, other: plane, of: next });
      else this.isLost = true;
      return true;
    }
    const three = kinds.find((each) => AMONG_LINES.includes(each));
    const [one, other, third] = of("line");
    if (three && one && other && third) this.relations.push({ kind: three, one, other, of: third });
    else if (three) this.isLost = true;
    return three === "spread";
  }

  /** "O là giao điểm của a và b": they meet as well. */
  crossing(): void {
    this.relate("on");
    this.mark("plural");
    this.relate("meeting");
  }
}
