/**
 * Which picture a story needs that is seen from the side. Most pictures know words that nobody says of another one; the others are told apart
 * by what was sized: one height and two angles, two heights and no angle.
 */
import { hasSign, lastOf, type Size, type Told, type Words } from "./measures";
import { PICTURES } from "./pictures";
import type { Stack } from "./stacks";
import type { Word } from "./words";

/** Whoever tells these has more in his picture. */
export const OTHERS =
  /^(?:letter|cross|banks|radius|diameter|tangent|common|crease|halves|course|hide|heading|veer|evenly|slide|halfway|geometry|square|parallel)$/;
const HARMLESS = /^(?:tam giác|vuông|nhất|bằng nhau|đường cao|quay quanh)$/u;
const ON_TOP =
  /[Tt]rên (?:đỉnh|nóc|mái|sân thượng|đồi|(?:một )?(?:cái )?bệ|tháp)|(?:đỉnh|nóc) (?:\p{Ll}+ )?và (?:chân|đáy)|(?:chân|đáy) (?:\p{Ll}+ )?và (?:đỉnh|nóc)/u;
const TOP_AND_FOOT = /đỉnh (?:\p{Ll}+ )?và chân(?! \p{Ll}* ?(?:của )?(?:cột|ăng))/u;
const STANDS_ON = /(?<!\p{L})(?:[Tt]rên|bệ|đồi|nóc)(?!\p{L})/u;
/** "cao 6 m và 9 m", "cao lần lượt là 6 m, 9 m" */
const LISTED = /\d ?[cdk]?m(?:,| và|, và) \d[\d,]* ?[cdk]?m(?!\p{L})/u;
const SETS = /^(?:đặt|dựng|lắp|kê)$/u;
/** "cây dừa cao 12 m bị gió thổi nghiêng" */
const LEANS = /(?<!\p{L})(?:cây|tháp|cột|thân)(?: \p{Ll}+){0,4}(?: \d[\d,]* ?m(?: \p{Ll}+){0,4})? nghiêng/iu;
const SLIDES = /(?<!\p{L})thang(?!\p{L})[^.]* trượt/u;

/** Whether a story tells of more than one line and what stands there */
function tellsMore(text: string, words: Words): boolean {
  const isOther = ({ sign, text: own }: Word, i: number) =>
    OTHERS.test(sign) &&
    !HARMLESS.test(own) &&
    !(sign === "slide" && !SLIDES.test(text)) &&
    // "Thanh chắn quay lên một góc 60°"
    own !== "quay" &&
    // "vuông góc với mặt đất"
    !(sign === "square" && words.slice(i + 1, i + 4).some(({ noun }) => noun === "level"));
  // "Mái che nằm ngang"
  const isFlat = ({ sign }: Word, i: number) => sign === "flat" && words[i - 1]?.noun === "way";
  // A hammock hangs down between its ends.
  return (
    /vuông (?:cân )?(?:tại|ở) [A-Z]/u.test(text) ||
    /(?<!\p{L})(?:võng(?!\p{L})|chữ [B-Z](?!\p{L}))/u.test(text) ||
    words.some((word, i) => isOther(word, i) || isFlat(word, i)) ||
    !!lastOf(words, /^round$/) ||
    // A cabin hangs on its cable, and a bar turns about its end.
    (!!lastOf(words, /^(?:rider|centre)$/) && !(lastOf(words, /^way$/) && !hasSign(words, /^name$/)))
  );
}

/** Rivers and roads are seen from above. */
const isUpright = (words: Words, sizes: readonly Size[]): boolean =>
  // "theo phương tạo với bờ kênh góc 60°"
  sizes.some(
    ({ use, who }) =>
      use === "high" ||
      /^(?:rise|sink)$/.test(who) ||
      (use === "tilt" && !!lastOf(words, /^(?:top|level|plumb)$/)),
  ) ||
  (!lastOf(words, /^bank$/) &&
    (sizes.some(({ use }) => use === "tilt") ||
      hasSign(words, /^(?:high|deep|higher|lower|upright|lean|slant|rise|sink)$/) ||
      !!lastOf(words, /^(?:post|wall|air|level|plumb|shadow)$/)));

/** "hai cột", "hai cái cột" */
const countedAt = (words: Words, i: number): string | undefined =>
  words[i + (/^(?:cái|chiếc|cây|con)$/u.test(words[i + 1]?.text ?? "") ? 2 : 1)]?.noun;

const areTwoPosts = (words: Words): boolean =>
  words.some(({ sign, value }, i) => sign === "count" && value === 2 && countedAt(words, i) === "post");

/** "tay cần dài 30 m", "nghiêng lên trên" */
const isJib = ({ head, sign }: Word, i: number, words: Words): boolean =>
  head === "cần câu" || (sign === "slant" && /^lên/u.test(words[i + 1]?.text ?? ""));
/** "Hai cột đèn cao 5 m" are two heights; a jib that is longer than its foot is high stands on it. */
export function settled(words: Words, told: Told): Told {
  const sizeOf = (use: string) => {
    const [only, more] = told.sizes.filter((size) => size.use === use);
    return more ? undefined : only;
  };
  const [high, long, tilt] = ["high", "long", "tilt"].map(sizeOf);
  if (high && areTwoPosts(words) && !long && told.sizes.every(({ use }) => use !== "tilt"))
    return { ...told, sizes: [...told.sizes, high] };
  // "Tấm pin dài 2 m đặt trên nóc nhà cao 4 m"
  const isSetOn = words.some(({ sign }, i) => sign === "on" && SETS.test(words[i - 1]?.text ?? ""));
  const isFoot =
    high &&
    long &&
    tilt &&
    (isSetOn || words.some(isJib) || high.value < 0.98 * long.value * Math.sin((tilt.value * Math.PI) / 180));
  return isFoot && /^post/.test(high.who)
    ? { ...told, sizes: told.sizes.map((size) => (size === high ? { ...size, who: "foot" } : size)) }
    : told;
}

/** From where what stands on something is seen */
function stackSubject(stack: Stack, sizes: readonly Size[], turns: number): string | undefined {
  const looks = sizes.filter(({ use }) => use === "tilt");
  const isLow = ({ owner, part }: Size) => part === "foot" || owner === stack.lower;
  // Of both tops the upper one is seen, and who looks down at two places sees no stack.
  const isOther = turns === 1 ? looks.some(isLow) : looks.some(({ who }) => who === "sink");
  // Nobody tells which of them that is.
  const isLost = sizes.some(({ use, who }) => who === "shadow" || (use === "high" && who === ""));
  if (turns > 2 || (turns > 0 && isOther) || isLost) return undefined;
  // Whoever stands up there looks down to the ground.
  const isUpThere = stack.upper === "person";
  if (isUpThere && looks.some(({ who }) => who !== "sink")) return undefined;
  const isHeld = !isUpThere && sizes.some(({ use, who }) => use === "high" && /^(?:person|end)/.test(who));
  if (turns === 2) return isHeld ? "two tops of a stack, from eyes" : "two tops from one place";
  return isHeld ? "top of a stack, from eyes" : "top of a stack";
}

const EXTREMES = /(?:cao|thấp) nhất [A-Z](?!\p{L})|[A-Z] là (?:điểm|vị trí) (?:cao|thấp) nhất/gu;

/** Which picture a story needs; nothing where none of them shows all of it */
export function subjectOf(
  text: string,
  words: Words,
  { sizes, facts }: Told,
  stack?: Stack,
): string | undefined {
  // "điểm cao nhất C … D là điểm thấp nhất": no picture of a wheel has both.
  if ((text.match(EXTREMES)?.length ?? 0) > 1) return undefined;
  const own = PICTURES.find(({ by }) => by?.test(text));
  if (own) return own.of;
  if (tellsMore(text, words) || !isUpright(words, sizes)) return undefined;
  const countOf = (use: string, who = /^/) =>
    sizes.filter((size) => size.use === use && who.test(size.who)).length;
  const turns = countOf("tilt") + facts.filter((fact) => fact.startsWith("góc")).length;
  const isHeld = countOf("high", /^(?:person|end|foot)/) > 0;
  if (stack) return stackSubject(stack, sizes, turns);
  if (countOf("high", /^post (?:cọc|gậy)/) > 0 && isHeld && turns === 0) return "over a stick";
  if (LEANS.test(text) && !lastOf(words, /^(?:way|light)$/)) return turns < 2 ? "what leans" : undefined;
  if (turns === 2) {
    const isDown = countOf("tilt", /^sink/) > 0;
    const areBoth = !!lastOf(words, /^top$/) && !!lastOf(words, /^foot$/);
    if (isDown && countOf("tilt", areBoth ? /^(?:rise|see)/ : /^rise/) > 0) return "up and down";
    // What leans by itself is more than what somebody sees.
    if ((isHeld && !isDown) || countOf("tilt", /^$/) === 1) return undefined;
    // Who looks at the foot of a tower looks down, unless it stands on something.
    if (TOP_AND_FOOT.test(text) && !STANDS_ON.test(text) && sizes.every(({ use }) => use !== "apart"))
      return "up and down";
    if (ON_TOP.test(text) && !isDown) return "two tops from one place";
    if (/cao bằng nhau/u.test(text)) return "two like posts";
    const areApart =
      hasSign(words, /^bothsides$/) ||
      /phía trên (?:đường|đoạn) thẳng nối|ở giữa (?:có|là)|(?:nằm|ở|nằm ở) giữa hai (?:bạn|người)|(?<!khoảng cách )giữa hai (?:bạn|người|điểm|vị trí|thuyền)[^.,;]* (?:là|có) /iu.test(
        text,
      );
    return `one top from two places${areApart ? ", on both sides" : ""}`;
  }
  if (countOf("far", /^shadow/) + countOf("high") > 2) return "two shadows";
  // "Cửa sổ có mép dưới cách sàn 0,9 m, mép trên cách sàn 2,1 m" is one thing.
  if (/mép dưới.*mép trên|mép trên.*mép dưới|nhô (?:qua|ra|lên) (?:\p{Ll}+ ){0,3}\d/su.test(text))
    return undefined;
  if (["shadow", "person", "post"].every((kind) => words.some(({ noun }) => noun === kind))) return "lamp";
  // "Tháp có phần thân cao 12 m và phần mái cao 5 m": no two towers
  const heights = sizes.filter(({ use, by }) => use === "high" && by);
  const [one, other, third] = heights;
  const isOneThing = !third && !!other && one !== other && one!.by === other.by && !LISTED.test(text);
  if (isOneThing && countOf("long") === 0) return undefined;
  if (countOf("high", /^(?!person)/) === 2)
    return / trên (?:\p{Ll}+ )?(?:\p{Ll}+ )?(?:bục|bệ|đồi|mỏm đá|vách đá|núi)(?!\p{L})/u.test(text)
      ? "two tops from one place"
      : "two posts";
  // "Ti vi có chiều rộng 122 cm và chiều cao 69 cm" has a shape.
  if (turns === 0 && countOf("wide") > 0 && countOf("wide") + countOf("high") === sizes.length)
    return undefined;
  // Somebody in one house looks at the roof of another.
  const areFacing = areTwoPosts(words);
  // The sun comes over the roof of one down to the wall of the other.
  const isDown =
    countOf("tilt", /^sink/) > 0 || (!!lastOf(words, /^shadow$/) && countOf("tilt", /^rise/) === 0);
  if (areFacing && turns === 1 && countOf("high") === 1 && sizes.length === 3)
    return isDown ? "from a higher house" : "from a lower house";
  const isMany = ({ sign, value = 0 }: Word, i: number) =>
    sign === "count" &&
    value > 1 &&
    /^(?:post|wall|air|person|mover|way|spot|light)$/.test(countedAt(words, i) ?? "");
  if (words.some(isMany)) return undefined;
  if (words.some(({ sign, text: one }) => sign === "deep" || /lặn/u.test(one))) return "below water";
  // Who stands on a ladder isn't its foot.
  if (
    isHeld &&
    /(?<!\p{L})(?:đứng|trèo|leo)(?: \p{Ll}+)? (?:trên|lên) (?:\p{Ll}+ )?thang(?!\p{L})/u.test(text)
  )
    return undefined;
  if (
    isHeld &&
    lastOf(words, /^wall$/) &&
    /(?<!\p{L})thang(?!\p{L})[^.]* (?:tựa|dựa)/u.test(text) &&
    countOf("long") > 0 &&
    turns > 0
  )
    return undefined;
  // A line that is long, steep and high stands on something.
  const isRaised = countOf("long") + turns + countOf("high") === 3;
  // "ở chân dốc có một biển báo cao 2,5 m": no slope lies on that.
  if (
    isRaised &&
    !isHeld &&
    countOf("high", /^post/) > 0 &&
    /(?<!\p{L})(?:dốc|cầu trượt)(?!\p{L})/u.test(text)
  )
    return undefined;
  return isRaised || (isHeld && lastOf(words, /^(?:post|wall|air)$/)) ? "eyes" : "one line";
}
