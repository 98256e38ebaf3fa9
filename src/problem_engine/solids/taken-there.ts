/** "Qua O vẽ đường thẳng vuông góc với (ABCD), lấy S sao cho SO = 4": what is taken right behind a line of which nobody makes use lies on it. */
import { on } from "../story/relations";
import type { Story } from "../story/story";
import { isKind, isPoint, openParts, type Thing } from "../story/things";
import { all, named } from "../text/phrase";
import { END, LABEL, say } from "../text/say";

const THEN_TAKEN = say`
  (?:vẽ|dựng) (?:(?:một|thêm) )?(?:đường thẳng|tia|nửa đường thẳng)${END}(?! [a-zΔ]${END})[^.;]{3,90}(?:,|[.;]| và| rồi)
    (?: (?:rồi|và|ta|hãy)${END}){0,2} (?:lấy|chọn|đặt) (?:một )?(?:điểm )?${named("name", LABEL)}${END}
    (?=~(?:[.,;]|$)| (?:sao|với|để|mà|có)${END})
`;

export function takeOnLines(story: Story): void {
  for (const { name } of all(THEN_TAKEN, story.said)) {
    const point = story.find(name, "point");
    if (!isPoint(point) || !point.isOpen || story.holdersOf(point).length > 0) continue;
    // It begins in one point; "Vẽ tia Ax, lấy B sao cho góc BAx = 30°" tells of both.
    const isUsed = (line: Thing) =>
      story.conditions.filter(({ things: [one], holder }) => holder === line && isPoint(one) && one.name)
        .length > 1 ||
      story.conditions.some(({ things }) => things.includes(line) && openParts(things).has(point));
    const before = story.things.slice(0, story.things.indexOf(point));
    const line = before.findLast((one) => isKind(one, "line") && one.formula?.how !== "through");
    if (isKind(line, "line") && !isUsed(line)) story.require(on(point, line));
  }
}
