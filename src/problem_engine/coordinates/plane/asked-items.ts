/**
 * Several things asked for at once, each as a request of its own: "Tìm toạ độ trung điểm M của AC và toạ độ trọng tâm G" →
 * "Tìm trung điểm M của AC. Tìm trọng tâm G của tam giác ABC".
 */
import { all, first, listOf, named, next, phrase, rewrite } from "../../text/phrase";
import type { Repair } from "../../text/repair";
import { END, LABEL, say, words } from "../../text/say";

/** A request begins with a sentence. */
export const OPENING = "(?<=^\\s?|[.;:?!]\\s?)";
export const PLEASE = words("(?:em )?(?:hãy )?");
export const FIND = words(
  "(?:tìm|xác định|tính|cho biết|chỉ (?:ra|rõ)|nêu rõ|suy ra(?= (?:các )?(?:toạ|tọa) độ)) (?:tất cả )?",
);
export const COORDINATES = words("(?:các )?(?:(?:toạ|tọa) độ|vị trí(?! tương)) (?:của )?");
export const EACH = words("(?:của )?(?:tất cả )?(?:các |hai |ba |bốn |những |một )?");
export const NAMES = listOf(`${LABEL}${END}`, 1);

/** Points by what they are. */
export const KIND = words(
  "(?:trọng tâm|trực tâm|tâm (?:của )?đường tròn (?:nội|ngoại|bàng) tiếp|trung điểm|hình chiếu(?: vuông góc)?|chân (?:các )?đường (?:cao|vuông góc|phân giác(?: trong| ngoài)?|trung tuyến)|giao điểm(?: thứ hai)?|điểm đối xứng|tiếp điểm|tiêu điểm|ảnh|tâm|đỉnh)",
);
const MEASURE = words(
  "(?:độ dài|diện tích|chu vi|khoảng cách|bán kính|phương trình|tỉ số|tỷ số|giá trị|số đo)(?!\\p{L})",
);

const REQUEST = phrase`${OPENING}${PLEASE}${FIND}(?:${COORDINATES})?${named("what", "[^.;?]{2,300}")}`;
const ITEM = `(?:${COORDINATES})?${EACH}(?:${COORDINATES})?(?:${KIND}(?!\\p{L})|${words("(?:điểm|đỉnh)")}~${LABEL}${END})`;
const JOINT = phrase`~(?:,~và|,|và|,?~${words("cùng với")})~(?=${ITEM}|${MEASURE})`;
/** Behind such a word, a condition goes on where something is told of the next thing. */
const CONDITION = phrase`(?<!\p{L})${words("(?:sao cho|để|biết|thoả mãn|thỏa mãn|với|trong đó)")}(?!\p{L})`;
const TELLS = phrase`(?<!\p{L})${words("(?:thuộc|nằm|là|có|bằng|cắt|cách|đi qua|thẳng hàng|vuông|song song|tiếp xúc|nhỏ nhất|lớn nhất)")}(?!\p{L})|[=∈<>]`;

const HEAD = phrase`^${EACH}(?:${COORDINATES})?${EACH}${named("kind", KIND)}~(?:${words("là|điểm")}~)?${named("names", NAMES)}`;
const OF_TRIANGLE = phrase`${words("(?:của )?(?:một )?tam giác (?:\\p{Ll}+ ){0,2}?")}[A-Z]{3}${END}`;
const OWNER = phrase`(?<!\p{L})${words("(?:của|giữa|với|kẻ từ|hạ từ)")}~[^]*$`;
const ITS = say`^của (?:nó|đường tròn (?:này|đó|ấy))$`;
const ROUND = say`đường tròn (?:nội|ngoại) tiếp[^.;,]*|đường tròn \([A-Z]\)`;
const LONE_POINT = phrase`(?<![\p{L}\d(])[A-Z](?![\p{L}\d')])`;
const TRIANGLE_KIND = phrase`^${words("(?:trọng tâm|trực tâm|tâm (?:của )?đường tròn)")}`;

function splitItems(what: string): string[] {
  const items: string[] = [];
  let from = 0;
  for (const { at, end } of all(JOINT, what)) {
    const after = all(JOINT, what).find((joint) => joint.at > at);
    const isTold = TELLS.test(what.slice(end, after?.at)) && CONDITION.test(what.slice(from, at));
    if (isTold) continue;
    items.push(what.slice(from, at));
    from = end;
  }
  return [...items, what.slice(from)];
}

/** "trực tâm H, trọng tâm G của tam giác ABC": what follows the last one holds for all. */
function withOwner(item: string, i: number, items: readonly string[], text: string): string {
  const head = first(HEAD, item);
  const rest = head && item.slice(head.end).trim();
  const itsCircle = rest && ITS.test(rest) ? first(ROUND, items.slice(0, i).join(" "))?.text : undefined;
  if (head && itsCircle) return `${item.slice(0, head.end)} của ${itsCircle}`;
  if (!head || rest || /^đỉnh/i.test(head.kind)) return item;
  if (TRIANGLE_KIND.test(head.kind)) {
    const triangle = [...items.slice(i + 1), text].flatMap((one) => first(OF_TRIANGLE, one)?.text ?? [])[0];
    if (triangle) return `${item} ${/^của/i.test(triangle) ? "" : "của "}${triangle}`;
    // "Cho A, B, C. Tìm trọng tâm G"
    const points = new Set(all(LONE_POINT, text.slice(0, text.indexOf(item))).map((point) => point.text));
    return points.size === 3 ? `${item} của tam giác ${[...points].join("")}` : item;
  }
  const shared = items.slice(i + 1).flatMap((one) => first(OWNER, one)?.text ?? [])[0];
  return shared ? `${item} ${shared}` : item;
}

const A_MEASURE = phrase`${MEASURE}`;

export const ONE_BY_ONE: Repair = {
  example:
    "Tìm toạ độ trung điểm M của AC và toạ độ trọng tâm G của tam giác ABC → Tìm trung điểm M của AC. Tìm toạ độ trọng tâm G của tam giác ABC",
  apply: (text) =>
    rewrite(text, REQUEST, ({ what, text: request }) => {
      const items = splitItems(what);
      if (items.length === 1 && !first(HEAD, what)) return request;
      return items
        .map((item, i) => `${next(A_MEASURE, item, 0) ? "Tính" : "Tìm"} ${withOwner(item, i, items, text)}`)
        .join(". ");
    }),
};
