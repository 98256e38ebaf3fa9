/** What all frames of a story ask of its sentence: which words stand there, and of which shape somebody speaks. */
import { isNoun } from "./nouns";
import { type Frame, frame } from "./scheme";
import type { Length, Shape, Story } from "./story";
import { has, type Item, textOf } from "./words";

/** Whose measures items speak of */
export interface Teller {
  readonly story: Story;
  readonly sentence: readonly Item[];
  readonly isQuestion: boolean;
  /** In the sentences before */
  readonly saidBefore: ReadonlySet<Item["sign"]>;
  shapesOf(item: Item): readonly Shape[];
}

export const lengthOf = ({ value, text }: Item): Length => ({ value: value!, text });
export const isFlat = (shape?: Shape): shape is Shape => shape?.kind.form === "flat";

export class Telling {
  constructor(private readonly teller: Teller) {}

  has = (sign: Item["sign"]): boolean => has(this.teller.sentence, sign);
  says = (words: RegExp): boolean => words.test(textOf(this.teller.sentence));

  /** Of what was spoken last before, or of the last shape */
  nearest = ({ at }: Pick<Item, "at">): Shape | undefined => {
    const { sentence, story } = this.teller;
    return (
      sentence.findLast((item) => item.shapes?.length && item.at < at)?.shapes?.[0] ??
      story.groups.at(-1)?.[0]
    );
  };

  /** "khán đài bao quanh rộng 8 m", "một dải cỏ rộng 3 m sát hàng rào": not of what is known, whatever it is called */
  isOther = (w: Item): boolean => {
    const { sentence } = this.teller;
    if (w.shapes?.length === 0) return true;
    const at = sentence.indexOf(w);
    // "đường kính 12 m có bậc thang rộng 0,8 m"
    const from = sentence.findLastIndex(({ sign }, i) => i < at && /^(?:stop|size)$/.test(sign));
    const clause = sentence.slice(from + 1, at);
    const behind = clause.slice(clause.findLastIndex(({ sign }) => sign === "thing") + 1);
    // "Quanh đài là thảm hoa rộng 5 m"
    if (behind.some(({ sign }) => /^(?:shape|measure|gate|window)$/.test(sign))) return false;
    if (behind.some(({ sign, text }) => sign === "count" || /^(?:là|có|trồng|làm)$/u.test(text)))
      return w.name === "rộng";
    return (
      w.name === "rộng" &&
      clause.some(({ sign, text }) => sign === "word" && isNoun(text)) &&
      !clause.some(({ sign }) => /^(?:shape|thing|wide|measure|gate|window)$/.test(sign))
    );
  };

  /** "có một lối vào rộng 1 m", "hai cây liên tiếp cách nhau 4 m": `put` tells whether its shape can have that. */
  frame = (
    scheme: string,
    put: (shape: Shape, size: Length, x: Item, l: Item) => boolean,
  ): readonly Frame<Item>[] =>
    frame<Item>(scheme, ({ x, l }) => {
      const shape = this.nearest(x!);
      return shape && l!.name === "length" && put(shape, lengthOf(l!), x!, l!);
    });
}
