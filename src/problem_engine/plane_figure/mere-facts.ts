/**
 * Clauses that tell a size or a relation and nothing to draw: "Bán kính đường tròn (O) là 5 cm", "Số đo các cung AB, BC tỉ lệ với
 * 2, 3". No rule needs to read them, because the figure is held to the fact.
 */
import { readFacts } from "../plane_facts/stated-facts";
import type { Clause } from "../text/clause";
import { normalizePrimeMarks, splitPointLabels } from "../text/labels";
import { all, phrase, WORD_END, WORD_START } from "../text/phrase";

const OPENS = phrase`^(?:(?:[Bb]iết(?: rằng)?|[Cc]ho) )?(?:[Ss]ố đo|sđ|[Bb]án~kính|[Đđ]ường~kính|[Đđ]ộ dài|[Kk]hoảng cách|[Gg]óc|[Cc]ung|[Dd]ây|[Tt]iếp~tuyến|[Hh]ai (?:tiếp~tuyến|đường~tròn)|[Đđ]ường~tròn|[Tt]âm|[Cc]ác cạnh|\(?[A-Z]{1,2}['′]?\)?)(?!\p{L})`;
const DRAWS = phrase`${WORD_START}(?:cắt|gặp|lấy|gọi|vẽ|kẻ|dựng|hạ|trung~điểm|hình~chiếu)${WORD_END}`;
const NAMES = phrase`(?<![\p{L}\d])(?:[A-Z]['′]?\d?){1,4}(?![\p{L}\d])`;
/** Letters that stand for sizes. */
const IS_SIZE = /^[RS]$/;

/** The ids of such clauses among those that nothing has explained; `drawn` are the names that the steps define. */
export const findMereFacts = (
  clauses: readonly Clause[],
  explained: ReadonlySet<number>,
  drawn: ReadonlySet<string>,
): number[] =>
  clauses.flatMap(({ id, text, hasGeometry }) => {
    if (!hasGeometry || explained.has(id) || !OPENS.test(text) || DRAWS.test(text)) return [];
    const names = all(NAMES, text).flatMap((found) => splitPointLabels(normalizePrimeMarks(found.text)));
    if (!names.every((name) => IS_SIZE.test(name) || drawn.has(name))) return [];
    const told = (kept: (clause: Clause) => boolean): number =>
      readFacts(
        clauses
          .filter((clause) => clause.hasGeometry && kept(clause))
          .map((clause) => clause.text)
          .join(". "),
      ).length;
    return told(() => true) > told((clause) => clause.id !== id) ? id : [];
  });
