/**
 * The points that a definition rests on, directly or through other points, as they were
 * when it was read. Each set links to the sets before it and is walked when somebody
 * asks: in a chain of thousands of points, full sets would fill the memory.
 */
export class PointSources implements Iterable<string> {
  private readonly direct = new Map<string, PointSources>();

  /** `words` may hold other names than those of known points. */
  constructor(words: Iterable<string>, known: ReadonlyMap<string, PointSources>) {
    for (const word of words) {
      const sources = known.get(word);
      if (sources) this.direct.set(word, sources);
    }
  }

  has(name: string): boolean {
    for (const source of this) if (source === name) return true;
    return false;
  }

  *[Symbol.iterator](): Generator<string> {
    const names = new Set<string>();
    // A set takes new members while it is walked.
    const walked = new Set<PointSources>([this]);
    for (const { direct } of walked) {
      for (const [name, sources] of direct) {
        if (!names.has(name)) yield name;
        names.add(name);
        walked.add(sources);
      }
    }
  }
}
