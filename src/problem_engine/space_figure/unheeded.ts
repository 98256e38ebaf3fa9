/**
 * Words that name a point or tell a size of the solid and that nobody has taken up: no step was read from them, and no fact in them
 * was held against the figure. It may not honour them, so the user hears of them.
 */
import { stripNonPointLetters } from "../front/clauses/data-facts";
import type { SceneState } from "../plane_model/scene";
import { extractFigureFacts } from "../solids/solid-facts";
import { ANSWER_FORMAT_NOTE_RE } from "../space_rules/data-clauses";
import { NAME_END, NAME_START, POINT } from "../text/labels";
import { LENGTH_UNIT, NUMBER } from "../text/lengths";
import { all, anyCase, either, listOf, named, phrase, rewrite, WORD_END, WORD_START } from "../text/phrase";
import { readFigure, shapeWords, without } from "./audit";

const NAME = `(?:${POINT()}){1,2}${NAME_END}`;
const NAMES = listOf(NAME, 1);
const ROLE = "đỉnh|(?:(?:hai|chung) )?(?:cạnh )?đáy(?: (?:lớn|nhỏ))?|đường kính|cạnh bên";

/** What tells neither a size nor a place. */
const HARMLESS = phrase`${either(
  // "S.ABCD"
  `${NAME_START}(?:${POINT()}\\.?){3,12}${NAME_END}`,
  // "đáy lớn AD", "AD là đáy lớn"
  `(?:${ROLE}) (?:là )?${NAMES}`,
  `${NAMES} (?:là (?:một )?|làm )(?:${ROLE})`,
  // "AB và CD không song song", "M khác A", "0 < x < a"
  `(?:${NAMES}~)?(?:khác|≠|không (?:trùng|song song|thẳng hàng)|cắt)(?: (?:với|nhau))?(?:~${NAMES})?`,
  `(?:${NAME}|\\d+)?~[<>](?:~${NAME})?`,
  // "12 cm": whether the figure shows it is seen without any wording.
  `${NUMBER}~${LENGTH_UNIT}(?![\\p{L}²³])`,
  // "AM = x", "bằng a√b/c"
  `(?:${NAME}~=~)?(?<!\\p{L})(?=[a-z\\d√/·.]{0,12}[b-ln-z])(?:[a-z](?!\\p{L})|[\\d√/·.]){1,12}(?:${NAME})?`,
  // "lấy π ≈ 3,14", "3) Tính"
  "π~[≈=]~3[.,]14",
  "(?<![\\p{L}\\d])\\d\\)",
  // The sphere is held against its centre.
  `${NAMES} là tâm (?:của )?(?:(?:mặt|hình|khối) cầu|\\([A-Z]\\))`,
  // "Độ dài đoạn MB bằng": the answers to choose from are cut off.
  "[^]{1,200} (?:bằng|là|với|mặt phẳng)~$",
)}`;

const PART = "nửa(?! (?:lục|đường|mặt|hình|tia|khối))|rưỡi|gấp|phần (?:hai|ba|tư|bốn|năm|sáu)|lần(?! lượt)";
/** "AB", "2√3", "ba phần tư"; "ba cạnh" only counts. */
const UNHEEDED = phrase`${NAME_START}${NAME}|${WORD_START}(?:${PART})${WORD_END}|(?:[\d√]|[/.,](?=\d)){1,12}`;
/** "(P)", "đường thẳng d" */
const CALLED = phrase`\([PQRαβγ]['\d]?\)|(?:đường thẳng|giao tuyến) ${named("line", "[a-zΔ]['\\d]?")}(?!\p{L})`;

/** "1/3 SA" is no length of its own. */
const MEASURED_BY = phrase`${POINT()}${POINT()}${NAME_END}`;

const AROUND = anyCase(
  phrase`^(?:~(?:[,;.:)]|(?:và|có|với|biết|cho|gọi|sao cho)${WORD_END}))+~|(?:~(?:[,;.(]|và))+~$`,
);
const SENTENCE = phrase`(?:[^.;]|[.;](?! ))+`;
const TAKEN = "\n";

/** `read` are the words that gave steps. */
export function findUnheeded(text: string, scene: SceneState<"3d">, read: readonly string[]): string[] {
  const { work, layout } = readFigure(text, scene);
  if (work.base.length < 3) return [];
  const { constraints, hasScale } = extractFigureFacts(work, [...layout.places.keys()]);
  const spans = [...constraints.map(({ span }) => span), ...read, ...shapeWords(work)];
  const left = without(work.text, spans, TAKEN);
  const taken = work.text.replace(/./g, (sign, i) => (left[i] === TAKEN ? sign : " "));
  const found = all(SENTENCE, work.text).flatMap(({ at, end }) => {
    const used = taken.slice(at, end);
    return left
      .slice(at, end)
      .split(/\n+/)
      .flatMap((piece) => {
        const words = rewrite(piece, ANSWER_FORMAT_NOTE_RE, () => "");
        const names = all(UNHEEDED, stripNonPointLetters(rewrite(words, HARMLESS, () => " ")));
        const called = all(CALLED, words).filter(({ line, text: name }) => !taken.includes(line || name));
        return [
          ...names.filter(({ text: name }) => !/^[A-Z]/.test(name) || !used.includes(name)),
          ...called,
        ].map((one) => ({
          words,
          isScale: /\d/.test(one.text) && !MEASURED_BY.test(words),
        }));
      });
  });
  // A lone size tells the scale of the figure, which is free.
  if (!hasScale && found.length === 1 && found[0]?.isScale) return [];
  return [...new Set(found.map(({ words }) => rewrite(words, AROUND, () => "").trim()))];
}
