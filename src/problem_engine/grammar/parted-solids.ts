/** Planes that part solids, as the statement tells it: "chia hình nón thành hai phần có thể tích bằng nhau". */
import { cross, distance, dot, sub } from "../../common/vec3";
import { unit } from "../space_model/geometry";
import { levelAt, sortOf } from "../story/bodies";
import { heightOver } from "../story/relations";
import { isKind, type Lookup, type Point, type Thing } from "../story/things";
import { named } from "../text/phrase";
import { readTimes, TIMES } from "../text/proportions";
import { END, LABEL, said, say, words } from "../text/say";
import type { NounReader } from "./nouns";
import { readBody } from "./round-bodies";
import { isLaid } from "./round-sections";
import { lastSolid, type Solid, sideFaces } from "./solid-parts";
import type { Verb } from "./verb";
import { THIS } from "./words";

const INTO = say`(?:ra )?(?:thành|làm|nên|ra)${END}`;
/**
 * "nón cụt" stands before "nón" because alternatives are tried from left to right; the other way
 * round "cụt" could be left unread.
 */
const PART_NOUN =
  "(?:(?:hình|khối) (?:nón cụt|nón|trụ)|chỏm(?: cầu)?|phần|khối|hình|mảnh|nửa)(?: (?:nhỏ|lớn|to|bé|trên|dưới|có đỉnh|đỉnh [A-Z]['\\d]?))*";
const PARTS = say`(?:hai|2|một) ${words(PART_NOUN)}(?:(?:,| và) (?:một )?${words(PART_NOUN)})?${END}`;
const OF_EQUAL_ROOM = say`(?:có )?(?:cùng thể tích|thể tích bằng nhau|bằng nhau(?: về thể tích)?)${END}`;
/**
 * A bare "hình" or "khối" counts only before a pointing word or the start of the result; the
 * lookahead leaves that word for THIS or INTO to take.
 */
const SOME_SOLID = say`(?:(?:mặt|hình|khối|quả) cầu|nó|vật|(?:hình|khối)(?= (?:đó|này|ấy|thành|ra|làm)))${END}`;
/** "Mặt phẳng này chia hình nón thành một hình nón nhỏ và một hình nón cụt", "… cắt khối trụ thành hai phần có thể tích bằng nhau" */
export const partsSolid: Verb = {
  word: say`
    (?:chia|tách|cắt|phân|xẻ)${END}(?= [^.;,\d]{0,40}(?:thành|làm|ra) )
    |,? ?(?:(?:ta|thì|thu) )*${said("cut", "được")}(?= (?:hai|2) (?:phần|khối|mảnh)${END})
  `,
  read({ nouns, story, subjects }, { cut: isCut }) {
    // With "được hai phần" the cutter isn't the subject, so the last laid mention stands in;
    // otherwise it must be the one subject.
    const [cutter, more] = isCut ? [story.mentions.findLast(isLaid)] : subjects;
    if (!story.isSpace || more || !isKind(cutter, "plane", "circle")) return null;
    const edged = isKind(cutter, "plane") && story.bodies.length === 0 ? lastSolid(nouns) : null;
    // Once a solid with edges is chosen, this reading decides: if it fails, the round bodies below
    // aren't tried.
    if (edged) return nouns.attempt(() => partEdged(nouns, edged, cutter as Thing<"plane">)) && [cutter];
    const body = nouns.attempt(() => readBody(nouns))?.[0] ?? story.lastBody;
    if (story.bodies.length === 0 && !story.lastBall) return null;
    if (nouns.take(SOME_SOLID)) nouns.take(THIS);
    if (!(isCut || nouns.take(INTO)) || !nouns.take(PARTS)) return null;
    // Without equal volumes the sentence is still read, but it puts no condition on the cutter.
    if (!nouns.take(OF_EQUAL_ROOM)) return [cutter];
    if (!body || sortOf(body) === "dome") return null;
    const level = isKind(cutter, "plane") ? levelAt(body, cutter) : (cutter as Thing<"circle">);
    // Volume of a frustum without the factor π/3, which both sides share. A cone of radius 1 and
    // height 1, cut where the radius is x, has x³ above and 1 − x³ below, so they match at x³ =
    // 1/2.
    const roomOf = (radius: number, top: number, height: number) =>
      height * (radius ** 2 + radius * top + top ** 2);
    story.require({
      things: [body, level],
      dimension: 3,
      misses(at) {
        const [{ low, high, radius, top }, cut] = [at(body), at(level)];
        // Along the axis it does so anyway.
        if (Math.abs(dot(cut.normal, unit(sub(high, low)))) < 1e-6) return [0];
        const below = roomOf(radius, cut.radius, distance(low, cut.centre));
        return [below - roomOf(cut.radius, top, distance(high, cut.centre))];
      },
    });
    return [cutter];
  },
};

const A_SOLID = words(
  "(?:(?:hình |khối )?(?:chóp|lăng trụ|hộp(?: chữ nhật)?|lập phương|tứ diện|đa diện)|nó)(?: (?:đã cho|này|đó|ấy))?",
);
const EDGED = say`${A_SOLID}(?: (?:${LABEL}\.?){4,12})?${END}`;
const TWO_PARTS = say`(?:hai|2) (?:phần|khối(?: đa diện)?|mảnh)${END}`;
/**
 * The share is the first part measured against the other part, not against the whole solid.
 */
const HAVE_RATIO = say`
  (?:có |với )?(?:tỉ|tỷ) (?:số|lệ) (?:về )?thể tích(?: (?:của )?(?:chúng|hai phần(?: (?:đó|này|ấy))?))?
    (?: (?:bằng|là))? ${named("share", TIMES)}${END}
`;
/** "…, phần trên có thể tích bằng 1/8 thể tích khối chóp" */
const PART_OF_ROOM = say`
  ,? ?(?:(?:và|trong đó|biết|mà) )*(?:khối|phần) (?:
      ${said("low", "dưới|lớn|còn lại|chứa (?:mặt )?đáy")}
      |trên
      |nhỏ
      |chứa (?:(?:đỉnh|điểm) )?${named("holds", LABEL)}
    )${END} (?:có )?thể tích (?:bằng|là) ${named("share", TIMES)}(?: (?:(?:của|thể tích) )*${A_SOLID}(?: (?:${LABEL}\.?){4,12})?)?${END}
`;

/** "chia khối chóp thành hai phần có thể tích bằng nhau"; where only a ratio is told the part at the tip is told first. */
function partEdged(nouns: NounReader, solid: Solid, cutter: Thing<"plane">): boolean {
  const { cursor, story } = nouns;
  if (!nouns.take(EDGED) || !nouns.take(INTO) || !nouns.take(TWO_PARTS)) return false;
  const corners = [...solid.base, ...solid.top];
  const tell = (from: Point, share: number) =>
    story.require({
      things: [cutter, ...corners],
      dimension: 0,
      misses: (at) => [shareBeside(solid, cutter, from, at) - share],
    });
  // The first top corner marks the upper part, for a prism as well as for a pyramid.
  const [tip] = solid.top as [Point];
  const ratio = cursor.take(HAVE_RATIO)?.share;
  // A ratio r between the parts becomes r / (1 + r) of the whole: 1/3 gives 1/4 at the tip.
  if (nouns.take(OF_EQUAL_ROOM)) tell(tip, 1 / 2);
  else if (ratio) tell(tip, readTimes(ratio) / (1 + readTimes(ratio)));
  const part = cursor.take(PART_OF_ROOM);
  // A named corner picks its own part; "dưới" or "chứa đáy" picks that of the first base corner;
  // otherwise the tip's part is meant.
  const held = part?.holds ? story.get("point", part.holds) : part?.low ? solid.base[0]! : tip;
  if (part) tell(held, readTimes(part.share));
  return true;
}

/** Of heights that are alike nobody knows which comes first. */
const APART = 1e-7;
/** How much of the solid lies on the side of a plane on which this corner is */
function shareBeside(solid: Solid, cutter: Thing<"plane">, from: Point, at: Lookup): number {
  const [first, ...others] = solid.base as [Point, ...Point[]];
  const faces = [...sideFaces(solid), ...(solid.top.length > 1 ? [solid.top] : [])];
  const side = Math.sign(heightOver(at(cutter), at(from)));
  // Splits the solid into tetrahedra from one base corner: each face without that corner is fanned
  // into triangles. S.ABCD gives A with SBC and A with SCD. The base needs no entry, since it
  // contains the corner. Corners of a face must come in order around it.
  const parts = faces
    .filter((face) => !face.includes(first))
    .flatMap(([a, ...rim]) => rim.slice(1).map((c, i) => [first, a!, rim[i]!, c]));
  const rooms = parts.map((ends) => {
    const [p, q, r, s] = ends.map(at);
    // Six times the tetrahedron's volume; the factor cancels in the final quotient.
    const room = Math.abs(dot(sub(q!, p!), cross(sub(r!, p!), sub(s!, p!))));
    // Heights count as positive on the side of the chosen corner. The tiny step for each index
    // keeps equal heights apart, as the gaps between them are divisors below.
    const heights = ends.map(
      (end, i) => side * heightOver(at(cutter), at(end)) + i * APART * distance(p!, q!),
    );
    // The cubes of the positive heights, each over the product of its gaps to the other three, add
    // up to the part of the tetrahedron above the plane. One corner at 1 and three at −1 give 1 /
    // (2 · 2 · 2) = 1/8; with all four above, the sum is 1.
    const above = heights.map((own, i) => {
      const gaps = heights.flatMap((other, k) => (k === i ? [] : own - other));
      return Math.max(0, own) ** 3 / gaps.reduce((product, gap) => product * gap, 1);
    });
    return { room, above: room * above.reduce((sum, each) => sum + each, 0) };
  });
  const sum = (key: "room" | "above") => rooms.reduce((all, one) => all + one[key], 0);
  // A base of a single corner yields 0 instead of a quotient.
  return others.length > 0 ? sum("above") / sum("room") : 0;
}
