/** Forces that pull at one point are vectors, and what they are together is their sum. */
import { all, named, rewrite } from "../text/phrase";
import type { Repair } from "../text/repair";
import { END, LABEL, listOf, pairsIn, said, say } from "../text/say";

const VECTORS = named("ways", listOf(`(?:vectơ )?${LABEL}${LABEL}${END}`));
const PULLED = say`
  (?<=^|[.;] ?)(?:\p{L}[^.;]{0,90})?(?<!\p{L})lực [^.;,A-Z\d]{0,45}(?:các |hai )?vectơ ${VECTORS}
    ${said("square", "(?: vuông góc(?: với nhau)?)?")}
    (?:,? (?:(?:mỗi lực|cùng|đều|và|với|có|(?:hai )?lực) )*(?:độ lớn|cường độ) (?:(?:đều|cùng|là|bằng) )*
      (?:${named("one", "\\d+")}|lần lượt (?:là |bằng )?${named("sizes", "\\d+(?: N)?(?:,| và) \\d+")})(?: N${END})?)?
`;
const FORCES = say`vectơ ${VECTORS}`;
const BY_VECTOR = "(?:(?:được )?(?:biểu diễn|biểu thị) (?:bởi|bằng) |là |bằng )*";

const RESULTANT = say`(?:tổng )?hợp lực(?: của [^.;,]{2,30}?)? ${BY_VECTOR}vectơ ${said("sum", `${LABEL}${LABEL}${END}`)}`;
const sumOf = (sum: string, ways: string): string =>
  `vectơ ${sum} = ${pairsIn(ways)
    .map((ends) => `vectơ ${ends.join("")}`)
    .join(" + ")}`;

export const FORCES_TOLD: readonly Repair[] = [
  {
    example:
      "Hai người kéo xe bằng hai lực là các vectơ OA và OB, mỗi lực có độ lớn 100 N → Cho vectơ OA và OB. OA = 100. OB = 100",
    apply: (text) =>
      rewrite(text, PULLED, ({ ways, square, one, sizes }) => {
        const lines = pairsIn(ways).map((ends) => ends.join(""));
        const told = (sizes || one).match(/\d+/gu) ?? [];
        return `Cho vectơ ${ways}${square && `. ${lines.join(" vuông góc với ")}`}${lines.map((line, i) => (told.length > 0 ? `. ${line} = ${told[i] ?? told[0]}` : "")).join("")}`;
      }),
  },
  {
    example:
      "hai lực là vectơ OA và OB. Hợp lực là vectơ OC → hai lực là vectơ OA và OB. vectơ OC = vectơ OA + vectơ OB",
    apply: (text) =>
      rewrite(text, RESULTANT, ({ sum, at, text: told }) => {
        const forces = all(FORCES, text.slice(0, at)).at(-1);
        return forces ? sumOf(sum, forces.ways) : told;
      }),
  },
];
