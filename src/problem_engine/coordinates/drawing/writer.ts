/** What the writers for the plane and for space share: points get names, and every line is drawn once. */
import { add, distance, dot, length, scale, sub, type Vec3 } from "../../../common/vec3";
import { formatFigureNumber, SafeNameRegistry, segmentKey } from "../../plane_model/figure-names";
import { nearestOn } from "../../story/formulas";
import { isKnown } from "../../story/places";
import { isKind, type Point, sourceOf, type Thing } from "../../story/things";
import type { SolvedStory } from "../solve-statement";
import { knownOf, type Shown, shownIn } from "./shown";

/** How the figure language says what a point is to others. */
export const CALLS = new Map([
  ["midpoint", "trungdiem"],
  ["centroid", "trongtam"],
  ["orthocentre", "tructam"],
  ["incentre", "tamnoi"],
  ["circumcentre", "tamngoai"],
  ["bisector", "chan_phangiac"],
  ["foot", "hinhchieu"],
  ["mirror", "doixung"],
  ["crossing", "giaodiem"],
]);

export abstract class Writer {
  protected readonly names = new SafeNameRegistry();
  protected readonly definitions: string[] = [];
  protected readonly commands: string[] = [];
  protected readonly drawn = new Set<string>();
  /** Visible points in the order of their mention. */
  protected readonly points: { readonly name: string; readonly thing?: Thing; readonly at: Vec3 }[] = [];
  /** Their names are written apart, or they have none. */
  protected readonly unnamed: string[] = [];
  protected readonly shown: readonly Shown[];

  constructor(protected readonly solved: SolvedStory) {
    this.shown = shownIn(solved);
  }

  /** No farther apart, two places are one. */
  protected abstract readonly speck: number;
  protected abstract nameOf(point: Point): string | undefined;
  /** Of lines that lead to points which were built. */
  protected abstract readonly buildingLook: string;
  protected abstract markRight(from: string, foot: string, over: Thing<"line" | "plane">): void;

  /** Says by what a point follows from others, so that it moves with them. */
  protected expressionOf(_: Thing): string | undefined {
    return undefined;
  }

  /** As figure code. */
  protected place = ({ x, y, z }: Vec3): string =>
    `(${(this.solved.story.isFlat ? [x, y] : [x, y, z]).map(formatFigureNumber).join(", ")})`;

  /** Of the points that the statement tells by numbers; O needs none. */
  protected toldNames = (): string[] =>
    this.points
      .filter(({ thing, at }) => thing && this.solved.story.told.includes(thing) && length(at) > this.speck)
      .map(({ name }) => name);

  protected othersOf = (thing: Thing): readonly Vec3[] =>
    (this.solved.others.get(thing) ?? []) as readonly Vec3[];

  protected define(name: string, expression: string): string {
    this.definitions.push(`${name} = ${expression}`);
    return name;
  }
  protected mint = (prefix: string, at: Vec3): string =>
    this.define(this.names.mintHelper(prefix), this.place(at));

  /** The visible point at a place, or a new hidden one. */
  protected nameAt(place: Vec3, prefix = "_p"): string {
    return this.points.find(({ at }) => distance(at, place) < this.speck)?.name ?? this.mint(prefix, place);
  }

  /** "Tìm hình chiếu của M trên d": what is asked for has a dot, but no name. */
  protected writeUnnamed(isShown: (thing: Point, how: string) => boolean): void {
    const points = knownOf(this.solved, "point").filter(
      (thing) => !thing.name && isShown(thing, thing.formula?.how ?? ""),
    );
    for (const thing of points)
      for (const place of [this.solved.at(thing), ...this.othersOf(thing)]) {
        if (this.points.some(({ at }) => distance(at, place) < this.speck)) continue;
        const name = this.define(this.names.mintHelper("_q"), this.expressionOf(thing) ?? this.place(place));
        this.names.hiddenSet.delete(name);
        this.unnamed.push(name);
        this.points.push({ name, thing, at: place });
      }
  }

  /** Without a solid nothing hides a line. */
  protected get plain(): string {
    return "";
  }

  protected join(a: string | undefined, b: string | undefined, look = ""): void {
    if (!a || !b || a === b || this.drawn.has(segmentKey(a, b))) return;
    this.drawn.add(segmentKey(a, b));
    this.commands.push(`doan ${a} ${b}${look}${look.includes("dut") ? "" : this.plain}`);
  }

  /** "Đường thẳng AB cắt (Oxy) tại N": from B on to N, when N lies beyond. */
  protected joinBeyond(): void {
    const { story, at } = this.solved;
    for (const line of knownOf(this.solved, "line")) {
      const [a, b] = line.formula?.how === "through" ? (line.formula.parts as Point[]) : [];
      if (!a || !b || !/^(?:[A-Z]['\d]?){2}$/.test(line.name)) continue;
      const told = story.conditions.flatMap(({ things }) => (things.includes(line) ? things : []));
      const [from, way] = [at(a), sub(at(b), at(a))];
      for (const { thing, name, at: place } of [...this.points]) {
        const own = thing && sourceOf(thing);
        if (!own || !(told.includes(thing) || told.includes(own) || own.formula?.parts.includes(line)))
          continue;
        const share = dot(sub(place, from), way) / dot(way, way);
        const isOn = distance(place, add(from, scale(way, share))) < this.speck;
        if (isOn && (share < 0 || share > 1)) this.join(this.nameOf(share < 0 ? a : b), name, " dut");
      }
    }
  }

  /** The way whose length is asked for */
  protected writeGap(one: Thing, other: Thing): void {
    const { at } = this.solved;
    const [from, to] = isKind(one, "point") ? [one, other] : [other, one];
    if (!isKind(from, "point") || !isKnown(from, at) || !isKnown(to, at)) return;
    const top = this.nameOf(from);
    if (isKind(to, "point")) this.join(top, this.nameOf(to));
    if (!isKind(to, "line", "plane") || !top) return;
    const place = nearestOn(at(from), at(to));
    const foot = this.nameAt(place, "_h");
    if (foot === top || this.drawn.has(segmentKey(top, foot))) return;
    this.points.push({ name: foot, at: place });
    this.join(top, foot, " dut");
    // On a face nothing leads from the foot along which its angle could be marked.
    if (isKind(to, "line") || sourceOf(to).formula?.how !== "through") this.markRight(top, foot, to);
  }

  /** A foot stands at the end of its perpendicular, an image over against its point. */
  protected writeBuilding(thing: Thing, name: string): void {
    const { at } = this.solved;
    const { formula } = sourceOf(thing);
    const [from, over] = formula?.parts ?? [];
    if (
      !/^(?:foot|mirror|bisector)$/.test(formula?.how ?? "") ||
      !isKind(from, "point") ||
      !isKnown(from, at)
    )
      return;
    const top = this.nameOf(from);
    if (formula?.how === "bisector") this.join(top, name, this.buildingLook);
    if (formula?.how === "mirror") this.join(top, name, " dut");
    if (formula?.how !== "foot" || !isKind(over, "line", "plane") || !top) return;
    if (distance(at(from), at(thing as Point)) < 10 * this.speck) return;
    this.join(top, name, this.buildingLook);
    this.markRight(top, name, over);
  }

  /** One command for several names, if there are any. */
  protected list = (word: string, names: readonly string[]): string[] =>
    names.length > 0 ? [`${word} ${names.join(" ")}`] : [];
}
