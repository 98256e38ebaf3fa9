/** Water in a solid with edges, whose surface is a level plane. */
import { NAME_END, POINT, splitPointLabels } from "../text/labels";
import { all, first, named, phrase } from "../text/phrase";
import { sayDecimal } from "../text/proportions";
import { type Repair, repair } from "../text/repair";

/**
 * Digits with an optional decimal part and a unit. The lookahead turns down a unit that a letter,
 * ², ³ or a slash follows, so "5 m²" and "5 m/s" don't pass for lengths.
 */
const LENGTH = "\\d{1,5}(?:[.,]\\d{1,3})?~(?:[cdk]?m|mm)(?![\\p{L}²³/])";
const EDGED = /hộp|lập phương|lăng trụ/u;
/**
 * The shape word must directly follow "hình" or "khối", so "hình lăng trụ" counts as edged while
 * "hình trụ" counts as round.
 */
const ROUND = /(?:hình|khối) (?:trụ|nón|cầu)/iu;
/**
 * Told of water that has come up to a named point on something. The gap takes no stop, comma,
 * capital or digit, so that the match can't run on into another clause or past another label.
 */
const RISEN = phrase`[Nn]ước[^.;,A-Z\d]{2,40} (?:đến|tới|ngang) (?:đúng |điểm ){0,2}${POINT("name")}${NAME_END} (?:trên|thuộc)`;
const FACE = named("face", `(?:${POINT()}){3,4}`);

/**
 * Keeps the example but guards `apply`: a text without water or oil, without an edged solid, or
 * with a round one beside it comes back as it was.
 */
const ofEdged = ({ example, apply }: Repair): Repair => ({
  example,
  apply: (text) => (/nước|dầu/iu.test(text) && EDGED.test(text) && !ROUND.test(text) ? apply(text) : text),
});

const LYING = /hình trụ[^.;]{0,99} nằm ngang|nằm ngang[^.;]{0,20} hình trụ/iu;
/**
 * Which of "bán" and "đường" was read is kept in `name`, since a diameter has to be halved later.
 */
const RADIUS = phrase`${named("name", "bán|đường")} kính[^.;,\d]{0,20} ${named("size", LENGTH)}`;
const LYING_FACE = phrase`[Mm]ặt (?:nước|dầu) (?:là|có dạng) (?:một )?hình chữ nhật ${FACE}${NAME_END}`;
/**
 * parseFloat would stop at a decimal comma, hence the dot: "0,4 m" gives 0.4.
 */
const metres = (size: string): number => parseFloat(size.replace(",", "."));

/** In a cylinder that lies on its side the surface is parallel to the axis. */
const IN_LYING: Repair = repair(
  "Hình trụ nằm ngang có bán kính đáy 1 m. Dầu trong bồn sâu 0,4 m → Hình trụ nằm ngang có bán kính đáy 1 m. Mặt phẳng song song với trục cách trục 0,6 m",
  phrase`
    (?<=(?:^|[.;]~))(?!\s)(?:Nước|Dầu|(?:Mực|Mặt) (?:nước|dầu))[^.;,A-Z\d]{0,30} (?:cao|sâu)(?: (?:là|bằng|đến|khoảng)){0,2} ${named("deep", LENGTH)}
  `,
  ({ deep, text }, whole) => {
    // Searched in the whole statement, because the radius may stand in another sentence than the
    // depth. If the cylinder doesn't lie or has no radius, `size` is undefined and the matched
    // words stay.
    const { name, size } = (LYING.test(whole) && first(RADIUS, whole)) || {};
    if (!size) return text;
    // From the axis to the surface it is radius less depth: 1 − 0.4 = 0.6. The absolute value
    // serves a tank more than half full: 1 − 1.5 gives 0.5.
    const gap = Math.abs(metres(size) / (name === "bán" ? 1 : 2) - metres(deep));
    const face = first(LYING_FACE, whole)?.face;
    const plane = face
      ? `Khoảng cách từ trục đến mặt phẳng (${face}) bằng`
      : "Mặt phẳng song song với trục cách trục";
    // The unit is that of the depth. The match can't be null, as LENGTH ends in the letters of its
    // unit.
    return `${plane} ${sayDecimal(gap)} ${/\p{L}+$/u.exec(deep)![0]}`;
  },
);

/**
 * IN_LYING stays outside `ofEdged`, whose test for round solids would stop it at "hình trụ".
 */
export const WATER: readonly Repair[] = [
  IN_LYING,
  ...[
    repair(
      "Cho hình hộp ABCD.EFGH. Mặt nước là hình chữ nhật MNPQ → Cho hình hộp ABCD.EFGH. M, N, P, Q thuộc các cạnh, mặt phẳng (MNPQ) song song với đáy",
      phrase`
      (?:(?<=(?:^|[.;]~))(?!\s)\p{L}[^.;A-Z\d]{0,70} )?
        (?:[Mm]ặt nước(?: (?:trong|ở) \p{Ll}+(?: \p{Ll}+)?)? (?:là )?(?:hình \p{Ll}+(?: nhật)? )?|[Nn]ước[^.;A-Z\d]{0,40} (?:đến|tới|ngang) (?:mức|mặt|vạch) )
        \(?
        ${FACE}${NAME_END}\)?
    `,
      ({ face, text }) =>
        `${/^[^Mn]*chứa/u.test(text) ? ", " : ""}${splitPointLabels(face).join(", ")} thuộc các cạnh, mặt phẳng (${face}) song song với đáy`,
    ),
    repair(
      "Cho hình hộp. Nước dâng đến điểm M trên cạnh AA'; mặt nước cắt BB' tại N → Cho hình hộp. Nước dâng đến điểm M trên cạnh AA'; mặt phẳng qua M song song với đáy cắt BB' tại N",
      phrase`mặt nước (?=(?:cắt|gặp) )`,
      ({ at }, whole) => {
        // Only what stands before this match counts, and of several points the last one reached.
        // Without any, the plane is just parallel to the base.
        const from = all(RISEN, whole.slice(0, at)).at(-1)?.name;
        return `mặt phẳng ${from ? `qua ${from} ` : ""}song song với đáy `;
      },
    ),
    repair(
      "Cho hình hộp. Người ta đổ nước vào bể đến khi mực nước cách miệng bể 10 cm → Cho hình hộp. Mặt phẳng song song với đáy cách đáy trên 10 cm",
      phrase`
      ${named("open", "(?:^|[.;,]|(?= chứa))~")}(?:\p{L}[^.;,A-Z\d]{0,60} )?(?:[Mm]ực |[Mm]ặt )?
        [Nn]ước[^.;,A-Z\d]{0,40}? (?:(?:cao|sâu)|${named("rim", "cách (?:miệng|mép|nắp)(?: \\p{Ll}+){0,3}?")})
        (?: (?:là|bằng|đến|khoảng)){0,2} ${named("size", LENGTH)}
    `,
      ({ open, rim, size }) =>
        `${open.trim() || ","} ${open.includes(".") || open.includes(";") ? "M" : "m"}ặt phẳng song song với đáy cách ${rim ? "đáy trên" : "đáy"} ${size}`,
    ),
    repair(
      "Cho hình hộp. Nghiêng bể đến khi mặt nước vừa đi qua hai cạnh A'D' và BC → Cho hình hộp. Mặt phẳng đi qua hai cạnh A'D' và BC",
      phrase`
        (?<=(?:^|[.;]~))(?!\s)\p{L}[^.;\d]{0,120}mặt nước (?:(?:vừa|chỉ|còn) )*(?:đi )?(?:qua|chứa) (?=(?:(?:hai|ba|các) )?(?:cạnh|đỉnh|điểm) )
      `,
      "Mặt phẳng đi qua ",
    ),
    repair(
      "Cho hình hộp. Cá ở tâm O của mặt nước → Cho hình hộp. Cá ở tâm O của thiết diện",
      phrase`(?<=tâm (?:${POINT()} )?)của mặt nước`,
      "của thiết diện",
    ),
  ].map(ofEdged),
];
