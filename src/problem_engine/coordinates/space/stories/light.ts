/** Light goes straight on, and comes back from mirrors. So does a ball from a wall. */
import { all, first, named, phrase } from "../../../text/phrase";
import { say } from "../../../text/say";
import { crossing, imageOf, lineThrough } from "../formulas";
import { on } from "../relations";
import type { Story } from "../story";
import { namesOf, PATH_WORD, pointsOf, SENTENCE } from "./words";

const BACK = say`phản xạ|phản chiếu|(?:hắt|dội|bật|nảy)(?: ngược)? (?:lại|ra|lên)`;
const MIRROR = phrase`\(${named("plane", "(?:O[xyz]{2}|[A-RT-Zα-ω]\\d?'?)")}\)`;

/** "Tia sáng từ A gặp gương (P) tại M rồi phản xạ qua B": as if it came from the image of A. */
export function readReflections(text: string, story: Story, told: ReadonlySet<string>): void {
  const mirror = first(MIRROR, text);
  for (const { text: sentence } of all(SENTENCE, text)) {
    if (!BACK.test(sentence)) continue;
    const own = first(MIRROR, sentence) ?? mirror;
    const names = namesOf(sentence);
    const [from, to] = names.filter((name) => told.has(name));
    const at = names.find((name) => !told.has(name));
    if (!own || !from || !to || !at) continue;
    const plane = story.surface(own.plane);
    const image = imageOf(story.get("point", to), plane);
    story.equate(story.get("point", at), crossing(lineThrough(story.get("point", from), image), plane));
  }
}

const HALT = say`(?:dừng|nghỉ|đậu|đỗ|chụp|bay qua|đi qua|đi đến|bay đến|đi tới|bay tới)(?!\p{L})`;

/** After the statement has been read: "con kiến bò từ A đến B, dừng lại nghỉ ở M" */
export function readHalts(text: string, story: Story): void {
  for (const { text: sentence } of all(SENTENCE, text)) {
    const { sought } = HALT.test(sentence) ? pointsOf(sentence, story) : { sought: [] };
    const word = first(PATH_WORD, sentence)?.word;
    const path = word ? story.path(word) : undefined;
    if (path && sought.length === 1 && sought[0]!.isOpen) story.require(on(sought[0]!, path));
  }
}

const HIT = say`(?:gặp|chạm|trúng|đập|đâm|va|rơi|xuyên|cắm|hạ cánh|đáp|tiếp đất)(?!\p{L})`;
const GROUND_WORD = say`(?:mặt |bức |xuống )(?:đất|sàn|nền|biển|nước)(?!\p{L})`;

/** After the statement has been read: "viên đạn bay từ A theo hướng v, trúng bức tường (P) tại B" */
export function readHits(text: string, story: Story): void {
  const path = [...story.paths.values()].at(-1);
  if (!path) return;
  for (const { text: sentence } of all(SENTENCE, text)) {
    const { sought } = HIT.test(sentence) ? pointsOf(sentence, story) : { sought: [] };
    const own = first(MIRROR, sentence)?.plane;
    const plane = own ? story.surface(own) : GROUND_WORD.test(sentence) ? story.surface("Oxy") : undefined;
    if (sought.length === 1 && plane) story.equate(sought[0]!, crossing(path, plane));
  }
}
