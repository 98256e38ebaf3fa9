/** Wordings of one thing in the form that the readers of the coordinate plane know. A new one is a row here. */
import { listOf, named, phrase } from "../../text/phrase";
import { applyRepairs, type Repair, repair } from "../../text/repair";
import { END, LABEL, START, said, say, words } from "../../text/say";

const NAME = `(?:\\([A-Z]\\d?'?\\)|[a-z]${END})`;
const KIND = words(
  "(?:trọng tâm|trực tâm|tâm|trung điểm|hình chiếu|chân|giao điểm|điểm|đỉnh|tiếp điểm|tiêu điểm)",
);

export const WORDINGS: readonly Repair[] = [
  repair(
    "(C) là đường tròn tâm I → đường tròn (C) tâm I",
    say`${START}${named("name", NAME)} là (?:một )?(?:phương trình )?${said("kind", "đường thẳng|đường tròn|tiếp tuyến|elip|parabol|đường trung trực|đường (?:cao|trung tuyến|phân giác)(?: trong| ngoài)?")} (?=[^.;]{3})`,
    ({ name, kind }) => `${kind} ${name} `,
  ),
  repair(
    "Tìm B sao cho A là trung điểm của BC → Tìm B. Gọi A là trung điểm của BC",
    phrase`~,?~${words("(?:sao cho|để|biết(?: rằng)?|thoả mãn|thỏa mãn|với)")}~(?:${words("điểm")}~)?(?=${listOf(`${LABEL}${END}`, 1)}~(?:${words("lần lượt")}~)?${words("là")}~${KIND})`,
    ". Gọi ",
  ),
  repair(
    "parabol có phương trình chính tắc đi qua A → parabol đi qua A",
    say`có (?:phương trình|dạng) chính tắc ?,?`,
    "",
  ),
  repair(
    "trọng tâm G của tam giác ABC thuộc d → trọng tâm G của tam giác ABC, G thuộc d",
    say`${named("point", `${KIND} ${LABEL}${END} của tam giác [A-Z]{3}${END}`)} ?,? (?=thuộc|nằm trên|∈|có (?:hoành|tung) độ)`,
    ({ point }) => `${point}, ${/ ([A-Z]) /.exec(point)?.[1] ?? ""} `,
  ),
];

export const plainWordings = (prose: string): string => applyRepairs(prose, WORDINGS);
