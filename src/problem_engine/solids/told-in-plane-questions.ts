/** What questions about a plane figure tell of it: "Chứng minh AA' và BB' cắt nhau tại G". */
import { about, first, named, phrase, rewrite } from "../text/phrase";
import { END, LABEL, said, say } from "../text/say";
import {
  DESCRIBES_LINE,
  isQuestion,
  isTelling,
  labelsOf,
  MEASURES,
  meetingAsked,
  PROVES,
  placeAsked,
  provesMeeting,
  withoutAsking,
} from "./questions";

/** `given` without what only asks. */
export function withoutPlaneQuestions(given: readonly string[]): string[] {
  const known = new Set<string>();
  return given.flatMap((typed, i) => {
    const clause = placeAsked(typed);
    const behind = given.slice(i + 1);
    const later = PROVES.test(clause) ? toldLater(clause, behind) : [];
    const isNew = labelsOf(rewrite(clause, RADIUS, () => "")).some(
      (name) => !known.has(name) && !later.includes(name),
    );
    for (const name of labelsOf(clause)) known.add(name);
    const meeting = meetingAsked(clause, given);
    if (meeting !== undefined) return [meeting];
    if (!isQuestion(clause) || isTelling(clause)) return [clause];
    const takenUp =
      lineTakenUp(clause, behind) ??
      roundTakenUp(clause, behind) ??
      lineMeasured(clause) ??
      cornerMeasured(clause, given);
    if (takenUp !== undefined) return [takenUp];
    return isNew || provesMeeting(clause, behind[0]) ? [clause] : [];
  });
}

/** "Chứng minh OH.OA = R²", "Tính AB theo R": that is no point. */
const RADIUS = phrase`(?<=(?:[=<>≤≥·.+/(-]|theo)~\d{0,2}(?:√\d~)?)R['\d]?(?![\p{L}'])`;
const isPlacing = (clause: string): boolean => !isQuestion(clause) && !/[=\d]/.test(clause);
const ROUND_NAMED = say`đường tròn \(${named("name", LABEL)}\)`;
/** What is to be proved of points that are told behind it is no part of their figure. */
function toldLater(clause: string, behind: readonly string[]): string[] {
  const later = behind.filter(isPlacing).flatMap(labelsOf);
  // "Chứng minh D, E, F, M thuộc một đường tròn (K). (K) cắt AB tại N"
  const round = first(ROUND_NAMED, clause)?.name;
  const next = round ? behind.find((one) => labelsOf(one).includes(round)) : undefined;
  return next?.startsWith(`(${round})`) ? later.filter((name) => name !== round) : later;
}

const POINTS_BACK = say`(?:đường(?: (?:thẳng|tròn))?|tia|điểm) (?:đó|ấy|này)${END}|(?<!\p{L})nó${END}`;
const WHICH = / nào(?!\p{L})/u;
/** "Đường thẳng vuông góc với OA tại A là đường gì? Trên đường ấy lấy M", "Đường tròn nào đi qua ba đỉnh? Gọi tâm của nó là O" */
const lineTakenUp = (clause: string, [next = ""]: readonly string[]): string | undefined =>
  !PROVES.test(clause) && POINTS_BACK.test(next) && DESCRIBES_LINE.test(clause)
    ? withoutAsking(clause).replace(WHICH, "")
    : undefined;

const FITTED = "đường tròn (?:ngoại|nội) tiếp(?: (?:tam|tứ) giác(?: [A-Z]{3,4})?)?";
/** "Đường tròn ngoại tiếp tam giác có tâm là điểm nào của BC? Gọi điểm đó là O" */
const CENTRE_ASKED = say`
  (?:tâm (?:của )?${said("round", FITTED)}|${said("owner", FITTED)},? (?:thì )?có tâm)[^.;?]{0,20} (?:nào|đâu)${END}
`;
const DESCRIBES_ROUND = say`
  (?:nửa )?đường tròn (?:có )?(?:
      đường kính ${LABEL}${LABEL}${END}
      |(?:ngoại|nội) tiếp (?:\p{Ll}+ ){1,4}(?:${LABEL}){3,6}${END}
      |(?:đi )?qua [^.;?]{5,60}(?=\?|$)
    )
`;
const THAT_ROUND = say`đường tròn (?:ấy|đó|này|nói trên)${END}`;
/** "Vì sao C nằm trên đường tròn đường kính AB? Tia CO cắt đường tròn ấy tại D" */
function roundTakenUp(clause: string, behind: readonly string[]): string | undefined {
  const centre = POINTS_BACK.test(behind[0] ?? "") ? first(CENTRE_ASKED, clause) : undefined;
  if (centre) return `Vẽ tâm ${centre.round || centre.owner}`;
  const round = behind.some((next) => THAT_ROUND.test(next)) && first(DESCRIBES_ROUND, clause);
  return round ? `Vẽ ${round.text}` : undefined;
}

/** "Tính độ dài dây chung AB của (O) và (O')": in the plane such a line is told in passing. */
const NAMES_LINE = say`
  (?:dây chung|tiếp tuyến chung(?: (?:ngoài|trong))?|dây(?: cung)?) [A-Z]['\d]?[A-Z]['\d]?
    ${END}(?:[^.;]|;(?=[^()]{1,12}\)))*
`;
function lineMeasured(clause: string): string | undefined {
  const line = MEASURES.test(clause) ? first(NAMES_LINE, clause) : undefined;
  return line && `Vẽ ${line.text}`;
}

const AT_CORNER = phrase`
  [Gg]óc~(?:${LABEL}${named("ray", `${LABEL}[a-z]'?`)}|${named("way", "[a-z]'?")}${named("vertex", LABEL)}${LABEL})
    (?![\p{L}\d'])
`;
/** "xx' // yy', góc xAB = 70°. Tính góc ABy'": B lies on yy', though nobody has said so. */
function cornerMeasured(clause: string, given: readonly string[]): string | undefined {
  const found = MEASURES.test(clause) ? first(AT_CORNER, clause) : undefined;
  const ray = found && (found.ray || `${found.vertex}${found.way}`);
  const [, vertex = "", way = ""] = /^(.['\d]?)([a-z]'?)$/u.exec(ray ?? "") ?? [];
  const isOpen =
    ray &&
    LINE_WITH(way).test(given.join(". ")) &&
    !given.some((one) => one !== clause && PLACED(vertex).test(one));
  return isOpen ? `Vẽ tia ${ray}` : undefined;
}
/** "yy'", "xy" */
const LINE_WITH = about`(?<![\p{L}\d'])(?:[a-z]'?$1|$1[a-z]'?)(?![\p{L}\d'])`;
/** "tại B", "lấy B", "By" */
const PLACED = about`(?:tại|ở|điểm|lấy|và|,|qua|từ)~$1(?![\p{L}\d'])|(?<![\p{L}\d'])$1[a-z](?!\p{L})|$1~(?:thuộc|∈|nằm|là)`;
