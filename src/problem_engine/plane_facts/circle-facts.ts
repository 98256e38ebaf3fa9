/** What a statement says of its circles: which points lie on them, where their diameters and tangents are, and how large they are. */

import { type Fact, lengthRatio } from "../plane_model/relax";
import { rimOf } from "../plane_model/spots";
import { listPointsOnCircles } from "../plane_phrases/circle-points";

const EXACT = 5e-3;

export const readCircleFacts = (text: string): Fact[] => [...readMembers(text)];

const readMembers = (text: string): Fact[] =>
  listPointsOnCircles(text).flatMap(({ centre, points }) =>
    points.flatMap((point) =>
      point === centre
        ? []
        : {
            text: `${point} ∈ (${centre})`,
            off: lengthRatio([centre, point], [centre, rimOf(centre)], 1),
            tolerance: EXACT,
            isIncidence: true,
          },
    ),
  );
