/** Angles and what halves them, told in other words than the readers know. */

import { MEETINGS, meetingOfThree } from "../../grammar/wordings/corners";
import { readNumber } from "../../story/polynomial";
import { uncapitalized } from "../../text/first-letter";
import { first, named, phrase, rewrite } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";
import { END, LABEL, namesIn, run, said, say, VALUE } from "../../text/say";

/**
 * Regex source, not a compiled pattern, so it can be spliced into a larger one. It ends in a
 * space, so the word for inner or outer must follow directly. The rule for "AD, AE lần lượt là
 * phân giác trong và ngoài" uses it twice, the second time as an optional piece, which lets "phân
 * giác trong và ngoài" and "phân giác trong và phân giác ngoài" both match.
 */
const BISECTOR = "(?:(?:đường|tia) )?phân giác ";
/**
 * Takes a capital with a circumflex in two spellings: one precomposed character, or a plain
 * capital followed by the combining mark U+0302. B̂ needs the second, since Unicode has no single
 * character for it. Â, Ê and Ô are also ordinary Vietnamese letters, so the context matters: no
 * letter or digit may stand before, and a relation sign, a colon or one of bằng, là, nhọn, tù must
 * follow. "Â = 100°" is taken, while the Ô of "Ông" is left alone.
 */
const HATTED = phrase`(?<![\p{L}\d])${named("letter", "[ÂĈÊĜĤÎĴÔŜÛŴŶẐ]|[A-Z]\u0302")}~(?=[=<>:]|bằng|là|nhọn|tù)`;
/**
 * Finds the pair of angles that a later "hai tia phân giác đó" refers back to. It is run over the
 * whole text and not over the phrase being replaced. Both angles must be written as ray, vertex,
 * ray, like xOy, because the answer puts them after "góc" unchanged. "Hai góc kề bù xOy và yOz"
 * gives one = xOy and other = yOz.
 */
const BOTH_ANGLES = say`
  hai góc (?:kề(?: bù| nhau)? )?${named("one", `[a-z]${LABEL}[a-z]`)} và (?:góc )?
    ${named("other", `[a-z]${LABEL}[a-z]`)}${END}
`;
/**
 * Both lines are single lower-case letters, with at most one prime or digit after them. The
 * lookbehind stops the last letter of a word from passing as a line. The closing lookahead does
 * the same on the right: without it "a và b cắt nhau" would be read as b cutting a line n, and the
 * search would not go on to LINES_MEET, which reads that sentence as a and b.
 */
const LINES_CUT = phrase`
  (?<![\p{L}\d'])${named("one", "[a-z]['\\d]?")} cắt (?:(?:hai|các) )?(?:đường thẳng )?(?:song song )?
    ${named("other", "[a-z]['\\d]?")}(?![\p{L}\d'])
`;
/** "Hai đường thẳng xx' và yy' cắt nhau" */
const LINES_MEET = say`
  (?<![\p{L}\d'])${named("one", `(?:[a-z]{1,2}'?|${LABEL}${LABEL})`)} và (?:đường thẳng )?${named("other", `(?:[a-z]{1,2}'?|${LABEL}${LABEL})`)} cắt nhau
`;

/**
 * The example given to repair shows a wording before and after the arrow. A callback receives the
 * named groups, the matched words as `text` and the whole text as second argument; returning
 * `text` is how a rule declines. With no replacement given, the match is dropped, as the "chung
 * gốc" example shows. Callbacks count on an unmatched optional group being an empty string, since
 * `${other && …}` would otherwise print "undefined". Backreferences such as \k<apex> tie a
 * bisector to its angle: MP fits AMN because both have M as vertex, while AP would not match.
 */
export const ANGLED: readonly Repair[] = [
  repair(
    "Các đường phân giác của các góc AMN và MND là MP và NQ → MP là tia phân giác của góc AMN, NQ là tia phân giác của góc MND",
    say`
      (?:các |hai )?(?:đường |tia )?phân giác của (?:các |hai )?góc ${named("one", `${LABEL}${named("apex", LABEL)}${LABEL}`)} và (?:góc )?
        ${named("other", `${LABEL}${named("top", LABEL)}${LABEL}`)} (?:lần lượt )?là ${named("ray", `\\k<apex>${LABEL}`)} và
        ${named("next", ` \\k<top>${LABEL}`)}${END}
    `,
    ({ one, other, ray, next }) =>
      `${ray} là tia phân giác của góc ${one},${next} là tia phân giác của góc ${other}`,
  ),
  repair(
    "Hai góc xOy và yOz có tia phân giác lần lượt là Om và On → Cho hai góc xOy và yOz. Om và On lần lượt là tia phân giác của góc xOy và góc yOz",
    say`
      (?:cho )?${named("both", `[Hh]ai góc (?:kề (?:bù|nhau) )?${named("one", `[a-z]${LABEL}[a-z]`)} và (?:góc )?${named("other", `[a-z]${LABEL}[a-z]`)}`)} (?:lần lượt )?có (?:các |hai )?(?:đường |tia )?phân giác (?:lần lượt |theo thứ tự )?là ${named("rays", `${LABEL}[a-z](?:,| và) ${LABEL}[a-z]`)}${END}
    `,
    ({ both, one, other, rays }) =>
      `Cho ${uncapitalized(both)}. ${rays} lần lượt là tia phân giác của góc ${one} và góc ${other}`,
  ),
  repair(
    "Đường phân giác của góc POR là OT → OT là tia phân giác của góc POR",
    say`
      (?:đường |tia )?phân giác của ${named("angle", `góc ${LABEL}${named("apex", LABEL)}${LABEL}`)} là (?:tia |đường )?
        ${named("ray", `\\k<apex>${LABEL}`)}${END}(?! là)
    `,
    ({ angle, ray }) => `${ray} là tia phân giác của ${angle}`,
  ),
  repair(
    "góc tại đỉnh Q gấp đôi góc tại P → góc Q gấp đôi góc P",
    say`
      (?:(?<=góc )(?:tại|ở) (?:đỉnh )?(?=${LABEL} (?:gấp|lớn hơn|nhỏ hơn|hơn|kém|bằng (?:nửa|một nửa|góc)))
      |(?<=${LABEL} (?:gấp|lớn hơn|nhỏ hơn|hơn|kém|bằng) [^.;,]{0,16}góc )(?:tại|ở) (?:đỉnh )?(?=${LABEL}${END}))
    `,
  ),
  repair(
    "∠xOy = 60°, M ∈ AB → góc xOy = 60°, M thuộc AB",
    phrase`∠~(?=[A-Za-z])|(?<=[A-Z]['′\d]?)~∈~(?=\p{L})`,
    ({ text }) => (text.startsWith("∠") ? "góc " : " thuộc "),
  ),
  repair(
    "Hai phân giác ngoài của góc B và góc C của tam giác ABC cắt nhau → Cho tam giác ABC. Hai phân giác ngoài của góc B và góc C cắt nhau",
    say`
      ^${said("what", `(?!cho )\\p{L}[^.;,=A-Z]{3,50} ${LABEL}(?:,| và) [^.;,=A-Z]{0,12}${LABEL}`)} (?:của|trong) ${said("figure", `tam giác (?:${LABEL}){3}`)}
        ${END}(?= )
    `,
    ({ what, figure }) => `Cho ${figure}. ${what}`,
  ),
  repair(
    "D, E là chân đường phân giác trong và ngoài của góc A → D là chân đường phân giác trong của góc A, E là chân đường phân giác ngoài của góc A",
    say`
      ${named("one", LABEL)}(?:,| và) ${named("other", LABEL)} (?:lần lượt|theo thứ tự)? ?là chân (?:của )?
        (?:(?:các|hai) )?(?:đường )?phân giác trong và (?:(?:đường )?phân giác )?ngoài ${said("of", `(?:(?:của|góc|tại|từ|đỉnh|vẽ|hạ) ){1,4}(?:${LABEL}){1,3}`)}
        ${END}
    `,
    ({ one, other, of }) =>
      `${one} là chân đường phân giác trong ${of}, ${other} là chân đường phân giác ngoài ${of}`,
  ),
  repair(
    "AD, AE lần lượt là phân giác trong và ngoài của góc A → vẽ phân giác trong AD và phân giác ngoài AE",
    say`
      (?:(?:gọi|có|vẽ) )?
        (?:${named("lines", `${LABEL}${LABEL}(?:,| và) ${LABEL}${LABEL}`)} (?:(?:lần lượt|theo thứ tự|thứ tự) )?là )?
        (?:(?:các|hai) )?${BISECTOR}${said("first", "trong|ngoài")}(?: và|,) (?:${BISECTOR})?
        ${said("second", "trong|ngoài")}
        (?: (?:(?:của|tại|từ|vẽ|góc|đỉnh) ){1,3}(?:${LABEL}){1,3}${END}${said("triangle", ` của (?:nó|tam giác(?: (?:${LABEL}){3})?)${END}`)}?)?
        ${named("behind", ` ${LABEL}${LABEL}(?:,| và) ${LABEL}${LABEL}${END}`)}?
    `,
    ({ lines, behind, first, second, text }) => {
      // The segments may stand before the bisectors (`lines`) or behind them (`behind`), and both
      // groups are optional, so there may be nothing to split. The rule needs repeated names kept:
      // "AD, AE" has to arrive as A, D, A, E for the two pairs to be put together again.
      const [a, b, c, d] = namesIn(lines || behind);
      // A fourth name proves that two full segments were found; with fewer the wording stays as it
      // is. Since `first` and `second` keep the order in which they were read, "ngoài và trong"
      // pairs up correctly too. For "AD, AE lần lượt là phân giác trong và ngoài" the result is
      // "vẽ phân giác trong AD và phân giác ngoài AE".
      return d ? `vẽ phân giác ${first} ${a}${b} và phân giác ${second} ${c}${d}` : text;
    },
  ),
  repair(
    "Phân giác trong và ngoài của góc A cắt BC tại D, E → Phân giác trong của góc A cắt BC tại D. Phân giác ngoài của góc A cắt BC tại E",
    say`
      (?:các |hai )?(?:tia |đường )?phân giác trong và (?:phân giác )?ngoài ${said(
        "of",
        `
        (?:của góc|của|góc|tại|(?:tại |của |ở )?đỉnh|vẽ từ) (?:${LABEL}){1,3}${END}[^.;,]{0,40}? cắt [^.;,]{2,20}?`,
      )} (?:lần lượt |theo thứ tự )?
        (?:tại|ở) ${named("one", LABEL)}(?:,| và) ${named("other", LABEL)}${END}
    `,
    ({ of, one, other }) => `Phân giác trong ${of} tại ${one}. Phân giác ngoài ${of} tại ${other}`,
  ),
  repair(
    "phân giác ngoài tại đỉnh B và tại đỉnh C cắt nhau → phân giác ngoài tại đỉnh B và C cắt nhau",
    say`
      (?<=(?:tại|ở) (?:(?:điểm|đỉnh) )?${LABEL}(?: và|,) )(?:(?:tại|ở) (?:(?:điểm|đỉnh) )?|đỉnh )(?=${LABEL} (?:cắt|của)${END})
    `,
  ),
  repair(
    "cắt nhau tại O tạo thành bốn góc, một trong bốn góc ấy là góc xOz có số đo 50° → cắt nhau tại O, góc xOz có số đo 50°",
    say`
      ,? (?:(?:và )?tạo (?:thành|ra) )?(?:bốn|các) góc,? (?:trong đó (?:có )?|(?:có )?(?:một|biết) (?:trong )?(?:(?:bốn|các|số) )?(?:góc )?(?:(?:đó|ấy|này) )?là )
        (?=góc)
    `,
    ", ",
  ),
  repair(
    "góc A = 2C, góc B = C → góc A = 2 góc C, góc B = góc C",
    phrase`(?<=góc [A-Z]~=~${named("times", "(?:\\d[\\d,]*~[.·]?~)?")})(?=[A-Z](?![\p{L}\d']))`,
    ({ times }) => (times ? " góc " : "góc "),
  ),
  repair(
    "góc MPQ = 60° và MQP = 45° → góc MPQ = 60° và góc MQP = 45°",
    phrase`
      (?:[Cc]ác góc(?: đo được)? là |(?<![\p{L}\d']|(?:[Gg]óc|∠)~(?:${LABEL}~)?(?:\p{Ll}+~){0,4}|[=+~-]~))
        (?=(?:${LABEL}){3}~=~\d[\d,]*~(?:°|độ))
    `,
    "góc ",
  ),
  repair(
    "tổng hai góc AOC và BOD bằng 100° → góc AOC + góc BOD = 100°",
    say`tổng (?:(?:của|số đo|các|hai) )*góc ${run("one", 3)}(?:,| và) (?:góc )?${run("other", 3)} (?:bằng|là) (?=\d)`,
    ({ one, other }) => `góc ${one} + góc ${other} = `,
  ),
  repair(
    "xOy là góc vuông, xOy và yOz là hai góc kề bù → góc xOy vuông, góc xOy và góc yOz là hai góc kề bù",
    phrase`
      (?<![\p{L}\d]|góc )${named("angle", "[a-z][A-Z][a-z]")} (?:
          là (?:một )?góc (?=vuông|nhọn|tù)
          |và ${named("other", "[a-z][A-Z][a-z]")} (?=là hai góc)
        )
    `,
    ({ angle, other }) => `góc ${angle} ${other && `và góc ${other} `}`,
  ),
  repair(
    "I, K lần lượt là giao điểm các đường phân giác của tam giác ABD, ACD → I, K lần lượt là tâm đường tròn nội tiếp tam giác ABD, ACD",
    say`
      (?<=${LABEL}(?:,| và) ${LABEL} (?:(?:lần lượt|theo thứ tự) )?là )(?:các )?giao điểm (?:của )?(?:(?:ba|các) )?
        (?:đường |tia )?${said("lines", [...MEETINGS.keys()].join("|"))}(?: trong)?(?: của)?(?: (?:các|hai))?
        (?= tam giác (?:${LABEL}){3}(?:,| và) (?:tam giác )?(?:${LABEL}){3}${END})
    `,
    ({ lines }) => MEETINGS.get(lines.toLowerCase())!,
  ),
  // It is the bisectors that are seen, not the circle.
  meetingOfThree(
    "Ba đường phân giác của tam giác ABC cắt nhau tại I → I là giao điểm của ba đường phân giác của tam giác ABC",
    "phân giác",
    () => "giao điểm của ba đường phân giác",
  ),
  repair(
    "phân giác ngoài tại đỉnh A, bàng tiếp đối diện đỉnh A → phân giác ngoài góc A, bàng tiếp góc A",
    say`
      (?<=phân giác(?: trong| ngoài)? )(?:(?:tại|ở) (?:đỉnh |góc )?|của (?:(?:các|hai) )?đỉnh )(?=${LABEL}${END})
      |(?<=bàng tiếp )(?:đối diện (?:với )?)?(?:góc |đỉnh )(?=${LABEL}${END})
    `,
    "góc ",
  ),
  {
    example: "Â = 100°, B̂ = 70° → góc A = 100°, góc B = 70°",
    // NFD splits a precomposed "Â" into A and the combining mark, and leaves the two-character
    // "B̂" as it is, so the first character is the bare letter in both spellings. The space at the
    // end of the replacement separates the letter from the sign or word that HATTED has only
    // looked ahead at: "Â = 100°" becomes "góc A = 100°".
    apply: (text) => rewrite(text, HATTED, ({ letter }) => `góc ${letter.normalize("NFD").charAt(0)} `),
  },
  repair(
    "sin B = 0,8, cot góc ABC = √3 → góc B = 53,1301°, góc ABC = 30,0000°",
    phrase`
      (?<!\p{L})${named("how", "[Ss]in|[Cc]os|[Tt]an|[Tt]g|[Cc]otg?")}~(?:(?:của )?góc )?
        ${named("angle", "(?:[A-Z]'?){1,3}")}~(?:=|bằng)~${named("value", VALUE)}(?!~[√/\p{L}\d])
    `,
    ({ how, angle, value, text }) => {
      // One number serves all four inverse functions below. The value may be written with a
      // decimal comma or a root, as in "0,8" and "√3", so it goes through readNumber and not
      // through Number, which would turn both into NaN.
      const size = readNumber(value);
      // All four angles are worked out in radians and one is picked by key, so a NaN from a
      // function that was not asked for does no harm, such as asin(√3) when the text gives a
      // cotangent. The replace folds the spellings into the keys: "sin" becomes "s", "tan" and
      // "tg" become "t", "cotg" loses its g, and "cos" and "cot" pass unchanged. The cotangent
      // goes through the arctangent of the reciprocal, so a value of 0 gives Infinity and then a
      // right angle.
      const turn = { s: Math.asin(size), t: Math.atan(size), cos: Math.acos(size), cot: Math.atan(1 / size) }[
        how.toLowerCase().replace(/^([st]).*|g$/, "$1")
      ];
      // The test turns away NaN as well as 0: "sin B = 2" has no angle and "cos B = 1" gives a
      // zero one, and both keep their wording. Otherwise radians become degrees with four decimals
      // and a decimal comma: asin(0,8) is about 0,9273 and is written "53,1301°". For a positive
      // sine this is the acute angle, because asin goes no higher than 90°.
      return turn ? `góc ${angle} = ${((turn * 180) / Math.PI).toFixed(4).replace(".", ",")}°` : text;
    },
  ),
  repair(
    "phân giác của góc tạo bởi đường cao BH và cạnh BC → phân giác của góc HBC",
    say`
      (?<=phân giác (?:của )?)góc (?:(?:tạo|hợp) (?:thành )?bởi|giữa) (?:hai )?(?:\p{Ll}+ ){0,2}${run("one", 2)}
        (?:,| và) (?:\p{Ll}+ ){0,2}${run("other", 2)}
    `,
    ({ one, other, text }) => {
      // The vertex is the endpoint that both segments share. For BH and BC the search tries B
      // first and finds it in the second segment. Segments without a common end give undefined.
      const corner = namesIn(one).find((end) => other.includes(end));
      // Taking the vertex out of both segments leaves the outer ends, which go on either side of
      // it: BH and BC give H, B, C and so "góc HBC". It makes no difference at which end the
      // vertex was written, so HB and CB give the same. Without a shared end no three-letter name
      // exists and the phrase is kept.
      return corner ? `góc ${one.replace(corner, "")}${corner}${other.replace(corner, "")}` : text;
    },
  ),
  repair(
    "góc A của hình thoi ABCD bằng 60° → hình thoi ABCD có góc A bằng 60°",
    say`
      (?<=^|[.;] |cho |biết )${said("angle", `góc ${LABEL}`)} của ${said("figure", `(?:tam giác|tứ giác|hình [^.;,=A-Z]{3,15}?) (?:${LABEL}){3,4}`)}
        (?= ?(?:=|bằng|là|vuông|nhọn|tù)${END})
    `,
    ({ angle, figure }) => `${figure} có ${angle}`,
  ),
  repair(
    "góc A = 60°, góc B = 70° trong tam giác ABC → tam giác ABC có góc A = 60°, góc B = 70°",
    phrase`
      (?<=(?:^|[.;])~(?:Cho |Biết )?)
        ${named("told", "[Gg]óc [A-Z]~=~\\d{1,3}~°(?:(?:,| và) góc [A-Z]~=~\\d{1,3}~°){0,2}")} (?:trong|của) ${named("figure", "tam giác [A-Z]{3}")}
        (?![\p{L}\d'])
    `,
    ({ told, figure }) => `${figure} có ${told}`,
  ),
  repair(
    "Từ điểm M nằm ngoài góc xOy = 60° vẽ → Cho góc xOy = 60°. Từ điểm M nằm ngoài góc xOy vẽ",
    say`
      từ ${named("point", `(?:một )?(?:điểm )?${LABEL} (?:nằm |ở )?(?:trong|ngoài)`)} ${named("angle", "góc [a-z][A-Z][a-z]")}
        ${named("size", "~=~\\d+~°")}
    `,
    ({ point, angle, size }) => `Cho ${angle}${size}. Từ ${point} ${angle}`,
  ),
  repair(
    "tia phân giác của hai góc xOy và yOz. Gọi Om, On là hai tia phân giác đó → tia phân giác của hai góc xOy và yOz. Gọi Om, On lần lượt là tia phân giác của góc xOy và góc yOz",
    say`(?<=${LABEL}[a-z](?:,| và) ${LABEL}[a-z]) (?:lần lượt )?là hai tia phân giác (?:đó|ấy|này|nói trên)`,
    ({ text }, whole) => {
      // The phrase being replaced says just "those two bisectors", so the angles have to come from
      // elsewhere in the text. The empty object lets the destructuring go through when no pair of
      // angles is told, leaving both names undefined.
      const { one, other } = first(BOTH_ANGLES, whole) ?? {};
      // The replacement opens with a space because the match begins at the space after the last
      // ray; the rays themselves sit in the lookbehind and stay in the text. "Lần lượt" pairs them
      // in order: with "Om, On" and the angles xOy and yOz, Om goes with xOy and On with yOz.
      return one && other ? ` lần lượt là tia phân giác của góc ${one} và góc ${other}` : text;
    },
  ),
  repair(
    "Điểm M nằm trong góc và cách đều hai cạnh của góc → Điểm M nằm trong góc đó và cách đều hai cạnh của góc đó",
    say`(?<=(?:trong|cạnh của) góc)(?= (?:và|sao|thì|lấy|vẽ)${END}|[.,;]|$)`,
    " đó",
  ),
  repair(
    "Cho ba tia Ox, Oy, Oz chung gốc → Cho ba tia Ox, Oy, Oz",
    say`(?<=${LABEL}[a-z]'?),? (?:có )?(?:cùng )?chung (?:một )?gốc(?: ${LABEL})?${END}(?=~(?:[.,;]|$)| (?:và|sao)${END})`,
  ),
  repair(
    "Bên trong góc xAy vẽ tia Az → Vẽ tia Az nằm giữa hai tia Ax và Ay",
    say`
      (?:ở |về )?(?:bên |phía )?trong góc (?:nhọn |vuông |tù )?${named("x", "[a-z]")}${named("O", LABEL)}
        ${named("y", "[a-z]")},? (?:ta )?vẽ (?:một )?tia ${named("ray", `${LABEL}[a-z]`)}${END}
    `,
    ({ x, O, y, ray }) => `Vẽ tia ${ray} nằm giữa hai tia ${O}${x} và ${O}${y}`,
  ),
  repair(
    "Tính góc zAy và vẽ tia phân giác At → Tính góc zAy. vẽ tia phân giác At",
    say`
      (?<=(?:^|[.;] )tính (?:góc|số đo|độ dài)${END}[^.;]{2,60}),? (?:và|rồi) (?=vẽ (?:(?:tiếp|thêm) )?(?:tia|đường|đoạn|phân giác|trung tuyến)${END})
    `,
    ". ",
  ),
  repair(
    "d cắt b tại B tạo thành góc 50° với a → d cắt b tại B và tạo với a góc 50°",
    say`(?<=(?:tại|ở) ${LABEL}),?(?: và)? tạo thành (?:một )?góc (?:bằng )?${named("size", "\\d{1,3} ?°")} với (?:đường thẳng )?${named("line", "[a-z]'?")}${END}`,
    ({ size, line }) => ` và tạo với ${line} góc ${size}`,
  ),
  repair(
    "Ba đường thẳng đi qua O tạo thành 6 góc. → Ba đường thẳng đi qua O.",
    say`,?(?: và)? tạo (?:thành|ra) (?:\d{1,2}|\p{Ll}{2,4}) góc(?: không có điểm (?:trong )?chung| đỉnh ${LABEL}| khác nhau)*(?=\.|;|$)`,
  ),
  repair(
    "Vẽ góc 60° đỉnh I có hai cạnh cắt AB, AC tại D, E → lấy D trên AB, E trên AC sao cho góc DIE = 60°",
    say`
      (?:vẽ |cho |dựng )?(?:một )?góc (?:${named("size", "\\d{1,3} ?°")}|vuông) (?:có )?đỉnh ${named("top", LABEL)} (?:
          có|sao cho
        ) hai (?:cạnh|tia) (?:của nó )?(?:lần lượt )?cắt (?:(?:hai|các) )?(?:cạnh |tia )?
        ${run("one", 2)}(?:,| và) ${run("two", 2)} (?:lần lượt |theo thứ tự )?(?:tại|ở) ${named("M", LABEL)}(?:,| và) ${named("N", LABEL)}${END}
    `,
    ({ size, top, one, two, M, N }) =>
      `lấy ${M} trên ${one}, ${N} trên ${two} sao cho góc ${M}${top}${N} = ${size || "90°"}`,
  ),
  repair(
    "Góc vuông xAy quay quanh A, Ax cắt BC → Góc vuông xAy, Ax cắt BC",
    say`(?<=góc (?:vuông )?[a-z]${named("T", LABEL)}[a-z](?: ?= ?\d{1,3} ?°)?) (?:đi qua|quay quanh|xoay quanh) (?:đỉnh |điểm )?\k<T>${END}`,
  ),
  repair(
    "t cắt m tại E, một trong các góc tạo thành là 115° → t cắt m tại E, góc giữa t và m bằng 65°",
    say`
      (?:
          (?:(?:một|trong|các) )*góc nhọn (?:(?:được )?tạo thành|(?:(?:có )?đỉnh|tại|ở) ${LABEL})
          |(?:một|1) trong (?:số )?(?:các|những|bốn|tám|4|8) góc(?: (?:(?:được )?tạo (?:thành|ra)|đó|ấy|này)| (?:(?:có |tại |ở )?đỉnh|tại|ở) ${LABEL})*
          |(?:một|1) góc (?:(?:tại|ở) )?(?:đỉnh )?${LABEL}
        )(?: (?:là|bằng|có số đo))* ?(?:= ?)?${named("size", "\\d{1,3}")}(?= ?(?:°|độ${END}))
    `,
    ({ size, text }, whole) => {
      // The angle phrase does not name the lines, so they are sought in the whole text, first as
      // "t cắt m" and then as "xx' và yy' cắt nhau". The second form also accepts names of two
      // letters, which LINES_CUT refuses.
      const { one, other } = first(LINES_CUT, whole) ?? first(LINES_MEET, whole) ?? {};
      // Two crossing lines form angles of x and 180 - x, and the angle between them is the smaller
      // one: 115 gives min(115, 65) = 65, while 50 stays 50. This makes it irrelevant which of the
      // four angles was told. The degree sign is only looked ahead at, so it remains in the text
      // behind the number. If the lines are not found, the phrase is kept.
      return one && other
        ? `góc giữa ${one} và ${other} bằng ${Math.min(Number(size), 180 - Number(size))}`
        : text;
    },
  ),
];
