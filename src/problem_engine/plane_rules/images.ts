/** Images of points under rotations: "Phép quay tâm O góc 90° biến A, B thành A', B'". */

import { makeAddPointIntent, makeConnectIntent } from "../plane_model/intents";
import { isNamedBefore, placeOf } from "../plane_phrases/named-before";
import { IN_ORDER } from "../plane_phrases/words";
import { eachClause, type PlaneRule } from "../rules/rule";
import { NAME_END, NAME_START, POINT, splitPointLabels } from "../text/labels";
import { DEGREE_MARK, degToRad, NUMBER, parseDecimal } from "../text/lengths";
import { all, cap, first, listOf, named, opt, type Phrase, phrase } from "../text/phrase";

const LABEL = `${POINT()}${NAME_END}`;

/** "hai điểm N, P", "tam giác ABC" */
const THINGS = <Name extends "of" | "to">(name: Name) =>
  `${opt("các|hai|ba|bốn|[2-4]")}${opt("điểm|đoạn(?: thẳng)?|tam~giác|tứ~giác|hình vuông")}${named(name, `(?:${listOf(`${LABEL}${name === "to" ? "(?! thành)" : ""}`, 1)}|(?:${POINT()}){2,4}${NAME_END})`)}` as const;
/**
 * `how` is lazy and ends at the first "biến". In "biến B thành D, C thành E" the lookahead in the
 * `to` list refuses a name followed by "thành", so C is left for `more` instead of being read as a
 * second image.
 */
const ROTATION = phrase`${cap("phép")} quay ${named("how", "[^.;]{1,80}?")}~biến ${THINGS("of")} ${opt(IN_ORDER)}thành ${THINGS("to")}${named("more", `(?:~,~${opt("biến")}${opt("điểm")}${LABEL} thành ${opt("điểm")}${LABEL})*`)}`;
/** "Gọi D là ảnh của B qua phép quay tâm A góc 60°" */
const IMAGE = phrase`${NAME_START}${THINGS("to")} ${opt(IN_ORDER)}là ảnh của ${THINGS("of")} qua phép quay ${named("how", "[^.;]{1,60}")}`;
/** "Ảnh của tam giác ABC qua phép quay tâm A góc 60° là tam giác AB'C'" */
const ITS_IMAGE = phrase`${cap("ảnh")} của ${THINGS("of")} qua phép quay ${named("how", "[^.;]{1,60}?")} ${opt(IN_ORDER)}là ${THINGS("to")}`;
/**
 * Only the first form has a `more` group, so the loop below must allow for its absence.
 */
const ROTATIONS: readonly Phrase<"how" | "of" | "to" | "more">[] = [ROTATION, IMAGE, ITS_IMAGE];
const CENTRE = phrase`tâm ${POINT("O")}${NAME_END}`;
const ANGLE = phrase`${named("sign", "[-−+]?")}~${named("size", NUMBER)}~(?:${DEGREE_MARK}|\^~0)`;
const CLOCKWISE = phrase`(?:thuận|cùng) chiều`;

export const rotation2d: PlaneRule = {
  example: "Cho tam giác ABC. Phép quay tâm A góc 60° biến B, C lần lượt thành D, E",
  patterns: [phrase`${cap("phép")} quay`],
  match: eachClause(function* (clause, { problem }) {
    // Points named before this clause count as known; the others have to be added before their
    // images can refer to them.
    const earlier = problem.slice(0, placeOf(clause, problem));
    for (const { how, of, to, more } of ROTATIONS.flatMap((form) => all(form, clause.text))) {
      const O = first(CENTRE, how)?.O ?? "";
      const angle = first(ANGLE, how);
      // Names in `more` alternate between source and image: "C thành E" adds C to the sources and
      // E to the images.
      const [sources, images] = [of, to].map(splitPointLabels);
      // "biến B thành D, C thành E"
      for (const [i, point] of splitPointLabels(more ?? "").entries())
        (i % 2 === 0 ? sources : images)?.push(point);
      // Sources and images are paired by index, so unequal lists drop the whole match: "B, C thành
      // D" has two sources for one image.
      if (!O || !angle || !sources || sources.length !== images?.length) continue;
      // A minus sign and a clockwise word cancel out: −60° clockwise is turned as +60°, while
      // either one alone turns back.
      const isBack = /[-−]/.test(angle.sign) !== CLOCKWISE.test(how);
      const turn = degToRad(parseDecimal(angle.size)) * (isBack ? -1 : 1);
      const [cos, sin] = [Math.cos(turn), Math.sin(turn)];
      const turned = sources.flatMap((source, i) => {
        const image = images[i]!;
        // A pair that names the same point twice, or has the centre on either side, would define a
        // point by itself or redefine the centre, so it is left out.
        if (source === image || source === O || image === O) return [];
        // The image is O + cos·(S − O) + sin·(S − O turned by 90°), written as factors of S and O.
        // The weights sum to 1 and the `rot` factors to 0, so for 60° they are 0.5, 0.5 and 0.87,
        // −0.87.
        const place = {
          kind: "affine",
          points: [source, O],
          weights: [cos, 1 - cos],
          rot: [sin, -sin],
        } as const;
        return [makeAddPointIntent(image, place), makeConnectIntent(O, source), makeConnectIntent(O, image)];
      });
      // When no pair is left, not even the centre is drawn. If none of the points is known yet, O
      // goes to 0,0 and the sources to 3,0, then 4,1, then 5,4; as soon as one is known, new
      // points get no fixed place. They come before `turned`, which refers to them.
      if (turned.length > 0)
        yield [
          // At the usual places one point may be the image of another.
          ...[O, ...sources].flatMap((point, i) =>
            isNamedBefore(earlier, point)
              ? []
              : makeAddPointIntent(
                  point,
                  [O, ...sources].some((known) => isNamedBefore(earlier, known))
                    ? { kind: "free" }
                    : { kind: "free", at: i ? [2 + i, (i - 1) ** 2] : [0, 0] },
                ),
          ),
          ...turned,
        ];
    }
  }),
};
