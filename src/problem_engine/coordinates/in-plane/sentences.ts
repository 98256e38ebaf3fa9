/** The sentences of a plane statement. */
import { splitClauses2d } from "../../front/plane-clauses";
import { END, say } from "../../text/say";

interface Sentence {
  readonly text: string;
  /** It tells of the figure, and asks for nothing. */
  readonly isGiven: boolean;
}

/** "Kể tên các đoạn thẳng có trong hình" */
const ASKS = say`^(?:[a-h1-9] ?[).] ?)?(?:chỉ ra|kể tên|nêu|liệt kê|đọc tên|viết tên)${END}`;

export const sentencesOf = (statement: string): Sentence[] =>
  splitClauses2d(statement).map(({ text, hasGeometry }) => ({
    text,
    isGiven: hasGeometry && !ASKS.test(text),
  }));
