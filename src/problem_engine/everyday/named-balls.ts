/** Balls with names that are cut, float or are the Earth, and cones of light: whatever a story calls their parts. */
import { NAME_END, POINT } from "../text/labels";
import { all, first, named, phrase, rewrite } from "../text/phrase";
import { sayDecimal } from "../text/proportions";
import { type Repair, repair } from "../text/repair";

/**
 * The unit must not run on into a longer word, so the "m" of "mét" is not taken for a unit.
 */
const SIZE = "\\d{1,5}(?:[.,]\\d{1,3})?~(?:[cdk]?m|mm)(?!\\p{L})";
const CIRCLE = "(?:đường|hình|vòng) tròn";
/**
 * The centre has to follow the word for the ball directly, which tells it from the centre of a
 * circle cut out of the ball.
 */
const BALL = phrase`cầu,? (?:có )?tâm ${POINT("O")}`;
const HALF = /nửa (?:hình|khối|mặt|quả) cầu/u;
const IS_BALL = /(?:hình|khối|mặt|quả|chỏm) cầu(?!\p{L})/iu;
/**
 * The lookbehind spares "vũ trụ", which holds the word for a cylinder but means space; without it
 * a story about a spacecraft would count as one with a second solid.
 */
const IS_MORE = /(?<!\p{L}|vũ )(?:nón|trụ|chóp|hộp|lập phương|tứ diện|bát diện|Oxyz?|quay)(?!\p{L})/u;
/** Of a ball alone: beside a cone or a box its parts may be those of the other. */
const ofBall = ({ example, apply }: Repair): Repair => ({
  example,
  // Both tests look at the text as it is when this repair gets it, with whatever earlier repairs
  // wrote into it. A text that fails either test comes back unchanged.
  apply: (text) => (IS_BALL.test(text) && !IS_MORE.test(text) ? apply(text) : text),
});

/**
 * Up to two lower-case words may stand before the centre, as in "tròn giao tuyến tâm H".
 */
const CUT_CIRCLE = phrase`tròn (?:\p{Ll}+ ){0,2}tâm (?:là )?${POINT("H")}${NAME_END}`;
/** A plane without a name, of which more is told than that it cuts */
const TOLD_CUT = /mặt phẳng (?:đi )?(?:qua|vuông góc|cách|song song)(?!.*mặt phẳng)/isu;

/**
 * The order matters when the repairs run from top to bottom. The first one turns the skin or dome
 * of a thing into "mặt cầu", words that the exchange of sentences further down looks for. Likewise
 * a rim becomes "đường tròn đó" only after a circle with its centre has been told.
 */
const OF_BALLS: readonly Repair[] = [
  repair(
    "Quả cầu tâm I. K là một điểm trên mặt banh, M thuộc vỏ quả bưởi → Quả cầu tâm I. K là một điểm trên mặt cầu, M thuộc mặt cầu",
    phrase`
      (?<=(?:[Tt]rên|thuộc) )(?:(?:bề )?mặt|vỏ|mái vòm)(?! (?:bàn|đất|sàn|nước|phẳng|cắt|đáy|cầu|hồ|biển))(?: (?:của )?(?:một )?(?:quả|trái|nhà|bóng|banh|bưởi|thi đấu|hình cầu))*
        (?=~(?:[.,;]|$)| cách | sao )
    `,
    "mặt cầu",
  ),
  repair(
    "Hình cầu tâm O. Mẹ dùng dao cắt một lát theo mặt phẳng cách O một khoảng OH = 5 cm → Hình cầu tâm O. Một mặt phẳng vuông góc với OH tại H, OH = 5 cm, cắt mặt cầu",
    phrase`
      ${named("open", "(?:^|[.;,])~")}(?:(?!hai )\p{L}\p{Ll}* ){0,6}?
        (?:[Cc]ắt|[Bb]ổ|[Xx]ẻ|[Cc]ưa|[Gg]ọt|[Mm]ài|[Vv]ạt) (?:(?!hai(?!\p{L}))\p{Ll}+ ){0,12}?cách ${named("from", `(?:tâm(?: ${POINT()})?|${POINT()})`)}
        (?: (?:một )?(?:khoảng|đoạn))?(?: (?:là|bằng))? ${named("foot", "(?:[A-Z]{2}(?=~=))?")}
        (?:~=~)?${named("size", SIZE)}(?: (?:để|làm|thành) [^.;,A-Z\d]{3,40})?
    `,
    ({ open, from, foot, size }) =>
      `${open && ". "}Một mặt phẳng ${foot ? `vuông góc với ${foot} tại ${foot.slice(1)}, ${foot} = ${size},` : `cách ${from} ${size}`} cắt mặt cầu`,
  ),
  repair(
    "Quả cầu tâm I. Miệng bể là hình tròn tâm H → Quả cầu tâm I. Mặt phẳng (P) cắt mặt cầu theo đường tròn tâm H",
    phrase`
      ${named("open", "(?:^|[.;,])~")}(?!\s)(?:
          [Cc]hỏm cầu có đáy
          |(?<=cầu[^]{3,200})(?:(?:thì )?(?:thu )?được )?
            (?:[Mm]ép|[Mm]ặt|[Mm]iệng|[Vv]ết|[Ll]át|[Pp]hần|được (?:gắn|đặt|đỡ))(?! phẳng)[^.;,A-Z\d]{0,40}?
        )
        (?: (?:là|theo|có dạng))? (?:một )?${CIRCLE}(?: giao tuyến)?(?: nằm ngang)? (?=(?:có )?tâm )
    `,
    ({ open, at, text }, whole) =>
      HALF.test(whole) || /(?:thấp|cao|sâu) nhất/u.test(whole)
        ? text
        : `${open && ". "}Mặt phẳng ${TOLD_CUT.test(whole.slice(0, at)) ? "này" : "(P)"} cắt mặt cầu theo đường tròn `,
  ),
  repair(
    "cắt mặt cầu theo đường tròn tâm H. M là một điểm trên mép miệng → cắt mặt cầu theo đường tròn tâm H. M là một điểm trên đường tròn đó",
    phrase`
      (?<=tròn (?:có )?tâm [^]{1,200}(?:[Tt]rên|thuộc) )(?:mép|rìa|viền|vành)(?! (?:của )?mặt(?!\p{L}))(?: (?!là )\p{Ll}+){0,3}(?=~(?:[.,;]|$))
    `,
    "đường tròn đó",
  ),
  {
    example:
      "Mặt cầu tâm O, chân mái là đường tròn tâm H. Điểm cao nhất D của mái cách mặt phẳng chứa chân mái 8 m " +
      "→ Mặt cầu tâm O, chân mái là đường tròn tâm H. Đường thẳng OH cắt mặt cầu tại D sao cho HD = 8 m",
    apply: (text: string) =>
      rewrite(text, EXTREME, ({ D, size, text: said }) => {
        // The point farthest from the cutting plane lies on the line through the centre of the
        // ball and the centre of the cut. Both are therefore sought in the whole text, and if
        // either has no name the phrase stays as it was said.
        const [O, H] = [first(BALL, text)?.O, first(CUT_CIRCLE, text)?.H];
        return O && H ? `Đường thẳng ${O}${H} cắt mặt cầu tại ${D} sao cho ${H}${D} = ${size}` : said;
      }),
  },
  {
    example:
      "Điểm M trên mặt cầu cách đáy 6 m. Mái vòm là nửa hình cầu tâm O. Tính OM → Mái vòm là nửa hình cầu tâm O. Điểm M trên mặt cầu cách đáy 6 m. Tính OM",
    apply(text: string) {
      // Splitting needs white space after the full stop, so a name such as S.ABCD or a number such
      // as 1.5 stays in one piece.
      const [one = "", other = "", ...rest] = text.split(/\.\s+/u);
      // The first two sentences change places only if the first speaks of the surface without a
      // centre and the second brings that centre. The ball is then told before the point that lies
      // on it.
      const isLate = one.includes("mặt cầu") && !BALL.test(one) && BALL.test(other);
      return isLate ? [other, one, ...rest].join(". ") : text;
    },
  },
  repair(
    "Dây nối từ G tiếp xúc với mặt cầu tại T → Vẽ tiếp tuyến GT với mặt cầu",
    phrase`
      (?<=(?:^|[.;]~))(?!\s)\p{L}[^.;,A-Z\d]{2,30} từ (?:điểm )?${POINT("G")} tiếp xúc với [^.;,A-Z]{3,25} tại (?:điểm )?${POINT("T")}${NAME_END}
    `,
    ({ G, T }) => `Vẽ tiếp tuyến ${G}${T} với mặt cầu`,
  ),
].map(ofBall);
/**
 * OF_BALLS uses this constant further up, which works because the function there reads it only
 * when a text is repaired, after the module has loaded. No digit or capital may stand between the
 * point and its size, so the size of something else is not taken.
 */
const EXTREME = phrase`
  [Đđ]iểm (?:cao|thấp|sâu) nhất (?:là )?${POINT("D")}${NAME_END}[^.;\dA-Z]{3,60}(?<!\p{L})${named("size", SIZE)}
`;

/** "Coi Trái Đất là hình cầu tâm O bán kính 6400 km" */
const EARTH = phrase`cầu tâm ${POINT("O")},? (?:và )?(?:có )?bán kính (?:(?:là|bằng|khoảng) )?(?:R~=~)?${named("radius", "\\d+")}~km`;
/**
 * The test asks for a centre and a radius in whole kilometres; the words "Trái Đất" themselves are
 * not needed.
 */
export const isOnEarth = (text: string): boolean => EARTH.test(text);
const ABOVE = phrase`
  ${POINT("V")}${NAME_END}[^.;,A-Z\d]{0,25} (?:ở độ cao|cách)(?: [^.;,A-Z\d]{3,25})? ${named("high", "\\d+")}~km(?: so với [^.;,A-Z\d]{6,12})?
`;
/** "T là một điểm xa nhất trên mặt đất mà phi hành gia còn nhìn thấy được": the line of sight only touches the Earth. */
const FARTHEST = phrase`${POINT("T")} là (?:một )?(?:trong (?:số )?(?:những|các) )?điểm xa nhất [^.;,]{5,90}(?:thấy|được)(?=~[.;,])`;

/**
 * Turns a height above the ground into a distance from the centre: radius 6400 and height 600 give
 * OS = 7000 km. The point is the first one with a height that is not the centre itself. Without
 * such a point, or without a ball measured in kilometres, the text stays as it is.
 */
function tellEarth(text: string): string {
  const { O, radius } = first(EARTH, text) ?? {};
  const { V, high } = all(ABOVE, text).find((one) => one.V !== O) ?? {};
  if (!O || !V) return text;
  // Only the height of the chosen point is replaced; heights told of other points keep their
  // words.
  const told = rewrite(text, ABOVE, (one) => (one.V === V ? `${V} nằm ngoài mặt cầu` : one.text));
  // After "dưới" or "từ" a craft without a label stands for the same point, so "từ vệ tinh"
  // becomes "từ S". One followed by a capital has its own name and is kept.
  const eye = told.replace(/(?<=(?:dưới|từ) )(?:vệ tinh|máy bay|trạm)(?! [A-Z])/gu, V);
  const ball = `Cho hình cầu tâm ${O} bán kính ${radius} km. ${O}${V} = ${Number(radius) + Number(high)} km. `;
  // The removal works on the story alone, before the new opening is joined to it. Applied to the
  // joined text, it would strike out the ball in that opening, which has the same wording.
  return (
    ball + rewrite(eye, FARTHEST, ({ T }) => `vẽ tiếp tuyến ${V}${T} với mặt cầu`).replace(OWN_EARTH, "")
  );
}
/**
 * The words before "hình cầu" are optional, since the repair for "Coi Trái Đất là" may already
 * have shortened them to "Cho".
 */
const OWN_EARTH =
  /(?:(?:Coi|Cho|Biết) )?(?:[Tt]rái [Đđ]ất là )?(?:một )?hình cầu tâm [^.;,]{1,4}bán kính [\d ]+ km(?:[.,] (?:và )?)?/u;

/**
 * The match stops before "tâm", so the name of the centre stays in the text and completes the new
 * sentence about the base. Height and apex angle may both be absent.
 */
const LIGHT = phrase`
  (?<=(?:^|[.;]~))(?!\s)(?:\p{L}[^.;A-Z\d]{0,40} )?[Đđ]èn[^.;,A-Z\d]{0,30} ${POINT("S")}${NAME_END}
    (?:[^.;A-Z\d]{1,25} ${named("high", `(?:[A-Z]{2}~=~)?${SIZE}`)})?${named("told", `(?:[^.;A-Z]{0,60}góc ở đỉnh \\d+°)?`)}[^.;A-Z\d]{3,90} ${CIRCLE} (?=tâm)
`;

const HUB = phrase`tâm ${POINT("O")}${NAME_END}`;
/**
 * The lookbehind keeps out later letters of a longer name, such as the B of AB.
 */
const WHERE = phrase`(?<![\p{L}\d'])${POINT("A")}${NAME_END}`;
/** "20°Đ", which may have been taken for a short form */
const TURN = phrase`${named("turn", "\\d+(?:,\\d+)?")}~°~${named("half", "[ĐTBN]")}`;
/** Two places of a globe on its equator, or on one meridian: how far one is around from the other */
function tellAround(sentence: string, whole: string): string {
  // The centre may be told in another sentence, so it is sought in the whole text, while the
  // places and their degrees must stand together in this one.
  const O = first(HUB, whole)?.O;
  // Directions are cut off first, or the B of "30°B" would count as a point. A place named twice
  // counts once.
  const [A, B, ...more] = [...new Set(all(WHERE, sentence.replace(/°~?\p{L}+/gu, "")).map((one) => one.A))];
  // East and north count as positive, west and south as negative, so 20°Đ and 30°T become 20 and
  // -30, which are 50 apart.
  const [one, other, another] = all(TURN, sentence).map(
    ({ turn, half }) => Number(turn.replace(",", ".")) * (/[ĐB]/u.test(half) ? 1 : -1),
  );
  // A difference in longitude equals the angle at the centre on the equator, and one in latitude
  // does so along a meridian, so the text must mention the circle that fits.
  const isOneCircle = sentence.includes("kinh độ") ? /xích đạo/u.test(whole) : /kinh tuyến/u.test(whole);
  // Exactly two places and two angles are needed; with fewer or more it is unclear which belong
  // together, and the sentence is kept.
  if (!O || !A || !B || more.length > 0 || other === undefined || another !== undefined || !isOneCircle)
    return sentence;
  const turn = Math.abs(one! - other);
  // Beside a pole it counts where the equator is.
  const circle = sentence.includes("kinh độ") && /(?<!\p{L})cực(?!\p{L})/u.test(whole);
  // The shorter way round is told: 170°Đ and 170°T differ by 340, which gives 360 - 340 = 20°.
  return `${A} và ${B} ${circle ? "nằm trên đường xích đạo" : "thuộc mặt cầu"}, góc ${A}${O}${B} = ${sayDecimal(Math.min(turn, 360 - turn))}°`;
}

/**
 * Later entries build on the wording of earlier ones. The lamp becomes a "nón đỉnh S" first, and
 * the entry for the lit patch changes text only behind those words. That cone also makes ofBall
 * leave the text alone. The Earth comes last, when its ball may already read "Cho hình cầu tâm O".
 */
export const BALLS: readonly Repair[] = [
  {
    example:
      "Quả cầu tâm O. A và B nằm trên xích đạo, có kinh độ lần lượt là 20°Đ và 80°Đ → Quả cầu tâm O. A và B thuộc mặt cầu, góc AOB = 60°",
    // A sentence is replaced as a whole, and tellAround hands it back unchanged when it cannot
    // work out the angle.
    apply: (text: string) =>
      text.replace(/(?<=^|[.;] )[^.;?]*(?:kinh|vĩ) độ [^.;?]*/gu, (sentence) => tellAround(sentence, text)),
  },
  repair(
    "Quả cầu tâm O, A và B là hai điểm thuộc xích đạo có kinh độ chênh nhau 60° → Quả cầu tâm O, A và B là hai điểm thuộc xích đạo, góc AOB = 60°",
    phrase`
      (?<=${POINT("A")}(?:,| và) ${POINT("B")}${NAME_END}[^.;A-Z]{0,60}?),?(?: (?:và|có|với))* (?:kinh|vĩ) độ (?:chênh|lệch|hơn kém|cách|khác)(?: (?:lệch|nhau|là|đúng))* (?=${named("turn", "\\d+(?:,\\d+)?~°")})
    `,
    ({ A, B, text }, whole) => {
      // The degrees are only looked at, not consumed, so the new text ends in "= " and the old
      // "60°" follows it. Without a named centre there is no angle to name, and the words stay.
      const O = first(HUB, whole)?.O;
      return O ? `, góc ${A}${O}${B} = ` : text;
    },
  ),
  repair(
    "Đèn S treo cách sàn 3 m, rọi xuống sàn một vùng sáng hình tròn tâm H → Cho hình nón đỉnh S, chiều cao 3 m, đáy là hình tròn tâm H",
    LIGHT,
    ({ S, high, told }) =>
      `Cho hình nón đỉnh ${S}${high && `, chiều cao ${high}`}${told && `, ${/góc ở.*/u.exec(told)![0]}`}, đáy là hình tròn `,
  ),
  repair(
    "nón đỉnh S, đáy là hình tròn tâm H trên sàn. Em đứng ở mép sáng E, đường kính của vùng sáng → nón đỉnh S, đáy là hình tròn tâm H. E thuộc đường tròn đáy, đường kính của đáy",
    phrase`
      (?<=tròn tâm ${POINT()}) (?:ở )?trên (?:mặt )?(?:sàn|đất|bàn|sân)(?= ?[.,;])
      |(?:[Ee]m|[Bb]ạn|[Mm]ình) đứng (?:ở|tại) (?:mép|rìa) (?:vùng )?sáng ${POINT("E")}
      |vùng sáng
    `,
    ({ E, text, at }, whole) =>
      !whole.slice(0, at).includes("nón đỉnh")
        ? text
        : E
          ? `${E} thuộc đường tròn đáy`
          : text.startsWith("vùng")
            ? "đáy"
            : "",
  ),
  ...OF_BALLS,
  repair(
    "Đổ canh vào, mặt dầu là hình tròn → Đổ nước vào, mặt nước là hình tròn",
    phrase`(?<=[Mm]ặt |[Mm]ực |[Đđ]ổ |[Rr]ót |[Mm]úc )(?:dầu|sữa|rượu|xăng|canh|súp|cháo|chè|trà)${NAME_END}`,
    "nước",
  ),
  repair(
    "Coi Trái Đất là hình cầu tâm O → Cho hình cầu tâm O",
    phrase`(?<=(?:^|[.;]~))(?!\s)(?:(?:Coi|Cho|Biết) )?[Tt]rái [Đđ]ất là (?:một )?(?=hình cầu tâm)`,
    ({ text }, whole) => (whole.match(/trái đất/giu)?.[1] ? text : "Cho "),
  ),
  {
    example:
      "Vệ tinh S cách mặt đất 600 km. Coi Trái Đất là hình cầu tâm O bán kính 6400 km. Tính ST → Cho hình cầu tâm O bán kính 6400 km. OS = 7000 km. Vệ tinh S nằm ngoài mặt cầu. Tính ST",
    apply: tellEarth,
  },
];
