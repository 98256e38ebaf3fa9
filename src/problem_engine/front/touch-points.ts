/** Points in which a sphere touches the solid that it lies in are feet of its centre, and so every reader of feet knows them. */
import { NAME_END, POINT } from "../text/labels";
import { all, before, first, named, phrase } from "../text/phrase";
import { type Repair, repair } from "../text/repair";

const SPHERE = "(?:[Mm]ặt|[Hh]ình|[Kk]hối|[Qq]uả)~cầu";
const CENTRE = phrase`${SPHERE}(?:(?!tròn|đáy|nón|trụ)[^.;]){0,40}? tâm (?:là )?${POINT("centre")}${NAME_END}|(?<![\p{L}\d'])${POINT("centre")} là tâm (?:của )?${SPHERE}`;
/** What it touches is told by more than this one point. */
const FITS = phrase`${SPHERE}[^.;]{0,60}? (?:nội tiếp|tiếp xúc (?:với )?(?:(?:tất cả|cả|năm|sáu|bốn) )*(?:các )?(?:mặt|cạnh))(?!\p{L})|ngoại tiếp ${SPHERE}`;
const FACE = "(?:mặt(?: (?:phẳng|bên|đáy))?~)?";
const EDGE = "(?:(?:đường sinh|cạnh|đoạn(?: thẳng)?|đường thẳng) )?";
const EACH = phrase`(?:${FACE}\(?${named("face", `(?:${POINT()}){3,4}${NAME_END}`)}\)?|${EDGE}${named("edge", `(?:${POINT()}){2}${NAME_END}`)}) tại (?:điểm )?${POINT("touch")}${NAME_END}`;
const ANY = `(?:${FACE}\\(?(?:${POINT()}){3,4}${NAME_END}\\)?|${EDGE}(?:${POINT()}){2}${NAME_END}) tại (?:điểm )?${POINT()}${NAME_END}`;

export const TOUCH_POINTS: readonly Repair[] = [
  repair(
    "Mặt cầu tâm I nội tiếp hình lập phương. M là điểm tiếp xúc với đáy ABCD → Mặt cầu tâm I nội tiếp hình lập phương. M là hình chiếu của I trên (ABCD)",
    phrase`(?:điểm tiếp xúc|tiếp điểm)(?: (?:của|giữa) ${SPHERE}(?:~\([^()]{1,3}\))?)? (?:với|và) (?:${FACE}|đáy )\(?${named("face", `(?:${POINT()}){3,4}${NAME_END}`)}\)?`,
    ({ face, text, at }, whole) => {
      const centre = first(CENTRE, whole)?.centre;
      return centre && FITS.test(before(whole, at, 200)) ? `hình chiếu của ${centre} trên (${face})` : text;
    },
  ),
  repair(
    "Mặt cầu tâm I nội tiếp hình nón, tiếp xúc với đường sinh SA tại T → Mặt cầu tâm I nội tiếp hình nón. Gọi T là hình chiếu của I trên SA",
    phrase`~,?~(?:và )?(?:lần lượt )?tiếp xúc (?:với )?${ANY}(?:~(?:,|và)~(?:tiếp xúc )?(?:với )?${ANY}){0,3}`,
    ({ text, at }, whole) => {
      const centre = first(CENTRE, whole)?.centre;
      if (!centre || !FITS.test(before(whole, at, 200))) return text;
      return all(EACH, text)
        .map(
          ({ face, edge, touch }) =>
            `. Gọi ${touch} là hình chiếu của ${centre} trên ${face ? `(${face})` : edge}`,
        )
        .join("");
    },
  ),
];
