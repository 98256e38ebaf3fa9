/**
 * Things that move evenly: "Một máy bay chuyển động thẳng đều từ A đến B trong 3 giờ. Tìm vị trí M của máy bay sau 1 giờ" → "Cho A,
 * B. Lấy điểm M thoả mãn vectơ AM = 1/3 vectơ AB". A velocity does as well as an end.
 */
import { first, named, phrase, rewrite } from "../../text/phrase";
import { pt, said, say, VALUE, words } from "../../text/say";
import { readNumber } from "../polynomial";

const SECONDS = new Map([
  ["giờ", 3600],
  ["h", 3600],
  ["phút", 60],
  ["giây", 1],
  ["s", 1],
]);
const time = <Count extends string, Unit extends string>(count: Count, unit: Unit) =>
  `(?<${count}>\\d+(?:[.,]\\d+)?)~(?<${unit}>giờ|h|phút|giây|s)(?!\\p{L})` as const;
const seconds = (count: string, unit: string): number =>
  readNumber(count) * (SECONDS.get(unit) ?? Number.NaN);

const PLACE = words("(?:(?:vị trí|điểm|thành phố|sân bay|cảng|bến|trạm|địa điểm|nhà|nơi) )?");
const MOVES = words("(?:chuyển động|di chuyển|bay|chạy|đi|xuất phát|khởi hành|cất cánh|bơi|lăn|rời)");
const SENTENCE = "(?<=^|[.;]\\s?)[^.;]{0,120}?";

// "… chuyển động thẳng đều từ A đến B và thời gian bay là 3 giờ"
const TO_PLACE = say`${SENTENCE}${MOVES}[^.;]{0,40}? từ ${PLACE}${pt("A")}[^.;]{0,30}? (?:đến|tới|về) ${PLACE}${pt("B")}[^.;]{0,60}?${time("whole", "unit")}[^.;]{0,40}`;
// "… khởi hành từ A và chuyển động thẳng đều với vectơ vận tốc v = (1; 2)"
const WITH_VELOCITY = say`${SENTENCE}${MOVES}[^.;]{0,40}? (?:từ|tại|ở) ${PLACE}${pt("A")}[^.;]{0,80}?vectơ vận tốc (?:là )?(?:\p{Ll} ?=? ?)?\( ?${named("x", VALUE)} ?[;,] ?${named("y", VALUE)} ?\)(?: ?\(?(?:km|m) ?/ ?${said("per", "giờ|h|phút|giây|s")}(?!\p{L}))?(?:[^.;]{0,30}(?=[.;]|$))?`;

const LATER = `${words("sau (?:khi )?")}(?:(?!\\d)[^.;,]){0,30}?${time("part", "partUnit")}` as const;
// "Tìm toạ độ vị trí M của máy bay sau 1 giờ", "Sau 1 giờ máy bay ở vị trí M"
const ASKED = phrase`(?<=^|[.;]\s?)(?:[^.;]{0,80}?${pt("M")}[^.;]{0,80}?${LATER}[^.;]{0,60}|[^.;]{0,40}?${LATER}[^.;]{0,80}?${pt("M")}[^.;]{0,40})(?=[.;]|$)`;

export function readJourneys(prose: string): string {
  const journey = first(TO_PLACE, prose);
  const flight = journey ? undefined : first(WITH_VELOCITY, prose);
  const from = journey?.A ?? flight?.A;
  if (!from) return prose;
  const told = prose.replace(
    (journey ?? flight)!.text,
    ` cho ${[from, journey?.B].filter(Boolean).join(", ")}`,
  );
  return rewrite(told, ASKED, ({ M, part, partUnit, text }) => {
    if (M === from || M === journey?.B) return text;
    const passed = seconds(part, partUnit);
    if (journey) {
      const share = passed / seconds(journey.whole, journey.unit);
      return ` Lấy điểm ${M} thoả mãn vectơ ${from}${M} = ${share} vectơ ${from}${journey.B}`;
    }
    // "(1; 2) (km/h)", else in the unit of the question
    const times = passed / seconds("1", flight!.per || partUnit);
    const [x, y] = [flight!.x, flight!.y].map((speed) => readNumber(speed) * times);
    return ` Lấy điểm ${M} thoả mãn vectơ ${from}${M} = (${x}; ${y})`;
  });
}
