/**
 * Several things and several values that are dealt out to them: "AB, BC, CA lần lượt bằng 3, 4 và 5", "SA : AB = 2 : 3", "có ba kích
 * thước 3 × 4 × 5", "các góc A, B, C tỉ lệ với 2, 3, 4".
 */

import { lookupIn } from "../story/places";
import { all, named, phrase } from "../text/phrase";
import { END, LABEL, listOf, namesIn, run, said, say, words } from "../text/say";
import { angleOf } from "./angle-sizes";
import { atCorner, readSeveral } from "./angles";
import { equate } from "./comparisons";
import { areaOf, gapOf, isPlainSize, type Measure, type MeasureReader, multiple } from "./measures";
import type { NounReader } from "./nouns";

/** What leads from the things to their values: "lần lượt bằng", "có độ dài tương ứng là" */
const IN_TURN = "(?:lần lượt|theo (?:đúng )?thứ tự|tương ứng)";
const LEAD = say`(?:(?:,|và|có|với|độ dài|số đo|độ lớn|${IN_TURN}|bằng|là|dài|cao|đo được)${END}~|=~|:~){1,6}`;
const DEALT = say`${IN_TURN}`;
const SHARE = say`
  (?:${IN_TURN} )?(?:tỉ lệ|tỷ lệ)${END}(?: thuận${END})?(?: (?:lần lượt )?(?:với|là)${END})?
    (?: (?:các|ba|hai|bốn) số${END})?
`;
const ALIKE = say`(?:(?:có )?(?:độ dài|số đo) )?(?:đều|cùng)${END}(?! nhau)(?: (?:có )?(?:độ dài|số đo)${END})?`;
const NEXT_VALUE = say`(?:, ?và${END}|và${END}|[,;:×])`;
const GOES_ON = say`=|(?:bằng|dài|vuông góc|song song|cắt|tạo|hợp)${END}`;

/**
 * Each owner gets its own of the values that stand here, or the only one where all are alike; shares only tell how large each is
 * beside the first.
 */
export function dealOut(
  owners: readonly Measure[],
  nouns: NounReader,
  measures: MeasureReader,
  areShares = false,
): boolean {
  const inShares = nouns.take(SHARE) || areShares;
  const areAlike = nouns.take(ALIKE);
  const lead = nouns.cursor.take(LEAD)?.text ?? "";
  const same = areAlike ? measures.sum() : null;
  if (areAlike) return same !== null && owners.every((owner) => equate(owner, same, nouns));
  const values: Measure[] = [];
  const next = () => {
    const value = values.length === 0 || nouns.take(NEXT_VALUE) ? measures.sum() : null;
    // "DH, DH = 6, AD = 8": AD is no value, nor is AC in "AB và CD bằng 6, AC và BD bằng 5".
    const isNew = values.length > 0 && !(value && isPlainSize(value)) && !inShares && !DEALT.test(lead);
    return value && !isNew && !nouns.cursor.see(GOES_ON) && value;
  };
  while (values.length < owners.length) {
    const value = nouns.attempt(next);
    // "Độ dài các cạnh SA, AB, BC bằng 2": that of each; but "nối SO, SA = 2a" is that of SA
    const [only, more] = value || lead.trim() === "=" ? [] : values;
    // "Tỉ số hai cạnh góc vuông AB và AC là 5/12"
    if (only?.isPlain && !more && areShares && owners.length === 2)
      return equate(owners[0]!, multiple(owners[1]!, Number(only.at(lookupIn(new Map())))), nouns);
    if (only && !more && !inShares && !DEALT.test(lead))
      return owners.every((owner) => equate(owner, only, nouns));
    if (!value) return false;
    values.push(value);
  }
  const [first, ...others] = owners;
  if (!first) return false;
  if (!inShares) {
    // "Các góc A, B, C lần lượt bằng 50, 60, 70"
    const own = (value: Measure, { isAngle }: Measure) =>
      isAngle && value.isPlain && !value.isAngle ? multiple(value, Math.PI / 180) : value;
    return owners.every((owner, i) => equate(owner, own(values[i]!, owner), nouns));
  }
  if (!values.every(({ isPlain }) => isPlain)) return false;
  const [unit, ...shares] = values.map(({ at }) => Number(at(lookupIn(new Map()))));
  return others.every((owner, i) => equate(owner, multiple(first, shares[i]! / unit!), nouns));
}

const SIDE = `(?:${words("cạnh")}~)?${LABEL}${LABEL}${END}`;
const ANGLE = `(?:[Gg]óc~)?${LABEL}${END}`;
const listed = (item: string) => `${item}(?:~(?:,~và|,|và|:)~${item})`;
const FIGURE = `(?:${words("(?:(?:tam|tứ) giác|hình (?:thang|bình hành|thoi))(?: (?:cân|vuông|lồi|nhọn))?")}~)`;
const ALL_EQUAL = `(?:đều |cùng )?${words("bằng nhau")}` as const;
const ARE_EQUAL = say`${ALL_EQUAL}`;
const ROW = say`
  (?:(?:(?:độ dài|số đo|tỉ số|tỉ lệ|kích thước)(?: của| giữa)? )?(?:tất cả )?(?:(?:hai|ba|bốn|năm|sáu|các) )?${said("what", "(?:cạnh góc vuông|góc|kích thước|cạnh(?: (?:bên|đáy))?|đoạn(?: thẳng)?(?= [A-Z]))?")} ?(?:thỏa mãn )?)
    (?:
      ${named("names", `(?:${listed(SIDE)}{1,5}|${listed(ANGLE)}{1,3})`)}
      |(?<=(?:ba|bốn|các) góc )(?=(?:trong |của )?${FIGURE}[A-Z]|${IN_TURN}|tỉ lệ|có số đo)
      |(?<=(?:bốn|năm|sáu|các) (?:góc|cạnh) )(?=${ALL_EQUAL})
    ) (?:(?:của|trong) (?:${FIGURE}${run("corners", 3, 4)}|nó${END}) )?
`;
/** "AB và CD bằng 6", but not "giữa AB và CD" */
const BARE_ROW = say`
  (?<!(?:giữa|từ|của|với|đến|tới|góc|cách) )${named("names", `${listed(SIDE)}{1,5}`)} (?=(?:có (?:độ )?dài )?
    (?:bằng|dài|là) ?(?:\d|√|a${END})[^.;,A-Z°]{0,12}(?:[.,;]|$|và${END}))
`;
const VALUES_AHEAD = say`
  (?:=|(?:${IN_TURN}|tỉ lệ|tỷ lệ|đều|cùng|có (?:độ dài|số đo)|bằng|là|dài)${END}(?! nhau))[^.;=]{0,30}?[\d√a(]
`;

const SIZES_AHEAD = say`
  (?:(?:${IN_TURN}|đều|cùng|có số đo|số đo) ){0,3}(?:(?:bằng|là)${END} ?[\d(]|(?:tỉ lệ|tỷ lệ)${END}|(?<=(?:đều|cùng|đo) )\d)
`;
/** "góc POM và góc QON đều bằng 40°", "hai góc kề nhau AOB và BOC lần lượt bằng 35° và 60°" */
export function readAngleRow(nouns: NounReader, measures: MeasureReader): boolean {
  const angles = readSeveral(nouns) ?? [];
  const owners = angles.map(({ arms }) => angleOf(...arms));
  if (nouns.story.isPlane) nouns.passOwnFigure();
  return owners.length > 1 && nouns.cursor.see(SIZES_AHEAD) !== undefined && dealOut(owners, nouns, measures);
}

const FACE = `(?:${words("(?:tam giác|mặt phẳng)")} )?\\(?(?:${LABEL}){3,4}(?:\\)|${END})`;
const AREAS = say`
  diện tích (?:của )?(?:(?:các|hai|ba|bốn) )?(?:(?:tam giác|tứ giác|mặt(?: bên| phẳng)?|hình \p{Ll}+(?: \p{Ll}+)?) )?
    ${named("faces", listOf(FACE))}
`;
/** "diện tích các tam giác SAB, SBC lần lượt là 3 và 4" */
function readAreas(nouns: NounReader, measures: MeasureReader): boolean {
  const faces = all(phrase`${run("corners", 3, 4)}`, nouns.cursor.take(AREAS)?.faces ?? "");
  const owners = faces.map(({ corners }): Measure => {
    const things = nouns.points(corners);
    return { things, at: (at) => areaOf(things.map(at)), isLength: true, dimension: 2 };
  });
  return owners.length > 1 && dealOut(owners, nouns, measures);
}

/** `tellOwner` reads "của một hình hộp chữ nhật ABCD.EFGH". */
export function readRow(nouns: NounReader, measures: MeasureReader, tellOwner: () => boolean): boolean {
  const { story, cursor } = nouns;
  if (story.isSpace && nouns.attempt(() => readAreas(nouns, measures))) return true;
  const bare = story.isSpace ? cursor.take(BARE_ROW) : undefined;
  const row = bare ? { ...bare, what: "", corners: "" } : cursor.take(ROW);
  if (!row) return false;
  if (story.isSpace) nouns.attempt(tellOwner);
  // "Lục giác ABCDEF có tất cả các góc bằng nhau"
  const areEqual = story.isPlane && !row.names && nouns.take(ARE_EQUAL);
  if (!areEqual && !cursor.see(VALUES_AHEAD)) return false;
  if (row.corners) story.shape({ corners: nouns.points(row.corners), isSolid: false });
  const areSides = areEqual && /cạnh/iu.test(row.what);
  const isOfSides = areSides || /[A-Z]['\d]?[A-Z]/.test(row.names);
  // "Số đo các góc của tứ giác ABCD": of all its corners
  const own =
    row.corners ||
    story.shapes
      .findLast(({ isSolid }) => !isSolid)
      ?.corners.map(({ name }) => name)
      .join("");
  const corners = namesIn(row.names || own || "");
  const names = areSides ? corners.flatMap((name, i) => [corners.at(i - 1)!, name]) : corners;
  if (!isOfSides && !/góc|:/i.test(row.what + row.names)) return false;
  const owners = Array.from({ length: isOfSides ? names.length / 2 : names.length }, (_, i) => {
    const ends = isOfSides ? nouns.points(names[2 * i]! + names[2 * i + 1]!) : [];
    // "Hai cạnh AB, AC dài 5, 8. Góc giữa chúng bằng 60°"
    if (ends.length > 0) story.mention(story.line(ends[0]!, ends[1]!));
    if (ends.length > 0) return gapOf(ends[0]!, ends[1]!);
    const angle = atCorner(nouns, names[i]!);
    return angle && angleOf(...angle.arms);
  });
  const areKnown = (all: readonly (Measure | null)[]): all is readonly Measure[] => !all.includes(null);
  const areShares = /^t[iỉ] (?:số|lệ)/iu.test(row.text) || /:/.test(row.names);
  if (!areKnown(owners) || owners.length === 0) return false;
  const [first, ...others] = owners;
  return areEqual
    ? others.every((owner) => equate(owner, first!, nouns))
    : dealOut(owners, nouns, measures, areShares);
}
