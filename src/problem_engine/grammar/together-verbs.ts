/** What several things are together: corners of a figure, in one line, in one plane, on one circle. */

import { cross, length, sub } from "../../common/vec3";
import * as make from "../story/formulas";
import * as lie from "../story/relations";
import { SPECK } from "../story/telling";
import { isKind, isPoint, type Lookup, type Point, pointsIn, sourceOf, type Thing } from "../story/things";
import { first, named } from "../text/phrase";
import { END, LABEL, listOf, said, say } from "../text/say";
import { leaveNameless } from "./late-names";
import { edgesAround, lastSolid } from "./solid-parts";
import type { Verb } from "./verb";
import { LAST_CORNER, pairsOf } from "./words";

const LIST_BEFORE = say`
  ${named("names", listOf(LABEL, 3))}(?: (?:lần lượt|theo thứ tự))? (?:là|thành) (?:các |ba |bốn )?đỉnh[^.;,A-Z]*$
`;

const WITH = say`với${END}`;
const IN_THAT_ORDER = say`theo (?:đúng )?thứ tự(?: (?:đó|ấy|này|như trên|đã cho))?${END}`;

/** In radians, between lines of which only the crossings matter */
const LEAST_TURN = 0.4;

export const TOGETHER_VERBS: readonly Verb[] = [
  /** "A, B, C nằm trên d theo thứ tự đó", "A, B, C, D, E thuộc (O) theo thứ tự" */
  {
    word: say`(?:(?:đó|ấy|này|trên|như vậy)${END})?(?= ?(?:[.,;)]|$))`,
    read({ nouns, subjects, isInTurn }) {
      const points = subjects.filter(isPoint);
      if (!isInTurn || points.length < 3 || points.length < subjects.length) return null;
      nouns.story.choose(lie.inOrder(points));
      return subjects;
    },
  },
  /** "M, N, P, Q là bốn đỉnh của một hình chữ nhật" */
  {
    word: say`
      (?:cùng với ${named("others", listOf(LABEL))} )?(?:là|(?:(?:tạo|lập|làm) )?thành|(?:thì )?(?:ta )?(?:thu )?được)
        (?: (?:các|ba|bốn))?${said("all", "(?: đỉnh(?: liên tiếp)?(?: của)?)?")}(?: một)? ${said(
          "kind",
          "(?:" +
            "hình (?:vuông|thoi|chữ nhật|bình hành|thang(?: cân)?)" +
            "|tam giác(?: (?:đều|cân|vuông cân|vuông)(?! (?:tại|ở)))?" +
            ")",
        )}
        ${END}(?! [A-Z])
    `,
    read({ nouns, story, subjects }, { kind = "", all = "", others = "" }) {
      const count = /^t/i.test(kind) ? 3 : 4;
      // "Nối O với hai đầu dây AB, ta được một tam giác đều"
      const ends = subjects.flatMap((one) => (isPoint(one) ? [one] : pointsIn(one)));
      const { text, at } = nouns.cursor;
      // "A, C, B, D lần lượt là bốn đỉnh của một hình vuông", where D is the only new one
      const listed = nouns.points(all && (first(LIST_BEFORE, text.slice(0, at))?.names ?? ""));
      const own = listed.length === count ? listed : [...new Set([...nouns.points(others), ...ends])];
      // "Gốc O, điểm A ⟨0⟩ và điểm B là ba đỉnh của tam giác đều"
      const told = all && own.length < 3 ? [...new Set(story.mentions.filter(isPoint))].slice(-count) : own;
      const last =
        all && told.length === 3 && count === 4 && first(LAST_CORNER, nouns.cursor.text, nouns.cursor.at);
      const corners = last ? [...told, story.get("point", last.name)] : told;
      if (corners.length !== count) return null;
      story.shape({ corners, isSolid: false });
      nouns.promise(kind, corners);
      return subjects;
    },
  },
  /** "Tâm các mặt của hình lập phương là các đỉnh của một hình bát diện đều": middles of faces that share an edge are neighbours. */
  {
    word: say`là (?:(?:các|sáu|bốn|6|4) )?đỉnh của (?:một )?(?:(?:hình|khối) )?(?:bát diện|tứ diện)(?: đều)?${END}(?! [A-Z])`,
    read({ story, subjects }) {
      const points = subjects.filter(isPoint);
      const facesOf = (one: Point) => pointsIn(sourceOf(one));
      const areNear = (one: Point, other: Point) =>
        points.length === 4 || facesOf(one).some((corner) => facesOf(other).includes(corner));
      if (!story.isSpace || points.length < subjects.length || ![4, 6].includes(points.length)) return null;
      for (const [one, other] of pairsOf(points)) if (areNear(one, other)) story.join(one, other);
      return subjects;
    },
  },
  /** "(P) cắt hình chóp theo tứ giác MNPQ": its corners lie on edges, one after the other. */
  {
    word: say`(?:nằm trên|thuộc) (?:ba |các )cạnh(?: bên)?(?: (?:đó|ấy|này|tương ứng))?${END}(?! ?[A-Z(])`,
    read({ nouns, subjects }) {
      // "ba đường phân giác AD, BE, CF (D, E, F nằm trên các cạnh)"
      const { isPlane, conditions } = nouns.story;
      // "Vẽ ID vuông góc với BC, … (D, E, F nằm trên các cạnh đó)"
      const isFoot = (one: Thing) =>
        conditions.some(
          ({ isSquare, things }) => isSquare && things.some((line) => pointsIn(line).includes(one as Point)),
        );
      if (isPlane && subjects.every((one) => isPoint(one) && (!one.isOpen || isFoot(one)))) return subjects;
      const solid = nouns.story.isSpace && subjects.every(isPoint) ? lastSolid(nouns) : null;
      const rings = (solid ? edgesAround(solid) : []).filter(({ length }) => length === subjects.length);
      const ways = rings
        .map((ring) => ring.map(([from, to]) => make.segmentBetween(from, to)))
        .flatMap((ring) => [ring, ring.toReversed()])
        .flatMap((ring) =>
          ring.map((_, from) => subjects.map((one, i) => lie.on(one, ring[(from + i) % ring.length]!)!)),
        );
      if (!solid || ways.length === 0) return null;
      const things = [...subjects, ...solid.base, ...solid.top];
      nouns.story.require({ things, misses: lie.nearestOf(ways) });
      return subjects;
    },
  },
  /** "Hai cạnh AB, CD có trung điểm lần lượt là M, N", "AC và BD có chung trung điểm", "… cùng có trung điểm là E" */
  {
    word: say`
      có ${said("shared", "(?:(?:(?:chung|cùng)(?: một)?|một) )?")}(?:(?:các|hai) )?trung điểm(?: chung)?
        (?: (?:lần lượt|theo thứ tự))?(?: là)?${END}(?! của)
    `,
    read({ nouns, subjects }, { shared }) {
      const ends = subjects.map(pointsIn);
      const points = nouns.group(isPoint, shared ? 1 : subjects.length);
      if (!ends.every(({ length }) => length === 2)) return null;
      const all = ends.map(([a, b]) => nouns.story.add(make.midpoint(a!, b!)));
      const middles = shared || points.length === 1 ? all.slice(0, 1) : all;
      for (const other of all.slice(middles.length)) nouns.story.equate(middles[0]!, other);
      // "Hai cạnh AB, CD cũng có trung điểm, gọi là P và Q"
      if (points.length === 0) leaveNameless(nouns.story, middles);
      else if (points.length !== middles.length) return null;
      for (const [i, point] of points.entries()) nouns.story.equate(point, middles[i]!);
      return subjects;
    },
  },
  /** "M nằm giữa hai đường tròn (đồng tâm)", "M nằm trong hình vành khăn (tạo bởi hai đường tròn đó)" */
  {
    word: say`(?:nằm |ở )?(?:giữa hai đường tròn|(?:bên )?trong hình vành (?:khăn|khuyên)(?: (?:được )?(?:tạo|giới hạn) bởi hai đường tròn)?)(?: (?:đồng tâm|đó|này|ấy))*${END}(?! \()`,
    read({ nouns: { story }, subjects: [point, more] }) {
      const [one, other] = [...new Set(story.mentions)].filter((thing) => isKind(thing, "circle")).slice(-2);
      if (!isPoint(point) || more || !one || !other) return null;
      const roomIn = (round: Thing<"circle">, at: Lookup) =>
        at(round).radius - length(sub(at(point), at(round).centre));
      const room = (at: Lookup) => {
        const [p, q] = [roomIn(one, at), roomIn(other, at)];
        return Math.min(Math.max(p, q), -Math.min(p, q));
      };
      story.choose(lie.withRoom([point, one, other], room));
      return [point];
    },
  },
  /** "Bốn đường thẳng a, b, c, d đôi một cắt nhau và không có ba đường nào đồng quy" */
  {
    word: say`không đồng quy${END}`,
    read({ story, subjects }) {
      const lines = subjects.filter((one) => isKind(one, "line"));
      // All of their crossings are to be seen.
      for (const [one, other] of pairsOf(lines)) {
        const room = (at: Lookup) => lie.angleBetween(one, other, at) - LEAST_TURN;
        story.wish(lie.withShare([one, other], room));
      }
      for (const [i, a] of lines.entries())
        for (const [b, c] of pairsOf(lines.slice(i + 1))) {
          const [one, other] = [make.crossing(a, b), make.crossing(a, c)];
          const gap = (at: Lookup) => length(sub(at(one), at(other)));
          story.choose({
            things: [a, b, c],
            holds: (at) => gap(at) > SPECK,
            clearly: (at, size) => gap(at) / size,
          });
        }
      return lines.length > 2 ? subjects : null;
    },
  },
  /** "A, B, C không thẳng hàng", "AB và CD không nằm trên một đường thẳng", "… trong đó không có ba điểm nào thẳng hàng" */
  {
    word: say`,? ?(?:trong đó )?không (?:có (?:bất k[ìỳ] )?ba điểm (?:nào )?(?:cùng )?)?thẳng hàng${END}`,
    read({ nouns, subjects }) {
      // "C không thẳng hàng với A và B"
      const more = subjects.length < 3 && nouns.take(WITH) ? nouns.group(isPoint) : [];
      const points = [...subjects, ...more].flatMap((one) => (isPoint(one) ? one : pointsIn(one)));
      for (const [i, a] of points.entries())
        for (const [b, c] of pairsOf(points.slice(i + 1))) {
          // "Ba điểm A, B, C thẳng hàng, còn lại không có ba điểm nào thẳng hàng"
          const isTold = ({ things }: { readonly things: readonly Thing[] }) =>
            [a, b, c].every((point) => things.includes(point));
          if (nouns.story.conditions.some(isTold)) continue;
          const room = (at: Lookup) => {
            const [u, v] = [sub(at(b), at(a)), sub(at(c), at(a))];
            const size = length(u) + length(v);
            return length(cross(u, v)) / size - size / 50;
          };
          nouns.story.choose(lie.withRoom([a, b, c], room));
        }
      return points.length > 2 ? subjects : null;
    },
  },
  /** All on one line. */
  {
    word: say`
      (?:cùng |đều )?(?:
          thẳng hàng
          |(?:thuộc|(?:(?:nằm|ở) )?trên) (?:(?:cùng )?một )?đường thẳng(?= ?(?:[.,;)]|$|(?:theo|sao cho|với|mà|biết)${END}))
        )${END}
    `,
    read({ nouns, subjects, isInTurn }) {
      // "M thẳng hàng với A và B"
      const more = subjects.length < 3 && nouns.take(WITH) ? nouns.group(isPoint) : [];
      const [a, b, ...others] = [...more, ...subjects].filter(isPoint);
      if (!a || !b || others.length === 0) return null;
      // Where nothing else tells their order, it is that of their names.
      nouns.story[isInTurn ? "choose" : "wish"](lie.inOrder([a, b, ...others]));
      for (const other of others) nouns.story.require(lie.aligned(a, b, other));
      // "… Về một phía của đường thẳng ấy vẽ …"
      if (nouns.story.isPlane) nouns.story.mention(nouns.story.line(a, b));
      const row = nouns.take(IN_THAT_ORDER) ? subjects.filter(isPoint) : [];
      for (const [i, point] of row.slice(1, -1).entries())
        nouns.story.require(lie.on(point, make.segmentBetween(row[i]!, row[i + 2]!)));
      return subjects;
    },
  },
  /** All on one circle or sphere, of which more is told behind: "cùng thuộc một mặt cầu tâm I". */
  {
    word: say`
      (?:đều |cùng )?(?:(?:nằm )?trên|thuộc|xác định) (?:(?:cùng|duy nhất) )?một (?:đường tròn|${said("ball", "mặt cầu")})
        ${END}(?! \()
    `,
    read({ nouns, subjects }, { ball }) {
      const points = subjects.filter(isPoint);
      // The first four of a box lie in one face.
      const some = ball ? [...points.slice(0, 3), ...points.slice(3).slice(-1)] : points.slice(0, 3);
      if (some.length < (ball ? 4 : 3) || points.length < subjects.length) return null;
      const isAny = nouns.story.isPlane && points.length === 3;
      const round = isAny
        ? nouns.story.new("circle")
        : make.roundOf(ball ? "sphere" : "circle", make.circumcentre(...some), some, false);
      for (const other of isAny ? some : points.filter((one) => !some.includes(one)))
        nouns.story.require(lie.on(other, round));
      nouns.story.mention(nouns.story.add(round));
      return [round];
    },
  },
  {
    // "Ba đường thẳng a, b, c đôi một song song và không đồng phẳng"
    word: say`không (?:đồng phẳng|(?:cùng )?(?:nằm |thuộc )?(?:trong |trên )?(?:cùng )?một mặt phẳng)${END}`,
    read({ nouns, subjects }) {
      const [a, b, c] = subjects.filter((one) => isKind(one, "line"));
      if (a && b && c) nouns.story.choose(lie.inNoPlane(a, b, c));
      return subjects;
    },
  },
  /** All in one plane. */
  {
    word: say`(?:cùng )?(?:đồng phẳng|(?:nằm trên|nằm trong|thuộc) (?:cùng )?một mặt phẳng)${END}`,
    read({ nouns, subjects }) {
      const [a, b, c, ...others] = subjects.filter(isPoint);
      if (!a || !b || !c || others.length === 0) return null;
      for (const other of others) nouns.story.require(lie.on(other, make.planeThrough(a, b, c)));
      return subjects;
    },
  },
  /** "M, N ở cùng độ cao" */
  {
    word: say`(?:(?:cùng )?(?:nằm|ở|có) ){0,2}(?:trên )?cùng (?:một )?(?:độ cao|mức|mực|đường (?:thẳng )?nằm ngang)${END}`,
    read({ nouns, subjects: [one, ...others] }) {
      if (!isPoint(one) || others.length === 0 || !others.every(isPoint)) return null;
      const up = nouns.story.isFlat ? "y" : "z";
      for (const other of others)
        nouns.story.require({ things: [one, other], misses: (at) => [at(one)[up] - at(other)[up]] });
      return [one, ...others];
    },
  },
];
