/**
 * Wheels, clocks, fans, cakes and coins with names, as geometry: the circles, what leads from a hub, and how far each has turned from the one
 * before it. Of each sentence that is taken out; what is left goes on in its own words, if it tells anything.
 */
import { compileFigureCode } from "../../figure/compile";
import { parseDecimal } from "../text/lengths";
import { all, type Found, first, listOf, named, type Phrase, phrase, rewrite } from "../text/phrase";
import { countOf, sayDecimal } from "../text/proportions";
import { END, LABEL, namesIn, pairsIn } from "../text/say";
import { SIZE } from "./told-sizes";

const EACH_SIZE = phrase`${SIZE}`;
const NAME = `${LABEL}${END}`;
const NAMES = listOf(NAME, 1);
const LINES = listOf(`${LABEL}${NAME}`, 1);
/** "12 ống tre cách đều nhau" */
const SPREAD = `(?:(?:chiếc|cái|quả) )?${named("thing", "\\p{Ll}+")} ` as const;
const HOURS = listOf("(?:số )?\\d{1,2}(?: giờ)?(?!\\d)", 1);
const TURN =
  `(?:(?:một|góc|là|bằng|được|thêm|thành|với|nhau) )*${named("turn", "\\d+(?:[.,]\\d+)?")}~(?:°|độ)` as const;

const IS_ROUND =
  /(?<!\p{L})(?:bánh|đĩa|đồng hồ|vòng|guồng|đu quay|quạt|nan|ròng rọc|đồng xu|phủ sóng|kim|cua-roa|tròn|vòm)(?!\p{L})/iu;
const TELLS = phrase`
  \d|(?<!\p{L})(?:${LABEL}){1,4}${END}
  |(?<!\p{L})(?:tiếp xúc|tiếp tuyến|chạm|cắt|song song|vuông góc|trung điểm|đường kính|nội tiếp|ngoại tiếp|đối xứng|cách đều)(?!\p{L})
`;
const ON_RIM =
  /(?<!\p{L})(?:vành|mép|viền|rìa|bờ|cabin|gàu|van|vạch|đường tròn|hàng ghế|cung|[Xx]oay)(?!\p{L})/iu;
/** Of those that stand all around, these are beside one another. */
const ARE_NEXT = /(?<!\p{L})(?:liên tiếp|liền nhau|liền kề|kề nhau|cạnh nhau)(?!\p{L})/u;
const REGULAR = new Map([
  [3, "tam giác đều"],
  [4, "hình vuông"],
  [5, "ngũ giác đều"],
  [6, "lục giác đều"],
  [8, "bát giác đều"],
]);

class Round {
  readonly radii = new Map<string, string>();
  readonly facts: string[] = [];
  /** What leads from the hub, in the order in which it is told; on its rim, where nothing else is told */
  readonly ends = new Map<string, { readonly size?: string; readonly hour?: number }>();
  /** How far one has turned from the one before: where it stands in the order, in degrees */
  readonly turns: (readonly [at: number, degrees: number])[] = [];
  parts = 0;
  /** "12 cabin cách đều nhau", of which only some have names */
  isSpread = false;
  areTouching = false;
  /** Angles between those that aren't next to one another, and who is there */
  readonly apart: string[] = [];
  /** "cung tròn AB" */
  arc = "";
  /** Where two walls meet */
  corner = "";
  /** What is fixed all around its rim: "ống", "cabin" */
  spread = "";
  isOnRim = (sentence: string): boolean =>
    ON_RIM.test(sentence) ||
    (this.spread !== "" && new RegExp(`(?<!\\p{L})${this.spread}(?!\\p{L})`, "u").test(sentence));

  get hub(): string {
    return [...this.radii.keys()][0] ?? "O";
  }
  join(name: string, told: { readonly size?: string; readonly hour?: number } = {}): void {
    if (!this.radii.has(name)) this.ends.set(name, { ...this.ends.get(name), ...told });
  }

  tell(): readonly string[] {
    const { hub, parts } = this;
    const names = [...this.ends.keys()];
    const circles = [...this.radii].map(([name, size]) => `(${name}${size && `; ${size}`})`);
    const angle = (one: string, other: string, degrees: number) =>
      `Góc ${one}${hub}${other} = ${sayDecimal(degrees)}°`;
    const told = [...this.facts];
    // "Đầu kim giờ A chỉ số 3, OA = 6 cm": hands end where they are told to.
    const isHand = (name: string) =>
      this.ends.get(name)!.hour !== undefined &&
      this.facts.some((fact) => fact.startsWith(`${hub}${name} = `));
    const rim = names.filter((name) => this.ends.get(name)!.size === undefined && !isHand(name));
    if (rim.length > 0 && circles.length === 1) told.unshift(`${rim.join(", ")} thuộc đường tròn (${hub})`);
    if (parts > 0 && REGULAR.has(parts) && names.length === parts)
      told.push(`${names.join("")} là ${REGULAR.get(parts)} nội tiếp đường tròn (${hub})`);
    else if (parts > 0)
      for (const [i, name] of names.slice(1).entries()) told.push(angle(names[i]!, name, 360 / parts));
    told.push(...this.apart);
    for (const [at, degrees] of this.turns) {
      const i = Math.max(1, Math.min(at, names.length - 1));
      if (names[i]) told.push(angle(names[i - 1]!, names[i]!, degrees));
    }
    // Who sits on an arc is on one side of its ends.
    const seats = rim.filter((name) => !this.arc.includes(name));
    if (this.arc && seats.length > 1 && !told.some((fact) => fact.includes("cao nhất")))
      told.push(`${seats.join(" và ")} nằm cùng phía đối với ${this.arc}`);
    // On a clock 12 is at the top, and the hours go round to the right.
    for (const [name, { hour }] of this.ends)
      if (hour !== undefined) told.push(`${name} nằm theo hướng ${30 * (hour % 12)}° từ ${hub}`);
    const isFace = circles.length > 0 && (rim.length > 0 || names.length === 0);
    const count = ["", "", "hai ", "ba "][circles.length] ?? "";
    const touch = this.areTouching
      ? circles.length > 2
        ? " đôi một tiếp xúc ngoài"
        : " tiếp xúc ngoài"
      : "";
    return [
      ...(isFace
        ? [`Cho ${count}đường tròn ${circles.join(", ").replace(/, (?=[^,]*$)/u, " và ")}${touch}`]
        : []),
      ...told,
    ];
  }
}

/** What is said, and what that tells; what stands in its place, if anything does */
type Row = readonly [Phrase<string>, (found: Found<string>, round: Round) => string | undefined];
const row = <Names extends string>(
  pattern: Phrase<Names>,
  read: (found: Found<Names>, round: Round) => string | undefined,
): Row => [pattern, read as unknown as Row[1]];

/** "hai bánh xe tâm O và I, bán kính lần lượt là 40 cm và 10 cm"; whoever else speaks of the hub needs to know it before. */
const HUBS: Row = row(
  phrase`
      (?<!\p{L})(?:có )?(?:chung )?(?:tâm|trục)(?: (?:quay|là|tại|ở|của|hai|kim|chung))* ${named("hubs", `${NAME}(?:(?:,| và)(?:(?: \\p{Ll}+)? tâm)? ${NAME})*`)}
        (?:(?:,| và| có| cùng| với| đều)* bán kính(?: (?:lần lượt|là|bằng|đều))* ${named("sizes", listOf(SIZE, 1))})?
      |(?:[Gg]ọi )?${named("hubs", NAME)} là (?:tâm|trục)(?: (?:của|quay|cung|vòm|bánh|xe|đồng|hồ))*
    `,
  ({ hubs, sizes }, round) => {
    const radii = all(EACH_SIZE, sizes).map(({ text }) => text);
    for (const [i, hub] of namesIn(hubs).entries())
      round.radii.set(hub, radii[i % radii.length] ?? round.radii.get(hub) ?? "");
  },
);

const ROWS: readonly Row[] = [
  // "cung tròn căng dây AB = 40 m"
  row(
    phrase`
      cung tròn(?: (?:căng|trương|chắn|bởi|có|với|dây|cung|là))+ ${named("arc", `${LABEL}${NAME}`)}
        (?:(?:~=~|(?: (?:dài|bằng|là))+ )${named("size", SIZE)})?
    `,
    ({ arc, size }, round) => {
      round.arc = arc;
      if (round.radii.size === 0) round.radii.set("O", "");
      for (const name of namesIn(arc)) round.join(name);
      if (size) round.facts.push(`${arc} = ${size}`);
      return "";
    },
  ),
  // Geometry already: "OC = OD = 8 cm", "M là trung điểm của AB"; "từ C đến A trên nan OA"
  row(
    phrase`
      ${named("fact", `(?<![\\p{L}\\d'])(?:${LABEL}${NAME}~=~)+(?:${SIZE})`)}
      |(?:[Gg]ọi )?${named("fact", `${NAME} là trung điểm của ${LABEL}${NAME}`)}
      |từ ${named("from", NAME)} đến ${LABEL} trên (?:\p{Ll}+ )?${named("line", `${LABEL}${NAME}`)}
    `,
    ({ fact, from, line }, round) => {
      round.facts.push(fact || `${from} thuộc đoạn ${line}`);
      return "";
    },
  ),
  // "góc ở tâm AOB = 120°"
  row(
    phrase`(?<!\p{L})góc (?:ở tâm )?${named("one", LABEL)}${named("hub", LABEL)}${named("other", NAME)} (?:(?:là|bằng|=) ?)+${named("turn", "\\d+(?:[.,]\\d+)?")}~(?:°|độ)`,
    ({ one, hub, other, turn }, round) => {
      // "nhìn màn hình dưới góc AMB = 35°", from the arc over it
      const isSeat = round.arc.includes(one) && round.arc.includes(other) && !round.radii.has(hub);
      if (isSeat) round.join(hub);
      // "Ba cọc A, B, C ở mép ao, góc ACB = 30°"
      if (isSeat || round.ends.has(hub)) {
        round.facts.push(`Góc ${one}${hub}${other} = ${turn}°`);
        return;
      }
      if (round.radii.size === 0) round.radii.set(hub, "");
      round.join(one);
      round.join(other);
      round.turns.push([round.ends.size - 1, parseDecimal(turn)]);
    },
  ),
  // "hình quạt AOB có góc ở tâm 80°"
  row(
    phrase`
      (?:cắt(?: (?:ra|lấy|bỏ|đi|một|miếng))* )?(?:hình )?quạt(?: tròn)? ${named("one", LABEL)}${named("hub", LABEL)}
        ${named("other", NAME)}(?:,? (?:có|với|số đo|góc|ở tâm|là|bằng))* ${named("turn", "\\d+(?:[.,]\\d+)?")}~
        (?:°|độ)
    `,
    ({ one, hub, other, turn, text }, round) => {
      if (!round.radii.has(hub)) return text;
      for (const name of [one, other]) {
        round.join(name);
        round.facts.push(`Vẽ ${hub}${name}`);
      }
      round.turns.push([round.ends.size - 1, parseDecimal(turn)]);
    },
  ),
  // "A, B lần lượt là các vạch 12 giờ và 4 giờ", "vạch chỉ 3 giờ là A"
  row(
    phrase`
      ${named("names", NAMES)}(?: \p{Ll}+){1,12}? (?:vạch|số|mốc|điểm)(?: chỉ| ghi)?(?: số)? ${named("hours", HOURS)}
      |(?:[Cc]ác )?(?:[Vv]ạch|[Ss]ố|[Mm]ốc)(?: chỉ| ghi)?(?: số)? ${named("hours", HOURS)}(?: (?:được|gọi|đánh dấu|lần lượt|theo thứ tự))* là(?: (?:các )?điểm)? ${named("names", NAMES)}
    `,
    ({ names, hours }, round) => {
      const told = hours.match(/\d+/gu) ?? [];
      for (const [i, name] of namesIn(names).entries()) round.join(name, { hour: Number(told[i]) });
    },
  ),
  // "lúc 4 giờ đúng", "Đúng 5 giờ chiều", "khi đồng hồ chỉ 3 giờ kém 10": between the two hands
  row(
    phrase`
      (?<!\p{L})(?:[Ll]úc|[Kk]hi|[Vv]ào|[Tt]ại|[Đđ]úng|chỉ)(?: (?:lúc|đúng|thời điểm|đồng hồ|chỉ))* ${named("hour", "\\d{1,2}")} giờ
        (?:${named("half", " rưỡi")}|(?: ${named("before", "kém")})? ${named("minute", "\\d{1,2}")}(?: phút)?)?(?: (?:đúng|sáng|trưa|chiều|tối))*
        (?!\p{L}| \d)
    `,
    ({ hour, half, before, minute }, round) => {
      const past = half ? 30 : before ? -Number(minute) : Number(minute);
      const turn = Math.abs(30 * Number(hour) - 5.5 * past) % 360;
      round.turns.push([round.ends.size, Math.min(turn, 360 - turn)]);
    },
  ),
  row(phrase`(?:[Đđ]ầu )?kim (?:giờ|phút) chỉ (?:vào )?điểm ${named("name", NAME)}`, ({ name }, round) => {
    round.join(name);
    return "";
  }),
  // "Trên vòng có 12 cabin đặt cách đều nhau"
  row(
    phrase`
      (?:có|gắn|treo|đặt|lắp) ${named("count", "\\d{1,2}|\\p{Ll}+")} ${SPREAD}(?:\p{Ll}+ ){0,4}?(?:cách đều|đều) nhau
      |(?:có|gắn|treo|đặt|lắp) ${named("count", "\\d{1,2}|\\p{Ll}+")} ${SPREAD}(?:\p{Ll}+ ){0,2}?chia đều(?: \p{Ll}+){1,2}
    `,
    ({ count, thing, text }, round) => {
      const parts = countOf(count);
      if (!parts) return text;
      [round.parts, round.isSpread, round.spread] = [parts, true, thing];
      return "";
    },
  ),
  // "Bốn bạn ngồi cách đều nhau quanh bàn ở các vị trí H, N, S, P"
  row(
    phrase`(?:cách )?đều(?: nhau|(?= (?:xung )?quanh| trên (?:mép|vành|viền)))(?: \p{Ll}+){0,7} (?:ở|tại|là)(?: \p{Ll}+){0,3} ${named("names", listOf(NAME, 3))}`,
    ({ names }, round) => {
      for (const name of namesIn(names)) round.join(name);
      round.parts = namesIn(names).length;
      return "";
    },
  ),
  // "OAB là một miếng trong số đó"
  row(
    phrase`${named("hub", LABEL)}${named("one", LABEL)}${named("other", NAME)} là (?:một|mỗi) (?:miếng|phần|múi|mảnh)(?: \p{Ll}+){0,4}`,
    ({ hub, one, other, text }, round) => {
      if (!round.radii.has(hub)) return text;
      for (const name of [one, other]) round.join(name);
      round.facts.push(`Vẽ ${hub}${one}`, `Vẽ ${hub}${other}`);
      return "";
    },
  ),
  // "hai cánh bất kì đều tạo với nhau góc 120°"
  row(
    phrase`hai (?:cánh|nan|cạnh|kim)(?: \p{Ll}+){0,2} (?:bất~kì|bất~kỳ|liên tiếp|liền nhau|kề nhau)(?: \p{Ll}+){0,2} (?:tạo|hợp)(?: thành)? ${TURN}`,
    ({ turn }, round) => {
      round.parts = 360 / parseDecimal(turn);
      return "";
    },
  ),
  // "giữa OA và OC còn có đúng 5 nan hoa khác"
  row(
    phrase`
      (?<!\p{L})giữa (?:\p{Ll}+ ){0,2}${named("hub", LABEL)}${named("one", NAME)} và \k<hub>${named("other", NAME)}(?: \([^()]*\))?[^.;A-Z\d]{0,30}
        ${named("count", " \\d{1,2}| \\p{Ll}+")} (?:nan|cabin|cánh|ghế|căm)(?: (?:hoa|xe|khác|nữa))*
    `,
    ({ hub, one, other, count, text }, round) => {
      const between = countOf(count);
      if (!between || round.parts === 0) return text;
      const turn = ((between + 1) * 360) / round.parts;
      round.apart.push(`Góc ${one}${hub}${other} = ${sayDecimal(Math.min(turn, 360 - turn))}°`);
      round.facts.push(`${other} thuộc đường tròn (${hub})`, `Vẽ ${hub}${other}`);
      return "";
    },
  ),
  // "thành 6 phần bằng nhau bởi ba đường kính AD, BE, CF"
  row(
    phrase`
      (?:,? (?:sao cho|được|để|và|rồi|chúng|theo thứ tự|người ta))*(?: (?:cắt|chia)(?: đều)?(?: (?:đường tròn|vành|mép|viền))?)? (?:thành|làm|ra)
        ${named("count", " \\d{1,2}| \\p{Ll}+")} (?:\p{Ll}+ ){1,3}(?:bằng|như|đều) nhau(?: (?:bởi|bằng|theo)(?: \p{Ll}+)? đường kính ${named("lines", LINES)})?
    `,
    ({ count, lines, text }, round) => {
      const parts = countOf(count);
      if (!parts) return text;
      round.parts = parts;
      const ends = pairsIn(lines);
      for (const name of [...ends.map(([one]) => one), ...ends.map(([, other]) => other)]) round.join(name);
      if (lines) round.facts.push(`Vẽ ${lines}`);
      return "";
    },
  ),
  // "kim giờ OA dài 8 cm", "hai nan hoa OA và OB"; "nan OC nằm chính giữa"
  row(
    phrase`
      (?<!\p{L})(?:[Hh]ai |[Bb]a |[Cc]ác )?(?:[Kk]im|[Nn]an|[Cc]ánh|[Mm]ép|[Cc]ần|[Cc]ăm|bán kính)(?: (?!dài|là)\p{Ll}+){0,3}?(?: là)? ${named("lines", LINES)}
        (?: (?:đều )?dài ${named("size", SIZE)}|${named("amid", " (?:nằm |ở )?(?:ở )?chính giữa")})?
      |${named("lines", LINES)} là (?:hai |ba |các )?(?:kim|nan|cánh|căm)(?: (?:hoa|quạt|liên|liền|tiếp|kề|nhau))*
    `,
    ({ lines, size, amid, text }, round) => {
      const [one, other] = round.ends.keys();
      if (new Set(pairsIn(lines).map(([start]) => start)).size > 1) return text;
      // As long as one another, they end on a circle.
      const isEqual = !!size && pairsIn(lines).length > 1;
      for (const ends of pairsIn(lines)) {
        if (isEqual || round.radii.size === 0) round.radii.set(ends[0], isEqual ? size : "");
        for (const end of ends) round.join(end, size && !isEqual ? { size } : {});
        round.facts.push(size ? `${ends.join("")} = ${size}` : `Vẽ ${ends.join("")}`);
        if (amid && one && other)
          round.facts.push(`${ends.join("")} là tia phân giác của góc ${one}${round.hub}${other}`);
      }
    },
  ),
  // "năm thanh tre AC, CE, EB, BD, DA"
  row(
    phrase`(?<!\p{L})(?:[Hh]ai|[Bb]a|[Bb]ốn|[Nn]ăm|[Ss]áu|[Cc]ác)(?: (?!đường)\p{Ll}+){1,4} ${named("lines", listOf(`${LABEL}${NAME}`, 3))}(?!~=)`,
    ({ lines }, round) => {
      round.facts.push(`Vẽ ${lines}`);
      return "";
    },
  ),
  // "tạo với nhau góc 40°", "quay được 60°"
  row(
    phrase`(?<!\p{L})(?:(?:tạo|hợp)(?: thành)?|(?:[Ss]au khi |[Kk]hi )?(?:[Qq]uay|[Xx]oay)(?: (?!quanh)\p{Ll}+){0,2}) ${TURN}`,
    ({ turn }, round) => {
      round.turns.push([round.ends.size, parseDecimal(turn)]);
    },
  ),
  // "đôi một tiếp xúc", "đồng nào cũng chạm vào hai đồng kia"
  row(
    phrase`
      (?:(?:đặt |đôi một )?(?:tiếp xúc|chạm|(?:ăn )?khớp)(?: ngoài)?(?: với)? nhau|đôi một tiếp xúc(?: ngoài)?|\p{Ll}+ nào cũng (?:chạm|tiếp xúc)(?: \p{Ll}+){2,4} kia)
        (?: tại (?:điểm )?${named("touch", NAME)})?
    `,
    ({ touch }, round) => {
      round.areTouching = true;
      const [one, other] = round.radii.keys();
      if (touch && one && other) round.facts.push(`Gọi ${touch} là tiếp điểm của (${one}) và (${other})`);
    },
  ),
  // "Điểm thấp nhất A cách mặt đất 5 m", "điểm cao nhất C của vòm"
  row(
    phrase`
      (?:và )?${named("name", NAME)} là (?:điểm|vị trí) ${named("most", "cao|thấp")} nhất(?: của(?: \p{Ll}+){1,3})?
      |(?:[Đđ]iểm|[Vv]ị trí) ${named("most", "cao|thấp")} nhất ${named("name", NAME)}(?: của(?: (?!cách)\p{Ll}+){1,3})?
        (?:,? (?:và )?${named("ground", "chạm (?:mặt )?(?:đất|đường|nước)")}|${named("far", "(?: cách (?:[^.;,]|,(?=\\d))+)?")})
    `,
    ({ most, name, far, ground }, round) => {
      round.join(name);
      if (ground) round.facts.push(`${name} thuộc mặt đất`);
      round.facts.push(`${name} là điểm ${most} nhất của đường tròn (${round.hub})`);
      if (round.arc) round.facts.push(`${name} là điểm chính giữa cung ${round.arc}`);
      const { middle, line, size } = first(FROM_MIDDLE, far) ?? {};
      if (middle) round.facts.push(`${middle} là trung điểm của ${line}`, `${name}${middle} = ${size}`);
      else if (far) round.facts.push(`${name}${far}`);
      return "";
    },
  ),
  // "một cung tròn có hai đầu mút là hai mép A và B của màn hình", "cung tròn tâm O, hai đầu nhịp là A và B cách nhau 24 m"
  row(
    phrase`
      (?:(?:có|dạng|theo|một|là) )*cung tròn(?!\p{L})[^.;A-Z\d]{0,20}hai (?:đầu|chân|mép|mút)(?: \p{Ll}+){0,8} ${named("one", NAME)} và ${named("other", NAME)}
        (?: của(?: \p{Ll}+){1,3})?(?:,? cách nhau(?: (?:một|khoảng|là|bằng))* ${named("size", SIZE)})?
    `,
    ({ one, other, size }, round) => {
      round.arc = one + other;
      if (round.radii.size === 0) round.radii.set("O", "");
      for (const name of [one, other]) round.join(name);
      if (size) round.facts.push(`${one}${other} = ${size}`);
      return "";
    },
  ),
  row(phrase`(?:có )?(?:dạng )?cung tròn ${named("arc", `${LABEL}${NAME}`)}`, ({ arc }, round) => {
    round.arc = arc;
    if (round.radii.size === 0) round.radii.set("O", "");
    for (const name of namesIn(arc)) round.join(name);
    return "";
  }),
  // "Hai trạm đặt ở A và B, mỗi trạm phủ sóng một hình tròn bán kính 10 km"
  row(
    phrase`(?<=[Hh]ai|[Bb]a) (?:trạm|cột|vòi|loa|đài|đèn|ăng-ten)(?: \p{Ll}+){0,4} (?:ở|tại) ${named("names", NAMES)}`,
    ({ names }, round) => {
      for (const name of namesIn(names)) round.radii.set(name, "");
      return "";
    },
  ),
  row(
    phrase`[Bb]án kính(?: (?:của|đồng hồ|bánh xe|là|bằng|đều))* ${named("size", SIZE)}`,
    ({ size }, round) => {
      for (const [name, known] of round.radii) round.radii.set(name, known || size);
      return "";
    },
  ),
  row(
    phrase`[Đđ]ường kính(?: (?:của|bánh xe|là|bằng|đều))* ${named("size", "\\d+(?:,\\d+)?")}${named("unit", "~[cdk]?m(?!\\p{L})")}`,
    ({ size, unit, text }, round) => {
      if (round.radii.size === 0) return text;
      for (const [name, known] of round.radii)
        round.radii.set(name, known || `${sayDecimal(parseDecimal(size) / 2)}${unit}`);
      return "";
    },
  ),
  // "Biên của hai vùng phủ sóng cắt nhau tại C và D"
  row(
    phrase`(?:[Bb]iên(?: của)? )?(?:[Hh]ai) (?:vùng|vòng|đĩa|bánh|hình tròn|đường tròn)(?: \p{Ll}+){0,3}? cắt nhau tại ${named("names", NAMES)}`,
    ({ names }, round) => {
      const [one, other] = round.radii.keys();
      round.facts.push(`Hai đường tròn (${one}) và (${other}) cắt nhau tại ${names}`);
      return "";
    },
  ),
  // "hai tâm cách nhau 50 cm"
  row(
    phrase`(?:(?:hai )?(?:tâm|trục) )?cách nhau(?: (?:một khoảng|là|bằng))* ${named("size", SIZE)}`,
    ({ size }, round) => {
      const [one, other] = round.radii.keys();
      if (one && other) round.facts.push(`${one}${other} = ${size}`);
    },
  ),
  row(
    phrase`(?:góc (?:phòng|tường|nhà)|chân tường)(?: (?:là|tại|ở|điểm))* ${named("corner", NAME)}|${named("corner", NAME)} là (?:góc (?:phòng|tường)|chân tường)`,
    ({ corner }, round) => {
      round.corner = corner;
      return "";
    },
  ),
  // "nối với nhau bởi một dây cua-roa căng quanh hai bánh", "dây đai bắt chéo"
  row(
    phrase`
      (?:(?:được |và )*(?:nối|liên kết|truyền động)(?: với nhau)?(?: (?:bởi|bằng|nhờ|qua))* )?(?:[Mm]ột )?(?:sợi )?[Dd]ây (?:cua-roa|cu-roa|curoa|đai|xích|cáp)
        (?: không (?:mắc|bắt) chéo| (?:mắc|bắt|căng|vòng|quấn|ôm|chạy)(?: ${named("crossed", "chéo")})?(?: (?:\p{Ll}+)){0,6})?
        (?! chạm| tiếp xúc|(?: (?:căng|thẳng|nối))* (?:[A-Z]['\d]?){2})
    `,
    ({ crossed, text }, round) => {
      const [one, other] = round.radii.keys();
      if (!one || !other) return text;
      round.facts.push(`Vẽ hai tiếp tuyến chung ${crossed ? "trong" : "ngoài"} của (${one}) và (${other})`);
      return "";
    },
  ),
  // "dây cua-roa chạm bánh lớn tại A và bánh nhỏ tại B", "đoạn dây đai AB tiếp xúc với …, hai bánh nằm cùng một phía của AB"
  row(
    phrase`
      (?:(?:(?:[Đđ]oạn|[Pp]hần|[Nn]hánh) )?(?:[Dd]ây|[Đđ]ai|[Xx]ích)(?: [\p{Ll}-]+){0,4}? ${LABEL}${NAME}(?: (?:căng|thẳng))* )?
        (?:tiếp xúc|chạm)${named("wheel", "(?: \\p{Ll}+){1,5}")} (?:tại|ở) ${named("one", NAME)}(?:,| và)
        (?:(?: \p{Ll}+){1,7} (?:tại|ở))? ${named("other", NAME)}
        (?:,? (?:và )?hai (?:tâm|bánh|đĩa|ròng rọc|đường tròn)(?: (?:xe|răng|đà|này|đó|nằm|ở|về))* ${named("side", "cùng|khác|hai")}(?: một)? (?:phía|bên)(?: (?:đối|với|của|so))* (?:${LABEL}${NAME}|dây(?: \p{Ll}+)?))?
    `,
    ({ wheel, one, other, side }, round) => {
      const sized = [...round.radii].toSorted(([, a], [, b]) => Number.parseFloat(b) - Number.parseFloat(a));
      const [first, last] = /nhỏ|bé/u.test(wheel) ? sized.toReversed() : sized;
      if (round.corner) {
        for (const name of [one, other]) round.join(name);
        round.facts.push(`Cho hình vuông ${round.hub}${one}${round.corner}${other}`);
      } else if (first && last) {
        // Of the belt one side is enough.
        const belt = round.facts.findIndex((fact) => fact.startsWith("Vẽ hai tiếp tuyến chung"));
        if (belt >= 0) round.facts.splice(belt, 1);
        round.facts.push(
          `${one}${other} là tiếp tuyến chung ${/khác|hai/u.test(side) ? "trong" : "ngoài"} của hai đường tròn, ${one} thuộc (${first[0]}), ${other} thuộc (${last[0]})`,
        );
      }
    },
  ),
];

/** "cách trung điểm M của đoạn AB là 4 m" */
const FROM_MIDDLE = phrase`
  ^ cách trung điểm ${named("middle", NAME)} của (?:đoạn |dây )?${named("line", `${LABEL}${NAME}`)}(?: (?:một|khoảng|là|bằng))* ${named("size", SIZE)}$
`;

/** "khoảng cách AB giữa hai đầu kim là bao nhiêu?": whether that is settled, others ask. */
const ASKED_SIZE = phrase`
  (?<![\p{L}\d'])${named("goal", `(?:góc (?:${LABEL}){2}|${LABEL})${NAME}`)}(?:[^.?;A-Z]|[A-Z]\p{Ll})* bao nhiêu
`;
const BELT = /(?<!\p{L})(?:đoạn )?(?:dây|đai|xích)(?: [\p{Ll}-]+)?(?= [A-Z]{2}(?!\p{L}))/gu;
const ASKS = /^(?:[a-e]\)\s*)?(?:Tính|Chứng|Hỏi|Tìm|So|Xác)|\?|, (?:hãy )?tính(?!\p{L})/u;
const EACH_NAME = phrase`${named("names", NAMES)}`;

/** "ở mép một cái ao hình tròn" */
const AT_EDGE = phrase`(?<!\p{L})(?:mép|bờ|vành|viền|rìa)(?: \p{Ll}+){0,5} tròn(?!\p{L})`;
/** Whoever stands at the edge of something round needs to see it. */
export function findLostEdge(typed: string, code: string): readonly string[] {
  const { circles, arcs, ellipses } = compileFigureCode(code);
  const edge = circles.length + arcs.length + ellipses.length > 0 ? undefined : first(AT_EDGE, typed);
  return edge ? [edge.text] : [];
}

/** Nothing where a story has no hub and no circles, or tells more of them */
export function tellRound(text: string): string | undefined {
  if (!IS_ROUND.test(text)) return undefined;
  const round = new Round();
  const kept: string[] = [];
  rewrite(text, HUBS[0], (found) => HUBS[1](found, round) ?? "");
  for (const sentence of text.split(/(?<=[.?!])\s+(?=\p{Lu}|[a-e]\))/u)) {
    let left = sentence;
    for (const [pattern, read] of [HUBS, ...ROWS])
      left = rewrite(left, pattern, (found) => read(found, round) ?? "");
    const isAsked = ASKS.test(sentence);
    // "Bạn nào có góc nhìn rộng hơn?"
    if (isAsked && sentence.includes("?") && !/[A-Z](?!\p{Ll})|\d/u.test(left)) continue;
    // "cabin đến vị trí B", "gắn ba bóng đèn A, B, C lên vành"
    if (round.isOnRim(sentence) && !isAsked)
      left = rewrite(left, EACH_NAME, ({ names }) => {
        for (const name of namesIn(names)) round.join(name);
        return "";
      });
    const goal = isAsked ? first(ASKED_SIZE, left)?.goal : undefined;
    if (goal) kept.push(`Tính ${goal}.`);
    // "Biết OA = 40 cm, tính AB.": what is known has been told.
    else if (isAsked || left === sentence)
      kept.push(left.replace(/^Biết[\s,]+(?:hãy )?tính(?!\p{L})/u, "Tính"));
    else if (TELLS.test(left)) return undefined;
  }
  if (round.parts > 0 && round.ends.size < 2) return undefined;
  if (round.isSpread && round.ends.size < round.parts && !ARE_NEXT.test(text)) return undefined;
  // A belt is no chord.
  const isBelt = round.facts.some((fact) => fact.includes("tiếp tuyến chung"));
  const asked = isBelt ? kept.map((own) => own.replace(BELT, "đoạn")) : kept;
  return round.radii.size > 0 ? [`${round.tell().join(". ")}.`, ...asked].join(" ") : undefined;
}
