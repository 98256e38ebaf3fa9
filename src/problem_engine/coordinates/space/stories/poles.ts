/** Poles, trees and towers stand upright: their tops are above their feet. */
import { vec3 } from "../../../../common/vec3";
import { all, first, named, phrase } from "../../../text/phrase";
import { END, LABEL, namesIn, run, said, say, words } from "../../../text/say";
import { footOf, moved, segmentBetween } from "../formulas";
import { above, on } from "../relations";
import type { Story } from "../story";
import { Thing } from "../things";
import { few, GROUND, NUMBER, numberOf, POLE, pointsOf, SENTENCE } from "./words";

const TOP = "đỉnh|ngọn|nóc|đầu trên|đầu|điểm cao nhất";
/**
 * "gốc tọa độ" is the origin and not the foot of a pole, hence the lookahead.
 */
const FOOT = "chân|gốc(?! tọa)|đế|đầu dưới";
/** "đỉnh của cọc là M", "có đầu trên là K" */
const POLE_ENDS = phrase`(?<!\p{L})${said("part", `${TOP}|${FOOT}`)}(?!\p{L})(?:${few(10)}\s+(?:là|tại|ở|có tọa độ|trùng(?:\s+với)?)(?!\p{L})${few(2)})?\s+${named("point", LABEL)}${END}`;
const IS_FOOT = say`^(?:${FOOT})$`;
const STANDS_AT = phrase`(?:dựng|đặt|trồng|cắm|đứng|cao)(?!\p{L})[^.;⟨A-Z]{0,40}?\s(?:tại|ở)(?!\p{L})${few(3)}\s+${named("foot", LABEL)}${END}`;
const POLE_EDGE = phrase`(?<!\p{L})${words(`(?:${POLE})`)}${few(5)}\s+${run("edge", 2)}`;
const HEIGHT = say`cao${END}(?: (?:là|bằng))? ${named("height", NUMBER)}`;
/**
 * Naming an end or a height is enough, so "cột cờ OS cao 8 m" passes without "thẳng đứng".
 */
const IS_UPRIGHT = say`thẳng đứng|vuông góc|(?:${FOOT}|${TOP})${END}|cao${END}`;
const ANY_POLE = say`(?<!\p{L})${said("word", POLE)}${END}`;

/** "Đỉnh của cọc là M, chân cọc là C", "cột cờ OS cao 8 m" */
export function readPoles(text: string, story: Story, told: ReadonlySet<string>): void {
  for (const { text: sentence } of all(SENTENCE, text)) {
    const word = first(ANY_POLE, sentence)?.word.toLowerCase();
    if (!word || !IS_UPRIGHT.test(sentence)) continue;
    const edge = namesIn(first(POLE_EDGE, sentence)?.edge ?? "");
    const ends = all(POLE_ENDS, sentence);
    // A foot named as such wins, then an end of the edge that the statement has already placed,
    // then the place where the pole stands. With O told, "cột cờ OS" gives O as the foot, which
    // leaves S for the top.
    const foot =
      ends.find(({ part }) => IS_FOOT.test(part))?.point ??
      edge.find((name) => told.has(name)) ??
      first(STANDS_AT, sentence)?.foot;
    const top = ends.find(({ part }) => !IS_FOOT.test(part))?.point ?? edge.find((name) => name !== foot);
    const height = first(HEIGHT, sentence)?.height;
    const [base, tip] = [foot, top].map((name) => (name ? story.get("point", name) : null));
    // A told top fixes the foot below it on the ground. A foot with its own place is not moved.
    if (tip && told.has(tip.name)) {
      const below = footOf(tip, GROUND);
      if (base && !told.has(base.name)) story.equate(base, below);
      story.paths.set(word, segmentBetween(base ?? below, tip));
    } else if (base && tip && told.has(base.name)) {
      // With O told and "cao 8 m", S becomes O moved by (0, 0, 8). Without a height the top stays
      // unplaced, yet the path is kept under the pole's word.
      if (height) story.equate(tip, moved(base, Thing.at("vector", vec3(0, 0, numberOf(height)))));
      story.paths.set(word, segmentBetween(base, tip));
    }
  }
}

const UPRIGHT = say`thẳng đứng|theo phương đứng`;
/**
 * No digit may stand in the gap, so the size is the first number after the word.
 */
const DOWN = say`(?:sâu|thấp hơn|xuống)${END}[^.;\d⟨A-Z]{0,30}${named("size", NUMBER)} ?(?:m|mét|km|cm)${END}`;
const UP = say`(?:cao|cao hơn|lên)${END}[^.;\d⟨A-Z]{0,30}${named("size", NUMBER)} ?(?:m|mét|km|cm)${END}`;
const ONTO_GROUND = say`xuống|chạm|mặt đất|sàn|nền|mặt nước`;

/** After the statement has been read: "lặn thẳng đứng từ A xuống sâu 12 m đến B", "cột chống thẳng đứng từ G xuống H". */
export function readUpright(text: string, story: Story): void {
  for (const { text: sentence } of all(SENTENCE, text)) {
    const { known, sought } = UPRIGHT.test(sentence) ? pointsOf(sentence, story) : { known: [], sought: [] };
    const [from, point] = [known.at(-1), sought[0]];
    // One point must be left to find, and the last known one is where the way begins.
    if (!from || !point || sought.length > 1) continue;
    const [down, up] = [first(DOWN, sentence), first(UP, sentence)];
    // Down is tried before up: "từ A xuống sâu 12 m đến B" gives -12, so B is A moved by (0, 0,
    // -12). No size gives 0, which leaves only the direction.
    const rise = down ? -numberOf(down.size) : up ? numberOf(up.size) : 0;
    if (rise !== 0) story.equate(point, moved(from, Thing.at("vector", vec3(0, 0, rise))));
    else {
      // Words such as "chạm" put the end on the ground only while it has no place or formula yet.
      if (point.isOpen && ONTO_GROUND.test(sentence)) story.require(on(point, GROUND));
      story.require(above(from, point));
    }
  }
}
