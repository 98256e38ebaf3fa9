/**
 * Two figures in one circle: "Cho hình vuông ABCD nội tiếp (O) và tam giác đều GEF nội tiếp đường tròn đó". The first makes the circle; the
 * second, with corners of its own, is told by its points on it.
 */
import { NAME_END, POINT, splitPointLabels } from "../text/labels";
import { first, named, phrase } from "../text/phrase";

const corners = (count: string) => `(?:${POINT()}){${count}}${NAME_END}`;
const FIGURE =
  `(?:[Tt]am giác ${named("kind", "(?:(?:vuông cân|vuông|cân|đều) )?")}${named("triangle", corners("3"))}${named("late", "(?: (?:vuông cân|vuông|cân|đều))?")}|${named("noun", "[Tt]ứ giác|[Hh]ình (?:vuông|chữ nhật|thang cân)")} ${named("four", corners("4"))})` as const;
const CIRCLE = "(?:đường tròn )?(?:\\([A-Z][^()]{0,8}\\)|đó|này|ấy|trên)";
const INSCRIBED = phrase`${FIGURE},? (?:cùng |cũng )?nội tiếp (?:trong )?(?:đường tròn )?\(${named("circle", "[A-Z]")}[^()]{0,8}\)`;
const TOGETHER = phrase`${FIGURE},? (?:và|cùng(?: với)?) (?=(?:tam|tứ|hình)[^.;]{0,40} (?:cùng|đều|cũng) nội tiếp (?:trong )?(?:một )?(?:đường tròn )?${named("whole", "\\([A-Z][^()]{0,8}\\)")})`;
const SECOND = phrase`${named("lead", "~(?:[.;]|,?~và|,)?~(?:(?:[Vv]ẽ|[Dd]ựng|[Cc]ho|[Gg]ọi|[Kk]ẻ) )?")}${FIGURE},? (?:cùng |cũng |đều )?(?:là tam giác đều )?nội tiếp (?:trong )?${CIRCLE}`;

export function placeSecondInscribed(text: string): string {
  const both = first(TOGETHER, text);
  const told = both
    ? `${text.slice(0, both.at)}${both.text.replace(/,? (?:và|cùng(?: với)?) $/u, "")} nội tiếp đường tròn ${both.whole} và ${text.slice(both.end)}`
    : text;
  const known = first(INSCRIBED, told);
  const second = known && first(SECOND, told, known.end);
  if (!second) return text;
  const [old, own] = [known, second].map(({ triangle, four }) => splitPointLabels(triangle || four));
  if (!old || !own || own.some((corner) => old.includes(corner))) return text;
  const kind = (second.kind || second.late).trim();
  // Any triangle on the circle is one.
  const shape = second.four
    ? ` sao cho tứ giác ${second.four} là ${second.noun.toLowerCase()}`
    : kind && ` sao cho tam giác ${second.triangle} ${kind}`;
  return `${told.slice(0, second.at)}. Lấy các điểm ${own.join(", ")} trên (${known.circle})${shape}${told.slice(second.end)}`;
}
