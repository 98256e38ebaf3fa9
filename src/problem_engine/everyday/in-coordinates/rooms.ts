/**
 * A room, tank or box without names on all of its corners: "căn phòng hình hộp chữ nhật dài 8 m, rộng 6 m, cao 4 m", in a corner of
 * which O stands; "bể hình lập phương cạnh 6 dm, đáy là hình vuông OABC".
 */
import { add, vec3 } from "../../../common/vec3";
import { type Data, MARK } from "../../story/data";
import type { Story } from "../../story/story";
import { isPoint, Thing } from "../../story/things";
import { all, first, named, phrase } from "../../text/phrase";
import { END, LABEL, namesIn, run, said, say } from "../../text/say";

const ROOM = say`
  phòng(?: (?:học|họp|khách|ngủ|làm việc))?(?= (?:có )?(?:chiều )?dài${END})
  |(?:hình|dạng|khối) (?:hộp(?: chữ nhật)?|${said("cube", "lập phương")})${END}(?! ?${LABEL})
`;
const FIELD = say`hình chữ nhật${END}(?! ?${LABEL})`;
const SIZE =
  `${named("size", "\\d{1,5}(?:[.,]\\d{1,4})?")}(?:~${named("unit", "(?:km|m|mét|dm|cm)")})?(?![\\p{L}\\d])` as const;
const SIDE = say`${said("what", "dài|rộng|cao")}(?: (?:là|bằng))? ${SIZE}`;
const EDGE = say`cạnh (?:(?:dài|bằng|là) )?${SIZE}`;
/** "đáy bể là hình vuông OABC", "có nền OABC" */
const BASE = say`(?:đáy|nền|sàn)(?: (?:[^.;,⟨A-Z]{0,30} )?)${run("base", 4)}`;
const IN_CORNER = say`(?:gốc|O${END})[^.;]{0,40}? (?:góc|đỉnh)${END}|(?:góc|đỉnh) (?:\p{Ll}+ ){1,6}O${END}`;
const ALONG = say`chiều ${said("what", "dài|rộng|cao")}${END}(?! ?\d)`;
/** As it is where nobody tells which side lies along which axis. */
const LENGTH_ON_OX = say`chiều dài${END}[^.;,]{0,30} Ox${END}|Ox${END}[^.;,]{0,30} chiều dài${END}`;

const WALLS = say`hai (?:bức )?tường${END}`;
/** "ổ cắm M ở góc sàn đối diện với góc O" */
const ACROSS = say`
  ${named("name", LABEL)}${END}[^.;,⟨A-Z]{0,24} góc ${said("where", "(?:(?:mặt )?(?:nền|sàn|đáy|trần|sân|vườn)(?: \\p{Ll}+){0,2}? )?")}đối diện (?:với )?
    (?:(?:góc|gốc|đỉnh|điểm) )*O${END}
`;

function standRoom(text: string, story: Story, x: number, y: number, z: number): void {
  for (const { name, where, at, end } of all(ACROSS, text)) {
    // Across a room may lie above, too.
    if (!where && !story.isFlat) continue;
    story.equate(story.get("point", name), Thing.at("point", vec3(x, y, /trần/u.test(where) ? z : 0)));
    story.heed(at, end);
  }
  // Around the floor, and again above it
  const places = [0, z].flatMap((up) => [vec3(0, 0, up), vec3(x, 0, up), vec3(x, y, up), vec3(0, y, up)]);
  const corners = places.map((place) => Thing.at("point", place));
  if (story.isFlat) story.shape({ corners: corners.slice(0, 4), isSolid: false });
  else story.shape({ corners, isSolid: true, base: corners.slice(0, 4) });
}

const CORNER = phrase`${named("name", LABEL)}~${MARK}`;
/** "Ba đỉnh kề với O là A ⟨0⟩, C ⟨1⟩ và D ⟨2⟩": as long as these are far from O */
function cornersOnAxes(text: string, story: Story, data: Data["data"]): Map<string, number> {
  const sizes = new Map<string, number>();
  for (const { mark } of all(CORNER, text)) {
    const made = data[Number(mark.slice(1, -1))]?.(story.letter);
    const place = isPoint(made) ? made.data : null;
    const ways = place ? (["x", "y", "z"] as const).filter((way) => place[way] !== 0) : [];
    if (place && ways.length === 1) sizes.set(ways[0]!, place[ways[0]!]);
  }
  return sizes;
}

export function readRoom(text: string, story: Story, data: Data["data"]): void {
  // "O là góc phòng. Quả bóng chạm sàn và hai bức tường"
  if (!story.isFlat && !story.aliases.has("tường") && WALLS.test(text) && IN_CORNER.test(text))
    story.aliases.set("tường", [story.surface("Oxz"), story.surface("Oyz")]);
  const room = first(story.isFlat ? FIELD : ROOM, text);
  if (!room) return;
  const near = text.slice(room.end, room.end + 160);
  const edge = room.cube ? first(EDGE, near) : undefined;
  const sides = edge ? [] : all(SIDE, near).slice(0, 3);
  const sizes = new Map(sides.map((side) => [side.what.toLowerCase(), story.lengthOf(side)]));
  for (const way of edge ? ["dài", "rộng", "cao"] : []) sizes.set(way, story.lengthOf(edge!));
  const [height, last] = [sizes.get("cao"), edge ?? sides.at(-1)];
  const start = text.lastIndexOf(".", room.at) + 1;
  const base = namesIn(first(BASE, near)?.base ?? "").map((name) => story.get("point", name));
  if (base.length === 4 && height && last) {
    const top = base.map((one) => Thing.from("point", [one], (at) => add(at(one), vec3(0, 0, height))));
    story.shape({ corners: [...base, ...top], isSolid: true, base });
    story.heed(start, room.end + last.end);
    return;
  }
  const frame = first(IN_CORNER, text);
  const along = frame && sizes.size === 0 ? cornersOnAxes(text, story, data) : sizes;
  if (along.size === 3 && along !== sizes)
    standRoom(text, story, along.get("x")!, along.get("y")!, along.get("z")!);
  if (!frame || !last || sizes.size < (story.isFlat ? 2 : 3)) return;
  // "Ox, Oy, Oz lần lượt theo chiều rộng, chiều dài, chiều cao"
  const told = [...new Set(all(ALONG, text.slice(frame.end)).map(({ what }) => what.toLowerCase()))];
  const ways = told.length === sizes.size ? told : ["dài", "rộng", "cao"];
  const [x = 0, y = 0, z = 0] = ways.map((way) => sizes.get(way));
  standRoom(text, story, x, y, z);
  story.heed(start, room.end + last.end);
  if (told.length > 0 && told.length < 3 && !LENGTH_ON_OX.test(text)) return;
  const end = text.indexOf(".", frame.end);
  story.heed(text.lastIndexOf(".", frame.at) + 1, end < 0 ? text.length : end);
}
