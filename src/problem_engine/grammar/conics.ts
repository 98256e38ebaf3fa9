/** Parabolas, ellipses and hyperbolas in words: "hai tiêu điểm F1, F2 của (E)", "có độ dài trục lớn bằng 10". */
import { cross, length, sub, type Vec3, vec3 } from "../../common/vec3";
import { unit } from "../space_model/geometry";
import {
  asymptotesOf,
  axisOf,
  CONIC_SIZE,
  directrixOf,
  fociOf,
  longAxisOf,
  type Shape,
  shapeOf,
  sizeCalled,
  verticesOf,
} from "../story/curves";
import { imageOf } from "../story/formulas";
import { lookupIn, NOWHERE } from "../story/places";
import { on, parts, touchingConic } from "../story/relations";
import type { Story } from "../story/story";
import { SPECK } from "../story/telling";
import type { Conic, Line, Lookup, Point } from "../story/things";
import { isKind, isPoint, isRound, openParts, Thing } from "../story/things";
import { first, named, type Phrase, phrase } from "../text/phrase";
import { END, LABEL, said, say, words } from "../text/say";
import { amidFeet, archIn, callArch, feet, openArch, sizeOfArch } from "./arches";
import type { Things } from "./figure-names";
import type { NounReader } from "./nouns";
import { type Role, role } from "./role";
import type { Verb } from "./verb";

type Curve = Thing<"conic">;
/**
 * The answer of a line formula when the curve has no such line, for instance while its
 * coefficients give no shape; the formula still has to return a Line.
 */
const NO_LINE: Line = { at: NOWHERE, along: NOWHERE };

/**
 * Takes its arguments in three steps: which list, which curve, which lookup. The shape is worked
 * out anew for each lookup, so the places follow the curve while its sizes are still being sought.
 * Coefficients that give no shape yield an empty list, and callers must cope with a missing item.
 */
const listOf =
  <Item>(list: (shape: Shape) => readonly Item[]) =>
  (curve: Curve) =>
  (at: Lookup): readonly Item[] => {
    const shape = shapeOf(at(curve));
    return shape ? list(shape) : [];
  };
const [foci, vertices] = [listOf(fociOf), listOf(verticesOf)];

/** "bức tường dạng elip ⟨0⟩ … gặp tường tại M" */
export function callConic(curve: Curve, word: string, story: Story, text: string): void {
  if (/elip/i.test(word)) callArch(curve, story, text);
}

const STANDS = say`trục đối xứng(?: (?:là|trục)){0,2} (?:Oy|tung)${END}|trục (?:Oy|tung) (?:làm|là) trục đối xứng`;
/** "Elip (E) có trục lớn bằng 10": as exercises call it "chính tắc". */
export function openConic(curve: Curve, word: string, story: Story, text: string): void {
  // A parabola is offered to openArch first; if that accepts it, nothing more is set up here.
  // Otherwise a parabola gets one open size and the other curves get two, and the absent second
  // size is what marks a parabola below.
  if (/parabol/i.test(word) && openArch(curve, story, text)) return;
  const sizes = Array.from({ length: /parabol/i.test(word) ? 1 : 2 }, () => story.new("number"));
  // Sizes stay above 0.001: they are raised to the power -2 further down, where zero would give
  // infinity, and a negative size would turn a parabola round.
  for (const size of sizes) story.choose({ things: [size], holds: (at) => at(size) > 1e-3 });
  const [a, b] = sizes;
  const [isEllipse, stands] = [/elip/i.test(word), STANDS.test(text)];
  if (isEllipse) callArch(curve, story, text);
  // Puts the long axis of an ellipse on Ox. Without it, a = 3, b = 5 would be as good an answer as
  // a = 5, b = 3.
  if (isEllipse) story.choose({ things: sizes, holds: (at) => at(a!) > at(b!) });
  story.follow(
    curve,
    Thing.from("conic", sizes, (at): Conic => {
      // The fields are the factors of x², y², x, y and 1 in an equation with zero on the right. A
      // size of 3 gives x² - 6y = 0, which is x² = 2py with p = 3.
      if (!b && stands) return { xx: 1, yy: 0, x: 0, y: -2 * at(a!), one: 0 };
      // With no word of an upright axis the parabola opens to the right: a size of 3 gives y² =
      // 6x.
      if (!b) return { xx: 0, yy: 1, x: -2 * at(a!), y: 0, one: 0 };
      // Sizes 5 and 3 give x²/25 + y²/9 - 1 = 0 for an ellipse; for the other curves the y² term
      // is subtracted instead.
      return { xx: at(a!) ** -2, yy: (isEllipse ? 1 : -1) * at(b) ** -2, x: 0, y: 0, one: -1 };
    }),
  );
}

/** "có hai đỉnh A, B nằm trên trục Oy (A phía trên)" */
const TOLD_APART = say`
  [^.;]{0,60}?(?:\(|, |với |trong đó |mà |\. (?:biết )?)(?:\p{Ll}{2,8} ){0,2}${LABEL} (?:(?:nằm|ở) )?
    (?:bên|phía|trên|dưới|có (?:hoành|tung) độ)${END}
`;

type Places = (at: Lookup) => readonly Vec3[];

/** Several by their order, or one that may be any: "M là tiêu điểm có hoành độ dương". */
function pointsOf(
  places: Places,
  curve: Curve,
  count: number,
  nouns: NounReader,
  areApart = nouns.cursor.see(TOLD_APART) !== undefined,
): Point[] {
  const { story } = nouns;
  // Two points that the text tells apart by position can't be fixed by list order, since the text
  // may call the first one the right one. Each becomes a free choice among the places, and
  // tellApart keeps them from falling together.
  if (count === 2 && areApart) {
    const [one, other] = [0, 1].map(() => pointsOf(places, curve, 1, nouns)[0]!) as [Point, Point];
    const sumAt = (point: Point, at: Lookup) => at(point).x + at(point).y;
    story.tellApart(one, other);
    // The usual order is merely wished for, so that conditions from the text can outweigh it. For
    // places (-4, 0) and (4, 0) the sums are -4 and 4, which favours the left one for the first
    // point.
    story.wish({ things: [one, other], holds: (at) => sumAt(one, at) < sumAt(other, at) });
    return [one, other];
  }
  // Without such words the points are plain formulas: the i-th one is the i-th place of the list.
  // Asking for more than the list holds gives NOWHERE for the rest.
  if (count > 1)
    return Array.from({ length: count }, (_, i) =>
      Thing.from("point", [curve], (at) => places(at)[i] ?? NOWHERE),
    );
  // A single point is left open, since "một tiêu điểm" may mean either. The other conditions of
  // the story then decide between the places.
  const point = story.new("point");
  // The offset from the closest place, not the place itself. It is zero when the point sits on any
  // of them, so its components can serve directly as the misses of the requirement below.
  const nearest = (at: Lookup): Vec3 =>
    places(at)
      .map((place) => sub(at(point), place))
      .toSorted((one, other) => length(one) - length(other))[0] ?? NOWHERE;
  story.require({ things: [point, curve], misses: (at) => parts(nearest(at)) });
  return [point];
}

/**
 * The label "longAxis" stays on the formula so that sizeIs can later recognise such a line as a
 * subject and measure its curve. The curve must remain the first part, because sizeIs reads it
 * from there.
 */
const lineOf = (curve: Curve, list: (shape: Shape) => readonly Line[], i: number): Thing<"line"> =>
  Thing.from(
    "line",
    [curve],
    (at) => listOf(list)(curve)(at)[i] ?? NO_LINE,
    list === longAxisOf ? "longAxis" : undefined,
  );

/** The points that belong to a curve in every textbook, with the names that are tried for each. */
export function usualPoints(conic: Conic): (readonly [names: readonly string[], place: Vec3])[] {
  const shape = shapeOf(conic);
  if (!shape) return [];
  const foci = fociOf(shape).map((focus, i) => [[`F${i + 1}`], focus] as const);
  if (shape.kind === "parabola") return shape.lies ? [[["F"], foci[0]![1]]] : [[["I", "V"], shape.vertex]];
  // verticesOf is read as giving the ends of the longer axis first. A1 and A2 belong on Ox, so for
  // an ellipse with a = 3, b = 5 the letters swap and the first pair, on the upright axis, becomes
  // B1, B2.
  const letters = shape.kind === "ellipse" && shape.a < shape.b ? "BA" : "AB";
  // The pair number i >> 1 picks the letter and i % 2 the digit: indices 0, 1, 2, 3 become A1, A2,
  // B1, B2 where the letters are "AB".
  const vertices = verticesOf(shape).map((one, i) => [[`${letters[i >> 1]}${(i % 2) + 1}`], one] as const);
  return [...(shape.kind === "ellipse" ? [[["I"], shape.centre] as const] : []), ...vertices, ...foci];
}

/** Whatever its open sizes are */
const kindOf = (curve: Curve) =>
  shapeOf(lookupIn(new Map([...openParts([curve])].map((part, i) => [part, i + 1])))(curve))?.kind;

/** "Bồn hoa hình elip có trục lớn 10 m. Viết phương trình elip (E)", "Anten parabol có mặt cắt là parabol y² = 2x" */
function nameCurve(story: Story): void {
  const curves = story.things.filter((thing): thing is Curve => isKind(thing, "conic"));
  // Named curves come first, and among equals the one with more open parts. The next check then
  // needs just one named and one unnamed curve, since with a third it would be unclear which
  // belong together.
  const [named, plain, more] = curves.toSorted(
    (one, other) =>
      Number(!one.name) - Number(!other.name) || openParts([other]).size - openParts([one]).size,
  );
  if (!named || !plain || plain.name || more) return;
  // The curve with open sizes is the one that takes its equation from the other. If the named one
  // is already settled, the roles are swapped.
  const [sought, told] = openParts([named]).size > 0 ? [named, plain] : [plain, named];
  const open = openParts([sought]);
  // Conditions on the open sizes mean that the text measures this curve itself, so it isn't tied
  // to the other one unless an alias names it.
  const isTold = story.conditions.some(({ things }) => [...openParts(things)].some((part) => open.has(part)));
  // "Cổng có dạng parabol, là một phần của đồ thị hàm số ⟨0⟩"
  const isWorded = [...story.aliases.values()].some(([one]) => one === sought);
  // The kinds must agree too, so an ellipse is never made to follow a parabola. kindOf puts 1, 2
  // and so on in place of open parts, which suffices to tell the kind.
  if (open.size > 0 && (isWorded || !isTold) && kindOf(sought) === kindOf(told)) story.follow(sought, told);
}

/** "Đường thẳng qua F1": a focus, even where nobody says so. */
export function tellUsualNames(story: Story): void {
  // Runs first, as it may settle the open sizes of a curve. The usual names are then tied only if
  // the story holds a single conic, since F1 would be ambiguous between two.
  nameCurve(story);
  const [curve, more] = story.things.filter((thing): thing is Curve => isKind(thing, "conic"));
  if (!curve || more) return;
  // "y = ax²" has a vertex and no focus, whatever a is.
  const sample = lookupIn(new Map([...openParts([curve])].map((part) => [part, 1])));
  // Only the first name of each point is tried, so "V" is never looked up. The sample curve serves
  // for its names alone; the places are computed later from the real one.
  for (const name of usualPoints(sample(curve)).flatMap(([[name = ""]]) => name)) {
    // "I" is also a common name for other points, such as the centre of a circle, so the name by
    // itself isn't taken as proof.
    if (name === "I") continue;
    const point = story.find(name, "point");
    // "Đường thẳng d đi qua M và F" tells where d is, not F.
    const isTold =
      name === "F" &&
      story.conditions.some(({ things: [one, ...others] }) => one === point && openParts(others).size === 0);
    // Points that are already settled keep their place. F is left alone if a condition that begins
    // with it refers to nothing open, since that says where F is.
    if (!isPoint(point) || openParts([point]).size === 0 || isTold) continue;
    // "Elip có bốn đỉnh: A1, A2 nằm trên trục Ox": that they lie there is no news.
    if (point.isOpen || /\d$/.test(name)) story.equate(point, usualPoint(curve, name));
  }
}

const usualPoint = (curve: Curve, name: string): Point =>
  Thing.from(
    "point",
    [curve],
    (at) => usualPoints(at(curve)).find(([names]) => names.includes(name))?.[1] ?? NOWHERE,
  );

// ---------------------------------------------------------------------------------------------------------------
// "tiêu điểm F của (E)"

const OF = say`(?:của)${END}`;
const OF_IT = say`(?:của )?nó${END}`;
/** The one that is named here, or else the last one. */
function curveHere(nouns: NounReader): Curve | undefined {
  // Order of preference: a conic named right here, the conic added last to the story, and then one
  // that is mentioned further on. Reading ahead therefore happens only while the story has no
  // conic. "của nó" is consumed so that the words behind it can be read.
  const named = nouns.oneOf(["conic"], OF);
  if (!named) nouns.take(OF_IT);
  const last = nouns.story.things.findLast((thing): thing is Curve => isKind(thing, "conic"));
  return named ?? last ?? nouns.ahead(CURVE_AHEAD, "conic") ?? undefined;
}

/** "đỉnh I và trục đối xứng của parabol ⟨0⟩" */
const CURVE_AHEAD = say`(?:,|và)[^.;⟨]{0,60}? của (?=parabol|elip|hypebol|\([A-Z])`;

const ON_SHORT = say`(?:(?:nằm )?(?:trên|thuộc) )?trục (?:nhỏ|bé)${END}`;
const ON_LONG = say`(?:(?:nằm )?(?:trên|thuộc) )?trục (?:lớn|thực)${END}`;

const ON_AXIS = say`(?:nằm )?(?:trên|thuộc) (?:(?:trục )?O${named("axis", "[xy]")}|trục ${said("across", "hoành|tung")})${END}`;

function verticesHere(nouns: NounReader, curve: Curve, count: number): Point[] {
  const axis = nouns.cursor.take(ON_AXIS);
  // The coordinate that has to vanish, which is the other one: on Ox, or "trục hoành", it is y.
  const other = axis && (axis.axis === "x" || /hoành/i.test(axis.across) ? "y" : "x");
  if (other) {
    const own = nouns.oneOf(["conic"], OF) ?? curve;
    // Filtered by position at each lookup and not by index, as which pair lies on Ox depends on
    // which axis is longer.
    const areOn = (at: Lookup) => vertices(own)(at).filter((vertex) => Math.abs(vertex[other]) < SPECK);
    return pointsOf(areOn, own, count, nouns);
  }
  const isShort = nouns.take(ON_SHORT);
  const isLong = !isShort && nouns.take(ON_LONG);
  // A conic named behind the axis, as in "đỉnh trên trục nhỏ của (E)", takes precedence over the
  // one found before.
  const own = ((isShort || isLong) && nouns.oneOf(["conic"], OF)) || curve;
  // The first two vertices belong to the long axis and the next two to the short one: slices 0 to
  // 2 and 2 to 4. With neither told, all four are open to choice.
  return pointsOf((at) => vertices(own)(at).slice(isShort ? 2 : 0, isLong ? 2 : 4), own, count, nouns);
}

type ReadPoints = (nouns: NounReader, curve: Curve, count: number) => Point[];
const fociHere: ReadPoints = (nouns, curve, count) => pointsOf(foci(curve), curve, count, nouns);
const middleOf = (curve: Curve): Point =>
  Thing.from("point", [curve], (at) => {
    const shape = shapeOf(at(curve));
    // A parabola has no centre, so its middle is NOWHERE.
    return shape && "centre" in shape ? shape.centre : NOWHERE;
  });
const middleHere: ReadPoints = (_, curve) => [middleOf(curve)];

/** "tiệm cận có hệ số góc dương", "đi qua góc phần tư thứ nhất" */
const SLOPE = say`
  (?:có hệ số góc|(?:đi qua|nằm trong|qua) góc phần tư(?: thứ)?|đi(?= lên| xuống)) (?:${said("up", "dương|nhất|ba|lên|III|I")}|âm|hai|tư|xuống|II|IV)
    ${END}
`;
const TOLD = phrase`:?~⟨`;
/**
 * Tested against the text before the cursor, hence the anchor at its end: "một tiệm cận" asks for
 * one line where the bare word would give both.
 */
const A_LINE = /một (?:đường )?tiệm cận\s*$/iu;
const OTHER = say`(?:còn lại|kia|thứ hai)${END}`;
const pointRole =
  (read: ReadPoints) =>
  (nouns: NounReader, own: readonly string[]): Things | null => {
    const count = nouns.areSeveral ? Math.max(2, nouns.wanted) : 1;
    // Must be taken before the curve is looked for, because "còn lại" stands between the noun and
    // "của (E)".
    const isOther = nouns.take(OTHER);
    const curve = curveHere(nouns);
    // "Đỉnh bên trái là A, đỉnh kia là B": across the centre
    const last = nouns.story.calledBefore(read === fociHere ? "tiêu" : "đỉnh").at(-1);
    // The point called last under the same noun is mirrored in the centre: with a centre at (0, 0)
    // and A at (-5, 0), the other vertex is (5, 0).
    if (isOther && curve && isPoint(last) && nouns.story.things.includes(last))
      return [imageOf(last, middleOf(curve))];
    // "Một đỉnh là A, đỉnh còn lại là B"
    const [other] = isOther && curve && nouns.story.shapes.length === 0 ? read(nouns, curve, 1) : [];
    // "Gọi B là đỉnh còn lại"
    const known = nouns.story.mentions.filter((one) => !nouns.subjects.includes(one));
    // The new point is free among the places, so it is kept from landing on one that has been
    // mentioned. The subjects are spared, since they may be the very names given to it.
    for (const one of other ? known : []) nouns.story.tellApart(other!, one);
    if (isOther) return other ? [other] : null;
    // "tiêu điểm F2" is no other than the right one.
    if (curve && own.length === 1 && /^[FAB][12]$/.test(own[0]!)) return [usualPoint(curve, own[0]!)];
    return curve ? read(nouns, curve, count) : null;
  };
const lineRole =
  (list: (shape: Shape) => readonly Line[], most = 1) =>
  (nouns: NounReader, own: readonly string[]): Things | null => {
    // "tiệm cận y = x"
    const told = own.length === 0 && nouns.cursor.see(TOLD) ? nouns.story.new("line") : null;
    if (told && nouns.takeData(told)) return [told];
    const isOther = nouns.take(OTHER);
    const slope = list === asymptotesOf ? nouns.cursor.take(SLOPE) : undefined;
    if (slope) nouns.take(OF);
    // Names settle the number of lines first; failing that, a preceding "một tiệm cận" means one,
    // and otherwise the role's own maximum applies.
    const count = own.length || (A_LINE.test(nouns.cursor.text.slice(0, nouns.cursor.at)) ? 1 : most);
    const curve = curveHere(nouns);
    // "tiệm cận kia"
    const known = nouns.story.mentions.findLast(
      (one): one is Thing<"line"> =>
        isKind(one, "line") && !/^O[xy]$/.test(one.name) && openParts([one]).size === 0,
    );
    // Compares directions alone, by the cross product. This suffices for asymptotes, which both
    // pass through the centre and differ in slope.
    const isKnown = (line: Line, at: Lookup) => Math.abs(cross(line.along, at(known!).along).z) < SPECK;
    if (isOther && curve && known)
      return [
        Thing.from("line", [curve, known], (at) => {
          const lines = listOf(list)(curve)(at);
          return lines.find((line) => !isKnown(line, at)) ?? NO_LINE;
        }),
      ];
    // Relies on asymptotesOf giving the rising line first and the falling one second.
    if (curve && slope) return [lineOf(curve, list, slope.up ? 0 : 1)];
    return curve ? Array.from({ length: count }, (_, i) => lineOf(curve, list, i)) : null;
  };

/** "Điểm cao nhất của (E)", "điểm xa nhất về bên phải" */
const extremeRole = (word: string, axis: "x" | "y", sign: 1 | -1): Role =>
  role("point", `(?:điểm|đỉnh|vị trí|chỗ)(?: nằm| ở)? ${word}`, (nouns) => {
    const { story } = nouns;
    if (!story.hasAxes) return null;
    const kinds = story.isFlat ? (["circle", "conic"] as const) : (["sphere"] as const);
    const told = nouns.oneOf(kinds) ?? story.mentions.findLast((one) => isKind(one, ...kinds));
    // In space only the height counts.
    const way = story.isFlat ? axis : "z";
    if (!told || (!story.isFlat && axis === "x")) return null;
    const placeAt = (at: Lookup): Vec3 => {
      const shape = isKind(told, "conic") ? shapeOf(at(told)) : undefined;
      // An upright parabola has an extreme only on the side it closes: with a = -2 and sign 1 the
      // product is negative, and the highest point is the vertex.
      if (shape?.kind === "parabola" && !shape.lies && way === "y" && shape.a * sign < 0) return shape.vertex;
      const { centre, radius } = isRound(told) ? at(told) : { centre: NOWHERE, radius: 0 };
      // What is left without an extreme, such as a hyperbola or a parabola asked for its open
      // side, gives NOWHERE.
      if (shape?.kind !== "ellipse" && !radius) return NOWHERE;
      const middle = shape?.kind === "ellipse" ? shape.centre : centre;
      const half = shape?.kind === "ellipse" ? (way === "x" ? shape.a : shape.b) : radius;
      // Only the one coordinate moves. An ellipse centred at (0, 0) with a = 5 has its leftmost
      // point, sign -1, at (-5, 0).
      return { ...middle, [way]: middle[way] + sign * half };
    };
    return [Thing.from("point", [told], placeAt)];
  });
const TO_SIDE = (side: string) =>
  `(?:xa nhất|(?:ở )?ngoài cùng) (?:(?:về|phía|bên) ){1,3}${side}|(?:(?:ở|về|phía|bên) ){1,3}${side} nhất`;

const AT = say`(?:tại|ở)${END}(?: (?:(?:hai|các) )?(?:điểm|đỉnh)${END}(?! (?:đó|ấy|này)${END}))?`;
const FROM = say`(?:(?:vẽ )?từ|(?:đi )?qua)${END}(?: điểm${END})?`;
/** "Tiếp tuyến của (P) tại A", "tiếp tuyến vẽ từ M đến (E)" */
function tangentOf(nouns: NounReader): Things | null {
  const { story } = nouns;
  if (!story.hasAxes) return null;
  const pointBehind = (word: Phrase) => nouns.attempt(() => nouns.take(word) && nouns.oneOf(["point"]));
  const contacts = () => nouns.attempt(() => nouns.take(AT) && nouns.group(isPoint)) ?? [];
  // The contact or the outer point may stand before the curve or behind it, as in "tại A của (P)"
  // and "của (P) tại A". Both are tried first here, and again after the curve for what wasn't
  // found.
  const before = contacts();
  let from = pointBehind(FROM);
  const told = nouns.oneOf(["conic"], TO_CURVE);
  const at = before.length > 0 ? before : contacts();
  from ??= pointBehind(FROM);
  const last = story.mentions.findLast((one) => isKind(one, "conic", "circle"));
  // If a word such as "của" follows but no conic could be read behind it, the tangent belongs to
  // something else, and the last curve must not be assumed.
  const curve = told ?? (nouns.cursor.see(TO_CURVE) ? null : last);
  if (!isKind(curve, "conic") || !(at.length > 0 || from || told)) return null;
  if (at.length > 0)
    return at.map((touched) => {
      story.require(on(touched, curve));
      const alongAt = (at: Lookup): Vec3 => {
        const [{ x, y }, { xx, yy, ...own }] = [at(touched), at(curve)];
        // The gradient of the equation turned by a right angle. For y² - 6x = 0 at (6, 6) it gives
        // (12, 6), a slope of 1/2, which is that of the parabola there.
        return unit(vec3(2 * yy * y + own.y, -2 * xx * x - own.x, 0));
      };
      return Thing.from("line", [curve, touched], (at) => ({ at: at(touched), along: alongAt(at) }));
    });
  // With no contact told, the lines are open and found by their conditions: they touch the curve
  // and pass through the outer point, if there is one.
  const lines = Array.from({ length: nouns.areTwo ? 2 : 1 }, () => story.new("line"));
  for (const line of lines) {
    if (from) story.require(on(from, line));
    story.require(touchingConic(line, curve));
  }
  // Both lines have the same conditions, so without this they could settle on one and the same
  // tangent.
  if (lines[1]) story.tellApart(lines[0]!, lines[1]);
  // "…, tiếp điểm là A và B"
  story.leave({
    how: "contact",
    count: lines.length,
    // Contacts named later are paired by order: the i-th point lies on the i-th tangent and on the
    // curve.
    place(points) {
      for (const [i, point] of points.entries())
        for (const holder of [lines[i]!, curve]) story.require(on(point, holder));
    },
  });
  return lines;
}
const TO_CURVE = say`(?:của|với|đến|tới)${END}`;

const ARCH = "cổng|cầu|vòm|hầm|đồi";
const OF_ARCH = `(?: (?:(?:của )?(?:${ARCH})))?`;
const TWO_FEET = `trung điểm (?:của )?(?:(?:đoạn(?: thẳng)?|khoảng cách) )?(?:nối |giữa )?hai chân${OF_ARCH}`;
/** "đỉnh A1, A2 của (E)" and not of a triangle */
const OF_CURVE = `(?= (?:(?:còn lại|kia|thứ hai) )?(?:[A-Z]['\\d]?(?:,| và)? ?){0,4}(?:của )?
  (?:\\([A-Z]\\)|parabol|elip|hypebol|đồ thị|nó(?!\\p{L})|(?:nằm )?(?:trên|thuộc) (?:trục|tia)
  |(?:(?:nằm|ở) ){0,2}(?:phía|bên|giữa)|có (?:hoành|tung|khoảng)(?!\\p{L})|là [A-Z]|⟨|[.;?]|$
  |(?:và|,) (?:(?:các|hai) )?(?:trục|giao|tiêu điểm|vẽ|song song|vuông góc|cắt)))`;

export const CONIC_ROLES: readonly Role[] = [
  { ...role("line", "tiếp tuyến", tangentOf), isFlat: true },
  extremeRole("cao nhất", "y", 1),
  extremeRole("thấp nhất", "y", -1),
  extremeRole(TO_SIDE("phải"), "x", 1),
  extremeRole(TO_SIDE("trái"), "x", -1),
  role("point", "(?:trong (?:hai|các) )?tiêu điểm", pointRole(fociHere)),
  role("point", "đỉnh", pointRole(verticesHere), OF_CURVE),
  role("point", "tâm(?: đối xứng)?", pointRole(middleHere), "(?= (?:[A-Z] )?(?:của )?(?:elip|hypebol))"),
  role(
    "point",
    "tâm",
    ({ story }) => {
      // "nó" is the round thing mentioned last. If that is a circle or sphere, this role declines.
      const last = story.mentions.findLast((one) => isKind(one, "circle", "conic", "sphere"));
      return isKind(last, "conic") ? [middleOf(last)] : null;
    },
    "(?= (?:[A-Z] )?(?:của )?nó(?!\\p{L}))",
  ),
  role("point", `đỉnh (?:của )?(?:${ARCH})`, pointRole(verticesHere)),
  role("point", "đỉnh", (nouns, own) => (archIn(nouns.story) ? pointRole(verticesHere)(nouns, own) : null)),
  role("point", TWO_FEET, amidFeet, `(?! (?:[A-Z]|${ARCH}))`),
  role("point", `(?:chân|điểm (?:treo|neo|buộc))${OF_ARCH}(?: (?:còn lại|kia|trái|phải))?`, feet),
  role("line", "đường chuẩn", lineRole(directrixOf)),
  role("line", "trục đối xứng", lineRole(axisOf)),
  role("line", "trục (?:lớn|thực)", lineRole(longAxisOf), "(?! ?(?:là|bằng|=|\\d))"),
  role("line", "(?:đường )?tiệm cận", lineRole(asymptotesOf, 2)),
];

// ---------------------------------------------------------------------------------------------------------------
// "(E) có hai tiêu điểm F1, F2"

const IS = say`(?:lần lượt )?(?:là|bằng|dài|gấp|(?:nằm )?(?:tại|ở)|trùng(?: với)?)${END}|=`;

const OTHER_POINT = say`(?:,|và) (?:(?:một|hai|các) )?(?:đỉnh|tiêu điểm|điểm|tâm|chân)${END}`;
const HAS = words("(?:(?:có|nhận|và|với) ){0,2}(?:(?:một|hai|các|bốn) )?");
const hasPoints = (word: string, read: ReadPoints): Verb => ({
  word: say`${HAS}${words(word)}${END}`,
  read({ nouns, subjects: [curve] }) {
    if (!isKind(curve, "conic")) return null;
    // Remembered because the side words are read twice: here to get past them to the names, and
    // again by the reader that picks the places.
    const from = nouns.cursor.at;
    // "có hai đỉnh trên trục nhỏ là M, N"
    const isSide = nouns.take(ON_SHORT) || nouns.take(ON_LONG);
    nouns.take(IS);
    const { text, at: start } = nouns.cursor;
    // "hai tiêu điểm F1, F2 và đỉnh A"
    const next = first(OTHER_POINT, text, start)?.at ?? text.length;
    // Names count only up to the next kind of point. In "hai tiêu điểm F1, F2 và đỉnh A" the group
    // stops before A, which would otherwise become a third focus.
    const named = nouns.group((thing) => isPoint(thing) && nouns.cursor.at <= next + 1).filter(isPoint);
    if (named.length === 0) return null;
    const { at } = nouns.cursor;
    // Back to the side words so that verticesHere sees them. Without such words the cursor stays
    // behind the names, where hints like "trên trục Oy" or "(A phía trên)" may follow.
    if (isSide) nouns.cursor.move(from);
    const places = read(nouns, curve, named.length);
    // The reader may have moved the cursor, so it is put back behind the names.
    nouns.cursor.move(at);
    for (const [i, point] of named.entries()) nouns.story.equate(point, places[i]!);
    return [curve];
  },
});
/** "Elip có trục lớn AB = 20", "nửa elip rộng AB = 20": either may be the left one. */
const hasAxis: Verb = {
  word: say`
    (?:(?:có|và|với) ){0,2}(?:trục ${said("short", "(?:nhỏ|bé)?")}(?:lớn|thực)?(?: là)?|rộng)(?: đoạn)?${END}
      (?= ${LABEL}${LABEL}${END})
  `,
  read(context, { short }) {
    const { nouns, subjects } = context;
    const [curve] = subjects;
    const ends = isKind(curve, "conic") && nouns.segment();
    if (!ends) return null;
    // Where the pair begins in the vertex list: the short axis at index 2, the long one at 0.
    // "rộng AB" has no word for short and counts as the long axis.
    const from = short ? 2 : 0;
    const places = pointsOf((at) => vertices(curve)(at).slice(from, from + 2), curve, 2, nouns, true);
    for (const [i, end] of ends.entries()) nouns.story.equate(end, places[i]!);
    // A number behind the segment, as in "trục lớn AB = 20", is handed to sizeIs as the length of
    // that axis, as if the text had left out AB.
    return nouns.cursor.see(IS) ? sizeIs.read(context, { what: short ? "trục nhỏ" : "trục lớn" }) : [curve];
  },
};
const hasLines = (word: string, list: (shape: Shape) => readonly Line[]): Verb => ({
  word: say`${HAS}${words(word)}${END}`,
  read({ nouns, subjects: [curve] }) {
    if (!isKind(curve, "conic")) return null;
    nouns.take(IS);
    const named = nouns.group((thing) => isKind(thing, "line"));
    // Names are matched to the list by order; a name beyond its end would be equated with NO_LINE.
    for (const [i, one] of named.entries()) nouns.story.equate(one, lineOf(curve, list, i));
    return named.length > 0 ? [curve] : null;
  },
});
/** "Mặt cắt là nửa hình elip, rộng 20 m, cao 6 m" */
const HALF = say`nửa (?:hình |đường )?elip`;
const LONG = say`elip[^.;]{0,60} dài (?:(?:là|bằng) )?\d`;
/** "có độ dài trục lớn bằng 10", "tiêu cự 6" */
const sizeIs: Verb = {
  word: say`
    (?:(?:có|và|với|độ dài|chiều|bề) ){0,3}
      ${said("what", `${CONIC_SIZE}|rộng|cao|dài(?= \\d)|(?:tổng|hiệu)[^.;=⟨]{0,24} khoảng cách từ [^.;=⟨]{5,60}?(?= (?:luôn )?(?:bằng|là))`)}
      ${END}
  `,
  read({ nouns, measures, subjects: [subject] }, { what: said = "" }) {
    // "Trục lớn của nó nằm trên Ox, dài 10"
    const isAxis = isKind(subject, "line") && subject.formula?.how === "longAxis";
    // lineOf made the axis with the curve as its first part, so the measure reaches the curve
    // through it.
    const curve = isAxis ? subject.formula!.parts[0] : subject;
    const what = isAxis && /^d/iu.test(said) ? "trục lớn" : said;
    // "CD nối hai điểm của parabol và dài 4 m": that of CD
    const isEndless = /^dài/iu.test(what) && isKind(curve, "conic") && kindOf(curve) === "parabola";
    if (!isKind(curve, "conic") || isEndless) return null;
    nouns.take(IS);
    const told = nouns.attempt(() => measures.sum());
    if (!told) return null;
    // Half an ellipse is half as high as the whole: "cao 6 m" holds when the full height is 12, as
    // 0.5 · 12 - 6 = 0.
    const share = /cao/i.test(what) && HALF.test(nouns.cursor.text) ? 0.5 : 1;
    // "Bể bơi hình elip dài 10 m, rộng 6 m"
    const name = /rộng/i.test(what) && LONG.test(nouns.cursor.text) ? "trục nhỏ" : what;
    const sizeAt = (at: Lookup) => share * sizeCalled(name, shapeOf(at(curve)));
    // An arch may have its own way of measuring, so sizeOfArch is asked first. The general
    // condition, calculated size minus told size, applies only when it returns nothing.
    nouns.story.require(
      sizeOfArch(nouns, curve, what, told) ?? {
        things: [curve, ...told.things],
        misses: (at) => [sizeAt(at) - Number(told.at(at))],
      },
    );
    // Hands back the subject as it came, axis or curve, and not the curve behind it.
    return [subject!];
  },
};

export const CONIC_VERBS: readonly Verb[] = [
  hasPoints("tiêu điểm", fociHere),
  hasPoints("đỉnh", verticesHere),
  hasPoints("tâm", middleHere),
  hasAxis,
  hasLines("đường chuẩn", directrixOf),
  hasLines("trục đối xứng", axisOf),
  hasLines("(?:đường )?tiệm cận", asymptotesOf),
  sizeIs,
];
