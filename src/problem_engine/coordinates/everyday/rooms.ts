/** A room, tank or box without names on its corners: "căn phòng hình hộp chữ nhật dài 8 m, rộng 6 m, cao 4 m", in a corner of which O stands. */
import { vec3 } from "../../../common/vec3";
import { all, first } from "../../text/phrase";
import { END, LABEL, said, say } from "../../text/say";
import type { Story } from "../things/story";
import { Thing } from "../things/things";
import { SIZE } from "./words";

const ROOM = say`hình hộp(?: chữ nhật)?${END}(?! ?${LABEL})`;
const SIDE = say`${said("what", "dài|rộng|cao")}(?: (?:là|bằng))? ${SIZE}`;
const IN_CORNER = say`(?:gốc|O${END})[^.;]{0,40}? (?:góc|đỉnh)${END}`;
const ALONG = say`chiều ${said("what", "dài|rộng|cao")}${END}(?! ?\d)`;
/** As it is where nobody tells which side lies along which axis. */
const LENGTH_ON_OX = say`chiều dài${END}[^.;,]{0,30} Ox${END}|Ox${END}[^.;,]{0,30} chiều dài${END}`;

export function readRoom(text: string, story: Story): void {
  const room = first(ROOM, text);
  const sides = room && !story.isFlat ? all(SIDE, text.slice(room.end, room.end + 120)).slice(0, 3) : [];
  const frame = first(IN_CORNER, text);
  const sizes = new Map(sides.map((side) => [side.what.toLowerCase(), story.lengthOf(side)]));
  if (!room || !frame || sizes.size < 3) return;
  // "Ox, Oy, Oz lần lượt theo chiều rộng, chiều dài, chiều cao"
  const told = [...new Set(all(ALONG, text.slice(frame.end)).map(({ what }) => what.toLowerCase()))];
  const ways = told.length === 3 ? told : ["dài", "rộng", "cao"];
  const [x = 0, y = 0, z = 0] = ways.map((way) => sizes.get(way));
  // Around the floor, and again above it
  const places = [0, z].flatMap((up) => [vec3(0, 0, up), vec3(x, 0, up), vec3(x, y, up), vec3(0, y, up)]);
  const corners = places.map((place) => Thing.at("point", place));
  story.shape({ corners, isSolid: true, base: corners.slice(0, 4) });
  story.heed(text.lastIndexOf(".", room.at) + 1, room.end + sides.at(-1)!.end);
  if (told.length > 0 && told.length < 3 && !LENGTH_ON_OX.test(text)) return;
  const end = text.indexOf(".", frame.end);
  story.heed(text.lastIndexOf(".", frame.at) + 1, end < 0 ? text.length : end);
}
