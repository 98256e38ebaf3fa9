/** Points, lines and written sizes of a figure without letters. A size finds its place last, where it covers nothing. */
import { add, distance, lerp, scale, sub, type Vec2, vec2 } from "../../../common/vec2";
import { formatFigureNumber } from "../../plane_model/figure-names";
import { depthIn } from "./crossing";

/** In units of the figure */
const GAP = 0.12;
const TEXT = { height: 0.55, letter: 0.3 };
/** How close two marks on a line are that are held against the place of a text */
const STEP = 0.15;

const placeOf = ({ x, y }: Vec2): string => `(${formatFigureNumber(x)}, ${formatFigureNumber(y)})`;
const keyOf = (from: Vec2, to: Vec2): string => [from, to].map(placeOf).toSorted().join(" ");

/** As bad as a text that covers so many marks */
const FOREIGN = 4;

interface Label {
  readonly text: string;
  readonly place: Vec2;
  /** Where the text lies from there */
  readonly side: Vec2;
  /** How far it may move along its line, to both sides */
  readonly room: number;
  /** A side that is as long, and where its text lies */
  readonly twin?: Pick<Label, "place" | "side">;
}
interface Box {
  readonly at: Vec2;
  readonly width: number;
}

export class Sheet {
  private readonly points: string[] = [];
  private readonly lines = new Set<string>();
  private readonly joined = new Set<string>();
  private readonly seen = new Set<string>();
  private readonly labels: Label[] = [];
  /** Within these a text seems to tell of them. */
  private readonly areas: (readonly Vec2[])[] = [];
  /** Places on all that is drawn, which no text may cover */
  private readonly marks: Vec2[] = [];

  code(): string {
    const texts: Box[] = [];
    // Who has least room comes first.
    for (const label of this.labels.toSorted((one, other) => one.room - other.room)) {
      const at = this.roomFor(label, texts);
      texts.push({ at, width: TEXT.letter * label.text.length });
      this.lines.add(`nhan ${this.nameOf(at)} ${label.text}`);
    }
    const names = this.points.map((_, i) => `_${i + 1}`);
    const [hidden, bare] = [names.filter((name) => !this.seen.has(name)), [...this.seen]];
    return [
      ...this.points.map((place, i) => `_${i + 1} = ${place}`),
      ...this.lines,
      ...(bare.length > 0 ? [`khongten ${bare.join(" ")}`] : []),
      `an ${hidden.join(" ")}`,
    ].join("\n");
  }

  nameOf(at: Vec2): string {
    const place = placeOf(at);
    if (!this.points.includes(place)) this.points.push(place);
    return `_${this.points.indexOf(place) + 1}`;
  }

  /** A line of figure code */
  draw(line: string): void {
    this.lines.add(line);
  }

  /** Something that has no shape stands there. */
  show(place: Vec2): void {
    this.seen.add(this.nameOf(place));
  }
  get shown(): number {
    return this.seen.size;
  }

  /** The corners of a shape that is drawn already, or places on its rim */
  outline(edge: readonly Vec2[], isClosed = true): void {
    if (isClosed) this.areas.push(edge);
    for (const [i, from] of edge.entries())
      if (isClosed || i + 1 < edge.length) this.mark(from, edge[(i + 1) % edge.length]!);
  }

  join(from: Vec2, to: Vec2, style = ""): void {
    // A dashed line would hide the side on which it lies.
    if (style && this.joined.has(keyOf(from, to))) return;
    this.mark(from, to);
    this.lines.add(`doan ${this.nameOf(from)} ${this.nameOf(to)}${style}`);
  }

  /** A dashed line with its size beside it */
  measure(from: Vec2, to: Vec2, text: string, side: Vec2): void {
    this.join(from, to, " dut");
    this.write(text, lerp(from, to, 0.5), side);
  }

  /** Its vertex stands in the middle. The mark itself tells no tenths of a degree. */
  angle([from, vertex, to]: readonly [Vec2, Vec2, Vec2], text: string): void {
    const isWhole = !text.includes(",");
    this.draw(
      `goc ${[from, vertex, to].map((place) => this.nameOf(place)).join(" ")}${isWhole ? " so" : ""}`,
    );
    if (isWhole) return;
    const [one, other] = [from, to].map((end) => scale(sub(end, vertex), 1 / distance(vertex, end)));
    const way = add(one!, other!);
    const side = scale(way, 1 / Math.hypot(way.x, way.y));
    this.write(text, add(vertex, scale(side, 0.7)), side);
  }

  linesFrom(place: Vec2): number {
    return [...this.lines].filter((one) => one.startsWith(`doan ${this.nameOf(place)} `)).length;
  }

  /** Beside a place, so that the whole text lies on that side; on the other one, or further along, where something else stands */
  write(text: string, place: Vec2, side: Vec2, room = 0, twin?: Label["twin"]): void {
    if (text) this.labels.push({ text, place, side, room, ...(twin && { twin }) });
  }

  private mark(from: Vec2, to: Vec2): void {
    this.joined.add(keyOf(from, to));
    const pieces = Math.ceil(distance(from, to) / STEP);
    for (let i = 0; i <= pieces; i += 1) this.marks.push(lerp(from, to, i / Math.max(pieces, 1)));
  }

  private roomFor({ text, place, side, room, twin }: Label, texts: readonly Box[]): Vec2 {
    const width = TEXT.letter * text.length;
    const reach = GAP + (Math.abs(side.x) * width + Math.abs(side.y) * TEXT.height) / 2;
    const isWritten = (at: Vec2) =>
      texts.some(
        (one) =>
          Math.abs(one.at.x - at.x) < (one.width + width) / 2 && Math.abs(one.at.y - at.y) < TEXT.height,
      );
    const crossingAt = (at: Vec2) =>
      this.marks.filter(
        ({ x, y }) => Math.abs(x - at.x) < 0.45 * width && Math.abs(y - at.y) < 0.4 * TEXT.height,
      ).length;
    const isForeign = (at: Vec2) =>
      this.areas.some((area) => {
        const [text, line] = [depthIn(area, at), depthIn(area, place)];
        return (text > 0 && line < -1e-3) || (text < 0 && line > 1e-3);
      });
    const along = vec2(-side.y, side.x);
    const places = [reach, -reach].flatMap((away) =>
      [0, 0.4, -0.4, 0.7, -0.7].map((share) =>
        add(place, add(scale(side, away), scale(along, share * room))),
      ),
    );
    if (twin) places.push(add(twin.place, scale(twin.side, reach)));
    const free = places.filter((at) => !isWritten(at));
    // The first of those that cover least; what stands in another shape would be read as its size.
    const costOf = (at: Vec2) => crossingAt(at) + (isForeign(at) ? FOREIGN : 0);
    return free.toSorted((one, other) => costOf(one) - costOf(other))[0] ?? places[0]!;
  }
}
