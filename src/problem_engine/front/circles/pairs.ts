/** How far two circles are apart. */
import { all, named, opt, phrase } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";
import { AND, CIRCLE, NAME, SIZE, SOME_CENTRE } from "./words";

/**
 * The word or sign between the distance phrase and its value. It is optional, since the pattern
 * below is already held by a lookahead that wants a digit or a lone R next, so "hai tâm cách nhau
 * 10 cm" and "khoảng cách hai tâm là 10 cm" both qualify.
 */
const IS = opt("là|bằng|dài|=|có độ dài(?: là| bằng)?");

/**
 * The first rule writes a distance as two centre letters and "=", which is the shape the second
 * one looks for between the circles and the meeting phrase, so keep them in this order. The second
 * only swaps the two captured parts: told "OI = 5 cm" and meet "cắt nhau tại A và B" become " cắt
 * nhau tại A và B, OI = 5 cm".
 */
export const PAIRS: readonly Repair[] = [
  repair(
    "(O) và (I), khoảng cách giữa hai tâm bằng 10 cm → (O) và (I), OI = 10 cm",
    phrase`(?:khoảng cách ${opt("giữa")}hai tâm|(?:độ dài )?đoạn nối (?:hai )?tâm|hai tâm cách nhau)(?: ${NAME}(?:${AND})?${NAME})?~${IS}(?=\d|[Rr](?!\p{L}))`,
    ({ text }, whole) => {
      // The set drops a centre that is named again and keeps the order of first mention, so "(O)
      // và (I)" followed by another "(O)" still gives OI. With fewer than two centres there is no
      // distance to name, and with a third it is unclear which two are meant; both cases return
      // the phrase unchanged. The value itself is merely looked ahead at and stays in place after
      // "= ".
      const [O, I, another] = new Set(all(SOME_CENTRE, whole).map((circle) => circle.O));
      return O && I && !another ? `${O}${I} = ` : text;
    },
  ),
  repair(
    "(O; 4 cm) và (I; 3 cm) có OI = 5 cm, cắt nhau tại A và B → (O; 4 cm) và (I; 3 cm) cắt nhau tại A và B, OI = 5 cm",
    phrase`(?<=${CIRCLE}${AND}${CIRCLE})~[,(]?~${opt("có|biết|với|mà|sao cho")}${opt("đoạn nối tâm")}${named("told", `${NAME}${NAME}~=~${SIZE}`)}~[,)]?~${opt("và|thì|chúng|hai đường~tròn(?: này| đó)?")}${named("meet", "(?:cắt nhau|tiếp~xúc(?: (?:ngoài|trong))?(?: (?:với )?nhau)?)(?: (?:tại|ở) [^.;,A-Z]{0,30}[A-Z](?:~(?:,|và)~[A-Z])?(?!\\p{L}))?")}`,
    ({ told, meet }) => ` ${meet}, ${told}`,
  ),
];
