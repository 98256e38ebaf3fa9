/** What a clause speaks of and what it tells, beside all that was told before. */
import {
  isSame,
  isSegment,
  pointOf,
  type Relation,
  type Saying,
  type Thing,
  type ToldPolygon,
} from "./things";

export class Mentions implements Saying {
  readonly things: Thing[] = [];
  readonly relations: Relation[] = [];
  readonly polygons: ToldPolygon[] = [];
  /** A relation without the things that it should join. */
  isLost = false;

  constructor(protected readonly known: Saying) {}

  /** Of this clause and those before it, each once. */
  allOf(kind: Thing["kind"]): Thing[] {
    const things = [...this.known.things, ...this.things].filter((thing) => thing.kind === kind);
    return things.filter((thing, i) => things.findIndex((other) => isSame(other, thing)) === i);
  }

  /** Those between no two points. */
  allLines(): Thing[] {
    return this.allOf("line").filter((line) => !isSegment(line));
  }

  lastPolygon(): ToldPolygon | undefined {
    return this.polygons.at(-1) ?? this.known.polygons.at(-1);
  }

  knows(kind: Thing["kind"], name: string): boolean {
    return this.allOf(kind).some((thing) => thing.name === name);
  }

  /** Whether it is told that the point lies there. */
  isOn(label: string, holder: Thing): boolean {
    return [...this.known.relations, ...this.relations].some(
      ({ kind, one, other }) => kind === "on" && one.name === label && isSame(other, holder),
    );
  }

  /** For a thing without a name. */
  number(): string {
    return `?${this.known.things.length + this.things.length}`;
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

  /** Null stands for a relation that lacks its things. */
  tell(relations: readonly Relation[] | null): void {
    if (relations) this.relations.push(...relations);
    else this.isLost = true;
  }
}
