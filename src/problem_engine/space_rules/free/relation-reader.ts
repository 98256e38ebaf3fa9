/**
 * Reads what a clause tells word by word: each word names a thing, opens a relation, or says how the things around it belong
 * together. A relation is told as soon as the next one opens.
 */
import { parseAngleDegrees } from "../../solids/fact-words";
import { Mentions } from "./mentions";
import {
  isFull,
  kindAmongLines,
  OF_POINTS,
  type OpenRelation,
  openRelation,
  relateLines,
  relatePairs,
  relateSides,
  subjectsOf,
  takesPoints,
} from "./open-relation";
import { isRay, isSame, on, type Relation, type RelationKind, segmentOf, type Thing } from "./things";

/** "và", "hai đường thẳng", "cùng" */
type Mark = "and" | "plural" | "all";

const JOINED: readonly RelationKind[] = ["meeting", "perpendicular"];
const ASIDE: readonly RelationKind[] = ["on", "off"];
const DIRECTIONS: readonly RelationKind[] = ["parallel", "perpendicular"];

/** "Từ A và B vẽ Ax, BD": a ray or a segment tells itself where it starts. */
const startsAmong = (points: readonly Thing[], thing: Thing): boolean =>
  isRay(thing) || points.some(({ name }) => thing.points?.includes(name));

export class RelationReader extends Mentions {
  /** Of what the clause speaks now. */
  subjects: Thing[] = [];
  private pending: OpenRelation | null = null;
  /** "Trên d lấy", "Qua A vẽ": what the next things lie on, or what lies on them. */
  private frame: "within" | "through" | null = null;
  private through: readonly Thing[] = [];
  /** Through what the sentence draws all its lines. */
  private origins: readonly Thing[] = [];
  private isInTurn = false;
  private expected = Number.POSITIVE_INFINITY;
  /** The objects of the relation before. */
  private former: readonly Thing[] = [];
  private last: "thing" | "place" | Mark | null = null;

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

  /** Things without a name, as many as are told: "ba đường thẳng đôi một cắt nhau". */
  unnamed(kind: Thing["kind"], count = this.through.length || 1): void {
    this.isInTurn ||= this.through.length > 1;
    for (let i = 0; i < count; i += 1) this.name({ kind, name: this.number() });
  }

  private put(thing: Thing): void {
    const { pending } = this;
    this.last = "thing";
    if (this.through.length > 0) {
      if (!startsAmong(this.through, thing)) this.leadThrough(thing);
      this.subjects.push(thing);
    } else if (!pending) this.subjects.push(thing);
    else if (
      pending.isInWhere &&
      thing.kind !== "plane" &&
      (pending.where[0]?.kind ?? thing.kind) === thing.kind
    ) {
      pending.where.push(thing);
      this.last = "place";
    } else if (isFull(pending, this.subjects, thing)) this.restart([thing]);
    else if (pending.isMutual && this.subjects.length > 1) this.restart([thing]);
    else if (thing.kind !== "point" || takesPoints(pending)) pending.objects.push(thing);
    else this.restart([thing]);
  }

  private leadThrough(thing: Thing): void {
    const own = this.through[this.subjects.length];
    const held = this.isInTurn && own ? [own] : this.through;
    // "Từ d chọn điểm N"
    const join = (each: Thing) => (thing.kind === "point" ? on(thing, each) : on(each, thing));
    this.relations.push(...held.filter((each) => !isSame(each, thing)).map(join));
  }

  /** "Qua A vẽ d // a và d' ⊥ (P)": d' as well. */
  private leadOthersThrough(): void {
    for (const thing of this.subjects) {
      const isKnown = this.known.things.some((known) => isSame(known, thing));
      const isHeld = this.relations.some(
        ({ kind, other }) => (kind === "on" || kind === "origin") && isSame(other, thing),
      );
      if (thing.kind !== "point" && !isKnown && !isHeld && !startsAmong(this.origins, thing))
        this.relations.push(...this.origins.map((each) => on(each, thing)));
    }
  }

  /** Ends the relation before; what follows speaks of these. */
  restart(subjects: Thing[]): void {
    this.finish();
    this.subjects = subjects;
  }

  /** The things told last. */
  latest(): readonly Thing[] {
    return this.pending?.objects ?? this.subjects;
  }

  /** "trên đó lấy điểm S" */
  lastLine(): void {
    const line = this.allLines().at(-1);
    if (line) this.name(line);
    else this.isLost = true;
  }

  /** "Qua B và C vẽ các đường thẳng …, trên đó lần lượt lấy": those without names, in turn. */
  lastLines(): void {
    const lines = this.allLines();
    const named = lines.findLastIndex(({ name }) => !name.startsWith("?"));
    const latest = lines.slice(named + 1);
    if (latest.length > 1) this.name(...latest);
    else this.lastLine();
  }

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
    if (!ASIDE.includes(kind)) this.leadOthersThrough();
    const { isInTurn } = this;
    this.pending = openRelation(kind, { isTurned, isInTurn, isShared: last === "all", most });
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

  /** "HM > HN", "B nằm giữa A và C": a relation with all its things. */
  relateAlone(relation: Relation): void {
    this.restart([]);
    for (const thing of [relation.one, relation.other, ...(relation.of ? [relation.of] : [])])
      this.meet(thing);
    this.relations.push(relation);
  }

  /** "(P) và (Q) cắt nhau, góc giữa chúng bằng 60°" */
  angleBetweenThem(): void {
    const two = [...this.subjects, ...(this.pending?.objects ?? [])].slice(-2);
    this.restart([]);
    this.relate("angle");
    this.isLost ||= two.length !== 2;
    this.pending?.objects.push(...two);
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

  /** "Trên đường thẳng qua A lấy S" speaks of a line through A, and draws none. */
  openThrough(): void {
    if (this.frame === "within") this.relate("on", true);
    else this.open("through");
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
    if (frame) this.origins = this.through;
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
    const { kinds, objects } = pending;
    const own = subjectsOf(pending, this.subjects);
    const told = [...this.subjects, ...objects];
    if (objects.length > 0 && own.length > 0) this.subjects = own;
    const sides = relateSides(kinds[0], told, this.allOf("plane").at(-1));
    const amongLines = kindAmongLines(pending);
    if (sides !== undefined) this.tell(sides);
    else if (amongLines) this.tell(relateLines(amongLines, told));
    // Of three lines in no plane nothing is told by twos.
    if (sides !== undefined || amongLines === "spread") return;
    this.tell(relatePairs(pending, own, goesOn));
    if (this.subjects.length === 0) this.subjects = [...objects];
  }

  /** "O là giao điểm của a và b": they meet as well. */
  crossing(): void {
    this.relate("on");
    this.mark("plural");
    this.relate("meeting");
  }
}
