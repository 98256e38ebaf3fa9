/**
 * Writes the names of sides that a statement only calls by a word: in a triangle ABC with its right angle at A
 * "cạnh huyền" becomes "cạnh huyền BC", in a trapezoid "song song với hai đáy" becomes "song song với AB". Every rule that
 * reads sides then reads these too.
 */
import { CAPITAL, CAPITALS_END, CAPITALS_START, oppositeSideOf, PAIR, TRIPLE } from "../text/labels";
import { all, before, cap, first, gap, named, phrase, rewrite, WORD_END } from "../text/phrase";
import { nameThoseLines } from "./those-lines";
import { nameTrapezoidSizes } from "./trapezoid-sizes";

/** "Tam giác ABC vuông cân tại A", "Tam giác ABC có góc A vuông" */
const KNOWN_CORNER = phrase`${cap("tam")}~giác ${TRIPLE("triangle")}${CAPITALS_END}${gap(20, ".;")}(?:${named("kind", "vuông cân|vuông|cân")} (?:tại|ở) (?:đỉnh )?${CAPITAL("corner")}${CAPITALS_END}|góc ${CAPITAL("corner")} (?:là góc )?${named("kind", "vuông")}${WORD_END})`;
const UNNAMED_SIDE = phrase`(?<!(?:hai|các)\s)cạnh ${named("word", "huyền|đáy")}${WORD_END}(?! (?:lớn|nhỏ|bé|là )?[A-Z]{2})`;
/** The kind of triangle that has such a side. */
const KIND_OF_SIDE = new Map([
  ["huyền", "vuông"],
  ["đáy", "cân"],
]);

const TRAPEZOID = phrase`hình thang (?:(?:cân|vuông) )?${named("corners", "[A-Z]{4}")}${CAPITALS_END}`;
const BASE = phrase`${CAPITALS_START}${PAIR("base")}~(?://|∥|song~song với)~[A-Z]{2}${CAPITALS_END}`;
const TO_BASES = phrase`song~song với (?:(?:hai|các) )?(?:cạnh )?đáy${WORD_END}(?! (?:lớn|nhỏ|bé)|~[A-Z]{2})(?: của hình thang)?`;

function nameBases(text: string): string {
  const corners = first(TRAPEZOID, text)?.corners;
  const base = first(BASE, text)?.base ?? corners?.slice(0, 2);
  return corners && base ? rewrite(text, TO_BASES, () => `song song với ${base}`) : text;
}

/** "Trên một cạnh của góc xOy …, trên cạnh thứ hai của góc đó …" */
const ANGLE = phrase`góc ${named("x", "[a-z]")}${CAPITAL("O")}${named("y", "[a-z]")}${WORD_END}`;
const SIDE_OF_ANGLE = phrase`(?:${named("one", "một ")}cạnh|cạnh (?:thứ hai|còn lại|kia)) của góc(?: (?:[a-z][A-Z][a-z]|đó|ấy|này))?${WORD_END}|(?<=[Tt]rên )cạnh (?:thứ hai|còn lại|kia)(?= lấy)`;

function nameSidesOfAngle(text: string): string {
  const angle = first(ANGLE, text);
  if (!angle) return text;
  const named = rewrite(text, SIDE_OF_ANGLE, ({ one }) => `tia ${angle.O}${one ? angle.x : angle.y}`);
  return ANGLE.test(named) ? named : `Cho ${angle.text}. ${named}`;
}

const TRIANGLE = phrase`${cap("tam")}~giác (?:(?:nhọn|tù|vuông|cân|đều) )?${TRIPLE("corners")}${CAPITALS_END}`;
/** "vuông góc với hai cạnh của góc A" */
const SIDES_AT_CORNER = phrase`hai cạnh (?:của )?góc ${CAPITAL("corner")}${CAPITALS_END}`;

const nameSidesAtCorners = (text: string): string =>
  rewrite(text, SIDES_AT_CORNER, ({ corner, text: written }) => {
    const corners = all(TRIANGLE, text).find((triangle) => triangle.corners.includes(corner))?.corners;
    const others = corners && oppositeSideOf(corner, corners);
    return others ? [...others].map((other) => corner + other).join(", ") : written;
  });

/** "vẽ tia Ax …, trên tia đó lấy điểm D" */
const THAT_RAY = phrase`(?<=[Tt]rên tia )(?:đó|này|ấy)${WORD_END}|(?<=(?<!(?:[Hh]ai|[Cc]ác|[Bb]a) )[Tt]ia )(?:đó|này|ấy)(?= cắt )`;
const SOME_RAY = phrase`tia (?:${named("ray", "[A-Z][A-Za-z]")}${WORD_END}|đối|phân)`;

const nameThatRay = (text: string): string =>
  rewrite(text, THAT_RAY, ({ at, text: written }) => {
    const [last, earlier] = all(SOME_RAY, before(text, at, 120)).toReversed();
    // "tia đối của tia AB" is not the ray AB.
    return (earlier?.ray !== "" && last?.ray) || written;
  });

/** "cạnh bên bằng 5 cm", "bằng nửa cạnh bên": of a triangle whose apex is told */
const LEG = phrase`cạnh bên(?! [A-Z]{2}| của)(?=~(?:=|bằng|là|dài|[.,;]|$))`;

const nameLegs = (text: string): string =>
  rewrite(text, LEG, ({ at, text: written }) => {
    const owner = all(KNOWN_CORNER, text).findLast((triangle) => triangle.at < at);
    const base = owner?.kind.includes("cân") && oppositeSideOf(owner.corner, owner.triangle);
    return owner && base ? `${written} ${owner.corner}${base.charAt(0)}` : written;
  });

const nameTrapezoids = (text: string): string => {
  const corners = first(TRAPEZOID, text)?.corners;
  return corners ? nameTrapezoidSizes(text, [...corners]) : text;
};

export function nameSides(statement: string): string {
  const text = nameLegs(
    nameThoseLines(nameSidesAtCorners(nameSidesOfAngle(nameBases(nameThatRay(nameTrapezoids(statement)))))),
  );
  const triangles = all(KNOWN_CORNER, text);
  return rewrite(text, UNNAMED_SIDE, ({ word, at, text: written }) => {
    const kind = KIND_OF_SIDE.get(word) ?? "";
    const owner = triangles.findLast((triangle) => triangle.at < at && triangle.kind.includes(kind));
    const side = owner && oppositeSideOf(owner.corner, owner.triangle);
    return side ? `${written} ${side}` : written;
  });
}
