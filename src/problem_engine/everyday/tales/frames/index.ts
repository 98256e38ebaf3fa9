/** In which ways the things of a story can stand to one another. The first that holds is read: what lies in an earlier list goes before. */

import type { Relations } from "../relations";
import type { Frame } from "../scheme";
import { tellBanks } from "./banks";
import { tellNames } from "./names";
import { tellPlaces } from "./places";
import { tellRoundThings } from "./rounds";
import { tellSeeing } from "./seeing";
import { tellSizes } from "./sizes";
import { tellSlopes } from "./slopes";
import { tellSpace } from "./space";
import { tellWays } from "./ways";
import { tellWholePhrases } from "./whole-phrases";

export const framesOf = (relations: Relations): readonly Frame[] =>
  [
    ...(relations.space ? [tellSpace] : []),
    tellWholePhrases,
    tellNames,
    tellBanks,
    tellPlaces,
    tellWays,
    tellSizes,
    tellRoundThings,
    tellSlopes,
    tellSeeing,
  ].flatMap((list) => list(relations));
