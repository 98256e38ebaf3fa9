/** Points in which a sphere touches the solid that it lies in are feet of its centre, and so every reader of feet knows them. */
import { NAME_END, POINT, splitPointLabels } from "../text/labels";
import { all, before, first, listOf, named, phrase } from "../text/phrase";
import { type Repair, repair } from "../text/repair";

const SPHERE = "(?:(?:[Mm]ặt|[Hh]ình|[Kk]hối|[Qq]uả)~cầu|[Vv]iên bi|[Qq]uả bóng)";
const CENTRE = phrase`${SPHERE}(?:(?!tròn|đáy|nón|trụ)[^.;]){0,40}? tâm (?:là )?${POINT("centre")}${NAME_END}|(?<![\p{L}\d'])${POINT("centre")} là tâm (?:của )?${SPHERE}`;
/** What it touches is told by more than this one point. */
const FITS = phrase`${SPHERE}(?:[^.;]|\.(?=[A-Z])){0,90}? (?:nội tiếp|(?:vừa )?khít|tiếp xúc (?:với )?(?:(?:tất cả|cả|năm|sáu|bốn) )*(?:các )?(?:mặt|cạnh))(?!\p{L})|ngoại tiếp ${SPHERE}|(?:[Tt]hả|[Đđ]ặt|[Bb]ỏ)(?!\p{L})[^.;]{0,60}?${SPHERE}`;
const FACE = "(?:mặt(?: (?:phẳng|bên|đáy))?~)?";
const EDGE = "(?:(?:đường sinh|cạnh|đoạn(?: thẳng)?|đường thẳng) )?";
const EACH = phrase`(?:${FACE}\(?${named("face", `(?:${POINT()}){3,4}${NAME_END}`)}\)?|${named("kind", EDGE)}${named("edge", `(?:${POINT()}){2}${NAME_END}`)}) tại (?:điểm )?${POINT("touch")}${NAME_END}`;
const ANY = `(?:${FACE}\\(?(?:${POINT()}){3,4}${NAME_END}\\)?|${EDGE}(?:${POINT()}){2}${NAME_END}) tại (?:điểm )?${POINT()}${NAME_END}`;

const EACH_TARGET = phrase`\(?(?:${POINT()}){2,4}${NAME_END}\)?`;
const IN_SPACE = phrase`nón|trụ(?!\p{L})|chóp`;
const PAIR = `(?:${POINT()}){2}${NAME_END}`;
const TARGET = `(?:${FACE}\\((?:${POINT()}){3,4}\\)|${EDGE}${PAIR})`;
const LABEL = `${POINT()}${NAME_END}`;

/** "O, O' lần lượt là tâm của hình vuông ABCD và A'B'C'D'" */
const CENTRES = phrase`${named("names", listOf(LABEL, 1))} (?:lần lượt )?là tâm (?:của )?(?:(?:các|hai) )?${named("faces", `(?:(?:đường tròn nội tiếp|hình vuông|tam giác|đáy|mặt|đều) ){1,3}(?:${POINT()}){3,4}${NAME_END}(?:~(?:,|và)~(?:(?:hình vuông|tam giác|đáy|mặt) )?(?:${POINT()}){3,4}${NAME_END})?`)}`;
const RUN = phrase`(?:${POINT()}){3,4}${NAME_END}`;
const REGULAR = phrase`hình vuông|tam giác đều|đều`;

/** Where the circle in a face touches one of its sides. */
function touchOnEdge(edge: string, whole: string): string | undefined {
  const ends = splitPointLabels(edge);
  for (const { names, faces } of all(CENTRES, whole)) {
    const i = all(RUN, faces).findIndex(({ text }) =>
      ends.every((end) => splitPointLabels(text).includes(end)),
    );
    const centre = i >= 0 ? splitPointLabels(names)[i] : undefined;
    if (centre) return `hình chiếu của ${centre} trên ${edge}`;
  }
  return REGULAR.test(whole) ? `trung điểm của ${edge}` : undefined;
}
const INCIRCLE =
  "(?:đường|hình) tròn(?: đáy)?(?: (?:đó|này|đáy|tâm [A-Z]['′]?|nội tiếp(?: (?:tam giác|hình vuông|đáy))?(?: [A-Z'′]{3,8})?)(?![\\p{L}'′]))*";

const HALF = "nửa (?:hình|mặt|khối) cầu";
/** Where the axis of a cone or cylinder leaves the half ball on its base. */
const ON_AXIS = `(?:thuộc|nằm trên|trên) (?:tia đối của tia ${PAIR}|(?:đường thẳng|tia|trục) ${PAIR}|trục(?: đối xứng)? của [^.;,()]{3,20})`;

export const TOUCH_POINTS: readonly Repair[] = [
  repair(
    "C là điểm cao nhất của nửa hình cầu (C thuộc tia đối của tia OS) → C là điểm cao nhất của nửa hình cầu",
    phrase`${named("told", `điểm (?:cao|thấp) nhất (?:của|trên) ${HALF}`)}(?:,| và)?~\(?(?:${LABEL} )?${ON_AXIS}\)?`,
    ({ told }) => told,
  ),
  repair(
    "I là điểm trên nửa mặt cầu sao cho I nằm trên tia đối của tia OS → I là điểm cao nhất của nửa mặt cầu",
    phrase`điểm (?:nằm )?(?:trên|thuộc) ${named("half", HALF)}(?:,| và| sao cho)? (?:${LABEL} )?${ON_AXIS}`,
    ({ half }, whole) => `điểm ${/phía dưới|bên dưới/.test(whole) ? "thấp" : "cao"} nhất của ${half}`,
  ),
  repair(
    "AB là đường kính đáy trên hình nón → AB là đường kính đáy hình nón",
    phrase`đáy trên (?=(?:của )?(?:chiếc )?hình nón(?! cụt))`,
    "đáy ",
  ),
  repair(
    "Mặt cầu tâm I tiếp xúc với các cạnh. M là tiếp điểm với cạnh AB → Mặt cầu tâm I tiếp xúc với các cạnh. M là hình chiếu của I trên AB",
    phrase`(?:điểm tiếp xúc|tiếp điểm)(?: (?:của|giữa) ${SPHERE}(?:~\([^()]{1,3}\))?)? (?:với|và) ${EDGE}${named("edge", PAIR)}`,
    ({ edge, text, at }, whole) => {
      const centre = first(CENTRE, whole)?.centre;
      return centre && FITS.test(before(whole, at, 200)) ? `hình chiếu của ${centre} trên ${edge}` : text;
    },
  ),
  repair(
    "tiếp xúc với SA, SB lần lượt tại M và N → tiếp xúc với SA tại M, SB tại N",
    phrase`tiếp xúc (?:với )?(?:(?:các|hai|ba) )?${named("targets", `(?:(?:đường sinh|cạnh|mặt(?: (?:bên|phẳng))?) )?${listOf(TARGET)}`)} (?:lần lượt )?tại (?:(?:các|hai) )?(?:điểm )?${named("points", listOf(LABEL))}`,
    ({ targets, points, text }) => {
      const [each, labels] = [all(EACH_TARGET, targets), splitPointLabels(points)];
      return each.length === labels.length
        ? `tiếp xúc với ${each.map((target, i) => `${target.text} tại ${labels[i]}`).join(", ")}`
        : text;
    },
  ),
  repair(
    "hình nón có đường tròn đáy nội tiếp hình vuông ABCD, tiếp xúc với AB tại M → hình nón có đường tròn đáy nội tiếp hình vuông ABCD. Gọi M là trung điểm của AB",
    phrase`(?<=tròn(?!~xoay)[^.;]{0,45}? nội tiếp (?:hình vuông|tam giác(?: đều)?|đáy)(?: [A-Z'′]{3,8})?),?(?: và| đồng thời)? tiếp xúc (?:với )?${EDGE}${named("edge", PAIR)} tại (?:điểm )?${POINT("touch")}${NAME_END}`,
    ({ edge, touch, text }, whole) => {
      const place = touchOnEdge(edge, whole);
      return place ? `. Gọi ${touch} là ${place}` : text;
    },
  ),
  repair(
    "đáy hình trụ nội tiếp hình vuông ABCD, M là tiếp điểm của đường tròn đó với cạnh AB → đáy hình trụ nội tiếp hình vuông ABCD, M là trung điểm của AB",
    phrase`(?:điểm tiếp xúc|tiếp điểm) (?:của |giữa )?${INCIRCLE} (?:với|và) ${EDGE}${named("edge", PAIR)}`,
    ({ edge, text }, whole) => (IN_SPACE.test(whole) && touchOnEdge(edge, whole)) || text,
  ),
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
          ({ face, kind, edge, touch }) =>
            // Here alone it may be told what the edge is.
            `${/sinh/.test(kind) && /trụ/.test(whole) ? `. ${edge} là một đường sinh` : ""}. Gọi ${touch} là hình chiếu của ${centre} trên ${face ? `(${face})` : edge}`,
        )
        .join("");
    },
  ),
];
