/** Everyday things with the shape of a cone or a cylinder, and what stands on or in them, in the words of `coordinates/space`. */
import { first, named } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";
import { END, LABEL, run, say, words } from "../../text/say";

export const SOLID = words("(?:hình|khối) (?:nón cụt|nón|trụ)");
const ANY_SOLID = say`${SOLID}${END}`;

export const SHAPE_WORDS: readonly Repair[] = [
  repair(
    "Một hình trụ không nắp → Một hình trụ",
    say`(?<=trụ|nón|cụt|thùng|bể|hộp|xô|cốc),? (?:không (?:có )?nắp|rỗng|hở (?:một|hai) đầu|(?:được )?(?:đặt |để )?nằm ngang)${END}(?! trên)`,
    "",
  ),
  repair(
    "hai đáy tâm O (phía trên) và O' (phía dưới) → hai đáy tâm O' và O",
    say`${named("upper", LABEL)} \((?:(?:ở|phía|đáy|bên) ){0,2}trên\)(?:,| và) (?:tâm )?${named("lower", LABEL)} \((?:(?:ở|phía|đáy|bên) ){0,2}dưới\)`,
    ({ upper, lower }) => `${lower} và ${upper}`,
  ),
];

const MENTION = say`${named("before", words("(?:của (?:một )?)?"))}${named("solid", SOLID)}${END}${named("apex", `(?:~${words("(?:có )?đỉnh")}~${LABEL}${END})?`)}`;
/** "Cho đường tròn đáy (O) của hình nón đỉnh S": the solid itself comes first. */
export function tellSolidFirst(text: string): string {
  const found = first(MENTION, text);
  if (!found?.before) return text;
  const { solid, apex } = found;
  // "của một hình trụ có bán kính 3" tells more of the same one.
  const isMore = text.startsWith(" có", found.end);
  const again = isMore ? `${text.slice(0, found.at)}của ${text.slice(found.at + found.before.length)}` : text;
  const rest = apex ? `${text.slice(0, found.at)}${text.slice(found.end)}` : again;
  return `Cho ${solid}${apex}. ${rest}`;
}

const LATE_AXIS = say`(?<=(?:của|thuộc|trên) )(?:đường cao|chiều cao|trục) ${run("ends", 2)}`;
const AXIS_OR_APEX = say`(?:đỉnh (?:là )?|cao |trục )${LABEL}`;
/** "Một hình nón bị cắt bởi mặt phẳng qua trung điểm I của đường cao SO": the axis is told with the solid. */
export function tellAxisFirst(text: string): string {
  const axis = first(LATE_AXIS, text);
  const solid = first(ANY_SOLID, text);
  if (!axis || !solid || solid.at > axis.at || AXIS_OR_APEX.test(text.slice(0, axis.at))) return text;
  const [before, between, after] = [
    text.slice(0, solid.end),
    text.slice(solid.end, axis.at),
    text.slice(axis.end),
  ];
  return `${before} có đường cao ${axis.ends}${/^\s*(?:[.;,]|$|bị |được )/u.test(between) ? "" : ","}${between}${axis.ends}${after}`;
}
