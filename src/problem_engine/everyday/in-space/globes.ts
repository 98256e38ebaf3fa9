/** Balls that are cut, turned or seen from afar, as stories and books tell of them in passing: the Earth, a bowl, a buoy. */

import { NAME_END, POINT } from "../../text/labels";
import { all, before, first, named, phrase, rewrite } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";

/** Also in letters, as books have them */
const SIZE = "(?:\\d{1,5}(?:[.,]\\d{1,3})?~(?:[cdk]?m|mm)|[\\da√R][\\da√R/]{0,6})(?![\\p{L}\\d])";

/**
 * The first letter may be a capital, so the start of a sentence matches too.
 */
const SPHERE = "(?:[Mm]ặt|[Hh]ình|[Kk]hối|[Qq]uả)~cầu";

const BALL = `(?:${SPHERE}|[Qq]uả (?:bóng|địa cầu)(?: (?:rổ|đá|tennis|bay))?)`;

/** Of a ball that floats or lies in a ring, with the circle in which it is cut. */
const CUT_BALL = phrase`
  (?:cầu|bóng|phao|bi)(?: \p{Ll}+){0,4} tâm (?:là )?${POINT("O")}${NAME_END}[^]{0,200}?tròn(?: \p{Ll}+)? tâm (?:là )?
    ${POINT("H")}${NAME_END}
`;

/** A plane without a name, of which more is told than that it cuts */
const TOLD_CUT = phrase`[Mm]ặt phẳng (?:đi )?(?:qua|vuông góc|cách|song song)(?![^]*mặt phẳng)`;

/** "Điểm xa nhất trên mặt đất mà phi công nhìn thấy là T": the line of sight only touches the Earth. */
const FARTHEST_SEEN = phrase`
  (?:[Tt]ừ (?:[^.;,A-Z]{1,15} )?(?:${POINT("V")} )?nhìn (?:xuống|ra)[^.;,]{0,15}, )?(?:[Cc]òn )?(?:[Gg]ọi )?
    (?:${POINT("T")} là )?(?:(?:[Mm]ột )?(?:trong )?(?:(?:số )?(?:những|các) )?)(?:[Đđ]iểm|[Vv]ị trí|[Nn]ơi) xa nhất (?:(?:trên|của|ở) [^.;,A-Z]{3,25} )?
    (?:mà )?(?:(?:từ )?[^.;,A-Z]{0,40} ?(?:${POINT("V")} )?)?(?:(?:có thể|còn) )?
    (?:nhìn|thấy|quan sát|trông|phủ sóng|liên lạc)(?: (?:thấy|được|tới|đến))*(?: trên mặt (?:đất|cầu))?
    (?: từ (?:[^.;,A-Z]{1,15} )?(?:${POINT("V")}${NAME_END})?)?
    (?: là (?:(?:tiếp )?điểm )?${POINT("T")}${NAME_END}
      (?: của (?:một )?tiếp tuyến(?: ${POINT()}${POINT()})?(?:(?: vẽ| kẻ)? từ ${POINT("V")})?(?: (?:đến|tới|với) [^.;,A-Z]{3,20})?)?
      (?: sao cho [A-Z]{2} là tiếp tuyến (?:của|với) (?:mặt cầu|trái đất))?)?
    (?=~(?:[.,;(]|$))
`;

/**
 * Collects the centres, which the rule for the farthest point has to tell apart from the eye.
 */
const CENTRE_OF_BALL = phrase`cầu,? (?:có )?tâm ${POINT("O")}`;

/**
 * A point counts as a possible eye by a word of place before it, or by "nằm ngoài mặt cầu" behind
 * it, the wording that the height rule in GLOBES writes.
 */
const EYE = phrase`(?:điểm|ở|tại|vị trí|đỉnh|từ) ${POINT("V")}${NAME_END}|${POINT("V")} nằm ngoài mặt cầu`;

/**
 * Decides between "Cho" and no change, or between a capital and a small letter, from the text in
 * front of a match.
 */
const OPENS = /(?:^|[.;]\s*)$/u;

/** A part of a ball is drawn with all of it. */
const CAP_WORDS = [
  [
    phrase`
      (?:có (?:hình )?dạng|là) (?:(?:một|hình) )*chỏm cầu (?:(?:thuộc|của|trên|cắt|từ|nằm|ra) ){1,3}(?:một )?
        (?=(?:mặt|hình|khối) cầu)
    `,
    "là một phần của ",
  ],
  [phrase`(?:có (?:hình )?dạng|là) (?:(?:một|hình) )*chỏm cầu`, "là một phần của mặt cầu"],
  [phrase`(?<=(?:[Mm]ặt|[Hh]ình|[Kk]hối) cầu) (?:chứa|có|tạo nên) chỏm cầu(?: (?:này|đó|ấy))?`, " này"],
  [phrase`đỉnh (?:của )?chỏm(?: cầu)?`, "điểm cao nhất của mặt cầu"],
  [
    phrase`(?:[Mm]ột |Cho )?(?:một )?[Cc]hỏm cầu (?:có )?đáy là (?:hình|đường) tròn`,
    "Mặt phẳng (P) cắt mặt cầu theo đường tròn",
  ],
] as const;

/**
 * The height rule looks back for the ball's centre and radius, so an earlier entry moves the ball
 * in front of the point. It adds only whole numbers that share a unit: radius 6400 km and height
 * 1600 km give OV = 8000. The unit isn't consumed and follows the sum. Different units or decimals
 * don't match, since their plain sum would be wrong.
 */
export const GLOBES: readonly Repair[] = [
  repair(
    "Trái Đất là hình cầu tâm O → Cho hình cầu tâm O",
    phrase`(?<!\p{L})[Tt]rái [Đđ]ất (?:là|có dạng) (?:một )?(?=${BALL} tâm)`,
    ({ at, text }, whole) => (OPENS.test(whole.slice(0, at)) ? "Cho " : text),
  ),
  repair(
    "Cho điểm M cách mặt cầu 10 km. Cho hình cầu tâm O → Cho hình cầu tâm O. Cho điểm M cách mặt cầu 10 km",
    phrase`
      (?<=^~)${named("point", "[^.;]*(?:cách|độ cao)[^.;]*")}\. Cho (?:một )?
        ${named("ball", "(?:hình|khối) cầu tâm [^.;]*")}
    `,
    ({ point, ball }) => `Cho ${ball}. ${point}`,
  ),
  repair(
    "hình cầu tâm O bị cắt theo đường tròn tâm H. Điểm thấp nhất D của hình cầu ở sâu 4 cm dưới mặt nước " +
      "→ hình cầu tâm O bị cắt theo đường tròn tâm H. Đường thẳng OH cắt mặt cầu tại D sao cho HD = 4 cm",
    phrase`
      [Đđ]iểm (?:cao|thấp|sâu) nhất (?:là )?${POINT("D")}${NAME_END}[^.;\dA-Z]{3,60}(?<!\p{L})${named("size", SIZE)}
        (?: (?:dưới|trên|khỏi|so với) mặt (?:nước|hồ|biển|bàn|đất|phẳng \([^()]+\)))?
    `,
    ({ D, size, text }, whole) => {
      // Needs both the centre of the ball and that of the circle told after it, for the highest or
      // lowest point lies on the line through them. With O, H, D and 4 cm it gives line OH through
      // D and HD = 4 cm; without the two centres the sentence stays.
      const { O, H } = first(CUT_BALL, whole) ?? {};
      return O && H ? `Đường thẳng ${O}${H} cắt mặt cầu tại ${D} sao cho ${H}${D} = ${size}` : text;
    },
  ),
  repair(
    "Cho mặt cầu tâm O. Mặt cắt là hình tròn tâm I → Cho mặt cầu tâm O. Mặt phẳng (P) cắt mặt cầu theo đường tròn tâm I",
    phrase`
      (?=(?:(?:đường )?[Mm](?:ặt cắt|ép nước|ớn nước)|Đế |[Pp]hần |được đỡ |quả cầu |tựa |[Đđ]ặt ))
        (?<=(?:cầu|bóng)[^]{3,200}[.,] )
          (?:(?:(?:đường )?[Mm](?:ặt cắt|ép nước|ớn nước)(?: (?:bao |vòng )?quanh [^.;,A-Z]{2,20}?)?
          |Đế(?: \p{Ll}+){0,2}(?<=cắt [^]{3,90})|[Pp]hần (?:chìm|nổi|ngập)[^.;,A-Z]{0,20} có (?:mép|vành|mặt cắt)) (?:là |có dạng )
          |(?:được đỡ bởi|(?:quả cầu )?tựa (?:lên|vào)[^.;A-Z]{3,30} theo) (?:một )?|[Đđ]ặt [^.;A-Z]{3,40} theo )
        (?:(?:đường|vòng|hình) tròn)(?: nằm ngang)?(?= (?:có )?(?:tâm ${POINT()}|bán kính ${POINT()}${POINT()}))
    `,
    ({ text, at }, whole) =>
      `${/^\p{Lu}/u.test(text) ? "M" : "m"}ặt phẳng ${TOLD_CUT.test(before(whole, at, 160)) ? "này" : "(P)"} cắt mặt cầu theo đường tròn`,
  ),
  repair(
    "Cho hình cầu tâm O bán kính 6400 km. Điểm V cách mặt đất 1600 km → Cho hình cầu tâm O bán kính 6400 km. Điểm V nằm ngoài mặt cầu, OV = 8000 km",
    phrase`
      (?=[^.;A-Z\d]{0,40}(?:độ cao|mặt) )(?:,? [^.;,A-Z\d]{0,25})?
        (?:
          (?:ở độ cao|cách (?:bề )?mặt đất)(?=[^.;,A-Z]{2,25} km)
          |cách (?:bề )?mặt (?:hình )?cầu
        )(?: một khoảng)?(?: là| bằng| khoảng)? ${named("high", "\\d+")}
        (?=~${named("unit", "(?:[ck]?m)?")}(?![\p{L}\d√]|[.,]\d))
        (?<=cầu,? tâm ${POINT("O")},? (?:và )?(?:có )?bán kính (?:(?:là|bằng|khoảng) )?(?:R~=~)?
          ${named("radius", "\\d+")}~\k<unit>(?![\p{L}\d√]|[.,]\d)[^]{1,240}(?<!\p{L})${POINT("V")}(?:,? [^.;,A-Z\d]{0,25})?(?:ở|cách) [^.;,A-Z]{3,40})
    `,
    ({ O, V, radius, high }) => ` nằm ngoài mặt cầu, ${O}${V} = ${Number(radius) + Number(high)}`,
  ),
  {
    example:
      "Máy bay ở M. Cho hình cầu tâm O. Điểm xa nhất trên mặt đất mà phi công nhìn thấy là T " +
      "→ Máy bay ở M. Cho hình cầu tâm O. Vẽ tiếp tuyến MT với mặt cầu",
    // The farthest visible point is where a line from the eye touches the ball, so the phrase is
    // replaced by that tangent. The work lies in finding the eye, which the phrase often doesn't
    // name.
    apply: (text) =>
      rewrite(text, FARTHEST_SEEN, ({ T, V, at, text: told }) => {
        // Everything in front of the match; within this function the name hides the imported
        // helper.
        const before = text.slice(0, at);
        const centres = all(CENTRE_OF_BALL, before).map(({ O }) => O);
        // A centre can also follow "ở" or "tại", but no tangent starts there, so it is ruled out.
        const isEye = ({ V }: { readonly V: string }) => !centres.includes(V);
        // The point named in the phrase itself comes first, then the nearest candidate before it,
        // then the first in the whole text. In the example the phrase names none, "ở M" precedes
        // it and O is a centre, so the eye is M and the result is "Vẽ tiếp tuyến MT với mặt cầu".
        const eye = V || (all(EYE, before).findLast(isEye) ?? all(EYE, text).find(isEye))?.V;
        // With no eye, or no ball told before the phrase, a tangent would have nothing to refer
        // to, so the words are kept.
        return eye && centres.length > 0
          ? `${OPENS.test(before) ? "V" : "v"}ẽ tiếp tuyến ${eye}${T} với mặt cầu`
          : told;
      }),
  },
  {
    example:
      "Cái chảo có dạng chỏm cầu, miệng chảo là đường tròn tâm H. Mặt cầu chứa chỏm cầu này có tâm O " +
      "→ Cái chảo là một phần của mặt cầu, miệng chảo là đường tròn tâm H. Mặt cầu này có tâm O",
    // The forms run in their listed order, each on the result of the one before. The longer form
    // has to come first: on "có dạng chỏm cầu của mặt cầu" the shorter one would take just the
    // front and leave "mặt cầu của mặt cầu".
    apply: (text) => CAP_WORDS.reduce((told, [form, plain]) => rewrite(told, form, () => plain), text),
  },
  repair(
    "hình lập phương cạnh 12 cm đựng vừa khít một quả cầu pha lê → hình lập phương cạnh 12 cm. Một quả cầu nội tiếp hình lập phương",
    phrase`
      (?<=hình lập phương(?:,? (?:có )?cạnh (?:bằng )?${SIZE})?),? (?:đựng|chứa) (?:vừa )?(?:khít|vặn|đúng) (?:một )?
        ${named("ball", "(?:quả (?:bóng|cầu)|hình cầu)")}(?: \p{Ll}+){0,3}(?=~(?:[.,;]|$))
    `,
    ({ ball }) => `. Một ${ball} nội tiếp hình lập phương`,
  ),
  repair(
    "Từ M vẽ tiếp tuyến MT và một đường thẳng đi qua O cắt mặt cầu tại A và B → Từ M vẽ tiếp tuyến MT và đường thẳng MO cắt mặt cầu tại A và B",
    phrase`
      (?=(?:một )?đường thẳng (?:đi )?qua )(?<=[Tt]ừ (?:điểm )?${POINT("M")}${NAME_END}[^.;]{3,160}(?:và|,) (?:vẽ )?)
        (?:một )?đường thẳng (?:đi )?qua (?:tâm )?${POINT("O")} (?=cắt )
    `,
    ({ M, O }) => `đường thẳng ${M}${O} `,
  ),
];
