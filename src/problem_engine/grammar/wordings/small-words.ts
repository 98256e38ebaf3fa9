/** Small words between names, questions that tell something, and sizes of ways. */

import { all, named, phrase } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";
import { END, LABEL, listOf, namesIn, run, said, say, words } from "../../text/say";
import { TOLD } from "./words";

/**
 * Several entries turn a yes-or-no question into a statement because the text goes on to name the
 * point where things meet: "có tiếp xúc với (C) không? Nếu có, gọi tiếp điểm là T" gives "tiếp xúc
 * với (C) tại T". Where a trailing question is dropped, a point told with its numbered bracket is
 * saved as "Cho điểm …", or later sentences would lose it. In the last entry `slice(1)` shifts the
 * list by one, so index i finds the name before: O, M, A gives OM at 0 and MA at 1, always one
 * segment fewer than names. Paths that are traced or swept out are kept whole.
 */
export const SMALL_WORDS: readonly Repair[] = [
  repair(
    "d có tiếp xúc với (C) không? Nếu có, gọi tiếp điểm là T → d tiếp xúc với (C) tại T",
    say`
      có ${named("meets", words("tiếp xúc với|cắt"))} ${named("what", "[^.;?]{1,40}?")} (?:hay )?không ?\? ?
        (?:nếu (?:có|được)(?: thì)?,? )?(?:(?:hãy|ta|gọi) ){0,2}gọi (?:(?:các|hai) )?
          (?:tiếp|giao) điểm (?:(?:đó|ấy|này|lần lượt) )*là ${named("names", listOf(`${LABEL}${END}`, 1))}
    `,
    ({ meets, what, names }) => `${meets} ${what} tại ${names}`,
  ),
  repair(
    "Khi đến M thì vật văng ra theo hướng tiếp tuyến và đập vào Ox tại N → Khi đến M thì vật văng ra theo tiếp tuyến tại M cắt Ox tại N",
    say`
      (?<=(?:đến|tới|tại|qua|ở) (?:(?:vị trí|điểm) )?${named("there", LABEL)}${END}(?: ?⟨\d+⟩)?[^.;]{3,120}? )theo (?:(?:phương|hướng|đường) ){0,2}
        (?:của )?tiếp tuyến(?: (?:của|với) đường tròn)?${END}(?! (?:tại|vẽ|qua|của|đi)${END})
        (?:${named("hits", ",? (?:và |rồi )?(?:(?:đập|chạm|va|trúng|lao|rơi|bay|gặp|cắt) ?(?:(?:vào|tới|đến|xuống|trúng) )?)")}(?=[^.;]{2,40} (?:tại|ở) ${LABEL}))?
    `,
    ({ there, hits }) => `theo tiếp tuyến tại ${there}${hits && " cắt "}`,
  ),
  repair(
    "d1 và d2 cắt nhau tại I không? Tia sáng gặp gương phẳng đặt trên trục Ox tại M → d1 và d2 cắt nhau tại I? Tia sáng gặp trục Ox tại M",
    say`
      (?<=(?:cắt|gặp|giao|chạm|tiếp xúc)${END}[^.;?]{0,60} (?:tại|ở) (?:điểm )?${LABEL}(?:(?:,| và) ${LABEL})?)
        (?: nào)? (?:hay |phải )?không(?= ?\?)
      |(?<= )(?:mặt )?gương(?: phẳng)? (?:(?:được|đặt|nằm) )*(?:trên|dọc theo|trùng với) (?=(?:trục|đường thẳng|O[xy])${END})
    `,
  ),
  repair(
    "(S) tiếp xúc với (P) tại H và có cắt trục Oz hay không? d cắt Ox tại A và có đi qua M ⟨0⟩ không? " +
      "→ (S) tiếp xúc với (P) tại H? d cắt Ox tại A. Cho điểm M ⟨0⟩?",
    say`
      (?<=(?:cắt|gặp|giao|chạm|tiếp xúc)${END}[^.;?]{0,60} (?:tại|ở) (?:điểm )?${LABEL}(?:(?:,| và) ${LABEL})?),? (?:và|thì|nhưng) (?:có )?
        (?:(?:cắt|đi qua|tiếp xúc|chứa|song song|vuông góc)${END})(?:(?! (?:tại|ở) )[^.;?⟨=]){0,60}?
        (?: (?:điểm )?${said("place", `${LABEL} ?⟨\\d+⟩`)})?(?: hay)? không(?= ?\?)
    `,
    ({ place }) => (place ? `. Cho điểm ${place}` : ""),
  ),
  repair(
    "viết phương trình đường tròn với phương trình tiếp tuyến → viết phương trình đường tròn và phương trình tiếp tuyến",
    say`(?<=viết phương trình [^.;⟨]{3,60} )với(?= phương trình${END})`,
    "và",
  ),
  repair(
    "AB và CD có cắt nhau không, nếu có thì cắt tại điểm K nào? d có cắt (P) không, cắt ở điểm nào? → AB và CD cắt nhau tại K? d cắt (P) tại điểm nào?",
    say`
      có ${said("meets", "cắt|gặp|chạm|tiếp xúc với|giao")}${named("what", " [^.;?]{1,40}?")}
        (?: (?:hay )?không ?[?,.]? ?(?:(?:nếu|khi) ?(?:có|cắt|được|vậy)?,? ?)?(?:(?:chúng|nó|thì|sẽ|đó|là|cắt|gặp|chạm|giao|nhau) )*)? ?
        (?:tại|ở) (?:(?:những|các|hai) )?(?:
          ${named("names", listOf(`(?:điểm )?${LABEL}${END}`, 1))}(?: nào)?(?: (?:hay )?không)?
          |${said("which", "điểm nào")}
        )${END}
    `,
    ({ meets, what, names, which }) => `${meets}${what} tại ${names.replaceAll("điểm ", "") || which}`,
  ),
  repair(
    "Hai đường tròn ⟨0⟩ và ⟨1⟩ có tâm là I và J → Hai đường tròn ⟨0⟩ và ⟨1⟩ có tâm lần lượt là I và J",
    say`(?<=hai (?:đường tròn|mặt cầu)${END}[^.;]{3,60}) có (?:hai |các )?tâm (?:là )?(?=${LABEL} và ${LABEL}${END})`,
    " có tâm lần lượt là ",
  ),
  repair(
    "đặt trạm trên mặt đất (Oxy) tại vị trí M sao cho → đặt trạm tại M trên mặt đất (Oxy) sao cho",
    say`
      ${named("place", "trên (?:mặt (?:đất|sàn|nước|biển|phẳng)(?: \\([^()]{1,4}\\))?|\\(O[xyz]{2}\\))")} (?:tại|ở) (?:(?:vị trí|điểm) )?
        ${named("name", LABEL)}${END}(?= (?:sao cho|để|mà)${END})
    `,
    ({ place, name }) => `tại ${name} ${place}`,
  ),
  repair(
    "Chia đoạn AB thành ba phần bằng nhau → đoạn AB được chia thành ba phần bằng nhau",
    say`
      (?<=^|[.;,(] ?|(?:và|rồi|ta|hãy|đem) )chia ${named(
        "what",
        `
        (?:(?:đoạn(?: thẳng)?|cạnh(?: bên| đáy)?|đường (?:chéo|cao)) )?${LABEL}${LABEL}`,
      )} (?=(?:thành|ra|làm) [^.;,]{2,8} (?:phần|đoạn)${END}[^.;,]{0,8} bằng nhau)
    `,
    ({ what }) => `${what} được chia `,
  ),
  repair(
    "A, B nằm lần lượt trên Ox, Oy → A, B lần lượt nằm trên Ox, Oy",
    say`(?<= )nằm ${named("how", "lần lượt|theo thứ tự")} (?=(?:trên|trong|ở)${END})`,
    ({ how }) => `${how} nằm `,
  ),
  repair(
    "D và O nằm cùng phía hay khác phía đối với (P)? → D và O?",
    say` (?:(?:nằm|ở|về) ){0,2}(?:cùng|khác|hai) phía (?:hay|hoặc) (?:(?:nằm|ở|về) ){0,2}(?:cùng|khác|hai) phía[^.;?]{0,50}(?=\?)`,
  ),
  repair(
    "lấy hai điểm sao cho chúng chia AB → lấy hai điểm sao cho chia AB",
    say`(?<=(?:một|hai|ba) điểm sao cho )(?:chúng|nó) (?=\p{Ll})`,
  ),
  repair(
    "hai đường cao từ A và từ B → hai đường cao từ A và B",
    say`(?<=(?:hai|các) [^.;⟨]{2,30} từ (?:đỉnh )?${TOLD}(?:,| và) )từ (?:đỉnh )?(?=${LABEL}${END})`,
  ),
  repair(
    "khoảng cách từ M đến A và đến B bằng nhau → khoảng cách từ M đến A và B bằng nhau",
    say`
      (?<=khoảng cách từ [^.;]{1,40} (?:đến|tới) [^.;]{1,40} và )(?:khoảng cách )?(?:từ ${LABEL} )?(?:đến|tới) (?=[^.;]{1,40} bằng nhau)
    `,
  ),
  repair(
    "điểm M nào thuộc (S), đường thẳng nào đi qua A → điểm M thuộc (S), đường thẳng đi qua A",
    say`
      (?<=(?:điểm|vị trí|tại) ${LABEL}) nào(?= \p{Ll}|,)
      |(?<=(?:đường thẳng|mặt phẳng|đường tròn|mặt cầu|elip|hypebol|parabol|đường cong|tam giác|hình \p{Ll}+) )
        nào (?!sau|trong|dưới|ở|là|tâm)(?=\p{Ll})
    `,
  ),
  repair(
    "Bốn điểm A ⟨0⟩, B ⟨1⟩, C ⟨2⟩, D ⟨3⟩ có cùng nằm trên một mặt phẳng không? Viết phương trình mặt phẳng ấy " +
      "→ Bốn điểm A ⟨0⟩, B ⟨1⟩, C ⟨2⟩, D ⟨3⟩ có cùng nằm trên một mặt phẳng không? Viết phương trình mặt phẳng " +
      "(ABC)",
    say`
      (?<=(?:(?:một|cùng) (?:mặt phẳng|đường thẳng)|đồng phẳng|thẳng hàng)(?: hay)? không ?(?::[^?]{3,90})?\?[^?⟨]{0,40}phương trình (?:của )?)
        ${named("what", "(?:mặt phẳng|đường thẳng)")} (?:ấy|đó|này|chứa chúng|(?:đi )?qua chúng)${END}
    `,
    ({ what, at, text }, whole) => {
      // Gathers the points told anywhere before "mặt phẳng ấy" or "đường thẳng đó", from the start
      // of the text and in the order told, not just those of the question itself. What follows the
      // match is left out, since points told later cannot be the ones the question was about. Only
      // the first character of each hit is kept, so a bracket told with the name does not get into
      // the new one: "A ⟨0⟩, B ⟨1⟩, C ⟨2⟩, D ⟨3⟩" gives A, B, C, D.
      const points = all(phrase`${TOLD}`, whole.slice(0, at)).map(({ text }) => text[0]!);
      // Asking whether points share a plane or a line makes sense from three points on, so with
      // fewer the back reference stays as it is. Otherwise the first points can name the thing,
      // because the follow-up takes for granted that all of them lie on it. A plane takes three
      // letters in brackets, a line two letters without: the four points above give "mặt phẳng
      // (ABC)", while A, B, C asked about being "thẳng hàng" give "đường thẳng AB". The test looks
      // for "phẳng" because "thẳng" occurs only in the other of the two nouns that `what` can
      // hold.
      return points.length < 3
        ? text
        : /phẳng/u.test(what)
          ? `${what} (${points.slice(0, 3).join("")})`
          : `${what} ${points[0]}${points[1]}`;
    },
  ),
  repair(
    "d qua A song song với BC, đường thẳng d' qua C → d qua A song song với BC. đường thẳng d' qua C",
    say`(?<=(?:đi )?qua ${LABEL} (?:và )?(?:song song|vuông góc) với [^.;,]{1,12}),? (?:và )?(?=đường thẳng [a-z]['\d]? (?:đi )?qua ${LABEL}${END})`,
    ". ",
  ),
  repair(
    "độ dài đường gấp khúc OMA → OM + MA",
    say`(?:độ dài )?(?:của )?đường gấp khúc ${run("names", 3, 6)}(?! (?:đó |này |ấy |sẽ )*(?:tạo|sinh|quét|vạch)${END})`,
    ({ names }) =>
      namesIn(names)
        .slice(1)
        .map((name, i) => `${namesIn(names)[i]}${name}`)
        .join(" + "),
  ),
];
