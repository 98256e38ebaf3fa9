/** Clocks, arches and belts: what stories tell of circles, in any order, is told as geometry. */
import { capitalized } from "../../text/first-letter";
import { all, first, listOf, named, phrase, rewrite } from "../../text/phrase";
import { END, LABEL, namesIn } from "../../text/say";
import { retell, SIZE, storyOf, TWO } from "./telling";

const NAME_LIST = listOf(`${LABEL}${END}`, 1);

// -- Clocks

/** Between two hours, in degrees */
const turnOf = (hours: number): number => 30 * Math.min(Math.abs(hours) % 12, 12 - (Math.abs(hours) % 12));

/**
 * "Kim đồng hồ" does not count, as "theo chiều kim đồng hồ" only tells a direction. Hourglasses
 * and water clocks have no such face.
 */
const CLOCK = phrase`(?<![Kk]im )[Đđ]ồng hồ(?!\p{L}| (?:cát|nước))|[Kk]im (?:giờ|phút)`;
/** "Trên mặt một chiếc đồng hồ treo tường hình tròn" */
const FACE = phrase`
  (?<=^|[.;]~)(?!\s)(?:[Tt]rên )?(?:(?:[Mm]ột|[Cc]hiếc|[Cc]ái) )*(?:[Mm]ặt )?(?:(?:một|chiếc|cái) )*[Đđ]ồng hồ
    (?: (?:treo|đeo|để) \p{Ll}+)?(?: (?:là|có|dạng|mặt|hình|đường|tròn))* tâm ${named("hub", LABEL)}${END}
`;
const HUB = phrase`(?:tâm|trục)(?: (?:là|quay|của|chung))* ${named("hub", LABEL)}${END}`;
/**
 * With two letters the first is provisionally the hub; with one it is only the tip. Which letter
 * really is the centre is settled later by comparing the hands.
 */
const HAND = phrase`
  [Kk]im (?:giờ|phút|ngắn|dài)(?: (?:là|chỉ|vào|đến|điểm|của|một|chiếc|cái|đồng hồ))* (?:${named("hub", LABEL)})?
    ${named("tip", LABEL)}${END}
  |(?<![\p{L}\d'])${named("hub", LABEL)}${named("tip", LABEL)} (?:là |\()kim
`;
const HOLDS_HANDS = phrase`
  (?:[Gg]ọi )?${LABEL} là (?:tâm|trục)(?: (?:quay|chung|của|hai|kim|đồng|hồ))*(?:, |(?=\.))
  | của (?:(?:một|chiếc|cái) )*đồng hồ(?= dài)
  |(?<=^|[.;]~)(?:(?:Một|Chiếc|Cái) )*[Đđ]ồng hồ[^.;,A-Z\d]{2,40} có (?=kim)
  |,? (?:và )?(?:(?:cả )?hai(?: kim)? )?(?:(?:đều|cùng|được) )*(?:gắn|quay|chung)
    (?: (?:vào|ở|tại|quanh|chung|một|gốc|điểm|tâm|trục|quay))* ${LABEL}${END}
`;
const POINTS_TO = phrase`,? (?:đang )?chỉ (?:(?:đúng|vào|ở) )*(?:số|vạch|mốc) ${named("hour", "\\d{1,2}")}(?: giờ)?(?!\d)`;
/**
 * A given measure is only looked ahead to and so stays behind the new words; a right angle has no
 * number and is written out as 90°.
 */
const BETWEEN_HANDS = phrase`
  (?:
      góc (?:giữa|tạo bởi) hai kim(?: (?:đồng hồ|lúc đó|khi đó))* (?:là|bằng)
      |hai kim(?: (?:đồng hồ|lúc đó|khi đó))* (?:tạo|hợp)(?: (?:với nhau|thành|một))* góc(?: bằng)?
    ) (?=\d)
  |(?: của (?:(?:một|chiếc|cái) )*đồng hồ)?,? (?:tạo|hợp)(?: (?:với nhau|thành|một))* góc ${named("right", "vuông")}
`;
const TIME = phrase`
  ,?~(?:(?:[Vv]ào|[Kk]hi|[Ll]úc|[Đđ]ến|[Đđ]ồng hồ|đang|chỉ|đúng) )+${named("hour", "\\d{1,2}")} giờ
    (?: ${named("minute", "\\d{1,2}")}(?: phút)?)?(?: (?:đúng|sáng|chiều|tối))*(?:(?:,| thì)(?= )|(?! \d))
`;
const HOURS = listOf("(?:(?:(?:các|số|vạch|mốc|chỉ) )*)\\d{1,2}(?: giờ)?(?!\\d)", 1);
/** "A, B lần lượt là các vạch chỉ 12 giờ và 4 giờ", "điểm A ứng với số 12 trên vành đồng hồ" */
const AT_HOURS = phrase`
  (?<![\p{L}\d'])${named("points", NAME_LIST)}(?: \p{Ll}+){1,10} (?:số|chỉ|vạch|mốc) ${named("hours", HOURS)}
    (?: (?:nằm )?(?:ở|trên) (?:đường tròn|vành|viền|mặt)(?: (?:mặt )?(?:đồng hồ|này|đó))*)?
`;
const ON_RIM = phrase`
  (?:[Tt]rên|[Ởở]) (?:đường )?(?:vành|viền|mép)(?: (?:của|mặt|đồng hồ|này|đó))*, (?=gọi|lấy|đánh|các|ba|hai|điểm)
`;
const ALL_HOURS = phrase`,? (?:có|gồm|ghi) (?:các |mười hai |12 )?(?:vạch|số)[^.;,A-Z]{0,30}1 đến (?:số )?12`;

/** With facts of their own before or behind the sentence that holds `at` */
function tellBeside(text: string, at: number, facts: readonly string[], isBehind = false): string {
  // Start of the sentence that holds `at`: the last run without an end mark.
  const before = text.slice(0, at).search(/[^.;?!]*$/u);
  // An end mark followed by a digit is skipped, so a decimal such as 1.5 does not end the
  // sentence.
  const rest = text.slice(at).search(/[.;?!](?!\d)|$/u);
  const place = isBehind ? at + rest : before;
  const told = facts.map((fact) => `Góc ${fact}. `).join("");
  // Marks and blanks at the cut are dropped from the tail, so none is doubled; that is why the
  // head gets its full stop back below when the facts go behind.
  const [head, tail] = [text.slice(0, place).trimEnd(), text.slice(place).replace(/^[.;\s]+/u, "")];
  return `${head}${isBehind ? "." : ""} ${told}${capitalized(tail)}`.trim();
}

/** "đầu kim giờ chỉ điểm A" */
const AT_RIM = phrase`
  (?:đầu )?[Kk]im (?:giờ|phút)(?: (?:đang|chỉ|vào|đúng|đến))+ điểm ${named("tip", LABEL)}${END}
    (?: trên (?:vành|mép|viền|mặt)(?: đồng hồ)?)?
`;

/**
 * Marks on the rim and hands are told in turn. Marks are read and placed before their wording is
 * rewritten, since the positions found hold only for the text they were found in.
 */
export function tellClock(typed: string): string {
  if (!CLOCK.test(typed)) return typed;
  const hands = all(HAND, storyOf(typed));
  const ends = hands.map((hand) => [hand.hub, hand.tip].filter(Boolean));
  // Two hands meet in the centre, so with OA and OB the shared letter O is the hub, whichever way
  // each is written.
  const common = ends[0]?.find((end) => ends[1]?.includes(end));
  const hub = common ?? (hands[0]?.hub || first(HUB, typed)?.hub);
  // The outer ends of the hands. The set drops repeats, so a hand mentioned twice does not count
  // as two.
  const [one, other] = [...new Set(ends.map((each) => each.findLast((end) => end !== hub)))];
  if (!hub) return typed;
  // Hands end within the face, of which nobody tells how large it is.
  const isFaceless = hands.some((hand) => hand.hub);
  let text = rewrite(typed, FACE, () => (isFaceless ? `Cho điểm ${hub}` : `Cho đường tròn tâm ${hub}`));
  if (!isFaceless)
    text = rewrite(text, AT_RIM, ({ tip }) => `${tip} thuộc đường tròn`).replaceAll(
      "của đồng hồ",
      "của đường tròn",
    );
  // Goes before the marks are read, so that the list of hours on the dial is not taken for points.
  text = rewrite(text, ALL_HOURS, () => "");
  // Names and hours are paired by position: "A, B … 12 giờ và 4 giờ" gives A 12 and B 4.
  const marks = all(AT_HOURS, text).flatMap(({ points, hours }) => {
    const told = hours.match(/\d+/gu) ?? [];
    return namesIn(points).map((name, i) => ({ name, hour: Number(told[i]) }));
  });
  // A name without an hour has become NaN. Then the typed text is returned, dropping the changes
  // made so far.
  if (marks.some(({ hour }) => Number.isNaN(hour))) return typed;
  // Each pair of marks once. For A at 12 and B at 4 the difference is -8; the shorter way round is
  // 4 hours of 30°, so AOB = 120°.
  const turns = marks.flatMap((mark, i) =>
    marks.slice(i + 1).map((next) => `${mark.name}${hub}${next.name} = ${turnOf(next.hour - mark.hour)}°`),
  );
  const last = all(AT_HOURS, text).at(-1);
  if (last && turns.length > 0) text = tellBeside(text, last.end, turns, true);
  text = rewrite(
    rewrite(text, AT_HOURS, ({ points }) => `${points} thuộc đường tròn`),
    ON_RIM,
    () => "",
  );
  // Without two hands there is no angle between them, and the marks are all there is to tell.
  if (!one || !other) return text;
  const angle = `${one}${hub}${other}`;
  text = rewrite(
    rewrite(text, HOLDS_HANDS, () => ""),
    BETWEEN_HANDS,
    ({ right }) => (right ? `, góc ${angle} = 90°` : `góc ${angle} = `),
  );
  const time = first(TIME, text);
  const [from, to] = all(POINTS_TO, text).map(({ hour }) => Number(hour));
  // In hours of the dial, the hour hand stands at h + m/60 and the minute hand at 12m/60, which
  // leaves h - 11m/60. At 3 giờ 30 that is 3 - 5.5 = -2.5, so 75°. Without a time, the two numbers
  // the hands point to are subtracted.
  const hours = time ? Number(time.hour) - (11 * Number(time.minute)) / 60 : to !== undefined && to - from!;
  text = rewrite(text, POINTS_TO, () => "");
  // Compared with false itself, because a difference of 0 is a valid answer.
  if (hours === false) return text;
  // An angle already told with a number, in either order of its letters, is not told again.
  const isTold = new RegExp(`góc (?:${angle}|${other}${hub}${one}) (?:=|bằng|là) \\d`, "iu");
  const bare = rewrite(text, TIME, ({ end }) => (/^[.;?]/u.test(text.slice(end)) ? "" : " "));
  const facts = isTold.test(storyOf(text)) ? [] : [`${angle} = ${turnOf(hours)}°`];
  // `time.at` was found in `text` but still holds in `bare`, as the first time told is also the
  // first thing removed.
  return tellBeside(bare, time?.at ?? 0, facts);
}

// -- Arches

const CHORD = `(?:của )?(?:(?:đoạn|dây|nhịp)(?: thẳng| cung)? )?${named("chord", TWO)}${END}` as const;
const OF_ARCH = phrase`
  (?:cung(?: tròn)?|dây(?: cung)?|rộng|trung điểm(?: ${LABEL})?) ${CHORD}
  |[Hh]ai (?:chân|đầu|mép)(?: \p{Ll}+){0,3} ${named("one", LABEL)} và ${named("other", LABEL)}${END}
`;
const IS_ARCH = phrase`
  (?<=^|[.;]~)\p{Lu}[^.;,A-Z\d]{3,80}? (?:(?:là|có|dạng|hình|một) )+cung(?: tròn)?(?: ${TWO}${END})?
    (?:,? (?:(?:có|với|thuộc|của|đường tròn) )*tâm ${named("hub", LABEL)}${END})?(?: (?:nhỏ|lớn) hơn nửa đường tròn)?
`;
/**
 * `middle` is the point the top stands above or below; with `role` it is told to be the midpoint,
 * which must not get lost with the wording.
 */
const TOP = phrase`
  (?:[Gg]ọi )?(?:(?:[Đđ]iểm|[Vv]ị trí|[Cc]hỗ) (?:cao|sâu|thấp) nhất|[Đđ]ỉnh)(?: \p{Ll}+){0,4}? ${named("top", LABEL)}
    ${END}(?: (?:của|trên)(?: \p{Ll}+){1,4}?(?=~[.,;]| (?:nằm|ở|cách|là|và|với|có|thẳng|cao)(?!\p{L})))?
    (?:(?: (?:nằm|ở|ngay|thẳng|đứng|phía|chính))* trên (?:đường trung trực của )?(?:(?:đoạn |dây )?${TWO}
      |${named("role", "(?:trung điểm )?")}${named("middle", LABEL)})${END}(?: của (?:đoạn(?: thẳng)? |dây )?${TWO}${END})?)?
    (?: là (?:điểm )?chính giữa (?:của )?cung(?: tròn)?(?: ${TWO})?)?(?:(?: và)?(?= cách))?
  |(?<![\p{L}\d'])${named("top", LABEL)} là (?:điểm|vị trí|chỗ) (?:cao|sâu|thấp) nhất
    (?: (?:của|trên)(?: \p{Ll}+){1,2})?
`;
const ARCH_HUB = phrase`
  ,? ?(?:và )?(?:[Gg]ọi )?${named("hub", LABEL)} là tâm(?!\p{L})
    (?: (?:của|đường|cung|tròn|chứa|cung|vòm|cầu|này|đó|ấy|${TWO}))*
`;
const HOLDS_ARCH = phrase` chứa (?:cung|vòm|nhịp)(?: (?:tròn|cầu|cửa|cổng|hầm|vòm|này|đó|ấy|${LABEL}${TWO}|${TWO}))*`;
const FEET = phrase`
  (?:[Hh]ai )?(?:[Cc]hân|[Đđ]ầu|[Đđ]áy|[Mm]iệng) \p{Ll}+(?: (?:rộng|lần lượt|là(?= ${LABEL} và)))* (?=${LABEL})
`;

/** "Cầu vòm có dạng cung tròn AB. Điểm cao nhất C của vòm cách trung điểm M của AB 4 m" */
export function tellArch(text: string): string {
  const arch = first(IS_ARCH, text);
  const top = first(TOP, text)?.top;
  const { chord = "", one = "", other = "" } = first(OF_ARCH, text) ?? {};
  // Either the chord is named, or its two feet are joined: "hai chân A và B" gives AB.
  const line = chord || one + other;
  // A parabola is no arc of a circle, and a top that is an end of the chord cannot be its middle.
  if (!arch || !top || !line || line.includes(top) || /parabol/iu.test(text)) return text;
  // A letter for a centre nobody named; one that occurs in a name such as OAB counts as taken.
  const free = [..."OIST"].find((name) => !new RegExp(`(?<!\\p{L})[A-Z]*${name}`, "u").test(text));
  // A centre told in the story goes before a free letter, and the arch's own sentence before other
  // mentions.
  const hub = arch.hub || first(HUB, text)?.hub || first(ARCH_HUB, text)?.hub || free;
  const told = [IS_ARCH, ARCH_HUB, HOLDS_ARCH, FEET].reduce(
    (rest, pattern) => rewrite(rest, pattern, () => ""),
    text.replace(/ (?:cao|thấp) hơn (?=[A-Z]{2} \d)/gu, " cách "),
  );
  // In "Điểm cao nhất C của vòm cách trung điểm M của AB 4 m" the match stops before " cách", so C
  // is repeated to give the distance its subject: "C là điểm chính giữa cung AB. C cách trung điểm
  // M của AB 4 m".
  const placed = rewrite(told, TOP, ({ role, middle, end }) =>
    [
      role && middle && `${middle} là trung điểm của ${line}. `,
      `${top} là điểm chính giữa cung ${line}`,
      /^ cách/u.test(told.slice(end)) && `. ${top}`,
    ]
      .filter(Boolean)
      .join(""),
  );
  const most = /(?:sâu|thấp) nhất/u.test(text) ? "thấp" : "cao";
  return `Cho cung tròn ${line} tâm ${hub}. ${top} là điểm ${most} nhất của đường tròn (${hub}). ${placed.replace(/^[\s.,;]+/u, "").replace(/(?<=\.)\s*[.,]/gu, "")}`;
}

// -- Belts around two wheels, and wheels on a road

const HUBS = phrase`(?:tâm (?:là )?|(?<=tâm ${LABEL}(?: và|,) )|\((?=${LABEL}[);]))${named("hub", LABEL)}${END}\)?`;
const RADII = phrase`bán kính(?: (?:lần lượt|là|bằng|đều))* ${named("sizes", listOf(SIZE, 1))}`;
const SOME_SIZE = phrase`${SIZE}`;
const HUBS_APART = phrase`
  (?:(?:khoảng cách (?:giữa )?)?hai (?:tâm|trục)(?: \p{Ll}+){0,2}?|(?<=tâm ${LABEL} và (?:tâm )?${LABEL})) (?:cách nhau|là|bằng)
    (?: (?:là|một|khoảng|bằng))* ${named("size", SIZE)}
`;
const EQUAL = phrase`(?:khoảng cách )?${named("line", TWO)}~(?:=|bằng|dài)~${named("size", SIZE)}`;
const TOUCHES_AT = phrase`
  (?:(?:tiếp xúc|chạm) )?(?:(?:với|vào) )?(?:\p{Ll}+ ){0,3}?(?:
      (?:tâm |\()${named("hub", LABEL)}\)?(?:,? (?:có )?bán kính ${SIZE})?
      |${named("by", "lớn|to|nhỏ|bé")}
    )(?: (?:tiếp xúc|chạm)(?: \p{Ll}+){1,3}?)? (?:tại|ở) (?:điểm )?${named("touch", LABEL)}${END}
`;
const BOTH_TOUCH = phrase`
  (?<=, )(?:cùng |và )?(?:tiếp xúc|chạm)(?: (?:với|vào))? (?:\p{Ll}+ ){1,3}(?:tại|ở) ${named("one", LABEL)} và ${named("other", LABEL)}
    ${END}
  |[Hh]ai (?:\p{Ll}+ ){1,3}(?:cùng )?(?:tiếp xúc|chạm)(?: \p{Ll}+){1,4}? (?:lần lượt )?(?:tại|ở) ${named("one", LABEL)} và ${named("other", LABEL)}
    ${END}
  |(?:${TWO}[, ]+(?:với|trong đó) )?${named("one", LABEL)}(?:,| và) ${named("other", LABEL)} là (?:các |hai )?tiếp điểm
`;
const EACH_OTHER = phrase`tiếp xúc ngoài(?: (?:với )?nhau)?`;
const ON_SIDE = phrase`
  (?:${LABEL}(?:,| và) ${LABEL} )?(?:(?:nằm|ở) )?(?:cùng (?:một )?phía (?:đối với|so với|với|của)|không cắt) (?:đường thẳng )?
    ${TWO}${END}
`;
const A_LINE = phrase`(?<![\p{L}\d'])${TWO}${END}`;

/** "Dây cua-roa … hai bánh xe tâm O và I, bán kính 40 cm và 10 cm … tiếp xúc với bánh lớn tại A và với bánh nhỏ tại B" */
export function tellBelt(text: string): string {
  const told = storyOf(text);
  // Centres are counted once each, and there must be exactly two; a third wheel leaves the story
  // untouched.
  const [one, other, more] = [...new Set(all(HUBS, told).map(({ hub }) => hub))];
  const sizes = all(RADII, told).flatMap(({ sizes }) => all(SOME_SIZE, sizes).map((size) => size.text));
  if (!one || !other || more || sizes.length === 0 || sizes.length > 2) return text;
  // Radii belong to the centres in the order told. A single radius serves both wheels.
  const [large, small] = parseFloat(sizes[0]!) < parseFloat(sizes.at(-1)!) ? [other, one] : [one, other];
  const ends = new Map<string, string>();
  // A touching point goes to the centre named with it, or else to the wheel its size word means.
  for (const { hub, by, touch } of all(TOUCHES_AT, told))
    ends.set(hub || (/lớn|to/u.test(by) ? large : small), touch);
  const both = first(BOTH_TOUCH, told);
  // Points told as a pair follow the order of the centres and replace what was found singly.
  if (both) ends.set(one, both.one).set(other, both.other);
  const [from, to] = [ends.get(one), ends.get(other)];
  // A common tangent needs two different touching points, one on each wheel.
  if (!from || !to || from === to) return text;
  const apart = first(HUBS_APART, told)?.size;
  // With centres O and I, radii 40 cm and 10 cm, the large wheel touched at A and the small one at
  // B, the facts are (O; 40 cm), (I; 10 cm) and AB as common outer tangent, A on (O) and B on (I).
  return retell(
    text.replace(/(?:phần |đoạn |sợi )*dây(?=(?: thẳng)? [A-Z])/gu, "đoạn"),
    [TOUCHES_AT, BOTH_TOUCH, RADII, HUBS_APART, EQUAL, ON_SIDE, HUBS, EACH_OTHER],
    [
      `Cho hai đường tròn (${one}; ${sizes[0]}) và (${other}; ${sizes.at(-1)})${EACH_OTHER.test(told) ? " tiếp xúc ngoài" : ""}`,
      ...(apart ? [`${one}${other} = ${apart}`] : []),
      ...all(EQUAL, told).map(({ line, size }) => `${line} = ${size}`),
      `${from}${to} là tiếp tuyến chung ngoài của hai đường tròn, ${from} thuộc (${one}), ${to} thuộc (${other})`,
    ],
    [A_LINE],
  );
}
