/** Stories of what swings or turns about a point: it rests right below that, and stays as far from it wherever it goes. */
import { all, first, named, phrase, rewrite } from "../../text/phrase";
import { END, LABEL, namesIn } from "../../text/say";

const SIZE = named("size", "\\d+(?:[.,]\\d+)?(?:√\\d+)?~(?:km|m|dm|cm|mm)(?![\\p{L}/²³])");
const TURN = named("turn", "\\d+(?:[.,]\\d+)?~(?:°|độ(?!\\p{L}))(?:~\\d+['′])?");
const TWO = `${LABEL}${LABEL}` as const;
const NAME = named("name", LABEL);
const SWINGS = phrase`(?<!\p{L})(?:[Xx]ích đu|(?:[Cc]on|[Qq]uả) lắc|[Đđ]u quay|[Vv]òng quay|[Cc]a[- ]?bin|[Gg]àu)(?!\p{L})`;
const RESTS = phrase`(?<!\p{L})(?:đứng yên|thấp nhất|cân bằng|thẳng đứng|(?:ngay|thẳng) (?:phía |bên )?dưới)(?!\p{L})`;
const PIVOT = phrase`
  (?<!\p{L})(?:treo|buộc|gắn|cố định|tâm|trục)(?: (?:được|vào|tại|ở|trên|quay|điểm|cố|định|là|đầu|của|nó))* ${NAME}
    ${END}
  |(?<!\p{L})(?:dây|thanh|cần)(?: \p{Ll}+){0,2} ${NAME}${LABEL}${END}
`;
const PLACE = phrase`
  (?:vị trí|điểm thấp nhất|chỗ|(?<=(?:đến|tới|sang) )điểm)
    (?: (?:thấp|cao|nhất|ban|đầu|cân|bằng|mới|là|thẳng|đứng|nghỉ))* (?:${LABEL})?${NAME}${END}
  |(?:dây|thanh|cần)(?: \p{Ll}+)? ${LABEL}${NAME} (?=thẳng đứng|đứng yên)
`;
const RADIUS = phrase`(?<!\p{L})(?:dây|bán kính|thanh|cần|lắc|đu)(?: \p{Ll}+){0,8} (?:${TWO} )?(?:(?:dài|là|bằng|=) )*${SIZE}`;
/**
 * Statements already in plain geometry, which are copied word for word.
 */
const FACT = phrase`
  góc ${LABEL}${LABEL}${LABEL}${END}~(?:=|là|bằng)~${TURN}
  |${LABEL} là (?:hình chiếu(?: vuông góc)? của|chân đường vuông góc vẽ từ) ${LABEL} (?:trên|lên|xuống|đến) (?:đường thẳng )?
    ${TWO}${END}
  |${TWO} vuông góc với ${TWO}(?:(?:,| và) ${LABEL} thuộc ${TWO}| tại ${LABEL})?${END}
  |${TWO}~=~${SIZE}
`;
const DOWN = phrase`(?<![\p{L}\d])${named("top", LABEL)}${named("foot", LABEL)} vuông góc với mặt đất`;
const DIAMETER = phrase`${named("line", TWO)} là (?:một )?đường kính`;
const ONE_TURN = phrase`${TURN}`;
/** "qua lại giữa hai vị trí A và B" */
const SIDES = phrase`hai (?:vị trí|điểm)(?: (?!và)\p{Ll}+){0,3} ${named("ends", `${LABEL} và ${LABEL}`)}${END}`;
/**
 * Runs from the asking word to the end of its sentence, so that a number in the question is not
 * taken for something given.
 */
const IS_ASKED = phrase`(?<!\p{L})(?:[Tt]ính|[Hh]ỏi|bao nhiêu)(?!\p{L})[^.;?]*`;

/**
 * Answers only when it has a pivot, a resting point, a further point, and words for both swinging
 * and rest; otherwise undefined. For pivot O, rest A and other B it starts from OA upright, O
 * above A, and OB = OA.
 */
export function tellSwing(typed: string): string | undefined {
  const pivot = first(PIVOT, typed)?.name;
  const ends = namesIn(first(SIDES, typed)?.ends ?? "");
  // Resting points come before the two sides, because places[0] is taken as the point below the
  // pivot.
  const lows = all(PLACE, typed).flatMap(({ name }) => (ends.includes(name) ? [] : name));
  const places = [...new Set([...lows, ...ends])].filter((name) => name !== pivot);
  const [rest, other] = places;
  if (!pivot || !rest || !other || !SWINGS.test(typed) || !RESTS.test(typed)) return undefined;
  const told = [`${pivot}${rest} thẳng đứng`, `${pivot} nằm phía trên ${rest}`];
  for (const name of places.slice(1)) told.push(`Nối ${pivot}${name}`, `${pivot}${name} = ${pivot}${rest}`);
  // The two sides of a swing lie equally far from its rest: with rest C, angle AOC = angle BOC.
  if (ends[1]) told.push(`góc ${ends[0]}${pivot}${rest} = góc ${ends[1]}${pivot}${rest}`);
  const take = (found: { text: string }) => {
    told.push(found.text);
    return "";
  };
  // Questions go first, then ready facts. If ONE_TURN ran before FACT, the 60° in "góc AOB = 60°"
  // would be cut out and given to the wrong angle.
  let left = rewrite(
    rewrite(typed, IS_ASKED, () => ""),
    FACT,
    take,
  );
  left = rewrite(left, DOWN, ({ top, foot }) => {
    told.push(`${top}${foot} thẳng đứng`, `${top} nằm phía trên ${foot}`);
    return "";
  });
  // The end that is already a known place stays, and the other becomes its mirror image through
  // the pivot.
  left = rewrite(left, DIAMETER, ({ line }) => {
    const [one, two] = namesIn(line);
    const [near, far] = places.includes(two!) ? [two, one] : [one, two];
    told.push(`${far} đối xứng với ${near} qua ${pivot}`);
    return "";
  });
  left = rewrite(left, RADIUS, ({ size }) => {
    told.push(`${pivot}${rest} = ${size}`);
    return "";
  });
  left = rewrite(left, ONE_TURN, ({ turn }) => {
    told.push(`góc ${rest}${pivot}${other} = ${turn}`);
    return "";
  });
  // Each step cut out what it used, so a digit still left is a number nobody understood, and the
  // story is given up rather than told in part.
  return /\d/u.test(left) ? undefined : `${told.join(". ")}.`;
}
