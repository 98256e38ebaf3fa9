/**
 * Things on which a sentence only leans: "Trên hai cạnh Ox, Oy của góc nhọn xOy có số đo 70° lấy …", "Từ điểm P nằm ngoài đường tròn tâm O
 * bán kính 5 cm, với OP = 13 cm, vẽ …". They are there already, whatever their kind and size: so they are told first, and the sentence goes on
 * with their names alone.
 */
import { isMentioned, NAME_END, POINT, splitPointLabels } from "../../text/labels";
import { all, named, opt, phrase, WORD_END, WORD_START } from "../../text/phrase";
import { type Sentence, saying, written } from "./sentences";

/** "tổng của góc xOy và góc yOz bằng 180°" tells how large the sum is. */
const LEANS = `(?<=(?<!(?:[Ss]ố đo|[Đđ]ộ lớn|[Tt]ổng|[Hh]iệu|[Nn]ửa|gấp|bù|phụ|sin|cos|tan|cot) )${WORD_START}
  (?:của|trong|ngoài|trên|thuộc|với|đến|tới|cắt) )${opt("một")}`;

const ANGLE_NAME = "[a-z]['′]?[A-Z][a-z]['′]?";
const DEGREES = named("size", "\\d+(?:,\\d+)?~(?:°|độ(?!\\p{L}))");
const KIND = named("kind", "(?: (?:nhọn|tù|vuông|bẹt))?");
const ANGLE = phrase`
  ${LEANS}(?:
      góc${KIND} ${named("name", ANGLE_NAME)}${NAME_END}${KIND}
        (?:
          (?:~,)?(?: (?:có |với )?(?:số đo |độ lớn )?(?:là |bằng )?|~=~)${DEGREES}
          |~\((?:góc ${ANGLE_NAME} )?(?:=~|bằng )?${DEGREES}\)
        )?
      |${named("pair", `hai góc kề (?:bù|nhau) ${named("name", ANGLE_NAME)} và ${ANGLE_NAME}${NAME_END}`)}
    )
`;

const LENGTH = `(?:\\d(?:[\\d,√]*[\\d])?(?:~[cdk]?m${WORD_END})?|R${WORD_END})`;
const WIDTH = `(?:bán|đường) kính(?: là| bằng|~=)?~${LENGTH}`;
const DIAMETER = `đường kính ${named("ends", `${POINT()}${POINT()}`)}${NAME_END}(?:~=~${LENGTH})?` as const;
const CENTRE = `${named("O", POINT())}${NAME_END}` as const;
const CIRCLE = phrase`
  ${LEANS}(?:${named("noun", "(?:nửa )?đường tròn ")}(?=\(|tâm|có|bán|đường)|(?=\([A-Z]['′\d]?~[;,]))
    ${named(
      "told",
      `
      (?:
          \\(${CENTRE}~[;,]~(?:R~=~)?${LENGTH}\\)
          |(?:\\(${CENTRE}\\)|tâm ${CENTRE})(?:~,)? (?:(?:có|và|với) )?(?:${WIDTH}|${DIAMETER})
          |(?:có )?${WIDTH}(?:~,)? (?:(?:có|và) )*tâm (?:là )?${CENTRE}
        )` as const,
    )}
`;

/** Solids and coordinates have readers of their own. */
const OF_OTHERS =
  /(?:chóp|lăng trụ|lập phương|tứ diện|hình hộp|(?:hình|khối) (?:nón|trụ|cầu)|mặt (?:cầu|phẳng))(?!\p{L})|\([-−+\d.,/√ ]+[;,][-−+\d.,/√ ]+\)/iu;

interface Given {
  readonly at: number;
  readonly end: number;
  readonly told: string;
  /** What stands in its place. */
  readonly name: string;
}

const givenIn = (text: string, known: string): readonly Given[] => {
  const isNew = (at: number, names: string) =>
    splitPointLabels(names).every((name) => !isMentioned(known + text.slice(0, at), name));
  return [
    ...all(ANGLE, text).flatMap(({ at, end, pair, kind, name, size }) =>
      (known + text.slice(0, at)).includes(name)
        ? []
        : { at, end, told: pair || `góc${kind} ${name}${size && ` = ${size}`}`, name: pair || `góc ${name}` },
    ),
    ...all(CIRCLE, text).flatMap(({ at, end, noun, told, O, ends }) =>
      isNew(at, O + ends)
        ? { at, end, told: (noun || "đường tròn ") + told, name: `${noun || "đường tròn "}(${O})` }
        : [],
    ),
  ].sort((one, other) => one.at - other.at);
};

function tellGiven(sentence: Sentence, known: string): readonly Sentence[] {
  const { item, told, stop } = sentence;
  const things = givenIn(told, known);
  let [rest, from] = ["", 0];
  for (const { at, end, name } of things) {
    rest += told.slice(from, at) + name;
    from = end;
  }
  return things.length === 0
    ? [sentence]
    : [
        ...things.map((thing, i) => ({ ...saying(`Cho ${thing.told}`), item: i === 0 ? item : "" })),
        { item: "", told: rest + told.slice(from), stop },
      ];
}

export const withGivenFirst = (sentences: readonly Sentence[]): readonly Sentence[] =>
  OF_OTHERS.test(written(sentences))
    ? sentences
    : sentences.flatMap((one, i) => tellGiven(one, written(sentences.slice(0, i))));
