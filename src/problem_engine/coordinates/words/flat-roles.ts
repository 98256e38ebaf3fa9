/** What things can be to others in a plane figure: bisectors, chords, tangents. */
import { add, distance, scale } from "../../../common/vec3";
import type { Phrase } from "../../text/phrase";
import { END, LABEL, say } from "../../text/say";
import { drawnTo, footOf, midpoint } from "../things/formulas";
import { on } from "../things/relations";
import { isKind, type Kind, Thing } from "../things/things";
import type { Things } from "./figure-names";
import { bisector, bisectorsBetween, middleLine, readAngle } from "./flat-angles";
import { circleOf, namedCircle, OF } from "./flat-circles";
import { commonTangents, tangentsInPlane } from "./flat-tangents";
import type { NounReader } from "./nouns";
import { onDiameters } from "./round-roles";
import { isPoint } from "./verb";

/** "dây CD của (O)": both ends lie on it. */
function chords(nouns: NounReader): Things | null {
  const drawn = nouns.segments();
  // "khoảng cách giữa hai dây"
  if (drawn.length === 0 && nouns.areSeveral) return nouns.lastTwo((thing) => /^[A-Z]{2}$/.test(thing.name));
  // A circle named behind the chords goes first; otherwise circleOf picks one by their ends. With
  // no segment there is nothing to put on a circle, so the result is null.
  const circle = drawn.length > 0 ? (namedCircle(nouns) ?? circleOf(drawn.flat(), nouns)) : null;
  if (!circle) return null;
  // Naming a chord is itself a condition: both ends are required to lie on the circle before the
  // lines are handed back.
  for (const end of drawn.flat()) nouns.story.require(on(end, circle));
  return drawn.map(([a, b]) => nouns.story.line(a!, b!));
}

/**
 * An entry of the tables below: the wording that announces the role, the kind of thing it yields,
 * and the reader for what follows. A reader answers null when the words or the figure do not fit.
 */
interface FlatRole {
  readonly word: Phrase;
  readonly kind: Kind;
  read(nouns: NounReader): Things | null;
}

/** "hai đường chéo" of the last quadrilateral; one alone is that of which nothing is known */
function diagonals({ story, areSeveral }: NounReader): Things | null {
  const [a, b, c, d] = story.shapes.find(({ corners }) => corners.length === 4)?.corners ?? [];
  if (!a || !b || !c || !d) return null;
  // Corners are listed round the figure, so diagonals join the first with the third and the second
  // with the fourth: AC and BD in ABCD.
  const both = [story.line(a, c), story.line(b, d)];
  if (areSeveral) return both;
  // One diagonal alone is AC when both A and C are open, and BD in any other case, even when none
  // of the corners is open.
  return a.isOpen && c.isOpen ? both.slice(0, 1) : both.slice(1);
}

/** "tâm đường tròn bàng tiếp góc A của tam giác ABC" */
function excentre(nouns: NounReader): Things | null {
  // The angle is read for its vertex alone; its arms are not used.
  const vertex = readAngle(nouns)?.vertex;
  const corners = nouns.take(OF) ? nouns.figures()[0] : undefined;
  // A figure told behind "của" goes before the last triangle of the story. The length check below
  // refuses a told figure that is not a triangle.
  const own = corners ?? nouns.story.shapes.findLast((shape) => shape.corners.length === 3)?.corners ?? [];
  const [b, c] = own.filter((corner) => corner !== vertex);
  if (!vertex || !b || !c || own.length !== 3) return null;
  return [
    Thing.from("point", [vertex, b, c], (at) => {
      // The excentre is the mean of the corners weighted by the sides across from them, with the
      // weight of the chosen vertex negative. For P(0, 0), Q(3, 0), R(0, 4) the weights are -5, 4
      // and 3, their sum is 2, and the point is (12, 12) / 2 = (6, 6). The sum is above 0 in a
      // true triangle, as two sides together exceed the third; corners in one line can make it 0.
      const [p, q, r] = [at(vertex), at(b), at(c)];
      const [toP, toQ, toR] = [-distance(q, r), distance(r, p), distance(p, q)];
      return scale(add(add(scale(p, toP), scale(q, toQ)), scale(r, toR)), 1 / (toP + toQ + toR));
    }),
  ];
}

/** "AB và CD là hai đường kính của (O)" */
function diameters(nouns: NounReader): Things | null {
  const drawn = nouns.segments();
  if (drawn.length === 0) return null;
  const told = nouns.attempt(() => nouns.take(OF) && nouns.group((thing) => isKind(thing, "circle"))) ?? [];
  for (const [i, [a, b]] of drawn.entries()) {
    // Told circles go with the diameters by position, and the first serves those that have none of
    // their own. If none is told, circleOf chooses by the ends.
    const circle = told[i] ?? told[0] ?? circleOf([a!, b!], nouns);
    if (!isKind(circle, "circle")) return null;
    nouns.story.equate(nouns.story.centre(circle), midpoint(a!, b!));
    // One end is enough: with the centre at the midpoint, the other end is equally far from it.
    nouns.story.require(on(a!, circle));
  }
  return drawn.map(([a, b]) => nouns.story.line(a!, b!));
}

/** "các đường cao từ B và C" of the last triangle */
function altitudesFrom(nouns: NounReader): Things | null {
  const { story } = nouns;
  const lines = nouns
    .group(isPoint)
    .filter(isPoint)
    .map((from) => {
      // Searched anew for each point, so two altitudes may belong to different triangles.
      const corners = story.shapes.findLast(
        (shape) => shape.corners.length === 3 && shape.corners.includes(from),
      )?.corners;
      // The two remaining corners give the side on which the foot lies. A point that is no corner
      // of a triangle yields null.
      const [a, b] = corners?.filter((corner) => corner !== from) ?? [];
      return a && b ? drawnTo(from, footOf(from, story.line(a, b))) : null;
    });
  // A single altitude is refused, and one missing line spoils the whole reading.
  return lines.length > 1 && lines.every((line) => line !== null) ? lines : null;
}

/** "(Viết phương trình) các cạnh của tam giác" */
const sides = (nouns: NounReader): Things =>
  nouns
    .figures()
    .flatMap((corners) =>
      corners.map((corner, i) => nouns.story.line(corner, corners[(i + 1) % corners.length]!)),
    );

/**
 * Longer wordings stand before shorter ones that fit the same text: "tiếp tuyến chung" comes ahead
 * of "tiếp tuyến", so a search from the top meets the common tangent first.
 */
const ROLES: readonly FlatRole[] = [
  { word: say`(?:các |ba |bốn )?cạnh${END}(?= của (?:tam|tứ|hình))`, kind: "line", read: sides },
  {
    word: say`(?:hai|các) đường cao (?:(?:kẻ|hạ|vẽ|xuất phát) )?từ${END}(?: (?:các |hai )?đỉnh${END})?`,
    kind: "line",
    read: altitudesFrom,
  },
  {
    word: say`(?:(?:các|hai|ba) )?đường tròn (?:có )?đường kính(?: theo thứ tự| lần lượt)?(?: là)?(?= ${LABEL}${LABEL})`,
    kind: "circle",
    read: onDiameters("circle"),
  },
  { word: say`(?:(?:hai|các|một) )?đường kính${END}`, kind: "line", read: diameters },
  { word: say`(?:hai |các |một )?đường chéo${END}(?! ${LABEL}${LABEL}| của)`, kind: "line", read: diagonals },
  { word: say`tâm (?:của )?đường tròn bàng tiếp(?: trong)?${END}`, kind: "point", read: excentre },
  {
    word: say`(?:(?:một|hai|các|những) )?tiếp tuyến chung(?: (?:ngoài|trong))?${END}`,
    kind: "line",
    read: commonTangents,
  },
  { word: say`(?:(?:một|hai|các|những) )?tiếp tuyến${END}`, kind: "line", read: tangentsInPlane },
  { word: say`(?:(?:hai|các|một) )?(?:đường )?trung trực${END}`, kind: "line", read: middleLine },
  { word: say`(?:(?:hai|các|một) )?dây(?: cung)?${END}`, kind: "line", read: chords },
];

/** Of faces as well: "đường phân giác của góc SMO". */
const BISECTORS: readonly FlatRole[] = [
  {
    word: say`(?:(?:hai|các) )?(?:đường )?phân giác${END}(?=[^.,;]{0,12} góc (?:tạo bởi|hợp bởi|giữa)${END})`,
    kind: "line",
    read: bisectorsBetween,
  },
  {
    word: say`(?:(?:hai|các|một) )?(?:đường |tia )?phân giác ngoài(?= (?:của |tại |ở )?(?:các |hai )?góc| (?:của |tại |ở )?(?:đỉnh )?[A-Z]${END})`,
    kind: "line",
    read: bisector(true),
  },
  {
    word: say`(?:(?:hai|các|một) )?(?:đường |tia )?phân giác(?: trong)?(?= (?:của )?(?:các |hai )?góc)`,
    kind: "line",
    read: bisector(false),
  },
];

/** Only a plane figure has these, except for bisectors. */
export const FLAT_ROLES: readonly FlatRole[] = [
  ...BISECTORS,
  ...ROLES.map(
    ({ word, kind, read }): FlatRole => ({
      word,
      kind,
      // Flatness is checked when the role is read, not when the table is built, so one table
      // serves every story.
      read: (nouns) => (nouns.story.isFlat ? read(nouns) : null),
    }),
  ),
];
