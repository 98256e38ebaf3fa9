/**
 * "Tính bán kính mặt cầu ngoại tiếp tứ diện ABCD", "Chứng minh S, A, B, C, D cùng thuộc một mặt cầu": a question tells the story nothing, and
 * yet the ball or the cone that it describes is wanted.
 */

import { uncapitalized } from "../text/first-letter";
import { all, named, rewrite } from "../text/phrase";
import { END, LABEL, say, words } from "../text/say";
import { isQuestion } from "./questions";
import { ON_ONE_BALL } from "./told-in-questions";

/** "có bán kính đáy bằng 3", "có đỉnh là tâm của mặt ABCD": that tells more of it. */
const OWN_SIZE = "(?:đáy|đỉnh|tâm|kính|cao|sinh|trục|cạnh|tích|thiết diện|thước) ";
const ENDS = words(
  `(?=
    ,? (?:
        theo
        |biết
        |(?<!${OWN_SIZE})(?:bằng|là)
        |(?<!(?:qua|tiếp xúc) [^.;]{0,60})(?:(?:luôn )?nằm (?:trên|trong)|thuộc|trùng)
        |khi
        |nếu
        |thì
        |gấp
        |(?:và|rồi) (?:tính|tìm|xác định|so sánh|suy ra)
        |và (?:bán kính|(?:thể|diện) tích) (?:của )?(?:mặt|khối|hình) (?:cầu|nón|trụ)
      )(?!\\p{L})
    |,? (?:có )?(?:bán kính|thể tích|diện tích|chiều cao)(?: \\p{Ll}+){0,4} (?:bằng|là)(?: bao nhiêu)?[ ?.:]*$
    |[;?]
    |\\.(?![A-Z])
    |$
  )`,
);
const TOLD = "(?:[^.;?]|\\.(?=[A-Z])){0,120}?";
const DESCRIBED = say`
  ${named(
    "solid",
    `
    (?:(?:[Mm]ột|[Hh]ai) )?
      (?:
          (?:[Mm]ặt|[Kk]hối|[Hh]ình) cầu
          |(?:[Hh]ình|[Kk]hối|[Mm]ặt) (?:nón|trụ)(?: cụt)?(?: tròn xoay)?
          |(?:(?:[Hh]ình|[Kk]hối) )?(?:lăng trụ|chóp)(?: (?:đứng|đều|(?:tam|tứ|lục) giác)){0,3}(?: [A-Z][A-Z.']{3,16})?(?= (?:nội|ngoại) tiếp (?:hình|khối|mặt) (?:trụ|nón|cầu))
        )
      (?: tâm [A-Z]['\\d]?)? (?:(?:có|với) )?(?:
          (?:ngoại|nội) tiếp
          |(?:đi )?qua
          |tiếp xúc
          |(?:bán|đường) kính
          |(?:hai |một )?(?:đường tròn |mặt )?đáy
          |đỉnh
          |chung
          |(?:chiều|đường) cao
          |(?:độ dài )?đường sinh
          |(?:diện|thể) tích
        )(?!\\p{L})${TOLD}`,
  )}
    ${ENDS}
`;

/** "mặt cầu nội tiếp và ngoại tiếp hình lập phương" */
const BOTH = say`
  ${named("ball", "(?:[Mm]ặt|[Kk]hối|[Hh]ình) cầu")} ${named("one", "(?:nội|ngoại) tiếp")}(?:,| và|, và) ${named("other", "(?:nội|ngoại) tiếp")} (?:của )?
    ${named("of", TOLD)}${ENDS}
`;
const GIVEN_SOLID = /(?:hình đã cho|(?:hình|khối) đa diện (?:đó|này|ấy|đã cho))$/u;
const [AROUND, WITHIN] = [
  /^Cho (?=[^.;]*cầu [^.;]*(?:ngoại tiếp|qua))/u,
  /^Cho (?=[^.;]*cầu [^.;]*(?:nội tiếp|tiếp xúc))/u,
];
/** "a) … mặt cầu đi qua các đỉnh. b) … mặt cầu tiếp xúc với các mặt": two balls */
const asOther = (told: string, i: number, all: readonly string[]): string =>
  WITHIN.test(told) && all.slice(0, i).some((one) => AROUND.test(one))
    ? told.replace(WITHIN, "Cho một ")
    : told;

/** As sentences that tell of them */
export const solidsAsked = (clauses: readonly string[]): readonly string[] =>
  clauses
    .filter(isQuestion)
    .map((clause) =>
      rewrite(clause, BOTH, ({ ball, one, other, of }) => `${ball} ${one} ${of} và ${ball} ${other} ${of}`),
    )
    .flatMap((clause) => [
      ...all(DESCRIBED, clause).map(
        ({ solid }) => `Cho ${uncapitalized(solid).replace(GIVEN_SOLID, "hình đó")}`,
      ),
      ...all(ON_ONE_BALL, clause).map(({ points }) => `${points} cùng thuộc một mặt cầu`),
      ...cutsAsked(clauses, clause),
      ...ballsRun(clauses, clause),
    ])
    .map(asOther);

const SO_THAT = `(?: (?:di động |thay đổi )?trong không gian)?,? (?:luôn )?(?:sao cho|mà|thỏa mãn|thoả mãn|để|có)`;
/** "MA² + MB² + MC² = 2a²", "góc AMB = 90°", "MA = 2MB": in space all such points make a sphere. */
export const ROUND_RULE = `(?=[^.;]*(?:² ?\\+|(?:góc|∠) ?(?:${LABEL}){3} ?(?:=|bằng|là) ?90|(?:${LABEL}){2} ?= ?[2-9](?:${LABEL}){2}${END}))[^.;?⟨]{5,70}?`;
const ON_A_BALL = say`
  ${named("name", LABEL)} (?:luôn )?(?:nằm |chạy |di động )?(?:thuộc|trên) (?:một )?mặt cầu(?: cố định)?(?! tâm ${LABEL})
`;
const RULED = say`${named("name", LABEL)}${END}${words(SO_THAT)} ${named("rule", ROUND_RULE)}(?=[,.;]|$)`;

/** "Xét điểm M sao cho MA² + MB² = 50. Chứng minh M thuộc một mặt cầu cố định"; longer sums tell that themselves. */
const ballsRun = (clauses: readonly string[], question: string): readonly string[] =>
  all(ON_A_BALL, question).flatMap(({ name }) =>
    clauses
      .flatMap((clause) => all(RULED, clause))
      .filter((told) => told.name === name && !/² ?\+.*² ?\+/u.test(told.rule))
      .slice(0, 1)
      .map(({ rule }) => `Tập hợp các điểm ${name} sao cho ${rule} là mặt cầu`),
  );

const ROUND = say`(?:hình|khối) ${named("kind", "nón|trụ")}${END}(?! cụt)`;
const IS_CUT = say`(?:thiết diện|mặt cắt|cắt)${END}`;
const SECTION = say`
  (?:thiết diện|mặt cắt)(?: (?:của )?(?:hình|khối) (?:nón|trụ)(?: (?:đó|này|đã cho))?)?
    (?: (?:khi |được )?(?:bị )?(?:cắt |tạo )?(?:với|bởi|bằng)(?: (?:hình|khối) (?:nón|trụ) (?:và|với))?(?: một)? mặt phẳng)? ${named(
      "how",
      `
      (?:(?:đi )?qua|song song|vuông góc|tạo với)(?!\\p{L})${TOLD}`,
    )}
    (?: của (?:(?:hình|khối) (?:nón|trụ)|nó)(?: (?:đó|này|đã cho))?)?${ENDS}
`;
const AXIAL = say`^(?:đi )?qua trục${END}`;

/** "Tính diện tích thiết diện song song với trục và cách trục 3 cm", where no other section is told */
function cutsAsked(clauses: readonly string[], question: string): readonly string[] {
  const kinds = new Set(
    clauses.flatMap((clause) => all(ROUND, clause).map(({ kind }) => kind.toLowerCase())),
  );
  const [kind = "", more] = kinds;
  if (!kind || more || clauses.some((clause) => clause !== question && IS_CUT.test(clause))) return [];
  return all(SECTION, question)
    .slice(0, 1)
    .map(({ how }) =>
      AXIAL.test(how)
        ? `Thiết diện qua trục là ${kind === "nón" ? "tam giác" : "hình chữ nhật"}`
        : `Cắt hình ${kind} bởi một mặt phẳng ${how}`,
    );
}
