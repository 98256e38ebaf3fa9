/** Wheels, ponds, plates and bridges: stories of one circle or of a belt around two. */
import { isMentioned, splitPointLabels } from "../../text/labels";
import { all, first, listOf, named, phrase, rewrite } from "../../text/phrase";
import { Scene } from "./scene";
import { NAME } from "./words";

const SIZE = "\\d+(?:[.,]\\d+)?~(?:km|cm|dm|m)(?!\\p{L})";
const ROUND = phrase`hình (?:quạt )?tròn|(?<!đường |[Ll]àm )tròn tâm|[Vv]òng (?:đu )?quay|đồng hồ tròn|mặt đồng hồ|[Đđ]ồng hồ[^.;]* tâm|(?:[Bb]ánh (?:xe|đà|răng|đai)|[Rr]òng rọc|[Pp]u-?li)[^.;]* (?:tâm|tròn)|cung tròn|vành (?:đĩa|bánh)`;
/** "tâm O", "có tâm I và K", "(I) và (K)", "Gọi I là tâm", "đặt ở vị trí S có vùng phủ sóng là hình tròn" */
const CENTRE = phrase`tâm (?:là )?${named("names", listOf(NAME, 1))}|${named("names", `\\(${NAME}\\)`)}|(?<!\p{L})${named("names", NAME)} là tâm|${named("names", NAME)} có vùng(?: \p{Ll}+){1,3} là hình tròn`;
const RADII = phrase`[Bb]án kính (?:của (?:\p{Ll}+ ){1,3})?(?:(?:lần lượt )?(?:là|bằng) |[A-Z]{2} = (?![^.;]{0,9}, [A-Z]{2} =))?${named("sizes", listOf(SIZE, 1))}`;
const SOME_SIZE = phrase`${SIZE}`;
/** "ba điểm P, Q, R trên vành đĩa", "ba chiếc ghế đặt tại A, B, C" */
const ON_RIM = phrase`(?:${named("points", listOf(NAME, 2))}[^.;,]{0,12} trên (?:vành|mép|rìa|viền|đường tròn)|(?:đặt|gắn) tại ${named("points", listOf(NAME, 2))})`;
/** The top of an arch is above the middle of its chord: "điểm cao nhất M của cung cách trung điểm K của AB", "K là trung điểm của AB" */
const CHORD =
  `(?:của )?(?:(?:đoạn|dây|nhịp)(?: thẳng| cung)? )?${named("chord", "[A-Z]{2}")}(?!\\p{L})` as const;
const MIDDLE = phrase`trung điểm (?:là )?${named("middle", NAME)} ${CHORD}|(?<!\p{L})${named("middle", NAME)} là trung điểm ${CHORD}`;
const ARC = phrase`(?:cung(?: tròn)?|dây(?: cung)?) ${named("ends", "[A-Z]{2}")}(?!\p{L})`;
const ARCH_TOP = phrase`(?:cao nhất|[Đđ]ỉnh)(?: \p{Ll}+){0,5} ${named("top", NAME)}|(?<!\p{L})${named("top", NAME)} là (?:điểm |vị trí )?(?:cao nhất|đỉnh)`;
/** The ends of a wheel, and the ground below it: "B là điểm trên mặt đất nằm thẳng phía dưới A" */
const EXTREME = phrase`(?:thấp|cao) nhất(?: (?:của|trên) (?:\p{Ll}+ ){0,3}\p{Ll}+)?(?: là)? ${named("name", NAME)}|(?<!\p{L})${named("name", NAME)} là (?:điểm |vị trí )?(?:thấp|cao) nhất`;
const GROUND = phrase`(?<!\p{L})${named("foot", NAME)} là (?:(?:điểm|hình chiếu|chân)(?: \p{Ll}+){1,9}) ${named("top", NAME)}(?: (?:trên|lên|xuống) mặt (?:đất|nước)|(?=~[.,;]|$))`;
const TOUCHES = phrase`(?:tiếp xúc|chạm)[^.;]{0,60}? tại (?:điểm )?${named("touch", NAME)}(?:[^.;]{0,30} tại (?:điểm )?${named("other", NAME)}| và ${named("other", NAME)})?`;
/** "Một con đường cắt đường tròn tại A và B. Khoảng cách từ S đến con đường là SH" */
const CUTS = phrase`cắt[^.;]{0,30} tại ${named("one", NAME)} và ${named("two", NAME)}`;
const AWAY = phrase`từ (?:${NAME}|(?:trạm|đài|tháp|ra-đa|tâm)(?: \p{Ll}+){0,2}) đến (?:con )?đường(?: thẳng)? (?:là|bằng) ${named("line", "[A-Z]{2}")}`;
const ON_ROAD = phrase`${named("point", NAME)} (?:nằm |ở )?trên mặt`;
const TWO_LINES = phrase`${named("one", "[A-Z]{2}")}(?:,| và) ${named("two", "[A-Z]{2}")}[^.;]{0,12} (?:tiếp xúc|chạm)`;
/** "gồm hai đoạn thẳng AB, CD, trong đó A, C nằm trên (O) và B, D nằm trên (I)" */
const BELT = phrase`đoạn thẳng ${named("lines", "[A-Z]{2}(?:,| và) [A-Z]{2}")}[^.;]{0,60} ${named("ends", `${NAME}(?:,| và) ${NAME}`)} (?:nằm trên|thuộc) \(${NAME}\)(?:,| và) ${named("others", `${NAME}(?:,| và) ${NAME}`)} (?:nằm trên|thuộc) \(${NAME}\)`;
/** Those who sit on a wheel, hands of a clock and ribs of a fan end on the circle: "cabin ở vị trí B sao cho góc AOB = 60°" */
const TURNS = phrase`cabin|[Vv]òng quay|[Đđ]u quay|đồng hồ|quạt`;
/** "giấy dán từ C đến A trên nan OA" */
const ON_RIB = phrase`từ ${named("inner", NAME)} đến ${named("tip", NAME)} trên (?:nan|cạnh|thanh|bán kính) `;
const HOUR = phrase`đồng hồ[^;]* [Ll]úc ${named("hour", "\\d+")} giờ(?: ${named("minute", "\\d+")})?`;
/** "A là điểm ứng với số 12", "A, B lần lượt là các vạch chỉ 12 giờ và 4 giờ" */
const AT_HOURS = phrase`${named("points", listOf(NAME, 1))}(?: \p{Ll}+){1,10} (?:số|chỉ|vạch|mốc) ${named("hours", listOf("(?:(?:số|vạch|mốc) )?\\d{1,2}(?: giờ)?(?!\\d)", 1))}`;
/** "hai lối đi AB và CD cùng đi qua tâm" */
const THROUGH = phrase`${named("lines", listOf("[A-Z]{2}(?!\\p{L})", 1))} (?:cùng |đều )?(?:đi )?qua tâm`;
const TOUCH_OUTSIDE = phrase`tiếp xúc (?:ngoài )?(?:với )?nhau`;
const PLAIN = phrase`[Gg]ọi [A-Z] là (?:hình chiếu|trung điểm) của [^.;()]*|[Vv]ẽ hai tiếp tuyến [^.;()]*|[A-Z]{2} là đường kính|[A-Z]{2}(?: = [A-Z]{2})+`;
const IN_THREE = phrase`thành ba cung bằng nhau|cách đều nhau`;

export const turnOf = (hours: number): number =>
  30 * Math.min(Math.abs(hours) % 12, 12 - (Math.abs(hours) % 12));

/** The ends of a common tangent, or of one from a point */
function tellTangents(text: string, [one = "", two]: readonly string[]): string | undefined {
  const belt = first(BELT, text);
  if (belt && two)
    return `Vẽ hai tiếp tuyến chung ngoài ${belt.lines.replace(",", " và")}, ${belt.ends} thuộc (${one}) và ${belt.others} thuộc (${two})`;
  const { touch = "", other = "" } = first(TOUCHES, text) ?? {};
  if (two)
    return (
      other && `Vẽ tiếp tuyến chung ngoài ${touch}${other}, ${touch} thuộc (${one}), ${other} thuộc (${two})`
    );
  const lines = touch ? first(TWO_LINES, text) : undefined;
  return lines && `Từ ${lines.one[0]} vẽ hai tiếp tuyến ${lines.one} và ${lines.two} với đường tròn (${one})`;
}

/** "O'" and "O2" are single letters while a story is told. */
export function tellRound(story: string): string | undefined {
  const marked = [...new Set(story.match(/[A-Z]['\d](?![\d°'])/gu))];
  const free = [..."ZYXWVU"].filter((name) => !story.includes(name)).slice(0, marked.length);
  const plain = free.reduce((text, name, i) => text.replaceAll(marked[i]!, name), story);
  const told = tellCircles(plain);
  // "từ trung điểm H của AB vẽ đường vuông góc với AB …": a length of something that isn't told stays with its story.
  const [placed = "", known = ""] = told?.split("Biết ") ?? [];
  const isWhole = [...(known.match(/[A-Z]/g) ?? [])].every((name) => placed.includes(name));
  return isWhole ? free.reduce((text, name, i) => text?.replaceAll(name, marked[i]!), told) : undefined;
}

/** What this file knows no words for */
const UNTOLD = phrase`phân giác|(?<!\p{L})${NAME} (?:thuộc|nằm trên|ở trên) mặt đất`;

/** Nothing where the story tells more. */
function tellCircles(story: string): string | undefined {
  if (!ROUND.test(story) || UNTOLD.test(story)) return undefined;
  const text = story.replaceAll("Đồng hồ", "đồng hồ").replace(/(?<=tâm \p{Lu} và )tâm (?=\p{Lu})/gu, "");
  const [middle, top] = [first(MIDDLE, text), /cung/u.test(text) ? first(ARCH_TOP, text)?.top : undefined];
  const arch = middle && top && { ...middle, top };
  const known = [...new Set(all(CENTRE, text).flatMap(({ names }) => splitPointLabels(names)))];
  const centres =
    arch && known.length === 0 ? [[..."OIST"].find((name) => !isMentioned(text, name))!] : known;
  const [centre = ""] = centres;
  if (centres.length === 0 || centres.length > 2) return undefined;
  const radii = all(RADII, text)
    .flatMap(({ sizes }) => all(SOME_SIZE, sizes))
    .map((size) => `; ${size.text}`);
  const circles = centres.map((name, i) => `(${name}${radii[i] ?? radii[0] ?? ""})`);
  const ground = TURNS.test(text) && text.includes("mặt đất") ? first(GROUND, text) : undefined;
  const flat = rewrite(text, RADII, () => "")
    .replace(/ mặt (?:đất|đường|nước)/gu, ground ? ` ${ground.foot}` : " ")
    .replace(/(?<=trung điểm \p{Lu}) của (?:\p{Ll}+ )*\p{Lu}{2}(?=[^\p{Lu}.;]{0,25}\d)/gu, "")
    .replace(/cách tâm(?: \p{Ll}+){0,3} (?=\d)/gu, `cách ${centre} `);
  const scene = new Scene(flat);
  const turns = TURNS.test(text)
    ? all(phrase`(?<!\p{L})(?:[A-Z]${centre}[A-Z]|${centre}[A-Z])(?!\p{L})`, text)
    : [];
  // "kim phút chỉ số 12": where that is must be known.
  if (all(phrase`số ${"\\d"}`, text).length > all(AT_HOURS, text).length) return undefined;
  const inner = turns.length > 0 ? all(ON_RIB, text) : [];
  const atEnds = new Set(
    turns.flatMap((one) =>
      [...one.text.replace(centre, "")].filter(
        (name) => name !== ground?.foot && !inner.some((one) => one.inner === name),
      ),
    ),
  );
  const ends = turns.length > 0 && !arch ? all(EXTREME, text).map(({ name }) => name) : [];
  // The lowest and the highest place lie opposite each other.
  const across = first(THROUGH, text)?.lines ?? (ends.length === 2 ? ends.join("") : "");
  const hours = (text.includes("đồng hồ") ? all(AT_HOURS, text) : []).flatMap(({ points, hours }) =>
    splitPointLabels(points).map((point, i) => ({ point, hour: Number(hours.match(/\d+/g)?.[i]) })),
  );
  const onRim =
    first(ON_RIM, text)?.points ?? [...atEnds, ...ends, ...hours.map(({ point }) => point)].join(", ");
  const points = [...new Set(splitPointLabels(onRim))].filter((name) => !across.includes(name)).join(", ");
  const plain = all(PLAIN, text)
    .filter((one) => !arch || first(MIDDLE, one.text)?.middle !== arch.middle)
    .map((one) => one.text);
  const facts = [...scene.facts, ...plain.filter((one) => one.includes("="))];
  if (points && IN_THREE.test(text))
    facts.push(
      splitPointLabels(points)
        .map((name, i, names) => name + names.at(i - 1))
        .join(" = "),
    );
  const { hour, minute = "" } = first(HOUR, text) ?? {};
  if (hour && atEnds.size === 2)
    facts.push(`góc ${[...atEnds].join(centre)} = ${turnOf(Number(hour) - (11 * Number(minute)) / 60)}°`);
  for (const [i, one] of hours.entries())
    for (const other of hours.slice(i + 1))
      facts.push(`góc ${one.point}${centre}${other.point} = ${turnOf(other.hour - one.hour)}°`);
  // "kim giờ OA dài 4 cm, kim phút OB dài 6 cm": not both of them reach the rim.
  const reaches = facts.flatMap((fact) => {
    const [, end = "", size = ""] = new RegExp(`^${centre}([A-Z]) = (.*)`, "u").exec(fact) ?? [];
    return end && points.includes(end) ? size : [];
  });
  const areHands = new Set(reaches).size > 1;
  const arc = first(ARC, text)?.ends;
  const { one = "", two = "" } = first(CUTS, text) ?? {};
  // A wheel on a level road
  const touch = first(TOUCHES, text)?.touch;
  const onRoad = touch && first(ON_ROAD, text)?.point;
  if (onRoad && radii[0]) facts.unshift(`${centre}${touch} = ${radii[0].slice(2)}`);
  const away = first(AWAY, text)?.line;
  const told = [
    onRoad
      ? `Cho ${centre}${touch} vuông góc với mặt đất ${onRoad}${touch}. Vẽ đường tròn tâm ${centre} bán kính ${centre}${touch}`
      : `Cho ${centres.length > 1 ? "hai " : ""}đường tròn ${circles.join(" và ")}${TOUCH_OUTSIDE.test(text) ? " tiếp xúc ngoài" : ""}`,
    across && `Vẽ đường kính ${across}`,
    points && `Lấy các điểm ${points} ${areHands ? "nằm trong" : "trên"} đường tròn (${centre})`,
    ...inner.map((one) => `${one.inner} thuộc đoạn ${centre}${one.tip}`),
    arch &&
      `Vẽ dây ${arch.chord}. Gọi ${arch.middle} là trung điểm của ${arch.chord}, ${arch.top} là điểm chính giữa cung nhỏ ${arch.chord}`,
    ground && ground.top !== centre && `${ground.foot} thuộc tia đối của tia ${ground.top}${centre}`,
    one && `Vẽ dây ${one}${two}`,
    !arch && arc && centres.length === 1 && !touch && `Vẽ dây ${arc}`,
    one && away && `${away} vuông góc với ${one}${two} tại ${away[1]}`,
    !onRoad && tellTangents(text, centres),
    ...plain.filter((one) => !one.includes("=")),
    facts.length > 0 && `Biết ${facts.join(", ")}`,
  ]
    .filter(Boolean)
    .join(". ");
  const isWhole = scene.words.every(
    (word) =>
      [...word.names].every((name) => isMentioned(told, name)) &&
      (!(word.size || word.angle) || scene.read.has(word)),
  );
  return isWhole ? told : undefined;
}
