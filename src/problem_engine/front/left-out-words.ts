/** Words that short statements leave out between two things: "thiết diện qua trục SAB", "hình chữ nhật ABCD dài 6 cm, rộng 4 cm". */
import { CAPITAL, NAME_END, PAIR, POINT, splitPointList } from "../text/labels";
import { LENGTH_UNIT, NUMBER } from "../text/lengths";
import { cap, first, listOf, named, phrase, WORD_END } from "../text/phrase";
import { type Repair, repair } from "../text/repair";

const SIZE = `${NUMBER}(?:~${LENGTH_UNIT})?`;
const ANGLE = "[A-Za-z]['′]?[A-Z][A-Za-z]['′]?";
const MORE = "(?! (?:là|có|bằng|của|cũng)(?!\\p{L}))";

const OTHER_SOLID = /chóp|lăng trụ|hộp|lập phương|tứ diện|khối|pyramid|prism/iu;
const BARE_PYRAMID = phrase`(?<![\p{L}.]~)(?:${named("apex", "[A-Z]")}[.]${named("base", "[A-Z]{3,6}")}|${named("apex", "S")}${named("base", "[A-Z]{4}")}(?= đều))${NAME_END}`;

/** "SO là đường cao, S.ABCD đều": where no solid has its noun, such a name is that of a pyramid. */
const PYRAMID: Repair = {
  example: "SO là đường cao, S.ABCD đều → SO là đường cao, hình chóp S.ABCD đều",
  apply(text) {
    const found = OTHER_SOLID.test(text) ? undefined : first(BARE_PYRAMID, text);
    if (!found) return text;
    return `${text.slice(0, found.at)}hình chóp ${found.apex}.${found.base}${text.slice(found.end)}`;
  },
};

export const LEFT_OUT_WORDS: readonly Repair[] = [
  PYRAMID,
  repair(
    "vuông cân ABC tại B → tam giác vuông cân ABC tại B",
    phrase`(?<=^~(?:Cho )?)(?=(?:đều|vuông cân|vuông|cân|nhọn) [A-Z]{3}${NAME_END})`,
    "tam giác ",
  ),
  repair(
    "OA ⊥ OB ⊥ OC ⊥ OA → OA ⊥ OB, OB ⊥ OC, OC ⊥ OA",
    phrase`(?<=⊥~)${PAIR("side")}(?=~⊥~[A-Z(])`,
    ({ side }) => `${side}, ${side}`,
  ),
  repair(
    "MN là đường trung bình của tam giác ABC, MN // BC → tam giác ABC, M, N lần lượt là trung điểm của AB, AC",
    phrase`(?<=^~(?:Cho )?)${CAPITAL("M")}${CAPITAL("N")} là đường trung bình (?:của )?tam giác ${named("corners", "[A-Z]{3}")}~,?~(?:\k<M>\k<N>~//~|ứng với (?:cạnh )?|song song (?:với )?)${PAIR("base")}${NAME_END}`,
    ({ M, N, corners, base: [one = "", other = ""] }) => {
      const top = [...corners].find((corner) => corner !== one && corner !== other);
      return `tam giác ${corners}, ${M}, ${N} lần lượt là trung điểm của ${top}${one}, ${top}${other}`;
    },
  ),
  repair(
    "lập phương ABCD.A'B'C'D', O tâm ABCD → lập phương ABCD.A'B'C'D', O là tâm ABCD",
    phrase`(?<=[,;.]~${POINT()}) (?=tâm (?:của )?(?:(?:hình vuông |đáy |mặt )?(?:${POINT()}){3,4}${NAME_END}|đáy${WORD_END}))`,
    " là ",
  ),
  repair(
    "hai góc đối đỉnh AOB và COD → hai đường thẳng AC và BD cắt nhau tại O",
    phrase`(?<=^~(?:Cho )?)(?:${cap("hai")}|2) góc đối đỉnh ${CAPITAL("A")}${CAPITAL("O")}${CAPITAL("B")}~(?:,|và)~${CAPITAL("C")}\k<O>${CAPITAL("D")}${NAME_END}`,
    ({ A, B, C, D, O }) => `hai đường thẳng ${A}${C} và ${B}${D} cắt nhau tại ${O}`,
  ),
  repair(
    "hình nón đỉnh S, thiết diện qua trục SAB vuông tại S → hình nón đỉnh S, thiết diện qua trục là tam giác SAB vuông tại S",
    phrase`(?<=${cap("thiết")} diện qua trục )(?:tam giác )?(?=[A-Z]{3}${NAME_END}${MORE})`,
    "là tam giác ",
  ),
  repair(
    "hình chữ nhật ABCD dài 6cm rộng 4cm → hình chữ nhật ABCD chiều dài 6cm, chiều rộng 4cm",
    phrase`(?<=${cap("hình")} chữ nhật [A-Z]{4}${NAME_END}(?:~,)?(?: có)?) dài ${named("long", SIZE)}~(?:,|và)?~rộng (?=\d)`,
    ({ long }) => ` chiều dài ${long}, chiều rộng `,
  ),
  repair(
    "góc AOB và góc BOC kề bù → hai góc kề bù AOB và BOC",
    phrase`(?<=^~(?:Cho )?)(?:hai )?${cap("góc")} ${named("one", ANGLE)}~(?:,|và)~(?:góc )?${named("other", ANGLE)} (?:là (?:hai )?(?:góc )?)?kề ${named("how", "bù|nhau")}${WORD_END}`,
    ({ one, other, how }) => `hai góc kề ${how} ${one} và ${other}`,
  ),
  repair(
    "góc AOB kề bù với góc BOC → hai góc kề bù AOB và BOC",
    phrase`(?<=^~(?:Cho )?)${cap("góc")} ${named("one", ANGLE)} kề bù với (?:góc )?${named("other", ANGLE)}${NAME_END}`,
    ({ one, other }) => `hai góc kề bù ${one} và ${other}`,
  ),
  repair(
    "Ox, Oy là hai tia đối nhau, A thuộc Ox → hai tia đối nhau Ox và Oy, A thuộc Ox",
    phrase`(?<=^~(?:Cho )?)(?:tia )?${named("one", "[A-Z][a-z]")}~(?:,|và)~(?:tia )?${named("other", "[A-Z][a-z]")} (?:là (?:hai )?(?:tia )?)?đối nhau${WORD_END}`,
    ({ one, other }) => `hai tia đối nhau ${one} và ${other}`,
  ),
  repair(
    "đoạn thẳng AB, đường trung trực d cắt AB tại I → đoạn thẳng AB, đường trung trực d của AB cắt AB tại I",
    phrase`(?<=^~(?:Cho )?[Đđ]oạn(?: thẳng)? ${named("side", "[A-Z]{2}")}(?:~=~${SIZE})?~(?:,|và|có)~(?:đường )?trung trực [a-z])(?= cắt |~,|~[.])`,
    ({ side }) => ` của ${side}`,
  ),
  repair(
    "góc nhọn xOy, M thuộc tia phân giác, MA ⊥ Ox → góc nhọn xOy, M thuộc tia phân giác của góc xOy, MA ⊥ Ox",
    phrase`(?<=^~(?:Cho )?[Gg]óc (?:(?:nhọn|tù|vuông) )?${named("angle", ANGLE)}${NAME_END}[^.;]{0,30} (?:thuộc|trên|∈) (?:tia )?phân giác)(?=~[,.;]|~$)`,
    ({ angle }) => ` của góc ${angle}`,
  ),
  repair(
    "M nằm ngoài đường thẳng AB, MA = MB → Cho đoạn thẳng AB và điểm M nằm ngoài AB, MA = MB",
    phrase`^~(?:Cho )?(?:${cap("điểm")} )?${named("M", "[A-Z]")} (?:nằm )?(?:ở )?ngoài (?:đường thẳng|đoạn thẳng) ${named("line", "[A-Z]{2}")}${NAME_END}`,
    ({ M, line }) => `Cho đoạn thẳng ${line} và điểm ${M} nằm ngoài ${line}`,
  ),
  repair(
    "chóp S.ABCD, SA vuông đáy → chóp S.ABCD, SA vuông góc với đáy",
    phrase`(?<=[A-Z]['′]?[A-Z]['′]? vuông)(?= (?:đáy|mặt đáy|mp|\([A-Z]{3,4}\))(?!\p{L}))`,
    " góc với",
  ),
  repair(
    "bốn điểm A, B, C, D trong đó không có ba điểm nào thẳng hàng, vẽ các đường thẳng đi qua hai điểm → bốn điểm A, B, C, D trong đó không có ba điểm nào thẳng hàng. Vẽ các đường thẳng AB, AC, AD, BC, BD, CD",
    phrase`(?<=điểm ${named("points", listOf("[A-Z]", 3))}[^.;A-Z]{1,50}thẳng hàng)[,.;] ${cap("vẽ")} (?:tất cả )?(?:các|những) đường thẳng (?:đi )?qua (?:hai|2)(?: trong)? (?:các )?điểm(?: (?:đó|này))?`,
    ({ points }) => {
      const names = splitPointList(points);
      const lines = names.flatMap((one, i) => names.slice(i + 1).map((other) => one + other));
      return `. Vẽ các đường thẳng ${lines.join(", ")}`;
    },
  ),
];
