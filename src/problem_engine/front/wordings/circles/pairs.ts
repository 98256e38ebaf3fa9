/** How far two circles are apart. */
import { named, opt, phrase } from "../../../text/phrase";
import { type Repair, repair } from "../../../text/repair";
import { AND, CIRCLE, NAME, SIZE } from "./words";

/**
 * Moves the distance between two centres behind what the circles do, so that "cắt nhau tại A và B"
 * follows the pair directly. The lookbehind demands two circles just before the match and leaves
 * them untouched.
 */
export const PAIRS: readonly Repair[] = [
  repair(
    "(O; 4 cm) và (I; 3 cm) có OI = 5 cm, cắt nhau tại A và B → (O; 4 cm) và (I; 3 cm) cắt nhau tại A và B, OI = 5 cm",
    phrase`(?<=${CIRCLE}${AND}${CIRCLE})~[,(]?~${opt("có|biết|với|mà|sao cho")}${opt("đoạn nối tâm")}${named("told", `${NAME}${NAME}~=~${SIZE}`)}~[,)]?~${opt("và|thì|chúng|hai đường~tròn(?: này| đó)?")}${named("meet", "(?:cắt nhau|tiếp~xúc(?: (?:ngoài|trong))?(?: (?:với )?nhau)?)(?: (?:tại|ở) [^.;,A-Z]{0,30}[A-Z](?:~(?:,|và)~[A-Z])?(?!\\p{L}))?")}`,
    ({ told, meet }) => ` ${meet}, ${told}`,
  ),
];
