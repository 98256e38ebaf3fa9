/** Circles and balls, their centres, diameters and tangents, and where something meets them. */

import { first, gap, named, rewrite } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";
import { END, LABEL, namesIn, run, said, say, words } from "../../text/say";
import { A_NAME, POINT, TOLD } from "./words";

/**
 * A length with an optional decimal part, comma or point, and an optional m, cm, dm or km. The
 * final lookahead makes the match give back a false unit: in "3 mặt cầu" the " m" is tried, the
 * next letter refuses it, and only "3" is kept. It also refuses "2x", where the figure is a
 * coefficient, and stops "25" from being cut to "2".
 */
const RADIUS = "\\d+(?:[.,]\\d+)?(?: ?[cdk]?m)?(?![\\p{L}\\d])";

/**
 * Two points joined by a comma, và or với, captured together so that whatever is told with each
 * point travels with it. The diameter entry uses the group twice, once to join the names and once
 * to repeat the points: "E và F là hai đầu của một đường kính" becomes "đường tròn có đường kính
 * EF, E và F". If the circle is named afterwards, the points go first instead: "E và F là hai đầu
 * đường kính của (C)" becomes "E và F, đường kính EF của (C)".
 */
const TWO = named("two", `${TOLD}(?:,| và| với) (?:điểm )?${TOLD}`);

/**
 * Ways to say the ends of a diameter after "hai": đầu, đầu mút, mút or điểm đầu. The last needs
 * its own alternative because it starts with điểm.
 */
const TIPS = words("(?:đầu(?: mút)?|mút|điểm đầu)");

/**
 * An optional ⟨n⟩ marker, with or without a colon, right after a name. Patterns that move a name
 * include this so the marker moves too: "dây AB mà d tạo ra khi cắt (C) ⟨0⟩" has to become "d cắt
 * (C) ⟨0⟩ tại A và B". Without it the marker would be left behind, after the points, and seem to
 * belong to B. The closing entry needs it for the same reason when it puts "tại M" after the other
 * figure.
 */
const MARKED = "(?:~:?~⟨\\d+⟩)?";

/** "mặt cầu (S): ⟨0⟩", "(P)" */
const BALL_OR_PLANE =
  "(?:(?:mặt|khối|hình|quả) (?:cầu|phẳng)(?: \\([^()]{1,5}\\))?|\\([^()]{1,5}\\))(?:\\s*:?\\s*⟨\\d+⟩)?";

/**
 * Finds the clause that places a semicircle above or below the x-axis, at most 60 characters after
 * "nửa đường tròn" and with no full stop or semicolon between. The lookbehind keeps the semicircle
 * out of the match. A comma or và before the clause is matched but stays outside `where`, so
 * cutting the match removes the joining word while the captured clause can be set down cleanly
 * elsewhere.
 */
const HALF_LIES = say`
  (?<=nửa đường tròn${END}[^.;]{0,60}?),? (?:và )?
    ${named("where", "nằm (?:ở |về )?phía (?:trên|dưới) (?:của )?(?:trục (?:hoành|Ox)|Ox)")}${END}
`;

/**
 * Finds a point said to be on the semicircle and captures its name. The words "nửa đường tròn" are
 * only looked at, not consumed, so a replacement must end in "thuộc " for the sentence to read on
 * into them.
 */
const ON_HALF = say`${named("name", LABEL)}${END} (?:thuộc|nằm trên|trên|ở trên) (?=nửa đường tròn${END})`;

/**
 * Rewrites wordings about circles and spheres into plainer ones that name the centre, radius,
 * diameter or tangent directly. A handler that returns `text`, the matched words themselves,
 * declines the change: the shore entry does so for "vành hình nón là", and the "đường tròn đó"
 * entry when the noun was already mentioned earlier in the text. Where one pattern covers two
 * wordings, an empty group tells which was met: with `lie` filled a yes-or-no question becomes a
 * statement, and with it empty the request for the radius is dropped, leaving the centre.
 */
export const ROUND_THINGS: readonly Repair[] = [
  repair(
    "Viết phương trình các mặt phẳng tiếp xúc với (S), gọi H, K là các tiếp điểm " +
      "→ Viết phương trình hai mặt phẳng tiếp xúc với (S), gọi H, K là các tiếp điểm",
    say`
      các
        (?= (?:mặt phẳng|đường thẳng|tiếp tuyến|tiếp diện)${END}[^⟨]{5,120}[.;,] ?(?:và )?(?:gọi )?${LABEL}
          (?:,| và) ${LABEL} (?:lần lượt )?là (?:các |hai )?tiếp điểm${END})
    `,
    "hai",
  ),
  repair(
    "Bán kính phủ sóng của trạm đặt tại I ⟨0⟩ là 5 km → trạm đặt tại I ⟨0⟩ có bán kính phủ sóng 5 km",
    say`
      bán kính ${said("what", "(?:phủ sóng|hoạt động|phát sóng|theo dõi|quan sát|chiếu sáng|tưới)")} của ${named(
        "station",
        `[^.;⟨A-Z]{2,30}
        ${LABEL}${END}(?: ⟨\\d+⟩)?`,
      )} (?:(?:là|bằng) )?
        (?=\d)
    `,
    ({ what, station }) => `${station} có bán kính ${what} `,
  ),
  repair(
    "nửa đường tròn đường kính AB với A ⟨0⟩, B ⟨1⟩ nằm phía trên trục hoành " +
      "→ nửa đường tròn đường kính AB (A ⟨0⟩, B ⟨1⟩) nằm phía trên trục hoành",
    say`
      (?<=đường tròn (?:\([^()]{1,4}\) )?đường kính ${LABEL}${LABEL}),? (?:với|có|biết|trong đó) ${named(
        "told",
        `${LABEL}~⟨\\d+⟩~
        (?:,|và)~${LABEL}~⟨\\d+⟩`,
      )},? (?=(?:(?:nằm|ở|về) ){1,2}(?:phía|bên|trong)${END})
    `,
    ({ told }) => ` (${told}) `,
  ),
  {
    example:
      "nửa đường tròn đường kính AB nằm phía trên trục Ox. Điểm M thuộc nửa đường tròn " +
      "→ nửa đường tròn đường kính AB. Điểm M nằm phía trên trục Ox, M thuộc nửa đường tròn",
    // Moves a condition from the semicircle to a point on it, which takes a cut in one place and
    // an insertion in another, more than a single pattern replacement can do. In the example
    // `where` is "nằm phía trên trục Ox"; cutting it leaves "nửa đường tròn đường kính AB. Điểm M
    // thuộc nửa đường tròn", and the rewrite then gives M the clause.
    apply(text) {
      // The result carries the offsets `at` and `end` next to the captured clause, so it serves
      // both for cutting the text and for wording the replacement.
      const side = first(HALF_LIES, text);
      // Without a side there is nothing to hand to the point, so "M thuộc nửa đường tròn" has to
      // stay as it was written.
      if (!side) return text;
      // The offsets belong to the incoming text, so the cut must come before any rewriting that
      // would shift them. The match begins at the comma or space before the clause, and taking
      // that out as well leaves "AB. Điểm M" with no stray gap before the full stop.
      const rest = text.slice(0, side.at) + text.slice(side.end);
      // The name is written twice because the point now has two conditions, its side of the axis
      // and its place on the semicircle: "M thuộc " turns into "M nằm phía trên trục Ox, M thuộc
      // ".
      return rewrite(rest, ON_HALF, ({ name }) => `${name} ${side.where}, ${name} thuộc `);
    },
  },
  repair(
    "Vòng đu quay trong công viên có tâm I ⟨0⟩, bán kính 20 → đường tròn có tâm I ⟨0⟩, bán kính 20",
    say`
      (?<=^|[.;] )(?:một )?(?:vòng|bánh xe|đu quay|hồ|ao|bồn (?:hoa|nước)|sân|quảng trường|đường đua|mặt đồng hồ)
        ${END}(?: (?!cầu|thuộc|cắt|tâm|có)\p{Ll}+){0,6} (?=(?:có |với )?tâm ${LABEL} ?⟨\d+⟩(?:,| và)? (?:có )?bán kính${END})
    `,
    "đường tròn ",
  ),
  repair(
    "(S) và (P) có giao tuyến là đường tròn tâm H, giao điểm của (S) và (P) là đường tròn tâm H " +
      "→ (S) và (P) cắt nhau theo đường tròn tâm H, giao tuyến của (S) và (P) là đường tròn tâm H",
    say`
      ${said("has", "(?:có|cho|tạo) (?:một )?giao (?:tuyến|điểm)?(?: là)?")} (?=(?:một )?đường tròn)
      |giao(?: điểm)? (?=của [^.;]{5,80} là (?:một )?đường tròn${END})
    `,
    ({ has }) => (has ? "cắt nhau theo " : "giao tuyến "),
  ),
  repair(
    "M, N, P, Q có cùng nằm trên một đường tròn hay không? Hãy chỉ ra tâm J, bán kính của đường tròn ấy " +
      "→ M, N, P, Q cùng nằm trên một đường tròn. Hãy chỉ ra tâm J của đường tròn ấy",
    say`
      có ${said("lie", "(?:cùng )?(?:nằm trên|thuộc) (?:cùng )?(?:một )?(?:đường tròn|mặt cầu)")} (?:(?:hay|hoặc) )?không ?\?
        (?=[^.?]{2,60} tâm ${LABEL}${END})
      |(?<=tâm ${LABEL}),? (?:và )?(?:(?:tính|tìm) )?bán kính(?: R)?
        (?= (?:của )?(?:đường tròn|mặt cầu) (?:đó|ấy|này)${END})
    `,
    ({ lie }) => (lie ? `${lie}.` : ""),
  ),
  repair(
    "Chứng minh tập hợp ấy là một đường tròn có tâm I → Chứng minh đường tròn ấy có tâm I",
    say`
      (?:tập hợp|quỹ tích)(?: (?:các |những )?điểm)?(?: ${LABEL}${END})? ${named("that", "(?:đó|ấy|này)")} là (?:một )?
        ${said("round", "đường (?:tròn|thẳng)|mặt cầu")}${END}
    `,
    ({ that, round }) => `${round} ${that}`,
  ),
  repair(
    "nằm trên bờ một hồ nước đường tròn tâm I → nằm trên đường tròn tâm I",
    say`
      (?:bờ|mép|vành|viền|rìa) (?:của )?(?:một )?\p{Ll}{2,6}(?: \p{Ll}{2,6}){0,2}?(?: (?:có )?dạng)? (?=đường tròn tâm)
    `,
    // "vành hình nón là đường tròn tâm O" tells of a base.
    ({ text }) => (/ là |nón|trụ|cầu/u.test(text) ? text : ""),
  ),
  repair(
    "Lấy I ⟨0⟩ làm tâm, vẽ mặt cầu (S) → Lấy I ⟨0⟩. Vẽ mặt cầu (S) tâm I",
    say`
      (?<=
          (?:lấy|chọn) (?:điểm |đoạn (?:thẳng )?)?
            ${named("what", `[^.;]{0,24}?(?<![\\p{L}\\d'])(?:${LABEL}){1,2}${END}[^.;]{0,60}?`)}
          |(?:lấy|chọn) ${said("that", "(?:giao )?điểm (?:đó|ấy|này)")}
        ) làm ${named("role", "tâm|đường kính")}[.,]?(?: (?:và|rồi|ta)){0,2} vẽ (?:một )?
        ${named("round", "(?:mặt cầu|đường tròn)(?: \\([A-Z]['\\d]?\\))?")}
        ${named("centre", `(?: tâm ${LABEL}${END})?`)}
    `,
    ({ what, that, role, round, centre }) =>
      that
        ? `. ${centre && `Gọi ${that} là ${centre.slice(-2).trim()}. `}Vẽ ${round}${centre || ` có tâm là ${that},`}`
        : `. Vẽ ${round} ${role} ${/k/iu.test(role) ? namesIn(what).slice(0, 2).join("") : /(?<![\p{L}\d'])(?:[A-Z]['\d]?){1,2}(?![\p{L}\d'])/u.exec(what)![0]}`,
  ),
  repair(
    "đường tròn (I; 5) → đường tròn tâm I bán kính 5",
    say`
      (?<=${named("noun", "đường tròn|mặt cầu")}${named("before", "(?:(?: \\([^()]{3,12}\\)(?:,| và|, và)){0,2})")}) \(
        ${named("centre", LABEL)}~[;,]~(?:R~=~)?${named("size", "\\d[\\d.,]{0,4}")}(?: ?[cd]?m)?\)
    `,
    ({ noun, before, centre, size }) => `${before && ` ${noun}`} tâm ${centre} bán kính ${size}`,
  ),
  repair(
    "hai đường tròn tâm A ⟨0⟩ bán kính 2 và tâm B ⟨1⟩ bán kính 3 → đường tròn tâm A ⟨0⟩ bán kính 2, đường tròn tâm B ⟨1⟩ bán kính 3",
    say`
      hai ${named("noun", "đường tròn|mặt cầu")} (?:có )?
        ${named("one", `${words("tâm ")}${TOLD}${words(",?(?: (?:và|có))? bán kính ")}(?:${words("bằng ")})?${RADIUS}`)}
        (?:,| và|, và) (?:có )?(?=tâm ${TOLD},?(?: (?:và|có))? bán kính (?:bằng )?\d)
    `,
    // Without coordinates they are told together.
    ({ noun, one, text }) => (one.includes("⟨") ? `${noun} ${one}, ${noun} ` : text),
  ),
  repair(
    "Hai mặt cầu cùng có bán kính 3, tâm của chúng là I ⟨0⟩ và J ⟨1⟩ → mặt cầu tâm I ⟨0⟩ bán kính 3, mặt cầu tâm J ⟨1⟩ bán kính 3",
    say`
      (?:hai|ba) ${named("noun", "đường tròn|mặt cầu")} ${named("equal", "(?:(?:to )?bằng nhau,? )?")}
        ${named("size", `(?:(?:${words("(?:cùng|đều|có|bán kính|bằng|là)")} ){2,5}${RADIUS}(?:,| và)? )?`)}
        (?:(?:và|có|các) ){0,2}tâm(?: của chúng)?(?: (?:lần lượt|theo thứ tự))?(?: là)? ${named("centres", `${TOLD}(?:(?:,| và) (?:${words("tâm ")})?${TOLD}){1,2}`)}
        ${named("sizes", `(?:,? (?:${words("(?:cùng|đều|và|có|với|bán kính|lần lượt|bằng|là)")} ){2,5}${RADIUS}(?:(?:,| và) ${RADIUS}){0,2})?`)}
    `,
    ({ noun, equal, size, centres, sizes, text }) => {
      // Without coordinates they are told together.
      if (/mặt/i.test(noun) && !centres.includes("⟨")) return text;
      // A repeated "tâm " goes first, since the output puts its own before each centre and would
      // otherwise double it. The split then takes a comma or và as the separator, so "I ⟨0⟩ và J
      // ⟨1⟩" gives "I ⟨0⟩" and "J ⟨1⟩", each with its marker still attached.
      const points = centres.replace(/tâm /gu, "").split(/,? và |, /u);
      // The pattern asks for two centres and allows a third, so `one` and `other` are there and
      // `more` is undefined when just two are told.
      const [one, other, more] = points;
      // Equal circles with no radius need wording of their own, because the form below writes only
      // centres and radii and would lose the equality. "Hai đường tròn bằng nhau tâm O và K"
      // becomes "hai đường tròn (O) và (K) bằng nhau". Spheres do not get here, since those
      // without coordinates have already been returned unchanged.
      if (equal && !size && !sizes && !more && !centres.includes("⟨"))
        return `hai ${noun} (${one}) và (${other}) bằng nhau`;
      // The radius may stand before the centres (`size`) or after them (`sizes`), and the one in
      // front wins. Only the figures are kept, so a unit is dropped. A comma counts as decimal
      // only when a digit follows at once: "2,5" is one number, while "2, 3" is two. No match
      // gives null, hence the empty list.
      const radii = (size || sizes).match(/\d+(?:[.,]\d+)?/g) ?? [];
      // Radii go to centres by position, and a centre without one of its own takes the first. For
      // "cùng có bán kính 3" the list is just "3", so J at index 1 finds nothing there and falls
      // back to the same 3. With no radius told, the fallback is undefined too.
      const each = points.map((centre, i) => ({ centre, radius: radii[i] ?? radii[0] }));
      // Every figure gets the full noun, so each can be read without its neighbour: "mặt cầu tâm I
      // ⟨0⟩ bán kính 3, mặt cầu tâm J ⟨1⟩ bán kính 3". The check on `radius` leaves out the whole
      // phrase when none was told, instead of printing "undefined" after bán kính.
      return each
        .map(({ centre, radius }) => `${noun} tâm ${centre}${radius ? ` bán kính ${radius}` : ""}`)
        .join(", ");
    },
  ),
  repair(
    "Hai đường tròn: một đường tâm O bán kính 2, đường kia tâm K bán kính 3. → đường tròn tâm O bán kính 2, đường tròn tâm K bán kính 3.",
    say`
      hai ${named("noun", "đường (?:tròn|thẳng)|mặt (?:phẳng|cầu)")}(?: trong [^.;:,⟨]{3,20})?[:,] (?:một|đường|mặt)
        (?: (?:đường|mặt|thứ nhất))?(?: (?:thì|có))? ${named("one", "[^.;:]{3,60}?")},?(?: còn| và)? (?:đường|mặt|một)
        (?: (?:đường|mặt))?(?: (?:kia|còn lại|thứ hai))?(?: (?:thì|có))? (?=tâm|qua|đi qua|song|vuông|bán kính)
    `,
    ({ noun, one }) => `${noun} ${one}, ${noun} `,
  ),
  repair(
    "Tiếp xúc với hai trục, bán kính 3: đường tròn đó có tâm J → đường tròn Tiếp xúc với hai trục, bán kính 3 và có tâm J",
    say`
      (?<=^|[.;?!] )
        ${named("told", `${words("(?:nằm|tiếp xúc|đi qua|có|bán kính(?! đáy)|tâm|song song|vuông góc)")} [^.;?!:]{3,150}?`)}
          [:,] ${named("lead", "(?:(?:hãy )?(?:viết|lập|tìm) phương trình (?:của )?)?")}
        ${named("noun", "đường (?:tròn|thẳng)|mặt (?:phẳng|cầu)")} (?:đó|này|ấy|như (?:thế|vậy))${END}
    `,
    ({ told, lead, noun, at, text }, whole) =>
      (whole.slice(0, at) + told).includes(noun) ? text : `${lead}${noun} ${told}${lead ? "" : " và"}`,
  ),
  repair(
    "E và F là hai đầu của một đường kính → đường tròn có đường kính EF, E và F",
    say`
      ${said("takes", "(?:nhận )?")}${TWO} (?:là|làm|(?:nằm |đặt )?ở) hai ${TIPS} (?:của )?(?:một )?đường kính
        (?: của (?:một )?đường tròn(?! \())?${said("of", "(?: của)?")}${END}
    `,
    ({ two, takes, of }) =>
      `${of && `${two}, `}${of || takes ? "" : "đường tròn "}${of ? "" : "có "}đường kính ${namesIn(two).join("")}${of || `, ${two}`}`,
  ),
  repair(
    "Qua A vẽ một đường kính, đầu kia của nó là B → Vẽ đường kính AB",
    say`
      (?:
          (?:
              (?:qua|từ) ${named("one", LABEL)},? (?:ta )?vẽ (?:một )?đường kính(?: của [^.;,]{3,20})?[.,;] ?(?:gọi )?
              |(?:vẽ )?(?:một )?đường kính (?:đi |vẽ )?(?:qua|từ) (?:điểm )?
                ${named("one", `(?:${LABEL}|gốc tọa độ(?: O)?)`)}${END}(?: của [^.;,]{3,20})?(?: có |[.,;] ?(?:gọi )?)
            )(?:đầu(?: mút)?|mút) (?:kia|còn lại|thứ hai)(?: của (?:nó|đường kính(?: (?:đó|ấy|này))?))?
          |(?:đầu(?: mút)?|mút) (?:kia|còn lại|thứ hai) của đường kính (?:(?:đi )?qua|vẽ từ) ${named("one", LABEL)}
            ${END}(?: của [^.;,]{3,20})?
        )(?: gọi)? là ${named("other", LABEL)}${END}
    `,
    ({ one, other }) => `Vẽ đường kính ${one.replace(/^gốc.*/u, "O")}${other}`,
  ),
  repair(
    "Cắt mặt cầu ⟨0⟩ bởi mặt phẳng ⟨1⟩ thì được một đường tròn → mặt phẳng ⟨1⟩ cắt mặt cầu ⟨0⟩ theo một đường tròn",
    say`
      (?<=^|[.;,] )(?:(?:nếu|khi|ta) )?cắt ${named("what", gap(40, ".,;"))} (?:bởi|bằng) ${named("by", gap(40, ".,;"))},? (?:thì )?
        (?:ta )?(?:thu )?được (?=(?:một |thiết diện là )?(?:đường|hình) tròn)
    `,
    ({ what, by }) => `${by} cắt ${what} theo `,
  ),
  repair(
    "thiết diện của mặt cầu (S) ⟨0⟩ cắt bởi (P) là hình tròn tâm H → mặt cầu (S) ⟨0⟩ và (P) cắt nhau theo đường tròn tâm H",
    say`
      (?:thiết diện|mặt cắt|giao tuyến|phần chung) (?:(?:của|giữa|khi|tạo|bởi|cắt) ){1,3}
        ${named("one", BALL_OR_PLANE)},? (?:(?:khi|bị|cắt|tạo|bởi|bằng|và|với) ){1,4}${named("other", BALL_OR_PLANE)},? là (?:một )?
        (?:đường|hình) tròn${END}
    `,
    ({ one, other }) => `${one} và ${other} cắt nhau theo đường tròn`,
  ),
  repair(
    "là hình tròn tâm H → là đường tròn tâm H",
    say`hình tròn(?= (?:có |với )?tâm ${LABEL}${END})`,
    "đường tròn",
  ),
  repair(
    "hai tiếp tuyến của (C) vẽ từ A là AM và AN → hai tiếp tuyến AM và AN của (C) vẽ từ A",
    say`
      (?<=tiếp tuyến)${named("told", " (?:của|vẽ|từ|qua|đến|tới) [^.;,=]{1,60}?")} (?:lần lượt )?là ${named("lines", `${LABEL}${LABEL}(?:(?:,| và) ${LABEL}${LABEL})?`)}
        ${END}
    `,
    ({ told, lines }) => ` ${lines}${told}`,
  ),
  repair(
    "vẽ tới đường tròn (C) hai tiếp tuyến → vẽ hai tiếp tuyến tới đường tròn (C)",
    say`
      (?<=vẽ)${named("to", " (?:tới|đến) (?:đường tròn|mặt cầu|\\()[^.;,]{0,30}?")} ${named("what", "(?:(?:hai|các|một) )?tiếp tuyến")}
    `,
    ({ to, what }) => ` ${what}${to}`,
  ),
  repair(
    "AB và CD cắt nhau ở ngoài đường tròn, tại S → AB và CD cắt nhau tại S nằm ngoài đường tròn",
    say`
      (?<=(?:cắt|gặp) nhau)
        ${named(
          "where",
          `
          (?: (?:ở|nằm|bên|phía)){1,3} (?:trong|ngoài) (?:đường tròn|tam giác|tứ giác|hình)[^.;,A-Z]{0,12}`,
        )},? (?:tại|ở) ${named("point", `(?:điểm )?${LABEL}${END}`)}
    `,
    ({ where, point }) =>
      ` tại ${point} nằm ${/ trong/.test(where) ? "trong" : "ngoài"}${where.replace(/^.* (?:trong|ngoài)/u, "")}`,
  ),
  repair(
    "giao điểm B còn lại của d và (C) → giao điểm còn lại B của d và (C)",
    say`(?<=giao điểm )${named("name", LABEL)} (?:còn lại|thứ hai)${END}`,
    ({ name }) => `còn lại ${name}`,
  ),
  repair(
    "Vẽ đồ thị, gọi A, B là giao điểm với hai trục → Vẽ đồ thị, gọi A, B là giao điểm của nó với hai trục",
    say`(?<=giao điểm(?: ${LABEL}${END})?) (?=với (?:(?:hai|các) )?(?:trục|O[xyz]))`,
    " của nó ",
  ),
  repair(
    "có những tiếp tuyến nào, mấy đường thẳng → có các tiếp tuyến, các đường thẳng",
    say`
      (?:(?:những|các)(?= [^.;,?]{4,10} nào)|mấy|bao nhiêu) ${named("what", words("tiếp tuyến|đường thẳng|mặt phẳng|đường tròn|mặt cầu|điểm"))}
        ${END}(?: nào${END})?
    `,
    ({ what }) => `các ${what}`,
  ),
  repair(
    "mặt cầu (S) tâm I có phương trình ⟨0⟩, đường tròn (C) tâm I: ⟨1⟩ → mặt cầu (S) có phương trình ⟨0⟩, tâm I, đường tròn (C) : ⟨1⟩, tâm I",
    say`
      (?<=(?:đường tròn|mặt cầu) (?:\([A-Z]'?\) )?)${named("centre", `(?:có )?tâm ${LABEL}`)},?(?: (?:và )?bán kính R)? ?
        ${named("told", "(?:có phương trình (?:là )?|: ?)⟨\\d+⟩")}
    `,
    ({ centre, told }) => `${told}, ${centre}`,
  ),
  repair(
    "đoạn AB mà (S) chắn trên Oz, dây AB mà d tạo ra khi cắt (C) → đoạn AB, (S) cắt Oz tại A và B, dây AB, d cắt (C) tại A và B",
    say`
      (?<=${named("one", LABEL)}${named("other", LABEL)}) (?:mà|do) ${named("cuts", "[^.;,]{0,30}[^.;,\\s]")} (?:
          chắn trên
          |cắt (?:được )?trên
          |(?:tạo|định|cắt) (?:ra|thành|nên) (?:khi cắt|trên)
          |cắt ra (?:từ|trên)
        )${END} ${named("cut", `(?:(?:\\p{Ll}+ ){0,3}(?:O[xyz]{1,2}|${A_NAME})${MARKED}|(?:\\p{Ll}+ ){1,2}⟨\\d+⟩)(?:, (?:có )?tâm ${LABEL})?`)}
    `,
    ({ one, other, cuts, cut }) => `, ${cuts} cắt ${cut.replace(",", "")} tại ${one} và ${other}`,
  ),
  repair(
    "Gọi I, R lần lượt là tâm và bán kính của (S) → Gọi I là tâm và bán kính R của (S)",
    say`${POINT}(?:,| và) ${named("size", "[Rr]")} (?:lần lượt |theo thứ tự )?là tâm và bán kính${END}`,
    ({ point, size }) => `${point} là tâm và bán kính ${size}`,
  ),
  repair(
    "hai đường tròn có chung tiếp tuyến tại T → hai đường tròn tiếp xúc với nhau tại T",
    say`(?<=đường tròn[^.;]{0,40} )có (?:chung (?:một )?tiếp tuyến|(?:một )?tiếp tuyến chung) (?=(?:tại|ở)${END})`,
    "tiếp xúc với nhau ",
  ),
  repair(
    "Đường tròn tiếp xúc với ba cạnh của tam giác ABC → Đường tròn nội tiếp tam giác ABC",
    say`
      (?<!cầu${END}[^.;]{0,60})tiếp xúc với (?:cả )?ba cạnh (?:của )?
        (?=tam giác${END}(?!(?: (?:${LABEL}){3})? (?:lần lượt )?(?:tại|ở)${END}))
    `,
    "nội tiếp ",
  ),
  repair(
    "Một đường kính của (C) ⟨0⟩ là AB → đường kính AB của (C) ⟨0⟩",
    say`(?:một )?đường kính${named("of", " của [^.;,]{3,40}?")} là (?:đoạn (?:thẳng )?)?${run("ends", 2)}`,
    ({ of, ends }) => `đường kính ${ends}${of}`,
  ),
  repair(
    "Tìm tâm I và viết phương trình đường tròn đường kính AB. → viết phương trình đường tròn đường kính AB có tâm I.",
    say`
      (?:tìm|xác định) (?:tọa độ )?tâm ${named("centre", LABEL)}${END}(?:, bán kính(?: R)?)? và (?=(?:viết|lập) )
        ${named("told", "[^.;]{10,120}")}
    `,
    ({ centre, told }) => `${told} có tâm ${centre}`,
  ),
  repair(
    "d và parabol có đúng một điểm chung T → d và parabol tiếp xúc với nhau tại T",
    say`
      (?<=(?:parabol|elip|hypebol|đường tròn|mặt cầu|\([A-Z]\))${END}[^.;]{0,60}? )(?:có|chỉ có) (?:(?:đúng|duy nhất|chỉ) ){1,2}một (?:điểm chung|giao điểm)
        (?: duy nhất)?(?: là)?(?: điểm)? (?=${LABEL}${END})
    `,
    "tiếp xúc với nhau tại ",
  ),
  repair(
    "d và (P) có điểm chung là M → d và (P) cắt nhau tại M",
    say`
      (?:chỉ )?(?:còn )?(?:có|(?<=còn )(?=một)) (?:thêm )?(?:một |hai )?(?:điểm chung|giao điểm)
        (?: (?:duy nhất|nữa|khác(?= là)))? (?:là )?(?:điểm )?${POINT}
        (?: với ${named("other", `(?:(?:\\p{Ll}+ ){1,2}⟨\\d+⟩|(?:\\p{Ll}+ ){0,2}${A_NAME}${MARKED})`)})?
    `,
    ({ point, other }) => `cắt ${other || "nhau"} tại ${point}`,
  ),
];
