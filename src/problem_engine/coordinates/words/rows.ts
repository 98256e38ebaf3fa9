/** Several sides or angles with a number for each: "AB, BC, CA lần lượt bằng 5, 6, 7", "các góc A, B, C tỉ lệ với 2, 3, 4". */
import { named, phrase } from "../../text/phrase";
import { END, LABEL, namesIn, run, said, say, words } from "../../text/say";
import type { Lookup } from "../things/things";
import { angleOf } from "./angle-sizes";
import { atCorner, readAngle } from "./angles";
import { equate } from "./comparisons";
import { gapOf, type Measure, type MeasureReader } from "./measures";
import type { NounReader } from "./nouns";

/**
 * The lookahead after the metre units keeps the first letter of a longer word from passing for a
 * unit.
 */
const NUMBER = "\\d{1,4}(?:[.,]\\d{1,4})?(?:~(?:°|(?:[cdk]?m|mm)(?!\\p{L})))?";
const SIDE = `(?:${words("cạnh")}~)?${LABEL}${LABEL}${END}`;
const ANGLE = `(?:[Gg]óc~)?${LABEL}${END}`;
/**
 * It ends in a bare group for the caller to repeat: with {1,3} behind it a row has two to four
 * items, with {1,5} two to six.
 */
const listed = (item: string) => `${item}(?:~(?:,~và|,|và|:)~${item})`;
/**
 * The last lookahead bars a number that runs on into a root, fraction or letter. In "AB, BC, CA
 * bằng 5, 6, 7√2" the match falls back to "5, 6", and the count check in readRow then turns it
 * down.
 */
const ROW = say`(?:(?:(?:độ dài|số đo|tỉ số)(?: của)? )?(?:(?:hai|ba|bốn|các) )?${said("what", "(?:cạnh góc vuông|góc|cạnh(?: bên)?)?")} ?(?:thỏa mãn )?)${named("names", `(?:${listed(SIDE)}{1,3}|${listed(ANGLE)}{1,3})`)} (?:của (?:tam|tứ) giác ${run("corners", 3, 4)} )?(?:của (?:nó|(?:tam|tứ) giác (?:${LABEL}){3,4}) )?(?:(?:lần lượt|theo thứ tự|tương ứng) )?(?:${said("share", "tỉ lệ(?: thuận)? với(?: các số)?")}|${named("sign", "=")}|(?:có (?:độ dài|số đo) )?(?:bằng|là|dài)) ?(?:(?:lần lượt|theo thứ tự) )?(?:là )?${named("numbers", `${listed(NUMBER)}{1,3}`)}(?![\p{L}\d/√])`;
const ONE_NUMBER = phrase`\d{1,4}(?:[.,]\d{1,4})?`;

/**
 * "bằng nhau" gives no number, so it is left alone here.
 */
const ALIKE = say`${named("sides", `${listed(SIDE)}{1,5}`)} (?:đều|cùng)(?: có)?(?: độ)?(?: dài)?(?: (?:bằng|là)|(?<=dài))${END}(?! nhau)`;
/** "SA, SB, SC đều bằng 3", "AB và AC cùng dài 5 cm": each of them */
export function readAlike(nouns: NounReader, measures: MeasureReader): boolean {
  if (nouns.attempt(() => readAlikeAngles(nouns, measures))) return true;
  // The points come as one flat list, two to a side, hence the step of two below.
  const ends = nouns.points(nouns.cursor.take(ALIKE)?.sides ?? "");
  const size = ends.length > 0 ? measures.sum() : null;
  for (let i = 0; size && i < ends.length; i += 2) {
    equate(gapOf(ends[i]!, ends[i + 1]!), size, nouns);
    nouns.story.mention(nouns.story.line(ends[i]!, ends[i + 1]!));
  }
  return size !== null;
}

const ALL_ARE = say`(?:đều|cùng)(?: có số đo)?(?: (?:bằng|là))?${END}(?= ?\d)`;
/** "góc POM và góc QON đều bằng 40°" */
function readAlikeAngles(nouns: NounReader, measures: MeasureReader): boolean {
  const angles = nouns.readList((isFirst) => readAngle(nouns, !isFirst));
  const size = angles.length > 1 && nouns.take(ALL_ARE) ? measures.sum() : null;
  for (const { arms } of size ? angles : []) equate(angleOf(...arms), size!, nouns);
  return size !== null;
}

/**
 * It only looks at the row until each name has a measure and the counts agree, and takes the text
 * after that.
 */
export function readRow(nouns: NounReader): boolean {
  const { story, cursor } = nouns;
  const row = cursor.see(ROW);
  if (!row) return false;
  if (row.corners) story.shape({ corners: nouns.points(row.corners), isSolid: false });
  // A comma with a digit right behind it is a decimal one: "2,5" gives 2.5, while "2, 5" gives two
  // numbers. The pattern is rebuilt because matchAll throws without the g flag.
  const numbers = [...row.numbers.matchAll(new RegExp(ONE_NUMBER.source, "gu"))].map(([text]) =>
    Number(text.replace(",", ".")),
  );
  // Two capitals side by side, as in "AB" or "A'B'", mean sides; "AB, BC, CA" then splits into six
  // names for three numbers.
  const isOfSides = /[A-Z]['\d]?[A-Z]/.test(row.names);
  const names = namesIn(row.names);
  const count = isOfSides ? names.length / 2 : names.length;
  // Single letters count as angles only where "góc" or a colon says so.
  if (count !== numbers.length || (!isOfSides && !/góc|:/i.test(row.what + row.names))) return false;
  const measures = Array.from({ length: count }, (_, i): Measure | null => {
    const ends = isOfSides ? nouns.points(names[2 * i]! + names[2 * i + 1]!) : [];
    // "Hai cạnh AB, AC dài 5, 8. Góc giữa chúng bằng 60°"
    if (ends.length > 0) story.mention(story.line(ends[0]!, ends[1]!));
    if (ends.length > 0) return gapOf(ends[0]!, ends[1]!);
    const angle = atCorner(nouns, names[i]!);
    return angle && angleOf(...angle.arms);
  });
  if (measures.includes(null)) return false;
  cursor.take(ROW);
  const isShare = row.share !== "" || /:/.test(row.names);
  const [first, ...others] = measures as Measure[];
  // Angles are told in degrees but compared in radians, so 60 becomes about 1.047. Shares need no
  // unit, as it would cancel out.
  const unit = isOfSides ? 1 : Math.PI / 180;
  const tell = (things: Measure["things"], miss: (at: Lookup) => number) =>
    story.require({ things, dimension: isOfSides ? 1 : 0, misses: (at) => [miss(at)] });
  // Shares tie each later measure to the first and leave the scale free: 2, 3, 4 ask that the
  // second be 3/2 and the third 4/2 of the first. The entries of others start again at 0, hence
  // numbers[i + 1].
  for (const [i, measure] of isShare ? others.entries() : measures.entries()) {
    const { things, at: sizeAt } = measure!;
    if (isShare)
      tell(
        [...first!.things, ...things],
        (at) => Number(sizeAt(at)) - (numbers[i + 1]! / numbers[0]!) * Number(first!.at(at)),
      );
    else tell(things, (at) => Number(sizeAt(at)) - unit * numbers[i]!);
  }
  return true;
}
