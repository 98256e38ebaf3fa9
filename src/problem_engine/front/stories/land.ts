/**
 * Places in the country that stand for points anywhere: "Để tính khoảng cách AB giữa hai bờ hồ, người ta chọn một điểm C ngoài hồ" → "Cho tam giác
 * CAB". From there on the statement is one like any other.
 */
import { NAME_END } from "../../text/labels";
import { all, first, named, phrase } from "../../text/phrase";
import { applyRepairs, type Repair, repair } from "../../text/repair";

/**
 * A single capital letter, caught under the name by which the replacement functions take it.
 * NAME_END closes all three of these, so they fit where a label ends.
 */
const ONE = `${named("one", "[A-Z]")}${NAME_END}` as const;
const TWO = `${named("two", "[A-Z]")}${NAME_END}` as const;
const THREE = `${named("three", "[A-Z]")}${NAME_END}` as const;
/**
 * Caught as one, and MIDDLE below as three, but without NAME_END, because another letter follows
 * at once: the A of "AO", or the A and the M of "cung AMB".
 */
const FIRST = named("one", "[A-Z]");
const MIDDLE = named("three", "[A-Z]");
/**
 * The two ends of a distance, joined or apart: "khoảng cách AB" and "khoảng cách giữa hai điểm A
 * và B" both give A and B. At most 40 characters may lie between, with no comma or stop, so the
 * pair belongs to the same clause.
 */
const PAIR = phrase`(?:[Kk]hoảng cách|[Cc]hiều (?:rộng|dài)|[Đđ]ộ dài)[^.;,]{0,40}?(?<!\p{L})${named("one", "[A-Z]")}(?: và )?${TWO}`;
const PLACES =
  "(?:xã|thôn|làng|bản|ấp|thành phố|thị trấn|khu dân cư|nhà máy|ngôi nhà|nhà|trường|trạm|địa điểm|cái cây|gốc cây|cây)";
const WATER = "(?:hồ|ao|đầm|sông|suối|ngòi|đầm lầy|khu rừng|toà nhà|tòa nhà|vật cản|chướng ngại vật)";
/**
 * An ordinary string, so its backslashes are doubled, unlike those written directly in a phrase.
 */
const PEOPLE = "(?:[Nn]gười ta|(?:[Bb]ác|[Bb]ạn|[Aa]nh|[Cc]hị|[Cc]ô|[Ôô]ng)(?: \\p{Lu}\\p{Ll}*)?|học sinh)";

/**
 * Some patterns match what other entries write. The station far from three villages needs a "tam
 * giác ABC", which the entry for three places supplies, and the last entry looks behind itself for
 * "Cho tam giác". Whoever changes the wording of a replacement must check the patterns that read
 * it.
 */
const LAND_WORDS: readonly Repair[] = [
  repair("đoạn đường BC → BC", phrase`(?:đoạn|quãng|con) đường (?=[A-Z]{2}${NAME_END})`, ""),
  repair(
    "để đo AB, người ta chọn một điểm C ngoài hồ sao cho đo được CA và CB → để đo AB, Cho tam giác CAB",
    phrase`${PEOPLE} (?:(?:đã|có thể) )?(?:chọn|lấy|xác định|đứng ở|cắm cọc tại)(?: thêm)?(?: một)?(?: điểm| vị trí)? ${THREE}(?: (?:ở )?(?:bên )?(?:ngoài|gần|trên bờ|cạnh) (?:cái |bờ )?${WATER})?(?: sao cho (?:từ đó )?(?:có thể )?(?:đo|nhìn|đi)[^.;,]{0,60})?`,
    ({ three, text }, whole) => {
      // The distance usually stands outside the matched words, so it is sought in the whole
      // statement.
      const pair = first(PAIR, whole);
      // The chosen point comes first: C with the pair AB gives "CAB". If the chosen point is
      // itself an end of the pair, a corner would be named twice, so the words stay as they are.
      return pair && !`${pair.one}${pair.two}`.includes(three)
        ? `. Cho tam giác ${three}${pair.one}${pair.two}`
        : text;
    },
  ),
  repair(
    "Cho tam giác CAB, rồi lấy D, E → Cho tam giác CAB. Lấy D, E",
    phrase`~,?~rồi (?=lấy|đo|kéo|xác)`,
    ". ",
  ),
  repair(
    "lấy D, E lần lượt là trung điểm của CA và CB → Gọi D, E lần lượt là trung điểm của CA và CB",
    phrase`[Ll]ấy (?=(?:các điểm |hai điểm )?[A-Z](?:(?:, | và )[A-Z])* (?:lần lượt |theo thứ tự )?là trung điểm)`,
    "Gọi ",
  ),
  repair(
    "kéo dài AO về phía O một đoạn OC = OA → trên tia đối của tia OA lấy điểm C sao cho OC = OA",
    phrase`[Kk]éo dài ${FIRST}${TWO}(?: về phía \k<two>)? (?:một )?(?:đoạn|thêm)(?: thẳng)? \k<two>${THREE}`,
    ({ one, two, three }) => `trên tia đối của tia ${two}${one} lấy điểm ${three} sao cho ${two}${three}`,
  ),
  repair(
    "Ba xã A, B, C có khoảng cách AB = 5 km → Cho tam giác ABC có AB = 5 km",
    phrase`(?:[Bb]a|[Cc]ác) ${PLACES} ${ONE}, ${TWO}(?:,| và) ${THREE}(?: (?:không thẳng hàng|(?:nằm|ở) (?:ba|các) (?:đỉnh|vị trí)[^.;,=]{0,30}))?(?: có (?:các )?(?:khoảng cách )?(?:là )?(?=[A-Z]{2}~=))?`,
    ({ one, two, three, text }) =>
      `Cho tam giác ${one}${two}${three}${/có [^A-Z]*$/.test(text) ? " có " : ""}`,
  ),
  repair(
    "dựng một trạm phát sóng tại O cách đều ba xã → Gọi O là tâm đường tròn ngoại tiếp tam giác ABC",
    phrase`(?:${PEOPLE} )?(?:muốn |cần |dự định )?(?:đặt|dựng|xây(?: dựng)?|khoan|đào) (?:một )?(?:[^.;A-Z]{3,30}) (?:tại |ở )?(?:điểm |vị trí )?${ONE} (?:sao cho \k<one> )?cách đều (?:cả )?(?:ba|các) ${PLACES}(?: (?:đó|này|trên))?(?: và mở [^.;A-Z]{0,30}từ \k<one> đến (?:điểm )?(?=[A-Z] là))?`,
    ({ one, text }, whole) => {
      // The station has no place without a triangle, so its name is looked up in the whole
      // statement, and without one the sentence is left alone.
      const triangle = first(phrase`tam giác ${named("name", "[A-Z]{3}")}`, whole)?.name;
      // The match ends in a blank just when it has swallowed "và mở … từ O đến ". The point after
      // it then needs a sentence of its own, hence ". Gọi " before "H là".
      return triangle
        ? `Gọi ${one} là tâm đường tròn ngoại tiếp tam giác ${triangle}${text.endsWith(" ") ? ". Gọi " : ""}`
        : text;
    },
  ),
  repair(
    "Hai khu dân cư A và B nằm cùng phía đối với bờ sông. Gọi H, K lần lượt là hình chiếu của A và B trên bờ sông → Cho hình thang vuông AHKB vuông tại H và K",
    phrase`[Hh]ai ${PLACES} ${ONE} và ${TWO} [^.;]{0,20}cùng (?:một )?(?:phía|bên)[^.;]{0,60}[.;,] ?(?:[Gg]ọi )?${THREE}(?:,| và) ${named("four", "[A-Z]")}${NAME_END} (?:lần lượt |theo thứ tự )?là hình chiếu (?:vuông góc )?của \k<one>(?:,| và) \k<two> (?:trên|lên|xuống) [^.;,A-Z]{2,24}`,
    ({ one, two, three, four }) =>
      `Cho hình thang vuông ${one}${three}${four}${two} vuông tại ${three} và ${four}`,
  ),
  repair(
    "xây một trạm bơm C trên đoạn HK sao cho C cách đều A và B → Lấy điểm C trên đoạn HK sao cho CA = CB",
    phrase`(?:${PEOPLE} )?(?:muốn |cần |dự định )?(?:đặt|dựng|xây(?: dựng)?) (?:một )?[^.;A-Z]{3,30} ${ONE} (?:nằm )?trên (?:đoạn )?(?:thẳng )?${named("host", "[A-Z]{2}")}`,
    ({ one, host }) => `. Lấy điểm ${one} trên đoạn ${host}`,
  ),
  repair(
    "sao cho C cách đều A và B → sao cho CA = CB",
    phrase`${ONE} cách đều (?:hai (?:điểm |${PLACES} )?)?${TWO} và ${THREE}`,
    ({ one, two, three }) => `${one}${two} = ${one}${three}`,
  ),
  repair(
    "cầu vòm có dạng cung tròn AMB. K là trung điểm của dây AB. O là tâm của đường tròn chứa cung AMB → Cho tam giác AMB cân tại M nội tiếp đường tròn (O). K là trung điểm của AB",
    phrase`[^.;]{0,40}(?:dạng|hình) (?:một )?cung (?:tròn )?${FIRST}${MIDDLE}${TWO}(?: của (?:một )?(?:đường tròn )?(?:tâm )?(?:\(?[A-Z]\)?(?!\p{L}))?)?`,
    ({ one, two, three }, whole) => {
      // The centre may be told in a later sentence, either as "đường tròn (O)" or as "O là tâm",
      // so both forms are sought in the whole statement.
      const centre = first(
        phrase`(?<=đường tròn (?:tâm )?\(?)${named("centre", "[A-Z]")}(?!\p{L})|(?<![A-Z])${named("centre", "[A-Z]")} là tâm`,
        whole,
      )?.centre;
      // The middle letter of the arc becomes the apex: "cung AMB" gives a triangle AMB with equal
      // sides at M. The circle is left out when no centre was found.
      return `Cho tam giác ${one}${three}${two} cân tại ${three}${centre ? ` nội tiếp đường tròn (${centre})` : ""}`;
    },
  ),
  repair(
    "tam giác AMB với độ dài nhịp AB = 40 m, M là điểm cao nhất của vòm, chiều cao vòm cầu MK = 10 m → tam giác AMB có AB = 40 m, MK = 10 m",
    phrase`(?<=Cho tam giác [^]{0,400})(?:${named("span", "(?:,| với| có)?(?: độ dài| chiều dài)? nhịp(?: cầu)? (?=[A-Z]{2}~=)")}|,? (?:và )?[A-Z] là điểm cao nhất[^.;,]*|(?<=[,.;] )chiều cao (?:của )?(?:vòm|cầu|cổng)(?: (?:vòm|cầu))? (?=[A-Z]{2}~=)|[Gg]ọi [A-Z] là tâm (?:của )?đường tròn chứa[^.;]*)`,
    ({ span }) => (span ? " có " : ""),
  ),
];

/** What only tells why the figure is drawn. */
const PURPOSE = phrase`(?:Giữa|Có|Để|Muốn|Do|Vì)(?! tam giác)[^.;]{0,160}?(?:${WATER}|khoảng cách|chiều rộng)[^.;,]{0,60}[.,;]~(?=\.|Cho|trên|[Bb]iết|[Gg]ọi)`;

/** A plain statement; nothing where no place stands for a point. */
export function tellLand(statement: string): string | undefined {
  const told = applyRepairs(statement, LAND_WORDS);
  // A changed wording alone is not enough: "đoạn đường BC" may become "BC" in a statement that has
  // nothing to do with land. The result must also contain a triangle or a trapezoid that is given.
  const isLand = told !== statement && /Cho (?:tam giác|hình thang)/.test(told);
  if (!isLand) return undefined;
  // Sought after the repairs, because PURPOSE wants a stop, "Cho" or the like to follow, and often
  // a repair has just put it there: "Để tính khoảng cách AB giữa hai bờ hồ, . Cho tam giác CAB".
  const reasons = all(PURPOSE, told).map(({ text }) => text);
  // Each reason is removed as plain text, one occurrence for each match. What then remains in
  // front, such as the ". " before "Cho tam giác CAB", is stripped.
  return reasons.reduce((rest, reason) => rest.replace(reason, ""), told).replace(/^[\s.]+/, "");
}
