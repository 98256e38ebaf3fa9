/** Who stands "sát tường", "bên bờ" or "ở mép" of the one round or oval place that a statement tells stands on its border. */

import { on } from "../../story/relations";
import type { Story } from "../../story/story";
import { isKind, isPoint, isRound, sourceOf } from "../../story/things";
import { all, named } from "../../text/phrase";
import { END, LABEL, say } from "../../text/say";

const EDGE =
  "(?<!\\p{L})(?:sát|cạnh|bên|ngay|ở|trên|tại|dựa|dọc|theo|chạm|vào|tới|đến)(?: (?:sát|cạnh|bên|ngay|ở|trên|vào|theo))* (?:(?:mép|bờ|chân|bức) )?" +
  "(?:tường|hàng rào|bờ|mép|rìa|vành|viền|thành|lan can|biên|ranh giới)(?! (?:sông|biển|đường))";
/** "người thứ ba đứng sát tường tại điểm M", "cây bưởi B trồng sát hàng rào" */
const AT_EDGE = say`
  ${EDGE}${END}[^.;,⟨A-Z\d]{0,20}? (?:tại|ở|là) (?:(?:điểm|vị trí) )?${named("name", LABEL)}${END}
  |(?<![\p{L}\d'])${named("name", LABEL)}${END}(?: (?!cắt|qua|từ|cách)\p{Ll}+){0,5}? ${EDGE}${END}
`;

/** After the statement has been read. */
export function readRims(text: string, story: Story): void {
  const curves = story.things.filter((thing) => isKind(thing, "conic") || isRound(thing));
  const [rim, more] = new Set(curves.map(sourceOf));
  if (!story.isFlat || !rim || more) return;
  for (const { name } of all(AT_EDGE, text)) {
    const point = story.find(name, "point");
    const isPlaced = story.conditions.some(({ things }) => things.includes(point!) && things.includes(rim));
    if (isPoint(point) && !sourceOf(point).data && !isPlaced) story.require(on(point, rim));
  }
}
