/** Figure code taken apart: definitions of points, and commands that draw on them. */
import { evalPointExpr } from "../../figure/expression";
import { distance, mean, type Point3, sub } from "../../figure/vector";
import { formatFigureNumber } from "../plane_model/figure-names";
import { orderByDependency } from "../plane_model/order";
import { choose, shareOfWay } from "./calls";
import { type Expression, numberOf, placeOf } from "./expressions";
import type { Round } from "./following";

const DEFINITION = /^(?<name>\S+) = (?<text>.*)$/u;
const NAME = /[\p{L}_][\p{L}\d_']*/gu;
const HIDES = /^an /u;
const PLACE = /^\([-\d., ]+\)$/u;
/** Where a command names the centre of something round, and where a point of it or its radius: "tron O 2.5", "non S O A" */
const ROUNDS = new Map([
  ["tron", [1, 2]],
  ["cau", [1, 2]],
  ["bancau", [1, 2]],
  ["non", [2, 3]],
  ["tru", [1, 3]],
] as const);

/** So much longer is the way over a point that lies between two others. */
const BETWEEN = 1e-5;
/** So much code rounds its numbers. */
const ROUNDED = 0.02;

function placeIn(text = ""): Point3 | undefined {
  const place = PLACE.test(text) ? evalPointExpr(text, new Map()) : 0;
  return typeof place === "number" ? undefined : place;
}

/** What stands in a figure whose points follow one another */
interface Followed {
  /** By name, hidden ones too */
  readonly written: ReadonlyMap<string, string>;
  readonly points: readonly Expression[];
  readonly rounds: readonly Round[];
}

export class FigureCode {
  readonly definitions: ReadonlyMap<string, string>;
  private readonly commands: readonly string[];
  private readonly unseen: ReadonlySet<string>;

  constructor(
    code: string,
    private readonly dimensions: 2 | 3,
  ) {
    const lines = code.split("\n");
    const commands = lines.filter((line) => !DEFINITION.test(line));
    this.commands = commands.filter((line) => !HIDES.test(line));
    this.unseen = new Set(
      commands.filter((line) => HIDES.test(line)).flatMap((line) => line.split(" ").slice(1)),
    );
    this.definitions = new Map(
      lines.flatMap((line) => {
        const { name, text } = DEFINITION.exec(line)?.groups ?? {};
        return name && text ? [[name, text] as const] : [];
      }),
    );
  }

  /** With points that follow one another, and all that nobody needs left out */
  with(followed: Followed): string {
    const { written, points } = followed;
    const isStanding = (name: string) => points.some(({ text }) => text === name);
    const all = new Map(written);
    for (const name of this.definitions.keys())
      if (!written.has(name)) all.set(name, this.besideOthers(name, points));
    // "_c1 = H"
    const known = (word: string) => (isStanding(all.get(word) ?? "") ? all.get(word)! : word);
    const commands = this.commands.map((line) =>
      this.withRim(line, followed).split(" ").map(known).join(" "),
    );
    const namesIn = (text: string): string[] => (text.match(NAME) ?? []).filter((name) => all.has(name));
    const used = new Set([
      ...[...this.definitions.keys()].filter((name) => !this.unseen.has(name) || isStanding(name)),
      ...commands.flatMap(namesIn),
    ]);
    for (const name of used) for (const part of namesIn(all.get(name)!)) used.add(part);
    // What can be dragged comes first.
    const isBuilt = (name: string) => Number(!PLACE.test(all.get(name)!));
    const ordered = orderByDependency(
      [...all.keys()]
        .filter((name) => used.has(name))
        .toSorted((one, other) => isBuilt(one) - isBuilt(other)),
      (name) => namesIn(all.get(name)!),
    );
    const unseen = ordered.filter((name) => name.startsWith("_") || this.unseen.has(name));
    return [
      ...ordered.map((name) => `${name} = ${all.get(name)}`),
      ...commands,
      ...(unseen.length > 0 ? [`an ${unseen.join(" ")}`] : []),
    ].join("\n");
  }

  /** Helping points that no story knows go with those beside them: where a hidden line ends, how far a plane is drawn. */
  private besideOthers(name: string, points: readonly Expression[]): string {
    const text = this.definitions.get(name)!;
    const place = placeIn(text);
    if (!place) return text;
    const known = points.find((point) => distance(placeOf(point), place) < BETWEEN);
    if (known) return known.text;
    const seen = points.filter((point) => !this.unseen.has(point.text));
    for (const [one, other] of choose(seen, 0, 2)) {
      const [a, b] = [placeOf(one!), placeOf(other!)];
      const isBetween = distance(a, place) + distance(place, b) < distance(a, b) + BETWEEN;
      const share = isBetween ? shareOfWay({ text: "", values: [place] }, [one!, other!]) : undefined;
      if (share) return share.text;
    }
    // What is drawn in one goes with one of them.
    const command = this.commands.find((line) => line.split(" ").includes(name)) ?? name;
    const drawn = command.split(" ").map((word) => placeIn(this.definitions.get(word)));
    const middle = mean(drawn.filter((one) => one !== undefined));
    const [nearest] = seen.toSorted(
      (one, other) => distance(placeOf(one), middle) - distance(placeOf(other), middle),
    );
    if (!nearest) return text;
    const way = sub(place, placeOf(nearest)).slice(0, this.dimensions).map(formatFigureNumber);
    return `${nearest.text} + (${way.join(", ")})`;
  }

  /** Something round is as large as it has become. */
  private withRim(command: string, { points, rounds }: Followed): string {
    const words = command.split(" ");
    const [middle, rim] = ROUNDS.get(words[0] as "tron") ?? [];
    if (!middle || !rim) return command;
    const point = points.find(({ text }) => text === words[rim]);
    const round = rounds.find(({ centre, radius }) => {
      const size = point ? distance(placeOf(point), placeOf(centre)) : Number(words[rim]);
      return centre.text === words[middle] && Math.abs(size - numberOf(radius)) < ROUNDED;
    });
    return round ? words.with(rim, round.rim.text).join(" ") : command;
  }
}
