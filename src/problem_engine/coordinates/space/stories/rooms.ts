/**
 * "Một căn phòng dài 8 m, rộng 6 m, cao 4 m" with the origin in a corner and an axis along each edge: its floor and ceiling have
 * heights and middles, although no corner has a name.
 */
import { vec3 } from "../../../../common/vec3";
import { all, named, phrase } from "../../../text/phrase";
import { END, said, say } from "../../../text/say";
import type { Story } from "../story";
import { Thing } from "../things";

const BOX = say`(?:phòng|hộp|bể|kho|thùng|nhà|container|hồ|lớp học|sân|hội trường)${END}`;
const SIZE = say`${said("way", "dài|rộng|cao|sâu")}${END}(?: (?:là|bằng|khoảng))? ${named("size", "\\d{1,4}(?:[.,]\\d{1,3})?")} ?(?:m|mét|cm|dm|km)${END}`;
const AXIS_NAME = phrase`O[xyz]`;
const AXIS = phrase`O${named("axis", "[xyz]")}(?![\p{L}\d'])[^.;,]{0,30}?(?:chiều|cạnh)~${said("way", "dài|rộng|cao|sâu")}`;
/** Where nothing else is told */
const USUAL = new Map([
  ["dài", "x"],
  ["rộng", "y"],
  ["cao", "z"],
  ["sâu", "z"],
]);

export function readRoom(text: string, story: Story): void {
  if (!BOX.test(text) || !AXIS_NAME.test(text)) return;
  const axes = new Map([
    ...USUAL,
    ...all(AXIS, text).map(({ way, axis }) => [way.toLowerCase(), axis] as const),
  ]);
  const sizes = new Map(
    all(SIZE, text).map(({ way, size }) => [axes.get(way.toLowerCase()), Number(size.replace(",", "."))]),
  );
  const [a, b, c] = ["x", "y", "z"].map((axis) => sizes.get(axis));
  if (!a || !b || !c || story.shapes.length > 0) return;
  const levels: readonly (readonly [string, number])[] = [
    ["trần", c],
    ["sàn", 0],
    ["nền", 0],
    ["đáy", 0],
  ];
  for (const [word, height] of levels) {
    story.get("plane", "", word).data ??= { normal: vec3(0, 0, 1), offset: height };
    story.middles.set(word, Thing.at("point", vec3(a / 2, b / 2, height)));
  }
}
