/**
 * The points that a definition rests on, directly or through other points, as they were
 * when it was read. Each set links to the sets before it and is walked when somebody
 * asks: in a chain of thousands of points, full sets would fill the memory.
 */
export class PointSources implements Iterable<string> {
  private readonly direct = new Map<string, PointSources>();
  /** Larger than that of every set before it. */
  private depth = 0;

  /** `words` may hold other names than those of known points. */
  constructor(words: Iterable<string>, known: ReadonlyMap<string, PointSources>) {
    for (const word of words) {
      const sources = known.get(word);
      if (!sources) continue;
      this.direct.set(word, sources);
      this.depth = Math.max(this.depth, sources.depth + 1);
    }
  }

  /** All points that rest on this one. */
  static followersOf(name: string, points: ReadonlyMap<string, PointSources>): Set<string> {
    // A set takes new members while it is walked.
    const all = new Set(points.values());
    for (const { direct } of all) for (const sources of direct.values()) all.add(sources);
    const following = new Set<PointSources>();
    for (const sources of [...all].sort((a, b) => a.depth - b.depth)) {
      if ([...sources.direct].some(([source, before]) => source === name || following.has(before))) {
        following.add(sources);
      }
    }
    return new Set([...points.keys()].filter((point) => following.has(points.get(point)!)));
  }

  has(name: string): boolean {
    for (const source of this) if (source === name) return true;
    return false;
  }

  *[Symbol.iterator](): Generator<string> {
    const names = new Set<string>();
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
