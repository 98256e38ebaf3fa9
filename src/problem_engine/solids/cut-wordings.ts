/** Round solids and how they are cut. */

import { named } from "../text/phrase";
import { type Repair, repair } from "../text/repair";
import { END, LABEL, listOf, namesIn, run, said, say, words } from "../text/say";
import { NAMES, SIZED_LINE } from "./wording-words";

/** "(Cắt mặt cầu bởi một mặt phẳng), ta được thiết diện là", "…, thiết diện là" */
const CUT_ALONG =
  ",? (?:(?:thì|ta|thu) )*(?:(?:được|thấy)(?: (?:thiết diện|giao tuyến|mặt cắt) là)?|(?:thiết diện|giao tuyến|mặt cắt) là|theo) ";

/** Of such points all are meant. */
const MOVES = words(
  `(?:(?:tập hợp|quỹ tích) (?:(?:các|những|tất cả) ){0,2}|(?=(?:điểm )?${LABEL} (?:di động|thay đổi)))`,
);

/**
 * Nouns that may stand right before "song song", "vuông góc" or "bằng nhau" when the lines are
 * named only afterwards. The rule below looks for them in a lookbehind, so the noun itself stays
 * in the sentence and only what follows it is rewritten. After a noun that is not listed, such as
 * "đường sinh", that rule does not fire. The outer group keeps the alternatives together wherever
 * the string is put into a larger pattern.
 */
const CHORDS = "(?:dây|bán kính|đường kính|tiếp tuyến|đoạn thẳng|đường thẳng)";

/**
 * Each entry shows a wording and its rewritten form around "→", then the pattern, then the
 * replacement; an entry with no replacement drops the matched text. Context that must survive sits
 * in lookarounds, so a replacement writes only the part between them. Templates such as `${along
 * && …}` need an empty string for a group that took no part, since undefined would be printed into
 * the sentence. Order matters when entries run one after another: "Cắt hình trụ bởi mặt phẳng …
 * theo đường tròn (C)" also fits the general "Cắt … bởi một mặt phẳng" entry, whose output no
 * longer begins with "cắt", so the narrower entry stands before it.
 */
export const CUT_WORDINGS: readonly Repair[] = [
  repair(
    "khoảng cách từ O đến AB = 1 → khoảng cách từ O đến AB bằng 1",
    say`(?<=khoảng cách (?:từ|giữa) [^.;,=]{3,40}) = (?=\d)`,
    " bằng ",
  ),
  repair(
    "Trong mặt phẳng chứa OI, thành hình nón cụt được cắt theo hai đoạn AB và CD → Thiết diện qua trục là tứ giác ADCB",
    say`
      ^trong mặt phẳng (?:chứa|(?:đi )?qua) (?:trục(?: ${LABEL}${LABEL})?|${LABEL}
        ${LABEL}),? (?:thành |vách )?hình (?:nón cụt|trụ) (?:được|bị) cắt theo hai (?:đoạn(?: thẳng)?|đường sinh) ${named("a", LABEL)}
        ${named("b", LABEL)} và ${named("c", LABEL)}${named("d", LABEL)}${END}
    `,
    ({ a, b, c, d }) => `Thiết diện qua trục là tứ giác ${a}${d}${c}${b}`,
  ),
  repair(
    "tam giác SAB (thiết diện qua trục) có chu vi 16 → thiết diện qua trục là tam giác SAB có chu vi 16",
    say`
      ${named("face", `(?:${words("tam giác|tứ giác|hình (?:thang cân|thang|vuông|chữ nhật)")}) (?:${LABEL}){3,4}`)} \(
        (?:là )?${named("cut", "(?:thiết diện|mặt cắt) (?:qua|chứa) trục")}[^()]{0,20}\)
    `,
    ({ face, cut }) => `${cut} là ${face}`,
  ),
  repair(
    "Hình nón sinh ra khi tam giác ABC quay quanh AC có đường kính đáy BD → quay tam giác ABC quanh AC được hình nón có đường kính đáy BD",
    say`
      ${named("body", words("(?:hình|khối) (?:nón|trụ)(?: cụt)?"))} (?:được )?
        (?:(?:sinh|tạo) (?:ra|thành|nên)|thu được|có được) (?:khi|do|bởi|bằng cách) (?:cho )?(?:quay )?
        ${named("face", `[\\p{Ll} ]{5,30}(?:${LABEL}){3,4}`)} (?:quay )?(?:(?:một|1) vòng )?(?:xung )?quanh ${named("axis", `[\\p{Ll} ]{0,20}${LABEL}${LABEL}`)}
        ${END}
    `,
    ({ body, face, axis }) => `quay ${face} quanh ${axis} được ${body.toLowerCase()}`,
  ),
  repair(
    "Cắt hình trụ theo trục được hình vuông → hình trụ có thiết diện qua trục là hình vuông",
    say`
      ^(?:ta |người ta |nếu |khi )?(?:cắt|bổ|xẻ|cưa|chẻ)(?: (?:đôi|dọc))? (?:một )?
        ${named("body", "(?:(?:hình|khối) (?:nón|trụ)(?: cụt)?)?")}[^.;,A-Z]{0,45}? (?:dọc )?(?:theo|qua|chứa) ${named("axis", `(?:trục(?: ${LABEL}${LABEL}${END})?)`)},? (?:
          (?:thì )?(?:ta )?(?:(?:thu )?được|thấy)(?: (?:thiết diện|mặt cắt|lát cắt))?(?: là)?
          |(?:thiết diện|mặt cắt|lát cắt) là
        )${END}
    `,
    ({ body, axis }) =>
      `${body && `${body} có `}${/[A-Z]/.test(axis) ? `${axis}, ` : ""}thiết diện qua trục là`,
  ),
  repair(
    "Một mặt phẳng qua trục cắt hình trụ theo thiết diện là hình vuông ABCD → thiết diện qua trục của hình trụ là hình vuông ABCD",
    say`
      (?:một )?mặt phẳng (?:(?:đi )?qua|chứa) ${named("axis", `trục(?: ${LABEL}${LABEL}${END})?`)}
        (?: cắt) ${named("body", "(?:hình|khối) trụ")}(?: (?:đó|này|đã cho))? theo (?:(?:một|thiết diện|mặt cắt|là) ){0,3}
        ${said("face", "(?:hình (?:vuông|chữ nhật) )?")}(?=${run("corners", 4)})
    `,
    ({ axis, body, face }) => `thiết diện qua ${axis} của ${body} là ${face || "hình chữ nhật "}`,
  ),
  repair(
    "Mặt phẳng qua đỉnh cắt hình nón theo dây dài 4 → Mặt phẳng qua đỉnh cắt đáy theo dây dài 4",
    say`(?<=qua đỉnh(?: ${LABEL})?(?: của hình nón)?(?: và)? cắt )(?:hình|khối) nón(?= theo (?:một )?dây${END})`,
    "đáy",
  ),
  repair(
    "SO bằng bán kính đáy, đều bằng 4 cm → SO bằng bán kính đáy, bán kính đáy bằng 4 cm",
    say`
      (?<=(?:bằng|=) ${named("size", `(?:${words("bán kính đáy|đường kính đáy|chiều cao|đường sinh")})|${LABEL}${LABEL}`)}),? (?:và )?
        (?:(?:cùng|đều) )?(?:bằng |dài |là )?(?=\d[\d.,√]* ?(?:cm|dm|m|mm)${END})
    `,
    ({ size }) => `, ${size} bằng `,
  ),
  repair(
    "hai đường sinh SA và SB có hai chân A, B cách nhau → hai đường sinh SA và SB, A, B cách nhau",
    say`
      (?<!(?:dây|đoạn(?: thẳng)?)(?: [^.;A-Z]{1,30})?),? có (?:hai |các )?(?:chân|đầu|mút)(?: là)?
        (?= ${LABEL}(?:,| và) ${LABEL}${END})
      |(?<=đường sinh(?: [^.;]{5,60})?) (?:và|với)(?= ${LABEL}${LABEL} là đường kính)
    `,
    ({ text }) => (text.includes("có") ? "," : "."),
  ),
  repair(
    "hai dây song song AB = 8 cm và CD = 6 cm → hai dây AB và CD song song với nhau, AB = 8 cm và CD = 6 cm",
    say`
      (?<=${CHORDS}) ${said("how", "song song|vuông góc|bằng nhau")}(?: với nhau)?
        ${said("same", "(?:,? (?:và )?cùng chiều)?")}(?:, | (?:là )?)
        ${named("lines", `${SIZED_LINE}(?:(?:,| và) ${SIZED_LINE}){1,2}`)}
        (?=
          [.;]
          |,(?! ${LABEL}${LABEL}${END})
          |$
          | của
          | sao cho
          | không
          | nằm
          | cách
        )
    `,
    ({ how, same, lines }) => {
      // Strips the sizes to leave the bare list: "AB = 8 cm và CD = 6 cm" becomes "AB và CD". Each
      // cut starts at the blank before "=" and ends before the next comma, " và " or the end, so
      // the separators stay. The match must be lazy: a greedy one would run to the end of "AB = 8
      // cm và CD" and take CD away with the size.
      const names = lines.replace(/\s*=[^,=]+?(?=,|\svà\s|$)/gu, "");
      // If nothing was stripped, the lines carry no sizes, and repeating the list would only say
      // the names twice. Otherwise the whole list is repeated as it was written, so the relation
      // between the lines and their sizes become two separate statements: "AB và CD …" and then ",
      // AB = 8 cm và CD = 6 cm".
      const sizes = names === lines ? "" : `, ${lines}`;
      // Only the first separator is replaced, as the expression has no global flag. "hai bán kính
      // song song cùng chiều OA và IB" thus becomes "hai bán kính OA cùng hướng với IB", and in a
      // list of three the second separator stays. `how` is left out here: lines of the same
      // direction are parallel already, so "song song" would add nothing. This case must come
      // before the general return, which does not look at `same` and would lose the direction.
      if (same) return ` ${names.replace(/,| và/u, " cùng hướng với")}${sizes}`;
      // "bằng nhau" already ends in "nhau", while the other two relations need "với nhau" after
      // them; a "với nhau" in the source was part of the match, so it is not doubled. The leading
      // blank replaces the one matched after the noun. The result for the example is " AB và CD
      // song song với nhau, AB = 8 cm và CD = 6 cm". Without sizes this is also the form that a
      // later entry looks for: when "nằm trên hai đường tròn đáy" follows, that entry moves the
      // place forward and puts "và song song với nhau" behind it.
      return ` ${names} ${how === "bằng nhau" ? how : `${how} với nhau`}${sizes}`;
    },
  ),
  repair(
    "điểm B của đường sinh SA → điểm B thuộc đường sinh SA",
    say`
      (?<=(?<!(?:trung|giao|tiếp) )điểm [A-Z]['\d]?) của
        (?= (?:đường sinh|đoạn(?: thẳng)?|cạnh|dây|đường kính|đường cao) ${LABEL}${LABEL}${END})
    `,
    " thuộc",
  ),
  repair(
    "Nếu cắt hình nón bằng mặt phẳng (P) thì phần còn lại chiếm bao nhiêu? → Nếu cắt hình nón bằng mặt phẳng (P)",
    say`,? thì${END}[^.;=]{2,90} (?:bao nhiêu|mấy|gì|nào)${END}[^.;]*$`,
  ),
  repair(
    "hình tròn tâm K, trên đường tròn viền của mặt cắt → đường tròn tâm K, trên đường tròn đó",
    say`
      hình tròn${END}
      |(?<=đường tròn )${said("edge", "(?:viền|biên|bao)")}(?!(?: quanh)? (?:của )?(?:mặt )?đáy)(?: (?:ngoài|quanh))?
        (?: (?:của )?(?:mặt cắt|thiết diện|đường tròn))?(?: (?:này|đó|ấy))?${END}
    `,
    ({ edge }) => (edge ? "đó" : "đường tròn"),
  ),
  repair(
    "Cắt mặt cầu (S) bằng hai mặt phẳng song song, ta được hai đường tròn → hai mặt phẳng song song cắt mặt cầu (S) theo hai đường tròn",
    say`
      ^(?:khi |nếu )?(?:(?:người )?ta )?cắt (?:một )?
        ${named("ball", "(?:hình|khối|mặt|quả) cầu(?: \\([A-Z]\\d?\\))?")}
          ${named("told", "(?:,? [^;]{1,40}?)?")},? (?:bởi|bằng|theo) ${named("planes", "(?:(?:một|hai) )?mặt phẳng[^;]{0,80}?")}
        (?:
          ${named("along", CUT_ALONG)}(?=(?:(?:một|hai) )?(?:đường|hình) tròn)
          |(?=~$)
        )
    `,
    // What is told of the ball comes first: "cách tâm 3 cm" speaks of it.
    ({ ball, told, planes, along }) =>
      `${told && `${ball}${told}. `}${planes} cắt ${ball}${along && " theo "}`,
  ),
  repair(
    "hình nón cụt có bán kính đáy trên 14 cm, bán kính đáy 9 cm → hình nón cụt có bán kính đáy trên 14 cm, bán kính đáy dưới 9 cm",
    say`
      (?=(?:bán|đường) kính đáy (?:bằng |là )?\d)(?:(?<=đáy trên [^.;]{1,30})|(?=[^.;]{12,45} đáy trên${END}))
        ${named("size", "\\p{L}+ kính")} đáy
    `,
    ({ size }) => `${size} đáy dưới`,
  ),
  repair(
    "hai dây AB và CD song song với nhau, nằm trên hai đường tròn đáy → hai dây AB và CD nằm trên hai đường tròn đáy và song song với nhau",
    say`
      (?<=dây ${LABEL}${LABEL}(?:,| và) ${LABEL}${LABEL}) song song(?: với nhau)?(?:,? (?:và )?)
        ${named("place", "(?:lần lượt )?(?:nằm trên|thuộc) [^.;,]{3,40}?")}(?=~(?:[.;,]|$))
    `,
    ({ place }) => ` ${place} và song song với nhau`,
  ),
  repair(
    "điểm M di động sao cho MA ⊥ MB, tập hợp các điểm M nhìn đoạn AB dưới một góc vuông → điểm M di động sao cho góc AMB = 90°, tập hợp các điểm M sao cho góc AMB = 90°",
    say`
      (?<=${MOVES}(?:điểm )?${named("M", LABEL)}${END}[^.;,]{0,40}?) (?:
          ${words("(?:sao cho|mà|thỏa mãn|luôn)")} (?:
              ${"\\k<M>"}${named("A", LABEL)} (?:⊥|vuông góc(?: với)?) ${"\\k<M>"}${named("B", LABEL)}
              |tam giác ${run("corners", 3)} vuông (?:tại|ở) ${"\\k<M>"}
            )
          |(?:luôn )?nhìn (?:đoạn (?:thẳng )?)?${named("A", LABEL)}${named("B", LABEL)} dưới (?:một )?góc (?:vuông|90°)
        )${END}
    `,
    ({ M, A, B, corners }) => {
      // Finds the two ends of the segment seen from M. In "MA ⊥ MB" and in "nhìn đoạn AB dưới một
      // góc vuông" they are captured directly as A and B. In "tam giác MAB vuông tại M" the
      // corners come as one run, and dropping M leaves A and B, wherever M stands among the three.
      // M itself was captured in the lookbehind, and the backreferences make sure that the right
      // angle is at that same moving point and not at another corner.
      const [a, b] = corners ? namesIn(corners).filter((name) => name !== M) : [A, B];
      // M goes in the middle because it is the vertex of the angle, so all the wordings end in one
      // form, "sao cho góc AMB = 90°". The 90° can be fixed here because each alternative of the
      // pattern speaks of a right angle. An opening "sao cho", "mà" or "luôn" lies inside the
      // match and is replaced with it, so "sao cho" does not appear twice; the leading blank
      // stands for the one matched before it.
      return ` sao cho góc ${a}${M}${b} = 90°`;
    },
  ),
  repair(
    "mặt phẳng (P) không chứa ba điểm A, B, C → mặt phẳng (P), A, B, C không thuộc (P)",
    say`
      (?<=mặt phẳng )${named("plane", "\\([A-Zα-ω]\\)")} không (?:chứa|đi qua) (?:(?:ba|các|hai) )?(?:điểm |đỉnh )+
        ${named("names", listOf(`${LABEL}${END}`, 1))}
    `,
    ({ plane, names }) => `${plane}, ${names} không thuộc ${plane}`,
  ),
  repair(
    "Một thiết diện đi qua đỉnh của hình nón có khoảng cách từ tâm đáy đến mặt phẳng chứa thiết diện là 12 cm → Cắt hình nón bởi một mặt phẳng đi qua đỉnh và cách tâm đáy 12 cm",
    say`
      ^(?:[a-h]\) )?(?:một )?(?:thiết diện|mặt cắt) ${named("how", `(?:${words("(?:đi )?qua đỉnh|song song với trục")})`)}
        (?: (?:của )?${named("cone", `(?:${words("(?:hình|khối) (?:nón|trụ)")})`)})?,? (?:có |biết |và )?khoảng cách từ ${named("what", words(`tâm ${LABEL} của đáy|(?:tâm (?:của )?)?đáy|trục`))}
        (?: (?:của )?(?:hình|khối) (?:nón|trụ))? (?:đến|tới) (?:mặt phẳng (?:(?:chứa|của) )?)?
        (?:thiết diện|mặt cắt)(?: (?:này|đó))? (?:là|bằng) 
    `,
    ({ how, cone, what }) =>
      `Cắt ${cone || (/đỉnh/iu.test(how) ? "hình nón" : "hình trụ")} bởi một mặt phẳng ${how} và cách ${/^đáy/iu.test(what) ? "tâm " : ""}${what} `,
  ),
  repair(
    "Cắt hình nón bởi một mặt phẳng qua trục → Thiết diện qua trục của hình nón là tam giác",
    say`
      ^(?:cắt ${named("cone", "(?:hình|khối) nón[^.;,]{0,20}?")} (?:bởi|bằng|theo) )?(?:một )?mặt phẳng (?:đi )?qua trục
        (?:(?<=^[^c][^]*) cắt ${named("other", "(?:hình|khối) nón")})?(?=~$)
    `,
    ({ cone, other }) => `Thiết diện qua trục của ${cone || other} là tam giác`,
  ),
  repair(
    "Mặt nước cắt mặt đáy này theo dây AB, MN là dây mà mặt nước tạo ra trên đáy ấy → vẽ dây AB của đường tròn đáy, MN là dây của đường tròn đáy",
    say`
      (?:mặt|mực) nước (?:cắt|gặp) (?:mặt )?đáy(?: (?:này|đó|ấy))? theo (?:một )?(?:dây|đoạn)(?: (?:cung|thẳng))? ${run("chord", 2)}
      |(?<=là (?:một )?dây(?: cung)?) mà (?:mặt|mực) nước (?:tạo(?: ra)?|cắt|để lại) (?:trên |ở )?(?:mặt )?đáy
        (?: (?:này|đó|ấy))?
    `,
    ({ chord }) => (chord ? `vẽ dây ${chord} của đường tròn đáy` : " của đường tròn đáy"),
  ),
  repair(
    "mặt nước có tâm I và chạm thành phễu SA tại M → mặt nước có tâm I và cắt thành phễu SA tại M",
    say`
      (?<=(?:mặt|mực) nước(?: [^.;]{0,60})?) (?:(?:vừa )?chạm(?: vào)?|tiếp xúc với) (?=(?:(?:thành|vách|đường sinh|cạnh|đoạn)(?: \p{Ll}+)? )?${LABEL}${LABEL}${END})
    `,
    " cắt ",
  ),
  repair(
    "bán kính đáy trên O'A = 3, bán kính đáy nhỏ EM = 8 → bán kính đáy O'A = 3, bán kính EM = 8",
    say`(?<=bán kính đáy) (?:trên|dưới)(?= ${LABEL}${LABEL}${END})|(?<=bán kính) đáy (?:lớn|nhỏ)(?= ${LABEL}${LABEL}${END})`,
  ),
  repair(
    "mặt phẳng song song với đáy, ta được thiết diện có diện tích π " +
      "→ mặt phẳng song song với đáy, ta được thiết diện là hình tròn có diện tích π",
    say`
      (?<=(?:song song với (?:mặt )?đáy|vuông góc với trục)${END}[^.;]{0,60} (?:thiết diện|mặt cắt)(?: thu được)?)
        (?= có (?:diện tích|chu vi|bán kính)${END})
    `,
    " là hình tròn",
  ),
  repair(
    "có đỉnh trùng với đỉnh của hình chóp → có đỉnh là đỉnh của hình chóp",
    say`(?<=đỉnh) trùng với(?= đỉnh${END})`,
    " là",
  ),
  repair(
    "Hình trụ nội tiếp hình nón có chiều cao bằng nửa chiều cao hình nón → Hình trụ nội tiếp hình nón, Hình trụ có chiều cao bằng nửa chiều cao hình nón",
    say`
      (?<=(?:^|[.;,] )(?:(?:cho|xét|gọi) )?(?:một )?${said("inner", "(?:hình|khối) (?:trụ|nón)")} nội tiếp (?:trong )?
        ${said("outer", "(?:hình|khối) (?:trụ|nón)")}(?: (?:này|đó|ấy|đã cho))?) có(?= [^.;]{4,60} (?:của )?${"\\k<outer>"}${END})
    `,
    ({ inner }) => `, ${inner} có`,
  ),
  repair(
    "Trên m lấy AB = 8 → Trên m lấy hai điểm A, B sao cho AB = 8",
    say`
      (?<=trên (?:(?:đường thẳng|giao tuyến|cạnh) )?[a-zΔ]['\d]?${END} lấy )(?:đoạn (?:thẳng )?)?
        ${named("from", LABEL)}${named("to", LABEL)}${END}(?=~(?:=|bằng|dài)~)
    `,
    ({ from, to }) => `hai điểm ${from}, ${to} sao cho ${from}${to}`,
  ),
  repair(
    "hai khối nón cao 5 sao cho hai đáy trùng nhau → hai khối nón cao 5 và có chung đáy",
    say`
      (?<=hai (?:hình|khối) (?:nón|trụ)${END}[^.;]{0,90}?),? (?:(?:và|có|sao cho|để) ){0,2}(?:hai )?(?:mặt )?đáy
        (?: của (?:chúng|hai (?:hình|khối)(?: (?:nón|trụ))?))? (?:trùng|khít|áp sát|dính)(?: (?:vào|với|khít))? nhau${END}
    `,
    " và có chung đáy",
  ),
  repair(
    "hình nón nhỏ nội tiếp hình nón lớn → hình nón nhỏ nằm trong hình nón lớn",
    say`(?<=(?:hình|khối) ${named("kind", "nón|trụ")}(?: (?:nhỏ|bé|này|thứ \p{Ll}+))?) nội tiếp(?: trong)?(?= (?:hình|khối) ${"\\k<kind>"}${END})`,
    " nằm trong",
  ),
  repair(
    "mặt xung quanh đi qua bốn điểm A, B, C, D → A, B, C, D nằm trên mặt xung quanh",
    say`
      ${said("side", `mặt (?:xung quanh|nón)(?: của (?:(?:hình|khối) nón|nó))?`)} (?:đi qua|chứa) (?:(?:các|hai|ba|bốn) )?(?:(?:điểm|đỉnh) )?
        ${named("names", listOf(`${LABEL}${END}`))}
    `,
    ({ side, names }) => `${names} nằm trên ${side.toLowerCase()}`,
  ),
  repair(
    "có diện tích thiết diện qua trục bằng 48 → có thiết diện qua trục có diện tích bằng 48",
    say`
      ${said("size", "diện tích|chu vi|(?:độ dài )?đường chéo")} (?:của )?
        ${said("section", "(?:thiết diện|mặt cắt)(?: [^.;,=\\d]{1,40}?)?")} (?:bằng|là|=)(?= [\d√])
    `,
    ({ size, section }) => `${section} có ${size.toLowerCase()} bằng`,
  ),
  repair(
    "Tâm của chúng là P, Q, R → P, Q, R là tâm của chúng",
    say`
      ^(?:gọi )?${said("what", "tâm(?: của)? chúng")} (?:(?:lần lượt|theo thứ tự) )?là ${named("names", NAMES)}
    `,
    ({ what, names }) => `${names} là ${what.toLowerCase()}`,
  ),
  repair(
    "theo đường tròn (H, 3) và (K, 4) → theo đường tròn tâm H bán kính 3 và tâm K bán kính 4",
    say`
      (?<=theo (?:(?:một|hai|các) )?(?:đường|hình) tròn [^.;]{0,40})\(${named("centre", LABEL)}[,;] ?
        ${named("radius", "[^(),;]{1,12}")}\)
    `,
    ({ centre, radius }) => `tâm ${centre} bán kính ${radius}`,
  ),
  repair(
    "lần lượt theo đường tròn tâm H bán kính 3 và đường tròn tâm K, " +
      "theo đường tròn tâm H và đường tròn tâm K " +
      "→ theo hai đường tròn tâm H bán kính 3 và tâm K, theo hai đường tròn tâm H và K",
    say`
      (?:lần lượt )?theo (?:(?:các|hai) )?(?:giao tuyến là )?(?:đường|hình) tròn ${named("one", `(?:tâm |\\()${LABEL}(?![\\d'])[^.;]{0,30}?`)},? và (?:theo )?
        (?:đường|hình) tròn (?=tâm|\()${named("next", `(?:tâm ${LABEL}(?=[.,;]|$))?`)}
    `,
    ({ one, next }) =>
      `theo hai đường tròn ${one} và ${/^tâm [A-Z]['\d]?$/u.test(one) ? next.replace("tâm ", "") : next}`,
  ),
  repair(
    "Cắt hình trụ bởi mặt phẳng vuông góc với trục theo đường tròn (C) → mặt phẳng vuông góc với trục cắt hình trụ theo đường tròn (C)",
    say`
      ^cắt ${named("body", `${words("(?:hình|khối|mặt) (?:nón|trụ|cầu)")}(?: \\([A-Z]\\))?`)} (?:bởi|bằng) ${named("plane", "(?:một )?mặt phẳng [^.;]{3,50}?")}
        (?= theo (?:(?:một|giao tuyến|là) ){0,3}(?:(?:đường|hình) tròn|thiết diện|(?:hai |các )?đường sinh)${END})
    `,
    ({ body, plane }) => `${plane} cắt ${body}`,
  ),
  repair(
    "Cắt hình trụ bởi một mặt phẳng → hình trụ, một mặt phẳng",
    say`
      ^(?:khi |nếu )?(?:qua ${named("from", "[^.;,]{1,40}?")},? )?(?:(?:người )?ta )?cắt ${named(
        "body",
        `
        (?:một )?(?:hình|khối|mặt) (?:nón|trụ|cầu)(?:,? [^.;]{1,40}?)?`,
      )},? (?:bởi|bằng|theo) ${named("plane", "(?:(?:một|hai) )?(?:mặt phẳng|thiết diện(?= [A-Z]))")}
    `,
    ({ from, body, plane }) => `${body}, ${plane}${from && ` đi qua ${from},`}`,
  ),
  repair(
    "mặt cầu (tâm I) đi qua → mặt cầu tâm I đi qua",
    say` ?\((?:có )?tâm (?:là )?${named("centre", LABEL)}${named("size", "(?:, [^(),;A-Z]{5,18}\\d(?: ?[cd]?m)?)?")}\)`,
    // "Mặt cầu nội tiếp tứ diện (tâm I) tiếp xúc với (BCD)": the ball's
    ({ centre, size, at }, whole) =>
      /cầu (?:ngoại|nội) tiếp [^.;,]+$/u.test(whole.slice(0, at))
        ? `, có tâm ${centre},`
        : ` tâm ${centre}${size.replace(",", "")}`,
  ),
  repair(
    "Cho khối cầu nội tiếp trong hình lập phương → Cho khối cầu nội tiếp hình lập phương",
    say`(?<=cầu(?: [^.;,]{1,20})? (?:ngoại|nội) tiếp )(?:(?:(?:ở |bên )?trong )?một |(?:ở |bên )?trong )(?=(?:hình|khối) (?:lập phương|hộp|chóp|lăng trụ|bát diện|đa diện)|tứ diện)`,
  ),
  repair(
    "Hình chóp này nội tiếp mặt cầu tâm I → mặt cầu tâm I ngoại tiếp Hình chóp",
    say`
      (?<=^(?:(?:cho|xét) )?(?:một )?)${said("solid", "(?:(?:hình|khối) )?(?:chóp|lăng trụ|hộp|lập phương)|tứ diện")}
        (?: (?:này|đó|ấy|trên|đã cho)|${named("corners", `(?: (?:${LABEL}){4}\\.(?:${LABEL}){4}(?= ngoại))?`)}) ${said("side", "ngoại|nội")} tiếp (?:trong )?
        (?:một )?${said("ball", "(?:mặt|hình|khối) cầu")}${named("rest", "(?: \\([^()]{1,9}\\))?[^.;,]{0,25}")}(?=[.;,]|$)
    `,
    ({ solid, corners, side, ball, rest }) =>
      `${ball}${rest} ${/^ng/i.test(side) ? "nội" : "ngoại"} tiếp ${solid}${corners}`,
  ),
  repair(
    "lăng trụ đứng có độ dài các cạnh đáy lần lượt bằng 3 cm, 4 cm, 5 cm → lăng trụ đứng có đáy là tam giác có ba cạnh 3 cm, 4 cm, 5 cm",
    say`
      (?:có )?(?:độ dài )?(?:các|ba) cạnh (?:của )?(?:mặt )?đáy (?:(?:có độ dài|dài|lần lượt|là|bằng) ){0,3}
        (?=(?:\d(?:\d|√|a|,(?=\d))*(?: ?[cdk]?m)?(?:; |, | và )){2}\d)
    `,
    "có đáy là tam giác có ba cạnh ",
  ),
  repair(
    "Trên giao tuyến d lấy A → Trên đường thẳng d lấy A",
    say`(?<=(?:trên|thuộc|với|qua|đến|cắt) )giao tuyến (?=[a-zΔ]${END})`,
    "đường thẳng ",
  ),
  repair(
    "Trong mặt cầu tâm O có một hình hộp ABCD.EFGH nội tiếp → hình hộp ABCD.EFGH nội tiếp mặt cầu tâm O",
    say`
      ^trong (?:một )?${named("ball", "(?:mặt|hình|khối) cầu[^.;,]{0,12}?")},? (?:ta )?(?:có|vẽ) (?:một )?
        ${named("solid", "(?:hình|khối|tứ) (?:[^.;,]|\\.(?=[A-Z])){3,50}?")} nội tiếp(?= ?(?:[.,;]|$))
    `,
    ({ ball, solid }) => `${solid} nội tiếp ${ball}`,
  ),
  repair(
    "Hai đường sinh của hình nón vuông góc với nhau, đó là SA và SB → Hai đường sinh SA và SB của hình nón vuông góc với nhau",
    say`
      ${named("what", `${words("(?:hai|ba|các) (?:đường sinh|dây|đường kính|bán kính|cạnh|tiếp tuyến)")}`)}
        ${named("rest", "[^.;,A-Z\\d]{3,60}")}, (?:đó|chúng) là ${named("lines", listOf(`${LABEL}${LABEL}${END}`))}
    `,
    ({ what, rest, lines }) => `${what} ${lines}${rest}`,
  ),
  repair(
    "Đáy là hình tròn, gọi tâm là O, có một dây là AB, đường kính CD đáy dưới → Đáy là hình tròn tâm O, có một dây AB, đường kính CD của đáy dưới",
    say`
      (?<=tròn),? (?:gọi |có )?tâm (?:của nó )?là(?= ${LABEL}${END})
      |(?<=(?:(?:một|có) (?:dây|đường kính|đường sinh)|, (?:đường|chiều) cao)) là(?= ${LABEL}${LABEL}${END})
      |(?<=đường kính ${LABEL}${LABEL})(?= đáy${END})
    `,
    ({ text }) => (text.includes("tâm") ? " tâm" : text ? "" : " của"),
  ),
  repair(
    "ống hút dài 13 cm đặt trong hình trụ, một đầu chạm đáy tại A, đầu kia tựa vào miệng tại B → hình trụ, A thuộc đường tròn đáy, B thuộc đường tròn đáy trên, AB = 13 cm",
    say`
      (?:một )?(?:(?:chiếc|cái|cây) )?(?:ống hút|que|đũa|thanh|gậy|thước|bút)(?: (?!dài|đặt|có)\p{Ll}+){0,2}
        (?: dài ${named("size", "\\d+(?:,\\d+)?(?: [cd]?m)?")})?
        (?: (?:được )?(?:đặt|để|cắm|gác|dựng|nằm) [^.;,A-Z\d]{0,30}?${named("body", "(?:hình trụ)?")})?,? (?:có )?
        (?:một đầu|đầu dưới) (?:chạm|tì|ở|nằm ở|đặt ở|tựa)(?: vào)? ${named("low", "[^.;,\\dA-Z]{3,25}?")} tại (?:điểm )?
        ${named("A", LABEL)}(?:,| và|, còn) (?:đầu kia|đầu còn lại|đầu trên) (?:chạm|tì|ở|nằm ở|đặt ở|tựa)
        (?: vào| lên)? ${named("high", "[^.;,\\dA-Z]{3,25}?")} tại (?:điểm )?${named("B", LABEL)}${END}
    `,
    ({ size, body, low, high, A, B }) =>
      `${body && "hình trụ, "}${A} thuộc đường tròn ${low.replace(/^(?:đường tròn|mép|vành) | (?:cốc|ly|lon|bình|hộp|hình trụ)$/gu, "")}, ${B} thuộc đường tròn ${high === "đáy trên" ? high : "đáy trên"}${size && `, ${A}${B} = ${size}`}`,
  ),
  repair(
    "Mặt nước trong hình trụ là hình chữ nhật ABCD → thiết diện song song với trục là hình chữ nhật ABCD",
    say`
      (?:mặt|mực) (?:thoáng (?:của )?)?(?:nước|dầu|xăng|sữa)(?: (?:trong|ở) [^.;,A-Z]{2,14}?)? (?:là|có dạng) (?:một )?
        (?=hình (?:chữ nhật|vuông)${END})
    `,
    "thiết diện song song với trục là ",
  ),
];
