/**
 * Centres of faces, bases and boxes: "O là tâm của hình vuông ABCD", "hình hộp ABCD.A'B'C'D' có tâm O", "O, O' là tâm hai đáy",
 * "O là giao điểm của hai đường chéo".
 */
import type { Reading } from "../rules/space-rule";
import type { Pair } from "../solids/relations";
import type { Intent3d } from "../space_model/intents3d";
import { DOUBLE_PRIMED, NAME_END, splitPointLabels } from "../text/labels";
import { all, cap, named, type Phrase, phrase, WORD_END } from "../text/phrase";
import { linesMeetAt } from "./lines-and-planes";
import type { Sketch } from "./sketch";
import { allDiffer, centreStep, LABEL_START, RESPECTIVELY_PATTERN } from "./words";

/** The point with the four segments from it to the ends of the lines. */
export const makeLinesIntersectionSteps = (name: string, one: Pair, other: Pair): Intent3d[] =>
  linesMeetAt(name, { ends: one, steps: [] }, { ends: other, steps: [] });

const O = `${DOUBLE_PRIMED("O")}${NAME_END}` as const;
const RUN = (count: string) => `(?:${DOUBLE_PRIMED()}){${count}}`;
const BOX = `(?:(?:${cap("hình")}|${cap("khối")}) )?(?:${cap("lập")} phương|${cap("hộp")}(?: (?:chữ nhật|đứng|xiên|thoi))?)${WORD_END}`;
const SIDES = "(?:tam|tứ|ngũ|lục) giác";
const PYRAMID =
  `(?:(?:${cap("hình")}|${cap("khối")}) )?${cap("chóp")}(?: ${SIDES})?(?: đều)?${WORD_END}(?: [A-Z]\\.${named("corners", RUN("3,6"))})?` as const;
const POLYGON_WORD = `(?:${cap("mặt")}(?: (?:bên|đáy|phẳng)|(?=~\\(?[A-Z]))|${cap("đáy")}|${cap("hình")} (?:vuông|chữ nhật|thoi|bình hành)|(?:${cap("hình")} )?(?:${["tam", "tứ", "ngũ", "lục"].map(cap).join("|")}) giác(?: (?:đều|lồi))?)${WORD_END}`;
const POLYGON =
  `(?:${named("corners", RUN("3,4"))} là )?${POLYGON_WORD}(?:${named("top", "(?<=đáy) (?:trên|còn lại|kia)")}|(?<=đáy) dưới)?(?:~\\(?${named("corners", RUN("3,6"))}\\)?${NAME_END})?` as const;
const FIGURE =
  `(?:${named("box", BOX)}(?: ${RUN("4")}\\.${RUN("4")})?|${PYRAMID}|${POLYGON}|\\(?${named("corners", RUN("3,6"))}\\)?${NAME_END})` as const;
const NAMED_FIGURE = `(?:${named("box", BOX)}(?: ${RUN("4")}\\.${RUN("4")})?|${PYRAMID}|${POLYGON})` as const;
/** "mặt cầu ngoại tiếp hình chóp S.ABCD có tâm K" speaks of the sphere. */
const IS_OWNER = "(?<!tiếp (?:của |trong )?(?:(?:hình|khối) )?)";
/** No other figure, circle or sphere stands between a figure and its centre. */
const BETWEEN = `(?:(?!${POLYGON_WORD}|${BOX}|cầu${WORD_END}|tròn${WORD_END}|tiếp${WORD_END})[^.;]){0,45}?`;

const ONE_CENTRE: readonly Phrase<"O" | "box" | "corners" | "top">[] = [
  // "O là tâm của hình vuông ABCD"
  phrase`${LABEL_START}${O} là tâm (?:đối xứng )?(?:của )?${FIGURE}`,
  // "tâm O của đáy"
  phrase`(?<!\p{L})${cap("tâm")} (?:đối xứng )?${O} của ${FIGURE}`,
  // "hình thoi ABCD có tâm O", "đáy là hình vuông tâm O"
  phrase`${IS_OWNER}${NAMED_FIGURE}${BETWEEN}(?:,~| )(?<!(?:cách|từ|trọng|trực) )(?:có )?tâm (?:(?:đối xứng|đáy) )?(?:là )?${O}(?! của )`,
  // "tâm của đáy là O"
  phrase`(?<!\p{L}|(?:trọng|trực) )${cap("tâm")} (?:đối xứng )?(?:của )?${FIGURE} là (?:điểm )?${O}`,
];

const OF_FIGURE =
  `(?: (?:của )?(?:${NAMED_FIGURE}|(?:${cap("hình")} )?${cap("lăng")} trụ)(?: [A-Z'′\\d.]{3,20})?)?` as const;
const COUNT = named("count", `${cap("hai")}|${cap("các")}|${cap("bốn")}|2`);
const DIAGONALS = [
  // "O là giao điểm của hai đường chéo"
  phrase`${LABEL_START}${O} là giao điểm (?:của )?${COUNT} đường chéo(?! ${RUN("2")})${OF_FIGURE}`,
  // "Hai đường chéo của đáy cắt nhau tại O"
  phrase`${COUNT} đường chéo${OF_FIGURE} cắt nhau tại ${O}`,
];

const TWO =
  `${named("one", DOUBLE_PRIMED())}~(?:,|và)~${named("other", DOUBLE_PRIMED())}${NAME_END}` as const;
const BOTH_BASES = "(?:hai|2|các) (?:mặt )?đáy";
const TWO_BASES = [
  // "O và O' lần lượt là tâm của hai đáy"
  phrase`${LABEL_START}${TWO} ${RESPECTIVELY_PATTERN}là tâm (?:của )?${BOTH_BASES}(?!~\(?[A-Z]| của (?:hình|khối) (?:trụ|nón))`,
  // "tâm hai đáy là O và O'"
  phrase`${cap("tâm")} (?:của )?${BOTH_BASES}(?: của (?!(?:hình|khối) (?:trụ|nón))[^.;]{1,35}?)? ${RESPECTIVELY_PATTERN}(?:là )?${TWO}`,
];

/** Of four corners it is where the diagonals meet, and they are drawn. */
export function centreOf(name: string, corners: readonly string[]): Intent3d[] | null {
  const [a, b, c, d] = corners;
  if (corners.length < 3 || corners.length > 6 || !allDiffer([...corners, name])) return null;
  return corners.length === 4
    ? makeLinesIntersectionSteps(name, [a!, c!], [b!, d!])
    : [centreStep("centroid", name, corners)];
}

function centreOfBox(name: string, { base, top }: Sketch): Intent3d[] | null {
  const [a, , c] = base;
  return base.length === 4 && top.length === 4
    ? makeLinesIntersectionSteps(name, [a!, top[2]!], [c!, top[0]!])
    : null;
}

const SPEAKS_OF_CENTRE = phrase`[Tt]âm|đường chéo`;

export function* readCentres(text: string, sketch: Sketch): Generator<Reading> {
  if (!SPEAKS_OF_CENTRE.test(text)) return;
  for (const form of TWO_BASES) {
    for (const { one, other, text: span } of all(form, text)) {
      const names = [one, other];
      if (sketch.top.length < 3 || !allDiffer(names)) continue;
      const faces = [sketch.base, sketch.top];
      yield { span, steps: names.map((name, i) => centreStep("centroid", name, faces[i]!)) };
    }
  }
  for (const form of [...ONE_CENTRE, ...DIAGONALS]) {
    const found = all<"O" | "box" | "corners" | "top" | "count">(form, text);
    for (const { O: name, box, corners, top, count = "", text: span } of found) {
      const told = top ? sketch.top : splitPointLabels(corners);
      // A box has four diagonals, a face two.
      const isOfBox = box !== "" || (told.length === 0 && /^(?:các|bốn)$/i.test(count));
      const steps =
        (isOfBox && centreOfBox(name, sketch)) || centreOf(name, top || told.length > 0 ? told : sketch.base);
      if (steps) yield { span, steps };
    }
  }
}
