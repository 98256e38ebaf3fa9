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
  const [first, ...others] = upright;
  if (!first) return [];
  const level = [...new Set([...ground, ...upright.map((thing) => thing.charAt(1))])];
  return [
    ...level.flatMap((place) => (first.includes(place) ? [] : `${first} ⊥ ${first.charAt(1)}${place}`)),
    ...others.flatMap((thing) =>
      thing.charAt(1) === first.charAt(1) ? [] : `${thing} ⊥ ${thing.charAt(1)}${first.charAt(1)}`,
    ),
    ...others.flatMap((thing) => tellSameSide(first, thing)),
  ];
}

const tellSameSide = ([one, foot]: string, [other, otherFoot]: string): string[] =>
  foot === otherFoot ? [] : [`${one} và ${other} nằm cùng phía đối với ${foot}${otherFoot}`];
