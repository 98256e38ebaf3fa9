/** Who walks where along rivers and roads, and what ropes and bridges are called by once they are built, in plain sentences. */
import { all, first, named, phrase, rewrite } from "../text/phrase";
import { sayDecimal } from "../text/proportions";
import { type Repair, repair } from "../text/repair";
import { END, LABEL, namesIn, words } from "../text/say";
import { QUARTERS } from "./tales/words";

const NAMES = phrase`(?<![\p{L}\d'])(?:${LABEL}){1,2}${END}`;

const SIZE = `\\d+(?:[.,]\\d+)?~(?:km|m|dm|cm|hải l[íý])${END}`;
const TWO = `${LABEL}${LABEL}`;
const GAP = "[^.;\\dA-Z]";
/** A line that goes through a point walks nowhere. */
const GOES = words(
  "(?:" +
    "đi(?<!(?:lối|thẳng|tròn|tuyến|tia|trực|song) đi)" +
    "|phản xạ" +
    "|truyền" +
    "|(?<!con |dắt |chăn |đàn )bò" +
    "|chạy" +
    "|bay(?<!máy bay)" +
    "|bơi" +
    "|chèo" +
    "|lăn" +
    "|rẽ" +
    "|lùi" +
    "|tiến" +
    "|chuyển" +
    "|quay" +
    "|di chuyển" +
    ")",
);
const START = words("(?:từ|tại|ở|rời)");
const REACHES = words("(?:đến|tới|cắm|tại|ở|đặt|về(?! (?:phía|hướng)))");
const WAY = words(
  `vuông góc(?: với (?:${TWO}|bờ))?|(?:dọc(?: theo)?|theo) (?:bờ|${TWO})|phương (?:nằm )?ngang|thẳng đứng
    |(?:hướng|phía) (?:chính )?(?:\\d+(?:[.,]\\d+)?°|${QUARTERS.toSorted((one, other) => other.length - one.length).join("|")})`,
);
/** Once for each: a repeated group forgets what it held. */
const MORE_OF_IT =
  `(?:${GAP}{0,50}?(?:${START} (?:\\p{Ll}+ ){0,2}${named("from", LABEL)}${END}|(?:${TWO}~=~)?${named("size", SIZE)}|${named("way", WAY)}${END}))?` as const;
/** "Từ B đi dọc theo bờ 30 m thì cắm cọc C", "đi thẳng tiếp 10 m nữa đến D", "rồi rẽ vuông góc, đi đến E được 5 m" */
const LEG = phrase`
  (?:${START} ${GAP}{0,25}${named("from", LABEL)}${END}${GAP}{0,60}?)?${GOES}${END}
    (?:${GAP}{0,50}?${named("way", WAY)}${END})?${MORE_OF_IT}${MORE_OF_IT}${MORE_OF_IT}
    (?:${GAP}{0,12}?${named("way", WAY)}${END})?(?:
      ${GAP}{0,50}?${REACHES}(?!${GAP}{0,20} (?:trung|giao|hình|chính))${GAP}{0,20} ${named("to", LABEL)}${END}
        (?:,? (?:được|dài) ${named("size", SIZE)})?(?: (?:theo|về) ${named("way", WAY)}${END})?
        (?:,? (?:được |dài )?${named("size", SIZE)})?
      |(?<=${LABEL}${named("to", LABEL)}~=~${SIZE})
    )
`;

const WAY_AGAIN = phrase`
  (?<=giữa |trung điểm(?: ${LABEL})? (?:của )?)(?:quãng|chặng|đoạn) đường (?:về|đó|ấy|này|cuối)(?: [A-Z]{2})?(?!\p{L})
`;
const NEXT_ONE = phrase`
  (?<!\p{L})(?:tàu|thuyền|xe|người|bạn|chiếc|ô tô|máy bay|ca nô)(?: \p{Ll}+)? (?:thứ hai|kia|còn lại)(?!\p{L})
  |(?:,|và|còn) một (?:\p{Ll}+ ){1,3}$
`;
const IS_PLACED = /^ (?:ở|trên|thuộc|nằm)(?!\p{L})/u;
/** "Lấy điểm A bên này sông, B bên kia sông, rồi đi dọc bờ 40 m đến C" */
const ON_THIS_BANK = phrase`(?<![\p{L}\d])${named("name", LABEL)}${END}(?: (?:ở|nằm|đứng|thuộc))* (?:bờ )?bên này`;
function tellWalk(text: string): string {
  let [earlier, before, here, last, bend] = ["", "", "", -1, 0];
  let [first, done] = ["", 0];
  const walked = rewrite(text, LEG, ({ from, way, size, to, text: told, at, end }) => {
    // "Hai tàu cùng rời cảng O, tàu thứ nhất đi …, tàu thứ hai đi …"
    const between = text.slice(done, at);
    const walker = /(?<!\p{L})\p{Lu}\p{Ll}+(?= $)/u.exec(between)?.[0];
    // "Đến D, Sơn rẽ" is still Sơn, where only one walks.
    const areMore = /(?<!\p{L})(?:[Hh]ai|cùng|cả|còn)(?!\p{L})/u.test(text);
    const isAnother = walker && areMore && /,\s*$/u.test(between.replace(walker, "").trimEnd());
    const isNext =
      first !== "" && (from ? from === first && from !== here : NEXT_ONE.test(between) || Boolean(isAnother));
    done = end;
    const start =
      from ||
      (isNext ? first : here) ||
      all(STANDS_AT, text.slice(0, at)).at(-1)?.eyes ||
      all(ON_THIS_BANK, text.slice(0, at)).at(-1)?.name ||
      "";
    first ||= start;
    if (!start || start === to) return told;
    const leg = `${start}${to}`;
    const heading = way.replace(/^.*(?:hướng|phía) (?:chính )?/iu, "").toLowerCase();
    const quarter = /^\d/u.test(heading)
      ? parseFloat(heading.replace(",", ".")) / 45
      : QUARTERS.indexOf(heading);
    const change = last >= 0 && quarter >= 0 ? ((last - quarter + 12) % 8) - 4 : undefined;
    const turn = change === undefined ? -1 : Math.abs(change);
    // "sang đông, lên bắc, lại sang đông"
    const side = (change ?? 0) * bend;
    [last, bend] = [quarter, change ?? 0];
    // "rồi đi tiếp đến trung điểm M của CD", "đến đỉnh D của hình vuông": that may be around a corner.
    const isCorner = text.match(/[A-Z]{4}|(?<=giác )[A-Z]{3}/gu)?.some((corners) => corners.includes(to));
    const isFree = !isCorner && !text.includes(`Gọi ${to} là`);
    const isOn =
      start === here &&
      before &&
      !way &&
      isFree &&
      /tiếp|thêm|nữa/u.test(told) &&
      !/rẽ|đổi|chuyển/u.test(between + told);
    const facts = [
      turn >= 0 &&
        (isNext
          ? `góc ${here}${start}${to} = ${sayDecimal(45 * turn)}°`
          : `góc ${before}${start}${to} = ${sayDecimal(180 - 45 * turn)}°`),
      side !== 0 &&
        !isNext &&
        `${earlier} và ${to} nằm ${side > 0 ? "cùng" : "khác"} phía đối với ${before}${start}`,
      quarter < 0 &&
        way &&
        `${leg} ${/ngang|đứng/.test(way) ? way.replace(/.*ngang/u, "nằm ngang") : /theo|dọc/.test(way) ? way.replace(/.*(?:theo|dọc)/u, "men theo") : /với/.test(way) ? way : `${way} với ${before}${start}`}`,
      isOn && `${start} nằm giữa ${before} và ${to}`,
      size && `${leg} = ${size}`,
    ];
    [earlier, before, here] = [before, start, to];
    // "đến điểm M trên BC"
    const place = IS_PLACED.test(text.slice(end)) ? to : "";
    return `. Nối ${leg}. ${facts.filter(Boolean).join(". ")}. ${place}`;
  });
  return before && here ? rewrite(walked, WAY_AGAIN, () => before + here) : walked;
}

/** "căng dây cáp từ đỉnh D của cột xuống điểm E", "từ A thả diều C bằng sợi dây" */
const ROPE = phrase`
  (?<!\p{L})(?:dây|cáp)(?!\p{L})[^.;,]{0,30} nối [^.;,A-Z\d]{0,25}${named("from", LABEL)}${END}[^.;]{0,40}? (?:với|đến|tới) [^.;,A-Z\d]{0,25}
    ${named("to", LABEL)}${END}
  |(?<!\p{L})(?:dây|cáp)(?!\p{L})[^.;,]{0,30} từ [^.;,A-Z\d]{0,25}${named("from", LABEL)}${END}[^.;,\d]{0,40}? (?:đến|tới|xuống|lên|sang|với)
    (?!\p{L})[^.;,A-Z\d]{0,25} ${named("to", LABEL)}${END}
  |diều ${named("from", LABEL)}${END}[^.;,A-Z\d]{0,20} (?:từ|tại|ở|vào)(?!\p{L})[^.;,A-Z\d]{0,20} ${named("to", LABEL)}
    ${END}
`;
const NOUN = named(
  "noun",
  words(
    "(?:thang|cột|cọc|tháp|cây|nhà|tường|dây|cáp|cầu|dốc|ống|máng|thanh|trụ|sào|gậy|ván|lối đi|hàng rào|hầm|dải)",
  ),
);
const CALLED = phrase`(?<!\p{L})${NOUN}(?: \p{Ll}+){0,2} ${named("line", TWO)}${END}`;
/** "Một cái cầu bắc qua sông từ A đến B" */
const BUILT = phrase`
  (?<!\p{L})${named("noun", "[Cc]ầu|[Hh]ầm|[Ốố]ng|[Mm]áng|[Dd]ải")}(?!\p{L})[^.;,A-Z\d]{0,30} từ [^.;,A-Z\d]{0,15}
    ${named("from", LABEL)}${END}[^.;,A-Z\d]{0,15} (?:đến|tới|sang|xuống) [^.;,A-Z\d]{0,15}${named("to", LABEL)}${END}
`;
/** "Sợi cáp dài 15 m", "thang phải tạo với mặt đất góc 65°" */
const AGAIN = phrase`
  (?<!\p{L}|(?:[Hh]ai|[Bb]a|bốn|các|những) (?:\p{Ll}+ )?)(?:${words("bằng|với|sợi|đoạn|chiếc|cái|con|cây")} ){0,2}
    ${NOUN}(?: (?:cáp|diều|cờ|đèn|căng|thẳng|này|đó|ấy))*
      (?: (?:phải|cần|sẽ|nên))? (?=(?:vừa )?(?:dài|cao|tạo|hợp|vuông góc|có độ dài|nghiêng|lệch|chạm|tiếp xúc|đi qua|cắt|chia)(?!\p{L}))
`;
/** What a thing is called by once holds from there on; two of one kind have no name in common. */
function callLines() {
  const lines = new Map<string, string>();
  const call = (noun: string, line: string) =>
    lines.set(noun, [line, undefined].includes(lines.get(noun)) ? line : "");
  return { lines, call };
}

function nameThings(text: string): string {
  const { lines, call } = callLines();
  const [rope, more] = all(ROPE, text);
  if (rope && !more) for (const noun of ["dây", "cáp"]) call(noun, rope.from + rope.to);
  for (const { noun, from, to } of all(BUILT, text)) call(noun.toLowerCase(), from + to);
  // In a circle "dây" is a chord.
  const isRope = (noun: string) => noun !== "dây" || !/tròn/u.test(text);
  for (const { noun, line } of all(CALLED, text)) if (isRope(noun)) call(noun.toLowerCase(), line);
  const lineOf = (noun: string) => lines.get(noun.toLowerCase());
  const built = rewrite(text, BUILT, ({ from, to, end, text: told }) =>
    /^\s*(?:[.;,]|$)/u.test(text.slice(end)) ? `. Nối ${from}${to}` : told,
  );
  const placed = rewrite(built, BESIDE_IT, ({ noun, text: told }) =>
    lineOf(noun) ? `đối với ${lineOf(noun)}` : told,
  );
  const halved = rewrite(placed, AMID, ({ noun, name, text: told }) =>
    lineOf(noun) ? `tại trung điểm ${name} của ${lineOf(noun)}` : told,
  );
  return rewrite(halved, AGAIN, ({ noun, text: told }) => (lineOf(noun) ? `. ${lineOf(noun)} ` : told));
}

const AMID = phrase`
  (?:ở )?(?:chính |đúng |ngay )?giữa ${NOUN}(?: (?:này|đó|ấy))?,? (?:tại|ở) (?:điểm )?${named("name", LABEL)}${END}
`;
/** "ở hai phía của cột" */
const BESIDE_IT = phrase`
  (?<=(?:phía|bên) )(?:của|so với|đối với)? ?(?:(?:chân|cái|chiếc) )?${NOUN}(?: (?:cờ|điện|này|đó|ấy))*
    (?=~(?:[.,;)]|$|và |sao ))
`;
const GROUND = phrase`
  (?<!\p{L})(?:
      đất
      |sàn
      |sân
      |tường
      |bóng
      |thẳng đứng
      |nằm ngang
      |góc (?:nâng|hạ)
      |mực nước
      |mặt (?:biển|nước|hồ)
      |(?:chiều|độ) cao
      |cao \d+
    )(?!\p{L})
`;

/** Where nothing else speaks of a ground, that is just a place. */
const ON_FLOOR = phrase`
  (?: (?:nằm|ở|đứng))* trên (?:mặt |bãi |khu )?(?:đất|sân|nền|sàn|cỏ)(?: (?:phẳng|trống|trường|chơi))*
    (?=~[.,;]|$| (?:với|sao|có|và)(?!\p{L}))
`;

/** A gable stands on its base. */
const GABLE = phrase`
  tam giác ${named("corners", "[A-Z]{3}")}(?!\p{L})[^.;]{0,12} cân (?:tại|ở) (?:đỉnh )?${named("top", "[A-Z]")}
    (?!\p{L})
`;

function layFlat(typed: string): string {
  const flat = rewrite(typed, ON_FLOOR, () => "");
  const { corners = "", top = "" } = first(GABLE, typed) ?? {};
  if (!first(GROUND, flat)) return flat;
  return corners ? `${typed.replace(/[.\s]+$/u, "")}. ${corners.replace(top, "")} nằm ngang` : typed;
}

/** Who looks from there: "từ điểm D trên mặt đất", "tiến đến C thì" */
const STANDS_AT = phrase`
  (?<!\p{L})(?:${words("từ|tại|ở|đứng|rời")}|(?:đến|tới|ra|về)(?=${GAP}{0,25} ${LABEL}${END}${GAP}{0,30}$))
    ${GAP}{0,30}? ${named("eyes", `${LABEL}${END}(?:(?:,| và)${GAP}{0,15}? ${LABEL}${END})?`)}
`;

const RIVER = phrase`(?<!\p{L})(?:[Ss]ông|kênh|suối|mương|hồ|rạch)(?!\p{L})`;
const FACING = phrase`
  (?:,~| )(?:(?:ở|nằm|tại|ngay|vị trí|phía) )*đối diện (?:với )?(?:\p{Ll}+ ){0,3}${named("other", LABEL)}${END}
`;
/** "một hải đăng A cách bờ biển thẳng một khoảng AB = 5 km" */
const OFF_BANK = phrase`
  ,? cách bờ(?: \p{Ll}+){0,2}?(?: (?:lần lượt|một|khoảng|bằng|là))+ (?=${named("line", TWO)}~=(?:[^.;=]{1,12}(?:,| và) ${named("more", TWO)}~=)?)
`;
function tellFacing(typed: string): string {
  const facts: string[] = [];
  const text = rewrite(typed, OFF_BANK, ({ line, more }) => {
    for (const one of [line, more]) if (one) facts.push(`${one} vuông góc với bờ tại ${namesIn(one)[1]}`);
    return ", ";
  });
  const rest = rewrite(text, FACING, ({ other, at, end, text: told }) => {
    const one = all(NAMES, text.slice(0, at)).at(-1)?.text ?? "";
    if (!RIVER.test(text) || one.length !== 1) return told;
    facts.push(`${one}${other} vuông góc với bờ`);
    return IS_PLACED.test(text.slice(end)) ? `, ${other}` : "";
  });
  // "từ A sang B ở bờ đối diện"
  const told = rewrite(rest, ACROSS, ({ at, text: across }) => {
    const [other, one] = all(NAMES, rest.slice(0, at))
      .map((name) => name.text)
      .reverse();
    if (!RIVER.test(text) || one?.length !== 1 || other?.length !== 1) return across;
    if (!OVER_IT.test(text)) facts.push(`${one}${other} vuông góc với bờ`);
    if (/bờ/u.test(across)) facts.push(`${other} thuộc bờ bên kia`);
    return "";
  });
  return facts.length > 0 || told !== rest ? [told.replace(/[.\s]+$/u, ""), ...facts].join(". ") : text;
}
const ACROSS = phrase`
  (?:,~| )(?:(?:ở|nằm|tại|ngay|vị trí|phía|bờ|bên|sông|kênh|suối) )*đối diện(?: (?:bờ|bên|kia|ở|phía|sông|của|nó))*
    (?=~[.,;()]|$| (?:nhưng|và|thì)(?!\p{L}))
`;

const OVER_IT = phrase`${named("line", TWO)} vuông góc với (?:hai )?bờ`;

export const WALKS: readonly Repair[] = [
  {
    example:
      "Trên bờ sông, An đứng tại C, đối diện với cây D ở bờ kia → Trên bờ sông, An đứng tại C, D ở bờ kia. CD vuông góc với bờ",
    apply: tellFacing,
  },
  repair(
    "chèo thuyền đến M với vận tốc 4 km/h → chèo thuyền đến M",
    phrase`,? (?:với )?(?:vận )?tốc (?:độ )?(?:là |bằng )?\d+(?:,\d+)?~(?:km/h|m/s|m/phút)(?!\p{L})`,
  ),
  {
    example:
      "tam giác ABC cân tại A, cột AH thẳng đứng → tam giác ABC cân tại A, cột AH thẳng đứng. BC nằm ngang",
    apply: layFlat,
  },
  { example: "Từ B đi dọc theo bờ 30 m đến C → . Nối BC. BC men theo bờ. BC = 30 m. ", apply: tellWalk },
  {
    example: "căng dây từ A xuống B. Dây dài 15 m → căng dây từ A xuống B. . AB dài 15 m",
    apply: nameThings,
  },
];
