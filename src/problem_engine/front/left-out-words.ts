/** Words that short statements leave out between two things: "thiết diện qua trục SAB", "hình chữ nhật ABCD dài 6 cm, rộng 4 cm". */
import { NAME_END } from "../text/labels";
import { cap, first, named, phrase, WORD_END } from "../text/phrase";
import { type Repair, repair } from "../text/repair";

const ANGLE = "[A-Za-z]['′]?[A-Z][A-Za-z]['′]?";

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
    "góc AOB và góc BOC kề bù → hai góc kề bù AOB và BOC",
    phrase`(?<=^~(?:Cho )?)(?:hai )?${cap("góc")} ${named("one", ANGLE)}~(?:,|và)~(?:góc )?${named("other", ANGLE)} (?:là (?:hai )?(?:góc )?)?kề ${named("how", "bù|nhau")}${WORD_END}`,
    ({ one, other, how }) => `hai góc kề ${how} ${one} và ${other}`,
  ),
];
