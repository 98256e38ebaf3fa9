/**
 * Clauses that tell a size or a relation and nothing to draw: "Bán kính đường tròn (O) là 5 cm", "Số đo các cung AB, BC tỉ lệ với
 * 2, 3". No rule needs to read them, because the figure is held to the fact.
 */
import { readFacts } from "../plane_facts/stated-facts";
import { isNamedBefore } from "../plane_phrases/named-before";
import type { Clause } from "../text/clause";
import { splitPointLabels } from "../text/labels";
import { all, phrase, WORD_END, WORD_START } from "../text/phrase";

const OPENS = phrase`^(?:[Bb]iết (?:rằng )?)?(?:[Ss]ố đo|sđ|[Bb]án~kính|[Đđ]ường~kính|[Đđ]ộ dài|[Kk]hoảng cách|[Gg]óc|[Cc]ung|[Dd]ây|[Tt]iếp~tuyến|[Hh]ai tiếp~tuyến|[A-Z]{2})${WORD_END}`;
const DRAWS = phrase`${WORD_START}(?:cắt|gặp|lấy|gọi|vẽ|kẻ|dựng|hạ|thuộc|nằm|đi qua|trung~điểm|hình~chiếu)${WORD_END}`;
const NAMES = phrase`(?<![\p{L}\d])(?:[A-Z]['′]?\d?){1,4}(?![\p{L}\d])`;
/** Letters that stand for sizes. */
const IS_SIZE = /^[RS]$/;

/** The ids of such clauses among those that nothing has explained. */
export const findMereFacts = (clauses: readonly Clause[], explained: ReadonlySet<number>): number[] =>
  clauses.flatMap(({ id, text, hasGeometry }) => {
    if (!hasGeometry || explained.has(id) || !OPENS.test(text) || DRAWS.test(text)) return [];
    const earlier = clauses
      .slice(0, id)
      .map((clause) => clause.text)
      .join(". ");
    const names = all(NAMES, text).flatMap((found) => splitPointLabels(found.text));
    const areKnown = names.every((name) => IS_SIZE.test(name) || isNamedBefore(earlier, name));
    return areKnown && readFacts(`${earlier}. ${text}`).length > readFacts(earlier).length ? id : [];
  });
