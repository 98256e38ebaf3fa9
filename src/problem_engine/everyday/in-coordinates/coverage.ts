/**
 * What a station can see or reach is a ball about it: "trạm tại I có bán kính phủ sóng 3 km". What flies through it comes in at
 * one place and goes out at another: "vị trí đầu tiên máy bay xuất hiện trên màn hình ra đa".
 */
import { sub } from "../../../common/vec3";
import { along, unit } from "../../space_model/geometry";
import { chordOf, circleAbout, sphereAbout } from "../../story/formulas";
import type { Story } from "../../story/story";
import { GROUND, isKind, openParts, type Point, type Round, sourceOf, Thing } from "../../story/things";
import { all, first, named, phrase } from "../../text/phrase";
import { END, LABEL, namesIn, run, said, say, words } from "../../text/say";
import { STATION } from "./places";
import { namesOf, pointsOf, SENTENCE } from "./words";

/** "5 km", "5" in units of the axes */
const REACHED =
  `${named("size", "\\d{1,5}(?:[.,]\\d{1,4})?")}(?:~${named("unit", "(?:km|m|mét|hải l[íý])")}(?!\\p{L}|~[/^²³])|(?!\\p{L}|\\d|~(?:[/^²³]|\\p{L})))` as const;
const REACH = say`
  (?:
      (?:
          phủ sóng
          |phủ
          |theo dõi
          |phát hiện
          |hoạt động
          |kiểm soát
          |quan sát
          |chiếu sáng
          |nhận tín hiệu
          |nghe
          |tưới
          |hiển thị
          |cách
        )(?!\p{L})[^.;⟨]{0,60}?(?:bán kính|phạm vi|tầm|không quá|tối đa|trong vòng|là|bằng)
      |(?:chiếu|phát|truyền|quét|phủ)(?: sóng| sáng)? xa
      |bán kính
      |phạm vi
      |tầm
    )[^.;⟨\d]{0,40}${REACHED}
`;
const A_STATION = say`(?<!\p{L})${said("word", STATION)}(?!\p{L})`;
/** "Viết phương trình đường tròn mô tả ranh giới vùng phủ sóng" */
const BORDER = say`^ ?(?:đường tròn|mặt cầu)`;
const LEAVING =
  "cuối cùng|lần (?:cuối|sau cùng)|muộn nhất|ra khỏi|rời|biến mất|mất (?:sóng|tín hiệu|liên lạc|dấu)|bay ra|đi ra|thoát";
const LEAVES = say`${words(LEAVING)}(?!\p{L})`;
const ENTERING = "đầu tiên|lần đầu|sớm nhất|bắt đầu|xuất hiện|vào|lọt";
const ENTERS = say`${words(ENTERING)}(?!\p{L})`;
/** "cắt đường biên của vùng phủ sóng", "ướt từ A đến B", "đoạn đường AB được phủ sóng" */
const COVERED = say`
  (?:
      (?:cắt [^.;,⟨]{0,20}?)?(?:biên|mép|ranh giới|(?:vùng|miền) (?:phủ|phát|bắt|quét|chiếu|tưới))
      |ướt
      |(?:trong|thuộc) (?:vùng|phạm vi|tầm)
      |được (?:phủ|chiếu|tưới)
      |bị (?:[^.;,⟨A-Z]{0,20} )?(?:phát hiện|nhìn thấy|theo dõi|quét|bắt được)
      |bắt (?:được )?sóng
      |nghe (?:thấy|được|rõ)
    )${END}
`;

const WAY = phrase`(?<![\p{L}\d'])${run("ends", 2)}`;
/** "(biết) C là điểm tàu bắt đầu bị phát hiện" */
const END_IS = say`
  ${named("name", LABEL)} là (?:điểm|vị trí|nơi|chỗ)${END}[^.;,⟨]{0,50}?
    (?:${said("last", LEAVING)}|${words(ENTERING)})${END}
`;

/** "đi theo đường ngắn nhất để vào vùng phủ sóng" */
const INTO_REACH = say`(?:ngắn|nhanh) nhất[^.;]{0,40} (?:vùng|biên|ranh giới|phạm vi|phủ sóng)${END}`;
export const rimTowards = (ball: Round, from: Point): Point =>
  Thing.from("point", [ball, from], (at) => {
    const { centre, radius } = at(ball);
    return along(centre, unit(sub(at(from), centre)), radius);
  });

const EACH = say`(?<!\p{L})(?:mỗi|đều|cả hai|cùng)(?!\p{L})`;
/** The points that a sentence names, or those of its stations: the last one, or all of them. */
function centresIn(sentence: string, story: Story): Point[] {
  const named = namesOf(sentence).map((name) => story.find(name, "point"));
  const stations = all(A_STATION, sentence).flatMap(
    ({ word }) => story.aliases.get(word.toLowerCase()) ?? [],
  );
  // "Bán kính phủ sóng của tháp là 12 km": what else stands somewhere
  const said = ` ${sentence.toLowerCase().replace(/[^\p{L}]+/gu, " ")} `;
  const spoken = [...story.aliases].flatMap(([word, things]) =>
    said.includes(` ${word.split(" ")[0]} `) ? things : [],
  );
  // Of several nobody knows which one it is.
  const rest = [...new Set([...story.aliases.values()].flat())];
  const others = rest.length === 1 || EACH.test(sentence) ? rest : [];
  const points = [named, stations, spoken, others].map((list) =>
    list.filter((thing) => isKind(thing, "point")),
  );
  const nearest = points.find((list) => list.length > 0) ?? [];
  return EACH.test(sentence) ? nearest : nearest.slice(-1);
}

/** After the statement has been read: a sphere that it tells by numbers is the ball. */
export function readCoverage(text: string, story: Story): void {
  const kind = story.isFlat ? "circle" : "sphere";
  const spheres = () => story.things.filter((thing): thing is Round => thing.kind === kind);
  for (const reach of all(REACH, text)) {
    const from = Math.max(...[...".;?!"].map((stop) => text.lastIndexOf(stop, reach.at))) + 1;
    const centres = centresIn(text.slice(from, reach.end), story);
    if (centres.length === 0 || !story.heed(reach.at, reach.end)) continue;
    const size = Thing.at("number", story.lengthOf(reach));
    const open = spheres().filter((sphere) => openParts([sphere]).size > 0);
    const ballAbout = (centre: Point) =>
      story.isFlat ? circleAbout(centre, size, GROUND) : (sphereAbout(centre, size) as Thing<typeof kind>);
    const balls = centres.map((centre) => story.add(ballAbout(centre)));
    story.answer(BORDER);
    for (const [i, sphere] of open.entries()) story.equate(sphere, balls[i] ?? balls[0]!);
  }
  const lines = story.things.filter(
    (thing): thing is Thing<"line"> =>
      isKind(thing, "line") &&
      ![thing, ...(thing.formula?.parts ?? [])].some(({ name }) => /^O/.test(name)) &&
      openParts([thing]).size === 0,
  );
  // "Con đường có phương trình ⟨0⟩ vào vùng phủ sóng tại M"
  const path = [...story.paths.values()].at(-1) ?? (lines.length === 1 ? lines[0] : undefined);
  const ball = spheres().at(-1);
  for (const { text: sentence } of ball && INTO_REACH.test(text) ? all(SENTENCE, text) : []) {
    const { known, sought } = pointsOf(sentence, story);
    const from = known.at(-1);
    if (from && sought.length === 1 && INTO_REACH.test(sentence))
      story.equate(sought[0]!, rimTowards(ball!, from));
  }
  if (!path || !ball) return;
  const ends = chordOf(path, ball);
  for (const { text: sentence, at } of all(SENTENCE, text)) {
    const [leaves, enters] = [LEAVES, ENTERS].map((words) => first(words, sentence)?.at ?? -1);
    // "Đoạn đường CD mà tàu bị phát hiện"
    const way = COVERED.test(sentence) ? namesIn(first(WAY, sentence)?.ends ?? "") : [];
    const { known, sought } = pointsOf(`${sentence} ${way.join(" ")}`, story);
    // "C là điểm tàu bắt đầu bị phát hiện. Đoạn đường CD mà tàu bị phát hiện"
    const met = known.map((one) => ends.indexOf(sourceOf(one) as Point)).find((i) => i >= 0);
    if (met !== undefined && sought.length === 1 && COVERED.test(sentence)) {
      story.equate(sought[0]!, ends[1 - met]!);
      continue;
    }
    // "Gọi M, N là vị trí nó bắt đầu xuất hiện và biến mất", "vị trí cuối cùng nó xuất hiện"
    const told = sought.length === 2 ? first(END_IS, sentence) : undefined;
    const isTurned = told
      ? (told.name === sought[0]!.name) === (told.last !== "")
      : leaves! >= 0 && (sought.length === 1 || leaves! < enters!);
    const covered = sought.length === 2 && first(COVERED, sentence);
    if (covered) story.heed(at + covered.at, at + covered.end);
    const areTold = covered || (sought.length === 2 ? leaves! >= 0 && enters! >= 0 : leaves! + enters! > -2);
    for (const [i, point] of areTold && sought.length < 3 ? sought.entries() : [])
      story.equate(point, ends[isTurned ? 1 - i : i]!);
  }
}
