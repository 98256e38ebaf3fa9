/** Circles and what goes with them, as the rows of this folder write them. */
import { CAPITAL, NAME_END } from "../../../text/labels";
import { about, opt, phrase } from "../../../text/phrase";

export const NAME = "[A-Z][\\d']?";
/** "4 cm", "2R", "R√3", "R'" */
export const SIZE = "(?:\\d+(?:,\\d+)?(?:~[cdm]?m)?|\\d?[Rr]['\\d]?(?:√\\d)?)";
/** "nửa đường tròn (O; R)", "(O)", "đường tròn tâm O" */
export const CIRCLE = `(?:nửa )?(?:(?:đường~tròn )?\\(${NAME}(?:~[;,][^()]{1,12})?\\)|đường~tròn tâm ${NAME}${NAME_END})`;
export const SOME_CIRCLE = `(?:${CIRCLE}|(?:nửa )?đường~tròn)`;
export const AND = "~(?:,|và)~";
export const ORDER = "(?:lần~lượt|(?:theo )?thứ tự|tương ứng)";
export const IN_ORDER = opt(ORDER);
export const POINT = `[A-Z]${NAME_END}`;

export const LABEL = about((name: string) => phrase`${name}(?!\p{Ll})`);
export const FIRST_CENTRE = phrase`(?:\(|đường~tròn tâm )${CAPITAL("O")}[;,) ]`;

/** What may stand before the name of a segment. */
export const SIDE_WORD = opt("cạnh|đoạn(?: thẳng)?|dây(?: cung)?|đường~(?:chéo|kính)|bán~kính");
