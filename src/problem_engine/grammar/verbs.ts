/** What is told of things: that a plane goes through a point, that a line touches a sphere. */

import { distance } from "../../common/vec3";
import * as lie from "../story/relations";
import type { Story } from "../story/story";
import { isKind, isPoint, isStraight, pointsIn, type Thing } from "../story/things";
import { END, said, say } from "../text/say";
import { ARC_VERBS } from "./arcs";
import { CENTRE_VERBS } from "./centre-verbs";
import { arePartsOfRound, hasForPart, isDiagonal, onOneGenerator, touchesSides } from "./circles";
import { CONIC_VERBS } from "./conics";
import { formCone } from "./contacts";
import { hasTipOn, lieTogether, touchesWall } from "./fitted-solids";
import { IDENTITY_VERBS } from "./identity-verbs";
import { LYING_VERBS } from "./lying-verbs";
import { cuts, formTriangle, haveEdge, isCut, summary } from "./meeting-verbs";
import { arrives } from "./motions";
import { partsSolid } from "./parted-solids";
import { PASSING_VERBS } from "./passing-verbs";
import { isBase, isLonger, POSITION_VERBS } from "./position-verbs";
import { drawsRim, hasPole, isCapHigh, isSawn, liesEast, liesNorth, liesOnMeridian } from "./round-sections";
import { areAlike, facesAcross, liesAtRim, liesOnSide, restsOnRim, shareAxis } from "./round-solids";
import { SIZE_VERBS } from "./size-verbs";
import { liesBeyond, piercesEnds, restsOnBase, shareBase, shareTip, standsAtEnds, standsOn } from "./stacks";
import { storyVerbs } from "./story-verbs";
import { isContact, isTangent } from "./tangents";
import { touches, touchesSide } from "./touching";
import type { Verb } from "./verb";
import { WAY_VERBS } from "./way-verbs";

/** "KB ≠ KC" tells of two lengths, "d khác AB" of two lines. */
function keepUnlike(story: Story, one: Thing, other: Thing): void {
  const [[a, b], [c, d]] = [pointsIn(one), pointsIn(other)];
  if (!isStraight(one) || !a || !b || !c || !d) story.tellApart(one, other);
  else
    story.choose({
      things: [a, b, c, d],
      holds(at) {
        const [size, next] = [distance(at(a), at(b)), distance(at(c), at(d))];
        return Math.abs(size - next) > 0.1 * Math.max(size, next);
      },
    });
}

/** "Vẽ đường kính MN (MN khác AB)": all of them are equally long. */
const AROUND_CIRCLE = say`(?:đường kính|tiếp tuyến|cát tuyến)${END}[^.;]{0,60}$`;

/** In radians: lines at a smaller angle look like one. */
const APART = 0.2;

/** The first that fits counts. */
export const VERBS: readonly Verb[] = [
  // What is folded goes nowhere on a way of its own.
  arrives,
  ...storyVerbs,
  isTangent,
  isContact,
  {
    // "đầu B trên tường có tọa độ (0; 2; 4)"
    word: say`(?:(?:thì|có|với|là|nằm|đặt|ở|tại|điểm)${END} ){0,3}(?=(?:tọa độ (?:là )?)?⟨)`,
    read: ({ nouns, subjects: [point, more] }) =>
      isPoint(point) && !more && nouns.takeData(point) ? [point] : null,
  },
  isBase,
  isLonger,
  shareBase,
  areAlike,
  shareTip,
  restsOnBase,
  hasTipOn,
  isCapHigh,
  hasPole,
  shareAxis,
  liesOnSide,
  restsOnRim,
  arePartsOfRound,
  isDiagonal,
  hasForPart,
  onOneGenerator,
  ...IDENTITY_VERBS,
  ...CONIC_VERBS,
  ...PASSING_VERBS,
  lieTogether,
  isSawn,
  partsSolid,
  drawsRim,
  liesOnMeridian,
  liesNorth,
  liesEast,
  ...POSITION_VERBS,
  ...LYING_VERBS,
  ...WAY_VERBS,
  haveEdge,
  piercesEnds,
  standsAtEnds,
  standsOn,
  liesBeyond,
  liesAtRim,
  facesAcross,
  summary,
  cuts,
  formCone,
  formTriangle,
  isCut,
  touchesSides,
  touchesWall,
  touchesSide,
  touches,
  ...CENTRE_VERBS,
  ...ARC_VERBS,
  ...SIZE_VERBS,
  {
    word: say`(?:khác|${said("apart", "không trùng|không phải(?: là)?(?= (?:đường thẳng|đoạn|dây) )")}|≠)(?: với)?${END}`,
    read({ nouns, subjects }, { apart }) {
      const { at } = nouns.cursor;
      const others = nouns.group((thing) => subjects.every(({ kind }) => kind === thing.kind));
      for (const subject of subjects)
        for (const other of others) {
          if (subject === other) continue;
          // "đường kính CD không trùng với AB" is as long, but leads elsewhere.
          const leadsElsewhere = apart || AROUND_CIRCLE.test(nouns.cursor.text.slice(0, at));
          if (leadsElsewhere && isKind(subject, "line") && isKind(other, "line"))
            nouns.story.choose({
              things: [subject, other],
              holds: (at) => lie.angleBetween(subject, other, at) > APART,
            });
          else keepUnlike(nouns.story, subject, other);
        }
      // "Lấy M trên BC, khác B và C. Qua điểm đó …" speaks of M.
      for (const subject of subjects) nouns.story.mention(subject);
      return others.length > 0 ? subjects : null;
    },
  },
];
