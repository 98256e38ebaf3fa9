/**
 * From a statement as typed or pasted to the text that every reader of statements starts from: whole words with their marks, one way to
 * say each thing. The tables run from top to bottom: each counts on what those above it have written.
 */
import { perProblem } from "../text/clause";
import { applyRepairs, type Repair } from "../text/repair";
import { askForFormulas } from "./marks/asked-letters";
import { nameAskedSizes } from "./marks/asked-sizes";
import { PLANE_BRACKETS } from "./marks/bracketed-names";
import { withoutHeading } from "./marks/headings";
import { endBeforeItems } from "./marks/item-marks";
import { convertLatexToText } from "./marks/latex";
import { repairOcrSymbols } from "./marks/misread";
import { HALVED_ANGLES, NUMBERED_ANGLES, UNSEEN_TRANSVERSAL } from "./marks/numbered-angles";
import { LABEL_REPAIRS, RATIO_REPAIRS } from "./marks/point-labels";
import { endSentences, SENTENCE_STARTS } from "./marks/sentence-ends";
import { LOST_PRIMES, TOP_FIRST } from "./marks/solid-names";
import { withoutAnswers } from "./parts/answers";
import { CLAIMED_TRIANGLES } from "./parts/claimed-triangles";
import { PARTS } from "./parts/parts";
import { PIECES } from "./parts/pieces";
import { cutAnswerTail } from "./talk/answer-tails";
import { ALIKE } from "./wordings/alike";
import { MORE_TOLD } from "./wordings/chains";
import { EVERYDAY } from "./wordings/everyday";
import { GENERAL_CLAIM } from "./wordings/general-claims";
import { LEGENDS } from "./wordings/legends";
import { LOST_ARROWS } from "./wordings/lost-arrows";
import { NAMED_BY_CORNERS, NAMED_BY_SIDES, NAMED_LATE } from "./wordings/names-by-sides";
import { ONE_BY_ONE } from "./wordings/one-by-one";
import { ACRONYMS, LEFT_OUT_WORDS, TURNED, TYPED_OPENINGS } from "./wordings/openings";
import { PEOPLE } from "./wordings/people";
import { REFERENCES } from "./wordings/references";
import { ANGLES_AT_SIDE, CORNERS, OBTUSE, RIGHT_ANGLED, ROLE_ANGLES, ROLE_LENGTHS } from "./wordings/roles";
import {
  ANGLES_BY_LETTER,
  BARE_SIZES,
  LISTED_ANGLES,
  SIZES_IN_WORDS,
  SQUARE_UNITS,
  UNITS_OF_LETTERS,
} from "./wordings/sizes-in-words";
import { TERSE } from "./wordings/small-words";
import { SOLIDS_AGAIN } from "./wordings/solids-again";
import { TELEGRAMS } from "./wordings/telegrams";
import {
  CLAIMED_BEFORE,
  CLAIMED_LAST,
  NAMED_CLAIM,
  SAID_AGAIN,
  SAID_BY_PEOPLE,
  SHARED_CENTRE,
} from "./wordings/theorems";
import { TRANSFORMATIONS } from "./wordings/transformations";
import { UNNAMED_FIGURES } from "./wordings/unnamed-figures";
import { USUAL } from "./wordings/usual";
import { VERBS } from "./wordings/verbs";
import { SHORT_WORDS } from "./wordings/words";

/** For any part of a statement. */
export const WORDINGS: readonly Repair[] = [
  ...PEOPLE,
  SIZES_IN_WORDS,
  UNITS_OF_LETTERS,
  SQUARE_UNITS,
  ...BARE_SIZES,
  ...ANGLES_BY_LETTER,
  ...ONE_BY_ONE,
  ...SHORT_WORDS,
  GENERAL_CLAIM,
  RIGHT_ANGLED,
  ...TURNED,
  ...TELEGRAMS,
  ...VERBS,
  ...USUAL,
  LOST_ARROWS,
  ...EVERYDAY,
  NAMED_BY_CORNERS,
  NAMED_LATE,
  NAMED_BY_SIDES,
  SAID_BY_PEOPLE,
  CLAIMED_LAST,
  SHARED_CENTRE,
  CLAIMED_BEFORE,
  NAMED_CLAIM,
  ...LEGENDS,
  SAID_AGAIN,
  ...TERSE,
  ...LEFT_OUT_WORDS,
  ...ALIKE,
];

/** For whole statements: a name may stand in an earlier sentence. */
const statementsWith = (parts: readonly Repair[]): readonly Repair[] => [
  SENTENCE_STARTS,
  ...TYPED_OPENINGS,
  ...MORE_TOLD,
  ...parts,
  CLAIMED_TRIANGLES,
  UNNAMED_FIGURES,
  LISTED_ANGLES,
  ...REFERENCES,
  ...SOLIDS_AGAIN,
  ANGLES_AT_SIDE,
  CORNERS,
  OBTUSE,
  ROLE_LENGTHS,
  ROLE_ANGLES,
  TRANSFORMATIONS,
];
export const OF_STATEMENTS = statementsWith(PARTS);
const IN_PIECES = statementsWith(PIECES);

export const readTyped = perProblem((text: string): string => tellInOrder(readWhole(text)));

export const tellInOrder = (text: string): string => applyRepairs(text, OF_STATEMENTS).trim();

/** For readers that go word by word. */
export const tellInPieces = (text: string): string => applyRepairs(text, IN_PIECES).trim();

/** In the words of all readers, with every claim and in the order in which it was typed. */
export const readWhole = perProblem((text: string): string => sayUsually(readMarks(text)));

const NAMES_AND_RATIOS = [
  ACRONYMS,
  HALVED_ANGLES,
  UNSEEN_TRANSVERSAL,
  NUMBERED_ANGLES,
  LOST_PRIMES,
  TOP_FIRST,
  ...LABEL_REPAIRS,
  ...RATIO_REPAIRS,
  ...PLANE_BRACKETS,
];

/** All that was typed, with its marks and signs but still in its own words. */
export const readMarks = perProblem((text: string): string => {
  const plain = withoutAnswers(convertLatexToText(text.normalize("NFC")));
  const marked = repairOcrSymbols(cutAnswerTail(plain));
  const parted = endSentences(endBeforeItems(withoutHeading(applyRepairs(marked, NAMES_AND_RATIOS))));
  return nameAskedSizes(askForFormulas(parted));
});

export const sayUsually = (text: string): string => applyRepairs(text, WORDINGS);
