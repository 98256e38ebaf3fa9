/** Points of the three sides whose lines to the corners meet: "lấy D, E, F trên BC, CA, AB sao cho AD, BE, CF đồng quy tại O" */
import { makeAddPointIntent, makeConnectIntent } from "../plane_model/intents";
import { isNamedBefore, placeOf } from "../plane_phrases/named-before";
import { readTakenPoints } from "../plane_phrases/taken-points";
import { eachClause, type PlaneRule } from "../rules/rule";
import { CAPITAL, CAPITALS_END, CAPITALS_START, PAIR } from "../text/labels";
import { all, opt, phrase, WORD_END } from "../text/phrase";

const CONCURRENT = phrase`${CAPITALS_START}${PAIR("one")}~,~${PAIR("two")}~(?:,|và)~${PAIR("three")} ${opt("cùng")}(?:đồng~quy|cắt nhau)${WORD_END}(?: (?:tại|ở) ${opt("(?:một )?điểm")}${CAPITAL("O")}${CAPITALS_END})?`;

/** Where they meet: inside, and in the middle of no line. */
const WEIGHTS = [0.42, 0.33, 0.25];

/**
 * Works backwards: the meeting point is placed first and each foot is cut out of its side by the
 * line from the corner through it, so the three lines meet wherever the corners stand.
 */
export const cevaConcurrent: PlaneRule = {
  id: "cevaConcurrent",
  example:
    "Cho tam giác ABC. Trên các cạnh BC, CA, AB lần lượt lấy các điểm D, E, F sao cho AD, BE, CF đồng quy tại O",
  patterns: [CONCURRENT],
  match: eachClause(function* (clause, { problem }) {
    const earlier = problem.slice(0, placeOf(clause, problem));
    const taken = readTakenPoints(clause.text);
    for (const { one, two, three, O } of all(CONCURRENT, clause.text)) {
      // AD with the taken point D leaves corner A. A line without a taken point drops out, which
      // the count below then rejects.
      const cevians = [one, two, three].flatMap((line) => {
        const foot = taken.find(({ name }) => line.includes(name));
        return foot ? { ...foot, corner: line.replace(foot.name, "") } : [];
      });
      const corners = cevians.map(({ corner }) => corner);
      const feet = cevians.map(({ name }) => name);
      // A side must hold both other corners but not its own: D on BC fits AD, D on AB does not.
      const areOpposite = cevians.every(({ corner, host }) =>
        corners.every((other) => host.includes(other) !== (other === corner)),
      );
      // Three corners, three feet and O make seven different entries; an unnamed O still counts as
      // one.
      if (new Set([...corners, ...feet, O]).size < 7 || !areOpposite) continue;
      const meet = O || `m_${feet.join("")}`;
      const place = makeAddPointIntent(meet, { kind: "affine", points: corners, weights: WEIGHTS });
      // The meeting point comes before the feet, whose intersections refer to it, and is left out
      // when the problem has named it earlier.
      yield [
        ...(isNamedBefore(earlier, meet) ? [] : [place]),
        ...cevians.flatMap(({ name, corner, host }) => [
          makeAddPointIntent(name, { kind: "intersection", of: [`${corner}-${meet}`, host] }),
          makeConnectIntent(corner, name),
        ]),
      ];
    }
  }),
};
