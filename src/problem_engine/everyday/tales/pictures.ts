/**
 * The pictures behind most everyday problems that are seen from the side. Each is written as plain geometry, with what its lines are in a
 * story: "AB high post|wall" stands upright and is a post or a wall, "ACB tilt" is an angle that is told. Which of the lines a story sizes,
 * and how it calls their ends, `side-view.ts` finds out.
 */

export interface Line {
  /** The upper one first */
  readonly ends: readonly string[];
  /** By which words it is sized: "cao", "dài", "cách", "cách nhau", "đi được", by an angle; `at` is a place that has no size. */
  readonly use: RegExp;
  readonly who?: RegExp;
}
export interface Picture {
  readonly of: string;
  readonly lines: readonly Line[];
  readonly told: string;
  /** Points that are alike */
  readonly twins: RegExp;
}

const picture = (of: string, lines: string, told: string, twins = "-"): Picture => ({
  twins: new RegExp(`[${twins}]`),
  of,
  lines: lines.split("; ").map((line) => {
    const [ends = "", use, ...who] = line.split(" ");
    return {
      ends: [...ends],
      use: new RegExp(`^(?:${use})$`),
      ...(who.length > 0 && { who: new RegExp(`^(?:${who.join(" ")})`) }),
    };
  }),
  told,
});

/** Something upright on the ground, of which the upper end comes first */
const stands = (...posts: readonly string[]) =>
  posts
    .map(([top, foot]) => `${foot} thuộc mặt đất. ${top}${foot} thẳng đứng. ${top} nằm phía trên ${foot}. `)
    .join("");
const STICK = "post (?:cọc|gậy)";
const ON_GROUND = "mover|spot|person";

/** Of two angles the steeper one comes first, and of two pictures the simpler one. */
export const PICTURES: readonly Picture[] = [
  picture(
    "one line",
    `AB high post|wall|air|person; AC long|go; ACB tilt; BC far|apart; C at ${ON_GROUND}; A at air|person`,
    `${stands("AB")}C thuộc mặt đất. Nối AC. Tính BC`,
  ),
  // Who looks up, or holds a string, does so above the ground.
  picture(
    "eyes",
    "AB high post|wall|air; CD high person|end; AC long; ACE tilt; BD far|apart; A at air",
    `${stands("AB", "CD")}Nối AC. E thuộc đoạn AB. Nối CE. CE nằm ngang. Tính BD`,
  ),
  picture(
    "below water",
    `BA high; AC long|go; ACB tilt; BC far; C at ${ON_GROUND}; A at air`,
    "BC nằm ngang. AB thẳng đứng. B nằm phía trên A. Nối AC. Tính BC",
  ),
  picture(
    "what leans",
    "AC long|high post; ACB tilt; AB high top; BC far; A at top",
    `${stands("AB")}C thuộc mặt đất. Nối AC. Tính BC`,
  ),
  picture(
    "one top from two places",
    `AB high post|wall|air|person; CD apart|go; BC far; ACB tilt; ADB tilt; C at ${ON_GROUND}; D at ${ON_GROUND}; A at air`,
    `${stands("AB")}D thuộc mặt đất. C nằm giữa B và D. Nối AC. Nối AD. Tính CD`,
  ),
  picture(
    "one top from two places, on both sides",
    `AB high post|wall|air|person; CD apart|go; ACB tilt; ADB tilt; AC long; AD long; C at ${ON_GROUND}; D at ${ON_GROUND}; A at air`,
    `${stands("AB")}D thuộc mặt đất. B nằm giữa C và D. Nối AC. Nối AD. Tính CD`,
    "CD",
  ),
  picture(
    "two tops from one place",
    `CA high post; AB high post; BD far; CDB tilt; ADB tilt; D at ${ON_GROUND}`,
    `${stands("AB")}D thuộc mặt đất. A nằm giữa B và C. Nối AD. Nối CD. Tính BD`,
  ),
  picture(
    "up and down",
    "AB high post; CD high; BD far|apart; ACE tilt rise; BCE tilt sink",
    `${stands("AB", "CD")}Nối AC. Nối BC. E thuộc đoạn AB. Nối CE. CE nằm ngang. Tính BD`,
  ),
  picture(
    "two like posts",
    `AB high post; CD high post; BD far|apart|wide; CMD tilt; AMB tilt; M at ${ON_GROUND}`,
    `${stands("AB", "CD")}AB = CD. M nằm giữa B và D. Nối AM. Nối CM. Tính BD`,
  ),
  picture(
    "two posts",
    "AB high post|wall|end; CD high post|wall|end; BD far|apart|wide; AC long",
    `${stands("AB", "CD")}Nối AC. Tính BD`,
  ),
  // A lamp, and who stands in its light
  picture(
    "lamp",
    `AB high post(?! cọc| gậy); CD high person|${STICK}; BD far; DE far shadow; E at shadow`,
    `${stands("AB", "CD")}E thuộc mặt đất. Nối AE. A, C, E thẳng hàng. Tính BE`,
  ),
  picture(
    "mirror",
    "AB high post; CD high person; BG far .*post; DG far|go (?!.*post); G at spot gương",
    `${stands("AB", "CD")}G nằm giữa B và D. Nối AG. Nối CG. góc AGB = góc CGD. Tính BD`,
  ),
  picture(
    "over a stick",
    `AB high post(?! cọc| gậy); CD high ${STICK}; EF high person; BD far .*post.*post; DF far|go .*${STICK}; BF far`,
    `${stands("AB", "CD", "EF")}D nằm giữa B và F. Nối AE. A, C, E thẳng hàng. Tính BF`,
  ),
  picture(
    "broken",
    "CB high rest; CBCD high|long post; CD long; CDB tilt; BD far; D at top",
    `${stands("CB")}D thuộc mặt đất. Nối CD. Tính BD`,
  ),
  picture(
    "swing",
    "AB long; ACH tilt",
    "AB thẳng đứng. A nằm phía trên B. Nối AC. AC = AB. H thuộc đoạn AB. Nối CH. CH nằm ngang. Tính BH",
  ),
  picture(
    "swing",
    "AB long; ACH tilt; BK high",
    `${stands("BK")}AB thẳng đứng. A nằm phía trên B. Nối AC. AC = AB. H thuộc đoạn AB. Nối CH. CH nằm ngang. Tính BH`,
  ),
  picture(
    "uphill and down",
    "BA long; BC long; BAC tilt; BCA tilt; AC far|apart|long; BH high",
    "Cho tam giác ABC. AC nằm ngang. Kẻ đường cao BH. B nằm phía trên H. Tính BH",
  ),
  picture(
    "gable",
    "AB long; ABC tilt; BC far|apart|wide; AH high; BAC tilt top",
    "Cho tam giác ABC cân tại A. BC nằm ngang. Kẻ đường cao AH. A nằm phía trên H. Tính AH",
  ),
  picture(
    "seesaw",
    "AB long; MH high; ABH tilt; M at middle",
    `${stands("AK", "MH")}B thuộc mặt đất. Nối AB. M là trung điểm của AB. Tính AK`,
  ),
];
