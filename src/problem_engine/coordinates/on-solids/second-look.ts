/** Holds a finished figure against each sentence that can be read word by word, whoever has drawn it. */
import type { WordReader } from "../../space_figure/left-over";
import { all, named, phrase, rewrite } from "../../text/phrase";
import { END, LABEL, say } from "../../text/say";
import { isKnown } from "../space/places";
import { readOn } from "../space/reader";
import { Search } from "../space/search";
import { withoutMethods } from "../space/solve";
import { openScene } from "./known-scene";
import { openStory } from "./scene-story";
import { isEmpty, sayPlainly } from "./wordings";

/** In "song song với AB và CD cắt SB" it may be the plane that cuts, in "(P) chứa a song song với (Q) và cắt" the line is parallel. */
const AMBIGUOUS = [
  say`(?:song song|vuông góc|qua)${END}[^.;]{1,25}(?:,|và) ${LABEL}(?:${LABEL})?${END} (?:cắt|thuộc)${END}`,
  say`chứa${END}[^.;]{1,30} (?:song song|vuông góc)${END}[^.;]{1,25} và cắt${END}`,
];

/** The words that introduce solids are held against the figure by others. */
const OTHERS = [
  say`phương trình`,
  say`^(?:cho )?(?:hai )?(?:(?:hình|khối|mặt cầu|lăng trụ|tứ diện|bát diện)|tam giác [^.;]{1,12} là hình chiếu)`,
  phrase`(?:là|:)~$`,
  // Some on the one, some on the other
  say`(?<!lần lượt [^.;]{1,60})(?:hai|các) (?:đường tròn|hình tròn|đáy)`,
  // "đỉnh S và điểm A nằm trên …", cut in the middle
  say`^${LABEL} và (?:một )?điểm ${LABEL}${END}`,
  say`(?:tâm|đường tròn) (?:của )?(?:mặt |nền )?(?:sàn|nền|miệng)${END}`,
  // Of what it is the middle is told before.
  say`^${LABEL} là tâm[ .]*$`,
  // What they stand for may be unknown here.
  say`(?:mặt phẳng|đường thẳng|đường tròn|mặt cầu) (?:đó|này|ấy|trên|nói trên)${END}`,
];

/**
 * "Đường thẳng qua G vuông góc với (SAB) và … cắt nhau tại I": whether there are such lines where all points stand already;
 * undefined when the words don't tell which lines.
 */
function fitsLines(clause: string, told: Parameters<typeof openStory>[0]): boolean | undefined {
  const { story, circles, places } = openStory(told);
  const from = story.conditions.length;
  if (!readOn(`${sayPlainly(clause, [], circles)}.`, story, isEmpty) || story.isUnreadable) return undefined;
  story.finish();
  const isSought = story.things.some((thing) => thing.isOpen && thing.kind === "circle");
  if (isSought || story.conditions.length === from) return undefined;
  const { at, isContradictory } = new Search(
    { ...withoutMethods(story), conditions: story.conditions },
    places,
  ).run();
  if (isContradictory) return false;
  return story.conditions.every(({ things }) => things.every((thing) => isKnown(thing, at))) || undefined;
}

/** Where no length is told, a solid isn't drawn by its volume. */
const BULK = say`diện tích|thể tích`;
const LENGTH_TOLD = phrase`(?:(?<![\p{L}\d'])${LABEL}${LABEL}~(?:=|bằng)|(?:cạnh|bán kính|cao|sinh)[^.;,=\d]{0,12})~[\d√a](?!\p{L})`;

/** Where a long sentence can be cut: not within "M, N là …" and "giữa A và (P)". */
const CUTS = phrase`(?<!(?<![\p{L}\d'])${LABEL}|\([^()]{0,40})[,;] |(?:^|(?:,| và|, và)? )(?:biết(?: rằng)?|sao cho|thỏa mãn|trong đó)(?!\p{L})| và (?=(?:đỉnh|điểm)(?!\p{L}))`;
/** Of what O is the middle and OS the height only the whole sentence tells. */
const UNSURE = say`(?:lần lượt|theo thứ tự|tương ứng|cùng|đều|mỗi|hai|các|chiều cao|đáy)${END}|tâm (?:là )?${LABEL}${END}`;

const KNOWN_BALL = say`(?<=(?<!(?:hai|các) )(?:mặt|khối|hình|quả) cầu )tâm ${named("centre", LABEL)}${END}`;

/** "PQ là đường kính của đường tròn đáy": of any solid, above or below */
const SOME_BASE = say`(?:(?:đường|hình) tròn (?:mặt )?|đường kính (?:của )?(?:mặt )?)đáy${END}(?! (?:trên|dưới|\())`;
const KNOWN_BASE = say`(?<=(?:thuộc|trên|của) )(?:(?:đường tròn|mặt) )?đáy (?:có )?tâm ${named("centre", LABEL)}${END}`;

/** Parts of a sentence that tell something by themselves. */
function partsOf(clause: string): string[] {
  const cuts = all(CUTS, clause);
  const parts = [...cuts, undefined].map((cut, i) => clause.slice(cuts[i - 1]?.end ?? 0, cut?.at));
  return cuts.length > 0 ? parts.map((part) => part.trim()).filter((part) => !UNSURE.test(part)) : [];
}

export const judgeOnSolid: WordReader["judge"] = (clauses, scene, scale) => {
  const { story, circles, at, isPlaced, holds } = openScene({ scene, scale });
  const isMeasured = clauses.some((clause) => LENGTH_TOLD.test(clause));
  /** "nothing" where nothing is told of what stands already, "more" where that holds and more is told. */
  const judge = (text: string, order = circles): boolean | "nothing" | "more" | undefined => {
    if (!isMeasured && BULK.test(text)) return undefined;
    if (OTHERS.some((pattern) => pattern.test(text))) return undefined;
    const [from, before] = [story.conditions.length, story.choices.length];
    // Its own words would make a new one.
    const ball = rewrite(text, KNOWN_BALL, ({ centre, text: told }) =>
      story.find(centre, "sphere") ? `(${centre})` : told,
    );
    const known = rewrite(ball, KNOWN_BASE, ({ centre, text: told }) =>
      story.find(centre, "circle") ? `đường tròn (${centre})` : told,
    );
    if (!readOn(`${sayPlainly(known, [], order)}.`, story, isEmpty)) return undefined;
    const whole = story.conditions.slice(from);
    const told = whole.filter(isPlaced);
    if (told.length === 0) return "nothing";
    const areOnTheirSides = story.choices
      .slice(before)
      .every((choice) => !isPlaced(choice) || choice.holds(at));
    if (!areOnTheirSides || !told.every(holds)) return false;
    return told.length === whole.length ? true : "more";
  };
  const judgeAnyBase = (text: string) => {
    const verdict = judge(text);
    if (verdict !== false || !SOME_BASE.test(text)) return verdict;
    const others = circles.slice(1).map((_, i) => [...circles.slice(i + 1), ...circles.slice(0, i + 1)]);
    return others.map((order) => judge(text, order)).find((other) => other !== false) ?? false;
  };
  return clauses.map((clause) => {
    if (AMBIGUOUS.some((pattern) => pattern.test(clause))) return undefined;
    const whole = judgeAnyBase(clause);
    if (whole === "nothing") return fitsLines(clause, { scene, scale }) || undefined;
    if (whole === "more") return fitsLines(clause, { scene, scale });
    if (whole !== undefined) return whole;
    return partsOf(clause).some((part) => judge(part) === false) ? false : undefined;
  });
};
