/** What cones, cylinders and frusta measure, in the words for it: "chiều cao", "diện tích xung quanh", "nửa bán kính đáy". */
import { distance } from "../../../common/vec3";
import type { Phrase } from "../../text/phrase";
import { END, LABEL, said, say } from "../../text/say";
import type { Body } from "./bodies";
import { ownerHere } from "./body-names";
import type { Cursor } from "./cursor";
import type { Condition } from "./relations";
import type { Story } from "./story";
import type { Lookup, Thing } from "./things";

export const RADIUS = say`bán kính(?: (?:của )?(?:hai )?(?:(?:mặt|đường tròn|hình tròn) )?đáy)?${said("which", "(?: (?:lớn|nhỏ|trên|dưới))?")}${END}`;
export const DIAMETER = say`đường kính(?: (?:của )?(?:(?:mặt|đường tròn|hình tròn) )?đáy)?${END}`;
export const SLANT = say`(?:độ dài )?(?:đường sinh|sườn)${END}`;
/**
 * Either a word, a decimal before "lần" or a one-digit fraction matches, so the groups of the
 * other two forms stay unset; `shareOf` tells the forms apart by that.
 */
const SHARE = say`(?:gấp )?(?:${said("times", "đôi|rưỡi|một rưỡi|hai lần|ba lần|bốn lần|nửa|một nửa|một phần ba|hai phần ba|ba phần tư|ba phần hai")}|${said("factor", "\\d{1,2}(?:[.,]\\d{1,2})?")} lần|${said("top", "\\d")}/${said("under", "\\d")})${END}`;

/** Its second circle is a point when it is a cone. */
interface Measures {
  readonly radius: number;
  /**
   * Zero for a cone, equal to `radius` for a cylinder, so one set of formulas serves all three
   * kinds.
   */
  readonly upper: number;
  readonly height: number;
  readonly slant: number;
}
/**
 * With radius 3 and height 4, a cone has slant 5 and gives 15π; a cylinder has upper 3 and slant 4
 * and gives 24π.
 */
export const lateral = ({ radius, upper, slant }: Measures) => Math.PI * (radius + upper) * slant;
const discs = ({ radius, upper }: Measures) => Math.PI * (radius ** 2 + upper ** 2);

export interface SizeWord {
  readonly word: Phrase<string>;
  readonly sizeOf: (measures: Measures) => number;
  /** 2 for areas. */
  readonly dimension?: Condition["dimension"];
}
/**
 * Order counts, since `sizeNamed` takes the first word that matches. Entries without a `dimension`
 * are lengths, which `areAlike` reads as 1; angles are 0 and in radians.
 */
export const SIZES: readonly SizeWord[] = [
  { word: SLANT, sizeOf: ({ slant }) => slant },
  {
    word: say`góc (?:giữa|tạo bởi|hợp bởi) (?:đường sinh|sườn) (?:và|với) (?:mặt (?:phẳng )?)?đáy${END}`,
    dimension: 0,
    // Equal radii make the second argument 0, so a cylinder gives a right angle without dividing
    // by zero.
    sizeOf: ({ height, radius, upper }) => Math.atan2(height, Math.abs(radius - upper)),
  },
  {
    word: say`(?:chiều cao|đường cao|cao)${END}(?! ${LABEL}${LABEL}${END}(?! ?=))`,
    sizeOf: ({ height }) => height,
  },
  {
    word: say`góc ở đỉnh${END}`,
    dimension: 0,
    // Twice the angle between axis and side: radius 3 and height 3 give 90°. The upper circle is
    // left out, so this holds for a cone.
    sizeOf: ({ height, radius }) => 2 * Math.atan2(radius, height),
  },
  {
    word: say`góc (?:giữa|tạo bởi|hợp bởi) (?:đường sinh|sườn) (?:và|với) (?:trục|đường cao|chiều cao)${END}(?! [A-Z])`,
    dimension: 0,
    sizeOf: ({ height, radius, upper }) => Math.atan2(Math.abs(radius - upper), height),
  },
  {
    word: say`chu vi (?:của )?(?:(?:mặt|đường tròn|hình tròn) )?đáy${END}`,
    sizeOf: ({ radius }) => 2 * Math.PI * radius,
  },
  {
    word: say`diện tích (?:của )?(?:(?:mặt|hình tròn) )?đáy${END}`,
    dimension: 2,
    sizeOf: ({ radius }) => Math.PI * radius ** 2,
  },
  { word: say`diện tích xung quanh${END}`, dimension: 2, sizeOf: lateral },
  {
    word: say`diện tích toàn phần${END}`,
    dimension: 2,
    sizeOf: (measures) => lateral(measures) + discs(measures),
  },
  {
    word: say`thể tích${END}`,
    dimension: 3,
    // An upper radius of 0 leaves the cone's πr²h/3; equal radii add up to 3r², the cylinder's
    // πr²h.
    sizeOf: ({ radius, upper, height }) =>
      (Math.PI / 3) * height * (radius ** 2 + radius * upper + upper ** 2),
  },
];
export const OWN_RADIUS: SizeWord = { word: RADIUS, sizeOf: ({ radius }) => radius };
export const OWN_DIAMETER: SizeWord = { word: DIAMETER, sizeOf: ({ radius }) => 2 * radius };

/**
 * Takes the body first and the lookup later, so the sizes are worked out anew from whatever
 * positions each lookup gives.
 */
export const measuresOf =
  ({ circles, top }: Body) =>
  (at: Lookup): Measures => {
    const [{ radius, centre }, lid] = circles.map(at) as [
      ReturnType<typeof at<"circle">>,
      { radius: number }?,
    ];
    const [height, upper] = [distance(at(top), centre), lid?.radius ?? 0];
    // The slant spans the height and the difference of the radii: 5, 2 and 4 give hypot(4, 3) = 5.
    return { radius, upper, height, slant: Math.hypot(height, radius - upper) };
  };

export const sizeNamed = (cursor: Cursor): SizeWord | undefined =>
  [OWN_RADIUS, OWN_DIAMETER, ...SIZES].find(({ word }) => cursor.take(word));

/**
 * Keys are in lower case with single spaces, the form to which `shareOf` brings the told words
 * before looking them up.
 */
const TIMES: ReadonlyMap<string, number> = new Map([
  ["nửa", 1 / 2],
  ["một nửa", 1 / 2],
  ["một phần ba", 1 / 3],
  ["hai phần ba", 2 / 3],
  ["ba phần tư", 3 / 4],
  ["rưỡi", 3 / 2],
  ["một rưỡi", 3 / 2],
  ["ba phần hai", 3 / 2],
  ["đôi", 2],
  ["hai lần", 2],
  ["ba lần", 3],
  ["bốn lần", 4],
]);
/** "(bằng) nửa bán kính đáy" */
export function shareOf(
  last: Body,
  cursor: Cursor,
  story: Story,
): { readonly things: readonly Thing[]; readonly at: (at: Lookup) => number } | null {
  // Kept so that a share with no size or owner after it is given back for other readers to try.
  const from = cursor.at;
  const { times = "", factor: told = "", top = "", under = "" } = cursor.take(SHARE) ?? {};
  const size = sizeNamed(cursor);
  const body = size && ownerHere(cursor, story, last);
  if (!body) {
    cursor.move(from);
    return null;
  }
  // "2/3" gives 2/3, "1,5 lần" gives 1.5 once the comma is a point, and a size told without any
  // share counts once.
  const factor = top
    ? Number(top) / Number(under)
    : told
      ? Number(told.replace(",", "."))
      : (TIMES.get(times.toLowerCase().replace(/\s+/g, " ")) ?? 1);
  const measures = measuresOf(body);
  return { things: [...body.circles, body.top], at: (at) => factor * size.sizeOf(measures(at)) };
}
