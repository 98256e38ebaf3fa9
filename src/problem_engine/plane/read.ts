/** Plane statements without coordinates, read word by word, in any order of words. */

import { splitClauses2d } from "../front/clauses/plane";
import { tellingIn } from "../solids/questions";
import { readWhole, type Told } from "../solids/whole-story";
import { applyRepairs, type Repair } from "../text/repair";
import { END, say } from "../text/say";
import { ANGLED } from "./wordings/angles";
import { ARCS, ROUND } from "./wordings/circles";
import { CORNERED } from "./wordings/figures";
import { IDLE } from "./wordings/idle";
import { STRAIGHT } from "./wordings/lines";
import { THINGS } from "./wordings/things";

/** What tells nothing goes first, and then what things are called by. */
const WORDINGS: readonly Repair[] = [
  ...ARCS,
  ...IDLE,
  ...THINGS,
  ...ROUND,
  ...ANGLED,
  ...CORNERED,
  ...STRAIGHT,
];

/** Solids */
const OF_OTHERS = say`
  (?:tứ diện|lăng trụ|hình (?:hộp|chóp|lập phương)|khối (?:hộp|chóp))${END}
  |^(?![^]*tròn (?:\([A-Z]'?(?:;[^()]*)?\)(?:,| và) )?\(P[;)])[^]*\(P\)
`;
/** `statement` is in its normal form. `passesOver`: words that nobody knows don't count. */
export const readPlane = (statement: string, without?: readonly string[], passesOver?: boolean): Told =>
  OF_OTHERS.test(statement)
    ? { whole: null, unread: [] }
    : readWhole(
        tellingIn(splitClauses2d(applyRepairs(statement, WORDINGS))).map((text) =>
          text.replace(PART, "").replace(/ {2,}/g, " "),
        ),
        { isFlat: true, typed: statement, without, passesOver },
      );
/** "b) Gọi M …" */
const PART = /^\s*\(?(?:[a-h]|\d)[).]\s+/u;
