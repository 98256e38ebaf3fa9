/** A solved figure to which more is told. */
import type { Vec3 } from "../../common/vec3";
import { isKnown, lookupIn, type Value } from "../story/places";
import type { Story } from "../story/story";
import { type Lookup, openParts, readOpen, type Thing, writeOpen } from "../story/things";

/** What was sought keeps the place that it has found, until something told later needs another. */
export class Held {
  private readonly values = new Map<Thing, Value>();

  constructor(
    private readonly story: Story,
    private readonly size: number,
    at: Lookup,
  ) {
    this.hold(at);
  }

  hold(at: Lookup): void {
    const { things, conditions } = this.story;
    for (const thing of openParts([...things, ...conditions.flatMap((told) => told.things)])) {
      if (!isKnown(thing, at)) continue;
      this.values.set(thing, at(thing));
      thing.data = at(thing);
    }
  }

  /** The next search begins where they are. */
  release(): void {
    for (const [thing, value] of this.values) {
      thing.data = null;
      this.story.guess(thing, readOpen(thing, writeOpen(thing, value, this.size)) as Vec3 | number);
    }
  }

  /** All values, for those who ask what could still change */
  lookup = (at: Lookup): Lookup =>
    lookupIn(
      new Map([...openParts(this.story.things)].map((thing) => [thing, this.values.get(thing) ?? at(thing)])),
    );
}
