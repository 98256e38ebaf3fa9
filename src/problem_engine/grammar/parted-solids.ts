/** Planes that part round solids, as the statement tells it: "chia hình nón thành hai phần có thể tích bằng nhau". */
import { distance, dot, sub } from "../../common/vec3";
import { unit } from "../space_model/geometry";
import { levelAt, sortOf } from "../story/bodies";
import { isKind, type Thing } from "../story/things";
import { END, said, say, words } from "../text/say";
import { globeOf, isLaid } from "./round-sections";
import { readBody } from "./round-solids";
import type { Verb } from "./verb";
import { THIS } from "./words";

const INTO = say`(?:ra )?(?:thành|làm|nên|ra)${END}`;
const PART_NOUN =
  "(?:(?:hình|khối) (?:nón cụt|nón|trụ)|chỏm(?: cầu)?|phần|khối|hình|mảnh|nửa)(?: (?:nhỏ|lớn|to|bé|trên|dưới|có đỉnh|đỉnh [A-Z]['\\d]?))*";
const PARTS = say`(?:hai|2|một) ${words(PART_NOUN)}(?:(?:,| và) (?:một )?${words(PART_NOUN)})?${END}`;
const OF_EQUAL_ROOM = say`(?:có )?(?:cùng thể tích|thể tích bằng nhau|bằng nhau(?: về thể tích)?)${END}`;
const SOME_SOLID = say`(?:(?:mặt|hình|khối|quả) cầu|nó|vật|(?:hình|khối)(?= (?:đó|này|ấy|thành|ra|làm)))${END}`;
/** "Mặt phẳng này chia hình nón thành một hình nón nhỏ và một hình nón cụt", "… cắt khối trụ thành hai phần có thể tích bằng nhau" */
export const partsSolid: Verb = {
  word: say`
    (?:chia|tách|cắt|phân|xẻ)${END}(?= [^.;,\d]{0,40}(?:thành|làm|ra) )
    |,? ?(?:(?:ta|thì|thu) )*${said("cut", "được")}(?= (?:hai|2) (?:phần|khối|mảnh)${END})
  `,
  read({ nouns, story, subjects }, { cut: isCut }) {
    const [cutter, more] = isCut ? [story.mentions.findLast(isLaid)] : subjects;
    if (!story.isSpace || more || !isKind(cutter, "plane", "circle")) return null;
    const body = nouns.attempt(() => readBody(nouns))?.[0] ?? story.lastBody;
    if (story.bodies.length === 0 && !globeOf(story)) return null;
    if (nouns.take(SOME_SOLID)) nouns.take(THIS);
    if (!(isCut || nouns.take(INTO)) || !nouns.take(PARTS)) return null;
    if (!nouns.take(OF_EQUAL_ROOM)) return [cutter];
    if (!body || sortOf(body) === "dome") return null;
    const level = isKind(cutter, "plane") ? levelAt(body, cutter) : (cutter as Thing<"circle">);
    const roomOf = (radius: number, top: number, height: number) =>
      height * (radius ** 2 + radius * top + top ** 2);
    story.require({
      things: [body, level],
      dimension: 3,
      misses(at) {
        const [{ low, high, radius, top }, cut] = [at(body), at(level)];
        // Along the axis it does so anyway.
        if (Math.abs(dot(cut.normal, unit(sub(high, low)))) < 1e-6) return [0];
        const below = roomOf(radius, cut.radius, distance(low, cut.centre));
        return [below - roomOf(cut.radius, top, distance(high, cut.centre))];
      },
    });
    return [cutter];
  },
};
