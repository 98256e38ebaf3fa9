/** Words that wordings of whole stories share. */
import { END, say } from "../text/say";

/** These have words of their own for what cuts them. */
export const ROUND = say`(?:hình|khối|mặt) (?:nón|trụ|cầu)${END}`;
