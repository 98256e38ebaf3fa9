/** Everyday things that are balls, or half of one: whatever their surface is called, how they are cut, and what the edge of the cut is called. */
import { all, named, phrase } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";

/**
 * Alone it isn't enough to let a row work: `ofBall` asks for this word and for none of those in
 * `IS_MORE`. "cầu" by itself doesn't count, since it also means a bridge.
 */
const IS_BALL = phrase`(?:[Hh]ình|[Kk]hối|[Mm]ặt|[Qq]uả|[Nn]ửa|[Bb]án|[Cc]hỏm) cầu(?!\p{L})`;

/**
 * "vũ trụ" (the universe) ends in the word for a cylinder, so the lookbehind lets it pass.
 */
const IS_MORE = phrase`(?<!\p{L}|vũ )(?:nón|trụ|chóp|hộp|lập phương|tứ diện|bát diện|Oxyz?|quay)(?!\p{L})`;

/**
 * Half a ball has an edge and a lowest point of its own, so two rows below look for it in the
 * whole text before they choose their words.
 */
const HALF = phrase`nửa (?:hình|khối|mặt|quả) cầu`;

/**
 * The lookahead refuses a unit that runs on into a longer word: "5 m" and "5 mm" fit, "5 mét"
 * doesn't.
 */
const SIZE = "\\d{1,5}(?:[.,]\\d{1,3})?~(?:[cdk]?m|mm)(?!\\p{L})";

/**
 * One point and no more: "A", "A'" and "A1" fit, but "AB" doesn't, so a segment is never taken for
 * its first end.
 */
const POINT = "[A-Z]['\\d]?(?![\\p{L}\\d'])";

/** No word that tells more of what was said before */
const WORD =
  "(?!(?:là|và|có|thì|mà|sao|với|cách|khác|tại|để|ta|rồi|nằm|lấy|cắt|bằng|tâm|theo|không|bán|đường|cùng|thẳng|đối|tiếp|vuông|song|ở|trên|dưới|khi|đến|cho|lên|qua|gần|xa|cao|thỏa|này|đó|ấy|bất|tùy|một|được|gọi|dài|hai|ba|là|xuống)(?!\\p{L}))\\p{Ll}+(?!\\p{L})";

/**
 * After "mặt" these tell of another surface, as in "mặt bàn" or "mặt phẳng", which must not become
 * the ball. "cầu" is among them so that a finished "mặt cầu" is left alone.
 */
const FLAT =
  "(?:bàn|đất|sàn|nền|nước|canh|sữa|dầu|rượu|súp|phẳng|cắt|đáy|hồ|biển|sân|kính|giấy|tường|cầu|miệng|thiết|đường|xích|hình|bể|ao|sông|hình|quả cầu)";

/**
 * A lookbehind, so the preposition stays in the text and only what follows it is replaced: "trên
 * mặt banh" gives "trên mặt cầu".
 */
const AT = "(?<=(?:[Tt]rên|thuộc|của|ở|tại|vào|lên) )";

/** Of a ball alone: beside a cone or a box its parts may be those of the other. */
const ofBall = ({ example, apply }: Repair): Repair => ({
  example,
  // Tested on the whole text, not on the sentence that a row would change: one "nón" anywhere
  // turns the row off.
  apply: (text) => (IS_BALL.test(text) && !IS_MORE.test(text) ? apply(text) : text),
});

/** "quả cầu tâm O" */
const TOLD = phrase`cầu (?:có )?(?:tâm|bán kính|đường kính)(?!\p{L})`;

/**
 * Tells how many circles have been introduced, and whether one comes before a given place; "đường
 * tròn đó" needs exactly one to point back to.
 */
const CENTRED = phrase`tròn (?:có )?(?:tâm|đường kính) `;

/**
 * "hai" is refused before and after the verb, since the row writes a single plane. A purpose such
 * as "để làm miệng bể" is matched too, and so dropped from the result.
 */
const CUT = phrase`
  ${named("open", "(?:^|[.;,])~(?:và |rồi |sau đó )?")}(?:(?!hai )\p{L}\p{Ll}* ){0,6}?
    (?:
      [Cc]ắt
      |[Bb]ổ
      |[Xx]ẻ
      |[Cc]ưa
      |[Gg]ọt
      |[Mm]ài
      |[Cc]hặt
      |[Xx]ắt
      |[Tt]hái
      |[Vv]ạt
    ) (?:(?!(?:hai|theo đường)(?!\p{L}))\p{Ll}+ ){0,12}?cách ${named("from", `(?:tâm(?: ${POINT})?|${POINT})`)}
    (?: (?:một )?(?:khoảng|đoạn))?(?: (?:là|bằng))? ${named("foot", "(?:[A-Z]{2}~=~)?")}${named("size", SIZE)}(?: (?:để|làm|thành) [^.;,A-Z\d]{3,40})?
`;

/**
 * The order counts: the row for the rim looks for a circle that earlier rows may have written as
 * "hình tròn tâm H", and the last row looks for "mặt cầu", which the row for surfaces may have put
 * there.
 */
export const BALLS: readonly Repair[] = [
  repair(
    "Dây nối từ G tiếp xúc với mặt cầu tại T → Vẽ tiếp tuyến GT với mặt cầu",
    phrase`
      (?<=(?:^|[.;]~))(?!\s)(?:[Mm]ột )?(?:[Dd]ây|[Tt]ia|[Đđ]ường|[Cc]áp)(?: \p{Ll}+){0,3} từ (?:điểm )?${named("from", POINT)} tiếp xúc với [^.;,A-Z]{3,25} tại (?:điểm )?${named("contact", POINT)}
    `,
    ({ from, contact }) => `Vẽ tiếp tuyến ${from}${contact} với mặt cầu`,
  ),
  repair(
    "Mái vòm hình nửa mặt cầu tâm O → Mái vòm nửa hình cầu tâm O",
    phrase`(?<!\p{L})(?:hình )?nửa mặt cầu(?!\p{L})`,
    "nửa hình cầu",
  ),
  repair(
    "Quả cầu tuyết có phần kính là mặt cầu tâm O, được gắn vào đế gỗ theo đường tròn tâm H → Quả cầu tuyết có phần kính là mặt cầu tâm O. Mặt cắt là hình tròn tâm H",
    phrase`
      (?<=(?:^|[.;]~))(?!\s)[^.;,A-Z\d]{3,40} (?:có|gồm) phần \p{Ll}+ (?:là|có dạng) (?:một )?(?=(?:mặt|hình|khối) cầu)
      |${named("cut", ",? (?:được )?(?:gắn|đặt|cắm|lắp) (?:vào|trên|lên) [^.;,A-Z\\d]{2,25} theo (?:một )?(?:đường|vòng|hình) tròn(?: giao tuyến)? ")}(?=tâm)
    `,
    ({ cut }) => (cut ? ". Mặt cắt là hình tròn " : "Cho "),
  ),
  repair(
    "Khối gỗ hình cầu tâm O, bị cắt ngang ở phía trên bởi mặt phẳng cách tâm 5 cm để làm miệng bể. " +
      "→ Khối gỗ hình cầu tâm O. Một mặt phẳng cách tâm 5 cm cắt mặt cầu.",
    CUT,
    // "cách O một khoảng OH = 5 cm"
    ({ open, from, foot, size }) => {
      // "OH = " becomes "OH"; without a named segment it stays empty, which picks the shorter
      // wording below.
      const line = foot.replace(/[\s=]+$/u, "");
      // The pattern allows just two capitals here, so `slice(1)` is the foot: "OH" with 5 cm gives
      // "vuông góc với OH tại H, OH = 5 cm,".
      const plane = line
        ? `vuông góc với ${line} tại ${line.slice(1)}, ${line} = ${size},`
        : `cách ${from} ${size}`;
      // The match has swallowed the mark before the cut, so a full stop takes its place: "tâm O,
      // bị cắt…" becomes "tâm O. Một mặt phẳng…". At the start of the text there is none to
      // replace.
      return `${/[.;,]/u.test(open) ? ". " : ""}Một mặt phẳng ${plane} cắt mặt cầu`;
    },
  ),
  repair(
    "Quả cầu tâm I. Miệng bể là hình tròn tâm H → Quả cầu tâm I. Mặt cắt là hình tròn tâm H",
    phrase`
      (?<=[.,;]~)(?!\s)(?:(?:thì |ta )?(?:thu )?được )?
        (?:(?:[Mm]iệng|[Mm]ặt|[Vv]ết|[Ll]át|[Cc]hỗ|[Pp]hần)(?: ${WORD}){0,3}) (?:(?:này|đó|ấy) )?(?:là|có dạng|hình) (?:một )?
        (?:hình |đường )?tròn (?=tâm )
    `,
    ({ text, at }, whole) =>
      // The lowest point lies across from a mouth, which no section tells.
      HALF.test(whole) || whole.slice(0, at).includes("nửa ") || /(?:thấp|cao|sâu) nhất/u.test(whole)
        ? text
        : `${/^\p{Lu}/u.test(text) ? "M" : "m"}ặt cắt là hình tròn `,
  ),
  repair(
    "Quả cầu tâm I, đường kính EF. K là một điểm trên mặt banh, M thuộc vỏ quả bưởi " +
      "→ Quả cầu tâm I, đường kính EF. K là một điểm trên mặt cầu, M thuộc mặt cầu",
    phrase`
      ${AT}(?:(?:bề )?mặt(?: (?:ngoài|trong|cong))?|vỏ|da|thành|vách|lòng|mái|vòm)(?! (?:của )?${FLAT}(?!\p{L}))
        (?!(?: \p{Ll}+){1,4} (?:hình|nửa) )
        (?: (?:của )?(?:một )?${WORD}){0,4}(?!~(?:\(|[A-Z]))(?! là (?!${POINT}))
    `,
    // "điểm thấp nhất của lòng bát"
    ({ at }, whole) =>
      HALF.test(whole) && /nhất của $/u.test(whole.slice(0, at)) ? "nửa hình cầu" : "mặt cầu",
  ),
  repair(
    "mặt cắt của quả cầu là hình tròn tâm H. M là một điểm trên mép miệng " +
      "→ mặt cắt của quả cầu là hình tròn tâm H. M là một điểm trên đường tròn đó",
    phrase`
      ${AT}(?:mép|rìa|viền|vành|bờ|miệng)(?! (?:của )?mặt(?!\p{L}))(?: (?:của )?(?:một )?${WORD}){0,4}
        (?: (?:này|đó|ấy))?(?!~(?:\(|[A-Z]))(?! là )
    `,
    // Of two circles nobody knows which.
    ({ text, at }, whole) =>
      all(CENTRED, whole).length > 1 || !CENTRED.test(whole.slice(0, at)) ? text : "đường tròn đó",
  ),
  {
    example:
      "Điểm M trên mặt cầu cách đáy 6 m. Mái vòm là nửa hình cầu tâm O. Tính OM → Mái vòm là nửa hình cầu tâm O. Điểm M trên mặt cầu cách đáy 6 m. Tính OM",
    apply(text: string) {
      // Space is required after the stop, so "2.5" isn't split. With a single sentence `second` is
      // empty, `TOLD` fails and the text stays as it was.
      const [first = "", second = "", ...rest] = text.split(/\.\s+/u);
      // Swaps only where the first sentence uses the surface without telling its centre, radius or
      // diameter and the very next one tells it; a ball introduced in the third sentence is not
      // moved.
      const isLate = first.includes("mặt cầu") && !TOLD.test(first) && TOLD.test(second);
      return isLate ? [second, first, ...rest].join(". ") : text;
    },
  },
].map(ofBall);
