/** Solids and balls that are put in or on each other, water in them, and planes that cut them, in the words of `coordinates/space`. */
import { gap, named } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";
import { END, LABEL, say, words } from "../../text/say";
import { SOLID } from "./shape-words";

/**
 * Takes "nửa cầu" and "bán cầu" as well as "nửa hình cầu", since the noun between is optional.
 */
export const HALF_BALL = words("(?:nửa (?:(?:hình|khối|mặt|quả) )?cầu|bán cầu)");

/**
 * Each row holds an example, a pattern and what replaces the match; the example is also run as a
 * test. In the first row the lookahead leaves "hai khối nón" standing, so only the story before it
 * goes. In the last one the box moves into a sentence of its own ahead of the solid, and needs
 * both faces named with four labels each, as in ABCD.EFGH.
 */
export const SET_IN_WORDS: readonly Repair[] = [
  repair(
    "Khối đồ chơi gồm hai khối nón → hai khối nón",
    say`(?<=^|[.;] )[^.;,:\d]{3,70} (?:gồm|tạo bởi|ghép từ|ghép bởi|tạo thành từ) (?=hai ${SOLID}${END})`,
    "",
  ),
  repair(
    "I là tâm của mặt nước → I thuộc trục, mặt nước đi qua I",
    say`(?:với |trong đó )?${named("level", LABEL)}${END} là tâm (?:của )?(?:mặt|mực) nước${END}`,
    ({ level }) => `${level} thuộc trục, mặt nước đi qua ${level}`,
  ),
  repair(
    "hình trụ có bán kính 3 đặt vừa khít trong hình hộp chữ nhật ABCD.EFGH → hình hộp chữ nhật ABCD.EFGH. hình trụ có bán kính 3 nội tiếp hình hộp chữ nhật ABCD.EFGH",
    say`${named("solid", `${words("hình trụ")}${gap(60, ".;")}`)} (?:được )?(?:đặt|nằm|xếp|để) vừa khít (?:bên )?trong (?:một )?(?:(?:cái |chiếc )?(?!hình|khối)\p{Ll}{2,5} ){0,2}${named("figure", words("hình (?:lập phương|hộp chữ nhật|hộp)"))} ${named("names", `(?:${LABEL}){4}\\.(?:${LABEL}){4}`)}${END}`,
    ({ solid, figure, names }) => `${figure} ${names}. ${solid} nội tiếp ${figure} ${names}`,
  ),
];
