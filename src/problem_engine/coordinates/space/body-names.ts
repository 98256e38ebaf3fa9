/** Which cone or cylinder is meant where a statement tells of several: "đáy của hình trụ", "chiều cao hình nón". */
import { END, said, say } from "../../text/say";
import type { Body } from "./bodies";
import type { Cursor } from "./cursor";
import type { Story } from "./story";

const KIND = said("kind", "nón cụt|nón|trụ");
const AGAIN = "(?: (?:này|đó|ấy|trên|nói trên|đã cho))?";
/** Whose something is; nothing where more is told of it: "của hình nón đỉnh S" */
const OWNER = say`(?:của )?(?:hình|khối) ${KIND}${AGAIN}${END}(?! (?:có|đỉnh|đáy|\())`;

export const kindOf = (word: string): Body["kind"] =>
  /cụt/i.test(word) ? "frustum" : /nón/i.test(word) ? "cone" : "cylinder";

/** "hình nón": the last one that was told. */
export const lastCalled = (word: string, { bodies }: Story): Body | undefined =>
  bodies.findLast(({ kind }) => kind === kindOf(word));

/** The owner that is told here, or else `last`; undefined when the statement has none of that name. */
export function ownerHere(
  cursor: Cursor,
  story: Story,
  last: Body | undefined = story.bodies.at(-1),
): Body | undefined {
  const found = cursor.take(OWNER);
  return !found || kindOf(found.kind) === last?.kind ? last : lastCalled(found.kind, story);
}
