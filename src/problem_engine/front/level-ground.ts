/** What stands upright on one level, as relations between points. */

export interface Retold {
  /** The statement with what its things tell of points, in signs. */
  readonly text: string;
  /** Something that stands upright, its foot last. */
  readonly upright?: string;
  /** In how many ways the statement leaves its places open. */
  readonly freedom: number;
}

/** "AB" with its foot B, and C on the ground → "AB ⊥ BC" */
export function standOn(upright: readonly string[], ground: readonly string[]): string[] {
  const level = [...new Set([...ground, ...upright.map((thing) => thing.charAt(1))])];
  return [
    ...upright.flatMap((thing) =>
      level.flatMap((place) => (thing.includes(place) ? [] : `${thing} ⊥ ${thing.charAt(1)}${place}`)),
    ),
    ...upright.slice(1).flatMap((thing) => tellSameSide(upright[0]!, thing)),
  ];
}

const tellSameSide = ([one, foot]: string, [other, otherFoot]: string): string[] =>
  foot === otherFoot ? [] : [`${one} và ${other} nằm cùng phía đối với ${foot}${otherFoot}`];
