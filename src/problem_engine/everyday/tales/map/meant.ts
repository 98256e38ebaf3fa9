/** Which of those who were told of before a noun means, or that it speaks of somebody else. */
import { entryOf, type Kind } from "../lexicon";
import { areSame, real } from "../scene";
import { type Being, type Beings, canMove, isPoint, MOVES, POINTS, PROPER } from "./beings";
import type { Mentions } from "./mentions";

const HE = /^(?:ông|bà|anh|chị|cô|chú|bác|cậu|người)$/u;

export interface Count {
  readonly count: number;
  readonly isNew: boolean;
  readonly isAll: boolean;
  /** Where somebody must be, unknown words are a place. */
  readonly isPlace: boolean;
  /** The name behind it belongs to one of its ends. */
  readonly isBare?: boolean;
}

export class Meant {
  constructor(
    private readonly beings: Beings,
    private readonly mentions: Mentions,
  ) {}

  /** Nobody is far from himself. */
  besides: readonly Being[] = [];
  whoIs(noun: Kind, words: readonly string[], order: number, told: Count): readonly Being[] {
    const { count, isNew, isAll } = told;
    const alike = this.beings.alike(noun, words);
    if (order > 0) {
      const one =
        alike.find((own) => own.order === order) ??
        alike[order - 1] ??
        // "Hai ô tô … xe thứ nhất"
        this.beings.all.find((own) => own.isOpen && own.order === order && own.noun === noun) ??
        this.beings.add(noun, words, { order });
      if (one.isOpen && words.length > 0) one.words = words;
      one.isOpen = false;
      return [one];
    }
    const isBeside = (one: Being) => !this.besides.some(({ spot }) => areSame(spot, one.spot));
    if (isAll && alike.length > 0) return alike.filter(isBeside);
    if (count > 1) {
      const movers = MOVES.test(noun) ? this.beings.all.filter(canMove) : [];
      const others = [alike, movers.filter((own) => own.noun === noun), movers].map((all) =>
        all.filter(isBeside),
      );
      const known = isNew ? undefined : others.find((all) => all.length >= count);
      // "Ba gia đình ở ba địa điểm A, B, C … ba nhà"
      // "vị trí O của giếng" is no house.
      const isThing = ({ spot }: Being) =>
        this.beings.all.some((one) => one.words.length > 0 && areSame(one.spot, spot));
      const named = this.beings.all.filter((one) => isPoint(one) && !isThing(one) && real(one.spot).name);
      const places = !isNew && told.isPlace && named.length === count ? named : undefined;
      // "bốn cổng của công viên hình chữ nhật EFGH"
      const corners =
        POINTS.test(noun) && this.beings.corners.length === count ? this.beings.corners : undefined;
      return (
        known?.slice(-count) ??
        corners ??
        places ??
        Array.from({ length: count }, (_, i) => this.beings.add(noun, words, { order: i + 1, isOpen: true }))
      );
    }
    const known = isNew
      ? undefined
      : (alike.findLast((own) => !own.isOpen && words.length > 0) ??
        this.oneOf(noun, words) ??
        alike.at(-1) ??
        this.owned(noun, words) ??
        this.onlyPerson(noun, words) ??
        this.onlyCraft(noun, words));
    return [
      known ??
        (isNew || (this.beings.isUpright && this.mentions.isObject) ? undefined : this.rider(noun, words)) ??
        this.beings.add(noun, words),
    ];
  }

  /** "Hai xe cùng khởi hành … Xe đạp đi được 6 km", "Hai anh em … Anh đi về phía bắc": one of them */
  private oneOf(noun: Kind, words: readonly string[]): Being | undefined {
    const isAlike = (one: Being) =>
      one.words[0] === words[0] ||
      (MOVES.test(noun) &&
        canMove(one) &&
        (noun === "air") === (one.noun === "air") &&
        !one.words.some((word) => PROPER.test(word)));
    const one =
      words.length > 0
        ? this.beings.all.find((own) => own.isOpen && isPoint(own) && isAlike(own))
        : undefined;
    if (one) [one.words, one.isOpen] = [words, false];
    return one;
  }
  /** "Một kĩ sư đo được … Ông đi tiếp 500 m" */
  private onlyPerson(noun: Kind, [word = "", more]: readonly string[]): Being | undefined {
    const people = this.beings.all.filter((one) => one.noun === "person");
    return noun === "person" && HE.test(word) && !more && people.length === 1 ? people[0] : undefined;
  }
  /** "Một khinh khí cầu K … nhìn thấy khí cầu", where only one is up there */
  private onlyCraft(noun: Kind, words: readonly string[]): Being | undefined {
    const headOf = (own: readonly string[]) => {
      const entry = entryOf(own.join(" "));
      return entry && "head" in entry ? entry.head : undefined;
    };
    const [only, more] = noun === "air" ? this.beings.all.filter((one) => one.noun === "air") : [];
    const head = headOf(words);
    return !more && only && head && headOf(only.words) === head ? only : undefined;
  }
  /** "từ nhà (điểm A) … nhà An": nobody has told before whose it is. */
  private owned(noun: Kind, [head, ...more]: readonly string[]): Being | undefined {
    const isIt = ({ words }: Being) => words.length === 1 && words[0] === head;
    const known = more.every((word) => PROPER.test(word))
      ? this.beings.all.find((one) => isPoint(one) && isIt(one))
      : undefined;
    if (known && POINTS.test(noun)) known.words = [head!, ...more];
    return known;
  }
  /** "Một người chèo thuyền … nước đẩy thuyền": where he is, his boat is. */
  private rider(noun: Kind, words: readonly string[]): Being | undefined {
    const [only, more] =
      /^(?:mover|air)$/.test(noun) && !words.includes("đèn") ? this.beings.all.filter(canMove) : [];
    return more || only?.noun !== "person" || only.words.some((word) => PROPER.test(word)) ? undefined : only;
  }
}
