/** The earth as a circle: how far one sees from a tower or a satellite, and how far apart two towns of one meridian are. */
import { parseDecimal } from "../text/lengths";
import { all, first, named, phrase } from "../text/phrase";
import { sayDecimal } from "../text/proportions";
import { END, LABEL, namesIn } from "../text/say";
import { metresOf, NUMBER } from "./tales/words";

const NAME = `${LABEL}${END}`;
const IS_EARTH = /(?:Trái [Đđ]ất|xích đạo|kinh tuyến)/u;
const HUB = phrase`(?<!\p{L})tâm(?: (?:của|là|Trái|Đất|đất))* ${named("hub", NAME)}`;
const RADIUS = phrase`bán kính(?: (?:khoảng|là|bằng|của|Trái|Đất|đất))* ${named("size", NUMBER)}~km`;
const HIGH = phrase`
  (?:cao|cách (?:bề )?mặt (?:đất|biển|nước|Trái [Đđ]ất))(?: (?:là|khoảng|bằng))* ${named("size", NUMBER)}~${named("unit", "km|m")}(?!\p{L})
`;
/** "Vệ tinh S", "Mắt ở vị trí M", "hải đăng AB cao 65 m" */
const WHO = phrase`
  (?:[Vv]ệ tinh|[Tt]rạm vũ trụ|[Tt]àu vũ trụ|[Mm]áy bay|[Mm]ắt|[Pp]hi công|[Ff]lycam|[Kk]hinh khí cầu)(?: \p{Ll}+){0,6} ${named("name", NAME)}
  |(?:hải đăng|tháp|cột|núi|đài)(?: \p{Ll}+){0,2} ${named("name", LABEL)}${named("foot", NAME)}
`;
const TOUCH = phrase`tiếp điểm(?: (?:là|của))* ${named("name", NAME)}`;
const PAIR = phrase`(?<![\p{L}\d'])${named("one", LABEL)}${named("other", NAME)}`;
const LATITUDE = phrase`${named("name", NAME)} (?:ở |có |nằm )*vĩ (?:độ|tuyến) ${named("turn", "\\d+(?:,\\d+)?")}~° ?${named("half", "[BbNn]\\p{Ll}+")}`;

/** How far up somebody is at least shown, as a share of the earth's radius: nobody would see a tower. */
const LEAST = 1 / 25;
const SHOWN = 1 / 6;

export interface Earth {
  readonly tale: string;
  /** What is told of a height: it counts from the ground, which is no point */
  readonly unseen: string;
}

export function tellEarth(text: string): Earth | undefined {
  const hub = IS_EARTH.test(text) ? first(HUB, text)?.hub : undefined;
  const radius = first(RADIUS, text)?.size.replace(/[ .]/g, "");
  if (!hub) return undefined;
  const circle = `Cho đường tròn (${hub}${radius ? `; ${radius} km` : ""})`;
  const [north, south] = all(LATITUDE, text);
  if (north && south) {
    const [one, other] = [north, south].map(
      ({ turn, half }) => parseDecimal(turn) * (/^b/iu.test(half) ? 1 : -1),
    ) as [number, number];
    const names = [north.name, south.name];
    const turn = `Góc ${names.join(hub)} = ${sayDecimal(Math.abs(one - other))}°`;
    return {
      tale: `${circle}. ${names.join(", ")} thuộc đường tròn (${hub}). Nối ${hub}${names[0]}. Nối ${hub}${names[1]}. ${turn}.`,
      unseen: "",
    };
  }
  const [who, high] = [first(WHO, text), first(HIGH, text)];
  if (!who || !high || !radius) return undefined;
  const { name, foot } = who;
  const height = metresOf(high.size, high.unit) / 1000;
  const isSeen = height > LEAST * Number(radius);
  const far = Number(radius) + (isSeen ? height : SHOWN * Number(radius));
  const goals = all(PAIR, text).flatMap(({ one, other }) =>
    one === name ? other : other === name ? one : [],
  );
  const touched = [
    ...new Set([...goals, ...all(TOUCH, text).flatMap((found) => namesIn(found.name))]),
  ].filter((goal) => ![hub, name, foot].includes(goal));
  if (touched.length === 0 || touched.length > 2) return undefined;
  const tale = [
    circle,
    `${hub}${name} = ${sayDecimal(far)} km`,
    ...(foot ? [`${foot} thuộc đường tròn (${hub})`, `${foot} nằm giữa ${hub} và ${name}`] : []),
    touched.length === 2
      ? `Từ ${name} kẻ hai tiếp tuyến ${touched.map((goal) => name + goal).join(" và ")} với đường tròn (${hub})`
      : `${name}${touched[0]} là tiếp tuyến của đường tròn (${hub}) tại ${touched[0]}`,
    `Nối ${hub}${name}`,
    `${hub}${name} thẳng đứng`,
  ].join(". ");
  return { tale: `${tale}.`, unseen: high.text };
}
