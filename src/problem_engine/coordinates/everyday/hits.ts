/** "Viên đạn bay từ A theo hướng v, trúng bức tường (P) tại B" */
import { all, first, named, phrase } from "../../text/phrase";
import { say } from "../../text/say";
import { crossing } from "../things/formulas";
import type { Story } from "../things/story";
import { pointsOf, SENTENCE } from "./words";

/**
 * "(Oxy)", "(P)", "(P1)" and "(α)" count as planes. The capitals skip S, so that "(S)" is not
 * taken for one.
 */
const PLANE = phrase`\(${named("plane", "(?:O[xyz]{2}|[A-RT-Zα-ω]\\d?'?)")}\)`;
const HIT = say`(?:gặp|chạm|trúng|đập|đâm|va|rơi|xuyên|cắm|hạ cánh|đáp|tiếp đất)(?!\p{L})`;
const GROUND_WORD = say`(?:mặt |bức |xuống )(?:đất|sàn|nền|biển|nước)(?!\p{L})`;

/** After the statement has been read. */
export function readHits(text: string, story: Story): void {
  const path = [...story.paths.values()].at(-1);
  if (!path) return;
  for (const { text: sentence } of all(SENTENCE, text)) {
    const { sought } = HIT.test(sentence) ? pointsOf(sentence, story) : { sought: [] };
    const own = first(PLANE, sentence)?.plane;
    // A plane named in the sentence wins over a word for the ground, which stands for Oxy. With
    // neither, the point stays as it was.
    const plane = own ? story.surface(own) : GROUND_WORD.test(sentence) ? story.surface("Oxy") : undefined;
    if (sought.length === 1 && plane) story.equate(sought[0]!, crossing(path, plane));
  }
}
