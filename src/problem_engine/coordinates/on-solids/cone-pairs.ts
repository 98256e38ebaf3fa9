/** Two cones told at once, each in words of its own: "Hai hình nón có chung đáy, đỉnh lần lượt là S và T". */
import { gap, named } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";
import { END, LABEL, say, words } from "../../text/say";

const CONES = words("(?:cho )?hai (?:hình|khối|chiếc) nón(?: (?:này|đó))?");
const CIRCLE =
  `${words("(?:(?:đường|hình) tròn )?(?:tâm )?")}\\(?${named("centre", LABEL)}${named("wide", "(?:~;~[^();]{1,8})?")}${END}\\)?` as const;
const APEXES =
  `${words("đỉnh(?: (?:của )?(?:chúng|nó))?(?: lần lượt)?(?: là)?")}~${named("one", LABEL)}${END}~(?:và|,)~${named("other", LABEL)}${END}` as const;
/**
 * Words that tell on which side the tips lie, as "nằm về hai phía của mặt đáy", are matched
 * outside any named group, so they vanish from the rewritten text. The tail stops at a dot,
 * semicolon or comma and takes at most 45 characters.
 */
const APART = words("(?: (?:đều |cùng )?(?:nằm |ở |về )*(?:hai|khác|cùng(?: một)?) phía[^.;,]{0,45})?");
/**
 * The optional part sits inside the group, so without "bằng nhau" the group is empty and ALIKE
 * isn't added.
 */
const EQUAL = named("equal", words("(?: (?:bằng|giống) (?:hệt )?nhau)?"));
/** "(O; 3 cm)" */
const radiusIn = (wide: string): string => wide && ` bán kính ${wide.replace(/^\s*;\s*/u, "")}`;
const ALIKE = ". Hai hình nón bằng nhau";
const cone = (apex: string, base: string): string => `Một hình nón đỉnh ${apex}, đáy là ${base}`;

/**
 * Each cone gets a sentence of its own, and the shared circle is named in both. A radius goes only
 * to the second: from "(O; 3 cm)" the first cone gets "đường tròn (O)" and the second "đường tròn
 * (O) bán kính 3 cm", so the size is told once. The rows differ in whether the tips come after the
 * circle or before it.
 */
export const PAIR_WORDS: readonly Repair[] = [
  repair(
    "Hai hình nón có chung đáy là đường tròn (O) đường kính AB, đỉnh lần lượt là S và T → Một hình nón đỉnh S, đáy là đường tròn (O). Một hình nón đỉnh T, đáy là đường tròn (O) đường kính AB",
    say`${CONES}${EQUAL} (?:có )?(?:chung trục(?: ${LABEL}${LABEL})? và )?chung (?:mặt )?đáy(?: là)? ${CIRCLE}${named("size", gap(40, ".;"))}(?:,|\.| và)? ?(?:(?:có|các|hai|với) ){0,3}${APEXES}${APART}`,
    ({ centre, wide, size, one, other, equal }) =>
      `${cone(one, `đường tròn (${centre})`)}. ${cone(other, `đường tròn (${centre})${radiusIn(wide)}${size}`)}${equal && ALIKE}`,
  ),
  repair(
    "Hai hình nón đỉnh S và T có chung đáy là đường tròn (O) → Một hình nón đỉnh S, đáy là đường tròn (O). Một hình nón đỉnh T, đáy là đường tròn (O)",
    say`${CONES}${EQUAL} (?:có )?${APEXES}(?:,| và)? ?(?:có )?chung (?:mặt )?đáy(?: là)? ${CIRCLE}`,
    ({ one, other, centre, wide, equal }) =>
      `${cone(one, `đường tròn (${centre})`)}. ${cone(other, `đường tròn (${centre})${radiusIn(wide)}`)}${equal && ALIKE}`,
  ),
];
