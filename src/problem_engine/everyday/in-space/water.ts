/** How high water stands in a solid, and what its surface is: a plane that is level. */

import { type Sentence, sentencesOf, written } from "../../front/parts/sentences";
import { TASKS } from "../../front/parts/words";
import { isOfStory } from "../../front/spelling/vocabulary";
import { capitalized } from "../../text/first-letter";
import { isMentioned, listPointLabels, NAME_END, POINT, splitPointLabels } from "../../text/labels";
import { all, cap, first, named, phrase, WORD_END, WORD_START } from "../../text/phrase";
import { sayDecimal } from "../../text/proportions";
import { type Repair, repair } from "../../text/repair";
import { DONE, either, FILLED_SOLID, LENGTH, NAMED_THING, SOMEBODY } from "./words";

/**
 * Signs that a sentence does tell something of the figure: a length, an angle, a relation, a
 * construction or a further solid. In isIdle they save a sentence of the story from being dropped,
 * but not one that OF_WATER or RISES matches.
 */
const MEASURED_THING = phrase`
  ${LENGTH}
  |\d~°
  |[=⊥∥]
  |//
  |(?:[Cc]ạnh|[Cc]hiều|đáy|[Cc]hu vi|[Đđ]ường) [^.;A-Z]{0,40}\d(?!~%)
  |(?:
      vuông góc
      |song song
      |trung điểm
      |tâm
      |hình chiếu
      |[Bb]án kính
      |[Đđ]ường kính
      |đều
      |cân
      |nội tiếp
      |ngoại tiếp
      |tiếp xúc
      |(?:sát|chạm|tựa|tì)(?: vào| tới| lên)?(?= (?:đáy|thành|miệng|mép|mặt|nắp))
      |nối
      |vẽ
      |kẻ
      |cắt
      |cưa
      |quay
      |gấp
      |gập
      |vừa khít
      |(?:[Mm]ột|[Hh]ai|[Bb]a|[Bb]ốn) (?:hình|khối|quả|viên) (?:cầu|nón|trụ|bi|bóng)
    )${WORD_END}
`;

/**
 * Tied to the start of the sentence, so the water or the pouring must be what it is about. Such a
 * sentence can count as idle even with a length in it, which is why dropIdle asks for the water
 * level before it asks isIdle.
 */
const OF_WATER = phrase`
  ^~(?:(?:[Ll]úc đầu|[Bb]an đầu|[Hh]iện tại|[Bb]iết)[ ,]+)?(?:
      (?:(?:[Mm]ực|[Mm]ức|[Ll]ượng|[Mm]ặt) )?[Nn]ước
      |(?:${SOMEBODY} )?(?:[Đđ]ổ|[Rr]ót|[Bb]ơm|[Cc]hứa|[Tt]rong \p{L}[^.;A-Z]{2,25} (?:có|chứa))(?: [^.;A-Z]{0,30})? (?:nước|sữa|xăng|dầu|cát)
    )${WORD_END}
`;

/** "Kiến bò từ A đến C", "Người ta rót nước đến một phần ba chiều cao SO" */
const HAPPENS = phrase`^(?!.*(?:${LENGTH}|(?:(?<!bò )thẳng|căng|tâm|trung điểm) ))[^.;]*${WORD_START}(?:bò|rót|đổ|bơm)${WORD_END}`;

/** Words that may tell something of points though all of them are known. */
const RELATES = phrase`
  \d(?!\p{L})(?<![A-Z]\d)
  |${WORD_START}(?:
      là
      |có
      |bằng
      |nhau
      |cách
      |gấp
      |nửa
      |phần
      |giữa
      |qua
      |trùng
      |vuông
      |nhật
      |thoi
      |thang
      |bình hành
      |thẳng
      |căng
      |chéo
      |tứ diện
      |góc [A-Z]{3}
      |từ
      |theo
      |dọc
    )${WORD_END}
  |(?<!(?:hình|khối|mặt) [^.;,A-Z]{0,20}|và |[\p{L}'.])(?:${POINT()}){2}
`;

/** "Một con ốc bám tại đỉnh A, con khác bám tại đỉnh P" */
const areKnown = (told: string, before: string): boolean =>
  listPointLabels(told).every((name) => isMentioned(before, name));

/** "Thả vào bể một hòn non bộ thì mực nước dâng thêm 2 cm" */
const RISES = phrase`^[^A-Z]*[^]*nước[^A-Z;]*${WORD_START}(?:dâng|hạ xuống|tăng)${WORD_END}[^A-Z;]*$`;

/** A sentence that names nothing and measures nothing but water tells nothing of the figure. */
const isIdle = ({ told, item, stop }: Sentence, before: string): boolean =>
  (!item || RISES.test(told)) &&
  !stop.includes("?") &&
  !told.includes("song song với đáy") &&
  (!NAMED_THING.test(told) || (areKnown(told, before) && (HAPPENS.test(told) || !RELATES.test(told)))) &&
  (OF_WATER.test(told) ||
    RISES.test(told) ||
    (told.split(" ").some((word) => isOfStory(word) || DONE.test(word)) && !MEASURED_THING.test(told)));

/** Whose readers know how high water stands in it */
const ROUND_VESSEL = phrase`(?:[Hh]ình|[Kk]hối) (?:trụ|nón(?: cụt)?)${WORD_END}`;

const LIQUID = either("nước|sữa|dầu|xăng");

/**
 * Ends in a space of its own, so that WATER_LEVEL can put "trong" or "vào" right behind it.
 */
const POURED = "(?:(?:được|đã|đang) ){0,2}(?:đổ|rót|bơm|chứa|đựng) ";

/** "chiều cao của mực nước trong bể là 3 m", "chứa nước đến độ cao 8 cm", "mực nước cách miệng cốc 5 cm" */
const FROM_AXIS =
  "(?:cách|(?:nằm )?(?:thấp|cao) hơn) (?:trục|tâm)(?: (?:của )?(?:\\p{Ll}+ ?){1,2})?(?: [A-Z]['\\d]?(?:[A-Z]['\\d]?)?)?";

/**
 * Has two arms that share "size". The first fills "axis" and measures from the axis or centre; the
 * second measures a depth, or from the mouth when "rim" is filled, and "holds" is a vessel said to
 * contain the water. SURFACES, LEVELS and dropIdle all read it, so a change here reaches all
 * three.
 */
const WATER_LEVEL = phrase`
  (?:(?:,| và|, và) (?=(?:nằm )?(?:thấp|cao))|[Mm](?:ặt|ực) ${LIQUID}(?: (?:trong|ở) \p{Ll}+)? )
    ${named("axis", FROM_AXIS)} ${named("size", LENGTH)}
  |(?:(?<=(?:^|[.;]~))(?!\s)[Tt]rong \p{Ll}+ (?:(?:vẫn|chỉ|đang) )?(?:còn|có|chứa) (?=${LIQUID} ))?
    ${named("holds", `(?:(?:,| và|,? trong \\p{Ll}+ \\p{Ll}+)?(?: đang)? (?:chứa|đựng|có) (?=${LIQUID} ))?`)}
    (?:(?:[Cc]hiều|[Đđ]ộ|[Cc]hỗ) (?:cao|sâu)(?: (?:lớn )?nhất)? (?:của )?)?
    (?:
      (?:(?:[Cc]ột|[Mm]ực|[Ll]ượng|[Mm]ặt) ${LIQUID}|${LIQUID}(?= (?:${POURED})?(?:trong|vào) ))
        (?: (?:${POURED})?(?:trong|ở|vào) (?!sau)\p{Ll}+(?: \p{Ll}+){0,3}?)??(?: (?:ban|lúc) đầu)?
      |(?<=(?:chứa|đựng|[Đđ]ổ|[Rr]ót|[Bb]ơm|có|còn|khi|nhất của) )${LIQUID}(?: vào \p{Ll}+(?: \p{Ll}+)?)?
        (?: (?:đến|tới|ở)|(?= cao| sâu| với (?:độ|chiều|mức))|(?<=nhất của \p{L}+))
    )(?: (?:có|ở|đạt|với))? (?:
      (?:(?:chiều|độ|mức) )?(?:cao|sâu)
      |là
      |bằng
      |${named("rim", "cách (?:miệng|mép|nắp)(?: \\p{Ll}+){0,4}?")}
    )(?: (?:là|bằng|đến|khoảng|một)){0,2} ${named("size", LENGTH)}
`;

/** In "… dài khoảng A. 10 m B. 14 m" what follows belongs to it. */
const ASKS = phrase`^${TASKS}|(?:là|bằng|dài|khoảng)\s+A$`;

/** Where the surface of the water has a name, it counts how high it stands: "Nước cao bằng 2/3 chiều cao của bình" */
const SURFACE = phrase`[Mm]ặt nước[^.;]{0,30} tâm|tâm (?:của )?mặt nước`;

/**
 * A part of a height, such as "2/3 chiều cao" or "nửa chiều cao", which has no unit and so escapes
 * WATER_LEVEL.
 */
const SHARE = phrase`(?:nửa|phần \p{L}+|\d~/~\d+) (?:của )?(?:chiều|độ) (?:cao|sâu)`;

/**
 * Drops the sentences that tell nothing of the figure. The opening one stays whatever it says, and
 * the others keep their order.
 */
function dropIdle(text: string): string {
  const [opening, ...others] = sentencesOf(text);
  if (!opening) return text;
  // Any one of these reasons keeps a sentence: it asks something, it gives the level or a share of
  // the height in a round vessel, it gives a share where the surface has a centre, or isIdle finds
  // something in it. isIdle gets the text in front of the sentence, to see which points are known
  // by then.
  const isTold = (one: Sentence) =>
    ASKS.test(one.told) ||
    (ROUND_VESSEL.test(text) && [WATER_LEVEL, SHARE].some((form) => form.test(one.told))) ||
    (SHARE.test(one.told) && SURFACE.test(text)) ||
    !isIdle(one, text.slice(0, text.indexOf(one.told)));
  return written([opening, ...others.filter(isTold)]);
}

/**
 * The point that the water reaches on an edge. "cắt" and "gặp" may not come between, for there the
 * surface meets an edge and does not rise to it.
 */
const RISEN = phrase`
  (?<=(?:^|[.;,]~))(?!\s)(?:[Mm]ực |[Mm]ặt )?[Nn]ước(?: (?!cắt|gặp)\p{Ll}+){1,8}? (?:đến|tới|ngang|chạm|qua|ở)
    (?: (?:đúng|ngay|điểm|vị trí)){0,2} ${POINT("name")}${NAME_END} (?:trên|thuộc|của|nằm trên)(?= )
`;

/**
 * The "s" flag lets the look ahead cross line breaks: no pyramid, box, prism or cube may be named
 * anywhere after the cylinder.
 */
const LYING = /hình trụ(?!.*(?:chóp|hộp|lăng trụ|lập phương))/isu;

/**
 * Both orders of words: "hình trụ nằm ngang" and "bồn nằm ngang dạng hình trụ".
 */
const ON_ITS_SIDE =
  /hình trụ(?: tròn xoay)?(?:,|[^.;]{0,99} (?:đặt|để))? nằm ngang|(?:bồn|bể|thùng|ống)[^.;,]{0,20} nằm ngang[^.;]{0,20} hình trụ/iu;

/**
 * Must agree word for word with what the third repair of SURFACES writes, since the fourth finds
 * the named face by it.
 */
const LEVEL_FACE = phrase`song song với trục cắt hình trụ theo hình chữ nhật ${named("face", `(?:${POINT()}){4}`)}`;

/**
 * Whichever is told first fills its own name, and the other stays empty; that tells later whether
 * to halve.
 */
const RADIUS = phrase`bán kính[^.;,\d]{0,20} ${named("radius", LENGTH)}|đường kính[^.;,\d]{0,20} ${named("across", LENGTH)}`;

/**
 * The order matters: the second repair writes "Mặt nước là MNPQ", which the third can read, and
 * the third writes the rectangle that the fourth looks for through LEVEL_FACE.
 */
export const SURFACES: readonly Repair[] = [
  repair(
    "Nước trong bể dâng đến điểm M trên cạnh AA'; mặt nước cắt BB' tại N " +
      "→ Nước trong bể dâng đến điểm M trên cạnh AA'; mặt phẳng qua M song song với đáy cắt BB' tại N",
    phrase`${named("letter", "[Mm]")}ặt nước(?: (?:trong|của) (?:\p{Ll}+ ){0,2}\p{Ll}+)?(?= (?:cắt|gặp) )`,
    ({ letter, text, at }, whole) => {
      // The last point that the water rose to before this place, as an earlier level may have been
      // told too.
      const from = all(RISEN, whole.slice(0, at)).at(-1)?.name;
      if (from) return `${letter}ặt phẳng qua ${from} song song với đáy`;
      // Without such a point the plane is parallel to the base only if the vessel is not tilted
      // and is a box, cube or prism.
      return /nghiêng/u.test(whole) || !/hộp|lập phương|lăng trụ/u.test(whole)
        ? text
        : `${letter}ặt phẳng song song với đáy`;
    },
  ),
  repair(
    "bể đang chứa nước đến mức MNPQ → bể đang chứa nước. Mặt nước là MNPQ",
    phrase`
      ${named("water", "[Nn]ước")}${named("inside", "(?: (?:trong|ở) \\p{Ll}{2,6})?")}
        (?: (?:cao|dâng|lên|ngập|đầy))? (?:đến|tới|ngang|ở) (?:mức|mực|mặt(?: phẳng)?|vạch) \(?
        ${named("face", `(?:${POINT()}){3,4}`)}${NAME_END}\)?
    `,
    ({ water, inside, face }) => `${water}${inside}. Mặt nước là ${face}`,
  ),
  repair(
    "Bồn hình trụ nằm ngang. Mặt dầu là hình chữ nhật MNPQ → Bồn hình trụ nằm ngang. Mặt phẳng song song với trục cắt hình trụ theo hình chữ nhật MNPQ",
    phrase`
      (?:(?<=(?:^|[.;]~))(?!\s)\p{L}[^.;A-Z]{0,60}nước[^.;,A-Z]{0,30}(?:đến|tới) )?(?:khi )?${cap("mặt")} (?:nước|dầu|xăng|sữa|chất lỏng)
        (?: (?:trong|ở) \p{Ll}{2,6})? (?:(?:là|có dạng|tạo thành) )?(?:(?:một )?hình \p{Ll}+(?: \p{Ll}+)? )?
        ${named("face", `(?:${POINT()}){3,4}`)}${NAME_END}
    `,
    // In a cylinder that lies on its side it is parallel to the axis.
    ({ face, at }, whole) =>
      LYING.test(whole.slice(0, at))
        ? `Mặt phẳng song song với trục cắt hình trụ theo hình chữ nhật ${face}`
        : `${splitPointLabels(face).join(", ")} thuộc các cạnh, mặt phẳng (${face}) song song với đáy`,
  ),
  repair(
    "Bồn hình trụ nằm ngang có bán kính đáy 1 m. Dầu trong bồn sâu 0,4 m " +
      "→ Bồn hình trụ nằm ngang có bán kính đáy 1 m. Mặt phẳng song song với trục cách trục 0,6 m",
    WATER_LEVEL,
    ({ axis, size, text }, whole) => {
      // An empty object stands in when the cylinder does not lie or has no radius, so that both
      // names are undefined and the text stays.
      const { radius, across } = (ON_ITS_SIDE.test(whole) && first(RADIUS, whole)) || {};
      if (!radius && !across) return text;
      // The decimal comma becomes a point, and parseFloat stops at the unit: "0,4 m" gives 0.4.
      const [wide, deep] = [radius || across, size].map((told) => parseFloat(told!.replace(",", ".")));
      // A level told from the axis is the distance already. Otherwise a radius of 1 and a depth of
      // 0,4 give 0,6; a diameter of 2 and a depth of 1,4 give 0,4 above the axis, hence the
      // absolute value.
      const gap = axis ? deep! : Math.abs(wide! / (radius ? 1 : 2) - deep!);
      const face = first(LEVEL_FACE, whole)?.face;
      const plane = face
        ? `khoảng cách từ trục đến mặt phẳng (${face}) bằng`
        : "mặt phẳng song song với trục cách trục";
      // The match may have taken a comma or space with it, so ", " is put back; at the start of a
      // sentence the capital is kept.
      const said = /^\p{Lu}/u.test(text) ? capitalized(plane) : `${/^[, ]/.test(text) ? ", " : ""}${plane}`;
      return `${said} ${sayDecimal(gap)} ${/\p{L}+$/u.exec(size)?.[0]}`;
    },
  ),
];

/**
 * Levels become planes before dropIdle comes: isIdle keeps a sentence with "song song với đáy",
 * while "Mực nước trong bể cao 8 cm" would be dropped as mere water.
 */
export const LEVELS: readonly Repair[] = [
  repair(
    "Cho hình hộp. Mực nước trong bể cao 8 cm → Cho hình hộp. Mặt phẳng song song với đáy cách đáy 8 cm",
    WATER_LEVEL,
    ({ axis, holds, rim, size, text }, whole) => {
      // Round vessels keep their own words for the level, and a distance from an axis is none from
      // a base.
      if (!FILLED_SOLID.test(whole) || ROUND_VESSEL.test(whole) || axis) return text;
      // Measured from the mouth, the distance is to the upper base: "Mực nước cách miệng cốc 5 cm"
      // gives "cách đáy trên 5 cm".
      return `${holds && ", "}${/^\p{Lu}/u.test(text) ? "M" : "m"}ặt phẳng song song với đáy cách ${rim ? "đáy trên" : "đáy"} ${size}`;
    },
  ),
  repair(
    "Mặt phẳng song song với đáy cách đáy 8 cm. Cá ở tâm O của mặt nước → Mặt phẳng song song với đáy cách đáy 8 cm. Cá ở tâm O của thiết diện",
    phrase`(?<=song song với đáy cách[^]{3,200} tâm (?:${POINT()} )?)(?:của )?mặt nước`,
    "của thiết diện",
  ),
  { example: "Cho hình hộp. Mực nước trong hình hộp cao 35 cm. Tính → Cho hình hộp. Tính", apply: dropIdle },
];
